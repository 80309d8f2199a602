"""Photographs what riders can wear, into out/wardrobe, and tells where it goes through a bike.

    blender -b -P models/fitting.py -- head                 each head alone, from near
    blender -b -P models/fitting.py -- torso_diver feet     some things
    blender -b -P models/fitting.py -- rider diver knight   riders on bikes, in all that has these names
    blender -b -P models/fitting.py -- check                what sticks in the bike more than the first outfit does
"""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bmesh
import bpy
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree

import cloth
import kit
import moves
import stage

PICTURES = os.path.join(kit.HERE, '..', 'out', 'wardrobe')
SLOTS = ('head', 'torso', 'legs', 'hands', 'feet')
POSES = ('sit', 'stand', 'forward', 'back', 'crouch')
# where the eye looks, how much it sees, and from where
FRAMES = {
    'head': ((0, 0.07, 0), 0.60, (0.80, 0.16, 0.58), None),
    'torso': ((0, 1.22, 0), 0.86, (0.86, 0.14, 0.48), 'idle'),
    'legs': ((0, 0.62, 0), 1.02, (0.70, 0.12, 0.70), 'idle'),
    'hands': ((0.31, 1.16, 0.17), 0.34, (0.55, 0.45, 0.75), None),
    'feet': ((0.176, 0.52, -0.12), 0.52, (0.85, 0.25, 0.45), None),
    'rider': ((0, 1.03, -0.02), 2.26, (0.90, 0.12, 0.42), 'stand'),
}


TILES = {'default': '#2A6B74', 'common': '#2FA866', 'rare': '#3F8FE0', 'epic': '#D8447F', 'legendary': '#F59B22'}


def files(slot):
    return [name for name, row in cloth.catalogue().items() if row['slot'] == slot]


class Dummy:
    """The riders' skeleton, on which things are put, posed and taken off as plain meshes."""

    def __init__(self):
        self.armature = kit.skeleton('dummy', moves.skeleton())
        self.poses = {name: pose for name, pose in moves.STILL.items()} | {'idle': moves.idle(0)}
        for name, pose in self.poses.items():
            kit.animate(self.armature, name, 0.01, lambda share: moves.solve(pose))
        self.armature.hide_render = True

    def pose(self, name):
        self.armature.data.pose_position = 'POSE' if name else 'REST'
        if name:
            self.armature.animation_data.action = bpy.data.actions[name]
        bpy.context.scene.frame_set(0)

    def load(self, path):
        """{slot: object} of a file."""
        new = kit.load(path)
        made = {thing.name.split('.')[0]: thing for thing in new if thing.type == 'MESH' and thing.find_armature()}
        for thing in made.values():
            thing.modifiers[0].object = self.armature
            thing.parent = None
            thing.matrix_world = Matrix()
        for thing in new:
            if thing not in made.values():
                bpy.data.objects.remove(thing)
        return made

    def taken_off(self, thing, woman=False):
        if thing.data.shape_keys and 'woman' in thing.data.shape_keys.key_blocks:
            thing.data.shape_keys.key_blocks['woman'].value = float(woman)
        bpy.context.view_layer.update()
        shown = thing.evaluated_get(bpy.context.evaluated_depsgraph_get())
        made = bpy.data.objects.new('worn', bpy.data.meshes.new_from_object(shown))
        bpy.context.scene.collection.objects.link(made)
        return made


def tile(colour):
    """A flat colour behind everything."""
    made = bpy.data.materials.new('light tile')
    made.use_nodes = True
    made.node_tree.nodes.clear()
    graph = stage.Graph(made.node_tree)
    made.node_tree.links.new(
        graph.node('Emission', kit.linear(colour), 1.0), made.node_tree.nodes.new('ShaderNodeOutputMaterial').inputs[0]
    )
    return made


