"""What a wedding planner keeps for her guests: a sofa, dresses on a rail, a dress form, framed hearts"""
import numpy as np
from cloth import bow, cushion
from colours import *
from furniture import leg, legs
from shapes import box, cut_out, heart_outline, join, mix, round_outline, smooth, tube, turned


def sofa(colour=LILAC, inside=0.86, seat=0.57, back=1.15, arm=0.9, depth=0.66):
    """for two who look to Y, as large as the game shows them: its back ends at their shoulder blades, elbows lie on its arms"""
    light, wide = mix(colour, WHITE, 0.22), inside + 0.3
    crown = lambda x, y, z: (x, y + 0.12 * (z / back) ** 2, z * (1 - 0.13 * (2 * x / wide) ** 4))
    parts = [box(wide, 0.2, back - 0.14, 0.09, 0.28, 2).bend(crown).paint(mix(colour, PLUM, 0.08), colour).move(y=depth / 2, z=0.14)]
    parts.append(box(inside + 0.1, depth, 0.34, 0.06).paint(colour).move(z=0.08))
    for side in (-1, 1):
        parts.append(
            box(inside / 2 - 0.005, depth - 0.08, 0.17, 0.065, 0.5).paint(light).move(side * inside / 4, -0.05, seat - 0.17)
        )
        rest = box(0.2, depth + 0.06, arm - 0.08, 0.095, 0.4, 4)
        swept = lambda x, y, z: (x * (0.78 + 0.22 * (z / arm) ** 3), y, z * (1 + 0.16 * np.clip(y / depth + 0.1, 0, 1) ** 2))
        parts.append(rest.bend(swept).paint(mix(colour, PLUM, 0.06), mix(colour, WHITE, 0.12)).move(side * (inside / 2 + 0.1), 0.04, 0.08))
    parts.append(legs(wide, depth, 0.1, 0.03))
    for side, shade, tilt in ((-1, ROSE, -14), (1, SUN, 12)):
        parts.append(cushion(0.4, shade, 0.17).turn(tilt, 'y').turn(8, 'x').move(side * (inside / 2 - 0.13), 0.17, seat + 0.08))
    return join(parts).turn(180)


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


def dress_rail(width=1.3, height=1.55, colours=(BLUSH, SKY, SUN, MINT), seed=3):
    """dresses side by side on a golden rail"""
    dice = np.random.default_rng(seed)
    half = width / 2
    rail = smooth([(-half, 0, 0), (-half, 0, height * 0.5), (-half, 0, height - 0.1), (-half + 0.1, 0, height)], 9)
    parts = [tube(np.vstack([rail, rail[::-1] * (-1, 1, 1)]), 0.017, 7).paint(GOLD)]
    parts += [tube([(x, -0.22, 0.02), (x, 0.22, 0.02)], 0.018, 6).paint(GOLD) for x in (-half, half)]
    for k, colour in enumerate(colours):
        x = -half + 0.2 + (width - 0.4) * k / (len(colours) - 1)
        length = dice.uniform(0.82, 0.96)
        one = gown(length, colour, 7, mix(colour, PLUM, 0.2), 0.29, 28).size(0.62, 0.8, 1).turn(dice.uniform(-10, 10))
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
