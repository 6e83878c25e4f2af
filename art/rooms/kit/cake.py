"""Wedding cakes from a list of wishes. Every word in a recipe is a choice a child can make.

recipe = tiers (from the bottom up) + topper + flowers + stand;  make_cake(recipe) gives a Shape standing at the origin.
"""
import numpy as np
from cloth import bow
from colours import *
from flowers import bouquet, bunch, daisy, full_rose, puff, rose
from shapes import ball, cut_out, heart_outline, hoop, join, mix, patch, round_outline, star_outline, tube, turned

SHAPES = ('round', 'square', 'heart', 'flower', 'six')
DECORATIONS = ('plain', 'pearls', 'drip', 'bows', 'dots', 'hearts', 'stars', 'stripes', 'ruffles', 'blossoms')
TOPPERS = ('none', 'couple', 'hearts', 'star', 'rings', 'bouquet')


def tier_outline(shape, width, points=60):
    a = np.linspace(0, 2 * np.pi, points, endpoint=False) - np.pi / 2
    if shape == 'square':
        return round_outline(width, points, 6) * 0.94
    if shape == 'heart':
        o = heart_outline(width * 1.14, points)
        for _ in range(14):  # a soft tip, as if of dough
            o = (np.roll(o, 1, 0) + o * 2 + np.roll(o, -1, 0)) / 4
        return o - (0, o[:, 1].mean())
    r = np.ones(points)
    if shape == 'flower':
        r = 0.88 + 0.12 * np.abs(np.cos(a * 4)) ** 0.75
    if shape == 'six':
        r = (np.cos(np.pi / 6) / np.cos((a + np.pi / 6) % (np.pi / 3) - np.pi / 6)) * 0.6 + 0.4
    return np.c_[np.cos(a) * r, np.sin(a) * r] * width / 2


class Side:
    """the side of a tier, as one long strip: u runs once around, starting at the front"""

    def __init__(self, outline):
        front = np.argmin(outline[:, 1] + np.abs(outline[:, 0]) * 0.5)
        ring = np.roll(outline, -front, 0)
        self.ring = np.vstack([ring, ring[:1]])
        steps = np.hstack([0, np.cumsum(np.linalg.norm(np.diff(self.ring, axis=0), axis=1))])
        self.length, self.at = steps[-1], steps / steps[-1]
        ahead = np.gradient(np.vstack([self.ring[-2:-1], self.ring, self.ring[1:2]]), axis=0)[1:-1]
        out = np.c_[ahead[:, 1], -ahead[:, 0]]
        out *= np.sign(np.sum(out * self.ring) + 1e-9)
        self.out = out / (np.linalg.norm(out, axis=1, keepdims=True) + 1e-9)

    def spot(self, u, away=0.0):
        u = np.asarray(u) % 1.0
        pick = lambda table, i: np.interp(u, self.at, table[:, i])
        return pick(self.ring, 0) + pick(self.out, 0) * away, pick(self.ring, 1) + pick(self.out, 1) * away

    def outward(self, u):
        return np.array([np.interp(u % 1.0, self.at, self.out[:, i]) for i in (0, 1)] + [0.0])

    def band(self, low, high, away=0.004, start=0.0, end=1.0, across=64, wave=None):
        """a ribbon around the side; wave(u, v) pushes it outwards"""

        def rule(u, v):
            x, y = self.spot(np.where(u >= 1, u - 1e-7, u), away + (wave(u, v) if wave else 0))
            return x, y, low + (high - low) * v

        s = patch(rule, across, 3 if wave else 1, (start, end)).outward()
        return s if wave else s.trim()

    def set_around(self, maker, count, z, away=0.0, shift=0.0):
        """copies looking outward; maker(k) gives a shape whose top (Z) is its front"""
        parts = []
        for k in range(count):
            u = (k + shift) / count
            x, y = self.spot(u, away)
            parts.append(maker(k).face(self.outward(u)).move(float(x), float(y), z))
        return parts


def upright(outline, thick=0.008):
    """a small cut-out that stays upright when its front is turned outwards"""
    return cut_out(outline, thick, thick * 0.4)


def drip(side, height, colour):
    """glaze that covers the top and runs down in drops"""

    def rule(u, v):
        fall = height * (
            0.17 + 0.26 * (np.cos(u * 2 * np.pi * 11) * 0.5 + 0.5) ** 1.6 * (0.8 + 0.35 * np.cos(u * 2 * np.pi * 4 + 1))
        )
        inward = np.interp(v, [0, 0.25, 0.4, 0.5, 1], [1, 0.12, 0.01, 0, 0])
        x, y = side.spot(np.where(u >= 1, u - 1e-7, u), 0.006 * np.sin(np.pi * np.clip(v * 1.1 - 0.1, 0, 1)))
        down = np.interp(v, [0, 0.25, 0.4, 0.5, 1], [-0.004, -0.004, -0.002, 0.05, 1])
        return x * (1 - inward), y * (1 - inward), height - np.where(v > 0.4, down * fall, down)

    return patch(rule, 132, 9).outward().paint(colour).trim()


