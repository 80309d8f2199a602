"""The opera house of Brasshaven's concert: what each of its stages is made of, and what stands behind it.

    blender -b -P models/chapter_concert_house.py [-- name ...]

A stage is 6 m to ride on, 7 m deep and 15 m high, with its upper side at the origin's height; its front is an instrument's. What stands
behind it is 24 m long and some 30 m high, and looks at the camera at +x.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]

import kit
from chapter_concert import STRINGS, disc, drapery, egg, eyes, hall_boxes, singer, tin_head, violin_outline, wound
from chapter_tropic import build
from kit import Part, box, hoop, join, lathe, plate, tube


def stage(body='cliff_dark', deep=15.0):
    """Boards with a bright lip, and what carries them."""
    parts = [box(6.7, 0.2, 6, 0, mat='path').moved(-1.95, -0.1, 0), box(0.34, 0.26, 6, 0, mat='edge').moved(1.52, -0.11, 0), box(6.4, deep, 6, 0, mat=body).moved(-1.95, -deep / 2 - 0.2, 0)]

    # Its ends are panelled: one sees them wherever it leads higher.
    parts += [box(6.36, 0.22, 6.08, 0, mat='brass_dark').moved(-1.95, y, 0) for y in (-2.4, -4.8, -7.2, -9.6, -12)] + [box(0.3, deep - 0.3, 6.08, 0, mat='brass_dark').moved(x, -deep / 2 - 0.2, 0) for x in (-4.9, -1.95, 1.0)]
    return parts + [Part([(-5.3, 0.004, z), (-5.3, 0.004, z + 0.05), (1.3, 0.004, z + 0.05), (1.3, 0.004, z)], [(0, 1, 2, 3)], 'turf') for z in (-3 + 0.75 * i for i in range(8))]


def bar(y, thick, mat, x=1.45, deep=0.5):
    """From end to end, below the lip."""
    return box(deep, thick, 6, 0, mat=mat).moved(x, y, 0)


# ---------------------------------------------------------------- stages


def piano_way():
    """An octave that hangs down to the camera."""
    step = 6 / 7
    keys = [box(0.5, 2.5, step - 0.06, 0.05, 1, 'ivory').moved(1.38, -1.72, -3 + step * (i + 0.5)) for i in range(7)]
    keys += [box(0.5, 1.5, 0.46, 0.06, 1, 'lacquer').moved(1.62, -1.2, -3 + step * i) for i in (1, 2, 4, 5, 6)]
    return join(*stage('lacquer'), bar(-0.36, 0.26, 'velvet'), *keys, bar(-3.2, 0.5, 'lacquer', 1.6, 0.9), bar(-2.98, 0.07, 'brass', 1.66, 0.9), bar(-4.6, 0.12, 'brass', 1.3))


def tuba_way():
    """Three pipes that go round and round, and three valves."""
    parts = stage('velvet_dark')
    for y, radius in ((-0.95, 0.56), (-2.35, 0.78), (-3.85, 0.60), (-5.2, 0.60)):
        parts += [lathe([(radius, -3), (radius, 3)], 14, 'Z', 'brass').moved(1.0, y, 0), lathe([(radius, -0.2), (radius + 0.12, -0.2), (radius + 0.12, 0.2), (radius, 0.2)], 14, 'Z', 'brass_light').moved(1.0, y, 2.2 if y > -2 else -1.9)]
    for i in range(3):
        z = -0.75 + 0.75 * i
        parts += [lathe([(0, -3.0), (0.30, -2.95), (0.30, -0.75), (0, -0.75)], 12, 'Y', 'tin').moved(1.85, 0, z), lathe([(0.30, -1.2), (0.34, -1.2), (0.34, -1.0), (0.30, -1.0)], 12, 'Y', 'brass_light').moved(1.85, 0, z), egg(0.24, 0.1, 0.24, 'ivory', 8).moved(1.85, -0.62, z)]
    return join(*parts)


def drum_way():
    """Two drums with their cords."""
    parts, radius, top, low = stage('navy'), 1.44, -0.42, -2.95
    for z, mat in ((-1.5, 'signal'), (1.5, 'lagoon')):
        drum = [lathe([(radius, low), (radius, top)], 20, 'Y', mat)] + [lathe([(radius - 0.02, y), (radius + 0.12, y), (radius + 0.12, y + 0.24), (radius - 0.02, y + 0.24)], 20, 'Y', 'brass_light') for y in (low, top - 0.24)]
        for k in range(8):
            turns = [math.radians(-80 + 20 * (k + j)) for j in (0, 1)]
            ends = (top - 0.2, low + 0.2) if k % 2 else (low + 0.2, top - 0.2)
            drum.append(tube([((radius + 0.05) * math.cos(a), y, (radius + 0.05) * math.sin(a)) for a, y in zip(turns, ends)], 0.055, 4, 2, 'white'))
        parts.append(join(*drum).moved(0.45, 0, z))
    return join(*parts, bar(-3.2, 0.35, 'brass', 1.5, 0.9), *[plate([(z - 0.9, -3.5), (z + 0.9, -3.5), (z, -4.9)], 0.08, 0, mat).moved(1.34) for z, mat in ((-2, 'white'), (0, 'signal'), (2, 'white'))])


def score(seed, clef):
    chance, parts = random.Random(seed), [*stage('varnish_dark'), box(0.16, 4.3, 6, 0, mat='ivory').moved(1.42, -2.6, 0)]
    for line in range(2):
        y = -1.05 - 1.95 * line
        parts += [box(0.03, 0.045, 6, 0, mat='ink').moved(1.51, y - 0.24 * k, 0) for k in range(5)] + [box(0.03, 1.0, 0.06, 0, mat='ink').moved(1.51, y - 0.48, 2.9)]
        if clef:
            parts.append(tube([(1.56, y - 0.62, -2.2), (1.56, y - 0.35, -1.95), (1.56, y - 0.7, -1.85), (1.56, y - 0.8, -2.35), (1.56, y - 0.2, -2.3), (1.56, y + 0.3, -2.0), (1.56, y + 0.1, -2.2), (1.56, y - 1.15, -2.1), (1.56, y - 1.2, -2.35)], 0.07, 5, 24, 'velvet', 0.5, (1, 0, 0)))
        for i in range(1 if clef else 0, 5):
            z, at = -2.4 + 1.05 * i, y - 0.12 * chance.randint(1, 7)
            up = 1 if at < y - 0.5 else -1
            parts += [egg(0.07, 0.14, 0.20, 'ink', 9).turned('X', -18).moved(1.54, at, z), box(0.05, 0.72, 0.06, 0, mat='ink').moved(1.54, at + up * 0.36, z + up * 0.16)]
            if chance.random() < 0.4:
                parts.append(box(0.05, 0.12, 0.3, 0, mat='velvet').turned('X', up * 30).moved(1.55, at + up * 0.68, z + up * 0.16 + 0.12))
    return join(*parts, bar(-4.9, 0.3, 'brass', 1.5, 0.7))


def score_way():
    """The page that one rides along, on its stand."""
    return score(3, True)


def score_way_2():
    """The same two lines, further on."""
    return score(8, False)


def violin_way():
    """A violin's side: strings below its holes."""
    parts = [*stage('varnish_dark'), box(0.3, 4.4, 6, 0, mat='varnish').moved(1.32, -2.6, 0), bar(-0.55, 0.1, 'varnish_dark', 1.36, 0.3), bar(-4.95, 0.4, 'varnish_dark', 1.5, 0.7)]
    for s in (-1, 1):
        hole = [(1.48, -0.95, s * 0.75), (1.48, -0.78, s * 1.0), (1.48, -0.85, s * 1.25), (1.48, -1.4, s * 1.35), (1.48, -2.1, s * 1.75), (1.48, -2.65, s * 1.85), (1.48, -2.72, s * 2.1), (1.48, -2.55, s * 2.35)]
        parts.append(tube(hole, [0.20, 0.08, 0.11, 0.16, 0.16, 0.11, 0.08, 0.20], 6, 18, 'lacquer', 0.3, (1, 0, 0)))
    parts += [wound(6, 6, mat, 0.1).moved(1.72, -3.15 - 0.36 * i, 0) for i, (mat, _) in enumerate(STRINGS)]
    return join(*parts, plate([(-0.42, -4.7), (0.42, -4.7), (0.25, -2.9), (-0.25, -2.9)], 0.3, 0.03, 'ivory_dark').moved(1.5))


