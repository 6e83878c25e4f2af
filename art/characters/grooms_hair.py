"""Hair styles of grooms, as soft clay; as in hair.py, each function returns its mesh and the fine hair beside it."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from meshes import lay_corners, loft, merge
from body import Body
from curls import fuzz, under_curls
from hair import below
from locks import CENTRE, combed, direction, eased, eased_ways, flow, hairline, hairline_distance, risen, uneven, way_out
from nape import Nape
from people import PEOPLE
from ringlets import spread, wound
from sleeves import merge_lit
from wisps import coiled_bun, wisp


TIDY = ([0, 30, 50, 60, 66, 78, 88, 101, 112, 140, 180], [42, 39, 32, 19, 8, -1, 0, -3, -14, -36, -58])
# With a peak, bays beside it, temples that run into sideburns, and a nape that gets narrower down the neck
NATURAL = ([0, 14, 28, 37, 43, 48, 54, 60, 66, 69, 72, 75, 79, 82, 85, 92, 101, 112, 125, 138, 150, 165, 180],
           [42.5, 44, 44.5, 42, 35, 26, 18, 11, 4, -4, -26, -38, -39, -24, -2, 1, -4, -30, -39, -48, -54, -58, -59])
SIDES = .80                                                   # of its light: hair below the big locks faces the sun, and would look like another colour
NAPE = Nape(Body(PEOPLE['boy']['build']), {})
SHORT = dict(taper=.25, sideburns=1, skin=NAPE.joined)                  # it runs out softly on the neck


def close_to_the_skin(hair, first):
    """Lays fine hair on the forehead as far as this shines through, or one would see the sky there in profile. Not on the temples, which some faces have fuller."""
    away = first.points - CENTRE
    above = ramp(.52, .66, away[:, 2] / np.linalg.norm(away, axis=1))
    down = np.maximum(face.skull(first.points) - .09, 0) * np.interp(first.uv[:, 1], [.72, .87], [1, 0]) * above
    down = down + ramp(.07, .3, face.plain_face(first.points) - face.closed_face(first.points)) * ramp(0, -1, first.points[:, 2] - CENTRE[2])             # no scraps of it lie on the ears
    first.points -= sdf.normals(face.skull, first.points) * down[:, None]
    return hair, first


def sides(*way, **more):
    """The short hair at the sides and behind, with the fine hair in which it begins: both as dark, or there would be a pale rim around the face."""
    return tuple(below(part, SIDES) for part in close_to_the_skin(*combed(*way, **SHORT, **more)))


UNDER_A_WAVE = NATURAL[0], np.subtract(NATURAL[1], np.interp(NATURAL[0], [0, 14, 28, 43, 62], [0, 5.5, 6, 3, 0]))          # or only its peak would be seen, as a little point


def swept():
    """Short and tidy: big locks fan out from a parting at the side and from the forehead, rise in a soft wave and run out into short sides."""
    hair, first = sides(165, 60, 21, .45, .2, UNDER_A_WAVE, rise=.45, form=wave(.8, .3, -.2, .8), sway=.6, rows=10)
    begins = [(68, 33), (57, 41), (46, 46), (34, 46), (18, 48), (0, 49), (-18, 47), (-38, 42), (-54, 29)]
    ends = [(162, 18), (184, 14), (200, 13), (214, 14), (226, 16), (238, 18), (250, 20), (262, 22), (274, 21)]
    top = crest(hair, begins, ends, (.2, 4.4, 4.6, 3.5, 2.2, 1.6, -1.2),
                (.02, .18, .34, .54, .82, 1, .82, .42, .03), 7, rows=22, tips=.06, uneven=.04, depth=.5)
    return top, first


def bows(azimuths):
    """How far down hair comes with the small bows in which curls end."""
    return 4.0 * np.sin(np.radians(azimuths * 5 + 30 * np.sin(np.radians(azimuths * 3 + 60)))) ** 2


def short_curls():
    """A soft round form, close at the sides. Its edge on the forehead runs in small bows, as curls end, or it would be a helmet."""
    azimuths = np.arange(-180, 181, 2)
    lower = bows(azimuths) * np.interp(abs(azimuths), [50, 62], [1, 0])
    return curls(.6, 2.9, 4.15, (azimuths, hairline(azimuths, TIDY) + 2.6 - lower), 2.6, (2, 62))


def curls(thick, grow, size, line, soft, between):
    """Full short locks that wind up, no two alike, over a soft form. thick: how far this stands off the head; grow: how much more so on top, and between which heights
    that comes; size: from one lock to the next; soft: how round its edge is."""
    def mass(p):
        q = p - CENTRE
        height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
        return sdf.cut(face.skull(p) - thick - grow * ramp(*between, height), hairline_distance(p, line), soft)

    low, top, random = CENTRE + vec(-18, -18, -18), CENTRE + vec(18, 18, 20), np.random.RandomState(3)
    places = sdf.mesh(mass, low, top, .7)[0]
    inside = -hairline_distance(places, line)
    seen = (face.skull(places) > .1) & (inside > -.5)
    middles, wide = spread(places[seen], size * np.interp(inside[seen], [0, 4.5], [.70, 1]), 8)             # finer where hair begins
    below = under_curls(mass, low, top, 500)
    below.colour *= 1.55
    return merge([below, *wound(mass, middles, wide, random)])


def wave(top, high, aside, full=0.0):
    """The form of hair that is brushed back: close at the sides, so much thicker on top, and so much higher where it rolls back from the forehead; aside: how far from the middle.
    full: how much it swells above the temples, up to locks that lie there: these would hang over like a cap's rim."""
    def form(way):
        x, y, z = np.moveaxis(way, -1, 0)
        return top * np.clip(z, 0, 1) ** 1.8 + high * ramp(.5, -.4, y) * np.exp(-((x - aside) / .72) ** 2) * ramp(.1, .6, z) + .5 * ramp(.2, .9, y) + full * ramp(-.05, .5, z) * ramp(.45, .8, abs(x))
    return form


