"""Key pictures of nine more lands, each a moment of play as the game's side camera would show it.

    blender -b -P lands.py -- [draft] [depot industry city tropic dunes swamp village oldtown special]

Models come from content/models, so run the scripts in models/ first. Light and colours of each land are in airs.py.
"""
import math
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy
from mathutils import Vector

import airs
import kit
import paints
import stage
from kit import Part, box, join, skin
from looks import Track, cloud, dust, hills, matrix, peaks, plain, puff, put, ride, shade, stand, veil, view, wave

LOOK = os.path.join(kit.HERE, '..', 'out', 'lands')
stage.THEMES = {**stage.THEMES, **airs.AIRS}
HIGH = 2.59  # of a container


def flat(name, x, z, y, step, paint, seed=1, rough=0.12):
    """Water or level ground in broad facets."""
    return hills(name, x, z, step, lambda px, pz: y + rough * wave(px, pz, step * 1.7, 4), paint, 10, seed)


def ribbon(name, line, bands):
    """A river or road along (x, y, z) points, wider with the fourth number. Bands: (share of the half width, lift, colour up to the next)."""
    middle = kit.curve([p[:3] for p in line], len(line) * 5)
    wide = [p.x for p in kit.curve([(p[3], i, 0) for i, p in enumerate(line)], len(line) * 5)]
    rows = []
    for i, p in enumerate(middle):
        way = middle[min(i + 1, len(middle) - 1)] - middle[max(i - 1, 0)]
        side = Vector((-way.z, 0, way.x)).normalized()
        rows.append([p + side * share * wide[i] * (1 + 0.10 * math.sin(i * 2.1 + share * 3)) + Vector((0, lift, 0)) for share, lift, _ in bands])
    made = skin(rows, 'path', closed=False)
    made.mats = [bands[n % (len(bands) - 1)][2] for n in range(len(made.faces))]
    if sum(kit.face_normal(made, f).y for f in made.faces) < 0:
        made.faces = [f[::-1] for f in made.faces]
    return plain(kit.place(name, made, smooth=20))


def ripples(p, n):
    return 'water_light' if wave(p.x * 0.35, p.z, 7, 2) > 0.22 else 'water'


def depot():
    quay = Track([(-40, 0), (-10, 0), (0, 0), (10, 0), (44, 0)], half=4.2, depth=5, rough=0.0, hem=0.0, back=((6, 0), (11, 0), (11.2, 3)), step=1.2)
    things = [put('rails', 0, 0.22, z) for z in range(-30, 40, 6)]
    things += [put('tank_wagon', 0, 0.22, -3.6), put('flat_wagon', 0, 0.22, -13.4), put('container', 0, 1.42, -13.4, paint={'lagoon': 'sun_yellow'})]
    swing = dict(pitch=5)
    things += [put('container', 0, 0.95, 8.05, paint={'lagoon': 'signal'}, **swing), put('sling', 0, 0.95, 8.05, **swing), put('giraffe', 0, 0, 7.7, size=0.88)]
    things += [put('locomotive', 0, 0.22, 15.4, paint={'signal': 'paint_3', 'lagoon': 'sun_yellow'})]
    at, high = 1.9, 4.55
    ride(matrix(0, high, at, pitch=15), 'back', hang=0.06)
    things += [put('bollard', -12, 0, z) for z in (-12, -4, 20)]
    things += [put('gull', *spot, size=1.3, turn=turn) for *spot, turn in ((-6.5, 6.35, 13.2, 160), (-6.3, 6.35, 14.2, 200), (0, 3.6, -4.6, 0), (0.5, 5.95, 9.6, 200))]
    shade(quay, things)
    flat('sea', (-330, -14), (-240, 260), -1.2, 6, ripples)
    for z, level, mat in ((-19, 0, 'signal'), (-19, 1, 'lagoon'), (-12.6, 0, 'lagoon'), (-12.4, 1, 'signal'), (-6.0, 0, 'sun_yellow')):
        put('container', -9.5, level * HIGH, z, paint={'lagoon': mat})
    put('freighter', -85, 0, -36, size=1.1)
    for x, z, size, turn in ((-120, -34, 2.9, 0), (-150, 8, 3.1, 0), (-170, 62, 3.2, 0), (-140, -84, 3.4, 0)):
        put('giraffe', x, -1, z, size=size, turn=turn)
    for x, y, z, size, seed in ((-260, 66, -90, 16, 1), (-300, 70, 30, 13, 2), (-240, 48, 96, 12, 3)):
        cloud(x, y, z, size, seed)
    stage.dress('depot')
    view(Vector((0, high, at)), away=15.2, up=1.4, ahead=2.5, high=0.95)


def smoke(x, y, z, size, mat, lean=0.5, count=9, seed=1):
    """A plume that drifts ahead and grows."""
    rng = random.Random(seed)
    for i in range(count):
        t = i / (count - 1)
        puff(x, y + size * (0.4 + 5.5 * t**0.8) + rng.uniform(-0.3, 0.3) * size, z + size * lean * 7 * t**1.4, size * (0.8 + 2.1 * t) * rng.uniform(0.85, 1.15), mat)


def sparks(box_, count, mat, seed=1, sizes=(0.03, 0.08)):
    """Small lights anywhere in a box of ((x, x), (y, y), (z, z))."""
    rng = random.Random(seed)
    for _ in range(count):
        puff(*[rng.uniform(*side) for side in box_], rng.uniform(*sizes), mat, 2)