def photograph(shots, size, samples=14):
    """`shots` are (name, kind, objects)."""
    os.makedirs(PICTURES, exist_ok=True)
    rarity = {model: row['rarity'] for model, row in cloth.catalogue().items()}
    colours = {name: tile(colour) for name, colour in TILES.items()}
    stage.dress('studio')
    everything = [thing for _, _, things in shots for thing in things]
    for name, kind, things in shots:
        middle, high, eye, _ = FRAMES[kind]
        middle, eye = Vector(middle), Vector(eye).normalized()
        right = eye.cross(Vector((0, 1, 0))).normalized()
        up = right.cross(eye)
        if kind != 'rider':  # as near as it fits
            corners = [
                (p.dot(kit.to_blender(right)), p.dot(kit.to_blender(up)))
                for thing in things
                for p in [thing.matrix_world @ v.co for v in thing.data.vertices]
            ]
            low, top = [min(c[i] for c in corners) for i in (0, 1)], [max(c[i] for c in corners) for i in (0, 1)]
            middle = middle + right * ((low[0] + top[0]) / 2 - middle.dot(right)) + up * ((low[1] + top[1]) / 2 - middle.dot(up))
            high = max(high * 0.6, 1.08 * max(top[0] - low[0], top[1] - low[1]))
        for thing in everything:
            thing.hide_render = thing not in things
        camera = stage.camera(middle + eye * 6, middle, flat=high)
        mesh = bpy.data.meshes.new('tile')
        mesh.from_pydata(
            [kit.to_blender(middle - eye * 3 + right * x * 4 + up * y * 4) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1))],
            [],
            [(0, 1, 2, 3)],
        )
        mesh.materials.append(colours[rarity.get(name, 'default')])
        back = bpy.data.objects.new('tile', mesh)
        back.visible_shadow = False
        bpy.context.scene.collection.objects.link(back)
        stage.picture(os.path.join(PICTURES, name + '.png'), size, size, samples)
        bpy.data.objects.remove(back)
        bpy.data.objects.remove(camera)


def dressed(dummy, names, pose, woman=False, bike=None):
    """A rider in all things of these names, else in what is worn at first."""
    dummy.pose(pose)
    first = dummy.load('rider_woman' if woman else 'rider_man')
    worn = [dummy.taken_off(dummy.load('wardrobe/hair_plait')['hair'])] if woman else []
    for slot in SLOTS:
        path = next(
            (f'wardrobe/{slot}_{name}' for name in names if os.path.exists(os.path.join(kit.OUT, f'wardrobe/{slot}_{name}.glb'))), None
        )
        thing = dummy.load(path)[slot] if path else first[slot]
        worn.append(dummy.taken_off(thing, woman))
    for thing in [o for o in bpy.data.objects if o.type == 'MESH' and o.modifiers]:
        bpy.data.objects.remove(thing)
    if bike:
        worn += [o for o in kit.load(f'bike_{bike}') if o.type == 'MESH']
    return worn


def check(dummy, wanted):
    """How many triangles of each thing touch the bike in each pose, beside those of the first outfit."""
    kit.load('bike_ember')
    bpy.context.view_layer.update()
    points, faces = [], []
    for thing in [o for o in bpy.data.objects if o.type == 'MESH']:
        start = len(points)
        points += [thing.matrix_world @ v.co for v in thing.data.vertices]
        faces += [[i + start for i in p.vertices] for p in thing.data.polygons]
    bike = BVHTree.FromPolygons(points, faces)
    first = dummy.load('rider_man')

    def touching(thing, pose):
        dummy.pose(pose)
        worn = dummy.taken_off(thing)
        tree = BVHTree.FromPolygons([v.co for v in worn.data.vertices], [tuple(p.vertices) for p in worn.data.polygons])
        found = len({b for _, b in bike.overlap(tree)})
        bpy.data.objects.remove(worn)
        return found

    for slot in SLOTS:
        usual = [touching(first[slot], pose) for pose in POSES]
        print('TOUCH', slot, 'first', *usual)
        for name in files(slot):
            if wanted and name not in wanted:
                continue
            thing = dummy.load('wardrobe/' + name)[slot]
            found = [touching(thing, pose) for pose in POSES]
            if any(a > b * 1.2 + 4 for a, b in zip(found, usual)):
                print('TOUCH', name, *found)
            bpy.data.objects.remove(thing)


if __name__ == '__main__':
    wanted = sys.argv[sys.argv.index('--') + 1 :]
    kit.clear()
    dummy = Dummy()
    if wanted[0] == 'check':
        check(dummy, wanted[1:])
    elif wanted[0] == 'rider':
        shots = []
        for i, name in enumerate(wanted[1:]):
            pose = POSES[1:][i % 4]
            shots.append(
                (f'rider_{name}', 'rider', dressed(dummy, name.split('+'), pose, i % 2 == 1, ('ember', 'lagoon', 'saffron')[i % 3]))
            )
        photograph(shots, 420)
    else:
        shots = []
        for name in [n for w in wanted for n in (files(w) if w in SLOTS else [w])]:
            slot = name.split('_')[0]
            dummy.pose(FRAMES[slot][3])
            thing = dummy.load('wardrobe/' + name)[slot]
            worn = dummy.taken_off(thing)
            if slot in ('hands', 'feet'):  # one of the two tells all
                other = [v.index for v in worn.data.vertices if v.co.x > 0]
                mesh = bmesh.new()
                mesh.from_mesh(worn.data)
                mesh.verts.ensure_lookup_table()
                bmesh.ops.delete(mesh, geom=[mesh.verts[i] for i in other], context='VERTS')
                mesh.to_mesh(worn.data)
            shots.append((name, slot, [worn]))
            bpy.data.objects.remove(thing)
        photograph(shots, 240)
