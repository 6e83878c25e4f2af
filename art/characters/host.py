"""The designer, who runs the office: a mop of plum hair with a pencil in it, a scarf, a striped shirt, an apron full of pockets."""
import numpy as np
import face
import sdf
from sdf import vec, join, cut, fold, ellipsoid
from meshes import loft, merge, sculpt, spline
from skeleton import only
from cloth import WAIST, Neck, belt, bow, lie_on, on_skin, sew, top
from jewels import on_head
from suits import trousers


def working_clothes(body):
    shirt = top(body, 20, Neck(112, 7.5, 2), 80, .7, .8, points=1900)
    return [sew(shirt, (1, .95, .88), on_skin(body), 'stripes'),
            sew(apron_piece(body), (.26, .66, .52), on_skin(body)),
            sew(apron_bow(body), (.26, .66, .52), lambda p: only('Body', p)),
            sew(measuring_tape(body), (1, .66, .10), on_skin(body), 'tape')] + trousers(body, (.13, .10, .25), 1.0, 9)


def glasses(colour='#F2A93B'):
    """Round and thin, low enough that brows and eyes speak over them."""
    turn = np.linspace(0, 2 * np.pi, 27)
    x, z = 5.2 + 4.35 * np.cos(turn), -1.5 + 4.15 * np.sin(turn)
    rim = np.minimum(face.on_face(x, z, 1.3), face.HEAD + np.stack([1000 + 0 * x, -13.0 + .045 * x ** 2, 1000 + 0 * z], -1))
    bridge = face.HEAD + np.stack([np.linspace(-1.1, 1.1, 7), np.full(7, -13.1), -.4 + .45 * np.cos(np.linspace(-1.5, 1.5, 7))], -1)
    side = face.HEAD + np.array([vec(9.4, -10.2, -.6), vec(11.6, -7, -.4), vec(12.5, -2, -.6), vec(12.4, 1.5, -1.2)])
    left = merge([loft(rim, vec(0, -1, 0), .38, .38, 6), loft(spline(side, 8), vec(1, 0, 0), .28, .2, 5)])
    return [sew(merge([left, left.mirrored(), loft(bridge, vec(0, -1, 0), .28, .28, 6)]), colour, on_head, rough=.4)]


def apron_piece(body):
    """A bib and a round front with two pockets, and its strings."""
    def base(p):
        s = body.size['hips']
        return join(body.trunk(p), ellipsoid(p, (0, .2, 68), (s[0] + .3, s[1] - .4, 26)), 4) - 1.5

    def panel(p):
        q = fold(p)
        z = p[:, 2]
        half = np.where(z > WAIST, 6.8 + .02 * (z - WAIST), np.minimum(6.8 + (WAIST - z) * 1.6, 13.2))
        half = np.minimum(half, 13.2 * np.sqrt(np.clip((z - 52) / 9, 0, 1)))
        side = np.maximum(np.maximum(q[:, 0] - half, z - 109), 52 - z)
        return cut(cut(np.abs(base(p)) - .38, side, .5), p[:, 1] + 1.0, .4)

    def pocket(p):
        q = fold(p)
        side = np.maximum(np.abs(q[:, 0] - 6.4) - 3.6, np.abs(p[:, 2] - 70) - 3.8)
        return cut(cut(np.abs(base(p) - .55) - .35, side, 1.2), p[:, 1] + 1.0, .4)

    box = (-17, -18, 50), (17, 0, 111)
    parts = [sculpt(panel, *box, .5, 1400, None, .6, 2), sculpt(pocket, *box, .45, 500, None, .6, 1.5)]
    parts.append(belt(body, 85.5, 1.5, 2.2))
    neck = spline([vec(5.4, -9, 108), vec(6.2, -5, 115), vec(5.6, 1.5, 119), vec(0, 6, 118)], 14)
    neck = lie_on(body.trunk, neck, 1.1)
    strap = loft(neck, sdf.normals(body.trunk, neck), .8, .35, 6)
    return merge(parts + [strap, strap.mirrored()])


def apron_bow(body):
    behind = sdf.march(body.trunk, vec(0, 0, 85.5), vec(0, 1, 0)[None], 26)[0]
    return bow(behind + vec(0, 2.4, 0), 1.0, 15, vec(0, 1, 0))


def measuring_tape(body):
    """Around the neck and down both sides of the chest."""
    left = [vec(0, 6.6, 119), vec(5.6, 3.2, 120), vec(7.2, -2.5, 117.5), vec(7.0, -8.6, 111), vec(7.8, -11.2, 102), vec(7.6, -11.9, 92)]
    path = lie_on(body.trunk, spline(left, 26), 2.2)
    up = sdf.normals(body.trunk, path)
    strip = loft(path, up, 1.05, .22, 6)
    short = loft(path[:-6], up[:-6], 1.05, .22, 6).mirrored()
    for piece, length in ((strip, 1.0), (short, .77)):
        piece.uv = np.stack([piece.uv[:, 0], piece.uv[:, 1] * length * 2], -1)
    return merge([strip, short])


def scarf(colour=(.88, .24, .36)):
    azimuth = np.linspace(-180, 180, 41)
    ring = face.on_scalp(azimuth, 14 + 40 * np.cos(np.radians(azimuth)), 1.5 + .8 * np.abs(np.cos(np.radians(azimuth))))
    return sew(merge([loft(ring, ring - face.HEAD, 1.7, .45, 8), bow(face.on_scalp(22, 52, 3.6)[0], .75, 0)]), colour, on_head)


def pencil():
    """Through the knot of hair."""
    knot = face.on_scalp(180, 68, 4.5)[0]
    way = vec(.93, -.25, .28)
    wood = loft(knot + np.linspace(-10, 8, 6)[:, None] * way, vec(0, -1, 0), .62, .62, 6)
    tip = loft(knot + np.linspace(8, 10.2, 4)[:, None] * way, vec(0, -1, 0), np.linspace(.6, .06, 4), np.linspace(.6, .06, 4), 6)
    return [sew(wood, (1, .55, .08), on_head), sew(tip, (.85, .55, .35), on_head)]
