"""What the levels of "Marathon Sunday" need: a whole city out for one race, in early winter.

    blender -b -P models/chapter_marathon.py [-- name ...]
    blender -b -P models/chapter_marathon.py -- sheet [name ...]    a picture of them in out/chapter_marathon.png

Stands and lies as the props do: the way runs along z, the camera stands at +x. Moving parts are nodes of their own, and
their origins are their pivots.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Matrix, Vector

import chapter_depot
import kit
import paints
from chapter_depot import words
from chapter_village import ball, cloth
from kit import Part, box, field_egg, field_limb, hoop, hull, join, lathe, melt, plate, sculpt, tube

kit.PALETTE.update({
    'face': ('#F2B48C', 0.80, 0.0, 0),
    'mirror_light': ('#D6F2FF', 0.40, 0.0, 1),
    'mirror': ('#7CC4F0', 0.40, 0.0, 1),
    'mirror_dark': ('#3C84CC', 0.40, 0.0, 1),
})
kit.LETTERS.update({
    'B': ['0,0 0,6 3,6 4,5 4,4 3,3 0,3', '3,3 4,2 4,1 3,0 0,0'],
    'D': ['0,0 0,6 2.8,6 4,4.8 4,1.2 2.8,0 0,0'],
    'M': ['0,0 0,6 2,2.6 4,6 4,0'],
    'U': ['0,6 0,1.2 1.2,0 2.8,0 4,1.2 4,6'],
    'W': ['0,6 0.8,0 2,3.6 3.2,0 4,6'],
    'Y': ['0,6 2,3 4,6', '2,3 2,0'],
    '0': ['1.2,0 0,1.2 0,4.8 1.2,6 2.8,6 4,4.8 4,1.2 2.8,0 1.2,0'],
    '5': ['4,6 0.4,6 0,3.4 2.8,3.6 4,2.6 4,1.2 2.8,0 0,0'],
    '9': ['4,3.2 1.2,2.8 0,3.8 0,5 1.2,6 2.8,6 4,4.8 4,1.2 2.8,0 0.4,0'],
})


# ---------------------------------------------------------------- people


def gores(part, count, *mats):
    """Stripes from the top to the hem, as umbrellas have."""
    made = part.copy()
    for i, face in enumerate(part.faces):
        middle = sum((part.points[n] for n in face), Vector()) / len(face)
        made.mats[i] = mats[int(math.atan2(middle.z, middle.x) / math.tau * count + count) % len(mats)]
    return made


def bands(part, axis, step, *mats):
    """Stripes across an axis: 0, 1 or 2."""
    made = part.copy()
    for i, face in enumerate(part.faces):
        made.mats[i] = mats[math.floor(sum(part.points[n][axis] for n in face) / len(face) / step) % len(mats)]
    return made


BROWS = {'smile': (0.135, 0.135), 'laugh': (0.150, 0.135), 'angry': (0.080, 0.160), 'horror': (0.190, 0.130), 'stern': (0.105, 0.125)}


def mouth(mood):
    if mood == 'smile':
        return tube([(0.190, -0.070, -0.105), (0.226, -0.128, 0), (0.190, -0.070, 0.105)], 0.017, 4, 5, 'ink')
    if mood == 'stern':
        return tube([(0.205, -0.125, -0.06), (0.205, -0.125, 0.06)], 0.017, 4, 2, 'ink')
    if mood == 'laugh':
        lips = [(-0.115, -0.065), (0.115, -0.065), (0.10, -0.125), (0.055, -0.172), (-0.055, -0.172), (-0.10, -0.125)]
        return plate(lips, 0.05, 0, 'tile_dark').moved(0.193) + plate([(-0.10, -0.067), (0.10, -0.067), (0.09, -0.102), (-0.09, -0.102)], 0.05, 0, 'white').moved(0.202)
    if mood == 'angry':
        return plate([(-0.07, -0.075), (0.07, -0.075), (0.11, -0.17), (-0.11, -0.17)], 0.05, 0, 'ink').moved(0.193) + plate([(-0.07, -0.075), (0.07, -0.075), (0.08, -0.105), (-0.08, -0.105)], 0.05, 0, 'white').moved(0.200)
    return lathe([(0, 0), (0.06, 0), (0, 0.02)], 8, 'X', 'ink').scaled(1, 1.35, 1).moved(0.208, -0.125, 0)


def face(mood='smile', skin_='face', hat=None, eyes=True):
    """Looks at the camera, 0.5 m high round its middle."""
    parts = [ball(0.24, skin_, 10, 1.06), ball(0.052, 'plaster_2', 6).moved(0.252, -0.015, 0), mouth(mood)]
    inner, outer = BROWS[mood]
    for s in (-1, 1) if eyes else ():
        parts.append(lathe([(0, -0.03), (0.064, 0), (0, 0.03)], 8, 'X', 'white').moved(0.208, 0.045, s * 0.09))
        parts.append(lathe([(0, -0.02), (0.034, 0), (0, 0.02)], 6, 'X', 'ink').moved(0.235, 0.042, s * 0.082))
        parts.append(tube([(0.222, inner, s * 0.04), (0.185, outer, s * 0.155)], 0.018, 4, 2, 'wood_dark'))
    return join(*parts, hat or Part())


def beanie(mat='signal', bob='white'):
    return lathe([(0.235, 0.10), (0.262, 0.11), (0.258, 0.18), (0.240, 0.18), (0.17, 0.285), (0, 0.32)], 10, 'Y', mat) + ball(0.075, bob, 6).moved(0, 0.35, 0) + lathe([(0.24, 0.11), (0.272, 0.11), (0.268, 0.18), (0.24, 0.18)], 10, 'Y', bob)


def hard_hat(mat='sun_yellow'):
    return lathe([(0.20, 0.14), (0.33, 0.13), (0.33, 0.155), (0.255, 0.17), (0.225, 0.27), (0.11, 0.335), (0, 0.345)], 10, 'Y', mat) + box(0.46, 0.05, 0.07, 0, mat='white').moved(0, 0.315, 0)


def peaked(mat='paint_3', band='sun_yellow'):
    """What guards and drivers wear."""
    return lathe([(0.22, 0.13), (0.245, 0.13), (0.250, 0.20), (0.32, 0.28), (0.30, 0.32), (0, 0.33)], 10, 'Y', mat) + lathe([(0.24, 0.14), (0.258, 0.14), (0.260, 0.195), (0.24, 0.195)], 10, 'Y', band) + plate([(-0.17, 0), (0.17, 0), (0.10, 0.13), (-0.10, 0.13)], 0.02, 0, 'ink').turned('Z', -84).moved(0.22, 0.165, 0)


def flat_cap(mat='wood_dark'):
    return lathe([(0.22, 0.13), (0.265, 0.155), (0.285, 0.21), (0.19, 0.27), (0, 0.28)], 9, 'Y', mat).moved(0.03, 0, 0) + plate([(-0.16, 0), (0.16, 0), (0.10, 0.12), (-0.10, 0.12)], 0.03, 0, mat).turned('Z', -84).moved(0.25, 0.165, 0)


def headband(mat='signal'):
    curls = [ball(0.095, 'wood_dark', 6).moved(0.13 * math.cos(a) - 0.04, 0.21 + 0.03 * (i % 2), 0.15 * math.sin(a)) for i, a in enumerate((0.6, 1.9, 3.1, 4.4, 5.6))]
    return lathe([(0.22, 0.125), (0.246, 0.125), (0.238, 0.185), (0.21, 0.185)], 10, 'Y', mat) + join(ball(0.16, 'wood_dark', 7).moved(-0.05, 0.16, 0), *curls)


def somebody(coat, trousers, hands, feet, mood='smile', hat=None, hip=(0, 0.85, 0), lean=0.0, shoes='ink', sleeves=None, skin_='face', turn=0.0, stout=1.0, eyes=True):
    """Faces the camera, 1.9 m high if he stands. `hands` and `feet` are where they are, first those on the left of the picture.
    The arms come apart, each with its shoulder, to be moved."""
    hip = Vector(hip)
    up = Vector((math.sin(math.radians(lean)), math.cos(math.radians(lean)), 0))
    torso = lathe([(0, -0.12), (0.19 * stout, -0.08), (0.23 * stout, 0.14), (0.20 * (1 + stout) / 2, 0.38), (0.10, 0.54), (0, 0.56)], 9, 'Y', coat).moved(*hip).turned('Z', -lean, hip)
    parts = [torso, face(mood, skin_, hat, eyes).turned('Y', turn).moved(*(hip + up * 0.79))]
    arms = []
    for s, hand in zip((-1, 1), hands):
        shoulder = hip + up * 0.43 + Vector((0, 0, s * 0.19 * (1 + stout) / 2))
        elbow = kit.reach(shoulder, hand, 0.30, 0.30, (0.2, -0.7, s))
        arms.append((tube([shoulder, elbow, hand], [0.085, 0.075, 0.06], 6, 5, sleeves or coat) + ball(0.08, skin_, 6).moved(*hand), tuple(shoulder)))
    for s, foot in zip((-1, 1), feet):
        joint = hip + Vector((0, -0.02, s * 0.10))
        knee = kit.reach(joint, foot, 0.41, 0.41, (1, 0.25, s * 0.25))
        parts.append(tube([joint, knee, foot], [0.105, 0.085, 0.065], 6, 5, trousers) + ball(0.095, shoes, 6, 0.75).scaled(1.45, 1, 1).moved(foot[0] + 0.05, foot[1], foot[2]))
    return join(*parts), arms


def whole(body, arms):
    return join(body, *[arm for arm, _ in arms])


def scarf(mat, tail=(-0.1, -0.25, -0.5), at=(0, 0, 0)):
    """Round a neck, its end in the wind."""
    ring = tube([(0.17 * math.cos(a), 0.02 * math.sin(a), 0.17 * math.sin(a)) for a in [math.tau * i / 6 for i in range(7)]], 0.07, 5, 9, mat)
    return (ring + tube([(0.10, -0.02, -0.14), (0.05, -0.02, tail[2] * 0.6), tail], [0.06, 0.08, 0.05], 4, 5, mat, flat=0.5)).moved(*at)


# ---------------------------------------------------------------- 91 The Lifeguard Stayed


def lifeguard():
    """On duty at an empty pool, in winter: 5.4 m high, 3.4 wide and deep; origin between the feet of his chair. `guard` jumps up along y."""
    legs = [tube([(x * 0.85, 0, z * 0.85), (x * 0.46, 2.3, z * 0.48)], 0.075, 5, 2, 'white') for x in (-1, 1) for z in (-1, 1)]
    rungs = [box(0.08, 0.11, 2 * w, 0.01, mat='white').moved(x, y, 0) for x, y, w in ((0.76, 0.55, 0.78), (0.66, 1.1, 0.70), (0.56, 1.65, 0.62))]
    seat = box(1.1, 0.10, 1.15, 0.02, mat='white').moved(0, 2.32, 0) + box(0.10, 0.95, 1.15, 0.02, mat='white').moved(-0.52, 2.85, 0) + box(0.55, 0.06, 1.1, 0.01, mat='white').moved(0.62, 1.72, 0)
    top = gores(lathe([(0, 5.25), (0.85, 5.04), (1.7, 4.60), (1.72, 4.50), (0.85, 4.92), (0, 5.15)], 12, 'Y', 'signal'), 12, 'signal', 'white')
    shade = top + tube([(-0.62, 2.2, 0), (-0.5, 3.6, 0), (0, 5.3, 0)], 0.05, 5, 5, 'white') + lathe([(0, 5.18), (0.7, 5.10), (0.95, 5.03), (0.55, 5.28), (0, 5.38)], 10, 'Y', 'snow')
    belt = gores(hoop([(0.24, -0.06), (0.42, -0.08), (0.42, 0.08), (0.24, 0.06)], 16, 'white').turned('Z', 90), 8, 'signal', 'white').turned('Z', -90).moved(0.72, 0.80, 0)
    ice = [tube([(0.60, 2.26, z), (0.60, 2.26 - long, z)], [0.05, 0.006], 5, 2, 'ice') for z, long in ((-0.5, 0.34), (-0.34, 0.2), (0.32, 0.24), (0.5, 0.42))]
    hip = (0.05, 2.52, 0)
    body, arms = somebody('white', 'face', [(0.45, 2.96, -0.62), (0.42, 2.86, 0.20)], [(0.70, 1.84, -0.20), (0.70, 1.84, 0.20)], 'stern', beanie('signal', 'white'), hip, shoes='lagoon', sleeves='face', eyes=False)
    glasses = [box(0.05, 0.095, 0.15, 0.01, mat='ink').moved(0.295, 3.385, s * 0.095) for s in (-1, 1)] + [box(0.04, 0.025, 0.44, 0, mat='ink').moved(0.265, 3.42, 0)]
    badge = gores(hoop([(0.055, 0), (0.12, 0), (0.12, 0.03), (0.055, 0.03)], 12, 'signal').turned('Z', 90), 4, 'signal', 'lagoon').turned('Z', -90).moved(0.265, 2.75, 0)
    shorts = lathe([(0, -0.13), (0.225, -0.09), (0.235, 0.07), (0, 0.08)], 9, 'Y', 'signal').moved(*hip) + tube([(0.10, 2.50, -0.11), (0.36, 2.50, -0.15)], 0.125, 6, 2, 'signal') + tube([(0.10, 2.50, 0.11), (0.36, 2.50, 0.15)], 0.125, 6, 2, 'signal')
    whistle = ball(0.05, 'sun_yellow', 6).moved(0.31, 3.19, 0) + box(0.09, 0.045, 0.05, 0, mat='sun_yellow').moved(0.28, 3.205, 0)
    cup = lathe([(0, -0.09), (0.075, -0.09), (0.085, 0.10), (0, 0.10)], 7, 'Y', 'lagoon').moved(0.46, 2.94, 0.20) + tube([(0.46, 3.07, 0.20), (0.50, 3.2, 0.24), (0.46, 3.32, 0.19), (0.50, 3.46, 0.24)], [0.02, 0.045, 0.04, 0.01], 5, 7, 'white')
    drip = tube([(0.31, 3.27, 0), (0.31, 3.13, 0)], [0.022, 0.004], 5, 2, 'ice').moved(0.02, 0.02, 0.01)
    grown = Matrix.Translation((0, 2.37, 0)) @ Matrix.Scale(1.22, 4) @ Matrix.Translation((0, -2.37, 0))
    guard = join(whole(body, arms), *glasses, badge, shorts, whistle, cup, drip, scarf('sun_yellow', (-0.25, 0.02, -0.95), (0.05, 3.0, 0))).transformed(grown)
    return {'': join(*legs, *rungs, seat, shade, belt, *ice), 'guard': (guard, (0, 2.37, 0))}


def pool_wall():
    """The far side of an empty pool: 16 m long, its upper edge at the origin, 3.7 m high. Hang it behind a bowl."""
    wall = box(0.3, 3.7, 16, 0, mat='water_light').moved(0, -1.85, 0) + box(0.55, 0.16, 16.2, 0.03, mat='white').moved(0.08, 0.05, 0)
    band = box(0.04, 0.34, 16, 0, mat='lagoon').moved(0.16, -0.32, 0)
    seams = [box(0.03, 3.2, 0.035, 0, mat='white').moved(0.155, -2.1, -7.5 + i) for i in range(16)] + [box(0.03, 0.035, 16, 0, mat='white').moved(0.155, y, 0) for y in (-1.0, -1.7, -2.4, -3.1)]
    lines = [box(0.035, 3.2, 0.34, 0, mat='lagoon').moved(0.155, -2.1, z) for z in (-4.5, 4.5)]
    rails = [tube([(0.62, -2.3, z), (0.62, 0.1, z), (0.56, 0.75, z), (0.1, 0.78, z), (-0.1, 0.1, z)], 0.045, 5, 11, 'steel') for z in (1.7, 2.4)] + [box(0.10, 0.05, 0.7, 0, mat='steel').moved(0.62, y, 2.05) for y in (-0.4, -0.9, -1.4, -1.9)]
    deep = words('0.0 M', 0.62, 'signal', 0.20, -1.25, -1.6) + box(0.03, 0.12, 0.12, 0, mat='signal').moved(0.2, -1.5, -1.78)
    return join(wall, band, *seams, *lines, *rails, deep)


def swim_ring():
    """A duck that nobody took home: 1.7 m long, 1.4 high; origin below it."""
    ring = lathe([(0.36 + 0.24 * math.cos(a), 0.24 + 0.24 * math.sin(a)) for a in [math.tau * i / 8 for i in range(9)]], 16, 'Y', 'sun_yellow')
    neck = tube([(0, 0.35, 0.55), (0, 0.70, 0.66), (0, 0.95, 0.62)], [0.20, 0.17, 0.2], 8, 5, 'sun_yellow')
    head = ball(0.27, 'sun_yellow', 10).moved(0.02, 1.08, 0.64) + lathe([(0, -0.04), (0.13, 0), (0, 0.26)], 8, 'Z', 'signal').scaled(1.2, 0.55, 1).moved(0.02, 1.02, 0.86)
    eyes = [lathe([(0, 0), (0.075, 0), (0, 0.04)], 8, 'X', 'white').moved(0.245, 1.15, 0.74) + lathe([(0, 0), (0.04, 0), (0, 0.03)], 6, 'X', 'ink').moved(0.27, 1.12, 0.77) + tube([(0.27, 1.235, 0.66), (0.25, 1.20, 0.84)], 0.02, 4, 2, 'wood_dark')]
    tail = tube([(0, 0.36, -0.55), (0, 0.56, -0.78)], [0.16, 0.03], 6, 2, 'sun_yellow')
    snow = lathe([(0, 1.30), (0.20, 1.27), (0.12, 1.37), (0, 1.39)], 8, 'Y', 'snow').moved(0.02, 0, 0.62)
    return join(ring, neck, head, *eyes, tail, snow)


# ---------------------------------------------------------------- 92 Rush Hour, Upstairs


def wheel(radius=0.36, wide=0.22):
    return lathe([(0, -wide / 2), (radius, -wide / 2), (radius, wide / 2), (radius * 0.62, wide / 2), (radius * 0.55, wide / 2 - 0.03), (0, wide / 2)], 12, 'X', 'rubber') + lathe([(0, 0), (radius * 0.5, 0), (0, 0.03)], 8, 'X', 'white').moved(wide / 2 - 0.01)


def angry_taxi():
    """4.4 m long, 3.1 high with its driver, 1.9 wide; origin below its middle. `driver` comes up through the roof along y, and his `fist` turns about x."""
    body = hull([(-2.2, 0.92, 0.34, 1.55, 1.7), (-1.9, 1.02, 0.30, 1.75, 1.85), (0, 1.02, 0.30, 1.8, 1.9), (1.8, 0.94, 0.30, 1.7, 1.85), (2.2, 0.78, 0.38, 1.5, 1.7)], 12, 8, 7, 'sun_yellow')
    cabin = hull([(-1.7, 1.05, 0.9, 1.3, 1.65), (-1.15, 1.55, 0.9, 1.35, 1.65), (0.35, 1.58, 0.9, 1.35, 1.65), (1.0, 1.0, 0.9, 1.45, 1.65)], 10, 7, 6, 'glass')
    roof = box(1.35, 0.08, 1.5, 0.02, mat='sun_yellow').moved(0, 1.58, -0.4) + hoop([(0.36, 0), (0.46, 0), (0.44, 0.06), (0.36, 0.06)], 12, 'ink').turned('Z', 90).moved(0, 1.60, 0.0) + lathe([(0, 0), (0.31, 0), (0, 0.01)], 12, 'Y', 'ink').moved(0, 1.625, 0)
    posts = [box(0.07, 0.62, 0.12, 0, mat='sun_yellow').turned('Z', 12).moved(0.76, 1.27, z) for z in (-0.35, 0.42)]
    squares = [box(0.03, 0.10, 0.16, 0, mat='ink').moved(0.945, 0.74 - 0.10 * (i % 2), -1.76 + i * 0.16) for i in range(23)]
    sign = box(0.30, 0.22, 0.62, 0.03, mat='lamp').moved(0, 1.75, -0.78) + words('TAXI', 0.14, 'ink', 0.155, 1.75, -0.78)
    wheels = [wheel().moved(0.84, 0.36, z).both() for z in (-1.35, 1.35)]
    front = ball(0.13, 'lamp', 7).moved(0.6, 0.70, 2.12).both() + box(1.7, 0.14, 0.14, 0.03, mat='steel').moved(0, 0.44, 2.2)
    driver, arms = somebody('wood_dark', 'ink', [(0.38, 2.66, -0.48), (0.25, 1.72, 0.46)], [(0, 1.0, -0.1), (0, 1.0, 0.1)], 'angry', flat_cap('lagoon'), (0.02, 1.52, 0), 6, sleeves='white', stout=1.15)
    moustache = tube([(0.26, 2.20, -0.15), (0.33, 2.25, -0.05), (0.33, 2.25, 0.05), (0.26, 2.20, 0.15)], [0.02, 0.045, 0.045, 0.02], 5, 7, 'wood_dark')
    puffs = [ball(r, 'white', 6).moved(0.05, y, s * z) for s in (-1, 1) for r, y, z in ((0.06, 2.42, 0.34), (0.09, 2.52, 0.46))]
    (fist, shoulder), (other, _) = arms
    fist += ball(0.125, 'face', 7).moved(0.38, 2.70, -0.48)
    grown = Matrix.Translation((0, 1.6, 0)) @ Matrix.Scale(1.3, 4) @ Matrix.Translation((0, -1.6, 0))
    driver = join(driver, other, moustache, *puffs).transformed(grown)
    return {'': join(body, cabin, roof, *posts, *squares, sign, *wheels, front), 'driver': (driver, (0, 1.6, 0)), 'fist': (fist.transformed(grown), tuple(grown @ Vector(shoulder)), 'driver')}


def rush_van():
    """A row of them is a road: 4 m long, 2.1 wide, its level roof at the origin, 1.95 m high. Four commuters sit in it."""
    body = hull([(-1.98, -0.02, -1.62, 1.9, 2.0), (-1.85, 0, -1.66, 2.0, 2.1), (1.85, 0, -1.66, 2.0, 2.1), (1.98, -0.06, -1.60, 1.9, 2.0)], 12, 7, 9, 'lagoon').region([((0, -0.14, 0), (0, -1, 0))], 'white')
    rails = [box(0.08, 0.08, 3.8, 0, mat='steel').moved(1.0, -0.05, 0).both()]
    windows = [box(0.05, 0.62, 0.78, 0.01, mat='ice_dark').moved(1.03, -0.58, z) for z in (-1.4, -0.5, 0.4, 1.3)]
    heads = [face(mood, skin_, hat).scaled(0.8, 0.8, 0.8).turned('Y', turn).moved(0.98, -0.66, z) for mood, skin_, hat, turn, z in (('stern', 'face', None, -30, -1.4), ('angry', 'plaster_2', beanie('signal'), 10, -0.5), ('stern', 'face', flat_cap('ink'), 0, 0.4), ('smile', 'wood_dark', peaked(), -50, 1.3))]
    paper = plate([(-0.26, -0.18), (0.26, -0.18), (0.26, 0.14), (-0.26, 0.14)], 0.03, 0, 'white').moved(1.2, -0.86, -1.4)
    wheels = [wheel().moved(0.94, -1.60, z).both() for z in (-1.2, 1.2)]
    lights = box(0.3, 0.2, 0.06, 0, mat='lamp').moved(0.7, -1.1, 1.97).both() + box(0.06, 0.12, 3.8, 0, mat='white').moved(1.04, -1.10, 0)
    return join(body, *rails, *windows, *heads, paper, *wheels, lights)


def stilt_vans():
    """Two vans on long legs, above all jams: 10 m long, 3 wide, their level roofs at the origin, the street 3.25 m down. One rides below them as
    well, if it is 3 m high. Lay one after another."""
    crews = [[('laugh', 'face', beanie('sun_yellow', 'signal')), ('smile', 'wood_dark', None), ('stern', 'plaster_2', flat_cap('ink')), ('laugh', 'face', peaked())], [('smile', 'plaster_2', peaked('signal', 'white')), ('laugh', 'face', headband()), ('smile', 'bark', beanie('lagoon')), ('horror', 'face', None)]]
    parts = []
    for middle, paint, crew in ((-2.5, 'signal', crews[0]), (2.5, 'lagoon', crews[1])):
        body = hull([(-2.42, -0.03, -0.82, 2.2, 2.4), (-2.3, 0, -0.90, 2.5, 2.6), (2.2, 0, -0.90, 2.5, 2.6), (2.42, -0.10, -0.80, 2.2, 2.4)], 12, 7, 9, paint).region([((0, -0.13, 0), (0, -1, 0))], 'white')
        panes = [box(0.06, 0.50, 0.92, 0.02, mat='ice_dark').moved(1.27, -0.43, -1.65 + i * 1.08) for i in range(4)]
        heads = [face(*who).scaled(0.78, 0.78, 0.78).turned('Y', 14 - i * 9).moved(1.20, -0.50, -1.65 + i * 1.08) for i, who in enumerate(crew)]
        legs = [box(0.18, 2.2, 0.26, 0.02, mat='sun_yellow').moved(x, -1.85, z) + wheel(0.36, 0.26).moved(x, -2.9, z) for x in (-1.36, 1.36) for z in (-2.05, 2.05)]
        lights = box(0.4, 0.2, 0.08, 0.02, mat='lamp').moved(0.75, -0.62, 2.42).both() + box(0.05, 0.07, 4.4, 0, mat='white').moved(1.31, -0.76, 0)
        parts.append(join(body, *panes, *heads, *legs, lights).moved(0, 0, middle))
    return join(*parts)


def city_tram():
    """Comes across the way: 6.4 m long, 2.5 wide, 3.2 high; wheels on the origin, its friendly face looks ahead."""
    body = hull([(-3.15, 2.75, 0.45, 2.1, 2.3), (-2.9, 2.9, 0.40, 2.3, 2.45), (2.6, 2.9, 0.40, 2.3, 2.45), (3.1, 2.7, 0.45, 1.9, 2.2)], 14, 8, 8, 'white').region([((0, 1.35, 0), (0, 1, 0))], 'signal')
    stripe = box(2.5, 0.10, 5.6, 0, mat='sun_yellow').moved(0, 1.38, -0.1)
    panes = [box(0.06, 0.85, 0.95, 0.02, mat='glass').moved(1.215, 2.05, z).both() for z in (-2.3, -1.15, 0, 1.15, 2.2)]
    screen = box(1.75, 0.85, 0.10, 0.04, mat='glass').moved(0, 2.08, 3.03)
    eyes = [lathe([(0, -0.02), (0.27, 0), (0.24, 0.08), (0, 0.13)], 12, 'Z', 'lamp').moved(s * 0.62, 1.05, 3.06) + lathe([(0, 0), (0.12, 0), (0, 0.05)], 8, 'Z', 'ink').moved(s * 0.58, 1.03, 3.17) + tube([(s * 0.36, 1.42, 3.12), (s * 0.88, 1.34, 3.1)], 0.05, 5, 2, 'ink') for s in (-1, 1)]
    smile = tube([(-0.55, 0.68, 3.08), (-0.3, 0.52, 3.16), (0.3, 0.52, 3.16), (0.55, 0.68, 3.08)], 0.055, 5, 9, 'ink')
    nose = ball(0.15, 'sun_yellow', 8).moved(0, 0.88, 3.18)
    sign = box(0.9, 0.42, 0.18, 0.03, mat='ink').moved(0, 2.92, 2.86) + kit.lettering('7', 0.32, 0.02, 1.3, 'lamp').turned('Y', 180).moved(0, 2.92, 2.97)
    wheels = [wheel(0.34, 0.16).moved(0.95, 0.34, z).both() for z in (-2.0, -1.1, 1.1, 2.0)]
    bow = tube([(0, 2.9, -1.2), (0, 3.35, -0.3), (0, 3.8, -1.0)], 0.05, 5, 3, 'iron') + box(1.5, 0.06, 0.12, 0, mat='iron').moved(0, 3.82, -1.0)
    return join(body, stripe, *panes, screen, *eyes, smile, nose, sign, *wheels, bow, box(1.5, 0.16, 3.4, 0.03, mat='iron').moved(0, 2.96, -0.8))


# ---------------------------------------------------------------- 93 Please Do Not Touch


def chandelier():
    """Hangs over the way from a golden arm: 3.4 m wide; its lowest drop is at the origin, its post stands 3 m behind it, 6 m down."""
    parts = [lathe([(r, y), (r + 0.07, y + 0.04), (r + 0.05, y + 0.12), (r - 0.04, y + 0.10)], 18, 'Y', 'sun_yellow') for r, y in ((1.55, 0.85), (0.95, 1.45))]
    stem = lathe([(0, 0.30), (0.10, 0.34), (0.22, 0.55), (0.09, 0.75), (0.16, 1.1), (0.07, 1.5), (0.13, 1.95), (0.04, 2.1), (0, 2.1)], 9, 'Y', 'sun_yellow')
    for count, r, y in ((10, 1.58, 0.95), (6, 0.98, 1.55)):
        for i in range(count):
            a = math.tau * (i + 0.5) / count
            x, z = r * math.cos(a), r * math.sin(a)
            parts.append(lathe([(0, 0), (0.075, 0), (0.06, 0.24), (0, 0.24)], 6, 'Y', 'white').moved(x, y, z) + lathe([(0, 0.22), (0.055, 0.30), (0, 0.46)], 6, 'Y', 'lamp').moved(x, y, z))
            parts.append(lathe([(0, -0.34), (0.065, -0.16), (0, 0)], 5, 'Y', 'ice' if i % 2 else 'white').moved(x, y - 0.06, z))
            if i % 2:
                parts.append(tube([(0.08, y + 0.35, 0), (x * 0.5, y - 0.02, z * 0.5), (x, y + 0.02, z)], 0.03, 4, 5, 'sun_yellow'))
    drop = lathe([(0, 0), (0.13, 0.16), (0, 0.34)], 6, 'Y', 'ice_dark')
    arm = tube([(-3.0, -6, 0), (-3.0, 2.2, 0), (-2.6, 3.3, 0), (-1.2, 3.6, 0), (0, 3.2, 0), (0, 2.1, 0)], [0.16, 0.14, 0.11, 0.10, 0.08, 0.05], 7, 22, 'sun_yellow')
    curl = tube([(-2.9, 2.0, 0), (-2.0, 2.2, 0), (-1.7, 2.9, 0), (-2.2, 3.0, 0), (-2.2, 2.6, 0)], [0.07, 0.06, 0.05, 0.04, 0.03], 5, 14, 'sun_yellow')
    return join(*parts, stem, drop, arm, curl)


def tusks():
    """A see-saw of two tusks: 9 m long, 2.3 wide, level on top at the origin; their tips curl up beside the way."""
    def tusk(s):
        bone = tube([(s * 0.50, -0.42, -4.5), (s * 0.50, -0.44, -2), (s * 0.52, -0.42, 1.5), (s * 0.74, -0.28, 3.6), (s * 1.36, -0.02, 4.5), (s * 1.62, 0.55, 4.3)], [0.52, 0.52, 0.48, 0.38, 0.22, 0.02], 12, 26, 'bone')
        return bone.bent(lambda p: (p.x, min(p.y, 0 if abs(p.x) < 1.1 else 9), p.z))
    rings = [lathe([(0.52, -0.14), (0.57, -0.14), (0.57, 0.14), (0.52, 0.14)], 12, 'Z', 'sun_yellow').moved(s * 0.5, -0.43, z).bent(lambda p: (p.x, min(p.y, 0.012), p.z)) for s in (-1, 1) for z in (-4.3, -1.6, 1.1)]
    ties = [box(1.5, 0.10, 0.34, 0.02, mat='signal').moved(0, -0.05, z) for z in (-3.6, -2.4, -0.8, 0.4, 1.9, 2.8)]
    return join(tusk(-1), tusk(1), *rings, *ties)


def plinth():
    """As large as a container, to ride on: 6.1 m long, 2.46 wide, 2.59 high; origin in the middle of its foot. A red rope says no."""
    parts = [box(w, h, l, 0.04, mat=m).moved(0, y, 0) for w, h, l, y, m in ((2.46, 0.3, 6.08, 0.15, 'white'), (2.2, 2.0, 5.8, 1.25, 'plaster'), (2.34, 0.12, 5.95, 2.15, 'sun_yellow'), (2.46, 0.46, 6.08, 2.31, 'white'), (2.1, 0.06, 5.7, 2.56, 'signal'))]
    label = box(0.06, 0.42, 2.3, 0.02, mat='sun_yellow').moved(1.25, 2.30, 0) + words('DO NOT TOUCH', 0.20, 'ink', 1.285, 2.30, 0)
    hooks = [ball(0.08, 'sun_yellow', 6).moved(1.26, 2.46, z) for z in (-2.9, -2.05, -1.2, 1.2, 2.05, 2.9)]
    ropes = [tube([(1.27, 2.45, a), (1.30, 2.17, a + 0.425), (1.27, 2.45, a + 0.85)], 0.045, 5, 8, 'signal') for a in (-2.9, -2.05, 1.2, 2.05)]
    return join(*parts, label, *hooks, *ropes)


def bone_way():
    """1.2 m of a very long dinosaur, to be bent along a bridge: ridden on its back, 1.9 m wide, its ribs 1.9 m down."""
    back = box(1.9, 0.14, 0.98, 0.04, mat='bone').moved(0, -0.07, 0) + lathe([(0, -0.6), (0.30, -0.56), (0.24, 0), (0.30, 0.56), (0, 0.6)], 9, 'Z', 'wood').moved(0, -0.40, 0)
    ribs = [tube([(s * 0.2, -0.40, 0), (s * 0.95, -0.50, 0), (s * 1.15, -1.15, 0), (s * 0.72, -1.9, 0.05)], [0.13, 0.12, 0.10, 0.03], 6, 9, 'straw_dark') for s in (-1, 1)]
    knobs = ball(0.16, 'wood', 6).moved(0.92, -0.12, 0).both()
    return join(back, *ribs, knobs)


def dinosaur_head():
    """Belongs to the bones, and looks back at who rides on them: 4.3 m long, 4 high; origin in the middle of its foot. `jaw` turns about x."""
    skull = melt(field_egg((0, 3.3, 0.35), (0.62, 0.72, 0.85)), field_limb((0, 3.25, -0.2), (0, 2.95, -1.75), 0.52, 0.36), field_egg((0, 3.72, -0.1), (0.55, 0.25, 0.5)), soft=0.14)
    skull = sculpt(skull, (-1, 2.2, -2.4), (1, 4.3, 1.4), 0.12, 800, 'bone')
    eye_ = (lathe([(0, 0), (0.27, 0), (0, 0.05)], 12, 'X', 'ink').moved(0.56, 3.48, 0.0) + ball(0.11, 'lamp', 7).moved(0.60, 3.47, -0.05) + tube([(0.55, 3.86, -0.28), (0.60, 3.82, 0.05), (0.55, 3.66, 0.30)], 0.085, 5, 6, 'bone_dark')).both()
    nostril = ball(0.085, 'ink', 6).scaled(0.6, 1, 1.4).moved(0.27, 3.12, -1.85).both()
    def teeth(y, tip, z, count):
        return join(*[tube([(0.30, y, z - i * 0.24), (0.32, y + tip, z - i * 0.24)], [0.075, 0.005], 5, 2, 'white').both() for i in range(count)])
    jaw = hull([(-1.85, 2.42, 2.20, 0.42, 0.3), (-1.0, 2.48, 2.18, 0.7, 0.5), (0.1, 2.68, 2.25, 0.8, 0.6), (0.55, 2.95, 2.55, 0.7, 0.5)], 9, 9, 3, 'bone') + teeth(2.42, 0.26, -0.35, 6)
    neck = [lathe([(0, -0.24), (0.32, -0.20), (0.25, 0), (0.32, 0.20), (0, 0.24)], 8, 'Z', 'wood').turned('X', a).moved(0, y, z) for y, z, a in ((3.05, 1.25, 25), (2.75, 1.62, 50), (2.32, 1.85, 70))]
    rod = tube([(0, 0, 0.9), (0, 3.0, 0.7)], 0.06, 6, 2, 'iron') + tube([(0, 0, 0.9), (0, 1.2, 1.7), (0, 2.2, 1.85)], 0.06, 6, 5, 'iron') + lathe([(0, 0), (1.1, 0), (1.05, 0.14), (0, 0.16)], 16, 'Y', 'signal').moved(0, 0, 0.9)
    label = box(0.06, 0.62, 2.1, 0.02, mat='white').moved(0.75, 0.95, 0.2) + words('DO NOT FEED', 0.21, 'ink', 0.79, 0.95, 0.2) + tube([(0.72, 0, 0.2), (0.72, 0.9, 0.2)], 0.04, 5, 2, 'iron')
    return {'': join(skull, eye_, nostril, teeth(2.80, -0.28, -0.45, 6), *neck, rod, label), 'jaw': (jaw, (0, 2.75, 0.5))}


def wobbling_vase():
    """3.4 m high, 2.6 long with the guard who means to catch it; origin in the middle of the foot. `vase` tips about x and z."""
    stand = box(1.2, 0.16, 1.2, 0.03, mat='white').moved(0, 0.08, 0) + box(0.95, 0.95, 0.95, 0.02, mat='plaster').moved(0, 0.6, 0) + box(1.2, 0.14, 1.2, 0.03, mat='white').moved(0, 1.13, 0) + box(0.03, 0.26, 0.62, 0, mat='sun_yellow').moved(0.49, 0.66, 0) + words('OLD', 0.15, 'ink', 0.51, 0.66, 0)
    shape = lathe([(0, 0), (0.34, 0), (0.30, 0.14), (0.62, 0.75), (0.70, 1.15), (0.52, 1.55), (0.27, 1.75), (0.26, 1.95), (0.42, 2.12), (0.36, 2.12), (0.20, 1.95), (0, 1.9)], 18, 'Y', 'white')
    shape = shape.region([((0, 0.26, 0), (0, 1, 0)), ((0, 0.12, 0), (0, -1, 0))], 'paint_3').region([((0, 1.66, 0), (0, 1, 0)), ((0, 1.52, 0), (0, -1, 0))], 'paint_3').region([((0, 2.2, 0), (0, 1, 0)), ((0, 2.03, 0), (0, -1, 0))], 'paint_3')
    at = lambda a, y, out=0.0: Vector(((0.67 + out) * math.cos(a), y, (0.67 + out) * math.sin(a)))
    petals = [ball(0.17, 'whale_dark', 7).scaled(0.35, 1, 1).turned('Y', -math.degrees(a)).moved(*at(a, 1.05 + 0.24 * math.sin(b))) for b in [math.tau * i / 6 for i in range(6)] for a in (0.38 * math.cos(b),)]
    flower = join(*petals, ball(0.12, 'sun_yellow', 7).scaled(0.6, 1, 1).moved(*at(0, 1.05, 0.03)))
    leaves = [tube([at(s * 0.55, 0.78), at(s * 0.95, 0.95), at(s * 1.25, 1.3, -0.05)], [0.03, 0.09, 0.01], 5, 7, 'whale_dark') for s in (-1, 1)]
    vase = join(shape, flower, *leaves).turned('X', 13, (0, 0, 0.3)).moved(0, 1.20, 0)
    guard = whole(*somebody('paint_3', 'ink', [(0.72, 1.62, -0.28), (0.74, 1.50, 0.26)], [(-0.50, 0.08, -0.16), (0.30, 0.08, 0.20)], 'horror', peaked(), (0, 0.80, 0), 20, turn=-28)).scaled(1.12, 1.12, 1.12).turned('Y', 72).moved(0.35, 0, 2.0)
    return {'': join(stand, guard), 'vase': (vase, (0, 1.20, 0.3))}


def frame(wide, high, mat='water'):
    """A golden frame, seen from the front."""
    bars = [box(0.20, 0.22, wide + 0.4, 0.04, mat='sun_yellow').moved(0, s * (high / 2 + 0.1), 0) for s in (-1, 1)] + [box(0.20, high + 0.2, 0.22, 0.04, mat='sun_yellow').moved(0, 0, s * (wide / 2 + 0.1)) for s in (-1, 1)]
    return join(box(0.08, high, wide, 0, mat=mat), *bars, *[ball(0.15, 'sun_yellow', 6).moved(0.05, a * (high / 2 + 0.1), b * (wide / 2 + 0.1)) for a in (-1, 1) for b in (-1, 1)])


def gallery():
    """A wall of the museum, 12 m long, 5.4 high: the Mayor, the first of all bikes, a cat, and where a picture was. Origin in the middle of its foot."""
    wall = box(0.3, 5.0, 12, 0, mat='patch_plum').moved(-0.1, 2.7, 0) + box(0.5, 0.5, 12.1, 0.03, mat='white').moved(0, 0.25, 0) + box(0.6, 0.35, 12.2, 0.04, mat='white').moved(0, 5.25, 0)
    columns = [lathe([(0, 0), (0.42, 0), (0.42, 0.3), (0.30, 0.45), (0.26, 4.6), (0.42, 4.85), (0.42, 5.1), (0, 5.1)], 10, 'Y', 'white').moved(0.1, 0, z) for z in (-5.8, 5.8)]
    hat = lathe([(0, 0.16), (0.40, 0.16), (0.40, 0.21), (0.24, 0.22), (0.26, 0.66), (0, 0.66)], 10, 'Y', 'ink') + lathe([(0.245, 0.22), (0.255, 0.22), (0.26, 0.32), (0.25, 0.32)], 10, 'Y', 'signal')
    collar = lathe([(0, -0.75), (0.42, -0.72), (0.40, -0.42), (0.15, -0.22), (0, -0.22)], 9, 'Y', 'paint_3') + tube([(0.22, -0.30, -0.22), (0.42, -0.56, 0), (0.22, -0.30, 0.22)], 0.035, 5, 7, 'sun_yellow')
    mayor = frame(1.7, 2.2, 'pale_mint').moved(0.1, 3.0, -4.0) + (face('smile', 'face', hat) + collar).scaled(0.35, 1.15, 1.15).moved(0.15, 2.95, -4.0)
    bike = join(*[hoop([(0.30, -0.03), (0.38, -0.03), (0.38, 0.03), (0.30, 0.03)], 14, 'ink').moved(0, 0, s * 0.62) for s in (-1, 1)], tube([(0, 0, -0.62), (0, 0.42, -0.2), (0, 0.42, 0.34), (0, 0, 0.62)], 0.05, 5, 4, 'signal'), tube([(0, 0, 0.62), (0, 0.72, 0.40), (0, 0.76, 0.22)], 0.04, 5, 3, 'ink'), box(0.1, 0.1, 0.5, 0.02, mat='wood_dark').moved(0, 0.48, -0.22), box(0.1, 0.26, 0.3, 0.02, mat='iron').moved(0, 0.16, 0)).turned('X', -28)
    first = frame(2.5, 1.9, 'pale_butter').moved(0.1, 3.0, -0.9) + bike.moved(0.2, 2.85, -0.9) + plate([(-1.2, -0.9), (1.2, -0.9), (1.2, -0.6), (0.2, -0.35), (-1.2, -0.75)], 0.03, 0, 'leaf').moved(0.15, 3.0, -0.9)
    cat = ball(0.34, 'signal', 9, 1.1) + join(*[tube([(0, 0.22, s * 0.2), (0, 0.5, s * 0.3)], [0.12, 0.01], 5, 2, 'signal') + ball(0.07, 'leaf_light', 6, 1.3).moved(0.30, 0.08, s * 0.13) + ball(0.03, 'ink', 5, 1.8).moved(0.36, 0.08, s * 0.13) for s in (-1, 1)]) + ball(0.045, 'icing', 5).moved(0.35, -0.05, 0) + lathe([(0, -0.62), (0.36, -0.60), (0.30, -0.28), (0, -0.2)], 9, 'Y', 'white')
    portrait = frame(1.3, 1.5, 'pale_sky').moved(0.1, 3.1, 2.1) + cat.scaled(0.35, 1, 1).moved(0.15, 3.2, 2.1)
    gone = box(0.02, 1.5, 1.3, 0, mat='pale_plum').moved(0.07, 3.1, 4.3) + ball(0.05, 'steel', 5).moved(0.1, 3.95, 4.3) + box(0.03, 0.3, 0.9, 0, mat='white').moved(0.1, 2.05, 4.3) + words('BACK SOON', 0.13, 'ink', 0.12, 2.05, 4.3)
    return join(wall, *columns, mayor, first, portrait, gone)


# ---------------------------------------------------------------- 94 Lunch on a Girder


def beam_shape(long, wide=0.9, high=0.8, mat='signal'):
    """A girder along z, level on top at the origin."""
    return join(box(wide, 0.10, long, 0, mat=mat).moved(0, -0.05, 0), box(0.12, high - 0.2, long, 0, mat=mat).moved(0, -high / 2, 0), box(wide, 0.10, long, 0, mat=mat).moved(0, 0.05 - high, 0))


def girder_way():
    """2 m of a girder to ride on, 1.9 m wide, 0.9 high, to be laid or bent along a bridge."""
    top = box(1.9, 0.12, 2.0, 0, mat='signal').moved(0, -0.06, 0) + box(1.7, 0.12, 2.0, 0, mat='signal').moved(0, -0.84, 0)
    webs = [tube([(x, -0.12, a), (x, -0.80, b)], 0.06, 4, 2, 'signal') for x in (-0.78, 0.78) for a, b in ((-1.0, 0.0), (1.0, 0.0))] + [box(0.12, 0.70, 0.14, 0, mat='signal').moved(x, -0.45, 0.93) for x in (-0.78, 0.78)]
    bolts = [ball(0.045, 'white', 5).moved(0.955, -0.06, z) for z in (-0.8, -0.4, 0, 0.4, 0.8)]
    return join(top, *webs, *bolts)


def girder_swing():
    """A girder in chains: hangs from its origin, level on top 5 m below it, 6 m long, 2 wide."""
    beam = beam_shape(5.96, 2.0, 0.7).moved(0, -5, 0)
    stiff = [box(1.8, 0.5, 0.08, 0, mat='signal').moved(0, -5.35, z) for z in (-2.9, -1.45, 0, 1.45, 2.9)]
    chains = [tube([(0, 0, 0), (x, -4.98, z)], 0.045, 4, 2, 'ink') for x in (-0.95, 0.95) for z in (-2.6, 2.6)]
    hook = lathe([(0, -0.2), (0.22, -0.15), (0.22, 0.25), (0, 0.3)], 8, 'Y', 'sun_yellow')
    cuffs = [box(0.14, 0.8, 0.34, 0.02, mat='sun_yellow').moved(x, -5.35, z) for x in (-1.0, 1.0) for z in (-2.6, 2.6)]
    return join(beam, *stiff, *chains, hook, *cuffs)


def steel_gallows():
    """What a girder hangs on: a yellow beam 5 m above the ground, its legs behind the way and 14 m long."""
    legs = [box(0.30, 20, 0.30, 0, mat='sun_yellow').moved(-2.1, -4.6, z) for z in (-0.7, 0.7)]
    lace = [tube([(-2.1, y, -0.7 * s), (-2.1, y + 2, 0.7 * s)], 0.07, 4, 2, 'sun_yellow') for y, s in ((-12 + 2 * i, 1 if i % 2 else -1) for i in range(8))]
    arm = box(4.2, 0.34, 0.34, 0.02, mat='sun_yellow').moved(-0.5, 5.25, 0) + box(0.4, 0.4, 1.8, 0.02, mat='sun_yellow').moved(-2.1, 5.25, 0) + tube([(-2.1, 3.4, 0), (0.3, 5.1, 0)], 0.09, 5, 2, 'sun_yellow')
    return join(*legs, *lace, arm, box(0.5, 0.5, 0.5, 0.03, mat='signal').moved(0, 5.2, 0))


def steel_column():
    """The top of a skyscraper's column, 1.9 m long, 1.6 wide, level at the origin, 16 m high."""
    shaft = box(1.0, 16, 0.14, 0, mat='signal').moved(0, -8.2, 0) + join(*[box(1.0, 16, 0.12, 0, mat='signal').moved(0, -8.2, z) for z in (-0.62, 0.62)])
    cap = box(1.6, 0.20, 1.9, 0.02, mat='sun_yellow').moved(0, -0.10, 0)
    ribs = [box(1.1, 0.14, 1.5, 0, mat='signal').moved(0, y, 0) for y in (-2.2, -4.4, -6.6, -8.8, -11)]
    knees = [plate([(s * 0.62, -0.2), (s * 0.92, -0.2), (s * 0.62, -0.8)][::s], 0.12, 0, 'signal').moved(x) for s in (-1, 1) for x in (-0.4, 0.4)]
    bolts = [ball(0.06, 'white', 5).moved(0.80, -0.10, z) for z in (-0.75, -0.25, 0.25, 0.75)]
    return join(shaft, cap, *ribs, *knees, *bolts)


