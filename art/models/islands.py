"""What islands are known by from afar, and what carries the way where none are near.

    blender -b -P models/islands.py [-- name ...]

All stands on the ground or in the sea at its origin and looks towards +x, but for what carries the way: its upper side is at its origin.
"""
import os
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from chapter_depot import orb
from chapter_tropic import boat, build
from kit import Part, box, hoop, join, lathe, plate, tube


def seams(count, long=12, wide=1.25):
    """Dark lines across a level way."""
    step = long / count
    return [Part([(-1.4, 0.004, z), (-1.4, 0.004, z + 0.05), (wide, 0.004, z + 0.05), (wide, 0.004, z)], [(0, 1, 2, 3)], 'turf') for z in (-long / 2 + step * i for i in range(count))]


def boat_way():
    """12 m of planks over two boats that lie stem to stern; their hulls reach 3.4 m down."""
    made = [box(2.9, 0.1, 12.06, 0, mat='path').moved(0, -0.05, 0), box(0.2, 0.17, 12.06, 0, mat='edge').moved(1.48, -0.06, 0), *seams(16)]
    for z, mats in ((-3, ('wood', 'white', 'signal')), (3, ('wood', 'sun_yellow', 'lagoon'))):
        made.append(boat(6.5, 4.6, 3.4, mats, 1.3).moved(0, -0.12, z))
        made += [hoop([(0.16, -0.1), (0.36, -0.1), (0.36, 0.1), (0.16, 0.1)], 10, 'ink').moved(2.26, -0.75, z + at) for at in (-1.8, 0.1)]
    return join(*made)


def tile_way():
    """12 m of a tiled rim with a round edge, 5 m high."""
    made = [box(3.1, 0.3, 12.04, 0, mat='path').moved(-0.1, -0.15, 0), box(0.3, 0.36, 12.04, 0.08, mat='edge').moved(1.52, -0.13, 0), *seams(12), box(3, 5, 12.02, 0, mat='cliff').moved(-0.1, -2.7, 0)]
    for row in range(4):
        made += [box(0.08, 0.9, 0.9, 0, mat='white' if (row + i) % 2 else 'cliff_dark').moved(1.42, -0.85 - row, -5.5 + i) for i in range(12)]
    return join(*made)


def great_tap():
    """The tap that the bay is filled from: 24 m tall, and it has never been shut."""
    made = [lathe([(0, -3), (3.2, -3), (3.2, 0.6), (2.0, 1.6), (1.7, 3), (0, 3)], 18, 'Y', 'white')]
    made.append(tube([(0, 2, 0), (0, 13, 0), (0, 19.5, 1.5), (0, 21.5, 6), (0, 19.5, 10.5), (0, 15.5, 11.5)], 1.55, 14, 22, 'sun_yellow'))
    made.append(lathe([(1.2, 15.8), (2.0, 15.8), (2.0, 14.2), (1.2, 14.2)], 14, 'Y', 'white').moved(0, 0, 11.5))
    made.append(lathe([(0, 15), (1.15, 15), (1.5, 0), (1.9, -3), (0, -3)], 12, 'Y', 'wave_thin').moved(0, 0, 11.5))
    made += [orb(1.3 + 0.4 * (i % 2), 1.0, 1.3, 'foam', 10, 6).moved(1.8 * (1 if i % 2 else -1), 0, 11.5 + 1.5 * (i - 1.5)) for i in range(4)]
    for side, mat in ((-1, 'signal'), (1, 'lagoon')):
        made += [tube([(0, 7, 0), (0, 7, side * 3.6)], 0.55, 8, 2, 'white'), *[box(0.8, 4.2, 0.9, 0.2, mat=mat).turned('X', 45 + 90 * i).moved(0, 7, side * 3.9) for i in range(2)]]
    return join(*made)


def old_temple():
    """A court that sat here before any parrots: five steps, 34 m wide, 26 m tall, with a face that has seen worse."""
    made = []
    for i in range(5):
        wide, y = 34 - 6.4 * i, 4 * i
        made += [box(wide * 0.7, 4, wide, 0, mat='rock' if i % 2 else 'rock_light').moved(0, y + 2, 0), box(wide * 0.7 + 0.8, 0.7, wide + 0.8, 0, mat='moss').moved(0, y + 3.9, 0)]
    made += [box(2.0, 0.8, 5, 0, mat='rock_light').moved(12.6 - 0.9 * i, 0.4 + 0.8 * i, 0) for i in range(13)]
    made += [box(7, 5.4, 7.6, 0.3, mat='rock_light').moved(0, 22.5, 0), plate([(-5, 0), (0, 3.4), (5, 0)], 8, 0, 'moss').moved(0, 25, 0)]
    made += [orb(0.8, 2.4, 2.4, 'white').moved(3.5, 23.2, s * 1.9) for s in (-1, 1)] + [orb(0.5, 1.2, 1.2, 'ink').moved(3.85, 22.9, s * 1.7) for s in (-1, 1)]
    made.append(lathe([(0, 0), (1.3, 0), (0.9, 1.3), (0, 2.6)], 8, 'X', 'sun_yellow').moved(3.3, 21.2, 0))
    return join(*made)


def fish_line():
    """Fish that hang in the sun between two masts, from the lowest tail at the origin up; 3.6 m wide. Nobody flies through here."""
    made = [tube([(x, -4.5, 0), (x, 3.4, 0)], 0.1, 7, 2, 'wood') for x in (-1.8, 1.8)] + [tube([(-1.8, 1.5, 0), (0, 1.25, 0), (1.8, 1.5, 0)], 0.04, 5, 8, 'white')]
    for i, mat in enumerate(('signal', 'sun_yellow', 'lagoon', 'white', 'icing')):
        x = -1.2 + 0.6 * i
        made += [orb(0.16, 0.9, 0.44, mat, 8, 6).moved(x, 0.76, 0), plate([(-0.24, 0), (0.24, 0), (0, 0.34)], 0.06, 0, mat).moved(x, 0, 0), orb(0.2, 0.1, 0.1, 'ink', 6, 4).moved(x, 1.0, 0.1)]
    made += [plate([(0, 0), (1.5, 0.35), (0, 0.7)], 0.05, 0, 'signal').moved(-1.8, 2.6, 0)]
    return join(*made)


def bush_far():
    """The bush, for woods that nobody comes close to."""
    heap = ((1.1, 0.9, 'leaf', 0, -0.35), (0.8, 0.66, 'leaf_light', 0.25, 0.3), (0.66, 0.5, 'leaf', 0.1, 0.85), (0.5, 0.4, 'leaf_light', 0.35, -0.9))
    return join(*[orb(wide, high, wide, mat, 7, 4).bottomless().turned('Y', 40 * z).moved(x, high * 0.3, z) for wide, high, mat, x, z in heap])


ISLANDS = [boat_way, bush_far, fish_line, tile_way, great_tap, old_temple]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in ISLANDS:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
