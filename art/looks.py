"""Key pictures: a moment of play in each theme, as the game's side camera would show it.

    blender -b -P looks.py -- [draft] [mountain canyon snow city]

Models come from content/models, so run the scripts in models/ first. The land is made here of a few plain shapes:
a track with a bright edge, hills behind it, and a far row of mountains that the fog colours.
"""
import math
import os
import random
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy
from mathutils import Matrix, Vector, noise

import kit
import stage
from kit import Part, box, curve, field_egg, join, melt, sculpt, skin

LOOK = os.path.join(kit.HERE, '..', 'out', 'look')
PIVOT, FORK = Vector((0, 0.42, -0.16)), Vector((0, 0.899, -0.438))  # as in models/bike.py


# ---------------------------------------------------------------- placing things


def matrix(x=0, y=0, z=0, turn=0, pitch=0, roll=0, size=1.0):
    """Where a thing stands in game space. Pitch lifts its nose."""
    size = size if isinstance(size, (tuple, list)) else (size,) * 3
    return (
        Matrix.Translation((x, y, z))
        @ Matrix.Rotation(math.radians(turn), 4, 'Y')
        @ Matrix.Rotation(math.radians(-pitch), 4, 'X')
        @ Matrix.Rotation(math.radians(roll), 4, 'Z')
        @ Matrix.Diagonal((*size, 1))
    )


def stand(thing, where):
    thing.matrix_world = kit.TURN @ where @ kit.TURN.inverted()


def put(name, x=0, y=0, z=0, paint=None, **how):
    """One more copy of a prop. `paint` exchanges palette names."""
    mesh = bpy.data.meshes.get('prop ' + name)
    if mesh is None:
        first = kit.load(name)[0]
        mesh = first.data
        mesh.name = 'prop ' + name
        bpy.data.objects.remove(first)
    made = bpy.data.objects.new(name, mesh)
    bpy.context.scene.collection.objects.link(made)
    for slot in made.material_slots if paint else ():
        name = slot.material.name.split('.')[0]
        if name in paint:
            slot.link = 'OBJECT'
            slot.material = kit.material(paint[name])
    stand(made, matrix(x, y, z, **how))
    return made


def ride(where, stance, job='ember', rider='man', hang=0.0):
    """Bike and rider. `hang` is how far the suspension is stretched, in metres."""
    things = kit.load('bike_' + job)
    for thing in things:
        if thing.name.startswith(('fork_lower', 'wheel_front')):
            thing.location -= kit.to_blender(FORK * hang)
        if thing.name.startswith(('swing_arm', 'wheel_rear')):
            turn = Matrix.Rotation(hang / 0.52, 3, 'X')
            thing.location = kit.to_blender(PIVOT) + turn @ (thing.location - kit.to_blender(PIVOT))
            thing.rotation_quaternion = turn.to_quaternion() @ thing.rotation_quaternion
        if thing.parent is None:
            stand(thing, where)
    known = set(bpy.data.actions)
    figure = kit.load('rider_' + rider)
    for thing in figure:
        if thing.type == 'ARMATURE':
            stand(thing, where)
            for track_ in thing.animation_data.nla_tracks:
                track_.mute = True
            thing.animation_data.action = next(a for a in bpy.data.actions if a not in known and a.name.startswith(stance))
    bpy.context.scene.frame_set(0)
    return [t for t in things + figure if t.type == 'MESH']


# ---------------------------------------------------------------- land


def plain(thing):
    """White vertex colours: no shade of its own."""
    if not thing.data.color_attributes:
        colours = thing.data.color_attributes.new('Color', 'BYTE_COLOR', 'CORNER')
        colours.data.foreach_set('color', [1.0] * (4 * len(colours.data)))
    return thing


