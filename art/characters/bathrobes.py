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
# The left half of a collar, from behind the neck over the shoulder to the belt.
SHAWL = [(0, 8, 116.0), (5.7, 5.8, 117.6), (8.0, 0, 117.9), (7.2, -6, 115.0), (5.2, -10, 111.4), (2.9, -11, 107.4), (.5, -12, 102.8), (-1.9, -12, 96.5), (-4.2, -12, 88.4)]
# Across it, from the neck outwards, and up: it is turned over in a thick round fold, falls a little and ends in a round edge.
ROLL = np.array([(-.7, -.4), (-.95, -.1), (-1.04, .25), (-1, .62), (-.85, .94), (-.6, 1.14), (-.33, 1.14), (-.08, .98), (.1, .82), (.28, .76),
                 (.5, .8), (.7, .76), (.88, .57), (.99, .28), (1, -.05), (.9, -.5)])


def robe(body, colour, trim, hem=38.0):
    """With a shawl collar, whose other side shows at the neck, and a knotted belt."""
    hold, hips = on_skin(body), body.size['hips']

    def whole(p):
        d = join(body.trunk(p), sdf.cone(p, (0, .6, 90), (0, .6, hem - 8), hips[0] + .8, hips[0] + 4.4), 5)
        q = fold(p) - body.shoulder
        arm = join(body.arms(p, .1), sdf.ellipsoid(q, ARM * 2, (4.3, 4.3, 4.3)), 3)
        return join(d, arm, 4) - 1.25 - .3 * ramp(4, 16, q @ ARM) + creases(q)

    neck = Neck(111.5, 6.8, 8, 1.4, back=117)
    collar = shawl(whole, hold, scarf_cloth(body, lower_hem) if body.build == 'slim' else None)
    close = cKDTree(collar.points)

    def cloth(p):
        """Beside the neck one sees the lining from aside, and the collar casts a soft shadow."""
        lining = (ramp(.9, .3, neck.opening(p)) * ramp(0, -3, p[:, 1]))[:, None]              # behind, the collar leaves some of it to be seen
        deep = np.clip(ramp(2.6, .4, close.query(p)[0]) + .6 * np.clip(creases(fold(p) - body.shoulder), 0, 1), 0, 1.2)
        shadow = deep[:, None] * vec(.16, .22, .20)
        return (rgb(colour) + lining * (.8 * rgb(trim) - rgb(colour))) * (1 - shadow)

    front = front_of(whole, 0, WAIST, .8)[0]
    turn = np.linspace(0, 2 * np.pi, 33)
    way = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    cord = strip(sdf.march(whole, vec(0, .6, WAIST), way, 26) + way * .3, way, 1.5, .6, 6)
    pieces = [sew(fluffy(sewn(body, whole, neck, hem)), cloth, robe_hold(hold), 'terry'), sew(merge(facings(whole, neck, hem, -1.3 if body.build == 'slim' else -3)), trim, robe_hold(hold), 'terry'),
              sew(merge([cord, bow(front, .75, 14)]), trim, hold, 'terry')]
    if collar.shapes:
        for piece in pieces:
            piece.shapes = [0 * piece.points]
    return pieces + [collar]


def creases(q):
    """How deep cloth sinks at the seam of a sleeve, which hangs below the shoulder, and in the folds that run from there to the arm. From the shoulder."""
    along, front = q @ ARM, q @ FORWARD
    side = q @ np.cross(FORWARD, ARM)                                                    # up and outwards
    turn = np.arctan2(front, side)
    seam = np.exp(-((along - 4.2) / .55) ** 2) * ramp(-4, -1, side)
    folds = np.sin(4 * turn + .5 * along) * ramp(4.5, 7, along) * ramp(19, 10, along)
    return .42 * seam + .48 * folds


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
    mesh = sculpt(shape, (-41, -21, hem - 1), (41, 21, 123), .72, 2500, coarse, .55, 2.5)
    q = fold(mesh.middles()) - SHOULDER
    mesh = mesh.finer((np.abs(q @ ARM - 3) < 9) & (q @ np.cross(ARM, FORWARD) < 1) & (q[:, 0] > -1.5))          # the make-up's large picture shows every edge of their outline
    mesh.points = sdf.project(shape, mesh.points, 2, .3)
    cuff = soft_cuff(body, wrist)
    return merge_lit([*hemmed(mesh.keep(~sleeve_lid(mesh, wrist - 3)), hem), cuff, cuff.mirrored()])


