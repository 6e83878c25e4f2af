"""Curtains, tablecloths, swags, rolls of fabric, cushions, ribbons"""
import numpy as np
from colours import *
from shapes import ball, box, cut_out, join, mix, patch, smooth, turned


def curtain(width=0.7, height=2.2, colour=BLUSH, folds=5, tie=0.42, side=1, deep=0.05, rows=12, ribbon=GOLD, fine=4):
    """hangs from z = height at x = 0 and is tied back towards side (1 = right); tie = 0 hangs straight.
    More rows of points make its bow rounder, and a finer one has more of them in each fold"""

    def rule(u, v):
        waist = np.exp(-(((v - tie) / 0.20) ** 2)) * 0.72 if tie else 0
        flare = 1 - waist - 0.12 * v * (tie > 0)
        return side * (width - (1 - u) * width * flare), -deep * (1 - 0.4 * waist) * np.cos(u * folds * 2 * np.pi), v * height

    s = patch(rule, folds * fine, rows).facing((0, -1, 0)).paint(mix(colour, PLUM, 0.05), colour)
    if not tie:
        return s
    band = box(width * 0.27, 0.14, 0.05, 0.02).paint(ribbon).move(side * width * 0.89, 0, height * tie - 0.02)
    return join(s, band)


def swag(start, end, drop=0.3, height=0.28, colour=WHITE, folds=3, deep=0.05):
    """cloth hanging in a bow between two points"""
    a, b = np.asarray(start, float), np.asarray(end, float)

    def rule(u, v):
        hang = drop * 4 * u * (1 - u)
        wide = height * (0.35 + 0.65 * np.sin(np.pi * u))
        return (
            a[0] + (b[0] - a[0]) * u,
            a[1] + (b[1] - a[1]) * u - deep * (np.sin(v * folds * np.pi) ** 2 + 0.3),
            a[2] + (b[2] - a[2]) * u - hang * (0.45 + 0.55 * v) - v * wide * 0.6,
        )

    return patch(rule, 22, folds * 4).facing((0, -1, 0.3)).paint(colour)


def tablecloth(r=0.55, height=0.74, colour=WHITE, folds=10, flare=0.12):
    """round table dressed to the floor"""
    wave = lambda a, t: 1 + flare * np.clip(1 - t * 1.35, 0, 1) * (np.cos(a * folds) * 0.5 + 0.5)
    return turned(
        [
            (r * 1.06, 0.01),
            (r * 1.05, height * 0.14),
            (r * 1.02, height * 0.6),
            (r, height * 0.95),
            (r * 0.95, height),
            (r * 0.5, height),
            (0, height),
        ],
        folds * 4,
        wave=wave,
    ).paint(colour)


def roll(length=0.9, r=0.07, colour=PINK, sides=14):
    """a roll of fabric lying along Y, its end showing the wound layers"""
    rings = [(0, 0.0), (0.14, 0.0), (0.2, 0.01), (0.42, 0.01), (0.62, 0.01), (0.82, 0.01), (0.96, 0.01), (1, 0.03)]
    profile = [(a * r, -b * r) for a, b in rings] + [(r, -length / 2), (r, -length)]
    s = turned(profile, sides).paint(colour)
    share = np.hypot(s.points[:, 0], s.points[:, 1]) / r
    end = s.points[:, 2] > -r * 0.02
    s.colours[end, :3] = [
        mix(colour, PLUM if k % 2 else WHITE, 0.22 if k % 2 else 0.35) for k in np.round(share[end] * 5).astype(int)
    ]
    s.colours[end & (share < 0.18), :3] = mix(COCOA, WHITE, 0.3)
    return s.turn(90, 'x')


def cushion(width=0.42, colour=MINT, thick=0.14):
    def rule(u, v):
        puffed = np.clip((1 - u**4) * (1 - v**4), 0, 1) ** 0.5
        pinch = 1 - 0.08 * (np.abs(u) ** 2) * (1 - v * v) - 0.08 * (np.abs(v) ** 2) * (1 - u * u)
        return u * width / 2 * pinch, puffed * thick / 2, v * width / 2 * pinch

    front, back = (patch(rule, 8, 8, (-1, 1), (-1, 1)).facing((0, 1, 0)) for _ in range(2))
    return join(front.turn(180), back).move(z=width / 2).paint(colour)


def bow(size=0.12, colour=PINK, tails=1.0):
    """a ribbon bow looking towards -Y"""
    parts = [box(size * 0.2, size * 0.16, size * 0.2, size * 0.07).move(z=-size * 0.1)]
    for side in (-1, 1):
        loop = (
            smooth([(0, 0, 0), (0.28, -0.10, 0.22), (0.55, -0.06, 0.16), (0.5, 0.02, -0.12), (0.2, 0.04, -0.1), (0, 0, 0)], 11)
            * size
            * (side, 1, 1)
        )
        parts.append(strip(loop, size * 0.2))
        if tails:
            tail = smooth([(0, 0, 0), (0.16, -0.05, -0.3), (0.2, 0.0, -0.6), (0.34, -0.05, -0.9)], 7) * size * (side, 1, tails)
            parts.append(strip(tail, size * 0.17, (1, 0, 0)))
    return join(parts).paint(mix(colour, PLUM, 0.1), mix(colour, WHITE, 0.12))


def full_bow(size=0.12, colour=PINK, tails=0.5, inside=None):
    """a plump bow for close views, looking towards -Y; tails = how far they hang down, as a share of the size; inside = the loops' other colour"""
    t = np.linspace(0, 2 * np.pi, 20, endpoint=False)
    lobe = np.c_[0.29 * (1 - np.cos(t)), 0.21 * np.sin(t) * np.sin(t / 2) ** 0.7] * size
    parts = [
        ball(size * 0.105, 9, 6)
        .size(0.9, 0.8, 1.15)
        .paint(mix(colour, PLUM, 0.04), mix(colour, WHITE, 0.2))
        .move(y=-size * 0.06)
    ]
    for side in (-1, 1):
        loop = cut_out(lobe, size * 0.13, size * 0.055).turn(90, 'x').paint(mix(colour, PLUM, 0.05), mix(colour, WHITE, 0.25))
        hollow = (
            cut_out(lobe * (0.62, 0.45) + (size * 0.1, 0), size * 0.02, size * 0.008)
            .turn(90, 'x')
            .paint(mix(colour, PLUM, 0.13) if inside is None else inside)
            .move(y=-size * 0.125)
        )
        parts.append(join(loop, hollow).move(y=size * 0.04).size(side, 1, 1).outward().turn(-side * 9, 'y'))
        if tails:
            end = np.array([(-0.045, 0), (0.045, 0), (0.20, -1), (0.115, -0.86), (0.03, -1)]) * (size * 1.1, size * tails)
            parts.append(
                cut_out(end, size * 0.04, size * 0.015)
                .turn(90, 'x')
                .paint(mix(colour, PLUM, 0.08), colour)
                .size(side, 1, 1)
                .outward()
            )
    return join(parts)


def strip(path, width, across=(0, 1, 0)):
    """a flat ribbon along points"""
    p, half = np.asarray(path, float), np.asarray(across, float) * width / 2
    last = len(p) - 1

    def rule(u, v):
        i = np.round(v * last).astype(int)
        return tuple(p[i, k] + u * half[k] for k in range(3))

    return patch(rule, 1, last, u=(-1, 1)).facing((0, -1, 0.5))
