"""The workshop in which bikes are looked at, and the stand that turns them.

    blender -b -P models/garage.py

The middle of the stand is the origin, its top is at height 0. The eye stands at +x, the gate opens to the land at -x.
"""
import math
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
import kit
from kit import box, join, lathe, plate, tube

kit.PALETTE.update({
    'garage_wall': ('#1C5762', 0.9, 0.0, 0),
    'garage_dado': ('#123D47', 0.9, 0.0, 0),
    'garage_cream': ('#F3DDB6', 0.7, 0.0, 0),
    'garage_stand': ('#F6DCAE', 0.55, 0.0, 0),
    'garage_flame': ('#F4511E', 0.5, 0.0, 0),
    'garage_ink': ('#10262E', 0.6, 0.0, 0),
    'garage_board': ('#90522B', 0.75, 0.0, 0),
    'garage_board_2': ('#9C5D34', 0.75, 0.0, 0),
    'garage_board_3': ('#AB693F', 0.75, 0.0, 0),
    'garage_sand': ('#E8B878', 0.95, 0.0, 0),
    'garage_turf': ('#7FBF52', 0.95, 0.0, 0),
})

FLOOR = -0.2
WALL = -4.0
BACK, FRONT = -8.0, 10.0
GATE = (1.45, 7.6)
HEIGHT = 7.0


def wall(low, high, start, end, mat, deep=0.16):
    """A piece of the wall opposite the eye."""
    return box(deep, high - low, end - start, 0, mat=mat).moved(WALL - deep / 2, (low + high) / 2, (start + end) / 2)


def walls():
    made = []
    for start, end in ((BACK, GATE[0]), (GATE[1], FRONT)):
        made += [wall(FLOOR, 0.8, start, end, 'garage_dado'), wall(0.8, HEIGHT, start, end, 'garage_wall')]
        made.append(box(0.07, 0.09, end - start, 0.015, mat='garage_cream').moved(WALL + 0.03, 0.84, (start + end) / 2))
    made.append(wall(4.0 + FLOOR, HEIGHT, *GATE, 'garage_wall'))
    for z in GATE:
        made.append(box(0.34, 4.2, 0.22, 0.02, mat='garage_cream').moved(WALL, 1.9, z))
    made.append(box(0.34, 0.24, GATE[1] - GATE[0] + 0.22, 0.02, mat='garage_cream').moved(WALL, 4.0 + FLOOR, sum(GATE) / 2))
    # the gate, rolled up
    made.append(lathe([(0, GATE[0] + 0.1), (0.2, GATE[0] + 0.1), (0.2, GATE[1] - 0.1), (0, GATE[1] - 0.1)], 14, 'Z', 'garage_flame').moved(WALL + 0.24, 4.3, 0))
    for z, side in ((BACK, 1), (FRONT, -1)):
        for low, high, mat in ((FLOOR, 0.8, 'garage_dado'), (0.8, HEIGHT, 'garage_wall')):
            made.append(box(16, high - low, 0.16, 0, mat=mat).moved(WALL + 8, (low + high) / 2, z - side * 0.08))
        made.append(box(16, 0.09, 0.07, 0.015, mat='garage_cream').moved(WALL + 8, 0.84, z + side * 0.03))
    return join(*made)


def floor():
    """Boards that run towards the eye."""
    random.seed(4)
    boards, z, n = [], BACK, 0
    while z < FRONT:
        cut = random.uniform(-1.5, 5)
        for start, end in ((WALL - 0.2, cut), (cut, 9.0)):
            mat = ('garage_board', 'garage_board_2', 'garage_board_3')[(n * 2 + random.randrange(2)) % 3]
            boards.append(box(end - start - 0.012, 0.1, 0.768, 0.008, mat=mat).moved((start + end) / 2, FLOOR - 0.05, z + 0.39))
            n += 1
        z += 0.78
    return join(*boards, box(14, 0.04, FRONT - BACK, 0, mat='garage_ink').moved(2.6, FLOOR - 0.1, (FRONT + BACK) / 2))