class Track:
    """A strip of land along a line of (z, y) points with a path, a bright edge and a cliff towards the camera."""

    def __init__(
        self,
        line,
        half=1.45,
        depth=9.0,
        back=((1.6, 0.25), (5.0, 1.6), (11.0, 5.0)),
        hem=0.12,
        rough=0.55,
        step=0.30,
        seed=0,
        sharp=24,
        layers=0.0,
    ):
        dense = curve([(0, y, z) for z, y in line], 600)
        self.line = [(p.z, p.y) for p in dense]
        length = sum((b - a).length for a, b in zip(dense, dense[1:]))
        spots = curve([(0, y, z) for z, y in line], round(length / step))
        # (distance from the middle, how far below the path, colour up to the next, roughness)
        front = [
            (half + 2.4, depth, 'cliff', 1.1),
            (half + 2.1, depth * 0.72, 'cliff', 1.1),
            (half + 1.5, depth * 0.50, 'cliff', 1.1),
            (half + 1.45, depth * 0.36, 'cliff', 0.9),
            (half + 0.85, depth * 0.25, 'cliff', 0.8),
            (half + 0.80, depth * 0.155, 'cliff', 0.6),
            (half + 0.36, 0.66, 'cliff', 0.3),
        ]
        lip = [
            (half + 0.40, 0.30, 'edge', 0),
            (half + 0.36, 0.07, 'edge', 0),
            (half + 0.20, 0.0, 'turf', 0),
            (half * 0.62, 0.0, 'path', 0),
            (-half * 0.66, 0.0, 'turf', 0),
            (-half, 0.0, 'turf', 0),
        ]
        behind = [(-half - away, drop, 'field', 0.7) for away, drop in back]
        sections = front + lip + behind
        rings = []
        for i, p in enumerate(spots):
            before, after = spots[max(i - 1, 0)], spots[min(i + 1, len(spots) - 1)]
            lean = after - before
            ring = []
            for k, (x, drop, _, wild) in enumerate(sections):
                if k == len(front):  # the hem of the turf hangs in scallops
                    drop += hem * math.cos(i * 0.92 + 1.8 * noise.noise(Vector((i * 0.21, seed, 0))))
                # broad facets: the rock bends only at every fifth row, and not at the same one in every layer
                turn, part = divmod(i + 2 * k, 5)
                stir = (
                    noise.noise_vector(Vector((k * 1.9 + seed, turn * 0.83, 0))).lerp(
                        noise.noise_vector(Vector((k * 1.9 + seed, (turn + 1) * 0.83, 0))), part / 5
                    )
                    * wild
                    * rough
                )
                across = Vector((0, lean.z, -lean.y)).normalized() if drop < 1 else Vector((0, 1, 0))
                ring.append(Vector((x, p.y, p.z)) - across * drop + Vector((stir.x * 1.5, stir.y * 0.8, stir.z * 0.6)))
            rings.append(ring)
        made = skin(rings, 'turf', closed=False)
        size = len(sections)
        for n, face in enumerate(made.faces):
            row, column = divmod(n, size - 1)
            a, b = spots[row], spots[row + 1]
            steep = abs(b.y - a.y) > 1.6 * abs(b.z - a.z)
            made.mats[n] = 'cliff' if steep and sections[column][2] in ('path', 'turf', 'edge', 'field') else sections[column][2]
            if made.mats[n] == 'cliff':  # darker layers wander through the rock
                deep = spots[row].y * layers - sections[column][1]
                made.mats[n] = 'cliff_dark' if math.sin(deep * 1.9 + seed) > 0.35 else 'cliff'
        middle = made.faces[(size - 1) * 3 + len(front) + 3]
        if kit.face_normal(made, middle).y < 0:
            made.faces = [f[::-1] for f in made.faces]
        # the cliff breaks into plain facets
        self.thing = kit.place('track', made.modified(('TRIANGULATE', {})), smooth=sharp)

    def height(self, z):
        for (za, ya), (zb, yb) in zip(self.line, self.line[1:]):
            if za <= z <= zb:
                return ya + (yb - ya) * (z - za) / max(zb - za, 1e-9)
        return self.line[0][1] if z < self.line[0][0] else self.line[-1][1]

    def slope(self, z, reach=0.675):
        return math.degrees(math.atan2(self.height(z + reach) - self.height(z - reach), 2 * reach))

    def stud(self, name, z, deep, **how):
        """A stone that sticks out of the cliff."""
        eye, y = 30.0, self.height(z) - deep
        hit = self.thing.ray_cast(kit.to_blender((eye, y, z)) - self.thing.location, kit.to_blender((-1, 0, 0)))
        return put(name, eye - (hit[1] + self.thing.location - kit.to_blender((eye, y, z))).length - 0.10, y, z, **how)

    def put(self, name, z, x=0, sink=0.0, lean=False, **how):
        return put(name, x, self.height(z) - sink, z, pitch=how.pop('pitch', 0) + (self.slope(z) if lean else 0), **how)


