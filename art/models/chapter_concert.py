"""What Brasshaven's concert is remembered by, and what one rides on there.

    blender -b -P models/chapter_concert.py [-- name ...]

Things stand on the ground at their origin and show their best side to the camera at +x; who runs or rides looks
ahead. What carries bikes has its upper side at the origin's height and lies along z. Musicians are of tin: each has
a key in its back.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]

import kit
import paints  # its colours join the palette
from chapter_tropic import build, sheer, words
from kit import Part, around, box, hoop, join, lathe, plate, skin, tube
from winter import ball

kit.PALETTE.update({
    'brass': ('#F2B13E', 0.30, 0.35, 0),
    'brass_dark': ('#B9702A', 0.40, 0.35, 0),
    'brass_light': ('#FFD978', 0.26, 0.30, 0),
    'velvet': ('#C3203C', 0.90, 0.0, 0),
    'velvet_dark': ('#7E1436', 0.95, 0.0, 0),
    'lacquer': ('#23213A', 0.22, 0.0, 0),
    'ivory': ('#FFF6E2', 0.30, 0.0, 0),
    'ivory_dark': ('#E2CBA4', 0.50, 0.0, 0),
    'varnish': ('#D8682A', 0.30, 0.0, 0),
    'varnish_dark': ('#8E3A22', 0.40, 0.0, 0),
    'tin': ('#B9D6DC', 0.35, 0.2, 0),
    'copper': ('#D9683C', 0.32, 0.35, 0),
    'verdigris': ('#3FB49A', 0.55, 0.1, 0),
    'navy': ('#28346E', 0.70, 0.0, 0),
    'face': ('#F2B48C', 0.80, 0.0, 0),
    'cheek': ('#FF6A52', 0.70, 0.0, 0),
    'cork': ('#C98A52', 0.90, 0.0, 0),
    'spot': ('#FFF0B0', 0.40, 0.0, 1),
})
kit.LETTERS.update({'D': ['0,0 0,6 2.4,6 4,4.4 4,1.6 2.4,0 0,0'], 'Z': ['0,6 4,6 0,0 4,0'], 'B': ['0,0 0,6 2.8,6 4,5 4,4 3,3 0,3', '3,3 4,2 4,1 2.8,0 0,0']})


def egg(x, y, z, mat, sides=10):
    """Half sizes, round its middle."""
    steps = kit.divisions(sides / 2, 4)
    return lathe([(math.sin(math.pi * i / steps), -math.cos(math.pi * i / steps)) for i in range(steps + 1)], sides, 'Y', mat, 5).scaled(x, y, z)


def disc(radius, mat, thick=0.03, sides=14):
    """Faces the camera."""
    return lathe([(0, 0), (radius, 0), (radius * 0.95, thick), (0, thick)], sides, 'X', mat)


def eyes(apart, size, look=0.0, up=0.0, lids=None):
    """A pair that faces the camera, round the bridge of the nose. `look` is ahead, from -1 to 1; with lids it has heard everything."""
    at = look * 0.36
    one = join(egg(0.35, 1, 0.86, 'white', 12), egg(0.2, 0.5, 0.45, 'ink', 9).moved(0.27, up * 0.4, at), egg(0.1, 0.16, 0.14, 'white', 6).moved(0.44, up * 0.4 + 0.2, at + 0.15))
    made = [one.moved(0, 0, s * apart / size) for s in (-1, 1)]
    if lids:
        made += [box(0.75, 0.85, 2.0, 0.15, 1, lids).moved(0.1, 0.75, 0).turned('X', s * 10).moved(0, 0, s * apart / size) for s in (-1, 1)]
    return join(*made).scaled(size, size, size)


def key_in_back(size=1.0):
    """What winds them up; its stem starts at the origin and leads away from the camera's right."""
    bow = [hoop([(0.10, -0.03), (0.20, -0.03), (0.20, 0.03), (0.10, 0.03)], 10, 'brass').moved(0, 0.17 * s, -0.34) for s in (-1, 1)]
    return join(tube([(0, 0, 0), (0, 0, -0.34)], 0.05, 6, 2, 'brass_dark'), *bow).scaled(size, size, size)


def moustache(size, mat='white'):
    """Faces the camera; its ends curl up."""
    return join(*[tube([(0, 0, 0), (0.02, -0.35, s * 0.6), (-0.05, -0.1, s * 1.15), (-0.12, 0.3, s * 1.3)], [0.22, 0.26, 0.16, 0.03], 7, 8, mat) for s in (-1, 1)]).scaled(size, size, size)


def tin_head(look=0.0, hair='white', whiskers=True, hat=None, mat='face', lids=None):
    """0.62 m high with its chin at the origin; faces the camera."""
    parts = [lathe([(0, 0), (0.19, 0.02), (0.27, 0.12), (0.28, 0.36), (0.20, 0.53), (0, 0.58)], 14, 'Y', mat), eyes(0.115, 0.095, look, lids=lids and mat).moved(0.245, 0.34, 0)]
    parts += [egg(0.07, 0.06, 0.06, 'signal', 8).moved(0.30, 0.23, 0)] + [egg(0.03, 0.05, 0.055, 'cheek', 7).moved(0.235, 0.19, s * 0.16) for s in (-1, 1)]
    if whiskers:
        parts.append(moustache(0.14, hair).moved(0.285, 0.165, 0))
    else:
        parts.append(tube([(0.25, 0.12, -0.10), (0.275, 0.085, 0), (0.25, 0.12, 0.10)], 0.02, 5, 5, 'ink'))
    if hat == 'top':
        parts.append(top_hat(0.62).moved(0, 0.50, 0).turned('X', 9, (0, 0.5, 0)))
    elif hair:
        parts += [egg(0.16, 0.13, 0.13, hair, 7).moved(-0.05, y, z) for y, z in ((0.50, -0.20), (0.57, -0.05), (0.55, 0.12), (0.42, 0.27), (0.36, -0.27))]
    return join(*parts)


def top_hat(size, band='signal'):
    """Stands on the origin, 0.72 m high."""
    made = lathe([(0, 0), (0.48, 0), (0.50, 0.05), (0.31, 0.08), (0.28, 0.4), (0.33, 0.70), (0, 0.72)], 13, 'Y', 'lacquer')
    return (made + lathe([(0.315, 0.08), (0.325, 0.08), (0.297, 0.24), (0.285, 0.24)], 13, 'Y', band)).scaled(size, size, size)


def tails(coat='lacquer', bow='signal'):
    """A round body in evening dress from the origin to the neck, 0.85 m high; faces the camera."""
    body = lathe([(0, 0), (0.22, 0.0), (0.36, 0.18), (0.37, 0.42), (0.25, 0.72), (0.13, 0.86), (0, 0.87)], 14, 'Y', coat)
    shirt = egg(0.16, 0.36, 0.17, 'white', 12).moved(0.245, 0.42, 0)
    tie = [egg(0.05, 0.07, 0.10, bow, 7).moved(0.27, 0.73, s * 0.09) for s in (-1, 1)]
    return join(body, shirt, *tie, *[egg(0.03, 0.03, 0.03, 'brass', 6).moved(0.40, y, 0) for y in (0.30, 0.46)], key_in_back(1.0).moved(-0.1, 0.45, -0.30))


def arm(*way, coat='lacquer'):
    """A sleeve with a white glove at its end."""
    return join(tube(list(way), [0.11, 0.10, 0.085], 7, 6, coat), egg(0.105, 0.105, 0.105, 'white', 8).moved(*way[-1]))


def drapery(long, high, folds, mat='velvet', out=0.12):
    """Cloth that hangs from the origin's height and faces the camera, as long as z."""
    top, low, count = [], [], folds * 4
    for i in range(count + 1):
        z, wave = -long / 2 + long * i / count, math.cos(i * math.pi / 2)
        top.append((out * 0.4 * wave, 0, z))
        low.append((out * wave, -high, z))
    made = skin([low, top], mat, closed=False)
    made.faces = [f if kit.face_normal(made, f).x > 0 else f[::-1] for f in made.faces]
    return made


# ---------------------------------------------------------------- the house


def hall_boxes(guests=0.72):
    """24 m of an opera house: three tiers of gilded boxes, 27 m high, to stand far behind. Its guests are of tin and came early."""
    chance, parts = random.Random(4), [box(2, 30, 24, 0, mat='ridge').moved(-3.4, 13, 0)]
    kit.Detail.level = 0.4
    for tier in range(3):
        y = 4 + tier * 7.4
        parts += [box(3.0, 0.5, 24, 0, mat='brass').moved(-0.9, y + 1.3, 0), box(2.6, 0.4, 24, 0, mat='brass_dark').moved(-0.9, y - 0.6, 0), box(2.7, 1.7, 24, 0, mat='ridge_top').moved(-0.95, y + 0.35, 0)]
        for i in range(4):
            z = -9 + 6 * i
            parts += [tube([(-1.6, y + 1.3, z + 3), (-1.6, y + 6.8, z + 3)], [0.34, 0.28], 7, 2, 'brass'), egg(0.3, 0.75, 1.6, 'brass', 10).moved(0.42, y + 0.4, z), egg(0.3, 0.32, 0.75, 'velvet', 8).moved(0.6, y + 0.4, z)]
            parts.append(plate([(z - 2.8, y + 6.8), (z - 2.8, y + 3.4), (z - 2.2, y + 5.0), (z, y + 6.0), (z + 2.2, y + 5.0), (z + 2.8, y + 3.4), (z + 2.8, y + 6.8)][::-1], 0.3, 0, 'velvet').moved(-1.9))
            parts.append(plate([(z - 2.6, y + 1.4), (z + 2.6, y + 1.4), (z + 2.6, y + 5.0), (z, y + 6.4), (z - 2.6, y + 5.0)], 0.2, 0, 'velvet_dark').moved(-2.4))
            for s in (-1, 1):
                if chance.random() < guests:
                    hat = top_hat(1.25) if chance.random() < 0.5 else egg(0.5, 0.4, 0.6, chance.choice(('sun_yellow', 'signal', 'white')), 7)
                    parts += [egg(0.55, 0.62, 0.55, 'face', 8).moved(-0.9, y + 2.3, z + s * 1.2), hat.moved(-0.9, y + 2.75, z + s * 1.2), egg(0.5, 0.5, 0.9, chance.choice(('lacquer', 'lagoon', 'patch_plum')), 7).moved(-1.0, y + 1.55, z + s * 1.2)]
    kit.Detail.level = 1.0
    return join(*parts).thinned(1700, True)


