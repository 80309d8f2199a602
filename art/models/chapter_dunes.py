"""What the desert chapter is remembered by, and what one rides on there.

    blender -b -P models/chapter_dunes.py [-- name ...]

Things stand on the ground at their origin and show their best side to the camera at +x. Decks have their upper side
at the origin's height and lie along z. Moving parts are nodes of their own, whose origins are their pivots.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints  # its colours join the palette
from chapter_oldtown import head as face
from chapter_tropic import build, eye, leaf, sheer, slab, words
from kit import Part, around, box, carve, field_egg, field_limb, hoop, join, lathe, melt, plate, sculpt, skin, tube
from winter import ball

# name: (colour, roughness, metalness, glow)
kit.PALETTE.update({
    'camel': ('#B8733F', 0.85, 0.0, 0),
    'camel_light': ('#EBBE86', 0.85, 0.0, 0),
    'gold': ('#FFC22E', 0.25, 0.35, 0),
    'castle': ('#F6C274', 0.95, 0.0, 0),
    'castle_light': ('#FFE9B4', 0.95, 0.0, 0),
    'castle_dark': ('#8E5330', 0.95, 0.0, 0),
    'dune_blue': ('#7E90CC', 0.95, 0.0, 0),
    'dune_moonlit': ('#AEBDEC', 0.95, 0.0, 0),
    'dune_shade': ('#39437E', 0.95, 0.0, 0),
    'mirage': ('#0B86A8', 0.3, 0.0, 1),
    'mirage_light': ('#2E9C9E', 0.3, 0.0, 1),
    'plume': ('#4A3A5C', 0.80, 0.0, 0),
    'plume_light': ('#7A6490', 0.80, 0.0, 0),
    'carpet': ('#C8283C', 0.95, 0.0, 0),
    'carpet_2': ('#2E3C8C', 0.95, 0.0, 0),
})


def disc(radius, x, mat, sides=12, thick=0.03):
    """Flat, and looks towards +x."""
    return lathe([(0, 0), (radius, 0), (radius * 0.96, thick), (0, thick)], sides, 'X', mat).moved(x)


def shut_eye(long, mat='ink', lashes=3):
    """A closed lid with its lashes, for faces that look towards +x: the lid hangs, and is content."""
    line = [(0, 0.22 * long, -long / 2), (0.02, -0.05 * long, -long * 0.2), (0.02, -0.05 * long, long * 0.2), (0, 0.22 * long, long / 2)]
    made = [tube(line, [0.05 * long, 0.09 * long, 0.09 * long, 0.05 * long], 5, 7, mat)]
    for i in range(lashes):
        z = (i - (lashes - 1) / 2) * long * 0.32
        made.append(tube([(0.01, -0.05 * long, z), (0.06, -0.34 * long, z * 1.45)], [0.055 * long, 0.02 * long], 4, 2, mat))
    return join(*made)


def tassels(long, z_from, z_to, x, y, count, mat='sun_yellow'):
    """A fringe along z that hangs down."""
    step = (z_to - z_from) / count
    return join(*[box(0.035, long, abs(step) * 0.55, 0, mat=mat).moved(x, y - long / 2, z_from + (i + 0.5) * step) for i in range(count)])


def sand_shelf():
    """What all that stands farther than 3 m behind the way needs in this land, which falls off there: 20 m long, 9 m wide, level. Its near edge lies below the path when it stands 6 m away."""
    rng = random.Random(6)
    made = slab(17, 8.4, [(1.0, -0.05, ''), (1.05, -0.22, 'turf'), (1.12, -0.9, 'field_light'), (1.28, -2.6, 'field'), (1.45, -5.5, 'field')], 'turf', 26, 3.2)
    return made.bent(lambda p: p if p.y > -0.1 else (p.x + rng.uniform(-0.2, 0.2), p.y + rng.uniform(-0.05, 0.05), p.z + rng.uniform(-0.5, 0.5)))


# ---------------------------------------------------------------- the wind pays half


def kite():
    """Flies ahead, 2.9 m high, 2.3 m long, its origin in its middle; its tail reaches 3.6 m back. `tail` swings about x, `tail_end` hangs on it."""
    top, bottom, front, rear, middle = (0, 1.35, 0), (0, -1.55, 0), (0, 0.35, 1.12), (0, 0.35, -1.12), (0.26, 0.30, 0)
    sail = Part([top, front, bottom, rear, middle], [(0, 4, 1), (1, 4, 2), (2, 4, 3), (3, 4, 0)], 'signal')
    sail.mats = ['signal', 'sun_yellow', 'signal', 'sun_yellow']
    sail.faces = [f if kit.face_normal(sail, f).x > 0 else f[::-1] for f in sail.faces]
    rim = [tube([a, b], 0.045, 5, 2, 'white') for a, b in ((top, front), (front, bottom), (bottom, rear), (rear, top))]
    looks = [eye(0.27, 0.02, 0.22).moved(0.20, 0.46, s * 0.33) for s in (-1, 1)]
    grin = plate([(-0.40, -0.02), (0.40, -0.02), (0.30, -0.26), (0.12, -0.40), (-0.12, -0.40), (-0.30, -0.26)], 0.05, 0, 'ink').turned('Z', 9).moved(0.24, 0.06, 0)
    teeth = plate([(-0.34, -0.03), (0.34, -0.03), (0.31, -0.12), (-0.31, -0.12)], 0.05, 0, 'white').turned('Z', 9).moved(0.265, 0.06, 0)
    cheeks = [disc(0.12, 0.20, 'patch_rose', 9).turned('Z', 5).moved(0, 0.12, s * 0.60) for s in (-1, 1)]

    def tail(points, bows):
        parts = [tube(points, 0.028, 4, 9, 'white')]
        for i, (place, mat) in enumerate(zip(kit.curve(points, len(bows) + 2)[1:-1], bows)):
            for s in (-1, 1):
                parts.append(plate([(0, 0), (s * 0.30, 0.17), (s * 0.30, -0.17)], 0.06, 0, mat).turned('X', 35 if i % 2 else -10).moved(*place))
            parts.append(ball(0.07, 1, 6, 'white').moved(*place))
        return join(*parts)

    first, second = [(0, -1.5, 0), (0, -2.0, -0.35), (0, -1.95, -1.0), (0, -2.35, -1.55)], [(0, -2.35, -1.55), (0, -2.7, -2.0), (0, -2.5, -2.7), (0, -2.9, -3.3)]
    return join(sail, sheer(sail.scaled(x=0.98), 0.03), *rim, *looks, grin, teeth, *cheeks).turned('X', -14), {
        'tail': ((0, -1.5, 0), tail(first, ('lagoon', 'signal', 'sun_yellow')).turned('X', -14)),
        'tail_end': ((0, -1.90, -1.95), tail(second, ('lagoon', 'signal', 'sun_yellow')).turned('X', -14), 'tail'),
    }


def long_johns():
    """Somebody's long johns tell how the wind blows: ahead. 3.7 m high, 2.5 m long. `johns` flutters about y and x, at the top of the mast."""
    mast = [tube([(0, -0.5, 0), (0, 3.55, 0)], [0.075, 0.05], 7, 2, 'white'), ball(0.13, 1, 8, 'sun_yellow').moved(0, 3.65, 0)]
    mast += [lathe([(0.08, y), (0.082, y + 0.35), (0.0, y + 0.35)], 7, 'Y', 'signal') for y in (0.5, 1.3, 2.1)]
    waist = lathe([(0.36, 0.08), (0.43, 0.10), (0.43, 0.32), (0.40, 0.34), (0.30, 0.3)], 12, 'Z', 'white').moved(0, 3.0, 0)
    seat = lathe([(0.40, 0.3), (0.50, 0.62), (0.46, 0.95), (0.2, 1.12), (0, 1.12)], 12, 'Z', 'signal').moved(0, 3.0, 0)
    legs = []
    for side, droop in ((0.22, 0.0), (-0.22, 0.30)):
        line = [(side, 3.0 - droop * 0.2, 0.72), (side * 1.15, 3.05 - droop * 0.4, 1.35), (side * 1.3, 2.95 - droop, 1.95), (side * 1.4, 3.0 - droop * 1.4, 2.42)]
        leg = tube(line, [0.27, 0.27, 0.22, 0.20], 9, 9, 'signal')
        cuff = tube([line[-1], (side * 1.42, 3.01 - droop * 1.5, 2.62)], [0.225, 0.215], 9, 2, 'white')
        legs += [leg, cuff, ball(0.18, 0.9, 8, 'ink').scaled(z=0.25).moved(side * 1.42, 3.01 - droop * 1.5, 2.62)]
    flap = plate([(0.42, 2.72), (0.95, 2.76), (0.95, 3.26), (0.42, 3.30)], 0.04, 0.01, 'white').moved(0.475)
    flap += plate([(0.46, 2.76), (0.91, 2.80), (0.91, 3.22), (0.46, 3.26)], 0.04, 0, 'signal').moved(0.49)
    buttons = [disc(0.05, 0.50, 'sun_yellow', 7).moved(0, y, z) for y, z in ((3.2, 0.52), (3.17, 0.86))]
    return join(*mast), {'johns': ((0, 3.0, 0), join(waist, seat, *legs, flap, *buttons, tube([(0, 3.3, 0), (0, 3.35, 0.15)], 0.03, 4, 2, 'ink'), tube([(0, 2.7, 0), (0, 2.65, 0.15)], 0.03, 4, 2, 'ink')))}


# ---------------------------------------------------------------- leave your shoes


def sole(long, wide, high, mat, heel=0.0):
    """A left shoe's sole from above: it points ahead, and its big toe is to the right."""
    outline = [(0.30, -0.5), (0.5, -0.35), (0.36, 0.0), (0.50, 0.25), (0.36, 0.48), (0.0, 0.5), (-0.42, 0.25), (-0.36, 0.0), (-0.5, -0.3), (-0.30, -0.5)]
    return skin([[(x * wide, y + (heel if z < -0.05 else 0), z * long) for x, z in outline] for y in (0, high)], mat)


def boot(mat, cuff, tall, under='ink'):
    """Any boot, 0.62 m long."""
    shaft = tube([(0, 0.12, -0.13), (0, 0.3, -0.13), (0, tall, -0.15)], [0.14, 0.125, 0.15], 8, 4, mat)
    foot = lathe([(0, -0.2), (0.13, -0.16), (0.15, 0.05), (0.13, 0.26), (0.05, 0.36), (0, 0.37)], 8, 'Z', mat).scaled(y=0.85).moved(0, 0.15, 0)
    return join(sole(0.64, 0.30, 0.07, under), shaft, foot, lathe([(0, tall - 0.04), (0.175, tall - 0.04), (0.175, tall + 0.05), (0.12, tall + 0.05), (0.1, tall - 0.02), (0, tall - 0.02)], 8, 'Y', cuff).moved(0, 0, -0.15))


def slipper(mat, bobble):
    """Its toe curls up."""
    body = tube([(0, 0.12, -0.28), (0, 0.13, 0.05), (0, 0.13, 0.25), (0, 0.30, 0.42), (0, 0.42, 0.33)], [0.12, 0.15, 0.12, 0.06, 0.02], 8, 12, mat)
    return join(sole(0.6, 0.3, 0.05, 'sun_yellow'), body, ball(0.06, 1, 6, bobble).moved(0, 0.43, 0.31), lathe([(0, 0), (0.1, 0), (0, 0.02)], 8, 'Y', 'ink').scaled(z=1.3).moved(0, 0.255, -0.15))


def trainer(mat):
    body = lathe([(0, -0.28), (0.12, -0.26), (0.155, 0.0), (0.14, 0.22), (0.05, 0.33), (0, 0.33)], 8, 'Z', mat).scaled(y=0.95).moved(0, 0.18, 0)
    collar = tube([(0, 0.2, -0.14), (0, 0.40, -0.17)], [0.13, 0.11], 8, 2, mat) + ball(0.085, 0.3, 7, 'ink').moved(0, 0.40, -0.17)
    laces = [box(0.16, 0.025, 0.035, 0, mat='white').turned('X', 24).moved(0, 0.34 - i * 0.03, 0.0 + i * 0.075) for i in range(3)]
    stripes = [plate([(-0.02, 0.1), (0.03, 0.1), (0.06, 0.3), (0.01, 0.3)], 0.31, 0, 'white').moved(0, 0, z) for z in (-0.04, 0.05)]
    return join(sole(0.66, 0.33, 0.10, 'white'), body, collar, *laces, *stripes)


def flipper(mat):
    """For diving, far from any sea."""
    blade = plate([(-0.11, 0.0), (0.11, 0.0), (0.23, 0.55), (0.0, 0.48), (-0.23, 0.55)], 0.04, 0, mat, 'Z').turned('X', 74).moved(0, 0.08, 0)
    return join(blade, lathe([(0, -0.22), (0.12, -0.2), (0.13, 0.1), (0, 0.14)], 8, 'Z', mat).moved(0, 0.13, -0.06), ball(0.08, 0.4, 7, 'ink').moved(0, 0.24, -0.14))


def heel(mat):
    body = tube([(0, 0.33, -0.26), (0, 0.26, -0.08), (0, 0.09, 0.15), (0, 0.07, 0.34)], [0.10, 0.10, 0.11, 0.03], 8, 8, mat)
    return join(body, tube([(0, 0.3, -0.27), (0, 0, -0.25)], [0.06, 0.025], 5, 2, mat), ball(0.05, 1, 6, 'sun_yellow').moved(0, 0.2, 0.17), ball(0.075, 0.35, 7, 'ink').moved(0, 0.38, -0.2))


def clog(mat):
    body = lathe([(0, -0.28), (0.14, -0.24), (0.17, 0.0), (0.15, 0.2), (0.06, 0.36), (0, 0.40)], 8, 'Z', mat).moved(0, 0.16, 0).bent(lambda p: (p.x, max(0, p.y + max(0, p.z - 0.2) * 0.5), p.z))
    return join(body, ball(0.10, 0.35, 8, 'ink').scaled(z=1.3).moved(0, 0.31, -0.10), *[ball(0.035, 1, 5, 'white').moved(0.10, 0.28, 0.12 + i * 0.06) for i in range(2)])


def left_shoes():
    """Nine left shoes, one behind the other, 8.5 m long, 0.5 m wide, up to 1.2 m high; eleven such rows are ninety-nine. All point ahead."""
    shoes = [boot('signal', 'sun_yellow', 0.72), trainer('lagoon'), slipper('patch_plum', 'sun_yellow'), boot('wood_dark', 'wood', 0.55), heel('signal'), flipper('sun_yellow'), clog('wood'), boot('sun_yellow', 'white', 0.62, 'white'), trainer('icing')]
    return join(*[shoe.scaled(1.5, 1.5, 1.5).turned('Y', turn).moved(x, 0, (i - 4) * 0.95) for i, (shoe, turn, x) in enumerate(zip(shoes, (4, -6, 3, 0, 8, -3, 5, -4, 2), (0, 0.03, -0.02, 0, 0.03, 0, -0.03, 0.02, 0)))])


