"""What the levels of "Almost Home" need: a wood in late autumn that looks like home, and is not.

    blender -b -P models/chapter_forest.py [-- name ...]

Stands and lies as the props do: the way runs along z, the camera stands at +x. Moving parts are nodes of their own, and
their origins are their pivots. Landmarks keep their colours in every look.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints
from chapter_village import ball, build, eye, striped, villager
from kit import Part, around, box, field_egg, field_limb, hoop, hull, join, lathe, lettering, melt, plate, sculpt, skin, tube
from mountain import hay_bale
from props import chipped, picture_on

kit.PALETTE.update({
    'maple': ('#E2512B', 0.85, 0.0, 0),
    'maple_light': ('#FF9A2E', 0.85, 0.0, 0),
    'amber': ('#FFC63F', 0.85, 0.0, 0),
    'frost': ('#E6F2FF', 0.60, 0.0, 0),
    'berry': ('#E2332B', 0.45, 0.0, 0),
    'birch': ('#F4EBDD', 0.85, 0.0, 0),
    'hide': ('#8A6049', 0.90, 0.0, 0),
    'hide_dark': ('#45322F', 0.90, 0.0, 0),
    'snout': ('#F0A08C', 0.70, 0.0, 0),
    'fur': ('#E26A2C', 0.85, 0.0, 0),
    'fur_light': ('#FFE0B8', 0.85, 0.0, 0),
    'acorn': ('#DB9A48', 0.45, 0.0, 0),
    'acorn_cup': ('#7D4D31', 0.90, 0.0, 0),
})
kit.LETTERS.update({'M': ['0,0 0,6 2,3 4,6 4,0'], 'W': ['0,6 1,0 2,3.6 3,0 4,6']})


def orb(x, y, z, size, mat, sides=8):
    """Round, with a half size for each axis."""
    return ball(1, mat, sides).scaled(*size).moved(x, y, z)


def line(points, thick, mat='ink', steps=None):
    """A stroke drawn on something, as a mouth."""
    return tube(points, thick, 4, steps or len(points) * 2 - 1, mat)


def shut_eye(size, mat='ink'):
    """Looks along x, and sleeps."""
    return line([(0, 0.25 * size, -size), (0.12 * size, -0.25 * size, -0.5 * size), (0.16 * size, -0.38 * size, 0), (0.12 * size, -0.25 * size, 0.5 * size), (0, 0.25 * size, size)], 0.13 * size, mat, 7)


def sheet_of(points, mat):
    """Flat, seen from both sides. Each side has corners of its own, or only one of them would be kept."""
    count = len(points)
    return Part([*points, *points], [tuple(range(count)), tuple(reversed(range(count, 2 * count)))], mat)


def crown(clumps, triangles=500, mat='maple', light='maple_light', soft=0.12):
    """Leaves as clumps that melt into each other, each with its middle and half sizes; lighter where they look up."""
    low = [min(c[i] - r[i] for c, r in clumps) for i in range(3)]
    high = [max(c[i] + r[i] for c, r in clumps) for i in range(3)]
    step = max(h - l for l, h in zip(low, high)) / 20
    bumps = 2.2 / step
    field = melt(*[field_egg(*clump) for clump in clumps], soft=soft)
    lumpy = lambda p: field(p) - 0.36 * step * (kit.np.sin(p[..., 0] * bumps * 0.3 + 1) * kit.np.sin(p[..., 1] * bumps * 0.33) * kit.np.sin(p[..., 2] * bumps * 0.3 + 2))
    made = sculpt(lumpy, [n - step * 2 for n in low], [n + step * 2 for n in high], step, triangles, mat)
    for i, face in enumerate(made.faces):
        if kit.face_normal(made, face).normalized().y > 0.52:
            made.mats[i] = light
    return made


def half_log(length, wide, deep, rough=0.06, seed=1, square=1.0):
    """Lies along z, sawn flat on top, which is level with the origin. Its section is round, or squarer below 1."""
    rng = random.Random(seed)
    rings = []
    count = max(3, round(length / 1.6))
    for i in range(count + 1):
        z, r = length * (i / count - 0.5), 1 + rng.uniform(-rough, rough) * (0 < i < count)
        rings.append([(math.copysign(abs(math.cos(a)) ** square, math.cos(a)) * wide / 2, -deep * r * abs(math.sin(a)) ** square, z) for a in (math.pi * k / 8 for k in range(9))])
    made = skin(rings, 'bark')
    made.mats = ['wood' if len(f) > 4 or all(made.points[i].y > -0.01 for i in f) else 'bark' for f in made.faces]
    return made


def letters(text, height, mat, x, y, z):
    return picture_on(lettering(text, height, 0, 1.4, mat), x, y, z)


def sized(size, still, moving):
    """A model that was drawn larger than it stands in the wood."""
    return still.scaled(size, size, size), {name: (part.scaled(size, size, size), tuple(Vector(pivot) * size)) for name, (part, pivot) in moving.items()}


# ---------------------------------------------------------------- 81 Not Our Rooster


def duck_in_disguise(stance=0.34, longer=0.0):
    """4.3 m high, its feet at the origin and as far to its sides as `stance`, on legs that can be longer. It looks back along the way, as the rooster at home does."""
    body = sculpt(melt(field_egg((0, 1.62, 0.15), (0.90, 0.84, 1.30), (-10, 0, 0)), field_limb((0, 1.9, -0.7), (0, 3.05, -0.95), 0.52, 0.34), field_egg((0, 3.42, -1.05), (0.52, 0.50, 0.60)), field_limb((0, 1.8, 1.1), (0, 2.35, 1.75), 0.42, 0.1), soft=0.2), (-1.2, 0.5, -2.0), (1.2, 4.2, 2.2), 0.14, 1000, 'white')
    body = body.region([((0, 2.95, 0), (0, -1, 0.1))], 'pine').region([((0, 2.75, 0), (0, -1, 0.15)), ((0, 2.95, 0), (0, 1, -0.1))], 'sun_yellow')
    bill = hull([(-2.45, 3.30, 3.20, 0.40, 0.40), (-2.2, 3.32, 3.14, 0.70, 0.70), (-1.8, 3.40, 3.12, 0.56, 0.62), (-1.45, 3.60, 3.10, 0.46, 0.54)], 8, 7, 2.4, 'signal')
    comb = plate([(-1.52, 3.80), (-1.50, 4.18), (-1.30, 4.02), (-1.16, 4.42), (-0.98, 4.06), (-0.78, 4.36), (-0.72, 4.02), (-0.52, 4.08), (-0.60, 3.74)], 0.16, 0.02, 'berry')
    string = tube([(0.06, 3.90, -1.05), (0.46, 3.72, -1.05), (0.56, 3.40, -1.05), (0.40, 3.05, -1.05), (0, 2.90, -1.10)], 0.035, 4, 9, 'sun_yellow').both()
    bow = join(*[orb(0, 2.86, -1.50, (0.05, 0.10, 0.12), 'berry', 6), *[orb(s * 0.20, 2.88, -1.48, (0.18, 0.13, 0.06), 'berry', 6) for s in (-1, 1)]])
    face = join(eye(0.17, -0.25).moved(0.44, 3.55, -1.28), line([(0.40, 3.86, -1.45), (0.47, 3.90, -1.28), (0.44, 3.82, -1.08)], 0.035)).both()
    wing = join(*[tube([(0.74, 2.05 - i * 0.2, -0.5), (0.98, 1.80 - i * 0.2, 0.2), (0.80, 1.75 - i * 0.12, 0.95 - i * 0.15)], [0.14, 0.24, 0.03], 7, 6, m, 0.35, (1, 0, 0)) for i, m in enumerate(('berry', 'sun_yellow', 'lagoon'))]).both()
    tail = []
    for i, (mat, out, up) in enumerate((('berry', 0.78, 1.15), ('lagoon', 1.0, 1.05), ('sun_yellow', 1.12, 0.78), ('lagoon', 1.16, 0.46), ('berry', 1.06, 0.16))):
        x = 0.10 * (1 if i % 2 else -1)
        tail.append(tube([(x, 2.00, 1.35), (x * 1.5, 2.15 + up * 0.9, 1.50 + out * 0.34), (x * 2, 2.25 + up * 1.15, 1.46 + out * 0.92), (x * 2, 1.92 + up * 0.8, 1.52 + out * 1.34)], [0.08, 0.17, 0.20, 0.03], 7, 8, mat, 0.35, (1, 0, 0)))
    belt = hoop([(0.60, -0.07), (0.68, -0.07), (0.68, 0.07), (0.60, 0.07)], 14, 'ink').turned('Y', 90).turned('X', 28).moved(0, 1.95, 1.22) + box(0.06, 0.24, 0.2, 0, mat='sun_yellow').moved(0.68, 1.95, 1.22)
    legs = [join(tube([(s * 0.34, 1.0, 0.2), (s * stance, 0.06 - longer, 0.1)], [0.12, 0.08], 6, 2, 'signal'), plate([(0.22, 0), (-0.42, 0.34), (-0.52, 0), (-0.42, -0.34)], 0.10, 0, 'signal').turned('Z', 90).moved(s * stance, 0.06 - longer, 0.05)) for s in (-1, 1)]
    return join(body, bill, comb, string, bow, face, wing, *tail, belt, *legs).moved(0, longer, 0)


def weather_duck():
    """Stands where the rooster stands at home, and hopes that nobody looks twice: 6.5 m high, 4.9 long; origin at the foot of its
    rock. `duck` turns about y with the wind."""
    rock = chipped((3.2, 2.0, 3.8), 11, 20, 0.045).moved(0, -0.3, 0)
    mast = tube([(0, 1.0, 0), (0, 2.9, 0)], [0.16, 0.10], 8, 2, 'ink') + ball(0.24, 'sun_yellow', 9).moved(0, 2.95, 0)
    cross = [tube([(0, 2.2, -1.5), (0, 2.2, 1.5)], 0.05, 5, 2, 'ink'), tube([(-1.3, 2.2, 0), (1.3, 2.2, 0)], 0.05, 5, 2, 'ink')]
    signs = [picture_on(lettering(text, 0.66, 0.10, 1.5, 'sun_yellow'), x, 2.2, z) for text, x, z in (('W', 0, -1.9), ('E', 0, 1.9), ('S', 1.35, 0))]
    arrow = join(tube([(0, 0, -1.9), (0, 0, 1.9)], 0.08, 6, 2, 'sun_yellow'), plate([(-2.6, 0), (-1.8, 0.36), (-1.8, -0.36)], 0.1, 0, 'sun_yellow'), plate([(1.5, 0), (1.8, 0.34), (2.5, 0.34), (2.2, 0), (2.5, -0.34), (1.8, -0.34)], 0.1, 0, 'berry'))
    return sized(0.86, join(rock, mast, *cross, *signs), {'duck': (join(arrow, duck_in_disguise().moved(0, 0.03, 0)).moved(0, 3.12, 0), (0, 3.12, 0))})


def home_signs():
    """All of them know the way: 3.5 m high, 2.8 long; origin at its foot. `arrow` turns about x and can't decide."""
    post = tube([(0, -0.3, 0), (0.03, 3.5, 0.05)], [0.10, 0.08], 7, 3, 'bark') + chipped((0.9, 0.5, 0.9), 4, 12, 0.03)

    def arrow(way, mat, ink):
        board = plate([(-0.95, -0.24), (0.75, -0.24), (1.15, 0), (0.75, 0.24), (-0.95, 0.24), (-0.80, 0)], 0.10, 0.01, mat)
        return (board if way > 0 else board.scaled(z=-1)).moved(0.10, 0, 0.25 * way) + letters('HOME', 0.30, ink, 0.16, 0, 0.20 * way)

    boards = [arrow(1, 'sun_yellow', 'ink').turned('X', -5).moved(0, 3.10, 0), arrow(-1, 'white', 'ink').turned('X', 6).moved(0, 2.50, 0), arrow(1, 'lagoon', 'white').turned('X', 40).moved(0, 1.75, 0.1)]
    return join(post, *boards), {'arrow': (arrow(-1, 'berry', 'white').turned('X', -14).moved(0, 1.05, 0), (0, 1.05, 0))}


def duck_barn():
    """As the barn at home, at first sight: 15 m long, 13 m high with the duck on its ridge. One rides through it; it is open towards the camera, with 5 m of room below its eaves, and the ground goes through it."""
    wall = [box(0.3, 6.4, 15.0, 0, mat='berry').moved(-3.2, 2.2, 0)] + [box(0.36, 6.4, 0.22, 0, mat='white').moved(-3.2, 2.2, z) for z in (-7.4, -2.5, 2.5, 7.4)]
    planks = [box(0.34, 6.4, 0.05, 0, mat='hide_dark').moved(-3.2, 2.2, -6.9 + i * 0.98) for i in range(15)]
    windows = [join(box(0.4, 1.7, 1.7, 0, mat='lamp'), box(0.5, 0.16, 1.9, 0, mat='white'), box(0.5, 1.9, 0.16, 0, mat='white'), *[box(0.5, 0.16, 2.0, 0, mat='white').moved(0, y, 0) for y in (-0.92, 0.92)], *[box(0.5, 2.0, 0.16, 0, mat='white').moved(0, 0, z) for z in (-0.92, 0.92)]).moved(-3.15, 3.0, z) for z in (-5.0, 0.0, 5.0)]
    roof = [box(5.0, 0.3, 16.4, 0.03, mat='straw_dark').turned('Z', -s * 40).moved(-0.3 + s * 1.85, 7.0, 0) for s in (-1, 1)]
    rows = [box(0.1, 0.24, 16.4, 0, mat='hide').turned('Z', -40).moved(0.15 + i * 0.74, 8.36 - i * 0.62, 0) for i in range(5)]
    gables = [plate([(-3.3, 5.3), (2.7, 5.3), (-0.3, 8.2)], 0.25, 0, 'berry', 'Z').moved(0, 0, z) for z in (-7.4, 7.4)]
    posts = [box(0.26, 7.4, 0.26, 0, mat='white').moved(2.6, 1.7, z) for z in (-7.4, 7.4)] + [box(0.26, 0.3, 15.0, 0, mat='white').moved(2.6, 5.35, 0)] + [box(6.0, 0.24, 0.24, 0, mat='wood_dark').moved(-0.3, 5.3, z) for z in (-2.5, 2.5)]
    board = box(0.16, 1.5, 5.2, 0.03, mat='white').moved(3.1, 6.2, 0.6) + letters('HOME', 0.95, 'ink', 3.2, 6.2, 0.6) + letters('NOT', 0.8, 'berry', 3.34, 0, 0).turned('X', 14).moved(0, 6.85, -2.5)
    hay = join(*[hay_bale().scaled(1.1, 1.1, 1.1).moved(-2.2, y, z) for y, z in ((0, -6.2), (0, -4.8), (1.35, -5.5), (0, 6.1))])
    mast = tube([(-0.3, 8.2, 0), (-0.3, 9.5, 0)], 0.12, 7, 2, 'ink')
    return join(*wall, *planks, *windows, *roof, *rows, *gables, *posts, board, hay, mast, duck_in_disguise().moved(-0.3, 9.4, 0))


def great_duck():
    """The same duck without a barn: 17 m high, 15 m long. It has grown tired of hiding, and one rides through between its legs, below 5 m of duck."""
    return duck_in_disguise(0.86, 0.78).scaled(3.3, 3.3, 3.3)


# ---------------------------------------------------------------- 82 Hay There


def hay_way():
    """A road of straw: 3 m of it, 2.8 m wide, ridden on its upper side. Set one after the other it follows every slope."""
    rng, made = random.Random(4), []
    for i in range(2):
        z = -0.75 + i * 1.5
        made += [box(2.8, 0.9, 1.46, 0, mat=('sun_yellow', 'straw')[i]).moved(0, -0.452, z), *[box(2.84, 0.94, 0.1, 0, mat='berry').moved(0, -0.46, z + s * 0.4) for s in (-1, 1)]]
    for i in range(14):
        z, x = -1.4 + i * 0.21, (1.4, -1.4)[i % 2]
        made.append(tube([(x * 0.97, -0.12 - 0.5 * rng.random(), z), (x * 1.16, -0.3 - 0.5 * rng.random(), z + 0.2)], 0.035, 3, 2, 'straw_dark'))
    return join(*made)


def hay_stack():
    """Bales in the place of a container: 6.1 m long, 2.59 high, 2.46 wide, standing on its origin."""
    made = []
    for row in range(3):
        for i in range(3):
            z, y = (i - 1) * 2.03, 0.43 + row * 0.863
            made += [box(2.42, 0.84, 1.99, 0.05, mat=('sun_yellow', 'straw')[(i + row) % 2]).moved(0, y, z), *[box(2.46, 0.86, 0.09, 0, mat='berry').moved(0, y, z + s * 0.5) for s in (-1, 1)]]
    return join(*made)


