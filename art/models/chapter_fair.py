"""What the fair between the seasons is remembered for, and what is ridden there.

    blender -b -P models/chapter_fair.py [-- name ...]

Stands and lies as the props do. Decks have their upper side at the origin's height and lead along z; the camera stands at +x.
Moving parts are nodes of their own, whose origins are their pivots.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import bmesh
from mathutils import Vector
from mathutils.bvhtree import BVHTree

import kit
from chapter_oldtown import ball, build, planks
from kit import Part, box, field_egg, field_half, field_limb, hoop, join, lathe, lettering, melt, overlap, plate, sculpt, tube

# name: (colour, roughness, metalness, glow)
kit.PALETTE.update({
    'velvet': ('#C7203E', 0.80, 0.0, 0),
    'midnight': ('#2B2A6B', 0.70, 0.0, 0),
    'tea': ('#C9702A', 0.20, 0.0, 0),
    'gilt': ('#FF8E1E', 0.45, 0.0, 0),
    'gilt_light': ('#FFC46B', 0.45, 0.0, 0),
    'silvered': ('#BFE4F2', 0.12, 0.2, 0),
    'soap_film': ('#E4FFF6', 0.12, 0.0, 0),
    'coral': ('#FF6F7D', 0.75, 0.0, 0),
    'bulb': ('#FFBE4A', 0.40, 0.0, 1),
})
kit.LETTERS.update({
    'D': ['0,0 0,6 2.4,6 4,4.4 4,1.6 2.4,0 0,0'],
    'M': ['0,0 0,6 2,2.8 4,6 4,0'],
    'U': ['0,6 0,1.2 1.2,0 2.8,0 4,1.2 4,6'],
    '0': kit.LETTERS['O'],
    '9': ['4,2.8 1.2,2.8 0,4 0,4.8 1.2,6 2.8,6 4,4.8 4,1.2 2.8,0 0.4,0'],
})
CANDY = ('melon', 'white')


# ---------------------------------------------------------------- what a fair is made of


def bulb(size=0.08, mat='bulb'):
    return lathe([(0, -size), (size, 0), (0, size)], 5, 'Y', mat, 5)


def bulbs(spots, size=0.08, mat='bulb'):
    return join(*[bulb(size, mat).moved(*spot) for spot in spots])


def words(text, height, mat, weight=1.35):
    """Flat letters that look at the camera."""
    flat = lettering(text, height, 0, weight, mat).turned('Y', -90)
    flat.faces = [f if kit.face_normal(flat, f).x > 0 else f[::-1] for f in flat.faces]
    return flat


def disc(radius, mat, thick=0.06, sides=16):
    """Looks at the camera."""
    return lathe([(0, -thick / 2), (radius, -thick / 2), (radius, thick / 2), (0, thick / 2)], sides, 'X', mat)


def star(radius, mat, thick=0.06, points=5):
    spots = [(radius * (1 if k % 2 == 0 else 0.45), math.pi * k / points) for k in range(2 * points)]
    return plate([(r * math.sin(a), r * math.cos(a)) for r, a in spots], thick, 0, mat)


def heart(size, mat, thick=0.1, steps=18):
    """As high as its size, round its middle."""
    outline = []
    for k in range(steps):
        t = math.tau * k / steps
        outline.append((16 * math.sin(t) ** 3, 13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t) + 2.5))
    return plate([(z * size / 29, y * size / 29) for z, y in outline], thick, 0, mat)


def valance(start, end, count, x, top, low, mats=CANDY, thick=0.06):
    """Cloth or boards along an edge, each piece round below."""
    made, step = [], (end - start) / count
    for i in range(count):
        a = start + i * step
        hem = [(a + step * (0.5 + 0.5 * math.cos(math.pi * k / 5)), low - step * 0.42 * math.sin(math.pi * k / 5)) for k in range(6)]
        made.append(plate([(a, top), (a + step, top), *hem], thick, 0, mats[i % len(mats)]).moved(x))
    return join(*made)


def in_turns(part, sides, mats, axis='Y'):
    """Paints a round thing in segments."""
    made = part.copy()
    for n, face in enumerate(made.faces):
        c = sum((made.points[i] for i in face), Vector()) / len(face)
        angle = math.atan2(c.x, c.z) if axis == 'Y' else math.atan2(c.y, c.z) if axis == 'X' else math.atan2(c.y, c.x)
        made.mats[n] = mats[int((angle / math.tau % 1) * sides) % len(mats)]
    return made


def wound(path, radius, steps, mats=CANDY, sides=6):
    """A pole with stripes that wind up it."""
    made = tube(path, radius, sides, steps, mats[0])
    for i in range((steps - 1) * sides):
        made.mats[i] = mats[(i // sides + i % sides * len(mats) // sides) % len(mats)]
    return made


def canopy(radius, low, high, mats=CANDY, sides=12):
    """A small round roof with a golden ball."""
    roof = in_turns(lathe([(0, low + 0.02), (radius, low), (radius * 0.55, low + (high - low) * 0.42), (0, high)], sides, 'Y', mats[0]), sides, mats)
    hem = in_turns(lathe([(radius * 1.01, low + 0.03), (radius * 1.03, low - 0.2), (radius * 0.98, low - 0.2), (radius * 0.97, low)], sides, 'Y', mats[0]), sides, mats[::-1])
    return join(roof, hem, ball(0.13, 'brass', 6).moved(0, high + 0.08, 0))


def surface(part):
    """Tells how far a thing comes towards the camera at a height and a place along the way."""
    tree = BVHTree.FromPolygons(part.points, part.faces)

    def at(y, z):
        hit = tree.ray_cast(Vector((50, y, z)), Vector((-1, 0, 0)))[0]
        return hit.x if hit else 0

    return at


def without(part, point, normal):
    """Without what lies on the side that the normal points to."""

    def work(mesh, _):
        geometry = mesh.verts[:] + mesh.edges[:] + mesh.faces[:]
        bmesh.ops.bisect_plane(mesh, geom=geometry, dist=1e-5, plane_co=Vector(point), plane_no=Vector(normal), clear_outer=True)

    return part.edited(work)


def eyeball(size, look=(0, 0)):
    """Looks at the camera; its dot lies by `look` along z and y."""
    white = lathe([(0, -0.3), (1, -0.1), (0.86, 0.28), (0, 0.42)], 12, 'X', 'white')
    dot = lathe([(0, 0), (0.5, 0), (0.42, 0.12), (0, 0.16)], 9, 'X', 'ink').moved(0.34, look[1], look[0])
    return (white + dot + lathe([(0, 0), (0.15, 0), (0, 0.06)], 6, 'X', 'white').moved(0.48, look[1] + 0.18, look[0] + 0.16)).scaled(size, size, size)


def racer(paint='patch_sky', dark='midnight', light='white'):
    """A picture of somebody on his bike, 1.9 m long, 1.85 m high, on its wheels; he rides ahead."""
    tyre = hoop([(0.34, -0.06), (0.34, 0.06), (0.22, 0.06), (0.22, -0.06)], 14, dark, 10)
    parts = [tyre.moved(0, 0.34, z) + disc(0.07, light, 0.1, 6).moved(0, 0.34, z) for z in (-0.675, 0.675)]
    parts.append(plate([(-0.86, 0.84), (-0.1, 0.76), (0.1, 0.88), (0.38, 0.86), (0.42, 0.60), (0.15, 0.30), (-0.2, 0.32), (-0.3, 0.66)], 0.18, 0, paint))
    parts.append(plate([(0.42, 0.74), (0.98, 0.80), (0.92, 0.70), (0.45, 0.66)], 0.14, 0, paint))
    parts += [tube([(0.05, 1.02, 0.34), (0.05, 0.34, 0.675)], 0.05, 4, 2, light), tube([(0.05, 0.45, -0.05), (0.05, 0.34, -0.675)], 0.05, 4, 2, light)]
    parts.append(tube([(0.06, 0.90, -0.30), (0.14, 0.86, 0.14), (0.12, 0.42, -0.06)], [0.14, 0.12, 0.08], 6, 6, dark))
    parts.append(tube([(0, 0.90, -0.32), (0, 1.18, -0.20), (0, 1.44, 0.0)], [0.17, 0.20, 0.15], 7, 5, paint))
    parts.append(tube([(0.12, 1.38, 0.0), (0.18, 1.12, 0.12), (0.10, 1.04, 0.38)], [0.09, 0.08, 0.06], 5, 5, light))
    parts.append(ball(0.20, paint, 9).moved(0, 1.66, 0.08) + plate([(0.2, 1.78), (0.46, 1.74), (0.22, 1.70)], 0.22, 0, light) + box(0.26, 0.12, 0.14, 0, mat=dark).moved(0, 1.64, 0.20))
    return join(*parts)


# ---------------------------------------------------------------- five grounds, each 6 m long


def carousel_way():
    """The rim of a carousel: 6 m long, 3.3 m wide, with poles that reach 9 m down."""
    parts = [planks(-3, 3, 3.2, 0.75, 0.16, ('white', 'icing')).moved(-0.1)]
    parts.append(valance(-3, 3, 6, 1.52, -0.02, -0.74))
    parts.append(tube([(1.55, 0.0, -3), (1.55, 0.0, 3)], 0.085, 6, 2, 'brass') + box(0.08, 0.1, 6, 0, mat='brass').moved(1.54, -0.42, 0))
    parts.append(bulbs([(1.62, -0.22, -2.75 + i * 0.5) for i in range(12)], 0.075))
    parts += [star(0.2, 'brass' if i % 2 == 0 else 'lagoon').moved(1.56, -0.74, -2.5 + i) for i in range(6)]
    parts += [wound([(0.9, -0.2, z), (0.9, -9, z)], 0.14, 13, ('brass', 'white'), 5) for z in (-1.5, 1.5)]
    parts.append(box(2.6, 0.5, 5.98, 0, mat='velvet').moved(-0.1, -0.4, 0))
    for z in (-1.5, 1.5):
        parts.append(tube([(-1.6, 0, z), (-1.6, 0.78, z)], 0.045, 5, 2, 'brass') + ball(0.08, 'brass', 5).moved(-1.6, 0.82, z))
    sag = lambda z: (-1.6, 0.74 - 0.3 * abs(math.sin(math.pi * (z - 1.5) / 3)), z)
    parts.append(tube([sag(z) for z in (-3, -2.25, -1.5)], 0.015, 3, 3, 'ink') + tube([sag(z) for z in (-1.5, -0.75, 0, 0.75, 1.5)], 0.015, 3, 5, 'ink') + tube([sag(z) for z in (1.5, 2.25, 3)], 0.015, 3, 3, 'ink'))
    parts.append(bulbs([sag(z) for z in (-2.6, -2.05, -0.95, -0.4, 0.4, 0.95, 2.05, 2.6)], 0.075))
    return join(*parts)


def cloud_way():
    """A striped runner on a cloud: 6 m long, 4.4 m wide, 2.6 m deep."""
    rng = random.Random(4)
    puffs = [field_egg((x, y, z), (r, r * 0.85, r)) for x, y, z, r in ((0.6, -0.9, -2.2, 1.25), (0.7, -1.1, -0.3, 1.45), (0.55, -0.85, 1.8, 1.3), (-0.9, -0.9, -1.6, 1.3), (-0.9, -1.0, 0.6, 1.4), (-0.8, -0.8, 2.2, 1.1), (0.1, -1.7, 0.6, 1.1))]
    cloud = sculpt(overlap(melt(*puffs, soft=0.15), field_half((0, -0.03, 0), (0, 1, 0))), (-2.7, -3.2, -3.7), (2.5, 0.2, 3.7), 0.16, 900, 'cloud')
    runner = planks(-3, 3, 2.1, 0.5, 0.08, ('patch_sky', 'white', 'sun_yellow', 'white'))
    trim = [box(0.09, 0.13, 6, 0, mat='brass').moved(s * 1.08, -0.04, 0) for s in (-1, 1)]
    tassels = [lathe([(0.03, 0), (0.075, -0.26), (0, -0.26)], 5, 'Y', 'sun_yellow').moved(1.14, -0.06, -2.75 + i * 0.5 + rng.uniform(-0.02, 0.02)) for i in range(12)]
    return join(cloud, runner, *trim, *tassels)


def coaster_way():
    """A roller coaster's track without its cars: 6 m long, 3 m wide, on a white lattice 9 m high, with a bulb each half metre."""
    parts = [planks(-3, 3, 2.2, 0.6, 0.14, ('midnight', 'patch_plum'))]
    for s in (-1, 1):
        parts.append(tube([(s * 1.3, -0.03, -3), (s * 1.3, -0.03, 3)], 0.13, 7, 2, 'melon'))
    parts += [box(2.9, 0.16, 0.16, 0, mat='white').moved(0, -0.26, z) for z in (-2.25, -0.75, 0.75, 2.25)]
    parts.append(bulbs([(1.46, 0.02, -2.75 + i * 0.5) for i in range(12)], 0.095))
    beam = lambda a, b, thick, x=1.2: tube([(x, *a), (x, *b)], thick, 4, 2, 'white')
    for z in (-3, 0):
        parts.append(beam((-0.2, z + 0.02), (-9, z + 0.02), 0.12))
        for y in (-0.3, -3.3, -6.3):
            parts += [beam((y, z), (y - 3, z + 3), 0.065), beam((y - 3, z), (y, z + 3), 0.065)]
    parts += [beam((y, -3), (y, 3), 0.085) for y in (-0.3, -3.3, -6.3)]
    parts += [tube([(-1.2, -0.2, z), (-1.2, -9, z)], 0.12, 4, 2, 'concrete') for z in (-1.5, 1.5)]
    parts.append(bulbs([(1.34, y, z) for y in (-3.3, -6.3) for z in (-3, 0)] + [(1.3, y, z) for y in (-1.8, -4.8) for z in (-1.5, 1.5)], 0.11, 'neon'))
    return join(*parts)


