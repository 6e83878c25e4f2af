"""Leaves crowds only their second form for the distance, and the points that it needs: nobody sees them from nearer.

    /usr/bin/python3 settle.py FILE.glb ..."""
import sys
from pathlib import Path
import numpy as np
from scipy.sparse import coo_matrix
from scipy.sparse.csgraph import connected_components

sys.path.append(str(Path(__file__).resolve().parents[2] / 'kit'))
import gltf  # noqa: E402
from small import STEPS, Packed  # noqa: E402

FORM = 'lighter'


def with_whole_arms(model, part, lighter, whole):
    """Bare arms and hands stay as they are: of fewer triangles they would be sticks with claws."""
    at, about = part['attributes'], model.json
    if 'TEXCOORD_0' not in at:
        return lighter
    points, bones, shares = (model.rows(model.accessors[at[name]], model.accessors[at[name]]['count']) for name in ('POSITION', 'JOINTS_0', 'WEIGHTS_0'))
    names = [about['nodes'][joint]['name'] for joint in about['skins'][0]['joints']]
    follows = (shares * np.array([name.endswith(('arm', 'hand')) for name in names])[bones]).sum(1) > 127
    _, place = np.unique(np.ascontiguousarray(points).view('V12')[:, 0], return_inverse=True)
    corners = place.reshape(-1)[whole]
    links = coo_matrix((np.ones(corners.size), (corners.ravel(), np.roll(corners, 1, 1).ravel())), (len(points), len(points)))
    piece = connected_components(links, False)[1][place.reshape(-1)]
    is_arm = (np.bincount(piece, follows) > 0.7 * np.bincount(piece))[piece]
    return np.vstack([whole[is_arm[whole[:, 0]]], lighter[~is_arm[lighter[:, 0]]]])


def shorten(model, parts):
    """Counts places in small steps, which takes two thirds of the room: bones make metres of them."""
    places = [model.accessors[part['attributes']['POSITION']] for part in parts]
    metres = [model.rows(one, one['count'], '<f4') for one in places]
    reach = max(np.abs(one).max() for one in metres)
    for column, one in zip(places, metres):
        steps = np.round(one / reach * STEPS).astype('<i2')
        column |= dict(componentType=gltf.SIGNED_SHORT, normalized=True, min=steps.min(0).tolist(), max=steps.max(0).tolist())
        model.views[column['bufferView']]['byteStride'] = 8  # each point starts at a fourth byte
        model.parts[column['bufferView']] = np.pad(steps, ((0, 0), (0, 1))).tobytes()
    rests = model.accessors[model.json['skins'][0]['inverseBindMatrices']]
    matrices = model.rows(rests, rests['count'], '<f4').reshape(-1, 4, 4).copy()
    matrices[:, :3] *= reach
    model.parts[rests['bufferView']] = matrices.tobytes()


def settle(path):
    model = Packed(path)
    parts = model.json['meshes'][0]['primitives']
    forms = [part.pop('extras') for part in parts]
    for part, of_part in zip(parts, forms):
        chosen, whole = (model.accessors[number] for number in (of_part[FORM]['indices'], part['indices']))
        triangles = with_whole_arms(model, part, *(model.rows(one, one['count'] // 3, '<u2') for one in (chosen, whole)))
        used, corners = np.unique(triangles, return_inverse=True)
        model.parts[whole['bufferView']], whole['count'] = corners.astype('<u2').tobytes(), corners.size
        for number in part['attributes'].values():
            column = model.accessors[number]
            rows = model.rows(column, column['count'])[used]
            model.parts[column['bufferView']], column['count'] = rows.tobytes(), len(used)
            if 'max' in column:  # the outermost point may be gone
                places = rows.view('<f4')
                column |= {'min': places.min(0).tolist(), 'max': places.max(0).tolist()}
        print(f'{Path(path).stem}: {corners.size // 3} triangles, {len(used)} points')
    shorten(model, parts)
    whole = {part['indices'] for part in parts}  # serves for a form that would be hardly lighter
    first = min({form['indices'] for of_part in forms for form in of_part.values()} - whole)  # all of them stand behind everything else
    numbers = gltf.Writer()
    for view, raw in list(zip(model.views, model.parts))[: model.accessors[first]['bufferView']]:
        numbers.view(raw, view.get('target'), view.get('byteStride'))
    numbers.accessors = model.accessors[:first]
    print(f'{Path(path).stem}: {gltf.save(path, model.json, numbers) // 1024} kB')


for file in sys.argv[1:]:
    settle(file)
