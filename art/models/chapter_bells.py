"""What the levels of "Bells and Parcels" need: the village of June, in December.

    blender -b -P models/chapter_bells.py [-- name ...]

Stands and lies as the props do: the way runs along z, the camera stands at +x. Moving parts are nodes of their own, and
their origins are their pivots.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints
import crowd
from chapter_marathon import floor
from chapter_village import ball, build, eye, halt, mayor, nightcap, roofs, striped
from kit import Part, around, box, field_egg, field_limb, hoop, hull, join, lathe, lettering, melt, plate, sculpt, skin, tube
from props import picture_on
from village import church, cottage

kit.PALETTE.update({
    'holly_red': ('#DB2B30', 0.50, 0.0, 0),
    'holly': ('#1E7F4F', 0.75, 0.0, 0),
    'cocoa': ('#6A3826', 0.55, 0.0, 0),
    'ginger': ('#CE8140', 0.85, 0.0, 0),
    'ginger_dark': ('#9C5628', 0.85, 0.0, 0),
    'bronze': ('#F7AC38', 0.34, 0.0, 0),
    'bronze_dark': ('#B8742C', 0.40, 0.0, 0),
    'hamster': ('#EFA44C', 0.90, 0.0, 0),
    'hamster_light': ('#FFEFD2', 0.90, 0.0, 0),
    'reindeer': ('#A06A48', 0.90, 0.0, 0),
    'reindeer_light': ('#F0D5B0', 0.90, 0.0, 0),
    'antler': ('#FFE3B0', 0.70, 0.0, 0),
    'jelly': ('#F23A55', 0.10, 0.0, 0),
    'window_warm': ('#FFC257', 0.40, 0.0, 1),
    'window_moon': ('#8FBCD4', 0.40, 0.0, 1),
    'bay_brass': ('#8A5428', 0.70, 0.0, 0),
    'bay_red': ('#7A2A30', 0.80, 0.0, 0),
    'slate_night': ('#33406E', 0.80, 0.0, 0),
})
kit.LETTERS.update({
    'B': ['0,0 0,6 2.8,6 3.8,5.2 3.8,3.9 2.8,3.1 0,3.1', '2.8,3.1 4,2.3 4,0.9 2.8,0 0,0'],
    'D': ['0,0 0,6 2.4,6 4,4.4 4,1.6 2.4,0 0,0'],
    'M': ['0,0 0,6 2,3 4,6 4,0'],
    'Y': ['0,6 2,3 4,6', '2,3 2,0'],
    '4': ['3,0 3,6 0,2 1.4,2'],
    '5': ['4,6 0,6 0,3.4 2.8,3.4 4,2.4 4,1 2.8,0 0,0'],
    '6': ['4,6 1.2,6 0,4.8 0,1.2 1.2,0 2.8,0 4,1 4,2.4 2.8,3.4 0,3.4'],
    '9': ['0,0 2.8,0 4,1.2 4,4.8 2.8,6 1.2,6 0,5 0,3.6 1.2,2.6 4,2.6'],
    '0': ['1.2,0 0,1.2 0,4.8 1.2,6 2.8,6 4,4.8 4,1.2 2.8,0 1.2,0'],
})


# ---------------------------------------------------------------- what they share


def orb(x, y, z, size, mat, sides=8):
    """Round, with a half size for each axis, or one for all."""
    return ball(1, mat, sides).scaled(*(size if isinstance(size, tuple) else (size, size, size))).moved(x, y, z)


def line(points, thick, mat='ink', steps=None):
    """A stroke drawn on something, as a mouth."""
    return tube(points, thick, 4, steps or len(points) * 2 - 1, mat)


def pair(part, z=0):
    """This and its twin on the other side of the middle, for who looks at the camera."""
    return part.moved(0, 0, z) + part.moved(0, 0, z).scaled(z=-1)


def letters(text, height, mat, x, y, z=0.0, weight=1.4):
    return picture_on(lettering(text, height, 0, weight, mat), x, y, z)


def blanket(long, slope, lean, x, y, thick=0.16, seed=1, mat='snow'):
    """Snow on a roof that falls by `lean` degrees towards the camera, from its top at (x, y). Its lower edge is soft."""
    rng, n = random.Random(seed), max(6, round(long / 0.55))
    edge = [(long * (0.5 - i / n), -slope + rng.uniform(-0.16, 0.16) * min(1, slope) + (0.10 if i % 2 else -0.06)) for i in range(n + 1)]
    return plate([(-long / 2, 0), (long / 2, 0), *edge], thick, 0, mat).turned('Z', 90 - lean).moved(x, y, 0)


def shut_eye(size, mat='ink'):
    """Looks along x, and sleeps."""
    return line([(0, 0.25 * size, -size), (0.14 * size, -0.3 * size, -0.4 * size), (0.14 * size, -0.3 * size, 0.4 * size), (0, 0.25 * size, size)], 0.15 * size, mat, 7)


def holly(x, y, z, size=1.0):
    """Two leaves and three berries."""
    leaves = [plate([(0, 0), (0.14, 0.10), (0.24, 0.05), (0.32, 0.12), (0.46, 0), (0.32, -0.12), (0.24, -0.05), (0.14, -0.10)], 0.05, 0, 'holly').turned('X', a) for a in (-25, 205)]
    berries = [orb(0.05, *spot, 0.075, 'holly_red', 6) for spot in ((0.07, 0), (-0.03, 0.08), (-0.03, -0.08))]
    return join(*leaves, *berries).scaled(size, size, size).moved(x, y, z)


def ribbon_bow(size, mat='holly_red'):
    """Looks along x."""
    loops = pair(orb(0, 0.10, 0.26, (0.09, 0.15, 0.24), mat, 7).turned('X', 0))
    tails = pair(plate([(0.02, 0.0), (0.12, 0.04), (0.34, -0.42), (0.20, -0.38), (0.14, -0.48)], 0.05, 0, mat))
    return join(loops, tails, orb(0.05, 0.04, 0, 0.11, mat, 7)).scaled(size, size, size)


def bell_shape(low, size, mat='bronze', sides=16):
    """A bell whose lower rim is at the height `low`, 1.7 m wide and 1.62 m high."""
    outline = [(0, 1.62), (0.24, 1.60), (0.40, 1.45), (0.46, 1.1), (0.52, 0.7), (0.66, 0.32), (0.84, 0.06), (0.86, 0), (0.72, 0.02), (0.5, 0.4), (0, 0.9)]
    return lathe([(r * size, y * size) for r, y in outline], sides, 'Y', mat).moved(0, low, 0)


def sized(size, still, moving):
    """A model that was drawn in another size than it has in the village."""
    return still.scaled(size, size, size), {name: (part.scaled(size, size, size), tuple(Vector(pivot) * size)) for name, (part, pivot) in moving.items()}


# ---------------------------------------------------------------- land


def cottage_snow():
    """The cottage of the village in its winter coat, with somebody at home: 6.9 m long, 5.6 high."""
    made = cottage()
    made.mats = ['window_warm' if m == 'glass' else 'holly_red' if m in ('icing', 'signal') else 'holly' if m == 'sun_yellow' else m for m in made.mats]
    roof = [blanket(7.0, 2.9, 46, 0.14, 4.98, 0.26, 3), blanket(7.0, 2.9, 46, 0.14, 4.98, 0.26, 5).mirrored()]
    return join(made, *roof, box(0.5, 0.24, 7.0, 0.08, mat='snow').moved(0, 4.98, 0), box(0.74, 0.2, 0.74, 0.05, mat='snow').moved(-0.7, 5.58, -1.7), *[box(0.36, 0.1, 1.0, 0.03, mat='snow').moved(2.28, 1.04, z) for z in (-1.9, 1.9)])


def church_snow():
    """The church of the village in December: 17.6 m high, and its windows are lit."""
    made = church()
    made.mats = ['window_warm' if m == 'glass' else m for m in made.mats]
    nave = [blanket(9.8, 3.4, 48, 0.12, 7.58, 0.3, 2).moved(0, 0, 2.4), blanket(9.8, 3.4, 48, 0.12, 7.58, 0.3, 6).mirrored().moved(0, 0, 2.4)]
    spire = lathe([(0, 16.5), (0.16, 16.3), (1.52, 11.55), (2.2, 10.75), (2.05, 10.7), (1.3, 11.5), (0, 12)], 4, 'Y', 'snow').turned('Y', 45).scaled(1.03, 1, 1.03).moved(0, 0.12, -3.2)
    return join(made, *nave, spire.region([((0, 13.6, 0), (0, -1, 0))], 'tile'))


# ---------------------------------------------------------------- 121 Right Stop, in Snow


def halt_snow():
    """The stop of June, where snow has hidden one word: 6 m long, 3.9 high; origin in the middle of its foot."""
    roof = blanket(5.1, 2.45, 9, -1.25, 2.98, 0.2, 4)
    lump = hull([(-2.02, 3.56, 3.3, 0.16, 0.16), (-1.75, 3.82, 2.78, 0.42, 0.36), (-1.0, 3.92, 2.70, 0.50, 0.40), (-0.35, 3.80, 2.80, 0.44, 0.36), (-0.10, 3.66, 3.30, 0.3, 0.22), (0.3, 3.60, 3.44, 0.22, 0.22), (1.2, 3.64, 3.44, 0.24, 0.22), (2.0, 3.54, 3.46, 0.12, 0.12)], 9, 16, 2.2, 'snow').moved(0.98)
    ice = [tube([(1.22, 2.52, z), (1.22, 2.52 - long, z)], [0.06, 0.01], 5, 2, 'ice') for z, long in ((-2.2, 0.4), (-1.9, 0.25), (-0.4, 0.3), (-0.1, 0.5), (0.2, 0.28), (1.5, 0.45), (2.1, 0.3))]
    drift = hull([(-3.3, 0.2, -0.2, 0.5, 0.8), (-2.3, 0.62, -0.2, 0.8, 1.5), (-0.9, 0.34, -0.2, 0.6, 1.3), (0.6, 0.40, -0.2, 0.6, 1.3), (2.2, 0.72, -0.2, 0.9, 1.6), (3.3, 0.2, -0.2, 0.5, 0.8)], 8, 12, 2.1, 'snow').moved(1.05)
    return join(halt(), roof, lump, *ice, drift, orb(-0.45, 1.02, -0.4, (0.24, 0.12, 1.05), 'snow', 8), orb(0.7, 3.24, 2.55, (0.16, 0.1, 0.34), 'snow', 7))


def robin(x, y, z, turn=0):
    """A small guest: 0.35 m high."""
    return join(orb(0, 0.17, 0, (0.15, 0.17, 0.19), 'wood_dark', 8), orb(0.05, 0.15, 0.06, (0.14, 0.13, 0.15), 'signal', 7), orb(0, 0.33, 0.05, 0.115, 'wood_dark', 7), tube([(0, 0.33, 0.14), (0, 0.32, 0.25)], [0.035, 0.01], 4, 2, 'sun_yellow'), orb(0.095, 0.36, 0.09, 0.025, 'ink', 5), tube([(0, 0.18, -0.14), (0, 0.28, -0.36)], [0.06, 0.03], 4, 2, 'wood_dark')).turned('Y', turn).moved(x, y, z)


def station_master():
    """Has waited since June with what you forgot: 3.4 m high, 2.9 wide; origin between his feet. `arm` turns about x and waves the ticket."""
    coat = lathe([(0, 0.40), (0.66, 0.40), (0.80, 0.85), (0.74, 1.35), (0.48, 1.86), (0, 1.98)], 14, 'Y', 'paint_3')
    hem = lathe([(0.62, 0.38), (0.71, 0.38), (0.74, 0.50), (0.62, 0.50)], 14, 'Y', 'holly_red')
    buttons = [pair(orb(0.76 - abs(y - 0.95) * 0.10 - (0.12 if y > 1.5 else 0), y, 0.17, (0.05, 0.07, 0.07), 'sun_yellow', 6)) for y in (0.75, 1.05, 1.35, 1.62)]
    legs = pair(join(tube([(0, 0.5, 0), (0, 0.1, 0)], 0.20, 7, 2, 'ink'), orb(0.12, 0.12, 0.02, (0.32, 0.13, 0.19), 'ink', 8)), 0.27)
    head = join(ball(0.43, 'plaster_2', 12).moved(0.04, 2.28, 0), orb(0.50, 2.26, 0, (0.14, 0.13, 0.14), 'tile', 8), pair(eye(0.125, -0.1).moved(0.37, 2.42, 0), 0.17), pair(orb(0.36, 2.24, 0.28, (0.08, 0.08, 0.10), 'pale_rose', 6)))
    whiskers = pair(tube([(0.46, 2.10, 0.0), (0.54, 2.02, 0.26), (0.40, 2.08, 0.56), (0.30, 2.30, 0.74)], [0.11, 0.17, 0.11, 0.02], 7, 8, 'white')) + pair(tube([(0.46, 2.60, 0.07), (0.45, 2.67, 0.2), (0.36, 2.58, 0.36)], [0.03, 0.055, 0.03], 5, 4, 'white'))
    cap = join(lathe([(0.38, 2.58), (0.44, 2.58), (0.43, 2.74), (0.56, 2.84), (0.56, 2.92), (0, 2.96)], 14, 'Y', 'holly_red'), lathe([(0.435, 2.62), (0.455, 2.62), (0.45, 2.70), (0.43, 2.70)], 14, 'Y', 'sun_yellow'), plate([(-0.36, 0), (0.36, 0), (0.28, 0.26), (-0.28, 0.26)], 0.05, 0, 'ink').turned('Z', -80).moved(0.36, 2.62, 0), orb(0.46, 2.78, 0, (0.04, 0.09, 0.09), 'sun_yellow', 7), orb(-0.02, 2.95, 0, (0.50, 0.14, 0.50), 'snow', 10)).moved(0, 0.10, 0)
    shoulders = pair(orb(0, 1.90, 0.42, (0.26, 0.10, 0.24), 'snow', 8))
    left = join(tube([(0.05, 1.66, -0.50), (0.34, 1.25, -0.86), (0.62, 1.42, -0.45)], [0.19, 0.16, 0.13], 7, 6, 'paint_3'), orb(0.74, 1.46, -0.36, 0.15, 'white', 8), lathe([(0, -0.04), (0.15, -0.04), (0.15, 0.04), (0, 0.04)], 10, 'X', 'sun_yellow').moved(0.90, 1.36, -0.30))
    edge = [(-0.95, -0.46), (0.95, -0.46), (0.95, -0.14), (0.86, 0), (0.95, 0.14), (0.95, 0.46), (-0.95, 0.46), (-0.95, 0.14), (-0.86, 0), (-0.95, -0.14)]
    ticket = join(plate(edge, 0.07, 0, 'sun_yellow'), box(0.08, 0.66, 1.42, 0, mat='white'), letters('HERE', 0.40, 'holly_red', 0.045, 0, 0), orb(0, 0.47, 0.1, (0.08, 0.08, 0.78), 'snow', 7)).turned('X', 8).moved(0.40, 2.78, 1.42)
    arm = join(tube([(0.05, 1.66, 0.50), (0.20, 1.62, 0.95), (0.34, 2.22, 1.20)], [0.19, 0.16, 0.13], 7, 6, 'paint_3'), orb(0.36, 2.34, 1.24, 0.16, 'white', 8), ticket)
    return join(coat, hem, *buttons, legs, head, whiskers, cap, shoulders, left, robin(0, 3.16, -0.1, 30)), {'arm': (arm, (0.05, 1.66, 0.50))}


def hen_sledge():
    """Slides along on ice, and can't steer: 1.7 m long, 1.2 high; origin on the ground. It looks ahead."""
    runner = tube([(0.27, 0.05, -0.75), (0.27, 0.05, 0.45), (0.27, 0.16, 0.80), (0.27, 0.40, 0.82), (0.27, 0.40, 0.66)], 0.035, 5, 11, 'sun_yellow').both()
    boards = [box(0.66, 0.05, 0.20, 0, mat='holly_red').moved(0, 0.22, z) for z in (-0.58, -0.32, -0.06, 0.20, 0.46)] + [box(0.05, 0.16, 0.05, 0, mat='sun_yellow').moved(0.27, 0.13, z).both() for z in (-0.5, 0.35)]
    body = hull([(-0.62, 0.74, 0.62, 0.06, 0.10), (-0.40, 0.62, 0.28, 0.36, 0.34), (0, 0.60, 0.22, 0.52, 0.46), (0.26, 0.82, 0.36, 0.34, 0.32), (0.36, 1.02, 0.72, 0.24, 0.24), (0.46, 0.98, 0.80, 0.10, 0.12)], 9, 11, 2.1, 'white')
    face = join(tube([(0, 0.90, 0.44), (0, 0.88, 0.66)], [0.07, 0.015], 5, 2, 'sun_yellow'), tube([(0, 0.82, 0.43), (0, 0.74, 0.58)], [0.05, 0.015], 5, 2, 'sun_yellow'), *[orb(0, 1.08 - abs(k - 1) * 0.02, 0.22 + k * 0.09, 0.075, 'holly_red', 6) for k in range(3)], eye(0.085, 0.3).moved(0.105, 0.94, 0.33).both())
    wings = tube([(0.22, 0.58, 0.02), (0.46, 0.82, -0.10), (0.62, 1.02, -0.34)], [0.10, 0.17, 0.03], 6, 5, 'white', 0.4, (1, 0, 0)).both()
    scarf = hoop([(0.15, -0.06), (0.22, -0.06), (0.22, 0.06), (0.15, 0.06)], 10, 'lagoon').turned('Z', 90).turned('X', 20).moved(0, 0.74, 0.27) + striped([(0.12, 0.74, 0.15), (0.20, 0.86, -0.25), (0.16, 0.78, -0.62), (0.20, 0.92, -1.0)], 0.08, 5, 8, 'lagoon', 'white', flat=0.4, up=(1, 0, 0))
    return join(runner, *boards, body, face, wings, scarf)


# ---------------------------------------------------------------- 122 Ring Before Entering


def brush_bell():
    """Swings about its origin and cleans what passes below, 4.4 m further down: a bell with a brush, 2.1 m wide, and proud of it."""
    low = -3.96
    bell = bell_shape(low, 1.16, 'bronze', 18).region([((0, low + 0.42, 0), (0, -1, 0)), ((0, low + 0.58, 0), (0, 1, 0))], 'holly_red')
    tufts = [tube([(0.82 * math.cos(a), low + 0.08, 0.82 * math.sin(a)), (0.90 * math.cos(a), -4.40, 0.90 * math.sin(a))], [0.13, 0.19], 5, 2, ('hamster_light', 'sun_yellow')[i % 2]) for i, a in enumerate(math.pi * k / 8 for k in range(16))]
    face = join(pair(eye(0.17, -0.1).moved(0.50, low + 1.12, 0), 0.24), pair(line([(0.50, low + 1.40, 0.12), (0.47, low + 1.48, 0.27), (0.40, low + 1.40, 0.42)], 0.035)), line([(0.60, low + 0.82, -0.30), (0.70, low + 0.70, 0), (0.60, low + 0.82, 0.30)], 0.045, 'ink', 7), pair(orb(0.58, low + 0.88, 0.40, (0.06, 0.07, 0.10), 'signal', 6)))
    yoke = join(box(0.4, 0.5, 0.85, 0.05, mat='wood_dark').moved(0, low + 2.05, 0), tube([(0, low + 2.2, 0), (0, 0, 0)], 0.1, 7, 2, 'wood'), lathe([(0, -0.3), (0.22, -0.3), (0.22, 0.3), (0, 0.3)], 10, 'X', 'iron'), ribbon_bow(1.0).moved(0.25, low + 2.05, 0))
    return join(bell, *tufts, face, yoke)


