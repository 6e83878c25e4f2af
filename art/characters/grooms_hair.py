"""Hair styles of grooms, as soft clay; as in hair.py, each function returns its mesh and the fine hair beside it."""
import numpy as np
from scipy.ndimage import gaussian_filter1d
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from meshes import Mesh, grid_quads, lay_corners, merge, outward, smooth, soft_normals
from body import Body
from curls import fuzz
from hair import UNDER_A_PARTING, above_the_face, below
from locks import CENTRE, along_the_back, among, at, combed, direction, eased, eased_ways, flow, hairline, hairline_distance, loose_side, raised, strands, uneven, way_out
from nape import Nape
from people import PEOPLE
from ringlets import cloud
from wisps import beside_and_up, over_the_head


TIDY = ([0, 30, 50, 60, 66, 78, 88, 101, 112, 140, 180], [42, 39, 32, 17, -8, -12, 7, 0, -40, -57, -61])
# With a peak, bays beside it, temples that run into sideburns, and a nape that gets narrower down the neck
NATURAL = ([0, 14, 28, 37, 43, 48, 54, 60, 66, 70, 73, 77, 81, 85, 92, 101, 112, 125, 138, 150, 165, 180],
           [42.5, 44, 44.5, 42, 35, 26, 18, 11, 4, -6, -28, -38, -24, -2, 1, -4, -30, -39, -48, -54, -58, -59])
NAPE = Nape(Body(PEOPLE['boy']['build']), {})
SHORT = dict(taper=1.3, skin=NAPE.joined)                  # it runs out softly on the neck
RIDGE = np.array([[-1, -.72, -.27, .27, .72, 1, -1], [-1.0, .25, .95, .95, .25, -1.0, -1.0]])        # across a lock: where its points lie, and how high


def close_to_the_skin(hair, first):
    """Lays fine hair on the forehead as far as this shines through, or one would see the sky there in profile. Not on the temples, which some faces have fuller."""
    away = first.points - CENTRE
    above = ramp(.52, .66, away[:, 2] / np.linalg.norm(away, axis=1))
    down = np.maximum(face.skull(first.points) - .09, 0) * np.interp(first.uv[:, 1], [.72, .87], [1, 0]) * above
    first.points -= sdf.normals(face.skull, first.points) * down[:, None]
    return hair, first


def parted_at_the_side(side, high):
    """Everything grows out of one parting (side: 1 on the left, -1 on the right) and lies close where it ends; the wave over the forehead is as high as told."""
    begin, middle = direction(49 * side, 36), direction(48 * side, 60)                     # of the parting
    across = side * np.cross(begin, middle) / np.linalg.norm(np.cross(begin, middle))
    parting = .24 * side * np.cross(middle, across)

    def form(way):
        x, y, z = np.moveaxis(way, -1, 0)
        far = way @ across                                                       # from the parting, to where the wave goes
        wave = high * (1 - np.exp(-np.maximum(far, 0) / .16)) * ramp(.34, .88, z) * ramp(.75, -.35, y)
        return wave + .6 * np.clip(z, 0, 1) ** 2 - .3 * ramp(.5, 0, z) - .3 * ramp(0, -.6, z) - .55 * np.exp(-(far / .05) ** 2) * ramp(.3, 0, y) * ramp(.62, .82, z)

    azimuths = np.arange(-180, 181, 2)
    lower = 3.5 * np.interp(azimuths * side, [-75, -48, -22, 12, 34, 60], [0, -1.6, -1.2, .3, 1, 0])                 # where the wave goes
    line = azimuths, hairline(azimuths, NATURAL) + np.interp(abs(azimuths), [50, 66], [-3, 0]) + lower
    hair, first = close_to_the_skin(*combed(48 * side, 60, 20, .85, .45, line, rise=.44, form=form, parting=parting, rows=17, tousled=1.8, **SHORT))
    loose = [((47, 45), (-14, 38), (-.3, .3, .4, .3, .1), .10, .9), ((46, 53), (-30, 33), (-.3, .4, .6, .3, -.2), .12, 1.1), ((46, 60), (-46, 23), (-.3, .4, .6, .3, -.4), .14, 1.2),
             ((47, 66), (-62, 14), (-.5, .2, .5, .2, -.4), .15, 1.2), ((49, 71), (-80, 8), (-.8, .1, .4, .1, -.5), .15, 1.1)]
    return merge([hair] + loose_locks(hair, loose, 1.9, side)), first