def ring_way():
    """The kerb of a circus ring with its sawdust: 6 m long, 3.4 m wide; its curtain hangs 3.4 m down."""
    parts = [box(3.0, 0.2, 6, 0, mat='sand').moved(-0.2, -0.1, 0), box(0.42, 0.34, 6, 0.05, mat='velvet').moved(1.42, -0.11, 0)]
    parts += [box(0.06, 0.07, 6, 0, mat='brass').moved(1.64, y, 0) for y in (0.02, -0.3)]
    for i in range(6):
        z = -2.5 + i
        parts.append(box(0.16, 0.72, 0.96, 0, mat=('white', 'velvet')[i % 2]).moved(1.48, -0.68, z) + star(0.27, ('velvet', 'sun_yellow')[i % 2]).moved(1.58, -0.68, z))
    folds = [[(1.42 if k % 2 else 1.22, y, -3 + k * 0.375) for y in (-1.0, -3.4)] for k in range(17)]
    curtain = kit.skin(folds, 'midnight', closed=False)
    facing = sum(kit.face_normal(curtain, f).x for f in curtain.faces)
    parts.append(curtain if facing > 0 else Part(curtain.points, [f[::-1] for f in curtain.faces], 'midnight'))
    parts.append(box(0.08, 0.14, 6, 0, mat='brass').moved(1.46, -1.08, 0) + box(2.6, 0.9, 6, 0, mat='midnight').moved(-0.2, -0.65, 0))
    return join(*parts)


def pebble_way():
    """The gay gravel of a fishbowl: 6 m long, 4 m wide, 2.4 m deep."""
    rng, parts = random.Random(9), [box(3.3, 0.14, 6, 0, mat='sand').moved(-0.15, -0.07, 0), box(2.7, 2.2, 6, 0, mat='patch_plum').moved(-0.2, -1.2, 0)]
    mats = ('coral', 'patch_mint', 'sun_yellow', 'white', 'patch_sky', 'icing')
    for row, (y, x, size) in enumerate(((-0.2, 1.42, 0.36), (-0.72, 1.34, 0.42), (-1.35, 1.22, 0.5), (-2.0, 1.0, 0.5))):
        count = (10, 8, 7, 7)[row]
        for i in range(count):
            stone = ball(size * rng.uniform(0.85, 1.1), mats[(i * 2 + row * 3) % 6], 7, rng.uniform(0.62, 0.8))
            parts.append(stone.scaled(1, 1, 1.12).turned('X', rng.uniform(-14, 14)).moved(x, y, -3 + (i + 0.5 + row % 2 * 0.3 - 0.15) * 6 / count))
    parts += [ball(0.2, mats[i % 6], 6, 0.6).moved(-1.6 + rng.uniform(-0.1, 0.1), 0, -2.7 + i * 0.75) for i in range(8)]
    return join(*parts)


# ---------------------------------------------------------------- 141 Admit One


def admit_one():
    """A ticket as tall as a house, 11 m high and 12 m long, through whose hole one rides: it stands aslant, so that the camera reads it. Its foot hangs 4.5 m down behind the way."""
    hole = [(-1.75, 0), (-1.75, 2.1), (-1.3, 3.0), (-0.5, 3.45), (0.5, 3.45), (1.3, 3.0), (1.75, 2.1), (1.75, 0)]
    left = [(-11.4 + (0.34 if k % 2 else 0), -4.5 + k * 11 / 22) for k in range(23)]
    right = [(3.0 - (0.3 if k % 2 else 0), 6.5 - k * 6.5 / 13) for k in range(14)]
    paper = plate([*left, *right, *hole[::-1], (-2.9, 0), (-2.9, -4.5)], 0.22, 0, 'white')
    rim = tube([(0.08, y, z) for z, y in hole], 0.17, 6, 22, 'melon')
    frame = []
    for z, y, long, high in ((-4.2, 6.0, 13.2, 0.18), (-7.0, -4.0, 7.4, 0.18), (-10.6, 1.0, 0.18, 10.2), (2.3, 3.05, 0.18, 6.05)):
        frame.append(box(0.05, high, long, 0, mat='melon').moved(0.13, y, z))
    red = box(0.06, 2.5, 7.6, 0, mat='melon').moved(0.13, 1.7, -6.55)
    text = [words('ADMIT', 1.75, 'midnight', 1.7).moved(0.15, 4.35, -6.4), words('ONE', 1.9, 'white', 1.8).moved(0.18, 1.7, -6.5)]
    text.append(words('1', 2.6, 'melon', 2.0).moved(0.15, -1.6, -9.0) + racer('melon', 'midnight', 'sun_yellow').scaled(0.3, 1.4, 1.4).moved(0.15, -3.1, -5.6))
    stars = [star(0.42, 'sun_yellow').moved(0.15, 4.75, z) for z in (-1.2, 1.2)] + [star(0.7, 'sun_yellow').moved(0.15, 4.75, 0)]
    return join(paper, rim, *frame, red, *text, *stars).turned('Y', 36)


# ---------------------------------------------------------------- 142 Strongman Is Out


def strongman_board():
    """A strongman of painted wood, 16 m high and 13 m wide. His face is a hole, 10.4 m up: whoever is thrown up past it is him for a moment. `bell` swings about x."""
    flat = lambda part, x=0.34: part.scaled(x)
    legs = join(*[tube([(0, 4.0, s * 0.85), (0, 2.3, s * 1.35), (0, 0.7, s * 1.45)], [1.0, 0.80, 0.46], 10, 7, 'face') for s in (-1, 1)])
    boots = join(*[box(1.6, 1.5, 1.15, 0.2, mat='velvet').moved(0, 0.72, s * 1.5) + box(1.8, 0.5, 1.9, 0.15, mat='velvet').moved(0, 0.25, s * 1.8) + box(1.9, 0.16, 1.3, 0, mat='brass').moved(0, 1.42, s * 1.5) for s in (-1, 1)])
    body = lathe([(0, 2.9), (1.3, 3.0), (1.75, 3.8), (1.55, 4.8), (2.05, 6.2), (2.75, 7.5), (2.45, 8.3), (1.0, 8.8), (0, 8.9)], 20, 'Y', 'sun_yellow')
    body = body.region([((0, 7.2, 0), (0, -1, -0.55))], 'face').region([((0, 4.35, 0), (0, 1, 0)), ((0, 3.9, 0), (0, -1, 0))], 'brass')
    at, rng, spots = surface(flat(body)), random.Random(2), []
    for y, z in ((3.4, -0.6), (3.4, 0.7), (5.1, -0.9), (5.0, 0.5), (5.8, 1.3), (5.9, -0.3), (6.5, -1.4), (6.6, 0.7), (7.2, -0.4), (7.4, -1.7), (8.1, -1.3)):
        spots.append(disc(rng.uniform(0.2, 0.3), 'wood_dark', 0.12, 7).moved(at(y, z), y, z))
    arms = join(*[tube([(0, 7.9, s * 2.0), (0, 8.7, s * 3.9), (0, 11.0, s * 4.2), (0, 14.4, s * 3.3)], [0.85, 1.05, 0.66, 0.46], 10, 12, 'face') + ball(0.72, 'face', 9).moved(0, 14.5, s * 3.3) for s in (-1, 1)])
    head = hoop([(1.5, -0.9), (1.5, 0.9), (2.2, 0.8), (2.45, 0), (2.2, -0.8)], 28, 'face').moved(0, 10.4, 0)
    head = head.region([((0, 11.5, 0), (0, -1, 0))], 'ink')
    ears = [ball(0.5, 'face', 8).moved(0, 10.2, s * 2.5) for s in (-1, 1)]
    curl = tube([(0, 12.7, -1.4), (0, 13.1, -0.3), (0, 12.6, 0.5), (0, 12.3, 0.0)], [0.35, 0.4, 0.28, 0.1], 7, 10, 'ink')
    beard = [tube([(1.0, 8.95, 0), (1.15, 8.7, s * 1.0), (1.1, 8.9, s * 2.1), (1.0, 9.7, s * 2.6), (1.0, 9.75, s * 2.2)], [0.42, 0.46, 0.34, 0.18, 0.08], 8, 14, 'ink') for s in (-1, 1)]
    bar = tube([(0, 14.7, -4.9), (0, 14.7, 4.9)], 0.2, 7, 2, 'steel') + join(*[ball(1.35, 'midnight', 14).moved(0, 14.7, s * 5.4) for s in (-1, 1)])
    figure = flat(join(legs, boots, body, arms, head, *ears, curl, *beard, bar))
    weights = [words('100', 0.8, 'white', 1.7).moved(0.48, 14.7, s * 5.4) for s in (-1, 1)]
    card = box(0.1, 1.15, 2.9, 0, mat='white').turned('X', 6).moved(1.05, 5.9, 0.1) + words('OUT', 0.8, 'velvet', 1.7).turned('X', 6).moved(1.11, 5.9, 0.1)
    card += tube([(1.0, 6.4, -1.2), (0.75, 8.0, -0.2), (1.0, 6.6, 1.3)], 0.04, 4, 7, 'ink')
    stand = box(1.5, 6, 5.4, 0.08, mat='lagoon').moved(0, -3, 0) + valance(-2.7, 2.7, 6, 0.78, 0.02, -0.6) + box(1.7, 0.2, 5.7, 0, mat='brass').moved(0, 0, 0)
    bell = lathe([(0, -0.15), (0.3, -0.15), (0.55, -0.4), (0.72, -1.1), (1.05, -1.62), (1.05, -1.75), (0, -1.7)], 16, 'Y', 'brass') + ball(0.2, 'ink', 7).moved(0, -1.85, 0) + box(0.2, 0.4, 0.2, 0, mat='ink').moved(0, 0, 0)
    return {'strongman_board': join(figure, *spots, *weights, card, stand), 'bell': (bell.moved(0, 14.6, 0), (0, 14.7, 0))}


def striker_pad():
    """What the mallet hits: a red button 2 m across beside the way, whose plate reaches below the bike."""
    plate_ = in_turns(lathe([(0, 0), (1.25, 0), (1.3, 0.03), (0.8, 0.05), (0, 0.05)], 20, 'Y', 'white'), 20, CANDY) + lathe([(0, 0.05), (0.72, 0.05), (0.6, 0.07), (0, 0.07)], 16, 'Y', 'sun_yellow')
    button = lathe([(0, -0.6), (0.85, -0.6), (0.85, 0.12), (0, 0.12)], 16, 'Y', 'brass') + lathe([(0, 0.1), (0.7, 0.1), (0.7, 0.25), (0.45, 0.36), (0, 0.38)], 14, 'Y', 'melon')
    return join(plate_, button.moved(-1.6, 0, -0.5), box(1.2, 0.05, 0.5, 0, mat='brass').moved(-0.7, 0.02, -0.3))


def great_mallet():
    """A mallet 5.2 m long that lies ahead along z and hits what is below its head. Its handle's end is its pivot; it turns about x."""
    handle = wound([(0, 0, 0), (0, 0, 4.3)], 0.13, 13, ('wood', 'wood_dark')) + ball(0.22, 'brass', 7)
    block = lathe([(0, -0.95), (0.72, -0.95), (0.8, -0.8), (0.8, 0.8), (0.72, 0.95), (0, 0.95)], 14, 'Y', 'wood').region([((0, 0.55, 0), (0, -1, 0))], 'melon').region([((0, -0.55, 0), (0, 1, 0))], 'melon')
    rings = [lathe([(0.79, y - 0.07), (0.85, y - 0.07), (0.85, y + 0.07), (0.79, y + 0.07)], 14, 'Y', 'brass') for y in (-0.55, 0.55)]
    return join(handle, join(block, *rings, star(0.34, 'sun_yellow', 0.1).moved(0.8, 0, 0)).moved(0, 0, 4.4))


# ---------------------------------------------------------------- 143 The Horse Followed


