"""What combed hair is made of: a cap of rounded locks that flow from one point of the head, masses that hang or sweep over it, buns."""
import numpy as np
from scipy.interpolate import PchipInterpolator
from scipy.ndimage import gaussian_filter1d
from scipy.spatial import cKDTree
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from meshes import Mesh, merge, smooth, soft_normals, grid_quads, outward, split_quads

CENTRE = HEAD + vec(0, 1.2, 1.0)
# Where hair begins: (azimuths, heights), from the middle to the back or, where both sides differ, all the way round
HAIRLINE = ([0, 30, 50, 62, 70, 80, 90, 101, 112, 140, 180], [40, 37, 29, 14, -6, -10, 4, -4, -40, -56, -60])
HIGH_HAIRLINE = ([0, 14, 28, 40, 50, 58, 65, 72, 79, 86, 93, 101, 112, 140, 180], [39.5, 37.5, 35.5, 33, 28, 12, -1, -11, -19, -14, 0, -5, -40, -56, -60])      # of hair combed back: a round frame, so low that no forehead looks like a doll's, and clear of lifted brows; before the ears it comes forward and down, or it looks like a wig pushed back


def hairline(azimuth, line=HAIRLINE):
    return np.interp(azimuth if line[0][0] < 0 else np.abs(azimuth), *line)


def direction(azimuth, height):
    a, h = np.radians(azimuth), np.radians(height)
    return vec(np.sin(a) * np.cos(h), -np.cos(a) * np.cos(h), np.sin(h))


def rounded(turn):
    """Cross-section of neighbouring locks: round backs and narrow creases."""
    return np.sqrt(np.clip(1 - (2 * (turn % 1) - 1) ** 2, 0, 1)) ** .8


def among(at, locks, seed=1):
    """Which lock is there, and where in its width."""
    width = 1 + .55 * np.random.RandomState(seed).uniform(-1, 1, locks)
    edges = np.r_[0, np.cumsum(width)] / width.sum()
    return np.interp(at, edges, np.arange(locks + 1))


def strands(at, locks, seed=1, fine=.16):
    """Big locks of uneven width, each with two fine ones on its back: 0 in the creases, 1 on top. at runs from 0 to 1."""
    place = among(at, locks, seed)
    big = np.abs(np.sin(np.pi * place)) ** .70
    return big * (1 - fine * (.5 + .5 * np.cos(2 * np.pi * 2 * place)))


def cap(azimuth, height, locks=16, thick=1.9, crease=.75, swirl=0.0, line=HAIRLINE):
    """What runs to one point of the head and ends in a round edge, below other hair or as a turban. swirl turns the locks on their way."""
    middle = direction(azimuth, height)
    locks = max(locks * 2 // 3, 7)
    columns, rows = locks * 12 + 1, 19
    turn = np.linspace(0, 1, columns)
    around = way_around(middle, turn)
    lock = strands(turn, locks)
    reach = distance_to_hairline(middle, around, line) - .05 * (1 - lock)           # combed locks, no cap's straight edge
    part = (np.linspace(0, 1, rows) ** .85)[:, None]
    angle = part * reach[None]
    way = middle * np.cos(angle)[..., None] + around[None] * np.sin(angle)[..., None]
    skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    lock = strands((turn[None] + swirl * part / locks) % 1, locks)
    edge = np.clip(1 - part ** 4, 0, 1) ** .8
    lift = (thick - crease * (1 - lock) * ramp(0, .3, part)) * edge - .30 * (part > .99)
    points = skull + way * lift[..., None]
    shade = .66 + .34 * np.broadcast_to(lock, lift.shape)
    u, v = np.broadcast_arrays(turn[None] * locks, part)
    mesh = Mesh(points.reshape(-1, 3), grid_quads(rows, columns), np.stack([u, v], -1).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3))
    return outward(mesh)


EDGE = np.array([.26, .18, .10, .02, -.07, -.15])     # where the rows of a hairline lie, as angles from it; the last one lies on bare skin


