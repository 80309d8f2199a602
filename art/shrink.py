"""Writes a .glb file again in a quarter of its size: corners as whole numbers, once for all materials of a mesh, and packed with gzip.

Places have 16 bits, normals, colours and the shares of bones 8. The format calls it KHR_mesh_quantization. A mesh of whole places hangs
on a node without a name below its own, whose scale is the size of a step, and whose translation is where they begin.
Skinned meshes keep their places as they are, since their skin would have to take the steps.
"""
import gzip
import json
import math
import os
import struct
import sys

import numpy as np

EXTENSION = 'KHR_mesh_quantization'
PACKED = b'\x1f\x8b'
KINDS = {5120: np.int8, 5121: np.uint8, 5122: np.int16, 5123: np.uint16, 5125: np.uint32, 5126: np.float32}
PARTS = {'SCALAR': 1, 'VEC2': 2, 'VEC3': 3, 'VEC4': 4, 'MAT4': 16}


def shrink(path):
    """Writes the file anew, and says whether it was still large."""
    with open(path, 'rb') as file:
        data = file.read()
    if data.startswith(PACKED):
        return False
    length = struct.unpack_from('<I', data, 12)[0]
    made = Shrunk(json.loads(data[20 : 20 + length]), data[28 + length :]).write()
    with open(path, 'wb') as file:
        file.write(gzip.compress(made, mtime=0))
    return True


def unpack(path):
    """A model as other programs read it."""
    with open(path, 'rb') as file:
        data = file.read()
    return gzip.decompress(data) if data.startswith(PACKED) else data


class Shrunk:
    def __init__(self, old, numbers):
        self.old, self.numbers = old, numbers
        self.accessors, self.views, self.known = [], {}, {}

    def write(self):
        old = self.old
        new = {'asset': {'version': '2.0'}, 'extensionsUsed': [EXTENSION], 'extensionsRequired': [EXTENSION], 'scene': old.get('scene', 0)}
        new['scenes'] = [{'nodes': scene['nodes']} for scene in old['scenes']]
        new['nodes'], new['meshes'] = [dict(node) for node in old['nodes']], []
        skinned = {node['mesh'] for node in old['nodes'] if 'skin' in node}
        steps = [self.mesh(mesh, new['meshes'], i in skinned) for i, mesh in enumerate(old['meshes'])]
        for node in [n for n in new['nodes'] if 'mesh' in n and n['mesh'] not in skinned]:
            step, start = steps[node['mesh']]
            node['children'] = [*node.get('children', ()), len(new['nodes'])]
            new['nodes'].append({'mesh': node.pop('mesh'), 'scale': [step] * 3, 'translation': start})
        new['materials'] = old.get('materials', [])
        new['skins'] = [{**skin, 'inverseBindMatrices': self.same(skin['inverseBindMatrices'])} for skin in old.get('skins', ())]
        new['animations'] = [self.clip(clip) for clip in old.get('animations', ())]
        return self.join(new)

    def mesh(self, mesh, meshes, is_skinned):
        """All its corners in one set of lists, of which each material uses a stretch. Returns the size of a step and where they begin."""
        parts = mesh['primitives']
        places = np.concatenate([self.read(part['attributes']['POSITION']) for part in parts])
        step, start = grid(places)
        columns, materials, first = [], [], 0
        if any(part['attributes'].keys() != parts[0]['attributes'].keys() for part in parts):
            raise ValueError('all materials of a mesh must know the same of their corners')
        for part in parts:
            lists = self.columns(part, None if is_skinned else (step, start))
            corners = np.concatenate([row.reshape(len(row), -1).view(np.uint8) for _, _, row in lists], axis=1)
            triangles, used = welded(corners, self.read(part['indices']).reshape(-1, 3))
            columns.append([row[used] for _, _, row in lists])
            materials.append((part.get('material'), triangles.reshape(-1) + first))
            first += len(used)
        whole = [np.concatenate(rows) for rows in zip(*columns)]
        attributes, targets = {}, [{} for _ in parts[0].get('targets', ())]
        for (target, name, _), rows in zip(lists, whole):
            (attributes if target is None else targets[target])[name] = self.add(rows, name)
        made = {'primitives': []}
        for material, triangles in materials:
            part = {'attributes': attributes, 'indices': self.add(triangles.astype(np.uint16 if first < 65535 else np.uint32), 'indices')}
            if material is not None:
                part['material'] = material
            if targets:
                part['targets'] = targets
            made['primitives'].append(part)
        if 'targetNames' in mesh.get('extras', {}):
            made['extras'] = {'targetNames': mesh['extras']['targetNames']}
        meshes.append(made)
        return step, start

    def columns(self, part, steps):
        """What is known at the corners, as it will be written: for each list the form that it belongs to, its name, its rows."""
        made = []
        for target, lists in [(None, part['attributes']), *enumerate(part.get('targets', ()))]:
            for name, accessor in sorted(lists.items()):
                rows = self.read(accessor)
                if name == 'POSITION' and steps:
                    rows = np.rint((rows - steps[1]) / steps[0]).astype(np.uint16)
                elif name == 'NORMAL' and target is None:
                    rows = np.rint(rows * 127).clip(-127, 127).astype(np.int8)
                elif name == 'COLOR_0':
                    rows = np.rint(np.pad(rows, ((0, 0), (0, 4 - rows.shape[1])), constant_values=1) * 255).astype(np.uint8)
                elif name == 'WEIGHTS_0':
                    rows = shares(rows)
                elif name == 'JOINTS_0':
                    rows = rows.astype(np.uint8)
                else:
                    rows = rows.astype(np.float32)
                made.append((target, name, rows))
        return made

    def clip(self, clip):
        samplers = [{**s, 'input': self.same(s['input']), 'output': self.same(s['output'])} for s in clip['samplers']]
        return {**clip, 'samplers': samplers}

    def read(self, accessor):
        """The rows of a list; shares as numbers up to 1."""
        about = self.old['accessors'][accessor]
        view = self.old['bufferViews'][about['bufferView']]
        if 'byteStride' in view or 'sparse' in about:
            raise ValueError('numbers must lie side by side')
        parts = PARTS[about['type']]
        kind = KINDS[about['componentType']]
        start = view.get('byteOffset', 0) + about.get('byteOffset', 0)
        rows = np.frombuffer(self.numbers, kind, about['count'] * parts, start).reshape(-1, parts)
        return rows / np.float64(np.iinfo(kind).max) if about.get('normalized') else rows

    def same(self, accessor):
        """A list that stays as it is, once for all who use it."""
        if accessor not in self.known:
            self.known[accessor] = self.add(self.read(accessor), self.old['accessors'][accessor]['type'])
        return self.known[accessor]

    def add(self, rows, name):
        """Puts a list beside others whose rows are as long, and returns its number."""
        count, parts = len(rows), rows.shape[1] if rows.ndim > 1 else 1
        about = {'componentType': next(k for k, kind in KINDS.items() if kind == rows.dtype), 'count': count}
        about['type'] = next(t for t, n in PARTS.items() if n == parts)
        if rows.dtype in (np.uint8, np.int8) and name != 'JOINTS_0':
            about['normalized'] = True
        if name == 'POSITION' or name == 'SCALAR' and rows.dtype == np.float32:
            about['min'], about['max'] = rows.reshape(count, -1).min(0).tolist(), rows.reshape(count, -1).max(0).tolist()
        raw = np.ascontiguousarray(rows).reshape(count, -1).view(np.uint8)
        is_corner = name.isupper() and name not in PARTS
        if is_corner:  # each corner's part of a list begins at a multiple of four bytes
            raw = np.pad(raw, ((0, 0), (0, -raw.shape[1] % 4)))
        key = raw.shape[1] if is_corner else 'indices' if name == 'indices' else 'numbers'
        view = self.views.setdefault(key, bytearray())
        view.extend(b'\0' * (-len(view) % rows.dtype.itemsize))
        about['bufferView'], about['byteOffset'] = key, len(view)
        view.extend(raw.tobytes())
        self.accessors.append(about)
        return len(self.accessors) - 1

    def join(self, new):
        """The file with all lists behind their description."""
        whole, views, numbers = bytearray(), [], {}
        for key, view in self.views.items():
            whole.extend(b'\0' * (-len(whole) % 4))
            numbers[key] = len(views)
            views.append({'buffer': 0, 'byteOffset': len(whole), 'byteLength': len(view)})
            if isinstance(key, int):
                views[-1]['byteStride'] = key
            whole.extend(view)
        whole.extend(b'\0' * (-len(whole) % 4))
        for about in self.accessors:
            about['bufferView'] = numbers[about['bufferView']]
        new |= {'accessors': self.accessors, 'bufferViews': views, 'buffers': [{'byteLength': len(whole)}]}
        text = json.dumps(short({k: v for k, v in new.items() if v != []}), separators=(',', ':'), ensure_ascii=False).encode()
        text += b' ' * (-len(text) % 4)
        head = struct.pack('<4sIIII', b'glTF', 2, 28 + len(text) + len(whole), len(text), 0x4E4F534A)
        return head + text + struct.pack('<II', len(whole), 0x004E4942) + whole


