"""What is wrapped around a head in the place of hair."""
import numpy as np
from scipy.ndimage import gaussian_filter1d
from scipy.spatial import cKDTree
import face
import skin
import sdf
from sdf import vec, ramp
from body import Body
from skeleton import ARM, FLOOR, FOREARM, HEAD, LIMB, NAMES, SHOULDER, UPPER_ARM, only, skin_weights
from cloth import plain
from meshes import Mesh, grid_quads, lay_corners, loft, merge, outward, sculpt, soft_normals
from locks import CENTRE, direction, distance_to_hairline, one_piece, way_around

WHITE = vec(.98, 1.55, 1.41)    # tights, as a share of the scarf's pink: in its own colour they would look like bare skin
ROSE = vec(1.0, 1.27, 1.21)     # its sleeves: white ones would be grey in the shade of a wide cuff
SOFT_ROSE = vec(1.04, 1.06, 1.05)    # its vest: paler, it would look like a grey hole below the scarf
TIGHTS = 56                     # they end below every skirt, where skin no longer can be seen
WIDE = np.radians(66)           # so far round to each side it leaves the face free: in profile one sees eye, nose and mouth
ABOVE, BELOW = (12.0, 2.8), (14.3, 2.7)   # how far up and down from there, and how square: brows reach far out, and their ends stay free, too
TO_THE_SKIN = 1.7, 4.4          # how far the hem around the face goes inwards, and how much further at the temples: it stood off faces, and showed the scarf's inside
VEST = .42                      # how far off the skin what fills necklines lies
INSIDE = 6                      # so far from the shoulder its sleeves begin, below those of all clothes: higher up, a raised arm would press them through
FOLD, SWAG = 1.1, 1.6          # how deep its folds are behind, and how far off the neck it lies before that
FOLDS = [(-25.0, 8.5, -2.4, 1.7), (-20.6, 7.5, 2.2, 1.8)]       # how low each hangs, how much higher its ends are, how far it lies aslant, half its width
CHIN_BACK = 4.2                 # how much nearer to the neck it lies below the chin
SHADOW = vec(.12, .24, .19)      # between its folds: warm, for light comes through
WEAVE = 3.5                     # so wide is one picture of it
BANDS = .25, .43, .61, .78      # a turban's, from the hem (0) to the crown (1)
BAND, CROSSING = .135, .13      # half as wide as one is, and how far it lies aslant
ACROSS, ARCH = [-1, -.97, -.84, -.5, -.1, .12, .3, .62, 1], [-.9, .3, .85, 1, .72, .60, .80, .62, -.5]       # a band's form: two soft folds
OVER_JACKETS = 3.0              # how far above the skin a scarf lies on shoulders: denim is 2.4 thick there
PULL, LIFT = .55, .4            # the share of an arm's pull that a scarf gives way to, and how much of the rest its shoulder takes
ROLL = 1.2                      # how much thicker its lower hem is
OVER_SLEEVES = 2.1              # and how much higher on the arms, where short ones are puffed


def shoulders(body, p):
    return sdf.join(body.trunk(p), body.arms(p), 3)


def lower_hem(p):
    """It is wound around the neck and falls softly over the shoulders' tops, no further, or raised arms would press through. Below it a vest fills every neckline."""
    aside, down = np.abs(p[:, 0]) / 15.5, np.clip(121 - p[:, 2], 0, None) / (14.5 - 5 * ramp(-2, 4, p[:, 1]))
    return ((aside ** 2 + down ** 2) ** (1 / 2) - 1) * 12


