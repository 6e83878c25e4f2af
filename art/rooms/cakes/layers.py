"""The three tiers every cake is built of, and what they have in common with ribbons, patterns and decorations.

Metres, Z up. A cake stands at the origin; each part already sits in its place, so the game only has to put them together."""
import numpy as np
from cake import Side, tier_outline
from shapes import Shape, ball, join, turned

ROUND, FLOWER, SQUARE, HEART = SHAPES = (1, 2, 3, 4)
TIERS = (1, 2, 3)  # from the bottom up
FLOORS, HEIGHTS, WIDTHS = (0.0, 0.155, 0.29), (0.155, 0.135, 0.115), (0.44, 0.315, 0.20)
TOP = FLOORS[-1] + HEIGHTS[-1]
NAMES = {ROUND: 'round', FLOWER: 'flower', SQUARE: 'square', HEART: 'heart'}
# the shapes of the three tiers for each choice of a child; the lowest one also chooses the stand's plate
TIERS_OF = {1: (1, 1, 1), 2: (2, 2, 2), 3: (3, 3, 3), 4: (4, 4, 4), 5: (1, 4, 4), 6: (1, 3, 1), 7: (1, 1, 4), 8: (2, 1, 4)}
STAGE_TURNS = {1: 0, 2: 12.38, 3: 44.53, 4: 102}  # and how far the game turns the stand for it
EDGE = 0.017  # how round the upper edge is
PIPING = 0.06  # so much of a heart's picture, from its upper edge, has the colour of the pearls around its top


def outline(shape, tier, points=120):
    return tier_outline(NAMES[shape], WIDTHS[tier - 1], points)


def floor(tier):
    return FLOORS[tier - 1]


def height(tier):
    return HEIGHTS[tier - 1]


def side(shape, tier):
    return Side(outline(shape, tier))


class Wrapped:
    """a Shape whose points know their place on a picture"""

    def __init__(self, shape, uv):
        self.shape, self.uv = shape, np.asarray(uv, float)

    def __add__(self, other):
        return Wrapped(join(self.shape, other.shape), np.vstack([self.uv, other.uv]))


def around(shape, tier, rows, repeats, across=9):
    """rows of points around a tier. Each row: (height, how far in, how much of the way to the middle, place on the picture).
    The picture is repeated; every repeat has its own points, so it never has to wrap."""
    ring = side(shape, tier)
    points, uv, triangles = [], [], []
    for k in range(repeats):
        t = np.linspace(0, 1, across)
        x, y = ring.spot(np.minimum((k + t) / repeats, 1 - 1e-7))
        start = len(points) * across
        for j, (z, inset, shrink, v) in enumerate(rows):
            r = np.hypot(x, y)
            share = (1 - inset / r) * (1 - shrink)
            points.append(np.c_[x * share, y * share, np.full(across, z)])
            uv.append(np.c_[t, np.full(across, v)])
            if j:
                a = start + (j - 1) * across + np.arange(across - 1)
                triangles.append(np.vstack([np.c_[a, a + 1, a + across + 1], np.c_[a, a + across + 1, a + across]]))
    s = Shape(np.vstack(points), np.vstack(triangles)).outward()
    return Wrapped(s.move(z=floor(tier)), np.vstack(uv))


def repeats(shape, tier):
    """so many that a pattern is equally large on every tier"""
    return max(3, round(side(shape, tier).length / 0.165))


def body(shape, tier):
    """the tier itself, with a row of icing pearls around its foot. The picture runs from foot (1) to top (0)"""
    h, r = height(tier), EDGE
    rows = [(0.0, 0.004, 0, 1.0), (0.006, 0, 0, 0.97), (h * 0.5, 0, 0, 0.64), (h - r, 0, 0, 0.32)]
    rows += [(h - r * (1 - np.sin(a)), r * (1 - np.cos(a)), 0, 0.32 - 0.08 * np.sin(a)) for a in np.radians((30, 60, 90))]
    rows += [(h, r, 0.45, 0.12), (h, r, 1 - 1e-3, 0.1 if shape == HEART else 0.0)]
    tier_body = around(shape, tier, rows, repeats(shape, tier))
    ring = side(shape, tier)
    pearl = ball(0.0085, 6, 4)
    pearls = join(ring.set_around(lambda k: pearl.copy(), int(ring.length / 0.0205), 0.0065)).move(z=floor(tier))
    tier_body += Wrapped(pearls, np.tile((0.5, 0.1), (len(pearls.points), 1)))
    return tier_body + heart_line(ring, tier) if shape == HEART else tier_body


def heart_line(ring, tier):
    """pearls around the top, in a colour of their own: they show the heart from low in front, too"""
    r, count, pearls = 0.0092, int(ring.length / 0.0205), []
    for u in np.arange(count) / count:
        x, y = ring.spot(u, -0.005)
        pearl = turned([(r, -0.3 * r), (0.8 * r, 0.55 * r), (0, r)], 6)  # the other half is in the icing
        pearls.append(pearl.face(ring.outward(u) + (0, 0, 1)).move(float(x), float(y), height(tier) - 0.006))
    pearls = join(pearls).move(z=floor(tier))
    return Wrapped(pearls, np.tile((0.5, PIPING / 2), (len(pearls.points), 1)))


def skin(shape, tier):
    """a thin layer around the side that carries a pattern"""
    h = height(tier)
    rows = [(0.019, -0.0016, 0, 1.0), (h - EDGE * 0.9, -0.0016, 0, 0.0)]
    return around(shape, tier, rows, repeats(shape, tier), 13)
