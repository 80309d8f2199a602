"""What one meets on the night shift: a works where everything keeps time, and most of it has a face.

    blender -b -P models/chapter_industry.py [-- name ...]

Stands and lies as the props do: the way runs along z, the camera stands at +x. Moving parts are nodes of their own, and their
origins are their pivots.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from chapter_depot import eye, frame, glove, make, onto, orb, warning, words
from chapter_village import nightcap, villager
from kit import Part, around, box, field_egg, field_limb, hoop, hull, join, lathe, melt, plate, sculpt, skin, tube

kit.LETTERS.update({'J': ['4,6 4,1.2 2.8,0 1.2,0 0,1.2']})


# ---------------------------------------------------------------- what several of them share


def moustache(size, mat='rust', curl=0.22):
    """Below a nose at the origin, for eyes at +x; as wide as its size."""
    half = tube([(0.02, 0, 0), (0.07, -0.09, 0.2), (0.03, -0.02, 0.42), (-0.03, curl, 0.5)], [0.07, 0.12, 0.07, 0.012], 7, 8, mat)
    return join(half, half.scaled(1, 1, -1)).scaled(size, size, size)


def flat_cap(size, mat='wood_dark', peak='ink'):
    """A worker's, on a head whose crown is at the origin. It looks along x."""
    crown = orb(1.05, 0.62, 1.12, mat, 12, 6).moved(-0.04, 0.08, 0)
    brim = lathe([(0, -0.04), (0.44, -0.03), (0.44, 0.03), (0, 0.05)], 14, 'Y', peak).moved(0.26, -0.03, 0)
    return join(crown, brim, orb(0.13, 0.09, 0.13, peak, 7, 4).moved(-0.04, 0.39, 0)).scaled(size, size, size)


def shut_eye(size):
    """Asleep or content, for eyes at +x; as wide as its size."""
    return tube([(0, 0.08, -0.5), (0.05, -0.14, -0.22), (0.05, -0.14, 0.22), (0, 0.08, 0.5)], [0.07, 0.1, 0.1, 0.07], 6, 6, 'ink').scaled(size, size, size)


def smile(size, mat='ink'):
    return tube([(0, 0.1, -0.5), (0.05, -0.12, -0.25), (0.05, -0.12, 0.25), (0, 0.1, 0.5)], [0.05, 0.08, 0.08, 0.05], 6, 7, mat).scaled(size, size, size)


def paper(points, mat, back=None):
    """Thin and flat, seen from both sides."""
    whole = tuple(range(len(points)))
    return Part(points, [whole], mat) + Part(points, [whole[::-1]], back or mat)


def laid(picture):
    """A picture for eyes at +x, laid on the ground so that they still can read it."""
    return picture.turned('Z', 90).scaled(1.5, 1, 1)


def rod(top=5.0, start=1.0, radius=0.15):
    """What heavy things hang on."""
    return lathe([(0, start), (radius, start), (radius, top), (0, top)], 9, 'Y', 'steel')


def grating(long, wide=2.0, thick=0.12):
    """A light deck, on which dark wheels are seen; its upper side is at the origin's height."""
    count = max(2, round(long / 0.75))
    step = long / count
    slats = [box(wide, thick, step * 0.94, 0, mat=('concrete', 'rock_light')[i % 2]).moved(0, -thick / 2, -long / 2 + (i + 0.5) * step) for i in range(count)]
    edge = [box(0.09, thick + 0.08, step, 0, mat=('sun_yellow', 'ink')[i % 3 == 2]).moved(wide / 2 + 0.04, -thick / 2, -long / 2 + (i + 0.5) * step) for i in range(count)]
    return join(*slats, *edge)


def drip(y, z, x, long, size=0.12):
    """Something hot that runs down the side towards the camera."""
    return tube([(x - 0.15, y, z), (x, y - 0.06, z), (x, y - long * 0.7, z), (x - 0.01, y - long, z)], [size, size, size * 0.8, size * 0.95], 6, 6, 'molten') + orb(size * 2.3, size * 2.6, size * 2.3, 'molten_light', 7, 5).moved(x, y - long, z)


def side_deck():
    """Where people and machines stand beside the way: 6 m long, from 0.95 to 5 m behind its middle; origin on the way. Its legs reach 6 m down."""
    boards = [box(4.0, 0.1, 0.72, 0, mat=('soot_light', 'rock')[i % 2]).moved(-2.98, -0.09, -2.62 + i * 0.75) for i in range(8)]
    edge = [box(0.12, 0.2, 0.75, 0, mat=('rust', 'signal')[i % 2]).moved(-4.98, -0.06, -2.62 + i * 0.75) for i in range(8)]
    beams = [box(4.0, 0.2, 0.2, 0, mat='soot').moved(-2.98, -0.24, z) for z in (-2.6, 2.6)]
    legs = [tube([(-4.6, -0.2, z), (-4.6, -6.2, z * 1.15)], 0.14, 6, 2, 'soot') for z in (-2.5, 2.5)] + [tube([(-4.5, -2.6, z), (-1.0, -1.2, z)], 0.09, 5, 2, 'rust') for z in (-2.5, 2.5)]
    return join(*boards, *edge, *beams, *legs)


# ---------------------------------------------------------------- what one rides on: 6 m of each, 5.6 m deep, and the origin in the middle of its upper side


def edging(mats, high=0.34, x=1.6):
    """The edge of a way, in pieces of half a metre: the brightest thing on it."""
    return join(*[box(0.16, high, 0.5, 0, mat=mats[i % len(mats)]).moved(x, 0.07 - high / 2, -2.75 + i * 0.5) for i in range(12)])


def belt_way():
    """A leather belt with its stitches and holes. Two pairs of overalls hold it up, and so do their braces."""
    top = box(3.2, 0.3, 6.02, 0, mat='straw').moved(0, -0.15, 0) + box(0.1, 0.52, 6.02, 0, mat='wood').moved(1.6, -0.19, 0)
    stitches = [box(0.03, 0.08, 0.32, 0, mat='white').moved(1.66, y, -2.75 + i * 0.5) for i in range(12) for y in (0.0, -0.38)]
    holes = [hoop([(0.05, 0), (0.11, 0), (0.11, 0.04), (0.05, 0.04)], 10, 'sun_yellow').moved(1.65, -0.19, -2.25 + i * 1.5) for i in range(4)]
    made = [top, *stitches, *holes]
    for z, jeans, boots in ((-1.5, 'patch_sky', 'wood_dark'), (1.5, 'glass', 'rust')):
        made.append(hull([(z - 0.98, -1.35, -2.3, 0.8, 0.9), (z, -1.3, -2.5, 1.1, 1.2), (z + 0.98, -1.35, -2.3, 0.8, 0.9)], 9, 4, 3, jeans))
        for s in (-1, 1):
            made.append(tube([(0, -1.9, z + s * 0.45), (0.1, -3.5, z + s * 0.55), (0, -5.1, z + s * 0.62)], [0.52, 0.46, 0.5], 8, 4, jeans))
            made.append(box(1.0, 0.2, 1.0, 0.08, mat='white').moved(0, -4.95, z + s * 0.62) + orb(1.5, 0.7, 0.95, boots, 8, 4).moved(0.25, -5.35, z + s * 0.62))
            made.append(tube([(1.5, -0.35, z + s * 0.8), (1.15, -1.0, z + s * 0.62), (0.95, -1.6, z + s * 0.5)], 0.09, 4, 3, 'signal', 2.2) + orb(0.14, 0.24, 0.24, 'sun_yellow', 8, 5).moved(1.05, -1.5, z + s * 0.52))
        made.append(box(0.08, 0.62, 0.6, 0.03, mat='white' if jeans == 'glass' else 'glass').moved(0.66, -3.1, z + 0.52).turned('X', 4))
    return join(*made)


def locker_way():
    """Where the shift changes. One of the lockers isn't empty, and one can't be shut any more."""
    made = [box(3.2, 0.14, 6.02, 0, mat='concrete').moved(0, -0.07, 0), edging(('sun_yellow', 'sun_yellow', 'ink')), box(2.7, 5.4, 6.0, 0, mat='soot').moved(-0.25, -2.85, 0)]
    for row in range(2):
        for i in range(5):
            y, z, mat = -1.55 - row * 2.68, -2.4 + i * 1.2, ('lagoon', 'soot_light', 'lagoon', 'plaster_3', 'soot_light')[(i + row * 2) % 5]
            if (row, i) == (0, 3):  # somebody was in a hurry
                made += [box(0.1, 2.5, 1.1, 0, mat='ink').moved(1.12, y, z), box(1.05, 2.5, 0.08, 0, mat=mat).turned('Y', -25).moved(1.62, y, z - 0.68)]
                made += [hull([(z - 0.4, y + 0.7, y - 0.8, 0.5, 0.7), (z, y + 0.95, y - 1.0, 0.6, 0.8), (z + 0.4, y + 0.7, y - 0.8, 0.5, 0.7)], 8, 4, 3, 'signal').moved(1.2, 0, 0), tube([(1.5, y + 0.5, z), (1.62, y - 0.3, z + 0.1), (1.45, y - 0.9, z)], 0.12, 6, 4, 'white')]
                continue
            made.append(box(0.12, 2.5, 1.1, 0.03, mat=mat).moved(1.18, y, z))
            made += [box(0.04, 0.07, 0.62, 0, mat='ink').moved(1.25, y + 0.92 - k * 0.17, z) for k in range(3)]
            made += [box(0.1, 0.34, 0.1, 0, mat='sun_yellow').moved(1.28, y - 0.1, z + 0.38), box(0.03, 0.22, 0.4, 0, mat='white').moved(1.25, y + 0.2, z - 0.05)]
            if (row, i) == (0, 1):
                made += [box(0.05, 0.34, 0.8, 0.02, mat='ink').moved(1.26, y + 0.76, z), *[eye(0.14, -0.1, 0.6).moved(1.3, y + 0.76, z + s * 0.18) for s in (-1, 1)]]
    return join(*made)


def parcel_way(seed=5):
    """All that was never collected, up to the way. Somebody has moved in."""
    chance, made = random.Random(seed), [box(3.2, 0.14, 6.02, 0, mat='plaster').moved(0, -0.07, 0), edging(('signal', 'white', 'glass', 'white'))]
    y, peeping = -0.14, chance.randrange(4, 9)
    for high in (1.25, 1.6, 1.15, 1.5):
        z, count = -3.0, chance.choice((3, 4))
        for i in range(count):
            long = (3.0 - z) / (count - i) * (1 if i == count - 1 else chance.uniform(0.75, 1.25))
            mat = chance.choice(('dough', 'dough', 'straw_dark', 'wood', 'plaster_3', 'lagoon', 'patch_rose'))
            tape = 'signal' if mat in ('dough', 'plaster_3', 'lagoon') else 'sun_yellow'
            front, middle = 1.34 + chance.uniform(0, 0.18), z + long / 2
            made.append(box(front + 1.5, high * 0.985, long * 0.98, 0.03, mat=mat).moved((front - 1.5) / 2, y - high / 2, middle))
            made.append(box(0.03, high * 0.985, 0.13, 0, mat=tape).moved(front + 0.005, y - high / 2, middle + long * chance.uniform(-0.2, 0.2)))
            peeping -= 1
            if peeping == 0:
                made.append(join(box(0.03, 0.36, 0.95, 0.01, mat='ink'), *[eye(0.16, -0.1, 0.5).moved(0.03, 0, s * 0.2) for s in (-1, 1)]).moved(front + 0.02, y - high / 2, middle))
            else:
                made.append(box(0.03, high * 0.26, long * 0.32, 0, mat='white').moved(front + 0.01, y - high * 0.66, middle - long * 0.26))
            z += long
        y -= high
    return join(*made)


def parcel_way_2():
    """More of the same, stacked otherwise."""
    return parcel_way(11)


def bread_way():
    """A baker's table full of flour, with this morning's bread on the shelves below."""
    made = [box(3.3, 0.2, 6.02, 0, mat='plaster').moved(0, -0.1, 0), edging(('white', 'white', 'signal')), box(2.0, 5.4, 6.0, 0, mat='wood_dark').moved(-0.7, -2.9, 0)]
    made += [box(2.9, 0.16, 6.0, 0, mat='wood').moved(0.05, y, 0) for y in (-1.95, -3.75, -5.5)] + [box(0.22, 5.4, 0.22, 0, mat='wood').moved(1.4, -2.9, z) for z in (-2.9, 0)]
    loaf = lambda z, y, long: hull([(z - long / 2, y + 0.5, y + 0.1, 0.3, 0.4), (z - long / 4, y + 0.85, y, 0.6, 0.8), (z + long / 4, y + 0.85, y, 0.6, 0.8), (z + long / 2, y + 0.5, y + 0.1, 0.3, 0.4)], 9, 6, 2.4, 'dough').moved(0.9, 0, 0) + join(*[tube([(1.22, y + 0.62, z + k * long * 0.2 - 0.12), (1.1, y + 0.86, z + k * long * 0.2 + 0.12)], 0.05, 5, 2, 'plaster') for k in (-1, 0, 1)])
    made += [loaf(-1.5, -1.87, 2.1), loaf(1.0, -3.67, 1.7)]
    made += [tube([(0.8, -1.75, 0.5 + i * 0.45), (1.1, -0.55 - i % 2 * 0.18, 0.62 + i * 0.48)], 0.17, 7, 5, ('straw_dark', 'dough')[i % 2]) for i in range(5)]
    made.append(box(0.9, 0.6, 2.5, 0.06, mat='straw').moved(0.98, -1.57, 1.45))
    for i, mat in enumerate(('icing', 'wood', 'patch_mint')):
        z = -2.3 + i * 0.95
        made.append(lathe([(0, 0), (0.34, 0), (0.44, 0.4), (0, 0.4)], 11, 'Y', 'dough').moved(0.95, -3.67, z) + orb(0.98, 0.62, 0.98, mat, 10, 6).moved(0.95, -3.22, z) + orb(0.22, 0.22, 0.22, 'signal', 7, 5).moved(0.95, -2.84, z))
    made += [hoop([(0.34, -0.13), (0.62, -0.13), (0.62, 0.13), (0.34, 0.13)], 14, ('straw_dark', 'icing')[i % 2]).moved(1.1, -4.8, -2.2 + i * 1.45) for i in range(4)]
    made += [orb(0.9, 0.6, 0.9, 'dough', 9, 5).moved(0.9, -3.4, z) for z in (2.2, 2.7)]
    return join(*made)