def hold(p):
    """The scarf turns with the head and lies on chest and back. Only above them do arms pull at it, and not fully: raised ones slip out below."""
    body = Body('slim')
    back = ramp(-5, 2, p[:, 1])                                                                    # there it is one long soft fall; before, its hem must stay at the chin
    head = (ramp(115 - 2 * back, 124 + 7 * back, p[:, 2]) * ramp(OVER_JACKETS + .3 - 1.5 * back, OVER_JACKETS + 3.4 + 4.5 * back, shoulders(body, p)))[:, None]
    lying = hold_sleeves(p)
    pull = PULL * ramp(-3, 4, (sdf.fold(p) - SHOULDER) @ vec(-ARM[2], 0, ARM[0]))
    for side in '_Left', '_Right':
        shoulder, *arm = [NAMES.index(bone + side) for bone in LIMB]
        left = lying[:, shoulder] + lying[:, arm].sum(1) * (1 - pull)
        lying[:, arm] *= pull[:, None]
        lying[:, shoulder] = left * LIFT
        lying[:, NAMES.index('Chest')] += left * (1 - LIFT)
    return lying * (1 - head) + only('Head', p) * head


def hold_sleeves(p):
    return skin_weights(sdf.project(Body('slim').whole, p, 4, 1.5))


def scarf_cloth(body, beyond=None):
    """The scarf's outer surface, before the face is left free. beyond: how far outside its lower hem places are; without it all shoulders are covered."""
    def cloth(p):
        q = p - HEAD
        d = sdf.join(face.skull(p) - 1.35, sdf.cone(p, HEAD + vec(0, .6, -9), HEAD + vec(0, 1.0, -17.5), 10.4, 8.4), 6)
        d = sdf.join(d, sdf.ellipsoid(q, (0, -1.0, -5.6), (14.1, 12.2, 12.0)), 5)              # room for the widest cheeks, and no step above them
        d = sdf.join(d, sdf.ellipsoid(q, (0, -5.0, -15.2), (6.6, 5.6, 4.4)), 4)                # closed below the chin
        lying = shoulders(body, p) - OVER_JACKETS - OVER_SLEEVES * np.exp(-((sdf.fold(p) - SHOULDER - 4 * ARM) ** 2).sum(1) / 45)
        if beyond is not None:
            edge = beyond(p)
            lying = sdf.cut(lying - ROLL * ramp(8, 0, p[:, 1]) * np.exp(-((edge + 1.5) / 1.3) ** 2), edge, 1.6)
        d = sdf.join(d, lying, 6 + 4 * ramp(-4, 3, p[:, 1]))                                        # no neck shows behind
        d = d - .9 * np.exp(-(p[:, 0] / 4) ** 2) * ramp(112, 108, p[:, 2]) * (p[:, 1] < 0)      # over what is buttoned or tied there
        hood = 1.25 * np.exp(-(p[:, 0] / 7) ** 4) * ramp(111, 115, p[:, 2]) * ramp(125, 119, p[:, 2])
        d = d + (.7 * ramp(112, 107, p[:, 2]) - hood) * ramp(1, 4, p[:, 1])                     # behind it lies over a hood, and close below that
        return d - SWAG * swags(p)
    return lambda p: cloth(p + vec(0, -1, 0) * below_the_chin(p)[:, None])


def below_the_chin(p):
    """How far the cloth lies back there: a chin is soft and short, and in profile the hem would stand off it like a tube."""
    q = p - HEAD
    return CHIN_BACK * np.exp(-(q[:, 0] / 8.5) ** 4) * ramp(-6, -13.5, q[:, 2]) * ramp(-23, -15, q[:, 2]) * ramp(-2, -7, q[:, 1])


def swags(p):
    """1 where soft folds lie before the neck."""
    q = p - HEAD
    turn = np.arctan2(q[:, 0], 2 - q[:, 1])
    low = np.hypot(15 * turn, np.minimum(q[:, 2] + 1.4, 0))
    return .6 * ramp(15.2, 19, low) * ramp(1, -13, q[:, 2]) * ramp(6, 0, q[:, 1]) * ramp(0, -4, lower_hem(p))