def organ_stage():
    """Eight pipes of an organ. Two are soloists."""
    parts = stage('velvet_dark')
    for i in range(8):
        z, mouth = -2.625 + 0.75 * i, -1.25 - 0.26 * abs(i - 3.5)
        parts += [lathe([(0, -7), (0.12, -7), (0.345, -6.0), (0.345, -0.5), (0, -0.5)], 10, 'Y', 'brass' if i % 2 else 'brass_light').moved(1.35, 0, z)]
        if i in (1, 5):
            parts.append(singer(0.345, mouth - 0.1, 0.45).moved(1.35, 0, z))
        else:
            parts += [plate([(-0.20, -0.28), (0.20, -0.28), (0.20, 0.02), (0, 0.30), (-0.20, 0.02)], 0.1, 0, 'lacquer').moved(1.66, mouth, z), box(0.14, 0.09, 0.5, 0, mat='copper').moved(1.66, mouth - 0.32, z)]
    return join(*parts, bar(-0.5, 0.2, 'varnish_dark', 1.5, 0.7), bar(-4.3, 0.3, 'varnish_dark', 1.6, 0.7))


def heads_way():
    """The first row of the pit. It has seen wheels before."""
    parts, kit.Detail.level = [*stage('velvet_dark')], 0.42
    for i, (hair, hat, coat, look) in enumerate((('white', None, 'lacquer', 0.8), ('signal', 'top', 'navy', -0.5), ('wood_dark', None, 'lacquer', 0.3), ('sun_yellow', None, 'navy', 0.9))):
        head = tin_head(look, hair, i % 2 == 0, hat).scaled(1.75, 1.75, 1.75)
        parts.append(join(head, egg(0.55, 0.75, 0.72, coat, 9).moved(0, -0.55, 0), egg(0.2, 0.45, 0.26, 'white', 7).moved(0.42, -0.45, 0)).thinned(420, True).moved(1.55, -1.95 if hat else -1.75, -2.25 + 1.5 * i))
    kit.Detail.level = 1.0
    return join(*parts, bar(-2.9, 0.9, 'varnish_dark', 2.1, 0.2), bar(-2.42, 0.12, 'brass', 2.15, 0.3), *[egg(0.1, 0.1, 0.32, 'lamp', 7).moved(2.25, -2.3, z) for z in (-1.5, 1.5)])


