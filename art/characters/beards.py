"""Beards and moustaches for the groom's face. They follow the jaw and the corners of the mouth as the skin below them does."""
import numpy as np
import face
import figure
import sdf
from sdf import vec, ramp, fold, cut
from skeleton import HEAD
from meshes import loft, merge, sculpt, spline
from cloth import sew
from people import PEOPLE

# how far down each part of the jaw the hair grows: (upper edge at the chin, at the cheek, at the ear, how thick at chin and side, how long at the chin, half width)
BEARDS = {
    'full': dict(edge=(-10.6, -7.6, -3.5), thick=(1.15, 1.0), long=.6),
    'close': dict(edge=(-10.5, -7.0, -3.0), thick=(.85, .8), long=0),
    'circle': dict(edge=(-8.0, -9, -14), thick=(.9, .5), long=.9, half=4.6, ring=True),
    'tuft': dict(edge=(-11.4, -14, -16), thick=(.8, .3), long=2.0, half=2.2),
    'bushy': dict(edge=(-10.4, -6.6, -2.5), thick=(2.0, 1.3), long=2.6, curls=True),
    'strap': dict(edge=(-12.2, -10.0, -4.0), thick=(.95, .95), long=0),
    'long': dict(edge=(-8.0, -9, -14), thick=(1.0, .5), long=4.6, half=4.2, ring=True),
    'pointed': dict(edge=(-10.5, -7.4, -3.2), thick=(1.1, .95), long=3.6, point=True),
    'stripe': dict(edge=(-10.5, -14, -16), thick=(.7, .3), long=1.4, half=1.15),
}


def beard(body, form, colour):
    look = dict(half=99, ring=False, curls=False, point=False) | BEARDS[form]

    def shape(p):
        q = fold(p - HEAD)
        x, y, z = q.T
        side = ramp(3, 9, x)
        thick = look['thick'][0] * (1 - side) + look['thick'][1] * side
        chin = np.exp(-(x / (2.2 if look['point'] or look['half'] < 3 else 4.2)) ** 2) * ramp(-10.5, -13.5, z) * ramp(-1, -6, y)
        pulled = p + (look['long'] * chin)[:, None] * vec(0, .25, 1)                  # the chin's hair hangs down
        d = face.closed_face(pulled) - thick
        if look['curls']:
            d = d + .28 * np.sin(x * 2.1) * np.sin(z * 2.0 + y)
        upper = np.interp(x, [0, 2.5, 6.5, 10.6, 12.5], [look['edge'][0], look['edge'][0] + .2, look['edge'][1], look['edge'][2], look['edge'][2] + 3])
        smile = face.smile_line(x)
        mouth = 1.9 - np.hypot(np.maximum(x - 2.9, 0), (z - smile + .1) * 1.15)      # lips stay free
        region = np.maximum(np.maximum(z - upper, y - np.interp(z, [-13, -9, -6], [2.5, .2, -2.2])), x - look['half'])
        if look['ring']:
            region = np.maximum(x - look['half'], np.hypot(x * .9, (z - smile + 2.0) * .8) - 5.0)
            region = np.maximum(region, z - np.minimum(smile + 1.2, -7.6))
        region = np.maximum(region, mouth)
        region = np.maximum(region, -17.2 - look['long'] - z)
        return cut(d, region, .45)

    mesh = sculpt(shape, HEAD + vec(-15, -16, -24), HEAD + vec(15, 4, 1), .5, 1300 if form in ('full', 'close', 'bushy', 'pointed', 'strap') else 600, None, .6, 1.5, snap=1)
    inside = face.closed_face(mesh.points) < -.35                                    # the side that lies in the skin is never seen
    return [sew(mesh.keep(~inside[mesh.triangles].all(1)), colour, hold, rough=.9)]


# half of a moustache, from the middle outwards: x, height over the line of the lips, half width
MOUSTACHES = {
    'walrus': [(.1, 1.75, .75), (1.6, 1.5, 1.05), (3.4, .9, .9), (4.9, -.2, .25)],
    'waves': [(.1, 1.6, .5), (1.6, 1.75, .8), (3.4, 1.2, .6), (5.2, 1.5, .12)],
    'straight': [(.1, 1.45, .40), (1.8, 1.5, .55), (3.6, 1.15, .30), (4.4, .9, .10)],
    'handlebar': [(.1, 1.6, .55), (1.8, 1.6, .8), (3.8, 1.0, .55), (5.6, 1.6, .30), (6.4, 2.6, .08)],
    'horseshoe': [(.1, 1.6, .5), (2.2, 1.6, .6), (4.3, .3, .6), (4.9, -2.6, .6), (4.6, -5.0, .45)],
    'bushy': [(.1, 1.6, .80), (1.4, 1.6, .95), (2.8, 1.2, .80), (3.8, .8, .35)],
    'pencil': [(.4, 1.3, .24), (1.8, 1.4, .32), (3.4, 1.1, .26), (4.4, .8, .10)],
    'grand': [(.1, 1.8, .8), (1.8, 1.8, 1.25), (4.0, 1.1, 1.05), (6.0, 1.3, .5), (7.0, 2.2, .12)],
    'curled': [(.1, 1.5, .5), (1.8, 1.5, .7), (3.8, .9, .45), (5.6, 1.3, .28), (6.3, 2.4, .22), (5.5, 3.0, .18), (5.0, 2.4, .12)],
}


def moustache(body, form, colour):
    keys = np.array(MOUSTACHES[form], float)
    way = spline(keys, 15)
    x, width = way[:, 0], np.maximum(way[:, 2], .06)
    z = face.smile_line(np.minimum(x, 3.6)) + way[:, 1]
    path = face.on_face(x, z) + (.50 + .12 * width)[:, None] * vec(0, -1, 0)
    half = loft(path, sdf.normals(face.closed_face, path), width, .42 + .34 * width, 7)
    half.colour = half.colour * (.80 + .20 * np.sin(half.uv[:, :1] * 9) ** 2)
    return [sew(merge([half, half.mirrored()]), colour, hold, rough=.9)]


# ---- on the groom's own face ------------------------------------------------
def hold(points):
    """Also moves the hair onto the groom's form, which differs a little from the sculpture. Called once, when the piece is sewn."""
    opened = points.copy()
    for _ in range(12):                                    # where the point lies while the mouth is open
        opened = .5 * opened + .5 * (points - face.jaw_share(opened - HEAD)[:, None] * vec(0, 0, face.MOUTH_OPEN))
    table = figure.head_weights(points, face.jaw_share(opened - HEAD))
    points += face.moved(points, PEOPLE['boy'].get('face', {}))
    return table
