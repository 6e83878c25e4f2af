"""Where a pair of full plaits hangs, and how combed hair goes over into them. The plaits themselves are braid() in curls.py."""
import numpy as np
from locks import at, direction, eased_ways, flow, risen, soft_way, way_around
from meshes import Mesh, grid_quads, merge, smooth, soft_normals
from sdf import vec, ramp
from skeleton import HEAD


GATHERED = 118, -8                      # where the hair of each half goes over into its plait


def full_plait(side):
    """Where one of the pair hangs: from behind the ear over the shoulder to the chest."""
    return [HEAD + vec(side * x, y, z) for x, y, z in ((12.8, 6.0, -4.6), (13.2, 5.2, -9.2), (12.9, 2.9, -13.0), (12.2, -1.8, -15.6), (11.2, -6.8, -18.4), (10.1, -10.5, -22), (9.1, -11.8, -25.4), (8.4, -12.1, -28.5))]


def into_the_plait(hair, steps=7):
    """Combed to one point, it leaves the head there and goes on as a thick strand, around which the plait begins."""
    columns, out = (hair.uv[:, 1] == 0).sum(), direction(*GATHERED)
    hair = hair.keep((hair.triangles >= columns).all(1))                        # open where all hair meets
    ring, keys = hair.points[:columns], full_plait(1)
    begin = ring.mean(0)
    t, way = np.linspace(0, 1, steps)[:, None], soft_way([begin, begin + 1.4 * out, keys[0], keys[1]], steps)
    along = np.gradient(way, axis=0)
    along /= np.linalg.norm(along, axis=1, keepdims=True)
    around = way_around(out, np.linspace(0, 1, columns))
    turned = around[:, None] - (around @ along.T)[..., None] * (out + along) / (1 + along @ out)[:, None]        # as the way turns
    points = way[:, None] + turned.transpose(1, 0, 2) * np.interp(t, [0, .4, 1], [2.5, 2.6, 1.1])[..., None]
    points = ring + (points - ring) * ramp(-.1, .55, t)[..., None]
    points[0] = ring
    u, v = np.broadcast_arrays(hair.uv[:columns, 0], .06 - .9 * t)
    strand = Mesh(points.reshape(-1, 3), grid_quads(steps, columns), np.stack([u, v], -1).reshape(-1, 2), None, np.tile(hair.colour[:columns], (steps, 1)))
    whole = merge([hair, strand])
    normals = soft_normals(whole.points, whole.triangles)
    whole.normals = np.vstack([hair.normals, normals[len(hair.points):]])
    whole.normals[:3 * columns] = normals[:3 * columns]
    return whole


def over_the_ear(hair):
    """What sweeps from the temple over the ear's back and down around that strand: seen from the front, hair and plait are one."""
    ways = []
    for across in np.linspace(0, 1, 13):
        way = [at(np.interp(across, [0, 1], [64, 112]), np.interp(across, [0, 1], [20, 6]), .5), at(np.interp(across, [0, 1], [80, 113]), np.interp(across, [0, 1], [4, -3]), 1.5)]
        turn = np.radians(np.interp(across, [0, 1], [-85, 70]))
        for share, far in ((0, 2.6), (.4, 2.2), (.9, .9)):
            middle = [np.interp(share, range(8), column) for column in np.transpose(full_plait(1))]
            way.append(middle + far * vec(np.cos(turn), np.sin(turn), 0))
        ways.append(smooth(way, 60))
    lock = flow(eased_ways(np.stack(ways), .05), 2, .7, .02, .5, 4, rows=12, root=.2, roots=1, bend=1.4, inside=.7, depth=.4, crown=.5, uneven=0)
    inner = np.arange(len(lock.points)) % 21 > 12
    return risen(lock, hair, .5).keep(~(inner & (lock.uv[:, 1] < .15))[lock.triangles].any(1))          # there it lies on other hair