def door_bell():
    """The smallest bell of the tower has the largest button: 3.6 m high, 1.9 wide; origin at its foot. `button` moves in along x."""
    post = box(0.34, 1.5, 0.5, 0.04, mat='wood_dark').moved(-0.1, 0.6, 0)
    back = plate([(z * 0.95, y * 1.28) for z, y in ((-1, -0.8), (-0.8, -1), (0.8, -1), (1, -0.8), (1, 0.8), (0.8, 1), (-0.8, 1), (-1, 0.8))], 0.22, 0.03, 'bronze').moved(0, 2.25, 0)
    ring = hoop([(0.60, 0), (0.74, 0), (0.74, 0.16), (0.60, 0.16)], 20, 'holly_red').moved(0.1, 2.02, 0)
    label = box(0.06, 0.56, 1.46, 0.01, mat='white').moved(0.12, 3.08, 0) + letters('RING', 0.36, 'ink', 0.155, 3.08)
    button = lathe([(0, -0.1), (0.52, -0.1), (0.52, 0.16), (0.40, 0.26), (0, 0.30)], 18, 'X', 'white').moved(0.16, 2.02, 0) + join(pair(orb(0.45, 2.14, 0.16, (0.03, 0.07, 0.05), 'ink', 6)), line([(0.43, 1.96, -0.20), (0.46, 1.86, 0), (0.43, 1.96, 0.20)], 0.03, 'ink', 5))
    return join(post, back, ring, label, orb(0, 3.55, 0, (0.22, 0.14, 0.92), 'snow', 8), orb(0, 0.05, 0, (0.8, 0.3, 0.9), 'snow', 8)), {'button': (button, (0.1, 2.02, 0))}


def bell_beam():
    """2 m of an old beam to ride on, 2.3 m wide; origin in the middle of its upper side. Lay one after another, or let them fall."""
    beam = box(2.1, 0.36, 1.96, 0.04, mat='wood').moved(0, -0.18, 0)
    bands = [box(2.18, 0.42, 0.14, 0, mat='iron').moved(0, -0.215, z) for z in (-0.7, 0.7)]
    snow = hull([(-0.98, -0.02, -0.16, 0.1, 0.1), (-0.5, 0.06, -0.26, 0.22, 0.14), (0.1, 0.03, -0.20, 0.18, 0.12), (0.55, 0.06, -0.30, 0.22, 0.14), (0.98, -0.02, -0.16, 0.1, 0.1)], 7, 9, 2.1, 'snow').moved(1.08).both()
    return join(beam, *bands, snow, *[orb(1.08, -0.22, z, (0.05, 0.07, 0.07), 'bronze', 6) for z in (-0.7, 0.7)])


# ---------------------------------------------------------------- 123 It Holds, Mostly


def zigzag(points, wide, mat, y=0.006):
    """A crack on ice, through points of (x, z); it ends in a tip."""
    rings = []
    for i, (x, z) in enumerate(points):
        w = wide * (0.15 if i in (0, len(points) - 1) else 1)
        rings.append([(x - w, y, z), (x + w, y, z)])
    made = skin(rings, mat, closed=False)
    return made if kit.face_normal(made, made.faces[0]).y > 0 else Part(made.points, [f[::-1] for f in made.faces], mat)


def pond_ice():
    """2 m of a pond that has its doubts, 3.6 m wide; origin in the middle of its upper side. Falls as a board does."""
    side = [(1.72, -1.0), (1.84, -0.5), (1.70, 0.1), (1.82, 0.6), (1.74, 1.0)]
    outline = side + [(-x, z) for x, z in side[::-1]]
    made = skin([[(x * w, y, z) for x, z in outline] for y, w in ((0, 0.97), (-0.08, 1.0), (-0.22, 1.0), (-0.46, 0.92))], 'ice')
    made.mats = ['ice_dark' if min(made.points[i].y for i in f) < -0.3 else 'snow' if max(made.points[i].y for i in f) > -0.01 and min(made.points[i].y for i in f) < -0.01 else 'ice' for f in made.faces]
    cracks = [zigzag(c, 0.05, 'ice_dark', 0.008) for c in ([(-1.6, -0.5), (-0.9, -0.1), (-0.5, -0.4), (0.2, 0.2), (0.7, 0.0), (1.65, 0.5)], [(-0.5, -0.4), (-0.2, -0.95)], [(0.2, 0.2), (0.1, 0.6), (0.5, 0.95)])]
    shine = [zigzag([(x, -0.7), (x + 0.25, 0.5)], 0.09, 'snow', 0.004) for x in (0.9, 1.2)]
    return join(made, *cracks, *shine)


def pond_ice_fish():
    """pond_ice with somebody in it who also thought that it would hold."""
    body = join(orb(0, 0, 0, (0.10, 0.15, 0.30), 'signal', 9), plate([(-0.24, 0), (-0.50, 0.17), (-0.44, 0), (-0.50, -0.17)], 0.08, 0, 'signal'), plate([(-0.12, 0.12), (0.10, 0.13), (-0.10, 0.24)], 0.06, 0, 'sun_yellow'), eye(0.075, 0.1).moved(0.08, 0.04, 0.14), orb(0.07, -0.04, 0.27, (0.05, 0.05, 0.04), 'ink', 6))
    pane = plate([(-0.68, -0.20), (0.52, -0.20), (0.60, 0.14), (-0.60, 0.14)], 0.04, 0, 'white').moved(1.80, -0.24, 0.1)
    return join(pond_ice(), pane, body.moved(1.83, -0.26, 0.08))


def running_crack():
    """Always one metre ahead of you, and enjoys it: 7 m long, 1.5 high; origin on the ice. It looks ahead and back at once."""
    rng = random.Random(6)
    way = [(0.30 * (1 if i % 2 else -1) * (1 - i / 16), 1.3 - i * 0.62) for i in range(12)]
    made = [zigzag(way, 0.20, 'ice_dark', 0.03), zigzag(way, 0.10, 'ink', 0.045)]
    for i in range(11):
        x, z = way[i]
        tall = 1.28 * (1 - i / 12.5) ** 1.1 + 0.14
        lean = 16 + rng.uniform(-8, 14)
        for s in (-1, 1):
            shard = lathe([(0, -0.1), (0.30, -0.1), (0.24, 0.3), (0, 1)], 4, 'Y', ('ice_dark', 'ice', 'ice_dark')[(i + s) % 3]).scaled(0.9 * tall ** 0.6, tall * (1 if s < 0 else 0.55), 0.9 * tall ** 0.6).turned('Y', 45 + rng.uniform(-18, 18)).turned('X', lean).turned('Z', -s * 10)
            made.append(shard.moved(x + s * 0.26 - 0.1, 0, z - 0.1 + s * 0.12))
    head = lathe([(0, -0.1), (0.62, -0.1), (0.56, 0.5), (0.34, 1.1), (0, 1.6)], 5, 'Y', 'ice_dark').turned('X', 22).moved(-0.05, 0, 1.1)
    face = join(pair(eye(0.17, -0.35).moved(0, 0, 0), 0.19).moved(0.47, 0.74, 1.36), line([(0.42, 1.02, 1.08), (0.46, 0.96, 1.30)], 0.035), line([(0.42, 0.96, 1.48), (0.40, 1.06, 1.68)], 0.035), plate([(-0.30, 0.06), (0.30, 0.14), (0.20, -0.10), (-0.06, -0.16)], 0.05, 0, 'ink').moved(0.56, 0.40, 1.30), plate([(-0.22, 0.05), (0.20, 0.10), (0.16, 0.03), (-0.18, -0.01)], 0.07, 0, 'white').moved(0.56, 0.41, 1.30))
    return join(*made, head, face)


def mayor_in_ice():
    """Has tried it himself: 3.7 m high, 5 m wide; origin on the ice. `sign` turns about x."""
    _, limbs = mayor()
    size, sink = 1.62, 1.28
    coat = lathe([(0, 0.05), (0.46, 0.05), (0.44, 0.30), (0.42, 0.62), (0.28, 0.98), (0, 1.04)], 12, 'Y', 'paint_3')
    chain = tube([(0.18, 0.94, -0.30), (0.42, 0.62, -0.15), (0.48, 0.44, 0), (0.42, 0.62, 0.15), (0.18, 0.94, 0.30)], 0.05, 5, 9, 'sun_yellow') + lathe([(0, 0), (0.15, 0), (0, 0.06)], 9, 'X', 'sun_yellow').moved(0.47, 0.34, 0)
    head = join(ball(0.46, 'plaster_2', 12).moved(0.02, 1.36, 0), orb(0.52, 1.34, 0, (0.14, 0.13, 0.14), 'holly_red', 8), pair(eye(0.15, 0.25).moved(0.37, 1.52, 0), 0.18), pair(line([(0.40, 1.74, 0.10), (0.36, 1.70, 0.36)], 0.035)), tube([(0.34, 1.02, 0), (0.40, 0.72, 0)], [0.20, 0.05], 7, 2, 'white'), line([(0.44, 1.14, -0.20), (0.48, 1.19, -0.12), (0.49, 1.12, -0.04), (0.49, 1.19, 0.04), (0.48, 1.12, 0.12), (0.44, 1.18, 0.20)], 0.032, 'ink', 14), pair(orb(0.38, 1.28, 0.30, (0.06, 0.07, 0.09), 'icing', 6)))
    hat = join(lathe([(0, 1.74), (0.68, 1.74), (0.68, 1.81), (0.41, 1.83), (0.46, 2.58), (0, 2.58)], 13, 'Y', 'ink'), lathe([(0.415, 1.83), (0.435, 1.83), (0.45, 2.02), (0.42, 2.02)], 13, 'Y', 'signal'), orb(0, 2.58, 0, (0.46, 0.15, 0.46), 'snow', 10), orb(0.35, 1.84, 0.40, (0.20, 0.07, 0.2), 'snow', 6)).moved(0, 0.04, 0).turned('X', -5, (0, 1.7, 0))
    still = join(coat, chain, head, hat, limbs['arm_right'][0].scaled(size, size, size).moved(0, -sink, 0))
    hole = lathe([(0, 0.10), (1.02, 0.10), (1.08, 0.02)], 11, 'Y', 'ice_dark')
    rng, floes = random.Random(4), []
    for i in range(7):
        a, b = 2 * math.pi * (i + 0.06) / 7, 2 * math.pi * (i + 0.94) / 7
        inner, outer = rng.uniform(0.95, 1.12), rng.uniform(2.1, 2.5)
        spots = [(inner * math.cos(a), inner * math.sin(a)), (outer * math.cos(a), outer * math.sin(a)), (outer * 1.06 * math.cos((a + b) / 2), outer * 1.06 * math.sin((a + b) / 2)), (outer * math.cos(b), outer * math.sin(b)), (inner * math.cos(b), inner * math.sin(b))]
        slab = skin([[(x * 0.8, y, z) for x, z in spots] for y in (-0.3, 0.16)], 'ice').region([((0, 0.10, 0), (0, -1, 0))], 'snow')
        floes.append(slab.turned('Z', rng.uniform(-5, 5)).moved(0, rng.uniform(0, 0.05), 0))
    cold = [tube([(x, 1.74, z), (x, 1.74 - long, z)], [0.05, 0.008], 4, 2, 'ice') for x, z, long in ((0.44, -0.46, 0.34), (0.30, -0.56, 0.22), (0.44, 0.46, 0.28), (0.26, 0.58, 0.4))]
    arm, pivot = limbs['arm_left']
    pivot = tuple(Vector(pivot) * size - Vector((0, sink, 0)))
    sign = join(arm.scaled(size, size, size).moved(0, -sink, 0), tube([(0.12, 1.35, 0.70), (0.12, 2.75, 0.95)], 0.055, 5, 2, 'wood_dark'), join(box(0.10, 0.92, 3.1, 0.02, mat='white'), box(0.12, 0.76, 2.94, 0, mat='paint_3'), letters('IT HOLDS', 0.42, 'white', 0.068, 0)).turned('X', 6).moved(0.18, 3.20, 1.02))
    skate = join(box(0.3, 0.3, 0.28, 0.04, mat='holly_red').moved(0, 0.42, -0.16), box(0.3, 0.2, 0.62, 0.05, mat='holly_red').moved(0, 0.25, 0), box(0.05, 0.12, 0.8, 0, mat='steel').moved(0, 0.08, 0.04)).turned('Y', 20).moved(0.8, 0.18, -1.8)
    return join(hole, still, *floes, *cold, skate), {'sign': (sign, pivot)}


# ---------------------------------------------------------------- 124 Snowball Diplomacy


def shed_snowball():
    """Has collected a fence, a shed and who was in it: a ball of 2 m with its lower side at the origin, to roll about x at twice its size."""
    rng = random.Random(3)
    made = ball(0.98, 'snow', 16)
    made.points = [p * (1 + 0.035 * math.sin(p.x * 5 + 1) * math.sin(p.y * 6) + 0.03 * math.sin(p.z * 7 + 2)) for p in made.points]
    shed = join(box(0.62, 0.84, 0.74, 0.01, mat='holly_red'), *[box(0.64, 0.84, 0.02, 0, mat='tile_dark').moved(0, 0, z) for z in (-0.18, 0.18)], plate([(-0.37, 0.42), (0.37, 0.42), (0, 0.70)], 0.62, 0, 'holly_red'), *[box(0.84, 0.07, 0.58, 0, mat='ink').turned('X', s * 38).moved(0.03, 0.58, s * 0.21) for s in (-1, 1)], orb(0, 0.74, 0, (0.36, 0.07, 0.18), 'snow', 7))
    door = join(box(0.05, 0.68, 0.48, 0, mat='ink').moved(0.31, -0.05, 0), box(0.05, 0.68, 0.46, 0, mat='white').moved(0, 0, 0.23).turned('Y', 118).moved(0.33, -0.05, 0.25), plate([(0, -0.07), (0.08, 0.02), (0.05, 0.08), (0, 0.04), (-0.05, 0.08), (-0.08, 0.02)], 0.05, 0, 'white').moved(0.33, 0.47, 0))
    guest = join(ball(0.17, 'plaster_2', 9).moved(0.36, 0.04, 0), pair(eye(0.062).moved(0.49, 0.09, 0), 0.07), orb(0.52, -0.05, 0, (0.03, 0.06, 0.05), 'ink', 6), orb(0.34, -0.26, 0, (0.14, 0.18, 0.18), 'lagoon', 7), nightcap([(0.36, 0.13, 0), (0.38, 0.30, -0.02), (0.48, 0.26, -0.18)], [0.17, 0.10, 0.03], 5, 7))
    shed = (shed + door + guest).scaled(1.2, 1.2, 1.2).turned('X', -14).turned('Z', 12).moved(0.72, 0.36, 0.05)
    fence = []
    for i in range(12):
        turn = 128 + i * 13
        picket = join(box(0.06, 0.52, 0.15, 0, mat='white').moved(0, 1.14, 0), plate([(-0.075, 1.40), (0.075, 1.40), (0, 1.52)], 0.06, 0, 'white'))
        fence.append(picket.turned('X', turn + rng.uniform(-3, 3)).moved(0.34))
    rails = [tube([(0.30, r * math.cos(math.radians(a)), r * math.sin(math.radians(a))) for a in range(126, 278, 25)], 0.035, 4, 8, 'white') for r in (1.06, 1.28)]
    boots = [join(tube([(0, 0.85, 0), (0, 1.18, 0)], 0.09, 6, 2, 'paint_3'), orb(0, 1.24, 0.07, (0.09, 0.08, 0.17), 'ink', 7)).turned('X', a).moved(0.42) for a in (52, 68)]
    ski = [box(0.10, 1.1, 0.04, 0, mat=m).moved(0, 1.0, 0).turned('X', a).moved(0.1) for m, a in (('lagoon', -52), ('sun_yellow', -66))]
    carrot = tube([(0.1, 0.9, 0), (0.15, 1.35, 0)], [0.12, 0.02], 7, 2, 'signal').turned('X', 14).moved(0.2)
    return join(made, shed, *fence, *rails, *boots, *ski, carrot).moved(0, 1.0, 0)


def roofs_snow():
    """roofs in December: same size and origin, with snow on the ridge and light in the dormers."""
    made = roofs()
    made.mats = ['snow' if min(made.points[i].y for i in f) > 2.46 and max(abs(made.points[i].x) for i in f) < 1.06 else 'window_warm' if m == 'glass' else 'holly_red' if m == 'icing' else m for f, m in zip(made.faces, made.mats)]
    slopes = blanket(6.06, 0.50, 54.8, 1.02, 2.52, 0.16, 8).both()
    caps = [box(0.98, 0.10, 0.62, 0.03, mat='snow').turned('X', s * 32).moved(1.32, 2.39, z + s * 0.24) for z in (-1.5, 1.5) for s in (-1, 1)]
    return join(made, slopes, *caps)


def snow_treaty():
    """Two sides shake hands, and each hides something: 6.4 m long, 3.6 high; origin in the middle of its foot. `left` and `right` rock about x."""
    def diplomat(s, band):
        body = join(ball(0.92, 'snow', 13, 0.9).moved(0, 0.72, 0), ball(0.68, 'snow', 12, 0.95).moved(0.02, 1.78, 0), ball(0.48, 'snow', 12).moved(0.05, 2.62, 0))
        look = join(pair(orb(0.44, 2.76, 0.15, (0.05, 0.085, 0.065), 'ink', 7)), tube([(0.46, 2.62, 0), (0.62, 2.58, -s * 0.20), (0.74, 2.52, -s * 0.48)], [0.11, 0.07, 0.01], 7, 4, 'signal'), line([(0.40, 2.42, -0.22), (0.50, 2.34, 0), (0.40, 2.42, 0.22)], 0.035, 'ink', 6), pair(line([(0.42, 2.92, 0.06), (0.36, 2.98 if s > 0 else 2.90, 0.26)], 0.03)), *[orb(0.70 - 0.06 * abs(i - 1), 1.50 + i * 0.26, 0, 0.065, 'ink', 6) for i in range(3)])
        sash = hoop([(0.70, -0.12), (0.76, -0.12), (0.76, 0.12), (0.70, 0.12)], 16, band).turned('Z', 90).turned('X', 34 * s).scaled(1, 1.15, 1.0).moved(0.02, 1.78, 0)
        hat = join(lathe([(0, 3.00), (0.52, 3.00), (0.52, 3.06), (0.32, 3.08), (0.35, 3.58), (0, 3.58)], 12, 'Y', 'ink'), lathe([(0.325, 3.08), (0.345, 3.08), (0.35, 3.22), (0.33, 3.22)], 12, 'Y', band)) if s > 0 else join(lathe([(0, 3.62), (0.28, 3.62), (0.44, 3.00), (0.40, 3.00), (0.2, 3.4), (0, 3.4)], 12, 'Y', 'lagoon'), tube([(0, 3.06, -0.42), (0.42, 2.96, -0.5), (0.5, 3.0, 0.0), (0.42, 2.96, 0.5), (0, 3.06, 0.42)], 0.025, 4, 9, 'iron'))
        shake = tube([(0.25, 1.95, -s * 0.55), (0.55, 1.60, -s * 1.0), (0.60, 1.82, -s * 1.62)], [0.07, 0.06, 0.05], 5, 6, 'bark')
        hide = tube([(0.10, 1.95, s * 0.55), (0.20, 1.72, s * 1.12), (0.15, 2.10, s * 1.46)], [0.07, 0.06, 0.05], 5, 6, 'bark') + ball(0.30, 'ice', 9).moved(0.15, 2.32, s * 1.55)
        return join(body, look, sash, hat, shake, hide).moved(0, 0, s * 1.62)
    table = join(box(0.9, 0.10, 1.0, 0.01, mat='wood').moved(0.1, 0.95, 0), *[box(0.08, 0.9, 0.08, 0, mat='wood_dark').moved(x + 0.1, 0.45, z) for x in (-0.35, 0.35) for z in (-0.4, 0.4)], box(0.5, 0.02, 0.62, 0, mat='white').moved(0.15, 1.01, 0), tube([(-0.3, 1.0, 0), (-0.3, 3.4, 0)], 0.04, 5, 2, 'wood_dark'), plate([(0, 3.35), (0.5, 3.28), (0.98, 3.38), (0.95, 2.72), (0.5, 2.64), (0, 2.72)], 0.04, 0, 'white').moved(-0.3, 0, 0))
    return table, {'left': (diplomat(-1, 'sun_yellow'), (0, 0, -1.62)), 'right': (diplomat(1, 'holly_red'), (0, 0, 1.62))}


