"""Heads of curls: full locks that wind up, no two alike, over a soft form."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec
from curls import under_curls
from locks import CENTRE, hairline_distance
from meshes import Mesh, grid_quads, merge, outward, soft_normals
from skeleton import HEAD
from wisps import wisp


def rolls(line):
    """A round cloud of big soft curls, from the forehead round to the nape."""
    def mass(p):
        ball = sdf.join(sdf.ellipsoid(p - HEAD, (0, 3.0, 3.0), (15.5, 14.8, 15.9)), sdf.ellipsoid(p - HEAD, (0, 3.2, -5.5), (11.6, 9.8, 7.4)), 6)
        q = p - HEAD
        uneven = .25 * np.sin(.42 * q[:, 0] + 1.1) * np.sin(.38 * q[:, 2] + .4) + .2 * np.sin(.33 * q[:, 1] + .5 * q[:, 2])
        return sdf.cut(ball - uneven, hairline_distance(p, line) - .5, 5.4)

    low, top, random = HEAD + vec(-21, -21, -17), HEAD + vec(21, 22, 24), np.random.RandomState(11)
    places = sdf.mesh(mass, low, top, .6)[0]
    places = places[face.skull(places) > .1]
    size = 5.5 * np.interp(np.hypot(face.skull(places), hairline_distance(places, line)), [.5, 6], [.64, 1])             # finer where hair begins
    middles, wide = spread(places, size * (1 + .14 * np.sin(places @ (.5, .3, .2)) * np.sin(places @ (-.2, .4, .45))), 5)
    over = lambda p: sdf.join(mass(p), face.skull(p) - .2, 1)
    edge = places[hairline_distance(places, line) > -1.3]
    first = spread(edge, np.full(len(edge), 3.0))
    locks = [ringlet(over, *each, random, .8) for each in zip(first[0], sdf.normals(mass, first[0], .8), 1.2 * first[1])]
    locks += [ringlet(over, *each, random) for each in zip(middles, sdf.normals(mass, middles, .8), 1.28 * wide)]
    for lock in locks:
        lock.uv[:, 0] = .2 * lock.uv[:, 0] + random.rand()                             # broad soft strands: fine ones would be the grain of wood
        lock.colour = lock.colour ** .8
    below = under_curls(mass, low, top, 640)
    below.colour *= 1.6
    return merge([below, seen(merge(locks), merge([below, *locks]))])


def covered(places, ways, by):
    """Whether something of this mesh lies before each place, whichever of these ways one looks at it from."""
    from mathutils import Vector                                                       # only Blender has them, and the wardrobe is read elsewhere, too
    from mathutils.bvhtree import BVHTree
    tree = BVHTree.FromPolygons(by.points.tolist(), by.triangles.tolist())
    return np.array([all(tree.ray_cast(Vector(place + .02 * way), Vector(way))[0] for way in several) for place, several in zip(places, ways)])


def seen(locks, among, rays=72):
    """Without what lies below other locks from wherever one looks."""
    turn, high = np.arange(rays) * 2.39996, .95 - (np.arange(rays) + .5) / rays * 1.55
    ways = np.stack([np.sqrt(1 - high ** 2) * np.cos(turn), np.sqrt(1 - high ** 2) * np.sin(turn), high], -1)
    corners = locks.points[locks.triangles]
    out = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    before = [ways[ways @ each > .05 * np.linalg.norm(each)] for each in out]
    hidden = np.all([covered(share @ corners, before, among) for share in np.vstack([.82 * np.eye(3) + .06, .45 - .35 * np.eye(3)])], 0)
    return locks.keep(~hidden)


def ringlet(mass, middle, out, wide, random, above=.45):
    """A soft curl that hangs down a form, wound like a spring; its thin end lies free."""
    unit = lambda way: way / np.linalg.norm(way, axis=-1, keepdims=True)
    down = unit(middle - CENTRE - vec(0, 4, 9)) - vec(0, 0, .5)
    down = unit(down - out * (down @ out))
    lean, turns, free = random.normal(0, .32), random.uniform(1.9, 2.5), .10 * (random.rand() < .12)             # a few leave the outline
    down = np.cos(lean) * down + np.sin(lean) * np.cross(out, down)
    t = np.r_[np.linspace(0, .95, int(turns * 6.6)), .985, .999]
    axis = sdf.project(mass, middle + (t[:, None] - above) * random.uniform(.85, 1.1) * wide * down, 4, 1.2)
    up = sdf.normals(mass, axis, 1.5)
    turn = random.choice([-1, 1]) * 2 * np.pi * turns * t + random.uniform(0, 6.28)
    around = np.cos(turn)[:, None] * unit(np.cross(up, down)) + np.sin(turn)[:, None] * up
    way = axis + wide * (np.interp(t, [0, .4, 1], [-.22, .04 + free, .12 + 2 * free])[:, None] * up + np.interp(t, [0, .3, .7, 1], [.20, .28, .28, .16])[:, None] * around)
    end = np.clip((t - .95) / .05, 0, 1)
    thick = wide * np.interp(t, [0, .25, .75, 1], [.13, .18, .17, .10]) * np.sqrt(1 - end ** 2)
    along = unit(np.gradient(way, axis=0))
    angle = np.radians([180, 250, 305, 360, 415, 470, 540])[:, None]             # outside close enough for the engine to round them
    ring = np.cos(angle) * around[:, None] + np.sin(angle) * np.cross(along, around)[:, None]
    u, v = np.broadcast_arrays(np.linspace(0, 1, 7), t[:, None])
    lock = outward(Mesh((way[:, None] + thick[:, None, None] * ring).reshape(-1, 3), grid_quads(*u.shape), np.stack([u, v], -1).reshape(-1, 2), None, np.ones((u.size, 3))))
    lock.normals = unit((ring + end[:, None, None] * along[:, None]).reshape(-1, 3) + .2 * sdf.normals(mass, lock.points, .8))
    lock.colour = lock.colour * np.interp(mass(lock.points) / wide, [-.1, .08, .3, .5], [.66, .80, 1, 1.14])[:, None] * random.uniform(.92, 1.06)             # light comes from outside
    return lock.keep((mass(lock.points) > -.35)[lock.triangles].any(1))


def wound(mass, middles, wide, random):
    """A lock around each of these places on a form, so wide."""
    return [curl(mass, *each, random) for each in zip(middles, sdf.normals(mass, middles, .8), wide)]


def curl(mass, middle, out, wide, random):
    """One of them: it comes out from below those above it, falls, and winds up more and more towards its thin end, which lies free."""
    unit = lambda way: way / np.linalg.norm(way)
    down = unit(middle - CENTRE - vec(0, 4, 9)) - vec(0, 0, .5)
    down = unit(down - out * (down @ out))
    side, lean = np.cross(out, down) * random.choice([-1, 1]), random.normal(0, .5)
    t = np.linspace(0, 1, 13)
    heading = (lean - .8 + np.radians(255 * random.uniform(.75, 1.25)) * t ** 1.7)[:, None]
    far = np.cumsum(np.cos(heading) * down + np.sin(heading) * side, 0) * wide * 3.1 * random.uniform(.88, 1.12) / len(t)
    way = sdf.project(mass, middle + far - far.mean(0), 5, 1.2)
    way = way + sdf.normals(mass, way, .8) * (wide * np.interp(t, [0, .3, .65, 1], [-.50, .08, .20, .26]))[:, None]
    lock = wisp(way, .31 * wide, .27 * wide, root=1.35, soft=.22, round_end=.14, light=(.62, .94, 1.1))
    lock.colour = lock.colour * np.interp(mass(lock.points) / wide, [-.12, .06, .2, .36], [.52, .72, .90, 1.06])[:, None] * random.uniform(.88, 1.08)             # light comes from outside: between locks it is deep and warm
    lock.normals = soft_normals(lock.points, lock.triangles) + .45 * sdf.normals(mass, lock.points, .8)             # partly as their whole cloud is lit: each by itself would be a roll of clay
    lock.normals /= np.linalg.norm(lock.normals, axis=1, keepdims=True)
    return lock.keep((mass(lock.points) > -.35)[lock.triangles].any(1))             # the rest is within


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