def hills(name, x, z, step, height, paint, sharp=15, seed=1):
    """Open land over ranges of x and z as broad facets; `height` and `paint` are functions."""
    rng = random.Random(seed)
    columns, rows = round((x[1] - x[0]) / step) + 1, round((z[1] - z[0]) / step) + 1
    rings = []
    for i in range(rows):
        ring = []
        for j in range(columns):
            px = x[0] + (j + (0.5 if i % 2 else 0) + rng.uniform(-0.24, 0.24)) * step
            pz = z[0] + (i + rng.uniform(-0.24, 0.24)) * step
            ring.append(Vector((px, height(px, pz), pz)))
        rings.append(ring)
    made = skin(rings, 'field', closed=False).modified(('TRIANGULATE', {}))
    if sum(kit.face_normal(made, f).y for f in made.faces) < 0:
        made.faces = [f[::-1] for f in made.faces]
    for n, face in enumerate(made.faces):
        centre = sum((made.points[i] for i in face), Vector()) / 3
        made.mats[n] = paint(centre, kit.face_normal(made, face).normalized())
    return plain(kit.place(name, made, smooth=sharp))


def wave(x, z, size, seed=0.0):
    """Soft noise from -1 to 1."""
    return noise.noise(Vector((x / size, z / size, seed)))


def peaks(spots, rough=0.16, sharp=1.15):
    """A height function: mountains at (x, z, height, radius)."""

    def height(x, z):
        best = -4.0
        for px, pz, tall, wide in spots:
            far = math.hypot(x - px, z - pz) / wide * (1 + 0.5 * wave(x, z, wide * 0.45, px))
            best = max(best, tall * (1 - min(1.2, far) ** (1 / sharp)) + tall * rough * wave(x, z, wide * 0.22, pz))
        return best

    return height


def cloud(x, y, z, size, seed=0):
    mesh = bpy.data.meshes.get(f'cloud {seed}')
    if mesh is None:
        rng = random.Random(seed)
        puffs = [
            field_egg(
                (0, rng.uniform(0, 0.25) + 0.35 * (1 - abs(t)), t * 1.9), [0.45 + 0.45 * (1 - abs(t) ** 1.5) * rng.uniform(0.8, 1.1)] * 3
            )
            for t in (-0.95, -0.5, -0.05, 0.4, 0.9)
        ]
        flat = kit.overlap(melt(*puffs, soft=0.12), kit.field_half((0, -0.12, 0), (0, -1, 0)))
        thing = plain(kit.place('cloud', sculpt(flat, (-1.6, -0.6, -3.4), (1.6, 2.0, 3.4), 0.16, 700, 'cloud'), smooth=60))
        mesh = thing.data
        mesh.name = f'cloud {seed}'
        bpy.data.objects.remove(thing)
    made = bpy.data.objects.new('cloud', mesh)
    bpy.context.scene.collection.objects.link(made)
    made.visible_shadow = False
    stand(made, matrix(x, y, z, size=(size * 0.5, size * 0.55, size)))


def veil(rows, strengths, mat):
    """A see-through sheet over rows of points, each point with its own strength."""
    wide = len(rows[0])
    mesh = bpy.data.meshes.new('veil')
    mesh.from_pydata(
        [kit.to_blender(p) for row in rows for p in row],
        [],
        [
            (r * wide + i, r * wide + i + 1, (r + 1) * wide + i + 1, (r + 1) * wide + i)
            for r in range(len(rows) - 1)
            for i in range(wide - 1)
        ],
    )
    colours = mesh.color_attributes.new('Color', 'FLOAT_COLOR', 'POINT')
    colours.data.foreach_set('color', [c for row in strengths for s in row for c in (s, s, s, 1.0)])
    mesh.materials.append(mat)
    made = bpy.data.objects.new('veil', mesh)
    bpy.context.scene.collection.objects.link(made)
    made.visible_shadow = False


def puff(x, y, z, size, mat, rings=4):
    """A soft round particle that faces the camera."""
    angles = [math.tau * i / 14 for i in range(15)]
    shares = [k / rings for k in range(rings + 1)]
    veil(
        [[(x, y + size * k * math.sin(a), z + size * k * math.cos(a)) for a in angles] for k in shares],
        [[(1 - k * k) ** 2] * 15 for k in shares],
        mat,
    )


def shaft(lamp, half, length, mat):
    """The beam one sees under a floodlight: strongest at the lamp, nothing at its end and sides."""
    start, way = Vector(lamp['at']), (Vector(lamp['to']) - Vector(lamp['at'])).normalized()
    side = way.cross(Vector((1, 0, 0))).normalized()
    across, along = [i / 6 - 1 for i in range(13)], [i / 8 for i in range(9)]
    veil(
        [[start + way * length * s + side * t * (0.35 + half * s) for t in across] for s in along],
        [[(1 - s) ** 1.3 * (1 - t * t) ** 1.5 for t in across] for s in along],
        mat,
    )


def shade(track, things=()):
    kit.bake_occlusion([track.thing], [t for t in things if t], 1.6, 28, 0.30)