def horse_head():
    field = melt(
        field_egg((0, -0.85, -0.1), (0.68, 0.66, 1.42)), field_egg((-0.1, -0.75, 0.95), (0.60, 0.66, 0.62)), field_limb((-0.45, -0.6, 1.05), (-0.95, 0.80, 1.42), 0.46, 0.27),
        field_limb((-0.95, 1.06, 1.42), (-0.90, 0.70, 2.05), 0.27, 0.18), soft=0.16)
    body = sculpt(field, (-1.5, -1.8, -1.8), (1.0, 1.6, 2.5), 0.085, 1300, 'white')
    mane = [ball(0.2 - i * 0.012, 'icing', 6).scaled(0.8, 1, 1.1).moved(-0.95 + 0.05 * i * (i > 2), 1.28 - i * 0.29, 1.22 - i * 0.12) for i in range(6)] + [ball(0.17, 'icing', 6).moved(-0.90, 1.34, 1.52)]
    ears = [lathe([(0, -0.14), (0.09, 0), (0, 0.24)], 5, 'Y', 'white').moved(-0.95 + s * 0.14, 1.42, 1.36) for s in (-1, 1)]
    eye = eyeball(0.135, (0.15, 0)).turned('Y', 8).moved(-0.72, 1.08, 1.58)
    smile = tube([(-0.70, 0.66, 2.02), (-0.69, 0.60, 1.86), (-0.68, 0.70, 1.74)], 0.022, 4, 6, 'ink') + ball(0.035, 'ink', 5).moved(-0.72, 0.80, 2.12)
    bridle = hoop([(0.25, -0.03), (0.25, 0.03), (0.21, 0.03), (0.21, -0.03)], 12, 'velvet', 10).turned('Y', 90).turned('X', 30).moved(-0.915, 0.84, 1.80)
    collar = hoop([(0.44, -0.06), (0.44, 0.06), (0.38, 0.06), (0.38, -0.06)], 14, 'lagoon').turned('Z', 90).turned('X', 20).turned('Z', 16).moved(-0.72, 0.16, 1.22)
    tail = tube([(-0.1, -0.55, -1.40), (-0.15, -0.35, -1.68), (-0.1, -1.0, -1.80), (-0.1, -1.5, -1.66)], [0.14, 0.22, 0.20, 0.05], 7, 9, 'icing')
    return join(body, *mane, *ears, eye, smile, bridle, collar, tail)


def saddle(long=2.9):
    """What one rides on, on the horse's back."""
    cloth = box(1.9, 0.12, long, 0, mat='velvet').moved(0, -0.06, 0) + box(1.5, 0.02, long - 0.5, 0, mat='melon').moved(0, 0.005, 0)
    return join(cloth, valance(-long / 2, long / 2, 6, 0.96, 0.0, -0.28, ('sun_yellow', 'lagoon')), tube([(0.98, -0.01, -long / 2), (0.98, -0.01, long / 2)], 0.05, 5, 2, 'brass'))


def legs(front):
    """Both legs of a galloping horse, and where they begin."""
    way = [(-1.05, 0.95), (-1.70, 1.42), (-2.18, 1.02)] if front else [(-1.0, -1.0), (-1.72, -1.30), (-2.30, -1.85)]
    made = [tube([(s * 0.36, y, z) for y, z in way], [0.27, 0.15, 0.11], 7, 7, 'white') + ball(0.16, 'brass', 6, 0.8).moved(s * 0.36, way[2][0] - 0.04, way[2][1]) for s in (-1, 1)]
    made[0] = made[0].moved(0, 0.12, 0.22)
    return join(*made), (0, *way[0])


def horse_pole(high=3.6):
    return wound([(-1.0, -0.6, -0.25), (-1.0, high + 0.15, -0.25)], 0.075, 14, ('brass', 'white'), 5) + canopy(1.3, high, high + 0.75).moved(-1.0, 0, -0.25)


def carousel_horse():
    """A carousel horse that is ridden on its back, 3 m long, 2 m wide, 2.4 m deep; its pole and roof stand behind the way, 4.6 m high."""
    return join(horse_head(), saddle(), legs(True)[0], legs(False)[0], horse_pole())


def loose_horse():
    """The horse that left its carousel and took its roof along: 4 m long, 5.2 m high, on its hooves. `legs_front` and `legs_rear` turn about x."""
    up = 2.34
    front, rear = legs(True), legs(False)
    raised = lambda part, pivot: (part.moved(0, up, 0), (pivot[0], pivot[1] + up, pivot[2]))
    return {'loose_horse': join(horse_head(), saddle(1.5), horse_pole(1.9).moved(1.0, 0, 0)).moved(0, up, 0), 'legs_front': raised(*front), 'legs_rear': raised(*rear)}


# ---------------------------------------------------------------- 144 Your Other Left


def gilt_frame(long, high, foot=0.0):
    """A fat golden frame with bulbs round a mirror that looks at the camera."""
    corners = [(0, foot, -long / 2), (0, foot + high, -long / 2), (0, foot + high, long / 2), (0, foot, long / 2)]
    bars = [tube([corners[i], corners[(i + 1) % 4]], 0.15, 6, 2, 'brass') for i in range(4)] + [ball(0.22, 'brass', 7).moved(*c) for c in corners]
    lights = [(0.15, foot + high * t, s * long / 2) for s in (-1, 1) for t in (0.2, 0.4, 0.6, 0.8)] + [(0.15, foot + high, long * t) for t in (-0.3, -0.1, 0.1, 0.3)]
    crest = heart(0.7, 'melon', 0.16).turned('X', 180).moved(0.05, foot + high + 0.2, 0) + ball(0.12, 'brass', 6).moved(0.1, foot + high + 0.62, 0)
    return join(*bars, bulbs(lights), crest)


def glass(long, high, foot=0.0):
    """What is between the frame: silver with two glints."""
    sheet = box(0.06, high, long, 0, mat='silvered').moved(0, foot + high / 2, 0)
    glint = lambda z, wide: plate([(z, foot + high * 0.55), (z + wide, foot + high * 0.55), (z + wide + high * 0.2, foot + high * 0.96), (z + high * 0.2, foot + high * 0.96)], 0.02, 0, 'white').moved(0.035)
    return join(sheet, glint(-long * 0.42, long * 0.1), glint(-long * 0.25, long * 0.04))


def fun_mirror():
    """Stands aslant across the way, 3.9 m high and 2.6 m wide; somebody comes towards one in it. `glass` bursts, the frame stays."""
    turn = lambda part: part.turned('Y', 56)
    me = racer('melon', 'midnight', 'white').scaled(0.16, 1.3, -1.08).moved(0.05, 0.34, 0)
    return {'fun_mirror': turn(gilt_frame(2.6, 3.3, 0.15)), 'glass': (turn(glass(2.5, 3.2, 0.2) + me), (0, 0, 0))}


def running_mirror():
    """A mirror that runs along, 2.9 m long and 4.1 m high, with one's reflection in it, which would rather ride back. `rider` lags behind along z, `leg_front` and `leg_rear` turn about x."""
    foot = 0.75
    nodes = {'running_mirror': join(gilt_frame(2.9, 2.6, foot), glass(2.8, 2.5, foot + 0.05)), 'rider': (racer().scaled(0.2, 1.12, -1.12).moved(0.06, foot + 0.22, 0), (0, foot, 0))}
    for name, z in (('leg_front', 0.75), ('leg_rear', -0.75)):
        shoe = plate([(-0.16, 0), (0.36, 0), (0.38, 0.12), (0.12, 0.26), (-0.16, 0.26)], 0.26, 0.02, 'melon')
        nodes[name] = (tube([(0, foot, 0), (0, 0.2, 0)], 0.075, 6, 2, 'brass').moved(0, 0, z) + shoe.moved(0, 0, z), (0, foot, z))
    return nodes


def mirror_wall():
    """A wall of the hall of mirrors, 9 m long, 4.6 m high, 0.5 m thick: in each of its three mirrors one is somebody else. Behind the way."""
    parts = [box(0.3, 10.4, 9, 0, mat='midnight').moved(-0.35, -0.6, 0), box(0.4, 0.3, 9, 0, mat='brass').moved(-0.3, 4.6, 0), box(0.45, 0.2, 9, 0, mat='brass').moved(-0.3, 0.1, 0)]
    shapes = (
        lambda p: (p.x * 0.2, p.y * 1.66, p.z * 0.62 + 0.22 * math.sin(p.y * 3.6)),
        lambda p: (p.x * 0.2, p.y * 1.2, p.z * (0.72 + 0.55 * math.exp(-((p.y - 1.2) / 0.5) ** 2))),
        lambda p: (p.x * 0.2, 3.0 - p.y * 1.3, p.z * 1.05 + 0.28 * math.sin(p.y * 3.4)),
    )
    for i, (shape, colours) in enumerate(zip(shapes, (('patch_mint', 'midnight', 'white'), ('melon', 'midnight', 'sun_yellow'), ('patch_plum', 'ink', 'white')))):
        me = racer(*colours).bent(shape)
        if i == 2:  # upside down, which turns its faces inside out
            me.faces = [f[::-1] for f in me.faces]
        parts.append((gilt_frame(2.3, 3.4, 0.55) + glass(2.2, 3.3, 0.6) + me.moved(0.05, 0.72, 0)).moved(0, 0, (i - 1) * 3))
    return join(*parts)


# ---------------------------------------------------------------- 145 Cannonball Family


AIM = 54  # degrees that the cannon points up


def aimed(part, along=0.0):
    """From standing along z to pointing where the cannon shoots, through the rider's middle at the origin."""
    return part.moved(0, 0, along).turned('X', -AIM).moved(0, 0.85, 0)


def cannon_barrel():
    """One rides in at its breech, at the origin, and leaves by its muzzle, 4.4 m ahead and 6.5 m up. 3.4 m across. It can jump back along its way."""
    wall = [(1.22, 0.55), (1.22, 6.6), (1.55, 6.6), (1.68, 6.35), (1.68, 6.0), (1.42, 5.8), (1.38, 3.6), (1.52, 0.9), (1.52, 0.55)]
    barrel = hoop(wall, 28, 'white').turned('Y', -90)
    for n, face in enumerate(barrel.faces):
        z = sum(barrel.points[i].z for i in face) / len(face)
        r = max(math.hypot(barrel.points[i].x, barrel.points[i].y) for i in face)
        barrel.mats[n] = 'ink' if r < 1.3 else 'brass' if z > 5.85 else ('melon', 'white')[int(z / 0.9) % 2]
    barrel = barrel.region([((0, 0, 1.9), (0, 0, -1)), ((0, 0, 2.5), (0, 0, 1))], 'midnight', only=['melon', 'white'])
    barrel = barrel.region([((0, 0, 3.7), (0, 0, -1)), ((0, 0, 4.3), (0, 0, 1))], 'melon', only=['melon', 'white'])
    stars = join(*[star(0.24, 'sun_yellow', 0.08).turned('X', AIM).moved(1.44, 0, 2.2).turned('Z', a) for a in (-50, -18, 14, 46)])
    lights = join(*[bulb(0.1).moved(1.72, 0, 6.17).turned('Z', 20 * i) for i in range(18)])
    return without(aimed(join(barrel, stars, lights)), (0, 0.02, 0), (0, -1, 0))


def cannon_carriage():
    """Two wheels with stars for spokes, 2.9 m across, and the family's name for all to see; stands on the origin of the barrel."""
    parts = []
    for x in (-1.75, 1.75):
        rim = hoop([(1.45, -0.12), (1.45, 0.12), (1.2, 0.12), (1.2, -0.12)], 24, 'melon')
        parts.append(join(rim, star(1.28, 'sun_yellow', 0.14), disc(0.34, 'melon', 0.3, 12)).moved(x, 1.45, 2.7))
    parts.append(tube([(-1.7, 1.45, 2.7), (1.7, 1.45, 2.7)], 0.16, 7, 2, 'brass') + box(0.25, 0.3, 3.4, 0.03, mat='lagoon').turned('X', 18).moved(-1.5, 0.75, 1.4))
    return join(*parts)


def circus_net():
    """A net over a pit that throws up whoever lands on it: 4.9 m long, 3.2 m wide; its poles reach 6 m down. `cloth` gives way along y."""
    net = [box(0.05, 0.04, 4.8, 0, mat='white').moved(-1.5 + i * 0.375, -0.03, 0) for i in range(9)] + [box(3.1, 0.04, 0.05, 0, mat='white').moved(0, -0.03, -2.25 + i * 0.375) for i in range(13)]
    hem = [box(0.3, 0.1, 0.6, 0, mat=CANDY[i % 2]).moved(s * 1.55, -0.04, -2.1 + i * 0.6) for i in range(8) for s in (-1, 1)] + [box(3.1, 0.1, 0.2, 0, mat='melon').moved(0, -0.04, s * 2.35) for s in (-1, 1)]
    fringe = valance(-2.4, 2.4, 8, 1.7, -0.04, -0.34, ('sun_yellow', 'lagoon'), 0.04)
    poles = [wound([(s * 1.75, 0.1, z), (s * 1.75, -6, z)], 0.1, 9, CANDY, 5) + ball(0.17, 'brass', 7).moved(s * 1.75, 0.2, z) for s in (-1, 1) for z in (-2.42, 2.42)]
    return {'circus_net': join(*poles), 'cloth': (join(*net, *hem, fringe), (0, 0, 0))}