def opera_chandelier():
    """9 m across, hangs on a chain from the origin and 11 m down."""
    kit.Detail.level = 0.45
    parts = [tube([(0, 4, 0), (0, -6, 0)], 0.12, 5, 2, 'brass_dark'), lathe([(0, -11), (0.5, -10.6), (0.9, -9.8), (0.5, -9.0), (1.1, -8.2), (0.4, -7.0), (0.25, -5.5), (0, -5.4)], 12, 'Y', 'brass')]
    for count, reach, high in ((12, 4.3, -8.6), (8, 2.6, -6.4)):
        limb = tube([(0, high - 0.6, 0.4), (0, high - 1.3, reach * 0.55), (0, high - 0.5, reach)], 0.10, 5, 6, 'brass')
        flame = [lathe([(0, 0), (0.32, 0.05), (0.14, 0.12), (0.14, 0.75), (0, 0.75)], 7, 'Y', 'ivory').moved(0, high - 0.45, reach), egg(0.17, 0.36, 0.17, 'lamp', 7).moved(0, high + 0.62, reach)]
        parts += [around(join(limb, *flame), count, 'Y'), hoop([(reach - 0.1, -0.1), (reach + 0.1, -0.1), (reach + 0.1, 0.1), (reach - 0.1, 0.1)], 24, 'brass').turned('Z', 90).moved(0, high - 0.75, 0)]
    kit.Detail.level = 1.0
    return join(*parts).thinned(1300, True)


# ---------------------------------------------------------------- the piano


def piano_key():
    """One white key, 3 m wide, with a black one behind its far end: 8 m long, its upper side at the origin. It sinks alone."""
    top = [box(7.9, 0.26, 2.94, 0.06, 2, 'ivory').moved(-2.25, -0.13, 0), box(7.6, 0.9, 2.8, 0, mat='ivory_dark').moved(-2.3, -0.7, 0), box(0.1, 0.62, 2.86, 0.03, mat='ivory').moved(1.66, -0.55, 0)]
    black = plate([(-6.1, 0), (-1.75, 0), (-1.95, 0.52), (-2.15, 0.62), (-6.1, 0.62)], 1.5, 0.07, 'lacquer', 'Z', 2).moved(0, 0, 1.48)
    return join(*top, black)


def great_piano():
    """Stands behind eight keys, 26.4 m long and 12 m high from them up, and has them for its teeth. `pupils` move along z, `lid` opens about z by 16 degrees."""
    long = 26.4
    parts = [box(2.2, 7.4, long, 0.25, 2, 'lacquer').moved(-1.4, 3.6, 0), box(0.3, 1.0, long - 0.8, 0.08, mat='velvet').moved(-0.2, 0.25, 0), box(1.2, 0.5, long + 0.6, 0.15, 2, 'lacquer').moved(-0.4, 3.0, 0)]
    parts += [box(0.2, 0.16, long - 1, 0, mat='brass').moved(-0.2, y, 0) for y in (0.95, 6.9)]
    parts += [words('BRASSHAVEN', 1.0, 'brass', -0.22, 1.9, 0, 1.6), *[box(5.2, 2.6, 1.7, 0.2, 2, 'lacquer').moved(0.7, -0.3, s * (long / 2 + 0.8)) for s in (-1, 1)]]
    for s in (-1, 1):  # round lamps that look like eyes, under brows
        z = s * 6.2
        parts += [hoop([(1.5, -0.25), (1.85, -0.25), (1.85, 0.25), (1.5, 0.25)], 26, 'brass').moved(-0.1, 5.0, z), egg(0.35, 1.55, 1.55, 'lamp', 18).moved(-0.15, 5.0, z)]
        parts.append(tube([(0.25, 6.6, z - s * 1.9), (0.35, 7.35, z), (0.25, 7.1, z + s * 1.9)], [0.12, 0.34, 0.12], 7, 9, 'brass'))
    sheets = [box(0.12, 2.9, 2.3, 0, mat='white').turned('Y', s * -9).moved(0.3, 4.9, s * 1.17) for s in (-1, 1)]
    for s in (-1, 1):
        for row in range(3):
            y = 5.75 - row * 0.85
            sheets += [box(0.02, 0.04, 1.9, 0, mat='ink').moved(0.40, y - 0.12 * k, s * 1.17) for k in range(3)]
            sheets += [egg(0.04, 0.10, 0.13, 'ink', 7).moved(0.42, y - 0.12 * (n % 3), s * 1.17 - 0.7 + 0.45 * n) + box(0.03, 0.42, 0.04, 0, mat='ink').moved(0.42, y - 0.12 * (n % 3) + 0.2, s * 1.17 - 0.59 + 0.45 * n) for n in range(4)]
    pupils = join(*[egg(0.2, 0.72, 0.66, 'ink', 14).moved(0.25, 4.6, s * 6.2) + egg(0.08, 0.22, 0.2, 'white', 8).moved(0.42, 4.95, s * 6.2 + 0.22) for s in (-1, 1)])
    lid = box(2.7, 0.4, long + 0.5, 0.15, 2, 'lacquer').moved(-1.3, 7.5, 0)
    inside = join(*[lathe([(0, 7.0), (0.34, 7.0), (0.34, 7.7), (0, 7.7)], 8, 'Y', 'velvet').moved(-1.2, -0.1, -11 + 2 * i) for i in range(12)])
    return join(*parts, *sheets, inside), {'pupils': ((0, 4.6, 0), pupils), 'lid': ((-2.6, 7.4, 0), lid)}


# ---------------------------------------------------------------- the tuba


def open_horn(stations, first=52, last=205, steps=13, thick=0.16, mats=('brass', 'velvet', 'brass_light')):
    """A horn along the way without its near side: outside, inside, edge. Stations: (z, radius, height of its middle)."""
    rows = []
    for z, radius, middle in stations:
        turns = [math.radians(first + (last - first) * i / steps) for i in range(steps + 1)]
        rows.append([(radius * math.cos(a), middle + radius * math.sin(a), z) for a in turns] + [((radius - thick) * math.cos(a), middle + (radius - thick) * math.sin(a), z) for a in reversed(turns)])
    made, size = skin(rows, mats[0], caps=False), 2 * steps + 2
    for n in range(len(made.faces)):
        i = n % size
        made.mats[n] = mats[0] if i < steps else mats[2] if i in (steps, size - 1) else mats[1]
    for ring, out in ((rows[0], -1), (rows[-1], 1)):
        edge = Part(ring, [(i, i + 1, size - 2 - i, size - 1 - i) for i in range(steps)], mats[2])
        edge.faces = [f if kit.face_normal(edge, f).z * out > 0 else f[::-1] for f in edge.faces]
        made += edge
    return made


def tuba_mouthpiece():
    """In here: a silver cup 8 m wide that narrows into a tunnel's mouth 6 m ahead, open to the camera."""
    cup = open_horn([(0, 4.1, 2.6), (0.4, 4.25, 2.7), (0.9, 4.0, 2.5), (2.2, 3.3, 1.9), (3.4, 2.5, 1.2), (4.4, 2.3, 0.95), (6.1, 2.3, 0.92)], mats=('tin', 'brass', 'brass_light'))
    rim = [(4.2 * math.cos(a), 2.68 + 4.2 * math.sin(a), 0.3) for a in (math.radians(d) for d in range(46, 212, 12))]
    return join(cup, tube(rim, 0.42, 9, 15, 'white'))


def tuba_bell():
    """Out there: 11 m of a bell that the way leads out of, 2 m to 7.5 m wide at its end, the origin. It looks ahead and up, open to the camera."""
    stations = []
    for i in range(13):
        t = i / 12
        radius = 2.1 + 0.9 * t + 4.3 * t**5
        stations.append((-11 + 11.6 * t, radius, 0.92 + (radius - 2.1) * 0.80))
    bell = open_horn(stations, 50, 212, 16, 0.2)
    z, radius, middle = stations[-1]
    rim = [(radius * math.cos(a), middle + radius * math.sin(a), z) for a in (math.radians(d) for d in range(46, 216, 10))]
    rings = [open_horn([(s[0] - 0.16, s[1] + 0.16, s[2]), (s[0] + 0.16, s[1] + 0.16, s[2])], 50, 212, 14, 0.3, ('brass_light',) * 3) for s in (stations[1], stations[6])]
    return join(bell, *rings, tube(rim, 0.27, 8, 19, 'brass_light'))


def great_tuba():
    """A whole tuba that sits behind the way and blows: 15 m high, 12 m long. `valve_1` to `valve_3` hop along y, `cheeks` swell: its player is behind it."""
    coil = [(0, 1.6, -3.4), (0, 0.9, 0), (0, 1.9, 3.2), (0, 5.2, 4.1), (0, 8.4, 3.3), (0, 9.0, 1.2), (0, 7.6, 0.3), (0, 5, 0.2), (0, 3.4, -0.9), (0, 4.2, -2.1), (0, 6.5, -2.3)]
    parts = [tube(coil, [0.95, 0.9, 0.82, 0.74, 0.66, 0.58, 0.5, 0.46, 0.44, 0.42, 0.40], 12, 44, 'brass')]
    parts.append(tube([(0, 1.5, -3.0), (-0.1, 3.4, -4.3), (0, 8.0, -4.4), (0, 10.5, -4.2)], [1.0, 1.15, 1.35, 1.7], 16, 14, 'brass', caps=False))
    bell = lathe([(1.55, 0), (1.9, 1.5), (2.7, 2.9), (4.2, 3.9), (4.55, 3.95), (4.55, 4.2), (4.1, 4.2), (2.5, 3.2), (1.4, 1.4), (0, 0.6)], 26, 'Y', 'brass')
    for n, face in enumerate(bell.faces):
        if sum(bell.points[i].y for i in face) / len(face) > 3.95:
            bell.mats[n] = 'brass_light'
        elif n >= 26 * 6:
            bell.mats[n] = 'velvet'
    parts.append(bell.turned('Z', -34).moved(0, 10.0, -4.2))
    parts += [lathe([(0, 0), (0.55, 0), (0.55, 3.0), (0.62, 3.05), (0.62, 3.3), (0, 3.3)], 14, 'Y', 'tin').moved(1.0, 3.1, -0.4 + 1.25 * i) for i in range(3)]
    valves = {f'valve_{i + 1}': ((1.0, 6.4, -0.4 + 1.25 * i), join(tube([(0, 0, 0), (0, 1.0, 0)], 0.16, 6, 2, 'white'), lathe([(0, 0.9), (0.5, 0.95), (0.5, 1.15), (0, 1.3)], 12, 'Y', 'ivory')).moved(1.0, 6.3, -0.4 + 1.25 * i)) for i in range(3)}
    # who blows it, red in the face
    head = [ball(1.9, 1.0, 22, 'face').moved(-1.3, 9.6, 3.4)]
    head += [eyes(0.72, 0.52, -0.8, -0.3).turned('Y', 24).moved(0.35, 10.2, 2.6), moustache(0.72, 'signal').turned('Y', 30).moved(0.30, 9.25, 2.35), top_hat(3.0).turned('X', 12).moved(-1.4, 11.1, 3.9)]
    head.append(tube([(0.1, 8.8, 2.2), (0.4, 8.2, 1.4), (0, 7.4, -0.6), (0, 6.5, -2.3)], [0.5, 0.3, 0.32, 0.38], 9, 9, 'brass_light'))
    cheeks = join(*[ball(0.85, 1, 14, 'cheek').moved(0.05, 9.25, 2.4 + z) for z in (-0.1, 1.7)])
    return join(*parts, *head), {**valves, 'cheeks': ((-0.2, 9.25, 3.2), cheeks)}


