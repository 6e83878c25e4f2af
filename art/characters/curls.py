"""Hair that isn't combed: what lies below curls, fuzz and a braid."""
import numpy as np
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from locks import HAIRLINE, hairline_distance, one_piece
from meshes import loft, merge, sculpt, smooth


def under_curls(mass, low, high, points=300):
    """What shows between them: dark."""
    inside = one_piece(sculpt(mass, low, high, .7, points, None, .45, 2.2, snap=1))
    inside.colour = inside.colour * .5
    return inside


def fuzz(thick=.55, line=HAIRLINE, rise=4):
    """Very short hair: the skull's own form. It fades towards its edge, or it would be a bathing cap. rise: so far from there it has its thickness."""
    def shape(p):
        edge = hairline_distance(p, line)
        return sdf.cut(face.skull(p) - thick * (.2 + .8 * ramp(.3, rise, -edge)), edge, .35)

    short = one_piece(sculpt(shape, HEAD + vec(-14, -14, -14), HEAD + vec(14, 15, 17), .6, 1500, None, .7, 2.0, snap=1))
    short.colour = short.colour * np.interp(-hairline_distance(short.points, line), [0, .5, 3.2], [1, .9, .42])[:, None]
    return short


def braid(keys, width, links=22, fine=7, sides=9, front=None):
    """Three strands that go over and under each other; width: half of it, or a list of that on its way; links: how many are seen on each side;
    fine, sides: pieces of a strand, along each link and around it; front: where its broad side looks on its way, or away from the head."""
    steps = links * fine + 1
    path, turn = smooth(keys, steps), np.linspace(0, 2 * np.pi * links / 3, steps)[:, None]
    width = np.interp(np.linspace(0, 1, steps), np.linspace(0, 1, np.size(width)), np.atleast_1d(width))
    out = path - HEAD - vec(0, 1, -8) if front is None else np.stack([np.interp(np.linspace(0, 1, steps), np.linspace(0, 1, len(front)), part) for part in front.T], -1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    side = np.cross(np.gradient(path, axis=0), out)
    side /= np.linalg.norm(side, axis=1, keepdims=True)
    parts = []
    for phase in turn[0] + np.radians([0, 120, 240]):
        high = np.sin(2 * (turn + phase))
        strand = loft(path + width[:, None] * (.58 * np.sin(turn + phase) * side + .24 * high * out), out, .52 * width, .44 * width, sides)
        v = strand.uv[:, 1] * (steps + 3) - 2
        strand.colour = strand.colour * np.interp(np.interp(v, np.arange(steps), high[:, 0]), [-1, 1], [.62, 1])[:, None]
        strand.uv = np.stack([strand.uv[:, 0], v / fine], -1)
        parts.append(strand)
    return merge(parts)
