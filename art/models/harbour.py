"""What shines and leaves in the harbour at night.

    blender -b -P models/harbour.py [-- name ...]

Signs face the track, towards +x.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from mathutils import Vector

import kit
from kit import Part, around, box, hoop, hull, join, lathe, lettering, plate, tube
from props import build, picture_on

# ---------------------------------------------------------------- what shines


def neon(text, height, mat, weight=0.62):
    """Letters of glass tubes, a little before their own dark shadow."""
    word = lettering(text, height, 0.10, weight, mat)
    return picture_on(word, 0.16, 0, 0) + picture_on(lettering(text, height * 1.05, 0.05, weight * 2.1, 'ink'), 0, 0, 0)


def scaffold(long, low, high, every=2.4, roots=0.0):
    """Poles and braces that carry a sign, behind it. Their roots reach below the origin, into the water."""
    parts, count = [], max(1, round(long / every))
    spots = [-long / 2 + long * i / count for i in range(count + 1)]
    for i, z in enumerate(spots):
        parts.append(tube([(-0.30, -roots, z), (-0.30, high, z)], 0.075, 6, 2, 'iron'))
        parts.append(tube([(-1.60 - roots * 0.2, -roots, z), (-0.30, (low + high) / 2, z)], 0.055, 6, 2, 'iron'))
        if i:
            ends = (spots[i - 1], z) if i % 2 else (z, spots[i - 1])
            parts.append(tube([(-0.30, 0.15, ends[0]), (-0.30, low, ends[1])], 0.045, 5, 2, 'iron'))
    for y in (low, (low + high) / 2, high):
        parts.append(box(0.12, 0.12, long + 0.3, 0.01, mat='iron').moved(-0.30, y, 0))
    return join(*parts)


def bulbs(points, mat='lamp', size=0.11):
    ball = lathe([(0, -size), (size * 0.8, -size * 0.5), (size, 0), (size * 0.8, size * 0.5), (0, size)], 7, 'X', mat)
    return join(*[ball.moved(*p) for p in points])


def star(radius, mat, depth=0.12, points=5, inner=0.44):
    corners = []
    for i in range(points * 2):
        reach, turn = radius * (1 if i % 2 == 0 else inner), math.pi * i / points
        corners.append((reach * math.cos(turn), reach * math.sin(turn)))
    middle = [(0, 0)]
    # Each ray is a plate of its own, for plates must not be hollow.
    rays = []
    for i in range(points):
        a, b, c = corners[2 * i - 1], corners[2 * i], corners[2 * i + 1]
        rays.append(plate([middle[0], a, b, c], depth, 0, mat))
    return join(*rays)


def hotel_sign():
    """Stands on a roof. Its T has lost its upper screws."""
    letters = []
    for i, letter in enumerate('HOTEL'):
        word = neon(letter, 2.1, 'neon' if i != 2 else 'neon_2')
        if i == 2:
            word = word.turned('X', -24).moved(0, -0.55, 0.1)
        letters.append(word.moved(0, 4.1, (i - 2) * 2.25))
    frame = join(*[box(0.09, 0.10, 12.3, 0, mat='neon_2').moved(0.05, y, 0) for y in (2.45, 5.75)])
    ends = join(*[box(0.09, 3.4, 0.10, 0, mat='neon_2').moved(0.05, 4.1, z) for z in (-6.15, 6.15)])
    return join(scaffold(12, 2.45, 5.75), frame, ends, *letters)


def encore_sign():
    """As long as a street and as bright."""
    word = neon('ENCORE', 3.4, 'neon').moved(0, 6.2, 0)
    long, low, high = 19.0, 3.6, 8.8
    rim = []
    for i in range(24):
        z = -long / 2 + long * (i + 0.5) / 24
        rim += [(0.10, low, z), (0.10, high, z)]
    rim += [(0.10, low + (high - low) * (i + 0.5) / 6, s * long / 2) for i in range(6) for s in (-1, 1)]
    board = box(0.12, high - low + 0.5, long + 0.5, 0.02, mat='glass').moved(-0.16, (low + high) / 2, 0)
    stars = [star(r, m).turned('X', 90).moved(0.1, y, z) for r, m, y, z in ((1.9, 'lamp', 11.2, 0), (1.1, 'neon_2', 10.5, -4.2), (1.1, 'neon_2', 10.5, 4.2))]
    poles = [tube([(-0.1, high, z), (-0.1, y, z)], 0.06, 6, 2, 'iron') for y, z in ((11, 0), (10.4, -4.2), (10.4, 4.2))]
    return join(scaffold(long, low, high, 3.2, roots=10), board, word, bulbs(rim), *stars, *poles)


def neon_arch():
    """Stands over the way, wide enough for any rider."""
    parts = []
    for reach, mat, z in ((0.0, 'neon', 0.0), (0.26, 'neon_2', 0.20)):
        line = [(1.76, 0.05, z), (1.78, 2.2 + reach, z), (1.35, 3.5 + reach, z), (0, 4.1 + reach, z)]
        line += [(-x, y, w) for x, y, w in line[-2::-1]]
        parts.append(tube(line, 0.07, 8, 26, mat, up=(0, 0, 1)))
    foot = box(0.34, 0.16, 0.62, 0.03, mat='ink').moved(1.76, 0.08, 0.1)
    return join(*parts, foot.both())


def neon_ring():
    """Glows around a loop. Its lowest point lies at the origin."""
    parts = []
    for radius, mat in ((6.1, 'neon'), (6.65, 'neon_2')):
        parts.append(hoop([(radius - 0.10, -0.1), (radius + 0.10, -0.1), (radius + 0.10, 0.1), (radius - 0.10, 0.1)], 64, mat))
    rays = []
    for i in range(32):
        if i in range(14, 19):
            continue
        turn = math.radians(i * 360 / 32)
        inner, outer = (7.1, 8.5 if i % 2 else 7.8)
        way = Vector((0, math.cos(turn), math.sin(turn)))
        rays.append(tube([way * inner, way * outer], 0.08, 6, 2, 'lamp' if i % 2 else 'neon'))
    return join(*parts, *rays).moved(0, 6.1, 0)


# ---------------------------------------------------------------- what leaves


def airliner():
    """An old propeller plane with lit windows, 21 m long. It flies along z; its wheels would stand at the origin's height."""
    stations = [  # z, height of the middle, half width, half height
        (-10.6, 3.55, 0.12, 0.16),
        (-9.0, 3.35, 0.55, 0.62),
        (-6.0, 2.95, 1.10, 1.15),
        (-2.0, 2.70, 1.42, 1.45),
        (4.0, 2.70, 1.45, 1.48),
        (7.4, 2.62, 1.36, 1.36),
        (9.2, 2.45, 0.95, 0.95),
        (10.2, 2.32, 0.40, 0.42),
        (10.4, 2.30, 0.08, 0.08),
    ]
    rings = []
    for z, y, wide, tall in stations:
        rings.append([(wide * math.cos(math.tau * i / 20), y + tall * math.sin(math.tau * i / 20), z) for i in range(20)])
    body = kit.outward(kit.skin(rings, 'white'))
    body = body.region([((0, 2.45, 0), (0, 1, 0))], 'signal').region([((0, 2.45, 0), (0, -1, 0)), ((0, 2.62, 0), (0, 1, 0))], 'sun_yellow')
    parts = [body]
    for i in range(11):
        z = -5.4 + i * 1.05
        wide = 1.43 if z > -2 else 1.43 + (z + 2) * 0.085
        parts.append(box(0.10, 0.46, 0.50, 0.02, mat='lamp').moved(wide - 0.05, 3.12, z).both())
    for x, z in ((0.95, 8.25), (0.40, 8.85)):
        parts.append(box(0.42, 0.36, 0.40, 0.04, mat='glass').moved(x, 3.22 - (z - 8.25) * 0.3, z).both())
    parts.append(picture_on(lettering('KORVALO', 0.62, 0.03, 1.3, 'signal'), 1.36, 3.72, 0.8))
    # wings lie across the way; seen from the side, they are thin
    wing = plate([(-1.3, 0), (-0.9, 0.16), (0.9, 0.20), (1.5, 0.06), (1.4, 0)], 10.5, 0.02, 'white').moved(5.9, 2.1, 1.2)
    parts.append(wing.both())
    tail = plate([(-1.0, 0), (-0.8, 0.10), (0.6, 0.10), (0.9, 0)], 3.4, 0.01, 'signal').moved(1.9, 3.7, -9.2)
    parts.append(tail.both())
    parts.append(plate([(-10.7, 3.5), (-11.0, 6.9), (-9.6, 6.9), (-7.4, 4.1), (-7.0, 3.5)], 0.22, 0.03, 'signal'))
    parts.append(picture_on(kit.lettering('K', 1.1, 0.03, 1.5, 'white'), 0.14, 5.4, -9.7))
    for x in (3.6, 7.0):
        engine = lathe([(0, -1.8), (0.35, -1.5), (0.55, 0.2), (0.52, 1.2), (0.30, 1.45), (0, 1.7)], 16, 'Z', 'signal').moved(x, 2.25, 2.4)
        blades = around(box(0.16, 2.8, 0.05, 0.01, mat='ink'), 2, 'Z', start=30).moved(x, 2.25, 4.0)
        parts += [engine.both(), blades.both()]
    for x, mat in ((11.1, 'light_green'), (-11.1, 'light_red')):
        parts.append(lathe([(0, -0.2), (0.16, -0.1), (0.16, 0.1), (0, 0.2)], 8, 'Z', mat).moved(x, 2.2, 1.3))
    parts.append(lathe([(0, 0), (0.16, 0.02), (0.10, 0.22), (0, 0.26)], 10, 'Y', 'light_red').moved(0, 4.15, 1.5))
    for x, z in ((2.6, 1.6), (0.0, 7.6)):
        wheel = hoop([(0.14, -0.12), (0.42, -0.14), (0.46, 0), (0.42, 0.14), (0.14, 0.12)], 16, 'rubber').moved(x, 0.46, z)
        leg = tube([(x, 0.46, z), (x, 2.0, z)], 0.09, 6, 2, 'steel')
        parts += [(wheel + leg).both() if x else wheel + leg]
    return join(*parts)