def tuba_valves():
    """Three valves in a row across the way, 1.9 m each, to climb; 2 m high, their pearls on top."""
    valve = lathe([(0, 0), (0.80, 0), (0.80, 1.3), (0.95, 1.42), (0.95, 1.78), (0.82, 1.9), (0, 1.94)], 16, 'Y', 'brass')
    for n, face in enumerate(valve.faces):
        if min(valve.points[i].y for i in face) > 1.75:
            valve.mats[n] = 'ivory'
    return join(*[valve.moved(-x) for x in (0, 2.1, 4.2)])


def loud_note():
    """A note that throws somebody out, 3.2 m high, round its middle."""
    heads = [egg(0.3, 0.46, 0.60, 'brass_light', 14).turned('X', -16).moved(0, -1.2 + y, z) for y, z in ((0, -1.0), (0.35, 0.9))]
    stems = [box(0.2, 2.4, 0.16, 0, mat='brass_light').moved(0, 0.1 + y, z) for y, z in ((0, -0.48), (0.35, 1.42))]
    beam = plate([(-0.56, 1.0), (1.5, 1.35), (1.5, 1.9), (-0.56, 1.55)], 0.24, 0.03, 'brass_light')
    return join(*heads, *stems, beam)


# ---------------------------------------------------------------- cymbals and drums


def cymbal():
    """Tips under a bike: 9 m across, its upper side at the origin."""
    top = lathe([(0, -0.6), (0.5, -0.6), (1.0, -0.35), (1.3, -0.12), (4.5, -0.06), (4.5, 0), (4.1, 0), (3.4, 0), (3.1, 0), (2.3, 0), (2.0, 0), (1.2, 0), (0.9, 0), (0, 0.0)], 32, 'Y', 'brass')
    for n, face in enumerate(top.faces):
        reach = max(math.hypot(top.points[i].x, top.points[i].z) for i in face)
        if min(top.points[i].y for i in face) > -0.01:
            top.mats[n] = 'brass_light' if reach > 4.2 or 3.2 < reach < 3.5 or 2.1 < reach < 2.4 or 1.0 < reach < 1.3 else 'brass'
    return top.scaled(x=0.8)


def snare_drum():
    """Carries a cymbal: 1 m high, 2.2 m wide."""
    shell = lathe([(0, 0), (1.05, 0), (1.05, 1.0), (0, 1.0)], 20, 'Y', 'signal')
    hoops = [lathe([(1.0, y), (1.14, y), (1.14, y + 0.14), (1.0, y + 0.14)], 20, 'Y', 'brass_light') for y in (0, 0.86)]
    return join(shell, *hoops, around(join(*[tube([(1.07, 0.14, 0), (1.01, 0.86, s * 0.32)], 0.04, 4, 2, 'white') for s in (-1, 1)]), 10, 'Y'))


def kettledrum():
    """Holds its skin: 4.9 m across, 3.4 m deep, its upper edge at the origin."""
    bowl = lathe([(0, -3.4), (0.7, -3.35), (1.5, -2.9), (2.15, -2.0), (2.32, -1.2), (2.34, -0.35), (0, -0.35)], 22, 'Y', 'copper')
    hoops = [lathe([(2.2, -0.45), (2.45, -0.45), (2.45, -0.08), (2.2, -0.08)], 22, 'Y', 'brass_light'), lathe([(1.2, -3.3), (1.6, -3.3), (1.6, -3.1), (1.2, -3.1)], 16, 'Y', 'brass')]
    screw = join(tube([(2.42, -1.5, 0), (2.42, 0.0, 0)], 0.05, 5, 2, 'brass_light'), box(0.10, 0.12, 0.4, 0.02, mat='brass_light').moved(2.42, 0.02, 0))
    feet = around(tube([(1.4, -3.0, 0), (2.1, -4.4, 0)], 0.13, 6, 2, 'brass_dark'), 3, 'Y', start=30)
    return join(bowl, *hoops, around(screw, 8, 'Y', start=22.5), feet)


def drum_skin():
    """4.8 m across, its upper side at the origin; a paw has been here before."""
    skin_ = lathe([(0, -0.1), (2.34, -0.1), (2.36, -0.04), (2.2, 0), (1.4, 0), (1.25, 0), (0, 0)], 22, 'Y', 'ivory')
    for n, face in enumerate(skin_.faces):
        reach = [math.hypot(skin_.points[i].x, skin_.points[i].z) for i in face]
        if 1.2 < min(reach) and max(reach) < 1.45:
            skin_.mats[n] = 'signal'
    return skin_


def cymbal_monkey():
    """The toy that everybody had: 7.6 m high, 7 m wide, with cymbals that clash 4.4 m before it and 3.6 m above the ground. `arm_left`, `arm_right` shut about y by 38 degrees, `head` nods about z."""
    fur, face = 'wood_dark', 'plaster'
    body = lathe([(0, 0.5), (1.2, 0.5), (1.7, 1.4), (1.5, 3.0), (1.0, 4.3), (0, 4.6)], 20, 'Y', 'signal')
    parts = [body, *[egg(0.14, 0.14, 0.14, 'brass_light', 8).moved(x, y, 0) for x, y in ((1.70, 1.5), (1.68, 2.2), (1.55, 2.9))], key_in_back(4.2).moved(-0.4, 2.4, -1.3)]
    parts += [tube([(0, 4.25, -0.9), (0.9, 4.1, 0), (0, 4.25, 0.9)], [0.3, 0.4, 0.3], 8, 8, 'brass_light')]
    for s in (-1, 1):
        parts += [tube([(0.3, 0.9, s * 0.9), (1.9, 0.65, s * 1.4), (2.8, 0.55, s * 1.6)], [0.7, 0.55, 0.45], 10, 8, 'sun_yellow'), egg(0.6, 0.42, 0.5, fur, 10).moved(3.0, 0.42, s * 1.65)]
    head = [ball(1.45, 0.95, 20, fur), egg(0.75, 0.72, 1.0, face, 16).moved(0.95, -0.42, 0), egg(0.5, 0.55, 1.05, face, 14).moved(1.0, 0.32, 0)]
    head += [eyes(0.42, 0.36, 0.3).moved(1.45, 0.38, 0), *[egg(0.07, 0.08, 0.08, 'ink', 6).moved(1.70, -0.12, s * 0.14) for s in (-1, 1)]]
    head += [egg(0.14, 0.30, 0.62, 'ink', 12).moved(1.60, -0.62, 0), box(0.12, 0.16, 0.95, 0.03, mat='white').moved(1.70, -0.44, 0)]
    head += [egg(0.25, 0.55, 0.5, fur, 12).moved(0.1, 0.1, s * 1.55) + egg(0.2, 0.36, 0.32, face, 10).moved(0.25, 0.1, s * 1.58) for s in (-1, 1)]
    head += [lathe([(0, 0), (0.75, 0), (0.60, 0.9), (0, 0.9)], 14, 'Y', 'velvet').turned('X', 8).moved(0, 1.2, 0), tube([(0, 2.1, 0.1), (0.4, 2.2, 0.5), (0.5, 1.6, 0.75)], 0.05, 5, 6, 'brass_light')]
    arms = {}
    for name, s in (('arm_left', -1), ('arm_right', 1)):
        limb = tube([(0.2, 3.7, s * 1.1), (1.6, 3.3, s * 1.8), (3.1, 3.9, s * 0.95)], [0.42, 0.36, 0.3], 9, 8, 'signal')
        plate_ = lathe([(0, -0.12), (0.5, -0.10), (1.75, 0.02), (1.75, 0.10), (0.62, 0.04), (0.45, 0.36), (0, 0.40)], 24, 'Z', 'brass').scaled(z=s)
        hand = join(limb, egg(0.36, 0.36, 0.36, fur, 10).moved(3.3, 4.1, s * 0.75), plate_.moved(4.0, 4.6, s * 0.28))
        arms[name] = ((0.1, 3.7, s * 1.1), hand.turned('Y', s * -38, (0.1, 3.7, s * 1.1)))
    return join(*parts), {'head': ((0, 4.5, 0), join(*head).moved(0, 5.6, 0)), **arms}


# ---------------------------------------------------------------- metronomes


