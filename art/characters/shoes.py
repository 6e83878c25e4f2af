"""Shoes: soft ballerinas, strapped shoes and trainers, and men's laced shoes, which are sewn from panels."""
import numpy as np
import sdf
from sdf import vec, ramp, cut, join, ellipsoid
from skeleton import FLOOR, ANKLE
from meshes import Mesh, merge, loft, ball, sculpt, grid_quads
from cloth import sew, on_skin, rgb, bow, lie_on


def shoe(body, colour, sole=None, cut_out='open', sole_height=1.1, trim=None, laces=None, points=800):
    """cut_out: open (ballerina), closed, boot. sole: its own colour; trim: bow, strap or flower with its colour; laces: colour."""
    def above_rim(p):
        return p[:, 2] - FLOOR - {'open': 3.6 + .30 * np.abs(p[:, 1] + 4.5), 'closed': 7.4, 'boot': 15}[cut_out]

    def shape(p):
        d = cut(cut(body.legs(p) - .5, above_rim(p), .4), FLOOR - p[:, 2], .4)
        return cut(d, -inside(p), .15)

    def inside(p):
        """Where the foot goes in; less wide than the foot, which fills it."""
        return np.maximum(body.legs(p) + .45, FLOOR + 1.8 - p[:, 2])

    def paint(p, colour=colour):
        c = np.tile(rgb(colour), (len(p), 1))
        c = c * (.62 + .38 * ramp(.05, .45, inside(p)))[:, None]
        c[p[:, 2] < FLOOR + sole_height] = rgb(sole or colour) * (1 if sole else .55)
        return c

    mesh = sculpt(shape, (-14, -20, FLOOR - 1), (14, 9, FLOOR + 18), .5, points, lambda p: .5 + .5 * ramp(.4, 1.2, np.abs(above_rim(p))), .6, 1.5)
    pieces = [sew(mesh, paint, on_skin(body), rough=.5)]
    top = lambda x, y: sdf.march(shape, vec(x, y, FLOOR + 1), vec(0, 0, 1)[None], 12)[0]
    if trim:
        kind, tint = trim
        if kind == 'strap':
            across = np.linspace(-4.2, 4.2, 9)
            path = np.stack([ANKLE[0] + across, -3.2 + 0 * across, FLOOR + 8.5 - .17 * across ** 2], -1)
            part = loft(lie_on(lambda p: body.legs(p), path, .5), vec(0, -.7, .7), .6, .25, 6)
        elif kind == 'bow':
            part = bow(top(ANKLE[0] + .5, -9.0) + vec(0, 0, .2), .42, 0, vec(0, -1, 0))
        else:
            part = merge([ball(top(ANKLE[0] + .5, -9.0) + .8 * vec(np.cos(a), .6 * np.sin(a), .3), .6, 4) for a in np.arange(5) * 1.2566])
        pieces.append(sew(merge([part, part.mirrored()]), tint, on_skin(body), rough=.5))
    if laces:
        rows = [loft(np.stack([ANKLE[0] + .4 + np.linspace(-1.5, 1.5, 5), np.full(5, y), np.full(5, z)], -1), vec(0, -.6, .8), .22, .22, 5)
                for y, z in ((top(ANKLE[0], y)[1], top(ANKLE[0] + .4, y)[2] + .05) for y in (-3.6, -5.0, -6.4))]
        pieces.append(sew(merge(rows + [r.mirrored() for r in rows]), laces, on_skin(body)))
    return pieces


# ---- men's shoes ------------------------------------------------------------
SOLE, CAP, RIM = 1.4, -10.5, 7.3                  # how thick the sole is, where the toe cap ends, how high the shoe reaches
LAST = vec(ANKLE[0] + .4, 0, FLOOR)               # the middle of the left sole, below the ankle