def dust(track, z, seed=1, mat=None, lift=0.0, count=16):
    """What the rear wheel throws up."""
    rng = random.Random(seed)
    for i in range(count):
        t = i / count
        puff(
            rng.uniform(-0.2, 0.35),
            track.height(z - 2.6 * t) + lift + 0.12 + 0.55 * t + rng.uniform(-0.1, 0.25) * t,
            z - 0.1 - 2.9 * t,
            0.16 + 0.42 * t * rng.uniform(0.7, 1.2),
            mat,
        )


# ---------------------------------------------------------------- the four themes


def mountain():
    track = Track(
        [
            (-26, -2.2),
            (-16, -1.0),
            (-9, -0.9),
            (-4, -0.1),
            (0, 1.0),
            (4, 2.7),
            (7, 3.7),
            (10, 4.0),
            (13.5, 4.1),
            (17, 5.2),
            (21, 7.4),
            (27, 9.5),
        ]
    )
    at = 1.2
    ride(matrix(0, track.height(at) + 0.02, at, pitch=track.slope(at) + 5), 'forward')
    things = [
        track.put('log', 5.2, lean=True, sink=0.05),
        track.put('arrow_sign', -2.2, x=-1.9),
        track.put('fence', -5.0, x=-1.7, lean=True),
        track.put('fence', -7.3, x=-1.7, lean=True),
        track.put('rock_tooth', 12.5, x=-3.2, sink=0.3, turn=40),
    ]
    rng = random.Random(5)
    for i in range(70):
        z, x = rng.uniform(-12, 18), rng.choice((1.60, 1.50, -1.25, -1.6, -1.9))
        things.append(track.put('grass', z, x=x + rng.uniform(-0.1, 0.1), turn=rng.uniform(0, 360), size=rng.uniform(0.45, 0.9)))
    for i in range(34):
        things.append(
            track.stud(
                'rock_boulder',
                rng.uniform(-8, 14),
                rng.uniform(1.0, 5.0),
                size=rng.uniform(0.2, 0.5),
                turn=rng.uniform(0, 360),
                paint={'rock': 'cliff_dark', 'rock_light': 'cliff'},
            )
        )
    for z, x, size in (
        (-9.5, -3.6, 1.25),
        (-7.0, -5.4, 1.05),
        (-12, -5.0, 1.5),
        (-4.6, -7.5, 0.9),
        (8.2, -3.6, 1.0),
        (10.2, -4.8, 1.3),
        (13.8, -4.6, 1.3),
        (16.6, -6.2, 1.1),
        (12.0, -7.5, 1.15),
    ):
        things.append(track.put('pine', z, x=x, sink=0.5 + max(0, -x - 4) * 0.45, size=size, turn=z * 50))
    for z in (-3.6, 6.4, 11.6):
        things.append(track.put('bush', z, x=-2.6, sink=0.25, size=0.7, turn=z * 30))
    shade(track, things)

    valley = lambda x, z: -9 + 5.5 * wave(x, z, 34, 3) + max(0, -x - 40) * 0.12 + 0.05 * z
    hills('valley', (-120, -9), (-90, 110), 5, valley, lambda p, n: 'field_light' if wave(p.x, p.z, 15, 8) > 0.05 else 'field')
    for i in range(230):
        x, z = -16 - 80 * rng.random() ** 1.3, rng.uniform(-60, 80)
        if wave(x, z, 18, 5) > -0.12:
            put('pine', x, valley(x, z) - 0.3, z, size=rng.uniform(1.0, 1.9), turn=rng.uniform(0, 360))
    range_ = peaks(
        [
            (-200, -74, 38, 62),
            (-190, -10, 26, 50),
            (-230, 46, 58, 80),
            (-190, 100, 34, 60),
            (-260, -22, 44, 70),
            (-230, -130, 46, 80),
            (-230, 150, 50, 80),
        ]
    )
    hills(
        'range',
        (-320, -118),
        (-200, 230),
        7.5,
        lambda x, z: range_(x, z) - 4,
        lambda p, n: 'ridge_top' if p.y > 23 + 9 * wave(p.x, p.z, 13) + 6 * n.z else 'ridge',
        12,
    )
    for x, y, z, size, seed in ((-260, 66, -90, 16, 1), (-300, 84, 4, 13, 2), (-240, 60, 96, 14, 3)):
        cloud(x, y, z, size, seed)
    stage.dress('mountain')
    dust(track, at - 0.8, 3, stage.soft('dust', '#F6DDB4', strength=0.40))
    view(Vector((0, track.height(at), at)))