LUNCH = [  # coat, trousers, skin, hat, mood, what he holds
    ('lagoon', 'paint_3', 'face', 'sun_yellow', 'laugh', 'bread'), ('white', 'wood_dark', 'wood_dark', 'white', 'smile', 'cup'), ('signal', 'trousers', 'face', 'sun_yellow', 'laugh', 'bread'),
    ('patch_sky', 'ink', 'plaster_2', 'lagoon', 'smile', 'apple'), ('sun_yellow', 'paint_3', 'face', 'white', 'laugh', 'cup'), ('white', 'trousers', 'bark', 'sun_yellow', 'laugh', 'bread'),
    ('leaf', 'wood_dark', 'face', 'signal', 'smile', 'paper'), ('icing', 'paint_3', 'face', 'sun_yellow', 'laugh', 'cup'), ('lagoon', 'ink', 'wood_dark', 'white', 'smile', 'apple'),
    ('patch_plum', 'trousers', 'plaster_2', 'sun_yellow', 'laugh', 'bread'), ('white', 'paint_3', 'face', 'signal', 'horror', 'gull'),
]


def snack(kind):
    """Something for a hand, round its middle."""
    if kind == 'bread':
        return join(*[plate([(-0.14, -0.08), (0.14, -0.08), (0, 0.16)], 0.04, 0, m).moved(x) for x, m in ((-0.05, 'white'), (-0.01, 'leaf_light'), (0.03, 'white'))])
    if kind == 'cup':
        return lathe([(0, -0.08), (0.075, -0.08), (0.085, 0.12), (0, 0.10)], 7, 'Y', 'signal')
    if kind == 'apple':
        return ball(0.10, 'leaf_light', 7)
    if kind == 'paper':
        return plate([(-0.24, -0.15), (0.24, -0.15), (0.24, 0.17), (-0.24, 0.17)], 0.02, 0, 'white') + join(*[box(0.03, 0.03, 0.4, 0, mat='rock').moved(0.0, y, 0) for y in (-0.08, -0.01)]) + box(0.03, 0.07, 0.4, 0, mat='ink').moved(0, 0.10, 0)
    return Part()


