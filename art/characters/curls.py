"""Hair that isn't combed: curls, coils, fuzz and braids."""
import numpy as np
from scipy.ndimage import gaussian_filter1d
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from locks import CENTRE, HAIRLINE, hairline_distance, one_piece, soft_way
from meshes import Mesh, grid_quads, loft, merge, sculpt, smooth


def curls(thick=1.3, grow=1.2, size=2.3, line=HAIRLINE, soft=1.5, side=0, top=50):
    """Springy curls on a soft mass of hair. thick: how far it stands off the head; grow: how much more so on top; soft: how round its edge is; side, top: between which heights it grows."""
    def mass(p):
        q = p - CENTRE
        height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
        return sdf.cut(face.skull(p) - thick - grow * ramp(side, top, height), hairline_distance(p, line), soft)

    room = 15 + thick + grow
    low, high = HEAD + vec(-room, -room, -14), HEAD + vec(room, room + 1, room + 3)
    away = lambda p: np.hypot(face.skull(p), hairline_distance(p, line))
    places = sdf.mesh(mass, low, high, .8)[0]
    places = places[(face.skull(places) > .3) & (away(places) > .7 * size)]
    places = apart(places[np.argsort(away(places))], 1.45 * size)               # from where it begins, so that a row of them frames the face
    return merge([under_curls(mass, low, high), coils(mass, places, size, free=(away(places) < 1.7 * size).sum())])


def apart(places, room):
    """Those that lie so far from all that come before them."""
    chosen = places[:1]
    for place in places[1:]:
        if np.linalg.norm(chosen - place, axis=1).min() > room:
            chosen = np.vstack([chosen, place])
    return chosen


def under_curls(mass, low, high, points=500):
    """What shows between them: dark."""
    inside = one_piece(sculpt(mass, low, high, .7, points, None, .45, 2.2, snap=1))
    inside.colour = inside.colour * .55
    return inside


def coils(mass, places, size, seed=4, turns=1.2, free=0):
    """One curl at each place: plump at the rim, it winds up on the mass to its middle, like a snail, and ends there in a round tip.

    free: so many of them, the first, stand over an edge, where one sees below them."""
    random, count = np.random.RandomState(seed), len(places)
    up = sdf.normals(mass, places, .5)
    side = np.cross(up, random.normal(size=(count, 3)))
    side /= np.linalg.norm(side, axis=1, keepdims=True)
    other = np.cross(up, side) * random.choice([-1, 1], (count, 1))
    wide = size * random.uniform(.75, 1.25, (count, 1, 1))

    def wound(some, steps, turn):
        """These of them, as tubes with points at these angles of their section."""
        rim = .065 + .815 * np.linspace(0, 1, steps) ** 1.15                             # closer at the rim, whose outline is seen, and at both ends, or they would be pointed
        t = np.r_[0, .012, .034, rim, .945, .985, 1][None, :, None]
        reach, angle, big = wide[some] * (.92 - .70 * t), 2 * np.pi * turns * t, wide[some]
        way = places[some, None] + reach * (np.cos(angle) * side[some, None] + np.sin(angle) * other[some, None])
        way = sdf.project(mass, way.reshape(-1, 3), 4, 1.2)
        out = gaussian_filter1d(sdf.normals(mass, way, .4).reshape(reach.shape[:2] + (3,)), 1.5, axis=1, mode='nearest')      # no corner where the mass has an edge
        out /= np.linalg.norm(out, axis=-1, keepdims=True)
        way = gaussian_filter1d(way.reshape(out.shape), 1.2, axis=1, mode='nearest')
        along = np.gradient(way, axis=1)
        across = np.cross(along / (np.linalg.norm(along, axis=-1, keepdims=True) + 1e-9), out)
        half = big * np.interp(t, [0, .012, .034, .065, .25, .88, .945, .985, 1], [.01, .23, .35, .40, .46, .34, .27, .15, .01])
        way = way + out * big * (.20 * t - .50 * (1 - t) ** 6)
        points = np.stack([way + across * half * np.sin(a) + out * half * np.cos(a) for a in turn], 2)
        whose = np.broadcast_to(np.arange(count)[some, None], way.shape[:2])
        tubes.append((way.reshape(-1, 3), half.ravel(), whose.ravel(), np.repeat(whose, len(turn))))
        light = np.interp(np.cos(turn), [-.4, .6, 1], [.40, .86, 1]) * np.interp(t, [0, .3, 1], [.70, .88, 1])
        return points, np.broadcast_to(light, points.shape[:3]).reshape(-1, 1)

    def as_mesh(points, light, closed):
        count, steps, sides = points.shape[:3]
        faces = grid_quads(steps, sides)
        if closed:
            faces = np.vstack([faces, np.arange(steps - 1)[:, None] * sides + [sides - 1, 0, sides, 2 * sides - 1]])
        first = np.arange(count)[:, None, None] * steps * sides
        return Mesh(points.reshape(-1, 3), (faces + first).reshape(-1, 4), None, None, light * np.ones(3))

    tubes = []
    parts = [as_mesh(*wound(slice(free, None), 14, np.radians([-122, -60, 0, 60, 122])), False)]      # only their backs are seen
    if free:
        parts.append(as_mesh(*wound(slice(free), 18, np.arange(-3, 4) * np.pi * 2 / 7), True))
    curls = merge(parts)
    middle, half, whose, owner = (np.concatenate(column) for column in zip(*tubes))
    far, near = cKDTree(middle).query(curls.points, 40)
    within = ((far < .85 * half[near]) & (whose[near] != owner[:, None])).any(1)                # another curl
    return one_piece(curls.keep((~within & (mass(curls.points) > -.3))[curls.triangles].any(1)))