def glove_way():
    """Gloved hands carry it: applause is hard work."""
    parts = [*stage('navy'), bar(-0.45, 0.2, 'brass', 1.4)]
    for i in range(3):
        hand = [tube([(-0.2, -15, 0), (-0.1, -7, 0), (0.1, -3.6, 0), (0.15, -2.2, 0)], [0.7, 0.62, 0.55, 0.42], 9, 5, 'velvet'), lathe([(0.3, -2.35), (0.52, -2.35), (0.56, -2.0), (0.3, -2.0)], 12, 'Y', 'brass_light').moved(0.15, 0, 0)]
        hand += [egg(0.34, 0.62, 0.62, 'white', 10).moved(0.15, -1.45, 0), tube([(0.2, -1.6, 0.45), (0.35, -1.25, 0.85), (0.3, -0.85, 0.95)], [0.22, 0.19, 0.15], 6, 4, 'white')]
        hand += [tube([(0.2, -1.2, z * 0.9), (0.38, -0.7, z), (0.28, -0.28, z * 1.05)], [0.19, 0.18, 0.14], 6, 4, 'white') for z in (-0.45, -0.15, 0.15, 0.43)]
        parts.append(join(*hand).moved(1.45, 0, -2 + 2 * i))
    return join(*parts)


def flats(seed):
    """Waves of painted wood, each before the next."""
    chance, parts = random.Random(seed), stage('wood_dark')
    for layer, (top, mat) in enumerate(((-0.75, 'patch_sky'), (-1.65, 'lagoon'), (-2.6, 'navy'))):
        outline, crest = [], []
        for i in range(25):
            z = -3 + 0.25 * i
            y = top + 0.32 * abs(math.sin(math.pi * (z + 3 + 0.75 * layer) / 1.5))
            outline.append((z, y))
        crest = outline + [(z, y - 0.16) for z, y in reversed(outline)]
        x = 1.34 + 0.24 * layer
        parts += [plate([(3, -15), *reversed(outline), (-3, -15)][::-1], 0.1, 0, mat).moved(x), plate(crest[::-1], 0.06, 0, 'white').moved(x + 0.07)]
    return parts