# ---------------------------------------------------------------- 125 Twenty-Four Doors


def advent_porch():
    """Holds a door of the calendar, with a parcel on top that has room for a surprise: 3.3 m high, 2.6 wide, 1.7 long; origin below the door."""
    posts = [striped([(x, -0.1, z), (x, 2.36, z)], 0.085, 6, 9, 'holly_red', 'white') for x in (-1.14, 1.14) for z in (-0.55, 0.55)]
    parcel = box(2.5, 0.88, 1.6, 0.03, mat='holly').moved(0, 2.76, 0)
    bands = [box(2.54, 0.90, 0.2, 0, mat='sun_yellow').moved(0, 2.76, z) for z in (-0.55, 0.55)]
    rim = box(2.66, 0.16, 1.76, 0.05, mat='snow').moved(0, 3.22, 0)
    drips = hull([(-0.9, 3.28, 3.08, 0.1, 0.1), (-0.5, 3.28, 2.98, 0.16, 0.12), (-0.1, 3.28, 3.10, 0.12, 0.1), (0.4, 3.28, 2.94, 0.16, 0.12), (0.9, 3.28, 3.10, 0.1, 0.1)], 6, 9, 2.2, 'snow').moved(1.30).both()
    return join(*posts, parcel, *bands, rim, drips)


def advent_door():
    """Bursts, as doors do here: 1.8 m wide, 2.05 high; origin in the middle of its foot."""
    boards = join(*[box(0.345, 2.0, 0.10, 0.01, mat='holly_red').moved(-0.70 + i * 0.35, 1.03, 0) for i in range(5)], *[box(1.72, 0.16, 0.15, 0, mat='white').moved(0, y, 0) for y in (0.28, 1.78)])
    wreath = hoop([(0.24, -0.07), (0.40, -0.07), (0.40, 0.07), (0.24, 0.07)], 12, 'holly').turned('Y', 90)
    berries = [orb(0.32 * math.cos(a), 0.32 * math.sin(a), s * 0.09, 0.05, 'sun_yellow', 5) for a in (0.4, 1.7, 2.9, 4.2, 5.5) for s in (-1, 1)]
    return join(boards, join(wreath, *berries).moved(0, 1.12, 0), *[orb(0.66, 0.98, s * 0.09, 0.06, 'sun_yellow', 6) for s in (-1, 1)])


SURPRISES = (0, 3, 1, 4, 8, 5, 2, 7, 6, 0, 8, 3, 4, 5, 8, 1, 7, 2, 8, 6, 0, 8, 9, 3)  # of each door


def surprise(kind):
    """What lives in the parcel above a door: at most 0.85 m high; looks at the camera."""
    spring = striped([(0, -0.5, 0), (0, 0.1, 0)], 0.12, 6, 6, 'white', 'holly_red')
    face = lambda y, z, x, size=0.075: pair(eye(size).moved(x, y, 0), z)
    if kind == 0:  # a mouse
        made = join(orb(0, 0.30, 0, (0.27, 0.28, 0.30), 'pale_sky', 9), pair(orb(0, 0.60, 0.26, (0.07, 0.17, 0.17), 'pale_sky', 8) + orb(0.04, 0.60, 0.26, (0.06, 0.11, 0.11), 'icing', 7)), face(0.38, 0.11, 0.23), orb(0.32, 0.27, 0, 0.06, 'icing', 6))
    elif kind == 1:  # one sock
        made = join(plate([(-0.16, 0.78), (0.16, 0.78), (0.16, 0.30), (0.42, 0.22), (0.40, 0.0), (-0.16, 0.02)], 0.24, 0.03, 'lagoon'), box(0.30, 0.18, 0.40, 0.03, mat='white').moved(0, 0.74, 0), orb(0.05, 0.12, 0.32, (0.12, 0.13, 0.13), 'white', 7))
    elif kind == 2:  # gingerbread
        made = join(plate([(-0.12, 0.0), (0, 0.14), (0.12, 0.0), (0.26, 0.04), (0.17, 0.34), (0.40, 0.42), (0.36, 0.56), (0.14, 0.50), (0.22, 0.68), (0.12, 0.84), (-0.12, 0.84), (-0.22, 0.68), (-0.14, 0.50), (-0.36, 0.56), (-0.40, 0.42), (-0.17, 0.34), (-0.26, 0.04)], 0.16, 0.02, 'ginger'), face(0.70, 0.08, 0.08, 0.045), line([(0.09, 0.60, -0.09), (0.10, 0.55, 0), (0.09, 0.60, 0.09)], 0.018, 'white', 5), *[orb(0.09, y, 0, 0.035, 'holly_red', 5) for y in (0.24, 0.38)])
    elif kind == 3:  # a duck, of course
        made = join(orb(0, 0.22, 0, (0.26, 0.22, 0.34), 'sun_yellow', 9), orb(0.02, 0.56, 0.06, 0.21, 'sun_yellow', 9), orb(0.24, 0.52, 0.06, (0.13, 0.045, 0.11), 'signal', 7), face(0.62, 0.09, 0.17, 0.06).moved(0, 0, 0.06))
    elif kind == 4:  # a snowman
        made = join(ball(0.27, 'snow', 9).moved(0, 0.22, 0), ball(0.19, 'snow', 9).moved(0, 0.56, 0), tube([(0.15, 0.56, 0), (0.42, 0.54, 0)], [0.05, 0.01], 5, 2, 'signal'), pair(orb(0.17, 0.62, 0.07, 0.03, 'ink', 5)), lathe([(0, 0.70), (0.22, 0.70), (0.22, 0.73), (0.13, 0.74), (0.13, 0.9), (0, 0.9)], 8, 'Y', 'ink'))
    elif kind == 5:  # a bear
        made = join(orb(0, 0.18, 0, (0.24, 0.22, 0.25), 'wood_dark', 8), ball(0.25, 'wood_dark', 9).moved(0, 0.54, 0), pair(orb(0, 0.74, 0.19, 0.085, 'wood_dark', 6)), orb(0.20, 0.48, 0, (0.10, 0.09, 0.12), 'plaster', 7), orb(0.30, 0.51, 0, 0.035, 'ink', 5), face(0.62, 0.10, 0.20, 0.05), ribbon_bow(0.42).moved(0.22, 0.30, 0))
    elif kind == 6:  # a turnip
        made = join(lathe([(0, 0), (0.08, 0.06), (0.28, 0.30), (0.28, 0.46), (0.1, 0.58), (0, 0.58)], 9, 'Y', 'white').region([((0, 0.36, 0), (0, -1, 0))], 'patch_plum'), *[tube([(0, 0.55, 0), (0, 0.78, z * 0.6), (0, 0.86, z)], [0.03, 0.07, 0.02], 4, 4, 'leaf_light') for z in (-0.22, 0, 0.22)], face(0.40, 0.11, 0.24, 0.06), line([(0.24, 0.26, -0.08), (0.25, 0.23, 0), (0.24, 0.26, 0.08)], 0.02, 'ink', 5))
    elif kind == 7:  # a cat that was asleep
        made = join(orb(0, 0.20, 0, (0.24, 0.22, 0.30), 'ink', 8), ball(0.24, 'ink', 9).moved(0.04, 0.52, 0), pair(plate([(0.04, 0.66), (0.22, 0.60), (0.20, 0.86)], 0.08, 0, 'ink')), pair(lathe([(0, 0), (0.075, 0), (0, 0.04)], 8, 'X', 'sun_yellow').moved(0.25, 0.56, 0), 0.10), pair(orb(0.28, 0.56, 0.10, (0.015, 0.05, 0.018), 'ink', 5)), orb(0.28, 0.47, 0, 0.03, 'icing', 5), tube([(-0.05, 0.15, 0.25), (0, 0.35, 0.42), (0, 0.68, 0.40)], [0.05, 0.035], 5, 5, 'ink'))
    elif kind == 8:  # chocolate, or what somebody has left of it
        bite = [(0.36 - r * math.sin(a), 0.84 - r * math.cos(a)) for r, a in ((0.40 if i % 3 else 0.33, math.radians(4 + i * 9.2)) for i in range(10))]
        made = join(plate([(-0.36, 0.06), (0.36, 0.06), *bite, (-0.36, 0.84)], 0.16, 0, 'cocoa'), *[box(0.19, 0.22, 0.24, 0.02, mat='cocoa').moved(0.01, y, z) for y, z in ((0.36, -0.2), (0.66, -0.2), (0.36, 0.12))], plate([(-0.44, 0.0), (0.44, 0.0), (0.46, 0.24), (0.30, 0.14), (0.14, 0.25), (-0.02, 0.14), (-0.18, 0.25), (-0.32, 0.14), (-0.46, 0.22)], 0.24, 0, 'sun_yellow'))
    else:  # that somebody
        made = join(orb(0, 0.26, 0, (0.30, 0.34, 0.34), 'hamster', 10), pair(orb(0.10, 0.18, 0.30, (0.20, 0.19, 0.18), 'hamster_light', 8)), pair(orb(0, 0.62, 0.22, (0.07, 0.13, 0.13), 'hamster', 7) + orb(0.04, 0.62, 0.22, (0.05, 0.08, 0.08), 'icing', 6)), face(0.40, 0.13, 0.27, 0.085), orb(0.33, 0.27, 0, 0.045, 'icing', 6), orb(0.33, 0.17, 0, (0.04, 0.05, 0.10), 'cocoa', 6))
    return join(made, spring)


def advent_number(number):
    """Hangs on advent_porch and shares its origin. `surprise` stands above the parcel, and fits into it 0.9 m lower."""
    colours = (('sun_yellow', 'ink'), ('white', 'holly_red'))[number % 2]
    sign = join(lathe([(0, 0), (0.46, 0), (0.46, 0.06), (0, 0.06)], 16, 'X', colours[0]).moved(1.27, 2.72, 0), letters(str(number), 0.50 if number < 10 else 0.42, colours[1], 1.335, 2.72, 0, 1.6))
    return sign, {'surprise': (surprise(SURPRISES[number - 1]).moved(0.25, 3.26, 0), (0.25, 3.26, 0))}


def numbered(number):
    """The function that makes this door's number."""
    def made():
        return advent_number(number)
    made.__name__ = f'advent_{number}'
    return made


def present(paper='holly_red', band='sun_yellow'):
    """To stack and to plough through: 0.9 m each way, with its bow 1.05 high; origin in the middle of its foot."""
    body = box(0.86, 0.88, 0.88, 0.03, 1, paper).moved(0, 0.44, 0)
    return join(body, box(0.89, 0.90, 0.18, 0, mat=band).moved(0, 0.45, 0), box(0.18, 0.90, 0.91, 0, mat=band).moved(0, 0.45, 0), ribbon_bow(0.62, band).moved(0.45, 0.62, 0))


def present_blue():
    """present in other paper."""
    return present('lagoon', 'white')


def bauble():
    """Swings about its origin, 4.4 m above its lower side: a glass ball of 1.9 m that admires itself."""
    low, r = -4.4, 0.95
    shell = ball(r, 'jelly', 18).region([((0, -0.16, 0), (0, -1, 0)), ((0, 0.16, 0), (0, 1, 0))], 'sun_yellow').moved(0, low + r, 0)
    stars = [box(0.03, 0.15, 0.15, 0, mat='jelly').turned('X', a).moved(r + 0.0, low + r, 0).turned('Y', t) for t in range(0, 360, 45) for a in (0, 45)]
    face = join(pair(eye(0.15, 0.1).moved(0.83, low + r + 0.42, 0), 0.20), line([(0.86, low + r - 0.34, -0.26), (0.86, low + r - 0.50, 0), (0.86, low + r - 0.34, 0.26)], 0.04, 'white', 7), orb(0.58, low + r + 0.62, -0.42, (0.08, 0.10, 0.16), 'white', 7))
    top = join(lathe([(0, low + 1.82), (0.26, 1.82 + low), (0.26, 2.08 + low), (0.1, 2.16 + low), (0, 2.16 + low)], 10, 'Y', 'bronze'), striped([(0, low + 2.1, 0), (0, 0, 0)], 0.06, 5, 12, 'white', 'holly_red'), lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'iron'), ribbon_bow(0.9, 'holly').moved(0.2, low + 2.25, 0))
    return join(shell, *stars, face, top)


def bouncy_pillow():
    """Throws up whoever lands on it, and sleeps on: 4.9 m long, 3.5 wide, with its upper side at the origin, on a heap that reaches 6 m down.
    `cloth` gives way."""
    def pillow(y, tall, wide, long, mat, face=False):
        def ring(h, w):
            return [(w * wide / 2 * math.copysign(abs(math.cos(a)) ** 0.45, math.cos(a)), y - tall + tall * h, w * long / 2 * math.copysign(abs(math.sin(a)) ** 0.45, math.sin(a))) for a in (2 * math.pi * i / 24 for i in range(24))]
        made = skin([ring(0, 0.8), ring(0.16, 0.95), ring(0.5, 1.0), ring(0.84, 0.97), ring(1, 0.88)], mat)
        return made + (join(pair(shut_eye(0.26).moved(wide / 2, y - tall * 0.42, 0), 0.55), line([(wide / 2, y - tall * 0.66, -0.16), (wide / 2 + 0.03, y - tall * 0.74, 0), (wide / 2, y - tall * 0.66, 0.16)], 0.045, 'ink', 5), pair(orb(wide / 2 - 0.02, y - tall * 0.62, 0.95, (0.05, 0.10, 0.16), 'pale_rose', 7))) if face else Part())
    heap = join(*[pillow(-0.98 - i * 1.0, 1.06, 3.3 - 0.1 * (i % 2), 4.7 - 0.25 * (i % 2), mat) for i, mat in enumerate(('holly_red', 'white', 'lagoon', 'white', 'sun_yellow'))])
    return heap, {'cloth': (pillow(0, 1.0, 3.5, 4.9, 'white', True), (0, 0, 0))}


def yule_log():
    """Lies across the way as a log does, and is a cake: 2.7 m wide, 0.69 high; origin in the middle of its foot."""
    r = 0.335
    roll = lathe([(0, -1.32), (r * 0.95, -1.32), (r, -1.27), (r, 1.27), (r * 0.95, 1.32), (0, 1.32)], 12, 'X', 'cocoa').moved(0, r, 0)
    swirl = [(1.335, r + 0.028 * i ** 0.9 * math.cos(i * 0.72), 0.028 * i ** 0.9 * math.sin(i * 0.72)) for i in range(1, 17)]
    ends = tube(swirl, 0.028, 4, 26, 'hamster_light', 0.5, (1, 0, 0)).both()
    sugar = hull([(-1.25, 0.70, 0.56, 0.1, 0.2), (-0.7, 0.72, 0.48, 0.30, 0.52), (-0.1, 0.70, 0.56, 0.22, 0.4), (0.5, 0.72, 0.46, 0.30, 0.54), (1.0, 0.70, 0.56, 0.22, 0.4), (1.28, 0.68, 0.58, 0.1, 0.2)], 8, 12, 2.3, 'snow').turned('Y', 90)
    return join(roll, ends, sugar.moved(0, -0.02, 0), holly(1.30, 0.60, 0.0, 0.62))


def hamster():
    """Ate what was behind the other twenty-three: 4.2 m high, 4.2 wide; sits on its origin and looks at the camera, but not into it."""
    body = sculpt(melt(field_egg((0, 1.25, 0), (1.15, 1.35, 1.45)), field_egg((0.15, 2.75, 0), (0.95, 0.98, 1.05)), field_egg((0.42, 2.42, 0.98), (0.66, 0.62, 0.74)), field_egg((0.42, 2.42, -0.98), (0.66, 0.62, 0.74)), soft=0.25), (-1.6, -0.3, -2.1), (1.6, 4.0, 2.1), 0.16, 1900, 'hamster')
    body = body.region([((0, 2.60, 0), (0.15, 1, 0)), ((0.52, 0, 0), (-1, 0, 0))], 'hamster_light')
    ears = pair(orb(0, 3.66, 0.74, (0.16, 0.36, 0.36), 'hamster', 9) + orb(0.08, 3.66, 0.74, (0.14, 0.24, 0.24), 'icing', 8))
    eyes = pair(eye(0.25, 0), 0.40).moved(0.98, 3.02, 0)
    brows = pair(line([(0.92, 3.40, 0.22), (0.88, 3.46, 0.44), (0.76, 3.34, 0.66)], 0.045, 'cocoa'))
    mouth = join(orb(1.12, 2.50, 0, (0.10, 0.15, 0.34), 'cocoa', 9), orb(1.14, 2.34, 0.42, (0.07, 0.10, 0.16), 'cocoa', 7), orb(1.15, 2.36, -0.36, (0.06, 0.08, 0.12), 'cocoa', 7), orb(1.17, 2.74, 0, (0.12, 0.10, 0.14), 'icing', 8), box(0.08, 0.16, 0.20, 0.02, mat='white').moved(1.21, 2.50, 0))
    paws = pair(join(tube([(0.75, 1.65, 0.95), (1.20, 1.42, 0.75), (1.35, 1.62, 0.42)], [0.26, 0.22, 0.17], 7, 5, 'hamster'), orb(1.40, 1.66, 0.36, 0.20, 'icing', 7)))
    feet = pair(orb(1.10, 0.18, 0.75, (0.50, 0.20, 0.30), 'icing', 8))
    star = plate([(0.52 * (1 if i % 2 == 0 else 0.48) * math.sin(i * math.pi / 5), 0.52 * (1 if i % 2 == 0 else 0.48) * math.cos(i * math.pi / 5)) for i in range(10) if i not in (2,)], 0.14, 0.02, 'cocoa').moved(1.55, 1.78, 0)
    return join(body, ears, eyes, brows, mouth, paws, feet, star)


def twenty_four():
    """Behind the last door sits the reason why the others were empty: 10 m wide with its doors open, 6.2 high, 3 deep; origin in the middle
    of its foot. `hamster` shrinks back along x, or ducks by 4 m."""
    wide, high = 5.4, 5.0
    room = [box(0.2, high, wide, 0, mat='window_warm').moved(-1.5, high / 2, 0), box(3.0, 0.3, wide + 0.6, 0.03, mat='wood').moved(0, 0.15, 0), *[box(3.0, high, 0.3, 0, mat='holly_red').moved(0, high / 2, s * (wide / 2 + 0.15)) for s in (-1, 1)], box(3.0, 0.35, wide + 0.6, 0, mat='holly_red').moved(0, high + 0.1, 0)]
    frame = [box(0.25, high + 0.3, 0.36, 0.03, mat='white').moved(1.5, high / 2, s * (wide / 2 + 0.15)) for s in (-1, 1)] + [box(0.25, 0.45, wide + 0.66, 0.03, mat='white').moved(1.5, high + 0.12, 0)]
    paper = [box(0.06, 0.5, 0.5, 0, mat='sun_yellow').turned('X', 45).moved(-1.38, y, z) for y in (1.0, 2.4, 3.8) for z in (-2.0, -1.0, 0, 1.0, 2.0) if (y > 2 or abs(z) > 1.4)]
    snow = hull([(-3.3, 5.6, 5.3, 1.4, 2.2), (-2.0, 6.05, 5.1, 2.0, 3.3), (0, 6.15, 5.35, 2.2, 3.4), (1.6, 5.95, 5.05, 2.0, 3.4), (3.3, 5.6, 5.3, 1.4, 2.2)], 9, 13, 2.3, 'snow')
    doors = []
    for s, digit in ((-1, '2'), (1, '4')):
        leaf = join(box(0.2, high - 0.1, 2.5, 0.03, mat='holly_red'), box(0.23, high - 0.7, 1.9, 0.02, mat='holly'), letters(digit, 2.6, 'sun_yellow', 0.13, 0, 0, 1.7), orb(0.16, -0.2, s * 1.08, 0.13, 'white', 8))
        doors.append(leaf.moved(0, high / 2 + 0.05, s * 1.3).turned('Y', s * 24).moved(1.55, 0, s * (wide / 2 + 0.15)))
    rng = random.Random(24)
    crumbs = [box(0.34, 0.06, 0.34, 0, mat=m).turned('Y', rng.uniform(0, 90)).turned('Z', rng.uniform(-20, 20)).moved(rng.uniform(1.0, 1.7), 0.34, z) for m, z in (('sun_yellow', -2.3), ('holly_red', -1.8), ('lagoon', 1.7), ('sun_yellow', 2.2), ('cocoa', 0.1), ('holly_red', 2.4))]
    return join(*room, *frame, *paper, snow, *doors, *crumbs), {'hamster': (hamster().moved(-0.1, 0.3, 0), (-0.1, 0.3, 0))}


