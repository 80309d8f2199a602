"""Small white things that effects throw about; the game gives them their colours. Each is about a metre long, around its own middle.

    blender -b -P models/bits.py
"""
import math
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from mathutils import Vector

import kit
from kit import Part, skin


def chunk():
    """A broken stone with flat sides."""
    rng = random.Random(4)
    rings = []
    for height, width in ((-0.42, 0.22), (-0.16, 0.47), (0.18, 0.42), (0.44, 0.16)):
        turn = rng.uniform(0, 2)
        rings.append([Vector((math.cos(turn + a * math.tau / 5), 0, math.sin(turn + a * math.tau / 5))) * width * rng.uniform(0.82, 1.12) + Vector((0, height + rng.uniform(-0.06, 0.06), 0)) for a in range(5)])
    return skin(rings, 'white')


def splinter():
    """A piece of a plank, torn at both ends."""
    corners = [(-0.50, 0.05), (-0.38, -0.11), (0.30, -0.13), (0.50, -0.02), (0.34, 0.04), (0.44, 0.12), (-0.36, 0.13)]
    low = [(x, y, -0.035) for x, y in corners]
    high = [(x, y, 0.035) for x, y in corners]
    count = len(corners)
    sides = [(i, (i + 1) % count, (i + 1) % count + count, i + count) for i in range(count)]
    return Part(low + high, [tuple(reversed(range(count))), tuple(range(count, 2 * count)), *sides], 'white')


def scrap():
    """A bent piece of sheet metal."""
    line = [(-0.48, 0.10), (-0.12, -0.04), (0.20, 0.0), (0.46, 0.20)]
    wide = [0.20, 0.34, 0.30, 0.14]
    rings = [[(x, y - 0.02, -w), (x, y + 0.02, -w), (x, y + 0.02, w), (x, y - 0.02, w)] for (x, y), w in zip(line, wide)]
    return skin([[Vector(corner) for corner in ring] for ring in rings], 'white')


if __name__ == '__main__':
    kit.clear()
    kit.save('bits', [kit.place(shape.__name__, shape(), smooth=20) for shape in (chunk, splinter, scrap)])
