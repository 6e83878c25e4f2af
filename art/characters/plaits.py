"""Plaited hair: cords that hang, rows close to the head, and buns wound of a plait. Their forms are smooth; what strands go over and under is painted (paint.plaits)."""
import numpy as np
import face
import sdf
from sdf import ramp
from locks import CENTRE, distance_to_hairline, eased, soft_way, way_around
from meshes import Mesh, ball, grid_quads, loft, merge, outward
from skeleton import HEAD
from wisps import beside_and_up


LINK = 2.0                                 # how long one crossing to the left and one to the right are, as a share of half the width


def combed_part(mesh):
    """The lower half of the picture shows combed strands."""
    mesh.uv = mesh.uv * (1, .46) + (0, .02)
    return mesh


def plait_part(across, along):
    """Places in its upper half. across: from one side of a plait to the other; along: how many links from its beginning."""
    return np.stack([along, .51 + .48 * across], -1)


def links(path, half):
    """How many links of a plait lie between its beginning and each place."""
    step = np.linalg.norm(np.diff(path, axis=0), axis=1) / (LINK * (half[1:] + half[:-1]) / 2)
    return np.r_[0, np.cumsum(step)]


def plait(path, out, half, thick=.86, sides=8, sway=.06):
    """A round cord; half: half its width at each place. sway: how far it bends to where a strand lies on top."""
    out = out / np.linalg.norm(out, axis=1, keepdims=True)
    across = np.cross(np.gradient(path, axis=0), out)
    across /= np.linalg.norm(across, axis=1, keepdims=True)
    aside = sway * half * np.cos(2 * np.pi * (links(path, half) - .375))
    cord = loft(path + aside[:, None] * across, out, half, half * thick, sides)
    rings = np.r_[[path[0]] * 2, path, [path[-1]] * 2]
    along = links(rings, np.r_[half[[0, 0]], half, half[[-1, -1]]])
    side = cord.uv[:, 0]
    cord.uv = plait_part(side, np.repeat(along, sides + 1))
    return cord


def thin_braid(keys, width, steps=42):
    """One of many that hang: it tapers and ends round."""
    path = soft_way(keys, steps)
    t = np.linspace(0, 1, steps)
    return plait(path, path - HEAD - (0, 1.5, -8), width * np.interp(t, [0, .08, .5, .94, 1], [.4, 1, .96, .70, .52]), sides=7)


def plaited_row(way, begin, end, spread, soft):
    """Hair plaited close to the head: way(angle) leads from where it begins to where it ends; spread: half the angle between two of them;
    soft: so many centimetres on, it is as full as it gets."""
    far = (begin - (begin - end) * np.linspace(0, 1, max(9, round((begin - end) * 12))) ** 1.25)[:, None]
    path = sdf.march(face.skull, CENTRE, way(far))
    grown = (begin - far) * 12 / soft                                    # it rises out of the hair before it
    half = eased(np.minimum(grown, 1), [0, .2, .5, 1], [.05, .62, .92, 1]) * np.minimum(1.0 * spread * np.sin(far) * 12.6, 1.8)
    across, up = beside_and_up(path, path - CENTRE)
    angle = np.radians([200, 145, 90, 35, -20])
    high = ramp(0, 1, grown)
    points = path[:, None] + (half * np.cos(angle))[..., None] * across[:, None] + (.10 + high * (.22 + .62 * np.sin(angle)))[..., None] * up[:, None]
    side, along = np.broadcast_arrays(np.linspace(0, 1, 5), links(path, half.max(1))[:, None])
    shade = np.array([.6, .92, 1, .92, .6]) * (.8 + .2 * high)
    return outward(Mesh(points.reshape(-1, 3), grid_quads(*side.shape), plait_part(side, along).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3)))


def plaited_rows(middle, count, line, parting=-1.0):
    """Rows plaited close to the head, up to this point of it, from the hairline or from a parting: so far aside, as a share of the head."""
    rows = []
    around = way_around(middle, np.linspace(0, 1, count, endpoint=False))
    far = np.linspace(.36, 3, 400)
    for side, reach in zip(around, distance_to_hairline(middle, around, line)):
        beyond = (np.cos(far)[:, None] * middle + np.sin(far)[:, None] * side)[:, 0] < parting
        across = far[beyond.argmax()] if beyond.any() else 3
        end = min(reach - .13, across)
        if end > .47:
            rows.append(plaited_row(lambda t, side=side: np.cos(t) * middle + np.sin(t) * side, end, .36, np.pi / count, 1.0 if end == across else 3.0))
    return rows


def wound_bun(centre, radius, axis, turns=2.7, steps=90, sides=10):
    """A plait wound into a round bun, from its rim to its middle."""
    axis = axis / np.linalg.norm(axis)
    side = np.cross(axis, (0, 1, .2))
    side /= np.linalg.norm(side)
    t = np.linspace(0, 1, steps)
    slope = np.radians(np.interp(t, [0, 1], [128, 10]))[:, None]
    turn = 2 * np.pi * turns * (t[:, None] ** 1.0) + 2.4
    out = np.cos(slope) * axis + np.sin(slope) * (side * np.cos(turn) + np.cross(axis, side) * np.sin(turn))
    half = radius * np.interp(t, [0, .08, .6, 1], [.2, .31, .31, .27])
    rope = plait(centre + out * radius * .70, out, half, .95, sides, .04)
    core = ball(centre, (radius * .72,) * 3, 6)
    core.uv = np.tile([.1, .2], (len(core.points), 1))
    core.colour = core.colour * .45
    hidden = np.linalg.norm(rope.points - centre, axis=1) < radius * .62
    return merge([core, rope.keep(~hidden[rope.triangles].all(1))])
