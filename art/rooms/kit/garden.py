"""Sky, hills, lawns, arches, pergolas, stages and lamps for scenes outdoors"""
import numpy as np
from colours import *
from flowers import garland
from shapes import Shape, join, mix, patch, rgb, round_outline, smooth, tube, turned


def blend(stops, t):
    """colour at t from a list of (place, colour)"""
    at = [s[0] for s in stops]
    table = np.array([rgb(s[1]) for s in stops])
    return np.stack([np.interp(t, at, table[:, i]) for i in range(3)], -1)


def sky(stops, far=16, width=34, low=-1, high=13, sun=None, sun_colour='#FFF3C4', sun_size=3.0):
    """a painted sheet behind everything; sun = (x, z) of a soft glow"""
    s = patch(lambda u, v: (u * width / 2, far + 0 * u, low + (high - low) * v), 36, 26, u=(-1, 1))
    s.colours[:, :3] = blend(stops, (s.points[:, 2] - low) / (high - low))
    if sun:
        away = np.hypot(s.points[:, 0] - sun[0], s.points[:, 2] - sun[1]) / sun_size
        share = np.exp(-(away**1.4))[:, None]
        s.colours[:, :3] = s.colours[:, :3] * (1 - share) + rgb(sun_colour) * share
    return s


def disc(r, colour, opacity=1.0, rim=0.0, points=32):
    """a flat round light looking to -Y; opacity falls to rim at the edge: sun, halo"""
    a = np.linspace(0, 2 * np.pi, points, endpoint=False)
    rings = [(0, opacity), (0.35, opacity * 0.62 + rim * 0.38), (0.68, opacity * 0.2 + rim * 0.8), (1, rim)]
    p = np.vstack([np.c_[np.cos(a), a * 0, np.sin(a)] * r * k for k, _ in rings])
    i = np.arange(points)
    j = (i + 1) % points
    t = [np.c_[i + k * points, j + k * points, j + (k + 1) * points] for k in range(3)] + [
        np.c_[i + k * points, j + (k + 1) * points, i + (k + 1) * points] for k in range(3)
    ]
    s = Shape(p, np.vstack(t)).paint(colour)
    s.colours[:, 3] = np.repeat([o for _, o in rings], points)
    return s


def cloud(width=2.0, colour=WHITE, low=None, seed=1):
    """a paper cloud: rounds in a row that grow out of one calm, level body with round ends"""
    dice, half = np.random.default_rng(seed), 0.52
    x = -half * np.cos(np.linspace(0, np.pi, 23))
    pillow = 0.062 * (1 - np.abs(x / half) ** 3) ** 0.5
    top = pillow
    for middle, size in zip(np.linspace(-0.36, 0.36, 4), (0.3, 0.46, 0.40, 0.26)):
        arc = 0.4 * size * np.sqrt(np.clip(1 - ((x - middle) / (0.575 * size)) ** 2, 0, None))
        top = np.maximum(top, arc * dice.uniform(1, 1.08))
    edges = np.r_[np.c_[x, 0 * x, top], np.c_[x, 0 * x, -pillow]] * width
    i = np.arange(len(x) - 1)
    j = i + len(x)
    return Shape(edges, np.vstack([np.c_[i, j, j + 1], np.c_[i, j + 1, i + 1]])).paint(mix(colour, PEACH, 0.3) if low is None else low, colour)


def melt(cloud, sky, rim=0.035):
    """gives a cloud that hangs in its place an edge that turns into the sky, whose colours sky tells: one that is hardly lighter has steps from close by"""
    n = len(cloud.points) // 2
    loop = np.r_[np.arange(n), np.arange(2 * n - 2, n, -1)]
    edge = cloud.points[loop]
    along = np.roll(edge, -1, 0) - np.roll(edge, 1, 0)
    out = np.cross(along, edge * (1, 1, 0))
    out = edge + rim * out / np.linalg.norm(out, axis=1)[:, None]
    i, j = np.arange(len(loop)), np.roll(np.arange(len(loop)), -1)
    ring = Shape(np.vstack([edge, out]), np.vstack([np.c_[i, j, j + len(loop)], np.c_[i, j + len(loop), i + len(loop)]]))
    ring.colours[:, :3] = np.vstack([cloud.colours[loop, :3], sky(out)])
    return join([cloud, ring.facing(-edge.mean(0))])


