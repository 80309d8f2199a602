"""What moves in time on the way: hammers, bells, flaps, bridges and cogs, and what holds them.

    blender -b -P models/clockwork.py [-- name ...]

Stands and lies as the props do.
"""
import math
import os
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
import kit
import paints
from kit import around, box, hoop, join, lathe, plate, tube
from props import build


def stripes(width, height, depth, count=6):
    """A bar across the front of something heavy, in yellow and black, leaning to the right."""
    parts, step = [box(width, height, depth, 0.02, mat='sun_yellow')], depth / count
    for i in range(count):
        a = -depth / 2 + (i + 0.15) * step
        lean = min(height * 0.6, depth / 2 - a - step * 0.5)
        parts += [plate([(a, -height / 2), (a + step * 0.5, -height / 2), (a + lean + step * 0.5, height / 2), (a + lean, height / 2)], 0.02, 0, 'ink').moved(s * (width / 2 + 0.008)) for s in (-1, 1)]
    return join(*parts)


def hammer_head():
    """A steam hammer's head, 1.3 m long and 1.1 m high above the origin, with the rod that it hangs on."""
    block = box(2.1, 0.66, 1.3, 0.06, 2, 'soot_light').moved(0, 0.70, 0)
    sole = box(2.2, 0.14, 1.34, 0.03, mat='steel').moved(0, 0.07, 0)
    band = stripes(2.16, 0.26, 1.32).moved(0, 0.27, 0)
    collar = lathe([(0, 1.0), (0.42, 1.0), (0.42, 1.16), (0.26, 1.3), (0, 1.3)], 12, 'Y', 'rust')
    # a face that shuts its eyes when it falls would be too much; two bolts look as if it had one
    bolts = [lathe([(0, 0), (0.13, 0), (0.11, 0.07), (0, 0.08)], 8, 'X', 'sun_yellow').moved(1.05, 0.80, z) for z in (-0.32, 0.32)]
    grille = [box(0.05, 0.05, 0.5, 0, mat='ink').moved(1.06, 0.56 - i * 0.08, 0) for i in range(2)]
    return join(block, sole, band, collar, *bolts, *grille, lathe([(0, 1.2), (0.17, 1.2), (0.17, 5.0), (0, 5.0)], 10, 'Y', 'steel'))


def hammer_frame():
    """Bends over the way from behind and holds a steam hammer; an anvil lies level with the ground at the origin."""
    side = [(-0.5, 0), (0.5, 0), (0.42, 3.6), (0.5, 5.4), (-0.5, 5.4), (-0.42, 3.6)]
    post = plate(side, 0.9, 0.03, 'soot').moved(-2.6)
    foot = box(2.0, 0.5, 2.4, 0.08, 2, 'rust').moved(-2.5, 0.2, 0)
    arm = box(4.2, 0.85, 1.0, 0.08, 2, 'soot').moved(-1.1, 5.2, 0)
    brace = tube([(-2.4, 3.0, 0), (-1.5, 4.5, 0), (-0.5, 5.0, 0)], 0.2, 8, 8, 'rust')
    cylinder = lathe([(0, 4.55), (0.34, 4.55), (0.34, 4.7), (0.74, 4.8), (0.74, 5.05), (0.66, 5.1), (0.66, 8.1), (0.76, 8.15), (0.76, 8.4), (0.3, 8.7), (0, 8.7)], 16, 'Y', 'soot_light')
    bands = [lathe([(0.6, y), (0.72, y), (0.72, y + 0.14), (0.6, y + 0.14)], 16, 'Y', 'rust') for y in (5.8, 6.9)]
    pipe = tube([(-0.3, 8.4, 0.4), (-1.4, 8.9, 0.5), (-2.7, 8.2, 0.4), (-2.8, 5.4, 0.3)], 0.14, 7, 14, 'rust')
    gauge = join(lathe([(0, 0), (0.34, 0), (0.34, 0.12), (0, 0.12)], 14, 'X', 'white'), box(0.04, 0.26, 0.05, 0, mat='signal').turned('X', -40).moved(0.14, 0.07, 0.05), lathe([(0.3, 0), (0.4, 0), (0.4, 0.16), (0.3, 0.16)], 14, 'X', 'sun_yellow')).moved(0.62, 5.25, 0)
    lamp = lathe([(0, 0), (0.2, 0), (0.18, 0.26), (0, 0.34)], 8, 'Y', 'signal').moved(0.6, 5.62, -0.36)
    anvil = join(box(2.5, 0.5, 1.5, 0.04, mat='soot_light').moved(0, -0.235, 0), *[stripes(2.52, 0.16, 0.5, 3).moved(0, -0.07, z) for z in (-0.98, 0.98)])
    return join(post, foot, arm, brace, cylinder, *bands, pipe, gauge, lamp, anvil)


