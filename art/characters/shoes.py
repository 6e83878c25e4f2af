"""Shoes: soft ballerinas, strapped shoes and trainers, and men's laced shoes, which are sewn from panels."""
import numpy as np
import sdf
from sdf import vec, ramp, cut, join, ellipsoid
from skeleton import FLOOR, ANKLE
from meshes import Mesh, merge, loft, ball, sculpt, grid_quads, split_quads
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
SOLE, CAP, RIM = 1.4, -10.5, 7.3           # how thick the sole is, where the toe cap ends, how high the shoe reaches
LAST = vec(ANKLE[0] + .4, 0, FLOOR)


def laced(body, colour, sole, laces, toe=None, facing=None):
    """Dressing rooms show them from close by: a toe cap and a facing lie on the upper, and the sole stands out all around.

    toe, facing: own colours."""
    def leather(p):
        p = np.maximum(p, vec(0, -99, -99))                                # the other foot would be in the way
        box = ellipsoid(p, LAST + vec(.4, -8.9, 2.5), (4.3, 6.2, 2.6))
        instep = ellipsoid(p, LAST + vec(.2, -6.6, 3.0), (3.0, 3.4, 2.6))
        waist = ellipsoid(p, LAST + vec(.1, -3.6, 2.3), (3.9, 6.5, 1.7))
        return join(join(join(body.legs(p), box, .8), instep, 2), waist, 1) - .5

    def around(turn, height):
        """Where the shoe is at this height, from the heel over its outer side to the toes and back."""
        middle = LAST + np.stack([0 * turn, -3.6 + 5.2 * np.cos(turn), height + 0 * turn], -1)
        return sdf.march(leather, middle, np.stack([np.sin(turn), np.cos(turn), 0 * turn], -1), 12)

    def seam(share, y):
        """Over the toes, from the outer side to the inner one."""
        angle = share * np.pi
        return sdf.march(leather, LAST + vec(.4, y, SOLE - .3), np.stack([np.cos(angle), 0 * angle, np.sin(angle)], -1), 12)

    fine = np.linspace(.5, 1.5, 200) * np.pi
    start, end = fine[around(fine, SOLE - .3)[:, 1] < CAP][[0, -1]]

    turn = np.linspace(0, 2 * np.pi, 33)
    low, front = around(turn, SOLE - .3), (turn > start) & (turn < end)
    low[front] = seam((turn[front] - start) / (end - start), CAP - .5)
    out = np.stack([np.sin(turn), np.cos(turn), 0 * turn], -1)
    rim = sdf.march(leather, vec(*ANKLE[:2], FLOOR + RIM) - .8 * out[:, :1] ** 2 * vec(0, 0, 1), out, 12)
    inside = [lie_on(leather, rim, -.3), lie_on(leather, rim - vec(0, 0, .5), -.9), LAST + (rim - LAST) * (.7, .7, .25) + vec(0, .8, 0)]
    shaft = grid([*drape(leather, low, rim, np.linspace(0, 1, 7), 0), *inside], rgb(colour), [.7] + [1] * 6 + [.9, .5, .4], True)

    share = np.linspace(0, 1, 23)
    cap = drape(leather, around(start + (end - start) * share, SOLE - .3), seam(share, CAP), [0, .2, .4, .6, .8, 1, 1], [.2] * 6 + [-.1])
    cap = grid(cap, rgb(toe or colour), [.7] + [1] * 4 + [1.6, 1])

    y = np.array([-10.2, -10.2, -10.0, -9.2, -7.6, -5.6, -3.8])
    wide = np.array([1.0, 1.0, 1.6, 2.2, 2.5, 2.6, 2.6])
    across = np.array([1, 1, .5, 0, -.5, -1, -1])
    top = lambda x, y: sdf.march(leather, np.stack([x, y, 0 * x + FLOOR + 2], -1), np.tile(vec(0, 0, 1), (len(x), 1)), 6)
    flap = top((LAST[0] + .2 + across * wide[:, None]).ravel(), y.repeat(7))
    lift = np.full((7, 7), .25)
    lift[-1] = .1
    lift[0] = lift[:, 0] = lift[:, -1] = -.1
    flap = grid(lie_on(leather, flap, lift.ravel()).reshape(7, 7, 3), rgb(facing or colour), [1] * 7)

    bars = []
    for y in (-8.9, -7.3, -5.7):
        x = LAST[0] + .2 + np.linspace(-1.6, 1.6, 4)
        bars.append(loft(lie_on(leather, top(x, y + 0 * x), .35), vec(0, -.5, .9), .3, .22, 4, rgb(laces)))

    parts = [shaft, cap, flap, *bars, welt(around(np.linspace(2 * np.pi, 0, 45), 2.6), rgb(sole))]
    whole = merge(parts)
    whole = merge([whole, whole.mirrored()])
    tint, whole.colour = whole.colour, 1
    return [sew(whole, lambda p: tint, on_skin(body), rough=.5)]


def grid(rows, colour, shades, closed=False):
    """Rows of points as a surface; closed: the last row is a ring, and is filled."""
    rows = np.asarray(rows)
    n, columns = rows.shape[:2]
    mesh = Mesh(rows.reshape(-1, 3), grid_quads(n, columns), colour=np.repeat(shades, columns)[:, None] * colour)
    if closed:
        i = np.arange(columns // 2)
        mesh.triangles = np.vstack([mesh.triangles, split_quads((n - 1) * columns + np.stack([i, i + 1, columns - 2 - i, columns - 1 - i], -1))])
    mesh.triangles = mesh.triangles[:, ::-1]
    return mesh


def drape(shape, low, high, shares, lift):
    """Rows of points on a surface, from one line on it to another; each column's are evenly far apart."""
    t = np.linspace(0, 1, 25)[:, None, None]
    way = (low + (high - low) * t)
    way = lie_on(shape, way.reshape(-1, 3), 0).reshape(way.shape)
    long = np.r_[np.zeros((1, len(low))), np.cumsum(np.linalg.norm(np.diff(way, axis=0), axis=2), 0)]
    rows = np.stack([[np.interp(np.array(shares) * far[-1], far, column[:, i]) for i in range(3)] for far, column in zip(long.T, way.transpose(1, 0, 2))])
    rows = rows.transpose(2, 0, 1)
    lift = np.broadcast_to(lift, len(shares)).repeat(len(low))
    return lie_on(shape, rows.reshape(-1, 3), lift).reshape(rows.shape)


def welt(line, colour):
    """The sole: a soft slab that is a little wider than the shoe."""
    along = np.roll(line[:-1], -1, 0) - np.roll(line[:-1], 1, 0)
    out = np.stack([along[:, 1], -along[:, 0], 0 * along[:, 0]], -1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    out = np.vstack([out, out[:1]])
    return grid([line * (1, 1, 0) + out * far + vec(0, 0, FLOOR + height) for far, height in ((-1.4, SOLE), (.25, SOLE), (.5, SOLE - .25), (.5, .3), (.2, 0))],
                colour, [.8, 1, 1, .9, .75], True)