def facings(whole, neck, hem, end):
    """Coloured bands along the neck, which cross in a clean point, and down from the belt. They end so far behind the shoulders, below the collar."""
    half = neck.edge(whole)[10:40]                                      # from beside its lowest point over the shoulder to the middle of the back
    half = half[half[:, 1] < end]
    x = np.array([-2.4, -1.2, 0])
    steep = (half[2, 2] - half[0, 2]) / (half[2, 0] - half[0, 0])

    def side(lift):
        line = smooth(np.vstack([front_of(whole, x, half[0, 2] + (x - half[0, 0]) * steep, lift), half]), 44)
        softly = gaussian_filter1d(line, 4, 0, mode='nearest')                           # the neckline has a corner where it turns over the shoulder
        line += np.interp(np.arange(44), [6, 14], [0, 1])[:, None] * (softly - line)
        return strip(line, sdf.normals(whole, line), 1.9, np.interp(np.arange(44), [12, 24], [1, .5]), 10)
    z = np.linspace(91, hem + 1, 22)
    return side(.5), side(0).mirrored(), strip(front_of(whole, np.interp(z, [hem, 104], [-5, -1.2]), z, .3), vec(0, -1, 0), 1.3, .8, 6)


def shawl(below, hold, scarf=None, colour='#FFFDF8'):
    """A thick, soft collar: its halves cross below the chest, the left one above. Its one shape lies flat below a headscarf."""
    def half(lift, rows):
        line = lie_on(below, smooth([vec(*p) for p in SHAWL], 48)[:rows], np.interp(np.arange(rows), [20, 30], [.6, lift]))
        line = np.vstack([line[8:0:-1] * vec(-1, 1, 1), line])            # with some of the other half, or they would not meet behind
        out, line = gaussian_filter1d(sdf.normals(below, line), 3, 0, mode='nearest'), gaussian_filter1d(line, 2, 0, mode='nearest')
        # Round the neck it stands up and leans on it; flat on the shoulders it would end there in a stump, as seen from the front.
        stands = np.interp(np.abs(np.arange(-8, rows)), [0, 6, 13, 31], [.5, .75, .7, 0])[:, None]
        from_neck = (line - (0, 1.5, 0)) * vec(1, 1, 0)
        from_neck /= np.linalg.norm(from_neck, axis=1, keepdims=True)
        out = out * (1 - stands) + stands * from_neck
        out /= np.linalg.norm(out, axis=1, keepdims=True)
        line = line - stands * (2.25 * from_neck - vec(0, 0, .1))
        aside = np.cross(out, np.gradient(line, axis=0))
        out, line, aside = out[8:], line[8:], aside[8:]
        aside /= np.linalg.norm(aside, axis=1, keepdims=True)
        t = np.linspace(0, rows / 48, rows)[:, None]
        width, thick = 3.2 + .2 * np.sin(9 * t + 1), np.interp(t, [0, .25, .6, 1], [2.2, 2.3, 2.1, 1.3])
        crease = np.exp(-((ROLL[:, 0] - .05 - .25 * np.sin(5 * t)) / .2) ** 2) * np.clip(np.sin(7.5 * t), 0, 1) * (ROLL[:, 1] > 0)
        points = line[:, None] + aside[:, None] * (ROLL[:, 0] * width)[..., None] + out[:, None] * ((ROLL[:, 1] - .17 * crease) * thick)[..., None]
        shade = 1 - (.14 * crease + .25 * ramp(.4, -.2, ROLL[:, 1]))[..., None] * vec(.8, 1, .95)
        across, down = (np.r_[0, np.cumsum(np.linalg.norm(np.diff(way, axis=0), axis=1))] / PILE for way in (ROLL * (3.2, 2), line))
        places = np.stack(np.meshgrid(across, down), -1).reshape(-1, 2)
        return outward(Mesh(points.reshape(-1, 3), grid_quads(rows, len(ROLL)), places, None, shade.reshape(-1, 3)))

    piece = sew(merge([half(.3, 48), half(0, 38).mirrored()]), colour, hold, 'terry')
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