def gull_with_lunch():
    body = hull([(-0.38, 0.05, -0.02, 0.05, 0.1), (0, 0.15, -0.12, 0.22, 0.24), (0.25, 0.2, -0.06, 0.16, 0.18), (0.4, 0.16, 0.04, 0.06, 0.08)], 7, 6, 2.2, 'white')
    wings = [Part([(s * 0.1, 0.08, 0.14), (s * 0.1, 0.08, -0.16), (s * 0.85, 0.46, -0.2), (s * 0.55, 0.36, 0.1)], [(0, 1, 2, 3), (3, 2, 1, 0)], 'rock_light') for s in (-1, 1)]
    return join(body, *wings, tube([(0, 0.12, 0.38), (0, 0.07, 0.55)], [0.05, 0.01], 5, 2, 'sun_yellow'), ball(0.03, 'ink', 5).moved(0.09, 0.15, 0.32), snack('bread').scaled(0.8, 0.8, 0.8).moved(0, 0.0, 0.56))


def girder_lunch():
    """Eleven workers at lunch: 11.6 m long, 1.9 high and 0.7 down, its ropes 12 m up; origin in the middle of the girder's upper side. `greeting`, their hats
    in their hands, goes up along y, and waves about z."""
    parts, greeting = [beam_shape(11.6, 0.8, 0.55)], []
    ropes = [tube([(0, 0, z), (0, 12, 0)], 0.04, 4, 2, 'ink') for z in (-5.6, 5.6)] + [box(0.9, 0.65, 0.22, 0.02, mat='sun_yellow').moved(0, -0.27, z) for z in (-5.6, 5.6)]
    rng = random.Random(5)
    for i, (coat, trousers, skin_, hat, mood, food) in enumerate(LUNCH):
        z, turn, kick = -4.95 + i * 0.99, rng.uniform(-22, 22), rng.uniform(-0.18, 0.18)
        up = 1.28 + 0.14 * (i % 3)
        body, arms = somebody(coat, trousers, [(0.30, up, -0.40), (0.44, 0.40, 0.16)], [(0.52 + kick, -0.62, -0.13), (0.52 - kick, -0.60, 0.14)], mood, None, (0.06, 0.12, 0), rng.uniform(-4, 6), 'wood_dark', 'white' if i % 3 == 1 else None, skin_, turn, 1.0 + 0.22 * (i % 4 == 2))
        hair = lathe([(0.242, 0.06), (0.25, 0.12), (0.16, 0.24), (0, 0.27)], 8, 'Y', ('wood_dark', 'ink', 'bone_dark', 'rock_light')[i % 4]).turned('Z', 12).moved(0.05, 0.91, 0)
        (wave, _), (other, _) = arms
        parts.append((body + other + hair + snack(food).moved(0.50, 0.50, 0.16)).moved(0, 0, z))
        greeting.append((wave + hard_hat(hat).scaled(0.85, 0.85, 0.85).turned('Z', -25).turned('X', -20).moved(0.32, up + 0.02, -0.44)).moved(0, 0, z))
    parts.append(gull_with_lunch().turned('Y', 20).moved(0.45, 1.35, 5.9))
    return {'': join(*parts, *ropes), 'greeting': (join(*greeting), (0.06, 0.55, 0))}


# ---------------------------------------------------------------- 95 Concrete Waves


def board_shape(mat):
    """A skateboard that stands on its tail, seen from below: 1 m high, its foot at the origin."""
    deck = tube([(0.10, 0.0, 0), (0, 0.12, 0), (0, 0.88, 0), (0.10, 1.0, 0)], [0.13, 0.16, 0.16, 0.13], 6, 9, mat, flat=0.18, up=(1, 0, 0))
    return deck + join(*[ball(0.055, 'white', 6).moved(0.09, y, s * 0.11) for y in (0.24, 0.76) for s in (-1, 1)]) + box(0.03, 0.12, 0.10, 0, mat='sun_yellow').moved(0.035, 0.5, 0)


def skaters():
    """Five of them sit on their wall and drum for you: 6.6 m long, 2.2 high; origin in the middle of the wall's foot. `boards_1` and `boards_2`
    drum in turns along y."""
    wall = box(1.1, 0.85, 6.6, 0.05, mat='concrete').moved(-0.3, 0.42, 0) + tube([(0.25, 0.85, -3.3), (0.25, 0.85, 3.3)], 0.07, 6, 2, 'steel')
    wave = [tube([(0.27, 0.30, z), (0.28, 0.55, z + 0.25), (0.28, 0.34, z + 0.5), (0.27, 0.30, z + 0.66)], [0.05, 0.07, 0.04, 0.05], 4, 8, ('neon_2', 'neon')[i % 2]) for i, z in enumerate([-3.2 + 0.66 * n for n in range(10)])]
    crew = [('signal', 'trousers', 'face', beanie('lagoon', 'lagoon'), 'laugh', 'sun_yellow'), ('sun_yellow', 'ink', 'wood_dark', headband('white'), 'smile', 'icing'), ('lagoon', 'wood_dark', 'face', hard_hat('icing'), 'laugh', 'signal'), ('patch_plum', 'trousers', 'bark', beanie('sun_yellow', 'signal'), 'laugh', 'neon_2'), ('white', 'paint_3', 'plaster_2', flat_cap('signal'), 'smile', 'lagoon')]
    parts, drums = [wall, *wave], {1: [], 2: []}
    for i, (coat, trousers, skin_, hat, mood, deck) in enumerate(crew):
        z = -2.6 + i * 1.3
        body, arms = somebody(coat, trousers, [(0.62, 1.10, -0.16), (0.62, 1.10, 0.16)], [(0.62, 0.10, -0.30), (0.62, 0.10, 0.30)], mood, hat, (0, 0.98, 0), 8, 'white', None, skin_, (-14, 10, 0, -10, 16)[i])
        parts.append(body.moved(0, 0, z))
        drums[1 + i % 2].append((join(*[arm for arm, _ in arms]) + board_shape(deck).moved(0.70, 0.06 + 0.16 * (i % 2), 0)).moved(0, 0, z))
    return {'': join(*parts), 'boards_1': (join(*drums[1]), (0, 0, 0)), 'boards_2': (join(*drums[2]), (0, 0, 0))}


def painted_wall():
    """Behind a bowl, 10 m long, 3.4 high: a wave that somebody sprayed, and who rides it. Origin in the middle of its foot."""
    wall = box(0.4, 3.2, 10, 0.04, mat='concrete').moved(-0.2, 1.6, 0) + box(0.6, 0.2, 10.2, 0.03, mat='white').moved(-0.2, 3.3, 0)
    crest = lambda t: 0.5 + 1.7 * math.exp(-((t + 0.6) / 1.7) ** 2)
    steps = [-4.9 + 9.8 * i / 24 for i in range(25)]
    def layer(lift, mat, out):
        points = [(out, 0.05, t) for t in steps] + [(out, min(3.1, crest(t) * lift), t) for t in steps]
        return Part(points, [(i, i + 25, i + 26, i + 1) for i in range(24)], mat)
    sea = layer(1.25, 'white', 0.012) + layer(1.16, 'water_light', 0.018) + layer(0.85, 'lagoon', 0.024) + layer(0.5, 'paint_3', 0.030)
    curl = tube([(0.03, 2.3, -1.2), (0.03, 2.95, -0.1), (0.03, 2.85, 1.2), (0.03, 2.2, 1.75), (0.03, 1.8, 1.3), (0.03, 2.1, 0.95)], [0.30, 0.34, 0.28, 0.2, 0.12, 0.05], 6, 20, 'white', flat=0.2, up=(1, 0, 0))
    sun = lathe([(0, 0), (0.55, 0), (0, 0.02)], 18, 'X', 'signal').moved(0.01, 2.35, 3.6)
    duck = lathe([(0, 0), (0.3, 0), (0, 0.02)], 12, 'X', 'sun_yellow').scaled(1, 0.7, 1.3).moved(0.05, 1.35, 2.5) + lathe([(0, 0), (0.2, 0), (0, 0.02)], 12, 'X', 'sun_yellow').moved(0.055, 1.68, 2.75) + plate([(0, 0.07), (0, -0.07), (0.22, -0.02)], 0.02, 0, 'signal').moved(0.06, 1.66, 2.92) + lathe([(0, 0), (0.04, 0), (0, 0.02)], 6, 'X', 'ink').moved(0.075, 1.74, 2.8) + tube([(0.06, 1.1, 1.9), (0.06, 1.05, 2.5), (0.06, 1.15, 3.15)], 0.07, 5, 6, 'neon', flat=0.3, up=(1, 0, 0))
    return join(wall, sea, curl, sun, duck)


# ---------------------------------------------------------------- 96 One Elephant Short


