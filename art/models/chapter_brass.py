"""What Brasshaven is remembered by, the harbour that runs by clockwork, and what one rides on there.

    blender -b -P models/chapter_brass.py [-- name ...]

Things stand at their origin and show their best side to the camera at +x. Decks have their upper side at the origin's
height and lie along z. Moving parts are nodes of their own, whose origins are their pivots.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector
from mathutils.bvhtree import BVHTree

import kit
import paints  # its colours join the palette
from chapter_marathon import floor, rim
from chapter_oldtown import horn
from chapter_tropic import build, eye, sheer, words
from crowd import backwards
from kit import Part, around, box, field_egg, hoop, join, lathe, melt, plate, sculpt, skin, tube
from winter import ball

kit.PALETTE.update({
    'brass': ('#F2B13E', 0.30, 0.35, 0),
    'brass_dark': ('#B9702A', 0.40, 0.35, 0),
    'brass_pale': ('#F8D798', 0.45, 0.1, 0),
    'copper': ('#D9683C', 0.32, 0.35, 0),
    'copper_dark': ('#9C4430', 0.42, 0.35, 0),
    'verdigris': ('#3FB49A', 0.55, 0.1, 0),
    'tin': ('#6F88B8', 0.35, 0.3, 0),
    'tin_dark': ('#465C8C', 0.45, 0.3, 0),
    'navy': ('#28346E', 0.70, 0.0, 0),
    'face': ('#F2B48C', 0.80, 0.0, 0),
    'cheek': ('#FF6A52', 0.70, 0.0, 0),
    'tea': ('#9A4A22', 0.25, 0.0, 0),
    'dark': ('#0C1026', 1.00, 0.0, 0),
})
kit.LETTERS.update({
    'B': ['0,0 0,6 2.8,6 4,5 4,4 3,3 0,3', '3,3 4,2 4,1 2.8,0 0,0'],
    'D': ['0,0 0,6 2.4,6 4,4.4 4,1.6 2.4,0 0,0'],
    'M': ['0,0 0,6 2,3 4,6 4,0'],
    'U': ['0,6 0,1.2 1.2,0 2.8,0 4,1.2 4,6'],
    'W': ['0,6 0.8,0 2,3 3.2,0 4,6'],
    'Y': ['0,6 2,3 4,6', '2,3 2,0'],
    '9': ['4,3 1.2,3 0,4 0,5 1.2,6 2.8,6 4,5 4,1.4 2.8,0 0.4,0'],
})


def cog(radius, teeth, thick=0.24, mat='brass', heart='copper', spokes=5):
    """Turns about x round its middle."""
    pitch = math.tau * radius / teeth
    deep, inner = pitch * 0.42, radius - pitch * 0.95
    ring = hoop([(inner, -thick / 2), (radius - deep / 2, -thick / 2), (radius - deep / 2, thick / 2), (inner, thick / 2)], teeth, mat)
    tooth = plate([(-0.28 * pitch, radius - deep), (0.28 * pitch, radius - deep), (0.15 * pitch, radius + deep / 2), (-0.15 * pitch, radius + deep / 2)], thick, 0, mat)
    spoke = plate([(-0.11 * radius, 0), (0.11 * radius, 0), (0.08 * radius, inner * 1.02), (-0.08 * radius, inner * 1.02)], thick * 0.6, 0, mat)
    hub = lathe([(0, -thick * 0.6), (0.26 * radius, -thick * 0.6), (0.26 * radius, thick * 0.6), (0.15 * radius, thick), (0, thick)], 10, 'X', heart)
    return join(ring, around(tooth, teeth), around(spoke, spokes), hub)


def wind_key(radius, mat='brass', heart='copper', thick=None):
    """What one winds with, round its middle, seen from +x: two wings, together 4.4 radii high."""
    thick = thick or radius * 0.26
    wing = [(0, 0.20, -0.30), (0, 0.85, -0.92), (0, 1.55, -1.02), (0, 2.05, -0.58), (0, 2.12, 0), (0, 2.05, 0.58), (0, 1.55, 1.02), (0, 0.85, 0.92), (0, 0.20, 0.30)]
    loop = tube([Vector(p) * radius for p in wing], radius * 0.27, 6, 19, mat, thick / radius / 0.27, up=(1, 0, 0))
    boss = lathe([(0, -thick), (0.50 * radius, -thick), (0.50 * radius, thick * 0.9), (0.3 * radius, thick * 1.3), (0, thick * 1.3)], 12, 'X', heart)
    return join(loop, loop.turned('X', 180), boss)


def rivets(places, size=0.09, mat='brass_pale'):
    """Round heads that look at the camera, at (x, y, z)."""
    head = lathe([(size, 0), (size * 0.8, size * 0.55), (0, size * 0.75)], 6, 'X', mat)
    return join(*[head.moved(*place) for place in places])


def without(part, mat):
    """What is left when all of one colour is taken away."""
    keep = [n for n, name in enumerate(part.mats) if name != mat]
    part.faces, part.mats = [part.faces[n] for n in keep], [part.mats[n] for n in keep]
    return part


# ---------------------------------------------------------------- the ground of Brasshaven


def brass_way():
    """6 m of a street that is a rack, 3.4 m wide, on which the town's cogs work. Its upper side is at the origin."""
    parts = [box(3.25, 0.10, 1.97, 0, mat=('brass_pale', 'brass', 'brass_pale')[i]).moved(-0.05, -0.05, 2 * i - 2) for i in range(3)]
    parts += [box(0.15, 0.20, 6.0, 0, mat='copper').moved(x, -0.03, 0) for x in (1.62, -1.72)]
    outline = [(-3, -0.06), (-3, -0.40)]
    for k in range(12):
        z = -3 + 0.5 * k
        outline += [(z + 0.06, -0.40), (z + 0.15, -0.66), (z + 0.35, -0.66), (z + 0.44, -0.40)]
    parts.append(plate([*outline, (3, -0.40), (3, -0.06)], 0.2, 0, 'brass').moved(1.56))
    parts.append(rivets([(1.66, -0.24, -2.75 + 0.5 * k) for k in range(12)], 0.07, 'copper_dark'))
    parts += [box(2.9, 0.28, 0.26, 0, mat='brass_dark').moved(-0.1, -0.24, z) for z in (-2, 0, 2)]
    return join(*parts)


def way_cog():
    """One of the cogs that work on the street, 1 m in radius; it turns about x."""
    return cog(0.955, 12, 0.22, 'copper', 'verdigris', 4)


def way_post():
    """What carries the street where it runs high: a spring on a column, 1.4 m behind the way, down to 4.4 m below the origin."""
    coil = [(-1.38 + 0.26 * math.cos(k * math.pi / 3), -0.45 - k * 0.052, 0.26 * math.sin(k * math.pi / 3)) for k in range(25)]
    return join(
        tube(coil, 0.065, 5, 44, 'cheek'),
        lathe([(0, -0.50), (0.40, -0.50), (0.40, -0.34), (0, -0.34)], 10, 'Y', 'brass').moved(-1.38),
        lathe([(0, -4.4), (0.24, -4.4), (0.20, -1.95), (0.42, -1.80), (0.42, -1.66), (0, -1.66)], 10, 'Y', 'verdigris').moved(-1.38),
    )


def brass_cog():
    """A cog of 4 m radius to ride on, 2.2 m wide, that turns about x and doesn't mind standing on its head."""
    r, teeth = 4.0, 24
    drum = lathe([(r - 0.16, -0.95), (r - 0.16, 0.95)], teeth, 'X', 'brass_dark')
    parts = [Part(drum.points, drum.faces[:teeth], 'brass_dark')]
    slats = [box(1.9, 0.16, 0.62, 0, mat=('brass_pale', 'copper')[i % 2]).moved(0, r - 0.08, 0).turned('X', 15 * i) for i in range(teeth)]
    tooth = plate([(-0.37, r - 0.32), (0.37, r - 0.32), (0.25, r + 0.02), (-0.25, r + 0.02)], 0.22, 0, 'brass')
    rim = hoop([(r - 0.95, -0.11), (r - 0.2, -0.11), (r - 0.2, 0.11), (r - 0.95, 0.11)], teeth, 'brass')
    spoke = plate([(-0.42, 1.0), (0.42, 1.0), (0.26, r - 0.9), (-0.26, r - 0.9)], 0.16, 0, 'verdigris')
    face = join(
        lathe([(0, -0.1), (1.62, -0.1), (1.62, 0.12), (1.5, 0.2), (0, 0.2)], 20, 'X', 'brass_pale'),
        hoop([(1.5, 0.1), (1.72, 0.1), (1.72, 0.27), (1.5, 0.27)], 20, 'copper'),
        *[eye(0.33, 0.1, 0.2).moved(0.22, 0.35, z) for z in (-0.52, 0.52)],
        *[lathe([(0, 0), (0.22, 0), (0.16, 0.05), (0, 0.06)], 8, 'X', 'cheek').moved(0.2, -0.28, z) for z in (-0.98, 0.98)],
        lathe([(0.2, 0), (0.17, 0.16), (0, 0.24)], 8, 'X', 'copper').moved(0.2, -0.06, 0),
        tube([(0.24, -0.42, -0.62), (0.26, -0.78, -0.36), (0.26, -0.90, 0), (0.26, -0.78, 0.36), (0.24, -0.42, 0.62)], 0.065, 5, 9, 'navy'),
    )
    front = join(rim, around(tooth, teeth), around(spoke, 6), rivets([(0.11, (r - 0.57) * math.cos(math.tau * (k + 0.5) / 12), (r - 0.57) * math.sin(math.tau * (k + 0.5) / 12)) for k in range(12)], 0.13, 'copper_dark'))
    return join(*parts, *slats, front.moved(1.02), face.moved(1.04), rim.moved(-1.02), around(tooth, teeth).moved(-1.02))


# ---------------------------------------------------------------- Harbourmaster's Key


def epaulette():
    """Lies on a shoulder."""
    fringe = [box(0.16, 0.42, 0.16, 0, mat='brass').moved(0.62 * math.cos(a), -0.20, 0.62 * math.sin(a)) for a in [math.tau * k / 14 for k in range(14)]]
    return join(lathe([(0, -0.06), (0.72, -0.06), (0.72, 0.10), (0.45, 0.2), (0, 0.22)], 14, 'Y', 'brass'), *fringe)


def captain():
    """The harbourmaster's head round its middle, 2.2 m high and 2.4 m with its cap, of painted tin. He looks towards +x."""
    parts = [lathe([(0, -1.1), (0.72, -1.08), (0.98, -0.80), (1.06, -0.1), (1.0, 0.55), (0.8, 0.9), (0, 0.95)], 16, 'Y', 'face')]
    for s in (-1, 1):
        parts += [eye(0.27, 0.08, 0.0, 'face').moved(0.90, 0.22, s * 0.40), ball(0.24, 0.8, 8, 'cheek').scaled(0.4, 1, 1).moved(0.93, -0.22, s * 0.60), ball(0.26, 1.2, 8, 'face').moved(0, 0.0, s * 1.08)]
        parts.append(tube([(0.98, 0.52, s * 0.16), (1.02, 0.70, s * 0.42), (0.82, 0.60, s * 0.74)], [0.07, 0.12, 0.04], 5, 6, 'white'))
        parts.append(tube([(1.10, -0.30, 0), (1.22, -0.46, s * 0.34), (1.05, -0.40, s * 0.80), (0.92, -0.12, s * 1.18), (0.85, 0.16, s * 1.22)], [0.17, 0.25, 0.20, 0.12, 0.03], 7, 10, 'white'))
        parts.append(box(0.05, 0.5, 0.05, 0, mat='copper_dark').moved(0.88, -0.82, s * 0.42))  # a nutcracker's jaw
    parts += [ball(0.23, 1, 9, 'cheek').moved(1.18, -0.10, 0), box(0.1, 0.13, 0.5, 0.02, mat='navy').moved(0.98, -0.70, 0)]
    cap = join(
        lathe([(0, 0.60), (1.06, 0.60), (1.10, 0.98), (0, 0.98)], 16, 'Y', 'navy'),
        lathe([(0, 0.96), (1.10, 0.96), (1.48, 1.34), (1.42, 1.52), (0.9, 1.62), (0, 1.64)], 16, 'Y', 'white'),
        lathe([(1.09, 0.58), (1.13, 0.60), (1.13, 0.70), (1.09, 0.70)], 16, 'Y', 'brass'),
        skin([[Vector((0.95 * math.cos(a) + (k > 1) * 0.42 * math.cos(a), 0.66 - 0.17 * (k > 1) * math.cos(a) - 0.07 * (k in (0, 3)), 1.02 * math.sin(a))) for k in range(4)] for a in [math.radians(d) for d in range(-70, 71, 20)]], 'dark'),
        cog(0.30, 8, 0.12, 'brass', 'cheek', 4).moved(1.18, 0.94, 0),
    )
    return join(*parts, cap.turned('X', 5))


