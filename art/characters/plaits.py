"""Plaited hair: cords that hang, rows close to the head, and buns wound of a plait. Their forms are smooth; what strands go over and under is painted (hair_pictures.plaits)."""
import numpy as np
import face
import sdf
from sdf import ramp
from locks import CENTRE, distance_to_hairline, soft_way, way_around
from meshes import Mesh, grid_quads, loft, outward
from skeleton import HEAD


LINK = 2.5                                 # how long one crossing to the left and one to the right are, as a share of half the width
SIDES = np.radians([200, 152, 109, 71, 28, -20])          # of a row: its sides lie below the hair around it


def combed_part(mesh):
    """The lower half of the picture shows combed strands."""
    mesh.uv = mesh.uv * (1, .46) + (0, .02)
    return mesh


def plait_part(across, along):
    """Places in its upper half. across: from one side of a plait (-1) to the other; along: how many links from its beginning."""
    return np.stack([along, .755 + .24 * across], -1).reshape(-1, 2)


def three_strands(across, along):
    """For each strand of a plait at these places of it: how far they lie off its middle, how round it is there, and how high."""
    turn = 2 * np.pi * (np.asarray(along)[..., None] + np.arange(3)) / 3
    slant = .55 * np.cos(turn) * 2 * np.pi / 3 / LINK
    off = (np.asarray(across)[..., None] - .52 * np.sin(turn)) / (.50 * np.sqrt(1 + slant ** 2))
    back = np.sqrt(np.clip(1 - off ** 2, 0, 1))
    return off, back, np.where(off ** 2 < 1, .30 * np.sin(2 * turn) + .42 * back, -1)


def plait(path, out, half, thick=.86, sides=6, sway=.10):
    """A round cord; half: half its width at each place; sway: how far, as a share of that, it bends to where a strand lies on top."""
    step = np.linalg.norm(np.diff(path, axis=0), axis=1) / (LINK * (half[1:] + half[:-1]) / 2)
    far = np.r_[0, np.cumsum(step)]
    along = np.arange(.125, far[-1], .25)                                  # a ring where each strand lies on top, and one between
    path, out, half = (np.stack([np.interp(along, far, part) for part in np.atleast_2d(each.T)], -1) for each in (path, out, half))
    across = np.cross(np.gradient(path, axis=0), out)
    across /= np.linalg.norm(across, axis=1, keepdims=True)
    cord = loft(path + sway * half * np.cos(2 * np.pi * (along - .375))[:, None] * across, out, half[:, 0], half[:, 0] * thick, sides)
    along = np.repeat(np.r_[along[0] - [.3, .2], along, along[-1] + [.2, .3]], sides + 1)
    cord.uv = plait_part(-np.cos(np.pi * cord.uv[:, 0]), along)
    return cord


def thin_braid(keys, width, end=.55):
    """One of many that hang: it tapers and ends round, and there it is so wide still."""
    path, t = soft_way(keys, 90), np.linspace(0, 1, 90)
    return plait(path, path - HEAD - (0, 1.5, -8), width * np.interp(t, [0, .08, .5, .94, 1], [.4, 1, .96, .6 * end + .39, end]))


def plaited_rows(middle, count, line):
    """Rows plaited close to the head, from the hairline up to this point of it."""
    turn, spread = np.linspace(0, 1, count * 8 + 1), np.pi / count
    reach = distance_to_hairline(middle, way_around(middle, turn), line) - .13
    rows = []
    for row in np.arange(count) / count:
        begin = np.interp(row + np.cos(SIDES) * .5 / count, turn, reach, period=1) - .13 * (1 - np.maximum(np.sin(SIDES), 0))
        if begin.max() > .47:
            rows.append(plaited_row(middle, row + np.cos(SIDES) * .5 / count, begin, spread))
    return rows


def plaited_row(middle, turn, begin, spread):
    """One of them. turn, begin: where each of its sides runs and begins; spread: half the angle between two rows."""
    steps = max(9, round((begin.max() - .36) * 11))
    far = begin - (begin - .36) * np.linspace(0, 1, steps)[:, None] ** 1.25
    way = np.cos(far)[..., None] * middle + np.sin(far)[..., None] * way_around(middle, turn)
    skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    high = ramp(0, 1, (begin - far) * 4)                                   # it rises out of the hair before it
    points = skull + way * (.10 + high * (.22 + .62 * np.sin(SIDES)))[..., None]
    shade = np.array([.7, .9, 1, 1, .9, .7]) * (.88 + .12 * high)
    uv = plait_part(np.cos(SIDES) + 0 * far, np.log(np.tan(far / 2)) / (LINK * spread))             # rows get narrower on their way, and their links shorter
    return outward(Mesh(points.reshape(-1, 3), grid_quads(steps, len(SIDES)), uv, None, shade.reshape(-1, 1) * np.ones(3)))


def wound_bun(centre, radius, axis, wide=44, low=150, steps=44, sides=8):
    """A plait wound into a round bun, from its middle to its rim. wide: of the plait, and low: where it ends, in degrees; steps: of a turn; sides: how many pieces it has across."""
    axis = axis / np.linalg.norm(axis)
    side = np.cross(axis, (0, 1, .2))
    side /= np.linalg.norm(side)
    turns = np.arange(round(low / wide * steps) + 1)[:, None] / steps
    across = -np.cos(np.linspace(0, np.pi, sides + 1))
    inner, outer = wide * np.maximum(turns - 1, 0), wide * turns                             # each turn lies close to the one before
    slope, turn = np.radians((inner + outer + across * (outer - inner)) / 2), 2 * np.pi * turns + 2.4
    way = np.cos(slope)[..., None] * axis * .94 + np.sin(slope)[..., None] * (side * np.cos(turn)[..., None] + np.cross(axis, side) * np.sin(turn)[..., None])
    along = np.cumsum(np.sin(np.radians(inner + outer) / 2) * 2 * np.pi / steps, 0) / (.75 * LINK * np.radians(wide) / 2)
    across, along = np.broadcast_arrays(across, along)
    back, high = np.sqrt(1 - across ** 2), np.maximum(three_strands(across, along)[2].max(-1), 0)
    points = centre + way * (radius * (.82 + .16 * back + .09 * (high - .5) * back))[..., None]
    bun = outward(Mesh(points.reshape(-1, 3), grid_quads(*slope.shape), plait_part(across, along), None, (.78 + .22 * back).reshape(-1, 1) * np.ones(3)))
    return bun.keep((face.skull(bun.points) > .4)[bun.triangles].any(1))