def flats_way():
    """A sea of painted wood, for the second act."""
    return join(*flats(1))


def flats_way_2():
    """The same with a fish, on a stick."""
    fish = join(plate([(-0.9, 0), (-0.4, 0.42), (0.3, 0.45), (0.75, 0.12), (1.25, 0.5), (1.25, -0.4), (0.75, -0.08), (0.3, -0.42), (-0.4, -0.40)][::-1], 0.12, 0, 'signal'), disc(0.17, 'white', 0.1, 9).moved(0.05, 0.12, -0.45), disc(0.08, 'ink', 0.06, 7).moved(0.14, 0.12, -0.48), *[box(0.05, 0.6, 0.1, 0, mat='sun_yellow').moved(0.07, 0, z) for z in (-0.05, 0.3)])
    return join(*flats(1), fish.turned('X', 14).moved(1.74, -1.65, 0.3), box(0.06, 2.2, 0.1, 0, mat='wood').moved(1.72, -2.8, 0.3))


def gala_way():
    """Every lamp that the house has."""
    parts = [*stage('velvet_dark'), bar(-0.52, 0.55, 'brass', 1.5, 0.5), *[egg(0.12, 0.16, 0.16, 'lamp', 8).moved(1.80, -0.52, -2.75 + 0.5 * i) for i in range(12)], drapery(6, 2.3, 8, 'velvet', 0.12).moved(1.44, -0.7, 0), bar(-3.1, 0.3, 'brass', 1.5, 0.5)]
    star = plate([((0.72 if k % 2 else 0.32) * math.sin(math.pi * k / 5), -(0.72 if k % 2 else 0.32) * math.cos(math.pi * k / 5)) for k in range(10)], 0.14, 0, 'brass_light')
    for z in (-1.5, 1.5):
        parts += [star.moved(1.66, -1.75, z), egg(0.1, 0.13, 0.13, 'lamp', 7).moved(1.78, -1.75, z)]
    return join(*parts, *[lathe([(0, -15), (0.34, -15), (0.34, -3.2), (0, -3.2)], 8, 'Y', 'brass').moved(1.25, 0, z) for z in (-2.25, -0.75, 0.75, 2.25)])


# ---------------------------------------------------------------- what stands behind them


