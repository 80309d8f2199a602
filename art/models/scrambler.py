"""The scrambler: a heavy old twin with a round tank, a bench, two high pipes and a lamp.

    blender -b -P models/scrambler.py

Grips, pegs, seat and axles are where all bikes have them, so that every rider fits.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from mathutils import Vector

import bike
import kit
from bike import FORK, FRONT, HEAD, RADIUS, RAKE, REAR, along_fork
from kit import Part, around, box, fine, hoop, hull, join, lathe, lettering, plate, sheet, tube


# ---------------------------------------------------------------- wheels


def drum(width, radius):
    """A brake drum with cooling ribs: what old wheels have in place of a disc."""
    w = width / 2
    outline = [(radius * 0.35, -w - 0.010), (radius * 0.86, -w), (radius, -w + 0.012)]
    outline += [(radius * (1.0 if i % 2 else 0.93), -w + 0.016 + i * 0.006) for i in range(7)] if fine() else []
    outline += [
        (radius, -w + 0.062),
        (radius * 0.60, -w + 0.070),
        (radius * 0.60, w - 0.020),
        (radius * 0.80, w - 0.010),
        (radius * 0.40, w),
    ]
    return lathe(outline, 24, 'X', 'steel')


def wheel(width, rim_radius, hub):
    return join(
        bike.tyre(RADIUS, width, rim_radius, 18),
        bike.rim(rim_radius, width * 0.52, 'steel'),
        bike.spokes(hub * 0.92, rim_radius - 0.014, 0.034, 32),
        drum(0.110, hub).thinned(bike.FAR['hub']),
    )


def rear_wheel():
    teeth = 40 if fine() else 16
    ring = [(r * math.cos(a), r * math.sin(a)) for r, a in ((0.088 if i % 2 else 0.096, 2 * math.pi * i / teeth) for i in range(teeth))]
    return wheel(0.148, 0.222, 0.078) + plate(ring, 0.006, 0, 'iron').moved(-0.072)


def hugger(centre, start, end, radius, width, mat):
    """A round mudguard close to a wheel, between two angles counted from straight ahead over the top."""
    rows = []
    for across, drop in ((-1, 0.026), (-0.90, 0.006), (-0.5, -0.006), (0, -0.010), (0.5, -0.006), (0.90, 0.006), (1, 0.026)):
        rows.append(
            [
                Vector((across * width / 2, math.sin(a) * (radius - drop), math.cos(a) * (radius - drop))) + centre
                for a in [math.radians(start + (end - start) * i / 6) for i in range(7)]
            ]
        )
    return sheet(rows, 16, 9, 0.005, 0.002, mat, (0, 1, 0))


# ---------------------------------------------------------------- running gear


def swing_arm():
    """Round tubes, the mudguard that keeps to the wheel, and the chain under its guard."""
    arm = tube([(0.108, 0.420, -0.150), (0.116, 0.385, -0.400), (0.118, 0.335, -0.690)], [0.022, 0.021, 0.019], 10, 9, 'black')
    foot = box(0.020, 0.052, 0.080, 0.008, mat='steel').moved(0.118, 0.332, -0.680)
    nut = lathe([(0, 0), (0.019, 0), (0.019, 0.013), (0.010, 0.016), (0, 0.016)], 6, 'X', 'trim').moved(0.128, 0.33, -0.675)
    lug = tube([(0.122, 0.385, -0.565), (0.160, 0.385, -0.565)], 0.013, 8, 2, 'steel')
    bridge = tube([(-0.108, 0.408, -0.262), (0.108, 0.408, -0.262)], 0.018, 8, 2, 'black')
    axle = tube([(-0.130, 0.33, -0.675), (0.130, 0.33, -0.675)], 0.011, 8, 2, 'steel')
    guard = hugger(REAR, 38, 158, 0.372, 0.176, 'paint')
    stay = tube([(0.120, 0.345, -0.690), (0.106, 0.560, -0.850), (0.088, 0.640, -0.868)], 0.007, 6, 8, 'steel')
    lamp = lathe([(0, 0.040), (0.026, 0.038), (0.032, 0.018), (0.032, 0), (0, 0)], 16, 'Z', 'light_red').scaled(z=-1)
    lamp = (lamp + lathe([(0.030, 0.020), (0.037, 0.010), (0.037, -0.020), (0, -0.030)], 16, 'Z', 'trim').scaled(z=-1)).moved(
        0, 0.585, -0.972
    )
    cover = sheet(
        [
            [(-0.092, 0.512, -0.170), (-0.092, 0.480, -0.420), (-0.092, 0.448, -0.660)],
            [(-0.088, 0.478, -0.170), (-0.088, 0.446, -0.420), (-0.088, 0.412, -0.700)],
        ],
        8,
        3,
        0.005,
        0,
        'steel',
        (-1, 0, 0),
    )
    return join((arm + foot + nut + lug + stay).both(), bridge, axle, guard, lamp, cover, bike.chain(-0.072))


def fork_upper():
    """Tubes in rubber gaiters, a round lamp with its bezel, a wide steel bar."""
    leg = tube([along_fork(0.50, 0.100), along_fork(0.725, 0.100)], 0.024, 12, 2, 'steel')
    ribs = 9 if fine() else 3
    gaiter = tube([along_fork(0.300, 0.100), along_fork(0.530, 0.100)], [0.032, 0.043] * ribs + [0.032], 12, ribs * 4 + 1, 'rubber')
    cap = tube([along_fork(0.720, 0.100), along_fork(0.740, 0.100)], [0.026, 0.018], 10, 3, 'trim')
    clamps = [
        box(0.262, thick, 0.080, 0.016, mat='steel').turned('X', -math.degrees(RAKE)).moved(*along_fork(height, 0, -0.012))
        for height, thick in ((0.545, 0.040), (0.690, 0.030))
    ]
    stem = tube([along_fork(0.52, 0, -0.03), along_fork(0.70, 0, -0.03)], 0.024, 10, 2, 'iron')
    return join((leg + gaiter + cap).both(), *clamps, stem, bike.handlebar('steel', False), lamp(), clock())


def lamp():
    """The lamp looks straight ahead."""
    shell = lathe([(0, -0.110), (0.040, -0.100), (0.074, -0.060), (0.088, -0.010), (0.090, 0.010), (0, 0.010)], 24, 'Z', 'paint_3')
    bezel = lathe([(0.078, 0.004), (0.096, 0.004), (0.098, 0.018), (0.090, 0.032), (0.078, 0.034), (0.076, 0.020)], 24, 'Z', 'trim')
    glass = lathe([(0.080, 0.022), (0.062, 0.036), (0.034, 0.045), (0, 0.048)], 24, 'Z', 'lamp')
    ears = tube([(0.086, 0, -0.020), (0.110, -0.006, -0.060)], 0.012, 7, 2, 'steel').both()
    whole = join(shell, bezel, glass, ears)
    return whole.moved(*along_fork(0.625, 0, 0.122))


def clock():
    """Speed, seen by the rider alone, and from above."""
    face = lathe([(0, -0.045), (0.034, -0.036), (0.040, 0), (0.036, 0.006), (0, 0.006)], 16, 'Y', 'trim')
    glass = lathe([(0, 0.008), (0.031, 0.008), (0.031, 0.004), (0, 0.004)], 16, 'Y', 'ink')
    return (face + glass).turned('X', -38).moved(*along_fork(0.770, 0, 0.070))


def fork_lower():
    """Bright sliders, the axle, and the front mudguard with its stays."""
    leg = tube([along_fork(-0.02, 0.100), along_fork(0.10, 0.100), along_fork(0.44, 0.100)], [0.030, 0.030, 0.027], 12, 5, 'steel')
    foot = box(0.040, 0.060, 0.050, 0.012, mat='steel').moved(0.100, 0.325, 0.672)
    guard = hugger(FRONT, 28, 152, 0.368, 0.134, 'paint')
    stays = join(
        tube([along_fork(0.36, 0.094), along_fork(0.400, 0.070, 0.010)], 0.007, 6, 2, 'steel'),
        tube([(0.112, 0.350, 0.690), (0.069, 0.500, 0.984)], 0.0065, 6, 2, 'steel'),
        tube([(0.112, 0.350, 0.660), (0.069, 0.500, 0.366)], 0.0065, 6, 2, 'steel'),
    )
    axle = tube([(-0.130, 0.33, 0.675), (0.130, 0.33, 0.675)], 0.012, 8, 2, 'trim')
    anchor = tube([(-0.075, 0.265, 0.700), (-0.096, 0.420, 0.625)], 0.008, 6, 2, 'steel')
    return join((leg + foot + stays).both(), guard, axle, anchor)


# ---------------------------------------------------------------- body


def frame():
    """One loop of thick tube on either side of the engine."""
    head = tube([HEAD - FORK * 0.085, HEAD + FORK * 0.085], 0.038, 12, 2, 'black').moved(z=-0.028)
    spine = tube([(0, 0.900, 0.335), (0, 0.870, 0.120), (0, 0.815, -0.140)], 0.030, 8, 7, 'black')
    loop = tube(
        [
            (0.024, 0.800, 0.350),
            (0.056, 0.600, 0.300),
            (0.098, 0.330, 0.235),
            (0.104, 0.242, 0.140),
            (0.106, 0.236, -0.080),
            (0.112, 0.330, -0.185),
            (0.114, 0.560, -0.200),
            (0.108, 0.770, -0.200),
        ],
        0.019,
        8,
        24,
        'black',
    )
    rail = tube(
        [(0.050, 0.850, 0.060), (0.104, 0.785, -0.160), (0.108, 0.782, -0.400), (0.096, 0.800, -0.590), (0, 0.806, -0.640)],
        0.014,
        8,
        16,
        'black',
    )
    strut = tube([(0.112, 0.440, -0.190), (0.112, 0.640, -0.320), (0.108, 0.780, -0.425)], 0.013, 7, 6, 'black')
    mount = tube([(0.104, 0.775, -0.420), (0.158, 0.775, -0.420)], 0.013, 8, 2, 'steel')
    plate_ = sheet(
        [[(x, 0.330, 0.258), (x * 1.05, 0.232, 0.160), (x * 1.05, 0.216, -0.060), (x, 0.262, -0.150)] for x in (-0.112, 0, 0.112)],
        9,
        5,
        0.007,
        0,
        'steel',
        (0, -1, 0),
    )
    return join(head, spine, (loop + rail + strut + mount).both(), plate_)


def engine():
    """Two upright cylinders side by side, deep fins, polished round covers."""
    case = plate(
        [
            (-0.165, 0.350),
            (-0.120, 0.268),
            (0.110, 0.256),
            (0.185, 0.300),
            (0.192, 0.390),
            (0.140, 0.462),
            (-0.060, 0.480),
            (-0.155, 0.450),
        ],
        0.190,
        0.026,
        'iron',
    )
    parts = [case]
    for side in (1, -1):
        big = lathe([(0, 0.046), (0.050, 0.044), (0.074, 0.036), (0.088, 0.018), (0.092, 0), (0, 0)], 26, 'X', 'steel').moved(
            0.095, 0.356, 0.085
        )
        small = lathe([(0, 0.040), (0.036, 0.038), (0.056, 0.026), (0.064, 0), (0, 0)], 22, 'X', 'steel').moved(0.095, 0.372, -0.068)
        bridge = hull([(-0.075, 0.424, 0.320, 0.030, 0.030), (0.085, 0.430, 0.282, 0.036, 0.036)], 10, 3, 3, 'steel').moved(0.104)
        badge = lathe([(0, 0.006), (0.032, 0.006), (0.038, 0), (0, 0)], 20, 'X', 'paint').moved(0.141, 0.356, 0.085)
        bolts = (
            around(lathe([(0.006, 0.010), (0.006, 0)], 5, 'X', 'iron').moved(0.128, 0.064, 0), 6, 'X').moved(0, 0.356, 0.085)
            if fine()
            else Part()
        )
        cover = join(big, small, bridge, badge, bolts)
        parts.append(cover if side > 0 else cover.mirrored())
    barrel = [box(0.190, 0.250, 0.104, 0.016, mat='iron').moved(0, 0.110, 0)]
    count = 9 if fine() else 4
    for i in range(count):
        wide = 0.262 if i < count - 3 else 0.244
        barrel.append(
            box(wide, 0.0115 if fine() else 0.022, 0.190 if i < count - 3 else 0.176, 0.0040 if fine() else 0, 1, 'steel').moved(
                0, 0.014 + i * 0.218 / count, 0
            )
        )
    for x in (0.062, -0.062):
        barrel.append(
            hull(
                [(-0.072, 0.262, 0.208, 0.060, 0.086), (0, 0.280, 0.208, 0.076, 0.096), (0.072, 0.262, 0.208, 0.060, 0.086)],
                12,
                7,
                2.8,
                'steel',
            ).moved(x)
        )
        barrel.append(lathe([(0, 0.016), (0.014, 0.014), (0.018, 0), (0, 0)], 8, 'Y', 'trim').moved(x, 0.276, 0))
        barrel.append(tube([(x * 1.30, 0.010, 0.098), (x * 1.30, 0.214, 0.092)], 0.011, 8, 2, 'trim'))
    parts.append(join(*barrel).turned('X', 4).moved(0, 0.462, 0.052))
    for x in (0.058, -0.058):
        parts.append(tube([(x, 0.630, -0.040), (x, 0.628, -0.100)], 0.024, 10, 2, 'rubber'))
        parts.append(box(0.046, 0.090, 0.052, 0.014, mat='steel').moved(x, 0.612, -0.118))
        parts.append(tube([(x * 1.15, 0.630, -0.140), (x * 1.3, 0.634, -0.212)], [0.030, 0.042], 12, 3, 'iron'))
    return join(*parts)


def exhaust():
    """Two pipes that sweep up over the engine's right side, behind one shield, and end as long megaphones."""
    made = []
    for n, (start_x, up) in enumerate(((0.062, 0.0), (-0.062, 0.078))):
        made.append(
            tube(
                [
                    (start_x, 0.628, 0.128),
                    (start_x + 0.020, 0.610, 0.215 + n * 0.020),
                    (0.118, 0.560 + up * 0.7, 0.248 + n * 0.016),
                    (0.158, 0.556 + up, 0.160),
                    (0.164, 0.578 + up, 0.020),
                    (0.166, 0.606 + up, -0.160),
                ],
                0.0225,
                11,
                26,
                'steel',
            )
        )
        start, end = Vector((0.166, 0.602 + up, -0.140)), Vector((0.178, 0.690 + up, -0.790))
        way = end - start
        made.append(
            tube(
                [start, start + way * 0.08, start + way * 0.20, start + way * 0.85, start + way * 0.97, end],
                [0.022, 0.030, 0.036, 0.037, 0.032, 0.027],
                14,
                14,
                'steel',
            )
        )
        made.append(tube([end - way * 0.006, end + way * 0.004], 0.021, 12, 2, 'ink'))
        made.append(tube([start + way * 0.90, start + way * 0.925], 0.0385, 14, 2, 'trim'))
    # the shield, with slots that let the pipes glint through
    slots = 7 if fine() else 0
    low, high = Vector((0.206, 0.592, -0.190)), Vector((0.216, 0.640, -0.560))
    shield = sheet(
        [
            [low + Vector((-0.014, -0.022, 0)), high + Vector((-0.014, -0.022, 0))],
            [low + Vector((0, 0.010, 0)), high + Vector((0, 0.010, 0))],
            [low + Vector((0, 0.088, 0)), high + Vector((0, 0.088, 0))],
            [low + Vector((-0.014, 0.118, 0)), high + Vector((-0.014, 0.118, 0))],
        ],
        6,
        7,
        0.004,
        0.0015,
        'black',
        (1, 0, 0),
    )
    made.append(shield)
    for i in range(slots):
        at = low.lerp(high, (i + 0.8) / (slots + 0.6))
        made.append(box(0.004, 0.070, 0.016, 0.0015, 1, 'trim').turned('X', -14).moved(at.x + 0.001, at.y + 0.049, at.z))
    return join(*made)


