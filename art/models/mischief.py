"""What bursts, throws, blows, carries on and slips, and who enjoys it.

    blender -b -P models/mischief.py [-- name ...]

Stands and lies as the props do.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints
from kit import Part, around, box, field_egg, field_limb, hoop, hull, join, lathe, lettering, melt, plate, sculpt, skin, tube
from props import build, picture_on


def orb(x, y, z, mat, sides=9):
    """An egg of three half sizes."""
    steps = [(math.sin(a), -math.cos(a)) for a in (k * math.pi / 6 for k in range(7))]
    return lathe([(max(0, r) if 0 < i < 6 else 0, h) for i, (r, h) in enumerate(steps)], sides, 'Y', mat).scaled(x, y, z)


def eyes(x, y, z, size):
    white = orb(0.35 * size, size, size, 'white', 8).moved(x, y, z)
    return (white + orb(0.2 * size, 0.55 * size, 0.5 * size, 'ink', 7).moved(x + 0.25 * size, y, z + 0.2 * size)).both()


# ---------------------------------------------------------------- what bursts


def door():
    """A leaf that stands across the way, 1.8 m wide and 2.1 m high."""
    rng = random.Random(3)
    made = [box(0.28, 2.02, 0.13, 0.015, 1, 'lagoon' if i % 2 else 'water_light').moved(-0.75 + i * 0.3, 1.03 + rng.uniform(-0.02, 0.02), 0) for i in range(6)]
    for side in (-1, 1):
        made += [box(1.74, 0.16, 0.05, 0.01, 1, 'white').moved(0, y, side * 0.085) for y in (0.34, 1.72)]
        heart = [(0, -0.2), (0.2, 0.02), (0.17, 0.14), (0.08, 0.16), (0, 0.08), (-0.08, 0.16), (-0.17, 0.14), (-0.2, 0.02)]
        made.append(plate(heart, 0.03, 0, 'signal', 'Z').moved(0, 1.2, side * 0.08))
    return join(*made, lathe([(0, -0.14), (0.07, -0.1), (0.07, 0.1), (0, 0.14)], 8, 'Z', 'sun_yellow').moved(0.68, 1.02, 0))


def door_frame():
    """A porch that is left when the door is gone, 1.5 m deep and 3.3 m high, with somebody's letters and a mat."""
    posts = [box(0.16, 2.5, 0.16, 0.02, 1, 'white').moved(s * 1.12, 1.2, z) for s in (-1, 1) for z in (-0.55, 0.55)]
    beams = [box(0.14, 0.16, 1.5, 0.02, 1, 'white').moved(s * 1.12, 2.42, 0) for s in (-1, 1)] + [box(2.5, 0.2, 0.18, 0.02, 1, 'white').moved(0, 2.4, z) for z in (-0.55, 0.55)]
    roof = [box(1.72, 0.12, 1.9, 0.03, 1, 'tile').turned('Z', -s * 28).moved(s * 0.70, 2.86, 0) for s in (-1, 1)]
    rows = [box(0.1, 0.08, 1.86, 0, mat='tile_dark').turned('Z', -28).moved(0.34 + i * 0.42, 3.13 - i * 0.225, 0) for i in range(3)]
    gables = [plate([(-1.15, 2.5), (1.15, 2.5), (0, 3.1)], 0.08, 0, 'water_light', 'Z').moved(0, 0, z) for z in (-0.55, 0.55)]
    ridge = box(0.26, 0.16, 1.96, 0.04, 1, 'tile_dark').moved(0, 3.26, 0)
    lantern = join(tube([(1.2, 2.34, -0.75), (1.2, 2.2, -0.75)], 0.02, 4, 2, 'ink'), lathe([(0, 0), (0.09, 0), (0.11, 0.2), (0, 0.22)], 6, 'Y', 'lamp').moved(1.2, 1.99, -0.75), lathe([(0, 0.2), (0.14, 0.2), (0, 0.3)], 6, 'Y', 'ink').moved(1.2, 1.99, -0.75))
    post_box = box(0.2, 0.28, 0.34, 0.03, 1, 'signal').moved(-1.12, 1.2, -0.75) + box(0.02, 0.16, 0.24, 0, mat='white').turned('X', 14).moved(-1.0, 1.4, -0.78)
    mat = box(1.5, 0.03, 0.9, 0.01, 1, 'straw_dark').moved(0, 0.02, -1.2)
    return join(*posts, *beams, *roof, *rows, *gables, ridge, lantern, post_box, mat)


