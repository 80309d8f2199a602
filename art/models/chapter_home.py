"""What the levels of "The Long Way Home" need: friends from ten lands, a road of letters, and your own front porch.

    blender -b -P models/chapter_home.py [-- name ...]

Stands and lies as the props do: the way runs along z, the camera stands at +x. Moving parts are nodes of their own, and
their origins are their pivots.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints
import mountain
from chapter_oldtown import boater, cat_head
from chapter_village import ball, build, eye, sleeping_car, striped
from kit import Part, around, box, hoop, hull, join, lathe, lettering, plate, tube
from props import chipped, picture_on

kit.PALETTE.update({
    'crocus': ('#8E4FD6', 0.70, 0.0, 0),
    'crocus_light': ('#C79BFF', 0.70, 0.0, 0),
    'saffron': ('#FF9A1F', 0.60, 0.0, 0),
    'gold': ('#FFC23A', 0.25, 0.35, 0),
    'gold_dark': ('#C9822A', 0.35, 0.35, 0),
    'red_mule': ('#D2452F', 0.85, 0.0, 0),
    'toad': ('#86AD3C', 0.85, 0.0, 0),
})
kit.LETTERS.update({'B': ['0,0 0,6 2.8,6 4,5 4,4 3,3 0,3', '3,3 4,2 4,1 2.8,0 0,0'], 'X': ['0,0 4,6', '0,6 4,0'], 'M': ['0,0 0,6 2,3 4,6 4,0'], 'W': ['0,6 1,0 2,3.6 3,0 4,6'], '6': ['4,6 1.2,6 0,4.8 0,1.2 1.2,0 2.8,0 4,1.2 4,2 2.8,3.2 0,3.2'], '0': ['1.2,0 0,1.2 0,4.8 1.2,6 2.8,6 4,4.8 4,1.2 2.8,0 1.2,0']})


def orb(x, y, z, size, mat, sides=8):
    """Round, with a half size for each axis."""
    return ball(1, mat, sides).scaled(*size).moved(x, y, z)


def line(points, thick, mat='ink', steps=None):
    """A stroke drawn on something, as a mouth."""
    return tube(points, thick, 4, steps or len(points) * 2 - 1, mat)


def words(text, height, mat, x, y, z, weight=1.4):
    return picture_on(lettering(text, height, 0, weight, mat), x, y, z)


def face_to(points, mat, way=(1, 0, 0)):
    """One flat face that looks that way."""
    made = Part(points, [tuple(range(len(points)))], mat)
    if kit.face_normal(made, made.faces[0]).dot(Vector(way)) < 0:
        made.faces = [made.faces[0][::-1]]
    return made


def drawn(outline, mat, x=0.0):
    """A flat picture of (z, y) points for the camera."""
    return face_to([(x, y, z) for z, y in outline], mat)


def dot(z, y, radius, mat, x=0.0, sides=14):
    return drawn([(z + radius * math.cos(math.tau * i / sides), y + radius * math.sin(math.tau * i / sides)) for i in range(sides)], mat, x)


def smile(wide, deep, mat='ink', thick=0.03):
    """On something that looks along x; deep below 0 is a frown."""
    return line([(0, 0, -wide / 2), (0.01, -deep * 0.8, -wide / 4), (0.02, -deep, 0), (0.01, -deep * 0.8, wide / 4), (0, 0, wide / 2)], thick, mat, 7)


def squeezed(size, mat='ink'):
    """An eye shut tight, as before a blow. It looks along x."""
    return line([(0, size * 0.5, -size), (0.01, 0, size * 0.2)], size * 0.15, mat, 2) + line([(0, -size * 0.5, -size), (0.01, 0, size * 0.2)], size * 0.15, mat, 2)


# ---------------------------------------------------------------- the road of letters


def postcard(number):
    """From a land on the way, 1.75 m long and 1.25 high; looks along x."""
    made = [box(0.05, 1.25, 1.75, 0, mat='white')]
    x, wide, tall = 0.03, 0.78, 0.53
    frame = [(-wide, -tall), (wide, -tall), (wide, tall), (-wide, tall)]
    if number == 0:  # the whale
        made += [drawn(frame, 'pale_sky', x), drawn([(-wide, -tall), (wide, -tall), (wide, -0.08), (-wide, -0.08)], 'lagoon', x + 0.005)]
        made += [drawn([(-0.42, -0.20), (0.35, -0.20), (0.36, 0.06), (0.12, 0.22), (-0.12, 0.18), (-0.34, -0.02), (-0.56, 0.20), (-0.60, 0.04)], 'whale_dark', x + 0.01), dot(0.24, 0.04, 0.035, 'white', x + 0.015, 8)]
        made += [drawn([(0.13, 0.22), (0.17, 0.22), (0.32, 0.44), (0.15, 0.34), (-0.02, 0.44)], 'white', x + 0.01)]
    elif number == 1:  # the kite
        made += [drawn(frame, 'lagoon', x), drawn([(-wide, -tall), (wide, -tall), (wide, -0.12), (0.2, -0.30), (-0.3, -0.06), (-wide, -0.24)], 'straw', x + 0.005)]
        made += [drawn([(0.25, 0.46), (0.48, 0.14), (0.25, -0.20), (0.02, 0.14)], 'signal', x + 0.01), drawn([(0.25, 0.46), (0.48, 0.14), (0.25, 0.14)], 'sun_yellow', x + 0.015), drawn([(0.25, -0.20), (0.25, 0.14), (0.02, 0.14)], 'sun_yellow', x + 0.015)]
        made += [line([(x, -0.20, 0.25), (x, -0.30, 0.0), (x, -0.22, -0.3), (x, -0.36, -0.5)], 0.02, 'white', 7)]
    elif number == 2:  # the night train
        made += [drawn(frame, 'paint_3', x), dot(-0.45, 0.24, 0.17, 'sun_yellow', x + 0.005), dot(-0.38, 0.28, 0.14, 'paint_3', x + 0.01)]
        made += [drawn([(-wide, -tall), (wide, -tall), (wide, -0.34), (-wide, -0.34)], 'leaf', x + 0.005), drawn([(-0.70, -0.34), (0.52, -0.34), (0.70, -0.20), (0.52, 0.06), (-0.70, 0.06)], 'signal', x + 0.01)]
        made += [drawn([(z - 0.08, -0.14), (z + 0.08, -0.14), (z + 0.08, -0.01), (z - 0.08, -0.01)], 'lamp', x + 0.015) for z in (-0.5, -0.22, 0.06, 0.34)]
    else:  # the ridge at home
        made += [drawn(frame, 'pale_rose', x), dot(0.28, 0.02, 0.27, 'sun_yellow', x + 0.004), drawn([(-wide, -tall), (wide, -tall), (wide, -0.16), (0.2, 0.02), (-0.2, -0.22), (-wide, 0.10)], 'leaf', x + 0.01)]
        made += [drawn([(z - 0.11, y), (z + 0.11, y), (z, y + 0.34)], 'pine', x + 0.015) for z, y in ((-0.58, -0.06), (-0.38, -0.18), (0.56, -0.16))]
        made += [drawn([(0.10, 0.0), (0.22, 0.0), (0.27, 0.16), (0.36, 0.22), (0.25, 0.28), (0.16, 0.18), (0.04, 0.26)], 'ink', x + 0.015)]
    return join(*made)


def letter_way():
    """8 m of a road of envelopes, 2.3 m wide, level with the origin; the cards that they brought stand behind it, 1.9 m high. A letter box carries it, 3.1 m down. Lay one after another."""
    deck = [box(2.3, 0.24, 3.98, 0, mat='white').moved(0, -0.12, z) for z in (-2, 2)]
    for i in range(16):
        z, mat = -3.98 + i * 0.5, ('signal', 'patch_sky')[i % 2]
        deck.append(face_to([(1.156, -0.22, z), (1.156, -0.22, z + 0.24), (1.156, -0.02, z + 0.42), (1.156, -0.02, z + 0.18)], mat))
        deck += [face_to([(s * 1.13, 0.012, z), (s * 1.13, 0.012, z + 0.24), (s * 0.86, 0.012, z + 0.42), (s * 0.86, 0.012, z + 0.18)], mat, (0, 1, 0)) for s in (1, -1)]
    for z, mat in ((-2.9, 'lagoon'), (1.1, 'sun_yellow')):
        deck += [face_to([(-0.70, 0.010, z), (0.30, 0.010, z), (0.30, 0.010, z + 1.1), (-0.70, 0.010, z + 1.1)], mat, (0, 1, 0)), face_to([(-0.45, 0.014, z + 0.25), (0.05, 0.014, z + 0.25), (0.05, 0.014, z + 0.85), (-0.45, 0.014, z + 0.85)], 'signal', (0, 1, 0))]
        deck += [face_to([(x, 0.010, z + 1.7), (x + 0.08, 0.010, z + 1.7), (x + 0.08, 0.010, z + 2.7), (x, 0.010, z + 2.7)], 'ink', (0, 1, 0)) for x in (-0.35, 0.0, 0.35)]
    cards = [tube([(-1.28, 0, z), (-1.28, 1.95, z)], 0.05, 5, 2, 'signal') for z in (-3.9, 0.1)] + [ball(0.09, 'sun_yellow', 6).moved(-1.28, 1.98, z) for z in (-3.9, 0.1)]
    cards += [tube([(-1.28, 1.82, z), (-1.28, 1.68, z + 2), (-1.28, 1.82, z + 4)], 0.02, 3, 5, 'white') for z in (-4, 0)]
    for i, z in enumerate((-3, -1, 1, 3)):
        cards += [postcard(i).turned('X', (3, -3, 2, -4)[i]).moved(-1.26, 1.00, z), *[box(0.10, 0.24, 0.07, 0, mat='wood').moved(-1.25, 1.64, z + s * 0.6) for s in (-1, 1)]]
    pillar = lathe([(0, -3.1), (0.52, -3.1), (0.52, -2.9), (0.44, -2.85), (0.44, -1.75), (0.54, -1.70), (0.50, -1.52), (0, -1.40)], 12, 'Y', 'signal') + box(0.05, 0.09, 0.5, 0, mat='ink').moved(0.44, -1.95, 0) + box(0.04, 0.30, 0.36, 0, mat='white').moved(0.43, -2.35, 0)
    post = [tube([(0, -1.5, 0), (0, -0.2, 0)], 0.11, 6, 2, 'signal'), *[tube([(0, -1.3, 0), (0.3, -0.22, s * 2.6)], 0.07, 5, 2, 'signal') for s in (-1, 1)]]
    return join(*deck, *cards, join(pillar, *post).moved(-1.55, 0, 0))


def cake():
    """Three floors of icing, 2.5 m high, that know what comes."""
    made = []
    for y, high, long, mat in ((0.14, 0.95, 2.7, 'icing'), (1.09, 0.80, 2.1, 'white'), (1.89, 0.55, 1.4, 'icing')):
        wide, top = long * 0.82, y + high
        made += [box(wide, high, long, 0.10, 2, mat).moved(0, y + high / 2, 0), box(wide + 0.08, 0.16, long + 0.08, 0.06, mat='white' if mat == 'icing' else 'sun_yellow').moved(0, top - 0.06, 0)]
        count = round(long / 0.3)
        made += [orb(wide / 2 + 0.03, top - 0.16 - 0.09 * (i % 2), -long / 2 + long * (i + 0.5) / count, (0.05, 0.15, 0.12), 'white' if mat == 'icing' else 'sun_yellow', 6) for i in range(count)]
    made += [words('HOME', 0.44, 'white', 1.13, 0.50, 0, 1.6)]
    made += [squeezed(0.27).moved(0.88, 1.50, -0.48), squeezed(0.27).scaled(z=-1).moved(0.88, 1.50, 0.48), line([(0.88, 1.24, -0.24), (0.88, 1.34, -0.12), (0.88, 1.24, 0), (0.88, 1.34, 0.12), (0.88, 1.24, 0.24)], 0.045)]
    for x, z, mat in ((0.35, -0.45, 'lagoon'), (-0.3, -0.2, 'signal'), (0.4, 0.42, 'sun_yellow'), (-0.3, 0.5, 'lagoon')):
        made += [tube([(x, 2.42, z), (x, 2.86, z)], 0.05, 6, 2, mat), orb(x, 2.98, z, (0.06, 0.12, 0.06), 'paper_gold', 6)]
    return join(*made, ball(0.16, 'signal', 9).moved(0.15, 2.58, 0))


def welcome_cake():
    """Bursts: 2.7 m long, 3.1 high, 2.2 wide; origin in the middle of its foot."""
    return cake()


def cake_stand():
    """Below welcome_cake, and left over: 3.6 m long, 1.6 high, with a guest who had hoped for a slice; origin as the cake's."""
    stand = lathe([(0, 0), (0.9, 0), (1.62, 0.08), (1.66, 0.14), (0, 0.14)], 20, 'Y', 'pale_sky').scaled(0.85, 1, 1.1)
    body = ball(0.42, 'ink', 10, 1.2).moved(-2.1, 0.50, 0.2) + orb(-1.78, 0.55, 0.2, (0.16, 0.34, 0.26), 'patch_plum', 8)
    head = ball(0.33, 'ink', 10).moved(-2.05, 1.15, 0.2) + tube([(-1.85, 1.08, 0.2), (-1.55, 1.03, 0.2)], [0.17, 0.09], 7, 2, 'patch_plum') + ball(0.10, 'icing', 7).moved(-1.50, 1.05, 0.2) + join(*[eye(0.11, 0).moved(-1.80, 1.30, 0.2 + s * 0.14) for s in (-1, 1)])
    hat = lathe([(0.24, 1.36), (0, 1.95)], 9, 'Y', 'sun_yellow').moved(-2.08, 0, 0.2) + ball(0.08, 'signal', 6).moved(-2.08, 1.95, 0.2)
    plate_ = lathe([(0, 0), (0.26, 0.02), (0, 0.05)], 11, 'Y', 'white').moved(-1.48, 0.62, 0.42) + tube([(-1.5, 0.62, -0.12), (-1.42, 1.05, -0.16)], 0.03, 4, 2, 'steel')
    arms = join(*[tube([(-2.0, 0.72, 0.2 + s * 0.34), (-1.5, 0.62, 0.2 + s * 0.30)], [0.11, 0.08], 6, 2, 'ink') for s in (-1, 1)])
    return join(stand, body, head, hat, plate_, arms)