def rolled_hay():
    """The bale that nobody could roll: 13 m long, 7 m high. One rides through its middle; it is open towards the camera, and the ground goes through it."""
    def arch(z, outer, inner):
        turns = [math.radians(196 - k * 14.6) for k in range(11)]
        return [(outer * math.cos(a), 1.6 + outer * math.sin(a), z) for a in turns] + [(inner * math.cos(a), 1.6 + inner * math.sin(a), z) for a in turns[::-1]]

    roll = skin([arch(z, outer, 3.5) for z, outer in ((-6.5, 5.0), (-6.1, 5.25), (0, 5.35), (6.1, 5.25), (6.5, 5.0))], 'sun_yellow')
    layers = [skin([arch(z, 5.0 - i * 0.45, 4.86 - i * 0.45) for z in (s * 6.56, s * 6.62)], 'straw_dark') for s in (-1, 1) for i in range(4)]
    lines = [skin([arch(z, 3.52, 3.42) for z in (z, z + 0.16)], 'straw_dark') for z in (-5.0, -3.0, -1.0, 1.0, 3.0, 5.0)]
    twine = [skin([arch(z, 5.5, 5.3) for z in (z, z + 0.4)], 'berry') for z in (-4.6, 4.2)]
    look = join(*[eye(0.95, -0.12 * s).moved(0, 0, s * 1.25) for s in (-1, 1)], *[box(0.3, 0.34, 1.7, 0, mat='ink').turned('X', s * 20).moved(0.2, 1.25, s * 1.25) for s in (-1, 1)]).turned('Z', 26).moved(3.1, 5.7, 0)
    return join(roll, *layers, *lines, *twine, look)


def bale_face(mood):
    """On the round end of a bale, whose middle is the origin: `keen` before the race, `spent` behind it."""
    if mood == 'keen':
        brows = join(*[box(0.06, 0.07, 0.27, 0, mat='ink').turned('X', s * 24).moved(0.03, 0.33, s * 0.21) for s in (-1, 1)])
        mouth = plate([(-0.27, -0.10), (0.27, -0.10), (0.20, -0.30), (0, -0.37), (-0.20, -0.30)], 0.05, 0, 'ink') + plate([(-0.23, -0.12), (0.23, -0.12), (0.20, -0.20), (-0.20, -0.20)], 0.08, 0, 'white')
        return join(*[eye(0.15, -0.1 * s).moved(0, 0.12, s * 0.20) for s in (-1, 1)], brows, mouth)
    tongue = orb(0.03, -0.30, 0.09, (0.05, 0.15, 0.09), 'icing', 7)
    return join(*[shut_eye(0.13).turned('X', 180).moved(0.02, 0.12, s * 0.21) for s in (-1, 1)], orb(0, -0.20, 0, (0.04, 0.09, 0.17), 'ink', 9), tongue, *[orb(0, -0.04, s * 0.38, (0.03, 0.07, 0.09), 'icing', 7) for s in (-1, 1)])


def racing_bale():
    """Wants to win: 1.4 m high, with its headband's ends 1.8 long; origin at its lower side, as that of hay_bale. Rolls about x, 0.67 m above."""
    band = hoop([(0.68, -0.10), (0.72, -0.10), (0.72, 0.10), (0.68, 0.10)], 16, 'berry').moved(0, 0.64, 0)
    tails = [plate([(0.66, 0), (0.80, 0.14), (1.02, 0.02), (0.84, -0.10)], 0.10, 0, 'berry').moved(0, 0.72 + up, 0) for up in (0, -0.14)]
    straws = [tube([(x, 0.64 + 0.62 * math.sin(a), 0.62 * math.cos(a)), (x * 1.1, 0.64 + 0.80 * math.sin(a + 0.15), 0.80 * math.cos(a + 0.15))], 0.014, 3, 2, 'straw_dark') for a, x in ((i * 0.79, (-0.5, 0.5, 0.2)[i % 3]) for i in range(8))]
    return join(hay_bale(), band, *tails, *straws, bale_face('keen').moved(0.64, 0.64, 0).both())


def snail():
    """0.9 m long, looks ahead; origin below it."""
    foot = hull([(-0.55, 0.05, 0.0, 0.05, 0.12), (-0.2, 0.16, 0.0, 0.18, 0.26), (0.3, 0.20, 0.0, 0.18, 0.24), (0.55, 0.40, 0.08, 0.18, 0.16), (0.62, 0.44, 0.22, 0.08, 0.08)], 8, 8, 2.2, 'dough')
    shell = lathe([(0, -0.17), (0.20, -0.15), (0.34, 0), (0.20, 0.15), (0, 0.17)], 12, 'X', 'patch_rose').moved(0, 0.44, -0.08) + tube([(0.17, 0.44 + r * math.sin(a), -0.08 + r * math.cos(a)) for a, r in ((k * 0.8, 0.26 - k * 0.021) for k in range(12))], 0.03, 4, 14, 'white')
    horns = join(*[tube([(s * 0.05, 0.36, 0.52), (s * 0.10, 0.68, 0.62)], 0.025, 4, 2, 'dough') + ball(0.075, 'white', 7).moved(s * 0.10, 0.70, 0.62) + ball(0.04, 'ink', 5).moved(s * 0.10 + 0.05, 0.71, 0.65) for s in (-1, 1)])
    return join(foot, shell, horns, line([(0.085, 0.28, 0.50), (0.08, 0.23, 0.57), (0.03, 0.25, 0.62)], 0.014))


def bale_podium():
    """Behind the goal, where the bale came in second: 6.8 m long, 3.6 high, 2 deep; origin in the middle of its foot. The first place
    is free. `bale` rocks about x, `snail` still comes in along z."""
    steps = []
    for text, z, high, mat in (('2', -2.05, 1.15, 'lagoon'), ('1', 0, 1.75, 'berry'), ('3', 2.05, 0.75, 'paint_3')):
        steps += [box(1.8, high, 2.0, 0.03, mat=mat).moved(0, high / 2, z), box(1.9, 0.12, 2.06, 0.02, mat='white').moved(0, high, z), letters(text, min(0.8, high * 0.66), 'white', 0.91, high * 0.46, z)]
    wreath = around(orb(0, 0.34, 0, (0.05, 0.15, 0.07), 'leaf', 5).turned('X', 30), 11).turned('Z', -70).moved(0.15, 1.98, 0) + orb(0.25, 1.87, 0.30, (0.04, 0.06, 0.12), 'berry', 5)
    bale = hay_bale().moved(0, -0.64, 0) + bale_face('spent').moved(0.64, 0, 0)
    medal = tube([(0.62, 0.34, -0.52), (0.70, -0.35, -0.24), (0.74, -0.60, 0), (0.70, -0.35, 0.24), (0.62, 0.34, 0.52)], 0.035, 4, 9, 'berry') + lathe([(0, -0.04), (0.17, -0.04), (0.17, 0.04), (0, 0.04)], 12, 'X', 'steel').moved(0.76, -0.72, 0)
    towel = tube([(-0.1, 0.72, -0.42), (0, 0.76, 0), (-0.1, 0.72, 0.42)], 0.12, 6, 5, 'white', 0.6, (0, 1, 0))
    arms = join(*[tube([(0.2, 0.05, s * 0.62), (0.35, 0.0, s * 0.92), (0.3, 0.35, s * 1.12)], 0.06, 5, 5, 'straw_dark') + ball(0.11, 'straw_dark', 6).moved(0.3, 0.42, s * 1.13) for s in (-1, 1)])
    drops = join(*[orb(0.5, y, z, (0.05, 0.11, 0.05), 'patch_sky', 6) for y, z in ((0.92, -0.62), (1.02, 0.55), (0.70, 0.85))])
    winner = join(bale, medal, towel, arms, drops).scaled(1.35, 1.35, 1.35).moved(0, 2.07, -2.05)
    return join(*steps, wreath), {'bale': (winner, (0, 1.21, -2.05)), 'snail': (snail().turned('Y', 180).scaled(1.3, 1.3, 1.3).moved(0.1, 0.81, 2.2), (0.1, 0.81, 2.2))}


# ---------------------------------------------------------------- 83 Meadow, Nodded Off


def flower_head(radius, petals, frosted=0.0):
    """Looks along x, as the sunflowers at home. Frost lies on the tips."""
    heart = lathe([(0, -0.18), (0.95, -0.18), (1.02, 0.0), (0.76, 0.24), (0, 0.32)], 18, 'X', 'bark').region([((0.17, 0, 0), (-1, 0, 0))], 'dough')
    made = [heart]
    for ring, long in enumerate((1.12, 0.84)):
        for i in range(petals):
            petal = plate([(-0.19, 0.86), (-0.30, 0.86 + long * 0.5), (0, 0.86 + long), (0.30, 0.86 + long * 0.5), (0.19, 0.86)], 0.07, 0, 'sun_yellow')
            if frosted:
                petal = petal.region([((0, 0.86 + long * (1 - frosted), 0), (0, -1, 0))], 'frost')
            made.append(petal.turned('Z', -10 - 12 * ring + 6 * math.sin(i * 2.1), (0, 0.86, 0)).moved(0.1 * ring, 0, 0).turned('X', 360 * (i + ring * 0.5) / petals))
    return join(*made).scaled(radius, radius, radius)


def great_sunflower_asleep():
    """The great one of the meadow at home, bowed with frost: 6.5 m high, 3.9 long; origin at its foot. `head` nods about z as it breathes."""
    stem = tube([(-0.2, -0.4, 0), (-0.6, 2.4, 0.1), (-0.9, 5.2, 0), (-0.5, 7.7, 0), (0.55, 8.3, 0), (1.45, 7.5, 0), (1.6, 6.6, 0)], [0.36, 0.30, 0.26, 0.22, 0.20, 0.20], 9, 20, 'leaf')
    leaves = []
    for y, turn, long in ((1.2, 62, 2.9), (1.7, 248, 2.7), (2.9, 300, 2.3), (3.2, 105, 2.4)):
        leaf = tube([(0, 0, 0), (long * 0.35, 0.42, 0), (long * 0.75, 0.10, 0), (long, -0.65, 0)], [0.12, 0.66, 0.56, 0.03], 8, 8, 'leaf', 0.13, (0, 1, 0))
        snow = tube([(long * 0.2, 0.38, 0), (long * 0.45, 0.46, 0), (long * 0.78, 0.12, 0)], [0.12, 0.44, 0.08], 7, 5, 'frost', 0.16, (0, 1, 0))
        leaves.append((leaf + snow).turned('Y', turn).moved(-0.6, y, 0))
    bird = join(ball(0.34, 'patch_sky', 9).moved(0.0, 8.0, 0), ball(0.26, 'patch_sky', 9).moved(0.04, 8.36, 0.16), orb(0.18, 7.95, 0.04, (0.18, 0.24, 0.22), 'white', 7), tube([(0.10, 8.34, 0.38), (0.12, 8.30, 0.58)], [0.08, 0.01], 5, 2, 'signal'), shut_eye(0.08).moved(0.295, 8.40, 0.2), tube([(0, 8.0, -0.2), (0, 8.1, -0.75)], [0.14, 0.07], 5, 2, 'patch_sky')).moved(0.15, 0.72, 0)
    head = flower_head(1.42, 15, 0.34)
    lashes = [line([(0.46, 0.12 - 0.05 * abs(k), s * 0.56 + k * 0.22), (0.50, -0.12, s * 0.56 + k * 0.32)], 0.035, steps=2) for s in (-1, 1) for k in (-1, 0, 1)]
    face = join(*[shut_eye(0.36).moved(0.44, 0.22, s * 0.56) for s in (-1, 1)], *lashes, line([(0.42, -0.42, -0.30), (0.46, -0.60, -0.12), (0.46, -0.62, 0.10), (0.42, -0.46, 0.30)], 0.055), *[orb(0.36, -0.24, s * 0.90, (0.08, 0.15, 0.20), 'icing', 8) for s in (-1, 1)], orb(0.48, -0.08, 0, (0.14, 0.15, 0.17), 'snout', 8), tube([(0.58, -0.18, 0), (0.60, -0.78, 0)], [0.10, 0.01], 6, 2, 'ice'))
    cap = hull([(-1.35, 1.40, 0.98, 0.4, 0.6), (-0.7, 2.05, 1.15, 0.7, 1.0), (0, 2.25, 1.25, 0.8, 1.1), (0.7, 2.05, 1.15, 0.7, 1.0), (1.35, 1.40, 0.98, 0.4, 0.6)], 9, 9, 2.2, 'frost').moved(0.02, 0.06, 0)
    icicles = [tube([(0.0, -1.7 - 0.25 * math.cos(z), z), (0.0, -2.4 - long, z)], [0.11, 0.01], 5, 2, 'ice') for z, long in ((-1.0, 0.1), (-0.45, 0.6), (0.2, 0.4), (0.85, 0.15))]
    made = join(head, face, cap, *icicles).turned('Z', -24).moved(2.0, 5.35, 0)
    return sized(0.70, join(stem, *leaves, bird), {'head': (made, (1.6, 6.6, 0))})


def sunflower_asleep():
    """For the meadow: as tall as sunflower, 1.9 m, but bowed and white; origin at its foot."""
    stem = tube([(0, -0.1, 0), (-0.04, 1.0, 0.02), (0, 1.68, 0), (0.18, 1.84, 0), (0.36, 1.66, 0)], 0.045, 5, 8, 'leaf')
    petals = [plate([(-0.07, 0.20), (-0.09, 0.36), (0, 0.50), (0.09, 0.36), (0.07, 0.20)], 0.02, 0, ('sun_yellow', 'sun_yellow', 'frost')[i % 3]).turned('Z', -14, (0, 0.2, 0)).turned('X', i * 32.7) for i in range(11)]
    head = join(lathe([(0, -0.05), (0.25, -0.04), (0.2, 0.06), (0, 0.08)], 9, 'X', 'bark'), *petals, shut_eye(0.07, 'frost').moved(0.085, 0.04, -0.1), shut_eye(0.07, 'frost').moved(0.085, 0.04, 0.1)).turned('Z', -42).moved(0.42, 1.46, 0)
    leaves = [tube([(0, 0, 0), (0.26, 0.10, 0), (0.46, -0.14, 0)], [0.02, 0.14, 0.01], 5, 4, mat, 0.16, (0, 1, 0)).turned('Y', turn).moved(0, y, 0) for y, turn, mat in ((0.6, 70, 'leaf'), (0.85, 250, 'frost'), (1.15, 10, 'leaf'))]
    return join(stem, head, *leaves)


def sunflower_asleep_far():
    """The same for fields in the distance."""
    stem = tube([(0, -0.1, 0), (0, 1.6, 0), (0.25, 1.7, 0)], 0.05, 3, 3, 'leaf', caps=False)
    head = (lathe([(0, -0.03), (0.44, -0.06), (0, 0.03)], 7, 'X', 'sun_yellow') + lathe([(0, 0.0), (0.22, 0.03), (0, 0.09)], 6, 'X', 'bark')).turned('Z', -42).moved(0.32, 1.5, 0)
    return join(stem, head, sheet_of([(0, 0.7, 0), (0.1, 0.85, 0.5), (0.1, 1.0, 0.1), (0, 0.8, -0.5)], 'frost'))


def pillow_flower():
    """Has lain down on its back: 5 m long, 4 wide; its level heart is ridden, and is at the origin. Its face sleeps towards the camera, its foot is 8 m below."""
    heart = lathe([(0, -1.15), (1.0, -1.1), (2.1, -0.75), (2.28, -0.4), (2.1, -0.06), (1.8, 0), (0, 0)], 20, 'Y', 'bark').region([((0, -0.03, 0), (0, -1, 0))], 'dough').region([((0, -0.78, 0), (0, 1, 0))], 'leaf')
    petals = []
    for i in range(16):
        a = 360 * i / 16
        near = math.cos(math.radians(a)) > 0.7
        if near:
            continue
        petal = tube([(1.9, -0.2, 0), (2.5, 0.02, 0), (3.05, -0.1, 0)], [0.16, 0.46, 0.05], 7, 5, ('sun_yellow', 'amber')[i % 2], 0.2, (0, 1, 0))
        petals.append(petal.scaled(1, 1, 1).turned('Y', a))
    face = join(*[shut_eye(0.42).moved(2.2, -0.32, s * 0.72) for s in (-1, 1)], line([(2.24, -0.66, -0.24), (2.28, -0.78, 0), (2.24, -0.66, 0.24)], 0.05), *[orb(2.06, -0.6, s * 1.15, (0.1, 0.14, 0.24), 'icing', 8) for s in (-1, 1)])
    stem = tube([(0, -0.9, 0), (0.2, -2.6, 0.3), (-0.1, -5.2, -0.2), (0, -8.2, 0)], [0.42, 0.34, 0.4, 0.5], 9, 9, 'leaf')
    leaves = [tube([(0, 0, 0), (1.1, 0.4, 0), (2.2, -0.5, 0)], [0.1, 0.62, 0.04], 7, 6, 'leaf_light', 0.14, (0, 1, 0)).turned('Y', turn).moved(0, y, 0) for y, turn in ((-3.0, -40), (-3.8, 60), (-4.8, -65))]
    return join(heart, *petals, face, stem, *leaves)