def cannonballer(size, score, mat='velvet', beard=None, brow=0.0):
    """One of the family, as round as what they are named after. Looks at the camera and holds up a score."""
    body = ball(0.62, mat, 14).region([((0, 0.10, 0), (0, -1, 0)), ((0, 0.2, 0), (0, 1, 0))], 'white')
    face = ball(0.36, 'face', 12).moved(0.06, 0.78, 0)
    cap = lathe([(0.375, 0.02), (0.385, 0.14), (0.27, 0.33), (0, 0.41)], 12, 'Y', mat).moved(0.04, 0.78, 0)
    goggles = [eyeball(0.125, (0, 0.1)).moved(0.36, 0.90, z) + hoop([(0.16, -0.05), (0.16, 0.05), (0.12, 0.05), (0.12, -0.05)], 10, 'brass', 10).moved(0.37, 0.90, z) for z in (-0.14, 0.14)]
    nose = ball(0.075, 'melon', 7).moved(0.43, 0.76, 0)
    mouth = tube([(0.38, 0.66 + brow, -0.14), (0.41, 0.60 - brow, 0), (0.38, 0.66 + brow, 0.14)], 0.028, 4, 6, 'ink')
    if beard:
        mouth = join(*[tube([(0.42, 0.68, 0), (0.44, 0.63, s * 0.14), (0.36, 0.74, s * 0.34)], [0.07, 0.075, 0.015], 6, 6, beard) for s in (-1, 1)])
    arms = [tube([(0.1, 0.30, s * 0.52), (0.25, 0.85, s * 0.72), (0.25, 1.42, s * 0.42)], [0.11, 0.09, 0.07], 6, 7, mat) + ball(0.10, 'white', 6).moved(0.27, 1.46, s * 0.42) for s in (-1, 1)]
    card = box(0.06, 0.86, 1.08, 0, mat='white').moved(0.28, 1.86, 0) + words(score, 0.56, 'midnight', 1.8).moved(0.32, 1.86, 0)
    boots = [box(0.34, 0.16, 0.2, 0.03, mat='ink').moved(0.2, -0.62, s * 0.22) for s in (-1, 1)]
    return join(body, star(0.2, 'sun_yellow', 0.1).moved(0.60, -0.12, 0), face, cap, *goggles, nose, mouth, *arms, card, *boots).moved(0, 0.68, 0).scaled(size, size, size)


def family_net():
    """The last net, with the whole family behind the way, who come up with each landing: 4.9 m long, 3.2 m high. `cloth` gives way along y."""
    made = circus_net()
    family = [
        cannonballer(0.98, '9', 'velvet', 'ink').moved(-1.15, 0, -1.72), cannonballer(0.9, '10', 'lagoon').moved(-1.2, 0, -0.42), cannonballer(0.66, '10', 'sun_yellow').moved(-1.05, 0, 0.62),
        cannonballer(0.58, '9', 'sun_yellow').moved(-1.05, 0, 1.44), cannonballer(0.42, '2', 'icing', brow=-0.05).moved(-0.95, 0, 2.08),
    ]
    cloth, pivot = made['cloth']
    return {'family_net': made['circus_net'], 'cloth': (join(cloth, *family), pivot)}


def big_drum():
    """A drum as large as a container, 6.1 m long, 2.59 m high and 2.46 m wide, ridden on its skin."""
    oval = lambda grow, y: [(1.23 * grow * (abs(math.cos(a)) ** 0.45) * math.copysign(1, math.cos(a)), y, 3.05 * grow * (abs(math.sin(a)) ** 0.45) * math.copysign(1, math.sin(a))) for a in [math.tau * (k + 0.5) / 28 for k in range(28)]]
    shell = kit.skin([oval(0.97, 0), oval(0.97, 2.5)], 'melon')
    hoops = [kit.skin([oval(1.0, y), oval(1.0, y + 0.14)], 'brass') for y in (0.02, 2.38)] + [kit.skin([oval(0.985, 2.5), oval(0.97, 2.59)], 'white')]
    cord = []
    for i in range(8):
        z = -2.64 + i * 0.66
        cord += [tube([(1.22, 2.36, z), (1.22, 1.5, z + 0.33)], 0.035, 4, 2, 'white'), tube([(1.22, 1.5, z + 0.33), (1.22, 2.36, z + 0.66)], 0.035, 4, 2, 'white')]
        cord.append(star(0.17, 'sun_yellow').moved(1.22, 2.18, z + 0.33))
    return join(shell, *hoops, *cord)


# ---------------------------------------------------------------- 146 Coaster Without Cars


def flash_camera():
    """A camera on stilts that takes the picture of all who ride through below it: 6.3 m long with its flash, 5.9 m high, 3.9 m wide, with stilts that reach 3.5 m down. It looks at who comes. `flash` grows from nothing."""
    body = box(1.9, 1.7, 1.5, 0.1, mat='velvet').moved(0, 3.9, 0.7) + box(2.0, 0.16, 1.6, 0, mat='brass').moved(0, 4.75, 0.7) + box(2.0, 0.16, 1.6, 0, mat='brass').moved(0, 3.05, 0.7)
    folds = [box(1.55 - 0.1 * i, 1.4 - 0.1 * i, 0.2, 0, mat=('ink', 'iron')[i % 2]).moved(0, 3.9, -0.14 - 0.2 * i) for i in range(5)]
    lens = lathe([(0, 0.2), (0.62, 0.2), (0.62, -0.25), (0.72, -0.45), (0.55, -0.45), (0.5, -0.2), (0, -0.2)], 18, 'Z', 'brass').moved(0, 3.9, -1.25)
    eye = lathe([(0, 0), (0.54, 0), (0.42, -0.26), (0, -0.4)], 14, 'Z', 'white') + lathe([(0, 0), (0.27, 0), (0, -0.12)], 12, 'Z', 'lagoon').moved(0, 0, -0.34) + lathe([(0, 0), (0.14, 0), (0, -0.07)], 8, 'Z', 'ink').moved(0, 0, -0.42)
    face = eye.turned('Y', -28).moved(0.12, 3.9, -1.42)
    side = disc(0.5, 'white', 0.08).moved(0.98, 3.9, 0.7) + eyeball(0.36, (-0.25, 0)).moved(1.02, 3.95, 0.62) + tube([(1.0, 4.5, 0.25), (1.02, 4.6, 0.65), (1.0, 4.5, 1.05)], 0.05, 5, 6, 'ink')
    smile = tube([(1.0, 3.42, 0.2), (1.02, 3.25, 0.65), (1.0, 3.42, 1.15)], 0.045, 5, 7, 'white')
    stilts = [wound([(s * 0.8, 3.1, z * 0.25 + 0.6), (s * 1.55, 0, z * 1.5 + 0.6), (s * 1.85, -3, z * 1.9 + 0.6)], [0.13, 0.11, 0.1], 12, ('sun_yellow', 'white'), 5) for s in (-1, 1) for z in (-1, 1)]
    pan = tube([(0.3, 3.6, 1.4), (0.5, 3.7, 2.1), (0.5, 4.1, 2.5)], 0.08, 5, 6, 'brass') + lathe([(0, 0), (0.2, 0), (0.55, 0.35), (0.5, 0.35), (0, 0.1)], 12, 'Y', 'brass').moved(0.5, 4.05, 2.5)
    burst = ball(0.95, 'lamp', 12)
    flash = join(burst, *[plate([(0.2, -0.2), (1.9, 0), (0.2, 0.2)], 0.1, 0, 'lamp').turned('X', a) for a in (0, 45, 90, 135, 180, 225, 270, 315)])
    low = -0.5
    return {'flash_camera': join(body, *folds, lens, face, side, smile, *stilts, pan).moved(0, low, 0), 'flash': (flash.moved(0.5, 4.5 + low, 2.5), (0.5, 4.5 + low, 2.5))}


def souvenir_photo():
    """The picture of one's own face at the worst moment, 4.2 m high and 4 m wide: one rides through it. It stands aslant; `paper` bursts."""
    turn = lambda part: part.turned('Y', 52)
    frame = join(*[box(0.14, 4.2, 0.22, 0, mat='white').moved(0, 2.1, s * 1.85) for s in (-1, 1)], box(0.14, 0.24, 3.9, 0, mat='white').moved(0, 4.08, 0), box(0.14, 0.1, 3.9, 0, mat='white').moved(0, 0.05, 0))
    sky = box(0.05, 3.1, 3.5, 0, mat='patch_sky').moved(0, 2.42, 0) + box(0.06, 0.85, 3.5, 0, mat='white').moved(0, 0.5, 0) + words('OH NO', 0.5, 'velvet', 1.7).moved(0.04, 0.5, 0)
    helmet = ball(1.12, 'melon', 16).scaled(0.2).moved(0.02, 2.55, 0.05) + plate([(-0.75, 2.95), (0.85, 2.95), (0.95, 2.3), (0.5, 1.75), (-0.5, 1.75), (-0.85, 2.3)], 0.1, 0.02, 'face').moved(0.24)
    eyes = eyeball(0.27, (-0.35, 0.25)).moved(0.3, 2.62, -0.3) + eyeball(0.33, (0.3, -0.2)).moved(0.3, 2.66, 0.34)
    mouth = lathe([(0, -0.03), (0.3, -0.03), (0.3, 0.03), (0, 0.03)], 12, 'X', 'ink').scaled(1, 1.1, 0.8).moved(0.33, 2.04, 0.05) + plate([(-0.1, 1.95), (0.2, 1.95), (0.16, 1.62), (0.0, 1.62)], 0.04, 0, 'icing').moved(0.37)
    peak = plate([(-1.2, 3.35), (1.2, 3.35), (1.0, 3.1), (-1.0, 3.1)], 0.2, 0.02, 'white').moved(0.3)
    hands = [ball(0.3, 'sun_yellow', 8).scaled(0.4).moved(0.15, 1.6, z) for z in (-1.35, 1.4)]
    return {'souvenir_photo': turn(frame), 'paper': (turn(join(sky, helmet, eyes, mouth, peak, *hands)), (0, 0, 0))}


# ---------------------------------------------------------------- 147 Tunnel of Like


def swan(long, wide):
    """A white boat with a swan's neck behind the way, which leads up into half a heart at z = 0. Its upper side is at the origin's height."""
    hull = sculpt(
        overlap(melt(field_egg((0, -0.45, -long / 2 - 0.1), (wide / 2, 1.5, long / 2 + 0.25)), field_egg((-0.2, -0.3, -long + 0.5), (wide / 2.6, 0.9, 1.0)), soft=0.2), field_half((0, -0.1, 0), (0, 1, 0))),
        (-wide, -2.4, -long - 1.4), (wide, 0.2, 0.8), 0.16, 900, 'white')
    x = -wide / 2 + 0.2
    neck = tube([(x * 0.4, -0.7, -0.55), (x, 0.6, -0.42), (x, 2.0, -1.30), (x, 3.35, -1.55), (x, 4.15, -1.0), (x, 4.05, -0.55)], [0.5, 0.42, 0.33, 0.29, 0.27, 0.25], 10, 18, 'white')
    head = ball(0.38, 'white', 12).scaled(0.8, 1, 1.25).moved(x, 4.02, -0.62)
    beak = tube([(x, 3.92, -0.35), (x, 3.62, -0.03)], [0.19, 0.07], 7, 3, 'signal') + ball(0.11, 'ink', 6).moved(x, 4.02, -0.27)
    eye = eyeball(0.15, (0.12, -0.05)).moved(x + 0.27, 4.10, -0.60)
    lash = tube([(x + 0.30, 4.24, -0.78), (x + 0.33, 4.29, -0.62), (x + 0.30, 4.23, -0.46)], 0.025, 4, 5, 'ink')
    wing = [plate([(-0.25, -0.12), (-1.7 - 0.3 * i, -0.12 + 0.1 * i), (-2.3 - 0.5 * i, -0.42 - 0.3 * i), (-1.7 - 0.3 * i, -0.72 - 0.22 * i), (-0.5, -0.75 - 0.18 * i)], 0.1, 0.02, mat).moved(wide / 2 + 0.1 - 0.06 * i, -0.3, -long * 0.28) for i, mat in enumerate(('icing', 'white', 'icing'))]
    lower = lambda p: (p.x, p.y - 0.6 * min(1, max(0, (p.y - 0.6) / 2.4)), p.z)
    return join(hull, join(neck, head, beak, eye, lash).bent(lower), *wing)


def swan_boat():
    """A swan that carries a bike: 7 m long, 2.8 m wide, 3.9 m high, 2 m deep; its heart's other half waits at the other bank."""
    long, ahead = 7.0, 3.5
    deck = planks(-long / 2, long / 2, 2.6, 0.7, 0.12, ('icing', 'white')).moved(0.05)
    rail = valance(-long / 2, long / 2, 10, 1.38, 0.02, -0.24, ('melon', 'white'))
    return join(swan(long, 2.7).moved(0, 0, ahead + 0.42), deck, rail)


def swan_helmet():
    """The other swan, who has put on a helmet: 4.6 m long, 4.1 m high. It looks back; at the origin the two beaks meet."""
    x, made = -0.9 + 0.2, swan(4.2, 1.8)
    helmet = lathe([(0.43, -0.12), (0.46, 0.1), (0.36, 0.36), (0.16, 0.5), (0, 0.52)], 12, 'Y', 'melon').moved(x, 4.06, -0.66) + plate([(-0.25, 4.3), (0.12, 4.22), (0.12, 4.17), (-0.25, 4.2)], 0.5, 0, 'white').moved(x)
    stripe = tube([(x, 4.10, -1.13), (x, 4.52, -0.95), (x, 4.62, -0.62), (x, 4.45, -0.3)], 0.07, 5, 8, 'white')
    return join(made, join(helmet, stripe).moved(0, -0.6, 0)).scaled(z=-1)