def giant_shoe():
    """The largest of the left ones, lost by nobody who is here: 17 m long, 6.4 m high. One rides in at its heel, below its laces, and out where a toe has been before. 3 m of room inside; the ground goes through it."""
    profile = [(-8.4, -0.5), (-8.5, 1.6), (-8.0, 4.6), (-7.2, 6.2), (-4.6, 6.4), (-3.0, 5.5), (-1.0, 4.9), (1.4, 4.5), (4.4, 4.1), (7.0, 3.3), (8.3, 1.9), (8.5, -0.5)]
    far = plate(profile, 0.5, 0.08, 'lagoon').moved(-2.5)
    lining = plate([(z * 0.97, y * 0.97) for z, y in profile], 0.1, 0, 'sun_yellow').moved(-2.2)
    stripes = [plate([(z, 0.7), (z + 1.1, 0.7), (z + 2.2, 3.9), (z + 1.1, 3.9)], 0.14, 0, 'white').moved(-2.13) for z in (-5.6, -3.2)]
    soles = [plate([(-8.9, -1.2), (-8.9, 0.2), (-8.4, 0.5), (7.6, 0.5), (8.9, 0.95), (9.0, -0.2), (8.2, -1.2)], 0.7, 0.06, 'white').moved(s * 2.45) for s in (-1, 1)]
    soles += [plate([(-8.92, -0.45), (-8.92, -0.15), (8.98, -0.15), (8.8, -0.45)], 0.76, 0, 'signal').moved(s * 2.45) for s in (-1, 1)]
    # the cap is open towards the camera, so that one sees who is inside
    def arch(z, tall, wide):
        turns = [math.pi * (1 - k / 7 * 0.74) for k in range(8)]
        outer = [(wide * math.cos(a), 0.3 + (tall - 0.3) * math.sin(a), z) for a in turns]
        inner = [((wide - 0.4) * math.cos(a), 0.3 + (tall - 0.75) * math.sin(a), z) for a in turns]
        return outer + inner[::-1]
    cap = skin([arch(2.6, 4.6, 2.7), arch(4.6, 4.4, 2.75), (arch(6.6, 3.9, 2.7)), arch(8.2, 3.45, 2.5)], 'lagoon')
    rim = tube([(2.62 * math.cos(math.pi * (1 - k / 9 * 0.8)), 0.3 + 3.3 * math.sin(math.pi * (1 - k / 9 * 0.8)), 8.25) for k in range(10)], 0.2, 6, 22, 'white')
    stitches = [tube([(2.75 * math.cos(a) , 0.3 + 3.95 * math.sin(a), 6.4), (2.72 * math.cos(a + 0.04), 0.3 + 3.75 * math.sin(a + 0.04), 7.1)], 0.07, 4, 2, 'sun_yellow') for a in (1.0, 1.3, 1.6, 1.9, 2.2)]
    laces = []
    for i, z in enumerate((-2.6, -1.2, 0.2, 1.6)):
        top = 5.5 - i * 0.28
        laces += [tube([(-2.3, top - 0.5, z), (-0.9, top + 0.5, z + 0.35), (0.9, top - 0.1, z + 0.65), (1.5, top - 1.3 - 0.5 * (i % 2), z + 0.7)], 0.13, 6, 10, 'white'), ball(0.26, 0.4, 8, 'gold').moved(-2.2, top - 0.55, z)]
    tongue = skin([[(x, y, z) for x in (-1.9, 0.2)] + [(x, y - 0.25, z) for x in (0.2, -1.9)] for y, z in ((5.0, -0.5), (5.7, -2.4), (6.9, -4.0), (7.4, -5.0))], 'signal')
    return join(far, lining, *stripes, *soles, cap, rim, *stitches, *laces, tongue)


def centipede():
    """Whose shoes they were: airs its feet on its back, 7.6 m long, 2.6 m high, 2 m wide. `feet_1` and `feet_2` wiggle about z, `head` nods about x, and one shoe is left on."""
    count, parts, feet = 11, [], ([], [])
    spot = lambda i: Vector((0, 0.62 + 0.08 * math.sin(i * 1.1), -3.0 + i * 0.56))
    for i in range(count):
        size = 0.52 if 0 < i < count - 1 else 0.44
        parts.append(ball(size, 0.95, 12, ('lagoon', 'sun_yellow')[i % 2]).scaled(z=0.74).moved(*spot(i)))
        for side in (-1, 1):
            knee = spot(i) + Vector((side * 0.44, 0.50, (-0.12, 0.10)[i % 2]))
            toe = knee + Vector((side * 0.10, 0.55, (0.16, -0.14)[(i + (side > 0)) % 2]))
            leg = [tube([spot(i) + Vector((side * 0.25, 0.3, 0)), knee, toe], [0.075, 0.06, 0.055], 5, 5, 'signal')]
            if i == 8 and side > 0:
                leg.append(boot('ink', 'white', 0.5, 'white').scaled(1.35, 1.35, 1.35).turned('X', 180).turned('Y', 90).moved(toe.x - 0.1, toe.y + 0.32, toe.z))
            else:  # a bare foot, its sole to the camera
                leg.append(lathe([(0, -0.06), (0.17, -0.04), (0.16, 0.05), (0, 0.08)], 8, 'X', 'patch_rose').scaled(y=1.5).moved(toe.x, toe.y + 0.16, toe.z))
                leg += [ball(r, 1, 5, 'patch_rose').moved(toe.x, toe.y + 0.42 - abs(k) * 0.03, toe.z + k * 0.10) for k, r in ((-1.3, 0.055), (-0.3, 0.065), (0.9, 0.085))]
            feet[i % 2].append(join(*leg))
    # a towel, a pillow, and nothing to do
    parts.append(box(1.9, 0.06, 7.2, 0.02, mat='white').moved(0, 0.05, 0))
    parts += [box(1.92, 0.065, 0.42, 0, mat='signal').moved(0, 0.05, -3.2 + i * 1.28) for i in range(6)]
    parts.append(box(1.5, 0.42, 0.9, 0.14, 2, 'icing').moved(0, 0.24, 3.25))
    skull = [ball(0.66, 0.95, 14, 'sun_yellow').moved(0, 1.02, 3.25)]
    for s in (-1, 1):
        skull.append(tube([(0.1, 1.5, 3.25 + s * 0.25), (0.15, 1.95, 3.3 + s * 0.4), (0.3, 2.1, 3.35 + s * 0.75)], [0.045, 0.04, 0.035], 5, 6, 'signal') + ball(0.12, 1, 7, 'signal').moved(0.3, 2.1, 3.35 + s * 0.78))
        skull.append(lathe([(0, 0), (0.24, 0), (0.22, 0.06), (0, 0.08)], 12, 'X', 'ink').turned('Z', 14).turned('Y', -s * 18).moved(0.56, 1.20, 3.25 + s * 0.29))
        skull.append(box(0.02, 0.05, 0.16, 0, mat='white').turned('X', 35).turned('Z', 14).moved(0.67, 1.27, 3.20 + s * 0.33))
    skull.append(box(0.06, 0.06, 0.2, 0, mat='ink').moved(0.64, 1.24, 3.25))
    skull.append(tube([(0.56, 0.82, 2.95), (0.66, 0.68, 3.15), (0.66, 0.68, 3.35), (0.54, 0.86, 3.58)], 0.04, 5, 9, 'ink'))
    skull += [disc(0.09, 0.60, 'signal', 8).moved(0, 0.92, 3.25 + s * 0.42) for s in (-1, 1)]
    return join(*parts), {
        'head': ((0, 0.7, 3.0), join(*skull)),
        'feet_1': ((0, 0.9, 0), join(*feet[0])),
        'feet_2': ((0, 0.9, 0), join(*feet[1])),
    }


def big_bone():
    """Lies across the way, 3.4 m wide, 0.9 m high: some dog is sorry."""
    knobs = [field_egg((x, 0.45, z), (0.37, 0.45, 0.36)) for x in (-1.36, 1.36) for z in (-0.32, 0.32)]
    shape = melt(field_limb((-1.3, 0.50, 0), (1.3, 0.50, 0), 0.25, 0.25), *knobs, soft=0.09)
    return sculpt(shape, (-2.0, -0.2, -0.9), (2.0, 1.2, 0.9), 0.085, 680, 'bone')


# ---------------------------------------------------------------- caravan, backwards


def camel_head(lip=0.0):
    """Its neck ends at the origin; it looks back along -z, eyes shut."""
    skull = melt(field_limb((0, 0.02, 0.10), (0, -0.02, -0.25), 0.21, 0.20), field_limb((0, -0.02, -0.3), (0, -0.14, -0.66), 0.17, 0.165), field_egg((0, -0.20, -0.70), (0.19, 0.15, 0.17)), soft=0.08)
    made = sculpt(skull, (-0.4, -0.5, -1.0), (0.4, 0.35, 0.45), 0.055, 620, 'camel').region([((0, 0, -0.50), (0, 0.25, 1))], 'camel_light')
    parts = [made, tube([(0, -0.30, -0.90), (0.12, -0.26, -0.84), (0.19, -0.22, -0.66), (0.18, -0.14, -0.54)], [0.012, 0.020, 0.020, 0.01], 4, 7, 'ink').both()]
    parts.append(ball(0.028, 1.4, 5, 'ink').moved(0.09, -0.07, -0.84).both())
    lid = ball(0.115, 0.95, 10, 'camel_light').scaled(x=0.55).moved(0.165, 0.05, -0.20) + shut_eye(0.20).moved(0.228, 0.02, -0.20)
    parts.append(lid.both())
    ear = lathe([(0, 0), (0.075, 0.05), (0.065, 0.16), (0, 0.26)], 6, 'Y', 'camel').scaled(z=0.6).turned('Z', -42).moved(0.13, 0.15, 0.12)
    parts.append(ear.both())
    parts += [ball(0.11, 1, 7, 'wood_dark').moved(x, 0.23 + y, z) for x, y, z in ((0, 0.03, 0.0), (0.08, 0, 0.09), (-0.08, 0, 0.09), (0, 0.0, 0.16), (0.0, -0.01, -0.1))]
    return join(*parts)


def rug(width, mats, high=1.40, x=0.50, tall=0.62):
    """Lies over a back, with an edge and a fringe; only what hangs down is seen."""
    arch = lambda z: [(x * math.sin(a), high + tall * math.cos(a), z) for a in (math.radians(-112 + 224 * i / 10) for i in range(11))]
    made = sheer(skin([arch(-width / 2), arch(width / 2)], mats[0], closed=False), 0.03)
    edges = [tube(arch(z)[::2], 0.035, 4, 11, mats[1]) for z in (-width / 2, width / 2)]
    low = arch(0)[-1]
    return join(made, *edges, tassels(0.16, -width / 2, width / 2, low[0] + 0.02, low[1] + 0.02, 7, mats[1]), *[plate([(0, 0.12), (0.12, 0), (0, -0.12), (-0.12, 0)], 0.05, 0, mats[2]).turned('Z', 8).moved(x * 1.01, high + 0.02, z) for z in (-width / 4, width / 4)])


def caravan(rug_mats, load):
    """A camel that walks ahead with its back first."""
    shape = melt(
        field_egg((0, 1.42, 0.0), (0.47, 0.46, 0.98)),
        field_egg((0, 1.92, -0.46), (0.25, 0.42, 0.30)),
        field_egg((0, 1.92, 0.46), (0.25, 0.42, 0.30)),
        field_limb((0, 1.38, -0.80), (0, 1.22, -1.28), 0.30, 0.21),
        field_limb((0, 1.22, -1.28), (0, 2.22, -1.52), 0.20, 0.15),
        soft=0.14,
    )
    body = sculpt(shape, (-0.8, 0.7, -2.0), (0.8, 2.6, 1.3), 0.10, 1150, 'camel')
    parts = [body, camel_head().moved(0, 2.32, -1.58), rug(0.62, rug_mats)]
    parts += [ball(0.15, 1.1, 7, 'wood_dark').moved(0, 2.33, z) for z in (-0.46, 0.46)] + [ball(0.10, 1, 6, 'wood_dark').moved(x, 2.24, z + 0.1) for z in (-0.46, 0.46) for x in (-0.1, 0.1)]
    collar = hoop([(0.20, -0.05), (0.25, -0.05), (0.25, 0.05), (0.20, 0.05)], 12, rug_mats[0]).turned('Z', 90).turned('X', 16).moved(0, 1.72, -1.40)
    bell = lathe([(0, 0.14), (0.06, 0.12), (0.09, -0.04), (0.13, -0.10), (0, -0.10)], 8, 'Y', 'gold').moved(0, 1.52, -1.66)
    parts += [collar, bell, load]
    moving = {}
    for name, x, z, sway in (('leg_front_right', 0.26, -0.66, 0.10), ('leg_front_left', -0.26, -0.66, -0.16), ('leg_rear_right', 0.26, 0.66, -0.14), ('leg_rear_left', -0.26, 0.66, 0.14)):
        leg = tube([(x, 1.30, z), (x, 0.72, z + sway * 0.5), (x, 0.10, z + sway * 1.5)], [0.19, 0.105, 0.075], 7, 7, 'camel') + ball(0.12, 1, 7, 'camel_light').moved(x, 0.72, z + sway * 0.5)
        leg += lathe([(0, 0), (0.15, 0), (0.14, 0.08), (0.07, 0.15), (0, 0.15)], 8, 'Y', 'camel_light').scaled(z=1.2).moved(x, 0, z + sway * 1.5 - 0.03)
        moving[name] = ((x, 1.30, z), leg)
    tail = tube([(0, 1.55, 0.92), (0.02, 1.45, 1.15), (0.05, 1.0, 1.2)], [0.05, 0.035, 0.03], 5, 6, 'camel') + ball(0.09, 1.6, 6, 'wood_dark').moved(0.05, 0.92, 1.2)
    moving['tail'] = ((0, 1.55, 0.92), tail)
    return join(*parts), moving


def mirror():
    """Who walks backwards needs one, and should open an eye."""
    stalk = tube([(0.25, 1.70, 0.85), (0.45, 2.1, 1.05), (0.45, 2.42, 1.05)], 0.025, 5, 5, 'ink')
    glass = lathe([(0, -0.05), (0.24, -0.03), (0.24, 0.03), (0.20, 0.04), (0, 0.04)], 14, 'X', 'signal').moved(0, 0, 0) + disc(0.195, 0.04, 'ice', 14, 0.01) + box(0.01, 0.05, 0.2, 0, mat='white').turned('X', 45).moved(0.055, 0.04, 0)
    return stalk + glass.turned('Y', 25).moved(0.47, 2.62, 1.05)


def camel():
    """Leads the caravan, with its back first and a mirror: 3.5 m long, 2.8 m high. `leg_front_right` and its like swing about x, `tail` about x."""
    rolls = [lathe([(0, -0.55), (0.13, -0.55), (0.13, 0.55), (0, 0.55)], 9, 'Z', mat).moved(x, y, 0) for x, y, mat in ((0.60, 1.12, 'sun_yellow'), (0.62, 0.88, 'lagoon'))]
    rolls += [lathe([(0.132, z), (0.14, z + 0.01), (0.14, z + 0.07), (0.132, z + 0.08)], 9, 'Z', 'white').moved(x, y, 0) for x, y in ((0.60, 1.12), (0.62, 0.88)) for z in (-0.4, 0.32)]
    return caravan(('signal', 'sun_yellow', 'white'), join(*rolls, mirror()))


def camel_second():
    """Follows it with a lamp and a suitcase, as backwards: 3.5 m long, 2.8 m high. Moves as `camel` does."""
    case = box(0.24, 0.46, 0.66, 0.04, mat='wood_dark').moved(0.60, 1.05, 0.05) + box(0.26, 0.48, 0.07, 0, mat='sun_yellow').moved(0.60, 1.05, -0.13) + box(0.26, 0.48, 0.07, 0, mat='sun_yellow').moved(0.60, 1.05, 0.23)
    lamp = tube([(0, 1.95, 0), (0, 2.55, 0)], 0.03, 5, 2, 'gold') + lathe([(0.34, 2.45), (0.36, 2.45), (0.20, 2.85), (0, 2.86), (0, 2.5)], 12, 'Y', 'icing') + tassels(0.1, -0.3, 0.3, 0.2, 2.47, 5, 'sun_yellow')
    return caravan(('lagoon', 'white', 'sun_yellow'), join(case, lamp))


# ---------------------------------------------------------------- a door, no house


