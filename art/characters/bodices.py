"""The cloth that plain bodices are cut from: white on white, one sees their form only by seams, soft folds and shade, which are painted here."""
import numpy as np
from meshes import lay_corners
from paint import save
from sdf import fold, ramp
from skeleton import ARM, FORWARD, SHOULDER
from tailoring import past_armhole, shaded_seam

WAIST, HIGH = 84.0, 36.0                   # heights of the trunk that the lower part of the picture shows
ABOVE, LONG = 8.0, 46.0                    # so much of a sleeve lies above the shoulder's joint, and its whole length in the upper part
PART = .6                                  # of the picture that the trunk takes
ARMHOLE = 11.2
GLOW = .42, .70, .54                      # so much of each colour's light a seam takes: on white, a grey one would look like dirt


def lay_on(mesh, is_sleeve=None):
    """Texture places: both halves lie on the same one, from the middle of the front to that of the back, and sleeves from below the arm to above it."""
    if is_sleeve is None:
        mesh = shaded_seam(mesh, middle=ARMHOLE, shade=GLOW)
        corners = mesh.points[mesh.triangles]
        return lay_corners(mesh, *places(corners, past_armhole(corners.mean(1), ARMHOLE)[:, None] > 0))
    mesh.uv = np.stack(places(mesh.points, is_sleeve), -1).round(4)
    return mesh


def shaded(mesh, is_sleeve=None):
    """Coloured cloth has no picture: the shade below the chest and at the drawn-in waist is in its points."""
    if not is_sleeve:
        turn, z = np.arctan2(np.abs(mesh.points[:, 0]), .6 - mesh.points[:, 1]), mesh.points[:, 2]
        dark = .16 * np.exp(-((z - 98) / 3) ** 2) * ramp(1.1, .6, turn) + (.10 + .07 * np.cos(15 * turn)) * ramp(96, 87, z)
        mesh.colour = mesh.colour * (1 - dark[:, None] * (.7, 1, .8))
    return mesh


def places(p, is_sleeve):
    q = fold(p) - SHOULDER
    around = np.where(is_sleeve, np.arctan2(np.abs(q @ FORWARD), q @ np.cross(ARM, FORWARD)), np.arctan2(np.abs(p[..., 0]), .6 - p[..., 1])) / np.pi
    up = np.where(is_sleeve, PART + .01 + (.98 - PART) * (q @ ARM + ABOVE) / LONG, .01 + (PART - .02) * (p[..., 2] - WAIST) / HIGH)
    return .01 + .98 * around, np.clip(up, .01, .99)


def bodice(path, size=256):
    y, x = np.mgrid[0:size, 0:size // 2] / size
    x = 2 * x
    turn, z, along = x * np.pi, WAIST + y / PART * HIGH, (y - PART) / (1 - PART) * LONG - ABOVE
    before = np.interp(z, [84, 92, 100, 105, 109, 112, 114], [.6, .6, .56, .54, .72, 1.05, 1.3])
    behind = np.pi - np.interp(z, [84, 92, 100, 106, 110, 113], [.5, .48, .55, .7, .95, 1.25])
    dark = 0 * x
    for seam, reach in ((before, 114), (behind, 113), (np.pi, 120)):                         # none at the side: there it would be a broad stripe
        away = 8 * np.abs(turn - seam)
        dark = np.maximum(dark, ramp(reach, reach - 3, z) * (.13 * np.exp(-(away / .22) ** 2) + .055 * np.exp(-(away / 1.1) ** 2)))
    dark += .15 * np.exp(-((turn - 1.6) / .5) ** 2) * ramp(114, 104, z)                      # below the arm
    dark += .11 * np.exp(-((z - 98.5) / 3) ** 2) * ramp(1.1, .6, turn)                       # and below the chest
    dark += (.07 + .045 * np.cos(15 * turn + .25 * (z - 88))) * ramp(95, 87, z)               # drawn in at the waist
    sleeve = .02 + .12 * ramp(1.6, .2, turn)
    sleeve += .07 * (1 + np.cos(13 * turn + .2 * along)) * ramp(4.5, -1, along) * ramp(1.0, 1.6, turn)          # gathered at the shoulder
    dark = np.where(y < PART, dark * ramp(87, 88.4, z), sleeve)                             # trousers go on below the belt, plainly
    return save(path, 1 - dark[..., None] * np.array([.66, 1, .80]), 20)
