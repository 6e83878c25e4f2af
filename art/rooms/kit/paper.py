"""Books, boxes, boards, calendars, lanterns, bunting and confetti"""
import numpy as np
from colours import *
from shapes import box, cut_out, grid, heart_outline, join, mix, patch, round_outline, rgb, Shape, smooth, tube, turned
from cloth import bow


def book(width=0.16, height=0.22, thick=0.035, colour=LILAC):
    """lies flat, its back to -X"""
    cover = box(width, height, thick, 0.008).paint(colour)
    pages = box(width * 0.96, height * 0.94, thick * 0.72, 0.004).paint(CREAM).move(width * 0.035, 0, thick * 0.14)
    return join(cover, pages)


def pile(colours=(LILAC, MINT, SUN), width=0.2, seed=1):
    dice, parts, z = np.random.default_rng(seed), [], 0
    for k, colour in enumerate(colours):
        thick = dice.uniform(0.028, 0.045)
        parts.append(
            book(width * (1 - 0.07 * k), width * 1.3 * (1 - 0.07 * k), thick, colour).turn(dice.uniform(-14, 14)).move(z=z)
        )
        z += thick
    return join(parts)


def open_book(width=0.46, depth=0.3):
    """two soft pages in a pink cover"""
    page = lambda u, v: (u * width / 2, v * depth, 0.012 + 0.028 * np.sin(np.pi * np.abs(u) ** 0.6) * (1 - 0.2 * np.abs(u)))
    leaves = patch(page, 10, 2, (-1, 1), (-0.5, 0.5)).paint(WHITE)
    return join(box(width * 1.03, depth * 1.05, 0.012, 0.005).paint(PINK), leaves)


def gift(size=0.2, colour=MINT, ribbon=PINK, height=None):
    h = height or size * 0.8
    lid = box(size * 1.08, size * 1.08, h * 0.24, 0.012).paint(mix(colour, WHITE, 0.25)).move(z=h * 0.76)
    bands = [box(size * 1.1, size * 0.14, h * 1.02, 0.008), box(size * 0.14, size * 1.1, h * 1.02, 0.008)]
    return join(
        [box(size, size, h * 0.8, 0.012, 0.2).paint(colour), lid]
        + [b.paint(ribbon) for b in bands]
        + [bow(size * 0.6, ribbon, 0).move(z=h * 1.08)]
    )


def card(width, height, colour, tilt=0, thick=0.008):
    """paper pinned to a wall, looking to -Y, its middle at the origin"""
    return box(width, height, thick, 0.003).paint(colour).turn(90, 'x').turn(tilt, 'y')


def figure(outline, colour, thick=0.01):
    """a cut-out picture on a wall, looking to -Y"""
    return cut_out(outline, thick, thick * 0.4).turn(90, 'x').paint(colour)


def mood_board(width=1.05, height=0.8, seed=3):
    """a white frame with swatches, photographs, hearts and a dress sketch; lay a Sheet of cork behind it, 3 cm off the wall"""
    parts = []
    for x, z, w, h in (
        (0, 0, width + 0.07, 0.05),
        (0, height, width + 0.07, 0.05),
        (-width / 2, height / 2, 0.05, height),
        (width / 2, height / 2, 0.05, height),
    ):
        parts.append(box(w, h, 0.055, 0.018).turn(90, 'x').paint(WHITE).move(x, 0, z))

    def pin(x, z, w, h, colour, tilt=0, picture=None):
        at = dict(x=x * width / 2, y=-0.035, z=z * height)
        parts.append(card(w, h, colour, tilt).move(**at))
        if picture is not None:
            parts.append(figure(*picture).turn(tilt, 'y').move(at['x'], -0.042, at['z']))
        parts.append(
            turned([(0.011, 0), (0.009, 0.01), (0, 0.014)], 6)
            .turn(90, 'x')
            .paint(PINK)
            .move(at['x'], -0.042, at['z'] + h * 0.4)
        )

    dress = [
        (-0.025, 0.085),
        (0.025, 0.085),
        (0.02, 0.03),
        (0.085, -0.1),
        (0.03, -0.112),
        (-0.03, -0.112),
        (-0.085, -0.1),
        (-0.02, 0.03),
    ]
    pin(-0.60, 0.60, 0.25, 0.32, WHITE, 4, (dress, ROSE))
    pin(0.02, 0.70, 0.26, 0.2, SKY, -4, (round_outline(0.12, 14), CREAM))
    pin(0.62, 0.66, 0.22, 0.27, WHITE, 3, (heart_outline(0.14, 18), PINK))
    for k, colour in enumerate((MINT, SUN, LILAC, PEACH)):
        pin(-0.72 + 0.27 * k, 0.2, 0.1, 0.13, colour, (-5, 4, -3, 6)[k])
    pin(0.06 + 0.02, 0.40, 0.17, 0.13, BLUSH, 5, (round_outline(0.07, 10), SUN))
    pin(0.66, 0.26, 0.24, 0.2, MINT, -5, (round_outline(0.11, 12, 3.5), WHITE))
    return join(parts)


