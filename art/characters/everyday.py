"""What people wear when they come into the office: tops, jackets to throw over, skirts, dungarees, robes."""
import numpy as np
import sdf
from sdf import vec, ramp, join, cut, fold
from skeleton import skirt_weights
from meshes import ball, loft, merge, sculpt, spline
from cloth import WAIST, WRISTS, Neck, belt, blossom, bow, buttons, front_of, lay_out, on_skin, lie_on, rgb, sew, shell, skirt, sleeve_end, top
from suits import trousers


def shirt_like(body, colour, sleeve=10.0, neck=None, collar=None, accent=None, badge=None, pattern=None, row=0, **fit):
    """A T-shirt, jumper, blouse or hoodie. collar: polo, round, roll or hood; badge: flower, heart or pocket; row: so many buttons."""
    hold, ease = on_skin(body), fit.get('ease', .7)
    neck = neck or Neck(113, 6.5, 2.5)
    accent = accent or tuple(.75 * rgb(colour))
    surface = shell(body, ease, fit.get('flare', 0), fit.get('puff', 0))
    fit = dict(bottom=77.5, hang=1.5) | fit
    pieces = [sew(top(body, sleeve, neck, **fit), colour, hold, pattern)]
    if collar in ('polo', 'round'):
        edge = neck.edge(surface)[:-1]
        near = edge[np.abs(edge[:, 0]) > (.8 if collar == 'polo' else .4)]
        for side in (1, -1):
            half = near[near[:, 0] * side > 0]
            half = half[np.argsort(half[:, 1])]
            half = half[np.r_[True, np.linalg.norm(np.diff(half, axis=0), axis=1) > .4]]
            out = sdf.normals(surface, half)
            width = np.interp(np.linspace(0, 1, len(half)), [0, .12, 1], [.9 if collar == 'polo' else 1.2, 1.7, 1.4])
            pieces.append(sew(loft(half + out * .45 - vec(0, 0, .5), out, width, .3, 6), accent, hold, pattern))
    elif collar in ('roll', 'hood'):
        edge = neck.edge(surface)
        thick = 1.15 if collar == 'roll' else .9 + 1.5 * ramp(-3, 5, edge[:, 1])
        pieces.append(sew(loft(edge + vec(0, 0, .6), sdf.normals(surface, edge), thick, thick, 7), accent if collar == 'roll' else colour, hold, pattern))
        if collar == 'hood':
            for side in (1, -1):
                root = front_of(surface, side * 2.6, neck.front - .5, .6)[0]
                pieces.append(sew(loft(np.linspace(root, root + vec(0, -.5, -7), 5), vec(0, -1, 0), .24, .24, 5), accent, hold, pattern))
    if row:
        pieces.append(sew(buttons(surface, [(0, z) for z in np.linspace(neck.front - 2.5, neck.front - 2.5 - 4.6 * (row - 1), row)], .5), accent, hold, pattern))
    if badge == 'pocket':
        place = lambda p: np.maximum(np.abs(fold(p)[:, 0] * np.sign(p[:, 0]) - 5.4) - 2.1, np.abs(p[:, 2] - 103) - 2.2)
        pocket = sculpt(lambda p: cut(cut(np.abs(surface(p) - .15) - .3, place(p), .5), p[:, 1] + 1, .4), (2, -16, 99), (9, 0, 107), .45, 160, None, .7, 1)
        pieces.append(sew(pocket, accent, hold, pattern))
    elif badge:
        pieces += emblem(surface, badge, accent, hold, pattern)
    return pieces


def emblem(surface, kind, colour, hold, pattern):
    """A padded patch on the chest."""
    if kind == 'flower':
        petals, heart = blossom(front_of(surface, 0, 102, 0)[0], vec(0, -1, .1), 2.0, detail=5)
        parts = [(petals, colour), (heart, '#FFCB5C')]
    elif kind == 'heart':
        spots = [(1.25, 103, 1.75), (-1.25, 103, 1.75), (0, 101.3, 1.85), (0, 99.9, 1.15), (0, 99.0, .6)]
        parts = [(merge([ball(front_of(surface, x, z)[0], (r, .5, r), 6) for x, z, r in spots]), colour)]
    else:
        rays = [loft(np.linspace(front_of(surface, 0, 102)[0], front_of(surface, 3.4 * np.sin(a), 102 + 3.4 * np.cos(a))[0], 4), vec(0, -1, 0), np.array([1.2, 1, .6, .1]), .45, 5)
                for a in np.arange(5) * 2 * np.pi / 5]
        parts = [(merge(rays), colour)]
    return [sew(mesh, tint, hold, pattern) for mesh, tint in parts]


def open_jacket(body, colour, accent=None, form='cardigan', sleeve=WRISTS - 1, bottom=74, pattern=None, gap=4.2):
    """Worn open over a top. form: cardigan, denim or bomber."""
    hold, accent = on_skin(body), accent or tuple(.6 * rgb(colour))
    neck = Neck(110.5, 7.2, 4, 1.2, back=116.5)
    wide = .8 if form == 'bomber' else 1.2
    mesh = top(body, sleeve, neck, bottom, 1.95, .9, points=1900, open_front=gap, wide=wide)
    pieces = [sew(mesh, colour, hold, pattern)]
    whole = shell(body, 1.95, .9)
    hips = body.size['hips']
    loose = lambda p: join(whole(p), sdf.ellipsoid(p, (0, .5, 86), (hips[0] + wide, hips[1] + wide, 24)), 4)
    z = np.linspace(bottom + 1, 111, 13)
    edge = front_of(loose, gap + .2 + 0 * z, z)
    band = np.vstack([edge, neck.edge(loose)[18:40:2]])                # up the front, over the shoulder, to the middle of the back
    band = loft(band, sdf.normals(loose, band), 1.1 if form != 'bomber' else .7, .45, 6)
    pieces.append(sew(merge([band, band.mirrored()]), accent, hold, pattern))
    if form != 'cardigan':
        pieces.append(sew(merge([buttons(loose, [(side * (gap + .3), h) for side in (1, -1) for h in (80, 88, 96, 104)], .5)]), '#F2B84B', hold, pattern))
    return pieces