def tank():
    """A drop of paint with cream flanks, knee rubbers and a screwed cap."""
    drop = hull(
        [
            (0.372, 0.925, 0.850, 0.070, 0.090),
            (0.350, 0.958, 0.806, 0.130, 0.170),
            (0.270, 0.994, 0.776, 0.196, 0.256),
            (0.160, 0.996, 0.768, 0.212, 0.276),
            (0.040, 0.966, 0.768, 0.184, 0.244),
            (-0.060, 0.920, 0.780, 0.140, 0.190),
            (-0.112, 0.885, 0.806, 0.096, 0.130),
        ],
        22,
        20,
        2.25,
        'paint',
    )
    flank = [((0, 0.900, 0.150), (0, 1, -0.16)), ((0, 0.812, 0.150), (0, -1, 0.02))]
    for side in (1, -1):
        drop = drop.region(
            [*flank, ((side * 0.060, 0, 0), (-side, 0, 0)), ((0, 0.85, 0.345), (0, 0.2, 1)), ((0, 0.85, 0.045), (0, -0.35, -1))], 'paint_2'
        )
        drop = drop.region(
            [
                ((0, 0.910, 0.150), (0, 1, -0.16)),
                ((0, 0.900, 0.150), (0, -1, 0.16)),
                ((side * 0.060, 0, 0), (-side, 0, 0)),
                ((0, 0.85, 0.345), (0, 0.2, 1)),
                ((0, 0.85, 0.045), (0, -0.35, -1)),
            ],
            'paint_3',
        )
    name = kit.decal(lettering('KORVALO', 0.040, 0, 1.5, 'paint_3'), drop, (0.856, 0.196), 2)
    pad = [(0.050 * math.cos(a), 0.033 * math.sin(a)) for a in [2 * math.pi * i / 18 for i in range(18)]]
    rubber = kit.decal(Part([(x, y, 0) for x, y in pad], [tuple(range(18))], 'rubber'), drop, (0.846, 0.002), -8, 0.006)
    cap = (
        lathe([(0, 0.030), (0.026, 0.028), (0.036, 0.018), (0.036, 0.004), (0.042, 0), (0, 0)], 18, 'Y', 'trim')
        .turned('X', -6)
        .moved(0, 0.990, 0.200)
    )
    return join(drop, name, rubber, cap)


