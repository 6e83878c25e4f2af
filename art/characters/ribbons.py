"""Bows that hair is bound with: two full loops with folds that run into a knot, and two short ends."""
import numpy as np
from locks import eased
from meshes import Mesh, ball, grid_quads, loft, merge, outward, smooth, soft_normals
from sdf import vec, ramp

ALONG = np.array([0, .1, .22, .36, .5, .64, .76, .86, .93, .98, 1])          # rings of a loop, closer where it turns back
SIDES = 16


def hair_bow(knot, size, ends=0.0):
    """knot: where its middle lies, seen from ahead; size: of the knot, which each loop is nearly four times as long as; ends: how long they hang."""
    parts = [ball(knot + vec(0, -.45 * size, 0), np.array([.95, .8, 1.1]) * size, 6)]
    for side in (1, -1):
        parts.append(loop(knot, side, size))
        if ends:
            way = knot + smooth([(0, -.1 * size, 0), (side * .9 * size, -.5 * size, -.45 * ends), (side * 1.5 * size, -.3 * size, -ends)], 6)
            parts.append(loft(way, vec(0, -1, 0), np.linspace(.5, 1.05, 6) * size, .22 * size, 6))
    return merge(parts)


def loop(knot, side, size):
    """Higher and higher to its end, which is round and a little hollow in its middle."""
    t, turn = ALONG[:, None], np.linspace(0, 2 * np.pi, SIDES + 1)[None]
    up, out = np.sin(turn), np.cos(turn)
    end = np.sqrt(1 - np.clip((t - .64) / .3601, 0, 1) ** 2)
    high = eased(t, [0, .3, .7, 1], [.5, 1.05, 1.95, 2.2]) * end
    deep = eased(t, [0, .35, .7, 1], [.45, .95, 1.1, .8]) * end
    fold = np.exp(-((np.abs(up) - .42) / .2) ** 2) * ramp(.85, .2, t)                            # above and below the middle
    x = 3.7 * t + .55 * t ** 2 * (up * end) ** 2
    points = np.stack([side * x, -deep * out * (1 - .3 * fold) - .15, high * up + .55 * t ** 1.5], -1) * size
    points[:, -1] = points[:, 0]
    shade = np.interp(t, [0, .45], [.72, 1]) * (1 - .14 * fold)
    u, v = np.broadcast_arrays(turn / 6.2832, t)
    mesh = outward(Mesh((knot + points).reshape(-1, 3), grid_quads(*u.shape), np.stack([u, v], -1).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3)))
    mesh.normals = soft_normals(mesh.points, mesh.triangles)
    return mesh