def tower_bell():
    """A bell that swings about its origin, 4.4 m above its lower rim. It is cheerful about it."""
    rim = -4.4
    outline = [(0, 1.62), (0.24, 1.60), (0.40, 1.45), (0.46, 1.1), (0.52, 0.7), (0.66, 0.32), (0.84, 0.06), (0.86, 0), (0.72, 0.02), (0.5, 0.4), (0, 0.9)]
    bell = lathe([(r, y + rim) for r, y in outline], 18, 'Y', 'plaster_3')
    bell = bell.region([((0, rim + 0.30, 0), (0, -1, 0)), ((0, rim + 0.42, 0), (0, 1, 0))], 'signal').region([((0, rim + 1.16, 0), (0, -1, 0)), ((0, rim + 1.24, 0), (0, 1, 0))], 'signal')
    clapper = lathe([(0, -0.19), (0.15, -0.1), (0.19, 0), (0.15, 0.12), (0.05, 0.2), (0, 0.2)], 9, 'Y', 'ink').moved(0, rim - 0.02, 0)
    yoke = [box(0.34, 0.5, 0.7, 0.05, mat='wood_dark').moved(0, rim + 1.78, 0), tube([(0, rim + 1.9, 0), (0, 0, 0)], 0.09, 7, 2, 'wood'), lathe([(0, -0.3), (0.2, -0.3), (0.2, 0.3), (0, 0.3)], 10, 'X', 'iron')]
    eyes = [join(lathe([(0, 0), (0.13, 0), (0.11, 0.06), (0, 0.09)], 10, 'X', 'white'), lathe([(0, 0.04), (0.06, 0.08), (0, 0.11)], 8, 'X', 'ink')).moved(0.46, rim + 0.88, z).turned('Y', -z * 40, (0, 0, 0)) for z in (-0.19, 0.19)]
    return join(bell, clapper, *yoke, *eyes)


def belfry():
    """Holds a bell whose axle is at the origin, 4.8 m above the way: two posts behind it, a beam to the camera and a little roof."""
    posts = [tube([(-2.2, -9, z * 2.0), (-1.9, 0.3, z * 0.9)], [0.24, 0.17], 4, 2, 'wood_dark') for z in (-1, 1)]
    cross = [box(0.16, 0.2, 2.9, 0.02, mat='wood').moved(-2.0, -2.6, 0), tube([(-2.05, -2.6, -1.25), (-1.92, 0.0, 0.85)], 0.09, 4, 2, 'wood')]
    beam = box(3.4, 0.3, 0.34, 0.03, mat='wood_dark').moved(-0.75, 0.36, 0)
    brace = tube([(-1.9, -1.5, 0), (-0.5, 0.25, 0)], 0.1, 4, 2, 'wood')
    head = box(0.3, 0.3, 2.4, 0.03, mat='wood_dark').moved(-1.9, 0.36, 0)
    roof = [plate([(0, 1.32), (s * 1.55, 0.42), (s * 1.55, 0.56), (0, 1.48)], 3.6, 0.02, 'tile' if s > 0 else 'tile_dark').moved(-0.7) for s in (-1, 1)]
    gable = plate([(-1.2, 0.52), (1.2, 0.52), (0, 1.26)], 0.1, 0, 'white').moved(0.9)
    return join(*posts, *cross, beam, brace, head, *roof, gable, lathe([(0, 1.4), (0.1, 1.45), (0.05, 1.7), (0.14, 1.8), (0, 1.95)], 8, 'Y', 'sun_yellow').moved(0.9, 0, 0))


