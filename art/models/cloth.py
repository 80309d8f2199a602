"""What everything that riders can wear is made with: colours, small shapes, and the way from parts to a file.

Heads are modelled round the middle of the head, looking along +z. The rest is modelled in the rider's own pose on the bike.
"""
import json
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.dirname(os.path.abspath(__file__))))
import bpy
import numpy as np
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree
from mathutils.kdtree import KDTree

import kit
import moves
import rider
from kit import field_half, join, lathe, tube

COLOURS = {
    'red': '#E8392B',
    'orange': '#FF8A1F',
    'yellow': '#FFC531',
    'lime': '#A9D24A',
    'green': '#35A65A',
    'forest': '#1D6B4C',
    'teal': '#0FB3A9',
    'sky': '#6CC3F5',
    'blue': '#2F6BD8',
    'navy': '#24305E',
    'violet': '#7C52D6',
    'plum': '#45285F',
    'pink': '#FF7FB0',
    'rose': '#E63E7B',
    'cream': '#FFF1DC',
    'chalk': '#FBFBFF',
    'sand': '#E8C993',
    'straw': '#EFC25C',
    'card': '#CC9659',
    'leather': '#93562F',
    'cocoa': '#56321F',
    'grey': '#98A0B4',
    'slate': '#4B546E',
    'denim': '#3F64A6',
    'clay': '#E58A5E',
}
# each as cloth and as enamel
kit.PALETTE |= {name: (colour, 0.80, 0.0, 0) for name, colour in COLOURS.items()}
kit.PALETTE |= {name + '_gloss': (colour, 0.25, 0.0, 0) for name, colour in COLOURS.items()}
kit.PALETTE |= {
    'tin': ('#CBD5E2', 0.34, 0.75, 0),
    'gold': ('#FFC23A', 0.24, 0.70, 0),
    'copper': ('#E07F45', 0.30, 0.65, 0),
    'porthole': ('#2D5C8C', 0.06, 0.45, 0),
    'mirror': ('#FFB84A', 0.05, 0.75, 0),
    'lava': ('#FF4E16', 0.40, 0.0, 1),
    'flame': ('#FFA526', 0.40, 0.0, 1),
    'star': ('#FFF0B0', 0.40, 0.0, 1),
    'halo': ('#4F8DFF', 0.40, 0.0, 1),
    'violet_glow': ('#7A45E8', 0.40, 0.0, 1),
}

# what each thing may have; a legendary one half more
TRIANGLES = {'head': 2540, 'torso': 1836, 'legs': 1776, 'hands': 1128, 'feet': 1756, 'hair': 260}
FAR = {'head': 700, 'torso': 480, 'legs': 420, 'hands': 240, 'feet': 480, 'hair': 60}

LISTS = {'head': 'allHeadItems', 'torso': 'allTorsoItems', 'legs': 'allLegItems', 'hands': 'allHandItems', 'feet': 'allFeetItems'}

JOINTS = moves.joints(rider.BUILDS['man']['shoulders'])
LOOKING = Matrix.Translation(JOINTS['head'] + Vector((0, 0.060, 0.020))) @ Matrix.Rotation(math.radians(5), 4, 'X') @ Matrix.Scale(1.06, 4)
FITTED = {'torso': rider.shirt, 'legs': rider.slacks}

UP = (JOINTS['neck'] - JOINTS['hips']).normalized()
AHEAD = Vector((0, -UP.z, UP.y))
# from a trunk that stands upright with the hips at the origin, y = 0.485 at the neck, to the rider's own pose
TRUNK = Matrix.Translation(JOINTS['hips']) @ Matrix(((1, 0, 0, 0), (0, UP.y, AHEAD.y, 0), (0, UP.z, AHEAD.z, 0), (0, 0, 0, 1)))