def seat():
    """A long bench with rolls, and a bright piping along its lower edge."""
    rolls, stations = 7, []
    front, back = 0.000, -0.600
    for i in range(rolls * 2 + 1):
        share = i / (rolls * 2)
        z = front + (back - front) * share
        lift = 0.905 - 0.030 * math.sin(math.pi * min(1, share * 1.25)) + 0.016 * share
        wide = 0.150 + 0.050 * math.sin(math.pi * min(1, share * 1.1 + 0.05) * 0.5)
        stations.append((z, lift - (0.014 if i % 2 == 0 and 0 < i < rolls * 2 else 0), 0.806, wide * 0.90, wide))
    stations = [(front + 0.022, 0.872, 0.822, 0.090, 0.110), *stations, (back - 0.022, 0.895, 0.826, 0.130, 0.150)]
    cushion = hull(stations, 16, 66 if fine() else 12, 3.6, 'seat')
    piping = tube(
        [
            (0.080, 0.824, 0.010),
            (0.096, 0.818, -0.200),
            (0.102, 0.816, -0.420),
            (0.094, 0.824, -0.590),
            (0.050, 0.830, -0.624),
            (0, 0.830, -0.630),
        ],
        0.0055,
        6,
        22,
        'paint_2',
    )
    return cushion + piping.both()