# ---------------------------------------------------------------- 84 Woodcutter's Nap


def domino_tree():
    """Topples ahead and becomes the way, as domino does and in its place: 3 m high, 2.3 wide, half a metre long without its leaves; its
    lower edge ahead lies at the origin. Sawn flat at the back, which is ridden."""
    trunk = half_log(3.0, 2.2, 0.5).turned('X', -90).moved(0, 1.5, -0.5)
    rings = [box(2.0, 0.05, 0.02, 0, mat='wood_dark').moved(0, y, -0.5) for y in (0.75, 1.5, 2.25)]
    spots = [((1.20, 1.62, 0.12), (0.46, 0.36, 0.60)), ((1.25, 2.12, 0.10), (0.52, 0.42, 0.64)), ((1.18, 2.62, 0.04), (0.40, 0.34, 0.50))]
    leaves = crown(spots, 260, 'maple_light', 'amber', 0.08)
    notch = box(0.9, 0.16, 0.34, 0, mat='amber').turned('X', 30).moved(0.78, 0.14, -0.05)
    return join(trunk, *rings, leaves, leaves.mirrored(), notch)


def tree_foot():
    """What a domino_tree of a row stands on, as domino_foot: half a metre long, 2.3 m wide, its upper edge ahead at the origin, 14 m high."""
    stump = skin([[(wide * 1.15 * math.cos(a), y, -0.25 + wide * 0.25 * math.sin(a)) for a in (math.tau * k / 12 for k in range(12))] for y, wide in ((-14, 1.5), (-5, 1.12), (-1.2, 0.92), (-0.25, 1.0))], 'bark')
    top = box(2.3, 0.3, 0.5, 0.03, mat='wood').moved(0, -0.15, -0.25)
    shelf = join(*[lathe([(0, -0.05), (r, -0.03), (r * 0.8, 0.07), (0, 0.10)], 9, 'Y', m).moved(1.05, y, -0.2) for y, r, m in ((-0.9, 0.34, 'amber'), (-1.25, 0.26, 'maple_light'), (-2.3, 0.32, 'amber'))])
    return join(stump, top, shelf)


def last_tree():
    """The last one, asleep: 24 m long and ridden on its upper side, which is level with the origin in its middle, as trunk and
    leaning_tower are; 5.7 m wide at its crown. Upright its face looks at the camera."""
    trunk = half_log(24.0, 2.5, 2.3, 0.03, 5, 0.5)
    # The face lies on its side: its brow is ahead, its chin towards the foot.
    planes = [((0, -0.16, 0), (0, 1, 0)), ((0, -2.0, 0), (0, -1, 0)), ((0, 0, 2.5), (0, 0, 1)), ((0, 0, -2.1), (0, 0, -1)), ((0.3, 0, 0), (-1, 0, 0))]
    planes += [((0, y, z), (0, 0.8 * s, t)) for y, z, s, t in ((-0.16, 1.9, 1, 0.9), (-2.0, 1.9, -1, 0.9), (-0.16, -1.4, 1, -0.9), (-2.0, -1.4, -1, -0.9))]
    trunk = trunk.region(planes, 'fur_light')
    rings = [box(2.3, 0.012, 0.07, 0, mat='wood_dark').moved(0, 0, -10.5 + i * 1.5) for i in range(15)]
    roots = [tube([(x * 0.5, y * 0.5 - 0.7, -11.2), (x, y - 0.6, -12.3), (x * 1.5, y * 1.35 - 0.6, -12.9)], [0.5, 0.34, 0.06], 6, 5, 'bark') for x, y in ((1.2, -0.1), (0.7, -1.5), (-0.8, -1.5), (-1.2, -0.1))]
    leaves = crown([((s * 1.9, -1.5, z), (0.95, 1.25, long)) for s in (-1, 1) for z, long in ((7.6, 1.7), (9.9, 1.9), (12.0, 1.5))] + [((0, -2.9, 9.6), (1.6, 0.9, 2.8))], 900, 'maple_light', 'amber', 0.3)
    eyes = [shut_eye(0.40).turned('X', 90).moved(1.27, y, 1.05) for y in (-0.58, -1.52)]
    brows = [tube([(1.22, y - 0.36, 1.72), (1.30, y, 1.95), (1.22, y + 0.36, 1.72)], [0.08, 0.15, 0.08], 6, 5, 'moss') for y in (-0.58, -1.52)]
    nose = tube([(1.2, -1.05, 0.85), (1.75, -1.05, 0.25), (1.66, -1.05, 0.02)], [0.16, 0.27, 0.16], 8, 5, 'snout')
    beard = [tube([(1.34, -1.05, -0.30), (1.40, -1.05 + s * 0.45, -0.46), (1.24, -1.05 + s * 0.88, -0.20)], [0.16, 0.20, 0.03], 7, 5, 'moss') for s in (-1, 1)]
    mouth = orb(1.24, -1.05, -1.12, (0.12, 0.34, 0.46), 'hide_dark', 10)
    nest = lathe([(0, -0.2), (0.34, -0.18), (0.46, 0.08), (0.3, 0.0), (0, -0.04)], 9, 'Y', 'straw').moved(1.55, -0.45, 4.6) + tube([(0.9, -1.0, 4.2), (1.6, -0.6, 4.6)], 0.12, 5, 2, 'bark') + join(*[ball(0.13, 'white', 6, 1.2).moved(1.55 + x, -0.36, 4.6 + z) for x, z in ((0, -0.12), (0.08, 0.14))])
    return join(trunk, *rings, *roots, leaves, *eyes, *brows, nose, *beard, mouth, nest)


def woodcutter():
    """Snores, and the trees fall: 3.3 m high, 4.7 long; origin below him, his boots lie ahead. `hat` hops along y with each breath, `belly`
    grows with it."""
    coat = striped([(0, 0.45, 0.10), (0, 1.05, -0.28), (0, 1.75, -0.58)], [0.66, 0.62, 0.40], 12, 9, 'berry', 'berry', 'hide_dark', up=(1, 0, 0))
    belly = striped([(0.08, 0.35, 0.25), (0.10, 0.95, 0.12), (0.05, 1.45, -0.18)], [0.36, 0.62, 0.34], 12, 7, 'berry', 'hide_dark', 'berry', up=(1, 0, 0))
    braces = line([(0.55, 0.45, 0.45), (0.66, 1.0, 0.30), (0.40, 1.7, -0.25)], 0.05, 'sun_yellow') 
    legs = [join(tube([(s * 0.30, 0.38, 0.2), (s * 0.36, 0.44, 1.05), (s * 0.42, 0.22, 1.75)], [0.34, 0.27, 0.2], 8, 7, 'patch_sky'), box(0.42, 0.30, 0.55, 0.06, mat='wood_dark').moved(s * 0.44, 0.20, 1.95), box(0.40, 0.72, 0.28, 0.07, mat='wood_dark').turned('X', 12).moved(s * 0.44, 0.42, 2.18), box(0.42, 0.74, 0.07, 0.02, mat='ink').turned('X', 12).moved(s * 0.44, 0.42, 2.34)) for s in (-1, 1)]
    arms = [tube([(s * 0.42, 1.58, -0.52), (s * 0.80, 1.05, -0.10), (s * 0.42, 1.0, 0.52), (s * 0.05, 1.02, 0.66)], [0.2, 0.19, 0.16, 0.14], 7, 8, 'berry') + ball(0.18, 'plaster_2', 7).moved(s * 0.08, 1.03, 0.72) for s in (-1, 1)]
    head = join(ball(0.42, 'plaster_2', 11, 1.05).moved(0.04, 2.16, -0.66), orb(0.36, 2.10, -0.44, (0.18, 0.16, 0.18), 'berry', 8), sculpt(melt(field_egg((0.10, 1.86, -0.48), (0.40, 0.34, 0.34)), field_limb((0.14, 1.78, -0.36), (0.22, 1.10, 0.05), 0.30, 0.06), soft=0.12), (-0.5, 0.9, -1.0), (0.7, 2.3, 0.4), 0.12, 300, 'birch'), orb(0.40, 1.88, -0.30, (0.10, 0.12, 0.13), 'ink', 8), orb(0.0, 2.12, -1.06, (0.12, 0.14, 0.07), 'plaster_2', 6), *[tube([(0.40, 1.99, -0.42), (0.50, 1.97, -0.42 + s * 0.22), (0.42, 1.88, -0.42 + s * 0.40)], [0.09, 0.11, 0.02], 5, 5, 'birch') for s in (-1, 1)])
    hat = join(lathe([(0, 0), (0.66, -0.05), (0.68, 0.03), (0.42, 0.10), (0.40, 0.45), (0.26, 0.58), (0, 0.50)], 13, 'Y', 'pine'), lathe([(0.43, 0.08), (0.45, 0.20), (0.41, 0.20)], 13, 'Y', 'sun_yellow'), tube([(0.34, 0.2, -0.22), (0.38, 0.55, -0.42), (0.34, 0.85, -0.80)], [0.04, 0.09, 0.01], 5, 5, 'berry', 0.3, (1, 0, 0))).turned('X', 10).turned('Z', -14).moved(0.08, 2.46, -0.62)
    stump = lathe([(0, 0), (1.0, 0), (0.78, 0.4), (0.72, 1.65), (0, 1.65)], 12, 'Y', 'bark') + join(*[lathe([(0, 1.64), (r, 1.64), (r, y), (0, y)], 12, 'Y', m) for r, y, m in ((0.70, 1.67, 'wood'), (0.45, 1.675, 'wood_dark'), (0.36, 1.68, 'wood'))])
    axe = (tube([(0, 0, 0), (0, 1.5, 0.12)], 0.06, 6, 2, 'wood') + plate([(-0.20, -0.12), (0.20, -0.12), (0.16, 0.16), (0.36, 0.40), (-0.36, 0.40), (-0.16, 0.16)], 0.11, 0.01, 'steel').turned('X', 180)).turned('X', -32).moved(0.12, 1.95, -1.85)
    seat = lambda part: part.turned('Y', 40, (0, 0, -0.8))
    return join(seat(join(coat, braces, *legs, *arms, head)), stump.moved(-0.25, 0, -1.62), axe.moved(-0.2, 0, 0)), {'hat': (seat(hat), (0.15, 2.46, -0.70)), 'belly': (seat(belly), (0.5, 0.9, -0.1))}


# ---------------------------------------------------------------- 85 Boars Prefer Below


def boar_face(y, z):
    """Snout, tusks, eyes and ears of a head whose middle is there; it looks ahead."""
    snout = lathe([(0, 0), (0.17, 0), (0.19, 0.10), (0.16, 0.16), (0, 0.15)], 10, 'Z', 'snout').moved(0, y - 0.12, z + 0.52) + join(*[orb(s * 0.06, y - 0.11, z + 0.68, (0.03, 0.045, 0.02), 'ink', 5) for s in (-1, 1)])
    tusks = tube([(0.14, y - 0.20, z + 0.42), (0.24, y - 0.14, z + 0.50), (0.25, y + 0.04, z + 0.50)], [0.05, 0.045, 0.01], 5, 5, 'white').both()
    ears = tube([(0.16, y + 0.20, z - 0.08), (0.30, y + 0.46, z - 0.18)], [0.13, 0.02], 6, 2, 'hide_dark', 0.5, (0, 0, 1)).both()
    return join(snout, tusks, ears)


def running_boar(stride=0):
    """1.9 m long, 1.35 high, in full gallop."""
    body = sculpt(melt(field_egg((0, 0.82, -0.15), (0.40, 0.44, 0.74)), field_egg((0, 0.94, 0.28), (0.40, 0.46, 0.42)), field_limb((0, 0.86, 0.62), (0, 0.66, 1.12), 0.32, 0.16), soft=0.12), (-0.6, 0.2, -1.1), (0.6, 1.6, 1.5), 0.11, 420, 'hide')
    mane = plate([(-0.75, 1.05), (-0.62, 1.32), (-0.42, 1.24), (-0.28, 1.46), (-0.08, 1.36), (0.08, 1.58), (0.26, 1.42), (0.42, 1.56), (0.58, 1.32), (0.74, 1.30), (0.80, 1.05), (0.2, 1.1)], 0.12, 0, 'hide_dark')
    legs = [tube([(s * 0.24, 0.60, z), (s * 0.26, 0.32, z + reach * 0.55), (s * 0.26, 0.06 + 0.1 * abs(stride), z + reach)], [0.15, 0.09, 0.07], 6, 4, 'hide_dark') for z, reach in ((0.45, 0.48), (-0.55, -0.42)) for s, reach in ((1, reach), (-1, reach * 0.5))]
    face = boar_face(0.82, 0.66) + join(eye(0.10, 0.3).turned('Y', -25).moved(0.25, 0.96, 0.80), box(0.05, 0.05, 0.20, 0, mat='ink').turned('X', 28).moved(0.33, 1.08, 0.82)).both()
    tail = tube([(0, 0.95, -0.85), (0, 1.15, -1.02), (0, 1.08, -1.16)], [0.04, 0.03, 0.05], 4, 4, 'hide_dark')
    return join(body, mane, *legs, face, tail)


def boars():
    """Three that come after you, 5.5 m long, 1.7 high, 1.6 wide; origin below the middle. They run ahead and don't roll. `boar_1` to `_3`
    leap along y."""
    spots = ((1.4, 0.1, 1.08), (-0.3, -0.42, 0.95), (-1.6, 0.40, 0.88))
    return Part(), {f'boar_{i + 1}': (running_boar(i).scaled(size, size, size).moved(x, 0, z), (x, 0, z)) for i, (z, x, size) in enumerate(spots)}


def sitting_boar(lean=0):
    """1.7 m high, sits and looks at the camera, its tongue out."""
    body = sculpt(melt(field_egg((0, 0.52, -0.12), (0.50, 0.50, 0.52)), field_egg((0, 0.98, 0.08), (0.40, 0.46, 0.38)), field_egg((0, 1.38, 0.20), (0.32, 0.30, 0.34)), field_limb((0, 1.34, 0.35), (0, 1.24, 0.62), 0.22, 0.15), soft=0.12), (-0.7, -0.05, -0.9), (0.7, 1.9, 1.0), 0.11, 460, 'hide')
    belly = orb(0, 0.62, 0.30, (0.32, 0.40, 0.16), 'snout', 9)
    mane = plate([(-0.10, 1.78), (0.10, 1.60), (-0.05, 1.2), (-0.5, 0.7), (-0.68, 0.85), (-0.50, 1.0), (-0.58, 1.2), (-0.36, 1.24), (-0.42, 1.50), (-0.20, 1.48)], 0.12, 0, 'hide_dark')
    legs = [tube([(s * 0.30, 0.95, 0.25), (s * 0.34, 0.45, 0.50), (s * 0.26, 0.08, 0.55)], [0.13, 0.10, 0.08], 6, 4, 'hide_dark') for s in (-1, 1)]
    legs += [tube([(s * 0.42, 0.26, 0.0), (s * 0.58, 0.16, 0.50), (s * 0.60, 0.22, 0.78)], [0.20, 0.13, 0.10], 6, 4, 'hide') + ball(0.10, 'hide_dark', 6).moved(s * 0.60, 0.24, 0.84) for s in (-1, 1)]
    face = boar_face(1.38, 0.10) + join(*[shut_eye(0.12).turned('Y', -90).moved(s * 0.16, 1.50, 0.53) for s in (-1, 1)])
    tongue = tube([(0.04, 1.10, 0.62), (0.08, 0.98, 0.76), (0.08, 0.78, 0.74)], [0.06, 0.10, 0.07], 6, 5, 'icing', 0.4, (0, 0, 1))
    return join(body, belly, mane, *legs, face, tongue).turned('Z', lean).turned('Y', 90)


