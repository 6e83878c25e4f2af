"""Hair as soft clay: a cap of rounded locks that flow from one point of the head, plus buns, tails and curls.

Each style is a function that returns one mesh; the wardrobe lists them. All heads have the same skull, so any hair fits anyone."""
import numpy as np
import face
import sdf
from sdf import vec, ramp
from skeleton import HEAD
from meshes import Mesh, merge, loft, spline, ball, sculpt, grid_quads, outward

CENTRE = HEAD + vec(0, 1.2, 1.0)
HAIRLINE = ([0, 30, 52, 66, 76, 92, 105, 140, 180], [40, 37, 28, 12, -6, -2, -26, -50, -56])


def hairline(azimuth, line=HAIRLINE):
    return np.interp(np.abs(azimuth), *line)


def direction(azimuth, height):
    a, h = np.radians(azimuth), np.radians(height)
    return vec(np.sin(a) * np.cos(h), -np.cos(a) * np.cos(h), np.sin(h))


def rounded(turn):
    """Cross-section of neighbouring locks: round backs and narrow creases."""
    return np.sqrt(np.clip(1 - (2 * (turn % 1) - 1) ** 2, 0, 1)) ** .8


def cap(azimuth, height, locks=16, thick=1.9, crease=.75, swirl=0.0, line=HAIRLINE, front=0.0):
    """Locks that run from the hairline to one point (where a bun, a tail or the crown is).

    swirl turns the locks on their way; front adds volume over the forehead."""
    middle = direction(azimuth, height)
    side = np.cross(middle, vec(0, 1, .01))
    side /= np.linalg.norm(side)
    other = np.cross(middle, side)
    columns, rows = locks * 6 + 1, 14
    turn = np.linspace(0, 1, columns)
    around = side * np.cos(2 * np.pi * turn)[:, None] + other * np.sin(2 * np.pi * turn)[:, None]
    reach = distance_to_hairline(middle, around, line)
    part = np.linspace(0, 1, rows)[:, None]
    angle = part * reach[None]
    way = middle * np.cos(angle)[..., None] + around[None] * np.sin(angle)[..., None]
    skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    lock = rounded(turn[None] * locks + swirl * part)
    edge = np.sqrt(np.clip(1 - part ** 7, 0, 1))
    forehead = front * np.exp(-((way[..., 0]) / .55) ** 2) * ramp(.2, -.6, way[..., 1]) * ramp(.15, .7, way[..., 2])
    lift = (thick + forehead - crease * (1 - lock) * ramp(0, .3, part)) * edge - .35 * (part > .99)
    points = skull + way * lift[..., None]
    shade = .70 + .30 * np.broadcast_to(lock, lift.shape)
    u, v = np.broadcast_arrays(turn[None] * locks * .5, part)
    mesh = Mesh(points.reshape(-1, 3), grid_quads(rows, columns), np.stack([u, v], -1).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3))
    return outward(mesh)


def distance_to_hairline(middle, around, line):
    """The angle from the middle to the hairline for each way around."""
    angle = np.linspace(.1, 3.0, 240)[:, None]
    way = middle * np.cos(angle)[..., None] + around[None] * np.sin(angle)[..., None]
    azimuth = np.degrees(np.arctan2(way[..., 0], -way[..., 1]))
    outside = np.degrees(np.arcsin(np.clip(way[..., 2], -1, 1))) < hairline(azimuth, line)
    found = np.where(outside.any(0), outside.argmax(0), 239)
    reach = angle[found, 0]
    smooth = np.ones(5) / 5
    return np.convolve(np.r_[reach[-3:-1], reach, reach[1:3]], smooth, 'valid')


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


def lock(keys, width, thick=None, steps=12, root=.5, tip=.04):
    """One free strand; flat against the head, thickest before its middle."""
    path = spline(keys, steps)
    t = np.linspace(0, 1, steps)
    shape = np.interp(t, [0, .12, .4, .75, 1], [root, .85, 1, .72, tip])
    away = path - np.c_[0 * t + HEAD[0], 0 * t + 1.5, np.minimum(path[:, 2], HEAD[2] + 2)]
    strand = loft(path, away, width * shape, (thick or width * .5) * shape, 7)
    strand.colour = strand.colour * (.86 + .14 * np.clip(strand.uv[:, :1] * 2, 0, 1))
    return strand


