"""Hair styles of grooms, as soft clay; as in hair.py, each function returns its mesh and the fine hair beside it."""
import numpy as np
from scipy.ndimage import gaussian_filter1d, map_coordinates
import face
from sdf import vec, ramp
from skeleton import HEAD
from meshes import lay_corners, loft, merge, smooth
from curls import curls, fuzz
from hair import UNDER_A_PARTING, above_the_face, below, lining, parted
from locks import CENTRE, along_the_back, combed, direction, hairline, hairline_distance, loose_side, raised, soft_way, uneven, way_out, where_it_bends
from wisps import over_the_head, wisp


TIDY = ([0, 30, 50, 60, 66, 78, 88, 101, 112, 140, 180], [42, 39, 32, 17, -8, -12, 7, 0, -40, -57, -61])
NATURAL = [0, 14, 28, 37, 43, 48, 54, 60, 66, 70, 73, 77, 81, 85, 92, 101, 112, 140, 160, 180], [42.5, 44, 44.5, 42, 35, 26, 18, 11, 4, -6, -28, -38, -24, 0, 5, 0, -32, -45, -51, -52]      # a peak, bays, then temples that run into sideburns


def parted_at_the_side(side, high):
    """Everything grows out of one parting (side: 1 on the left, -1 on the right) and lies close where it ends; the wave over the forehead is as high as told."""
    begin, middle = direction(49 * side, 36), direction(48 * side, 60)                     # of the parting
    across = side * np.cross(begin, middle) / np.linalg.norm(np.cross(begin, middle))
    parting = .24 * side * np.cross(middle, across)

    def form(way):
        x, y, z = np.moveaxis(way, -1, 0)
        far = way @ across                                                       # from the parting, to where the wave goes
        wave = high * (1 - np.exp(-np.maximum(far, 0) / .16)) * ramp(.34, .88, z) * ramp(.75, -.35, y)
        return wave + .6 * np.clip(z, 0, 1) ** 2 - .3 * ramp(.5, 0, z) - .55 * np.exp(-(far / .05) ** 2) * ramp(.3, 0, y)
    azimuths = np.arange(-180, 181, 2)
    line = azimuths, hairline(azimuths, NATURAL) + np.interp(abs(azimuths), [50, 66, 120, 170], [-3, 0, 0, 6]) + 3.5 * np.interp(azimuths * side, [-75, -48, -22, 12, 34, 60], [0, -1.6, -1.2, .3, 1, 0])     # lower where the wave goes
    hair, first = combed(48 * side, 60, 20, .85, .45, line, rise=.44, form=form, sway=-.9 * side, parting=parting, rows=17, tousled=1.8)
    loose = [((47, 45), (-14, 38), (.3, 2.7, 3.6, 2.3, .3), .10, .9), ((46, 53), (-30, 33), (.4, 3.5, 4.3, 2.8, .3), .12, 1.1), ((46, 60), (-45, 25), (.4, 3.9, 4.7, 2.9, .3), .14, 1.2),
             ((47, 67), (-60, 17), (.4, 3.9, 4.5, 2.5, .4), .15, 1.2), ((50, 74), (-76, 14), (.4, 3.5, 3.9, 1.9, .5), .15, 1.2)]
    return merge([hair] + loose_locks(loose, side, 1.9)), first


def loose_locks(ways, side, width, thick=.8):
    """Those that leave the others and break the outline: each from where to where, how far off the head on its way, how far it bends aside, and how wide it is against the others."""
    locks = []
    for i, (start, end, lift, bend, wide) in enumerate(ways):
        path = over_the_head((start[0] * side, start[1]), (end[0] * side, end[1]), lift, 15, bend * side)
        locks.append(below(wisp(path, width * wide, thick, root=.08, soft=.10, round_end=.04, light=(.86, .98, 1)), (1, .92, .97)[i % 3]))
    return locks