def industry():
    climb = 13
    up, along = 3 * math.sin(math.radians(climb)), 3 * math.cos(math.radians(climb))
    things = [put('steam_pipe', 0, 0, z) for z in (-22.4, -16.4, -10.4)] + [put('steam_pipe', 0, up, -7.4 + along, pitch=climb)]
    things += [put('steam_pipe', 0, 0.1, z) for z in (12.6, 18.6, 24.6)]
    things += [put('pipe_leg', 0, -6, z) for z in (-10, -16, 13.6, 20)]
    things += [put('valve', -1.15, -0.1, -8.4), put('valve', -1.15, 0, 13.4), put('valve', -1.15, 0, 14.6)]
    things.append(put('ladle', -5.2, 1.5, 15.6))
    at, high = 1.7, 3.0
    ride(matrix(0, high, at, pitch=14), 'back', 'ember', 'man', hang=0.07)
    ground = lambda x, z: -7 + 1.2 * wave(x, z, 9, 2) + max(0, -x - 60) * 0.03
    hills('ground', (-150, 10), (-90, 120), 5, lambda x, z: ground(x, z) - 1.2, lambda p, n: 'field_light' if wave(p.x, p.z, 12, 8) > 0.15 else 'field')
    crust = [(-1.5, -1.5, 'cliff_dark'), (-1.12, 0.35, 'cliff_dark'), (-1.0, 0, 'molten'), (-0.5, 0, 'molten_light'), (0.42, 0, 'molten'), (1.0, 0, 'cliff_dark'), (1.12, 0.35, 'cliff_dark'), (1.5, -1.5, '')]
    ribbon('river', [(-29, -6.9, 15.2, 2.4), (-24, -6.9, 14, 3.2), (-17, -7, 9.5, 3.0), (-10, -7, 8.6, 3.0), (-3, -7, 5.4, 3.0), (4, -7, 4.6, 2.8), (11, -7, 2.0, 2.8)], crust)
    put('furnace', -40, -7.6, 15, size=0.92)
    for x, z, size in ((-62, -19, 1.0), (-70, -10, 1.15), (-78, 44, 1.2), (-66, 36, 0.95), (-120, -52, 1.6), (-120, 70, 1.5)):
        put('chimney', x, -8, z, size=size)
    for x, z, size in ((-110, -30, 1.5), (-130, 0, 1.6), (-135, 92, 1.7), (-120, -80, 1.4)):
        put('cooling_tower', x, -8, z, size=size)
    for x, z, wide, tall in ((-52, -24, 18, 7), (-90, 20, 30, 12), (-95, -64, 26, 12), (-90, 62, 24, 10), (-170, -20, 60, 22), (-170, 60, 50, 26)):
        saw = [Part([(0, 0, 0)], [], 'soot')]
        for k in range(4):
            a, b = -wide / 2 + k * wide / 4, -wide / 2 + (k + 1) * wide / 4
            saw.append(kit.plate([(a, 0), (b, 0), (b, tall * 0.7), (a, tall)], 10, 0, 'soot'))
            saw += [box(0.2, tall * 0.16, wide * 0.06, 0, mat='molten_light').moved(5.1, tall * 0.36, a + wide * (0.07 + 0.1 * j)) for j in range(2)]
        plain(kit.place('hall', join(*saw).moved(x, -8, z)))
    lamps = [dict(at=(-6, -5.5, z), to=(0, 1.5, z + 1), colour='#FF8426', power=4.2, reach=17, angle=85) for z in (4, 12)]
    lamps += [dict(at=(7, 7.5, z), to=(0, 1, z + 1), colour='#FFE3B0', power=1.9, reach=20, angle=50) for z in (-1, 9)]
    stage.dress('industry', lamps)
    fume = stage.soft('fume', '#E9B56A', strength=0.42)
    for x, y, z, size, seed in ((-40, 15.0, 15, 2.6, 1), (-62, 22, -16, 1.8, 2), (-70, 26, -8, 2.0, 3), (-66, 21, 36, 1.8, 4), (-110, 24, -30, 6, 5)):
        smoke(x, y, z, size, fume, 0.4, seed=seed)
    hot, glow = stage.soft('spark', '#FFC04A', True, 2.0), stage.soft('glow', '#FF8A2A', True, 0.55)
    puff(-30, -1.5, 15, 8, glow)
    sparks(((-20, 4), (-6, 8), (-8, 16)), 110, hot, 4)
    view(Vector((0, high, at)), away=14.6, up=1.3, ahead=2.9, high=0.1)


def block(x, z, wide, deep, top, seed, mat, foot=-34):
    """A house in the distance: a plain body, windows in rows, something on its roof."""
    rng, tall = random.Random(seed), top - foot
    parts = [box(deep, tall, wide, 0, mat=mat).moved(0, tall / 2, 0), box(deep + 0.8, 0.7, wide + 0.8, 0, mat='concrete').moved(0, tall, 0)]
    columns, rows, out = max(2, round(wide / 2.6)), min(7, round(tall / 3.4)), deep / 2 + 0.06
    band = rng.random() < 0.4
    for j in range(rows):
        y = tall - 2.6 - j * 3.4
        for i in range(1 if band else columns):
            a, b = (-wide * 0.44, wide * 0.44) if band else (-wide / 2 + wide * (i + 0.24) / columns, -wide / 2 + wide * (i + 0.76) / columns)
            parts.append(Part([(out, y - 0.9, a), (out, y + 0.9, a), (out, y + 0.9, b), (out, y - 0.9, b)], [(0, 1, 2, 3)], 'glass'))
    parts.append(box(deep * 0.4, 2.4, wide * 0.35, 0, mat=rng.choice(('concrete', 'plaster_2', 'lagoon'))).moved(0, tall + 1.2, wide * rng.uniform(-0.25, 0.25)))
    plain(kit.place('block', join(*parts).moved(x, foot, z)))