def harbourmaster():
    """He holds the street up with one hand and salutes with the other: 5.2 m above the way, 10 m long, standing behind it in the harbour. The way lies at the origin. `salute` turns about x, `key` about z."""
    coat = lathe([(0, -9), (2.2, -9), (2.3, -4), (2.65, -2.2), (2.62, -0.8), (2.35, 0.8), (2.0, 1.7), (1.2, 2.15), (0, 2.2)], 20, 'Y', 'navy').scaled(x=0.86)
    front = lambda y, z: 0.86 * math.sqrt(max(0.1, ((2.62 if y < -0.8 else 2.62 - 0.17 * (y + 0.8)) ** 2) - z * z))
    parts = [coat, lathe([(2.66, -2.5), (2.72, -2.4), (2.72, -1.9), (2.66, -1.8)], 20, 'Y', 'white').scaled(x=0.86)]
    parts += [ball(0.20, 1, 8, 'brass').scaled(x=0.6).moved(front(y, s * (0.62 + 0.12 * y)) + 0.02, y, s * (0.62 + 0.12 * y)) for y in (1.25, 0.55, -0.15, -0.9) for s in (-1, 1)]
    parts += [lathe([(0, 1.9), (1.0, 1.9), (1.06, 2.2), (0.9, 2.42), (0, 2.42)], 14, 'Y', 'white'), epaulette().moved(0, 2.0, 1.95), epaulette().moved(0, 2.0, -1.95)]
    parts.append(tube([(front(1.5, 1.4) - 0.05, 1.62, 1.5), (front(0.8, 0.2) + 0.06, 0.6, 0.1), (front(-0.6, -1.5) + 0.04, -0.7, -1.55)], 0.20, 4, 8, 'cheek', 0.35, up=(1, 0, 0)))
    parts.append(captain().moved(0.15, 3.42, 0))
    # the hand below the street, whose fingers come up on its near side
    parts.append(tube([(0, 1.75, 2.0), (0.3, 0.6, 3.4), (0.9, -1.0, 4.1), (2.4, -1.55, 3.9)], [0.62, 0.58, 0.55, 0.55], 9, 11, 'navy'))
    parts += [tube([(2.3, -1.54, 3.92), (2.75, -1.55, 3.85)], 0.68, 9, 2, 'brass'), tube([(2.7, -1.5, 3.86), (3.3, -1.35, 3.8), (5.2, -1.12, 3.7)], [0.5, 0.75, 0.7], 9, 6, 'white', 0.62)]
    for k in range(4):
        z = 2.55 + k * 0.74
        parts.append(tube([(4.3, -1.12, 3.7 + (z - 3.7) * 0.6), (5.7, -1.10, z), (6.50, -0.86, z), (6.55, -0.10, z), (6.18, 0.20, z)], [0.36, 0.33, 0.33, 0.31, 0.26], 8, 12, 'white'))
    # the other one
    shoulder, elbow, cap = Vector((0.1, 1.75, -2.0)), Vector((0.55, 2.05, -4.0)), Vector((1.35, 4.35, -1.75))
    arm = [tube([shoulder, elbow], [0.62, 0.52], 9, 2, 'navy'), ball(0.53, 1, 9, 'navy').moved(*elbow), tube([elbow, elbow.lerp(cap, 0.72)], [0.52, 0.46], 9, 2, 'navy')]
    arm += [tube([elbow.lerp(cap, 0.66), elbow.lerp(cap, 0.80)], 0.60, 9, 2, 'brass'), tube([elbow.lerp(cap, 0.78), cap, cap + Vector((0.12, 0.42, 0.62))], [0.36, 0.44, 0.24], 8, 7, 'white', 0.6, up=(1, 0, 0))]
    arm.append(tube([cap + Vector((0, -0.1, 0)), cap + Vector((0.15, -0.25, 0.5))], [0.2, 0.15], 6, 2, 'white'))
    key = join(tube([(-0.1, 3.5, 0.8), (-0.1, 3.5, 2.1)], 0.16, 7, 2, 'brass_dark'), wind_key(0.62, 'brass', 'copper').turned('Y', 90).moved(-0.1, 3.5, 2.1))
    move = lambda part: part.moved(-4.55)
    return move(join(*parts)), {
        'salute': (tuple(shoulder + Vector((-4.55, 0, 0))), move(join(*arm))),
        'key': ((-4.65, 3.5, 0.9), move(key)),
    }


# ---------------------------------------------------------------- Street Winds Down


def street_key():
    """The key that the street is wound up with, upright behind the way: 8.4 m across, 5.3 m high. `key` turns about y; 5.6 m behind the way it touches nobody."""
    socket = join(lathe([(0, -1.5), (1.5, -1.5), (1.5, 0.12), (1.25, 0.3), (0, 0.3)], 18, 'Y', 'copper'), rivets([(1.45 * math.cos(a), -0.35, 1.45 * math.sin(a)) for a in (-0.9, -0.45, 0, 0.45, 0.9)], 0.13, 'brass_pale'))
    shaft = join(lathe([(0, 0.2), (0.52, 0.2), (0.46, 3.0), (0, 3.0)], 12, 'Y', 'brass_dark'), lathe([(0, 0.75), (0.72, 0.75), (0.72, 1.0), (0, 1.0)], 12, 'Y', 'copper'))
    wings = wind_key(1.9, 'brass', 'copper', 0.36).turned('X', 90).moved(0, 3.15, 0)
    return socket, {'key': ((0, 0, 0), join(shaft, wings))}


def key_wheel():
    """Such a key as a big wheel that takes bikes over its top: its decks hang 6 m from the origin, 2.1 m behind the way. It turns about x."""
    key = wind_key(2.62, 'brass', 'copper', 0.42)
    teeth = cog(2.1, 16, 0.4, 'copper', 'copper_dark', 6).moved(-0.7)
    return join(key, teeth, tube([(-3.5, 0, 0), (-0.3, 0, 0)], 0.62, 10, 2, 'brass_dark')).moved(-2.35)


def slices(rows, mat):
    """A bird's body from its tail on, each row (z, y, half its width, half its height)."""
    return skin([[Vector((x * w, y + h * c, z)) for x, c in ((0, 1), (0.85, 0.45), (0.85, -0.5), (0, -1), (-0.85, -0.5), (-0.85, 0.45))] for z, y, w, h in rows], mat)


def gull_head(y, z, key_y):
    """Its beak, its eyes, and the key in its back."""
    beak = tube([(0, y - 0.02, z + 0.03), (0, y - 0.04, z + 0.18)], [0.038, 0.010], 4, 2, 'cheek')
    eyes = lathe([(0, 0), (0.03, 0), (0, 0.012)], 5, 'X', 'dark').moved(0.062, y, z).both()
    key = wind_key(0.07, 'copper', 'copper', 0.03).moved(0, key_y + 0.15, -0.05) + tube([(0, key_y - 0.05, -0.05), (0, key_y + 0.13, -0.05)], 0.015, 3, 2, 'brass_dark')
    return join(beak, eyes, key)


def sitting_gull():
    """Looks ahead and stands on its origin, 0.65 m high with its key."""
    body = slices([(-0.36, 0.265, 0.05, 0.012), (-0.18, 0.25, 0.09, 0.06), (-0.02, 0.235, 0.135, 0.12), (0.14, 0.27, 0.11, 0.10), (0.20, 0.39, 0.07, 0.07), (0.27, 0.44, 0.066, 0.066), (0.32, 0.44, 0.03, 0.03)], 'brass')
    wing = plate([(-0.40, 0.275), (-0.12, 0.335), (0.11, 0.30), (0.08, 0.20), (-0.10, 0.20)], 0.03, 0, 'verdigris').turned('Y', 8, (0, 0, 0.1)).moved(0.12).both()
    legs = tube([(0.045, 0, 0.02), (0.045, 0.15, 0.01)], 0.013, 3, 2, 'cheek').both()
    return join(body, wing, legs, gull_head(0.455, 0.28, 0.36))


def tin_walker():
    """A tin gull that only walks, for those who get nowhere on cogs: 0.65 m high."""
    return sitting_gull()


def tin_gull():
    """Wound up as well. One bird twice, as gulls are: as it sits, and as it flies. The game shows one of them."""
    body = slices([(-0.34, 0.02, 0.10, 0.015), (-0.20, 0.0, 0.07, 0.05), (0.0, 0.0, 0.11, 0.10), (0.16, 0.02, 0.08, 0.075), (0.27, 0.035, 0.066, 0.064), (0.33, 0.03, 0.03, 0.03)], 'brass')
    outline = [(0.05, 0.13), (0.34, 0.20), (0.66, 0.02), (0.62, -0.03), (0.30, 0.02), (0.05, -0.13)]
    spread = skin([[Vector((x, y + 0.12 * x * (1 - x), z)) for x, z in outline] for y in (-0.012, 0.012)], 'verdigris')
    return Part(), {
        'ground': ((0, 0, 0), backwards(sitting_gull())),
        'air': ((0, 0.3, 0), backwards(join(body, gull_head(0.05, 0.28, 0.08))).moved(0, 0.3)),
        'wing_r': ((0.05, 0.33, 0), backwards(spread.mirrored()).moved(0, 0.33), 'air'),
        'wing_l': ((-0.05, 0.33, 0), backwards(spread).moved(0, 0.33), 'air'),
    }


def late_clock():
    """An alarm clock that is late: it runs ahead, 2.3 m high. `leg_1` and `leg_2` turn about x at its hips."""
    parts = [lathe([(0, -0.34), (0.70, -0.34), (0.78, -0.24), (0.78, 0.24), (0.70, 0.34), (0, 0.34)], 20, 'X', 'verdigris')]
    parts += [hoop([(0.62, 0.2), (0.76, 0.2), (0.76, 0.40), (0.62, 0.40)], 20, 'brass'), lathe([(0, 0.2), (0.64, 0.2), (0.64, 0.35), (0, 0.35)], 18, 'X', 'white')]
    parts += [box(0.02, 0.11, 0.05, 0, mat='navy').moved(0.355, 0.54, 0).turned('X', 30 * k) for k in range(12)]
    parts += [eye(0.17, 0.05, 0.45).moved(0.36, 0.16, z) for z in (-0.16, 0.24)]
    parts += [lathe([(0, 0), (0.13, 0), (0.10, 0.03), (0, 0.03)], 9, 'X', 'dark').scaled(y=1.25).moved(0.36, -0.24, 0.08)]
    parts += [tube([(0.40, 0.0, 0.03), (0.40, -0.1, -0.40)], [0.035, 0.02], 4, 2, 'cheek'), tube([(0.40, 0.0, 0.03), (0.40, -0.06, 0.44)], [0.035, 0.02], 4, 2, 'cheek')]
    for s in (-1, 1):
        parts.append(lathe([(0.30, 0), (0.27, 0.16), (0.14, 0.26), (0, 0.28)], 10, 'Y', 'brass').moved(0, 0.78, 0).turned('X', s * 33))
    parts += [tube([(0, 0.76, 0), (0, 1.06, 0)], 0.035, 4, 2, 'brass_dark'), ball(0.08, 1, 7, 'copper').moved(0, 1.10, 0)]
    parts += [tube([(0.30, 0.0, -0.70), (0.42, -0.12, -0.98), (0.36, 0.20, -1.16)], 0.06, 5, 6, 'navy'), ball(0.11, 1, 7, 'white').moved(0.36, 0.25, -1.18)]
    parts += [tube([(0.30, 0.0, 0.70), (0.46, -0.14, 0.95), (0.42, 0.16, 1.22)], 0.06, 5, 6, 'navy'), ball(0.11, 1, 7, 'white').moved(0.42, 0.22, 1.26)]
    parts.append(join(box(0.30, 0.34, 0.5, 0.03, mat='copper').moved(0.40, -0.06, -1.2), tube([(0.40, 0.10, -1.30), (0.40, 0.2, -1.2), (0.40, 0.10, -1.10)], 0.025, 4, 5, 'brass')).moved(0, -0.05, -0.02))
    body = join(*parts).turned('X', 12).moved(0, 1.30, 0)
    leg = lambda x: tube([(x, 0.68, 0), (x, 0.40, 0.10), (x, 0.10, 0)], 0.07, 6, 6, 'navy') + box(0.22, 0.16, 0.42, 0.05, mat='cheek').moved(x, 0.08, 0.08)
    return body, {'leg_1': ((0.16, 0.68, 0), leg(0.16)), 'leg_2': ((-0.16, 0.68, 0), leg(-0.16))}


# ---------------------------------------------------------------- Left Luggage


LEATHERS = ('copper', 'verdigris', 'navy', 'brass', 'cheek', 'brass_dark')
OLD_LEATHERS = ('copper_dark', 'tin_dark', 'navy', 'brass_dark', 'wood_dark')


def suitcase(wide, high, long, mat, face=True):
    """Stands on its origin, with a belt on either side of its handle; its side looks at the camera."""
    trim = 'brass_pale' if mat not in ('brass', 'brass_pale') else 'copper_dark'
    parts = [box(wide, high, long, 0, mat=mat).moved(0, high / 2, 0)]
    parts += [box(wide + 0.05, high + 0.02, 0.09, 0, mat=trim).moved(0, high / 2, z * long) for z in (-0.28, 0.28)]
    parts.append(box(0.03, 0.10, long * 0.30, 0, mat=trim).moved(wide / 2 + 0.03, high * 0.72, 0))
    return join(*parts)


def luggage_stairs():
    """Twelve steps of 0.9 by 0.27 m, 3.6 m wide, from the origin on: a staircase out of one small suitcase, which stands open at its foot."""
    parts = []
    for i in range(12):
        top, floor, n = (i + 1) * 0.27, -0.3, i
        while top - floor > 0.05:
            high = min(top - floor, 0.95 if (i + n) % 2 else 1.25)
            if top - floor - high < 0.3:
                high = top - floor
            parts.append(suitcase(3.56 + 0.06 * (n % 2), high - 0.02, 0.885, LEATHERS[(n * 5 + i * 3) % 6]).moved(0.2, top - high, 0.9 * i + 0.45))
            top, n = top - high, n + 1
    parts += [lathe([(0, 0), (0.24, 0), (0.24, 0.02), (0, 0.02)], 10, 'X', mat).moved(2.04, y, z) for mat, y, z in (('white', 1.0, 4.95), ('brass_pale', 1.55, 8.55), ('white', 0.45, 9.45), ('brass_pale', 2.2, 10.35))]
    # the one that it all came out of
    small = join(box(0.9, 0.42, 0.95, 0.03, mat='cheek').moved(0, 0.21, 0), box(0.78, 0.04, 0.83, 0, mat='dark').moved(0, 0.42, 0), box(0.86, 0.95, 0.14, 0.03, mat='cheek').turned('X', -16).moved(0, 0.86, -0.60), box(0.74, 0.80, 0.03, 0, mat='brass_pale').turned('X', -16).moved(0, 0.87, -0.52))
    small += join(*[box(0.02, 0.16, 0.16, 0, mat='brass').moved(0.45, 0.21, z) for z in (-0.3, 0.3)], words('1', 0.26, 'white', 0.465, 0.21, 0))
    sleeve = [tube([(2.05, 0.40, -0.35), (2.1, 0.95, 0.05), (1.95, 0.75, 0.55), (1.66, 0.35, 0.75)], [0.16, 0.20, 0.17, 0.10], 7, 9, 'white'), tube([(2.05, 0.40, -0.6), (2.2, 0.8, -0.35), (2.35, 0.35, -0.02)], [0.10, 0.12, 0.07], 6, 7, 'brass')]
    return join(*parts, small.moved(2.4, 0, -0.4), *[part.moved(0.3) for part in sleeve])


