"""The pieces that garments are cut from: bodices, skirts, belts, bows, rolls, blossoms.

Close-fitting pieces are the body's own surface plus the thickness of the cloth; skirts are rings of folds.
Every piece ends with sew(), which gives it colour, pattern and a hold on the skeleton."""
import numpy as np
import sdf
import skeleton
from sdf import vec, ramp, fold, join, cut, ellipsoid
from skeleton import ARM, UPPER_ARM, FOREARM, FLOOR
from meshes import Mesh, merge, loft, spline, ball, sculpt, grid_quads, outward, soft_normals

WAIST = 88.0
WRISTS = UPPER_ARM + FOREARM              # a sleeve of this length ends at the hand


def rgb(code):
    """A colour as people write it, as the light that it throws back."""
    if not isinstance(code, str):
        return np.array(code, float)
    s = np.array([int(code[i:i + 2], 16) for i in (1, 3, 5)]) / 255
    return np.where(s < .04045, s / 12.92, ((s + .055) / 1.055) ** 2.4)


def sew(mesh, colour, weights, pattern=None, rough=.8, clear=False):
    """colour: one for all, or a function of the points; weights: a table or a function of the points."""
    mesh.colour = mesh.colour * (colour(mesh.points) if callable(colour) else rgb(colour))
    return mesh.finish('', dict(texture=pattern, rough=rough, clear=clear), weights)


def on_skin(body):
    """Each point moves exactly as the skin below it, so nothing pokes through."""
    return lambda p: skeleton.body_weights(sdf.project(body.whole, p, 4, 1.5))


def lay_out(mesh, tile=24.0):
    """Texture places as if the cloth were wound around trunk and arms, so that patterns stay even on all sides."""
    corners = mesh.points[mesh.triangles]
    on_arm = skeleton.arm_share(corners.mean(1)) > .5
    q = fold(corners.reshape(-1, 3)).reshape(corners.shape) - skeleton.SHOULDER
    other = np.cross(ARM, skeleton.FORWARD)
    angle = np.where(on_arm[:, None], np.arctan2(q @ other, q @ skeleton.FORWARD), np.arctan2(corners[..., 0], .6 - corners[..., 1]))
    first = angle[:, :1]
    angle = first + (angle - first + np.pi) % (2 * np.pi) - np.pi                     # no triangle reaches around the back
    u = angle * np.where(on_arm, 3.6, 9.5)[:, None] / tile + .5
    v = np.where(on_arm[:, None], -(q @ ARM), corners[..., 2]) / tile + .5
    rows = np.stack([mesh.triangles, u * 4096, v * 4096], -1).reshape(-1, 3).round()
    rows, number = np.unique(rows, axis=0, return_inverse=True)
    old = rows[:, 0].astype(int)
    laid = Mesh(mesh.points[old], number.reshape(-1, 3), rows[:, 1:] / 4096, None if mesh.normals is None else mesh.normals[old], mesh.colour[old])
    if mesh.normals is None:
        laid.normals = soft_normals(mesh.points, mesh.triangles)[old]
    return laid


# ---- necklines --------------------------------------------------------------
class Neck:
    """front: height of its lowest point; side: half its width; rise: how much it climbs towards the sides; back: its height behind.

    form 1 is a V, 2 is round, 8 is square; dip lifts the middle a little (a heart)."""

    def __init__(self, front=111.0, side=7.5, rise=3.0, form=2.0, back=None, dip=0.0):
        self.front, self.side, self.rise, self.form, self.dip = front, side, rise, form, dip
        self.back = back or min(front + 4, 115.5)

    def line(self, x, y):
        t = np.clip(np.abs(x) / self.side, 0, 1)
        before = self.front + self.rise * t ** self.form + self.dip * np.exp(-(t / .28) ** 2)
        behind = self.back + 3 * t ** 2
        return before + (behind - before) * ramp(-5, 3, y)

    def opening(self, p):
        return np.maximum(np.abs(p[:, 0]) - self.side, self.line(p[:, 0], p[:, 1]) - p[:, 2])

    def edge(self, whole):
        """The way along the neckline: before, over the left shoulder, behind, over the right one."""
        across = np.linspace(-self.side, self.side, 17)
        rows = []
        for sign in (-1, 1):
            z = self.line(across, np.full(17, sign * 8.0))
            for _ in range(3):
                row = sdf.march(whole, np.stack([across, 0 * z, z], -1), np.tile(vec(0, sign, 0), (17, 1)), 20)
                z = self.line(across, row[:, 1])
            rows.append(row)
        middle = vec(self.side, .5, self.front - 2)
        start, end = (np.arctan2(row[-1, 2] - middle[2], row[-1, 1] - middle[1]) for row in rows)
        turn = np.linspace(start, end, 16)[1:-1]
        shoulder = sdf.march(whole, middle, np.stack([0 * turn, np.cos(turn), np.sin(turn)], -1), 20)
        return np.vstack([rows[0], shoulder, rows[1][::-1], shoulder[::-1] * (-1, 1, 1), rows[0][:1]])

    def roll(self, whole, thick=.5):
        path = self.edge(whole)
        return loft(path, sdf.normals(whole, path), thick, thick, 5)