def house_frame():
    """The house before it has finished itself: poles, planks, ladders, and one tier that is there already."""
    parts = [box(2.6, 2.2, 24, 0, mat='ridge_top').moved(-1, 4.4, 0), box(3.0, 0.5, 24, 0, mat='brass').moved(-0.9, 5.6, 0), box(2.0, 7, 24, 0, mat='ridge').moved(-1.6, 0, 0)]
    parts += [egg(0.3, 0.75, 1.7, 'brass', 9).moved(0.4, 4.4, z) for z in (-9, -3, 3, 9)]
    for i in range(5):
        z = -12 + 6 * i
        if i < 4:
            parts.append(box(0.6, 24, 0.6, 0, mat='wood_dark').moved(0, 15, z))
            parts.append(box(0.6, 24, 0.6, 0, mat='wood').moved(-4, 15, z + 1))
    for tier, y in enumerate((12.4, 19.8, 26.4)):
        parts += [box(4.6, 0.4, 24, 0, mat='wood').moved(-2, y, 0), box(0.2, 0.3, 24, 0, mat='sun_yellow').moved(0.3, y + 1.4, 0)]
        start = -12 + 6 * ((tier * 2 + 1) % 4)
        parts += [tube([(0.2, y - 7, start + 0.5), (0.2, y, start + 5.5)], 0.2, 4, 2, 'wood_dark'), tube([(-3.8, y - 7, start - 5.5 if start > -6 else start + 12), (-3.8, y, start - 0.5 if start > -6 else start + 17)], 0.2, 4, 2, 'wood_dark')]
    for z, low in ((-7.5, 5.8), (4.5, 12.6)):
        parts += [box(0.14, 7, 0.14, 0, mat='signal').moved(0.8, low + 3.5, z + s * 0.55) for s in (-1, 1)] + [box(0.12, 0.12, 1.1, 0, mat='signal').moved(0.8, low + 0.6 + 0.9 * k, z) for k in range(7)]
    # a piece of the second tier comes by itself
    parts += [box(2.4, 2.2, 5.6, 0, mat='ridge_top').moved(-0.9, 14.2, 9), box(2.8, 0.4, 5.8, 0, mat='brass').moved(-0.9, 15.4, 9), egg(0.3, 0.75, 1.7, 'brass', 9).moved(0.4, 14.2, 9)]
    return join(*parts)


def new_boxes():
    """A piece of the house that comes up by itself, with its guests. `tier` is all of it."""
    return Part(), {'tier': ((0, 0, 0), hall_boxes(0.9))}


def dawn_arches():
    """High windows without glass, for the sun to look in."""
    parts = [box(2.4, 5.2, 24, 0, mat='ridge').moved(-1, 0.6, 0), box(3.0, 0.7, 24, 0, mat='brass').moved(-0.8, 3.4, 0), box(2.4, 6, 24, 0, mat='ridge').moved(-1, 27.5, 0), box(3.0, 0.7, 24, 0, mat='brass').moved(-0.8, 24.4, 0)]
    for z in (-12, -4, 4):
        parts += [lathe([(0, 3), (1.15, 3), (1.15, 4.2), (0.8, 4.6), (0.68, 17), (1.05, 17.6), (1.05, 18.4), (0, 18.4)], 10, 'Y', 'ridge_top').moved(0, 0, z)]
        spandrel = [(z, 24.6)] + [(z + 4 - 3.2 * math.cos(a), 18.2 + 5.4 * math.sin(a)) for a in (math.pi * k / 12 for k in range(13))] + [(z + 8, 18.2), (z + 8, 24.6)]
        parts += [plate([(z, 18.2), *spandrel[1:14], *spandrel[14:], spandrel[0]], 1.0, 0, 'ridge').moved(-0.6)]
        parts += [tube([(0.1, 18.2 + 5.4 * math.sin(a), z + 4 - 3.2 * math.cos(a)) for a in (math.pi * k / 10 for k in range(11))], 0.32, 6, 16, 'brass')]
        parts += [tube([(0.2, 23, z + 4 + s * 1.0), (0.3, 17, z + 4 + s * 2.6), (0.5, 9.5, z + 4 + s * 3.0), (0.2, 3.6, z + 4 + s * 2.8)], [0.3, 0.9, 0.5, 0.8], 6, 10, 'velvet') for s in (-1, 1)]
        parts += [hoop([(0.46, -0.3), (0.66, -0.3), (0.66, 0.3), (0.46, 0.3)], 9, 'brass_light').turned('Z', 90).moved(0.5, 9.5, z + 4 + s * 3.0) for s in (-1, 1)]
    return join(*parts)


