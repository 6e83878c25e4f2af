"""Little houses and shops with awnings, window boxes and picture signs; all look to -Y and stand at the origin"""
import numpy as np
from colours import *
from flowers import blossom
from shapes import Shape, ball, box, cut_out, hoop, join, mix, patch, round_outline, turned


def pane(width=0.6, height=0.8, bars=1, box_colour=None, seed=1, glow='#FFF1CF', round_top=True):
    """a window; with box_colour it carries a box of flowers"""
    r = width / 2 if round_top else 0.03
    a = np.linspace(0, np.pi, 13)
    top = (
        np.c_[np.cos(a) * r, height - r + np.sin(a) * r]
        if round_top
        else np.array([(r * 0 + width / 2, height), (-width / 2, height)])
    )
    outline = np.vstack([[(width / 2, 0)], top, [(-width / 2, 0)]])
    middle = (0, height / 2)
    frame = (
        cut_out((outline - middle) * (1 + 0.16 / width * 0.6, 1 + 0.10 / height) + middle, 0.05, 0.015)
        .turn(90, 'x')
        .paint(WHITE)
    )
    glass = cut_out(outline, 0.012, 0.004).turn(90, 'x').paint('#A9D8F4', glow).bright().move(y=-0.048)
    parts = [frame, glass]
    for x in np.linspace(-width / 2, width / 2, bars + 2)[1:-1]:
        parts.append(box(0.03, 0.02, height * 0.98, 0.006, 0.6).paint(WHITE).move(x, -0.064))
    parts.append(box(width, 0.02, 0.03, 0.006, 0.6).paint(WHITE).move(0, -0.064, height * 0.5))
    parts.append(box(width + 0.2, 0.14, 0.05, 0.02, 0.4).paint(WHITE).move(0, -0.08, -0.06))
    if box_colour:
        parts.append(box(width + 0.1, 0.14, 0.13, 0.03, 0.3).paint(box_colour).move(0, -0.13, -0.03))
        parts.append(flower_row(width, seed).move(0, -0.14, 0.12))
    return join(parts)


def flower_row(width, seed=1, colours=(PINK, WHITE, SUN, ROSE, LILAC), size=0.064):
    """whole blossoms side by side on a green roll, a second row in the gaps behind them"""
    dice = np.random.default_rng(seed)
    count = int(width / size / 2)
    parts = [ball(0.5, 12, 8).size(width * 0.98, 0.13, 0.2).move(z=0.02).paint(MOSS, LEAF)]
    for k in range(2 * count - 1):
        x = (k - count + 1) * width / count / 2
        flower = blossom(size, colours[(k + seed) % len(colours)], sides=4).turn(dice.uniform(0, 72))
        parts.append(flower.face((0, -1, 0.5 + k % 2)).move(x, -0.065 + 0.03 * (k % 2), 0.03 + 0.085 * (k % 2)))
    return join(parts)


def awning(width=1.6, colour=PINK, depth=0.5, drop=0.34, stripes=9, second=WHITE):
    """striped cloth with a scalloped edge; its upper edge hangs on the wall at the origin"""
    parts, w = [], width / stripes
    for k in range(stripes):
        left = -width / 2 + k * w
        tint = colour if k % 2 == 0 else second
        top = (
            patch(lambda u, v: (left + u * w, -depth * v, -drop * v**1.25), 1, 5)
            .facing((0, -1, 1))
            .paint(mix(tint, PLUM, 0.05), tint)
        )
        a = np.linspace(np.pi, 2 * np.pi, 9)
        edge = np.c_[left + w / 2 + np.cos(a) * w / 2, a * 0 - depth, -drop - 0.07 + np.sin(a) * w * 0.42]
        rim = np.vstack([[(left, -depth, -drop)], edge, [(left + w, -depth, -drop)], [(left + w / 2, -depth, -drop - 0.03)]])
        last = len(rim) - 1
        flap = (
            Shape(rim, [(i, i + 1, last) for i in range(last - 1)] + [(last - 1, 0, last)])
            .facing((0, -1, 0))
            .paint(mix(tint, PLUM, 0.06))
        )
        parts += [top, flap]
    return join(parts)


def roof(width, depth, height=0.8, colour=MINT, lean=0.62):
    """a soft hat of a roof, leaning in on all sides, with rows of round tiles hinted at by steps"""
    rows = 5
    parts = []
    for k in range(rows):
        t, next_ = k / rows, (k + 1) / rows
        w, d = width * (1 - t * (1 - lean)), depth * (1 - t * 0.8)
        w2, d2 = width * (1 - next_ * (1 - lean)), depth * (1 - next_ * 0.8)
        row = box(w, d, height / rows * 1.25, 0.03, 0.4)
        high = height / rows * 1.25
        row.bend(lambda x, y, z: (x * (1 + (w2 / w - 1) * z / high), y * (1 + (d2 / d - 1) * z / high), z))
        parts.append(row.paint(mix(colour, PLUM, 0.07 - 0.01 * k), mix(colour, WHITE, 0.04 + 0.04 * k)).move(z=height * t))
    return join(parts)