def chest():
    """Drawers on wheels."""
    made = [box(0.62, 0.94, 1.0, 0.03, 2, 'garage_flame').moved(0, 0.62, 0), box(0.66, 0.05, 1.04, 0.015, 1, 'black').moved(0, 1.11, 0)]
    for i, tall in enumerate((0.12, 0.12, 0.16, 0.2, 0.2)):
        y = 1.05 - sum((0.12, 0.12, 0.16, 0.2, 0.2)[:i]) - i * 0.018 - tall / 2
        made.append(box(0.03, tall, 0.92, 0.01, 1, 'signal').moved(0.315, y, 0))
        made.append(box(0.03, 0.022, 0.62, 0.008, 1, 'steel').moved(0.345, y + tall * 0.22, 0))
    made += [lathe([(0, -0.03), (0.07, -0.03), (0.07, 0.03), (0, 0.03)], 12, 'Z', 'rubber').moved(x, 0.07, z) for x in (-0.22, 0.22) for z in (-0.4, 0.4)]
    return join(*made)


def spanner(length, mat='steel'):
    w = length * 0.09
    ring = [(math.sin(a) * w * 1.5, length / 2 + math.cos(a) * w * 1.5) for a in (2.6, 1.9, 1.2, 0.55)]
    jaw = [(0.35 * w, length / 2 + 1.2 * w), (0.35 * w, length / 2), (-0.35 * w, length / 2), (-0.35 * w, length / 2 + 1.2 * w)]
    outline = [(w * 0.5, -length / 2), *ring, *jaw, *[(-x, y) for x, y in reversed(ring)], (-w * 0.5, -length / 2)]
    return plate(outline, 0.02, 0, mat)


def tools():
    """A board of tools, each in its place."""
    made = [box(0.05, 1.3, 2.3, 0.02, 1, 'garage_board_3'), box(0.03, 1.18, 2.18, 0.01, 1, 'garage_cream').moved(0.02, 0, 0)]
    for i in range(7):
        made.append(spanner(0.62 - i * 0.05).moved(0.055, 0.22 + i * 0.02, -0.9 + i * 0.17))
    for i, mat in enumerate(('signal', 'sun_yellow', 'lagoon', 'signal')):
        handle = box(0.05, 0.17, 0.06, 0.012, 1, mat).moved(0, 0.17, 0)
        made.append(join(handle, box(0.02, 0.26, 0.02, 0, mat='steel').moved(0, -0.04, 0)).moved(0.06, 0.2, 0.42 + i * 0.16))
    made.append(join(box(0.03, 0.44, 0.04, 0, mat='wood_dark'), box(0.06, 0.09, 0.24, 0.012, 1, 'iron').moved(0, 0.24, 0)).moved(0.06, -0.32, 0.75))
    made.append(kit.hoop([(0.2, -0.015), (0.16, -0.015), (0.16, 0.015), (0.2, 0.015)], 20, 'steel').moved(0.06, -0.3, -0.6))
    made.append(kit.hoop([(0.13, -0.015), (0.1, -0.015), (0.1, 0.015), (0.13, 0.015)], 18, 'trim').moved(0.06, -0.3, -0.15))
    return join(*made)


def shelf():
    """With oil and paint."""
    made = [box(0.42, 0.05, 2.4, 0.012, 1, 'garage_board_3')]
    made += [plate([(0, 0), (0.34, 0), (0, -0.3)], 0.04, 0, 'iron').turned('Y', 90).moved(-0.2, -0.02, z) for z in (-0.95, 0.95)]
    random.seed(9)
    z = -1.02
    for mat, tall, wide in (('signal', 0.28, 0.11), ('sun_yellow', 0.28, 0.11), ('white', 0.22, 0.13), ('lagoon', 0.34, 0.1), ('garage_ink', 0.2, 0.14), ('signal', 0.2, 0.14), ('white', 0.3, 0.09), ('lagoon', 0.24, 0.12)):
        made.append(lathe([(0, 0), (wide, 0), (wide, tall * 0.9), (wide * 0.9, tall), (0, tall)], 14, 'Y', mat).moved(random.uniform(-0.04, 0.04), 0.025, z))
        made.append(kit.hoop([(wide * 1.02, -tall * 0.18), (wide * 0.9, -tall * 0.18), (wide * 0.9, tall * 0.18), (wide * 1.02, tall * 0.18)], 14, 'garage_cream').turned('Z', 90).moved(0, 0.03 + tall * 0.45, z))
        z += 0.29
    return join(*made)