def swept():
    """Short and tidy, parted at the side, with a soft wave over the forehead."""
    return parted_at_the_side(1, 3.0)


def short_curls():
    return curls(line=TIDY)


def wave(top, high, aside):
    """The form of hair that is brushed back: close at the sides, so much thicker on top, and so much higher where it rolls back from the forehead; aside: how far from the middle."""
    def form(way):
        x, y, z = np.moveaxis(way, -1, 0)
        return top * np.clip(z, 0, 1) ** 1.8 + high * ramp(.5, -.4, y) * np.exp(-((x - aside) / .72) ** 2) * ramp(.1, .6, z) + .5 * ramp(.2, .9, y)
    return form


def tousled(ways, width, thick=1.0, **look):
    """Big soft locks on short hair, which break its outline. Each is (from where, to where, how far off the head on its way, how far it bends aside, its width, against that of all)."""
    locks = []
    for i, (start, end, lift, bend, wide) in enumerate(ways):
        strand = wisp(over_the_head(start, end, lift, 11, bend), width * wide, thick * wide, root=.3, light=(.70, 1, .96), **dict(soft=.22, round_end=.05) | look)
        strand.colour = strand.colour * (1, .90, .96)[i % 3]
        locks.append(strand.keep((strand.triangles % 6 < 5).all(1)))                # nobody sees their undersides
    return locks


def quiff():
    """Brushed up and back from the forehead, in big soft locks that roll over to one side."""
    hair, first = combed(165, 60, 16, .45, .2, NATURAL, rise=.45, form=wave(3.0, 1.8, -.2), sway=2.2, rows=12, tousled=2.2)
    return hair, first


def stubble(low=4.5, **form):
    """So short that skin shines through where it begins, so far below other hairlines."""
    azimuths = np.arange(-180, 181, 3)
    line = hairline(azimuths, NATURAL) - np.interp(abs(azimuths), [0, 40, 60, 95], [low, low, 3, 3]) - .7 * np.degrees(uneven(azimuths, .7 + 0 * azimuths))
    line = azimuths, np.maximum(line, np.interp(abs(azimuths), [86, 95], [-19, -90]))         # with short sideburns
    short = fuzz(.5, line, 10, **form)                              # thicker sides, seen past the face from afar, would be a row of dots
    short.colour = np.ones((len(short.points), 3))
    depth, q = -hairline_distance(short.points, line)[short.triangles], (short.points - CENTRE)[short.triangles]
    turn = np.arctan2(q[..., 0], -q[..., 1])
    first = turn[:, :1]
    turn = first + (turn - first + np.pi) % (2 * np.pi) - np.pi                     # no triangle reaches around the back
    return lay_corners(short, turn / np.pi * 5 + 5, np.interp(depth, [0, 3, 28], [.15, .56, .88]))


def buzz():
    """Short all over, a little longer on top, where it stands up in soft tufts."""
    return None, stubble(tufts=1.6)


def swept_back():
    """Combed over the whole head. No knot at its end: nobody sees it from the front, so it was a surprise in the mirror."""
    return combed(190, 46, 16, .7, .3, NATURAL, rise=.55, form=wave(3.4, 1.4, .2), sway=-1.5, tousled=2.2)


