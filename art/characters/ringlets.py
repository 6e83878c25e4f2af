"""A soft cloud of curls: one big round form, and locks that wind their way over it."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from curls import under_curls
from locks import CENTRE, eased, hairline_distance
from meshes import Mesh, grid_quads, merge, soft_normals
from skeleton import HEAD


STEPS, WINDS = 11, 1.0                                                    # of a lock: places along it, and how often it swings to and fro
LONG, HALF = 2.9, .37                                                     # its length and half its width, as shares of the room it has
ACROSS = np.radians([200, 125, 55, -20])[:, None, None]                    # over its back; its sides reach into the cloud


def cloud(thick, grow, size=3.13):
    """thick: how far it stands off the head; grow: how much more so on top; size: from one lock to the next."""
    def mass(p, back=0.0):
        q = p - CENTRE
        height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
        lumps = np.sin(p @ (.62, .35, .25) + .2) * np.sin(p @ (-.3, .6, .33)) * np.sin(p @ (.2, -.36, .66) + 2)
        return sdf.cut(face.skull(p) - thick - grow * ramp(0, 50, height) - .7 * lumps, hairline_distance(p) + back * ramp(1, -5, q[:, 1]), 3)

    room = 15 + thick + grow
    low, high = HEAD + vec(-room, -room, -14), HEAD + vec(room, room + 1, room + 3)
    places = sdf.mesh(mass, low, high, .6)[0]
    places = places[face.skull(places) > .3]
    wide = size * np.interp(np.hypot(face.skull(places), hairline_distance(places)), [.5, 4.5], [.75, 1])             # finer where hair begins
    chosen = apart(places, wide)
    locks = ringlets(mass, places[chosen], wide[chosen])
    bare = cKDTree(locks.points).query(places)[0] > 1.25                             # where they wound away from each other
    places, wide = places[bare], .85 * wide[bare]
    chosen = apart(places, wide)
    below = under_curls(lambda p: mass(p, .3), low, high, 330)
    below.colour = below.colour * 1.5
    return merge([below, locks, ringlets(mass, places[chosen], wide[chosen])])


def apart(places, room, seed=4):
    """Some of these places, each with so much room around it."""
    chosen = []
    for i in np.random.RandomState(seed).permutation(len(places)):
        if (np.linalg.norm(places[chosen] - places[i], axis=1) > (room[chosen] + room[i]) / 2).all():
            chosen.append(i)
    return chosen


def unit(vectors):
    return vectors / np.linalg.norm(vectors, axis=-1, keepdims=True)


def winding_ways(mass, places, long, swing, phase, lean):
    """A way over the cloud through each place, from the crown down: it swings so far to both sides. Returns it, and what is outwards there."""
    halves = []
    for sign in (-1, 1):
        place, steps = places, []
        for k in range(STEPS // 2 + 1):
            out = sdf.normals(mass, place, .8)
            steps.append((place, out))
            down = unit(place - CENTRE - vec(0, 3, 6)) - vec(0, 0, .55)
            down = unit(down - out * (down * out).sum(1, keepdims=True))
            turn = lean + swing * np.sin(2 * np.pi * (WINDS * sign * (k + .5) / (STEPS - 1) + phase))
            place = place + (sign * long / (STEPS - 1))[:, None] * (np.cos(turn)[:, None] * down + np.sin(turn)[:, None] * np.cross(out, down))
            place = place - sdf.normals(mass, place, .8) * mass(place)[:, None]
        halves.append(steps)
    return np.array(halves[0][:0:-1] + halves[1]).swapaxes(0, 1)


def ringlets(mass, places, wide, seed=3):
    """A lock through each place, which lies on the cloud."""
    random, count = np.random.RandomState(seed), len(places)
    hand, phase, swing, lean = random.choice([-1, 1], count), random.rand(count), random.uniform(1.1, 1.7, count), random.normal(0, .35, count)
    way, out = winding_ways(mass, places, LONG * wide, hand * swing, phase, lean)
    t = np.linspace(0, 1, STEPS)[:, None]
    half = HALF * wide * eased(t, [0, .15, .5, .85, 1], [.25, .75, 1, .72, .12])
    high = np.interp(t, [0, .2, .8, 1], [-.35, 0, .05, -.25]) + .12 * hand * np.cos(2 * np.pi * (WINDS * (t - .5) + phase)) + random.uniform(-.12, .16, count)
    beside = unit(np.cross(np.gradient(way, axis=0), out))
    points = (way + (wide * high)[..., None] * out)[:, None] + half[:, None, :, None] * (np.cos(ACROSS) * beside[:, None] + (.95 * np.sin(ACROSS) - .25) * out[:, None])
    light = random.uniform(.88, 1, count) * np.interp(t, [0, .3, .8, 1], [.7, .97, 1, .94])[:, None] * np.interp(np.sin(ACROSS[..., 0]), [0, .8], [.66, 1])
    strand = ACROSS[..., 0] / np.pi + random.rand(count) + 0 * light
    corners = STEPS * len(ACROSS)
    points, light, strand = (np.moveaxis(each, 2, 0).reshape(count * corners, -1) for each in (points, light, strand))
    quads = grid_quads(STEPS, len(ACROSS)) + corners * np.arange(count)[:, None, None]
    mesh = Mesh(points, quads.reshape(-1, 4), np.hstack([strand, .38 + 0 * strand]), None, light * np.ones(3))
    own, whole = soft_normals(points, mesh.triangles), sdf.normals(mass, points, .8)
    if (own * whole).sum() < 0:
        mesh.triangles, own = mesh.triangles[:, ::-1], -own
    mesh.normals = unit(own + .6 * whole)                                                   # lit as one form, not each by itself
    return mesh