def flap():
    """A deck of 3 m that folds about its far edge, the origin, and reaches 2.8 m towards the camera. Hanging it shows its lights, lying its bright edge."""
    long, wide = 2.94, 2.8
    parts = [box(wide, 0.18, long, 0.02, mat='ink').moved(wide / 2, -0.1, 0), box(0.10, 0.22, long, 0.02, mat='neon_2').moved(wide - 0.02, -0.09, 0)]
    for row in range(3):
        for column in range(3):
            mat = ('neon', 'neon_2', 'lamp')[(row + column) % 3]
            parts.append(box(0.66, 0.03, 0.74, 0, mat=mat).moved(0.52 + row * 0.84, 0.0, (column - 1) * 0.94))
    return join(*parts, lathe([(0, -long / 2), (0.11, -long / 2), (0.11, long / 2), (0, long / 2)], 8, 'Z', 'steel').moved(0, -0.1, 0))


def cog():
    """A toothed wheel of 4 m radius to ride on, 2.2 m wide; it turns about x. Its teeth are as high as its back."""
    r, teeth, parts = 4.0, 24, []
    drum = lathe([(r - 0.16, -0.95), (r - 0.16, 0.95)], teeth, 'X', 'wood_dark')
    parts.append(kit.Part(drum.points, drum.faces[:teeth], 'wood_dark'))
    slat = box(1.9, 0.16, 0.60, 0.02, mat='wood').moved(0, r - 0.08, 0)
    parts.append(around(slat, teeth))
    rim = hoop([(r - 0.95, -0.1), (r - 0.2, -0.1), (r - 0.2, 0.1), (r - 0.95, 0.1)], 36, 'plaster_3')
    tooth = plate([(-0.36, r - 0.3), (0.36, r - 0.3), (0.24, r + 0.02), (-0.24, r + 0.02)], 0.2, 0, 'plaster_3')
    spokes = around(plate([(-0.30, 0.5), (0.30, 0.5), (0.20, r - 0.9), (-0.20, r - 0.9)], 0.16, 0, 'rust'), 6)
    hub = lathe([(0, -0.16), (0.85, -0.16), (0.85, 0.16), (0.5, 0.24), (0, 0.24)], 14, 'X', 'plaster_3') + around(lathe([(0, 0.1), (0.1, 0.1), (0.1, 0.24), (0, 0.24)], 6, 'X', 'iron').moved(0, 0.66, 0), 6)
    parts += [join(rim, around(tooth, teeth), spokes, hub).moved(1.02), join(rim, around(tooth, teeth)).moved(-1.02)]
    return join(*parts)


def big_wheel():
    """A fair's wheel whose decks hang 6 m from its hub, at the top of it as it lies here. It stands 2 m behind the way."""
    r, x = 6.0, -2.1
    rings = [hoop([(q - 0.11, -0.09), (q + 0.11, -0.09), (q + 0.11, 0.09), (q - 0.11, 0.09)], 40, mat).moved(x) for q, mat in ((r, 'white'), (r * 0.72, 'signal'))]
    spokes = around(tube([(x, 0.5, 0), (x, r, 0)], 0.07, 5, 2, 'white'), 12)
    struts = around(tube([(x, r * 0.72, 0), (x, r * math.cos(math.pi / 12), r * math.sin(math.pi / 12))], 0.05, 4, 2, 'signal'), 12)
    bulbs = around(lathe([(0, -0.16), (0.13, -0.09), (0.16, 0.05), (0.1, 0.14), (0, 0.17)], 7, 'X', 'lamp').moved(x + 0.18, r, 0), 24, start=7.5)
    stars = join(*[plate([((0.95 if k % 2 == 0 else 0.42) * math.sin(math.pi * k / 5), (0.95 if k % 2 == 0 else 0.42) * math.cos(math.pi * k / 5)) for k in range(10)], 0.2, 0, 'sun_yellow').moved(x + 0.25)])
    hub = lathe([(0, -0.4), (0.75, -0.4), (0.75, 0.1), (0, 0.16)], 16, 'X', 'lagoon').moved(x)
    # the other guests: balls with a seat, which look the same from all sides
    cabins = []
    for i in range(1, 8):
        mat = ('signal', 'sun_yellow', 'lagoon', 'neon')[i % 4]
        ball = lathe([(0, -0.85), (0.5, -0.7), (0.82, -0.25), (0.85, 0.1), (0.62, 0.6), (0, 0.86)], 12, 'X', mat) + lathe([(0.8, -0.14), (0.9, -0.14), (0.9, 0.14), (0.8, 0.14)], 14, 'X', 'white')
        cabins.append(ball.moved(x - 0.1, r, 0).turned('X', i * 45))
    return join(*rings, spokes, struts, bulbs, stars, hub, *cabins)