def at(azimuth, height, lift):
    return face.on_scalp(azimuth, height, lift)[0]


def fringe(part, ends, width=2.3, lift=2.4, tip=.12):
    """Locks from the parting (azimuth, height) over the forehead to the given ends."""
    strands = []
    for azimuth, height in ends:
        middle = (part[0] * .45 + azimuth * .55, max(part[1], height) * .5 + height * .5 + 7)
        strands.append(lock([at(part[0], part[1], lift - .6), at(*middle, lift + .5), at(azimuth, height, 1.1)], width, 1.0, 12, .5, tip))
    return strands


def curls(count=170, lift=.8, grow=1.3, size=1.65, points=2300, line=HAIRLINE):
    """Springy curls, modelled in one piece. lift: how far they stand off; grow: how much more so on top."""
    i = np.arange(count) + .5
    height = np.degrees(np.arcsin(1 - 2 * i / count))
    azimuth = (i * 137.508 + 180) % 360 - 180
    keep = height > hairline(azimuth, line) + 5
    random = np.random.RandomState(4)                            # a little disorder, or they look like a pine cone
    azimuth = azimuth[keep] + random.uniform(-5, 5, keep.sum())
    height = height[keep] + random.uniform(-4, 4, keep.sum())
    places = face.on_scalp(azimuth, height, lift + grow * ramp(0, 50, height))
    size = size + .45 * ramp(-10, 50, height) + random.uniform(-.3, .4, len(height))

    def shape(p):
        d = sdf.cut(face.skull(p) - .5 - .75 * lift, hairline_distance(p, line), .5)
        for place, radius in zip(places, size):
            d = sdf.join(d, sdf.sphere(p, place, radius), .5)
        return d

    room = 15 + lift + grow + size.max()
    return one_piece(sculpt(shape, HEAD + vec(-room, -room, -14), HEAD + vec(room, room + 1, room + 3), .6, points, None, .45, 2.0, snap=1))


def fuzz(thick=.55, line=HAIRLINE):
    """Very short hair: the skull's own form."""
    shape = lambda p: sdf.cut(face.skull(p) - thick, hairline_distance(p, line), .35)
    return one_piece(sculpt(shape, HEAD + vec(-14, -14, -14), HEAD + vec(14, 15, 17), .6, 900, None, .7, 2.0, snap=1))


def one_piece(mesh):
    """Modelled hair has no strands: it takes its colour from one spot of the texture."""
    mesh.uv = np.tile([.1, .38], (len(mesh.points), 1))
    return mesh


def hairline_distance(p, line=HAIRLINE):
    """Negative above the hairline, in centimetres."""
    q = p - CENTRE
    azimuth = np.degrees(np.arctan2(q[:, 0], -q[:, 1]))
    height = np.degrees(np.arctan2(q[:, 2], np.hypot(q[:, 0], q[:, 1])))
    return (hairline(azimuth, line) + 3 - height) * .2


def braid(keys, width, links=11):
    """Plump links that lie over each other, thinner towards the end."""
    path = spline(keys, links * 2)
    parts = []
    for i in range(links):
        a, b = path[2 * i], path[2 * i + 1]
        size = width * np.interp(i / links, [0, .2, .8, 1], [.85, 1, .8, .5])
        side = np.cross(b - a, a - HEAD - vec(0, 1, -8))
        side /= np.linalg.norm(side) + 1e-9
        for sign in (1, -1):
            start, end = a + side * sign * size * .75, b - side * sign * size * .1 + (b - a) * .5
            link = loft(np.linspace(start, end, 4), a - HEAD - vec(0, 1, -8), np.array([.5, .75, .7, .3]) * size, np.array([.45, .7, .65, .3]) * size, 6)
            link.colour = link.colour * (.78 + .22 * np.clip(link.uv[:, 1:] * 1.5, 0, 1))
            parts.append(link)
    return merge(parts)


def behind_the_shoulder(angle, height):
    """Long hair falls behind the arms, not through them."""
    return np.sign(angle) * np.interp(height, [-20, -11], [max(abs(angle), 2.3), abs(angle)])


