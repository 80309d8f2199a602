"""What all model scripts share: palette, shapes, shading, ambient occlusion, export, pictures.

Everything is modelled in the game's own space: x right, y up, z forward, in metres, left-handed.
`Part` holds such a mesh; `place` turns it into a Blender object, and only there the axes change.
"""
import math
import os
import sys
import random
import tempfile

import bmesh
import bpy
import numpy as np
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree

import shrink

if 'bool' not in vars(np):
    np.bool = bool  # Blender 3.4's glTF import still uses this name

HERE = os.path.dirname(os.path.abspath(__file__))
OUT = os.path.join(HERE, '..', 'content', 'models')

# ---------------------------------------------------------------- palette

# name: (colour, roughness, metalness, glow)
PALETTE = {
    # vehicle paint: a paint job replaces these four
    'paint': ('#FF4A26', 0.32, 0.0, 0),
    'paint_2': ('#FFF1DC', 0.36, 0.0, 0),
    'paint_3': ('#24305E', 0.36, 0.0, 0),
    'trim': ('#FFB627', 0.30, 0.3, 0),
    # machine
    'rubber': ('#2C2E36', 0.85, 0.0, 0),
    'seat': ('#33364A', 0.75, 0.0, 0),
    'steel': ('#C6CDD8', 0.28, 0.9, 0),
    'iron': ('#5D6577', 0.42, 0.7, 0),
    'black': ('#363A48', 0.45, 0.2, 0),
    # rider
    'jersey': ('#FF4A26', 0.80, 0.0, 0),
    'jersey_2': ('#FFF1DC', 0.80, 0.0, 0),
    'jersey_3': ('#24305E', 0.80, 0.0, 0),
    'trousers': ('#2F3B6B', 0.80, 0.0, 0),
    'trousers_2': ('#FFF1DC', 0.80, 0.0, 0),
    'boots': ('#F4EDE2', 0.50, 0.0, 0),
    'boots_2': ('#363A48', 0.55, 0.0, 0),
    'gloves': ('#FFB627', 0.70, 0.0, 0),
    'helmet': ('#FFF1DC', 0.22, 0.0, 0),
    'helmet_2': ('#FF4A26', 0.22, 0.0, 0),
    'helmet_3': ('#24305E', 0.25, 0.0, 0),
    'lens': ('#2F9BF0', 0.06, 0.55, 0),
    'hair': ('#8A4B2A', 0.60, 0.0, 0),
    # world
    'wood': ('#D99A5B', 0.80, 0.0, 0),
    'wood_dark': ('#A0623A', 0.85, 0.0, 0),
    'rock': ('#8D93A6', 0.90, 0.0, 0),
    'rock_light': ('#B3B4BE', 0.90, 0.0, 0),
    'sandstone': ('#D2573A', 0.90, 0.0, 0),
    'sandstone_light': ('#F3A268', 0.90, 0.0, 0),
    'leaf': ('#58B548', 0.85, 0.0, 0),
    'leaf_light': ('#9BD24F', 0.85, 0.0, 0),
    'pine': ('#23876B', 0.85, 0.0, 0),
    'pine_light': ('#3FA878', 0.85, 0.0, 0),
    'bark': ('#8A5A44', 0.90, 0.0, 0),
    'snow': ('#F3F7FF', 0.70, 0.0, 0),
    'ice': ('#A9E2FA', 0.18, 0.0, 0),
    'ice_dark': ('#5CA9DE', 0.22, 0.0, 0),
    'whale': ('#2FB3C6', 0.40, 0.0, 0),
    'whale_dark': ('#1C8CA6', 0.45, 0.0, 0),
    'glass': ('#31407E', 0.10, 0.3, 0),
    'signal': ('#FF5A2B', 0.45, 0.0, 0),
    'sun_yellow': ('#FFC531', 0.45, 0.0, 0),
    'lagoon': ('#14AFA8', 0.45, 0.0, 0),
    'white': ('#FFF8EC', 0.50, 0.0, 0),
    'ink': ('#2A2F4A', 0.60, 0.0, 0),
    'lamp': ('#FFE9A8', 0.40, 0.0, 1),
    'neon': ('#FF5FA8', 0.40, 0.0, 1),
    'neon_2': ('#3FE0E6', 0.40, 0.0, 1),
    'light_red': ('#E01E10', 0.40, 0.0, 1),
    'light_green': ('#14B43C', 0.40, 0.0, 1),
    # land: every theme has its own colours for these and for some of the above, see stage.py
    'path': ('#E8B878', 0.90, 0.0, 0),
    'edge': ('#B6DE55', 0.90, 0.0, 0),
    'turf': ('#7CC548', 0.90, 0.0, 0),
    'cliff': ('#B06A45', 0.95, 0.0, 0),
    'cliff_dark': ('#7F4A45', 0.95, 0.0, 0),
    'field': ('#6DBB4C', 0.95, 0.0, 0),
    'field_light': ('#A6D65A', 0.95, 0.0, 0),
    'ridge': ('#6F86B5', 0.95, 0.0, 0),
    'ridge_top': ('#FFFFFF', 0.95, 0.0, 0),
    'cloud': ('#FFFFFF', 1.00, 0.0, 0),
}

PAINT_JOBS = {
    'ember': {'paint': '#FF4A26', 'paint_2': '#FFF1DC', 'paint_3': '#24305E', 'trim': '#FFB627'},
    'lagoon': {'paint': '#0FB3A9', 'paint_2': '#FFF4D6', 'paint_3': '#3B2A66', 'trim': '#FF7A59'},
    'saffron': {'paint': '#FFAE1A', 'paint_2': '#FFF1DC', 'paint_3': '#1F5A4E', 'trim': '#E08A4E', 'seat': '#7C452B'},
}


def linear(colour):
    """'#RRGGBB' as the linear numbers that light is reckoned in."""
    channels = [int(colour[i : i + 2], 16) / 255 for i in (1, 3, 5)]
    return tuple(c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in channels)