def front_door():
    """A front door in its frame, aslant, to be ridden through: 2.1 m wide, 3.4 m high. `leaf` bursts, all else stays."""
    wide, tall = 1.9, 2.55
    frame = [box(0.20, tall, 0.24, 0.02, mat='white').moved(s * (wide / 2 + 0.1), tall / 2, 0) for s in (-1, 1)] + [box(wide + 0.6, 0.24, 0.30, 0.02, mat='white').moved(0, tall + 0.12, 0)]
    roof = plate([(-wide / 2 - 0.55, tall + 0.22), (wide / 2 + 0.55, tall + 0.22), (0, tall + 0.85)], 0.7, 0.02, 'tile', 'Z') + plate([(-0.8, tall + 0.26), (0.8, tall + 0.26), (0, tall + 0.68)], 0.74, 0, 'white', 'Z')
    number = lathe([(0, -0.02), (0.17, -0.02), (0.17, 0.02), (0, 0.02)], 12, 'Z', 'paint_3').moved(0, tall + 0.42, -0.37) + kit.lettering('7', 0.2, 0.02, 1.4, 'white').moved(0, tall + 0.42, -0.40)
    leaf_parts = [box(wide, tall - 0.02, 0.10, 0.01, mat='signal').moved(0, tall / 2, 0)]
    for s in (-1, 1):
        for y, high in ((0.62, 0.75), (1.75, 0.95)):
            leaf_parts += [box(0.66, high, 0.04, 0.015, mat='brick' if y < 1 else 'sun_yellow').moved(s * 0.44, y, f * 0.06) for f in (-1, 1)]
    leaf_parts += [ball(0.075, 1, 8, 'gold').moved(0.80, 1.12, f * 0.12) for f in (-1, 1)] + [box(0.36, 0.09, 0.05, 0, mat='gold').moved(0, 1.14, f * 0.07) for f in (-1, 1)]
    turn = lambda part: part.turned('Y', -36)
    lamp = box(0.12, 0.26, 0.16, 0.02, mat='lamp').moved(-wide / 2 - 0.1, 1.95, -0.22) + box(0.18, 0.05, 0.22, 0, mat='ink').moved(-wide / 2 - 0.1, 2.11, -0.22)
    return turn(join(*frame, roof, number, lamp)), {'leaf': ((0, 0, 0), turn(join(*leaf_parts)))}


def home_door():
    """The door that stands alone and means it: 5.6 m high, 5 m long, faces the camera. Light comes from a hall that isn't there. `leaf` opens further about y."""
    wide, tall = 2.3, 3.9
    jambs = [box(0.5, tall, 0.36, 0.03, mat='white').moved(0, 0.3 + tall / 2, s * (wide / 2 + 0.18)) for s in (-1, 1)] + [box(0.56, 0.40, wide + 1.2, 0.03, mat='white').moved(0, 0.3 + tall + 0.2, 0)]
    roof = plate([(-wide / 2 - 0.95, tall + 0.65), (wide / 2 + 0.95, tall + 0.65), (0, tall + 1.75)], 1.3, 0.03, 'tile').moved(0.25) + plate([(-1.35, tall + 0.72), (1.35, tall + 0.72), (0, tall + 1.5)], 1.34, 0, 'white').moved(0.25)
    number = disc(0.30, 0.93, 'paint_3', 14, 0.03).moved(0, tall + 1.02, 0) + words('7', 0.36, 'white', 0.975, tall + 1.02, 0)
    hall = [box(0.08, tall, wide, 0, mat='dial').moved(-0.20, 0.3 + tall / 2, 0), box(0.1, 0.05, wide - 0.3, 0, mat='wood_dark').moved(-0.1, 2.7, 0)]
    hall += [tube([(-0.12, 2.66, z), (-0.02, 2.58, z), (0.0, 2.70, z)], 0.03, 4, 4, 'gold') for z in (-0.55, 0.0, 0.5)]
    coat = plate([(-0.30, 0), (-0.42, -1.35), (0.42, -1.35), (0.30, 0), (0.08, 0.10), (-0.08, 0.10)], 0.12, 0.02, 'lagoon').moved(-0.02, 2.50, -0.55) + plate([(-0.04, 0), (-0.04, -1.35), (0.04, -1.35), (0.04, 0)], 0.14, 0, 'sun_yellow').moved(-0.01, 2.50, -0.55)
    steps = [box(1.9, 0.3, wide + 1.5, 0.03, mat='rock_light').moved(0.5, 0.15, 0), box(0.8, 0.15, wide + 0.9, 0.02, mat='rock_light').moved(1.75, 0.075, 0), box(0.8, 0.05, 1.6, 0.01, mat='lagoon').moved(0.95, 0.325, 0)]
    pots = []
    for z in (-1.75, 1.75):
        pots += [lathe([(0, 0), (0.22, 0), (0.32, 0.5), (0.36, 0.5), (0.36, 0.62), (0, 0.62)], 10, 'Y', 'signal').moved(0.95, 0.3, z), ball(0.42, 1, 10, 'palm').moved(0.95, 1.25, z), ball(0.30, 1, 9, 'palm_light').moved(0.95, 1.80, z)]
    box_post = tube([(1.1, 0, 3.2), (1.1, 1.15, 3.2)], 0.06, 5, 2, 'wood_dark') + lathe([(0, -0.42), (0.27, -0.42), (0.27, 0.42), (0, 0.42)], 10, 'X', 'signal').moved(1.1, 1.35, 3.2) + box(0.04, 0.06, 0.3, 0, mat='ink').moved(1.54, 1.4, 3.2) + plate([(0, 0), (0, 0.5), (0.26, 0.5), (0.26, 0.3), (0.06, 0.3), (0.06, 0)], 0.04, 0, 'sun_yellow').moved(1.4, 1.5, 3.42)
    leaf_parts = [box(0.14, tall - 0.04, wide, 0.02, mat='signal').moved(0, 0.3 + tall / 2, 0)]
    for s in (-1, 1):
        for y, high in ((1.25, 1.15), (3.0, 1.5)):
            leaf_parts.append(box(0.18, high, 0.80, 0.02, mat='brick' if y < 2 else 'sun_yellow').moved(0, y, s * 0.52))
    leaf_parts += [ball(0.12, 1, 9, 'gold').moved(s * 0.17, 2.1, -0.98) for s in (-1, 1)] + [box(0.2, 0.12, 0.5, 0, mat='gold').moved(0.01, 2.02, 0)]
    return join(*jambs, roof, number, *hall, coat, *steps, *pots, box_post), {'leaf': ((0.2, 0.3, wide / 2), join(*leaf_parts).moved(0.2).turned('Y', -66, (0.2, 0, wide / 2)))}


def wardrobes():
    """Three wardrobes, 6.1 m long, 2.59 m high and 2.46 m wide, ridden on their level tops. Only their upper part looks out of the sand, and so does somebody between the coats. `door` swings about y."""
    high, wide, x, parts = 2.59, 2.46, 1.23, []
    for i, (mat, panel, trim) in enumerate((('lagoon', 'ice', 'white'), ('wood_dark', 'ink', 'sun_yellow'), ('signal', 'sun_yellow', 'white'))):
        z = (i - 1) * 2.035
        parts += [box(wide - 0.24, high - 0.12, 1.86, 0.02, mat=mat).moved(0, (high - 0.12) / 2, z), box(wide, 0.14, 2.02, 0.03, mat=trim).moved(0, high - 0.07, z)]
        for s in (-1, 1) if i != 1 else ():
            door = [(0.05, 0.2), (0.86, 0.2), (0.86, 2.12), (0.66, 2.36), (0.25, 2.36), (0.05, 2.12)]
            parts.append(plate([(z + s * a, b) for a, b in door], 0.05, 0.012, panel).moved(x - 0.11) + ball(0.065, 1, 6, 'gold').moved(x - 0.06, 1.95, z + s * 0.11))
    # coats, and what looks out between them
    parts += [box(0.04, 2.2, 1.66, 0, mat='ink').moved(x - 0.115, 1.3, 0), tube([(x - 0.04, 2.33, -0.82), (x - 0.04, 2.33, 0.82)], 0.028, 5, 2, 'gold')]
    for z, long, mat in ((-0.70, 1.3, 'icing'), (-0.46, 1.1, 'lagoon'), (0.34, 1.3, 'white'), (0.56, 1.0, 'signal'), (0.76, 1.2, 'patch_plum')):
        parts.append(plate([(z - 0.05, 2.32), (z + 0.05, 2.32), (z + 0.13, 2.20), (z + 0.15, 2.30 - long), (z - 0.15, 2.30 - long), (z - 0.13, 2.20)], 0.07, 0.01, mat).moved(x - 0.05))
    parts += [eye(0.17, 0, 0.1).moved(x - 0.05, 2.08, -0.06 + s * 0.165) for s in (-1, 1)]
    parts.append(tube([(x - 0.12, 2.30, 1.98), (x + 0.14, 2.22, 1.96), (x + 0.16, 1.85, 1.94), (x + 0.18, 1.62, 1.92)], [0.08, 0.11, 0.12, 0.15], 7, 7, 'lagoon'))
    door = box(0.07, 2.2, 0.84, 0.02, mat='wood').moved(x - 0.05, 1.3, 0.42) + box(0.10, 1.8, 0.5, 0.02, mat='plaster_3').moved(x - 0.05, 1.3, 0.42) + ball(0.06, 1, 6, 'gold').moved(x + 0.02, 1.95, 0.08)
    return join(*parts), {'door': ((x - 0.05, 0.2, 0.84), door.turned('Y', -74, (x - 0.05, 0, 0.84)))}


# ---------------------------------------------------------------- glider school


def vulture_head(cap=None):
    """Looks along +z from the end of its neck. It has seen many fly."""
    parts = [ball(0.19, 0.95, 10, 'patch_rose').scaled(z=1.15), eye(0.095, -0.1, 0.1, 'icing').moved(0.125, 0.07, 0.06).both()]
    parts.append(tube([(0, -0.01, 0.12), (0, 0.0, 0.34), (0, -0.10, 0.46), (0, -0.24, 0.44)], [0.11, 0.095, 0.065, 0.01], 7, 8, 'sun_yellow'))
    if cap:
        parts += [lathe([(0.205, -0.02), (0.215, 0.06), (0.15, 0.18), (0, 0.22)], 10, 'Y', cap).scaled(z=1.1).moved(0, 0.03, -0.04), box(0.45, 0.05, 0.42, 0, mat='ink').moved(0, 0.10, -0.02)]
        parts += [lathe([(0, -0.03), (0.10, -0.03), (0.09, 0.04), (0, 0.05)], 9, 'Z', 'ice').turned('X', -35).moved(s * 0.09, 0.16, 0.17) for s in (-1, 1)]
    else:
        parts += [tube([(0, 0.16, z), (0.02, 0.30, z - 0.06)], [0.015, 0.006], 3, 2, 'ink') for z in (-0.05, 0.03, 0.1)]
    return join(*parts)


def vulture():
    """Circles, 1.5 m long, 3.6 m from tip to tip, looks ahead; `wing_right` and `wing_left` beat about z. Its origin is in its middle."""
    rings = [[(r * math.cos(a), y + r * math.sin(a), z) for a in (math.tau * (k + 0.5) / 8 for k in range(8))] for z, y, r in ((-0.62, 0.02, 0.06), (-0.42, 0, 0.20), (-0.05, 0, 0.28), (0.22, 0.02, 0.22), (0.34, 0.04, 0.12))]
    tail = sheer(Part([(0.12, 0, -0.5), (0.34, 0, -1.0), (0.12, 0, -0.92), (0, 0, -1.06), (-0.12, 0, -0.92), (-0.34, 0, -1.0), (-0.12, 0, -0.5)], [(0, 1, 2, 3, 4, 5, 6)], 'plume'), 0.03)
    ruff = [ball(0.10, 1, 6, 'white').moved(0.17 * math.cos(a), 0.05 + 0.17 * math.sin(a), 0.30) for a in (math.tau * k / 7 for k in range(7))]
    neck = tube([(0, 0.04, 0.3), (0, -0.06, 0.48), (0, 0.06, 0.62)], [0.085, 0.07, 0.075], 7, 6, 'patch_rose')
    # a broad wing with five fingers
    outline = [(0.12, 0.30), (0.80, 0.36), (1.30, 0.26), (1.80, 0.20), (1.42, 0.08), (1.76, -0.06), (1.36, -0.10), (1.64, -0.30), (1.22, -0.26), (1.42, -0.52), (1.02, -0.38), (0.60, -0.46), (0.12, -0.34)]
    wing = plate(outline, 0.05, 0, 'plume', 'Z').turned('X', 90).bent(lambda p: (p.x, 0.05 + 0.42 * max(0, p.x - 0.1) ** 0.9 - p.y, p.z))
    wing += plate([(0.12, 0.30), (0.80, 0.36), (1.25, 0.27), (0.95, 0.10), (0.12, 0.06)], 0.07, 0, 'plume_light', 'Z').turned('X', 90).bent(lambda p: (p.x, 0.06 + 0.42 * max(0, p.x - 0.1) ** 0.9 - p.y, p.z))
    return join(skin(rings, 'plume'), tail, *ruff, neck, vulture_head().scaled(1.15, 1.15, 1.15).moved(0, 0.12, 0.70)), {'wing_right': ((0.12, 0.05, 0), wing), 'wing_left': ((-0.12, 0.05, 0), wing.mirrored())}


def carrying_vulture():
    """A flying lesson to stand on: its back is 5 m long, 2 m wide and level at the origin's height, its wings reach 4.5 m to either side. It looks back at who is on it."""
    back = melt(field_egg((0, -0.75, -0.1), (1.25, 0.9, 3.1)), field_limb((0, -0.7, 1.8), (0.9, -0.75, 3.0), 0.55, 0.3), soft=0.3)
    body = sculpt(carve(back, kit.field_half((0, 0, 0), (0, -1, 0)), soft=0.02), (-1.8, -2.2, -3.4), (1.8, 0.4, 3.8), 0.2, 900, 'plume')
    saddle = box(1.9, 0.08, 4.7, 0.02, mat='carpet').moved(0, -0.02, -0.1) + join(*[box(0.14, 0.1, 4.7, 0, mat='sun_yellow').moved(s * 0.95, -0.01, -0.1) for s in (-1, 1)])
    straps = [box(2.5, 0.1, 0.3, 0, mat='gold').moved(0, -0.08, z) for z in (-1.5, 1.3)]
    outline = [(0.9, 1.5), (2.4, 1.7), (3.6, 1.3), (4.6, 1.0), (3.8, 0.5), (4.5, 0.0), (3.7, -0.3), (4.2, -1.0), (3.2, -0.9), (3.6, -1.9), (2.5, -1.3), (1.5, -1.6), (0.9, -1.2)]
    # the near wing hangs, so that it hides nobody
    wings = []
    for side, lift in ((-1, 0.62), (1, -0.5)):
        wing = plate(outline, 0.12, 0, 'plume', 'Z').turned('X', 90) + plate([(x * 0.82, z * 0.75 + 0.2) for x, z in outline], 0.18, 0, 'plume_light', 'Z').turned('X', 90)
        wings.append(wing.bent(lambda p, side=side, lift=lift: (side * p.x, -0.45 + lift * max(0, p.x - 0.9) ** 1.05 + p.y, p.z)))
    wings[0].faces = [f[::-1] for f in wings[0].faces]
    tail = plate([(-0.9, -2.4), (0.9, -2.4), (1.5, -4.3), (0.6, -4.0), (0, -4.5), (-0.6, -4.0), (-1.5, -4.3)], 0.12, 0, 'plume', 'Z').turned('X', 90).moved(0, -0.6, 0)
    ruff = [ball(0.3, 1, 6, 'white').moved(1.0 + 0.42 * math.sin(a), -0.75 + 0.42 * math.cos(a), 3.0) for a in (math.tau * k / 7 for k in range(7))]
    look = vulture_head('signal').scaled(3.1, 3.1, 3.1).turned('Y', 62).moved(1.5, -0.75, 3.5)
    return join(body, saddle, *straps, *wings, tail, *ruff, look)


def perched(cap=None):
    """A vulture on its feet, 2 m high, that looks along +z."""
    parts = [ball(0.50, 1.25, 12, 'plume').scaled(x=0.88).moved(0, 0.98, -0.05), ball(0.36, 1.2, 10, 'plume_light').scaled(x=0.8, z=0.7).moved(0, 0.92, 0.23)]
    for s in (-1, 1):
        parts.append(plate([(0.30, 1.50), (0.38, 1.15), (0.22, 0.70), (-0.05, 0.28), (-0.42, 0.10), (-0.50, 0.60), (-0.38, 1.25), (-0.05, 1.60)], 0.14, 0.04, 'plume').turned('Y', -8 * s).moved(s * 0.45))
        parts.append(tube([(s * 0.18, 0.5, 0.05), (s * 0.18, 0.05, 0.08)], 0.045, 5, 2, 'sun_yellow'))
        parts += [tube([(s * 0.18, 0.05, 0.05), (s * 0.18 + d, 0.03, 0.28)], [0.045, 0.02], 4, 2, 'sun_yellow') for d in (-0.08, 0, 0.08)]
    parts += [ball(0.15, 1, 7, 'white').moved(0.27 * math.cos(a), 1.54 + 0.05 * math.sin(a), 0.10 + 0.24 * math.sin(a)) for a in (math.tau * k / 8 for k in range(8))]
    parts.append(tube([(0, 1.5, 0.1), (0, 1.62, 0.36), (0, 1.85, 0.40), (0, 2.0, 0.42)], [0.13, 0.10, 0.09, 0.10], 7, 7, 'patch_rose'))
    return join(*parts, vulture_head(cap).scaled(1.35, 1.35, 1.35).moved(0, 2.08, 0.48))