def cabin_trunk():
    """6.1 m long, 2.59 m high, 2.46 m wide: a trunk that was told to stay the right way up. Ridden on its flat side."""
    long, high, wide = 6.1, 2.59, 2.46
    parts = [box(wide - 0.08, high - 0.04, long - 0.08, 0, mat='verdigris').moved(0, high / 2 - 0.02, 0)]
    parts += [box(wide, 0.16, long, 0, mat='brass_dark').moved(0, y, 0) for y in (0.08, high - 0.08)]
    parts += [box(wide, high, 0.26, 0, mat='brass_dark').moved(0, high / 2, z) for z in (-long / 2 + 0.13, -1.75, 1.75, long / 2 - 0.13)]
    parts += [box(wide + 0.05, 0.42, 0.42, 0.03, mat='brass').moved(0, y, z) for y in (0.2, high - 0.2) for z in (-long / 2 + 0.2, long / 2 - 0.2)]
    x = wide / 2 + 0.005
    label = box(0.03, 0.56, 3.3, 0, mat='brass_pale').moved(x - 0.03, high - 0.46, 0)
    text = words('THIS SIDE UP', 0.34, 'navy', x, 0, 0).turned('X', 180).moved(0, high - 0.46, 0)
    arrows = [plate([(-0.5, 0.45), (0.5, 0.45), (0, -0.55)], 0.02, 0, 'brass_pale').moved(x - 0.01, 1.15, z) for z in (-0.8, 0.8)]
    stamps = [lathe([(0, 0), (0.42, 0), (0.42, 0.02), (0, 0.02)], 12, 'X', 'cheek').moved(x - 0.03, 1.75, 2.35), lathe([(0, 0), (0.26, 0), (0.26, 0.03), (0, 0.03)], 12, 'X', 'white').moved(x - 0.03, 1.75, 2.35), box(0.03, 0.55, 0.72, 0, mat='white').turned('X', 12).moved(x - 0.03, 1.0, -2.35), box(0.04, 0.26, 0.5, 0, mat='navy').turned('X', 12).moved(x - 0.03, 1.0, -2.35)]
    hanging = tube([(x - 0.1, high - 0.16, 2.0), (x + 0.12, high - 0.2, 2.05), (x + 0.13, high - 0.75, 2.08), (x + 0.13, high - 0.86, 2.35)], [0.10, 0.12, 0.11, 0.09], 6, 9, 'cheek')
    return join(*parts, label, text, *arrows, *stamps, hanging)


def hat_boxes():
    """Four hat boxes on top of each other, 2.3 m high, 1.3 m across; they have been waiting for somebody."""
    parts, y = [], 0.0
    for radius, high, mat, lid, x, z in ((0.66, 0.62, 'verdigris', 'brass_pale', 0, 0), (0.58, 0.55, 'cheek', 'white', 0.04, 0.07), (0.50, 0.50, 'brass', 'navy', -0.02, -0.05), (0.38, 0.42, 'white', 'cheek', 0.03, 0.04)):
        drum = join(lathe([(0, 0), (radius, 0), (radius, high - 0.12), (0, high - 0.12)], 14, 'Y', mat), lathe([(0, high - 0.17), (radius + 0.05, high - 0.17), (radius + 0.05, high), (0, high)], 14, 'Y', lid))
        drum += box(radius * 2 + 0.03, high - 0.16, 0.12, 0, mat=lid).moved(0, (high - 0.16) / 2, 0)
        parts.append(drum.moved(x, y, z))
        y += high
    bow = [ball(0.16, 0.8, 7, 'brass').scaled(0.6, 1, 1.3).moved(0.03, y + 0.10, 0.04 + s * 0.18) for s in (-1, 1)] + [ball(0.08, 1, 6, 'copper').moved(0.06, y + 0.09, 0.04)]
    return join(*parts, *bow)


# ---------------------------------------------------------------- Where Did Land Go?


def toy_ship():
    """The brass ship, as a toy: 6 m long, 2.3 m wide, level on top at its origin, with its four trumpets behind the way. `key` turns about z."""
    half, rings = 1.15, []
    for z, w in ((-3, 0.72), (-2.5, 0.94), (-1.5, 1), (1.6, 1), (2.4, 0.86), (3, 0.42)):
        rings.append([(s * k * w * half, y, z) for s, k, y in ((1, 1, 0), (1, 1.04, -0.22), (1, 1.0, -0.40), (1, 0.72, -1.0), (-1, 0.72, -1.0), (-1, 1.0, -0.40), (-1, 1.04, -0.22), (-1, 1, 0))])
    hull_ = skin(rings, 'brass')
    for n, face in enumerate(hull_.faces):
        y = [hull_.points[i].y for i in face]
        hull_.mats[n] = 'brass_pale' if min(y) > -0.01 else 'white' if min(y) > -0.25 else 'cheek' if min(y) > -0.45 else 'brass'
    deck = [box(2.0, 0.04, 0.10, 0, mat='brass').moved(0, 0.0, z) for z in (-2.2, -1.1, 0, 1.1)]
    curl = tube([(0, -0.30, 2.95), (-0.3, 0.0, 3.25), (-0.8, 0.5, 3.3), (-1.0, 0.85, 2.95), (-1.0, 0.62, 2.72)], [0.26, 0.22, 0.17, 0.12, 0.07], 7, 12, 'brass')
    shelf = box(0.8, 0.14, 4.4, 0.02, mat='white').moved(-1.5, 0.0, -0.3)
    horns = [horn(6.4 - i * 0.9, 0.9 - 0.06 * i).scaled(0.36, 0.36, 0.36).moved(-1.55, 0.05, -1.9 + i * 1.05) for i in range(4)]
    ports = [join(lathe([(0, 0), (0.17, 0), (0.17, 0.05), (0, 0.05)], 8, 'X', 'brass_dark'), lathe([(0, 0.05), (0.11, 0.05), (0, 0.07)], 8, 'X', 'lamp')).moved(1.06, -0.58, z) for z in (-1.7, -0.8, 0.1, 1.0)]
    key = join(tube([(0, -0.32, -2.8), (0, -0.32, -3.6)], 0.09, 6, 2, 'brass_dark'), wind_key(0.42, 'copper', 'brass').turned('Y', 90).moved(0, -0.32, -3.6)).moved(-0.9, 0.75, 0.2)
    return join(hull_, *deck, curl, shelf, *horns, *ports), {'key': ((-0.9, 0.43, -2.9), key)}


def spring_barrel():
    """What the pier winds around, 28.4 m thick: the town's mainspring in its barrel, from the origin 20 m down, with its key on top. `key` turns about y."""
    r, deep, panels = 13.95, 20.0, 36
    barrel = lathe([(0, -deep), (r, -deep), (r, 0.25), (r - 0.5, 0.4), (0, 0.4)], panels, 'Y', 'brass')
    for n, face in enumerate(barrel.faces):
        if len(face) == 4 and all(math.hypot(barrel.points[i].x, barrel.points[i].z) > r - 0.1 for i in face):
            barrel.mats[n] = 'copper' if n % panels % 4 == 0 else 'brass'
        elif min(barrel.points[i].y for i in face) > 0.2:
            barrel.mats[n] = 'brass_pale'
    ring = lambda y, high, mat: lathe([(r - 0.05, y - high), (r + 0.22, y - high), (r + 0.22, y), (r - 0.05, y)], panels, 'Y', mat)
    parts = [barrel, *[ring(y, 0.5, 'verdigris') for y in (0.2, -5.8, -11.8)]]
    for row, y in enumerate((-2.6, -8.6)):  # windows onto the works: cogs, lamps, and whoever oils them
        for k in range(9):
            hole = join(hoop([(0.92, 0), (1.22, 0), (1.22, 0.26), (0.92, 0.26)], 12, 'brass_pale'), lathe([(0, 0.02), (0.98, 0.02), (0, 0.05)], 12, 'X', ('dark', 'dial', 'dark')[(k + row) % 3]))
            if (k + row) % 3 == 0:
                hole += cog(0.72, 8, 0.14, 'brass', 'cheek', 3).moved(0.12)
            elif (k + row) % 3 == 2:
                hole += join(*[eye(0.27, 0.0, 0.15).moved(0.08, 0.12, z) for z in (-0.3, 0.3)])
            parts.append(hole.moved(r * math.cos(math.pi / panels) - 0.02, y, 0).turned('Y', 40 * k + 20 * row + 5))
    key = join(lathe([(0, 0.3), (1.0, 0.3), (0.9, 5.5), (0, 5.5)], 12, 'Y', 'brass_dark'), wind_key(3.0, 'brass', 'copper', 0.6).turned('X', 90).moved(0, 7.4, 0))
    coil = [((2.0 + k * 0.24) * math.cos(k * 0.42), 0.55, (2.0 + k * 0.24) * math.sin(k * 0.42)) for k in range(46)]
    parts.append(tube(coil, 0.34, 4, 90, 'copper'))
    return join(*parts), {'key': ((0, 0.3, 0), key)}


# ---------------------------------------------------------------- Boiler Number Nine


def boiler_nine():
    """Boiler number nine and the gauge that watches whoever it throws: 10.4 m high, 9 m across, behind the way, from 1 m below it."""
    x, high, r = -2.6, 4.3, 4.1  # of the needle as well
    barrel = lathe([(0, -6.2), (r + 0.35, -6.2), (r + 0.35, -0.3), (r + 0.1, 0), (r - 0.15, 0), (0, 0)], 26, 'X', 'copper')
    band = lambda at, wide, mat: lathe([(r + 0.32, at - wide), (r + 0.50, at - wide), (r + 0.50, at + wide), (r + 0.32, at + wide)], 26, 'X', mat)
    dial = lathe([(0, -0.05), (r - 0.2, -0.05), (r - 0.2, 0.06), (r - 1.3, 0.06), (0.75, 0.06), (0, 0.06)], 26, 'X', 'white')
    rim = hoop([(r - 0.45, -0.1), (r + 0.12, -0.1), (r + 0.12, 0.30), (r - 0.1, 0.42), (r - 0.45, 0.26)], 26, 'brass')
    parts = [barrel, band(-1.0, 0.2, 'brass'), band(-4.6, 0.2, 'brass'), dial, rim]
    for a in range(-115, 116, 10):  # the scale: calm, less calm, and the rest
        mat = 'verdigris' if a < -20 else 'sun_yellow' if a < 45 else 'signal'
        parts.append(plate([(-0.27, r - 1.15), (0.27, r - 1.15), (0.31, r - 0.52), (-0.31, r - 0.52)], 0.05, 0, mat).turned('X', a).moved(0.06))
    parts += [rivets([(0.34, (r - 0.16) * math.cos(math.tau * k / 16), (r - 0.16) * math.sin(math.tau * k / 16)) for k in range(16)], 0.15, 'copper_dark')]
    parts += [eye(0.68, 0.05, 0.0, 'brass').moved(0.10, 0.95, z) for z in (-1.05, 1.05)]
    parts += [tube([(0.14, 1.95, s * 0.5), (0.16, 2.12, s * 1.15), (0.14, 1.85, s * 1.75)], [0.10, 0.17, 0.08], 5, 7, 'copper_dark') for s in (-1, 1)]
    mouth = plate([(-1.25, -1.55), (1.25, -1.55), (1.05, -2.15), (-1.05, -2.15)], 0.06, 0.02, 'dark').moved(0.09)
    teeth = [box(0.05, 0.24, 0.34, 0, mat='brass_pale').moved(0.13, -1.68, -1.0 + 0.4 * k) for k in range(6)]
    number = join(lathe([(0, 0), (0.85, 0), (0.85, 0.10), (0, 0.10)], 16, 'X', 'navy'), hoop([(0.78, 0), (0.92, 0), (0.92, 0.16), (0.78, 0.16)], 16, 'brass'), words('9', 1.0, 'brass_pale', 0.115, 0, 0)).moved(0.2, r + 0.75, 0)
    pipes = [tube([(-1.6, r, 2.0), (-1.6, r + 2.0, 2.0)], 0.42, 9, 2, 'brass_dark'), lathe([(0.42, 0), (0.7, 0.3), (0.7, 0.5), (0.35, 0.5), (0, 0.4)], 10, 'Y', 'brass').moved(-1.6, r + 1.9, 2.0)]
    pipes += [tube([(-1.0, -2.4, -r + 0.2), (-0.6, -2.6, -r - 0.9), (-0.6, 1.2, -r - 1.0), (-1.2, 1.6, -r)], 0.33, 8, 12, 'brass_dark')]
    feet = [box(5.4, 1.7, 1.0, 0.06, mat='copper_dark').moved(-3.2, -r - 0.5, z) for z in (-2.1, 2.1)]
    return join(*parts, mouth, *teeth, number, *pipes, *feet).moved(x, high, 0)