# ---- bodices ----------------------------------------------------------------
def shell(body, ease, flare=0.0, puff=0.0, arms=True):
    """The body's surface, widened: flare opens the sleeves towards the hand, puff rounds them at the shoulder."""
    def shape(p):
        d = join(body.trunk(p), body.neck(p), 2.0)
        if arms:
            sleeve = body.arms(p, flare)
            if puff:
                sleeve = join(sleeve, ellipsoid(fold(p), skeleton.SHOULDER + ARM * 5.5 + vec(.3, 0, .5), (4 + puff, 3.7 + puff, 4.2 + puff)), 2)
            d = join(d, sleeve, 3)
        return d - ease
    return shape


def sleeve_end(body, p, length):
    """Cuts a sleeve off; the trunk stays whole."""
    along = (fold(p) - skeleton.SHOULDER) @ ARM
    return np.where(body.arms(p) < body.trunk(p) + 1, along - length, -9)


def top(body, sleeve=10.0, neck=None, bottom=WAIST - 3, ease=.7, flare=0.0, puff=0.0, points=1450, open_front=0.0, wide=0.0, hang=0.0):
    """Trunk and sleeves with rolled edges. sleeve: length along the arm, 0 for none; open_front: half width of a gap before.

    wide lets the cloth hang away from the waist instead of following it, hang lets its edge fall over a belt."""
    neck = neck or Neck()
    whole = shell(body, ease, flare, puff, sleeve > 0)
    if wide:
        hips = body.size['hips']
        close = whole
        whole = lambda p: join(close(p), ellipsoid(p, (0, .5, 86), (hips[0] + wide, hips[1] + wide, 24)), 4)

    def shape(p):
        d = whole(p) - hang * ramp(97, 90.5, p[:, 2]) * (body.trunk(p) < body.arms(p))
        if sleeve:
            d = cut(d, sleeve_end(body, p, sleeve), .3)
        else:
            d = cut(d, -(body.arms(p) - .35), .5)
        d = cut(cut(d, -neck.opening(p), .4), bottom - p[:, 2], .3)
        if open_front:
            d = cut(d, np.where(p[:, 1] < 0, open_front - np.abs(p[:, 0]), -9), .4)
        return d

    reach = 16 + max(sleeve, 4) * .75
    mesh = sculpt(shape, (-reach, -17, bottom - 2), (reach, 17, 123), .62, points, None, .55, 2.5)
    parts = [mesh]
    if not open_front:
        parts.append(neck.roll(whole))
    if sleeve:
        hem = arm_ring(whole, sleeve)
        parts += [hem, hem.mirrored()]
    return lay_out(merge(parts))


def arm_ring(whole, along, thick=.5):
    """A roll around the left arm."""
    turn = np.linspace(0, 2 * np.pi, 19)
    way = np.cos(turn)[:, None] * skeleton.FORWARD + np.sin(turn)[:, None] * np.cross(ARM, skeleton.FORWARD)
    path = sdf.march(whole, skeleton.SHOULDER + ARM * along, way, 9)
    return loft(path, way, thick, thick, 5)


# ---- skirts -----------------------------------------------------------------
PROFILES = {                               # how the cloth leaves the waist on its way down
    'bell': ([0, .12, .3, .55, 1], [0, .22, .47, .72, 1]),
    'ball': ([0, .1, .25, .5, 1], [0, .38, .68, .90, 1]),
    'line': ([0, .15, .5, 1], [0, .22, .56, 1]),
    'trumpet': ([0, .14, .35, .58, .8, 1], [0, .26, .34, .36, .62, 1]),
}