def ridge(path, width, thick, tip=.40):
    """A lock that grows out of the hair below it: its sides go down into that, and it is lit much like it, or it would have a hard dark rim."""
    t = np.r_[0, .025, np.linspace(.07, .93, len(path) - 1), .97, .992, 1]
    path = np.stack([np.interp(t, np.linspace(0, 1, len(path)), part) for part in path.T], -1)
    form = (eased(t, [0, .025, .07, .3, .6, .8, .93, .97, .992, 1], [.02, .26, .45, .93, 1, .35 + 1.02 * tip, tip, .7 * tip, .38 * tip, .01]))[:, None, None]
    across, up = beside_and_up(path, path - CENTRE)
    points = path[:, None] + width * form * across[:, None] * RIDGE[0][:, None] + thick * form ** .7 * up[:, None] * RIDGE[1][:, None]
    u, v = np.broadcast_arrays([0, .2, .4, .6, .8, 1, 0], t[:, None])
    shade = np.array([.80, .93, 1, 1, .93, .80, .80]) + 0 * v
    lock = outward(Mesh(points.reshape(-1, 3), grid_quads(*u.shape), np.stack([u, v], -1).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3)))
    away = lock.points - CENTRE
    lock.normals = soft_normals(lock.points, lock.triangles) + 1.3 * away / np.linalg.norm(away, axis=1, keepdims=True)
    lock.normals /= np.linalg.norm(lock.normals, axis=1, keepdims=True)
    return lock


def loose_locks(hair, ways, width, side=1, thick=.8):
    """Locks that leave the others and break the outline of this hair: each from where to where, how far off the others on its way, how far it bends aside, and how wide it is."""
    far = np.linalg.norm(hair.points - CENTRE, axis=1)
    around, locks = cKDTree((hair.points - CENTRE) / far[:, None]), []
    for i, (start, end, off, bend, wide) in enumerate(ways):
        path = over_the_head((start[0] * side, start[1]), (end[0] * side, end[1]), (0, 0), 12, bend * side) - CENTRE
        out = path / np.linalg.norm(path, axis=1, keepdims=True)
        high = gaussian_filter1d(np.percentile(far[around.query(out, 16)[1]], 70, 1), 1.5, mode='nearest') + eased(np.linspace(0, 1, 12), np.linspace(0, 1, len(off)), off)
        path = raised((CENTRE + out * high[:, None])[None], face.closed_face, .25)[0]
        locks.append(below(ridge(path, width * wide, thick), (1, .95, .98)[i % 3]))
    return locks


def swept():
    """Short and tidy, parted at the side, with a soft wave over the forehead."""
    return parted_at_the_side(1, 3.0)


def short_curls():
    """A soft round form, close at the sides. Its edge on the forehead runs in small bows, as curls end, or it would be a helmet."""
    azimuths = np.arange(-180, 181, 2)
    bows = 3.2 * np.sin(np.radians(azimuths * 8 + 40 * np.sin(np.radians(azimuths * 5 + 60)))) ** 2 * np.interp(abs(azimuths), [50, 62], [1, 0])
    return cloud(1.1, 2.0, 4.8, .36, (azimuths, hairline(azimuths, TIDY) + 1.5 - bows), 2.4, (5, 50), (), 1.5)


def wave(top, high, aside):
    """The form of hair that is brushed back: close at the sides, so much thicker on top, and so much higher where it rolls back from the forehead; aside: how far from the middle."""
    def form(way):
        x, y, z = np.moveaxis(way, -1, 0)
        return top * np.clip(z, 0, 1) ** 1.8 + high * ramp(.5, -.4, y) * np.exp(-((x - aside) / .72) ** 2) * ramp(.1, .6, z) + .5 * ramp(.2, .9, y)
    return form


