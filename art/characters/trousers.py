"""Trousers, narrow or wide, and how their legs move apart."""
import numpy as np
import sdf
from sdf import vec, ramp, fold, join, cut, cone, ellipsoid
from skeleton import ANKLE, KNEE, HIP, FLOOR, NAMES, joints
from meshes import lay_corners, loft, merge, sculpt
from cloth import belt, on_skin, plain, rgb, sew
from pressed import lay_on_legs


def in_trousers(body, p):
    """The thighs as trousers make them: what is worn over them must be wider."""
    leg, out = body.size['leg'], vec(.5, 0, 0)
    return cone(fold(p), HIP + out, KNEE + out, leg[0] + .3, leg[1] + .6)


def trousers(body, colour, ease=.6, length=5.0, wide=2.0, band=None, stripe=None, pattern=None, cuffs=None, points=1500, high=84.0):
    """high: where the band sits; length: how high above the floor they end; wide: how much the leg opens at the hem; stripe: colour along the side."""
    is_pressed = pattern in ('pressed', 'pressed_white')                                 # its shade tells more than points
    lower = 5 * (wide > 4 or is_pressed)                                                 # legs begin where they are really apart: above, a slit between them would be ragged

    def shape(p):
        q, r = fold(p), body.size['leg']
        out = vec(.5, 0, 0)
        knee = r[1] + ease + .3 + .5 * max(wide - 4, 0)
        thigh = cone(q, HIP + out, KNEE + out, r[0] + ease, knee)
        shin = cone(q, KNEE + out, ANKLE + out + vec(0, 0, -3), knee, r[2] + ease + wide - .5 * is_pressed)      # ironed legs taper down to the shoe
        calf = np.maximum(body.legs(p) - .8, ANKLE[2] + 2 - p[:, 2])
        d = np.minimum(join(thigh, shin, 1), calf)
        d = join(d, np.maximum(body.trunk(p) - .8, p[:, 2] - high - 2), 3)
        if wide > 4:                                                                      # they fall from rounded hips: a narrow waist above straight legs has corners
            d = join(d, ellipsoid(p, (0, .4, 69.5), (13.2, r[0] + ease - 1.0, 21)), 4)
        d = join(d, ellipsoid(p, (0, .6, 74), (7, r[0] + ease - .3, 12)), 3)         # cloth hangs from thigh to thigh, without a hollow between them
        apart = .5 + (wide > 4) * (.4 * ramp(65, 44, p[:, 2]) + 1.3 * ramp(44, 14, p[:, 2]))
        d = cut(d, apart - q[:, 0] - 9 * ramp(66 - lower, 74 - lower, p[:, 2]), .5)                  # the legs stay apart: wide ones by a clean wedge
        hem = FLOOR + length - is_pressed * .1 * (p[:, 1] - ANKLE[1])                                 # on the instep in front, lower at the heel
        return cut(cut(d, hem - p[:, 2], .4), p[:, 2] - high - 1, .4)

    def paint(p):
        c = np.tile(rgb(colour), (len(p), 1))
        if stripe:
            q = fold(p)
            c[(np.abs(p[:, 1] - .6) < 1.1) & (q[:, 0] > 8)] = rgb(stripe)
        return c

    crotch = lambda p: ramp(8, 4, np.abs(p[:, 2] - 65 + lower)) * ramp(5, 2, np.abs(p[:, 0]))
    mesh = sculpt(shape, (-20, -16, FLOOR + length - 2), (20, 16, 94), .7, points - 200 * is_pressed, lambda p: np.minimum(joints(p), 1 - .6 * crotch(p)), .55, 3)
    if is_pressed and wide <= 4:
        close_in(mesh)
    mesh = lay_on_legs(mesh) if is_pressed else around_legs(mesh) if pattern else mesh
    pieces = [sew(mesh, paint, from_the_knee(body, lower) if wide > 4 else between_the_legs(body), pattern, .9)]
    face_ahead(pieces[0])
    if pattern == 'pressed_white':
        bright_inside(pieces[0])
    if cuffs:
        turn = np.linspace(0, 2 * np.pi, 19)
        way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
        height = FLOOR + length + 1.4
        axis = KNEE + (ANKLE - KNEE) * (KNEE[2] - height) / (KNEE[2] - ANKLE[2]) + vec(.5, 0, 0)
        ring = sdf.march(shape, axis, way, 8)
        ring = loft(ring + way * .2, way, 1.5, .45, 6)
        pieces.append(sew(plain(merge([ring, ring.mirrored()])), cuffs, on_skin(body), pattern))
    return pieces + [sew(plain(belt(body, high, 2.6, 1.3)), band or tuple(.6 * rgb(colour)), on_skin(body), pattern)]


