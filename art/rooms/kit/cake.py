"""The shape of tiers, and simple cakes that furnish a room. Those that children design are made in cakes/."""
import numpy as np
from colours import *
from shapes import ball, cut_out, heart_outline, join, mix, patch, round_outline, tube, turned


def tier_outline(shape, width, points=60):
    a = np.linspace(0, 2 * np.pi, points, endpoint=False) - np.pi / 2
    if shape == 'square':
        return round_outline(width, points, 6) * 0.94
    if shape == 'heart':
        return plump_heart(points) * width
    r = np.ones(points)
    if shape == 'flower':
        r = 0.88 + 0.12 * np.abs(np.cos(a * 4)) ** 0.75
    return np.c_[np.cos(a) * r, np.sin(a) * r] * width / 2


def plump_heart(points, depth=1.1, notch=0.48, reach=0.61):
    """mostly seen from low in front, where an ordinary heart is a box: so it is long, with round lobes and a deep notch.
    Starts at the notch; its tip and both lobes reach equally far from the middle, so it fits on round tiers, too"""
    a = np.linspace(np.radians(145), 0, 40)
    lobe = np.c_[0.82 + np.cos(a), np.sin(a)]
    lobe[:, 1] -= notch * np.exp(-((lobe[:, 0] / 0.3) ** 2))
    t = np.linspace(0, 1, 40)[1:, None]
    cheek = (1 - t) ** 3 * (1.82, 0) + 3 * (1 - t) ** 2 * t * (1.82, -0.8) + 3 * (1 - t) * t**2 * (0.62, -1.3) + t**3 * (0, -1.8)
    half = np.vstack([lobe, cheek])
    half[0, 0] = 0
    steps = np.hstack([0, np.cumsum(np.linalg.norm(np.diff(half, axis=0), axis=1))])
    at = np.linspace(0, steps[-1], points // 2 + 1)
    half = np.c_[np.interp(at, steps, half[:, 0]), np.interp(at, steps, half[:, 1])]
    o = np.vstack([half, half[-2:0:-1] * (-1, 1)])
    for _ in range(max(1, points // 30)):  # soft, as if of dough
        o = (np.roll(o, 1, 0) + o * 2 + np.roll(o, -1, 0)) / 4
    o = o / np.ptp(o, 0) * (1, depth)
    middles = np.linspace(*np.sort(o[:, 1])[[0, -1]], 99)
    far = [np.hypot(o[:, 0], o[:, 1] - y).max() for y in middles]
    return (o - (0, middles[np.argmin(far)])) / min(far) * reach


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


def couple():
    """two tiny clay people who look ahead"""
    dress = [(0, 0), (0.030, 0), (0.032, 0.006), (0.014, 0.045), (0.010, 0.05), (0.0135, 0.064), (0.0075, 0.0695), (0, 0.0695)]
    suit = [(0, 0), (0.013, 0), (0.014, 0.03), (0.019, 0.056), (0.0165, 0.065), (0.0075, 0.0695), (0, 0.0695)]
    parts = []
    for body, colour, x, skin, hair in ((dress, WHITE, -0.021, '#E9B58F', COCOA), (suit, '#5B74B0', 0.021, '#B9805A', PLUM)):
        # the ring between the ends keeps it: what is all inside other things is left out
        neck = tube([(0, 0, z) for z in (0.066, 0.071, 0.078)], 0.0058, 10).paint(skin)
        head = ball(0.0145, 16, 10).paint(skin).move(z=0.0865)
        cap = ball(0.0155, 18, 10, 0.9).turn(-24, 'x').paint(hair).move(0, 0.0045, 0.0905)
        eyes = [ball(0.0021, 8, 5).paint(PLUM).move(s * 0.0052, -0.0133, 0.0865) for s in (-1, 1)]
        smile = tube([(u * 0.0042, -0.0136 + u * u * 0.0006, 0.0802 + u * u * 0.0016) for u in np.linspace(-1, 1, 6)], 0.0008, 4)
        parts += [s.move(x) for s in (turned(body, 18).paint(colour), neck, head, cap, smile.paint(PLUM), *eyes)]
    parts.append(ball(0.008, 12, 7).paint(COCOA).move(-0.021, 0.008, 0.107))
    return join(parts).size(1.45)


def two_hearts():
    """on golden sticks"""
    hearts = ((0.1, -0.03, 0.09, PINK), (0.072, 0.042, 0.068, ROSE))
    sticks = [tube([(x, 0, 0), (x, 0, z - 0.02)], 0.0028, 6).paint(GOLD) for _, x, z, _ in hearts]
    cut = lambda size: cut_out(heart_outline(size, 40), 0.022, 0.010, fine=True).turn(90, 'x')
    return join(sticks + [cut(size).paint(colour).move(x, 0.011, z) for size, x, z, colour in hearts])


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


def cake(count, colour, shape='round', width=0.40, ribbon=None, glaze=None, topped=False, stand=WHITE):
    """equal steps on a stand; glaze runs down the lowest tier, topped adds two hearts"""
    floor, parts = 0.09, [cake_stand(width * 1.22, stand)]
    for k in range(count):
        outline, height = tier_outline(shape, width * (1 - 0.27 * k)), 0.135 * (1 - 0.06 * k)
        side = Side(outline)
        tier = [cut_out(outline, height, 0.018, 4, fine=True).paint(mix(colour, PLUM, 0.04), colour)]
        if ribbon:
            tier.append(side.band(0.004, height * 0.2, 0.003).paint(ribbon))
        else:
            pearl = ball(0.010, 6, 4).paint(mix(colour, WHITE, 0.5))
            tier += side.set_around(lambda _: pearl.copy(), int(side.length / 0.024), 0.006)
        if glaze and k == 0:
            tier.append(drip(side, height, glaze))
        parts += [s.move(z=floor) for s in tier]
        floor += height
    return join(parts + ([two_hearts().move(z=floor)] if topped else []))