def like_tunnel():
    """A piece of the tunnel of like, 8 m long, 4.4 m high, 3.6 m wide, over the way and open towards the camera: three hearts that quite like one."""
    wall = box(0.3, 8.2, 8, 0, mat='velvet').moved(-1.95, 0.0, 0)
    arch = [(-1.95, 3.2), (-1.7, 3.9), (-0.9, 4.3), (0.2, 4.35), (1.2, 4.05), (1.75, 3.55)]
    roof = []
    for i in range(8):
        outline = [*arch, *[(x, y + 0.16) for x, y in arch[::-1]]]
        roof.append(plate(outline, 1.0, 0, ('icing', 'white')[i % 2], 'Z').moved(0, 0, -3.5 + i))
    fringe = valance(-4, 4, 8, 1.78, 3.62, 3.28, ('melon', 'icing')) + bulbs([(1.86, 3.66, -3.75 + i * 0.5) for i in range(16)], 0.09)
    hearts = []
    for i, (mat, z) in enumerate((('icing', -2.65), ('melon', 0.0), ('patch_rose', 2.65))):
        face = eyeball(0.21, ((-0.2, 0, 0.3)[i], 0.05)).moved(0.1, 0.16, -0.36) + eyeball(0.21, ((-0.2, 0, 0.3)[i], 0.05)).moved(0.1, 0.16, 0.36)
        bend = (0.04, -0.12, 0.0)[i]
        face += tube([(0.12, -0.28 - bend * 0.3, -0.26), (0.13, -0.30 + bend, 0), (0.12, -0.28 - bend * (0.3 if i != 2 else 3), 0.26 if i != 2 else 0.3)], 0.035, 4, 6, 'ink')
        if i == 2:
            face += tube([(0.12, 0.50, 0.18), (0.13, 0.60, 0.36), (0.12, 0.52, 0.56)], 0.03, 4, 5, 'ink')
        hearts.append((heart(2.3, mat, 0.2) + heart(2.55, 'white', 0.12) + face).moved(-1.68, 1.9, z))
    return join(wall, *roof, fringe, *hearts, bulbs([(-1.72, 0.45, -3.5 + i) for i in range(8)], 0.09))


# ---------------------------------------------------------------- 148 Net? What Net?


def trapeze():
    """A deck held by an artist with very long arms, who hangs by his knees behind the way: 6 m long, 2.2 m wide; it swings about its origin, 5 m above the deck."""
    deck = planks(-3, 3, 2.0, 0.75, 0.14, ('white', 'patch_sky')).moved(0, -5, 0) + valance(-3, 3, 8, 1.03, -5.0, -5.28, ('velvet', 'sun_yellow'))
    x = -1.0
    bar = tube([(-1.7, -0.12, 0), (1.1, -0.12, 0)], 0.09, 6, 2, 'brass') + join(*[tube([(1.0, -0.1, 0), (1.0, -5, z)], 0.025, 4, 2, 'white') for z in (-2.8, 2.8)])
    thighs = [tube([(x, -1.5, s * 0.18), (x, -0.05, s * 0.24), (x, 0.12, s * 0.26 + 0.12), (x, -0.7, s * 0.28 + 0.42)], [0.22, 0.16, 0.14, 0.11], 7, 9, 'white') + ball(0.16, 'velvet', 6).scaled(1, 0.7, 1.3).moved(x, -0.78, s * 0.28 + 0.48) for s in (-1, 1)]
    body = lathe([(0, -1.25), (0.28, -1.3), (0.27, -1.7), (0.42, -2.3), (0.36, -2.55), (0, -2.65)], 12, 'Y', 'velvet').moved(x) + star(0.22, 'sun_yellow', 0.1).turned('X', 180).moved(x + 0.40, -2.15, 0)
    skull = ball(0.40, 'face', 12).moved(x + 0.06, -3.08, 0) + lathe([(0, -0.42), (0.28, -0.33), (0.40, -0.12), (0.39, -0.06)], 12, 'Y', 'ink').moved(x + 0.02, -3.10, 0)
    eyes = [eyeball(0.125, (-0.1, -0.15)).moved(x + 0.40, -3.2, s * 0.15) for s in (-1, 1)] + [ball(0.085, 'melon', 7).moved(x + 0.48, -3.04, 0)]
    beard = [tube([(x + 0.45, -2.94, 0), (x + 0.48, -2.90, s * 0.16), (x + 0.42, -3.02, s * 0.42), (x + 0.40, -3.14, s * 0.46)], [0.07, 0.08, 0.035, 0.012], 6, 8, 'ink') for s in (-1, 1)]
    arms = [tube([(x, -2.42, s * 0.36), (x, -3.1, s * 1.15), (x, -4.0, s * 2.35), (x, -4.85, s * 2.85)], [0.15, 0.12, 0.10, 0.09], 7, 12, 'face') + ball(0.17, 'white', 7).moved(x, -4.92, s * 2.88) for s in (-1, 1)]
    return join(deck, bar, *thighs, body, skull, *eyes, *beard, *arms)


def pole_perch():
    """A striped pole with a stool on top, 1.9 m long, its upper side at the origin; its foot is 9 m below."""
    stool = lathe([(0, 0), (0.95, 0), (0.98, -0.07), (0.93, -0.14), (0.80, -0.52), (0.30, -0.58), (0, -0.58)], 16, 'Y', 'velvet')
    stool = in_turns(stool, 16, ('velvet', 'white')).region([((0, -0.1, 0), (0, -1, 0))], 'sun_yellow')
    return join(stool, in_turns(lathe([(0.955, -0.02), (1.0, -0.04), (1.0, -0.11), (0.94, -0.13)], 16, 'Y', 'brass'), 1, ('brass',)), wound([(0, -0.5, 0), (0, -9, 0)], 0.27, 14, ('velvet', 'white'), 8))


def high_wire():
    """A piece of high wire, 2 m long and as thick as an arm, with the day's washing of flags below it."""
    strands = []
    for k in range(3):
        path = [(0.055 * math.cos(k * 2.094 + i * 0.785), -0.13 + 0.055 * math.sin(k * 2.094 + i * 0.785), -1 + i * 0.25) for i in range(9)]
        strands.append(tube(path, 0.075, 5, 13, ('sun_yellow', 'white', 'brass')[k]))
    flags = [plate([(-0.9 + i * 0.5, -0.2), (-0.5 + i * 0.5, -0.2), (-0.7 + i * 0.5, -0.75)], 0.03, 0, ('melon', 'white', 'lagoon', 'sun_yellow')[i]) for i in range(4)]
    return join(*strands, *flags)


def ringmaster():
    """He holds the way in one hand and asks for silence with the other: 9 m high, 7 m wide. His hand lies below the way, at the origin, he leans over from 4 m behind. `hush` turns about x, `hat` hops along y."""
    middle = Vector((-4.6, 3.2, 0))
    skull = sculpt(melt(field_egg((0, 0, 0), (1.75, 1.95, 1.75)), field_egg((0.5, -0.8, 0), (1.35, 1.1, 1.45)), soft=0.3), (-2.2, -2.4, -2.2), (2.4, 2.4, 2.2), 0.22, 700, 'face')
    nose = ball(0.48, 'melon', 12).moved(1.95, -0.15, 0)
    eyes = [eyeball(0.56, (0.05, -0.22)).moved(1.45, 0.68, s * 0.66) for s in (-1, 1)]
    brows = [tube([(1.55, 1.45, s * 0.35), (1.60, 1.72, s * 0.75), (1.35, 1.52, s * 1.2)], [0.10, 0.16, 0.05], 6, 7, 'ink') for s in (-1, 1)]
    beard = [tube([(2.0, -0.62, 0), (2.1, -0.82, s * 0.7), (1.7, -0.55, s * 1.6), (1.45, 0.15, s * 2.1), (1.4, 0.35, s * 1.75)], [0.30, 0.36, 0.22, 0.10, 0.04], 8, 15, 'ink') for s in (-1, 1)]
    lips = lathe([(0, -0.06), (0.24, -0.04), (0.24, 0.04), (0, 0.08)], 10, 'X', 'velvet').moved(1.86, -1.22, 0)
    hair = lathe([(1.72, 0.3), (1.82, 0.9), (1.45, 1.5), (0, 1.9)], 14, 'Y', 'ink').moved(-0.25, 0.25, 0)
    coat = lathe([(0, -8.0), (3.0, -8.0), (3.1, -4.2), (2.7, -2.6), (1.2, -1.7), (0, -1.6)], 16, 'Y', 'velvet').scaled(x=0.62).moved(-0.6, 0, 0)
    collar = lathe([(1.5, -2.2), (1.55, -1.6), (1.3, -1.35), (0, -1.3)], 14, 'Y', 'white') + join(*[plate([(0.1 * s, -2.3), (1.1 * s, -1.85), (1.1 * s, -2.75)], 0.4, 0.05, 'sun_yellow').moved(1.3) for s in (-1, 1)])
    tassels = [ball(0.9, 'sun_yellow', 10, 0.4).moved(-0.5, -2.55, s * 2.35) + join(*[box(0.12, 0.5, 0.12, 0, mat='sun_yellow').moved(0.2, -2.95, s * 2.0 + k * 0.25) for k in range(-1, 3)]) for s in (-1, 1)]
    figure = join(skull, nose, *eyes, *brows, *beard, lips, hair, coat, collar, *tassels).moved(*middle)
    hat = lathe([(0, 0), (2.5, -0.05), (2.55, 0.1), (1.5, 0.22), (1.42, 0.9), (1.5, 2.3), (1.7, 2.75), (0, 2.8)], 20, 'Y', 'ink').region([((0, 0.28, 0), (0, -1, 0)), ((0, 0.85, 0), (0, 1, 0))], 'velvet').turned('X', 6).moved(-0.2, 1.75, 0.1).moved(*middle)
    glove = lambda path, radii: tube(path, radii, 8, 8, 'white')
    palm = box(4.2, 0.7, 3.6, 0.25, 2, mat='white').moved(-0.5, -0.95, 0.0)
    fingers = [glove([(0.9, -0.95, z), (1.95, -1.0, z), (2.1, -0.4, z * 0.98), (1.8, -0.12, z * 0.96)], [0.42, 0.44, 0.40, 0.28]) for z in (-1.35, -0.45, 0.45, 1.35)]
    arm = tube([(-5.2, -0.6, -2.6), (-4.6, -2.6, -2.6), (-2.4, -1.5, -0.9)], [0.95, 0.85, 0.7], 9, 8, 'velvet') + tube([(-2.9, -1.75, -1.25), (-2.3, -1.45, -0.8)], 0.86, 10, 2, 'sun_yellow')
    wrist = Vector((-1.85, 0.15, 1.75))
    hush = join(
        tube([(-4.6, 0.0, 2.8), (-2.6, -0.9, 2.9), tuple(wrist)], [0.85, 0.72, 0.55], 9, 8, 'velvet'), ball(0.62, 'white', 10).moved(-1.95, 0.6, 1.35),
        glove([(-1.9, 0.75, 1.05), (-2.0, 1.15, 0.4), (-2.2, 2.45, 0.04)], [0.36, 0.30, 0.24]), glove([(-1.75, 0.35, 1.1), (-1.55, 0.45, 0.6), (-1.85, 0.7, 0.55)], [0.3, 0.29, 0.25]))
    return {'ringmaster': join(figure, palm, *fingers, arm), 'hat': (hat, (middle.x, middle.y + 1.7, 0)), 'hush': (hush, (-4.6, 0.0, 2.8))}


# ---------------------------------------------------------------- 149 Teacup Logistics


def cup_bowl(radius, high, mats=('white', 'patch_sky')):
    """The lower, whole half of a cup from below its tea up to the origin's height."""
    bowl = lathe([(0, -high), (radius * 0.42, -high), (radius * 0.46, -high * 0.9), (radius * 0.78, -high * 0.62), (radius * 0.95, -high * 0.25), (radius, 0)], 24, 'Y', mats[0])
    return bowl.region([((0, -high * 0.13, 0), (0, -1, 0))], mats[1])


def teacup():
    """A cup that carries a bike on its tea: 5 m long and wide, 2.2 m high and as deep; its near side is cut away above the tea, which is at the origin's height."""
    radius, high = 2.5, 2.0
    wall = hoop([(radius, 0), (radius * 1.06, 1.5), (radius * 1.12, 1.95), (radius * 1.06, 1.95), (radius * 1.0, 1.5), (radius * 0.95, 0)], 32, 'white').turned('Z', 90)
    wall = wall if max(p.y for p in wall.points) > 1 else wall.scaled(y=-1)
    wall = wall.region([((0, 1.55, 0), (0, -1, 0))], 'patch_sky')
    wall = without(wall, (-0.95, 0, 0), (1, 0, 0))
    tea = lathe([(0, 0.01), (radius * 0.96, 0.01), (radius * 0.96, -0.08), (0, -0.08)], 24, 'Y', 'tea')
    lip = without(hoop([(radius * 1.02, -0.12), (radius * 1.02, 0.05), (radius * 0.95, 0.05), (radius * 0.95, -0.12)], 32, 'brass').turned('Z', 90), (-0.4, 0, 0), (-1, 0, 0))
    saucer = lathe([(0, -high - 0.08), (1.6, -high - 0.08), (3.0, -high + 0.28), (3.05, -high + 0.36), (1.5, -high + 0.06), (0, -high + 0.06)], 24, 'Y', 'white').region([((0, -high + 0.2, 0), (0, -1, 0))], 'sun_yellow')
    at = surface(cup_bowl(radius, high))
    flowers = []
    for z, y, mat in ((-1.5, -0.62, 'melon'), (-0.5, -0.95, 'sun_yellow'), (0.5, -0.62, 'melon'), (1.5, -0.9, 'sun_yellow')):
        x = at(y, z)
        tilt = math.degrees(math.atan2(z, x))
        petals = join(*[disc(0.13, mat, 0.06, 7).moved(0, 0.17 * math.cos(a), 0.17 * math.sin(a)) for a in [k * math.tau / 5 for k in range(5)]], disc(0.1, 'white', 0.09, 7))
        flowers.append(petals.turned('Z', -22).turned('Y', tilt).moved(x + 0.03, y, z))
    grip = tube([(-1.5, 1.5, 2.0), (-1.5, 1.75, 3.1), (-1.5, 0.5, 3.6), (-1.4, -0.7, 2.9), (-1.2, -0.9, 1.7)], 0.2, 8, 14, 'patch_sky')
    face = join(*[eyeball(0.36, (0.05, -0.1)).moved(-2.36, 1.2, s * 0.75) for s in (-1, 1)], tube([(-2.30, 0.62, -0.42), (-2.32, 0.40, 0), (-2.30, 0.62, 0.42)], 0.06, 5, 7, 'ink'))
    return join(cup_bowl(radius, high), wall, tea, lip, saucer, *flowers, face, grip)