def loc(path, width, seed):
    """A soft rope of hair, a little uneven: it swells in its depth. Its strands run side by side, or it would shine in patches."""
    t = np.r_[0, np.cumsum(np.linalg.norm(np.diff(path, axis=0), axis=1))]
    t /= t[-1]
    width = width * np.interp(t, [0, .68, .84, .94, 1], [1, 1, .86, .52, .12])
    swell = .5 + .5 * np.cos(2 * np.pi * (7 * t + .37 * seed))
    rope = loft(path, path - HEAD - vec(0, 1.5, -8), width, width * (.80 + .20 * swell), 8)
    rings = rope.points.reshape(len(path) + 4, -1, 3)                                # with two more for each round end
    middle, size = rings[:, :-1].mean(1), np.r_[[width[0]] * 2, width, [width[-1]] * 2]
    up = middle - HEAD - vec(0, 1.5, -8)
    up /= np.linalg.norm(up, axis=1, keepdims=True)
    out = (np.einsum('ijk,ik->ij', rings - middle[:, None], up) / size[:, None]).ravel()
    light = np.interp(out, [-.5, .1, .8], [.40, .52, 1.08]) * np.interp(rope.uv[:, 1], np.linspace(0, 1, len(t)), (.80 + .20 * swell) * (1 - .12 * (seed % 2)))
    rope.colour = rope.colour * light[:, None]
    rope.uv[:, 0] = .5 - .32 * np.cos(np.pi * rope.uv[:, 0]) * np.repeat(size, rings.shape[1])
    hidden = (out < -.3) & (rope.points[:, 1] > 3) & (rope.points[:, 2] > HEAD[2] - 6)      # it lies on the head, and nobody looks in beside the face
    return rope.keep(~hidden[rope.triangles].all(1))


def locs():
    """Locs to the shoulders, held back; those beside the face are shorter. No two neighbours end at the same height."""
    hair, first = combed(170, 70, 20, 1.7, .9, NATURAL)
    x, y, z = (hair.middles() - CENTRE).T
    parts = [hair.keep((y < 3) | (z > 7))]                                        # the locs hide the rest
    crown = direction(170, 70)

    def way(azimuth, lift, end):
        """From the crown, where all hair meets, over the head and down."""
        a = np.radians(azimuth)
        back = np.sign(a) * np.clip(np.radians(135) - abs(a), 0, None)              # beside the throat they would be dark scraps below the chin
        side = direction(azimuth - 2 * np.sin(a), 26)
        r = 11.7 + lift
        keys = [way_out(crown * (1 - far) + side * far, lift * high) for far, high in ((.12, .6), (.4, .9), (.72, .9), (1, .5))]
        keys += list(along_the_back(np.array([HEAD + vec(np.sin(a + back * far) * r * wide, 1.6 - np.cos(a + back * far) * r * .95 * wide, -2 + (z + 2) * (end + 2) / -15.5)
                                              for wide, z, far in ((1, -6, 0), (.97, -12, .3), (1.03, -17.5, .65))])))
        path = raised(soft_way(keys, 73)[None], face.closed_face, .05)
        rows = where_it_bends(path, 25) * 72                                        # each shines for itself: few of them there would be a row of patches
        return np.stack([np.interp(rows, np.arange(73), part) for part in path[0].T], -1)

    for i, azimuth in enumerate(np.linspace(75, 285, 19)):
        azimuth -= 360 * (azimuth > 180)
        end = np.interp(abs(azimuth), [75, 92, 118], [-16, -18, -20.5]) + (0, 2.9, 1.2, 3.6, .5, 2.2, 1.6)[i % 7]
        path = way(azimuth, 1.2 + .4 * (i % 2), end)
        far = np.arccos(np.clip((path - CENTRE) @ crown / np.linalg.norm(path - CENTRE, axis=1), -1, 1))
        width = np.minimum(.3 + 1.6 * np.sin(np.minimum(far, np.pi / 2)), 1.56)
        parts.append(loc(path, width, i))
    # Beside the face only down to the ears: below the jaw one would see it as a black patch.
    return merge(parts + [lining(lambda azimuth: way(azimuth, .7, -20.5)[3:-6 if abs(azimuth) < 125 else -2:3], 78)]), first