def big_wheel_legs():
    """What a big wheel hangs on, from its hub 16 m down, behind it."""
    legs = [tube([(-3.2, 0.1, z * 0.2), (-3.6, -16, z * 4.4)], [0.2, 0.3], 6, 2, 'lagoon') for z in (-1, 1)]
    cross = [tube([(-3.3, y, -y * 0.27 - 0.1), (-3.3, y, y * 0.27 + 0.1)], 0.12, 5, 2, 'white') for y in (-3.5, -8)]
    return join(*legs, *cross, lathe([(0, -3.6), (0.32, -3.6), (0.32, -1.9), (0, -1.9)], 10, 'X', 'ink'))


def wheel_deck():
    """A deck of 5 m, 2.6 m wide, with a striped roof that is held from behind."""
    boards = [box(2.5, 0.12, 0.48, 0.01, mat=('wood', 'wood_dark')[i % 2]).moved(0, -0.06, -2.25 + i * 0.5) for i in range(10)]
    edge = [box(0.1, 0.26, 0.5, 0, mat=('signal', 'white')[i % 2]).moved(1.28, -0.1, -2.25 + i * 0.5) for i in range(10)]
    frame = [box(2.4, 0.14, 0.16, 0, mat='lagoon').moved(0, -0.19, z) for z in (-1.9, 0, 1.9)]
    posts = [tube([(-1.25, -0.1, z), (-1.25, 3.1, z)], 0.06, 5, 2, 'white') for z in (-2.0, 2.0)] + [tube([(-1.25, 0.95, -2.0), (-1.25, 0.95, 2.0)], 0.05, 5, 2, 'signal')]
    roof = []
    for i in range(10):
        a, b = -2.5 + i * 0.5, -2.0 + i * 0.5
        mat = ('signal', 'white')[i % 2]
        roof.append(kit.skin([[(-1.6, 3.05, a), (-1.6, 3.15, a), (0.2, 3.62, a), (0.2, 3.54, a)], [(-1.6, 3.05, b), (-1.6, 3.15, b), (0.2, 3.62, b), (0.2, 3.54, b)]], mat))
        roof.append(plate([(a, 3.25), (a + 0.25, 3.12), (b, 3.25), (b, 3.6), (a, 3.6)], 0.05, 0, mat).moved(0.22))
    hanger = box(1.0, 0.2, 0.5, 0.03, mat='sun_yellow').moved(-1.7, -0.02, 0)
    return join(*boards, *edge, *frame, *posts, *roof, hanger)


def chute():
    """Where something waits to roll onto the way: two rails that come down from behind to the origin, on long legs."""
    rails = [tube([(-6.4, 2.28, z), (-4.9, 2.2, z), (-3.4, 1.3, z + 0.2), (-1.9, 0.25, z + 0.9), (-1.3, 0.0, z + 1.3)], 0.1, 6, 14, 'wood') for z in (-0.55, 0.55)]
    ties = [box(0.2, 0.1, 1.5, 0.01, mat='wood_dark').moved(x, y, dz) for x, y, dz in ((-6.0, 2.16, 0), (-5.1, 2.1, 0), (-4.2, 1.72, 0.05), (-3.3, 1.12, 0.25), (-2.4, 0.5, 0.65))]
    legs = [tube([(x, y, z), (x - 0.3, -9, z * 1.5)], 0.13, 5, 2, 'wood_dark') for x, y in ((-6.0, 2.1), (-4.4, 1.8)) for z in (-0.6, 0.6)]
    sign = join(box(0.1, 1.0, 1.5, 0.03, mat='sun_yellow'), plate([(-0.36, -0.3), (0.36, -0.3), (0, 0.34)], 0.04, 0, 'ink').moved(0.07), tube([(0, -0.5, 0), (0, -3.2, 0)], 0.07, 5, 2, 'wood_dark')).moved(-3.4, 2.6, -1.9)
    return join(*rails, *ties, *legs, sign)


