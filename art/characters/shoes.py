"""Shoes: soft ballerinas, strapped shoes, laced shoes, trainers and boots."""
import numpy as np
import sdf
from sdf import vec, ramp, cut
from skeleton import FLOOR, ANKLE
from meshes import merge, loft, ball, sculpt
from cloth import sew, on_skin, rgb, bow, lie_on


def shoe(body, colour, sole=None, cut_out='open', sole_height=1.1, toe=None, trim=None, laces=None, points=800):
    """cut_out: open (ballerina), closed, boot. sole, toe: own colours; trim: bow, strap or flower with its colour; laces: colour."""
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
    if toe:
        cap = sculpt(lambda p: cut(shape(p) - .2, p[:, 1] - ANKLE[1] + 10.2, .1), (-14, -20, FLOOR - 1), (14, ANKLE[1] - 9, FLOOR + 8), .5, 260, None, .6, 1.5)
        pieces.append(sew(cap, lambda p: paint(p, toe), on_skin(body), rough=.5))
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