def on_top(p):
    """Where short hair may be longer: 0 at the sides, 1 above."""
    return ramp(.1, .5, (p[:, 2] - CENTRE[2]) / (np.linalg.norm(p - CENTRE, axis=1) + 1e-9))


def tufted(p):
    """Short hair that stands up in tufts: 1 in the middle of each, 0 between them."""
    z = np.linspace(.99, -.2, 90)
    turn, wide = np.arange(90) * 2.4, np.sqrt(1 - z * z)
    way = (p - CENTRE) / (np.linalg.norm(p - CENTRE, axis=1, keepdims=True) + 1e-9)
    return ramp(.2, .02, cKDTree(np.stack([wide * np.cos(turn), wide * np.sin(turn), z], -1)).query(way)[0])


def fuzz(thick=.55, line=HAIRLINE, rise=4, tufts=0.0):
    """Very short hair: the skull's own form. It fades towards its edge, or it would be a bathing cap. rise: so far from there it has its thickness;
    tufts: how much longer it is on top, where it stands up in tufts."""
    def shape(p):
        edge = hairline_distance(p, line)
        high = thick * (.2 + .8 * ramp(.3, rise, -edge))
        if tufts:                                                               # not where skin shines through: one would look below them from the side
            high = high + tufts * on_top(p) * ramp(1.3, 4.6, -edge) * (.5 + .5 * tufted(p))
        return sdf.cut(face.skull(p) - high, edge, .35)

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


def thin_braid(keys, width, links=13):
    """One of many: a cord that swells and narrows, with a small tuft at its end."""
    steps = links * 3 + 3
    t = np.arange(steps)
    size = width * np.where(t % 3, 1.0, .76) * np.interp(t, [0, 3, steps - 4, steps - 3, steps - 2, steps - 1], [.3, 1, .82, .62, .76, .55])
    path = soft_way(keys, steps)
    cord = loft(path, path - HEAD - vec(0, 1.5, -8), size, size * .85, 7)
    shade = np.clip(np.interp(cord.uv[:, 1] * (steps + 5) - 3, t, np.where(t % 3, 1.0, .66)), 0, 1)
    cord.colour = cord.colour * shade[:, None]
    return cord
