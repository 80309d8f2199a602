"""A child's bedroom at night, for riders who are smaller than its trains.

    blender -b -P models/bedroom.py [-- name ...]

What carries the way is 12 m long, its upper side is at its origin. All else stands on the floor at the origin and looks towards +x.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from chapter_depot import eye, orb, words
from harbour import star
from kit import Part, box, field_egg, hoop, join, lathe, lettering, melt, sculpt, tube
from props import build, picture_on

# Metres from the way down to where its carriers end, below the floor.
DEEP = 24


def upright(y, z, high, long, mat, x=0.0):
    """A flat piece of a wall."""
    return Part([(x, y, z), (x, y + high, z), (x, y + high, z + long), (x, y, z + long)], [(0, 1, 2, 3)], mat)


def flat(x, z, wide, long, mat, y=0.0):
    """A flat piece of a floor."""
    return Part([(x, y, z), (x, y, z + long), (x + wide, y, z + long), (x + wide, y, z)], [(0, 1, 2, 3)], mat)


def rail():
    """12 m of the wooden track that toy trains run on: two grooves, and a bright edge towards the camera."""
    made = [box(3.6, 0.5, 12, 0, mat='path').moved(-0.35, -0.25, 0), box(0.16, 0.26, 12, 0.03, mat='edge').moved(1.47, -0.06, 0)]
    made += [flat(x - 0.13, -6, 0.26, 12, 'wood_dark', 0.004) for x in (-1.05, 0.75)]
    joint = lathe([(0.34, 0.0), (0.34, 0.006), (0, 0.006)], 12, 'Y', 'wood_dark').moved(-0.15, 0.002, 5.2) + flat(-0.27, 5.4, 0.24, 0.6, 'wood_dark', 0.006)
    return join(*made, joint, flat(-2.1, 5.94, 3.5, 0.06, 'wood_dark', 0.005))


def spine(title, long, high, mat, light, tilt=0.0):
    """A book that stands with its back to the camera; its upper edge lies at -high below the way."""
    deep = DEEP - high
    book = box(6.5, deep, long - 0.06, 0.1, 1, mat).moved(-1.9, -high - deep / 2, 0)
    bands = [box(0.06, h, long - 0.04, 0, mat=light).moved(1.36, -high - y, 0) for y, h in ((0.9, 0.16), (1.3, 0.3), (11.2, 0.3), (11.7, 0.16))]
    name = lettering(title, min(0.86, long * 0.58), 0, 1.4, light).turned('Z', -90)
    return join(book, *bands, picture_on(name, 1.372, -high - 6.2, 0))


def shelf(titles, seed):
    rng = random.Random(seed)
    mats = [('patch_plum', 'paper_gold'), ('signal', 'white'), ('lagoon', 'white'), ('sun_yellow', 'ink'), ('glass', 'patch_butter'), ('patch_rose', 'white'), ('patch_mint', 'ink'), ('patch_sky', 'white')]
    rng.shuffle(mats)
    widths = [rng.uniform(1.15, 1.9) for _ in titles]
    factor, z, made = 12 / sum(widths), -6.0, []
    for i, (title, width) in enumerate(zip(titles, widths)):
        width *= factor
        made.append(spine(title, width, 0.46 + (0.0, 0.18, 0.06)[i % 3], *mats[i % len(mats)]).moved(0, 0, z + width / 2))
        z += width
    return join(*made, rail())


def shelf_1():
    """Eight books that carry the way."""
    return shelf(['LOOPS', 'THE MULE', 'WHY SHEEP LEAP', 'TEA', 'FALLING UP', 'ROOSTERS', 'SALT', 'THE 9 14'], 3)


def shelf_2():
    """Eight others."""
    return shelf(['HOME', 'MOLES', 'A TON OF WHAT', 'ELSEWHERE', 'KNOTS', 'THE BULL', 'GOOSE LAW', 'RAIN'], 8)


def blocks():
    """Stacked blocks with letters that carry the way."""
    rng, made, size = random.Random(5), [rail()], 2.4
    lines, mats = ['RIDER', 'SLEEP', 'NIGHT', 'TEDDY', 'SOCKS', 'TRAIN'], ['patch_rose', 'patch_mint', 'patch_butter', 'patch_sky', 'signal', 'patch_plum']
    for i in range(5):
        for j in range(9):
            z, y = -6 + size * (i + 0.5), -0.5 - size * (j + 0.5)
            x = 0.2 + rng.uniform(-0.12, 0.12)
            mat, turn = mats[(i * 2 + j * 3 + i * j) % 6], rng.uniform(-3, 3)
            cube = box(size - 0.03, size - 0.02, size - 0.05, 0.1, 1, mat)
            if j < 6:
                cube += box(0.04, 1.8, 1.8, 0, mat='white').moved(size / 2) + words(lines[j][i], 1.3, mats[(i + j * 2 + 3) % 6], size / 2 + 0.02, 0, 0, 1.7)
            made.append(cube.turned('Y', turn).moved(x, y, z))
    return join(*made, box(4.0, DEEP, 12, 0, mat='wood_dark').moved(-3, -DEEP / 2 - 0.5, 0))


def wall():
    """60 m of wallpaper, its skirting board, and the floor before it: 110 m of boards."""
    made = [upright(0, -30 + 6 * i, 90, 6, 'ridge_top' if i % 2 else 'ridge') for i in range(10)]
    made += [star(0.9 if (i + j) % 3 else 1.5, 'cloud', 0.03).turned('X', 17 * i + 31 * j).moved(0.05, 9 + 9 * j + (i % 2) * 4.5, -27 + 6 * i) for i in range(10) for j in range(5)]
    made += [box(0.8, 4.6, 60, 0, mat='white').moved(0.4, 2.3, 0), box(1.1, 0.5, 60, 0, mat='white').moved(0.55, 4.8, 0)]
    for i in range(19):
        x = 0.4 + i * 6
        cut = (17 * i) % 50 - 25
        made += [flat(x, -30, 5.85, cut + 29.9, 'field_light' if i % 2 else 'field', 0.12), flat(x, cut, 5.85, 30 - cut, 'field' if i % 3 else 'field_light', 0.12), flat(x + 5.85, -30, 0.15, 60, 'cliff_dark', 0.1)]
        made.append(flat(x, cut - 0.1, 5.85, 0.1, 'cliff_dark', 0.1))
    return join(*made)


def window():
    """The night outside: 36 m wide and 34 m tall, with a moon that looks in. It hangs at the wall, its sill at the origin."""
    sky = upright(0, -15, 32, 30, 'glass', 0.2)
    moon = lathe([(0, 0), (5, 0), (5, 0.1), (0, 0.1)], 24, 'X', 'lamp').moved(0.24, 20, -7) + eye(0.8, 0.2, 0.5).moved(0.4, 21, -8.6) + eye(0.8, 0.2, 0.5).moved(0.4, 21, -5.4)
    smile = tube([(0.5, 18.2, -9.2), (0.5, 17.0, -7), (0.5, 18.2, -4.8)], 0.18, 5, 8, 'ink')
    stars = [star(r, 'lamp', 0.04).turned('X', 90).moved(0.26, y, z) for r, y, z in ((0.8, 26, 3), (0.5, 13, 5), (0.6, 20, 11), (0.45, 28, 10), (0.5, 9, -11), (0.7, 7, 9), (0.4, 28, -12))]
    bars = [box(0.9, 32, 0.9, 0, mat='white').moved(0.5, 16, z) for z in (-15, 0, 15)] + [box(0.9, 0.9, 30, 0, mat='white').moved(0.5, y, 0) for y in (0.4, 16, 32)]
    sill = box(3.4, 0.9, 35, 0.1, mat='white').moved(1.4, -0.4, 0)
    drapes = []
    for s in (-1, 1):
        for k in range(5):
            z = s * (11.5 + k * 1.7)
            drapes.append(tube([(1.4, 35, z), (1.5, 16, z + s * 1.0), (1.3, 2, z + s * (1.6 - k * 0.25))], [1.0, 0.8, 1.15], 8, 7, 'patch_rose' if k % 2 else 'signal'))
    rod = tube([(1.4, 35, -21), (1.4, 35, 21)], 0.45, 8, 2, 'wood') + orb(1.8, 1.8, 1.8, 'sun_yellow').moved(1.4, 35, -21.6) + orb(1.8, 1.8, 1.8, 'sun_yellow').moved(1.4, 35, 21.6)
    return join(sky, moon, smile, *stars, *bars, sill, *drapes, rod)


def bed():
    """For somebody who should be asleep: 62 m long, its blanket 17 m above the floor."""
    rng = random.Random(4)
    made = []
    for s, high in ((-1, 30), (1, 23)):
        made += [tube([(x, 0, s * 31), (x, high, s * 31)], 1.3, 10, 2, 'wood') + orb(4, 4, 4, 'sun_yellow').moved(x, high + 1.2, s * 31) for x in (0, -22)]
        made.append(box(22, high - 11, 1.4, 0.2, mat='wood').moved(-11, 9 + (high - 11) / 2, s * 31))
    made.append(box(1.4, 4.4, 60, 0.2, mat='wood').moved(0.2, 7.4, 0))
    paints_ = ['patch_rose', 'patch_butter', 'patch_mint', 'patch_sky', 'white', 'patch_plum']
    rows, columns, size = 4, 10, 4.6
    for i in range(columns):
        for j in range(rows):
            z, y = -19 + size * (i + 0.5), 16.4 - 3.4 * (j + 0.5)
            if j == rows - 1 and (i * 5) % 3 == 0:
                continue
            made.append(box(1.5, 3.5, size + 0.06, 0.45, 1, paints_[(2 * i + 5 * j + i * j) % 6]).moved(1.5 + 0.24 * math.sin(i * 1.9) + 0.16 * j, y, z))
        for j in range(4):
            made.append(box(size + 0.4, 1.5, size + 0.06, 0.45, 1, paints_[(2 * i + 5 * j + 4) % 6]).moved(-0.6 - 4.6 * j, 16.6 + 0.5 * math.sin(i * 1.3 + j) + 0.7 * (j == 1) * math.sin(i * 0.7 + 1), -19 + size * (i + 0.5)))
    pillow = sculpt(field_egg((0, 0, 0), (8.5, 3.0, 6.4), power=3.0), (-9, -4, -7), (9, 4, 7), 1.0, 420, 'white').moved(-9.5, 18.2, -24)
    return join(*made, pillow, box(20, 3, 60, 0, mat='white').moved(-11, 14, 0))


def bear():
    """Too old to play, and proud of his patch: 19 m tall, sitting."""
    body = sculpt(melt(field_egg((0, 6.2, 0), (4.4, 5.8, 4.9)), field_egg((1.0, 14.2, 0), (3.9, 3.7, 4.3)), field_egg((0.2, 17.2, 3.6), (1.0, 1.7, 1.7)), field_egg((0.2, 17.2, -3.6), (1.0, 1.7, 1.7)), soft=0.4), (-6, -0.5, -7), (7, 20, 7), 0.7, 900, 'dough')
    body = body.region([((0, 0, -0), (0, 1, 0)), ((3.4, 8.2, 0), (1, 0, 0)), ((0, 9.6, 0), (0, -1, 0))], 'patch_butter')
    legs = [sculpt(melt(field_egg((5.0, 2.3, s * 3.9), (4.4, 2.2, 2.1)), field_egg((8.6, 3.2, s * 4.3), (1.5, 3.0, 2.4)), soft=0.4), (0, -0.5, -8), (11, 7, 8), 0.6, 300, 'dough') + orb(0.5, 3.2, 2.8, 'patch_butter').moved(10.1, 3.2, s * 4.3) for s in (-1, 1)]
    arms = [sculpt(field_egg((2.0, 8.0, s * 5.2), (1.8, 3.6, 1.7), turn=(s * 24, 0, 0)), (-3, 2, -9), (6, 14, 9), 0.6, 200, 'dough') for s in (-1, 1)]
    muzzle = orb(3.0, 2.6, 3.4, 'patch_butter', 12, 7).moved(4.3, 13.1, 0) + orb(0.9, 0.9, 1.3, 'ink').moved(5.7, 13.8, 0)
    eyes = [orb(0.6, 1.0, 0.9, 'ink').moved(4.5, 15.3, s * 1.6) for s in (-1, 1)]
    mouth = [tube([(5.8, 13.2, 0), (5.7, 12.5, s * 0.5), (5.2, 12.5, s * 1.1)], 0.12, 5, 6, 'ink') for s in (-1, 1)]
    patch = box(0.3, 2.6, 2.6, 0.05, mat='patch_mint').turned('X', 14).moved(4.25, 6.4, 2.0) + box(0.36, 0.2, 3.0, 0, mat='ink').turned('X', 14).moved(4.3, 7.4, 2.0)
    bow = [tube([(3.4, 10.6, 0), (3.9, 11.2, s * 1.8), (3.9, 10.0, s * 2.0)], [0.3, 0.9, 0.8], 8, 5, 'signal') for s in (-1, 1)]
    return join(body, *legs, *arms, muzzle, *eyes, *mouth, patch, *bow)


def socket():
    """What sees everything that happens near the floor: 5 m wide."""
    plate_ = box(0.5, 5, 5, 0.4, 2, 'white').moved(0.25)
    eyes = [lathe([(0, 0), (0.5, 0), (0.5, 0.05), (0, 0.05)], 12, 'X', 'ink').moved(0.5, 0.6, s * 0.95) for s in (-1, 1)]
    return join(plate_, hoop([(1.9, 0), (2.05, 0), (2.05, 0.1), (1.9, 0.1)], 24, 'concrete').moved(0.5), *eyes, lathe([(0, 0), (0.42, 0), (0.42, 0.05), (0, 0.05)], 12, 'X', 'ink').scaled(1, 1.4, 1).moved(0.5, -0.95, 0))


def crayon():
    """8 m long, dropped by somebody whom bedtime surprised."""
    body = lathe([(0, -4), (0.62, -4), (0.62, 2.6), (0.55, 2.7), (0.28, 3.7), (0.2, 3.8), (0, 3.8)], 12, 'Z', 'signal')
    paper = lathe([(0.64, -3.4), (0.67, -3.4), (0.67, 2.0), (0.64, 2.0)], 12, 'Z', 'white')
    return join(body, paper).moved(0, 0.66, 0)


def scarf():
    """Ten metres of it, knitted and deep, up to the origin."""
    rows = [box(2.9, 0.12, 0.82, 0.05, 1, 'white' if i % 2 else 'signal').moved(0, 0.0, -9.2 + 0.8 * (i + 0.5)) for i in range(12)]
    fringe = [tube([(-1.3 + 0.29 * i, 0.03, -9.2), (-1.3 + 0.29 * i + 0.05 * (-1) ** i, 0.03, -9.75)], 0.05, 5, 2, 'signal') for i in range(10)]
    return join(*rows, *fringe)


ROOM = [shelf_1, shelf_2, blocks, wall, window, bed, bear, socket, crayon, scarf]
NAMES = {wall: 'bedroom_wall', window: 'bedroom_window', bed: 'big_bed', bear: 'big_bear', socket: 'wall_socket', blocks: 'shelf_blocks'}

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in ROOM:
        name = NAMES.get(function, function.__name__)
        if not wanted or name in wanted:
            kit.clear()
            kit.save(name, build(function))