def balloon_dog():
    """Throws bikes up: 5 m long, 1.9 wide, level on top at the origin, 2.2 m high. `cloth`, all of the dog, gives way along y."""
    long = lathe([(0, -1.66), (0.34, -1.62), (0.80, -1.2), (0.92, -0.5), (0.92, 0.5), (0.80, 1.2), (0.34, 1.62), (0, 1.66)], 14, 'Z', 'signal').moved(0, -0.84, 0)
    level = lambda part: part.bent(lambda p: (p.x, min(p.y, 0), p.z))
    ends = [level(lathe([(0, -0.78), (0.30, -0.74), (0.78, -0.3), (0.78, 0.3), (0.30, 0.74), (0, 0.78)], 12, 'Z', 'signal').moved(0, -0.75, s * 2.0 - s * 0.28)) for s in (-1, 1)]
    legs = [tube([(x, -1.2, z), (x * 1.15, -1.7, z), (x * 1.15, -2.15, z)], [0.26, 0.34, 0.22], 8, 7, 'signal') for x in (-0.5, 0.5) for z in (-1.75, 1.75)]
    neck = tube([(0.75, -0.95, 1.95), (1.2, -0.62, 2.05)], [0.2, 0.24], 8, 3, 'signal')
    head = ball(0.42, 'signal', 11, 0.95).moved(1.42, -0.42, 2.0) + tube([(1.72, -0.50, 2.0), (2.05, -0.55, 2.0), (2.12, -0.55, 2.0)], [0.17, 0.21, 0.10], 8, 5, 'signal') + ball(0.085, 'ink', 6).moved(2.20, -0.47, 2.0)
    ears = [tube([(1.35, -0.15, 2.0 + s * 0.25), (1.32, -0.05, 2.0 + s * 0.58), (1.38, -0.5, 2.0 + s * 0.72)], [0.10, 0.19, 0.15], 7, 7, 'signal') for s in (-1, 1)]
    eyes = [ball(0.105, 'white', 7).moved(1.74, -0.22, 2.0 + s * 0.16) + ball(0.05, 'ink', 6).moved(1.84, -0.22, 2.0 + s * 0.14) for s in (-1, 1)]
    tail = tube([(0.5, -0.55, -2.2), (1.05, -0.2, -2.25), (1.2, 0.18, -2.2)], [0.09, 0.15, 0.17], 7, 7, 'signal')
    shine = tube([(0.87, -0.46, -0.9), (0.89, -0.44, 0.1)], 0.05, 5, 2, 'white') + ball(0.055, 'white', 5).moved(0.88, -0.45, 0.4)
    weights = [lathe([(0, -2.35), (0.30, -2.35), (0.24, -2.05), (0, -2.05)], 8, 'Y', 'ink').moved(0, 0, z) + tube([(0, -2.1, z), (0, -1.5, z)], 0.02, 4, 2, 'white') for z in (-0.8, 0.8)]
    return {'': join(*weights), 'cloth': (join(level(long), *ends, *legs, neck, head, *ears, *eyes, tail, shine), (0, 0, 0))}


def parade_float():
    """As large as a container, to ride on: 6.1 m long, 2.46 wide, 2.59 high, all in paper flowers; origin in the middle of its foot."""
    deck = box(2.46, 0.14, 6.08, 0.02, mat='sun_yellow').moved(0, 2.52, 0)
    body = box(2.2, 2.0, 5.9, 0.05, mat='icing').moved(0, 1.5, 0) + box(2.3, 0.45, 5.98, 0.02, mat='white').moved(0, 0.40, 0)
    fringe = [plate([(-0.17, 0.22), (0.17, 0.22), (0, -0.1)], 0.03, 0, ('signal', 'sun_yellow', 'lagoon')[i % 3]).moved(1.17, 0.0, -2.8 + i * 0.35) for i in range(17)]
    swags = [tube([(1.18, 1.72, z), (1.24, 1.30, z + 0.95), (1.18, 1.72, z + 1.9)], 0.07, 5, 8, 'white') for z in (-2.9, -0.95, 1.0)]
    def bloom(y, z, size, mat, heart):
        return join(*[ball(0.42, mat, 6, 0.9).scaled(0.4, 1, 1).moved(0, 0.52 * math.cos(a), 0.52 * math.sin(a)) for a in [math.tau * i / 6 for i in range(6)]], ball(0.36, heart, 7).scaled(0.6, 1, 1).moved(0.12)).scaled(size, size, size).moved(1.14, y, z)
    blooms = [bloom(2.16, -2.55 + i * 0.85, 0.46 if i % 2 else 0.38, ('signal', 'white', 'lagoon', 'white', 'lagoon', 'white', 'signal')[i], ('white', 'sun_yellow')[i % 2]) for i in range(7)]
    smile = join(*[ball(0.032, 'ink', 6, 1.4).moved(1.34, 2.19, z + s * 0.06) + tube([(1.32, 2.13, z - 0.07), (1.345, 2.09, z), (1.32, 2.13, z + 0.07)], 0.014, 4, 5, 'ink') for z in (-1.7, 0.0, 1.7) for s in (-1, 1)])
    return join(deck, body, *fringe, *swags, *blooms, smile)


def balloon_bridge():
    """6 m of a bridge that somebody has twisted out of balloons: ridden on top, level at the origin, 2.3 m wide, and below it, its feet 2.7 m down.
    Lay one after another."""
    def bead(long, mat, wide=0.25):
        return lathe([(0, -long / 2), (wide * 0.75, -long * 0.44), (wide, -long * 0.3), (wide, long * 0.3), (wide * 0.75, long * 0.44), (0, long / 2)], 8, 'Z', mat)

    colours = ('signal', 'sun_yellow', 'lagoon', 'white')
    deck = [bead(1.5, colours[(i + j) % 4]).scaled(1, 0.58, 1).moved(-0.94 + i * 0.47, -0.145, -2.25 + j * 1.5) for i in range(5) for j in range(4)]
    legs = [bead(1.25, colours[i + 1], 0.16).turned('X', 90).moved(x * 1.22, -0.85 - 1.15 * i, z) for x in (-1, 1) for z in (-2.25, 2.25) for i in range(2)]
    knots = [ball(0.15, 'icing', 7).moved(x * 1.24, y, z) for x in (-1, 1) for z in (-2.25, 2.25) for y in (-0.16, -2.58)]
    return join(*deck, *legs, *knots)


def elephant_balloon():
    """Breaks loose from the parade: 9.7 m long, 5.8 high and 4.4 wide, and its ropes 4.3 m down, with somebody who doesn't let go. Looks ahead and
    a little surprised; origin below its feet."""
    body = melt(
        field_egg((0, 3.3, -0.8), (2.15, 2.05, 2.5)), field_egg((0.25, 4.2, 2.1), (1.45, 1.5, 1.35)),
        *[field_limb((x, 2.0, z), (x * 1.08, 0.45, z * 1.05), 0.72, 0.62) for x in (-1.15, 1.15) for z in (-2.1, 0.75)],
        field_limb((0.35, 3.9, 3.2), (0.55, 3.0, 4.3), 0.62, 0.46), field_limb((0.55, 3.0, 4.3), (0.75, 3.6, 5.3), 0.44, 0.36), field_limb((0.75, 3.6, 5.3), (0.8, 4.7, 5.35), 0.35, 0.34),
        field_limb((0, 3.6, -3.1), (0.2, 4.2, -3.9), 0.18, 0.14), soft=0.20,
    )
    body = sculpt(body, (-2.6, -0.4, -4.3), (2.7, 6.0, 6.0), 0.17, 3600, 'icing').region([((0, 0, -1.9), (0, 0, -1)), ((0, 0, 0.35), (0, 0, 1)), ((0, 2.6, 0), (0, -1, 0))], 'sun_yellow')
    ears = [lathe([(0, -0.16), (1.0, -0.12), (1.28, 0), (1.0, 0.12), (0, 0.16)], 14, 'X', 'icing').scaled(1, 1.15, 0.9).moved(0, 0, -0.75).turned('Y', s * 38).moved(0.25 + s * 1.35, 4.35, 1.65) + lathe([(0, 0), (0.85, 0.03), (0, 0.10)], 12, 'X', 'pale_rose').scaled(1, 1.15, 0.9).moved(0.10, 0, -0.75).turned('Y', s * 38).moved(0.25 + s * 1.35, 4.35, 1.65) for s in (1, -1)]
    eyes = [ball(0.56, 'white', 12).moved(0.25 + s * 0.98, 4.78, 2.86) + ball(0.25, 'ink', 9).moved(0.25 + s * 1.42, 4.80, 3.02) + tube([(0.25 + s * 1.0, 5.52, 3.2), (0.25 + s * 1.25, 5.55, 2.75), (0.25 + s * 1.2, 5.40, 2.35)], 0.08, 5, 6, 'patch_plum') for s in (-1, 1)]
    smile = tube([(1.52, 3.82, 2.35), (1.42, 3.50, 2.75), (1.05, 3.38, 3.22)], 0.075, 5, 7, 'patch_plum')
    toes = [ball(0.20, 'white', 6).moved(x + dx, 0.12, z + 0.42 * math.cos(dx * 3)) for x, z in ((1.25, 0.8), (1.25, -2.2), (-1.25, 0.8)) for dx in (-0.2, 0.25, 0.62)]
    word = words('42', 1.35, 'signal', 0, 3.75, -0.78).bent(lambda p: (p.x + 0.10 + 2.15 * math.sqrt(max(0, 1 - ((p.y - 3.3) / 2.05) ** 2 - ((p.z + 0.8) / 2.5) ** 2)), p.y, p.z))
    ropes = [tube([(x, 0.6, z), (x * 0.8, -1.2, z * 0.8 + 0.3), (x * 0.9, -3.2, z * 0.6)], 0.035, 4, 6, 'white') for x, z in ((1.2, -2.2), (-1.2, 0.8), (-1.2, -2.2))]
    line = tube([(1.3, 0.4, 0.8), (1.35, -3.9, 0.9)], 0.045, 4, 3, 'white')
    hanger, arms = somebody('lagoon', 'paint_3', [(0.05, 1.74, -0.04), (0.05, 1.58, 0.04)], [(0.35, 0.12, -0.42), (-0.25, 0.22, 0.50)], 'horror', beanie('sun_yellow', 'signal'), (0, 0.80, 0))
    shoe = ball(0.095, 'white', 6, 0.75).scaled(1.5, 1, 1).turned('Z', 40).moved(1.7, -4.2, 0.2)
    return join(body, *ears, *eyes, smile, *toes, word, *ropes, line, whole(hanger, arms).moved(1.30, -4.1, 0.88), shoe)


# ---------------------------------------------------------------- 97 Hold That Metro


def metro_body(long, top='white'):
    """Its side faces the camera; a roof, a broad stripe, a skirt down to the ground."""
    shape = [(-1.3, 0.25), (1.3, 0.25), (1.42, 1.2), (1.34, 2.6), (1.0, 3.15), (-1.0, 3.15), (-1.34, 2.6), (-1.42, 1.2)]
    return plate(shape, long, 0, top, 'Z').region([((0, 1.25, 0), (0, 1, 0))], 'lagoon').region([((0, 2.72, 0), (0, -1, 0))], 'rock_light')


def metro():
    """Comes across the way: 6.4 m long, 2.8 wide, 3.2 high; wheels on the origin, it looks ahead, in a hurry."""
    body = metro_body(6.0).moved(0, 0, -0.15)
    nose = hull([(2.8, 3.10, 0.25, 2.2, 2.7), (3.05, 2.9, 0.3, 2.0, 2.5), (3.25, 2.4, 0.45, 1.7, 2.2)], 12, 4, 5, 'sun_yellow')
    screen = box(1.7, 0.95, 0.12, 0.05, mat='glass').moved(0, 2.1, 3.16)
    eyes = [lathe([(0, -0.02), (0.24, 0), (0.2, 0.08), (0, 0.10)], 11, 'Z', 'lamp').moved(s * 0.62, 1.12, 3.24) + lathe([(0, 0), (0.11, 0), (0, 0.04)], 8, 'Z', 'ink').moved(s * 0.56, 1.10, 3.33) + tube([(s * 0.34, 1.34, 3.3), (s * 0.86, 1.50, 3.24)], 0.05, 5, 2, 'ink') for s in (-1, 1)]
    grin = plate([(-0.52, 0.78), (0.52, 0.78), (0.40, 0.52), (-0.40, 0.52)], 0.08, 0.01, 'ink', 'Z').moved(0, 0, 3.26) + box(0.9, 0.09, 0.10, 0, mat='white').moved(0, 0.72, 3.27)
    panes = [box(0.06, 0.75, 1.1, 0.02, mat='glass').moved(1.37, 2.0, z).both() for z in (-2.2, -0.75, 0.7, 2.1)]
    wheels = [wheel(0.3, 0.16).moved(0.95, 0.3, z).both() for z in (-2.1, -1.2, 1.2, 2.1)]
    return join(body, nose, screen, *eyes, grin, *panes, *wheels)


def metro_waits():
    """Holds its doors for you, or rather its guard does: 11 m long, 3.3 high; origin below its middle, its doors towards the camera.
    `door_left` and `door_right` shut along z."""
    gap = 2.5
    half = (11 - gap) / 2
    body = join(*[metro_body(half).moved(0, 0, s * (gap / 2 + half / 2)) for s in (-1, 1)])
    skirt = box(2.4, 0.34, 10.8, 0, mat='ink').moved(0, 0.15, 0)
    hall = box(0.1, 2.6, gap + 0.1, 0, mat='lamp').moved(-1.2, 1.6, 0) + box(2.5, 0.14, gap + 0.1, 0, mat='rock_light').moved(0, 0.32, 0) + box(2.5, 0.5, gap + 0.1, 0, mat='rock_light').moved(0, 2.92, 0) + box(0.06, 0.30, gap - 0.3, 0.02, mat='lamp').moved(1.24, 2.90, 0) + words('HURRY', 0.2, 'ink', 1.28, 2.90, 0)
    poles = [tube([(-0.5, 0.4, z), (-0.5, 2.7, z)], 0.04, 5, 2, 'sun_yellow') for z in (-0.7, 0.7)]
    panes = [box(0.07, 0.92, 1.14, 0.03, mat='ice_dark').moved(1.38, 1.98, s * z) for s in (-1, 1) for z in (2.55, 3.85, 4.9)]
    riders = [face(mood, skin_, hat).scaled(1.15, 1.15, 1.15).turned('Y', turn).moved(1.30, 1.90, z) for mood, skin_, hat, turn, z in (('laugh', 'face', beanie('signal'), -10, -3.85), ('stern', 'plaster_2', flat_cap('ink'), 12, -2.6), ('smile', 'wood_dark', headband('sun_yellow'), -8, 2.5), ('horror', 'face', peaked('signal', 'white'), 0, 3.85))]
    doors = {}
    for name, s in (('door_left', -1), ('door_right', 1)):
        z = s * (gap / 2 + 0.10)
        leaf = box(0.08, 2.25, 0.62, 0.02, mat='sun_yellow').moved(1.46, 1.52, z) + box(0.10, 0.95, 0.36, 0.02, mat='glass').moved(1.46, 1.95, z) + box(0.12, 2.25, 0.07, 0, mat='ink').moved(1.46, 1.52, z - s * 0.33)
        doors[name] = (leaf, (1.46, 0.4, z))
    guard = whole(*somebody('signal', 'paint_3', [(0.20, 2.02, -0.86), (0.20, 2.02, 0.86)], [(0.15, 0.45, -0.80), (0.15, 0.45, 0.80)], 'laugh', peaked('signal', 'white'), (0, 1.05, 0), 4, stout=1.25))
    drops = [tube([(0.22, 2.35, s * 0.36), (0.22, 2.22, s * 0.40)], [0.01, 0.045], 5, 2, 'ice') for s in (-1, 1)]
    tie = plate([(-0.05, 1.5), (0.05, 1.5), (0.08, 1.2), (0, 1.1), (-0.08, 1.2)], 0.03, 0, 'white').moved(0.27)
    return {'': join(body, skirt, hall, *poles, *panes, *riders, join(guard, *drops, tie).moved(1.25, 0, 0)), **doors}


def turnstile():
    """Across the way, 1.9 m high, 2.6 wide; origin in the middle of its foot. See "smash_turnstile"."""
    cases = [box(0.34, 1.0, 0.95, 0.06, mat='lagoon').moved(s * 1.0, 0.50, 0) + box(0.38, 0.09, 1.0, 0.02, mat='steel').moved(s * 1.0, 1.03, 0) for s in (-1, 1)]
    bars = [tube([(s * 0.84, 0.80, 0), (s * 0.08, 0.80 + dy, dz)], 0.045, 6, 2, 'steel') + ball(0.065, 'signal', 6).moved(s * 0.08, 0.80 + dy, dz) for s in (-1, 1) for dy, dz in ((0, 0), (-0.35, 0.35), (-0.35, -0.35))]
    star = join(*[tube([(1.30, 0.62, 0), (1.34, 0.62 + 0.62 * math.cos(a), 0.62 * math.sin(a))], [0.07, 0.055], 7, 2, 'steel') + ball(0.105, 'signal', 8).moved(1.34, 0.62 + 0.64 * math.cos(a), 0.64 * math.sin(a)) for a in (0.35, 0.35 + math.tau / 3, 0.35 + math.tau * 2 / 3)], lathe([(0, -0.12), (0.17, -0.12), (0.15, 0.04), (0, 0.08)], 10, 'X', 'sun_yellow').moved(1.30, 0.62, 0))
    sign = tube([(1.0, 1.0, -0.3), (1.0, 1.5, -0.3)], 0.04, 5, 2, 'steel') + lathe([(0, -0.04), (0.24, -0.04), (0.24, 0.04), (0, 0.05)], 16, 'X', 'light_red').moved(1.0, 1.68, -0.3) + box(0.04, 0.09, 0.32, 0, mat='white').moved(1.05, 1.68, -0.3)
    return join(*cases, *bars, star, sign)


def metro_wall():
    """Behind a platform, 9 m long, 3.6 high: tiles, the station's name, a map on which somebody got lost. Origin in the middle of its foot."""
    wall = box(0.25, 3.6, 9, 0, mat='white').moved(-0.1, 1.8, 0) + box(0.3, 0.30, 9, 0, mat='lagoon').moved(-0.09, 0.15, 0) + box(0.3, 0.22, 9, 0, mat='lagoon').moved(-0.09, 3.3, 0)
    seams = [box(0.02, 0.03, 9, 0, mat='rock_light').moved(0.03, 0.6 + i * 0.45, 0) for i in range(6)]
    name = box(0.10, 0.82, 3.7, 0.03, mat='sun_yellow').moved(0.06, 1.55, -1.9) + box(0.12, 0.66, 3.54, 0.02, mat='paint_3').moved(0.07, 1.55, -1.9) + words('CITY HALL', 0.36, 'white', 0.14, 1.55, -1.9)
    clock = lathe([(0, -0.1), (0.50, -0.1), (0.50, 0.12), (0.43, 0.12), (0.43, 0.08), (0, 0.08)], 18, 'X', 'signal').moved(0.1, 2.58, -1.9) + lathe([(0, 0), (0.43, 0), (0, 0.01)], 18, 'X', 'white').moved(0.19, 2.58, -1.9) + join(*[box(0.02, long, 0.06, 0, mat='ink').moved(0, long / 2, 0).turned('X', a).moved(0.215, 2.58, -1.9) for long, a in ((0.34, -30), (0.22, -4))])
    paths = [[(1.2, 1.3), (1.9, 1.3), (2.4, 1.9), (3.6, 1.9)], [(1.3, 2.5), (2.1, 2.5), (2.9, 1.5), (3.5, 1.5)], [(1.7, 2.7), (1.7, 1.9), (2.5, 1.2), (3.2, 2.6), (2.3, 2.3), (2.8, 2.0)]]
    plan = box(0.06, 1.9, 2.9, 0.02, mat='plaster').moved(0.05, 2.0, 2.4) + join(*[tube([(0.10, y, z) for z, y in path], 0.05, 4, len(path) * 4, mat, flat=0.4, up=(1, 0, 0)) for path, mat in zip(paths, ('signal', 'leaf', 'icing'))]) + join(*[lathe([(0, 0), (0.09, 0), (0, 0.03)], 8, 'X', 'ink').moved(0.13, y, z) for z, y in ((1.9, 1.3), (3.6, 1.9), (2.1, 2.5), (3.2, 2.6), (2.8, 2.0))])
    return join(wall, *seams, name, clock, plan)


# ---------------------------------------------------------------- 98 Paper Round