def boars_give_up():
    """Out of breath behind the goal: 5.7 m long, 2.3 high; origin in the middle of its foot. They look at the camera. `boar_1` and `boar_3`
    puff along y, `legs` of the one on his back kick about z."""
    flat = sculpt(melt(field_egg((0, 0.46, -0.1), (0.44, 0.44, 0.78)), field_egg((0, 0.44, 0.72), (0.32, 0.31, 0.36)), field_limb((0, 0.44, 0.9), (0, 0.52, 1.22), 0.22, 0.15), soft=0.12), (-0.7, -0.1, -1.1), (0.7, 1.1, 1.6), 0.11, 420, 'hide')
    face = boar_face(0.44, 0.72).turned('Z', 180, (0, 0.44, 0)) + join(*[box(0.04, 0.05, 0.22, 0, mat='ink').turned('X', a).moved(0.315, 0.46, 0.86) for a in (45, -45)]) + tube([(0.15, 0.50, 1.1), (0.34, 0.30, 1.18), (0.40, 0.06, 1.2)], [0.06, 0.10, 0.07], 6, 5, 'icing', 0.4, (1, 0, 0))
    middle = (flat + orb(0, 0.78, -0.15, (0.30, 0.14, 0.55), 'snout', 9) + face)
    kicks = join(*[tube([(x, 0.70, z), (x * 1.2, 1.10, z + 0.08), (x * 1.1, 1.34, z - 0.06)], [0.13, 0.09, 0.07], 6, 4, 'hide_dark') for x in (-0.22, 0.22) for z in (-0.55, 0.35)])
    sweat = join(*[orb(0.1, y, z, (0.05, 0.12, 0.05), 'patch_sky', 6) for y, z in ((2.05, -2.55), (2.15, -1.65), (1.95, 1.75), (2.08, 2.65))])
    return sweat, {'boar_1': (sitting_boar(-5).moved(0, 0, -2.1), (0, 0, -2.1)), 'boar_2': (middle, (0, 0, 0)), 'boar_2/legs': (kicks, (0, 0.7, -0.1)), 'boar_3': (sitting_boar(7).scaled(0.92, 0.92, 0.92).moved(0, 0, 2.2), (0, 0, 2.2))}


def oak_bough():
    """10 m of a high way through the crowns, 2.1 wide; origin in the middle of its upper side, its tree stands 3.2 m below and behind. One
    rides below it as well. Lay one after another."""
    deck = half_log(10.0, 2.1, 0.42, seed=7) + join(*[box(2.0, 0.012, 0.06, 0, mat='wood_dark').moved(0, 0, -4.4 + i * 1.1) for i in range(9)])
    tree = tube([(-2.3, -3.4, 0.2), (-2.1, -1.6, 0), (-2.5, 0.6, -0.2), (-2.6, 2.2, 0)], [0.62, 0.44, 0.36, 0.2], 8, 9, 'bark')
    arms = [tube([(-2.15, -1.9, 0), (-1.2, -1.0, z * 0.6), (-0.2, -0.36, z)], [0.26, 0.2, 0.16], 6, 6, 'bark') for z in (-3.2, 3.2)]
    leaves = crown([((-2.9, 1.5, -2.9), (1.1, 0.95, 1.7)), ((-2.8, 2.2, -0.4), (1.3, 1.25, 1.9)), ((-3.0, 1.6, 2.4), (1.1, 1.0, 1.8)), ((-2.9, 0.9, 4.2), (0.8, 0.7, 1.1))], 620, soft=0.2)
    low = crown([((1.02, -0.56, -3.5), (0.30, 0.34, 0.85)), ((1.0, -0.50, -2.5), (0.26, 0.28, 0.6))], 150, 'maple_light', 'amber', 0.06)
    nuts = [acorn_shape(0.36).moved(1.0, -0.48 - 0.10 * (i % 2), z) for i, z in enumerate((-0.7, -0.2, 0.5, 4.2))]
    return join(deck, tree, *arms, leaves, low, low.scaled(1, 1, -1).moved(0, 0, -0.7), *nuts)


def bathing_boar():
    """Has chosen the mud: 4 m long, 2.4 wide; its back is ridden, and is level with the origin. It looks at the camera, and doesn't mind."""
    shape = melt(field_egg((0, -1.15, -0.35), (1.25, 1.4, 1.75)), field_egg((0.55, -0.95, 1.1), (0.95, 0.85, 0.85)), soft=0.3)
    body = sculpt(kit.carve(shape, kit.field_half((0, 0, 0), (0, -1, 0)), soft=0.03), (-1.7, -2.8, -2.4), (2.0, 0.3, 2.4), 0.17, 900, 'wood_dark').region([((0, -0.04, 0), (0, -1, 0))], 'hide')
    mud = join(*[orb(x, y, z, (0.34, 0.26, r), 'hide_dark', 8) for x, y, z, r in ((0.95, -1.35, -1.2, 0.6), (1.0, -1.7, -0.2, 0.8), (0.7, -1.5, 0.6, 0.5), (0.8, -0.6, -0.9, 0.4))])
    face = join(boar_face(0, 0).scaled(2.3, 2.3, 2.3), *[shut_eye(0.3).turned('Y', -90).moved(s * 0.5, 0.34, 0.7) for s in (-1, 1)]).turned('Y', 66).moved(0.85, -0.75, 1.15)
    towel = box(2.2, 0.05, 1.1, 0, mat='white').moved(0, -0.005, -0.7) + box(2.22, 0.06, 0.24, 0, mat='lagoon').moved(0, -0.004, -0.7) + box(0.06, 0.9, 1.1, 0, mat='white').turned('Z', 12).moved(1.2, -0.42, -0.7) + box(0.08, 0.9, 0.24, 0, mat='lagoon').turned('Z', 12).moved(1.2, -0.42, -0.7)
    return join(body, mud, face, towel)


# ---------------------------------------------------------------- 86 Saws Never Sleep


def saw_disc(radius, teeth, mat='steel'):
    """Turns about x."""
    outline = []
    for i in range(teeth):
        a, b = math.tau * i / teeth, math.tau * (i + 0.82) / teeth
        outline += [(radius * math.cos(a), radius * math.sin(a)), (radius * 0.84 * math.cos(b), radius * 0.84 * math.sin(b))]
    return plate(outline, 0.05, 0, mat)


def sleepless_saw():
    """Falls in time, as hammer_head does and in its place: 1.3 m long, 2.2 wide, 1.3 high above the origin, with the rod that it hangs on.
    `blades` turns about x."""
    guard = kit.skin([[(x, 0.66 + 0.70 * math.sin(a), 0.70 * math.cos(a)) for a in (math.pi * k / 8 for k in range(9))] for x in (-1.08, 1.08)], 'berry')
    trim = box(2.2, 0.10, 1.46, 0, mat='sun_yellow').moved(0, 0.66, 0)
    face = join(*[join(eye(0.21, 0.05 * s).moved(0, 0.02, 0), lathe([(0.20, -0.04), (0.25, -0.04), (0.25, 0.02), (0.20, 0.02)], 10, 'X', 'patch_plum'), box(0.07, 0.05, 0.30, 0, mat='patch_plum').turned('X', s * 14).moved(0.02, -0.23, 0), *[line([(0.07, 0.1 * t, s * 0.10), (0.05, 0.16 * t, s * 0.17)], 0.012, 'berry', 2) for t in (-1, 0.2, 1)]).moved(1.10, 1.02, s * 0.25) for s in (-1, 1)])
    rod = lathe([(0, 1.3), (0.17, 1.3), (0.17, 5.0), (0, 5.0)], 10, 'Y', 'wood') + box(0.7, 0.24, 0.5, 0.04, mat='iron').moved(0, 1.42, 0)
    blades = join(*[saw_disc(0.64, 14).moved(x, 0.65, 0) for x in (-0.85, 0, 0.85)], lathe([(0, -1.2), (0.12, -1.2), (0.12, 1.2), (0, 1.2)], 8, 'X', 'iron').moved(0, 0.65, 0))
    return join(guard, trim, face, rod), {'blades': (blades, (0, 0.65, 0))}


def saw_frame():
    """Holds sleepless_saw from behind, as hammer_frame does and in its place: 8 m high; a bed for logs lies level with the ground at the
    origin."""
    posts = [box(0.5, 6.6, 0.5, 0.03, mat='wood_dark').turned('X', s * 4).moved(-2.6, 3.2, s * 0.85) for s in (-1, 1)]
    beams = [box(0.42, 0.42, 2.6, 0.03, mat='wood').moved(-2.6, y, 0) for y in (1.6, 4.2, 6.3)] + [box(4.4, 0.46, 0.6, 0.03, mat='wood_dark').moved(-1.0, 5.3, 0), tube([(-2.5, 3.2, 0), (-0.6, 5.1, 0)], 0.17, 6, 2, 'wood')]
    box_ = box(0.9, 1.0, 0.9, 0.04, mat='iron').moved(0, 5.45, 0) + lathe([(0.3, 5.95), (0.36, 5.95), (0.36, 8.0), (0.3, 8.0)], 10, 'Y', 'berry')
    roof = join(*[box(2.3, 0.12, 2.0, 0.02, mat='tile').turned('X', s * 32).moved(-2.5, 6.95, s * 0.80) for s in (-1, 1)])
    lamp = join(tube([(0.9, 5.1, 0), (0.95, 4.7, 0)], 0.03, 4, 2, 'ink'), lathe([(0, 4.2), (0.2, 4.24), (0.2, 4.6), (0, 4.74)], 8, 'Y', 'paper_gold'), lathe([(0, 4.58), (0.27, 4.58), (0, 4.8)], 8, 'Y', 'ink').moved(0, 0.02, 0)).moved(0.1, 0, 0)
    bed = join(box(2.5, 0.4, 1.5, 0.03, mat='wood_dark').moved(0, -0.19, 0), *[box(2.52, 0.1, 0.2, 0, mat='sun_yellow').moved(0, -0.045, z) for z in (-0.85, 0.85)])
    dust = chipped((1.6, 0.7, 1.8), 6, 12, 0.04, 'wood', 'amber').moved(-1.9, -0.05, 0)
    return join(*posts, *beams, box_, roof, lamp, bed, dust)


def night_watchman():
    """2.5 m high, a shadow with a lantern in a pool of light."""
    coat = lathe([(0, 0.1), (0.62, 0.1), (0.46, 0.9), (0.38, 1.5), (0.18, 1.75), (0, 1.78)], 10, 'Y', 'ink').scaled(0.7, 1, 1)
    head = ball(0.27, 'ink', 9).moved(0, 1.98, 0) + lathe([(0, 2.1), (0.44, 2.08), (0.28, 2.16), (0.26, 2.5), (0, 2.52)], 10, 'Y', 'ink') + orb(0, 1.95, 0.30, (0.08, 0.08, 0.12), 'ink', 6)
    arm = tube([(0, 1.5, 0.2), (0, 1.35, 0.7), (0, 1.62, 1.0)], 0.11, 6, 5, 'ink')
    lamp = lathe([(0, 0.98), (0.2, 1.0), (0.24, 1.28), (0.15, 1.46), (0, 1.46)], 8, 'Y', 'lamp').moved(0, 0, 1.05) + tube([(0, 1.46, 1.05), (0, 1.64, 1.0)], 0.03, 4, 2, 'ink')
    glow = join(lathe([(0, 0), (1.75, 0), (0, 0.02)], 18, 'X', 'paper_gold').moved(-0.72, 1.35, 0.9), lathe([(0, 0), (1.05, 0), (0, 0.02)], 16, 'X', 'lamp').moved(-0.68, 1.35, 0.95))
    return join(coat, head, arm, lamp, glow)


def saw_mill():
    """Works by night: 20 m long, 10.3 high, 5 deep; origin in the middle of its foot, its front looks at the camera. `watchman` walks behind
    the windows along z, from -7 to 6; `wheel` and `saw` turn about x."""
    openings = [(-9.2, 2.4), (-6.0, 2.4), (-2.8, 2.4), (0.4, 2.4), (3.6, 2.4), (6.8, 2.4)]
    low, high, top = 3.2, 5.9, 7.2
    wall = [box(0.3, low, 22.4, 0, mat='wood_dark').moved(0, low / 2, -0.6), box(0.3, top - high, 22.4, 0, mat='wood_dark').moved(0, (top + high) / 2, -0.6)]
    edges = [-11.8] + [z for at, wide in openings for z in (at - wide / 2, at + wide / 2)] + [10.6]
    wall += [box(0.3, high - low, b - a, 0, mat='wood_dark').moved(0, (low + high) / 2, (a + b) / 2) for a, b in zip(edges[::2], edges[1::2])]
    bars = [join(box(0.12, high - low, 0.12, 0, mat='wood'), box(0.12, 0.12, wide, 0, mat='wood'), box(0.44, 0.16, wide + 0.4, 0, mat='wood').moved(0.1, low - (low + high) / 2, 0), box(0.40, 0.14, wide + 0.3, 0, mat='wood').moved(0.1, (high - low) / 2, 0)).moved(0.05, (low + high) / 2, at) for at, wide in openings]
    planks = [box(0.06, 0.05, 22.4, 0, mat='bark').moved(0.16, y, -0.6) for y in (0.9, 1.8, 2.7, 6.5)]
    inside = [box(0.2, 4.0, 22.2, 0, mat='paint_3').moved(-2.3, 4.6, -0.6), box(2.4, 0.1, 22.2, 0, mat='wood_dark').moved(-1.2, 2.75, -0.6), *[box(4.4, top, 0.3, 0, mat='wood_dark').moved(-2.2, top / 2, z) for z in (-11.8, 10.6)], box(0.2, top, 22.4, 0, mat='wood_dark').moved(-4.4, top / 2, -0.6)]
    roof = [box(3.9, 0.26, 24.0, 0.03, mat='tile').turned('Z', -s * 40).moved(-2.2 + s * 1.35, 8.35, -0.6) for s in (-1, 1)] + [box(0.05, 0.16, 24.0, 0, mat='tile_dark').turned('Z', -40).moved(-2.2 + 0.5 + i * 0.62, 9.28 - i * 0.52, -0.6) for i in range(4)]
    chimney = lathe([(0, 8), (0.62, 8), (0.5, 12.4), (0.66, 12.5), (0.66, 12.9), (0, 12.9)], 10, 'Y', 'brick').moved(-2.6, 0, -8)
    board = box(0.2, 1.35, 6.0, 0.03, mat='white').moved(0.34, 1.55, -3.2) + letters('NO SLEEP', 0.72, 'berry', 0.45, 1.55, -3.2)
    door = box(0.16, 2.5, 2.0, 0.02, mat='berry').moved(0.2, 1.25, 3.4) + box(0.18, 0.16, 2.7, 0, mat='white').turned('X', 43).moved(0.24, 1.25, 3.4)
    logs = [lathe([(0, -1.6), (0.42, -1.6), (0.42, 1.6), (0, 1.6)], 9, 'Z', 'bark').region([((0, 0, 1.59), (0, 0, -1))], 'wood').region([((0, 0, -1.59), (0, 0, 1))], 'wood').moved(1.0 + 0.1 * r, 0.42 + r * 0.72, -8.6 + k * 0.1) for r, k in ((0, 0), (1, 2))]
    lamp = join(lathe([(0, 2.2), (0.24, 2.25), (0.24, 2.65), (0, 2.85)], 8, 'Y', 'paper_gold'), lathe([(0, 2.64), (0.34, 2.64), (0, 2.95)], 8, 'Y', 'ink'), tube([(-0.55, 3.0, 0), (0, 2.95, 0)], 0.05, 4, 2, 'ink')).moved(0.65, 0, 0)
    lamps = [lamp.moved(0, 0, z) for z in (-7.4, 1.0, 5.6)]
    wheel = join(hoop([(2.6, -0.5), (2.82, -0.5), (2.82, 0.5), (2.6, 0.5)], 20, 'wood'), *[box(0.9, 0.12, 5.3, 0, mat='wood_dark').turned('X', i * 30) for i in range(6)], *[box(1.0, 0.7, 0.12, 0, mat='wood_dark').moved(0, 2.95, 0).turned('X', i * 30) for i in range(12)], lathe([(0, -0.7), (0.4, -0.7), (0.4, 0.7), (0, 0.8)], 10, 'X', 'iron')).moved(0.9, 3.0, 9.6)
    saw = saw_disc(1.9, 18).scaled(3, 1, 1) + lathe([(0, 0), (0.5, 0), (0.4, 0.16), (0, 0.2)], 10, 'X', 'berry')
    return sized(0.8, join(*wall, *bars, *planks, *inside, *roof, chimney, board, door, *logs, *lamps), {'watchman': (night_watchman().scaled(1.12, 1.12, 1.12).moved(-1.35, 2.8, -2.8), (-1.35, 2.8, -2.8)), 'wheel': (wheel, (0.9, 3.0, 9.6)), 'saw': (saw.moved(0.1, 9.3, 2.0), (0.1, 9.3, 2.0))})


def log_roller():
    """Birch that spins away, in place of roller: 0.42 m thick from its axle, 2.3 m long. Turns about x."""
    rng = random.Random(4)
    log = lathe([(0, -1.15), (0.42, -1.15), (0.42, 1.15), (0, 1.15)], 14, 'X', 'birch').region([((1.14, 0, 0), (-1, 0, 0))], 'wood').region([((-1.14, 0, 0), (1, 0, 0))], 'wood')
    marks = [box(rng.uniform(0.2, 0.5), 0.02, rng.uniform(0.06, 0.13), 0, mat='ink').moved(rng.uniform(-0.85, 0.85), 0.412, 0).turned('X', i * 25.7) for i in range(14)]
    rings = [join(lathe([(0, 0), (0.3, 0), (0.3, 0.012), (0, 0.012)], 12, 'X', 'wood_dark'), lathe([(0, 0.01), (0.24, 0.01), (0.24, 0.02), (0, 0.02)], 12, 'X', 'wood'), box(0.05, 0.05, 0.34, 0, mat='hide_dark').moved(0, 0, 0.12)).moved(1.15, 0, 0).both()]
    twig = tube([(0.7, 0.30, 0.28), (0.75, 0.36, 0.34)], 0.05, 5, 2, 'leaf')
    return join(log, *marks, *rings, twig)


