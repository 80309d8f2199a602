"""What the swamp chapter is remembered by, and what one rides on there.

    blender -b -P models/chapter_swamp.py [-- name ...]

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
from chapter_tropic import boards, build, eye, sheer, slab, words
from kit import Part, around, box, field_egg, field_half, field_limb, hoop, join, lathe, melt, plate, sculpt, skin, tube
from winter import ball

kit.PALETTE.update({'mud': ('#8A5A3A', 0.35, 0.0, 0), 'wisp': ('#A4F7D8', 0.40, 0.0, 1), 'mirror': ('#5E9A88', 0.04, 0.35, 0)})
kit.LETTERS.update({'M': ['0,0 0,6 2,2.6 4,6 4,0'], 'Y': ['0,6 2,3 4,6', '2,3 2,0']})


def striped(path, radii, sides, steps, *mats):
    """A pipe whose rings take turns in colour."""
    made = tube(path, radii, sides, steps, mats[0])
    for i in range((steps - 1) * sides):
        made.mats[i] = mats[i // sides % len(mats)]
    return made


def disc(radius, x, y, z, mat, thick=0.03, sides=14):
    """Faces the camera."""
    return lathe([(0, 0), (radius, 0), (radius * 0.94, thick), (0, thick)], sides, 'X', mat).moved(x, y, z)


def hand(x, y, z, size, mat):
    """Three round fingers."""
    return join(*[ball(size, 0.8, 6, mat).moved(x, y - abs(k) * size * 0.3, z + k * size * 1.5) for k in (-1, 0, 1)])


def top_hat(size, band='signal'):
    """Stands on the origin."""
    hat = lathe([(0, 0), (0.52, 0), (0.54, 0.05), (0.31, 0.08), (0.27, 0.4), (0.33, 0.72), (0, 0.74)], 14, 'Y', 'ink')
    return (hat + lathe([(0.312, 0.08), (0.325, 0.08), (0.295, 0.24), (0.28, 0.24)], 14, 'Y', band)).scaled(size, size, size)


def frog(mat='leaf_light', belly='bone'):
    """Sits and looks at the camera, 0.7 m high."""
    shape = melt(
        field_egg((0, 0.26, 0), (0.25, 0.26, 0.28)),
        field_egg((0.05, 0.50, 0), (0.24, 0.15, 0.29)),
        field_egg((0.05, 0.64, 0.15), (0.10, 0.10, 0.10)),
        field_egg((0.05, 0.64, -0.15), (0.10, 0.10, 0.10)),
        soft=0.06,
    )
    body = sculpt(shape, (-0.4, -0.05, -0.5), (0.5, 0.9, 0.5), 0.075, 320, mat).region([((0, 0.36, 0), (0, 1, 0)), ((0.1, 0, 0), (-1, 0, 0))], belly)
    parts = [body, tube([(0.26, 0.47, -0.2), (0.31, 0.43, 0), (0.26, 0.47, 0.2)], 0.018, 4, 5, 'ink')]
    for s in (-1, 1):
        parts += [eye(0.085, 0, 0.1 * s).moved(0.11, 0.66, s * 0.15), ball(0.15, 0.9, 8, mat).scaled(1.3, 1, 0.8).moved(0.0, 0.15, s * 0.30)]
        parts += [tube([(0.16, 0.34, s * 0.18), (0.28, 0.18, s * 0.20), (0.27, 0.03, s * 0.17)], [0.06, 0.045, 0.04], 5, 4, mat), hand(0.31, 0.03, s * 0.17, 0.04, mat)]
    return join(*parts)


# ---------------------------------------------------------------- frogs go first


def hopping_frog():
    """Number one, 2.3 m long as it leaps, 1.35 m high. It looks ahead; `legs` turn about x."""
    shape = melt(
        field_limb((0, 0.52, -0.36), (0, 0.78, 0.24), 0.27, 0.32),
        field_egg((0, 0.98, 0.50), (0.37, 0.23, 0.36)),
        field_egg((0.22, 1.17, 0.46), (0.15, 0.15, 0.15)),
        field_egg((-0.22, 1.17, 0.46), (0.15, 0.15, 0.15)),
        soft=0.10,
    )
    body = sculpt(shape, (-0.7, 0.0, -0.9), (0.7, 1.5, 1.1), 0.085, 900, 'leaf_light').region([((0, 0.62, 0), (0, 1, -0.42))], 'bone')
    parts = [body, tube([(0.36, 0.98, 0.42), (0.34, 0.90, 0.62), (0.18, 0.91, 0.82), (0, 0.92, 0.87), (-0.18, 0.91, 0.82), (-0.34, 0.90, 0.62), (-0.36, 0.98, 0.42)], 0.022, 4, 13, 'ink')]
    for s in (-1, 1):
        parts.append(eye(0.13, 0, 0.1).turned('Y', -32).moved(0.30, 1.20, 0.52).scaled(x=s))
        parts += [tube([(s * 0.28, 0.66, 0.28), (s * 0.46, 0.48, 0.62), (s * 0.40, 0.52, 1.0)], [0.11, 0.08, 0.055], 7, 6, 'leaf_light'), hand(s * 0.40, 0.50, 1.08, 0.07, 'leaf_light')]
    scarf = tube([(0, 1.0, 0.10), (0, 0.62, 0.34)], [0.36, 0.35], 12, 2, 'signal').scaled(1.0, 1, 1)
    tails = [sheer(Part([(x, 0.92, 0.0), (x, 0.74, -0.02), (x + 0.08, 0.78 + up, -0.5), (x, 0.94 + up, -0.95), (x + 0.08, 1.04 + up, -0.45)], [(0, 1, 2, 3, 4)], 'signal')) for x, up in ((0.16, 0.12), (-0.05, 0.32))]
    number = disc(0.19, 0.255, 0.60, -0.12, 'white') + words('1', 0.24, 'ink', 0.292, 0.60, -0.12)
    parts += [scarf.moved(0, -0.04, -0.06), *tails, number]
    legs = []
    for s in (-1, 1):
        legs += [
            tube([(s * 0.20, 0.44, -0.42), (s * 0.44, 0.50, -0.62), (s * 0.50, 0.42, -0.86)], [0.20, 0.17, 0.10], 8, 5, 'leaf_light'),
            tube([(s * 0.50, 0.42, -0.86), (s * 0.34, 0.28, -1.05), (s * 0.34, 0.30, -1.28)], [0.10, 0.07, 0.055], 7, 5, 'leaf_light'),
            plate([(-1.22, 0.33), (-1.25, 0.25), (-1.62, 0.14), (-1.56, 0.27), (-1.68, 0.32), (-1.55, 0.38), (-1.60, 0.50)], 0.07, 0.02, 'leaf_light').moved(s * 0.34),
        ]
    return join(*parts), {'legs': ((0, 0.46, -0.45), join(*legs))}


def frogs_first():
    """A road sign, 2.9 m high with the frog on it."""
    board = box(0.10, 0.98, 2.3, 0.03, mat='sun_yellow') + box(0.08, 1.08, 2.4, 0.03, mat='ink').moved(-0.02)
    text = words('FROGS', 0.36, 'ink', 0.056, 0.22, 0) + words('FIRST', 0.36, 'ink', 0.056, -0.24, 0)
    post = tube([(-0.1, -0.8, 0.1), (-0.1, 2.1, 0)], 0.08, 6, 2, 'bark')
    return join((board + text).turned('X', 4).moved(0, 1.62, 0), post, frog().scaled(1.25, 1.25, 1.25).moved(-0.04, 2.17, 0.3))


# ---------------------------------------------------------------- grandmother's porches


def porch(wall, door):
    """A piece of a veranda with the front of a house behind it."""
    parts = [boards(3.0, 2.1, 0.43, ('wood', 'wood_dark', 'wood'), 0.10, 3), box(0.05, 0.16, 3.0, 0.01, mat='white').moved(1.06, -0.10, 0)]
    parts += [lathe([(0, 0), (0.13, 0), (0.13, 0.05), (0, 0.05)], 10, 'X', 'white').moved(1.04, -0.18, -1.29 + i * 0.287) for i in range(10)]
    parts += [tube([(x, -0.52, -1.48), (x, -0.52, 1.48)], 0.30, 9, 2, 'bark') for x in (0.66, -0.66)]
    parts += [lathe([(0, 0), (0.24, 0), (0, 0.02)], 9, 'Z', 'wood').moved(0.66, -0.52, 1.48), lathe([(0, 0), (0.24, 0), (0, 0.02)], 9, 'Z', 'wood').scaled(z=-1).moved(0.66, -0.52, -1.48)]
    parts += [box(0.14, 2.2, 2.7, 0.02, mat=wall).moved(-1.12, 1.1, 0)] + [box(0.05, 2.2, 0.09, 0, mat='white').moved(-1.03, 1.1, z) for z in (-1.32, 1.32)]
    roof = [box(1.0, 0.09, 0.38, 0.02, mat=('tile', 'tile_dark')[i % 2]).turned('Z', -24).moved(-0.86, 2.34, -1.52 + i * 0.38) for i in range(9)]
    parts += roof + [box(0.06, 0.10, 3.3, 0.01, mat='white').moved(-0.42, 2.12, 0)]
    parts += [tube([(0.0, y, z), (0.0, y + 0.85, z)], 0.035, 5, 2, 'white').moved(-0.93) for y, z in ((0, -1.45), (0, 1.45))]
    return parts + (front_door() if door else front_window())


def front_door():
    door = [box(0.05, 1.72, 0.96, 0.02, mat='white').moved(-1.03, 0.86, -0.45), box(0.06, 1.58, 0.80, 0.02, mat='signal').moved(-1.0, 0.80, -0.45), disc(0.20, -0.98, 1.20, -0.45, 'lamp', 0.03)]
    door += [ball(0.05, 1, 6, 'sun_yellow').moved(-0.94, 0.78, -0.14), box(0.52, 0.03, 0.78, 0.01, mat='straw_dark').moved(-0.60, 0.015, -0.45)]
    pot = [lathe([(0, 0), (0.14, 0), (0.20, 0.30), (0, 0.30)], 9, 'Y', 'tile').moved(-0.78, 0, 0.75)]
    pot += [ball(0.11, 1, 7, m).moved(-0.78 + x, y, 0.75 + z) for m, x, y, z in (('leaf', 0, 0.40, 0), ('icing', 0.07, 0.58, 0.1), ('icing', 0.03, 0.62, -0.12), ('white', 0.1, 0.48, -0.02))]
    slippers = [ball(0.09, 0.7, 7, 'patch_plum').scaled(1.7, 1, 1).moved(-0.56, 0.06, z) for z in (0.2, 0.42)]
    return door + pot + slippers


def front_window():
    window = [box(0.06, 1.02, 1.34, 0.02, mat='white').moved(-1.03, 1.25, 0), box(0.06, 0.84, 1.16, 0, mat='lamp').moved(-1.015, 1.25, 0), box(0.07, 0.84, 0.06, 0, mat='white').moved(-1.0, 1.25, 0)]
    window += [plate([(s * 0.58, 1.67), (s * 0.10, 1.67), (s * 0.42, 1.22), (s * 0.58, 0.84)], 0.04, 0, 'signal').moved(-0.97) for s in (-1, 1)]
    cat = [ball(0.17, 1.15, 9, 'ink').moved(0, 0.98, 0.12), ball(0.125, 0.9, 9, 'ink').moved(0.05, 1.23, 0.10)] + [tube([(0.05, 1.30, 0.10 + s * 0.07), (0.05, 1.43, 0.10 + s * 0.09)], [0.05, 0.005], 4, 2, 'ink') for s in (-1, 1)]
    cat += [ball(0.032, 1.2, 6, 'sun_yellow').moved(0.16, 1.25, 0.10 + s * 0.05) for s in (-1, 1)] + [tube([(0.05, 0.86, -0.02), (0.12, 0.62, -0.10), (0.10, 0.50, 0.0)], [0.035, 0.03], 5, 5, 'ink')]
    boxes = [box(0.26, 0.20, 1.3, 0.02, mat='wood_dark').moved(-0.88, 0.72, 0)]
    boxes += [ball(0.10, 1, 7, ('signal', 'white', 'leaf')[i % 3]).moved(-0.80, 0.84 + 0.03 * (i % 2), -0.58 + i * 0.145) for i in range(9) if i not in (4, 5)]
    return window + boxes + [join(*cat).moved(-0.86, 0, 0)]


def porch_door():
    """Floats, 3 m long, 2.1 m wide; the front of a house, 2.5 m high, stands at its far side."""
    return join(*porch('patch_mint', True))


def porch_window():
    """As `porch_door`, with her cat in the window."""
    return join(*porch('pale_butter', False))


def rocking_granny():
    """Sees riders come from -z and knits on: 2.1 m high, 2.4 long. `chair` rocks about x."""
    arc = lambda z: 0.05 + 1.9 - math.sqrt(1.9 * 1.9 - z * z)
    chair = []
    for s in (-1, 1):
        x = s * 0.36
        chair += [tube([(x, arc(z), z) for z in (-0.95, -0.5, 0, 0.5, 0.95)], 0.05, 6, 11, 'signal')]
        chair += [tube([(x, 0.15, -0.36), (x, 1.0, -0.40)], 0.045, 6, 2, 'signal'), tube([(x, 0.15, 0.36), (x, 1.0, 0.44), (x, 1.95, 0.72)], 0.05, 6, 5, 'signal'), box(0.12, 0.07, 0.95, 0.02, mat='signal').moved(x, 1.0, 0.02)]
        chair.append(ball(0.08, 1, 7, 'sun_yellow').moved(x, 1.98, 0.73))
    chair += [box(0.74, 0.08, 0.86, 0.02, mat='wood').moved(0, 0.58, 0.02)] + [box(0.68, 0.15, 0.05, 0.01, mat='signal').turned('X', -16).moved(0, y, 0.44 + (y - 1) * 0.29) for y in (1.05, 1.32, 1.59, 1.82)]
    skirt = tube([(0, 0.84, 0.24), (0, 0.86, -0.16), (0, 0.78, -0.46), (0, 0.38, -0.55)], [0.32, 0.33, 0.32, 0.30], 11, 8, 'patch_plum', 0.9)
    apron = tube([(0, 0.93, 0.10), (0, 0.95, -0.18), (0, 0.85, -0.50), (0, 0.46, -0.60)], [0.20, 0.30, 0.30, 0.28], 9, 7, 'white', 0.9)
    torso = lathe([(0, 0.72), (0.30, 0.74), (0.29, 1.05), (0.26, 1.28), (0.14, 1.44), (0, 1.46)], 11, 'Y', 'patch_plum').moved(0, 0, 0.2)
    head = [ball(0.21, 1.08, 12, 'plaster_2').moved(0, 1.60, 0), ball(0.05, 1, 6, 'plaster_2').moved(0.22, 1.60, 0), ball(0.215, 1, 12, 'rock_light').moved(-0.05, 1.66, 0), ball(0.12, 1, 8, 'rock_light').moved(-0.04, 1.92, 0)]
    for s in (-1, 1):
        head += [hoop([(0.055, -0.01), (0.075, -0.01), (0.075, 0.01), (0.055, 0.01)], 12, 'sun_yellow').moved(0.225, 1.655, s * 0.085), ball(0.034, 1.3, 6, 'ink').moved(0.185, 1.655, s * 0.085)]
    head.append(plate([(-0.09, 1.53), (0.09, 1.53), (0.05, 1.455), (-0.05, 1.455)], 0.03, 0, 'white').moved(0.185))
    arms = []
    for s in (-1, 1):
        arms += [tube([(s * 0.26, 1.28, 0.18), (s * 0.40, 1.02, 0.0), (s * 0.12, 1.14, -0.32)], [0.085, 0.075, 0.06], 7, 6, 'patch_plum'), ball(0.07, 1, 7, 'plaster_2').moved(s * 0.12, 1.14, -0.34)]
        arms += [tube([(s * 0.16, 1.12, -0.28), (-s * 0.16, 1.42, -0.46)], 0.016, 4, 2, 'sun_yellow'), tube([(s * 0.15, 0.36, -0.52), (s * 0.15, 0.14, -0.56), (s * 0.15, 0.12, -0.76)], [0.08, 0.08, 0.075], 6, 5, 'signal')]
    scarf = []
    for i, (a, b) in enumerate(zip(kit.curve([(0, 1.14, -0.42), (0, 0.98, -0.72), (0, 0.56, -0.84), (0, 0.22, -0.96)], 9), kit.curve([(0, 1.14, -0.42), (0, 0.98, -0.72), (0, 0.56, -0.84), (0, 0.22, -0.96)], 9)[1:])):
        way = b - a
        scarf.append(box(0.36, 0.05, way.length + 0.01, 0, mat=('sun_yellow', 'lagoon')[i % 2]).turned('X', -math.degrees(math.atan2(way.y, way.z))).moved(*((a + b) / 2)))
    lying = [box(0.36, 0.05, 0.15, 0, mat=('lagoon', 'sun_yellow')[i % 2]).moved(0.05 * math.sin(i * 0.9), 0.03, -1.03 - i * 0.145) for i in range(9)]
    basket = lathe([(0, 0), (0.20, 0), (0.28, 0.28), (0.24, 0.28), (0.2, 0.2), (0, 0.2)], 11, 'Y', 'straw_dark').moved(0.62, 0, 0.55) + join(*[ball(0.13, 1, 8, m).moved(0.62 + x, 0.30, 0.55 + z) for m, x, z in (('lagoon', 0.08, 0.1), ('sun_yellow', 0.05, -0.11), ('signal', -0.1, 0.02))])
    seated = join(skirt, apron, torso, join(*head).turned('Y', 38).moved(0, 0, 0.16), *arms, *scarf)
    return join(basket, *lying), {'chair': ((0, 1.1, 0), join(*chair, seated))}


# ---------------------------------------------------------------- the hollow giant


def hollow_giant():
    """The head of the fallen giant, 7 m long, 5.4 m high. One rides in at its mouth, where there are 2.8 m of room; its near side is open as the tunnel's."""
    way = field_limb((0, 0.80, -9), (0, 0.80, 9), 2.06, 2.06)
    shape = melt(
        field_egg((-0.25, 3.3, 1.0), (2.45, 1.75, 2.7)),
        field_egg((0.35, 3.55, -2.1), (0.72, 0.62, 1.35), (12, 0, 0)),
        field_egg((0.05, 3.0, -1.0), (1.9, 0.55, 1.15)),
        field_egg((-2.35, 1.2, 0.8), (0.75, 2.6, 2.4)),
        field_egg((1.45, 4.28, 0.15), (0.8, 0.26, 0.95), (10, 0, 0)),
        soft=0.42,
    )
    open_side = field_half((0, 2.28, 0), (0, 1, 0))
    near = field_half((0.1, 0, 0), (-1, 0, 0))
    head = sculpt(kit.carve(shape, way, kit.overlap(open_side, near), soft=0.10), (-4.0, -1.2, -4.2), (3.2, 6.0, 4.4), 0.26, 2600, 'wood_dark')
    head = head.region([((0, 4.45, 0), (0, -1, 0.1))], 'moss')
    parts = [head, eye(0.52, -0.1, -0.12, 'bark').moved(1.98, 3.62, 0.1)]
    for z, long in ((-1.95, 0.5), (-1.62, 0.62), (-1.28, 0.55), (-0.95, 0.66), (-0.6, 0.5), (-0.25, 0.42)):  # his moustache
        parts += [tube([(1.25, 3.00, z), (1.66, 2.92 - long * 0.25, z + 0.04), (1.70, 2.90 - long * 0.7, z + 0.14)], [0.20, 0.17, 0.02], 6, 5, 'moss')]
    rng = random.Random(4)
    for i in range(9):  # his hair: roots that have lost their ground
        a = math.radians(24 + i * 19)
        c, s = math.cos(a), math.sin(a)
        long = rng.uniform(1.1, 2.0)
        foot = Vector((-0.25 + 2.0 * c, 3.3 + 1.35 * s, 2.2))
        parts.append(tube([foot, foot + Vector((c * 0.7, s * 0.6, 0.7)), foot + Vector((c * long, s * long * 0.8 + 0.2, 0.6 + rng.uniform(0, 1.2)))], [0.34, 0.22, 0.04], 6, 6, 'bark'))
    jaw = sculpt(melt(field_limb((2.35, -0.35, -1.6), (2.35, -0.25, 1.6), 0.42, 0.36), soft=0.1), (1.6, -1.0, -2.4), (3.1, 0.4, 2.4), 0.2, 180, 'wood_dark')
    teeth = [box(0.18, 0.30, 0.30, 0.05, mat='bone').turned('X', rng.uniform(-8, 8)).moved(2.3, 0.16, z) for z in (-1.35, -0.85, 0.2, 1.1)]
    nest = [lathe([(0, 0), (0.30, 0.02), (0.38, 0.16), (0.28, 0.17), (0, 0.08)], 10, 'Y', 'straw').moved(0.35, 4.12, -2.3), ball(0.15, 0.9, 8, 'signal').moved(0.4, 4.32, -2.3), ball(0.11, 1, 8, 'signal').moved(0.44, 4.48, -2.38)]
    nest += [tube([(0.44, 4.46, -2.47), (0.44, 4.44, -2.60)], [0.04, 0.005], 5, 2, 'sun_yellow'), ball(0.025, 1, 5, 'ink').moved(0.54, 4.51, -2.42)]
    return join(*parts, jaw, *teeth, *nest)


