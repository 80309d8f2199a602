"""What the canyon is remembered by after the rains, and what one rides on there.

    blender -b -P models/chapter_canyon_bloom.py [-- name ...]

Things stand on the ground at their origin and show their best side to the camera at +x. Decks have their upper side
at the origin's height and lie along z. All that floats is 3 m long, with the water 0.65 m below its upper side.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints  # its colours join the palette
from chapter_tropic import boards, build, eye, sheer, words
from kit import Part, around, box, carve, field_egg, field_limb, hoop, hull, join, lathe, lettering, melt, plate, sculpt, skin, tube
from props import chipped, picture_on
from winter import ball

kit.PALETTE.update({
    'gold': ('#FFD034', 0.22, 0.3, 0),
    'gold_dark': ('#F5A814', 0.28, 0.3, 0),
    'silver': ('#DCEBFA', 0.14, 0.25, 0),
    'silver_light': ('#CFE9FF', 0.30, 0.0, 1),
    'echo': ('#A89030', 0.45, 0.0, 1),
    'echo_2': ('#FF8A5A', 0.45, 0.0, 0),
    'echo_3': ('#E0567E', 0.45, 0.0, 0),
    'spray': ('#B4D4DC', 0.60, 0.0, 1),
    'gum': ('#F0788C', 0.55, 0.0, 0),
    'tooth': ('#FFF6E2', 0.35, 0.0, 0),
    'enamel': ('#E9D9BC', 0.55, 0.0, 0),
    'fur': ('#D08A4C', 0.90, 0.0, 0),
    'fur_pale': ('#F6D9A8', 0.90, 0.0, 0),
    'hare': ('#B9A08C', 0.90, 0.0, 0),
    'hole': ('#3E1420', 0.95, 0.0, 0),
    'print': ('#5E2A30', 0.95, 0.0, 0),
    'feather': ('#6E4630', 0.85, 0.0, 0),
    'feather_light': ('#B07A45', 0.85, 0.0, 0),
})
kit.LETTERS.update({
    'D': ['0,0 0,6 2.4,6 4,4.4 4,1.6 2.4,0 0,0'],
    'M': ['0,0 0,6 2,3 4,6 4,0'],
    'U': ['0,6 0,1.2 1.2,0 2.8,0 4,1.2 4,6'],
    'W': ['0,6 0.8,0 2,3 3.2,0 4,6'],
    'Y': ['0,6 2,3 4,6', '2,3 2,0'],
})


def towards(part, way):
    """What looks along +x then looks along the way."""
    return part.transformed(Vector((1, 0, 0)).rotation_difference(Vector(way)).to_matrix().to_4x4())


def blossom(size, mat='patch_rose', heart='sun_yellow', petals=6, free=True):
    """Open towards +x, from its middle. Those that grow on something need no backs."""
    wide = 2.1 / petals
    petal = Part([(0, 0, 0), (0.12, 0.5, -wide), (0.22, 0.95, -wide * 0.7), (0.26, 1.04, 0), (0.22, 0.95, wide * 0.7), (0.12, 0.5, wide)], [(0, 1, 2, 3), (0, 3, 4, 5)], mat)
    petals = around(petal, petals)
    return join(sheer(petals, 0.05) if free else petals, lathe([(0.30, 0.04), (0.2, 0.2), (0, 0.26)], 6, 'X', heart)).scaled(size, size, size)


def pillar(radius, x=0, z=0, deep=22):
    """Carries from far below what stands in the gorge, up to the origin's height."""
    made = tube([(x, -deep, z), (x, -deep * 0.5, z), (x, -2.5, z), (x, 0.3, z)], [radius * 1.9, radius * 1.25, radius, radius * 1.08], 10, 9, 'sandstone')
    for y in (-1.2, -deep * 0.3, -deep * 0.6):
        made = made.region([((0, y, 0), (0, 1, 0)), ((0, y - 0.9, 0), (0, -1, 0))], 'sandstone_light')
    return made


def arm(points, mat, size=0.08):
    return tube(points, [size * 1.15, size], 6, 5, mat) + ball(size * 1.3, 1, 7, mat).moved(*points[-1])


def critter(fur='fur', belly='fur_pale', ears=0.0, look=0.15, lid=None):
    """Sits upright, 1.6 m high without its ears, and looks at the camera. Long ears are those of a hare."""
    shape = melt(
        field_egg((0, 0.50, 0), (0.37, 0.54, 0.43)),
        field_egg((0.05, 1.22, 0), (0.33, 0.33, 0.38)),
        field_egg((0.30, 1.10, 0.10), (0.15, 0.13, 0.14)),
        field_egg((0.30, 1.10, -0.10), (0.15, 0.13, 0.14)),
        soft=0.10,
    )
    body = sculpt(shape, (-0.6, -0.1, -0.7), (0.8, 1.8, 0.7), 0.085, 760, fur)
    body = body.region([((0.14, 0, 0), (-1, 0, 0)), ((0, 0.95, 0), (0, 1, 0)), ((0, 0, 0.25), (0, 0, 1)), ((0, 0, -0.25), (0, 0, -1))], belly)
    body = body.region([((0.27, 0, 0), (-1, 0, 0)), ((0, 1.17, 0), (0, 1, 0)), ((0, 0.95, 0), (0, -1, 0))], belly)
    parts = [body, ball(0.07, 0.8, 8, 'ink').moved(0.45, 1.20, 0), box(0.04, 0.12, 0.11, 0.01, mat='white').moved(0.42, 0.97, 0)]
    for s in (-1, 1):
        parts += [eye(0.10, 0, look, lid).moved(0.30, 1.34, s * 0.16), ball(0.14, 0.6, 8, fur).scaled(1.6, 1, 1).moved(0.28, 0.06, s * 0.25)]
        if ears:
            parts.append(tube([(0, 1.42, s * 0.14), (0.02, 1.42 + ears * 0.5, s * 0.22), (-0.04, 1.42 + ears, s * 0.30)], [0.09, 0.15, 0.14, 0.03], 7, 6, fur, 0.5, up=(1, 0, 0)))
            parts.append(tube([(0.06, 1.52, s * 0.15), (0.09, 1.42 + ears * 0.5, s * 0.22), (0.02, 1.36 + ears, s * 0.29)], [0.04, 0.09, 0.07, 0.01], 5, 5, 'pale_rose', 0.4, up=(1, 0, 0)))
        else:
            parts.append(ball(0.11, 1, 8, fur).scaled(x=0.6).moved(0, 1.50, s * 0.28))
    return join(*parts)


def hat(size, mat='wood_dark', band='signal'):
    """A wide-brimmed one; its brim lies at the origin."""
    crown = lathe([(0.30, 0), (0.27, 0.24), (0.20, 0.31), (0, 0.25)], 12, 'Y', mat)
    brim = lathe([(0, 0.0), (0.60, 0.0), (0.62, 0.04), (0.30, 0.05), (0, 0.05)], 14, 'Y', mat).bent(lambda p: p + Vector((0, p.z * p.z * 0.45, 0)))
    return join(brim, crown, lathe([(0.305, 0.03), (0.31, 0.05), (0.295, 0.12), (0.28, 0.12)], 12, 'Y', band)).scaled(size, size, size)


# ---------------------------------------------------------------- Red Mule in Bloom


def mule_in_bloom():
    """The red mule as it always stood there, 9.2 m tall, wearing a wreath and eating one of its flowers."""
    from canyon import mule

    mats = (('patch_rose', 'sun_yellow'), ('white', 'sun_yellow'), ('sun_yellow', 'signal'), ('patch_plum', 'sun_yellow'))
    wreath = []
    for i in range(17):
        turn = math.tau * i / 17
        way = Vector((math.cos(turn), 0.25, math.sin(turn)))
        place = Vector((1.30 * way.x, 6.25 + 0.45 * way.z, 0.1 + 1.45 * way.z))
        wreath.append(towards(blossom((0.66, 0.5)[i % 2], *mats[i % 4]), way).moved(*place))
        leaf = plate([(0, 0), (0.28, 0.16), (0.85, 0), (0.28, -0.16)], 0.05, 0, 'leaf').turned('X', 40 + 70 * (i % 3)).moved(0.02)
        wreath.append(towards(leaf, way).moved(*(place * 0.995)))
    stem = tube([(0.5, 3.25, -3.6), (1.1, 3.15, -4.0), (1.45, 3.45, -4.6)], 0.07, 5, 5, 'leaf')
    snack = towards(blossom(0.62, 'white', 'sun_yellow', 8), (1, 0.2, -0.5)).moved(1.5, 3.55, -4.7)
    smile = tube([(0.86, 3.5, -3.1), (1.0, 3.42, -2.6), (1.02, 3.66, -2.15)], 0.05, 4, 5, 'ink')
    return join(mule(), pillar(2.3, 0, 1.2), *wreath, stem, snack, smile)


def poppies():
    """What the rain woke, 1 m high and 2 m wide."""
    rng, made = random.Random(4), []
    for i in range(6):
        x, z, high = rng.uniform(-0.5, 0.6), -0.85 + i * 0.34, rng.uniform(0.5, 0.95)
        made.append(tube([(x, 0, z), (x + 0.05, high, z + 0.05)], 0.02, 3, 2, 'leaf'))
        made.append(towards(blossom(0.27, ('signal', 'sun_yellow')[i % 3 == 2], 'ink', 4, False), (1, 0.7, 0.2 * (i % 3 - 1))).moved(x + 0.05, high, z + 0.05))
    return join(*made)


def lupins():
    """Violet spikes, 1.3 m high and 1.6 m wide."""
    rng, made = random.Random(9), []
    for i in range(5):
        x, z, high = rng.uniform(-0.4, 0.4), -0.64 + i * 0.32, rng.uniform(0.85, 1.3)
        made.append(tube([(x, 0, z), (x, high * 0.5, z)], 0.025, 3, 2, 'leaf'))
        made.append(lathe([(0, high * 0.32), (0.15, high * 0.40), (0.09, high * 0.58), (0.12, high * 0.62), (0.06, high * 0.80), (0.08, high * 0.83), (0, high)], 6, 'Y', ('patch_plum', 'patch_rose')[i % 4 == 1]))
        made[-1] = made[-1].moved(x, 0, z)
    return join(*made)


def cactus_in_bloom():
    """The cactus that stands everywhere here, 3.1 m high with its hat of flowers."""
    from props import cactus

    top = [towards(blossom(0.30, 'patch_rose', free=False), (math.cos(a), 0.5, math.sin(a))).moved(0.15 * math.cos(a), 2.88, 0.15 * math.sin(a)) for a in (0.4, 1.7, 2.9, 4.2, 5.6)]
    arms = [towards(blossom(0.26, 'sun_yellow', 'signal', 5, False), way).moved(x, y, z) for x, y, z, way in ((0.06, 2.16, 0.70, (1, 1, 0)), (0.16, 1.5, 0.1, (1, 0.2, 0.1)), (0.2, 2.2, -0.1, (1, 0.2, -0.3)))]
    return join(cactus(), *top, towards(blossom(0.30, 'white', free=False), (0.2, 1, 0)).moved(0, 2.98, 0), *arms)


# ---------------------------------------------------------------- You Were Here


def treads(line, wide, step):
    """A tyre's print along a line on the ground."""
    points = kit.curve([(x, 0, z) for x, z in line], max(3, round(sum(math.dist(a, b) for a, b in zip(line, line[1:])) / step)))
    made = []
    for i, point in enumerate(points[:-1]):
        ahead = (points[i + 1] - point).normalized()
        for s in (-1, 1):
            side = Vector((ahead.z, 0, -ahead.x)) * s
            near, far = point + side * wide * 0.04, point + side * wide * 0.5 - ahead * step * 0.5
            corners = [near, near + ahead * step * 0.66, far + ahead * step * 0.66, far]
            made.append(Part(corners, [(0, 1, 2, 3) if s > 0 else (3, 2, 1, 0)], 'print'))
    return upward(join(*made))


def tyre_tracks():
    """10 m of a tyre's print, 1.4 m wide with its swerves. It lies on level ground, from 5 m before the origin."""
    return treads([(0.34 * math.sin(z * math.tau / 10), z) for z in range(-5, 6)], 0.75, 0.27)