def folds(cloth):
    """Broad soft rolls that hang around the neck from one side to the other, each over the next; the cloth's own form between them is calm."""
    across, parts = np.linspace(-1, 1, 27), []
    for low, rise, aslant, wide in FOLDS:
        turn, z = 1.25 * across, HEAD[2] + low + rise * across ** 2 + aslant * across
        out = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
        way = sdf.march(cloth, np.stack([0 * z, 0 * z + 1, z], -1), out, 24)
        up, size = sdf.normals(cloth, way, 1.5), np.clip(1 - across ** 4, .02, 1) ** .6
        roll = loft(way, up, wide * size, .95 * size, 10)
        roll.normals = soft_normals(roll.points, roll.triangles)
        above = (ramp(.2, .7, roll.normals[:, 2]) * ramp(.6, 0, cloth(roll.points)))[:, None]
        roll.points = roll.points + above * (vec(0, 0, .5) - .2 * sdf.normals(cloth, roll.points, 1))          # level there, it would be a dark line wherever one sees just its edge
        high = cloth(roll.points)
        begun = ramp(-.1, .55, high)[:, None]
        roll.normals = roll.normals * begun + sdf.normals(cloth, roll.points, 1) * (1 - begun)
        roll.normals /= np.linalg.norm(roll.normals, axis=1, keepdims=True)
        roll.colour = roll.colour * (1 - SHADOW * (1 - ramp(0, .8, high))[:, None])
        parts.append(roll.keep((high > -.25)[roll.triangles].any(1)))
    return parts


def gathers(p):
    """Behind, the cloth is drawn together at the neck and thrown over a shoulder: 1 in the soft folds that run there from the head and down again."""
    q = p - HEAD
    turn = np.arctan2(q[:, 0], np.maximum(q[:, 1], 0) + 2) + .035 * q[:, 2]
    wave = .5 + .5 * np.sin(8.5 * turn + 1.1 * np.sin(2.1 * turn + .8))
    return wave ** 1.6 * ramp(1.5, 6, q[:, 1]) * ramp(11, -7, q[:, 2]) * ramp(-23, -16, q[:, 2])


def drape(p):
    """How far those folds go in. Only inwards, for veils lie on the cloth, and not where it lies on jackets."""
    return FOLD * gathers(p)


def between(p, hem):
    """1 in the shadow below the edge around the face."""
    q = p - HEAD
    return .6 * ramp(2.6, 1.2, hem.query(p)[0]) * ramp(5, 0, q[:, 1])


def woven(mesh):
    """Threads run around the head and down; on its crown they would meet in a point, and lie flat instead."""
    corners = mesh.points[mesh.triangles]
    q = corners - HEAD
    angle = np.arctan2(q[..., 0], 2 - q[..., 1])
    angle = angle[:, :1] + (angle - angle[:, :1] + np.pi) % (2 * np.pi) - np.pi                    # no triangle reaches around the back
    flat = (q.mean(1)[:, 2] > 9)[:, None]
    return lay_corners(mesh, np.where(flat, q[..., 0], 12 * angle) / WEAVE, np.where(flat, q[..., 1], q[..., 2]) / WEAVE)


def woven_sleeves(mesh):
    """The same cloth: threads run along the arms and around them."""
    way = sdf.fold(mesh.points[mesh.triangles].reshape(-1, 3)) - SHOULDER
    along, over = way @ ARM, np.cross(ARM, vec(0, 1, 0))
    angle = np.arctan2(way @ over, way[:, 1]).reshape(-1, 3)
    angle = angle[:, :1] + (angle - angle[:, :1] + np.pi) % (2 * np.pi) - np.pi
    return lay_corners(mesh, 3.5 * angle / WEAVE, along.reshape(-1, 3) / WEAVE)