def log_pile():
    """Birch logs in the place of a container, planks on top: 6.1 m long, 2.59 high, 2.46 wide, standing on its origin. Some cut ends doze."""
    made = [box(2.3, 1.6, 5.9, 0, mat='hide_dark').moved(0, 0.8, 0)]
    for row in range(2):
        count = 10 - row % 2
        for i in range(count):
            z, y, end = (i - (count - 1) / 2) * 0.6, 2.19 - row * 0.51, 1.15 + 0.06 * ((i * 5 + row * 3) % 3 - 1)
            log = lathe([(0, -end), (0.29, -end), (0.29, end), (0, end)], 10, 'X', ('birch', 'wood_dark', 'birch')[(i + row) % 3])
            made.append(log.region([((end - 0.01, 0, 0), (-1, 0, 0))], 'wood').moved(0, y, z))
            if (i + row * 2) % 4 == 1:
                made += [shut_eye(0.06).moved(end + 0.01, y + 0.06, z + s * 0.10) for s in (-1, 1)] + [orb(end + 0.01, y - 0.10, z, (0.02, 0.04, 0.05), 'ink', 6)]
            else:
                made.append(hoop([(0.16, -0.01), (0.19, -0.01), (0.19, 0.01), (0.16, 0.01)], 9, 'wood_dark').moved(end, y, z))
    made += [box(2.46, 0.11, 0.98, 0.02, mat=('wood', 'amber')[i % 2]).moved(0, 2.535, (i - 2.5) * 1.016) for i in range(6)]
    made += [box(0.14, 1.5, 0.16, 0.02, mat='berry').moved(1.2, 1.85, s * 2.95) for s in (-1, 1)]
    return join(*made)


def mill_hall():
    """A wall of the mill from within, to stand behind the way, 9 m long, 8 m high, 1.6 m deep; pieces meet. Saws hang between its lit windows."""
    parts = [box(0.4, 8.6, 9.0, 0, mat='wood_dark').moved(-1.3, 3.9, 0)] + [box(0.46, 8.6, 0.07, 0, mat='hide_dark').moved(-1.3, 3.9, -4.5 + i * 0.9) for i in range(10)]
    parts += [box(0.9, 0.5, 9.0, 0, mat='wood').moved(-0.95, y, 0) for y in (1.1, 6.6)] + [box(0.7, 8.6, 0.6, 0, mat='wood').moved(-0.9, 3.9, z * 0.985) for z in (-4.3, 4.3)]
    for z in (-2.2, 2.2):
        parts += [box(0.5, 3.0, 2.6, 0, mat='lamp').moved(-1.28, 4.0, z), *[box(0.62, 3.2, 0.16, 0, mat='wood').moved(-1.25, 4.0, z + s * 1.3) for s in (-1, 0, 1)], *[box(0.62, 0.16, 2.8, 0, mat='wood').moved(-1.25, 4.0 + s * 1.5, z) for s in (-1, 0, 1)]]
    parts += [saw_disc(1.25, 16).scaled(2, 1, 1).moved(-0.75, 4.3, 0), lathe([(0, 0), (0.4, 0), (0.3, 0.2), (0, 0.24)], 10, 'X', 'berry').moved(-0.7, 4.3, 0)]
    parts += [lathe([(0, -1.3), (0.5, -1.3), (0.5, 1.3), (0, 1.3)], 9, 'Z', 'bark').region([((0, 0, 1.29), (0, 0, -1))], 'amber').moved(-0.55, 0.4, z) for z in (-2.6, 1.4)]
    return join(*parts)


def great_saw():
    """The one that wakes the others: a blade of 13 m that stands in the ground up to its axle's beam, 11 m high; origin below it. `blade` turns about x, its tired face doesn't."""
    blade = saw_disc(6.4, 26).scaled(6, 1, 1) + join(*[lathe([(0, 0.16), (0.75, 0.16), (0.75, 0.24), (0, 0.24)], 12, 'X', 'ink').moved(0, 4.1, 0).turned('X', a) for a in (0, 72, 144, 216, 288)])
    hub = lathe([(0, 0.1), (2.7, 0.1), (2.7, 0.5), (2.3, 0.85), (0, 0.95)], 20, 'X', 'berry') + lathe([(2.5, 0.5), (2.8, 0.5), (2.8, 0.62), (2.5, 0.62)], 20, 'X', 'sun_yellow')
    lids = [join(eye(0.78, 0.05 * s).moved(0.95, 0.3, s * 0.95), box(0.4, 0.5, 1.7, 0.05, mat='patch_plum').turned('X', s * 8).moved(1.0, 0.92, s * 0.95), line([(1.05, -0.62, s * 0.5), (1.05, -0.78, s * 0.95), (1.05, -0.62, s * 1.4)], 0.07, 'patch_plum')) for s in (-1, 1)]
    mouth = line([(1.0, -1.35, -0.8), (1.02, -1.2, -0.3), (1.02, -1.4, 0.2), (1.0, -1.2, 0.8)], 0.11)
    beams = [box(0.7, 0.9, 15.0, 0.05, mat='wood').moved(-0.9, 4.6, 0)] + [box(0.8, 10.0, 0.9, 0.05, mat='wood_dark').moved(-0.9, 0.6, z) for z in (-7.2, 7.2)]
    return join(join(hub, *lids, mouth).moved(0, 4.6, 0), *beams), {'blade': (blade.moved(0, 4.6, 0), (0, 4.6, 0))}


# ---------------------------------------------------------------- 87 Mushroom Weather


def cap(radius, high, mat='berry', spots=9, seed=1, sides=14, dot='white'):
    """A toadstool's cap with its rim at the origin's height."""
    rng = random.Random(seed)
    made = lathe([(0, 0.10 * high), (radius * 0.82, -0.02), (radius, 0.05 * high), (radius * 0.92, 0.42 * high), (radius * 0.62, 0.82 * high), (radius * 0.25, 0.98 * high), (0, high)], sides, 'Y', mat)
    made = made.region([((0, 0.045 * high, 0), (0, 1, 0))], 'fur_light')
    dots = []
    for i in range(spots):
        a, share = i * 2.4 + 0.3, 0.25 + 0.62 * ((i * 0.618) % 1)
        y = high * math.sqrt(max(0, 1 - share**2.2)) * 0.98
        dots.append(orb(radius * share * math.cos(a), y, radius * share * math.sin(a), (radius * rng.uniform(0.10, 0.15),) * 3, dot, 5))
    return join(made, *dots)


def bouncy_mushroom():
    """Throws up who lands on it, in place of awning: 5 m long, 3.6 wide; its upper side is at the origin, its foot 6.6 m below. `cloth`,
    the cap, gives way."""
    stem = lathe([(0, -6.7), (1.05, -6.7), (0.95, -5.2), (0.66, -2.6), (0.74, -0.6), (0, -0.5)], 13, 'Y', 'bone')
    frill = lathe([(0.60, -1.30), (0.72, -1.32), (1.22, -1.86), (1.16, -1.92), (0.64, -1.60)], 14, 'Y', 'white')
    face = join(*[eye(0.20, 0.1 * s).moved(0.60, -2.55, s * 0.27) for s in (-1, 1)], orb(0.66, -3.05, 0, (0.08, 0.16, 0.15), 'ink', 8), *[orb(0.56, -2.88, s * 0.46, (0.08, 0.09, 0.13), 'icing', 7) for s in (-1, 1)])
    top = lathe([(0, -0.42), (0.80, -0.66), (0.97, -0.72), (1.0, -0.56), (0.93, -0.24), (0.74, -0.04), (0.4, 0.0), (0, 0.0)], 18, 'Y', 'berry').region([((0, -0.64, 0), (0, 1, 0))], 'fur_light').scaled(1.78, 1, 2.47)
    dots = [orb(1.78 * r * math.cos(a), y, 2.47 * r * math.sin(a), (s, 0.05 if r < 0.72 else s * 0.8, s), 'white', 7) for a, r, y, s in ((0.15, 0.93, -0.30, 0.20), (0.62, 0.92, -0.30, 0.27), (-0.42, 0.93, -0.32, 0.26), (-0.95, 0.92, -0.30, 0.18), (1.15, 0.93, -0.32, 0.2), (0.3, 0.45, -0.02, 0.30), (-1.0, 0.62, -0.02, 0.26), (1.3, 0.6, -0.02, 0.32), (2.4, 0.5, -0.02, 0.3), (-2.2, 0.55, -0.02, 0.3), (3.1, 0.9, -0.25, 0.25))]
    return join(stem, frill, face), {'cloth': (join(top, *dots), (0, 0, 0))}


def mushroom_stump():
    """To hop on, in place of stump: 1.9 m long, its level upper side at the origin, its foot 7 m below."""
    top = lathe([(0, -0.30), (0.72, -0.50), (0.93, -0.50), (0.98, -0.34), (0.94, -0.08), (0.84, 0), (0, 0)], 16, 'Y', 'acorn_cup').region([((0, -0.46, 0), (0, 1, 0))], 'amber').region([((0, -0.012, 0), (0, -1, 0))], 'acorn')
    stem = lathe([(0, -7), (1.0, -7), (0.72, -3), (0.46, -0.9), (0.52, -0.3), (0, -0.3)], 11, 'Y', 'bone')
    climber = snail().turned('X', -90).turned('Y', -90).scaled(0.85, 0.85, 0.85).moved(0.50, -1.45, 0)
    return join(top, stem, climber)


def hedgehog():
    """1 m high, under an umbrella; origin between its feet. Looks at the camera."""
    coat = ball(0.40, 'hide_dark', 10).scaled(0.9, 1.05, 1).moved(-0.08, 0.48, 0)
    rng, spikes = random.Random(2), []
    for i in range(40):
        up, a = 1 - 1.7 * (i + 0.5) / 40, i * 2.4
        out = Vector((math.sqrt(max(0, 1 - up * up)) * math.cos(a), up, math.sqrt(max(0, 1 - up * up)) * math.sin(a)))
        if out.x < 0.55:
            root = Vector((-0.08, 0.48, 0)) + out * 0.36
            spikes.append(tube([root, root + out * 0.26 + Vector((-0.06, 0.03, 0))], [0.07, 0.005], 4, 2, 'hide' if i % 3 else 'fur_light'))
    face = join(ball(0.28, 'fur_light', 9).moved(0.20, 0.60, 0), tube([(0.40, 0.58, 0), (0.60, 0.60, 0)], [0.12, 0.06], 7, 2, 'fur_light'), ball(0.075, 'ink', 7).moved(0.62, 0.62, 0), *[ball(0.045, 'ink', 6).moved(0.42, 0.72, s * 0.12) for s in (-1, 1)], line([(0.47, 0.50, -0.1), (0.52, 0.46, 0), (0.47, 0.50, 0.1)], 0.015), orb(0.22, 0.30, 0, (0.22, 0.22, 0.26), 'fur_light', 8))
    feet = [orb(0.18, 0.06, s * 0.16, (0.16, 0.07, 0.09), 'berry', 6) for s in (-1, 1)]
    arm = tube([(0.14, 0.46, 0.26), (0.34, 0.56, 0.40)], 0.055, 5, 2, 'hide') + tube([(0.36, 0.35, 0.40), (0.30, 1.30, 0.34)], 0.025, 4, 2, 'white')
    return join(coat, *spikes, face, *feet, arm, cap(0.52, 0.32, 'berry', 7, 5, 10).moved(0.30, 1.22, 0.34))


RING = [(3.3 * math.cos(a), 3.9 * math.sin(a), 0.78 - 0.28 * math.cos(a) + 0.12 * math.cos(i * 2.3), 1.25 - 0.75 * math.cos(a) + 0.2 * math.sin(i * 1.7 + 1)) for i, a in enumerate(math.tau * (k + 0.5) / 12 for k in range(12))]


def fairy_ring():
    """Twelve mushrooms round a dancer: 9.4 m long, 8 deep, 3 high; origin in its middle. `lit` lies over their caps and shines: let it come
    when a bike does. `hedgehog` hops along y and turns about y."""
    stems = [lathe([(0, -0.1), (size * 0.34, -0.1), (size * 0.22, tall * 0.6), (size * 0.26, tall + 0.06), (0, tall + 0.1)], 8, 'Y', 'bone').moved(x, 0, z) for x, z, size, tall in RING]
    caps = [cap(size, size * 0.82, 'berry', 5, i, 11).moved(x, tall, z) for i, (x, z, size, tall) in enumerate(RING)]
    lit = [cap(size * 1.04, size * 0.86, ('neon_2', 'paper_gold', 'neon')[i % 3], 0, i, 11).moved(x, tall - 0.01, z) for i, (x, z, size, tall) in enumerate(RING)]
    sparks = [ball(0.09, 'lamp', 5).moved(2.6 * math.cos(i * 1.9), 1.7 + 0.9 * math.sin(i * 2.3), 3.2 * math.sin(i * 1.9)) for i in range(14)]
    moss = lathe([(0, -0.2), (3.0, -0.2), (2.7, 0.06), (0, 0.12)], 14, 'Y', 'moss').scaled(0.85, 1, 1)
    return join(moss, *stems, *caps), {'lit': (join(*lit, *sparks), (0, 0, 0)), 'hedgehog': (hedgehog().scaled(1.9, 1.9, 1.9).moved(0, 0.1, 0), (0, 0.1, 0))}


def great_mushroom():
    """Keeps everybody dry: 13 m high, its hat is 15 m across and reaches over the way from 4 m behind it. Origin at its foot."""
    stem = lathe([(0, -1.5), (2.1, -1.5), (1.75, 0.6), (1.35, 4.0), (1.5, 7.6), (0, 7.8)], 16, 'Y', 'bone')
    hat = lathe([(0, 7.0), (1.6, 7.2), (5.2, 6.6), (7.1, 6.0), (7.5, 6.35), (7.2, 7.9), (5.8, 10.2), (3.4, 11.8), (0, 12.4)], 26, 'Y', 'berry').region([((0, 6.34, 0), (0, 1, 0))], 'fur_light')
    ribs = [tube([(1.5 * math.cos(a), 7.0, 1.5 * math.sin(a)), (5.2 * math.cos(a), 6.5, 5.2 * math.sin(a)), (7.0 * math.cos(a), 5.98, 7.0 * math.sin(a))], 0.09, 4, 3, 'snout') for a in (math.tau * k / 26 for k in range(26))]
    dots = [orb(r * math.cos(a), y, r * math.sin(a), (s, s * 0.6, s), 'white', 8) for a, r, y, s in ((0.0, 6.5, 8.8, 0.95), (0.7, 6.9, 8.1, 0.7), (-0.75, 6.7, 8.5, 0.85), (0.35, 4.6, 10.9, 0.8), (-0.45, 4.2, 11.2, 0.95), (1.3, 6.4, 9.0, 0.9), (-1.35, 6.6, 8.6, 0.75), (0, 2.0, 12.1, 0.8), (1.2, 4.0, 11.3, 0.7), (-1.5, 4.0, 11.3, 0.7), (2.2, 6.4, 9, 0.9), (-2.3, 6.4, 9, 0.9), (3.1, 5.5, 10.2, 0.9))]
    frill = lathe([(1.38, 5.6), (1.5, 5.7), (2.6, 4.7), (2.5, 4.6), (1.4, 5.2)], 18, 'Y', 'white')
    face = join(*[eye(0.52, -0.1 * s).moved(1.3, 3.3, s * 0.62) for s in (-1, 1)], line([(1.55, 2.2, -0.5), (1.68, 1.95, 0), (1.55, 2.2, 0.5)], 0.09), *[orb(1.4, 2.5, s * 1.0, (0.12, 0.2, 0.28), 'icing', 8) for s in (-1, 1)])
    drops = [tube([(7.3 * math.cos(a), 5.9 - l, 7.3 * math.sin(a)), (7.3 * math.cos(a), 5.3 - l, 7.3 * math.sin(a))], [0.03, 0.14], 6, 2, 'patch_sky') for a, l in ((0.3, 0), (-0.2, 0.7), (0.9, 0.3), (-0.8, 0.2), (1.4, 0.8), (-1.3, 0.5))]
    return join(stem, hat, *ribs, *dots, frill, face, *drops)


# ---------------------------------------------------------------- 88 The Dam Has Doubts


