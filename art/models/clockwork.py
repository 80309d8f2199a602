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


def tower_bell():
    """A bell that swings about its origin, 4.4 m above its lower rim. It is cheerful about it."""
    rim = -4.4
    outline = [(0, 1.62), (0.24, 1.60), (0.40, 1.45), (0.46, 1.1), (0.52, 0.7), (0.66, 0.32), (0.84, 0.06), (0.86, 0), (0.72, 0.02), (0.5, 0.4), (0, 0.9)]
    bell = lathe([(r, y + rim) for r, y in outline], 18, 'Y', 'plaster_3')
    bell = bell.region([((0, rim + 0.30, 0), (0, -1, 0)), ((0, rim + 0.42, 0), (0, 1, 0))], 'signal').region([((0, rim + 1.16, 0), (0, -1, 0)), ((0, rim + 1.24, 0), (0, 1, 0))], 'signal')
    clapper = lathe([(0, -0.19), (0.15, -0.1), (0.19, 0), (0.15, 0.12), (0.05, 0.2), (0, 0.2)], 9, 'Y', 'ink').moved(0, rim - 0.02, 0)
    yoke = [box(0.34, 0.5, 0.7, 0.05, mat='wood_dark').moved(0, rim + 1.78, 0), tube([(0, rim + 1.9, 0), (0, 0, 0)], 0.09, 7, 2, 'wood'), lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'iron')]
    eyes = [join(lathe([(0, 0), (0.13, 0), (0.11, 0.06), (0, 0.09)], 10, 'X', 'white'), lathe([(0, 0.04), (0.06, 0.08), (0, 0.11)], 8, 'X', 'ink')).moved(0.46, rim + 0.88, z).turned('Y', -z * 40, (0, 0, 0)) for z in (-0.19, 0.19)]
    return join(bell, clapper, *yoke, *eyes)


def belfry():
    """Holds a bell whose axle is at the origin, 4.8 m above the way: two posts behind it, a beam to the camera and a little roof."""
    posts = [tube([(-2.2, -9, z * 2.0), (-1.9, 0.3, z * 0.9)], [0.24, 0.17], 4, 2, 'wood_dark') for z in (-1, 1)]
    cross = [box(0.16, 0.2, 2.9, 0.02, mat='wood').moved(-2.0, -2.6, 0), tube([(-2.05, -2.6, -1.25), (-1.92, 0.0, 0.85)], 0.09, 4, 2, 'wood')]
    beam = box(3.4, 0.3, 0.34, 0.03, mat='wood_dark').moved(-0.75, 0.36, 0)
    brace = tube([(-1.9, -1.5, 0), (-0.5, 0.25, 0)], 0.1, 4, 2, 'wood')
    head = box(0.3, 0.3, 2.4, 0.03, mat='wood_dark').moved(-1.9, 0.36, 0)
    roof = [plate([(0, 1.32), (s * 1.55, 0.42), (s * 1.55, 0.56), (0, 1.48)], 3.6, 0.02, 'tile' if s > 0 else 'tile_dark').moved(-0.7) for s in (-1, 1)]
    gable = plate([(-1.2, 0.52), (1.2, 0.52), (0, 1.26)], 0.1, 0, 'white').moved(0.9)
    return join(*posts, *cross, beam, brace, head, *roof, gable, lathe([(0, 1.4), (0.1, 1.45), (0.05, 1.7), (0.14, 1.8), (0, 1.95)], 8, 'Y', 'sun_yellow').moved(0.9, 0, 0))


def flap():
    """A deck of 3 m that folds about its far edge, the origin, and reaches 2.8 m towards the camera. Hanging it shows its lights, lying its bright edge."""
    long, wide = 2.94, 2.8
    parts = [box(wide, 0.18, long, 0.02, mat='ink').moved(wide / 2, -0.1, 0), box(0.10, 0.22, long, 0.02, mat='neon_2').moved(wide - 0.02, -0.09, 0)]
    for row in range(3):
        for column in range(3):
            mat = ('neon', 'neon_2', 'lamp')[(row + column) % 3]
            parts.append(box(0.66, 0.03, 0.74, 0, mat=mat).moved(0.52 + row * 0.84, 0.0, (column - 1) * 0.94))
    return join(*parts, lathe([(0, -long / 2), (0.11, -long / 2), (0.11, long / 2), (0, long / 2)], 8, 'Z', 'steel').moved(0, -0.1, 0))


CLOCKWORK = [hammer_head, hammer_frame, tower_bell, belfry, flap]


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in CLOCKWORK:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