def headscarf():
    """A soft scarf that closes under the chin and lies in folds around the neck, with a smooth hem around the face. Long sleeves, a vest and
    tights belong to it: whoever wears it shows no skin below any sleeve or skirt."""
    body = Body('slim')
    laid = scarf_cloth(body, lower_hem)
    cloth = lambda p: laid(p) + drape(p)

    def opening(q):
        """Wide at cheeks and brows, and ending just below the chin."""
        high, square = np.where(q[:, 2] < -1.4, *(np.array(way)[:, None] for way in (BELOW, ABOVE)))
        return ((np.abs(np.arctan2(q[:, 0], -q[:, 1]) / WIDE) ** square + np.abs((q[:, 2] + 1.4) / high) ** square) ** (1 / square) - 1) * 10

    turn = np.linspace(0, 2 * np.pi, 769)
    aside, z = np.sin(turn), np.cos(turn)
    high, square = np.where(z < 0, *(np.array(way)[:, None] for way in (BELOW, ABOVE)))
    aside, z = (np.sign(way) * np.abs(way) ** (2 / square) for way in (aside, z))
    aside, z = WIDE * aside, -1.4 + high * z
    hem = sdf.march(cloth, np.stack([0 * z, 0 * z, z], -1) + HEAD, np.stack([np.sin(aside), -np.cos(aside), 0 * z], -1), 24)
    way = np.r_[0, np.cumsum(np.linalg.norm(np.diff(hem, axis=0), axis=1))]                        # at the temples places lie far apart, which would show as a kink
    hem = np.stack([np.interp(np.linspace(0, way[-1], 193), way, each) for each in hem.T], -1)
    line = cKDTree(hem)

    def shape(p):
        q, far = p - HEAD, line.query(p)[0]
        d = cloth(p) + .3 * sdf.ramp(.9, .4, far)                                              # it dives below the hem and ends there
        return sdf.cut(d, -np.maximum(np.maximum(opening(q) - .05, q[:, 1] + 1.0), .5 - far), .2)

    close_up = lambda p: 1 - .6 * ramp(2, -4, p[:, 1]) * ramp(-7, -11, p[:, 2] - HEAD[2]) * ramp(-25, -20, p[:, 2] - HEAD[2]) * ramp(13, 9, np.abs(p[:, 0]))          # the spa shows the folds there
    whole = sculpt(shape, HEAD + vec(-22, -17, -35), HEAD + vec(22, 17, 17), .62, 3050, close_up, .62, 3.0, snap=2)
    edge = np.linalg.norm(whole.normals, axis=1) < .5                                          # on its sharp edge a form has no direction
    whole.normals[edge] = sdf.normals(cloth, whole.points[edge])
    inside = (cloth(whole.points) < -.4) & (whole.points[:, 2] > HEAD[2] - 16)                  # one sees it beside narrow cheeks, and it must look calm
    corners = whole.points[whole.triangles]
    lining = (inside[whole.triangles].sum(1) == 2) & (np.ptp(corners, 1).max(1) > 2.5)          # its large triangles may end at a point of the hem
    inside[whole.triangles[lining]] = True
    whole.colour = whole.colour * (1 - .22 * gathers(whole.points)[:, None]) * (1 - between(whole.points, line)[:, None] * SHADOW)
    whole.colour[inside] = .88
    whole.normals[inside] = np.stack([-.5 * np.sign(whole.points[inside, 0]), -.87 + 0 * whole.points[inside, 0], 0 * whole.points[inside, 0]], -1)
    sleeves = lambda p: sdf.cut(body.arms(p) - .36, INSIDE - (sdf.fold(p) - SHOULDER) @ ARM, .3)
    cuff = lambda p: sdf.cut(sleeves(p), (sdf.fold(p) - SHOULDER) @ ARM - UPPER_ARM - FOREARM + .6, .3)
    arms = sculpt(cuff, (-41, -9, 78), (41, 9, 122), .7, 700, None, .7, 2, snap=1)                 # under whatever she wears
    chest = lambda p: sdf.cut(shoulders(body, p) - VEST, np.linalg.norm((p - vec(0, 0, 112)) * (1 / 11.2, 0, 1 / 14), axis=1) * 10 - 10, .3)
    vest = sculpt(chest, (-13, -14, 96), (13, 12, 122), .8, 480, None, .8, 2, snap=1)
    vest = vest.keep((np.abs(chest(vest.points + .5 * vest.normals) - .5) < .42)[vest.triangles].all(1) & (vest.points[:, 2] < 117)[vest.triangles].any(1))
    narrow = lambda z: .25 * ramp(36, 41, z) + .85 * ramp(44, 52, z)                              # below trousers they lie in the skin, which gives way
    tights = lambda p: sdf.cut(body.legs(p) - .28 + narrow(p[:, 2]), p[:, 2] - TIGHTS, .3)
    legs = sculpt(tights, (-14, -19, FLOOR - 1), (14, 9, TIGHTS + 2), .6, 1000, None, .7, 2, snap=2)
    legs = legs.keep((legs.points[:, 2] < TIGHTS - .2)[legs.triangles].any(1))
    arms.colour, vest.colour, legs.colour = arms.colour * ROSE, vest.colour * SOFT_ROSE, legs.colour * WHITE
    scarf = merge([woven(merge([whole, *folds(laid)])), rolled_hem(hem[::3])])
    close = merge([woven_sleeves(one_piece(arms))] + [plain(one_piece(part)) for part in (vest, legs, *wrist_hems(lambda p: body.arms(p) - .36))])
    worn = merge([scarf, close])
    worn.weights = np.vstack([hold(scarf.points), hold_sleeves(close.points)])
    return worn