def dam_crest():
    """The dam from above: 6 m of it, 2.6 m wide, ridden on its upper side. Below it is a wall of logs that leaks and worries. Set one after the other it follows every slope."""
    deck = [box(2.6, 0.22, 0.72, 0, mat=('wood', 'amber')[i % 2]).moved(0, -0.112, -2.625 + i * 0.75) for i in range(8)]
    logs = [lathe([(0, -3.0), (0.5, -3.0), (0.5, 3.0), (0, 3.0)], 8, 'Z', ('bark', 'hide')[i % 2]).moved(0.72 - 0.04 * i, -0.65 - i * 0.9, 0) for i in range(8)]
    back = box(1.2, 7.2, 6.0, 0, mat='hide_dark').moved(-0.4, -3.8, 0)
    stakes = [tube([(1.35, 0.1, z), (1.2, -7.8, z)], 0.2, 6, 2, 'wood_dark') for z in (-2.6,)]
    eyes = [join(eye(0.5, 0.14), tube([(0.2, 0.72, -0.55), (0.2, 0.55 + 0.34 * (s < 0), 0), (0.2, 0.72 + 0.1 * s, 0.55)], 0.09, 5, 4, 'hide_dark')).moved(1.15, -1.75, s * 0.7 + 0.5) for s in (-1, 1)]
    mouth = line([(1.22, -2.95, -0.3), (1.26, -2.7, 0.1), (1.26, -2.95, 0.5), (1.26, -2.7, 0.9), (1.22, -2.95, 1.3)], 0.1, 'hide_dark')
    jets = [tube([(1.0, y, z), (1.9, y - 0.1, z), (2.5, y - 1.4, z), (2.7, -7.6, z)], [0.1, 0.14, 0.2, 0.3], 6, 6, 'water_light') for y, z in ((-4.2, -1.5), (-3.4, 2.3))]
    return join(*deck, *logs, back, *stakes, *eyes, mouth, *jets)


def beaver(helmet=True):
    """1.5 m high, looks at the camera; origin between its feet."""
    body = sculpt(melt(field_egg((0, 0.52, 0), (0.40, 0.50, 0.42)), field_egg((0.06, 1.08, 0), (0.34, 0.32, 0.34)), soft=0.12), (-0.6, -0.1, -0.6), (0.6, 1.6, 0.6), 0.11, 380, 'hide')
    belly = orb(0.24, 0.50, 0, (0.20, 0.36, 0.28), 'fur_light', 9)
    muzzle = join(*[orb(0.34, 1.00, s * 0.10, (0.13, 0.12, 0.14), 'fur_light', 7) for s in (-1, 1)], orb(0.46, 1.10, 0, (0.07, 0.06, 0.09), 'ink', 6), box(0.05, 0.19, 0.15, 0, mat='white').moved(0.42, 0.84, 0), box(0.06, 0.19, 0.015, 0, mat='ink').moved(0.425, 0.84, 0))
    eyes = join(*[eye(0.10, s * 0.1).moved(0.30, 1.24, s * 0.14) for s in (-1, 1)])
    tail = hull([(-0.5, 0.05, 0.0, 0.3, 0.3), (0, 0.10, 0.0, 0.5, 0.5), (0.4, 0.09, 0.0, 0.3, 0.3)], 8, 5, 2.4, 'hide_dark').moved(-0.45, 0.02, -0.42)
    feet = join(*[orb(0.30, 0.06, s * 0.24, (0.22, 0.07, 0.13), 'hide_dark', 6) for s in (-1, 1)])
    hat = join(lathe([(0.34, 1.28), (0.36, 1.34), (0.28, 1.54), (0, 1.62)], 11, 'Y', 'sun_yellow'), box(0.22, 0.04, 0.44, 0.01, mat='sun_yellow').moved(0.38, 1.31, 0)) if helmet else join(*[orb(0, 1.34, s * 0.24, (0.08, 0.10, 0.08), 'hide_dark', 6) for s in (-1, 1)])
    return join(body, belly, muzzle, eyes, tail, feet, hat)


def flood():
    """Comes after you, and doesn't roll: 14 m long, 7.4 high, from 9 m behind the way to its edge; origin on the way below its crest. It runs
    ahead. `beaver` rides it, and rocks about x."""
    wave = [(-8.5, -0.3), (-7.4, 1.1), (-5.0, 2.9), (-3.0, 4.6), (-1.2, 5.6), (0.6, 6.0), (2.3, 5.6), (3.5, 4.5), (3.8, 3.3), (3.0, 4.0), (2.0, 4.0), (1.2, 3.3), (0.9, 2.3), (1.1, 1.2), (1.8, 0.4), (2.8, -0.3)]
    colours = ('water', 'water', 'water_light', 'water', 'water_light', 'foam', 'foam', 'foam', 'foam', 'water_light', 'water', 'wave_deep', 'water', 'wave_deep', 'foam', 'water')
    rings = []
    for x, size in ((-9.0, 0.72), (-6.0, 0.92), (-3.0, 1.0), (-0.5, 0.98), (1.4, 0.92)):
        rings.append([(x, y * size if y > 0 else y, z * (0.6 + 0.4 * size) + 0.5 * math.sin(x * 0.7)) for z, y in wave])
    water = skin(rings, 'water', caps=False)
    water.mats = [colours[i % 16] for i in range(len(water.faces))]
    # Seen from the side it is cut, and bands follow its outline.
    edge = [Vector(p) for p in rings[-1]]
    cut = [Part(edge, [tuple(range(16))], 'water')]
    core = [Vector((1.4, max(0.0, min(p.y * 0.55, 2.6)), min(p.z * 0.75, -0.2))) for p in edge]
    for near, far, mat in ((0, 0.13, 'foam'), (0.22, 0.42, 'water_light'), (0.62, 0.8, 'water_light')):
        band = [p.lerp(q, near) + Vector((0.03, 0, 0)) for p, q in zip(edge[:12], core)] + [p.lerp(q, far) + Vector((0.03, 0, 0)) for p, q in zip(edge[:12], core)]
        cut.append(Part(band, [(i, i + 1, i + 13, i + 12) for i in range(11)], mat))
    for part in cut:
        part.faces = [f if sum(((part.points[a] - part.points[f[0]]).cross(part.points[b] - part.points[f[0]]).x for a, b in zip(f[1:], f[2:]))) > 0 else f[::-1] for f in part.faces]
    claws = [tube([(x, 5.2 * size, 2.9), (x + 0.1, 4.5 * size, 4.2), (x, 3.2 * size, 4.5), (x, 2.6 * size, 3.9)], [0.55, 0.42, 0.26, 0.04], 7, 6, 'foam') for x, size in ((-7.0, 0.9), (-5.0, 1.0), (-3.2, 1.04), (-1.5, 1.02), (0.1, 1.0), (1.3, 0.94))]
    foam = [ball(size, 'foam', 7).moved(x, y, z) for x, y, z, size in ((-6.4, 0.2, 2.6, 0.7), (-4.4, 0.3, 3.0, 0.8), (-2.6, 0.2, 2.9, 0.7), (-0.8, 0.3, 3.1, 0.8), (0.8, 0.2, 2.8, 0.7), (1.7, 0.2, 2.2, 0.55), (1.6, 0.15, 3.2, 0.4), (1.6, 0.1, -7.8, 0.35))]
    spray = [orb(x, y, z, (0.14, 0.20, 0.14), 'foam', 5) for x, y, z in ((1.2, 6.3, 3.4), (0.4, 6.0, 4.3), (1.5, 5.2, 4.7), (-1.2, 6.9, 3.6), (-2.6, 6.6, 4.2), (1.6, 4.0, 4.9), (-0.4, 7.1, 2.2))]
    raft = join(box(1.3, 0.14, 2.9, 0.03, mat='berry'), *[box(0.7, 0.16, 0.9, 0, mat='tile').moved(0, 0, z) for z in (-0.65, 0.65)], ball(0.10, 'sun_yellow', 6).moved(0.45, 0.12, 0)).moved(0, 0.05, 0)
    arms = join(*[tube([(0.05, 0.78, s * 0.32), (0.10, 0.95, s * 0.68), (0.05, 1.25, s * 0.85)], [0.10, 0.08], 6, 4, 'hide') for s in (-1, 1)])
    surfer = join(raft, join(beaver(), arms).moved(0, 0.12, 0)).scaled(1.1, 1.1, 1.1).turned('X', -20).moved(0.5, 5.55, -0.9)
    return join(water, *cut, *claws, *foam, *spray), {'beaver': (surfer, (0.5, 5.55, -0.9))}


def doubtful_dam():
    """Isn't sure: 12.4 m long, 7.6 high, 4.9 deep with its jets; origin in the middle of its foot, its face looks at the camera. `pupils` move along z,
    `brow_left` and `brow_right` turn about x, `jets` come out of its cracks along x, `beaver` hops along y."""
    rng, made = random.Random(8), []
    for row in range(9):
        y, reach = 0.45 + row * 0.86, 8.2 - 0.18 * abs(row - 5)
        cuts = sorted([-reach, reach] + [rng.uniform(-reach * 0.7, reach * 0.7)])
        for a, b in zip(cuts, cuts[1:]):
            log = tube([(0, 0, a + 0.03), (0, 0, b - 0.03)], 0.50, 8, 2, 'wood_dark' if rng.random() < 0.35 else 'bark')
            log.mats = ['wood' if len(f) > 4 else m for f, m in zip(log.faces, log.mats)]
            made.append(log.moved(-0.10 * row + rng.uniform(-0.08, 0.08), y, 0))
    props = [tube([(1.6, -0.3, z), (-0.6, 7.4, z * 0.96)], 0.28, 7, 2, 'wood') for z in (-7.0, 7.0)]
    eyes = [join(lathe([(0, -0.9), (1.42, -0.9), (1.42, 0.12), (1.18, 0.22), (0, 0.22)], 18, 'X', 'wood').region([((0.12, 0, 0), (-1, 0, 0))], 'wood'), lathe([(0, 0), (1.15, 0), (1.0, 0.14), (0, 0.20)], 18, 'X', 'white').moved(0.2, 0, 0)).moved(0.35, 5.2, s * 2.3) for s in (-1, 1)]
    pupils = join(*[lathe([(0, 0), (0.52, 0), (0.44, 0.10), (0, 0.12)], 12, 'X', 'ink').moved(0.62, 4.95, s * 2.3 - 0.35) + ball(0.13, 'white', 6).moved(0.72, 5.15, s * 2.3 - 0.18) for s in (-1, 1)])
    brow = lambda s: tube([(0.75, 6.62, s * 3.7), (0.8, 7.35, s * 1.2)], 0.30, 8, 2, 'hide_dark')
    mouth = tube([(0.55, 2.35, -2.1), (0.62, 2.85, -1.2), (0.62, 2.45, -0.5), (0.62, 2.9, 0.2), (0.62, 2.45, 0.9), (0.58, 2.8, 1.5), (0.55, 2.3, 2.2)], 0.20, 6, 19, 'hide_dark')
    plaster = join(*[box(0.12, 0.42, 2.0, 0.03, mat='fur_light').turned('X', a) for a in (40, -40)], box(0.15, 0.40, 0.5, 0, mat='snout').turned('X', 40)).moved(0.50, 2.6, 5.4)
    board = join(*[box(0.14, 0.34, 2.3, 0.02, mat='amber').turned('X', a).moved(0.45, 3.3 + up, -5.6) for a, up in ((12, 0), (-8, 0.55))], *[ball(0.06, 'ink', 5).moved(0.55, 3.35 + up, -5.6 + s * 0.9) for up in (0, 0.5) for s in (-1, 1)])
    spouts = [((0.4, 1.4, -4.2), 1.0), ((0.4, 1.9, 3.8), 0.9), ((0.3, 5.3, 6.0), 1.2), ((0.4, 4.4, -5.2), 1.1), ((0.4, 0.9, 1.0), 0.7)]
    jets = join(*[tube([(x, y, z), (x + 0.9 * far, y + 0.05, z), (x + 1.7 * far, y * 0.55, z), (x + 2.1 * far, 0, z)], [0.12, 0.17, 0.24, 0.32], 7, 7, 'water_light') + ball(0.42, 'foam', 7, 0.6).moved(x + 2.1 * far, 0.08, z) for (x, y, z), far in spouts])
    sweat = join(*[tube([(0.6, y + 0.55, z), (0.62, y, z)], [0.02, 0.19], 7, 3, 'patch_sky') + ball(0.19, 'patch_sky', 7).moved(0.62, y, z) for y, z in ((6.4, 4.6), (5.2, 4.5))])
    lake = hull([(-8.0, 7.6, 6.6, 2.4, 2.4), (0, 7.75, 6.6, 2.6, 2.6), (8.0, 7.6, 6.6, 2.4, 2.4)], 8, 5, 6, 'water').moved(-2.0, 0.1, 0)
    plan = join(box(0.05, 0.75, 1.0, 0, mat='patch_sky'), *[box(0.07, 0.05, 0.7, 0, mat='white').moved(0, y, 0) for y in (-0.2, 0, 0.2)]).turned('Z', -14).moved(0.62, 0.68, 0)
    hands = join(*[tube([(0.10, 0.80, s * 0.34), (0.45, 0.62, s * 0.48)], 0.09, 6, 2, 'hide') for s in (-1, 1)])
    return sized(0.76, join(*made, *props, *eyes, mouth, plaster, board, sweat, lake), {
        'pupils': (pupils, (0.62, 4.95, 0)), 'brow_left': (brow(-1), (0.78, 7.0, -2.4)), 'brow_right': (brow(1), (0.78, 7.0, 2.4)), 'jets': (jets, (0.3, 0, 0)),
        'beaver': (join(beaver(), plan, hands).scaled(1.35, 1.35, 1.35).moved(-0.75, 7.75, 0.0), (-0.75, 7.75, 0.0)),
    })


# ---------------------------------------------------------------- 89 Sparks and Powder


def flame(tall, wide=0.4, lean=0.0):
    """Stands on the origin, seen from all sides."""
    outside = lathe([(0, 0), (wide * 0.8, 0.06 * tall), (wide, 0.26 * tall), (wide * 0.55, 0.6 * tall), (0, tall)], 7, 'Y', 'molten')
    inside = lathe([(0, 0.02), (wide * 0.62, 0.08 * tall), (wide * 0.66, 0.24 * tall), (0, 0.66 * tall)], 7, 'Y', 'molten_light').moved(wide * 0.5, 0, 0)
    return join(outside, inside).bent(lambda p: Vector((p.x, p.y, p.z + lean * p.y * p.y / tall + 0.10 * wide * math.sin(5 * p.y / tall))))


def burning_keg():
    """Rolls after you: 1.2 m thick, 2.2 with its flames, 1.5 wide; origin 0.67 m below its axle. Turns about x there, as hay_bale does."""
    staves = lathe([(0, -0.66), (0.46, -0.66), (0.55, -0.35), (0.58, 0), (0.55, 0.35), (0.46, 0.66), (0, 0.66)], 14, 'X', 'berry')
    rings = [hoop([(r - 0.02, x - 0.05), (r + 0.03, x - 0.05), (r + 0.03, x + 0.05), (r - 0.02, x + 0.05)], 14, 'ink') for x, r in ((-0.48, 0.52), (0.48, 0.52))]
    band = hoop([(0.56, -0.18), (0.59, -0.18), (0.59, 0.18), (0.56, 0.18)], 14, 'white')
    end = join(lathe([(0, 0), (0.42, 0), (0, 0.02)], 14, 'X', 'ink'), lathe([(0, 0.01), (0.34, 0.01), (0, 0.03)], 12, 'X', 'white'), flame(0.52, 0.17).moved(0, -0.26, 0).scaled(0.12, 1, 1).moved(0.05, 0, 0)).moved(0.66, 0, 0).both()
    tongues = [flame(0.62, 0.17, 0.55).moved(x, 0.46, 0).turned('X', i * 51.4) for i, x in enumerate((-0.3, 0.3, 0.0, -0.34, 0.26, -0.1, 0.36))]
    return join(staves, *rings, band, end, *tongues).moved(0, 0.67, 0)