def catalogue():
    """What there is to wear, as the game's own list has it: {model: {'slot', 'id', 'rarity'}}."""
    with open(os.path.join(kit.HERE, '..', 'content', 'data', 'items.json'), encoding='utf-8') as file:
        lists = json.load(file)['ItemDataAllSO']
    return {
        os.path.basename(item['itemPrefab'])[: -len('.glb')]: {'slot': slot, 'id': item['itemId'], 'rarity': item['itemRarity'].lower()}
        for slot, name in LISTS.items()
        for item in lists[name]
        if item['itemId']
    }


# ---------------------------------------------------------------- small shapes


class Thrift:
    """How much of their triangles carved surfaces get, and how many they got."""

    share, carved = 1.0, 0


def sculpt(field, low, high, step, triangles, mat):
    made = kit.sculpt(field, low, high, step, triangles * Thrift.share, mat)
    Thrift.carved += made.triangles()
    return made


def egg(size, at=(0, 0, 0), mat='cream', sides=12, rings=7):
    """A ball of three half sizes."""
    rings = kit.divisions(rings, 4)
    profile = [(math.sin(math.pi * i / rings), -math.cos(math.pi * i / rings)) for i in range(rings + 1)]
    return lathe(profile, sides, 'Y', mat).scaled(*size).moved(*at)


def ring(radius, thick, at=(0, 0, 0), axis='Y', mat='gold', sides=20, corners=6):
    """A round bar bent into a ring round an axis."""
    outline = [(radius + thick * math.cos(2 * math.pi * i / corners), thick * math.sin(2 * math.pi * i / corners)) for i in range(corners)]
    made = kit.hoop(outline, sides, mat, 8)
    return {'X': made, 'Y': made.turned('Z', 90), 'Z': made.turned('Y', 90)}[axis].moved(*at)


def stud(size, mat='gold', sides=5):
    """A rivet that looks up."""
    return lathe([(size, 0), (size * 0.55, size * 0.7), (0, size * 0.75)], sides, 'Y', mat, 3)


def strap(part, high=0.010, half=0.017, mat='ink', rise=0.0, thick=0.005, sides=26):
    """A band round something, as tight as it goes. `rise` lifts it in front."""
    tree = BVHTree.FromPolygons(part.points, part.faces)
    rings = []
    for i in range(sides):
        way = Vector((math.sin(math.tau * i / sides), 0, math.cos(math.tau * i / sides)))
        edge = []
        for side in (-1, 1):
            at = Vector((0, high + side * half + rise * way.z, -0.008))
            hit = tree.ray_cast(at + way, -way, 1.0)[0]
            edge.append(hit or at + way * 0.10)
        low, top = edge
        rings.append([low - way * 0.006, low + way * thick, top + way * thick, top - way * 0.006])
    points, faces = [p for ring_ in rings for p in ring_], []
    for r in range(sides):
        n = (r + 1) % sides
        faces += [(r * 4 + i, r * 4 + i + 1, n * 4 + i + 1, n * 4 + i) for i in range(3)]
    made = kit.Part(points, faces, mat)
    if kit.face_normal(made, made.faces[1]).dot(made.points[made.faces[1][0]] * Vector((1, 0, 1))) < 0:
        made.faces = [f[::-1] for f in made.faces]
    return made


def placed(part, point, out, size=1.0):
    """A part that was made standing on the ground, set onto a surface."""
    turn = Vector((0, 1, 0)).rotation_difference(Vector(out)).to_matrix().to_4x4()
    return part.transformed(Matrix.Translation(point) @ turn @ Matrix.Scale(size, 4))


def tinted(part, choose):
    """Each face in the colour that is chosen for its middle; None leaves it."""
    made = part.copy()
    for i, face in enumerate(made.faces):
        middle = sum((made.points[n] for n in face), Vector()) / len(face)
        made.mats[i] = choose(middle) or made.mats[i]
    return made


def turn_of(point):
    """Degrees round the upright axis: 0 ahead, 90 to the right."""
    return math.degrees(math.atan2(point[0], point[2]))