def chick(mat):
    """Small, round, and under a helmet that somebody else has outgrown. Looks towards +x."""
    body = [ball(0.27, 1.05, 9, 'plume_light').moved(0, 0.27, 0), ball(0.20, 1, 8, 'patch_rose').moved(0.05, 0.62, 0), tube([(0.2, 0.58, 0), (0.34, 0.55, 0)], [0.06, 0.01], 5, 2, 'sun_yellow')]
    body += [eye(0.068, 0, 0).moved(0.21, 0.64, s * 0.085) for s in (-1, 1)] + [ball(0.10, 1.3, 6, 'plume').scaled(z=0.5).moved(0, 0.27, s * 0.27) for s in (-1, 1)]
    return join(*body, lathe([(0.24, 0.0), (0.25, 0.08), (0.17, 0.24), (0, 0.28)], 10, 'Y', mat).moved(0.02, 0.68, 0), box(0.30, 0.04, 0.07, 0, mat='white').turned('Z', -20).moved(0.03, 0.95, 0))


def glider_school():
    """A lesson beside the way: 6.6 m long, 3.4 m high. `pointer` turns about x."""
    board = [box(0.12, 2.1, 3.5, 0.02, mat='wood').moved(-0.05, 2.15, 0.5), box(0.06, 1.86, 3.26, 0, mat='pine').moved(0.02, 2.15, 0.5)]
    board += [tube([(-0.1, 0, z), (-0.1, 3.1, z)], 0.07, 5, 2, 'wood_dark') for z in (-0.9, 1.9)]
    chalk = lambda *line, r=0.022: tube([(0.065, y, z) for z, y in line], r, 4, len(line) * 3, 'white')
    board += [chalk((-0.95, 1.62), (-0.55, 1.45), (-0.2, 1.55), (0.05, 1.85)), chalk((1.25, 1.55), (1.6, 1.40), (2.0, 1.35))]
    flight = kit.curve([(0, 1.95, 0.12), (0, 2.55, 0.55), (0, 2.62, 0.95), (0, 2.2, 1.35), (0, 1.75, 1.55)], 15)
    board += [tube([a + Vector((0.065, 0, 0)), b + Vector((0.065, 0, 0))], 0.028, 4, 2, 'sun_yellow') for a, b in list(zip(flight, flight[1:]))[::2]]
    board += [plate([(1.42, 1.92), (1.68, 1.88), (1.56, 1.66)], 0.03, 0, 'sun_yellow').moved(0.06)]
    board += [hoop([(0.09, -0.015), (0.125, -0.015), (0.125, 0.015), (0.09, 0.015)], 10, 'white').moved(0.065, 2.70, z) for z in (0.60, 0.92)] + [chalk((0.60, 2.70), (0.70, 2.84), (0.84, 2.84), (0.92, 2.70)), chalk((0.76, 2.84), (0.72, 2.98), (0.86, 3.02))]
    # rising air, as everybody draws it
    board += [chalk((z, 1.5), (z + 0.08, 1.65), (z - 0.06, 1.8), (z + 0.02, 1.98), r=0.018) for z in (0.45, 0.72, 0.98)]
    bench = [box(0.5, 0.09, 2.3, 0.02, mat='wood').moved(1.45, 0.36, 1.0)] + [box(0.4, 0.34, 0.1, 0, mat='wood_dark').moved(1.45, 0.17, z) for z in (0.1, 1.9)]
    bench += [chick(mat).turned('Y', turn).moved(1.45, 0.40, z) for mat, z, turn in (('signal', 0.25, 10), ('sun_yellow', 1.0, -8), ('lagoon', 1.75, 160))]
    teacher = perched('signal').scaled(1.15, 1.15, 1.15).turned('Y', 42).moved(0.45, 0, -2.05)
    stick = tube([(0.95, 1.55, -1.55), (0.75, 2.1, -0.35)], [0.035, 0.02], 5, 2, 'wood') + ball(0.06, 1, 6, 'signal').moved(0.75, 2.1, -0.35)
    arm = plate([(0, 0.14), (0.55, 0.22), (0.72, 0.12), (0.58, 0.04), (0.70, -0.04), (0.52, -0.06), (0, -0.16)], 0.09, 0.02, 'plume').turned('X', -12).moved(0.95, 1.42, -2.05)
    return join(*board, *bench, teacher), {'pointer': ((0.95, 1.42, -2.05), stick + arm)}


# ---------------------------------------------------------------- bones with a view


def beast_skull():
    """The beast's skull, half in the sand, 13 m long, 6 m high with its horns, 6 m wide. The way leads through it at the origin's height, with 2.9 m of room: one is seen through its eye, in which somebody lives, and leaves by its mouth."""
    shape = melt(
        field_egg((0, 1.7, -2.6), (2.9, 2.85, 4.1)),
        field_limb((0, 2.1, 0), (0, 2.15, 5.0), 2.4, 1.95),
        field_egg((0, 2.35, 5.9), (2.1, 1.75, 1.45)),
        field_limb((2.15, 2.65, 0.5), (1.95, 2.60, 6.2), 0.50, 0.48),
        field_limb((-2.15, 2.65, 0.5), (-1.95, 2.60, 6.2), 0.50, 0.48),
        field_limb((2.10, 3.55, -4.0), (2.15, 3.50, 0.0), 0.50, 0.42),
        field_limb((-2.10, 3.55, -4.0), (-2.15, 3.50, 0.0), 0.50, 0.42),
        field_limb((1.95, -0.45, -1.0), (1.85, -0.50, 6.4), 0.42, 0.36),
        field_limb((-1.95, -0.45, -1.0), (-1.85, -0.50, 6.4), 0.42, 0.36),
        soft=0.40,
    )
    way = field_egg((0, 0.50, 0), (1.80, 2.42, 40), power=8.0)
    window = field_egg((3.1, 1.50, -2.1), (2.4, 1.36, 2.15), power=2.6)
    mouth = field_egg((3.2, 0.86, 5.3), (2.8, 1.22, 3.6), power=6.0)
    nostrils = [field_egg((side * 1.25, 3.45, 6.70), (0.55, 0.32, 0.50)) for side in (-1, 1)]
    parts = [sculpt(carve(shape, way, window, mouth, *nostrils, soft=0.12), (-3.6, -1.6, -7.6), (3.6, 5.2, 7.9), 0.22, 7400, 'bone')]
    # teeth, some longer than others
    for i in range(6):
        z, long = 2.35 + i * 0.80, (0.42, 0.42, 0.50, 0.42, 0.72, 0.46)[i]
        for x in (1.72 - 0.03 * i, -1.72):
            parts.append(lathe([(0, -long), (0.10, -long * 0.5), (0.21, 0.10), (0, 0.2)], 7, 'Y', 'white').moved(x, 2.10, z))
            parts.append(lathe([(0, 0.36), (0.09, 0.16), (0.17, -0.2), (0, -0.3)], 7, 'Y', 'white').moved(x + 0.1, -0.05, z + 0.4))
    for side in (-1, 1):
        horn = [(side * 1.9, 3.6, -4.4), (side * 3.0, 4.1, -5.6), (side * 3.4, 5.1, -6.3), (side * 3.0, 6.1, -5.9)]
        parts.append(tube(horn, [0.62, 0.50, 0.32, 0.05], 9, 12, 'bone_dark'))
    # a room with a view
    parts.append(tube([(2.62, 2.80, -3.7), (2.78, 2.86, -2.1), (2.62, 2.80, -0.5)], 0.05, 5, 5, 'gold'))
    for side in (-1, 1):
        cloth = [(0.20, 1.34), (1.62, 1.34), (1.80, 0.4), (1.62, -0.75), (1.40, -0.70), (1.30, 0.15), (0.85, 0.85)]
        parts += [plate([(side * z - 2.1, y + 1.5) for z, y in cloth], 0.08, 0, 'signal').moved(2.62), plate([(side * z - 2.1, y + 1.5) for z, y in ((1.28, 0.10), (1.86, 0.10), (1.84, -0.12), (1.30, -0.12))], 0.14, 0, 'sun_yellow').moved(2.62)]
    parts += [box(0.08, 1.0, 1.25, 0.02, mat='gold').moved(-1.74, 1.75, -3.0), box(0.1, 0.8, 1.05, 0, mat='lagoon').moved(-1.73, 1.75, -3.0), tube([(-1.66, 1.55, -3.3), (-1.66, 1.95, -2.7)], 0.07, 6, 2, 'white')]
    parts += [ball(0.11, 1, 6, 'white').moved(-1.66, 1.55 + y, -3.3 + z) for y, z in ((0.06, -0.08), (-0.06, 0.05), (0.46, 0.52), (0.34, 0.65))]
    parts += [tube([(-1.70, 1.35, -1.0), (-1.45, 1.30, -1.0), (-1.42, 1.6, -1.0)], 0.03, 4, 5, 'gold'), lathe([(0.26, 1.55), (0.28, 1.55), (0.15, 1.95), (0, 1.95), (0, 1.6)], 10, 'Y', 'lamp').moved(-1.42, 0, -1.0)]
    return join(*parts)


def backbone():
    """2 m of the beast's back, 1.7 m wide, ridden on its level upper side; ribs hang 3 m down. Pieces meet, and each can fall alone."""
    parts = []
    for z in (-0.5, 0.5):
        parts += [box(1.7, 0.18, 0.94, 0.05, mat='bone').moved(0, -0.09, z), lathe([(0, -0.46), (0.48, -0.43), (0.36, 0), (0.48, 0.43), (0, 0.46)], 9, 'Z', 'bone_dark').moved(0, -0.56, z)]
    line = [(0.35, -0.45, 0), (1.25, -0.62, -0.05), (1.75, -1.5, -0.28), (1.55, -2.6, -0.5), (0.85, -3.15, -0.45)]
    return join(*parts, tube(line, [0.17, 0.17, 0.15, 0.12, 0.04], 6, 10, 'bone').both())


def lookout():
    """A bench and a telescope for coins, 3.6 m long, 2.1 m high. `telescope` looks around about y."""
    parts = [lathe([(0, 0), (0.34, 0), (0.30, 0.12), (0.10, 0.2), (0.09, 1.35), (0, 1.35)], 10, 'Y', 'lagoon').moved(0, 0, 1.1), box(0.34, 0.14, 0.5, 0.02, mat='wood').moved(0.28, 0.22, 1.1)]
    scope = melt(field_egg((0, 1.68, 1.1), (0.26, 0.26, 0.34)), field_limb((0.1, 1.70, 0.94), (0.5, 1.70, 0.92), 0.15, 0.17), field_limb((0.1, 1.70, 1.26), (0.5, 1.70, 1.28), 0.15, 0.17), soft=0.05)
    head = [sculpt(scope, (-0.5, 1.2, 0.5), (0.85, 2.1, 1.7), 0.07, 420, 'sun_yellow')]
    head += [eye(0.15, -0.1, 0.05).moved(0.62, 1.70, z) for z in (0.92, 1.28)] + [tube([(0.30, 1.44, 0.92), (0.36, 1.38, 1.1), (0.30, 1.44, 1.28)], 0.025, 4, 5, 'ink'), box(0.02, 0.05, 0.12, 0, mat='ink').moved(0.262, 1.55, 1.1)]
    seat = [tube([(0.1, 0.55, -1.9), (0.1, 0.50, -0.9), (0.1, 0.55, 0.1)], [0.17, 0.20, 0.17], 7, 7, 'bone', 0.5, (0, 1, 0)), tube([(-0.28, 1.0, -1.9), (-0.28, 1.12, -0.9), (-0.28, 1.0, 0.1)], [0.10, 0.13, 0.10], 7, 7, 'bone')]
    seat += [tube([(0.1, 0, z), (0.1, 0.5, z)], [0.13, 0.10], 6, 2, 'bone') for z in (-1.6, -0.2)] + [tube([(-0.05, 0.5, z), (-0.28, 1.05, z)], 0.07, 5, 2, 'bone') for z in (-1.6, -0.2)]
    return join(*parts, *seat), {'telescope': ((0, 1.35, 1.1), join(*head))}


# ---------------------------------------------------------------- oasis, closed today


