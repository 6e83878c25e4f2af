"""Heads of curls: one round form of swells, on each of which a rolled curl is painted."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from curls import under_curls
from locks import CENTRE, hairline_distance
from meshes import Mesh, grid_quads, merge
from skeleton import HEAD

# Of the mesh of each: fine where it may be seen against the sky, coarse behind
OUTLINE, BEFORE, BEHIND = (20, [.17, .33, .48, .62, .75, .88, 1.0, 1.13]), (22, [.24, .46, .66, .83, .98, 1.13]), (16, [.28, .53, .76, .96, 1.13])
SOFT = .4                                                                               # how far swells melt into each other


def cloud(thick, grow, size, high, line, soft, between, calm=4.5):
    """thick: how far it stands off the head; grow: how much more so on top, and between which heights that comes; soft: how round its edge is;
    calm: how far from there its curls stand out as far as they do."""
    def mass(p):
        q = p - CENTRE
        height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
        return sdf.cut(face.skull(p) - thick - grow * ramp(*between, height), hairline_distance(p, line), soft)

    return curled(mass, 15 + thick + grow, size, high, line, lambda high, p: high * ramp(.3, -calm, hairline_distance(p, line)))


def rolls(line):
    """Nearly a ball of rolled curls, from the forehead round to the nape. Each swell is one of them, and small ones make a soft edge around the face."""
    def mass(p):
        ball = sdf.join(sdf.ellipsoid(p - HEAD, (0, 3.0, 3.0), (17.0, 16.0, 17.4)), sdf.ellipsoid(p - HEAD, (0, 3.2, -5.5), (12.5, 10.5, 8)), 6)
        return sdf.cut(ball, hairline_distance(p, line) - .5, 7.5)

    def swollen(high, p):
        edge = hairline_distance(p, line)
        first = 1.3 * ramp(-4, -1, edge) * np.interp(p[:, 1], [-9, -5, 0, 3], [1, .5, .3, 0])            # deeper creases there, or it would be cut straight
        return high * ramp(2.5, -1, edge) * (1 + first) - 1.2 * first

    return curled(mass, 21, 5.8, .46, line, swollen, 6)


def curled(mass, room, size, high, line, swollen, seed=4):
    """This form in curls. room: how far it reaches from the middle of the head; size: from one swell to the next; high: how far these stand out, as a share of that;
    swollen: what remains of this near the hairline."""
    low, top = HEAD + vec(-room, -room, -17), HEAD + vec(room, room + 1, room + 3)
    places = sdf.mesh(mass, low, top, .6)[0]
    places = places[face.skull(places) > .3]
    wide = size * np.interp(np.hypot(face.skull(places), hairline_distance(places, line)), [.5, 6], [.55, 1])             # finer where hair begins
    wide *= 1 + .30 * np.sin(places @ (.5, .3, .2)) * np.sin(places @ (-.2, .4, .45))
    middles, wide = spread(places, wide, seed)
    spring = np.random.RandomState(seed).uniform(.75, 1.3, len(wide))                              # some lie close, others spring out
    near = cKDTree(middles)

    def swells(p):
        """How high the swells around these places are there, and which these are."""
        away, which = near.query(p, 8)
        return high * spring[which] * wide[which] * (1 - (away / (.75 * wide[which])) ** 2), which

    def rise(p):
        """How far all of them together stand out."""
        return swollen(SOFT * np.log(np.exp(np.maximum(swells(p)[0], -3) / SOFT).sum(1)), p)

    deep = lambda p: np.interp(p[:, 2] - CENTRE[2], [-3, -1, 4], [-.05, 0, .4])                                              # it shows beside the ears
    below = under_curls(lambda p: mass(p) - rise(p) + deep(p), low, top, 420)
    below.colour *= 2
    below.uv = .5 + .45 * np.sin((below.points @ [(1, 0), (.8, 0), (0, 1)]) / 5.85)                               # to and fro over the picture
    ahead = sdf.normals(mass, middles, .8)[:, 1]
    seats = (abs(ahead) < .5, OUTLINE), (ahead <= -.5, BEFORE), (ahead >= .5, BEHIND)
    return merge([below, *(covered(mass, rise, swells, middles, wide, np.flatnonzero(some), *rings) for some, rings in seats)])


def spread(places, room, seed=4):
    """Some of these places, evenly, each with so much room around it."""
    chosen = []
    for i in np.random.RandomState(seed).permutation(len(places)):
        if (np.linalg.norm(places[chosen] - places[i], axis=1) > .42 * (room[chosen] + room[i])).all():
            chosen.append(i)
    middles, near = places[chosen], cKDTree(places)
    for _ in range(2):
        owner, weight = cKDTree(middles).query(places)[1], room ** -2
        middles = np.stack([np.bincount(owner, weight * part) for part in places.T], -1) / np.bincount(owner, weight)[:, None]
        middles = places[near.query(middles)[1]]
    return middles, room[chosen]


def unit(vectors):
    return vectors / np.linalg.norm(vectors, axis=-1, keepdims=True)


def covered(mass, rise, swells, middles, wide, some, sides, rings, seed=3):
    """A round piece for each of some swells, which dives below its neighbours where these are higher. No two show their curl alike."""
    middles, wide, random, count = middles[some], wide[some], np.random.RandomState(seed + sides), len(some)
    out = sdf.normals(mass, middles, .8)
    down = unit(middles - CENTRE - vec(0, 3, 6)) - vec(0, 0, .55)
    down = unit(down - out * (down * out).sum(1, keepdims=True))
    lean = random.normal(0, 1.1, count)[:, None]
    down = np.cos(lean) * down + np.sin(lean) * np.cross(out, down)
    turn = np.linspace(0, 2 * np.pi, sides, endpoint=False)
    flat = np.vstack([[0, 0], (np.array(rings)[:, None, None] * np.stack([np.cos(turn), np.sin(turn)], -1)).reshape(-1, 2)])
    own, flat = np.repeat(some, len(flat)), .88 * wide[:, None, None] * flat
    place = (middles[:, None] + flat[..., :1] * np.cross(out, down)[:, None] + flat[..., 1:] * down[:, None]).reshape(-1, 3)
    place = sdf.project(mass, place, 7, 1.2)
    slid = np.abs(mass(place)) > .3                                                                  # over the edge

    high, which = swells(place)
    mine = np.where(which == own[:, None], high, -9).max(1)
    over = np.where(which == own[:, None], -9, high).max(1) - mine                                    # above 0 a neighbour is higher
    place = place + sdf.normals(mass, place, .8) * (rise(place) - np.clip(over, 0, .8))[:, None]
    normals = unit(sdf.normals(lambda p: mass(p) - rise(p), place, .5) + .9 * sdf.normals(mass, place, 1.5))             # lit as one form, not each by itself
    light = np.interp(over, [-1.6, 0], [1, .74])[:, None] * np.ones(3)
    # Wound to either side. Few show where a curl ends: most are a bend of its strands, some finer than others.
    part = np.where(random.rand(count, 1, 1) < .2, random.uniform(.85, .95, (count, 1, 1)), random.uniform(.56, .76, (count, 1, 1)))
    off = random.uniform(0, 2 * np.pi, (count, 1))
    beside = (.485 - .47 * part) * np.stack([np.cos(off), np.sin(off)], -1)
    uv = .5 + .42 * part * flat / (.9 * wide[:, None, None]) * np.where(random.rand(count, 1, 1) < .5, 1, (-1, 1)) + beside

    ring = grid_quads(len(rings), sides + 1)
    ring = 1 + ring // (sides + 1) * sides + ring % (sides + 1) % sides
    first = 1 + np.arange(sides)
    piece = np.vstack([np.stack([0 * first, first, 1 + first % sides], -1), ring[:, [0, 1, 2]], ring[:, [0, 2, 3]]])
    triangles = (piece + flat.shape[1] * np.arange(count)[:, None, None]).reshape(-1, 3)
    corners = place[triangles]
    across = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    turned = (across * normals[triangles[:, 0]]).sum(1) < 0
    triangles[turned] = triangles[turned, ::-1]
    return Mesh(place, triangles, uv.reshape(-1, 2), normals, light).keep((over < .25)[triangles].any(1) & ~slid[triangles].any(1))