def skirt(body, hem=FLOOR + 1.2, radius=37, folds=12, depth=1.8, petals=0.0, length=1.0, lift=0.0, form='bell', repeat=2,
          height=80, start=WAIST, rows=13, train=0.0):
    """A ring of soft folds. petals cuts the hem into round leaves; a shorter length with some lift makes an upper layer.

    The texture runs 'repeat' times around; it starts at the hem and is 'height' centimetres tall. train lengthens the back."""
    columns = folds * 5 + 1
    turn = np.linspace(0, 2 * np.pi, columns)
    way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    waist = np.linalg.norm(sdf.march(body.trunk, vec(0, .6, start), way, 26) - vec(0, .6, start), axis=1) + .9
    waves = np.cos(folds * turn) + .25 * np.cos(2 * folds * turn)
    end = length - petals / (start - hem) * (1 - np.sqrt(np.abs(np.cos(folds * turn / 2))))
    t = np.linspace(0, 1, rows)[:, None] ** .9 * end[None]
    swell = np.interp(t, *PROFILES[form])
    out = waist * (1 - swell) + radius * swell + depth * waves * t ** .7 + lift * np.minimum(1, t * 8)
    out = out + train * ramp(.55, 1, t) * np.clip(-np.cos(turn), 0, 1) ** 2
    z = start - (start - hem) * t
    shade = 1 - .16 * (1 - waves) * .5 * np.minimum(1, t * 3)
    out = np.vstack([out, out[-1] - 1.1, out[-1] - 4])                 # the hem turns in, so the cloth looks thick
    z = np.vstack([z, z[-1] + .2, z[-1] + 9])
    shade = np.vstack([shade, shade[-1] * .8, shade[-1] * .5])
    points = way[None] * out[..., None] + vec(0, .6, 0)
    points[..., 2] = z
    u = np.broadcast_to(turn / (2 * np.pi) * repeat, z.shape)
    v = np.clip((z - z[rows - 1]) / height, .004, .996)
    return outward(Mesh(points.reshape(-1, 3), grid_quads(*z.shape), np.stack([u, v], -1).reshape(-1, 2), None, shade.reshape(-1, 1) * np.ones(3)))


# ---- trimmings --------------------------------------------------------------
def belt(body, z, height=2.6, ease=1.3):
    """A band around the waist."""
    turn = np.linspace(0, 2 * np.pi, 33)
    way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    path = sdf.march(body.trunk, vec(0, .6, z), way, 26) + way * ease * .7
    return loft(path, way, height / 2, .55, 6)


def bow(centre, size=1.0, tails=9.0, out=vec(0, -1, 0)):
    """A plump ribbon bow with two tails."""
    parts = [ball(centre + out * .6, np.array([1.0, .8, 1.1]) * size, 5)]
    for side in (1, -1):
        loop = np.array([(0, 0, 0), (side * 1.8, .7 * out[1], .25), (side * 3.8, .6 * out[1], .45), (side * 5.4, .1 * out[1], .3)])
        width = np.interp(np.linspace(0, 1, 9), [0, .3, .75, .93, 1], [.5, 1.3, 2.2, 1.6, .2])
        parts.append(loft(centre + spline(loop, 9) * size, out, width * size, .75 * size, 7))
        if tails:
            tail = [centre, centre + vec(side * 1.4, 2.3 * out[1], -.45 * tails), centre + vec(side * 2.9, .5 * tails * out[1], -tails)]
            parts.append(loft(spline(tail, 8), out + vec(0, 0, .3), np.linspace(.6, 1.5, 8) * size, .2, 6))
    return merge(parts)


def sash(body, size=.9, tails=10, behind=False):
    """A belt with a bow, whatever the waist."""
    out = vec(0, 1 if behind else -1, 0)
    place = sdf.march(body.trunk, vec(0, 0, WAIST + .5), out[None], 26)[0]
    return merge([belt(body, WAIST + .4), bow(place + out * 1.2, size, tails, out)])


def front_of(shape, x, z, lift=0.0):
    """The point of a surface that one sees from the front at x, z."""
    x, z = np.broadcast_arrays(np.atleast_1d(x).astype(float), np.atleast_1d(z).astype(float))
    return sdf.march(shape, np.stack([x, 0 * x, z], -1), np.tile(vec(0, -1, 0), (len(x), 1)), 22) + vec(0, -lift, 0)


def buttons(shape, places, size=.6):
    return merge([ball(front_of(shape, x, z)[0], (size, size * .55, size), 4) for x, z in places])


def lie_on(shape, path, lift):
    """Lay a path onto a surface, like a ribbon."""
    for _ in range(6):
        path = path + sdf.normals(shape, path) * (lift - shape(path))[:, None] * .8
    return path


def both_sides(mesh):
    """For thin cloth that is seen from inside too."""
    back = Mesh(mesh.points, mesh.triangles[:, ::-1], mesh.uv, None, mesh.colour)
    mesh.normals, back.normals = (soft_normals(m.points, m.triangles) for m in (mesh, back))
    return merge([mesh, back])


def blossom(centre, out, size=1.0, petals=5, detail=4):
    """Petals and a heart: (petals, heart)."""
    out = out / np.linalg.norm(out)
    side = np.cross(out, vec(0, .1, 1))
    side /= np.linalg.norm(side)
    other = np.cross(out, side)
    leaves = [ball(centre + size * 1.05 * (side * np.cos(a) + other * np.sin(a)), .85 * size, detail) for a in np.arange(petals) * 2 * np.pi / petals]
    return merge(leaves), ball(centre + out * .55 * size, .6 * size, detail)
