"""Suits: jackets with lapels, shirts with collars, trousers, ties, waistcoats."""
import numpy as np
import sdf
from sdf import vec, ramp, fold, join, cut, cone, ellipsoid
from skeleton import ANKLE, KNEE, HIP, FLOOR
from meshes import merge, loft, ball, sculpt
from cloth import WRISTS, belt, blossom, bow, buttons, front_of, lay_out, on_skin, rgb, sew, sleeve_end


# ---- trousers ---------------------------------------------------------------
def trousers(body, colour, ease=.6, length=5.0, wide=2.0, band=None, stripe=None, pattern=None, cuffs=None, points=1100):
    """length: how high above the floor they end; wide: how much the leg opens at the hem; stripe: colour along the side."""
    def shape(p):
        q, r = fold(p), body.size['leg']
        out = vec(.5, 0, 0)
        thigh = cone(q, HIP + out, KNEE + out, r[0] + ease, r[1] + ease + .3)
        shin = cone(q, KNEE + out, ANKLE + out + vec(0, 0, -3), r[1] + ease + .3, r[2] + ease + wide)
        calf = np.maximum(body.legs(p) - .8, ANKLE[2] + 2 - p[:, 2])
        d = np.minimum(join(thigh, shin, 1), calf)
        d = cut(d, .5 - q[:, 0] - 9 * ramp(58, 68, p[:, 2]), .5)                # the legs stay apart
        d = join(d, np.maximum(body.trunk(p) - .8, p[:, 2] - 92), 3)
        return cut(cut(d, FLOOR + length - p[:, 2], .4), p[:, 2] - 91, .4)

    def paint(p):
        c = np.tile(rgb(colour), (len(p), 1))
        if stripe:
            q = fold(p)
            c[(np.abs(p[:, 1] - .6) < 1.1) & (q[:, 0] > 8)] = rgb(stripe)
        return c

    mesh = sculpt(shape, (-20, -16, FLOOR + length - 2), (20, 16, 94), .7, points, None, .55, 3)
    mesh.uv = mesh.points[:, [0, 2]] / 24 + .5
    pieces = [sew(mesh, paint, on_skin(body), pattern, .9)]
    if cuffs:
        turn = np.linspace(0, 2 * np.pi, 19)
        way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
        height = FLOOR + length + 1.4
        axis = KNEE + (ANKLE - KNEE) * (KNEE[2] - height) / (KNEE[2] - ANKLE[2]) + vec(.5, 0, 0)
        ring = sdf.march(shape, axis, way, 8)
        ring = loft(ring + way * .2, way, 1.5, .45, 6)
        pieces.append(sew(merge([ring, ring.mirrored()]), cuffs, on_skin(body)))
    return pieces + [sew(belt(body, 90, 2.4, 1.3), band or tuple(.6 * rgb(colour)), on_skin(body))]


# ---- shirts -----------------------------------------------------------------
def shirt_shape(body, ease=.6, bottom=80.0):
    def shirt(p):
        d = join(body.trunk(p), body.arms(p, .9), 3)
        d = join(d, body.neck(p), 4.5) - .25 - (ease - .25) * ramp(89, 94, p[:, 2])          # tight where the trousers hold it
        d = cut(d, p[:, 2] - 120.5 - .12 * p[:, 1], .3)
        d = cut(d, sleeve_end(body, p, WRISTS - .4), .3)
        return cut(d, bottom - p[:, 2], .3)
    return shirt