def material(name, colours=None):
    """The flat material of that palette name, made on first use."""
    found = bpy.data.materials.get(name)
    if found:
        return found
    colour, rough, metal, glow = PALETTE[name]
    colour = linear((colours or {}).get(name, colour))
    made = bpy.data.materials.new(name)
    made.use_nodes = True
    made.use_backface_culling = True
    surface = made.node_tree.nodes['Principled BSDF']
    surface.inputs['Base Color'].default_value = (*colour, 1)
    surface.inputs['Roughness'].default_value = rough
    surface.inputs['Metallic'].default_value = metal
    if glow:
        surface.inputs['Emission'].default_value = (*colour, 1)
        surface.inputs['Emission Strength'].default_value = 1
    return made


# ---------------------------------------------------------------- meshes under construction


class Detail:
    """How finely round things are divided: 1 for the near model, less for the far one."""

    level = 1.0


def divisions(count, least=3):
    return max(least, round(count * Detail.level))


def fine():
    return Detail.level > 0.7


def around_faces(faces):
    """Faces with their corners and edges, always in the same order, so that every run makes the same mesh."""
    return list(dict.fromkeys([v for f in faces for v in f.verts] + [e for f in faces for e in f.edges])) + faces


class Part:
    """A mesh in game space. The outward side of a face (a, b, c, ..) is (b - a) x (c - a)."""

    def __init__(self, points=(), faces=(), mat='paint'):
        self.points = [Vector(p) for p in points]
        self.faces = [tuple(f) for f in faces]
        self.mats = [mat] * len(self.faces)

    def __add__(self, other):
        return join(self, other)

    def copy(self):
        made = Part()
        made.points, made.faces, made.mats = [p.copy() for p in self.points], list(self.faces), list(self.mats)
        return made

    def painted(self, mat):
        made = self.copy()
        made.mats = [mat] * len(made.faces)
        return made

    def transformed(self, matrix):
        made = self.copy()
        made.points = [matrix @ p for p in made.points]
        if matrix.to_3x3().determinant() < 0:
            made.faces = [f[::-1] for f in made.faces]
        return made

    def moved(self, x=0, y=0, z=0):
        return self.transformed(Matrix.Translation((x, y, z)))

    def turned(self, axis, degrees, about=(0, 0, 0)):
        about = Vector(about)
        turn = Matrix.Translation(about) @ Matrix.Rotation(math.radians(degrees), 4, axis.upper()) @ Matrix.Translation(-about)
        return self.transformed(turn)

    def scaled(self, x=1, y=1, z=1):
        return self.transformed(Matrix.Diagonal((x, y, z, 1)))

    def mirrored(self):
        return self.scaled(x=-1)

    def both(self):
        """This part and its mirror image on the other side of the vehicle."""
        return self + self.mirrored()

    def bottomless(self):
        """Without what looks down, for low things that are seen from above."""
        made = self.copy()
        kept = [i for i, face in enumerate(self.faces) if face_normal(self, face).normalized().y > -0.5]
        made.faces, made.mats = [self.faces[i] for i in kept], [self.mats[i] for i in kept]
        return made

    def bent(self, function):
        """Every point moved to where the function says."""
        made = self.copy()
        made.points = [Vector(function(p)) for p in made.points]
        return made

    # --- operations that Blender's mesh tools do

    def edited(self, work):
        names = sorted(set(self.mats))
        mesh = bmesh.new()
        verts = [mesh.verts.new(p) for p in self.points]
        for face, mat in zip(self.faces, self.mats):
            try:
                mesh.faces.new([verts[i] for i in face]).material_index = names.index(mat)
            except ValueError:
                pass
        work(mesh, names)
        mesh.verts.index_update()
        made = Part()
        made.points = [v.co.copy() for v in mesh.verts]
        made.faces = [tuple(v.index for v in f.verts) for f in mesh.faces]
        made.mats = [names[f.material_index] for f in mesh.faces]
        mesh.free()
        return made

    def bevelled(self, width, segments=2, angle=30):
        if not fine():
            segments = 1
            if width < 0.006:
                return self

        def work(mesh, _):
            mesh.normal_update()
            edges = [e for e in mesh.edges if len(e.link_faces) == 2 and e.calc_face_angle(0) > math.radians(angle)]
            bmesh.ops.bevel(mesh, geom=edges, offset=width, segments=segments, profile=0.5, affect='EDGES', clamp_overlap=True)

        return self.edited(work)

    def welded(self, distance=0.0002):
        """Without corners closer together than that. Those where two colours meet stay, so that seams keep their line."""

        def work(mesh, _):
            seams = [v for v in mesh.verts if len({f.material_index for f in v.link_faces}) > 1]
            for keep in (seams, []):
                found = bmesh.ops.find_doubles(
                    mesh, verts=mesh.verts[:], keep_verts=[v for v in keep if v.is_valid], dist=distance if keep else min(distance, 0.0004)
                )
                bmesh.ops.weld_verts(mesh, targetmap=found['targetmap'])

        return self.edited(work)

    def cut(self, point, normal, mat=None, only=None):
        """Cuts the mesh along a plane; the side the normal points to takes the material."""

        def work(mesh, names):
            point_, normal_ = Vector(point), Vector(normal).normalized()
            faces = [f for f in mesh.faces if only is None or names[f.material_index] in only]
            geometry = around_faces(faces)
            bmesh.ops.bisect_plane(mesh, geom=geometry, dist=1e-5, plane_co=point_, plane_no=normal_)
            if mat:
                if mat not in names:
                    names.append(mat)
                for face in mesh.faces:
                    if (face.calc_center_median() - point_).dot(normal_) > 0 and (only is None or names[face.material_index] in only):
                        face.material_index = names.index(mat)

        return self.edited(work)

    def region(self, planes, mat, near=None, only=None):
        """Paints what lies behind all planes, each a point and an outward normal, with clean edges.
        `near` = (start, end, radius) keeps the paint on one limb."""

        def inside(point):
            if near is None:
                return True
            start, end = Vector(near[0]), Vector(near[1])
            way = end - start
            share = min(1, max(0, (point - start).dot(way) / max(way.length_squared, 1e-9)))
            return (point - start - way * share).length < near[2]

        def work(mesh, names):
            if mat not in names:
                names.append(mat)
            chosen = [f for f in mesh.faces if inside(f.calc_center_median()) and (only is None or names[f.material_index] in only)]
            for point, normal in planes:
                point, normal = Vector(point), Vector(normal).normalized()
                geometry = around_faces(chosen)
                made = bmesh.ops.bisect_plane(mesh, geom=geometry, dist=1e-4, plane_co=point, plane_no=normal)
                pieces = dict.fromkeys(chosen + [g for g in made['geom'] if isinstance(g, bmesh.types.BMFace)])
                chosen = [f for f in pieces if f.is_valid and (f.calc_center_median() - point).dot(normal) < 0]
            for face in chosen:
                face.material_index = names.index(mat)

        return self.edited(work)

    def modified(self, *modifiers):
        """Runs Blender modifiers: each a kind and its settings."""
        names = sorted(set(self.mats))
        mesh = bpy.data.meshes.new('scratch')
        mesh.from_pydata(self.points, [], self.faces)
        mesh.polygons.foreach_set('material_index', [names.index(m) for m in self.mats])
        thing = bpy.data.objects.new('scratch', mesh)
        bpy.context.scene.collection.objects.link(thing)
        for name in names:
            mesh.materials.append(None)
        for kind, settings in modifiers:
            modifier = thing.modifiers.new(kind, kind)
            for key, value in settings.items():
                setattr(modifier, key, value)
        bpy.context.view_layer.update()
        result = thing.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh()
        made = Part()
        made.points = [v.co.copy() for v in result.vertices]
        made.faces = [tuple(p.vertices) for p in result.polygons]
        made.mats = [names[min(p.material_index, len(names) - 1)] for p in result.polygons]
        bpy.data.objects.remove(thing)
        bpy.data.meshes.remove(mesh)
        return made

    def thickened(self, depth, front):
        """A panel's front with its rim, or else the back alone."""
        made = self.modified(
            ('SOLIDIFY', {'thickness': depth, 'offset': -1, 'use_even_offset': True, 'use_rim': front, 'use_rim_only': front})
        )
        if not front:
            made.faces, made.mats = made.faces[len(self.faces) :], made.mats[len(self.faces) :]
        return made

    def thinned(self, triangles, always=False):
        """Fewer triangles, keeping the form. Only the far model is thinned, unless always."""
        have = self.triangles()
        if have <= triangles or fine() and not always:
            return self
        # a hair's breadth decides between edges that are alike, or every run would choose others
        made, chance = self.modified(('TRIANGULATE', {})), random.Random(1)
        made.points = [p + Vector([chance.uniform(-1e-5, 1e-5) for _ in range(3)]) for p in made.points]
        return made.modified(('DECIMATE', {'ratio': triangles / have}))

    def triangles(self):
        return sum(len(f) - 2 for f in self.faces)