def violin_wall():
    """Where violins are made: shelves full of them, and a window in which the lamp is lit."""
    parts, kit.Detail.level = [box(2, 32, 24, 0, mat='ridge').moved(-2.4, 13, 0)], 0.5
    body = join(plate([(z * 0.30, y * 0.30) for z, y in violin_outline()], 0.7, 0, 'varnish'), box(0.4, 0.5, 4.4, 0, mat='lacquer').moved(0.25, 0, 3.1), *[box(0.1, 0.16, 1.1, 0, mat='lacquer').moved(0.4, s * 0.62, 0) for s in (-1, 1)]).turned('X', -90)
    for y in (3.2, 14.4, 25.6):
        parts += [box(3.4, 0.6, 24, 0, mat='ridge_top').moved(-1, y, 0), box(0.2, 0.2, 24, 0, mat='brass').moved(0.75, y, 0)]
    for row, sizes in enumerate(((1.0, 0.72, None, 0.95), (0.8, None, 1.05, 0.75))):
        for i, size in enumerate(sizes):
            z, y = -9 + 6 * i, 4.0 + 11.2 * row
            if size:
                parts.append(body.scaled(size, size, size).moved(-0.2, y + 2.8 * size + 0.2, z))
                continue
            parts += [box(0.4, 8.0, 5.0, 0, mat='varnish_dark').moved(-1.3, y + 4.6, z), box(0.4, 7.2, 4.2, 0, mat='lamp').moved(-1.2, y + 4.6, z), box(0.5, 7.2, 0.3, 0, mat='varnish_dark').moved(-1.1, y + 4.6, z), *[box(0.5, 0.3, 4.2, 0, mat='varnish_dark').moved(-1.1, y + k, z) for k in (3.4, 5.8)]]
    kit.Detail.level = 1.0
    return join(*parts)


def organ_wall():
    """Round windows of coloured glass between pipes; with 30 m to the next one above, they never end."""
    parts = [box(2, 34, 24, 0, mat='ridge').moved(-3.2, 13, 0), hoop([(5.2, -0.5), (6.0, -0.5), (6.0, 0.5), (5.2, 0.5)], 28, 'brass').moved(-1.4, 15.5, 0)]
    panes = ('signal', 'sun_yellow', 'lagoon', 'patch_plum', 'leaf_light', 'patch_sky')
    for ring, (low, high, count) in enumerate(((0.9, 2.8, 6), (3.0, 5.1, 12))):
        for k in range(count):
            a, b = math.tau * (k + 0.06) / count, math.tau * (k + 0.94) / count
            corners = [(r * math.sin(t), r * math.cos(t)) for r, t in ((low, a), (high, a), (high * 1.03, (a + b) / 2), (high, b), (low, b))]
            parts.append(plate(corners, 0.2, 0, panes[(k + 2 * ring) % 6]).moved(-1.7, 15.5, 0))
    parts.append(disc(0.85, 'lamp', 0.2, 12).moved(-1.7, 15.5, 0))
    for s in (-1, 1):
        for i in range(3):
            radius, z = 0.95 - 0.08 * i, s * (11.0 - 2.05 * i)
            parts += [lathe([(0, -1), (radius, -1), (radius, 28 - 3.4 * i), (0, 28 - 3.4 * i)], 10, 'Y', 'brass' if i % 2 else 'ridge_top').moved(-0.9, 0, z), plate([(-0.5, -0.8), (0.5, -0.8), (0.5, 0.1), (0, 0.9), (-0.5, 0.1)], 0.3, 0, 'lacquer').moved(radius - 0.95, 6.0 + 1.6 * i, z)]
    return join(*parts, box(2.6, 3.4, 24, 0, mat='varnish_dark').moved(-0.6, 0.6, 0), box(3.0, 0.5, 24, 0, mat='brass').moved(-0.6, 2.5, 0))