def over_the_head(begins, ends, high, across, locks, bow):
    """The ways of big locks, and where from one side to the other each begins; see crest(). bow: how far they bend, and where to."""
    place, t = np.linspace(0, 1, locks * 6 + 1), np.linspace(0, 1, 60)[None, :, None]
    along = lambda line: np.stack([np.interp(place, np.linspace(0, 1, len(line)), column) for column in zip(*line)], -1)
    start, end = (np.stack([direction(*at) for at in along(line)]) for line in (begins, ends))
    angle = np.arccos((start * end).sum(-1))[:, None, None]
    way = (np.sin((1 - t) * angle) * start[:, None] + np.sin(t * angle) * end[:, None]) / np.sin(angle)
    way = way + np.sin(np.pi * t) * bow
    way /= np.linalg.norm(way, axis=-1, keepdims=True)
    skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    lift = eased(t, np.linspace(0, 1, len(high)), high) * eased(place, np.linspace(0, 1, len(across)), across)[:, None, None]
    return place, eased_ways(skull + way * lift, .03)


def crest(hair, begins, ends, high, across, locks, aside=0.0, thick=1.3, rows=16, **more):
    """The hair on top, in big locks that rise out of the rest and melt into it again. begins, ends: where, from one side to the other; high: how far they stand off the
    head on their way, in even steps; across: which share of that, from side to side; aside: how far they bend to a side; more: see flow()."""
    place, paths = over_the_head(begins, ends, high, across, locks, aside * vec(1, 0, 0))
    top = flow(paths, locks, thick, rows=rows, **dict(tips=.22, tip=.35, root=.15, inside=.8, point=1, uneven=.14, bend=.1, roots=1, sealed=True, soft=True, crown=.25, depth=.7) | more)
    inner = np.arange(len(top.points)) % (len(place) * 3 // 2 + 2) >= len(place)
    amid = (np.abs(top.uv[:, 0] / locks - .5) < .28) & (top.uv[:, 1] > .1) & (top.uv[:, 1] < .43)              # nobody looks in there
    seen = top.keep(~(inner & amid)[top.triangles].all(1))
    from_side = seen.uv[:, :1] / locks
    seen = risen(seen, hair, free=ramp(.97, .7, seen.uv[:, 1:]) * ramp(0, .16, np.minimum(from_side, 1 - from_side)))
    return merge([uncovered(hair, top, amid), melted(seen, hair, ramp(.2, .5, seen.uv[:, 1]))])


def melted(top, hair, share=1.0):
    """Where locks come down to other hair, they get its light and colour before they dive into it. share: of that, for each point."""
    far, high = (np.linalg.norm(each - CENTRE, axis=1) for each in (hair.points, top.points))
    off, near = cKDTree((hair.points - CENTRE) / far[:, None]).query((top.points - CENTRE) / high[:, None], 4)
    weight = 1 / (off + .01)
    weight /= weight.sum(1, keepdims=True)
    over = high - (far[near] * weight).sum(1)
    same = (share * ramp(1.1, .1, over))[:, None]
    top.colour = top.colour * (1 - same) + same * (hair.colour[near] * weight[..., None]).sum(1)
    top.normals = top.normals * (1 - same) + same * (hair.normals[near] * weight[..., None]).sum(1)
    top.normals /= np.linalg.norm(top.normals, axis=1, keepdims=True)
    return top


def uncovered(hair, top, amid):
    """What other hair doesn't hide. amid: which points of that nobody can look below."""
    far, high = (np.linalg.norm(each - CENTRE, axis=1) for each in (hair.points, top.points))
    off, near = cKDTree((top.points - CENTRE) / high[:, None]).query((hair.points - CENTRE) / far[:, None])
    return hair.keep(~((off < .09) & (high[near] > far + .9) & amid[near])[hair.triangles].all(1))


# How long each is, against the others, and where it begins
SPIKES = [(1, -60, 48), (0, -34, 55), (2, -8, 58), (1, 20, 57), (0, 48, 52), (-1, 72, 54), (0, -88, 58), (1, -62, 72), (2, -8, 77), (1, 52, 70), (0, 98, 62), (0, -122, 74), (1, 150, 80)]


def spike(azimuth, height, long, aside):
    """One lock that stands up, broad at its root, and bends aside on its way."""
    way, t = direction(azimuth, height), np.array([0, .2, .42, .62, .78, .88, .95, .985, 1])[:, None]
    to = way * (.7, .5, 1) + vec(aside, -.1, .1)
    side = ramp(30, 62, abs(azimuth)) * ramp(66, 58, height)                 # there it rises out of the hair below, or it would be a step
    root, low = way_out(way, -1.3), way_out(direction(1.1 * azimuth, height - 17), -1.5)
    root = root + (low - root) * side * (1 - t) ** 2.5
    path = root + long * (.42 * (way + vec(-.5 * aside, -.35, 0)) * 2 * t * (1 - t) + to / np.linalg.norm(to) * t ** 2)
    width = eased(t[:, 0], [0, .3, .6, 1], [1.12 - .5 * side, 1, .72, .30]) * np.sqrt(1 - np.clip((t[:, 0] - .78) / .2201, 0, 1) ** 2)
    lock = loft(path, np.broadcast_to(vec(0, -1, 0), path.shape), 3.8 * width, 2.7 * width, 7)
    lock.uv = lock.uv * (2, 1)
    lock.colour = lock.colour * np.interp(lock.uv[:, 1:], [0, .6], [SIDES, 1])
    return lock


def tousled():
    """Short at the sides; on top soft spikes stand up, no two alike."""
    hair, first = sides(165, 60, 13, .8, .2, NATURAL, rise=.45, form=wave(1.2, .3, -.2, .6), sway=.7, rows=7)
    random = np.random.RandomState(5)
    spikes = [spike(azimuth, height, 5.7 + .8 * long, random.uniform(.15, .6)) for long, azimuth, height in SPIKES]
    return merge([hair, *(melted(risen(lock, hair, .6), hair, ramp(.7, .3, lock.uv[:, 1])) for lock in spikes)]), first


def lined(mesh, inside, begins, ends):
    """Above the forehead it gets an inner side, too, between these distances from the hairline: where the head turns away, one looks in below its edge and through to the sky."""
    middle, deep = mesh.middles(), inside[mesh.triangles].mean(1)
    seen = (middle[:, 1] < 0) & (middle[:, 2] > CENTRE[2]) & (deep > begins) & (deep < ends)
    mesh.triangles = np.vstack([mesh.triangles, mesh.triangles[seen][:, ::-1]])
    return mesh


def stubble(low):
    """So short that skin shines through where it begins, so far below other hairlines."""
    azimuths = np.arange(-180, 181, 3)
    line = hairline(azimuths, NATURAL) - np.interp(abs(azimuths), [0, 40, 60, 95], [low, low, 3, 3]) - .7 * np.degrees(uneven(azimuths, .7 + 0 * azimuths))
    line = azimuths, np.maximum(line, np.interp(abs(azimuths), [68, 72, 77, 82, 86, 95], [-9, -20, -26, -24, -12, -90]))         # with short sideburns
    short = fuzz(.5, line, 10)                              # thicker sides, seen past the face from afar, would be a row of dots
    short = short.keep((face.skull(short.points) > -1)[short.triangles].any(1))          # the rest is within the head
    short.normals = sdf.normals(face.skull, short.points)                           # up to its edge, or that would be a row of dots where the forehead turns away
    before = ramp(1, -1.5, short.points[:, 1])
    close = before * np.maximum(ramp(4, 0, short.points[:, 2] - CENTRE[2]), ramp(10, 5, -hairline_distance(short.points, line)))
    short.points -= short.normals * (np.maximum(face.skull(short.points) - np.interp(-hairline_distance(short.points, line), [1, 3.5], [.07, .15]), 0) * close)[:, None]
    short.colour = np.ones((len(short.points), 3))
    depth, q = -hairline_distance(short.points, line)[short.triangles], (short.points - CENTRE)[short.triangles]
    turn = np.arctan2(q[..., 0], -q[..., 1])
    first = turn[:, :1]
    turn = first + (turn - first + np.pi) % (2 * np.pi) - np.pi                     # no triangle reaches around the back
    depth = depth / (1 + 2.2 * ramp(1.8, 2.6, abs(turn)))                           # it gets thin over the whole nape
    depth = depth / (1 + 1.5 * ramp(0, -2.5, q[..., 2]) * ramp(2, 1.5, abs(turn)))              # and down the sideburns
    height = np.interp(depth, [0, 3.2, 28], [.15, .56, .88])
    laid = lay_corners(short, turn / np.pi * 5 + 5, height)
    return lined(laid, -hairline_distance(laid.points, line), 1.8, 6)


LOW = NATURAL[0], np.subtract(NATURAL[1], np.interp(NATURAL[0], [0, 14, 28, 43, 62], [4, 7, 6.5, 4, 0]))          # without the peak


def buzz_cut():
    """Cropped close at the sides, and brushed up from the forehead in one soft wave."""
    return close_to_the_skin(*combed(180, 56, 14, .95, .62, LOW, **SHORT, rise=.4, form=wave(1.9, 1.3, 0, .3), sway=.25, rows=14))


def strewn(hair, ways, high, ahead, bow, width, tip=.18, steps=15):
    """Locks that lie on the rest and end freely on the face, so that this has no hem: each narrows to a thin round tip that lies on the skin.
    ways: where each begins and ends, and how much wider than the others it is; ahead: which share of the height those on the forehead have;
    tip: how wide they still are there; steps: of their ways."""
    locks = []
    for begin, end, more in ways:
        path = over_the_head([begin] * 2, [end] * 2, np.multiply(high, np.interp(abs(end[0]), [30, 75], [ahead, 1])), (1, 1), 0, bow)[1][0, ::60 // steps]
        lock = wisp(path, width * more, .27 * width, root=.2, soft=tip, round_end=.06, light=(.95, 1, 1))
        lock.colour = lock.colour ** .45 * (1 - np.interp(abs(end[0]), [35, 65], [0, 1 - SIDES]) * ramp(.2, .85, lock.uv[:, 1:]))          # they lie close: deep creases would make feathers of them
        lock, away = risen(lock, hair, .6), lock.points - CENTRE
        lock.normals = lock.normals + away / np.linalg.norm(away, axis=1, keepdims=True)          # no dark hem on the skin
        lock.normals /= np.linalg.norm(lock.normals, axis=1, keepdims=True)
        locks.append(lock)
    return merge([hair, *locks])


UNDER_A_FRINGE = NATURAL[0], np.add(NATURAL[1], np.interp(NATURAL[0], [36, 52], [9, 0]))          # higher, or single hairs would hang out below it
FRINGE = [((178, 72), (-31, 23), .85), ((170, 66), (-8, 26), .7), ((160, 62), (15, 29), .85), ((168, 76), (38, 23), .65)]


def laid_over(hair, begins, ends, high, across, locks, rows, bow, lies, sinks=2.1, **more):
    """Soft big locks that rise out of the rest at a parting; on the face each ends freely, beside it they melt into the rest. lies: where they do, from one side to the other."""
    place, paths = over_the_head(begins, ends, high, across, locks, bow)
    t = np.linspace(0, 1, paths.shape[1])
    lying = eased(place, np.linspace(0, 1, len(lies)), lies)
    out = paths - CENTRE
    paths = paths - (sinks * lying[:, None] * ramp(.3, 1, t) / np.linalg.norm(out, axis=-1))[..., None] * out
    top = flow(paths, locks, 1.2, rows=rows, **dict(tips=.2, tip=.3, root=.15, inside=.8, point=1.2, uneven=.12, bend=.1, roots=1, sealed=True, soft=True, crown=.35, depth=.42, fine=.05) | more)
    top.colour = top.colour ** .7
    inner = np.arange(len(top.points)) % (len(place) * 3 // 2 + 2) >= len(place)
    amid = (top.uv[:, 1] > .15) & (top.uv[:, 1] < .6)                            # nobody looks in there
    seen = top.keep(~(inner & amid)[top.triangles].all(1))
    lying = np.interp(seen.uv[:, 0] / locks, place, lying)
    seen = risen(seen, hair, .25, 1 - lying[:, None] * ramp(.5, .95, seen.uv[:, 1:]))
    return merge([uncovered(hair, top, amid & (np.abs(top.uv[:, 0] / locks - .5) < .3) & (top.uv[:, 1] > .3)), melted(seen, hair, lying)])


def fringe():
    """Combed forward from the crown and a little aside: soft locks of uneven length that leave the brows free."""
    hair, first = sides(165, 60, 12, .5, .2, UNDER_A_FRINGE, rise=.45, form=wave(1.2, .3, 0, .9), rows=8)
    begins = [(262, 52), (225, 64), (190, 70), (150, 68), (118, 60), (96, 50)]
    ends = [(-76, 2), (-60, 13), (-41, 24), (-19, 30), (3, 31), (26, 31), (50, 21), (74, 4)]
    hair = laid_over(hair, begins, ends, (-1.5, .6, 2.6, 2.0, .3), (.35, .85, 1, .85, .35), 7, 15, vec(.3, 0, 0), (1, .2, 0, 0, .6, 1), tips=.07, point=.7, uneven=.07)
    return strewn(hair, FRINGE, (-1.5, .4, 2.9, 2.3, .2), .9, vec(.35, 0, 0), 3.0, .34), first


KNOT = direction(180, 66)


def top_bun():
    """Long hair, drawn back over the forehead and up from the sides into a wound knot that shows above the head."""
    hair, first = sides(180, 66, 21, .8, .6, NATURAL, rise=.5, form=wave(1.5, 1.2, 0, .1), rows=12)
    return merge_lit([hair, coiled_bun(CENTRE + KNOT * 17.0, 5.2, KNOT)]), first


PARTING = -13                                               # of curtains: how far aside, in degrees
UNDER_CURTAINS = NATURAL[0], np.add(NATURAL[1], np.interp(NATURAL[0], [20, 40], [11, 0]))          # higher, or a tuft would hang out below their parting


def light_parting(hair, azimuth):
    """Fair hair is no darker where it parts."""
    q = hair.points - CENTRE
    off = q @ vec(np.cos(np.radians(azimuth)), np.sin(np.radians(azimuth)), 0)
    near = np.exp(-(off / 3.0) ** 2) * ramp(2, 6, q[:, 2])
    hair.colour = hair.colour ** (1 - .75 * near[:, None])
    return hair


def laid_on_the_forehead(hair):
    """Locks that fall from a parting come down to the skin where the hairline ends, or one would see the sky between both in profile."""
    away = hair.points - CENTRE
    free = ramp(-4.5, .5, hairline_distance(hair.points, NATURAL)) * ramp(0, -4, away[:, 1])
    hair.points = hair.points - sdf.normals(face.skull, hair.points) * (free * np.clip(face.skull(hair.points) - .05, 0, 2.3))[:, None]
    return hair


def shaggy():
    """Blond and a little too long: big soft locks fall from one parting over the temples and get shorter to the nape."""
    hair, first = sides(172, 66, 14, .7, .3, UNDER_CURTAINS, rise=.5, form=wave(.8, .3, 0), rows=9)
    for side in (1, -1):
        begins = [(PARTING - .8 * side, height) for height in (46, 56, 68, 80, 96, 114)]
        ends = [(azimuth * side, height) for azimuth, height in ((34, 27), (54, 13), (76, -2), (99, -5), (122, -16), (148, -28), (174, -34))]
        hair = laid_over(hair, begins, ends, (2.0, 2.9, 3.0, 2.2, 1.5, 1.0, .2), (.6, .95, 1, .95, .85, .75), 7, 18, vec(0, 0, .12), (0, 0, .1, .8, 1, 1), 1.1, tips=.12, point=.8, uneven=.09)
    return light_parting(laid_on_the_forehead(hair), PARTING), first


FROM_A_PARTING = NATURAL[0], np.where((np.array(NATURAL[0]) > 60) & (np.array(NATURAL[0]) < 90), np.maximum(NATURAL[1], -21), NATURAL[1])          # what comes straight down makes long sideburns


def side_sweep():
    """Parted low at one side, from where it rises, and falls in soft locks over the forehead's edge to the other temple."""
    hair, first = sides(62, 76, 11, .5, .2, FROM_A_PARTING, rise=.45, form=wave(1.4, .3, 0, .7), rows=8)          # from the parting down: strands that met the locks there across would shine as another piece
    for part in (hair, first):
        away = part.points - CENTRE
        part.colour = part.colour ** (1 - .5 * ramp(.3, .8, away[:, 2:] / np.linalg.norm(away, axis=1, keepdims=True)))          # as light as these
    begins = [(42, 44), (48, 50), (58, 56), (78, 62), (112, 66), (150, 64)]
    ends = [(-2, 38), (-20, 33), (-38, 25), (-55, 14), (-72, 3), (-94, 6), (-118, 2)]
    hair = laid_over(hair, begins, ends, (-.4, 2.4, 3.3, 2.1, .2), (.35, .9, 1, .95, .6), 6, 14, vec(0, 0, .15), (0, 0, 0, .3, 1, 1), tips=.11, point=.8, uneven=.08)
    return strewn(hair, [((48, 56), (-30, 26), .7), ((56, 62), (-50, 13), .75)], (0, 2.5, 3.5, 2.0, .2), .8, vec(0, 0, .15), 3.0, .34), first


def high_top():
    """Tight curls that grow out of very short hair at the sides, and get fuller up to a high top."""
    azimuths = np.arange(-180, 181, 2)
    line = azimuths, hairline(azimuths, TIDY) + np.interp(abs(azimuths), [50, 75, 105, 180], [2, 9, 12, 16]) - bows(azimuths)
    return curls(-.2, 5.2, 4.4, line, 2.5, (6, 74)), below(stubble(5), .8)


CLOSE = swept, side_sweep, buzz_cut, tousled, fringe, top_bun, shaggy, high_top            # they end on the neck, and go along with it


def at_the_temples(mesh):
    """Before the ears his face is narrower than the skull: hair that stood off it there would let the sky through. The fullest faces keep some room."""
    before = .95 * ramp(1.5, -1.5, mesh.points[:, 1:2])
    mesh.points = mesh.points + before * face.moved(mesh.points, PEOPLE['boy']['face'])
    return mesh