# ---------------------------------------------------------------- 126 Twelve Strokes Late


NUMERALS = ('XII', 'I', 'II', 'III', 'IV', 'V', 'VI', 'VII', 'VIII', 'IX', 'X', 'XI')


def numeral(text, high, mat):
    """Roman, and flat; looks along x."""
    made, pen = [], 0
    for sign in text:
        wide = {'I': 0.22, 'V': 0.56, 'X': 0.60}[sign] * high
        strokes = {'I': [(0, 0)], 'V': [(-0.25, -1), (0.25, 1)], 'X': [(0, -1), (0, 1)]}[sign]
        for at, lean in strokes:
            made.append(box(0.06, high, 0.13 * high, 0, mat=mat).turned('X', lean * (14 if sign == 'V' else 26)).moved(0, 0, pen + wide / 2 + at * high * 0.5))
        pen += wide
    return join(*made).moved(0, 0, -pen / 2)


def sleeping_cat():
    """Lies on a beam along z, 2.2 m long, and hangs down on both sides: heavy, and warm. Its origin is below its belly."""
    body = hull([(-0.95, 0.42, 0.05, 0.3, 0.4), (-0.7, 0.66, -0.08, 0.6, 0.8), (-0.1, 0.60, -0.10, 0.62, 0.84), (0.45, 0.56, -0.04, 0.52, 0.7), (0.75, 0.40, 0.06, 0.3, 0.4)], 10, 10, 2.2, 'signal')
    bands = [hoop([(0.30, -0.05), (0.345, -0.05), (0.345, 0.05), (0.30, 0.05)], 12, 'white').turned('Y', 90).scaled(1.18, 1.06, 1).moved(0, 0.27, z) for z in (-0.55, -0.25, 0.05)]
    head = join(orb(0, 0, 0, (0.40, 0.36, 0.44), 'signal', 11), pair(plate([(0.08, 0.24), (0.40, 0.12), (0.40, 0.54)], 0.12, 0, 'signal')), pair(shut_eye(0.12).moved(0.38, 0.05, 0), 0.18), orb(0.42, -0.06, 0, (0.05, 0.045, 0.06), 'icing', 6), orb(0.33, -0.15, 0, (0.12, 0.11, 0.20), 'white', 8)).moved(0.22, 0.30, 0.98)
    legs = [tube([(0.28, 0.15, z), (0.42, -0.15, z), (0.40, -0.72, z + 0.04)], [0.15, 0.13, 0.09], 6, 5, 'signal') + orb(0.42, -0.78, z + 0.04, (0.13, 0.11, 0.12), 'white', 7) for z in (-0.72, 0.50)]
    tail = striped([(0, 0.25, -0.90), (0.1, -0.2, -1.18), (0.12, -0.9, -1.10), (0.12, -1.15, -0.85)], [0.12, 0.11, 0.08], 6, 10, 'signal', 'white')
    return join(body, *bands, head, *legs, tail)


def dial_inside():
    """The tower clock seen from within, with the moon behind it, so its hours run backwards. A cat sleeps on the long hand: 13 m wide, 13.5 high, 2 deep; origin in the
    middle of its foot. `long_hand` (with `cat` on it) and `short_hand` turn about x."""
    r, mid = 6.0, 7.2
    glass = lathe([(0, -0.1), (r, -0.1), (r, 0), (0, 0)], 32, 'X', 'window_moon').moved(0, mid, 0)
    inner = lathe([(0, 0), (2.5, 0), (2.5, 0.03), (0, 0.03)], 24, 'X', 'lamp').moved(0, mid, 0)
    rim = hoop([(r - 0.15, -0.3), (r + 0.45, -0.3), (r + 0.45, 0.45), (r - 0.15, 0.25)], 32, 'bronze_dark').moved(0, mid, 0)
    bars = [box(0.16, 0.16, 2 * r - 0.2, 0, mat='bronze_dark').turned('X', a).moved(0.08, mid, 0) for a in (0, 60, 120)]
    hours = [numeral(text, 1.25, 'bronze_dark').scaled(z=-1).moved(0.05, r - 1.05, 0).turned('X', -30 * i).moved(0, mid, 0) for i, text in enumerate(NUMERALS)]
    ticks = [box(0.05, 0.34 if i % 5 == 0 else 0.18, 0.07, 0, mat='bronze_dark').moved(0.04, r - 0.28, 0).turned('X', 6 * i).moved(0, mid, 0) for i in range(60)]
    legs = [tube([(0.2, -0.5, s * 5.9), (0.2, mid - 2.6, s * 5.6)], 0.32, 4, 2, 'wood_dark') for s in (-1, 1)] + [box(0.6, 0.55, 12.4, 0.04, mat='wood_dark').moved(0.15, 0.75, 0)]
    hand = lambda long, wide: plate([(-wide, -0.9), (wide, -0.9), (wide * 0.7, long * 0.7), (wide * 2.0, long * 0.76), (0, long), (-wide * 2.0, long * 0.76), (-wide * 0.7, long * 0.7)], 0.14, 0, 'ink')
    hub = lathe([(0, 0), (0.55, 0), (0.55, 0.5), (0.3, 0.7), (0, 0.7)], 14, 'X', 'bronze').moved(0.3, mid, 0)
    short = hand(3.2, 0.20).moved(0.40, mid, 0)
    lean = 66
    long = hand(5.2, 0.15).turned('X', lean).moved(0.62, mid, 0)
    spot = (0.75, mid + 3.4 * math.cos(math.radians(lean)), 3.4 * math.sin(math.radians(lean)))
    cat = sleeping_cat().scaled(1.5, 1.5, 1.5).turned('X', lean - 90).moved(*spot)
    return join(glass, inner, rim, *bars, *hours, *ticks, *legs, hub), {'short_hand': (short, (0.4, mid, 0)), 'long_hand': (long, (0.62, mid, 0)), 'long_hand/cat': (cat, spot)}


def nutcracker():
    """Strikes the hours, and has had enough: 4.7 m high, 4.4 long; origin between his feet. `arm` turns about x from his bell, `jaw` drops along y."""
    stand = lathe([(0, -0.2), (1.25, -0.2), (1.25, 0.20), (1.05, 0.32), (0, 0.32)], 14, 'Y', 'wood_dark')
    legs = pair(join(tube([(0, 0.4, 0), (0, 1.5, 0)], 0.25, 8, 2, 'white'), lathe([(0, 0.30), (0.32, 0.30), (0.30, 0.80), (0, 0.80)], 10, 'Y', 'ink'), orb(0.18, 0.40, 0, (0.36, 0.14, 0.26), 'ink', 7)), 0.33)
    coat = lathe([(0, 1.35), (0.72, 1.35), (0.66, 1.75), (0.58, 1.95), (0.74, 2.60), (0.60, 2.82), (0, 2.86)], 12, 'Y', 'holly_red')
    belt = lathe([(0.58, 1.84), (0.64, 1.84), (0.64, 2.02), (0.58, 2.02)], 12, 'Y', 'ink') + box(0.1, 0.22, 0.26, 0, mat='sun_yellow').moved(0.62, 1.93, 0)
    braid = join(*[tube([(0.62, y, -0.30), (0.74, y - 0.04, 0), (0.62, y, 0.30)], 0.04, 4, 5, 'sun_yellow') for y in (2.20, 2.40, 2.60)], pair(orb(0, 2.82, 0.66, (0.26, 0.10, 0.22), 'sun_yellow', 8)))
    head = join(box(1.0, 1.05, 1.0, 0.16, 2, 'plaster').moved(0, 3.40, 0), orb(0.56, 3.42, 0, (0.14, 0.12, 0.13), 'tile', 7), pair(join(eye(0.16, 0).moved(0.50, 3.64, 0), box(0.10, 0.14, 0.36, 0.02, mat='plaster').turned('X', -12).moved(0.56, 3.78, 0)), 0.23), pair(line([(0.52, 3.88, 0.08), (0.52, 3.84, 0.40)], 0.05)), pair(tube([(0.56, 3.32, 0.02), (0.60, 3.26, 0.22), (0.50, 3.40, 0.46)], [0.06, 0.09, 0.02], 6, 5, 'ink')))
    beard = plate([(-0.42, 2.92), (0.42, 2.92), (0.30, 2.45), (0, 2.28), (-0.30, 2.45)], 0.12, 0.02, 'white').moved(0.70, 0.02, 0)
    hat = lathe([(0, 3.88), (0.56, 3.88), (0.52, 4.0), (0.60, 4.62), (0, 4.66)], 12, 'Y', 'ink') + join(box(0.08, 0.3, 0.26, 0, mat='sun_yellow').moved(0.58, 4.24, 0), tube([(0.5, 4.4, 0), (0.5, 4.95, 0)], [0.05, 0.12], 6, 2, 'white'))
    muffs = pair(orb(0, 3.46, 0.58, (0.30, 0.30, 0.16), 'lagoon', 9)) + tube([(0.0, 3.5, -0.66), (0.0, 4.2, -0.72), (0.0, 4.78, 0), (0.0, 4.2, 0.72), (0.0, 3.5, 0.66)], 0.05, 5, 11, 'lagoon')
    jaw = join(box(0.22, 0.30, 0.66, 0.03, mat='plaster').moved(0.50, 2.98, 0), *[box(0.08, 0.15, 0.10, 0, mat='white').moved(0.62, 3.10, z) for z in (-0.24, -0.12, 0, 0.12, 0.24)])
    bell = join(bell_shape(1.55, 1.0, 'bronze', 14).moved(0.1, 0, 2.45), tube([(0.1, -0.1, 3.55), (0.1, 3.5, 3.55), (0.1, 3.75, 3.1), (0.1, 3.5, 2.45), (0.1, 3.1, 2.45)], 0.09, 6, 12, 'iron'), *[box(0.04, 0.30, 0.05, 0, mat='ink').moved(0.66, 2.30, 2.27 + i * 0.11) for i in range(4)], box(0.04, 0.05, 0.5, 0, mat='ink').turned('X', 28).moved(0.67, 2.30, 2.43))
    other = tube([(0, 2.62, -0.68), (0.15, 2.15, -1.05), (0.42, 1.75, -0.80)], [0.20, 0.16, 0.14], 7, 5, 'holly_red') + orb(0.46, 1.70, -0.74, 0.17, 'white', 7)
    arm = join(tube([(0, 2.62, 0.68), (0.15, 2.85, 1.08), (0.25, 3.30, 1.15)], [0.20, 0.16, 0.14], 7, 5, 'holly_red'), orb(0.26, 3.38, 1.15, 0.17, 'white', 7), tube([(0.26, 3.1, 1.0), (0.26, 4.15, 1.5)], 0.06, 5, 2, 'wood'), lathe([(0, -0.36), (0.24, -0.36), (0.24, 0.36), (0, 0.36)], 10, 'Z', 'wood_dark').turned('X', -25).moved(0.26, 4.2, 1.52))
    return join(stand, legs, coat, belt, braid, head, hat, muffs, bell, other, beard), {'arm': (arm, (0, 2.62, 0.68)), 'jaw': (jaw, (0.5, 2.98, 0))}


def sun_pendulum():
    """Swings about its origin, 4.4 m above its lower side: 2 m wide, and looks dizzy."""
    low, r = -4.4, 0.80
    rays = around(plate([(-0.19, r - 0.06), (0.19, r - 0.06), (0, r + 0.22)], 0.14, 0, 'sun_yellow'), 14).moved(0, low + r + 0.2, 0)
    disc = lathe([(0, -0.2), (0.62, -0.18), (r, 0), (0.62, 0.18), (0, 0.24)], 20, 'X', 'bronze').moved(0, low + r + 0.2, 0)
    y = low + r + 0.2
    spiral = lambda s: tube([(0.24, y + 0.16 + 0.022 * i * math.cos(i * 0.8 * s), 0.022 * i * math.sin(i * 0.8 * s)) for i in range(9)], 0.022, 4, 18, 'ink').moved(0, 0, s * 0.28)
    mouth = line([(0.22, y - 0.26, -0.30), (0.26, y - 0.18, -0.15), (0.27, y - 0.30, 0), (0.26, y - 0.18, 0.15), (0.22, y - 0.26, 0.30)], 0.04, 'ink', 13)
    rod = join(box(0.10, -low - 2 * r, 0.26, 0, mat='bronze_dark').moved(0, (low + 2 * r) / 2, 0), lathe([(0, -0.3), (0.22, -0.3), (0.22, 0.3), (0, 0.3)], 10, 'X', 'iron'))
    return join(rays, disc, *[lathe([(0, 0), (0.23, 0), (0.23, 0.04), (0, 0.04)], 12, 'X', 'white').moved(0.19, y + 0.16, s * 0.28) for s in (-1, 1)], spiral(1), spiral(-1), mouth, rod)


def chime_hammer():
    """Falls as hammers do, on a felt sole: 1.3 m long, 1.2 high, with the rod that it hangs on; its lower side is at the origin."""
    head = lathe([(0, -1.05), (0.58, -1.05), (0.62, -0.95), (0.62, 0.95), (0.58, 1.05), (0, 1.05)], 14, 'X', 'wood').moved(0, 0.66, 0)
    bands = [hoop([(0.58, -0.08), (0.67, -0.08), (0.67, 0.08), (0.58, 0.08)], 14, 'bronze').moved(x, 0.66, 0) for x in (-0.8, 0.8)]
    face = join(lathe([(0, 0), (0.50, 0), (0.50, 0.03), (0, 0.03)], 14, 'X', 'bronze').moved(1.05, 0.66, 0), pair(shut_eye(0.12).moved(1.10, 0.76, 0), 0.18), orb(1.10, 0.50, 0, (0.04, 0.10, 0.09), 'ink', 8))
    return join(head, *bands, face, box(2.1, 0.16, 1.0, 0.03, mat='holly_red').moved(0, 0.08, 0), lathe([(0, 1.2), (0.14, 1.2), (0.14, 5.2), (0, 5.2)], 8, 'Y', 'wood_dark'))


# ---------------------------------------------------------------- 127 Borrowed Sleigh


def reindeer_head(nose='ink', mouth=1.0, look=0.0):
    """Looks along x and can't believe it: 1.9 m high with its antlers, its neck at the origin."""
    skull = sculpt(melt(field_egg((0.08, 0.34, 0), (0.36, 0.36, 0.36)), field_limb((0.2, 0.22, 0), (0.58, 0.10, 0), 0.27, 0.25), soft=0.1), (-0.5, -0.3, -0.5), (1.0, 0.9, 0.5), 0.08, 330, 'reindeer')
    snout = join(orb(0.60, 0.10, 0, (0.27, 0.24, 0.29), 'reindeer_light', 9), orb(0.84, 0.24, 0, (0.13, 0.12, 0.15), nose, 8), orb(0.66, -0.14 - 0.08 * mouth, 0, (0.17, 0.05 + 0.15 * mouth, 0.17), 'ink', 8), orb(0.66, -0.26 - 0.16 * mouth, 0, (0.18, 0.07, 0.18), 'reindeer_light', 7))
    eyes = pair(eye(0.19, 0).moved(0.34, 0.56, 0), 0.18) if not look else join(*[eye(0.19, look).moved(0.34, 0.56, s * 0.18) for s in (-1, 1)])
    ears = pair(orb(-0.02, 0.50, 0.52, (0.07, 0.11, 0.24), 'reindeer', 7).turned('X', 20, (0, 0.5, 0.4)))
    antler = join(tube([(0, 0.62, 0.16), (-0.05, 1.05, 0.42), (0.0, 1.60, 0.50)], [0.06, 0.055, 0.03], 5, 5, 'antler'), *[tube([a, b], [0.045, 0.02], 4, 2, 'antler') for a, b in (((-0.04, 0.98, 0.38), (0.0, 1.12, 0.74)), ((-0.03, 1.28, 0.47), (0.0, 1.50, 0.80)), ((-0.03, 1.20, 0.46), (0.05, 1.42, 0.20)))])
    return join(skull, snout, eyes, ears, pair(antler))


def sleigh():
    """Carries a bike instead of parcels: a deck of 5.5 m, 2.5 wide, with its upper side at the origin. `reindeer_1` and `reindeer_2` gallop behind
    it, as the camera sees it, and rise along y."""
    deck = [box(2.4, 0.12, 0.53, 0.01, mat='wood').moved(0, -0.06, -2.47 + i * 0.55) for i in range(10)]
    side = plate([(-2.75, -0.06), (2.75, -0.06), (2.6, -0.55), (1.5, -0.85), (-1.6, -0.85), (-2.6, -0.6)], 0.10, 0.01, 'holly_red').moved(1.18).both()
    trim = tube([(1.27, -0.16, -2.7), (1.27, -0.30, -1.2), (1.27, -0.30, 1.2), (1.27, -0.16, 2.7)], 0.045, 5, 8, 'sun_yellow').both()
    stars = [box(0.04, 0.20, 0.20, 0, mat='sun_yellow').turned('X', a).moved(1.25, -0.56, z) for z in (-1.6, -0.8, 0, 0.8, 1.6) for a in (0, 45)]
    runner = tube([(1.1, -1.20, -2.7), (1.1, -1.25, 1.6), (1.1, -1.05, 2.45), (1.1, -0.55, 2.72), (1.1, -0.30, 2.45), (1.1, -0.45, 2.25)], 0.065, 6, 16, 'bronze').both()
    struts = [tube([(1.1, -0.8, z), (1.1, -1.22, z)], 0.05, 5, 2, 'bronze').both() for z in (-1.8, 0, 1.5)]

    def runner_up(z, nose, look, lift):
        body = hull([(-0.95, 0.55, 0.15, 0.25, 0.25), (-0.7, 0.78, -0.08, 0.6, 0.55), (0, 0.72, -0.12, 0.66, 0.6), (0.6, 0.85, -0.10, 0.62, 0.56), (0.9, 0.75, 0.15, 0.4, 0.35)], 9, 9, 2.2, 'reindeer')
        neck = tube([(0, 0.45, 0.62), (0.08, 0.95, 0.92), (0.14, 1.25, 1.0)], [0.30, 0.23, 0.22], 7, 4, 'reindeer')
        legs = [tube([(x, 0.1, z0), (x, -0.28, z1), (x, -0.62, z2)], [0.14, 0.09, 0.07], 6, 5, 'reindeer') + orb(x, -0.66, z2, (0.09, 0.10, 0.11), 'ink', 6) for x in (-0.2, 0.2) for z0, z1, z2 in ((0.65, 1.05 + x * 0.5, 0.95 + x), (-0.65, -1.0 + x * 0.4, -1.35 - x * 0.6))]
        collar = hoop([(0.26, -0.08), (0.34, -0.08), (0.34, 0.08), (0.26, 0.08)], 12, 'holly_red').turned('Z', 90).turned('X', 35).moved(0.06, 0.92, 0.88) + join(*[orb(0.36, 0.72 + abs(k) * 0.05, 0.92 + k * 0.16, 0.07, 'sun_yellow', 6) for k in (-1, 0, 1)])
        tail = orb(0, 0.65, -1.0, (0.10, 0.16, 0.12), 'reindeer_light', 6)
        head = reindeer_head(nose, 1.0, look).turned('Y', -14).moved(0.12, 1.25, 1.02)
        return join(body, neck, *legs, collar, tail, head).moved(-2.1, lift, z)
    rein = tube([(-1.2, -0.1, 2.2), (-1.7, 0.5, 2.4), (-2.0, 0.9, 2.2)], 0.03, 4, 5, 'holly_red')
    return join(*deck, side, trim, *stars, runner, *struts, rein), {'reindeer_1': (runner_up(1.15, 'holly_red', -0.25, 0.15), (-2.1, 0.2, 1.15)), 'reindeer_2': (runner_up(-1.65, 'ink', 0.25, -0.05), (-2.1, 0.2, -1.65))}