def great_curtain():
    """It stays shut until they can play it."""
    parts = [drapery(24, 32, 8, 'ridge', 0.9).moved(-0.6, 29, 0), drapery(24, 5.5, 4, 'ridge_top', 0.7).moved(0.9, 29, 0), box(0.5, 0.5, 24, 0, mat='brass').moved(1.1, 23.4, 0), box(0.5, 1.0, 24, 0, mat='brass').moved(0.6, 1.4, 0)]
    for z in (-9, -3, 3, 9):
        parts += [tube([(1.2, 28, z - 3), (1.5, 24.6, z - 1.8), (1.6, 23.6, z), (1.5, 24.6, z + 1.8), (1.2, 28, z + 3)], 0.28, 6, 12, 'brass'), lathe([(0, -2.6), (0.7, -2.4), (0.45, -0.5), (0.55, 0), (0, 0.3)], 9, 'Y', 'brass').moved(1.4, 23.0, z - 3)]
    return join(*parts)


def backstage_wall():
    """Ropes, sandbags, and the weather of the third act."""
    parts = [box(1.5, 32, 24, 0, mat='ridge').moved(-4.4, 13, 0)] + [box(0.3, 32, 0.3, 0, mat='ridge_top').moved(-3.5, 13, -12 + 3 * i) for i in range(8)]
    parts += [box(2.0, 0.5, 24, 0, mat='wood').moved(-2, y, 0) for y in (12.5, 26)] + [box(0.2, 0.2, 24, 0, mat='sun_yellow').moved(-1.1, 14, 0)]
    cloud = join(*[disc(r, 'white', 0.3, 14).moved(0, y, z) for y, z, r in ((0, -2.2, 1.4), (0.7, -0.6, 2.0), (0.5, 1.3, 1.7), (0, 2.8, 1.2))], box(0.2, 1.3, 5.4, 0, mat='white').moved(0.1, -0.75, 0.2))
    sun = join(disc(2.4, 'sun_yellow', 0.3, 20), *[plate([(-0.5, 2.7), (0.5, 2.7), (0, 3.9)], 0.25, 0, 'signal').turned('X', 30 * k) for k in range(12)], eyes(0.8, 0.55, 0.4).moved(0.3, 0.4, 0), tube([(0.4, -0.7, -0.9), (0.5, -1.2, 0), (0.4, -0.7, 0.9)], 0.12, 5, 7, 'ink'))
    moon = join(plate([(2.6 * math.sin(a), 2.6 * math.cos(a)) for a in (math.radians(20 + 14 * k) for k in range(16))] + [(1.0 + 2.0 * math.sin(a), 2.0 * math.cos(a)) for a in (math.radians(215 - 14 * k) for k in range(13))], 0.3, 0, 'lamp'))
    for thing, y, z in ((cloud, 20.5, -7.5), (sun, 8.2, -6.6), (moon.scaled(1, 1.1, 1.1), 19.8, 6.2), (cloud.scaled(1, 0.8, 0.8), 8.8, 5.5)):
        parts += [thing.moved(-1.2, y, z), *[box(0.12, 29 - y, 0.12, 0, mat='ivory').moved(-1.4, (29 + y) / 2, z + s) for s in (-1.1, 1.1)]]
    parts += [join(box(0.12, 14, 0.12, 0, mat='ivory').moved(0, 8, 0), lathe([(0, 0), (0.75, 0.2), (0.85, 1.0), (0.3, 1.9), (0, 2.0)], 9, 'Y', 'cork')).moved(-0.6, y, z) for y, z in ((10, -1.6), (13.8, 0.3), (7.8, 10.6))]
    return join(*parts)


CHAPTER = [piano_way, tuba_way, drum_way, score_way, score_way_2, violin_way, organ_stage, heads_way, glove_way, flats_way, flats_way_2, gala_way, house_frame, new_boxes, dawn_arches, violin_wall, organ_wall, great_curtain, backstage_wall]

if __name__ == '__main__':
    kit.save_chapter(CHAPTER, build)