def saucer_cog():
    """A saucer that turns about x instead of ground: 4 m from its middle to its rim, with lumps of sugar for teeth, 2.4 m wide."""
    dish = lathe([(0, -1.1), (3.72, -1.1), (3.72, 1.1), (2.5, 0.98), (2.2, 0.72), (0, 0.72)], 24, 'X', 'white')
    rings = [hoop([(r, 0.9 + b), (r, 1.14 + b), (r - 0.22, 1.14 + b), (r - 0.22, 0.9 + b)], 24, mat) for r, b, mat in ((3.6, 0.0, 'patch_sky'), (2.62, -0.08, 'patch_sky'))]
    teeth = [box(2.3, 0.34, 0.62, 0.05, mat=('white', 'sand')[i % 2]).moved(0, 3.83, 0).turned('X', i * 15) for i in range(24)]
    flowers = [join(disc(0.2, 'melon', 0.08, 7), *[disc(0.16, 'patch_sky', 0.06, 6).moved(0, 0.27 * math.cos(a), 0.27 * math.sin(a)) for a in [k * math.tau / 5 for k in range(5)]]).moved(1.10, 3.08, 0).turned('X', i * 45) for i in range(8)]
    cup = hoop([(1.62, 0.7), (1.62, 1.5), (1.42, 1.5), (1.42, 0.7)], 22, 'white') + lathe([(0, 1.3), (1.45, 1.3), (1.45, 1.2), (0, 1.2)], 18, 'X', 'tea')
    grip = tube([(1.2, 0.35, 1.55), (1.25, 0.45, 2.25), (1.25, -0.45, 2.25), (1.2, -0.35, 1.55)], 0.16, 6, 10, 'white')
    lump = box(0.4, 0.62, 0.62, 0.06, mat='white').turned('X', 25).moved(1.35, 0.45, -0.35)
    return join(dish, *rings, *teeth, *flowers, cup, grip, lump)


def tea_cloud():
    """A cloud that has become a teapot and pours: 9 m long, 5.4 m high, 4 m wide; its tea falls 3.4 m from the spout at the origin. `tea` grows down along y."""
    puffs = melt(*[field_egg(c, (r, r * 0.85, r)) for c, r in (((-1.0, 2.0, -4.6), 1.85), ((-0.4, 1.5, -2.95), 1.15), ((-0.6, 1.3, -6.3), 1.25), ((-1.0, 3.2, -4.5), 1.3), ((0.0, 0.7, -5.2), 1.05), ((0.0, 0.75, -3.8), 1.05), ((-0.9, 2.7, -6.0), 1.0), ((-0.8, 2.8, -3.1), 0.95))], soft=0.1)
    spout = melt(field_limb((-0.6, 1.5, -2.6), (-0.3, 2.0, -1.3), 0.75, 0.50), field_limb((-0.3, 2.0, -1.3), (0, 0.9, -0.1), 0.48, 0.34), soft=0.2)
    pot = sculpt(melt(puffs, spout, soft=0.2), (-3.4, -0.9, -8.2), (1.9, 5.0, 0.8), 0.18, 2200, 'cloud')
    grip = tube([(-0.9, 3.0, -6.6), (-0.9, 3.3, -7.9), (-0.9, 1.6, -8.2), (-0.9, 0.8, -7.0)], [0.42, 0.36, 0.36, 0.40], 8, 12, 'cloud')
    lid = lathe([(0, 0), (1.25, 0), (1.3, 0.12), (0.9, 0.5), (0, 0.62)], 14, 'Y', 'patch_sky').moved(-1.0, 4.15, -4.5) + ball(0.34, 'sun_yellow', 9).moved(-1.0, 5.0, -4.5)
    face = join(*[tube([(1.12, 2.3, -4.0 + s * 0.62), (1.2, 2.14, -3.8 + s * 0.62), (1.12, 2.3, -3.6 + s * 0.62)], 0.06, 5, 6, 'ink') for s in (-1, 1)], tube([(1.18, 1.72, -4.1), (1.24, 1.5, -3.8), (1.18, 1.72, -3.5)], 0.07, 5, 7, 'ink'))
    face += join(*[disc(0.24, 'icing', 0.06, 9).moved(1.16, 1.85, -3.8 + s * 1.0) for s in (-1, 1)])
    rng = random.Random(3)
    stream = tube([(0, 0.6, -0.05), (0, -0.3, 0.12), (0, -3.4, 0.3)], [0.22, 0.26, 0.38], 8, 7, 'tea')
    drops = [lathe([(0, -0.13), (0.11, -0.04), (0.07, 0.1), (0, 0.3)], 6, 'Y', 'tea').moved(rng.uniform(-0.5, 0.5), -rng.uniform(0.4, 3.3), rng.uniform(-0.9, 1.3)) for _ in range(12)]
    return {'tea_cloud': join(pot, grip, lid, face), 'tea': (join(stream, *drops), (0, 0.6, 0))}


def sugar_swimmer():
    """A lump of sugar that bathes in tea, with a ring round it, 1.5 m high; it hasn't thought this through."""
    lump = box(0.9, 0.95, 0.9, 0.1, 2, mat='white').turned('Z', -5).moved(0, 0.75, 0)
    ring = in_turns(hoop([(0.5 + 0.2 * math.cos(a), 0.2 * math.sin(a)) for a in [k * math.tau / 8 for k in range(8)]], 20, 'melon').turned('Z', 90), 10, CANDY).moved(0, 0.4, 0).scaled(1.25, 1, 1.25)
    eyes = [eyeball(0.15, (0.0, 0.25)).moved(0.46, 0.92, s * 0.2) for s in (-1, 1)]
    mouth = lathe([(0, -0.02), (0.1, -0.02), (0.1, 0.02), (0, 0.02)], 9, 'X', 'ink').moved(0.49, 0.66, 0)
    cap = lathe([(0.52, 0), (0.5, 0.16), (0.3, 0.3), (0, 0.34)], 12, 'Y', 'lagoon').moved(0.02, 1.2, 0)
    arms = [tube([(0.1, 0.8, s * 0.44), (0.15, 1.15, s * 0.85), (0.15, 1.5, s * 0.8)], 0.06, 5, 6, 'white') for s in (-1, 1)]
    return join(lump, ring, *eyes, mouth, cap, *arms)


# ---------------------------------------------------------------- 150 Unlimited Rides


def fair_suitcase():
    """The whole fair in a suitcase, through which one rides: 14 m long, 8.7 m wide, open 7.7 m high, 2.4 m deep. `lid` shuts about z by 100 degrees, `fair` folds flat along y, `fair/wheel` turns about x."""
    near, back, deep = 1.95, -5.6, -2.4
    tray = [box(0.25, -deep + 0.12, 14, 0.08, mat='wood').moved(near, deep / 2 + 0.06, 0), box(0.25, -deep + 0.12, 14, 0, mat='wood').moved(back, deep / 2 + 0.06, 0)]
    tray += [box(near - back, -deep - 0.1, 0.25, 0, mat='wood').moved((near + back) / 2, deep / 2 - 0.08, s * 6.9) for s in (-1, 1)]
    tray.append(box(near - back, 0.2, 13.8, 0, mat='icing').moved((near + back) / 2, -0.2, 0))
    tray.append(box(0.1, 0.16, 14.05, 0, mat='brass').moved(near + 0.11, 0.02, 0) + box(0.1, 0.12, 14.05, 0, mat='brass').moved(near + 0.11, deep + 0.1, 0))
    for s in (-1, 1):
        tray += [box(0.34, 0.75, 0.75, 0.08, mat='brass').moved(near + 0.02, y, s * 6.68) for y in (-0.2, deep + 0.34)]
        tray.append(box(0.12, -deep, 0.6, 0, mat='velvet').moved(near + 0.12, deep / 2, s * 2.9) + box(0.2, 0.5, 0.85, 0.04, mat='brass').moved(near + 0.16, -0.45, s * 2.9))
    tray.append(tube([(near + 0.1, -1.0, -1.25), (near + 0.55, -0.95, -1.05), (near + 0.6, -0.95, 0), (near + 0.55, -0.95, 1.05), (near + 0.1, -1.0, 1.25)], 0.17, 8, 14, 'velvet'))
    tray += [disc(0.66, mat, 0.05, 18).moved(near + 0.14, -1.2, z) for mat, z in (('patch_mint', -5.4), ('sun_yellow', -3.95), ('patch_sky', 3.95), ('signal', 5.4))]
    labels = join(*[disc(0.17, 'icing', 0.06, 7).moved(0, 0.28 * math.cos(a), 0.28 * math.sin(a)) for a in [k * math.tau / 5 for k in range(5)]], disc(0.14, 'white', 0.09, 7)).moved(near + 0.18, -1.2, -5.4)
    labels += star(0.5, 'white', 0.06, 8).moved(near + 0.18, -1.2, -3.95) + join(*[box(0.06, 0.95, 0.1, 0, mat='white').turned('X', a) for a in (0, 60, 120)]).moved(near + 0.18, -1.2, 3.95)
    labels += plate([(0, 0.5), (0.3, 0.15), (0.38, -0.15), (0, -0.35), (-0.38, -0.15), (-0.3, 0.15)], 0.06, 0, 'wood_dark').moved(near + 0.18, -1.2, 5.4) + box(0.06, 0.3, 0.06, 0, mat='wood_dark').moved(near + 0.18, -1.65, 5.4)
    high = near - back
    lid = [box(0.3, high, 14, 0.08, mat='wood').moved(back - 0.2, high / 2, 0), box(0.1, high - 0.5, 13.4, 0, mat='patch_sky').moved(back, high / 2, 0)]
    lid += [box(0.9, 0.25, 14, 0, mat='wood').moved(back + 0.15, high, 0), box(0.95, 0.1, 14.05, 0, mat='brass').moved(back + 0.17, high - 0.1, 0)] + [box(0.9, high, 0.25, 0, mat='wood').moved(back + 0.15, high / 2, s * 6.9) for s in (-1, 1)]
    for z, y, size in ((-4.6, 5.6, 0.9), (4.4, 6.0, 0.8), (1.0, 6.5, 0.6), (-1.6, 4.4, 0.55)):
        lid += [disc(size * r, 'white', 0.08, 12).moved(back + 0.08, y + size * dy, z + size * dz) for r, dy, dz in ((1, 0, 0), (0.7, -0.2, -1), (0.65, -0.25, 1.05))]
    wheel, hub = [], Vector((-3.6, 3.35, 0.2))
    wheel += [hoop([(2.35, x - 0.07), (2.35, x + 0.07), (2.17, x + 0.07), (2.17, x - 0.07)], 24, 'melon') for x in (-0.35, 0.35)] + [box(0.06, 4.5, 0.1, 0, mat='white').moved(0.35, 0, 0).turned('X', a) for a in (0, 45, 90, 135)]
    for k in range(8):
        a = k * math.tau / 8
        y, z = 2.25 * math.cos(a), 2.25 * math.sin(a)
        wheel.append(box(0.75, 0.55, 0.7, 0.05, mat=('sun_yellow', 'lagoon', 'icing', 'white')[k % 4]).moved(0.05, y - 0.2, z) + bulb(0.12).moved(0.5, y, z))
    wheel.append(disc(0.45, 'sun_yellow', 0.3, 12).moved(0.45, 0, 0) + star(0.35, 'melon', 0.1).moved(0.65, 0, 0))
    frame = [tube([tuple(hub + Vector((-0.5, 0, 0))), (hub.x - 0.5, -0.1, hub.z + s * 1.7)], 0.13, 5, 2, 'lagoon') for s in (-1, 1)] + [tube([tuple(hub + Vector((0.55, 0, 0))), (hub.x + 0.55, -0.1, hub.z + s * 1.7)], 0.13, 5, 2, 'lagoon') for s in (-1, 1)]
    tent = in_turns(lathe([(1.75, 0), (1.85, 2.0), (2.15, 2.1), (0.9, 3.3), (0.12, 4.5), (0, 4.5)], 16, 'Y', 'white'), 16, CANDY) + tube([(0, 4.4, 0), (0, 5.2, 0)], 0.04, 4, 2, 'brass') + plate([(0, 5.2), (0.8, 4.98), (0, 4.78)], 0.04, 0, 'sun_yellow')
    slide = in_turns(lathe([(1.05, 0), (0.85, 3.6), (0, 3.6)], 12, 'Y', 'sun_yellow'), 12, ('sun_yellow', 'white')) + canopy(1.05, 4.3, 5.3, ('lagoon', 'white')) + tube([(0, 3.6, 0), (0, 4.4, 0)], 0.5, 8, 2, 'white')
    slide += tube([(1.25 * math.cos(t), 3.5 - 0.5 * t, 1.25 * math.sin(t)) for t in [k * 0.75 for k in range(10)]], 0.24, 6, 26, 'melon')
    pop_ups = join(*frame, tent.moved(-3.6, -0.1, -4.6), slide.moved(-3.6, -0.1, 4.7))
    return {'fair_suitcase': join(*tray, labels), 'lid': (join(*lid), (back, 0, 0)), 'fair': (pop_ups, (-3.6, -0.1, 0)), 'wheel': (join(*wheel).moved(*hub), tuple(hub), 'fair')}