def around(azimuths, rings, width, root=30, sway=.0, tip=.1, thick=1.7, steps=11):
    """Locks that hang all around: rings are (distance from the middle, height)."""
    parts = []
    for i, azimuth in enumerate(azimuths):
        a, wave = np.radians(azimuth), sway * np.sin(i * 2.2)
        way = [HEAD + vec(np.sin(b) * (r + (wave if j % 2 else -wave)), 1.6 - np.cos(b) * (r + wave) * .95, z)
               for j, (r, z) in enumerate(rings) for b in [behind_the_shoulder(a, z)]]
        parts.append(lock([at(azimuth * .9, root, 1.0)] + way, width, thick, steps, .5, tip))
    return parts


BACK = np.r_[np.linspace(82, 180, 6), np.linspace(-160, -82, 5)]


# ---- styles for women -------------------------------------------------------
def low_bun():
    """Swept back into a generous bun low at the neck, two soft strands before the ears."""
    back = direction(180, -4)
    parts = [cap(180, -4, 18, 1.8, .7, front=.8), bun(CENTRE + back * 15.0, 5.2, back)]
    parts += fringe((24, 66), [(-34, 37), (-58, 22)], 2.6)
    parts += fringe((24, 66), [(50, 30)], 2.2)
    for side in (1, -1):
        x = side * 11.4
        way = [(x * .97, -3.4, 5), (x * 1.07, -3.6, -1), (x * 1.13, -3.8, -6.5), (x * 1.10, -3.8, -11.5)]
        parts.append(lock(HEAD + np.array(way), 1.0, .6))
    return merge(parts)


def top_knot():
    """A big knot on the crown."""
    up = direction(180, 68)
    return merge([cap(180, 68, 16, 1.7, .65), bun(CENTRE + up * 16.4, 5.6, up)] + fringe((-8, 49), [(36, 31), (60, 12)], 2.0, 2.0))


def ponytail():
    """A bouncy tail high on one side of the back, and a full fringe."""
    back = direction(158, 48)
    root = CENTRE + back * 14.2
    parts = [cap(158, 48, 16, 1.7, .65), ball(root, (2.5, 2.3, 2.5), 6)]
    for side, out, width, length in ((0, 0, 3.9, 1.0), (-2.2, .6, 2.9, .86), (2.4, .6, 3.0, .92), (.6, 2.2, 2.9, .78)):
        keys = [root, root + vec(3.5 + side * .5, 3.5 + out, 3.2), root + vec(8.2 + side, 4.6 + out, -3),
                root + vec(9.0 + side * 1.1, 3.6 + out, -13 * length),
                root + vec(6.6 + side * .6, 3.4, -22 * length), root + vec(9.0 + side * .4, 3.0, -29 * length)]
        parts.append(lock(keys, width, width * .8, 15, .45, .22))
    parts += fringe((-14, 74), [(-58, 16), (-43, 24), (-26, 28), (-8, 30), (10, 30), (28, 28), (45, 23), (60, 14)], 3.2, 2.2, .75)
    return merge(parts)


def long_waves():
    """Loose waves over the back, a parting at the side."""
    parts = [cap(25, 80, 18, 1.9, .7)]
    parts += around(BACK, [(13.0, -6), (13.4, -14), (12.2, -22), (12.8, -30)], 3.5, sway=.35)
    parts += fringe((25, 68), [(-36, 36), (-60, 20)], 2.7)
    parts += fringe((25, 68), [(52, 28)], 2.2)
    return merge(parts)


def bob():
    """Chin-long and smooth, with a full fringe."""
    parts = [cap(8, 84, 18, 1.9, .45)]
    parts += around(np.r_[np.linspace(66, 180, 8), np.linspace(-164, -66, 7)], [(13.2, -3), (13.6, -9), (12.6, -15.5), (11.0, -17)], 3.6, 26, tip=.5)
    parts += fringe((0, 82), [(-56, 16), (-40, 22), (-23, 25), (-6, 26), (11, 26), (28, 24), (44, 20), (58, 14)], 3.3, 2.2, .75)
    return merge(parts)


def long_braids():
    """Many thin braids, half of them tied up."""
    up = direction(180, 58)
    parts = [cap(180, 58, 22, 1.5, .85), bun(CENTRE + up * 15.6, 4.2, up, 8)]
    for i, azimuth in enumerate(np.r_[np.linspace(78, 180, 9), np.linspace(-170, -78, 8)]):
        a, r = np.radians(azimuth), 12.8 + .8 * (i % 2)
        way = [HEAD + vec(np.sin(b) * (r + .3 * j), 1.6 - np.cos(b) * r * .95, z)
               for j, z in enumerate((-7, -16, -25, -33 + 2 * (i % 3))) for b in [behind_the_shoulder(a, z)]]
        parts.append(lock([at(azimuth * .92, 14, .6)] + way, 1.15, 1.15, 11, .8, .7))
    return merge(parts)


