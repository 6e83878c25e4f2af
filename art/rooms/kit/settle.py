"""Leaves crowds only their second form for the distance, and the points that it needs: nobody sees them from nearer.

    /usr/bin/python3 settle.py FILE.glb ..."""
import sys
from pathlib import Path
import numpy as np

sys.path.append(str(Path(__file__).resolve().parents[2] / 'kit'))
import gltf  # noqa: E402
from small import Packed  # noqa: E402

FORM = 'lighter'


def settle(path):
    model = Packed(path)
    part = model.json['meshes'][0]['primitives'][0]
    forms = part.pop('extras')
    chosen, whole = (model.accessors[number] for number in (forms[FORM]['indices'], part['indices']))
    used, corners = np.unique(model.rows(chosen, chosen['count'], '<u2'), return_inverse=True)
    model.parts[whole['bufferView']], whole['count'] = corners.astype('<u2').tobytes(), corners.size
    for number in part['attributes'].values():
        column = model.accessors[number]
        rows = model.rows(column, column['count'])[used]
        model.parts[column['bufferView']], column['count'] = rows.tobytes(), len(used)
        if 'max' in column:  # the outermost point may be gone
            places = rows.view('<f4')
            column |= {'min': places.min(0).tolist(), 'max': places.max(0).tolist()}
    first = min(form['indices'] for form in forms.values())  # all of them stand behind everything else
    numbers = gltf.Writer()
    for view, raw in list(zip(model.views, model.parts))[: model.accessors[first]['bufferView']]:
        numbers.view(raw, view.get('target'), view.get('byteStride'))
    numbers.accessors = model.accessors[:first]
    print(f'{Path(path).stem}: {corners.size // 3} triangles, {len(used)} points, {gltf.save(path, model.json, numbers) // 1024} kB')


for file in sys.argv[1:]:
    settle(file)