def quiff():
    """Brushed up and back from the forehead, in big soft locks that roll over to one side."""
    hair, first = close_to_the_skin(*combed(165, 60, 14, .45, .2, NATURAL, rise=.45, form=wave(3.0, 1.8, -.2), sway=2.0, rows=11, tousled=2.2, **SHORT))
    loose = [((17, 53), (-128, 52), (-1.7, -.5, .8, .6, .1), .1, 1.0), ((-2, 53), (-104, 46), (-1, .2, .6, .5, .1), .15, 1.2), ((-20, 51), (-98, 29), (-1, .1, .5, .3, -.3), .15, 1.1)]
    return merge([hair] + loose_locks(hair, loose, 2.6, thick=.7)), first


def stubble(low):
    """So short that skin shines through where it begins, so far below other hairlines."""
    azimuths = np.arange(-180, 181, 3)
    line = hairline(azimuths, NATURAL) - np.interp(abs(azimuths), [0, 40, 60, 95], [low, low, 3, 3]) - .7 * np.degrees(uneven(azimuths, .7 + 0 * azimuths))
    line = azimuths, np.maximum(line, np.interp(abs(azimuths), [86, 95], [-19, -90]))         # with short sideburns
    short = fuzz(.5, line, 10)                              # thicker sides, seen past the face from afar, would be a row of dots
    short.colour = np.ones((len(short.points), 3))
    depth, q = -hairline_distance(short.points, line)[short.triangles], (short.points - CENTRE)[short.triangles]
    turn = np.arctan2(q[..., 0], -q[..., 1])
    first = turn[:, :1]
    turn = first + (turn - first + np.pi) % (2 * np.pi) - np.pi                     # no triangle reaches around the back
    depth = depth / (1 + 2.2 * ramp(1.8, 2.6, abs(turn)))                           # it gets thin over the whole nape
    return lay_corners(short, turn / np.pi * 5 + 5, np.interp(depth, [0, 2.2, 28], [.15, .56, .88]))


def crop():
    """Short all over; a little longer on top, where soft locks are brushed forward and stand up over the forehead."""
    hair, first = close_to_the_skin(*combed(165, 62, 12, .35, .22, NATURAL, rise=.5, form=wave(1.1, .9, .1), sway=1.4, rows=8, tousled=1.5, **SHORT))
    loose = [((-34, 49), (62, 62), (-.9, .1, .5, .2, -.7), .1, .9), ((-22, 52), (92, 56), (-.9, .2, .6, .15, -.9), .12, 1.1), ((-4, 53), (94, 37), (-.9, .2, .6, .15, -.9), .12, 1.1),
             ((18, 52), (88, 20), (-.9, .1, .5, .1, -.9), .1, 1.0)]
    return merge([hair] + loose_locks(hair, loose, 2.2, thick=.6)), first


def swept_back():
    """Combed over the whole head. No knot at its end: nobody sees it from the front, so it was a surprise in the mirror."""
    hair, first = close_to_the_skin(*combed(200, 55, 16, .75, .35, NATURAL, rise=.62, form=wave(3.0, 1.6, .25), sway=-2.0, rows=11, tousled=1.3, **SHORT))
    loose = [((-44, 48), (140, 74), (-1.3, -.1, .4, .4, 0), .1, 1.0), ((-32, 50), (116, 67), (-1, .05, .3, .25, -.3), .1, 1.1),
             ((-15, 52), (104, 49), (-1, .05, .3, .25, -.4), .1, 1.2), ((3, 53), (96, 34), (-1, .05, .3, .2, -.5), .1, 1.1), ((22, 51), (90, 20), (-1, .05, .25, .15, -.6), .1, .9)]
    return merge([hair] + loose_locks(hair, loose, 2.6, thick=.75)), first