def reindeer_break():
    """Three on their break, who see their sleigh leave: 7.7 m long, 3.9 high, 2 deep; origin in the middle of its foot. `head_1` to `head_3` turn about y."""
    bench = join(*[box(0.30, 0.10, 5.6, 0.01, mat='wood').moved(x, 0.86, 0) for x in (-0.35, 0.0, 0.35)], *[box(0.9, 0.82, 0.16, 0, mat='wood_dark').moved(0, 0.42, z) for z in (-2.4, 0, 2.4)], box(0.10, 0.34, 5.6, 0.01, mat='wood').moved(-0.52, 1.55, 0))
    scarves, mugs = ('lagoon', 'holly_red', 'sun_yellow'), ('holly_red', 'white', 'lagoon')
    sitters, heads = [], {}
    for i, z in enumerate((-1.95, 0, 1.95)):
        body = lathe([(0, 0.90), (0.52, 0.92), (0.62, 1.25), (0.50, 1.75), (0.28, 2.15), (0, 2.2)], 11, 'Y', 'reindeer')
        chest = orb(0.34, 1.38, 0, (0.30, 0.42, 0.36), 'reindeer_light', 8)
        legs = pair(join(tube([(0.2, 1.05, 0), (0.85, 1.02, 0.04), (0.92, 0.30, 0.06)], [0.20, 0.15, 0.10], 7, 6, 'reindeer'), orb(0.98, 0.16, 0.06, (0.19, 0.16, 0.14), 'ink', 7)), 0.26)
        scarf = hoop([(0.24, -0.10), (0.38, -0.10), (0.38, 0.10), (0.24, 0.10)], 12, scarves[i]).turned('Z', 90).moved(0.02, 2.12, 0) + plate([(0.10, 2.10), (0.34, 2.10), (0.38, 1.35), (0.12, 1.35)], 0.10, 0.01, scarves[i]).moved(0.46, 0, 0)
        arm = tube([(0.15, 1.85, -0.42), (0.50, 1.45, -0.62), (0.82, 1.62, -0.40)], [0.14, 0.11, 0.08], 6, 5, 'reindeer')
        other = tube([(0.15, 1.85, 0.42), (0.45, 1.35, 0.62), (0.72, 1.12, 0.45)], [0.14, 0.11, 0.08], 6, 5, 'reindeer')
        tilt = (0, -50, 0)[i]
        mug = join(lathe([(0, 0), (0.17, 0), (0.19, 0.36), (0.15, 0.36), (0.13, 0.26), (0, 0.26)], 10, 'Y', mugs[i]), lathe([(0, 0.25), (0.15, 0.25), (0, 0.30)], 9, 'Y', 'cocoa')).turned('Z', tilt).moved(0.92, 1.55, -0.34)
        if tilt:
            mug = mug + tube([(1.15, 1.75, -0.34), (1.34, 1.62, -0.34), (1.42, 1.1, -0.34), (1.42, 0.15, -0.34)], [0.08, 0.07, 0.05], 6, 7, 'cocoa') + orb(1.42, 0.06, -0.34, (0.34, 0.07, 0.4), 'cocoa', 8)
        sitters.append(join(body, chest, legs, scarf, arm, other, mug).moved(0, 0, z))
        heads[f'head_{i + 1}'] = (reindeer_head(('ink', 'holly_red', 'ink')[i], (0.7, 1.2, 0.9)[i]).moved(0.08, 2.26, z), (0.08, 2.26, z))
    sign = join(tube([(-0.6, 0, 4.0), (-0.6, 2.3, 4.0)], 0.06, 5, 2, 'wood_dark'), box(0.08, 0.62, 1.7, 0.02, mat='white').moved(-0.55, 2.45, 4.0), letters('BREAK', 0.36, 'holly_red', -0.50, 2.45, 4.0), orb(-0.55, 2.80, 4.0, (0.14, 0.09, 0.8), 'snow', 7))
    return join(bench, *sitters, sign, orb(-0.3, 0.0, 0, (1.0, 0.22, 3.2), 'snow', 10)), heads


# ---------------------------------------------------------------- 128 Chairlift Veterans


def lift_seat():
    """3 m of bench on the move, 2.3 wide; origin in the middle of its upper side. Whoever sits below it has cold feet."""
    slats = [box(2.2, 0.12, 0.44, 0.02, mat=('holly_red', 'white')[i % 2]).moved(0, -0.06, -1.24 + i * 0.496) for i in range(6)]
    frame = tube([(1.02, -0.20, -1.4), (1.02, -0.20, 1.4)], 0.06, 6, 2, 'iron').both()
    legs = [join(tube([(0.95, -0.15, z), (1.0, -0.62, z + 0.06)], [0.13, 0.10], 6, 2, trousers), orb(1.02, -0.70, z + 0.12, (0.13, 0.11, 0.2), 'ink', 7), box(0.14, 0.05, 1.0, 0, mat=ski).turned('X', lean).moved(1.02, -0.82, z + 0.2)) for z, trousers, ski, lean in ((-0.95, 'paint_3', 'sun_yellow', 8), (-0.55, 'paint_3', 'sun_yellow', -6), (0.45, 'lagoon', 'signal', 12), (0.85, 'lagoon', 'signal', -4))]
    return join(*slats, frame, *legs)


def lift_chair():
    """Hangs from its origin, with 6 m to ride on 5 m below it, 2.2 wide: a bench for the whole family."""
    slats = [box(2.1, 0.10, 0.46, 0.01, mat=('holly_red', 'white')[i % 2]).moved(0, -5.05, -2.75 + i * 0.5) for i in range(12)]
    back = [tube([(-1.12, -5.1, z), (-1.25, -4.05, z)], 0.05, 5, 2, 'iron') for z in (-2.7, -0.9, 0.9, 2.7)] + [box(0.07, 0.24, 5.9, 0.01, mat=m).moved(-1.2, y, 0) for y, m in ((-4.2, 'holly_red'), (-4.55, 'white'))]
    hanger = [tube([(-1.15, -5.15, s * 2.6), (-1.35, -4.0, s * 2.3), (-1.1, -1.6, s * 0.9), (0, 0, 0)], 0.07, 6, 10, 'iron') for s in (-1, 1)]
    frame = tube([(1.0, -5.18, -2.9), (1.0, -5.18, 2.9)], 0.06, 5, 2, 'iron').both()
    snow = hull([(-2.9, -3.98, -4.10, 0.1, 0.1), (-1.2, -3.92, -4.10, 0.2, 0.2), (0.6, -3.98, -4.10, 0.14, 0.14), (2.9, -3.94, -4.10, 0.14, 0.14)], 6, 8, 2.2, 'snow').moved(-1.2)
    return join(*slats, *back, *hanger, frame, snow, lathe([(0, -0.2), (0.24, -0.2), (0.24, 0.2), (0, 0.2)], 10, 'X', 'sun_yellow'))


def lift_pylon():
    """Holds lift_chair as a gallows does, 5 m above its origin, and 6.2 m of the rope: a cross of steel with wheels."""
    post = tube([(-2.5, -9.0, 0), (-2.3, 5.6, 0)], [0.34, 0.22], 8, 2, 'lagoon')
    steps = [box(0.5, 0.06, 0.06, 0, mat='white').moved(-2.2, y, 0) for y in range(-6, 5)]
    arm = box(3.0, 0.26, 0.34, 0.03, mat='lagoon').moved(-1.0, 5.42, 0)
    wheels = [lathe([(0, -0.08), (0.20, -0.08), (0.20, 0.08), (0, 0.08)], 10, 'X', 'sun_yellow').moved(0, 5.26, z) for z in (-0.7, -0.25, 0.25, 0.7)]
    return join(post, *steps, arm, *wheels, box(0.10, 0.12, 1.8, 0, mat='iron').moved(0.12, 5.30, 0), tube([(0, 5.03, -3.08), (0, 5.03, 3.08)], 0.04, 5, 2, 'ink'), orb(-1.0, 5.56, 0, (1.5, 0.12, 0.22), 'snow', 8))


def ski_cabin():
    """Swings about its origin, 4.4 m above its lower side: a cabin of 2.2 m with three who wanted a quiet ride."""
    low = -4.4
    shell = sculpt(field_egg((0, low + 1.05, 0), (0.90, 1.05, 1.12), power=3.4), (-1.1, low - 0.2, -1.3), (1.1, low + 2.3, 1.3), 0.16, 520, 'holly_red').region([((0, low + 0.42, 0), (0, 1, 0))], 'white')
    panes = join(*[plate([(-0.30, 0.08), (0.30, 0.08), (0.30, 0.62), (0.2, 0.74), (-0.2, 0.74), (-0.30, 0.62)], 0.08, 0, 'lamp').moved(0.89, low + 0.92, z) for z in (-0.66, 0, 0.66)])
    riders = []
    for i, (z, cap) in enumerate(((-0.66, 'lagoon'), (0, 'sun_yellow'), (0.66, 'holly'))):
        riders.append(join(ball(0.19, 'plaster_2', 8).moved(0.92, low + 1.22, z), pair(eye(0.06).moved(1.09, low + 1.28, 0), 0.075).moved(0, 0, z), orb(1.10, low + 1.13, z, (0.03, 0.05 + 0.02 * (i == 1), 0.05), 'ink', 6), orb(0.92, low + 1.36, z, (0.2, 0.12, 0.2), cap, 7), orb(0.94, low + 1.52, z, 0.06, 'white', 5)))
    top = join(tube([(0, low + 2.05, 0), (0, low + 2.7, 0), (0, 0, 0)], 0.08, 6, 5, 'iron'), orb(0, low + 2.06, 0, (0.66, 0.16, 0.86), 'snow', 9), lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'iron'))
    skis = [box(0.05, 1.3, 0.10, 0, mat=m).turned('X', a).moved(1.0, low + 0.62, z) for m, a, z in (('sun_yellow', 6, -1.0), ('lagoon', -4, 1.02))]
    return join(shell, panes, *riders, top, *skis)


def chair_lady():
    """She sat down in 1974 and likes it here: a chair below its rope, 5.8 m high and 4 wide with all her things; origin on the ground below it.
    `chair` swings about z and x, `needles` move along y."""
    y, top = 1.35, 4.95
    post = join(tube([(-1.9, -0.5, 0), (-1.7, top + 0.26, 0)], [0.26, 0.18], 8, 2, 'lagoon'), box(2.4, 0.22, 0.3, 0.02, mat='lagoon').moved(-0.7, top + 0.21, 0), tube([(0, top + 0.06, -5), (0, top, 0), (0, top + 0.06, 5)], 0.035, 4, 5, 'ink'), orb(-0.7, top + 0.34, 0, (1.2, 0.1, 0.2), 'snow', 7))
    seat = join(box(1.0, 0.12, 3.0, 0.02, mat='holly_red').moved(0, y, 0), box(0.10, 0.9, 3.0, 0.02, mat='holly_red').moved(-0.5, y + 0.62, 0), *[tube([(-0.5, y, s * 1.5), (-0.55, y + 1.6, s * 1.45), (-0.4, top - 0.9, s * 0.7), (0, top - 0.02, 0)], 0.05, 5, 8, 'iron') for s in (-1, 1)])
    skirt = lathe([(0, y + 0.10), (0.56, y + 0.10), (0.50, y + 0.55), (0.34, y + 0.95), (0.38, y + 1.30), (0.20, y + 1.55), (0, y + 1.58)], 12, 'Y', 'patch_plum')
    knees = pair(join(tube([(0.2, y + 0.28, 0), (0.72, y + 0.25, 0.02), (0.78, y - 0.42, 0.04)], [0.22, 0.19, 0.11], 7, 6, 'patch_plum'), orb(0.88, y - 0.52, 0.04, (0.22, 0.11, 0.12), 'holly_red', 7)), 0.2)
    head = join(ball(0.42, 'plaster_2', 12).moved(0.08, y + 1.90, 0), ball(0.43, 'rock_light', 11).moved(-0.06, y + 2.02, 0), ball(0.23, 'rock_light', 8).moved(-0.06, y + 2.50, 0), orb(0.52, y + 1.84, 0, 0.085, 'tile', 7), pair(join(hoop([(0.14, -0.015), (0.175, -0.015), (0.175, 0.02), (0.14, 0.02)], 14, 'sun_yellow').moved(0.47, y + 1.98, 0), lathe([(0, 0), (0.14, 0), (0.14, 0.01), (0, 0.01)], 12, 'X', 'white').moved(0.46, y + 1.98, 0), orb(0.48, y + 1.93, 0, (0.02, 0.06, 0.05), 'ink', 7)), 0.18), line([(0.44, y + 1.70, -0.15), (0.49, y + 1.63, 0), (0.44, y + 1.70, 0.15)], 0.028, 'ink', 6), pair(orb(0.42, y + 1.76, 0.26, (0.05, 0.07, 0.08), 'icing', 6)))
    nest = join(lathe([(0, y + 2.62), (0.22, y + 2.62), (0.32, y + 2.80), (0.18, y + 2.76), (0, y + 2.74)], 9, 'Y', 'straw_dark'), robin(0, y + 2.72, 0, 40))
    arms = pair(tube([(0, y + 1.35, 0.34), (0.35, y + 0.85, 0.55), (0.68, y + 0.92, 0.22)], [0.13, 0.11, 0.08], 6, 5, 'patch_plum') + orb(0.72, y + 0.93, 0.18, 0.09, 'plaster_2', 6))
    stripes = striped([(0.72, y + 0.86, 0.0), (0.85, y + 0.45, 0.1), (0.98, y - 0.6, 0.35), (1.05, 0.30, 0.5), (1.05, 0.20, 1.2), (0.95, 0.22, 2.3)], 0.26, 6, 30, 'lagoon', 'white', 'sun_yellow', 'holly_red', flat=0.28, up=(1, 0, 0))
    heap = join(*[tube([(0.9 + 0.5 * math.cos(a), 0.14 + 0.12 * i, 2.5 + 0.9 * math.sin(a)) for a in (i * 0.7 + k * 1.05 for k in range(7))], 0.17, 5, 9, ('lagoon', 'sun_yellow', 'holly_red')[i]) for i in range(3)])
    home = join(*[lathe([(0, 0), (0.12, 0), (0.15, 0.18), (0, 0.18)], 8, 'Y', ('white', 'pale_sky')[i % 2]).moved(0.1 + 0.03 * (i % 2), y + 0.06 + i * 0.17, -1.08) for i in range(6)], box(0.40, 0.5, 0.42, 0.03, mat='sun_yellow').moved(0, y + 0.32, 1.1), tube([(0, y + 0.5, 1.1), (0, y + 1.2, 1.1)], 0.03, 4, 2, 'iron'), lathe([(0.34, y + 1.10), (0.36, y + 1.10), (0.18, y + 1.55), (0, y + 1.55), (0, y + 1.3)], 10, 'Y', 'paper_gold').moved(0, 0, 1.1), orb(0, y + 0.66, 1.32, (0.08, 0.14, 0.08), 'holly', 5), orb(-0.5, y + 1.10, 0.9, (0.12, 0.07, 0.55), 'snow', 6))
    board = join(box(0.05, 0.55, 1.36, 0.01, mat='white').moved(0.52, y - 0.36, -0.86), letters('1974', 0.36, 'ink', 0.555, y - 0.36, -0.86))
    needles = join(*[tube([(0.74, y + 0.92, s * 0.16), (0.84, y + 1.30, -s * 0.22)], 0.025, 4, 2, 'steel') + orb(0.84, y + 1.32, -s * 0.23, 0.05, 'holly_red', 5) for s in (-1, 1)])
    return sized(1.15, join(post, heap), {'chair': (join(seat, skirt, knees, head, nest, arms, stripes, home, board), (0, top, 0)), 'chair/needles': (needles, (0.74, y + 0.92, 0))})


# ---------------------------------------------------------------- 129 Seven-Bell Carol


def singing_bell(low, size, mat='bronze', band='holly_red', mouth=1.0):
    """Its lower rim is at the height `low`. It has a good voice."""
    bell = bell_shape(0, 1, mat, 14).region([((0, 0.20, 0), (0, -1, 0)), ((0, 0.32, 0), (0, 1, 0))], band)
    face = join(pair(shut_eye(0.11).moved(0.47, 1.02, 0), 0.19), pair(line([(0.43, 1.30, 0.08), (0.42, 1.28, 0.18), (0.40, 1.18, 0.30)], 0.025)), orb(0.55, 0.62, 0, (0.08, 0.10 + 0.10 * mouth, 0.15), 'ink', 9), orb(0.60, 0.55, 0, (0.05, 0.06 * mouth + 0.02, 0.09), 'icing', 7), pair(orb(0.48, 0.84, 0.32, (0.05, 0.06, 0.08), 'signal', 6)))
    return join(bell, face, ribbon_bow(0.55, band).moved(0.30, 1.52, 0)).scaled(size, size, size).moved(0, low, 0)


def carol_bell():
    """Swings about its origin, 4.4 m above its lower rim, and sings: 1.75 m wide."""
    low = -4.4
    yoke = [box(0.34, 0.45, 0.7, 0.05, mat='wood_dark').moved(0, low + 1.82, 0), tube([(0, low + 1.95, 0), (0, 0, 0)], 0.09, 7, 2, 'wood'), lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'iron'), orb(0, low + 2.08, 0, (0.22, 0.09, 0.38), 'snow', 7)]
    return join(singing_bell(low, 1.02), *yoke)


