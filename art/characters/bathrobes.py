"""Bathrobes of fluffy towelling."""
import numpy as np
from scipy.ndimage import gaussian_filter1d
from scipy.spatial import cKDTree
import sdf
from sdf import vec, ramp, join, cut, fold
from skeleton import ARM, FORWARD, SHOULDER, joints
from meshes import Mesh, grid_quads, lay_corners, loft, merge, outward, sculpt, smooth
from scarves import lower_hem, scarf_cloth
from cloth import WAIST, WRISTS, Neck, bow, front_of, hemmed, lie_on, on_skin, rgb, sew, sleeve_end
from everyday import robe_hold
from sleeves import merge_lit, sleeve_lid, soft_cuff

PILE = 12.0                                 # centimetres of towelling that its picture shows
# The left half of a shawl collar, from behind the neck over the shoulder to the belt: where it is folded over, close to the neck, and its free edge below.
FOLD = [(0, 6.2, 119.6), (3.5, 4.9, 119.8), (5.5, 1.2, 120), (5.5, -3, 118.2), (4.6, -7.2, 115), (1.9, -10, 112.2), (-.9, -11.5, 108), (-2.9, -12, 101.8), (-4.3, -12, 95), (-5.4, -12, 88.4)]
EDGE = [(0, 9.5, 112.4), (5.4, 8.8, 112.8), (10, 6, 115), (12.6, 1.4, 117.4), (12.6, -3.6, 115), (11.4, -8, 110.8), (9.4, -10, 106), (6.4, -12, 101), (2.9, -12, 96), (.2, -12, 91.6), (-2.4, -12, 87.4)]
# Through it, from below the fold to below the edge: how far along the way between them, and how high above the robe, in its thickness.
THROUGH = np.array([(.16, -.5), (.05, -.2), (0, .2), (.02, .66), (.09, 1.04), (.2, 1.24), (.34, 1.2), (.48, 1.04), (.6, .88), (.69, .76), (.75, .8), (.82, 1.04), (.89, 1.12), (.96, .9), (1, .4), (.97, -.1), (.88, -.5)])
SEAM = .7                                   # there its free edge begins, which is a thick roll
SHIRT = '#FFF8EE'


def robe(body, colour, trim, hem=38.0):
    """With a shawl collar, whose other side shows at the neck, and a knotted belt."""
    hold, hips = on_skin(body), body.size['hips']

    def whole(p):
        d = join(body.trunk(p), sdf.cone(p, (0, .6, 90), (0, .6, hem - 8), hips[0] + .8, hips[0] + 4.4), 5)
        q = fold(p) - body.shoulder
        arm = join(body.arms(p, .1), sdf.ellipsoid(q, ARM * 2, (4.3, 4.3, 4.3)), 3)
        room = .9 * ramp(4, 9, q @ ARM) * outside(q)                                    # below the folds, for the sleeves of who wears a headscarf
        return join(d, arm, 4) - 1.35 - room + creases(q) + gathers(p)

    tint = rgb(trim) / rgb(trim).max()
    shade = .13 + .36 * (1 - tint)                                                        # soft shadows in the cloth's own colour: grey ones look like dirt
    neck = Neck(111.5, 6.8, 8, 1.4, back=117)
    collar = shawl(whole, hold, scarf_cloth(body, lower_hem) if body.build == 'slim' else None, .55 * rgb(trim) + .45 * rgb(colour), shade)
    close = cKDTree(collar.points)

    def cloth(p):
        """What lies in the collar's opening is a shirt. The collar casts a soft shadow on both."""
        within = np.interp(p[:, 2], *np.array([(z, x + 1.6) for x, _, z in FOLD[:0:-1]]).T) - np.abs(p[:, 0])
        inner = (ramp(-.6, .6, within) * ramp(0, -3, p[:, 1]) * ramp(104, 106, p[:, 2]))[:, None]
        folds = np.clip(creases(fold(p) - body.shoulder) + gathers(p), 0, 1.2)
        deep = np.clip(ramp(3.4, .3, close.query(p)[0]) + 1.1 * folds, 0, 1.5)
        return (rgb(colour) * (1 - inner) + rgb(SHIRT) * inner) * (1 - deep[:, None] * shade)

    def shirt(p):
        return rgb(SHIRT) * (1 - (.75 * ramp(1.7, .1, close.query(p)[0]))[:, None] * shade)

    front = front_of(whole, 0, WAIST, .8)[0]
    turn = np.linspace(0, 2 * np.pi, 33)
    way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    cord = strip(sdf.march(whole, vec(0, .6, WAIST), way, 26) + way * .3, way, 1.5, .6, 6)
    pieces = [sew(fluffy(sewn(body, whole, neck, hem)), cloth, robe_hold(hold), 'terry'), sew(merge(neckband(whole, neck)), shirt, hold, 'terry'),
              sew(facing(whole, hem), trim, robe_hold(hold), 'terry'),
              sew(merge([cord, bow(front, .75, 14)]), trim, hold, 'terry')]
    if collar.shapes:
        for piece in pieces:
            piece.shapes = [0 * piece.points]
    return pieces + [collar]