def join(*parts):
    made = Part()
    for part in parts:
        start = len(made.points)
        made.points += [p.copy() for p in part.points]
        made.faces += [tuple(i + start for i in f) for f in part.faces]
        made.mats += part.mats
    return made


def around(part, count, axis='X', about=(0, 0, 0), start=0):
    """Copies of a part set evenly round an axis."""
    return join(*[part.turned(axis, start + 360 * i / count, about) for i in range(count)])


# ---------------------------------------------------------------- shapes


def curve(points, count):
    """That many points, evenly spaced, on a smooth line through the given ones."""
    points = [Vector(p) for p in points]
    if len(points) == 2:
        return [points[0].lerp(points[1], i / (count - 1)) for i in range(count)]
    padded = [points[0] * 2 - points[1]] + points + [points[-1] * 2 - points[-2]]
    dense = []
    for a, b, c, d in zip(padded, padded[1:], padded[2:], padded[3:]):
        for i in range(16):
            t = i / 16
            dense.append(0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t + (3 * b - a - 3 * c + d) * t**3))
    dense.append(points[-1])
    lengths = [0.0]
    for a, b in zip(dense, dense[1:]):
        lengths.append(lengths[-1] + (b - a).length)
    made, at = [], 0
    for i in range(count):
        want = lengths[-1] * i / (count - 1)
        while at < len(dense) - 2 and lengths[at + 1] < want:
            at += 1
        span = lengths[at + 1] - lengths[at]
        made.append(dense[at].lerp(dense[at + 1], (want - lengths[at]) / span if span else 0))
    return made


def skin(rings, mat='paint', closed=True, caps=True):
    """A surface over rings of points, each ring with as many points as the next."""
    size = len(rings[0])
    points = [p for ring in rings for p in ring]
    faces = []
    for r in range(len(rings) - 1):
        for i in range(size if closed else size - 1):
            j = (i + 1) % size
            faces.append((r * size + i, r * size + j, (r + 1) * size + j, (r + 1) * size + i))
    if closed and caps:
        faces.append(tuple(range(size))[::-1])
        faces.append(tuple(range((len(rings) - 1) * size, len(rings) * size)))
    made = Part(points, faces, mat)
    if closed and caps:
        return outward(made)
    if closed:  # a pipe without ends: away from its middle
        middle = sum(map(Vector, rings[0]), Vector()) / size
        if face_normal(made, faces[0]).dot(made.points[0] + made.points[1] - middle * 2) < 0:
            made.faces = [f[::-1] for f in made.faces]
    return made


def outward(part):
    """Turns a closed part's faces to the outside."""
    volume = 0
    for face in part.faces:
        a = part.points[face[0]]
        for b, c in zip(face[1:], face[2:]):
            volume += a.dot(part.points[b].cross(part.points[c]))
    if volume < 0:
        part.faces = [f[::-1] for f in part.faces]
    return part


def box(width, height, depth, bevel=0.01, segments=1, mat='paint'):
    """A box of x, y, z size round the origin with soft edges."""
    x, y, z = width / 2, height / 2, depth / 2
    made = Part(
        [(-x, -y, -z), (x, -y, -z), (x, y, -z), (-x, y, -z), (-x, -y, z), (x, -y, z), (x, y, z), (-x, y, z)],
        [(0, 3, 2, 1), (4, 5, 6, 7), (0, 1, 5, 4), (2, 3, 7, 6), (1, 2, 6, 5), (0, 4, 7, 3)],
        mat,
    )
    return made.bevelled(bevel, segments) if bevel else made


