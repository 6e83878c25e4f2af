"""Flowers, leaves, garlands and plants"""
import numpy as np
from colours import *
from shapes import Shape, ball, grid, join, mix, normals, patch, smooth, tube, turned, weld


SHADE, DEEP = '#E0799A', '#2F7F78'  # what petals and leaves turn to in their depths


ROSE_RINGS = ((3, 0.16, 0.48, 0.80, 80), (4, 0.26, 1.0, 0.50, 62))
FULL_RINGS = ((3, 0.08, 0.30, 0.92, 75), (4, 0.16, 0.56, 0.82, 62), (5, 0.24, 0.82, 0.62, 52), (6, 0.30, 1.06, 0.36, 42))


def rose(r=0.06, colour=PINK, rings=ROSE_RINGS, fine=False):
    """a clay rose looking up, its petals wrapped around each other.
    rings, from inside out: (petals, radius below, radius above, height, half width in degrees)"""
    if fine:
        rings = FULL_RINGS
    parts = [
        turned([(r * 0.44, 0), (r * 0.27, r * 0.45), (0, r * 0.74)], 6).paint(
            mix(colour, SHADE, 0.45), mix(colour, SHADE, 0.15)
        )
    ]
    for number, (petals, low, high, height, half) in enumerate(rings):

        def rule(u, v):
            angle = np.radians(half) * u * (0.72 + 0.4 * v - 0.30 * v**4)
            reach = r * (low + (high - low) * v**1.6) * (1 + 0.05 * u)  # one edge lies over the next petal
            return np.cos(angle) * reach, np.sin(angle) * reach, r * height * v * (1 - 0.34 * u * u * v) - r * 0.08 * v**6

        one = patch(rule, 4 if fine else 3, 3 if fine else 2, u=(-1, 1)).facing((-0.5, 0, 1))
        rise = np.clip(one.points[:, 2:] / (r * height), 0, 1) ** 1.3
        one.colours[:, :3] = mix(colour, SHADE, 0.5) * (1 - rise) + mix(colour, WHITE, 0.08 + 0.12 * number) * rise
        parts += [one.copy().turn(360 * (k + number * 0.45) / petals) for k in range(petals)]
    return join(parts).let_through()


def full_rose(r=0.06, colour=PINK):
    """for close views: cakes, bouquets in the hand"""
    return rose(r, colour, fine=True)


def daisy(r=0.05, colour=WHITE, middle=SUN, petals=6):
    parts = [turned([(r * 0.34, 0), (r * 0.26, r * 0.2), (0, r * 0.26)], 6).paint(middle)]
    for k in range(petals):
        p = patch(
            lambda u, v: (v * r, u * r * 0.42 * np.sin(np.pi * (0.12 + 0.7 * v)) ** 0.7, v * r * 0.25), 2, 2, u=(-1, 1)
        ).facing((0, 0, 1))
        parts.append(p.paint(mix(colour, SHADE, 0.2), colour, 0).turn(360 * k / petals))
    return join(parts).let_through()


def five_petals():
    """the outline of a flat flower as complex numbers: each petal is most of a circle, eight points from gap to gap"""
    turn = np.radians(np.arange(-120.5, 120, 30.125))
    return np.concatenate([(0.63 + 0.372 * np.exp(1j * turn)) * np.exp(0.4j * np.pi * k) for k in range(5)])


def floating(r=0.035, colour=WHITE, middle=SUN):
    """a flower on water, its round petals a little raised"""
    rim = np.append(five_petals(), 0) * r
    s = Shape(np.c_[rim.real, rim.imag, np.abs(rim) * 0.22], [(i, (i + 1) % 40, 40) for i in range(40)]).facing((0, 0, 1))
    s.paint(mix(colour, SHADE, 0.2), colour)
    s.colours[:40:8, :3] *= 0.86
    return join(s, turned([(r * 0.27, r * 0.05), (r * 0.2, r * 0.2), (0, r * 0.25)], 10).paint(middle)).let_through()