def boiler_needle():
    """The needle of its gauge, and its nose: turns about x at its origin, which belongs 2.6 m behind the way and 4.3 m above it."""
    return join(plate([(-0.30, -0.9), (0.30, -0.9), (0.17, 0.2), (0.0, 3.35), (-0.17, 0.2)], 0.12, 0, 'signal').moved(0.62), lathe([(0, 0.1), (0.46, 0.1), (0.46, 0.66), (0.32, 0.86), (0, 0.92)], 12, 'X', 'cheek'))


# ---------------------------------------------------------------- Half Past Everything


def half(size, mat='navy'):
    """What every hour of that clock says, round its middle."""
    bar = plate([(-0.06 * size, -0.5 * size), (0.05 * size, -0.5 * size), (0.30 * size, 0.5 * size), (0.19 * size, 0.5 * size)], 0.004, 0, mat).moved(0, 0, -0.1 * size)
    return join(words('1', size * 0.52, mat, 0, 0.20 * size, -0.30 * size, 1.7), words('2', size * 0.52, mat, 0, -0.20 * size, 0.30 * size, 1.7), bar)


def great_dial():
    """The clock whose hand one rides on: 14 m across, its hub at the origin and its face 1.2 m behind the way. It is half past everything."""
    r = 7.0
    parts = [lathe([(0, -0.9), (r, -0.9), (r, -0.1), (r - 0.3, 0), (r - 2, 0), (1.5, 0), (0, 0)], 36, 'X', 'white'), hoop([(r - 0.75, -0.5), (r + 0.25, -1.1), (r + 0.25, 0.1), (r, 0.34), (r - 0.75, 0.12)], 36, 'copper')]
    parts += [hoop([(r - 2.9, -0.02), (r - 2.78, -0.02), (r - 2.78, 0.03), (r - 2.9, 0.03)], 30, 'brass')]
    parts += [box(0.05, 0.34, 0.12 if k % 5 else 0.26, 0, mat='navy').moved(0.01, r - 1.0, 0).turned('X', 6 * k) for k in range(60)]
    for k in range(12):
        a = math.tau * k / 12
        parts.append(half(1.75, 'cheek' if k == 6 else 'navy').moved(0.02, (r - 2.0) * math.cos(a), (r - 2.0) * math.sin(a)))
    parts += [eye(0.92, -0.35, 0.1, 'brass').moved(0.02, 2.05, z) for z in (-1.45, 1.45)]
    parts += [tube([(0.05, 3.25, s * 0.75), (0.08, 3.42, s * 1.5), (0.05, 3.05, s * 2.3)], [0.10, 0.20, 0.08], 5, 7, 'copper_dark') for s in (-1, 1)]
    parts += [around(cog(1.15, 12, 0.5, 'brass', 'verdigris', 5).moved(-0.7, r + 0.62, 0), 5, start=-72)]
    parts += [box(2.4, 9, 3.2, 0, mat='copper_dark').moved(-1.8, -r - 3.5, 0)]
    return join(*parts).moved(-1.35)


def great_hand():
    """A clock's hand that tips, 24 m long and 1.5 m wide, level on top at its middle; its hub is 4 m behind that. It doubles as a moustache."""
    hub = -4.0
    outline = [(-12, 0), (-12, -0.35), (-11.2, -1.25), (-10.0, -1.45), (-9.0, -0.95), (-8.4, -0.55), (hub - 1.4, -0.85), (hub - 0.8, -1.55), (hub, -1.8), (hub + 0.8, -1.55), (hub + 1.4, -0.85), (3.6, -0.55), (4.6, -1.05), (6.0, -1.75), (7.6, -1.65), (8.8, -0.95), (9.8, -0.5), (12, -0.18), (12, 0)]
    parts = [plate(outline, 1.3, 0, 'navy').moved(0, -0.06, 0), box(1.5, 0.12, 24, 0, mat='brass').moved(0, -0.06, 0)]
    parts += [box(1.36, 0.05, 0.16, 0, mat='brass_dark').moved(0, 0.0, -11.4 + 1.2 * k) for k in range(20)]
    parts += [plate([(5.0, -0.72), (5.9, -0.50), (7.6, -0.50), (8.2, -0.75), (7.4, -1.25), (6.1, -1.35)], 1.36, 0, 'cheek').moved(0, -0.06, 0), lathe([(0, -0.70), (0.42, -0.70), (0.42, 0.70), (0, 0.70)], 12, 'X', 'cheek').moved(0, -0.82, -10.3)]
    nose = join(lathe([(0, 0.5), (0.95, 0.5), (0.95, 0.78), (0.7, 0.9), (0, 0.92)], 16, 'X', 'brass'), ball(0.62, 1, 12, 'cheek').scaled(0.8, 1, 1).moved(1.0, 0, 0)).moved(0, -0.85, hub)
    return join(*parts, nose)


# ---------------------------------------------------------------- Shop of Slow Hours


def mantel_clock():
    """A clock that has nodded off, 6.1 m long, 2.59 m high, 2.46 m wide, ridden on its flat top; its face stands 2.6 m higher behind the way."""
    long, high, wide = 6.1, 2.59, 2.46
    parts = [box(wide, 0.22, long, 0.02, mat='brass').moved(0, high - 0.11, 0), box(wide - 0.2, high - 0.5, long - 0.4, 0, mat='copper_dark').moved(0, high / 2 + 0.08, 0), box(wide, 0.24, long, 0.02, mat='brass_dark').moved(0, 0.36, 0)]
    parts += [ball(0.25, 0.95, 8, 'brass').moved(x, 0.22, z) for x in (-0.9, 0.9) for z in (-2.6, 2.6)]
    parts += [lathe([(0, 0.45), (0.24, 0.45), (0.18, 0.62), (0.18, 2.2), (0.25, 2.38), (0, 2.38)], 9, 'Y', 'brass').moved(wide / 2 - 0.08, 0, z) for z in (-2.7, -1.35, 0, 1.35, 2.7)]
    back = plate([(-2.3, 0), (2.3, 0), (2.1, 0.35), (1.55, 0.7), (1.25, 1.5), (0.7, 2.3), (-0.7, 2.3), (-1.25, 1.5), (-1.55, 0.7), (-2.1, 0.35)], 0.5, 0.04, 'copper_dark')
    r, y = 1.08, 1.25
    face = [lathe([(0, 0), (r, 0), (r, 0.08), (r - 0.2, 0.08), (0, 0.08)], 20, 'X', 'white'), hoop([(r - 0.06, 0), (r + 0.14, 0), (r + 0.14, 0.22), (r - 0.06, 0.16)], 20, 'brass')]
    face += [box(0.02, 0.15, 0.06, 0, mat='navy').moved(0.09, r - 0.2, 0).turned('X', 30 * k) for k in range(12)]
    for s in (-1, 1):
        face += [tube([(0.12, 0.30, s * 0.14), (0.13, 0.15, s * 0.36), (0.12, 0.27, s * 0.58)], 0.045, 4, 6, 'navy'), tube([(0.14, -0.06, 0), (0.14, -0.26, s * 0.34), (0.14, -0.12, s * 0.66)], [0.06, 0.10, 0.02], 5, 6, 'copper_dark')]
    face += [ball(0.13, 1, 8, 'cheek').moved(0.14, 0.06, 0), lathe([(0, 0), (0.12, 0), (0.09, 0.03), (0, 0.03)], 8, 'X', 'dark').moved(0.09, -0.50, 0.04)]
    cap = [lathe([(0.78, 0), (0.74, 0.16), (0, 0.16)], 12, 'Y', 'white').scaled(0.42, 1, 1), tube([(0, 0.10, -0.1), (0, 0.50, 0.05), (0, 0.78, 0.6), (0, 0.45, 1.15), (0, 0.02, 1.4)], [0.66, 0.52, 0.34, 0.20, 0.10], 9, 12, 'cheek', 0.55, up=(1, 0, 0)), ball(0.17, 1, 8, 'white').moved(0, -0.08, 1.43)]
    head = join(back, *[part.moved(0.25, y, 0) for part in face], *[part.moved(0.1, 2.12, 0) for part in cap])
    return join(*parts, head.moved(-1.5, high - 0.05, 0))


def slow_cup():
    """A cup on its way down, in no hurry: 5.5 m of biscuit at the origin's height to stand on, the cup 6 m across and 4 m deep below it. It yawns."""
    profile = [(0, -3.9), (1.35, -3.9), (1.40, -3.6), (2.3, -2.9), (2.8, -1.6), (2.92, -0.12), (2.72, -0.12), (2.60, -0.5), (0, -0.5)]
    cup = lathe(profile, 24, 'Y', 'white').region([((0, -0.62, 0), (0, 1, 0)), ((0, -0.95, 0), (0, -1, 0))], 'verdigris').region([((0, -0.13, 0), (0, -1, 0)), ((0, -0.22, 0), (0, -1, 0))], 'brass')
    parts = [cup, lathe([(0, -0.30), (2.68, -0.30), (2.68, -0.24), (0, -0.24)], 20, 'Y', 'tea')]
    biscuit = [box(2.3, 0.22, 5.5, 0.06, mat='dough').moved(0, -0.11, 0)] + [lathe([(0, 0), (0.11, 0), (0, 0.015)], 6, 'Y', 'tea').moved(x, 0.0, z) for x in (-0.7, 0.7) for z in (-2.2, -1.1, 0, 1.1, 2.2)]
    biscuit += [lathe([(0.13, -0.12), (0.13, 0.12), (0, 0.12)], 6, 'X', 'dough').moved(1.12, -0.11, -2.5 + 0.5 * k) for k in range(11)]
    grip = tube([(0, -0.75, 2.75), (0, -0.55, 3.75), (0, -1.6, 4.2), (0, -2.6, 3.5), (0, -2.75, 2.4)], [0.30, 0.34, 0.32, 0.30, 0.26], 9, 16, 'white')
    face = [eye(0.46, -0.3, 0.0, 'verdigris').turned('Y', turn).moved(2.68, -1.42, z) for z, turn in ((-0.78, 15), (0.78, -15))]
    face += [lathe([(0, 0), (0.40, 0), (0.34, 0.10), (0, 0.10)], 12, 'X', 'dark').scaled(1, 1.2, 0.9).moved(2.50, -2.42, 0).turned('Z', -12, (2.5, -2.42, 0)), ball(0.2, 0.7, 8, 'cheek').scaled(0.5, 1, 1.2).moved(2.60, -2.66, 0)]
    saucer = lathe([(0, -4.9), (1.5, -4.9), (3.3, -4.35), (3.4, -4.22), (1.5, -4.72), (0, -4.74)], 22, 'Y', 'verdigris').turned('X', 9, (0, -4.7, 0))
    rng = random.Random(3)
    drops = []
    for k in range(9):  # tea that has left, but hasn't gone
        a, far = math.radians(150 + 26 * k), rng.uniform(3.1, 3.9)
        drops.append(ball(rng.uniform(0.10, 0.24), 1.35, 7, 'tea').moved(far * math.cos(a) * 0.8, rng.uniform(-0.2, 1.3), far * math.sin(a)))
    splash = [tube([(2.2 * math.cos(a), -0.3, 2.4 * math.sin(a)), (2.75 * math.cos(a), 0.55, 2.9 * math.sin(a)), (3.1 * math.cos(a), 0.9 + 0.3 * math.sin(5 * a), 3.3 * math.sin(a))], [0.42, 0.26, 0.12], 7, 6, 'tea') for a in [math.radians(d) for d in (195, 222, 248)]]
    return join(*parts, *biscuit, grip, *face, saucer, *drops, *splash)


# ---------------------------------------------------------------- Swallowed Politely


def whale_ring(z, wide, top, low, count=20):
    """Corners round a whale, from its belly up its near side and over."""
    middle, half_ = (top + low) / 2, (top - low) / 2
    made = []
    for k in range(count):
        a = math.tau * k / count
        c, s = math.sin(a), -math.cos(a)
        made.append(Vector((wide * math.copysign(abs(c) ** 0.8, c), middle + half_ * math.copysign(abs(s) ** 0.8, s), z)))
    return made