def grid(places):
    """The size of a step and where the places begin. Steps are halves of halves of a metre, so that zero stays zero and neighbours meet."""
    low, high = places.min(0).astype(float), places.max(0).astype(float)
    step = 2.0 ** math.ceil(math.log2(max((high - low).max(), 1e-3) / 65534))
    return step, (np.floor(low / step) * step).tolist()


def welded(corners, triangles):
    """Triangles on the corners that differ, counted in the order of their first use, and where these are found."""
    _, first, same = np.unique(corners, axis=0, return_index=True, return_inverse=True)
    triangles = same.reshape(-1)[triangles]
    flat = (triangles[:, 0] == triangles[:, 1]) | (triangles[:, 1] == triangles[:, 2]) | (triangles[:, 2] == triangles[:, 0])
    triangles = triangles[~flat]
    used, where = np.unique(triangles.reshape(-1), return_index=True)
    used = used[np.argsort(where)]
    place = np.zeros(len(first), np.int64)
    place[used] = np.arange(len(used))
    return place[triangles], first[used]


def shares(rows):
    """Shares of bones that still make a whole: the largest takes what rounding leaves."""
    made = np.rint(rows / rows.sum(1, keepdims=True) * 255).astype(np.int64)
    made[np.arange(len(made)), made.argmax(1)] += 255 - made.sum(1)
    return made.astype(np.uint8)


def short(value):
    """The fewest digits that mean the same to a reader who counts in 32 bits."""
    if isinstance(value, dict):
        return {k: short(v) for k, v in value.items()}
    if isinstance(value, (list, tuple)):
        return [short(v) for v in value]
    if isinstance(value, float):
        return int(value) if value.is_integer() and abs(value) < 1e9 else float(str(np.float32(value)))
    return value


if __name__ == '__main__':
    before = after = 0
    for path in sys.argv[1:]:
        size = os.path.getsize(path)
        if shrink(path):
            before, after = before + size, after + os.path.getsize(path)
    print(f'{before / 1e6:.1f} MB before, {after / 1e6:.1f} MB now')