def decorate(kind, side, height, colour, dice):
    light, count = mix(colour, WHITE, 0.3), max(6, int(side.length / 0.09))
    if kind == 'pearls':
        bead = ball(0.0085, 6, 4).paint(mix(colour, WHITE, 0.5))
        beads = max(12, int(side.length / 0.026))
        return side.set_around(lambda k: bead.copy(), beads, height * 0.93, 0.003) + side.set_around(
            lambda k: bead.copy().size(0.8), count, height * 0.55, 0.002
        )
    if kind == 'drip':
        return [drip(side, height, colour)]
    if kind == 'dots':
        dot = turned([(0.013, -0.002), (0.011, 0.004), (0, 0.006)], 10).paint(colour).trim()
        return [
            d
            for row in range(3)
            for d in side.set_around(lambda k: dot.copy(), count, height * (0.3 + 0.22 * row), 0, 0.5 * (row % 2))
        ]
    if kind in ('hearts', 'stars'):
        outline = heart_outline(0.045, 16) if kind == 'hearts' else star_outline(0.05)
        return side.set_around(
            lambda k: upright(outline).paint(colour if k % 2 else light).trim(), max(6, int(side.length / 0.1)), height * 0.52
        )
    if kind == 'stripes':
        n = max(8, int(side.length / 0.055))
        return [side.band(0.004, height - 0.016, 0.0025, (k + 0.25) / n, (k + 0.75) / n, 3).paint(colour) for k in range(n)]
    if kind == 'ruffles':
        rows = max(2, int(height / 0.036))
        frill = lambda shift: lambda u, v: v * 0.014 * (1.1 + np.cos(u * 2 * np.pi * 26 + shift))
        return [
            side.band(height * (k + 0.95) / rows, height * (k + 0.02) / rows, 0.003, wave=frill(k * 1.6), across=130).paint(
                mix(light, colour, k / rows)
            )
            for k in range(rows)
        ]
    if kind == 'blossoms':
        return side.set_around(lambda k: daisy(0.021, light) if k % 2 else puff(0.015, colour, 20), count, height * 0.52, 0)
    if kind == 'bows':
        parts, n = [], max(5, int(side.length / 0.2))
        for k in range(n):
            t = np.linspace(0, 1, 9)
            x, y = side.spot((k + t) / n, 0.005)
            parts.append(tube(np.c_[x, y, height * (0.86 - 0.34 * 4 * t * (1 - t))], 0.006, 5).paint(colour))
            x, y = side.spot(k / n, 0.008)
            parts.append(ball(0.012, 6, 4).paint(light).move(float(x), float(y), height * 0.86))
        return parts
    return []


def make_tier(wish, dice):
    outline = tier_outline(wish.get('shape', 'round'), wish['width'])
    height, colour = wish['height'], wish.get('colour', WHITE)
    side = Side(outline)
    parts = [cut_out(outline, height, 0.018, 4, fine=True).paint(mix(colour, PLUM, 0.04), colour)]
    if wish.get('ribbon'):
        parts.append(side.band(0.004, height * 0.2, 0.003).paint(wish['ribbon']))
        x, y = side.spot(0, 0.012)
        parts.append(bow(height * 0.5, wish['ribbon'], 0.7).move(float(x), float(y), height * 0.13))
    else:
        foot = ball(0.010, 6, 4).paint(mix(colour, WHITE, 0.5))
        parts += side.set_around(lambda k: foot.copy(), int(side.length / 0.024), 0.006)
    return parts + decorate(wish.get('decoration', 'plain'), side, height, wish.get('second', PINK), dice), side


def couple():
    """two tiny clay people"""
    dress = turned([(0, 0), (0.030, 0), (0.032, 0.006), (0.014, 0.045), (0.010, 0.05), (0.013, 0.066), (0, 0.072)], 12).paint(
        WHITE
    )
    suit = turned([(0, 0), (0.013, 0), (0.014, 0.03), (0.019, 0.056), (0.016, 0.066), (0.006, 0.072), (0, 0.072)], 12).paint(
        '#5B74B0'
    )
    parts = []
    for body, x, skin, hair in ((dress, -0.021, '#E9B58F', COCOA), (suit, 0.021, '#B9805A', PLUM)):
        head = ball(0.0135, 10, 7).paint(skin).move(x, 0, 0.084)
        cap = ball(0.0145, 10, 6, 0.9).paint(hair).move(x, 0.004, 0.088)
        parts += [body.move(x), head, cap]
    parts.append(ball(0.008, 8, 5).paint(COCOA).move(-0.021, 0.006, 0.104))
    return join(parts).size(1.45)