def metronome(mat, panel, mood):
    """Its axle, the origin, is 4.8 m above the ground; it stands behind it, 10 m high, and has a face below."""
    rings = []
    for y, half, front, back in ((-4.8, 2.75, -1.45, -4.6), (-4.3, 2.75, -1.45, -4.6), (-4.2, 2.5, -1.6, -4.4), (3.9, 1.0, -1.6, -3.2), (4.0, 1.2, -1.45, -3.4), (4.35, 1.2, -1.45, -3.4), (5.2, 0.25, -2.2, -2.6)):
        rings.append([(front, y, -half), (front, y, half), (back, y, half), (back, y, -half)])
    parts = [skin(rings, mat), plate([(-2.05, -3.9), (2.05, -3.9), (0.75, 3.6), (-0.75, 3.6)], 0.1, 0, panel).moved(-1.6), ball(0.4, 1, 10, 'brass_light').moved(-2.4, 5.4, 0)]
    parts += [box(0.06, 0.07, 0.4 if k % 2 else 0.7, 0, mat=mat).moved(-1.54, 0.8 + 0.36 * k, 0) for k in range(7)]
    parts += [tube([(-1.7, 0, 0), (0.2, 0, 0)], 0.13, 8, 2, 'brass_dark'), ball(0.30, 1, 12, 'brass_light').moved(-1.45, 0, 0), egg(0.42, 0.34, 0.36, 'cheek', 12).moved(-1.35, -1.95, 0)]
    angry = mood == 'presto'
    look = -0.9 if angry else 0.9
    parts.append(eyes(0.66, 0.60, look, -0.1, None if angry else panel).moved(-1.5, -1.15, 0))
    for s in (-1, 1):
        brow = [(-1.2, -0.30 - (0.38 if angry else -0.05), s * 0.16), (-1.15, -0.25, s * 0.7), (-1.3, -0.25 + (0.25 if angry else -0.40), s * 1.3)]
        parts += [tube(brow, [0.11, 0.21, 0.11], 6, 6, 'lacquer' if angry else 'white'), egg(0.10, 0.30, 0.38, 'cheek', 9).moved(-1.5, -2.3, s * 1.35)]
    if angry:
        parts += [egg(0.16, 0.78, 0.86, 'lacquer', 14).moved(-1.5, -3.2, 0), egg(0.12, 0.30, 0.6, 'cheek', 10).moved(-1.42, -3.62, 0), box(0.14, 0.22, 1.0, 0.04, mat='white').moved(-1.38, -2.62, 0)]
    else:
        parts += [moustache(1.15).moved(-1.4, -2.55, 0), tube([(-1.5, -3.75, -0.5), (-1.45, -3.6, 0), (-1.5, -3.75, 0.5)], 0.08, 5, 5, 'lacquer')]
    return join(*parts)


def metronome_grave():
    """The old one, for slow beats: it looks ahead, at the other one."""
    return metronome('varnish_dark', 'plaster', 'grave')


def metronome_presto():
    """The young one, for fast beats: it looks back and has the last word."""
    return metronome('verdigris', 'ivory', 'presto')


def metronome_arm():
    """Swings about its origin: its weight is 4.4 m below, and its slide 3 m above."""
    weight = lathe([(0, -4.4), (0.45, -4.38), (0.74, -4.1), (0.74, -3.75), (0.4, -3.3), (0, -3.25)], 14, 'Y', 'brass')
    weight.mats = ['signal' if -4.05 < sum(weight.points[i].y for i in f) / len(f) < -3.8 else m for f, m in zip(weight.faces, weight.mats)]
    slide = plate([(-0.52, 2.4), (0.52, 2.4), (0.36, 3.2), (-0.36, 3.2)], 0.4, 0.05, 'signal')
    return join(weight, tube([(0, -3.4, 0), (0, 4.2, 0)], 0.10, 7, 2, 'white'), slide, lathe([(0, -0.25), (0.28, -0.25), (0.28, 0.25), (0, 0.25)], 12, 'X', 'brass_light'))


# ---------------------------------------------------------------- the violin

STRINGS = (('ivory', 0.68), ('brass', 0.0), ('copper', -0.68), ('tin', -1.36))


