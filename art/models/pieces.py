"""What levels repeat along a line: each piece is a short stretch that goes on seamlessly into the next one.

    blender -b -P models/pieces.py [name ...]

They lie along z and end on flat faces. What is ridden on has its upper side at the origin; all else stands on the ground.
"""
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))

import kit
from kit import box, join, lathe, skin


def beam(wide, high, length, soft, mat):
    """Soft along its edges, with sharp flat ends."""
    x, y = wide / 2, high / 2
    ring = [(-x, -y + soft), (-x + soft, -y), (x - soft, -y), (x, -y + soft), (x, y - soft), (x - soft, y), (-x + soft, y), (-x, y - soft)]
    return skin([[(a, b, z) for a, b in ring] for z in (-length / 2, length / 2)], mat)


def walkway():
    """Two metres of boards with a hand rail on the far side."""
    length, wide, count = 2.0, 2.2, 7
    step = length / count
    rng = random.Random(11)
    boards = [
        box(wide + rng.uniform(-0.05, 0.05), 0.06, step - 0.022, 0.012, 1, 'sun_yellow' if i == 3 else 'wood').moved(
            rng.uniform(-0.02, 0.02), -0.03, (i + 0.5) * step - length / 2
        )
        for i in range(count)
    ]
    beams = [beam(0.13, 0.17, length, 0.02, 'wood_dark').moved(x, -0.145, 0) for x in (-0.85, 0.85)]
    post = box(0.09, 1.08, 0.09, 0.014, 1, 'wood_dark').moved(-wide / 2 - 0.03, 0.40, 0)
    rails = [beam(0.05, high, length, 0.012, 'wood').moved(-wide / 2 + 0.025, y, 0) for y, high in ((0.86, 0.11), (0.45, 0.09))]
    return join(*boards, *beams, post, *rails)


def wall():
    """Four metres of a low garden wall between two pillars. What repeats lies between them."""
    half, end = 2.0, 0.5
    inner = 2 * (half - end)
    rng = random.Random(5)
    parts = [beam(0.34, 0.62, inner, 0.02, 'rock').moved(0, 0.31, 0), beam(0.46, 0.10, inner, 0.025, 'rock_light').moved(0, 0.67, 0)]
    for i in range(4):
        for k in range(2):
            z = (i + 0.5) * inner / 4 - inner / 2 + (0.09 if k % 2 else -0.09)
            stone = box(0.42, 0.24, 0.52 - rng.uniform(0.02, 0.10), 0.03, 1, 'rock_light' if rng.random() < 0.35 else 'rock')
            parts.append(stone.moved(0, 0.15 + k * 0.29, z))
    for z in (-half + end / 2, half - end / 2):
        parts.append(box(0.52, 0.92, end, 0.03, 1, 'rock').moved(0, 0.46, z))
        parts.append(box(0.64, 0.11, end, 0.03, 1, 'rock_light').moved(0, 0.96, z))
        parts.append(lathe([(0, 0.30), (0.10, 0.27), (0.15, 0.15), (0.10, 0.03), (0.07, 0.0), (0, 0.0)], 10, 'Y', 'rock_light').moved(0, 1.01, z))
    return join(*parts)


def pipe():
    """Three metres of a pipe on a foot, thick enough to ride on."""
    length, radius, soft = 3.0, 0.55, 0.05
    long = lathe([(0, -length / 2), (radius, -length / 2), (radius, length / 2), (0, length / 2)], 14, 'Z', 'lagoon')
    flange = lathe([(0, -0.11), (radius + 0.03, -0.11), (radius + soft, -0.08), (radius + soft, 0.08), (radius + 0.03, 0.11), (0, 0.11)], 14, 'Z', 'sun_yellow')
    foot = box(0.95, 0.34, 0.30, 0.03, 1, 'rock_light').moved(0, 0.17, -0.75)
    return join(long.moved(0, radius + 0.2, 0), flange.moved(0, radius + 0.2, 0), foot)


def guard_rail():
    """Two metres of steel beside a road."""
    length = 2.0
    wave = [(0.00, 0.44), (0.05, 0.50), (0.05, 0.56), (0.00, 0.61), (0.05, 0.66), (0.05, 0.72), (0.00, 0.78)]
    ring = wave + [(x - 0.025, y) for x, y in reversed(wave)]
    rail = skin([[(x, y, z) for x, y in ring] for z in (-length / 2, length / 2)], 'steel')
    post = box(0.10, 0.80, 0.07, 0.012, 1, 'iron').moved(-0.08, 0.40, 0)
    mark = box(0.025, 0.09, 0.13, 0, mat='signal').moved(0.045, 0.61, 0)
    return join(rail, post, mark)


def kerb(mat):
    """A metre of kerb that wheels roll over."""
    length = 1.0
    ring = [(-0.32, -0.12), (0.32, -0.12), (0.32, 0.0), (0.29, 0.035), (0.06, 0.115), (-0.27, 0.125), (-0.32, 0.09)]
    return skin([[(x, y, z) for x, y in ring] for z in (-length / 2, length / 2)], mat)


def kerb_red():
    return kerb('signal')


def kerb_white():
    return kerb('white')


def panel(length, seed, patches):
    """Upright boards on two beams, with a post at the start."""
    rng = random.Random(seed)
    count = round(length / 0.25)
    step = length / count
    boards = [
        box(0.05, high, step - 0.03, 0.012, 1, patches.get(i, 'wood')).moved(0.04, 0.10 + high / 2, (i + 0.5) * step - length / 2)
        for i, high in enumerate(rng.uniform(1.12, 1.34) for _ in range(count))
    ]
    beams = [beam(0.05, 0.12, length, 0.01, 'wood_dark').moved(-0.01, y, 0) for y in (0.38, 1.02)]
    post = box(0.13, 1.52, 0.13, 0.02, 1, 'wood_dark').moved(-0.04, 0.70, 0.065 - length / 2)
    return join(*boards, *beams, post)


def board_fence():
    return panel(2.0, 3, {})


def board_fence_patched():
    return panel(2.0, 8, {2: 'sun_yellow', 5: 'lagoon'})


def board_fence_short():
    return panel(1.25, 21, {3: 'wood_dark'})


PIECES = {
    walkway: 2.0,
    wall: None,
    pipe: 3.0,
    guard_rail: 2.0,
    kerb_red: 1.0,
    kerb_white: 1.0,
    board_fence: 2.0,
    board_fence_patched: 2.0,
    board_fence_short: 1.25,
}


def build(function, length):
    part = function()
    made = kit.place(function.__name__, part, smooth=38)

    # Its neighbours throw the same shade on both ends, so that no seam shows.
    near = [kit.place('near', part.moved(z=way * length)) for way in (-1, 1)] if length else []
    kit.bake_occlusion([made], near, 0.8, 48, ground=None if function is walkway else 0.0)
    return [made]


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function, length in PIECES.items():
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function, length))
