"""What a wedding planner keeps for her guests: a sofa, dresses on a rail, a dress form, framed hearts"""
import numpy as np
from cloth import bow, cushion, full_bow, strip
from colours import *
from flowers import blossom
from furniture import cut_paper, leg, legs
from shapes import box, cut_out, heart_outline, join, mix, patch, round_outline, smooth, tube, turned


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
    band = turned([(0.1, 0.65), (0.107, 0.656), (0.1, 0.68), (0.103, 0.704), (0.092, 0.71)], sides).size(height, height * 0.8, height).paint(sash)
    straps = [
        tube(smooth([(x, -0.08, 0.85), (x, -0.078, 0.9), (x * 0.85, 0, 0.957), (x, 0.078, 0.9), (x, 0.08, 0.85)], 9) * height, 0.009, 4).paint(sash)
        for x in (-0.06, 0.06)
    ]
    return join([skirt, band, bow(0.12 * height, sash).move(0, -0.088 * height, 0.685 * height)] + straps)


def bust():
    """what holds a gown that nobody wears: linen, with a golden knob on its neck"""
    linen = mix(LILAC, WHITE, 0.3)
    body = [(0.07, 0.75), (0.109, 0.79), (0.104, 0.85), (0.08, 0.885), (0.045, 0.905), (0.036, 0.93), (0.036, 0.965), (0, 0.966)]
    knob = [(0.045, 0.962), (0.045, 0.974), (0.016, 0.984), (0.012, 0.994), (0.021, 1.008), (0.014, 1.024), (0, 1.028)]
    return join(turned(body, 20, 18).paint(mix(linen, PLUM, 0.06), mix(linen, WHITE, 0.25)), turned(knob, 12).paint(GOLD))


def dress_form(colour=BLUSH, sash=PINK, height=1.5, wood=OAK):
    """a tailor's stand wearing a dress"""
    pole = tube([(0, 0, 0.03), (0, 0, height * 0.5)], 0.014, 6).paint(wood)
    feet = [tube([(0, 0, 0.1), (np.cos(a) * 0.2, np.sin(a) * 0.2, 0.015)], 0.014, 5).paint(wood) for a in (0.5, 2.6, 4.7)]
    shoulders = bust().move(z=0.045).size(height * 0.86, height * 0.69, height * 0.86)
    return join([pole, gown(height * 0.86, colour, sash=sash), shoulders] + feet)


def along(rows, at):
    """radius and height on a soft line through rows, at a share of its way"""
    line = smooth(rows, 14)
    return [np.interp(at, np.linspace(0, 1, len(line)), line[:, k]) for k in (0, 1)]


def draped(rows, folds, deep=0.0, sides=72, lift=lambda a: 0 * a, colour=WHITE, shade='#D9CBE6', steps=9):
    """cloth around a figure that is seen from -Y, open behind: rows of (radius, height) from its hem up.
    The folds' valleys lie in a soft shade; lift(angle) draws the hem up by a share of its height"""

    def fold(a):
        return np.cos(folds * a + 0.6 * np.sin(2 * a))

    def rule(u, v):
        at = v + (1 - v) * lift(u)
        r, z = along(rows, at)
        r = r * (1 + deep * (1 - at) ** 0.8 * fold(u))
        return r * np.sin(u), -r * np.cos(u), z

    s = patch(rule, sides, steps, u=(-2.3, 2.3))
    x, y, z = s.points.T
    hang = 1 - (z - z.min()) / np.ptp(z)
    valley = (0.5 - 0.5 * fold(np.arctan2(x, -y))) * np.clip(hang * 4, 0, 1) * (deep > 0)
    s.colours[:, :3] = mix(colour, shade, 0.7 * valley[:, None])
    return s.facing((0, -1, 0)).let_through(0.72)


def bridal_form(height=1.04, sash=PINK):
    """a dressmaker's dummy in a ball gown, for a shop window"""
    swags, tip = 8, 0.25
    over = [(0.307, 0.2), (0.285, 0.3), (0.218, 0.46), (0.145, 0.56), (0.09, 0.605)]
    cloth = [
        bust(),
        draped([(0.088, 0.6), (0.092, 0.66), (0.112, 0.73), (0.117, 0.79), (0.114, 0.815)], 0, sides=18, steps=5),
        draped([(0.152, 0.75), (0.146, 0.79), (0.124, 0.835), (0.106, 0.844)], 14, 0.05, 56, steps=5),
        draped([(0.30, 0.0), (0.294, 0.12), (0.262, 0.3), (0.22, 0.4)], 13, 0.05, 64, steps=5),
        draped(over, 16, 0.028, 72, lambda a: tip * np.abs(np.cos(a * swags / 2)) ** 4, mix(BLUSH, WHITE, 0.4), mix(ROSE, BLUSH, 0.3)),
    ]
    gown = join(cloth).size(1, 0.62, 1)
    trimming = [turned([(0.088, 0.585), (0.0975, 0.59), (0.0975, 0.622), (0.088, 0.627)], 24).size(1, 0.66, 1).paint(sash)]
    for side in (-1, 1):
        tail = smooth([(0, -0.08, 0.6), (0.025 * side, -0.125, 0.55), (0.04 * side, -0.158, 0.47), (0.06 * side, -0.182, 0.37)], 8)
        trimming.append(strip(tail, 0.032, (1, 0, 0)).paint(mix(sash, PLUM, 0.05), sash))
    trimming.append(full_bow(0.15, sash, 0).move(0, -0.075, 0.607))
    r, z = along(over, tip)
    for a in np.arange(-1, 2) * 2 * np.pi / swags:
        out = np.array([np.sin(a), -0.62 * np.cos(a), 0])
        trimming.append(blossom(0.031, sash, sides=4).face(out + (0, 0, 0.3)).move(*(out * (r + 0.008) + (0, 0, z - 0.004))))
    return join([gown] + [t.trim() for t in trimming]).size(height)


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


def paper_picture(colour, width, height, signs):
    """paper cut-outs (outline, colour, x, z) one over the other in a white frame, for a wall, looking to -Y; its middle at the origin"""
    frame = box(width, height, 0.035, 0.014, 0.6).turn(90, 'x').move(y=0.0175).paint(WHITE)
    sheets = [(np.array([(-1, -1), (1, -1), (1, 1), (-1, 1)]) * (width * 0.39, height * 0.4), mix(colour, WHITE, 0.5), 0, 0), *signs]
    papers = [cut_paper(o).paint(c).trim().move(x, -0.0195 - 0.003 * k, z) for k, (o, c, x, z) in enumerate(sheets)]
    return join(frame, *papers)
