"""What make-up is kept in and put on with: brushes, lipsticks, a comb"""
import numpy as np
from colours import *
from shapes import ball, box, join, mix, rgb, tube, turned


def brush(length=0.2, handle=PINK, hair='#F4CFC0', fan=1.0, sides=12):
    """a make-up brush standing on its handle"""
    grip = turned([(0, 0), (0.022, 0.01), (0.03, 0.25), (0.022, 0.6), (0, 0.6)], sides).paint(mix(handle, PLUM, 0.08), handle)
    ring = turned([(0.026, 0.58), (0.034, 0.6), (0.034, 0.7), (0.03, 0.72)], sides).paint(GOLD)
    tuft = turned([(0.03, 0.7), (0.06 * fan, 0.82), (0.058 * fan, 0.92), (0.03 * fan, 1.0), (0, 1.02)], sides, 9).paint(
        mix(hair, COCOA, 0.2), mix(hair, WHITE, 0.25)
    )
    return join(grip, ring, tuft).size(length)


def brush_jar(height=0.13, colour=LILAC, count=6, seed=2):
    dice = np.random.default_rng(seed)
    pot = (
        turned([(0, 0), (0.34, 0), (0.38, 0.05), (0.4, 0.95), (0.43, 1), (0.37, 1), (0.34, 0.8), (0, 0.78)], 20)
        .size(height)
        .paint(mix(colour, PLUM, 0.1), mix(colour, WHITE, 0.3))
    )
    parts = [pot]
    for k in range(count):
        a, length = k * 2.4, dice.uniform(1.4, 1.85) * height
        one = brush(
            length,
            (PINK, SUN, WHITE, MINT, PLUM)[k % 5],
            ('#F4CFC0', '#E9B7A6', '#B98A78')[k % 3],
            dice.uniform(0.7, 1.2),
            8,
        )
        grip = one.points[:, 2] < 0.605 * length
        one.glow[grip], one.colours[grip, :3] = 0.01, one.colours[grip, :3] * (0.80, 0.72, 0.78)  # between the others no light reaches it, and it would be black
        parts.append(
            one.turn(dice.uniform(6, 13), 'x')
            .turn(np.degrees(a))
            .move(np.cos(a) * height * 0.1, np.sin(a) * height * 0.1, height * 0.12)
        )
    return join(parts)


def lipstick(height=0.09, colour=PINK, case=PLUM):
    return join(lipstick_case(height, case), lipstick_tip(height, colour))


def lipstick_case(height=0.09, case=PLUM):
    body = (
        turned([(0, 0), (0.16, 0), (0.17, 0.03), (0.17, 0.4), (0.14, 0.41), (0.14, 0.6), (0, 0.6)], 16).size(height).paint(case)
    )
    stops = body.points[:, 2] > height * 0.405
    body.colours[stops, :3] = rgb(GOLD)
    return body


def lipstick_tip(height=0.09, colour=PINK):
    tip = turned([(0.11, 0.58), (0.112, 0.82), (0.10, 0.95), (0, 1.0)], 16).bend(
        lambda x, y, z: (x, y, z - 1.1 * np.clip(y + 0.02, 0, 1) * (z > 0.7))
    )
    return tip.size(height).paint(mix(colour, PLUM, 0.06), mix(colour, WHITE, 0.12))


def mascara_case(height=0.12, case=PLUM):
    """its cap and the thin stem of the wand, upright; the bristles are another part"""
    cap = turned([(0, 0), (0.055, 0.005), (0.066, 0.03), (0.062, 0.4), (0.045, 0.44), (0, 0.45)], 14).paint(case, mix(case, LILAC, 0.35))
    ring = turned([(0.063, 0.37), (0.069, 0.385), (0.068, 0.43), (0.055, 0.45)], 14).paint(GOLD)
    stem = turned([(0.018, 0.44), (0.016, 0.76)], 8).paint(mix(case, PLUM, 0.5))
    return join(cap, ring, stem).size(height)


def mascara_tip(height=0.12, colour=PLUM, rows=9):
    """rows of bristles, each a soft ring, thickest in the middle"""
    at = np.linspace(0.72, 1, rows * 2 + 1)
    thick = 0.062 * np.sin(np.linspace(0.45, 2.75, len(at))) ** 0.6
    thick[::2] *= 0.6
    tip = turned([(0, 0.715), *np.c_[thick, at], (0, 1.005)], 10)
    far = np.hypot(*tip.points[:, :2].T)[:, None] / 0.062
    tip.colours[:, :3] = mix(colour, PLUM, 0.45) * (1 - far) + mix(colour, WHITE, 0.1) * far
    return tip.size(height)


