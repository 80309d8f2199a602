"""What the polar night is remembered by, and what one rides on there.

    blender -b -P models/chapter_tundra.py [-- name ...]

Things stand on the ground at their origin and show their best side to the camera at +x; who runs, slides or rolls
looks ahead. What carries bikes has its upper side at the origin's height. Parts called `ice` are to be seen through.
"""
import math
import os
import random
import sys

sys.path[:0] = [os.path.dirname(os.path.abspath(__file__)), os.path.dirname(os.path.dirname(os.path.abspath(__file__)))]
from mathutils import Vector

import kit
import paints  # its colours join the palette
from chapter_depot import words
from chapter_marathon import floor, rim
from chapter_tropic import build, eye, sheer, slab, without
from kit import Part, around, box, field_egg, field_limb, hoop, hull, join, lathe, melt, plate, sculpt, skin, tube
from props import chequers, chipped, picture_on
from winter import ball, whale

kit.PALETTE.update({
    'seal': ('#6F76A2', 0.45, 0.0, 0),
    'husky': ('#7F8CBC', 0.85, 0.0, 0),
    'fur': ('#A8744C', 0.95, 0.0, 0),
    'fur_light': ('#E0B184', 0.95, 0.0, 0),
    'blush': ('#F2645E', 0.80, 0.0, 0),
    'skin': ('#FFD8B6', 0.80, 0.0, 0),
    'calf': ('#62D3D8', 0.40, 0.0, 0),
    'bark_ice': ('#7FB4E8', 0.30, 0.0, 0),
    'depth': ('#16205A', 0.60, 0.0, 0),
    'deep': ('#2F9CFF', 0.40, 0.0, 1),
    'deep_dim': ('#0E4FA0', 0.40, 0.0, 1),
    'deep_light': ('#C4F6FF', 0.40, 0.0, 1),
    'sunrise': ('#FFC63A', 0.60, 0.0, 1),
    'sunrise_rim': ('#FF8A3C', 0.60, 0.0, 1),
    'moon': ('#F6F8FF', 0.60, 0.0, 1),
    'moon_dark': ('#A3B4E2', 0.60, 0.0, 1),
    'aurora': ('#58F2B0', 0.60, 0.0, 1),
})


def egg(x, y, z, mat, sides=10):
    """Half sizes, round its middle."""
    return ball(1, 1, sides, mat).scaled(x, y, z)


def disc(radius, mat, thick=0.03, sides=14):
    """Faces the camera."""
    return lathe([(0, 0), (radius, 0), (radius * 0.95, thick), (0, thick)], sides, 'X', mat)


def beanie(mat='signal', bobble='white'):
    """For round heads 0.4 m across; lies on their middle."""
    return join(lathe([(0.222, 0.05), (0.225, 0.12), (0.17, 0.23), (0, 0.28)], 11, 'Y', mat), hoop([(0.20, -0.04), (0.235, -0.04), (0.235, 0.04), (0.20, 0.04)], 11, bobble).turned('Z', 90).moved(0, 0.07, 0), egg(0.075, 0.075, 0.075, bobble, 7).moved(0, 0.32, 0))


def top_hat(size, band='signal'):
    """Stands on the origin."""
    made = lathe([(0, 0), (0.50, 0), (0.52, 0.05), (0.31, 0.08), (0.28, 0.4), (0.33, 0.70), (0, 0.72)], 13, 'Y', 'ink')
    return (made + lathe([(0.315, 0.08), (0.325, 0.08), (0.297, 0.24), (0.285, 0.24)], 13, 'Y', band)).scaled(size, size, size)


def shades(size=1.0, mat='ink'):
    """For who looks at the camera, round the bridge of the nose."""
    return join(*[egg(0.03, 0.055, 0.078, mat, 8).moved(0, 0, s * 0.088) for s in (-1, 1)], box(0.03, 0.025, 0.08, 0, mat=mat), box(0.012, 0.016, 0.05, 0, mat='white').turned('X', 40).moved(0.028, 0.012, -0.10)).scaled(size, size, size)


def penguin(left=-62, right=-62, look=0, nod=0, hat=None, scarf=None, glasses=False):
    """Stands on the origin, 1.05 m high, and faces the camera. His wings are raised by so many degrees, the left one at -z."""
    parts = [lathe([(0, 0.02), (0.20, 0.03), (0.29, 0.20), (0.28, 0.46), (0.18, 0.70), (0, 0.74)], 11, 'Y', 'ink'), egg(0.19, 0.30, 0.225, 'white', 12).moved(0.135, 0.33, 0)]
    head = [egg(0.205, 0.20, 0.21, 'ink', 11)]
    for s in (-1, 1):
        head += [egg(0.085, 0.115, 0.10, 'white', 8).moved(0.135, -0.02, s * 0.085), egg(0.03, 0.042, 0.034, 'ink', 6).moved(0.21, 0.015, s * 0.075)]
        wing = tube([(0, 0, 0), (0.02, 0, 0.2), (0.03, -0.04, 0.43)], [0.075, 0.09, 0.025], 5, 4, 'ink', 0.45, (1, 0, 0))
        parts.append(wing.turned('X', -(right if s > 0 else left)).scaled(z=s).moved(0, 0.58, s * 0.17))
        parts.append(egg(0.13, 0.04, 0.085, 'sun_yellow', 7).moved(0.12, 0.035, s * 0.13))
    head.append(tube([(0.17, -0.06, 0), (0.35, -0.085, 0)], [0.065, 0.012], 6, 2, 'sun_yellow'))
    if glasses:
        head.append(shades(1.25).moved(0.225, 0.02, 0))
    if hat:
        head.append(hat)
    parts.append(join(*head).turned('Z', nod).turned('Y', look).moved(0, 0.83, 0))
    if scarf:
        parts += [hoop([(0.13, -0.05), (0.225, -0.05), (0.225, 0.05), (0.13, 0.05)], 12, scarf).turned('Z', 90).moved(0, 0.665, 0), box(0.045, 0.30, 0.11, 0, mat=scarf).turned('Z', 12).moved(0.25, 0.50, 0.08)]
    return join(*parts)


# ---------------------------------------------------------------- the hat on the water


def helmet():
    """The snowman's own, as large as it is on him, round its middle. Its opening faces the camera."""
    shell = ball(1.46, 0.98, 30, 'signal').cut((0.5, 0, 0), (1, 0, 0))
    middle = lambda face: sum((shell.points[p] for p in face), Vector()) / len(face)
    keep = [i for i, face in enumerate(shell.faces) if not (middle(face).x > 0.5 and middle(face).y < 0.55 or middle(face).y < -0.7)]
    shell.faces, shell.mats = [shell.faces[i] for i in keep], [shell.mats[i] for i in keep]
    shell = shell.region([((0, 0, 0.26), (0, 0, 1)), ((0, 0, -0.26), (0, 0, -1))], 'white')
    inner = shell.scaled(0.975, 0.975, 0.975)
    inner.faces = [face[::-1] for face in inner.faces]
    return join(shell, inner.painted('dial'), plate([(-1.05, 0.50), (1.05, 0.50), (0.80, 0.75), (-0.80, 0.75)], 1.0, 0.05, 'ink').moved(1.30))


def hat_boat():
    """The snowman's helmet at sea, 8 m long with who is in tow, 4.4 m high, its water at the origin's height. It drifts ahead."""
    rim = [(1.36 * math.cos(a), 0.10, 1.40 * math.sin(a)) for a in (math.radians(d) for d in range(-72, 73, 18))]
    parts = [helmet().moved(0, 0.60, 0), tube(rim, 0.20, 8, 17, 'signal', 0.6, (0, 0, 1)), box(1.6, 0.12, 2.1, 0, mat='wood').moved(0.2, -0.10, 0)]
    parts.append(penguin(30, -20, -50, 0, scarf='sun_yellow').scaled(1.15, 1.15, 1.15).moved(0.72, -0.36, 0.52))
    parts.append(penguin(-38, -38, -20, hat=beanie('lagoon')).scaled(1.1, 1.1, 1.1).moved(0.74, -0.38, -0.50))
    parts += [tube([(0.95, 0.62, -0.2), (2.05, 0.04, -0.85)], 0.045, 6, 2, 'wood'), egg(0.07, 0.34, 0.16, 'sun_yellow', 8).turned('Z', 58).moved(2.2, -0.02, -0.93)]
    parts.append(penguin(-62, 62, -70, 6, scarf='signal').moved(0.1, 2.0, 0.25))
    parts.append(tube([(-0.1, 1.9, -0.45), (-0.1, 4.3, -0.55)], 0.05, 6, 2, 'wood'))
    flag = picture_on(chequers(7, 5, 0.20), -0.1, 3.75, -1.28)
    flag = flag.bent(lambda p: (p.x + 0.10 * math.sin((p.z + 0.5) * 4), p.y + 0.05 * math.sin((p.z + 0.5) * 3), p.z))
    back = flag.copy()
    back.faces = [face[::-1] for face in back.faces]
    parts += [flag, back]
    # somebody small is taken along on a lump of ice
    parts += [tube([(0.3, 0.35, -1.3), (0.5, 0.14, -2.5), (0.5, 0.5, -3.75)], 0.03, 4, 7, 'sun_yellow'), slab(1.3, 1.1, [(0.9, 0.12, ''), (1, 0.05, 'white'), (1.03, -0.2, 'ice'), (0.7, -0.4, 'ice_dark')], 'white', 9, 2.2).moved(0.5, 0, -4.2)]
    parts.append(penguin(25, 25, -60, 8, hat=beanie('lagoon')).turned('Y', -62).scaled(0.8, 0.8, 0.8).moved(0.5, 0.12, -4.2))
    for x, z, r in ((0.2, 0, 1.75), (0.5, -4.2, 0.85)):
        parts.append(hoop([(r, 0.0), (r * 1.1, 0.0), (r * 1.1, 0.035), (r, 0.035)], 22, 'foam').turned('Z', 90).moved(x, 0, z))
    return join(*parts)


def bare_snowman():
    """Has lost his hat, and points where it went: ahead. 9.3 m high, 9 m wide."""
    parts = [ball(2.55, 0.86, 26).moved(0, 1.9, 0), ball(1.85, 0.90, 24).moved(0.05, 5.0, 0)]
    parts += [chipped((0.30, 0.30, 0.30), 5, 12, 0.06, 'ink', 'ink').moved(x, y - 0.1, 0) for y, x in ((5.9, 1.68), (5.15, 1.92), (4.4, 1.83))]
    head = [ball(1.30, 0.95, 24), tube([(1.15, -0.05, 0), (1.85, -0.12, 0.06), (2.45, -0.18, 0.10)], [0.20, 0.12, 0.02], 9, 6, 'signal')]
    for s in (-1, 1):
        head += [egg(0.14, 0.32, 0.26, 'white', 12).moved(1.13, 0.33, s * 0.44), egg(0.10, 0.16, 0.13, 'ink', 9).moved(1.25, 0.31, s * 0.44 + 0.08)]
        head.append(tube([(1.08, 0.74, s * 0.78), (1.17, 0.92, s * 0.28)], 0.075, 5, 2, 'bark'))
    head.append(egg(0.10, 0.24, 0.17, 'ink', 10).moved(1.12, -0.62, 0.05))
    head += [tube([(0, 1.1, z), (0.05 + z * 0.3, 1.55, z * 2.2), (0.1, 1.75 - abs(z), z * 4.5)], [0.06, 0.05, 0.02], 5, 5, 'bark') for z in (-0.14, 0.02, 0.16)]
    parts.append(join(*head).turned('Y', -32).moved(0.10, 7.35, 0))
    parts.append(hoop([(1.02, -0.24), (1.42, -0.26), (1.52, 0.0), (1.42, 0.26), (1.02, 0.24)], 24, 'lagoon').turned('Z', 90).moved(0.07, 6.35, 0))
    parts.append(tube([(1.25, 6.25, 0.35), (1.85, 5.6, 0.45), (2.0, 4.9, 0.6), (1.95, 4.2, 0.55)], [0.30, 0.34, 0.34, 0.30], 6, 9, 'lagoon', 0.3, (1, 0, 0)))
    parts += [tube([(0.2, 5.3, 1.5), (0.7, 5.5, 2.9), (1.0, 6.0, 4.6)], [0.16, 0.12, 0.07], 7, 7, 'bark'), tube([(0.95, 5.9, 4.2), (0.9, 6.35, 4.5)], [0.06, 0.03], 5, 2, 'bark'), tube([(0.95, 5.85, 4.1), (1.3, 5.6, 4.5)], [0.06, 0.03], 5, 2, 'bark')]
    parts += [tube([(0.2, 5.4, -1.5), (0.5, 6.3, -3.0), (0.6, 8.0, -2.0), (0.55, 8.75, -0.75)], [0.16, 0.13, 0.11, 0.08], 7, 11, 'bark')] + [tube([(0.55, 8.7, -0.85), (0.55 + d, 8.85, -0.25)], [0.06, 0.03], 5, 2, 'bark') for d in (-0.25, 0.1, 0.4)]
    return join(*parts)


# ---------------------------------------------------------------- curling


