"""The cloth that trousers are cut from: what an iron and a wearer leave in it is painted, once for both legs."""
import numpy as np
from meshes import lay_corners
from paint import save
from sdf import ramp
from skeleton import ANKLE, FLOOR, HIP, KNEE

HIGH = 82.0                                # of the picture, in centimetres above the floor
FRONT, SIDE, BACK = .25, .5, .75           # on the way around a leg, which begins between both


def lay_on_legs(mesh):
    """Texture places: around each leg, from its inner side over the front."""
    corners = mesh.points[mesh.triangles]
    x, y, z = np.moveaxis(corners, -1, 0)
    joints = np.stack([ANKLE, KNEE, HIP])
    middle, deep = (np.interp(z, joints[:, 2], joints[:, axis] + more) for axis, more in ((0, .5), (1, 0)))
    turn = np.arctan2(deep - y, middle - np.abs(x)) / (2 * np.pi) % 1
    turn = turn[..., :1] + (turn - turn[..., :1] + .5) % 1 - .5
    return lay_corners(mesh, np.clip(turn, .004, .996), np.clip((z - FLOOR) / HIGH, .002, .998))


def pressed(path, size=256, strong=1.0, pockets=1):
    """Creases before and behind, seams, a pocket, and the soft folds of hip, knee and instep."""
    up, turn = np.mgrid[0:size, 0:size // 2] / size
    up, turn = up * HIGH, turn * 2
    way = lambda place: (turn - place) * (34 + 14 * ramp(30, 66, up))                               # centimetres around the leg
    line = lambda away, wide: ramp(wide, .15, np.abs(away))
    soft = lambda away, wide: np.exp(-(away / wide) ** 2)

    dark = .04 + .11 * pockets * soft(np.minimum(turn, 1 - turn), .11) * ramp(72, 60, up)                     # where a leg looks at the other one
    for place, high in ((FRONT, 69), (BACK, 66)):
        inner = way(place) * np.sign(place - SIDE)                                                  # above 0 on the inner side
        crease = ramp(high, high - 9, up)
        dark += crease * (.15 * ramp(4.6, 0, inner) * (inner > 0) - .05 * line(inner + .5, 1.0) * (inner < .2))
    dark += (.05 + .12 * pockets) * line(way(SIDE), .55) + .04 * soft(way(SIDE), 1.6)

    centre = (turn - .155) * 48                                                                     # the middle of the front
    dark += ramp(58, 62, up) * .10 * soft(centre, .7)
    slant = way(SIDE) + 4 + .45 * np.clip(up - 66, 0, None)                                         # a pocket, far enough in front to be seen: its edge stands off a little
    pocket = pockets * (up > 66) * (turn < SIDE)
    dark += pocket * (.3 * line(slant, .95) + .11 * ramp(2.8, 0, slant) * (slant > 0) - .04 * line(slant + 1.2, .8))
    dark += pockets * .22 * line(up - 70, .5) * ramp(3, 2.6, np.abs(way(BACK) - .4))                            # and one behind

    knee = up - 41 - 2.5 * np.sin(2 * np.pi * (turn - .1))
    dark += .05 * soft(knee, 2.2) * np.cos(np.pi * (turn - BACK)) ** 4                                # it bends there, and its front stays smooth
    instep = up - 11.5 + .3 * np.abs(way(FRONT))
    dark += .10 * soft(instep, 1.1) * ramp(7, 1, np.abs(way(FRONT)))                                 # one clean break above the shoe
    dark = np.where(up < 2.5, 0, strong * np.clip(dark * 60, 0, 19).round() / 60)          # more shades than the palette has would leave spots; its corner is plain
    return save(path, 1 - dark[..., None] * np.array([.80, 1, .88]), 20)


def pressed_white(path):
    """Shade is seen sooner on white, and the edges of pockets would look like loose flaps there."""
    return pressed(path, strong=.75, pockets=0)