def bug():
    """A firefly that hangs by its hands, 0.62 m long, and looks at the camera."""
    parts = [ball(0.165, 1.25, 10, 'paper_gold').moved(0, -0.37, 0), ball(0.09, 1.2, 8, 'lamp').scaled(x=0.5).moved(0.13, -0.36, 0), tube([(0, -0.16, 0), (0, -0.30, 0)], [0.10, 0.155], 9, 2, 'ink'), ball(0.105, 1, 8, 'patch_plum').moved(0, -0.10, 0), ball(0.13, 0.95, 10, 'ink').moved(0.02, 0.08, 0)]
    for s in (-1, 1):
        parts += [ball(0.062, 1.15, 7, 'white').scaled(x=0.6).moved(0.125, 0.10, s * 0.055), ball(0.03, 1, 5, 'ink').scaled(x=0.6).moved(0.16, 0.10, s * 0.045), tube([(0.03, 0.18, s * 0.05), (0.05, 0.29, s * 0.13)], 0.012, 3, 2, 'ink')]
        parts += [tube([(0, -0.08, s * 0.08), (0, -0.05, s * 0.2), (0, 0.12, s * 0.31)], 0.022, 4, 4, 'ink')]
        parts.append(plate([(s * 0.06, -0.04), (s * 0.34, -0.12), (s * 0.36, -0.30), (s * 0.16, -0.34)], 0.02, 0, 'wave_thin').moved(-0.10))
    return join(*parts)