def sweeping_seal():
    """Slides ahead and sweeps before itself, 1.4 m high, 2.6 m long with its broom. `broom` turns about y."""
    shape = melt(field_limb((0, 0.26, -0.95), (0, 0.36, 0.0), 0.13, 0.33), field_limb((0, 0.36, 0.0), (0, 0.90, 0.34), 0.33, 0.22), field_egg((0, 1.12, 0.44), (0.26, 0.24, 0.27)), field_egg((0, 1.04, 0.68), (0.17, 0.12, 0.13)), soft=0.10)
    body = sculpt(shape, (-0.6, -0.05, -1.3), (0.6, 1.5, 1.0), 0.075, 900, 'seal')
    body = body.region([((0, 0.82, 0.2), (0, 1, 0.35)), ((0, 0, -0.30), (0, 0, -1))], 'signal').region([((0, 0.56, 0.2), (0, 1, 0.35)), ((0, 0.44, 0.2), (0, -1, -0.35)), ((0, 0, -0.30), (0, 0, -1))], 'white')
    parts = [body, egg(0.055, 0.04, 0.035, 'ink', 7).moved(0, 1.10, 0.82)]
    for s in (-1, 1):
        parts += [egg(0.06, 0.075, 0.05, 'ink', 9).moved(s * 0.13, 1.19, 0.655), egg(0.02, 0.024, 0.015, 'white', 6).moved(s * 0.12, 1.225, 0.70)]
        parts += [tube([(s * 0.08, 1.02, 0.78), (s * 0.30, 1.04 + d, 0.76)], 0.011, 3, 2, 'white') for d in (-0.05, 0.05)]
        parts.append(tube([(s * 0.04, 0.24, -0.95), (s * 0.22, 0.30, -1.30)], [0.07, 0.13], 6, 2, 'seal', 0.35, (0, 1, 0)))
        parts.append(tube([(s * 0.27, 0.72, 0.26), (s * 0.32, 0.60, 0.62), (s * 0.08, 0.62, 0.86)], [0.12, 0.09, 0.07], 6, 6, 'seal'))
    parts.append(tube([(0, 0.84, 0.30), (0, 0.92, 0.33)], [0.27, 0.25], 12, 2, 'lagoon'))
    broom = tube([(0, 1.02, 0.70), (0, 0.16, 1.28)], 0.035, 6, 2, 'sun_yellow') + box(0.78, 0.12, 0.20, 0.02, mat='lagoon').moved(0, 0.17, 1.30) + box(0.74, 0.12, 0.16, 0, mat='white').moved(0, 0.06, 1.30)
    return join(*parts, beanie('lagoon', 'white').scaled(1.12, 1.0, 1.12).moved(0, 1.20, 0.40)), {'broom': ((0, 0.6, 0.9), broom)}


def curling_stone(size=1.0, mat='signal'):
    """Stands on the origin, 1.1 m across and 0.42 m high; its handle lies along z."""
    stone = lathe([(0, 0), (0.34, 0), (0.53, 0.11), (0.55, 0.20), (0.53, 0.30), (0.36, 0.41), (0, 0.42)], 16, 'Y', 'rock').region([((0, 0.255, 0), (0, 1, 0)), ((0, 0.155, 0), (0, -1, 0))], 'white')
    top = lathe([(0, 0.41), (0.30, 0.41), (0.27, 0.45), (0, 0.46)], 14, 'Y', mat)
    return (stone + top).scaled(size, size, size)


def stone_penguin():
    """Rides on a curling stone and looks ahead, 1.6 m high: he slides along beside bikes."""
    rider = penguin(14, 40, 0, 0, glasses=True, scarf='lagoon', hat=beanie('signal')).turned('Z', -8).turned('Y', -48)
    return join(curling_stone(1.05), rider.moved(0, 0.46, -0.02), tube([(-0.05, 1.14, -0.16), (0.0, 1.24, -0.55), (0.1, 1.16, -0.95)], [0.06, 0.09, 0.08], 5, 6, 'lagoon', 0.35, (0, 1, 0)))


def curling_rings():
    """The mark to stop on, painted on level ice: 3.7 m wide, 8 m long, with a flag behind it. Its middle is the origin."""
    half, count, parts = 1.84, 14, []
    reach = lambda radius, x: math.sqrt(max(0, radius * radius - x * x))
    for outer, inner, mat in ((4.0, 2.75, 'lagoon'), (2.75, 1.5, 'white'), (1.5, 0.5, 'signal'), (0.5, 0, 'white')):
        for i in range(count):
            a, b = -half + 2 * half * i / count, -half + 2 * half * (i + 1) / count
            for s in (-1, 1):
                corners = [(a, 0, s * reach(inner, a)), (a, 0, s * reach(outer, a)), (b, 0, s * reach(outer, b)), (b, 0, s * reach(inner, b))]
                if reach(outer, a) + reach(outer, b) > 0:
                    face = Part(corners, [(0, 1, 2, 3)], mat).welded()
                    face.faces = [f if kit.face_normal(face, f).y > 0 else f[::-1] for f in face.faces]
                    parts.append(face)
    pole = tube([(-2.0, -0.3, 0), (-2.0, 3.3, 0)], 0.06, 6, 2, 'white') + ball(0.12, 1, 8, 'sun_yellow').moved(-2.0, 3.35, 0)
    flag = plate([(0.05, 3.2), (0.05, 2.2), (1.6, 2.3), (1.25, 2.72), (1.6, 3.1)], 0.05, 0, 'signal').moved(-2.0) + disc(0.34, 'white', 0.02).moved(-1.97, 2.70, 0.58) + disc(0.19, 'lagoon', 0.03).moved(-1.965, 2.70, 0.58)
    return join(*parts, pole, flag)


def penguin_sledge():
    """Comes across the way and looks ahead: 6.4 m long, 2.4 m wide, 3.2 m high. Four in a bobsleigh, and nobody steers."""
    body = hull([(-3.15, 0.95, 0.40, 1.5, 1.3), (-1.2, 1.0, 0.32, 1.9, 1.5), (1.2, 0.98, 0.32, 1.9, 1.5), (2.5, 0.92, 0.36, 1.6, 1.2), (3.2, 0.78, 0.50, 0.8, 0.6)], 14, 11, 2.8, 'signal')
    body = body.region([((0.20, 0, 0), (1, 0, 0)), ((-0.20, 0, 0), (-1, 0, 0)), ((0, 0.6, 0), (0, -1, 0))], 'white')
    parts = [body, box(1.25, 0.06, 4.3, 0.02, mat='ink').moved(0, 1.0, -0.85)]
    for s in (-1, 1):
        parts += [tube([(s * 1.05, 0.09, -3.1), (s * 1.05, 0.09, 2.4), (s * 1.0, 0.30, 3.05), (s * 0.85, 0.62, 3.1)], 0.09, 6, 10, 'sun_yellow'), box(0.12, 0.36, 0.14, 0, mat='ink').moved(s * 0.95, 0.28, 1.6), box(0.12, 0.36, 0.14, 0, mat='ink').moved(s * 0.95, 0.28, -2.2)]
        parts += [egg(0.17, 0.19, 0.08, 'white', 10).moved(s * 0.34, 0.86, 2.93), egg(0.08, 0.10, 0.05, 'ink', 8).moved(s * 0.31, 0.86, 3.01)]
    parts.append(tube([(-0.38, 0.60, 3.08), (-0.18, 0.53, 3.17), (0.18, 0.53, 3.17), (0.38, 0.60, 3.08)], 0.035, 5, 7, 'ink'))
    crew = ((0.9, 0.62, -0.10, (-15, -15), beanie('lagoon')), (-0.15, 0.95, 0.34, (55, 25), beanie('sun_yellow')), (-1.2, 1.28, -0.32, (25, 60), beanie('white', 'signal')), (-2.2, 1.66, 0.08, (68, 68), beanie('lagoon', 'sun_yellow')))
    for z, y, x, (left, right), hat in crew:
        parts.append(penguin(left, right, 0, 6, hat=hat, scarf='sun_yellow' if z < 0 else 'lagoon').scaled(1.15, 1.15, 1.15).turned('Y', -90).moved(x, y - 0.2, z))
    stairs = plate([(-0.65, 0.9), (-0.65, 1.08), (-1.7, 1.08), (-1.7, 1.46), (-2.8, 1.46), (-2.95, 0.9)], 1.35, 0.05, 'white')
    return join(*parts, stairs)


# ---------------------------------------------------------------- geysers