def combed(azimuth, height, locks=16, thick=1.9, crease=.75, line=HIGH_HAIRLINE, front=0.0, rise=.55, form=None, sway=0.0, rows=14, flat=0.0, taper=0.0, sideburns=0.0, skin=face.skull):
    """Hair combed to one point (where a bun, a tail or the crown is): it rises slowly out of the skin. Returns it and, as one surface with it,
    the fine hair in which it begins, where skin shines through.

    front adds volume over the forehead; rise: the angle from the hairline within which it becomes as thick as it is;
    form: how much more thickness it has in each direction from the middle of the head, instead of front;
    sway: by how many locks they bend aside on their way; rows: of the mesh, fewer where other hair lies over it;
    flat: the angle from the hairline within which it lies on the skin: where this shines
    through fine hair that rises, one sees the sky in profile; taper: over how much more of the nape it runs out; sideburns: over how much more of these; skin: what it grows on."""
    middle = direction(azimuth, height)
    locks = max(locks * 2 // 3, 7)
    columns = locks * 10 + 1
    turn = np.linspace(0, 1, columns)
    around = way_around(middle, turn)
    reach = distance_to_hairline(middle, around, line, 7 if taper else 11)          # short hair keeps its sideburns
    begin = middle * np.cos(reach)[:, None] + around * np.sin(reach)[:, None]
    aslant = np.degrees(np.arctan2(begin[:, 0], -begin[:, 1]))                  # from straight ahead
    reach = reach + uneven(aslant, strands(turn, locks))
    behind = np.sign(taper) * ramp(105, 145, np.abs(aslant))
    aside = np.clip(np.hypot(1, np.gradient(gaussian_filter1d(reach, 3, mode='wrap'), 2 * np.pi * turn) / np.sin(reach)), 1, 2.1)        # where hair runs along its edge
    before_ears = sideburns * np.exp(-((np.abs(aslant) - 77) / 7) ** 2)
    longer, beyond = (1 + behind * (aside * (1 + more) - 1) + before_ears * share for more, share in ((taper, 1), (.3 * taper, .3)))
    part = np.linspace(0, 1, rows) ** (.75 if form else .85)                      # closer where it rolls back, or one would see corners there
    share, before = np.r_[part, 1 + 0 * EDGE][:, None], np.r_[part * (EDGE[0] + .07), EDGE][:, None] * np.where(np.r_[part, EDGE][:, None] < 0, beyond, longer)
    if sway:                                                                    # columns follow the locks, or these would be jagged
        ahead, bent = np.cross(vec(1, 0, 0), middle), turn
        soft = gaussian_filter1d(reach[:-1], columns / 12, mode='wrap')
        soft = np.append(soft, soft[0])                                         # without the notch of an ear, around which they would wind
        for _ in range(12):
            bent = turn - sway / locks * ramp(0, 1.3, (1 - share) * np.interp(bent, turn, soft, period=1) + before) * (.5 + .5 * around @ ahead)
            around = way_around(middle, bent)
        reach = np.interp(bent, turn, soft, period=1) + share ** 3 * np.interp(bent, turn, reach - soft, period=1)
    angle = share * reach - before
    far = np.maximum(reach - angle, EDGE[-1] * longer)                                # from the hairline
    way = middle * np.cos(angle)[..., None] + around * np.sin(angle)[..., None]
    skull = sdf.march(skin, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    more = form(way) if form else front * np.exp(-((way[..., 0]) / .55) ** 2) * ramp(.2, -.6, way[..., 1])
    lock = strands(turn, locks) + 0 * far
    full, close = np.minimum(rise * longer ** .5, .7 * reach), flat + .14 * behind * longer
    lift = .06 + 1.2 * flat + behind * (.14 * aside - .09) + (thick + more - crease * (1 - lock) * ramp(0, .3, angle / reach) * ramp(.06, .4, far)) * ramp(close, np.maximum(full, close + .3 * behind), far)
    points = skull + way * lift[..., None]
    points[:, -1] = points[:, 0]                                                # exactly, or coarser forms would open there and skin shine through
    points = points.reshape(-1, 3)
    shade = ((.66 + .34 * lock) * (.75 + .25 * ramp(0, EDGE[0], far / longer))).reshape(-1, 1) * np.ones(3)          # deeper at the roots, or one could not tell it from dark skin
    thinner = behind * np.r_[0 * part, 0, -.06, -.04, -.01, .03, .05][:, None]          # it takes so much longer to cover the skin
    finer = np.r_[0, np.cumsum(1 + 1.6 * behind[1:])] / len(turn[1:])           # on the nape, or it would end in tufts
    along = finer * np.round(4 * finer[-1]) / finer[-1]                         # the first hairs' picture is four times as wide as that of hair
    u, v = np.broadcast_arrays(along * 4, thinner + np.r_[np.linspace(0, .9, rows), np.interp(EDGE, [EDGE[-1], .18, EDGE[0]], [.18, .88, .92])][:, None])
    whole = outward(Mesh(points, grid_quads(*lift.shape), np.stack([u, v], -1).reshape(-1, 2), None, shade))
    whole.normals = soft_normals(whole.points, whole.triangles)
    row = whole.triangles // columns
    full_hair = whole.keep(row.max(1) < rows + 2)
    if form or not flat:
        full_hair = merge([full_hair, root(skull[rows + 1], way[rows + 1], lift[rows + 1], whole.uv.reshape(*lift.shape, 2)[rows + 1], .1 if sideburns else 2)])
    # On the temples first hairs lean to where they are combed: back to a low bun, or up.
    lean = np.interp(middle[2], [0, .7], [.035, -.018]) * np.sin(np.radians(2 * np.clip(aslant, -90, 90))) * np.maximum(1 - far / longer / EDGE[1], 0) ** 2
    whole.uv[:, 0] = (along + lean).ravel()
    return full_hair, whole.keep(row.min(1) >= rows)


def root(skull, way, lift, uv, back):
    """Closes full hair towards the skin, where it stands off that: one would look in below it, and through to the sky. back: how far behind that ends."""
    quads = grid_quads(2, len(way))
    quads = quads[((way[:, 1] < back) & (lift > .15))[quads % len(way)].any(1)]
    wall = Mesh(np.vstack([skull + way * lift[:, None], skull - .15 * way]), np.vstack([quads, quads[:, ::-1]]), np.vstack([uv, uv]), np.vstack([way, way]))
    wall.colour *= .65
    return wall.keep(slice(None))


def uneven(aslant, lock):
    """How much further hair grows into the face than its line says: a soft peak in the middle, bays beside it, and each lock has a round front."""
    loose = gaussian_filter1d(np.random.RandomState(7).randn(len(lock) - 1), 2.5, mode='wrap')
    return (.027 * np.exp(-(aslant / 13) ** 2) - .041 * np.exp(-((np.abs(aslant) - 21) / 15) ** 2)
            + .018 * (gaussian_filter1d(lock, 1, mode='wrap') - .7) + .007 * np.append(loose, loose[0]) / loose.std())


def way_around(middle, turn):
    """Where to go from this point of the head, for each part of a full turn."""
    side = np.cross(middle, vec(0, 1, .01))
    side /= np.linalg.norm(side)
    return side * np.cos(2 * np.pi * turn)[..., None] + np.cross(middle, side) * np.sin(2 * np.pi * turn)[..., None]


def distance_to_hairline(middle, around, line, soft=11):
    """The angle from the middle to the hairline for each way around."""
    angle = np.linspace(.1, 3.0, 900)[:, None]
    way = middle * np.cos(angle)[..., None] + around[None] * np.sin(angle)[..., None]
    azimuth = np.degrees(np.arctan2(way[..., 0], -way[..., 1]))
    outside = np.degrees(np.arcsin(np.clip(way[..., 2], -1, 1))) < hairline(azimuth, line)
    reach = angle[np.where(outside.any(0), outside.argmax(0), 899), 0]
    room = np.r_[reach[-5:-1], reach, reach[1:5]]                     # it goes round
    return np.convolve(room, np.pad(np.hanning(soft)[1:-1] / np.hanning(soft).sum(), (11 - soft) // 2), 'valid')


def eased(t, places, values):
    """Through these values without a corner."""
    return PchipInterpolator(places, values)(t)


def eased_ways(paths, soft):
    """The same ways in equal steps and without corners: soft is the share of a way over which they are rounded."""
    steps = paths.shape[1]
    length = np.cumsum(np.linalg.norm(np.diff(paths, axis=1, prepend=paths[:, :1]), axis=-1), 1)
    even = np.stack([np.stack([np.interp(np.linspace(0, far[-1], steps), far, part) for part in way.T], -1) for way, far in zip(paths, length)])
    room = steps // 3
    around = np.pad(even, ((0, 0), (room, room), (0, 0)), 'reflect', reflect_type='odd')       # ends stay where they are
    return gaussian_filter1d(around, soft * steps, axis=1)[:, room:-room]


def soft_way(keys, steps):
    """One strand's way, in equal steps and without a corner where it leaves the head."""
    return eased_ways(smooth(keys, 3 * steps - 2)[None], .04)[0, ::3]


def where_it_bends(paths, rows, round_top=0.0):
    """So many places along the ways, closer where hair bends: its outline would have corners there. round_top: how much closer still over the crown."""
    along = np.diff(paths, axis=1)
    along /= np.linalg.norm(along, axis=-1, keepdims=True) + 1e-9
    bend = np.linalg.norm(np.diff(along, axis=1), axis=-1).mean(0)
    bend = gaussian_filter1d(np.r_[bend[0], bend, bend[-1]], len(bend) / 30)
    weight = np.r_[0, np.cumsum((np.sqrt(bend / (bend.mean() + 1e-9)) + .35) * (1 + round_top * ramp(.34, .2, np.linspace(0, 1, len(bend)))))]
    return np.interp(np.linspace(0, weight[-1], rows), weight, np.linspace(0, 1, len(weight)))


def flow(paths, locks, thick=1.6, tips=.12, tip=.06, seed=2, fine=.16, root=.4, rows=None, bend=0.0, inside=.36, uneven=.06, point=0, near=slice(None), roots=.9, depth=.7, sealed=False, soft=False, crown=0.0, round_top=0.0):
    """A mass of hair in big soft locks. paths (columns, steps, 3) lead from the roots to the ends; tips: how much of the way the locks part.

    rows: of the mesh, when the paths have more steps than it needs; bend: how far, in its thickness, its sides turn to the head, where one would see its dark inner side;
    inside: how light that is; uneven: how much shorter some locks are; point: above 0, each ends in a point of its own, sharper the higher;
    near: the columns whose bends count most when the rows are laid; roots: how light it is where it begins;
    depth: of the creases, as a share of its thickness; sealed: for sides that hang free, with a bend: nothing shines through between outer and inner side;
    soft: they begin as one and end round, not cut; crown: on which part of their way they only slowly part;
    round_top: see where_it_bends()."""
    columns, steps = paths.shape[:2]
    at, t = np.linspace(0, 1, columns), where_it_bends(paths[near], rows - 4 * soft, round_top) if rows else np.linspace(0, 1, steps)
    if soft:                                                                    # more rows where they close; as many columns in each lock, and one in its middle
        t, at = np.r_[t[t < .95], .955, .97, .982, .993, 1], np.interp(np.linspace(0, locks, columns), among(at, locks, seed), at)
    broad = eased(t, [0, .14, .5, .8, 1], [root, .9, 1, .8, tip])
    width = broad * (np.sqrt(np.clip(1 - ((np.maximum(t, .95) - .95) / .05) ** 2, 0, 1)) if soft else 1)
    blunt = (tip > .3 or point > 0) and not soft
    if blunt:                                                                   # closed at the ends
        t, width, broad = np.r_[t, 1], np.r_[width, 0], np.r_[broad, 0]
    lock, random = strands(at, locks, seed, fine), np.random.RandomState(seed).rand(2 * locks)
    long = np.interp(at * locks, np.arange(locks) + .5, 1 - uneven * random[:locks])
    end = strands(at, locks, seed, 0) ** point if point else lock
    if point:                                                                   # the side of a sweep goes nearly to its first tip: cut slantwise, it would show what is below
        first = np.argmax(end[:columns // locks])
        end[:first] = np.linspace(.25 if soft else .62, 1, first, endpoint=False) ** (.5 if soft else 1)
    if soft:                                                                    # each has a length of its own; the last one meets that of the other half
        short = np.append(uneven * random[locks:-1], [.4 * uneven] * 2)
        end, long = end - short[np.arange(columns) * locks // (columns - 1)] / tips, 1 + 0 * at
    # Hair with points narrows only towards them: before that, neighbours that got shorter would shine in patches.
    reach = (t[None] * long[:, None] - t[None] ** (3 if point else 1) * tips * (1 - end)[:, None]) * (steps - 1)
    i = np.minimum(reach.astype(int), steps - 2)
    share, column = (reach - i)[..., None], np.arange(columns)[:, None]
    points = paths[column, i] * (1 - share) + paths[column, i + 1] * share
    if blunt:
        points[1::2, -1] = points[:-1:2, -1]                                    # the inner side has half as many: no cracks between them
    out = points - np.stack([0 * t[None] + 0 * reach, 0 * reach + 1.5, np.minimum(points[..., 2], HEAD[2] + 2)], -1)
    out /= np.linalg.norm(out, axis=-1, keepdims=True) + 1e-9
    crease = depth * (1 - lock)[:, None] * (ramp(0, max(.22, crown), t) if soft else 1)
    half = thick * width[None] * (1 - crease)
    ends = np.minimum(1, 12 * np.minimum(at, 1 - at) + .01)[:, None]           # the outermost locks are thin at their sides
    points = points - out * (bend * thick * broad[None] * (1 - ends))[..., None]         # up to the tips, or these would stick out
    outer, inner = points + out * (half * ends)[..., None], points - out * (.55 * thick * width[None] * ends)[..., None]      # no creases within: they would shine as pale streaks
    # Closed at the roots, or one looks through behind a parting. At the very same place both sides would share their light, which looks like a zip.
    outer[:, 0], inner[:, 0] = points[:, 0], points[:, 0] - .01 * out[:, 0]
    if sealed:
        inner[[0, -1]] = outer[[0, -1]] + .03 * out[[0, -1]]                     # they cross
    ring = np.concatenate([outer, inner[::-2], outer[:1]]).transpose(1, 0, 2)
    dark = inside + (.70 - inside) * ramp(.12, .03, np.minimum(at, 1 - at))                     # not at the sides, where it would draw a line
    light = np.interp(t, [0, .25, 1], [roots, 1, .94])
    if blunt:
        light[-2:] = .8, inside - .06                                                   # cut ends don't shine
    apart = .1 + .9 * ramp(0, crown, t)[:, None] if crown else np.ones((len(t), 1))
    back = 1 - .28 * (1 - lock) * apart
    shade = np.hstack([back, dark[::-2] + 0 * apart, back[:, :1]]) * light[:, None]
    u = np.concatenate([at, at[::-2], at[:1]]) * locks
    u, v = np.broadcast_arrays(u[None], t[:, None])
    quads = grid_quads(*ring.shape[:2])
    if bend:                                                                    # sides that lie on the head are as thin as paper: closed, they would be a row of dark specks
        first = (quads % ring.shape[1]).min(1)
        quads = quads[(first != columns - 1) & (first != ring.shape[1] - 2)]
    if soft:                                                                    # round outside, where the inner side has half as many corners: this lies between them
        m = np.arange(columns // 2)
        between = np.stack([columns + m, columns + m + 1, columns - 2 - 2 * m], -1) + (len(ring) - 1) * ring.shape[1]
        quads = np.vstack([split_quads(quads), between])
    return outward(Mesh(ring.reshape(-1, 3), quads, np.stack([u, v], -1).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3)))


def raised(paths, shape, room):
    """Pushed out to where they lie so far off the shape."""
    deep = room - shape(paths.reshape(-1, 3)).reshape(paths.shape[:2])
    away = paths - CENTRE
    return paths + away / np.linalg.norm(away, axis=-1, keepdims=True) * np.maximum(deep, 0)[..., None]


def risen(mass, hair, soft=.13, free=1.0):
    """Lit as the first hair where it rises out of that: there is no line between them. soft: on which part of its way; free: 0 for points that lie on that hair further on, too."""
    mass.normals = soft_normals(mass.points, mass.triangles)
    near, begun = cKDTree(hair.points).query(mass.points)[1], free * ramp(.02, soft, mass.uv[:, 1:])
    mass.normals = mass.normals * begun + hair.normals[near] * (1 - begun)
    mass.normals /= np.linalg.norm(mass.normals, axis=1, keepdims=True)
    mass.colour = mass.colour * begun + hair.colour[near] * (1 - begun)
    return mass


def bun(centre, radius, axis, locks=5, twist=1.1):
    """A ball of twisted locks."""
    axis = axis / np.linalg.norm(axis)
    side = np.cross(axis, vec(0, 1, .2))
    side /= np.linalg.norm(side)
    other = np.cross(axis, side)
    rows, columns = 12, locks * 6 + 1
    a, b = np.meshgrid(np.linspace(.02, np.pi, rows), np.linspace(0, 1, columns), indexing='ij')
    lock = rounded(b * locks + twist * a)
    r = radius * (1 - .17 * (1 - lock) * np.sin(a))
    way = (np.cos(a)[..., None] * axis * .86
           + np.sin(a)[..., None] * (side * np.cos(2 * np.pi * b)[..., None] + other * np.sin(2 * np.pi * b)[..., None]))
    uv = np.stack([b * locks * .5, a / np.pi], -1).reshape(-1, 2)
    return outward(Mesh((centre + way * r[..., None]).reshape(-1, 3), grid_quads(rows, columns), uv, None,
                        (.68 + .32 * lock).reshape(-1, 1) * np.ones(3)))


def at(azimuth, height, lift):
    return face.on_scalp(azimuth, height, lift)[0]


def way_out(way, lift):
    """Over the skull in this direction from its middle."""
    way = way / np.linalg.norm(way)
    return sdf.march(face.skull, CENTRE, way[None])[0] + way * lift


def sweep(roots, ends, locks=4, lift=2.4, thick=1.1, tips=.10, tip=.10, rise=0.0, seed=5, root=.35, bend=0.0, inside=.36, point=0, rows=None, **more):
    """Hair combed over the head in one sweep, from the line of the roots to the line of the ends: both are lists of (azimuth, height).

    lift: how far it stands off the skull; rise: how much more so before, for a wave over the forehead; root: how much of both where it begins;
    more: see flow()."""
    across = np.linspace(0, 1, locks * 10 + 1)
    start, end = (np.stack([direction(*place) for place in zip(*(np.interp(across, np.linspace(0, 1, len(line)), column) for column in zip(*line)))])
                  for line in (roots, ends))
    t = np.linspace(0, 1, 40)[None, :, None]
    angle = np.arccos(np.clip((start * end).sum(-1), -1, 1))[:, None, None]
    way = (np.sin((1 - t) * angle) * start[:, None] + np.sin(t * angle) * end[:, None]) / np.sin(angle)
    skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    high = lift * eased(t, [0, .2, .6, 1], [root, 1, .88, -.06])
    high = high + rise * eased(t, [0, .35, .8, 1], [root * .57, 1, .26, 0]) * ramp(.25, -.75, way[..., 1:2])
    return flow(skull + way * high, locks, thick, tips, tip, seed, root=.25, rows=rows or (23 if point else 18), bend=bend, inside=inside, point=point, **more)


def fringe(part, ends, lift=2.4):
    """Hair from the parting (azimuth, height) over the forehead to the given ends, in one sweep with an even hem."""
    (a, b), (c, d) = ends[0], ends[-1]
    ends = [(a + np.sign(a - c) * 6, b - 2)] + list(ends) + [(c + np.sign(c - a) * 6, d - 2)]
    spread = np.sign(ends[-1][0] - ends[0][0]) * 7
    roots = [(part[0] - spread, part[1]), (part[0] + spread, part[1])]
    return sweep(roots, ends, round(len(ends) * .6), lift * .66, 1.15, .03, .3, soft=True, sealed=True, bend=.6, uneven=.02, point=.6)


def hairline_distance(p, line=HAIRLINE):
    """Negative above the hairline, in centimetres."""
    q = p - CENTRE
    azimuth = np.degrees(np.arctan2(q[:, 0], -q[:, 1]))
    height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
    return (hairline(azimuth, line) + 3 - height) * .2


def behind_the_shoulder(angle, height):
    """Long hair falls behind the arms, not through them."""
    return np.sign(angle) * np.interp(height, [-20, -11], [max(abs(angle), 2.3), abs(angle)])


def along_the_back(points, room=2.9):
    """Long hair hangs from a head that is deeper than the body: below the neck it comes in and lies on the back. room: between that and its middle."""
    x, y, z = np.moveaxis(points - HEAD, -1, 0)
    back = 8.1 - .022 * x ** 2 + room
    return points + vec(0, 1, 0) * (np.minimum(back - y, 0) * ramp(-7, -23, z))[..., None]


def one_piece(mesh):
    """Modelled hair has no strands: it takes its colour from one spot of the texture."""
    mesh.uv = np.tile([.1, .38], (len(mesh.points), 1))
    return mesh
