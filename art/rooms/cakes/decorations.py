"""Ribbons, decorations that stand on the tiers, and toppers: eight of each. Every maker gives a Shape in its place on the cake"""
import numpy as np
from cake import couple, two_hearts
from cloth import full_bow
from colours import *
from flowers import leaf, rose
from layers import FLOWER, ROUND, TOP, floor, height, side
from shapes import ball, cut_out, heart_outline, hoop, join, mix, patch, round_outline, smooth, star_outline, tube, turned


# ---- ribbons: around the round tiers of the second shop, above the pearls at their feet
FOOT = 0.0155


def strap(ring, low, high, away):
    """lies close, and its edges meet the icing"""

    def rule(u, v):
        row = np.rint(v * 3).astype(int)
        x, y = ring.spot(np.where(u >= 1, u - 1e-7, u), np.array((0, away, away, 0))[row])
        return x, y, np.array((low, low + 0.001, high - 0.001, high))[row]

    return patch(rule, 48, 3).outward().trim()


def ribbon(number, tier):
    ring, h = side(ROUND, tier), height(tier)
    band = lambda low, high, colour, away=0.004: strap(ring, low + FOOT, high + FOOT, away).paint(colour)

    def tie(size, colour, z, end=0.006):
        """much lighter than a broad ribbon it lies on, deeper than narrow ones; the loops' insides are dark, or they look like glass"""
        own, inside = (mix(colour, PLUM, 0.16), mix(colour, PLUM, 0.45)) if number in (2, 6, 8) else (mix(colour, WHITE, 0.75), mix(colour, PLUM, 0.22))
        x, y = ring.spot(0, 0.0095)
        tails = (z - end) / size  # down to the pearls
        return full_bow(size, own, tails, inside).move(float(x), float(y), z + FOOT)

    def around_it(maker, count, z, away=0.0035):
        return ring.set_around(maker, count, z + FOOT, away)

    size, count = 0.03 + h * 0.55, max(8, round(ring.length / 0.085))
    dot = cut_out(round_outline(0.026, 14), 0.004, 0.0015)
    if number == 1:  # satin with a large bow
        parts = [band(0, 0.044, PINK), tie(size, PINK, 0.034)]
    elif number == 2:  # two narrow ones
        parts = [band(0, 0.02, MINT), band(0.034, 0.046, MINT), tie(size * 0.8, MINT, 0.04)]
    elif number == 3:  # white edges
        parts = [band(0, 0.052, WHITE), band(0.009, 0.043, SKY, 0.0055), tie(size, SKY, 0.034)]
    elif number == 4:  # dots
        parts = [band(0, 0.05, SUN), tie(size, SUN, 0.034)] + around_it(lambda k: dot.copy().paint(WHITE), count, 0.025)
    elif number == 5:  # a soft wave that meets in little knots
        n = max(5, round(ring.length / 0.17))
        parts = [band(0, 0.016, LILAC)]
        for k in range(n):
            t = np.linspace(0, 1, 13)
            x, y = ring.spot((k + t) / n, 0.007)
            parts.append(tube(np.c_[x, y, h * (0.82 - 0.42 * 4 * t * (1 - t))], 0.0075, 6).paint(LILAC, mix(LILAC, WHITE, 0.3)))
        parts += ring.set_around(lambda k: cut_out(heart_outline(0.04, 16), 0.01, 0.004).paint(PINK), n, h * 0.82, 0.006)
    elif number == 6:  # golden cord with pearls
        cord = [band(z, z + 0.008, GOLD) for z in (0.004, 0.046)]
        pearl = ball(0.0085, 8, 5).paint('#FFFBF2')
        parts = cord + around_it(lambda k: pearl.copy(), count * 2, 0.029, -0.003) + [tie(size * 0.8, GOLD, 0.036)]
    elif number == 7:  # rainbow
        colours = (PINK, '#FFB26B', SUN, MINT, SKY)
        parts = [band(0.0105 * k, 0.0105 * (k + 1), c) for k, c in enumerate(colours)] + [tie(size, PINK, 0.04)]
    else:  # frills
        wave = lambda u, v: (1 - v) * 0.012 * (1.1 + np.cos(u * 2 * np.pi * count * 1.5))
        frill = [
            ring.band(a + FOOT, b + FOOT, 0.0025, wave=wave, across=150).paint(c) for a, b, c in ((0, 0.034, WHITE), (0.026, 0.058, ROSE))
        ]
        parts = frill + [band(0.055, 0.066, PINK), tie(size * 0.8, PINK, 0.062, 0.042)]
    return join(parts).move(z=floor(tier))


