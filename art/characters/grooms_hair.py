"""Hair styles of grooms, as soft clay; as in hair.py, each function returns its mesh and the fine hair beside it."""
import numpy as np
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from meshes import lay_corners, merge, smooth
from body import Body
from curls import fuzz
from hair import below
from locks import CENTRE, along_the_back, combed, direction, eased, eased_ways, flow, hairline, hairline_distance, raised, risen, uneven, way_out
from nape import Nape
from people import PEOPLE
from ringlets import cloud


TIDY = ([0, 30, 50, 60, 66, 78, 88, 101, 112, 140, 180], [42, 39, 32, 17, -8, -12, 7, 0, -40, -57, -61])
# With a peak, bays beside it, temples that run into sideburns, and a nape that gets narrower down the neck
NATURAL = ([0, 14, 28, 37, 43, 48, 54, 60, 66, 69, 72, 75, 79, 82, 85, 92, 101, 112, 125, 138, 150, 165, 180],
           [42.5, 44, 44.5, 42, 35, 26, 18, 11, 4, -4, -26, -38, -39, -24, -2, 1, -4, -30, -39, -48, -54, -58, -59])
SIDES = .80                                                   # of its light: hair below the big locks faces the sun, and would look like another colour
NAPE = Nape(Body(PEOPLE['boy']['build']), {})
SHORT = dict(taper=.7, skin=NAPE.joined)                  # it runs out softly on the neck


def close_to_the_skin(hair, first):
    """Lays fine hair on the forehead as far as this shines through, or one would see the sky there in profile. Not on the temples, which some faces have fuller."""
    away = first.points - CENTRE
    above = ramp(.52, .66, away[:, 2] / np.linalg.norm(away, axis=1))
    down = np.maximum(face.skull(first.points) - .09, 0) * np.interp(first.uv[:, 1], [.72, .87], [1, 0]) * above
    first.points -= sdf.normals(face.skull, first.points) * down[:, None]
    return hair, first


def sides(*way, **more):
    """The short hair at the sides and behind, with the fine hair in which it begins: both as dark, or there would be a pale rim around the face."""
    return tuple(below(part, SIDES) for part in close_to_the_skin(*combed(*way, **SHORT, **more)))


def parted_at_the_side(side, high):
    """Big locks fan out from a parting (side: 1 on the left, -1 on the right) and from the forehead, rise and run out into short sides; the wave over the forehead is as high as told."""
    hair, first = sides(165 * side, 60, 21, .45, .2, NATURAL, rise=.45, form=wave(.8, .3, -.2 * side, .8), sway=2.0 * side, rows=10)
    begins = [(61, 42), (52, 47), (45, 47), (34, 46), (18, 48), (0, 49), (-18, 47), (-38, 42), (-54, 29)]
    ends = [(162, 18), (184, 14), (200, 13), (214, 14), (226, 16), (238, 18), (250, 20), (262, 22), (274, 21)]
    top = crest(hair, *([(azimuth * side, height) for azimuth, height in line] for line in (begins, ends)), (.2, 1.0 * high, 1.05 * high, .8 * high, 1.9, 1.2, -2.0),
                (.02, .31, .42, .56, .82, 1, .82, .42, .03), 7, rows=22, tips=.06, uneven=.04, depth=.5)
    return top, first


def swept():
    """Short and tidy, parted at the side, with a soft wave over the forehead."""
    return parted_at_the_side(1, 4.4)


def short_curls():
    """A soft round form, close at the sides. Its edge on the forehead runs in small bows, as curls end, or it would be a helmet."""
    azimuths = np.arange(-180, 181, 2)
    bows = 4.0 * np.sin(np.radians(azimuths * 5 + 30 * np.sin(np.radians(azimuths * 3 + 60)))) ** 2 * np.interp(abs(azimuths), [50, 62], [1, 0])
    return cloud(.6, 2.9, 5.0, .52, (azimuths, hairline(azimuths, TIDY) + 2.6 - bows), 2.6, (2, 62), 1.3)


def wave(top, high, aside, full=0.0):
    """The form of hair that is brushed back: close at the sides, so much thicker on top, and so much higher where it rolls back from the forehead; aside: how far from the middle.
    full: how much it swells above the temples, up to locks that lie there: these would hang over like a cap's rim."""
    def form(way):
        x, y, z = np.moveaxis(way, -1, 0)
        return top * np.clip(z, 0, 1) ** 1.8 + high * ramp(.5, -.4, y) * np.exp(-((x - aside) / .72) ** 2) * ramp(.1, .6, z) + .5 * ramp(.2, .9, y) + full * ramp(-.05, .5, z) * ramp(.45, .8, abs(x))
    return form