def layers(mass, columns, ways):
    """Locks over a mass of hair, of flow(), from so many columns. Each ends in a fine point that turns in: ways are (from which column, to which,
    where on the way it begins, how far it hangs below, half its width)."""
    grid = mass.points.reshape(-1, columns + (columns + 1) // 2 + 1, 3)[:, :columns]
    grid = gaussian_filter1d(gaussian_filter1d(grid, 2.5, axis=1, mode='nearest'), 1, axis=0, mode='nearest')
    locks = []
    for i, (first, last, begin, below, width) in enumerate(ways):
        row = np.linspace(begin, .93, 9) * (len(grid) - 1)
        path = np.stack([map_coordinates(grid[..., i], [row, np.linspace(first, last, 9)], order=1) for i in range(3)], -1)
        out = (path - HEAD - vec(0, 1.6, 0)) * (1, 1, 0)
        out /= np.linalg.norm(out, axis=1, keepdims=True)
        path += out * np.interp(np.linspace(0, 1, 9), [0, .2, .7, 1], [.02, .14, .08, .05])[:, None]
        ahead = np.cross(out[-1], vec(0, 0, np.sign(out[-1, 0]))) * (.8, .3, .55)[i % 3]
        tip = [path[-1] + below * (far * vec(0, 0, -1) - inward * out[-1] + inward * ahead) for far, inward in ((.45, .10), (.8, .34), (1, .58))]
        path = smooth([*path, *tip], 22)
        strand = wisp(raised(path[None], face.closed_face, .35)[0], width, .6, root=.06, soft=.05, round_end=.03, light=(.64, 1, 1))
        strand.colour = strand.colour ** .4                                         # so close beside each other, deep creases would be black slits
        rings = strand.points.reshape(len(path), 6, 3)
        dive = (CENTRE - path) / np.linalg.norm(path - CENTRE, axis=1, keepdims=True) * np.interp(np.arange(len(path)), [0, 3, 14, 17], [0, .6, .6, 0])[:, None]
        rings[:, [0, 4, 5]] += dive[:, None]                                        # its sides dive into the mass: no slit between them
        rows, place = np.divmod(strand.triangles, 6)
        locks.append(strand.keep((place < 5).all(1) | (rows.min(1) > 14)))          # no underside where it lies on the others
    return locks


def shaggy():
    """Light and a little too long, in layers from a parting, with fine ends that turn in at the jaw."""
    def under(azimuth):
        a = np.radians(azimuth)
        return [HEAD + vec(np.sin(a) * r, 1.6 - np.cos(a) * r * .95, z) for r, z in ((11.2, -3), (11.6, -6), (10.9, -9), (9.7, -11.3))]

    halves = parted(-16, .87, [(12.5, -3), (13.1, -7.5), (12.1, -10.6), (10.2, -13)], 5, .5, 1.3, 0, .3, 62, 3, .62, .3, 1.1, .6, uneven=.14, point=1.5, roots=.8, depth=.45)
    hair, first = (above_the_face(below(part, .64)) for part in combed(160, 70, 14, .75, .2, UNDER_A_PARTING))
    over = [lock for half in halves for lock in layers(half, 51, ((3, 0, .05, 2.6, 1.7), (8, 5, .03, 3.9, 1.8), (13, 11, .06, 2.8, 1.8), (18, 16, .03, 4.0, 1.8), (24, 22, .05, 2.6, 1.9), (29, 29, .03, 4.9, 1.9), (35, 35, .05, 2.8, 1.9), (41, 41, .03, 4.2, 1.9), (47, 47, .05, 3.2, 1.9)))]
    return merge([hair, lining(under, 92, inside=.62)] + halves + over), first, merge([loose_side(half, 51, -7, (4, 12), .05) for half in halves])


def side_part():
    """Combed and shining."""
    return parted_at_the_side(-1, 2.4)


def high_top():
    """Tight curls, so short at the sides that skin shines through where they begin, and high on top."""
    line = ([0, 30, 52, 66, 92, 105, 140, 180], [42.5, 42, 40, 36, 33, 32, 29, 27])
    return curls(.1, 4.1, 1.9, line, 2.5, 28, 74), below(stubble(9.5), .72)