def make_topper(kind, colour=PINK):
    if kind == 'couple':
        return couple()
    if kind == 'hearts':
        sticks = [tube([(x, 0, 0), (x, 0, 0.06)], 0.002, 5).paint(GOLD) for x in (-0.03, 0.035)]
        return join(
            sticks
            + [
                cut_out(heart_outline(s, 22), 0.014, 0.005).turn(90, 'x').paint(c).move(x, 0.007, z)
                for s, x, z, c in ((0.085, -0.03, 0.085, colour), (0.065, 0.035, 0.07, mix(colour, WHITE, 0.45)))
            ]
        )
    if kind == 'star':
        return join(
            tube([(0, 0, 0), (0, 0, 0.05)], 0.003, 5).paint(GOLD),
            cut_out(star_outline(0.12), 0.02, 0.008).turn(90, 'x').paint(GOLD, '#FFE9A8').move(0, 0.01, 0.085),
        )
    if kind == 'rings':
        rings = ((-0.02, 24), (0.022, -24))
        return join([hoop(0.034, 0.0055, 24, 7).turn(t).paint(GOLD, '#FFE9A8').move(x, 0, 0.038) for x, t in rings])
    if kind == 'bouquet':
        return bouquet(0.06, 14, 0.032, [(full_rose, colour), (full_rose, WHITE), (round_puff, PEACH)], 6, 1.0).move(z=0.012)
    return None


def round_puff(r, colour):
    return puff(r, colour, 20)


def cascade(levels, colours, dice, size=0.024, close=True):
    """flowers that run down the front from tier to tier; levels = (side, floor, height)"""
    parts = []
    for level, (side, floor, height) in enumerate(levels):
        start = 0.07 if level % 2 else -0.07
        for k in range(7):
            t = k / 6
            u = start * (1 - 2 * t) + dice.normal(0, 0.012)
            x, y = side.spot(u, 0.006)
            out = side.outward(u) + (0, 0, 0.35)
            maker = ((full_rose, round_puff, full_rose, daisy) if close else (rose, puff, rose, puff))[k % 4]
            parts += bunch(
                [(float(x), float(y), floor + height * (0.12 + 0.86 * t))],
                [out / np.linalg.norm(out)],
                [(maker, colours[k % len(colours)])],
                size,
                dice,
                0.9,
            )
    return parts


def cake_stand(width, colour=WHITE, height=0.09):
    r = width / 2
    plate = turned(
        [
            (0, 0),
            (r * 0.45, 0),
            (r * 0.42, 0.012),
            (r * 0.14, 0.03),
            (r * 0.12, height * 0.7),
            (r * 0.3, height - 0.018),
            (r, height - 0.014),
            (r * 1.03, height - 0.004),
            (r * 1.02, height),
            (0, height),
        ],
        40,
    )
    return plate.paint(mix(colour, PLUM, 0.06), colour)


def make_cake(recipe, seed=1, close=True):
    """close=False: simpler flowers for a cake that stands far from the camera"""
    dice = np.random.default_rng(seed)
    parts, levels = [], []
    floor = 0.09
    parts.append(cake_stand(recipe['tiers'][0]['width'] * 1.22, recipe.get('stand', WHITE), floor))
    for wish in recipe['tiers']:
        shapes, side = make_tier(wish, dice)
        parts += [s.move(z=floor) for s in shapes]
        levels.append((side, floor, wish['height']))
        floor += wish['height']
    if recipe.get('flowers'):
        parts += cascade(levels, recipe['flowers'], dice, close=close)
    topper = make_topper(recipe.get('topper', 'none'), recipe.get('accent', PINK))
    return join(parts + ([topper.move(z=floor)] if topper else []))


def tiers(count, colour, ribbon=None, shape='round', decoration=('plain',), second=PINK, width=0.40, height=0.135):
    """quick recipe: equal steps, decorations taken in turn"""
    return [
        dict(
            shape=shape,
            width=width * (1 - 0.27 * k),
            height=height * (1 - 0.06 * k),
            colour=colour,
            ribbon=ribbon,
            decoration=decoration[k % len(decoration)],
            second=second,
        )
        for k in range(count)
    ]


RECIPES = {
    'rose_garden': dict(
        tiers=tiers(3, WHITE, ROSE, decoration=('bows', 'pearls', 'plain'), second=ROSE),
        topper='couple',
        flowers=[PINK, ROSE, WHITE, PEACH],
    ),
    'ocean_party': dict(
        tiers=tiers(3, '#D6EAFB', None, 'square', ('dots', 'drip', 'stars'), SKY, 0.36), topper='star', stand=SUN
    ),
    'mint_ruffles': dict(
        tiers=tiers(2, '#E4F6EF', None, 'flower', ('ruffles', 'blossoms'), MINT, 0.38, 0.16),
        topper='bouquet',
        accent=SUN,
        stand=WHITE,
    ),
    'sunny_hearts': dict(
        tiers=tiers(4, '#FFF1CF', WHITE, 'round', ('stripes', 'hearts', 'dots', 'plain'), SUN, 0.38, 0.12),
        topper='rings',
        stand=MINT,
    ),
    'sweetheart': dict(
        tiers=tiers(2, '#FCE4EC', None, 'heart', ('drip', 'hearts'), PINK, 0.38, 0.14), topper='hearts', stand=LILAC
    ),
}