def firefly_chain():
    """Five fireflies hand in hand, 4.4 m long, hung up by its ends at the origin's height. Pieces meet."""
    places = [(-1.72 + i * 0.86, -0.36 - 0.42 * (1 - ((i - 2) / 2.3) ** 2)) for i in range(5)]
    bugs = [bug().scaled(1.38, 1.38, 1.38).turned('X', (i - 2) * -10).moved(0, y, z) for i, (z, y) in enumerate(places)]
    ends = [tube([(0, 0.02, s * 2.2), (0, places[0][1] + 0.2, s * 2.12)], 0.025, 4, 2, 'ink') for s in (-1, 1)]
    return join(*bugs, *ends)


# ---------------------------------------------------------------- logs that blink


def teeth_row(points, size):
    """Along a jaw, every other one longer."""
    return join(*[tube([p, p + Vector((0, -size * (1.3 if i % 2 else 0.9), 0))], [size * 0.42, 0.004], 4, 2, 'white') for i, p in enumerate(points)])


def log_crocodile():
    """Floats, 3 m long, 1.9 m wide, level on top. It takes itself for a log; its head, at the near side, doesn't. `lid` turns about z."""
    bark = ['bark', 'bark', 'wood_dark'] * 8
    back = slab(3.0, 1.9, [(0.88, 0, ''), (0.98, -0.10, 'moss'), (1.04, -0.32, bark), (1.04, -0.52, bark), (0.9, -0.75, bark), (0.55, -0.95, 'bark')], 'moss', 24, 5)
    for x, z, r in ((0.2, -0.7, 0.42), (-0.4, 0.5, 0.5), (0.5, 0.6, 0.3)):
        sides = [math.tau * (k + 0.5) / 7 for k in range(7)]
        back = back.region([((0, -0.02, 0), (0, -1, 0)), *[((x + r * math.cos(a), 0, z + r * math.sin(a)), (math.cos(a), 0, math.sin(a))) for a in sides]], 'scale_light')
    shape = melt(field_egg((0, 0, 0), (0.34, 0.24, 0.36)), field_limb((0, -0.04, 0.2), (0, -0.10, 1.0), 0.24, 0.17), field_egg((0, 0.02, 1.02), (0.16, 0.13, 0.14)), field_egg((0.19, 0.22, 0.02), (0.13, 0.13, 0.14)), field_egg((-0.19, 0.22, 0.02), (0.13, 0.13, 0.14)), soft=0.07)
    upper = sculpt(kit.overlap(shape, field_half((0, -0.10, 0), (0, -1, 0))), (-0.6, -0.5, -0.5), (0.6, 0.5, 1.4), 0.075, 480, 'scale')
    jaw = kit.hull([(-0.3, -0.14, -0.34, 0.60, 0.5), (0.4, -0.16, -0.34, 0.46, 0.4), (1.12, -0.16, -0.28, 0.26, 0.2)], 10, 6, 3, 'scale_light')
    rim = [Vector((0.27 - 0.13 * t, -0.09, 0.25 + 0.85 * t)) for t in (0, 0.16, 0.32, 0.48, 0.64, 0.8, 0.96)]
    head = [upper, jaw, teeth_row(rim, 0.08), teeth_row(rim, 0.08).mirrored()]
    head += [eye(0.12, 0, 0.1, 'scale').turned('Y', -18).moved(0.24, 0.25, 0.04).scaled(x=s) for s in (-1, 1)] + [ball(0.035, 1, 5, 'ink').moved(s * 0.07, 0.10, 1.08) for s in (-1, 1)]
    tail = tube([(-0.5, -0.4, -1.2), (-1.1, -0.35, -1.15), (-1.5, 0.05, -0.8), (-1.45, 0.45, -0.5)], [0.34, 0.26, 0.16, 0.03], 7, 9, 'scale')
    sprig = tube([(-0.72, -0.05, 0.9), (-0.86, 0.35, 0.95)], [0.05, 0.03], 5, 2, 'bark') + ball(0.13, 0.7, 7, 'leaf_light').moved(-0.88, 0.40, 0.97)
    return join(back, join(*head).scaled(1.1, 1.1, 1.1).turned('Y', 52).moved(1.10, -0.24, 0.42), tail, sprig)


def blinking_log():
    """Lies beside the way, 6 m long, 1.9 m high, and is a log as long as one doesn't come near. `lid` slides up 0.62 m: then it has an eye."""
    trunk = tube([(0, 0.62, -2.9), (0, 0.66, -1.2), (0, 0.68, 0.6), (0, 0.60, 2.7)], [0.72, 0.78, 0.82, 0.70], 14, 10, 'bark')
    for i in range(9 * 14):
        if i % 14 in (2, 6, 11):
            trunk.mats[i] = 'wood_dark'
    trunk = trunk.region([((0, 1.16, 0), (0, -1, 0.04))], 'moss')
    parts = [trunk]
    for z, side in ((2.70, 1), (-2.9, -1)):
        parts += [lathe([(0, 0), (r, 0), (0, 0.02)], 12, 'Z', m).scaled(z=side).moved(0, 0.61, z + side * 0.012 * (k + 1)) for k, (r, m) in enumerate(((0.64, 'wood'), (0.42, 'wood_dark'), (0.34, 'wood'), (0.12, 'wood_dark')))]
    # the eye, in a knot, with a brow that hides its lid
    ring = hoop([(0.46, -0.1), (0.62, -0.1), (0.58, 0.10), (0.47, 0.12)], 20, 'wood_dark').moved(0.74, 0.80, 0.7)
    ball_ = ball(0.47, 1, 16, 'sun_yellow').scaled(x=0.42).moved(0.66, 0.80, 0.7)
    slit = ball(0.36, 1, 10, 'ink').scaled(0.30, 1, 0.34).moved(0.80, 0.80, 0.7) + ball(0.075, 1, 6, 'white').scaled(x=0.5).moved(0.90, 1.0, 0.80)
    brow = sculpt(melt(field_egg((0.46, 1.62, 0.72), (0.56, 0.42, 0.78)), field_limb((0.62, 1.40, 0.0), (0.62, 1.48, 1.4), 0.22, 0.26), soft=0.1), (-0.3, 0.9, -0.6), (1.3, 2.3, 2.0), 0.14, 320, 'moss')
    mouth = [tube([(0.70, 0.30, 2.4), (0.80, 0.32, 1.7), (0.84, 0.26, 0.9), (0.82, 0.36, 0.0), (0.74, 0.52, -0.4)], 0.035, 5, 12, 'ink')]
    mouth += [tube([(0.81, 0.31, z), (0.84, 0.14, z)], [0.06, 0.005], 4, 2, 'white') for z in (2.2, 1.9, 1.6, 1.3, 1.0)]
    nostril = tube([(0.2, 1.15, 2.1), (0.35, 1.55, 2.2)], [0.20, 0.16], 8, 2, 'bark') + ball(0.10, 0.5, 7, 'ink').moved(0.35, 1.55, 2.2)
    twig = tube([(0.1, 1.3, -1.6), (0.2, 1.9, -1.75), (0.15, 2.15, -2.1)], [0.12, 0.07, 0.03], 6, 5, 'bark') + ball(0.20, 0.7, 8, 'leaf_light').moved(0.16, 2.15, -2.1) + ball(0.15, 0.7, 8, 'leaf').moved(0.18, 2.0, -1.65)
    lid = ball(0.50, 1, 16, 'bark').scaled(x=0.60).cut((0.02, 0, 0), (-1, 0, 0), 'cut')
    keep = [i for i, m in enumerate(lid.mats) if m != 'cut']
    lid.faces, lid.mats = [lid.faces[i] for i in keep], [lid.mats[i] for i in keep]
    lash = tube([(0.27, -0.06, -0.40), (0.345, -0.12, 0), (0.27, -0.06, 0.40)], 0.03, 5, 7, 'ink')
    return join(*parts, ring, ball_, slit, brow, *mouth, nostril, twig), {'lid': ((0.66, 0.80, 0.7), (lid + lash).moved(0.66, 0.80, 0.7))}


# ---------------------------------------------------------------- mud on tuesday


def splash(z, size, seed):
    """Mud that flies up at both sides."""
    rng = random.Random(seed)
    parts = []
    for s in (-1, 1):
        for i in range(6):
            foot = Vector((s * (0.25 + i * 0.06) * size, 0.05, z - i * 0.20 * size))
            tip = foot + Vector((s * rng.uniform(0.35, 0.6), rng.uniform(0.3, 0.75), -rng.uniform(0.2, 0.5))) * size
            parts += [tube([foot, (foot + tip) / 2 + Vector((0, 0.14, 0)) * size, tip], [0.13 * size, 0.08 * size, 0.03 * size], 5, 4, 'mud'), ball(0.07 * size, 1, 6, 'mud').moved(*(tip + Vector((s * 0.08, 0.08, -0.06))))]
    return join(*parts)