def ribbed(part, count, depth, power=1):
    """Pushes the surface out and in round the upright axis, as pleats and pumpkins have it."""

    def move(p):
        wave = (
            abs(math.cos(math.radians(turn_of(p)) * count / 2)) ** power
            if power != 1
            else 0.5 + 0.5 * math.cos(math.radians(turn_of(p)) * count)
        )
        share = 1 - depth + depth * wave
        return p.x * share, p.y, p.z * share

    return part.bent(move)


def leaf(length, width, lift=0.3, mat='green', thick=0.008):
    """A pointed leaf that lies along +z and bends up by a share of its length."""
    line = [(0, 0, 0), (0, length * lift * 0.35, length * 0.5), (0, length * lift, length)]
    return tube(line, [width * 0.35, width, width * 0.75, 0.002], 4, 5, mat, thick / width, (0, 1, 0))


def lined(part, depth=0.003):
    """Thin cloth that is seen from both sides."""
    back, normals = part.copy(), [Vector() for _ in part.points]
    for face in part.faces:
        for i in face:
            normals[i] += kit.face_normal(part, face)
    back.points = [p - n.normalized() * depth for p, n in zip(part.points, normals)]
    back.faces = [f[::-1] for f in part.faces]
    return part + back


def flower(size, petals='pink', heart='yellow', count=6):
    """A flower that looks up."""
    made = [egg((size * 0.36, size * 0.22, size * 0.36), (0, size * 0.10, 0), heart, 6, 4)]
    made += [
        egg((size * 0.30, size * 0.10, size * 0.42), (0, 0.04 * size, size * 0.58), petals, 5, 4).turned('Y', 360 * i / count)
        for i in range(count)
    ]
    return join(*made)


def joint(name, side=1):
    return JOINTS[name] if side > 0 else moves.mirrored(JOINTS[name])


class Cloth:
    """Clothes from one surface. Pieces lie on it, each with clean edges, its own colour and thickness."""

    def __init__(self, surface, mat):
        self.surface, self.mat, self.pieces = surface, mat, []

    def piece(self, planes, mat, thick=0.0, near=None):
        """What lies behind all planes; `near` = (start, end, radius) keeps it on one limb."""
        self.pieces.append((planes, mat, near))
        if thick:
            below, parts = self.surface, [field_half(*plane) for plane in planes]
            if near:
                parts.append(kit.field_limb(near[0], near[1], near[2], near[2]))

            def layered(p):
                where = parts[0](p)
                for part in parts[1:]:
                    where = np.maximum(where, part(p))
                return np.minimum(below(p), np.maximum(below(p) - thick, where))

            self.surface = layered
        return self

    def band(self, low, high, mat, thick=0.0, radius=0.200):
        """Round the trunk, from and to so many metres above the hips."""
        planes = [(JOINTS['hips'] + UP * low, -UP), (JOINTS['hips'] + UP * high, UP)]
        return self.piece(planes, mat, thick, (JOINTS['hips'] - UP * 0.1, JOINTS['hips'] + UP * 0.36, radius))

    def trunk(self, thick):
        """A thicker trunk that ends where the arms begin."""
        below = self.surface
        arms = [kit.field_limb(joint('shoulder', s).lerp(joint('elbow', s), 0.20), joint('elbow', s), 0.095, 0.095) for s in (1, -1)]
        arms += [kit.field_limb(joint('elbow', s), joint('wrist', s), 0.095, 0.095) for s in (1, -1)]

        def layered(p):
            where = -arms[0](p)
            for arm in arms[1:]:
                where = np.maximum(where, -arm(p))
            return np.minimum(below(p), np.maximum(below(p) - thick, where))

        self.surface = layered
        return self

    def limb(self, start, end, low, high, mat, thick=0.0, radius=0.095):
        """Round both limbs between two joints, from and to a share of the way."""
        for side in (1, -1):
            a, b = joint(start, side), joint(end, side)
            planes = [(a + (b - a) * low, a - b)] if low > -1 else []
            planes += [(a.lerp(b, high), b - a)] if high < 1 else []
            self.piece(planes or [(a.lerp(b, 2), b - a)], mat, thick, (a, b, radius))
        return self

    def sewn(self, low, high, step, triangles, weld=0.006):
        made = sculpt(self.surface, low, high, step, triangles, self.mat)
        for planes, mat, near in self.pieces:
            made = made.region(planes, mat, near)
        return made.welded(weld)


