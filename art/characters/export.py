"""Writes binary glTF directly, so that names, bone order and sizes are exactly what the game expects.

Every file holds the same skeleton. Positions are metres with Y up; the characters look along +Z.
Normals are stored as bytes and texture places as shorts where that is enough."""
import json
import struct
import numpy as np
from skeleton import BONES, FLOOR, NAMES, four_strongest

FLOAT, BYTE, SHORT, INT, SIGNED = 5126, 5121, 5123, 5125, 5120


def y_up(a):
    a = np.asarray(a, float)
    return np.stack([a[..., 0], a[..., 2], -a[..., 1]], -1)


def metres(points):
    """Places, from the ground up."""
    return y_up(np.asarray(points) - (0, 0, FLOOR)) * .01


class Glb:
    def __init__(self, bones=True):
        self.data = bytearray()
        self.json = dict(asset=dict(version='2.0', generator='Confetti Days character scripts'), scene=0,
                         scenes=[dict(nodes=[0] if bones else [])], nodes=[], meshes=[], materials=[], textures=[], images=[],
                         samplers=[dict(magFilter=9729, minFilter=9987)], accessors=[], bufferViews=[])
        if bones:
            self.add_skeleton()

    # ---- the parts of a file
    def view(self, raw, target=None, stride=None):
        self.data += b'\0' * (-len(self.data) % 4)
        view = dict(buffer=0, byteOffset=len(self.data), byteLength=len(raw))
        if stride:
            view['byteStride'] = stride
        if target:
            view['target'] = target
        self.data += raw
        self.json['bufferViews'].append(view)
        return len(self.json['bufferViews']) - 1

    def accessor(self, array, kind, component, target=None, bounds=False, normalised=False):
        dtype = {FLOAT: '<f4', BYTE: 'u1', SHORT: '<u2', INT: '<u4', SIGNED: 'i1'}[component]
        array = np.ascontiguousarray(array, dtype)
        entry = dict(bufferView=self.view(array.tobytes(), target), componentType=component, count=len(array), type=kind)
        if bounds:
            entry.update(self.bounds(array))
        if normalised:
            entry['normalized'] = True
        self.json['accessors'].append(entry)
        return len(self.json['accessors']) - 1

    @staticmethod
    def bounds(array):
        flat = array.reshape(len(array), -1)
        return dict(min=[float(x) for x in flat.min(0)], max=[float(x) for x in flat.max(0)])

    def add_skeleton(self):
        place = metres([joint for _, joint in BONES.values()])
        for i, name in enumerate(NAMES):
            parent = BONES[name][0]
            start = place[NAMES.index(parent)] if parent else 0 * place[i]
            node = dict(name=name, translation=[round(float(x), 5) for x in place[i] - start])
            children = [j for j, other in enumerate(NAMES) if BONES[other][0] == name]
            if children:
                node['children'] = children
            self.json['nodes'].append(node)
        binds = np.tile(np.eye(4), (len(NAMES), 1, 1))
        binds[:, 3, :3] = -place                              # column after column, as glTF stores matrices
        matrices = self.accessor(binds.reshape(-1, 16), 'MAT4', FLOAT)
        self.json['skins'] = [dict(joints=list(range(len(NAMES))), skeleton=0, inverseBindMatrices=matrices)]

    # ---- meshes
    def add_mesh(self, name, pieces, groups=None, place=None):
        """One mesh. Pieces of the same look become one primitive, so that a garment costs one or two draw calls.

        groups: own lists of pieces, one primitive each, where the order matters; place: translation and rotation of the node."""
        parts = [self.primitive(group) for group in groups or by_look(pieces)]
        entry = dict(name=name, primitives=parts)
        if pieces[0].shapes is not None:
            entry['weights'] = [0] * len(pieces[0].shapes)
            entry['extras'] = dict(targetNames=['shape_%d' % i for i in range(len(pieces[0].shapes))])
        self.json['meshes'].append(entry)
        node = dict(name=name, mesh=len(self.json['meshes']) - 1) | (place or {})
        if pieces[0].weights is not None:
            node['skin'] = 0
        self.json['nodes'].append(node)
        self.json['scenes'][0]['nodes'].append(len(self.json['nodes']) - 1)

    def primitive(self, pieces):
        """The brightest colour becomes the material's own, so that dark cloth keeps fine shades in its points."""
        vertex, look = 34962, pieces[0].material
        points, normals, uv, colour = (np.vstack([getattr(m, name) for m in pieces]) for name in ('points', 'normals', 'uv', 'colour'))
        offsets = np.cumsum([0] + [len(m.points) for m in pieces])
        triangles = np.vstack([m.triangles + start for m, start in zip(pieces, offsets)])
        tint = np.clip(colour.max(0), .004, 1) if 'colour' not in look else np.array(look['colour'])
        shade = colour / tint if 'colour' not in look else colour
        shade = np.c_[np.clip(shade, 0, 1) * 255, np.full(len(points), 255)].round()
        flipped = np.stack([uv[:, 0], 1 - uv[:, 1]], -1)
        attributes = dict(POSITION=self.accessor(metres(points), 'VEC3', FLOAT, vertex, bounds=True),
                          NORMAL=self.normals(y_up(normals)),
                          COLOR_0=self.accessor(shade, 'VEC4', BYTE, vertex, normalised=True))
        if look.get('texture'):
            small = flipped.min() >= 0 and flipped.max() <= 1
            attributes['TEXCOORD_0'] = self.accessor(flipped * (65535 if small else 1), 'VEC2', SHORT if small else FLOAT, vertex, normalised=small)
        if look.get('yields'):
            depth = np.hstack([m.depth for m in pieces])
            attributes['TEXCOORD_1'] = self.accessor(np.stack([depth * 65535, 0 * depth], -1), 'VEC2', SHORT, vertex, normalised=True)
        if pieces[0].weights is not None:
            joints, shares = four_strongest(np.vstack([m.weights for m in pieces]))
            attributes['JOINTS_0'] = self.accessor(joints, 'VEC4', BYTE, vertex)
            attributes['WEIGHTS_0'] = self.accessor(shares, 'VEC4', BYTE, vertex, normalised=True)
        result = dict(attributes=attributes, indices=self.accessor(triangles.reshape(-1), 'SCALAR', SHORT, 34963), material=self.material(look, tint))
        if pieces[0].shapes is not None:
            result['targets'] = [dict(POSITION=self.shape(offsets)) for offsets in pieces[0].shapes]
        return result

    def normals(self, values):
        padded = np.c_[np.clip(values, -1, 1) * 127, 0 * values[:, 0]].round().astype('i1')
        entry = dict(bufferView=self.view(padded.tobytes(), 34962, 4), componentType=SIGNED, count=len(padded), type='VEC3', normalized=True)
        self.json['accessors'].append(entry)
        return len(self.json['accessors']) - 1

    def shape(self, offsets):
        """A morph target stores only the points that it moves (a sparse accessor): a fifth of the size."""
        offsets = (y_up(offsets) * .01).astype('<f4')
        moved = np.nonzero(np.abs(offsets).max(1) > .0001)[0]
        if not len(moved):
            moved = np.array([0])
        entry = dict(componentType=FLOAT, count=len(offsets), type='VEC3', sparse=dict(
            count=len(moved),
            indices=dict(bufferView=self.view(moved.astype('<u2').tobytes()), componentType=SHORT),
            values=dict(bufferView=self.view(offsets[moved].tobytes()))))
        still = np.zeros((1, 3), '<f4')
        entry.update(self.bounds(np.vstack([offsets[moved], still]) if len(moved) < len(offsets) else offsets))
        self.json['accessors'].append(entry)
        return len(self.json['accessors']) - 1

    def material(self, look, tint):
        surface = dict(baseColorFactor=[round(float(x), 4) for x in tint] + [1], metallicFactor=0, roughnessFactor=look.get('rough', .75))
        if look.get('texture'):
            surface['baseColorTexture'] = dict(index=self.texture(look['texture']))
        entry = dict(name=look.get('name') or 'cloth', pbrMetallicRoughness=surface)
        if look.get('clear'):
            entry.update(alphaMode='BLEND', doubleSided=look['clear'] is True)
        extras = {name: look[name] for name in ('shader', 'yields') if look.get(name)}
        if extras:
            entry['extras'] = extras
        if entry not in self.json['materials']:
            self.json['materials'].append(entry)
        return self.json['materials'].index(entry)

    def texture(self, path):
        name = path.split('/')[-1][:-4]
        for i, known in enumerate(self.json['images']):
            if known['name'] == name:
                return i
        image = dict(name=name, mimeType='image/png', bufferView=self.view(open(path, 'rb').read()))
        self.json['images'].append(image)
        self.json['textures'].append(dict(source=len(self.json['images']) - 1, sampler=0))
        return len(self.json['textures']) - 1

    def save(self, path):
        self.data += b'\0' * (-len(self.data) % 4)
        self.json['buffers'] = [dict(byteLength=len(self.data))]
        text = json.dumps({k: v for k, v in self.json.items() if v != []}, separators=(',', ':')).encode()
        text += b' ' * (-len(text) % 4)
        with open(path, 'wb') as f:
            f.write(struct.pack('<4sII', b'glTF', 2, 28 + len(text) + len(self.data)))
            f.write(struct.pack('<I4s', len(text), b'JSON') + text)
            f.write(struct.pack('<I4s', len(self.data), b'BIN\0') + self.data)


def by_look(pieces):
    groups = {}
    for piece in pieces:
        groups.setdefault(tuple(sorted((k, str(v)) for k, v in piece.material.items() if k != 'rough')), []).append(piece)
    return list(groups.values())


def save(path, meshes):
    """meshes: the arguments of add_mesh. Props that nobody wears come without the skeleton."""
    bones = not meshes or any(pieces[0].weights is not None for _, pieces, *_ in meshes)
    glb = Glb(bones)
    for mesh in meshes:
        glb.add_mesh(*mesh)
    glb.save(path)