def mane_way(over):
    """How long hair falls that is combed back, from over the forehead (0: its middle, 1: the left temple, -1: the right one), behind the ears and down to the shoulders."""
    aside, side = abs(over), np.sign(over) or 1
    hang = 180 - 90 * aside ** .9
    begin, behind = direction(66 * over, hairline(66 * aside, NATURAL) + 4 - 4 * aside ** 2), direction(side * hang, 18 - 13 * aside)
    turn = np.arccos(begin @ behind)
    close = aside ** 2                                                          # beside a face that is turned it would be a bump
    ways = [way_out(begin * np.sin((1 - far) * turn) + behind * np.sin(far * turn), high) for far, high in ((0, .1), (.22, 1.1 - .9 * close), (.5, 2.1 - 1.4 * close), (.78, 2 - .8 * close), (1, 1.8 - .4 * close))]
    end = -22.3 + 5.2 * aside ** 3
    falls = []
    for far, r, wide, back in ((.25, 12.3, 2, -1), (.5, 12.8, 1.6, 3), (.78, 12.6, 1.3, -2), (1, 11.8, .6, -9)):
        a = np.radians(hang + back * aside ** 3) * side                                # it comes to the front again below the ears
        r += wide * aside ** 2
        falls.append(HEAD + vec(np.sin(a) * r, 1.6 - np.cos(a) * r * .95, end * far))
    return smooth(ways + list(along_the_back(np.array(falls))), 90)


def long_back():
    """Combed back and down to the shoulders, in one flow of soft locks."""
    hair, first = combed(180, 24, 20, .7, .15, NATURAL, form=lambda way: .3 * ramp(.3, .85, way[..., 2]), rows=10)
    over, t = np.linspace(1, -1, 97)[:, None], np.linspace(0, 1, 90)
    room = np.interp(t, [0, .08, .25], [-.1, .2, .7])
    paths = eased_ways(raised(eased_ways(np.array([mane_way(over) for over in over[:, 0]]), .03), face.closed_face, room), .04)
    around = np.cross(vec(0, 0, 1), paths - HEAD)
    wave = ramp(.35, .8, t) * np.sin(11 * t + 5 * np.cos(3 * over))                      # soft ones, or it would hang like a curtain
    paths = paths + (.05 * wave * ramp(1, .8, abs(over)))[..., None] * around
    mane = flow(paths, 11, 1.05, .05, .55, root=.15, rows=34, inside=.85, uneven=.06, point=.6, bend=.1, roots=1, sealed=True, soft=True, crown=.6, depth=.45)
    mane.normals = soft_normals(mane.points, mane.triangles)
    near, begun = cKDTree(hair.points).query(mane.points)[1], ramp(.02, .2, mane.uv[:, 1:])
    mane.normals = mane.normals * begun + hair.normals[near] * (1 - begun)            # no line where it rises out of the first hair
    mane.normals /= np.linalg.norm(mane.normals, axis=1, keepdims=True)
    mane.colour = mane.colour * begun + hair.colour[near] * (1 - begun)
    middles = hair.middles()
    return merge([hair.keep((middles[:, 1] < 8) & ((hairline_distance(middles, NATURAL) > -5) | (middles[:, 2] < HEAD[2] + 8))), mane]), first


PARTING = -8                                                # of curtains: how far aside, in degrees