def number_nine():
    """The dog at number nine has the paper already: 5.6 m wide, 6.9 high; origin in the middle of the doorstep. `head` nods about z, `tail`, out of
    the upper window, wags about x."""
    wall = plate([(-2.6, 0), (2.6, 0), (2.6, 4.3), (0, 6.2), (-2.6, 4.3)], 0.5, 0, 'water_light').moved(-0.3) + join(*[tube([(-0.2, 4.15, s * 2.85), (-0.2, 6.35, 0)], 0.16, 4, 2, 'tile', flat=2.6, up=(1, 0, 0)) for s in (-1, 1)])
    pot = box(0.5, 1.1, 0.6, 0.02, mat='brick').moved(-0.4, 5.9, 1.5) + lathe([(0, 6.4), (0.16, 6.4), (0.13, 6.8), (0, 6.8)], 8, 'Y', 'tile').moved(-0.4, 0, 1.5)
    door = plate([(-1.12, 0), (1.12, 0), (1.12, 2.3), (0.6, 2.85), (-0.6, 2.85), (-1.12, 2.3)], 0.1, 0, 'white').moved(-0.02) + plate([(-0.95, 0), (0.95, 0), (0.95, 2.25), (0.52, 2.70), (-0.52, 2.70), (-0.95, 2.25)], 0.1, 0, 'ink').moved(0.0)
    leaf = box(0.95, 2.2, 0.12, 0.02, mat='signal').moved(0.42, 1.12, -1.22) + ball(0.07, 'sun_yellow', 6).moved(0.78, 1.1, -1.30)
    nine = lathe([(0, 0), (0.36, 0), (0, 0.03)], 16, 'X', 'sun_yellow').moved(0.02, 3.32, 0) + words('9', 0.46, 'ink', 0.05, 3.32, 0)
    step = box(1.4, 0.22, 2.6, 0.03, mat='concrete').moved(0.6, 0.11, 0) + box(0.6, 0.06, 1.3, 0.01, mat='straw').moved(0.95, 0.24, 0)
    def window(y, z, open_):
        return box(0.12, 1.25, 1.15, 0.02, mat='white').moved(0.0, y, z) + box(0.14, 1.05, 0.95, 0, mat='ink' if open_ else 'lamp').moved(0.01, y, z) + (Part() if open_ else box(0.16, 1.05, 0.07, 0, mat='white').moved(0.01, y, z)) + box(0.3, 0.10, 1.35, 0.02, mat='white').moved(0.08, y - 0.66, z)
    windows = window(1.7, 1.95, True) + window(4.35, 0, True) + window(1.7, -1.95, False)
    paw = tube([(-0.2, 1.5, 1.95), (0.5, 1.45, 1.95), (0.62, 1.05, 1.95)], [0.34, 0.33, 0.30], 9, 6, 'straw') + join(*[ball(0.19, 'white', 7).moved(0.68, 0.82, 1.95 + dz) for dz in (-0.2, 0, 0.2)])
    skull = melt(field_egg((0.62, 1.62, 0), (0.78, 0.82, 0.86)), field_egg((1.25, 1.28, 0), (0.62, 0.42, 0.55)), soft=0.10)
    skull = sculpt(skull, (-0.3, 0.5, -1.1), (2.1, 2.7, 1.1), 0.085, 900, 'straw').region([((0, 1.42, 0), (0, 1, 0)), ((0.85, 0, 0), (-1, 0, 0))], 'white')
    nose = ball(0.20, 'ink', 8, 0.8).moved(1.84, 1.52, 0)
    eyes = [ball(0.20, 'white', 9).moved(1.20, 2.0, s * 0.30) + ball(0.10, 'ink', 7).moved(1.36, 2.0, s * 0.26) + tube([(1.20, 2.42, s * 0.18), (1.08, 2.33, s * 0.50)], 0.055, 5, 2, 'wood_dark') for s in (-1, 1)]
    ears = [tube([(0.55, 2.25, s * 0.68), (0.75, 1.95, s * 1.02), (0.80, 1.30, s * 1.02)], [0.14, 0.26, 0.22], 8, 8, 'wood_dark', flat=1.0) for s in (-1, 1)]
    page = box(0.12, 0.72, 2.3, 0.02, mat='white') + words('NEWS', 0.40, 'ink', 0.065, 0.06, 0.08) + join(*[box(0.02, 0.045, 2.0, 0, mat='rock').moved(0.06, y, 0) for y in (-0.22, -0.29)]) + box(0.14, 0.04, 2.32, 0, mat='rock_light').moved(0, 0.36, 0)
    paper = page.turned('X', -7).moved(1.72, 0.86, 0)
    tail = tube([(-0.1, 4.1, 0), (0.65, 4.35, 0.1), (0.95, 5.0, 0.35), (0.75, 5.5, 0.55)], [0.24, 0.27, 0.25, 0.06], 8, 10, 'straw') + ball(0.22, 'white', 8, 1.3).moved(0.78, 5.42, 0.52)
    return {'': join(wall, pot, door, leaf, nine, step, windows, paw), 'head': (join(skull, nose, *eyes, *ears, paper), (0.1, 1.4, 0)), 'tail': (tail, (0, 4.15, 0))}


def front_door(number, paint, coat, thing):
    """A house front with its step, 4.4 m wide, 4.6 high; origin in the middle of the doorstep."""
    wall = box(0.5, 4.4, 4.4, 0, mat=paint).moved(-0.3, 2.2, 0) + box(0.7, 0.25, 4.6, 0.03, mat='white').moved(-0.25, 4.45, 0)
    door = box(0.12, 2.55, 1.45, 0.02, mat='white').moved(0, 1.4, 0) + box(0.14, 2.2, 1.1, 0.02, mat=coat).moved(0.02, 1.25, 0) + box(0.16, 0.10, 0.4, 0.01, mat='sun_yellow').moved(0.03, 1.3, 0) + ball(0.06, 'sun_yellow', 6).moved(0.14, 1.15, 0.4)
    sign = lathe([(0, 0), (0.24, 0), (0, 0.03)], 14, 'X', 'sun_yellow').moved(0.1, 2.0, 0) + words(number, 0.3, 'ink', 0.13, 2.0, 0)
    roof = plate([(0, 2.75), (0.95, 2.75), (0, 3.3)], 1.9, 0.03, coat, 'Z')
    step = box(1.1, 0.24, 1.9, 0.03, mat='concrete').moved(0.45, 0.12, 0)
    windows = [box(0.12, 1.4, 1.05, 0.02, mat='white').moved(0.0, 2.1, z) + box(0.14, 1.2, 0.85, 0, mat='glass').moved(0.01, 2.1, z) + box(0.16, 0.07, 0.85, 0, mat='white').moved(0.01, 2.1, z) + box(0.3, 0.22, 1.1, 0.03, mat='wood_dark').moved(0.15, 1.3, z) + join(*[ball(0.14, m, 6).moved(0.2, 1.48, z + d) for d, m in ((-0.36, 'leaf'), (-0.12, 'signal'), (0.12, 'leaf'), (0.36, 'white'))]) for z in (-1.45, 1.45)]
    return join(wall, door, sign, roof, step, *windows, thing)


def front_door_3():
    """Number three, and three bottles of milk."""
    milk = join(*[lathe([(0, 0), (0.08, 0), (0.08, 0.24), (0.045, 0.32), (0.05, 0.40), (0, 0.40)], 7, 'Y', 'white').moved(0.78, 0.24, 0.55 + i * 0.19) + lathe([(0, 0.39), (0.055, 0.39), (0, 0.43)], 7, 'Y', 'signal').moved(0.78, 0.24, 0.55 + i * 0.19) for i in range(3)])
    return front_door('3', 'plaster_3', 'lagoon', milk)


def front_door_5():
    """Number five: he has slept too long, and his paper is late."""
    gown = whole(*somebody('patch_sky', 'patch_sky', [(0.32, 1.78, -0.28), (0.20, 0.95, 0.42)], [(0.05, 0.08, -0.14), (0.05, 0.08, 0.14)], 'angry', Part(), shoes='icing', stout=1.2)) + join(*[tube([(0, 1.86, s * 0.06), (0.02, 2.02, s * 0.16)], [0.07, 0.01], 5, 2, 'wood_dark') for s in (-1, 0, 1)])
    return front_door('5', 'plaster_2', 'paint_3', gown.moved(0.62, 0.24, 0))


def front_door_7():
    """Number seven, where the cat reads it first."""
    cat = ball(0.20, 'ink', 8, 1.2).moved(0, 0.24, 0) + ball(0.15, 'ink', 8).moved(0.06, 0.56, 0) + join(*[tube([(0.06, 0.65, s * 0.08), (0.06, 0.80, s * 0.11)], [0.05, 0.005], 4, 2, 'ink') + ball(0.035, 'leaf_light', 5).moved(0.19, 0.59, s * 0.06) for s in (-1, 1)]) + tube([(-0.1, 0.08, 0.15), (0, 0.06, 0.45), (0, 0.26, 0.58)], [0.05, 0.05, 0.04], 5, 6, 'ink')
    page = box(0.5, 0.02, 0.75, 0, mat='white').turned('Z', -22).moved(0.42, 0.10, 0)
    return front_door('7', 'white', 'signal', (cat + page).scaled(1.25, 1.25, 1.25).moved(0.48, 0.24, 0))


# ---------------------------------------------------------------- 99 Bridge, Coming Soon


def road_face(long, wide=2.3):
    """A piece of road, level on top at the origin, along z."""
    return join(box(wide, 0.12, long, 0, mat='asphalt').moved(0, -0.06, 0), *[box(0.09, 0.02, long, 0, mat='white').moved(s * (wide / 2 - 0.14), 0.0, 0) for s in (-1, 1)], *[box(0.12, 0.02, long / 5, 0, mat='sun_yellow').moved(0, 0.0, z * long) for z in (-0.3, 0.1)])


def bridge_part():
    """Topples ahead and becomes the way: 3 m high, 2.3 wide, half a metre long; its lower edge ahead at the origin. Its road lies behind until then."""
    frame_ = [box(0.14, 0.14, 3.0, 0, mat='signal').moved(x, y, 0) for x in (-1.08, 1.08) for y in (-0.18, -0.43)] + [box(2.3, 0.34, 0.12, 0, mat='signal').moved(0, -0.31, z) for z in (-1.44, 0, 1.44)]
    lace = [tube([(x, -0.16, a), (x, -0.44, b)], 0.045, 4, 2, 'signal') for x in (-1.1, 1.1) for a, b in ((-1.4, -0.7), (0, -0.7), (0, 0.7), (1.4, 0.7))]
    cross = [tube([(-1, -0.42, a), (1, -0.42, -a)], 0.05, 4, 2, 'sun_yellow') for a in (-1.35, 1.35)]
    flat = join(road_face(3.0), *frame_, *lace, *cross)
    return flat.turned('X', -90).moved(0, 1.5, -0.5)  # its road looks back, its far end up


def bridge_pier():
    """What a part of the bridge stands on: half a metre long, 2.3 m wide, its upper edge ahead at the origin, 14 m high."""
    shaft = box(1.7, 14, 0.40, 0, mat='concrete').moved(0, -7.2, -0.25)
    head = plate([(-1.15, 0), (-1.15, -0.35), (-0.85, -0.95), (0.85, -0.95), (1.15, -0.35), (1.15, 0)], 0.5, 0, 'concrete', 'Z').moved(0, 0, -0.25)
    return join(shaft, head, *[box(1.76, 0.26, 0.46, 0, mat='signal').moved(0, y, -0.25) for y in (-1.3, -1.85, -2.4)], box(2.34, 0.10, 0.52, 0, mat='sun_yellow').moved(0, -0.06, -0.25))


def last_part():
    """The missing part of the bridge arrives: 7.1 m long, 2.3 wide, level on top at the origin, below a helicopter 6 m high that does its best.
    `rotor` and `tail_rotor` spin about y and x."""
    road = join(road_face(5.0), *[box(0.16, 0.40, 5.0, 0, mat='signal').moved(x, -0.30, 0) for x in (-1.06, 1.06)], *[tube([(1.1, -0.14, a), (1.1, -0.48, a + 0.5), (1.1, -0.14, a + 1.0)], 0.05, 4, 3, 'signal') for a in (-2.5, -1.5, -0.5, 0.5, 1.5)])
    slings = [tube([(x, -0.05, z), (0, 3.1, 0)], 0.035, 4, 2, 'ink') for x in (-1.05, 1.05) for z in (-2.2, 2.2)]
    body = hull([(-1.5, 4.75, 4.05, 0.6, 0.7), (-0.6, 5.15, 3.5, 1.7, 1.8), (0.6, 5.15, 3.3, 1.9, 1.9), (1.4, 4.6, 3.35, 1.4, 1.5), (1.75, 4.1, 3.6, 0.7, 0.8)], 12, 10, 2.4, 'sun_yellow')
    glass = hull([(0.35, 5.0, 4.0, 1.5, 1.96), (1.0, 4.85, 3.95, 1.5, 1.78), (1.62, 4.42, 3.9, 0.9, 1.2)], 10, 6, 2.6, 'ice')
    boom = tube([(0, 4.5, -1.2), (0, 4.7, -2.6), (0, 4.95, -4.2)], [0.32, 0.2, 0.13], 8, 6, 'sun_yellow') + plate([(-4.0, 4.9), (-4.5, 5.75), (-4.15, 5.75), (-3.6, 5.0)], 0.1, 0.02, 'signal')
    pilot = face('laugh', 'face', peaked('signal', 'white')).scaled(1.35, 1.35, 1.35).turned('Y', -15).moved(0.86, 4.40, 0.72)
    pane = lathe([(0, 0), (0.52, 0), (0.46, 0.06), (0, 0.06)], 14, 'X', 'ink').turned('Y', -10).moved(0.84, 4.38, 0.66)
    skids = [tube([(s * 0.75, 3.15, -1.1), (s * 0.75, 3.05, 0), (s * 0.75, 3.1, 1.0), (s * 0.75, 3.35, 1.35)], 0.06, 5, 7, 'ink') + join(*[tube([(s * 0.75, 3.08, z), (s * 0.5, 3.6, z)], 0.045, 4, 2, 'ink') for z in (-0.5, 0.6)]) for s in (-1, 1)]
    mast = tube([(0, 5.1, 0), (0, 5.55, 0)], 0.09, 6, 2, 'ink')
    worker = whole(*somebody('signal', 'paint_3', [(0.30, 1.75, -0.45), (0.15, 1.42, 0.55)], [(0.05, 0.08, -0.18), (0.05, 0.08, 0.18)], 'laugh', hard_hat(), stout=1.1)).moved(0.3, 0, 1.2)
    flag = tube([(0.60, 1.62, 0.75), (0.62, 2.35, 0.70)], 0.025, 4, 2, 'wood') + cloth([(0.70, 2.35), (0.70, 1.98), (0.2, 2.06), (0.16, 2.40)], 'white').moved(0.62)
    rotor = join(*[box(0.26, 0.04, 3.3, 0, mat='white' if i % 2 else 'signal').moved(0, 0, 1.75).turned('Y', 45 + i * 90) for i in range(4)]).moved(0, 5.6, 0) + ball(0.16, 'ink', 7).moved(0, 5.6, 0)
    little = join(*[box(0.05, 0.95, 0.10, 0, mat='white').turned('X', a) for a in (0, 90)]).moved(0.16, 5.0, -4.15)
    return {'': join(road, *slings, body, glass, boom, pane, pilot, *skids, mast, worker, flag), 'rotor': (rotor, (0, 5.6, 0)), 'tail_rotor': (little, (0.16, 5.0, -4.15))}


def coming_soon():
    """A promise, 7 m wide, 5.6 high; origin in the middle of its foot."""
    board = box(0.16, 3.4, 7.0, 0.03, mat='patch_sky').moved(0, 3.8, 0) + join(*[box(0.24, 0.16, 7.2, 0.02, mat='white').moved(0, y, 0) for y in (2.05, 5.55)])
    text = words('BRIDGE', 0.92, 'white', 0.10, 4.78, 0) + words('COMING SOON', 0.50, 'sun_yellow', 0.10, 3.85, 0) + words('SINCE 1974', 0.30, 'white', 0.10, 2.5, 1.9)
    arch = tube([(0.1, 2.45, -3.2), (0.1, 3.1, -2.1), (0.1, 3.35, -1.3)], 0.07, 4, 7, 'signal') + tube([(0.1, 3.35, -0.7), (0.1, 3.1, 0.0)], 0.07, 4, 2, 'signal') + box(0.06, 0.09, 1.9, 0, mat='signal').moved(0.1, 2.6, -2.3) + words('?', 0.3, 'white', 0.1, 3.0, -1.0)
    cobweb = [tube([(0.12, 5.5 - a, 3.45), (0.12, 5.5 - a * 0.62, 3.45 - a * 0.62), (0.12, 5.5, 3.45 - a)], 0.015, 3, 5, 'white') for a in (0.3, 0.55, 0.8)] + [tube([(0.12, 5.5, 3.45), (0.12, 5.5 - b, 3.45 - c)], 0.015, 3, 2, 'white') for b, c in ((0.9, 0.1), (0.65, 0.65), (0.1, 0.9))]
    legs = [tube([(-0.15, 0, z), (-0.15, 5.4, z)], 0.11, 5, 2, 'wood_dark') + tube([(-1.5, 0, z), (-0.15, 3.6, z)], 0.08, 5, 2, 'wood_dark') for z in (-2.6, 2.6)]
    return join(board, text, arch, *cobweb, *legs)


# ---------------------------------------------------------------- 100 Forty-Two Kilometres


def runner(coat, trousers, number, mood, hat, skin_='face', shoes='white', hands=((0.40, 1.72, -0.34), (-0.12, 1.02, 0.36)), extra=None, turn=64, stout=1.0, sleeves=None, **how):
    """In full stride, looks ahead and cheers to the camera, 1.9 m high."""
    body = whole(*somebody(coat, trousers, hands, [(-0.52, 0.34, -0.10), (0.48, 0.12, 0.10)], mood, hat, (0, 0.86, 0), 12, shoes, sleeves or skin_, skin_, turn, stout, **how))
    if number:
        bib = (box(0.02, 0.26, 0.34, 0, mat='white') + words(number, 0.17, 'ink', 0.012, 0, 0, 1.7)).turned('Z', -12).moved(0.30 + 0.10 * (stout - 1), 1.08, 0)
        back = (box(0.02, 0.26, 0.30, 0, mat='white') + words(number, 0.17, 'ink', 0.012, 0, 0, 1.7)).turned('Y', 72).moved(0.07, 1.08, -0.245 * stout)
        body += back + bib
    return (body + (extra or Part())).turned('Y', -90)


def runner_first():
    """Number 42 runs ahead and cheers: 2.1 m high; origin between the feet."""
    return runner('signal', 'paint_3', '42', 'laugh', headband('white'), 'wood_dark', 'sun_yellow', [(0.46, 1.06, -0.36), (0.52, 1.98, 0.30)])


def runner_banana():
    """Has lost a bet: 2.5 m high; origin between the feet."""
    peel = tube([(0.02, 0.52, 0), (0.16, 0.95, 0), (0.17, 1.45, 0), (0.0, 2.05, 0), (-0.26, 2.42, 0), (-0.32, 2.56, 0)], [0.20, 0.36, 0.40, 0.31, 0.10, 0.07], 9, 15, 'sun_yellow')
    peel.mats = ['wood_dark' if sum(peel.points[i].y for i in f) / len(f) > 2.38 else 'sun_yellow' for f in peel.faces]
    look = face('laugh').scaled(0.95, 0.95, 0.95).turned('Y', 66).moved(0.10, 1.62, -0.26)
    body = whole(*somebody('sun_yellow', 'white', [(0.42, 1.52, -0.42), (-0.2, 1.0, 0.42)], [(-0.50, 0.36, -0.10), (0.48, 0.12, 0.10)], 'smile', None, (0, 0.84, 0), 10, 'signal', 'white'))
    spots = [ball(0.05, 'wood_dark', 5).scaled(1, 1, 0.4).moved(x, y, -0.36) for x, y in ((0.05, 0.95), (0.28, 1.12), (-0.06, 2.0))]
    return join(body, peel, look, *spots).turned('Y', -90)


