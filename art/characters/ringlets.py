"""Heads of curls: one round form of swells. Around each a lock rolls in, or, on short hair, a rolled curl is painted."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from curls import under_curls
from locks import CENTRE, eased, hairline_distance
from meshes import Mesh, grid_quads, merge
from skeleton import HEAD

# Of the mesh of each: fine where it may be seen against the sky, coarse behind
OUTLINE, BEFORE, BEHIND = (20, [.17, .33, .48, .62, .75, .88, 1.0, 1.13]), (22, [.24, .46, .66, .83, .98, 1.13]), (16, [.28, .53, .76, .96, 1.13])
SOFT = .4                                                                               # how far swells melt into each other


def rolls(line):
    """Nearly a ball of big soft curls, from the forehead round to the nape: each a lock that comes down from its root and rolls in."""
    def mass(p):
        ball = sdf.join(sdf.ellipsoid(p - HEAD, (0, 3.0, 3.0), (16.6, 15.6, 17.0)), sdf.ellipsoid(p - HEAD, (0, 3.2, -5.5), (12.5, 10.5, 8)), 6)
        return sdf.cut(ball, hairline_distance(p, line) - .5, 7.5)

    def swollen(high, p):
        return high * ramp(2.5, -1, hairline_distance(p, line))

    return curled(mass, 21, 6.2, .42, line, swollen, 13, True)


AROUND = np.radians([200, 150, 110, 70, 30, -20])            # of a lock's section: what lies below nobody sees


def rolled_in(form, mass, middles, wide, steps=21, seed=3):
    """A lock for each of these places on a form, so wide: it comes down from above, below its neighbours, and turns in around its soft end. mass: the same without swells."""
    random, count = np.random.RandomState(seed), len(middles)
    out = sdf.normals(mass, middles, .8)
    down = downwards(middles, out, random.normal(0, .5, count)[:, None])
    aside = np.where(random.rand(count) < .5, 1, -1)[:, None] * np.cross(out, down)
    t = np.r_[np.linspace(0, .94, steps - 2), .98, 1]
    turn, far = eased(t, [0, .12, 1], [-1.0, -.45, 7.3]), eased(t, [0, .12, .3, 1], [.9, .58, .46, .045])
    thick, high = eased(t, [0, .2, .55, .8, .94, 1], [.12, .26, .28, .23, .135, .015]), eased(t, [0, .2, .7, 1], [-.24, -.12, -.05, 0])
    path = middles[:, None] + (wide[:, None] * far * np.cos(turn))[..., None] * aside[:, None] + (wide[:, None] * far * np.sin(turn))[..., None] * down[:, None]
    path = sdf.project(form, path.reshape(-1, 3), 7, 1.2)
    up = sdf.normals(mass, path, .8).reshape(count, steps, 3)
    path = path.reshape(up.shape) + up * (wide[:, None] * high)[..., None]

    along = unit(np.gradient(path, axis=1))
    beside = unit(np.cross(along, up))
    up = np.cross(beside, along)[:, :, None]
    ring = beside[:, :, None] * np.cos(AROUND)[:, None] + up * np.sin(AROUND)[:, None]
    points = (path[:, :, None] + (wide[:, None] * thick)[..., None, None] * ring).reshape(-1, 3)
    # Over a gap between its neighbours a lock would stand up like a flap, and the sky shine through below it.
    room = np.broadcast_to(wide[:, None, None] * [-1, .3, .3, .3, .3, -1], ring.shape[:-1]).ravel()
    points = points - np.maximum(form(points) - np.maximum(room, -.45), 0)[:, None] * sdf.normals(form, points, .8)
    light = random.uniform(.88, 1, count)[:, None, None] * np.interp(t, [0, .3], [.7, 1])[:, None] * [.46, .78, 1, 1, .78, .46]
    light = light.ravel() * (.62 + .38 * ramp(-.2, .8, form(points)))
    u, v = np.broadcast_arrays(np.linspace(.05, .95, len(AROUND)), t[:, None] + 0 * wide[:, None, None])
    quads = grid_quads(steps, len(AROUND)) + steps * len(AROUND) * np.arange(count)[:, None, None]
    locks = Mesh(points, quads.reshape(-1, 4), np.stack([u, v], -1).reshape(-1, 2), unit(ring + .7 * up).reshape(-1, 3), light[:, None] * np.ones(3))
    return locks.keep((form(points) > -.25)[locks.triangles].any(1))


def downwards(middles, out, lean):
    """Where curls at these places hang to, along a form that looks out there; each leans to a side, so far."""
    down = unit(middles - CENTRE - vec(0, 3, 6)) - vec(0, 0, .55)
    down = unit(down - out * (down * out).sum(1, keepdims=True))
    return np.cos(lean) * down + np.sin(lean) * np.cross(out, down)


def curled(mass, room, size, high, line, swollen, seed=4, locks=False):
    """This form in curls. room: how far it reaches from the middle of the head; size: from one swell to the next; high: how far these stand out, as a share of that;
    swollen: what remains of this near the hairline; locks: each is one that rolls in, not a painted one."""
    low, top = HEAD + vec(-room, -room, -17), HEAD + vec(room, room + 1, room + 3)
    places = sdf.mesh(mass, low, top, .6)[0]
    places = places[face.skull(places) > .3]
    wide = size * np.interp(np.hypot(face.skull(places), hairline_distance(places, line)), [.5, 6], [.7 if locks else .55, 1])             # finer where hair begins
    wide *= 1 + (.2 if locks else .3) * np.sin(places @ (.5, .3, .2)) * np.sin(places @ (-.2, .4, .45))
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

    if locks:
        form = lambda p: mass(p) - rise(p)
        below = under_curls(lambda p: form(p) + .25, low, top, 1100)
        below.colour *= 1.15
        below.uv = .5 + .45 * np.sin((below.points @ [(1, 0), (.8, 0), (0, 1)]) / 5.85)
        return merge([below, rolled_in(form, mass, middles, wide)])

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
    down = downwards(middles, out, random.normal(0, 1.1, count)[:, None])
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

