"""Whoever stands beside the way and cheers, what they wear on their heads, what they stand on, and the gulls.

    blender -b -P models/crowd.py            all of them
    blender -b -P models/crowd.py -- seagull

People have few triangles, since there are hundreds of them. Their clothes are a picture, which `crowd/pictures.py` draws: every piece of
the body has a band of it, and from left to right it goes round from the front to the back, the same way on both sides.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
from mathutils import Matrix, Vector

import kit
import paints
from kit import Part, box, join, lathe, plate, skin, tube

# What the picture colours is white here; each name has a band of the picture, from its lower to its upper edge.
BANDS = {'crowd_legs': (0.02, 0.38), 'crowd_torso': (0.42, 0.66), 'crowd_arm': (0.70, 0.78), 'crowd_head': (0.82, 0.98), 'crowd_hair': (0.97, 0.97)}
kit.PALETTE.update({name: ('#FFFFFF', 0.8, 0.0, 0) for name in [*BANDS, 'tint']})
COLUMN, MARGIN = 0.25, 0.06

NECK, CROWN = 1.42, 1.76
SHOULDER, ELBOW, WRIST = Vector((0.185, 1.325, 0)), Vector((0.245, 1.075, -0.01)), Vector((0.255, 0.845, 0.045))


def ring(y, width, depth, sides, x=0.0, z=0.0):
    """Begins in front, so that no side of the body has the middle of a face on one triangle."""
    return [Vector((x + width * math.sin(math.tau * i / sides), y, z + depth * math.cos(math.tau * i / sides))) for i in range(sides)]


def person(kind, fine):
    """[(piece, the bones that may move it)], facing +z."""
    woman = kind == 'woman'
    round_ = 7 if fine else 5
    hose = lambda rows, sides, mat, *middle: skin([ring(y, w, d, sides, *middle) for y, w, d in (rows if fine else rows[::2])], mat, caps=False)
    legs = []
    for side in (1, -1):
        x = side * (0.078 if woman else 0.088)
        if not fine:
            legs.append(skin([ring(y, w, d, 3, x, z) for y, w, d, z in ((0, 0.065, 0.10, 0.03), (0.86, 0.104, 0.112, 0))], 'crowd_legs', caps=False))
            continue
        legs.append(hose([(0.05, 0.062, 0.072), (0.46, 0.074, 0.080), (0.86, 0.104, 0.112)], 4, 'crowd_legs', x))
        sole = [Vector((x + a * 0.052, 0, z)) for a, z in ((-1, -0.075), (1, -0.075), (1.1, 0.165), (-1.1, 0.165))]
        shoe = skin([sole, [Vector((x + (p.x - x) * 0.8, 0.095, p.z * 0.75 - 0.012)) for p in sole]], 'crowd_legs')
        shoe.faces = [face for face in shoe.faces if any(shoe.points[i].y > 0 for i in face)]
        shoe.mats = shoe.mats[:len(shoe.faces)]
        legs.append(shoe)
    shape = [(0.80, 0.155, 0.110), (1.00, 0.135, 0.098), (1.24, 0.165, 0.112), (1.36, 0.135, 0.085), (1.43, 0.055, 0.055)] if woman else \
        [(0.80, 0.155, 0.110), (1.00, 0.155, 0.108), (1.25, 0.192, 0.118), (1.37, 0.155, 0.090), (1.43, 0.060, 0.060)]
    skull = [(1.42, 0.062), (1.50, 0.138), (1.61, 0.152), (1.71, 0.105), (1.76, 0.01)]
    pieces = [
        (join(*legs), ['Hips']),
        (hose(shape, round_, 'crowd_torso'), ['Upper', 'Chest']),
        (hose([(y, r, r * 1.05) for y, r in skull], round_, 'crowd_head', 0, 0.012), ['Head']),
    ]
    if woman:
        bob = [(1.40, 0.125, 0.085), (1.50, 0.170, 0.135), (1.64, 0.172, 0.150), (1.73, 0.13, 0.12), (1.785, 0.01, 0.01)]
        pieces.append((hose(bob, 6 if fine else 4, 'crowd_hair', 0, -0.045), ['Head']))
    for side, name in ((1, 'R'), (-1, 'L')):
        end = WRIST + (WRIST - ELBOW).normalized() * 0.085
        line = [Vector((side * p.x, p.y, p.z)) for p in (SHOULDER + Vector((-0.02, 0.035, 0)), ELBOW, end)]
        arm = tube(line, [0.060, 0.048, 0.044], 4 if fine else 3, 3, 'crowd_arm', caps=fine)
        pieces.append((arm, [f'{name}.Arm', f'{name}.Hand']))
    return pieces


def band_of(point, mat):
    """Where in the first column of the picture a corner lies."""
    low, high = BANDS[mat]
    around = abs(math.atan2(point.x, point.z - 0.012)) / math.pi
    share = {
        'crowd_legs': point.y / 0.86,
        'crowd_torso': (point.y - 0.80) / (1.43 - 0.80),
        'crowd_arm': (SHOULDER.y - point.y) / (SHOULDER.y - WRIST.y + 0.085),
        'crowd_head': (point.y - NECK) / (CROWN - NECK),
        'crowd_hair': 0,
    }[mat]
    if mat in ('crowd_legs', 'crowd_arm'):
        around = 0.5
    if mat == 'crowd_hair':
        around = 1
    return COLUMN * (MARGIN + (1 - 2 * MARGIN) * around), low + (high - low) * min(1, max(0, share))


def mirrored(point):
    return Vector((-point.x, point.y, point.z))


BONES = {
    'Hips': (Vector((0, 0, 0)), Vector((0, 0.3, 0)), None),
    'Upper': (Vector((0, 0.86, 0)), Vector((0, 0.98, 0)), 'Hips'),  # turns to what there is to see, whatever the clips do
    'Chest': (Vector((0, 1.02, 0)), Vector((0, 1.30, 0)), 'Upper'),
    'Head': (Vector((0, NECK, 0)), Vector((0, CROWN, 0)), 'Chest'),
    'R.Arm': (SHOULDER, ELBOW, 'Chest'),
    'R.Hand': (ELBOW, WRIST, 'R.Arm'),
    'L.Arm': (mirrored(SHOULDER), mirrored(ELBOW), 'Chest'),
    'L.Hand': (mirrored(ELBOW), mirrored(WRIST), 'L.Arm'),
}

# ---------------------------------------------------------------- how they move


def turned(x=0.0, y=0.0, z=0.0):
    return Matrix.Rotation(math.radians(y), 3, 'Y') @ Matrix.Rotation(math.radians(x), 3, 'X') @ Matrix.Rotation(math.radians(z), 3, 'Z')


def wave(t, start=0.0):
    return math.sin(math.tau * (t + start))


REST = {name: (end - start).normalized() for name, (start, end, _) in BONES.items()}


def solve(up=0.0, sway=0.0, chest=(0, 0, 0), head=(0, 0, 0), right=None, left=None):
    """Places all bones. `right` and `left` are where upper and lower arm point, as seen from the chest; None lets them hang."""
    turns = {'Hips': turned(z=sway), 'Upper': Matrix.Identity(3), 'Chest': turned(*chest), 'Head': turned(*head)}
    placed = {'Hips': (Vector((0, up, 0)), turns['Hips'])}
    for name, (start, _, above) in BONES.items():
        if above is None:
            continue
        place, turn = placed[above]
        place = place + turn @ (start - BONES[above][0])
        if name in turns:
            placed[name] = place, turn @ turns[name]
            continue
        arm = right if name[0] == 'R' else left
        way = REST[name] if arm is None else Vector(arm[0 if name.endswith('Arm') else 1]).normalized()
        placed[name] = place, placed['Chest'][1] @ REST[name].rotation_difference(way).to_matrix()
    return placed


def stand(t):
    """Breathes, and shifts the weight."""
    hang = 0.03 * wave(t)
    return solve(0, 1.3 * wave(t), (1.5 * wave(2 * t), 0, -1.5 * wave(t)), (2 * wave(2 * t, 0.1), 9 * wave(t, 0.2), 0),
                 ((0.24 + hang, -1, 0.02), (0.08, -1, 0.22)), ((-0.24 + hang, -1, 0.02), (-0.08, -1, 0.22)))


def folded(t):
    """Arms crossed: is not easily impressed."""
    breath = 0.03 * wave(2 * t)
    return solve(0, 0.8 * wave(t), (-3 + 1.5 * wave(2 * t), 0, 0), (3 * wave(t), 14 * wave(t, 0.3), 4 * wave(t)),
                 ((0.22, -1, 0.40 + breath), (-0.95, 0.12, 0.42)), ((-0.22, -1, 0.32 + breath), (0.95, 0.20, 0.46)))


def clap(t):
    """Four times."""
    apart = 0.5 + 0.5 * math.cos(math.tau * 4 * t)
    arm = lambda side: ((side * 0.30, -0.85, 0.55), (side * (-0.42 + 0.62 * apart), 0.62, 0.75))
    return solve(0, 0, (-2 + 3 * apart, 0, 2 * wave(2 * t)), (-4, 0, 5 * wave(t)), arm(1), arm(-1))


def greet(t):
    """One arm high, from side to side."""
    swing = wave(3 * t)
    return solve(0, 1.5 * wave(t), (-3, 0, 3 * swing), (-6, 0, -3 * swing), ((0.75, 0.80, 0.15), (0.10 + 0.55 * swing, 1, 0.1)), None)


def hop(t):
    """Two jumps for joy, with both arms up."""
    high = abs(wave(t))
    arm = lambda side: ((side * (0.62 - 0.2 * high), 0.85, 0.12), (side * (0.30 - 0.35 * high), 1, 0.05))
    return solve(0.34 * high ** 0.8, 2 * wave(t), (-8 * high, 0, 0), (-10, 0, 5 * wave(t)), arm(1), arm(-1))


def fist(t):
    """Come on!"""
    pull = 0.5 - 0.5 * math.cos(math.tau * 3 * t)
    return solve(0.03 * pull, 0, (4 - 8 * pull, 10, 0), (-5, -6, 0), ((0.55, 0.15 + 0.75 * pull, 0.55), (0.05, 1, 0.30 - 0.2 * pull)), ((-0.3, -1, 0.2), (0.1, -0.3, 0.9)))


CLIPS = {'stand': (4.0, stand), 'folded': (5.0, folded), 'clap': (2.0, clap), 'greet': (2.4, greet), 'hop': (1.1, hop), 'fist': (1.8, fist)}


def spectator(kind, fine):
    pieces = person(kind, fine)
    whole = join(*[piece for piece, _ in pieces])
    armature = kit.skeleton('spectator', BONES)
    thing = kit.place('person', whole, smooth=80)
    names = [slot.name for slot in thing.data.materials]
    picture = thing.data.uv_layers.new(name='clothes')
    for face in thing.data.polygons:
        for corner in face.loop_indices:
            picture.data[corner].uv = band_of(whole.points[thing.data.loops[corner].vertex_index], names[face.material_index])
    kit.bind(thing, armature, BONES, whole.points, [bones for piece, bones in pieces for _ in piece.points])
    kit.bake_occlusion([thing], [], 0.30, 40, 0.5)
    if fine:
        for name, (seconds, pose_at) in CLIPS.items():
            kit.animate(armature, name, seconds, pose_at)


# ---------------------------------------------------------------- hats, from the neck up


def dome(rows, mat='tint', sides=7):
    return skin([ring(y, r, r * 1.05, kit.divisions(sides), 0, 0.012) for y, r in rows], mat, caps=False)


def hat_cap():
    """Its peak keeps the sun out."""
    peak = [Vector((x, 0.215 - 0.25 * (z - 0.13), z)) for x, z in ((-0.13, 0.09), (0.13, 0.09), (0.10, 0.25), (0, 0.28), (-0.10, 0.25))]
    return dome([(0.205, 0.163), (0.29, 0.150), (0.36, 0.01)]) + skin([[p + Vector((0, -0.012, 0)) for p in peak], peak], 'tint')


def hat_beanie():
    return dome([(0.19, 0.165), (0.30, 0.155), (0.38, 0.01)]) + dome([(0.365, 0.02), (0.40, 0.05), (0.44, 0.005)], 'white', 5)


def hat_straw():
    return dome([(0.215, 0.30), (0.23, 0.16), (0.27, 0.155)], 'straw') + dome([(0.24, 0.160), (0.275, 0.157)], 'signal') + dome([(0.27, 0.150), (0.36, 0.115), (0.37, 0.005)], 'straw')


def hat_bow():
    """Sits askew on her hair."""
    loop = skin([[Vector(p) for p in row] for row in (
        [(0.01, 0.36, -0.01), (0.01, 0.40, -0.01), (0.01, 0.40, 0.03), (0.01, 0.36, 0.03)],
        [(0.15, 0.33, -0.03), (0.15, 0.46, -0.03), (0.15, 0.46, 0.05), (0.15, 0.33, 0.05)],
    )], 'tint')
    return (loop + loop.mirrored() + box(0.05, 0.06, 0.07, 0, mat='tint').moved(0, 0.38, 0.01)).turned('Z', -14, (0, 0.3, 0))


def hat_wide():
    """For men who have seen cows."""
    brim = [[Vector((p.x, p.y + 1.6 * p.x * p.x, p.z)) for p in ring(y, 0.27, 0.24, 7, 0, 0.012)] for y in (0.205, 0.22)]
    return skin(brim, 'wood_dark') + dome([(0.21, 0.160), (0.37, 0.115), (0.35, 0.005)], 'wood_dark') + dome([(0.225, 0.164), (0.25, 0.161)], 'ink')


# ---------------------------------------------------------------- what they stand on


def terrace():
    """Three steps for spectators, 6 m along the way. The lowest one is level with it; its edge at the way is at the origin."""
    parts = []
    for step in range(3):
        x, y = -0.45 - 0.9 * step, 0.42 * step
        for board in range(2):
            parts.append(box(0.42, 0.06, 5.9, 0, mat='wood').moved(x + 0.22 - 0.45 * board, y - 0.03))
        parts.append(box(0.04, 0.36 if step else 0.30, 5.9, 0, mat='wood_dark').moved(x + 0.43, y - 0.24))
    for z in (-2.7, 0, 2.7):
        parts += [box(0.16, 12, 0.16, 0, mat='wood_dark').moved(x, top - 6.06, z) for x, top in ((-0.2, 0), (-2.5, 0.84))]
    # Boards keep them in their places, and let the bike stand out before them.
    parts.append(box(0.05, 1.5, 5.96, 0, mat='white').moved(0.03, 0))
    parts.append(box(0.07, 0.10, 5.96, 0, mat='lagoon').moved(0.03, 0.79))
    # a line of pennants behind the last row, as high as people's hats
    parts += [box(0.09, 2.2, 0.09, 0, mat='white').moved(-2.74, 1.9, z) for z in (-2.95, 0)]
    for i in range(10):
        z, mat = -2.65 + 0.59 * i, ('signal', 'white', 'sun_yellow', 'white', 'lagoon')[i % 5]
        sag = 0.22 * math.sin(math.pi * ((i % 5) + 0.5) / 5)
        parts.append(Part([(-2.73, 2.95 - sag + y, z + w) for w, y in ((-0.25, 0), (0, -0.48), (0.25, 0))], [(0, 2, 1)], mat))
    return join(*parts)


# ---------------------------------------------------------------- gulls


def backwards(part):
    """Gulls face -z."""
    return part.turned('Y', 180)


def seagull():
    """One bird twice: as it sits, and as it flies. The game shows one of them."""
    beak = lambda y, z: tube([(0, y, z), (0, y - 0.02, z + 0.13)], [0.032, 0.010], 4, 2, 'sun_yellow')
    eyes = lambda y, z: box(0.02, 0.03, 0.03, 0, mat='ink').moved(0.058, y, z).both()
    rings = lambda rows, mat: skin([[Vector((x * w, y + h * c, z)) for x, c in ((0, 1), (0.85, 0.45), (0.85, -0.5), (0, -1), (-0.85, -0.5), (-0.85, 0.45))] for z, y, w, h in rows], mat)

    sitting = rings([(-0.36, 0.265, 0.05, 0.012), (-0.18, 0.25, 0.08, 0.06), (-0.02, 0.235, 0.125, 0.115), (0.14, 0.27, 0.10, 0.10), (0.20, 0.39, 0.066, 0.07), (0.27, 0.44, 0.062, 0.062), (0.32, 0.44, 0.03, 0.03)], 'white')
    folded_wing = plate([(-0.34, 0.275), (-0.12, 0.335), (0.11, 0.30), (0.08, 0.20), (-0.10, 0.20)], 0.03, 0, 'rock').turned('Y', 8, (0, 0, 0.1)).moved(0.112).both()
    tips = plate([(-0.41, 0.275), (-0.25, 0.305), (-0.23, 0.245)], 0.034, 0, 'ink').turned('Y', 8, (0, 0, 0.1)).moved(0.112).both()
    legs = tube([(0.045, 0, 0.02), (0.045, 0.15, 0.01)], 0.013, 3, 2, 'signal').both()
    ground = join(sitting, folded_wing, tips, legs, beak(0.435, 0.31), eyes(0.455, 0.28))

    body = rings([(-0.34, 0.02, 0.10, 0.015), (-0.20, 0.0, 0.07, 0.05), (0.0, 0.0, 0.105, 0.09), (0.16, 0.02, 0.075, 0.07), (0.27, 0.035, 0.062, 0.06), (0.33, 0.03, 0.03, 0.03)], 'white')
    flying = join(body, beak(0.03, 0.32), eyes(0.05, 0.28))
    outline = [(0.05, 0.13), (0.34, 0.20), (0.66, 0.02), (0.62, -0.03), (0.30, 0.02), (0.05, -0.13)]
    wing = skin([[Vector((x, y + 0.12 * x * (1 - x), z)) for x, z in outline] for y in (-0.012, 0.012)], 'rock_light')
    tip = skin([[Vector((x, y + 0.12 * x * (1 - x), z)) for x, z in ((0.50, 0.112), (0.67, 0.02), (0.625, -0.035), (0.50, -0.012))] for y in (-0.015, 0.015)], 'ink')

    top = kit.empty('seagull')
    kit.place('ground', backwards(ground), smooth=50).parent = top
    air = kit.place('air', backwards(flying).moved(0, 0.3), (0, 0.3, 0), smooth=50)
    air.parent = top
    for side, name in ((1, 'wing_r'), (-1, 'wing_l')):
        part = join(wing, tip)
        part = backwards(part if side < 0 else part.mirrored())
        kit.place(name, part.moved(0, 0.33), (side * 0.05, 0.33, 0), air, smooth=50)


HATS = [hat_cap, hat_beanie, hat_straw, hat_wide, hat_bow]

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    chosen = lambda name: not wanted or any(word in name for word in wanted)
    for kind in ('man', 'woman'):
        for suffix, fine in (('', True), ('_far', False)):
            if chosen(f'spectator_{kind}'):
                kit.clear()
                spectator(kind, fine)
                kit.save(f'spectator_{kind}{suffix}', pictured=True)
    for function in [*HATS, terrace]:
        for suffix, level in (('', 1), ('_far', 0.6)) if function in HATS[:4] else (('', 1),):
            if chosen(function.__name__):
                kit.clear()
                kit.Detail.level = level
                thing = kit.place(function.__name__ + suffix, function(), smooth=50 if function in HATS else 20)
                kit.bake_occlusion([thing], [], 0.4, 40, 0.55)
                kit.save(function.__name__ + suffix)
    kit.Detail.level = 1
    if chosen('seagull'):
        kit.clear()
        seagull()
        kit.save('seagull')