def runner_waiter():
    """Hasn't spilled a drop in 42 kilometres: 2.5 m high; origin between the feet."""
    tray = lathe([(0, 0), (0.34, 0), (0.36, 0.04), (0, 0.03)], 12, 'Y', 'steel').moved(-0.40, 1.90, -0.40)
    glass = lathe([(0, 0), (0.08, 0), (0.02, 0.03), (0.02, 0.16), (0.11, 0.30), (0.10, 0.42), (0, 0.40)], 8, 'Y', 'signal').moved(-0.48, 1.93, -0.32) + lathe([(0, 0), (0.07, 0), (0.07, 0.28), (0.03, 0.38), (0.03, 0.50), (0, 0.50)], 8, 'Y', 'leaf').moved(-0.28, 1.93, -0.48)
    bow = ball(0.055, 'ink', 5).scaled(1, 1, 2.2).turned('Y', 40).moved(0.20, 1.37, -0.06)
    hair = lathe([(0.245, 0.08), (0.25, 0.13), (0.16, 0.24), (0, 0.26)], 9, 'Y', 'ink') + tube([(0.215, -0.02, -0.15), (0.262, -0.06, 0), (0.215, -0.02, 0.15)], [0.012, 0.035, 0.012], 5, 5, 'ink')
    return runner('white', 'ink', '', 'stern', hair, 'face', 'ink', [(-0.40, 1.84, -0.40), (0.40, 1.06, 0.34)], tray + glass + bow, sleeves='white')


def runner_granny():
    """Overtakes all of them with her shopping: 1.9 m high, 1.9 long; origin between the feet."""
    hair = ball(0.25, 'rock_light', 9).moved(-0.05, 0.06, 0) + ball(0.13, 'rock_light', 7).moved(-0.08, 0.34, 0) + join(*[hoop([(0.065, -0.01), (0.088, -0.01), (0.088, 0.01), (0.065, 0.01)], 10, 'signal').moved(0.25, 0.065, s * 0.09) for s in (-1, 1)])
    skirt = lathe([(0.34, 0.48), (0.36, 0.48), (0.24, 0.95), (0.1, 1.0)], 10, 'Y', 'patch_plum') + lathe([(0.1, 1.0), (0.23, 0.95), (0.345, 0.48), (0.33, 0.48)], 10, 'Y', 'patch_plum')
    cart = box(0.34, 0.62, 0.40, 0.04, mat='signal').turned('Z', 22).moved(-0.88, 0.62, -0.25) + tube([(-0.85, 0.90, -0.25), (-0.42, 1.12, -0.34)], 0.03, 5, 2, 'iron') + join(*[wheel(0.15, 0.06).turned('Y', 90).moved(-0.95, 0.18, z) for z in (-0.48, -0.02)])
    leek = join(*[tube([(-0.92, 0.9, z), (-1.02 - dx, 1.32, z)], [0.045, 0.05], 5, 3, m) for z, dx, m in ((-0.32, 0.05, 'leaf_light'), (-0.2, 0.18, 'leaf'), (-0.26, -0.08, 'wood'))])
    return runner('icing', 'white', '80', 'laugh', hair, 'face', 'lagoon', [(-0.40, 1.10, -0.34), (0.42, 1.62, 0.30)], skirt + cart + leek, stout=1.05, sleeves='icing')


def balcony_deck():
    """6 m of balconies to ride on, 2.5 wide, level at the origin, 2.85 m above the street, on brackets of the house behind. One rides below as well.
    Lay one after another."""
    floor = box(2.5, 0.16, 5.96, 0.02, mat='concrete').moved(0, -0.08, 0) + box(0.12, 0.22, 5.98, 0.02, mat='white').moved(1.25, -0.10, 0)
    house = box(0.3, 6.1, 6.0, 0, mat='plaster_2').moved(-1.75, 0.2, 0) + box(0.5, 0.2, 6.0, 0.03, mat='white').moved(-1.7, 3.2, 0)
    doors = [box(0.12, 2.1, 1.2, 0.02, mat='white').moved(-1.58, 1.1, z) + box(0.14, 1.9, 0.46, 0, mat='glass').moved(-1.57, 1.08, z - 0.27) + box(0.14, 1.9, 0.46, 0, mat='glass').moved(-1.57, 1.08, z + 0.27) + join(*[box(0.10, 2.0, 0.34, 0.01, mat='lagoon').moved(-1.52, 1.1, z + s * 0.80) for s in (-1, 1)]) for z in (-1.6, 1.6)]
    below = [box(0.12, 1.5, 1.2, 0.02, mat='white').moved(-1.58, -1.35, z) + box(0.14, 1.3, 1.0, 0, mat='lamp').moved(-1.57, -1.35, z) for z in (-1.6, 1.6)]
    brackets = [tube([(-1.6, -1.0, z), (-0.9, -0.75, z), (0.9, -0.2, z)], [0.10, 0.09, 0.06], 5, 6, 'white') for z in (-2.7, 0, 2.7)]
    boxes = [box(0.24, 0.24, 1.7, 0.03, mat='wood_dark').moved(1.42, -0.28, z) + join(*[ball(0.15, m, 6).moved(1.46, -0.10, z - 0.7 + i * 0.28) for i, m in enumerate(('leaf', 'signal', 'leaf', 'white', 'leaf', 'signal'))]) for z in (-1.5, 1.5)]
    sheet = cloth([(-0.7, -0.25), (0.75, -0.25), (0.75, -0.98), (-0.7, -0.98)], 'white').moved(1.36) + words('GO GO', 0.4, 'signal', 1.37, -0.62, 0.02)
    return join(floor, house, *doors, *below, *brackets, *boxes, sheet)


def city_bus():
    """As large as a container, to ride on: 6.1 m long, 2.46 wide, 2.59 high; origin in the middle of its foot. It waits for the race to pass."""
    body = box(2.4, 2.1, 6.06, 0.10, 2, mat='signal').moved(0, 1.42, 0).region([((0, 1.55, 0), (0, -1, 0)), ((0, 1.64, 0), (0, 1, 0))], 'white')
    roof = box(2.46, 0.13, 6.08, 0.02, mat='white').moved(0, 2.525, 0)
    panes = [box(0.05, 0.66, 0.98, 0.03, mat='ice_dark').moved(1.20, 2.07, z) for z in (-2.35, -1.25, -0.15, 0.95)] + [box(0.05, 1.75, 0.85, 0.02, mat='glass').moved(1.20, 1.35, 2.2)]
    riders = [face(mood, skin_, hat).scaled(0.9, 0.9, 0.9).turned('Y', turn).moved(1.12, 1.99, z) for mood, skin_, hat, turn, z in (('laugh', 'face', beanie('lagoon'), -12, -2.35), ('stern', 'plaster_2', flat_cap('ink'), 18, -1.25), ('laugh', 'wood_dark', None, 0, -0.15), ('smile', 'face', beanie('sun_yellow', 'signal'), -20, 0.95))]
    sign = box(0.06, 0.30, 1.5, 0.02, mat='ink').moved(1.21, 0.88, -0.8) + words('42 WAITING', 0.17, 'lamp', 1.245, 0.88, -0.8)
    wheels = [wheel(0.42, 0.26).moved(1.08, 0.42, z).both() for z in (-1.9, 1.45)]
    lights = box(0.34, 0.2, 0.08, 0.02, mat='lamp').moved(0.8, 0.75, 3.03).both()
    return join(body, roof, *panes, *riders, sign, *wheels, lights)


def drinks_table():
    """For those who run: 3.4 m long, 1.9 high; origin in the middle of its foot. Somebody holds out a cup."""
    table = box(1.0, 0.08, 3.4, 0.02, mat='white').moved(0, 0.92, 0) + box(0.04, 0.62, 3.36, 0, mat='lagoon').moved(0.49, 0.60, 0) + words('ONLY 38 KM', 0.30, 'white', 0.52, 0.60, 0) + join(*[tube([(x, 0, z), (x, 0.9, z)], 0.04, 4, 2, 'iron') for x in (-0.4, 0.4) for z in (-1.55, 1.55)])
    cups = [lathe([(0, 0), (0.07, 0), (0.09, 0.18), (0, 0.15)], 7, 'Y', ('signal', 'sun_yellow', 'white')[i % 3]).moved(0.25 - 0.24 * (i % 2), 0.96, -1.45 + i * 0.19) for i in range(16) if i not in (7, 8)]
    bananas = [tube([(0.2, 1.0, 1.25 + i * 0.09), (0.32, 1.08, 1.25 + i * 0.09), (0.42, 1.22, 1.25 + i * 0.09)], [0.02, 0.05, 0.02], 5, 5, 'sun_yellow') for i in range(3)]
    helper = whole(*somebody('leaf_light', 'ink', [(0.78, 1.50, -0.25), (0.1, 1.06, 0.42)], [(0, 0.08, -0.14), (0, 0.08, 0.14)], 'laugh', beanie('signal'), stout=1.1)).moved(-0.75, 0, 0) + lathe([(0, 0), (0.08, 0), (0.10, 0.2), (0, 0.17)], 7, 'Y', 'signal').moved(0.12, 1.50, -0.25)
    return join(table, *cups, *bananas, helper)


# ---------------------------------------------------------------- 100B The Window Cleaner


def glass_way():
    """3 m of a skyscraper's front, to be laid down a slope and ridden: 3.6 m wide, level on top at the origin."""
    panes = [box(1.68, 0.10, 1.42, 0, mat=('ice_dark', 'ice')[(i + j) % 2]).moved(-0.87 + 1.74 * i, -0.05, -0.75 + 1.5 * j) for i in range(2) for j in range(2)]
    bars = [box(0.10, 0.16, 3.0, 0, mat='white').moved(x, -0.08, 0) for x in (-1.76, 0, 1.76)] + [box(3.6, 0.14, 0.08, 0, mat='white').moved(0, -0.075, z) for z in (-1.46, 0.0)]
    return join(*panes, *bars)


