"""Locks that lie over each other, each with a soft tip of its own: loose ends, tails and wound buns."""
import numpy as np
from sdf import vec, ramp
from skeleton import HEAD
from meshes import Mesh, ball, grid_quads, loft, merge, outward, smooth, soft_normals
from locks import CENTRE, eased, rounded


# Of a lock: where its corners are, how far round it, and their light. Round above, flat where it lies on others
SECTION = np.radians([205, 148, 90, 32, -25, 205]), [0, .25, .5, .75, 1, 0], [.66, .94, 1, .94, .66, .66]


def beside_and_up(path, up):
    """For each place on a way, what lies beside it and what lies above it."""
    across = np.cross(np.gradient(path, axis=0), up)
    across /= np.linalg.norm(across, axis=1, keepdims=True)
    up = np.cross(across, np.gradient(path, axis=0))
    return across, up / np.linalg.norm(up, axis=1, keepdims=True)


def wisp(path, width, thick, root=.55, soft=.45, round_end=.10, light=(.74, .96, 1)):
    """One lock: it swells before its middle, narrows, and ends round. soft: how wide it still is there; round_end: how much of its way that takes;
    light: of its root, its middle and its tip."""
    t = np.r_[np.linspace(0, 1 - round_end, len(path) - 4), 1 - round_end * np.array([.66, .36, .12, .002])]
    path = np.stack([np.interp(t, np.linspace(0, 1, len(path)), part) for part in path.T], -1)
    form = (eased(t, [0, .28, .58, 1], [root, .92, 1, soft]) * np.sqrt(1 - np.clip((t - 1) / round_end + 1, 0, 1) ** 2))[:, None, None]
    across, up = beside_and_up(path, path - CENTRE)
    corners, far_round, lit = SECTION
    points = path[:, None] + width * form * across[:, None] * np.cos(corners)[:, None] + thick * form ** .7 * up[:, None] * np.sin(corners)[:, None]
    u, v = np.broadcast_arrays(far_round, t[:, None])
    shade = np.interp(t, [0, .45, 1], light)[:, None] * np.array(lit)
    return outward(Mesh(points.reshape(-1, 3), grid_quads(*u.shape), np.stack([u, v], -1).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3)))


def tail(keys, width, locks=6, steps=44, twist=.7):
    """Bound hair that swings: a full body with creases between its locks, which ends in one soft point."""
    path, fine = smooth(keys, 120), np.linspace(0, 1, 120)
    away = path - np.c_[0 * fine + HEAD[0], 0 * fine + 1.5, np.minimum(path[:, 2], HEAD[2] + 2)]
    across, up = beside_and_up(path, away)

    def beside(far, aside, off):
        """So far along the tail, this much aside and off its middle."""
        place = lambda each: np.stack([np.interp(far, fine, column) for column in each.T], -1)
        return place(path) + place(across) * aside[..., None] + place(up) * off[..., None]

    t, turn = np.linspace(0, 1, steps)[:, None], np.linspace(0, 1, locks * 7 + 1)[None]
    crease = 1 - rounded(turn * locks + twist * t)
    form = eased(t, [0, .05, .22, .46, .72, .90, .975, 1], [.42, .62, .94, 1.04, .80, .46, .20, .004])
    radius, angle = width * form * (1 - .20 * crease * ramp(0, .1, t)), 2 * np.pi * turn
    points = beside(t + 0 * turn, radius * np.cos(angle), radius * np.sin(angle) * .78)
    u, v = np.broadcast_arrays(turn * locks, t)
    shade = ((.70 + .30 * (1 - crease)) * np.interp(t, [0, .3, 1], [.82, .95, 1])).reshape(-1, 1)
    body = outward(Mesh(points.reshape(-1, 3), grid_quads(steps, locks * 7 + 1), np.stack([u, v], -1).reshape(-1, 2), None, shade * np.ones(3)))
    body.normals = soft_normals(body.points, body.triangles)
    return body


def coiled_bun(centre, radius, axis, turns=2.3, steps=46, sides=8):
    """A rope of hair wound into a bun, from its rim to its middle."""
    axis = axis / np.linalg.norm(axis)
    side = np.cross(axis, vec(0, 1, .2))
    side /= np.linalg.norm(side)
    t, slopes = np.linspace(0, 1, 200), ([0, .45, 1], np.radians([112, 66, 8]))
    far = np.cumsum(np.sin(np.interp(t, *slopes)) ** 1.3)                       # more pieces on its rim: that is its outline
    t = np.interp(np.linspace(far[0], far[-1], steps), far, t)[:, None]
    turn, slope = 2 * np.pi * turns * t + 2.4, np.interp(t, *slopes)
    out = np.cos(slope) * axis + np.sin(slope) * (side * np.cos(turn) + np.cross(axis, side) * np.sin(turn))
    size = radius * np.interp(t[:, 0], [0, .06, .5, .9, 1], [.14, .34, .37, .30, .16])
    rope = loft(centre + out * radius * .70, out, size, size * .9, sides, rounder=.45)
    across, along = rope.uv.T
    up = np.sin(np.pi * across)
    rope.uv = np.stack([across * 2 + along * 3, along * turns * 1.5], -1)
    rope.colour = rope.colour * np.interp(up, [0, .6], [.62, 1])[:, None]
    core = ball(centre, (radius * .72,) * 3, 5)
    core.colour = core.colour * .5
    hidden = np.linalg.norm(rope.points - centre, axis=1) < radius * .66
    return merge([core, rope.keep(~hidden[rope.triangles].all(1))])