def wound(long, count, mat, radius=0.24):
    """A string along z with so many windings, level on top at the origin's height."""
    ends = sorted({-long / 2, long / 2} | {-long / 2 + long * (i + share) / count for i in range(count) for share in (0.40, 0.60)})
    made = lathe([(radius, z) for z in ends], 6, 'Z', mat)
    dark = {'ivory': 'ivory_dark', 'brass': 'brass_dark', 'copper': 'velvet_dark', 'tin': 'steel'}[mat]
    made.mats = [dark if n < 6 * (len(ends) - 1) and n // 6 % 2 else mat for n in range(len(made.faces))]
    return made.moved(0, -max(p.y for p in made.points), 0)


def four_strings():
    """2 m of four wound strings that carry the way, which follows the second one."""
    return join(*[wound(2, 4, mat, 0.23).moved(x) for mat, x in STRINGS])


def taut_strings():
    """Four strings 4.9 m long that throw bikes on, their upper side at the origin."""
    return join(*[wound(4.9, 10, mat, 0.2).moved(x) for mat, x in STRINGS], box(2.5, 0.07, 0.5, 0.02, mat='velvet').moved(-0.3, -0.10, 0))


def string_bridges():
    """What four strings lie on: a violin's bridge at either end, 5 m apart and 4.2 m deep."""
    outline = [(-1.9, -4.2), (-1.0, -4.2), (-0.75, -3.3), (0.05, -2.9), (0.85, -3.3), (1.1, -4.2), (2.0, -4.2), (1.75, -3.0), (1.15, -2.3), (1.75, -1.6), (1.25, -0.45), (-1.75, -0.45), (-1.95, -1.6), (-1.25, -2.3), (-1.7, -3.0)]
    one = plate([(x, y) for x, y in outline], 0.3, 0.03, 'ivory_dark', 'Z')
    return join(*[one.moved(0, 0, z) for z in (-2.33, 2.33)])


def violin_peg():
    """A peg across the way, 0.95 m thick, to climb; it is wound by nobody anymore."""
    shaft = lathe([(0, -1.9), (0.36, -1.9), (0.475, 1.0), (0.475, 1.35), (0.30, 1.5), (0.30, 1.7), (0, 1.7)], 14, 'X', 'varnish_dark')
    shaft.mats = ['brass_light' if min(shaft.points[i].x for i in f) > 0.95 and max(shaft.points[i].x for i in f) < 1.4 else m for f, m in zip(shaft.faces, shaft.mats)]
    return join(shaft, egg(0.5, 0.14, 0.46, 'varnish', 14).moved(2.05, 0, 0), egg(0.12, 0.16, 0.12, 'ivory', 8).moved(2.5, 0, 0)).moved(0, 0.475, 0)


def violin_outline(grow=0.0):
    """Points (z, y) round a violin's body, 17.4 m long and 9.6 m wide, its neck ahead."""
    lower = [(0, 0.3, -8.7), (0, 2.7, -8.1), (0, 4.3, -6.8), (0, 4.8, -5.1), (0, 4.6, -3.3), (0, 4.25, -2.0)]
    waist = [(0, 3.7, -1.75), (0, 3.0, -0.9), (0, 2.75, 0.4), (0, 3.0, 1.6), (0, 3.65, 2.4)]
    upper = [(0, 3.6, 2.85), (0, 3.95, 4.5), (0, 3.75, 6.2), (0, 2.8, 7.7), (0, 0.5, 8.6)]
    half = [(p.z * (1 + grow / 8.6), p.y + grow) for part, count in ((lower, 11), (waist, 7), (upper, 9)) for p in kit.curve(part, kit.divisions(count, 4))]
    return half + [(z, -y) for z, y in reversed(half)]


def great_violin():
    """The second violin: 28 m long, 9.8 m high, its scroll ahead, its face to the camera. It lies behind its own strings, round its middle, and leans back."""
    parts = [plate(violin_outline(), 2.0, 0.12, 'varnish_dark').moved(-1.1), plate(violin_outline(0.14), 0.24, 0.06, 'varnish').moved(0.05), plate(violin_outline(-0.42), 0.1, 0, 'copper').moved(0.13), plate(violin_outline(-0.56), 0.12, 0, 'varnish').moved(0.14)]
    for s in (-1, 1):  # the holes that it smiles with
        parts.append(tube([(0.2, s * 1.35, 1.5), (0.2, s * 1.75, 1.75), (0.2, s * 1.95, 1.1), (0.2, s * 1.95, -0.8), (0.2, s * 2.15, -1.7), (0.2, s * 2.6, -1.5)], [0.26, 0.12, 0.17, 0.2, 0.14, 0.30], 6, 16, 'lacquer', 0.4, (1, 0, 0)))
    parts += [box(1.2, 3.0, 0.4, 0.08, mat='ivory_dark').moved(0.8, 0, -0.3), plate([(-8.4, 0.5), (-3.6, 1.15), (-3.4, 0.9), (-3.4, -0.9), (-3.6, -1.15), (-8.4, -0.5)], 0.5, 0.08, 'lacquer').moved(0.8)]
    parts += [plate([(2.6, 0.95), (16.2, 0.62), (16.2, -0.62), (2.6, -0.95)], 0.4, 0.05, 'lacquer').moved(0.75), plate([(8.0, 0.85), (16.4, 0.6), (16.4, -0.6), (8.0, -0.85)], 1.0, 0.2, 'varnish_dark').moved(0.1)]
    scroll = [(0, 0, 16.2), (0, 0.1, 18.0), (-0.1, 0.0, 19.6), (-0.1, -1.0, 20.3), (-0.1, -1.7, 19.5), (-0.1, -1.35, 18.8), (-0.1, -0.9, 19.2)]
    parts.append(tube([(x, -y, z) for x, y, z in scroll], [0.75, 0.8, 0.72, 0.6, 0.48, 0.4, 0.42], 9, 22, 'varnish'))
    for i, (mat, _) in enumerate(STRINGS):
        y = 0.62 - 0.41 * i
        parts += [tube([(1.1, y * 1.3, -3.6), (1.45, y * 1.6, -0.3)], 0.07, 5, 2, mat), tube([(1.45, y * 1.6, -0.3), (1.05, y * 0.8, 16.3)], 0.07, 5, 2, mat)]
        s = 1 if i % 2 else -1
        parts.append(tube([(0.1, 0, 16.9 + 0.5 * i), (0.1, s * 1.5, 16.9 + 0.5 * i)], 0.13, 6, 2, 'lacquer') + egg(0.16, 0.36, 0.3, 'lacquer', 9).moved(0.1, s * 1.75, 16.9 + 0.5 * i))
    parts += [egg(0.5, 1.5, 1.2, 'lacquer', 14).moved(0.1, -2.4, -7.6), words('2', 1.3, 'ivory', 1.08, 0, -6.2, 1.6)]
    return join(*parts).turned('Z', 16)


def violin_bow():
    """Plays over somebody's head: 20 m long, its hair at the origin's height, a hand at its near end. It moves along z."""
    stick = tube([(0, 0.9, -8.6), (0, 0.62, 0), (0, 1.1, 9.2), (0, 0.9, 9.9)], [0.18, 0.16, 0.13, 0.13], 7, 18, 'varnish_dark')
    tip = plate([(9.2, 0.98), (9.9, 1.1), (10.1, 0.7), (9.7, -0.02), (9.3, 0.0)], 0.34, 0.03, 'varnish_dark')
    parts = [stick, tip, box(0.5, 0.05, 17.5, 0, mat='ivory').moved(0, 0.03, 0.7), box(0.42, 0.8, 1.5, 0.05, mat='lacquer').moved(0, 0.42, -8.2), disc(0.2, 'ivory', 0.05, 10).moved(0.21, 0.42, -8.2), box(0.46, 0.2, 0.5, 0.03, mat='brass_light').moved(0, 0.05, -7.6)]
    parts += [egg(0.75, 0.62, 0.95, 'white', 12).moved(-0.4, 1.35, -8.8), *[tube([(-0.3, 1.5, -8.9 + 0.42 * i), (0.55, 1.35, -8.9 + 0.42 * i), (0.5, 0.6, -8.85 + 0.42 * i)], [0.25, 0.23, 0.19], 7, 6, 'white') for i in range(4)]]
    parts += [tube([(-0.5, 1.5, -9.3), (-0.9, 2.4, -10.6), (-1.4, 4.4, -12.6)], [0.72, 0.85, 1.0], 12, 6, 'lacquer'), lathe([(0, -0.3), (0.86, -0.3), (0.9, 0.3), (0, 0.3)], 12, 'Z', 'ivory').turned('X', -35).moved(-0.6, 1.75, -9.7)]
    return join(*parts)


# ---------------------------------------------------------------- the organ


def singer(radius, y, open_=0.5, awake=True):
    """The face of a pipe whose middle is the origin's line: its mouth is what it sounds with."""
    parts = [egg(radius * 0.18, radius * open_, radius * 0.42, 'lacquer', 12).moved(radius * 0.95, y, 0), tube([(radius * 0.98, y + radius * open_ * 1.1, -radius * 0.45), (radius * 1.1, y + radius * open_ * 1.45, 0), (radius * 0.98, y + radius * open_ * 1.1, radius * 0.45)], radius * 0.1, 5, 6, 'brass_dark')]
    up = y + radius * (open_ + 1.0)
    if awake:
        parts.append(eyes(radius * 0.37, radius * 0.30, 0.2, 0.2).moved(radius * 0.92, up, 0))
    else:
        parts += [tube([(radius * 0.9, up - 0.1 * radius, s * radius * 0.18), (radius * 0.95, up + radius * 0.1, s * radius * 0.4), (radius * 0.78, up - 0.1 * radius, s * radius * 0.62)], radius * 0.06, 5, 6, 'lacquer') for s in (-1, 1)]
    return join(*parts)


def organ_pipe():
    """A pipe that throws with its voice: 2.2 m wide, its upper edge at the origin, 5 m long."""
    body = lathe([(0, -0.5), (0.92, -0.5), (0.92, 0), (1.1, 0), (1.1, -0.35), (1.02, -0.4), (1.02, -5), (0, -5)], 18, 'Y', 'brass')
    body.mats = ['lacquer' if max(math.hypot(body.points[i].x, body.points[i].z) for i in f) < 0.95 else 'brass_light' if min(body.points[i].y for i in f) > -0.45 else m for f, m in zip(body.faces, body.mats)]
    return join(body, singer(1.02, -1.85, 0.38).moved(0, -0.1, 0))


def pipe_socket():
    """Where a pipe comes up: a ring 3 m across that lies level, with velvet that leads to it."""
    ring = lathe([(1.12, -0.1), (1.5, -0.1), (1.5, 0.03), (1.12, 0.05)], 20, 'Y', 'brass_light')
    return join(ring, lathe([(0, -0.05), (1.15, -0.05), (1.15, 0.012), (0, 0.012)], 18, 'Y', 'lacquer'), box(2.3, 0.05, 8.2, 0, mat='velvet').moved(0, 0, -5.5), *[box(0.14, 0.06, 8.2, 0, mat='brass').moved(s * 1.1, 0.005, -5.5) for s in (-1, 1)])


def fanfare():
    """A trumpet's bell that comes up and throws: 2.8 m wide, its rim at the origin, 4 m long."""
    bell = lathe([(0, -1.5), (0.25, -1.2), (0.6, -0.35), (1.2, 0.0), (1.4, 0.02), (1.42, -0.08), (0.85, -0.45), (0.5, -1.3), (0.36, -2.4), (0.34, -4), (0, -4)], 20, 'Y', 'brass')
    bell.mats = ['velvet' if n < 20 * 3 else m for n, m in enumerate(bell.mats)]
    return bell


def pipe_post():
    """A pipe to stand on, 1.9 m across, its upper side at the origin, 9 m long. It holds its breath."""
    body = lathe([(0, 0), (0.95, 0), (0.95, -0.28), (0.86, -0.34), (0.86, -9), (0, -9)], 16, 'Y', 'brass')
    body.mats = ['brass_light' if min(body.points[i].y for i in f) > -0.3 else m for f, m in zip(body.faces, body.mats)]
    return join(body, singer(0.86, -1.55, 0.16), *[egg(0.14, 0.2, 0.22, 'cheek', 8).moved(0.72, -1.45, s * 0.52) for s in (-1, 1)])


def great_organ():
    """Thirteen pipes that sing, 26 m long and 19 m high. `low` and `high` hop along y, one after the other."""
    parts = [box(4.4, 3.4, 26, 0.2, 2, 'varnish_dark').moved(-1.2, 1.7, 0), box(4.9, 0.5, 26.6, 0.1, mat='brass').moved(-1.2, 3.5, 0), box(1.0, 14.5, 25, 0, mat='velvet_dark').moved(-3.0, 9.8, 0)]
    parts += [plate([(z - 1.3, 0.5), (z + 1.3, 0.5), (z + 1.3, 2.2), (z, 2.9), (z - 1.3, 2.2)], 0.2, 0, 'velvet').moved(1.0) for z in (-11, -7.5, -4, 4, 7.5, 11)]
    for row in range(3):
        parts += [box(0.7, 0.24, 5.2, 0.03, mat='ivory').moved(1.5 - row * 0.55, 1.5 + row * 0.5, 0)] + [box(0.4, 0.1, 0.16, 0, mat='lacquer').moved(1.45 - row * 0.55, 1.65 + row * 0.5, -2.3 + 0.42 * k) for k in range(12) if k % 6 not in (2, 5)]
    groups = {'low': [], 'high': []}
    for i in range(13):
        z, far = -11.4 + 1.9 * i, abs(i - 6)
        tall = (14.5, 11.0, 8.4, 10.2, 12.6, 9.4, 7.4)[far]
        radius = 0.9 if i % 2 == 0 else 0.78
        pipe = lathe([(0, 0), (radius * 0.35, 0), (radius, 1.5), (radius, tall), (radius * 1.08, tall + 0.02), (radius * 1.08, tall + 0.3), (radius * 0.8, tall + 0.3), (0, tall - 0.6)], 14, 'Y', ('brass', 'brass_light', 'copper')[(far * 2) % 3])
        face = singer(radius, 2.6 + 0.1 * (tall - 7), 0.3 + 0.03 * (tall - 7), far % 3 != 1)
        groups['low' if i % 2 == 0 else 'high'].append(join(pipe, face).moved(-0.6, 3.7, z))
    for z in (-13, 13):
        parts += [lathe([(0, 3), (0.8, 3), (0.7, 16.5), (1.1, 17), (0, 17.6)], 8, 'Y', 'varnish_dark').moved(-1.4, 0, z), ball(0.8, 1, 10, 'brass_light').moved(-1.4, 18.2, z)]
    return join(*parts), {name: ((0, 3.7, 0), join(*pipes)) for name, pipes in groups.items()}


# ---------------------------------------------------------------- the conductor


def conductor():
    """Leads from behind the way, 11.5 m high from his waist up. `head` turns about y, `arm` with his baton sweeps about x, `other` answers."""
    size = 7.2
    body = tails(bow='signal').scaled(size, size, size * 1.12)
    hair = [tube([(x, y, z), (x * 1.3 - 0.3, y + 0.9, z * 1.7), (x * 1.4 - 0.5, y + 1.1, z * 2.3)], [0.6, 0.5, 0.06], 6, 6, 'white') for x, y, z in ((-0.3, 3.6, -1.4), (-0.2, 3.9, -0.7), (0.2, 4.0, 0.2), (-0.2, 3.9, 0.9), (-0.3, 3.5, 1.5), (-0.4, 2.6, -1.8), (-0.4, 2.6, 1.8), (-0.4, 1.7, 1.8), (-0.4, 1.7, -1.8))]
    brows = [tube([(1.95, 3.35, s * 0.25), (2.05, 3.75, s * 0.9), (1.75, 3.55, s * 1.5)], [0.16, 0.26, 0.1], 6, 6, 'white') for s in (-1, 1)]
    head = join(tin_head(0.0, 'white').scaled(size, size, size), *hair, *brows)
    sleeve = lambda s, hand: tube([(0, 5.0, s * 1.9), (1.0, 4.4, s * 4.4), hand], [1.05, 0.85, 0.66], 10, 9, 'lacquer')
    right, left = (3.0, 7.2, 5.6), (2.6, 7.6, -5.4)
    glove = lambda at, s: join(egg(0.85, 0.85, 0.75, 'white', 12).moved(*at), *[tube([(at[0], at[1] + 0.4, at[2] + s * (0.45 - 0.3 * k)), (at[0] + 0.3, at[1] + 1.5, at[2] + s * (0.7 - 0.45 * k))], [0.26, 0.18], 6, 2, 'white') for k in range(4)])
    baton = tube([(3.3, 7.6, 5.3), (4.0, 9.4, 9.6), (4.4, 10.8, 13.2)], [0.16, 0.12, 0.05], 6, 2, 'ivory') + egg(0.34, 0.34, 0.7, 'cork', 9).turned('X', -24).moved(3.35, 7.75, 5.7)
    arm_ = join(sleeve(1, right), egg(0.85, 0.85, 0.75, 'white', 12).moved(*right), *[tube([(3.1, 7.6 - 0.28 * k, 6.1), (4.0, 7.75 - 0.3 * k, 5.9), (3.9, 7.6 - 0.3 * k, 5.2)], 0.24, 6, 5, 'white') for k in range(3)], baton)
    return body, {'head': ((0, 6.1, 0), head.moved(0, 6.1, 0)), 'arm': ((0, 5.0, 1.9), arm_), 'other': ((0, 5.0, -1.9), join(sleeve(-1, left), glove(left, -1)))}


def baton_bridge():
    """A baton to ride on, 12 m long from its grip at the origin on, level on top. It opens about x; a glove holds it."""
    rings, mats = [], []
    stations = [(0, 0.55), (0.3, 0.8), (1.6, 0.95), (3.0, 0.62), (3.4, 0.46), (3.5, 0.56), (7.5, 0.50), (11.6, 0.42), (12, 0.3)]
    for z, r in stations:
        rings.append([(r * math.cos(a), min(0, -r * 0.8 + r * math.sin(a)), z) for a in (math.tau * (k + 0.5) / 12 for k in range(12))])
    stick = skin(rings, 'ivory')
    stick.mats = ['cork' if max(stick.points[i].z for i in f) < 3.45 else 'ivory' for f in stick.faces]
    fingers = [tube([(-1.1, -0.7, 0.9 + 0.5 * k), (-0.3, -1.95, 0.9 + 0.5 * k), (0.9, -1.5, 0.95 + 0.5 * k), (1.12, -0.75, 1.0 + 0.5 * k)], [0.32, 0.3, 0.28, 0.24], 7, 9, 'white') for k in range(4)]
    hand = [egg(0.62, 0.95, 1.2, 'white', 12).moved(-1.45, -0.95, 1.6), tube([(-1.6, -1.2, 1.2), (-2.6, -2.4, 0.4), (-4.2, -5.0, -0.6)], [0.75, 0.9, 1.1], 10, 6, 'lacquer'), lathe([(0, -0.25), (0.95, -0.25), (0.98, 0.25), (0, 0.25)], 12, 'Y', 'ivory').turned('Z', -42).turned('X', 24).moved(-2.2, -1.95, 0.75)]
    return join(stick, *fingers, *hand)


def baton_swing():
    """A baton that is held the wrong way round: it swings about its origin, its cork 4.4 m below."""
    cork = lathe([(0, -4.4), (0.45, -4.36), (0.74, -3.9), (0.66, -3.3), (0.3, -2.7), (0, -2.7)], 14, 'Y', 'cork')
    hand = [egg(0.62, 0.62, 0.66, 'white', 12).moved(-0.15, -0.25, 0), *[tube([(-0.1, 0.05 - 0.3 * k, 0.5), (0.5, 0.0 - 0.3 * k, 0.2), (0.45, 0.0 - 0.3 * k, -0.35)], 0.19, 6, 6, 'white') for k in range(3)]]
    return join(cork, tube([(0, -2.9, 0), (0, 0.7, 0)], [0.2, 0.11], 8, 2, 'ivory'), *hand, tube([(-0.2, 0.1, 0), (-0.5, 1.4, 0), (-1.0, 5.0, 0)], [0.5, 0.7, 0.95], 10, 5, 'lacquer'), lathe([(0, 0.3), (0.66, 0.3), (0.72, 0.65), (0, 0.65)], 12, 'Y', 'ivory').moved(-0.28, 0, 0))


# ---------------------------------------------------------------- applause


def brass_hand(mat='brass', bend=0.25):
    """A flat hand, 1.9 m long with its wrist at -z and 1.9 m wide with its thumb at +x; it lies on the origin, palm down."""
    parts = [egg(0.80, 0.30, 0.72, mat, 14).moved(0, 0.32, -0.25)]
    for k in range(4):
        x, long = -0.57 + 0.38 * k, (0.72, 0.98, 1.04, 0.90)[k]
        parts.append(tube([(x, 0.30, 0.1), (x * 1.1, 0.22, 0.1 + long * 0.55), (x * 1.15, 0.22 + bend, 0.1 + long)], [0.22, 0.20, 0.17], 7, 6, mat))
    parts.append(tube([(0.55, 0.32, -0.5), (1.0, 0.28, -0.1), (1.16, 0.32, 0.42)], [0.24, 0.22, 0.18], 7, 6, mat))
    return join(*parts)


def clapping_hand():
    """Falls onto another one: 1.9 m long, its palm at the origin. Its sleeve leads up out of the picture."""
    sleeve = tube([(0, 0.5, -0.75), (-0.1, 1.5, -1.15), (-0.9, 6.5, -1.5)], [0.42, 0.52, 0.8], 10, 6, 'velvet')
    cuff = lathe([(0, -0.22), (0.6, -0.22), (0.64, 0.22), (0, 0.22)], 12, 'Y', 'ivory').turned('X', -30).moved(0, 0.95, -0.95)
    return join(brass_hand(), sleeve, cuff, lathe([(0, 0), (0.12, 0), (0.1, 0.06), (0, 0.08)], 8, 'X', 'cheek').moved(0.62, 0.9, -0.95))


def waiting_hand():
    """What it falls onto: a palm at the edge of the way, level with it, 2.2 m long, on an arm that comes up from below."""
    hand = brass_hand('brass_light', 0.1).turned('Z', 180).scaled(1.1, 1, 1.25).moved(1.05, 0.03, 0)
    arm_ = tube([(1.1, -0.4, -0.95), (1.6, -1.3, -1.2), (1.9, -6, -1.3)], [0.44, 0.5, 0.8], 10, 6, 'velvet')
    return join(hand, arm_, lathe([(0, -0.2), (0.62, -0.2), (0.66, 0.2), (0, 0.2)], 12, 'Y', 'ivory').turned('X', 25).moved(1.45, -0.95, -1.12))


def applause_machine():
    """8 m of hands that clap, in three tiers 6.6 m high. `left` and `right` move along z, by 0.3 m towards each other."""
    parts, hands = [], {'left': [], 'right': []}
    kit.Detail.level = 0.55
    for row in range(3):
        x, y = -1.7 * row, 1.7 * row
        parts += [box(1.7, 1.5 + y, 8, 0, mat='velvet').moved(x - 0.3, (1.5 + y) / 2, 0), box(1.9, 0.22, 8, 0, mat='brass').moved(x - 0.3, 1.5 + y, 0)]
        for i in range(4):
            z = -3.0 + 2.0 * i + (0.5 if row % 2 else -0.1)
            for name, s in (('left', -1), ('right', 1)):
                hand = brass_hand(('brass', 'brass_light', 'copper')[(i + row) % 3], 0.12).turned('X', -90).scaled(z=-s).scaled(0.84, 0.9, 0.84)
                hand += lathe([(0, -1.1), (0.32, -1.1), (0.37, -0.7), (0, -0.7)], 7, 'Y', 'ivory').moved(0, 0, s * 0.27)
                hands[name].append(hand.turned('Y', s * 42).moved(x, y + 2.65, z + s * 0.52))
    kit.Detail.level = 1.0
    return join(*parts), {name: ((0, 2.6, 0), join(*all_)) for name, all_ in hands.items()}


# ---------------------------------------------------------------- intermission


def booth_curtain():
    """Velvet round the way that bursts: 2.8 m long, 2.9 m high, 2.6 m wide; its near side is at the origin."""
    near = drapery(2.8, 2.75, 7, 'velvet', 0.12).moved(1.3, 2.85, 1.4)
    sides = [drapery(2.6, 2.75, 6, 'velvet', 0.1).turned('Y', 90 * s).moved(0, 2.85, 1.4 + s * -1.4) for s in (-1, 1)]
    hem = [box(0.12, 0.16, 2.9, 0, mat='brass_light').moved(1.35, 0.12, 1.4), box(0.16, 0.3, 3.0, 0.05, mat='brass').moved(1.36, 2.85, 1.4)]
    sash = [tube([(1.45, 2.7, z - 0.7), (1.55, 2.2, z - 0.3), (1.55, 2.1, z + 0.1), (1.45, 2.7, z + 0.7)], [0.10, 0.24, 0.24, 0.10], 6, 8, 'velvet_dark') for z in (0.7, 2.1)]
    star = [plate([((0.42 if k % 2 == 0 else 0.18) * math.sin(k * math.pi / 5), (0.42 if k % 2 == 0 else 0.18) * math.cos(k * math.pi / 5)) for k in range(10)], 0.08, 0, 'brass_light').moved(1.5, 1.25, 1.4)]
    return join(sheer(join(near, *sides), 0.03), *hem, *sash, *star)


def instrument_case():
    """A case that the double bass sleeps in, 6.1 m long, 2.59 m high, 2.46 m wide; ridden on its flat side. Its nightcap hangs over its edge."""
    parts = [box(2.46, 2.59, 6.1, 0.22, 2, 'navy').moved(0, 1.295, 0), *[box(2.50, 0.12, 6.14, 0.03, mat='brass').moved(0, y, 0) for y in (0.25, 2.04)]]
    for side in (-1, 1):
        parts += [tube([(1.25, 2.44, side * 0.42 - 0.22), (1.30, 2.33, side * 0.42), (1.25, 2.44, side * 0.42 + 0.22)], 0.05, 5, 7, 'ivory'), disc(0.11, 'cheek', 0.04, 9).moved(1.23, 2.24, side * 0.85), box(0.16, 0.40, 0.46, 0.04, mat='brass_light').moved(1.24, 2.34, side * 2.4)]
    parts += [tube([(1.26, 2.24, -0.16), (1.29, 2.17, 0), (1.26, 2.24, 0.16)], 0.04, 5, 6, 'ivory'), egg(0.34, 0.20, 0.72, 'signal', 12).moved(0.86, 2.62, 0), egg(0.13, 0.13, 0.13, 'ivory', 8).moved(1.32, 2.34, 1.36), tube([(0.95, 2.68, 0.4), (1.22, 2.66, 1.0), (1.32, 2.42, 1.36)], [0.17, 0.13, 0.05], 7, 6, 'signal')]
    return join(*parts, words('2ND BASS', 0.34, 'brass_light', 1.24, 0.9, 0))


def concert_hat():
    """A top hat out of the cloakroom that can be stacked, 0.9 m high, 1 m across."""
    return top_hat(1.25).scaled(0.82, 1, 0.82)


def player(look, *parts, hat=None, hair='white', whiskers=True, coat='lacquer', lids=None, nod=0):
    """Sits on the origin, 1.5 m high; what he holds comes with him."""
    head = tin_head(0.0, hair, whiskers, hat, lids=lids).turned('Z', nod)
    return join(tails(coat).moved(0, 0, 0), head.moved(0, 0.84, 0), *parts).turned('Y', look)


def cards(count, mat='ivory'):
    """A fan that is held towards +x, seen from behind by whoever holds it."""
    return join(*[join(box(0.014, 0.34, 0.23, 0, mat=mat).moved(0.004 * k), box(0.02, 0.12, 0.09, 0, mat=('signal', 'lacquer')[k % 2]).turned('X', 45).moved(0.004 * k)).moved(0, 0.2, 0).turned('X', 18 * (k - (count - 1) / 2)) for k in range(count)])


def late_cellist():
    """Late for the second half, he rides his double bass: 4.6 m long, 2.9 m high, looking ahead. `wheel` and `wheel_2`, two drums, turn about x."""
    shape = [(z * 0.235, y * 0.155) for z, y in violin_outline()]
    bass = [plate(shape, 0.85, 0.10, 'varnish').moved(0, 1.05, -0.1), plate([(z * 0.9, y * 0.86) for z, y in shape], 0.92, 0.02, 'copper').moved(0, 1.05, -0.1), box(0.2, 0.2, 1.3, 0.03, mat='lacquer').turned('X', -14).moved(0, 1.35, 2.3)]
    bass += [tube([(0, 1.5, 2.8), (0, 1.75, 3.15), (0, 1.6, 3.4), (0, 1.42, 3.2)], [0.14, 0.16, 0.14, 0.12], 7, 8, 'varnish'), *[tube([(0, 1.52, 2.7), (s * 0.55, 1.68, 2.6)], 0.05, 5, 2, 'lacquer') for s in (-1, 1)]]
    bass += [tube([(0.48, 1.30, z), (0.50, 1.12, z + 0.12), (0.48, 0.82, z - 0.05)], 0.05, 5, 6, 'lacquer') for z in (-0.7, 0.45)]
    bass += [tube([(s * 0.5, 1.0, z), (s * 0.5, 0.52, z2)], 0.07, 6, 2, 'brass') for s in (-1, 1) for z, z2 in ((-1.2, -1.45), (1.4, 1.75))]
    man = join(tails(), tin_head(0.0, 'white', hat='top').turned('Z', -6).moved(0.06, 0.84, 0), arm((0, 0.62, -0.30), (0.6, 0.55, -0.48), (1.35, 0.35, -0.50)), arm((0, 0.62, 0.30), (0.6, 0.55, 0.48), (1.35, 0.35, 0.50)))
    man += join(*[tube([(0, 0.1, s * 0.25), (0.55, 0.0, s * 0.58), (0.25, -0.6, s * 0.62)], 0.11, 6, 6, 'lacquer') + egg(0.2, 0.08, 0.1, 'lacquer', 7).moved(0.32, -0.66, s * 0.62) for s in (-1, 1)])
    man += join(*[tube([(-0.25, 0.25, s * 0.15), (-0.9, 0.45, s * 0.25), (-1.5, 0.30, s * 0.35)], [0.16, 0.18, 0.03], 5, 6, 'lacquer', 0.3, (0, 1, 0)) for s in (-1, 1)])
    man += tube([(-0.25, 0.1, -0.2), (-0.6, 1.9, -0.35)], 0.025, 5, 2, 'varnish_dark')
    drum = join(lathe([(0, -0.30), (0.52, -0.30), (0.56, -0.24), (0.56, 0.24), (0.52, 0.30), (0, 0.30)], 18, 'X', 'signal'), *[lathe([(0, x), (0.46, x), (0.46, x + 0.02), (0, x + 0.02)], 18, 'X', 'ivory') for x in (-0.32, 0.30)], *[plate([(-0.05, 0.05), (0.05, 0.05), (0.05, 0.42), (-0.05, 0.42)], 0.68, 0, 'brass').turned('X', 120 * k) for k in range(3)])
    return join(*bass, man.turned('Y', -90).moved(0, 1.62, -0.55)), {'wheel': ((0, 0.56, 1.75), drum.moved(0, 0.56, 1.75)), 'wheel_2': ((0, 0.56, -1.45), drum.moved(0, 0.56, -1.45))}


# ---------------------------------------------------------------- the whole town


def spot_flap():
    """A spotlight that is a deck: 2.94 m long, folds about its far edge, the origin, and reaches 2.8 m towards the camera."""
    parts = [box(2.8, 0.14, 2.94, 0.02, mat='lacquer').moved(1.4, -0.1, 0), lathe([(0, -0.02), (1.24, -0.02), (1.24, 0.01), (0.6, 0.01), (0, 0.01)], 24, 'Y', 'spot').moved(1.4, 0, 0), lathe([(1.30, -0.2), (1.42, -0.2), (1.42, 0.0), (1.30, 0.0)], 24, 'Y', 'brass').moved(1.4, 0.005, 0)]
    parts += [lathe([(0, -0.9), (0.5, -0.9), (1.15, -0.25), (0, -0.2)], 16, 'Y', 'lacquer').moved(1.4, 0, 0), box(0.10, 0.2, 2.94, 0.02, mat='brass_light').moved(2.78, -0.09, 0)]
    return join(*parts)


def town_orchestra():
    """The whole town plays: 12 m long, 9 m high, in three rows of which `row_1`, `row_2`, `row_3` hop along y."""
    kit.Detail.level = 0.42
    violin = lambda: join(plate([(z * 0.05, y * 0.05) for z, y in violin_outline()], 0.12, 0, 'varnish'), box(0.08, 0.06, 0.5, 0, mat='lacquer').moved(0, 0, 0.65)).turned('X', -20).moved(0.42, 0.72, 0.15)
    bow = tube([(0.55, 0.35, -0.5), (0.55, 1.15, 0.5)], 0.025, 4, 2, 'varnish_dark')
    horn = join(tube([(0.35, 1.02, 0), (0.85, 1.05, 0)], 0.05, 6, 2, 'brass_light'), lathe([(0, 0), (0.07, 0), (0.14, 0.3), (0.36, 0.48), (0, 0.40)], 12, 'X', 'brass_light', 11).moved(0.82, 1.05, 0))
    drum = lathe([(0, 0), (0.62, 0), (0.66, 0.08), (0.66, 0.5), (0.62, 0.58), (0, 0.58)], 14, 'X', 'signal', 12).moved(0.35, 0.35, 0) + lathe([(0, 0), (0.56, 0), (0.54, 0.02), (0, 0.02)], 14, 'X', 'ivory', 12).moved(0.94, 0.35, 0) + box(0.02, 0.3, 0.3, 0, mat='brass').turned('X', 45).moved(0.965, 0.35, 0)
    hands = lambda y=0.7: join(arm((0, 0.62, -0.30), (0.35, y - 0.15, -0.50), (0.55, y, -0.2)), arm((0, 0.62, 0.30), (0.35, y - 0.15, 0.50), (0.55, y, 0.25)))
    coats, hairs = ('lacquer', 'velvet', 'verdigris', 'navy'), ('white', 'wood_dark', 'signal', 'sun_yellow')
    parts, rows = [], {}
    for row, (count, tools) in enumerate(((6, ('violin', 'violin', 'violin')), (5, ('horn', 'drum', 'horn')), (4, ('horn', 'horn', 'drum')))):
        x, y, people = -2.3 * row, 0.6 + 1.75 * row, []
        parts += [box(2.3, y, 12, 0, mat='wood_dark').moved(x, y / 2, 0), box(2.36, 0.16, 12, 0, mat='brass').moved(x, y, 0)]
        for i in range(count):
            tool = tools[i % 3]
            held = join(violin(), bow, hands(0.75)) if tool == 'violin' else join(horn, hands(1.0)) if tool == 'horn' else join(drum, hands(0.9))
            man = player(0, held, hair=hairs[(i + row) % 4], coat=coats[(i * 3 + row) % 4], whiskers=(i + row) % 3 != 1, hat='top' if (i + 2 * row) % 4 == 3 else None)
            people.append(man.turned('Y', (i - count / 2) * 5).scaled(1.25, 1.25, 1.25).moved(x - 0.1, y, -5 + 10 * i / (count - 1)))
        rows[f'row_{row + 1}'] = ((x, y, 0), join(*people).thinned(3700, True))
    kit.Detail.level = 1.0
    return join(*parts), rows


def hall_seats():
    """12 m of the stalls, whose guests look at the way: 2.7 m high."""
    chance, parts = random.Random(9), [box(1.7, 0.3, 12, 0, mat='field').moved(0, 0.05, 0)]
    kit.Detail.level = 0.3
    for i in range(8):
        z = -5.25 + 1.5 * i
        parts += [box(0.3, 1.5, 1.3, 0.12, 1, 'velvet').moved(-0.45, 1.05, z), box(0.9, 0.3, 1.2, 0.08, 1, 'velvet').moved(0.05, 0.65, z)]
        if chance.random() < 0.62:
            guest = [egg(0.42, 0.62, 0.46, chance.choice(('lacquer', 'navy', 'verdigris')), 9).moved(0, 0.45, 0), egg(0.34, 0.36, 0.34, 'face', 10).moved(0, 1.2, 0), *[box(0.05, 0.12, 0.08, 0, mat='lacquer').moved(0.32, 1.26, s * 0.12) for s in (-1, 1)]]
            guest.append(top_hat(0.75).moved(0, 1.44, 0) if chance.random() < 0.4 else egg(0.34, 0.25, 0.38, chance.choice(('white', 'signal', 'sun_yellow')), 8).moved(-0.08, 1.42, 0))
            parts.append(join(*guest).moved(0.05, 0.75, z))
    kit.Detail.level = 1.0
    return join(*parts).thinned(460, True)


def stage_deck():
    """Boards for what moves: 3.66 m wide, 6 m long, their upper side at the origin."""
    boards = [box(3.5, 0.14, 0.72, 0.015, mat=('wood', 'plaster_3')[i % 2]).moved(0, -0.07, -2.625 + 0.75 * i) for i in range(8)]
    return join(*boards, *[box(0.16, 0.24, 6, 0.02, mat='brass').moved(s * 1.75, -0.11, 0) for s in (-1, 1)])


def stage_block():
    """A metre each way, to be stretched: a step in velvet, with brass along its edge. It begins at its near upper edge and goes ahead and down."""
    return join(box(1, 0.94, 1, 0, mat='velvet').moved(0, -0.53, 0.5), box(1.04, 0.10, 1, 0, mat='wood').moved(0, -0.05, 0.5), box(1.05, 0.11, 0.1, 0, mat='brass_light').moved(0, -0.054, 0.05))


def light_cone():
    """A spotlight's beam that starts at the origin, 20 m long and 5 m wide at its foot. For `materials/spotlight.json`, which adds it to what is behind it."""
    return skin([[(r * math.cos(a), y, r * math.sin(a)) for a in (math.tau * k / 20 for k in range(20))] for r, y in ((0.25, 0), (0.9, -5), (1.6, -11), (2.5, -20))], 'spot', caps=False)


def fade(beam):
    """Black is nothing: the beam ends before it meets the ground."""
    mesh = beam.data
    values = []
    for loop in mesh.loops:
        light = 0.30 * (1 + mesh.vertices[loop.vertex_index].co.z / 20) ** 1.3
        values += [light, light * 0.86, light * 0.55, 1]
    mesh.color_attributes[0].data.foreach_set('color', values)


def sheeted_seats():
    """12 m of the stalls on a morning without guests: sheets lie over them. 1.9 m high."""
    parts = [box(1.7, 0.3, 12, 0, mat='field').moved(0, 0.05, 0)]
    for i in range(4):
        z, wide = -4.5 + 3 * i, 1.42
        rings = [[(-0.75, 0.2, z + s * wide), (-0.62, 1.85 + 0.1 * (i % 2), z + s * wide * 0.94), (-0.2, 1.9, z + s * wide * 0.94), (0.15, 1.05, z + s * wide * 0.96), (0.6, 0.98, z + s * wide * 0.96), (0.85, 0.2, z + s * wide * 1.03)] for s in (-1, -0.5, 0, 0.5, 1)]
        parts.append(skin(rings, 'field_light' if i % 2 else 'ridge_top'))
    return join(*parts)


def pit_stands():
    """12 m of a row in the pit: five players behind their stands, whose lamps are lit, 2.9 m high."""
    parts, kit.Detail.level = [], 0.5
    for i in range(5):
        z, hair = -4.8 + 2.4 * i, ('white', 'signal', 'wood_dark', 'sun_yellow', 'white')[i]
        parts += [tube([(0.9, 0, z), (0.9, 1.2, z)], 0.05, 4, 2, 'brass'), box(0.06, 0.72, 1.15, 0, mat='lacquer').turned('Z', 14).moved(0.85, 1.42, z), tube([(0.85, 1.8, z), (0.72, 2.05, z)], 0.03, 4, 2, 'brass'), egg(0.14, 0.09, 0.34, 'lamp', 8).moved(0.66, 2.04, z)]
        parts += [egg(0.42, 0.66, 0.46, ('lacquer', 'navy')[i % 2], 9).moved(0, 1.0, z), egg(0.34, 0.36, 0.34, 'face', 10).moved(0, 1.95, z), egg(0.34, 0.25, 0.40, hair, 8).moved(-0.08, 2.2, z), *[box(0.05, 0.12, 0.08, 0, mat='lacquer').moved(0.32, 2.0, z + s * 0.12) for s in (-1, 1)]]
    kit.Detail.level = 1.0
    return join(*parts)


def pit_wall():
    """24 m of the wall behind the pit, 30 m high, where instruments hang that have played enough."""
    parts = [box(2, 30, 24, 0, mat='ridge').moved(-1.4, 13, 0)]
    for z in (-12, -4, 4):
        parts += [box(0.7, 30, 0.9, 0, mat='velvet_dark').moved(-0.3, 13, z), plate([(z + 1.0, 3.0), (z + 7.0, 3.0), (z + 7.0, 12.2), (z + 4, 14.0), (z + 1.0, 12.2)], 0.3, 0, 'velvet_dark').moved(-0.35)]
    parts += [box(1.2, 0.6, 24, 0, mat='brass').moved(-0.2, y, 0) for y in (2.2, 15.2)]
    kit.Detail.level = 0.6
    cello = join(plate([(z * 0.3, y * 0.3) for z, y in violin_outline()], 0.7, 0.05, 'varnish'), box(0.3, 0.5, 4.6, 0, mat='lacquer').moved(0.3, 0, 3.2), *[box(0.1, 0.12, 1.1, 0, mat='lacquer').moved(0.4, s * 0.62, 0) for s in (-1, 1)]).turned('X', -90)
    horn = join(hoop([(1.5, -0.2), (1.9, -0.2), (1.9, 0.2), (1.5, 0.2)], 18, 'brass'), lathe([(0, 0), (0.3, 0), (0.5, 1.2), (1.5, 2.0), (0, 1.7)], 14, 'Y', 'brass').turned('X', 130).moved(0.2, -0.9, 1.4))
    harp = tube([(0, -3.2, -1.4), (0, 2.6, -1.8), (0, 3.4, -0.2), (0, 2.0, 1.0), (0, 2.4, 2.0), (0, 0.4, 1.0), (0, -3.2, -1.0)], 0.26, 6, 26, 'brass') + join(*[tube([(0, -2.6 + 0.55 * k, -1.15 + 0.3 * k), (0, 2.5 - 0.05 * k, -1.15 + 0.3 * k)], 0.05, 3, 2, 'ivory') for k in range(7)])
    kit.Detail.level = 1.0
    return join(*parts, cello.moved(0.2, 7.0, -8), horn.moved(0.2, 8.6, 0), harp.moved(0.2, 7.4, 8))


def tuba_ring():
    """A bright ring for the inside of a brass tunnel with a room of 3 m, to stand on level ground in it."""
    return open_horn([(-0.22, 1.90, 1.10), (0.22, 1.90, 1.10)], 54, 198, 12, 0.12, ('brass_light',) * 3)


def xylophone():
    """6 m of a xylophone that is ridden, 2.3 m wide, its bars at the origin's height, on legs 3.3 m long."""
    parts = []
    for i in range(12):
        z = -2.75 + 0.5 * i
        parts += [box(2.5 - 0.03 * i, 0.13, 0.44, 0.02, 1, ('signal', 'sun_yellow', 'leaf_light', 'lagoon', 'patch_sky', 'patch_plum')[i % 6]).moved(0, -0.065, z), *[lathe([(0, 0), (0.05, 0), (0, 0.03)], 6, 'Y', 'white').moved(x, 0, z) for x in (0.95, -0.95)]]
    parts += [box(0.14, 0.22, 6.0, 0, mat='varnish_dark').moved(x, -0.25, 0) for x in (0.95, -0.95)]
    for i in range(6):  # what makes them ring
        parts.append(lathe([(0, 0), (0.17, 0), (0.17, 1.25 - 0.1 * i), (0, 1.25 - 0.1 * i)], 8, 'Y', 'brass').moved(0.35, -1.45 + 0.1 * i, -2.5 + i))
    for z in (-2.2, 2.2):
        parts += [tube([(x, -0.3, z), (x * 1.15, -3.3, z)], 0.10, 6, 2, 'varnish_dark') for x in (0.95, -0.95)] + [tube([(-1.1, -2.4, z), (1.1, -2.4, z)], 0.07, 5, 2, 'brass')]
    return join(*parts)


def card_skin():
    """The drum that the orchestra plays cards on: 4.8 m across, its upper side at the origin."""
    made = [lathe([(0, -0.1), (2.34, -0.1), (2.36, -0.04), (2.2, 0), (1.2, 0), (0, 0)], 22, 'Y', 'ivory')]
    for x, z, turn, mat in ((0.9, -0.9, 25, 'signal'), (0.8, 0.4, -30, 'lacquer'), (-0.9, -0.2, 70, 'signal'), (-0.7, 1.2, 8, 'lacquer'), (1.3, 1.2, 50, 'signal')):
        made.append(join(box(0.62, 0.02, 0.90, 0, mat='white'), box(0.66, 0.012, 0.94, 0, mat='brass_dark'), box(0.26, 0.03, 0.26, 0, mat=mat).turned('Y', 45)).turned('Y', turn).moved(x, 0.01, z))
    return join(*made)


def card_party():
    """Who sits round that drum, 3 m high above it, 11 m long. `head` looks round about y; the one ahead has another ace."""
    size, parts = 2.5, []
    hold = lambda: join(arm((0, 0.62, -0.30), (0.3, 0.32, -0.45), (0.58, 0.48, -0.2)), arm((0, 0.62, 0.30), (0.3, 0.32, 0.45), (0.58, 0.48, 0.2)), cards(5).moved(0.62, 0.50, 0))
    for z, look, coat, hair, hat in ((-2.5, 24, 'velvet', 'wood_dark', None), (2.5, -24, 'lacquer', 'white', 'top')):
        parts.append(player(look, hold(), hair=hair, coat=coat, hat=hat, whiskers=hat is not None).scaled(size, size, size).moved(-3.3, -1.1, z))
    parts.append(join(tails('verdigris'), hold()).scaled(size, size, size).moved(-3.9, -1.1, 0))
    ace = join(box(0.05, 0.95, 0.66, 0, mat='white'), box(0.07, 0.3, 0.3, 0, mat='signal').turned('X', 45)).turned('X', -14).moved(-2.7, 1.35, 4.75)
    parts += [tube([(-3.4, 0.6, 3.2), (-3.3, 0.2, 4.2), (-2.9, 0.8, 4.6)], [0.28, 0.25, 0.2], 7, 7, 'lacquer'), egg(0.26, 0.26, 0.26, 'white', 9).moved(-2.8, 0.95, 4.65), ace]
    # the double bass looks into somebody's cards
    bass = join(plate([(z * 0.27, y * 0.30) for z, y in violin_outline()], 0.8, 0.05, 'varnish').turned('X', -90), box(0.22, 3.4, 0.4, 0, mat='lacquer').moved(0.5, 2.6, 0), ball(0.42, 1, 9, 'varnish').moved(0.2, 4.5, 0))
    bass += join(eyes(0.38, 0.32, 0.9, -0.5).moved(0.45, 0.9, 0), tube([(0.43, -0.75, -0.5), (0.46, -1.05, 0), (0.43, -0.75, 0.5)], 0.08, 5, 6, 'lacquer'))
    parts.append(bass.turned('X', 8).moved(-3.9, 1.0, -5.3))
    head = tin_head(0.0, 'signal').scaled(size, size, size).moved(-3.9, 1.0, 0)
    return join(*parts), {'head': ((-3.9, 1.0, 0), head)}


CHAPTER = [hall_boxes, opera_chandelier, piano_key, great_piano, tuba_mouthpiece, tuba_bell, great_tuba, tuba_valves, loud_note, cymbal, snare_drum, kettledrum, drum_skin, cymbal_monkey, metronome_grave, metronome_presto, metronome_arm, four_strings, taut_strings, string_bridges, violin_peg, great_violin, violin_bow, organ_pipe, pipe_socket, fanfare, pipe_post, great_organ, conductor, baton_bridge, baton_swing, clapping_hand, waiting_hand, applause_machine, booth_curtain, instrument_case, concert_hat, late_cellist, spot_flap, town_orchestra, hall_seats, stage_deck, stage_block, light_cone, sheeted_seats, pit_stands, pit_wall, tuba_ring, xylophone, card_skin, card_party]


def make(function):
    things = build(function)
    if function is light_cone:
        fade(things[0])
    return things


if __name__ == '__main__':
    kit.save_chapter(CHAPTER, make)
