"""What makes single places in the mountains unlike all others.

    blender -b -P models/mountain.py [name ...]

Stands and lies as the props do.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
from kit import Part, field_egg, field_limb, join, lathe, melt, plate, sculpt, skin, tube
from props import build, chipped, picture_on


def rooster():
    """Carved, and painted by somebody who likes colours. 3 m tall."""
    body = melt(
        field_egg((0, 1.62, 0.02), (0.44, 0.50, 0.66), (-14, 0, 0)),
        field_limb((0, 1.86, -0.36), (0, 2.72, -0.60), 0.36, 0.17),
        field_egg((0, 2.86, -0.66), (0.20, 0.21, 0.25)),
        field_limb((0, 1.80, 0.45), (0, 2.12, 0.82), 0.30, 0.13),
        soft=0.12,
    )
    made = sculpt(body, (-0.7, 0.9, -1.2), (0.7, 3.3, 1.2), 0.07, 1000, 'white')
    made = made.region([((0, 2.12, -0.40), (0, -1, 0.55)), ((0, 2.66, -0.6), (0, 1, -0.2))], 'sun_yellow')
    comb = [(-0.92, 3.00), (-0.86, 3.22), (-0.78, 3.10), (-0.70, 3.36), (-0.60, 3.16), (-0.50, 3.36), (-0.44, 3.10), (-0.34, 3.18), (-0.42, 2.92), (-0.66, 2.98)]
    parts = [made, plate(comb, 0.10, 0.02, 'signal')]
    parts += [tube([(0, y, -0.84), (0, y + up, -1.22)], [0.10, 0.02], 6, 2, 'sun_yellow') for y, up in ((2.92, 0.16), (2.80, -0.03))]
    for side in (-1, 1):
        parts.append(tube([(side * 0.05, 2.74, -0.82), (side * 0.06, 2.60, -0.86), (side * 0.06, 2.46, -0.84)], [0.05, 0.09, 0.03], 6, 4, 'signal'))
        parts.append(lathe([(0, -0.02), (0.045, -0.015), (0.045, 0.015), (0, 0.02)], 8, 'X', 'ink').moved(side * 0.185, 2.92, -0.72))
        # Three feathers lie over each other on a wing.
        for i, mat in enumerate(('signal', 'sun_yellow', 'lagoon')):
            line = [(side * 0.40, 1.86 - i * 0.17, -0.26), (side * 0.50, 1.66 - i * 0.16, 0.16), (side * 0.40, 1.62 - i * 0.13, 0.66 - i * 0.10)]
            parts.append(tube(line, [0.10, 0.17, 0.03], 8, 7, mat, 0.35, (1, 0, 0)))
        foot = (side * 0.18, 0.62, 0.02)
        parts.append(tube([(side * 0.18, 1.30, 0.08), (side * 0.18, 0.95, 0.14), foot], [0.15, 0.065, 0.055], 7, 4, 'sun_yellow'))
        parts += [
            tube([foot, (side * 0.18 + x, 0.57, z)], [0.055, 0.025], 6, 2, 'sun_yellow')
            for x, z in ((0.0, -0.36), (0.18, -0.27), (-0.18, -0.27), (0.0, 0.22))
        ]
    tail = (('signal', 0.78, 1.02), ('lagoon', 0.98, 0.94), ('sun_yellow', 1.08, 0.70), ('lagoon', 1.12, 0.42), ('signal', 1.02, 0.16), ('ink', 0.86, -0.06))
    for i, (mat, out, up) in enumerate(tail):
        x = 0.07 * (1 if i % 2 else -1)
        line = [(x, 2.02, 0.66), (x * 1.5, 2.10 + up * 0.80, 0.78 + out * 0.30), (x * 2, 2.14 + up, 0.74 + out * 0.78), (x * 2, 1.86 + up * 0.72, 0.80 + out * 1.12)]
        parts.append(tube(line, [0.07, 0.13, 0.16, 0.02], 8, 9, mat, 0.35, (1, 0, 0)))
    return join(*parts).moved(y=-0.56)


def sunflower():
    """Looks at the track, 2.1 m tall, with a heavy head."""
    stem = tube([(0, -0.1, 0), (-0.03, 0.9, 0.02), (-0.02, 1.65, 0), (0.10, 1.92, 0), (0.20, 1.86, 0)], [0.055, 0.045, 0.04, 0.035, 0.04], 6, 10, 'leaf')
    heart = lathe([(0, -0.05), (0.25, -0.05), (0.27, 0.0), (0.20, 0.065), (0, 0.085)], 14, 'X', 'bark')
    heart = heart.region([((0.075, 0, 0), (-1, 0, 0))], 'wood_dark')
    petals = []
    for ring, long in enumerate((0.32, 0.24)):
        for i in range(15):
            angle = 360 * (i + ring * 0.5) / 15
            outline = [(-0.055, 0.22), (-0.085, 0.22 + long * 0.5), (0, 0.22 + long), (0.085, 0.22 + long * 0.5), (0.055, 0.22)]
            petals.append(plate(outline, 0.02, 0, 'sun_yellow').turned('Z', -8 - 10 * ring, (0, 0.22, 0)).moved(0.03 * ring, 0, 0).turned('X', angle))
    head = join(heart, *petals).turned('Z', 14).moved(0.24, 1.82, 0)
    leaves = []
    for y, turn, long in ((0.55, 70, 0.60), (0.80, 250, 0.55), (1.10, 20, 0.48), (1.32, 170, 0.36)):
        leaf = tube([(0, 0, 0), (long * 0.5, 0.16, 0), (long, 0.02, 0)], [0.03, 0.17, 0.01], 6, 5, 'leaf_light', 0.16, (0, 1, 0))
        leaves.append(leaf.turned('Y', turn).moved(0, y, 0))
    return join(stem, head, *leaves)


def sunflower_far():
    """For fields in the distance."""
    stem = tube([(0, -0.1, 0), (0, 1.85, 0)], 0.05, 3, 2, 'leaf', caps=False)
    petals = lathe([(0, -0.03), (0.42, 0.03), (0, 0.02)], 8, 'X', 'sun_yellow')
    heart = lathe([(0, 0.02), (0.20, 0.04), (0, 0.08)], 6, 'X', 'bark')
    leaf = Part([(0, 0.7, 0), (0.1, 0.95, 0.5), (0.1, 1.05, 0.1), (0, 0.9, -0.5)], [(0, 1, 2, 3), (3, 2, 1, 0)], 'leaf_light')
    return join(stem, leaf, (petals + heart).turned('Z', 14).moved(0.14, 1.82, 0))


def broadleaf_far():
    """For woods in the distance."""
    crown = [((1.9, 1.7, 2.0), 41, 0, 2.3, 0), ((1.5, 1.4, 1.5), 42, 0.1, 1.9, 0.85), ((1.5, 1.3, 1.5), 43, -0.1, 2.0, -0.85)]
    trunk = tube([(0, -0.1, 0), (0, 2.5, 0)], [0.2, 0.1], 3, 2, 'bark', caps=False)
    return join(trunk, *[chipped(size, seed, 9, 0, 'leaf', 'leaf_light').moved(x, y, z) for size, seed, x, y, z in crown])


def flowers(is_far=False):
    """A tuft of grass with poppies and daisies."""
    rng, made = random.Random(3), []
    for i in range(7):
        turn, away, tall = i * 2.4, rng.uniform(0.05, 0.24), rng.uniform(0.26, 0.52)
        foot = Vector((math.cos(turn) * away * 0.5, 0, math.sin(turn) * away * 0.5))
        top = Vector((math.cos(turn) * away, tall, math.sin(turn) * away))
        if i % 3 < 2 or not is_far:
            made.append(tube([foot, top], [0.014, 0.010], 3, 2, 'leaf', caps=False))
        if i % 3 == 2:
            continue
        mat, size = (('signal', 0.13), ('white', 0.11), ('sun_yellow', 0.10))[i // 2 % 3]
        made.append(lathe([(size, 0.01), (size * 0.75, size * 0.65)], 5 if is_far else 6, 'Y', mat, least=5).bottomless().moved(*top))
    return join(*made)


def flowers_far():
    return flowers(is_far=True)


def hay_bale():
    """Rolled, 1.3 m high; lies across the track."""
    made = lathe([(0, -0.62), (0.58, -0.62), (0.66, -0.54), (0.67, 0), (0.66, 0.54), (0.58, 0.62), (0, 0.62)], 16, 'X', 'sun_yellow').moved(0, 0.64, 0)
    bands = [kit.hoop([(0.665, x - 0.04), (0.69, x - 0.04), (0.69, x + 0.04), (0.665, x + 0.04)], 16, 'wood').moved(0, 0.64, 0) for x in (-0.3, 0.3)]
    ends = [
        tube([(x, 0.64 + r * math.sin(a), r * math.cos(a)) for a in [k * math.pi / 4 for k in range(9)]], 0.02, 4, 17, 'wood') for x in (0.62,) for r in (0.2, 0.42)
    ]
    return join(made, *bands, *ends)


def ride_sign(wheels, rider, more):
    """A board on a post that shows a bike, and what its rider should do."""

    def stroke(points, width=0.045, colour='ink'):
        return tube([(x, y, -0.035) for x, y in points], width / 2, 4, len(points) if len(points) > 2 else 2, colour, 0.3, (0, 0, 1))

    def ring(x, y, radius=0.125):
        return stroke([(x + radius * math.cos(k * math.pi / 6), y + radius * math.sin(k * math.pi / 6)) for k in range(13)])

    board = plate([(-0.62, -0.42), (0.62, -0.42), (0.62, 0.42), (-0.62, 0.42)], 0.05, 0.012, 'sun_yellow', 'Z')
    head = lathe([(0, -0.05), (0.075, -0.05), (0.075, -0.02), (0, -0.02)], 10, 'Z', 'signal').moved(*rider[-1], 0)
    picture = join(board, *more(stroke), *(ring(x, y) for x, y in wheels), *(stroke(*part) for part in rider[:-1]), head)
    return picture_on(picture, 0.06, 1.55, 0) + tube([(0, -0.3, 0), (0, 1.9, 0)], 0.05, 7, 2, 'bark')


def lean_sign():
    """Shows how a bike gets onto a step: nose up, rider back."""
    step = plate([(-0.52, -0.36), (0.52, -0.36), (0.52, -0.13), (0.20, -0.13), (0.20, -0.30), (-0.52, -0.30)], 0.02, 0, 'ink', 'Z').moved(0, 0, -0.03)
    rear, front = (-0.22, -0.16), (0.19, 0.06)
    rider = [([rear, front], 0.06), ([front, (0.08, 0.20)],), ([(-0.08, -0.06), (-0.26, 0.14)], 0.07), ([(-0.24, 0.14), (0.08, 0.17)],), (-0.30, 0.25)]
    return ride_sign([rear, front], rider, lambda stroke: [step])


def brake_sign():
    """Shows where to be slow: the rider sits back and brakes, and arrows hold against him."""
    rear, front = (-0.42, -0.17), (0.03, -0.17)
    rider = [([rear, front], 0.06), ([front, (-0.06, 0.07)],), ([(-0.22, -0.15), (-0.34, 0.08)], 0.07), ([(-0.32, 0.08), (-0.06, 0.05)],), (-0.36, 0.20)]

    def more(stroke):
        ground = plate([(-0.56, -0.36), (0.56, -0.36), (0.56, -0.30), (-0.56, -0.30)], 0.02, 0, 'ink', 'Z').moved(0, 0, -0.03)
        return [ground] + [stroke([(x + 0.15, 0.21), (x, 0.02), (x + 0.15, -0.17)], 0.08, 'signal') for x in (0.22, 0.39)]

    return ride_sign([rear, front], rider, more)


def trunk():
    """An old giant that has fallen along the track: 24 m, with its upper side at the origin's height."""
    rng = random.Random(4)
    rings, sides = [], 14
    stations = [(-12.0, 0.0), (-12.0, 1.12), (-11.7, 1.22)] + [(z, 1.24 - (z + 12) * 0.014) for z in range(-10, 11, 2)] + [(11.7, 0.88), (12.0, 0.80), (12.0, 0.0)]
    for z, radius in stations:
        ring = []
        for k in range(sides):
            angle = 2 * math.pi * (k + 0.5) / sides
            rough = 1 if math.sin(angle) > 0.6 else rng.uniform(0.94, 1.07)
            ring.append((radius * rough * math.cos(angle), radius * rough * math.sin(angle) - max(radius, 0.8), z))
        rings.append(ring)
    made = kit.outward(skin(rings, 'bark').welded())
    made.mats = ['wood' if all(abs(made.points[p].z) > 11.98 for p in face) else 'bark' for face in made.faces]
    parts = [made]
    for z, x, y, long in ((-8, 1, -0.2, 1.5), (-3.5, 1, 0.25, 1.1), (2, 1, -0.35, 1.6), (6.5, 1, 0.15, 1.0), (-6, -1, 0.5, 2.4), (-0.5, -1, 0.6, 3.0), (5, -1, 0.5, 2.6), (9.5, -1, 0.45, 1.9)):
        foot = Vector((x * 0.7, -1.1 + y * 0.6, z))
        tip = foot + Vector((x * long, y * long, long * 0.5))
        parts.append(tube([foot, (foot + tip) / 2 + Vector((0, 0.12, 0)), tip], [0.24, 0.16, 0.10], 7, 5, 'bark'))
    for i in range(18):
        z, turn, size = -11 + i * 1.25 + rng.uniform(-0.4, 0.4), rng.uniform(-35, 25), rng.uniform(0.16, 0.34)
        shelf = lathe([(0, -0.05), (size, 0), (size * 0.7, 0.07), (0, 0.10)], 8, 'Y', ('signal', 'sun_yellow', 'white')[i % 3])
        radius = 1.24 - (z + 12) * 0.017
        parts.append(shelf.moved(radius * math.cos(math.radians(turn)), radius * math.sin(math.radians(turn)) - radius, z))
    return join(*parts)