def palm_tree(tall, lean, seed):
    """Bends over the water."""
    rng = random.Random(seed)
    top = Vector((lean * 0.35, tall, lean))
    trunk = tube([(0, -0.4, 0), (lean * 0.05, tall * 0.45, lean * 0.2), top], [0.26, 0.18, 0.13], 7, 8, 'wood_dark')
    trunk.mats = ['wood' if n // 7 % 2 else 'wood_dark' for n in range(len(trunk.faces))]
    crown = [leaf(tall * 0.62, tall * 0.20 + rng.uniform(0, 0.3), 'palm' if k % 2 else 'palm_light').turned('X', -18 + 14 * (k % 2)).turned('Y', k * 51 + rng.uniform(-9, 9)).moved(*top) for k in range(7)]
    return join(trunk, *crown, *[ball(0.16, 1, 6, 'bark').moved(top.x + x, top.y - 0.2, top.z + z) for x, z in ((0.18, 0.1), (0.12, -0.17))])


def flamingo():
    """Stands on one leg and looks along +z, 2.1 m high, in a swimming ring."""
    pink, parts = 'icing', []
    parts.append(ball(0.36, 0.85, 11, pink).scaled(x=0.8, z=1.3).moved(0, 1.12, 0))
    parts.append(tube([(0, 1.25, 0.36), (0, 1.45, 0.70), (0, 1.80, 0.62), (0, 2.05, 0.52), (0, 2.16, 0.74)], [0.14, 0.09, 0.075, 0.08, 0.10], 7, 13, pink))
    parts += [ball(0.135, 1, 8, pink).moved(0, 2.14, 0.78), tube([(0, 2.13, 0.86), (0, 2.10, 1.04), (0, 1.95, 1.10)], [0.085, 0.075, 0.015], 6, 5, 'white'), tube([(0, 2.06, 1.065), (0, 1.94, 1.10)], [0.068, 0.012], 6, 2, 'ink')]
    parts.append(eye(0.075, 0.1, 0.1).moved(0.10, 2.18, 0.80).both())
    parts += [tube([(0.08, 0.9, 0), (0.06, 0.45, 0.02), (0.05, 0, 0)], 0.032, 5, 4, 'signal'), tube([(-0.1, 0.9, 0.05), (-0.08, 0.62, 0.42), (-0.02, 0.58, 0.06)], 0.032, 5, 5, 'signal'), plate([(-0.08, 0), (0.08, 0), (0.22, 0.03), (-0.08, 0.04)], 0.2, 0, 'signal').moved(0.05)]
    ring = hoop([(0.36 + 0.13 * math.cos(a), 0.13 * math.sin(a)) for a in (math.tau * k / 7 for k in range(7))], 14, 'white').turned('Z', 90)
    ring.mats = ['white' if n // 14 % 2 else 'lagoon' for n in range(len(ring.faces))]
    parts.append(ring.scaled(x=0.95, z=1.25).moved(0, 1.06, 0))
    return join(*parts)


def mirage():
    """A lake that is gone when somebody lands: 13 m long, 6 m wide, 5.4 m high. `lake`, with all that belongs to it, sinks by 6 m; a flamingo in its ring is left behind on dry sand."""
    rng = random.Random(3)
    shore = [(3.0 * math.cos(a) * (1 + 0.07 * math.sin(3 * a)), 6.4 * math.sin(a) * (1 + 0.05 * math.cos(4 * a))) for a in (math.tau * k / 28 for k in range(28))]
    flat = lambda share, y, mat: Part([(x * share, y, z * share) for x, z in shore], [tuple(range(28))], mat)
    water = [flat(1.0, 0.05, 'foam'), flat(0.94, 0.08, 'mirage_light'), flat(0.74, 0.11, 'mirage')]
    for part in water:
        part.faces = [f if kit.face_normal(part, f).y > 0 else f[::-1] for f in part.faces]
    water.append(skin([[(x, y, z) for x, z in shore] for y in (-0.5, 0.05)], 'mirage_light', caps=False))
    # it shimmers, as what isn't there does
    for i in range(12):
        z, x, long = rng.uniform(-4.6, 4.6), rng.uniform(-1.3, 1.9), rng.uniform(0.5, 1.2)
        water.append(plate([(-long, 0), (0, 0.035), (long, 0), (0, -0.035)], 0.14, 0, 'white').moved(x, 0.14, z))
    trees = [palm_tree(4.4, -1.0, 1).moved(-2.2, 0, -4.4), palm_tree(3.6, 1.3, 2).moved(-2.6, 0, -3.4), palm_tree(4.8, 0.9, 3).moved(-2.2, 0, 4.2), palm_tree(3.2, -0.8, 4).moved(-2.8, 0, 2.6)]
    boat = plate([(-0.75, 0.42), (-0.5, 0), (0.5, 0), (0.8, 0.42)], 0.5, 0.04, 'signal').moved(0.2, 0.1, 0.6) + tube([(0.2, 0.5, 0.5), (0.2, 2.3, 0.5)], 0.035, 5, 2, 'wood') + plate([(0.58, 0.75), (1.35, 0.75), (0.58, 2.2)], 0.05, 0, 'white').moved(0.2) + plate([(0.42, 0.75), (-0.1, 0.75), (0.42, 1.9)], 0.05, 0, 'sun_yellow').moved(0.2)
    return flamingo().moved(1.4, 0, -2.6), {'lake': ((0, 0, 0), join(*water, *trees, boat))}


def oasis_kiosk():
    """Cold drinks, but not today: 4.6 m long, 4.4 m high. `notice` swings about x."""
    parts = [box(2.0, 1.15, 3.4, 0.03, mat='lagoon').moved(0, 0.57, 0), box(2.3, 0.12, 3.7, 0.02, mat='white').moved(0.1, 1.2, 0)]
    parts += [box(0.04, 1.05, 0.36, 0, mat='white').moved(1.01, 0.55, -1.45 + i * 0.72) for i in range(5)]
    parts += [tube([(x, 1.2, z), (x, 2.75, z)], 0.07, 6, 2, 'wood') for x in (0.85, -0.85) for z in (-1.5, 1.5)]
    parts += [box(0.08, 0.17, 2.9, 0.03, mat='bone_dark' if i % 2 else 'bone').moved(0.80, 1.36 + i * 0.165, 0) for i in range(8)]
    parts.append(tube([(0.9, 1.30, -0.25), (0.98, 1.22, 0), (0.9, 1.30, 0.25)], 0.03, 4, 5, 'ink'))
    for radius, y, tall, mat in ((2.55, 2.55, 0.85, 'straw_dark'), (2.0, 3.05, 0.8, 'straw'), (1.35, 3.5, 0.8, 'straw_dark')):
        roof = lathe([(0, 0.1), (radius * 0.9, 0.08), (radius, 0), (radius * 0.45, tall), (0, tall)], 14, 'Y', mat).scaled(x=0.72)
        parts.append(roof.moved(0, y, 0))
    nut = ball(0.42, 1, 10, 'bark').moved(0, 4.42, 0) + tube([(0.1, 4.7, 0.1), (0.18, 5.2, 0.3), (0.18, 5.25, 0.55)], 0.045, 5, 5, 'signal')
    stool = lathe([(0, 0), (0.2, 0), (0.05, 0.05), (0.05, 0.62), (0.24, 0.66), (0.24, 0.76), (0, 0.76)], 10, 'Y', 'signal')
    parts += [nut, stool.moved(1.75, 0, -0.95), stool.moved(1.75, 0, 0.2), stool.turned('X', 90).moved(1.8, 0.24, 1.2)]
    notice = [tube([(1.0, 2.62, s * 0.35), (1.02, 2.32, s * 0.75)], 0.02, 4, 2, 'ink') for s in (-1, 1)]
    notice += [box(0.06, 0.62, 2.1, 0.03, mat='signal').moved(1.02, 2.02, 0), words('CLOSED', 0.34, 'white', 1.056, 2.02, 0, 1.5)]
    return join(*parts), {'notice': ((1.0, 2.62, 0), join(*notice).turned('X', 7, (1.0, 2.62, 0)))}


def camel_lifeguard():
    """On duty, 4.3 m high, 2.4 m long: a camel on a high chair, asleep behind his whistle. `head` nods about x, `ring` swings about x."""
    legs = [tube([(x * 1.25, 0, z * 1.3), (x * 0.85, 2.0, z * 0.85)], 0.075, 5, 2, 'white') for x in (-0.75, 0.75) for z in (-0.75, 0.75)]
    legs += [box(1.5, 0.1, 1.5, 0.02, mat='white').moved(0, 2.0, 0), box(0.1, 1.3, 1.4, 0.03, mat='white').moved(-0.72, 2.65, 0)] + [box(0.07, 0.08, 1.6 - y * 0.18, 0, mat='signal').moved(0.80 + 0.10 - y * 0.11, y, 0) for y in (0.35, 0.8, 1.25, 1.7)]
    legs += [box(1.2, 0.08, 0.12, 0.02, mat='signal').moved(0, 2.55, s * 0.72) for s in (-1, 1)]
    torso = melt(field_egg((-0.1, 2.55, 0), (0.44, 0.56, 0.50)), field_limb((-0.1, 2.85, 0), (0.05, 3.35, 0), 0.24, 0.16), field_egg((-0.5, 2.95, 0), (0.28, 0.34, 0.28)), soft=0.14)
    body = sculpt(torso, (-1.0, 1.8, -0.8), (0.7, 3.7, 0.8), 0.10, 560, 'camel').region([((0, 2.28, 0), (0, -1, 0)), ((0, 2.95, 0), (0, 1, 0))], 'signal')
    shirt = box(0.03, 0.34, 0.10, 0, mat='white').moved(0.36, 2.62, 0) + box(0.03, 0.10, 0.34, 0, mat='white').moved(0.36, 2.62, 0)
    limbs = []
    for s in (-1, 1):
        limbs.append(tube([(0.1, 2.2, s * 0.24), (0.78, 2.2, s * 0.30), (0.95, 1.62, s * 0.28)], [0.17, 0.14, 0.09], 7, 7, 'camel') + lathe([(0, 0), (0.13, 0), (0.12, 0.09), (0, 0.13)], 8, 'Y', 'camel_light').scaled(x=1.3).moved(1.0, 1.50, s * 0.28))
        limbs.append(tube([(0.0, 2.9, s * 0.40), (0.22, 2.55, s * 0.58), (0.42, 2.42, s * 0.16)], [0.12, 0.10, 0.09], 6, 6, 'camel'))
    head = camel_head().turned('Y', -118).moved(0.06, 3.62, 0) + ball(0.10, 0.8, 7, 'sun_yellow').moved(0.33, 3.02, 0.05) + tube([(0.06, 3.3, 0.17), (0.33, 3.08, 0.05), (0.12, 3.3, -0.17)], 0.018, 4, 5, 'ink')
    cap = lathe([(0.24, 0.0), (0.23, 0.14), (0, 0.22)], 10, 'Y', 'white').moved(0.02, 3.80, 0) + lathe([(0, 0), (0.36, -0.02), (0.34, 0.03), (0, 0.04)], 12, 'Y', 'white').moved(0.05, 3.81, 0)
    ring = hoop([(0.42 + 0.12 * math.cos(a), 0.12 * math.sin(a)) for a in (math.tau * k / 7 for k in range(7))], 16, 'white')
    ring.mats = ['signal' if n // 7 % 4 == 0 else 'white' for n in range(len(ring.faces))]
    return join(*legs, body, shirt, *limbs), {'head': ((0.05, 3.35, 0), head + cap), 'ring': ((0.85, 1.85, 0.95), ring.moved(0.98, 1.42, 1.02))}


# ---------------------------------------------------------------- hourglass


def castle_tower(radius, tall, dome='', flag='signal', sides=12):
    """As a bucket leaves it: wider at its foot, with a crown of sand, windows, and on some a dome."""
    body = lathe([(0, -0.6), (radius * 1.16, -0.6), (radius * 1.08, tall * 0.3), (radius, tall * 0.86), (radius * 1.14, tall * 0.88), (radius * 1.14, tall), (0, tall)], sides, 'Y', 'castle')
    body.mats = ['castle_light' if min(body.points[i].y for i in f) > tall * 0.85 else 'castle' for f in body.faces]
    parts = [body, lathe([(radius * 1.07, tall * 0.34), (radius * 1.12, tall * 0.36), (radius * 1.10, tall * 0.42), (radius * 1.05, tall * 0.43)], sides, 'Y', 'castle_light')]
    parts += [box(radius * 0.3, radius * 0.34, radius * 0.3, 0, mat='castle_light').moved(radius * 0.98, tall + radius * 0.12, 0).turned('Y', k * 45) for k in range(8)]
    window = [(-0.13, -0.22), (0.13, -0.22), (0.13, 0.08), (0, 0.26), (-0.13, 0.08)]
    parts += [plate([(z * radius, y * radius) for z, y in window], 0.06, 0, 'castle_dark').moved(radius * (1.02 if share > 0.5 else 1.10), tall * share, 0).turned('Y', turn) for share, turn in ((0.66, 32), (0.66, -28), (0.20, 0))]
    if dome:
        onion = [(radius * 0.7, 0), (radius * 0.98, radius * 0.42), (radius * 0.86, radius * 0.86), (radius * 0.36, radius * 1.3), (0.05, radius * 1.75), (0, radius * 1.78)]
        parts.append(lathe(onion, sides, 'Y', dome).moved(0, tall, 0))
    top = tall + (radius * 1.7 if dome else 0)
    parts += [tube([(0, top, 0), (0, top + 1.1, 0)], 0.035, 4, 2, 'wood'), plate([(0.03, top + 1.08), (0.75, top + 0.86), (0.03, top + 0.62)], 0.03, 0, flag)]
    return join(*parts)


def sand_palace():
    """A palace of sand, 17 m long, 12 m high, 8 m wide. `keep` and `tower_1` to `tower_5` run out along y, each on its own, until only the heap, the bucket and the spade are left."""
    heap = sculpt(melt(field_egg((-0.4, -1.1, -3.5), (3.9, 2.1, 5.2)), field_egg((-0.6, -1.0, 3.0), (4.2, 2.3, 5.6)), field_egg((1.6, -0.9, 0), (2.6, 1.5, 6.5)), soft=0.8), (-5.5, -0.9, -9.5), (5.0, 2.2, 9.4), 0.55, 700, 'castle')
    bucket = lathe([(0, 0), (0.62, 0), (0.88, 1.35), (0.95, 1.35), (0.95, 1.5), (0.80, 1.5), (0.6, 0.2), (0, 0.2)], 14, 'Y', 'signal') + tube([(0, 1.45, -0.9), (0.75, 1.0, -0.55), (0.95, 0.85, 0), (0.75, 1.0, 0.55), (0, 1.45, 0.9)], 0.05, 5, 11, 'sun_yellow')
    bucket = bucket.region([((0, 0.62, 0), (0, -1, 0)), ((0, 0.86, 0), (0, 1, 0))], 'white')
    spade = plate([(-0.42, 0.3), (0.42, 0.3), (0.45, -0.35), (0, -0.9), (-0.45, -0.35)], 0.08, 0.02, 'lagoon') + tube([(0, 0.25, 0), (0, 1.9, 0)], 0.07, 6, 2, 'sun_yellow') + tube([(0, 1.9, -0.28), (0, 1.9, 0.28)], 0.08, 6, 2, 'lagoon')
    heap = join(heap, bucket.turned('Z', 8).moved(4.0, -0.05, 6.3), spade.turned('X', 16).moved(3.8, 0.9, -6.6))
    gate = [(-0.95, 0), (-0.95, 1.5), (-0.5, 2.2), (0, 2.5), (0.5, 2.2), (0.95, 1.5), (0.95, 0)]
    keep = [box(3.4, 4.4, 6.0, 0.1, mat='castle').moved(-0.5, 2.2, 0), plate([(z * 1.22, y * 1.12) for z, y in gate], 0.2, 0, 'castle_light').moved(1.24, 0.8, 0), plate(gate, 0.24, 0, 'castle_dark').moved(1.26, 0.8, 0)]
    keep += [box(0.5, 0.5, 0.5, 0, mat='castle_light').moved(1.0, 4.6, -2.75 + i * 0.92) for i in range(7)] + [box(3.5, 0.28, 6.1, 0.03, mat='castle_light').moved(-0.5, 4.2, 0)]
    keep += [ball(0.17, 0.5, 7, m).moved(1.25, 3.75, z) for z, m in ((-2.2, 'white'), (-1.4, 'icing'), (1.4, 'white'), (2.2, 'icing'))]
    nodes = {'keep': ((0, 0, 0), join(*keep, castle_tower(1.7, 4.0, 'signal', 'sun_yellow', 14).moved(-0.7, 4.1, 0)))}
    for i, (x, z, radius, tall, dome, flag) in enumerate(((0.9, -3.7, 1.15, 5.6, 'lagoon', 'signal'), (0.9, 3.7, 1.15, 5.6, 'lagoon', 'signal'), (0.2, -6.3, 1.05, 3.6, '', 'signal'), (0.2, 6.2, 1.05, 3.9, '', 'signal'), (-2.4, 2.2, 1.0, 7.6, 'white', 'lagoon'))):
        nodes[f'tower_{i + 1}'] = ((x, 0, z), castle_tower(radius, tall, dome, flag).moved(x, 0.2, z))
    return heap, nodes


def sand_slab():
    """2 m of a wall of sand, 2.6 m wide, ridden on its level upper side; 1.7 m of windows and crumbs below."""
    parts = [box(2.6, 0.22, 1.97, 0.03, mat='castle_light').moved(0, -0.11, 0), box(2.36, 0.62, 1.94, 0.02, mat='castle').moved(0, -0.50, 0)]
    arch = [(-0.24, -0.74), (-0.24, -0.50), (0, -0.28), (0.24, -0.50), (0.24, -0.74)]
    parts += [plate(arch, 0.04, 0, 'castle_dark').moved(1.185, 0, z) for z in (-0.5, 0.5)] + [box(2.5, 0.10, 1.97, 0, mat='castle_light').moved(0, -0.82, 0)]
    rng = random.Random(8)
    for x, z, long in ((0.8, -0.6, 0.75), (0.75, 0.05, 0.55), (0.8, 0.65, 0.85), (-0.7, -0.4, 0.6), (-0.7, 0.5, 0.8), (0.0, 0.0, 0.9)):
        parts.append(lathe([(0, -long), (0.24, -long * 0.8), (0.40, 0), (0, 0.02)], 6, 'Y', 'castle').turned('Y', rng.uniform(0, 60)).moved(x, -0.84, z))
    return join(*parts)


def fallen_column():
    """A column of the palace, 24 m long, 1.7 m wide, level on top, ridden from its foot to its crown. Tips 8 m from its near end."""
    count, rings, mats = 20, [], []
    for i in range(count + 1):
        for share, size in ((0, 0.90), (0.12, 1.0), (0.88, 1.0)) if i < count else ((0, 0.90),):
            z, r = -11 + 21 * (i + share) / count, 0.86 * size * (1 - 0.006 * i)
            rings.append([(r * math.cos(a), min(0, r * math.sin(a) - r * 0.80), z) for a in (math.tau * (k + 0.5) / 12 for k in range(12))])
            mats += ['castle_dark' if share == 0.88 or not share and i < 0 else 'castle_light' if i % 4 == 1 else 'castle'] * 12
    trunk = skin(rings, 'castle')
    trunk.mats = mats[: len(trunk.faces) - 2] + ['castle_light'] * 2
    foot = [box(2.3, 1.75, 0.55, 0.04, mat='castle_light').moved(0, -0.885, -11.7), box(2.0, 1.6, 0.5, 0.05, mat='castle').moved(0, -0.81, -11.2)]
    crown = [skin([[(x * w, min(-0.005, -0.84 + y * w), z) for x, y in kit.oval(1.8, 1.8, 12, 3)] for z, w in ((9.9, 0.9), (10.5, 1.0), (11.2, 1.25), (11.4, 1.3))], 'castle_light'), box(2.5, 2.0, 0.55, 0.04, mat='castle').moved(0, -1.005, 11.7)]
    for s in (-1, 1):  # leaves of stone, or of sand by now
        crown += [plate([(-0.7, -0.18), (0.1, -0.34), (0.62, -0.30), (0.70, 0), (0.62, 0.30), (0.1, 0.34), (-0.7, 0.18)], 0.14, 0.03, 'lagoon').turned('Y', s * 14).moved(s * 1.10, y, 10.7) for y in (-0.55, -1.3)]
    bands = [lathe([(0, -0.12), (0.93, -0.12), (0.93, 0.12), (0, 0.12)], 12, 'Z', 'lagoon').bent(lambda p: (p.x, min(-0.01, p.y - 0.70), p.z)).moved(0, 0, z) for z in (-10.6, 9.6)]
    return join(trunk, *foot, *crown, *bands)


def great_hourglass():
    """Runs while the palace does: 7.6 m high, 4 m long and wide. `sand_above`, with the last of a town on it, shrinks along y from the neck up; `sand_below` grows along y from its foot."""
    parts = [lathe([(0, y), (1.95, y), (2.05, y + 0.12), (2.05, y + 0.34), (1.95, y + 0.46), (0, y + 0.46)], 16, 'Y', 'gold') for y in (0, 7.1)]
    parts += [lathe([(0, y), (1.6, y), (1.6, y + 0.2), (0, y + 0.2)], 16, 'Y', 'signal') for y in (0.40, 6.96)]
    for turn in (52, 172, 292):
        post = tube([(1.75, 0.4, 0), (1.75, 7.2, 0)], 0.11, 7, 2, 'gold') + ball(0.22, 1, 8, 'signal').moved(1.75, 3.8, 0) + ball(0.17, 1, 7, 'gold').moved(1.75, 2.2, 0) + ball(0.17, 1, 7, 'gold').moved(1.75, 5.4, 0)
        parts.append(post.turned('Y', turn))
    bulb = [(1.15, 0.58), (1.48, 1.2), (1.50, 1.9), (1.15, 2.75), (0.42, 3.45), (0.16, 3.8)]
    outline = bulb + [(r, 7.6 - y) for r, y in reversed(bulb[:-1])]
    # glass is only its far half, and what shines on the near one
    rings = [[(r * math.cos(a), y, r * math.sin(a)) for a in (math.radians(82 + 196 * k / 12) for k in range(13))] for r, y in outline]
    parts.append(sheer(skin(rings, 'ice', closed=False), 0.05))
    parts += [tube([(r * math.cos(0.9), y, -r * math.sin(0.9)) for r, y in line], [0.02, 0.06, 0.02], 4, 7, 'white') for line in (((1.46, 1.1), (1.50, 1.9), (1.15, 2.75)), ((1.15, 4.85), (1.50, 5.7), (1.46, 6.5)))]
    parts.append(tube([(0, 3.9, 0), (0, 1.4, 0)], 0.05, 6, 2, 'castle_light'))
    above = lathe([(0, 3.82), (0.12, 3.84), (0.38, 4.15), (1.10, 4.85), (1.44, 5.6), (0.9, 5.45), (0, 5.2)], 14, 'Y', 'castle')
    town = [castle_tower(0.34, h, d, f, 8).turned('X', lean).moved(x, 5.05, z) for x, z, h, d, f, lean in ((0.35, -0.62, 0.75, '', 'signal', -9), (0.5, 0.15, 1.0, 'castle_light', 'sun_yellow', 4), (0.2, 0.75, 0.6, '', 'lagoon', 14))]
    below = lathe([(0, 0.6), (1.15, 0.6), (1.42, 1.12), (0.7, 1.55), (0, 2.05)], 14, 'Y', 'castle')
    return join(*parts), {'sand_above': ((0, 3.82, 0), join(above, *town)), 'sand_below': ((0, 0.6, 0), below)}


def swinging_hourglass():
    """Measures time twice: an hourglass of 3 m that swings about the origin, 4.4 m down to its lower end."""
    glass, sand = great_hourglass()
    whole = join(glass, *[part for _, part in sand.values()]).scaled(0.39, 0.39, 0.39).moved(0, -4.4, 0)
    return join(whole, tube([(0, -1.45, 0), (0, 0, 0)], 0.09, 7, 2, 'gold'), ball(0.2, 1, 8, 'signal').moved(0, -1.35, 0), lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'gold'))


def hourglass_gate():
    """Holds one of those, with the axle at its origin, 4.8 m above the way: two towers of sand behind it, and a beam to the camera."""
    towers = [castle_tower(0.62, 4.6, 'signal', 'sun_yellow', 10).moved(-2.5, -4.2, s * 1.6) for s in (-1, 1)]
    feet = [lathe([(0, -12), (1.2, -12), (0.72, -4.6), (0.66, -4.1), (0, -4.1)], 10, 'Y', 'castle').moved(-2.5, 0, s * 1.6) for s in (-1, 1)]
    return join(*towers, *feet, box(0.5, 0.5, 3.4, 0.05, mat='castle_light').moved(-2.5, 0.05, 0), box(3.0, 0.36, 0.4, 0.04, mat='castle_dark').moved(-1.1, 0.1, 0), ball(0.26, 1, 8, 'gold').moved(0.45, 0.1, 0))


# ---------------------------------------------------------------- wait for the breath


def tongue(radius, tall, mat, lean=0.0):
    """Of fire, from the ground up."""
    made = lathe([(0, 0), (radius * 0.7, 0.02), (radius, tall * 0.25), (radius * 0.62, tall * 0.58), (radius * 0.22, tall * 0.85), (0, tall)], 8, 'Y', mat)
    return made.bent(lambda p: (p.x, p.y, p.z + lean * (max(0, p.y) / tall) ** 2))


def desert_fire():
    """A campfire with a kettle and something on a stick, 3 m long, 2.2 m high. `flame` flares along y from the ground, and leans about x with each gust."""
    rng, parts = random.Random(2), []
    parts += [ball(rng.uniform(0.15, 0.21), 0.8, 6, ('rock', 'rock_light')[k % 2]).moved(0.82 * math.cos(a), 0.08, 0.82 * math.sin(a)) for k, a in ((k, math.tau * k / 11) for k in range(11))]
    parts += [tube([(0.55 * math.cos(a), 0.08, 0.55 * math.sin(a)), (-0.12 * math.cos(a), 0.46, -0.12 * math.sin(a))], 0.085, 6, 2, 'wood_dark') for a in (math.tau * k / 5 for k in range(5))]
    top = Vector((0, 2.15, 0))
    parts += [tube([(1.05 * math.cos(a), 0, 1.05 * math.sin(a)), top * 1.0 - Vector((0.08 * math.cos(a), -0.08, 0.08 * math.sin(a)))], 0.04, 5, 2, 'wood') for a in (0.5, 2.6, 4.7)]
    parts += [tube([top, (0, 1.72, 0)], 0.015, 3, 2, 'ink'), lathe([(0, 1.15), (0.22, 1.18), (0.29, 1.36), (0.2, 1.56), (0, 1.6)], 10, 'Y', 'lagoon'), tube([(0, 1.32, 0.24), (0, 1.42, 0.42), (0, 1.56, 0.46)], [0.06, 0.04, 0.035], 6, 5, 'lagoon'), tube([(0, 1.5, -0.2), (0, 1.76, 0), (0, 1.5, 0.2)], 0.02, 4, 7, 'ink')]
    stick = tube([(0.9, 0.12, -1.35), (0.45, 0.95, -0.42)], 0.025, 5, 2, 'wood') + join(*[ball(0.105, 0.9, 7, m).moved(0.45 + 0.055 * k, 0.95 - 0.10 * k, -0.42 - 0.11 * k) for k, m in ((-0.5, 'bone_dark'), (0.9, 'white'), (2.2, 'icing'))])
    fire = [tongue(0.55, 1.35, 'molten', 0.10), tongue(0.30, 0.85, 'molten', -0.12).moved(0.18, 0, -0.32), tongue(0.30, 0.95, 'molten', 0.25).moved(0.12, 0, 0.32), tongue(0.34, 0.85, 'molten_light', 0.06).moved(0.30, 0.02, 0)]
    return join(*parts, stick), {'flame': ((0, 0.05, 0), join(*fire).moved(0, 0.05, 0))}


def camp_tent():
    """A tent of the caravan, open and lit, 5.8 m long, 3.6 m high; its peaks bend with the wind."""
    long, deep, parts = 2.7, 1.7, []
    crest = [(-1.0, 2.1, -long), (-0.1, 2.35, -1.7), (-0.1, 3.15, -0.95), (-0.1, 2.45, 0.0), (-0.1, 3.15, 0.95), (-0.1, 2.35, 1.7), (-1.0, 2.1, long)]
    ridge, eaves = kit.curve(crest, 17), []
    for i, point in enumerate(ridge):
        eaves.append(Vector((1.55, 1.72 - 0.14 * (i % 2), point.z * 1.03)))
    for i in range(16):
        mat = ('carpet', 'white')[i % 2]
        front = Part([ridge[i], ridge[i + 1], eaves[i + 1], eaves[i]], [(0, 1, 2, 3)], mat)
        hem = Part([eaves[i], eaves[i + 1], eaves[i + 1] - Vector((0, 0.30, 0)), (eaves[i] + eaves[i + 1]) / 2 - Vector((0, 0.46, 0)), eaves[i] - Vector((0, 0.30, 0))], [(0, 1, 2, 3, 4)], mat)
        back = Part([ridge[i], ridge[i + 1], (-deep - 0.2, 0, ridge[i + 1].z), (-deep - 0.2, 0, ridge[i].z)], [(0, 3, 2, 1)], mat)
        for part in (front, hem):
            part.faces = [f if kit.face_normal(part, f).x + kit.face_normal(part, f).y > 0 else f[::-1] for f in part.faces]
            parts.append(sheer(part, 0.03))
        parts.append(sheer(back, 0.03))
    parts += [plate([(-2.5, 0), (2.5, 0), (2.3, 2.1), (-2.3, 2.1)], 0.04, 0, 'dial').moved(-1.0)]
    parts += [tube([(1.5, 0, z), (1.52, 1.85, z)], 0.055, 5, 2, 'gold') for z in (-2.6, 0, 2.6)] + [tube([(-0.1, 3.0, z), (-0.1, 3.65, z)], 0.03, 4, 2, 'gold') + plate([(z, 3.62), (z + 0.5, 3.48), (z, 3.32)], 0.03, 0, 'sun_yellow').moved(-0.1) for z in (-0.95, 0.95)]
    parts += [box(2.6, 0.05, 4.4, 0.01, mat='carpet_2').moved(0.6, 0.03, 0), box(2.2, 0.06, 4.0, 0, mat='sun_yellow').moved(0.6, 0.03, 0), box(2.0, 0.07, 3.8, 0, mat='carpet').moved(0.6, 0.03, 0)]
    parts += [ball(0.36, 0.5, 9, mat).moved(x, 0.22, z) for x, z, mat in ((-0.2, -1.6, 'lagoon'), (0.2, -1.0, 'sun_yellow'), (-0.2, 1.5, 'icing'))]
    lamp = tube([(0.6, 2.3, 0), (0.6, 1.75, 0)], 0.015, 3, 2, 'ink') + lathe([(0, 1.2), (0.18, 1.28), (0.22, 1.48), (0.1, 1.72), (0, 1.76)], 8, 'Y', 'lamp') + lathe([(0.225, 1.44), (0.24, 1.48), (0.225, 1.52)], 8, 'Y', 'gold')
    table = lathe([(0, 0.42), (0.42, 0.42), (0.42, 0.48), (0, 0.48)], 12, 'Y', 'gold').moved(0.9, 0, 0.4) + tube([(0.9, 0, 0.4), (0.9, 0.42, 0.4)], 0.06, 5, 2, 'wood_dark') + lathe([(0, 0), (0.15, 0.02), (0.17, 0.14), (0.05, 0.3), (0, 0.36)], 9, 'Y', 'signal').moved(0.9, 0.48, 0.4)
    return join(*parts, lamp, table)


def sleeping_dune():
    """A dune that snores, 13 m long, 7 m high, 7 m wide: its breath is the gust. It faces the camera; turned by -50 degrees it blows ahead. `cheeks` swell from their middle, `lips` come out along x, `bobble` swings about x."""
    shape = melt(
        field_egg((-1.6, 1.2, 0), (3.6, 4.3, 4.6)),
        field_egg((-2.2, -0.6, -5.0), (3.0, 2.5, 4.2)),
        field_egg((-2.2, -0.6, 5.0), (3.0, 2.3, 4.2)),
        field_egg((2.0, 1.9, 0), (1.15, 0.85, 0.80)),
        field_limb((1.6, 3.3, 0), (2.1, 2.1, 0), 0.45, 0.6),
        field_limb((1.4, 3.75, -2.2), (1.75, 3.85, -0.7), 0.32, 0.34),
        field_limb((1.4, 3.75, 2.2), (1.75, 3.85, 0.7), 0.32, 0.34),
        soft=0.5,
    )
    parts = [sculpt(shape, (-6, -0.8, -9.6), (4.2, 6.2, 9.6), 0.42, 2600, 'dune_blue')]
    for s in (-1, 1):
        parts.append(ball(0.80, 0.72, 12, 'dune_moonlit').scaled(x=0.5).moved(1.62, 2.95, s * 1.45) + shut_eye(1.35, 'dune_shade').moved(2.02, 2.80, s * 1.45))
        parts += [ball(0.20, 0.8, 7, 'dune_shade').scaled(x=0.5).moved(2.95, 1.55, s * 0.30)]
    cap = lathe([(0, 0), (3.35, -0.1), (3.55, 0.35), (3.3, 0.8), (0, 0.8)], 18, 'Y', 'white').moved(0, 0, 0)
    cone = tube([(0, 0.6, 0), (0, 2.0, -0.3), (0, 3.0, -1.7), (0.3, 2.5, -3.6), (0.6, 1.0, -4.7)], [3.15, 2.35, 1.5, 0.8, 0.3], 14, 14, 'signal')
    for n in range(len(cone.faces) - 2):
        cone.mats[n] = ('signal', 'signal', 'white')[n // 14 % 3]
    lift = lambda part: part.scaled(0.88, 0.88, 0.88).turned('Z', -10).moved(-1.3, 4.15, 0)
    bobble = ball(0.75, 1, 11, 'white').moved(0.65, 0.5, -4.85)
    cheeks = []
    for s in (-1, 1):
        middle, out = Vector((1.35, 1.25, s * 1.65)), Vector((0.90, 0.05, s * 0.42)).normalized()
        cheeks += [ball(1.25, 0.95, 16, 'dune_blue').moved(*middle), ball(0.66, 1, 20, 'patch_plum').moved(*(middle + out * 0.68))]
    lips = hoop([(0.36 + 0.24 * math.cos(a), 0.24 * math.sin(a)) for a in (math.tau * k / 8 for k in range(8))], 14, 'patch_plum').moved(2.45, 0.62, 0) + disc(0.42, 2.42, 'dune_shade', 12).moved(0, 0.62, 0)
    return join(*parts, lift(cap + cone)), {'cheeks': ((1.2, 1.25, 0), join(*cheeks)), 'lips': ((2.2, 0.62, 0), lips), 'bobble': ((-0.8, 5.1, -3.8), lift(bobble))}


def night_sky():
    """Stars for a whole view, 230 m long, 80 m high, to hang 190 m behind the way: one of them is a camel, and walks backwards."""
    rng, parts = random.Random(11), []

    def star(y, z, size):
        outline = [(z + size * r * math.sin(a), y + size * r * math.cos(a)) for r, a in ((1 if k % 2 == 0 else 0.30, math.tau * k / 8) for k in range(8))]
        return Part([(0, b, a) for a, b in outline], [(0, 1, 7), (2, 3, 1), (4, 5, 3), (6, 7, 5), (1, 3, 5, 7)], 'lamp')

    camel_line = [(-21, 25), (-17, 30), (-13, 27), (-11, 15), (-5, 26), (1, 18), (7, 26), (13, 16), (13, 1), (8, 10), (-7, 10), (-8, 0), (-11, 15)]
    camel_line = [(z * 0.66 + 12, y * 0.58 + 27) for z, y in camel_line]
    near = lambda y, z: any(math.hypot(y - b, z - a) < 2.6 for a, b in camel_line)
    for _ in range(190):
        y, z = 6 + 74 * rng.random() ** 0.8, rng.uniform(-115, 115)
        if not near(y, z):
            parts.append(star(y, z, rng.choice((0.32, 0.38, 0.45, 0.6, 0.95))))
    parts += [star(y, z, 1.0) for z, y in camel_line]
    for (z, y), (c, d) in zip(camel_line, camel_line[1:]):
        long = math.hypot(c - z, d - y)
        parts += [star(y + (d - y) * k / long, z + (c - z) * k / long, 0.20) for k in (1.4 + i * 0.9 for i in range(20)) if k < long - 1.1]
    made = join(*parts)
    made.faces = [f if kit.face_normal(made, f).x > 0 else f[::-1] for f in made.faces]
    return made


# ---------------------------------------------------------------- the sultan's garage


def under_carpet(mats, peek=False):
    """A golden bike that nobody may see: wheels, fork and handlebar look out from under a carpet. 2.1 m long, 1.4 m high."""
    wheel = hoop([(0.23, -0.05), (0.35, -0.065), (0.35, 0.065), (0.23, 0.05)], 12, 'gold') + lathe([(0, -0.06), (0.08, -0.06), (0.08, 0.07), (0, 0.07)], 6, 'X', 'gold')
    parts = [(wheel + around(box(0.025, 0.22, 0.03, 0, mat='gold').moved(0, 0.14, 0), 4, start=20)).moved(0, 0.35, z) for z in (-0.68, 0.70)]
    parts += [tube([(0.10, 0.35, 0.70), (0.10, 1.0, 0.40)], 0.04, 4, 2, 'gold'), tube([(0.08, 0.35, -0.68), (0.08, 0.5, -0.1)], 0.05, 4, 2, 'gold'), box(0.24, 0.30, 0.44, 0, mat='gold').moved(0, 0.44, 0.0)]
    # the carpet lies over seat, tank and bars
    top = [(-1.02, 0.86), (-0.78, 1.0), (-0.40, 0.94), (-0.08, 0.98), (0.12, 1.14), (0.30, 1.12), (0.44, 1.27), (0.58, 1.16), (0.70, 0.92)]
    rows = []
    for i, (z, y) in enumerate(top):
        low, wide = min(y - 0.12, 0.62 + 0.06 * (i % 2)), 0.15 + (0.12 if i == 6 else 0.0)
        rows.append([(0.27 + 0.04 * (i % 2), low, z), (wide, y - 0.03, z), (0, y, z), (-wide, y - 0.03, z), (-0.27 - 0.04 * (i % 2), low, z)])
    cloth = skin(rows, mats[0], closed=False)
    cloth.faces = [f if (kit.face_normal(cloth, f).dot(sum((cloth.points[i] for i in f), Vector()) / 4 - Vector((0, 0.6, 0)))) > 0 else f[::-1] for f in cloth.faces]
    cloth.mats = [mats[1] if n // 4 in (0, 7) else mats[0] for n in range(len(cloth.faces))]
    fringe = [box(0.02, 0.10, 0.07, 0, mat=mats[1]).moved(0.30, 0.59, -0.93 + i * 0.2) for i in range(9)]
    bars = tube([(-0.46, 1.22, 0.36), (-0.2, 1.20, 0.44), (0.2, 1.20, 0.44), (0.46, 1.22, 0.36)], 0.03, 4, 5, 'gold')
    if peek:
        parts.append(lathe([(0, 0), (0.15, 0), (0.14, 0.10), (0, 0.12)], 9, 'Z', 'lamp').moved(0, 0.98, 0.70))
    return join(*parts, cloth, *fringe, bars)


RUGS = (('carpet', 'sun_yellow', 'carpet_2'), ('carpet_2', 'white', 'signal'), ('lagoon', 'sun_yellow', 'white'), ('patch_plum', 'sun_yellow', 'icing'), ('signal', 'white', 'lagoon'))


def covered_bikes():
    """Ten golden bikes under carpets on two shelves, 11.8 m long, 2.8 m wide, 3.4 m high; ten such rows are a hundred."""
    parts = []
    for row, (x, y) in enumerate(((0.65, 0.12), (-0.75, 1.85))):
        parts += [under_carpet(RUGS[(i + 2 * row) % 5], (i, row) == (3, 0)).turned('Y', 5 * (-1) ** i).moved(x, y, -4.7 + i * 2.35) for i in range(5)]
        parts += [box(1.35, 0.14, 11.8, 0.03, mat='lagoon').moved(x, y - 0.07, 0), box(0.06, 0.18, 11.84, 0, mat='gold').moved(x + 0.68, y - 0.07, 0)]
    return join(*parts, *[box(0.24, 1.75, 0.24, 0, mat='gold').moved(-0.25, 0.87, z) for z in (-5.8, -2.9, 0, 2.9, 5.8)], box(0.1, 1.75, 11.8, 0, mat='brick').moved(-0.55, 0.87, 0))


def onion_arch(half, foot, high):
    """The outline of a door in such a palace, from its near foot to its far one."""
    side = [(half, foot), (half, high * 0.52), (half * 1.10, high * 0.64), (half * 0.94, high * 0.78), (half * 0.45, high * 0.90), (half * 0.10, high * 0.97)]
    return [(-z, y) for z, y in side] + [(0, high)] + side[::-1]


def palace_gate():
    """A gate that bursts, aslant, 3 m wide, 4.1 m high. `leaves` burst, the arch stays."""
    parts = []
    inner, outer = onion_arch(1.05, 0, 3.0), onion_arch(1.42, 0, 3.75)
    for front, back, mat in ((-0.26, 0.26, 'lagoon'),):
        rings = [[(x, y, front) for x, y in outer], [(x, y, back) for x, y in outer], [(x, y, back) for x, y in inner], [(x, y, front) for x, y in inner]]
        size = len(outer)
        points = [p for ring in rings for p in ring]
        faces = [((r * size + i), (r * size + i + 1), ((r + 1) % 4 * size + i + 1), ((r + 1) % 4 * size + i)) for r in range(4) for i in range(size - 1)]
        frame = Part(points, faces, mat)
        middle = Vector((0, 1.7, 0))
        for n, face in enumerate(frame.faces):
            normal, centre = kit.face_normal(frame, face), sum((frame.points[i] for i in face), Vector()) / 4
            ring = n // (size - 1)
            out = Vector((0, 0, -1)) if ring == 3 else Vector((0, 0, 1)) if ring == 1 else (centre - middle) * (1 if ring == 0 else -1)
            frame.faces[n] = face if normal.dot(out) > 0 else face[::-1]
            frame.mats[n] = 'gold' if ring in (0, 2) else mat
        parts.append(frame)
    parts += [ball(0.09, 1, 6, 'gold').moved(x * 1.16, y * 1.10 + 0.05, f) for x, y in inner[1:-1] for f in (-0.27, 0.27)]
    parts += [ball(0.20, 1.2, 8, 'gold').moved(0, 3.95, 0)]
    leaves = []
    for s in (-1, 1):
        outline = [(0.02 * s, 0.04), (1.02 * s, 0.04), (1.02 * s, 1.56), (1.10 * s, 1.9), (0.95 * s, 2.32), (0.45 * s, 2.68), (0.02 * s, 2.93)]
        leaves.append(plate(outline, 0.12, 0, 'carpet', 'Z'))
        for y in (0.55, 1.25, 1.95):
            leaves += [ball(0.065, 1, 5, 'gold').moved(s * x, y, f * 0.07) for x in (0.3, 0.62, 0.9) for f in (-1, 1)]
        leaves += [hoop([(0.11, -0.03), (0.16, -0.03), (0.16, 0.03), (0.11, 0.03)], 9, 'gold').turned('Y', 90).moved(s * 0.2, 1.5, f * 0.10) for f in (-1, 1)]
    turn = lambda part: part.turned('Y', -36)
    return turn(join(*parts)), {'leaves': ((0, 0, 0), turn(join(*leaves)))}


def treasure_chest():
    """As large as a container, 6.1 m long, 2.59 m high, 2.46 m wide, ridden on its level lid. It can't close its mouth over all that gold."""
    wide, high, long = 2.46, 2.59, 6.1
    parts = [box(wide - 0.14, 1.55, long - 0.1, 0.04, mat='wood_dark').moved(0, 0.775, 0), box(wide - 0.5, 0.4, long - 0.5, 0, mat='ink').moved(0, 1.65, 0)]
    lid = [(-wide / 2, 1.95), (wide / 2, 1.95), (wide / 2, 2.35), (wide / 2 - 0.22, high), (-wide / 2 + 0.22, high), (-wide / 2, 2.35)]
    parts.append(plate(lid, long, 0.02, 'carpet', 'Z'))
    for z in (-2.9, -1.35, 1.35, 2.9):
        parts += [box(wide - 0.06, 1.56, 0.26, 0, mat='gold').moved(0, 0.78, z), plate([(x * 1.02, 2.27 + (y - 2.27) * 1.012) for x, y in lid], 0.26, 0, 'gold', 'Z').moved(0, -0.004, z)]
    parts += [box(wide - 0.04, 0.16, long, 0.02, mat='gold').moved(0, 1.47, 0), box(wide + 0.02, 0.14, long + 0.02, 0.02, mat='gold').moved(0, 2.02, 0)]
    rng = random.Random(4)
    for i in range(34):
        z = -2.8 + i * 0.17
        parts.append(lathe([(0, -0.03), (0.15, -0.03), (0.15, 0.03), (0, 0.03)], 7, 'X', 'gold' if i % 3 else 'sun_yellow').turned('Z', rng.uniform(-50, 30)).moved(wide / 2 - 0.16 + rng.uniform(-0.05, 0.12), 1.68 + rng.uniform(-0.05, 0.12), z))
    parts += [ball(0.14, 1, 6, mat).moved(wide / 2 - 0.02, 1.70, z) for z, mat in ((-2.1, 'signal'), (-0.75, 'lagoon'), (0.9, 'icing'), (2.2, 'signal'))]
    # a lock with a face, and eyes on the lid
    parts += [box(0.12, 0.62, 0.62, 0.04, mat='gold').moved(wide / 2, 1.20, 0), disc(0.09, wide / 2 + 0.06, 'ink', 8).moved(0, 1.26, 0), plate([(-0.04, 1.24), (0.04, 1.24), (0.08, 1.04), (-0.08, 1.04)], 0.03, 0, 'ink').moved(wide / 2 + 0.07)]
    parts += [eye(0.21, -0.1, 0.15, 'gold').moved(wide / 2 + 0.02, 2.22, s * 0.34) for s in (-1, 1)]
    return join(*parts)


def palace_chandelier():
    """A chandelier to ride on, 5 m long, 2.3 m wide, level on top; with candles behind the way; it hangs on chains, 7 m long, and its crystals reach 1.1 m down."""
    parts = [box(2.3, 0.12, 4.94, 0.03, mat='gold').moved(0, -0.06, 0), box(1.7, 0.02, 4.9, 0, mat='carpet').moved(0, 0.006, 0)]
    parts += [tube([(x, -0.10, -2.45), (x, -0.10, 2.45)], 0.09, 6, 2, 'gold') for x in (-1.1, 1.1)]
    for i in range(6):
        z = -2.1 + i * 0.84
        parts.append(tube([(-1.05, -0.1, z), (-1.42, -0.12, z), (-1.45, 0.12, z)], 0.05, 5, 5, 'gold') + lathe([(0, 0.1), (0.17, 0.14), (0.19, 0.22), (0.09, 0.22), (0.09, 0.80), (0, 0.80)], 8, 'Y', 'white').moved(-1.45, 0, z))
        parts.append(lathe([(0, 0.80), (0.09, 0.92), (0.05, 1.08), (0, 1.22)], 7, 'Y', 'molten_light').moved(-1.45, 0, z))
    for i in range(7):
        z, long = -2.1 + i * 0.7, 0.16 + 0.26 * (3 - abs(i - 3)) / 3
        parts += [lathe([(0, -0.34), (0.17, -0.06), (0.07, 0.16), (0, 0.18)], 6, 'Y', ('ice', 'white')[i % 2]).moved(1.0, -0.34 - long, z), tube([(1.0, -0.12, z), (1.0, -0.2 - long, z)], 0.02, 3, 2, 'gold')]
        if i < 6:
            parts.append(tube([(1.12, -0.14, z), (1.14, -0.36, z + 0.35), (1.12, -0.14, z + 0.7)], 0.035, 4, 5, 'white'))
    for z in (-1.6, 1.6):
        chain = [hoop([(0.10, -0.025), (0.14, -0.025), (0.14, 0.025), (0.10, 0.025)], 7, 'gold').scaled(y=1.45).turned('Y', 90 * (k % 2)).moved(-1.12, 0.15 + k * 0.34, z) for k in range(20)]
        parts += chain
    return join(*parts)


def pattern(long, wide, y, mats):
    """A carpet's upper side, painted flat: an edge, a field, and three stars."""
    flat = lambda l, w, up, mat, z=0: Part([(-w / 2, y + up, z - l / 2), (w / 2, y + up, z - l / 2), (w / 2, y + up, z + l / 2), (-w / 2, y + up, z + l / 2)], [(0, 3, 2, 1)], mat)
    star = lambda z: Part([(x * 0.62, y + 0.014, z + t * 0.62) for x, t in ((0, -1), (0.3, -0.3), (1, 0), (0.3, 0.3), (0, 1), (-0.3, 0.3), (-1, 0), (-0.3, -0.3))], [(0, 7, 6, 5, 4, 3, 2, 1)], mats[1])
    return join(flat(long - 0.25, wide - 0.25, 0.004, mats[1]), flat(long - 0.45, wide - 0.45, 0.008, mats[0]), *[star(z) for z in (-long * 0.3, 0, long * 0.3)])


def carpet_swing():
    """A carpet on ropes, 6 m long, 2 m wide, ridden 5 m below its axle, which is the origin."""
    parts = [box(2.0, 0.12, 5.9, 0.02, mat='carpet').moved(0, -5.06, 0), pattern(5.9, 2.0, -5.0, ('carpet', 'sun_yellow')), box(2.04, 0.13, 0.3, 0, mat='sun_yellow').moved(0, -5.065, -2.8), box(2.04, 0.13, 0.3, 0, mat='sun_yellow').moved(0, -5.065, 2.8)]
    for i in range(12):
        a, b = -2.95 + i * 0.4917, -2.95 + (i + 1) * 0.4917
        parts.append(plate([(a, -5.1), (b, -5.1), (b, -5.45), ((a + b) / 2, -5.65), (a, -5.45)], 0.05, 0, ('carpet_2', 'sun_yellow')[i % 2]).moved(1.0))
    for x in (-0.95, 0.95):
        for z in (-2.8, 2.8):
            parts += [tube([(x, -5.0, z), (x * 0.7, -0.1, z * 0.12)], 0.04, 5, 2, 'gold'), ball(0.13, 1, 7, 'signal').moved(x, -4.9, z), lathe([(0, -0.5), (0.11, -0.5), (0.05, -0.12), (0, -0.1)], 6, 'Y', 'signal').moved(x, -5.1, z)]
    return join(*parts, tube([(-1.0, 0, 0), (1.0, 0, 0)], 0.09, 7, 2, 'gold'))


def sultan():
    """Polishes a golden wheel on a cushion, 3.1 m high, 2.6 m long. `arm` rubs about z, `head` nods about x."""
    robe = lathe([(0, 0.35), (0.95, 0.38), (1.02, 0.65), (0.86, 1.15), (0.60, 1.65), (0.30, 1.95), (0, 1.98)], 14, 'Y', 'carpet_2').scaled(x=0.85)
    parts = [lathe([(0, 0), (1.05, 0.02), (1.2, 0.2), (1.05, 0.42), (0, 0.45)], 14, 'Y', 'signal').scaled(x=0.95), robe]
    parts += [plate([(-0.16, 0.5), (0.16, 0.5), (0.20, 1.85), (-0.20, 1.85)], 0.1, 0, 'white').turned('Z', 24, (0.8, 0.5, 0)).moved(0.82, 0.05, 0), lathe([(0.90, 1.02), (0.95, 1.10), (0.89, 1.22), (0.84, 1.24)], 14, 'Y', 'sun_yellow').scaled(x=0.87)]
    parts += [tube([(0.5, 0.55, s * 0.5), (1.05, 0.52, s * 0.35), (1.2, 0.52, -s * 0.15)], [0.24, 0.2, 0.15], 7, 6, 'sun_yellow') for s in (-1, 1)]
    parts += [tube([(1.12, 0.55, s * 0.25), (1.42, 0.56, s * 0.52), (1.46, 0.78, s * 0.66)], [0.15, 0.10, 0.02], 7, 6, 'signal') for s in (-1, 1)]
    wheel = hoop([(0.40, -0.07), (0.56, -0.09), (0.56, 0.09), (0.40, 0.07)], 18, 'gold') + around(box(0.03, 0.42, 0.035, 0, mat='gold').moved(0, 0.22, 0), 8) + lathe([(0, -0.1), (0.11, -0.1), (0.11, 0.1), (0, 0.1)], 8, 'X', 'signal')
    parts += [wheel.turned('Y', 12).moved(0.98, 1.22, 0.98), tube([(0.2, 1.72, 0.45), (0.55, 1.42, 0.85), (0.92, 0.86, 0.98)], [0.20, 0.17, 0.10], 7, 7, 'carpet_2')]
    parts += [plate([(-0.04, 0.3), (0.04, 0.3), (0.04, -0.3), (-0.04, -0.3)], 0.02, 0, 'white').turned('X', t).moved(1.12, 1.62, 1.28) for t in (0, 90)]
    looks = face('ink').scaled(2.5, 2.5, 2.5).turned('Y', 78).moved(0.12, 2.28, 0)
    turban = [ball(0.62, 0.66, 14, 'white').moved(0, 2.88, 0)] + [tube([(0.30 * math.cos(a) * 1.8, 2.72 + 0.10 * k, 0.30 * math.sin(a) * 1.8) for a in (math.radians(-75 + 30 * n) for n in range(6))], [0.06, 0.14, 0.16, 0.14, 0.06], 6, 9, ('signal', 'white', 'signal')[k]) for k in range(3)]
    # the jewel is a spark plug
    plug = lathe([(0, -0.12), (0.05, -0.12), (0.05, 0.0), (0.12, 0.02), (0.12, 0.12), (0.075, 0.14), (0.06, 0.36), (0.03, 0.38), (0.03, 0.46), (0, 0.46)], 8, 'Y', 'white')
    plug.mats = ['gold' if max(plug.points[i].y for i in f) < 0.15 or min(plug.points[i].y for i in f) > 0.35 else 'white' for f in plug.faces]
    turban += [ball(0.16, 1, 8, 'lagoon').scaled(x=0.6).moved(0.62, 2.92, 0), plug.moved(0.60, 3.06, 0)]
    arm = tube([(0.2, 1.72, -0.45), (0.62, 1.38, -0.62), (1.05, 1.34, 0.05), (1.16, 1.36, 0.45)], [0.20, 0.18, 0.13, 0.10], 7, 9, 'carpet_2') + ball(0.14, 1, 8, 'face').moved(1.20, 1.36, 0.52) + box(0.10, 0.30, 0.34, 0.03, mat='icing').turned('X', 20).moved(1.22, 1.34, 0.66)
    return join(*parts), {'head': ((0, 2.0, 0), join(looks, *turban)), 'arm': ((0.2, 1.72, -0.45), arm)}


def garage_arches():
    """A wall of the palace to stand behind the way, 9 m long, 7 m high, 1.6 m deep; pieces meet. In each lit arch waits a golden bike under its carpet."""
    parts = [box(0.6, 7.0, 9.0, 0, mat='plaster').moved(-1.2, 3.5, 0), box(1.5, 0.5, 9.0, 0, mat='lagoon').moved(-0.75, 0.25, 0), box(0.85, 0.45, 9.0, 0, mat='lagoon').moved(-1.2, 5.55, 0), box(0.75, 0.14, 9.0, 0, mat='gold').moved(-1.2, 5.25, 0)]
    for i in range(6):
        z = -3.75 + i * 1.5
        parts.append(plate([(z - 0.55, 7.0), (z - 0.55, 7.5), (z - 0.2, 7.85), (z, 8.3), (z + 0.2, 7.85), (z + 0.55, 7.5), (z + 0.55, 7.0)], 0.5, 0, 'plaster').moved(-1.2))
        parts.append(plate([(z, 6.15), (z + 0.32, 6.5), (z, 6.85), (z - 0.32, 6.5)], 0.1, 0, 'lagoon' if i % 2 else 'signal').moved(-0.88))
    for k, z in enumerate((-3.0, 0.0, 3.0)):
        parts += [plate([(a + z, b) for a, b in onion_arch(1.28, 0.4, 5.0)], 0.1, 0, 'lagoon').moved(-0.87), plate([(a + z, b) for a, b in onion_arch(1.08, 0.5, 4.6)], 0.12, 0, 'dial').moved(-0.84)]
        parts.append(under_carpet(RUGS[(k * 2) % 5], k == 1).scaled(0.95, 0.95, 0.95).moved(-0.35, 0.5, z))
    for z in (-4.5, -1.5, 1.5, 4.5):
        wide = 0.22 if abs(z) > 4 else 0.44
        parts += [box(0.34, 4.8, wide, 0, mat='plaster_3').moved(-0.78, 2.9, z * (1 - 0.025 * (abs(z) > 4)))]
    parts += [lathe([(0, -0.3), (0.17, -0.16), (0.2, 0.08), (0, 0.3)], 7, 'Y', 'lamp').moved(-0.42, 4.2, z) for z in (-1.5, 1.5)]
    return join(*parts)


# ---------------------------------------------------------------- carpet, barely used


def flying_carpet():
    """5.5 m long, 2.7 m wide, ridden on its upper side; it has been driven on before. `hem_front` and `hem_rear` wave about x, `tag` dangles about x."""
    long, wide = 4.7, 2.6
    parts = [box(wide, 0.14, long, 0.03, mat='carpet').moved(0, -0.07, 0), pattern(long, wide, 0.0, ('carpet', 'sun_yellow'))]
    # tracks of one careful owner
    for i in range(15):
        z = -2.2 + i * 0.31
        parts.append(Part([(x + 0.25, 0.02, z + a) for x, a in ((-0.13, 0), (0.0, 0.09), (0.13, 0), (0.13, 0.08), (0.0, 0.17), (-0.13, 0.08))], [(0, 5, 4, 1), (1, 4, 3, 2)], 'ink'))
    for i in range(10):
        a, b = -long / 2 + i * long / 10, -long / 2 + (i + 1) * long / 10
        for x in (-wide / 2, wide / 2):
            parts.append(plate([(a, -0.02), (b, -0.02), (b, -0.30), ((a + b) / 2, -0.46), (a, -0.30)], 0.05, 0, ('sun_yellow', 'carpet_2')[i % 2]).moved(x))
    nodes = {}
    for name, s in (('hem_front', 1), ('hem_rear', -1)):
        line = [(-0.07, s * long / 2), (-0.04 if s > 0 else -0.12, s * (long / 2 + 0.25)), (0.10 if s > 0 else -0.32, s * (long / 2 + 0.48))]
        hem = skin([[(x, y + d, z) for x, d in ((-wide / 2, 0.06), (wide / 2, 0.06), (wide / 2, -0.06), (-wide / 2, -0.06))] for y, z in line], 'carpet')
        hem.mats = ['sun_yellow' if n >= 4 else 'carpet' for n in range(len(hem.faces))]
        y, z = line[-1]
        fringe = [tube([(-wide / 2 + 0.1 + k * 0.24, y, z), (-wide / 2 + 0.1 + k * 0.24, y + (0.05 if s > 0 else -0.16), z + s * 0.2)], [0.05, 0.03], 4, 2, 'white') for k in range(11)]
        nodes[name] = ((0, -0.07, s * long / 2), join(hem, *fringe))
    tag = [tube([(wide / 2 + 0.03, -0.05, 1.3), (wide / 2 + 0.08, -0.62, 1.3)], 0.018, 4, 2, 'ink')]
    tag += [plate([(0.82, -1.72), (1.78, -1.72), (1.78, -0.88), (1.48, -0.56), (1.12, -0.56), (0.82, -0.88)], 0.05, 0.01, 'white').moved(wide / 2 + 0.08), disc(0.06, wide / 2 + 0.105, 'ink', 8, 0.01).moved(0, -0.70, 1.3)]
    tag += [words('77', 0.26, 'ink', wide / 2 + 0.112, -1.02, 1.3), box(0.012, 0.05, 0.66, 0, mat='signal').turned('X', 14).moved(wide / 2 + 0.118, -1.02, 1.3), words('3', 0.40, 'signal', wide / 2 + 0.112, -1.44, 1.3, 1.7)]
    nodes['tag'] = ((wide / 2 + 0.03, -0.05, 1.3), join(*tag))
    return join(*parts), nodes


def carpet_way():
    """A carpet without an end: 3 m of it, 2.8 m wide, ridden on its upper side. Set one after the other it follows every slope."""
    long, wide = 3.0, 2.7
    flat = lambda w, up, mat: Part([(-w / 2, up, -long / 2), (w / 2, up, -long / 2), (w / 2, up, long / 2), (-w / 2, up, long / 2)], [(0, 3, 2, 1)], mat)
    parts = [box(wide, 0.16, long, 0, mat='carpet').moved(0, -0.082, 0), flat(wide - 0.3, 0.003, 'sun_yellow'), flat(wide - 0.55, 0.006, 'carpet_2')]
    parts.append(Part([(0, 0.01, -0.9), (0.62, 0.01, 0), (0, 0.01, 0.9), (-0.62, 0.01, 0)], [(0, 3, 2, 1)], 'sun_yellow'))
    parts.append(Part([(0, 0.014, -0.5), (0.34, 0.014, 0), (0, 0.014, 0.5), (-0.34, 0.014, 0)], [(0, 3, 2, 1)], 'signal'))
    for i in range(6):
        a, b = -1.5 + i * 0.5, -1.0 + i * 0.5
        parts += [plate([(a, -0.02), (b, -0.02), (b, -0.42), ((a + b) / 2, -0.68), (a, -0.42)], 0.05, 0, ('sun_yellow', 'carpet')[i % 2]).moved(x) for x in (-wide / 2, wide / 2)]
    return join(*parts)


def carpet_dealer():
    """Sells used carpets at night, 8.5 m long, 4.6 m high: a camel in a fez. `carpet_left` and `carpet_right` hover along y, `arm` waves about x."""
    parts = [tube([(-0.6, 0, z), (-0.6, 4.1, z)], 0.09, 6, 2, 'gold') for z in (-3.6, 3.6)]
    parts += [box(0.16, 1.05, 6.6, 0.05, mat='carpet_2').moved(-0.6, 3.95, 0), words('CARPETS', 0.66, 'lamp', -0.505, 3.95, 0, 1.5)]
    bulbs = [(4.58, -3.2 + i * 0.58) for i in range(12)] + [(3.32, -3.2 + i * 0.58) for i in range(12)]
    parts += [ball(0.09, 1, 6, 'lamp' if i % 2 else 'neon').moved(-0.5, y, z) for i, (y, z) in enumerate(bulbs)]
    for s in (-1, 1):
        for i in range(5):
            z = s * (0.7 + i * 0.6)
            parts.append(plate([(z - 0.2, 3.2 - 0.10 * i), (z + 0.2, 3.2 - 0.10 * i), (z, 2.78 - 0.10 * i)], 0.03, 0, ('signal', 'sun_yellow', 'lagoon')[i % 3]).moved(-0.5))
    # the dealer: a suit, a tie, a smile
    torso = melt(field_egg((0, 1.05, 0), (0.46, 0.80, 0.55)), field_egg((-0.42, 1.5, 0), (0.3, 0.36, 0.3)), field_limb((0.0, 1.6, 0), (0.12, 2.15, 0), 0.24, 0.17), soft=0.14)
    parts += [sculpt(torso, (-0.9, 0, -0.8), (0.7, 2.5, 0.8), 0.10, 520, 'patch_plum').region([((0, 1.82, 0), (0, -1, 0))], 'camel')]
    parts += [plate([(-0.2, 1.72), (0.2, 1.72), (0, 0.95)], 0.08, 0, 'white').turned('Z', 4).moved(0.46, 0, 0), plate([(-0.05, 1.66), (0.05, 1.66), (0.09, 1.12), (0, 1.0), (-0.09, 1.12)], 0.1, 0, 'signal').turned('Z', 4).moved(0.47, 0, 0)]
    parts += [tube([(0, 0.45, s * 0.22), (0.02, 0.05, s * 0.24)], [0.20, 0.13], 7, 2, 'patch_plum') + box(0.34, 0.12, 0.2, 0.03, mat='ink').moved(0.08, 0.06, s * 0.25) for s in (-1, 1)]
    fez = lathe([(0, 0), (0.20, 0), (0.15, 0.30), (0, 0.30)], 10, 'Y', 'signal') + tube([(0, 0.3, 0), (0.12, 0.32, 0.14), (0.14, 0.08, 0.2)], 0.02, 4, 5, 'gold')
    parts += [camel_head().turned('Y', -122).moved(0.10, 2.36, 0), fez.turned('Z', -8).moved(0.06, 2.56, -0.02), tube([(0, 1.55, -0.48), (0.3, 1.15, -0.66), (0.48, 1.0, -0.25)], [0.15, 0.13, 0.11], 7, 6, 'patch_plum')]
    arm = tube([(0, 1.55, 0.46), (0.15, 1.45, 0.9), (0.25, 1.95, 1.2)], [0.15, 0.13, 0.10], 7, 7, 'patch_plum') + lathe([(0, -0.1), (0.11, -0.06), (0.12, 0.08), (0, 0.14)], 7, 'Y', 'camel_light').moved(0.27, 2.05, 1.24)
    nodes = {'arm': ((0, 1.55, 0.46), arm)}
    for name, z, mats, price in (('carpet_left', -2.4, ('lagoon', 'white'), '12'), ('carpet_right', 2.75, ('signal', 'sun_yellow'), '8')):
        rug = box(1.5, 0.09, 2.2, 0.02, mat=mats[0]) + pattern(2.2, 1.5, 0.045, mats) + tassels(0.22, -1.1, 1.1, 0.74, -0.02, 9, mats[1])
        rug = rug.bent(lambda p: (p.x, p.y + 0.07 * math.sin(p.z * 2.6), p.z)).turned('Z', -20)
        label = tube([(0.72, -0.3, 0), (0.76, -0.62, 0)], 0.015, 3, 2, 'ink') + box(0.04, 0.42, 0.56, 0.01, mat='white').moved(0.77, -0.82, 0) + words(price, 0.26, 'ink', 0.793, -0.82, 0)
        nodes[name] = ((0.4, 1.5, z), (rug + label).moved(0.4, 1.5, z))
    return join(*parts), nodes


CHAPTER = [sand_shelf, kite, long_johns, left_shoes, giant_shoe, centipede, big_bone, camel, camel_second, front_door, home_door, wardrobes, vulture, carrying_vulture, glider_school, beast_skull, backbone, lookout, mirage, oasis_kiosk, camel_lifeguard, sand_palace, sand_slab, fallen_column, great_hourglass, swinging_hourglass, hourglass_gate, desert_fire, camp_tent, sleeping_dune, night_sky, covered_bikes, palace_gate, treasure_chest, palace_chandelier, carpet_swing, sultan, garage_arches, flying_carpet, carpet_way, carpet_dealer]

if __name__ == '__main__':
    kit.save_chapter(CHAPTER, build)