def brow_brush(length=0.15, handle=MINT, hair=COCOA):
    """a thin flat brush on its handle, cut at a slant: its long side is at +X"""
    grip = turned([(0, 0), (0.026, 0.015), (0.038, 0.2), (0.03, 0.5), (0.02, 0.75)], 12).paint(mix(handle, SKY, 0.25), mix(handle, WHITE, 0.25))
    ring = turned([(0.022, 0.7), (0.032, 0.715), (0.036, 0.82), (0.034, 0.84)], 12).paint(GOLD)
    tuft = turned([(0.03, 0.82), (0.042, 0.87), (0.05, 0.95), (0.045, 0.99), (0, 1)], 12).paint(mix(hair, PLUM, 0.35), mix(hair, WHITE, 0.12))
    # pressed flat towards the hairs, which slant from one side to the other
    flat = join(ring, tuft).bend(
        lambda x, y, z: (
            x * np.interp(z, [0.7, 0.84, 1], [1, 1.25, 1.5]),
            y * np.interp(z, [0.7, 0.84, 1], [1, 0.6, 0.35]),
            z + 1.1 * x * np.clip((z - 0.84) / 0.16, 0, 1),
        )
    )
    return join(grip, flat).size(length)


def comb(colour=MINT, teeth=8, pitch=0.0066, high=0.017):
    """a small one with a round handle to -X; its thick round teeth point up. The origin lies nearer to the row's other end: what is
    beside the hair, as a mouth is, stays free"""
    half, dark, light = (teeth - 1) * pitch / 2, mix(colour, '#2DB79D', 0.5), mix(colour, WHITE, 0.5)
    outline = [(-0.034, 0.002), (-0.03, 0.0068), (-0.023, 0.0078), (-0.006, 0.0046), (0, 0.0056), (2 * half - 0.003, 0.0052), (2 * half + 0.002, 0.003)]
    x = np.linspace(outline[0][0], outline[-1][0], 24)
    back = tube(np.c_[x - half, 0 * x, 0 * x], np.interp(x, *np.transpose(outline)), 12)
    parts = [back.size(1, 0.55, 1).paint(dark, light)]
    for x in np.linspace(-half, half, teeth):
        tooth = turned([(0.0023, 0), (0.0022, high - 0.003), (0.0016, high - 0.0008), (0, high)], 8)
        parts.append(tooth.size(1, 0.8, 1).paint(mix(colour, dark, 0.3), light).move(x))
    return join(parts).move(2.4 * pitch - half)


def powder_puff(r=0.05, colour=ROSE):
    """a fluffy ball on a ribbon, lying in its open box"""
    case = turned(
        [(0, 0), (r * 1.25, 0), (r * 1.3, r * 0.1), (r * 1.3, r * 0.5), (r * 1.2, r * 0.5), (r * 1.15, r * 0.35), (0, r * 0.3)],
        28,
    ).paint(mix(LILAC, WHITE, 0.35))
    puff = ball(r, 24, 14, 0.6)
    puff.points *= 1 + 0.035 * np.sin(puff.points[:, :1] / r * 17) * np.cos(puff.points[:, 1:2] / r * 15)
    return join(case, puff.paint(mix(colour, PLUM, 0.08), mix(colour, WHITE, 0.45)).move(z=r * 0.72))


def palette(width=0.2, depth=0.12, colours=(ROSE, PINK, LILAC, PEACH, SKY, MINT), case=PLUM):
    """an open box of eye shadows with a mirror in its lid; looks to -Y"""
    base = box(width, depth, 0.014, 0.006, 0.1).paint(case)
    parts = [base]
    for k, colour in enumerate(colours):
        x, y = (k % 3 - 1) * width * 0.3, (k // 3 - 0.5) * depth * 0.42
        parts.append(
            turned([(0.4, 0), (0.42, 0.1), (0.38, 0.16), (0, 0.12)], 14).size(width * 0.28).paint(colour).move(x, y, 0.011)
        )
    lid = box(width, depth, 0.01, 0.004, 0.1).paint(case).turn(68, 'x').move(0, depth * 0.62, depth * 0.45)
    glass = (
        box(width * 0.86, depth * 0.82, 0.004, 0.001, 0.1)
        .paint('#BFDDF5', '#F6EEFF', 0)
        .turn(68, 'x')
        .move(0, depth * 0.62 - 0.0095, depth * 0.45 + 0.0045)
    )
    return join(parts + [lid, glass])