def track_smile():
    """A slanting rock, 25 m wide, 14 m from its lower to its upper edge, and what your tracks look like from up there. Stands in the gorge, its middle at its origin."""
    slope, count = 0.85, 26
    outline = [(8.2 * math.cos(a) * (1 + 0.05 * math.sin(3 * a)), 12.2 * math.sin(a) * (1 + 0.05 * math.sin(3 * a))) for a in [math.tau * k / count for k in range(count)]]
    top = [(x, -x * slope, z) for x, z in outline]
    levels = [[(x * share, -x * slope * part - drop, z * share) for x, z in outline] for share, part, drop in ((1.25, 0, 34), (1.06, 0, 16), (1.10, 0.5, 8), (0.98, 0.75, 5), (1.04, 1, 1.6), (1.02, 1, 0.5))]
    rock = skin([*levels, top], 'sandstone')
    rock.mats = ['sandstone_light' if i // count == 2 else 'sandstone' for i in range(len(rock.faces))]
    rock.mats[-1] = rock.mats[-2] = 'sandstone_light'
    lean = math.degrees(math.atan(slope))
    ring = lambda z, x, r: [(x + r * math.cos(a), z + r * math.sin(a)) for a in [math.tau * k / 10 for k in range(11)]]
    mouth = [(0.2 + 4.4 * math.cos(a), 7.0 * math.sin(a)) for a in [-1.25 + 2.5 * k / 10 for k in range(11)]]
    prints = [treads(line, 1.15, 0.46) for line in (ring(-3.9, -3.4, 1.35), ring(3.9, -3.4, 1.35), mouth)]
    return join(rock, join(*prints).scaled(x=1.22).turned('Z', -lean).moved(0.05, 0.06, 0))


def bike_print():
    """Where you took the short way once: a wall of rock 5.6 m wide and 4.9 m high, with a hole in the shape of somebody."""
    wall = chipped((1.6, 7.4, 6.6), 21, 26, 0.15, 'sandstone', 'sandstone_light')
    wall = wall.scaled(1, 4.9 / max(p.y for p in wall.points), 0.9).bent(lambda p: Vector((min(p.x, 0.42), p.y, p.z))).moved(-0.5)
    disc = lambda z, y, r, thick: lathe([(0, 0), (r, 0), (r, thick), (0, thick)], 16, 'X', 'hole').moved(0, y, z)
    bar = lambda a, b, r, thick: plate([(a[0] + r * s * (b[1] - a[1]) / math.dist(a, b), a[1] - r * s * (b[0] - a[0]) / math.dist(a, b)) for s in (-1, 1)] + [(b[0] + r * s * (b[1] - a[1]) / math.dist(a, b), b[1] - r * s * (b[0] - a[0]) / math.dist(a, b)) for s in (1, -1)], thick, 0, 'hole').moved(thick / 2)

    def shape(grow, thick):
        parts = [disc(-0.95, 1.05, 0.52 + grow, thick), disc(0.95, 1.30, 0.52 + grow, thick), disc(0.20, 3.45, 0.36 + grow, thick), disc(1.42, 3.15, 0.15 + grow, thick), disc(-1.15, 3.35, 0.15 + grow, thick)]
        for a, b, r in (((-0.95, 1.05), (0.3, 1.55), 0.16), ((-0.6, 1.75), (0.75, 1.85), 0.24), ((0.95, 1.30), (0.62, 2.25), 0.10), ((0.0, 1.8), (0.12, 3.1), 0.32), ((0.2, 2.85), (1.42, 3.15), 0.13), ((0.0, 2.85), (-1.15, 3.35), 0.13), ((0.05, 1.95), (-0.55, 1.35), 0.17), ((-0.55, 1.35), (-0.25, 0.85), 0.14)):
            parts.append(bar(a, b, r + grow, thick))
        return join(*parts)

    cracks = [plate([(0, -0.07), (0.75, 0.02), (0, 0.07)], 0.03, 0, 'hole').turned('X', turn).moved(0, y, z) for turn, y, z in ((-20, 3.4, 1.7), (35, 2.0, 1.6), (200, 3.6, -1.5), (150, 1.9, -1.6), (-85, 4.0, 0.25), (215, 0.7, -1.3))]
    rim = shape(0.10, 0.02).painted('sandstone_light')
    bits = [chipped((0.4, 0.36, 0.45), k, 9, 0.03, 'sandstone', 'sandstone_light').moved(0.7 + 0.2 * (k % 2), 0, z) for k, z in enumerate((-1.9, -0.7, 0.5, 1.8))]
    return join(wall, rim.moved(-0.08), shape(0, 0.06).moved(-0.08), *[c.moved(-0.06) for c in cracks], *bits)


def track_detective():
    """A hare who has been on your track for hours, and it on him: 2.9 m high with his good ear."""
    body = critter('hare', 'fur_pale', 0.0, 0.0)
    cap = lathe([(0, 0.36), (0.20, 0.33), (0.36, 0.18), (0.40, 0), (0.34, -0.02)], 12, 'Y', 'straw_dark').moved(0.03, 1.42, 0)
    peaks = [lathe([(0, 0.0), (0.30, 0.0), (0.28, 0.05), (0, 0.06)], 10, 'Y', 'wood_dark').scaled(0.75, 1, 1).moved(x, 1.42, 0) for x in (0.42, -0.36)]
    squares = [box(0.05, 0.09, 0.09, 0, mat='wood_dark').turned('Z', 30).moved(0.34 - abs(z) * 0.2, 1.58, z) for z in (-0.24, 0, 0.24)]
    good = tube([(0, 1.62, 0.20), (0.02, 2.25, 0.30), (-0.04, 2.85, 0.26)], [0.09, 0.17, 0.15, 0.03], 7, 7, 'hare', 0.5, up=(1, 0, 0)) + tube([(0.08, 1.75, 0.21), (0.10, 2.25, 0.30), (0.03, 2.75, 0.26)], [0.05, 0.10, 0.08, 0.01], 5, 6, 'pale_rose', 0.4, up=(1, 0, 0))
    flat = [(0, 1.64, -0.18), (0.04, 1.95, -0.52), (0.06, 1.62, -0.92), (0.07, 1.10, -1.02)]
    run_over = tube(flat, [0.09, 0.18, 0.19, 0.12], 7, 8, 'hare', 0.35, up=(1, 0, 0))
    prints = [join(*[box(0.03, 0.045, 0.14, 0, mat='ink').turned('X', s * 35).moved(0, 0, s * 0.06) for s in (-1, 1)]).turned('X', turn).moved(0.13, y, z) for y, z, turn in ((1.86, -0.34, 60), (1.90, -0.52, 30), (1.83, -0.70, -10), (1.66, -0.86, -40), (1.45, -0.95, -70), (1.25, -0.99, -80))]
    belly = [join(*[box(0.03, 0.05, 0.16, 0, mat='ink').turned('X', s * 35).moved(0, 0, s * 0.07) for s in (-1, 1)]).moved(0.375 - 0.8 * (y - 0.5) ** 2, y, 0.02) for y in (0.26, 0.38, 0.50, 0.62, 0.74)]
    lens = join(hoop([(0.33, -0.04), (0.40, -0.04), (0.40, 0.04), (0.33, 0.04)], 16, 'gold'), lathe([(0, -0.01), (0.34, -0.01), (0, 0.0)], 16, 'X', 'pale_sky'), eye(0.29, 0.0, -0.1).moved(0.02), tube([(0, -0.38, 0.08), (0, -0.82, 0.22)], 0.05, 6, 2, 'wood_dark')).moved(0.66, 1.38, 0.18)
    arms = [arm([(0.16, 0.80, 0.36), (0.50, 0.62, 0.56), (0.66, 0.72, 0.37)], 'hare'), arm([(0.16, 0.80, -0.36), (0.30, 0.60, -0.60), (0.44, 0.44, -0.40)], 'hare')]
    return join(body, cap, *peaks, *squares, good, run_over, *prints, *belly, lens, *arms)


def you_were_here():
    """A map for walkers that knows better, 3.1 m high and 3.4 m wide."""
    posts = [tube([(0, 0, z), (0, 2.9, z)], 0.10, 6, 2, 'wood_dark') for z in (-1.45, 1.45)]
    sheet_ = box(0.10, 1.95, 3.2, 0.02, mat='wood').moved(0.08, 1.95, 0) + box(0.04, 1.75, 3.0, 0, mat='white').moved(0.14, 1.95, 0)
    land = plate([(-1.4, 1.2), (1.4, 1.2), (1.4, 1.62), (0.7, 1.78), (0.1, 1.50), (-0.6, 1.74), (-1.4, 1.56)], 0.02, 0, 'sandstone_light').moved(0.165)
    road = [box(0.02, 0.055, 0.17, 0, mat='ink').turned('X', turn).moved(0.18, y, z) for z, y, turn in ((-1.2, 1.36, 0), (-0.92, 1.38, -10), (-0.64, 1.46, -25), (-0.36, 1.52, 0), (-0.10, 1.44, 30))]
    dot = lathe([(0, 0), (0.17, 0), (0.15, 0.05), (0, 0.06)], 12, 'X', 'light_red').moved(0.17, 1.36, 0.22)
    arrow = plate([(0.72, 1.34), (1.0, 1.56), (1.0, 1.42), (1.3, 1.42), (1.3, 1.26), (1.0, 1.26), (1.0, 1.12)], 0.04, 0, 'signal').moved(0.18)
    roof = box(0.9, 0.08, 3.7, 0.02, mat='tile').turned('Z', -14).moved(0.05, 3.05, 0)
    return join(*posts, sheet_, land, *road, dot, arrow, roof, words('YOU WERE', 0.32, 'ink', 0.17, 2.55, 0), words('HERE', 0.40, 'signal', 0.17, 2.10, 0))


# ---------------------------------------------------------------- Corkscrew Mesa


def needle_and_thread():
    """A needle of rock, 27 m tall, and the silver thread in its eye, on which somebody comes paddling: 28 m high with the cloud it is
    spun from, and the river winds on for 44 m. Its eye is 22 m above its origin, for flights past it."""
    shape = melt(field_limb((0, -2, 0), (0, 22, 0), 1.9, 1.25), field_egg((0, 22.5, 0), (1.15, 4.6, 2.1)), soft=0.5)
    shape = carve(shape, field_egg((0, 22.6, 0), (9.0, 2.9, 0.95)), soft=0.15)
    needle = sculpt(shape, (-2.6, -2, -3), (2.6, 28, 3), 0.5, 1500, 'sandstone').turned('X', 7)
    for y in (5, 12, 17):
        needle = needle.region([((0, y, 0), (0, -1, 0)), ((0, y + 0.9, 0), (0, 1, 0))], 'sandstone_light')
    fall = [(-6.5, 26.2, -10), (-4.4, 25.2, -4.5), (-2.2, 24.0, -0.4), (0, 22.0, 2.75), (2.4, 18.8, 3.9), (4.0, 12.0, 4.2), (4.6, 5.0, 4.6), (5.2, 0.5, 5.0)]
    thread = tube(fall, [0.45, 0.50, 0.50, 0.48, 0.46, 0.6, 0.8, 1.2], 8, 30, 'silver')
    glint = tube([Vector(p) + Vector((0.36, 0.28, -0.1)) for p in fall], [0.14, 0.16, 0.16, 0.20, 0.36], 4, 28, 'silver_light')
    cloud = join(*[ball(r, 0.75, 12, 'cloud').moved(-6.9 + dx, 26.9 + dy, -11.4 + dz) for r, dx, dy, dz in ((1.9, 0, 0, 0), (1.4, 0.6, -0.2, 1.9), (1.5, -0.2, -0.3, -2.1), (1.0, 0.5, -0.5, -3.5), (1.2, 0.8, 0.7, 0.8))])
    canoe = hull([(-1.7, 0.62, 0.40, 0.10, 0.06), (-1.2, 0.42, 0.06, 0.62, 0.34), (0, 0.34, -0.04, 0.92, 0.52), (1.2, 0.42, 0.06, 0.62, 0.34), (1.7, 0.62, 0.40, 0.10, 0.06)], 10, 9, 2.2, 'signal').region([((0, 0.27, 0), (0, -1, 0))], 'sun_yellow')
    guest = join(critter(look=0.5), *[arm([(0.16, 0.82, s * 0.36), (0.45, 0.80, s * 0.42), (0.55, 0.95 + s * 0.25, s * 0.22)], 'fur') for s in (-1, 1)], tube([(0.56, 1.45, 0.55), (0.56, 0.30, -0.72)], 0.035, 5, 2, 'wood'), box(0.05, 0.42, 0.22, 0.02, mat='sun_yellow').turned('X', 48).moved(0.56, 0.20, -0.84))
    boat = join(canoe, guest.scaled(0.9, 0.9, 0.9).moved(0, 0.22, 0)).turned('X', 12).turned('Y', 22).moved(-4.0, 25.35, -3.6)
    line = kit.curve([(5, 0, 4.6), (8, 0, 10), (1, 0, 18), (9, 0, 26), (2, 0, 35), (10, 0, 46)], 34)
    river = []
    for i, mat, high, share in ((0, 'sandstone_light', 0.25, 1.5), (1, 'silver', 0.5, 1.0), (2, 'silver_light', 0.55, 0.22)):
        rows = []
        for k, point in enumerate(line):
            wide = (1.6 + 0.10 * k) * share
            ahead = (line[min(k + 1, 33)] - line[max(k - 1, 0)]).normalized()
            side = Vector((ahead.z, 0, -ahead.x))
            rows.append([point + side * wide + Vector((0, -1.5 if i == 0 else high, 0)), point + side * wide * (0.86 if i == 0 else 1) + Vector((0, high, 0)), point - side * wide * (0.86 if i == 0 else 1) + Vector((0, high, 0)), point - side * wide + Vector((0, -1.5 if i == 0 else high, 0))])
        river.append(upward(skin(rows, mat, closed=False)))
    pool = lathe([(0, 0.45), (2.6, 0.45), (2.9, 0.2), (3.0, -1)], 16, 'Y', 'foam').moved(5.2, 0.1, 5.0)
    return join(needle, thread, glint, cloud, boat, *river, pool)


def upward(part):
    """Turns an open sheet to the sky."""
    if sum((kit.face_normal(part, f).y for f in part.faces)) < 0:
        part.faces = [f[::-1] for f in part.faces]
    return part


# ---------------------------------------------------------------- The Gulch Is Full


def balanced_island():
    """The balanced rock, as far as it still looks out: 2.7 m of it, 7 m long, with somebody who came up in time. Origin on the water."""
    rock = chipped((4.6, 4.6, 6.8), 5, 26, 0.2, 'sandstone', 'sandstone_light')
    rock = rock.moved(0, 2.5 - max(p.y for p in rock.points), 0)
    foam = lathe([(1.0, 0.02), (1.08, 0.07), (1.16, 0.02)], 18, 'Y', 'foam').bent(lambda p: Vector((p.x * 2.35, p.y, p.z * 3.35)) * (1 + 0.05 * math.sin(p.x * 7) * math.sin(p.z * 9)))
    top = 2.42
    pole = tube([(-0.5, top - 0.3, -0.7), (-0.4, top + 3.3, -0.9)], 0.06, 5, 2, 'white')
    shade = lathe([(0, 0.75), (1.0, 0.45), (1.75, 0), (1.68, 0), (0, 0.66)], 12, 'Y', 'signal')
    shade.mats = ['white' if (i % 12) // 2 % 2 and mat == 'signal' else mat for i, mat in enumerate(shade.mats)]
    shade = shade.turned('X', -6).turned('Z', -12).moved(-0.4, top + 2.75, -0.9)
    chair = join(box(0.9, 0.08, 0.9, 0.02, mat='lagoon').moved(0.3, 0.35, 0), box(0.9, 1.2, 0.08, 0.02, mat='lagoon').turned('X', -25).moved(0.3, 0.85, -0.62), *[tube([(x, 0, z), (x, 0.35, -z)], 0.04, 4, 2, 'wood_dark') for x in (-0.1, 0.7) for z in (-0.35, 0.35)]).moved(0, top - 0.05, -0.2)
    guest = critter(lid='fur').scaled(0.85, 0.85, 0.85).moved(0.3, top + 0.30, -0.2)
    glasses = join(*[lathe([(0, 0), (0.16, 0), (0.15, 0.05), (0, 0.06)], 10, 'X', 'ink').moved(0, 0, s * 0.16) for s in (-1, 1)], box(0.04, 0.05, 0.2, 0, mat='ink')).moved(0.66, top + 0.30 + 1.14, -0.2)
    rod = join(tube([(0.7, top + 0.9, 0.3), (0.9, top + 2.0, 1.9), (1.2, top + 2.2, 3.3)], [0.045, 0.03, 0.015], 5, 7, 'wood_dark'), tube([(1.2, top + 2.2, 3.3), (1.25, 0.75, 3.55)], 0.018, 3, 2, 'white'))
    arms = arm([(0.42, top + 0.95, 0.10), (0.60, top + 0.85, 0.25), (0.72, top + 0.95, 0.34)], 'fur', 0.07)
    catch = hoop([(0.24, -0.05), (0.36, -0.05), (0.36, 0.05), (0.24, 0.05)], 12, 'steel')
    return join(rock, foam, pole, shade, chair, guest, glasses, rod, arms, catch.moved(1.25, 0.42, 3.55))


def sign_raft():
    """The board that used to warn of the gulch. It floats."""
    deck = boards(2.96, 2.0, 0.42, ('wood', 'straw'), 0.12, 3)
    edge = box(0.12, 0.50, 3.0, 0.02, mat='signal').moved(1.04, -0.30, 0) + words('DRY GULCH', 0.26, 'white', 1.105, -0.30, 0)
    drums = [lathe([(0, -0.95), (0.26, -0.95), (0.29, 0), (0.26, 0.95), (0, 0.95)], 10, 'X', 'lagoon').moved(0, -0.48, z) for z in (-1.15, 1.15)]
    return join(deck, edge, *drums)


def wagon_raft():
    """Half a covered wagon, whose wheels have learnt to paddle. `wheel` turns about x."""
    deck = boards(2.96, 2.0, 0.5, ('wood_dark', 'wood'), 0.12, 5)
    side = box(0.10, 0.30, 2.9, 0.02, mat='lagoon').moved(1.0, -0.28, 0)
    floats = [lathe([(0, -1.4), (0.24, -1.35), (0.27, 0), (0.24, 1.35), (0, 1.4)], 9, 'Z', 'wood').moved(x, -0.42, 0) for x in (-0.6, 0.5)]
    wheel = join(hoop([(0.52, -0.05), (0.64, -0.05), (0.64, 0.05), (0.52, 0.05)], 16, 'sun_yellow'), *[box(0.07, 1.1, 0.07, 0, mat='sun_yellow').turned('X', a) for a in (0, 45, 90, 135)], *[box(0.34, 0.05, 0.20, 0, mat='signal').moved(0.12, 0, 0.62).turned('X', a) for a in range(0, 360, 45)], lathe([(0, -0.08), (0.13, -0.08), (0.10, 0.12), (0, 0.12)], 8, 'X', 'signal'))
    return join(deck, side, *floats), {'wheel': ((1.18, -0.50, 0), wheel.moved(1.18, -0.50, 0))}


def gulch_stump():
    """The top of a pillar: 1.9 m across, level at the origin, 9 m tall."""
    rng = random.Random(6)

    def ring(radius, y):
        return [(radius * (1 + 0.07 * math.sin(4 * a + y * 2)) * math.cos(a), y, radius * (1 + 0.07 * math.sin(4 * a + y * 2)) * math.sin(a)) for a in [math.tau * k / 12 for k in range(12)]]

    made = skin([ring(1.5, -9), ring(1.1, -4.5), ring(0.86, -2.0), ring(0.97, -1.9), ring(0.93, -1.2), ring(0.84, -1.1), ring(0.95, -0.35), ring(0.94, 0)], 'sandstone')
    made = made.region([((0, -0.36, 0), (0, -1, 0))], 'sandstone_light').region([((0, -2.0, 0), (0, -1, 0)), ((0, -1.1, 0), (0, 1, 0))], 'sandstone_light')
    tufts = [towards(blossom(0.15, ('patch_rose', 'white')[k % 2]), (math.cos(a), 0.3, math.sin(a))).moved(0.96 * math.cos(a), -0.16 - rng.uniform(0, 0.1), 0.96 * math.sin(a)) for k, a in enumerate((-0.7, 0.2, 0.8))]
    return join(made, *tufts)


# ---------------------------------------------------------------- Dynamite Dentist


def tooth_domino():
    """A rock tooth 3 m high, 2.3 m wide, 0.5 m long, that has heard of the dentist: it topples ahead and becomes the way. Its lower edge ahead lies at the origin, about whose x axis it falls."""
    crown = [(-1.0, 0.0), (-1.15, 1.6), (-1.12, 2.55), (-0.85, 2.97), (-0.45, 3.0), (0, 2.84), (0.45, 3.0), (0.85, 2.97), (1.12, 2.55), (1.15, 1.6), (1.0, 0.0)]
    made = plate(crown, 0.5, 0.07, 'tooth', 'Z', 2).region([((0, 0.34, 0), (0, 1, 0))], 'enamel')
    filling = join(*[plate([(0.30, 0), (0.21, 0.21), (0, 0.30), (-0.21, 0.21), (-0.30, 0), (-0.21, -0.21), (0, -0.30), (0.21, -0.21)], 0.012, 0, 'gold', 'Z').moved(0.35, 1.95, z) for z in (0.253, -0.253)])
    eyes = [join(lathe([(0, 0), (0.125, 0), (0.11, 0.05), (0, 0.06)], 12, 'X', 'white'), lathe([(0, 0.055), (0.06, 0.055), (0, 0.08)], 8, 'X', 'ink').moved(0, -0.02, 0.03)).scaled(1, 0.62, 1).moved(1.13, 2.32, s * 0.118) for s in (-1, 1)]
    brows = [box(0.05, 0.030, 0.17, 0, mat='ink').turned('X', s * 16).moved(1.14, 2.46, s * 0.118) for s in (-1, 1)]
    mouth = lathe([(0, 0), (0.085, 0), (0, 0.03)], 10, 'X', 'tile_dark').scaled(1, 0.75, 1).moved(1.145, 2.13, 0)
    return join(made, filling, *eyes, *brows, mouth).moved(0, 0, -0.25)


def gum_foot():
    """What a rock tooth stands on: half a metre long, 2.3 m wide, its upper edge ahead at the origin, 14 m high."""
    root = box(1.9, 14, 0.40, 0, mat='sandstone').moved(0, -7.3, -0.25)
    gum = box(2.36, 0.62, 0.5, 0.10, 2, 'gum').moved(0, -0.31, -0.25)
    return join(root, gum, *[box(1.94, 0.3, 0.43, 0, mat='sandstone_light').moved(0, y, -0.25) for y in (-2.0, -4.6)])


def great_toothbrush():
    """24 m long and ridden on its back, 1.4 m wide; its upper side is at its origin. Its bristles hang below its far end."""
    outline = [(-12, -0.35), (-11.7, 0), (12, 0), (12, -0.55), (4.6, -0.55), (3.2, -0.75), (-3, -0.95), (-8, -0.9), (-11.7, -0.75)]
    handle = plate(outline, 1.4, 0.06, 'lagoon').region([((0, 0, -9.4), (0, 0, -1)), ((0, 0, -2.6), (0, 0, 1)), ((0, -0.2, 0), (0, 1, 0))], 'white')
    hole = lathe([(0, 0), (0.22, 0), (0, 0.01)], 10, 'X', 'ink').moved(0.705, -0.42, -11.1)
    bristles = [box(1.2, 1.25 - 0.10 * (i % 2), 0.52, 0.04, mat=('white', 'white', 'signal', 'white', 'sun_yellow')[i % 5]).moved(0, -1.12 + 0.05 * (i % 2), 5.2 + i * 0.62) for i in range(11)]
    return join(handle, hole, *bristles, words('VERY HARD', 0.34, 'lagoon', 0.715, -0.56, -6.0))


def dynamite_dentist():
    """He has never lost a patient, only teeth: 2.5 m high, 2.8 m wide with his plunger. `plunger` goes down by 0.35 m."""
    body = critter('fur', 'white', look=0.2)
    coat = lathe([(0.40, 0.10), (0.46, 0.40), (0.42, 0.80), (0.26, 0.98), (0.24, 0.98), (0.38, 0.5), (0.38, 0.10)], 14, 'Y', 'white').scaled(0.98, 1, 1.06)
    buttons = [ball(0.035, 1, 6, 'lagoon').moved(0.455 - abs(y - 0.45) * 0.12, y, 0.0) for y in (0.28, 0.48, 0.68)]
    mirror = join(hoop([(0.36, -0.05), (0.41, -0.05), (0.41, 0.05), (0.36, 0.05)], 14, 'lagoon').turned('Z', 90).scaled(0.92, 1, 1.0).moved(0.04, 1.50, 0), lathe([(0, 0.02), (0.17, 0), (0.18, 0.06), (0, 0.03)], 12, 'X', 'silver').moved(0.40, 1.60, 0))
    grin = box(0.03, 0.10, 0.26, 0.01, mat='white').moved(0.44, 1.00, 0)
    arms = [arm([(0.18, 0.82, 0.36), (0.45, 0.95, 0.62), (0.42, 1.02, 0.95)], 'white'), arm([(0.18, 0.82, -0.38), (0.28, 1.10, -0.72), (0.30, 1.55, -0.85)], 'white')]
    pliers = join(*[tube([(0.34, 1.55, -0.85 - s * 0.12), (0.34, 1.82, -0.85 + s * 0.03), (0.34, 2.02, -0.85 + s * 0.13), (0.34, 2.20, -0.85 + s * 0.05)], 0.035, 5, 6, 'steel') for s in (-1, 1)], lathe([(0, 2.12), (0.13, 2.16), (0.16, 2.40), (0.09, 2.46), (0, 2.40)], 8, 'Y', 'tooth').moved(0.34, 0, -0.85))
    crate = box(0.62, 0.62, 0.72, 0.03, mat='signal').moved(0.42, 0.31, 1.02) + words('TNT', 0.26, 'white', 0.735, 0.30, 1.02)
    stick = lambda x, z: join(lathe([(0, 0), (0.085, 0), (0.085, 0.55), (0, 0.55)], 7, 'Y', 'light_red'), tube([(0, 0.55, 0), (0.03, 0.72, 0.05), (0.0, 0.85, 0.12)], 0.016, 3, 4, 'white'), ball(0.045, 1, 5, 'molten_light').moved(0, 0.86, 0.13)).moved(x, 0, z)
    sticks = join(*[stick(x, z) for x, z in ((0, 0), (0.17, 0.05), (0.05, 0.18), (0.10, -0.15))], lathe([(0.20, 0.22), (0.21, 0.22), (0.21, 0.32), (0.20, 0.32)], 9, 'Y', 'ink').moved(0.08, 0, 0.02)).moved(0.30, 0, -1.15)
    plunger = join(box(0.07, 0.50, 0.07, 0, mat='iron').moved(0, 0.20, 0), box(0.09, 0.09, 0.62, 0.02, mat='ink').moved(0, 0.46, 0)).moved(0.42, 0.52, 1.02)
    return join(body, coat, *buttons, mirror, grin, *arms, pliers, crate, sticks), {'plunger': ((0.42, 0.62, 1.02), plunger)}


def toothache_rock():
    """The patient: a head of rock with a thick cheek and a cloth round it, 9.5 m high. Its mouth is open where the way leads past."""
    shape = melt(field_egg((0, 4.0, 0), (2.6, 4.2, 3.2), power=2.6), field_egg((0.8, 2.9, 2.1), (1.9, 1.7, 1.9)), field_limb((2.3, 4.9, -0.3), (3.1, 4.0, -0.4), 0.5, 0.62), soft=0.6)
    shape = carve(shape, field_egg((2.6, 2.0, -0.4), (1.5, 0.95, 1.6)), soft=0.2)
    head = sculpt(shape, (-3.2, -0.6, -4.0), (4.4, 8.8, 4.8), 0.42, 1900, 'sandstone').region([((0, 7.2, 0), (0, -1, 0))], 'sandstone_light')
    throat = ball(1.0, 1, 10, 'tile_dark').scaled(0.9, 0.85, 1.5).moved(1.2, 2.0, -0.4)
    teeth = [chipped((0.45, 0.7, 0.55), 3 + i, 10, 0.04, 'tooth', 'tooth').moved(2.15 - 0.5 * abs(z + 0.4) ** 2 * 0.4, y, z) for i, (y, z) in enumerate(((2.75, -1.4), (2.9, -0.75), (2.75, 0.6), (1.15, -1.0), (1.08, -0.3), (1.2, 0.4)))]
    eyes = [eye(0.52, -0.25, 0.2, 'sandstone_light').moved(2.35, 5.6, z) for z in (-1.45, 0.95)]
    brows = [tube([(2.55, 6.15, -2.05), (2.75, 6.70, -0.95)], 0.14, 5, 2, 'tile_dark'), tube([(2.75, 6.7, 0.45), (2.5, 6.3, 1.55)], 0.14, 5, 2, 'tile_dark')]
    tear = lathe([(0, 0), (0.20, 0.16), (0.16, 0.36), (0, 0.72)], 8, 'Y', 'water_light').moved(2.75, 4.35, 1.35)
    band = hoop([(1.0, -0.62), (1.07, -0.5), (1.07, 0.5), (1.0, 0.62)], 30, 'white').bent(lambda p: Vector((p.x + 0.1 + (0.55 if p.z > 0 and p.y < 0.3 else 0), 4.0 + p.y * 4.28, p.z * (3.35 if p.z < 0 or p.y > 0.3 else 3.9))))
    band.mats = ['signal' if i // 4 % 3 == 0 else 'white' for i in range(len(band.mats))]
    bow = join(*[hoop([(0.42, -0.25), (0.62, -0.3), (0.62, 0.3), (0.42, 0.25)], 10, 'white').scaled(1, 0.8, 1.5).turned('X', -s * 24).moved(0, 0.35, s * 0.95) for s in (-1, 1)], ball(0.42, 1, 8, 'signal')).moved(0.1, 8.55, 0)
    return join(head, pillar(2.3), throat, *teeth, *eyes, *brows, tear, band, bow)


# ---------------------------------------------------------------- Triple-Decker


def sandwich_rock():
    """What wind and hunger make of three layers of rock: 11 m long, 12.6 m high with its flag."""
    def layer(low, high, size, mat, wave=0.0, count=28, seed=0.0, soft=0.35):
        outline = [(math.copysign(abs(math.cos(a)) ** 0.5, math.cos(a)), math.copysign(abs(math.sin(a)) ** 0.5, math.sin(a))) for a in [math.tau * (k + 0.5) / count for k in range(count)]]
        rings = []
        for share, y in ((1 - soft * 0.2, low), (1.0, low + (high - low) * 0.25), (1.0, high - (high - low) * 0.25), (1 - soft * 0.2, high)):
            rings.append([(x * size[0] * share * (1 + wave * 0.5 * math.sin(k * 2.1 + seed)), y + wave * 2.2 * math.sin(k * 1.9 + seed), z * size[1] * share * (1 + wave * 0.5 * math.sin(k * 2.1 + seed))) for k, (x, z) in enumerate(outline)])
        return skin(rings, mat)

    bread = [layer(y, y + 1.7, (3.5, 4.7), 'sandstone_light', soft=1.0) for y in (-0.4, 3.0, 6.5)]
    crust = [layer(y + 0.35, y + 1.35, (3.62, 4.84), 'sandstone', soft=0.3) for y in (-0.4, 3.0, 6.5)]
    green = [layer(y, y + 0.4, (3.9, 5.2), 'leaf_light', 0.10, 32, y) for y in (1.45, 5.75)]
    red = [layer(1.95, 2.5, (3.6, 4.8), 'signal', 0.0), layer(4.75, 5.25, (3.7, 4.9), 'gum', 0.03)]
    cheese = [layer(2.5, 2.85, (3.75, 5.0), 'sun_yellow', 0.0)] + [plate([(z - 0.8, 2.8), (z + 0.8, 2.8), (z, 1.75)], 0.22, 0.04, 'sun_yellow').moved(3.72) for z in (-2.6, 1.9)]
    sauce = [layer(5.25, 5.6, (3.72, 4.9), 'white', 0.02)]
    pick = tube([(0.3, 6, 0), (0.3, 12.6, 0.2)], 0.13, 6, 2, 'wood')
    olive = ball(0.95, 1.15, 12, 'moss').moved(0.3, 9.5, 0.1) + ball(0.34, 1, 8, 'signal').moved(1.12, 9.6, 0.1)
    flag = sheer(skin([[(0.3 + 0.18 * math.sin(k * 1.3), 12.5 - 1.5 * j - 0.10 * k, 0.2 + k * 0.55) for j in range(2)] for k in range(5)], 'signal', closed=False), 0.04)
    return join(pillar(3.0), *bread, *crust, *green, *red, *cheese, *sauce, pick, olive, flag)


def camp_fire():
    """Burns 1.7 m high in a ring of stones, 2 m across, under a pot. `flames` may flutter about y."""
    stones = [chipped((0.42, 0.36, 0.46), i + 2, 10, 0.04, 'sandstone_light', 'sandstone_light').moved(0.92 * math.cos(a), 0.08, 0.92 * math.sin(a)) for i, a in enumerate([math.tau * k / 9 for k in range(9)])]
    logs = [tube([(0.62 * math.cos(a), 0.06, 0.62 * math.sin(a)), (-0.1 * math.cos(a), 0.48, -0.1 * math.sin(a))], 0.11, 6, 2, 'bark') for a in (0.3, 1.5, 2.8, 4.0, 5.2)]
    flame = lambda wide, high, mat, lean: lathe([(0, 0), (wide, high * 0.18), (wide * 0.82, high * 0.42), (wide * 0.3, high * 0.75), (0, high)], 7, 'Y', mat).bent(lambda p: p + Vector((0, 0, lean * p.y * p.y)))
    flames = join(flame(0.42, 1.55, 'molten', 0.06), flame(0.26, 1.05, 'molten_light', 0.04).moved(0.24, 0.02, 0.05), flame(0.24, 0.95, 'molten', -0.2).moved(0.05, 0.05, -0.34), flame(0.22, 1.05, 'molten', 0.2).moved(0.02, 0.04, 0.34)).moved(0, 0.14, 0)
    return join(*stones, *logs), {'flames': ((0, 0.14, 0), flames)}


def camp_singer():
    """Knows one song, and it has no end: 2.3 m high, 2.5 m wide, on his log."""
    log = lathe([(0, -1.1), (0.30, -1.1), (0.32, 1.1), (0, 1.1)], 10, 'Z', 'bark').moved(-0.2, 0.30, 0) + lathe([(0, 0), (0.26, 0), (0, 0.02)], 10, 'Z', 'wood').moved(-0.2, 0.30, 1.1)
    body = critter('fur', 'fur_pale', look=-0.1, lid='fur').moved(0, 0.42, 0)
    mouth = ball(0.13, 1.2, 8, 'tile_dark').scaled(0.5, 1, 1).moved(0.44, 1.40, 0)
    case = sculpt(melt(field_egg((0.50, 0.90, -0.30), (0.13, 0.34, 0.36)), field_egg((0.50, 1.02, 0.16), (0.12, 0.24, 0.26)), soft=0.06), (0.3, 0.4, -0.8), (0.7, 1.4, 0.5), 0.07, 260, 'signal')
    sound = lathe([(0, 0), (0.12, 0), (0, 0.01)], 10, 'X', 'ink').moved(0.635, 0.95, -0.12)
    neck = tube([(0.55, 1.03, 0.30), (0.55, 1.42, 1.22)], 0.05, 5, 2, 'wood_dark') + box(0.08, 0.14, 0.24, 0.01, mat='wood_dark').turned('X', -22).moved(0.55, 1.46, 1.30)
    strings = tube([(0.66, 0.84, -0.42), (0.62, 1.42, 1.20)], 0.014, 3, 2, 'white')
    arms = [arm([(0.16, 1.22, 0.36), (0.38, 1.05, 0.75), (0.56, 1.30, 0.92)], 'fur'), arm([(0.16, 1.22, -0.36), (0.42, 0.98, -0.66), (0.70, 0.98, -0.14)], 'fur')]
    scarf = lathe([(0.24, 1.36), (0.37, 1.33), (0.35, 1.46), (0.24, 1.48)], 12, 'Y', 'lagoon').moved(0.03, 0, 0)
    return join(log, body, mouth, case, sound, neck, strings, *arms, scarf, hat(0.95, 'straw', 'signal').turned('Z', 10).moved(-0.04, 1.94, 0))


def camp_sleeper():
    """Has heard the song: 3.4 m long, 1.2 m high, in his bag. `bag` breathes."""
    bag = sculpt(melt(field_limb((0, 0.30, -0.7), (0, 0.34, 1.0), 0.30, 0.40), field_egg((0, 0.62, 1.15), (0.32, 0.34, 0.2)), soft=0.15), (-0.7, -0.1, -1.3), (0.7, 1.2, 1.7), 0.09, 520, 'lagoon')
    for z in (-0.6, 0.0, 0.6):
        bag = bag.region([((0, 0, z), (0, 0, -1)), ((0, 0, z + 0.22), (0, 0, 1))], 'sun_yellow')
    head = ball(0.34, 0.95, 10, 'fur').moved(0, 0.40, -1.28) + ball(0.16, 0.8, 8, 'fur_pale').moved(0.22, 0.34, -1.40) + ball(0.06, 1, 6, 'ink').moved(0.37, 0.40, -1.42)
    lids = [tube([(0.27, 0.52, -1.32), (0.32, 0.47, -1.22), (0.27, 0.50, -1.12)], 0.022, 4, 4, 'ink')]
    pillow = box(0.8, 0.20, 0.6, 0.08, 2, 'signal').moved(0, 0.10, -1.35)
    cover = hat(0.82, 'wood_dark', 'sun_yellow').turned('X', -70).moved(-0.02, 0.66, -1.50)
    feet = [join(ball(0.13, 1.3, 8, 'fur').scaled(1, 1, 0.7).moved(s * 0.17, 0.66, 1.42), ball(0.07, 1, 6, 'pale_rose').scaled(1, 1.3, 0.5).moved(s * 0.17, 0.66, 1.51)) for s in (-1, 1)]
    boots = [join(box(0.17, 0.42, 0.20, 0.04, mat='tile_dark').moved(0, 0.21, 0), box(0.17, 0.15, 0.38, 0.04, mat='tile_dark').moved(0, 0.075, 0.12)).turned('Y', turn).moved(0.75, 0, z) for z, turn in ((0.55, 60), (0.95, 95))]
    return join(head, *lids, pillow, cover, *feet, *boots), {'bag': ((0, 0, 0.2), bag)}


# ---------------------------------------------------------------- The Echo Owes Me One


def apart(letters):
    """Thick letters with each stroke a hair before the one it crosses."""
    for i, point in enumerate(letters.points):
        point.z -= 0.004 * (i // 8 % 5)
    return letters


def echo():
    """Your own engine, come back from the rocks and in a hurry: 6.4 m long, 2.1 m high. It runs ahead, and grins back. `leg_1` to `leg_4` run about x."""
    weight, high, foot = 1.75, 1.30, 0.62
    unit, middle = high / (6 + weight), foot + high / 2
    word = lambda mat, deep: picture_on(apart(lettering('VROOM', high, deep, weight, mat)), 0, middle, 0)
    made = [word('echo', 0.24), word('ink', 0.20).moved(-0.12, -0.07, -0.07), word('echo_2', 0.20).moved(-0.26, -0.13, -0.13)]
    place = lambda i: (i - 2) * (5 + weight) * unit
    for i in (2, 3):
        made.append(join(ball(0.27, 1.45, 12, 'white').scaled(0.5), ball(0.14, 1.25, 10, 'ink').scaled(0.5).moved(0.11, 0.0, -0.09), ball(0.05, 1, 6, 'white').scaled(0.5).moved(0.18, 0.08, -0.05)).moved(0.05, middle, place(i)))
        made.append(tube([(0.18, middle + 0.33, place(i) - 0.28), (0.20, middle + (0.46 if i == 2 else 0.28), place(i) + 0.26)], 0.055, 5, 2, 'ink'))
    made.append(tube([(0.15, foot + 0.16, place(2)), (0.17, foot + 0.01, place(2) + 0.52), (0.15, foot + 0.22, place(3) + 0.25)], 0.055, 5, 7, 'ink'))
    for i, size in enumerate((0.62, 0.48, 0.34)):
        arc = [(0, middle + 0.05 + size * 1.25 * math.sin(a), place(0) - 0.62 - i * 0.34 - size * 0.45 * (1 - math.cos(a))) for a in (-1.0, -0.5, 0, 0.5, 1.0)]
        made.append(tube(arc, [0.03, 0.075, 0.09, 0.075, 0.03], 6, 9, ('echo', 'echo_2', 'echo_3')[i]))
    legs = {}
    for k, i in enumerate((0, 1, 3, 4)):
        z = place(i)
        leg = tube([(0, foot + 0.08, z), (0, foot - 0.22, z + 0.10), (0, 0.16, z)], 0.075, 6, 6, 'echo_2') + box(0.24, 0.18, 0.46, 0.06, 2, 'signal').moved(0, 0.09, z + 0.09)
        legs[f'leg_{k + 1}'] = ((0, foot + 0.05, z), leg)
    return join(*made), legs


def listening_rock():
    """An ear of rock, 9.8 m high, that has been waiting for somebody to say something."""
    shape = melt(field_egg((0, 5.6, 0), (1.3, 4.0, 3.0)), field_egg((0.1, 2.0, -0.9), (1.1, 1.5, 1.35)), field_limb((-0.6, -1, -0.6), (-0.3, 2.5, -0.5), 2.2, 1.2), soft=0.5)
    shape = carve(shape, field_egg((1.7, 5.7, 0.1), (1.55, 2.9, 1.9)), soft=0.35)
    ear = sculpt(shape, (-3.2, -1, -3.8), (2.2, 10, 3.6), 0.4, 1300, 'sandstone')
    rim = tube([(1.0, 4.3, 0.9), (1.3, 4.9, 2.2), (1.2, 6.6, 2.75), (1.1, 8.6, 1.7), (1.0, 9.25, -0.2), (1.1, 8.3, -2.0), (1.2, 6.0, -2.75), (1.1, 3.8, -2.3), (1.0, 2.2, -1.9)], [0.42, 0.55, 0.60, 0.62, 0.60, 0.50, 0.3], 8, 30, 'sandstone_light')
    fold = tube([(0.85, 7.9, 0.9), (0.75, 6.9, -0.5), (0.8, 5.2, -1.2), (0.95, 3.7, -0.7), (1.1, 3.2, 0.3)], [0.28, 0.42, 0.42, 0.36, 0.42], 7, 14, 'sandstone_light')
    hole = ball(0.80, 1.3, 12, 'ink').scaled(0.22).moved(0.42, 5.15, 0.55)
    board = join(tube([(2.6, 0, 2.9), (2.6, 1.5, 2.9)], 0.08, 5, 2, 'wood_dark'), box(0.10, 0.75, 2.9, 0.02, mat='wood').moved(2.66, 1.85, 2.9), words('SPEAK UP', 0.40, 'ink', 2.72, 1.85, 2.9))
    tuft = [tube([(0.5, 5.2, 0.6), (1.4, 5.3 + d, 0.9 + d), (1.9, 5.0 + d * 2, 1.1 + d * 2)], [0.07, 0.02], 4, 5, 'leaf') for d in (-0.2, 0.05, 0.3)]
    return join(ear, pillar(1.9, -0.6, -0.6), rim, fold, hole, board, *tuft)


# ---------------------------------------------------------------- Behind the Waterfall


def falls_roof():
    """6 m of an overhang that one rides under, 3 m above the way at the origin; it stands on its far side, 2.9 m behind the way. Lay one after another."""
    def ring(z):
        wave = lambda k: 0.12 * math.sin(z * math.tau / 6 * 2 + k)
        return [(-4.9, 3.3 + wave(0), z), (-2.5, 3.05, z), (0.6, 3.0 + wave(1) * 0.4, z), (1.35, 3.25 + wave(2) * 0.5, z), (1.45, 3.62 + wave(3) * 0.5, z), (0.4, 3.95 + wave(4), z), (-2.5, 4.6 + wave(5), z), (-4.6, 4.9 + wave(6), z)]

    roof = skin([ring(-3 + i * 0.75) for i in range(9)], 'sandstone').region([((0, 3.6, 0), (0, -1, 0))], 'sandstone_light')
    roof = roof.region([((0, 4.28, 0), (0, -1, 0))], 'leaf_light')
    pillar = tube([(-3.5, -5, 2.95), (-3.3, 0.6, 3.0), (-3.4, 3.4, 3.0)], [0.9, 0.42, 0.8], 8, 6, 'sandstone')
    ferns = [plate([(z, 3.42), (z + 0.22, 3.45), (z + 0.16 + lean, 3.0 - long), (z + 0.02, 3.1)], 0.02, 0, 'leaf').moved(1.42) for z, long, lean in ((-2.6, 0.0, 0.1), (-2.2, -0.2, 0.0), (0.3, 0.1, 0.1), (0.6, -0.15, -0.05), (2.1, 0.0, 0.1))]
    return join(roof, pillar, *ferns)


def falling_water():
    """6 m of it, 10 m high, from 3.6 m above the origin. Its streaks repeat every 1.5 m: `streaks` may sink by that, again and again."""
    def curtain(z, wide, high, low, x, mat):
        return sheer(skin([[(x, high, z - wide / 2), (x, high, z + wide / 2)], [(x + 0.05, (high + low) / 2, z - wide / 2), (x + 0.05, (high + low) / 2, z + wide / 2)], [(x + 0.1, low, z - wide / 2), (x + 0.1, low, z + wide / 2)]], mat, closed=False), 0.02)

    veil = join(curtain(0, 6.0, 3.9, -6.5, 0.0, 'wave_thin'), *[curtain(z, wide, 3.9, -6.5, 0.08, 'wave_thin') for z, wide in ((-2.35, 0.7), (-0.9, 0.9), (0.75, 0.8), (2.25, 0.8))])
    rng, streaks = random.Random(12), []
    for i in range(20):
        z, start, long, wide = -2.85 + i * 0.3 + rng.uniform(-0.08, 0.08), rng.uniform(0, 1.5), rng.uniform(0.7, 1.35), rng.uniform(0.025, 0.085)
        for k in range(-4, 2):
            y = start + k * 1.5
            streaks.append(Part([(0.09, y, z - wide), (0.09, y + long, z - wide * 0.3), (0.09, y + long, z + wide * 0.3), (0.09, y, z + wide)], [(0, 1, 2, 3)], 'spray'))
    drops = join(*streaks)
    drops.faces = [f if kit.face_normal(drops, f).x > 0 else f[::-1] for f in drops.faces]
    spray = [ball(r, 0.7, 8, 'foam').moved(0.2, -6.4, z) for r, z in ((0.6, -2.5), (0.75, -1.3), (0.6, -0.2), (0.8, 1.0), (0.65, 2.2))]
    return join(*spray), {'veil': ((0, 0, 0), veil), 'streaks': ((0, 0, 0), drops)}


def trunk_raft():
    """A trunk on its way down to the falls, flattened by many feet: 3 m long, with a beaver's opinion on its side."""
    trunk = lathe([(0, -1.46), (0.70, -1.46), (0.78, -1.2), (0.74, 0), (0.80, 1.2), (0.72, 1.46), (0, 1.46)], 14, 'Z', 'bark').scaled(1.22, 1, 1).moved(0, -0.50, 0).bent(lambda p: Vector((p.x, min(p.y, 0), p.z)))
    top = trunk.region([((0, -0.05, 0), (0, -1, 0))], 'wood')
    rings = [lathe([(0, 0), (r, 0), (0, 0.012)], 12, 'Z', mat).scaled(1.15, 0.8, 1).moved(0, -0.54, 1.46 + k * 0.004) for k, (r, mat) in enumerate(((0.60, 'wood'), (0.42, 'wood_dark'), (0.32, 'wood'), (0.14, 'wood_dark')))]
    branch = tube([(0.75, -0.28, -0.7), (1.12, -0.05, -0.8), (1.2, 0.28, -0.95)], [0.12, 0.07], 6, 5, 'bark') + join(*[towards(plate([(0, 0), (0.14, 0.1), (0.42, 0), (0.14, -0.1)], 0.03, 0, 'leaf_light'), way).moved(1.2, 0.26, -0.95) for way in ((0.6, 0.8, 0.2), (0.5, 0.4, -0.8), (0.6, 0.3, 0.8))])
    heart = plate([(0, -0.17), (0.20, 0.05), (0.15, 0.16), (0.06, 0.16), (0, 0.10), (-0.06, 0.16), (-0.15, 0.16), (-0.20, 0.05)], 0.05, 0, 'wood').moved(0.90, -0.34, 0.35)
    return join(top, *rings, branch, heart)


# ---------------------------------------------------------------- Snake Eats Tail


def snake_face():
    """It looks ahead along z, and shows one eye to the camera."""
    head = melt(field_egg((0, 0.1, 0.1), (1.75, 1.45, 2.2)), field_egg((0, 0.20, 2.3), (1.55, 1.0, 1.9), power=2.4), field_limb((0, -1.15, -3.1), (0, 0, -0.5), 0.74, 1.2), soft=0.5)
    skull = sculpt(head, (-2.4, -2.4, -4.0), (2.4, 2.6, 4.9), 0.34, 1300, 'sandstone').region([((0, 0.75, 0), (0, -1, 0)), ((0, 0, 3.6), (0, 0, 1))], 'patch_plum')
    jaw = sculpt(field_limb((0, -0.9, -0.7), (0, -1.95, 3.0), 1.05, 0.62), (-1.5, -3.2, -2.0), (1.5, 0.4, 4.0), 0.3, 340, 'sandstone').region([((0, -1.75, 0), (0, 1, 0.28))], 'sandstone_light')
    throat = ball(1.0, 1, 10, 'tile_dark').scaled(1.2, 0.75, 1.6).moved(0, -0.80, 1.0)
    fangs = [lathe([(0, -0.95), (0.22, 0), (0, 0.05)], 7, 'Y', 'tooth').moved(x, -0.45, 3.3) for x in (-0.85, 1.05)]
    look = join(ball(0.80, 1, 14, 'white').scaled(0.5), ball(0.38, 1, 12, 'ink').scaled(0.5).moved(0.30, -0.22, 0.32), ball(0.13, 1, 6, 'white').scaled(0.5).moved(0.47, -0.04, 0.42)).moved(1.50, 0.50, 1.0)
    brow = tube([(1.62, 0.95, 0.1), (1.75, 1.36, 0.9), (1.55, 1.42, 1.8)], 0.17, 5, 5, 'ink')
    nostril = ball(0.16, 1, 6, 'ink').moved(1.15, 0.65, 3.5)
    tongue = tube([(0.9, -0.8, 1.6), (1.6, -0.7, 2.6), (1.7, -1.3, 3.7)], [0.20, 0.17, 0.13], 6, 7, 'signal') + join(*[tube([(1.7, -1.3, 3.6), (1.75, -1.6 + up, 4.3), (1.7, -1.7 + up * 2.2, 4.8)], [0.13, 0.04], 5, 5, 'signal') for up in (-0.3, 0.35)])
    return join(skull, jaw, throat, *fangs, look, brow, nostril, tongue)


def tail_eater():
    """A stone snake round a loop of 8 m radius that stands at its origin: 23 m high, 2.6 m behind the way. It has just noticed whose tail that is."""
    def at(degrees, radius=10.7, x=-2.6):
        turn = math.radians(degrees)
        return Vector((x, 8.0 + radius * math.sin(turn), radius * math.cos(turn)))

    body = tube([at(a) for a in range(14, 304, 7)], [1.05] * 9 + [1.2] * 14 + [1.05, 0.9, 0.75, 0.6, 0.45], 10, 76, 'sandstone')
    for i in range(75 * 10):
        body.mats[i] = ('sandstone', 'sandstone', 'sandstone_light', 'patch_plum', 'sandstone_light', 'sandstone')[i // 10 % 6]
    tail = tube([at(a) for a in range(298, 350, 6)], [0.82, 0.80, 0.74, 0.66, 0.55], 10, 15, 'sandstone_light')
    tail.mats[: 14 * 10] = [('sandstone_light', 'sandstone_light', 'patch_plum')[i // 10 % 3] for i in range(14 * 10)]
    place = at(4)
    face = snake_face().scaled(1.5, 1.5, 1.5).turned('X', 88).moved(place.x + 0.4, place.y, place.z + 0.95)
    return join(body, tail, face)


# ---------------------------------------------------------------- Ask the Eagle


def eagle():
    """Flies ahead, level with whoever asks: 3.4 m long, 6.4 m wide; its middle is at its origin. `wing_r` and `wing_l` flap about z."""
    body = sculpt(melt(field_egg((0, 0, -0.1), (0.36, 0.38, 0.85)), field_limb((0, 0.05, 0.5), (0, 0.28, 0.95), 0.30, 0.26), soft=0.15), (-0.6, -0.6, -1.2), (0.6, 0.8, 1.3), 0.1, 560, 'feather')
    head = ball(0.31, 0.98, 12, 'white').scaled(1, 1, 1.12).moved(0, 0.38, 1.10)
    ruff = [plate([(0, 0), (0.16, -0.05), (0.02, -0.30), (-0.12, -0.06)], 0.05, 0, 'white').turned('X', 50).moved(s * 0.27, 0.16, z) for s in (-1, 1) for z in (0.82, 0.98)]
    beak = tube([(0, 0.36, 1.34), (0, 0.38, 1.60), (0, 0.26, 1.74), (0, 0.12, 1.73)], [0.15, 0.14, 0.08, 0.015], 8, 8, 'sun_yellow')
    eyes = [join(eye(0.105, 0.0, 0.25).scaled(s, 1, 1), box(0.08, 0.06, 0.30, 0.01, mat='ink').turned('X', 20).moved(s * 0.05, 0.12, 0.02)).moved(s * 0.26, 0.46, 1.24) for s in (-1, 1)]
    goggles = join(hoop([(0.315, -0.05), (0.345, -0.05), (0.345, 0.05), (0.315, 0.05)], 14, 'wood_dark').turned('Y', 90).turned('X', -58), *[lathe([(0, 0), (0.13, 0), (0.12, 0.08), (0, 0.06)], 10, 'Y', mat).scaled(k, 1, k).moved(s * 0.14, 0.28 + lift, 0.10) for s in (-1, 1) for mat, k, lift in (('gold', 1.0, 0), ('lens', 0.78, 0.03))]).moved(0, 0.40, 1.06)
    scarf = lathe([(0.30, -0.08), (0.36, 0), (0.30, 0.08)], 12, 'Z', 'signal').turned('X', -25).moved(0, 0.18, 0.80)
    ends = sheer(skin([[(0.34 + 0.10 * math.sin(k * 1.5), 0.30 + 0.12 * math.cos(k * 1.7) + dy, 0.75 - k * 0.28) for dy in (0, 0.24)] for k in range(6)], 'signal', closed=False), 0.03)
    tail = join(*[plate([(-0.7, -0.05), (-0.7, 0.05), (-1.55, 0.07), (-1.62, 0), (-1.55, -0.07)], 0.05, 0, 'white').turned('Z', 90).turned('Y', turn, (0, 0, -0.6)) for turn in (-24, -12, 0, 12, 24)]).scaled(2.0, 1, 1)
    claws = [tube([(s * 0.16, -0.30, -0.15), (s * 0.17, -0.46, -0.45), (s * 0.17, -0.42, -0.70)], [0.07, 0.05, 0.03], 5, 5, 'sun_yellow') for s in (-1, 1)]
    return join(body, head, *ruff, beak, *eyes, goggles, scarf, ends, tail, *claws), {'wing_r': ((0.25, 0.15, 0.1), wing()), 'wing_l': ((-0.25, 0.15, 0.1), wing().mirrored())}


def wing():
    """An eagle's right one: its fingers spread at the end."""
    plan = [(0.2, 0.62, -0.55), (1.0, 0.72, -0.62), (1.8, 0.60, -0.60), (2.2, 0.42, -0.45)]
    arm_ = skin([[(x, 0.15 + 0.10 * math.sin(x * 1.2) + up, z) for up, z in ((0.0, front), (0.09, front - 0.18), (0.05, back + 0.2), (0.0, back), (-0.03, (front + back) / 2))] for x, front, back in plan], 'feather')
    arm_ = arm_.region([((0, 0, 0.10), (0, 0, -1))], 'feather_light')
    fingers = [plate([(-0.10, 0), (-0.07, 1.05), (0, 1.18), (0.09, 1.0), (0.12, 0)], 0.04, 0, ('feather', 'ink')[k % 2]).turned('Z', -90).turned('Y', 28 - k * -19 - 40).moved(2.05, 0.27 + 0.012 * k, 0.30 - k * 0.19) for k in range(5)]
    return join(arm_, *fingers)


def eyrie():
    """The eagle's office, 5.3 m high and 4 m wide: two who will know more when they are grown up."""
    rock = skin([[(r * math.cos(a) * (1 + 0.08 * math.sin(3 * a + y)), y, r * math.sin(a) * (1 + 0.08 * math.sin(3 * a + y))) for a in [math.tau * k / 10 for k in range(10)]] for r, y in ((1.9, -2), (1.35, 0.6), (1.0, 2.2), (1.2, 2.4), (1.15, 3.0))], 'sandstone').region([((0, 2.3, 0), (0, -1, 0))], 'sandstone_light')
    rng, twigs = random.Random(2), []
    for i in range(34):
        a, r, y = math.tau * i / 17, 1.65 + 0.25 * (i % 2), 3.2 + 0.35 * (i // 17) + rng.uniform(-0.08, 0.08)
        twigs.append(tube([(r * math.cos(a - 0.42), y, r * math.sin(a - 0.42)), (r * math.cos(a + 0.42), y + rng.uniform(-0.1, 0.25), r * math.sin(a + 0.42))], 0.09, 4, 2, ('straw_dark', 'bark', 'straw')[i % 3]))
    bowl = lathe([(0, 2.95), (1.2, 2.95), (1.75, 3.3), (1.7, 3.6), (1.1, 3.4), (0, 3.35)], 14, 'Y', 'straw_dark')

    def chick(open_, look):
        shape = melt(field_egg((0, 0.4, 0), (0.40, 0.48, 0.42)), field_egg((0.05, 1.0, 0), (0.33, 0.32, 0.34)), soft=0.1)
        body = sculpt(shape, (-0.6, -0.2, -0.6), (0.6, 1.5, 0.6), 0.11, 300, 'white')
        beak = join(*[lathe([(0.13, 0), (0.06, 0.22), (0, 0.30)], 7, 'X', 'sun_yellow').scaled(1, 0.6, 1).turned('Z', turn).moved(0.32, 0.98 + up, 0) for turn, up in ((open_, 0.03), (-open_, -0.05))])
        tufts = [tube([(0, 1.28, 0), (-0.05, 1.55, z)], [0.04, 0.01], 4, 2, 'white') for z in (-0.14, 0.0, 0.14)]
        return join(body, beak, *tufts, ball(0.09, 1, 7, 'tile_dark').moved(0.32, 0.97, 0), *[eye(0.105, 0.0, look).moved(0.28, 1.12, s * 0.17) for s in (-1, 1)], *[box(0.05, 0.05, 0.20, 0.01, mat='feather').turned('X', -s * 22).moved(0.35, 1.24, s * 0.16) for s in (-1, 1)])

    board = join(tube([(1.0, 3.3, 1.45), (1.15, 5.2, 1.5)], 0.06, 5, 2, 'wood_dark'), box(0.08, 0.70, 1.35, 0.02, mat='signal').moved(1.2, 5.0, 1.5), words('ASK', 0.44, 'white', 1.245, 5.0, 1.5))
    return join(rock, pillar(1.7), bowl, *twigs, chick(22, 0.2).moved(0.45, 3.45, -0.75), chick(5, -0.2).scaled(0.85, 0.85, 0.85).moved(0.5, 3.45, 0.25), board)


def rope_way():
    """2 m of a bridge of ropes and sticks, 2 m wide; its upper side is at its origin. It follows a slope."""
    ropes = [box(0.11, 0.09, 2.0, 0, mat='straw').moved(x, -0.09, 0) for x in (-0.85, -0.28, 0.28, 0.85)]
    sticks = [box(2.0 + 0.12 * (i % 2), 0.09, 0.27, 0.02, mat=('wood', 'wood_dark', 'wood', 'straw_dark')[i % 4]).moved(0.03 * (i % 3 - 1), -0.045, -0.83 + i * 0.333) for i in range(6)]
    hands = [box(0.06, 0.06, 2.0, 0, mat='straw').moved(x, high, 0) for x, high in ((-1.08, 0.95), (1.05, -0.30))]
    knots = [tube([(-1.0, -0.05, z), (-1.08, 0.95, z)], 0.03, 4, 2, 'straw') for z in (-0.5, 0.5)]
    plume = plate([(0, 0), (0.13, -0.2), (0.05, -0.62), (-0.07, -0.2)], 0.01, 0, 'feather_light').moved(1.08, -0.30, 0.5) + plate([(-0.05, -0.42), (0.09, -0.42), (0.05, -0.62)], 0.02, 0, 'white').moved(1.085, -0.30, 0.5)
    return join(*ropes, *sticks, *hands, *knots, plume)


# ---------------------------------------------------------------- Panning for Trouble


def nugget(size, seed, points=22):
    return chipped(size, seed, points, 0.06, 'gold_dark', 'gold')


def star(size, mat='molten_light'):
    """A glint, flat, that faces the camera."""
    outline = []
    for i in range(8):
        r, a = (size if i % 2 == 0 else size * 0.22), math.tau * i / 8
        outline.append((r * math.sin(a), r * math.cos(a)))
    return plate(outline, 0.03, 0, mat)


def great_nugget():
    """Bigger than your bike, and on wheels that didn't expect it: 4.3 m long, 3.3 m high, on a rock of its own."""
    lump = join(nugget((2.7, 2.7, 3.8), 11, 30).moved(0, 0.75, 0), nugget((1.7, 1.6, 1.9), 5, 18).moved(0.25, 1.75, -0.95), nugget((1.3, 1.2, 1.5), 7, 16).moved(0.35, 0.85, 1.40))
    cart = box(2.1, 0.20, 3.9, 0.03, mat='wood_dark').moved(0, 0.80, 0) + join(*[box(0.10, 0.34, 3.9, 0.02, mat='signal').moved(s * 1.05, 0.95, 0) for s in (-1, 1)])
    wheel = join(hoop([(0.38, -0.07), (0.50, -0.07), (0.50, 0.07), (0.38, 0.07)], 14, 'iron'), *[box(0.06, 0.8, 0.07, 0, mat='iron').turned('X', a) for a in (0, 60, 120)], ball(0.11, 1, 7, 'signal').moved(0.06))
    wheels = [wheel.turned('Z', s * 17).moved(s * 1.22, 0.49, z) for s in (-1, 1) for z in (-1.3, 1.3)]
    glints = [star(size).moved(x, y, z) for size, x, y, z in ((0.50, 1.45, 2.85, 0.75), (0.32, 1.55, 2.9, -1.5), (0.26, 1.6, 1.75, 0.1))]
    tag = join(tube([(1.2, 2.35, 1.55), (1.35, 1.75, 1.75)], 0.02, 3, 2, 'ink'), box(0.04, 0.5, 0.95, 0.01, mat='white').turned('X', 8).moved(1.38, 1.50, 1.8), words('MINE', 0.26, 'signal', 1.41, 1.50, 1.8).turned('X', 8, (1.41, 1.5, 1.8)))
    return join(pillar(2.5).scaled(0.62, 1, 1).moved(0, -0.3, 0), lump, cart, *wheels, *glints, tag)


def gold_washer():
    """Forty years in this creek, and now this: 2.8 m high, 2.7 m wide, with both feet off the ground."""
    body = critter('hare', 'fur_pale', look=0.1).moved(0, 0.35, 0)
    beard = sculpt(melt(field_egg((0.36, 1.18, 0), (0.18, 0.24, 0.32)), field_limb((0.36, 1.1, 0), (0.42, 0.62, 0), 0.22, 0.05), soft=0.1), (0, 0.4, -0.6), (0.8, 1.6, 0.6), 0.08, 300, 'white')
    mouth = ball(0.11, 0.9, 8, 'tile_dark').scaled(0.5, 1, 1.2).moved(0.53, 1.28, 0)
    braces = [tube([(0.30, 1.12, s * 0.24), (0.42, 0.86, s * 0.22), (0.36, 0.56, s * 0.24)], 0.035, 4, 5, 'signal') for s in (-1, 1)]
    trousers = lathe([(0.30, 0.34), (0.42, 0.46), (0.46, 0.72), (0.40, 0.78), (0.3, 0.70)], 12, 'Y', 'patch_sky').scaled(0.92, 1, 1.04)
    arms = [arm([(0.12, 1.16, 0.36), (0.25, 1.55, 0.72), (0.32, 2.10, 0.82)], 'lagoon'), arm([(0.12, 1.16, -0.36), (0.25, 1.45, -0.74), (0.35, 1.95, -0.90)], 'lagoon'), ball(0.13, 1, 8, 'hare').moved(0.34, 2.10, 0.83), ball(0.13, 1, 8, 'hare').moved(0.37, 1.98, -0.91)]
    pan = join(lathe([(0, -0.06), (0.34, -0.06), (0.56, 0.10), (0.52, 0.12), (0.32, -0.02), (0, -0.02)], 14, 'Y', 'steel'), *[nugget((0.16, 0.14, 0.18), k, 9).moved(0.14 * math.cos(k * 2.1), 0.04, 0.14 * math.sin(k * 2.1)) for k in range(4)]).turned('X', 24).turned('Z', -22).moved(0.36, 2.24, 0.90)
    flying = [nugget((0.15, 0.14, 0.17), k, 9).moved(0.45, 2.5 + 0.15 * (k % 2), 0.55 + k * 0.2) for k in range(4)]
    legs = [join(tube([(0.05, 0.55, s * 0.20), (0.22, 0.38, s * 0.42), (0.10, 0.20, s * 0.56)], 0.10, 6, 5, 'patch_sky'), box(0.42, 0.16, 0.20, 0.05, mat='wood_dark').moved(0.18, 0.12, s * 0.58)) for s in (-1, 1)]
    return join(body, beard, mouth, *braces, trousers, *arms, pan, *flying, *legs, hat(1.0, 'wood_dark', 'gold').turned('Z', 14).moved(-0.02, 1.92, 0), star(0.24).moved(0.6, 2.55, 1.45))


def nugget_roller():
    """Three nuggets on one axle, 0.42 m thick from there and 2 m long: they spin about x."""
    lumps = []
    for i, x in enumerate((-0.68, 0, 0.68)):
        sides, seed = 10, i * 1.7
        rings = [[(x + dx, r * (1 - 0.07 * (math.sin(3 * a + seed) > 0)) * math.cos(a), r * (1 - 0.07 * (math.sin(3 * a + seed) > 0)) * math.sin(a)) for a in [math.tau * k / sides + i * 0.3 for k in range(sides)]] for r, dx in ((0.20, -0.33), (0.42, -0.17), (0.42, 0.17), (0.20, 0.33))]
        lump = skin(rings, 'gold')
        lump.mats = ['gold_dark' if (k * 7 + i) % 5 < 2 else 'gold' for k in range(len(lump.faces))]
        lumps.append(lump)
    return join(*lumps, tube([(-1.2, 0, 0), (1.2, 0, 0)], 0.09, 6, 2, 'iron'))


def sieve():
    """What throws nuggets, and whoever lands among them: 4.9 m long, 3.4 m wide, its upper side at its origin."""
    rails = [box(0.18, 0.26, 4.9, 0.03, mat='wood').moved(s * 1.62, -0.06, 0) for s in (-1, 1)] + [box(3.4, 0.26, 0.18, 0.03, mat='wood').moved(0, -0.06, s * 2.36) for s in (-1, 1)]
    wires = [box(0.05, 0.04, 4.6, 0, mat='steel').moved(-1.3 + i * 0.37, -0.02, 0) for i in range(8)] + [box(3.1, 0.04, 0.05, 0, mat='steel').moved(0, -0.03, -2.1 + i * 0.38) for i in range(12)]
    lumps = [nugget((0.46, 0.42, 0.52), k + 1, 10).moved(-1.2 + 0.2 * (k % 2), 0.0, -1.8 + k * 0.9) for k in range(5)]
    bands = [box(0.02, 0.12, 0.5, 0, mat='signal').moved(1.72, -0.06, z) for z in (-1.6, 0, 1.6)]
    return join(*rails, *wires, *lumps, *bands)


def sieve_stand():
    """Four springs under a sieve at the origin, on a frame 3 m below."""
    springs = []
    for x in (-1.4, 1.4):
        for z in (-1.9, 1.9):
            springs.append(tube([(x + 0.17 * math.cos(k * math.pi / 2), -0.2 - k * 0.075, z + 0.17 * math.sin(k * math.pi / 2)) for k in range(17)], 0.045, 4, 34, 'signal'))
            springs.append(tube([(x, -1.35, z), (x, -3.2, z)], 0.11, 6, 2, 'wood_dark'))
    return join(*springs, box(3.2, 0.16, 0.2, 0, mat='wood_dark').moved(0, -1.5, 1.9), box(3.2, 0.16, 0.2, 0, mat='wood_dark').moved(0, -1.5, -1.9), box(0.16, 0.18, 4.2, 0, mat='wood_dark').moved(1.4, -1.6, 0))


def sluice():
    """4 m of a gold washer's wooden stream, 2.4 m wide between its boards; pieces meet, and follow a slope. Ridden at the origin's height."""
    bed = Part([(-1.2, 0, -2), (1.2, 0, -2), (1.2, 0, 2), (-1.2, 0, 2)], [(3, 2, 1, 0)], 'water')
    shine = [Part([(x - 0.05, 0.006, z), (x + 0.05, 0.006, z), (x + 0.03, 0.006, z + long), (x - 0.03, 0.006, z + long)], [(3, 2, 1, 0)], 'foam') for x, z, long in ((-0.8, -1.9, 1.2), (-0.3, -0.4, 1.5), (0.35, -1.5, 1.1), (0.85, 0.1, 1.4), (0.1, 0.9, 0.9))]
    walls = [box(0.12, 0.62, 4.0, 0, mat='wood').moved(s * 1.27, -0.11, 0) for s in (-1, 1)]
    posts = [box(0.16, 1.0, 0.18, 0, mat='wood_dark').moved(s * 1.38, -0.25, z) for s in (-1, 1) for z in (-1.0, 1.0)]
    grains = [nugget((0.16, 0.12, 0.18), k, 8).moved(x, 0.02, z) for k, (x, z) in enumerate(((-0.95, -0.8), (1.0, 1.3), (-1.0, 1.5)))]
    return join(upward(bed), *[upward(s) for s in shine], *walls, *posts, *grains, box(2.6, 0.1, 4.0, 0, mat='wood_dark').moved(0, -0.38, 0))


# ---------------------------------------------------------------- what one rides on: 6 m pieces, level at the origin, each corner of the canyon another one


def rim(*mats, high=0.26, x=1.66):
    """The edge of a way, in pieces of half a metre, so that it follows slopes: the brightest thing on it."""
    return join(*[box(0.2, high, 0.502, 0, mat=mats[i % len(mats)]).moved(x, 0.07 - high / 2, -2.75 + i * 0.5) for i in range(12)])


def peeper(size, up=0.0, ahead=0.15):
    """An eye for what repeats: flat, and made of few triangles."""
    return lathe([(0, 0), (size, 0), (size * 0.8, size * 0.3), (0, size * 0.35)], 9, 'X', 'white') + lathe([(0, size * 0.3), (size * 0.55, size * 0.3), (0, size * 0.45)], 7, 'X', 'ink').moved(0, size * up, size * ahead)


def scallops(y, low, x, mat, count=8, seed=0.0):
    """A soft hem that hangs down, 6 m long: lettuce, sauce, gum, moss."""
    top = [(-3.01, y), (3.01, y)]
    hem = []
    for k in range(count * 6 + 1):
        a = k / (count * 6)
        hem.append((3.01 - 6.02 * a, y - low * (0.55 - 0.45 * math.cos(a * count * math.tau)) * (1 + 0.25 * math.sin(a * math.tau * 2 + seed))))
    return plate([*top, *hem], 0.3, 0, mat).moved(x, 0, 0)


def sandwich_way(kind=0):
    """A triple-decker as long as a canyon: bread to ride on, and two more floors of it below."""
    made = [box(3.4, 0.3, 6.02, 0, mat='plaster').moved(0, -0.15, 0), rim('sun_yellow', high=0.2), box(3.5, 0.6, 6.02, 0, mat='dough').moved(0, -0.5, 0)]
    chance = random.Random(kind + 4)
    for deck, y in enumerate((-0.75, -4.15, -7.55)):
        first, second = (('signal', 'sun_yellow'), ('icing', 'sun_yellow'), ('sun_yellow', 'signal'))[(deck + kind) % 3]
        made += [scallops(y, 0.62, 1.86, 'leaf_light', 7, deck + kind), box(3.2, 1.3, 6.02, 0, mat='tile_dark').moved(0, y - 0.7, 0)]
        if first == 'signal':  # tomatoes, with their seeds
            for i in range(3):
                made.append(lathe([(0, 0), (0.98, 0), (0.98, 0.22), (0, 0.24)], 14, 'Y', 'signal').moved(1.0, y - 0.86, -2 + i * 2) + join(*[ball(0.09, 1, 5, 'sun_yellow').moved(1.96 - abs(d) * 0.4, y - 0.74, -2 + i * 2 + d * 1.1) for d in (-0.5, 0, 0.5)]))
        elif first == 'icing':
            made.append(scallops(y - 0.42, 0.55, 1.72, 'icing', 4, kind))
        else:  # an egg has seen better days
            made += [lathe([(0, 0), (0.85, 0), (0.7, 0.2), (0, 0.22)], 14, 'Y', 'white').moved(1.15, y - 0.85, z) + ball(0.42, 0.8, 10, 'sun_yellow').moved(1.62, y - 0.62, z) for z in (-1.7, 1.4)]
        made.append(box(3.66, 0.2, 6.02, 0, mat=second).moved(0, y - 1.1, 0))
        if second == 'sun_yellow':
            made += [plate([(z - 0.75, y - 1.15), (z + 0.75, y - 1.15), (z + chance.uniform(-0.2, 0.2), y - 2.0)], 0.2, 0, 'sun_yellow').moved(1.84, 0, 0) for z in (-1.9, 0.1, 2.0)]
        made += [box(3.5, 0.4, 6.02, 0, mat='white').moved(0, y - 1.4, 0), box(3.6, 1.5, 6.02, 0.25, 2, 'dough').moved(0, y - 2.2, 0), box(3.66, 0.5, 6.02, 0, mat='wood').moved(0, y - 2.75, 0)]
    return join(*made, box(4.6, 0.5, 6.02, 0, mat='wood_dark').moved(0, -11.2, 0), box(2.6, 16, 2.0, 0, mat='sandstone').moved(0, -19, 0))


def sandwich_way_2():
    return sandwich_way(1)


def sandwich_way_3():
    return sandwich_way(2)


def snake_way():
    """The back of somebody very long. He is made of stone, and ticklish."""
    stripes = ('patch_plum', 'sandstone_light')
    made = [join(*[box(3.4, 0.25, 1.01, 0, mat=('plaster', 'sandstone_light')[i % 2]).moved(0, -0.125, -2.5 + i) for i in range(6)]), rim('white', 'white', stripes[0], stripes[0], high=0.24)]
    ring = [(1.5, -0.1), (2.05, -0.75), (2.3, -1.7), (2.15, -2.8), (1.6, -3.7), (0.6, -4.2), (-0.8, -4.2), (-1.9, -3.2), (-2.2, -1.7), (-1.6, -0.1)]
    made.append(skin([[(x, y, z) for x, y in ring] for z in (-3.01, 3.01)], 'sandstone'))
    for row, (x, y, lean) in enumerate(((1.86, -0.42, -40), (2.2, -1.15, -16), (2.32, -1.95, 6), (2.1, -2.75, 24))):
        for i in range(6):
            z = -2.5 + i + (0.5 if row % 2 else 0)
            mat = stripes[0] if (i + row // 2) % 6 in (0, 1) else stripes[1] if (i + row // 2) % 6 == 2 else ('sandstone', 'signal')[(i + row) % 2]
            scale = plate([(-0.5, 0.42), (0.5, 0.42), (0.5, -0.1), (0.3, -0.45), (0, -0.58), (-0.3, -0.45), (-0.5, -0.1)], 0.14, 0, mat).turned('Z', -lean)
            made.append(scale.moved(x, y, z if z < 2.9 else z - 6))
    made += [box(0.3, 0.16, 5.9, 0, mat='sandstone_light').moved(1.72, -3.5, 0), box(2.0, 0.5, 0.5, 0.1, mat='sandstone_light').moved(0.4, -4.15, -1.5), box(2.0, 0.5, 0.5, 0.1, mat='sandstone_light').moved(0.4, -4.15, 1.5)]
    return join(*made)


def gum_way(kind=0):
    """A long row of rock teeth, and the way leads along their gums. Some of them know what is coming."""
    chance = random.Random(kind * 7 + 2)
    made = [box(3.4, 0.3, 6.02, 0, mat='pale_rose').moved(0, -0.15, 0), rim('white', high=0.2), box(3.3, 1.5, 6.02, 0, mat='gum').moved(0, -0.9, 0), scallops(-0.9, 1.15, 1.72, 'gum', 4, 0)]
    made += [box(2.2, 5.0, 6.02, 0, mat='hole').moved(-0.2, -3.9, 0), scallops(-6.9, -1.0, 1.72, 'gum', 4, 0), box(3.3, 1.5, 6.02, 0, mat='gum').moved(0, -7.4, 0), box(3.5, 16, 6.02, 0, mat='sandstone').moved(0, -16, 0), box(3.56, 0.8, 6.02, 0, mat='sandstone_light').moved(0, -9.6, 0)]
    for i in range(4):
        z = -2.25 + i * 1.5
        mat = 'gold' if (i, kind) in ((1, 1), (2, 2)) else 'tooth'
        made.append(box(1.2, 2.7, 1.38, 0.26, 2, mat).moved(1.15, -2.55, z) + box(1.2, 2.2, 1.38, 0.26, 2, 'tooth' if (i + kind) % 4 else 'enamel').moved(1.15, -5.75, z))
        if (i + kind) % 2 == 0:  # it looks up at the wheels
            open_ = chance.uniform(0.75, 1.2)
            made += [peeper(0.2, 0.35, 0.1).moved(1.76, -2.55, z + s * 0.26) for s in (-1, 1)] + [lathe([(0, 0), (0.2 * open_, 0), (0, 0.03)], 10, 'X', 'tile_dark').moved(1.76, -3.15, z)] + [box(0.05, 0.06, 0.3, 0, mat='ink').turned('X', s * 22).moved(1.78, -2.2, z + s * 0.26) for s in (-1, 1)]
    if kind == 1:  # this one ate too much cake
        made += [ball(0.42, 1, 8, 'hole').scaled(0.3, 1, 1).moved(1.75, -5.5, 0.75), tube([(1.6, -5.5, 0.75), (2.0, -5.3, 0.75), (2.1, -4.95, 0.9)], [0.17, 0.15, 0.18], 7, 6, 'leaf_light'), peeper(0.1).moved(2.2, -4.9, 0.98)]
    return join(*made)


def gum_way_2():
    return gum_way(1)


def gum_way_3():
    return gum_way(2)


def pipe_way(kind=0):
    """An organ that wind and water made: it plays back whatever one shouts at it."""
    chance = random.Random(kind + 11)
    made = [box(3.4, 0.3, 6.02, 0, mat='plaster_3').moved(0, -0.15, 0), rim('sun_yellow', high=0.22), box(3.1, 1.0, 6.02, 0, mat='tile_dark').moved(0, -0.75, 0), box(1.6, 22, 6.02, 0, mat='hole').moved(-0.6, -12, 0)]
    for i in range(6):
        z, long = -2.5 + i, 3.6 + 2.4 * math.sin((i + kind * 6) * math.tau / 18) + chance.uniform(0, 0.8)
        mat = ('signal', 'sandstone', 'sandstone_light', 'sandstone')[(i + kind) % 4]
        made.append(lathe([(0, -long - 1.2), (0.3, -long - 1.1), (0.47, -long), (0.47, -0.45), (0, -0.45)], 9, 'Y', mat).moved(1.3, 0, z))
        made.append(lathe([(0.45, -0.9), (0.53, -0.9), (0.53, -0.66), (0.45, -0.66)], 9, 'Y', 'sun_yellow').moved(1.3, 0, z))
        low = -long + 0.55  # what it sings with
        made.append(lathe([(0, 0), (0.3, 0), (0, 0.04)], 10, 'X', 'hole').scaled(1, 0.95 + 0.5 * (i % 2), 1).moved(1.78, low, z) + hoop([(0.28, -0.04), (0.38, -0.04), (0.38, 0.06), (0.28, 0.06)], 12, 'icing').scaled(1, 0.95 + 0.5 * (i % 2), 1).moved(1.76, low, z))
        made += [peeper(0.13, 0.3, 0.1).moved(1.74, low + 0.78, z + s * 0.16) for s in (-1, 1)]
        made.append(lathe([(0, -22), (0.5, -22), (0.42, -long - 1.4 - chance.uniform(0, 1)), (0, -long - 1.3)], 7, 'Y', 'tile_dark').moved(0.5, 0, z))
    return join(*made)


def pipe_way_2():
    return pipe_way(1)


def pipe_way_3():
    return pipe_way(2)


def claim_way(kind=0):
    """A gold washer's claim: old timber before earth in which everything glitters, also what doesn't."""
    chance = random.Random(kind + 21)
    made = [join(*[box(3.4, 0.16, 0.98, 0, mat=('straw', 'wood')[i % 2]).moved(0, -0.08, -2.5 + i) for i in range(6)]), rim('gold', high=0.24), box(2.9, 26, 6.02, 0, mat='wood_dark').moved(0, -13.2, 0)]
    made += [box(0.5, 0.45, 6.02, 0.03, mat='wood').moved(1.5, y, 0) for y in (-0.5, -4.4, -8.4)] + [box(0.5, 9, 0.42, 0.03, mat='wood').moved(1.58, -4.4, -2.8)] + [tube([(1.6, -1.7, -2.6), (1.6, -0.7, -1.5)], 0.14, 4, 2, 'wood')]
    for _ in range(9):
        made.append(nugget((0.5, 0.3 + chance.random() * 0.35, 0.35 + chance.random() * 0.45), chance.randrange(99), 7).moved(1.42, chance.uniform(-3.7, -1.2), chance.uniform(-2.0, 2.5)))
    made += [nugget((0.45, 0.4, 0.5), k, 7).moved(1.42, chance.uniform(-7.6, -5.2), chance.uniform(-2.2, 2.5)) for k in range(5)]
    if kind == 0:
        made += [star(0.5).moved(1.95, -2.2, 0.6), star(0.34).moved(1.95, -3.2, -1.4)]
    elif kind == 1:  # a fish that didn't make it out
        made += [tube([(1.5, -2.5, -1.3), (1.5, -2.4, 1.3)], 0.09, 5, 2, 'white')] + [tube([(1.52, -2.45 - h, z - 0.2), (1.56, -2.45, z), (1.52, -2.45 + h, z - 0.2)], 0.06, 4, 5, 'white') for z, h in ((-0.7, 0.4), (-0.2, 0.62), (0.3, 0.7), (0.8, 0.55))]
        made += [plate([(-1.3, -2.5), (-2.0, -2.0), (-1.8, -2.5), (-2.0, -3.0)], 0.14, 0, 'white').moved(1.5, 0, 0), ball(0.52, 0.9, 9, 'white').scaled(0.4, 1, 1).moved(1.48, -2.4, 1.5), ball(0.16, 1, 7, 'ink').scaled(0.4, 1, 1).moved(1.7, -2.3, 1.6)]
    else:  # somebody left his lamp on
        made += [box(0.34, 0.5, 0.34, 0.04, mat='lamp').moved(1.95, -1.5, 0.2), box(0.42, 0.1, 0.42, 0, mat='ink').moved(1.95, -1.2, 0.2), box(0.42, 0.1, 0.42, 0, mat='ink').moved(1.95, -1.78, 0.2), tube([(1.9, -0.7, 0.2), (1.95, -1.15, 0.2)], 0.04, 4, 2, 'ink')]
        made += [tube([(1.55, -3.6, -1.2), (1.75, -2.2, -0.6)], 0.08, 5, 2, 'wood'), tube([(1.72, -2.45, -1.35), (1.85, -2.05, -0.55), (1.72, -2.35, 0.2)], [0.04, 0.12, 0.04], 5, 5, 'steel')]
    return join(*made)


def claim_way_2():
    return claim_way(1)


def claim_way_3():
    return claim_way(2)


# ---------------------------------------------------------------- what hangs over the edge of the way: 6 m pieces before a cliff


def bloom_hem(kind=0):
    """Everything that flowers after the rain, over the edge of the cliff."""
    chance = random.Random(kind + 31)
    made = [scallops(-0.02, 0.5, 2.08, 'leaf', 6, kind)]
    mats = (('patch_rose', 'sun_yellow'), ('white', 'sun_yellow'), ('sun_yellow', 'signal'), ('icing', 'white'), ('patch_plum', 'sun_yellow'))
    for i in range(7):
        z, long = -2.6 + i * 0.87 + chance.uniform(-0.2, 0.2), chance.uniform(0.5, 2.2)
        made.append(tube([(2.05, -0.2, z), (2.3, -0.3 - long * 0.5, z + 0.1), (2.25, -0.4 - long, z)], 0.06, 4, 5, 'leaf'))
        made += [blossom(chance.uniform(0.24, 0.42), *mats[(i + k * 2 + kind) % 5], 5 + k % 2, False).moved(2.34, -0.3 - long * k / 2, z + (k % 2) * 0.25) for k in range(3)]
    return join(*made)


def bloom_hem_2():
    return bloom_hem(1)


def thread_hem():
    """Somebody has sewn the way to the mountain, with silver thread."""
    made = [ball(0.16, 0.6, 8, 'ink').scaled(0.5, 1, 1).moved(2.02, y, z) for z in (-2.25, -0.75, 0.75, 2.25) for y in (-0.18, -1.25)]
    made += [tube([(2.0, -0.18, z), (2.3, -0.45, z + 0.15), (2.3, -1.0, z + 0.6), (2.0, -1.25, z + 0.75 + 0.75)], [0.13, 0.17, 0.17, 0.13], 7, 8, 'silver') for z in (-2.25, -0.75, 0.75)]
    made += [tube([(2.0, -0.18, 2.25), (2.3, -0.45, 2.4), (2.3, -0.8, 2.85), (2.2, -1.05, 3.0)], [0.13, 0.17, 0.17, 0.15], 7, 8, 'silver'), tube([(2.2, -1.05, -3.0), (2.0, -1.25, -2.25)], [0.15, 0.13], 7, 2, 'silver')]
    return join(*made)


def spill_hem(kind=0):
    """The canyon runs over: water falls from the edge of the way, out of thick moss."""
    chance = random.Random(kind + 41)
    made = [scallops(0.02, 0.7, 2.1, 'moss', 5, kind), scallops(0.04, 0.4, 2.24, 'leaf_light', 6, kind + 2)]
    for z, wide in (((-1.7, 1.1), (1.4, 0.7)), ((0.2, 1.8),), ((-2.1, 0.5), (-0.5, 0.8), (1.9, 0.6)))[kind]:
        count = round(wide / 0.22)
        for k in range(count):
            at, thin, low = z - wide / 2 + (k + 0.5) * wide / count, wide / count * 0.52, chance.uniform(7, 15)
            lean, mat = (at - z) * 0.35, ('water_light', 'foam', 'water', 'water_light', 'pale_sky')[chance.randrange(5)]
            made.append(Part([(2.2, 0.03, at - thin), (2.2, 0.03, at + thin), (2.62, -0.4, at + thin), (2.62, -0.4, at - thin), (3.0, -low, at + thin + lean), (3.0, -low, at - thin + lean)], [(0, 1, 2, 3), (3, 2, 4, 5)], mat))
        made.append(box(0.16, 0.12, wide, 0, mat='foam').moved(2.36, -0.12, z))
    return join(*made)


def spill_hem_2():
    return spill_hem(1)


def spill_hem_3():
    return spill_hem(2)


def low_cloud():
    """A cloud seen from above, 22 m long, 4 m high. Its foot is at the origin."""
    chance = random.Random(8)
    return join(*[ball(size, 0.62, 10, 'white').moved(x, size * 0.25 - chance.uniform(0, 0.8), z) for size, x, z in ((4.2, 0, 0), (3.4, 0.6, -5.2), (3.6, -0.5, 4.8), (2.4, 1.6, -8.6), (2.6, 1.2, 8.6), (2.7, 3.0, -2.4), (2.5, 3.2, 2.6))])


def rainbow_way():
    """2 m of a rainbow, for those who always wanted to know what is at its end: 2.6 m wide, level at the origin."""
    paints_ = ('patch_rose', 'plaster_2', 'patch_butter', 'patch_mint', 'patch_sky', 'patch_plum')
    stripes = [box(0.45, 0.3, 2.01, 0, mat=mat).moved(1.125 - i * 0.45, -0.15, 0) for i, mat in enumerate(paints_)]
    side = [box(0.06, 0.17, 2.01, 0, mat=mat).moved(1.36, -0.08 - i * 0.17, 0) for i, mat in enumerate(paints_)]
    return join(*stripes, *side)


def map_way(kind=0):
    """A walkers' map, unfolded over half a canyon. Somebody has drawn on it where you have been."""
    made = [join(*[box(3.4, 0.2, 1.51, 0, mat=('plaster', 'plaster_3')[i % 2]).moved(0, -0.1, -2.25 + i * 1.5) for i in range(4)]), rim('white', 'white', 'signal', 'signal', high=0.2)]
    made.append(box(2.6, 26, 6.02, 0, mat='wood_dark').moved(-0.3, -13.3, 0))
    folds = (1.55, 1.8, 1.55, 1.8, 1.55)
    for i in range(4):
        z = -3 + i * 1.5
        made.append(Part([(folds[i], -0.1, z), (folds[i + 1], -0.1, z + 1.5), (folds[i + 1], -9, z + 1.5), (folds[i], -9, z)], [(0, 1, 2, 3)], ('white', 'plaster')[i % 2]))

    def paper(z):
        """How far out it lies there."""
        place = max(0, min(3.999, (z + 3) / 1.5))
        return folds[int(place)] + (folds[int(place) + 1] - folds[int(place)]) * (place % 1)

    def drawn(outline, mat, lift):
        """Flat on the folded paper: an outline of (z, y)."""
        flat = plate(outline, 0.01, 0, mat)
        for z in (-1.5, 0, 1.5):
            flat = flat.cut((0, 0, z), (0, 0, 1))
        return flat.bent(lambda p: Vector((paper(p.z) + lift + p.x, p.y, p.z)))

    def wave(z, low, high=1.0):
        return low + 0.45 * math.sin(math.tau * z / 6) * high

    def band(low, high, mat, rough=1.0, lift=0.02):
        return drawn([(z / 2, wave(z / 2, high, rough)) for z in range(-6, 7)] + [(z / 2, wave(z / 2, low, rough)) for z in range(6, -7, -1)], mat, lift)

    made += [band(-5.6, -4.2, 'patch_mint'), band(-9.0, -5.6, 'leaf_light'), band(-6.6, -6.0, 'patch_sky', 1.4, 0.04), band(-7.9, -7.8, 'leaf', 0.6, 0.04), band(-8.5, -8.4, 'leaf', 0.8, 0.04)]
    made += [drawn([(z - 0.22, wave(z, -3.55) - 0.07), (z + 0.22, wave(z, -3.55) - 0.07), (z + 0.22, wave(z, -3.55) + 0.09), (z - 0.22, wave(z, -3.55) + 0.09)], 'signal', 0.05) for z in (-2.55, -1.85, -1.15, -0.4, 0.35, 1.1, 1.85, 2.55)]
    if kind == 0:
        made.append(words('YOU WERE HERE', 0.42, 'signal', 1.84, -1.35, 0, 2.0) + plate([(-0.3, -1.9), (0.3, -1.9), (0, -2.7)], 0.05, 0, 'signal').moved(1.84, 0, 0))
    elif kind == 1:  # a bike, as children draw it
        made += [hoop([(0.42, -0.03), (0.55, -0.03), (0.55, 0.03), (0.42, 0.03)], 14, 'ink').moved(1.84, -2.1, z) for z in (-0.85, 0.85)]
        made += [tube([(1.84, *a), (1.84, *b)], 0.07, 4, 2, 'ink') for a, b in (((-2.1, -0.85), (-1.4, -0.2)), ((-1.4, -0.2), (-1.45, 0.55)), ((-2.1, 0.85), (-1.0, 0.4)), ((-1.4, -0.2), (-2.1, 0.1)), ((-1.0, 0.4), (-0.95, 0.1)))]
        made += [ball(0.24, 1, 8, 'signal').scaled(0.3, 1, 1).moved(1.84, -0.72, -0.15), tube([(1.84, -1.35, -0.35), (1.84, -0.95, -0.2)], 0.1, 5, 2, 'signal')]
    else:
        made += [box(0.05, 0.22, 1.5, 0, mat='signal').turned('X', turn).moved(1.84, -1.7, 0.9) for turn in (42, -42)] + [words('AND HERE', 0.34, 'ink', 1.84, -1.7, -1.35, 2.0)]
    return join(*made)


def map_way_2():
    return map_way(1)


def map_way_3():
    return map_way(2)


# ---------------------------------------------------------------- what one rides through: it stands across the way, its origin on it


def wreath():
    """As the red mule wears it, 4 m from its middle to its flowers: one jumps through."""
    chance, made = random.Random(5), [hoop([(3.9, -0.3), (4.5, -0.35), (4.6, 0.3), (4.0, 0.35)], 26, 'leaf').turned('Y', 90)]
    mats = (('patch_rose', 'sun_yellow'), ('white', 'sun_yellow'), ('sun_yellow', 'signal'), ('icing', 'white'), ('patch_plum', 'sun_yellow'))
    for i in range(30):
        a = math.tau * i / 30
        for side, radius in ((-1, 4.35), (1, 4.1)):
            made.append(towards(blossom(chance.uniform(0.42, 0.66), *mats[(i + side) % 5], 5 + i % 2, False), (0.7, 0.25 * math.sin(a), side)).moved(radius * math.cos(a), radius * math.sin(a), side * 0.36))
    made += [plate([(0, 0), (0.5, 0.28), (1.3, 0), (0.5, -0.28)], 0.05, 0, 'leaf_light').turned('Y', 90).turned('Z', math.degrees(a)).moved(4.5 * math.cos(a), 4.5 * math.sin(a), 0) for a in [math.tau * (i + 0.5) / 15 for i in range(15)]]
    return join(*made).moved(0, 3.4, 0)


def snake_head():
    """Its own end comes after you: 2 m high, its lower side at the origin, its neck behind the way."""
    neck = tube([(0, 0.0, -1.5), (-0.6, -0.2, -4.5), (-3.0, -2.0, -8.0), (-6.0, -8.0, -10.0)], [1.35, 1.3, 1.35, 1.3], 10, 16, 'sandstone')
    for i in range(15 * 10):
        neck.mats[i] = ('sandstone', 'sandstone', 'sandstone_light', 'patch_plum', 'sandstone_light')[i // 10 % 5]
    return join(snake_face(), neck).moved(0, 2.9, 0).scaled(0.36, 0.36, 0.36)


def needle_eye():
    """The mountain's own sewing needle, 24 m high. You are the thread."""
    ring = tube([(2.55 * math.cos(a), 3.0 + 4.6 * math.sin(a), 0) for a in [math.tau * i / 28 for i in range(29)]], 0.42, 9, 57, 'silver')
    shaft = lathe([(0.0, 7.1), (0.55, 7.2), (0.62, 8.6), (0.5, 16), (0.0, 24)], 10, 'Y', 'silver')
    bands = [lathe([(r, y), (r + 0.12, y), (r + 0.12, y + 0.5), (r, y + 0.5)], 10, 'Y', 'signal') for r, y in ((0.6, 8.4), (0.57, 9.6))]
    thread = tube([(-2.0, 0.1, -9), (-2.2, 0.8, -5), (-1.6, 2.2, -1.5), (-1.5, 2.5, 0), (-1.7, 2.0, 2), (-2.2, 0.6, 5.5), (-2.1, 0.1, 9)], 0.16, 7, 30, 'silver_light')
    return join(ring, shaft, *bands, thread)


def sandwich_roof():
    """The other half of the bread, 6 m of it: from here on the rider is what is between."""
    made = [scallops(4.75, 0.6, 2.7, 'leaf_light', 7, 1), box(5.2, 0.3, 6.02, 0, mat='leaf_light').moved(0, 4.85, 0), box(5.1, 0.45, 6.02, 0, mat='signal').moved(0, 5.2, 0), box(5.4, 0.2, 6.02, 0, mat='sun_yellow').moved(0, 5.5, 0)]
    made += [plate([(z - 0.7, 5.5), (z + 0.7, 5.5), (z, 4.75)], 0.16, 0, 'sun_yellow').moved(2.78, 0, 0) for z in (-1.7, 1.2)]
    made += [box(5.3, 0.35, 6.02, 0, mat='white').moved(0, 5.75, 0), box(5.5, 1.8, 6.02, 0.5, 3, 'dough').moved(0, 6.8, 0)]
    made += [ball(0.09, 1, 5, 'white').scaled(1, 0.5, 1.7).moved(x, 7.72, z) for x, z in ((1.9, -2.2), (1.2, -0.6), (2.0, 0.7), (0.9, 2.0), (2.1, 2.5))]
    pick = tube([(-2.7, -0.5, 0), (-2.7, 9.2, 0)], 0.16, 6, 2, 'straw') + ball(0.62, 1, 10, 'moss').moved(-2.7, 2.6, 0) + ball(0.26, 1, 7, 'signal').moved(-2.2, 2.7, 0)
    return join(join(*made).moved(-1.5, 0, 0), pick)


def eagle_back():
    """The eagle in person, to ride on: 6 m long, 2.6 wide, level at the origin. His head is behind the way, where he can see you; `wing` flaps about z."""
    body = ball(1, 1, 16, 'feather').scaled(1.55, 1.15, 3.05).moved(0, -0.85, 0).bent(lambda p: Vector((p.x, min(p.y, -0.06), p.z)))
    blanket = [box(wide, high, 0.59, 0, mat=('signal', 'sun_yellow', 'lagoon')[i % 3]).moved(x, y, -2.65 + 0.59 * i) for i in range(10) for wide, high, x, y in ((2.5, 0.12, 0, -0.06), (0.1, 0.4, 1.27, -0.2))]
    plumes = [plate([(-0.45, 0.4), (0.45, 0.4), (0.4, -0.5), (0, -0.9), (-0.4, -0.5)], 0.14, 0, ('feather_light', 'feather', 'ink')[(i + row) % 3]).turned('X', 50).turned('Z', 10 + row * 16).moved(1.45 - row * 0.16, -0.75 - row * 0.5, -1.9 + i * 0.62) for row in range(2) for i in range(7)]
    neck = tube([(-1.0, -0.7, 1.2), (-1.9, 0.5, 1.7), (-2.1, 1.9, 1.7)], [1.0, 0.72, 0.75], 10, 8, 'feather') + lathe([(0.72, -0.3), (1.05, 0.0), (0.75, 0.35)], 14, 'Y', 'white').moved(-2.1, 1.75, 1.7)
    head = ball(1.05, 0.96, 14, 'white').moved(-2.1, 2.8, 1.8)
    beak = tube([(-1.5, 2.75, 2.5), (-1.15, 2.8, 3.2), (-1.0, 2.45, 3.6), (-1.0, 2.0, 3.55)], [0.46, 0.42, 0.25, 0.04], 9, 9, 'sun_yellow')
    looks = [eye(0.34, -0.2, 0.2).moved(-1.22, 3.0, 1.75), eye(0.3, -0.2, 0.1).turned('Y', -50).moved(-1.55, 3.0, 2.6), box(0.16, 0.16, 0.95, 0.02, mat='ink').turned('X', 18).moved(-1.12, 3.42, 1.85)]
    goggles = tube([(-1.1, 3.55, 1.2), (-1.6, 3.95, 1.9), (-2.4, 3.9, 2.3)], 0.12, 5, 6, 'wood_dark') + lathe([(0, 0), (0.34, 0), (0.3, 0.2), (0, 0.18)], 12, 'X', 'gold').turned('Z', 45).moved(-1.42, 3.65, 1.45)
    tail = [plate([(-0.3, 0), (0.3, 0), (0.42, 1.7), (0, 2.0), (-0.42, 1.7)], 0.1, 0, ('white', 'feather_light')[i % 2]).turned('Z', 90).turned('Y', turn - 90).moved(-1.3, -0.5, -2.2) for i, turn in enumerate((-70, -50, -30))]
    return join(body, *blanket, *plumes, neck, head, beak, *looks, goggles, *tail), {'wing': ((-1.2, -0.3, -0.6), wing().mirrored().scaled(2.5, 2.5, 2.5))}


CHAPTER = [
    map_way,
    map_way_2,
    map_way_3,
    wreath,
    needle_eye,
    sandwich_roof,
    eagle_back,
    snake_head,
    rainbow_way,
    sandwich_way,
    sandwich_way_2,
    sandwich_way_3,
    snake_way,
    gum_way,
    gum_way_2,
    gum_way_3,
    pipe_way,
    pipe_way_2,
    pipe_way_3,
    claim_way,
    claim_way_2,
    claim_way_3,
    bloom_hem,
    bloom_hem_2,
    thread_hem,
    spill_hem,
    spill_hem_2,
    spill_hem_3,
    low_cloud,
    mule_in_bloom,
    poppies,
    lupins,
    cactus_in_bloom,
    tyre_tracks,
    track_smile,
    bike_print,
    track_detective,
    you_were_here,
    needle_and_thread,
    balanced_island,
    sign_raft,
    wagon_raft,
    gulch_stump,
    tooth_domino,
    gum_foot,
    great_toothbrush,
    dynamite_dentist,
    toothache_rock,
    sandwich_rock,
    camp_fire,
    camp_singer,
    camp_sleeper,
    echo,
    listening_rock,
    falls_roof,
    falling_water,
    trunk_raft,
    tail_eater,
    eagle,
    eyrie,
    rope_way,
    great_nugget,
    gold_washer,
    nugget_roller,
    sieve,
    sieve_stand,
    sluice,
]


if __name__ == '__main__':
    kit.save_chapter(CHAPTER, build)