def yielding(p):
    """How many metres each point is drawn behind its place: tights and vest never show through clothes, but they stay before the skin."""
    vest = (np.abs(shoulders(Body('slim'), p) - VEST + .3) < .42) & (np.abs(p[:, 0]) < 12.4) & (p[:, 2] > 96)
    return np.where(p[:, 2] < TIGHTS + 4, np.clip(skin.yielding(p) - .013, 0, None), np.where(vest, .8 * skin.yielding(p), 0))


def wrist_hems(sleeves):
    """A soft roll over the end of each sleeve."""
    turn = np.linspace(0, 2 * np.pi, 19)[:, None]
    out = np.cos(turn) * vec(0, 1, 0) + np.sin(turn) * np.cross(ARM, vec(0, 1, 0))
    ring = sdf.march(sleeves, SHOULDER + ARM * (UPPER_ARM + FOREARM - .5), out, 8)
    hem = loft(ring, out, .6, .42, 6)
    hem.normals = soft_normals(hem.points, hem.triangles)
    return hem, hem.mirrored()


def rolled_hem(line):
    """Its sides never turn away wholly: seen from afar they would gleam as a row of white dots."""
    out = line - HEAD - vec(0, 4, 0)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    hem = loft(line, out, 1.3, .8, 8)
    around = hem.points.reshape(len(line), -1, 3) - line[:, None]
    around = around / np.linalg.norm(around, axis=2, keepdims=True) + .8 * out[:, None]
    hem.normals = (around / np.linalg.norm(around, axis=2, keepdims=True)).reshape(-1, 3)
    sides, outwards = len(hem.points) // len(line), np.einsum('ijk,ik->ij', hem.points.reshape(len(line), -1, 3) - line[:, None], out).reshape(-1, 1)
    inwards = outwards < -.1
    wide = .5 * np.exp(-((line[:, 2:] - HEAD[2] - .6) / 2.2) ** 2) * np.sign(line[:, :1]) * vec(1, 0, 0)            # heads are wider there, which would show as a step
    hem.points = hem.points - (outwards < .4) * np.repeat(wide, sides, 0)
    beside = (ramp(5, 9, np.abs(line[:, 0])) * ramp(-15, -9, line[:, 2] - HEAD[2]) * ramp(10, 3, line[:, 2] - HEAD[2]))[:, None]
    hem.points = hem.points - inwards * np.repeat(out * (TO_THE_SKIN[0] + TO_THE_SKIN[1] * beside), sides, 0)
    along = np.r_[0, np.cumsum(np.linalg.norm(np.diff(line, axis=0), axis=1))]
    hem.uv = np.stack(np.meshgrid(np.linspace(0, 6.7, sides), along), -1).reshape(-1, 2) / WEAVE
    return hem