# ---------------------------------------------------------------- 151 Spring, Leaking


def snowmans_helmet():
    """The one that the great snowman rides in, round the middle of a head of 1.3 m; it looks along x."""
    shell = ball(1.46, 'signal', 26, 0.98).cut((0.50, 0, 0), (1, 0, 0))
    keep = [i for i, f in enumerate(shell.faces) if not (lambda c: c.x > 0.50 and c.y < 0.55 or c.y < -0.70)(sum((shell.points[p] for p in f), Vector()) / len(f))]
    shell.faces, shell.mats = [shell.faces[i] for i in keep], [shell.mats[i] for i in keep]
    shell = shell.region([((0, 0, 0.26), (0, 0, 1)), ((0, 0, -0.26), (0, 0, -1))], 'white')
    inner = shell.scaled(0.97, 0.97, 0.97)
    inner.faces = [f[::-1] for f in inner.faces]
    visor = plate([(-1.05, 0.50), (1.05, 0.50), (0.80, 0.75), (-0.80, 0.75)], 1.0, 0.05, 'ink').moved(1.30, 0, 0)
    return join(shell, inner.painted('ink'), visor)


def crocus_petals(count, out, tall, wide, start=0.0):
    petal = tube([(0.2, 0, 0), (out * 0.75, tall * 0.25, 0), (out, tall * 0.70, 0), (out * 0.92, tall, 0)], [wide * 0.35, wide, wide * 0.92, 0.04], 8, 8, 'crocus', 0.14, (0, 0, 1))
    petal = petal.bent(lambda p: (p.x - 0.25 * p.z * p.z, p.y, p.z))
    vein = tube([(out * 0.70, tall * 0.24, 0), (out * 0.90, tall * 0.68, 0)], [0.03, 0.05], 4, 4, 'crocus_light', 0.5).moved(-0.12, 0, 0)
    return around(petal + vein, count, 'Y', start=start)


def crocus_with_hat():
    """What is left of the snowman: 5.2 m high, 8 m long, 5 deep; its origin lies on the way, the flower stands 2.9 m behind it. One rides through below its leaves. `head` nods about z."""
    stem = tube([(0, -0.6, 0), (0.05, 0.9, 0.05), (0, 1.9, 0)], [0.34, 0.28, 0.34], 9, 6, 'leaf_light')
    scarf = hoop([(0.30, -0.17), (0.48, -0.17), (0.48, 0.17), (0.30, 0.17)], 14, 'lagoon').turned('Z', 90).moved(0, 1.25, 0) + tube([(0.42, 1.20, 0.12), (0.66, 0.75, 0.30), (0.60, 0.25, 0.62)], 0.20, 6, 6, 'lagoon', 0.3, (1, 0, 0))
    leaves = []
    for s, reach, top in ((1, 3.9, 3.5), (-1, 3.9, 3.5)):
        leaves.append(tube([(0.2, -0.2, s * 0.4), (0.9, 2.2, s * 1.7), (2.4, top, s * 2.9), (3.9, top - 0.25, s * reach), (4.7, top - 1.0, s * (reach + 0.5))], [0.16, 0.30, 0.34, 0.26, 0.03], 7, 12, 'leaf', 0.22, (1, 0, 0)))
        leaves.append(tube([(0, -0.2, s * 0.5), (-0.1, 1.5, s * 1.5), (0.2, 2.0, s * 2.6), (0.4, 1.1, s * 3.4)], [0.12, 0.26, 0.24, 0.03], 7, 9, 'leaf_light', 0.22, (1, 0, 0)))
    snow = [orb(x, y, z, size, 'snow', 12) for x, y, z, size in ((0.1, -0.05, -1.5, (1.0, 0.62, 1.5)), (0.0, -0.05, 1.7, (0.9, 0.42, 1.3)), (0.5, 0.0, 0.2, (0.8, 0.25, 1.1)))]
    melted = [tube([(1.0, 0.28, -1.75), (1.65, 0.24, -1.72)], [0.12, 0.02], 7, 2, 'signal'), *[ball(0.075, 'ink', 6).moved(0.90, 0.50, -1.75 + s * 0.30) for s in (-1, 1)], *[ball(0.05, 'ink', 5).moved(1.05, 0.10 - 0.05 * (2 - abs(k)), -1.75 + k * 0.15) for k in (-2, -1, 0, 1, 2)]]
    melted += [tube([(0.2, 0.3, 2.3), (0.5, 0.8, 3.0), (0.4, 1.2, 3.2)], [0.08, 0.04], 5, 5, 'bark'), tube([(0.48, 0.75, 2.95), (0.7, 0.85, 3.35)], 0.035, 4, 2, 'bark')]
    drops = [orb(0.9, y, z, (0.05, 0.12, 0.05), 'ice_dark', 6) for y, z in ((1.7, 1.25), (1.0, -0.9))]
    chin = crocus_petals(6, 1.35, 1.65, 0.62, 30).moved(0, 1.75, 0)
    heart = ball(0.92, 'saffron', 18).moved(0, 3.45, 0)
    looks = [eye(0.25, 0.25 * s).moved(0.80, 3.52, s * 0.33) for s in (1, -1)] + [smile(0.62, 0.20, 'ink', 0.045).moved(0.90, 3.18, 0), *[orb(0.78, 3.20, s * 0.55, (0.06, 0.10, 0.13), 'icing', 7) for s in (-1, 1)]]
    hat = snowmans_helmet().scaled(0.76, 0.76, 0.76).turned('X', 7).moved(-0.06, 3.68, 0)
    still, head = join(stem, scarf, *leaves, *snow, *melted, *drops), join(chin, heart, *looks, hat)
    return still.moved(-2.9, 0, 0), {'head': (head.moved(-2.9, 0, 0), (-2.9, 1.8, 0))}


def springing_crocus():
    """Comes up through the ice and throws whoever stands there: 3.2 m high, 3 m across, its mouth up; origin below it."""
    stem = tube([(0, -0.1, 0), (0.08, 0.7, 0), (0, 1.35, 0)], [0.26, 0.20, 0.30], 8, 6, 'leaf_light')
    cup = crocus_petals(6, 1.25, 1.75, 0.66, 0).moved(0, 1.2, 0)
    heart = join(*[tube([(0, 1.3, 0), (x, 2.3, z), (x * 1.6, 2.75, z * 1.6)], [0.08, 0.07, 0.14], 6, 5, 'saffron') for x, z in ((0.25, 0), (-0.13, 0.22), (-0.13, -0.22))])
    ice = around(plate([(0.5, 0), (1.5, -0.32), (1.7, 0.30)], 0.10, 0, 'ice').turned('Z', 90).turned('Z', 24).moved(0, 0.22, 0), 6, 'Y', start=20)
    leaves = around(tube([(0.1, 0, 0), (0.7, 1.0, 0), (1.5, 1.1, 0)], [0.08, 0.18, 0.02], 6, 6, 'leaf', 0.3, (0, 0, 1)), 3, 'Y', start=50)
    return join(stem, cup, heart, ice, leaves)


def melt_pool():
    """Melt water before springing_crocus, 10 m of it in the place of hot_spring; level with the origin."""
    outline = [(2.0 * math.copysign(abs(math.sin(a)) ** 0.6, math.sin(a)), -4.0 + 5.9 * math.cos(a)) for a in (math.tau * i / 26 for i in range(26))]
    water = face_to([(x * 0.93, 0.02, z * 0.97) for x, z in outline], 'ice_dark', (0, 1, 0))
    rng, made = random.Random(4), [water]
    for i, (x, z) in enumerate(outline):
        made.append(orb(x, -0.05, z, (rng.uniform(0.26, 0.42), rng.uniform(0.13, 0.24), rng.uniform(0.5, 0.8)), 'snow', 7))
    for x, z, turn in ((0.5, -6.4, 10), (-0.8, -4.6, 50), (0.6, -2.8, 80)):
        made.append(plate([(-0.5, -0.3), (0.4, -0.4), (0.6, 0.2), (-0.2, 0.45)], 0.05, 0, 'ice').turned('Z', 90).turned('Y', turn).moved(x, 0.03, z))
    for x, z, size in ((-1.95, -7.6, 1.0), (-2.15, -5.2, 1.25), (-2.1, -2.3, 1.0), (1.95, -6.6, 0.6), (2.0, -1.6, 0.6)):
        drop = tube([(0, 0, 0), (0.02, 0.55, 0.05), (0.14, 0.78, 0.12), (0.24, 0.66, 0.16)], 0.03, 4, 7, 'leaf') + around(tube([(0.26, 0.68, 0.16), (0.38, 0.52, 0.16), (0.36, 0.36, 0.16)], [0.03, 0.09, 0.02], 5, 4, 'white'), 3, 'Y', (0.26, 0, 0.16)) + tube([(0, 0, 0), (0.05, 0.35, -0.16), (0.05, 0.5, -0.3)], [0.03, 0.06, 0.01], 4, 4, 'leaf_light')
        made.append(drop.scaled(size, size, size).moved(x, 0.1, z))
    return join(*made)


# ---------------------------------------------------------------- 152 The Factory Band


def singing_pipe(radius, tall, mat, hat):
    """A chimney with a voice; it looks along x."""
    made = [lathe([(0, -1.0), (radius, -1.0), (radius, tall - 0.25), (radius * 1.18, tall - 0.2), (radius * 1.18, tall), (radius * 0.8, tall), (0, tall - 0.1)], 12, 'Y', mat)]
    y = tall - 1.05
    made += [orb(radius * 0.90, y - 0.35, 0, (0.14, 0.24, radius * 0.42), 'ink', 10), orb(radius * 0.98, y - 0.46, 0, (0.10, 0.10, radius * 0.26), 'icing', 7)]
    made += [line([(radius * 0.86, y + 0.16, s * radius * 0.52), (radius * 0.98, y + 0.27, s * radius * 0.34), (radius * 1.03, y + 0.16, s * radius * 0.14)], 0.035) for s in (-1, 1)]
    made += [hoop([(radius, -0.07), (radius + 0.05, -0.07), (radius + 0.05, 0.07), (radius, 0.07)], 14, hat).turned('Z', 90).moved(0, tall - 2.0, 0)]
    puff = [orb(x, tall + up, z, (r, r * 0.8, r), 'cloud', 8) for x, up, z, r in ((0, 0.30, 0, radius * 0.85), (0.1, 0.62, radius * 0.6, radius * 0.6))]
    return join(*made, *puff)