def city():
    # the houses stand by themselves; a strip far below takes the shade
    street = Track([(-40, -14), (0, -14), (44, -14)], half=6, depth=3, rough=0, hem=0, back=((3, 0), (4, 0)), step=2)
    things = [put('roof_house', 0, 0, -7.2, paint={'plaster': 'plaster_2'}), put('roof_house', 0, 0, 11.4), put('roof_house', 0, 1.6, -21, paint={'plaster': 'plaster'})]
    things += [put('ramp', 0, 0.02, -4.6), put('doughnut', 0.0, 0.15, 8.5, turn=-44, size=0.84), put('stair_hut', -3.4, 0, 14.4), put('air_box', -2.9, 0, -3.4), put('air_box', -2.9, 0, -5.4)]
    things += [put('water_tank', -3.2, 0, -9.6), put('barrel', 0.5, 0, 13.6), put('barrel', -0.3, 0, 14.0)]
    at, high = 2.2, 2.2
    ride(matrix(0, high, at, pitch=12), 'back', hang=0.07)
    shade(street, things)
    paints_ = ('white', 'plaster', 'plaster_2', 'plaster_3', 'plaster', 'white', 'lagoon')
    rng = random.Random(8)
    for row, (x, low, high_, count) in enumerate(((-17, -9, -3.5, 7), (-32, -6, 2, 9), (-52, -4, 9, 11), (-80, -2, 20, 13))):
        z = -14 - 22 * (row + 1)
        for i in range(count):
            wide = rng.uniform(9, 15) * (1 + 0.12 * row)
            z += wide / 2
            block(x - rng.uniform(0, 4), z, wide, 10, rng.uniform(low, high_), i + row * 20, rng.choice(paints_))
            z += wide / 2 + rng.uniform(0.8, 4)
    for i in range(34):
        deep = i % 2
        block(-150 - 45 * deep, -150 + i * 10, rng.uniform(9, 15), 10, rng.choice((2, 6, 12, 18, 27)) + 7 * deep, i + 90, 'ridge_top' if deep else 'ridge')
    put('billboard', -27, -1.6, -7.9, size=0.92)
    put('tower_crane', -62, -13, -3)
    put('tower_crane', -92, -8, -52, turn=0, size=1.15)
    put('water_tank', -36, 1.0, 8.6, size=1.2)
    put('water_tank', -33, 0, 25, size=1.3)
    for x, y, z, size, seed in ((-260, 86, -70, 16, 1), (-300, 96, 34, 14, 2), (-240, 70, 96, 12, 3)):
        cloud(x, y, z, size, seed)
    stage.dress('city')
    view(Vector((0, high, at)), away=15.0, up=1.5, ahead=2.5, high=0.4)


def tropic():
    beach = Track(
        [(-40, 2.6), (-24, 1.7), (-14, 0.9), (-8, 0.35), (-4.5, 0.0), (-2.5, -0.8), (0, -2.2), (5, -3.4)],
        half=1.9, depth=5, rough=0.45, hem=0.16, back=((1.5, 0.1), (4, 0.5), (9, 2.6)), seed=3,
    )
    things = [put('pier', 0, 0.03, z) for z in range(-2, 40, 6)]
    at = 0.2
    ride(matrix(0, 0.05, at, pitch=9), 'back', 'ember', 'man')
    things += [
        beach.put('palm', -6.6, x=-3.2, sink=0.3, turn=12, size=1.15),
        beach.put('palm', -9.0, x=-5.0, sink=0.5, turn=200, size=1.3),
        beach.put('palm', -12.5, x=-3.6, sink=0.4, turn=-20, size=1.2),
        beach.put('surfboard', -5.3, x=-1.7, sink=0.1, turn=14, pitch=5),
        beach.put('surfboard', -5.9, x=-1.9, sink=0.1, turn=-12, pitch=-6, paint={'signal': 'lagoon', 'sun_yellow': 'signal'}),
        put('stilt_hut', -15, -0.6, -6.5),
    ]
    shade(beach, things)
    shallow = lambda p, n: 'water_light' if wave(p.x * 0.4, p.z, 6, 2) > 0.26 or p.z < -5 + 2 * wave(p.x, 0, 6, 1) - 0.25 * p.x * 0 and p.x > -16 else 'water'
    flat('sea', (-330, 14), (-240, 260), -1.2, 4.5, shallow, rough=0.16)
    put('breaker', 0, 0, 9.8)
    put('stilt_hut', -34, -0.6, -22, size=1.2)
    put('turtle', 3.0, -1.38, 3.9, turn=12, size=0.8)
    isles = peaks([(-170, -62, 34, 40), (-150, -30, 16, 30), (-200, 24, 52, 50), (-210, 62, 26, 44), (-190, 118, 40, 44), (-240, -120, 44, 60), (-70, 2, 5.5, 15)], 0.10, 1.5)
    hills('isles', (-300, -54), (-200, 200), 5.5, lambda x, z: isles(x, z) - 2.4, lambda p, n: 'sand' if p.y < 0.3 else 'ridge_top' if n.z < 0.1 else 'ridge', 12)
    rng = random.Random(6)
    for _ in range(60):
        x, z = -70 + rng.uniform(-9, 9), 2 + rng.uniform(-9, 9)
        if isles(x, z) > 3.4:
            put('palm', x, isles(x, z) - 2.6, z, size=rng.uniform(0.9, 1.3), turn=rng.uniform(0, 360))
    for x, y, z, size, seed in ((-260, 60, -60, 18, 1), (-300, 78, 10, 12, 2), (-240, 40, 96, 14, 3)):
        cloud(x, y, z, size, seed)
    light = [dict(at=(6.5, 0.4, z), to=(-3.0, 2.4, z + 1), colour='#C9FFF0', power=1.5, reach=16, angle=70) for z in (6, 13)]
    stage.dress('tropic', light)
    spray = stage.soft('spray', '#FFFFFF', strength=0.55)
    rng = random.Random(2)
    for _ in range(80):
        z = rng.uniform(2.5, 16)
        puff(rng.uniform(1.4, 3.0), -1.2 + 5.4 * rng.random() ** 0.5 * math.sin((z + 3) / 26 * math.pi), z, rng.uniform(0.03, 0.13), spray, 2)
    dust(Way([(-9, 0), (0, 0), (9, 0)]), at - 0.8, 3, spray)
    view(Vector((0, 0, at)), away=14.4, up=2.4, ahead=3.1, high=1.9)


