"""What a wedding planner keeps for her guests: a sofa, dresses on a rail, a dress form, framed hearts"""
import numpy as np
from cloth import bow, cushion
from colours import *
from furniture import leg, legs
from shapes import box, cut_out, heart_outline, join, mix, round_outline, smooth, tube, turned


def sofa(width=1.7, colour=LILAC, seat=0.42, depth=0.72, wood=OAK):
    """a soft seat for two that looks to -Y"""
    light = mix(colour, WHITE, 0.2)
    back = box(width, 0.2, 0.56, 0.09, 0.16, 2).bend(lambda x, y, z: (x, y, z * (1 - 0.18 * (2 * x / width) ** 4)))
    parts = [back.paint(mix(colour, PLUM, 0.05), colour).move(y=depth / 2 - 0.1, z=seat - 0.14)]
    parts.append(box(width, depth, 0.2, 0.07, 0.16, 2).paint(colour).move(z=seat - 0.24))
    for side in (-1, 1):
        parts.append(box(0.19, depth, 0.36, 0.085, 0.16, 2).paint(colour).move(side * (width / 2 - 0.02), 0, seat - 0.2))
        parts.append(
            box(width / 2 - 0.13, depth - 0.2, 0.13, 0.055, 0.16, 2)
            .paint(light)
            .move(side * (width / 4 - 0.05), -0.04, seat - 0.06)
        )
    parts.append(legs(width, depth, seat - 0.22, 0.028, wood))
    parts += [cushion(0.36, c).turn(t).move(x, 0.12, seat + 0.07) for x, c, t in ((-0.58, SUN, 12), (0.58, ROSE, -12))]
    return join(parts)


def pouf(height=0.57, r=0.21, colour=SKY):
    """a round upholstered seat without a back"""
    a = np.linspace(0, np.pi / 2, 5)
    body = [(0, 0.04), (r * 0.9, 0.04), (r * 0.97, 0.08), (r, height * 0.5), (r * 0.97, height - 0.1)]
    cushion = [(r * 0.97 + 0.02 * np.cos(x), height - 0.05 + 0.05 * np.sin(x)) for x in a]
    seat = turned(
        [(r * 0.9, height - 0.09), (r * 0.99, height - 0.08)] + cushion + [(r * 0.5, height + 0.004), (0, height + 0.006)], 28
    )
    feet = [leg(0.06, 0.02).move(np.cos(x) * r * 0.7, np.sin(x) * r * 0.7) for x in (0.8, 2.4, 3.9, 5.5)]
    return join([turned(body, 28).paint(mix(colour, PLUM, 0.06), colour), seat.paint(mix(colour, WHITE, 0.22))] + feet)


def gown(height=1.15, colour=WHITE, folds=9, sash=PINK, flare=0.30, sides=36):
    """a dress without anybody in it: shoulders at the top, standing at the origin"""
    wave = lambda a, t: 1 + 0.10 * np.clip(1 - t * 1.5, 0, 1) * np.cos(a * folds)
    skirt = turned(
        [
            (flare, 0),
            (flare * 0.97, 0.03),
            (flare * 0.62, 0.3),
            (0.11, 0.62),
            (0.085, 0.68),
            (0.122, 0.82),
            (0.112, 0.86),
            (0, 0.85),
        ],
        sides,
        12,
        wave,
    )
    skirt.size(height, height * 0.8, height).paint(mix(colour, PLUM, 0.06), mix(colour, WHITE, 0.3))
    band = turned([(0.092, 0.655), (0.094, 0.70)], 18).size(height, height * 0.8, height).paint(sash)
    straps = [
        tube(smooth([(x, -0.07, 0.85), (x * 0.8, 0, 0.95), (x, 0.07, 0.85)], 7) * height, 0.009, 4).paint(sash)
        for x in (-0.06, 0.06)
    ]
    return join([skirt, band, bow(0.12 * height, sash).move(0, -0.075 * height, 0.69 * height)] + straps)


def dress_form(colour=BLUSH, sash=PINK, height=1.5, wood=OAK):
    """a tailor's stand wearing a dress"""
    pole = tube([(0, 0, 0.03), (0, 0, height * 0.5)], 0.014, 6).paint(wood)
    feet = [tube([(0, 0, 0.1), (np.cos(a) * 0.2, np.sin(a) * 0.2, 0.015)], 0.014, 5).paint(wood) for a in (0.5, 2.6, 4.7)]
    neck = turned([(0.045, 0.93), (0.04, 1.0), (0.03, 1.02), (0, 1.03)], 12).size(height * 0.86).paint(CREAM)
    return join([pole, gown(height * 0.86, colour, sash=sash), neck] + feet)


def dress_rail(width=1.3, height=1.55, colours=(BLUSH, SKY, SUN, MINT, LILAC, WHITE), seed=3):
    """dresses side by side on a golden rail"""
    dice = np.random.default_rng(seed)
    half = width / 2
    rail = smooth([(-half, 0, 0), (-half, 0, height * 0.5), (-half, 0, height - 0.1), (-half + 0.1, 0, height)], 9)
    parts = [tube(np.vstack([rail, rail[::-1] * (-1, 1, 1)]), 0.017, 7).paint(GOLD)]
    parts += [tube([(x, -0.22, 0.02), (x, 0.22, 0.02)], 0.018, 6).paint(GOLD) for x in (-half, half)]
    for k, colour in enumerate(colours):
        x = -half + 0.2 + (width - 0.4) * k / (len(colours) - 1)
        length = dice.uniform(0.9, 1.1)
        one = gown(length, colour, 6, mix(colour, PLUM, 0.2), 0.25, 20).size(0.42, 1, 1).turn(dice.uniform(-10, 10))
        parts.append(one.move(x, 0, height - length * 0.94 - 0.07))
        hook = smooth([(0, 0, 0), (0, 0, 0.05), (0.02, 0, 0.08), (0, 0, 0.1)], 6)
        parts.append(tube(hook, 0.006, 4).paint(GOLD).move(x, 0, height - 0.1))
    return join(parts)


def framed(colour=SKY, width=0.42, height=0.5, picture='heart'):
    """a small framed cut-out for a wall, looking to -Y; its lower edge at the origin"""
    frame = box(width, height, 0.035, 0.014, 0.3).turn(90, 'x').paint(WHITE).move(z=height / 2)
    card = (
        box(width * 0.78, height * 0.8, 0.01, 0.003, 0.4)
        .turn(90, 'x')
        .paint(mix(colour, WHITE, 0.4))
        .move(0, -0.03, height / 2)
    )
    outline = heart_outline(width * 0.46, 20) if picture == 'heart' else round_outline(width * 0.42, 20)
    sign = cut_out(outline, 0.014, 0.005).turn(90, 'x').paint(colour).move(0, -0.038, height / 2)
    return join(frame, card, sign)