FAIR = ((0, '#D3E4F3'), (0.12, '#E6F0F9'), (0.27, '#FAFBFB'), (0.4, WHITE))


def cumulus(width, seed, stops=FAIR):
    """rounds that grow out of a pillow; one run of colour over all of them lets it look like a single soft body"""
    dice = np.random.default_rng(seed)
    rounds = [(0, 0.105, 1.0, 0.21, 2.6)]  # x, z, width, height, how square
    for x, size in ((-0.27, 0.27), (-0.06, 0.42), (0.17, 0.34), (0.33, 0.2)):
        size *= dice.uniform(0.9, 1.08)
        rounds.append((x + dice.uniform(-0.02, 0.02), 0.1 + size * 0.28, size, size * 0.88, 2))
    side, parts = dice.choice((-1, 1)), []
    for k, (x, z, wide, high, power) in enumerate(rounds):
        points = 24 + int(20 * wide)
        o = round_outline(1, points, power) * (wide, high)
        rings = np.vstack([o, o * 0.55, [(0, 0)]]) + (x * side, z)
        i = np.arange(points)
        j = (i + 1) % points
        t = np.vstack([np.c_[i, j, j + points], np.c_[i, j + points, i + points], np.c_[i + points, j + points, i * 0 + 2 * points]])
        parts.append(Shape(np.c_[rings[:, 0], np.full(len(rings), -0.003 * k), rings[:, 1]] * width, t))
    s = join(parts)
    s.colours[:, :3] = blend(stops, s.points[:, 2] / width)
    return s


def hills(far, base, height, colour, haze, bumps=2.0, shift=0.0, width=30):
    rule = lambda u, v: (
        u * width / 2,
        far + 0 * u,
        -1
        + v * (1 + base + height * (np.sin(u * bumps * np.pi + shift) * 0.5 + 0.5 + 0.22 * np.sin(u * bumps * 7 + shift * 3))),
    )
    return patch(rule, 40, 2, u=(-1, 1)).paint(haze, colour)


def tufts(places, size=0.11, colours=(LEAF, MOSS, SAGE), seed=1):
    """little fans of grass"""
    dice, parts = np.random.default_rng(seed), []
    for x, y in places:
        for k in (-1, 0, 1):
            h, lean, w = size * dice.uniform(0.7, 1.2), k * size * 0.4, size * 0.12
            blade = Shape([(-w, 0, 0), (w, 0, 0), (lean, -0.02, h)], [(0, 1, 2)]).paint(
                mix(colours[k + 1], PLUM, 0.15), mix(colours[k + 1], '#FFF2B0', 0.25)
            )
            parts.append(blade.move(x + k * w * 1.4, y, 0))
    return join(parts)


def arch_line(width=2.5, height=3.0, points=40):
    """up one post, around, and down the other"""
    r = width / 2
    a = np.linspace(np.pi, 0, 25)
    line = np.vstack(
        [
            [(-r, 0, 0)],
            [(-r, 0, (height - r) / 2)],
            np.c_[np.cos(a) * r, a * 0, np.sin(a) * r + height - r],
            [(r, 0, (height - r) / 2)],
            [(r, 0, 0)],
        ]
    )
    steps = np.hstack([0, np.cumsum(np.linalg.norm(np.diff(line, axis=0), axis=1))])
    at = np.linspace(0, steps[-1], points)
    return np.stack([np.interp(at, steps, line[:, i]) for i in range(3)], 1)