def laced(body, colour, sole, laces, toe=None):
    """A cap and a facing lie on the upper, and the sole stands out all around: dressing rooms show them from close by. toe: the cap's own colour.

    The instep stays low where trousers end, or it would come through their hems."""
    def leather(p):
        p = np.maximum(p, vec(0, -99, -99))                                # the other foot would be in the way
        box = ellipsoid(p, LAST + vec(.4, -8.9, 2.5), (4.3, 6.2, 2.6))
        instep = ellipsoid(p, LAST + vec(.2, -6.6, 3.0), (3.0, 3.4, 2.6))
        waist = ellipsoid(p, LAST + vec(.1, -3.6, 2.3), (3.9, 6.5, 1.7))
        return join(join(join(body.legs(p), box, .8), instep, 2), waist, 1) - .5

    low = SOLE - .3
    fine = np.linspace(.5, 1.5, 200) * np.pi
    start, end = fine[around(leather, fine, low)[:, 1] < CAP][[0, -1]]
    share = np.linspace(0, 1, 23)
    cap = drape(leather, around(leather, start + (end - start) * share, low), over(leather, share, CAP), [0, .2, .4, .6, .8, 1, 1], [.2] * 6 + [-.1])

    turn = np.linspace(0, 2 * np.pi, 33)
    first, front = around(leather, turn, low), (turn > start) & (turn < end)
    first[front] = over(leather, (turn[front] - start) / (end - start), CAP - .5)
    out = outwards(turn)
    rim = sdf.march(leather, vec(*ANKLE[:2], FLOOR + RIM) - .8 * out[:, :1] ** 2 * vec(0, 0, 1), out, 12)
    lining = [lie_on(leather, rim, -.3), lie_on(leather, rim - vec(0, 0, .5), -.9), LAST + (rim - LAST) * (.7, .7, .25) + vec(0, .8, 0)]

    parts = [grid([*drape(leather, first, rim, np.linspace(0, 1, 7)), *lining], colour, [.7] + [1] * 6 + [.9, .5, .4], True),
             grid(cap, toe or colour, [.7] + [1] * 4 + [1.6, 1]),
             grid(facing(leather), colour, [1] * 7),
             grid(slab(around(leather, np.linspace(2 * np.pi, 0, 45), 2.6)), sole, [.8, 1, 1, .9, .75], True)]
    for y in (-8.9, -7.3, -5.7):
        parts.append(loft(lie_on(leather, on_top(leather, np.linspace(-1.6, 1.6, 4), y), .35), vec(0, -.5, .9), .3, .22, 4, rgb(laces)))
    shoe = merge(parts)
    return [sew(merge([shoe, shoe.mirrored()]), '#FFFFFF', on_skin(body), rough=.5)]


def outwards(turn):
    """From the heel over the outer side to the toes and back."""
    return np.stack([np.sin(turn), np.cos(turn), 0 * turn], -1)


def around(leather, turn, height):
    """Where the shoe is at this height."""
    return sdf.march(leather, LAST + np.stack([0 * turn, -3.6 + 5.2 * np.cos(turn), height + 0 * turn], -1), outwards(turn), 12)


def over(leather, share, y):
    """A seam over the toes, from the outer side to the inner one."""
    angle = share * np.pi
    return sdf.march(leather, LAST + vec(.4, y, SOLE - .3), np.stack([np.cos(angle), 0 * angle, np.sin(angle)], -1), 12)


def on_top(leather, x, y):
    x, y = np.broadcast_arrays(x, y)
    return sdf.march(leather, LAST + np.stack([.2 + x, y, 2 + 0 * x], -1), np.tile(vec(0, 0, 1), (len(x), 1)), 6)


def facing(leather):
    """What the laces hold together; its edges turn in."""
    y = np.array([-10.2, -10.2, -10.0, -9.2, -7.6, -5.6, -3.8])
    wide = np.array([1.0, 1.0, 1.6, 2.2, 2.5, 2.6, 2.6])
    lift = np.full((7, 7), .25)
    lift[-1] = .1
    lift[0] = lift[:, 0] = lift[:, -1] = -.1
    places = on_top(leather, np.outer(wide, [1, 1, .5, 0, -.5, -1, -1]).ravel(), y.repeat(7))
    return lie_on(leather, places, lift.ravel()).reshape(7, 7, 3)


def slab(line):
    """The sole, a little wider than the shoe."""
    along = np.roll(line[:-1], -1, 0) - np.roll(line[:-1], 1, 0)
    out = np.stack([along[:, 1], -along[:, 0], 0 * along[:, 0]], -1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    out = np.vstack([out, out[:1]])
    return [line * (1, 1, 0) + out * far + vec(0, 0, FLOOR + height) for far, height in ((-1.4, SOLE), (.25, SOLE), (.5, SOLE - .25), (.5, .15), (.4, 0))]


def drape(shape, first, last, shares, lift=0.0):
    """Rows of points on a surface between two lines on it. shares: where they lie on that way."""
    t = np.linspace(0, 1, 25)[:, None, None]
    way = first + (last - first) * t
    way = lie_on(shape, way.reshape(-1, 3), 0).reshape(way.shape)
    far = np.vstack([0 * way[0, :, 0], np.cumsum(np.linalg.norm(np.diff(way, axis=0), axis=2), 0)])
    columns = [[np.interp(np.array(shares) * far[-1, i], far[:, i], way[:, i, axis]) for axis in range(3)] for i in range(len(first))]
    rows = np.transpose(columns, (2, 0, 1))
    return lie_on(shape, rows.reshape(-1, 3), np.broadcast_to(lift, len(shares)).repeat(len(first))).reshape(rows.shape)


def grid(rows, colour, shades, closed=False):
    """Rows of points as a surface, each with its shade; closed: the last one is a ring, and is filled."""
    rows = np.asarray(rows)
    count, columns = rows.shape[:2]
    quads = grid_quads(count, columns)
    if closed:
        i = np.arange(columns // 2)
        quads = np.vstack([quads, (count - 1) * columns + np.stack([i, i + 1, columns - 2 - i, columns - 1 - i], -1)])
    return Mesh(rows.reshape(-1, 3), quads[:, ::-1], colour=np.repeat(shades, columns)[:, None] * rgb(colour))
