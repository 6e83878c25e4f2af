"""Shoes, sewn from panels: slippers with rolled rims, and laced shoes."""
import numpy as np
import sdf
from sdf import vec, ramp, join, ellipsoid
from skeleton import FLOOR, ANKLE
from meshes import Mesh, merge, loft, ball, grid_quads
from cloth import sew, on_skin, rgb, blossom, lie_on

LAST = vec(ANKLE[0] + .4, 0, FLOOR)               # the middle of the left sole, below the ankle


# ---- slippers ---------------------------------------------------------------
def slipper(body, colour, sole, piping=None, bow=None, flower=None, strap=None):
    """Cut low, on a small heel. piping: the rim's own colour; bow, flower, strap: their colours."""
    def leather(p):
        p = np.maximum(p, vec(0, -99, -99))                                # the other foot would be in the way
        toes = ellipsoid(p, LAST + vec(.3, -7.7, 2.2), (3.75, 6.3, 2.3))
        hugs = ramp(-4, 1, p[:, 1]) * ramp(1.5, 4.5, p[:, 2] - FLOOR)      # or the rim would stand off the heel
        return join(body.legs(p), toes, 1.5) - .45 + .33 * hugs

    turn = np.linspace(0, 2 * np.pi, 39)
    turn = turn + .4 * np.sin(turn)                                        # more of them around the toes
    out = outwards(turn)
    steep = .45 - .06 * ramp(.85, 1, out[:, 1]) + .2 * np.exp(-((out[:, 1] + .8) / .6) ** 2)               # beside the toes the opening is narrower than the foot
    rim = sdf.march(leather, LAST + vec(.1, -2.8, 1.5) + out * (0, 2.6, 0), out + np.outer(steep, [0, 0, 1]), 14)
    upper = drape(leather, around(leather, turn, .5), rim, [0, .14, .29, .45, .63, .82, 1])
    edge = roll(leather, rim, upper[-2])
    insole = LAST + (rim - LAST) * (.8, .8, .2) + vec(0, .2, .7)

    parts = [grid(upper, colour, [.75, .95, 1, 1, 1, 1, .95]),
             grid([*edge, insole], piping or colour, [.9, 1, .9, .65], True),
             grid(slab(around(leather, turn[::-1], 2.2), .7, 1.6, .08), sole, [.7, 1, 1, .75], True)]
    throat = rim[len(rim) // 2]
    if bow:
        parts.append(ribbon(leather, throat + vec(.1, -1.3, 0), bow))
    if flower:
        out = sdf.normals(leather, throat[None])[0]
        parts += [tinted(piece, tint) for piece, tint in zip(blossom(throat + out * .4 + vec(0, -.8, 0), out, .78, detail=3), (flower, '#FFD97A'))]
    if strap:
        path = over(leather, np.linspace(.1, .9, 11), -4.6)
        path = lie_on(body.legs, path, np.interp(np.arange(11), [0, 2, 8, 10], [.1, .3, .3, .1]))
        parts += [loft(path, sdf.normals(body.legs, path), .75, .24, 6, rgb(strap)),
                  tinted(ball(path[2] + sdf.normals(body.legs, path[2:3])[0] * .15, (.35, .6, .6), 4), '#FFF3EA')]
    shoe = merge(parts)
    return [sew(merge([shoe, shoe.mirrored()]), '#FFFFFF', on_skin(body), rough=.5)]


def roll(leather, rim, below):
    """A thick edge. below: points from where the leather reaches the rim."""
    up = rim - below
    up /= np.linalg.norm(up, axis=1, keepdims=True)
    return [lie_on(leather, rim + up * far, lift) for far, lift in ((-.4, -.06), (-.05, .18), (.2, -.15))]


def ribbon(leather, place, colour):
    """A small bow that sits on the toes; its loops stay level instead of hanging down at the sides."""
    place = lie_on(leather, place[None], .3)
    out = sdf.normals(leather, place) * (0, 1, 1)
    parts = [tinted(ball(place[0] + .15 * out[0], (.5, .55, .5), 3), colour)]
    for side in (1, -1):
        path = place + np.outer([.2, .9, 1.6, 2.2, 2.55], [side, 0, 0]) + np.outer([.05, .2, .2, .05, -.1], out)
        parts.append(loft(path, out, [.3, .7, 1.05, 1.1, .8], [.22, .36, .42, .36, .22], 8, rgb(colour)))
    return merge(parts)


def tinted(mesh, colour):
    mesh.colour = mesh.colour * rgb(colour)
    return mesh


# ---- laced shoes ------------------------------------------------------------
SOLE, CAP, RIM = 1.4, -10.5, 7.3                  # how thick the sole is, where the toe cap ends, how high the shoe reaches


def laced(body, colour, sole, laces, toe=None, piping=None):
    """A cap and a facing lie on the upper, and the sole stands out all around: dressing rooms show them from close by. toe, piping: the cap's and the rim's own colours.

    The instep stays low where trousers end, or it would come through their hems."""
    size = body.size['foot'] / 1.1                                         # cut for a man's foot

    def leather(p):
        p = np.maximum(p, vec(0, -99, -99))                                # the other foot would be in the way
        box = ellipsoid(p, LAST + vec(.4, -8.9, 2.5), (4.3, 6.2, 2.6))
        instep = ellipsoid(p, LAST + vec(.2, -6.6, 3.0), (3.0, 3.4, 2.6))
        waist = ellipsoid(p, LAST + vec(.1, -3.6, 2.3), (3.9, 6.5, 1.7))
        return join(join(join(body.legs(LAST + (p - LAST) * size) / size, box, .8), instep, 2), waist, 1) - .5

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
             grid(slab(around(leather, np.linspace(2 * np.pi, 0, 45), 2.6)), sole, [.8, 1, 1, .75], True)]
    for y in (-8.9, -7.3, -5.7):
        parts.append(loft(lie_on(leather, on_top(leather, np.linspace(-1.6, 1.6, 4), y), .35), vec(0, -.5, .9), .3, .22, 4, rgb(laces)))
    if piping:
        parts.append(grid(roll(leather, rim, lie_on(leather, rim - vec(0, 0, .5), 0)), piping, [.9, 1, .9]))
    shoe = merge(parts)
    shoe.points = LAST + (shoe.points - LAST) * size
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


def slab(line, thick=SOLE, heel=SOLE, wide=.5):
    """The sole. wide: how far it stands out."""
    along = np.roll(line[:-1], -1, 0) - np.roll(line[:-1], 1, 0)
    out = np.stack([along[:, 1], -along[:, 0], 0 * along[:, 0]], -1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    out = np.vstack([out, out[:1]])
    top = thick + (heel - thick) * ramp(-.8, .4, line[:, 1])
    return [line * (1, 1, 0) + out * far + np.outer(FLOOR + height, [0, 0, 1])
            for far, height in ((-1.4, top), (wide - .25, top), (wide, .55 * top), (wide - .3, 0 * top))]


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