def puff(r=0.06, colour=PEACH, sides=10):
    """a full round blossom of few points, to fill gaps between the finer ones"""
    wave = lambda a, t: 1 + (0.13 if sides > 14 else 0.05) * np.cos(a * 5 + 9 * t)
    s = turned([(r * 0.5, 0), (r, r * 0.25), (r * 0.8, r * 0.6), (r * 0.35, r * 0.72), (0, r * 0.6)], sides, wave=wave)
    return s.paint(mix(colour, SHADE, 0.25), mix(colour, WHITE, 0.3))


def peony(r=0.06, colour=PEACH, fine=False):
    """a wide open blossom: five broad petals cupped around a golden heart, to fill gaps between the finer ones"""

    def rule(u, v):
        wide = 0.22 + 0.98 * np.sin(np.pi * np.clip(0.08 + 0.66 * v, 0, 1)) ** 0.8
        reach = r * (0.12 + 1.12 * v - 0.10 * u * u * v)
        return reach, u * r * 0.74 * wide, r * (0.52 * v**1.5 + 0.16 * u * u * v + 0.05 * u)  # one edge lies over the next petal

    one = patch(rule, *((4, 5) if fine else (2, 3)), u=(-1, 1)).facing((0, 0, 1))
    far = np.clip(one.points[:, :1] / r, 0, 1)
    one.colours[:, :3] = mix(colour, SHADE, 0.3) * (1 - far) + mix(colour, WHITE, 0.5) * far
    heart = turned([(r * 0.32, 0), (r * 0.30, r * 0.20), (0, r * 0.34)], 5).paint(mix(SUN, CLAY, 0.35), SUN)
    return join([heart] + [one.copy().turn(72 * k) for k in range(5)]).let_through()


def leaf(length=0.09, colour=LEAF, width=0.32, fine=False):
    s = patch(
        lambda u, v: (
            v * length,
            u * length * width * np.sin(np.pi * np.clip(v, 0.02, 0.99)) ** 0.8,
            abs(u) * length * 0.10 + np.sin(v * 2.4) * length * 0.16,
        ),
        2,
        7 if fine else 2,
        u=(-1, 1),
    ).facing((0, 0, 1))
    return s.paint(mix(colour, DEEP, 0.3), mix(colour, '#FFF6C0', 0.2), 0)


def bunch(middle, directions, flowers, r, dice, leaves=1.0):
    """flowers and leaves looking outward from points; flowers = list of (maker, colour)"""
    parts = []
    for place, out in zip(middle, directions):
        maker, colour = flowers[dice.integers(len(flowers))]
        parts.append(maker(r * dice.uniform(0.8, 1.15), colour).turn(dice.uniform(0, 360)).face(out).move(*place))
        if dice.random() < leaves:
            side = leaf(r * dice.uniform(1.5, 2.1), (LEAF, MOSS, SAGE)[dice.integers(3)]).turn(dice.uniform(0, 360))
            parts.append(side.face(out).move(*(np.asarray(place) - np.asarray(out) * r * 0.35)))
    return parts


WEDDING = [(rose, PINK), (rose, ROSE), (rose, WHITE), (peony, PEACH), (peony, CREAM), (daisy, WHITE)]
CLOSE = [(full_rose, PINK), (full_rose, ROSE), (full_rose, WHITE), (full_rose, PEACH), (full_rose, CREAM), (daisy, WHITE)]


def garland(path, every=0.09, r=0.055, thick=0.07, flowers=WEDDING, front=(0, -1, 0.25), seed=1, leaves=1.0):
    """flowers along a line, spread around it on the side that is seen"""
    dice = np.random.default_rng(seed)
    path = np.asarray(path, float)
    steps = np.hstack([0, np.cumsum(np.linalg.norm(np.diff(path, axis=0), axis=1))])
    at = np.arange(0, steps[-1], every)
    line = np.stack([np.interp(at, steps, path[:, i]) for i in range(3)], 1)
    out = np.asarray(front, float) + dice.normal(0, 0.55, line.shape)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    return join(bunch(line + out * thick, out, flowers, r, dice, leaves))