def pixie():
    """Short and lively, swept over the forehead."""
    line = ([0, 30, 52, 66, 76, 92, 105, 140, 180], [42, 39, 30, 12, -8, -4, -22, -46, -52])
    parts = [cap(155, 66, 17, 1.7, .7, .4, line, .6)]
    parts += fringe((46, 60), [(-66, 12), (-52, 20), (-36, 27), (-18, 32), (0, 36)], 3.0, 2.7, .25)
    parts += fringe((40, 66), [(62, 18)], 2.4, 2.0, .3)
    for side in (1, -1):
        parts.append(lock([at(side * 72, 28, 1.6), at(side * 76, 8, 1.3), at(side * 80, -10, .7)], 1.7, .8))
    return merge(parts)


def braided_crown():
    """A braid laid around the head, blossoms of hair at the back."""
    azimuth = np.linspace(-168, 168, 30)
    ring = face.on_scalp(azimuth, 30 + 20 * np.cos(np.radians(azimuth)), 2.1)
    back = direction(180, 5)
    parts = [cap(180, 20, 18, 1.5, .6), braid(ring, 2.5, 24), bun(CENTRE + back * 13.8, 4.0, back)]
    return merge(parts + fringe((-30, 56), [(40, 30), (60, 14)], 2.2, 1.8))


def afro():
    """A big round cloud of curls."""
    return curls(260, 4.2, 2.2, 2.0, 3000)


def puffs():
    """Two round puffs high on the head."""
    parts = [cap(0, 88, 20, 1.3, .6)]
    for side in (1, -1):
        middle = CENTRE + direction(side * 118, 50) * 17.4
        way = np.array([direction(a, h) for a, h in zip(np.arange(34) * 137.5, np.degrees(np.arcsin(np.linspace(-.95, .95, 34))))])
        shape = lambda p, c=middle: np.minimum.reduce([sdf.sphere(p, c, 4.9)] + [sdf.sphere(p, c + w * 4.4, 1.7) for w in way])
        parts.append(one_piece(sculpt(shape, middle - 7, middle + 7, .6, 900, None, .5, 2.0, snap=1)))
    return merge(parts)


# ---- styles for men ---------------------------------------------------------
TIDY = ([0, 30, 52, 66, 76, 92, 105, 140, 180], [42, 39, 31, 14, 0, 6, -14, -42, -48])


def swept():
    """Short and tidy, parted at the side, with a soft wave over the forehead."""
    part = (42, 56)
    parts = [cap(150, 62, 15, 1.5, .55, .5, TIDY, .8)]
    parts += fringe(part, [(-64, 24), (-48, 32), (-30, 38), (-10, 41)], 3.2, 2.7, .35)
    parts += fringe((30, 70), [(-70, 42), (-45, 52)], 3.2, 2.6, .3)
    return merge(parts + fringe(part, [(66, 26)], 2.6, 2.0, .3))


def short_curls():
    return curls(line=TIDY)


def quiff():
    """Brushed up and back from the forehead."""
    parts = [cap(180, 58, 16, 1.5, .5, 0, TIDY)]
    for azimuth in (-46, -30, -15, 0, 15, 30, 46):
        high = 3.6 * np.cos(np.radians(azimuth * 1.2)) ** .5
        keys = [at(azimuth, 41 - abs(azimuth) * .10, .6), at(azimuth * .9 + 5, 52, high), at(azimuth * .8 + 12, 70, .75 * high + .6), at(azimuth * .6 + 160, 82, 1.0)]
        parts.append(lock(keys, 3.0, 1.6, 12, .6, .12))
    return merge(parts)


def buzz():
    return fuzz(.55, TIDY)


def bun_and_beard():
    """Long hair tied into a small knot."""
    up = direction(180, 44)
    return merge([cap(180, 44, 17, 1.5, .65, 0, TIDY), bun(CENTRE + up * 15.2, 3.5, up)])