def swing_boat():
    """A pirate's boat that swings about its origin, its keel 4.4 m below: 3.6 m long, 1.7 m wide. Three of its crew are glad, one is ill."""
    hull_ = kit.hull([(-1.9, -2.75, -3.1, 0.5, 0.2), (-1.4, -3.15, -4.05, 1.3, 0.5), (0, -3.35, -4.4, 1.6, 0.7), (1.4, -3.15, -4.05, 1.3, 0.5), (1.9, -2.75, -3.1, 0.5, 0.2)], 12, 10, 3, 'velvet')
    hull_ = hull_.region([((0, -3.62, 0), (0, -1, 0))], 'sun_yellow')
    arms = [tube([(s * 0.75, -3.5, z), (s * 0.75, 0, 0)], 0.07, 5, 2, 'brass') for s in (-1, 1) for z in (-1.1, 1.1)]
    crew = []
    for z, mat in ((-1.05, 'face'), (-0.35, 'face'), (0.35, 'patch_mint'), (1.05, 'face')):
        ill = mat != 'face'
        crew.append(ball(0.25, mat, 9).moved(0.3, -3.02, z) + join(*[eyeball(0.075, (0, 0.0)).moved(0.5, -2.98, z + s * 0.09) for s in (-1, 1)]) + lathe([(0.26, 0), (0.24, 0.1), (0.12, 0.2), (0, 0.22)], 9, 'Y', 'midnight' if ill else 'lagoon').moved(0.28, -2.96, z))
        if not ill:
            crew += [tube([(0.3, -3.3, z + s * 0.15), (0.35, -2.75, z + s * 0.3)], 0.05, 4, 2, 'sun_yellow') for s in (-1, 1)]
    skull = disc(0.3, 'white', 0.08, 10).moved(0.86, -3.92, 0) + join(*[disc(0.075, 'ink', 0.12, 6).moved(0.88, -3.88, s * 0.11) for s in (-1, 1)])
    return join(hull_, *arms, *crew, skull, tube([(-0.8, 0, 0), (0.8, 0, 0)], 0.13, 7, 2, 'brass'), star(0.3, 'sun_yellow', 0.1).moved(0.86, 0, 0))


def boat_frame():
    """What the boat swings in, with its axle at the origin: 5 m long, 2.8 m wide, 4.8 m high below the axle."""
    legs_ = [wound([(s * 1.25, 0.1, 0), (s * 1.4, -6, z)], 0.12, 9, ('lagoon', 'white'), 5) for s in (-1, 1) for z in (-2.6, 2.6)]
    lights = bulbs([(1.32 + 0.1 * t, -4.8 * t, s * 2.1 * t) for s in (-1, 1) for t in (0.2, 0.4, 0.6, 0.8)], 0.1)
    return join(*legs_, lights, tube([(-1.4, 0.05, 0), (1.4, 0.05, 0)], 0.1, 6, 2, 'brass'), ball(0.22, 'sun_yellow', 8).moved(1.42, 0.1, 0))


def garland_deck():
    """A lit deck above the way, 6 m long, 2.3 m wide, that hangs on poles behind it, 3.2 m high."""
    parts = [planks(-3, 3, 2.1, 0.6, 0.14, ('white', 'patch_sky')), box(0.12, 0.26, 6, 0, mat='midnight').moved(1.1, -0.12, 0)]
    parts += [plate([(-2.8 + i, -0.05), (-2.45 + i, -0.12), (-2.8 + i, -0.2)], 0.05, 0, 'sun_yellow').moved(1.18) for i in range(6)]
    parts.append(bulbs([(1.2, -0.12, -2.25 + i) for i in range(6)], 0.09) + bulbs([(1.14, -0.3, -2.75 + i * 0.5) for i in range(12)], 0.065, 'neon'))
    parts += [wound([(-1.35, 0.9, z), (-1.35, -3.2, z)], 0.1, 8, ('brass', 'white'), 5) + tube([(-1.35, -0.25, z), (0.9, -0.2, z)], 0.07, 5, 2, 'brass') + bulb(0.16).moved(-1.35, 1.0, z) for z in (-1.5, 1.5)]
    return join(*parts)


# ---------------------------------------------------------------- 150B You Won a Goldfish


def great_goldfish():
    """A goldfish as big as a bus, 11 m long, 6 m high, 4 m wide, whose back is level at the origin's height for 7 m: it can swim beside a bike, or carry it. `tail` turns about y, `fin` about x."""
    field = melt(field_egg((0, -2.05, 0.6), (1.75, 2.05, 3.3)), field_egg((0, -2.0, 2.3), (1.55, 1.75, 1.9)), field_limb((0, -1.7, -1.5), (0, -1.4, -3.6), 1.35, 0.62), soft=0.4)
    body = sculpt(overlap(field, field_half((0, -0.06, 0), (0, 1, 0))), (-2.3, -4.6, -4.9), (2.3, 0.3, 4.9), 0.2, 1900, 'gilt')
    body = body.region([((0, -3.0, 0), (0, 1, 0.1))], 'gilt_light')
    at = surface(body)
    scales = []
    for row, y in enumerate((-0.85, -1.35, -1.85, -2.35)):
        for i in range(6):
            z = -2.5 + i * 0.62 + row % 2 * 0.31
            x = at(y, z)
            if x > 0.4:
                scales.append(tube([(at(y + 0.2, z + 0.1) + 0.02, y + 0.2, z + 0.1), (at(y, z - 0.14) + 0.03, y, z - 0.14), (at(y - 0.2, z + 0.1) + 0.02, y - 0.2, z + 0.1)], 0.04, 4, 5, 'gilt_light'))
    eye = eyeball(0.62, (0.18, 0.02)).turned('Y', -14).moved(at(-1.55, 2.75) - 0.06, -1.55, 2.75)
    lid = tube([(at(-0.8, 2.15) + 0.1, -0.86, 2.1), (at(-0.6, 2.7) + 0.2, -0.55, 2.7), (at(-0.7, 3.2) + 0.16, -0.66, 3.25)], [0.06, 0.12, 0.06], 6, 7, 'velvet')
    lips = hoop([(0.42 + 0.17 * math.cos(a), 0.17 * math.sin(a)) for a in [k * math.tau / 6 for k in range(6)]], 14, 'coral').turned('Y', -90).scaled(1.15, 0.85, 1).moved(0, -2.2, 4.08) + lathe([(0, 0), (0.42, 0), (0, 0.04)], 10, 'Z', 'velvet').moved(0, -2.2, 4.05)
    cheek = disc(0.34, 'coral', 0.08, 12).turned('Y', -30).moved(at(-2.5, 3.05) + 0.0, -2.5, 3.05)
    fan = lambda z, y, long, high, count, mat: join(*[plate([(z, y), (z - long * 0.25 - i * long / count, y + high * (0.75 + 0.25 * math.sin(math.pi * (i + 1) / count))), (z - long * 0.25 - (i + 1) * long / count, y + high * (0.65 + 0.25 * math.sin(math.pi * (i + 1) / count))), (z - long * 0.6, y)], 0.1 + 0.02 * (i % 2), 0, (mat, 'gilt_light')[i % 2]) for i in range(count)])
    sail = fan(2.0, -0.2, 4.2, 1.9, 6, 'coral').turned('Z', 12).moved(-1.25)
    tail = []
    for i, (z, y) in enumerate(((-6.0, 1.2), (-7.0, 0.5), (-7.2, -0.6), (-6.9, -1.6), (-7.1, -2.7), (-6.7, -3.6), (-5.8, -4.1))):
        following = ((-7.0, 0.5), (-7.2, -0.6), (-6.9, -1.6), (-7.1, -2.7), (-6.7, -3.6), (-5.8, -4.1), None)[i]
        if following:
            tail.append(plate([(-3.4, -1.2), (z, y), following, (-3.4, -1.7)], 0.14 + 0.03 * (i % 2), 0, ('coral', 'gilt_light')[i % 2]))
    fin = join(*[plate([(0.9, -2.7), (-0.3 - 0.45 * i, -4.3 + 0.32 * i), (-0.75 - 0.45 * i, -4.0 + 0.32 * i), (0.5, -2.5)], 0.1 + 0.02 * (i % 2), 0, ('coral', 'gilt_light')[i % 2]) for i in range(4)]).turned('Z', 14, (0, -2.7, 0)).moved(1.55)
    return {'great_goldfish': join(body, *scales, eye, lid, lips, cheek, sail), 'tail': (join(*tail), (0, -1.45, -3.5)), 'fin': (fin, (1.55, -2.7, 0.6))}


def treasure_bubble():
    """The chest of a fishbowl, behind the way, out of which a bubble comes: 3 m long, 2.9 m high. `lid` opens about z."""
    parts = [box(1.6, 1.1, 2.8, 0.05, mat='wood').moved(-2.2, 0.55, 0)] + [box(1.7, 1.16, 0.26, 0, mat='brass').moved(-2.2, 0.56, z) for z in (-1.1, 0, 1.1)]
    parts += [ball(0.2, 'sun_yellow', 7, 0.5).moved(-2.2 + dx, 1.14, dz) for dx, dz in ((0.4, -0.9), (0.1, -0.5), (0.45, -0.2), (0.3, 0.3), (0.5, 0.7), (0.0, 1.0), (-0.2, 0.1), (-0.1, 0.6))]
    parts += [eyeball(0.2, (0.1, 0.2)).moved(-1.38, 0.72, s * 0.5) for s in (-1, 1)]
    lid = kit.skin([[(-3.0 + 1.6 * (0.5 - 0.5 * math.cos(math.pi * k / 6)), 0.62 * math.sin(math.pi * k / 6), z) for k in range(7)] for z in (-1.4, 1.4)], 'wood')
    bands = join(*[kit.skin([[(-3.05 + 1.7 * (0.5 - 0.5 * math.cos(math.pi * k / 6)), 0.68 * math.sin(math.pi * k / 6), z + dz) for k in range(7)] for dz in (-0.13, 0.13)], 'brass') for z in (-1.1, 0, 1.1)])
    return {'treasure_bubble': join(*parts), 'lid': ((lid + bands).moved(0, 1.12, 0).turned('Z', 62, (-3.0, 1.12, 0)), (-3.0, 1.12, 0))}


def lifting_bubble():
    """Air that lifts a bike: a ring of light 5 m across with its glints, its lowest place at the origin's height, and flat there for 3 m."""
    ring = lambda r, x, thick, mat: hoop([(r, x - thick), (r, x + thick), (r - thick * 1.6, x + thick), (r - thick * 1.6, x - thick)], 36, mat)
    rise = 2.15
    parts = [ring(2.5, 0, 0.05, 'soap_film'), ring(2.36, -0.75, 0.03, 'silvered'), ring(1.95, -1.5, 0.03, 'silvered')]
    parts.append(tube([(-0.4, 1.95 * math.sin(a), 1.95 * math.cos(a)) for a in [math.radians(d) for d in (105, 120, 135, 150)]], [0.03, 0.12, 0.12, 0.03], 5, 8, 'soap_film') + ball(0.13, 'soap_film', 7).moved(-0.4, 0.5, -2.05))
    parts.append(box(1.7, 0.06, 2.7, 0.02, mat='soap_film').moved(0, -rise - 0.03, 0))
    return join(*parts).moved(0, rise, 0)


def jellyfish():
    """Throws up whoever lands on it: 4.9 m long, 3.4 m wide, with arms that hang 4 m down. `cloth` gives way along y."""
    dome = lathe([(0, 0), (1.5, -0.02), (2.1, -0.2), (2.42, -0.65), (2.45, -1.1), (2.2, -1.3), (0, -1.1)], 22, 'Y', 'icing').scaled(x=0.72)
    dome = in_turns(dome, 22, ('icing', 'white')).region([((0, -0.12, 0), (0, -1, 0))], 'coral')
    at = surface(dome)
    face = join(*[eyeball(0.27, (0.0, 0.2)).moved(at(-0.62, z) - 0.02, -0.62, z) for z in (-0.5, 0.5)], tube([(at(-0.98, -0.3) + 0.04, -0.94, -0.3), (at(-1.0, 0) + 0.05, -1.10, 0), (at(-0.98, 0.3) + 0.04, -0.94, 0.3)], 0.045, 5, 7, 'ink'))
    arms = [tube([(x, -1.1, z), (x + 0.2, -2.0, z + 0.25), (x - 0.1, -3.1, z - 0.2), (x + 0.1, -4.2, z + 0.15)], [0.2, 0.15, 0.11, 0.03], 6, 10, ('icing', 'coral', 'white')[i % 3]) for i, (x, z) in enumerate(((0.9, -1.6), (1.1, -0.8), (1.15, 0.1), (1.1, 0.9), (0.9, 1.7), (-0.8, -1.2), (-0.9, 0.6)))]
    return {'jellyfish': join(*arms), 'cloth': (dome + face, (0, 0, 0))}


