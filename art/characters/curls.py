"""Hair that isn't combed: curls, coils, fuzz and braids."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from locks import CENTRE, HAIRLINE, hairline_distance, one_piece, soft_way
from meshes import Mesh, grid_quads, loft, merge, sculpt, smooth, soft_normals


def curls(thick=1.3, grow=1.2, size=2.3, line=HAIRLINE, soft=1.5, side=0, top=50):
    """Springy curls on a soft mass of hair. thick: how far it stands off the head; grow: how much more so on top; size: of the big ones; soft: how round its edge is; side, top: between which heights it grows."""
    def mass(p):
        q = p - CENTRE
        height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
        return sdf.cut(face.skull(p) - thick - grow * ramp(side, top, height), hairline_distance(p, line), soft)

    room = 15 + thick + grow
    low, high = HEAD + vec(-room, -room, -14), HEAD + vec(room, room + 1, room + 3)
    away = lambda p: np.hypot(face.skull(p), hairline_distance(p, line))
    places = sdf.mesh(mass, low, high, .8)[0]
    places = places[(face.skull(places) > .3) & (away(places) > .4 * size)]
    return merge([under_curls(mass, low, high), coils(mass, *many_sized(places, away(places), size))])


def under_curls(mass, low, high, points=300):
    """What shows between them: dark."""
    inside = one_piece(sculpt(mass, low, high, .7, points, None, .45, 2.2, snap=1))
    inside.colour = inside.colour * .5
    return inside


def many_sized(places, away, size, seed=4):
    """Curls beside each other, the small ones in the gaps between the big ones: their middles and how big each is. away: how far from the edge each place lies, which they may hardly cross."""
    random = np.random.RandomState(seed)
    chosen, wide = np.empty((0, 3)), np.empty(0)
    for big, close in ((1.0, .77), (.60, .82)):
        for i in np.argsort(away + random.uniform(0, .5 * size, len(places))):          # from where hair begins, so that a row of them frames the face
            own = min(size * big * random.uniform(.64, 1.1), away[i] / .88)
            if own > .42 * size and (np.linalg.norm(chosen - places[i], axis=1) > close * (wide + own)).all():
                chosen, wide = np.vstack([chosen, places[i]]), np.append(wide, own)
    return chosen, wide


def coils(mass, places, wide, seed=4):
    """One curl at each place: a lock wound up to a ball, its end on top, like a snail's shell."""
    random, count = np.random.RandomState(seed), len(places)
    out = sdf.normals(mass, places, .5)
    axis = out + random.normal(size=(count, 3)) * .30                                # no two look the same way
    axis /= np.linalg.norm(axis, axis=1, keepdims=True)
    side = np.cross(axis, random.normal(size=(count, 3)))
    side /= np.linalg.norm(side, axis=1, keepdims=True)
    hand = random.choice([-1, 1], count)
    ways = np.stack([side, np.cross(axis, side) * hand[:, None], axis], 1)
    middle = places - out * .15 * wide[:, None]
    pitch = np.radians(random.uniform(62, 74, count))                                # the angle between two turns
    near = cKDTree(middle)

    def wound(i):
        steps = round(5 + 3.2 * wide[i])                                          # for each turn
        turn, within = np.arange(-steps, 3 * steps + 1)[:, None] / steps, np.array([0, .18, .5, .82, 1])
        slant, angle = np.clip((turn + within) * pitch[i], 0, np.pi), 2 * np.pi * turn
        crease = 1 - np.sqrt(1 - (2 * within - 1) ** 2)                             # between two turns of the lock, which has a round back
        crease = crease * ramp(0, .5, slant) * ramp(2.0, 1.25, slant)               # none where one sees the ball's outline, which would get corners
        far = wide[i] * (1 - .23 * crease + .05 * np.cos(slant))
        way = np.stack([np.sin(slant) * np.cos(angle), np.sin(slant) * np.sin(angle), .9 * np.cos(slant)], -1)
        points = (middle[i] + far[..., None] * (way @ ways[i])).reshape(-1, 3)
        light = (1 - .58 * crease) * np.interp(slant, [.9, 1.9], [1, .62])
        ball = welded(Mesh(points, grid_quads(*slant.shape)[:, ::int(hand[i])], None, None, light.reshape(-1, 1) * np.ones(3)))
        gap, other = near.query(ball.points, min(8, count))
        hidden = ((gap < .80 * wide[other]) & (other != i)).any(1) | (mass(ball.points) < -.2)
        return ball.keep(~hidden[ball.triangles].all(1))

    return one_piece(merge([wound(i) for i in range(count)]))


def welded(mesh):
    """With one point at each place, and normals."""
    _, first, same = np.unique(np.round(mesh.points, 3), axis=0, return_index=True, return_inverse=True)
    triangles = same.reshape(-1)[mesh.triangles]
    whole = Mesh(mesh.points[first], triangles[(triangles != np.roll(triangles, 1, 1)).all(1)], None, None, mesh.colour[first])
    whole.normals = soft_normals(whole.points, whole.triangles)
    return whole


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