def nervous_keg():
    """Warms itself, and begins to think: 1.7 m high with its fuse; origin below it. Looks at the camera."""
    staves = lathe([(0, 0), (0.44, 0), (0.56, 0.35), (0.58, 0.65), (0.55, 0.95), (0.44, 1.25), (0, 1.25)], 14, 'Y', 'berry')
    rings = [lathe([(r - 0.02, y - 0.05), (r + 0.03, y - 0.05), (r + 0.03, y + 0.05), (r - 0.02, y + 0.05)], 14, 'Y', 'ink') for y, r in ((0.14, 0.49), (1.10, 0.50))]
    face = join(*[eye(0.17, 0.38).moved(0.50, 0.80, s * 0.19) for s in (-1, 1)], *[box(0.05, 0.05, 0.22, 0, mat='ink').turned('X', -s * 22).moved(0.55, 1.03, s * 0.20) for s in (-1, 1)], line([(0.57, 0.45, -0.20), (0.60, 0.50, -0.08), (0.60, 0.44, 0.04), (0.57, 0.50, 0.18)], 0.03))
    drops = join(*[orb(0.42, y, z, (0.05, 0.11, 0.05), 'patch_sky', 6) for y, z in ((1.0, 0.46), (0.78, -0.50), (1.42, -0.25))])
    fuse = tube([(0, 1.25, 0), (0.08, 1.42, 0.06), (0, 1.52, 0.18), (0.08, 1.66, 0.20)], 0.03, 5, 8, 'thread')
    arms = join(*[tube([(0.2, 0.62, s * 0.54), (0.45, 0.50, s * 0.72), (0.60, 0.66, s * 0.5)], 0.05, 5, 5, 'ink') + ball(0.09, 'white', 6).moved(0.62, 0.68, s * 0.48) for s in (-1, 1)])
    legs = join(*[orb(0.22, -0.02, s * 0.24, (0.24, 0.09, 0.13), 'ink', 6) for s in (-1, 1)])
    return join(staves, *rings, face, drops, fuse, arms, legs)


def campfire():
    """Who sits there should not: 5.4 m long, 1.9 high, 2.3 deep; origin in the middle of its foot. `fire` flickers along y, `keg_1` and `keg_2`
    edge away along z."""
    logs = [tube([(0.62 * math.cos(a), 0.05, 0.62 * math.sin(a)), (-0.1 * math.cos(a), 0.48, -0.1 * math.sin(a))], 0.12, 6, 2, 'bark') for a in (math.tau * i / 6 for i in range(6))]
    stones = [chipped((0.42, 0.34, 0.42), i, 9, 0.03).moved(0.98 * math.cos(a), 0, 0.98 * math.sin(a)) for i, a in enumerate(math.tau * k / 9 for k in range(9))]
    stick = tube([(0.2, 0.72, 1.4), (0.1, 1.18, 0.35)], 0.03, 4, 2, 'wood_dark') + orb(0.1, 1.22, 0.25, (0.12, 0.12, 0.16), 'white', 7)
    fire = join(flame(1.75, 0.42), flame(1.15, 0.30, 0.2).moved(0.15, 0, 0.36), flame(1.05, 0.30, -0.2).moved(0.12, 0, -0.36))
    return join(*logs, *stones, stick), {'fire': (fire.moved(0, 0.15, 0), (0, 0.15, 0)), 'keg_1': (nervous_keg().moved(0, 0.1, 1.95), (0, 0.1, 1.95)), 'keg_2': (nervous_keg().scaled(0.9, 0.9, -0.9).moved(0, 0.1, -1.95), (0, 0.1, -1.95))}


GRIN = [(-5.2, 7.4, 1.5), (5.2, 7.4, 1.5)] + [(8.4 * math.sin(a), 6.6 - 4.4 * math.cos(a), 1.0) for a in (math.radians(-72 + i * 16) for i in range(10))]


def hill_side(z, y):
    """How far ahead of its back the grinning hill's side is at a height."""
    return 6.5 * (1 - max(0.0, y) / 13.5) ** 0.7 * max(0.1, 1 - (z / 15) ** 2) ** 0.5