def curtain(side, locks, front, ends, lift, thick=1.1, rows=22, begin=0.0, seed=0, tousled=0.0, waves=0.0, **more):
    """One side of hair that falls from a parting. front: where its first lock hangs; ends: how far down the locks go, from there to the nape;
    lift: how far off the head they are there; begin: on which part of their way they come out from below other hair;
    tousled: how far they stand out, no two as far; waves: how far they go to and fro; more: see flow()."""
    columns = []
    for c in np.linspace(0, 1, locks * 8 + 1):
        first = np.interp(c, [0, .16], [-.8, 0])                                                # it lies on the face
        apart = np.interp(c, [0, .5, 1], [-.005, -.03, -.06])                                   # closed where it goes over the crown
        root = way_out(direction(PARTING, 44 + 68 * c) + apart * side * direction(PARTING + 90, 0), np.interp(c, [0, .25], [.9, 2.1]))
        end, off = np.interp(c, np.linspace(0, 1, len(ends)), ends), np.interp(c, [0, .3, 1], lift)
        over = at(np.interp(c, [0, 1], [PARTING * .4 + side * 34, side * 182]), np.interp(c, [0, .3, .6, 1], [31, 48, 60, 58]), 2.9 + first)
        down = at(side * np.interp(c, [0, 1], [front - 2, 183]), np.interp(c, [0, .4, 1], [5, 15, 22]), 2.2 + first)
        far = np.array([.4, .7, 1])
        aside = front + (184 - front) * c + 6 * far * (1 - c) * min(1, .2 + 6 * c) + 13 * far ** 4 * max(0, 1 - 9 * c)          # the first lock ends in a point
        lifted = (2.2 + first) * (1 - far) + off * far + .25 * np.sin(np.pi * far)
        hanging = [at(*place) for place in zip(side * aside, 13 + (end - 13) * far, lifted)]
        columns.append(smooth([root, over, down, *hanging], 60))
    room = np.interp(np.linspace(0, 1, len(columns)), [0, .16], [.8, 1.3])[:, None]
    paths = eased_ways(raised(np.asarray(columns), face.closed_face, room), .05)
    x, y, z = np.moveaxis(paths - CENTRE, -1, 0)
    paths[..., 2] += 1.9 * ramp(11, 3, abs(x)) * ramp(-2.4, 3.8, abs(x + y * np.tan(np.radians(PARTING)))) * ramp(2, 10, z)      # it rises beside the parting
    across, t = np.linspace(0, 1, len(paths)), np.linspace(0, 1, paths.shape[1])
    high = np.random.RandomState(seed).uniform(.2, 1, locks)[among(across, locks, seed).astype(int) % locks] * strands(across, locks, seed, 0)
    out = (paths - CENTRE) / np.linalg.norm(paths - CENTRE, axis=-1, keepdims=True)
    paths = paths + tousled * out * (high[:, None] * eased(t, [0, .12, .4, .8, 1], [0, 0, .2, .8, 1.5]))[..., None]
    paths = paths + np.cross(out, vec(0, 0, 1)) * (side * waves * ramp(.15, .6, t) * np.sin(9 * t + 5 * across[:, None]) * ramp(0, .15, across)[:, None])[..., None]
    return flow(paths[:, int(60 * begin):], locks, thick, seed=seed, rows=rows, bend=.85, sealed=True, inside=.66, near=slice(2 * locks), **more)


def shaggy():
    """Blond and a little too long: two soft curtains that fall from one parting over ears and nape, in two layers."""
    under, first = (below(part, .8) for part in combed(164, 78, 14, 1.0, .3, UNDER_A_PARTING, rows=8))
    parts, loose = [under], []
    for side in (1, -1):
        parts.append(below(curtain(side, 5, 80, (-49, -54, -60, -64, -67), (1.5, 1.2, .7), rows=12, begin=.6, seed=7 + side, root=.6, tips=.08, tip=.4, point=.8, uneven=.08, soft=True), .92))
        parts.append(curtain(side, 7, 57, (-39, -42, -43, -46, -51), (.3, 1.9, .8), tousled=1.1, waves=.7, seed=3 + side, root=.5, roots=.74, tips=.07, tip=.5, point=.75, uneven=.09, depth=.5, crown=.9, soft=True, joined=2))
        loose.append(loose_side(parts[-1], 57, -4.5, 3, .25))
    loose = merge(loose)
    loose.uv = np.stack([loose.uv[:, 0] / 3, np.interp(loose.uv[:, 1], [.3, .74], [.42, .80])], -1)        # in the picture of the other first hair
    return merge(parts), merge([above_the_face(first), loose])


def side_part():
    """Combed and shining."""
    return parted_at_the_side(-1, 2.4)


def high_top():
    """Tight curls, so short at the sides that skin shines through where they begin, and high on top."""
    line = ([0, 30, 48, 60, 74, 92, 105, 140, 180], [40.5, 39.5, 35, 28, 23, 21, 20, 17, 15])
    return cloud(-.4, 4.2, 4.4, .36, line, 2.5, (22, 74), (), 1.5), below(stubble(12), .72)


CLOSE = swept, side_part, quiff, crop, swept_back            # they end on the neck, and go along with it