def swing():
    """A deck of 6 m that hangs on ropes; its upper side is 5 m below the origin, about which it swings."""
    boards = [kit.box(2.0, 0.10, 0.42, 0.02, mat=('wood', 'wood_dark')[i % 2]).moved(0.04 * (-1) ** i, -5.05, -2.76 + i * 0.46) for i in range(13)]
    beams = [kit.box(0.14, 0.16, 5.98, 0.02, mat='wood_dark').moved(x, -5.18, 0) for x in (-0.75, 0.75)]
    ropes = [tube([(x * 1.05, -5.15, z), (x * 0.98, 0, z * 0.12)], 0.035, 5, 2, 'wood') for x in (-1, 1) for z in (-2.7, 2.7)]
    return join(*boards, *beams, *ropes)


def gallows():
    """What a swing hangs on: a beam 5 m above the ground. All that carries it stands behind the track, where it hides nobody."""
    legs = [tube([(-2.2, -9, z * 2.4), (-1.7, 5.15, z * 0.12)], [0.22, 0.15], 8, 2, 'bark') for z in (-1, 1)]
    braces = [tube([(-1.95, y, -0.12 - (5.15 - y) * 0.165), (-1.95, y, 0.12 + (5.15 - y) * 0.165)], 0.10, 7, 2, 'bark') for y in (0.9, -3.2)]
    return join(tube([(-2.5, 5.1, 0), (1.5, 5.1, 0)], 0.17, 9, 2, 'wood'), tube([(-1.75, 3.5, 0), (0.2, 5.05, 0)], 0.11, 7, 2, 'wood'), *legs, *braces)


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in (rooster, sunflower, sunflower_far, broadleaf_far, flowers, flowers_far, hay_bale, lean_sign, brake_sign, trunk, swing, gallows):
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