def side_covers():
    """An oval plate with the number on the left, the oil tank on the right, and the wiring's box between."""
    oil = hull(
        [(-0.350, 0.760, 0.580, 0.050, 0.040), (-0.280, 0.775, 0.540, 0.060, 0.050), (-0.215, 0.770, 0.545, 0.055, 0.050)],
        12,
        7,
        3.2,
        'paint_3',
    )
    outline = [(0.112 * math.cos(a), 0.084 * math.sin(a)) for a in [2 * math.pi * i / 28 for i in range(28)]]
    shield = plate(outline, 0.008, 0.003, 'paint_2').moved(-0.140, 0.672, -0.262)
    ring = plate([(z * 1.08, y * 1.10) for z, y in outline], 0.006, 0.002, 'paint_3').moved(-0.136, 0.672, -0.262)
    number = lettering('3', 0.100, 0.004, 1.6, 'paint_3').turned('Y', 90).moved(-0.146, 0.672, -0.262)
    return join(oil.moved(0.085), oil.moved(-0.085), ring, shield, number)


def build(colours=None, rays=40):
    pieces = {
        'body': join(frame(), engine(), exhaust(), tank(), seat(), side_covers(), bike.controls()),
        'fork': fork_upper(),
        'fork_lower': fork_lower(),
        'swing_arm': swing_arm(),
    }
    spring = bike.shock(0.415, 0.031, 9, 'black', 'trim').moved(0.146).both()
    return bike.assemble(pieces, spring, ((0, 0.775, -0.420), (0, 0.385, -0.565)), rear_wheel(), wheel(0.118, 0.234, 0.072), colours, rays)


if __name__ == '__main__':
    bike.save('saffron', build)