def bell_choir():
    """Seven bells, one carol, and who has to keep them together: 13 m long, 5.9 high, 2 deep; origin in the middle of its foot. `bell_1` to `bell_7`
    swing about x, `baton` turns about x."""
    posts = [tube([(-0.3, -0.6, s * 5.4), (-0.2, 5.1, s * 5.1)], [0.28, 0.20], 6, 2, 'wood_dark') for s in (-1, 1)]
    beam = box(0.5, 0.42, 11.4, 0.05, mat='wood_dark').moved(-0.1, 5.2, 0)
    roof = [blanket(11.9, 1.1, 38, 0.0, 6.0, 0.2, 9), blanket(11.9, 1.1, 38, 0.0, 6.0, 0.2, 4).mirrored(), *[box(1.25, 0.10, 11.7, 0, mat='tile').turned('Z', -s * 38).moved(s * 0.46, 5.58, 0) for s in (-1, 1)]]
    bells, sizes, z = {}, (1.30, 1.16, 1.03, 0.92, 0.82, 0.72, 0.62), -4.1
    for i, size in enumerate(sizes):
        hang = 0.55 + (0.22 if i % 2 else 0)
        low = 5.0 - hang - 1.62 * size
        bell = join(singing_bell(low, size, 'bronze', ('holly_red', 'lagoon', 'holly')[i % 3], (1.2, 0.5, 1.0, 0.7, 1.2, 0.5, 1.3)[i]), tube([(0, 5.0, 0), (0, 5.0 - hang - 0.05, 0)], 0.07, 5, 2, 'iron')).moved(0.05, 0, z)
        bells[f'bell_{i + 1}'] = (bell, (0.05, 5.0, z))
        if i < 6:
            z += 0.80 * (size + sizes[i + 1]) + 0.05
    lamps = [join(tube([(0.1, 4.9, s * 5.1), (0.62, 4.75, s * 5.1), (0.62, 4.35, s * 5.1)], 0.04, 4, 5, 'ink'), lathe([(0, 3.80), (0.16, 3.80), (0.24, 4.22), (0, 4.22)], 6, 'Y', 'window_warm').moved(0.62, 0, s * 5.1), lathe([(0, 4.20), (0.32, 4.20), (0, 4.44)], 6, 'Y', 'ink').moved(0.62, 0, s * 5.1)) for s in (-1, 1)]
    stand = join(tube([(1.0, -0.1, 3.7), (1.0, 1.05, 3.7)], 0.05, 5, 2, 'iron'), box(0.06, 0.7, 1.0, 0.01, mat='white').turned('Z', 24).moved(0.95, 1.35, 3.7), *[box(0.07, 0.03, 0.8, 0, mat='ink').turned('Z', 24).moved(0.99 - k * 0.06, 1.22 + k * 0.13, 3.7) for k in range(3)])
    owl = join(orb(0, 0.62, 0, (0.46, 0.62, 0.50), 'wood_dark', 10), orb(0.16, 0.55, 0, (0.36, 0.46, 0.38), 'hamster_light', 9), pair(join(lathe([(0, 0), (0.22, 0), (0.18, 0.08), (0, 0.08)], 12, 'X', 'white'), lathe([(0, 0.08), (0.10, 0.08), (0, 0.12)], 8, 'X', 'ink')).moved(0.36, 0.94, 0), 0.20), tube([(0.44, 0.84, 0), (0.58, 0.74, 0)], [0.08, 0.02], 5, 2, 'sun_yellow'), pair(tube([(0.1, 1.12, 0.25), (0.12, 1.42, 0.42)], [0.10, 0.01], 5, 2, 'wood_dark')), ribbon_bow(0.5, 'ink').moved(0.48, 0.52, 0), pair(orb(0.2, 0.04, 0.2, (0.2, 0.06, 0.12), 'sun_yellow', 6)), tube([(0, 0.85, -0.42), (0.1, 0.65, -0.85), (0.2, 0.95, -1.05)], [0.14, 0.14, 0.04], 6, 5, 'wood_dark'))
    owl = owl.scaled(1.15, 1.15, 1.15).moved(0.9, 0.62, 4.95) + lathe([(0, -0.3), (0.62, -0.3), (0.56, 0.62), (0, 0.62)], 10, 'Y', 'holly_red').moved(0.9, 0, 4.95)
    baton = join(tube([(0.9, 1.60, 4.47), (1.0, 1.90, 4.05), (1.05, 2.30, 4.0)], [0.15, 0.14, 0.05], 6, 5, 'wood_dark'), tube([(1.05, 2.2, 4.02), (1.1, 2.95, 3.70)], 0.03, 4, 2, 'white'))
    return join(*posts, beam, *roof, *lamps, stand, owl), {**bells, 'baton': (baton, (0.9, 1.60, 4.47))}


# ---------------------------------------------------------------- 130 Windows Wake Up


def waking_house():
    """Sleeps in its cap until somebody rides by: 6 m long, 6.6 high, 4 deep; origin in the middle of its foot. `lids` rise by 0.85 m along y, and its
    eyes are open."""
    body = box(4.2, 3.1, 6.2, 0.05, mat='plaster').moved(0, 1.55, 0)
    gable = plate([(-3.1, 3.05), (3.1, 3.05), (0, 5.7)], 4.1, 0, 'plaster')
    slopes = [box(4.7, 0.24, 4.4, 0.05, mat='tile').turned('X', s * 40.5).moved(0, 4.42, s * 1.72) for s in (-1, 1)]
    snow = [box(4.8, 0.26, 3.5, 0.10, mat='snow').turned('X', s * 40.5).moved(0, 4.85, s * 1.50) for s in (-1, 1)]
    cap = nightcap([(0, 5.0, 0), (0, 6.7, 0.05), (0.2, 7.6, 0.9), (0.5, 7.2, 2.2), (0.7, 5.9, 2.9)], [1.75, 1.30, 0.85, 0.50, 0.20], 12, 12, ('holly_red', 'white'))
    windows = join(*[join(box(0.10, 1.30, 1.50, 0.02, mat='white').moved(2.10, 2.30, z), box(0.12, 1.10, 1.30, 0, mat='window_warm').moved(2.12, 2.30, z), lathe([(0, 0), (0.27, 0), (0, 0.05)], 12, 'X', 'ink').moved(2.19, 2.22, z - 0.12), orb(2.22, 2.32, z - 0.05, (0.02, 0.07, 0.07), 'white', 5), box(0.34, 0.14, 1.6, 0.02, mat='snow').moved(2.22, 1.62, z)) for z in (-1.45, 1.45)])
    nose = join(box(0.5, 0.5, 0.5, 0.08, mat='tile').moved(2.15, 1.72, 0), orb(2.15, 2.0, 0, (0.3, 0.08, 0.3), 'snow', 7))
    door = join(plate([(-0.62, 0), (0.62, 0), (0.62, 0.75), (0.40, 1.08), (0, 1.2), (-0.40, 1.08), (-0.62, 0.75)], 0.12, 0, 'holly_red').moved(2.1, 0.05, 0), plate([(-0.46, 0), (0.46, 0), (0.46, 0.70), (0.30, 0.94), (0, 1.04), (-0.30, 0.94), (-0.46, 0.70)], 0.16, 0, 'window_warm').moved(2.1, 0.05, 0), box(0.5, 0.12, 1.6, 0.02, mat='rock_light').moved(2.3, 0.04, 0))
    drift = hull([(-3.6, 0.25, -0.3, 0.5, 1.2), (-2.4, 0.62, -0.3, 0.8, 1.8), (-1.0, 0.18, -0.3, 0.5, 1.2), (1.0, 0.18, -0.3, 0.5, 1.2), (2.4, 0.55, -0.3, 0.8, 1.8), (3.6, 0.25, -0.3, 0.5, 1.2)], 8, 11, 2.1, 'snow').moved(2.1)
    lids = join(*[join(box(0.16, 1.18, 1.42, 0.03, mat='plaster_2').moved(2.26, 2.34, z), tube([(2.34, 2.02, z - 0.74), (2.38, 1.80, z - 0.4), (2.38, 1.72, z), (2.38, 1.80, z + 0.4), (2.34, 2.02, z + 0.74)], 0.075, 5, 9, 'ink')) for z in (-1.45, 1.45)])
    return sized(0.82, join(body, gable, *slopes, *snow, cap, windows, nose, door, drift), {'lids': (lids, (2.26, 2.32, 0))})


