"""Short hair of brides."""
import numpy as np
import face
from grooms_hair import light_parting, wave
from hair import one_side, over_the_temple, without_lining
from locks import CENTRE, at, combed, direction, eased_ways, flow, raised
from meshes import smooth
from sdf import ramp
from sleeves import merge_lit

PIXIE_LINE = [0, 14, 28, 40, 50, 58, 65, 72, 80, 88, 96, 104, 112, 125, 140, 160, 180], [54, 56, 58, 60, 60, 45, 14, -14, -30, -18, -4, -8, -32, -46, -54, -60, -61]
PARTING = 30
ENDS = [0, .1, .2, .32, .45, .7, 1], [64, 74, 90, 106, 124, 152, 184], [-12, -21, -5, -10, -32, -46, -50]         # from the temple to the middle of the nape: azimuths and heights
STEPS = 60


def around_the_ear(side, across):
    """How a lock falls from the parting: to the temple, over the ear's top, or down to the nape."""
    azimuth, height = (np.interp(across, ENDS[0], line) for line in ENDS[1:])
    return smooth([*over_the_temple(side, across, PARTING, 32 if side < 0 else 27, 57)[:2], at(side * np.interp(across, [0, .16, 1], [56, 80, 182]), np.interp(across, [0, .4, 1], [14, 17, 22]), 1.5), at(side * (azimuth - 2), height + 13, .8), at(side * azimuth, height, -.3)], STEPS)


def shallow(hair):
    """Both halves take the same light where they meet: a parting in short hair is a soft dip, not a step."""
    out = hair.points - CENTRE
    near = np.exp(-(out @ direction(PARTING + 90, 0) / 2.6) ** 2) * ramp(1, 5, out[:, 2])
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    hair.normals = hair.normals + .85 * near[:, None] * (out - hair.normals)
    hair.normals /= np.linalg.norm(hair.normals, axis=1, keepdims=True)
    return hair


def pixie():
    """Short and lively: it sweeps from a parting over the forehead and around the ears, in soft locks that end freely."""
    hair, first = combed(165, 62, 11, .7, .25, PIXIE_LINE, rise=.45, form=wave(.6, .2, 0, .3), rows=7, taper=.5)
    parts = [hair]
    for side in (1, -1):
        ways = eased_ways(np.stack([around_the_ear(side, across) for across in np.linspace(0, 1, 27)]), .05)
        close = np.interp(np.arange(27), [0, 7], [.25, 1])[:, None]                 # on the forehead, or it would be a cap with a rim
        ways = raised(ways, face.plain_face, close * np.interp(np.linspace(0, 1, STEPS), [0, .25, .45, .7, 1], [2.3, 2.6, 1.9, .7, -.3]))
        parts.append(without_lining(one_side(flow(ways, 6, 1.7, .04, .4, 5 + side, rows=18, depth=.42, inside=.7, root=.25, roots=.86, bend=.5, sealed=True, soft=True, point=.8, uneven=.02, crown=.5), 27)))
    return light_parting(shallow(merge_lit(parts)), PARTING), first