def pig_head():
    """Looks towards +x and laughs with its eyes shut, 0.75 m high round the origin."""
    parts = [sculpt(melt(field_egg((0, 0, 0), (0.33, 0.32, 0.36)), field_egg((0.12, -0.16, 0), (0.26, 0.18, 0.30)), soft=0.06), (-0.5, -0.5, -0.5), (0.6, 0.5, 0.5), 0.09, 260, 'patch_rose')]
    parts += [lathe([(0, 0), (0.15, 0), (0.165, 0.15), (0, 0.17)], 12, 'X', 'icing').moved(0.27, 0.02, 0), *[ball(0.035, 1.3, 6, 'ink').scaled(x=0.4).moved(0.44, 0.03, s * 0.06) for s in (-1, 1)]]
    mouth = [(-0.19, -0.13), (-0.10, -0.16), (0, -0.17), (0.10, -0.16), (0.19, -0.13), (0.14, -0.25), (0, -0.31), (-0.14, -0.25)]
    parts += [plate(mouth, 0.14, 0, 'ink').moved(0.30), plate([(-0.09, -0.225), (0.09, -0.225), (0.05, -0.285), (-0.05, -0.285)], 0.14, 0, 'signal').moved(0.31)]
    for s in (-1, 1):
        parts.append(tube([(0.27, 0.11, s * 0.25), (0.32, 0.20, s * 0.18), (0.325, 0.12, s * 0.10)], 0.022, 5, 7, 'ink'))
        parts.append(tube([(-0.02, 0.26, s * 0.16), (-0.02, 0.46, s * 0.24), (0.14, 0.43, s * 0.31)], [0.10, 0.11, 0.02], 6, 5, 'icing', 0.45, (1, 0, 0)))
    return join(*parts)


def trotter(line, size=1.0):
    """A leg that nobody needs just now."""
    return tube(line, [0.14 * size, 0.11 * size, 0.09 * size], 7, 5, 'patch_rose') + ball(0.105 * size, 0.9, 7, 'bark').moved(*line[-1])


def curl(x, y, z):
    return tube([(x, y, z), (x + 0.08, y + 0.08, z - 0.10), (x - 0.06, y + 0.15, z - 0.12), (x + 0.05, y + 0.22, z - 0.18)], 0.03, 5, 9, 'icing')


def sliding_pig():
    """On its belly, 2.4 m long, 1.5 m high, and never happier. It looks ahead and at the camera; `head` turns about y."""
    body = sculpt(melt(field_egg((0, 0.46, -0.15), (0.44, 0.40, 0.68)), field_egg((0, 0.56, 0.38), (0.34, 0.33, 0.30)), soft=0.1), (-0.7, 0, -1.1), (0.7, 1.2, 1.0), 0.10, 420, 'patch_rose').region([((0, 0.34, 0), (0, 1, 0))], 'mud')
    legs = [trotter([(s * 0.34, 0.42, 0.42), (s * 0.58, 0.34, 0.86), (s * 0.50, 0.50, 1.32)]) for s in (-1, 1)] + [trotter([(s * 0.26, 0.40, -0.62), (s * 0.40, 0.46, -1.0), (s * 0.42, 0.76, -1.18)]) for s in (-1, 1)]
    sheet = lathe([(0, 0.02), (0.75, 0.02), (0.62, 0.10), (0, 0.12)], 12, 'Y', 'mud').scaled(0.85, 1, 1.8)
    spots = [ball(r, 0.5, 7, 'mud').moved(x, y, z) for r, x, y, z in ((0.13, 0.38, 0.66, -0.35), (0.09, 0.41, 0.55, 0.05), (0.10, 0.2, 0.83, -0.1))]
    return join(body, *legs, sheet, *spots, curl(0, 0.66, -0.80), splash(0.45, 0.8, 3)), {'head': ((0, 0.80, 0.62), pig_head().turned('Z', 6).turned('Y', -24).moved(0.10, 0.95, 0.72))}


def tube_pig():
    """Slides past in a swimming ring with both arms up, 2 m across, 2.1 m high. It looks at the camera; `head` nods about z."""
    ring = hoop([(0.42 + 0.30 * (1 + math.cos(a)), 0.27 * math.sin(a)) for a in (math.tau * k / 9 for k in range(9))], 24, 'signal').turned('Z', 90)
    for i in range(len(ring.faces)):
        if i // 9 // 3 % 2 == 0:
            ring.mats[i] = 'white'
    body = sculpt(field_egg((0, 0.78, 0), (0.44, 0.56, 0.46)), (-0.6, 0.1, -0.6), (0.6, 1.5, 0.6), 0.12, 260, 'patch_rose')
    legs = [trotter([(0.12, 1.05, s * 0.34), (0.16, 1.30, s * 0.66), (0.12, 1.76, s * 0.76)]) for s in (-1, 1)] + [trotter([(0.32, 0.66, s * 0.2), (0.80, 0.74, s * 0.30), (1.08, 0.86, s * 0.34)]) for s in (-1, 1)]
    sheet = lathe([(0, 0.02), (1.25, 0.02), (1.1, 0.10), (0, 0.12)], 14, 'Y', 'mud')
    spots = [ball(r, 0.8, 7, 'mud').scaled(x=0.5).moved(x, y, z) for r, x, y, z in ((0.13, 0.40, 0.92, 0.16), (0.09, 0.42, 0.74, -0.18))]
    return join(ring.moved(0, 0.32, 0), body, *legs, sheet, *spots, splash(0.3, 0.9, 8).moved(0, 0, -0.9)), {'head': ((0.05, 1.25, 0), pig_head().turned('Z', 10).moved(0.14, 1.50, 0))}


def pig_fan():
    """One of many on the terraces, 1.4 m high with the arms up. It looks at the camera."""
    parts = [ball(0.32, 1.15, 9, 'patch_rose').moved(0, 0.36, 0).region([((0, 0.26, 0), (0, 1, 0))], 'mud'), ball(0.27, 0.95, 9, 'patch_rose').moved(0.04, 0.88, 0), lathe([(0, 0), (0.12, 0), (0.12, 0.10), (0, 0.11)], 7, 'X', 'icing').moved(0.26, 0.90, 0)]
    parts.append(plate([(-0.14, 0.79), (0.14, 0.79), (0.08, 0.66), (-0.08, 0.66)], 0.08, 0, 'ink').moved(0.25))
    for s in (-1, 1):
        parts += [tube([(0.24, 0.97, s * 0.19), (0.285, 1.03, s * 0.13), (0.28, 0.97, s * 0.07)], 0.02, 3, 3, 'ink'), tube([(0.37, 0.94, s * 0.045), (0.375, 0.88, s * 0.045)], 0.022, 4, 2, 'ink')]
        parts += [tube([(0.0, 1.08, s * 0.12), (0.02, 1.26, s * 0.19), (0.13, 1.22, s * 0.22)], [0.08, 0.08, 0.01], 4, 3, 'icing')]
        parts += [tube([(0.05, 0.52, s * 0.24), (0.1, 0.80, s * 0.46), (0.08, 1.22, s * 0.44)], [0.09, 0.07, 0.06], 5, 3, 'patch_rose'), ball(0.075, 0.8, 5, 'bark').moved(0.08, 1.27, s * 0.44), ball(0.10, 0.7, 5, 'bark').moved(0.24, 0.06, s * 0.16)]
    return join(*parts)


def mud_tuesday():
    """A sign with a roof, 3.1 m high, 2.9 wide; mud has been here already."""
    parts = [tube([(-0.08, -0.8, z), (-0.08, 2.5, z)], 0.08, 6, 2, 'bark') for z in (-1.2, 1.2)]
    parts += [box(0.12, 1.45, 2.7, 0.03, mat='white').moved(0, 1.72, 0), *[box(0.34, 0.11, 1.72, 0.02, mat='signal').turned('X', s * 16).moved(0.02, 2.72, s * 0.79) for s in (-1, 1)]]
    parts += [words('MUD', 0.68, 'mud', 0.066, 2.0, 0, 1.8), words('TUESDAY', 0.36, 'signal', 0.066, 1.36, 0, 1.6)]
    for r, y, z, drop in ((0.20, 2.28, 1.1, 0.35), (0.15, 1.12, -1.05, 0.25), (0.11, 2.32, -1.12, 0.2), (0.09, 1.66, 1.2, 0.12)):
        parts += [disc(r, 0.06, y, z, 'mud', 0.03, 9), tube([(0.075, y, z), (0.075, y - r - drop, z + 0.02)], [r * 0.35, r * 0.22], 5, 2, 'mud')]
    return join(*parts)


# ---------------------------------------------------------------- the hut gets up


def hut():
    """A house that is somebody: its face looks at the camera. Its floor is at the origin's height, 4.4 m long and 3.4 m wide."""
    lean = lambda p: Vector((p.x, p.y, p.z + 0.06 * max(0, p.y) * math.sin(max(0, p.y) * 0.55)))
    parts = [box(3.0, 2.7, 0.44, 0.05, mat=('wood', 'wood_dark')[i % 2]).moved(0, 1.35, -1.76 + i * 0.44) for i in range(9)]
    parts += [box(3.5, 0.24, 4.5, 0.05, mat='bark').moved(0, -0.12, 0)]
    for low, high, out, in_, mat in ((2.35, 3.6, 3.0, 1.9, 'straw_dark'), (3.2, 4.6, 2.2, 1.1, 'straw'), (4.2, 6.0, 1.35, 0.05, 'straw_dark')):
        rings = []
        for y, r in ((high, in_), (low, out), (low + 0.15, out * 0.84)):
            rings.append([(r * math.cos(a) * 0.82, y - (0.22 if i % 2 and y < high else 0), r * math.sin(a)) for i, a in enumerate(math.tau * j / 20 for j in range(20))])
        parts.append(skin(rings, mat))
    for s in (-1, 1):
        parts += [hoop([(0.46, -0.06), (0.60, -0.06), (0.57, 0.10), (0.46, 0.10)], 18, 'signal').moved(1.52, 1.72, s * 1.05), disc(0.47, 1.50, 1.72, s * 1.05, 'lamp', 0.05, 18), disc(0.20, 1.56, 1.60, s * 1.05 - 0.06, 'ink', 0.04)]
        parts.append(box(0.22, 0.16, 1.15, 0.04, mat='straw_dark').turned('X', s * 14).moved(1.62, 2.36, s * 1.06))
    door = [(-0.44, 0), (0.44, 0), (0.44, 0.95), (0.28, 1.26), (0, 1.38), (-0.28, 1.26), (-0.44, 0.95)]
    parts += [plate([(z * 1.2, y * 1.08) for z, y in door], 0.10, 0.02, 'white').moved(1.52), plate(door, 0.10, 0.02, 'ink').moved(1.56), plate([(z * 0.92, y * 0.55) for z, y in door[:2]] + [(0.4, 0.5), (-0.4, 0.5)], 0.06, 0, 'signal').moved(1.60)]
    parts += [box(0.1, 0.13, 0.16, 0.03, mat='bone').moved(1.60, 1.10, z) for z in (-0.12, 0.12)]
    chimney = [box(0.5, 1.7, 0.5, 0.04, mat='brick').moved(0.35, 4.4, 1.25), box(0.66, 0.18, 0.66, 0.04, mat='brick').moved(0.35, 5.25, 1.25)] + [ball(r, 0.8, 8, 'white').moved(0.35, y, z) for r, y, z in ((0.24, 5.65, 1.2), (0.34, 6.1, 1.0), (0.44, 6.7, 0.6))]
    return join(*parts, *chimney).bent(lean)


