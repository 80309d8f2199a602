"""What stands and lies in the streets of a town.

    blender -b -P models/street.py [-- name ...]

Cars and signs stand as the props do, signs face the track, towards +x. Roads lie around the origin and are 12 m long and wide.
"""
import math
import os
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from kit import box, hoop, join, lathe, plate, tube
from harbour import bulbs, neon, star
from props import build

# ---------------------------------------------------------------- roads

TILE, LANES = 12, 7.4


def slab(width, depth, x, z, height, mat):
    """Reaches below the ground, so that nothing shows under it."""
    return box(width, height + 0.3, depth, 0, mat=mat).moved(x, (height - 0.3) / 2, z)


def street():
    """Leads along z, with a pavement on either side."""
    side = (TILE - LANES) / 2
    marks = [slab(0.16, 2.2, 0, z, 0.035, 'white') for z in (-3, 3)]
    paths = [slab(side - 0.25, TILE, s * (TILE - side + 0.25) / 2, 0, 0.15, 'concrete') for s in (-1, 1)]
    kerbs = [slab(0.25, TILE, s * (LANES + 0.25) / 2, 0, 0.17, 'white') for s in (-1, 1)]
    joints = [slab(side - 0.3, 0.06, s * (TILE - side + 0.25) / 2, z, 0.153, 'asphalt') for s in (-1, 1) for z in (-4.5, -1.5, 1.5, 4.5)]
    return join(slab(LANES, TILE, 0, 0, 0.02, 'asphalt'), *marks, *paths, *kerbs, *joints)


def street_crossing():
    """Four corners of pavement, and stripes for those who walk."""
    side = (TILE - LANES) / 2
    middle = (TILE - side) / 2
    corners = [slab(side, side, x * middle, z * middle, 0.15, 'concrete') for x in (-1, 1) for z in (-1, 1)]
    kerbs = [slab(0.25, side, x * (LANES + 0.25) / 2, z * middle, 0.17, 'white') for x in (-1, 1) for z in (-1, 1)]
    kerbs += [slab(side, 0.25, x * middle, z * (LANES + 0.25) / 2, 0.17, 'white') for x in (-1, 1) for z in (-1, 1)]
    stripes = []
    for i in range(7):
        at = -LANES / 2 + 0.55 + i * 1.05
        stripes += [slab(0.5, 1.7, at, s * 4.9, 0.035, 'white') for s in (-1, 1)] + [slab(1.7, 0.5, s * 4.9, at, 0.035, 'white') for s in (-1, 1)]
    return join(slab(TILE, TILE, 0, 0, 0.02, 'asphalt'), *corners, *kerbs, *stripes)


# ---------------------------------------------------------------- cars, ahead along z


def wheels(*places, size=0.34, out=0.84):
    return join(*[(lathe([(0, -0.11), (size, -0.11), (size, 0.11), (0, 0.12)], 12, 'X', 'rubber') + lathe([(0, 0.12), (size * 0.5, 0.12), (0, 0.14)], 8, 'X', 'concrete')).moved(out, size, z).both() for z in places])


def lamps(front, rear, y, out=0.62):
    return join(box(0.3, 0.16, 0.06, 0, mat='lamp').moved(out, y, front).both(), box(0.26, 0.16, 0.06, 0, mat='light_red').moved(out, y, rear).both())


def cabin(outline, width, roof, mat):
    """Glass all around under a lid of sheet metal, with posts at its sides. The outline is seen from the side: foot, then top."""
    (z0, y0), (z1, y1), (z2, y2), (z3, y3) = outline
    middle = (z1 + z2) / 2
    posts = join(*[plate(shape, 0.05, 0, mat) for shape in (
        [(z0, y0), (z0 + 0.16, y0), (z1 + 0.16, y1), (z1, y1)],
        [(z3 - 0.16, y3), (z3, y3), (z2, y2), (z2 - 0.16, y2)],
        [(middle - 0.06, y0), (middle + 0.06, y0), (middle + 0.06, y1), (middle - 0.06, y1)],
    )]).moved(width / 2 + 0.025)
    return join(plate(outline, width, 0, 'glass'), posts.both(), box(width + 0.1, roof, z2 - z1 + 0.1, 0.03, mat=mat).moved(0, y1 + roof / 2 - 0.02, middle))


def hatchback():
    """3.7 m long, for short ways."""
    body = plate([(-1.8, 0.32), (-1.85, 0.9), (-1.6, 1.0), (0.85, 1.0), (1.75, 0.82), (1.85, 0.6), (1.8, 0.32)], 1.66, 0.07, 'lagoon', segments=2)
    skirt = box(1.7, 0.16, 3.5, 0.02, mat='ink').moved(0, 0.34, 0)
    return join(body, skirt, cabin([(-1.72, 0.98), (-1.35, 1.5), (0.1, 1.5), (0.82, 0.98)], 1.46, 0.08, 'lagoon'), wheels(-1.15, 1.15), lamps(1.8, -1.84, 0.76))