def factory_band():
    """The machines have found out that they are musicians: 16 m long, 6.9 high, 3 deep; origin in the middle of its foot. `high_voices` and `low_voices` go up in turns along y by 0.4, `beater` strikes about z, `bellows` grows along z."""
    stage = [box(3.0, 0.7, 16.0, 0.03, mat='soot').moved(0, 0.35, 0), box(0.06, 0.34, 16.0, 0, mat='sun_yellow').moved(1.52, 0.45, 0)]
    stage += [face_to([(1.56, 0.28, z), (1.56, 0.28, z + 0.4), (1.56, 0.62, z + 0.7), (1.56, 0.62, z + 0.3)], 'ink') for z in (-7.9 + i * 0.8 for i in range(19))]
    drum = lathe([(0, -0.9), (2.0, -0.9), (2.0, 0.7), (1.86, 0.8), (0, 0.8)], 22, 'X', 'signal').region([((0.74, 0, 0), (-1, 0, 0))], 'white').moved(0, 2.75, -5.4)
    rims = [hoop([(1.98, -0.12), (2.14, -0.12), (2.14, 0.12), (1.98, 0.12)], 22, 'gold').moved(x, 2.75, -5.4) for x in (-0.7, 0.68)]
    face = [eye(0.34, 0.2).moved(0.84, 3.35, -5.4 + s * 0.62) for s in (-1, 1)] + [plate([(-0.85, 0.1), (0.85, 0.1), (0.62, -0.5), (0, -0.78), (-0.62, -0.5)], 0.06, 0, 'ink').moved(0.83, 2.45, -5.4), plate([(-0.74, 0.06), (0.74, 0.06), (0.68, -0.12), (-0.68, -0.12)], 0.10, 0, 'white').moved(0.83, 2.45, -5.4)]
    feet = [box(1.6, 0.5, 0.4, 0.03, mat='iron').moved(0, 0.9, -5.4 + s * 1.2) for s in (-1, 1)]
    pipes = [(z, tall, 0.44, i) for i, (z, tall) in enumerate(((-2.5, 5.9), (-1.45, 5.2), (-0.4, 4.6), (0.65, 4.1), (1.7, 3.7), (2.75, 3.3)))]
    voices = [singing_pipe(r, tall - 0.7, ('lagoon', 'sun_yellow', 'signal')[i % 3], 'white').moved(-0.2, 0.7, z) for z, tall, r, i in pipes]
    keys = [box(0.9, 0.20, 0.36, 0.02, mat='white').moved(1.0, 1.30, -2.7 + i * 0.40) for i in range(15)] + [box(0.5, 0.14, 0.20, 0, mat='ink').moved(0.80, 1.45, -2.5 + i * 0.40) for i in range(14) if i % 7 not in (2, 6)] + [box(1.0, 0.5, 6.4, 0.03, mat='rust').moved(0.95, 0.95, 0.1)]
    folds = join(*[box(1.5, 2.2 - 0.22 * (i % 2), 0.24, 0, mat=('signal', 'white')[i % 2]).moved(0, 2.0, 4.55 + i * 0.24) for i in range(10)])
    ends = box(1.7, 2.5, 0.34, 0.05, mat='soot_light').moved(0, 2.0, 4.3)
    far_end = box(1.7, 2.5, 0.34, 0.05, mat='soot_light').moved(0, 2.0, 7.05) + join(*[ball(0.11, 'gold', 6).moved(0.88, 1.3 + i * 0.34, 7.05) for i in range(5)])
    horn = tube([(0, 3.2, 4.3), (-0.1, 4.1, 4.4), (0.2, 4.9, 5.0), (0.9, 5.2, 5.6)], [0.14, 0.18, 0.34, 1.05], 12, 9, 'gold')
    horn.mats[-1] = 'ink'
    beater = tube([(1.3, 5.6, -6.3), (1.15, 3.9, -5.9)], 0.09, 6, 2, 'wood') + ball(0.42, 'white', 10).moved(1.15, 3.75, -5.85) + box(0.5, 0.4, 0.4, 0.05, mat='iron').moved(1.3, 5.6, -6.3)
    arm = tube([(-0.6, 0.7, -7.4), (-0.4, 5.4, -7.2), (1.2, 5.65, -6.4)], [0.22, 0.18], 7, 9, 'iron')
    return join(*stage, drum, *rims, *face, *feet, *keys, ends, far_end, horn, arm), {
        'low_voices': (join(*voices[0::2]), (0, 0.7, 0)),
        'high_voices': (join(*voices[1::2]), (0, 0.7, 0)),
        'bellows': (folds, (0, 2.0, 4.45)),
        'beater': (beater, (1.3, 5.6, -6.3)),
    }


def key_way():
    """4 m of a keyboard to ride on, 2.4 m wide, level with the origin. Lay one after another."""
    white = [box(2.4, 0.26, 0.47, 0.02, mat='white').moved(0, -0.13, -1.75 + i * 0.5) for i in range(8)]
    black = [box(0.75, 0.16, 0.27, 0.02, mat='ink').moved(-0.82, 0.04, -1.5 + i * 0.5) for i in range(7) if i not in (2, 6)]
    red = box(2.2, 0.12, 4.0, 0, mat='signal').moved(0, -0.32, 0) + box(2.0, 0.3, 4.0, 0, mat='soot').moved(0, -0.5, 0)
    notes = [tube([(1.22, -0.55, z), (1.22, -1.15, z)], 0.03, 4, 2, 'gold') + orb(1.22, -1.2, z - 0.10, (0.05, 0.11, 0.15), 'gold', 7) for z in (-1.2, 0.9)]
    return join(*white, *black, red, *notes)


def key_flap():
    """Six keys that fold down together, in the place of flap: 3 m long, its hinge at the origin, 2.8 m wide towards the camera."""
    white = [box(2.78, 0.18, 0.47, 0.02, mat='white').moved(1.40, -0.10, -1.23 + i * 0.492) for i in range(6)]
    black = [box(1.0, 0.12, 0.26, 0.02, mat='ink').moved(0.52, 0.03, -0.98 + i * 0.492) for i in range(5) if i != 2]
    return join(*white, *black, box(2.7, 0.05, 2.92, 0, mat='signal').moved(1.38, -0.21, 0))


def drum_mallet():
    """Beats time in the place of hammer_head: 1.3 m long, 2.2 wide, its felt at the origin, with the stick that it hangs on."""
    felt = lathe([(0, 0.0), (0.50, 0.0), (0.66, 0.16), (0.68, 0.62), (0.52, 0.92), (0, 1.0)], 16, 'Y', 'white').scaled(1.62, 1, 1)
    band = lathe([(0.69, 0.40), (0.71, 0.44), (0.71, 0.60), (0.69, 0.64)], 16, 'Y', 'signal').scaled(1.62, 1, 1)
    sight = [line([(1.14, 0.74, s * 0.30 - 0.11), (1.12, 0.84, s * 0.30), (1.14, 0.74, s * 0.30 + 0.11)], 0.035) for s in (-1, 1)] + [orb(1.10, 0.24, 0, (0.05, 0.11, 0.13), 'ink', 8)]
    stick = tube([(0, 0.9, 0), (0, 5.0, 0)], 0.14, 8, 2, 'wood')
    glove = [orb(0.02, 1.65, 0, (0.36, 0.30, 0.36), 'white', 10), *[tube([(0.30, 1.50 + k * 0.14, -0.25), (0.42, 1.50 + k * 0.14, 0.0), (0.26, 1.50 + k * 0.14, 0.26)], 0.085, 6, 5, 'white') for k in range(3)], lathe([(0.30, 1.86), (0.42, 1.90), (0.42, 2.08), (0.30, 2.10)], 12, 'Y', 'white'), lathe([(0, 2.0), (0.36, 2.02), (0.44, 3.9), (0, 3.9)], 12, 'Y', 'ink'), *[ball(0.06, 'gold', 6).moved(0.41, 2.25 + k * 0.22, 0) for k in range(3)]]
    return join(felt, band, *sight, stick, *glove)


def metronome():
    """Holds drum_mallet from behind, in the place of hammer_frame, over a drum that lies level with the way: 6.6 m high; origin in the middle of the drum."""
    drum = lathe([(0, -0.55), (1.18, -0.55), (1.18, -0.03), (1.10, 0.01), (0, 0.01)], 20, 'Y', 'signal').region([((0, -0.02, 0), (0, -1, 0))], 'white').scaled(1.06, 1, 1)
    hoops = [hoop([(1.17, -0.05), (1.25, -0.05), (1.25, 0.05), (1.17, 0.05)], 20, 'gold').turned('Z', 90).scaled(1.06, 1, 1).moved(0, y, 0) for y in (-0.06, -0.5)]
    cords = [tube([(1.25 * math.cos(a), -0.48, 1.18 * math.sin(a)), (1.25 * math.cos(a + 0.16), -0.08, 1.18 * math.sin(a + 0.16)), (1.25 * math.cos(a + 0.32), -0.48, 1.18 * math.sin(a + 0.32))], 0.02, 3, 3, 'white') for a in (-1.3 + i * 0.34 for i in range(8))]
    rings = [[(x, y, z) for x, z in ((-3.5 + d, -w), (-2.0 - d * 0.6, -w), (-2.0 - d * 0.6, w), (-3.5 + d, w))] for y, w, d in ((-0.4, 1.55, 0), (0.2, 1.50, 0), (5.0, 0.72, 0.35), (5.3, 0.55, 0.45))]
    body = kit.skin(rings, 'wood_dark')
    front = [face_to([(-1.97, 0.75, -1.12), (-1.97, 0.75, 1.12), (-2.16, 4.6, 0.56), (-2.16, 4.6, -0.56)], 'plaster')] + [line([(-1.99 - (y - 0.75) * 0.049, y, 0.30), (-1.99 - (y - 0.75) * 0.049, y, 0.30 + w)], 0.02, 'ink', 2) for y, w in ((1.5 + i * 0.35, 0.34 - i * 0.02) for i in range(9))]
    hand = tube([(-1.90, 0.85, 0), (-1.98, 4.85, -0.42)], 0.045, 5, 2, 'gold') + box(0.14, 0.42, 0.40, 0.03, mat='gold').turned('X', 6).moved(-1.94, 3.3, -0.26)
    beam = box(3.0, 0.34, 0.5, 0.04, mat='wood_dark').moved(-1.0, 5.35, 0) + box(0.95, 0.62, 0.95, 0.05, mat='signal').moved(0, 5.35, 0) + lathe([(0.2, 5.6), (0.28, 5.6), (0.28, 6.4), (0.2, 6.4)], 10, 'Y', 'gold')
    return join(drum, *hoops, *cords, body, *front, hand, beam)


def record_wheel():
    """A record to ride on, in the place of cog: 4 m from its hub at the origin to its rim, 2.2 m wide. It turns about x."""
    radius = 4.0
    tread = [box(2.0, 0.12, 0.52, 0.02, mat=('ink', 'soot')[i % 2]).moved(0, radius - 0.06, 0).turned('X', 15 * i) for i in range(24)]
    disc_ = lathe([(0, -0.9), (radius - 0.10, -0.9), (radius - 0.10, 0.9), (0, 0.9)], 40, 'X', 'ink')
    grooves = [hoop([(r, 0.9), (r + 0.05, 0.9), (r + 0.05, 0.935), (r, 0.935)], 36, 'iron') for r in (1.75, 2.15, 2.55, 2.95, 3.35)]
    shine = [face_to([(0.945, 1.65 * math.cos(a), 1.65 * math.sin(a)), (0.945, 3.6 * math.cos(a - 0.10), 3.6 * math.sin(a - 0.10)), (0.945, 3.6 * math.cos(a + 0.10), 3.6 * math.sin(a + 0.10))], 'soot_light') for a in (0.7, 0.7 + math.pi)]
    label = lathe([(0, 0.9), (1.5, 0.9), (1.5, 0.96), (0, 0.98)], 28, 'X', 'signal') + hoop([(1.28, 0.95), (1.36, 0.95), (1.36, 0.985), (1.28, 0.985)], 28, 'sun_yellow')
    looks = [eye(0.24, 0.3).moved(1.02, 0.32, s * 0.45) for s in (-1, 1)] + [smile(0.9, 0.30, 'white', 0.06).moved(1.0, -0.38, 0), ball(0.10, 'gold', 8).moved(1.0, 0, 0)]
    return join(*tread, disc_, *grooves, *shine, label, *looks)


# ---------------------------------------------------------------- 153 Turtles in a Hurry


def hurried_turtle():
    """Late for work: 4.2 m long, 2.6 high, 3 m wide; origin on the ground or the water below. It runs ahead. `flippers` beat about x, `tie` flies about x."""
    shell = lathe([(0, 0.30), (1.22, 0.36), (1.30, 0.50), (1.20, 0.85), (0.86, 1.42), (0.40, 1.74), (0, 1.80)], 18, 'Y', 'palm').scaled(0.92, 1, 1.25)
    shell = shell.region([((0, 0.54, 0), (0, 1, 0))], 'straw')
    plates = []
    for up, around_, size in ((0.98, (-1.25, -0.62, 0, 0.62, 1.25), 0.27), (1.45, (-0.95, -0.3, 0.35, 1.0), 0.22)):
        out = 1.15 if up < 1.2 else 0.80
        for a in around_:
            plates.append(lathe([(0, 0), (size, 0), (size * 0.75, 0.07), (0, 0.10)], 6, 'X', 'palm_light').turned('Z', 32 if up < 1.2 else 48).turned('Y', -math.degrees(a)).moved(out * 0.92 * math.cos(a), up, out * 1.25 * math.sin(a)))
    neck = tube([(0, 0.70, 1.25), (0, 1.05, 1.75), (0, 1.50, 2.0)], [0.30, 0.25, 0.27], 9, 7, 'straw')
    head = orb(0, 1.78, 2.12, (0.42, 0.40, 0.52), 'straw', 12)
    looks = join(eye(0.19, 0.35).moved(0.32, 1.92, 2.25), line([(0.42, 2.22, 2.06), (0.42, 2.08, 2.45)], 0.045), line([(0.36, 1.60, 2.30), (0.30, 1.56, 2.48), (0.0, 1.56, 2.64)], 0.03)).both()
    hat = lathe([(0, 0), (0.60, 0.0), (0.60, 0.06), (0.40, 0.08), (0.38, 0.40), (0.24, 0.54), (0, 0.56)], 14, 'Y', 'ink').turned('X', -14).moved(0, 2.08, 1.98)
    band = lathe([(0.41, 0.08), (0.415, 0.18), (0.38, 0.18)], 14, 'Y', 'signal').turned('X', -14).moved(0, 2.08, 1.98)
    collar = hoop([(0.26, -0.08), (0.36, -0.08), (0.36, 0.08), (0.26, 0.08)], 12, 'white').turned('Y', 90).turned('X', -50).moved(0, 1.12, 1.80)
    tie = tube([(0.30, 1.15, 1.85), (0.50, 1.62, 1.45), (0.45, 2.12, 0.75), (0.45, 2.05, 0.05), (0.45, 2.35, -0.55)], [0.07, 0.10, 0.15, 0.19, 0.05], 6, 11, 'signal', 0.25, (1, 0, 0))
    case = (box(0.30, 0.72, 1.05, 0.05, mat='wood_dark') + box(0.32, 0.06, 1.07, 0, mat='gold').moved(0, 0.1, 0) + tube([(0, 0.34, -0.2), (0, 0.52, 0), (0, 0.34, 0.2)], 0.04, 5, 5, 'ink')).moved(1.65, 0.52, 0.55)
    papers = [box(0.04, 0.36, 0.28, 0, mat='white').turned('X', a).moved(1.3, y, z) for a, y, z in ((20, 2.05, -1.5), (-30, 1.55, -2.2), (50, 2.35, -2.6))]
    fin = plate([(-0.1, 0.0), (0.40, 0.15), (0.65, 0.85), (0.30, 1.30), (0.0, 0.85), (-0.30, 0.2)], 0.12, 0.03, 'straw').turned('Z', -90)
    fins = join(fin.turned('Z', -14).moved(0.85, 0.48, 0.85), fin.turned('Z', 12).mirrored().moved(-0.85, 0.48, 0.85), *[fin.scaled(0.7, 1, -0.7).turned('Z', a).moved(0.8, 0.45, -1.25) for a in (18,)], fin.scaled(0.7, 1, -0.7).mirrored().moved(-0.8, 0.45, -1.25))
    spray = [orb(s * 0.9, 0.10, z, (0.35, 0.16, 0.55), 'foam', 7) for s in (-1, 1) for z in (-1.9, -2.6)]
    return join(shell, *plates, neck, head, looks, hat, band, collar, case, *papers, *spray), {'flippers': (fins, (0, 0.5, 0)), 'tie': (tie, (0.34, 1.10, 1.80))}