# ---- things that sit on the step at the foot of a tier, in the third shop


def butterfly(colour):
    wings = []
    for s in (-1, 1):
        for size, x, y, turn in ((0.030, 0.0205, 0.011, 35), (0.022, 0.0155, -0.013, -40)):
            wing = cut_out(round_outline(size, 14) * (1.25, 0.9), 0.004, 0.0015).turn(turn).move(x, y)
            wings.append(wing.size(s, 1, 1).outward().turn(-s * 15, 'y').paint(colour, mix(colour, WHITE, 0.3)))
    return join(wings + [tube([(0, -0.018, 0.003), (0, 0.02, 0.003)], 0.0035, 6).paint(COCOA)])


def strawberry():
    berry = turned([(0, 0), (0.010, 0.004), (0.017, 0.018), (0.015, 0.03), (0, 0.034)], 12).paint('#F2557A', '#EE4468')
    crown = [leaf(0.017, LEAF, 0.5).turn(72 * k).move(z=0.033) for k in range(5)]
    return join([berry] + crown)


def macaron(colour):
    half = turned([(0, 0), (0.020, 0), (0.021, 0.004), (0.017, 0.011), (0, 0.013)], 16).paint(colour, mix(colour, WHITE, 0.25))
    cream = turned([(0.018, 0), (0.019, 0.003), (0.018, 0.006), (0, 0.006)], 14).paint(CREAM)
    return join(half.copy().move(z=0.017), cream.move(z=0.0115), half.turn(180, 'x').move(z=0.013))


def shell(colour):
    """a fan with ridges and a wavy rim"""

    def rule(u, v):
        reach = 0.046 * v * (1 + 0.05 * np.cos(u * 11 * np.pi) * v)
        dome = 0.014 * np.sin(np.clip(v, 0, 1) * 2.4) * np.cos(u * 1.2) + 0.0022 * np.cos(u * 11 * np.pi) * v
        return np.sin(u * 1.15) * reach, np.cos(u * 1.15) * reach - 0.024, dome

    s = patch(rule, 44, 6, u=(-1, 1)).facing((0, 0, 1))
    foot = cut_out(round_outline(0.018, 12) * (1.5, 0.7), 0.008, 0.003).move(0, -0.022)
    return join(s, foot).paint(mix(colour, PLUM, 0.05), mix(colour, WHITE, 0.45), 1)


def lollipop(colour):
    stick = tube([(0, -0.034, 0.005), (0, -0.008, 0.005)], 0.0028, 7).paint(WHITE)
    rings = [
        cut_out(round_outline(0.042 * size, 22), 0.011 + 0.0015 * i, 0.004).paint(c)
        for i, (size, c) in enumerate(((1, colour), (0.74, WHITE), (0.48, colour), (0.2, WHITE)))
    ]
    return join([stick] + [r.move(y=0.01) for r in rings])


def one_decoration(number, k):
    """a single piece that looks up (Z) and stands on the origin"""
    party = (PINK, SUN, MINT, SKY, LILAC)
    c = party[k % 5]
    if number == 1:
        return join(rose(0.024, (PINK, WHITE, PEACH)[k % 3]), leaf(0.034, LEAF).turn(200), leaf(0.034, MOSS).turn(320))
    if number == 2:
        return cut_out(heart_outline(0.05, 28), 0.016, 0.007, fine=True).paint((PINK, ROSE)[k % 2])
    if number == 3:
        return cut_out(star_outline(0.056, depth=0.56), 0.016, 0.006).paint(GOLD, '#FFE9A8')
    if number == 4:
        return butterfly((PINK, SUN, SKY, LILAC, MINT)[k % 5])
    if number == 5:
        return strawberry()
    if number == 6:
        return macaron(c)
    if number == 7:
        return shell((PEACH, ROSE, SKY)[k % 3])
    return lollipop(c)


