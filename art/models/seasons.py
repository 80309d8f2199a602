"""What hangs on the gates of start and finish in each season of the calendar.

    blender -b -P models/seasons.py [-- name ...]

All of them have the gate's origin. Ribbons wind round its posts, a garland hangs below its long sides, and something sits on each post.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from mathutils import Vector

import kit
import paints
from kit import Part, box, join, lathe, plate, tube

# the gate in props.py
WIDE, LONG, TOP, EDGE = 1.75, 1.65, 3.79, 2.85


def ball(size, mat, sides=8, high=1.0):
    return lathe([(0, -size * high), (size * 0.72, -size * high * 0.7), (size, 0), (size * 0.72, size * high * 0.7), (0, size * high)], sides, 'Y', mat, 5)


def star(size, mat, points=5, depth=0.05, waist=0.45):
    line = [(math.sin(i * math.pi / points), math.cos(i * math.pi / points)) for i in range(points * 2)]
    return plate([(x * size * (waist if i % 2 else 1), y * size * (waist if i % 2 else 1)) for i, (x, y) in enumerate(line)], depth, 0, mat)


def heart(size, mat, depth=0.06, corners=16):
    line = []
    for i in range(corners):
        t = i * math.tau / corners
        line.append((math.sin(t) ** 3 * size, (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)) / 16 * size))
    return plate(line, depth, 0, mat)


def disc(size, mat, depth=0.05, sides=14):
    return lathe([(0, -depth / 2), (size, -depth / 2), (size, depth / 2), (0, depth / 2)], sides, 'X', mat)


def pumpkin(size):
    ribs = lathe([(0, -0.72), (0.62, -0.66), (1, -0.1), (0.72, 0.58), (0, 0.5)], 12, 'Y', 'signal')
    ribs = ribs.bent(lambda p: Vector((p.x, p.y, p.z)) * (1 + 0.07 * math.cos(6 * math.atan2(p.x, p.z))))
    return (ribs + tube([(0, 0.45, 0), (0.05, 0.85, 0.12)], [0.14, 0.09], 5, 2, 'leaf')).scaled(size, size, size)


def lantern(size):
    paper = lathe([(0.35, -0.8), (0.90, -0.42), (1, 0), (0.90, 0.42), (0.35, 0.8)], 9, 'Y', 'signal')
    caps = join(*[lathe([(0, y - 0.09), (0.42, y - 0.09), (0.42, y + 0.09), (0, y + 0.09)], 6, 'Y', 'sun_yellow') for y in (-0.85, 0.85)])
    return (paper + caps + tube([(0, -0.9, 0), (0, -1.7, 0)], [0.10, 0.17], 4, 2, 'sun_yellow')).scaled(size, size, size)


def egg(size, shell, band):
    low = lathe([(0, -1), (0.55, -0.85), (0.86, -0.4), (0.92, -0.12)], 8, 'Y', shell)
    middle = lathe([(0.92, -0.12), (0.86, 0.26)], 8, 'Y', band)
    top = lathe([(0.86, 0.26), (0.66, 0.72), (0.34, 1.08), (0, 1.2)], 8, 'Y', shell)
    return join(low, middle, top).scaled(size, size, size)


def pennant(mat):
    return plate([(-0.15, 0), (0.15, 0), (0, -0.36)], 0.02, 0, mat)


def cut_paper(mat):
    """A flag of paper with a fringe."""
    fringe = [(0.17 - i * 0.085, -0.30 if i % 2 else -0.37) for i in range(5)]
    return plate([(-0.17, 0), (0.17, 0), *fringe], 0.015, 0, mat)


def marigold(size, mat):
    return star(size, mat, 6, 0.06, 0.70)


def on_posts(make):
    """One for each post, all looking at the camera."""
    return join(*[make().moved(x, TOP, z) for x in (-WIDE, WIDE) for z in (-LONG, LONG)])


def dress(ribbon, rope, thick, hangs, top, count=7):
    """hangs(i) is the i-th thing on the garland, with its upper end at the origin; top() stands there."""

    def at(t):
        return Vector((WIDE + 0.06, EDGE - 0.02 - 0.15 * abs(math.sin(3 * math.pi * t)), (2 * t - 1) * (LONG - 0.08)))

    garland = [tube([at(i / 18) for i in range(19)], thick, 5, 19, rope)]
    for i in range(count):
        point = at((i + 0.5) / count)
        garland.append(hangs(i).moved(point.x + 0.02, point.y - thick * 0.6, point.z))
    band = []
    for z in (-LONG, LONG):
        line = [(WIDE + 0.085 * math.cos(i * 1.15), 0.66 + i * 0.075, z + 0.085 * math.sin(i * 1.15)) for i in range(29)]
        band.append(tube(line, 0.038, 3, 29, ribbon, up=(0, 1, 0)))
    near = join(*garland, *band)
    # on the far side everything looks at the camera, too
    return join(near, near.moved(-2 * WIDE - 0.12), on_posts(top))


def season_christmas():
    colours = ('signal', 'sun_yellow', 'lagoon', 'white')
    def bauble(i):
        return ball(0.15, colours[i % 4], 10).moved(0, -0.20) + box(0.05, 0.06, 0.05, 0, mat='trim').moved(0, -0.03) + ball(0.04, 'lamp', 5).moved(0.05, 0.02, 0.22)
    return dress('signal', 'pine', 0.075, bauble, lambda: star(0.36, 'paper_gold', 5, 0.10).moved(0, 0.36))


def season_easter():
    colours = (('pale_rose', 'white'), ('pale_butter', 'patch_rose'), ('pale_sky', 'white'), ('pale_mint', 'patch_butter'))
    def grass():
        return join(*[tube([(0, 0, 0), (math.sin(i) * 0.20, 0.22, math.cos(i) * 0.20)], [0.05, 0.008], 3, 2, 'leaf_light' if i % 2 else 'leaf') for i in range(12)])
    return dress('pale_mint', 'leaf', 0.045, lambda i: egg(0.13, *colours[i % 4]).moved(0, -0.16), lambda: egg(0.25, 'patch_butter', 'icing').moved(0, 0.30) + grass())


def season_halloween():
    wing = [(0, 0.10), (0.05, 0.04), (0.10, 0.09), (0.30, 0.12), (0.24, -0.02), (0.16, -0.02), (0.10, -0.10), (0.04, -0.07), (0, -0.13)]
    bat = plate(wing + [(-z, y) for z, y in wing[-2:0:-1]], 0.03, 0, 'ink')
    def face():
        parts = [plate([(z - 0.07, 0.36), (z + 0.07, 0.36), (z, 0.48)], 0.08, 0, 'molten_light').moved(0.30) for z in (-0.12, 0.12)]
        mouth = plate([(-0.20, 0.26), (-0.09, 0.21), (-0.04, 0.25), (0.04, 0.19), (0.10, 0.23), (0.20, 0.26), (0.11, 0.12), (-0.11, 0.12)], 0.10, 0, 'molten_light').moved(0.31)
        return pumpkin(0.36).moved(0, 0.27) + join(*parts, mouth)
    return dress('patch_plum', 'ink', 0.03, lambda i: bat.moved(0, -0.14) if i % 2 else pumpkin(0.14).moved(0, -0.15), face)


def season_lunar():
    return dress('signal', 'sun_yellow', 0.03, lambda i: lantern(0.13).moved(0, -0.15), lambda: lantern(0.26).moved(0, 0.48))


def season_valentine():
    colours = ('icing', 'signal', 'pale_rose')
    return dress('icing', 'white', 0.03, lambda i: heart(0.15, colours[i % 3]).moved(0, -0.16), lambda: heart(0.34, 'icing', 0.14).moved(0, 0.36))


def season_friends():
    colours = ('patch_sky', 'sun_yellow', 'signal', 'lagoon')
    def smile():
        line = [(0.06, 0.24, -0.15), (0.06, 0.15, -0.08), (0.06, 0.12, 0), (0.06, 0.15, 0.08), (0.06, 0.24, 0.15)]
        return disc(0.31, 'sun_yellow', 0.10, 18).moved(0, 0.31) + tube(line, 0.022, 4, 9, 'ink') + join(*[ball(0.04, 'ink', 6).moved(0.05, 0.39, z) for z in (-0.11, 0.11)])
    return dress('patch_sky', 'white', 0.03, lambda i: pennant(colours[i % 4]), smile, 9)


def season_harvest():
    def fruit(i):
        if i % 3 == 1:
            return star(0.17, 'dough', 5, 0.03, 0.55).moved(0, -0.17)
        return ball(0.125, 'signal' if i % 3 else 'sun_yellow', 8, 0.92).moved(0, -0.17) + plate([(0, 0), (0.10, 0.05), (0.15, 0), (0.06, -0.04)], 0.02, 0, 'leaf').moved(0.02, -0.05)
    def sheaf():
        ears = join(*[ball(0.05, 'sun_yellow', 5, 2.0).moved(math.sin(i) * 0.22, 0.56 + 0.04 * (i % 2), math.cos(i) * 0.22) for i in range(9)])
        return lathe([(0.20, 0), (0.08, 0.22), (0.27, 0.54), (0, 0.58)], 9, 'Y', 'straw') + lathe([(0.10, 0.17), (0.11, 0.27)], 8, 'Y', 'signal') + ears
    return dress('straw_dark', 'straw', 0.055, fruit, sheaf)


def season_marigolds():
    colours = ('icing', 'patch_sky', 'patch_plum', 'lagoon')
    def hang(i):
        return cut_paper(colours[i % 4]).moved(0, -0.03) + join(*[marigold(0.11, mat).moved(0.05, 0.02, z) for z, mat in ((-0.10, 'signal'), (0.12, 'sun_yellow'))])
    def skull():
        head = ball(0.27, 'bone', 10).moved(0, 0.36) + box(0.26, 0.16, 0.24, 0.03, 1, 'bone').moved(0.03, 0.12)
        eyes = join(*[disc(0.075, 'ink', 0.10, 8).moved(0.23, 0.36, z) + disc(0.035, 'icing', 0.12, 6).moved(0.235, 0.36, z) for z in (-0.10, 0.10)])
        teeth = join(*[box(0.02, 0.10, 0.012, 0, mat='ink').moved(0.165, 0.10, z) for z in (-0.06, 0, 0.06)])
        crown = join(*[marigold(0.10, 'signal' if i % 2 else 'sun_yellow').moved(0.14, 0.58, (i - 1) * 0.15) for i in range(3)])
        return join(head, eyes, teeth, crown, star(0.035, 'lagoon', 4, 0.06).moved(0.26, 0.48))
    return dress('patch_plum', 'leaf', 0.04, hang, skull)


def season_new_year():
    def clock():
        hands = box(0.02, 0.19, 0.035, 0, mat='ink').moved(0.07, 0.40) + box(0.02, 0.13, 0.05, 0, mat='signal').moved(0.065, 0.37)
        marks = join(*[box(0.02, 0.05, 0.03, 0, mat='ink').moved(0.06, 0.24).turned('X', i * 90) for i in range(4)]).moved(0, 0.32)
        return disc(0.33, 'trim', 0.08, 18).moved(0, 0.32) + disc(0.28, 'white', 0.11, 18).moved(0, 0.32) + hands + marks
    return dress('sun_yellow', 'ink', 0.03, lambda i: star(0.15 if i % 2 else 0.19, 'white' if i % 2 else 'sun_yellow', 5, 0.05).moved(0, -0.20), clock)


def season_clover():
    def clover(size):
        leaves = join(*[heart(0.5, 'leaf' if i else 'leaf_light', 0.16, 8).moved(0, 0.52).turned('X', i * 120) for i in range(3)])
        return (leaves + tube([(0, -0.1, 0), (0, -0.9, 0.2)], 0.06, 4, 2, 'leaf')).scaled(size, size, size)
    def hat():
        brim = lathe([(0, 0), (0.34, 0.0), (0.34, 0.05), (0, 0.05)], 12, 'Y', 'leaf')
        crown = lathe([(0.20, 0.04), (0.23, 0.46), (0, 0.47)], 12, 'Y', 'leaf')
        return join(brim, crown, lathe([(0.213, 0.06), (0.22, 0.17)], 12, 'Y', 'ink'), box(0.04, 0.13, 0.15, 0, mat='sun_yellow').moved(0.215, 0.115), box(0.05, 0.07, 0.09, 0, mat='ink').moved(0.215, 0.115))
    return dress('leaf_light', 'leaf', 0.04, lambda i: clover(0.17).moved(0, -0.14), hat)


def season_fiesta():
    colours = ('icing', 'lagoon', 'sun_yellow', 'signal', 'leaf_light')
    def sombrero():
        hat = lathe([(0, 0.02), (0.30, 0.0), (0.42, 0.12), (0.40, 0.14), (0.17, 0.07), (0.14, 0.34), (0.06, 0.42), (0, 0.42)], 14, 'Y', 'straw')
        balls = join(*[ball(0.035, 'signal', 5).moved(math.sin(i * math.pi / 4) * 0.42, 0.12, math.cos(i * math.pi / 4) * 0.42) for i in range(8)])
        return hat + balls + lathe([(0.178, 0.08), (0.165, 0.16)], 12, 'Y', 'lagoon')
    return dress('signal', 'white', 0.03, lambda i: cut_paper(colours[i % 5]), sombrero, 8)


def season_summer():
    colours = (('signal', 'sun_yellow'), ('lagoon', 'white'), ('icing', 'sun_yellow'))
    def lolly(i):
        low, high = colours[i % 3]
        ice = plate([(-0.09, -0.16), (0.09, -0.16), (0.09, -0.02), (-0.09, -0.02)], 0.06, 0, low)
        tip = plate([(-0.09, -0.28), (-0.05, -0.34), (0.05, -0.34), (0.09, -0.28), (0.09, -0.16), (-0.09, -0.16)], 0.06, 0, high)
        return (ice + tip + box(0.03, 0.08, 0.05, 0, mat='wood').moved(0, 0.02)).scaled(1.25, 1.25, 1.25)
    def sun():
        rays = join(*[plate([(-0.07, 0.26), (0.07, 0.26), (0, 0.40)], 0.05, 0, 'sun_yellow').turned('X', i * 40) for i in range(9)])
        return (disc(0.25, 'patch_butter', 0.12, 16) + rays).moved(0, 0.40)
    return dress('patch_sky', 'white', 0.03, lolly, sun)


def season_birthday():
    colours = ('signal', 'sun_yellow', 'lagoon', 'icing', 'patch_sky')
    def cake():
        body = lathe([(0, 0), (0.27, 0), (0.27, 0.16)], 12, 'Y', 'dough') + lathe([(0.275, 0.15), (0.285, 0.27), (0, 0.29)], 12, 'Y', 'icing')
        candles = [tube([(x, 0.28, z), (x, 0.47, z)], 0.028, 5, 2, mat) + ball(0.035, 'lamp', 5, 1.6).moved(x, 0.53, z) for x, z, mat in ((0.08, -0.13, 'white'), (0.10, 0.13, 'lagoon'), (-0.12, 0, 'sun_yellow'))]
        return join(body, *candles)
    return dress('icing', 'white', 0.03, lambda i: pennant(colours[i % 5]), cake, 9)


SEASONS = [
    season_christmas, season_easter, season_halloween, season_lunar, season_valentine, season_friends, season_harvest, season_marigolds,
    season_new_year, season_clover, season_fiesta, season_summer, season_birthday,
]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in SEASONS:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            part = function()
            print(function.__name__, part.triangles(), 'triangles')
            made = kit.place(function.__name__, part, smooth=38)
            kit.bake_occlusion([made], [], 0.4, 24)
            kit.save(function.__name__, [made])