def fruit_crates():
    """Three crates on each other with oranges in them, 1.9 m high."""
    rng, made = random.Random(5), []
    for row, (y, turn) in enumerate(((0, 3), (0.6, -4), (1.2, 6))):
        one = [box(1.5, 0.13, 0.04, 0, mat='wood').moved(0, 0.1 + k * 0.17, s * 0.5) for k in range(3) for s in (-1, 1)]
        one += [box(0.04, 0.13, 1.0, 0, mat='wood').moved(s * 0.75, 0.1 + k * 0.17, 0) for k in range(3) for s in (-1, 1)]
        one += [box(0.09, 0.54, 0.09, 0, mat='wood_dark').moved(sx * 0.72, 0.27, sz * 0.47) for sx in (-1, 1) for sz in (-1, 1)]
        one.append(box(1.44, 0.36, 0.94, 0, mat='bark').moved(0, 0.2, 0))
        if row == 2:
            one += [orb(0.13, 0.125, 0.13, 'sun_yellow' if rng.random() < 0.3 else 'signal', 6).moved(-0.55 + (i % 5) * 0.275, 0.44 + 0.1 * rng.random(), -0.33 + (i // 5) * 0.24) for i in range(20)]
        else:
            one += [orb(0.12, 0.12, 0.12, 'signal', 6).moved(0.64, 0.4, -0.34 + i * 0.23) for i in range(4)]
        made.append(join(*one).turned('Y', turn).moved(0, y, 0))
    return join(*made)


def pane():
    """Somebody's new window, 1.9 m wide and 2 m high, on two trestles' feet."""
    glass = box(1.9, 1.9, 0.07, 0.01, 1, 'ice').moved(0, 1.05, 0)
    stripes = [plate([(-0.7 + x, 0.5), (-0.52 + x, 0.5), (0.28 + x, 1.6), (0.1 + x, 1.6)], 0.09, 0, 'white', 'Z') for x in (0, 0.34)]
    rim = [box(0.08, 2.0, 0.12, 0.01, 1, 'wood').moved(s * 0.97, 1.03, 0) for s in (-1, 1)] + [box(1.98, 0.08, 0.12, 0.01, 1, 'wood').moved(0, y, 0) for y in (0.08, 2.02)]
    return join(glass, *stripes, *rim)


def orange():
    """One metre wide, for effects to strew."""
    return orb(0.5, 0.48, 0.5, 'white', 7)


# ---------------------------------------------------------------- what throws


def hot_spring():
    """A shallow pool of 10 m with terraces of lime about it, and a mouth in its far end, which is at the origin. One rides through."""
    rng = random.Random(2)

    def ring(wide, long, height, middle, wobble):
        points = []
        for i in range(30):
            a = i * math.tau / 30
            w = 1 + wobble * math.sin(a * 5 + wide) * 0.6 + wobble * rng.uniform(-0.4, 0.4)
            points.append(Vector((math.copysign(abs(math.cos(a)) ** 0.7, math.cos(a)) * wide * w, height, middle + math.copysign(abs(math.sin(a)) ** 0.8, math.sin(a)) * long * w)))
        return points

    def shelf(wide, long, low, high, mat, middle=-3.9):
        return skin([ring(wide * 1.03, long * 1.01, low, middle, 0.05), ring(wide, long, high, middle, 0.05)], mat)

    parts = [shelf(2.08, 6.0, -0.3, 0.025, 'dough'), shelf(1.94, 5.75, -0.3, 0.045, 'sun_yellow'), shelf(1.76, 5.5, -0.3, 0.06, 'water_light'), shelf(1.4, 5.0, -0.2, 0.07, 'water')]
    rim = lathe([(0.72, -0.1), (1.0, 0.0), (0.95, 0.10), (0.74, 0.12), (0.62, 0.02), (0.6, -0.1)], 15, 'Y', 'sandstone_light').bent(lambda p: p + Vector((0, 0.02 * math.sin(p.x * 9 + p.z * 7), 0)))
    hole = lathe([(0, 0.085), (0.68, 0.08), (0.66, 0), (0, 0)], 12, 'Y', 'wave_deep')
    stones = [orb(rng.uniform(0.12, 0.3), rng.uniform(0.08, 0.2), rng.uniform(0.12, 0.3), 'sandstone_light', 6).moved(s * rng.uniform(1.86, 2.05), 0.06, -8.6 + i * 0.95) for i in range(10) for s in (-1, 1)]
    return join(*parts, rim, hole, *stones)


def jet():
    """A column of water, 1 m high and 1.5 m wide, to be stretched."""
    profile = [(0, -0.02), (0.42, -0.02), (0.36, 0.12), (0.42, 0.45), (0.55, 0.72), (0.78, 0.88), (0.86, 0.95), (0.62, 1.0), (0, 1.04)]
    body = lathe(profile, 14, 'Y', 'foam').bent(lambda p: Vector((p.x * (1 + 0.12 * math.sin(math.atan2(p.z, p.x) * 5 + p.y * 6)), p.y, p.z * (1 + 0.12 * math.sin(math.atan2(p.z, p.x) * 5 + p.y * 6)))))
    crown = [orb(0.26, 0.05, 0.26, 'foam', 7).moved(0.72 * math.cos(a), 0.95 + 0.02 * math.sin(a * 3), 0.72 * math.sin(a)) for a in (k * math.tau / 8 for k in range(8))]
    streaks = [tube([(0.41 * math.cos(a), 0.1, 0.41 * math.sin(a)), (0.5 * math.cos(a + 0.2), 0.5, 0.5 * math.sin(a + 0.2)), (0.74 * math.cos(a + 0.3), 0.86, 0.74 * math.sin(a + 0.3))], [0.05, 0.08, 0.03], 4, 6, 'wave_thin') for a in (k * math.tau / 7 for k in range(7))]
    return join(body, *crown, *streaks)


def steam_mouth():
    """A pipe that opens upwards in a floor of steel plates of 10 m, for bikes to ride over. Its mouth is at the origin."""
    floor = box(3.7, 0.2, 11.4, 0.02, 1, 'soot_light').moved(0, -0.05, -4)
    bars = [box(2.6, 0.05, 0.09, 0, mat='soot').moved(0, 0.055, -8.9 + i * 0.6) for i in range(13)]
    edge = [box(0.22, 0.06, 0.5, 0, mat='sun_yellow' if i % 2 else 'ink').moved(s * 1.7, 0.05, -9.4 + i * 0.5) for i in range(22) for s in (-1, 1)]
    rim = hoop([(0.7, -0.1), (1.0, -0.1), (1.0, 0.1), (0.72, 0.12)], 20, 'signal').turned('Z', 90)
    grate = [box(1.36, 0.04, 0.07, 0, mat='iron').moved(0, 0.07, z) for z in (-0.4, -0.2, 0, 0.2, 0.4)] + [lathe([(0, 0.0), (0.72, 0.0), (0.72, 0.055), (0, 0.055)], 16, 'Y', 'ink')]
    gauge = join(tube([(-1.75, 0, 0), (-1.75, 1.2, 0)], 0.08, 6, 2, 'rust'), lathe([(0, 0), (0.42, 0), (0.42, 0.12), (0, 0.12)], 16, 'X', 'sun_yellow').moved(-1.75, 1.5, 0), lathe([(0, 0), (0.35, 0), (0.35, 0.02), (0, 0.02)], 16, 'X', 'white').moved(-1.62, 1.5, 0), box(0.03, 0.32, 0.06, 0, mat='signal').turned('X', 50).moved(-1.58, 1.56, 0.08))
    return join(floor, *bars, *edge, rim, *grate, gauge)


def red_carpet():
    """Ten metres of it, deep and soft, up to somebody's surprise at the origin."""
    cloth = box(2.9, 0.1, 9.6, 0.03, 1, 'signal').moved(0, 0.0, -4.4)
    hems = [box(0.16, 0.11, 9.6, 0, mat='sun_yellow').moved(s * 1.3, 0.003, -4.4) for s in (-1, 1)]
    fringe = [box(0.07, 0.05, 0.26, 0, mat='sun_yellow').moved(-1.38 + i * 0.1533, -0.01, -9.3) for i in range(19)]
    posts = []
    for z in (-8.6, -6.0, -3.4, -0.8):
        post = join(lathe([(0, 0), (0.2, 0), (0.18, 0.06), (0.05, 0.1), (0.045, 0.95), (0.09, 1.0), (0, 1.1)], 9, 'Y', 'sun_yellow'))
        posts += [post.moved(-1.8, 0, z)]
    ropes = [tube([(-1.8, 0.93, z), (-1.82, 0.66, z + 1.3), (-1.8, 0.93, z + 2.6)], 0.045, 6, 9, 'patch_plum') for z in (-8.6, -6.0, -3.4)]
    return join(cloth, *hems, *fringe, *posts, *ropes)


def coil():
    """A spring with a lid, 1 m tall and 1.9 m wide, to be pressed and let go."""
    line = [(0.62 * math.cos(a), 0.04 + 0.86 * a / (4 * math.tau), 0.62 * math.sin(a)) for a in (k * math.tau / 12 for k in range(49))]
    wire = tube(line, 0.06, 5, 49, 'steel')
    lid = lathe([(0, 0.9), (0.95, 0.9), (0.95, 1.0), (0, 1.0)], 20, 'Y', 'sun_yellow')
    points = [((0.78 if k % 2 == 0 else 0.34) * math.sin(k * math.pi / 5), (0.78 if k % 2 == 0 else 0.34) * math.cos(k * math.pi / 5)) for k in range(10)]
    star = plate(points, 0.02, 0, 'signal', 'Z').turned('X', 90).moved(0, 1.005, 0)
    return join(wire, lid, star)


def awning():
    """Striped cloth over a market stall, 3.4 m wide and 4.9 m long. Its middle is at the origin."""
    stripes, width, count = [], 3.4, 10
    for i in range(count):
        z0, z1 = -2.45 + i * 0.49, -1.96 + i * 0.49
        mat = 'signal' if i % 2 else 'white'
        sag = lambda x, z: 0.02 - 0.13 * (1 - (z / 2.45) ** 2) * (1 - (x / 1.9) ** 2)
        across = [-1.7, -1.0, 0, 1.0, 1.7]
        top = [[Vector((x, sag(x, z), z)) for z in (z0, (z0 + z1) / 2, z1)] for x in across]
        line = [p for row in top for p in row]
        faces = [(r * 3 + k, r * 3 + k + 1, r * 3 + k + 4, r * 3 + k + 3) for r in range(4) for k in range(2)]
        faces += [f[::-1] for f in faces]
        stripes.append(kit.Part(line, faces, mat))
        # Tongues hang down on both sides.
        for side in (-1, 1):
            tongue = [(z0, sag(1.7, z0)), (z1, sag(1.7, z1)), (z1, -0.34), ((z0 * 0.3 + z1 * 0.7), -0.46), ((z0 * 0.7 + z1 * 0.3), -0.46), (z0, -0.34)]
            stripes.append(plate(tongue, 0.02, 0, mat).moved(side * 1.71))
    return join(*stripes)


def stall():
    """What an awning hangs on: four poles and a table with fruit, 3 m below the cloth's middle."""
    rng = random.Random(8)
    poles = [tube([(s * 1.62, 0.0, z), (s * 1.62, -6, z)], 0.06, 6, 2, 'wood') for s in (-1, 1) for z in (-2.35, 2.35)]
    rails = [tube([(s * 1.64, -0.03, -2.45), (s * 1.64, -0.03, 2.45)], 0.045, 5, 2, 'wood_dark') for s in (-1, 1)] + [tube([(-1.64, -0.03, z), (1.64, -0.03, z)], 0.045, 5, 2, 'wood_dark') for z in (-2.42, 2.42)]
    table = [box(1.5, 0.1, 4.2, 0.02, 1, 'wood').turned('Z', -12).moved(0.7, -2.6, 0), box(0.1, 0.9, 4.2, 0.02, 1, 'lagoon').moved(1.4, -3.2, 0)]
    fruit = []
    for k, (mat, size) in enumerate((('signal', 0.13), ('leaf', 0.24), ('sun_yellow', 0.12), ('patch_plum', 0.13))):
        z = -1.55 + k * 1.03
        fruit.append(box(1.2, 0.24, 0.92, 0.01, 1, 'wood_dark').turned('Z', -12).moved(0.75, -2.45, z))
        step = 0.92 / max(2, int(0.9 / (2 * size)))
        fruit += [orb(size, size * 0.95, size, mat, 7).moved(1.25 - i * size * 1.9, -2.4 + i * size * 0.4 + rng.uniform(0, 0.05), z - 0.46 + step * (j + 0.5)) for i in range(3) for j in range(int(round(0.92 / step)))]
    return join(*poles, *rails, *table, *fruit)


# ---------------------------------------------------------------- what blows


def windsock():
    """On a mast 4.4 m tall. The wind blows ahead, and hard."""
    rings = [(0.36, 0.0, 0.1), (0.345, -0.02, 0.55), (0.32, -0.05, 1.0), (0.285, -0.11, 1.45), (0.25, -0.19, 1.85), (0.22, -0.30, 2.25)]
    made = []
    for i, ((r0, y0, z0), (r1, y1, z1)) in enumerate(zip(rings, rings[1:])):
        loops = [[Vector((r * math.cos(a), y + r * math.sin(a) * (1 - 0.03 * k), z)) for a in (j * math.tau / 11 for j in range(11))] for k, (r, y, z) in enumerate(((r0, y0, z0), (r1, y1, z1)))]
        skin_ = skin(loops, 'signal' if i % 2 == 0 else 'white', caps=False)
        made += [skin_, Part(skin_.points, [f[::-1] for f in skin_.faces], 'signal' if i % 2 == 0 else 'white')]
    sock = join(*made, hoop([(0.34, -0.02), (0.39, -0.02), (0.39, 0.02), (0.34, 0.02)], 12, 'ink').turned('Y', 90).moved(0, 0, 0.1)).moved(0, 4.0, 0.05)
    return join(sock, tube([(0, -0.5, 0), (0, 4.4, 0)], [0.07, 0.05], 7, 2, 'white'), tube([(0, 4.35, 0), (0, 4.35, 0.14)], 0.03, 5, 2, 'ink'), lathe([(0, 0), (0.09, 0.05), (0, 0.16)], 7, 'Y', 'sun_yellow').moved(0, 4.38, 0), box(0.5, 0.3, 0.5, 0.05, 1, 'rock').moved(0, 0.0, 0))


def windsock_up():
    """The same where the air rises."""
    rings = [(0.36, 0.1), (0.345, 0.5), (0.32, 0.9), (0.28, 1.3), (0.25, 1.65), (0.2, 1.95)]
    made = []
    for i, ((r0, y0), (r1, y1)) in enumerate(zip(rings, rings[1:])):
        tone = 'signal' if i % 2 == 0 else 'white'
        made.append(skin([[Vector((r * math.cos(a) + 0.05 * math.sin(y * 3), 2.6 + y, r * math.sin(a))) for a in (j * math.tau / 11 for j in range(11))] for r, y in ((r0, y0), (r1, y1))], tone, caps=False))
    hoops = hoop([(0.34, -0.02), (0.39, -0.02), (0.39, 0.02), (0.34, 0.02)], 12, 'ink').turned('Z', 90).moved(0, 2.7, 0)
    tails = [tube([(0.18 * math.cos(a), 4.5, 0.18 * math.sin(a)), (0.3 * math.cos(a + 0.5), 4.9, 0.3 * math.sin(a + 0.5)), (0.2 * math.cos(a + 1), 5.3, 0.2 * math.sin(a + 1))], [0.05, 0.05, 0.02], 4, 6, 'sun_yellow', 0.3) for a in (0, 1.6, 3.1, 4.7)]
    return join(*made, hoops, *tails, tube([(0, -0.5, 0), (0, 2.7, 0)], [0.07, 0.05], 7, 2, 'white'), tube([(-0.36, 2.7, 0), (0.36, 2.7, 0)], 0.025, 4, 2, 'ink'), box(0.5, 0.3, 0.5, 0.05, 1, 'rock'))


def pinwheel():
    """A child's, much too large: four vanes of 1.2 m about the origin. Turn it about x."""
    vane = Part([(0, 0, 0), (0, 1.2, 0), (0, 1.2, 0.75), (0.22, 0.5, 0.62), (0.3, 0.05, 0.1)], [(0, 1, 2), (2, 1, 0), (0, 2, 3), (3, 2, 0), (0, 3, 4), (4, 3, 0)], 'signal')
    wheel = join(*[vane.painted(mat).turned('X', 90 * i) for i, mat in enumerate(('signal', 'sun_yellow', 'lagoon', 'white'))])
    return wheel + lathe([(0, 0.1), (0.13, 0.16), (0.13, 0.34), (0, 0.4)], 9, 'X', 'ink')


def washing():
    """Eight metres of somebody's clothes, on a line 3.2 m up, all ahead in the wind."""
    poles = [tube([(0, -0.4, z), (0, 3.4, z)], 0.06, 6, 2, 'bark') + tube([(0, 3.2, z), (0.0, 3.2, z + 0.01)], 0.1, 4, 2, 'bark') for z in (-4, 4)]
    height = lambda z: 3.2 - 0.22 * (1 - (z / 4) ** 2)
    line = tube([(0, height(z), z) for z in (-4, -2, 0, 2, 4)], 0.02, 4, 12, 'ink')

    def blown(outline, mat, at, spots=None):
        """Hangs from y = 0, and the wind takes it ahead the more the lower it is."""
        flat = plate(outline, 0.05, 0, mat)
        for k in range(1, 7):
            flat = flat.cut((0, -k * 0.28, 0), (0, 1, 0))
        turned = flat.bent(lambda p: Vector((p.x + 0.12 * math.sin(p.y * 5 + at), p.y * 0.74 + 0.06 * math.sin(p.z * 6 + at * 2), p.z - p.y * 0.62)))
        return turned.moved(0, height(at), at)

    johns = [(-0.34, 0), (0.34, 0), (0.36, -0.6), (0.40, -1.7), (0.14, -1.7), (0.02, -0.72), (-0.02, -0.72), (-0.14, -1.7), (-0.40, -1.7), (-0.36, -0.6)]
    shirt = [(-0.36, 0), (0.36, 0), (0.78, -0.45), (0.62, -0.66), (0.40, -0.42), (0.40, -1.15), (-0.40, -1.15), (-0.40, -0.42), (-0.62, -0.66), (-0.78, -0.45)]
    sock = [(-0.11, 0), (0.11, 0), (0.11, -0.42), (0.34, -0.5), (0.34, -0.66), (-0.11, -0.64)]
    parts = [blown(johns, 'signal', -3.0), blown(shirt, 'white', -1.5), blown(sock, 'sun_yellow', -0.35), blown(sock, 'lagoon', 0.1), blown(johns, 'patch_sky', 1.1), blown(shirt, 'lagoon', 2.5)]
    return join(*poles, line, *parts)


# ---------------------------------------------------------------- what carries on


def belt():
    """Four metres of a belt, 3.4 m wide. It goes ahead from its origin, and its picture runs along it once a metre."""
    return Part([(x, 0, z) for z in range(5) for x in (-1.7, 1.7)], [(k * 2, k * 2 + 2, k * 2 + 3, k * 2 + 1) for k in range(4)], 'white')


def belt_side():
    """Two metres of what a belt runs on: it lies before the origin, 3.5 m wide, the belt level with it."""
    frame = [box(0.16, 0.34, 2.0, 0, mat='sun_yellow').moved(s * 1.78, -0.13, 1) for s in (-1, 1)]
    stripes = [box(0.17, 0.34, 0.24, 0, mat='ink').moved(s * 1.78, -0.13, 0.25 + i * 0.5) for i in range(4) for s in (-1, 1)]
    rollers = [lathe([(0, 0), (0.11, 0), (0.11, 0.05), (0, 0.05)], 10, 'X', 'steel').moved(1.86, -0.12, 0.5 + i) for i in range(2)]
    return join(*frame, *stripes, *rollers)


def belt_motor():
    """Drives a belt from behind the way, 1.2 m tall. Its flywheel turns 0.6 m above the origin."""
    body = lathe([(0, -0.5), (0.36, -0.5), (0.42, -0.42), (0.42, 0.42), (0.36, 0.5), (0, 0.5)], 12, 'Z', 'lagoon').moved(-0.35, 0.6, 0)
    fins = [hoop([(0.41, -0.03), (0.47, -0.03), (0.47, 0.03), (0.41, 0.03)], 12, 'lagoon').turned('Y', 90).moved(-0.35, 0.6, z) for z in (-0.25, 0, 0.25)]
    return join(body, *fins, box(0.9, 0.3, 1.1, 0.03, 1, 'soot').moved(-0.3, 0.1, 0), box(0.12, 0.3, 0.24, 0.02, 1, 'sun_yellow').moved(-0.35, 1.08, 0))


def flywheel():
    """1 m wide about the origin. Turn it about x."""
    rim = hoop([(0.38, -0.06), (0.5, -0.06), (0.5, 0.06), (0.38, 0.06)], 18, 'signal')
    return join(rim, *[box(0.06, 0.8, 0.1, 0, mat='sun_yellow').turned('X', a) for a in (0, 60, 120)], lathe([(0, -0.09), (0.1, -0.09), (0.1, 0.12), (0, 0.12)], 10, 'X', 'ink'))


def rubber_duck():
    """Yellow, 0.7 m tall, and looks ahead."""
    shape = melt(field_egg((0, 0.24, 0), (0.27, 0.22, 0.36)), field_egg((0, 0.3, -0.34), (0.12, 0.1, 0.16), (30, 0, 0)), field_egg((0, 0.54, 0.16), (0.18, 0.18, 0.18)), soft=0.06)
    body = sculpt(shape, (-0.4, -0.05, -0.6), (0.4, 0.85, 0.5), 0.055, 420, 'sun_yellow')
    beak = orb(0.09, 0.035, 0.12, 'signal', 7).moved(0, 0.5, 0.36)
    wings = orb(0.05, 0.1, 0.18, 'paper_gold', 7).moved(0.255, 0.28, -0.04).both()
    return join(body, beak, wings.painted('straw'), eyes(0.14, 0.6, 0.24, 0.045))


# ---------------------------------------------------------------- what brakes and slips


def mire():
    """Four metres of something soft, 3.7 m wide, its surface a little above the origin; it drips over the edge before the way. Its paint is that of "lagoon"."""
    rng = random.Random(4)
    across, along = 9, 17
    height = lambda x, z: 0.03 * math.sin(z * math.tau / 2 + x * 1.7) + 0.022 * math.sin(z * math.tau / 1 - x * 3.1) + (0.05 if abs(x) > 1.5 else 0)
    points = [Vector((-1.86 + 3.72 * i / (across - 1), height(-1.86 + 3.72 * i / (across - 1), 4 * k / (along - 1)), 4 * k / (along - 1))) for k in range(along) for i in range(across)]
    faces = [(k * across + i, (k + 1) * across + i, (k + 1) * across + i + 1, k * across + i + 1) for k in range(along - 1) for i in range(across - 1)]
    top = Part(points, faces, 'lagoon')
    # Its lower edge hangs in tongues of all lengths, and goes on in the next piece.
    low = [0.60 + 0.09 * math.sin(k * math.tau / 8) + (0.42 if k % 7 == 3 else 0.24 if k % 5 == 1 else 0) for k in range(24)]
    edge = [[Vector((1.86, 0.05, k / 6)), Vector((2.12, -0.02, k / 6)), Vector((2.2, -low[k % 24] * 0.6, k / 6)), Vector((2.12, -low[k % 24], k / 6)), Vector((1.9, -low[k % 24] * 0.8, k / 6))] for k in range(25)]
    skirt = skin(edge, 'lagoon', closed=False)
    if kit.face_normal(skirt, skirt.faces[1]).x < 0:
        skirt.faces = [f[::-1] for f in skirt.faces]
    bubbles = [orb(s, s * 0.55, s, 'water_light', 8).moved(x, 0.05, z) for x, z, s in ((1.25, 0.7, 0.13), (1.48, 1.0, 0.08), (-1.2, 1.9, 0.16), (1.35, 2.6, 0.1), (-1.45, 3.3, 0.12), (1.1, 3.6, 0.07))]
    return join(top, skirt, *bubbles)


def drift():
    """The same of something dry that has slid down over the edge: sand, snow. Its paint is that of "lagoon", and of "water_light" where the sun lies on it."""
    across, along = 9, 17
    ripple = lambda x, z: 0.035 * math.sin(z * math.tau + x * 0.5) + 0.05 * math.sin(z * math.tau / 4 + 0.6 * x) + (0.05 if abs(x) > 1.5 else 0)
    rows = [[Vector((x, ripple(x, k / 4), k / 4)) for x in (-1.86 + 3.72 * i / (across - 1) for i in range(across))] for k in range(along)]
    top = skin(rows, 'lagoon', closed=False)
    if kit.face_normal(top, top.faces[0]).y < 0:
        top.faces = [f[::-1] for f in top.faces]
    top.mats = ['water_light' if f[0] // across % 4 == 1 else 'lagoon' for f in top.faces]

    # It lies on the cliff in cones, each wider below.
    fall = lambda z: 0.62 + 0.16 * math.sin(z * math.tau / 2) + 0.1 * math.sin(z * math.tau / 1.3333 + 1)
    edge = [[Vector((1.86, ripple(1.86, k / 4), k / 4)), Vector((2.06, -0.05, k / 4)), Vector((2.2, -fall(k / 4) * 0.55, k / 4)), Vector((2.26, -fall(k / 4), k / 4)), Vector((1.9, -fall(k / 4) - 0.08, k / 4))] for k in range(along)]
    side = skin(edge, 'lagoon', closed=False)
    if kit.face_normal(side, side.faces[1]).x < 0:
        side.faces = [f[::-1] for f in side.faces]
    return join(top, side)


def ford():
    """Four metres of shallow water between two beams, 3.9 m wide, its surface at the origin."""
    rng = random.Random(6)
    water = box(3.7, 0.2, 4.0, 0, mat='water').moved(0, -0.1, 2)
    shine = [Part([(x, 0.006, z), (x, 0.006, z + long), (x + w, 0.006, z + long * 0.8), (x + w, 0.006, z + long * 0.2)], [(0, 1, 2, 3)], 'water_light') for x, z, w, long in ((-1.3, 0.3, 0.12, 1.3), (-0.4, 1.9, 0.1, 1.5), (0.5, 0.6, 0.12, 1.2), (1.2, 2.3, 0.1, 1.3), (-1.0, 2.8, 0.08, 0.8), (0.9, 1.5, 0.08, 0.7))]
    beams = [box(0.24, 0.36, 1.98, 0.03, 1, 'wood' if i % 2 else 'wood_dark').moved(s * 1.95, -0.08 + rng.uniform(-0.01, 0.02), 1 + 2 * i) for i in range(2) for s in (-1, 1)]
    posts = [tube([(2.1, 0.2, z), (2.1, -0.75, z)], 0.09, 7, 2, 'bark') for z in (0.5, 2.5)]
    reeds = [tube([(-1.75 + rng.uniform(-0.08, 0.08), -0.1, z), (-1.8, 0.5, z + 0.05), (-1.85, rng.uniform(0.7, 1.0), z + 0.16)], [0.025, 0.02, 0.006], 4, 5, 'leaf') for z in (0.7, 0.8, 0.95, 3.0, 3.1)]
    lilies = [lathe([(0, 0.015), (0.2, 0.012), (0.2, 0.0), (0, 0.0)], 9, 'Y', 'leaf_light').moved(x, 0.0, z) for x, z in ((-1.45, 1.5), (-1.2, 1.85), (1.5, 3.2))]
    return join(water, *shine, *beams, *posts, *reeds, *lilies)


def ice_sheet():
    """Four metres of ice, 3.7 m wide, level with the origin, with icicles before the way."""
    rng = random.Random(9)
    slab = box(3.74, 0.24, 4.0, 0, mat='ice').moved(0, -0.12, 2)
    shine = [Part([(x, 0.004, z), (x + w, 0.004, z + long), (x + w + 0.12, 0.004, z + long), (x + 0.12, 0.004, z)], [(0, 1, 2, 3)], 'foam') for x, z, w, long in ((-1.2, 0.3, 0.5, 1.5), (-0.9, 0.4, 0.35, 1.0), (0.5, 1.7, 0.6, 1.8), (0.9, 1.6, 0.3, 0.9), (-0.5, 2.6, 0.3, 0.9))]
    spikes = [lathe([(0, -rng.uniform(0.35, 0.95)), (0.09, -0.05), (0, 0.02)], 5, 'Y', 'ice' if k % 3 else 'white').moved(1.86, -0.16, 0.2 + k * 0.33) for k in range(12)]
    snow = [orb(rng.uniform(0.1, 0.26), rng.uniform(0.05, 0.12), rng.uniform(0.25, 0.7), 'snow', 7).moved(s * rng.uniform(1.74, 1.9), -0.01, z) for s in (-1, 1) for z in (0.45, 1.35, 2.0, 3.2)]
    return join(slab, *shine, *spikes, *snow)


def penguin():
    """On his belly and in a hurry, 1.1 m long, with a scarf."""
    body = sculpt(melt(field_egg((0, 0.27, 0), (0.27, 0.25, 0.5)), field_egg((0, 0.46, 0.5), (0.19, 0.19, 0.2)), soft=0.09), (-0.4, -0.05, -0.65), (0.4, 0.8, 0.85), 0.06, 620, 'ink')
    body = body.region([((0, 0.25, 0), (0, 1, -0.25))], 'white')
    beak = tube([(0, 0.46, 0.66), (0, 0.45, 0.86)], [0.055, 0.01], 6, 2, 'paper_gold').painted('sun_yellow')
    wings = tube([(0.22, 0.36, 0.12), (0.5, 0.42, -0.12), (0.62, 0.5, -0.32)], [0.08, 0.08, 0.03], 6, 5, 'ink', 0.4, (0, 1, 0)).both()
    feet = tube([(0.12, 0.2, -0.44), (0.16, 0.22, -0.68)], [0.05, 0.09], 6, 2, 'sun_yellow', 0.4, (0, 1, 0)).both()
    scarf = hoop([(0.17, -0.05), (0.225, -0.05), (0.225, 0.05), (0.17, 0.05)], 14, 'signal').turned('Y', 90).turned('X', -40).moved(0, 0.40, 0.36)
    tail = tube([(0.1, 0.52, 0.3), (0.2, 0.62, 0.0), (0.14, 0.66, -0.35)], [0.07, 0.08, 0.09], 5, 6, 'signal', 0.35, (0, 1, 0))
    return join(body, beak, wings, feet, scarf, tail, eyes(0.145, 0.53, 0.57, 0.05))


def pig_body(muddy):
    shape = melt(field_egg((0, 0.55, 0), (0.36, 0.35, 0.56)), field_egg((0, 0.72, 0.55), (0.26, 0.25, 0.24)), soft=0.08)
    body = sculpt(shape, (-0.5, 0.1, -0.75), (0.5, 1.15, 0.95), 0.07, 700, 'patch_rose')
    if muddy:
        body = body.region([((0, 0.56, 0), (0, 1, 0.15))], 'bark')
    snout = lathe([(0, 0), (0.115, 0), (0.125, 0.12), (0, 0.13)], 10, 'Z', 'icing').moved(0, 0.69, 0.75) + orb(0.02, 0.035, 0.02, 'ink', 6).moved(0.045, 0.69, 0.88).both()
    ears = tube([(0.13, 0.93, 0.55), (0.2, 1.09, 0.6), (0.2, 1.05, 0.74)], [0.07, 0.08, 0.02], 6, 5, 'icing', 0.45, (0, 0, 1)).both()
    tail = tube([(0, 0.66, -0.54), (0.06, 0.74, -0.64), (-0.05, 0.8, -0.66), (0.03, 0.86, -0.72)], 0.025, 5, 9, 'icing')
    return join(body, snout, ears, tail, eyes(0.17, 0.80, 0.70, 0.05))


def pig():
    """Enjoys his bath: what is below the origin is in the mud."""
    return pig_body(True).turned('X', -12).moved(0, -0.42, 0)


def meerkat():
    """Stands in his hole to see who comes: his feet are 0.5 m below the origin, his nose 0.75 m above it."""
    shape = melt(field_egg((0, -0.05, 0), (0.17, 0.36, 0.16)), field_egg((0, 0.38, 0.04), (0.13, 0.14, 0.15)), field_limb((0, 0.38, 0.1), (0, 0.34, 0.27), 0.08, 0.035), soft=0.05)
    body = sculpt(shape, (-0.3, -0.55, -0.3), (0.3, 0.65, 0.45), 0.045, 520, 'dough').region([((0, 0.2, 0.06), (0, 0.25, -1))], 'bone')
    nose = orb(0.03, 0.025, 0.025, 'ink', 6).moved(0, 0.355, 0.30)
    masks = orb(0.035, 0.055, 0.05, 'bark', 7).moved(0.095, 0.42, 0.135).both()
    ears = orb(0.03, 0.035, 0.015, 'bark', 6).moved(0.125, 0.44, 0.0).both()
    arms = tube([(0.14, 0.12, 0.06), (0.16, -0.06, 0.14), (0.07, -0.08, 0.2)], [0.05, 0.045, 0.03], 6, 5, 'dough').both()
    tail = tube([(0, -0.38, -0.1), (0, -0.2, -0.3), (0, 0.05, -0.34)], [0.05, 0.04, 0.015], 6, 6, 'straw_dark')
    return join(body, nose, masks, ears, arms, tail, eyes(0.118, 0.43, 0.165, 0.032)).scaled(1.45, 1.45, 1.45)


def keg():
    """Full of powder, 1 m tall."""
    staves = lathe([(0, 0), (0.30, 0), (0.37, 0.25), (0.385, 0.5), (0.37, 0.75), (0.30, 1.0), (0, 1.0)], 14, 'Y', 'signal')
    rings = [hoop([(r - 0.01, -0.04), (r + 0.025, -0.04), (r + 0.025, 0.04), (r - 0.01, 0.04)], 14, 'ink').turned('Z', 90).moved(0, y, 0) for y, r in ((0.14, 0.345), (0.86, 0.345))]
    band = hoop([(0.375, -0.17), (0.392, -0.17), (0.392, 0.17), (0.375, 0.17)], 14, 'white').turned('Z', 90).moved(0, 0.5, 0)
    flame = plate([(-0.1, -0.13), (0.08, -0.13), (0.13, -0.02), (0.05, 0.06), (0.03, 0.16), (-0.04, 0.06), (-0.08, 0.1), (-0.13, -0.02)], 0.03, 0, 'signal').moved(0.40, 0.5, 0)
    fuse = tube([(0, 1.0, 0), (0.06, 1.12, 0.04), (0.02, 1.2, 0.12), (0.08, 1.3, 0.13)], 0.022, 5, 8, 'thread') + orb(0.05, 0.06, 0.05, 'lamp', 6).moved(0.08, 1.33, 0.13)
    return join(staves, *rings, band, flame, fuse)


def hen():
    """Has found a warm place to sit, 0.6 m tall."""
    shape = melt(field_egg((0, 0.2, 0), (0.2, 0.18, 0.27)), field_limb((0, 0.26, 0.16), (0, 0.46, 0.24), 0.11, 0.075), field_limb((0, 0.28, -0.2), (0, 0.42, -0.34), 0.1, 0.05), soft=0.05)
    body = sculpt(shape, (-0.3, -0.02, -0.5), (0.3, 0.65, 0.45), 0.045, 480, 'white')
    comb = plate([(0.16, 0.52), (0.18, 0.6), (0.22, 0.56), (0.25, 0.63), (0.29, 0.56), (0.32, 0.58), (0.31, 0.5)], 0.04, 0, 'signal')
    beak = tube([(0, 0.47, 0.3), (0, 0.45, 0.4)], [0.035, 0.006], 5, 2, 'sun_yellow') + orb(0.02, 0.05, 0.02, 'signal', 5).moved(0, 0.39, 0.32)
    wing = orb(0.04, 0.1, 0.17, 'dough', 7).turned('X', 14).moved(0.19, 0.23, -0.05).both()
    return join(body, comb, beak, wing, eyes(0.062, 0.495, 0.27, 0.028))


# ---------------------------------------------------------------- what one only sees in slow motion


def flying_pig():
    """It does happen. 1.7 m long, its middle at the origin; `wing_r` and `wing_l` turn about z."""
    legs = [tube([(0.17, 0.34, z), (0.19, 0.22, z + s * 0.16), (0.19, 0.2, z + s * 0.38)], [0.09, 0.07, 0.06], 6, 4, 'patch_rose').both() + tube([(0.19, 0.2, z + s * 0.36), (0.19, 0.2, z + s * 0.46)], 0.062, 6, 2, 'bark').both() for z, s in ((0.34, 1), (-0.34, -1))]
    goggles = join(*[hoop([(0.07, -0.03), (0.1, -0.03), (0.1, 0.03), (0.07, 0.03)], 10, 'ink').turned('Y', 20).moved(0.185, 0.81, 0.69)], ).both() + hoop([(0.245, -0.025), (0.265, -0.025), (0.265, 0.025), (0.245, 0.025)], 14, 'ink').turned('Y', 90).moved(0, 0.78, 0.60)
    whole = join(pig_body(False), *legs, goggles).moved(0, -0.6, 0)
    top = kit.empty('flying_pig')
    made = [kit.place('body', whole, parent=top, smooth=45)]
    for side, name in ((1, 'wing_r'), (-1, 'wing_l')):
        feathers = [tube([(0.0, 0, 0.16 - i * 0.1), (0.7, 0.08, 0.12 - i * 0.2), (1.5 - i * 0.2, 0.0, -0.05 - i * 0.26)], [0.1, 0.17, 0.04], 6, 6, 'white' if i % 2 == 0 else 'thread', 0.3, (0, 1, 0)) for i in range(4)]
        wing = join(*feathers).moved(0.24, 0.2, 0)
        made.append(kit.place(name, wing if side > 0 else wing.mirrored(), (side * 0.24, 0.2, 0), top, smooth=45))
    return made


MISCHIEF = [door, door_frame, fruit_crates, pane, orange, hot_spring, jet, steam_mouth, red_carpet, coil, awning, stall, windsock, windsock_up, pinwheel, washing, belt_side, belt_motor, flywheel, rubber_duck, mire, drift, ford, ice_sheet, penguin, pig, meerkat, keg, hen]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in MISCHIEF:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
    if not wanted or 'belt' in wanted:
        kit.clear()
        made = kit.place('belt', belt())
        picture = made.data.uv_layers.new(name='rubber')
        for corner in made.data.loops:
            place = made.data.vertices[corner.vertex_index].co
            picture.data[corner.index].uv = (0.5 - place.x / 3.4, -place.y)
        kit.save('belt', [made], pictured=True)
    if not wanted or 'flying_pig' in wanted:
        kit.clear()
        flying_pig()
        kit.save('flying_pig', list(kit.bpy.context.scene.objects))
