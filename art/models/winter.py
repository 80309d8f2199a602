"""What stands and drifts in the snow only.

    blender -b -P models/winter.py [-- name ...]

What carries bikes has its upper side at its origin, like the platforms.
"""
import math
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from mathutils import Vector

import kit
from kit import Part, box, field_egg, field_half, field_limb, hoop, hull, join, lathe, melt, overlap, plate, sculpt, skin, tube
from props import build, chequers, chipped, picture_on


def ball(radius, squash=1.0, sides=28, mat='snow'):
    """Round its own middle."""
    steps = sides // 2
    profile = [(radius * math.sin(math.pi * i / steps), -radius * squash * math.cos(math.pi * i / steps)) for i in range(steps + 1)]
    return lathe(profile, sides, 'Y', mat)


# ---------------------------------------------------------------- what drifts


def floe():
    """A slab of old ice under trodden snow, 3.66 x 6 m. Its ends are straight, so that two of them meet."""
    rng = random.Random(8)
    outline = []
    for x, z in ((1.45, -3.0), (1.78, -2.6), (1.95, -1.5), (1.83, -0.3), (1.96, 0.8), (1.82, 1.9), (1.86, 2.6), (1.45, 3.0)):
        outline.append((x, z))
    outline += [(-x, -z) for x, z in outline]
    layers = [  # height, reach, material of the band below it
        (0.0, 0.97, 'snow'),
        (-0.10, 1.0, 'snow'),
        (-0.30, 0.985, 'ice'),
        (-0.62, 1.05, 'ice'),
        (-1.05, 0.95, 'ice_dark'),
        (-1.7, 0.80, 'ice_dark'),
    ]
    rings, bands = [], []
    for level, (height, reach, mat) in enumerate(layers):
        ring = []
        for x, z in outline:
            loose = 0 if level < 2 else 0.05
            long = min(reach, 1.0) if abs(z) > 2.9 else reach
            up = height + (rng.uniform(-0.06, 0.06) if 1 < level < 5 else 0)
            ring.append((x * reach + rng.uniform(-loose, loose), up, z * long))
        rings.append(ring)
        bands += [mat] * len(outline)
    made = skin(rings, 'snow')
    made.mats[: len(bands) - len(outline)] = bands[: -len(outline)]
    for i, face in enumerate(made.faces[-2:]):
        low = min(made.points[p].y for p in face) < -1
        made.mats[len(made.faces) - 2 + i] = 'ice_dark' if low else 'snow'
    return made


def iceberg():
    """For the open water."""
    return join(
        chipped((5.0, 7.5, 4.6), 41, 17, 0.03, 'ice', 'snow').moved(0, -1.2, 0),
        chipped((3.4, 4.4, 3.8), 43, 15, 0.03, 'ice', 'snow').moved(0.8, -0.9, 3.0),
        chipped((2.6, 2.2, 2.8), 47, 14, 0.03, 'ice_dark', 'snow').moved(1.2, -0.6, -2.8),
    )


def whale():
    """A friendly one with a broad back, 8 m from its blunt head to where the tail bends away. It swims along z."""
    body = melt(
        field_egg((0, -1.45, 0.35), (1.75, 1.62, 3.75), power=3.4),
        field_egg((0, -1.75, -1.6), (1.62, 1.35, 2.6), power=2.8),
        field_limb((-0.9, -1.7, -2.2), (-2.9, -1.5, -3.0), 0.95, 0.62),
        field_limb((-2.9, -1.5, -3.0), (-3.7, 0.9, -2.7), 0.62, 0.34),
        soft=0.45,
    )
    flukes = melt(
        field_limb((-3.7, 0.9, -2.7), (-3.72, 1.55, -2.7), 0.34, 0.26),
        field_egg((-3.75, 1.95, -1.85), (0.17, 0.46, 1.15), (28, 0, 0)),
        field_egg((-3.75, 1.95, -3.55), (0.17, 0.46, 1.15), (-28, 0, 0)),
        soft=0.30,
    )
    flat = overlap(melt(body, flukes, soft=0.20), lambda p: kit.np.where(p[..., 0] > -2.2, p[..., 1], -1.0))
    made = sculpt(flat, (-4.6, -3.3, -5.2), (2.1, 3.2, 4.5), 0.14, 5200, 'whale')
    made = made.region([((0, -2.0, 0), (0, 1, 0.05))], 'ice').region([((0, -0.07, 0), (0, -1, 0)), ((-1.95, 0, 0), (-1, 0, 0))], 'whale_dark')
    eye = join(
        ball(0.20, mat='white', sides=16).scaled(0.5, 1, 1).moved(1.76, -1.02, 2.55),
        ball(0.13, mat='ink', sides=14).scaled(0.5, 1, 1).moved(1.83, -1.00, 2.60),
        ball(0.045, mat='white', sides=8).scaled(0.5, 1, 1).moved(1.89, -0.94, 2.65),
    )
    smile = tube([(1.66, -1.46, 3.30), (1.74, -1.60, 2.85), (1.78, -1.56, 2.2), (1.76, -1.32, 1.75)], 0.045, 6, 14, 'whale_dark')
    fin = sculpt(field_egg((1.95, -1.85, 0.45), (0.62, 0.15, 0.42), (0, 25, -32)), (1.1, -2.6, -0.3), (2.8, -1.1, 1.2), 0.07, 300, 'whale_dark')
    spots = [ball(r, 0.4, 10, 'ice').turned('Z', -90).moved(1.74, y, z) for r, y, z in ((0.10, -0.70, -0.6), (0.07, -0.92, -0.25), (0.06, -0.62, -0.1))]
    return join(made, eye, eye.mirrored(), smile, smile.mirrored(), fin, *spots)


