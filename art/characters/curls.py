"""Hair that isn't combed: curls, coils, fuzz and a braid."""
from functools import cache
import numpy as np
from scipy.spatial import ConvexHull, cKDTree
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from locks import CENTRE, HAIRLINE, hairline_distance, one_piece
from meshes import Mesh, loft, merge, sculpt, smooth, soft_normals


def curls(thick=1.3, grow=1.2, size=2.3, line=HAIRLINE, soft=1.5, side=0, top=50, fine=1.0):
    """Soft round curls on a mass of hair. thick: how far it stands off the head; grow: how much more so on top; size: of the big ones; soft: how round its edge is; side, top: between which heights it grows."""
    def mass(p, back=0.0):
        q = p - CENTRE
        height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
        return sdf.cut(face.skull(p) - thick - grow * ramp(side, top, height), hairline_distance(p, line) + back * ramp(1, -5, q[:, 1]), soft)

    room = 15 + thick + grow
    low, high = HEAD + vec(-room, -room, -14), HEAD + vec(room, room + 1, room + 3)
    away = lambda p: np.hypot(face.skull(p), hairline_distance(p, line))
    places = sdf.mesh(mass, low, high, .8)[0]
    places = places[face.skull(places) > .3]
    return merge([under_curls(lambda p: mass(p, .8) + .15, low, high), coils(mass, *many_sized(places, away(places), size), fine=fine)])


def under_curls(mass, low, high, points=300):
    """What shows between them: dark."""
    inside = one_piece(sculpt(mass, low, high, .7, points, None, .45, 2.2, snap=1))
    inside.colour = inside.colour * .5
    return inside


def many_sized(places, away, size, seed=4):
    """Curls beside each other, the small ones in the gaps between the big ones: their middles and how big each is. away: how far from the edge each place lies; there they are small."""
    random = np.random.RandomState(seed)
    chosen, wide = np.empty((0, 3)), np.empty(0)
    for big, close in ((1.0, .74), (.62, .76)):
        for i in np.argsort(away + random.uniform(0, .5 * size, len(places))):          # from where hair begins, so that a row of them frames the face
            own = size * big * random.uniform(.68, 1.0) * np.interp(away[i], [.3, 1.3 * size], [.50, 1])
            if (np.linalg.norm(chosen - places[i], axis=1) > close * (wide + own)).all():
                chosen, wide = np.vstack([chosen, places[i]]), np.append(wide, own)
    return chosen, wide


@cache
def even_ball(count):
    """So many points all over a ball, and its triangles, all about as large: its outline is round from everywhere."""
    z, turn = 1 - (2 * np.arange(count) + 1) / count, np.arange(count) * np.pi * (3 - 5 ** .5)
    points = np.stack([np.sqrt(1 - z * z) * np.cos(turn), np.sqrt(1 - z * z) * np.sin(turn), z], -1)
    triangles = ConvexHull(points).simplices
    a, b, c = points[triangles].transpose(1, 0, 2)
    inwards = (np.cross(b - a, c - a) * a).sum(1) < 0
    triangles[inwards] = triangles[inwards, ::-1]
    return points, triangles


def coils(mass, places, wide, seed=4, fine=1.0):
    """One curl at each place: a plump ball, wound of one lock around an axis that lies on the head, so that its strands run over it in a bow.
    fine: how many triangles they have, as a share of the usual; those behind have fewer."""
    random, count = np.random.RandomState(seed), len(places)
    out = sdf.normals(mass, places, .5)
    axis = np.cross(out, random.normal(size=(count, 3)))
    axis = axis / np.linalg.norm(axis, axis=1, keepdims=True) + out * random.uniform(-.1, .75, (count, 1))          # no two look the same way
    axis /= np.linalg.norm(axis, axis=1, keepdims=True)
    side = np.cross(axis, out)
    side /= np.linalg.norm(side, axis=1, keepdims=True)
    ways = np.stack([side, np.cross(axis, side), axis], 1)
    middle = places - out * .25 * wide[:, None]
    near, pitch = cKDTree(middle), np.radians(random.uniform(95, 125, count))                       # the angle between two turns
    points = (fine * (28 + 44 * wide) * np.interp(out[:, 1], [.2, .7], [1, .5])).astype(int)

    def one(i):
        way, triangles = even_ball(points[i])
        slant, turn = np.arccos(way[:, 2]), np.arctan2(way[:, 1], way[:, 0])
        crease = (.5 + .5 * np.cos(2 * np.pi * slant / pitch[i] - turn)) ** 2 * ramp(0, .8, slant) * ramp(np.pi, 2.3, slant)
        place = middle[i] + wide[i] * (1 - .13 * crease)[:, None] * way @ ways[i]
        gap, other = near.query(place, min(9, count))
        gap = np.where(other == i, 99, gap / wide[other])
        deep = ((place - middle[i]) @ out[i]) / wide[i]
        light = (1 - .5 * crease) * np.interp(gap.min(1), [.9, 1.35], [.5, 1]) * np.interp(deep, [-.3, .5], [.6, 1])
        uv = np.stack([np.abs(1 - 1.9 * slant / np.pi), .38 + 0 * deep], -1)                             # strands run around the axis
        hidden = (gap < .93).any(1) | (deep < -.1) & (mass(place) < -.25)
        ball = Mesh(place, triangles, uv, soft_normals(place, triangles), light[:, None] * np.ones(3))
        return ball.keep(~hidden[triangles].all(1))

    return merge([one(i) for i in range(count)])


def fuzz(thick=.55, line=HAIRLINE, rise=4):
    """Very short hair: the skull's own form. It fades towards its edge, or it would be a bathing cap. rise: so far from there it has its thickness."""
    def shape(p):
        edge = hairline_distance(p, line)
        return sdf.cut(face.skull(p) - thick * (.2 + .8 * ramp(.3, rise, -edge)), edge, .35)

    short = one_piece(sculpt(shape, HEAD + vec(-14, -14, -14), HEAD + vec(14, 15, 17), .6, 1500, None, .7, 2.0, snap=1))
    short.colour = short.colour * np.interp(-hairline_distance(short.points, line), [0, .5, 3.2], [1, .9, .42])[:, None]
    return short


def braid(keys, width, links=22):
    """Three strands that go over and under each other; links: how many are seen on each side."""
    steps = links * 7 + 1
    path, turn = smooth(keys, steps), np.linspace(0, 2 * np.pi * links / 3, steps)[:, None]
    out = path - HEAD - vec(0, 1, -8)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    side = np.cross(np.gradient(path, axis=0), out)
    side /= np.linalg.norm(side, axis=1, keepdims=True)
    parts = []
    for phase in turn[0] + np.radians([0, 120, 240]):
        high = np.sin(2 * (turn + phase))
        strand = loft(path + width * (.58 * np.sin(turn + phase) * side + .24 * high * out), out, .52 * width, .44 * width, 9)
        v = strand.uv[:, 1] * (steps + 3) - 2
        strand.colour = strand.colour * np.interp(np.interp(v, np.arange(steps), high[:, 0]), [-1, 1], [.62, 1])[:, None]
        strand.uv = np.stack([strand.uv[:, 0], v / 7], -1)
        parts.append(strand)
    return merge(parts)
