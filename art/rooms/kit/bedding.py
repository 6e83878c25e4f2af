"""What people lie on and below when they are pampered: soft couches, pillows, blankets; and folded towels"""
import numpy as np
from colours import *
from flowers import five_petals
from shapes import Shape, box, grid, join, mix, patch, rgb, round_corners, weld

BED = 0.5  # how high people lie, as the clips of spa and make-up want it


def couch(wood=OAK, cloth=CREAM, sheet=MINT, width=0.86, head=0.92, feet=-0.9, end=0.0, covered=None):
    """a soft bed, its head away from the camera; whoever lies on it has the hips at the origin. end: height of a padded end;
    covered: from here to the feet a blanket hides it, and what is in sight is rounder"""
    long, middle = head - feet, (head + feet) / 2
    frame = box(width * 0.94, long * 0.95, 0.26, 0.05, 0.12).paint(mix(wood, PLUM, 0.12), wood).move(0, middle, 0.07)
    plinth = box(width * 0.78, long * 0.82, 0.08, 0.02, 0.3).paint(mix(wood, PLUM, 0.4)).move(0, middle)
    if covered is None:
        pad = box(width, long, 0.2, 0.085, 0.09).move(0, middle)
    else:
        pad = mattress(width, head - covered, 0.2).move(0, (head + covered) / 2)
    parts = [frame, plinth, pad.paint(mix(cloth, PLUM, 0.07), cloth).move(z=BED - 0.2)]
    if end:  # a padded end behind the head, as round as a shell
        back = box(width * 1.02, 0.16, end, 0.07, 0.08)
        back.bend(lambda x, y, z: (x, y + 0.05 * z / end, z * (1 - 0.3 * (2 * x / width) ** 2 * (z / end))))
        parts.append(back.paint(mix(sheet, PLUM, 0.14), sheet).move(0, head + 0.02, 0.2))
    return join(parts)


def rings(x, y, rows):
    """a soft closed outline and what is inside: x, y from -1 to 1 go round; rows = (half width, half depth, height), from below to the middle"""
    wide, deep, high = np.asarray(rows, float).T[..., None]
    return weld(grid(np.stack(np.broadcast_arrays(x * wide, y * deep, high), -1)))


def mattress(width, depth, high, corner=0.15, edge=0.095):
    """its corners are round from above, and its edge from the side"""
    outline = round_corners(width, depth, corner)
    rows = [(edge * (1 - np.cos(a)), high - edge + edge * np.sin(a)) for a in np.linspace(0, np.pi / 2, 7)]
    rows = [(0.01, 0), (0, 0.02), *rows, (0.13, high), (0.17, high), (0.22, high), (0.3, high)]
    rows = [(width / 2 - inset, depth / 2 - inset, z) for inset, z in rows] + [(0, 0, high)]
    return rings(*np.vstack([outline, outline[:1]]).T * ((2 / width,), (2 / depth,)), rows).facing((0, 0, 1))