def lathe(profile, sides=24, axis='X', mat='paint', least=6):
    """Turns a profile of (radius, along) pairs round an axis. A radius of 0 closes an end."""
    sides = divisions(sides, least)
    rings = []
    for radius, along in profile:
        ring = []
        for i in range(sides):
            angle = 2 * math.pi * i / sides
            c, s = radius * math.cos(angle), radius * math.sin(angle)
            ring.append({'X': (along, c, s), 'Y': (s, along, c), 'Z': (c, s, along)}[axis.upper()])
        rings.append(ring)
    return skin(rings, mat).welded()


def hoop(profile, sides=48, mat='paint', least=12):
    """Turns a closed outline of (radius, along) pairs round the x axis: a ring with a hole."""
    sides = divisions(sides, least)
    rings = [
        [(along, radius * math.cos(2 * math.pi * i / sides), radius * math.sin(2 * math.pi * i / sides)) for radius, along in profile]
        for i in range(sides)
    ]
    size = len(profile)
    faces = []
    for r in range(sides):
        n = (r + 1) % sides
        faces += [(r * size + i, r * size + (i + 1) % size, n * size + (i + 1) % size, n * size + i) for i in range(size)]
    return outward(Part([p for ring in rings for p in ring], faces, mat))


def tube(path, radius=0.01, sides=8, steps=None, mat='steel', flat=1.0, up=(0, 0, 1), caps=True, least=3):
    """A pipe along a smooth line through the points. `radius` may be a list that changes along the way;
    `flat` squeezes the cross-section along `up`."""
    steps = steps or (len(path) * 4 if len(path) > 2 else 2)
    if len(path) > 2:
        steps = divisions(steps, len(path))
    line = curve(path, steps)
    sides = divisions(sides, least)
    radii = radius if isinstance(radius, (list, tuple)) else [radius]
    side = None
    rings = []
    for i, point in enumerate(line):
        ahead = (line[min(i + 1, steps - 1)] - line[max(i - 1, 0)]).normalized()
        if side is None:
            up = Vector(up)
            side = ahead.cross(up if abs(ahead.dot(up)) < 0.95 else Vector((0, 1, 0))).normalized()
        else:
            side = (side - ahead * side.dot(ahead)).normalized()
        top = side.cross(ahead)
        place_ = i / (steps - 1) * (len(radii) - 1)
        low = min(int(place_), len(radii) - 1)
        r = radii[low] + (radii[min(low + 1, len(radii) - 1)] - radii[low]) * (place_ - low)
        rings.append(
            [
                point
                + side * (r * math.cos(2 * math.pi * (k + 0.5) / sides))
                + top * (r * flat * math.sin(2 * math.pi * (k + 0.5) / sides))
                for k in range(sides)
            ]
        )
    return skin(rings, mat, caps=caps)


def oval(width, height, count, power=2.5):
    """Points of a rounded rectangle's outline, 2 an ellipse, more a squarer one."""
    made = []
    for i in range(count):
        angle = 2 * math.pi * (i + 0.5) / count
        c, s = math.cos(angle), math.sin(angle)
        made.append((math.copysign(abs(c) ** (2 / power), c) * width / 2, math.copysign(abs(s) ** (2 / power), s) * height / 2))
    return made


def hull(stations, sides=12, steps=None, power=2.6, mat='paint'):
    """A body drawn in side view. Each station is (z, top, bottom, width at the top, width at the bottom)."""
    steps = divisions(steps or len(stations) * 2, len(stations))
    sides = max(6, 2 * round(divisions(sides, 6) / 2))
    # smooth each measure along the body
    rows = list(zip(curve([(s[0], s[1], s[2]) for s in stations], steps * 4), range(steps * 4)))
    widths = curve([(s[0], s[3], s[4]) for s in stations], steps * 4)
    picked = [round(i * (steps * 4 - 1) / (steps - 1)) for i in range(steps)]
    rings = []
    for i in picked:
        z, top, bottom = rows[i][0]
        wide, narrow = widths[i][1], widths[i][2]
        ring = []
        for x, y in oval(1, 1, sides, power):
            width = narrow + (wide - narrow) * (y + 0.5)
            ring.append((x * width, bottom + (top - bottom) * (y + 0.5), z))
        rings.append(ring)
    return skin(rings, mat)


