"""What people lie on and below when they are pampered: soft couches, pillows, blankets; and folded towels"""
import numpy as np
from colours import *
from shapes import Shape, box, grid, join, mix, patch, weld

BED = 0.5  # how high people lie, as the clips of spa and make-up want it


def couch(wood=OAK, cloth=CREAM, sheet=MINT, width=0.86, head=0.92, feet=-0.9, end=0.0):
    """a soft bed, its head away from the camera; whoever lies on it has the hips at the origin. end: height of a padded end"""
    long, middle = head - feet, (head + feet) / 2
    frame = box(width * 0.94, long * 0.95, 0.26, 0.05, 0.12).paint(mix(wood, PLUM, 0.12), wood).move(0, middle, 0.07)
    plinth = box(width * 0.78, long * 0.82, 0.08, 0.02, 0.3).paint(mix(wood, PLUM, 0.4)).move(0, middle)
    pad = box(width, long, 0.2, 0.085, 0.09).paint(mix(cloth, PLUM, 0.07), cloth).move(0, middle, BED - 0.2)
    parts = [frame, plinth, pad]
    if end:  # a padded end behind the head, as round as a shell
        back = box(width * 1.02, 0.16, end, 0.07, 0.08)
        back.bend(lambda x, y, z: (x, y + 0.05 * z / end, z * (1 - 0.3 * (2 * x / width) ** 2 * (z / end))))
        parts.append(back.paint(mix(sheet, PLUM, 0.14), sheet).move(0, head + 0.02, 0.2))
    return join(parts)


def pillow(colour=MINT, width=0.66, depth=0.48, thick=0.23):
    """plump; it rises round the head that lies in its hollow, where it is dark"""

    def hollow(x, y):
        return np.exp(-((np.hypot(x, np.clip(y + 0.02, 0, None)) / 0.15) ** 4))

    def rule(u, v):
        x, y = width / 2 * u * (1 - 0.09 * v**4), depth / 2 * v * (1 - 0.09 * u**4)
        plump = (np.clip(1 - u**4, 0, 1) * np.clip(1 - v**4, 0, 1)) ** 0.5
        return x, y, thick * (1 - 0.75 * hollow(x, y)) * plump

    s = patch(rule, 28, 20, (-1, 1), (-1, 1)).facing((0, 0, 1)).paint(mix(colour, PLUM, 0.2), mix(colour, WHITE, 0.3))
    x, y, _ = s.points.T
    near = np.exp(-((np.hypot(x, np.clip(y + 0.02, 0, None)) / 0.15) ** 4))[:, None]
    s.colours[:, :3] *= 1 - near * (0.3, 0.2, 0.2)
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
):
    """lies over belly, bent knees and feet and hangs down at the sides and the end; bands = where its stripes are, 0 to 1;
    aside = who lies below it, from its own middle; arms = how broad they are at its start, where it covers elbows, too;
    legs = how deep it sinks between them; flowers = colours of those that are sewn on it"""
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
        return np.sin(u * np.pi / 2 * 0.98) * (width / 2 + 0.02) + np.sign(u) * (fold + 0.02 * fall), -y - fold, z + fold * 0.5

    cuts, parts = [0] + [x for band in bands for x in band] + [1], []
    for k, (low, high) in enumerate(zip(cuts, cuts[1:])):
        part = patch(rule, 30, max(2, int((high - low) * 40)), (-1, 1), (low, high)).facing((0, 0, 1))
        part.paint(stripe if k % 2 else colour)
        x, y, _ = part.points.T
        deep = between(np.arcsin(np.clip(x / (width / 2 + 0.02), -1, 1)) * 2 / np.pi, -y)[:, None]
        part.colours[:, :3] *= 1 - legs * deep * (1.2, 1.8, 2.1)
        parts.append(part)
    return join(parts + sewn(rule, flowers, bands))


def sewn(rule, colours, bands, size=0.034):
    """flat flowers in even rows on a curved cloth, between its middle two stripes and as far down as cameras see"""
    low, high = bands[len(bands) // 2 - 1][1], bands[len(bands) // 2][0]
    petals, parts = np.linspace(0, 2 * np.pi, 25, endpoint=False) + np.pi / 5, []  # a point in each gap
    for j, v in enumerate(np.arange(low + 0.07, min(high, 0.68), 0.1) if len(colours) else ()):
        for k, u in enumerate(np.arange(-0.88 + 0.11 * (j % 2), 0.9, 0.22)):
            middle, right, down = (np.array(rule(*place), float) for place in ((u, v), (u + 0.02, v), (u, v + 0.02)))
            right, down = (right - middle) / 0.02, (down - middle) / 0.02
            out = np.cross(down, right)
            out *= 0.005 / np.linalg.norm(out)
            own, tall = colours[(j + k) % len(colours)], 0.5 + 0.5 * np.abs(np.cos(2.5 * petals)) ** 0.7
            for a, reach, colour, lift in ((petals, tall, own, 1), (petals[::3], 0.26, SUN, 1.5)):
                us, vs = (np.cos(a + j + k) * reach * size / np.linalg.norm(right), np.sin(a + j + k) * reach * size / np.linalg.norm(down))
                rim = np.stack(np.broadcast_arrays(*rule(u + us, v + vs)), -1)
                t = [(i, (i + 1) % len(a), len(a)) for i in range(len(a))]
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
