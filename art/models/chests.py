"""Chests that players open for what is in them, a model for each rarity.

    blender -b -P models/chests.py [name ...]

The lock looks along x, to the eye. `lid` turns about its hinge at the back, and `gold` lies inside.
"""
import math
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))

import kit
from kit import box, join, lathe, plate, tube

HINGE = (-0.42, 0.488, 0)
BANDS = (-0.36, 0.36)
LOOKS = {
    'chest_rare': {'paint': '#3E9BEA', 'paint_2': '#2A6FB4', 'paint_3': '#1C2A5E', 'trim': '#FFF1DC', 'sun_yellow': '#FFC531'},
    'chest_epic': {'paint': '#F0417F', 'paint_2': '#A32A5C', 'paint_3': '#371B47', 'trim': '#FFC02E', 'sun_yellow': '#FFC531'},
    'chest_legendary': {'paint': '#FFBE26', 'paint_2': '#D98E12', 'paint_3': '#C8321C', 'trim': '#FFF6E6', 'sun_yellow': '#FFE27A'},
}

# Darker than it is meant to look: it lies right below the light.
GOLD = {'signal': '#F7AA18'}


def arch(wide, high, count=14):
    return [(wide * math.cos(math.pi * i / count), high * math.sin(math.pi * i / count)) for i in range(count + 1)]


def star(radius, inner=0.52, points=5):
    corners = []
    for i in range(2 * points):
        reach = radius if i % 2 == 0 else radius * inner
        corners.append((reach * math.sin(math.pi * i / points), reach * math.cos(math.pi * i / points)))
    return corners


def body():
    """Four walls that grow wider upwards, with two bands, a rim and feet."""
    slope = lambda out: [(-0.33 - out, -out * 0.4), (0.33 + out, -out * 0.4), (0.40 + out, 0.46), (-0.40 - out, 0.46)]
    parts = [plate(slope(0), 1.10, 0.035, 'paint_2', 'Z', 2)]
    parts += [plate(slope(0.028), 0.15, 0.014, 'trim', 'Z').moved(0, 0, z) for z in BANDS]
    parts.append(plate([(-0.43, 0.415), (0.43, 0.415), (0.435, 0.485), (-0.435, 0.485)], 1.17, 0.014, 'trim', 'Z'))
    parts.append(plate([(-0.36, -0.02), (0.36, -0.02), (0.375, 0.06), (-0.375, 0.06)], 1.13, 0.014, 'paint_3', 'Z'))
    parts += [box(0.14, 0.08, 0.14, 0.02, 1, 'paint_3').moved(x, -0.03, z) for x in (-0.3, 0.3) for z in (-0.46, 0.46)]
    for z in (-0.575, 0.575):
        parts.append(tube([(-0.13, 0.25, z), (-0.1, 0.19, z * 1.06), (0.1, 0.19, z * 1.06), (0.13, 0.25, z)], 0.018, 8, 12, 'steel'))
    return join(*parts)


def lid():
    """Round above, lined below, with the lock on its front."""
    parts = [plate(arch(0.405, 0.30), 1.10, 0.035, 'paint', 'Z', 2)]
    parts += [plate(arch(0.435, 0.33), 0.15, 0.014, 'trim', 'Z').moved(0, 0, z) for z in BANDS]
    parts.append(plate([(-0.43, 0), (0.43, 0), (0.43, 0.06), (-0.43, 0.06)], 1.17, 0.014, 'trim', 'Z'))
    parts.append(plate([(-0.36, -0.008), (0.36, -0.008), (0.36, 0.01), (-0.36, 0.01)], 1.02, 0, 'paint_3', 'Z'))
    parts.append(plate([(-0.13, -0.15), (0.13, -0.15), (0.15, 0.02), (0.10, 0.12), (-0.10, 0.12), (-0.15, 0.02)], 0.07, 0.014, 'paint_3', 'X', 2).moved(0.435, 0, 0))
    parts.append(plate(star(0.098), 0.05, 0.008, 'sun_yellow', 'X').moved(0.465, -0.015, 0))
    for z in BANDS:
        for angle in (25, 65, 115, 155):
            rivet = lathe([(0, 0), (0.026, 0), (0.018, 0.016), (0, 0.018)], 8, 'Y', 'white').turned('Z', angle - 90)
            parts.append(rivet.moved(0.435 * math.cos(math.radians(angle)), 0.33 * math.sin(math.radians(angle)), z))
    return join(*parts).moved(0, 0.488, 0)


def gold():
    """It is only seen once the lid is up."""
    rng = random.Random(5)
    parts = [plate([(-0.39, 0.46), (0.39, 0.46), (0.39, 0.50), (-0.39, 0.50)], 1.04, 0.008, 'signal', 'Z')]
    for _ in range(64):
        coin = lathe([(0, 0), (0.074, 0), (0.080, 0.009), (0.074, 0.018), (0, 0.018)], 12, 'Y', 'signal')
        coin = coin.turned('X', rng.uniform(-50, 50)).turned('Z', rng.uniform(-50, 50))
        x, z = rng.uniform(-0.3, 0.32), rng.uniform(-0.44, 0.44)
        parts.append(coin.moved(x, 0.51 + rng.uniform(0, 0.10) * (1 - abs(x)), z))
    return join(*parts)


def build(name):
    top = kit.empty(name)
    parts = {'body': (body(), (0, 0, 0)), 'lid': (lid(), HINGE), 'gold': (gold(), (0, 0, 0))}
    made = {part: kit.place(part, shape, pivot, colours=LOOKS[name] | GOLD, smooth=38) for part, (shape, pivot) in parts.items()}
    kit.bake_occlusion([made['body'], made['lid']], [], 0.5, 32, ground=-0.07)

    # The gold lies in the open.
    kit.bake_occlusion([made['gold']], [made['body']], 0.2, 32, 0.55)
    for thing in made.values():
        thing.parent = top


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for name in LOOKS:
        if not wanted or name in wanted:
            kit.clear()
            build(name)
            kit.save(name)
