"""Heads of curls: full locks that wind up, no two alike, over a soft form."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec
from curls import under_curls
from locks import CENTRE, hairline_distance
from meshes import merge, soft_normals
from skeleton import HEAD
from wisps import wisp


def rolls(line):
    """A round cloud of big soft curls, from the forehead round to the nape."""
    def mass(p, soft=7.5):
        ball = sdf.join(sdf.ellipsoid(p - HEAD, (0, 3.0, 3.0), (16.5, 15.6, 16.6)), sdf.ellipsoid(p - HEAD, (0, 3.2, -5.5), (12.6, 10.6, 8)), 6)
        q = p - HEAD
        uneven = .25 * np.sin(.42 * q[:, 0] + 1.1) * np.sin(.38 * q[:, 2] + .4) + .2 * np.sin(.33 * q[:, 1] + .5 * q[:, 2])
        return sdf.cut(ball - uneven, hairline_distance(p, line) - .5, soft)

    low, top, random = HEAD + vec(-21, -21, -17), HEAD + vec(21, 22, 24), np.random.RandomState(11)
    places = sdf.mesh(mass, low, top, .6)[0]
    places = places[face.skull(places) > .1]
    size = 3.95 * np.interp(np.hypot(face.skull(places), hairline_distance(places, line)), [.5, 6], [.8, 1])             # finer where hair begins
    middles, wide = spread(places, size * (1 + .18 * np.sin(places @ (.5, .3, .2)) * np.sin(places @ (-.2, .4, .45))), 5)
    locks = wound(mass, middles, 1.15 * wide, random, .03, OPEN)
    bare = places[~covered(places, sdf.normals(mass, places, .8)[:, None], merge(locks))]
    locks += wound(mass, *spread(bare, np.full(len(bare), 4.3)), random, .12, OPEN)
    for lock in locks:
        lock.uv[:, 0] = .6 * lock.uv[:, 0] + random.rand()                             # broad soft strands: fine ones would be the grain of wood
        lock.colour = lock.colour ** .8
    below = under_curls(lambda p: mass(p, 5.4), low, top, 640)                  # fuller where hair begins, or skin would shine between the first curls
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


# How a lock winds up: its pieces, how far it turns in all, how long, wide and thick it is, how wide at its root, against the rest, and where its rows of points lie
TIGHT = 13, 255, 3.1, .31, .27, 1.35, None
OPEN = 40, 260, 3.1, .33, .31, 1.2, np.array([0, .24, .41, .54, .65, .745, .83, .90, .96, .998])                      # closest where it bends most: so few make it round


def wound(mass, middles, wide, random, deep=0.0, manner=TIGHT):
    """A lock around each of these places on a form, so wide. deep: how far they lie within it, as a share of that."""
    return [curl(mass, *each, random, deep, manner) for each in zip(middles, sdf.normals(mass, middles, .8), wide)]


def curl(mass, middle, out, wide, random, deep, manner):
    """One of them: it comes out from below those above it, falls, and winds up more and more towards its thin end, which lies free."""
    pieces, turns, long, width, thick, root, rows = manner
    unit = lambda way: way / np.linalg.norm(way)
    down = unit(middle - CENTRE - vec(0, 4, 9)) - vec(0, 0, .5)
    down = unit(down - out * (down @ out))
    side, lean = np.cross(out, down) * random.choice([-1, 1]), random.normal(0, .5)
    t = np.linspace(0, 1, pieces)
    heading = (lean - .8 + np.radians(turns * random.uniform(.75, 1.25)) * t ** 1.7)[:, None]
    far = np.cumsum(np.cos(heading) * down + np.sin(heading) * side, 0) * wide * long * random.uniform(.88, 1.12) / pieces
    way = sdf.project(mass, middle + far - far.mean(0), 5, 1.2)
    way = way + sdf.normals(mass, way, .8) * (wide * (np.interp(t, [0, .3, .65, 1], [-.50, .08, .20, .26]) - deep))[:, None]
    lock = wisp(way, width * wide, thick * wide, root=root, soft=.22, round_end=.14, light=(.62, .94, 1.1), rows=rows)
    lock.colour = lock.colour * np.interp(mass(lock.points) / wide + deep, [-.12, .06, .2, .36], [.52, .72, .90, 1.06])[:, None] * random.uniform(.88, 1.08)             # light comes from outside: between locks it is deep and warm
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
