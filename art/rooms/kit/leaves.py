"""Paper leaves on bushes and trees, or from afar they are boulders.

A finished place gets them last: each takes its colour from the crown on which it grows, so no light has to be worked out for it."""
import numpy as np
import gltf
from geometry import y_up
from scipy.spatial import cKDTree
from shapes import Shape, join, normals
from unseen import column, pictures

EYE = np.array((0, -6.5, 1.3))  # about where cameras are
OUTLINE = ((-0.3, 0), (0.3, 1), (0.3, -1), (0.75, 0.72), (0.75, -0.72), (1, 0))  # shares of a leaf's length and of half its width


def leaves(crown, count, length, above=0.0, seed=1, dense=False):
    """Most stand out along the outlines of the crown's lumps, as somebody in front of it sees them; none below a height.
    dense: they cover all that is seen of it"""
    dice = np.random.default_rng(seed)
    corners, around = crown.points[crown.triangles], normals(crown.points, crown.triangles)[crown.triangles].mean(1)
    area = np.linalg.norm(np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0]), axis=1)
    way = EYE - corners.mean(1)
    facing = np.sum(way * around, axis=1) / np.linalg.norm(way, axis=1)
    seen = np.clip(0.35 + 1.6 * facing, 0, 1) if dense else np.exp(-(((around[:, 1] + 0.3) / 0.45) ** 2))
    wanted = area * seen * (around[:, 2] > (-0.95 if dense else -0.7))
    grown, roots = [], np.zeros((0, 3))
    for i in dice.choice(len(area), count * 8, p=wanted / wanted.sum()):
        root = dice.dirichlet((1, 1, 1)) @ corners[i]
        if len(grown) == count or root[2] < above or (np.linalg.norm(roots - root, axis=1) < length * 0.55).any():
            continue
        roots = np.vstack([roots, root])
        along = around[i] * (1, 0.2, 1) + (0, -0.15, 0.25) + dice.normal(0, 0.22, 3)
        if dense:  # on what looks to the camera they lie flat, most of them upwards
            turn = np.radians(dice.normal(90, 50))
            flat = np.array((np.cos(turn), 0, np.sin(turn)))
            flat += around[i] * (0.25 - flat @ around[i])
            along += (flat * 1.5 - along) * np.clip(1.6 * facing[i], 0, 1)
            root = root + around[i] * length * 0.06
        along *= length * dice.uniform(0.8, 1.2) / np.linalg.norm(along)
        side = np.cross(along, (dice.normal(0, 0.25), -1, 0.3)) * 0.34
        one = Shape([root + along * t + side * w for t, w in OUTLINE], [(0, 2, 1), (1, 2, 3), (3, 2, 4), (3, 4, 5)])
        grown.append(one.facing((0, -1, 0)))
    return join(grown)


def coloured(places, points, colours, lighter, brightest):
    """as it is around each leaf, but lighter, and most of all at its tip"""
    roots, lends = places[:: len(OUTLINE)], colours[:, :3].max(1) <= brightest
    near = np.median(colours[lends][cKDTree(points[lends]).query(roots, 75)[1]], axis=1)  # a lamp of 30 points doesn't count
    light = np.random.default_rng(2).uniform(0, lighter, (len(roots), 1)) + (0, 0.04, 0.04, 0.1, 0.1, 0.14)
    shown = near[:, None] * (1 + light[..., None]) + 0.08 * light[..., None]
    return np.clip(shown, 0, 1).reshape(-1, 4)


def grow(path, grown, lighter=0.32, brightest=1):
    """adds leaves to what is in a place already, so that it takes no more draw calls; lighter: the most by which one differs from its crown;
    brightest: what is brighter lends them no colour, such as a lantern among them"""
    room, numbers = gltf.Model(path), gltf.Writer()
    out = room.json
    for node in out['nodes']:
        part = out['meshes'][node['mesh']]['primitives'][0]
        triangles, more = room.column(part['indices']).astype(int).reshape(-1, 3), {}
        if node['name'] == 'things':
            corner, step = np.array(node['translation']), node['scale'][0]
            points, colours = (room.column(part['attributes'][name]) for name in ('POSITION', 'COLOR_0'))
            places = y_up(grown.points)
            more = dict(POSITION=np.clip((places - corner) / step, 0, 65535))
            more['COLOR_0'] = coloured(places, points * step + corner, colours, lighter, brightest)
            triangles = np.vstack([triangles, grown.triangles + len(points)])
        part['attributes'] = {name: column(room, index, slice(None), numbers, more.get(name)) for name, index in part['attributes'].items()}
        part['indices'] = numbers.triangles(triangles)
    pictures(room, numbers)
    print(f'{len(grown.points) // len(OUTLINE)} leaves, {gltf.save(path, out, numbers) / 1000:.0f} kB')