def skirt_alone(body, colour, band=None, **form):
    """A skirt with a waistband."""
    pattern = form.pop('pattern', None)
    return [sew(skirt(body, **form), colour, skirt_weights, pattern), sew(belt(body, WAIST + .2, 3.0, 1.2), band or tuple(.7 * rgb(colour)), on_skin(body))]


def dungarees(body, colour, under, straps=None, length=6.0, under_pattern=None):
    """Trousers with a bib, over a T-shirt."""
    hold = on_skin(body)
    pieces = shirt_like(body, under, 17, ease=.55, bottom=82, hang=0, pattern=under_pattern) + trousers(body, colour, .9, length)

    def bib(p):
        d = np.abs(body.trunk(p) - 1.35) - .35
        side = np.maximum(np.maximum(np.abs(p[:, 0]) - 7.0, p[:, 2] - 106), 86 - p[:, 2])
        return cut(cut(d, side, .5), p[:, 1] + 1, .4)
    pieces.append(sew(sculpt(bib, (-9, -17, 85), (9, 0, 108), .5, 700, None, .65, 2), colour, hold))
    path = np.array([(5.6, -9, 104), (6.6, -6, 112), (6.8, 0, 118), (5.0, 7, 112), (2.4, 8, 100), (1.4, 8, 91)], float)
    strap = lie_on(body.trunk, spline(path, 18), 1.25)
    strap = loft(strap, sdf.normals(body.trunk, strap), 1.1, .3, 6)
    pieces.append(sew(merge([strap, strap.mirrored()]), straps or colour, hold))
    pieces.append(sew(buttons(lambda p: body.trunk(p) - 1.8, [(5.4, 104), (-5.4, 104)], .8), '#F2B84B', hold))
    return pieces


def tunic(body, colour, trim, trousers_colour, hem=52.0, pattern=None):
    """A long shirt with an embroidered front over narrow trousers."""
    hold = on_skin(body)
    hips = body.size['hips']

    def whole(p):
        d = join(body.trunk(p), sdf.cone(p, (0, .6, 92), (0, .6, hem - 8), hips[0] + .5, hips[0] + 3.4), 5)
        return join(d, body.arms(p, .8), 3) - .9

    neck = Neck(113.5, 6.0, 2.5)

    def shape(p):
        d = cut(whole(p), -neck.opening(p), .4)
        d = cut(d, sleeve_end(body, p, WRISTS - 1), .3)
        return cut(d, hem - p[:, 2], .4)

    mesh = sculpt(shape, (-41, -19, hem - 1), (41, 19, 123), .68, 2100, None, .55, 2.5)
    mesh = lay_out(mesh)
    z = np.linspace(113, 84, 12)
    placket = loft(front_of(whole, 0 * z, z, .1), vec(0, -1, 0), 1.5, .3, 6)
    return [sew(mesh, colour, tunic_hold(hold), pattern), sew(placket, trim, hold), sew(neck.roll(whole, .7), trim, hold),
            sew(buttons(whole, [(0, h) for h in (110, 104, 98, 92)], .5), '#F2B84B', hold)] + trousers(body, trousers_colour, .5, 5, 1.0)


def tunic_hold(close):
    """The lower part swings like a skirt."""
    def table(p):
        loose = ramp(80, 66, p[:, 2])[:, None]
        return close(p) * (1 - loose) + skirt_weights(p) * loose
    return table


def robe(body, colour, trim, hem=38.0):
    """A soft bathrobe with a shawl collar and a knotted belt."""
    hold = on_skin(body)
    hips = body.size['hips']

    def whole(p):
        d = join(body.trunk(p), sdf.cone(p, (0, .6, 90), (0, .6, hem - 8), hips[0] + .8, hips[0] + 4.4), 5)
        return join(d, body.arms(p, 1.6), 3) - 1.5

    neck = Neck(106, 6.6, 8, 1.1, back=117)

    def shape(p):
        d = cut(whole(p), -neck.opening(p), .4)
        d = cut(d, sleeve_end(body, p, WRISTS - 3), .3)
        return cut(d, hem - p[:, 2], .4)

    mesh = sculpt(shape, (-41, -21, hem - 1), (41, 21, 123), .72, 2000, None, .55, 2.5)
    edge = neck.edge(whole)
    collar = loft(edge, sdf.normals(whole, edge), 1.9, .7, 7)
    z = np.linspace(107, hem + 1, 12)
    overlap = loft(front_of(whole, np.interp(z, [hem, 107], [-5, 0]), z, .0), vec(0, -1, 0), 1.3, .55, 6)
    front = front_of(whole, 0, WAIST, .8)[0]
    turn = np.linspace(0, 2 * np.pi, 33)
    way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    cord = loft(sdf.march(whole, vec(0, .6, WAIST), way, 26) + way * .3, way, 1.5, .6, 6)
    return [sew(mesh, colour, tunic_hold(hold)), sew(merge([collar, overlap]), trim, tunic_hold(hold)), sew(merge([cord, bow(front, .75, 14)]), trim, hold)]