def roof_way():
    """A works' roof: a bright gutter, and below it three floors that do overtime."""
    made = [box(3.3, 0.3, 6.02, 0, mat='path').moved(0, -0.15, 0), box(0.24, 0.42, 6.02, 0.05, mat='edge').moved(1.62, -0.13, 0), box(3.0, 11.8, 6.0, 0, mat='cliff_dark').moved(-0.1, -6.0, 0)]
    made += [box(0.3, 0.34, 6.02, 0, mat='cliff').moved(1.42, y, 0) for y in (-0.62, -4.3, -8.0)]
    for row in range(3):
        y = -2.45 - row * 3.7
        for i, z in enumerate((-2.0, 0, 2.0)):
            lit = (i * 2 + row) % 3 != 1
            made.append(plate([(-0.62, -0.95), (0.62, -0.95), (0.62, 0.7), (0.36, 1.08), (-0.36, 1.08), (-0.62, 0.7)], 0.06, 0, 'lamp' if lit else 'ridge').moved(1.44, y, z))
            made += [box(0.06, 2.0, 0.09, 0, mat='cliff').moved(1.5, y, z), box(0.06, 0.09, 1.24, 0, mat='cliff').moved(1.5, y, z), box(0.3, 0.14, 1.5, 0, mat='cliff').moved(1.5, y - 1.02, z)]
    return join(*made, tube([(1.55, -0.3, 2.98), (1.55, -11.5, 2.98)], 0.11, 6, 2, 'edge'))


def scrap_way(seed=3):
    """Whatever didn't pass, pressed into cubes, and still of good cheer."""
    chance, made = random.Random(seed), [box(3.2, 0.16, 6.02, 0, mat='concrete').moved(0, -0.08, 0), edging(('sun_yellow', 'sun_yellow', 'ink'))]
    for row in range(4):
        for i in range(4):
            y, z, front = -0.85 - row * 1.38, -2.25 + i * 1.5, 1.3 + chance.uniform(0, 0.22)
            mat = chance.choice(('patch_plum', 'lagoon', 'rust', 'plaster_3', 'patch_rose', 'soot_light', 'rock_light', 'patch_sky'))
            made.append(box(front + 1.5, 1.34, 1.46, 0.1, mat=mat).moved((front - 1.5) / 2, y, z))
            made += [box(0.04, 0.05, 1.2, 0, mat='ink').turned('X', chance.uniform(-14, 14)).moved(front + 0.01, y + k * 0.34, z) for k in (-1, 1)]
            kind = chance.randrange(6)
            if kind == 0:
                made.append(hoop([(0.2, -0.1), (0.42, -0.1), (0.42, 0.12), (0.2, 0.12)], 12, 'rubber').moved(front + 0.08, y, z))
            elif kind == 1:
                made.append(join(*[eye(0.15, 0.2, 0.3 * s).moved(front + 0.04, y + 0.1, z + s * 0.2) for s in (-1, 1)], smile(0.4).moved(front + 0.03, y - 0.24, z)))
            elif kind == 2:
                made.append(tube([(front - 0.1, y - 0.1, z), (front + 0.35, y, z), (front + 0.42, y - 0.35, z + 0.1)], 0.12, 7, 6, 'sun_yellow'))
            elif kind == 3:
                made.append(around(box(0.14, 0.3, 0.2, 0, mat='steel').moved(0, 0.36, 0), 8).moved(front + 0.05, y, z) + lathe([(0, -0.05), (0.33, -0.05), (0.33, 0.1), (0, 0.1)], 12, 'X', 'steel').moved(front + 0.05, y, z))
    return join(*made)


def hand_way():
    """A way that robots hold up, so that nobody has to be put down."""
    made = [box(3.2, 0.18, 6.02, 0, mat='concrete').moved(0, -0.09, 0), *[box(2.9, 0.012, 0.08, 0, mat='rock').moved(0, 0.004, -3 + i * 1.5) for i in range(5)], edging(('signal', 'white'))]
    made.append(box(2.6, 0.3, 6.0, 0, mat='soot_light').moved(0, -0.32, 0))
    hand = glove('stop').scaled(1.5, 1.15, 1.9)
    for z, s in ((-1.5, 1), (1.5, -1)):
        made.append(hand.turned('Z', -14).moved(1.05, -1.62, z))
        made.append(tube([(1.0, -1.55, z), (0.7, -2.5, z)], 0.3, 10, 3, 'sun_yellow') + tube([(0.7, -2.6, z), (0.2, -4.0, z + s * 0.5), (0.1, -5.0, z)], [0.32, 0.36, 0.44], 10, 7, 'sun_yellow'))
        made.append(lathe([(0, -0.5), (0.5, -0.5), (0.5, 0.5), (0, 0.5)], 14, 'X', 'ink').moved(0.6, -2.65, z) + lathe([(0, 0.49), (0.3, 0.49), (0.3, 0.58), (0, 0.58)], 12, 'X', 'neon_2').moved(0.6, -2.65, z))
        made.append(lathe([(0, -5.6), (0.95, -5.6), (0.8, -4.9), (0, -4.85)], 14, 'Y', 'soot_light').moved(0.1, 0, z))
    return join(*made)