def ice_block():
    """A metre each way, to be stretched. It begins at its near upper edge and goes ahead and down."""
    made = box(1, 1, 1, 0.05, 2, 'ice').moved(0, -0.5, 0.5)
    return made.region([((0, -0.22, 0), (0, -1, 0))], 'snow').region([((0, -0.62, 0), (0, 1, 0))], 'ice_dark')


# ---------------------------------------------------------------- what teeters


def ski_bus():
    """An old bus that was left on the peak. One rides over its roof, so its wheels hang down."""
    long, wide, tall = 10.0, 2.5, 2.35
    side = [(-5.0, -0.12), (-4.9, 0.0), (4.75, 0.0), (4.95, -0.15), (5.0, -1.35), (4.85, -2.05), (4.4, -tall), (-4.3, -tall), (-4.95, -1.9)]
    body = plate(side, wide, 0.06, 'sun_yellow', segments=2)
    body = body.region([((0, -0.24, 0), (0, -1, 0))], 'white').region([((0, -1.32, 0), (0, 1, 0)), ((0, -1.52, 0), (0, -1, 0))], 'white')
    parts = [body]
    for s in (1, -1):
        for z in (-4.25, -3.0, -1.75, -0.5, 0.75, 2.0):
            parts.append(box(0.05, 0.72, 1.08, 0.02, mat='glass').moved(s * wide / 2, -0.80, z + 0.1))
        parts.append(box(0.05, 1.80, 0.92, 0.02, mat='glass').moved(s * wide / 2, -1.28, 3.45))
        parts.append(box(0.07, 1.86, 0.06, 0.01, mat='white').moved(s * wide / 2, -1.28, 3.45))
        for z in (-2.95, 2.35):
            parts.append(hoop([(0.20, -0.13), (0.44, -0.15), (0.50, -0.08), (0.50, 0.08), (0.44, 0.15), (0.20, 0.13)], 22, 'rubber').moved(s * 1.12, -2.38, z))
            parts.append(lathe([(0, -0.10), (0.22, -0.10), (0.22, 0.10), (0, 0.10)], 12, 'X', 'white').moved(s * 1.12, -2.38, z))
        # snow that has slid to the edges
        for z, size in ((-3.6, 1.3), (-1.4, 1.7), (1.2, 1.4), (3.3, 1.0)):
            parts.append(chipped((0.34, 0.30, size * 1.5), int(z * 10) + 90, 14, 0.08, 'snow', 'snow').moved(s * 1.12, -0.10, z))
        # skis along the roof's edge
        for y, mat in ((0.02, 'signal'), (0.10, 'lagoon')):
            parts.append(tube([(s * 1.30, y - 0.18, -2.4), (s * 1.30, y - 0.18, 0.0), (s * 1.30, y - 0.15, 0.5), (s * 1.30, y, 0.75)], 0.05, 4, 8, mat))
    for z, way in ((5.0, 1), (-4.98, -1)):
        parts.append(box(wide - 0.5, 0.80, 0.05, 0.02, mat='glass').moved(0, -0.72, z))
        for s in (1, -1):
            parts.append(lathe([(0, 0), (0.15, 0), (0.15, 0.07), (0, 0.09)], 14, 'Z', 'lamp' if way > 0 else 'light_red').scaled(z=way).moved(s * 0.85, -1.55, z * 0.995))
    parts.append(box(wide + 0.08, 0.20, 0.22, 0.04, mat='iron').moved(0, -2.05, 4.9))
    return join(*parts)


def icicles():
    """Ice that hangs over the track from a post behind it. The lowest tip is at the origin."""
    rng = random.Random(12)
    parts = [
        hull([(-2.45, 1.75, 0.95, 0.9, 0.9), (-0.6, 1.45, 0.80, 0.9, 0.75), (1.3, 1.30, 0.85, 0.75, 0.6), (1.85, 1.15, 0.95, 0.4, 0.3)], 10, 9, 2.4, 'ice').turned('Y', 90),
        hull([(-2.5, 1.55, 1.28, 0.96, 0.96), (0, 1.56, 1.28, 0.9, 0.9), (1.7, 1.30, 1.14, 0.5, 0.5)], 8, 7, 2.6, 'snow').turned('Y', 90).moved(0, 0.10, 0),
        chipped((1.9, 10.0, 2.2), 61, 20, 0.03, 'ice', 'snow').moved(-2.9, -5.2, 0),
    ]
    for x in (-1.5, -1.05, -0.62, -0.2, 0.22, 0.64, 1.05, 1.42):
        low = 0.0 if abs(x) < 0.3 else rng.uniform(0.05, 0.42)
        z = rng.uniform(-0.2, 0.2)
        parts.append(tube([(x, 1.05, z), (x, low + 0.4, z), (x, low, z)], [0.19, 0.11, 0.01], 6, 5, 'ice_dark' if rng.random() < 0.3 else 'ice'))
    return join(*parts)


