"""What the things of clay have in common: the kit of art/rooms and a few shapes more. Sizes are decimetres, Z up, the viewer stands at -Y."""
import numpy as np
from cloth import full_bow
from colours import *  # noqa: F403
from flowers import bouquet, full_rose, puff
from shapes import Shape, ball, box, cut_out, grid, heart_outline, hoop, join, mix, patch, rgb, round_outline, smooth, star_outline, tube, turned, weld

CREAM_WHITE, JADE, SKIN = '#FFFDF8', '#9ADBC0', '#F2C9A6'


def loft(keys, sides=36, steps=26, power=2.0):
    """a body through slices (height, half width, half depth)"""
    k = smooth(keys, steps)
    a = np.linspace(0, 2 * np.pi, sides + 1)[None]
    soft = lambda wave: np.sign(wave) * np.abs(wave) ** (2 / power)
    return weld(grid(np.stack(np.broadcast_arrays(soft(np.cos(a)) * np.maximum(k[:, 1:2], 0), soft(np.sin(a)) * np.maximum(k[:, 2:3], 0), k[:, :1]), -1))).outward()


def rod(keys, colour, top=None, sides=28, steps=24):
    """a turned handle through (radius, height)"""
    return turned(keys, sides, steps).paint(colour, top)


def upright(outline, thick, colour, r=None):
    return cut_out(outline, thick, r, layers=2, fine=True).turn(90, 'x').move(y=thick / 2).paint(colour)


def rope(keys, radius, colour, top=None, sides=14, steps=26):
    return tube(smooth(keys, steps), radius, sides).paint(colour, top)


def swirl(r, height, turns=3.2, colour=CREAM_WHITE):
    """cream from a nozzle, its peak up"""
    t = np.linspace(0, 1, 70)
    a, reach = t * turns * 2 * np.pi, r * (1 - t) ** 0.75
    line = np.c_[np.cos(a) * reach * 0.62, np.sin(a) * reach * 0.62, t * height]
    return tube(line, np.maximum(r * 0.42 * (1 - t) ** 0.6, 0.012), 12).paint(mix(colour, ROSE, 0.18), colour)


def daisy_sign(r, colour=WHITE, middle=SUN, petals=6):
    """a flat clay flower that looks at the viewer"""
    leaves = [ball(r * 0.42, 14, 8, 0.45).turn(90, 'x').size(1, 1, 0.85).move(z=r * 0.62).turn(360 * k / petals, 'y').paint(colour) for k in range(petals)]
    return join(leaves + [ball(r * 0.34, 14, 8, 0.7).turn(90, 'x').move(y=-r * 0.12).paint(middle)])


def heart_sign(size, colour=PINK, thick=0.14):
    return upright(heart_outline(size, 40), size * thick, colour).paint(mix(colour, PLUM, 0.06), mix(colour, WHITE, 0.25))