def night_way():
    """A boiler that has been tucked in. Whoever rides over its blanket does so on tiptoe."""
    patches = ('patch_sky', 'white', 'patch_plum', 'pale_sky')
    made = [box(1.62, 0.16, 1.5, 0, mat=patches[(i + 2 * k) % 4]).moved(-0.8 + k * 1.62, -0.08, -2.25 + i * 1.5) for i in range(4) for k in range(2)]
    made += [box(0.14, 1.15 + 0.18 * (i % 2), 0.75, 0, mat=patches[(i // 2 + 2) % 4]).moved(1.66, -0.52 - 0.09 * (i % 2), -2.63 + i * 0.75) for i in range(8)]
    made += [box(0.2, 0.16, 6.02, 0, mat='edge').moved(1.67, 0.0, 0)]
    made.append(lathe([(0, -2.8), (1.1, -2.7), (1.45, -2.3), (1.45, 2.3), (1.1, 2.7), (0, 2.8)], 16, 'Z', 'lagoon').moved(0, -1.75, 0))
    made += [hoop([(1.42, -0.1), (1.54, -0.1), (1.54, 0.1), (1.42, 0.1)], 16, 'rust').turned('Y', 90).moved(0, -1.75, z) for z in (-2.1, 2.1)]
    made += [shut_eye(0.62).moved(1.42, -1.62, s * 0.6) for s in (-1, 1)] + [orb(0.12, 0.3, 0.42, 'patch_rose', 8, 5).moved(1.38, -2.0, s * 0.98) for s in (-1, 1)] + [orb(0.3, 0.26, 0.3, 'signal', 8, 5).moved(1.5, -1.85, 0), lathe([(0, 0), (0.13, 0), (0, 0.05)], 9, 'X', 'ink').moved(1.4, -2.2, 0)]
    made += [box(1.8, 0.3, 0.5, 0.04, mat='soot').moved(0, -3.2, z) for z in (-1.7, 1.7)] + [tube([(x, -3.2, z), (x * 1.25, -5.7, z * 1.1)], 0.15, 6, 2, 'soot') for x in (-0.8, 0.8) for z in (-1.7, 1.7)]
    return join(*made)


def soup_way(pots=(('lagoon', 'white', True), ('white', 'signal', False))):
    """The longest stove of all. Its pots boil over while nobody looks, and one of them enjoys it."""
    made = [box(3.2, 0.16, 6.02, 0, mat='concrete').moved(0, -0.08, 0), edging(('white', 'white', 'lagoon')), box(2.0, 4.2, 6.0, 0, mat='soot').moved(-0.8, -2.25, 0)]
    for z, (mat, band, smiles) in zip((-1.5, 1.5), pots):
        made.append(lathe([(0, -3.55), (1.05, -3.55), (1.3, -3.2), (1.36, -0.95), (1.5, -0.8), (1.5, -0.62), (0, -0.6)], 18, 'Y', mat).moved(0.12, 0, z))
        made += [hoop([(r, y), (r + 0.1, y), (r + 0.1, y + 0.2), (r, y + 0.2)], 18, band).turned('Z', 90).moved(0.12, 0, z) for r, y in ((1.28, -3.15), (1.44, -0.82))]
        made.append(lathe([(0, -0.62), (1.4, -0.62), (1.25, -0.42), (0, -0.4)], 16, 'Y', 'molten_light').moved(0.12, 0, z))
        made += [drip(-0.5, z + at, 1.6 - 0.34 * at * at, long, 0.1) for at, long in ((-0.75, 0.7), (0.62, 1.25), (0.95, 0.5))]
        made += [tube([(0.3, -1.35, z + s * 1.3), (0.35, -1.3, z + s * 1.48), (0.35, -1.75, z + s * 1.48), (0.3, -1.75, z + s * 1.3)], 0.08, 5, 6, 'ink') for s in (-1, 1)]
        if smiles:
            made += [shut_eye(0.5).moved(1.44, -1.75, z + s * 0.42) for s in (-1, 1)] + [smile(0.62).moved(1.46, -2.35, z)] + [orb(0.1, 0.24, 0.34, 'patch_rose', 8, 5).moved(1.36, -2.15, z + s * 0.68) for s in (-1, 1)]
        else:
            made += [orb(0.1, 0.4, 0.4, band, 9, 5).moved(1.46 - 0.42 * at * at, y, z + at) for at, y in ((-0.6, -1.7), (0.1, -2.3), (0.55, -2.75), (-0.45, -2.8))]
        made += [lathe([(0.0, 0.0), (0.17, 0.1), (0.12, 0.34), (0, 0.62)], 7, 'Y', ('molten', 'molten_light')[i % 2]).moved(1.0, -4.12, z - 1.0 + i * 0.4) for i in range(6)]
    made += [box(2.9, 0.14, 6.02, 0, mat='ink').moved(0.05, -4.2, 0), box(2.7, 1.4, 6.02, 0, mat='rust').moved(0, -4.95, 0)]
    made += [lathe([(0, 0), (0.24, 0), (0.2, 0.16), (0, 0.16)], 12, 'X', 'white').moved(1.34, -4.9, -2.5 + i) + box(0.05, 0.3, 0.07, 0, mat='ink').turned('X', i * 55).moved(1.51, -4.9, -2.5 + i) for i in range(6)]
    return join(*made)


def soup_way_2():
    """More of it: the soup of yesterday."""
    return soup_way((('signal', 'white', False), ('lagoon', 'sun_yellow', False)))


def stock_pot():
    """What is cooked for everybody: 20 m high, 17 wide, on a fire of its own; origin on the ground. For far away."""
    pot = lathe([(0, 2.4), (5.4, 2.4), (6.6, 3.6), (6.9, 12.0), (7.5, 12.5), (7.5, 13.2), (0, 13.3)], 20, 'Y', 'soot_light')
    bands = [hoop([(r, y), (r + 0.3, y), (r + 0.3, y + 0.9), (r, y + 0.9)], 20, 'signal').turned('Z', 90) for r, y in ((6.6, 4.6), (7.4, 12.4))]
    lid = join(lathe([(0, 0), (7.3, 0), (6.6, 1.0), (3.4, 2.2), (0, 2.6)], 20, 'Y', 'soot_light'), orb(2.0, 1.7, 2.0, 'signal', 10, 6).moved(0, 3.2, 0)).turned('X', -9).moved(0, 14.2, 0)
    soup = [lathe([(0, 13.2), (7.0, 13.2), (6.6, 14.2), (0, 14.3)], 18, 'Y', 'molten_light')] + [tube([(6.7 - z * z * 0.08, 13.4, z), (7.75 - z * z * 0.08, 12.9, z), (7.2 - z * z * 0.08, 12.9 - long, z)], [0.7, 0.7, 0.8], 7, 6, 'molten') for z, long in ((-3.4, 3.4), (1.2, 5.2), (3.6, 2.4))]
    ears = [tube([(0.5, 10.6, s * 6.8), (0.6, 10.8, s * 8.4), (0.6, 8.4, s * 8.4), (0.5, 8.2, s * 6.8)], 0.5, 7, 8, 'ink') for s in (-1, 1)]
    fire = [lathe([(0, 0), (1.2, 0.5), (0.9, 1.9), (0, 3.6)], 7, 'Y', ('molten', 'molten_light')[i % 2]).moved(4.2, 0, -5.0 + i * 1.65) for i in range(7)]
    feet = [lathe([(0, 0), (0.8, 0), (0.6, 3.4), (0, 3.4)], 8, 'Y', 'ink').moved(2.4 * a, 0, 5.2 * b) for a in (-1, 1) for b in (-1, 1)]
    return join(pot, *bands, lid, *soup, *ears, *fire, *feet)


def smoke_bank():
    """Smoke that lies low and keeps the works warm: 24 m long, 6 m high; origin in the middle of its foot."""
    return join(*[orb(size, size * 0.62, size, 'cloud', 11, 6).moved(x, y, z) for size, x, y, z in ((9, 0, 0.4, -7), (12, -1, 0.9, 1), (8, 0.6, 0.2, 8), (6, 2.4, 0, -2.4), (5.4, 2.2, 0, 4.6), (4.4, 1.6, 0, -11))])


# ---------------------------------------------------------------- 71 Clock In


def time_clock():
    """Punches whoever comes by: 5 m high, 3 wide, 2.7 m behind the way and a little ahead; origin on the way, below the stamp that its
    arm holds. `hour` and `minute` turn about x."""
    x, y, z = -2.0, 2.72, 2.55
    case = box(1.4, 3.75, 2.7, 0.16, 2, 'plaster_3').moved(x - 0.75, 1.95, z) + box(1.7, 0.3, 3.0, 0.06, mat='wood_dark').moved(x - 0.75, 0.15, z) + box(1.6, 0.22, 2.9, 0.08, mat='wood_dark').moved(x - 0.75, 3.86, z)
    dial = lathe([(0, 0), (1.1, 0), (1.1, 0.05), (0.6, 0.05), (0, 0.05)], 28, 'X', 'white').moved(x - 0.04, y, z) + hoop([(1.06, -0.02), (1.22, -0.02), (1.2, 0.14), (1.08, 0.12)], 28, 'signal').moved(x, y, z)
    hours = around(box(0.03, 0.2, 0.09, 0, mat='ink').moved(0, 0.92, 0), 12, 'X').moved(x + 0.03, y, z)
    eyes = [eye(0.27, 0.1, -0.5).moved(x + 0.03, y + 0.38, z + s * 0.36) for s in (-1, 1)]
    nose = orb(0.26, 0.26, 0.3, 'signal', 10, 6).moved(x + 0.2, y, z)
    hand = lambda long, thick: tube([(0.09, 0, 0), (0.12, long * 0.35, 0.1), (0.1, long * 0.75, 0.05), (0.08, long, -0.04)], [thick, thick * 1.5, thick, 0.02], 7, 7, 'ink')
    slot = box(0.12, 0.34, 1.5, 0.05, mat='wood_dark').moved(x, 1.15, z) + box(0.1, 0.14, 1.2, 0, mat='ink').moved(x + 0.03, 1.15, z)
    card = Part([(x, 1.12, z - 0.46), (x, 1.12, z + 0.46), (x + 0.3, 1.05, z + 0.46), (x + 0.3, 1.05, z - 0.46), (x + 0.4, 0.2, z + 0.46), (x + 0.4, 0.2, z - 0.46)], [(0, 1, 2, 3), (3, 2, 4, 5)], 'white')
    if kit.face_normal(card, card.faces[1]).x < 0:
        card.faces = [f[::-1] for f in card.faces]
    print_ = [box(0.02, 0.05, 0.7, 0, mat='ink').moved(x + 0.385, 0.78 - i * 0.13, z) for i in range(2)] + [words('IN', 0.26, 'signal', x + 0.42, 0.42, z)]
    arm = tube([(x - 0.7, 3.1, z - 1.2), (x - 0.5, 3.5, z - 1.9), (x + 0.6, 4.55, z - 2.5), (x + 1.75, 4.75, z - 2.55)], [0.2, 0.2, 0.18, 0.16], 9, 12, 'soot_light')
    grip = hoop([(0.2, -0.16), (0.36, -0.16), (0.36, 0.16), (0.2, 0.16)], 14, 'sun_yellow').turned('Z', 90).moved(0, 4.75, 0)
    pad = join(box(2.5, 0.5, 1.5, 0.04, mat='white').moved(0, -0.235, 0), box(2.56, 0.2, 1.56, 0.03, mat='signal').moved(0, -0.13, 0), laid(words('IN', 0.85, 'signal', 0, 0, 0, 1.8)).moved(0, 0.02, 0))
    legs = [tube([(x - 0.75, 0.1, z + s * 1.0), (x - 0.75, -6, z + s * 1.5)], 0.14, 6, 2, 'soot') for s in (-1, 1)] + [tube([(x + 0.1, 0.05, z + s * 0.8), (-0.7, -0.9, z + s * 0.8)], 0.1, 5, 2, 'rust') for s in (-1, 1)]
    still = join(*legs, case, dial, hours, *eyes, nose, slot, card, *print_, arm, grip, pad, flat_cap(2.1, 'soot_light').moved(x - 0.62, 4.1, z))
    return {'': still, 'hour': (hand(0.62, 0.07).turned('X', -62).moved(x + 0.04, y - 0.14, z), (x, y - 0.14, z)), 'minute': (hand(0.72, 0.07).scaled(1, 1, -1).turned('X', 62).moved(x + 0.04, y - 0.14, z), (x, y - 0.14, z))}


def time_stamp():
    """Falls onto the road and says IN: 1.3 m long, 2.2 wide; origin in the middle of its lower side. Its rod is 5 m high."""
    foot = join(box(2.2, 0.12, 1.34, 0.02, mat='ink').moved(0, 0.06, 0), box(2.16, 0.44, 1.3, 0.06, 2, 'signal').moved(0, 0.34, 0))
    grip = lathe([(0, 0.5), (0.66, 0.5), (0.6, 0.66), (0.3, 0.84), (0.28, 1.0), (0.44, 1.24), (0.4, 1.5), (0.2, 1.62), (0, 1.62)], 14, 'Y', 'wood')
    return join(foot, grip, rod(5, 1.5), words('IN', 0.3, 'white', 1.09, 0.35, 0, 1.9))


def stamp_mark():
    """What the stamp leaves on the road: 1.8 m across, 1.9 long, flat; origin in its middle."""
    ring = [box(0.09, 0.012, 1.9, 0, mat='signal').moved(x, 0.006, 0) for x in (-0.82, 0.82)] + [box(1.73, 0.012, 0.09, 0, mat='signal').moved(0, 0.006, z) for z in (-0.9, 0.9)]
    return join(*ring, laid(words('IN', 0.78, 'signal', 0, 0, 0, 1.8)).moved(0, 0.013, 0))


def time_cards():
    """Where everybody's card hangs, and one is late: 3 m high, 3.4 wide; origin on the ground."""
    board = box(0.14, 1.9, 3.3, 0.05, mat='wood_dark').moved(0, 1.75, 0)
    cards = []
    for row in range(2):
        for i in range(5):
            late = (row, i) == (0, 3)
            y, z = 1.98 - row * 0.72 + (0.26 if late else 0), -1.24 + i * 0.62
            card = join(box(0.03, 0.6, 0.42, 0, mat='white').moved(0.1, y, z), *[box(0.01, 0.035, 0.28, 0, mat='rock').moved(0.122, y - 0.03 - k * 0.09, z) for k in range(2)], box(0.012, 0.13, 0.34, 0, mat='signal' if late else 'lagoon').moved(0.122, y + 0.18, z))
            cards += [card.turned('X', 11, (0, y, z)) if late else card, box(0.1, 0.2, 0.54, 0.01, mat='wood').moved(0.12, 1.98 - row * 0.72 - 0.26, z)]
    title = box(0.16, 0.5, 3.5, 0.05, mat='signal').moved(0.02, 2.78, 0) + words('LATE', 0.3, 'white', 0.11, 2.78, 0, 1.8)
    return join(board, *cards, title, *[tube([(-0.02, 0, s * 1.4), (-0.02, 2.6, s * 1.4)], 0.07, 6, 2, 'soot') for s in (-1, 1)])


def late_worker():
    """Runs with his breakfast: 2 m high, 1.9 wide; origin between the feet. Arms and legs turn about x."""
    toast = box(0.05, 0.22, 0.24, 0.03, mat='dough').turned('X', 12).moved(0.29, 1.54, 0.13)
    scarf = tube([(0.05, 1.40, -0.15), (0.0, 1.44, -0.5), (0.02, 1.34, -0.8), (0.0, 1.46, -1.1)], [0.09, 0.08, 0.09, 0.05], 5, 8, 'signal', flat=0.4, up=(1, 0, 0)) + lathe([(0.17, 1.36), (0.23, 1.40), (0.16, 1.48)], 10, 'Y', 'signal')
    tin = box(0.16, 0.24, 0.36, 0.04, mat='signal').moved(0.2, 0.92, 0.62)
    body, limbs = villager('patch_sky', [(0, 0.62), (0.25, 0.64), (0.28, 0.95), (0.25, 1.2), (0.16, 1.42), (0, 1.46)], 'glass', 'wood_dark', flat_cap(0.44).moved(0.0, 1.78, 0), [(0.12, 1.30, -0.62), (0.2, 1.08, 0.6)], (0.05, 0.34, 0.62), [toast, scarf])
    limbs['arm_left'] = (limbs['arm_left'][0] + tin, limbs['arm_left'][1])
    return {'': body, **limbs}


# ---------------------------------------------------------------- 72 Belt and Braces


def lunch_box():
    """Hurries to work against the belt, towards -z: 2 m long, 2 high, 1.2 wide; origin below its boots. `lid` turns about z,
    `leg_1` and `leg_2` about x."""
    y = 0.42
    tin = join(box(1.0, 0.66, 1.8, 0.1, 2, 'signal').moved(0, y + 0.33, 0), box(1.04, 0.12, 1.84, 0.04, mat='white').moved(0, y + 0.6, 0))
    bread = [box(0.86, 0.07, 0.86, 0.03, mat=mat).moved(dx, y + 0.70 + i * 0.065, -0.32) for i, (mat, dx) in enumerate((('dough', 0.08), ('leaf_light', 0.16), ('sun_yellow', 0.2), ('dough', 0.08)))]
    tongue = paper([(0.5, y + 0.8, -0.62), (0.5, y + 0.8, -0.02), (0.66, y + 0.62, -0.32)], 'sun_yellow')
    apple = orb(0.44, 0.42, 0.44, 'leaf_light', 10, 6).moved(0.22, y + 0.84, 0.36) + tube([(0.22, y + 1.0, 0.36), (0.24, y + 1.14, 0.39)], 0.02, 4, 2, 'wood_dark')
    flask = lathe([(0, 0), (0.15, 0), (0.15, 0.3), (0, 0.3)], 9, 'Y', 'lagoon').moved(0.1, y + 0.66, 0.72)
    # a barrel lid, as on every worker's tin, with eyes where its latches were
    arch = [(0.52 * math.cos(math.pi * k / 8), 0.5 * math.sin(math.pi * k / 8)) for k in range(9)]
    lid = skin([[(px, py, -0.92) for px, py in arch], [(px, py, 0.92) for px, py in arch]], 'signal').bevelled(0.03, 1)
    lid += join(*[box(1.07, 0.1, 0.1, 0.02, mat='white').moved(0, 0.04, z) for z in (-0.87, 0.87)], tube([(0, 0.48, -0.34), (0, 0.66, -0.3), (0, 0.66, 0.3), (0, 0.48, 0.34)], 0.05, 6, 9, 'ink'))
    lid += join(*[eye(0.21, -0.1, -0.7).turned('Z', 16).moved(0.46, 0.25, z) for z in (-0.58, -0.1)], tube([(0.44, 0.46, -0.78), (0.42, 0.52, -0.56)], 0.035, 5, 2, 'ink'), tube([(0.42, 0.52, -0.14), (0.44, 0.47, 0.08)], 0.035, 5, 2, 'ink'))
    lid = lid.moved(0, y + 0.68, 0).turned('Z', 24, (-0.5, y + 0.68, 0))
    boot = lambda z, foot, lift: tube([(0.1, y + 0.05, z), (0.1, 0.26 + lift, z + foot * 0.5), (0.1, 0.14 + lift, z + foot)], 0.08, 6, 5, 'glass') + orb(0.28, 0.2, 0.42, 'wood_dark', 8, 5).moved(0.1, 0.1 + lift, z + foot - 0.1)
    return {'': join(tin, *bread, tongue, apple, flask), 'lid': (lid, (-0.5, y + 0.68, 0)), 'leg_1': (boot(-0.35, -0.42, 0.02), (0.1, y, -0.35)), 'leg_2': (boot(0.35, 0.46, 0.12), (0.1, y, 0.35))}


def lunch_tin():
    """lunch_box for a belt that runs back, on which it travels: 1.4 m long, 1.4 high; it looks ahead and shows its face at -x, since belts
    turn what they carry round."""
    turned = lambda part: part.turned('Y', 180).scaled(0.7, 0.7, 0.7)
    return {name: turned(part) if isinstance(part, Part) else (turned(part[0]), tuple(0.7 * c for c in (-part[1][0], part[1][1], -part[1][2]))) for name, part in lunch_box().items()}


def overalls():
    """The braces: trousers for nobody that hold on to a pipe, 5.3 m high, 3.9 wide; origin on the ground. `trousers` swing about z."""
    posts = [tube([(-0.3, 0, s * 1.75), (-0.3, 5.0, s * 1.75)], 0.12, 7, 2, 'soot_light') for s in (-1, 1)]
    bar = tube([(-0.3, 4.95, -1.95), (-0.3, 4.95, 1.95)], 0.14, 9, 2, 'rust')
    legs = [tube([(0, 2.75, s * 0.42), (0.05, 1.7, s * 0.62), (0.12, 0.55, s * 0.86)], [0.56, 0.5, 0.46], 10, 6, 'patch_sky') for s in (-1, 1)]
    cuffs = [tube([(0.115, 0.62, s * 0.845), (0.135, 0.42, s * 0.885)], 0.51, 10, 2, 'white') for s in (-1, 1)]
    hips = lathe([(0, 2.2), (0.5, 2.3), (0.9, 2.8), (0.92, 3.4), (0.8, 3.42), (0, 3.2)], 14, 'Y', 'patch_sky').scaled(0.72, 1, 1.05) + lathe([(0.84, 3.2), (0.97, 3.22), (0.97, 3.42), (0.84, 3.44)], 14, 'Y', 'glass').scaled(0.72, 1, 1.05)
    braces = [tube([(0.66, 3.3, s * 0.42), (0.5, 4.1, s * 0.55), (-0.1, 5.08, s * 0.7), (-0.5, 4.9, s * 0.7), (-0.6, 3.4, s * 0.4)], 0.13, 6, 12, 'signal', flat=0.4, up=(0, 0, 1)) for s in (-1, 1)]
    buttons = [lathe([(0, 0), (0.12, 0), (0.1, 0.05), (0, 0.06)], 8, 'X', 'sun_yellow').moved(0.72, 3.32, s * 0.42) for s in (-1, 1)]
    patch = box(0.05, 0.5, 0.5, 0.02, mat='sun_yellow').turned('X', 12).moved(0.56, 1.75, 0.62)
    return {'': join(*posts, bar), 'trousers': (join(*legs, *cuffs, hips, *braces, *buttons, patch), (-0.3, 4.95, 0))}


# ---------------------------------------------------------------- 73 Soup of the Day


def ladles():
    """A soup ladle of iron to swing on: 6 m long, 2.9 wide; its deck is 5 m below the origin, about whose x axis it swings. Its
    handles are behind the way."""
    y = -5.0
    bowl = hull([(-3.0, y - 0.24, y - 0.55, 2.3, 1.5), (-2.5, y - 0.24, y - 1.25, 2.6, 1.4), (-1.2, y - 0.24, y - 1.75, 2.7, 1.3), (1.2, y - 0.24, y - 1.75, 2.7, 1.3), (2.5, y - 0.24, y - 1.25, 2.6, 1.4), (3.0, y - 0.24, y - 0.55, 2.3, 1.5)], 12, 11, 2.8, 'soot_light')
    soup = box(2.56, 0.16, 5.7, 0.05, mat='molten_light').moved(0, y - 0.22, 0)
    drips = [drip(y - 0.2, z, 1.36, long) for z, long in ((-2.1, 0.5), (2.0, 0.8), (2.35, 0.35))]
    handles = [tube([(-1.1, y - 0.4, s * 2.5), (-1.35, y + 1.4, s * 2.2), (-1.1, y + 3.6, s * 0.8), (-0.2, -0.05, 0)], 0.1, 7, 10, 'steel') for s in (-1, 1)]
    face = [shut_eye(0.5).painted('molten_light').moved(1.34, y - 0.8, s * 0.62) for s in (-1, 1)] + [smile(0.5, 'molten_light').moved(1.29, y - 1.16, 0)]
    return join(grating(5.96, 2.0).moved(0, y, 0), bowl, soup, *drips, *handles, *face, lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'signal'))


def ladle_crane():
    """Holds ladles: its hook is 5 m above the origin, its legs stand behind the way and reach 7 m below it."""
    legs = [tube([(-2.6, -7, s * 2.2), (-2.0, 5.2, s * 0.5)], [0.26, 0.2], 6, 2, 'soot_light') for s in (-1, 1)] + [box(0.2, 0.24, 3.0 - k * 0.8, 0, mat='rust').moved(-2.45 + k * 0.22, -2.4 + k * 3.6, 0) for k in range(2)]
    beam_ = box(3.6, 0.5, 0.5, 0.06, mat='sun_yellow').moved(-1.0, 5.35, 0) + join(*[box(0.3, 0.52, 0.52, 0, mat='ink').moved(-2.2 + i * 0.8, 5.35, 0) for i in range(4)])
    return join(*legs, beam_, lathe([(0, -0.34), (0.3, -0.34), (0.3, 0.34), (0, 0.34)], 12, 'X', 'signal').moved(0, 5.05, 0))


def soup_pot():
    """A ferry: a pot that boils over, with its lid on; 5.5 m long, 2.8 wide, 2.3 high; origin in the middle of the lid, which is ridden.
    A chain holds it from behind."""
    pot = lathe([(0, -2.3), (0.78, -2.3), (0.95, -2.05), (1.0, -0.5), (1.06, -0.45), (1.06, -0.24), (0, -0.24)], 20, 'Y', 'signal').scaled(1.25, 1, 2.6)
    pot = pot.region([((0, -0.62, 0), (0, 1, 0)), ((0, -0.78, 0), (0, -1, 0))], 'white')
    foam = [orb(0.42, 0.34, 0.5, ('molten_light', 'molten')[i % 2], 8, 5).moved(1.22 * math.cos(a), -0.2, 2.6 * math.sin(a)) for i, a in enumerate((-1.25, -0.95, -0.6, -0.2, 0.2, 0.5, 0.85, 1.2))]
    drips = [drip(-0.3, z, x, long, 0.13) for z, x, long in ((-1.5, 1.14, 0.7), (0.6, 1.33, 1.1), (1.9, 0.98, 0.5))]
    ears = [hoop([(0.24, -0.07), (0.38, -0.07), (0.38, 0.07), (0.24, 0.07)], 12, 'ink').turned('Y', 90).turned('X', 90).moved(0, -0.75, s * 2.72) for s in (-1, 1)]
    bow = tube([(-1.2, -0.5, 2.2), (-1.5, 2.4, 1.7), (-1.5, 3.6, 0), (-1.5, 2.4, -1.7), (-1.2, -0.5, -2.2)], 0.09, 6, 15, 'steel')
    return join(grating(5.1, 2.1, 0.14), pot, *foam, *drips, *ears, bow, tube([(-1.5, 3.6, 0), (-1.5, 12, 0)], 0.06, 5, 2, 'ink'))


def chains():
    """1.2 m of a bridge that hangs in chains, 2.4 m wide; origin in the middle of its upper side. Set one after the other along any line."""
    plates = [box(1.9, 0.09, 0.46, 0, mat=('concrete', 'rock_light')[i]).moved(0, -0.045, -0.25 + i * 0.5) for i in range(2)]
    ring = hoop([(0.085, -0.035), (0.15, -0.035), (0.15, 0.035), (0.085, 0.035)], 10, 'signal').scaled(1, 1, 1.45)
    links = [(ring.moved(x, -0.1, z) + ring.painted('rust').turned('Z', 90).moved(x, -0.1, z + 0.25)) for x in (-1.05, 1.05) for z in (-0.375, 0.125)]
    return join(*plates, *links)


def soup_furnace():
    """The cook of this kitchen, who tastes what he pours: 13 m high and wide; origin on the ground. `ladle` turns about x."""
    body = lathe([(0, 0.8), (3.0, 0.8), (3.7, 1.8), (3.9, 4.4), (3.3, 7.2), (2.3, 8.7), (0, 8.8)], 20, 'Y', 'soot_light')
    bands = [lathe([(r - 0.2, y), (r + 0.16, y), (r + 0.16, y + 0.4), (r - 0.2, y + 0.4)], 20, 'Y', 'rust') for r, y in ((3.75, 1.9), (2.45, 8.35))]
    feet = [lathe([(0, 0), (0.7, 0), (0.5, 1.3), (0, 1.4)], 9, 'Y', 'ink').moved(2.1 * a, 0, 2.2 * b) for a in (-1, 1) for b in (-1, 1)]
    mouth = join(box(0.5, 2.0, 4.0, 0.3, 2, 'rust').moved(3.55, 3.2, 0), box(0.4, 1.6, 3.6, 0.2, 2, 'molten').moved(3.7, 3.2, 0), box(0.3, 0.9, 2.7, 0.14, 2, 'molten_light').moved(3.82, 2.95, 0), *[box(0.3, 1.7, 0.2, 0, mat='ink').moved(3.84, 3.2, z) for z in (-1.0, 0, 1.0)])
    eyes = [join(eye(0.62, 0.2, 0.5, 'molten_light'), box(0.3, 0.3, 1.3, 0.1, mat='rust').turned('X', s * 10).moved(0.16, 0.62, 0)).moved(3.35, 6.6, s * 1.05).turned('Y', s * 8) for s in (-1, 1)]
    nose = orb(1.1, 0.9, 1.0, 'signal', 12, 7).moved(3.75, 5.65, 0)
    hat = lathe([(0, 8.6), (2.0, 8.6), (2.1, 10.3), (0, 10.3)], 18, 'Y', 'white') + join(*[orb(2.5, 2.2, 2.5, 'white', 12, 7).moved(1.25 * math.cos(a), 11.1, 1.35 * math.sin(a)) for a in [math.tau * k / 6 for k in range(6)]], orb(2.6, 2.2, 2.6, 'white', 12, 7).moved(0, 11.9, 0))
    scarf = tube([(3.2, 1.75, -2.4), (4.1, 1.5, 0), (3.2, 1.75, 2.4)], [0.2, 0.4, 0.2], 8, 9, 'signal') + join(*[tube([(4.1, 1.5, 0), (4.3, 0.9, s * 0.5), (4.2, 0.5, s * 0.95)], [0.2, 0.36, 0.1], 7, 5, 'signal') for s in (-1, 1)])
    arm = tube([(0.8, 5.2, 3.2), (1.6, 4.4, 5.0), (2.4, 5.6, 5.9)], [0.55, 0.5, 0.42], 10, 9, 'soot_light') + orb(1.2, 1.2, 1.2, 'white', 10, 6).moved(2.4, 5.8, 5.95)
    other = tube([(0.6, 5.4, -3.2), (1.3, 3.9, -4.7), (2.8, 3.3, -3.6)], [0.55, 0.5, 0.42], 10, 9, 'soot_light') + orb(1.2, 1.2, 1.2, 'white', 10, 6).moved(3.0, 3.3, -3.4)
    spoon = tube([(2.4, 8.9, 6.5), (2.4, 5.8, 5.95), (2.4, 4.4, 5.7)], 0.14, 7, 5, 'steel') + lathe([(0, -1.1), (0.7, -0.95), (1.15, -0.3), (1.2, 0), (0, 0.02)], 14, 'Y', 'ink').moved(2.4, 9.5, 6.7) + lathe([(0, 0.02), (1.05, 0.03), (0, 0.16)], 12, 'Y', 'molten_light').moved(2.4, 9.5, 6.7)
    spoon += join(drip(9.5, 6.4, 3.62, 1.5, 0.2), drip(9.5, 7.1, 3.52, 0.7, 0.16))
    return {'': join(body, *bands, *feet, mouth, *eyes, nose, moustache(3.4, 'white').moved(3.75, 5.2, 0), hat, scarf, arm, other), 'ladle': (spoon, (2.4, 5.8, 5.95))}


def menu_board():
    """SOUP: STEEL. 2.5 m high, 1.9 wide; origin on the ground."""
    board = join(box(0.12, 2.0, 1.8, 0.03, mat='wood').moved(0, 1.3, 0), box(0.1, 1.76, 1.56, 0, mat='ink').moved(0.03, 1.3, 0), words('SOUP', 0.38, 'white', 0.085, 1.85, 0, 1.4), words('STEEL', 0.34, 'sun_yellow', 0.085, 1.3, 0, 1.4))
    bowl = lathe([(0, 0.62), (0.2, 0.62), (0.36, 0.84), (0, 0.84)], 12, 'Y', 'white').scaled(0.1, 1, 1).moved(0.1, 0, 0) + join(*[tube([(0.1, 0.9, z), (0.1, 0.98, z + 0.05), (0.1, 1.08, z)], 0.018, 4, 4, 'white') for z in (-0.14, 0, 0.14)])
    return join(board, bowl, *[tube([(0, 1.2, s * 0.8), (0, 0, s * 0.86)], 0.06, 5, 2, 'wood') for s in (-1, 1)], tube([(0, 2.2, 0), (-0.7, 0, 0)], 0.05, 5, 2, 'wood')).turned('Z', 8)


def hall_bay():
    """12 m of a hall's back wall with its crane rail: 24 m high; origin on the ground, in the middle of its front. Set one beside the other."""
    wall = box(0.6, 24, 12, 0, mat='soot').moved(-0.6, 12, 0)
    posts = box(1.4, 24, 1.1, 0, mat='soot_light').moved(0, 12, -5.45) + join(*[tube([(0.5, y, -5.0), (0.5, y + 3, -5.9)], 0.1, 4, 2, 'rust') for y in (2, 5, 8, 11)])
    panes = [box(0.2, 2.1, 1.9, 0, mat=('dial', 'paper_gold', 'dial', 'molten')[(i * 2 + k * 3) % 4]).moved(-0.25, 9.6 + k * 2.4, -2.6 + i * 2.2) for i in range(4) for k in range(3)]
    arch = tube([(-0.1, 16.4, -3.9), (-0.1, 18.0, -1.8), (-0.1, 18.5, 0.7), (-0.1, 18.0, 3.2), (-0.1, 16.4, 5.2)], 0.25, 5, 9, 'rust')
    rail = box(1.0, 0.9, 12, 0, mat='rust').moved(1.1, 20.4, 0) + box(0.3, 0.3, 12, 0, mat='sun_yellow').moved(1.5, 7.4, 0)
    lamp = join(tube([(2.2, 20, 0.5), (2.2, 14.6, 0.5)], 0.05, 4, 2, 'ink'), lathe([(0, 14.7), (0.25, 14.7), (1.1, 13.9), (0, 13.95)], 12, 'Y', 'signal').moved(2.2, 0, 0.5), orb(0.9, 0.6, 0.9, 'lamp', 9, 5).moved(2.2, 13.85, 0.5))
    return join(wall, posts, *panes, arch, rail, lamp)


# ---------------------------------------------------------------- 74 Nobody Ordered This


def stamp_hand():
    """Franks whatever passes: a clerk's hand with a stamp, 1.3 m long, 2.2 wide; origin in the middle of its lower side. Its sleeve is
    5 m high."""
    stamp = join(box(2.2, 0.1, 1.34, 0.02, mat='ink').moved(0, 0.05, 0), box(2.1, 0.34, 1.26, 0.06, 2, 'wood').moved(0, 0.27, 0), lathe([(0, 0.4), (0.34, 0.44), (0.24, 0.7), (0.24, 1.0), (0, 1.0)], 10, 'Y', 'wood_dark'), words('PAID', 0.22, 'signal', 1.06, 0.28, 0, 1.7))
    palm = hull([(-0.52, 1.72, 0.86, 0.5, 0.44), (-0.2, 1.9, 0.74, 0.8, 0.74), (0.2, 1.9, 0.74, 0.8, 0.74), (0.52, 1.72, 0.86, 0.5, 0.44)], 10, 7, 2.5, 'white')
    fingers = [tube([(0.3, 1.62 - i * 0.05, z - 0.1), (0.52, 1.3, z - 0.02), (0.44, 0.9, z + 0.02), (0.28, 0.74, z)], [0.12, 0.14, 0.125, 0.1], 7, 7, 'white') for i, z in enumerate((-0.36, -0.12, 0.12, 0.36))]
    thumb = tube([(0, 1.5, 0.46), (0.3, 1.36, 0.74), (0.42, 1.06, 0.66)], [0.15, 0.14, 0.08], 7, 6, 'white')
    sleeve = lathe([(0.36, 1.72), (0.5, 1.7), (0.52, 2.1), (0.48, 2.12)], 14, 'Y', 'signal') + lathe([(0, 2.05), (0.5, 2.05), (0.62, 2.3), (0.66, 3.4), (0.7, 5.0), (0, 5.0)], 14, 'Y', 'glass')
    return join(stamp, palm, *fingers, thumb, sleeve, lathe([(0, 0), (0.09, 0), (0, 0.06)], 8, 'X', 'sun_yellow').moved(0.62, 2.5, 0))


def ink_pad():
    """Lies level with the way and waits for stamp_hand: 2.5 m wide, 1.6 long, its open lid 1.9 high behind it; origin in its middle."""
    tin = join(box(2.5, 0.5, 1.6, 0.04, mat='lagoon').moved(0, -0.24, 0), box(2.1, 0.1, 1.3, 0.02, mat='ink').moved(0, -0.03, 0))
    lid = join(box(0.12, 1.8, 1.6, 0.05, mat='lagoon').moved(0, 0.9, 0), box(0.06, 1.5, 1.3, 0, mat='white').moved(0.05, 0.9, 0), words('NEXT', 0.3, 'signal', 0.09, 1.15, 0, 1.7), plate([(-0.3, 0.72), (0.05, 0.72), (0.05, 0.86), (0.34, 0.62), (0.05, 0.38), (0.05, 0.52), (-0.3, 0.52)], 0.03, 0, 'ink').moved(0.095)).turned('Z', 12).moved(-1.32, 0, 0)
    return join(tin, lid)


def torn(spots, mat='dough', thick=0.07):
    """A sheet of cardboard for eyes at +x, its edge as points of (z, y)."""
    return plate(spots, thick, 0, mat)


def big_parcel():
    """The parcel that you burst out of: 4 m long, 3 high, 2.8 wide, its bow 1 m higher; origin on the way, in the middle of its far end,
    which parcel_front closes until then, and parcel_flaps adorn afterwards. One sees the rider through its torn side."""
    card = 'dough'
    back, lid = box(0.07, 2.9, 4.0, 0, mat='straw_dark').moved(-1.38, 1.45, -2.0), box(2.8, 0.07, 4.0, 0, mat=card).moved(0, 2.92, -2.0)
    side = torn([(-4.0, 0), (0, 0), (0, 0.34), (-0.5, 0.2), (-0.9, 0.42), (-1.5, 0.22), (-2.0, 0.4), (-2.5, 0.25), (-2.45, 0.9), (-2.7, 1.3), (-2.4, 1.8), (-2.6, 2.3), (-2.1, 2.45), (-1.6, 2.3), (-1.1, 2.52), (-0.5, 2.36), (0, 2.5), (0, 2.9), (-4.0, 2.9)]).moved(1.38)
    curls = [paper([(1.4, a[1], a[0]), (1.4, b[1], b[0]), (1.62, c[1], c[0])], 'plaster') for a, b, c in (((-2.45, 0.9), (-2.4, 1.8), (-2.95, 1.3)), ((-2.1, 2.45), (-1.1, 2.52), (-1.7, 2.82)), ((-0.9, 0.42), (-2.0, 0.4), (-1.4, 0.02)))]
    string = [box(2.92, 0.05, 0.2, 0, mat='signal').moved(0, 2.97, -3.1), box(0.05, 2.94, 0.2, 0, mat='signal').moved(1.43, 1.47, -3.1), box(0.2, 0.05, 4.0, 0, mat='signal').moved(0, 2.975, -2.0)]
    bow = [tube([(0, 3.0, -3.1), (0.1, 3.75, -3.1 + s * 0.55), (0.05, 3.7, -3.1 + s * 1.05), (0, 3.0, -3.1)], [0.1, 0.2, 0.22, 0.1], 7, 12, 'signal', flat=0.6, up=(0, 0, 1)) for s in (-1, 1)] + [orb(0.34, 0.34, 0.34, 'signal', 9, 5).moved(0, 3.08, -3.1)]
    note = [words('UP', 0.34, 'ink', 1.44, 2.15, -3.6, 1.8), plate([(-0.09, 0.4), (0.09, 0.4), (0.09, 0), (0.24, 0), (0, -0.32), (-0.24, 0), (-0.09, 0)], 0.02, 0, 'ink').moved(1.43, 1.45, -3.6)]
    post = box(0.03, 0.5, 0.42, 0, mat='white').moved(1.43, 2.55, -2.75) + box(0.03, 0.38, 0.3, 0, mat='lagoon').moved(1.44, 2.55, -2.75)
    return join(back, lid, side, *curls, *string, *bow, *note, post)


def parcel_flaps():
    """What big_parcel's front looks like once you are out: it points after you, 1.3 m ahead. Origin as that of big_parcel."""
    petals = []
    for a, b, tip in (((1.38, 0.1, 0), (1.38, 1.0, 0), (1.9, 0.4, 1.0)), ((1.38, 0.9, 0), (1.38, 2.0, 0), (2.0, 1.6, 1.25)), ((1.38, 1.9, 0), (1.38, 2.9, 0), (1.95, 2.8, 0.95)), ((1.38, 2.92, 0), (0.4, 2.92, 0), (1.0, 3.6, 0.95)), ((0.5, 2.92, 0), (-0.5, 2.92, 0), (0, 3.75, 1.1)), ((-0.4, 2.92, 0), (-1.38, 2.92, 0), (-1.0, 3.55, 0.9)), ((-1.38, 2.9, 0), (-1.38, 1.8, 0), (-1.9, 2.6, 1.1)), ((-1.38, 1.9, 0), (-1.38, 0.8, 0), (-2.0, 1.5, 1.3)), ((-1.38, 0.9, 0), (-1.38, 0, 0), (-1.8, 0.3, 0.9))):
        petals += [Part([a, b, tip], [(0, 1, 2)], 'dough'), Part([a, b, tip], [(2, 1, 0)], 'plaster').scaled(0.985, 0.99, 1)]
    return join(*petals)


def parcel_front():
    """Closes big_parcel and bursts: 2.5 m wide, 2.6 high, 0.1 thick; origin in the middle of its foot."""
    sheet_ = box(2.5, 2.6, 0.08, 0, mat='dough').moved(0, 1.3, 0) + box(0.2, 2.6, 0.12, 0, mat='signal').moved(0, 1.3, 0)
    return join(sheet_, *[box(1.0, 0.6, 0.1, 0, mat='white').moved(-0.62, 1.9, 0), box(0.7, 0.06, 0.11, 0, mat='ink').moved(-0.62, 2.0, 0), box(0.7, 0.06, 0.11, 0, mat='ink').moved(-0.62, 1.82, 0)])


def tin_chute():
    """2 m of a chute to slide down, 2.2 m wide; origin in the middle of its upper side. Set one after the other along any line."""
    floor = [box(2.0, 0.08, 0.98, 0, mat=('concrete', 'rock_light')[i]).moved(0, -0.04, -0.5 + i) for i in range(2)]
    near = [box(0.1, 0.3, 0.5, 0, mat=('signal', 'white')[i % 2]).moved(1.05, -0.06, -0.75 + i * 0.5) for i in range(4)]
    far = box(0.1, 0.8, 2.0, 0, mat='soot_light').moved(-1.05, 0.3, 0) + box(0.14, 0.1, 2.0, 0, mat='signal').moved(-1.05, 0.72, 0)
    arrow = plate([(-0.5, 0.42), (0.1, 0.42), (0.1, 0.56), (0.5, 0.32), (0.1, 0.08), (0.1, 0.22), (-0.5, 0.22)], 0.03, 0, 'sun_yellow').moved(-0.98)
    return join(*floor, *near, far, arrow, box(2.2, 0.2, 0.16, 0, mat='rust').moved(0, -0.18, 0))


# ---------------------------------------------------------------- 75 The Longest Loaf


def rolling_pin():
    """Spins away below the wheels: 0.84 m thick, 2 m wide, its handles reach 1.4 m to either side; origin in its middle. Turns about x."""
    r, sides, bands = 0.42, 12, 6
    barrel = lathe([(r, -1.0 + 2.0 * i / bands) for i in range(bands + 1)], sides, 'X', 'wood')
    for i in range(bands * sides):  # flour, so that one sees it spin
        barrel.mats[i] = 'white' if (i % sides + i // sides) % 4 == 0 else 'wood'
    end = lathe([(0, 0.96), (r, 0.96), (r - 0.06, 1.05), (0, 1.05)], sides, 'X', 'wood_dark') + lathe([(0, 1.0), (0.08, 1.05), (0.17, 1.2), (0.13, 1.4), (0, 1.43)], 10, 'X', 'signal')
    marks = around(lathe([(0, 1.04), (0.075, 1.04), (0.055, 1.08), (0, 1.08)], 7, 'X', 'white').moved(0, 0.27, 0), 3)
    return join(barrel, end.both(), marks)


def bread_roll():
    """To stack and to plough through, still asleep: 0.9 m long, 0.6 high, 0.8 wide; origin in the middle of its foot."""
    bun = lathe([(0, 0), (0.34, 0), (0.46, 0.12), (0.47, 0.28), (0.36, 0.48), (0.18, 0.58), (0, 0.6)], 14, 'Y', 'dough').scaled(0.88, 1, 0.98)
    bun = bun.region([((0, 0.16, 0), (0, 1, 0))], 'plaster')
    cuts = [tube([(-0.24, 0.5, z), (0, 0.6, z), (0.24, 0.5, z)], [0.02, 0.05, 0.02], 5, 5, 'plaster') for z in (-0.14, 0.1)]
    return join(bun, *cuts, *[shut_eye(0.17).moved(0.4, 0.31, s * 0.15) for s in (-1, 1)], smile(0.12).moved(0.42, 0.2, 0))


def slicer():
    """Cuts bread, and likes it: four blades, 1.3 m long, 2.2 wide; origin in the middle of their lower side. Its rod is 5 m high."""
    teeth = 6
    edge = [(-0.65, 1.0), (-0.65, 0.14)] + [spot for i in range(teeth) for spot in ((-0.65 + (i + 0.5) * 1.3 / teeth, 0.0), (-0.65 + (i + 1) * 1.3 / teeth, 0.14))] + [(0.65, 1.0)]
    blades = [plate(edge, 0.05, 0, 'concrete').moved(x) for x in (-1.05, -0.35, 0.35, 1.05)]
    block = box(2.3, 0.4, 1.4, 0.08, 2, 'signal').moved(0, 1.1, 0)
    face = [eye(0.17, -0.4, 0).moved(1.1, 0.68, s * 0.24) for s in (-1, 1)] + [tube([(1.1, 0.95 - s * 0.0, s * 0.1), (1.12, 0.9, s * 0.24), (1.1, 1.0, s * 0.42)], 0.03, 5, 4, 'ink') for s in (-1, 1)] + [smile(0.56).moved(1.08, 0.36, 0)]
    grip = lathe([(0, 1.25), (0.34, 1.25), (0.24, 1.5), (0.32, 1.9), (0.24, 2.3), (0, 2.34)], 12, 'Y', 'wood')
    return join(*blades, block, *face, grip, rod(5, 2.2))


def bread_board():
    """Lies level with the way below slicer, 2.6 m wide, 1.7 long, with what has been cut behind it, 1.3 high; origin in its middle."""
    board = box(2.6, 0.5, 1.7, 0.08, 2, 'wood').moved(0, -0.235, 0)
    slice_ = plate([(-0.42, 0), (0.42, 0), (0.42, 0.55), (0.52, 0.72), (0.42, 0.98), (0, 1.06), (-0.42, 0.98), (-0.52, 0.72), (-0.42, 0.55)], 0.2, 0.02, 'straw_dark') + plate([(-0.36, 0.06), (0.36, 0.06), (0.36, 0.55), (0.44, 0.72), (0.36, 0.91), (0, 0.98), (-0.36, 0.91), (-0.44, 0.72), (-0.36, 0.55)], 0.22, 0, 'plaster')
    return join(board, slice_.turned('Z', 14).moved(-1.75, 0, -0.3), slice_.turned('Z', 10).moved(-2.1, 0, 0.05), slice_.turned('Z', 74).moved(-2.0, 0.0, 1.15))


def long_loaf():
    """A loaf as long as a train, which it thinks it is: 24.8 m, 2.7 wide, 2.2 high; origin in the middle of its upper side, which is
    ridden. One piece bridges a pit of 24 m."""
    half, steps = 12.4, 32
    profile = [(1.0, 0.0), (1.22, -0.2), (1.34, -0.75), (1.14, -1.5), (-1.14, -1.5), (-1.34, -0.75), (-1.22, -0.2), (-1.0, 0.0)]
    rings = []
    for i in range(steps + 1):
        z = -half + 2 * half * i / steps
        end = min(1, (half - abs(z)) / 1.6 + 0.12) ** 0.5
        rings.append([(x * (0.72 + 0.28 * end), y * end - (0.05 if y < -0.1 else 0), z) for x, y in profile])
    loaf = skin(rings, 'wood')
    for i, face in enumerate(loaf.faces):
        if len(face) == 4 and sum(loaf.points[k].y for k in face) / 4 < -1.0:
            loaf.mats[i] = 'wood_dark'
    cuts = []
    for i in range(12):
        z = -10.8 + i * 1.72
        line = [(-0.8, 0.006, z - 0.5), (0.98, 0.006, z + 0.05), (1.235, -0.2, z + 0.2), (1.36, -0.72, z + 0.42)]
        cuts.append(kit.sheet([[(a, b, c - 0.2) for a, b, c in line], [(a + 0.004, b + 0.002, c + 0.16) for a, b, c in line]], 7, 2, 0, 0, 'plaster', (1, 1, 0)))
    bun = join(lathe([(0, 0), (0.58, 0), (0.58, 0.16), (0.44, 0.28), (0, 0.3)], 16, 'X', 'dough'), lathe([(0, 0.28), (0.22, 0.28), (0.16, 0.4), (0, 0.42)], 10, 'X', 'signal'))
    wheels = [bun.moved(1.08, -1.6, -9.9 + i * 2.45) for i in range(9)]
    rods = [tube([(1.5, -1.72, a), (1.5, -1.72, b)], 0.09, 6, 2, 'straw') for a, b in ((-9.9, -5.0), (-2.55, 2.35), (4.8, 9.7))]
    face = [eye(0.36, 0.1, 0.7).moved(1.2, -0.6, 10.75), tube([(1.3, -0.2, 10.4), (1.34, -0.12, 10.75), (1.2, -0.2, 11.1)], 0.06, 6, 5, 'wood_dark'), tube([(1.2, -1.08, 10.9), (1.14, -1.2, 11.3), (0.98, -0.98, 11.75)], 0.07, 6, 6, 'ink')]
    chimney = lathe([(0, -0.6), (0.34, -0.6), (0.34, 0.8), (0.54, 1.3), (0.48, 1.38), (0, 1.3)], 12, 'Y', 'signal').moved(-1.6, 0, 9.6) + join(*[orb(s, s * 0.85, s, 'white', 9, 6).moved(-1.6, y, 9.6 - d) for s, y, d in ((0.8, 1.75, 0.1), (1.1, 2.2, 0.6), (1.2, 2.55, 1.35), (0.8, 2.5, 2.1))])
    return join(loaf, *cuts, *wheels, *rods, *face, chimney)


def dough_man():
    """Comes up out of the dough: 1.5 m high, 1.4 wide; origin in the middle of its foot."""
    field = melt(field_egg((0, 0.5, 0), (0.42, 0.62, 0.5)), field_egg((0, 1.1, 0), (0.34, 0.36, 0.38)), field_limb((0, 0.75, 0.3), (0.1, 1.15, 0.66), 0.15, 0.12), field_limb((0, 0.75, -0.3), (0.1, 1.15, -0.66), 0.15, 0.12), soft=0.14)
    body = sculpt(field, (-0.7, -0.2, -1.0), (0.7, 1.7, 1.0), 0.07, 900, 'plaster')
    return join(body, *[eye(0.12, 0.3, 0).moved(0.29, 1.2, s * 0.15) for s in (-1, 1)], orb(0.1, 0.2, 0.16, 'ink', 8, 5).moved(0.34, 0.97, 0), lathe([(0, 0), (0.06, 0), (0, 0.05)], 7, 'X', 'signal').moved(0.42, 0.66, 0), lathe([(0, 0), (0.06, 0), (0, 0.05)], 7, 'X', 'signal').moved(0.44, 0.42, 0))


# ---------------------------------------------------------------- 76 Give Way to Steam


def steam_whistle():
    """Gives the beat away, since it has to take a breath first: 6.1 m high, 5.2 wide; origin on the ground. `whistle` hops along y and
    `steam` comes with it."""
    boiler = lathe([(0, -2.1), (0.7, -2.1), (0.95, -1.8), (0.95, 1.8), (0.7, 2.1), (0, 2.1)], 16, 'Z', 'soot_light').moved(0, 1.15, 0)
    bands = [hoop([(0.9, -0.1), (1.02, -0.1), (1.02, 0.1), (0.9, 0.1)], 16, 'rust').turned('Y', 90).moved(0, 1.15, z) for z in (-1.35, 1.35)]
    feet = [box(1.3, 0.5, 0.4, 0.05, mat='ink').moved(0, 0.2, z) for z in (-1.3, 1.3)]
    gauge = join(lathe([(0, 0), (0.34, 0), (0.34, 0.1), (0, 0.1)], 14, 'X', 'white'), hoop([(0.3, 0), (0.4, 0), (0.4, 0.14), (0.3, 0.14)], 14, 'sun_yellow'), box(0.03, 0.26, 0.05, 0, mat='signal').turned('X', -40).moved(0.12, 0.06, 0.05)).moved(0.92, 1.2, -0.7)
    neck = lathe([(0, 1.9), (0.5, 1.95), (0.36, 2.15), (0.36, 2.5), (0, 2.5)], 12, 'Y', 'rust')
    # it has taken a deep breath, and it shows
    cheeks = melt(field_limb((0, 2.75, 0), (0, 3.75, 0), 0.6, 0.6), field_egg((0.34, 2.95, 0.6), (0.46, 0.44, 0.5)), field_egg((0.34, 2.95, -0.6), (0.46, 0.44, 0.5)), soft=0.14)
    head = sculpt(cheeks, (-0.9, 2.0, -1.4), (1.1, 4.5, 1.4), 0.085, 1300, 'plaster_3')
    blush = [orb(0.1, 0.36, 0.42, 'patch_rose', 9, 5).moved(0.77, 2.95, s * 0.66) for s in (-1, 1)]
    eyes = [eye(0.28, 0.5, 0.3).moved(0.54, 3.62, s * 0.28) for s in (-1, 1)] + [tube([(0.54, 4.0, s * 0.1), (0.52, 4.1, s * 0.3), (0.4, 4.04, s * 0.5)], 0.05, 6, 5, 'rust') for s in (-1, 1)]
    lips = hoop([(0.1, -0.03), (0.22, -0.03), (0.22, 0.18), (0.1, 0.18)], 12, 'signal').moved(0.66, 2.95, 0) + lathe([(0, 0), (0.11, 0), (0, 0.02)], 9, 'X', 'ink').moved(0.72, 2.95, 0)
    # above it the pipe that sings, with its slot
    cap = lathe([(0, 4.2), (0.46, 4.2), (0.46, 4.34), (0, 4.34)], 14, 'Y', 'ink') + lathe([(0, 4.34), (0.62, 4.34), (0.62, 5.3), (0.5, 5.55), (0.16, 5.68), (0.14, 5.84), (0, 5.9)], 16, 'Y', 'plaster_3') + join(*[hoop([(0.58, -0.07), (0.68, -0.07), (0.68, 0.07), (0.58, 0.07)], 16, 'signal').turned('Z', 90).moved(0, y, 0) for y in (4.45, 5.25)])
    lever = tube([(-0.3, 5.75, 0.1), (-0.3, 5.85, 1.3)], 0.06, 5, 2, 'steel') + tube([(-0.3, 5.85, 1.3), (-0.3, 3.7, 1.35)], 0.03, 4, 2, 'ink') + orb(0.24, 0.3, 0.24, 'signal', 8, 5).moved(-0.3, 3.6, 1.35)
    puffs = join(*[orb(s, s * 0.85, s, 'cloud', 10, 6).moved(-0.2, y, z) for s, y, z in ((0.55, 4.3, -0.85), (0.8, 4.42, -1.3), (1.1, 4.7, -1.85), (1.3, 5.2, -2.4), (0.9, 5.0, -1.5), (0.9, 5.7, -1.95), (0.55, 4.3, 0.85), (0.75, 4.45, 1.25), (0.95, 4.8, 1.7))])
    return {'': join(boiler, *bands, *feet, gauge, neck), 'whistle': (join(head, *blush, *eyes, lips, cap, lever), (0, 2.4, 0)), 'steam': (puffs, (-0.1, 4.3, -0.6))}


# ---------------------------------------------------------------- 77 The Tallest Smoke


def great_chimney():
    """The way winds around it: 24 m thick, 34 m high and 9 m more of smoke; origin in the middle of its mouth. For a spiral of 14 m
    radius, in place of its rock. `smoke` sleeps on top and turns about y."""
    r, low = 11.9, -34.0
    wall = lathe([(0, low), (r, low), (r, -1.6), (r, -0.5), (r + 0.3, -0.45), (r + 0.3, -0.05), (r - 1.6, 0), (r - 1.9, -2.0), (0, -2.0)], 40, 'Y', 'soot_light')
    rings = (-5.0, -16.0, -27.0)
    for y in rings:
        for low_, high, mat in ((y - 0.5, y + 2.7, 'signal'), (y, y + 2.2, 'white')):
            wall = wall.region([((0, low_, 0), (0, -1, 0)), ((0, high, 0), (0, 1, 0))], mat)
    chance, bricks = random.Random(7), []
    free = lambda y, room: all(not -0.8 - room < y - ring < 3.0 + room for ring in rings)
    for i in range(130):
        y = -3.2 - (i * 7.3) % 30
        if free(y, 0):
            bricks.append(box(0.16, 0.42, 1.15, 0, mat=('soot', 'rock', 'soot')[i % 3]).moved(r - 0.03, y, 0).turned('Y', i * 137.5 + chance.uniform(-9, 9)))
    # somebody lives in it, and waters the flowers
    window = join(hoop([(0.74, 0), (0.95, 0), (0.95, 0.16), (0.74, 0.2)], 14, 'signal'), lathe([(0, 0), (0.76, 0), (0.76, 0.08), (0, 0.1)], 14, 'X', 'lamp'), box(0.1, 1.4, 0.09, 0, mat='signal').moved(0.2, 0, 0), box(0.1, 0.09, 1.4, 0, mat='signal').moved(0.2, 0, 0), box(0.5, 0.34, 1.8, 0.05, mat='wood').moved(0.3, -1.15, 0))
    flowers = join(*[orb(0.36, 0.34, 0.36, mat, 7, 4).moved(0.32, -0.88, z) for z, mat in ((-0.66, 'leaf_light'), (-0.3, 'neon'), (0.04, 'leaf_light'), (0.36, 'sun_yellow'), (0.68, 'leaf_light'))])
    homes = [(window + flowers).moved(r - 0.02, y, 0).turned('Y', turn) for turn, y in ((20, -10.6), (75, -9.8), (130, -9.0), (185, -8.4), (240, -11.8), (300, -11.4), (45, -21.6), (105, -20.8), (160, -20.0), (215, -19.4), (275, -22.8), (330, -22.2))]
    # it says so all the way up, and nobody has told the chimney
    signs = []
    for y, turn in ((-3.9, 20), (-3.9, 140), (-3.9, 260), (-14.9, 80), (-14.9, 200), (-14.9, 320), (-25.9, 20), (-25.9, 140), (-25.9, 260)):
        flat = words('NO SMOKING', 1.35, 'signal', 0, 0, 0, 1.7)
        for cut in range(-6, 7, 2):
            flat = flat.cut((0, 0, cut), (0, 0, 1))
        signs.append(flat.bent(lambda p: ((r + 0.06) * math.cos(p.z / r), p.y + y, (r + 0.06) * math.sin(p.z / r))).turned('Y', turn))
    puffs = join(*[orb(s, s * 0.82, s, 'cloud', 14, 8).moved(x, y, z) for s, x, y, z in ((11.5, 0, 1.4, 0), (6.5, 0.4, 0.6, 6.2), (6.5, 0.4, 0.6, -6.2), (6.0, -4.4, 1.2, 1.0), (6.2, -0.4, 5.0, 2.6), (5.4, -0.6, 4.8, -2.6), (3.8, -0.8, 7.8, 0.4))])
    face = [shut_eye(1.9).moved(spot.x + 0.08, spot.y, spot.z).turned('Y', -spot.z * 9, spot) for spot in onto(puffs, [(2.3, -1.9), (2.3, 1.9)])]
    face += [orb(0.4, size, size, mat, 10, 6).moved(spot.x, spot.y, spot.z) for spot, size, mat in zip(onto(puffs, [(0.7, 0), (0.9, -2.9), (0.9, 2.9)]), (1.0, 1.2, 1.2), ('ink', 'patch_rose', 'patch_rose'))]
    return {'': join(wall, *bricks, *homes, *signs), 'smoke': (join(puffs, *face), (0, 0, 0))}


def toy_house(wide, high, deep, wall, roof_):
    body = box(deep, high, wide, 0, mat=wall).moved(0, high / 2, 0)
    top = skin([[(-deep * 0.62, high * 0.95, s * wide * 0.56), (deep * 0.62, high * 0.95, s * wide * 0.56), (0, high * 0.95 + deep * 0.55, s * wide * 0.56)] for s in (-1, 1)], roof_)
    return join(body, top, box(0.06, high * 0.4, wide * 0.2, 0, mat='lamp').moved(deep / 2, high * 0.55, -wide * 0.2), box(0.06, high * 0.62, wide * 0.2, 0, mat='wood_dark').moved(deep / 2, high * 0.31, wide * 0.22))


def toy_town():
    """The town as a toy: 50 m across, its church 9 m high; origin on the ground. To be seen from high above, 50 m behind the way and
    more. `train` runs around it: it turns about y."""
    cloth_ = lathe([(0, -0.6), (1, -0.6), (1.03, -0.3), (1, 0), (0, 0)], 36, 'Y', 'leaf_light').scaled(25, 1, 25)
    roads = [tube([(-20, 0, -9), (-4, 0, -7), (3, 0, 1), (20, 0, 4)], 0.9, 4, 14, 'plaster', flat=0.08, up=(0, 1, 0)), tube([(2, 0, -21), (1, 0, -10), (4, 0, 8), (0, 0, 21)], 0.9, 4, 14, 'plaster', flat=0.08, up=(0, 1, 0))]
    chance, homes, taken = random.Random(5), [], [(0, 0, 4.5), (-8, 12, 4.0)]
    paints_ = [('white', 'signal'), ('plaster', 'tile'), ('patch_butter', 'signal'), ('patch_mint', 'tile_dark'), ('patch_rose', 'glass'), ('white', 'lagoon')]
    for i in range(420):
        a, far = chance.uniform(0, math.tau), chance.uniform(0.1, 0.76)
        x, z = 25 * far * math.cos(a), 25 * far * math.sin(a)
        if any((x - p) ** 2 + (z - q) ** 2 < (s + 1.3) ** 2 for p, q, s in taken):
            continue
        taken.append((x, z, 1.9))
        wall, roof_ = paints_[len(taken) % 6]
        if len(taken) % 5 == 4:
            homes.append(lathe([(0, 0), (0.16, 0), (0.16, 0.7), (1.0, 0.7), (0, 3.2)], 7, 'Y', 'pine_light').moved(x, 0, z))
        else:
            homes.append(toy_house(chance.uniform(2.2, 3.2), chance.uniform(1.5, 2.5), 2.2, wall, roof_).turned('Y', chance.uniform(-24, 24)).moved(x, 0, z))
    church = join(toy_house(5.2, 3.0, 3.0, 'white', 'signal'), box(1.9, 6.0, 1.9, 0, mat='white').moved(0, 3, -3.2), lathe([(0, 5.9), (1.5, 5.9), (0, 9.4)], 4, 'Y', 'signal').turned('Y', 45).moved(0, 0, -3.2), lathe([(0, 0), (0.62, 0), (0, 0.06)], 12, 'X', 'sun_yellow').moved(0.96, 4.8, -3.2))
    pond = lathe([(0, 0), (1, 0), (0.96, 0.05), (0, 0.05)], 16, 'Y', 'water').scaled(2.6, 1, 4.0).moved(-8, 0, 12)
    # the railway of every toy town
    far = 22.0
    ring = [(far * math.cos(math.tau * k / 40), far * math.sin(math.tau * k / 40)) for k in range(41)]
    rails = [kit.sheet([[(x * f, 0.06, z * f) for x, z in ring] for f in (0.975, 1.025)], 41, 2, 0, 0, 'wood_dark', (0, 1, 0))]
    cars = []
    for i in range(5):
        a = -0.35 + i * 0.14
        x, z = far * math.cos(a), far * math.sin(a)
        turn = -math.degrees(a)
        car = box(1.5, 1.5, 2.7, 0.12, mat=('sun_yellow', 'lagoon', 'sun_yellow', 'lagoon', 'signal')[i]).moved(0, 1.1, 0)
        if i == 4:
            car += lathe([(0, 1.6), (0.3, 1.6), (0.3, 2.4), (0.5, 2.8), (0, 2.7)], 8, 'Y', 'ink').moved(0, 0, 0.7) + orb(1.2, 1.0, 1.2, 'white', 8, 5).moved(0, 3.6, 0.2) + orb(1.6, 1.3, 1.6, 'white', 8, 5).moved(0, 4.5, -0.8)
        cars.append(car.turned('Y', turn).moved(x, 0, z))
    return {'': join(cloth_, *roads, *homes, church, pond, *rails), 'train': (join(*cars), (0, 0, 0))}


def loose_grating():
    """A board that falls: 2 m long, 2.6 wide, 0.2 thick; origin in the middle of its upper side. One sees through it."""
    bars = [box(2.3, 0.12, 0.12, 0, mat='concrete').moved(0, -0.06, -0.84 + i * 0.24) for i in range(8)]
    rims = [box(0.16, 0.2, 1.94, 0, mat='sun_yellow').moved(s * 1.22, -0.1, 0) for s in (-1, 1)] + [box(0.08, 0.16, 1.9, 0, mat='rust').moved(x, -0.13, 0) for x in (-0.5, 0.5)]
    screws = [lathe([(0, 0), (0.1, 0), (0.08, 0.07), (0, 0.08)], 6, 'X', 'signal').moved(1.3, -0.1, z) for z in (-0.75, 0.75)]
    return join(*bars, *rims, *screws)


# ---------------------------------------------------------------- 78 Thursday Is Goulash


def cook():
    """Throws you a bun: 3.8 m high, 3.3 wide; origin between the feet. `arm` turns about x at the shoulder, with `bun` in its hand; `ladle`
    is the other arm."""
    body = lathe([(0, 0.55), (0.5, 0.55), (0.78, 0.85), (0.92, 1.3), (0.8, 1.8), (0.46, 2.2), (0, 2.3)], 18, 'Y', 'white')
    legs = [tube([(0, 0.75, s * 0.34), (0.02, 0.15, s * 0.38)], [0.24, 0.2], 8, 2, 'patch_sky') + orb(0.56, 0.28, 0.36, 'ink', 9, 5).moved(0.1, 0.12, s * 0.4) for s in (-1, 1)]
    apron = kit.sheet([[(0.62, 1.95, s * 0.28), (0.90, 1.5, s * 0.46), (0.97, 1.2, s * 0.5), (0.84, 0.7, s * 0.56)] for s in (-1, -0.4, 0.4, 1)], 7, 7, 0, 0, 'signal', (1, 0, 0))
    apron = apron.bent(lambda p: (math.sqrt(max(0.02, (p.x + 0.05) ** 2 - p.z**2 * 0.9)) + 0.03, p.y, p.z))
    head = orb(0.98, 0.9, 1.02, 'plaster_2', 14, 8).moved(0.04, 2.62, 0) + orb(0.3, 0.3, 0.34, 'signal', 9, 6).moved(0.54, 2.58, 0)
    face = [orb(0.08, 0.2, 0.13, 'ink', 8, 5).moved(0.5, 2.8, s * 0.19) for s in (-1, 1)] + [tube([(0.47, 3.0, s * 0.08), (0.46, 3.07, s * 0.2), (0.38, 3.02, s * 0.32)], 0.04, 5, 4, 'wood_dark') for s in (-1, 1)] + [orb(0.1, 0.2, 0.22, 'patch_rose', 8, 5).moved(0.42, 2.55, s * 0.34) for s in (-1, 1)]
    mouth = orb(0.1, 0.22, 0.36, 'tile_dark', 9, 5).moved(0.46, 2.32, 0)
    hat = lathe([(0.44, 2.92), (0.48, 2.92), (0.47, 3.2), (0, 3.2)], 14, 'Y', 'white') + join(*[orb(0.62, 0.52, 0.62, 'white', 9, 6).moved(0.32 * math.cos(a), 3.36, 0.34 * math.sin(a)) for a in [math.tau * k / 5 for k in range(5)]], orb(0.6, 0.5, 0.6, 'white', 9, 6).moved(0, 3.52, 0))
    scarf = lathe([(0.36, 2.16), (0.5, 2.2), (0.4, 2.34)], 12, 'Y', 'lagoon') + orb(0.16, 0.2, 0.26, 'lagoon', 7, 5).moved(0.5, 2.16, 0)
    arm = tube([(0.1, 1.95, 0.55), (0.25, 2.2, 1.1), (0.35, 2.85, 1.35)], [0.23, 0.19, 0.15], 9, 7, 'white') + orb(0.32, 0.32, 0.32, 'plaster_2', 8, 6).moved(0.36, 2.98, 1.38)
    bun = lathe([(0, 0), (0.26, 0), (0.36, 0.1), (0.34, 0.26), (0.16, 0.4), (0, 0.42)], 12, 'Y', 'dough') + join(*[orb(0.05, 0.04, 0.07, 'white', 5, 4).moved(0.26 * math.cos(a), 0.31, 0.26 * math.sin(a)) for a in range(6)])
    scoop = tube([(0.1, 1.95, -0.55), (0.4, 1.55, -1.05), (0.85, 1.75, -1.1)], [0.23, 0.19, 0.15], 9, 7, 'white') + orb(0.32, 0.32, 0.32, 'plaster_2', 8, 6).moved(0.95, 1.8, -1.1)
    scoop += tube([(0.95, 1.2, -1.1), (0.95, 2.75, -1.2)], 0.05, 6, 2, 'steel') + lathe([(0, -0.24), (0.2, -0.2), (0.3, 0), (0, 0.02)], 10, 'Y', 'steel').moved(1.05, 2.9, -1.2) + orb(0.46, 0.14, 0.46, 'tile', 8, 5).moved(1.05, 2.92, -1.2)
    return {'': join(body, *legs, apron, head, *face, mouth, moustache(0.95, 'wood_dark').moved(0.5, 2.46, 0), hat, scarf), 'arm': (arm, (0.1, 1.95, 0.55)), 'bun': (bun.moved(0.38, 3.1, 1.4), (0.38, 3.1, 1.4), 'arm'), 'ladle': (scoop, (0.1, 1.95, -0.55))}


def canteen_table():
    """A long table to ride on: 6.1 m long, 2.5 wide; its upper side is 2.59 m above the origin, in the middle of its foot."""
    top = 2.59
    board = box(2.46, 0.12, 6.1, 0.02, mat='white').moved(0, top - 0.06, 0)
    squares = []
    for i in range(14):
        for k in range(2):
            if (i + k) % 2 == 0:
                squares.append(box(0.03, 0.22, 0.43, 0, mat='signal').moved(1.235, top - 0.2 - k * 0.22, -2.8 + i * 0.43))
    hem = box(0.04, 0.46, 6.06, 0, mat='white').moved(1.21, top - 0.32, 0)
    runner = [box(0.34, 0.006, 0.43, 0, mat='signal').moved(1.05, top + 0.002, -2.8 + i * 0.43) for i in range(0, 14, 2)]
    bowl = join(lathe([(0, 0), (0.12, 0), (0.25, 0.15), (0, 0.13)], 12, 'Y', 'lagoon'), lathe([(0, 0.13), (0.22, 0.135), (0, 0.17)], 10, 'Y', 'tile'))
    legs = [box(0.14, top - 0.1, 0.14, 0, mat='soot_light').moved(x, (top - 0.1) / 2, z) for x in (-1.05, 1.05) for z in (-2.7, 2.7)]
    return join(board, hem, *squares, *runner, *[bowl.moved(-1.0, top, z) for z in (-2.2, -0.7, 0.8, 2.3)], *legs, box(2.0, 0.1, 5.4, 0, mat='rust').moved(0, 0.7, 0))


def tray():
    """Goulash to stack and to plough through: 0.9 m long, 0.5 high, 0.8 wide; origin in the middle of its foot."""
    base = box(0.8, 0.05, 0.9, 0.02, mat='lagoon').moved(0, 0.03, 0) + join(*[box(0.04, 0.1, 0.9, 0, mat='lagoon').moved(s * 0.4, 0.07, 0) for s in (-1, 1)], *[box(0.8, 0.1, 0.04, 0, mat='lagoon').moved(0, 0.07, s * 0.45) for s in (-1, 1)])
    bowl = lathe([(0, 0.06), (0.14, 0.06), (0.3, 0.3), (0.27, 0.3), (0, 0.24)], 14, 'Y', 'white') + lathe([(0, 0.25), (0.25, 0.27), (0.1, 0.33), (0, 0.34)], 10, 'Y', 'tile') + join(*[orb(0.1, 0.09, 0.1, mat, 6, 4).moved(x, 0.33, z) for x, z, mat in ((0.1, 0.08, 'sun_yellow'), (-0.05, -0.1, 'leaf'), (0.02, 0.02, 'wood_dark'))])
    mug = lathe([(0, 0.06), (0.1, 0.06), (0.1, 0.3), (0, 0.3)], 9, 'Y', 'sun_yellow').moved(0.18, 0, 0.32)
    return join(base, bowl.moved(0, 0, -0.12), mug, tube([(0.05, 0.3, -0.2), (0.1, 0.48, -0.4)], 0.025, 5, 2, 'steel'))


def canteen_counter():
    """6 m of a counter to ride on, 2.3 wide; origin in the middle of its upper side. Its legs reach 2.8 m down and one rides below it,
    past the soup."""
    top = box(2.3, 0.1, 6, 0, mat='white').moved(0, -0.05, 0)
    edge = box(0.08, 0.42, 6, 0, mat='signal').moved(1.16, -0.16, 0) + box(0.12, 0.06, 6, 0, mat='steel').moved(1.18, 0.03, 0) + words('GOULASH', 0.27, 'white', 1.205, -0.17, -1.5, 1.6) + words('GOULASH', 0.27, 'white', 1.205, -0.17, 1.5, 1.6)
    lamps = [lathe([(0.06, 0), (0.26, -0.22), (0, -0.2)], 9, 'Y', 'sun_yellow').moved(-0.95, -0.1, z) + orb(0.2, 0.14, 0.2, 'lamp', 7, 4).moved(-0.95, -0.32, z) for z in (-2, 0, 2)]
    shelf = box(0.8, 1.5, 5.8, 0, mat='lagoon').moved(-1.75, -2.05, 0) + box(0.9, 0.08, 6, 0, mat='steel').moved(-1.72, -1.3, 0)
    tubs = [lathe([(0, 0), (0.34, 0), (0.36, 0.2), (0, 0.16)], 12, 'Y', 'steel').moved(-1.7, -1.26, z) + orb(0.6, 0.16, 0.6, ('tile', 'plaster_3', 'leaf')[i], 9, 5).moved(-1.7, -1.07, z) for i, z in enumerate((-2, 0, 2))]
    legs = [tube([(x, -0.05, z), (x, -2.8, z)], 0.05, 6, 2, 'steel') for x in (-1.12, 1.12) for z in (-2.9, 2.9)]
    return join(top, edge, *lamps, shelf, *tubs, *legs)


def canteen_door():
    """Two leaves that are pushed open, and fast: 1.9 m wide, 2.1 high, 0.16 thick; origin in the middle of its foot."""
    parts = []
    for s in (-1, 1):
        parts += [box(0.9, 2.06, 0.1, 0.03, mat='lagoon').moved(s * 0.46, 1.04, 0), box(0.8, 0.34, 0.13, 0, mat='steel').moved(s * 0.46, 0.24, 0), lathe([(0, -0.07), (0.26, -0.07), (0.26, 0.07), (0, 0.07)], 14, 'Z', 'sun_yellow').moved(s * 0.46, 1.5, 0), lathe([(0, -0.08), (0.19, -0.08), (0.19, 0.08), (0, 0.08)], 14, 'Z', 'lamp').moved(s * 0.46, 1.5, 0)]
    return join(*parts)


# ---------------------------------------------------------------- 79 Rejected


def rejected_sign():
    """Points down the chute: 10.6 m long, 4.9 high above its origin, its legs 7 m below; origin on the way's height. `thumb` turns about x."""
    board = join(box(0.2, 1.9, 8.6, 0.1, 2, 'white'), *[box(0.24, 0.16, 8.2, 0, mat='signal').moved(0, y, 0) for y in (-0.74, 0.74)], *[box(0.24, 1.64, 0.16, 0, mat='signal').moved(0, 0, z) for z in (-4.05, 4.05)], words('REJECTED', 0.98, 'signal', 0.115, 0, 0, 1.8)).turned('X', 7).moved(0, 3.0, 0)
    legs = [tube([(-0.25, -7, z), (-0.25, 3.2 - z * 0.12, z)], 0.16, 7, 2, 'soot_light') for z in (-3, 3)]
    lamps = [tube([(-0.1, 3.9 - z * 0.12, z), (0.3, 4.5 - z * 0.12, z), (0.9, 4.4 - z * 0.12, z)], 0.05, 5, 6, 'ink') + lathe([(0.06, 0.1), (0.3, -0.16), (0, -0.14)], 9, 'Y', 'sun_yellow').moved(0.95, 4.35 - z * 0.12, z) + orb(0.26, 0.16, 0.26, 'lamp', 7, 4).moved(0.95, 4.2 - z * 0.12, z) for z in (-2.4, 2.4)]
    thumb = glove('up').turned('X', 180).scaled(2.0, 2.0, 2.0).moved(0.5, 2.6, 5.6)
    arm = tube([(-0.1, 2.3, 4.0), (0.1, 2.9, 4.8), (0.4, 3.0, 5.4), (0.5, 2.6, 5.6)], 0.14, 7, 9, 'rust')
    return {'': join(board, *legs, *lamps, arm), 'thumb': (thumb, (0.5, 2.6, 5.6))}


def rejects():
    """What went before you: a square wheel, a teapot with two spouts and a chair for giants' cats; 5.1 m long, 2.4 high; origin on the ground."""
    tyre = hoop([(0.7, -0.18), (1.02, -0.18), (1.02, 0.18), (0.7, 0.18)], 16, 'rubber')
    square = lambda p: (p.x, *[v * (max(0.001, math.hypot(p.y, p.z)) / max(0.001, max(abs(p.y), abs(p.z)))) for v in (p.y, p.z)])
    wheel = join(tyre.bent(square), around(tube([(0, 0.1, 0), (0, 0.78, 0)], 0.03, 4, 2, 'steel'), 8), lathe([(0, -0.14), (0.15, -0.14), (0.15, 0.14), (0, 0.14)], 9, 'X', 'signal')).turned('X', 12).turned('Z', 8).moved(0.1, 1.12, -1.55)
    pot = lathe([(0, 0), (0.42, 0), (0.72, 0.3), (0.74, 0.62), (0.5, 0.98), (0.3, 1.02), (0, 1.02)], 16, 'Y', 'lagoon') + lathe([(0, 1.0), (0.4, 1.0), (0.3, 1.12), (0.08, 1.2), (0.12, 1.34), (0, 1.38)], 12, 'Y', 'sun_yellow')
    spouts = [tube([(0, 0.4, s * 0.6), (0, 0.55, s * 0.95), (0, 1.05, s * 1.15)], [0.17, 0.12, 0.09], 8, 7, 'lagoon') for s in (-1, 1)]
    face = [eye(0.15, -0.4, s * -0.3).moved(0.69, 0.66, s * 0.2) for s in (-1, 1)] + [smile(0.3).scaled(1, -1, 1).moved(0.73, 0.36, 0)]
    chair = join(box(0.7, 0.1, 0.8, 0.03, mat='signal').moved(0, 1.5, 0), box(0.7, 0.9, 0.1, 0.03, mat='signal').moved(0, 2.0, 0.36), *[tube([(x, 1.5, z), (x, y, z * 1.15)], 0.05, 5, 2, 'wood') for x, z, y in ((-0.28, -0.32, 0), (0.28, -0.32, 0.0), (-0.28, 0.32, 0.0), (0.28, 0.32, 0.75))]).turned('X', 4).moved(-0.3, 0, 1.8)
    ticket = lambda x, y, z: box(0.03, 0.26, 0.4, 0, mat='white').moved(x, y, z) + join(*[box(0.035, 0.05, 0.34, 0, mat='signal').turned('X', a).moved(x, y, z) for a in (35, -35)])
    return join(wheel, pot.moved(0.2, 0, 0.25), *[part.moved(0.2, 0, 0.25) for part in spouts + face], chair, ticket(0.36, 0.62, -1.5), ticket(0.12, 1.2, 1.75))


# ---------------------------------------------------------------- 80 Silence at Midnight


def last_hammer():
    """The last one to stop, asleep on its anvil: 5.1 m high, 5.2 wide; origin on the ground. `head` breathes along y."""
    anvil = join(box(2.6, 0.5, 3.4, 0.1, 2, 'soot').moved(0, 0.25, 0), box(1.7, 0.5, 2.3, 0.1, 2, 'soot').moved(0, 0.7, 0), box(2.5, 0.4, 3.6, 0.1, 2, 'rust').moved(0, 1.1, 0))
    pillow = hull([(-2.2, 1.75, 1.5, 1.4, 1.4), (-1.7, 2.05, 1.24, 2.4, 2.4), (0, 1.8, 1.26, 2.6, 2.6), (1.7, 2.05, 1.24, 2.4, 2.4), (2.2, 1.75, 1.5, 1.4, 1.4)], 12, 11, 2.4, 'white')
    post = tube([(-1.9, 0, 1.9), (-2.0, 2.6, 2.3), (-1.7, 4.5, 1.6), (-0.9, 4.75, 0.3), (-0.5, 4.0, -0.1)], [0.55, 0.42, 0.38, 0.34, 0.3], 10, 14, 'soot') + box(1.6, 0.5, 1.8, 0.1, 2, 'rust').moved(-1.9, 0.25, 1.9)
    block = box(2.1, 1.7, 2.5, 0.2, 3, 'soot_light').moved(0, 2.55, 0)
    band = warning(2.3, 0.34).moved(1.06, 1.98, 0)
    face = [shut_eye(0.62).moved(1.06, 2.85, s * 0.6) for s in (-1, 1)] + [orb(0.1, 0.24, 0.28, 'ink', 9, 5).moved(1.06, 2.4, 0.05), orb(0.08, 0.26, 0.36, 'patch_rose', 8, 5).moved(1.05, 2.48, -0.9), orb(0.08, 0.26, 0.36, 'patch_rose', 8, 5).moved(1.05, 2.48, 0.9)]
    cap = nightcap([(0.1, 3.3, 0), (0.15, 3.95, -0.15), (0.35, 4.35, -0.9), (0.75, 3.7, -1.75), (0.9, 2.95, -1.95)], [1.08, 0.85, 0.5, 0.3, 0.14], 12, 14)
    return {'': join(anvil, pillow, post), 'head': (join(block, band, *face, cap).turned('X', -7, (0, 1.7, 0)), (0, 1.7, 0))}


def slag_wagon():
    """Is shunted across the way, and is sorry about it: 6.4 m long, 3.2 high, 2.4 wide; origin between its wheels, on the rails. It looks ahead."""
    pot = lathe([(0, 1.1), (0.7, 1.15), (1.1, 2.0), (1.2, 2.9), (1.3, 2.95), (1.3, 3.1), (0, 3.08)], 18, 'Y', 'soot_light').scaled(0.92, 1, 1.25).moved(0, 0, -0.5)
    slag = lathe([(0, 3.05), (1.12, 3.08), (0.7, 3.2), (0, 3.24)], 14, 'Y', 'molten_light').scaled(0.92, 1, 1.25).moved(0, 0, -0.5)
    runs = [tube([(0.8, 3.1, z), (1.2, 3.0, z), (1.12, 2.2, z), (0.98, 1.8, z)], [0.1, 0.13, 0.11, 0.06], 6, 7, 'molten') for z in (-1.0, -0.1)]
    band = lathe([(1.12, 2.3), (1.24, 2.3), (1.26, 2.55), (1.14, 2.55)], 18, 'Y', 'rust').scaled(0.92, 1, 1.25).moved(0, 0, -0.5)
    nose = box(2.2, 1.3, 1.2, 0.2, 2, 'signal').moved(0, 1.7, 2.3)
    face = [eye(0.34, 0.2, 0).turned('Y', -90).moved(s * 0.48, 2.05, 2.92) for s in (-1, 1)] + [tube([(s * 0.25, 2.6, 2.9), (s * 0.7, 2.48, 2.9)], 0.06, 5, 2, 'ink') for s in (-1, 1)] + [smile(0.7).scaled(1, -1, 1).turned('Y', -90).moved(0, 1.45, 2.9)]
    return join(frame(5.8), pot, slag, *runs, band, nose, *face)


def watchman():
    """Goes on tiptoe and says hush: 2 m high, 1.2 wide; origin between the feet. Arms and legs turn about x."""
    lantern = join(lathe([(0, 0), (0.13, 0), (0.13, 0.05), (0, 0.05)], 8, 'Y', 'ink'), lathe([(0, 0.05), (0.1, 0.05), (0.1, 0.27), (0, 0.27)], 8, 'Y', 'lamp'), lathe([(0, 0.27), (0.15, 0.27), (0.04, 0.37), (0, 0.4)], 8, 'Y', 'ink')).moved(0.2, 0.78, 0.66)
    beard = tube([(0.17, 1.56, -0.17), (0.25, 1.55, 0), (0.17, 1.56, 0.17)], [0.02, 0.07, 0.02], 6, 5, 'white')
    body, limbs = villager('sun_yellow', [(0, 0.42), (0.34, 0.44), (0.31, 0.85), (0.26, 1.2), (0.16, 1.42), (0, 1.46)], 'ink', 'wood_dark', beard + lathe([(0, 1.70), (0.40, 1.66), (0.36, 1.74), (0.24, 1.78), (0.2, 1.96), (0, 2.02)], 12, 'Y', 'sun_yellow'), [(0.30, 1.50, -0.05), (0.2, 1.16, 0.62)], (0.1, 0.26, 0.46), [tube([(0.2, 1.26, -0.02), (0.2, 1.42, -0.01)], 0.02, 4, 2, 'plaster_2')])
    limbs['arm_right'] = (limbs['arm_right'][0] + tube([(0.32, 1.5, -0.04), (0.31, 1.66, 0)], 0.03, 5, 2, 'plaster_2'), limbs['arm_right'][1])
    limbs['arm_left'] = (limbs['arm_left'][0] + lantern, limbs['arm_left'][1])
    return {'': body, **limbs}


# ---------------------------------------------------------------- 80B The Arm That Waves


def joint(size, mat='signal'):
    """An elbow of a robot, about the x axis."""
    return lathe([(0, -0.62), (0.6, -0.62), (0.68, -0.5), (0.68, 0.5), (0.6, 0.62), (0, 0.62)], 16, 'X', 'ink').scaled(size, size, size) + lathe([(0, 0), (0.42, 0), (0.36, 0.12), (0, 0.14)], 14, 'X', mat).scaled(size, size, size).moved(size * 0.6)


def beam(start, end, thick, mat='sun_yellow'):
    """The arm between two joints, with a dark stripe around it."""
    a, b = kit.Vector(start), kit.Vector(end)
    whole = tube([a, b], [thick * 1.1, thick * 0.8], 8, 2, mat, up=(1, 0, 0))
    return whole + tube([a.lerp(b, 0.62), a.lerp(b, 0.74)], thick * 0.96, 8, 2, 'ink', up=(1, 0, 0))


def waving_arm():
    """The last robot arm, which says goodbye: 8.6 m high, 5 wide; origin on the ground. `upper`, `fore` and `hand` turn about x, one on
    the other; `cloth` flutters in its fingers."""
    base = lathe([(0, 0), (1.6, 0), (1.5, 0.5), (1.0, 0.7), (0.9, 1.3), (0, 1.3)], 18, 'Y', 'soot_light') + hoop([(1.42, -0.1), (1.62, -0.1), (1.62, 0.1), (1.42, 0.1)], 18, 'signal').turned('Z', 90).moved(0, 0.4, 0)
    shoulder, elbow, wrist = (0, 1.7, 0), (0, 4.5, -1.5), (0, 6.3, 0.55)
    upper = joint(1.0).moved(*shoulder) + beam(shoulder, elbow, 0.46)
    fore = joint(0.85).moved(*elbow) + beam(elbow, wrist, 0.38)
    # its lamp looks after you, and one drop of oil runs down
    lamp = join(lathe([(0, -0.5), (0.34, -0.5), (0.6, 0.1), (0.62, 0.3), (0, 0.3)], 14, 'X', 'sun_yellow'), eye(0.5, 0.1, 0.7).moved(0.3), tube([(0.5, 0.52, -0.45), (0.5, 0.7, 0.0), (0.5, 0.6, 0.45)], 0.06, 5, 6, 'ink'), orb(0.1, 0.26, 0.17, 'neon_2', 8, 5).moved(0.56, -0.6, 0.1)).moved(0.5, 5.35, -0.5)
    hand = joint(0.6).moved(*wrist) + glove('stop').scaled(2.1, 2.1, 2.1).turned('X', 14).moved(0, 6.55, 0.62)
    wave = lambda u, v: (0.12 * math.sin(u * 5), 8.45 - v * 1.25 + 0.16 * math.sin(u * 5 + 0.6), 1.2 + u * 1.7)
    squares = [paper([wave((i + a) / 8, (k + b) / 5) for a, b in ((0, 0), (0, 1), (1, 1), (1, 0))], 'white' if i % 3 == 1 and k % 2 else 'signal') for i in range(8) for k in range(5)]
    return {'': base, 'upper': (upper, shoulder), 'fore': (fore + lamp, elbow, 'upper'), 'hand': (hand, wrist, 'fore'), 'cloth': (join(*squares), (0.1, 8.1, 1.2), 'hand')}


def robot_tray():
    """A ferry: a tray on a robot waiter's fingertips, 5.5 m long, 2.5 wide; origin in the middle of the tray, which is ridden. Its arm
    comes from behind and 11 m below."""
    tray_ = lathe([(0, -0.2), (0.84, -0.2), (0.96, -0.1), (1, 0.02), (0.93, 0.02), (0.9, -0.02), (0, -0.02)], 28, 'Y', 'concrete').scaled(1.28, 1, 2.75)
    rim = hoop([(0.95, -0.06), (1.01, -0.06), (1.01, 0.05), (0.95, 0.05)], 28, 'sun_yellow').turned('Z', 90).scaled(1.28, 1, 2.75)
    hand = glove('stop').scaled(2.3, 2.3, 2.3).moved(0, -2.5, 0)
    sleeve = lathe([(0, -0.9), (0.62, -0.9), (0.62, 0), (0, 0)], 14, 'Y', 'ink').moved(0, -2.5, 0) + join(*[plate([(0, 0), (s * 0.42, 0.24), (s * 0.42, -0.24)], 0.12, 0, 'signal').moved(0.66, -2.85, 0) for s in (-1, 1)])
    arm = joint(0.9).moved(0, -3.7, 0) + beam((-0.3, -3.7, 0), (-3.4, -6.2, -2.2), 0.42) + joint(0.9).moved(-3.4, -6.2, -2.2) + beam((-3.4, -6.2, -2.2), (-4.0, -11, 0), 0.5)
    return join(tray_, rim, hand, sleeve, arm)


def robot_flick():
    """Throws who comes onto it: a robot's open hand, 3.1 m long, 2.4 wide; origin at its wrist, in the way's height. Turn it up about x."""
    flat = kit.Matrix(((0, 0, -1, 0), (1, 0, 0, 0), (0, 1, 0, 0), (0, 0, 0, 1)))  # its palm up, its thumb towards the camera
    hand = glove('stop').transformed(flat).scaled(2.5, 0.75, 2.5).moved(0, 0.0, 0.2)
    wrist = lathe([(0, -0.85), (0.22, -0.85), (0.22, 0.85), (0, 0.85)], 14, 'X', 'sun_yellow').moved(0, -0.2, 0) + lathe([(0, 0.84), (0.36, 0.84), (0.32, 0.98), (0, 1.0)], 14, 'X', 'ink').moved(0, -0.2, 0)
    return join(hand, wrist, lathe([(0, 0.98), (0.16, 0.98), (0.12, 1.06), (0, 1.08)], 10, 'X', 'signal').moved(0, -0.2, 0))


CHAPTER = {
    'any': [side_deck, locker_way, belt_way, parcel_way, parcel_way_2, bread_way, roof_way, scrap_way, hand_way, night_way, soup_way, soup_way_2, stock_pot, smoke_bank],
    71: [time_clock, time_stamp, stamp_mark, time_cards, late_worker],
    72: [lunch_box, lunch_tin, overalls],
    73: [soup_furnace, ladles, ladle_crane, soup_pot, chains, menu_board, hall_bay],
    74: [big_parcel, parcel_front, parcel_flaps, stamp_hand, ink_pad, tin_chute],
    75: [long_loaf, rolling_pin, bread_roll, slicer, bread_board, dough_man],
    76: [steam_whistle],
    77: [great_chimney, toy_town, loose_grating],
    78: [cook, canteen_table, tray, canteen_counter, canteen_door],
    79: [rejected_sign, rejects],
    80: [last_hammer, slag_wagon, watchman],
    '80B': [waving_arm, robot_tray, robot_flick],
}


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in sum(CHAPTER.values(), []):
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, make(function))