def pillow(colour=MINT, trim=CREAM, width=0.7, depth=0.54, thick=0.24, head=(0, -0.09), around=72):
    """plump, with piping round it; a head has sunk into it: folds run away from it, and it lies in its own shadow.
    head: its middle, from the pillow's own"""
    near = lambda reach, soft: 1 / (1 + (far / reach) ** soft)
    a = np.linspace(0, 2 * np.pi, around + 1)
    a = a + 0.12 * np.sin(4 * a)  # more points at the corners
    square = (np.abs(np.cos(a)) ** 3.6 + np.abs(np.sin(a)) ** 3.6) ** (-1 / 3.6)
    seam, cord = 0.36 * thick, 0.006
    below = [(0.93, 0), (0.98, 0.4 * seam), (0.995, seam - 1.3 * cord)]
    piping = [(1, seam - cord), (1.02, seam - 0.5 * cord), (1.02, seam + 0.5 * cord), (1, seam + cord)]
    shares = np.array([0.994, 0.97, 0.93, 0.88, 0.82, 0.75, 0.68, 0.61, 0.54, 0.47, 0.4, 0.31, 0.17, 0])
    above = np.c_[shares, seam + (thick - seam) * (1 - shares**2.8) ** 0.55]
    rows = np.array(below + piping + [tuple(row) for row in above])
    s = rings(np.cos(a) * square, np.sin(a) * square, np.c_[rows[:, 0] * width / 2, rows[:, 0] * depth / 2, rows[:, 1]]).facing((0, 0, 1))
    inside = 1 - np.clip((np.abs(s.points[:, :2] / (width / 2, depth / 2)) ** 3.6).sum(1) ** (1 / 3.6), 0, 1)
    s.points[:, :2] += inside[:, None] * head  # its rings close round the head, so that dent and shadow are round
    x, y, z = s.points.T
    s.paint(mix(colour, PLUM, 0.16), mix(colour, WHITE, 0.3))
    corded = np.abs(z - seam) < 1.1 * cord
    s.colours[corded, :3] = rgb(trim)
    x, y = x - head[0], y - head[1]
    far, round_it = np.hypot(x, np.clip(y, 0, None)), np.arctan2(y, x)  # hair lies in it, too, down to the shoulders
    swollen = np.exp(-(((far - 0.2) / 0.05) ** 2)) * np.clip(inside / 0.2, 0, 1)
    folds = 0.5 * np.cos(7 * round_it + 1) + 0.5 * np.cos(12 * round_it + 2.5)
    s.points[:, 2] = z * (1 - 0.87 * near(0.143, 9) * (z > seam + 1.5 * cord)) + swollen * (0.02 + 0.005 * folds)
    s.colours[:, :3] *= (1 - near(0.138, 9)[:, None] * (0.34, 0.24, 0.2)) * (1 - near(0.22, 4)[:, None] * (0.2, 0.12, 0.1))
    return s


