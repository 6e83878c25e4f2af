"""The cloth that jackets are cut from: its seams are painted, and here is what lies where on it."""
import numpy as np
from meshes import lay_corners
from paint import mix, save
from sdf import fold, ramp
from skeleton import ARM, FORWARD, SHOULDER, UPPER_ARM

HEM = 68.0                                 # how high a jacket ends
WIDE, HIGH = 128.0, 57.0                   # the whole cloth, in centimetres; a stripe every eight pixels: so all are alike, from afar, too
BACK, BELOW = 38.25, 1.0                   # the middle of the back, from its left edge; and how much of it lies below the hem
FLAT, ROUND = 7.0, 35.0                    # half of the back that is flat; and the way from its middle to that of the front
SLEEVE, HALF, CUFF = 100.0, 15.0, 12.1     # the front of a sleeve, from the left edge; half of the way around it; and the height of its end


def past_armhole(p, middle=14.0):
    """How many centimetres a place lies beyond the seam in which a sleeve is set, below 0 on the trunk. middle: how far aside that seam is."""
    x, z = np.abs(p[..., 0]), p[..., 2]
    return x - middle - .09 * (119.5 - z) + 1.2 * np.exp(-((z - 111) / 5) ** 2)


def shaded_seam(mesh, wide=.45, middle=14.0, shade=(1, 1, 1)):
    """The seam around each armhole: a row of triangles with a shade of its own, so that it stays a fine line on large ones. shade: of each colour's light."""
    for level in 0, -wide:
        mesh = mesh.split(past_armhole(mesh.points, middle) - level)
    beyond = past_armhole(mesh.points, middle)
    dark = .34 * ramp(-wide, 0, beyond) * (beyond < .01) + .1 * ramp(3, 0, np.abs(beyond))
    mesh.colour = mesh.colour * (1 - dark[:, None] * np.array(shade))
    return mesh


def around_trunk(p):
    """Centimetres from the middle of the back, to both sides. On the flat of back and chest they are those of x: so threads stay straight
    across large triangles, and hang upright over blades and seat."""
    x, y = np.abs(p[..., 0]), p[..., 1] - .6
    turn = np.arctan2(np.maximum(x - FLAT, 0), y) / np.pi
    return np.sign(p[..., 0]) * (np.where(y > 0, np.minimum(x, FLAT), 2 * FLAT - np.minimum(x, FLAT)) + (ROUND - 2 * FLAT) * turn)


def cut_out(mesh):
    """Texture places on that cloth: the trunk unrolled, and beside it the sleeves."""
    corners = mesh.points[mesh.triangles]
    on_arm = past_armhole(corners.mean(1)) > 0
    q = fold(corners.reshape(-1, 3)).reshape(corners.shape) - SHOULDER
    way = np.where(on_arm[:, None], np.arctan2(q @ np.cross(ARM, FORWARD), q @ FORWARD) / np.pi * HALF, around_trunk(corners))
    half = np.where(on_arm, HALF, ROUND)[:, None]
    way = way[:, :1] + (way - way[:, :1] + half) % (2 * half) - half
    across = way + np.where(on_arm, SLEEVE, BACK)[:, None]
    up = np.where(on_arm[:, None], 46 - q @ ARM, corners[..., 2] - HEM + BELOW)
    return lay_corners(mesh, np.clip(across / WIDE, 0, 1), np.clip(up / HIGH, 0, 1))


def fold_at(off, wide):
    """The shade beside a fold's back: it begins sooner than it runs out."""
    return np.exp(-(off / np.where(off > 0, 1.6, .9) / wide) ** 2)


def drape(x, up):
    """Cloth pulls softly from below the arms to the waist, and is shaded where it draws in: a back without that is one flat surface."""
    x = np.abs(x)
    way = np.clip((36 - up) / 16, 0, 1)                                                       # from an armhole down
    pulls = [strong * fold_at(x - start + reach * way ** .8, 1.3) * np.sin(np.pi * way ** .7) for start, reach, strong in ((15, 10, .26), (20, 7.5, .20))]
    return sum(pulls) + .16 * np.exp(-((up - 23) / 5) ** 2 - ((x - 9) / 7) ** 4) + .24 * np.exp(-((x - 17.5) / 4) ** 2 - ((up - 36) / 6) ** 2)