def door(width=0.62, height=1.25, colour=PINK, light=WHITE):
    a = np.linspace(0, np.pi, 13)
    r = width / 2
    outline = np.vstack([[(r, 0)], np.c_[np.cos(a) * r, height - r + np.sin(a) * r], [(-r, 0)]])
    middle = (0, height * 0.45)
    frame = cut_out((outline - middle) * (1.2, 1.09) + middle, 0.06, 0.02).turn(90, 'x').paint(WHITE).move(z=0.0)
    leaf_ = cut_out(outline, 0.04, 0.012).turn(90, 'x').paint(mix(colour, PLUM, 0.06), colour).move(y=-0.045)
    r = width * 0.26
    glass = cut_out(round_outline(2 * r, 24), 0.015, 0.005).turn(90, 'x').paint('#FFEBC0', '#9DD2F3').bright()
    shine = [
        Shape([(x, -0.017, y), (x + wide, -0.017, y), (x + wide + long, -0.017, y + long), (x + long, -0.017, y + long)], [(0, 1, 2), (0, 2, 3)])
        for x, y, wide, long in np.array([(-0.62, -0.28, 0.3, 0.85), (-0.16, -0.38, 0.1, 0.85)]) * r
    ]
    window = join([glass, hoop(r, 0.022, 24, 4).paint(light)] + [s.facing((0, -1, 0)).paint('#E9F6FD').bright() for s in shine])
    return join(frame, leaf_, window.move(0, -0.085, height * 0.68), ball(0.03, 8, 5).paint(GOLD).move(width * 0.32, -0.11, height * 0.42))


def sign(outline, colour=PINK, size=0.5, back=WHITE):
    """a round board with a cut-out picture that needs no letters"""
    board = cut_out(round_outline(size, 28), 0.06, 0.025).turn(90, 'x').paint(back)
    rim = hoop(size * 0.5, 0.022, 36, 6).move(y=-0.03)
    return join(board, rim.paint(GOLD), cut_out(outline, 0.04, 0.015).turn(90, 'x').paint(colour).move(y=-0.05))


def house(width=2.4, height=2.2, wall=CREAM, top=MINT, depth=1.4, roof_height=0.8, trim=WHITE, cell=0.28):
    """walls and roof only; doors, windows and signs are added at y = -depth / 2"""
    body = box(width, depth, height, 0.06, cell).paint(mix(wall, PLUM, 0.05), wall)
    foot = box(width + 0.06, depth + 0.06, 0.2, 0.03, 0.4).paint(mix(trim, PLUM, 0.1))
    ledge = box(width + 0.14, depth + 0.14, 0.1, 0.04, 0.4).paint(trim).move(z=height - 0.06)
    return join(body, foot, ledge, roof(width + 0.24, depth + 0.24, roof_height, top).move(z=height + 0.03))


def chimney(colour='#F0B79A'):
    return join(box(0.24, 0.24, 0.6, 0.03).paint(colour), box(0.32, 0.32, 0.08, 0.03).paint(WHITE).move(z=0.56))


def far_window(x, z, wide=0.5, high=0.85):
    """flat paper is enough at this distance"""
    a = np.linspace(0, np.pi, 9)
    outline = np.vstack(
        [[(wide / 2, 0)], np.c_[np.cos(a) * wide / 2, high - wide / 2 + np.sin(a) * wide / 2], [(-wide / 2, 0)]]
    )
    parts = []
    for grow, colour, low, y in ((0.07, WHITE, WHITE, 0), (0, '#FFF1CF', '#A9D8F4', -0.02)):
        o = outline + np.sign(outline - (0, high / 2)) * grow
        points = np.c_[np.vstack([o, [(0, high / 2)]]), np.full(len(o) + 1, y)][:, (0, 2, 1)]
        parts.append(
            Shape(points, [(i, (i + 1) % len(o), len(o)) for i in range(len(o))]).facing((0, -1, 0)).paint(low, colour)
        )
    return join(parts).move(x, 0, z)


def hotel():
    """cream walls and a blue roof: it looks over the hedges of its garden. Far away flat colours are airier"""
    wide, high, deep = 5.2, 3.3, 2.0
    front = [far_window((k - 2) * 0.98, z) for z in (0.65, 2.05) for k in range(5) if z > 1 or k != 2]
    front += [door(0.8, 1.5, SKY).move(z=0.1), awning(1.4, SKY, 0.5).move(z=2.0)]
    side = [far_window(x, z).turn(90).move(wide / 2 + 0.02) for x in (-0.45, 0.45) for z in (0.65, 2.05)]
    body = house(wide, high, '#FFEFD9', '#8CB6E4', deep, 1.1, cell=3)
    parts = [body, chimney().move(0.9, 0, high + 0.8)] + [f.move(y=-deep / 2 - 0.02) for f in front] + side
    return join(parts).bright()


def street_lamp(height=2.1, colour='#A592BE'):
    pole = turned(
        [
            (0, 0),
            (0.12, 0),
            (0.1, 0.05),
            (0.045, 0.14),
            (0.03, 0.3),
            (0.03, height * 0.35),
            (0.028, height * 0.5),
            (0.028, height * 0.65),
            (0.026, height * 0.78),
            (0.026, height - 0.3),
            (0.05, height - 0.26),
            (0, height - 0.24),
        ],
        10,
    )
    glow = turned([(0.06, 0), (0.13, 0.05), (0.12, 0.24), (0.05, 0.28), (0, 0.28)], 12).paint('#FFE7A8', '#FFF7DC').shine(1)
    cap = turned([(0.16, 0), (0.05, 0.08), (0, 0.14)], 12).paint(colour)
    return join(pole.paint(colour), glow.move(z=height - 0.25), cap.move(z=height + 0.02))
