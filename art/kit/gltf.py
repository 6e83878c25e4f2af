"""Reads and writes binary glTF: names, order and sizes are exactly what a maker says."""
import json
import struct
from pathlib import Path
import numpy as np

SIGNED_BYTE, BYTE, SIGNED_SHORT, SHORT, INT, FLOAT = 5120, 5121, 5122, 5123, 5125, 5126
KINDS = {SIGNED_BYTE: ('i1', 127), BYTE: ('u1', 255), SIGNED_SHORT: ('<i2', 32767), SHORT: ('<u2', 65535), INT: ('<u4', 1), FLOAT: ('<f4', 1)}
WIDTHS = dict(SCALAR=1, VEC2=2, VEC3=3, VEC4=4, MAT4=16)
POINTS, TRIANGLES = 34962, 34963                    # what a view is for, if one says so
SMALL_NUMBERS = 'KHR_mesh_quantization'             # allows places and normals as whole numbers


class Model:
    """What a file holds: json tells, raw has the numbers."""

    def __init__(self, path):
        data = Path(path).read_bytes()
        size = struct.unpack('<I', data[12:16])[0]
        self.json, self.raw = json.loads(data[20:20 + size]), data[28 + size:]

    def column(self, index):
        a = self.json['accessors'][index]
        view = self.json['bufferViews'][a['bufferView']]
        form, whole = KINDS[a['componentType']]
        size = WIDTHS[a['type']] * np.dtype(form).itemsize
        step = view.get('byteStride', size)
        rows = np.frombuffer(self.raw, 'u1', step * (a['count'] - 1) + size, view.get('byteOffset', 0) + a.get('byteOffset', 0))
        values = np.ascontiguousarray(np.lib.stride_tricks.as_strided(rows, (a['count'], size), (step, 1))).view(form)
        return values / whole if a.get('normalized') else values.astype(float)


class Writer:
    """Collects the numbers of a file."""

    def __init__(self):
        self.data, self.views, self.accessors = bytearray(), [], []

    def view(self, raw, target=None, stride=None):
        view = dict(buffer=0, byteOffset=len(self.data), byteLength=len(raw))
        if stride:
            view['byteStride'] = stride
        if target:
            view['target'] = target
        self.views.append(view)
        self.data += raw + b'\0' * (-len(raw) % 4)
        return len(self.views) - 1

    def place(self, raw, target=None, stride=None):
        """Stores a column and tells where it lies."""
        return dict(bufferView=self.view(raw, target, stride))

    def add(self, accessor):
        self.accessors.append(accessor)
        return len(self.accessors) - 1

    def column(self, array, kind, form, limits=False, share=True, target=None):
        """One row a point; each starts at a fourth byte. share: whole numbers stand for parts of one."""
        array = np.asarray(array, KINDS[kind][0])
        size = array.shape[1] * array.itemsize
        padded = np.pad(array, ((0, 0), (0, -size % 4 // array.itemsize)))
        entry = self.place(padded.tobytes(), target, size + -size % 4 if size % 4 else None)
        entry |= dict(componentType=kind, count=len(array), type=form)
        if kind != FLOAT and share:
            entry['normalized'] = True
        if limits:
            entry |= dict(min=array.min(0).tolist(), max=array.max(0).tolist())
        return self.add(entry)

    def triangles(self, triangles, target=None):
        raw = np.asarray(triangles, '<u2').tobytes()
        return self.add(self.place(raw, target) | dict(componentType=SHORT, count=triangles.size, type='SCALAR'))


def save(path, out, numbers):
    """out: what the file tells; its empty lists are left out. Returns the file's size in bytes."""
    used = {name for material in out.get('materials', []) for name in material.get('extensions', {})}
    columns = [item for mesh in out.get('meshes', []) for part in mesh['primitives'] for item in part['attributes'].items()]
    if any(name in ('POSITION', 'NORMAL') and numbers.accessors[column]['componentType'] != FLOAT for name, column in columns):
        used.add(SMALL_NUMBERS)
        out['extensionsRequired'] = [SMALL_NUMBERS]
    if used:
        out['extensionsUsed'] = sorted(used)
    out.update(accessors=numbers.accessors, bufferViews=numbers.views, buffers=[dict(byteLength=len(numbers.data))])
    head = json.dumps({name: value for name, value in out.items() if value != []}, separators=(',', ':')).encode()
    head += b' ' * (-len(head) % 4)
    size = 28 + len(head) + len(numbers.data)
    Path(path).parent.mkdir(parents=True, exist_ok=True)
    with open(path, 'wb') as f:
        f.write(struct.pack('<4sII', b'glTF', 2, size))
        f.write(struct.pack('<I4s', len(head), b'JSON') + head + struct.pack('<I4s', len(numbers.data), b'BIN\0') + numbers.data)
    return size
