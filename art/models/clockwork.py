"""What moves in time on the way: hammers, bells, flaps, bridges and cogs, and what holds them.

    blender -b -P models/clockwork.py [-- name ...]

Stands and lies as the props do.
"""
import math
import os
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from kit import around, box, hoop, join, lathe, plate, tube
from props import build


def stripes(width, height, depth, count=6):
    """A bar across the front of something heavy, in yellow and black, leaning to the right."""
    parts, step = [box(width, height, depth, 0.02, mat='sun_yellow')], depth / count
    for i in range(count):
        a = -depth / 2 + (i + 0.15) * step
        lean = min(height * 0.6, depth / 2 - a - step * 0.5)
        parts += [plate([(a, -height / 2), (a + step * 0.5, -height / 2), (a + lean + step * 0.5, height / 2), (a + lean, height / 2)], 0.02, 0, 'ink').moved(s * (width / 2 + 0.008)) for s in (-1, 1)]
    return join(*parts)


def hammer_head():
    """A steam hammer's head, 1.3 m long and 1.1 m high above the origin, with the rod that it hangs on."""
    block = box(2.1, 0.66, 1.3, 0.06, 2, 'soot_light').moved(0, 0.70, 0)
    sole = box(2.2, 0.14, 1.34, 0.03, mat='steel').moved(0, 0.07, 0)
    band = stripes(2.16, 0.26, 1.32).moved(0, 0.27, 0)
    collar = lathe([(0, 1.0), (0.42, 1.0), (0.42, 1.16), (0.26, 1.3), (0, 1.3)], 12, 'Y', 'rust')
    # a face that shuts its eyes when it falls would be too much; two bolts look as if it had one
    bolts = [lathe([(0, 0), (0.13, 0), (0.11, 0.07), (0, 0.08)], 8, 'X', 'sun_yellow').moved(1.05, 0.80, z) for z in (-0.32, 0.32)]
    grille = [box(0.05, 0.05, 0.5, 0, mat='ink').moved(1.06, 0.56 - i * 0.08, 0) for i in range(2)]
    return join(block, sole, band, collar, *bolts, *grille, lathe([(0, 1.2), (0.17, 1.2), (0.17, 5.0), (0, 5.0)], 10, 'Y', 'steel'))


def hammer_frame():
    """Bends over the way from behind and holds a steam hammer; an anvil lies level with the ground at the origin."""
    side = [(-0.5, 0), (0.5, 0), (0.42, 3.6), (0.5, 5.4), (-0.5, 5.4), (-0.42, 3.6)]
    post = plate(side, 0.9, 0.03, 'soot').moved(-2.6)
    foot = box(2.0, 0.5, 2.4, 0.08, 2, 'rust').moved(-2.5, 0.2, 0)
    arm = box(4.2, 0.85, 1.0, 0.08, 2, 'soot').moved(-1.1, 5.2, 0)
    brace = tube([(-2.4, 3.0, 0), (-1.5, 4.5, 0), (-0.5, 5.0, 0)], 0.2, 8, 8, 'rust')
    cylinder = lathe([(0, 4.55), (0.34, 4.55), (0.34, 4.7), (0.74, 4.8), (0.74, 5.05), (0.66, 5.1), (0.66, 8.1), (0.76, 8.15), (0.76, 8.4), (0.3, 8.7), (0, 8.7)], 16, 'Y', 'soot_light')
    bands = [lathe([(0.6, y), (0.72, y), (0.72, y + 0.14), (0.6, y + 0.14)], 16, 'Y', 'rust') for y in (5.8, 6.9)]
    pipe = tube([(-0.3, 8.4, 0.4), (-1.4, 8.9, 0.5), (-2.7, 8.2, 0.4), (-2.8, 5.4, 0.3)], 0.14, 7, 14, 'rust')
    gauge = join(lathe([(0, 0), (0.34, 0), (0.34, 0.12), (0, 0.12)], 14, 'X', 'white'), box(0.04, 0.26, 0.05, 0, mat='signal').turned('X', -40).moved(0.14, 0.07, 0.05), lathe([(0.3, 0), (0.4, 0), (0.4, 0.16), (0.3, 0.16)], 14, 'X', 'sun_yellow')).moved(0.62, 5.25, 0)
    lamp = lathe([(0, 0), (0.2, 0), (0.18, 0.26), (0, 0.34)], 8, 'Y', 'signal').moved(0.6, 5.62, -0.36)
    anvil = join(box(2.5, 0.5, 1.5, 0.04, mat='soot_light').moved(0, -0.235, 0), *[stripes(2.52, 0.16, 0.5, 3).moved(0, -0.07, z) for z in (-0.98, 0.98)])
    return join(post, foot, arm, brace, cylinder, *bands, pipe, gauge, lamp, anvil)


CLOCKWORK = [hammer_head, hammer_frame]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in CLOCKWORK:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
