"""The trials bike: hardly more than a bright lattice with wheels, light and short.

    blender -b -P models/trials.py

Grips, pegs, seat and axles are where all bikes have them, so that every rider fits.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from mathutils import Vector

import bike
import kit
from bike import FORK, HEAD, RADIUS, RAKE, along_fork
from kit import Part, around, box, fine, hoop, hull, join, lathe, lettering, plate, sheet, tube


# ---------------------------------------------------------------- wheels


def tyre(width, rim):
    """Soft and low, with three rows of small blocks."""
    middle, deep = (rim + RADIUS - 0.012) / 2, (RADIUS - 0.012 - rim) / 2
    count = 8 if fine() else 4
    angles = [2 * math.pi * (i + 0.5) / count for i in range(count)]
    made = [hoop([(middle + deep * math.sin(a), width / 2 * 0.94 * math.cos(a)) for a in angles], 44, 'rubber', 18)]
    for row, x, wide, low in ((0, 0, 0.32, 0), (0.5, 0.33, 0.26, 0.005), (0.5, -0.33, 0.26, 0.005)) if fine() else ():
        block = (
            box(width * wide, 0.016, 0.030, 0, mat='rubber').turned('Z', -math.degrees(x * 1.6)).moved(x * width, RADIUS - 0.008 - low, 0)
        )
        made.append(around(block, 30, start=row * 12))
    return join(*made)


def petal(radius, x):
    """A brake disc like a flower."""
    count = 48 if fine() else 16
    edge = [
        (r * math.cos(a), r * math.sin(a))
        for r, a in ((radius + 0.007 * math.cos(8 * a), a) for a in [2 * math.pi * i / count for i in range(count)])
    ]
    hole = around(lathe([(0.011, 0.0035), (0, 0.0035)], 8, 'X', 'ink').moved(0, radius * 0.72, 0), 8) if fine() else Part()
    return (plate(edge, 0.005, 0, 'steel') + hole + hole.mirrored()).moved(x)


def front_wheel():
    return join(
        tyre(0.078, 0.272),
        bike.rim(0.272, 0.046, 'trim'),
        bike.spokes(0.026, 0.258, 0.028, 28),
        bike.hub(0.070, 0.030, 'paint_3'),
        petal(0.092, -0.048),
    )


def rear_wheel():
    teeth = 44 if fine() else 16
    ring = [(r * math.cos(a), r * math.sin(a)) for r, a in ((0.089 if i % 2 else 0.096, 2 * math.pi * i / teeth) for i in range(teeth))]
    return join(
        tyre(0.112, 0.246),
        bike.rim(0.246, 0.064, 'trim'),
        bike.spokes(0.032, 0.232, 0.032, 28),
        bike.hub(0.090, 0.036, 'paint_3'),
        petal(0.080, 0.056),
        plate(ring, 0.006, 0, 'steel').moved(-0.066),
    )


# ---------------------------------------------------------------- running gear


def swing_arm():
    """Two slim beams with a brace above, drawn like a bow."""
    low = hull(
        [(-0.695, 0.346, 0.314, 0.020, 0.020), (-0.420, 0.386, 0.346, 0.022, 0.022), (-0.140, 0.446, 0.394, 0.028, 0.028)],
        8,
        7,
        3.6,
        'paint_2',
    ).moved(0.098)
    brace = tube([(0.098, 0.352, -0.640), (0.092, 0.470, -0.460), (0.082, 0.500, -0.300), (0.084, 0.440, -0.170)], 0.010, 7, 12, 'paint_2')
    bridge = tube([(-0.084, 0.496, -0.320), (0.084, 0.496, -0.320)], 0.011, 7, 2, 'paint_2')
    block = box(0.014, 0.044, 0.076, 0.006, mat='trim').moved(0.112, 0.33, -0.674)
    axle = tube([(-0.126, 0.33, -0.675), (0.126, 0.33, -0.675)], 0.009, 8, 2, 'steel')
    seat = box(0.060, 0.040, 0.060, 0.010, mat='black').moved(0, 0.420, -0.255)
    caliper = box(0.030, 0.050, 0.052, 0.010, mat='trim').moved(0.068, 0.372, -0.588)
    return join((low + brace + block).both(), bridge, axle, seat, caliper, bike.chain())


def fork_upper():
    """Slim dark tubes, a small mask with a slit of light, a high bar."""
    leg = tube([along_fork(0.34, 0.090), along_fork(0.725, 0.090)], 0.024, 12, 2, 'paint_3')
    ring = tube([along_fork(0.332, 0.090), along_fork(0.352, 0.090)], 0.027, 12, 2, 'trim')
    cap = tube([along_fork(0.722, 0.090), along_fork(0.738, 0.090)], 0.017, 8, 2, 'trim')
    clamps = [
        box(0.232, thick, 0.066, 0.014, mat='trim').turned('X', -math.degrees(RAKE)).moved(*along_fork(height, 0, -0.010))
        for height, thick in ((0.530, 0.030), (0.690, 0.026))
    ]
    stem = tube([along_fork(0.50, 0, -0.03), along_fork(0.70, 0, -0.03)], 0.022, 10, 2, 'iron')
    row = lambda height, width, ahead: [along_fork(height, x * width, ahead - 0.030 * x * x) for x in (-1, -0.5, 0, 0.5, 1)]
    mask = sheet(
        [row(0.735, 0.052, 0.050), row(0.690, 0.086, 0.070), row(0.610, 0.074, 0.080), row(0.545, 0.030, 0.066)],
        9,
        8,
        0.007,
        0.003,
        'paint_2',
        (0, 0, 1),
    )
    mask = mask.cut(along_fork(0.640), -FORK, 'paint')
    eye = box(0.092, 0.034, 0.018, 0.007, mat='ink') + box(0.078, 0.022, 0.014, 0.004, mat='lamp').moved(z=0.006)
    eye = eye.turned('X', -math.degrees(RAKE)).moved(*along_fork(0.678, 0, 0.072))
    return join((leg + ring + cap).both(), *clamps, stem, mask, eye, bike.handlebar('paint_3', False), front_fender())


def front_fender():
    """Short, and close to the tyre."""
    made = bike.fender(
        [
            (0.360, 0.655, 0.036, 0.020),
            (0.450, 0.706, 0.050, 0.034),
            (0.590, 0.736, 0.056, 0.036),
            (0.730, 0.730, 0.052, 0.024),
            (0.840, 0.704, 0.036, 0.008),
        ]
    )
    return made.cut((0, 0.73, 0.740), (0, 0.2, 1), 'paint_3')


def fork_lower():
    leg = tube([along_fork(0.02, 0.090), along_fork(0.50, 0.090)], 0.018, 12, 2, 'steel')
    lug = hull(
        [(-0.036, 0.040, -0.026, 0.034, 0.034), (0.0, 0.052, -0.028, 0.040, 0.040), (0.040, 0.030, -0.026, 0.030, 0.030)],
        10,
        5,
        3.2,
        'trim',
    ).moved(0.090, 0.335, 0.668)
    axle = tube([(-0.114, 0.33, 0.675), (0.114, 0.33, 0.675)], 0.010, 8, 2, 'steel')
    caliper = box(0.030, 0.070, 0.044, 0.010, mat='paint_3').turned('X', -26).moved(-0.052, 0.408, 0.590)
    return join((leg + lug).both(), axle, caliper)


# ---------------------------------------------------------------- body


def frame():
    """A lattice of thin bright tubes, open to the light."""
    head = tube([HEAD - FORK * 0.080, HEAD + FORK * 0.080], 0.033, 12, 2, 'trim').moved(z=-0.026)
    top = [(0.028, 0.890, 0.335), (0.086, 0.800, 0.120), (0.100, 0.700, -0.120)]
    low = [(0.030, 0.800, 0.355), (0.092, 0.640, 0.180), (0.104, 0.500, -0.050), (0.106, 0.420, -0.165)]
    beams = [tube(top, 0.0145, 8, 9, 'trim'), tube(low, 0.0145, 8, 10, 'trim')]
    beams.append(tube([top[2], low[3], (0.098, 0.330, -0.150)], 0.0155, 8, 7, 'trim'))
    for a, b in (
        ((0.055, 0.850, 0.240), (0.066, 0.715, 0.262)),
        ((0.066, 0.715, 0.262), (0.086, 0.800, 0.120)),
        ((0.086, 0.800, 0.120), (0.098, 0.595, 0.105)),
        ((0.098, 0.595, 0.105), (0.098, 0.735, -0.040)),
        ((0.098, 0.735, -0.040), (0.105, 0.480, -0.080)),
    ):
        beams.append(tube([a, b], 0.0100, 7, 2, 'trim'))
    tail = tube([(0.098, 0.715, -0.080), (0.070, 0.800, -0.270), (0.046, 0.846, -0.480)], 0.0105, 7, 8, 'trim')
    strut = tube([(0.104, 0.520, -0.150), (0.074, 0.680, -0.260), (0.054, 0.826, -0.420)], 0.0095, 7, 7, 'trim')
    guard = sheet(
        [[(x, 0.345, 0.172), (x * 1.02, 0.272, 0.098), (x * 1.02, 0.258, -0.060), (x, 0.310, -0.150)] for x in (-0.098, 0, 0.098)],
        9,
        5,
        0.008,
        0,
        'steel',
        (0, -1, 0),
    )
    return join(head, (join(*beams) + tail + strut).both(), guard)


def engine():
    """A small two-stroke with a round head."""
    case = plate(
        [
            (-0.130, 0.340),
            (-0.080, 0.288),
            (0.080, 0.276),
            (0.140, 0.316),
            (0.146, 0.390),
            (0.096, 0.452),
            (-0.040, 0.460),
            (-0.122, 0.430),
        ],
        0.140,
        0.024,
        'iron',
    )
    cover = lathe([(0, 0.036), (0.050, 0.034), (0.068, 0.022), (0.074, 0), (0, 0)], 24, 'X', 'paint_3')
    badge = lathe([(0, 0.006), (0.030, 0.006), (0.036, 0), (0, 0)], 18, 'X', 'trim').moved(0.035)
    bolts = around(lathe([(0.006, 0.008), (0.006, 0)], 5, 'X', 'steel').moved(0.028, 0.058, 0), 5) if fine() else Part()
    sides = (join(cover, badge, bolts).moved(0.070, 0.360, 0.020)).both()
    count = 5 if fine() else 3
    barrel = [box(0.092, 0.160, 0.092, 0.018, mat='iron').moved(0, 0.080, 0)]
    barrel += [
        box(0.138, 0.013 if fine() else 0.02, 0.136, 0.004 if fine() else 0, 1, 'steel').moved(0, 0.026 + i * 0.110 / count, 0)
        for i in range(count)
    ]
    barrel.append(lathe([(0.062, 0.146), (0.070, 0.152), (0.068, 0.172), (0.044, 0.190), (0, 0.194)], 18, 'Y', 'trim'))
    barrel.append(lathe([(0.010, 0.190), (0.010, 0.222), (0, 0.224)], 8, 'Y', 'black'))
    intake = tube([(0, 0.520, -0.020), (0, 0.545, -0.090), (0, 0.600, -0.130)], [0.026, 0.030, 0.040], 10, 6, 'rubber')
    return join(case, sides, join(*barrel).turned('X', 14).moved(0, 0.450, 0.046), intake)


def exhaust():
    """A swollen pipe rolled up beside the engine, and a short can under the tail."""
    pipe = tube(
        [
            (0, 0.540, 0.130),
            (0.020, 0.505, 0.200),
            (0.080, 0.440, 0.230),
            (0.128, 0.440, 0.160),
            (0.136, 0.510, 0.080),
            (0.132, 0.585, 0.000),
            (0.128, 0.630, -0.110),
            (0.116, 0.670, -0.200),
        ],
        [0.019, 0.023, 0.032, 0.040, 0.043, 0.036, 0.020, 0.016],
        11,
        24,
        'steel',
    )
    start, end = Vector((0.114, 0.668, -0.190)), Vector((0.104, 0.795, -0.500))
    way = end - start
    can = tube([start, start + way * 0.12, start + way * 0.85, end], [0.018, 0.034, 0.037, 0.028], 12, 10, 'black', 1.2, (0, 1, 0))
    tip = tube([end - way * 0.02, end + way * 0.10], [0.018, 0.016], 10, 2, 'trim')
    return join(pipe, can, tip, tube([end + way * 0.09, end + way * 0.104], 0.012, 8, 2, 'ink'))


def shell():
    """One thin skin: a small tank that runs out into the saddle and a short upturned tail."""
    tank = hull(
        [
            (0.330, 0.900, 0.850, 0.060, 0.080),
            (0.270, 0.922, 0.800, 0.098, 0.128),
            (0.150, 0.902, 0.772, 0.110, 0.158),
            (0.010, 0.838, 0.742, 0.104, 0.150),
            (-0.110, 0.790, 0.730, 0.088, 0.120),
        ],
        16,
        13,
        2.8,
        'paint',
    )
    tank = tank.cut((0, 0.820, 0.150), (0, -1, 0.42), 'paint_2')
    name = kit.decal(lettering('KORVALO', 0.027, 0, 1.4, 'paint_2'), tank, (0.866, 0.178), 15)
    cap = lathe([(0, 0.020), (0.022, 0.018), (0.028, 0.010), (0.028, 0), (0, 0)], 14, 'Y', 'trim').turned('X', -6).moved(0, 0.914, 0.235)
    saddle = hull(
        [
            (-0.085, 0.812, 0.775, 0.070, 0.086),
            (-0.160, 0.858, 0.796, 0.100, 0.120),
            (-0.290, 0.876, 0.820, 0.118, 0.136),
            (-0.420, 0.882, 0.842, 0.110, 0.120),
            (-0.500, 0.888, 0.862, 0.070, 0.080),
        ],
        14,
        12,
        3.0,
        'seat',
    )
    saddle = saddle.cut((0, 0.86, -0.360), (0, 0.4, -1), 'trim')
    tail = bike.fender(
        [(-0.400, 0.838, 0.056, 0.030), (-0.540, 0.862, 0.064, 0.034), (-0.680, 0.896, 0.056, 0.020), (-0.770, 0.930, 0.036, 0.006)]
    )
    tail = tail.cut((0, 0.90, -0.640), (0, 0.7, -1), 'paint_3')
    outline = [(-0.070, -0.060), (0.062, -0.046), (0.086, 0.050), (-0.050, 0.064)]
    number = plate(outline, 0.006, 0.003, 'paint_2').moved(0.104, 0.745, -0.205)
    digit = lettering('4', 0.078, 0.004, 1.6, 'paint_3')
    right, left = digit.turned('Y', -90).moved(0.108, 0.747, -0.198), digit.turned('Y', 90).moved(-0.108, 0.747, -0.198)
    return join(tank, name, cap, saddle, tail, number.both(), right, left)


def build(colours=None, rays=40):
    pieces = {
        'body': join(frame(), engine(), exhaust(), shell(), bike.controls()),
        'fork': fork_upper(),
        'fork_lower': fork_lower(),
        'swing_arm': swing_arm(),
    }
    return bike.assemble(
        pieces, bike.shock(0.285, 0.034, 8), ((0, 0.705, -0.190), (0, 0.425, -0.255)), rear_wheel(), front_wheel(), colours, rays
    )


if __name__ == '__main__':
    bike.save('lagoon', build)