def creases(q):
    """How deep cloth sinks at the seam of a sleeve, which hangs below the shoulder, and between the thick folds that run from there to the arm and
    around the elbow. From the shoulder."""
    along, front = q @ ARM, q @ FORWARD
    side = q @ np.cross(FORWARD, ARM)                                                    # up and outwards
    turn = np.arctan2(front, side)
    seam = np.exp(-((along - 4.2) / .7) ** 2) * ramp(-4, -1, side)
    hanging = valley(3 * turn + .42 * along) * ramp(4.5, 8, along) * ramp(17, 11, along)
    bent = valley(2 * np.pi * (along + 2.4 * np.sin(turn - 1)) / 6.5) * ramp(10, 14, along) * ramp(29, 24, along)
    return .45 * seam + np.maximum(1.35 * hanging, 1.2 * bent) * (.3 + .7 * outside(q))


def outside(q):
    """Not below the armpit, where a sleeve's folds would tear those of the trunk."""
    return np.maximum(ramp(-3.4, -1, q @ np.cross(FORWARD, ARM)), ramp(14, 19, q @ ARM))


def gathers(p):
    """The same between the folds that the belt draws together."""
    turn = np.arctan2(p[:, 0], .6 - p[:, 1])
    return .8 * valley(9 * turn + .8 * np.sin(p[:, 2] / 5)) * ramp(106, 93, p[:, 2]) * ramp(66, 82, p[:, 2]) * ramp(15.5, 13, np.abs(p[:, 0]))


def valley(phase):
    """Between round backs."""
    return (.5 + .5 * np.sin(phase)) ** 2


def sewn(body, whole, neck, hem):
    """All but collar and belt."""
    wrist = WRISTS - 5

    def shape(p):
        d = cut(whole(p), -neck.opening(p), .4)
        d = cut(d, sleeve_end(body, p, wrist - 3), .3)
        return cut(d, hem - p[:, 2], .4)

    def coarse(p):
        """Raised hands bend the elbows most, and shoulders are seen from close by."""
        return np.minimum(1.45 * joints(p) - .45, 1 - .85 * np.maximum(ramp(4, 2, np.abs(p[:, 2] - hem)), ramp(100, 107, p[:, 2])))
    mesh = sculpt(shape, (-41, -21, hem - 1), (41, 21, 123), .72, 2350, coarse, .55, 2.5)
    q = fold(mesh.middles()) - SHOULDER
    mesh = mesh.finer((np.abs(q @ ARM - 3) < 9) & (q @ np.cross(ARM, FORWARD) < 1) & (q[:, 0] > -1.5))          # the make-up's large picture shows every edge of their outline
    mesh.points = sdf.project(shape, mesh.points, 2, .3)
    cuff = soft_cuff(body, wrist)
    return merge_lit([*hemmed(mesh.keep(~sleeve_lid(mesh, wrist - 3)), hem), cuff, cuff.mirrored()])


def neckband(whole, neck):
    """Of the shirt below the robe, from its point over the shoulders to behind them, below the collar."""
    half = neck.edge(whole)[8:40]
    half = half[half[:, 1] < 1]

    def side(lift):
        line = smooth(half, 26)
        softly = gaussian_filter1d(line, 2.6, 0, mode='nearest')                         # the neckline has a corner where it turns over the shoulder
        line += np.interp(np.arange(26), [4, 9], [0, 1])[:, None] * (softly - line)
        band = strip(line, sdf.normals(whole, line), .85, .55, 8)
        band.points += sdf.normals(whole, band.points) * lift
        return band
    return side(.2), side(.05).mirrored()


def facing(whole, hem):
    """A coloured band down from the belt."""
    z = np.linspace(91, hem + 1, 22)
    return strip(front_of(whole, np.interp(z, [hem, 104], [-5, -1.2]), z, .3), vec(0, -1, 0), 1.3, .8, 6)