LEANING = (2, 3, 4, 7, 8)  # these look outward; the others stand on the step and lean back a little


def decoration(number, tier):
    ring = side(FLOWER, tier)
    count, shift = max(5, round(ring.length / (0.115 if number == 1 else 0.095))), 0.5
    if number == 4:  # each on the crest of a petal: in a hollow, or beside a crest, its wings would stand off
        count, shift = ((8, 0), (4, 0.5))[tier - 2]
    parts = []
    for k in range(count):
        u = (k + shift) / count
        out = ring.outward(u)
        if number in LEANING:
            # butterflies sit on the side itself, everything else stands before it and leans against it
            away, z, back = (-0.001, (0.072, 0.052)[k % 2], 0) if number == 4 else (0.012, 0.043, 0.25)
            x, y = ring.spot(u, away)
            piece = one_decoration(number, k).size(1.35).face(out + (0, 0, back))
        else:
            x, y = ring.spot(u, 0.022)
            z = 0.002 if number != 1 else 0.012
            piece = one_decoration(number, k).size(1.35).face(out * (0.9 if number == 1 else 0.12) + (0, 0, 1))
        parts.append(piece.move(float(x), float(y), z))
    return join(parts).move(z=floor(tier))


# ---- toppers


def swan(colour):
    """looks to the right; its neck is the left half of a heart around the origin's upright"""

    def to_the_tail(x, y, z):
        t = np.clip(-x / 0.037, 0, 1) ** 2
        return x * (1 + 0.3 * t), y * (1 - 0.5 * t), z * (1 - 0.3 * t) + 0.022 * t

    body = ball(0.030, 16, 10, 0.8).size(1.25, 0.85, 1).bend(to_the_tail).move(-0.046, 0, 0.023)
    wing = ball(0.020, 12, 8).size(1.35, 0.4, 0.72).bend(to_the_tail).turn(-10, 'y').paint(mix(colour, PINK, 0.12), colour)
    curve = ((-0.03, 0.024), (-0.0115, 0.034), (-0.02, 0.054), (-0.039, 0.076), (-0.04, 0.099), (-0.026, 0.111), (-0.0145, 0.103))
    thick = np.interp(np.arange(26), (0, 8, 25), (0.014, 0.0085, 0.0072))
    neck = tube(smooth([(x, 0, z) for x, z in curve], 26), thick, 10).paint(colour)
    head = ball(0.0105, 12, 8).size(1.2, 0.9, 0.95).turn(40, 'y').move(-0.0145, 0, 0.102).paint(colour)
    beak = turned([(0.0055, 0), (0.0035, 0.008), (0, 0.012)], 8).turn(125, 'y').move(-0.0095, 0, 0.0975).paint('#FFA14F')
    eyes = [ball(0.0023, 6, 4).paint(PLUM).move(-0.013, y, 0.1045) for y in (-0.0088, 0.0088)]
    wings = [wing.copy().move(-0.052, y, 0.031) for y in (-0.021, 0.021)]
    return join([body.paint(mix(colour, PLUM, 0.05), colour), neck, head, beak] + eyes + wings)


def arch_of(colours, r=0.062, thick=0.0073, legs=0.012):
    a = np.linspace(0, np.pi, 21)
    bands = []
    for k, colour in enumerate(colours):
        own = r - k * thick * 1.6
        x, z = np.cos(a) * own, np.sin(a) * own + legs
        bands.append(tube(np.c_[np.hstack([own, x, -own]), np.zeros(23), np.hstack([0, z, 0])], thick, 8).paint(colour))
    return join(bands)