def mesa(x, y, z, tall, wide, seed=0, long=1.0):
    """A table mountain of layers, each a little narrower."""
    rng = random.Random(seed)
    sides = 17
    out = [rng.uniform(0.78, 1.18) for _ in range(sides)]
    profile = [
        (0, 2.0),
        (0.16, 1.55),
        (0.34, 1.12),
        (0.44, 1.04),
        (0.56, 1.06),
        (0.64, 0.95),
        (0.76, 0.98),
        (0.83, 0.88),
        (0.95, 0.90),
        (1.0, 0.84),
    ]
    rings = [
        [
            (
                wide * share * (out[i] + rng.uniform(-0.04, 0.04)) * math.cos(math.tau * i / sides),
                tall * (up + (rng.uniform(-0.015, 0.015) if 0 < up < 1 else 0)),
                wide * long * share * out[i] * math.sin(math.tau * i / sides),
            )
            for i in range(sides)
        ]
        for up, share in profile
    ]
    made = skin(rings, 'ridge')
    for n in range(sides * (len(profile) - 1)):
        made.mats[n] = ('field', 'field', 'ridge', 'cliff', 'ridge', 'ridge_top', 'ridge', 'ridge_top', 'cliff')[n // sides]
    made.mats[-1] = 'field_light'
    return plain(kit.place('mesa', made.modified(('TRIANGULATE', {})).moved(x, y, z), smooth=14))


def canyon():
    left = Track(
        [(-30, 0.4), (-20, 0.1), (-13, -0.2), (-7, 0.0), (-4.9, 0.1), (-4.3, -0.2), (-4.0, -1.4), (-3.8, -5), (-3.2, -10), (-2.2, -17)],
        seed=0.9,
        layers=1.0,
        back=((1.5, 0.3), (3.0, 2.5), (4.0, 12)),
        depth=13,
    )
    right = Track(
        [(1.6, -18), (2.7, -11), (3.3, -5), (3.5, -1.8), (3.8, -0.7), (4.6, -0.4), (8, -0.5), (13, -1.0), (18, -0.3), (26, 1.2), (34, 2)],
        seed=7.2,
        layers=1.0,
        back=((1.5, 0.3), (3.0, 2.5), (4.0, 12)),
        depth=13,
    )
    at, high = -0.3, 2.35
    ride(matrix(0, high, at, pitch=13), 'back', 'lagoon', 'woman', hang=0.07)
    things = [
        left.put('ramp', -7.7, sink=-0.02),
        left.put('arrow_sign', -9.4, x=-1.8),
        right.put('checkpoint', 5.9),
        right.put('checkpoint_red', 5.9),
        right.put('barrel', 11.2),
        right.put('barrel', 11.9, x=0.5),
        right.put('cactus', 8.6, x=-2.3, sink=0.2),
        left.put('cactus', -13.2, x=-2.3, sink=0.2, turn=180, size=0.8),
        right.put('cactus', 13.6, x=-2.4, sink=0.3, size=1.1),
        right.put('rock_boulder', 10.6, x=-2.6, sink=0.3),
        left.put('rock_tooth', -11.6, x=-3.2, sink=0.5),
    ]
    rng = random.Random(2)
    for side, low, high_ in ((left, -9, -4.6), (right, 4.4, 9)):
        things += [
            side.stud('rock_boulder', rng.uniform(low, high_), rng.uniform(1.0, 4.5), size=rng.uniform(0.25, 0.6), turn=rng.uniform(0, 360))
            for _ in range(7)
        ]
    shade(left, things)
    shade(right, things)
    floor = lambda x, z: -26 + 3 * wave(x, z, 30, 3) + max(0, -x - 60) * 0.16
    hills('floor', (-190, 6), (-120, 140), 7, floor, lambda p, n: 'field_light' if wave(p.x, p.z, 22, 8) > 0.1 else 'field')
    for x, z, top, wide, seed, long in (
        (-38, -22, 2, 8, 1, 1.3),
        (-46, 26, 5, 9, 2, 1.2),
        (-70, 3, -5, 9, 3, 1.0),
        (-95, -48, 15, 16, 4, 1.5),
        (-110, 44, 20, 15, 5, 1.3),
        (-150, -4, 17, 16, 6, 1.6),
        (-180, 95, 30, 24, 7, 1.5),
        (-180, -100, 28, 24, 8, 1.4),
        (-60, 60, 6, 10, 9, 1.4),
        (-62, -62, 8, 10, 10, 1.4),
        (-24, 36, -2, 4, 11, 1.0),
        (-20, -3.0, -5.5, 2.6, 12, 1.2),
        (-17, 8.0, -3.5, 2.4, 13, 1.0),
    ):
        mesa(x, -30, z, top + 30, wide, seed, long)
    for x, y, z, size, seed in ((-260, 52, -66, 13, 1), (-300, 66, 40, 15, 2), (-280, 40, 4, 8, 3)):
        cloud(x, y, z, size, seed)
    stage.dress('canyon')
    view(Vector((0, 1.6, at)), away=13.2, up=2.0, ahead=0.9, high=0.05, angle=36)


def cabin(track, z, x):
    """A hut with lit windows and a thick white roof."""
    roof = lambda y, wide, thick, mat: join(
        *[box(wide, thick, 5.0, 0.05, mat=mat).turned('Z', s * 38).moved(-s * 1.05, y, 0) for s in (-1, 1)]
    )
    walls = join(*[box(3.2, 0.30, 4.2, 0.05, mat='wood_dark' if i % 2 else 'bark').moved(0, 0.15 + i * 0.29, 0) for i in range(8)])
    gable = kit.plate([(-1.6, 2.3), (1.6, 2.3), (0, 3.6)], 4.1, 0.02, 'wood_dark', 'Z')
    windows = join(
        *[
            box(0.10, 0.75, 0.7, 0.02, mat='lamp').moved(1.60, 1.35, s)
            + box(0.13, 0.07, 0.78, 0, mat='wood').moved(1.62, 1.35, s)
            + box(0.13, 0.80, 0.07, 0, mat='wood').moved(1.62, 1.35, s)
            + box(0.18, 0.10, 0.95, 0.02, mat='snow').moved(1.66, 0.94, s)
            for s in (-1.1, 1.1)
        ]
    )
    whole = join(
        walls,
        gable,
        windows,
        roof(3.05, 2.9, 0.10, 'wood_dark'),
        roof(3.25, 3.0, 0.26, 'snow'),
        box(0.5, 1.3, 0.5, 0.04, mat='rock').moved(-0.8, 3.6, 1.0),
        box(0.6, 0.16, 0.6, 0.06, mat='snow').moved(-0.8, 4.3, 1.0),
    )
    made = kit.place('cabin', whole.moved(x, track.height(z) - 0.6, z))
    kit.bake_occlusion([made], [], 0.8, 24)
    return made


def snow():
    track = Track(
        [
            (-28, 0.8),
            (-18, 0.2),
            (-10, 0),
            (-5, 0),
            (0, 0),
            (3.2, -0.1),
            (4.6, -0.7),
            (6.5, -0.9),
            (9, -0.5),
            (12, 0.2),
            (16, 0.4),
            (21, 1.6),
            (28, 3),
        ],
        seed=5,
        hem=0.20,
        back=((1.6, 0.1), (5.0, 0.9), (11, 3.5)),
    )
    at = 1.0
    ramp = -0.95
    rise = lambda z: 1.15 * (max(0, z - ramp) / 3.2) ** 1.7 + 0.03
    low, top = rise(at - 0.675), rise(at + 0.675)
    ride(matrix(0, (low + top) / 2 + 0.02, at, pitch=math.degrees(math.atan2(top - low, 1.35)) + 2), 'stand')
    things = [
        put('ramp', 0, 0.0, ramp),
        put('ramp', 0, track.height(10) - 0.05, 10.6, turn=180),
        track.put('lamp_mast', -3.4, x=-2.2, turn=0),
        track.put('lamp_mast', 8.0, x=-2.3),
        track.put('fence', -6.0, x=-1.8),
        track.put('fence', -8.4, x=-1.8),
        track.put('crate', 5.4, x=-0.2, sink=0.05, turn=8),
        track.put('arrow_sign', 12.5, x=-1.8),
        cabin(track, -9.5, -6.5),
    ]
    for z, x, size in (
        (-13, -3.2, 1.3),
        (-5.0, -6.0, 1.15),
        (-15, -5.5, 1.6),
        (12.4, -4.4, 1.2),
        (14.6, -3.4, 1.45),
        (17.6, -5.4, 1.3),
        (6.3, -7.5, 1.0),
        (3.4, -8.5, 1.2),
        (9.9, -6.3, 0.9),
    ):
        things.append(track.put('pine_snow', z, x=x, sink=0.35 + max(0, -x - 4) * 0.3, size=size, turn=z * 50))
    for z, x in ((-4.0, -2.7), (7.4, -2.8), (13.2, -2.5)):
        things.append(track.put('rock_boulder', z, x=x, sink=0.3, size=0.8, turn=z * 40))
    shade(track, things)
    rng = random.Random(9)
    valley = lambda x, z: -7 + 5 * wave(x, z, 34, 6) + max(0, -x - 40) * 0.13
    hills('valley', (-120, -9), (-90, 110), 5, valley, lambda p, n: 'field_light' if wave(p.x, p.z, 15, 8) > 0.05 else 'field')
    for i in range(200):
        x, z = -17 - 80 * rng.random() ** 1.3, rng.uniform(-60, 80)
        if wave(x, z, 18, 5) > -0.1:
            put('pine_snow', x, valley(x, z) - 0.3, z, size=rng.uniform(1.0, 1.9), turn=rng.uniform(0, 360))
    range_ = peaks(
        [
            (-200, -60, 44, 66),
            (-190, 10, 26, 50),
            (-230, 60, 54, 80),
            (-190, 120, 34, 60),
            (-260, -4, 46, 70),
            (-230, -130, 46, 80),
            (-230, 170, 50, 80),
        ]
    )
    hills(
        'range',
        (-320, -118),
        (-200, 230),
        7.5,
        lambda x, z: range_(x, z) - 4,
        lambda p, n: 'ridge_top' if n.z > -0.1 + 0.4 * wave(p.x, p.z, 20) and p.y > 8 else 'ridge',
        12,
    )
    for x, y, z, size, seed in ((-260, 62, -80, 14, 1), (-300, 74, 20, 16, 2), (-240, 48, 84, 12, 3)):
        cloud(x, y, z, size, seed)
    lamps = [
        dict(at=(-1.9, track.height(z) + 4.3, z), to=(0.6, track.height(z), z + 0.3), colour='#FFC56B', power=2.1, reach=9, angle=62)
        for z in (-3.4, 8.0)
    ]
    lamps.append(dict(at=(-4.4, 1.0, -9.5), to=(0, -1, -9.5), colour='#FFB055', power=3.0, reach=7, angle=80))
    stage.dress('snow', lamps)
    beam, glow = stage.soft('beam', '#FFC56B', True, 0.30), stage.soft('glow', '#FFC56B', True, 0.40)
    for lamp in lamps[:2]:
        shaft(lamp, 2.1, 4.6, beam)
        puff(-1.7, lamp['at'][1], lamp['at'][2], 1.4, glow)
    dust(track, at - 1.6, 3, stage.soft('dust', '#E9ECFF', strength=0.35))
    flake = stage.soft('flake', '#FFFFFF', strength=1.0)
    for i in range(150):
        puff(rng.uniform(-14, 7), rng.uniform(-2, 9), rng.uniform(-10, 13), rng.uniform(0.03, 0.07), flake, 2)
    view(Vector((0, 0.6, at)))


def tower(x, z, wide, tall, seed, y=-14):
    """A block of flats, some of its windows lit."""
    rng = random.Random(seed)
    parts = [
        box(wide, tall, wide, 0, mat='ridge').moved(0, tall / 2, 0),
        box(wide * 0.5, 2, wide * 0.4, 0, mat='ridge').moved(0, tall + 1, 0),
    ]
    columns, rows = round(wide / 1.9), round(tall / 2.8)
    for i in range(columns):
        for j in range(rows):
            if rng.random() < 0.30:
                a, b = (i + 0.32) / columns * wide - wide / 2, (i + 0.68) / columns * wide - wide / 2
                low, high, out = (j + 0.32) / rows * tall, (j + 0.66) / rows * tall, wide / 2 + 0.05
                parts.append(
                    Part(
                        [(out, low, a), (out, high, a), (out, high, b), (out, low, b)],
                        [(0, 1, 2, 3)],
                        rng.choice(('lamp', 'lamp', 'lamp', 'neon', 'neon_2')),
                    )
                )
    return plain(kit.place('tower', join(*parts).moved(x, y, z)))


def crane(x, z, y=0):
    """A harbour crane, only seen against the sky."""
    leg = box(0.9, 30, 0.9, 0, mat='cliff')
    parts = [leg.moved(0, 15, s) for s in (-7, 7)] + [
        box(1.2, 1.6, 46, 0, mat='cliff').moved(0, 29, 7),
        box(0.8, 0.8, 14, 0, mat='cliff').moved(0, 14, 0),
        box(0.9, 16, 0.9, 0, mat='cliff').moved(0, 37, 7),
        box(0.3, 0.3, 27, 0, mat='cliff').turned('X', 31).moved(0, 37, 18.5),
        box(0.3, 0.3, 24, 0, mat='cliff').turned('X', -38).moved(0, 37, -2),
        box(2, 2.4, 3, 0, mat='signal').moved(0, 27, 14),
    ]
    parts += [box(0.6, 0.6, 0.6, 0, mat='neon').moved(0.4, h, d) for h, d in ((45.3, 7), (30.2, 30), (30.2, -16))]
    plain(kit.place('crane', join(*parts).moved(x, y, z)))


def city():
    ground = Track(
        [(-30, 0), (-10, 0), (0, 0), (10, 0), (34, 0)], half=4.0, depth=5, rough=0.0, hem=0.0, back=((3, 0), (12, 0), (40, 0)), step=1.2
    )
    high, at = 2.59, 1.5
    things = []
    for z, level, paint in (
        (-15.2, 0, 'signal'),
        (-9.0, 0, 'lagoon'),
        (-2.8, 0, 'signal'),
        (7.2, 0, 'lagoon'),
        (13.4, 0, 'sun_yellow'),
        (15.4, 1, 'signal'),
        (19.6, 0, 'signal'),
    ):
        things.append(put('container', 0, level * high, z, paint={'lagoon': paint}))
        if level == 0:
            plain(kit.place('strip', box(0.06, 0.09, 5.9, 0, mat='neon_2').moved(1.25, high - 0.02, z)))
    ride(matrix(0, high + 1.22, at, pitch=20), 'back', hang=0.06)
    things += [
        put('ramp', 0, high, -3.1),
        put('tyre_stack', 0.4, 0, 2.0),
        put('tyre_stack', -0.3, 0, 2.7),
        put('barrier', 2.6, 0, -6),
        put('barrier', 2.6, 0, -3.8),
        put('cone', 2.7, 0, -2.2),
        put('ramp', 0, high, 9.4, turn=180),
        put('barrel', -0.4, high, 11.4),
        put('barrel', 0.5, high, 11.9),
        put('checkpoint', 0, 2 * high, 15.0),
        put('checkpoint_red', 0, 2 * high, 15.0),
    ]
    shade(ground, things)
    rng = random.Random(4)
    for row, x in enumerate((-12, -19, -27)):
        for k in range(-5, 8):
            for level in range(rng.choice((0, 1, 1, 2, 2)) + (row > 1)):
                dull = rng.choice(('lagoon', 'signal', 'paint_3', 'cliff', 'cliff'))
                put('container', x, level * high, k * 6.5 + row * 2 + rng.uniform(-0.2, 0.2), paint={'lagoon': dull, 'white': dull})
    for i in range(40):
        deep = i % 3
        tower(
            -105 - 45 * deep - rng.uniform(0, 14),
            -120 + i * 6.6,
            rng.uniform(9, 14) * (1 + 0.2 * deep),
            rng.choice((15, 18, 21, 25, 31)) + 7 * deep,
            i,
        )
    crane(-44, -14, -4)
    crane(-62, 34, -4)
    # the masts behind the track give the rim light, two more beside the camera light what one sees
    masts = [(-2.9, -5.0), (-2.9, 4.4), (-2.9, 11.4)]
    for x, z in masts:
        put('lamp_mast', x, 0, z, size=(1, 1.75, 1))
    lamps = [dict(at=(x + 0.4, 7.6, z), to=(0.9, high, z + 0.3), colour='#FFDDA0', power=5.5, reach=13, angle=66) for x, z in masts]
    lamps += [dict(at=(8.5, 9.5, z), to=(0, 2.6, z + 0.6), colour='#FFE4B8', power=3.6, reach=19, angle=38) for z in (-3.5, 6.5)]
    stage.dress('city', lamps)
    beam, glow = stage.soft('beam', '#FFDDA0', True, 0.36), stage.soft('glow', '#FFDDA0', True, 0.50)
    for lamp in lamps[:3]:
        shaft(lamp, 2.6, 6.0, beam)
        puff(-2.3, 7.6, lamp['at'][2], 1.5, glow)
    view(Vector((0, high + 0.75, at)), up=1.7, ahead=1.5, high=0.75)


def view(bike, away=11.2, up=2.5, ahead=1.6, high=1.35, angle=34, side=0.2):
    """The game's camera: beside the track, a little above and behind, looking ahead of the bike."""
    stage.camera(bike + Vector((away, up, side)), bike + Vector((0, high, ahead)), angle)


THEMES = {'mountain': mountain, 'canyon': canyon, 'snow': snow, 'city': city}

if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    draft = 'draft' in wanted
    os.makedirs(LOOK, exist_ok=True)
    for name in [w for w in wanted if w in THEMES] or THEMES:
        kit.clear()
        THEMES[name]()
        stage.picture(os.path.join(LOOK, name + '.png'), *((800, 450, 10) if draft else (1600, 900, 96)))
