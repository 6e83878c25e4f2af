"""Writes small .glb files: bytes for colours, short indices, one embedded picture."""
import json
import struct
import numpy as np

FLOAT, SIGNED_BYTE, BYTE, SHORT = 5126, 5120, 5121, 5123
UNLIT, SMALL_NUMBERS = 'KHR_materials_unlit', 'KHR_mesh_quantization'


class Mesh:
    """shader: the game's name for how to draw it; without one, the colours are shown as they are"""

    def __init__(self, name, points, triangles, colours, normals=None, uv=None, picture=None, see_through=False, shader=None):
        self.name, self.points, self.triangles, self.colours = name, points, triangles, colours
        self.normals, self.uv, self.picture, self.see_through = normals, uv, picture, see_through
        self.shader = shader


def y_up(p):
    """from Z up (building) to Y up (the game)"""
    return np.stack([p[:, 0], p[:, 2], -p[:, 1]], 1)


def used_only(mesh):
    """without the points that no triangle needs"""
    used, new = np.unique(mesh.triangles, return_inverse=True)
    pick = lambda x: None if x is None else x[used]
    return Mesh(
        mesh.name,
        mesh.points[used],
        new.reshape(-1, 3),
        mesh.colours[used],
        pick(mesh.normals),
        pick(mesh.uv),
        mesh.picture,
        mesh.see_through,
        mesh.shader,
    )


def split(mesh, most=65000):
    """short indices reach 65,535 points: cut larger meshes in pieces"""
    if len(mesh.points) <= most:
        return [mesh]
    half, pieces = len(mesh.triangles) // 2, []
    for triangles in (mesh.triangles[:half], mesh.triangles[half:]):
        part = Mesh(
            mesh.name, mesh.points, triangles, mesh.colours, mesh.normals, mesh.uv, mesh.picture, mesh.see_through, mesh.shader
        )
        pieces += split(used_only(part), most)
    return pieces


class Writer:
    def __init__(self):
        self.data = b''
        self.views, self.accessors = [], []

    def view(self, raw):
        self.views.append({'buffer': 0, 'byteOffset': len(self.data), 'byteLength': len(raw)})
        self.data += raw + b'\0' * (-len(raw) % 4)
        return len(self.views) - 1

    def column(self, array, kind, form, limits=False, share=True):
        """share: whole numbers stand for parts of one"""
        parts = array.shape[1]
        entry = {'bufferView': self.view(padded(array).tobytes()), 'componentType': kind, 'count': len(array), 'type': form}
        if kind != FLOAT and share:
            entry['normalized'] = True
        if parts * array.itemsize % 4:
            self.views[-1]['byteStride'] = (parts * array.itemsize + 3) // 4 * 4
        if limits:
            entry['min'], entry['max'] = array.min(0).tolist(), array.max(0).tolist()
        self.accessors.append(entry)
        return len(self.accessors) - 1


def padded(array):
    """rows start at every fourth byte"""
    missing = -array.shape[1] * array.itemsize % 4 // array.itemsize
    return np.pad(array, ((0, 0), (0, missing)))


def write(path, meshes, extras=None):
    w = Writer()
    meshes = [piece for m in meshes for piece in split(m)]
    out = {
        'asset': {'version': '2.0'},
        'scene': 0,
        'scenes': [{'nodes': list(range(len(meshes)))}],
        'nodes': [],
        'meshes': [],
        'materials': [],
    }
    used = set()
    if extras:
        out['asset']['extras'] = extras
    for i, m in enumerate(meshes):
        places, node = y_up(m.points).astype('<f4'), {'name': m.name, 'mesh': i}
        if not m.shader:  # rooms count places in small steps from one corner, which takes two thirds of the room
            corner, step = places.min(0), float(np.ptp(places, 0).max() / 65535)
            places = np.round((places - corner) / step).astype('<u2')
            node |= {'translation': corner.tolist(), 'scale': [step] * 3}
            used.add(SMALL_NUMBERS)
        columns = {
            'POSITION': w.column(places, SHORT if places.dtype == '<u2' else FLOAT, 'VEC3', limits=True, share=False),
            'COLOR_0': w.column(np.round(np.clip(m.colours, 0, 1) * 255).astype('u1'), BYTE, 'VEC4'),
        }
        if m.normals is not None:
            columns['NORMAL'] = w.column(np.round(y_up(m.normals) * 127).astype('i1'), SIGNED_BYTE, 'VEC3')
            used.add(SMALL_NUMBERS)
        look = {'baseColorFactor': [1, 1, 1, 1], 'metallicFactor': 0}
        if m.uv is not None:
            columns['TEXCOORD_0'] = w.column(np.round(np.clip(m.uv, 0, 1) * 65535).astype('<u2'), SHORT, 'VEC2')
        if m.picture is not None:
            out.setdefault('images', []).append({'bufferView': w.view(m.picture), 'mimeType': 'image/png'})
            out.setdefault('textures', []).append({'source': len(out['images']) - 1})
            look['baseColorTexture'] = {'index': len(out['textures']) - 1}
        w.accessors.append(
            {
                'bufferView': w.view(m.triangles.astype('<u2').tobytes()),
                'componentType': SHORT,
                'count': m.triangles.size,
                'type': 'SCALAR',
            }
        )
        material = {
            'name': m.name,
            'pbrMetallicRoughness': look,
            'doubleSided': True,
            'alphaMode': 'BLEND' if m.see_through else 'OPAQUE',
        }
        if m.shader:
            material['extras'] = {'shader': m.shader}
        else:
            material['extensions'] = {UNLIT: {}}
            used.add(UNLIT)
        out['materials'].append(material)
        out['meshes'].append(
            {'name': m.name, 'primitives': [{'attributes': columns, 'indices': len(w.accessors) - 1, 'material': i}]}
        )
        out['nodes'].append(node)
    out['extensionsUsed'] = sorted(used)
    if SMALL_NUMBERS in used:
        out['extensionsRequired'] = [SMALL_NUMBERS]
    out.update(accessors=w.accessors, bufferViews=w.views, buffers=[{'byteLength': len(w.data)}])
    head = json.dumps(out, separators=(',', ':')).encode()
    head += b' ' * (-len(head) % 4)
    with open(path, 'wb') as f:
        f.write(struct.pack('<4sII', b'glTF', 2, 28 + len(head) + len(w.data)))
        f.write(struct.pack('<I4s', len(head), b'JSON') + head + struct.pack('<I4s', len(w.data), b'BIN\0') + w.data)
    triangles, points = (sum(len(part) for part in parts) for parts in zip(*((m.triangles, m.points) for m in meshes)))
    return f'{triangles} triangles, {points} points, {len(meshes)} meshes, {(28 + len(head) + len(w.data)) / 1000:.0f} kB'