def crest(hair, begins, ends, high, across, locks, aside=0.0, thick=1.3, rows=16, **more):
    """The hair on top, in big locks that rise out of the rest and melt into it again. begins, ends: where, from one side to the other; high: how far they stand off the
    head on their way, in even steps; across: which share of that, from side to side; aside: how far they bend to a side; more: see flow()."""
    place, t = np.linspace(0, 1, locks * 6 + 1), np.linspace(0, 1, 60)[None, :, None]
    along = lambda line: np.stack([np.interp(place, np.linspace(0, 1, len(line)), column) for column in zip(*line)], -1)
    start, end = (np.stack([direction(*at) for at in along(line)]) for line in (begins, ends))
    angle = np.arccos((start * end).sum(-1))[:, None, None]
    way = (np.sin((1 - t) * angle) * start[:, None] + np.sin(t * angle) * end[:, None]) / np.sin(angle)
    way = way + aside * np.sin(np.pi * t) * vec(1, 0, 0)
    way /= np.linalg.norm(way, axis=-1, keepdims=True)
    skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    lift = eased(t, np.linspace(0, 1, len(high)), high) * eased(place, np.linspace(0, 1, len(across)), across)[:, None, None]
    paths = eased_ways(skull + way * lift, .03)
    top = flow(paths, locks, thick, rows=rows, **dict(tips=.22, tip=.35, root=.15, inside=.8, point=1, uneven=.14, bend=.1, roots=1, sealed=True, soft=True, crown=.25, depth=.7) | more)
    inner = np.arange(len(top.points)) % (len(place) * 3 // 2 + 2) >= len(place)
    amid = (np.abs(top.uv[:, 0] / locks - .5) < .28) & (top.uv[:, 1] > .1) & (top.uv[:, 1] < .43)              # nobody looks in there
    seen = top.keep(~(inner & amid)[top.triangles].all(1))
    from_side = seen.uv[:, :1] / locks
    return merge([uncovered(hair, top, amid), risen(seen, hair, free=ramp(.97, .7, seen.uv[:, 1:]) * ramp(0, .16, np.minimum(from_side, 1 - from_side)))])


def uncovered(hair, top, amid):
    """What other hair doesn't hide. amid: which points of that nobody can look below."""
    far, high = (np.linalg.norm(each - CENTRE, axis=1) for each in (hair.points, top.points))
    off, near = cKDTree((top.points - CENTRE) / high[:, None]).query((hair.points - CENTRE) / far[:, None])
    return hair.keep(~((off < .09) & (high[near] > far + .9) & amid[near])[hair.triangles].all(1))


def quiff():
    """Brushed up and back from the forehead, in big soft locks that roll over to one side."""
    hair, first = sides(165, 60, 14, .45, .2, NATURAL, rise=.45, form=wave(1.0, .3, -.2, 1.0), sway=2.0, rows=8)
    top = crest(hair, [(62, 36), (42, 45), (20, 48), (2, 49), (-16, 47), (-34, 44), (-54, 30)], [(160, 16), (196, 10), (222, 8), (240, 8), (254, 8), (264, 8), (272, 10)],
                (.2, 4.8, 4.8, 3.2, 2.2, 1.5, -2.0), (.05, .55, .98, 1, .72, .32, .0), 6, tips=.07, uneven=.05)
    return top, first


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
    """Short all over; a little longer on top, where soft locks stand up over the forehead."""
    hair, first = sides(165, 62, 12, .35, .22, NATURAL, rise=.5, form=wave(.6, .3, .1, 1.2), sway=1.4, rows=7)
    top = crest(hair, [(-56, 36), (-36, 46), (-16, 48), (2, 49), (20, 47), (38, 43), (56, 30)], [(-150, 16), (-176, 12), (-200, 8), (-222, 8), (-240, 8), (-254, 10), (-264, 12)],
                (.2, 3.0, 2.9, 1.8, 1.5, 1.2, -2.0), (.08, .55, .95, 1, .8, .45, .04), 5, thick=1.1, tips=.07, uneven=.05)
    return top, first


def swept_back():
    """Combed over the whole head. No knot at its end: nobody sees it from the front, so it was a surprise in the mirror."""
    hair, first = sides(200, 55, 16, .75, .35, NATURAL, rise=.62, form=wave(.8, .3, .25, 1.15), sway=-2.0, rows=11)
    top = crest(hair, [(-60, 32), (-42, 44), (-20, 48), (-2, 49), (16, 47), (36, 43), (56, 28)], [(-160, -6), (-180, -10), (-200, -8), (-218, -2), (-236, 4), (-252, 6), (-264, 6)],
                (.2, 3.8, 4.2, 3.4, 2.6, 1.7, -2.0), (.02, .40, .85, 1, .78, .4, .03), 7, tips=.07, uneven=.05, depth=.55)
    return top, first


def mane_way(over):
    """How long hair falls that is combed back, from over the forehead (0: its middle, 1: the left temple, -1: the right one), behind the ears and in at the neck."""
    aside, side = abs(over), np.sign(over) or 1
    hang = 180 - 76 * aside ** .8
    begin, behind = direction(66 * over, hairline(66 * aside, NATURAL) + 6.5 - 1.5 * aside ** 2), direction(side * hang, 20 - 16 * aside)
    turn = np.arccos(begin @ behind)
    close = aside ** 2                                                          # beside a face that is turned it would be a bump
    rolled = .85 * (1 - close) * np.sin(turn) * vec(-1, 0, 0)                       # to one side over the forehead
    ways = [way_out(begin * np.sin((1 - far) * turn) + behind * np.sin(far * turn) + rolled * np.sin(np.pi * min(1, 1.5 * far)), high)
            for far, high in ((0, .1), (.17, 3.7 - 3.5 * close), (.45, 3.8 - 3.3 * close), (.75, 2.4 - 1.7 * close), (1, 2.0 - .3 * close))]
    falls = []
    for z, hung, r, beside in ((-3, 1, 13.2, 14.2), (-7, 0, 12.6, 13.3), (-11, -3, 11.6, 11.8), (-14.2, -6, 11.2, 10.4), (-16.6, -9, 11.8, 10.0)):
        a = np.radians(max(hang + hung * aside ** 1.2, 88)) * side                                # it comes to the front again below the ears, and together at its ends
        r += (beside - r) * aside ** 2
        narrow = np.interp(z, [-16.6, -14, -10, -5], [.74, .78, .9, 1])                             # towards the neck
        falls.append(HEAD + vec(np.sin(a) * r * narrow, 1.6 - np.cos(a) * r * .95, z * (1 - .08 * aside ** 4)))
    return smooth(ways + list(along_the_back(np.array(falls))), 90)


def long_back():
    """Brushed back from the forehead and behind the ears, in one flow of soft waves that gets narrower towards the neck and ends in layers above the shoulders."""
    hair, first = combed(180, 24, 20, .7, .15, NATURAL, form=lambda way: .3 * ramp(.3, .85, way[..., 2]), rows=10)
    locks, columns, t = 9, 73, np.linspace(0, 1, 90)
    over = np.linspace(1, -1, columns)[:, None]
    room = np.interp(t, [0, .08, .25], [-.1, .2, .7])
    paths = eased_ways(raised(eased_ways(np.array([mane_way(over) for over in over[:, 0]]), .03), face.closed_face, room), .04)
    around = np.cross(vec(0, 0, 1), paths - HEAD)
    out = (paths - HEAD) * vec(1, 1, 0) / np.linalg.norm((paths - HEAD) * vec(1, 1, 0), axis=-1, keepdims=True)
    wave = ramp(.35, .7, t) * np.sin(13 * t + 2.2 * np.cos(3 * over))                      # soft ones, or it would hang like a curtain
    paths = paths + (.07 * wave * ramp(1, .8, abs(over)))[..., None] * around + (.9 * ramp(1, .8, abs(over)) * ramp(.4, .7, t) * np.sin(13 * t + 1 + 2.2 * np.cos(3 * over)))[..., None] * out
    places = paths.reshape(-1, 3)
    deep = np.maximum(3.0 - NAPE.body.whole(places), 0) * ramp(-12, -17, places[:, 2] - HEAD[2])       # its ends lie on the shoulders, whatever these wear
    paths = eased_ways((places + sdf.normals(NAPE.body.whole, places, .5) * deep[:, None]).reshape(paths.shape), .04)
    mane = flow(paths, locks, 1.6, .05, .4, root=.15, rows=42, inside=.7, uneven=.055, point=.7, bend=.1, roots=1, sealed=True, soft=True, crown=.12, depth=.65)
    mane = risen(mane, hair)
    middles = hair.middles()
    return merge([hair.keep((middles[:, 1] < 10) & ((hairline_distance(middles, NATURAL) > -9) | (middles[:, 2] < HEAD[2] + 8))), mane]), first


PARTING = -13                                               # of curtains: how far aside, in degrees


def shaggy():
    """Blond and a little too long: big soft locks fall from one parting over the temples and get shorter to the nape."""
    hair, first = sides(172, 66, 14, .7, .3, NATURAL, rise=.5, form=wave(.8, .3, 0), rows=9)
    for side in (1, -1):
        begins = [(PARTING + 3 * side, height) for height in (42, 56, 74, 94, 114)]
        ends = [(azimuth * side, height) for azimuth, height in ((76, 8), (98, -2), (122, -16), (148, -28), (174, -34))]
        hair = crest(hair, begins, ends, (.3, 3.6, 3.4, 2.1, 1.2, .5, -.9), (.5, 1, .95, .85, .75), 5, rows=24, tips=.06, uneven=.05, depth=.6)
    return hair, first


def side_part():
    """Combed and shining."""
    return parted_at_the_side(-1, 3.4)


def high_top():
    """Tight curls, so short at the sides that skin shines through where they begin, and high on top."""
    line = ([0, 30, 48, 60, 74, 92, 105, 140, 180], [40.5, 39.5, 35, 28, 23, 21, 20, 17, 15])
    return cloud(-.4, 3.9, 4.4, .44, line, 2.5, (30, 80), 1.3), below(stubble(12), .72)


CLOSE = swept, side_part, quiff, crop, swept_back, shaggy            # they end on the neck, and go along with it