def shirt(body, colour='#FFFDF8', collar='turned', trim=None, loose=False, pleats=None, pattern=None):
    """collar: turned, band or wing; trim: colour of collar and buttons; pleats: colour of the chest. One cloth for all of it."""
    shape = shirt_shape(body, .85 if loose else .6)
    mesh = sculpt(shape, (-41, -16, 78), (41, 16, 124), .7, 1250, None, .7, 2)
    mesh = lay_out(mesh)

    def paint(p):
        c = np.tile(rgb(colour), (len(p), 1))
        if pleats:
            chest = (np.abs(p[:, 0]) < 5.5) & (p[:, 1] < 0) & (p[:, 2] < 115)
            c[chest] = rgb(pleats)
        return c

    parts = [sew(mesh, paint, on_skin(body), pattern)]
    if collar == 'turned':
        parts.append(sew(stand(body), trim or colour, on_skin(body), pattern))
        for side in (1, -1):
            root = front_of(shape, side * 2.2, 117.2, .3)[0]
            leaf = loft(np.linspace(root, root + vec(side * 2.4, -.7, -3.6), 6), vec(0, -1, .2), np.array([1.5, 1.7, 1.6, 1.3, .8, .15]), .25, 6)
            parts.append(sew(leaf, trim or colour, on_skin(body), pattern))
    else:
        parts.append(sew(stand(body, 1.0 if collar == 'band' else 1.5), trim or colour, on_skin(body), pattern))
    parts.append(sew(buttons(shape, [(0, z) for z in (113, 107.5, 102, 96.5, 91)], .42), trim or tuple(.72 * rgb(colour)), on_skin(body), pattern))
    return parts


def seen_under_coat(p):
    """What an open jacket leaves to see: the chest, the collar and the cuffs."""
    q = fold(p)
    chest = (q[:, 0] < 7.6) & (p[:, 1] < 1) & (p[:, 2] > 76)
    return chest | (p[:, 2] > 115.2) & (q[:, 0] < 8) | ((q - vec(11.6, 1, 114.5)) @ vec(.66, 0, -.751) > WRISTS - 3.2)


def stand(body, height=1.25):
    """A collar that stands up around the neck, open before."""
    turn = np.linspace(.2, 2 * np.pi - .2, 22)
    way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    start = np.stack([0 * turn, 0 * turn + 1.2, 119.4 - 1.2 * np.cos(turn)], -1)
    path = sdf.march(lambda p: body.neck(p) - .8, start, way, 9) + way * .25
    return loft(path, way + vec(0, 0, .25), height, .4, 6)


# ---- jackets ----------------------------------------------------------------
def coat_shape(body, ease=1.35, flare=1.1):
    hips = body.size['hips']

    def coat(p):
        d = join(join(body.trunk(p), body.neck(p), 5), ellipsoid(p, (0, .7, 84), (hips[0] + .4, hips[1] + .4, 26)), 4)
        return join(d, body.arms(p, flare), 3) - ease
    return coat


def jacket(body, colour, lapel=None, form='notch', close=92.0, hem=68.0, tails=0.0, rows=1, flower=None, button=None, waistcoat=None,
           sleeve=WRISTS - 1.6, pattern=None, round_front=.34, points=1900):
    """close: height where the front meets; form: notch, peak or shawl; rows: of buttons; tails lengthen the back."""
    coat = coat_shape(body)
    opening = lambda z: np.clip((z - close) * .27 * 20 / (112 - close), -1, 6.2)

    def shape(p):
        q, front = fold(p), p[:, 1] < 0
        d = cut(coat(p), sleeve_end(body, p, sleeve), .4)
        d = cut(d, hem - tails * ramp(-1, 4, p[:, 1]) - p[:, 2], .5)
        d = cut(d, -np.maximum(np.hypot(p[:, 0], p[:, 1] - 1.2) - 6.9, 112 - p[:, 2]), .4)
        d = cut(d, np.where(front, opening(p[:, 2]) - q[:, 0], -9), .35)
        return cut(d, np.where(front, np.clip(close - 10 - p[:, 2], 0, 30) * round_front - q[:, 0], -9), .5)

    wool = sculpt(shape, (-41, -17, hem - tails - 2), (41, 17, 124), .62, points, None, .5, 3)
    wool = lay_out(wool)
    hold = on_skin(body)
    edge = lapel or tuple(.55 * rgb(colour))
    pieces = [sew(wool, colour, hold, pattern, .9), sew(lapels(coat, opening, close, form), edge, hold)]
    places = [(x, z) for z in (close - 2.5, close - 7.5) for x in ((1.2,) if rows == 1 else (3.4, -3.4))]
    pieces.append(sew(buttons(coat, places, .75), button or edge, hold))
    if flower:
        petals, heart = blossom(front_of(shape, 8.6, 107.5, .3)[0], vec(.2, -1, .1), .95)
        pieces += [sew(petals, flower, hold), sew(heart, '#FFCB5C', hold)]
    if waistcoat:
        pieces += vest(body, waistcoat, 1.0)
    return pieces