def van():
    """4.9 m long. It brings flowers."""
    body = plate([(-2.4, 0.34), (-2.4, 2.2), (-2.3, 2.3), (0.95, 2.3), (1.75, 1.3), (2.4, 1.05), (2.45, 0.34)], 1.84, 0.06, 'white', segments=2)
    band = box(1.88, 0.3, 4.7, 0.02, mat='signal').moved(0, 0.62, 0)
    front = plate([(0.55, 1.3), (0.55, 2.05), (0.98, 2.05), (1.6, 1.3)], 1.88, 0, 'glass')
    screen = plate([(1.1, 2.12), (1.14, 2.15), (1.8, 1.34), (1.74, 1.32)], 1.6, 0, 'glass')
    flower = join(*[lathe([(0, 0), (0.16, 0), (0, 0.02)], 7, 'X', 'icing').moved(0.93, 1.5 + 0.24 * math.cos(a), -0.9 + 0.24 * math.sin(a)) for a in (math.tau * i / 6 for i in range(6))], lathe([(0, 0), (0.14, 0), (0, 0.03)], 7, 'X', 'sun_yellow').moved(0.93, 1.5, -0.9))
    return join(body, band, front, screen, flower, wheels(-1.5, 1.5, size=0.36, out=0.88), lamps(2.44, -2.41, 0.86))


def pickup():
    """4.7 m long, with a load of crates."""
    body = plate([(-2.3, 0.4), (-2.35, 0.98), (0.2, 0.98), (1.15, 1.02), (2.2, 0.92), (2.3, 0.7), (2.25, 0.4)], 1.78, 0.06, 'signal', segments=2)
    bed = box(1.5, 0.06, 2.05, 0, mat='ink').moved(0, 0.99, -1.22)
    rails = join(box(0.12, 0.26, 2.2, 0.02, mat='signal').moved(0.83, 1.08, -1.22).both(), box(1.78, 0.26, 0.12, 0.02, mat='signal').moved(0, 1.08, -2.28))
    crates = join(box(0.66, 0.5, 0.7, 0.02, mat='wood').moved(0.35, 1.27, -0.7), box(0.6, 0.4, 0.6, 0.02, mat='wood_dark').moved(-0.35, 1.22, -0.8), box(0.7, 0.44, 0.8, 0.02, mat='wood').moved(0.1, 1.24, -1.7))
    return join(body, bed, rails, crates, cabin([(-0.15, 0.98), (-0.05, 1.68), (0.7, 1.68), (1.25, 1.0)], 1.56, 0.08, 'signal'), wheels(-1.4, 1.4, size=0.39, out=0.87), lamps(2.26, -2.34, 0.78))


# ---------------------------------------------------------------- signs, on a roof or at its edge


def legs(long, height):
    return join(*[tube([(-0.12, 0, z), (-0.12, height, z)], 0.07, 5, 2, 'iron') + tube([(-0.9, 0, z), (-0.12, height * 0.8, z)], 0.05, 5, 2, 'iron') for z in (-long / 2, long / 2)])


def frame(long, low, high, mat):
    """A tube around a dark board."""
    board = box(0.12, high - low, long, 0.02, mat='ink').moved(-0.08, (low + high) / 2, 0)
    bars = [box(0.1, 0.1, long, 0, mat=mat).moved(0.02, y, 0) for y in (low, high)] + [box(0.1, high - low + 0.1, 0.1, 0, mat=mat).moved(0.02, (low + high) / 2, s * long / 2) for s in (-1, 1)]
    return join(board, *bars)


def neon_cafe():
    """7 m wide, 4 m tall. Its cup never cools."""
    cup = join(tube([(0.08, 3.3, 0), (0.08, 2.3, 0.2), (0.08, 2.3, 0.9), (0.08, 3.3, 1.1)], 0.07, 6, 12, 'neon_2'), tube([(0.08, 3.3, 0), (0.08, 3.3, 1.1)], 0.07, 6, 2, 'neon_2'))
    steam = [tube([(0.08, 3.5, z), (0.08, 3.75, z + 0.12), (0.08, 4.0, z - 0.1), (0.08, 4.25, z + 0.05)], 0.055, 5, 9, 'lamp') for z in (0.3, 0.75)]
    return join(legs(5.4, 1.6), frame(7, 1.5, 4.5, 'neon'), neon('CAFE', 1.4, 'neon').moved(0, 2.95, -0.95), cup.moved(0, 0, 1.9), *[each.moved(0, 0, 1.9) for each in steam])


def neon_grill():
    """7.6 m wide, 3.4 m tall, with an arrow of bulbs to the door."""
    arrow = [(0.06, 1.25, -3.4 + i * 0.42) for i in range(17)] + [(0.06, 1.25 + s * 0.3 * k, 3.32 - 0.3 * k) for s in (-1, 1) for k in (1, 2)]
    return join(legs(6, 1.7), neon('GRILL', 1.7, 'lamp').moved(0, 2.6, 0), box(0.1, 0.16, 7.2, 0, mat='ink').moved(-0.04, 1.25, 0), bulbs(arrow, 'neon'))


def tower(word, mat, rim):
    """Letters one above the other."""
    top = 1.0 + len(word) * 1.5
    letters = [neon(letter, 1.15, mat).moved(0, top - 0.75 - i * 1.5, 0) for i, letter in enumerate(word)]
    return join(legs(1.0, 1.1), frame(1.7, 1.0, top, rim), *letters), top


def neon_cinema():
    """1.7 m wide, 9 m tall, under a star."""
    sign, top = tower('CINE', 'neon_2', 'neon')
    return join(sign, star(0.95, 'lamp').turned('X', 90).moved(0.05, top + 1.0, 0), tube([(-0.05, top, 0), (-0.05, top + 1, 0)], 0.06, 5, 2, 'iron'))


def neon_hotel():
    """1.7 m wide, 8.5 m tall."""
    return tower('HOTEL', 'neon', 'lamp')[0]


STREET = [street, street_crossing, hatchback, van, pickup, neon_cafe, neon_grill, neon_cinema, neon_hotel]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in STREET:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