def fish_castle():
    """The castle of every fishbowl, 13 m long, 9 m high, 7.7 m wide; the way leads in at one gate and out of the other, past windows."""
    parts = []
    tower = lambda r, high, mat, roof: join(
        lathe([(r * 1.12, -3), (r, 0), (r * 0.95, high - 0.5), (r * 1.15, high - 0.35), (r * 1.15, high), (0, high)], 12, 'Y', mat),
        lathe([(r * 1.3, high), (r * 0.5, high + r * 1.25), (0, high + r * 2.3)], 12, 'Y', roof), ball(0.16, 'sun_yellow', 6).moved(0, high + r * 2.35, 0))
    for z, x, r, high, mat, roof in ((-4.8, -2.9, 1.25, 4.0, 'patch_mint', 'coral'), (0.0, -3.7, 1.6, 5.2, 'icing', 'patch_plum'), (4.8, -2.9, 1.25, 3.6, 'patch_mint', 'coral')):
        parts.append(tower(r, high, mat, roof).moved(x, 0, z))
        parts.append(box(0.2, 0.9, 0.55, 0, mat='midnight').moved(x + r * 0.98, high * 0.62, z) + disc(0.275, 'midnight', 0.2, 12).moved(x + r * 0.98, high * 0.62 + 0.45, z))
    parts.append(box(0.6, 6.0, 9.6, 0, mat='sun_yellow').moved(-2.4, 0.0, 0))
    for s in (-1, 1):
        arch = [(-2.5, 0), (-2.5, 4.0), (1.9, 4.0), (1.9, 0), (1.4, 0), (1.4, 1.9), (1.0, 2.7), (0.2, 3.05), (-0.8, 3.05), (-1.5, 2.7), (-1.85, 1.9), (-1.85, 0)]
        parts.append(plate(arch, 0.9, 0, 'patch_mint', 'Z').moved(0, 0, s * 4.7) + join(*[box(0.6, 0.5, 0.95, 0, mat='patch_mint').moved(-2.1 + k * 1.2, 4.22, s * 4.7) for k in range(4)]))
    parts.append(box(4.2, 0.35, 8.6, 0, mat='sun_yellow').moved(-0.35, 3.65, 0) + join(*[box(0.35, 0.45, 0.7, 0, mat='sun_yellow').moved(1.6, 4.0, -3.6 + k * 1.2) for k in range(7)]))
    for i, z in enumerate((-2.7, 0, 2.7)):
        parts.append(box(0.1, 1.3, 1.1, 0, mat='midnight').moved(-2.08, 1.5, z) + disc(0.55, 'midnight', 0.1, 12).moved(-2.08, 2.15, z))
        if i != 1:
            parts.append(ball(0.38, 'gilt', 10).scaled(0.6, 0.9, 1.1).moved(-1.98, 1.5, z) + eyeball(0.13, (0.1, 0)).moved(-1.74, 1.6, z + 0.12) + plate([(-0.3, 1.5), (-0.72, 1.85), (-0.72, 1.15)], 0.08, 0, 'coral').moved(-1.95, 0, z))
    weed = [tube([(-1.5, 0, z), (-1.35, 0.7, z + 0.15), (-1.55, 1.4, z - 0.1), (-1.45, 2.0, z + 0.1)], [0.1, 0.14, 0.1, 0.02], 5, 8, 'leaf') for z in (-1.4, 1.25, 1.5)]
    return join(*parts, *weed)


# ---------------------------------------------------------------- what stands around


def big_top():
    """A circus tent to stand far behind the way, 16 m long and wide, 13 m high."""
    tent = in_turns(lathe([(7.0, 0), (7.2, 3.6), (7.9, 3.8), (4.2, 6.6), (1.0, 10.6), (0, 10.8)], 24, 'Y', 'white'), 24, CANDY)
    door = plate([(-1.4, 0), (-1.2, 2.2), (0, 3.3), (1.2, 2.2), (1.4, 0)], 0.3, 0, 'midnight').moved(7.12)
    lights = bulbs([(7.95 * math.cos(a), 3.75, 7.95 * math.sin(a)) for a in [math.radians(-80 + 20 * k) for k in range(9)]], 0.2)
    flag = tube([(0, 10.7, 0), (0, 13, 0)], 0.1, 4, 2, 'brass') + plate([(0, 13), (2.4, 12.4), (0, 11.8)], 0.1, 0, 'sun_yellow')
    return join(tent, door, lights, flag)


def helter_skelter():
    """A tower with a slide round it, to stand far behind the way: 6 m across, 14 m high."""
    tower = in_turns(lathe([(2.4, 0), (1.7, 10), (0, 10)], 12, 'Y', 'white'), 12, ('lagoon', 'white'))
    slide = tube([((2.9 - 0.08 * t) * math.cos(t), 9.4 - 0.72 * t, (2.9 - 0.08 * t) * math.sin(t)) for t in [k * 0.7 for k in range(19)]], 0.5, 5, 44, 'sun_yellow')
    return join(tower, slide, tube([(0, 10, 0), (0, 11.6, 0)], 1.3, 8, 2, 'white'), canopy(2.3, 11.4, 13.8), bulbs([(2.3 * math.cos(a), 11.3, 2.3 * math.sin(a)) for a in [k * math.tau / 10 for k in range(10)]], 0.18))


def coaster_hill():
    """A hill of the roller coaster, to stand in a row far behind the way: 24 m long, 17 m high, 2 m wide; both ends lie 4 m high."""
    height = lambda z: 4 + 12.5 * (0.5 + 0.5 * math.cos(math.pi * z / 12)) ** 1.15
    rails = [tube([(s, height(z), z) for z in range(-12, 13, 2)], 0.2, 4, 25, 'melon') for s in (-0.8, 0.8)]
    posts = []
    for z in range(-12, 12, 3):
        posts.append(tube([(0.8, 0, z), (0.8, height(z), z)], 0.14, 4, 2, 'white'))
        for y in range(0, int(min(height(z), height(z + 3))) - 1, 4):
            posts.append(tube([(0.8, y, z), (0.8, min(y + 4, height(z + 3)), z + 3)], 0.09, 3, 2, 'white'))
    return join(*rails, *posts, bulbs([(1.05, height(z * 0.5) + 0.1, z * 0.5) for z in range(-23, 24, 3)], 0.26))


def bulb_mast():
    """A mast from which garlands of bulbs come down on all sides, to stand all over the land: 10 m across, 11 m high."""
    parts = [wound([(0, 0, 0), (0, 10.4, 0)], 0.2, 9, CANDY, 5), star(0.8, 'lamp', 0.2).moved(0, 11, 0)]
    for k in range(7):
        a = math.tau * (k + 0.5) / 7
        hang = lambda t: (5 * t * math.sin(a), 10.2 * (1 - t) ** 1.5 + 0.6 * t, 5 * t * math.cos(a))
        parts.append(bulbs([hang(t / 9) for t in range(1, 10)], 0.2, ('bulb', 'bulb', 'neon', 'bulb', 'neon_2')[k % 5]))
    return join(*parts)


def bowl_weed():
    """The plant of a fishbowl, of the best plastic: 3 m across, 6.5 m high."""
    rng, parts = random.Random(6), [lathe([(1.3, 0), (1.1, 0.35), (0, 0.5)], 9, 'Y', 'coral')]
    for k in range(6):
        a, high = math.tau * k / 6, rng.uniform(4.2, 6.5)
        bow = lambda t, k=k: (0.5 * math.sin(a) * (1 + t) + 0.35 * math.sin(t * 5 + k), 0.3 + high * t, 0.5 * math.cos(a) * (1 + t) + 0.45 * math.cos(t * 4 + k))
        parts.append(tube([bow(t / 5) for t in range(6)], [0.14, 0.42, 0.3, 0.4, 0.05], 5, 11, ('leaf', 'patch_mint', 'leaf_light')[k % 3], flat=0.35))
    return join(*parts)


def watching_cat():
    """Somebody who has seen the goldfish too: a cat's face behind the glass, far behind the way, 34 m long and 30 m high."""
    skull = sculpt(melt(field_egg((0, 12, 0), (9, 11.5, 15)), field_egg((4, 7, 0), (7, 6.5, 11)), soft=3), (-11, -1, -17), (13, 26, 17), 1.3, 900, 'midnight')
    ears = [kit.skin([[(-3, 19, s * 3.5), (-3, 17, s * 13.5), (3, 19, s * 8.5)], [(-1, 30, s * 11.5)] * 3], 'midnight').welded() for s in (-1, 1)]
    eyes = [(lathe([(0, -1), (4.4, -0.4), (3.8, 1.2), (0, 1.8)], 16, 'X', 'sun_yellow') + lathe([(0, 0), (1.7, 0), (0, 0.8)], 12, 'X', 'ink').scaled(1, 2.0, 1).moved(1.3, 0, -1.0) + ball(0.7, 'white', 8).moved(2.0, 2.0, 0.4)).moved(9.0, 14.5, s * 5.9) for s in (-1, 1)]
    muzzle = [ball(3.4, 'white', 12, 0.8).moved(9.5, 6.5, s * 2.5) for s in (-1, 1)] + [ball(1.3, 'icing', 9).scaled(1, 0.8, 1.3).moved(12.6, 8.6, 0), ball(1.6, 'icing', 9).scaled(0.7, 1.2, 1).moved(11.2, 3.4, 0)]
    whiskers = [tube([(11, 6.5 + k, s * 4.5), (12, 7 + 2.2 * k, s * 15)], 0.16, 4, 2, 'white') for s in (-1, 1) for k in (-1, 0, 1)]
    paws = [ball(4.2, 'white', 12, 0.9).moved(11.5, -0.5, s * 13) + join(*[ball(1.1, 'icing', 8).scaled(0.5).moved(15.2, 1.6 - abs(k) * 0.5, s * 13 + k * 1.9) for k in (-1, 0, 1)], ball(1.7, 'icing', 8).scaled(0.4).moved(15.4, -1.4, s * 13)) for s in (-1, 1)]
    return join(skull, *ears, *eyes, *muzzle, *whiskers, *paws)


def tent_wall():
    """Inside the big top, behind the way: 12 m long, 30 m high, with three rows of people whose eyes are all that is seen. Stands on its origin."""
    parts = []
    for i in range(6):
        a = -6 + i * 2
        parts.append(Part([(-2, 0, a), (-2, 0, a + 2), (0, 15, a + 2), (0, 15, a), (14, 30, a + 2), (14, 30, a)], [(0, 1, 2, 3), (3, 2, 4, 5)], ('velvet', 'white')[i % 2]))
    wall = join(*parts)
    if kit.face_normal(wall, wall.faces[0]).x < 0:
        wall.faces = [f[::-1] for f in wall.faces]
    rng, rows = random.Random(5), []
    for row in range(3):
        rows.append(box(2.4, 4.0, 12, 0, mat='midnight').moved(4.6 - row * 2.2, 0.6 + row * 2.1, 0))
        for i in range(6):
            z, x, y = -5 + i * 2 + row % 2 * 0.7 + rng.uniform(-0.2, 0.2), 5.0 - row * 2.2, 3.2 + row * 2.1 + rng.uniform(-0.1, 0.25)
            rows.append(ball(0.62, ('patch_plum', 'midnight', 'patch_plum')[i % 3], 8).moved(x, y, z) + join(*[disc(0.16, 'white', 0.1, 7).moved(x + 0.58, y + 0.1, z + s * 0.2) + disc(0.075, 'ink', 0.1, 5).moved(x + 0.62, y + 0.08, z + s * 0.2 + 0.03) for s in (-1, 1)]))
    garland = bulbs([(2.2, 13.5 - 1.6 * math.sin(math.pi * k / 8), -6 + 1.5 * k) for k in range(8)], 0.24)
    return join(wall, *rows, garland)


FAIR = [
    carousel_way, cloud_way, coaster_way, ring_way, pebble_way, admit_one, strongman_board, striker_pad, great_mallet, carousel_horse, loose_horse, fun_mirror, running_mirror, mirror_wall,
    cannon_barrel, cannon_carriage, circus_net, family_net, big_drum, flash_camera, souvenir_photo, swan_boat, swan_helmet, like_tunnel, trapeze, pole_perch, high_wire, ringmaster,
    teacup, saucer_cog, tea_cloud, sugar_swimmer, fair_suitcase, swing_boat, boat_frame, garland_deck, great_goldfish, treasure_bubble,
    lifting_bubble, jellyfish, fish_castle, big_top, helter_skelter, coaster_hill, bulb_mast, bowl_weed, watching_cat, tent_wall,
]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in FAIR:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