def lit_valley():
    """The whole valley, awake: forty houses on a slope that leans to the camera, 92 m long, 28 high, 36 deep; origin in the middle of its near foot.
    Stands far behind the way."""
    rng = random.Random(130)
    def height(x, z):
        side = max(0, 1 - (abs(z) / 44) ** 3.2)
        return (15 * math.sin(math.pi / 2 * min(1.25, max(0, -x) / 26)) + 0.5 * math.sin(z * 0.25 + x * 0.2)) * side - 5 * (1 - side)
    xs, zs = [3 - i * 3.6 for i in range(11)], [-46 + i * 4.6 for i in range(21)]
    land = skin([[(x, height(x, z) if x < 2 else -4, z) for z in zs] for x in xs], 'snow', closed=False)
    if kit.face_normal(land, land.faces[40]).y < 0:
        land.faces = [f[::-1] for f in land.faces]
    land.mats = ['pale_sky' if (i // 20 + i % 20 // 3) % 4 == 0 else 'snow' for i in range(len(land.faces))]

    def house(x, z, size, wall, turn):
        body = box(2.2, 1.8, 3.0, 0, mat=wall).moved(0, 0.7, 0)
        roof = plate([(-1.85, 1.5), (1.85, 1.5), (0, 3.2)], 2.6, 0, 'snow') + plate([(-1.5, 1.5), (1.5, 1.5), (0, 2.85)], 2.7, 0, wall)
        lights = join(*[box(0.08, 0.62, 0.62, 0, mat='window_warm').moved(1.10, 0.95, s * 0.72) for s in (-1, 1)], box(0.08, 0.42, 0.42, 0, mat='window_warm').moved(1.36, 2.0, 0), box(0.08, 0.80, 0.44, 0, mat='holly_red').moved(1.10, 0.30, 0))
        eyes = join(*[box(0.05, 0.26, 0.22, 0, mat='ink').moved(1.16, 0.90, s * 0.72 + 0.05) for s in (-1, 1)])
        return join(body, roof, lights, eyes).scaled(size, size, size).turned('Y', turn).moved(x, height(x, z), z)
    homes, spots = [], []
    for _ in range(900):
        x, z = rng.uniform(-24, -2.5), rng.uniform(-34, 34)
        if len(spots) == 40 or abs(z + 3 - 0.4 * x) < 2.6 or math.hypot(x + 15, z - 9) < 6.5:
            continue
        if all(math.hypot((x - a) * 1.15, z - b) > 5.2 for a, b in spots):
            spots.append((x, z))
            homes.append(house(x, z, rng.uniform(1.05, 1.4), rng.choice(('plaster', 'plaster_2', 'white', 'plaster_3')), rng.uniform(-16, 16)))
    tower = join(box(2.6, 8, 2.6, 0, mat='white').moved(0, 3.4, 0), box(2.4, 3.4, 6, 0, mat='white').moved(0, 1.4, 4), plate([(1.0, 3.0), (7.2, 3.0), (6.6, 5.0), (1.6, 5.0)], 2.0, 0, 'snow'), lathe([(0, 7.3), (2.1, 7.3), (1.1, 8.6), (0, 13)], 4, 'Y', 'tile').turned('Y', 45), lathe([(0, 0), (0.9, 0), (0.9, 0.1), (0, 0.1)], 14, 'X', 'lamp').moved(1.3, 6.0, 0), *[plate([(z - 0.35, 1), (z + 0.35, 1), (z + 0.35, 2.2), (z, 2.7), (z - 0.35, 2.2)], 0.1, 0, 'window_warm').moved(1.22) for z in (2.4, 4, 5.6)], box(0.1, 1.3, 0.7, 0, mat='window_warm').moved(1.3, 3.6, 0)).scaled(1.15, 1.15, 1.15).moved(-15, height(-15, 9), 9)
    lamps = [join(tube([(x, height(x, z), z), (x, height(x, z) + 1.5, z)], 0.07, 4, 2, 'ink'), orb(x, height(x, z) + 1.7, z, 0.32, 'lamp', 5)) for x, z in ((-i * 2.4 - 1, -3 + 0.4 * (-i * 2.4 - 1) + (1.2 if i % 2 else -1.2)) for i in range(11))]
    pines = [join(lathe([(0, 0), (1.1, 0), (0, 3.2)], 5, 'Y', 'pine'), lathe([(0, 1.5), (0.72, 1.5), (0, 3.4)], 5, 'Y', 'snow')).moved(x, height(x, z) - 0.1, z) for x, z in ((rng.uniform(-26, -4), rng.choice((-1, 1)) * rng.uniform(22, 38)) for _ in range(34)) if all(math.hypot(x - a, z - b) > 3 for a, b in spots)]
    return join(land, *homes, tower, *lamps, *pines)


def hat_nightcap():
    """For spectators who were asleep: it shares its origin with their other hats, and takes their colours."""
    cap = tube([(0, 0.20, 0), (0.01, 0.40, 0), (0.15, 0.58, -0.02), (0.33, 0.50, -0.03), (0.40, 0.32, -0.03)], [0.168, 0.150, 0.100, 0.065, 0.03], 7, 7, 'tint', up=(0, 0, 1))
    return join(cap, tube([(0, 0.185, 0), (0, 0.245, 0)], 0.180, 7, 2, 'white', up=(0, 0, 1)), ball(0.070, 'white', 6).moved(0.41, 0.27, -0.03))


def hat_nightcap_far():
    """hat_nightcap from far away."""
    return tube([(0, 0.19, 0), (0.01, 0.40, 0), (0.18, 0.57, -0.02), (0.38, 0.34, -0.03)], [0.17, 0.15, 0.08, 0.03], 5, 4, 'tint', up=(0, 0, 1)) + box(0.11, 0.11, 0.11, 0, mat='white').moved(0.40, 0.28, -0.03)


def swing_lantern():
    """Swings about its origin, 4.4 m above its lower side: a street lantern of 1.7 m that went out for the night."""
    low = -4.4
    cage = lathe([(0, low), (0.44, low), (0.50, low + 0.14), (0, low + 0.14)], 6, 'Y', 'ink') + lathe([(0.42, low + 0.14), (0.64, low + 1.15), (0.5, low + 1.15), (0.3, low + 0.14)], 6, 'Y', 'window_warm')
    posts = [tube([(0.45 * math.cos(a), low + 0.12, 0.45 * math.sin(a)), (0.68 * math.cos(a), low + 1.18, 0.68 * math.sin(a))], 0.04, 4, 2, 'ink') for a in (math.pi * (k / 3 + 0.5) for k in range(6))]
    roof = lathe([(0, low + 1.12), (0.86, low + 1.12), (0.50, low + 1.45), (0.16, low + 1.62), (0, low + 1.68)], 6, 'Y', 'holly_red') + orb(0, low + 1.50, 0, (0.50, 0.16, 0.50), 'snow', 8)
    face = join(pair(eye(0.12, 0.1).moved(0.52, low + 0.78, 0), 0.17), line([(0.46, low + 0.48, -0.13), (0.48, low + 0.40, 0), (0.46, low + 0.48, 0.13)], 0.03, 'ink', 5))
    rod = join(tube([(0, low + 1.6, 0), (0, 0, 0)], 0.06, 6, 2, 'ink'), lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'iron'), holly(0.12, low + 1.95, 0, 1.1))
    return join(cage, *posts, roof, face, rod)


# ---------------------------------------------------------------- 130B Gingerbread Permit


def wavy(long, wide, steps=7, deep=0.05):
    """The edge of a biscuit: points of (x, z)."""
    half = lambda count, length: [(length * (i / count - 0.5), deep * (1 if i % 2 else -1)) for i in range(count)]
    top = [(x, long / 2 + d) for x, d in half(steps + 2, wide)]
    right = [(wide / 2 + d, -z) for z, d in half(steps, long)]
    return [*top, *right, *[(-x, -z) for x, z in top], *[(-x, -z) for x, z in right]]


def biscuit():
    """2 m of something that should not carry anybody, 2.7 wide, 0.28 thick; origin in the middle of its upper side. Falls as a board does."""
    edge = wavy(1.9, 2.6)
    slab = skin([[(x * w, y, z * w) for x, z in edge] for y, w in ((-0.26, 0.97), (-0.20, 1.0), (-0.06, 1.0), (0, 0.97))], 'hamster')
    slab.mats = ['ginger' if max(slab.points[i].y for i in f) < -0.1 else 'hamster' for f in slab.faces]
    dots = [lathe([(0, 0), (0.07, 0), (0, 0.006)], 6, 'Y', 'ginger_dark').moved(x, 0.002, z) for x in (-0.9, -0.3, 0.3, 0.9) for z in (-0.6, 0, 0.6)]
    return join(slab, *dots)


def icing_fill():
    """4 m of a hollow full of icing, 3.7 m wide: it goes ahead from its near edge, and its surface is 0.1 m above the origin."""
    rows = []
    for i in range(9):
        z, sag = i * 0.5, 0.03 * math.sin(i * math.pi / 2)
        rows.append([(-1.86, -1.0, z), (-1.8, 0.06 + sag, z), (-0.6, 0.10 - sag, z), (0.7, 0.09 + sag, z), (1.72, 0.08, z), (1.98, -0.05, z), (2.02, -0.42 - 0.22 * (i % 4 in (1, 2)) - 0.2 * (i % 4 == 2), z), (1.80, -1.0, z)])
    rng = random.Random(8)
    crumbs = [box(0.05, 0.03, 0.20, 0, mat=('sun_yellow', 'lagoon', 'white', 'holly_red')[k % 4]).turned('Y', rng.uniform(0, 180)).moved(rng.uniform(-1.5, 1.6), 0.12, 0.2 + k * 0.2) for k in range(19)]
    return join(skin(rows, 'icing', caps=False), *crumbs)


def sugar_cube():
    """To stack and to plough through: 0.9 m each way; origin in the middle of its foot. It is sweet, and knows it."""
    body = box(0.88, 0.88, 0.88, 0.07, 1, 'snow').moved(0, 0.45, 0)
    rng = random.Random(2)
    grains = [box(0.03, 0.06, 0.06, 0, mat='pale_sky').moved(0.44, 0.45 + rng.uniform(-0.33, 0.33), rng.uniform(-0.33, 0.33)) for _ in range(7)]
    return join(body, *grains, pair(orb(0.44, 0.54, 0.14, (0.03, 0.06, 0.045), 'ink', 6)), line([(0.44, 0.38, -0.10), (0.455, 0.33, 0), (0.44, 0.38, 0.10)], 0.022, 'ink', 5), pair(orb(0.44, 0.42, 0.25, (0.02, 0.045, 0.065), 'icing', 6)))


def jelly():
    """Throws up whoever lands on it: 4.9 m long, 3.6 wide, on a plate 3 m below; its upper side is at the origin. `cloth` gives way."""
    def ring(y, wide, long):
        return [((1 + 0.07 * math.cos(10 * a)) * wide * math.copysign(abs(math.cos(a)) ** 0.6, math.cos(a)), y, (1 + 0.045 * math.cos(10 * a)) * long * math.copysign(abs(math.sin(a)) ** 0.6, math.sin(a))) for a in (2 * math.pi * i / 40 for i in range(40))]
    body = skin([ring(-2.55, 1.75, 2.36), ring(-2.0, 1.80, 2.34), ring(-0.5, 1.58, 2.22), ring(-0.12, 1.50, 2.14), ring(0, 1.34, 2.0)], 'jelly')
    shine = [orb(1.50, -0.32, z, (0.06, 0.09, 0.34), 'white', 7) for z in (-1.25, 1.25)]
    face = join(pair(eye(0.30, 0.1).moved(1.64, -0.92, 0), 0.46), line([(1.76, -1.42, -0.42), (1.86, -1.70, 0), (1.76, -1.42, 0.42)], 0.07, 'ink', 7))
    stand = join(lathe([(0, -2.75), (2.3, -2.75), (2.75, -2.52), (2.6, -2.50), (2.2, -2.62), (0, -2.62)], 22, 'Y', 'white').scaled(0.85, 1, 1), lathe([(0, -9), (0.9, -9), (0.35, -8.2), (0.3, -3.4), (0.8, -2.75), (0, -2.75)], 12, 'Y', 'white'))
    return stand, {'cloth': (join(body, *shine, face), (0, 0, 0))}


def rolling_sweet():
    """As big as your wheel, and in better shape: 0.7 m high and 1.3 long with its paper; origin on the ground. `sweet` rolls about x."""
    r = 0.36
    disc = lathe([(0, -0.16), (r * 0.8, -0.16), (r, -0.06), (r, 0.06), (r * 0.8, 0.16), (0, 0.16)], 18, 'X', 'white')
    swirls = []
    for k in range(6):
        inner = [(0.0 + 0.05 * i, k * math.pi / 3 + i * 0.16) for i in range(7)]
        left = [(rad * math.cos(a), rad * math.sin(a)) for rad, a in inner]
        right = [(rad * math.cos(a + 0.52), rad * math.sin(a + 0.52)) for rad, a in inner[:0:-1]]
        swirls.append(plate(left + right, 0.345, 0, 'holly_red'))
    tread = [box(0.13, 0.02, 0.17, 0, mat='holly_red').moved(0, r, 0).turned('X', k * 60 + 20) for k in range(6)]
    face = join(pair(eye(0.085, 0.3).moved(0.19, 0.08, 0), 0.11), line([(0.19, -0.09, -0.12), (0.20, -0.16, 0), (0.19, -0.09, 0.12)], 0.022, 'ink', 5))
    return Part(), {'sweet': (join(disc, *swirls, *tread, face).moved(0, r, 0), (0, r, 0))}


def gingerbread_office():
    """Where permits are baked: 7.2 m long, 6 high, 4 deep, with a bite out of its roof; origin in the middle of its foot. `clerk` leans along x, his `stamp`
    falls along y."""
    wall = box(3.6, 2.7, 5.4, 0.05, mat='ginger').moved(0, 1.35, 0)
    gable = plate([(-2.7, 2.65), (2.7, 2.65), (0, 4.9)], 3.5, 0, 'ginger')
    roof = [box(4.3, 0.30, 4.0, 0.06, mat='cocoa').turned('X', s * 40).moved(0, 3.85, s * 1.52) for s in (-1, 1)]
    bite = [orb(2.2, y, z, (0.5, size, size), 'hamster_light', 9) for y, z, size in ((5.0, 0.35, 0.30), (4.72, 0.72, 0.34), (4.36, 1.0, 0.32))]
    icing = [blanket(3.7, 0.7, 90, 0, 0, 0.2, 3 + s, 'snow').turned('X', s * 40).moved(2.16, 3.98 + 0.06, s * 1.42) for s in (-1, 1)]
    sweets = [orb(2.25, 4.55 - abs(z) * 0.84 + 0.42, z, 0.20, mat, 8) for z, mat in ((-2.6, 'holly_red'), (-1.9, 'sun_yellow'), (-1.2, 'lagoon'), (-0.5, 'holly_red'), (1.9, 'holly_red'), (2.6, 'sun_yellow'))]
    canes = [striped([(2.0, 0, z), (2.0, 2.75, z)], 0.14, 7, 10, 'holly_red', 'white') for z in (-2.7, 2.7)]
    window = join(box(0.14, 1.36, 1.9, 0.03, mat='snow').moved(1.80, 1.85, 1.15), box(0.16, 1.16, 1.7, 0, mat='window_warm').moved(1.80, 1.85, 1.15), box(0.7, 0.14, 2.2, 0.03, mat='cocoa').moved(2.1, 1.12, 1.15), *[orb(2.42, 1.06, 0.25 + k * 0.3, (0.07, 0.10, 0.12), 'snow', 6) for k in range(7)])
    door = join(plate([(-0.55, 0), (0.55, 0), (0.55, 1.5), (0, 2.0), (-0.55, 1.5)], 0.14, 0, 'snow').moved(1.80, 0.05, -1.35), plate([(-0.42, 0), (0.42, 0), (0.42, 1.42), (0, 1.82), (-0.42, 1.42)], 0.20, 0, 'cocoa').moved(1.80, 0.05, -1.35), orb(1.93, 0.9, -1.08, 0.07, 'sun_yellow', 6))
    sign = join(box(0.12, 0.66, 2.5, 0.03, mat='snow').moved(1.92, 2.98, 0), letters('PERMIT', 0.40, 'holly_red', 1.99, 2.98))
    clerk = join(plate([(-0.42, 0), (0.42, 0), (0.36, 0.45), (0.66, 0.58), (0.60, 0.82), (0.26, 0.76), (0.44, 1.10), (0.30, 1.46), (0, 1.58), (-0.30, 1.46), (-0.44, 1.10), (-0.26, 0.76), (-0.60, 0.82), (-0.66, 0.58), (-0.36, 0.45)], 0.24, 0.04, 'ginger_dark').moved(2.16, 1.10, 1.15), join(pair(eye(0.10, 0).moved(2.30, 2.30, 0), 0.15), line([(2.30, 2.04, -0.14), (2.32, 2.04, 0.14)], 0.03, 'snow'), pair(hoop([(0.13, -0.015), (0.16, -0.015), (0.16, 0.015), (0.13, 0.015)], 12, 'snow').moved(2.34, 2.30, 0), 0.15), orb(2.30, 1.62, 0, 0.06, 'holly_red', 6), ribbon_bow(0.42, 'lagoon').moved(2.28, 1.86, 0)).moved(0, 0, 1.15), lathe([(0, 2.60), (0.34, 2.58), (0.30, 2.72), (0, 2.78)], 9, 'Y', 'holly').moved(2.16, 0, 1.15))
    stamp = join(lathe([(0, 1.24), (0.20, 1.24), (0.20, 1.34), (0.07, 1.40), (0.07, 1.66), (0.13, 1.74), (0, 1.84)], 9, 'Y', 'holly_red')).moved(2.36, 0, 1.78)
    return join(wall, gable, *roof, *bite, *icing, *sweets, *canes, window, door, sign, orb(0.6, -0.05, 0, (2.4, 0.3, 3.7), 'snow', 12)), {'clerk': (clerk, (2.16, 1.10, 1.15)), 'stamp': (stamp, (2.36, 1.24, 1.78))}


# ---------------------------------------------------------------- what one rides on: pieces of 6 m, with their upper side at their origin


def lights(*mats, every=0.5, x=1.66):
    """The edge of a way by night: a white kerb, and a bulb at each half metre."""
    kerb = box(0.2, 0.24, 6.02, 0, mat='snow').moved(1.6, -0.04, 0)
    return join(kerb, *[ball(0.085, mats[i % len(mats)], 6).moved(x + 0.06, 0.0, -3 + (i + 0.5) * every) for i in range(round(6 / every))])


def drift(seed, x=1.58, thick=0.2, deep=0.3, mat='snow'):
    """Snow that hangs over the edge of a way, 6 m long: both of its ends fit the next one."""
    rng = random.Random(seed)
    low = [(3.01 - i * 6.02 / 14, -deep * (0.55 if i % 14 == 0 else rng.uniform(0.4, 1.0) if i % 2 else rng.uniform(0.9, 1.6))) for i in range(15)]
    return plate([(-3.01, 0.1), (3.01, 0.1), *low], thick, 0, mat).moved(x, 0, 0)


def gear(r, teeth, mat, hub='bronze_dark', thick=0.22):
    """Flat, and looks at the camera."""
    edge = []
    for i in range(teeth):
        edge += [(rr * math.cos(a), rr * math.sin(a)) for rr, a in ((r * (q), math.tau * (i + f) / teeth) for q, f in ((0.86, 0.0), (0.86, 0.42), (1.0, 0.52), (1.0, 0.88)))]
    holes = [lathe([(0, 0), (r * 0.15, 0), (0, 0.02)], 9, 'X', 'slate_night').moved(thick / 2, r * 0.52 * math.cos(a), r * 0.52 * math.sin(a)) for a in (math.tau * k / 5 for k in range(5))]
    return join(plate(edge, thick, 0, mat), *holes, lathe([(0, 0), (r * 0.24, 0), (r * 0.2, 0.12), (0, 0.16)], 12, 'X', hub).moved(thick / 2, 0, 0))


def belfry_way(kind=0):
    """A beam high up in the tower, with small bells below it that have never been asked."""
    made = [floor('wood', 8, 'wood_dark'), lights('lamp', 'lamp', 'light_red'), box(2.9, 0.5, 6.02, 0, mat='wood_dark').moved(0, -0.45, 0)]
    for i, z in enumerate((-2.25, -0.75, 0.75, 2.25)):
        size = (0.62, 0.5, 0.74, 0.56)[(i + kind * 2) % 4]
        bell = bell_shape(0, size, ('bronze', 'bronze', 'holly_red')[(i + kind) % 3], 10)
        look = pair((shut_eye(0.08) if (i + kind) % 2 else eye(0.085)).moved(0.40 * size + 0.05, 0.85 * size, 0), 0.16 * size + 0.03) + line([(0.62 * size, 0.48 * size, -0.1), (0.66 * size, 0.40 * size, 0), (0.62 * size, 0.48 * size, 0.1)], 0.025)
        made.append(join(bell, look, box(0.1, 0.3, 0.1, 0, mat='iron').moved(0, 1.7 * size, 0)).moved(1.5, -0.72 - 1.72 * size, z))
    made += [box(2.4, 15, 6.0, 0, mat='tile').moved(-0.4, -8.2, 0), box(2.9, 0.5, 6.02, 0, mat='snow').moved(-0.1, -2.65, 0)]
    made += [box(0.08, 0.34, 0.72, 0, mat='tile_dark').moved(0.82, -3.6 - row * 0.62, -2.6 + i * 1.05 + 0.5 * (row % 2)) for row in range(9) for i in range(6) if (i * 2 + row + kind) % 3 == 0]
    made.append(box(0.1, 1.5, 1.1, 0, mat='window_warm').moved(0.86, -4.6, 0.9 - 1.8 * kind) + box(0.14, 1.5, 0.09, 0, mat='snow').moved(0.88, -4.6, 0.9 - 1.8 * kind) + box(0.4, 0.2, 1.5, 0, mat='snow').moved(0.95, -5.4, 0.9 - 1.8 * kind))
    return join(*made)


def belfry_way_2():
    return belfry_way(1)


def pond_way(kind=0):
    """Ice as thick as a promise, and what was caught in it."""
    made = [floor('ice', 0), *[zigzag([(x, z - 0.5), (x + 0.3, z + 0.6)], 0.07, 'snow', 0.006) for x, z in ((-1.0, -2.0), (-0.7, -1.8), (0.5, 0.4), (0.2, 2.0))], drift(3 + kind, 1.6, 0.24, 0.22)]
    made += [box(3.0, 1.3, 6.02, 0, mat='ice').moved(0, -0.8, 0), box(2.9, 1.2, 6.02, 0, mat='ice_dark').moved(0, -2.0, 0), box(2.8, 4, 6.02, 0, mat='paint_3').moved(0, -4.4, 0)]
    made += [plate([(-0.08, -0.7), (0.10, -0.7), (0.42, 0.5), (0.24, 0.5)], 0.04, 0, 'snow').moved(1.5, -0.95, z) for z in (-2.6, -2.25, 1.1 + 0.6 * kind)]
    fish = lambda mat, turn: join(orb(0, 0, 0, (0.10, 0.28, 0.52), mat, 9), plate([(-0.42, 0), (-0.9, 0.32), (-0.8, 0), (-0.9, -0.32)], 0.08, 0, mat), eye(0.13, 0.1).moved(0.08, 0.08, 0.24), orb(0.08, -0.08, 0.48, (0.05, 0.08, 0.06), 'ink', 6)).turned('X', turn)
    if kind == 0:
        made += [fish('signal', 8).moved(1.52, -1.4, -0.6), fish('sun_yellow', -14).moved(1.48, -2.3, 1.9)]
    elif kind == 1:  # last year's skater left a boot, and his hat
        boot = join(box(0.2, 0.72, 0.4, 0.04, mat='holly_red').moved(0, 0.35, -0.2), box(0.2, 0.34, 0.95, 0.05, mat='holly_red').moved(0, 0, 0.08), box(0.1, 0.12, 1.25, 0, mat='steel').moved(0, -0.3, 0.1))
        hat = join(box(0.2, 0.14, 1.3, 0, mat='ink'), box(0.2, 0.85, 0.82, 0, mat='ink').moved(0, 0.45, 0), box(0.22, 0.18, 0.84, 0, mat='signal').moved(0, 0.15, 0))
        made += [boot.turned('X', 18).moved(1.48, -1.5, -1.1), hat.turned('X', -150).moved(1.48, -1.4, 1.6)]
    else:
        wheel = hoop([(0.62, -0.05), (0.76, -0.05), (0.76, 0.05), (0.62, 0.05)], 18, 'ink') + join(*[box(0.03, 1.3, 0.04, 0, mat='steel').turned('X', a) for a in (0, 45, 90, 135)])
        made += [wheel.moved(1.5, -1.3, 1.5), fish('patch_plum', 30).moved(1.5, -1.7, -1.3)]
    return join(*made)


def pond_way_2():
    return pond_way(1)


def pond_way_3():
    return pond_way(2)


def fort_way(kind=0):
    """The wall of a fort of snow. Whoever keeps it is smaller than his snowball."""
    made = [floor('snow', 0), box(3.0, 4.4, 6.0, 0, mat='ice_dark').moved(0, -2.35, 0)]
    made += [box(0.5, 0.66, 1.12, 0.06, mat=('snow', 'snow', 'ice')[(i + row * 2 + kind) % 3]).moved(1.4, -0.3 - row * 0.72, -2.4 + i * 1.2 + 0.6 * (row % 2)) for row in range(6) for i in range(5 if row % 2 == 0 else 4)]
    made += [box(0.5, 0.66, 0.52, 0.06, mat='snow').moved(1.4, -0.3 - row * 0.72, s * 2.72) for row in (1, 3, 5) for s in (-1, 1)]
    made.append(box(0.2, 0.2, 6.02, 0, mat='holly_red').moved(1.62, 0.0, 0))
    for i, z in enumerate((-1.8, 1.8) if kind == 0 else (0,)):
        hole = box(0.1, 1.02, 1.3, 0, mat='slate_night').moved(1.64, -1.46, z)
        coat = ('lagoon', 'holly_red', 'sun_yellow')[i + kind]
        guard = join(ball(0.36, 'plaster_2', 10).moved(1.72, -1.5, z), pair(eye(0.1, 0.2).moved(2.02, -1.42, 0), 0.13).moved(0, 0, z), line([(2.06, -1.66, z - 0.12), (2.08, -1.62, z + 0.12)], 0.03), lathe([(0.37, -1.36), (0.42, -1.36), (0.42, -1.2), (0.3, -1.0), (0, -0.94)], 10, 'Y', coat).moved(1.72, 0, z), ball(0.13, 'white', 7).moved(1.72, -0.88, z), ball(0.32, 'white', 9).moved(2.05, -1.62, z + 0.62))
        made += [hole, guard]
    return join(*made, box(2.6, 12, 6.0, 0, mat='rock').moved(0, -10.4, 0))


def fort_way_2():
    return fort_way(1)


def advent_way(first=1):
    """Six doors of a calendar as high as a house. One of them couldn't wait."""
    made = [floor('white', 0), *[box(3.2, 0.012, 0.5, 0, mat='holly_red').moved(0, 0.002, -2.5 + i) for i in range(6)], lights('lamp', 'sun_yellow'), box(2.9, 9, 6.02, 0, mat='holly').moved(0, -4.7, 0)]
    early = (first * 5 // 6 + 1) % 6
    for i in range(6):
        z, number = -2.5 + i, first + i
        paint, ink = (('holly_red', 'white'), ('white', 'holly_red'), ('sun_yellow', 'holly'))[(i + first // 6) % 3]
        if i == early:
            made += [box(0.06, 1.3, 0.88, 0, mat='window_warm').moved(1.46, -1.15, z), surprise(SURPRISES[number - 1]).moved(0, 0.02, 0).scaled(0.8, 0.8, 0.8).moved(1.5, -1.72, z), box(0.5, 0.4, 0.9, 0, mat='holly').moved(1.4, -2.0, z)]
            made.append(box(0.06, 1.3, 0.84, 0, mat=paint).moved(0, 0, 0.42).turned('Y', 100).moved(1.5, -1.15, z + 0.46))
        else:
            made += [box(0.1, 1.3, 0.88, 0, mat=paint).moved(1.47, -1.15, z), letters(str(number), 0.62 if number < 10 else 0.48, ink, 1.535, -1.15, z, 1.6), ball(0.05, 'bronze', 5).moved(1.55, -1.55, z + 0.3)]
    made += [box(0.2, 0.16, 6.02, 0, mat='snow').moved(1.5, -1.96, 0), box(0.2, 0.16, 6.02, 0, mat='snow').moved(1.5, -4.06, 0)]
    for i in range(3):  # below them are the windows of the rest of December
        z = -2 + 2 * i
        made += [box(0.08, 1.5, 1.5, 0, mat='window_warm' if (i + first) % 3 else 'slate_night').moved(1.45, -3.05, z), box(0.12, 1.5, 0.08, 0, mat='snow').moved(1.47, -3.05, z), box(0.12, 0.08, 1.5, 0, mat='snow').moved(1.47, -3.05, z)]
        made.append(holly(1.5, -4.6, z, 1.3))
    return join(*made)


def advent_way_2():
    return advent_way(7)


def advent_way_3():
    return advent_way(13)


def advent_way_4():
    return advent_way(19)


def clock_way(kind=0):
    """The works of the tower clock: brass above, and below it wheels that have been late for years."""
    made = [floor('bronze_dark', 6, 'bronze', 0.14), lights('lamp'), box(2.9, 0.36, 6.02, 0, mat='cocoa').moved(0, -0.36, 0), box(2.2, 9, 6.02, 0, mat='slate_night').moved(-0.3, -5.0, 0)]
    made += [ball(0.09, 'bronze', 5).moved(1.47, -0.36, -2.75 + i * 0.5) for i in range(12)]
    wheels = ((1.35, 14, 'bronze', -2.2, -1.55), (0.86, 10, 'holly_red', -1.55, 0.62), (1.1, 12, 'bronze', -3.9, 0.5), (0.8, 10, 'lagoon', -2.6, 2.2)) if kind == 0 else ((1.1, 12, 'holly_red', -1.8, -1.7), (1.4, 14, 'bronze', -2.7, 0.75), (0.62, 8, 'lagoon', -1.2, 2.3), (0.9, 10, 'bronze', -4.4, -1.4))
    made += [gear(r, teeth, mat).turned('X', 7 * i).moved(1.0 + 0.16 * (i % 3), y, z) for i, (r, teeth, mat, y, z) in enumerate(wheels)]
    if kind:
        mouse = join(surprise(0).scaled(1.1, 1.1, 1.1), nightcap([(0, 0.85, 0), (0.1, 1.1, 0.1), (0.3, 1.0, 0.35)], [0.2, 0.12, 0.03], 6, 7))
        made += [box(0.9, 0.16, 1.4, 0, mat='cocoa').moved(1.2, -4.3, 1.9), mouse.moved(1.3, -4.2, 1.9)]
    return join(*made, box(0.6, 0.4, 6.02, 0, mat='cocoa').moved(0.9, -5.6, 0))


def clock_way_2():
    return clock_way(1)


def clock_bay(kind=0):
    """12 m of the tower from within, 18 m high: beams, wheels as large as barns, and the night outside. Origin on its floor."""
    made = [box(0.6, 18, 12.02, 0, mat='cocoa').moved(-0.8, 9, 0)] + [box(0.14, 18, 0.12, 0, mat='slate_night').moved(-0.46, 9, -5.4 + i * 1.2) for i in range(10)]
    made += [box(1.0, 18, 1.0, 0.04, mat='ginger_dark').moved(0.1, 9, -6), box(0.9, 0.9, 12.04, 0, mat='ginger_dark').moved(0, 15.6, 0), tube([(0.1, 11.4, -5.9), (0.1, 15.4, -2.2)], 0.36, 4, 2, 'ginger_dark'), tube([(0.1, 11.4, 5.9), (0.1, 15.4, 2.2)], 0.36, 4, 2, 'ginger_dark')]
    if kind == 0:
        made += [gear(4.3, 22, 'bay_brass', 'ginger_dark', 0.5).moved(0.3, 8.2, -0.6), gear(1.9, 12, 'bay_red', 'ginger_dark', 0.5).turned('X', 9).moved(0.5, 12.3, 3.5)]
    else:  # one may look out: snow, and a moon
        made += [box(0.3, 7.4, 5.4, 0, mat='snow').moved(-0.45, 8.4, 0), box(0.3, 6.8, 4.8, 0, mat='slate_night').moved(-0.38, 8.4, 0), lathe([(0, 0), (1.3, 0), (0, 0.03)], 18, 'X', 'lamp').moved(-0.2, 9.6, 0.7), box(0.16, 6.8, 0.22, 0, mat='snow').moved(-0.16, 8.4, 0), box(0.16, 0.22, 4.8, 0, mat='snow').moved(-0.16, 8.4, 0), orb(-0.1, 5.0, 0, (0.5, 0.5, 2.6), 'snow', 9)]
        made += [ball(0.09, 'snow', 5).moved(-0.16, 6.2 + (i * 2.7) % 5, -2.1 + (i * 1.3) % 4.2) for i in range(12)]
    return join(*made)


def clock_bay_2():
    return clock_bay(1)


def piste_way(kind=0):
    """A piste on stilts, and all the skis that came up and didn't dare to go down."""
    paints = ('holly_red', 'lagoon', 'sun_yellow', 'patch_plum', 'white')
    made = [floor('snow', 3, 'ice'), box(0.2, 0.24, 6.02, 0, mat='holly_red').moved(1.62, -0.02, 0), *[box(0.21, 0.25, 0.5, 0, mat='white').moved(1.62, -0.02, -2.75 + i) for i in range(6)], box(2.9, 0.5, 6.02, 0, mat='paint_3').moved(0, -0.45, 0)]
    for i in range(10):
        mat, long = paints[(i // 2 * 2 + kind + i // 2) % 5], 2.1 + 0.25 * ((i // 2 * 3 + kind) % 3)
        made += [box(0.07, long, 0.2, 0, mat=mat).moved(1.5, -0.5 - long / 2, -2.75 + i * 0.6), box(0.075, 0.16, 0.21, 0, mat='ink').moved(1.5, -0.6 - long * 0.5, -2.75 + i * 0.6), tube([(1.5, -0.5 - long, -2.75 + i * 0.6), (1.7, -0.75 - long, -2.75 + i * 0.6)], [0.09, 0.03], 4, 2, mat)]
    made += [box(0.5, 26, 0.5, 0, mat='lagoon').moved(x, -13.6, -2.7) for x in (-1.0, 1.0)] + [tube([(1.0, -3.6, -2.6), (1.0, -8.4, 2.9)], 0.1, 4, 2, 'lagoon'), tube([(1.0, -8.6, 2.9), (1.0, -13.6, -2.6)], 0.1, 4, 2, 'lagoon'), box(2.3, 0.3, 6.02, 0, mat='white').moved(0, -3.45, 0), box(2.3, 0.3, 6.02, 0, mat='white').moved(0, -8.5, 0)]
    return join(*made)


def piste_way_2():
    return piste_way(2)


def organ_way(kind=0):
    """An organ, out in the snow. Its pipes know the carol, and sing along with shut eyes."""
    made = [floor('ink', 0), *[box(3.2, 0.016, 0.56, 0, mat='white').moved(0, 0.003, -2.7 + i * 0.6) for i in range(10)], lights('lamp', 'lagoon'), box(2.6, 0.3, 6.02, 0, mat='holly_red').moved(0, -0.35, 0)]
    for i in range(8):
        wide, long = 0.33, 2.6 + 1.7 * abs(math.sin((i + 0.5) * math.pi / 8 + kind * math.pi / 2))
        z = -2.625 + i * 0.75
        made.append(lathe([(0, -long - 0.9), (0.1, -long - 0.9), (wide, -long), (wide, -0.45), (0, -0.45)], 10, 'Y', 'bronze').moved(1.2, 0, z))
        y = -long + 0.75
        made += [pair(shut_eye(0.075).moved(1.55, y + 0.42, 0), 0.13).moved(0, 0, z), orb(1.52, y, z, (0.05, 0.17 if (i + kind) % 2 else 0.09, 0.11), 'ink', 8), hoop([(wide, -0.05), (wide + 0.03, -0.05), (wide + 0.03, 0.05), (wide, 0.05)], 10, 'holly_red').turned('Z', 90).moved(1.2, -0.9, z)]
    return join(*made, box(2.0, 12, 6.02, 0, mat='cocoa').moved(-0.5, -6.6, 0), box(3.2, 0.6, 6.02, 0, mat='cocoa').moved(0.1, -5.5, 0), drift(5 + kind, 1.72, 0.2, 0.3).moved(0, -5.2, 0), box(2.9, 7, 6.0, 0, mat='holly_red').moved(0, -9.2, 0))


def organ_way_2():
    return organ_way(1)


def bell_step(kind=0):
    """A bell that is rung with wheels: its cap is 3 m long and 2 m wide, with its upper side at its origin. It sings while one is on it."""
    mat, band = (('bronze', 'holly_red'), ('holly_red', 'bronze'), ('bronze', 'lagoon'))[kind]
    cap = join(box(2.0, 0.2, 3.0, 0.05, mat='snow').moved(0, -0.1, 0), box(1.8, 0.24, 2.8, 0.04, mat='cocoa').moved(0, -0.3, 0))
    bell = bell_shape(-2.75, 1.45, mat, 16)
    look = join(pair(shut_eye(0.19).moved(0.78, -1.45, 0), 0.32), orb(0.92, -1.98, 0, (0.14, 0.26, 0.2), 'ink', 9), pair(orb(0.82, -1.75, 0.55, (0.08, 0.1, 0.13), 'signal', 7)))
    return join(cap, bell, look, hoop([(1.12, -0.09), (1.2, -0.09), (1.2, 0.09), (1.12, 0.09)], 16, band).turned('Z', 90).moved(0, -2.52, 0), ball(0.3, 'iron', 8).moved(0, -2.85, 0))


def bell_step_2():
    return bell_step(1)


def bell_step_3():
    return bell_step(2)


def bell_post():
    """A bell on a post, just long enough to stand on: 1.9 m, with its upper side at its origin and its foot far below."""
    top = box(1.6, 0.18, 1.9, 0.05, mat='snow').moved(0, -0.09, 0) + box(1.4, 0.2, 1.7, 0.03, mat='cocoa').moved(0, -0.28, 0)
    bell = bell_shape(-1.9, 1.0, 'bronze', 14)
    look = join(pair(eye(0.15, 0.2).moved(0.55, -0.95, 0), 0.22), line([(0.68, -1.32, -0.2), (0.74, -1.42, 0), (0.68, -1.32, 0.2)], 0.04))
    return join(top, bell, look, box(0.4, 12, 0.4, 0, mat='holly_red').moved(0, -7.8, 0), *[box(0.41, 0.5, 0.41, 0, mat='white').moved(0, -2.6 - i * 1.2, 0) for i in range(9)])


def bunk_way(kind=0):
    """Cobbles, and below them the cellar where the mice of the street are in bed."""
    made = [floor('slate_night', 0), *[box(0.74, 0.03, 0.66, 0, mat=('asphalt', 'rock_light', 'concrete')[(i * 2 + row) % 3]).moved(-1.15 + row * 0.8, 0.0, -2.62 + i * 0.75) for i in range(8) for row in range(4)], lights('lamp', every=1.0), drift(8 + kind, 1.66, 0.16, 0.26), box(2.2, 8, 6.02, 0, mat='cocoa').moved(-0.3, -4.2, 0), box(2.9, 0.5, 6.02, 0, mat='brick').moved(0, -0.45, 0)]
    for i, z in enumerate((-1.5, 1.5)):
        made += [box(0.06, 1.9, 2.5, 0, mat='window_warm').moved(0.82, -1.72, z), box(0.7, 2.2, 0.4, 0, mat='brick').moved(1.1, -1.7, z - 1.5)]
        quilt = ('holly_red', 'lagoon', 'patch_plum', 'holly')[(i + kind * 2) % 4]
        bed = join(box(0.6, 0.2, 2.2, 0.03, mat='wood').moved(1.15, -2.45, 0), hull([(-0.95, -2.1, -2.35, 0.3, 0.3), (-0.6, -1.85, -2.35, 0.6, 0.5), (0.2, -1.9, -2.35, 0.6, 0.5), (0.45, -2.05, -2.35, 0.5, 0.4)], 8, 8, 2.2, quilt).moved(1.15, 0, 0), orb(1.2, -2.18, 0.8, (0.3, 0.14, 0.3), 'white', 8))
        head = join(ball(0.27, 'pale_sky', 9), pair(orb(0, 0.25, 0.2, (0.07, 0.15, 0.15), 'pale_sky', 7)), pair(shut_eye(0.06).moved(0.25, 0.04, 0), 0.1), orb(0.28, -0.05, 0, 0.045, 'icing', 5)).moved(1.3, -1.9, 0.72)
        made.append((bed + head).moved(0, 0, z))
    made.append(box(2.9, 0.4, 6.02, 0, mat='brick').moved(0, -2.85, 0))
    made += [box(0.1, 0.26, 0.62, 0, mat='tile_dark').moved(0.85, -3.5 - row * 0.5, -2.6 + i * 0.9 + 0.4 * (row % 2)) for row in range(5) for i in range(6) if (i * 3 + row) % 4 == 0]
    return join(*made)


def bunk_way_2():
    return bunk_way(1)


def ginger_way(kind=0):
    """Gingerbread with icing, baked to the building code."""
    rng = random.Random(4 + kind)
    long = [0.5 + 0.55 * rng.random() for _ in range(8)]
    drops = [(3.01 - 6.02 * (i + (1 - math.cos(math.pi * k / 6)) / 2) / 8, -0.3 - long[i] * math.sin(math.pi * k / 6) ** 0.7) for i in range(8) for k in range(7)]
    made = [floor('ginger', 0), *[ball(0.09, 'ginger_dark', 5).scaled(1, 0.2, 1).moved(-1.2 + 0.6 * (i % 5), 0.0, -2.7 + 0.6 * (i // 2)) for i in range(20)], plate([(-3.01, 0.1), (3.01, 0.1), *drops], 0.2, 0, 'white').moved(1.62, 0, 0), box(3.0, 5.4, 6.02, 0, mat='ginger').moved(0, -2.9, 0)]
    sweets = ('holly_red', 'lagoon', 'sun_yellow', 'icing', 'holly')
    made += [orb(1.55, -1.9, -2.5 + i, (0.2, 0.3, 0.3), sweets[(i + kind) % 5], 9) for i in range(6)]
    made += [box(0.1, 0.14, 6.02, 0, mat='white').moved(1.5, y, 0) for y in (-2.5, -4.3)]
    if kind == 0:
        for z, mat in ((-1.5, 'cocoa'), (1.5, 'ginger_dark')):
            man = surprise(2).scaled(1.3, 1.6, 1.6)
            made += [man.moved(1.55, -4.15, z), box(0.05, 1.5, 1.9, 0, mat='cocoa').moved(1.5, -3.4, z)]
    else:
        made += [join(*[lathe([(0, 0), (r, 0), (0, 0.03)], 14, 'X', mat).moved(1.5 + 0.02 * k, 0, 0) for k, (r, mat) in enumerate(((0.72, 'white'), (0.6, 'holly_red'), (0.44, 'white'), (0.28, 'holly_red'), (0.12, 'white')))]).moved(0, -3.4, z) for z in (-2, 0, 2)]
    return join(*made, box(3.3, 0.5, 6.02, 0, mat='icing').moved(0, -5.4, 0), box(2.8, 9, 6.02, 0, mat='cocoa').moved(0, -9.6, 0))


def ginger_way_2():
    return ginger_way(1)


# ---------------------------------------------------------------- what one rides through: open towards the camera


def cut(part):
    """Without what lies on the camera's side of the way."""
    made = part.copy()
    kept = [i for i, face in enumerate(part.faces) if sum(part.points[n].x for n in face) / len(face) < 0.01]
    made.faces, made.mats = [part.faces[i] for i in kept], [part.mats[i] for i in kept]
    return made


def great_bell():
    """Hangs over the way, cut in half by who wanted to know: 8.4 m wide, its rim 3.4 m above its origin. `clapper` swings about x, and hums."""
    outer = [(0, 7.6), (1.2, 7.5), (1.95, 6.8), (2.25, 5.2), (2.7, 3.4), (3.5, 1.5), (4.2, 0.25), (4.25, 0)]
    inner = [(3.85, 0.05), (3.1, 1.6), (2.3, 3.5), (1.85, 5.2), (1.6, 6.5), (0, 6.9)]
    low = 3.4
    shell = cut(lathe([(r, y + low) for r, y in outer + inner], 32, 'Y', 'bronze'))
    shell.mats = ['bronze_dark' if sum(shell.points[n].x ** 2 + shell.points[n].z ** 2 for n in f) / len(f) < (4.25 - 0.55 * min(3.4, sum(shell.points[n].y for n in f) / len(f) - low)) ** 2 * 0.9 else 'bronze' for f in shell.faces]
    edge = plate([(r, y + low) for r, y in outer + inner] + [(-r, y + low) for r, y in (inner[::-1] + outer[::-1]) if r], 0.1, 0, 'sun_yellow')
    stripes = [cut(hoop([(r - 0.02, -0.18), (r + 0.07, -0.18), (r + 0.07, 0.18), (r - 0.02, 0.18)], 32, 'holly_red').turned('Z', 90).moved(0, low + y, 0)) for r, y in ((3.25, 2.05), (4.1, 0.5))]
    yoke = join(box(1.4, 1.0, 3.2, 0.06, mat='wood_dark').moved(-0.6, low + 8.0, 0), ribbon_bow(3.4).moved(0.2, low + 8.0, 0))
    ball_ = join(tube([(-1.0, low + 6.8, 0), (-1.0, low + 1.8, 0)], 0.2, 7, 2, 'iron'), ball(1.15, 'iron', 14).moved(-1.0, low + 1.2, 0), pair(shut_eye(0.26).moved(0.1, low + 1.45, 0), 0.42), line([(0.08, low + 0.85, -0.35), (0.14, low + 0.7, 0), (0.08, low + 0.85, 0.35)], 0.07), pair(orb(-0.06, low + 1.0, 0.66, (0.1, 0.12, 0.15), 'signal', 7)))
    return join(shell, edge, *stripes, yoke), {'clapper': (ball_, (-1.0, low + 6.8, 0))}


def ginger_hall():
    """A house of gingerbread without its front wall, 11 m long and 8.5 high: the way leads through its parlour. Origin on the way."""
    back = [box(0.4, 6.4, 11.0, 0.02, mat='ginger').moved(-4.4, 3.0, 0), plate([(-5.5, 6.1), (5.5, 6.1), (0, 9.4)], 0.4, 0, 'ginger').moved(-4.4, 0, 0)]
    ends = [join(box(2.4, 2.4, 0.4, 0.02, mat='ginger_dark').moved(-3.2, 4.9, s * 5.4), box(0.9, 6.2, 0.44, 0.02, mat='ginger_dark').moved(-3.9, 3.0, s * 5.4)) for s in (-1, 1)]
    roof = [box(4.9, 0.34, 6.9, 0.03, mat='ginger_dark').turned('X', s * 31).moved(-2.3, 7.9, s * 2.9) for s in (-1, 1)]
    icing = [box(5.1, 0.2, 7.0, 0.05, mat='white').turned('X', s * 31).moved(-2.25, 8.15, s * 2.95) for s in (-1, 1)]
    drops = [ball(0.3, 'white', 7).scaled(0.7, 1.0 + 0.5 * (i % 3), 1).moved(0.25, 9.5 - 0.385 * abs(i - 9), (i - 9) * 0.64) for i in range(19)]
    buttons = [orb(0.35, 8.75 - 0.63 * abs(i - 4), (i - 4) * 1.05, (0.16, 0.28, 0.28), ('holly_red', 'lagoon', 'sun_yellow', 'icing')[i % 4], 9) for i in range(9)]
    hearth = [box(0.9, 2.9, 2.8, 0.04, mat='cocoa').moved(-3.9, 1.5, 2.3), box(0.3, 1.6, 1.8, 0, mat='window_warm').moved(-3.5, 1.0, 2.3), *[plate([(-0.3, 0), (0.3, 0), (0.05, 1.0 + 0.2 * k)], 0.1, 0, 'signal').moved(-3.3, 0.25, 1.8 + 0.5 * k) for k in range(3)], *[plate([(-0.18, 0.2), (0.18, 0.2), (0.18, -0.4), (0.42, -0.5), (0.4, -0.75), (-0.18, -0.7)], 0.16, 0, 'holly_red').moved(-3.35, 2.7, 1.4 + 0.9 * k) for k in range(3)]]
    people = [surprise(2).scaled(2.4, size, size).moved(-3.4, low, z) for size, low, z in ((3.2, 0.25, -1.2), (2.6, 0.2, -3.1), (1.7, 0.2, 0.2))]
    window = [box(0.2, 1.8, 1.8, 0, mat='lamp').moved(-4.2, 4.4, z) + box(0.24, 1.8, 0.12, 0, mat='white').moved(-4.15, 4.4, z) + box(0.24, 0.12, 1.8, 0, mat='white').moved(-4.15, 4.4, z) for z in (-3.4, 0)]
    lamp = tube([(-2.4, 7.4, 0), (-2.4, 6.0, 0)], 0.06, 5, 2, 'cocoa') + lathe([(0, 6.1), (0.9, 5.6), (0, 5.5)], 12, 'Y', 'holly_red').moved(-2.4, 0, 0) + ball(0.3, 'lamp', 8).moved(-2.4, 5.5, 0)
    return join(*back, *ends, *roof, *icing, *drops, *buttons, *hearth, *people, *window, lamp)


LEVELS = {
    'the land': [cottage_snow, church_snow],
    'the ways': [
        belfry_way, belfry_way_2, pond_way, pond_way_2, pond_way_3, fort_way, fort_way_2, advent_way, advent_way_2, advent_way_3, advent_way_4, clock_way, clock_way_2, clock_bay, clock_bay_2,
        piste_way, piste_way_2, organ_way, organ_way_2, bunk_way, bunk_way_2, ginger_way, ginger_way_2,
    ],
    'through': [great_bell, ginger_hall],
    '121 Right Stop, in Snow': [halt_snow, station_master, hen_sledge],
    '122 Ring Before Entering': [brush_bell, door_bell, bell_beam],
    '123 It Holds, Mostly': [pond_ice, pond_ice_fish, running_crack, mayor_in_ice],
    '124 Snowball Diplomacy': [shed_snowball, roofs_snow, snow_treaty],
    '125 Twenty-Four Doors': [advent_porch, advent_door, present, present_blue, bouncy_pillow, bauble, yule_log, twenty_four, *map(numbered, range(1, 25))],
    '126 Twelve Strokes Late': [dial_inside, nutcracker, sun_pendulum, chime_hammer],
    '127 Borrowed Sleigh': [sleigh, reindeer_break],
    '128 Chairlift Veterans': [lift_seat, lift_chair, lift_pylon, ski_cabin, chair_lady],
    '129 Seven-Bell Carol': [carol_bell, bell_choir, bell_step, bell_step_2, bell_step_3, bell_post],
    '130 Windows Wake Up': [waking_house, lit_valley, swing_lantern, hat_nightcap, hat_nightcap_far],
    '130B Gingerbread Permit': [biscuit, icing_fill, sugar_cube, jelly, rolling_sweet, gingerbread_office],
}


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in sum(LEVELS.values(), []):
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