def copper_whale():
    """A submarine with manners, 12 m of deck at the origin's height, 19 m long, 6 m high above the way: one boards it under its lifted tail, is seen through its open side, and leaves through its mouth. `spout` grows along y."""
    stations = [(-6.0, 1.75, 3.50, -1.5), (-4.8, 2.15, 3.80, -2.3), (-2.4, 2.40, 4.05, -2.8), (0, 2.5, 4.25, -3.0), (2.4, 2.55, 4.5, -3.0), (4.6, 2.55, 4.75, -2.8), (6.2, 2.45, 4.85, -2.2), (7.6, 2.15, 4.75, -1.2), (8.3, 1.55, 4.45, 0.0), (8.45, 0.8, 4.1, 1.4)]
    body = skin([whale_ring(*station) for station in stations], 'copper', caps=False)
    cap = [i for i in range(len(body.points) - 20, len(body.points))]
    body.faces.append(tuple(cap if kit.face_normal(body, cap).z > 0 else cap[::-1]))
    body.mats.append('copper')
    body = body.region([((0, 0.12, 0), (0, -1, 0)), ((0, 3.05, 0), (0, 1, 0)), ((0.4, 0, 0), (-1, 0, 0)), ((0, 0, -5.5), (0, 0, -1)), ((0, 0, 3.9), (0, 0, 1))], 'open')
    body = body.region([((0, -2.5, 0), (0, -1, 0)), ((0, 2.75, 0), (0, 1, 0)), ((0, 0, 6.1), (0, 0, -1))], 'open')
    body = body.region([((0, -0.45, 0), (0, 1, 0))], 'verdigris', only=['copper'])
    shell = sheer(without(body, 'open'), 0.14)
    for n in range(len(shell.faces) // 2, len(shell.faces)):
        shell.mats[n] = 'copper_dark'
    parts = [shell]
    ribs = [tube([Vector((p.x * 1.01, p.y, p.z)) for p in whale_ring(z, w, t, l)[4:17]], 0.11, 5, 13, 'brass') for z, w, t, l in ((-5.5, 1.97, 3.68, -1.9), (-0.8, 2.50, 4.20, -2.95), (3.9, 2.58, 4.70, -2.9))]
    frame = [tube([(2.0, y, -5.5), (2.42, y, -2.4), (2.52 if y < 1 else 2.25, y, 0.8), (2.58 if y < 1 else 2.35, y, 3.9)], 0.10, 5, 9, 'brass') for y in (0.12, 3.05)]
    deck = [box(2.5, 0.16, 11.9, 0, mat='cheek').moved(0, -0.09, 0), *[box(0.14, 0.22, 11.9, 0, mat='brass').moved(s * 1.3, -0.08, 0) for s in (-1, 1)]]
    for z, mat in ((-3.9, 'sun_yellow'), (-2.0, 'signal'), (0.6, 'patch_plum'), (2.5, 'signal')):  # portholes in the far wall, and who looks in
        glass = join(hoop([(0.66, 0), (0.88, 0), (0.88, 0.18), (0.66, 0.18)], 14, 'brass'), lathe([(0, 0.02), (0.70, 0.02), (0, 0.04)], 14, 'X', 'water'))
        fish = join(ball(0.42, 0.85, 9, mat).scaled(0.3, 1, 1.15), eye(0.19, 0.0, 0.2).moved(0.10, 0.08, 0.12), ball(0.09, 0.7, 6, 'dark').scaled(0.4, 1, 1).moved(0.12, -0.18, 0.28)).moved(0.10, 0, 0)
        parts.append(join(glass, fish).turned('Z', -9).moved(-1.96 if z < -3 else -2.14, 1.85, z))
    lamps = [join(tube([(0, 4.0, z), (0, 3.4, z)], 0.03, 3, 2, 'brass_dark'), ball(0.22, 1, 8, 'lamp').moved(0, 3.3, z)) for z in (-3.0, -0.6, 1.6)]
    # its face: an eye, a smile, a bow tie and a bowler
    face = [eye(0.62, 0.0, 0.25, 'copper').moved(2.45, 2.55, 5.25), ball(0.34, 0.8, 8, 'cheek').scaled(0.35, 1, 1).moved(2.55, 1.45, 5.0)]
    face.append(tube([(2.52, 1.90, 4.35), (2.62, 0.75, 4.85), (2.60, 0.55, 5.6), (2.48, 0.95, 6.15)], [0.05, 0.10, 0.10, 0.06], 5, 9, 'dark'))
    lip = [tube([(s * 2.42, 2.74, 6.1), (s * 2.16, 2.74, 7.55), (s * 1.55, 2.74, 8.25), (0, 2.74, 8.42)], 0.12, 5, 9, 'brass') for s in (-1, 1)]
    teeth = [box(0.16, 0.34, 0.26, 0.02, mat='white').moved(2.30 - 0.035 * k * k, 2.58, 6.35 + 0.42 * k) for k in range(5)]
    tie = [plate([(0, -0.16), (0.80, -0.50), (0.80, 0.50), (0, 0.16), (-0.80, 0.50), (-0.80, -0.50)], 0.16, 0.02, 'navy'), box(0.24, 0.40, 0.34, 0.04, mat='sun_yellow')]
    hat = join(lathe([(0, 0), (1.35, 0), (1.4, 0.1), (0.92, 0.18), (0.90, 0.85), (0.6, 1.25), (0, 1.35)], 16, 'Y', 'navy'), lathe([(0.93, 0.16), (0.94, 0.18), (0.94, 0.42), (0.92, 0.42)], 16, 'Y', 'cheek')).turned('X', 5).moved(0.2, 4.72, 5.9)
    stalk = tube([(0, 2.7, -5.6), (0, 3.7, -7.1), (0, 4.7, -8.3), (0, 5.4, -9.0)], [1.12, 0.75, 0.50, 0.38], 12, 10, 'copper').scaled(x=1.3)
    fluke = [(0, -0.35), (0.45, 0.2), (1.35, 0.75), (2.25, 0.8), (1.9, 1.45), (0.95, 1.75), (0.18, 1.35), (0, 1.1)]
    tail = plate(fluke + [(-z, y) for z, y in fluke[-2:0:-1]], 0.32, 0.03, 'copper').turned('X', -38).moved(0, 5.4, -9.0)
    spout = join(*[tube([(0, 4.3, 1.5), (0, 5.5, 1.5 + s * 0.1), (0, 6.1, 1.5 + s * 0.75), (0, 5.5, 1.5 + s * 1.3)], [0.20, 0.22, 0.20, 0.05], 6, 9, 'white') for s in (-1, 1)], lathe([(0.44, 4.2), (0.44, 4.62), (0, 4.62)], 10, 'Y', 'brass').moved(0, 0, 1.5))
    return join(*parts, *ribs, *frame, *deck, *lamps, *face, *lip, *teeth, join(*tie).moved(2.62, -0.35, 5.25), hat, stalk, tail), {'spout': ((0, 4.3, 1.5), spout)}


def hall(lamp_at=2.0):
    """6 m of a whale's inside without who looks in: room for 3.1 m, open to the camera."""
    wall = [[Vector((x, y, z)) for x, y in ((-2.2, -0.3), (-2.45, 0.4), (-2.45, 3.0), (-2.0, 3.6), (-1.1, 3.95), (0, 4.1), (1.1, 3.95))] for z in (-3.0, -1.0, 1.0, 3.0)]
    shell = skin(wall, 'copper', closed=False)
    if kit.face_normal(shell, shell.faces[0]).x < 0:
        shell.faces = [f[::-1] for f in shell.faces]
    rib = tube([(-2.2, -0.3, 0), (-2.36, 0.4, 0), (-2.38, 1.8, 0), (-2.36, 2.95, 0), (-1.92, 3.5, 0), (-1.1, 3.82, 0), (0, 3.96, 0), (1.15, 3.82, 0)], 0.17, 6, 14, 'brass')
    floor = [box(2.9, 0.06, 6.0, 0, mat='cheek').moved(-0.1, 0.0, 0), *[box(0.16, 0.10, 6.0, 0, mat='brass').moved(x, 0.01, 0) for x in (1.42, -1.62)]]
    port = join(hoop([(1.05, 0), (1.35, 0), (1.35, 0.22), (1.05, 0.30)], 18, 'brass'), lathe([(0, 0.02), (1.1, 0.02), (0, 0.04)], 18, 'X', 'water'), rivets([(0.24, 1.2 * math.cos(math.tau * k / 10), 1.2 * math.sin(math.tau * k / 10)) for k in range(10)], 0.08, 'copper_dark'))
    lamp = join(tube([(0.1, 3.95, lamp_at), (0.1, 3.45, lamp_at)], 0.03, 3, 2, 'brass_dark'), ball(0.2, 1, 8, 'lamp').moved(0.1, 3.35, lamp_at))
    return join(sheer(shell, 0.2), *[rib.moved(0, 0, z) for z in (-2.85, 2.85)], *floor, port.moved(-2.42, 1.75, 0), lamp)


def whale_hall_1():
    """6 m of a whale's inside, laid over a level way, and a fish that has never seen a bike. `guest` swims along z."""
    fish = join(
        ball(0.62, 0.78, 12, 'signal').scaled(0.22, 1, 1.12),
        plate([(-0.60, 0), (-1.02, 0.40), (-0.94, 0), (-1.02, -0.40)], 0.06, 0, 'sun_yellow'),
        plate([(-0.25, 0.40), (0.25, 0.42), (-0.10, 0.72)], 0.06, 0, 'sun_yellow'),
        box(0.20, 0.80, 0.14, 0, mat='white').moved(0.035, 0, -0.12),
        eye(0.27, 0.0, 0.1).moved(0.12, 0.12, 0.26),
        lathe([(0, 0), (0.12, 0), (0.07, 0.06), (0, 0.04)], 8, 'X', 'dark').moved(0.12, -0.22, 0.42),
    )
    return hall(), {'guest': ((-2.30, 1.75, 0), fish.moved(-2.30, 1.75, 0))}


def whale_hall_2():
    """The same, and somebody much larger, of whom there is room for one eye. `guest` moves along z."""
    iris = join(ball(0.98, 1, 16, 'patch_butter').scaled(0.12, 1, 1), lathe([(0, 0), (0.62, 0), (0.56, 0.07), (0, 0.08)], 14, 'X', 'lagoon').moved(0.10), box(0.05, 0.62, 0.30, 0.02, mat='dark').moved(0.19), ball(0.13, 1, 7, 'white').scaled(0.4, 1, 1).moved(0.20, 0.30, 0.28))
    return hall(-2.0), {'guest': ((-2.30, 1.75, 0), iris.moved(-2.30, 1.75, 0))}


def whale_hall_3():
    """The same, and a diver who came to repair something. `guest` moves along z."""
    helmet = join(
        ball(0.66, 1, 14, 'brass').scaled(0.22, 1, 1),
        lathe([(0, 0), (0.44, 0), (0.44, 0.08), (0, 0.08)], 14, 'X', 'face').moved(0.12),
        hoop([(0.42, 0.1), (0.54, 0.1), (0.54, 0.24), (0.42, 0.24)], 14, 'copper'),
        *[eye(0.11, 0.0, 0.1).moved(0.21, 0.10, z) for z in (-0.15, 0.15)],
        tube([(0.24, -0.10, 0), (0.26, -0.17, 0.13), (0.24, -0.10, 0.28)], [0.06, 0.07, 0.01], 5, 5, 'white'),
        tube([(0.24, -0.10, 0), (0.26, -0.17, -0.13), (0.24, -0.10, -0.28)], [0.06, 0.07, 0.01], 5, 5, 'white'),
        tube([(0.05, -0.55, -0.5), (0.14, -0.30, -0.85), (0.14, 0.20, -0.82)], [0.14, 0.12, 0.11], 6, 6, 'copper'),
        ball(0.17, 1, 8, 'white').scaled(0.5, 1, 1).moved(0.14, 0.34, -0.82),
        lathe([(0, 0), (0.09, 0), (0, 0.03)], 6, 'X', 'white').moved(0.15, 0.62, 0.62),
        lathe([(0, 0), (0.13, 0), (0, 0.03)], 6, 'X', 'white').moved(0.15, 0.30, 0.78),
    )
    return hall(), {'guest': ((-2.30, 1.75, 0), helmet.scaled(1, 1.25, 1.25).moved(-2.30, 1.75, 0))}


def bell_buoy():
    """3 m long, 2.3 m wide, level on top: a buoy that rings before it says sorry. `bell` swings about x."""
    drum = lathe([(0, -1.2), (0.9, -1.15), (1.4, -0.6), (1.5, -0.30), (1.5, -0.06), (1.42, 0), (0, 0)], 18, 'Y', 'cheek').scaled(x=0.78)
    drum = drum.region([((0, -0.22, 0), (0, 1, 0)), ((0, -0.42, 0), (0, -1, 0))], 'white').region([((0, -0.005, 0), (0, -1, 0))], 'brass_pale')
    frame = [tube([(-1.15, -0.05, s * 0.75), (-1.25, 1.9, s * 0.12)], 0.07, 5, 2, 'brass_dark') for s in (-1, 1)] + [ball(0.20, 1, 8, 'lamp').moved(-1.25, 2.15, 0), lathe([(0.24, 0), (0.16, 0.14), (0, 0.18)], 8, 'Y', 'cheek').moved(-1.25, 2.3, 0)]
    face = [eye(0.15, 0.15, 0.15).moved(1.12, -0.26, z) for z in (-0.30, 0.30)]
    bell = join(lathe([(0.36, -0.62), (0.30, -0.5), (0.22, -0.2), (0.10, -0.06), (0, -0.04)], 12, 'Y', 'brass'), lathe([(0, -0.6), (0.34, -0.6), (0.3, -0.5), (0, -0.5)], 12, 'Y', 'dark'), ball(0.09, 1, 6, 'copper').moved(0, -0.68, 0)).moved(-1.22, 1.55, 0)
    return join(drum, *frame, *face), {'bell': ((-1.22, 1.55, 0), bell)}


# ---------------------------------------------------------------- Rivet Rain


def great_rivet():
    """A rivet fresh from the fire, which falls point down: 2 m across its head, 2.1 m high, its lower side at the origin."""
    shank = lathe([(0, 0), (0.56, 0), (0.74, 0.18), (0.74, 1.42), (0, 1.42)], 14, 'Y', 'tin')
    shank = shank.region([((0, 0.48, 0), (0, 1, 0))], 'molten').region([((0, 0.24, 0), (0, 1, 0))], 'molten_light')
    head = lathe([(0, 1.40), (1.0, 1.40), (1.02, 1.56), (0.90, 1.82), (0.66, 1.98), (0.34, 2.07), (0, 2.09)], 18, 'Y', 'tin')
    head = head.region([((0, 1.54, 0), (0, 1, 0))], 'tin_dark')
    face = [eye(0.21, -0.35, z * 0.4, 'tin_dark').moved(0.70, 1.08, z) for z in (-0.28, 0.28)] + [lathe([(0, 0), (0.12, 0), (0, 0.03)], 8, 'X', 'dark').moved(0.73, 0.68, 0)]
    return join(shank, head, *face)


def rivet_cloud():
    """A cloud of riveted tin on a mast, which it rains from: 6 m above the way, 4.4 m long; the plate below it lies at the origin."""
    puffs = ((0, 0, 0, 1.0), (0.05, -0.22, -1.25, 0.72), (0.05, -0.20, 1.30, 0.76), (-0.15, 0.42, -0.62, 0.74), (-0.15, 0.36, 0.72, 0.70), (0, -0.30, -1.85, 0.45))
    cloud = sculpt(melt(*[field_egg((x, y, z), (r, r * 0.88, r)) for x, y, z, r in puffs], soft=0.12), (-1.4, -1.2, -2.6), (1.4, 1.5, 2.4), 0.13, 900, 'white')
    cloud = cloud.region([((0, -0.52, 0), (0, 1, 0))], 'copper').region([((0, 0, -0.72), (0, 0, -1)), ((0, 0, -0.60), (0, 0, 1))], 'brass').region([((0, 0, 0.80), (0, 0, -1)), ((0, 0, 0.92), (0, 0, 1))], 'brass')
    face = [eye(0.25, -0.3, 0.0, 'white').moved(0.93, 0.12, z) for z in (-0.28, 0.30)] + [tube([(0.94, -0.30, -0.22), (0.99, -0.22, 0), (0.94, -0.30, 0.22)], 0.04, 4, 5, 'dark')]
    tree = BVHTree.FromPolygons(cloud.points, cloud.faces)
    bolts = []
    for z in (-1.35, -0.95, -0.38, 0.55, 1.16, 1.6):
        for y in (-0.36, 0.34):
            hit = tree.ray_cast(Vector((3, y, z)), Vector((-1, 0, 0)))[0]
            if hit:
                bolts.append((hit.x - 0.02, y, z))
    parts = [cloud, *face, rivets(bolts, 0.08, 'copper')]
    mast = [tube([(-2.4, -1, 0), (-2.4, 3.9, 0), (-1.9, 4.7, 0), (-0.7, 5.0, 0)], 0.17, 7, 12, 'brass_dark'), cog(0.62, 10, 0.2, 'brass', 'copper', 4).moved(-2.15, 3.2, 0)]
    pad = [box(2.5, 0.30, 1.7, 0.03, mat='copper').moved(0, -0.14, 0), lathe([(0, 0), (0.72, 0), (0.72, 0.025), (0, 0.025)], 14, 'Y', 'dark'), lathe([(0.70, 0.0), (0.86, 0.0), (0.86, 0.03), (0.70, 0.03)], 14, 'Y', 'molten')]
    return join(*[part.moved(0, 5.0, 0) for part in parts], *mast, *pad)


def loose_plate():
    """2 m of a floor with one rivet too few, 2.6 m wide; its upper side is at its origin."""
    spots = [(x, z) for x in (-1.1, 1.1) for z in (-0.78, 0.78)] + [(0, -0.78), (0, 0.78)]
    studs = [lathe([(0.11, 0), (0.08, 0.04), (0, 0.05)], 6, 'Y', 'copper_dark').moved(x, 0, z) for x, z in spots[:-1]]
    return join(box(2.6, 0.14, 1.94, 0.02, mat='copper').moved(0, -0.07, 0), box(2.1, 0.01, 1.1, 0, mat='brass').moved(0, 0.0, 0), *studs, box(0.16, 0.34, 1.94, 0, mat='copper_dark').moved(1.34, -0.16, 0), lathe([(0, 0), (0.10, 0), (0, 0.01)], 6, 'Y', 'dark').moved(0, 0, 0.78))


# ---------------------------------------------------------------- She Floats, Probably


def probably():
    """The good ship Probably, 12 m of deck at the origin's height, 5.4 m high above it, 3 m deep: she runs down her slip with whoever is aboard. `funnel` hops along y."""
    rings = []
    for z, w, lift in ((-6.0, 0.80, 0.3), (-5.2, 0.96, 0.1), (-3, 1, 0), (2.6, 1, 0), (4.4, 0.84, 0.25), (5.5, 0.52, 0.7), (6.0, 0.22, 1.1)):
        half_ = 2.0 * w
        rings.append([(-0.55 + s * k * half_, y + (lift if y < -0.9 else 0), z) for s, k, y in ((1, 1, 0), (1, 1.05, -0.26), (1, 1.02, -0.42), (1, 0.96, -1.75), (1, 0.55, -3.0), (-1, 0.55, -3.0), (-1, 0.96, -1.75), (-1, 1.02, -0.42), (-1, 1.05, -0.26), (-1, 1, 0))])
    body = skin(rings, 'navy')
    for n, face in enumerate(body.faces):
        y = sum(body.points[i].y for i in face) / len(face)
        body.mats[n] = 'brass_pale' if min(body.points[i].y for i in face) > -0.01 else 'brass' if y > -0.3 and len(face) == 4 else 'white' if y > -0.40 else 'cheek' if y < -1.5 else 'navy'
    x = 1.50
    name = words('PROBABLY', 0.92, 'white', x + 0.03, -1.08, -0.6, 1.6)
    mends = [box(0.07, 0.16, 1.15, 0, mat='wood').turned('X', turn).moved(x - 0.12, -2.05, 1.9) for turn in (28, -28)] + [box(0.06, 0.55, 0.7, 0, mat='verdigris').turned('X', 8).moved(x - 0.12, -2.1, -2.9), rivets([(x - 0.09, -2.1 + a * 0.2, -2.9 + b * 0.26) for a in (-1, 1) for b in (-1, 1)], 0.05)]
    mends += [tube([(x - 0.10, -2.15, 3.7), (x + 0.26, -2.15, 3.7)], [0.22, 0.14], 9, 2, 'wood'), tube([(x - 0.12, -2.25, -0.9), (x + 0.5, -2.2, -0.95), (x + 0.72, -2.75, -1.0)], [0.10, 0.09, 0.04], 6, 8, 'water_light')]
    house = join(box(1.3, 2.5, 3.0, 0.05, mat='white').moved(-1.95, 1.25, -3.3), box(1.6, 0.2, 3.4, 0.03, mat='cheek').moved(-1.95, 2.6, -3.3), *[box(0.06, 0.75, 0.7, 0, mat='glass').moved(-1.29, 1.75, z) for z in (-4.2, -3.3, -2.4)], box(0.08, 0.14, 3.02, 0, mat='brass').moved(-1.28, 1.15, -3.3))
    mast = [tube([(-1.95, 0, 2.9), (-1.95, 5.2, 2.7)], [0.12, 0.07], 6, 2, 'wood'), tube([(-1.95, 5.1, 2.7), (-1.6, 3.2, 4.6), (-1.2, 0.1, 5.6)], 0.025, 3, 9, 'white'), tube([(-1.95, 5.1, 2.7), (-1.95, 4.1, -0.4), (-1.95, 3.9, -2.0)], 0.025, 3, 9, 'white')]
    flag = lambda mat: plate([(-0.2, 0), (0.2, 0), (0, -0.48)], 0.03, 0, mat)
    flags = [flag(('cheek', 'sun_yellow', 'verdigris')[k % 3]).moved(-1.9 + 0.10 * max(0, k - 5), y, z) for k, (y, z) in enumerate(((3.85, -1.4), (3.98, -0.8), (4.08, -0.2), (4.25, 0.4), (4.46, 1.0), (4.7, 1.6), (4.3, 3.4), (3.75, 4.0), (3.1, 4.55), (2.1, 5.0)))]
    ring = hoop([(0.30, -0.09), (0.50, -0.09), (0.50, 0.09), (0.30, 0.09)], 12, 'cheek').moved(-1.2, 0.62, -3.9)
    funnel = join(lathe([(0, 2.6), (0.52, 2.6), (0.46, 4.3), (0, 4.3)], 12, 'Y', 'cheek'), lathe([(0.50, 3.35), (0.53, 3.36), (0.51, 3.8), (0.48, 3.8)], 12, 'Y', 'white'), lathe([(0, 4.25), (0.52, 4.25), (0.52, 4.45), (0, 4.45)], 12, 'Y', 'dark')).moved(-1.95, 0.05, -3.6)
    return join(body, name, *mends, house, *mast, *flags, ring), {'funnel': ((-1.95, 2.6, -3.6), funnel)}


def slipway():
    """What she slides down on, 34 m long, from the origin, where the pit begins, to 9.3 m below it: greased, as anybody can see."""
    slope = 5 / 21.8
    high = lambda z: -3.05 - (z - 6.1) * slope
    parts = []
    for x in (-1.75, 0.65):
        parts.append(plate([(0.2, high(0.2)), (34, high(34)), (34, high(34) - 0.55), (0.2, high(0.2) - 0.55)], 0.5, 0, 'wood').moved(x))
        parts.append(plate([(0.2, high(0.2) + 0.05), (34, high(34) + 0.05), (34, high(34)), (0.2, high(0.2))], 0.56, 0, 'sun_yellow').moved(x))
        parts += [lathe([(0.11, 0), (0.15, -0.25), (0.12, -0.5 - 0.2 * (k % 3)), (0, -0.62 - 0.2 * (k % 3))], 6, 'Y', 'sun_yellow').moved(x + 0.26, high(1.6 + 2.9 * k) + 0.04, 1.6 + 2.9 * k) for k in range(11)]
    for k in range(8):
        z = 1.5 + 4.2 * k
        parts += [box(3.3, 0.4, 0.4, 0, mat='wood_dark').moved(-0.55, high(z) - 0.72, z)]
        parts += [tube([(-0.55 + s * 1.3, high(z) - 0.7, z), (-0.55 + s * 1.9, high(z) - 9, z)], 0.2, 4, 2, 'wood_dark') for s in (-1, 1)]
    return join(*parts)


def launch_bottle():
    """What ships are christened with, and whoever stands in the way: swings about its origin, 4.4 m above its lower end."""
    bottle = lathe([(0, -4.4), (0.56, -4.4), (0.66, -4.28), (0.66, -3.10), (0.46, -2.66), (0.22, -2.40), (0.22, -1.95), (0, -1.95)], 16, 'Y', 'pine')
    foil = lathe([(0, -2.0), (0.25, -2.42), (0.26, -2.0), (0.31, -1.92), (0.28, -1.70), (0, -1.66)], 12, 'Y', 'brass')
    label = lathe([(0.67, -4.10), (0.68, -4.08), (0.68, -3.30), (0.67, -3.28)], 16, 'Y', 'white')
    ship = plate([(-0.27, 0.02), (0.27, 0.02), (0.17, -0.18), (-0.17, -0.18)], 0.03, 0, 'cheek').moved(0.67, -3.75, 0) + plate([(-0.02, 0.04), (0.02, 0.36), (0.22, 0.08)], 0.03, 0, 'navy').moved(0.67, -3.75, 0)
    rope = tube([(0, -1.7, 0), (0, 0, 0)], 0.055, 5, 2, 'white')
    knot = ball(0.13, 1, 7, 'white').moved(0, -1.64, 0)
    bow = plate([(0, -0.05), (0.36, -0.22), (0.36, 0.22), (0, 0.05), (-0.36, 0.22), (-0.36, -0.22)], 0.08, 0.01, 'cheek').moved(0.24, -1.84, 0)
    return join(bottle, foil, label, ship, rope, knot, bow, lathe([(0, -0.3), (0.18, -0.3), (0.18, 0.3), (0, 0.3)], 9, 'X', 'brass_dark'))


# ---------------------------------------------------------------- what throws, and the town


def jack():
    """Comes up out of his box with whoever stands on his hat, which lies level at the origin: 1.3 m across; his spring reaches 3.6 m down."""
    hat = join(lathe([(0, -0.42), (0.66, -0.42), (0.62, 0), (0, 0)], 14, 'Y', 'navy'), lathe([(0, -0.50), (0.98, -0.50), (0.98, -0.40), (0, -0.40)], 14, 'Y', 'navy'), lathe([(0.66, -0.40), (0.68, -0.38), (0.66, -0.24), (0.64, -0.24)], 14, 'Y', 'cheek'))
    head = join(ball(0.68, 0.92, 14, 'face').moved(0, -1.06, 0), *[eye(0.18, 0.15, z * 0.5).moved(0.55, -0.90, z) for z in (-0.22, 0.22)], ball(0.15, 1, 8, 'cheek').moved(0.72, -1.08, 0))
    grin = tube([(0.50, -1.16, -0.42), (0.60, -1.38, -0.22), (0.62, -1.44, 0), (0.60, -1.38, 0.22), (0.50, -1.16, 0.42)], 0.05, 5, 9, 'dark')
    ruff = lathe([(0, -1.72), (0.80, -1.78), (0.92, -1.66), (0.40, -1.56), (0, -1.56)], 14, 'Y', 'sun_yellow')
    coil = tube([(0.42 * math.cos(k * math.pi / 3), -1.75 - k * 0.062, 0.42 * math.sin(k * math.pi / 3)) for k in range(31)], 0.075, 5, 46, 'copper')
    return join(hat, head, grin, ruff, coil)


def jack_box():
    """Jack's box, sunk into the way: its lid stands open behind it, its crank is `crank` and turns about x. What leads to it is a carpet of springs, 9 m long, its upper side at the origin."""
    rim = [box(0.18, 0.14, 2.5, 0, mat='brass').moved(s * 1.2, 0.02, 0) for s in (-1, 1)] + [box(2.5, 0.14, 0.18, 0, mat='brass').moved(0, -0.02, 1.2)]
    lid = join(box(0.16, 2.5, 2.6, 0.03, mat='cheek'), *[plate([((0.62 if k % 2 else 0.26) * math.sin(math.pi * k / 5), (0.62 if k % 2 else 0.26) * math.cos(math.pi * k / 5)) for k in range(10)], 0.04, 0, 'sun_yellow').moved(0.1, 0, 0)], hoop([(0.85, 0.06), (0.97, 0.06), (0.97, 0.12), (0.85, 0.12)], 18, 'white')).turned('Z', 10).moved(-1.62, 1.26, 0)
    front = join(box(0.14, 1.5, 2.6, 0, mat='verdigris').moved(1.68, -0.78, 0), *[lathe([(0, 0), (0.26, 0), (0, 0.04)], 4, 'X', ('sun_yellow', 'cheek', 'white')[k]).moved(1.75, -0.78, -0.8 + 0.8 * k) for k in range(3)])
    floor = []
    for k in range(15):
        floor.append(box(2.7, 0.06, 0.42, 0, mat=('sun_yellow', 'cheek', 'verdigris')[k % 3]).moved(0, 0.0, -9.0 + 0.55 * k))
    crank = join(tube([(1.75, -0.78, 1.05), (2.15, -0.78, 1.05), (2.2, -0.35, 1.05), (2.55, -0.33, 1.05)], 0.06, 5, 8, 'brass_dark'), ball(0.12, 1, 7, 'cheek').moved(2.55, -0.33, 1.05))
    return join(*rim, lid, front, *floor), {'crank': ((1.75, -0.78, 1.05), crank)}


def cog_house(colour, high):
    """The walls of a house on the quay, 5.4 m long, its front at the origin."""
    return [box(5.0, high + 4, 5.3, 0, mat=colour).moved(-2.6, high / 2 - 2, 0), box(5.2, 0.3, 5.5, 0, mat='brass').moved(-2.6, high, 0)]


def cog_house_1():
    """A house with a great cog in its front: 5.4 m long, 15 m high, its front at the origin."""
    high = 10.2
    roof = plate([(-2.75, high), (2.75, high), (1.7, high + 2.6), (0, high + 3.6), (-1.7, high + 2.6)], 5.0, 0, 'verdigris').moved(-2.6)
    wheel = join(lathe([(0, 0), (1.75, 0), (1.75, 0.05), (0, 0.05)], 16, 'X', 'dark'), cog(1.75, 14, 0.22, 'brass', 'brass_pale', 5).moved(0.2)).moved(-0.10, high - 2.3, 0)
    windows = [box(0.12, 1.25, 0.8, 0, mat='lamp' if (i, j) in ((0, 1), (2, 0)) else 'glass').moved(-0.08, 1.2 + j * 2.4, -1.6 + i * 1.6) for i in range(3) for j in range(2)]
    return join(*cog_house('copper', high), roof, wheel, *windows, box(0.2, 0.2, 5.3, 0, mat='brass').moved(-0.05, 2.4, 0))


def cog_house_2():
    """A boiler that somebody lives in: 5.4 m long, 15 m high, its front at the origin. `key` turns about y."""
    tank = lathe([(0, -4), (2.6, -4), (2.6, 7.6), (2.2, 9.0), (1.2, 9.9), (0, 10.2)], 14, 'Y', 'verdigris').moved(-2.7)
    bands = [lathe([(2.58, y), (2.72, y), (2.72, y + 0.3), (2.58, y + 0.3)], 14, 'Y', 'brass').moved(-2.7) for y in (2.2, 4.8, 7.4)]
    ports = [join(lathe([(0, 0), (0.62, 0), (0.62, 0.16), (0, 0.16)], 10, 'X', 'brass'), lathe([(0, 0.16), (0.42, 0.16), (0, 0.18)], 10, 'X', mat)).moved(-0.28, y, z) for y, z, mat in ((1.2, -0.9, 'glass'), (1.2, 0.9, 'lamp'), (3.7, -0.9, 'lamp'), (3.7, 0.9, 'glass'), (6.3, 0, 'lamp'))]
    key = join(tube([(-2.7, 10.0, 0), (-2.7, 11.8, 0)], 0.25, 7, 2, 'brass_dark'), wind_key(1.15).turned('X', 90).moved(-2.7, 12.6, 0))
    return join(tank, *bands, *ports), {'key': ((-2.7, 10.0, 0), key)}


def cog_house_3():
    """A house that plays its own chimney: 5.4 m long, 15 m high, its front at the origin."""
    high = 9.0
    roof = lathe([(0, high), (2.7, high), (2.5, high + 1.2), (1.6, high + 2.2), (0, high + 2.7)], 12, 'Y', 'copper').moved(-2.6)
    clock = join(lathe([(0, 0), (1.15, 0), (1.15, 0.12), (0, 0.12)], 16, 'X', 'white'), hoop([(1.05, 0), (1.28, 0), (1.28, 0.2), (1.05, 0.2)], 16, 'copper'), box(0.06, 0.95, 0.14, 0, mat='navy').moved(0.15, 0.4, 0), box(0.06, 0.7, 0.14, 0, mat='navy').turned('X', 115).moved(0.15, -0.12, 0.28)).moved(-0.08, high - 1.9, 0)
    windows = [box(0.12, 1.25, 0.8, 0, mat='lamp' if (i, j) in ((1, 0), (2, 1)) else 'glass').moved(-0.08, 1.2 + j * 2.4, -1.6 + i * 1.6) for i in range(3) for j in range(2)]
    return join(*cog_house('brass_pale', high), roof, clock, *windows, horn(5.4, 0.9).moved(-3.2, high + 0.6, -1.3))


def key_tower():
    """The light of Brasshaven, which has to be wound up every evening: 22 m high, 5 m across. `key` turns about y."""
    tower = lathe([(0, -4), (2.6, -4), (2.4, 0), (1.7, 13), (0, 13)], 14, 'Y', 'white')
    for y in (1.5, 6.0, 10.5):
        tower = tower.region([((0, y, 0), (0, -1, 0)), ((0, y + 2.2, 0), (0, 1, 0))], 'copper')
    top = [lathe([(0, 13), (2.4, 13), (2.5, 13.4), (0, 13.4)], 14, 'Y', 'brass'), lathe([(0, 13.4), (1.35, 13.4), (1.35, 15.2), (0, 15.2)], 10, 'Y', 'lamp'), lathe([(0, 15.2), (1.9, 15.2), (1.1, 16.5), (0, 17.0)], 12, 'Y', 'verdigris')]
    key = join(tube([(0, 16.8, 0), (0, 18.4, 0)], 0.25, 7, 2, 'brass_dark'), wind_key(1.3).turned('X', 90).moved(0, 19.3, 0))
    return join(tower, *top), {'key': ((0, 16.8, 0), key)}


# ---------------------------------------------------------------- what one rides on in the other parts of the harbour: 6 m pieces, level at the origin


def spring_way():
    """A street that lies on its own spring, on a wall with the cogs that wind it."""
    coil = [(0.35 + 0.85 * math.cos(k * math.pi / 4), -1.28 + 0.85 * math.sin(k * math.pi / 4), -3 + k * 0.25) for k in range(25)]
    made = [floor('brass_pale', 3, 'brass_dark'), rim('cheek', 'cheek', 'white', 'white'), tube(coil, 0.19, 7, 73, 'verdigris'), box(2.3, 0.5, 6.0, 0, mat='navy').moved(-0.9, -0.45, 0)]
    made += [box(3.1, 0.45, 6.02, 0, mat='brass').moved(0, -2.52, 0), box(2.7, 14, 6.0, 0, mat='copper').moved(0, -9.6, 0), box(2.9, 0.3, 6.02, 0, mat='copper_dark').moved(0, -5.9, 0)]
    made += [cog(1.25, 12, 0.3, 'brass', 'verdigris', 5).moved(1.5, -4.25, -1.25), cog(0.95, 9, 0.3, 'brass_pale', 'cheek', 4).turned('X', 12).moved(1.5, -4.1, 1.2)]
    return join(*made)


def luggage_way(seed=1):
    """A carpet over everything that was ever left behind."""
    chance, made = random.Random(seed), [floor('cheek', 0), rim('brass', high=0.24), box(2.2, 0.02, 6.02, 0, mat='copper_dark').moved(-0.1, 0.004, 0)]
    top = -0.22
    while top > -6.4:
        high, z = min(chance.uniform(0.85, 1.35), top + 6.5 if top > -5.4 else 9), -3.0
        while z < 2.99:
            long = chance.uniform(1.2, 2.3)
            long = 3.0 - z if 3.0 - z - long < 1.0 else long
            made.append(suitcase(2.8 + chance.uniform(0, 0.36), high - 0.03, long - 0.03, chance.choice(OLD_LEATHERS)).moved(0, top - high, z + long / 2))
            z += long
        top -= high
    if seed % 2:  # somebody lives in one of them
        made.append(box(0.06, 0.44, 1.3, 0, mat='dark').moved(1.6, -1.6, 0.3) + join(*[eye(0.17, 0.0, 0.1).moved(1.66, -1.6, 0.3 + z) for z in (-0.24, 0.24)]))
    return join(*made)


def luggage_way_2():
    return luggage_way(2)


def luggage_way_3():
    return luggage_way(5)


def luggage_bay(text='LOST', seed=3):
    """12 m of the hall where it is kept, 17 m high: shelf over shelf, and what is known about it. Origin on its floor."""
    chance, made = random.Random(seed), [box(0.6, 17, 12.02, 0, mat='navy').moved(-3.2, 8.5, 0), box(3.4, 0.5, 12.04, 0, mat='brass').moved(-1.6, 16.7, 0)]
    for y in (0.6, 4.0, 7.4, 10.8)[: 3 if text else 4]:
        made.append(box(3.2, 0.3, 12.02, 0, mat='wood').moved(-1.6, y, 0) + box(0.12, 0.42, 12.02, 0, mat='brass').moved(0.02, y, 0))
        z = -5.4
        while z < 4.6:
            long, high = chance.uniform(1.2, 2.6), chance.uniform(1.1, 2.5)
            made.append(suitcase(2.2, high, long, chance.choice(OLD_LEATHERS)).moved(-1.5, y + 0.15, z + long / 2))
            z += long + chance.uniform(0.05, 0.5)
    made.append(box(3.3, 17, 0.5, 0, mat='wood_dark').moved(-1.55, 8.5, -6))
    if not text:
        return join(*made)
    made += [box(0.3, 2.6, 8.4, 0.03, mat='cheek').moved(-0.2, 12.9, 0), box(0.1, 2.2, 8.0, 0, mat='navy').moved(0.0, 12.9, 0), words(text, 1.2 if len(text) < 6 else 0.9, 'lamp', 0.08, 12.9, 0)]
    made += [tube([(-0.4, 16.5, z), (-0.4, 14.2, z)], 0.06, 4, 2, 'brass') for z in (-3.4, 3.4)]
    return join(*made)


def luggage_bay_2():
    return luggage_bay('', 8)


def luggage_bay_3():
    return luggage_bay('STILL LOST', 5)


def deck_way():
    """One ship behind the other, so close that nobody counts them: planks, a rope of white and red, and lit portholes."""
    made = [floor('wood', 8, 'wood_dark'), rim('white', 'white', 'cheek', 'cheek'), box(3.0, 3.0, 6.02, 0, mat='navy').moved(0, -1.7, 0), box(3.08, 0.18, 6.02, 0, mat='brass').moved(0, -0.5, 0), box(3.06, 1.2, 6.02, 0, mat='cheek').moved(0, -2.75, 0)]
    made += [join(hoop([(0.26, 0), (0.38, 0), (0.38, 0.1), (0.26, 0.1)], 12, 'brass'), lathe([(0, 0.02), (0.28, 0.02), (0, 0.04)], 12, 'X', 'lamp')).moved(1.49, -1.25, z) for z in (-2.25, -0.75, 0.75, 2.25)]
    return join(*made)


def sleeping_boiler():
    """One of the boilers before number nine, which long since sleep: 13 m high, 9 m across. Origin on its floor."""
    r = 4.2
    made = [lathe([(0, -7), (r + 0.3, -7), (r + 0.3, -0.3), (r, 0), (0, 0)], 22, 'X', 'copper'), hoop([(r - 0.5, -0.1), (r + 0.12, -0.1), (r + 0.12, 0.35), (r - 0.5, 0.3)], 22, 'brass'), lathe([(0, 0), (r - 0.4, 0), (0, 0.1)], 22, 'X', 'brass_pale')]
    made += [tube([(0.2, 0.95, s * 0.6), (0.22, 0.45, s * 1.35), (0.2, 0.95, s * 2.1)], 0.14, 5, 9, 'navy') for s in (-1, 1)] + [ball(0.5, 1, 10, 'cheek').moved(0.2, -0.25, 0), lathe([(0, 0), (0.5, 0), (0, 0.06)], 12, 'X', 'dark').moved(0.14, -1.6, 0.1)]
    made += [rivets([(0.36, (r - 0.2) * math.cos(math.tau * k / 14), (r - 0.2) * math.sin(math.tau * k / 14)) for k in range(14)], 0.16, 'copper_dark')]
    cap = [lathe([(2.5, 0), (2.4, 0.6), (0, 0.6)], 14, 'Y', 'white').scaled(0.6, 1, 1).moved(-1.0, r - 0.5, 0), tube([(-1.0, r, 0), (-1.0, r + 1.7, 0.3), (-0.8, r + 2.2, 2.0), (-0.5, r + 0.6, 3.8)], [2.1, 1.5, 0.9, 0.3], 10, 12, 'tin', 0.6, up=(1, 0, 0)), ball(0.55, 1, 9, 'white').moved(-0.4, r + 0.3, 3.9)]
    feet = [box(6, 3.2, 1.3, 0, mat='copper_dark').moved(-3.4, -r - 1.0, z) for z in (-2.3, 2.3)]
    return join(*made, *cap, *feet).moved(0, r + 2.3, 0)


def minute_way():
    """A minute after the other, above the works."""
    made = [floor('brass_pale', 6, 'navy'), rim('navy', 'navy', 'brass', 'brass'), box(2.6, 0.5, 6.02, 0, mat='copper_dark').moved(0, -0.44, 0)]
    made += [cog(1.35, 14, 0.3, 'brass', 'cheek', 5).moved(1.2, -2.05, -1.5), cog(1.35, 14, 0.3, 'copper', 'brass_pale', 6).turned('X', 13).moved(1.2, -2.05, 1.45), cog(2.1, 20, 0.35, 'brass_dark', 'verdigris', 6).moved(0.4, -3.4, 0), cog(0.7, 8, 0.4, 'verdigris', 'brass', 4).moved(1.45, -3.7, -2.9)]
    made += [box(1.6, 14, 0.5, 0, mat='copper_dark').moved(0, -7.5, -3), box(1.4, 0.4, 6.02, 0, mat='brass').moved(0, -5.7, 0)]
    return join(*made)


def cog_bay():
    """12 m of the works behind a clock's face, 17 m high: nobody knows what half of it is for. Origin on its floor."""
    made = [box(0.6, 17, 12.02, 0, mat='tin_dark').moved(-2.2, 8.5, 0), box(1.6, 17, 0.9, 0, mat='copper_dark').moved(-1.2, 8.5, -6), box(1.8, 0.9, 12.04, 0, mat='copper_dark').moved(-1.2, 16.5, 0), box(1.8, 0.7, 12.04, 0, mat='copper_dark').moved(-1.2, 0.6, 0)]
    made += [cog(r, teeth, 0.6, mat, heart, spokes).turned('X', turn).moved(x, y, z) for r, teeth, mat, heart, spokes, turn, x, y, z in (
        (3.7, 24, 'brass_dark', 'copper_dark', 6, 0, -0.9, 10.6, -1.2), (2.2, 14, 'copper_dark', 'tin', 5, 9, -0.9, 7.2, 3.6), (1.5, 10, 'tin', 'brass_dark', 4, 0, -0.3, 13.2, 3.6), (2.6, 18, 'tin', 'copper_dark', 5, 4, -1.5, 4.1, -2.6), (1.1, 8, 'brass_dark', 'tin', 4, 0, -0.3, 3.6, 1.6))]
    return join(*made)


def pendulum_bay():
    """The same, with the pendulum that has the last word."""
    made = [box(0.6, 17, 12.02, 0, mat='tin_dark').moved(-2.2, 8.5, 0), box(1.6, 17, 0.9, 0, mat='copper_dark').moved(-1.2, 8.5, -6), box(1.8, 0.9, 12.04, 0, mat='copper_dark').moved(-1.2, 16.5, 0), box(1.8, 0.7, 12.04, 0, mat='copper_dark').moved(-1.2, 0.6, 0)]
    made += [plate([(-0.2, 0), (0.2, 0), (0.2, -9.5), (-0.2, -9.5)], 0.3, 0, 'brass_dark').turned('X', 12).moved(-0.6, 16, 1.5), lathe([(0, -0.3), (2.1, -0.3), (2.3, 0), (2.1, 0.3), (0, 0.5)], 20, 'X', 'brass_dark').moved(-0.5, 6.0, -0.6), hoop([(1.3, 0.3), (1.6, 0.3), (1.6, 0.6), (1.3, 0.6)], 18, 'copper_dark').moved(-0.5, 6.0, -0.6)]
    made += [cog(1.8, 12, 0.5, 'copper_dark', 'tin', 5).moved(-1.2, 13.0, -3.4), cog(2.4, 16, 0.5, 'tin', 'brass_dark', 6).moved(-1.2, 12.2, 4.0)]
    return join(*made)


def table_way():
    """A table that was laid for tea at some time: a cloth, its lace, and legs that somebody turned slowly."""
    made = [box(1.08, 0.2, 0.98, 0, mat=('white', 'patch_mint')[(i + j) % 2]).moved(-1.08 + 1.08 * i, -0.1, -2.5 + j) for i in range(3) for j in range(6)]
    made += [rim('white', high=0.2), box(3.0, 1.1, 6.02, 0, mat='patch_mint').moved(0, -0.72, 0), box(2.6, 0.7, 6.02, 0, mat='wood_dark').moved(0, -1.6, 0)]
    made += [lathe([(0, 0), (0.5, 0), (0, 0.05)], 14, 'X', 'white').moved(1.52, -1.15, -2.5 + i) + lathe([(0, 0), (0.16, 0), (0, 0.02)], 8, 'X', 'cheek').moved(1.58, -1.25, -2.5 + i) for i in range(6)]
    made.append(lathe([(0, -9), (0.3, -9), (0.5, -7.6), (0.28, -7.2), (0.62, -5.2), (0.34, -3.6), (0.62, -3.2), (0.5, -1.8), (0, -1.8)], 12, 'Y', 'wood').moved(0.8, 0, -2.9))
    return join(*made)


def shop_bay(seed=4):
    """12 m of a shop for hours, 17 m high. Each clock is right about another place. Origin on its floor."""
    chance, made = random.Random(seed), [box(0.6, 17, 12.02, 0, mat='bog').moved(-2.4, 8.5, 0), box(2.6, 0.8, 12.04, 0, mat='wood_dark').moved(-1.2, 16.6, 0), box(2.4, 17, 0.6, 0, mat='wood_dark').moved(-1.2, 8.5, -6)]
    for y in (1.0, 5.0, 9.0, 12.8):
        made.append(box(2.2, 0.28, 12.02, 0, mat='wood_dark').moved(-1.2, y, 0) + box(0.1, 0.4, 12.02, 0, mat='brass_dark').moved(-0.08, y, 0))
        z = -4.9
        while z < 4.6:
            r = chance.uniform(0.75, 1.45) if y < 12 else 0.9
            case = chance.choice(('copper_dark', 'brass_dark', 'tin_dark', 'wood', 'bog'))
            dial = join(lathe([(0, -0.5), (r, -0.5), (r, 0), (0, 0)], 16, 'X', case), lathe([(0, 0.02), (r * 0.8, 0.02), (0, 0.05)], 16, 'X', 'bone_dark'), box(0.04, r * 0.62, 0.12, 0, mat='navy').moved(0.07, r * 0.28, 0).turned('X', chance.uniform(0, 360)), box(0.04, r * 0.42, 0.14, 0, mat='navy').moved(0.08, r * 0.18, 0).turned('X', chance.uniform(0, 360)))
            feet = join(*[ball(0.2, 1, 6, 'brass_dark').moved(-0.2, -r, s * r * 0.45) for s in (-1, 1)])
            hat = join(*[ball(r * 0.28, 0.8, 7, 'brass_dark').moved(-0.2, r * 0.95, s * r * 0.5) for s in (-1, 1)]) if chance.random() < 0.5 else box(0.6, 0.3, r, 0, mat=case).moved(-0.25, r, 0)
            made.append(join(dial, feet, hat).moved(-0.7, y + 0.3 + r, z + r))
            z += 2 * r + chance.uniform(0.25, 0.9)
    return join(*made)


def shop_bay_2():
    return shop_bay(11)


def reef_way():
    """A pipe on the harbour's floor, in which somebody left the lights on, and what grew there since."""
    made = [floor('brass_pale', 4, 'verdigris'), rim('cheek', 'cheek', 'brass_pale', 'brass_pale'), lathe([(1.42, -3.01), (1.42, 3.01)], 18, 'Z', 'copper').moved(0, -1.62, 0)]
    made += [lathe([(1.42, z - 0.2), (1.6, z - 0.2), (1.6, z + 0.2), (1.42, z + 0.2)], 18, 'Z', 'brass').moved(0, -1.62, 0) for z in (-2.8, 0)]
    made += [join(hoop([(0.48, 0), (0.66, 0), (0.66, 0.16), (0.48, 0.16)], 14, 'brass'), lathe([(0, 0.02), (0.5, 0.02), (0, 0.05)], 14, 'X', 'lamp')).moved(1.36, -1.55, z) for z in (-1.4, 1.4)]
    made += [tube([(1.3, -2.7, z), (1.75, -2.3 + high / 2, z + lean), (1.7, -2.5 + high, z + 2 * lean)], [0.16, 0.12, 0.16], 6, 6, mat) for z, high, lean, mat in ((-0.5, 1.0, 0.12, 'cheek'), (-0.2, 0.7, 0.2, 'cheek'), (2.6, 0.9, -0.15, 'sun_yellow'), (2.3, 0.6, -0.25, 'sun_yellow'))]
    made += [plate([((0.42 if k % 2 else 0.17) * math.sin(k * math.pi / 5), (0.42 if k % 2 else 0.17) * math.cos(k * math.pi / 5)) for k in range(10)], 0.1, 0, 'signal').moved(1.5, -0.85, 0.05), box(1.0, 9, 0.8, 0, mat='copper_dark').moved(0, -7.2, -2.8)]
    return join(*made)


def plate_way():
    """What will be a ship's side, and is a street until then: plates of all metals that there were."""
    mats = ('tin', 'tin_dark', 'copper', 'tin_dark', 'verdigris', 'tin')
    made = [box(3.3, 0.2, 0.98, 0, mat=('brass_pale', 'brass')[i % 2]).moved(0, -0.1, -2.5 + i) for i in range(6)] + [rim('sun_yellow', 'sun_yellow', 'ink', 'ink'), box(2.8, 4.4, 6.02, 0, mat='copper_dark').moved(0, -2.4, 0)]
    for i, (y, high, z, long) in enumerate(((-1.1, 1.5, -1.9, 2.1), (-1.0, 1.3, 0.4, 2.3), (-1.15, 1.6, 2.3, 1.3), (-2.8, 1.6, -2.1, 1.7), (-2.75, 1.8, -0.1, 2.1), (-2.9, 1.5, 2.1, 1.7))):
        made.append(box(0.16, high, long, 0, mat=mats[i]).moved(1.42, y, z) + rivets([(1.49, y + a * (high / 2 - 0.16), z + b * (long / 2 - 0.16)) for a in (-1, 1) for b in (-1, 0, 1)], 0.09))
    return join(*made, *[box(0.7, 30, 0.7, 0, mat='cheek').moved(x, -19, -2.7) for x in (-0.9, 0.9)], box(3.0, 0.6, 6.02, 0, mat='cheek').moved(0, -4.8, 0))


def hull_ribs():
    """The ship that they are hammering at: 30 m long, 19 m high, plated as far as they have got. Origin on the slip."""
    made = [box(1.6, 1.2, 30, 0, mat='cheek').moved(0, 1.2, 0), tube([(0, 1.4, 14.6), (0, 8, 16.2), (0, 18, 17.6)], 0.7, 6, 8, 'tin_dark')]
    wide = lambda z: 6.5 * (1 - (abs(z) / 16.2) ** 2.4)
    for k in range(11):
        z = -13 + 2.6 * k
        made += [tube([(0, 1.6, z), (s * wide(z) * 0.75, 4.2, z), (s * wide(z), 10, z), (s * wide(z) * 1.05, 16.5, z)], 0.3, 5, 8, 'tin') for s in (-1, 1)]
    for row, (y, share) in enumerate(((4.2, 0.78), (6.9, 0.92), (9.6, 1.01), (12.3, 1.04))):
        made += [box(0.3, 2.64, 2.56, 0, mat=('copper', 'copper_dark', 'copper', 'brass_dark')[(3 * k + row) % 4]).moved(wide(-11.7 + 2.6 * k) * share + 0.3, y, -11.7 + 2.6 * k) for k in range(10 - row * 2)]
    return join(*made, box(0.4, 0.4, 27, 0, mat='tin_dark').moved(6.4, 16.6, 0))


def launch_way():
    """The slip on its great day: fresh boards, greased beams, and flags that were sewn for it."""
    made = [floor('wood', 8, 'brass_pale'), rim('white', 'white', 'navy', 'navy'), box(2.8, 0.7, 6.02, 0, mat='cheek').moved(0, -0.55, 0)]
    made += [plate([(-0.36, 0), (0.36, 0), (0, -0.8)], 0.05, 0, ('sun_yellow', 'white', 'verdigris', 'cheek')[i % 4]).moved(1.56, -0.62, -2.62 + 0.75 * i) for i in range(8)]
    made += [tube([(x, -0.9, a), (x, -6.6, b)], 0.24, 5, 2, 'wood') for x in (-1.1, 1.1) for a, b in ((-3, 0), (3, 0))] + [box(3.0, 0.5, 6.02, 0, mat='wood_dark').moved(0, -6.7, 0), box(2.6, 12, 0.9, 0, mat='wood_dark').moved(0, -7.0, -3)]
    return join(*made)


CHAPTER = [
    brass_way,
    way_cog,
    way_post,
    brass_cog,
    harbourmaster,
    street_key,
    key_wheel,
    tin_gull,
    tin_walker,
    late_clock,
    luggage_stairs,
    cabin_trunk,
    hat_boxes,
    toy_ship,
    spring_barrel,
    boiler_nine,
    boiler_needle,
    great_dial,
    great_hand,
    mantel_clock,
    slow_cup,
    copper_whale,
    whale_hall_1,
    whale_hall_2,
    whale_hall_3,
    bell_buoy,
    great_rivet,
    rivet_cloud,
    loose_plate,
    probably,
    slipway,
    launch_bottle,
    jack,
    jack_box,
    cog_house_1,
    cog_house_2,
    cog_house_3,
    key_tower,
    spring_way,
    luggage_way,
    luggage_way_2,
    luggage_way_3,
    luggage_bay,
    luggage_bay_2,
    luggage_bay_3,
    deck_way,
    sleeping_boiler,
    minute_way,
    cog_bay,
    pendulum_bay,
    table_way,
    shop_bay,
    shop_bay_2,
    reef_way,
    plate_way,
    hull_ribs,
    launch_way,
]


if __name__ == '__main__':
    kit.save_chapter(CHAPTER, build)