def locs():
    """Locs to the shoulders, held back."""
    parts = [cap(170, 70, 20, 1.6, .9, 0, TIDY)]
    for i, azimuth in enumerate(np.r_[np.linspace(86, 180, 9), np.linspace(-170, -86, 8)]):
        a, r = np.radians(azimuth), 12.6 + .9 * (i % 2)
        way = [HEAD + vec(np.sin(a) * r, 1.6 - np.cos(a) * r * .95, z) for z in (-6, -12, -18 + 2 * (i % 3))]
        parts.append(lock([at(azimuth * .92, 18, .8)] + way, 1.3, 1.3, 9, .85, .75))
    return merge(parts)


def shaggy():
    """Wavy and a little too long, as if the wind had combed it."""
    parts = [cap(20, 78, 17, 2.0, .8, .4, TIDY, .5)]
    parts += around(np.r_[np.linspace(78, 180, 7), np.linspace(-164, -78, 6)], [(13.3, -4), (13.2, -9), (13.6, -13)], 3.2, 28, .4, .15)
    parts += fringe((22, 66), [(-66, 16), (-50, 26), (-32, 32), (-12, 36)], 2.9, 2.6, .2)
    return merge(parts + fringe((22, 66), [(44, 30), (64, 16)], 2.7, 2.4, .2))


def side_part():
    """Combed and shining."""
    parts = [cap(150, 60, 20, 1.35, .35, .3, TIDY, .4)]
    part = (-40, 54)
    parts += fringe(part, [(66, 22), (52, 32), (34, 38), (14, 42), (-6, 44)], 3.0, 2.1, .4)
    return merge(parts + fringe(part, [(-66, 24)], 2.4, 1.7, .3))


def high_top():
    """Tight curls, short at the sides and high on top."""
    line = ([0, 30, 52, 66, 92, 105, 140, 180], [42, 40, 36, 30, 26, 24, 18, 14])
    top = curls(230, 1.6, 2.6, 1.5, 2200, line)
    return merge([fuzz(.45, TIDY), top])


# ---- wrapped in cloth -------------------------------------------------------
def headscarf():
    """A soft scarf around head and neck, laid over the shoulders."""
    from body import Body
    body = Body('slim')

    def shape(p):
        q = p - HEAD
        d = sdf.join(face.skull(p) - 1.35, sdf.cone(p, HEAD + vec(0, 1.5, -8), HEAD + vec(0, 1.0, -19), 10.0, 6.8), 5)
        d = sdf.join(d, sdf.ellipsoid(q, (0, -1.2, -6.5), (14.6, 12.6, 9.5)), 3)               # room for the widest cheeks
        d = sdf.join(d, np.maximum(sdf.join(body.trunk(p), body.arms(p), 3) - 2.8, 106.5 + .07 * p[:, 0] ** 2 - p[:, 2]), 4)
        opening = (np.hypot(q[:, 0] / 9.8, (q[:, 2] + 1.4) / 11.6) - 1) * 9
        folds = .22 * np.sin(q[:, 2] * .9 + np.abs(q[:, 0]) * .35 + q[:, 1] * .3) * ramp(2, -8, q[:, 2])
        return sdf.cut(d + folds, -np.maximum(opening, q[:, 1] + 1.5), .9)
    return one_piece(sculpt(shape, HEAD + vec(-22, -17, -34), HEAD + vec(22, 17, 17), .7, 2400, None, .6, 3.0, snap=1))


def turban():
    """Cloth wound in soft layers, crossing over the forehead."""
    line = ([0, 25, 50, 75, 92, 120, 180], [30, 25, 17, 9, 5, -4, -14])
    parts = []
    for sign, thick in ((1, 2.6), (-1, 3.3)):
        azimuth = np.linspace(-180, 180, 41)
        for i in range(5):
            height = np.interp(np.abs(azimuth), [0, 90, 180], [34 + 9.5 * i, 14 + 11 * i, 2 + 13 * i]) + sign * (13 - 1.5 * i) * np.sin(np.radians(azimuth))
            ring = face.on_scalp(azimuth, np.minimum(height, 86), thick + .25 * i)
            band = loft(ring, ring - HEAD, 2.7, .75, 7)
            band.colour = band.colour * (.80 + .20 * np.abs(1 - 2 * band.uv[:, :1]))
            parts.append(band)
    crown = cap(0, 89, 10, 3.2, .35, .6, line)
    return merge([crown] + parts)
