"""What one meets in the city on New Year's Eve, a year after the missed flight.

    blender -b -P models/chapter_newyear.py [-- name ...]

Stands and lies as the props do. Whatever is ridden has its upper side at the origin's height, and looks towards the camera.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints
from chapter_depot import disc, eye, glove, make, orb, words
from chapter_tropic import MIDDLE, ROUND, half_shell
from harbour import bulbs, star
from kit import Part, around, box, hoop, hull, join, lathe, lettering, plate, tube
from props import picture_on

# lights that keep their colour however bright they are, rooms with lamps in them, and people
kit.PALETTE.update({
    'pink_light': ('#B02E74', 0.40, 0.0, 1),
    'cyan_light': ('#138F98', 0.40, 0.0, 1),
    'gold_light': ('#A0741C', 0.40, 0.0, 1),
    'green_light': ('#228F40', 0.40, 0.0, 1),
    'red_light': ('#A02410', 0.40, 0.0, 1),
    'blue_light': ('#2444A8', 0.40, 0.0, 1),
    'cream_room': ('#A68A52', 0.60, 0.0, 1),
    'gold_room': ('#B0701C', 0.60, 0.0, 1),
    'tank_water': ('#0A6474', 0.60, 0.0, 1),
    'skin': ('#FFC79A', 0.80, 0.0, 0),
    'skin_dark': ('#C47E52', 0.80, 0.0, 0),
})

TUBES = ('pink_light', 'cyan_light', 'gold_light', 'green_light')

LAID = 0.05  # metres that a floor lies above the roof below it, or both would flicker


# ---------------------------------------------------------------- what several of them share


def party_hat(high, mat='pink_light', tip='lamp'):
    """A paper cone whose rim is at the origin."""
    cone = lathe([(0, 0), (high * 0.42, 0), (0, high)], 10, 'Y', mat).region([((0, high * 0.3, 0), (0, -1, 0)), ((0, high * 0.5, 0), (0, 1, 0))], 'sun_yellow')
    return cone + orb(high * 0.3, high * 0.3, high * 0.3, tip, 7, 4).moved(0, high, 0)


def face(size, skin='skin', hair='bark', hat='pink_light'):
    """Somebody who celebrates, his head's middle at the origin; he looks towards +x."""
    skull = orb(1.0, 1.1, 1.0, skin, 12, 7)
    looks = [orb(0.08, 0.18, 0.13, 'ink', 6, 4).moved(0.45, 0.12, s * 0.2) for s in (-1, 1)]
    nose = orb(0.22, 0.2, 0.2, 'patch_rose', 7, 4).moved(0.53, -0.04, 0)
    laugh = lathe([(0, 0), (0.2, 0), (0, 0.03)], 10, 'X', 'signal').scaled(1, 0.8, 1).moved(0.44, -0.27, 0)
    curls = orb(1.08, 0.7, 1.08, hair, 10, 5).moved(-0.13, 0.26, 0)
    parts = [skull, *looks, nose, laugh, curls]
    if hat:
        parts.append(party_hat(0.7, hat).turned('X', 12).moved(-0.1, 0.52, 0.05))
    return join(*parts).scaled(size, size, size)


def glyph(text, high, wide, depth, weight, mat):
    """A word squeezed into a width, its upper side at the origin's height, for eyes at +x."""
    flat = picture_on(lettering(text, high, depth, weight, mat), 0, 0, 0)
    low, far = min(p.z for p in flat.points), max(p.z for p in flat.points)
    flat = flat.moved(0, 0, -(low + far) / 2).scaled(1, 1, min(1.25, wide / (far - low)))
    return flat.moved(0, -max(p.y for p in flat.points), 0)


def held_deck(text, mat, looks=(-0.42, 0.42), up=0.8, shut=False):
    """3 m of way that a letter of light carries on its head: its upper side is at the origin, 2.8 m wide, 2.4 m high."""
    deck = box(2.8, 0.2, 2.94, 0.03, mat='ink').moved(0, -0.1, 0) + box(0.12, 0.24, 2.94, 0.02, mat=mat).moved(1.4, -0.1, 0)
    tiles = [box(0.74, 0.03, 0.8, 0, mat=(mat, 'lamp')[(i + j) % 2]).moved((i - 1) * 0.86 - 0.06, 0, (j - 1) * 0.94) for i in range(3) for j in range(3)]
    body = glyph(text, 2.2, 2.75, 0.5, 2.1, 'paint_3').moved(1.0, -0.2, 0)
    light = glyph(text, 2.02, 2.45, 0.08, 0.9, mat).moved(1.30, -0.29, 0)
    eyes = [eye(0.23, up, 0.1).moved(1.4, -0.5, z) for z in looks]
    if shut:
        eyes = [orb(0.2, 0.46, 0.46, 'paint_3', 10, 5).moved(1.36, -0.5, z) + tube([(1.48, -0.47, z - 0.18), (1.5, -0.57, z), (1.48, -0.47, z + 0.18)], 0.03, 4, 5, 'white') for z in looks]
    return join(deck, *tiles, body, light, *eyes)


def from_hinge(part):
    """Folds about its far edge."""
    return part.moved(1.4, 0, 0)


def cone_speaker(radius, ring):
    """A loudspeaker that looks towards +x: nearly an eye."""
    rim = hoop([(radius * 0.86, 0), (radius, 0), (radius, 0.14), (radius * 0.86, 0.14)], 24, ring)
    cone = lathe([(0, -0.02), (radius * 0.88, 0.04), (radius * 0.5, 0.06), (0, 0.06)], 20, 'X', 'white')
    return join(rim, cone, lathe([(0, 0), (radius * 0.46, 0.05), (radius * 0.4, 0.14), (0, 0.2)], 16, 'X', 'ink'), orb(0.05, radius * 0.26, radius * 0.24, 'white', 7, 4).moved(0.2, radius * 0.2, radius * 0.14))


# ---------------------------------------------------------------- the ground of this city


def flat(light, wide, who=()):
    """A window to a lit room that faces the camera, its sill's middle at the origin; who is in it stands as a shadow."""
    parts = [box(0.10, 1.9, wide + 0.2, 0.02, mat='white').moved(0, 1.0, 0), box(0.06, 1.66, wide, 0, mat=light).moved(0.04, 1.0, 0), box(0.3, 0.12, wide + 0.4, 0.02, mat='white').moved(0.09, 0, 0)]
    parts += [guest(pose).moved(0.08, 0.17, -wide / 2 + wide * (k + 0.5) / len(who)) for k, pose in enumerate(who)]
    return join(*parts)


def house(ledge):
    """A house whose roof is ridden, 12 m along the track and 7 m wide, with a ledge of that colour. It reaches 14 m down; its wall lies at x = 1.9."""
    wall = box(7.0, 14, 12, 0, mat='plaster').moved(-1.6, -7.05, 0) + box(6.6, 0.06, 11.8, 0, mat='concrete').moved(-1.6, 0, 0)
    return wall + box(0.34, 0.3, 12.2, 0.05, mat=ledge).moved(2.0, -0.11, 0) + box(0.2, 0.3, 12.1, 0.04, mat='white').moved(1.98, -0.45, 0)


def party_house(seed=4):
    """A `house` in whose flats they celebrate. Roofs towards midnight are made of it."""
    rng, parts = random.Random(seed), [house('gold_light')]
    rooms = [('cream_room', 3.2), ('pink_light', 2.1), ('gold_room', 2.6), ('cyan_light', 2.0)]
    for floor in range(4):
        z = -5.45
        rng.shuffle(rooms)
        for light, wide in rooms:
            who = [rng.randrange(3) for _ in range(round(wide / 0.95))] if floor < 2 else ()
            parts.append(flat(light, wide, who).moved(1.91, -3.05 - floor * 3.0, z + wide / 2))
            z += wide + 0.45
    return join(*parts)


def neon_house():
    """A `house` that has been repaired with whatever signs were left. Rainy roofs are made of it."""
    parts = [house('cyan_light')]
    board = lambda wide, high: box(0.12, high, wide, 0.05, mat='ink')
    bowl = [tube([(0, 0.3, -1.0), (0, -0.35, -0.7), (0, -0.6, 0), (0, -0.35, 0.7), (0, 0.3, 1.0), (0, 0.3, -1.0)], 0.07, 5, 18, 'pink_light')]
    bowl += [tube([(0, 0.45, z), (0, 0.7, z + 0.16), (0, 0.95, z - 0.1), (0, 1.2, z + 0.1)], 0.055, 4, 9, 'cyan_light') for z in (-0.5, 0, 0.5)] + [tube([(0.05, 0.3, -0.2), (0.05, 1.25, 1.2)], 0.05, 4, 2, 'gold_light')]
    fish = [tube([(0, 0, -1.1), (0, 0.55, -0.2), (0, 0.4, 0.7), (0, 0, 1.15), (0, -0.4, 0.7), (0, -0.55, -0.2), (0, 0, -1.1)], 0.07, 5, 20, 'green_light'), tube([(0, 0, -1.1), (0, 0.5, -1.6), (0, -0.5, -1.6), (0, 0, -1.1)], 0.07, 5, 4, 'green_light'), orb(0.1, 0.2, 0.2, 'lamp', 7, 4).moved(0, 0.12, 0.6)]
    arrow = [tube([(0, 0.9, -1.3), (0, 0.9, 0.6), (0, -0.3, 0.8)], 0.09, 5, 14, 'pink_light'), tube([(0, 0.1, 0.25), (0, -0.5, 0.8), (0, 0.1, 1.35)], 0.09, 5, 3, 'pink_light')]
    parts += [board(3.1, 2.5).moved(1.96, -2.15, -4.1), join(*bowl).moved(2.1, -2.5, -4.1), board(3.6, 1.7).moved(1.96, -2.0, 0.1), join(*fish).moved(2.1, -2.0, 0.35), join(*arrow).moved(2.1, -2.3, 4.2)]
    lit = [(-3.4, -4.6, 'cyan_light', (1,)), (-0.6, -4.6, 'pink_light', (0, 2)), (2.2, -4.6, 'ink', ()), (4.9, -5.0, 'cyan_light', ()), (-4.4, -7.9, 'ink', ()), (-1.2, -7.9, 'pink_light', ()), (2.0, -7.9, 'cyan_light', ()), (-4.4, -11, 'pink_light', ()), (2.0, -11, 'ink', ()), (4.9, -11, 'cyan_light', ())]
    parts += [flat(light, 1.7, who).moved(1.91, y - 0.9, z) for z, y, light, who in lit]
    pipe = tube([(2.0, -0.6, 5.7), (2.05, -6, 5.7), (2.05, -14, 5.7)], 0.1, 5, 3, 'signal') + join(*[box(0.14, 0.7, 1.1, 0.02, mat=mat).turned('X', t).moved(1.95, y, z) for y, z, t, mat in ((-1.0, 2.1, 8, 'sun_yellow'), (-1.25, 2.7, -10, 'lagoon'), (-1.0, -1.9, -6, 'signal'))])
    return join(*parts, pipe)