class Way:
    """A ridden line of (z, y) points without land of its own."""

    height, slope, put = Track.height, Track.slope, Track.put

    def __init__(self, line):
        self.line = [(p.z, p.y) for p in kit.curve([(0, y, z) for z, y in line], 400)]

    def every(self, step, low, high):
        """Places at even distances along the line."""
        last, z = None, low
        while z < high:
            if last is None or math.hypot(z - last[0], self.height(z) - last[1]) >= step:
                last = (z, self.height(z))
                yield z
            z += 0.01


def dunes():
    back = Way([(-22, -4.5), (-14, -2.2), (-8, -0.6), (-3, 0.9), (1, 1.7), (3.6, 1.75), (5.4, 1.7), (7.2, 2.3), (9, 3.5), (13, 7)])
    things, at = [], 0.4
    for i, z in enumerate(back.every(0.92, -17, 8.0)):
        small = min(1, 0.45 + (z + 17) / 15)
        things.append(back.put('vertebra', z, lean=True, size=(max(0.8, small), small, 1)))
        if i % 2 == 0 and -8 < z < 4.6:
            things.append(back.put('rib', z, lean=True, size=(1, 0.62 + 0.38 * math.sin((z + 8) / 13.4 * math.pi), 1)))
    things.append(put('skull', 0, back.height(8.2) - 0.15, 8.2, pitch=-8, turn=10, size=1.08))
    ride(matrix(0, back.height(at) + 0.03, at, pitch=back.slope(at) + 4), 'stand', 'saffron')
    crest = lambda x, z, wide, seed: 1 - abs(math.sin((z * 0.9 + 0.5 * x + 9 * wave(x, z, 42, seed)) / wide * math.pi)) ** 0.75

    def ground(x, z):
        near = -2.3 + 0.5 * wave(x, z, 7, 2) + 0.04 * abs(z - 2)
        far = -3.4 + 5.4 * crest(x, z, 34, 3) * min(1, max(0, -x - 7) / 22) + max(0, -x - 50) * 0.055
        return near + (far - near) * min(1, max(0, -x - 4) / 9) - max(0, x - 3.5) * 0.30

    light = lambda p, n: 'field_light' if n.z > 0.02 else 'field'
    near = hills('sand', (-24, 12), (-30, 44), 1.5, ground, light, 40)
    kit.bake_occlusion([near], things, 2.2, 24, 0.45)
    hills('dunes', (-150, -22), (-110, 140), 3.6, ground, light, 24)
    big = lambda x, z: -8 + 34 * crest(x, z, 120, 9) + 6 * wave(x, z, 50, 2)
    hills('far dunes', (-330, -130), (-220, 250), 9, big, lambda p, n: 'ridge_top' if n.z > 0.02 else 'ridge', 16)
    for x, z, size, turn in ((-44, 17, 1.0, 10), (-96, -36, 1.7, -14)):
        put('ruin_gate', x, ground(x, z), z, size=size, turn=turn)
    for x, z, lean, turn in ((-13, -6.6, 8, 0), (-16, -2.8, -4, 30), (-15, 13, 12, 0), (-24, 7.5, 0, 0), (-27, 3.2, -7, 40), (-34, -14, 5, 0)):
        put('pillar', x, ground(x, z) - 0.4, z, pitch=lean, turn=turn)
    put('pot', -3.4, ground(-3.4, 7.2) - 0.1, 7.2, pitch=24, size=1.2)
    put('pot', -4.2, ground(-4.2, 8.3) - 0.1, 8.3, size=1.3)
    stage.dress('dunes')
    dust(back, at - 0.8, 3, stage.soft('dust', '#FFE9B8', strength=0.5))
    view(Vector((0, back.height(at), at)), away=14.6, up=1.5, ahead=3.3, high=0.75)