def sugar_rose(r, colour):
    """moulded like everything else on a cake: thick round petals around a bud"""
    deep = mix(colour, ROSE, 0.3)
    parts = [ball(r * 0.3, 9, 6, 1.3).paint(deep, colour).move(z=r * 0.34)]
    for count, away, height, size, tilt in ((3, 0.27, 0.3, 0.43, 10), (5, 0.56, 0.08, 0.56, 38)):
        for k in range(count):
            petal = ball(r * size, 10, 6).size(0.36, 1.12, 1).turn(tilt, 'y').move(r * away, 0, r * height)
            parts.append(petal.paint(deep, mix(colour, WHITE, 0.25)).turn(360 * k / count + 40 * away))
    return join(parts)


def sugar_roses(colours):
    """one on top, the others around it on their leaves"""
    count = len(colours) - 1
    parts = [sugar_rose(0.036, colours[0]).turn(8, 'x').move(z=0.056), ball(0.036, 12, 6, 0.9).paint(MOSS, LEAF).move(z=0.018)]
    for k, colour in enumerate(colours[1:]):
        parts.append(sugar_rose(0.036, colour).turn(58, 'y').move(0.038, 0, 0.026).turn(360 * k / count - 54))
        green = ball(0.018, 12, 6).size(1.2, 0.7, 0.26).turn(24, 'y').paint(MOSS, LEAF)
        parts.append(green.move(0.056, 0, 0.009).turn(360 * (k + 0.5) / count - 54))
    return join(parts)


def topper(number):
    if number == 1:
        shape = couple().size(0.92)
    elif number == 2:
        shape = two_hearts()
    elif number == 3:
        shape = join(
            tube([(0, 0, 0), (0, 0, 0.05)], 0.0032, 6).paint(GOLD),
            cut_out(star_outline(0.13, depth=0.56), 0.028, 0.011).turn(90, 'x').paint(GOLD, '#FFE9A8').move(0, 0.014, 0.088),
        )
    elif number == 4:
        ring = lambda x, t: hoop(0.038, 0.0065, 40, 10).turn(t).paint(GOLD, '#FFE9A8').move(x, 0, 0.044)
        gem = turned([(0, 0), (0.012, 0.013), (0.009, 0.019), (0, 0.019)], 8).paint('#BFE3FA', WHITE).move(0.025, 0, 0.083)
        shape = join(ring(-0.022, 26), ring(0.025, -26), gem)
    elif number == 5:
        shape = sugar_roses((WHITE, PINK, SUN, PEACH, PINK, PEACH))
    elif number == 6:
        shape = join(swan(WHITE), swan('#FFF3F6').turn(180)).size(1.05)
    elif number == 7:
        body = turned([(0.046, 0), (0.05, 0.01), (0.047, 0.03), (0.052, 0.036)], 30).paint(GOLD)
        points = []
        for k in range(5):
            a = 2 * np.pi * k / 5 - np.pi / 2
            tip = cut_out(np.array([(-0.025, 0), (0.025, 0), (0.0, 0.05)]), 0.006, 0.002).turn(90, 'x').paint(GOLD, '#FFE9A8')
            points.append(tip.turn(np.degrees(a) + 90).move(np.cos(a) * 0.049, np.sin(a) * 0.049, 0.032))
            points.append(
                ball(0.009, 10, 6).paint((PINK, SKY, MINT, LILAC, ROSE)[k]).move(np.cos(a) * 0.05, np.sin(a) * 0.05, 0.085)
            )
            points.append(
                ball(0.0075, 8, 5).paint((SKY, PINK, LILAC, ROSE, MINT)[k]).move(np.cos(a) * 0.052, np.sin(a) * 0.052, 0.018)
            )
        cushion = ball(0.044, 18, 8, 0.85).paint(PINK, ROSE).move(z=0.026)
        shape = join([body, cushion] + points)
    else:
        clouds = [
            ball(r, 10, 7).paint('#EAF3FC', WHITE).move(x, y, z)
            for s in (-1, 1)
            for x, y, z, r in ((s * 0.056, 0, 0.014, 0.02), (s * 0.074, 0.004, 0.01, 0.014), (s * 0.038, -0.008, 0.01, 0.013))
        ]
        shape = join([arch_of((PINK, '#FFB26B', SUN, MINT, SKY))] + clouds)
    return shape.move(z=TOP)