def turtle_taxi():
    """For those who are late as well: 3 m to ride on, 2.2 wide, level with the origin; the water is 0.6 m below. `head` nods about x."""
    shell = [box(2.1, 0.16, 2.9, 0.05, mat='sun_yellow').moved(0, -0.08, 0), tube([(0, -0.30, -1.46), (0, -0.32, 1.46)], [1.02, 1.02], 14, 2, 'palm').bent(lambda p: (p.x, -0.12 + min(0, (p.y + 0.31)) * 0.62 - 0.02, p.z))]
    shell += [box(0.05, 0.13, 0.145, 0, mat='ink').moved(1.06, -0.05, -1.35 + i * 0.29) for i in range(10)] + [face_to([(x, 0.006, z), (x, 0.006, z + 0.30), (x + 0.30, 0.006, z + 0.30), (x + 0.30, 0.006, z)], 'ink', (0, 1, 0)) for i, x in enumerate((-1.0, 0.70)) for z in (-1.4 + k * 0.6 + 0.3 * (i % 2) for k in range(5) if -1.4 + k * 0.6 + 0.3 * (i % 2) < 1.2)]
    spots = [lathe([(0, 0), (0.24, 0), (0.18, 0.05), (0, 0.07)], 6, 'X', 'palm_light').turned('Z', -16).moved(0.98, -0.38, z) for z in (-0.95, -0.32, 0.32, 0.95)]
    neck = tube([(0.9, -0.45, 1.25), (1.35, -0.25, 1.45), (1.45, 0.10, 1.40)], [0.20, 0.18, 0.18], 8, 6, 'straw')
    head = orb(1.52, 0.28, 1.38, (0.34, 0.30, 0.34), 'straw', 11) + join(*[eye(0.14).moved(1.78, 0.38, 1.38 + s * 0.15) for s in (-1, 1)]) + smile(0.34, 0.08, 'ink', 0.025).moved(1.84, 0.18, 1.38)
    sign = box(0.30, 0.26, 0.85, 0.04, mat='lamp').moved(1.48, 0.70, 1.38) + words('TAXI', 0.17, 'ink', 1.64, 0.70, 1.38, 1.6)
    fin = plate([(-0.1, 0.0), (0.35, 0.15), (0.55, 0.75), (0.25, 1.05), (0.0, 0.75), (-0.25, 0.2)], 0.10, 0.03, 'straw').turned('Z', -90)
    fins = [fin.scaled(0.55, 1, 0.8).turned('Z', -16).moved(0.82, -0.42, 0.35), fin.scaled(0.45, 1, -0.6).turned('Z', -14).moved(0.82, -0.42, -1.0)]
    return join(*shell, *spots, *fins), {'head': (join(neck, head, sign).scaled(0.92, 0.92, 0.92).moved(-0.30, -0.42, 0.16), (0.55, -0.75, 1.25))}


# ---------------------------------------------------------------- 154 The Wind Collects