def monkey(raised=(0, 0), mood='calm', hat=None):
    """Sits in warm water up to his chest at the origin's height, 1 m high, and faces the camera. Hands lie on the rim or hold his hat."""
    parts = [egg(0.36, 0.46, 0.42, 'fur', 11).moved(-0.05, 0.08, 0), egg(0.37, 0.36, 0.41, 'fur', 11).moved(-0.04, 0.70, 0), egg(0.15, 0.24, 0.27, 'blush', 11).moved(0.25, 0.70, 0), egg(0.12, 0.11, 0.15, 'skin', 9).moved(0.35, 0.59, 0)]
    for s in (-1, 1):
        parts += [egg(0.05, 0.10, 0.08, 'blush', 7).moved(0.0, 0.72, s * 0.42), egg(0.14, 0.13, 0.13, 'fur_light', 7).moved(0.16, 0.50, s * 0.30)]
        if mood == 'calm':
            parts.append(tube([(0.385, 0.79, s * 0.06), (0.395, 0.75, s * 0.115), (0.36, 0.79, s * 0.17)], 0.018, 4, 4, 'ink'))
        else:
            parts += [egg(0.04, 0.085, 0.07, 'white', 8).moved(0.375, 0.80, s * 0.11), egg(0.025, 0.04, 0.033, 'ink', 6).moved(0.41, 0.82 if mood == 'up' else 0.79, s * 0.10)]
        if raised[(s + 1) // 2]:
            arm = [(0.05, 0.28, s * 0.36), (0.12, 0.52, s * 0.70), (0.10, 1.08, s * 0.42)]
        else:
            arm = [(0.05, 0.28, s * 0.36), (0.26, 0.10, s * 0.55), (0.52, 0.10, s * 0.42)]
        parts += [tube(arm, [0.12, 0.10, 0.075], 6, 6, 'fur'), egg(0.08, 0.07, 0.085, 'blush', 7).moved(*arm[-1])]
    parts.append(tube([(0.465, 0.57, -0.07), (0.475, 0.55, 0), (0.465, 0.57, 0.07)], 0.014, 4, 4, 'ink') if mood == 'calm' else egg(0.03, 0.055, 0.045, 'ink', 7).moved(0.46, 0.56, 0))
    return join(*parts, hat) if hat else join(*parts)


def monkey_bath():
    """Four who bathe and hold on to their hats: 7.4 m long, 3.4 m deep, 1.9 m high. `hat` flies up along y, with the geyser."""
    rng, parts = random.Random(5), [slab(6.6, 2.7, [(1.0, 0.42, ''), (1.05, 0.0, 'wave_deep')], 'water_light', 20, 2.6)]
    for i in range(19):
        a = math.tau * i / 19
        x, z, size = 1.42 * math.cos(a), 3.42 * math.sin(a), rng.uniform(0.36, 0.50)
        low = 0.75 if x > 0.6 else 1.0
        parts.append(egg(size, size * 0.95 * low, size * 1.25, 'rock', 8).turned('Y', -math.degrees(a)).moved(x, 0.22, z))
        parts.append(egg(size * 0.85, size * 0.42, size * 1.1, 'snow', 8).turned('Y', -math.degrees(a)).moved(x, 0.24 + size * 0.72 * low, z))
    bowler = lathe([(0, 0), (0.42, 0.0), (0.44, 0.05), (0.30, 0.07), (0.28, 0.24), (0.17, 0.34), (0, 0.37)], 12, 'Y', 'lagoon')
    sou = lathe([(0, 0), (0.52, -0.06), (0.50, 0.02), (0.31, 0.08), (0.27, 0.25), (0, 0.34)], 11, 'Y', 'sun_yellow').turned('Z', -8)
    parts.append(monkey((0, 1), 'calm', top_hat(0.86).turned('X', 6).moved(-0.04, 0.98, 0)).moved(0.05, 0.30, -2.2))
    parts.append(monkey((1, 1), 'calm', sou.moved(-0.04, 0.94, 0)).moved(0.25, 0.30, -0.75))
    parts.append(monkey((1, 0), 'side', bowler.moved(-0.04, 0.96, 0)).turned('Y', -25).moved(-0.05, 0.30, 0.72))
    parts.append(monkey((1, 1), 'up').moved(0.15, 0.30, 2.2))
    parts += [egg(0.13, 0.08, 0.17, 'sun_yellow', 8).moved(0.75, 0.48, 1.45), egg(0.08, 0.08, 0.08, 'sun_yellow', 7).moved(0.75, 0.60, 1.55), tube([(0.75, 0.60, 1.62), (0.75, 0.59, 1.70)], [0.03, 0.01], 4, 2, 'signal')]
    return join(*parts), {'hat': ((0.11, 1.28, 2.2), top_hat(0.86, 'sun_yellow').turned('X', -10).moved(0.11, 1.28, 2.2))}


def hat_sign():
    """Hold on to your hat: 2.8 m high. A picture says it."""
    board = box(0.12, 1.5, 1.5, 0.04, mat='wood').moved(0, 1.75, 0) + box(0.04, 1.28, 1.28, 0.01, mat='sun_yellow').moved(0.06, 1.75, 0)
    post = join(*[tube([(-0.05, -0.4, s * 0.5), (-0.05, 1.2, s * 0.5)], 0.07, 6, 2, 'bark') for s in (-1, 1)])
    snow = join(*[egg(0.17, 0.12, 0.32, 'snow', 8).moved(0, 2.53 + 0.03 * k, -0.5 + 0.34 * k) for k in range(4)])
    column = plate([(-0.16, 1.15), (0.16, 1.15), (0.13, 1.7), (0.34, 1.86), (0.30, 1.98), (0, 1.90), (-0.30, 1.98), (-0.34, 1.86), (-0.13, 1.7)], 0.03, 0, 'lagoon').moved(0.10, 0, 0) + join(*[disc(r, 'lagoon', 0.02, 8).moved(0.09, y, z) for r, y, z in ((0.05, 1.72, 0.42), (0.05, 1.70, -0.43), (0.035, 1.50, 0.36), (0.035, 1.48, -0.34), (0.04, 2.10, 0.46), (0.04, 2.12, -0.48))])
    hat = plate([(-0.30, 2.06), (0.30, 2.06), (0.30, 2.11), (0.17, 2.11), (0.18, 2.36), (-0.18, 2.36), (-0.17, 2.11), (-0.30, 2.11)], 0.03, 0, 'ink').turned('X', 14, (0, 2.1, 0)).moved(0.11, -0.03, 0)
    return join(board, post, snow, column, hat, plate([(-0.45, 1.15), (0.45, 1.15), (0.45, 1.21), (-0.45, 1.21)], 0.03, 0, 'ink').moved(0.11))


def snowball_lantern():
    """A heap of snowballs round a candle, as children build it: 1.15 m high."""
    parts = []
    for row, (count, radius, y) in enumerate(((8, 0.50, 0.14), (7, 0.41, 0.37), (5, 0.27, 0.59), (3, 0.14, 0.79))):
        parts += [egg(0.155, 0.15, 0.155, 'snow', 9).moved(radius * math.cos(a), y, radius * math.sin(a)) for a in (math.tau * (k + row * 0.5) / count for k in range(count))]
    return join(*parts, egg(0.15, 0.15, 0.15, 'snow', 9).moved(0, 0.98, 0), lathe([(0, 0.05), (0.44, 0.08), (0.30, 0.5), (0, 0.85)], 9, 'Y', 'paper_gold'))


# ---------------------------------------------------------------- drifting further


def calf():
    """The whale's child with a swimming ring, 4.2 m long, its back level with the origin. It swims along z and looks up at her."""
    body = whale().scaled(0.46, 0.46, 0.46)
    body.mats = [{'whale': 'calf', 'whale_dark': 'whale'}.get(mat, mat) for mat in body.mats]
    body = body.thinned(2600, always=True)
    eyes = join(egg(0.10, 0.23, 0.21, 'white', 12).moved(0.80, -0.40, 1.22), egg(0.08, 0.15, 0.135, 'ink', 10).moved(0.86, -0.36, 1.26), egg(0.04, 0.055, 0.05, 'white', 7).moved(0.93, -0.30, 1.29))
    ring = []
    for i in range(12):
        a, b = math.tau * i / 12, math.tau * (i + 1) / 12
        bow = [(1.06 * math.cos(t), -0.98, 0.1 + 1.42 * math.sin(t)) for t in (a, (a + b) / 2, b)]
        ring.append(tube(bow, 0.27, 8, 4, ('signal', 'white')[i % 2]))
    spray = [tube([(0, -0.05, 0.5), (x * 0.5, 0.65, 0.5 + z * 0.5), (x, 0.55, 0.5 + z)], [0.05, 0.07, 0.03], 5, 6, 'foam') for x, z in ((0.4, 0.1), (-0.2, 0.4), (-0.2, -0.4), (0.15, -0.35), (0.2, 0.4))]
    return join(body, eyes, *ring, *spray)


# ---------------------------------------------------------------- avalanche, no refund


def dizzy_eye(size):
    """Looks at the camera, and has been round a few times."""
    parts = [egg(size * 0.35, size, size, 'white', 12)]
    spiral = [(size * 0.36, size * 0.09 * k * math.sin(k * 0.9), size * 0.09 * k * math.cos(k * 0.9)) for k in range(9)]
    return join(*parts, tube(spiral, size * 0.07, 4, 17, 'ink').scaled(x=1.0))


def avalanche():
    """Rolls ahead with all that it took along: 4.4 m across, its lower side at the origin. Its face is on its near side."""
    rng, high = random.Random(3), 2.0
    parts = [ball(1.9, 1, 18)]
    for i in range(26):
        up = 1 - 2 * (i + 0.5) / 26
        turn, out = i * 2.4, math.sqrt(1 - up * up)
        if abs(up) < 0.62:
            parts.append(egg(*(rng.uniform(0.42, 0.62) for _ in range(3)), 'snow' if i % 3 else 'white', 8).moved(1.72 * up, 1.72 * out * math.cos(turn), 1.72 * out * math.sin(turn)))
    for s in (-1, 1):
        face = join(dizzy_eye(0.40).moved(1.72, 0.42, 0.50), dizzy_eye(0.46).moved(1.72, 0.50, -0.46), egg(0.12, 0.34, 0.52, 'ink', 11).moved(1.78, -0.50, 0.02), egg(0.10, 0.15, 0.30, 'blush', 9).moved(1.85, -0.66, 0.02))
        parts.append(face.scaled(x=s))
    ski = lambda mat: tube([(0, 1.5, 0), (0, 2.9, 0), (0, 3.25, 0.06), (0, 3.45, 0.24)], 0.09, 4, 8, mat, 0.35, (0, 0, 1))
    parts += [ski('signal').moved(0.5).turned('X', 20), ski('lagoon').moved(0.25).turned('X', 30)]
    parts.append(join(tube([(0, 1.6, 0), (0, 2.1, 0)], 0.10, 6, 2, 'bark'), *[lathe([(0, 0), (r, 0), (0, 0.75)], 8, 'Y', 'pine').moved(0, y, 0) for r, y in ((0.62, 2.0), (0.50, 2.4), (0.36, 2.8))]).turned('X', 118))
    parts.append(join(box(0.08, 0.9, 0.08, 0, mat='wood').moved(0, 2.2, 0), box(0.10, 0.46, 1.0, 0.02, mat='sun_yellow').moved(0.03, 2.75, 0), plate([(-0.3, 2.70), (0.1, 2.70), (0.1, 2.58), (0.36, 2.75), (0.1, 2.92), (0.1, 2.80), (-0.3, 2.80)], 0.02, 0, 'ink').moved(0.09)).moved(0.5).turned('X', 205))
    parts += [tube([(0.3 + s * 0.22, 1.7, 0), (0.3 + s * 0.24, 2.35, 0)], 0.13, 7, 2, 'lagoon').turned('X', 285) + (egg(0.14, 0.10, 0.26, 'ink', 7).moved(0.3 + s * 0.24, 2.42, 0.10)).turned('X', 285) for s in (-1, 1)]
    return join(*parts).moved(0, high, 0)


def halted_avalanche():
    """Without a ticket, nobody gets in: the white wave stops at the barrier. 11 m long, 6.8 m high, 4 m deep. `wave` rears up along y."""
    lumps = [((0, 1.0, -4.2), (1.8, 1.9, 2.2)), ((0.1, 1.9, -2.4), (2.0, 2.3, 2.3)), ((0, 3.7, -2.2), (1.7, 1.9, 1.8)), ((0, 5.2, -0.9), (1.5, 1.35, 1.6)), ((0.1, 5.1, 0.7), (1.25, 0.95, 1.0)), ((0.7, 0.6, -0.6), (1.2, 0.8, 1.1)), ((1.2, 1.6, -3.7), (0.9, 0.9, 1.0)), ((1.3, 3.0, -3.3), (0.7, 0.8, 0.8)), ((0.2, 4.4, 1.4), (0.7, 0.5, 0.5)), ((0, 6.1, -1.4), (0.9, 0.7, 0.9))]
    rng = random.Random(9)
    spots = [(0.9, 6.5, -1.9), (0.2, 7.0, -1.0), (0.4, 6.6, 0.2), (0.9, 5.7, -2.5), (1.2, 4.7, -3.3), (1.4, 3.7, -4.0), (1.5, 2.7, -5.0), (1.2, 1.9, -6.1), (1.6, 0.6, -5.7), (1.9, 0.5, -4.3), (2.0, 0.6, -2.8), (1.8, 0.4, -1.2), (1.3, 0.3, 0.2), (0.8, 0.3, 1.1), (1.5, 1.9, -1.9), (0.3, 4.5, 2.1)]
    clumps = [field_egg(spot, [rng.uniform(0.55, 0.85) for _ in range(3)]) for spot in spots]
    wave = sculpt(melt(melt(*[field_egg(*lump) for lump in lumps], soft=0.35), *clumps, soft=0.07), (-2.6, -1.2, -7.4), (3.0, 8.0, 3.2), 0.23, 4400, 'snow')
    wave = wave.region([((0, 0, -0.6), (0, 0, -1)), ((0, 4.55, 0), (0, 1, -0.35))], 'ice')
    face = [eye(0.50, -0.15, 0.30).moved(1.30, 5.35, 0.20), eye(0.44, -0.15, 0.34).moved(1.12, 5.30, 1.12), egg(0.14, 0.17, 0.21, 'ink', 9).moved(1.34, 4.66, 0.72), egg(0.05, 0.16, 0.28, 'pale_rose', 9).moved(1.46, 4.72, -0.18)]
    face += [tube([(1.42, 6.02, -0.22), (1.34, 6.14, 0.40)], 0.07, 5, 2, 'ink'), tube([(1.20, 6.08, 0.92), (0.98, 5.92, 1.42)], 0.07, 5, 2, 'ink')]
    ski = lambda mat: tube([(0, 0, 0), (0, 1.7, 0), (0, 2.0, 0.06), (0, 2.2, 0.24)], 0.09, 4, 8, mat, 0.35, (0, 0, 1))
    face += [ski('signal').turned('X', -28).moved(1.2, 3.4, -3.6), ski('lagoon').turned('X', -46).moved(1.1, 3.3, -3.7)]
    face += [join(*[lathe([(0, 0), (r, 0), (0, 0.75)], 8, 'Y', 'pine').moved(0, y, 0) for r, y in ((0.66, 0.0), (0.52, 0.4), (0.38, 0.8))]).turned('X', -24).moved(1.0, 1.9, -5.2)]
    # the gate, and who keeps it
    gate = [box(0.34, 1.15, 0.34, 0.03, mat='lagoon').moved(-0.9, 0.55, 4.5)] + [tube([(-0.9 + 2.6 * k / 6, 1.0, 4.5 - 2.0 * k / 6), (-0.9 + 2.6 * (k + 1) / 6, 1.0, 4.5 - 2.0 * (k + 1) / 6)], 0.10, 7, 2, ('signal', 'white')[k % 2]) for k in range(6)]
    cap = lathe([(0.215, 0.06), (0.22, 0.12), (0.27, 0.20), (0, 0.24)], 11, 'Y', 'lagoon') + box(0.2, 0.03, 0.30, 0, mat='ink').moved(0.25, 0.09, 0) + egg(0.03, 0.04, 0.04, 'sun_yellow', 6).moved(0.25, 0.155, 0)
    keeper = penguin(72, -40, 28, 10, hat=cap, scarf='signal').turned('Y', 48)
    paddle = join(tube([(0, 0, 0), (0, 0.55, 0)], 0.035, 5, 2, 'wood'), disc(0.34, 'white', 0.05, 12).moved(-0.03, 0.85, 0), disc(0.29, 'signal', 0.06, 12).moved(-0.025, 0.85, 0), box(0.03, 0.12, 0.36, 0, mat='white').moved(0.045, 0.85, 0))
    gate += [keeper.scaled(1.6, 1.6, 1.6).moved(1.3, 0, 4.05), paddle.turned('Y', 30).scaled(1.4, 1.4, 1.4).moved(1.44, 1.46, 3.55)]
    return join(*gate), {'wave': ((0, 0, -1.5), join(wave, *face))}


# ---------------------------------------------------------------- do not defrost


def block(long, high, deep, seed, mat='ice'):
    """Clear ice round its middle, with broad faces."""
    rng = random.Random(seed)
    made = box(deep, high, long, min(long, high) * 0.09, 1, mat)
    return made.bent(lambda p: p + Vector([rng.uniform(-0.05, 0.05) * min(long, high) for _ in range(3)]))


def sleeping_ship():
    """A ship asleep in a wall of ice, 17 m long, 11 m high, 5 m deep. `ice` is to be seen through."""
    shape = [(-6.2, 5.0, 2.4, 2.3, 1.2), (-4.6, 4.5, 1.1, 2.9, 1.3), (-1.5, 3.5, 0.5, 3.2, 1.2), (2.2, 3.5, 0.6, 3.0, 1.0), (4.8, 4.3, 1.3, 1.8, 0.6), (6.3, 4.9, 3.0, 0.4, 0.2)]
    body = hull(shape, 14, 16, 3.0, 'wood_dark').region([((0, 2.55, 0), (0, 1, 0)), ((0, 2.25, 0), (0, -1, 0))], 'white').region([((0, 1.55, 0), (0, 1, 0))], 'signal')
    parts = [body]
    parts += [box(0.10, 0.52, 0.52, 0.02, mat='sun_yellow').moved(x, 2.95, z) + box(0.12, 0.36, 0.36, 0, mat='lamp' if z < -2.5 else 'ink').moved(x + 0.01, 2.95, z) for z, x in ((-4.4, 1.40), (-3.2, 1.50), (-1.8, 1.56), (-0.5, 1.57), (0.8, 1.54))]
    # its face, painted on: a closed eye with lashes, a smile
    face = [tube([(0, 0.30, -0.85), (0.10, -0.18, -0.45), (0.12, -0.34, 0), (0.08, -0.18, 0.45), (-0.06, 0.30, 0.85)], 0.12, 6, 12, 'white')]
    face += [tube([(0.11, -0.20 - 0.14 * (k == 0), k * 0.50), (0.13, -0.58 - 0.16 * (k == 0), k * 0.78)], [0.08, 0.05], 5, 2, 'white') for k in (-1, 0, 1)]
    parts.append(join(*face).turned('Y', -17).moved(1.22, 3.72, 3.0))
    parts += [tube([(1.24, 2.05, 3.0), (1.05, 1.62, 3.75), (0.66, 2.02, 4.75)], 0.10, 6, 8, 'white')]
    parts.append(tube([(0, 4.6, 5.6), (0, 5.7, 7.6)], [0.15, 0.08], 7, 2, 'wood'))
    # masts; the sails are tucked in like blankets
    for z, top, wide in ((-3.6, 8.8, 2.3), (-0.3, 9.8, 2.9), (3.0, 8.6, 2.1)):
        parts.append(tube([(0, 3.2, z), (0, top, z)], [0.17, 0.10], 7, 2, 'wood'))
        for k, (y, share) in enumerate(((top - 3.6, 1.0), (top - 1.5, 0.72))):
            w = wide * share / 2 + 0.2
            parts.append(tube([(0.25, y + 0.9, z - w - 0.2), (0.25, y + 0.9, z + w + 0.2)], 0.08, 6, 2, 'wood'))
            sail = skin([[(0.30 + 0.55 * math.sin(math.pi * r / 4) * math.cos((c / 4 - 0.5) * 2), y + 0.9 - 1.75 * share * r / 4, z + (c / 4 - 0.5) * 2 * w * (1 + 0.08 * r / 4)) for c in range(5)] for r in range(5)], 'white', closed=False)
            sail.faces = [f if kit.face_normal(sail, f).x > 0 else f[::-1] for f in sail.faces]
            sail.mats = [('white', 'patch_sky')[(i // 4) % 2] for i in range(len(sail.faces))]
            parts.append(sheer(sail, 0.05))
    # a nightcap on the highest mast
    cap = [(0, 9.5, -0.3), (0.05, 10.25, -0.25), (0.2, 10.35, 0.5), (0.35, 9.75, 0.95)]
    nightcap = tube(cap, [0.46, 0.36, 0.2, 0.07], 9, 12, 'signal')
    for i in range(11 * 9):
        nightcap.mats[i] = ('signal', 'white')[i // 18 % 2]
    parts += [nightcap, egg(0.17, 0.17, 0.17, 'white', 8).moved(0.38, 9.6, 0.98), hoop([(0.40, -0.1), (0.56, -0.1), (0.56, 0.1), (0.40, 0.1)], 12, 'white').turned('Z', 90).moved(0, 9.5, -0.3)]
    wall = [chipped((3.4, 13.5, 8.5), 71, 18, 0.02, 'ice_dark', 'snow').moved(-2.9, -0.8, -4.8), chipped((3.2, 14.5, 9.0), 73, 18, 0.02, 'ice_dark', 'snow').moved(-3.1, -0.8, 1.0), chipped((3.4, 12.5, 7.5), 77, 18, 0.02, 'ice_dark', 'snow').moved(-2.9, -0.8, 6.4)]
    rim = [chipped((2.6, 2.6, 3.6), 80 + i, 14, 0.03, 'ice', 'snow').moved(1.5, -0.9, z) for i, z in enumerate((-7.4, -4.2, 0.4, 4.3, 7.6))]
    front = block(15.6, 8.6, 4.0, 12).moved(0.25, 4.2, 0)
    return join(*parts, *wall, *rim), {'ice': ((0, 0, 0), front)}


def frozen_mammoth():
    """Froze over its ice cream: 4.9 m long, 4.2 m high, 3 m deep. `ice` is to be seen through."""
    shape = melt(
        field_egg((0, 1.95, -0.35), (0.85, 0.95, 1.25)), field_egg((0, 2.75, 0.85), (0.68, 0.78, 0.68)), field_egg((0, 2.55, -0.1), (0.7, 0.7, 0.8)),
        *[field_limb((s * 0.45, 1.4, z), (s * 0.50, 0.32, z), 0.40, 0.32) for s in (-1, 1) for z in (-1.05, 0.45)],
        field_limb((0, 2.45, 1.35), (0.1, 1.55, 1.75), 0.30, 0.22), field_limb((0.1, 1.55, 1.75), (0.45, 1.75, 2.15), 0.22, 0.14), soft=0.18,
    )
    parts = [sculpt(shape, (-1.5, -0.1, -2.0), (1.5, 3.9, 2.6), 0.17, 2000, 'fur').region([((0, 0.22, 0), (0, 1, 0))], 'bone_dark')]
    for s in (-1, 1):
        parts += [tube([(s * 0.42, 2.25, 1.3), (s * 0.80, 1.55, 1.65), (s * 0.72, 1.45, 2.25), (s * 0.5, 1.95, 2.5)], [0.14, 0.12, 0.09, 0.02], 7, 9, 'bone'), egg(0.10, 0.46, 0.36, 'fur', 9).turned('Z', s * 14).moved(s * 0.78, 2.70, 0.68)]
        parts += [egg(0.12, 0.19, 0.18, 'white', 10).moved(s * 0.52, 3.02, 1.22), egg(0.07, 0.10, 0.10, 'ink', 8).moved(s * 0.59, 2.98, 1.32)]
    parts += [egg(0.62, 0.34, 0.60, 'bark', 10).moved(0, 3.42, 0.72), beanie('signal').scaled(2.4, 1.9, 2.4).moved(0, 3.35, 0.72)]
    cone = lathe([(0, 0), (0.18, 0.50), (0, 0.52)], 9, 'Y', 'dough') + egg(0.22, 0.20, 0.22, 'icing', 9).moved(0, 0.62, 0) + egg(0.17, 0.16, 0.17, 'white', 8).moved(0, 0.86, 0) + egg(0.05, 0.05, 0.05, 'signal', 6).moved(0, 1.04, 0)
    parts.append(cone.moved(0.55, 1.62, 2.12))
    parts += [chipped((1.2, 0.7, 1.6), 90 + i, 12, 0.04, 'ice', 'snow').moved(x, -0.25, z) for i, (x, z) in enumerate(((1.35, -2.0), (1.45, 0.3), (1.3, 2.3)))]
    return join(*parts), {'ice': ((0, 0, 0), block(4.8, 4.3, 2.9, 4).moved(0, 2.05, 0.2))}


def no_thaw():
    """Do not defrost: a sun, crossed out, 2.6 m high. Its cable leads into the snow."""
    parts = [tube([(-0.05, -0.5, 0), (-0.05, 1.5, 0)], 0.07, 6, 2, 'steel'), disc(0.82, 'signal', 0.06, 22).moved(0, 1.80, 0), disc(0.66, 'white', 0.05, 20).moved(0.02, 1.80, 0), disc(0.27, 'sun_yellow', 0.05, 14).moved(0.05, 1.80, 0)]
    parts += [box(0.04, 0.16, 0.07, 0, mat='sun_yellow').moved(0.08, 0.41, 0).turned('X', a).moved(0, 1.80, 0) for a in range(0, 360, 45)]
    parts += [box(0.05, 1.34, 0.13, 0, mat='signal').turned('X', 45).moved(0.13, 1.80, 0), egg(0.18, 0.10, 0.42, 'snow', 9).moved(0, 2.62, 0.06)]
    return join(*parts)


# ---------------------------------------------------------------- the bus moved


def bus_stop():
    """Three who wait for the old bus, with their skis: 4.2 m long, 3.2 m high."""
    parts = [tube([(-0.3, -0.4, -1.7), (-0.3, 3.0, -1.7)], 0.06, 6, 2, 'white'), disc(0.46, 'sun_yellow', 0.06, 18).moved(-0.26, 2.72, -1.7), box(0.03, 0.26, 0.50, 0.02, mat='ink').moved(-0.19, 2.74, -1.7), box(0.03, 0.09, 0.40, 0, mat='white').moved(-0.175, 2.79, -1.7)]
    parts += [disc(0.06, 'ink', 0.03, 8).moved(-0.21, 2.59, -1.7 + s * 0.14) for s in (-1, 1)] + [egg(0.14, 0.09, 0.36, 'snow', 8).moved(-0.26, 3.19, -1.7)]
    parts += [box(0.60, 0.09, 2.5, 0.02, mat='wood').moved(-0.35, 0.52, 0.35), box(0.09, 0.40, 2.5, 0.02, mat='wood').moved(-0.68, 0.95, 0.35)] + [box(0.5, 0.5, 0.10, 0, mat='iron').moved(-0.38, 0.25, z) for z in (-0.65, 1.35)]
    parts += [egg(0.30, 0.12, 0.42, 'snow', 9).moved(-0.38, 0.60, 1.25), egg(0.10, 0.10, 1.1, 'snow', 9).moved(-0.69, 1.17, 0.45)]
    parts.append(penguin(-58, 28, -8, -14, hat=beanie('signal'), scarf='sun_yellow').scaled(1.15, 1.15, 1.15).moved(0.05, 0.0, -0.75))
    parts.append(penguin(-62, -62, -75, hat=beanie('lagoon'), scarf='signal').moved(-0.28, 0.56, 0.25))
    parts.append(penguin(-62, 40, -75, 8, hat=beanie('sun_yellow', 'signal')).scaled(0.72, 0.72, 0.72).moved(0.35, 0.0, 1.35))
    parts += [tube([(-0.15, 0.0, 1.85 + d), (-0.22, 2.0, 1.75 + d), (-0.20, 2.25, 1.75 + d), (-0.05, 2.42, 1.75 + d)], 0.07, 4, 8, mat, 0.35, (1, 0, 0)) for d, mat in ((0, 'signal'), (0.2, 'lagoon'))]
    parts += [box(0.42, 0.46, 0.62, 0.05, mat='patch_plum').moved(0.45, 0.24, 0.35), box(0.05, 0.05, 0.2, 0.01, mat='ink').moved(0.45, 0.50, 0.35), box(0.43, 0.47, 0.07, 0, mat='sun_yellow').moved(0.45, 0.24, 0.18), box(0.43, 0.47, 0.07, 0, mat='sun_yellow').moved(0.45, 0.24, 0.52)]
    return join(*parts)


def great_skis():
    """A see-saw of two skis 10 m long, 2.3 m wide together, ridden on their upper side; their tips reach 0.9 m further."""
    parts = []
    for s, mat, other in ((1, 'signal', 'white'), (-1, 'lagoon', 'sun_yellow')):
        outline = [(-0.54, -5.0), (0.54, -5.0), (0.50, 0), (0.56, 4.6), (0.40, 5.4), (0.12, 5.9), (-0.12, 5.9), (-0.40, 5.4), (-0.56, 4.6), (-0.50, 0)]
        rings = [[(x * w, y + (0.30 * ((z - 4.6) / 1.3) ** 2 if z > 4.6 else 0), z) for x, z in outline] for y, w in ((-0.12, 0.97), (0, 1))]
        ski = skin(rings, mat)
        for a, b in ((-4.2, -3.9), (-3.6, -3.3), (2.2, 3.6), (3.9, 4.2)):
            ski = ski.region([((0, 0, b), (0, 0, 1)), ((0, 0, a), (0, 0, -1)), ((0, -0.02, 0), (0, -1, 0))], other)
        parts.append(ski.moved(s * 0.59))
        parts += [box(0.10, 0.16, 0.7, 0.03, mat='steel').moved(s * 1.13, 0.0, z) for z in (-0.7, 0.6)]
    return join(*parts)


def ski_boots():
    """Carry the see-saw: 1.3 m high, 2.3 m wide, and stand on the origin."""
    outline = [(-0.52, 0), (0.80, 0), (0.86, 0.22), (0.72, 0.48), (0.30, 0.62), (0.28, 1.22), (-0.36, 1.30), (-0.50, 0.60)]
    boot = plate(outline, 0.78, 0.08, 'sun_yellow').region([((0, 0.13, 0), (0, 1, 0))], 'ink').region([((0, 1.06, 0), (0, -1, 0))], 'ink')
    buckles = [box(0.06, 0.10, 0.46, 0.01, mat='signal').turned('X', a).moved(0.41, y, z) for a, y, z in ((0, 0.92, -0.05), (0, 0.70, -0.06), (20, 0.42, 0.34))]
    return join(*[join(boot, *buckles).moved(x) for x in (0.58, -0.58)])


# ---------------------------------------------------------------- blue teeth


def ice_molar():
    """A tooth to stand on, 1.9 m long and wide, level on top; its roots go down 7 m into a blue light."""
    crown = slab(1.96, 1.9, [(0.80, 0, ''), (0.96, -0.07, 'white'), (1.06, -0.42, 'white'), (1.02, -0.80, 'ice'), (0.84, -1.15, 'ice'), (0.80, -1.55, 'bark_ice')], 'white', 16, 3.2)
    parts = [crown] + [egg(0.20, 0.10, 0.26, 'white', 8).moved(x, -0.07, z) for x, z in ((0.74, 0.62), (0.74, -0.62), (-0.74, 0.62), (-0.74, -0.62))]
    for x, z in ((0.45, 0.5), (0.45, -0.5), (-0.5, 0.0)):
        root = tube([(x, -1.3, z), (x * 1.2, -3.2, z * 1.35), (x * 0.9, -7, z * 0.9)], [0.46, 0.34, 0.10], 7, 8, 'bark_ice')
        root.mats = ['deep_light' if y < -5.4 else 'deep' if y < -3.6 else 'bark_ice' for y in (sum(root.points[p].y for p in f) / len(f) for f in root.faces)]
        parts.append(root)
    parts += [tube([(0.99, -0.30, 0.38), (0.98, -0.62, 0.44)], [0.05, 0.02], 5, 2, 'foam'), egg(0.03, 0.05, 0.05, 'foam', 6).moved(1.0, -0.20, 0.36)]
    return join(*parts)


def strung_molar():
    """Falls as hammers do: 1.3 m long, 1.2 m high, with the string that somebody tied to it; its lower side is at the origin."""
    crown = slab(1.3, 2.0, [(0.80, 0, ''), (0.96, -0.07, 'white'), (1.06, -0.42, 'white'), (1.04, -0.88, 'white'), (0.84, -1.10, 'ice')], 'white', 16, 3.2).scaled(y=-1)
    roots = [tube([(x, 0.95, z), (x * 1.25, 1.65, z * 1.4), (x * 1.1, 2.1, z * 1.1)], [0.30, 0.20, 0.06], 7, 6, 'bark_ice') for x, z in ((0.5, 0.3), (0.5, -0.3), (-0.5, 0.0))]
    look = [eye(0.21, 0.05, 0).moved(1.04, 0.60, 0.27 * s) for s in (-1, 1)] + [tube([(1.08, 0.24, -0.2), (1.10, 0.32, 0), (1.08, 0.24, 0.2)], 0.035, 5, 6, 'ink')]
    string = tube([(0, 1.0, 0), (0, 9, 0)], 0.05, 5, 2, 'signal')
    return join(crown, *roots, *look, string)


def ice_step():
    """A cracked slab of ice, 1.94 m long, 2.6 m wide, level on top."""
    rng = random.Random(2)
    made = slab(1.94, 2.6, [(0.97, 0, ''), (1.0, -0.05, 'white'), (1.0, -0.22, 'ice'), (0.88, -0.46, 'bark_ice'), (0.5, -0.66, 'deep')], 'snow', 14, 6.0)
    cracks = [Part([(x, 0.006, z), (x + 0.05, 0.006, z + 0.02), (x + dx + 0.02, 0.006, z + dz), (x + dx, 0.006, z + dz)], [(0, 3, 2, 1)], 'bark_ice') for x, z, dx, dz in ((-0.9, -0.5, 0.7, 0.55), (-0.2, 0.05, 0.6, -0.45), (-0.2, 0.05, 0.25, 0.7), (0.4, -0.4, 0.6, 0.2))]
    for crack in cracks:
        crack.faces = [f if kit.face_normal(crack, f).y > 0 else f[::-1] for f in crack.faces]
    spikes = [lathe([(0, -rng.uniform(0.9, 1.6)), (0.11, -0.45), (0, -0.30)], 5, 'Y', 'ice').moved(x, 0, z) for x in (1.05, 0.6, -0.5) for z in (-0.6, 0.0, 0.55)]
    return join(made, *cracks, *spikes)


def deep_grin():
    """Somebody smiles down there, in a crevasse: 9 m wide, 7.5 m high with the ice on his head. `eyes` blink along y."""
    parts, count = [egg(1.5, 4.2, 4.7, 'depth', 20).moved(-1.45, 1.2, 0)], 9
    parts += [lathe([(0, -0.6), (r, 0), (r * 0.7, high * 0.5), (0, high)], 6, 'Y', mat).turned('X', lean).moved(-1.2, y, z) for z, y, r, high, lean, mat in ((-2.6, 4.3, 0.5, 1.7, -32, 'bark_ice'), (-1.3, 4.9, 0.62, 2.3, -14, 'ice'), (0.1, 5.1, 0.7, 2.7, 3, 'bark_ice'), (1.5, 4.8, 0.6, 2.1, 18, 'ice'), (2.7, 4.2, 0.5, 1.6, 34, 'bark_ice'))]
    arc = lambda t, low: (-3.4 * math.cos(math.pi * t), (0.2 if low else 1.55) + (1.35 if low else 0.35) * (1 - math.sin(math.pi * t)))
    for i in range(count):
        a, b = (i + 0.06) / count, (i + 0.94) / count
        top_a, top_b, low_a, low_b = arc(a, False), arc(b, False), arc(a, True), arc(b, True)
        mid = lambda p, q, t: (p[0] + (q[0] - p[0]) * t, p[1] + (q[1] - p[1]) * t)
        parts.append(plate([top_a, mid(top_a, low_a, 0.46), mid(top_b, low_b, 0.46), top_b], 0.30, 0.05, 'deep_light'))
        parts.append(plate([mid(top_a, low_a, 0.56), low_a, low_b, mid(top_b, low_b, 0.56)], 0.30, 0.05, 'deep'))
    eyes = []
    for s in (-1, 1):
        eyes += [egg(0.16, 0.62, 0.78, 'deep_light', 14).turned('X', s * 14).moved(0, 3.35, s * 1.75), egg(0.12, 0.40, 0.30, 'ink', 10).moved(0.14, 3.45, s * 1.62), egg(0.06, 0.11, 0.10, 'white', 7).moved(0.25, 3.62, s * 1.62 + 0.10)]
    return join(*parts), {'eyes': ((0, 3.35, 0), join(*eyes))}


def toothbrush():
    """Stands in the snow beside the teeth it is for: 6.6 m high, 1.9 m long."""
    handle = tube([(0, -0.8, 0), (0, 1.8, 0.10), (0, 3.4, -0.05), (0, 4.5, 0)], [0.30, 0.34, 0.20, 0.24], 9, 10, 'lagoon', 0.7, (0, 0, 1))
    for i in range(9 * 9):
        handle.mats[i] = 'white' if i // 9 in (2, 4) else 'lagoon'
    parts = [handle, box(0.62, 1.9, 0.26, 0.10, 2, 'lagoon').moved(0, 5.4, 0)]
    parts += [box(0.17, 0.22, 0.62, 0.01, mat=('white', 'patch_sky')[(i + j) % 2]).moved(-0.2 + 0.2 * j, 4.66 + 0.245 * i, 0.42) for i in range(7) for j in range(3)]
    paste = tube([(0, 4.55, 0.82), (0, 5.0, 0.98), (0, 5.4, 0.84), (0, 5.9, 0.98), (0, 6.35, 0.86), (0, 6.65, 1.02)], [0.20, 0.25, 0.23, 0.25, 0.2, 0.03], 8, 15, 'white')
    for i in range(14 * 8):
        paste.mats[i] = 'signal' if i % 8 in (0, 4) else 'white'
    return join(*parts, paste, egg(0.75, 0.30, 0.75, 'snow', 10)).turned('X', 7).turned('Y', 20)


# ---------------------------------------------------------------- the lead dog looks back


def dog(lead):
    """Runs ahead, 1.9 m long, 1.4 m high."""
    body = hull([(-0.66, 0.84, 0.56, 0.18, 0.16), (-0.48, 0.94, 0.47, 0.38, 0.32), (-0.05, 0.90, 0.50, 0.34, 0.30), (0.36, 0.98, 0.42, 0.44, 0.36), (0.60, 0.92, 0.56, 0.28, 0.22)], 12, 9, 2.2, 'husky')
    body = body.region([((0, 0.62, 0), (0, 1, 0))], 'white').region([((0, 0, 0.34), (0, 0, 1)), ((0, 0, 0.22), (0, 0, -1))], 'signal').region([((0, 0, -0.30), (0, 0, 1)), ((0, 0, -0.42), (0, 0, -1))], 'signal')
    parts = [body, tube([(0, 0.76, 0.42), (0, 1.04, 0.70)], [0.21, 0.16], 9, 2, 'husky'), egg(0.17, 0.20, 0.15, 'white', 9).moved(0, 0.76, 0.56)]
    head = [egg(0.185, 0.17, 0.19, 'husky', 11).moved(0, 1.16, 0.76), tube([(0, 1.11, 0.86), (0, 1.07, 1.12)], [0.115, 0.07], 8, 2, 'white'), egg(0.05, 0.04, 0.04, 'ink', 7).moved(0, 1.12, 1.14)]
    head += [plate([(0.92, 1.02), (1.08, 1.02), (1.06, 0.86), (0.98, 0.84)], 0.09, 0.01, 'blush')]
    for s in (-1, 1):
        head += [egg(0.085, 0.10, 0.10, 'white', 8).moved(s * 0.10, 1.11, 0.84), egg(0.045, 0.055, 0.035, 'white', 8).moved(s * 0.085, 1.215, 0.905), egg(0.028, 0.04, 0.025, 'ink', 7).moved(s * 0.082, 1.21, 0.93)]
        head += [tube([(s * 0.11, 1.26, 0.72), (s * 0.155, 1.46, 0.71)], [0.075, 0.01], 5, 2, 'husky'), tube([(s * 0.112, 1.27, 0.75), (s * 0.150, 1.41, 0.735)], [0.045, 0.005], 4, 2, 'pale_rose')]
    if lead:
        head += [tube([(0.19 * math.sin(a), 1.23 - 0.02 * math.cos(a), 0.76 + 0.20 * math.cos(a)) for a in (math.tau * k / 10 for k in range(11))], 0.022, 4, 14, 'signal'), lathe([(0, 0), (0.07, 0), (0.085, 0.07), (0, 0.08)], 9, 'Z', 'lamp').moved(0, 1.285, 0.915)]
        parts += [tube([(0, 0.88, 0.50), (0, 1.0, 0.64)], [0.235, 0.215], 11, 2, 'sun_yellow'), tube([(0.12, 0.98, 0.48), (0.18, 1.10, 0.12), (0.10, 1.16, -0.28)], [0.07, 0.10, 0.09], 5, 6, 'sun_yellow', 0.35, (0, 1, 0))]
    legs = lambda z, wide, back: join(*[tube([(s * wide, 0.66, z), (s * wide, 0.38, z - back), (s * wide, 0.06, z + 0.02)], [0.13, 0.075, 0.055], 7, 5, 'husky') + egg(0.075, 0.055, 0.11, 'white', 7).moved(s * wide, 0.055, z + 0.05) for s in (-1, 1)])
    tail = tube([(0, 0.84, -0.60), (0, 1.10, -0.82), (0, 1.30, -0.62), (0, 1.22, -0.42)], [0.07, 0.12, 0.11, 0.03], 7, 9, 'husky')
    tail.mats[-30:] = ['white'] * 30
    return join(*parts), {'head': ((0, 1.08, 0.70), join(*head)), 'legs_front': ((0, 0.62, 0.36), legs(0.36, 0.14, 0.0)), 'legs_back': ((0, 0.66, -0.46), legs(-0.46, 0.13, 0.08)), 'tail': ((0, 0.84, -0.60), tail)}


def husky():
    """A dog of the team. `head` turns about y; `legs_front`, `legs_back` and `tail` about x."""
    return dog(False)


def lead_husky():
    """The one in front, with a lamp and a scarf; parts as `husky`. Turned by 130 degrees, `head` looks back at the rider."""
    return dog(True)


def dog_sled():
    """Who is pulled has fallen asleep: 3 m long, 2 m high. The line to the dogs goes 6.2 m ahead."""
    parts = []
    for s in (-1, 1):
        parts += [tube([(s * 0.42, 0.07, -1.5), (s * 0.42, 0.07, 0.9), (s * 0.42, 0.22, 1.3), (s * 0.40, 0.62, 1.35)], 0.055, 6, 10, 'wood'), tube([(s * 0.40, 0.45, 1.1), (s * 0.40, 0.42, -0.9), (s * 0.38, 1.25, -1.35)], 0.045, 6, 8, 'wood')]
        parts += [box(0.06, 0.38, 0.06, 0, mat='wood_dark').moved(s * 0.41, 0.26, z) for z in (-0.9, 0, 0.8)]
    parts += [box(0.80, 0.06, 2.1, 0.02, mat='wood').moved(0, 0.44, 0.05), tube([(-0.40, 1.25, -1.36), (0.40, 1.25, -1.36)], 0.05, 6, 2, 'signal'), tube([(-0.42, 0.60, 1.34), (0.42, 0.60, 1.34)], 0.05, 6, 2, 'wood')]
    parts.append(penguin(-62, -62, 62, 0, hat=beanie('signal'), scarf='lagoon').turned('Y', -90).turned('X', -48).moved(0, 0.62, -0.15))
    blanket = tube([(0, 0.62, 0.95), (0, 0.74, 0.5), (0, 0.84, 0.0), (0, 0.98, -0.28)], [0.30, 0.40, 0.43, 0.36], 10, 8, 'sun_yellow', 0.72, (0, 1, 0))
    for i in range(7 * 10):
        blanket.mats[i] = 'signal' if i // 10 in (1, 3, 5) else 'sun_yellow'
    parts += [blanket, tube([(0.40, 1.22, -1.36), (0.42, 1.95, -1.45), (0.42, 2.0, -1.1)], 0.03, 5, 7, 'ink'), lathe([(0, 0), (0.10, 0.02), (0.12, 0.24), (0, 0.30)], 8, 'Y', 'lamp').moved(0.42, 1.66, -1.06), lathe([(0, 0), (0.14, 0), (0, 0.10)], 8, 'Y', 'ink').moved(0.42, 1.92, -1.06)]
    return join(*parts, tube([(0, 0.58, 1.36), (0, 0.62, 3.6), (0, 0.62, 6.2)], 0.028, 4, 4, 'signal'))


def northern_lights():
    """Curtains of light, 150 m long, 34 m high, round their lower hem. For `materials/aurora.json`, which adds them to the sky."""
    parts = []
    for start, end, x, y, high in ((-75, 40, 0, 0, 30), (-20, 75, -14, 5, 34), (-60, 5, -26, 12, 26)):
        columns = 46
        foot = [Vector((x + 7 * math.sin(t * 9 + x) + 3 * math.sin(t * 23), y + 3 * math.sin(t * 6 + x), start + (end - start) * t)) for t in (i / columns for i in range(columns + 1))]
        rows = [[tuple(p + Vector((0, high * share * (0.75 + 0.25 * math.sin(i * 0.7 + x)), 0))) for i, p in enumerate(foot)] for share in (0, 0.06, 0.22, 0.5, 1)]
        parts.append(skin(rows, 'aurora', closed=False))
    return join(*parts)


def fade(curtains):
    """Gives each corner of the northern lights its own light: green below, violet above, black at the edges, which is nothing."""
    mesh, columns, rng = curtains.data, 47, random.Random(4)
    streaks = [rng.uniform(0.35, 1.0) for _ in range(columns)]
    green, violet = Vector((0.10, 0.85, 0.42)), Vector((0.42, 0.10, 0.75))
    lights = []
    for i in range(len(mesh.vertices)):
        row, column = i % (columns * 5) // columns, i % columns
        side = min(1, min(column, columns - 1 - column) / 7)
        light = (0, 1.0, 0.62, 0.26, 0)[row] * streaks[column] * side
        lights.append(green.lerp(violet, (0, 0, 0.25, 0.8, 1)[row]) * light)
    values = [channel for loop in mesh.loops for channel in (*lights[loop.vertex_index], 1)]
    mesh.color_attributes[0].data.foreach_set('color', values)


# ---------------------------------------------------------------- remember the sun?


def sun_lounger():
    """Has waited for the sun since November: 2.6 m long, 1.9 m high. Looks ahead and up."""
    parts = []
    for s in (-1, 1):
        parts += [tube([(s * 0.42, 0.03, 0.95), (s * 0.42, 1.35, -1.05)], 0.045, 5, 2, 'wood'), tube([(s * 0.47, 0.03, -0.85), (s * 0.47, 0.78, 0.75)], 0.045, 5, 2, 'wood')]
    cloth = [(0.80, 0.72), (0.35, 0.40), (-0.15, 0.42), (-0.62, 0.92), (-1.02, 1.32)]
    for i, (a, b) in enumerate(zip(kit.curve([(0, y, z) for z, y in cloth], 10), kit.curve([(0, y, z) for z, y in cloth], 10)[1:])):
        way = b - a
        parts.append(box(0.82, 0.035, way.length + 0.02, 0, mat=('signal', 'white')[i % 2]).turned('X', -math.degrees(math.atan2(way.y, way.z))).moved(*((a + b) / 2)))
    parts.append(penguin(-48, -48, 0, 8, glasses=True, scarf='lagoon').turned('Y', -90).turned('X', -44).moved(0, 0.50, 0.12))
    table = lathe([(0, 0), (0.16, 0), (0.05, 0.04), (0.04, 0.50), (0.26, 0.52), (0.26, 0.56), (0, 0.56)], 10, 'Y', 'white').moved(0.75, 0, 0.35)
    drink = lathe([(0, 0), (0.07, 0), (0.10, 0.22), (0, 0.20)], 9, 'Y', 'blush').moved(0.75, 0.56, 0.35) + tube([(0.75, 0.66, 0.35), (0.80, 0.98, 0.40)], 0.014, 4, 2, 'white') + lathe([(0, 0.07), (0.13, 0), (0, 0.06)], 8, 'Y', 'sun_yellow').turned('X', 20).moved(0.72, 0.88, 0.32)
    return join(*parts, table, drink).turned('Y', 32)


def penguin_fan():
    """One of many who came to see the sun again, 1.05 m high. Faces the camera."""
    kit.Detail.level = 0.62
    made = penguin(48, 48, 0, 8, hat=shades(1.35, 'signal').moved(0.225, 0.02, 0), scarf='sun_yellow')
    kit.Detail.level = 1.0
    return made


def full_moon():
    """11 m across, round its middle, to be placed far away and large. Somebody has fished there."""
    parts = [lathe([(0, -0.2), (5.5, -0.2), (5.5, 0.1), (5.2, 0.4), (0, 0.6)], 36, 'X', 'moon')]
    parts += [disc(r, 'moon_dark', 0.08, 16).scaled(y=0.92).moved(0.56 - 0.03 * math.hypot(y, z), y, z) for r, y, z in ((1.15, 1.6, -1.7), (0.8, 2.1, 1.9), (0.55, 3.6, 0.2), (1.5, -2.2, 0.6), (0.6, -0.4, -3.4), (0.45, -0.2, 1.5), (0.75, -2.4, -2.7), (0.5, 0.3, 3.8), (0.4, -3.4, 2.9))]
    return join(*parts)


def first_sun():
    """Has just woken up: 11.5 m across with its rays, round its middle, to be placed far away and large. `rays` turn about x."""
    rays = around(join(plate([(-0.50, 4.35), (0.50, 4.35), (0.12, 5.75), (-0.12, 5.75)], 0.2, 0.06, 'sunrise_rim')), 12, 'X') + around(plate([(-0.30, 4.35), (0.30, 4.35), (0.10, 5.1), (-0.10, 5.1)], 0.2, 0.04, 'sunrise'), 12, 'X', start=15)
    parts = [lathe([(0, -0.2), (4.0, -0.2), (4.0, 0.1), (3.7, 0.5), (0, 1.0)], 36, 'X', 'sunrise')]
    for s in (-1, 1):
        parts.append(egg(0.12, 0.42, 0.62, 'sunrise_rim', 12).moved(0.72, -0.75, s * 2.25))
        if s > 0:  # one eye is awake
            parts += [egg(0.12, 0.52, 0.46, 'white', 14).moved(0.86, 0.35, s * 1.2), egg(0.10, 0.30, 0.25, 'ink', 11).moved(0.94, 0.27, s * 1.2 - 0.1), egg(0.05, 0.10, 0.08, 'white', 7).moved(1.03, 0.40, s * 1.2)]
            parts.append(without(egg(0.17, 0.58, 0.52, 'sunrise', 14).cut((0, 0.12, 0), (0, -1, 0), 'cut'), 'cut').moved(0.87, 0.35, s * 1.2))
        else:
            parts.append(tube([(0.92, 0.42, s * 0.72), (0.96, 0.10, s * 1.2), (0.86, 0.42, s * 1.7)], 0.10, 6, 8, 'ink'))
    parts.append(egg(0.10, 0.62, 0.46, 'ink', 13).moved(0.92, -1.30, 0.05) + egg(0.08, 0.26, 0.32, 'blush', 10).moved(0.97, -1.62, 0.05))
    mask = [egg(0.16, 0.50, 0.78, 'patch_plum', 12).turned('X', s * 8).moved(0.72, 2.35, s * 0.78) for s in (-1, 1)] + [tube([(0.55, 2.5, -1.4), (0.25, 2.75, -2.9)], 0.12, 5, 2, 'patch_plum'), tube([(0.55, 2.5, 1.4), (0.25, 2.75, 2.9)], 0.12, 5, 2, 'patch_plum')]
    return join(*parts, *mask), {'rays': ((0, 0, 0), rays)}


# ---------------------------------------------------------------- snow globe


def mitten(mat='sun_yellow'):
    """A child's hand on the glass, 3 m high with its sleeve; its thumb lies at -z."""
    thumb = tube([(0, -0.35, -0.45), (0.05, -0.05, -0.92), (0.05, 0.42, -1.08)], [0.30, 0.30, 0.20], 9, 7, mat)
    return join(egg(0.30, 1.05, 0.74, mat, 14).moved(0, 0.15, 0), thumb, egg(0.36, 0.26, 0.66, 'white', 12).moved(0, -0.90, 0), tube([(0, -1.0, 0), (-0.3, -2.2, 0.1)], [0.52, 0.62], 10, 2, 'signal'))


def globe_face():
    """A child with its nose on the glass, 10 m wide, 9.4 m high, round the nose: to be placed large behind everything. `eyes` move along z and y."""
    head = [egg(1.7, 2.55, 2.35, 'skin', 22).moved(0, 0.15, 0), egg(0.20, 0.46, 0.56, 'pale_rose', 12).moved(1.72, -0.05, 0)]
    for s in (-1, 1):
        head += [egg(0.30, 0.66, 0.56, 'white', 14).moved(1.38, 0.80, s * 0.92), egg(0.16, 0.46, 0.52, 'pale_rose', 12).moved(1.22, -0.62, s * 1.48), egg(0.5, 0.55, 0.35, 'skin', 10).moved(-0.3, 0.2, s * 2.35)]
        head += [tube([(1.36, 1.62, s * 0.45), (1.30, 1.80, s * 0.95), (1.02, 1.62, s * 1.45)], 0.10, 6, 7, 'hair')] + [egg(0.04, 0.06, 0.06, 'hair', 6).moved(1.55, -0.28 + 0.12 * k, s * (0.78 + 0.17 * abs(k))) for k in (-1, 0, 1)]
        head += [tube([(0.4, 1.9, s * 2.0), (0.5, 0.9, s * 2.45), (0.4, -0.4, s * 2.35), (0.3, -1.3, s * 2.6)], [0.4, 0.42, 0.36, 0.1], 8, 9, 'hair')]
    head += [egg(0.16, 0.56, 0.78, 'ink', 14).moved(1.36, -1.22, 0), egg(0.12, 0.24, 0.50, 'blush', 10).moved(1.46, -1.50, 0), box(0.08, 0.24, 0.26, 0.02, mat='white').moved(1.55, -0.86, -0.17), box(0.08, 0.20, 0.24, 0.02, mat='white').moved(1.55, -0.84, 0.36)]
    cap = lathe([(2.25, 1.75), (2.15, 2.6), (1.5, 3.6), (0, 4.1)], 20, 'Y', 'signal')
    cap.mats = ['white' if 2.55 < sum(cap.points[p].y for p in f) / len(f) < 3.3 else 'signal' for f in cap.faces]
    head += [cap.moved(-0.1), hoop([(2.0, -0.42), (2.42, -0.42), (2.5, 0), (2.42, 0.42), (2.0, 0.42)], 22, 'lagoon').turned('Z', 90).moved(-0.1, 1.95, 0), egg(0.72, 0.72, 0.72, 'lagoon', 12).moved(-0.1, 4.5, 0)]
    head += [hoop([(1.2, -0.5), (2.2, -0.55), (2.3, 0), (2.2, 0.5), (1.2, 0.5)], 20, 'lagoon').turned('Z', 90).moved(-0.2, -2.75, 0)]
    hands = [mitten().scaled(z=-1).turned('X', -12).moved(1.35, -0.7, -3.6), mitten().turned('X', 16).moved(1.35, -0.1, 3.6)]
    eyes = [egg(0.14, 0.36, 0.33, 'lagoon', 12).moved(1.62, 0.72, s * 0.86) + egg(0.10, 0.21, 0.19, 'ink', 10).moved(1.71, 0.70, s * 0.85) + egg(0.05, 0.09, 0.08, 'white', 7).moved(1.80, 0.84, s * 0.85 + 0.08) for s in (-1, 1)]
    return join(*head, *hands), {'eyes': ((1.6, 0.72, 0), join(*eyes))}


def snow_head():
    """A snowman's head that can be stacked, 0.95 m long and wide, 0.84 m high."""
    body = box(0.95, 0.84, 0.95, 0.20, 3, 'snow').moved(0, 0.42, 0)
    face = [egg(0.05, 0.075, 0.065, 'ink', 7).moved(0.47, 0.55, s * 0.19) for s in (-1, 1)] + [egg(0.03, 0.03, 0.03, 'ink', 5).moved(0.475, 0.21 + 0.035 * abs(k), k * 0.075) for k in (-2, -1, 0, 1, 2)]
    nose = tube([(0.44, 0.42, 0), (0.80, 0.40, 0.05)], [0.075, 0.012], 7, 2, 'signal')
    return join(body, *face, nose, hoop([(0.44, -0.05), (0.53, -0.05), (0.53, 0.05), (0.44, 0.05)], 14, 'lagoon').turned('Z', 90).moved(0, 0.07, 0))


def shaking_hand():
    """Comes up from below and throws: the child's mitten, palm up, 3 m long, 2.6 m wide, its upper side at the origin; its cuff goes 3 m down."""
    palm = slab(3.0, 2.3, [(0.80, 0, ''), (0.95, -0.05, 'sun_yellow'), (1.0, -0.3, 'sun_yellow'), (0.9, -0.62, 'sun_yellow'), (0.5, -0.8, 'sun_yellow')], 'pale_butter', 18, 2.6)
    thumb = tube([(0.9, -0.35, -0.7), (1.45, -0.1, -0.25), (1.5, 0.22, 0.35)], [0.36, 0.34, 0.24], 9, 7, 'sun_yellow')
    wrist = tube([(0, -0.5, -0.9), (0, -1.3, -1.5), (0, -3.2, -1.8)], [0.7, 0.62, 0.66], 11, 7, 'signal')
    return join(palm, thumb, wrist, hoop([(0.55, -0.3), (0.88, -0.3), (0.95, 0), (0.88, 0.3), (0.55, 0.3)], 16, 'white').turned('Z', 90).turned('X', 35).moved(0, -1.15, -1.35))


# ---------------------------------------------------------------- ways: 6 m each, ridden on at the origin's height


def bust(hat='signal', coat='ink', bob='white', look=0):
    """Somebody from the chest up, 0.9 m high, who faces the camera: simple, since there are hundreds."""
    parts = [lathe([(0.27, 0), (0.25, 0.3), (0.19, 0.5), (0, 0.52)], 8, 'Y', coat), egg(0.12, 0.26, 0.17, 'white', 7).moved(0.15, 0.2, 0)]
    head = [egg(0.21, 0.2, 0.21, coat, 8), tube([(0.17, -0.05, 0), (0.36, -0.08, 0)], [0.065, 0.012], 5, 2, 'sun_yellow'), lathe([(0.225, 0.06), (0.2, 0.2), (0, 0.27)], 8, 'Y', hat), egg(0.08, 0.08, 0.08, bob, 5).moved(0, 0.3, 0)]
    for s in (-1, 1):
        head += [disc(0.085, 'white', 0.02, 7).moved(0.185, 0.0, s * 0.085), disc(0.04, 'ink', 0.02, 6).moved(0.208, 0.01, s * 0.075)]
    return join(*parts, join(*head).turned('Y', look).moved(0, 0.64, 0))


def rink_way(kind=0):
    """Ice with its lines, and adverts along its boards, which stand in the lake."""
    made = [floor('ice', 0), box(0.3, 0.014, 6.02, 0, mat='signal').moved(-0.2, 0.005, 0), box(3.2, 0.014, 0.22, 0, mat='lagoon').moved(0, 0.004, 1.5 - 3 * kind), rim('neon_2', 'white', 'white')]
    made += [box(3.0, 1.5, 6.0, 0, mat=('paint_3', 'signal')[kind]).moved(0, -0.95, 0), words(('COLD FISH', 'OLD ICE')[kind], 0.66, ('sun_yellow', 'white')[kind], 1.51, -0.82, 0), box(3.5, 0.12, 6.02, 0, mat='lamp').moved(0, -1.36, 0)]
    return join(*made, box(3.4, 8, 6.0, 0, mat='ice_dark').moved(0, -5.5, 0))


def rink_way_2():
    return rink_way(1)


def rink_stand():
    """Those who have come: 12 m of a grandstand, 5 m high, with lamps. Its foot is at the origin."""
    hats, made = ('signal', 'sun_yellow', 'lagoon', 'white', 'icing'), [box(5.0, 3.0, 11.7, 0.1, mat='paint_3').moved(-2.4, -1.0, 0)]
    for row in range(2):
        made += [box(1.9, 1.2, 11.6, 0.05, mat='patch_plum').moved(-0.9 - 1.7 * row, 0.6 + 1.3 * row, 0), box(0.1, 0.16, 11.6, 0, mat=('lamp', 'neon_2')[row]).moved(0.08 - 1.7 * row, 1.0 + 1.3 * row, 0)]
        made += [bust(hats[(i * 3 + row) % 5], bob=hats[(i + 3) % 5], look=(i * 37 + row * 20) % 50 - 25).scaled(1.6, 1.6 + 0.2 * ((i * 3 + row) % 3), 1.6).moved(-0.6 - 1.7 * row, 1.15 + 1.3 * row, -5.0 + 1.66 * i + 0.3 * row) for i in range(7)]
    roof = box(5.2, 0.3, 11.9, 0.1, mat='snow').moved(-2.6, 6.2, 0) + box(5.0, 0.3, 11.9, 0, mat='signal').moved(-2.5, 5.9, 0) + box(0.2, 0.3, 11.0, 0, mat='lamp').moved(0.0, 5.7, 0)
    return join(*made, roof, *[tube([(-4.4, 0, z), (-4.4, 5.9, z)], 0.14, 6, 2, 'white') for z in (-5.6, 5.6)], box(0.2, 5.0, 11.6, 0, mat='lagoon').moved(-4.7, 3.2, 0))


def night_fisher(kind=0):
    """Sits on a floe by the light of a lantern, and waits for something to bite. The water is at the origin's height; 3 m long."""
    floe = slab(3.2, 2.4, [(0.92, 0.42, ''), (1, 0.3, 'snow'), (1.04, 0.0, 'ice'), (0.8, -0.5, 'ice_dark')], 'snow', 9, 2.2)
    lantern = join(lathe([(0, 0), (0.2, 0.02), (0.2, 0.12), (0, 0.14)], 8, 'Y', 'signal'), egg(0.2, 0.27, 0.2, 'lamp', 8).moved(0, 0.36, 0), lathe([(0.2, 0.56), (0, 0.78)], 8, 'Y', 'signal'))
    who = penguin(-62, 34, -50, 4, hat=beanie(('signal', 'lagoon')[kind], 'white'), scarf=('sun_yellow', 'signal')[kind])
    rod = tube([(0.15, 1.0, 0.5), (0.2, 1.9, 1.7), (0.2, 1.75, 2.3)], [0.05, 0.035, 0.02], 5, 5, 'wood') + tube([(0.2, 1.75, 2.3), (0.2, 0.0, 2.3)], 0.012, 4, 2, 'white') + egg(0.09, 0.09, 0.09, 'signal', 6).moved(0.2, 0.05, 2.3)
    return join(floe, lantern.scaled(1.25, 1.25, 1.25).moved(0.55, 0.42, -1.0), who.scaled(1.2, 1.2, 1.2).moved(0, 0.4, 0), rod)


def night_fisher_2():
    return night_fisher(1)


def bath_house():
    """Carries a monkeys' bath: 7.8 m long, 4 m deep, 14 m down from its roof, which is at the origin's height."""
    made = [box(3.9, 0.4, 7.9, 0.1, mat='snow').moved(0, -0.2, 0), box(4.3, 0.25, 8.2, 0, mat='wood_dark').moved(0, -0.5, 0), box(3.5, 13.5, 7.4, 0, mat='wood_dark').moved(0, -7.3, 0)]
    for storey in range(3):
        made += [box(4.1, 0.2, 7.9, 0, mat='signal').moved(0, -3.4 - 3.4 * storey, 0)] + [box(0.1, 1.9, 1.5, 0, mat='lamp').moved(1.76, -2.0 - 3.4 * storey, -2.7 + 1.8 * i) for i in range(4)]
    return join(*made)


def paper_lantern(mat='signal'):
    """Hangs from the origin, 0.9 m."""
    return join(lathe([(0, -0.9), (0.15, -0.88), (0.3, -0.7), (0.3, -0.4), (0.15, -0.22), (0, -0.2)], 9, 'Y', mat), lathe([(0.305, -0.66), (0.31, -0.44)], 9, 'Y', 'lamp'), tube([(0, -0.2, 0), (0, 0, 0)], 0.02, 4, 2, 'ink'))


def spa_way(kind=0):
    """The roof walk of a bath house: boards with snow at their edge, paper windows, and whoever has finished bathing."""
    made = [floor('wood', 10, 'wood_dark'), rim('snow', high=0.29), box(0.5, 0.05, 6.02, 0, mat='snow').moved(-1.4, 0.03, 0), box(3.9, 0.24, 6.02, 0, mat='wood_dark').moved(0.1, -0.32, 0)]
    made += [egg(0.24, 0.2, 0.5, 'snow', 6).moved(1.9, -0.16, -2.6 + i * 0.75) for i in range(8)]
    made += [box(2.6, 3.4, 6.0, 0, mat='wood_dark').moved(0, -2.1, 0), box(3.5, 0.3, 6.02, 0, mat='signal').moved(0, -3.85, 0), box(2.9, 16, 6.0, 0, mat='patch_plum').moved(0, -12, 0)]
    for storey in range(2):  # seen where the way climbs
        low = -7.6 - 4.0 * storey
        made += [box(3.4, 0.3, 6.02, 0, mat='signal').moved(0, low - 0.3, 0), box(3.7, 0.16, 6.02, 0, mat='snow').moved(0, low - 0.1, 0)]
        made += [box(0.1, 1.7, 1.2, 0, mat='lamp').moved(1.46, low + 1.8, -2 + 2 * i) + box(0.1, 0.1, 1.2, 0, mat='wood_dark').moved(1.49, low + 1.8, -2 + 2 * i) for i in range(3) if (i + storey + kind) % 4]
    for i in range(3):
        z = -2 + 2 * i
        made.append(box(0.1, 2.2, 1.6, 0, mat='lamp').moved(1.31, -2.2, z))
        made += [box(0.06, 2.2, 0.05, 0, mat='wood_dark').moved(1.38, -2.2, z + d) for d in (-0.27, 0.27)] + [box(0.06, 0.05, 1.6, 0, mat='wood_dark').moved(1.38, -2.2 + d, z) for d in (-0.37, 0.37)]
    made.append(paper_lantern(('signal', 'light_red')[kind]).scaled(1.2, 1.2, 1.2).moved(1.75, -0.42, -3))
    if kind == 0:
        made += [bust('white', 'fur', 'white', -20).scaled(1.4, 1.4, 1.4).moved(1.6, -3.7, 0.15)]
    else:
        made += [tube([(1.75, -0.9, -1.0), (1.75, -1.05, 1.0), (1.75, -0.9, 3.0)], 0.03, 4, 5, 'white')] + [box(0.05, 1.1, 0.66, 0, mat=m).moved(1.76, -1.55, z) for m, z in (('lagoon', -0.3), ('sun_yellow', 0.6), ('signal', 1.6))]
    return join(*made, *[egg(0.3, 0.22, 0.6, 'snow', 6).moved(1.6, -3.68, -2.4 + i * 1.2) for i in range(5)])


def spa_way_2():
    return spa_way(1)


def kept(kind):
    """What somebody froze for later, seen from the side, 1.5 m across."""
    if kind == 0:
        return join(egg(0.2, 0.42, 0.68, 'signal', 9), plate([(0.55, 0), (1.0, 0.42), (0.9, 0), (1.0, -0.42)], 0.12, 0, 'sun_yellow'), disc(0.14, 'white', 0.03, 8).moved(0.19, 0.1, -0.36), disc(0.07, 'ink', 0.03, 6).moved(0.22, 0.1, -0.38))
    if kind == 1:
        return join(plate([(-0.32, -0.2), (0.32, -0.2), (0.4, 0.55), (0.2, 0.85), (-0.2, 0.85), (-0.4, 0.55)], 0.3, 0.05, 'icing'), plate([(-0.36, 0.3), (0.36, 0.3), (0.4, 0.55), (-0.4, 0.55)], 0.34, 0, 'white'), box(0.1, 0.7, 0.14, 0, mat='wood').moved(0, -0.5, 0))
    if kind == 2:
        return bust('signal', 'ink', 'sun_yellow').scaled(1.5, 1.5, 1.5).moved(0, -0.8, 0)
    if kind == 3:
        return join(plate([(-0.4, 0.8), (0.15, 0.8), (0.2, -0.1), (0.8, -0.3), (0.8, -0.6), (-0.4, -0.6)], 0.3, 0.05, 'wood_dark'), box(0.34, 0.14, 1.24, 0, mat='ink').moved(0, -0.64, 0.2), box(0.34, 0.16, 0.6, 0, mat='sun_yellow').moved(0, 0.74, -0.12))
    return join(lathe([(0, -0.08), (0.62, -0.08), (0.62, 0.08), (0, 0.08)], 14, 'X', 'lagoon'), disc(0.5, 'white', 0.03, 12).moved(0.08, 0, 0), box(0.04, 0.4, 0.07, 0, mat='ink').moved(0.12, 0.16, 0), box(0.04, 0.07, 0.3, 0, mat='ink').moved(0.12, 0, 0.12), *[egg(0.12, 0.16, 0.2, 'sun_yellow', 6).moved(0, 0.66, s * 0.36) for s in (-1, 1)])


def freezer_way(kind=0):
    """Blocks of ice with a light behind them, and what is kept in there."""
    made = [floor('snow', 3, 'ice_dark'), rim('white', 'deep_light'), box(3.3, 0.5, 6.02, 0, mat='ice').moved(0, -0.5, 0), box(2.4, 24, 6.0, 0, mat='depth').moved(0, -13, 0)]
    for i in range(2):
        z = -1.5 + 3 * i
        made += [box(0.1, 2.5, 2.6, 0, mat='deep').moved(1.2, -2.05, z), kept((2 * kind + i) % 5).scaled(0.8, 1.15, 1.15).turned('X', (-12, 9, 20)[(kind + i) % 3]).moved(1.38, -2.05, z)]
        made += [tube([(1.28, -2.9, z - 0.9), (1.28, -1.3, z - 1.05)], 0.04, 4, 2, 'deep_light'), tube([(1.28, -2.4, z + 0.95), (1.28, -1.9, z + 1.1)], 0.04, 4, 2, 'deep_light')]
        made += [box(0.7, 0.5, 3.0, 0.08, mat='ice').moved(1.35, -3.45, z), box(0.7, 2.9, 0.42, 0.08, mat='ice_dark').moved(1.35, -2.0, z - 1.5), box(0.5, 3.2, 2.9, 0.1, mat=('ice_dark', 'bark_ice')[i]).moved(1.3, -5.4, z)]
    return join(*made, *[tube([(1.62, -0.7, -2.8 + i * 0.62), (1.62, -1.1 - 0.3 * (i * 7 % 3), -2.8 + i * 0.62)], [0.1, 0.01], 5, 2, 'snow') for i in range(10)])


def freezer_way_2():
    return freezer_way(1)


def freezer_way_3():
    return freezer_way(2)


def cool_box():
    """Somebody's picnic: 6.1 m long, 2.46 m wide, 2.59 m high, and it carries bikes."""
    made = [box(2.4, 1.9, 6.0, 0.16, 2, 'lagoon').moved(0, 0.95, 0), box(2.46, 0.5, 6.1, 0.05, mat='white').moved(0, 2.34, 0), box(2.44, 0.2, 6.04, 0, mat='ink').moved(0, 1.98, 0)]
    made += [box(0.1, 0.5, 0.8, 0.04, mat='white').moved(1.22, 1.9, z) for z in (-1.6, 1.6)] + [box(0.06, 1.0, 2.6, 0.03, mat='sun_yellow').moved(1.21, 0.95, 0), words('OLD ICE', 0.5, 'ink', 1.24, 0.95, 0)]
    return join(*made, tube([(1.3, 1.6, -0.6), (1.5, 1.75, -0.5), (1.5, 1.75, 0.5), (1.3, 1.6, 0.6)], 0.06, 5, 6, 'white'))


def freezer_bay(kind=0):
    """12 m of a hall below the ice, 17 m high, and what was too large for the blocks. Origin on its floor."""
    made = [box(0.6, 19, 12.02, 0, mat='depth').moved(-1.4, 8.5, 0), box(0.3, 9.6, 9.6, 0, mat='deep_dim').moved(-1.1, 8.4, 0), box(2.0, 1.6, 12.04, 0.2, mat='ice').moved(-0.2, 0.9, 0)]
    made += [chipped((2.6, 17.5, 2.6), 40 + kind, 14, 0.03, 'ice_dark', 'ice').moved(0.1, 8.2, -6), box(1.6, 1.5, 9.9, 0.3, 1, mat='bark_ice').moved(-0.3, 2.7, 0), box(1.6, 2.4, 9.9, 0.3, 1, mat='ice_dark').moved(-0.3, 14.2, 0)]
    made += [tube([(0.5, 13.4 - 0.2 * (i % 3), -4.6 + i * 1.02), (0.5, 11.9 - 0.8 * (i * 5 % 4), -4.6 + i * 1.02)], [0.3, 0.02], 6, 2, 'ice') for i in range(10)]
    if kind == 1:  # a lamp that somebody left on
        made += [box(0.2, 0.5, 5.0, 0.1, mat='deep_light').moved(-0.8, 9.6, 0), box(0.3, 0.9, 5.5, 0.1, mat='ice_dark').moved(-0.95, 9.6, 0)]
    return join(*made)


def frozen_fish():
    """Too late for the boat, and too large for a block: 9 m long round its middle."""
    fish = join(egg(0.9, 2.1, 3.3, 'signal', 14), plate([(2.6, 0), (4.6, 1.9), (4.1, 0), (4.6, -1.9)], 0.5, 0.05, 'sun_yellow'), plate([(-1.0, 1.8), (1.2, 1.6), (0.8, 2.9)], 0.4, 0, 'sun_yellow'), disc(0.62, 'white', 0.1, 14).moved(0.8, 0.5, -1.7), disc(0.3, 'ink', 0.1, 10).moved(0.9, 0.5, -1.85))
    return join(fish, tube([(0.75, -0.7, -2.6), (0.92, -1.0, -2.0), (0.92, -0.8, -1.4)], 0.09, 5, 5, 'white'), *[plate([(-0.5, -0.2), (0.5, -0.2), (0, 0.3)], 0.1, 0, 'sun_yellow').moved(0.88, y, z) for y, z in ((0.3, 0.3), (-0.5, 0.7), (0.5, 1.4), (-0.2, 1.7))])


def hooked_fish():
    """Somebody's supper, frozen stiff: swings about its origin, 4.4 m above its nose."""
    body = egg(0.58, 1.32, 0.76, 'signal', 14).moved(0, -3.08, 0) + egg(0.50, 0.62, 0.60, 'white', 12).moved(0.06, -2.10, 0)
    tail = plate([(0.16, -1.95), (0.95, -1.05), (0.0, -1.36), (-0.95, -1.05), (-0.16, -1.95)], 0.22, 0.02, 'sun_yellow')
    fins = [plate([(s * 0.66, -3.3), (s * 1.2, -2.5), (s * 0.62, -2.6)], 0.16, 0.02, 'sun_yellow') for s in (-1, 1)]
    look = [disc(0.26, 'white', 0.08, 14).moved(0.50, -3.52, z) + disc(0.13, 'ink', 0.08, 10).moved(0.56, -3.58, z) for z in (-0.30, 0.30)]
    mouth = tube([(0.42, -4.16, -0.24), (0.52, -4.02, 0), (0.42, -4.16, 0.24)], 0.05, 5, 6, 'white')
    frost = [lathe([(0, -0.55 - 0.2 * (i % 2)), (0.09, 0), (0, 0.06)], 5, 'Y', 'ice').moved(0.30, -2.5 - 0.1 * (i % 2), -0.5 + i * 0.33) for i in range(4)]
    hook = tube([(0, 0, 0), (0, -1.1, 0), (0.10, -1.5, 0), (0.26, -1.42, 0)], 0.07, 6, 10, 'ink')
    return join(body, tail, *fins, *look, mouth, *frost, hook, lathe([(0, -0.35), (0.17, -0.35), (0.17, 0.35), (0, 0.35)], 9, 'X', 'ink'))


def hook_rail():
    """Holds what hangs in a freezer, with its axle at the origin, 4.8 m above the way: two icy posts behind it, and a beam that nobody has ever thawed."""
    posts = [tube([(-2.1, -9, z * 1.7), (-1.9, 0.5, z * 0.9)], [0.30, 0.22], 4, 2, 'bark_ice') for z in (-1, 1)]
    beam = box(3.5, 0.36, 0.42, 0.04, mat='bark_ice').moved(-0.75, 0.34, 0) + box(0.36, 0.36, 2.6, 0.04, mat='bark_ice').moved(-1.9, 0.34, 0)
    snow = [egg(0.75, 0.26, 0.34, 'white', 10).moved(x, 0.56, 0) for x in (-1.9, -0.9, 0.2)] + [egg(0.3, 0.24, 0.62, 'white', 9).moved(-1.9, 0.56, z) for z in (-0.8, 0.8)]
    spikes = [lathe([(0, -0.7 - 0.35 * (i % 3)), (0.10, 0), (0, 0.05)], 5, 'Y', 'white').moved(-1.55 + 0.42 * i, 0.18, 0.14) for i in range(6) if i != 3]
    return join(*posts, beam, *snow, *spikes)


def frozen_cone():
    """An ice cream for nobody, 9 m high. Its tip is at the origin."""
    return join(lathe([(0, 0), (1.7, 4.6), (0, 4.8)], 14, 'Y', 'dough'), egg(1.7, 1.5, 1.8, 'icing', 14).moved(0, 5.2, 0), egg(1.4, 1.3, 1.45, 'white', 13).moved(0, 7.2, 0), egg(0.42, 0.42, 0.42, 'signal', 8).moved(0, 8.7, 0))


def frozen_fan():
    """Somebody who only wanted to look, 6 m high."""
    return bust('sun_yellow', 'ink', 'signal').scaled(6.0, 6.0, 6.0)


def freezer_bay_2():
    return freezer_bay(1)


def bus_way(kind=0):
    """Parked for the winter, with all passengers: the roof of a bus below its snow."""
    paint, other = (('signal', 'white'), ('sun_yellow', 'paint_3'), ('lagoon', 'white'))[kind]
    made = [floor('snow', 0), rim('white', high=0.29), box(3.6, 0.3, 5.9, 0.1, mat='snow').moved(0, -0.28, 0)] + [egg(0.2, 0.24 + 0.08 * (i % 3), 0.42, 'snow', 6).moved(1.7, -0.4, -2.5 + i * 0.72) for i in range(8)]
    made += [box(3.2, 3.1, 5.7, 0.25, 2, paint).moved(0, -1.95, 0), box(3.26, 0.26, 5.72, 0, mat=other).moved(0, -2.35, 0), box(3.24, 0.16, 5.72, 0, mat=other).moved(0, -3.1, 0)]
    hats = ('white', 'signal', 'lagoon', 'sun_yellow')
    for i in range(4):
        z = -2.05 + i * 1.37
        made.append(box(0.1, 1.12, 1.14, 0.04, mat='lamp').moved(1.6, -1.4, z))
        if (i + kind) % 4 != 3:
            made.append(bust(hats[(i + kind) % 4], look=(-30, 0, 25)[(i + kind) % 3]).scaled(0.6, 1.0, 1.0).moved(1.6, -1.95, z))
    made += [lathe([(0, 0), (0.52, 0), (0.52, 0.3), (0, 0.3)], 12, 'X', 'rubber').moved(1.35, -3.5, z) + lathe([(0, 0), (0.25, 0), (0.25, 0.04), (0, 0.04)], 8, 'X', 'white').moved(1.65, -3.5, z) for z in (-1.8, 1.8)]
    made += [box(0.1, 0.24, 0.3, 0, mat='lamp').moved(1.6, -2.75, 2.6), box(0.1, 0.24, 0.24, 0, mat='light_red').moved(1.6, -2.75, -2.6), box(4.6, 16, 6.02, 0, mat='cliff').moved(0, -12, 0)]
    return join(*made, *[egg(0.9, 0.5 + 0.1 * (i % 2), 1.1, 'snow', 7).moved(1.7, -4.1, -2.4 + i * 1.6) for i in range(4)])


def bus_way_2():
    return bus_way(1)


def bus_way_3():
    return bus_way(2)


def last_bus():
    """Two storeys, 10 m long, and full. It carries a bike on its roof, which is at the origin's height."""
    made = [box(3.3, 5.2, 9.9, 0.4, 2, 'sun_yellow').moved(0, -2.8, 0), box(3.5, 0.3, 9.9, 0.1, mat='snow').moved(0, -0.15, 0), box(3.36, 0.4, 9.92, 0, mat='signal').moved(0, -2.75, 0), box(3.36, 0.14, 9.92, 0, mat='white').moved(0, -4.7, 0)]
    hats = ('white', 'signal', 'lagoon', 'icing')
    for row in range(2):
        for i in range(6 if row == 0 else 5):
            z = -4.0 + i * 1.55
            made.append(box(0.1, 1.2, 1.32, 0.04, mat='lamp').moved(1.65, -1.5 - 2.35 * row, z))
            if (i * 2 + row) % 5 != 3:
                made.append(bust(hats[(i + row) % 4], look=(-30, 0, 25)[(i + row) % 3]).scaled(0.6, 1.1, 1.1).moved(1.64, -2.1 - 2.35 * row, z))
    made += [words('LAST BUS', 0.34, 'white', 1.69, -2.76, 0.2), box(0.12, 2.1, 1.1, 0.04, mat='glass').moved(1.64, -4.2, 3.95)]
    made += [lathe([(0, 0), (0.62, 0), (0.62, 0.34), (0, 0.34)], 14, 'X', 'rubber').moved(1.4, -5.4, z) + lathe([(0, 0), (0.3, 0), (0.3, 0.04), (0, 0.04)], 9, 'X', 'white').moved(1.74, -5.4, z) for z in (-3.0, 2.6)]
    return join(*made, *[disc(0.3, 'lamp', 0.1, 10).turned('Y', -90).moved(x, -4.3, 4.95) for x in (-1.0, 1.0)])


def grin_way(kind=0):
    """The glacier's upper jaw below its snow, and what it has to smile with."""
    made = [floor('snow', 0), rim('white', 'deep_light', 'white'), box(3.5, 0.9, 6.02, 0.12, 1, 'ice_dark').moved(0, -0.72, 0), box(2.0, 24, 6.0, 0, mat='depth').moved(-0.2, -13, 0), box(0.1, 3.9, 6.0, 0, mat='deep').moved(0.9, -3.0, 0)]
    for i in range(4):
        z, mat = -2.25 + 1.5 * i, 'white'
        if kind == 1 and i == 2:
            mat = 'sun_yellow'
        if kind == 2 and i == 1:
            made.append(bust('signal').scaled(1.1, 1.1, 1.1).moved(1.35, -2.25, z))
            made.append(box(1.0, 0.2, 1.5, 0.05, mat='ice').moved(1.3, -2.35, z))
        else:
            made.append(box(0.9, 2.0, 1.38, 0.22, 2, mat if mat != 'white' else ('snow', 'ice')[i % 2]).moved(1.3, -1.95, z))
        made.append(box(0.8, 1.7 - 0.2 * (i % 2), 1.36, 0.2, 2, ('ice', 'snow')[i % 2]).moved(1.25, -4.5, z + 0.5 if i < 3 else -2.5))
    made += [box(3.2, 1.5, 6.02, 0.2, 1, 'ice_dark').moved(0.1, -5.9, 0), box(3.6, 14, 6.02, 0, mat='cliff').moved(0, -13.5, 0)]
    if kind == 0:  # a brace
        made += [box(0.06, 0.1, 6.0, 0, mat='steel').moved(1.78, -2.0, 0)] + [box(0.1, 0.3, 0.3, 0.03, mat='sun_yellow').moved(1.8, -2.0, -2.25 + 1.5 * i) for i in range(4)]
    return join(*made)


def grin_way_2():
    return grin_way(1)


def grin_way_3():
    return grin_way(2)


def globe_way(kind=0):
    """Snow on the turned foot of a snow globe, with its brass plate."""
    made = [floor('snow', 0), rim('white', high=0.29)] + [egg(0.26, 0.3 + 0.12 * (i * 5 % 3), 0.46, 'snow', 7).moved(1.55, -0.3, -2.6 + i * 0.75) for i in range(8)]
    made += [box(3.0, 0.8, 6.0, 0, mat='snow').moved(0, -0.55, 0), box(3.9, 0.5, 6.02, 0.12, 1, 'sun_yellow').moved(0, -1.1, 0), box(3.3, 2.6, 6.0, 0, mat='sandstone').moved(0, -2.6, 0), box(4.0, 0.5, 6.02, 0.12, 1, 'wood_dark').moved(0, -4.0, 0), box(4.8, 1.4, 6.02, 0.2, 1, 'sandstone').moved(0, -4.9, 0), box(4.4, 14, 6.0, 0, mat='wood_dark').moved(0, -12.5, 0)]
    made += [box(0.12, 1.5, 4.6, 0.05, mat='sun_yellow').moved(1.68, -2.6, 0), words(('ICY HOME', 'DO NOT SHAKE')[kind], 0.5, 'ink', 1.75, -2.6, 0)]
    return join(*made, *[egg(0.05, 0.09, 0.09, 'white', 6).moved(1.75, -2.6 + a * 0.6, b * 2.12) for a in (-1, 1) for b in (-1, 1)])


def snowflake():
    """One of those that fall in there, 6 m long and 3.6 m wide. It carries a bike."""
    made = [box(3.3, 0.22, 5.9, 0.06, mat='white').moved(0, -0.11, 0), box(3.0, 0.16, 5.6, 0.04, mat='ice').moved(0, -0.26, 0)]
    for i in range(6):
        arm = [box(0.34, 0.2, 3.1, 0.05, mat='white').moved(0, 0, 1.9)] + [box(0.26, 0.18, 1.0, 0.04, mat='ice').turned('Y', s * 50).moved(s * 0.36, 0, z) for s in (-1, 1) for z in (2.2, 2.9)]
        made.append(join(*arm).turned('Z', 90).turned('X', 30 + 60 * i).moved(1.5, -3.8, 0))
    return join(*made, egg(0.25, 0.6, 0.6, 'white', 6).moved(1.5, -3.8, 0))


def globe_way_2():
    return globe_way(1)


CHAPTER = [
    hat_boat,
    bare_snowman,
    sweeping_seal,
    stone_penguin,
    curling_rings,
    penguin_sledge,
    monkey_bath,
    hat_sign,
    snowball_lantern,
    calf,
    avalanche,
    halted_avalanche,
    sleeping_ship,
    frozen_mammoth,
    no_thaw,
    bus_stop,
    great_skis,
    ski_boots,
    ice_molar,
    strung_molar,
    ice_step,
    deep_grin,
    toothbrush,
    husky,
    lead_husky,
    dog_sled,
    northern_lights,
    sun_lounger,
    penguin_fan,
    full_moon,
    first_sun,
    globe_face,
    snow_head,
    shaking_hand,
    rink_way,
    rink_way_2,
    rink_stand,
    night_fisher,
    night_fisher_2,
    bath_house,
    spa_way,
    spa_way_2,
    freezer_way,
    freezer_way_2,
    freezer_way_3,
    cool_box,
    freezer_bay,
    freezer_bay_2,
    frozen_fish,
    hooked_fish,
    hook_rail,
    frozen_cone,
    frozen_fan,
    last_bus,
    bus_way,
    bus_way_2,
    bus_way_3,
    grin_way,
    grin_way_2,
    grin_way_3,
    globe_way,
    globe_way_2,
    snowflake,
]


def make(function):
    things = build(function)
    if function is northern_lights:
        fade(things[0])
    return things


if __name__ == '__main__':
    kit.save_chapter(CHAPTER, make)
