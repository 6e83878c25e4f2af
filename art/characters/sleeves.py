"""The ends and insides of sleeves, and short ones that are set into a bodice."""
import numpy as np
import sdf
from sdf import vec, ramp, fold, join, cut, ellipsoid
from skeleton import ARM, FOREARM, FORWARD, NAMES, SHOULDER, UPPER_ARM, arm_share
from meshes import Mesh, grid_quads, loft, merge, outward, sculpt, soft_normals

WRISTS = UPPER_ARM + FOREARM              # a sleeve of this length ends at the hand
BAND = .52                                # so far from the arm is the middle of a band that holds a short sleeve: no hollow is left, but room for a scarf's sleeve


def puffed(body, p, flare, puff):
    """The arms, widened towards the hand and rounded at the shoulder."""
    arms = body.arms(p, flare)
    return join(arms, ellipsoid(fold(p), SHOULDER + ARM * 5.5 + vec(.3, 0, .5), (4 + puff, 3.7 + puff, 4.2 + puff)), 2) if puff else arms


def gathered_sleeve(body, length, ease, flare, puff):
    """The left one of a pair that is set in: a round form of its own, closed above and drawn in at its end, where a band holds it close to the arm.
    One piece with the bodice, it would pull that along like a wing when the arm goes up."""
    def whole(p):
        arm, room = body.arms(p), 1.3 * np.clip(length - .4 - (p - SHOULDER) @ ARM, 0, None)
        return cut(puffed(body, p, flare, puff) - ease - .25, .65 * (arm - BAND - room), 1)

    reach = SHOULDER + ARM * length
    sleeve = sculpt(lambda p: cut(whole(p), (p - SHOULDER) @ ARM - length, .3), (3, -9, reach[2] - 7), (reach[0] + 8, 11, 123), .5, 240 + 6 * length, None, .55, 2.5)
    band = arm_ring(whole, length, .4, .9)
    band.colour = band.colour * (1 - vec(.22, .28, .26) * ramp(BAND, BAND - .3, body.arms(band.points))[:, None])          # in the arm's shade
    lid = sleeve_lid(sleeve, length)
    sleeve, lid = sleeve.keep(~lid), sleeve.keep(lid)                                         # it closes the gap beside a bent arm, which would be a dark hole
    lid.colour = lid.colour * vec(.86, .76, .78)
    sleeve.normals = lid.normals = None
    return merge_lit([sleeve, lid, band])


def sleeve_folds(p):
    """Soft folds that run aslant around bent elbows: 1 on their backs and 0 between them, and how much of them there is."""
    q = fold(p) - SHOULDER
    along, turn = q @ ARM, np.arctan2(q @ np.cross(ARM, FORWARD), q @ FORWARD)
    backs = .5 + .5 * np.cos(2 * np.pi * (along + 2.6 * np.sin(turn + .5) - UPPER_ARM - 1.2) / 6)
    runs_out = .52 + .48 * np.cos(turn - .16 * (along - UPPER_ARM))
    return backs, arm_share(p) * runs_out * np.exp(-((along - UPPER_ARM) / 8) ** 4)


def folds(p):
    """How far they stand out."""
    backs, room = sleeve_folds(p)
    return .75 * (backs - .35) * room


def in_folds(p):
    """The light that is left in them."""
    backs, room = sleeve_folds(p)
    return 1 - vec(.34, .30, .25) * (room * (1 - backs) ** 1.5)[:, None]


def sleeve_end(body, p, length):
    """Cuts a sleeve off; the trunk stays whole."""
    along = (fold(p) - SHOULDER) @ ARM
    return np.where(body.arms(p) < body.trunk(p) + 1, along - length, -9)


def sleeve_lid(mesh, along):
    """Triangles that close a sleeve's end."""
    corners = fold(mesh.points[mesh.triangles])
    across = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    flat = np.abs(across @ ARM) > .8 * np.linalg.norm(across, axis=1)
    return flat & (np.abs((corners - SHOULDER) @ ARM - along) < .45).all(1) & (arm_share(corners.mean(1)) > .3)