def blossom(r=0.05, colour=PINK, petals=5, sides=6):
    """a flat round blossom in one piece, its petals parted by soft furrows: from near, too, none of them cuts into another"""
    reach, height = np.array([(1.0, -0.1), (0.98, 0.12), (0.8, 0.3), (0.46, 0.27), (0, 0.1)]).T
    a = np.linspace(0, 2 * np.pi, petals * sides + 1)[None]
    lobe = np.abs(np.cos(a * petals / 2)) ** 0.55
    far = reach[:, None]
    out = r * far * (1 - 0.24 * (1 - lobe) * far)
    up = r * height[:, None] * (1 - 0.75 * (1 - lobe) * far)
    s = weld(grid(np.stack([np.cos(a) * out, np.sin(a) * out, up], -1))).facing((0, 0, 1))
    ray = np.hypot(*s.points[:, :2].T) / r
    crest = np.abs(np.cos(np.arctan2(s.points[:, 1], s.points[:, 0]) * petals / 2)) ** 0.55
    light = np.clip(0.25 + 0.75 * ray * crest, 0, 1)[:, None]
    s.colours[:, :3] = mix(colour, SHADE, 0.4) * (1 - light) + mix(colour, WHITE, 0.2) * light
    heart = turned([(r * 0.27, r * 0.12), (r * 0.25, r * 0.28), (r * 0.14, r * 0.38), (0, r * 0.41)], 10 if sides > 3 else 6)
    return join(s, heart.paint(mix(SUN, CLAY, 0.25), SUN)).let_through()


def full_blossom(r=0.05, colour=ROSE, sides=4):
    """a small blossom in a large one"""
    inner = blossom(r * 0.56, mix(colour, WHITE, 0.25), sides=sides).turn(36).move(z=r * 0.27)
    return join(blossom(r, colour, sides=sides), inner)


def chain(path, sizes, colours, free=0.1, front=(0, -1, 0.12)):
    """blossoms side by side on a cord, from its middle outwards, with leaves between them; none touches its neighbour.
    free: so much of both ends is left for a bow"""
    path = np.asarray(path, float)
    steps = np.hstack([0, np.cumsum(np.linalg.norm(np.diff(path, axis=0), axis=1))])
    at = lambda way: np.array([np.interp(way, steps, path[:, i]) for i in range(3)])
    middle = steps[-1] / 2
    r = np.resize(sizes, 99)
    ends = np.cumsum(np.hstack([r[0], 2 * r[1:]]))  # of each blossom, if they touched
    count = int(np.sum(ends + 0.003 * np.arange(99) < middle - free))
    gap = (middle - free - ends[count - 1]) / (count - 1)
    parts = [tube(path, 0.005, 5).paint(MOSS)]
    for side in (-1, 1):
        for k in range(count):
            way = ends[k] - r[k] + k * gap
            if k or side > 0:
                flower = blossom(r[k], colours[k % len(colours)]).turn(90 + 31 * k * side)
                parts.append(flower.face(front).move(*at(middle + side * way)))
            edge = at(middle + side * (way + r[k] + gap / 2)) + (0, 0.008, 0)
            for turn in (70, -70):
                green = leaf(r[k] * 1.25, (LEAF, MOSS)[k % 2], 0.36, fine=True)
                parts.append(green.turn(turn + 20 * side).face(front).move(*edge))
    return join(parts)


def bouquet(r=0.16, count=16, size=0.07, flowers=WEDDING, seed=2, dome=1.15, leaves=0.8):
    """a round bunch sitting at the origin: for vases, tables and hands"""
    dice = np.random.default_rng(seed)
    k = np.arange(count) + 0.5
    height = 1 - k / count * dome
    angle = k * 2.39996
    out = np.stack([np.cos(angle) * np.sqrt(1 - height**2), np.sin(angle) * np.sqrt(1 - height**2), height], 1)
    is_upright = dome < 1                     # then nothing hangs over its green heart
    heart = ball(r * 0.42, 14, 9, 0.8).move(z=r * 0.3) if is_upright else ball(r * 0.72, 8, 5, 0.9).move(z=r * 0.1)
    return join([heart.paint(LEAF if is_upright else MOSS)] + bunch(out * r + (0, 0, r * 0.15), out, flowers, size, dice, leaves))