CREASES = (1, -3.1, -.42, .20), (1, .2, -.06, .23), (1, 3.4, .38, .16), (-1, -2.0, -.30, .22), (-1, 1.6, .16, .23), (-1, 5.0, .46, .15)
DRAGS = (-2.5, 3.0, 15, .22), (-6.5, 2.0, 12, .18), (-11.0, 4.0, 17, .19)


def bent(along, around):
    """Creases that spread from the inner side of a sleeve's elbow, where it bends."""
    dark = 0 * along
    for side, start, slope, strong in CREASES:
        way = around * side
        off = along - UPPER_ARM - start - slope * way - .02 * way ** 2
        dark = np.maximum(dark, strong * fold_at(off, .8 + .07 * np.abs(way)) * ramp(-1.5, 2.5, way) * ramp(12, 4, way))
    for start, top, low, strong in DRAGS:                                                     # and long ones from the shoulder down to it
        way = np.clip((along - top) / (low - top), 0, 1)
        dark = np.maximum(dark, strong * fold_at(around - start + 3.5 * way ** 1.6, 1.2) * np.sin(np.pi * way))
    return dark


def tailored(path, size=512, stripe=None):
    """With the seams of the back, a vent, pockets, the hem and turned cuffs with two buttons; near white, as all cloth.
    Coarse in height: cloth points away from the eye so often that the engine would take smaller pictures, in which stripes blur."""
    y, x = np.mgrid[0:size // 4, 0:size] + .5
    x, y = x / size * WIDE, y / size * 4 * HIGH
    trunk, x, up = x < SLEEVE - HALF - 4, x - BACK, y - BELOW                                     # centimetres from the middle of the back, and above the hem
    line = lambda way, wide: ramp(wide, 0, np.abs(way))
    side = 12 - np.exp(-((up - 20) / 13) ** 2)                                              # both side seams draw in at the waist
    dark = ramp(50, 46, up) * np.maximum(.12 * line(x, .5), .05 * line(x, 1.6))
    dark = np.maximum(dark, np.maximum(ramp(13.5, 12, up) * .5 * line(x, .55), ramp(13, 6, up) * .18 * ramp(3, 0, x) * (x > 0)))      # the vent: one side lies over the other
    dark = np.maximum(dark, ramp(36, 31, up) * .14 * line(np.abs(x) - side, .5))
    slant = np.abs(x) - 19.5 - .5 * (up - 8)                                                     # a pocket on each side, where a hand goes in
    dark = np.maximum(dark, (up > 8) * (up < 17) * np.maximum(.32 * line(slant, .55), .1 * ramp(2, 0, -slant) * (slant < 0)))
    dark = np.maximum(dark, .13 * line(up - 2.4, .5)) * trunk

    end, around = y - CUFF, x + BACK - SLEEVE
    cuff = np.maximum(.3 * line(end - 3.4, .5), .12 * ramp(1.6, 0, end - 3.4) * (end > 3.4))                  # it stands off, and shades the sleeve above
    dark = np.where(trunk, dark, cuff)
    dark = np.maximum(dark, np.where(trunk, drape(x, up), bent(46 - y, around)))
    picture = np.ones((*y.shape, 3))
    if stripe:
        picture = mix(picture, stripe, ramp(.3, .1, np.abs((x + 1) % 2 - 1)) * np.where(trunk, np.abs(x) > 1, end > 3.4))
    picture = mix(picture, (0, 0, .06), dark)
    for height in .81, 2.15:                                                                 # between two rows of pixels, where dots stay round
        picture = mix(picture, (.3, .3, .36), ramp(.75, .4, np.hypot(1.5 * (around + 10.5), end - height)) * ~trunk)
    return save(path, picture, 20)


def tailored_pin(path):
    return tailored(path, stripe=(.80, .82, .90))