def hen_leg(ahead, long):
    """From a hip at the origin down: bloomers, a yellow shin and toes."""
    knee, foot = Vector((0, -long * 0.40, ahead)), Vector((0, -long, -ahead * 0.3))
    bloomer = tube([(0, 0.3, 0), (0, -0.5, ahead * 0.25), knee * 0.82, knee * 0.96], [0.52, 0.66, 0.56, 0.30], 11, 8, 'white')
    frill = lathe([(0.24, -0.08), (0.46, -0.10), (0.44, 0.04), (0.26, 0.08)], 11, 'Y', 'icing').moved(*(knee * 0.97))
    shin = tube([knee * 0.95, knee * 1.06, (knee + foot) / 2, foot], [0.22, 0.25, 0.17, 0.20], 8, 8, 'sun_yellow')
    rings = [hoop([(0.15, -0.03), (0.215, -0.03), (0.215, 0.03), (0.15, 0.03)], 12, 'straw_dark').turned('Z', 90).moved(*knee.lerp(foot, t)) for t in (0.3, 0.5, 0.7)]
    toes = [tube([foot, foot + Vector((x * 0.6, 0.12, z * 0.6)), foot + Vector((x, -0.10, z))], [0.19, 0.15, 0.05], 6, 5, 'sun_yellow') for x, z in ((0.75, 0.75), (0.0, 1.15), (-0.7, 0.75), (0, -0.8))]
    return join(bloomer, frill, shin, *rings, *toes)


def walking_hut():
    """Carries bikes on its porch, 5.5 m long, 2.6 m wide. The house stands behind it, 6.9 m high; its legs reach 9 m down.
    `leg_front` and `leg_back` stride about x."""
    deck = boards(5.5, 2.6, 0.46, ('wood', 'wood_dark'), 0.14, 4)
    rail = [box(0.10, 0.20, 5.5, 0.02, mat='signal').moved(1.32, -0.12, 0)] + [tube([(0.9, -0.15, z), (-1.6, -0.9, z)], 0.09, 5, 2, 'bark') for z in (-2.3, 2.3)]
    lamp = [tube([(-1.15, 0, 2.6), (-1.15, 1.9, 2.6), (-1.0, 2.2, 2.6), (-0.75, 2.15, 2.6)], 0.05, 5, 6, 'bark'), lathe([(0, -0.2), (0.13, -0.18), (0.16, 0.06), (0, 0.1)], 9, 'Y', 'lamp').moved(-0.72, 1.95, 2.6)]
    tongue = [box(1.15, 0.035, 0.74, 0.01, mat='signal').moved(-0.85, 0.02, 0), ball(0.37, 0.05, 12, 'signal').moved(-0.28, 0.02, 0)]
    hips = {'leg_front': (-2.9, -0.5, 1.15), 'leg_back': (-2.9, -0.5, -1.15)}
    legs = {name: (hip, hen_leg(0.95, 8.6).moved(*hip)) for name, hip in hips.items()}
    return join(deck, *rail, *lamp, *tongue, hut().moved(-2.95, 0, 0)), legs


def rising_hut():
    """Sits on its nest beside the way, 8 m wide. `house` stands 3.4 m higher than it sits: then its legs are in the nest."""
    rng = random.Random(2)
    nest = []
    for i in range(34):
        a, r = i * 2.4, 3.1 + rng.uniform(-0.35, 0.5)
        c, s = math.cos(a), math.sin(a)
        nest.append(tube([(r * c - s * 1.2, 0.1 + 0.10 * (i % 5), r * s + c * 1.2), (r * 1.06 * c, 0.25 + 0.12 * (i % 5), r * 1.06 * s), (r * c + s * 1.2, 0.1 + 0.10 * (i % 4), r * s - c * 1.2)], [0.05, 0.12, 0.04], 5, 4, ('straw', 'straw_dark', 'bark')[i % 3]))
    eggs = [ball(0.34, 1.3, 10, 'bone').moved(x, 0.7, z) for x, z in ((2.35, -1.5), (2.5, -0.8))]
    post = [tube([(3.3, -0.5, 3.2), (3.3, 1.1, 3.2)], 0.07, 6, 2, 'bark'), box(0.36, 0.36, 0.62, 0.08, mat='signal').moved(3.3, 1.26, 3.2), box(0.05, 0.32, 0.07, 0, mat='sun_yellow').moved(3.52, 1.5, 3.4)]
    mound = lathe([(0, -5), (3.9, -5), (3.3, -1.2), (3.15, 0.1), (2.9, 0.3), (0, 0.36)], 18, 'Y', 'straw_dark')
    legs = [hen_leg(0.6, 3.5).moved(0, 3.75, z) for z in (-1.15, 1.15)]
    return join(mound, *nest, *eggs, *post), {'house': ((0, 0, 0), join(hut().moved(0, 4.2, 0), *legs))}


# ---------------------------------------------------------------- after you


def ghost_light():
    """Floats ahead, lifts its hat, and waits: 1.9 m high. `arm` turns about x."""
    rings = []
    for y, r, z in ((0.42, 0.26, -0.12), (0.62, 0.36, -0.05), (0.9, 0.42, 0.0), (1.15, 0.38, 0.02), (1.34, 0.26, 0.02), (1.42, 0.08, 0.02)):
        rings.append([(r * math.cos(a), y - (0.14 if k % 2 and y < 0.5 else 0), z + r * math.sin(a)) for k, a in enumerate(math.tau * j / 14 for j in range(14))])
    body = skin(rings, 'wisp')
    tail = [tube([(0, 0.5, -0.1 + x), (0, 0.22, -0.3 + x), (0, 0.08, -0.62 + x), (0, 0.2, -0.82 + x)], [0.2, 0.13, 0.07, 0.01], 7, 8, 'wisp') for x in (0.05,)]
    face = []
    for s in (-1, 1):
        face += [ball(0.065, 1.5, 8, 'ink').scaled(x=0.5).moved(0.385, 1.08, s * 0.13), ball(0.022, 1, 5, 'white').moved(0.42, 1.13, s * 0.13 + 0.02), ball(0.05, 0.6, 6, 'icing').scaled(x=0.5).moved(0.385, 0.95, s * 0.23)]
        face.append(plate([(0, 0.0), (s * 0.17, 0.09), (s * 0.17, -0.09)], 0.05, 0, 'signal').moved(0.40, 0.74, 0))
    face += [tube([(0.40, 0.95, -0.08), (0.415, 0.90, 0), (0.40, 0.95, 0.08)], 0.016, 4, 5, 'ink'), ball(0.045, 1, 6, 'ink').moved(0.42, 0.74, 0), hoop([(0.085, -0.01), (0.105, -0.01), (0.105, 0.01), (0.085, 0.01)], 14, 'sun_yellow').moved(0.43, 1.09, 0.13)]
    lantern = [tube([(0.1, 0.85, 0.36), (0.16, 0.90, 0.62), (0.14, 1.08, 0.82)], [0.08, 0.06, 0.05], 6, 5, 'wisp'), tube([(0.14, 1.08, 0.80), (0.14, 1.10, 1.02)], 0.02, 4, 2, 'ink')]
    lantern += [lathe([(0, -0.16), (0.12, -0.14), (0.15, 0.0), (0.10, 0.13), (0, 0.14)], 9, 'Y', 'lamp').moved(0.14, 0.86, 1.02), lathe([(0, 0.13), (0.13, 0.12), (0, 0.22)], 9, 'Y', 'ink').moved(0.14, 0.86, 1.02)]
    arm = [tube([(0.05, 0.90, -0.36), (0.1, 1.15, -0.58), (0.1, 1.52, -0.50)], [0.08, 0.06, 0.05], 6, 6, 'wisp'), top_hat(0.52).turned('X', 24).moved(0.08, 1.55, -0.42)]
    return join(join(body, *face).turned('Y', -14), *tail, *lantern), {'arm': ((0.05, 0.90, -0.36), join(*arm))}


def after_you():
    """What the light has put up, 2.3 m high."""
    arrow = [(-1.25, -0.30), (0.95, -0.30), (1.42, 0), (0.95, 0.30), (-1.25, 0.30), (-1.10, 0)]
    sign = plate(arrow, 0.10, 0.02, 'wisp') + words('AFTER YOU', 0.30, 'ink', 0.056, 0, -0.02, 1.7)
    return join(sign.turned('X', -5).moved(0, 1.75, 0), tube([(-0.1, -0.8, 0), (-0.1, 2.3, 0.05)], [0.09, 0.07], 6, 2, 'bark'), top_hat(0.5).moved(-0.1, 2.26, 0.05))