def freighter():
    """A ship of 46 m that waits for its load, its bow ahead. It lies high in the water: its red belly reaches 7 m below the origin."""
    rings = []
    for z, wide, low, top in ((-23.0, 3.4, -5.5, 4.6), (-21.5, 4.0, -7.0, 4.6), (10.0, 4.0, -7.0, 4.8), (17.0, 3.1, -7.0, 5.2), (21.5, 1.4, -6.5, 5.9), (24.0, 0.15, -2.0, 6.5)):
        rings.append([(wide, top, z), (wide, 1.0, z), (wide * 0.9, low, z), (-wide * 0.9, low, z), (-wide, 1.0, z), (-wide, top, z)])
    body = kit.outward(kit.skin(rings, 'glass'))
    body = body.region([((0, 0.9, 0), (0, 1, 0))], 'signal').region([((0, 4.0, 0), (0, -1, 0))], 'white')
    parts = [body]
    tower = [box(7.4, 2.5, 5.6 - 0.5 * i, 0.06, mat='white').moved(0, 5.8 + 2.5 * i, -18.2 - 0.2 * i) for i in range(4)]
    parts += tower
    for i in range(4):
        for k in range(5 if i < 3 else 4):
            parts.append(box(0.06, 0.75 if i < 3 else 1.1, 0.62, 0.01, mat='lamp').moved(3.72, 6.1 + 2.5 * i, -20.2 + k * 0.98))
    parts.append(lathe([(0, 0), (1.1, 0), (0.95, 3.2), (0, 3.2)], 16, 'Y', 'signal').moved(0, 15.4, -19.4))
    parts.append(tube([(0, 15.5, -16.8), (0, 20.0, -16.8)], 0.10, 6, 2, 'white'))
    parts.append(lathe([(0, -0.3), (0.28, 0), (0, 0.3)], 8, 'Y', 'light_red').moved(0, 20.2, -16.8))
    paints = ['signal', 'lagoon', 'sun_yellow', 'glass', 'signal', 'sun_yellow', 'lagoon', 'signal', 'glass', 'lagoon']
    for row in range(4):
        for high in range((2, 3, 1, 2)[row]):
            parts.append(box(7.0, 2.5, 6.0, 0.05, mat=paints[(row * 3 + high) % 10]).moved(0, 6.0 + high * 2.58, -11.6 + row * 6.4))
    for i in range(15):
        parts.append(lathe([(0, -0.13), (0.13, 0), (0, 0.13)], 6, 'Y', 'lamp').moved(4.02 if i < 11 else 3.9 - (i - 10) * 0.55, 5.25 + max(0, i - 10) * 0.15, -14.5 + i * 2.4))
    name = lettering('KORVALO', 1.5, 0.04, 1.3, 'white')
    parts.append(picture_on(name, 4.02, 2.6, -4.0))
    return join(*parts)


HARBOUR = [freighter, hotel_sign, encore_sign, neon_arch, neon_ring, airliner]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in HARBOUR:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