def disc(x, y, z, radius, mat, sides=40):
    """A round light in the sky that no fog reaches."""
    angles = [math.tau * i / sides for i in range(sides + 1)]
    veil([[(x, y + r * math.sin(a), z + r * math.cos(a)) for a in angles] for r in (0, radius * 0.5, radius)], [[1.0] * (sides + 1)] * 3, mat)


def swamp():
    at, size, nose = 1.7, 0.78, 4.4
    for y, z, lean in ((0.15, -4.4, 3), (-0.05, -10.4, 0), (-0.1, -16.4, 0), (0.1, 14.6, 0), (0.1, 20.6, 0)):
        put('plank_way', 0, y, z, pitch=lean)
    put('crocodile', 0, 0, nose, size=size)
    put('firefly_lamp', -1.3, 0.1, -3.4, turn=70)
    put('firefly_lamp', -1.7, 0, 12.6, turn=200)
    ride(matrix(0, 0.04, at, pitch=10), 'back', 'lagoon', 'man')
    sea = -0.90

    flat('pond', (-170, 12), (-110, 120), sea, 4, lambda p, n: 'water', rough=0.05)
    rng, glints = random.Random(7), []
    for i in range(130):  # the moon on the water
        x = 7 - 110 * rng.random() ** 1.6
        wide = rng.uniform(0.25, 1.0) * (1 + max(0, -x) * 0.05)
        z = at - 1.0 + rng.gauss(0, 0.9) * (1 + max(0, -x) * 0.05)
        glints.append(Part([(x, sea + 0.08, z - wide), (x - 0.07 * (1 - x * 0.03), sea + 0.08, z), (x, sea + 0.08, z + wide), (x + 0.07 * (1 - x * 0.03), sea + 0.08, z)], [(0, 1, 2, 3)], 'water_light'))
    glint = join(*glints)
    glint.faces = [f if kit.face_normal(glint, f).y > 0 else f[::-1] for f in glint.faces]
    plain(kit.place('glints', glint))
    for x, z, scale, turn in ((-6.0, -5.5, 1.0, 0), (-9.5, 9.6, 1.15, 120), (-15, -9.5, 1.2, 40), (-17, 16, 1.3, 200), (-25, -14, 1.3, 90)):
        put('mangrove', x, sea - 0.2, z, size=scale, turn=turn)
    rng = random.Random(5)
    for _ in range(130):
        x = -30 - 90 * rng.random()
        z = rng.uniform(-70, 90)
        if abs(z - at + x * 0.012) > 5 - x * 0.16:
            put('mangrove_far', x, sea, z, size=rng.uniform(1.1, 1.9), turn=rng.uniform(0, 360))
    for _ in range(26):
        x, z = rng.uniform(-14, 3.6), rng.uniform(-9, 15)
        if abs(x) > 2.4:
            put('lily', x, sea + 0.08, z, size=rng.uniform(0.8, 1.5), turn=rng.uniform(0, 360))
    for z, y in ((-6.6, -0.1), (-2.2, 0.15), (15.2, 0.05)):
        put('mushrooms', -1.25, y, z, size=1.1)
    lamps = [dict(at=(5.5, 5.5, z), to=(0, 0.2, z + 0.6), colour='#E4FFC0', power=2.3, reach=15, angle=50) for z in (0.5, 7.5)]
    lamps += [dict(at=(-0.9, 2.5, -2.7), to=(0, 0, -2.2), colour='#FFE27A', power=3.0, reach=6, angle=85)]
    stage.dress('swamp', lamps)
    disc(-260, 24, at - 2.0, 35, stage.soft('moon', '#F7FFC9'))
    puff(-255, 24, at - 2.0, 72, stage.soft('halo', '#DDF59A', True, 0.34), 8)
    mist = stage.soft('mist', '#A8D694', strength=0.20)
    for _ in range(34):
        x = -rng.uniform(5, 75)
        wide = rng.uniform(2.5, 5) * (1 + -x / 40)
        veil([[(x, sea + h * wide * 0.42, z0 + wide * c) for c in (-2, -1.2, 0, 1.2, 2)] for z0 in (rng.uniform(-30, 42),) for h in (0, 0.35, 1)], [[0, 0.8, 1, 0.8, 0], [0, 0.7, 0.9, 0.7, 0], [0] * 5], mist)
    sparks(((-12, 4), (-0.4, 6.5), (-8, 14)), 70, stage.soft('firefly', '#F4FF6A', True, 2.2), 3, (0.05, 0.10))
    sparks(((-12, 4), (-0.4, 6.5), (-8, 14)), 70, stage.soft('shine', '#D8FF5A', True, 0.35), 3, (0.22, 0.42))
    puff(-0.9, 2.45, -2.65, 1.3, stage.soft('glow', '#FFE27A', True, 0.5))
    view(Vector((0, 0, at)), away=14.2, up=1.0, ahead=3.1, high=1.55)


