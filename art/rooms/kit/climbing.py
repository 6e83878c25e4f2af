"""Whole round blossoms that grow on something: an arch seen from close by, a bush. Each sits on what carries it, beside its neighbours."""
import numpy as np
from colours import *
from flowers import DEEP, blossom, full_blossom, leaf
from garden import arch_line
from petals import broad_leaf, full_flower, open_flower
from shapes import join, mix, normals, tube

PETALS = (ROSE, WHITE, PINK, PEACH, WHITE, ROSE, CREAM, PINK, WHITE, PEACH)
LEAN = np.radians(44)  # from the front to either side, so that two rows of blossoms meet like a roof


def climbing(line, thick=0.055, sizes=(0.09, 0.066, 0.078, 0.06, 0.086, 0.072, 0.094), seed=3, sides=4, petals=PETALS, layered=False):
    """a green vine along a line, with blossoms in two rows on its front and leaves that look out between them; those of the first colour are full.
    layered: of single petals, for an arch that fills a picture at night"""
    dice = np.random.default_rng(seed)
    steps = np.hstack([0, np.cumsum(np.linalg.norm(np.diff(line, axis=0), axis=1))])
    at = lambda way: np.array([np.interp(way, steps, line[:, i]) for i in range(3)])
    front = np.array([0, -1, 0])
    parts = [tube(line, thick, 7).paint(*((mix(MOSS, DEEP, 0.5), MOSS) if layered else (MOSS, LEAF)))]
    ends, way, k = [0.0, 0.0], 0.0, 0  # of the last blossom in each row
    while True:
        r = sizes[k % len(sizes)]
        way = max(ends[k % 2] + r + 0.004, way + r)
        if way + r > steps[-1]:
            return join(parts)
        place, along = at(way), at(way + 0.02) - at(way - 0.02)
        side = np.cross(along, front) / np.linalg.norm(along) * (-1) ** k
        out = front * np.cos(LEAN) + side * np.sin(LEAN)
        colour = petals[k % len(petals)]
        if layered:  # cupped petals would hide a flower from the side, and need more room
            flower = (open_flower if k % 3 else full_flower)(r * 1.14, colour)
            place, looks = place + side * r * 0.18, out + front * 0.45
        else:
            flower, looks = (full_blossom if colour == petals[0] else blossom)(r, colour, sides=sides), out
        parts.append(flower.turn(dice.uniform(0, 72)).face(looks).move(*(place + out * (thick + r * 0.12))))
        ends[k % 2] = way + r
        angle = np.degrees(np.arctan2(side[2], side[0]))
        for number, root in enumerate((at(way), at(way + r))):  # each leaf lies with one edge over the next
            long, tint = r * dice.uniform(1.45, 1.7), (LEAF, MOSS, SAGE)[(k + number) % 3]
            green = (broad_leaf(long * 1.15, tint) if layered else leaf(long, tint, 0.31, fine=True)).turn(24, 'x')
            parts.append(green.turn(angle + dice.uniform(-8, 8)).face(front + side * 0.45).move(*(root + side * (thick * 0.7 + layered * r * 0.3))))
        k += 1


def flowering_arch(width=2.3, height=2.45, depth=0.5, colour=WHITE):
    """two hoops with rungs; the one in front is overgrown"""
    line = arch_line(width, height)
    hoops = [tube(line + (0, y, 0), 0.035, 12) for y in (-depth / 2, depth / 2)]
    rungs = [tube([p + (0, y * depth, 0) for y in (-0.5, -0.2, 0, 0.2, 0.5)], 0.018, 6) for p in line[2:-2:3]]
    return join(join(hoops + rungs).paint(colour), climbing(line + (0, -depth / 2, 0)))


def dotted(crown, count, r=0.06, colours=(ROSE, WHITE, PINK), seed=1, sides=4, above=0.0):
    """a crown with blossoms on the side that is seen and above a height, none so near another that they touch"""
    dice = np.random.default_rng(seed)
    around = normals(crown.points, crown.triangles)
    seen = np.flatnonzero((around[:, 1] < -0.2) & (around[:, 2] > -0.1) & (crown.points[:, 2] > max(r, above)))
    parts, taken = [crown], np.zeros((0, 3))
    for i in dice.permutation(seen):
        beside = crown.points - crown.points[i]
        is_free = (beside[np.linalg.norm(beside, axis=1) < 1.3 * r] @ around[i] < 0.15 * r).all()  # not in a fold
        if is_free and len(taken) < count and (np.linalg.norm(taken - crown.points[i], axis=1) > 2.2 * r).all():
            taken = np.vstack([taken, crown.points[i]])
            flower = blossom(r, colours[len(taken) % len(colours)], sides=sides).turn(dice.uniform(0, 72))
            parts.append(flower.face(around[i]).move(*(crown.points[i] + around[i] * r * 0.05)))
    return join(parts)
