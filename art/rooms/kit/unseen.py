"""Makes a finished room light for the places from which alone it is looked at.

Triangles that no camera ever sees are left out: backs of trees, undersides, whatever stands behind something else. All others are drawn from
one side, those that are seen from both twice. What is near comes first, so that nothing is painted that it hides. This matters where no
graphics card draws: each triangle costs time there, however small it is.

    ./build.sh unseen FILE.glb ...      for rooms that are there already; the spa, the wedding's places and the intro's garden do it when
                                        they are built

What is gone stays away: after a new camera or another way for one, build the place anew."""
import sys
from pathlib import Path
import numpy as np
from mathutils import Vector
from mathutils.bvhtree import BVHTree
from scipy.sparse import coo_matrix
from scipy.sparse.csgraph import connected_components

sys.path.append(str(Path(__file__).resolve().parents[2] / 'kit'))
import gltf  # noqa: E402

WAYS = Path(__file__).resolve().parents[3] / 'content' / 'resources' / 'camera'
SWAY = 0.4  # metres that a camera may leave its place to each side
APART = 0.35  # metres between two places worth a look of their own
NEAR = 0.3  # nothing closer to a camera is drawn
WIDEST = np.cos(np.radians(50))  # from the middle of a picture to its corner
SKIN = 0.001  # metres that a look begins above a triangle, so that the triangle itself is not in its way
LARGE, HUGE = 0.1, 0.25  # metres; a large triangle is looked at in more places, a huge one may still show a strip that no look meets


def spots(rows):
    """where on a triangle somebody may look: shares of its three corners, the outer ones close to the sides"""
    grid = np.array([(a, b, rows - a - b) for a in range(rows + 1) for b in range(rows + 1 - a)], float)
    return (grid + 0.12) / (rows + 0.36)


def cameras(room, ways, stops=0):
    """rows of eye and target: the room's own cameras, so many stops on the way from each to the next, those of the given ways, and places
    around each"""
    own = np.array([(*camera['eye'], *camera['target']) for camera in room.json['asset']['extras']['cameras'].values()])
    between = np.linspace(own, np.roll(own, 1, 0), stops + 1, endpoint=False)
    views = [*between.reshape(-1, 6)]
    for path in sorted(ways):
        way = gltf.Model(path)
        for clip in way.json['animations']:
            moved = {}
            for channel in clip['channels']:
                sampler, node = clip['samplers'][channel['sampler']], way.json['nodes'][channel['target']['node']]
                if channel['target']['path'] == 'translation':
                    moved[node['name']] = way.column(sampler['output'])
            views += [(*eye, *moved['cameratarget'].mean(0)) for eye in moved['camera']]
    views, dice, chosen = np.array(views), np.random.default_rng(1), []
    around = views + np.c_[dice.uniform(-SWAY, SWAY, (len(views), 3)), np.zeros((len(views), 3))]
    for view in np.vstack([views, around]):
        if all(np.linalg.norm(view[:3] - other[:3]) > APART for other in chosen):
            chosen.append(view)
    return dice.permutation(np.array(chosen))


def sides_seen(points, triangles, wanted, views):
    """for each wanted triangle, whether somebody sees its front and its back; the others only stand before them"""
    tree = BVHTree.FromPolygons(points.tolist(), triangles.tolist())
    corners = points[triangles]
    out = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    size = np.linalg.norm(out, axis=1)
    out /= size[:, None] + 1e-12
    longest = np.linalg.norm(corners - np.roll(corners, 1, 1), axis=2).max(1)
    found = np.zeros((len(triangles), 2), bool)
    for group, places in ((longest <= LARGE, spots(2)), (longest > LARGE, spots(5))):
        group = np.flatnonzero(group & wanted & (size > 0))
        looks = np.einsum('sk,nkd->nsd', places, corners[group])
        for view in views:
            way = view[:3] - looks
            far = np.linalg.norm(way, axis=2)
            way /= far[..., None]
            ahead = (view[3:] - view[:3]) / np.linalg.norm(view[3:] - view[:3])
            facing = np.einsum('nsd,nd->ns', way, out[group])
            side = (facing < 0).astype(int)
            row, spot = np.nonzero((way @ -ahead > WIDEST) & (far > NEAR) & ~found[group[:, None], side])
            start, to = (looks + way * SKIN)[row, spot].tolist(), way[row, spot].tolist()
            for triangle, s, a, b, length in zip(group[row].tolist(), side[row, spot].tolist(), start, to, far[row, spot].tolist()):
                if not found[triangle, s] and tree.ray_cast(Vector(a), Vector(b), length - NEAR)[0] is None:
                    found[triangle, s] = True
    beside = np.zeros((len(points), 2), bool)
    for corner in triangles.T:
        np.logical_or.at(beside, corner, found)
    huge = longest > HUGE
    found[huge] |= beside[triangles[huge]].any(1)
    # One that lies among seen ones would be a hole, however little of it shows.
    return found | (beside[triangles].sum(1) >= np.where(longest > LARGE, 2, 3)[:, None]) & wanted[:, None]