def posy(r=0.1, colours=(PINK, WHITE, PEACH), sides=4, rings=((0, 1, 0.44), (47, 6, 0.42), (92, 8, 0.42)), make=blossom):
    """a round bunch of whole blossoms around a green ball, each with room for itself: for vases near a camera, and hands.
    rings: (degrees from upright, blossoms, share of r that each has)"""
    parts = [ball(r * 0.93, 16, 10).paint(MOSS, LEAF)]
    k = 0
    for number, (down, count, share) in enumerate(rings):
        for j in range(count):
            out = turned_out(down, 360 * (j + 0.5 * (number == 2)) / count)
            outer = make(r * share, colours[k % len(colours)], sides=sides).turn(47 * k)
            parts.append(outer.face(out).move(*(out * r)))
            k += 1
    for j in range(8):
        out = turned_out(down + 26, 45 * j + 10)
        parts.append(leaf(r * 0.8, (LEAF, MOSS)[j % 2], 0.4, fine=True).turn(25, 'y').turn(45 * j + 10).move(*(out * r * 0.85)))
    return join(parts).move(z=r * 0.28)


def turned_out(down, around):
    """a direction: degrees from upright and around"""
    a, b = np.radians((down, around))
    return np.array([np.sin(a) * np.cos(b), np.sin(a) * np.sin(b), np.cos(a)])


def vase(height=0.24, colour=SKY, flowers=WEDDING, r=0.15, count=16, seed=3, sides=16, dome=1.15, inside=None):
    """dome: above 1 the lowest flowers hang; near a camera they look torn from the side. inside: a bunch in the place of these flowers"""
    pot = turned([(0, 0), (0.26, 0), (0.42, 0.22), (0.38, 0.55), (0.2, 0.82), (0.26, 1)], sides, 12).size(height)
    return join(
        pot.paint(mix(colour, PLUM, 0.08), mix(colour, WHITE, 0.25)),
        (inside or bouquet(r, count, r * 0.5, flowers, seed, dome)).move(z=height + r * (0.5 if dome >= 1 else -0.04)),
    )


def pot_plant(height=1.1, pot=CLAY, leaves=15, seed=4, colour=LEAF, fine=False):
    """large soft leaves on arching stems; fine where it stands near a camera"""
    dice = np.random.default_rng(seed)
    r = height * 0.17
    parts = [
        turned(
            [
                (0, 0),
                (r * 0.72, 0),
                (r * 0.8, r * 0.1),
                (r, r * 1.5),
                (r * 1.08, r * 1.55),
                (r * 1.08, r * 1.75),
                (r * 0.9, r * 1.75),
                (r * 0.85, r * 1.6),
                (0, r * 1.6),
            ],
            16,
        )
    ]
    parts[0].paint(mix(pot, PLUM, 0.1), mix(pot, WHITE, 0.15))
    for k in range(leaves):
        t = k / leaves
        a, reach, top = k * 2.4, r * (1.0 + 1.3 * t), height * (0.98 - 0.52 * t) * dice.uniform(0.92, 1.05)
        tip = np.array([np.cos(a) * reach, np.sin(a) * reach, top])
        stem = smooth([(0, 0, r * 1.5), tip * (0.35, 0.35, 0.75), tip], 5)
        parts.append(tube(stem, 0.008, 4).paint(MOSS))
        blade = leaf(height * 0.32, (colour, MOSS, SAGE)[k % 3], 0.36, fine).turn(35 + 30 * t, 'y')
        parts.append(blade.turn(np.degrees(a)).move(*tip))
    return join(parts)