def bulb():
    """Hangs from the roof over the stand."""
    shade = lathe([(0, 0.42), (0.06, 0.42), (0.09, 0.3), (0.5, 0.02), (0.48, 0), (0.08, 0.24), (0, 0.24)], 26, 'Y', 'garage_flame')
    return join(shade, lathe([(0, 0.2), (0.09, 0.14), (0.1, 0.06), (0, -0.02)], 14, 'Y', 'lamp'), tube([(0, 0.4, 0), (0, 3.6, 0)], 0.012, 5, mat='garage_ink'))


def stripes():
    """The game's three stripes run up the wall behind the bike."""
    made = []
    for i, mat in enumerate(('sun_yellow', 'trim', 'garage_flame')):
        z = -5.9 + i * 0.34
        made.append(plate([(z, 0.9), (z + 0.24, 0.9), (z + 0.24 + 0.95, HEIGHT), (z + 0.95, HEIGHT)], 0.02, 0, mat).moved(WALL + 0.012, 0, 0))
    return join(*made)


def yard():
    """What lies before the gate."""
    rows = [(-4.1, -0.2), (-8, -0.24), (-12, -0.1), (-20, 0.5), (-34, 2.6), (-52, 4.2)]
    made = []
    for (a, low), (b, high) in zip(rows, rows[1:]):
        mat = 'garage_sand' if b >= -12 else 'garage_turf'
        steps = 9
        for i in range(steps):
            z0, z1 = -30 + 80 / steps * i, -30 + 80 / steps * (i + 1)

            def tall(x, y, z):
                return y + (0.0 if x > -13 else 0.9 * math.sin(z * 0.21 + x * 0.13) + 0.35 * math.sin(z * 0.5))

            made.append(kit.Part([(a, tall(a, low, z0), z0), (a, tall(a, low, z1), z1), (b, tall(b, high, z1), z1), (b, tall(b, high, z0), z0)], [(0, 3, 2, 1)], mat))
    return join(*made)


def room():
    inside = join(
        walls(), floor(), stripes(), bulb().moved(-0.2, 3.3, 0),
        chest().moved(WALL + 0.42, FLOOR, -2.2),
        tools().moved(WALL + 0.06, 2.05, -2.15),
        shelf().moved(WALL + 0.22, 2.75, 0.05).moved(0, 0, -4.9 + 0.15),
    )
    made = kit.place('room', inside, smooth=38)
    kit.bake_occlusion([made], [], 0.9, 40, darkest=0.5)
    land = kit.place('yard', yard(), smooth=60)
    return [made, land]


def stand():
    top = lathe([(0, 0), (1.50, 0), (1.53, -0.012)], 72, 'Y', 'garage_stand')
    rim = lathe([(1.53, -0.012), (1.60, -0.012), (1.62, -0.03), (1.62, -0.09)], 72, 'Y', 'garage_flame')
    base = lathe([(1.62, -0.09), (1.66, -0.10), (1.66, -0.2)], 72, 'Y', 'garage_ink')
    marks = [box(0.05, 0.004, 0.16, 0, mat='garage_flame').moved(0, 0.001, 1.34).turned('Y', 45 * i) for i in range(8)]
    made = kit.place('stand', join(top, rim, base, *marks), smooth=30)
    return [made]


for name, build in (('garage_room', room), ('garage_stand', stand)):
    kit.clear()
    kit.save(name, build())