def reflection():
    """You, as glass shows you: rides backwards along z, as large as rider and bike, in the colours of the sky; origin on the ground between the axles."""
    from looks import matrix, ride

    parts = []
    for thing in ride(matrix(), 'forward', 'ember_far'):
        seen = thing.evaluated_get(kit.bpy.context.evaluated_depsgraph_get())
        mesh, back = seen.to_mesh(), kit.TURN.inverted() @ thing.matrix_world
        part = Part([back @ v.co for v in mesh.vertices], [tuple(reversed(p.vertices)) for p in mesh.polygons])
        part.mats = [mirrored_colour(thing.material_slots[p.material_index].material.name.split('.')[0]) for p in mesh.polygons]
        parts.append(part.thinned(part.triangles() // 2, always=True) if part.triangles() > 600 else part)
    kit.clear()
    return join(*parts).turned('Y', 180)


def reflection_below():
    """The same, head down below glass that one rides on, and just as fast: looks ahead, its wheels at the origin."""
    return reflection().turned('Y', 180).scaled(y=-1).moved(0, -0.12, 0)


def glass_front():
    """What the reflection rides in: 6 m of a glass house, 5.2 m above the origin and 20 m below it. To the right of who rides before it."""
    rows = [-19.3 + 2.3 * i for i in range(11)]
    house = box(5, 25, 6.01, 0, mat='glass').moved(2.9, -7.4, 0) + box(5.3, 0.22, 6.01, 0, mat='white').moved(2.85, 5.1, 0)
    return join(house, *[box(0.1, 25, 0.12, 0, mat='ice_dark').moved(0.36, -7.4, z) for z in (-3, -1, 1)], *[box(0.12, 0.14, 6.01, 0, mat='ice_dark').moved(0.36, y, 0) for y in rows])


def mirrored_colour(name):
    """What is left of a colour in a window."""
    r, g, b = kit.linear(kit.PALETTE[name][0])
    bright = 0.3 * r + 0.6 * g + 0.1 * b
    return 'mirror_light' if bright > 0.4 else 'mirror' if bright > 0.06 else 'mirror_dark'


def window_cleaner():
    """Hangs before his work: 4.2 m long, 4.4 high, ropes 9 m up; origin in the middle of the cradle's floor. `arm` wipes about x."""
    glass = box(0.10, 3.6, 4.2, 0, mat='ice_dark').moved(-0.75, 1.9, 0) + join(*[box(0.18, 3.7, 0.12, 0, mat='white').moved(-0.74, 1.9, z) for z in (-2.1, 0, 2.1)]) + join(*[box(0.18, 0.12, 4.3, 0, mat='white').moved(-0.74, y, 0) for y in (0.05, 3.75)])
    foam = lathe([(0, 0), (0.78, 0), (0.70, 0.05), (0, 0.05)], 18, 'X', 'white').moved(-0.70, 2.55, 1.02) + join(*[ball(0.14, 'white', 6).moved(-0.66, 2.55 + 0.76 * math.cos(a), 1.02 + 0.76 * math.sin(a)) for a in [math.tau * i / 11 for i in range(11)]])
    smile = join(*[lathe([(0, 0), (0.09, 0), (0, 0.03)], 8, 'X', 'ice_dark').scaled(1, 1.5, 1).moved(-0.64, 2.75, 1.02 + s * 0.25) for s in (-1, 1)], tube([(-0.64, 2.42, 0.62), (-0.64, 2.18, 1.02), (-0.64, 2.42, 1.42)], 0.06, 5, 8, 'ice_dark'))
    cradle = box(0.95, 0.10, 3.2, 0.02, mat='sun_yellow').moved(0, 0, 0) + join(*[tube([(0.45, y, -1.58), (0.45, y, 1.58)], 0.04, 5, 2, 'sun_yellow') for y in (0.5, 0.95)], *[tube([(0.45, 0, z), (0.45, 0.98, z)], 0.04, 5, 2, 'sun_yellow') for z in (-1.58, -0.5, 0.5, 1.58)])
    ropes = [tube([(0, 0, z), (0, 9, z)], 0.03, 4, 2, 'ink') for z in (-1.55, 1.55)]
    body, arms = somebody('lagoon', 'white', [(-0.42, 2.0, -0.10), (0.34, 1.72, 0.52)], [(0, 0.13, -0.16), (0, 0.13, 0.16)], 'laugh', peaked('signal', 'white'), (0, 0.90, 0), stout=1.15)
    (arm, shoulder), (other, _) = arms
    arm += tube([(-0.42, 2.0, -0.10), (-0.60, 2.45, -0.20)], 0.03, 5, 2, 'wood') + box(0.08, 0.10, 0.70, 0.02, mat='ink').moved(-0.62, 2.48, -0.20)
    bucket = lathe([(0, 0.05), (0.20, 0.05), (0.26, 0.45), (0, 0.42)], 9, 'Y', 'signal').moved(0.05, 0, 1.05) + join(*[ball(0.12, 'white', 6).moved(0.05 + a, 0.48, 1.05 + b) for a, b in ((0.1, 0), (-0.08, 0.1), (-0.05, -0.12))])
    shift = Vector((0.05, 0, -0.75))
    return {'': join(glass, foam, smile, cradle, *ropes, join(body, other).moved(*shift), bucket), 'arm': (arm.moved(*shift), tuple(Vector(shoulder) + shift))}


# ---------------------------------------------------------------- what one rides on: 6 m pieces, level at the origin, each part of the city another one


def rim(*mats, high=0.28, x=1.62):
    """The edge of a way, in pieces of half a metre: the brightest thing on it. Up to 0.29 m high they follow its slopes; higher ones would be steps."""
    return join(*[box(0.18, high, 0.502, 0, mat=mats[i % len(mats)]).moved(x, 0.08 - high / 2, -2.75 + i * 0.5) for i in range(12)])


def floor(mat, count=0, seam='white', thick=0.2):
    """The way itself, with so many seams across."""
    return box(3.3, thick, 6.02, 0, mat=mat).moved(0, -thick / 2, 0) + join(*[box(3.2, 0.012, 0.06, 0, mat=seam).moved(0, 0.004, -3 + (i + 0.5) * 6 / count) for i in range(count)])


def pool_way(diver=False):
    """The edge of an empty pool: tiles, a rope of floats, and how deep it would be. Somebody may still be under water."""
    made = [join(*[box(1.08, 0.2, 0.98, 0, mat=('water_light', 'white')[(i + j) % 2]).moved(-1.08 + 1.08 * i, -0.1, -2.5 + j) for i in range(3) for j in range(6)]), rim('signal', 'signal', 'white', 'white')]
    made += [box(2.8, 5.5, 6.0, 0, mat='lagoon').moved(0, -2.95, 0), box(3.0, 0.4, 6.02, 0, mat='white').moved(0, -5.8, 0), box(2.6, 12, 6.0, 0, mat='plaster').moved(0, -12, 0), box(0.08, 0.6, 6.0, 0, mat='paint_3').moved(1.41, -0.85, 0)]
    made += [box(0.04, 0.05, 6.0, 0, mat='water_light').moved(1.41, -1.6 - i * 0.66, 0) for i in range(6)] + [box(0.04, 4.4, 0.05, 0, mat='water_light').moved(1.41, -3.4, -2.64 + i * 0.72) for i in range(8)]
    made += [words('3 M DEEP', 0.4, 'white', 1.46, -0.85, -0.9)]
    if diver:
        made.append(hoop([(0.86, -0.1), (1.12, -0.1), (1.12, 0.16), (0.86, 0.16)], 18, 'white').moved(1.45, -3.0, 0.7) + lathe([(0, 0), (0.9, 0), (0.9, 0.05), (0, 0.05)], 18, 'X', 'paint_3').moved(1.4, -3.0, 0.7))
        made.append(face('horror').scaled(1.5, 1.9, 1.9).moved(1.3, -3.05, 0.7) + tube([(1.5, -3.2, 1.15), (1.55, -2.6, 1.3), (1.5, -2.3, 1.25)], 0.06, 6, 5, 'signal'))
        made += [ball(r, 'white', 6).moved(1.5, y, 0.2 - r) for r, y in ((0.07, -2.5), (0.1, -2.25))]
    else:
        made += [tube([(1.4, 0.1, z), (1.75, 0.35, z), (1.75, -3.4, z)], 0.06, 6, 8, 'steel') for z in (1.2, 1.9)] + [box(0.08, 0.07, 0.7, 0, mat='steel').moved(1.75, -0.7 - i * 0.55, 1.55) for i in range(5)]
    return join(*made)


def pool_way_2():
    return pool_way(True)


def jam_way(paints=('sun_yellow', 'signal'), seed=2):
    """A traffic jam, roof by roof. Nobody in it is in a good mood."""
    chance, made = random.Random(seed), [rim('sun_yellow', 'sun_yellow', 'ink', high=0.16, x=1.6)]
    hats = [beanie('lagoon'), flat_cap('ink'), peaked(), None, headband(), beanie('icing')]
    for z, mat in ((-1.5, paints[0]), (1.5, paints[1])):
        made.append(box(3.2, 0.22, 2.98, 0.05, mat='white').moved(0, -0.11, z) + box(3.0, 2.1, 2.86, 0.12, 2, mat).moved(0, -1.22, z) + box(3.06, 0.16, 2.9, 0, mat='white').moved(0, -1.5, z))
        for s in (-0.68, 0.68):
            made.append(box(0.05, 0.78, 1.16, 0.03, mat='glass').moved(1.5, -0.86, z + s))
            made.append(face(chance.choice(('angry', 'stern', 'horror', 'angry')), chance.choice(('face', 'wood_dark', 'plaster_2')), chance.choice(hats)).scaled(0.8, 1.05, 1.05).moved(1.42, -1.02, z + s))
        made += [lathe([(0, 0), (0.42, 0), (0.42, 0.26), (0, 0.26)], 12, 'X', 'rubber').moved(1.28, -2.36, z + s * 0.86) + lathe([(0, 0), (0.2, 0), (0.2, 0.03), (0, 0.03)], 8, 'X', 'white').moved(1.54, -2.36, z + s * 0.86) for s in (-1, 1)]
        made.append(box(0.06, 0.16, 0.2, 0, mat='light_red').moved(1.5, -1.95, z - 1.3) + box(0.06, 0.18, 0.24, 0, mat='lamp').moved(1.5, -1.95, z + 1.28))
    made += [box(5.0, 0.3, 6.02, 0, mat='asphalt').moved(0.2, -2.93, 0), box(0.3, 0.5, 6.02, 0, mat='sun_yellow').moved(2.7, -2.95, 0)] + [box(0.1, 0.02, 1.5, 0, mat='white').moved(2.1, -2.77, z) for z in (-1.5, 1.5)]
    return join(*made, box(3.6, 14, 1.4, 0, mat='concrete').moved(0, -10.0, 0), box(4.4, 0.7, 5.4, 0, mat='concrete').moved(0.1, -3.4, 0))


def jam_way_2():
    return jam_way(('lagoon', 'patch_plum'), 5)


def jam_way_3():
    return jam_way(('icing', 'patch_sky'), 9)


def museum_way(kind=0):
    """A museum's floor with its red carpet, above the pictures that nobody looks at."""
    made = [floor('wood', 8, 'wood_dark'), box(2.0, 0.03, 6.02, 0, mat='signal').moved(-0.2, 0.01, 0), rim('sun_yellow', high=0.26)]
    made += [box(0.06, 0.035, 6.02, 0, mat='sun_yellow').moved(x, 0.012, 0) for x in (-1.2, 0.8)]
    made += [box(2.9, 5.6, 6.0, 0, mat='patch_plum').moved(0, -3.0, 0), box(0.4, 0.5, 6.02, 0, mat='white').moved(1.4, -0.5, 0), box(0.4, 0.6, 6.02, 0, mat='white').moved(1.4, -5.4, 0), box(3.0, 5, 6.02, 0, mat='wood_dark').moved(0, -8.2, 0)]
    made.append(lathe([(0, -5.4), (0.42, -5.4), (0.3, -5.0), (0.26, -1.1), (0.42, -0.7), (0, -0.7)], 10, 'Y', 'white').moved(1.55, 0, -3.0))
    if kind == 0:
        made.append(frame(3.0, 2.4, 'pale_sky').moved(1.5, -2.85, 0) + plate([(-1.45, -1.15), (1.45, -1.15), (1.45, -0.3), (0.4, 0.5), (-0.5, -0.4), (-1.45, 0.1)], 0.05, 0, 'leaf').moved(1.56, -2.85, 0) + lathe([(0, 0), (0.34, 0), (0, 0.03)], 12, 'X', 'sun_yellow').moved(1.58, -2.2, -0.8))
    elif kind == 1:
        made += [frame(1.5, 2.0, 'pale_mint').moved(1.5, -2.9, -1.25) + face('stern', 'face', flat_cap('paint_3')).scaled(0.5, 2.6, 2.6).moved(1.5, -2.95, -1.25), frame(1.5, 1.5, 'sun_yellow').moved(1.5, -2.9, 1.25) + box(0.1, 0.9, 0.9, 0, mat='signal').turned('X', 45).moved(1.55, -2.9, 1.25)]
    else:
        made.append(frame(3.2, 2.2, 'paint_3').moved(1.5, -2.85, 0) + join(*[hoop([(r, -0.03), (r + 0.1, -0.03), (r + 0.1, 0.03), (r, 0.03)], 12, 'sun_yellow').moved(1.56, -2.85 + y, z) for r, y, z in ((0.15, 0.5, -1.0), (0.3, 0.3, 0.2), (0.12, 0.6, 1.1))]) + plate([(-1.5, -1.0), (1.5, -1.0), (1.5, -0.5), (0, -0.3), (-1.5, -0.6)], 0.05, 0, 'ice_dark').moved(1.56, -2.85, 0))
    return join(*made)


def museum_way_2():
    return museum_way(1)


def museum_way_3():
    return museum_way(2)


def museum_bay(kind=0):
    """12 m of a museum's hall, 17 m high: columns, a ceiling of gold, and art as large as houses. Origin on its floor."""
    made = [box(0.6, 17, 12.02, 0, mat='patch_plum').moved(-0.6, 8.5, 0), box(1.2, 0.8, 12.04, 0, mat='white').moved(-0.2, 0.4, 0), box(1.6, 1.2, 12.04, 0, mat='sun_yellow').moved(0, 16.6, 0), box(1.2, 0.5, 12.04, 0, mat='white').moved(-0.1, 15.6, 0)]
    made += [lathe([(0, 0), (1.0, 0), (1.0, 0.8), (0.72, 1.2), (0.62, 13.9), (1.0, 14.6), (1.0, 15.4), (0, 15.4)], 14, 'Y', 'white').moved(0.5, 0, -6)]
    made.append(frame(5.6, 4.6, ('pale_butter', 'pale_sky', 'paint_3')[kind]).scaled(1.6, 1.4, 1.4).moved(-0.1, 9.6, 0))
    sitter = lathe([(0, -0.75), (0.42, -0.72), (0.40, -0.42), (0.15, -0.22), (0, -0.22)], 12, 'Y', ('lagoon', 'signal', 'white')[kind])
    if kind == 0:
        made.append((face('stern', 'face', peaked('signal')) + sitter).scaled(0.5, 5.4, 5.4).moved(0, 10.2, 0))
    elif kind == 1:  # a still life
        bowl = lathe([(0, 0), (0.9, 0), (2.2, 1.5), (0, 1.3)], 14, 'Y', 'lagoon').scaled(0.2, 1, 1).moved(0.1, 6.7, 0)
        fruit = [ball(0.85, mat, 10).scaled(0.25, 1, 1).moved(0.1, y, z) for mat, y, z in (('signal', 8.9, -1.1), ('leaf_light', 8.8, 0.9), ('sun_yellow', 10.1, -0.1))]
        made += [box(0.1, 1.0, 7.6, 0, mat='wood').moved(0.05, 6.9, 0), bowl, *fruit, tube([(0.3, 11.0, -0.1), (0.3, 11.6, 0.3)], 0.1, 5, 2, 'wood_dark')]
    else:  # a night of many moons
        made += [hoop([(r, -0.05), (r + 0.3, -0.05), (r + 0.3, 0.05), (r, 0.05)], 16, 'sun_yellow').moved(0.1, y, z) for r, y, z in ((0.4, 11.4, -2.6), (0.8, 10.9, -0.3), (0.35, 11.7, 1.7), (0.5, 10.4, 2.9))]
        made.append(plate([(-3.9, 6.7), (3.9, 6.7), (3.9, 8.2), (1.4, 9.1), (-1.0, 8.0), (-3.9, 8.8)], 0.1, 0, 'ice_dark').moved(0.05, 0, 0))
    return join(*made)


def museum_bay_2():
    return museum_bay(1)


def museum_bay_3():
    return museum_bay(2)


def steel_way():
    """The top girder of what will be a skyscraper, on columns that go down until one feels ill."""
    made = [floor('rust', 6, 'ink', 0.14), rim('sun_yellow', 'sun_yellow', 'ink', 'ink')]
    for y in (-0.95, -7.2, -13.4):
        made.append(box(2.4, 0.3, 6.02, 0, mat='signal').moved(0, y, 0))
    made += [tube([(1.3, -0.2, a), (1.3, -0.9, b)], 0.08, 4, 2, 'signal') for a, b in ((-3, -1.5), (0, -1.5), (0, 1.5), (3, 1.5))]
    made += [box(0.5, 40, 0.5, 0, mat='signal').moved(x, -20.2, -2.75) for x in (-1, 1)] + [tube([(1.0, -1.1, -2.7), (1.0, -7.1, 2.9)], 0.1, 4, 2, 'tile_dark'), tube([(1.0, -7.3, 2.9), (1.0, -13.3, -2.7)], 0.1, 4, 2, 'tile_dark')]
    return join(*made)


def steel_frame():
    """A skyscraper that has no walls yet: 12 m long, 40 m high, with somebody's washing. Origin on the street."""
    made = [box(0.7, 40, 0.7, 0, mat='signal').moved(x, 20, z) for x in (-6, 0) for z in (-5.5, 0.3)]
    made += [box(6.6, 0.5, 12.02, 0, mat=('signal', 'rust')[i % 2]).moved(-3, 4 + i * 5, 0) for i in range(8)]
    made += [tube([(0.1, 4.2 + i * 5, -5.4 + 5.7 * (i % 2)), (0.1, 8.8 + i * 5, 0.2 - 5.7 * (i % 2))], 0.14, 4, 2, 'sun_yellow') for i in range(7)]
    return join(*made)


def skate_way(kind=0):
    """Smooth concrete with a steel lip. Its side belongs to whoever comes at night with paint."""
    made = [floor('concrete', 3, 'asphalt'), tube([(1.6, -0.02, -3.01), (1.6, -0.02, 3.01)], 0.14, 8, 2, 'lamp'), box(3.0, 11, 6.02, 0, mat='paint_3').moved(0, -5.6, 0)]
    drips = lambda mat, y, *at: join(*[box(0.03, long, 0.1, 0, mat=mat).moved(1.535, y - long / 2, z) for z, long in at])
    if kind == 0:
        wave = [(-2.9, -2.0), (2.9, -2.0), (2.9, -0.4), (2.0, 0.9), (1.0, 1.2), (0.2, 0.7), (0.5, 0.4), (1.1, 0.5), (0.7, -0.4), (-0.6, -0.9), (-2.9, -0.5)]
        made += [plate(wave, 0.05, 0, 'neon_2').moved(1.5, -2.3, 0), plate([(z * 0.94, y * 0.72 - 0.6) for z, y in wave], 0.05, 0, 'lagoon').moved(1.53, -2.3, 0), lathe([(0, 0), (0.62, 0), (0, 0.02)], 16, 'X', 'neon').moved(1.52, -1.5, -1.7), drips('neon_2', -4.2, (-2.0, 0.6), (0.4, 0.9), (1.9, 0.5))]
    elif kind == 1:
        made += [words('WHEE', 1.5, 'neon', 1.53, -2.3, 0, 2.6), drips('neon', -3.0, (-1.9, 0.9), (0.2, 0.6), (1.7, 1.1)), *[plate([(r * (1 if i % 2 else 0.45) * math.cos(i * math.pi / 5), r * (1 if i % 2 else 0.45) * math.sin(i * math.pi / 5)) for i in range(10)], 0.04, 0, 'sun_yellow').moved(1.53, y, z) for r, y, z in ((0.5, -4.3, -1.6), (0.36, -4.5, 0.6), (0.44, -4.1, 2.2))]]
    else:
        made += [lathe([(0, 0), (1.9, 0), (0, 0.03)], 20, 'X', 'sun_yellow').moved(1.5, -2.7, 0), *[lathe([(0, 0), (0.3, 0), (0, 0.03)], 10, 'X', 'ink').scaled(1, 1.5, 1).moved(1.54, -2.2, s * 0.62) for s in (-1, 1)], tube([(1.54, -3.1, -1.1), (1.54, -3.85, 0), (1.54, -3.1, 1.1)], 0.12, 5, 10, 'ink'), drips('sun_yellow', -4.4, (-0.7, 0.7), (0.5, 1.0)), lathe([(0, 0), (0.3, 0), (0, 0.02)], 10, 'X', 'neon').moved(1.53, -1.1, 2.5), lathe([(0, 0), (0.4, 0), (0, 0.02)], 10, 'X', 'neon_2').moved(1.53, -4.6, -2.3)]
    return join(*made)


def skate_way_2():
    return skate_way(1)


def skate_way_3():
    return skate_way(2)


def fans(seed, y=-1.0, x=2.25, count=8):
    """Who watches from below the way, arms up: heads at most at its edge."""
    chance, made = random.Random(seed), []
    for i in range(count):
        z, low = -3 + (i + 0.5) * 6 / count + chance.uniform(-0.12, 0.12), y - chance.uniform(0, 0.35)
        coat, skin_ = chance.choice(('signal', 'lagoon', 'sun_yellow', 'patch_plum', 'white', 'patch_sky', 'icing', 'leaf')), chance.choice(('face', 'wood_dark', 'plaster_2', 'face'))
        made.append(lathe([(0, -1.5), (0.3, -1.4), (0.26, -0.45), (0, -0.25)], 6, 'Y', coat).moved(x, low, z) + ball(0.22, skin_, 7).moved(x, low, z) + lathe([(0.23, 0.04), (0.2, 0.18), (0, 0.25)], 7, 'Y', chance.choice(('ink', 'signal', 'white', 'wood_dark', 'sun_yellow'))).moved(x - 0.02, low, z))
        if i % 2:
            made += [tube([(x, low - 0.5, z + s * 0.22), (x + 0.06, low + 0.38, z + s * 0.34)], 0.07, 4, 2, coat) for s in (-1, 1)]
    return join(*made)


def parade_way(seed=1):
    """One float after the other: garlands, blossoms, and a skirt that hides who pulls."""
    mats = (('icing', 'white', 'sun_yellow'), ('lagoon', 'white', 'icing'), ('sun_yellow', 'white', 'lagoon'))[seed - 1]
    made = [floor(mats[0], 0), *[box(3.2, 0.015, 0.5, 0, mat=mats[1]).moved(0, 0.003, -2.5 + i) for i in range(6)], rim(mats[2], mats[2], 'white', 'white'), box(2.9, 2.3, 5.9, 0, mat=mats[0]).moved(0, -1.35, 0)]
    made += [plate([(-0.5, 0), (0.5, 0), (0.34, -0.5), (0, -0.72), (-0.34, -0.5)], 0.06, 0, (mats[1], mats[2])[i % 2]).moved(1.5, -0.24, -2.5 + i) for i in range(6)]
    for i, z in enumerate((-2, 0, 2)):
        heart = (mats[2], 'signal', mats[2])[i]
        made.append(join(*[ball(0.26, 'white', 6).scaled(0.5, 1, 1).moved(1.5, -1.55 + 0.32 * math.cos(a), z + 0.32 * math.sin(a)) for a in [math.tau * k / 5 for k in range(5)]]) + ball(0.2, heart, 7).moved(1.58, -1.55, z))
    made += [box(0.08, 0.7, 0.36, 0, mat=(mats[1], mats[2])[i % 2]).moved(1.5, -2.55, -2.8 + i * 0.4) for i in range(15)]
    return join(*made, box(8.0, 0.3, 6.02, 0, mat='asphalt').moved(1.4, -3.1, 0), fans(seed, -1.75, 2.9, 7), box(3.0, 12, 6.0, 0, mat='plaster_2').moved(0, -9.2, 0))


def parade_way_2():
    return parade_way(2)


def parade_way_3():
    return parade_way(3)


def metro_way(kind=0):
    """A platform with its yellow line, above rails where something always just left."""
    made = [floor('concrete', 4, 'asphalt'), box(0.5, 0.03, 6.02, 0, mat='lamp').moved(1.25, 0.0, 0), rim('white', high=0.24), box(2.9, 9, 6.0, 0, mat='soot').moved(0, -4.7, 0)]
    made += [box(0.1, 0.66, 0.94, 0.02, mat='white' if (i + row) % 7 else 'lagoon').moved(1.45, -0.62 - row * 0.72, -2.5 + i) for i in range(6) for row in range(3)]
    if kind:
        made.append(box(0.12, 0.9, 3.6, 0.02, mat='signal').moved(1.54, -1.35, 0) + words('NO LUNCH' if kind > 1 else 'MIND IT', 0.5, 'white', 1.62, -1.35, 0))
    made += [box(4.2, 0.3, 6.02, 0, mat='soot').moved(2.8, -3.3, 0)] + [box(2.6, 0.16, 0.36, 0, mat='wood_dark').moved(3.1, -3.1, -2.5 + i) for i in range(6)] + [box(0.14, 0.2, 6.02, 0, mat='steel').moved(x, -2.95, 0) for x in (2.3, 3.9)]
    return join(*made)


def metro_way_2():
    return metro_way(1)


def metro_way_3():
    return metro_way(2)


def metro_bay(text=('SLOW', 'IS FOR SNAILS'), mood='laugh'):
    """12 m of a station below the ground, 17 m high: tiles, an arch of lamps, and what one should buy. Origin on its floor."""
    made = [box(0.6, 17, 12.02, 0, mat='lagoon').moved(-0.5, 8.5, 0)] + [box(0.1, 1.5, 1.42, 0, mat=('white', 'pale_mint')[(i + row) % 2]).moved(-0.15, 1.2 + row * 1.56, -5.25 + i * 1.5) for i in range(8) for row in range(7)]
    made += [box(1.6, 1.0, 12.04, 0, mat='soot').moved(0.2, 12.9, 0), box(2.6, 3.4, 12.04, 0, mat='soot_light').moved(0.6, 15.2, 0), box(1.4, 17, 1.3, 0, mat='signal').moved(0.2, 8.5, -6), box(0.5, 0.3, 9.0, 0, mat='lamp').moved(0.6, 12.3, 0)]
    made += [box(0.3, 3.6, 5.4, 0.03, mat='sun_yellow').moved(0.05, 9.2, -1.6), box(0.1, 3.2, 5.0, 0, mat='paint_3').moved(0.2, 9.2, -1.6), words(text[0], 1.1, 'neon_2', 0.27, 9.9, -1.6), words(text[1], 0.42, 'white', 0.27, 8.5, -1.6)]
    made += [box(0.3, 3.0, 2.4, 0.03, mat='white').moved(0.05, 9.2, 3.4), face(mood, 'face', beanie('signal') if mood == 'laugh' else peaked()).scaled(0.6, 3.4, 3.4).moved(0.1, 9.2, 3.4)]
    return join(*made)


def metro_bay_2():
    return metro_bay(('SOUP', 'STILL HOT'), 'stern')


def garden_way(kind=0):
    """A pavement with a picket fence below it, and somebody's pride behind that."""
    made = [floor('sand', 6, 'straw_dark'), rim('white', 'white', 'white', 'signal', high=0.2), box(2.8, 10, 6.0, 0, mat='brick').moved(0, -5.2, 0)]
    made += [box(0.1, 1.2, 0.34, 0, mat='white').moved(1.72, -0.95, -2.75 + i * 0.5) + plate([(-0.17, 0), (0.17, 0), (0, 0.2)], 0.1, 0, 'white').moved(1.72, -0.35, -2.75 + i * 0.5) for i in range(12)] + [box(0.08, 0.14, 6.02, 0, mat='white').moved(1.62, -1.0, 0)]
    made += [ball(0.62, ('leaf', 'leaf_light', 'pine_light')[i % 3], 8).moved(1.42, -1.95 - 0.16 * (i % 2), -2.6 + i * 0.88) for i in range(7)] + [ball(0.14, ('icing', 'white', 'sun_yellow')[i % 3], 5).moved(2.0, -1.75 - 0.3 * (i % 3), -2.7 + i * 0.5) for i in range(12)]
    made += [box(0.06, 0.28, 0.62, 0, mat='rust').moved(1.42, -3.0 - row * 0.42, -2.6 + i * 0.9 + 0.4 * (row % 2)) for row in range(5) for i in range(6) if (i * 3 + row) % 4 == 0]
    made += [box(7, 0.3, 6.02, 0, mat='leaf').moved(4.4, -2.75, 0), box(7, 0.32, 1.4, 0, mat='leaf_light').moved(4.4, -2.745, 1.6)]
    for z, x, coat, hat in ((-1.6, 3.3, 'patch_sky', 'signal'), (1.9, 4.2, 'sun_yellow', 'lagoon'))[: 1 + kind]:
        made.append(join(lathe([(0, 0), (0.34, 0.04), (0.26, 0.6), (0, 0.7)], 9, 'Y', coat), ball(0.2, 'face', 8).moved(0.02, 0.78, 0), lathe([(0, 0.3), (0.2, 0.52), (0.19, 0.74), (0, 0.72)], 8, 'Y', 'white').moved(0.08, 0, 0), lathe([(0.23, 0.86), (0, 1.5)], 9, 'Y', hat)).moved(x, -2.6, z))
    return join(*made)


def garden_way_2():
    return garden_way(1)


def house_row(paints=('plaster_2', 'patch_sky', 'sun_yellow'), doors=('lagoon', 'signal', 'paint_3')):
    """Three narrow houses, 12 m long, 13 m high, wall to wall, all of them at breakfast. Origin on the ground."""
    made = []
    for i, (wall, door) in enumerate(zip(paints, doors)):
        z, high = -4 + i * 4, 9.6 + 0.9 * (i % 2)
        made.append(box(5, high, 3.96, 0, mat=wall).moved(-2.5, high / 2, z) + plate([(-2.1, 0), (2.1, 0), (0, 2.4)], 5.3, 0, 'tile_dark' if i % 2 else 'tile').moved(-2.5, high, z) + box(0.9, 1.8, 0.8, 0, mat='brick').moved(-2.0, high + 1.6, z + 1.1))
        for y in (5.0, 8.0):
            made += [box(0.2, 1.7, 1.1, 0, mat='white').moved(0, y, z + s * 0.95) + box(0.1, 1.45, 0.86, 0, mat='lamp' if (i + int(y) + s) % 3 == 0 else 'glass').moved(0.1, y, z + s * 0.95) + box(0.4, 0.24, 1.2, 0, mat=door).moved(0.15, y - 0.98, z + s * 0.95) for s in (-1, 1)]
        made += [box(0.3, 2.6, 1.3, 0, mat='white').moved(0, 1.9, z) + box(0.2, 2.3, 1.0, 0, mat=door).moved(0.1, 1.8, z)]
    return join(*made)


def house_row_2():
    return house_row(('white', 'patch_mint', 'plaster_3'), ('signal', 'patch_plum', 'lagoon'))


def span_way():
    """A new road on red arches. Its paint is still wet."""
    made = [floor('asphalt', 0), box(0.16, 0.02, 3.0, 0, mat='white').moved(-0.2, 0.006, 0), rim('sun_yellow'), box(3.0, 0.7, 6.02, 0, mat='signal').moved(0, -0.6, 0)]
    made += [tube([(1.4, -3.4 + 2.2 * (1 - (z / 3) ** 2), z) for z in (-3, -2, -1, 0, 1, 2, 3)], 0.2, 6, 12, 'signal').moved(0, 0, 0)] + [tube([(1.4, -0.9, z), (1.4, -3.4 + 2.2 * (1 - (z / 3) ** 2), z)], 0.09, 4, 2, 'tile_dark') for z in (-2.2, -1.1, 1.1, 2.2)]
    made += [box(2.6, 14, 0.9, 0, mat='concrete').moved(0, -9.2, -3.0 + 0.45), box(3.0, 0.5, 1.2, 0, mat='white').moved(0, -3.3, -2.5)]
    return join(*made)


def race_way(seed=1):
    """The street that belongs to the runners today: a blue line, banners, and everybody's neighbours."""
    made = [floor('asphalt', 0), box(0.22, 0.02, 6.02, 0, mat='neon_2').moved(0.5, 0.006, 0), rim('white', 'white', 'signal', 'signal')]
    banner, text = (('lagoon', 'RUN'), ('signal', '42 KM'), ('sun_yellow', 'GO GO'), ('patch_plum', 'LATE'))[seed - 1]
    made += [box(3.0, 1.0, 6.0, 0, mat='white').moved(0, -0.75, 0), box(0.08, 0.82, 5.7, 0, mat=banner).moved(1.5, -0.72, 0), words(text, 0.56, 'white' if banner != 'sun_yellow' else 'ink', 1.56, -0.72, 0, 1.9)]
    return join(*made, fans(seed, -1.55, 2.5), fans(seed + 7, -2.35, 3.1), box(3.0, 12, 6.0, 0, mat='plaster_2').moved(0, -7.2, 0), box(6.0, 0.4, 6.02, 0, mat='concrete').moved(1.8, -4.1, 0))


def race_way_2():
    return race_way(2)


def race_way_3():
    return race_way(3)


def race_way_4():
    return race_way(4)


def pane_way(kind=0):
    """The upper edge of a skyscraper made of glass. Behind some panes people should be working."""
    made = [join(*[box(1.66, 0.1, 1.42, 0, mat=('ice_dark', 'ice')[(i + j) % 2]).moved(-0.83 + 1.66 * i, -0.05, -2.25 + 1.5 * j) for i in range(2) for j in range(4)]), rim('white'), box(2.8, 40, 6.0, 0, mat='glass').moved(0, -20.2, 0)]
    made += [box(0.2, 40, 0.14, 0, mat='white').moved(1.42, -20.2, z) for z in (-3, -1, 1)] + [box(0.24, 0.2, 6.02, 0, mat='white').moved(1.42, -2.5 - i * 2.3, 0) for i in range(15)]
    chance = random.Random(kind + 3)
    for row in range(6):
        for z in (-2, 0, 2):
            lit = chance.random()
            made.append(box(0.06, 1.9, 1.7, 0, mat='lamp' if lit < 0.3 else 'ice_dark' if lit < 0.75 else 'ice').moved(1.4, -1.35 - row * 2.3, z))
            if lit < 0.22:
                made.append(face(chance.choice(('horror', 'laugh', 'smile')), 'face').scaled(0.4, 1.7, 1.7).moved(1.42, -1.6 - row * 2.3, z))
    return join(*made)


def pane_way_2():
    return pane_way(2)


# ---------------------------------------------------------------- what one rides through


def sitter(coat, mood, hat=None, skin_='face', thing=None):
    """Sits at the origin and faces the camera, 1.5 m high. What he holds is before his chest."""
    body = lathe([(0, 0), (0.36, 0.02), (0.34, 0.4), (0.24, 0.74), (0, 0.86)], 9, 'Y', coat)
    legs = [tube([(0.15, 0.1, s * 0.17), (0.62, 0.12, s * 0.2), (0.66, -0.42, s * 0.2)], [0.15, 0.13, 0.11], 6, 6, 'ink') for s in (-1, 1)]
    arms = [tube([(0.05, 0.66, s * 0.3), (0.3, 0.3, s * 0.42), (0.55, 0.5, s * 0.26)], [0.11, 0.1, 0.08], 6, 5, coat) for s in (-1, 1)]
    return join(body, *legs, *arms, face(mood, skin_, hat).scaled(1.25, 1.25, 1.25).moved(0, 1.18, 0), thing or Part())


def newspaper(mat='white'):
    return join(*[box(0.02, 0.62, 0.46, 0, mat=mat).turned('Y', s * 12).moved(0.62, 0.6, s * 0.23) for s in (-1, 1)], words('LATE', 0.13, 'ink', 0.66, 0.76, 0))


def indoors(wall, ground, height=3.9):
    """Ground, a wall behind it and the edge of a ceiling, 6 m long. The side towards the camera is open."""
    return join(
        box(3.5, 0.1, 6.02, 0, mat=ground).moved(0, -0.04, 0), box(0.2, height, 6.02, 0, mat=wall).moved(-2.7, height / 2, 0), box(1.0, 0.1, 6.02, 0, mat=ground).moved(-2.2, -0.04, 0),
        box(0.3, 0.3, 6.02, 0, mat='white').moved(-2.6, 0.15, 0), box(1.5, 0.22, 6.02, 0, mat='white').moved(-2.0, height + 0.1, 0))


def metro_ride(kind=0):
    """6 m of a metro to ride through: everybody is on the way home, and nobody looks up."""
    made = [indoors('pale_mint', 'paint_3', 3.7), rim('sun_yellow', x=1.76), box(0.1, 1.2, 6.02, 0, mat='lagoon').moved(1.8, -0.85, 0), box(0.12, 0.3, 6.02, 0, mat='white').moved(1.81, -0.62, 0)]
    made += [box(0.14, 1.3, 2.3, 0.05, mat='ink').moved(-2.55, 2.45, z) for z in (-1.5, 1.5)] + [box(0.1, 0.07, 1.4, 0, mat='lamp').moved(-2.47, 2.4 + dy, z) for z, dy in ((-1.2, 0.2), (1.8, -0.1))]
    made += [box(0.9, 0.2, 5.2, 0.04, mat='signal').moved(-2.15, 0.72, 0), box(0.2, 0.9, 5.2, 0.04, mat='signal').moved(-2.5, 1.2, 0), box(0.5, 0.1, 5.4, 0, mat='lamp').moved(-1.8, 3.66, 0)]
    made += [tube([(-1.35, 0, 2.9), (-1.35, 3.7, 2.9)], 0.05, 6, 2, 'sun_yellow')] + [tube([(-1.4, 3.7, z), (-1.4, 3.1, z)], 0.025, 4, 2, 'white') + hoop([(0.11, -0.03), (0.16, -0.03), (0.16, 0.03), (0.11, 0.03)], 10, 'white').moved(-1.4, 2.96, z) for z in (-2.2, -1.1, 0, 1.1, 2.2)]
    seated = ((sitter('patch_sky', 'stern', flat_cap('ink'), 'face', newspaper()), sitter('sun_yellow', 'horror', beanie('lagoon')), sitter('icing', 'smile', None, 'wood_dark')),
              (sitter('leaf', 'laugh', headband(), 'plaster_2'), sitter('white', 'stern', peaked(), 'face', newspaper('patch_butter')), sitter('patch_plum', 'horror', beanie('signal'))))[kind]
    made += [one.moved(-2.1, 0.8, z) for one, z in zip(seated, (-1.9, 0, 1.8))]
    return join(*made)


def metro_ride_2():
    return metro_ride(1)


def room_kitchen():
    """6 m of somebody's kitchen: it is breakfast, and the coffee is hot."""
    made = [indoors('patch_butter', 'white'), *[box(0.85, 0.02, 0.74, 0, mat='signal').moved(-1.28 + 0.86 * i, 0.016, -2.63 + 0.75 * j) for i in range(4) for j in range(8) if (i + j) % 2], rim('signal', 'white', x=1.8, high=0.26)]
    made += [box(0.8, 1.0, 2.4, 0.03, mat='lagoon').moved(-2.2, 0.5, -1.7), box(0.86, 0.1, 2.5, 0, mat='wood').moved(-2.2, 1.04, -1.7), box(0.7, 2.3, 1.1, 0.06, mat='white').moved(-2.25, 1.15, 2.3), box(0.06, 0.5, 0.06, 0, mat='steel').moved(-1.86, 1.3, 1.95)]
    made += [lathe([(0, 1.1), (0.28, 1.1), (0.3, 1.5), (0, 1.5)], 10, 'Y', 'signal').moved(-2.2, 0, -2.3), box(0.12, 1.3, 1.5, 0, mat='pale_sky').moved(-2.56, 2.6, -1.7), *[box(0.16, 0.1, 1.7, 0, mat='white').moved(-2.52, y, -1.7) for y in (1.9, 3.3)]]
    made += [box(0.5, 0.08, 1.3, 0, mat='wood').moved(-1.75, 0.95, 0.55), sitter('patch_plum', 'horror', None).moved(-2.25, 0.55, 0.55), lathe([(0, 0), (0.11, 0), (0.11, 0.2), (0, 0.2)], 8, 'Y', 'white').moved(-1.7, 1.0, 0.3)]
    return join(*made)


def room_bath():
    """6 m of somebody's bathroom. It is occupied."""
    made = [indoors('water_light', 'pale_sky'), *[box(0.04, 0.05, 6.0, 0, mat='white').moved(-2.59, 0.6 + 0.55 * i, 0) for i in range(6)], *[box(0.04, 3.6, 0.05, 0, mat='white').moved(-2.59, 1.9, -2.7 + 0.6 * i) for i in range(10)], rim('lagoon', 'white', x=1.8, high=0.26)]
    made += [hull([(-2.0, 1.1, 0.35, 0.9, 0.5), (-1.7, 1.05, 0.2, 1.1, 0.8), (0.5, 1.05, 0.2, 1.1, 0.8), (0.8, 1.1, 0.35, 0.9, 0.5)], 12, 8, 2.6, 'white').moved(-2.0, 0, 0)]
    made += [ball(r, 'snow', 7).moved(-1.95 + dx, 1.1, z) for r, dx, z in ((0.3, 0.2, -1.4), (0.36, 0.1, -0.9), (0.28, 0.25, -0.4), (0.33, 0, 0.1), (0.24, 0.2, 0.5))]
    made += [face('horror', 'face', lathe([(0.24, 0.1), (0.28, 0.2), (0.18, 0.33), (0, 0.36)], 10, 'Y', 'icing')).scaled(1.5, 1.5, 1.5).moved(-1.95, 1.75, -0.9), tube([(-1.9, 1.2, -0.5), (-1.5, 1.7, -0.2), (-1.4, 2.3, -0.25)], 0.08, 6, 5, 'face'), box(0.1, 0.12, 0.9, 0.02, mat='wood').turned('X', 60).moved(-1.4, 2.6, -0.15)]
    made += [box(0.5, 0.9, 0.8, 0.1, mat='white').moved(-2.25, 0.7, 2.2), lathe([(0, 0), (0.5, 0), (0, 0.04)], 14, 'X', 'ice').scaled(1, 1.3, 1).moved(-2.5, 2.4, 2.2)]
    return join(*made)


def room_parlour():
    """6 m of somebody's parlour, with his cat and his favourite race on the screen."""
    made = [indoors('patch_rose', 'wood'), box(2.4, 0.02, 4.6, 0, mat='patch_plum').moved(-0.1, 0.016, 0), box(2.0, 0.022, 4.2, 0, mat='sun_yellow').moved(-0.1, 0.018, 0), box(1.7, 0.024, 3.9, 0, mat='patch_plum').moved(-0.1, 0.02, 0), rim('sun_yellow', x=1.8, high=0.26)]
    made += [box(0.9, 0.5, 2.8, 0.1, 2, 'lagoon').moved(-2.1, 0.4, -1.2), box(0.35, 1.1, 2.8, 0.1, 2, 'lagoon').moved(-2.4, 0.9, -1.2), *[box(0.9, 0.8, 0.35, 0.08, 2, 'lagoon').moved(-2.1, 0.6, z) for z in (-2.6, 0.2)]]
    made += [sitter('signal', 'laugh', beanie('white')).moved(-2.15, 0.62, -1.7), sitter('white', 'horror', None, 'wood_dark').moved(-2.15, 0.62, -0.6)]
    made += [frame(1.3, 1.0, 'pale_sky').moved(-2.5, 2.9, -1.2), box(0.7, 0.6, 1.5, 0.02, mat='wood_dark').moved(-2.2, 0.3, 1.9), box(0.5, 1.2, 1.7, 0.06, mat='ink').moved(-2.2, 1.2, 1.9), box(0.1, 0.95, 1.4, 0, mat='neon_2').moved(-1.93, 1.2, 1.9), words('42', 0.6, 'white', -1.86, 1.2, 1.9)]
    made += [lathe([(0, 2.2), (0.45, 2.2), (0.25, 2.75), (0, 2.75)], 10, 'Y', 'lamp').moved(-2.2, 0, 0.75), tube([(-2.2, 0, 0.75), (-2.2, 2.2, 0.75)], 0.04, 5, 2, 'ink')]
    return join(*made)


def duck_raft():
    """A bathing duck with a towel on its back, to ride on: 5.8 m long, 2.8 wide, level at the origin; its head is behind the way, 3.6 m up."""
    body = ball(1, 'sun_yellow', 16).scaled(1.75, 0.95, 3.1).moved(0, -0.86, 0).bent(lambda p: (p.x, min(p.y, -0.06), p.z))
    towel = join(*[box(2.3, 0.1, 0.58, 0, mat=('signal', 'white')[i % 2]).moved(0, -0.05, -2.61 + 0.58 * i) for i in range(10)])
    k = 2.5
    neck = tube([(-1.35, -0.6, 1.3), (-1.75, 0.9, 1.6), (-1.8, 1.9, 1.5)], [0.8, 0.5, 0.55], 10, 7, 'sun_yellow')
    head = ball(0.27, 'sun_yellow', 12) + lathe([(0, -0.04), (0.13, 0), (0, 0.26)], 8, 'Z', 'signal').scaled(1.2, 0.55, 1).moved(0.0, -0.06, 0.22) + lathe([(0, 0), (0.08, 0), (0, 0.04)], 10, 'X', 'white').moved(0.23, 0.07, 0.1) + lathe([(0, 0), (0.045, 0), (0, 0.03)], 8, 'X', 'ink').moved(0.26, 0.06, 0.13)
    tail = tube([(0, -0.6, -2.6), (0, 0.1, -3.2)], [0.6, 0.05], 8, 2, 'sun_yellow').bent(lambda p: (p.x - 0.9, p.y, p.z))
    return join(body, towel, neck, head.scaled(k, k, k).moved(-1.8, 2.3, 1.5), tail)


def full_pool(count=5):
    """The only pool with water in it, for so many ducks: its surface is 0.8 m below the origin, which is in the middle of its length."""
    long = count * 6.2 + 0.1
    made = [box(9.4, 0.2, long, 0, mat='water').moved(-2.2, -0.95, 0), box(0.3, 0.24, long, 0, mat='white').moved(2.65, -1.0, 0), box(0.24, 8, long, 0, mat='lagoon').moved(2.65, -5.1, 0), box(0.5, 1.0, long, 0, mat='lagoon').moved(-7, -0.6, 0), box(0.7, 0.2, long, 0, mat='white').moved(-7, -0.05, 0)]
    chance = random.Random(4)
    made += [box(0.09, 0.02, chance.uniform(0.8, 2.2), 0, mat='water_light').moved(chance.uniform(-6, 2), -0.84, chance.uniform(-long / 2 + 1, long / 2 - 1)) for _ in range(8 * count)]
    made += [ball(0.14, ('signal', 'white')[i % 2], 6).moved(-4.6, -0.82, -long / 2 + 0.3 + i * 0.5) for i in range(int(long * 2) - 1)]
    made += [box(0.06, 0.05, long, 0, mat='water_light').moved(2.86, -1.7 - i * 0.66, 0) for i in range(6)]
    return join(*made)


def full_pool_2():
    return full_pool(2)


def giant_board():
    """Somebody's skateboard, 9 m long, 2.3 wide, level at the origin: it tips as all of them do."""
    deck = box(2.3, 0.12, 9.0, 0.04, 2, 'ink').moved(0, -0.06, 0) + box(2.36, 0.14, 9.0, 0.05, 2, 'signal').moved(0, -0.19, 0) + join(*[box(0.06, 0.1, 9.0, 0, mat='sun_yellow').moved(x, 0.0, 0) for x in (-1.14, 1.14)])
    wheels = [lathe([(0, -0.2), (0.4, -0.2), (0.4, 0.2), (0, 0.2)], 14, 'X', 'neon_2').moved(x, -0.66, z) + lathe([(0, 0), (0.16, 0), (0, 0.04)], 8, 'X', 'white').moved(x + 0.2, -0.66, z) for x in (-0.85, 0.95) for z in (-2.9, 2.9)]
    trucks = [box(1.5, 0.2, 0.3, 0.02, mat='steel').moved(0, -0.6, z) + box(0.5, 0.4, 0.5, 0.02, mat='steel').moved(0, -0.42, z) for z in (-2.9, 2.9)]
    return join(deck, *wheels, *trucks)


# ---------------------------------------------------------------- building

CHAPTER = {
    'ways': [
        pool_way, pool_way_2, jam_way, jam_way_2, jam_way_3, museum_way, museum_way_2, museum_way_3, museum_bay, museum_bay_2, museum_bay_3, steel_way, steel_frame, skate_way, skate_way_2, skate_way_3,
        parade_way, parade_way_2, parade_way_3, metro_way, metro_way_2, metro_way_3, metro_bay, metro_bay_2, garden_way, garden_way_2, house_row, house_row_2, span_way, race_way, race_way_2, race_way_3, race_way_4,
        pane_way, pane_way_2,
    ],
    'through': [metro_ride, metro_ride_2, room_kitchen, room_bath, room_parlour, duck_raft, full_pool, full_pool_2, giant_board],
    91: [lifeguard, pool_wall, swim_ring],
    92: [angry_taxi, rush_van, stilt_vans, city_tram],
    93: [wobbling_vase, chandelier, tusks, plinth, bone_way, dinosaur_head, gallery],
    94: [girder_lunch, girder_way, girder_swing, steel_gallows, steel_column],
    95: [skaters, painted_wall],
    96: [elephant_balloon, balloon_dog, parade_float, balloon_bridge],
    97: [metro_waits, metro, turnstile, metro_wall],
    98: [number_nine, front_door_3, front_door_5, front_door_7],
    99: [last_part, bridge_part, bridge_pier, coming_soon],
    100: [runner_first, runner_banana, runner_waiter, runner_granny, balcony_deck, city_bus, drinks_table],
    '100B': [window_cleaner, reflection, reflection_below, glass_front, glass_way],
}

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    functions = [function for level in CHAPTER.values() for function in level]
    if wanted[:1] == ['sheet']:
        kit.clear()
        chapter_depot.CHAPTER = CHAPTER
        chapter_depot.draw_sheet(wanted[1:] or [f.__name__ for f in functions], os.path.join(kit.HERE, '..', 'out', 'chapter_marathon.png'))
        sys.exit()
    for function in functions:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, chapter_depot.make(function))