def domino_foot():
    """What a domino of a row stands on: half a metre long, 2.3 m wide, its upper edge ahead at the origin, 14 m high."""
    shaft = box(2.0, 14, 0.44, 0, mat='plaster').moved(0, -7.2, -0.25)
    return join(shaft, box(2.3, 0.34, 0.5, 0.03, mat='sun_yellow').moved(0, -0.17, -0.25), *[box(2.06, 0.16, 0.47, 0, mat='signal').moved(0, y, -0.25) for y in (-1.2, -2.4)])


def stump():
    """What is left of a great tree: 1.9 m across, level on top at the origin, its roots 7 m below."""
    def ring(radius, y, wild):
        return [(radius * (1 + wild * math.sin(5 * a + y)) * math.cos(a), y, radius * (1 + wild * math.sin(5 * a + y)) * math.sin(a)) for a in [math.tau * k / 20 for k in range(20)]]

    trunk = kit.skin([ring(1.5, -7, 0.16), ring(1.15, -2.6, 0.10), ring(0.94, -0.9, 0.05), ring(0.96, -0.10, 0.02)], 'bark')
    top = [lathe([(0, -0.1), (r, -0.1), (r, y), (0, y)], 20, 'Y', mat) for r, y, mat in ((0.96, -0.012, 'edge'), (0.80, -0.006, 'wood'), (0.52, -0.003, 'wood_dark'), (0.42, 0, 'wood'), (0.16, 0.003, 'wood_dark'))]
    moss = [lathe([(0, -0.06), (0.2, -0.03), (0.14, 0.05), (0, 0.07)], 7, 'Y', 'leaf').moved(0.86 * math.cos(a), -0.28 - 0.1 * math.sin(3 * a), 0.86 * math.sin(a)) for a in (0.2, 0.9, 1.7, 2.9, 5.4)]
    shoot = tube([(0.72, -0.05, 0.62), (0.80, 0.2, 0.66), (0.78, 0.34, 0.7)], 0.02, 4, 4, 'leaf') + lathe([(0, 0), (0.09, 0.05), (0, 0.16)], 5, 'Y', 'leaf_light').moved(0.78, 0.3, 0.7)
    return join(trunk, *top, *moss, shoot)


def roller():
    """A drum of 0.42 m radius, 2.3 m long, that turns about x. Its stripes wind round it, so that one sees it spin."""
    r, sides, bands = 0.42, 12, 10
    drum = lathe([(r, -1.15 + 2.3 * i / bands) for i in range(bands + 1)], sides, 'X', 'wood')
    for i in range(bands * sides):
        drum.mats[i] = ('signal', 'white', 'white')[(i % sides + i // sides * 2) // 2 % 3]
    ends = [lathe([(0, x - 0.04), (r + 0.03, x - 0.04), (r + 0.03, x + 0.04), (0, x + 0.04)], sides, 'X', 'sun_yellow') for x in (-1.17, 1.17)]
    pegs = [around(lathe([(0, 0), (0.06, 0), (0.06, 0.03), (0, 0.04)], 6, 'X', 'ink').moved(1.2, 0.27, 0), 3)]
    return join(drum, *ends, *pegs)


def roller_bed():
    """Carries a drum whose axle is at the origin: 0.9 m of two beams, and its bearings."""
    beams = [box(0.16, 0.24, 0.9, 0, mat='ink').moved(x, -0.30, 0) for x in (-1.38, 1.38)]
    bearings = [lathe([(0, -0.07), (0.12, -0.07), (0.12, 0.07), (0, 0.07)], 8, 'X', 'steel').moved(x, 0, 0) + box(0.12, 0.3, 0.2, 0, mat='steel').moved(x, -0.15, 0) for x in (-1.34, 1.34)]
    return join(*beams, *bearings, tube([(-1.4, 0, 0), (1.4, 0, 0)], 0.05, 6, 2, 'steel'))


CLOCKWORK = [hammer_head, hammer_frame, tower_bell, belfry, flap, cog, big_wheel, big_wheel_legs, wheel_deck, chute, domino_foot, stump, roller, roller_bed]


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in CLOCKWORK:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