def grinning_hill():
    """Heaps of brushwood on a hill, until a keg rolls into them: 30 m long, 17 high with its trees, 8 deep; origin in the middle of its foot, to be set far
    behind the way. `lit` is the fire; `keg` rolls along z before it, from -12 to 12."""
    rows = []
    for i in range(17):
        z, row = -15 + i * 1.875, []
        top = 13.0 * max(0.02, math.cos(z / 15 * math.pi / 2)) ** 0.7
        for k in range(9):
            y = top * k / 8
            row.append((hill_side(z, y * 13.0 / max(top, 1)) + 0.35 * math.sin(i * 2.1 + k * 1.7), y - 0.4 * (k == 0), z))
        rows.append(row)
    hill = skin(rows, 'field', closed=False)
    if kit.face_normal(hill, hill.faces[60]).x < 0:
        hill.faces = [f[::-1] for f in hill.faces]
    hill.mats = ['field_light' if (i * 7 + i // 8) % 5 == 0 else 'field' for i in range(len(hill.faces))]
    heaps, fires = [], []
    for n, (z, y, size) in enumerate(GRIN):
        x = hill_side(z, y) + 0.2
        heaps += [tube([(x + 0.5 * size * math.cos(a), y - 0.3 * size, z + 0.8 * size * math.sin(a)), (x, y + 0.8 * size, z)], 0.13 * size, 4, 2, 'bark') for a in (i * 1.26 + n for i in range(5))]
        fires.append(flame(2.9 * size, 0.95 * size, 0.1 * math.sin(n * 2)).moved(x + 0.5, y - 0.4 * size, z))
    trees = [join(tube([(0, 0, 0), (0, 1.4, 0)], 0.16, 4, 2, 'bark'), lathe([(0, 0.9), (1.0, 0.9), (0, 4.2)], 7, 'Y', 'pine')).moved(0.4, y, z) for z, y in ((-3.2, 12.3), (-1.2, 12.8), (0.6, 13.0), (2.4, 12.6), (4.2, 12.1))]
    keg = burning_keg().scaled(1.8, 1.8, 1.8).moved(7.0, 0.2, -12)
    return join(hill, *heaps, *trees), {'lit': (join(*fires), (0, 0, 0)), 'keg': (keg, (7.0, 1.4, -12))}


def hill_mouth():
    """The hill that grins, from as near as one can get: 28 m long, 16 high. One rides in at one corner of its mouth, over its tongue and out at the other. The ground goes through it, level."""
    tall, lip = lambda t: 4.6 + 11.0 * max(0.0, math.cos(t * math.pi / 2)) ** 0.7, lambda t: 7.1 * (1 - t ** 4) - 0.8
    out = lambda t: -2.9 + 3.6 * (1 - t * t)
    rows = []
    for i in range(21):
        z = -14 + i * 1.4
        t = abs(z) / 14
        rows.append([(out(t) - (out(t) + 7.0) * (k / 8) ** 1.5 + 0.25 * math.sin(i * 2.1 + k * 1.7) * (k > 0), lip(t) + (tall(t) - lip(t)) * k / 8, z) for k in range(9)])
    brow = skin(rows, 'field', closed=False)
    if kit.face_normal(brow, brow.faces[80]).x < 0:
        brow.faces = [f[::-1] for f in brow.faces]
    brow.mats = ['field_light' if (i * 7 + i // 8) % 5 == 0 else 'field' for i in range(len(brow.faces))]
    edge = tube([(out(abs(z) / 14), lip(abs(z) / 14), z) for z in (-13.5, -12, -9, -5, 0, 5, 9, 12, 13.5)], 0.5, 7, 26, 'berry')
    throat = skin([[(-3.9, -1.0, z), (-3.9, max(-0.9, lip(abs(z) / 14) + 0.6), z)] for z in (-13 + i * 1.3 for i in range(21))], 'hide_dark', closed=False)
    if kit.face_normal(throat, throat.faces[10]).x < 0:
        throat.faces = [f[::-1] for f in throat.faces]
    roof = skin([[(out(abs(z) / 14) - 0.1, lip(abs(z) / 14), z), (-3.9, lip(abs(z) / 14) + 0.4, z)] for z in (-13 + i * 1.3 for i in range(21))], 'patch_plum', closed=False)
    if kit.face_normal(roof, roof.faces[10]).y > 0:
        roof.faces = [f[::-1] for f in roof.faces]
    teeth = [box(0.7, 1.5, 1.55, 0.12, mat='white').moved(out(abs(z) / 14) - 0.5, lip(abs(z) / 14) - 0.75, z) for z in (-8.4 + i * 1.68 for i in range(11))]
    fires = [flame(2.4 + 0.5 * math.sin(i * 2.3), 0.7, 0.1 * math.sin(i * 1.9)).moved(-2.9, -0.2, -10.4 + i * 1.6) for i in range(14)]
    tongue = hull([(-10.5, 0.05, -0.5, 1.4, 1.4), (-7, 0.05, -0.6, 2.9, 2.9), (0, 0.05, -0.6, 3.0, 3.0), (7, 0.05, -0.6, 2.9, 2.9), (10.5, 0.05, -0.5, 1.4, 1.4)], 10, 9, 8, 'icing')
    eyes = [join(orb(0, 0, 0, (0.9, 1.9, 1.8), 'hide_dark', 12), flame(3.1, 1.15, 0.1 * s).moved(0.7, -1.5, 0)).moved(-1.2, 10.6, s * 4.6) for s in (-1, 1)]
    brows = [tube([(0.2, 13.0, s * 7.0), (0.1, 13.5, s * 4.6), (0.5, 12.4, s * 2.2)], [0.2, 0.5, 0.2], 7, 7, 'pine') for s in (-1, 1)]
    trees = [join(tube([(0, 0, 0), (0, 1.4, 0)], 0.16, 4, 2, 'bark'), lathe([(0, 0.9), (1.1, 0.9), (0, 4.4)], 7, 'Y', 'pine')).moved(-6.6, y, z) for z, y in ((-4.2, 14.0), (-2.0, 14.8), (0.2, 15.0), (2.3, 14.8), (4.4, 14.0))]
    return join(brow, edge, throat, roof, *teeth, *fires, tongue, *eyes, *brows, *trees)


def keg_row():
    """Powder in the place of a container, with planks on top: 6.1 m long, 2.59 high, 2.46 wide, standing on its origin. The kegs in front are afraid of what rides there."""
    made = [box(1.1, 2.4, 5.9, 0, mat='hide_dark').moved(-0.55, 1.2, 0)]
    for i in range(8):
        z = (i - 3.5) * 0.75
        staves = lathe([(0.30, 0), (0.37, 0.25), (0.385, 0.55), (0.37, 0.85), (0.30, 1.1)], 11, 'Y', 'signal')
        rings = [lathe([(r, y - 0.045), (r + 0.03, y), (r, y + 0.045)], 11, 'Y', 'ink') for y, r in ((0.17, 0.345), (0.93, 0.345))]
        face = join(*[eye(0.085, 0.05 * s).moved(0.35, 0.68, s * 0.11) for s in (-1, 1)], orb(0.38, 0.42, 0, (0.03, 0.05, 0.08), 'ink', 7))
        made.append(join(staves, *rings, *([face] if i % 2 else [])).turned('Y', (i * 7) % 5 * 4 - 8).moved(0.78, 1.37, z))
    made += [box(2.46, 0.11, 0.98, 0.02, mat=('wood', 'wood_dark')[i % 2]).moved(0, 2.535, (i - 2.5) * 1.016) for i in range(6)]
    return join(*made)


def no_fire():
    """Has been read too late: 2.9 m high, 2 long; origin at its foot. `flame` flickers along y."""
    post = tube([(0, -0.3, 0), (0, 2.2, 0)], 0.09, 6, 2, 'bark')
    board = plate([(-1.0, 1.35), (1.0, 1.35), (1.0, 2.05), (0.84, 2.16), (0.80, 2.34), (0.58, 2.36), (0.50, 2.52), (0.28, 2.5), (0.2, 2.62), (-1.0, 2.62)], 0.12, 0, 'white').moved(0.1)
    char = plate([(1.02, 1.98), (1.02, 2.12), (0.90, 2.20), (0.84, 2.42), (0.62, 2.43), (0.52, 2.60), (0.30, 2.57), (0.2, 2.68), (0.12, 2.60), (0.24, 2.44), (0.44, 2.44), (0.54, 2.28), (0.74, 2.27), (0.80, 2.08)], 0.15, 0, 'ink').moved(0.1)
    return join(post, board, char, letters('NO', 0.46, 'berry', 0.17, 2.28, -0.45), letters('FIRE', 0.46, 'berry', 0.17, 1.68, -0.05)), {'flame': (flame(0.62, 0.17).moved(0.12, 2.36, 0.62) + flame(0.42, 0.12).moved(0.12, 2.1, 0.92), (0.12, 2.2, 0.7))}


# ---------------------------------------------------------------- 90 Every Leaf at Once


def great_oak():
    """Drops all of it in the same second, and is not dressed for that: 7.9 m high, 7.9 long; origin at its foot. `leaves` fall along y and are
    gone below the ground; then `heap` comes up from 1 m below. `hands` turn about z."""
    trunk = sculpt(melt(field_limb((0, -0.5, 0), (0, 7.0, 0), 1.55, 1.25), field_limb((0, 0, 0.9), (0.3, -0.4, 2.5), 0.75, 0.3), field_limb((0, 0, -0.9), (0.3, -0.4, -2.5), 0.75, 0.3), field_limb((0, 6.8, 0.3), (0, 9.6, 3.0), 0.75, 0.34), field_limb((0, 6.8, -0.3), (0, 9.8, -3.2), 0.75, 0.34), field_limb((0, 7.2, 0), (-0.4, 11.0, 0.2), 0.75, 0.3), soft=0.5), (-2.4, -1.0, -4.2), (2.4, 12, 4.2), 0.42, 1100, 'bark')
    twigs = [tube([a, b, c], [0.26, 0.14, 0.03], 5, 4, 'bark') for a, b, c in (((0, 9.4, 2.8), (0.2, 11.0, 3.5), (0.3, 12.6, 3.0)), ((0, 9.2, 2.7), (0.2, 9.9, 4.2), (0.2, 10.0, 5.5)), ((0, 9.6, -3.0), (0.2, 11.2, -3.6), (0.2, 12.9, -3.2)), ((0, 9.4, -2.9), (0.2, 10.0, -4.5), (0.3, 10.3, -5.7)), ((-0.4, 10.8, 0.2), (-0.3, 12.4, 0.9), (-0.2, 13.8, 0.6)), ((-0.4, 10.6, 0.2), (-0.2, 12.0, -0.8), (0, 13.2, -1.3)))]
    pants = lathe([(1.72, 1.25), (1.82, 1.3), (1.80, 2.2), (1.66, 3.1), (1.56, 3.12), (1.5, 1.3)], 18, 'Y', 'white') + lathe([(1.58, 3.0), (1.72, 3.0), (1.70, 3.25), (1.56, 3.25)], 18, 'Y', 'berry')
    hem = lathe([(1.70, 1.12), (1.90, 1.12), (1.88, 1.34), (1.70, 1.34)], 18, 'Y', 'berry')
    heart = plate([(0, -0.24), (0.28, 0.06), (0.22, 0.22), (0.09, 0.22), (0, 0.14), (-0.09, 0.22), (-0.22, 0.22), (-0.28, 0.06)], 0.10, 0, 'berry')
    hearts = [heart.moved(1.78 - 0.03 * k, 0, 0).turned('Y', a).moved(0, y, 0) for k, y, row in ((0, 1.75, (-62, -20, 22, 64)), (2, 2.55, (-84, -42, 0, 42, 84))) for a in row]
    face = join(*[eye(0.46, -0.1 * s).moved(1.22, 5.9, s * 0.56) for s in (-1, 1)], *[tube([(1.28, 6.70, s * 0.98), (1.42, 6.95, s * 0.60), (1.40, 6.80, s * 0.24)], 0.09, 5, 5, 'hide_dark') for s in (-1, 1)], orb(1.36, 4.62, 0, (0.16, 0.38, 0.28), 'hide_dark', 10), tube([(1.25, 5.5, 0), (1.80, 5.22, 0)], [0.15, 0.24], 7, 3, 'hide'), *[orb(1.20, 5.05, s * 0.84, (0.14, 0.22, 0.30), 'snout', 8) for s in (-1, 1)])
    hands = join(*[tube([(0.6, 4.3, s * 1.25), (1.5, 3.5, s * 2.1), (2.15, 2.6, s * 1.2), (2.25, 2.25, s * 0.4)], [0.32, 0.25, 0.2, 0.15], 7, 8, 'bark') + join(*[tube([(2.25, 2.25, s * 0.45), (2.2, 2.25 + up, s * -0.25)], [0.10, 0.04], 5, 2, 'bark') for up in (-0.35, 0, 0.3)]) for s in (-1, 1)])
    leaves = crown([((0, 11.2, 0), (3.6, 2.8, 4.0)), ((0.2, 9.2, 4.1), (2.9, 2.3, 2.8)), ((0.2, 9.3, -4.3), (2.9, 2.4, 2.8)), ((0.6, 8.8, 0), (3.3, 1.7, 3.6)), ((1.1, 12.0, 2.4), (2.2, 1.7, 2.0)), ((1.0, 11.8, -2.6), (2.2, 1.8, 2.0))], 1300, soft=0.35)
    fringe = crown([((1.5, 3.0, 1.7), (0.9, 1.5, 1.3)), ((1.6, 3.0, -1.7), (0.9, 1.5, 1.3)), ((2.2, 2.1, 0), (0.7, 1.5, 1.5)), ((1.4, 1.3, 0), (1.4, 0.9, 2.7))], 500, 'maple_light', 'amber', 0.3)
    heap = crown([((0.9, 0.1, 3.4), (2.4, 1.0, 2.4)), ((0.9, 0.1, -3.5), (2.4, 1.1, 2.4)), ((2.6, 0.0, 0), (1.6, 0.75, 2.6)), ((-1.6, 0.1, 0), (1.7, 1.2, 3.0))], 600, 'maple_light', 'amber', 0.4)
    return sized(0.56, join(trunk, *twigs, pants, hem, *hearts, face), {'leaves': (leaves + fringe, (0, 0, 0)), 'heap': (heap, (0, 0, 0)), 'hands': (hands, (0.6, 4.3, 0))})


def leaf(size, mat):
    """Flat and pointed, in the plane of z and y, its stalk at the origin."""
    return sheet_of([(0, 0, 0), (0.02, 0.30 * size, 0.42 * size), (0, 0.62 * size, 0.24 * size), (0, size, 0), (0, 0.62 * size, -0.24 * size), (0.02, 0.30 * size, -0.42 * size)], mat)


def leaf_storm():
    """Rolls after you and takes everything along: 2.6 m high; origin at its lower side. Turns about x, 1.2 m above."""
    core, made = ball(0.86, 'maple', 10), []
    for i in range(96):
        up, a = 1 - 2 * (i + 0.5) / 96, i * 2.4
        lying = leaf(0.55, ('maple_light', 'amber', 'maple', 'maple_light')[i % 4]).turned('X', 40 * math.sin(i * 1.7)).turned('Z', -(22 + 20 * (i % 3))).moved(0.86, -0.2, 0)
        made.append(lying.turned('Z', math.degrees(math.asin(up))).turned('Y', math.degrees(a)))
    passenger = join(ball(0.40, 'fur_light', 9).scaled(0.5, 1, 1), *[eye(0.14, 0.3 * s).moved(0.16, 0.09, s * 0.16) for s in (-1, 1)], orb(0.22, -0.19, 0, (0.05, 0.10, 0.10), 'ink', 7), ball(0.075, 'ink', 6).moved(0.26, -0.02, 0), *[tube([(0.0, 0.34 * math.cos(b), 0.34 * math.sin(b)), (0.06, 0.58 * math.cos(b), 0.58 * math.sin(b))], [0.09, 0.01], 4, 2, 'hide_dark') for b in (k * 0.7 for k in range(9))]).moved(1.06, 0, 0)
    boot = tube([(0.1, 0.9, 0), (0.1, 1.25, 0.05)], 0.15, 7, 2, 'berry') + orb(0.1, 1.28, 0.14, (0.14, 0.12, 0.26), 'berry', 7)
    glove = join(tube([(0.3, 0.8, 0), (0.3, 1.18, 0)], 0.12, 6, 2, 'lagoon'), *[tube([(0.3, 1.14, 0), (0.3, 1.34, k * 0.13)], 0.055, 5, 2, 'lagoon') for k in (-1, 0, 1)]).turned('X', 130)
    hat = (lathe([(0, 0), (0.36, 0), (0.24, 0.05), (0.22, 0.30), (0, 0.30)], 10, 'Y', 'ink') + lathe([(0.24, 0.05), (0.255, 0.05), (0.24, 0.13)], 10, 'Y', 'berry')).moved(0.2, 1.02, 0).turned('X', 235)
    return join(core, *made, passenger, boot, glove, hat).moved(0, 1.2, 0)


def gardener():
    """Has just finished: 3.4 m long, 2 high; origin between his feet, his neat heap lies ahead. `rake` falls about x; arms and legs turn
    about x."""
    hat = join(lathe([(0, 1.72), (0.40, 1.70), (0.38, 1.76), (0.22, 1.78), (0.18, 2.0), (0, 2.02)], 11, 'Y', 'straw'), lathe([(0.225, 1.77), (0.235, 1.77), (0.22, 1.86)], 11, 'Y', 'berry'), tube([(0.19, 1.53, -0.15), (0.25, 1.55, 0), (0.19, 1.53, 0.15)], [0.02, 0.055, 0.02], 5, 3, 'rock_light'))
    body, limbs = villager('leaf_light', [(0, 0.62), (0.30, 0.64), (0.36, 0.92), (0.30, 1.2), (0.17, 1.42), (0, 1.46)], 'patch_sky', 'berry', hat, [(0.32, 1.28, -0.5), (0.26, 0.98, 0.42)], (0, 0.06, 0.16), [box(0.08, 0.42, 0.40, 0.02, mat='patch_sky').moved(0.33, 0.92, 0)], 'snout')
    rake = join(tube([(0.34, 0.1, 0.55), (0.36, 2.0, 0.38)], 0.035, 5, 2, 'wood'), box(0.06, 0.07, 0.72, 0, mat='berry').moved(0.34, 0.14, 0.55), *[box(0.04, 0.16, 0.035, 0, mat='iron').moved(0.34, 0.05, 0.25 + k * 0.12) for k in range(6)])
    heap = lathe([(0, 0), (0.85, 0), (0.62, 0.55), (0.22, 1.0), (0, 1.1)], 9, 'Y', 'maple_light').moved(0, 0, 1.9) + join(*[leaf(0.30, ('amber', 'maple')[i % 2]).turned('Z', -35).moved(0.80 - 0.55 * (i % 3) / 2, 0.06 + 0.30 * (i % 3), 0).turned('Y', i * 47).moved(0, 0, 1.9) for i in range(15)])
    flag = tube([(0, 1.0, 1.9), (0, 1.6, 1.9)], 0.02, 4, 2, 'white') + sheet_of([(0, 1.6, 1.9), (0, 1.48, 2.25), (0, 1.34, 1.9)], 'berry')
    return join(body, heap, flag), {**limbs, 'rake': (rake, (0.34, 0.1, 0.55))}


# ---------------------------------------------------------------- 90B Squirrel's Savings


def acorn_shape(size, sides=9):
    """Hangs below its cup with the tip down: as high as its size, its middle at the origin."""
    nut = lathe([(0, -0.50), (0.05, -0.46), (0.20, -0.34), (0.31, -0.08), (0.32, 0.14), (0, 0.14)], sides, 'Y', 'acorn')
    cup = lathe([(0.31, 0.06), (0.38, 0.10), (0.36, 0.26), (0.20, 0.38), (0, 0.40)], sides, 'Y', 'acorn_cup') + tube([(0, 0.36, 0), (0.03, 0.50, 0.03)], 0.045, 4, 2, 'acorn_cup')
    return (nut + cup).scaled(size, size, size)


def big_acorn():
    """One of a million: 0.95 m high, 0.8 wide, to be stacked as crates; origin below it. Rolls."""
    glint = orb(0.33, -0.02, 0.10, (0.03, 0.13, 0.05), 'fur_light', 6)
    return (acorn_shape(0.96, 12).scaled(1.12, 1, 1.12) + glint).moved(0, 0.48, 0)


def gold_acorn():
    """As big_acorn, for the one that hurts most."""
    made = big_acorn()
    made.mats = [{'acorn': 'trim', 'acorn_cup': 'sun_yellow', 'fur_light': 'white'}[m] for m in made.mats]
    return made


def acorn_roller():
    """Two acorns on one axle, in place of roller: 0.42 m thick from there, 2.3 m long. Turns about x."""
    nut = lathe([(0, 0), (0.40, 0), (0.42, 0.30), (0.36, 0.72), (0.16, 1.05), (0, 1.15)], 12, 'X', 'acorn')
    made = nut + nut.mirrored() + lathe([(0.36, -0.26), (0.43, -0.24), (0.44, 0), (0.43, 0.24), (0.36, 0.26)], 12, 'X', 'acorn_cup')
    stripes = [box(1.1, 0.03, 0.07, 0, mat='fur_light').moved(0, 0.41, 0).turned('X', i * 90) for i in range(4)]
    return join(made, *stripes)


def acorn_slope():
    """4 m of ground full of savings, 3.7 wide; origin in the middle of its near end, level with what is ridden. Lay one after another."""
    rng = random.Random(9)
    bed = box(3.7, 0.12, 4.0, 0, mat='acorn_cup').moved(0, -0.10, 2.0)
    made = []
    for i in range(8):
        for k in range(8):
            nut = lathe([(0.20, -0.06), (0.17, 0.08), (0, 0.14)], 5, 'Y', ('acorn', 'acorn', 'wood', 'amber')[rng.randrange(4)])
            made.append(nut.turned('X', rng.uniform(-40, 40)).moved(-1.6 + i * 0.457 + rng.uniform(-0.07, 0.07), -0.05, 0.25 + k * 0.5 + rng.uniform(-0.09, 0.09) + 0.1 * (i % 2)))
    spill = [acorn_shape(0.42, 5).turned('X', i * 77).moved(1.92 + 0.08 * (i % 2), -0.12 - 0.22 * (i % 3), 0.2 + i * 0.4) for i in range(9)]
    return join(bed, *made, *spill)


def banker_squirrel():
    """Counts what you lose: 5.4 m high, 4.7 long, 3.3 deep; origin in the middle of its counter's foot. Looks at the camera. `arm` flicks the
    abacus about x, `tail` turns about x, `head` about y."""
    body = sculpt(melt(field_egg((-0.3, 2.5, 0), (0.95, 1.35, 1.05)), field_egg((-0.2, 3.5, 0), (0.72, 0.8, 0.80)), soft=0.3), (-1.6, 1.0, -1.5), (1.2, 4.6, 1.5), 0.22, 420, 'fur')
    vest = orb(0.28, 2.75, 0, (0.52, 1.05, 0.66), 'fur_light', 11) + join(*[orb(0.66, 3.72, s * 0.20, (0.10, 0.14, 0.20), 'lagoon', 6) for s in (-1, 1)], ball(0.10, 'sun_yellow', 6).moved(0.74, 3.72, 0))
    head = sculpt(melt(field_egg((0, 4.75, 0), (0.80, 0.78, 0.92)), field_egg((0.42, 4.48, 0.32), (0.48, 0.40, 0.44)), field_egg((0.42, 4.48, -0.32), (0.48, 0.40, 0.44)), field_limb((-0.1, 5.25, 0.55), (-0.15, 6.05, 0.78), 0.26, 0.06), field_limb((-0.1, 5.25, -0.55), (-0.15, 6.05, -0.78), 0.26, 0.06), soft=0.16), (-1.2, 3.7, -1.4), (1.3, 6.4, 1.4), 0.17, 900, 'fur').region([((0, 4.58, 0), (0, 1, 0)), ((0.25, 0, 0), (-1, 0, 0))], 'fur_light')
    face = join(*[eye(0.31, 0.15 * s).moved(0.70, 4.99, s * 0.37) for s in (-1, 1)], *[hoop([(0.33, -0.04), (0.39, -0.04), (0.39, 0.04), (0.33, 0.04)], 14, 'sun_yellow').moved(0.84, 4.99, s * 0.37) for s in (-1, 1)], orb(0.96, 4.66, 0, (0.12, 0.09, 0.14), 'ink', 7), box(0.08, 0.30, 0.26, 0.02, mat='white').moved(0.84, 4.16, 0), box(0.09, 0.30, 0.02, 0, mat='ink').moved(0.85, 4.16, 0), *[box(0.06, 0.07, 0.40, 0, mat='hide_dark').turned('X', s * 20).moved(0.86, 5.36, s * 0.38) for s in (-1, 1)])
    visor = join(tube([(0.66, 5.50, -0.62), (1.22, 5.52, 0), (0.66, 5.50, 0.62)], [0.06, 0.30, 0.06], 6, 7, 'leaf', 0.25, (0, 1, 0)), lathe([(0.70, 5.36), (0.80, 5.38), (0.72, 5.54), (0.62, 5.54)], 14, 'Y', 'ink').scaled(0.95, 1, 1.06))
    tail = sculpt(melt(field_limb((-0.9, 1.4, -0.6), (-1.3, 3.2, -2.0), 0.40, 0.72), field_limb((-1.3, 3.2, -2.0), (-1.3, 5.6, -2.3), 0.72, 0.95), field_limb((-1.3, 5.6, -2.3), (-1.2, 6.5, -1.5), 0.95, 0.62), field_egg((-1.1, 6.1, -0.9), (0.5, 0.46, 0.5)), soft=0.4), (-2.6, 0.6, -3.6), (0.1, 7.8, 0.2), 0.32, 620, 'fur').region([((0, 5.3, 0), (0, -1, 0.15)), ((0, 0, -2.35), (0, 0, -1))], 'fur_light')
    counter = join(box(1.5, 1.9, 5.4, 0.04, mat='wood_dark').moved(0.95, 0.95, 0), box(1.9, 0.18, 5.8, 0.04, mat='wood').moved(0.98, 1.98, 0), *[box(0.1, 1.2, 1.3, 0.02, mat='wood').moved(1.70, 0.95, -1.75 + i * 1.75) for i in range(3)])
    lost = join(box(0.12, 1.10, 2.4, 0.02, mat='white').moved(1.84, 1.02, -1.2), letters('LOST', 0.42, 'berry', 1.92, 1.28, -1.2), *[box(0.04, 0.34, 0.055, 0, mat='ink').moved(1.92, 0.76, -2.1 + i * 0.15 + 0.32 * (i // 4)) for i in range(11)], *[box(0.04, 0.05, 0.68, 0, mat='ink').turned('X', 26).moved(1.93, 0.76, -1.88 + k * 0.92) for k in range(2)])
    frame = [box(0.12, 1.5, 0.12, 0, mat='berry').moved(1.4, 2.8, z) for z in (0.55, 2.45)] + [box(0.12, 0.12, 2.0, 0, mat='berry').moved(1.4, y, 1.5) for y in (2.12, 3.55)]
    beads = [tube([(1.4, y, 0.6), (1.4, y, 2.4)], 0.025, 4, 2, 'steel') + join(*[acorn_shape(0.34, 7).turned('X', 90).moved(1.4, y, z) for z in row]) for y, row in ((3.25, (0.8, 1.06, 1.9, 2.2)), (2.85, (0.8, 1.6, 1.88, 2.2)), (2.45, (0.8, 1.06, 1.34, 2.2)))]
    sack = join(sculpt(melt(field_egg((0, 0.55, 0), (0.62, 0.62, 0.62)), field_limb((0, 0.9, 0), (0, 1.25, 0), 0.3, 0.4), soft=0.1), (-0.8, -0.2, -0.8), (0.8, 1.8, 0.8), 0.2, 220, 'dough'), *[acorn_shape(0.42, 6).turned('X', 30 * k).moved(0.12 * k, 1.52, 0.2 * k) for k in (-1, 0, 1)], acorn_shape(0.6, 7).scaled(0.3, 1, 1).moved(0.62, 0.6, 0)).moved(1.15, 2.05, -1.9)
    arm = tube([(0.2, 3.15, 0.85), (0.85, 2.65, 1.35), (1.35, 3.05, 1.62)], [0.26, 0.22, 0.16], 7, 7, 'fur') + ball(0.20, 'fur_light', 7).moved(1.4, 3.12, 1.62)
    other = tube([(0.2, 3.15, -0.85), (0.9, 2.55, -1.05), (1.4, 2.25, -0.55)], [0.26, 0.22, 0.16], 7, 7, 'fur') + ball(0.20, 'fur_light', 7).moved(1.42, 2.22, -0.50)
    return sized(0.76, join(body, vest, counter, lost, *frame, *beads, sack, other), {'head': (join(head, face, visor), (-0.2, 4.1, 0)), 'arm': (arm, (0.2, 3.15, 0.85)), 'tail': (tail, (-0.9, 1.4, -0.6))})


LEVELS = {
    '81 Not Our Rooster': [weather_duck, home_signs, duck_barn, great_duck],
    '82 Hay There': [bale_podium, racing_bale, hay_way, hay_stack, rolled_hay],
    '83 Meadow, Nodded Off': [great_sunflower_asleep, sunflower_asleep, sunflower_asleep_far, pillow_flower],
    "84 Woodcutter's Nap": [last_tree, woodcutter, domino_tree, tree_foot],
    '85 Boars Prefer Below': [boars_give_up, boars, oak_bough, bathing_boar],
    '86 Saws Never Sleep': [saw_mill, sleepless_saw, saw_frame, log_roller, log_pile, mill_hall, great_saw],
    '87 Mushroom Weather': [fairy_ring, bouncy_mushroom, mushroom_stump, great_mushroom],
    '88 The Dam Has Doubts': [doubtful_dam, flood, dam_crest],
    '89 Sparks and Powder': [grinning_hill, burning_keg, campfire, no_fire, keg_row, hill_mouth],
    '90 Every Leaf at Once': [great_oak, gardener, leaf_storm],
    "90B Squirrel's Savings": [banker_squirrel, big_acorn, gold_acorn, acorn_roller, acorn_slope],
}

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in sum(LEVELS.values(), []):
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