def garden_arch(width=2.5, height=3.0, depth=0.5, colour=WHITE, seed=3, r=0.075, every=0.085):
    """two hoops with rungs, overgrown with flowers"""
    line = arch_line(width, height)
    hoops = [tube(line + (0, y, 0), 0.035, 8) for y in (-depth / 2, depth / 2)]
    rungs = [tube([p + (0, -depth / 2, 0), p, p + (0, depth / 2, 0)], 0.018, 5) for p in line[2:-2:3]]
    blossom = garland(line + (0, -depth / 2, 0), every, r, 0.09, seed=seed)
    inner = garland(
        line * (0.985, 1, 0.99) + (0, -depth / 2 + 0.05, 0), every * 1.5, r * 0.75, 0.045, front=(0, -0.6, -0.1), seed=seed + 1
    )  # close to the hoop: farther inwards they would hang in the air
    return join([join(hoops + rungs).paint(colour), blossom, inner])


def column(height=2.6, r=0.09, colour=WHITE):
    return turned(
        [
            (0, 0),
            (r * 1.8, 0),
            (r * 1.8, 0.08),
            (r * 1.25, 0.12),
            (r, 0.2),
            (r * 0.9, height * 0.5),
            (r * 0.88, height - 0.2),
            (r * 1.2, height - 0.12),
            (r * 1.6, height - 0.06),
            (r * 1.6, height),
            (0, height),
        ],
        14,
    ).paint(colour)


def sky_ring(stops, r=19, low=-1, high=12, sides=40):
    """a painted sky all around, for places where the camera turns"""
    s = patch(lambda u, v: (np.cos(u * 2 * np.pi) * r, np.sin(u * 2 * np.pi) * r, low + (high - low) * v), sides, 14)
    s.colours[:, :3] = blend(stops, (s.points[:, 2] - low) / (high - low))
    return s


def hill_ring(r, base, height, colour, haze, bumps=6, shift=0.0):
    def rule(u, v):
        a = u * 2 * np.pi
        top = base + height * (np.sin(a * bumps + shift) * 0.35 + 0.5 + 0.25 * np.sin(a * 3 + shift * 2))
        return np.cos(a) * r, np.sin(a) * r, -1 + v * (1 + top)

    return patch(rule, 90, 2).paint(haze, colour)


def palm(height=3.2, seed=3, colour=LEAF):
    """a leaning stem with a crown of long leaves"""
    dice = np.random.default_rng(seed)
    lean = dice.choice((-1, 1)) * 0.16 * height
    line = smooth([(0, 0, 0), (lean * 0.25, 0, height * 0.35), (lean * 0.6, 0, height * 0.7), (lean, 0, height)], 14)
    stem = tube(line, np.linspace(0.05, 0.032, 14) * height * (1 + 0.1 * (np.arange(14) % 2)), 9).paint('#B9845E', '#D6A87C')
    leaves = []
    for k in range(10):
        long = height * dice.uniform(0.42, 0.52)
        one = patch(
            lambda u, v: (
                v * long,
                u * long * 0.17 * np.sin(np.pi * (0.08 + 0.88 * v)),
                long * (0.32 * np.sin(v * 2.2) - 0.42 * v * v) - abs(u) * long * 0.05,
            ),
            2,
            8,
            u=(-1, 1),
        )
        tint = (colour, '#6DB58A', '#A3D79E')[k % 3]
        leaves.append(
            one.facing((0, 0, 1))
            .paint(mix(tint, PLUM, 0.08), mix(tint, '#FFF6B0', 0.2), 0)
            .turn(36 * k + dice.uniform(-9, 9))
            .move(*line[-1])
        )
    return join([stem] + leaves)


def stars(count=70, far=15.5, low=3.0, high=10, width=26, colour='#FFF7D6', seed=2):
    dice, parts = np.random.default_rng(seed), []
    for _ in range(count):
        r = dice.choice((0.025, 0.035, 0.06), p=(0.5, 0.35, 0.15))
        x, z = dice.uniform(-width / 2, width / 2), dice.uniform(low, high)
        parts.append(
            Shape([(x - r, far, z), (x, far, z - r), (x + r, far, z), (x, far, z + r)], [(0, 1, 2), (0, 2, 3)]).paint(colour)
        )
    return join(parts)