def sleepy_house():
    """A `house` on the morning after: all are asleep where they stood, but for one who still dances. Roofs at dawn are made of it."""
    parts = [house('sun_yellow')]
    for floor in range(4):
        for k in range(4):
            z, y = -4.45 + k * 2.95, -3.05 - floor * 3.0
            last = (floor, k) == (0, 2)
            parts.append(flat('gold_room' if last else 'glass', 2.1, (0,) if last else ()).moved(1.91, y, z))
            if last or floor > 1:
                continue
            if (floor + k) % 2:  # over the sill, with the hat still on
                lids = [tube([(0.32, 0.09, z - 0.11), (0.38, 0.01, z), (0.32, 0.09, z + 0.11)], 0.035, 4, 4, 'ink') for z in (-0.17, 0.17)]
                yawn = orb(0.1, 0.18, 0.15, 'signal', 8, 4).moved(0.33, -0.2, 0)
                parts.append(join(orb(0.78, 0.74, 0.78, ('skin', 'skin_dark')[k // 2], 12, 7), *lids, yawn, party_hat(0.6, TUBES[k]).turned('X', 40).moved(0, 0.22, 0.2), tube([(0.1, -0.28, -0.3), (0.25, -0.32, -0.7), (0.28, -0.75, -0.8)], [0.13, 0.11, 0.07], 6, 6, ('signal', 'lagoon', 'patch_plum', 'sun_yellow')[k])).moved(2.2, y + 0.42, z))
            else:
                parts += [box(0.08, 1.7, 0.66, 0, mat=('patch_rose', 'patch_mint')[k % 2]).moved(1.98, y + 1.0, z + s * 0.74) for s in (-1, 1)]
    streamers = [tube([(2.2, -0.2, z), (2.24, -0.8, z + 0.25), (2.22, -1.3, z - 0.2), (2.24, -1.9 - 0.4 * (k % 3), z + 0.15)], 0.06, 4, 9, mat, 0.4, (1, 0, 0)) for k, (z, mat) in enumerate(((-5.2, 'signal'), (-3.0, 'lagoon'), (-0.2, 'icing'), (2.9, 'sun_yellow'), (5.3, 'lagoon')))]
    return join(*parts, *streamers)


def guest(pose):
    """A flat shadow behind a window, 1.4 m high: one dances, one drinks, one has a hat."""
    body = [(-0.22, 0), (0.22, 0), (0.26, 0.55), (0.12, 0.78), (-0.12, 0.78), (-0.26, 0.55)]
    arms = ([(0.2, 0.6, 0.42, 1.15), (-0.2, 0.6, -0.42, 1.15)], [(0.2, 0.6, 0.4, 0.95), (-0.2, 0.6, -0.38, 0.3)], [(0.2, 0.6, 0.45, 0.75), (-0.2, 0.6, -0.42, 1.1)])[pose]
    parts = [plate([(z, y) for z, y in body], 0.02, 0, 'ink'), lathe([(0, 0), (0.17, 0), (0, 0.02)], 9, 'X', 'ink').moved(0, 0.95, 0)]
    parts += [tube([(0, a, b), (0, d, c)], 0.055, 4, 2, 'ink') for b, a, c, d in arms]
    if pose == 2:
        parts.append(plate([(-0.13, 1.07), (0.13, 1.07), (0, 1.4)], 0.02, 0, 'ink'))
    return join(*parts)


def neighbour(skin, coat, hat=None, arms=(0.7, 0.2)):
    """Somebody small who is seen in passing, from his waist at the origin up; he looks towards +x, and lifts each arm by its share of a metre."""
    parts = [orb(0.62, 0.66, 0.62, skin, 8, 5).moved(0, 0.98, 0), hull([(-0.28, 0.55, 0, 0.3, 0.45), (0.05, 0.7, 0, 0.45, 0.6), (0.28, 0.55, 0, 0.3, 0.45)], 8, 4, 2.2, coat)]
    parts += [orb(0.05, 0.13, 0.09, 'ink', 5, 3).moved(0.3, 1.04, s * 0.13) for s in (-1, 1)]
    parts += [tube([(0, 0.5, s * 0.28), (0.16, 0.5 + up * 0.4, s * 0.52), (0.2, 0.5 + up, s * 0.56)], [0.1, 0.09, 0.07], 5, 4, coat) for s, up in zip((-1, 1), arms)]
    if hat == 'cook':
        parts.append(lathe([(0, 0), (0.27, 0), (0.27, 0.2), (0.38, 0.32), (0.32, 0.56), (0, 0.6)], 9, 'Y', 'white').moved(0, 1.2, 0))
        parts.append(tube([(0.3, 0.88, -0.24), (0.36, 0.92, 0), (0.3, 0.88, 0.24)], 0.05, 4, 4, 'ink'))
    elif hat:
        parts.append(party_hat(0.5, hat).moved(0, 1.2, 0))
    return join(*parts)


def open_house(ledge, back, low=-3.9):
    """A `house` without a front on its upper floor: one looks into a room whose back wall lies at x = -0.4 and whose floor lies that low."""
    roof = box(7.0, 0.5, 12, 0, mat='plaster').moved(-1.6, -0.31, 0) + box(6.6, 0.06, 11.8, 0, mat='concrete').moved(-1.6, 0, 0)
    room = box(0.3, -low, 12, 0, mat=back).moved(-0.4, low / 2, 0) + box(3.0, 0.3, 12, 0, mat='wood').moved(0.6, low - 0.1, 0)
    below = box(7.0, 14 + low - 0.2, 12, 0, mat='plaster').moved(-1.6, (low - 14.2) / 2, 0)
    return roof + room + below + box(0.34, 0.3, 12.2, 0.05, mat=ledge).moved(2.0, -0.11, 0) + box(0.2, 0.3, 12.1, 0.04, mat='white').moved(1.98, -0.45, 0)


def kitchen_house():
    """A house whose upper floor is one kitchen: cooks at their stoves, and what they cook. Roofs of restaurants are made of it."""
    parts = [open_house('signal', 'cream_room')]
    parts += [box(0.06, 0.07, 12, 0, mat='lagoon').moved(-0.22, y, 0) for y in (-1.5, -2.3, -3.1)] + [box(0.06, 2.6, 0.07, 0, mat='lagoon').moved(-0.22, -2.3, -5.6 + i * 0.8) for i in range(15)]
    for k, z in enumerate((-4.0, 0.0, 4.0)):
        parts.append(box(0.9, 1.2, 2.9, 0.04, mat=('signal', 'white', 'lagoon')[k]).moved(1.3, -3.3, z) + box(1.0, 0.12, 3.0, 0.02, mat='ink').moved(1.3, -2.66, z) + box(0.06, 0.6, 1.2, 0, mat='molten').moved(1.78, -3.35, z + 0.5))
        parts.append(neighbour(('skin', 'skin_dark', 'skin')[k], 'white', 'cook', ((0.5, 0.1), (0.1, 0.7), (0.6, 0.6))[k]).scaled(1.25, 1.25, 1.25).moved(0.45, -2.9, z - 0.5))
        parts.append(lathe([(0, 0), (0.42, 0), (0.46, 0.45), (0.36, 0.45), (0.3, 0.36), (0, 0.36)], 10, 'Y', ('steel', 'signal', 'iron')[k]).moved(1.35, -2.58, z + 0.7))
        parts += [orb(0.3 + 0.12 * i, 0.3 + 0.1 * i, 0.3 + 0.12 * i, 'white', 6, 4).moved(1.35, -1.85 + 0.34 * i, z + 0.7 + 0.12 * (i % 2)) for i in range(3)]
    parts += [tube([(0.6, -0.55, z), (0.6, -1.0 - 0.1 * (k % 3), z)], 0.035, 4, 2, 'ink') + lathe([(0, 0), (0.28, 0), (0.3, 0.1), (0, 0.1)], 9, 'X', ('iron', 'signal', 'steel')[k % 3]).moved(0.6, -1.25 - 0.1 * (k % 3), z) for k, z in enumerate((-2.3, -1.7, -1.15, 1.75, 2.3, 2.9, 5.6))]
    parts += [flat(light, 2.0, who).moved(1.91, -7.0, z) for z, light, who in ((-4.2, 'gold_room', (0, 2)), (-0.6, 'cyan_light', ()), (3.4, 'gold_room', (1,)))]
    return join(*parts)


def tram_house():
    """A depot under the way: trams that have stopped existing for today sleep in its arches, and rails lead over it."""
    parts = [house('cyan_light')] + [box(0.12, 0.05, 12, 0, mat='steel').moved(x, 0.03, 0) for x in (-0.75, 0.75)]
    for k, z in enumerate((-3.0, 3.0)):
        arch = [(-2.35, -5.2), (2.35, -5.2), (2.35, -2.3), (2.0, -1.45), (1.2, -0.92), (0, -0.75), (-1.2, -0.92), (-2.0, -1.45), (-2.35, -2.3)]
        parts.append(plate([(a, b) for a, b in arch], 0.1, 0, 'ink').moved(1.9, 0, z))
        parts.append(tube([(1.98, b, z + a) for a, b in arch[2:]] + [(1.98, -5.2, z - 2.35)], 0.13, 4, 18, 'rock_light'))
        body = ('signal', 'lagoon')[k]
        parts.append(box(0.7, 2.5, 3.3, 0.16, 2, body).moved(2.0, -3.9, z) + box(0.6, 1.5, 3.1, 0.16, 2, 'white').moved(2.0, -2.1, z) + box(0.66, 0.16, 3.36, 0.03, mat='sun_yellow').moved(2.05, -2.82, z))
        parts.append(box(0.1, 0.95, 2.6, 0.04, mat='lamp').moved(2.3, -2.1, z))
        for s in (-1, 1):
            parts.append(eye(0.36, -0.4, 0).moved(2.38, -2.2, z + s * 0.66) + box(0.3, 0.42, 0.86, 0.06, mat=body).moved(2.44, -1.95, z + s * 0.66))
            parts.append(lathe([(0, 0), (0.24, 0), (0.22, 0.1), (0, 0.14)], 9, 'X', 'gold_light').moved(2.34, -3.35, z + s * 1.2))
        parts.append(tube([(2.4, -3.5, z - 0.45), (2.44, -3.72, z), (2.4, -3.5, z + 0.45)], 0.07, 5, 7, 'ink'))
    parts += [flat(light, 2.1).moved(1.91, -8.6, z) for z, light in ((-4.3, 'pink_light'), (-1.4, 'ink'), (1.5, 'cyan_light'), (4.4, 'ink'))]
    return join(*parts)


def balcony_house():
    """A house with a balcony before each window, and somebody on most of them: this night all are neighbours."""
    parts = [house('gold_light')]
    rng, coats = random.Random(9), ('lagoon', 'signal', 'sun_yellow', 'patch_plum', 'icing', 'leaf')
    for floor in range(2):
        for k in range(3):
            z, y, n = -4.0 + k * 4.0, -3.3 - floor * 3.6, floor * 3 + k
            parts.append(flat(('gold_room', 'cream_room', 'pink_light')[n % 3], 2.6).moved(1.91, y, z))
            parts.append(box(1.25, 0.18, 3.3, 0.03, mat='white').moved(2.5, y - 0.1, z) + box(0.1, 0.12, 3.3, 0.02, mat=coats[n]).moved(3.08, y + 0.86, z))
            parts += [box(0.07, 0.85, 0.09, 0, mat=coats[n]).moved(3.08, y + 0.42, z - 1.55 + i * 0.443) for i in range(8)]
            if n in (1, 3):  # their washing is still out
                parts.append(tube([(3.0, y + 1.75, z - 1.5), (3.0, y + 1.6, z), (3.0, y + 1.75, z + 1.5)], 0.03, 4, 5, 'ink'))
                parts += [box(0.05, 0.7, 0.55, 0.02, mat=coats[(n + i) % 6]).moved(3.0, y + 1.3, z - 1.0 + i * 0.68) for i in range(4)]
            else:
                parts += [neighbour(('skin', 'skin_dark')[(n + i) % 2], coats[(n + 2 + i) % 6], TUBES[(n + i) % 4], (rng.uniform(0.1, 0.9), rng.uniform(0.5, 0.9))).moved(2.55, y + 0.42, z + s * 0.75) for i, s in enumerate((-1, 1) if n != 4 else (0.3,))]
            parts += [orb(0.42, 0.4, 0.42, mat, 6, 4).moved(3.14, y + 0.05, z + dz) for dz, mat in ((-1.1, 'leaf'), (-0.7, 'icing'), (0.9, 'leaf'), (1.25, 'sun_yellow'))]
    return join(*parts)


def rocket_house():
    """A store below the way, full of what must not be lit in it: rockets on their shelves, and a word of warning."""
    parts = [open_house('gold_light', 'patch_plum', -4.3)]
    for row, y in enumerate((-2.55, -4.15)):
        parts.append(box(1.5, 0.14, 12, 0.02, mat='wood').moved(1.1, y - 0.05, 0))
        for k in range(12):
            z, high = -5.5 + k, 1.2
            if row == 0 and k in (4, 5, 6, 7):
                continue
            paint = ('signal', 'lagoon', 'sun_yellow')[(k + row) % 3]
            parts.append(lathe([(0, 0), (0.3, 0), (0.3, high * 0.66), (0.36, high * 0.66), (0, high)], 9, 'Y', paint).region([((0, high * 0.22, 0), (0, -1, 0)), ((0, high * 0.44, 0), (0, 1, 0))], 'white').moved(1.35, y + 0.02, z))
            parts.append(tube([(1.35, y + high, z), (1.4, y + high + 0.14, z + 0.1), (1.38, y + high + 0.24, z)], 0.035, 4, 4, 'gold_light'))
    parts.append(box(0.12, 1.25, 3.9, 0.05, mat='sun_yellow').moved(1.75, -1.75, 0) + words('NOT LIT', 0.56, 'ink', 1.83, -1.52, 0, 1.7) + words('SO FAR', 0.4, 'signal', 1.83, -2.12, 0, 1.7))
    parts += [flat(light, 2.2, who).moved(1.91, -7.6, z) for z, light, who in ((-4.2, 'pink_light', (0, 2)), (-0.6, 'gold_room', ()), (3.4, 'gold_room', (1, 0)))]
    return join(*parts)


def stand_house():
    """The stands below a cycle track: a blue line and a red one on its boards, and rows of people who came at two in the morning."""
    parts = [box(7.0, 0.5, 12, 0, mat='wood').moved(-1.6, -0.27, 0)] + [box(0.16, 0.02, 12, 0, mat=mat).moved(x, -0.012, 0) for x, mat in ((1.2, 'signal'), (-1.5, 'lagoon'), (-1.9, 'lagoon'))]
    parts += [box(0.3, 0.5, 12.1, 0.04, mat='white').moved(2.0, -0.25, 0)] + [box(0.32, 0.5, 1.0, 0.02, mat='signal').moved(2.02, -0.25, -5 + i * 2) for i in range(6)]
    rng, coats = random.Random(3), ('lagoon', 'signal', 'sun_yellow', 'icing', 'white', 'patch_plum')
    for row in range(2):
        y, x = -3.0 - row * 1.5, 0.8 + row * 1.1
        parts.append(box(1.3, 1.5, 12, 0, mat='plaster').moved(x, y - 0.75, 0) + box(0.12, 0.2, 12, 0.02, mat='gold_light').moved(x + 0.62, y - 0.1, 0))
        parts += [neighbour(('skin', 'skin_dark')[rng.randrange(2)], coats[rng.randrange(6)], TUBES[rng.randrange(4)] if rng.random() < 0.4 else None, (rng.uniform(0, 0.9), rng.uniform(0, 0.9))).scaled(1.15, 1.15, 1.15).moved(x + 0.1, y + 0.1, -5.4 + k * 1.2 + 0.5 * row) for k in range(9 + (1 - row))]
    parts.append(box(0.3, 3.2, 12, 0, mat='ink').moved(-0.2, -2.0, 0) + box(5.6, 8.0, 12, 0, mat='plaster').moved(-0.6, -10.0, 0))
    parts += [flat('gold_room', 3.0).moved(2.22, -8.2, z) for z in (-4, 0, 4)]
    return join(*parts)


def gate_house():
    """An airport's hall below the way: who waits there with his suitcases has seen you come. Roofs on the way to the plane are made of it."""
    parts = [house('sun_yellow')] + [box(0.36, 0.31, 0.6, 0, mat='ink').moved(2.01, -0.11, -5.4 + i * 1.2) for i in range(10)]
    parts += [box(0.08, 2.9, 3.7, 0, mat='cyan_light').moved(1.9, -2.6, z) + box(0.14, 0.14, 3.9, 0, mat='white').moved(1.95, -4.08, z) + box(0.14, 2.9, 0.14, 0, mat='white').moved(1.95, -2.6, z) for z in (-4.0, 4.0)]
    coats = ('signal', 'patch_plum', 'sun_yellow', 'leaf', 'icing')
    for k, z in enumerate((-5.1, -3.7, -2.6, 3.0, 4.6)):
        parts.append(neighbour(('skin', 'skin_dark')[k % 2], coats[k], None if k % 2 else 'pink_light', (0.9, 0.1) if k % 2 else (0.2, 0.95)).scaled(1.2, 1.2, 1.2).moved(2.2, -3.6, z))
        parts.append(box(0.5, 0.7, 0.8, 0.08, 2, coats[(k + 2) % 5]).moved(2.3, -3.75, z + 0.66) + box(0.1, 0.2, 0.3, 0.03, mat='ink').moved(2.3, -3.32, z + 0.66))
    parts.append(box(1.1, 0.2, 12, 0.03, mat='white').moved(2.3, -4.2, 0))
    parts.append(box(0.2, 2.5, 3.3, 0.06, mat='ink').moved(1.96, -2.3, 0) + words('GATE', 0.56, 'gold_light', 2.07, -1.55, 0, 1.6) + words('OPEN', 0.56, 'green_light', 2.07, -2.35, 0, 1.6) + words('AT LAST', 0.34, 'pink_light', 2.07, -3.05, 0, 1.6))
    parts += [flat(light, 2.1).moved(1.91, -8.0, z) for z, light in ((-4.3, 'glass'), (-1.4, 'gold_room'), (1.5, 'glass'), (4.4, 'glass'))]
    return join(*parts)


def speaker_house():
    """A house that is a stereo: its speakers are as high as a floor, and its lights rise and fall with the song."""
    parts = [box(7.0, 14, 12, 0, mat='plaster').moved(-1.6, -7.05, 0), box(6.6, 0.06, 11.8, 0, mat='concrete').moved(-1.6, 0, 0), box(0.34, 0.3, 12.2, 0.05, mat='pink_light').moved(2.0, -0.11, 0)]
    parts += [cone_speaker(1.45, TUBES[k]).moved(1.94, -2.35, z) for k, z in enumerate((-4.3, 4.3))] + [cone_speaker(0.7, TUBES[2]).moved(1.94, -4.9, z) for z in (-5.0, -3.5, 3.5, 5.0)]
    parts.append(box(0.12, 4.4, 4.9, 0.05, mat='ink').moved(1.93, -3.0, 0))
    for k, high in enumerate((3, 5, 7, 6, 8, 5, 4, 6)):
        parts += [box(0.08, 0.36, 0.46, 0, mat=('green_light', 'green_light', 'green_light', 'green_light', 'gold_light', 'gold_light', 'red_light', 'red_light')[i]).moved(2.0, -4.9 + i * 0.5, -2.03 + k * 0.58) for i in range(high)]
    parts += [flat(TUBES[k], 2.1, who).moved(1.91, -8.6, z) for k, (z, who) in enumerate(((-4.3, (0, 2)), (-1.4, (1,)), (1.5, (0, 0)), (4.4, ())))]
    return join(*parts)


def winter_floor():
    """6 m of a hotel's winter: snow that hangs over the edge, and what freezes below it. Pieces meet, and lie on a roof at the origin."""
    parts = [box(5.4, 0.5, 6, 0, mat='snow').moved(-0.6, -0.25, 0), box(3.9, 3.2, 6, 0, mat='ice_dark').moved(0.1, -2.0, 0)]
    parts += [orb(0.9, 0.8 + 0.3 * (k % 2), 1.5, 'snow', 8, 5).moved(2.05, -0.42, -2.6 + k * 1.05) for k in range(6)]
    parts += [lathe([(0, 0), (0.14, 0), (0, -h)], 6, 'Y', 'ice').moved(2.25, -0.6, -2.8 + k * 0.75) for k, h in enumerate((0.9, 1.6, 0.7, 1.2, 1.9, 0.8, 1.3, 0.9))]
    return join(*parts).moved(0, LAID, 0)


def parlour_floor():
    """6 m of a hotel's parlour: a carpet with a fringe, a papered wall below it, and a picture of somebody's uncle."""
    parts = [box(5.4, 0.16, 6, 0, mat='signal').moved(-0.6, -0.08, 0), box(0.5, 0.02, 6, 0, mat='sun_yellow').moved(1.3, 0.0, 0), box(0.5, 0.02, 6, 0, mat='sun_yellow').moved(-2.4, 0.0, 0), box(4.2, 3.6, 6, 0, mat='patch_plum').moved(-0.1, -1.9, 0)]
    parts += [box(0.12, 0.34, 0.2, 0, mat='sun_yellow').moved(2.1, -0.26, -2.85 + k * 0.38) for k in range(16)]
    parts += [box(0.04, 3.2, 0.3, 0, mat='icing').moved(2.0, -2.0, -2.5 + k) for k in range(6)]
    frame = box(0.14, 1.7, 1.5, 0.05, mat='sun_yellow').moved(2.06, -1.9, 0) + box(0.06, 1.36, 1.16, 0, mat='lagoon').moved(2.12, -1.9, 0)
    uncle = neighbour('skin', 'ink', None, (0, 0)).scaled(0.2, 0.85, 0.85).moved(2.14, -2.55, 0) + tube([(2.24, -1.82, -0.24), (2.26, -1.76, 0), (2.24, -1.82, 0.24)], 0.05, 4, 5, 'bark')
    return join(*parts, frame, uncle).moved(0, LAID, 0)


def jungle_floor():
    """6 m of a hotel's jungle: moss, roots, and flowers that look down. Nobody ordered it."""
    parts = [box(5.4, 0.4, 6, 0, mat='leaf').moved(-0.6, -0.2, 0), box(3.9, 3.4, 6, 0, mat='bark').moved(0.1, -2.0, 0)]
    parts += [orb(1.0, 0.9 + 0.3 * (k % 2), 1.4, ('leaf_light', 'leaf', 'palm')[k % 3], 7, 4).moved(2.0, -0.45, -2.6 + k * 1.05) for k in range(6)]
    parts += [tube([(2.1, -0.4, z), (2.3, -1.3, z + 0.25), (2.15, -2.2, z - 0.15), (2.2, -low, z + 0.1)], [0.11, 0.09, 0.07, 0.03], 5, 7, ('palm', 'leaf')[k % 2]) for k, (z, low) in enumerate(((-2.5, 3.4), (-1.2, 2.6), (0.3, 3.6), (1.3, 2.7), (2.4, 3.2)))]
    parts += [star(0.42, mat, 0.14).turned('X', 90).moved(2.55, y, z) for y, z, mat in ((-0.7, -1.8, 'icing'), (-1.1, 0.7, 'sun_yellow'), (-0.6, 2.1, 'signal'))]
    return join(*parts).moved(0, LAID, 0)


def dance_floor():
    """6 m of a deck 2.4 m wide that shines: its upper side is at the origin, a rail behind it and lamps below its edge. Pieces meet."""
    deck = box(2.4, 0.22, 6.0, 0, mat='ink').moved(0, -0.13, 0) + box(0.1, 0.2, 6.0, 0, mat='white').moved(1.23, -0.1, 0)
    tiles = [box(0.7, 0.02, 0.92, 0, mat=TUBES[(i + 2 * j) % 4]).moved((i - 1) * 0.78, -0.012, -2.5 + j) for i in range(3) for j in range(6)]
    fringe = [plate([(-0.46, 0), (0.46, 0), (0, -0.62)], 0.06, 0, TUBES[j % 4]).moved(1.23, -0.2, -2.5 + j) for j in range(6)]
    ball = join(orb(1.0, 1.0, 1.0, 'steel', 12, 8), tube([(0, 0.4, 0), (0, 1.0, 0)], 0.04, 4, 2, 'ink'), bulbs([(0.42, 0.2, 0.18), (0.47, -0.1, -0.12), (0.36, 0.02, 0.34)], 'lamp', 0.07)).moved(0.5, -1.1, 0)
    legs = [tube([(-1.5, -3, z), (-1.1, -0.2, z)], 0.1, 5, 2, 'iron') for z in (-2, 2)]
    return join(deck, *tiles, *fringe, ball, *legs)


def boombox():
    """As large as a container, 6.1 m long and 2.59 m high, on the ground at the origin. It peeps out as far as it stands above the way."""
    body = box(2.4, 2.56, 6.04, 0.12, 2, 'lagoon').moved(0, 1.3, 0) + box(2.2, 0.04, 5.7, 0, mat='paint_3').moved(0, 2.57, 0)
    front = box(0.1, 2.3, 5.7, 0.05, mat='white').moved(1.2, 1.3, 0)
    ears = [cone_speaker(0.86, 'pink_light').moved(1.24, 1.62, s * 1.9) for s in (-1, 1)]
    keys = [box(0.2, 0.3, 0.4, 0.05, mat=TUBES[i % 4]).moved(1.26, 2.22, -0.9 + i * 0.45) for i in range(5)]
    tape = box(0.08, 0.82, 1.7, 0.04, mat='ink').moved(1.26, 1.42, 0) + box(0.04, 0.46, 1.3, 0, mat='gold_light').moved(1.31, 1.46, 0)
    reels = [hoop([(0.1, 0), (0.2, 0), (0.2, 0.05), (0.1, 0.05)], 10, 'white').moved(1.32, 1.46, s * 0.36) for s in (-1, 1)]
    grin = tube([(1.3, 0.78, -1.3), (1.33, 0.46, -0.7), (1.33, 0.36, 0), (1.33, 0.46, 0.7), (1.3, 0.78, 1.3)], 0.09, 6, 12, 'signal')
    antenna = tube([(-1.3, 2.3, 2.6), (-1.5, 5.4, 1.4)], 0.04, 5, 2, 'steel') + orb(0.2, 0.2, 0.2, 'signal', 7, 4).moved(-1.5, 5.4, 1.4)
    return join(body, front, *ears, tape, *reels, grin, *keys, antenna)


# ---------------------------------------------------------------- 131 Jukebox Crossing


def jukebox():
    """One rides through its mouth: 9 m long, 6.6 m high, 2.3 m of room above the way at the origin. Its eyes, `record_1` and `record_2`, turn about x."""
    def arch(reach, y=2.9, flat=0.86):
        return [(0, y + reach * flat * math.sin(math.radians(a)), reach * math.cos(math.radians(a))) for a in range(0, 181, 15)]

    outline = [(4.3, -1.3), (4.3, 2.9)] + [(4.3 * math.cos(math.radians(a)), 2.9 + 3.3 * math.sin(math.radians(a))) for a in range(15, 180, 15)] + [(-4.3, 2.9), (-4.3, -1.3)]
    top = [p for p in outline if p[1] >= 2.85]
    crown = plate([(4.3, 2.7)] + top[0:] + [(-4.3, 2.7)], 3.5, 0.1, 'signal')
    for z in (-3, -2, -1, 0, 1, 2, 3):  # corners within, or the whole front would be as dark as its rim
        crown = crown.cut((0, 0, z), (0, 0, 1))
    for y in (3.3, 4.1, 5.0, 5.6):
        crown = crown.cut((0, y, 0), (0, 1, 0))
    posts = [box(0.5, 4.1, 0.95, 0.08, mat='signal').moved(-1.5, 0.75, s * 3.82) for s in (-1, 1)]  # none in front, where they would hide bikes
    back = box(0.14, 2.9, 7.0, 0, mat='pink_light').moved(-1.74, 1.35, 0)
    notes = [join(orb(0.08, 0.34, 0.44, 'ink', 8, 4), box(0.06, 0.95, 0.08, 0, mat='ink').moved(0, 0.45, 0.19), box(0.06, 0.14, 0.4, 0, mat='ink').turned('X', 24).moved(0, 0.86, 0.36)).moved(-1.62, y, z) for y, z in ((1.2, -2.5), (1.7, -0.9), (1.1, 0.8), (1.6, 2.4))]
    lip = box(0.4, 1.1, 8.7, 0.12, 2, 'signal').moved(2.4, -0.78, 0) + box(0.5, 0.16, 8.9, 0.04, mat='sun_yellow').moved(2.4, -1.36, 0)
    buttons = [box(0.16, 0.5, 0.62, 0.05, mat=TUBES[i % 4]).moved(2.62, -0.74, -3.2 + i * 0.8) for i in range(9)]
    teeth = [box(0.3, 0.5, 0.62, 0.05, mat='white').moved(1.62, 2.52, -3.0 + i * 0.667) for i in range(10)] + [box(0.1, 0.3, 0.26, 0, mat='ink').moved(1.76, 2.62, -2.667 + i * 0.667) for i in (0, 1, 3, 4, 5, 7, 8)]
    lights = [tube([(1.82, y, z) for _, y, z in arch(reach)], 0.13, 7, 26, mat, up=(1, 0, 0)) for reach, mat in ((4.15, 'gold_light'), (3.78, 'cyan_light'))]
    lights += [tube([(-1.2, 0.0, s * reach), (-1.2, 2.8, s * reach)], 0.13, 7, 2, mat, up=(1, 0, 0)) for s in (-1, 1) for reach, mat in ((4.15, 'gold_light'), (3.78, 'cyan_light'))]
    cheeks = [star(0.42, 'lamp', 0.1).turned('X', 90).moved(1.8, 3.35, s * 3.0) for s in (-1, 1)]
    whites = [lathe([(0, 0), (1.12, 0), (1.08, 0.1), (0.7, 0.14), (0, 0.14)], 22, 'X', 'white').moved(1.74, 4.05, s * 1.2) for s in (-1, 1)]
    lids = [plate([(s * 1.2 + 1.18 * math.cos(math.radians(a)), 4.05 + 1.18 * math.sin(math.radians(a))) for a in range(25 - s * 8, 156 - s * 8, 13)], 0.3, 0.02, 'patch_plum').moved(1.98) for s in (-1, 1)]
    smile = tube([(1.84, 3.0, -1.6), (1.88, 2.86, 0), (1.84, 3.0, 1.6)], 0.07, 5, 7, 'ink')
    plays = join(disc(0.86, 0.08, 'ink', 22), hoop([(0.52, 0.07), (0.57, 0.07), (0.57, 0.1), (0.52, 0.1)], 18, 'iron'), disc(0.34, 0.11, 'cyan_light', 14), disc(0.08, 0.13, 'ink', 8), box(0.03, 0.1, 0.4, 0, mat='white').moved(0.09, 0.66, 0))
    records = {f'record_{i}': (plays.moved(1.88, 3.88, s * 1.2 + 0.1), (1.88, 3.88, s * 1.2 + 0.1)) for i, s in ((1, -1), (2, 1))}
    return {'': join(crown, *posts, back, *notes, lip, *buttons, *teeth, *lights, *cheeks, *whites, *lids, smile), **records}


def dancing_house(wall='patch_rose', hat='lagoon', lean=1.0):
    """Dances behind the way: 6 m wide with its arms, 5.6 m high with its roof, on two feet at the origin. The whole of it sways about x."""
    def swing(p):
        share = max(0, p.y) / 7
        return (p.x, p.y, p.z + lean * 0.75 * math.sin(share * 5.2))

    def tall(wide, low, high, deep, mat):
        return kit.skin([[(-deep, low + (high - low) * i / 8, -wide), (deep, low + (high - low) * i / 8, -wide), (deep, low + (high - low) * i / 8, wide), (-deep, low + (high - low) * i / 8, wide)] for i in range(9)], mat)

    body = tall(1.9, 0.7, 5.3, 1.2, wall)
    bands = [box(2.5, 0.14, 3.9, 0, mat='white').moved(0, y, 0) for y in (0.75, 2.9, 5.2)]
    roof = kit.skin([[(-1.4, 5.25, -2.2), (1.4, 5.25, -2.2), (1.4, 5.25, 2.2), (-1.4, 5.25, 2.2)], [(-0.8, 7.0, -0.9), (0.8, 7.0, -0.9), (0.8, 7.0, 0.9), (-0.8, 7.0, 0.9)]], hat)
    looks = [box(0.12, 1.3, 1.1, 0.04, mat='white').moved(1.2, 4.15, s * 0.9) + box(0.06, 1.08, 0.9, 0, mat='lamp').moved(1.26, 4.15, s * 0.9) + orb(0.14, 0.62, 0.46, 'ink', 9, 5).moved(1.3, 4.05, s * 0.9 + 0.14) for s in (-1, 1)]
    blinds = [box(0.14, 0.5, 1.14, 0.03, mat=hat).turned('X', s * 9).moved(1.32, 4.76, s * 0.9) for s in (-1, 1)]
    mouth = plate([(0.95 * math.cos(math.radians(a)), 2.55 + 1.5 * math.sin(math.radians(a))) for a in range(180, 361, 20)], 0.1, 0, 'signal').moved(1.22) + box(0.08, 0.26, 1.6, 0.03, mat='white').moved(1.3, 2.4, 0) + orb(0.08, 0.5, 0.8, 'patch_rose', 9, 4).moved(1.29, 1.45, 0)
    arms = [tube([(0.3, 2.9, s * 1.85), (0.6, 2.6 + up * 0.4, s * 2.6), (0.7, 2.9 + up * 1.5, s * 2.9)], 0.14, 6, 7, 'ink') + orb(0.5, 0.55, 0.5, 'white', 9, 5).moved(0.7, 3.0 + up * 1.6, s * 2.92) for s, up in ((-1, 1), (1, -0.5))]
    upper = join(body, *bands, roof, *looks, *blinds, mouth, *arms).bent(swing)
    legs = [tube([(0, 0.85, s * 0.9), (0.1, 0.45, s * 1.2), (0, 0.12, s * 1.0)], 0.16, 6, 5, 'ink') + hull([(-0.3, 0.24, 0, 0.34, 0.44), (0.2, 0.3, 0, 0.4, 0.5), (0.6, 0.2, 0, 0.3, 0.4)], 8, 5, 2.4, 'signal').turned('Y', 60 - s * 30).moved(0.1, 0, s * 1.0) for s in (-1, 1)]
    return join(upper, *legs).scaled(0.8, 0.8, 0.8)


def dancing_house_2():
    """As the other one, but it bends to the other side."""
    return dancing_house('lagoon', 'signal', -1.0)


# ---------------------------------------------------------------- 132 Repaired, Sort Of


def sign_h():
    """A letter of the hotel's sign that carries 3 m of way. It misses its neighbour."""
    return held_deck('H', 'neon', (-0.98, 0.98))


def sign_o():
    return held_deck('O', 'neon')


def sign_e():
    return held_deck('E', 'neon', (-0.42, 0.5))


def sign_l():
    return held_deck('L', 'neon', (-1.12,))


def sign_t():
    """The missing one is back, has the sun on its face, and carries 3 m of way as if it had never left."""
    shades = [box(0.12, 0.3, 0.42, 0.05, mat='ink').moved(1.62, -0.46, z) for z in (-0.32, 0.32)] + [box(0.08, 0.07, 1.1, 0, mat='ink').moved(1.62, -0.38, 0)]
    return join(held_deck('T', 'cyan_light', (-0.32, 0.32)), *shades, tube([(1.6, -0.85, -0.3), (1.66, -1.0, 0), (1.6, -0.85, 0.3)], 0.05, 5, 7, 'signal'))


def lost_t():
    """The letter that is missing: last year it hung by one screw, now it is on holiday. 4 m high and 5 m wide, stands behind the way on the origin."""
    body = glyph('T', 3.2, 3.5, 0.6, 2.1, 'paint_3').moved(0, 3.5, 0) + glyph('T', 2.98, 3.22, 0.1, 1.45, 'neon_2').moved(0.34, 3.39, 0)
    shades = [disc(0.33, 0.12, 'ink', 14).moved(0.46, 3.05, s * 0.42) for s in (-1, 1)] + [box(0.1, 0.12, 1.3, 0, mat='ink').moved(0.48, 3.2, 0)]
    glints = [box(0.03, 0.32, 0.07, 0, mat='white').turned('X', 35).moved(0.6, 3.07, z) for z in (-0.47, 0.37)]
    grin = tube([(0.42, 2.42, -0.26), (0.46, 2.24, 0), (0.42, 2.46, 0.3)], 0.06, 5, 7, 'ink')
    hat = lathe([(0, 0), (0.86, 0), (0.9, 0.07), (0.48, 0.12), (0.42, 0.5), (0, 0.56)], 16, 'Y', 'straw').region([((0, 0.13, 0), (0, -1, 0)), ((0, 0.27, 0), (0, 1, 0))], 'signal').turned('X', -12).moved(0, 3.46, -0.1)
    legs = [tube([(0, 0.5, s * 0.2), (0, 0.1, s * 0.34)], 0.1, 6, 2, 'ink') + hull([(-0.2, 0.2, 0, 0.3, 0.36), (0.4, 0.18, 0, 0.3, 0.36)], 8, 3, 2.4, 'signal').turned('Y', 60 - s * 20).moved(0, 0, s * 0.36) for s in (-1, 1)]
    case = box(0.5, 0.95, 1.25, 0.08, 2, 'signal').moved(0.4, 0.5, 1.75) + hoop([(0.12, -0.04), (0.19, -0.04), (0.19, 0.04), (0.12, 0.04)], 10, 'ink').moved(0.4, 1.04, 1.75) + star(0.3, 'sun_yellow', 0.04).turned('X', 90).moved(0.68, 0.5, 1.95) + disc(0.2, 0.03, 'lagoon', 10).moved(0.65, 0.66, 1.4)
    arms = tube([(0.1, 2.75, 1.6), (0.3, 2.1, 2.0), (0.4, 1.14, 1.75)], 0.1, 6, 7, 'ink') + tube([(0.1, 3.0, -1.7), (0.2, 2.9, -2.2), (0.25, 3.5, -2.3)], 0.1, 6, 7, 'ink') + glove('stop').scaled(0.7, 0.7, 0.7).moved(0.25, 3.45, -2.3)
    return join(body, *shades, *glints, grin, hat, *legs, case, arms)


# ---------------------------------------------------------------- 133 Velodrome at Two


def penny_waiter():
    """Serves on a high wheel and never spills: 3.3 m high, 2 m long, looks ahead. `wheel` rolls about x; his feet are up."""
    radius = 0.82
    rim = hoop([(radius - 0.09, -0.05), (radius, -0.04), (radius, 0.04), (radius - 0.09, 0.05)], 26, 'sun_yellow')
    spokes = [tube([(0, 0, 0), (0, (radius - 0.06) * math.cos(math.tau * i / 10), (radius - 0.06) * math.sin(math.tau * i / 10))], 0.016, 4, 2, 'white') for i in range(10)]
    wheel = join(rim, *spokes, lathe([(0, -0.14), (0.09, -0.14), (0.09, 0.14), (0, 0.14)], 8, 'X', 'signal')).moved(0, radius, 0.2)
    small = (hoop([(0.2, -0.04), (0.28, -0.04), (0.28, 0.04), (0.2, 0.04)], 16, 'sun_yellow') + lathe([(0, -0.05), (0.06, -0.05), (0.06, 0.05), (0, 0.05)], 6, 'X', 'signal')).moved(0, 0.28, -0.95)
    bow = tube([(0, 1.78, 0.1), (0, 1.6, -0.55), (0, 0.9, -0.85), (0, 0.28, -0.95)], 0.045, 6, 12, 'signal') + tube([(0.1, radius, 0.2), (0.1, 1.75, 0.12)], 0.035, 5, 2, 'signal').both()
    bar = tube([(-0.35, 1.95, 0.3), (0, 1.9, 0.2), (0.35, 1.95, 0.3)], 0.03, 5, 7, 'steel')
    # tails fly behind him
    coat = hull([(-0.26, 2.5, 1.85, 0.34, 0.42), (0.0, 2.62, 1.8, 0.5, 0.44), (0.2, 2.5, 1.86, 0.36, 0.34)], 12, 7, 2.2, 'white')
    shirt = hull([(0.08, 2.5, 2.0, 0.22, 0.12), (0.225, 2.42, 2.02, 0.2, 0.1)], 8, 3, 2.2, 'signal') + plate([(-0.08, 2.5), (0.08, 2.56), (0.08, 2.4), (-0.08, 2.52)], 0.24, 0, 'signal').turned('Y', 90).moved(0, -0.05, 0.22)
    tails = [tube([(s * 0.12, 1.9, -0.2), (s * 0.18, 1.85, -0.65), (s * 0.24, 2.05, -1.15)], [0.16, 0.14, 0.03], 6, 7, 'white', 0.3, (0, 1, 0)) for s in (-1, 1)]
    legs = [tube([(s * 0.12, 1.85, 0.1), (s * 0.16, 1.98, 0.55), (s * 0.14, 2.12, 0.98)], [0.12, 0.1, 0.07], 7, 6, 'lagoon') + hull([(-0.06, 0.1, -0.06, 0.13, 0.14), (0.1, 0.22, -0.06, 0.12, 0.14)], 7, 3, 2.4, 'signal').moved(s * 0.14, 2.14, 1.02) for s in (-1, 1)]
    head = join(orb(0.42, 0.46, 0.42, 'skin', 12, 7), orb(0.14, 0.13, 0.16, 'patch_rose', 7, 4).moved(0, -0.01, 0.23), orb(0.06, 0.11, 0.05, 'ink', 6, 4).moved(0.1, 0.07, 0.19).both(), orb(0.05, 0.11, 0.07, 'ink', 6, 4).moved(0.19, 0.07, 0.08).both(), tube([(0, -0.08, 0.23), (0.14, -0.1, 0.2), (0.26, 0.0, 0.13), (0.26, 0.08, 0.14)], [0.05, 0.06, 0.04, 0.012], 6, 7, 'bark').both())
    hat = lathe([(0, 0), (0.32, 0), (0.33, 0.05), (0.2, 0.06), (0.22, 0.44), (0, 0.44)], 14, 'Y', 'signal').region([((0, 0.07, 0), (0, -1, 0)), ((0, 0.17, 0), (0, 1, 0))], 'white').turned('X', -10).moved(0, 0.17, -0.02)
    head = (head + hat).moved(0, 2.82, 0.05)
    arms = tube([(0.24, 2.42, 0), (0.5, 2.5, 0.1), (0.62, 2.95, 0.25)], [0.1, 0.085, 0.06], 7, 6, 'white') + tube([(-0.24, 2.4, 0), (-0.4, 2.1, 0.15), (-0.32, 1.98, 0.3)], [0.1, 0.085, 0.06], 7, 6, 'white') + orb(0.16, 0.16, 0.16, 'white', 7, 4).moved(0.62, 3.0, 0.27)
    tray = lathe([(0, 0), (0.4, 0), (0.44, 0.06), (0.4, 0.04), (0, 0.03)], 16, 'Y', 'steel').moved(0.62, 3.08, 0.27)
    glasses = [coupe().scaled(0.62, 0.7, 0.62).moved(0.62 + x, 3.11, 0.27 + z) for x, z in ((0.12, -0.2), (0.14, 0.2), (-0.2, 0))]
    return {'': join(small, bow, bar, coat, shirt, *tails, *legs, head, arms, tray, *glasses), 'wheel': (wheel, (0, radius, 0.2))}


def coupe(sides=8):
    """A glass of something golden, 0.5 m high and wide."""
    return lathe([(0, 0), (0.15, 0), (0.03, 0.04), (0.03, 0.22), (0.2, 0.32), (0.25, 0.46)], sides, 'Y', 'white').region([((0, 0.25, 0), (0, -1, 0)), ((0, 0.41, 0), (0, 1, 0))], 'gold_room') + lathe([(0, 0.42), (0.235, 0.42), (0, 0.44)], sides, 'Y', 'gold_light')


def speed_dial():
    """How fast one is, in lights as wide as the picture: a half round of 11 m, 6.2 m high, behind the way at x = -2. `hand` turns about x from -80 to 80 degrees; its axle is hidden by the bike."""
    x, y, reach = -2.0, 0.6, 5.2
    turn = lambda a, r: (x, y + r * math.cos(math.radians(a)), r * math.sin(math.radians(a)))
    board = plate([(reach * 1.08 * math.sin(math.radians(a)), y + reach * 1.08 * math.cos(math.radians(a))) for a in range(-96, 97, 12)], 0.3, 0.05, 'paint_3').moved(x - 0.3)
    rim = tube([turn(a, reach * 1.08) for a in range(-96, 97, 12)], 0.14, 6, 28, 'gold_light', up=(1, 0, 0))
    marks = []
    for i in range(17):
        a, mat = -80 + i * 10, ('green_light', 'gold_light', 'pink_light')[0 if i < 7 else 1 if i < 12 else 2]
        marks.append(plate([(-0.26, 0), (0.26, 0), (0.34, 1.15), (-0.34, 1.15)], 0.14, 0, mat).moved(x, y + 3.85, 0).turned('X', a, (x, y, 0)))
    numbers = [words(t, 0.62, 'white', x + 0.02, y + 3.3 * math.cos(math.radians(a)) - 0.1, 3.3 * math.sin(math.radians(a)), 1.7) for t, a in (('2O', -62), ('4O', -22), ('6O', 22), ('8O', 62))]
    looks = [eye(0.62, 0.35, 0.2).moved(x + 0.1, y + 1.75, s * 0.72) for s in (-1, 1)]
    legs = [tube([(x - 0.4, -6, s * 4.2), (x - 0.4, 1.0, s * 3.6)], 0.16, 6, 2, 'iron') for s in (-1, 1)]
    hand = plate([(-0.16, -0.4), (0.16, -0.4), (0.05, 3.9), (-0.05, 3.9)], 0.12, 0.02, 'signal').moved(x + 0.3, y, 0) + disc(0.4, 0.2, 'sun_yellow', 14).moved(x + 0.24, y, 0)
    return {'': join(board, rim, *marks, *numbers, *looks, *legs), 'hand': (hand, (x + 0.3, y, 0))}


# ---------------------------------------------------------------- 134 Sorry, Chef


def wok():
    """A cook who tosses whoever lands in his pan: the noodles lie level with the way at the origin, 4.8 m long and 3.4 m wide; he stands behind them and is 6 m high. `cloth`, the pan, gives way."""
    bowl = lathe([(0, -1.15), (1.1, -1.1), (2.0, -0.62), (2.4, 0.0), (2.32, 0.02), (1.9, -0.5), (0, -0.6)], 22, 'Y', 'iron').scaled(0.72, 1, 1)
    rim = hoop([(2.32, -0.05), (2.46, -0.05), (2.46, 0.07), (2.32, 0.07)], 26, 'steel').turned('Z', 90).scaled(0.72, 1, 1)
    rng, noodles = random.Random(5), [lathe([(0, -0.5), (2.0, -0.5), (2.15, -0.14), (1.2, -0.05), (0, -0.03)], 16, 'Y', 'sun_yellow').scaled(0.72, 1, 1)]
    for i in range(22):
        a, r = i * 2.4, 0.5 + 1.35 * (i / 22) ** 0.5
        x, z, t = r * 0.7 * math.cos(a), r * math.sin(a), rng.uniform(0, 6.3)
        noodles.append(tube([(x + 0.45 * math.cos(t + k) * 0.7, -0.06 + (0.05 if k % 2 else 0), z + 0.5 * math.sin(t + k * 1.3)) for k in range(4)], 0.07, 4, 7, ('straw', 'molten_light')[i % 2]))
    spill = [tube([(1.55, -0.02, z), (1.86, -0.1, z + 0.1), (1.9, -0.7, z + 0.05 * k), (1.86, -1.1 - 0.2 * (k % 2), z - 0.1)], 0.075, 5, 8, ('straw', 'sun_yellow')[k % 2]) for k, z in enumerate((-1.1, -0.6, 0.2, 0.75, 1.2))]
    greens = [orb(0.34, 0.12, 0.34, mat, 7, 4).moved(x, 0.0, z) for x, z, mat in ((0.9, -0.9, 'leaf'), (0.6, 0.9, 'signal'), (-0.5, 0.1, 'leaf_light'), (1.0, 0.1, 'icing'), (0.1, -1.5, 'signal'), (0.0, 1.6, 'leaf'))]
    pan = join(bowl, rim, *noodles, *spill, *greens)
    fire = [lathe([(0, -2.6), (0.42, -2.3), (0.3, -1.8), (0, -1.25)], 6, 'Y', mat).moved(x, 0, z) for x, z, mat in ((0.6, -0.9, 'molten'), (0.8, -0.1, 'molten_light'), (0.6, 0.8, 'molten'), (-0.2, 0.4, 'molten'), (-0.1, -0.5, 'molten_light'))]
    stove = lathe([(0, -6), (1.2, -6), (1.35, -2.5), (1.1, -2.45), (0, -2.45)], 14, 'Y', 'steel') + box(0.14, 0.7, 1.0, 0.05, mat='ink').moved(1.2, -3.3, 0)
    coat = hull([(-1.05, -0.6, -6, 1.2, 1.5), (-0.6, 0.05, -6, 1.6, 1.8), (0.6, 0.05, -6, 1.6, 1.8), (1.05, -0.6, -6, 1.2, 1.5)], 12, 9, 2.4, 'white').moved(-3.0, 0, 0)
    scarf = lathe([(0, -0.16), (0.62, -0.16), (0.7, 0.02), (0.55, 0.16), (0, 0.16)], 14, 'Y', 'signal').moved(-3.0, 0.12, 0)
    skull = orb(1.7, 1.7, 1.7, 'skin', 16, 9).moved(-3.0, 1.1, 0)
    looks = [eye(0.3, 0.5, 0.1).turned('Y', s * -14).moved(-2.24, 1.5, s * 0.36) for s in (-1, 1)]
    brows = [tube([(-2.1, 1.92 + s * 0.03, s * 0.12), (-2.1, 2.02, s * 0.4), (-2.2, 1.9, s * 0.66)], 0.065, 5, 5, 'ink') for s in (-1, 1)]
    nose = orb(0.5, 0.42, 0.46, 'patch_rose', 10, 6).moved(-2.02, 1.12, 0)
    beard = [tube([(-2.1, 0.88, 0), (-2.08, 0.74, s * 0.42), (-2.2, 0.92, s * 0.82), (-2.25, 1.14, s * 0.9)], [0.1, 0.17, 0.09, 0.02], 7, 8, 'ink') for s in (-1, 1)]
    laugh = orb(0.16, 0.36, 0.5, 'signal', 10, 5).moved(-2.2, 0.55, 0)
    hat = lathe([(0, 0), (0.82, 0), (0.82, 0.62), (1.15, 0.95), (1.1, 1.5), (0.7, 1.75), (0, 1.7)], 14, 'Y', 'white').moved(-3.05, 1.62, 0).turned('X', 6, (-3, 1.6, 0))
    arms = [tube([(-2.9, -0.35, s * 0.95), (-2.3, -0.9, s * 1.9), (-1.1, -0.25, s * 2.42)], [0.42, 0.36, 0.26], 9, 8, 'white') + orb(0.62, 0.56, 0.6, 'skin', 10, 6).moved(-0.85, -0.12, s * 2.5) for s in (-1, 1)]
    return {'': join(*fire, stove, coat, scarf, skull, *looks, *brows, nose, *beard, laugh, hat, *arms), 'cloth': (pan, (0, 0, 0))}


def hot_stove():
    """As large as a container, 6.1 m long and 2.59 m high, on the ground at the origin. Its plates glow, its front dries towels."""
    body = box(2.4, 2.5, 6.04, 0.08, mat='white').moved(0, 1.27, 0) + box(2.44, 0.12, 6.08, 0.03, mat='ink').moved(0, 2.53, 0)
    plates = [hoop([(r, 0), (r + 0.16, 0), (r + 0.16, 0.03), (r, 0.03)], 18, 'molten').turned('Z', 90).moved(0.1, 2.58, -2.25 + i * 1.5) for i in range(4) for r in (0.2, 0.5)]
    knobs = [disc(0.17, 0.16, 'signal', 12).moved(1.2, 2.22, -2.6 + i * 0.74) + box(0.04, 0.2, 0.05, 0, mat='white').turned('X', i * 50).moved(1.37, 2.22, -2.6 + i * 0.74) for i in range(8)]
    doors = [box(0.1, 1.5, 2.7, 0.08, 2, 'paint_3').moved(1.2, 1.0, s * 1.46) + box(0.05, 0.7, 1.9, 0.02, mat='molten').moved(1.26, 0.85, s * 1.46) + tube([(1.25, 1.6, s * 1.46 - 1.1), (1.42, 1.62, s * 1.46 - 1.0), (1.42, 1.62, s * 1.46 + 1.0), (1.25, 1.6, s * 1.46 + 1.1)], 0.05, 5, 9, 'steel') for s in (-1, 1)]
    towels = [box(0.06, 0.8, 0.6, 0.02, mat=mat).moved(1.5, 1.28, z) + box(0.07, 0.12, 0.6, 0, mat='white').moved(1.5, 1.05, z) for z, mat in ((-1.9, 'signal'), (0.9, 'lagoon'), (1.8, 'sun_yellow'))]
    return join(body, *plates, *knobs, *doors, *towels)


def glass_tower():
    """Thirty glasses across the way, 2.8 m high and 2.5 m wide, on the ground at the origin. Somebody had just finished it."""
    table = box(2.6, 0.12, 2.6, 0.03, mat='white').moved(0, 0.07, 0) + box(2.64, 0.06, 2.64, 0, mat='signal').moved(0, 0.04, 0)
    glasses = [coupe(7).scaled(1.24, 1.42, 1.24).moved((i - (n - 1) / 2) * 0.62, 0.13 + row * 0.64, (j - (n - 1) / 2) * 0.62) for row, n in enumerate((4, 3, 2, 1)) for i in range(n) for j in range(n)]
    return join(table, *glasses)


# ---------------------------------------------------------------- 135 Half a Tram


def half_tram():
    """3 m of a tram that is there and then isn't: its roof is ridden, folds about its far edge, the origin, and reaches 2.8 m towards the camera. Who sits in it only shows while it is lit."""
    roof = box(2.8, 0.22, 2.96, 0.03, mat='white').moved(0, -0.11, 0) + box(0.1, 0.18, 2.96, 0, mat='cyan_light').moved(1.4, -0.11, 0)
    back = box(0.1, 1.35, 2.96, 0, mat='lamp').moved(0.2, -0.9, 0)
    floor = box(1.4, 0.1, 2.96, 0, mat='wood').moved(0.7, -1.55, 0)
    side = box(0.16, 0.82, 2.96, 0, mat='signal').moved(1.32, -1.98, 0) + box(0.2, 0.14, 2.96, 0, mat='sun_yellow').moved(1.33, -1.62, 0) + box(0.18, 0.12, 2.96, 0, mat='white').moved(1.33, -2.34, 0)
    posts = [box(0.14, 1.4, 0.2, 0.02, mat='white').moved(1.32, -0.9, z) for z in (-1.38, 1.38)]
    people = [face(0.62, 'skin', 'bark', 'pink_light').turned('Y', 20).moved(0.85, -0.95, -0.82), face(0.58, 'skin_dark', 'ink', None).turned('Y', -10).moved(0.85, -1.02, 0.0), face(0.6, 'skin', 'white', 'cyan_light').turned('Y', -25).moved(0.85, -0.98, 0.82)]
    coats = [orb(0.6, 0.6, 0.72, mat, 9, 5).moved(0.75, -1.5, z) for z, mat in ((-0.82, 'lagoon'), (0.0, 'sun_yellow'), (0.82, 'patch_plum'))]
    paper = plate([(-0.36, -0.26), (0.36, -0.26), (0.36, 0.26), (-0.36, 0.26)], 0.03, 0, 'white').moved(1.22, -1.42, 0)
    discs = [disc(0.34, 0.12, 'iron', 12).moved(1.2, -2.62, z) for z in (-0.7, 0.7)]
    return from_hinge(join(roof, back, floor, side, *posts, *people, *coats, paper, *discs))


def night_tram():
    """Comes across the way and is sorry about it: 6.4 m long, 2.5 m wide, 3.5 m high, on rails at the origin's height. It looks ahead."""
    body = box(2.4, 1.5, 6.2, 0.24, 2, 'signal').moved(0, 1.15, 0) + box(2.3, 1.2, 6.0, 0.2, 2, 'white').moved(0, 2.45, 0) + box(2.5, 0.26, 6.4, 0.1, 2, 'signal').moved(0, 3.12, 0)
    belt = box(2.46, 0.14, 6.26, 0.04, mat='sun_yellow').moved(0, 1.86, 0)
    panes = [box(0.06, 0.8, 0.95, 0, mat='lamp').moved(1.16, 2.42, -2.3 + i * 1.15).both() for i in range(5)]
    screen = box(2.0, 0.9, 0.1, 0.04, mat='lamp').moved(0, 2.42, 3.0)
    looks = [eye(0.36, 0.3, 0).turned('Y', -90).moved(s * 0.5, 2.38, 3.08) for s in (-1, 1)]
    lids = [box(0.78, 0.34, 0.2, 0.06, mat='signal').turned('Z', s * -16).moved(s * 0.5, 2.74, 3.16) for s in (-1, 1)]
    mouth = tube([(-0.6, 1.15, 3.14), (0, 1.42, 3.18), (0.6, 1.15, 3.14)], 0.07, 5, 7, 'ink')
    lamps = [lathe([(0, 0), (0.22, 0), (0.2, 0.1), (0, 0.14)], 10, 'Z', 'lamp').moved(s * 0.82, 0.85, 3.1) for s in (-1, 1)]
    sign = box(1.7, 0.5, 0.2, 0.04, mat='ink').moved(0, 3.42, 2.9) + words('SORRY', 0.32, 'gold_light', 0, 0, 0).turned('Y', -90).moved(0, 3.42, 3.02)
    rod = tube([(0, 3.2, -0.6), (0, 4.0, -1.2), (0, 4.6, -0.5)], 0.05, 5, 7, 'iron') + box(1.5, 0.08, 0.14, 0.02, mat='iron').moved(0, 4.6, -0.5)
    discs = [disc(0.42, 0.2, 'iron', 12).moved(0.85, 0.42, z).both() for z in (-1.9, 1.9)]
    return join(body, belt, *panes, screen, *looks, *lids, mouth, *lamps, sign, rod, *discs)


def sleeping_tram():
    """A whole tram, as large as a container, 6.1 m long and 2.59 m high, on the ground at the origin: all in it have missed their stop."""
    body = box(2.4, 1.1, 6.04, 0.12, 2, 'signal').moved(0, 0.6, 0) + box(2.3, 1.3, 5.9, 0.1, mat='white').moved(0, 1.75, 0) + box(2.5, 0.2, 6.1, 0.05, mat='white').moved(0, 2.49, 0) + box(0.1, 0.16, 6.1, 0, mat='cyan_light').moved(1.24, 2.48, 0)
    belt = box(2.46, 0.14, 6.06, 0.03, mat='sun_yellow').moved(0, 1.12, 0)
    panes = [box(0.06, 0.92, 1.25, 0.02, mat='lamp').moved(1.15, 1.78, -2.2 + i * 1.47) for i in range(4)]
    people = [orb(0.2, 0.56, 0.56, ('skin', 'skin_dark')[i % 2], 9, 5).moved(1.2, 1.72, -2.3 + i * 1.47) + party_hat(0.42, TUBES[i]).turned('X', 24).moved(1.2, 1.94, -2.22 + i * 1.47) + tube([(1.31, 1.76, -2.44 + i * 1.47), (1.32, 1.7, -2.34 + i * 1.47), (1.31, 1.76, -2.24 + i * 1.47)], 0.025, 4, 4, 'ink') for i in range(4)]
    discs = [disc(0.4, 0.14, 'iron', 12).moved(1.14, 0.24, z) for z in (-1.9, 1.9)]
    return join(body, belt, *panes, *people, *discs)


def tram_deck():
    """The same tram, but its roof is at the origin: for trams that pass below the way and take one along."""
    return sleeping_tram().moved(0, -2.59, 0)


# ---------------------------------------------------------------- 136 Balcony Season


def balcony():
    """3 m of a balcony that holds as long as it can: its upper side is at the origin, 2.6 m wide. Whoever lives below it holds it too."""
    slab = box(2.6, 0.22, 2.94, 0.03, mat='plaster').moved(0, -0.11, 0) + box(0.16, 0.3, 2.94, 0.03, mat='gold_light').moved(1.28, -0.14, 0)
    flowers = box(0.4, 0.34, 0.9, 0.04, mat='lagoon').moved(1.5, -0.42, -0.92) + join(*[orb(0.42, 0.4, 0.4, mat, 7, 4).moved(1.54, -0.14, z) for z, mat in ((-1.25, 'leaf'), (-0.95, 'icing'), (-0.62, 'leaf_light'))])
    head = face(0.82, 'skin', 'straw_dark', None).moved(0.85, -1.25, 0.42)
    curlers = [lathe([(0, -0.16), (0.11, -0.16), (0.11, 0.16), (0, 0.16)], 8, 'Z', ('icing', 'lagoon')[k % 2]).moved(0.98 - 0.1 * abs(k - 1), -0.86 + 0.03 * (k % 2), 0.14 + k * 0.28) for k in range(3)]
    gown = hull([(-0.5, -1.72, -3.0, 0.5, 0.7), (0, -1.6, -3.0, 0.7, 0.9), (0.5, -1.72, -3.0, 0.5, 0.7)], 10, 6, 2.2, 'icing').moved(0.6, 0, 0.42)
    arms = [tube([(0.65, -1.85, 0.42 + s * 0.42), (0.8, -1.5, 0.42 + s * 0.92), (0.8, -0.42, 0.42 + s * 0.8)], [0.16, 0.14, 0.1], 7, 6, 'icing') + orb(0.3, 0.26, 0.3, 'skin', 8, 5).moved(0.8, -0.34, 0.42 + s * 0.8) for s in (-1, 1)]
    own = box(1.7, 0.2, 2.3, 0.03, mat='plaster').moved(0.5, -3.05, 0.42) + box(0.1, 0.1, 2.3, 0, mat='gold_light').moved(1.36, -3.02, 0.42)
    bracket = tube([(-1.1, -1.5, -1.2), (0.1, -1.2, -1.2), (1.0, -0.26, -1.2)], [0.16, 0.13, 0.1], 6, 7, 'white')
    return join(own, slab, flowers, head, *curlers, gown, *arms, bracket)


def fish_tank():
    """One rides through it: 9 m long, 5.4 m high, its water lit, the way at the origin. `fish`, 3 m long, has never seen such a thing; it swims along z and turns about y."""
    back = box(0.2, 4.6, 8.7, 0, mat='tank_water').moved(-2.5, 2.1, 0)
    frame = [box(0.36, 0.36, 9.1, 0.08, 2, 'signal').moved(x, 4.72, 0) for x in (-2.45, 2.36)] + [box(5.1, 0.36, 0.36, 0.08, 2, 'signal').moved(-0.05, 4.72, s * 4.4) for s in (-1, 1)] + [box(0.3, 0.55, 9.1, 0.06, mat='signal').moved(2.36, -0.42, 0)]
    posts = [box(0.3, 5.2, 0.3, 0.06, mat='sun_yellow').moved(x, 2.1, s * 4.4) for x in (-2.45, 2.36) for s in (-1, 1)]
    lamp = box(0.14, 0.14, 8.3, 0, mat='cyan_light').moved(-2.2, 4.42, 0)
    sand = hull([(-4.2, -0.1, -0.4, 1.0, 1.2), (-2, 0.35, -0.4, 1.0, 1.4), (0.5, 0.1, -0.4, 1.0, 1.4), (2.6, 0.45, -0.4, 1.0, 1.4), (4.2, 0.0, -0.4, 1.0, 1.2)], 8, 12, 2.4, 'sand').moved(-1.95, 0, 0)
    weeds = []
    for x, z, high, mat in ((-2.1, -3.8, 3.4, 'leaf'), (-2.0, -3.3, 2.5, 'leaf_light'), (-2.1, 3.7, 3.7, 'leaf_light'), (-2.0, 3.2, 2.2, 'leaf'), (2.2, -4.0, 2.3, 'palm'), (2.2, 4.0, 1.8, 'palm_light')):
        weeds.append(tube([(x, -0.2, z), (x, high * 0.3, z + 0.25), (x, high * 0.6, z - 0.22), (x, high, z + 0.1)], [0.2, 0.24, 0.2, 0.03], 5, 10, mat, 0.35, (1, 0, 0)))
    castle = join(box(0.5, 1.0, 1.2, 0, mat='patch_rose').moved(-2.1, 0.7, 1.9), *[lathe([(0, 0), (0.34, 0), (0.34, 1.5), (0.42, 1.55), (0, 2.2)], 8, 'Y', 'patch_rose').region([((0, 1.52, 0), (0, -1, 0))], 'patch_plum').moved(-2.1, 0.2, z) for z in (1.25, 2.55)], disc(0.26, 0.04, 'ink', 10).moved(-1.84, 0.65, 1.9))
    air = bulbs([(-2.1, 1.3 + i * 0.62, -2.3 + 0.22 * math.sin(i * 2)) for i in range(5)], 'cyan_light', 0.16)
    glints = [Part([(2.1, 4.3, z), (2.1, 4.3, z + w), (2.1, 2.9, z + w - 1.2), (2.1, 2.9, z - 1.2)], [(0, 1, 2, 3)], 'white') for z, w in ((-2.5, 0.22), (-2.0, 0.1))]
    for g in glints:
        g.faces = [f if kit.face_normal(g, f).x > 0 else f[::-1] for f in g.faces]
    x, y = -1.6, 2.75
    body = hull([(-1.15, y + 0.25, y - 0.25, 0.4, 0.4), (-0.5, y + 0.72, y - 0.66, 0.8, 0.8), (0.35, y + 0.86, y - 0.8, 0.95, 0.9), (1.1, y + 0.5, y - 0.5, 0.7, 0.7), (1.42, y + 0.16, y - 0.2, 0.36, 0.36)], 14, 11, 2.0, 'signal').moved(x, 0, 0)
    belly = body.region([((0, y - 0.28, 0), (0, 1, 0))], 'sun_yellow')
    fin = [plate([(-1.0, y), (-2.1, y + 0.95), (-1.85, y + 0.1), (-2.15, y - 0.8)], 0.14, 0.03, 'sun_yellow').moved(x), plate([(-0.7, y + 0.6), (-0.5, y + 1.3), (0.5, y + 1.25), (0.7, y + 0.65)], 0.12, 0.03, 'sun_yellow').moved(x), plate([(-0.1, y - 0.15), (-0.75, y - 0.55), (-0.7, y + 0.05)], 0.08, 0.02, 'sun_yellow').turned('Y', 14).moved(x + 0.52)]
    stare = eye(0.42, -0.5, 0.2).moved(x + 0.4, y + 0.28, 0.72)
    stare += stare.moved(-x, 0, 0).mirrored().moved(x, 0, 0)
    pout = hoop([(0.1, -0.07), (0.26, -0.07), (0.26, 0.07), (0.1, 0.07)], 12, 'icing').turned('Y', 90).turned('Y', -20).moved(x + 0.12, y - 0.06, 1.46)
    return {'': join(back, *frame, *posts, lamp, sand, *weeds, castle, air, *glints), 'fish': (join(belly, *fin, stare, pout), (x, y, 0))}


# ---------------------------------------------------------------- 137 The Fuse Is Faster


def fuse_spark():
    """What has been lit by mistake: it rolls, 1.34 m high on the ground at the origin, and enjoys it."""
    middle = orb(0.86, 0.86, 0.86, 'molten_light', 12, 8)
    rays = []
    for i in range(26):
        up, turn = 1 - 2 * (i + 0.5) / 26, i * 2.39996
        flat = math.sqrt(1 - up * up)
        way = Vector((flat * math.cos(turn), up, flat * math.sin(turn)))
        if way.x > 0.5:
            continue
        rays.append(tube([way * 0.36, way * (0.67 if i % 2 else 0.6)], [0.13, 0.01], 5, 2, 'molten' if i % 3 else 'red_light'))
    looks = [eye(0.18, 0.1, 0.3).moved(0.42, 0.1, s * 0.19) for s in (-1, 1)]
    brows = [box(0.1, 0.07, 0.3, 0, mat='ink').turned('X', s * -24).moved(0.5, 0.3, s * 0.2) for s in (-1, 1)]
    grin = plate([(0.24 * math.cos(math.radians(a)), -0.08 + 0.2 * math.sin(math.radians(a))) for a in range(180, 361, 30)], 0.1, 0, 'ink').moved(0.45) + box(0.04, 0.06, 0.34, 0, mat='white').moved(0.51, -0.12, 0)
    return join(middle, *rays, *looks, *brows, grin).moved(0, 0.67, 0)


def rocket(long, radius, has_face):
    """Stands on the origin with its stick, and wants to go up."""
    body = lathe([(0, 0), (radius, 0), (radius, long * 0.62), (0, long * 0.62)], 10, 'Y', 'signal')
    for k in range(3):
        body = body.region([((0, long * (0.1 + k * 0.2), 0), (0, -1, 0)), ((0, long * (0.18 + k * 0.2), 0), (0, 1, 0))], 'white')
    nose = lathe([(0, 0), (radius * 1.35, 0), (radius * 0.7, long * 0.22), (0, long * 0.38)], 10, 'Y', 'sun_yellow').moved(0, long * 0.61, 0)
    looks = [eye(radius * 0.42, 0.6, 0).moved(radius * 0.86, long * 0.47, s * radius * 0.42) for s in (-1, 1)]
    grin = tube([(radius * 0.9, long * 0.36, -radius * 0.5), (radius * 1.05, long * 0.32, 0), (radius * 0.9, long * 0.36, radius * 0.5)], radius * 0.08, 5, 7, 'ink')
    stick = tube([(-radius, long * 0.4, 0), (-radius, -long * 0.2, 0)], radius * 0.14, 5, 2, 'wood')
    return join(body, nose, stick, *looks, grin) if has_face else join(body, nose, stick)


def rocket_bundle():
    """In a trench of the way, 1.2 m high, on the ground at the origin: five rockets with one string."""
    spots = [(0, 0, 0), (0.34, 0, 0.2), (-0.3, 0, 0.22), (0.28, 0, -0.26), (-0.28, 0, -0.24)]
    rockets = [rocket(1.25 - 0.08 * i, 0.2, i == 1).turned('X', (0, 8, 6, -8, -7)[i]).turned('Z', (0, -6, 6, -6, 6)[i]).moved(x, 0.06, z) for i, (x, _, z) in enumerate(spots)]
    rope = hoop([(0.44, -0.05), (0.52, -0.05), (0.52, 0.05), (0.44, 0.05)], 16, 'gold_light').turned('Z', 90).moved(0, 0.4, 0)
    return join(*rockets, rope)


def rocket_crate():
    """A case of rockets, as large as a container, 6.1 m long and 2.59 m high, on the ground at the origin. It says what it will say."""
    body = box(2.4, 2.56, 6.04, 0.06, mat='wood').moved(0, 1.28, 0) + join(*[box(2.46, 0.3, 6.1, 0.02, mat='signal').moved(0, y, 0) for y in (0.2, 2.44)])
    boards = [box(0.08, 1.9, 0.3, 0.02, mat='wood_dark').moved(1.22, 1.3, z) for z in (-2.8, -1.4, 1.4, 2.8)]
    sign = box(0.1, 1.1, 2.3, 0.03, mat='sun_yellow').moved(1.22, 1.6, 0) + words('POP', 0.8, 'ink', 1.29, 1.62, 0, 2.2)
    noses = [lathe([(0, 0), (0.2, 0), (0.24, 0.1), (0, 0.5)], 8, 'Y', ('lagoon', 'signal', 'sun_yellow', 'white')[k % 4]).moved(-1.25, 2.5, -2.6 + k * 0.75) for k in range(8)]
    return join(body, *boards, sign, *noses)


def rocket_board():
    """A rocket that was sawn out for a shop's window, 3 m high and half a metre thick: it topples ahead about the origin, and its back is ridden then."""
    parts = [box(2.5, 0.76, 0.46, 0.03, mat=('signal', 'white')[i % 2]).moved(0, 0.37 + i * 0.75, -0.25) for i in range(4)]
    parts.append(box(2.54, 0.12, 0.5, 0.02, mat='gold_light').moved(0, 2.93, -0.25))
    for s in (-1, 1):
        parts.append(eye(0.3, 0.2, 0).turned('Y', 180 if s < 0 else 0).moved(s * 1.27, 2.3, -0.25))
        parts.append(box(0.1, 0.7, 0.36, 0.03, mat='lagoon').moved(s * 1.28, 0.4, -0.25))
    return join(*parts)


def ridden_rocket():
    """Flies with a bike on it: 5 m long, it looks ahead, and its back is at the origin's height. It has waited for this all year."""
    radius = 0.55
    body = lathe([(0, -2.2), (radius * 0.8, -2.2), (radius, -1.9), (radius, 1.5), (0, 1.5)], 16, 'Z', 'signal')
    for k in range(3):
        body = body.region([((0, 0, -1.6 + k * 1.0), (0, 0, -1)), ((0, 0, -1.15 + k * 1.0), (0, 0, 1))], 'white')
    nose = lathe([(0, 1.45), (radius * 1.3, 1.45), (radius * 1.0, 2.1), (0, 3.0)], 16, 'Z', 'sun_yellow')
    looks = [eye(0.24, 0.2, 0.5).moved(radius * 0.98, 0.16, 1.02)] + [tube([(radius * 1.0, 0.44, 0.8), (radius * 1.08, 0.52, 1.05), (radius, 0.42, 1.3)], 0.04, 5, 5, 'ink')]
    grin = tube([(radius * 0.94, -0.12, 0.5), (radius * 1.0, -0.32, 0.95), (radius * 0.9, -0.2, 1.38)], 0.05, 5, 7, 'ink')
    fins = [plate([(-2.4, 0.3), (-2.6, 1.0), (-1.7, 0.9), (-1.0, 0.3)], 0.1, 0.02, 'lagoon').turned('Z', a) for a in (115, 180, 245)]
    flames = [lathe([(0, -2.2), (0.34, -2.5), (0.2, -3.3), (0, -4.1 + 0.3 * (k % 2))], 7, 'Z', mat).moved(0.2 * math.cos(k * 1.26), 0.2 * math.sin(k * 1.26), 0) for k, mat in enumerate(('molten', 'molten_light', 'gold_light', 'molten', 'molten_light'))]
    return join(body, nose, *looks, grin, *fins, *flames).moved(0, -radius, 0)


def rocket_mat():
    """Straw for 9 m before the origin, where a rocket lies in it, a fuse that burns, and a sign that nobody reads. 3 m wide."""
    rng = random.Random(8)
    straw = box(2.7, 0.1, 9.0, 0.03, mat='straw').moved(0, 0.0, -5.0)
    wisps = [tube([(x, 0.05, z), (x + rng.uniform(-0.5, 0.5), 0.1 + rng.uniform(0, 0.12), z + rng.uniform(-0.6, 0.6))], 0.035, 4, 2, ('straw', 'sun_yellow', 'straw_dark')[i % 3]) for i in range(60) for x, z in ((rng.uniform(-1.3, 1.35), rng.uniform(-9.3, -0.8)),)]
    edge = [box(0.2, 0.34, 9.6, 0.04, mat='wood').moved(1.42, -0.02, -4.6)]
    fuse = tube([(1.6, 0.2, -9.0), (1.75, 0.5, -7.5), (1.6, 0.22, -6), (1.72, 0.42, -4.2), (1.6, 0.2, -2.6), (1.5, 0.2, -0.8)], 0.07, 6, 24, 'white') + star(0.42, 'molten_light', 0.08, 7).turned('X', 90).moved(1.62, 0.24, -9.1) + star(0.26, 'molten', 0.12, 7).turned('X', 70).moved(1.64, 0.24, -9.1)
    board = box(0.1, 1.0, 2.7, 0.04, mat='sun_yellow').turned('X', -5).moved(-1.9, 1.7, -4.2) + words('NOT A SEAT', 0.34, 'ink', -1.83, 1.7, -4.2).turned('X', -5, (-1.9, 1.7, -4.2)) + tube([(-1.95, 0, -4.2), (-1.95, 1.3, -4.2)], 0.08, 5, 2, 'wood_dark')
    return join(straw, *wisps, *edge, fuse, board)


def sparks(lines, gap=1.15, size=0.6):
    """Points of light along lines of (z, y), as fireworks draw them; some fall already. At half their size."""
    made = []
    for line, mat in lines:
        way = kit.curve([(0, y, z) for z, y in line], 240)
        total = sum((b - a).length for a, b in zip(way, way[1:]))
        for i, p in enumerate(kit.curve([(0, y, z) for z, y in line], max(2, round(total / gap)))):
            made.append(lathe([(0, -size), (size, 0), (0, size)], 4, 'X', mat).moved(*p))
            if i % 3 == 1 and total > 6:
                made.append(tube([p + Vector((0, -0.5, 0)), p + Vector((0, -2.0, 0))], [0.2, 0.01], 3, 2, mat))
    return join(*made).scaled(0.5, 0.5, 0.5)


def dot(z, y, mat, size=1.0):
    return lathe([(0, -size), (size, 0), (0, size)], 6, 'X', mat).moved(0, y, z).scaled(0.5, 0.5, 0.5)


def sky_mule():
    """The red mule, as fireworks remember her: 12 m long and 11 m high, for 30 m behind the way; her middle is at the origin."""
    body = [(-8.6, 4.0), (-4, 3.2), (1.6, 3.9), (4.6, 7.0), (6.2, 9.4), (8.4, 9.6), (11.4, 7.2), (13.0, 5.2), (11.8, 3.6), (8.8, 4.6), (7.2, 3.4), (6.4, 0.4), (6.2, -7.2), (4.2, -7.2), (3.8, -1.4), (-1, -2.0), (-4.8, -1.4), (-5.2, -7.2), (-7.2, -7.2), (-7.8, -1.4), (-9.4, 1.6), (-8.6, 4.0)]
    ears = [(5.9, 9.8), (4.4, 13.6), (6.6, 13.0), (7.2, 10.2)], [(7.8, 10.2), (8.4, 14.2), (9.9, 12.6), (9.0, 9.8)]
    bag = [(-2.4, 2.6), (-2.6, -0.6), (1.2, -0.6), (1.0, 2.8)]
    return join(sparks([(body, 'red_light'), *[(e, 'gold_light') for e in ears], ([(-9.2, 3.6), (-11.6, 2.2), (-12, -2.2)], 'gold_light'), (bag, 'cyan_light')]), dot(8.9, 7.5, 'lamp'), dot(12.0, 5.2, 'lamp', 0.5))


def sky_whale():
    """The whale, as fireworks remember her: 13 m long, 9 m high, for 30 m behind the way; her middle is at the origin."""
    body = [(-9, 0.5), (-7, 1.6), (-2, 4.6), (4, 5.4), (9, 3.2), (10.4, -0.6), (8.6, -4), (3, -5.6), (-3, -4.4), (-7.4, -1.4), (-9, 0.5)]
    tail = [(-9, 0.5), (-10.6, 4.6), (-13.6, 5.8), (-12.6, 2.0), (-14.2, -1.0), (-9, 0.5)]
    water = [(4, 6.6), (4, 9.4), (1.6, 11.4), (0.2, 9.4)], [(4, 9.4), (6.4, 11.4), (7.8, 9.4)]
    return join(sparks([(body, 'cyan_light'), (tail, 'cyan_light'), *[(w, 'lamp') for w in water], ([(10, -1.8), (7.4, -2.4), (5.2, -1.0)], 'gold_light')]), dot(6.6, 1.4, 'lamp'))


def sky_hat():
    """The snowman's hat and who is below it, as fireworks remember them: 7 m wide, 12 m high, for 30 m behind the way; the middle is at the origin."""
    ring = lambda y, r: [(r * math.sin(math.tau * i / 12), y + r * math.cos(math.tau * i / 12)) for i in range(13)]
    hat = [(-5.4, 5.8), (5.4, 5.8)], [(-3.2, 6.8), (-3.3, 11)], [(-2.2, 11.2), (2.2, 11.2)], [(3.3, 11), (3.2, 6.8)]
    return join(sparks([(ring(1.4, 4), 'lamp'), (ring(-7.4, 5), 'lamp'), *[(h, 'pink_light') for h in hat], ([(0.8, 1.0), (4.4, 0.2)], 'molten'), ([(-2.2, -0.4), (0, -1.4), (2.2, -0.4)], 'blue_light')]), dot(-1.6, 2.6, 'blue_light', 0.8), dot(1.6, 2.6, 'blue_light', 0.8))


def fire_wheel():
    """Six rockets that chase each other round a loop of 6 m radius, whose lowest point is at the origin: 17 m high. `wheel` turns about x."""
    rim = hoop([(6.5, -0.09), (6.68, -0.09), (6.68, 0.09), (6.5, 0.09)], 48, 'gold_light').moved(0, 6.1, 0)
    one = ridden_rocket().scaled(0.62, 0.62, 0.62).moved(0, 7.9, 0)
    return {'': rim, 'wheel': (around(one, 6).moved(0, 6.1, 0), (0, 6.1, 0))}


# ---------------------------------------------------------------- 138 Fourth Floor, Jungle


def jungle_lift():
    """Where the lift stops: 9 m long, 7.6 m high, behind the way at the origin. `doors` go up 3.7 m, and there is the jungle, with somebody who works here. `hand` turns about x."""
    x = -2.6
    back = box(0.2, 4.0, 6.2, 0, mat='leaf_light').moved(x - 2.6, 1.9, 0) + box(2.8, 0.1, 6.2, 0, mat='moss').moved(x - 1.3, -0.05, 0)
    sun = disc(1.1, 0.1, 'molten_light', 18).moved(x - 2.5, 2.9, -1.7)
    frame = [box(0.5, 4.2, 1.7, 0.04, mat='patch_plum').moved(x, 2.0, s * 3.75) for s in (-1, 1)] + [box(0.5, 3.7, 9.2, 0.06, mat='patch_plum').moved(x + 0.06, 5.85, 0)]
    gold = [box(0.2, 3.9, 0.24, 0.03, mat='sun_yellow').moved(x + 0.32, 1.95, s * 2.9) for s in (-1, 1)] + [box(0.2, 0.26, 6.04, 0.03, mat='sun_yellow').moved(x + 0.36, 3.95, 0), box(0.3, 0.2, 9.3, 0.04, mat='sun_yellow').moved(x + 0.2, 7.65, 0)]
    dial = plate([(1.9 * math.cos(math.radians(a)), 4.5 + 1.9 * math.sin(math.radians(a))) for a in range(0, 181, 12)], 0.16, 0.02, 'white').moved(x + 0.4)
    floors = [words(t, 0.56, 'ink', x + 0.5, 4.55 + 1.36 * math.sin(math.radians(a)), 1.36 * math.cos(math.radians(a)), 1.8) for t, a in (('1', 160), ('2', 115), ('3', 65), ('4', 20))]
    hand = plate([(-0.1, -0.15), (0.1, -0.15), (0, 1.1)], 0.08, 0, 'signal').turned('X', 68).moved(x + 0.6, 4.62, 0)
    palms = []
    for z, high, lean in ((-2.3, 3.2, 0.7), (2.4, 3.5, -0.6)):
        palms.append(tube([(x - 1.9, -0.1, z), (x - 1.8, high * 0.6, z + lean * 0.3), (x - 1.7, high, z + lean)], [0.2, 0.14, 0.12], 6, 6, 'bark'))
        palms += [tube([(x - 1.7, high, z + lean), (x - 1.3 + 0.3 * math.cos(a), high + 0.3, z + lean + 0.8 * math.sin(a)), (x - 1.0 + 0.4 * math.cos(a), high - 0.6, z + lean + 1.5 * math.sin(a))], [0.1, 0.34, 0.03], 4, 6, ('palm', 'palm_light')[k % 2], 0.3, (0, 1, 0)) for k, a in enumerate((0.4, 1.5, 2.7, 4.2, 5.4))]
    bushes = [orb(1.3, 1.3, 1.5, mat, 7, 5).moved(x - 1.2, 0.2, z) for z, mat in ((-2.6, 'palm'), (-1.7, 'leaf'), (2.0, 'leaf'), (2.8, 'palm'))]
    flowers = [star(0.3, mat, 0.1).turned('X', 90).moved(x - 0.55, y, z) for y, z, mat in ((0.6, -2.3, 'icing'), (0.35, -1.6, 'sun_yellow'), (0.6, 2.2, 'signal'))]
    return {
        '': join(back, sun, *frame, *gold, dial, *floors, *palms, *bushes, *flowers, liftboy().moved(x - 1.25, 0, 0.1)),
        'doors': (join(*[box(0.14, 3.76, 2.85, 0.03, mat='steel').moved(x, 1.9, s * 1.44) + star(0.7, 'sun_yellow', 0.06).turned('X', 90).moved(x + 0.1, 2.0, s * 1.44) for s in (-1, 1)]), (x, 0, 0)),
        'hand': (hand, (x + 0.6, 4.62, 0)),
    }


def liftboy():
    """A gorilla in a red jacket who has been at this floor all year, 3 m high. He says which floor it is."""
    body = hull([(-0.85, 1.55, 0.3, 0.9, 0.9), (-0.4, 1.95, 0.1, 1.25, 1.2), (0.4, 1.95, 0.1, 1.25, 1.2), (0.85, 1.55, 0.3, 0.9, 0.9)], 12, 9, 2.2, 'signal')
    buttons = bulbs([(0.62, y, s * 0.24) for y in (0.6, 0.95, 1.3) for s in (-1, 1)], 'gold_light', 0.09)
    skull = orb(1.05, 1.1, 1.15, 'paint_3', 13, 8).moved(0.12, 2.2, 0)
    muzzle = orb(0.6, 0.56, 0.86, 'dough', 12, 7).moved(0.56, 1.98, 0) + orb(0.3, 0.46, 0.78, 'dough', 10, 6).moved(0.5, 2.34, 0)
    looks = [eye(0.17, 0.2, 0).moved(0.62, 2.38, s * 0.19) for s in (-1, 1)]
    nose = [orb(0.06, 0.08, 0.1, 'ink', 6, 4).moved(0.86, 2.1, s * 0.08) for s in (-1, 1)]
    smile = tube([(0.74, 1.92, -0.28), (0.86, 1.82, 0), (0.74, 1.92, 0.28)], 0.035, 5, 7, 'ink')
    hat = lathe([(0, 0), (0.42, 0), (0.42, 0.4), (0, 0.42)], 14, 'Y', 'signal').region([((0, 0.09, 0), (0, 1, 0))], 'sun_yellow').turned('X', 10).moved(0.1, 2.66, 0.1)
    arms = [tube([(0, 1.65, s * 0.85), (0.2, 0.9, s * 1.35), (0.4, 0.25, s * 1.15)], [0.3, 0.26, 0.2], 8, 7, 'signal') for s in (-1,)] + [tube([(0, 1.65, 0.85), (0.3, 1.5, 1.5), (0.4, 2.3, 1.75)], [0.3, 0.26, 0.2], 8, 7, 'signal')]
    hands = orb(0.5, 0.45, 0.5, 'paint_3', 9, 5).moved(0.45, 0.12, -1.12) + glove('stop').scaled(0.62, 0.62, 0.62).moved(0.4, 2.25, 1.75)
    feet = [orb(0.8, 0.36, 0.5, 'paint_3', 9, 5).moved(0.2, 0.14, s * 0.45) for s in (-1, 1)]
    return join(body, buttons, skull, muzzle, *looks, *nose, smile, hat, *arms, hands, *feet)


# ---------------------------------------------------------------- 139 Ten, Nine, Eight


def count(number, mat):
    """A number that carries 3 m of way on its head, and then lets go: it folds about its far edge, the origin, and reaches 2.8 m towards the camera."""
    looks = {'1': (-0.3, 0.34), '4': (0.12, 0.72), '10': (0.36, 0.98), '7': (-0.5, 0.3)}.get(number, (-0.42, 0.42))
    return from_hinge(held_deck(number.replace('0', 'O'), mat, looks))


def numbered(number):
    def model():
        return count(str(number), TUBES[number % 4] if number > 3 else ('red_light', 'molten', 'gold_light')[number - 1])

    model.__name__ = f'count_{number}'
    return model


# ---------------------------------------------------------------- 140 This Time We Board


def plane_nose():
    """Closes the airliner's cabin: 7 m long, its floor at the origin's height, where the cabin ends at z = 0. The captain has kept the door open since last year."""
    stations = [(0, ROUND, MIDDLE), (2.6, 2.55, 2.1), (4.6, 1.95, 1.75), (6.0, 1.15, 1.35), (6.8, 0.45, 1.1), (7.0, 0.06, 1.05)]
    shell = half_shell(stations, 40, 320, 14)
    near = half_shell(stations[1:], -42, 42, 6)
    floor = box(3.1, 0.12, 2.8, 0, mat='bone').moved(0, -0.06, 1.4) + box(0.12, 0.16, 2.8, 0, mat='sun_yellow').moved(1.56, -0.06, 1.4)
    glass_ = [box(0.12, 0.9, 1.15, 0.06, mat='lamp').turned('Y', a).moved(x, 2.75, z) for x, z, a in ((2.12, 3.3, -14), (1.72, 4.55, -28))]
    captain = face(0.66, 'skin', 'white', None).moved(2.05, 2.7, 3.35) + lathe([(0, 0), (0.36, 0), (0.46, 0.2), (0, 0.26)], 12, 'Y', 'paint_3').moved(2.0, 3.0, 3.35) + box(0.3, 0.05, 0.5, 0.02, mat='ink').moved(2.34, 3.0, 3.35)
    thumb = glove('up').scaled(0.5, 0.5, 0.5).moved(2.3, 2.2, 4.25)
    smile = tube([(2.1, 0.95, 3.9), (1.75, 0.55, 5.0), (1.0, 0.72, 6.1)], 0.07, 5, 9, 'ink')
    return join(shell, near, floor, *glass_, captain, thumb, smile)


def waiting_row():
    """Three passengers who have kept a seat free since last year, below what they have written. They sit in a `plane_cabin`, whose place they share."""
    parts = [tube([(-2.1, 4.0, -3), (-2.0, 3.62, -1.5), (-2.1, 4.0, 0), (-2.0, 3.62, 1.5), (-2.1, 4.0, 3)], 0.03, 4, 17, 'ink')]
    for k, letter in enumerate('AT LAST'):
        z = -2.2 + k * 0.74
        if letter != ' ':
            parts.append((plate([(-0.34, 0.1), (0.34, 0.1), (0.34, -0.8), (0, -1.02), (-0.34, -0.8)], 0.04, 0, TUBES[k % 4]) + words(letter, 0.56, 'ink', 0.025, -0.36, 0, 1.6)).moved(-1.95, 3.8 - 0.18 * abs(math.sin(z * math.pi / 3)), z))
    coats = ('lagoon', 'patch_plum', 'signal', 'sun_yellow')
    for i in range(4):
        z = -2.25 + i * 1.5
        if i == 2:
            parts.append((box(0.06, 0.62, 1.15, 0.02, mat='white') + words('YOURS', 0.3, 'signal', 0.04, 0, 0)).turned('X', 6).moved(-1.4, 1.3, z))
            continue
        parts.append(face(0.66, ('skin', 'skin_dark')[i % 2], ('bark', 'ink', 'white', 'straw_dark')[i], TUBES[i]).turned('Z', -6).moved(-1.62, 1.72, z))
        parts.append(hull([(-0.4, 1.3, 0.6, 0.4, 0.5), (0, 1.42, 0.6, 0.6, 0.7), (0.4, 1.3, 0.6, 0.4, 0.5)], 10, 6, 2.2, coats[i]).moved(-1.7, 0, z))
        for s, up in ((1, 0.75), (-1, 0.1 if i else 0.7)):
            parts.append(tube([(-1.6, 1.2, z + s * 0.32), (-1.3, 1.25, z + s * 0.55), (-1.25, 1.45 + up, z + s * 0.56)], [0.11, 0.1, 0.07], 6, 6, coats[i]) + orb(0.22, 0.22, 0.22, ('skin', 'skin_dark')[i % 2], 7, 4).moved(-1.25, 1.54 + up, z + s * 0.56))
    return join(*parts)


# ---------------------------------------------------------------- 140B Karaoke for Engines


def sound_bar():
    """A bar of the music that swims: 3 m long, its upper side at the origin, 2.5 m down, green below and red on top."""
    mats = ('red_light', 'molten', 'gold_light', 'green_light', 'green_light')
    steps = [box(2.1 if i else 2.2, 0.38, 2.9 if i else 2.96, 0.06, mat=mat).moved(0, -0.2 - i * 0.5, 0) for i, mat in enumerate(mats)]
    return join(*steps, box(1.8, 2.3, 2.6, 0, mat='ink').moved(0, -1.35, 0))


def great_microphone():
    """Comes down on whoever sings out of time: 1.3 m long, 2.2 m wide, its lower side at the origin, with 5 m of its handle."""
    head = orb(1.9, 1.5, 1.6, 'sun_yellow', 14, 8).moved(0, 0.75, 0)
    grille = [hoop([(0.74, -0.03), (0.81, -0.03), (0.81, 0.03), (0.74, 0.03)], 18, 'iron').scaled(1, 0.93, 1).moved(x, 0.75, 0) for x in (-0.3, 0.3)]
    belt = lathe([(0.84, 0.62), (1.0, 0.62), (1.0, 0.9), (0.84, 0.9)], 18, 'Y', 'pink_light').scaled(1.02, 1, 0.88)
    looks = [eye(0.2, -0.5, 0).moved(0.84, 1.06, s * 0.24) for s in (-1, 1)]
    song = orb(0.14, 0.34, 0.36, 'ink', 10, 5).moved(0.93, 0.42, 0)
    handle = lathe([(0, 1.35), (0.5, 1.35), (0.42, 1.7), (0.3, 5.4), (0, 5.4)], 12, 'Y', 'signal') + box(0.1, 0.4, 0.2, 0.03, mat='red_light').moved(0.4, 2.2, 0)
    return join(head, *grille, belt, *looks, song, handle)


def singing_piston():
    """A post to stand on, 1.9 m long and wide, its upper side at the origin: it comes out of its engine to sing. It reaches 9 m down."""
    head = lathe([(0, -1.25), (0.9, -1.25), (0.95, -1.2), (0.95, -0.06), (0.88, 0), (0, 0)], 20, 'Y', 'white')
    rings = [lathe([(0.93, y), (0.99, y), (0.99, y + 0.07), (0.93, y + 0.07)], 20, 'Y', 'signal') for y in (-0.2, -1.18)]
    looks = [eye(0.2, 0.5, s * 0.1).turned('Y', s * -16).moved(0.88, -0.46, s * 0.27) for s in (-1, 1)]
    song = lathe([(0, 0), (0.2, 0), (0.16, 0.05), (0, 0.06)], 12, 'X', 'signal').scaled(1, 1.1, 0.9).moved(0.93, -0.9, 0)
    rod = box(0.5, 2.2, 0.7, 0.08, mat='steel').moved(0, -2.2, 0)
    engine = box(2.1, 6, 2.1, 0.14, 2, 'lagoon').moved(0, -6.2, 0) + box(2.3, 0.24, 2.3, 0.06, mat='sun_yellow').moved(0, -3.15, 0) + join(*[box(2.26, 0.16, 2.2, 0.03, mat='paint_3').moved(0, -3.8 - i * 0.5, 0) for i in range(5)])
    return join(head, *rings, *looks, song, rod, engine)


CHAPTER = {
    'ground': [party_house, neon_house, sleepy_house, kitchen_house, tram_house, balcony_house, rocket_house, stand_house, gate_house, speaker_house, dance_floor, boombox],
    131: [jukebox, dancing_house, dancing_house_2],
    132: [sign_h, sign_o, sign_e, sign_l, sign_t, lost_t],
    133: [penny_waiter, speed_dial],
    134: [wok, hot_stove, glass_tower],
    135: [half_tram, night_tram, sleeping_tram, tram_deck],
    136: [balcony, fish_tank],
    137: [fuse_spark, rocket_bundle, rocket_crate, rocket_board, ridden_rocket, rocket_mat, sky_mule, sky_whale, sky_hat, fire_wheel],
    138: [jungle_lift, winter_floor, parlour_floor, jungle_floor],
    139: [numbered(n) for n in range(10, 0, -1)],
    140: [plane_nose, waiting_row],
    '140B': [sound_bar, singing_piston, great_microphone],
}


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in [function for level in CHAPTER.values() for function in level]:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, make(function))
