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
    parts = model.json['meshes'][0]['primitives']
    forms = [part.pop('extras') for part in parts]
    for part, of_part in zip(parts, forms):
        chosen, whole = (model.accessors[number] for number in (of_part[FORM]['indices'], part['indices']))
        used, corners = np.unique(model.rows(chosen, chosen['count'], '<u2'), return_inverse=True)
        model.parts[whole['bufferView']], whole['count'] = corners.astype('<u2').tobytes(), corners.size
        for number in part['attributes'].values():
            column = model.accessors[number]
            rows = model.rows(column, column['count'])[used]
            model.parts[column['bufferView']], column['count'] = rows.tobytes(), len(used)
            if 'max' in column:  # the outermost point may be gone
                places = rows.view('<f4')
                column |= {'min': places.min(0).tolist(), 'max': places.max(0).tolist()}
        print(f'{Path(path).stem}: {corners.size // 3} triangles, {len(used)} points')
    first = min(form['indices'] for of_part in forms for form in of_part.values())  # all of them stand behind everything else
    numbers = gltf.Writer()
    for view, raw in list(zip(model.views, model.parts))[: model.accessors[first]['bufferView']]:
        numbers.view(raw, view.get('target'), view.get('byteStride'))
    numbers.accessors = model.accessors[:first]
    print(f'{Path(path).stem}: {gltf.save(path, model.json, numbers) // 1024} kB')


for file in sys.argv[1:]:
    settle(file)