def sleeve_inside(body, whole, along):
    """What a sleeve leaves to see around the left arm: a hollow that gets darker towards the skin."""
    turn = np.linspace(0, 2 * np.pi, 15)
    way = np.cos(turn)[:, None] * FORWARD + np.sin(turn)[:, None] * np.cross(ARM, FORWARD)
    middle = SHOULDER + ARM * along
    wide, arm = (np.linalg.norm(sdf.march(shape, middle, way, 9) - middle, axis=1) for shape in (whole, body.arms))
    room = np.clip((wide - arm).mean(), .3, 2.5)
    rows = [(0, 0, .86), (.15, .55, .66), (.55, .95, .48), (1, 1, .36)]          # towards the arm, into the sleeve, light
    points = np.stack([middle - ARM * room * deep + way * (wide + (arm - .6 - wide) * near)[:, None] for near, deep, _ in rows])
    light = 1 - np.repeat([1 - light for *_, light in rows], len(turn))[:, None] * vec(.86, 1, .98)          # cloth glows warm inside
    mesh = Mesh(points.reshape(-1, 3), grid_quads(len(rows), len(turn)), None, None, light)
    a, b, c = mesh.points[mesh.triangles[0]]
    if np.cross(b - a, c - a) @ ARM < 0:
        mesh.triangles = mesh.triangles[:, ::-1]
    return mesh


def stiff_cuffs(hold):
    """No hand pulls at the end of a sleeve: where one bends, a cuff that went along would be squeezed into a crumpled ring."""
    def stiff(p):
        table = hold(p)
        for side in '_Left', '_Right':
            hand, forearm = (NAMES.index(bone + side) for bone in ('Hand', 'Forearm'))
            table[:, forearm] += table[:, hand]
            table[:, hand] = 0
        return table
    return stiff


def soft_cuff(body, along):
    """Thick cloth that is turned back around the left arm. It covers a sleeve's end and goes on inside, close to the skin and ever darker, deeper than one can look:
    an arm in a wide opening would seem to end there."""
    rows = np.array([(-5.8, 1, .88), (-5.8, 1.7, .91), (-5.3, 2.15, .98), (-4, 2.3, 1), (-2, 2.3, 1), (-.8, 2.1, 1), (-.25, 1.6, 1), (0, 1.1, .98),
                     (-.2, .6, .88), (-.7, .3, .70), (-2.2, .15, .45), (-5, -.3, .28)])          # from its end, from the skin, light
    turn = np.linspace(0, 2 * np.pi, 21)
    way = np.cos(turn)[:, None] * FORWARD + np.sin(turn)[:, None] * np.cross(ARM, FORWARD)
    way[-1] = way[0]
    middle = SHOULDER + ARM * (along + rows[:, :1])
    points = middle[:, None] + way * (rows[:, 1] - body.arms(middle))[:, None, None]
    light = 1 - np.repeat(1 - rows[:, 2], len(turn))[:, None] * vec(.86, 1, .98)          # cloth glows warm inside
    return outward(Mesh(points.reshape(-1, 3), grid_quads(len(rows), len(turn)), None, None, light))


def arm_ring(whole, along, thick=.5, wide=.5):
    """A roll around the left arm, or a wider band."""
    turn = np.linspace(0, 2 * np.pi, 19)
    way = np.cos(turn)[:, None] * FORWARD + np.sin(turn)[:, None] * np.cross(ARM, FORWARD)
    path = sdf.march(whole, SHOULDER + ARM * along, way, 9)
    return lit_as(loft(path, way, wide, thick, 5), way)


def lit_as(roll, cloth):
    """Lights a fine roll nearly as the cloth below it, whose normals along its way are given: seen from afar, its own shadow would be a row of dark dots."""
    own = soft_normals(roll.points, roll.triangles) + 1.2 * np.repeat(cloth, len(roll.points) // len(cloth), 0)
    roll.normals = own / np.linalg.norm(own, axis=1, keepdims=True)
    return roll


def merge_lit(parts):
    """Parts without normals get their own."""
    for part in parts:
        if part.normals is None:
            part.normals = soft_normals(part.points, part.triangles)
    return merge(parts)