def lapels(coat, opening, close, form):
    """One band: from behind the neck, over the collar bone, with a notch, down to the button."""
    turn = np.linspace(np.pi, .75, 10)
    ring = np.stack([np.sin(turn) * 7.1, 1.2 - np.cos(turn) * 7.1, 0 * turn + 106], -1)
    around = sdf.march(coat, ring, np.tile(vec(0, 0, 1), (10, 1)), 22)
    z = np.linspace(around[-1, 2] - 2.5, close + .5, 16)
    widths = {'notch': [2.0, 2.4, 1.6, 2.5, .3], 'peak': [1.9, 2.2, 1.7, 3.3, .3], 'shawl': [1.8, 2.2, 2.4, 2.3, .3]}
    width = np.interp(np.linspace(0, 1, 16), [0, .22, .32, .39, 1], widths[form])
    x = opening(z) + width * .7
    before = front_of(coat, x, z)
    on, width = np.vstack([around, before]), np.r_[np.full(10, 1.35), width]
    out = sdf.normals(coat, on)
    left = loft(on + out * .25, out, width, .32, 6)
    return merge([left, left.mirrored()])


def vest(body, colour, ease=1.0, low=79.0, close=99.0, button=None, pattern=None, hang=0.0):
    """A waistcoat: no sleeves, a V before. hang lets it lie over a loose shirt."""
    def cloth(p):
        return body.trunk(p) - ease - hang * ramp(99, 91, p[:, 2])

    def shape(p):
        d = cloth(p)
        d = cut(d, -(body.arms(p) - 1.2), .5)
        d = cut(d, low + .5 * np.clip(np.abs(p[:, 0]) - 1, 0, 6) * (p[:, 1] < 0) - p[:, 2], .4)
        d = cut(d, np.where(p[:, 1] < 2, np.clip((p[:, 2] - close) * .36, -1, 7) - np.abs(p[:, 0]), -9), .4)
        return cut(d, -np.maximum(np.hypot(p[:, 0], p[:, 1] - 1.2) - 7, 112 - p[:, 2]), .4)
    mesh = sculpt(shape, (-16, -16, low - 2), (16, 16, 122), .62, 900, None, .55, 2.5)
    mesh = lay_out(mesh)
    row = buttons(cloth, [(0, z) for z in np.arange(close - 2, low + 3, -4.5)], .55)
    return [sew(mesh, colour, on_skin(body), pattern, .9), sew(row, button or tuple(.5 * rgb(colour)), on_skin(body))]


# ---- ties -------------------------------------------------------------------
def tie(body, colour, form='long', accent=None, dots=None):
    """form: long, bow or scarf. It lies on the loosest shirt, so it fits them all."""
    shape, hold = shirt_shape(body, .85), on_skin(body)
    knot = front_of(shape, 0, 116, .3)[0]
    if form == 'bow':
        return [sew(bow(knot, .78, 0), colour, hold), sew(ball(knot + vec(0, -.75, 0), (.85, .75, .9), 5), accent or colour, hold)]
    z = np.linspace(115, 89 if form == 'long' else 98, 15)
    width = np.interp(np.linspace(0, 1, 15), [0, .1, .86, 1], [1.0, 1.25, 2.5, .2] if form == 'long' else [1.6, 3.0, 3.8, 2.8])
    blade = loft(front_of(shape, 0 * z, z, .35), vec(0, -1, 0), width, .32, 7)

    def paint(p):
        c = np.tile(rgb(colour), (len(p), 1))
        if accent and form == 'long':
            c[np.floor((p[:, 2] + .8 * p[:, 0]) / 1.9) % 3 == 0] = rgb(accent)
        return c
    return [sew(blade, paint, hold), sew(ball(knot + vec(0, -.3, -.4), (1.5, 1.0, 1.35), 6), colour, hold)]