def close_in(mesh):
    """Narrow legs all but touch below the crotch: the gap that sculpting needs there would be a hole in whoever stands on one leg."""
    x, _, z = mesh.points.T
    mesh.points[:, 0] -= np.sign(x) * .4 * ramp(3, .6, np.abs(x)) * ramp(46, 54, z) * ramp(72, 66, z)


def face_ahead(mesh):
    """Between the thighs cloth is lit as before them: its own fold turns away where a leg is lifted, and the sky's light on it would look like bare skin."""
    x, y, z = mesh.points.T
    share = (ramp(6, 3, np.abs(x)) * ramp(54, 60, z) * ramp(78, 72, z))[:, None]
    ahead = np.stack([0 * x, np.clip((y - .6) / 2, -1, 1), 0 * x - .05], -1)
    normals = mesh.normals * (1 - share) + ahead * share
    mesh.normals = normals / np.linalg.norm(normals, axis=1, keepdims=True)


def bright_inside(mesh):
    """White legs are as light where they look at each other as before: a grey rim there would look torn."""
    x, y, z = mesh.points.T
    share = (ramp(7, 3.5, np.abs(x)) * ramp(80, 74, z))[:, None]
    ahead = np.stack([.25 * np.sign(x), 2 * ramp(.55, .85, mesh.normals[:, 1]) * ramp(4.5, 7, y) - 1, .45 + 0 * x], -1)          # all of what a turned leg shows from before
    normals = mesh.normals * (1 - share) + ahead * share
    normals[:, 2] = np.where(z < z.min() + 2, np.maximum(normals[:, 2], 0), normals[:, 2])             # a hem that is lit from below looks nicked
    mesh.normals = normals / np.linalg.norm(normals, axis=1, keepdims=True).clip(1e-6)
    mesh.colour = mesh.colour + (np.maximum(mesh.colour, .9 * mesh.colour.max(0)) - mesh.colour) * share


def around_legs(mesh, tile=24.0):
    """Texture places as if the cloth were wound around each leg; stripes meet behind."""
    corners = mesh.points[mesh.triangles]
    x = corners[..., 0] - HIP[0] * np.sign(corners[..., 0].mean(1))[:, None]
    angle = np.arctan2(x, .6 - corners[..., 1])
    angle = angle[:, :1] + (angle - angle[:, :1] + np.pi) % (2 * np.pi) - np.pi
    return lay_corners(mesh, angle / (2 * np.pi) * 36 / tile + .5, corners[..., 2] / tile + .5)


def between_the_legs(body, lower=0):
    """Cloth between the thighs follows both of them and the hips: it stays high, and doesn't tear open, when they move apart. lower: by how
    much the legs begin below those of usual trousers."""
    def hold(p):
        table = on_skin(body)(p)
        left, right, hips = (NAMES.index(name) for name in ('Thigh_Left', 'Thigh_Right', 'Body'))
        x, high = np.abs(p[:, 0]), ramp(54 - lower, 67 - lower, p[:, 2])
        whole, middle = table[:, left] + table[:, right], high * ramp(7, 0, x)
        still = middle * whole
        table[:, hips] += still
        share = ramp(-1, 1, p[:, 0] / (.4 + 4.1 * ramp(65.5 - lower, 71 - lower, p[:, 2])))
        table[:, left] = (whole - still) * share
        table[:, right] = (whole - still) * (1 - share)
        return table
    return hold


def from_the_knee(body, lower):
    """Wide legs hang down, however the foot turns, and fall from the hips in one line."""
    def hold(p):
        table = between_the_legs(body, lower)(p)
        hips, thighs = NAMES.index('Body'), [NAMES.index('Thigh_Left'), NAMES.index('Thigh_Right')]
        bent, soft = ramp(77, 67, p[:, 2]), ramp(83, 62, p[:, 2])
        more = (soft - bent)[:, None] * ramp(2, 7, np.abs(p[:, :1]))
        whole = table[:, [hips]] + table[:, thighs].sum(1, keepdims=True)
        side = np.stack([p[:, 0] > 0, p[:, 0] <= 0], -1)
        now = np.clip(table[:, thighs] + side * more * whole, 0, whole)
        table[:, hips] = whole[:, 0] - now.sum(1)
        table[:, thighs] = now
        low = ramp(KNEE[2] + 15, KNEE[2] - 15, p[:, 2])                                    # no knee shows through: the cloth bends in one long curve
        for thigh, side in zip(thighs, ('_Left', '_Right')):
            shin, foot = NAMES.index('Shin' + side), NAMES.index('Foot' + side)
            whole = table[:, thigh] + table[:, shin] + table[:, foot]
            table[:, thigh], table[:, shin], table[:, foot] = whole * (1 - low), whole * low, 0
        return table
    return hold