def collecting_wind():
    """It wants everything back: 5.6 m high, 5 m long; origin at its foot. `things` turn about y, `twist` too, the other way."""
    rings = []
    for i in range(17):
        t = i / 16
        radius = 0.28 + 1.75 * t**1.35 + (0.07 if i % 2 else -0.05)
        middle = (0.10 * math.sin(t * 9), 4.9 * t, 0.10 * math.cos(t * 9))
        rings.append([(middle[0] + radius * math.cos(math.tau * k / 18), middle[1] + 0.10 * math.sin(math.tau * k / 18 + i), middle[2] + radius * math.sin(math.tau * k / 18)) for k in range(18)])
    funnel = kit.skin(rings, 'sand')
    for i in range(16 * 18):
        funnel.mats[i] = 'straw' if (i // 18 * 2 + i % 18) % 6 < 3 else 'sand'
    looks = [eye(0.40, 0.2 * s).moved(1.42, 3.78, s * 0.52) for s in (1, -1)] + [line([(1.62, 4.36, s * 0.88), (1.84, 4.24, s * 0.30)], 0.07, 'wood_dark', 2) for s in (-1, 1)]
    looks += [orb(1.12, 2.98, 0, (0.24, 0.26, 0.24), 'wood_dark', 10), *[orb(0.98, 3.08, s * 0.62, (0.28, 0.32, 0.34), 'pale_rose', 9) for s in (-1, 1)]]
    dust = [orb(x, 0.12, z, (0.5, 0.26, 0.6), 'sand', 8) for x, z in ((0.3, 0.6), (-0.3, -0.6), (0.4, -0.9), (-0.2, 1.2))]

    def round_(part, turn, out, up):
        return part.moved(out, up, 0).turned('Y', turn)

    shade = join(lathe([(0, 0.42), (0.52, 0.26), (0.82, 0), (0.74, 0)], 8, 'Y', 'signal'), tube([(0, 0.42, 0), (0, -0.72, 0), (0.12, -0.86, 0), (0.2, -0.72, 0)], 0.035, 5, 8, 'ink')).turned('X', 40)
    shade.mats = ['white' if m == 'signal' and i % 2 else m for i, m in enumerate(shade.mats)]
    boot = join(tube([(0, 0.5, 0), (0, 0.05, 0), (0.0, -0.05, 0.32)], [0.17, 0.16, 0.15], 8, 6, 'lagoon'), box(0.3, 0.06, 0.7, 0, mat='ink').moved(0, -0.2, 0.14)).turned('X', 30)
    case = join(box(0.30, 0.6, 0.9, 0.05, mat='wood_dark'), *[box(0.33, 0.63, 0.08, 0, mat='sun_yellow').moved(0, 0, s * 0.25) for s in (-1, 1)]).turned('X', -25)
    cow = join(hull([(-0.7, 0.35, -0.2, 0.4, 0.4), (0, 0.36, -0.3, 0.5, 0.46), (0.6, 0.36, -0.2, 0.4, 0.4)], 8, 6, 2.6, 'white'), orb(0, 0.4, 0.88, (0.22, 0.24, 0.32), 'white', 8), orb(0, 0.30, 1.12, (0.2, 0.15, 0.12), 'icing', 7), orb(0.22, 0.12, -0.1, (0.06, 0.2, 0.26), 'ink', 7), orb(-0.22, 0.12, 0.1, (0.06, 0.2, 0.26), 'ink', 7), *[tube([(s * 0.15, -0.15, z), (s * 0.24, -0.65, z * 1.35)], 0.07, 5, 2, 'white') for s in (-1, 1) for z in (-0.5, 0.45)], join(ball(0.05, 'ink', 5).moved(0.19, 0.5, 1.0), tube([(0.12, 0.58, 0.8), (0.3, 0.72, 0.78)], [0.05, 0.02], 4, 2, 'bone')).both()).turned('X', -18)
    hat = join(lathe([(0, 0), (0.52, -0.03), (0.52, 0.03), (0.28, 0.06), (0.25, 0.32), (0, 0.36)], 11, 'Y', 'straw'), lathe([(0.285, 0.06), (0.28, 0.15), (0.2, 0.15)], 11, 'Y', 'signal')).turned('Z', 25)
    sign = box(0.07, 0.5, 1.3, 0.02, mat='white') + words('MINE', 0.32, 'signal', 0.045, 0, 0) + tube([(0, -0.2, 0), (0, -0.95, 0.1)], 0.04, 5, 2, 'wood')
    things = [round_(shade, 75, 2.2, 4.2), round_(cow.turned('Y', 62), -62, 2.5, 2.45), round_(boot, 20, 1.75, 1.55), round_(case, 118, 2.0, 3.0), round_(hat, -100, 2.3, 4.6), round_(sign, -8, 2.0, 2.05)]
    return join(*dust, *looks), {'twist': (funnel, (0, 0, 0)), 'things': (join(*things), (0, 0, 0))}


def kite_line():
    """Ties the kite to the bike: from the rider's back 2.9 m up and 2.6 m back, with bows; its origin is the bike's."""
    way = [(0, 1.15, -0.35), (-0.1, 1.9, -0.8), (-0.3, 3.1, -1.5), (-0.5, 4.0, -2.9)]
    bows = []
    for i, place in enumerate(kit.curve(way, 6)[1:-1]):
        mat = ('lagoon', 'signal', 'sun_yellow', 'lagoon')[i]
        bows += [plate([(0, 0), (s * 0.26, 0.14), (s * 0.26, -0.14)], 0.05, 0, mat).turned('X', 30 - i * 20).moved(*place) for s in (-1, 1)]
    return join(tube(way, 0.025, 4, 10, 'white'), *bows)


def lost_and_found():
    """The wind's own office: 6 m of a high way, 2.3 m wide, level with the origin; its shelves stand behind and reach 2.9 m down, so that one can ride below as well. Lay one after another."""
    deck = [box(2.3, 0.10, 6.0, 0, mat='wood').moved(0, -0.05, 0), box(2.34, 0.20, 6.0, 0, mat='signal').moved(0, -0.20, 0)] + [box(2.28, 0.012, 0.05, 0, mat='wood_dark').moved(0, 0.004, -2.5 + i) for i in range(6)]
    fringe = [plate([(z - 0.5, -0.28), (z + 0.5, -0.28), (z + 0.36, -0.52), (z, -0.60), (z - 0.36, -0.52)], 0.04, 0, ('white', 'signal')[i % 2]).moved(1.16, 0, 0) for i, z in enumerate(-2.5 + k for k in range(6))]
    shelf = [box(0.10, 2.8, 6.0, 0, mat='lagoon').moved(-2.05, -1.55, 0), *[box(0.95, 0.10, 6.0, 0, mat='wood').moved(-1.60, y, 0) for y in (-1.50, -2.80)], *[box(0.95, 2.65, 0.10, 0, mat='wood').moved(-1.60, -1.55, z) for z in (-2.95, -0.98, 1.0, 2.95)]]
    board = box(0.08, 0.62, 2.7, 0.02, mat='white').moved(-1.22, 0.62, -1.4) + words('LOST', 0.38, 'ink', -1.17, 0.62, -1.4) + box(0.08, 0.62, 2.7, 0.02, mat='sun_yellow').moved(-1.22, 0.62, 1.4) + words('MINE', 0.38, 'signal', -1.17, 0.62, 1.4) + join(*[tube([(-1.24, 0, z), (-1.24, 0.5, z)], 0.04, 5, 2, 'wood') for z in (-2.5, -0.4, 0.4, 2.5)])
    low, high = -2.75, -1.45
    boot = join(tube([(0, 0.85, 0), (0, 0.22, 0), (0, 0.15, 0.36)], [0.20, 0.19, 0.17], 8, 6, 'signal'), box(0.34, 0.08, 0.80, 0.02, mat='ink').moved(0, 0.04, 0.16)).moved(-1.5, low, -2.1)
    hats = join(*[lathe([(0, y), (0.50, y), (0.50, y + 0.04), (0.28, y + 0.07), (0.25, y + 0.28), (0, y + 0.30)], 11, 'Y', mat) for y, mat in ((0, 'straw'), (0.22, 'ink'), (0.44, 'patch_rose'))]).moved(-1.5, high, -1.95)
    shade = join(*[tube([(0, 0.10, z), (0.05, 0.80, z * 1.3), (0.02, 1.02, z * 1.35), (0.12, 1.06, z * 1.35 + 0.08)], [0.10, 0.13, 0.03, 0.03], 7, 7, mat) for z, mat in ((-0.35, 'sun_yellow'), (0, 'patch_plum'), (0.35, 'signal'))]).moved(-1.5, low, 0)
    clock = join(lathe([(0, -0.10), (0.40, -0.10), (0.40, 0.10), (0, 0.10)], 16, 'X', 'signal'), dot(0, 0, 0.32, 'white', 0.11, 16), line([(0.12, 0, 0), (0.12, 0.24, 0)], 0.025, 'ink', 2), line([(0.12, 0, 0), (0.12, 0.05, 0.17)], 0.025, 'ink', 2), *[ball(0.11, 'gold', 7).moved(0, 0.42, s * 0.22) for s in (-1, 1)]).moved(-1.5, high + 0.44, 0)
    goat = join(orb(0, 0.38, 0, (0.28, 0.34, 0.52), 'white', 10), orb(0.18, 0.72, 0.34, (0.22, 0.22, 0.20), 'white', 9), orb(0.38, 0.62, 0.36, (0.12, 0.12, 0.13), 'pale_rose', 7), *[eye(0.07).moved(0.36, 0.80, 0.34 + s * 0.10) for s in (-1, 1)], *[tube([(0.12, 0.90, 0.34 + s * 0.08), (0.02, 1.12, 0.34 + s * 0.16)], [0.05, 0.01], 5, 2, 'wood_dark') for s in (-1, 1)], tube([(0.36, 0.52, 0.36), (0.38, 0.36, 0.36)], [0.05, 0.01], 5, 2, 'white')).moved(-1.45, low, 1.95)
    teapot = join(ball(0.30, 'patch_sky', 10, 0.85).moved(0, 0.28, 0), tube([(0, 0.22, 0.25), (0, 0.32, 0.45), (0, 0.52, 0.54)], [0.09, 0.06, 0.05], 6, 5, 'patch_sky'), tube([(0, 0.44, -0.25), (0, 0.40, -0.50), (0, 0.12, -0.28)], 0.04, 5, 6, 'patch_sky'), ball(0.07, 'gold', 6).moved(0, 0.56, 0)).moved(-1.5, high, 1.95)
    return join(*deck, *fringe, *shelf, board, boot, hats, shade, clock, goat, teapot)


# ---------------------------------------------------------------- 155 Held by Frogs


def frog_stump():
    """A slice of a tree on the hands of a frog who can hold it, but not for ever: 1.9 m long, 1.6 wide, its upper side at the origin; it reaches 4 m down."""
    slab = lathe([(0, -0.24), (0.88, -0.24), (0.96, -0.12), (0.92, 0), (0, 0)], 16, 'Y', 'bark').region([((0, -0.02, 0), (0, -1, 0))], 'wood').scaled(0.86, 1, 1)
    slab += join(*[hoop([(r, -0.012), (r + 0.04, -0.012), (r + 0.04, 0.008), (r, 0.008)], 14, 'wood_dark').turned('Z', 90).scaled(0.86, 1, 1) for r in (0.30, 0.60)])
    skull = orb(0.12, -0.64, 0, (0.66, 0.40, 0.86), 'leaf_light', 16).region([((0, -0.74, 0), (0, 1, 0))], 'bone')
    eyes = [ball(0.25, 'leaf_light', 10).moved(0.50, -0.42, s * 0.46) + eye(0.22, -0.45 * s).moved(0.66, -0.42, s * 0.46) for s in (-1, 1)]
    mouth = [line([(0.62, -0.70, -0.52), (0.76, -0.78, -0.25), (0.79, -0.72, 0), (0.76, -0.78, 0.25), (0.62, -0.70, 0.52)], 0.035), *[orb(0.50, -0.80, s * 0.62, (0.22, 0.20, 0.20), 'icing', 8) for s in (-1, 1)]]
    body = tube([(0, -0.85, 0), (0.05, -1.45, 0), (0, -2.1, 0)], [0.44, 0.66, 0.42], 12, 7, 'leaf_light').region([((0.30, 0, 0), (-1, 0, 0)), ((0, -1.95, 0), (0, -1, 0))], 'bone') + join(*[tube([(0, -1.75, s * 0.25), (0.35, -2.2, s * 0.55), (0.05, -2.9, s * 0.40), (0, -4.0, s * 0.40)], [0.26, 0.21, 0.14, 0.16], 8, 8, 'leaf') for s in (-1, 1)])
    arms = [join(tube([(0.15, -1.25, s * 0.48), (0.30, -1.15, s * 1.02), (0.38, -0.55, s * 1.05), (0.35, -0.22, s * 0.86)], [0.17, 0.14, 0.12, 0.11], 8, 9, 'leaf'), *[orb(0.62, -0.13, s * (0.58 + k * 0.15), (0.10, 0.13, 0.08), 'leaf', 6) for k in range(3)]) for s in (-1, 1)]
    drops = [orb(0.7, y, z, (0.04, 0.10, 0.05), 'patch_sky', 6) for y, z in ((-0.30, 0.98), (-0.95, -0.96), (-1.15, 0.80))]
    return join(slab, skull, *eyes, *mouth, body, *arms, *drops)


def chain_way():
    """2.6 m of the Mayor's golden chain to ride on, 2.1 m wide, level with the origin; its jewel hangs 1.1 m down. Lay one after another."""
    medal = lathe([(0, -0.16), (0.88, -0.16), (0.98, -0.10), (0.98, -0.03), (0.88, 0), (0, 0)], 20, 'Y', 'gold')
    rim = hoop([(0.72, -0.02), (0.82, -0.02), (0.82, 0.02), (0.72, 0.02)], 20, 'gold_dark').turned('Z', 90)
    star = lathe([(0, 0.005), (0.40, 0.005), (0, 0.03)], 8, 'Y', 'signal')
    bars = [box(1.9, 0.12, 0.44, 0.02, mat='gold_dark').moved(0, -0.07, s * 1.08) for s in (-1, 1)]
    links = []
    for i in range(4):
        ring = hoop([(0.17, -0.055), (0.28, -0.055), (0.28, 0.055), (0.17, 0.055)], 12, 'gold').scaled(1, 0.78, 1.35)
        links += [(ring if i % 2 else ring.turned('Z', 78)).moved(s * 1.04, -0.20, -0.9 + i * 0.6) for s in (-1, 1)]
    jewel = join(hoop([(0.08, -0.04), (0.14, -0.04), (0.14, 0.04), (0.08, 0.04)], 10, 'gold').moved(1.04, -0.50, 0.3), lathe([(0, -0.42), (0.28, -0.08), (0.20, 0.12), (0, 0.12)], 8, 'Y', 'signal').moved(1.04, -0.74, 0.3))
    return join(medal, rim, star, *bars, *links, jewel)


# ---------------------------------------------------------------- 156 High Water


def sitting_cat(hat):
    """0.95 m high without a hat; looks at the camera."""
    body = lathe([(0, 0), (0.27, 0.02), (0.29, 0.2), (0.17, 0.52), (0.10, 0.64), (0, 0.66)], 10, 'Y', 'ink') + orb(0.17, 0.34, 0, (0.10, 0.20, 0.11), 'white', 7) + join(*[orb(0.24, 0.06, s * 0.10, (0.10, 0.07, 0.07), 'white', 6) for s in (-1, 1)])
    head = cat_head().scaled(1.25, 1.25, 1.25).turned('Y', 90).moved(0.03, 0.80, 0)
    tail = tube([(-0.1, 0.08, -0.2), (-0.1, 0.10, -0.5), (-0.1, 0.45, -0.55), (-0.1, 0.6, -0.42)], 0.06, 5, 7, 'ink')
    return join(body, head, tail, boater(hat).scaled(1.3, 1.2, 1.3).moved(0.03, 0.88, 0) if hat else Part())


def umbrella(mat, size=1.0):
    """Open, 1.7 m high, on its handle's end."""
    roof = lathe([(0, 1.72), (0.42, 1.62), (0.78, 1.30), (0.74, 1.30), (0.38, 1.56), (0, 1.64)], 12, 'Y', mat)
    roof.mats = [mat if i % 2 else 'white' for i in range(len(roof.mats))]
    return (roof + tube([(0, 0.1, 0), (0, 1.85, 0)], 0.03, 5, 2, 'ink')).scaled(size, size, size)


def rower(hat='signal'):
    """Sits at the origin, looks back, and pulls."""
    body = striped([(0, 0.0, 0), (0, 0.42, 0.04), (0, 0.78, 0)], [0.26, 0.28, 0.20], 7, 6, 'white', 'paint_3')
    face = ball(0.19, 'plaster_2', 9, 1.1).moved(0, 1.02, 0) + ball(0.06, 'melon', 6).moved(0.03, 1.0, -0.19) + tube([(-0.12, 0.93, -0.15), (0, 0.96, -0.21), (0.12, 0.93, -0.15)], [0.02, 0.05, 0.02], 5, 5, 'wood_dark') + join(*[ball(0.028, 'ink', 5).moved(s * 0.08, 1.08, -0.17) for s in (-1, 1)])
    arms = join(*[tube([(s * 0.22, 0.70, 0), (s * 0.26, 0.48, -0.28), (0.10 + s * 0.08, 0.52, -0.52)], [0.08, 0.07, 0.06], 5, 5, 'plaster_2') for s in (-1, 1)])
    return join(body, face, arms, boater(hat).scaled(1.3, 1.2, 1.3).moved(0, 1.06, 0))


def cat_ferry():
    """Eight rowers bring the cats across, and you: 8 m to ride on, 2.2 wide, its upper side at the origin; the water is 1.15 m below. `oars` turn about y, `crew` slides along z by 0.2."""
    door = [box(2.2, 0.18, 7.96, 0.03, mat='lagoon').moved(0, -0.09, 0), *[box(1.5, 0.03, 1.6, 0, mat='wave_thin').moved(0, -0.002, z) for z in (-2.9, -1.0, 0.9, 2.8)], *[box(0.06, 0.12, 7.96, 0, mat='white').moved(1.10, -0.08, 0)]]
    barrels = [lathe([(0, -0.85), (0.34, -0.85), (0.42, 0), (0.34, 0.85), (0, 0.85)], 10, 'X', 'signal').moved(0, -0.62, z) for z in (-3.2, -1.1, 1.1, 3.2)]
    cats = []
    for i, (z, mat) in enumerate(((-3.2, 'signal'), (-1.9, None), (-0.5, 'lagoon'), (0.9, None), (2.2, 'signal'), (3.3, None))):
        cats.append(sitting_cat(mat).scaled(1.2, 1.2, 1.2).moved(-1.25, 0.0, z))
        if mat is None:
            cats.append(umbrella(('sun_yellow', 'signal', 'patch_plum')[i // 2], 1.15).turned('X', (8, -6, 10)[i // 2]).moved(-1.35, 0, z + 0.30))
    bench = box(0.9, 0.14, 7.9, 0.02, mat='wood').moved(-1.5, -0.07, 0)
    boat = hull([(-4.3, -0.62, -0.85, 0.10, 0.06), (-3.4, -0.66, -1.20, 0.80, 0.46), (0, -0.66, -1.30, 0.92, 0.55), (3.4, -0.66, -1.20, 0.80, 0.46), (4.3, -0.60, -0.85, 0.08, 0.05)], 8, 9, 2.4, 'white').region([((0, -0.86, 0), (0, 1, 0))], 'signal').moved(1.75, 0, 0)
    crew, oars = [], []
    for i in range(8):
        z = -3.15 + i * 0.9
        crew.append(rower('signal' if i % 2 else 'lagoon').scaled(0.78, 0.78, 0.78).moved(1.75, -0.86, z))
        oars.append(tube([(1.85, -0.44, z - 0.42), (3.2, -1.12, z - 0.75)], 0.035, 4, 2, 'wood') + box(0.60, 0.05, 0.24, 0, mat='sun_yellow').turned('Z', -26).moved(3.4, -1.2, z - 0.80))
    return join(*door, *barrels, *cats, bench, boat), {'crew': (join(*crew), (1.75, -0.8, 0)), 'oars': (join(*oars), (1.85, -0.44, 0))}


# ---------------------------------------------------------------- 157 Green Wave


def lit_face(mat, glad):
    """1 m across, looks along x."""
    disc = lathe([(0, 0), (0.52, 0), (0.44, 0.10), (0, 0.15)], 20, 'X', mat)
    eyes = [orb(0.16, 0.12, s * 0.17, (0.03, 0.09, 0.055), 'ink', 7) for s in (-1, 1)]
    if glad:
        return join(disc, *eyes, plate([(-0.30, -0.06), (0.30, -0.06), (0.20, -0.26), (0, -0.34), (-0.20, -0.26)], 0.04, 0, 'ink').moved(0.155), plate([(-0.25, -0.075), (0.25, -0.075), (0.22, -0.14), (-0.22, -0.14)], 0.05, 0, 'white').moved(0.16))
    return join(disc, *eyes, smile(0.40, -0.11, 'ink', 0.035).moved(0.14, -0.26, 0), *[line([(0.16, 0.30, s * 0.28), (0.17, 0.22, s * 0.08)], 0.03, 'ink', 2) for s in (-1, 1)])


def glad_light():
    """Turns green for you: 4.9 m high, 3.6 m long; origin at its foot. `green` slides up along y by 2, over the red face: so low it is hidden, at its place it is lit."""
    middle, low = 3.45, 1.45
    case = [box(0.10, 4.1, 2.1, 0, mat='ink').moved(-0.45, 2.45, 0), *[box(0.75, 4.1, 0.14, 0, mat='ink').moved(-0.05, 2.45, s * 1.0) for s in (-1, 1)], box(0.75, 0.14, 2.1, 0, mat='ink').moved(-0.05, 4.5, 0), box(0.12, 2.05, 2.1, 0.02, mat='ink').moved(0.27, low - 0.02, 0)]
    rim = [box(0.16, 4.24, 0.12, 0, mat='sun_yellow').moved(0.32, 2.47, s * 1.03) for s in (-1, 1)] + [box(0.16, 0.12, 2.18, 0, mat='sun_yellow').moved(0.32, y, 0) for y in (4.54, 2.48, 0.42)]
    tie = [orb(0.36, 2.12, s * 0.24, (0.08, 0.17, 0.24), 'signal', 7) for s in (-1, 1)] + [ball(0.11, 'signal', 7).moved(0.38, 2.12, 0), *[orb(0.34, y, 0, (0.04, 0.08, 0.08), 'sun_yellow', 7) for y in (1.55, 1.10)]]
    glove = join(orb(0, 0, 0, (0.18, 0.25, 0.30), 'white', 9), tube([(0, 0.09, 0.15), (0, 0.12, 0.80)], 0.10, 7, 2, 'white'), *[orb(0.11, -0.08 - 0.03 * i, 0.24 - 0.05 * i, (0.11, 0.09, 0.14), 'white', 6) for i in range(2)], tube([(0, 0.15, 0), (0.02, 0.50, 0.02)], 0.09, 6, 2, 'white'))
    arms = tube([(0, 1.75, 1.05), (0.15, 1.35, 1.50), (0.15, 1.80, 1.85)], 0.09, 6, 7, 'ink') + glove.moved(0.15, 1.98, 2.0) + tube([(0, 1.75, -1.05), (0.15, 1.20, -1.45), (0.3, 0.95, -1.05)], 0.09, 6, 7, 'ink') + orb(0.34, 0.95, -0.98, (0.16, 0.19, 0.19), 'white', 8)
    foot = tube([(0, -0.4, 0), (0, 0.45, 0)], 0.2, 8, 2, 'iron') + lathe([(0, 0), (0.55, 0), (0.36, 0.2), (0, 0.2)], 10, 'Y', 'sun_yellow')
    cap = lathe([(0, 0), (0.66, 0), (0.66, 0.05), (0.42, 0.08), (0.44, 0.30), (0, 0.36)], 12, 'Y', 'signal').scaled(0.8, 1, 1).moved(0, 4.58, 0)
    red = lit_face('light_red', False).scaled(1, 1.68, 1.68).moved(-0.36, middle, 0)
    return join(*case, *rim, *tie, arms, foot, cap, red), {'green': (lit_face('light_green', True).scaled(1, 1.74, 1.74).moved(-0.12, middle, 0), (-0.12, middle, 0))}


# ---------------------------------------------------------------- 158 Mules, All of Them


def road_mule(mood):
    """Carries with its back, 0.35 m below the road at the origin, and looks out beside it; its hooves are 2.6 m down."""
    body = hull([(-0.95, -0.42, -1.15, 0.55, 0.50), (-0.6, -0.35, -1.32, 0.90, 0.80), (0.2, -0.36, -1.30, 0.86, 0.78), (0.75, -0.38, -1.18, 0.70, 0.62)], 10, 8, 2.3, 'red_mule')
    legs = [tube([(s * 0.28, -1.0, z), (s * 0.30, -1.75, z + 0.07), (s * 0.30, -2.42, z)], [0.19, 0.12, 0.11], 7, 5, 'red_mule') + lathe([(0, -2.62), (0.17, -2.62), (0.13, -2.38), (0, -2.38)], 8, 'Y', 'ink').moved(s * 0.30, 0, z) for s in (-1, 1) for z in (-0.62, 0.55)]
    neck = tube([(0.2, -0.75, 0.55), (0.95, -0.62, 0.80), (1.45, -0.28, 0.85)], [0.34, 0.29, 0.27], 9, 6, 'red_mule')
    head = tube([(1.45, -0.12, 0.85), (1.72, -0.42, 0.85), (1.92, -0.78, 0.85)], [0.30, 0.27, 0.24], 9, 5, 'red_mule') + orb(1.95, -0.80, 0.85, (0.22, 0.24, 0.28), 'dough', 9)
    ears = [tube([(1.40, 0.08, 0.85 + s * 0.16), (1.42, 0.42, 0.85 + s * (0.36 + 0.1 * mood)), (1.40, 0.74 - 0.24 * mood * (s > 0), 0.85 + s * (0.42 + 0.28 * mood))], [0.08, 0.13, 0.02], 6, 6, 'red_mule', 0.6, (1, 0, 0)) for s in (-1, 1)]
    eyes = [eye(0.13, 0.3 * (mood - 1)).moved(1.66, -0.20, 0.85 + s * 0.17) + orb(1.68, -0.10, 0.85 + s * 0.17, (0.10, 0.07, 0.15), 'red_mule', 7) for s in (-1, 1)]
    nose = [orb(2.15, -0.74, 0.85 + s * 0.10, (0.03, 0.06, 0.04), 'ink', 5) for s in (-1, 1)] + [smile(0.30, 0.07 * (mood * 2 - 1), 'ink', 0.022).moved(2.12, -0.94, 0.85)]
    mane = [orb(1.20 - i * 0.27, 0.0 - i * 0.15, 0.82 - i * 0.05, (0.20, 0.22, 0.16), 'ink', 6) for i in range(3)]
    tail = tube([(0, -0.55, -0.90), (0.2, -0.85, -1.15), (0.2, -1.35, -1.12)], [0.05, 0.05, 0.11], 5, 5, 'ink')
    return join(body, *legs, neck, head, *ears, *eyes, *nose, *mane, tail)


def mule_road():
    """6 m of a road that three mules carry, 2.4 m wide, its upper side at the origin; their hooves are 2.6 m down. Lay one after another: forty mules are thirteen of them."""
    road = [box(2.4, 0.20, 6.0, 0, mat='asphalt').moved(0, -0.10, 0), box(2.2, 0.22, 6.0, 0, mat='sandstone_light').moved(0, -0.30, 0)]
    road += [box(0.16, 0.04, 6.0, 0, mat='white').moved(s * 1.08, -0.005, 0) for s in (-1, 1)] + [box(0.16, 0.02, 1.1, 0, mat='sun_yellow').moved(0, 0.0, -2.25 + i * 1.5) for i in range(4)]
    straps = [box(0.05, 0.5, 0.16, 0, mat='sun_yellow').moved(1.19, -0.32, z) for z in (-2.3, -0.6, 1.07)]
    return join(*road, *straps, *[road_mule(mood).moved(0, 0, z) for mood, z in ((0.4, -1.75), (1, -0.05), (0, 1.62))])


# ---------------------------------------------------------------- 159 Night Train Waits


def friend(kind):
    """A head with shoulders that looks along x, its neck at the origin; 0.9 m high."""
    if kind == 'goose':
        return join(tube([(0, -0.2, 0), (0.1, 0.25, 0), (0.05, 0.62, 0)], [0.13, 0.10, 0.12], 8, 7, 'white'), ball(0.2, 'white', 10).moved(0.08, 0.72, 0), tube([(0.22, 0.70, 0), (0.55, 0.64, 0)], [0.10, 0.05], 7, 2, 'signal', 0.6, (0, 1, 0)), *[eye(0.07).turned('Y', -s * 30).moved(0.21, 0.80, s * 0.11) for s in (-1, 1)], hoop([(0.10, -0.07), (0.16, -0.07), (0.16, 0.07), (0.10, 0.07)], 10, 'lagoon').turned('Z', 90).moved(0.07, 0.22, 0))
    if kind == 'mole':
        glasses = [hoop([(0.11, -0.02), (0.15, -0.02), (0.15, 0.02), (0.11, 0.02)], 12, 'sun_yellow').moved(0.34, 0.52, s * 0.15) + dot(0, 0, 0.11, 'white', 0.01).moved(0.335, 0.52, s * 0.15) + ball(0.035, 'ink', 5).moved(0.35, 0.52, s * 0.13) for s in (-1, 1)]
        return join(orb(0, 0.35, 0, (0.36, 0.46, 0.38), 'ink', 12), tube([(0.2, 0.36, 0), (0.58, 0.34, 0)], [0.17, 0.08], 8, 2, 'patch_plum'), ball(0.10, 'icing', 8).moved(0.62, 0.35, 0), *glasses, box(0.04, 0.10, 0.12, 0, mat='white').moved(0.44, 0.20, 0))
    if kind == 'cat':
        return join(orb(0, 0.05, 0, (0.24, 0.34, 0.28), 'ink', 9), cat_head().scaled(1.7, 1.7, 1.7).turned('Y', 90).moved(0.05, 0.50, 0), boater('signal').scaled(1.5, 1.4, 1.5).moved(0.02, 0.58, 0))
    if kind == 'toad':
        skull = orb(0.05, 0.32, 0, (0.42, 0.30, 0.52), 'toad', 13).region([((0, 0.27, 0), (0, 1, 0))], 'bone')
        hat = lathe([(0, 0), (0.36, 0), (0.36, 0.04), (0.22, 0.06), (0.25, 0.42), (0, 0.42)], 12, 'Y', 'ink').moved(-0.05, 0.66, 0) + lathe([(0.23, 0.07), (0.235, 0.16), (0.2, 0.16)], 12, 'Y', 'signal').moved(-0.05, 0.66, 0)
        return join(skull, *[ball(0.18, 'toad', 9).moved(0.14, 0.60, s * 0.28) + eye(0.14, 0).moved(0.27, 0.60, s * 0.28) for s in (-1, 1)], smile(0.80, 0.12, 'ink', 0.03).moved(0.43, 0.30, 0), hat, orb(0, -0.08, 0, (0.32, 0.26, 0.42), 'toad', 9), hoop([(0.26, -0.04), (0.34, -0.04), (0.34, 0.04), (0.26, 0.04)], 14, 'gold').turned('Z', 75).scaled(1, 1, 1.2).moved(0.06, 0.02, 0))
    if kind == 'penguin':
        return join(orb(0, 0.10, 0, (0.30, 0.40, 0.32), 'ink', 10), orb(0.12, 0.05, 0, (0.22, 0.32, 0.22), 'white', 9), ball(0.29, 'ink', 11).moved(0.02, 0.60, 0), *[orb(0.20, 0.62, s * 0.11, (0.11, 0.13, 0.11), 'white', 7) + ball(0.04, 'ink', 5).moved(0.31, 0.64, s * 0.10) for s in (-1, 1)], tube([(0.24, 0.53, 0), (0.50, 0.50, 0)], [0.09, 0.02], 6, 2, 'sun_yellow'), hoop([(0.22, -0.08), (0.32, -0.08), (0.32, 0.08), (0.22, 0.08)], 12, 'lagoon').turned('Z', 90).moved(0.02, 0.36, 0))
    if kind == 'mule':
        ears = [tube([(0, 0.72, s * 0.14), (0.02, 1.05, s * 0.24), (0.02, 1.35, s * 0.30)], [0.07, 0.13, 0.02], 6, 6, 'red_mule', 0.6, (1, 0, 0)) for s in (-1, 1)]
        return join(tube([(-0.1, -0.2, 0), (0, 0.45, 0)], [0.26, 0.24], 8, 2, 'red_mule'), tube([(0, 0.60, 0), (0.28, 0.45, 0), (0.52, 0.18, 0)], [0.27, 0.24, 0.2], 9, 5, 'red_mule'), orb(0.54, 0.16, 0, (0.20, 0.20, 0.24), 'dough', 9), *ears, *[eye(0.12).moved(0.20, 0.62, s * 0.16) for s in (-1, 1)], *[ball(0.035, 'ink', 5).moved(0.72, 0.22, s * 0.09) for s in (-1, 1)], *[orb(-0.16, 0.76 - i * 0.28, 0, (0.16, 0.2, 0.13), 'ink', 6) for i in range(3)])
    # a camel
    return join(tube([(-0.3, -0.1, 0), (0.05, -0.05, 0), (0.10, 0.55, 0)], [0.2, 0.17, 0.15], 8, 7, 'dough'), tube([(0, 0.72, 0), (0.30, 0.68, 0), (0.58, 0.56, 0)], [0.2, 0.18, 0.17], 9, 5, 'dough'), orb(0.62, 0.52, 0, (0.16, 0.15, 0.2), 'bone', 8), *[eye(0.11).moved(0.18, 0.84, s * 0.13) + orb(0.20, 0.91, s * 0.13, (0.10, 0.06, 0.13), 'dough', 6) for s in (-1, 1)], *[orb(-0.08, 0.86, s * 0.2, (0.06, 0.12, 0.06), 'dough', 6) for s in (-1, 1)], orb(0, 0.98, 0, (0.2, 0.12, 0.16), 'wood_dark', 7), smile(0.26, 0.06, 'ink', 0.022).moved(0.78, 0.46, 0))


FRIENDS = {'mole': 'patch_rose', 'goose': 'patch_rose', 'cat': 'lagoon', 'camel': 'sun_yellow', 'toad': 'paint_3', 'mule': 'lagoon', 'penguin': 'signal'}


def friends_car():
    """The night train has brought them all: 10.8 m long, 4.2 high, 3.4 wide; origin and place as those of sleeping_car. `arms` wave about x."""
    car, _ = sleeping_car()
    heads, arms = [], []
    for kind, z in (('camel', -4.3), ('goose', -2.6), ('toad', 0.9), ('mule', 2.6), ('penguin', 4.3)):
        heads.append(friend(kind).scaled(0.95, 0.95, 0.95).moved(1.42, 1.98, z))
        arms.append(tube([(1.5, 2.0, z + 0.36), (1.75, 2.45, z + 0.55), (1.72, 2.95, z + 0.48)], [0.09, 0.08, 0.10], 6, 6, FRIENDS[kind]))
    arms.append(face_to([(1.74, 2.8, 3.05), (1.74, 3.5, 3.2), (1.74, 3.4, 3.9), (1.74, 2.9, 3.75)], 'white'))
    return join(car, *heads), {'arms': (join(*arms), (1.5, 2.0, 0))}


def night_wagon():
    """The last wagon takes you along: 9 m to ride on, 2.4 wide, level with the origin, made as a bed. Its wheels stand 1.34 m below, on whatever track lies there."""
    frame = [box(2.3, 0.55, 8.96, 0.03, mat='paint_3').moved(0, -0.42, 0), box(0.05, 0.14, 8.96, 0, mat='sun_yellow').moved(1.17, -0.40, 0), box(0.05, 0.10, 8.96, 0, mat='signal').moved(1.17, -0.62, 0)]
    quilt = []
    mats = ('patch_rose', 'patch_mint', 'patch_butter', 'patch_sky', 'patch_plum')
    for i in range(8):
        for k in range(3):
            quilt.append(box(0.79, 0.16, 1.10, 0.03, mat=mats[(i * 2 + k * 3) % 5]).moved(-0.79 + k * 0.79, -0.08, -3.92 + i * 1.12))
    hem = [orb(1.18, -0.22, -4.2 + i * 0.56, (0.05, 0.15, 0.22), mats[i % 5], 7) for i in range(16)]
    board = [plate([(-4.4, -0.2), (4.4, -0.2), (4.4, 0.75), (3.6, 1.0), (2.2, 0.85), (0, 1.35), (-2.2, 0.85), (-3.6, 1.0), (-4.4, 0.75)], 0.14, 0.02, 'signal').moved(-1.35, 0, 0), dot(0, 0.82, 0.30, 'sun_yellow', -1.26), dot(0.11, 0.90, 0.25, 'signal', -1.25)]
    board += [orb(-1.12, 0.24, z, (0.20, 0.28, 0.62), 'white', 10) for z in (-3.3, -1.9, 1.9, 3.3)]
    lamps = [join(tube([(-1.3, 0.6, z), (-1.3, 1.75, z)], 0.05, 5, 2, 'ink'), ball(0.2, 'lamp', 9).moved(-1.3, 1.9, z)) for z in (-4.2, 4.2)]
    wheels = [lathe([(0, -0.1), (0.42, -0.1), (0.42, 0.08), (0.2, 0.12), (0, 0.12)], 12, 'X', 'iron').moved(0.9, -0.92, z).both() for z in (-3.4, -2.2, 2.2, 3.4)]
    return join(*frame, *quilt, *hem, *board, *lamps, *wheels)


# ---------------------------------------------------------------- 160 Home by Cockcrow


def crowing_rooster():
    """The rooster of the ridge, who has seen you: 6.2 m high, 5.4 long; origin at the foot of his rock. `rooster` rises about x, `wings` beat about z."""
    def thrown_back(p):
        bend = min(1.0, max(0.0, (p.y - 1.45) / 0.7)) * min(1.0, max(0.0, (0.25 - p.z) / 0.4))
        turn, y, z = math.radians(38) * bend, p.y - 1.5, p.z + 0.35
        return (p.x, 1.5 + y * math.cos(turn) - z * math.sin(turn) * -1 * -1, -0.35 + z * math.cos(turn) + y * math.sin(turn))

    bird = mountain.rooster().bent(thrown_back)
    wings = []
    for i, mat in enumerate(('signal', 'sun_yellow', 'lagoon', 'signal')):
        wings.append(tube([(0.36, 1.38 - i * 0.10, -0.10 + i * 0.08), (0.72, 1.85 - i * 0.22, 0.05 + i * 0.16), (0.86, 2.35 - i * 0.34, 0.18 + i * 0.30)], [0.10, 0.19, 0.03], 7, 7, mat, 0.4, (1, 0, 0)))
    rock = chipped((3.4, 3.0, 4.4), 21, 26, 0.05).moved(0, -0.35, 0) + join(*[orb(x, 0.85, z, (0.5, 0.3, 0.7), 'leaf_light', 8) for x, z in ((0.7, -1.2), (0.9, 0.9))])
    size = 1.65
    grow = lambda part: part.scaled(size, size, size).moved(0, 1.0, 0)
    return rock, {'rooster': (grow(bird), (0, 1.0, 0)), 'rooster/wings': (grow(join(*wings).both()), (0, 1.0 + 1.4 * size, 0))}


def great_sunrise():
    """Gets up with you: 34 m across, its rays with it; origin in its middle. `rays` turn about x."""
    disc = lathe([(0, 0), (11, 0), (10.4, 0.8), (0, 1.2)], 44, 'X', 'paper_gold')
    rays = around(join(plate([(-1.7, 12.0), (1.7, 12.0), (0, 17)], 0.3, 0, 'molten'), plate([(-0.9, 12.0), (0.9, 12.0), (0, 14.6)], 0.3, 0, 'paper_gold').turned('X', 11.25)), 16, 'X')
    looks = [line([(1.3, 2.4, s * 5.2), (1.5, 1.2, s * 4.4), (1.6, 0.9, s * 3.4), (1.5, 1.2, s * 2.4), (1.3, 2.4, s * 1.6)], 0.34, 'wood_dark', 11) for s in (-1, 1)]
    looks += [smile(6.4, 2.2, 'wood_dark', 0.38).moved(1.5, -1.8, 0), *[orb(0.8, -1.4, s * 6.2, (0.6, 1.1, 1.7), 'pale_rose', 12) for s in (-1, 1)]]
    return join(disc, *looks), {'rays': (rays, (0, 0, 0))}


def long_tandem():
    """Seven friends ride you home: 12.4 m long, 3 m high, 1.1 wide; origin on the ground below its middle. It rides ahead. `wheel_front` and `wheel_rear` turn about x."""
    def wheel(z):
        return join(hoop([(0.52, -0.06), (0.62, -0.06), (0.62, 0.06), (0.52, 0.06)], 20, 'ink'), *[tube([(0, 0.54 * math.cos(a), 0.54 * math.sin(a)), (0, -0.54 * math.cos(a), -0.54 * math.sin(a))], 0.018, 3, 2, 'steel') for a in (0, 0.785, 1.57, 2.356)], lathe([(0, -0.1), (0.09, -0.1), (0.09, 0.1), (0, 0.1)], 8, 'X', 'signal')).moved(0, 0.62, z)

    spots = [-4.6 + i * 1.5 for i in range(7)]
    frame = [tube([(0, 0.62, -5.6), (0, 0.5, 0), (0, 0.62, 5.6)], 0.07, 6, 7, 'signal'), tube([(0, 1.12, -5.0), (0, 1.08, 4.9)], 0.07, 6, 2, 'signal'), tube([(0, 0.62, 5.6), (0, 1.2, 5.0), (0, 1.62, 4.85)], 0.07, 6, 5, 'signal'), tube([(0, 0.62, -5.6), (0, 1.12, -4.9)], 0.07, 6, 2, 'signal')]
    riders = []
    for i, (kind, mat) in enumerate(FRIENDS.items()):
        z = spots[6 - i]
        frame += [tube([(0, 0.52, z), (0, 1.22, z - 0.22)], 0.05, 5, 2, 'signal'), orb(0, 1.26, z - 0.24, (0.16, 0.07, 0.22), 'ink', 7), tube([(-0.28, 1.62, z + 0.42), (0, 1.55, z + 0.46), (0.28, 1.62, z + 0.42)], 0.035, 5, 5, 'steel'), tube([(0, 1.1, z + 0.52), (0, 1.55, z + 0.46)], 0.04, 5, 2, 'signal')]
        body = tube([(0, 1.28, z - 0.24), (0, 1.62, z - 0.16), (0, 1.98, z - 0.02)], [0.30, 0.32, 0.22], 9, 6, mat)
        limbs = [tube([(s * 0.22, 1.82, z - 0.06), (s * 0.34, 1.60, z + 0.16), (s * 0.27, 1.62, z + 0.40)], [0.08, 0.07, 0.07], 6, 5, mat) for s in (-1, 1)]
        for s in (-1, 1):
            turn = i * 0.9 + (0 if s > 0 else math.pi)
            foot = Vector((s * 0.2, 0.52 + 0.2 * math.sin(turn), z + 0.2 * math.cos(turn)))
            knee = kit.reach((s * 0.16, 1.30, z - 0.18), foot, 0.46, 0.46, (0, 0.3, 1))
            limbs += [tube([(s * 0.16, 1.30, z - 0.18), knee, foot], [0.12, 0.09, 0.07], 6, 5, 'trousers'), orb(foot.x, foot.y - 0.03, foot.z + 0.07, (0.08, 0.07, 0.16), 'white', 6)]
        riders += [body, *limbs, friend(kind).scaled(0.82, 0.82, 0.82).turned('Y', -58).moved(0, 1.98, z)]
    flag = tube([(0, 1.1, -5.3), (-0.05, 3.2, -5.5)], 0.035, 5, 2, 'wood') + box(0.03, 0.72, 1.75, 0, mat='sun_yellow').turned('X', -4).moved(-0.05, 2.75, -6.38) + words('HOME', 0.40, 'ink', 0.0, 2.75, -6.38)
    return join(*frame, *riders, flag), {'wheel_front': (wheel(5.6), (0, 0.62, 5.6)), 'wheel_rear': (wheel(-5.6), (0, 0.62, -5.6))}


def paper_tree(z, x, size):
    return plate([(z - 0.34 * size, 0), (z + 0.34 * size, 0), (z + 0.2 * size, 0.55 * size), (z + 0.28 * size, 0.55 * size), (z, 1.3 * size), (z - 0.28 * size, 0.55 * size), (z - 0.2 * size, 0.55 * size)], 0.05, 0, 'pine').moved(x, 0, 0)


def last_page():
    """The book of this journey, open where it ends: 11 m long, 5.2 high, 5 deep; its origin lies on the way, which leads over its page and through its pictures. `sun` rises along y by 1.4."""
    cover = [box(3.5, 0.10, 11.0, 0.02, mat='signal').moved(0, -0.06, 0), box(3.3, 0.08, 10.7, 0, mat='white').moved(-0.02, -0.01, 0), box(0.16, 5.1, 11.0, 0.03, mat='signal').turned('Z', 7).moved(-2.37, 2.5, 0)]
    page = box(0.10, 4.9, 10.7, 0, mat='pale_butter').turned('Z', 7).moved(-2.25, 2.5, 0)
    tilt = lambda part: part.turned('Z', 7).moved(-1.87, 0.02, 0)
    sky = [tilt(drawn([(-5.3, 0), (5.3, 0), (5.3, 1.9), (4.2, 2.5), (3.0, 1.9), (1.6, 2.6), (-0.4, 1.9), (-2.6, 2.7), (-3.8, 1.9), (-5.3, 2.4)], 'pale_plum', 0.0))]
    hills = [plate([(-5.3, 0), (5.3, 0), (5.3, 1.0), (3.4, 1.55), (1.4, 1.15), (-0.8, 1.85), (-3.2, 1.1), (-5.3, 1.5)], 0.06, 0, 'leaf').moved(-1.62, 0, 0), plate([(-5.3, 0), (5.3, 0), (5.3, 0.55), (3.8, 0.35), (1.5, 0.80), (-1.0, 0.42), (-3.6, 0.85), (-5.3, 0.5)], 0.06, 0, 'leaf_light').moved(-1.32, 0, 0)]
    trees = [paper_tree(z, x, size) for z, x, size in ((-4.6, -1.45, 1.5), (-3.9, -1.22, 1.15), (3.7, -1.45, 1.5), (4.6, -1.22, 1.25), (0.2, -1.48, 1.1))]
    house = join(box(0.08, 0.75, 1.0, 0, mat='white').moved(0, 0.37, 0), plate([(-0.66, 0.72), (0.66, 0.72), (0, 1.30)], 0.10, 0, 'signal'), box(0.10, 0.30, 0.30, 0, mat='lamp').moved(0.02, 0.42, 0.18), box(0.10, 0.5, 0.24, 0, mat='ink').moved(0.02, 0.25, -0.22)).moved(-1.20, 0.35, 2.4)
    bird = mountain.rooster().scaled(0.16, 0.72, 0.72).moved(-1.58, 1.70, -1.0)
    way = [orb(-1.23, 0.30 + 0.18 * math.sin(i * 0.9), -3.0 + i * 0.42, (0.03, 0.05, 0.12), 'signal', 6) for i in range(12)]
    title = tilt(words('HOME', 0.95, 'signal', 0.03, 3.75, 2.9, 1.7)) + tilt(words('160', 0.30, 'ink', 0.03, 0, 0).moved(0, 4.55, -4.9))
    straps = [tube([(-1.95, 1.5, z), (-1.35, 0.9, z)], 0.03, 4, 2, 'white') for z in (-2.6, 3.2)]
    near = [plate([(z, 0), (z + 0.16, 0.34), (z + 0.24, 0), (z + 0.40, 0.42), (z + 0.52, 0)], 0.04, 0, 'leaf').moved(1.62, 0, 0) for z in (-4.8, -3.1, -0.6, 1.9, 4.0)]
    mark = tube([(-1.95, 4.8, -3.0), (-1.3, 4.9, -3.0), (-1.1, 4.2, -3.05), (-1.15, 3.4, -2.95)], [0.16, 0.16, 0.16], 4, 8, 'lagoon', 0.15, (1, 0, 0))
    rays = around(plate([(-0.14, 1.2), (0.14, 1.2), (0, 1.75)], 0.05, 0, 'sun_yellow'), 14, 'X')
    sun = join(lathe([(0, 0), (1.08, 0), (1.08, 0.06), (0, 0.06)], 24, 'X', 'sun_yellow'), rays).scaled(1, 1.25, 1.25).moved(-1.92, 2.75, -1.0)
    return join(*cover, page, *sky, *hills, *trees, house, bird, *way, title, *straps, *near, mark), {'sun': (sun, (-1.92, 2.75, -1.0))}


# ---------------------------------------------------------------- 160B Your Own Back Yard


def own_porch():
    """Your house, ridden along below its roof: 13 m long, 5.4 high, 5 deep; its origin lies on the way, which is the porch. `blind` goes up along y by 1.75, and the light in your window is on."""
    wall_x, low, high = -2.3, 1.05, 2.75
    floor = [box(3.6, 0.08, 12.6, 0, mat='wood').moved(-0.30, -0.01, 0)] + [box(3.62, 0.01, 0.04, 0, mat='wood_dark').moved(-0.30, 0.032, -6.0 + i * 0.6) for i in range(21)] + [box(0.08, 0.40, 12.6, 0, mat='white').moved(1.52, -0.20, 0)]
    openings = [(-0.2, 3.4, low), (3.9, 1.35, 0.0), (-4.5, 1.5, low)]
    edges = sorted((z + s * w / 2, b) for z, w, b in openings for s in (-1, 1))
    wall = [box(0.2, 4.0 - high, 12.4, 0, mat='lagoon').moved(wall_x, (4.0 + high) / 2, 0)]
    marks = [-6.2] + [e[0] for e in edges] + [6.2]
    wall += [box(0.2, high, b - a, 0, mat='lagoon').moved(wall_x, high / 2, (a + b) / 2) for a, b in zip(marks[::2], marks[1::2])]
    wall += [box(0.2, bottom, w, 0, mat='lagoon').moved(wall_x, bottom / 2, z) for z, w, bottom in openings if bottom]
    wall += [box(0.05, 0.05, 12.4, 0, mat='wave_deep').moved(wall_x + 0.10, 0.35 + i * 0.35, 0) for i in range(2)] + [box(0.05, 0.05, 12.4, 0, mat='wave_deep').moved(wall_x + 0.10, 3.0 + i * 0.35, 0) for i in range(3)]
    frames = []
    for z, w, bottom in openings:
        frames += [box(0.16, high - bottom + 0.3, 0.16, 0, mat='white').moved(wall_x + 0.12, (high + bottom) / 2, z + s * (w / 2 + 0.05)) for s in (-1, 1)] + [box(0.18, 0.18, w + 0.42, 0, mat='white').moved(wall_x + 0.13, high + 0.06, z)]
        if bottom:
            frames += [box(0.36, 0.13, w + 0.5, 0, mat='white').moved(wall_x + 0.2, bottom - 0.03, z), box(0.08, high - bottom, 0.09, 0, mat='white').moved(wall_x + 0.04, (high + bottom) / 2, z), box(0.08, 0.09, w, 0, mat='white').moved(wall_x + 0.04, bottom + 1.1, z)]
    glow = [box(0.05, high - low, 3.4, 0, mat='paper_gold').moved(wall_x - 0.75, (high + low) / 2, -0.2), box(0.05, high - low, 1.5, 0, mat='glass').moved(wall_x - 0.05, (high + low) / 2, -4.5)]
    lamp = join(lathe([(0, low), (0.20, low), (0.05, low + 0.12), (0.05, low + 0.60), (0, low + 0.60)], 9, 'Y', 'wood_dark'), lathe([(0, low + 0.52), (0.42, low + 0.52), (0.22, low + 1.05), (0, low + 1.05)], 12, 'Y', 'lamp')).moved(wall_x - 0.42, 0, 0.55)
    cup = join(lathe([(0, low), (0.17, low), (0.06, low + 0.1), (0.06, low + 0.25), (0.24, low + 0.62), (0, low + 0.58)], 10, 'Y', 'gold').moved(wall_x - 0.4, 0, -1.35), sitting_cat(None).scaled(0.95, 0.95, 0.95).moved(wall_x - 0.42, low, -0.55))
    curtains = [tube([(wall_x - 0.2, high, -0.2 + s * 1.60), (wall_x - 0.2, low + 0.75, -0.2 + s * 1.52), (wall_x - 0.2, low, -0.2 + s * 1.62)], [0.42, 0.14, 0.22], 6, 7, 'signal', 0.4, (1, 0, 0)) for s in (-1, 1)]
    door = [box(0.12, high, 1.3, 0.02, mat='signal').moved(wall_x - 0.02, high / 2, 3.9), *[box(0.14, 0.85, 0.42, 0, mat='tile_dark').moved(wall_x, y, 3.9 + s * 0.29) for y in (0.65, 1.65) for s in (-1, 1)], ball(0.07, 'gold', 7).moved(wall_x + 0.10, 1.2, 3.42), words('7', 0.34, 'white', wall_x + 0.06, 2.40, 3.9)]
    mat_ = box(0.85, 0.04, 1.7, 0, mat='straw_dark').moved(-1.55, 0.05, 3.9)
    pegs = [box(0.08, 0.14, 1.5, 0, mat='wood').moved(wall_x + 0.14, 2.2, -2.75)] + [orb(wall_x + 0.36, 2.02, z, (0.22, 0.24, 0.24), mat, 9) for z, mat in ((-3.15, 'signal'), (-2.4, 'sun_yellow'))]
    chair = join(*[tube([(-0.2, 0.14, s * 0.28), (0.1, 0.05, s * 0.28), (0.5, 0.12, s * 0.28)], 0.04, 5, 5, 'white') for s in (-1, 1)], box(0.62, 0.07, 0.66, 0.02, mat='white').moved(0.14, 0.52, 0), box(0.07, 0.85, 0.66, 0.02, mat='white').turned('Z', 14).moved(-0.24, 0.95, 0), *[tube([(x, 0.08, s * 0.28), (x, 0.52, s * 0.28)], 0.035, 5, 2, 'white') for x in (-0.12, 0.4) for s in (-1, 1)], orb(0.12, 0.62, 0, (0.26, 0.10, 0.28), 'patch_butter', 8)).turned('Y', -18).moved(-1.85, 0.03, -5.3)
    pots = [join(lathe([(0, 0), (0.22, 0), (0.30, 0.45), (0.24, 0.45), (0, 0.40)], 10, 'Y', 'tile'), orb(0, 0.75, 0, (0.36, 0.38, 0.40), 'leaf', 8), *[ball(0.09, 'icing', 6).moved(0.30 * math.cos(a), 0.85 + 0.12 * math.sin(a * 2), 0.34 * math.sin(a)) for a in (-1.1, -0.3, 0.5, 1.2)]).moved(-1.85, 0.02, z) for z in (2.75, 5.2)]
    posts = [box(0.14, 3.6, 0.14, 0, mat='white').moved(1.42, 1.75, z) for z in (-6.1, 6.1)]
    roof = [box(4.3, 0.16, 13.2, 0.03, mat='tile').turned('Z', -13).moved(-0.45, 3.95, 0), box(0.14, 0.26, 13.2, 0, mat='white').moved(1.65, 3.44, 0)] + [box(4.3, 0.05, 0.07, 0, mat='tile_dark').turned('Z', -13).moved(-0.43, 4.05, -6.4 + i * 0.8) for i in range(17)]
    roof += [box(2.4, 0.2, 12.8, 0, mat='tile').turned('Z', -40).moved(-3.3, 5.1, 0), box(1.0, 1.4, 1.1, 0, mat='brick').moved(-3.4, 5.6, -4.0)]
    lights = [ball(0.12, 'lamp', 7).moved(1.60, 3.18 - 0.14 * math.sin(math.pi * ((i * 0.25) % 1)), -6.0 + i * 0.75) for i in range(17)]
    blind = join(box(0.04, high - low, 3.36, 0, mat='paint_3').moved(wall_x - 0.13, (high + low) / 2, -0.2), *[face_to([(wall_x - 0.10, y + a, z), (wall_x - 0.10, y, z + a), (wall_x - 0.10, y - a, z), (wall_x - 0.10, y, z - a)], 'sun_yellow') for y, z, a in ((2.2, -1.2, 0.14), (1.6, -0.4, 0.10), (2.35, 0.4, 0.12), (1.7, 1.0, 0.14))])
    return join(*floor, *wall, *frames, *glow, lamp, cup, *curtains, *door, mat_, *pegs, chair, *pots, *posts, *roof, *lights), {'blind': (blind.moved(0, 1.75, 0), (wall_x, 1.75 + low, -0.2))}


def yard_trampoline():
    """4.9 m long, 3.4 wide, its cloth level with the origin; its legs reach 4 m down. `cloth` gives way along y."""
    def ring(radius, thick, mat, y=0.0):
        return hoop([(radius, -thick), (radius + 0.34, -thick), (radius + 0.34, thick), (radius, thick)], 28, mat).turned('Z', 90).scaled(0.70, 1, 1).moved(0, y, 0)

    pad = ring(2.08, 0.07, 'sun_yellow', -0.06)
    pad.mats = [('sun_yellow', 'signal')[(i // 4) // 4 % 2] for i in range(len(pad.mats))]
    legs = [tube([(s * 1.35, -0.1, z), (s * 1.5, -4.0, z * 1.05)], 0.07, 6, 2, 'steel') for s in (-1, 1) for z in (-1.5, 1.5)] + [tube([(s * 1.45, -1.9, -1.55), (s * 1.45, -1.9, 1.55)], 0.05, 5, 2, 'steel') for s in (-1, 1)]
    shoes = join(*[join(orb(1.62, -0.42 - 0.1 * i, 0.8 + i * 0.34, (0.10, 0.09, 0.18), 'signal', 7), tube([(1.55, -0.1, 0.75 + i * 0.34), (1.62, -0.36 - 0.1 * i, 0.75 + i * 0.34)], 0.015, 3, 2, 'white')) for i in range(2)])
    notice = join(box(0.05, 0.62, 1.75, 0.02, mat='white').moved(1.66, -0.62, -0.6), words('NO BIKES', 0.26, 'signal', 1.69, -0.62, -0.6), *[tube([(1.62, -0.08, -0.6 + s * 0.6), (1.66, -0.34, -0.6 + s * 0.6)], 0.015, 3, 2, 'ink') for s in (-1, 1)])
    cloth = lathe([(0, -0.05), (2.10, -0.05), (2.10, -0.01), (0, -0.01)], 28, 'Y', 'lagoon').scaled(0.70, 1, 1)
    star = [(0.62 * (1.0 if i % 2 == 0 else 0.42) * math.cos(math.tau * i / 10), 1.2 * (1.0 if i % 2 == 0 else 0.42) * math.sin(math.tau * i / 10)) for i in range(10)]
    cloth += face_to([(x * 1.3, 0.012, z * 1.3) for x, z in star], 'sun_yellow', (0, 1, 0))
    return join(pad, *legs, shoes, notice), {'cloth': (cloth, (0, 0, 0))}


def yard_seesaw():
    """9 m long, 2.3 wide, level with the origin in its middle; the cat won't get off. For SeeSaw."""
    deck = [box(2.2, 0.12, 0.88, 0.02, mat=('signal', 'white')[i % 2]).moved(0, -0.06, -4.05 + i * 0.9) for i in range(10)]
    rails = [box(0.10, 0.22, 8.96, 0.02, mat='sun_yellow').moved(s * 1.12, -0.11, 0) for s in (-1, 1)]
    bars = [tube([(-1.0, 0, z), (-1.0, 0.75, z), (-1.0, 0.75, z + 0.5), (-1.0, 0, z + 0.5)], 0.05, 6, 9, 'lagoon') for z in (-3.4, 2.9)]
    teddy = join(ball(0.26, 'wood', 9).moved(0, 0.28, 0), ball(0.22, 'wood', 9).moved(0, 0.70, 0), *[ball(0.09, 'wood', 6).moved(0, 0.90, s * 0.17) for s in (-1, 1)], ball(0.10, 'plaster', 6).moved(0.17, 0.64, 0), *[ball(0.035, 'ink', 5).moved(0.20, 0.76, s * 0.08) for s in (-1, 1)], *[orb(0.26, 0.10, s * 0.16, (0.16, 0.09, 0.09), 'wood', 6) for s in (-1, 1)]).moved(-0.95, 0, -2.3)
    return join(*deck, *rails, *bars, teddy, sitting_cat('signal').scaled(1.1, 1.1, 1.1).moved(-0.95, 0, 2.2))


HOME = [
    letter_way, welcome_cake, cake_stand, crocus_with_hat, springing_crocus, melt_pool, factory_band, key_way, key_flap, drum_mallet, metronome, record_wheel,
    hurried_turtle, turtle_taxi, collecting_wind, kite_line, lost_and_found,
    frog_stump, chain_way, cat_ferry, glad_light, mule_road, friends_car, night_wagon, crowing_rooster, great_sunrise, long_tandem, last_page,
    own_porch, yard_trampoline, yard_seesaw,
]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in HOME:
        if not wanted or function.__name__ in wanted:
            kit.clear()
            kit.save(function.__name__, build(function))