# ---------------------------------------------------------------- from parts to a file


def forms(slot, points):
    """Where the points of something made for the man are on the woman: they go with the nearest places of his body."""
    if slot not in forms.known:
        man, woman = rider.BUILDS['man'], rider.BUILDS['woman']
        body = kit.sculpt(FITTED[slot](JOINTS, man), (-0.66, 0.50, -0.70), (0.66, 1.66, 0.36), 0.024)
        before = np.array([tuple(p) for p in body.points])
        after, field = before.copy(), FITTED[slot](moves.joints(woman['shoulders']), woman)
        for _ in range(4):
            after = after - field(after)[:, None] * kit.slope(field, after)
        tree = KDTree(len(before))
        for i, point in enumerate(before):
            tree.insert(point, i)
        tree.balance()
        forms.known[slot] = tree, after - before
    tree, steps = forms.known[slot]
    made = []
    for point in points:
        near = tree.find_n(point, 8)
        shares = np.array([1 / (far + 0.01) ** 2 for _, _, far in near])
        made.append(point + Vector((steps[[i for _, i, _ in near]] * (shares / shares.sum())[:, None]).sum(0)))
    return made


forms.known = {}


def figure():
    """The rider's other things as they are worn at first, which throw their shade on what is new."""
    if not figure.known:
        kit.load('rider_man')
        for thing in bpy.context.scene.objects:
            if thing.type == 'MESH':
                name = thing.name.split('.')[0]
                figure.known[name] = [tuple(v.co) for v in thing.data.vertices], [tuple(p.vertices) for p in thing.data.polygons]
    return figure.known


figure.known = {}


def within(make, triangles):
    """Makes something with no more than so many triangles: if need be again, with plainer carved surfaces."""
    Thrift.share = 1.0
    for _ in range(6):
        Thrift.carved = 0
        pieces = make()
        over = sum(piece.triangles() for piece, _ in pieces) - triangles
        if over <= 0 or not Thrift.carved:
            break
        Thrift.share *= max(0.4, 0.985 - over / Thrift.carved)
    Thrift.share = 1.0
    return pieces


def save(slot, name, make, legendary=False):
    """Writes something to wear, near and far. It is made of parts, each with the bones that may move it."""
    figure()
    kit.clear()
    pieces = within(make, TRIANGLES[slot] * (1.5 if legendary else 1))
    write(slot, name, pieces)
    large = sum(piece.triangles() for piece, _ in pieces)
    kit.clear()
    write(slot, name + '_far', [(piece.thinned(max(12, piece.triangles() * FAR[slot] / large), True), bones) for piece, bones in pieces])


def write(slot, name, pieces):
    whole = join(*[piece for piece, _ in pieces])
    skeleton = moves.skeleton()
    armature = kit.skeleton('rider', skeleton)
    body = kit.empty('body', parent=armature)
    thing = kit.place(slot, whole, (0, 0, 0), None, None, 50)
    if slot in FITTED:
        thing.shape_key_add(name='own')
        form = thing.shape_key_add(name='woman')
        for corner, point in zip(form.data, forms(slot, whole.points)):
            corner.co = kit.to_blender(point)
    kit.bind(thing, armature, skeleton, whole.points, [bones for piece, bones in pieces for _ in piece.points])
    thing.parent = body
    others = []
    for other, (points, faces) in figure().items():
        if other != slot:
            mesh = bpy.data.meshes.new(other)
            mesh.from_pydata(points, [], faces)
            others.append(bpy.data.objects.new(other, mesh))
            bpy.context.scene.collection.objects.link(others[-1])
    kit.bake_occlusion([thing], others, 0.30)
    for other in others:
        bpy.data.objects.remove(other)
    os.makedirs(os.path.join(kit.OUT, 'wardrobe'), exist_ok=True)
    kit.save(f'wardrobe/{slot}_{name}', [armature, body, thing])