def near_first(points, triangles, eye):
    """whole pieces by their distance, which keeps neighbours together"""
    links = np.vstack([triangles[:, :2], triangles[:, 1:]])
    piece = connected_components(coo_matrix((np.ones(len(links)), links.T), shape=(len(points),) * 2), directed=False)[1][triangles[:, 0]]
    far = np.linalg.norm(points[triangles].mean(1) - eye, axis=1)
    return triangles[np.lexsort((np.arange(len(piece)), piece, (np.bincount(piece, far) / np.maximum(np.bincount(piece), 1))[piece]))]


def column(room, index, rows, numbers, more=None):
    """copies what these points have, exactly as it was; more: further points' own"""
    about = room.json['accessors'][index]
    kind, shares = about['componentType'], about.get('normalized', False)
    values = room.column(index)[rows]
    values = (values if more is None else np.vstack([values, more])) * (gltf.KINDS[kind][1] if shares else 1)
    return numbers.column(values if kind == gltf.FLOAT else np.round(values), kind, about['type'], 'min' in about, shares)


def pictures(room, numbers):
    for image in room.json.get('images', ()):
        view = room.json['bufferViews'][image['bufferView']]
        image['bufferView'] = numbers.view(room.raw[view['byteOffset'] : view['byteOffset'] + view['byteLength']])


def lighten(path, ways=None, stops=0):
    """ways: files with the cameras' movements; without them those of the wedding day. stops: where the game moves from one of the room's
    cameras to another, so many places between them count, too"""
    room, numbers = gltf.Model(path), gltf.Writer()
    out, parts = room.json, []
    for node in out['nodes']:
        part = out['meshes'][node['mesh']]['primitives'][0]
        points = room.column(part['attributes']['POSITION']) * node['scale'] + node['translation']
        parts.append((part, out['materials'][part['material']], points, room.column(part['indices']).astype(int).reshape(-1, 3)))
    solid = [p for p in parts if p[1]['alphaMode'] == 'OPAQUE']
    if not all(material['doubleSided'] for _, material, _, _ in solid):
        return print(f'{Path(path).stem} is light already')
    starts = np.cumsum([0] + [len(points) for _, _, points, _ in solid])
    wanted = np.hstack([np.full(len(triangles), 'TEXCOORD_0' not in part['attributes']) for part, _, _, triangles in solid])
    everything = np.vstack([triangles + start for (_, _, _, triangles), start in zip(solid, starts)])
    views = cameras(room, WAYS.glob('*.glb') if ways is None else ways, stops)
    found = sides_seen(np.vstack([points for _, _, points, _ in solid]), everything, wanted, views)
    before, after = 0, 0
    for part, material, points, triangles in parts:
        before += len(triangles)
        if material['alphaMode'] != 'OPAQUE':  # glows keep their order
            corners = points[triangles]
            triangles = triangles[np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0]).any(1)]
        else:
            (front, back), found = found[: len(triangles)].T, found[len(triangles) :]
            if 'TEXCOORD_0' in part['attributes']:  # painted sheets: few and large, each layer above the one before
                triangles = triangles[::-1]
            else:
                triangles = near_first(points, np.vstack([triangles[front], triangles[back][:, ::-1]]), views[:, :3].mean(0))
                material['doubleSided'] = False
        after += len(triangles)
        used, first, new = np.unique(triangles, return_index=True, return_inverse=True)
        order = np.argsort(first)
        part['attributes'] = {name: column(room, index, used[order], numbers) for name, index in part['attributes'].items()}
        part['indices'] = numbers.triangles(np.argsort(order)[new.reshape(-1)].reshape(-1, 3))
    pictures(room, numbers)
    print(f'{Path(path).stem}: {after} triangles instead of {before}, {gltf.save(path, out, numbers) / 1000:.0f} kB')


if __name__ == '__main__':
    for file in sys.argv[sys.argv.index('--') + 1 :]:
        lighten(file)
