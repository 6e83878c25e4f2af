"""Waistcoats: no sleeves, a V before, and soft seams along every edge, as if cut from felt."""
import numpy as np
import sdf
from sdf import ramp, join, cut
from skeleton import NAMES
from cloth import front_of, lay_out, lit_as, on_cloth, on_skin, rgb, sew
from meshes import disc, loft, merge, sculpt
from trousers import in_trousers


def armhole(y, z):
    """Half the width of a waistcoat. Behind, it ends where no arm that reaches forwards draws the shirt along, or one would look in there."""
    before, behind = (np.interp(z, [95, 96.5, 99, 102, 106, 110, 114, 118], wide) for wide in ([18, 14.4, 13.1, 12.1, 11.3, 11.2, 11.9, 13], [18, 13.8, 12, 11, 10.2, 10.3, 11.3, 12.8]))
    return before + (behind - before) * ramp(0, 5, y)


def on_chest(body):
    """An arm that rises leaves a waistcoat where it is: its armhole would go along as a stiff flap."""
    skin, chest = on_skin(body), NAMES.index('Chest')
    arms = [NAMES.index(f'{bone}_{side}') for bone in ('Arm', 'Forearm') for side in ('Left', 'Right')]

    def hold(p):
        table = skin(p)
        loose = .85 * ramp(109, 101, p[:, 2])
        table[:, chest] += loose * table[:, arms].sum(1)
        table[:, arms] *= 1 - loose[:, None]
        return table
    return hold


def vest(body, colour, ease=1.0, low=79.0, close=99.0, button=None, pattern=None, hang=0.0, collar=True, short=0.0):
    """A waistcoat: no sleeves, a V before. hang lets it lie over a loose shirt; collar: whether it ends below that of a shirt; short: how much
    higher it ends behind than at the last button."""
    def cloth(p):
        d = join(join(body.trunk(p), body.arms(p, .9), 3), body.neck(p), 4.5)
        below_collar = ramp(10, 8.4, np.hypot(p[:, 0], p[:, 1] - .6) + 1.8 * ramp(-4, 2, p[:, 1])) * ramp(115, 117, p[:, 2])
        on_shoulder = ramp(109, 115, p[:, 2]) * ramp(8, 11, np.abs(p[:, 0]))                  # close to it, or the strap stands up like a board
        return join(d, in_trousers(body, p), 2) - ease + .5 * on_shoulder + .5 * collar * below_collar - hang * ramp(99, 91, p[:, 2])

    def hem(p):
        return low + 1.9 * ramp(0, 12, np.hypot(p[:, 0], 3) - 3 + np.clip(p[:, 1] + 4, 0, 12)) + short * ramp(-5, 5, p[:, 1])

    def shape(p):
        neck, behind = (6.6, 119.2) if collar else (7.7 - 1.2 * ramp(4, 6, p[:, 1]), 119.2)
        d = cloth(p)
        d = cut(d, np.abs(p[:, 0]) - armhole(*p.T[1:]), .3)
        d = cut(d, p[:, 2] - behind - 9 * ramp(4, 0, p[:, 1]), .3)
        d = cut(d, hem(p) - p[:, 2], .4)
        d = cut(d, np.where(p[:, 1] < 2, front_opening(p[:, 2], close) - np.abs(p[:, 0]), -9), .4)
        return cut(d, -np.maximum(np.hypot(p[:, 0], p[:, 1] - 1.2) - neck, 112 - p[:, 2]), .4)
    mesh = sculpt(shape, (-16, -16, low - 2), (16, 16, 122), .55, 850, None, .55, 2.5)
    middles = mesh.middles()
    inside = (cloth(middles) < -.15) & (np.abs(middles[:, 0]) > armhole(*middles.T[1:]) - .5)
    mesh = lay_out(mesh.keep(~inside))                                               # no walls across the armholes: they would cut a moving shirt
    mesh.colour = np.maximum(mesh.colour, .94)                                       # shadows of single points would look like slits above the hem
    hold = on_cloth(mesh, on_chest(body))
    places = np.arange(close - 2, low + 3, -4.5)
    row = merge([disc(front_of(cloth, 0, z)[0], .72, .42) for z in places])
    edges = [armhole_edge(cloth), front_edge(cloth, close), hem_edge(cloth, hem), pockets(cloth, low + 8.5)]
    return [sew(mesh, colour, on_chest(body), pattern, .9), sew(merge(edges), tuple(.86 * rgb(colour)), hold), sew(row, button or tuple(.5 * rgb(colour)), hold)]


def seam(cloth, path, wide, thick, sides=6, hangs=False):
    """A soft roll that holds the cut edge: a bare one looks ragged where the shirt moves below it. hangs: one may look behind it."""
    out = sdf.normals(cloth, path)
    roll = loft(path - .08 * out, out, wide, thick, sides)
    is_ring = np.linalg.norm(path[0] - path[-1]) < 1e-3
    cloth_below = out if is_ring else np.vstack([out[[0, 0]], out, out[[-1, -1]]])
    roll = lit_as(roll, cloth_below)
    return roll if hangs else roll.keep((cloth(roll.points) > -.22)[roll.triangles].any(1))                     # the rest lies in the cloth


def armhole_edge(cloth):
    turn, reach = np.linspace(0, 2 * np.pi, 35), np.arange(0, 20, .05)
    y, z = 1.2 + np.outer(np.cos(turn), reach), 110 + np.outer(np.sin(turn), reach)
    places = np.stack([armhole(y, z), y, z], -1)
    outside = cloth(places.reshape(-1, 3)).reshape(z.shape) > 0
    ring = places[np.arange(len(turn)), outside.argmax(1)]
    fine = ramp(107, 114, ring[:, 2])
    left = seam(cloth, ring, .66 - .22 * fine, .42 - .22 * fine)
    left.normals = left.normals - np.outer(ramp(4, 0, left.points[:, 1]), (0, 1, 0))          # as if it looked to the front: aside, it would shine as a row of dots
    left.normals /= np.linalg.norm(left.normals, axis=1, keepdims=True)
    return merge([left, left.mirrored()])


def pockets(cloth, height):
    """Their edges, a little aslant."""
    across = np.linspace(4.6, 8.8, 4)
    left = seam(cloth, front_of(cloth, across, height + .16 * across, .08), .6, .26, 4)
    return merge([left, left.mirrored()])


def hem_edge(cloth, hem):
    turn, reach = np.linspace(0, 2 * np.pi, 41), np.arange(0, 24, .05)
    places = np.stack([np.outer(np.sin(turn), reach), np.outer(np.cos(turn), reach), np.zeros((len(turn), len(reach)))], -1).reshape(-1, 3)
    places[:, 2] = hem(places) + .45
    outside = cloth(places).reshape(len(turn), -1) > 0
    return seam(cloth, places.reshape(len(turn), -1, 3)[np.arange(len(turn)), outside.argmax(1)], .75, .45)


def front_opening(z, close):
    """Half the width of a waistcoat's V."""
    return np.clip((z - close) * .36, -1, 7.8)


def front_edge(cloth, close):
    z = np.linspace(close - .3, 119, 12)
    left = seam(cloth, front_of(cloth, front_opening(z, close), z), .5, .3, 5)
    return merge([left, left.mirrored()])