# ---------------------------------------------------------------- who watches


def snowman():
    """As tall as a house, in a rider's helmet, with a chequered flag. He looks towards the track."""
    parts = [
        ball(2.55, 0.86, 36).moved(0, 1.9, 0),
        ball(1.85, 0.90, 32).moved(0.05, 5.0, 0),
        ball(1.30, 0.95, 28).moved(0.10, 7.35, 0),
    ]
    for y, x in ((5.9, 1.68), (5.15, 1.92), (4.4, 1.83)):
        parts.append(chipped((0.30, 0.30, 0.30), 5, 12, 0.06, 'ink', 'ink').moved(x, y - 0.1, 0))
    # a carrot, a smile, eyes behind goggles
    parts.append(tube([(1.25, 7.25, 0), (1.95, 7.18, 0.06), (2.55, 7.12, 0.10)], [0.20, 0.12, 0.02], 9, 6, 'signal'))
    for i in range(5):
        turn = math.radians(-46 + i * 23)
        parts.append(ball(0.085, sides=8, mat='ink').moved(0.10 + 1.26 * math.cos(turn) * 0.93, 6.78 + 0.14 * abs(i - 2) ** 1.3, 1.15 * math.sin(turn)))
    shell = ball(1.46, 0.98, 32, 'signal').moved(0.05, 7.55, 0)
    shell = shell.cut((0.55, 0, 0), (1, 0, 0))
    keep = [i for i, f in enumerate(shell.faces) if not (lambda c: c.x > 0.55 and c.y < 8.10 or c.y < 6.85)(sum((shell.points[p] for p in f), Vector()) / len(f))]
    shell.faces, shell.mats = [shell.faces[i] for i in keep], [shell.mats[i] for i in keep]
    shell = shell.region([((0, 0, 0.26), (0, 0, 1)), ((0, 0, -0.26), (0, 0, -1))], 'white')
    inner = shell.copy()
    inner.faces = [f[::-1] for f in inner.faces]
    inner = inner.painted('ink')
    parts += [shell, inner]
    parts.append(plate([(-1.05, 8.05), (1.05, 8.05), (0.80, 8.30), (-0.80, 8.30)], 1.0, 0.05, 'ink').moved(1.35, 0, 0))
    for s in (1, -1):
        parts.append(ball(0.30, mat='lagoon', sides=16).scaled(0.5, 1, 1.15).moved(1.28, 7.62, s * 0.45))
        parts.append(ball(0.12, mat='ink', sides=10).scaled(0.5, 1, 1).moved(1.42, 7.62, s * 0.42))
    # a scarf with its end in the wind
    parts.append(hoop([(1.02, -0.24), (1.42, -0.26), (1.52, 0.0), (1.42, 0.26), (1.02, 0.24)], 28, 'lagoon').turned('Z', 90).moved(0.07, 6.35, 0))
    parts.append(tube([(1.25, 6.25, 0.55), (1.75, 5.6, 0.85), (1.85, 5.0, 1.45), (1.70, 4.75, 2.30)], [0.30, 0.34, 0.34, 0.30], 6, 10, 'lagoon', 0.3, (1, 0, 0)))
    # arms of branches
    parts.append(tube([(0.2, 5.3, 1.5), (0.5, 6.2, 2.7), (0.6, 7.6, 3.5)], [0.16, 0.12, 0.09], 7, 8, 'bark'))
    parts.append(tube([(0.2, 5.2, -1.5), (0.5, 5.6, -2.8), (0.9, 5.1, -3.9)], [0.16, 0.12, 0.06], 7, 8, 'bark'))
    for a, b in (((0.6, 5.5, -3.1), (0.7, 6.2, -3.7)), ((0.7, 5.35, -3.4), (1.5, 5.3, -4.1))):
        parts.append(tube([a, b], [0.07, 0.03], 5, 2, 'bark'))
    # the flag: waves away from its pole
    parts.append(tube([(0.65, 5.9, 3.45), (0.65, 11.4, 3.85)], 0.075, 7, 2, 'wood'))
    flag = picture_on(chequers(7, 5, 0.42), 0.65, 10.2, 5.40)
    wave = lambda p: (p.x + 0.20 * math.sin((p.z - 3.9) * 2.2), p.y + 0.10 * math.sin((p.z - 3.9) * 1.6), p.z)
    back = flag.copy()
    back.faces = [f[::-1] for f in back.faces]
    parts.append((flag + back).bent(wave))
    return join(*parts)


WINTER = [floe, ice_block, iceberg, whale, ski_bus, icicles, snowman]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in WINTER:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