def leafy(width, depth, height, colour, lumps=13, lump=0.46, seed=5, sides=10, deep=DEEP, sunny='#FFF6B0', own=0):
    """a crown of round clay lumps around its middle; what lies inside other lumps is left out.
    deep and sunny: what the colour turns to below and on top; own: how much of that each lump has for itself, so that it looks round"""
    dice = np.random.default_rng(seed)
    k = np.arange(lumps) + 0.5
    up = 1 - k / lumps * 1.55
    angle = k * 2.39996 + seed
    out = np.stack([np.cos(angle) * np.sqrt(1 - up**2), np.sin(angle) * np.sqrt(1 - up**2), up], 1)
    middles = out * (1 - lump) + dice.normal(0, 0.03, out.shape)
    sizes = lump * dice.uniform(0.82, 1.12, lumps)
    parts = []
    for i in range(lumps):
        s = ball(sizes[i], sides, sides // 2 + 1).turn(dice.uniform(0, 60)).move(*middles[i])
        away = np.linalg.norm(s.points[:, None] - middles[None], axis=2) < sizes * 0.97
        away[:, i] = False
        inside = away.any(1)
        s.triangles = s.triangles[~inside[s.triangles].all(1)]
        tint = mix(colour, sunny, dice.uniform(0, 0.16))
        light = np.clip(s.points[:, 2:] * 0.5 + 0.5, 0, 1)
        light += own * ((s.points[:, 2:] - middles[i, 2]) / sizes[i] * 0.5 + 0.5 - light)
        s.colours[:, :3] = mix(tint, deep, 0.38) * (1 - light) + mix(tint, sunny, 0.34) * light
        parts.append(weld(s))
    return join(parts).size(width / 2, depth / 2, height / 2)


def bush(width=1.0, height=0.8, colour=MOSS, blossoms=0, seed=5, petals=(ROSE, WHITE), sides=10, size=0.07, lumps=13, own=0):
    """a round bush on the ground, with blossoms on the side that is seen"""
    s = leafy(width, width * 0.8, height * 1.3, colour, lumps, 0.46 if lumps > 10 else 0.54, seed, sides, own=own).move(z=height * 0.38)
    s.points[:, 2] = np.maximum(s.points[:, 2], -0.02)
    dice = np.random.default_rng(seed)
    around = normals(s.points, s.triangles)
    seen = np.nonzero((around[:, 1] < -0.1) & (s.points[:, 2] > height * 0.2))[0]
    extra = []
    for k, i in enumerate(dice.choice(seen, min(blossoms, len(seen)), replace=False)):
        maker = (rose, peony, daisy)[k % 3]
        extra.append(
            maker(size * dice.uniform(0.8, 1.2), petals[k % len(petals)]).face(around[i] + (0, -0.3, 0.2)).move(*s.points[i])
        )
    return join([s] + extra)


def tree(height=3.0, colour=LEAF, seed=6, trunk='#B9845E', crown=0.62, lumps=18, sides=10, blossom=False, own=0):
    stem = tube(
        smooth([(0, 0, 0), (0.02, 0, 0.3), (-0.01, 0, 0.62)], 6) * height, np.linspace(0.045, 0.028, 6) * height, 8
    ).paint(trunk)
    top = leafy(
        height * crown,
        height * crown * 0.85,
        height * 0.62,
        colour,
        lumps,
        0.42,
        seed,
        sides,
        *((SHADE, WHITE) if blossom else (DEEP, '#FFF6B0')),
        own
    )
    return join(stem, top.move(z=height * 0.69))


def fairy_lights(on, count=24, above=1.0, r=0.034, colour='#FFF0B8', seed=1, sides=4, level=0.0):
    """small lights on the seen side of a tree or bush; with four sides only far away, where nobody sees their corners.
    level: two neighbours whose heights differ by less would look like eyes in the dark, so one of them is left out"""
    around = normals(on.points, on.triangles)
    seen = np.nonzero((around[:, 1] < -0.25) & (on.points[:, 2] > above))[0]
    chosen = np.random.default_rng(seed).choice(seen, min(count, len(seen)), replace=False)
    aside = np.abs(on.points[chosen, None] - on.points[chosen])
    eyes = (aside[..., 2] < level) & (aside[..., 0] < 5 * level)
    chosen = chosen[~np.tril(eyes, -1).any(1)]
    return join([ball(r, sides, sides // 2).paint(colour).bright().move(*(on.points[i] + around[i] * r)) for i in chosen])