def sheet(rows, steps=10, across=None, thickness=0.006, bevel=0.0025, mat='paint', out=(1, 0, 0)):
    """A curved panel through smooth lines laid side by side, each a list of points. Its face looks towards `out`,
    its thickness lies behind."""

    def woven(steps, across):
        lines = [curve(row, steps) for row in rows]
        made = skin([curve([line[i] for line in lines], across) for i in range(steps)], mat, closed=False)
        facing = sum((face_normal(made, f) for f in made.faces), Vector())
        if facing.dot(Vector(out)) < 0:
            made.faces = [f[::-1] for f in made.faces]
        return made

    steps, across = divisions(steps, 4), divisions(across or len(rows) * 2 - 1, min(len(rows), 4))
    made = woven(steps, across)
    if thickness:
        # the hidden side of a long panel needs only half the divisions along its length
        back = woven(steps // 2 + 1 if steps > 7 else steps, across).thickened(thickness, False)
        made = made.thickened(thickness, True)
        if bevel and fine():
            made = made.bevelled(bevel, 1, 50)
        made = made + back
    return made


def face_normal(part, face):
    a, b, c = (part.points[i] for i in face[:3])
    return (b - a).cross(c - a)


def plate(outline, thickness, bevel=0.004, mat='paint', axis='X', segments=1):
    """A flat shape cut from an outline of (z, y) points (or (x, y) for axis Z) and given soft edges."""
    half = thickness / 2
    if axis == 'X':
        front, back = [(half, y, z) for z, y in outline], [(-half, y, z) for z, y in outline]
    else:
        front, back = [(x, y, half) for x, y in outline], [(x, y, -half) for x, y in outline]
    made = skin([back, front], mat)
    return made.bevelled(bevel, segments) if bevel else made


# strokes of the game's own block letters on a grid 4 wide and 6 high
LETTERS = {
    'A': ['0,0 0,4.4 1.6,6 2.4,6 4,4.4 4,0', '0,2.4 4,2.4'],
    'C': ['4,6 1.2,6 0,4.8 0,1.2 1.2,0 4,0'],
    'E': ['4,6 0,6 0,0 4,0', '0,3 3.2,3'],
    'F': ['4,6 0,6 0,0', '0,3 3.2,3'],
    'G': ['4,6 1.2,6 0,4.8 0,1.2 1.2,0 4,0 4,2.8 2.4,2.8'],
    'H': ['0,0 0,6', '4,0 4,6', '0,3 4,3'],
    'I': ['2,0 2,6'],
    'K': ['0,0 0,6', '4,6 0.6,3 4,0'],
    'L': ['0,6 0,0 4,0'],
    'N': ['0,0 0,6 4,0 4,6'],
    'O': ['1.2,0 0,1.2 0,4.8 1.2,6 2.8,6 4,4.8 4,1.2 2.8,0 1.2,0'],
    'P': ['0,0 0,6 2.8,6 4,4.8 4,3.8 2.8,2.6 0,2.6'],
    'R': ['0,0 0,6 2.8,6 4,4.8 4,4 2.8,2.8 0,2.8', '2,2.8 4,0'],
    'S': ['4,6 1.2,6 0,5 0,4 1,3 3,3 4,2 4,1 2.8,0 0,0'],
    'T': ['2,0 2,6', '0,6 4,6'],
    'V': ['0,6 2,0 4,6'],
    '1': ['0.8,4.8 2.2,6 2.2,0'],
    '2': ['0,6 2.8,6 4,4.8 4,4 0,0 4,0'],
    '3': ['0,6 2.8,6 4,5 4,4 3,3 1.2,3', '3,3 4,2 4,1 2.8,0 0,0'],
    '7': ['0,6 4,6 1.4,0'],
    '4': ['3,0 3,6 0,2 4,2'],
    '8': ['1,3 0,4 0,5 1,6 3,6 4,5 4,4 3,3 1,3 0,2 0,1 1,0 3,0 4,1 4,2 3,3'],
}


def lettering(text, height, depth=0.01, weight=1.25, mat='white'):
    """Words in the game's own letters, centred: a picture in the x-y plane for eyes that look along +z.
    Without a depth they are flat, to be laid onto something."""
    made, pen, unit = [Part()], 0, height / (6 + weight)
    for letter in text:
        for stroke in LETTERS.get(letter, []):
            points = [Vector([float(n) for n in pair.split(',')]) for pair in stroke.split()]
            left, right = [], []
            for i, point in enumerate(points):
                before = (point - points[i - 1]).normalized() if i else (points[1] - point).normalized()
                after = (points[i + 1] - point).normalized() if i + 1 < len(points) else before
                middle = (before + after).normalized()
                reach = weight / 2 / max(0.5, middle.dot(before))
                side = Vector((-middle.y, middle.x)) * reach
                end = before * (-weight / 2 if i == 0 else weight / 2) if i in (0, len(points) - 1) else Vector((0, 0))
                left.append(point + side + end)
                right.append(point - side + end)
            for i in range(len(points) - 1):
                outline = [((p.x + pen + weight / 2) * unit, p.y * unit) for p in (left[i], left[i + 1], right[i + 1], right[i])]
                made.append(plate(outline, depth, 0, mat, 'Z') if depth else Part([(x, y, 0) for x, y in outline], [(0, 1, 2, 3)], mat))
        pen += 2.4 if letter in ' ' else 4 + weight + 1
    whole = join(*made)
    return whole.moved(x=-(pen - 1) * unit / 2, y=weight / 2 * unit - height / 2)


def decal(flat, panel, centre, lean=0, lift=0.003):
    """Lays a flat picture onto a panel of the vehicle's right side at (y, z), and its twin on the left.
    Both read from the front of the word to its end, whichever side one looks from."""
    tree = BVHTree.FromPolygons(panel.points, panel.faces)
    sides = []
    for side in (1, -1):
        made = flat.turned('Z', lean * side)
        for x in (-0.024, 0.0, 0.024):  # enough corners to follow the panel's curve
            made = made.cut((x, 0, 0), (1, 0, 0)).cut((0, x, 0), (0, 1, 0)) if fine() else made
        for i, p in enumerate(made.points):
            y, z = centre[0] + p.y, centre[1] + p.x * side
            hit = tree.ray_cast(Vector((1, y, z)), Vector((-1, 0, 0)))[0]
            made.points[i] = Vector((((hit.x if hit else 0.1) + lift) * side, y, z))
        for i, face in enumerate(made.faces):
            if face_normal(made, face).x * side < 0:
                made.faces[i] = face[::-1]
        sides.append(made)
    return join(*sides)


# ---------------------------------------------------------------- soft bodies: shapes that melt into each other


def field_limb(a, b, radius_a, radius_b):
    """Distance to a limb from a to b, with its radius at both ends."""
    a, b = np.array(a, float), np.array(b, float)
    way = b - a

    def distance(p):
        t = np.clip(((p - a) @ way) / (way @ way), 0, 1)
        return np.linalg.norm(p - a - t[..., None] * way, axis=-1) - (radius_a + (radius_b - radius_a) * t)

    return distance


def field_egg(centre, size, turn=(0, 0, 0), power=2.0):
    """Distance to an ellipsoid of three half sizes, turned by degrees round x, y, z. More power, squarer."""
    centre, size = np.array(centre, float), np.array(size, float)
    back = np.array(
        (
            Matrix.Rotation(math.radians(turn[0]), 3, 'X')
            @ Matrix.Rotation(math.radians(turn[1]), 3, 'Y')
            @ Matrix.Rotation(math.radians(turn[2]), 3, 'Z')
        ).inverted()
    )

    def distance(p):
        q = np.abs((p - centre) @ back.T) / size
        return ((q**power).sum(-1) ** (1 / power) - 1) * size.min()

    return distance


def field_half(point, normal):
    """Everything behind a plane."""
    point, normal = np.array(point, float), np.array(Vector(normal).normalized())
    return lambda p: (p - point) @ normal


def melt(*fields, soft=0.03):
    """Several shapes flowing into one."""

    def distance(p):
        total = fields[0](p)
        for field in fields[1:]:
            other = field(p)
            h = np.clip(0.5 + 0.5 * (other - total) / soft, 0, 1)
            total = other * (1 - h) + total * h - soft * h * (1 - h)
        return total

    return distance


def carve(field, *others, soft=0.008):
    """A shape without the others."""

    def distance(p):
        total = field(p)
        for other in others:
            cut = -other(p)
            h = np.clip(0.5 - 0.5 * (cut - total) / soft, 0, 1)
            total = cut * (1 - h) + total * h + soft * h * (1 - h)
        return total

    return distance


def overlap(a, b):
    """What two shapes have in common."""
    return lambda p: np.maximum(a(p), b(p))


def folds(field, centre, along, wave, depth, spread):
    """Soft creases in cloth: waves along a direction, strongest at the centre, gone at `spread`."""
    centre, along = np.array(centre, float), np.array(Vector(along).normalized())
    side = np.array(Vector(along).orthogonal().normalized())

    def distance(p):
        q = p - centre
        near = np.exp(-((q / spread) ** 2).sum(-1) * 2)
        return field(p) - depth * near * np.sin(2 * math.pi * (q @ along + 0.35 * np.abs(q @ side)) / wave)

    return distance


def sculpt(field, low, high, step=0.015, triangles=None, mat='jersey'):
    """The surface where a field is zero, as a mesh inside the given bounds."""
    low, high = np.array(low, float), np.array(high, float)
    axes = [np.arange(low[i], high[i] + step, step) for i in range(3)]
    grid = np.stack(np.meshgrid(*axes, indexing='ij'), -1)
    value = field(grid)
    inside = value < 0
    cells = tuple(n - 1 for n in value.shape)
    total, hits = np.zeros(cells + (3,)), np.zeros(cells)

    def corner(array, o):
        return array[o[0] : o[0] + cells[0], o[1] : o[1] + cells[1], o[2] : o[2] + cells[2]]

    for axis in range(3):
        for i in range(2):
            for j in range(2):
                a = [0, 0, 0]
                a[(axis + 1) % 3], a[(axis + 2) % 3] = i, j
                b = list(a)
                b[axis] = 1
                va, vb = corner(value, a), corner(value, b)
                crossing = corner(inside, a) != corner(inside, b)
                t = np.where(crossing, va / np.where(crossing, va - vb, 1), 0)
                spot = np.broadcast_to(np.array(a, float), cells + (3,)).copy()
                spot[..., axis] += t
                total += spot * crossing[..., None]
                hits += crossing
    used = hits > 0
    index = np.full(cells, -1)
    index[used] = np.arange(used.sum())
    where = np.argwhere(used)
    points = low + (where + total[used] / hits[used][:, None]) * step
    for _ in range(3):
        points = points - field(points)[:, None] * slope(field, points)
    faces = []
    for axis in range(3):
        u, v = (axis + 1) % 3, (axis + 2) % 3
        a = np.argwhere(np.diff(inside.astype(np.int8), axis=axis) != 0)
        a = a[(a[:, u] > 0) & (a[:, v] > 0) & (a[:, u] < cells[u]) & (a[:, v] < cells[v])]
        quads = []
        for du, dv in ((1, 1), (0, 1), (0, 0), (1, 0)):
            c = a.copy()
            c[:, u] -= du
            c[:, v] -= dv
            quads.append(index[c[:, 0], c[:, 1], c[:, 2]])
        quads = np.stack(quads, 1)
        wrong = ~inside[a[:, 0], a[:, 1], a[:, 2]]
        quads[wrong] = quads[wrong][:, ::-1]
        faces += quads.tolist()
    made = Part(points.tolist(), faces, mat)
    if triangles and made.triangles() > triangles * Detail.level:
        made = made.thinned(triangles * Detail.level, True)
        points = np.array([tuple(p) for p in made.points])
        for _ in range(2):
            points = points - (field(points)[:, None] * slope(field, points)).clip(-0.01, 0.01)
        made.points = [Vector(p) for p in points]
    return outward(made)


def slope(field, points, step=0.001):
    made = np.stack([field(points + d) - field(points - d) for d in np.eye(3) * step], -1)
    return made / np.maximum(np.linalg.norm(made, axis=-1, keepdims=True), 1e-9)


# ---------------------------------------------------------------- Blender objects

FRAMES = 30  # in a second

# game (x, y, z) to Blender (-x, -z, y); the glTF export then writes (-x, y, z)
TURN = Matrix(((-1, 0, 0, 0), (0, 0, -1, 0), (0, 1, 0, 0), (0, 0, 0, 1)))


def to_blender(point):
    return Vector((-point[0], -point[2], point[1]))


def clear():
    bpy.ops.wm.read_factory_settings(use_empty=True)
    bpy.context.scene.render.fps = FRAMES


def empty(name, origin=(0, 0, 0), parent=None):
    made = bpy.data.objects.new(name, None)
    bpy.context.scene.collection.objects.link(made)
    made.location = to_blender(origin)
    made.parent = parent
    return made


def place(name, part, origin=(0, 0, 0), parent=None, colours=None, smooth=42):
    """A Blender object from a part. The part is given in the model's space; `origin` becomes the object's pivot."""
    names = sorted(set(part.mats))
    mesh = bpy.data.meshes.new(name)
    pivot = to_blender(origin)
    mesh.from_pydata([to_blender(p) - pivot for p in part.points], [], [f[::-1] for f in part.faces])
    for mat in names:
        mesh.materials.append(material(mat, colours))
    mesh.polygons.foreach_set('material_index', [names.index(m) for m in part.mats])
    mesh.polygons.foreach_set('use_smooth', [True] * len(mesh.polygons))
    mesh.validate()
    mesh.use_auto_smooth = True
    mesh.auto_smooth_angle = math.radians(smooth)
    made = bpy.data.objects.new(name, mesh)
    bpy.context.scene.collection.objects.link(made)
    made.location = pivot - (to_blender(parent['origin']) if parent and 'origin' in parent else Vector())
    made.parent = parent
    made['origin'] = list(origin)
    modifier = made.modifiers.new('normals', 'WEIGHTED_NORMAL')
    modifier.keep_sharp = True
    modifier.weight = 80
    bpy.context.view_layer.update()
    finished = bpy.data.meshes.new_from_object(made.evaluated_get(bpy.context.evaluated_depsgraph_get()))
    made.modifiers.clear()
    made.data = finished
    bpy.data.meshes.remove(mesh)
    finished.name = name
    return made


def turn(thing, axis, degrees):
    """Turns an object about its pivot; its mesh stays as it was modelled."""
    axes = TURN.to_3x3()
    thing.rotation_mode = 'QUATERNION'
    thing.rotation_quaternion = (axes @ Matrix.Rotation(math.radians(degrees), 3, axis) @ axes.transposed()).to_quaternion()


def reshape(thing, name, points, field):
    """Gives an object another form: its first points, as given, on the surface where a field is zero."""
    moved = np.array([tuple(p) for p in points])
    for _ in range(4):
        moved = moved - field(moved)[:, None] * slope(field, moved)
    thing.shape_key_add(name='own')
    form = thing.shape_key_add(name=name)
    for corner, place_ in zip(form.data, moved):
        corner.co = to_blender(place_)


def skeleton(name, bones, parent=None):
    """An armature from {bone: (start, end, parent bone)} in game space."""
    data = bpy.data.armatures.new(name)
    made = bpy.data.objects.new(name, data)
    bpy.context.scene.collection.objects.link(made)
    made.parent = parent
    bpy.context.view_layer.objects.active = made
    bpy.ops.object.mode_set(mode='EDIT')
    for bone, (start, end, above) in bones.items():
        new = data.edit_bones.new(bone)
        new.head, new.tail = to_blender(start), to_blender(end)
        new.parent = data.edit_bones[above] if above else None
    bpy.ops.object.mode_set(mode='OBJECT')
    return made


def bind(thing, armature, bones, points, allowed, blend=0.045):
    """Skin weights by nearness to the bones. `allowed` names for each point the bones that may move it."""
    names = list(bones)
    shares = np.zeros((len(points), len(names)))
    for i, point in enumerate(points):
        for bone in allowed[i]:
            start, end = Vector(bones[bone][0]), Vector(bones[bone][1])
            way = end - start
            far = (point - start - way * min(1, max(0, (point - start).dot(way) / way.length_squared))).length
            shares[i, names.index(bone)] = math.exp(-far / blend)
        shares[i] /= shares[i].sum()
    groups = [thing.vertex_groups.new(name=bone) for bone in names]
    for i, row in enumerate(shares):
        row = np.where(row < max(0.02, np.sort(row)[-4]), 0, row)
        for n in np.flatnonzero(row):
            groups[n].add([i], row[n] / row.sum(), 'REPLACE')
    thing.parent = armature
    modifier = thing.modifiers.new('skeleton', 'ARMATURE')
    modifier.object = armature


def animate(armature, name, seconds, pose_at):
    """Keeps a clip: `pose_at` gives for each share of its time {bone: (place, turn from the rest)} in game space."""
    axes = TURN.to_3x3()
    bones = {bone.name: bone for bone in armature.pose.bones}
    frames = max(1, round(seconds * FRAMES))
    keys = {bone: [] for bone in bones}
    for frame in range(frames + 1):
        placed = {}
        for bone, (place, turn) in pose_at(frame / frames).items():
            rest = bones[bone].bone.matrix_local
            placed[bone] = Matrix.Translation(to_blender(place)) @ (axes @ turn @ axes.transposed() @ rest.to_3x3()).to_4x4()
        for bone, matrix in placed.items():
            above, own = bones[bone].parent, bones[bone].bone.matrix_local
            basis = (
                own.inverted() @ matrix
                if above is None
                else (above.bone.matrix_local.inverted() @ own).inverted() @ placed[above.name].inverted() @ matrix
            )
            keys[bone].append(basis.decompose()[:2])
    action = bpy.data.actions.new(name)
    action.id_root = 'OBJECT'
    for bone, steps in keys.items():
        for i in range(1, len(steps)):
            steps[i][1].make_compatible(steps[i - 1][1])
        for part, values in (('location', [place for place, _ in steps]), ('rotation_quaternion', [turn for _, turn in steps])):
            if part == 'location' and bones[bone].parent:  # only the whole body moves, its joints hold together
                continue
            for channel in range(len(values[0])):
                curve = action.fcurves.new(f'pose.bones["{bone}"].{part}', index=channel, action_group=bone)
                curve.keyframe_points.add(len(values))
                curve.keyframe_points.foreach_set('co', [n for frame, value in enumerate(values) for n in (frame, value[channel])])
                for point in curve.keyframe_points:
                    point.interpolation = 'LINEAR'
    track = (armature.animation_data or armature.animation_data_create()).nla_tracks.new()
    track.name = name
    track.strips.new(name, 0, action)
    track.mute = True


def reach(start, end, first, second, towards):
    """Where the elbow or knee goes between two joints, given both bone lengths."""
    start, end = Vector(start), Vector(end)
    way = end - start
    span = min(way.length, (first + second) * 0.999)
    way.normalize()
    ahead = (first**2 - second**2 + span**2) / (2 * span)
    out = Vector(towards) - way * Vector(towards).dot(way)
    return start + way * ahead + out.normalized() * math.sqrt(max(0, first**2 - ahead**2))


def triangles(objects):
    return sum(len(p.vertices) - 2 for o in objects if o.type == 'MESH' for p in o.data.polygons)


def bake_occlusion(objects, others=(), reach=0.35, rays=40, darkest=0.35, ground=None):
    """Writes how much open sky each corner sees into the vertex colours. `others` only cast shade."""
    bpy.context.view_layer.update()
    points, faces = [], []
    for thing in [*objects, *others]:
        start = len(points)
        points += [thing.matrix_world @ v.co for v in thing.data.vertices]
        faces += [[i + start for i in p.vertices] for p in thing.data.polygons]
    if ground is not None:
        start = len(points)
        points += [Vector((x, y, ground)) for x, y in ((-50, -50), (50, -50), (50, 50), (-50, 50))]
        faces.append([start, start + 1, start + 2, start + 3])
    tree = BVHTree.FromPolygons(points, faces)
    golden = math.pi * (3 - math.sqrt(5))
    fan = []
    for i in range(rays):
        up = math.sqrt(1 - (i + 0.5) / rays)
        out = math.sqrt(1 - up * up)
        fan.append(Vector((out * math.cos(i * golden), out * math.sin(i * golden), up)))
    for thing in objects:
        mesh = thing.data
        mesh.calc_normals_split()
        seen, buried = {}, set()
        keys = []
        world, turn = thing.matrix_world, thing.matrix_world.to_3x3()
        for polygon in mesh.polygons:
            centre = polygon.center
            for loop_index in polygon.loop_indices:
                loop = mesh.loops[loop_index]
                normal = loop.normal
                key = (loop.vertex_index, round(normal.x * 4), round(normal.y * 4), round(normal.z * 4))
                keys.append(key)
                if key in seen:
                    continue
                corner = mesh.vertices[loop.vertex_index].co
                inward = centre - corner
                spot = corner + inward * min(0.2, 0.004 / max(inward.length, 1e-6)) + normal * 0.0015
                spot = world @ spot
                turned = Vector((0, 0, 1)).rotation_difference(turn @ normal)
                shade, back = 0.0, 0
                for ray in fan:
                    way = turned @ ray
                    _, hit_normal, _, distance = tree.ray_cast(spot, way, reach)
                    if distance is not None:
                        if hit_normal.dot(way) > 0:
                            back += 1
                        shade += 1 - (distance / reach) ** 1.5
                if back > rays * 0.4:
                    buried.add(key)
                seen[key] = 1 - shade / rays
        # what lies inside another part takes the light of its neighbours
        by_vertex = {}
        for key, value in seen.items():
            if key not in buried:
                by_vertex.setdefault(key[0], []).append(value)
        links = {}
        for edge in mesh.edges:
            a, b = edge.vertices
            links.setdefault(a, []).append(b)
            links.setdefault(b, []).append(a)
        average = {v: sum(n) / len(n) for v, n in by_vertex.items()}
        colours = mesh.color_attributes.new('Color', 'BYTE_COLOR', 'CORNER') if not mesh.color_attributes else mesh.color_attributes[0]
        values = []
        for key in keys:
            near = [average[v] for v in links.get(key[0], ()) if v in average]
            if key in buried:
                value = sum(near) / len(near) * 0.75 if near else 0.5
            else:
                value = seen[key] * 0.7 + (sum(near) / len(near) if near else seen[key]) * 0.3
            value = darkest + (1 - darkest) * min(1, max(0, value)) ** 1.2
            values += [value, value, value, 1.0]
        colours.data.foreach_set('color', values)
        mesh.color_attributes.active_color = colours


def colours_of_corners(self, attribute):
    """In place of what Blender 3.4 does: it gives each corner of a face the colour of another one."""
    mesh = self.blender_mesh
    colours = np.empty(len(mesh.loops) * 4, dtype=np.float32)
    mesh.color_attributes[mesh.color_attributes.render_color_index].data.foreach_get('color', colours)
    for i in range(4):
        self.dots[attribute['gltf_attribute_name'] + str(i)] = colours[i::4]


def save_chapter(functions, build):
    """Makes and saves a model by each function, or only by those that are named behind "--"."""
    wanted = sys.argv[sys.argv.index('--') + 1 :] if '--' in sys.argv else []
    for function in functions:
        if not wanted or function.__name__ in wanted:
            clear()
            save(function.__name__, build(function))


def save(name, objects=None, pictured=False):
    """Writes content/models/<name>.glb with everything in the scene, or only the given objects, and where pictures lie on them."""
    os.makedirs(OUT, exist_ok=True)
    bpy.ops.object.select_all(action='DESELECT')
    for thing in objects or bpy.context.scene.objects:
        thing.select_set(True)
        if 'origin' in thing:
            del thing['origin']
    path = os.path.join(OUT, name + '.glb')
    if bpy.app.version < (3, 5, 0):
        from io_scene_gltf2.blender.exp.gltf2_blender_gather_primitives_extract import PrimitiveCreator

        PrimitiveCreator._PrimitiveCreator__get_color_attribute = colours_of_corners
    bpy.ops.export_scene.gltf(
        filepath=path,
        use_selection=True,
        export_apply=False,
        export_colors=True,
        export_texcoords=pictured,
        export_animations=True,
        export_nla_strips=True,
        export_force_sampling=False,
        export_yup=True,
        export_skins=True,
        export_image_format='NONE',
    )
    shrink.shrink(path)
    print(f'{name}.glb  {triangles(objects or bpy.context.scene.objects)} triangles  {os.path.getsize(path) // 1024} KB')


def load(name):
    """Brings a model of the game into the scene, with each mesh in metres under the name of its part. Returns the new objects."""
    before = set(bpy.data.objects)
    with tempfile.NamedTemporaryFile(suffix='.glb') as file:
        file.write(shrink.unpack(os.path.join(OUT, name + '.glb')))
        file.flush()
        bpy.ops.import_scene.gltf(filepath=file.name)
    made = [o for o in bpy.data.objects if o not in before]
    for thing in [o for o in made if o.type == 'MESH' and o.scale[0] != 1 and o.parent]:
        part = thing.parent
        thing.data.transform(thing.matrix_basis)
        thing.parent, thing.matrix_basis, thing.rotation_mode = part.parent, part.matrix_basis, part.rotation_mode
        for child in [o for o in part.children if o != thing]:
            child.parent = thing
        called = part.name
        made.remove(part)
        bpy.data.objects.remove(part)
        thing.name = called
    bpy.context.view_layer.update()
    return made