def village():
    left = Track([(-34, -1.6), (-22, -1.2), (-12, -0.4), (-6, 0.0), (-2.0, 0.5), (0.6, 1.25), (1.1, 1.1), (1.45, 0.1), (1.7, -3), (2.2, -9)], seed=2.2, back=((1.5, 0.2), (4, 1.0), (8, 3.5)), depth=8)
    right = Track([(10.2, -9), (10.8, -3), (11.1, -0.3), (11.5, 0.55), (12.3, 0.7), (17, 0.5), (24, 0.9), (36, 2)], seed=6.1, back=((1.5, 0.2), (4, 1.0), (8, 3.5)), depth=8)
    at, high, hub = 2.5, 2.35, 6.2
    ride(matrix(0, high, at, pitch=13), 'back', 'lagoon', 'woman', hang=0.07)
    rng, things = random.Random(5), []
    for track, low, top in ((left, -12, 0.0), (right, 12.2, 20)):
        for i in range(34):
            z = rng.uniform(low, top)
            things.append(track.put('wheat', z, x=rng.choice((1.62, 1.55, -1.5, -1.9, -2.4)), sink=0.06, turn=rng.uniform(0, 360), size=rng.uniform(0.55, 0.95)))
    things += [left.put('sheaf', -4.4, x=-2.0, sink=0.1), left.put('sheaf', -6.0, x=-2.4, sink=0.1, size=0.9), left.put('scarecrow', -7.6, x=-2.3, sink=0.1, turn=12, size=1.15)]
    things += [right.put('hay_bale', 13.8, x=-0.2), right.put('sheaf', 15.6, x=-1.9)]
    mill = [put('windmill', -5.0, -4.9, hub, size=0.92), put('sails', -0.4, 4.3, hub, pitch=-19, size=0.76)]
    shade(left, things)
    shade(right, things + mill)
    land = lambda x, z: -7.5 + 5.2 * wave(x, z, 46, 3) + max(0, -x - 34) * 0.115 + 2.5 * wave(x, z, 21, 7)

    def fields(p, n):
        row, column = math.floor((p.x + 0.35 * p.z + 3 * wave(p.x, p.z, 30, 1)) / 13), math.floor((p.z - 0.2 * p.x) / 17)
        kind = (row * 7 + column * 5 + row * column) % 9
        return ('straw', 'field_light', 'straw', 'leaf_light', 'straw_dark', 'straw', 'field', 'tile', 'field_light')[kind]

    hills('fields', (-150, -9), (-100, 120), 3.4, land, fields, 14)
    put('church', -47, land(-47, -9) - 0.2, -9, turn=8, size=1.15)
    for x, z, turn, wall in ((-38, -17, 20, 'white'), (-41, 1.5, -15, 'plaster'), (-52, -20, 5, 'white'), (-56, 4, 30, 'plaster'), (-36, -5, 80, 'white'), (-62, -10, -20, 'white'), (-58, 34, 0, 'plaster'), (-62, 42, 24, 'white')):
        put('cottage', x, land(x, z) - 0.3, z, turn=turn, size=1.1, paint={'white': wall} if wall != 'white' else None)
    for i in range(13):
        z = 17 + i * 2.9
        put('poplar', -44 - i * 2.1, land(-44 - i * 2.1, z) - 0.3, z, size=rng.uniform(0.8, 1.05), turn=i * 77)
    for i in range(46):
        x, z = -rng.uniform(40, 130), rng.uniform(-70, 95)
        put('broadleaf_far', x, land(x, z) - 0.2, z, size=rng.uniform(1.2, 2.2), turn=rng.uniform(0, 360))
    for i in range(26):
        x, z = -13 - 2.8 * (i % 5) - rng.uniform(0, 0.8), -8 + 2.6 * (i // 5) + rng.uniform(0, 0.8)
        put('sheaf', x, land(x, z), z, size=1.0)
    put('harvest_cart', -20, land(-20, 13.5) - 0.1, 13.5, turn=14, size=1.15)
    far = lambda x, z: -10 + 30 * (0.5 + 0.5 * wave(x, z, 75, 2)) + max(0, -x - 150) * 0.08
    hills('far', (-330, -135), (-220, 250), 9, far, lambda p, n: 'ridge_top' if wave(p.x, p.z, 26, 5) > 0.1 else 'ridge', 12)
    for x, y, z, size, seed in ((-260, 62, -80, 17, 1), (-300, 84, 10, 12, 2), (-240, 52, 92, 15, 3)):
        cloud(x, y, z, size, seed)
    stage.dress('village')
    chaff = stage.soft('chaff', '#FFF0B0', True, 0.9)
    sparks(((-10, 4), (-1, 7), (-7, 15)), 60, chaff, 4, (0.025, 0.06))
    view(Vector((0, high, at)), away=14.8, up=1.3, ahead=3.0, high=0.75)


def oldtown():
    at, hub, sea, size = 3.0, 4.75, -2.75, 0.84
    for z in (-6.2, 15.7):
        put('canal_bridge', 0, 0, z)
    put('clock_tower', 0, 0, hub, size=size)
    for turn in (0, 180):
        put('clock_hand', 0, 0.02, hub, turn=turn, size=(1, 1, size * 1.08))
    for z, y in ((-4.4, 0.9), (11.0, 0.2)):
        put('lantern', -1.5, y, z, size=0.9)
    put('gondola', 0.9, sea - 0.1, 3.4, turn=5, size=0.8)
    ride(matrix(0, 0.05, at, pitch=13), 'back', 'ember', 'man')
    flat('canal', (-200, 12), (-120, 140), sea, 3.5, lambda p, n: 'water_light' if wave(p.x * 0.3, p.z, 3.4, 2) > 0.28 else 'water', rough=0.07)
    rng = random.Random(9)
    z = -34.0
    for k in range(17):  # a row along the water, another above it
        if not 3 < z < 12:
            name = 'town_house' if k % 3 else 'town_house_low'
            mat = ('plaster_2', 'plaster_3', 'brick', 'plaster', 'plaster_2')[k % 5]
            put(name, -25 - (k % 2) * 0.8, sea + 0.5, z, paint={'plaster_2': mat, 'plaster_3': mat}, size=(1, 0.86, 1))
        z += 5.7 if k % 3 else 6.3
    for k in range(24):
        mat = ('plaster_3', 'brick', 'plaster_2', 'plaster')[k % 4]
        put('town_house' if k % 2 else 'town_house_low', -46 - 6 * (k % 3), sea + 2.5 + rng.uniform(0, 3), -60 + k * 5.9, paint={'plaster_2': mat, 'plaster_3': mat}, size=1.15)
    for x, z, size in ((-70, -24, 1.3), (-110, 34, 1.9), (-130, -62, 2.0), (-90, 62, 1.5), (-140, 6, 2.1)):
        put('church', x, 0, z, size=size, turn=0, paint={'white': 'ridge_top', 'tile': 'ridge', 'glass': 'dial'})
    for i in range(30):
        x, wide, tall = -160 - 30 * (i % 2), rng.uniform(9, 16), rng.uniform(12, 24)
        gable = kit.plate([(-wide / 2, -5), (wide / 2, -5), (wide / 2, tall * 0.7), (0, tall), (-wide / 2, tall * 0.7)], 8, 0, 'ridge' if i % 2 else 'ridge_top')
        plain(kit.place('gable', gable.moved(x, 0, -150 + i * 10.4)))
    for x, z, y in ((-4.5, -6.0, 0.7), (-9.5, -8.6, 0.2), (-6.5, 14.6, 0.6)):
        put('paper_lanterns', x, y, z, turn=8)
    lamps = [dict(at=(-1.2, 3.7, -4.4), to=(0.2, 0, -4.0), colour='#FFB65A', power=3.2, reach=8, angle=85)]
    lamps += [dict(at=(7.5, 5.5, z), to=(0, 0, z + 0.4), colour='#FFDDB0', power=1.5, reach=17, angle=46) for z in (-5, 2.5, 10)]
    lamps.append(dict(at=(1.5, 1.5, hub), to=(-24, 0, -6), colour='#FF9E4A', power=1.5, reach=48, angle=60))
    stage.dress('oldtown', lamps)
    glow = stage.soft('glow', '#FFB050', True, 0.42)
    for y, z in ((3.55, -4.4), (2.85, 11.0)):
        puff(-1.3, y, z, 1.3, glow)
    puff(-0.9, 0, hub, 7.0, stage.soft('halo', '#FFA040', True, 0.10), 8)
    rng = random.Random(4)
    for _ in range(60):  # lights on the water
        z = rng.choice((-4.4, hub, hub, 13, -9)) + rng.gauss(0, 1.3)
        x, wide = rng.uniform(-9, 4.5), rng.uniform(0.2, 0.8)
        veil([[(x + d, sea + 0.12, z + c * wide) for c in (-1, -0.4, 0.4, 1)] for d in (-0.10, 0, 0.10)], [[0] * 4, [0, 1, 1, 0], [0] * 4], glow)
    view(Vector((0, 0, at)), away=15.0, up=1.5, ahead=1.35, high=1.25)


PATCHES = ('patch_rose', 'patch_mint', 'patch_butter', 'patch_sky', 'thread', 'patch_plum')
PALE = ('pale_rose', 'pale_mint', 'pale_butter', 'pale_sky', 'thread', 'pale_plum')


def quilt(name, rows, columns, spot, out, soft, cuts=4, bright=0):
    """A blanket of patches, the first rows in full colour. `spot` gives the place of (row, column), `out` is where the patches swell to, `soft` how far."""
    points, faces, mats, out = [], [], [], Vector(out)
    for i in range(rows):
        for j in range(columns):
            start, mat = len(points), (PATCHES if i < bright else PALE)[(2 * i + 5 * j + i * j % 2) % 6]
            for a in range(cuts + 1):
                for b in range(cuts + 1):
                    u, v = a / cuts, b / cuts
                    place = spot(i + u, j + v)
                    swell = ((1 - (2 * u - 1) ** 4) * (1 - (2 * v - 1) ** 4)) ** 0.6
                    points.append(place + out * soft(place) * swell)
            for a in range(cuts):
                for b in range(cuts):
                    k = start + a * (cuts + 1) + b
                    faces.append((k, k + 1, k + cuts + 2, k + cuts + 1))
                    mats.append(mat)
    made = Part(points, faces)
    made.mats = mats
    if sum(kit.face_normal(made, f).dot(out) for f in made.faces) < 0:
        made.faces = [f[::-1] for f in made.faces]
    return plain(kit.place(name, made, smooth=40))


def special():
    way = Way([(-26, 1.2), (-16, 0.3), (-8, 0.0), (-3, 0.15), (0.6, 0.62), (2.6, 0.45), (5, 0.0), (9, 0.15), (13, 0.9), (18, 2.0), (30, 3.2)])
    at, high = 2.7, 2.15
    ride(matrix(0, high, at, pitch=12), 'back', 'saffron', 'woman', hang=0.07)
    things = [put('fence', 0.1, 0.0, 4.7, turn=48, size=(1.2, 1.25, 1.2))]
    things += [put('sheep_1', 0, 0.75, 10.6, pitch=-16, size=1.15), put('sheep_2', 0, 2.05, 7.0, pitch=-4, size=1.15), put('sheep_3', 0, 0.95, -1.6, pitch=20, size=1.15)]
    things += [way.put('toy_block', -6.4, x=-2.9, turn=20), way.put('toy_block', -7.4, x=-3.9, turn=50), way.put('toy_block', -6.8, x=-3.4, sink=-1.2, turn=5)]

    def top(i, j):
        x, z = 1.9 - 2.1 * i, -20 + 2.1 * j
        return Vector((x, way.height(z) + max(0, -x - 2) * 0.10 + 0.5 * wave(x, z, 9, 2) * min(1, max(0, -x - 2) / 4), z))

    def side(i, j):
        z, deep = -20 + 2.1 * j, 2.1 * i
        return Vector((1.95 + (0.12 + 0.07 * deep) * math.sin(z * 1.5 + 0.4 * math.sin(z * 0.6)) + 0.08 * deep, way.height(z) - deep, z + 0.10 * deep * math.cos(z * 1.5)))

    bed = quilt('bed', 7, 24, top, (0, 1, 0), lambda p: 0.05 if p.x > -1.5 else 0.22, bright=3)
    hang = quilt('hang', 4, 24, side, (1, 0, 0), lambda p: 0.10, bright=4)
    lace, steps = [], 200
    for k in range(steps + 1):
        z = -20 + 50 * k / steps
        y, x = way.height(z), side(0, (z + 20) / 2.1).x
        lace.append([(1.35, y + 0.06, z), (x + 0.02, y + 0.08, z), (x + 0.14, y - 0.02, z), (x + 0.18, y - 0.30 - 0.13 * abs(math.sin(z * 3.6)), z)])
    band = skin(lace, 'edge', closed=False)
    if kit.face_normal(band, band.faces[0]).y < 0:
        band.faces = [f[::-1] for f in band.faces]
    plain(kit.place('lace', band, smooth=50))
    kit.bake_occlusion([bed, hang], [t for t in things if t], 0.9, 20, 0.45)

    # the far row is somebody who lies under the blanket: chest, knees and feet
    body = kit.curve([(0, y, z) for z, y in ((-70, 0), (-22, 0.5), (-8, 3), (2, 11.5), (12, 12.5), (22, 8.5), (31, 10), (37, 13), (43, 8), (48, 7), (52, 15.5), (56, 14), (60, 1), (120, 0))], 300)

    def far(i, j):
        x, z = -11.5 - 5.4 * i, -75 + 5.4 * j
        tall = min(body, key=lambda p: abs(p.z - z)).y
        return Vector((x, 0.9 + 1.3 * wave(x, z, 17, 3) * min(1, (-x - 11) / 8) + tall * math.exp(-(((x + 80) / 13) ** 2)) - 0.02 * max(0, -x - 20), z))

    quilt('blanket', 26, 36, far, (0, 1, 0), lambda p: 0.55, 3)
    sleeper = next(t for t in kit.load('rider_man') if t.type == 'MESH' and t.name.startswith('head'))
    head = bpy.data.objects.new('sleeper', sleeper.data)
    for thing in [t for t in bpy.data.objects if t.parent is None and t.name.startswith('rider') and t.name.endswith('.001')]:
        for part in [*thing.children_recursive, thing]:
            bpy.data.objects.remove(part)
    bpy.context.scene.collection.objects.link(head)
    stand(head, matrix(-76, 9.6, -13, pitch=80, size=40) @ matrix(0, -1.57, -0.04))
    put('pillow', -79, -2.0, -18, size=(11, 9, 9))
    put('snore', -70, 17.0, -4, size=0.9)
    put('hung_moon', -34, 9.6, 17.5, size=1.25)
    for x, y, z, size in ((-18, 7.4, -6.5, 0.8), (-30, 8.0, 6.5, 1.1), (-16, 6.6, 11.2, 0.7), (-48, 13.5, 34, 1.5), (-40, 11.4, -19.5, 1.2), (-60, 13.0, 2.5, 1.5)):
        put('hung_star', x, y, z, size=size, turn=x * 3)
    put('alarm_clock', -17, 2.6, 19.2, size=1.25, turn=-14)
    stage.dress('special')
    feather = stage.soft('feather', '#FFFFFF', strength=0.9)
    sparks(((-14, 3), (0, 7), (-7, 14)), 50, feather, 4, (0.03, 0.08))
    view(Vector((0, high, at)), away=14.8, up=1.2, ahead=2.2, high=0.75)


LANDS = {f.__name__: f for f in (depot, industry, city, tropic, dunes, swamp, village, oldtown, special)}

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    draft = 'draft' in wanted
    os.makedirs(LOOK, exist_ok=True)
    for name in [w for w in wanted if w in LANDS] or LANDS:
        kit.clear()
        LANDS[name]()
        stage.picture(os.path.join(LOOK, name + ('_draft' if draft else '') + '.png'), *((640, 360, 6) if draft else (1600, 900, 64)))
