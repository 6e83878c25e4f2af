"""The cloth that jackets are cut from: its seams are painted, and here is what lies where on it."""
import numpy as np
from meshes import lay_corners
from paint import mix, save
from sdf import fold, ramp
from skeleton import ARM, FORWARD, SHOULDER, arm_share

HEM = 68.0                                 # how high a jacket ends
WIDE, HIGH = 94.0, 57.0                    # the whole cloth, in centimetres
BACK, BELOW = 32.0, 1.0                    # the middle of the back, from its left edge; and how much of it lies below the hem


def cut_out(mesh):
    """Texture places on that cloth: the trunk unrolled, and beside it the sleeves."""
    corners = mesh.points[mesh.triangles]
    on_arm = arm_share(corners.mean(1)) > .5
    q = fold(corners.reshape(-1, 3)).reshape(corners.shape) - SHOULDER
    angle = np.where(on_arm[:, None], np.arctan2(q @ np.cross(ARM, FORWARD), q @ FORWARD), np.arctan2(corners[..., 0], corners[..., 1] - .6))
    angle = angle[:, :1] + (angle - angle[:, :1] + np.pi) % (2 * np.pi) - np.pi
    across = np.where(on_arm[:, None], 79 + angle / (2 * np.pi) * 24, BACK + angle / (2 * np.pi) * 60)
    up = np.where(on_arm[:, None], 46 - q @ ARM, corners[..., 2] - HEM + BELOW)
    return lay_corners(mesh, np.clip(across / WIDE, 0, 1), np.clip(up / HIGH, 0, 1))


def tailored(path, size=512, stripe=None):
    """With the seams of the back, a vent and the hem; near white, as all cloth."""
    y, x = np.mgrid[0:size, 0:size] + .5
    x, up = x / size * WIDE - BACK, y / size * HIGH - BELOW                     # centimetres from the middle of the back, and above the hem
    line = lambda at, wide: ramp(wide, 0, np.abs(x - at)) ** 1.5
    vent, back = ramp(14, 11, up), ramp(50, 46, up) * (np.abs(x) < 29)
    side = 10.5 - 2.2 * np.exp(-((up - 20) / 13) ** 2)                       # both side seams draw in at the waist
    dark = back * np.maximum(.42 * line(0, .45), .13 * line(0, 1.6))
    dark = np.maximum(dark, vent * np.maximum(.62 * ramp(.28, -.05, np.abs(x) - .045 * (13 - up)), .2 * ramp(2.4, 0, np.abs(x))))      # it opens a little towards the hem
    dark = np.maximum(dark, ramp(36, 31, up) * .24 * np.maximum(line(side, .45), line(-side, .45)))
    dark = np.maximum(dark, ramp(25, 19, np.abs(x)) * np.maximum(.45 * ramp(.8, .3, up), .22 * ramp(.35, .1, np.abs(up - 2.3))))
    picture = np.ones((size, size, 3))
    if stripe:
        picture = mix(picture, stripe, ((np.abs((x + 1) % 2 - 1) < .18) & (x > -30.5)).astype(float))
    return save(path, mix(picture, (0, 0, .06), dark), 32)


def tailored_pin(path):
    return tailored(path, stripe=(.80, .82, .90))
