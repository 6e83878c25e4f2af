"""Where guests' hair begins. Dancers have fine hair there that skin shines through; in a coarse form an even band of hair lies in its place."""
import numpy as np
from scipy.interpolate import LinearNDInterpolator, NearestNDInterpolator
from pieces import Piece, dyed
from shapes import normals

NAME = 'hairline'  # of the picture that fine hair has
COLUMNS = np.linspace(-112, 112, 25)  # degrees around the head from the middle of the forehead: farther back nobody looks
TOP, EDGE, CHILDS_EDGE = 0.1, 0.56, 0.81  # how far down that picture the band begins and ends: a child's hair grows lower into its high forehead
ALONG = 0.3  # the same in the picture of strands
SHADE = 0.92  # close to the skin
LIFT = 0.004  # or temples would come through


def around(points):
    """degrees around the head, in the tilted ring that a hairline is"""
    middle = points.mean(0)
    up = np.linalg.svd(points - middle, full_matrices=False)[2][2]
    up *= np.sign(up[1])
    side = np.cross(up, (0, 0, 1))
    side /= np.linalg.norm(side)
    ahead = np.cross(side, up)
    return np.degrees(np.arctan2((points - middle) @ side, (points - middle) @ ahead))


def band(who, made, posed, loose, colours, uv):
    """from what fine hair has at each of its points"""
    angle, columns = around(made), np.c_[made, posed, loose, colours]
    known = np.vstack([np.c_[angle + turn, uv[:, 1] * 90] for turn in (-360, 0, 360)])
    columns = np.vstack([columns] * 3)
    near = np.abs(known[:, 0]) < 150
    rows = (TOP, CHILDS_EDGE if who.childlike > 1 else EDGE)
    wanted = np.array([(a, v * 90) for v in rows for a in COLUMNS])
    found = LinearNDInterpolator(known[near], columns[near])(wanted)
    found = np.where(np.isnan(found), NearestNDInterpolator(known[near], columns[near])(wanted), found)
    made, posed, loose, colours = np.split(found, np.cumsum((3, 3, loose.shape[1])), 1)
    a = np.arange(len(COLUMNS) - 1)
    b = a + len(COLUMNS)
    triangles = np.vstack([np.c_[a, b, b + 1], np.c_[a, b + 1, a + 1]])
    corners = made[triangles]
    out = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    if np.sum(out * (corners.mean(1) - made.mean(0) + (0, 0, 0.06))) < 0:
        triangles = triangles[:, ::-1]
    piece = Piece('Hairline', posed + normals(posed, triangles) * LIFT, triangles, dyed(colours, who.dye['Hair']) * SHADE, loose, None)
    piece.made = made
    piece.strands = np.c_[(wanted[:, 0] + 180) / 360, wanted[:, 1] / 90 * ALONG]
    return piece