def calendar(width=0.5, height=0.6, marked=(2, 4)):
    """a month on the wall; the great day carries a heart"""
    parts = [
        box(width, height, 0.018, 0.008, 0.2).turn(90, 'x').paint(WHITE).move(z=height / 2),
        box(width, height * 0.24, 0.024, 0.01, 0.2).turn(90, 'x').paint(PINK).move(z=height * 0.88),
    ]
    for row in range(4):
        for column in range(6):
            x, z = (column - 2.5) * width * 0.148, height * (0.64 - row * 0.16)
            if (row, column) == marked:
                parts.append(figure(heart_outline(width * 0.17, 16), PINK, 0.012).move(x, -0.015, z))
            else:
                s = width * 0.058
                flat = Shape(
                    [(x - s, -0.0195, z - s), (x + s, -0.0195, z - s), (x + s, -0.0195, z + s), (x - s, -0.0195, z + s)],
                    [(0, 1, 2), (0, 2, 3)],
                )
                parts.append(flat.paint((BLUSH, '#D9F0E7', '#DCEBFA', '#FFF0CF')[(row + column) % 4]))
    rings = [
        tube(
            smooth([(x * width, -0.02, height * 0.97), (x * width, -0.03, height * 1.03), (x * width, 0, height * 1.04)], 5),
            0.007,
            5,
        ).paint(GOLD)
        for x in (-0.28, 0.28)
    ]
    return join(parts + rings)


def lantern(r=0.16, colour=PEACH, shine=1.0, sides=16, ribs=7):
    """a round paper lantern hanging from the origin"""
    a = np.linspace(-1.2, 1.2, ribs * 2 + 1)
    ripple = 1 - 0.045 * (np.arange(len(a)) % 2)
    ball_ = turned(np.c_[np.cos(a) * r * ripple, np.sin(a) * r * 0.95], sides)
    warm = np.clip(1 - np.abs(ball_.points[:, 2]) / r, 0, 1)[:, None]
    ball_.colours[:, :3] = rgb(colour) * (1 - warm * 0.55) + rgb('#FFF3CF') * warm * 0.55
    caps = [turned([(r * 0.38, 0), (r * 0.38, r * 0.1), (0, r * 0.1)], 10).paint(GOLD).move(z=z) for z in (-r * 0.98, r * 0.86)]
    cord = tube([(0, 0, r * 0.9), (0, 0, r * 1.5)], r * 0.03, 4).paint(GOLD)
    return join([ball_.shine(shine), cord] + caps).move(z=-r * 1.5)


def paper_light(size=0.2):
    """a paper bag with a candle inside and a heart on its front"""
    bag = box(size * 0.72, size * 0.5, size, 0.012, 0.08).paint('#FFF0BE', '#FFC48A')
    bag.colours[np.abs(bag.points[:, 0]) > size * 0.34, :3] *= (0.97, 0.90, 0.84)
    rim = box(size * 0.76, size * 0.54, size * 0.07, 0.006).paint('#FFDDB0').move(z=size * 0.95)
    heart = (
        cut_out(heart_outline(size * 0.34, 18), 0.006, 0.002).turn(90, 'x').paint('#FFFDF0').move(0, -size * 0.25, size * 0.5)
    )
    return join(bag, rim, heart).shine(1)


def hang(start, end, drop, count):
    """places along a hanging cord, and the cord's points"""
    t = np.linspace(0, 1, 17)[:, None]
    line = lambda t: np.asarray(start) * (1 - t) + np.asarray(end) * t - (0, 0, 1) * (drop * 4 * t * (1 - t))
    at = ((np.arange(count) + 0.5) / count)[:, None]
    return line(at), line(t)


def light_chain(start, end, drop=0.4, count=12, colour='#FFE7A8', r=0.03):
    places, cord = hang(start, end, drop, count)
    bulb = (
        turned([(0, -r * 1.4), (r * 0.8, -r), (r, -r * 0.2), (r * 0.4, r * 0.8), (0, r * 0.9)], 6)
        .paint(colour, '#FFF7DC')
        .shine(1)
    )
    return join([tube(cord, 0.006, 3).paint(PLUM)] + [bulb.copy().move(*(p - (0, 0, r))) for p in places])


def bunting(start, end, drop=0.25, count=11, size=0.16, colours=PARTY):
    places, cord = hang(start, end, drop, count)
    flags = [
        Shape([(-size / 2, 0, 0), (size / 2, 0, 0), (0, -0.02, -size * 1.15)], [(0, 2, 1)])
        .paint(colours[k % len(colours)])
        .move(*p)
        for k, p in enumerate(places)
    ]
    return join([tube(cord, 0.005, 3).paint(WHITE)] + flags)


def confetti(low, high, count=150, size=0.035, colours=PARTY, seed=7, keep=None):
    """small bent papers in the air between two corners; keep(x, y, z) says which places may have some"""
    dice, parts = np.random.default_rng(seed), []
    while len(parts) < count:
        place = dice.uniform(low, high)
        if keep is not None and not keep(*place):
            continue
        s = size * dice.uniform(0.6, 1.2)
        piece = grid(
            np.array(
                [
                    [(-s, -s * 0.6, 0), (s, -s * 0.6, 0)],
                    [(-s, 0, s * 0.35), (s, 0, s * 0.35)],
                    [(-s, s * 0.6, 0), (s, s * 0.6, 0)],
                ]
            )
        )
        piece.turn(dice.uniform(0, 360), 'x').turn(dice.uniform(0, 360)).turn(dice.uniform(0, 360), 'y')
        parts.append(piece.paint(colours[dice.integers(len(colours))]).move(*place))
    return join(parts).bright()
