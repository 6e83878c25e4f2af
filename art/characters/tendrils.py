"""Fine loose locks that frame a face whose hair is put up."""
import numpy as np
import face
import sdf
from locks import CENTRE, direction, raised, risen, soft_way
from meshes import merge
from people import PEOPLE
from wisps import wisp

FALLING = (59, 18, .1), (63, 10, .6), (67, 1, .9), (72, -9, 1.3), (69, -18, .9), (62, -26, .45), (59, -33, .7), (63, -40, 1.5)          # azimuth, height and lift, from below the combed hair to beside the chin
BOTH = [(side, *one) for side in (1, -1) for one in ((0, .62, .86), (5, .42, .64))]
HER_FACE = PEOPLE['girl']['face'] | {'broad temples': 0}                   # the wardrobe moves all hair for those


def tendril(hair, side, aside=0, width=.9, long=1.0):
    """One that leaves the combed hair above the temple and falls before the ear in a soft curl. aside: how much further back, in degrees; long: which share of its way it has."""
    out = np.stack([direction(side * (azimuth + aside), height) for azimuth, height, _ in FALLING])
    way = soft_way(sdf.march(face.plain_face, CENTRE, out) + out * np.array(FALLING)[:, 2:], 40)
    way = np.stack([np.interp(np.linspace(0, long, 16), np.linspace(0, 1, 40), part) for part in way.T], -1)
    way = raised(way[None], face.plain_face, np.r_[0, np.full(15, .4)])[0]
    way = way + face.moved(way, HER_FACE)
    return risen(wisp(way, width, .6 * width, root=.3, soft=.08, round_end=.04, light=(1, 1, 1)), hair, .35)


def framed(hair, *locks):
    """locks: of each, its side and how it differs."""
    return merge([hair, *(tendril(hair, *lock) for lock in locks)])