def branch_way():
    """A branch to ride on, 10 m long, 2.1 m wide, 0.4 thick, level on top. Its tree stands behind the way, which is 2.7 m below; pieces meet."""
    rings = []
    for i in range(11):
        z, wide = -5 + i, 1.0 + 0.07 * math.sin(i * 2.1)
        rings.append([(wide, -0.05, z), (wide * 0.9, 0, z), (-wide * 0.9, 0, z), (-wide, -0.05, z), (-wide * 0.85, -0.30, z), (-wide * 0.3, -0.42, z), (wide * 0.3, -0.42, z), (wide * 0.85, -0.30, z)])
    way = skin(rings, 'wood_dark')
    for i in range(10 * 8):
        way.mats[i] = 'edge' if i % 8 == 0 else ('moss', 'scale_light')[i // 8 % 3 == 1] if i % 8 == 1 else 'wood_dark'
    trunk = [tube([(-3.7, -4.6, 1.2), (-3.5, -1.5, 0.9), (-3.4, 1.4, 0.4), (-3.6, 4.4, 0.2)], [0.85, 0.58, 0.52, 0.34], 9, 9, 'bark'), tube([(-3.45, -1.5, 0.8), (-2.4, -0.55, 0.5), (-0.9, -0.20, 0)], [0.45, 0.36, 0.22], 8, 7, 'bark'), tube([(-3.4, 0.2, 0.6), (-2.2, -0.35, -2.4), (-0.9, -0.2, -3.6)], [0.32, 0.22, 0.14], 7, 7, 'bark')]
    crown = []
    for i, (x, y, z, r) in enumerate(((-3.9, 4.6, 0.2, 2.3), (-3.7, 3.7, -2.6, 1.7), (-3.7, 3.9, 2.8, 1.8))):
        crown.append(lathe([(0, -r * 0.30), (r * 0.85, -r * 0.34), (r, -r * 0.05), (r * 0.72, r * 0.34), (0, r * 0.5)], 9, 'Y', 'pine').region([((0, r * 0.08, 0), (0, -1, 0))], 'pine_light').moved(x, y, z))
        crown += [tube([(x + 1.2, y - r * 0.25, z + k * 0.7), (x + 1.2, y - r * 0.25 - 0.6 - 0.3 * ((i + k) % 3), z + k * 0.7)], [0.13, 0.01], 4, 2, 'moss') for k in (-1, 0, 1)]
    buds = [lathe([(0, 0), (0.22, 0.06), (0, 0.12)], 6, 'Y', 'leaf_light').turned('Z', -50).moved(1.06, -0.2, z) for z in (-3.8, -1.1, 1.6, 4.1)]
    return join(way, *trunk, *crown, *buds)


# ---------------------------------------------------------------- a line on the mirror


def grey_heron():
    """One bird twice, 1.5 m high: `ground` stands on one leg, `air` flies; `wing_r` and `wing_l` beat about z. It faces -z, as gulls do."""
    neck = [(0, 0.98, -0.20), (0, 1.14, -0.36), (0, 1.22, -0.20), (0, 1.42, -0.22)]
    body = tube([(0, 0.74, 0.50), (0, 0.86, 0.22), (0, 0.96, -0.08), (0, 0.98, -0.26)], [0.03, 0.15, 0.18, 0.09], 9, 8, 'rock_light')
    wing = tube([(0.13, 0.72, 0.56), (0.14, 0.86, 0.18), (0.11, 0.98, -0.10)], [0.02, 0.12, 0.06], 7, 6, 'patch_sky', 0.5, (1, 0, 0)).both()
    head = lambda y, z: join(
        ball(0.085, 0.95, 9, 'white').scaled(z=1.3).moved(0, y, z),
        tube([(0, y, z - 0.08), (0, y - 0.04, z - 0.44)], [0.035, 0.006], 5, 2, 'signal'),
        tube([(0, y + 0.05, z - 0.02), (0, y + 0.09, z + 0.10), (0, y - 0.02, z + 0.36)], [0.04, 0.035, 0.005], 5, 5, 'ink'),
        ball(0.025, 1, 5, 'ink').moved(0.075, y + 0.015, z - 0.04).both(),
    )
    legs = [tube([(0.03, 0, 0), (0.03, 0.42, 0.02), (0.04, 0.84, 0)], 0.020, 5, 3, 'signal'), tube([(-0.04, 0.82, 0), (-0.04, 0.52, -0.14), (-0.03, 0.56, 0.12)], 0.020, 5, 5, 'signal')]
    legs += [tube([(0.03, 0.01, 0), (0.03 + x, 0.01, z)], 0.014, 4, 2, 'signal') for x, z in ((0.10, -0.14), (-0.08, -0.15), (0, 0.12))]
    ground = join(body, wing, tube(neck, [0.075, 0.055, 0.05, 0.045], 7, 11, 'white'), head(1.46, -0.26), *legs)
    flying = join(
        tube([(0, 0.3, 0.42), (0, 0.32, 0.1), (0, 0.30, -0.22)], [0.04, 0.16, 0.09], 9, 6, 'rock_light'),
        tube([(0, 0.30, -0.18), (0, 0.20, -0.34), (0, 0.36, -0.40)], [0.08, 0.06, 0.05], 7, 6, 'white'),
        head(0.38, -0.46),
        tube([(0.04, 0.28, 0.35), (0.04, 0.24, 1.0)], 0.018, 4, 2, 'signal').both(),
    )
    outline = [(0.05, -0.20), (0.55, -0.26), (1.25, 0.02), (1.18, 0.12), (0.60, 0.24), (0.05, 0.20)]
    feather = skin([[Vector((x, 0.33 + y + 0.16 * x * (1.2 - x), z)) for x, z in outline] for y in (-0.014, 0.014)], 'patch_sky').region([((0.72, 0, 0), (-1, 0, 0))], 'ink')
    return Part(), {
        'ground': ((0, 0, 0), ground),
        'air': ((0, 0.3, 0), flying),
        'wing_r': ((-0.05, 0.33, 0), feather.mirrored(), 'air'),
        'wing_l': ((0.05, 0.33, 0), feather, 'air'),
    }


def wake():
    """Waves on still water that part before a bike, 18 m long, 16 m wide at their end. The bike is at the origin."""
    parts = []
    for start, spread, thick, mat in ((2.0, 0.46, 0.13, 'foam'), (0.2, 0.38, 0.08, 'foam'), (-2.4, 0.28, 0.05, 'wave_thin')):
        line = [(0.10 - spread * z, 0.0, start + z) for z in (0, -1, -2.5, -5, -8, -12, -16 - start)]
        parts.append(tube(line, [thick * 0.4, thick, thick * 0.9, thick * 0.7, 0.01], 5, 14, mat, 0.7, (0, 1, 0)).both())
    return join(*parts)


def mirror():
    """60 m of a perfectly still lake, 58 m wide, with the way 8 m from its near edge. Pieces meet; one lays them 0.14 m below the way, under all of it."""
    parts, rng = [Part([(8, 0, -30), (-50, 0, -30), (-50, 0, 30), (8, 0, 30)], [(0, 1, 2, 3)], 'mirror')], random.Random(3)
    for i in range(34):
        x, z = (rng.uniform(2.6, 5.5) if i % 4 == 0 else -rng.uniform(2.8, 26)), -29 + i * 1.7
        parts.append(lathe([(0, 0.03), (1, 0.025), (1, 0.0), (0, 0.0)], 9, 'Y', 'leaf_light').scaled(*[rng.uniform(0.25, 0.6)] * 3).moved(x, 0, z))
    return join(*parts)


def water_plants():
    """What grows in four metres of a still lake, 9 m wide, with the water at the origin."""
    lilies = []
    for x, z, r in ((-3.2, 0.9, 0.42), (-3.9, 1.7, 0.3), (-4.6, 3.0, 0.5), (2.6, 2.7, 0.34), (3.4, 0.8, 0.26)):
        lilies.append(lathe([(0, 0.03), (r, 0.025), (r, 0.0), (0, 0.0)], 10, 'Y', 'leaf_light').moved(x, 0, z))
    reeds = [tube([(x, -0.3, z), (x, 0.6, z + 0.04), (x - 0.05, tall, z + 0.14)], [0.03, 0.024, 0.006], 4, 4, 'leaf') for x, z, tall in ((-2.6, 3.1, 1.1), (-2.75, 3.2, 1.4), (-2.5, 3.35, 0.9))]
    bulrush = lathe([(0, 0), (0.05, 0.02), (0.05, 0.28), (0, 0.3)], 6, 'Y', 'bark').moved(-2.8, 1.2, 3.3)
    return join(*lilies, *reeds, bulrush)


# ---------------------------------------------------------------- root canal


def polka(radius, y, tilt, wide, mat='signal', dots='white', sides=30):
    """A spotted band round a trunk, tilted."""
    lean = math.tan(math.radians(tilt))
    rings = []
    for i in range(sides):
        a = math.tau * i / sides
        c, s = math.cos(a), math.sin(a)
        r, up = radius(a, y - lean * s * 8), y - lean * s * 8
        rings.append([((r + out) * c, up + h, (r + out) * s) for out, h in ((-0.3, -wide / 2), (0.35, -wide / 2), (0.5, 0), (0.35, wide / 2), (-0.3, wide / 2))])
    faces = [(r * 5 + k, r * 5 + (k + 1) % 5, (r + 1) % sides * 5 + (k + 1) % 5, (r + 1) % sides * 5 + k) for r in range(sides) for k in range(5)]
    band = kit.outward(Part([p for ring in rings for p in ring], faces, mat))
    spots = []
    for i in range(sides):
        a = math.tau * (i + 0.5) / sides
        c, s = math.cos(a), math.sin(a)
        up = y - lean * s * 8
        spots.append(lathe([(0, 0), (0.30, 0), (0, 0.06)], 8, 'X', dots).turned('Y', -math.degrees(a)).moved((radius(a, up) + 0.44) * c, up + (0.38 if i % 2 else -0.38), (radius(a, up) + 0.44) * s))
    return join(band, *spots)


def sore_tree():
    """A tree with toothache, to be rounded at a radius of 20 m: 17 m across its trunk, 24 m across its roots, 24 m high, 5 m of it below the origin. Its face looks towards +x."""
    flare = lambda a, y: 7.2 + 0.35 * math.sin(5 * a + 0.4) + 0.25 * math.sin(9 * a) + 4.6 * max(0, (2.8 - y) / 7.8) ** 1.4 * (1 + 0.55 * math.sin(7 * a + 1))
    nose = lambda a, y: 1.9 * math.exp(-((a / 0.13) ** 2) - ((y - 5.0) / 1.3) ** 2)
    around_ = lambda a: (a + math.pi) % math.tau - math.pi
    radius = lambda a, y: flare(a, y) + nose(around_(a), y)
    sides, heights = 72, [-5, -3, -1.5, -0.5, 0.4, 1.2, 2.0, 2.8, 3.6, 4.4, 5.2, 6.0, 6.9, 8.0, 9.4, 11, 13, 15.5, 18]
    # closer together where the face is
    turns = [math.tau * k / sides for k in range(sides)]
    trunk = skin([[(radius(a, y) * math.cos(a), y, radius(a, y) * math.sin(a)) for a in turns] for y in heights], 'bark')
    for i in range(len(trunk.faces) - 2):
        a, y = around_(turns[i % sides]), heights[i // sides]
        trunk.mats[i] = 'wood_dark' if i % sides % 6 == 0 and abs(a) > 1.0 else 'moss' if y < -2 else 'bark'
    at = lambda a, y, out=0.0: Vector(((radius(a, y) + out) * math.cos(a), y, (radius(a, y) + out) * math.sin(a)))
    turned = lambda part, a: part.turned('Y', -math.degrees(a))
    face = []
    for a, lean in ((-0.27, -1), (0.27, 1)):
        face.append(turned(eye(1.3, -0.25, 0.1 * -lean, 'wood_dark').turned('X', 16 * lean), a).moved(*at(a, 6.9, -0.15)))
        face.append(tube([at(a - 0.20, 8.5 + 0.45 * lean, 0.15), at(a, 8.75, 0.35), at(a + 0.20, 8.5 - 0.45 * lean, 0.15)], [0.25, 0.42, 0.25], 7, 6, 'moss'))
    mouth = [at(a, y, 0.08) for a, y in ((-0.34, 1.5), (-0.18, 2.7), (0.04, 3.05), (0.26, 2.7), (0.42, 1.5), (0.22, 0.95), (0.04, 1.15), (-0.16, 0.85))]
    face.append(sheer(Part([at(0.04, 1.9, 0.16), *mouth], [(0, i + 1, (i + 1) % 8 + 1) for i in range(8)], 'ink'), 0.3))
    face += [turned(box(0.4, 1.05, 0.95, 0.14, mat='white'), 0.16).moved(*at(0.16, 2.25, 0.1)), turned(box(0.4, 0.75, 0.8, 0.14, mat='bone'), -0.12).moved(*at(-0.12, 1.35, 0.1))]
    face.append(turned(sculpt(field_egg((0, 0, 0), (1.5, 1.75, 1.75)), (-1.8, -2.1, -2.1), (1.8, 2.1, 2.1), 0.45, 220, 'patch_rose'), -0.56).moved(*at(-0.56, 3.3, 0.1)))
    tear = ball(0.42, 1.5, 9, 'ice').moved(*at(0.42, 5.3, 0.2))
    band = polka(flare, 9.6, 14, 1.6)
    crowns = []
    for i in range(9):
        a, r = i * math.tau / 9, 4.4 + 0.6 * (i % 2)
        crown = lathe([(0, -r * 0.30), (r * 0.85, -r * 0.34), (r, -r * 0.05), (r * 0.72, r * 0.34), (0, r * 0.5)], 10, 'Y', 'pine').region([((0, r * 0.08, 0), (0, -1, 0))], 'pine_light')
        crowns.append(crown.moved(7.6 * math.cos(a), 14.6 + 1.2 * (i % 2), 7.6 * math.sin(a)))
        crowns += [tube([(10 * math.cos(a + k), 13.6, 10 * math.sin(a + k)), (10 * math.cos(a + k), 11.6 - 1.2 * (i % 3), 10 * math.sin(a + k))], [0.3, 0.02], 4, 2, 'moss') for k in (-0.2, 0.15)]
    crowns.append(lathe([(0, 14), (10.2, 14.6), (8.5, 17.2), (0, 19.5)], 14, 'Y', 'pine_light'))
    # the knot of its bandage, and the dentist, who is a woodpecker
    bow = [ball(0.75, 1, 9, 'signal').moved(*at(2.6, 8.6, 0.7))]
    for s in (-1, 1):
        bow.append(tube([at(2.6, 8.6, 0.8), at(2.6 + s * 0.13, 9.5, 1.0), at(2.6 + s * 0.27, 9.3, 0.9), at(2.6 + s * 0.26, 8.4, 0.9), at(2.6, 8.5, 0.8)], [0.2, 0.42, 0.46, 0.42, 0.2], 7, 13, 'signal'))
        bow.append(tube([at(2.6, 8.5, 0.7), at(2.6 + s * 0.08, 7.4, 0.8), at(2.6 + s * 0.15, 6.3, 0.7)], [0.25, 0.42, 0.5], 7, 6, 'signal'))
    return join(trunk, *face, tear, band, *crowns, *bow, turned(woodpecker().scaled(2.8, 2.8, 2.8), 0.66).moved(*at(0.66, 1.6, 0.0)))


def woodpecker():
    """The dentist, 1.1 m high: clings to a trunk at its left, as the camera sees it, with a mirror on his brow."""
    body = tube([(0.10, 0.0, 0.10), (0.30, 0.35, 0.12), (0.34, 0.72, 0.05)], [0.06, 0.20, 0.14], 9, 7, 'ink')
    coat = tube([(0.22, 0.18, 0.12), (0.33, 0.42, 0.12), (0.34, 0.66, 0.06)], [0.18, 0.225, 0.165], 9, 5, 'white')
    head = [ball(0.17, 1, 10, 'ink').moved(0.35, 0.88, 0.0), tube([(0.35, 0.87, -0.12), (0.33, 0.84, -0.50)], [0.07, 0.012], 6, 2, 'sun_yellow'), tube([(0.35, 1.0, -0.08), (0.35, 1.16, 0.08), (0.35, 1.02, 0.26)], [0.07, 0.09, 0.01], 6, 6, 'signal')]
    head += [eye(0.07, 0, -0.15).moved(0.49, 0.90, -0.05), disc(0.10, 0.47, 1.06, -0.06, 'steel', 0.03, 12), disc(0.035, 0.50, 1.06, -0.06, 'ink', 0.01, 8)]
    return join(body, coat, *head, tube([(0.05, 0.3, 0.0), (0.3, 0.25, 0.05)], 0.03, 4, 2, 'sun_yellow'))


def root_across():
    """Lies across the way, 3.2 m wide, 0.9 m high: two sore roots, well bandaged."""
    one = tube([(-1.7, -0.1, -0.45), (-0.8, 0.46, -0.12), (0.1, 0.56, 0.14), (0.9, 0.50, -0.06), (1.65, -0.1, 0.25)], [0.22, 0.30, 0.32, 0.30, 0.20], 9, 15, 'bark')
    other = tube([(-1.65, -0.1, 0.4), (-0.7, 0.44, 0.16), (0.1, 0.50, -0.16), (0.95, 0.52, 0.14), (1.7, -0.1, -0.35)], [0.18, 0.25, 0.27, 0.25, 0.18], 9, 15, 'wood_dark')
    bandage = hoop([(0.30, -0.24), (0.385, -0.22), (0.40, 0), (0.385, 0.22), (0.30, 0.24)], 18, 'signal').scaled(1, 1, 1.18).turned('Z', -12).moved(0.72, 0.53, 0.03)
    dots = [ball(0.075, 0.35, 7, 'white').turned('X', a).moved(0.72 + x, 0.53 + 0.41 * math.cos(math.radians(a)), 0.03 + 0.48 * math.sin(math.radians(a))) for a, x in ((-100, 0.1), (-62, -0.08), (-25, 0.12), (12, -0.06), (50, 0.1), (92, -0.06))]
    bow = [tube([(1.0, 0.62, s * 0.06), (1.12, 0.78, s * 0.26), (1.06, 0.60, s * 0.34), (1.0, 0.58, s * 0.06)], [0.04, 0.09, 0.09, 0.04], 6, 7, 'signal') for s in (-1, 1)]
    moss = [ball(0.2, 0.4, 7, 'moss').moved(x, y, z) for x, y, z in ((-0.5, 0.74, 0), (0.1, 0.84, 0.1))]
    return join(one, other, bandage, *dots, *bow, *moss)


# ---------------------------------------------------------------- the mayor of the swamp


def toad_mayor():
    """On his stump, 4.1 m high with his hat, 3.2 m wide, in the chain of his office. `head` nods about z."""
    stump = [tube([(0, -1.2, 0), (0, 0.2, 0), (0, 0.78, 0)], [1.75, 1.35, 1.30], 16, 4, 'bark'), lathe([(0, 0.70), (1.32, 0.70), (1.30, 0.82), (0, 0.82)], 18, 'Y', 'edge'), lathe([(0, 0.80), (1.12, 0.80), (1.10, 0.84), (0, 0.84)], 18, 'Y', 'wood')]
    plaque = [box(0.08, 0.36, 1.25, 0.02, mat='sun_yellow').moved(1.40, 0.30, 0), words('MAYOR', 0.24, 'ink', 1.445, 0.30, 0, 1.6)]
    shape = melt(field_egg((0, 1.55, 0), (1.02, 0.95, 1.18)), field_egg((0.10, 1.25, 0.85), (0.85, 0.52, 0.52)), field_egg((0.10, 1.25, -0.85), (0.85, 0.52, 0.52)), soft=0.2)
    body = sculpt(shape, (-1.3, 0.6, -1.6), (1.4, 2.8, 1.6), 0.19, 900, 'moss').region([((0, 2.2, 0), (0, 1, 0)), ((0.55, 0, 0), (-1, 0, 0)), ((0, 0, 0.72), (0, 0.2, 1)), ((0, 0, -0.72), (0, 0.2, -1))], 'bone')
    parts = [*stump, *plaque, body]
    for s in (-1, 1):
        parts += [tube([(0.55, 1.8, s * 0.85), (0.95, 1.35, s * 1.0), (1.0, 0.92, s * 0.80)], [0.24, 0.19, 0.15], 8, 6, 'moss'), hand(1.08, 0.90, s * 0.78, 0.12, 'moss'), hand(0.95, 0.88, s * 1.30, 0.14, 'moss')]
    chain = []
    for i in range(13):
        t = (i - 6) / 6
        spot = Vector((0.84 + 0.26 * (1 - t * t), 1.52 + 0.62 * t * t, t * 0.80))
        chain.append(hoop([(0.07, -0.04), (0.135, -0.04), (0.135, 0.04), (0.07, 0.04)], 12, 'sun_yellow').turned('Z', 14).moved(*spot))
    star = [(math.sin(k * math.pi / 8) * (0.26 if k % 2 == 0 else 0.19), math.cos(k * math.pi / 8) * (0.26 if k % 2 == 0 else 0.19)) for k in range(16)]
    chain += [plate(star, 0.09, 0.015, 'sun_yellow').moved(1.14, 1.22, 0), disc(0.12, 1.185, 1.22, 0, 'signal', 0.02, 12)]
    skull = melt(field_egg((0.18, 2.55, 0), (0.88, 0.48, 1.08)), field_egg((0.32, 2.98, 0.52), (0.34, 0.34, 0.34)), field_egg((0.32, 2.98, -0.52), (0.34, 0.34, 0.34)), soft=0.16)
    head = [sculpt(skull, (-1.0, 1.9, -1.4), (1.4, 3.6, 1.4), 0.17, 800, 'moss').region([((0, 2.42, 0), (0, 1, 0)), ((0.3, 0, 0), (-1, 0, 0))], 'bone')]
    head.append(tube([(0.55, 2.62, -0.98), (0.98, 2.44, -0.55), (1.08, 2.38, 0), (0.98, 2.44, 0.55), (0.55, 2.62, 0.98)], 0.045, 6, 13, 'ink'))
    for s in (-1, 1):
        head += [eye(0.29, -0.1, 0.0, 'moss').moved(0.52, 3.02, s * 0.52), ball(0.04, 0.8, 5, 'ink').moved(1.04, 2.66, s * 0.12)]
    head += [ball(r, 0.6, 6, 'scale_light').moved(x, y, z) for r, x, y, z in ((0.09, 0.62, 2.78, 0.98), (0.07, 0.80, 2.70, -0.86), (0.08, 0.2, 2.85, 1.05), (0.07, 0.95, 2.62, 0.62))]
    head.append(top_hat(1.05).turned('X', -7).moved(-0.05, 3.06, 0))
    return join(*parts, *chain), {'head': ((0, 2.3, 0), join(*head))}


def stump_raft():
    """Floats, 3 m long, 2 m wide, level on top: the slice of a great tree, which lets out bubbles."""
    bark = ['bark', 'bark', 'bark', 'wood_dark'] * 6
    body = slab(3.0, 2.0, [(0.96, 0, ''), (1.0, -0.05, 'edge'), (1.03, -0.12, 'edge'), (1.04, -0.45, bark), (0.94, -0.75, bark), (0.7, -1.0, 'bark')], 'wood', 24, 2.6)
    rings = []
    for r in (0.80, 0.60, 0.38, 0.15):
        outline = [(x * r, z * r) for x, z in kit.oval(2.0, 3.0, 20, 2.6)]
        inner = [(x * (1 - 0.055 / r), z * (1 - 0.055 / r)) for x, z in outline]
        n = len(outline)
        made = Part([(x, 0.006, z) for x, z in outline + inner], [(i, (i + 1) % n, n + (i + 1) % n, n + i) for i in range(n)], 'wood_dark')
        made.faces = [f if kit.face_normal(made, f).y > 0 else f[::-1] for f in made.faces]
        rings.append(made)
    moss = [ball(0.22, 0.55, 7, 'leaf').moved(x, -0.10, z) for x, z in ((0.92, 0.85), (1.02, -0.2), (0.85, -1.0))] + [ball(0.13, 0.6, 6, 'leaf_light').moved(1.08, -0.05, -0.42)]
    bubbles = [ball(r, 1, 8, 'wave_thin').moved(x, y, z) for r, x, y, z in ((0.13, 1.22, -0.56, 0.5), (0.09, 1.30, -0.50, 0.22), (0.16, 1.20, -0.58, -0.75), (0.07, 1.32, -0.46, -0.5))]
    return join(body, *rings, *moss, *bubbles)


# ---------------------------------------------------------------- bubble bath


def bubble():
    """Large enough for a bike: 3.6 m across, round its origin. The game sees through it, but not through its `shine`."""
    arc = lambda first, last, r, thick: tube([(0.55, r * math.sin(math.radians(a)), r * math.cos(math.radians(a))) for a in (first, (first + last) / 2, last)], [0.01, thick, 0.01], 6, 9, 'lamp')
    return ball(1.8, 1, 28, 'wave_thin'), {'shine': ((0, 0, 0), arc(112, 158, 1.45, 0.075) + arc(166, 174, 1.45, 0.06) + arc(-62, -30, 1.5, 0.05))}


def lily_leaf():
    """Throws up who lands on it: 4.9 m long, 3.8 m wide, its middle at the origin's height, on a stem of 7 m. Its flower opens at the far side."""
    sides = 30
    outline = kit.oval(3.8, 4.9, sides, 2.2)
    ring = lambda share, y: [(x * share, y - 0.08 * (1 - share), z * share) for x, z in outline]
    leaf = skin([ring(0.5, -0.10), ring(0.92, -0.06), ring(1.0, -0.02), ring(1.03, 0.16), ring(0.985, 0.17), ring(0.95, 0.0), ring(0.5, 0.0), ring(0.02, 0.0)], 'leaf_light')
    for i in range(7 * sides):
        row, k = i // sides, i % sides
        leaf.mats[i] = 'icing' if row in (0, 1) else 'leaf' if row in (2, 3) else 'leaf_light' if k % 3 else 'leaf'
    flower = [around(tube([(0, 0.0, 0.10), (0, 0.22, 0.42), (0, 0.62, 0.46 + d)], [0.08, 0.20, 0.015], 5, 5, m, 0.4, (0, 1, 0)), 7, 'Y', start=t) for d, m, t in ((0.10, 'icing', 0), (-0.14, 'white', 25))]
    stem = tube([(0, -0.05, 0), (0.15, -2.0, 0.25), (-0.1, -4.5, -0.1), (0, -7, 0.2)], [0.22, 0.26, 0.30, 0.34], 8, 10, 'leaf')
    return join(leaf, stem, join(*flower, ball(0.17, 0.8, 8, 'sun_yellow').moved(0, 0.22, 0)).scaled(1.25, 1.25, 1.25).moved(-1.55, 0.02, 0.9))


def bath_crocodile():
    """Has bathed since Monday: 4.2 m long, 3.1 m high. `arm` scrubs about z with a brush."""
    tub = slab(3.6, 1.9, [(0.90, 1.1, ''), (1.0, 1.16, 'white'), (1.08, 1.10, 'white'), (1.06, 1.02, 'white'), (0.97, 0.96, 'icing'), (0.94, 0.6, 'icing'), (0.80, 0.25, 'icing'), (0.6, 0.16, 'icing')], 'foam', 22, 3.0)
    feet = [tube([(x * 0.72, 0.42, z * 0.95), (x * 0.95, 0.26, z), (x * 0.86, 0.08, z * 1.03)], [0.12, 0.10, 0.14], 7, 5, 'sun_yellow') for x in (-1, 1) for z in (-1.15, 1.15)]
    rng = random.Random(7)
    foam = [ball(rng.uniform(0.16, 0.34), 0.9, 8, 'foam').moved(rng.uniform(-0.6, 0.75), 1.14, -1.5 + i * 0.2) for i in range(16)] + [ball(r, 1, 8, 'foam').moved(x, y, z) for r, x, y, z in ((0.26, 0.98, 1.0, -1.2), (0.19, 1.05, 0.78, -1.05), (0.14, 1.06, 0.60, -1.2), (0.22, 1.02, 1.02, 0.95))]
    belly = tube([(0, 0.9, 0.5), (0, 1.45, 0.62), (0, 2.0, 0.42)], [0.52, 0.50, 0.34], 11, 6, 'scale').region([((0, 0, 0.42), (0, 0, 1))], 'scale_light')
    shape = melt(field_egg((0, 2.25, 0.38), (0.46, 0.34, 0.48)), field_limb((0, 2.20, 0.1), (0, 2.12, -1.05), 0.31, 0.22), field_egg((0, 2.26, -1.08), (0.22, 0.18, 0.18)), field_egg((0.26, 2.55, 0.20), (0.17, 0.17, 0.18)), field_egg((-0.26, 2.55, 0.20), (0.17, 0.17, 0.18)), soft=0.09)
    upper = sculpt(kit.overlap(shape, field_half((0, 2.10, 0), (0, -1, 0))), (-0.8, 1.6, -1.6), (0.8, 2.9, 1.1), 0.10, 560, 'scale')
    jaw = kit.hull([(0.55, 2.08, 1.84, 0.7, 0.6), (-0.3, 2.02, 1.78, 0.58, 0.46), (-1.22, 1.96, 1.80, 0.34, 0.24)], 10, 6, 3, 'scale_light')
    rim = [Vector((0.36 - 0.15 * t, 2.12, 0.05 - 1.18 * t)) for t in (0, 0.14, 0.28, 0.42, 0.56, 0.7, 0.84, 0.98)]
    head = [upper, jaw, teeth_row(rim, 0.10), teeth_row(rim, 0.10).mirrored()] + [eye(0.155, 0, -0.1, 'scale').moved(0.33, 2.58, 0.17).scaled(x=s) for s in (-1, 1)] + [ball(0.045, 1, 5, 'ink').moved(s * 0.09, 2.40, -1.14) for s in (-1, 1)]
    cap = [ball(0.50, 0.82, 14, 'sun_yellow').moved(0, 2.72, 0.60), tube([(0.46 * math.cos(a), 2.52 + 0.05 * math.sin(a), 0.52 + 0.46 * math.sin(a)) for a in (math.tau * k / 12 for k in range(13))], 0.07, 6, 24, 'white')]
    cap += [ball(0.075, 1, 6, 'white').scaled(x=0.5).moved(0.48 * math.cos(a), y, 0.60 + 0.48 * math.sin(a)) for a, y in ((-0.5, 2.78), (0.1, 2.86), (0.7, 2.76))]
    other = tube([(0.42, 1.72, 0.55), (0.72, 1.35, 0.25), (1.02, 1.22, 0.0)], [0.15, 0.12, 0.09], 7, 6, 'scale') + hand(1.04, 1.22, -0.02, 0.07, 'scale')
    arm = [tube([(0.35, 1.75, 0.85), (0.62, 1.95, 1.25), (0.45, 2.45, 1.45)], [0.15, 0.12, 0.09], 7, 6, 'scale'), tube([(0.45, 2.1, 1.75), (0.44, 2.85, 1.20)], 0.045, 5, 2, 'wood'), box(0.20, 0.14, 0.48, 0.03, mat='wood').turned('X', 52).moved(0.44, 3.0, 1.09), box(0.16, 0.12, 0.42, 0, mat='white').turned('X', 52).moved(0.44, 2.92, 1.00)]
    duck = [ball(0.17, 0.8, 9, 'sun_yellow').scaled(z=1.3).moved(0.55, 1.36, -1.15), ball(0.11, 1, 8, 'sun_yellow').moved(0.55, 1.55, -1.28), tube([(0.55, 1.54, -1.36), (0.55, 1.53, -1.46)], [0.045, 0.02], 5, 2, 'signal'), ball(0.02, 1, 4, 'ink').moved(0.64, 1.58, -1.31)]
    return join(tub, *feet, *foam, belly, *head, *cap, other, *duck), {'arm': ((0.35, 1.75, 0.85), join(*arm))}


def suds():
    """Four metres of foam, 3.7 m wide, its surface a little above the origin; it hangs over the edge before the way. Pieces meet."""
    rng, parts = random.Random(6), [box(3.7, 0.2, 4.0, 0, mat='foam').moved(0, -0.10, 2)]
    for i in range(46):
        x = rng.uniform(1.35, 2.0) if i % 2 else rng.uniform(-1.8, -1.1)
        parts.append(ball(rng.uniform(0.16, 0.34), 0.8, 9, 'wave_thin' if i % 7 == 3 else 'foam').moved(x, -0.02 - max(0, x - 1.7) * 0.8, 0.15 + 3.7 * i / 45))
    return join(*parts)


CHAPTER = [
    hopping_frog,
    frogs_first,
    porch_door,
    porch_window,
    rocking_granny,
    hollow_giant,
    firefly_chain,
    log_crocodile,
    blinking_log,
    sliding_pig,
    tube_pig,
    pig_fan,
    mud_tuesday,
    walking_hut,
    rising_hut,
    ghost_light,
    after_you,
    branch_way,
    grey_heron,
    wake,
    mirror,
    water_plants,
    sore_tree,
    root_across,
    toad_mayor,
    stump_raft,
    bubble,
    lily_leaf,
    bath_crocodile,
    suds,
]

if __name__ == '__main__':
    kit.save_chapter(CHAPTER, build)