def blanket(
    colour=CREAM,
    stripe=MINT,
    width=0.9,
    start=-0.06,
    end=0.97,
    knees=0.93,
    edge=0.2,
    bands=((0.06, 0.12), (0.145, 0.18), (0.8, 0.835), (0.865, 0.93)),
    aside=0.0,
    arms=0.47,
    legs=0.0,
    flowers=(),
    around=30,
):
    """lies over belly, bent knees and feet and hangs down at the sides and the end; bands = where its stripes are, 0 to 1;
    aside = who lies below it, from its own middle; arms = how broad they are at its start, where it covers elbows, too;
    legs = how deep it sinks between them; flowers = colours of those that are sewn on it; around: more points for a round outline"""
    between = lambda u, y: np.exp(-(((u - aside / width * 1.3) / 0.12) ** 2)) * np.interp(y, [0.02, 0.3, 0.6, 0.9], [0, 1, 1, 0])

    def rule(u, v):
        y = start + (end - start) * v
        along = [start, start + 0.02, 0.06, 0.15, 0.24, 0.33, 0.42, 0.51, 0.61, 0.7, 0.79, 0.88, 0.97]
        rise = np.interp(y, along, [0.56, 0.66, 0.76, 0.84, 0.89, 0.94, 1.0, 0.98, 0.86, 0.72, 0.58, 0.42, 0.2])
        body = np.exp(-np.abs((u - aside / width * 1.3) / np.interp(y, [0.1, 0.4], [arms, 0.47])) ** 3.2)
        z = (BED + 0.025) + (knees - BED) * rise * body - legs * between(u, y)
        fall = np.clip((np.abs(u) - 0.74) / 0.26, 0, 1)
        over = np.clip((v - 0.86) / 0.14, 0, 1)
        z = z - fall**1.4 * (BED - edge) - over**1.5 * 0.3 * (1 - fall)
        fold = 0.010 * np.sin(v * 21 + 3 * u) * (0.25 + fall) + 0.012 * np.cos(u * 13) * over
        return np.sin(u * np.pi / 2 * 0.98) * (width / 2 + 0.02) + np.clip(8 * u, -1, 1) * (fold + 0.02 * fall), -y - fold, z + fold * 0.5

    cuts, parts = [0] + [x for band in bands for x in band] + [1], []
    for k, (low, high) in enumerate(zip(cuts, cuts[1:])):
        part = patch(rule, around, max(2, int((high - low) * (around * 4 // 3))), (-1, 1), (low, high)).facing((0, 0, 1))
        part.paint(stripe if k % 2 else colour)
        x, y, _ = part.points.T
        deep = between(np.arcsin(np.clip(x / (width / 2 + 0.02), -1, 1)) * 2 / np.pi, -y)[:, None]
        part.colours[:, :3] *= 1 - legs * deep * (1.2, 1.8, 2.1)
        parts.append(part)
    return join(parts + sewn(rule, flowers, bands))


def sewn(rule, colours, bands, size=0.034):
    """flat flowers in even rows on a curved cloth, between its middle two stripes and as far down as cameras see"""
    low, high = bands[len(bands) // 2 - 1][1], bands[len(bands) // 2][0]
    petals, parts = five_petals(), []
    heart = 0.27 * np.exp(1j * np.linspace(0, 2 * np.pi, 12, endpoint=False))
    for j, v in enumerate(np.arange(low + 0.07, min(high, 0.68), 0.1) if len(colours) else ()):
        for k, u in enumerate(np.arange(-0.88 + 0.11 * (j % 2), 0.9, 0.22)):
            middle, right, down = (np.array(rule(*place), float) for place in ((u, v), (u + 0.02, v), (u, v + 0.02)))
            right, down = (right - middle) / 0.02, (down - middle) / 0.02
            out = np.cross(down, right)
            out *= 0.005 / np.linalg.norm(out)
            wide = np.linalg.norm(right)
            slant = down @ right / wide**2  # where the cloth runs askew, the flower doesn't
            tall = np.linalg.norm(down - slant * right)
            for shape, colour, lift in ((petals, colours[(j + k) % len(colours)], 1), (heart, SUN, 1.5)):
                shape = shape * size * np.exp(1j * (j + k))
                vs = shape.imag / tall
                rim = np.stack(np.broadcast_arrays(*rule(u + shape.real / wide - slant * vs, v + vs)), -1)
                t = [(i, (i + 1) % len(rim), len(rim)) for i in range(len(rim))]
                parts.append(Shape(np.vstack([rim, middle]) + out * lift, t).facing(out).paint(colour).trim())
    return parts


def folded(width, depth, high, around=16):
    """one layer of a folded towel: its edge is as round as it is high, and so are its corners, seen from above"""
    a = np.linspace(0, 2 * np.pi, around + 1)
    a = a + 0.15 * np.sin(4 * a)  # more points at the corners
    square = (np.abs(np.cos(a)) ** 7 + np.abs(np.sin(a)) ** 7) ** (-1 / 7)
    t = np.linspace(-np.pi / 2, np.pi / 2, 6)
    inwards, up = np.r_[0.5, (1 - np.cos(t)) * high / depth, 0.5, 1][:, None], np.r_[0, 0.5 + 0.5 * np.sin(t), 1.06, 1.08][:, None]
    x = np.cos(a) * square * np.where(inwards < 0.5, width / 2 - inwards * depth / 2, (1 - inwards) * width / 2)
    return weld(grid(np.stack(np.broadcast_arrays(x, np.sin(a) * square * (1 - inwards) * depth / 2, up * high), -1))).outward()


def towels(colours=(CREAM, MINT, WHITE), width=0.3, depth=0.22, thick=0.055, around=16):
    """folded towels in a pile; each shows both its layers, and its ends hang a little. around: more points for a near look"""
    parts = []
    for k, colour in enumerate(colours):
        wide, high = width * (1 - 0.03 * k), thick * 0.52
        for j in range(2):
            layer = folded(wide - 0.006 * j, depth - 0.004 * j, high, around)
            layer.bend(lambda x, y, z: (x, y, z - thick * 0.3 * (2 * x / wide) ** 4 * (k + 0.5 * j) / len(colours)))
            parts.append(layer.paint(mix(colour, PLUM, 0.14), colour).turn((2, -3, 1, -2)[k % 4]).move(z=thick * (0.97 * k + 0.47 * j)))
    return join(parts)
