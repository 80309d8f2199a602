"""Boards beside the way, with pictures of other places on them, and the stands that hold them.

    blender -b -P models/boards.py [-- name ...]

Boards hang from the middle of their lower edge, and the game puts the picture on their front, which is 3.2 m wide and 1.8 m high.
"""
import os
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
from kit import box, join, lathe, tube
from props import build

WIDTH, HEIGHT = 3.2, 1.8


def frame(mat, back, rim=0.10):
    """Around the picture, which lies a little deeper than the frame."""
    parts = [box(0.06, HEIGHT + rim, WIDTH + rim, 0.01, mat=back).moved(-0.05, HEIGHT / 2, 0)]
    parts += [box(0.14, rim, WIDTH + 2 * rim, 0.02, 2, mat).moved(-0.01, y, 0) for y in (-rim / 2, HEIGHT + rim / 2)]
    parts += [box(0.14, HEIGHT, rim, 0.02, 2, mat).moved(-0.01, HEIGHT / 2, s * (WIDTH + rim) / 2) for s in (-1, 1)]
    return join(*parts)


def board():
    """Two lamps look at it from above."""
    lamps = []
    for z in (-0.8, 0.8):
        lamps += [tube([(0, HEIGHT + 0.06, z), (0.10, HEIGHT + 0.36, z), (0.42, HEIGHT + 0.40, z)], 0.022, 6, 6, 'ink')]
        lamps += [lathe([(0, 0.0), (0.13, 0.0), (0.07, 0.13), (0, 0.14)], 10, 'Y', 'sun_yellow').moved(0.44, HEIGHT + 0.28, z)]
        lamps += [lathe([(0, -0.01), (0.10, -0.01), (0.10, 0.01), (0, 0.01)], 10, 'Y', 'lamp').moved(0.44, HEIGHT + 0.28, z)]
    return join(frame('white', 'wood_dark'), *lamps)


def board_screen():
    """The one at the goal: bulbs run around it, and a loudspeaker hangs on either side."""
    bulbs = []
    for i in range(12):
        z = (i - 5.5) * 0.29
        bulbs += [lathe([(0, 0), (0.045, 0), (0.04, 0.04), (0, 0.06)], 8, 'X', 'lamp').moved(0.07, y, z) for y in (-0.07, HEIGHT + 0.07)]
    horns = []
    for s in (-1, 1):
        horns += [box(0.30, 0.95, 0.46, 0.04, 2, 'ink').moved(0, 0.95, s * 2.02)]
        horns += [lathe([(0, 0), (0.17, 0.03), (0.19, 0), (0.19, -0.03), (0, -0.03)], 14, 'X', 'sun_yellow').moved(0.16, y, s * 2.02) for y in (0.74, 1.16)]
    return join(frame('signal', 'ink', 0.14), *bulbs, *horns)


def stand(half, top, mat, thick):
    """Two legs that reach far below the ground, for there may be none where they stand, and what stiffens them."""
    legs = [tube([(-0.16, -4.0, s * half), (-0.16, top, s * half)], thick, 8, 2, mat) for s in (-1, 1)]
    braces = [tube([(-0.16, 0.25, -s * half), (-0.16, top - 0.5, s * half)], thick * 0.5, 6, 2, mat) for s in (-1, 1)]
    props = [tube([(-0.16, top * 0.75, s * half), (-1.3, -0.1, s * half)], thick * 0.6, 6, 2, mat) for s in (-1, 1)]
    return join(*legs, *braces, *props, tube([(-0.16, top - 0.04, -half), (-0.16, top - 0.04, half)], thick * 0.8, 6, 2, mat))


def scaffold_small():
    return stand(1.2, 2.6, 'wood', 0.09)


def scaffold_medium():
    return stand(1.8, 3.2, 'wood', 0.11)


def scaffold_big():
    return stand(2.6, 4.6, 'steel', 0.14)


BOARDS = [board, board_screen, scaffold_small, scaffold_medium, scaffold_big]


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in BOARDS:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