def turban():
    """Broad bands in soft folds, wound around the head from one side and from the other in turn, so that they cross over the forehead and behind, where a little of the
    cloth below them shows. They leave the ears free and end above the brows."""
    line = ([0, 25, 42, 52, 62, 74, 86, 99, 107, 118, 135, 180], [42, 40, 34.5, 23.5, 8, -5, -8, -7, -21, -35, -44, -52])
    top, turns = direction(180, 74), np.linspace(0, 1, 361)
    reach = distance_to_hairline(top, way_around(top, turns), line)
    even = gaussian_filter1d(reach[:-1], 28, mode='wrap')
    even = np.append(even, even[0])

    def laid(turn, up, lift):
        """Places so far up from the hem (0) to the crown (1), and so far off the skull."""
        around, low = way_around(top, turn), (1 - up) ** 4                                             # only its hem goes around the ears
        angle = (np.interp(turn, turns, reach) * low + np.interp(turn, turns, even) * (1 - low)) * (1 - up)
        way = top * np.cos(angle)[..., None] + around * np.sin(angle)[..., None]
        skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
        high = 2.2 * ramp(.35, .95, way[..., 2]) + 1.5 * ramp(.1, -.7, way[..., 1]) * ramp(.3, .75, way[..., 2])
        beside = np.exp(-((np.degrees(np.arctan2(abs(way[..., 0]), -way[..., 1])) - 84) / 24) ** 2)                 # above an ear a thick hem would be a step
        edge, close = ramp(0, .05, up), ramp(0, .05 + .24 * beside, up)
        return skull + way * ((lift + high * ramp(0, .35, up)) * close + .3 * beside * (edge - close) - .3 * (1 - edge))[..., None]

    full = lambda up: .35 + 1.5 * np.sin(np.pi / 2 * np.clip(up / .5, 0, 1)) ** 1.2
    turn = np.linspace(0, 1, 81)[None]
    ahead = way_around(top, turn)
    aside = 1.25 * ahead[..., 0] / np.hypot(ahead[..., 0], .75)
    bands = [(middle, side, .7 * side * (-1) ** i * ramp(1.05, .1, np.abs(aside))) for i, middle in enumerate(BANDS) for side in (1, -1)]                    # where two cross, one lies on the other
    across = np.array(ACROSS)[:, None]

    def lift(band, up):
        middle, side, over = band
        place = (up - middle + CROSSING * side * aside) / BAND
        return np.where(abs(place) < 1.001, full(np.clip(up, 0, 1)) + 1.5 * np.interp(place, ACROSS, ARCH) + over, -9)

    parts = []
    for band in bands:
        up = band[0] - CROSSING * band[1] * aside + BAND * across
        high = lift(band, up)
        hidden = np.max([lift(other, up) for other in bands if other is not band], 0) > high + .25
        shade = np.array([.45, .66, .90, 1, .88, .74, .92, .84, .50])[:, None] + 0 * up
        points = laid(turn + 0 * up, np.clip(up, 0, 1), high)
        mesh = outward(Mesh(points.reshape(-1, 3), grid_quads(*up.shape), None, None, shade.reshape(-1, 1) * np.ones(3)))
        parts.append(mesh.keep(~hidden.ravel()[mesh.triangles].all(1)))
    up = np.array([0, .02, .06, .14, .3, .5, .7, .8, .9, 1])[:, None] + 0 * turn
    below = full(up) + .15
    crown = laid(turn + 0 * up, up, below)
    mesh = outward(Mesh(crown.reshape(-1, 3), grid_quads(*up.shape), None, None, np.interp(up, [0, .1, .3, .7, .9], [.68, .62, .5, .6, 1]).reshape(-1, 1) * np.ones(3)))
    hidden = np.max([lift(band, up) for band in bands], 0) > below + .4
    parts.append(mesh.keep(~hidden.ravel()[mesh.triangles].all(1)))
    return one_piece(merge(parts))
