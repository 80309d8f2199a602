"""What makes single places in the canyon unlike all others.

    blender -b -P models/canyon.py [name ...]

Stands and lies as the props do.
"""
import math
import os
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
from kit import field_egg, field_limb, join, lathe, melt, sculpt, tube
from props import build, chipped


def rattlesnake():
    """Winds round a loop of 7 m radius that stands at its origin, and looks down on whoever comes out."""
    def at(degrees, radius=8.9):
        turn = math.radians(degrees)
        return (0.5 * math.sin(turn * 0.5), 7.0 + radius * math.sin(turn), -radius * math.cos(turn))

    line = [at(a) for a in range(-52, 171, 4)]
    neck = [(0.4, 7.2, 9.9), (0.6, 5.9, 11.2), (0.8, 5.2, 12.6)]
    body = tube(line + neck, [0.32] + [0.75] * 18 + [0.62, 0.5], 10, 80, 'sun_yellow')
    bands = [tube([at(a), at(a + 3), at(a + 6)], [0.70, 0.80, 0.70], 10, 4, ('wood_dark', 'signal')[i % 2]) for i, a in enumerate(range(-36, 160, 13))]
    head = tube([(0.8, 5.3, 12.3), (0.9, 5.0, 13.2), (1.0, 4.6, 14.4), (1.0, 4.2, 15.3)], [0.55, 1.05, 0.85, 0.3], 10, 10, 'sun_yellow', 0.8)
    eyes = [lathe([(0, 0.2), (0.12, 0.17), (0.2, 0), (0.12, -0.17), (0, -0.2)], 10, 'X', mat).moved(x, 5.3, z) for mat, x, z in (('white', 1.72, 13.7), ('ink', 1.84, 13.78))]
    tongue = [tube([(1.0, 4.2, 15.2), (1.0, 3.9, 15.9), (1.0, 3.8 + up, 16.5)], 0.07, 5, 6, 'signal') for up in (0.25, -0.25)]
    x, y, z = at(-52)
    rattle = [lathe([(0, 0.24), (0.36, 0.16), (0.42, 0), (0.36, -0.16), (0, -0.24)], 10, 'Y', ('white', 'wood')[i % 2]).moved(x, y + 0.2 + i * 0.34, z - 0.3 - i * 0.18) for i in range(6)]
    return join(body, head, *bands, *eyes, *tongue, *rattle)


def mule():
    """The head of a mule, as wind and water have left it in the rock. 9 m tall."""
    rock = melt(
        field_limb((0, -1.5, 1.2), (0, 5.0, 0.2), 2.0, 1.25),
        field_limb((0, 5.6, 0.0), (0, 3.9, -3.0), 1.2, 0.85),
        field_egg((0, 3.7, -3.3), (0.95, 0.85, 0.9)),
        field_limb((-0.6, 6.2, 0.3), (-0.8, 9.0, 0.9), 0.42, 0.16),
        field_limb((0.6, 6.2, 0.3), (0.8, 9.0, 0.5), 0.42, 0.16),
        soft=0.25,
    )
    made = sculpt(rock, (-2.6, -1.2, -4.8), (2.6, 9.6, 3.8), 0.22, 900, 'sandstone')
    made = made.region([((0, 7.7, 0), (0, -1, 0))], 'sandstone_light')
    eye = lathe([(0, 0.3), (0.15, 0.22), (0.2, 0), (0.15, -0.22), (0, -0.3)], 8, 'X', 'ink').moved(1.08, 5.5, -0.9)
    nostril = lathe([(0, 0.16), (0.1, 0.1), (0.1, -0.1), (0, -0.16)], 7, 'X', 'ink').moved(0.82, 3.9, -3.7)
    return join(made, eye, nostril)


def balanced_rock():
    """A boulder on a needle that has stood in the gulch for ages. Its top is 5 m above the origin, its foot far below."""
    needle = tube([(0, -26, 0), (0.4, -14, 0.5), (-0.3, -6, -0.3), (0, 0.4, 0)], [3.4, 2.0, 1.3, 0.7], 9, 9, 'sandstone')
    rings = [tube([(0, y, 0), (0, y + 1.1, 0)], wide, 9, 2, 'sandstone_light') for y, wide in ((-4.2, 1.32), (-9.5, 1.75))]
    return join(needle, *rings, chipped((4.6, 4.6, 6.8), 5, 26, 0.2, 'sandstone', 'sandstone_light').moved(0, 0.2, 0))


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in (rattlesnake, mule, balanced_rock):
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
