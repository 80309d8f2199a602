"""Heaps of coins, gems and bike parts. `forge portraits` photographs them for menus; the game has only their pictures.

    blender -b -P models/heaps.py [name ...]
"""
import math
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))

import kit
from kit import join, lathe, plate

kit.OUT = os.path.join(kit.HERE, '..', 'out', 'heaps')
GEM = {'paint': '#D81F66', 'paint_2': '#F23F80', 'paint_3': '#9C174C', 'trim': '#D92F72', 'white': '#FA7BA8'}
PARTS = {'ice': '#57B8FF', 'ice_dark': '#2C80C4', 'white': '#E8F6FF'}
COINS = {'sun_yellow': '#FFC933', 'trim': '#D98812'}


def coin():
    rim = [(0, 0), (0.155, 0), (0.17, 0.012), (0.17, 0.036), (0.155, 0.048), (0.13, 0.048), (0.124, 0.040), (0, 0.040)]
    bars = []
    for x in (-0.036, 0.036):
        outline = [(x - 0.028, -0.052), (x + 0.006, -0.052), (x + 0.028, 0.052), (x - 0.006, 0.052)]
        bars.append(plate(outline, 0.02, 0.003, 'trim', 'Z').turned('X', 90).moved(0, 0.044, 0))
    return join(lathe(rim, 32, 'Y', 'sun_yellow'), *bars)


def gem(sides=8):
    """Cut so that each face has a tone of its own."""
    def ring(radius, y, shift=0.0):
        angles = [2 * math.pi * (i + shift) / sides for i in range(sides)]
        return [(radius * math.cos(a), y, radius * math.sin(a)) for a in angles]

    made = kit.skin([ring(0.004, -0.19), ring(0.185, 0.03), ring(0.112, 0.115, 0.5), ring(0.002, 0.1155, 0.5)], 'paint')
    mats = []
    for face in made.faces:
        middle = sum((made.points[i] for i in face), kit.Vector()) / len(face)
        side = int((math.degrees(math.atan2(middle.z, middle.x)) % 360) // 45)
        if middle.y > 0.11:
            mats.append('white')
        elif middle.y > 0.04:
            mats.append('paint_2' if side % 2 else 'trim')
        else:
            mats.append(('paint', 'paint_3', 'trim', 'paint')[side % 4])
    made.mats = mats
    return made


def cog():
    teeth = [(a, r) for i in range(8) for a, r in ((i - 0.27, 0.13), (i - 0.17, 0.17), (i + 0.17, 0.17), (i + 0.27, 0.13))]
    outline = [(r * math.cos(math.pi * a / 4), r * math.sin(math.pi * a / 4)) for a, r in teeth]
    hub = lathe([(0, 0), (0.062, 0), (0.066, 0.006), (0.066, 0.012), (0, 0.012)], 18, 'Y', 'ice_dark').moved(0, 0.026, 0)
    return join(plate(outline, 0.06, 0.010, 'ice', 'Z').turned('X', 90), hub, lathe([(0, 0), (0.040, 0), (0, 0.008)], 16, 'Y', 'white').moved(0, 0.036, 0))


def stack(count, x, z, seed):
    rng = random.Random(seed)
    return join(*[coin().turned('Y', rng.uniform(0, 360)).moved(x + rng.uniform(-0.012, 0.012), i * 0.05, z + rng.uniform(-0.012, 0.012)) for i in range(count)])


def coins(stacks, x, y, z):
    """Stacks of (height, x, z), and one coin that leans against them."""
    return join(*[stack(*one, i) for i, one in enumerate(stacks)], coin().turned('Y', 90).turned('Z', -72).moved(x, y, z))


def gems(spots):
    return join(*[gem().turned('Y', tilt * 5).turned('X', tilt).turned('Z', -12).moved(x, y, z) for x, y, z, tilt in spots])


def cogs(spots):
    return join(*[cog().turned('Z', lean).turned('Y', turn).moved(x, y, z) for x, y, z, lean, turn in spots])


HEAPS = {
    'coins_small': (COINS, lambda: coins([(3, 0, -0.20), (2, 0.12, 0.17)], 0.30, 0.17, -0.02)),
    'coins_medium': (COINS, lambda: coins([(5, -0.08, -0.22), (7, -0.12, 0.18), (3, 0.22, 0.02), (1, 0.30, -0.36)], 0.40, 0.17, 0.28)),
    'coins_big': (COINS, lambda: coins(
        [(9, -0.2, -0.19), (12, -0.24, 0.18), (7, -0.12, 0.54), (6, -0.1, -0.54), (5, 0.14, 0), (3, 0.18, 0.36), (3, 0.18, -0.37), (1, 0.45, 0.16)],
        0.52, 0.17, -0.18)),
    'gems_small': (GEM, lambda: gems([(0, 0.18, -0.17, 14), (0.10, 0.18, 0.17, -16)])),
    'gems_medium': (GEM, lambda: gems([(-0.1, 0.18, -0.22, 14), (-0.1, 0.18, 0.22, -12), (-0.16, 0.44, 0, 4), (0.2, 0.17, 0, -8)])),
    'gems_big': (GEM, lambda: gems(
        [(-0.1, 0.18, -0.42, 16), (-0.1, 0.18, 0, -4), (-0.1, 0.18, 0.42, -15), (-0.16, 0.44, -0.21, 9), (-0.16, 0.44, 0.21, -11), (-0.2, 0.70, 0, 3),
         (0.22, 0.17, -0.22, 12), (0.22, 0.17, 0.22, -10)])),
    'parts_small': (PARTS, lambda: cogs([(0.05, 0.165, -0.12, -64, 0), (0, 0.03, 0.24, -8, 0), (-0.02, 0.2, 0.26, -70, -30)])),
    'parts_medium': (PARTS, lambda: cogs(
        [(-0.1, 0.17, -0.22, -66, 10), (-0.1, 0.17, 0.18, -70, -8), (-0.16, 0.42, 0, -68, 6), (0.22, 0.04, -0.24, -6, 0), (0.22, 0.05, 0.2, -10, 30)])),
    'parts_big': (PARTS, lambda: cogs(
        [(-0.1, 0.17, -0.36, -66, 10), (-0.1, 0.17, 0, -70, -8), (-0.1, 0.17, 0.36, -66, 14), (-0.16, 0.42, -0.2, -68, -10), (-0.16, 0.42, 0.2, -70, 12),
         (-0.2, 0.66, 0, -68, 0), (0.22, 0.04, -0.3, -6, 0), (0.24, 0.05, 0.1, -10, 30), (0.2, 0.04, 0.46, 4, 12), (0.3, 0.15, -0.08, -50, 20)])),
}

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for name, (colours, build) in HEAPS.items():
        if wanted and name not in wanted:
            continue
        kit.clear()
        made = kit.place(name, build(), colours=colours, smooth=1 if name.startswith('gems') else 30)
        kit.bake_occlusion([made], [], 0.35, 32, ground=0.0)
        kit.save(name)