def shawl(below, hold, scarf, colour, shadow):
    """A thick, soft collar in one piece, turned over round the neck: its halves cross below the chest, the left one above. Its one shape lies flat below a headscarf."""
    rows = 38
    fold_line, edge = (smooth([vec(*p) for p in way], rows) for way in (FOLD, EDGE))
    fold_line, edge = (np.vstack([way[:0:-1] * vec(-1, 1, 1), way]) for way in (fold_line, edge))
    way = np.arange(1 - rows, rows)[:, None]                                              # 0 behind the neck
    across, high = THROUGH.T
    lying = fold_line[:, None] + across[:, None] * (edge - fold_line)[:, None]
    lying = lie_on(below, lying.reshape(-1, 3), 0)
    out = sdf.normals(below, lying).reshape(len(way), len(across), 3)
    softly = lambda field, along: gaussian_filter1d(gaussian_filter1d(field, along, 0, mode='nearest'), 2, 1, mode='nearest')
    out = softly(out, 2)
    out /= np.linalg.norm(out, axis=2, keepdims=True)
    lying = lying.reshape(out.shape)
    t = np.abs(way) / rows
    thick = np.interp(t, [0, .3, .6, 1], [1.7, 1.8, 1.7, 1.2])
    above = np.interp(way, [.4 * rows, .6 * rows], [0, .8])
    dent = np.exp(-((across - .36 - .16 * np.sin(9 * t)) / .17) ** 2) * np.clip(np.sin(14 * t + .6), 0, 1) * (high > .5)
    seam = np.exp(-((across - SEAM) / .07) ** 2) * (high > .5)
    stands = np.interp(t, [0, .12, .2, .45], [2.3, 1.9, 1.7, 0]) * ramp(.95, -.1, across)            # round the neck, from where it falls to the shoulders
    thick = thick * (1 - .4 * ramp(.35, 1, across) * np.interp(t, [.35, .55], [1, 0]))
    points = lying + out * (above + stands + thick * (high - .42 * dent))[..., None]
    points[:, 0, 2] -= np.interp(t[:, 0], [.3, .45], [4.5, 0])                              # into the robe: behind the neck one looked through between both
    upper = cKDTree(points[way[:, 0] > .4 * rows, 2])
    below_it = ramp(2.6, .5, upper.query(points)[0]) * (way < 0)                            # the left half's shadow on the right one
    shade = 1 - (.9 * dent + .7 * seam + .9 * ramp(.6, -.2, high) + 1.1 * below_it)[..., None] * shadow
    length = lambda line: np.r_[0, np.cumsum(np.linalg.norm(np.diff(line, axis=0), axis=1))] / PILE
    places = np.stack(np.meshgrid(length(THROUGH * (7, 1.7)), length(points[:, 7])), -1).reshape(-1, 2)
    piece = outward(Mesh(points.reshape(-1, 3), grid_quads(len(way), len(across)), places, None, shade.reshape(-1, 3)))
    weights = softly(hold(piece.points).reshape(len(way), len(across), -1), 3)              # shoulders that rise bend it softly
    piece = sew(piece, colour, weights.reshape(len(piece.points), -1), 'terry')
    if scarf:
        below = ramp(1.5, -.5, lower_hem(piece.points))
        deep = (below * np.clip(scarf(piece.points) + .8 + 1.4 * (piece.points[:, 1] > 2), 0, 4))[:, None]
        piece.shapes = [-deep * sdf.normals(scarf, piece.points)]
    return piece


def strip(path, up, width, thickness, sides):
    """A band of towelling, whose pile follows it."""
    band = loft(path, up, width, thickness, sides)
    middles = band.points.reshape(-1, sides + 1, 3).mean(1)
    length = np.r_[0, np.cumsum(np.linalg.norm(np.diff(middles, axis=0), axis=1))]
    band.uv = np.stack([band.uv[:, 0] * 2 * np.mean(width), np.repeat(length, sides + 1)], -1) / PILE
    return band


def fluffy(mesh):
    """Lays towelling on from whichever side each triangle looks at: its pile has no direction, so nobody sees where those meet."""
    corners = mesh.points[mesh.triangles]
    side = np.abs(mesh.normals[mesh.triangles].sum(1)).argmax(1)
    u, v = (np.take_along_axis(corners, np.array(axis)[side][:, None, None], 2)[..., 0] / PILE for axis in ((1, 0, 0), (2, 2, 1)))
    return lay_corners(mesh, u, v)
