"""Makes finished models smaller without a difference to see; makers of models run it last.

    /usr/bin/python3 small.py FILE.glb ...

Points that are alike in everything become one, and triangles without a surface go. Whole numbers tell where the points of stiff things are and
how far a shape moves a point, in steps of a thirtieth of a millimetre. Where this spares next to nothing a file stays as it is."""
import subprocess
import sys
import tempfile
from pathlib import Path
import numpy as np
import gltf

WORTH = .985                                        # of its size that a file may keep
STEPS = gltf.KINDS[gltf.SIGNED_SHORT][1]            # to a metre
PLACES = 'POSITION', 'JOINTS_0', 'WEIGHTS_0'        # what tells where a point is, now and in motion


def shrink(path):
    """Returns how many bytes are gone."""
    model, path = Packed(path), Path(path)
    for mesh in model.json.get('meshes', []):
        for part in mesh['primitives']:
            if all('sparse' in model.accessors[shape['POSITION']] for shape in part.get('targets', [])):
                model.pack(part)
    before, numbers = path.stat().st_size, gltf.Writer()
    for view, raw in zip(model.views, model.parts):
        numbers.view(raw, view.get('target'), view.get('byteStride'))
    numbers.accessors = model.accessors
    return before - gltf.save(path, model.json, numbers) if len(numbers.data) < WORTH * len(model.raw) else 0


class Packed(gltf.Model):
    def __init__(self, path):
        super().__init__(path)
        self.accessors, self.views = self.json.get('accessors', []), self.json.get('bufferViews', [])
        self.parts = [self.raw[view.get('byteOffset', 0):][:view['byteLength']] for view in self.views]

    def rows(self, about, count, kind='u1'):
        return np.frombuffer(self.parts[about['bufferView']], kind).reshape(count, -1)

    def pack(self, part):
        attributes = part['attributes']
        places, shapes = self.accessors[attributes['POSITION']], [self.accessors[shape['POSITION']] for shape in part.get('targets', [])]
        if 'JOINTS_0' not in attributes:
            self.shorten(places, places, places['count'])
        for shape in shapes:
            self.shorten(shape, shape['sparse']['values'], shape['sparse']['count'])
        columns = {number: self.rows(self.accessors[number], places['count']) for number in attributes.values()}
        moves = [self.moves(shape) for shape in shapes]
        first, new = alike(np.hstack([*columns.values(), *moves]))
        # What lies together at rest may part in motion, as lips do.
        spots = alike(np.hstack([columns[number] for name, number in attributes.items() if name in PLACES] + moves))[1]
        for number in {part['indices'], *(form['indices'] for form in part.get('extras', {}).values() if 'indices' in form)}:
            corners = self.accessors[number]
            triangles = self.rows(corners, corners['count'] // 3, '<u2')
            a, b, c = spots[triangles].T
            triangles = new[triangles[(a != b) & (b != c) & (c != a)]].astype('<u2')
            self.parts[corners['bufferView']], corners['count'] = triangles.tobytes(), triangles.size
        for shape in shapes:
            about = shape['sparse']
            moved, rows = np.unique(new[self.rows(about['indices'], about['count'], '<u2')], return_index=True)
            self.parts[about['values']['bufferView']] = self.rows(about['values'], about['count'])[rows].tobytes()
            self.parts[about['indices']['bufferView']] = moved.astype('<u2').tobytes()
            about['count'], shape['count'] = len(moved), len(first)
        for number, rows in columns.items():
            column = self.accessors[number]
            self.parts[column['bufferView']], column['count'] = rows[first].tobytes(), len(first)

    def shorten(self, column, place, count):
        """place: tells where the column's numbers lie"""
        if column['componentType'] != gltf.FLOAT or np.abs(metres := self.rows(place, count, '<f4')).max() > 1:
            return
        whole = np.round(metres * STEPS).astype('<i2')
        reach = whole if count == column['count'] else np.vstack([whole, 0 * whole[:1]])
        column.update(componentType=gltf.SIGNED_SHORT, normalized=True, min=reach.min(0).tolist(), max=reach.max(0).tolist())
        if place is column:                                        # each point starts at a fourth byte
            self.views[place['bufferView']]['byteStride'], whole = 8, np.pad(whole, ((0, 0), (0, 1)))
        self.parts[place['bufferView']] = whole.tobytes()

    def moves(self, shape):
        about = shape['sparse']
        moves = self.rows(about['values'], about['count'])
        all_moves = np.zeros((shape['count'], moves.shape[1]), 'u1')
        all_moves[self.rows(about['indices'], about['count'], '<u2')[:, 0]] = moves
        return all_moves


def picture(png):
    """The same pixels in fewer bytes: a tenth less, for some seconds."""
    with tempfile.TemporaryDirectory() as folder:
        file = Path(folder, 'picture.png')
        file.write_bytes(png)
        subprocess.run(['zopflipng', '-y', file, file], check=True, stdout=subprocess.DEVNULL)
        return file.read_bytes()


def alike(rows):
    """Which rows differ from all before them, and for each row the number of its like among those."""
    _, first, new = np.unique(np.ascontiguousarray(rows).view(f'V{rows.shape[1]}')[:, 0], return_index=True, return_inverse=True)
    order = np.argsort(first)
    return first[order], np.argsort(order)[new]


if __name__ == '__main__':
    gone = [shrink(path) for path in sys.argv[1:]]
    print(f'{np.count_nonzero(gone)} of {len(gone)} models are smaller by {sum(gone) // 1000} kB')
