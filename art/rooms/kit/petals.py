"""Blossoms of petals that lie over each other, each round and shaded for itself: soft from close by, of fewer points than one in one piece"""
import numpy as np
from colours import *
from flowers import DEEP
from shapes import Shape, join, mix, turned

DEPTH = '#B8527E'  # what petals turn to where they grow
TIP = np.radians((-108, -68, -34, 0, 34, 68, 108))  # of a petal, which is most of a circle
MIDRIB = ((-0.03, 0), (0.42, -0.26), (0.5, 0.22))  # shares of the blossom's radius
FACES = ((0, 1, 2), (0, 3, 1), (1, 3, 4), (1, 4, 5), (1, 5, 2), (2, 5, 6), (2, 6, 7), (2, 7, 8), (2, 8, 9), (0, 2, 9))
LIGHT = np.array((0, 0.3, 0.62, 0.1, 0.5, 0.86, 1, 1, 0.95, 0.7))  # one edge lies in the shadow of the petal beside it


def ring(r, colour, count=5, wide=0.46, cup=0.26, deep=0.5):
    """one circle of petals that looks up; deep: how much darker they are where they grow"""
    rim = np.c_[1 - wide + wide * np.cos(TIP), wide * np.sin(TIP) * 1.06]
    flat = np.vstack([MIDRIB, rim])
    far = np.hypot(*flat.T)
    up = cup * far**1.4 - 0.10 * far**4 + 0.16 * flat[:, 1]  # one edge lies over the next petal
    petal = Shape(np.c_[flat, up] * r, FACES).facing((0, 0, 1))
    petal.colours[:, :3] = mix(colour, DEPTH, deep) * (1 - LIGHT[:, None]) + mix(colour, WHITE, 0.3) * LIGHT[:, None]
    return join([petal.copy().turn(360 * k / count) for k in range(count)])


def open_flower(r=0.05, colour=PINK):
    """with a golden heart"""
    heart = turned([(r * 0.23, r * 0.02), (r * 0.19, r * 0.2), (0, r * 0.27)], 7).paint(mix(SUN, CLAY, 0.45), mix(SUN, WHITE, 0.15))
    return join(ring(r, colour), heart).let_through()


def full_flower(r=0.05, colour=PINK):
    """three circles, the innermost still closed"""
    return join(
        ring(r, colour, deep=0.55),
        ring(r * 0.68, mix(colour, WHITE, 0.08), cup=0.55, deep=0.6).turn(36).move(z=r * 0.12),
        ring(r * 0.38, mix(colour, DEPTH, 0.1), 3, 0.56, 0.75, 0.7).turn(15).move(z=r * 0.26),
    ).let_through()


LEAF_EDGE = ((0, 0), (0.22, 0.62), (0.52, 0.94), (0.8, 0.62), (1, 0), (0.8, -0.62), (0.52, -0.94), (0.22, -0.62), (0.3, 0), (0.68, 0))
LEAF_FACES = ((0, 8, 1), (1, 8, 2), (2, 8, 9), (2, 9, 3), (3, 9, 4), (4, 9, 5), (5, 9, 6), (6, 9, 8), (6, 8, 7), (7, 8, 0))


def broad_leaf(length=0.09, colour=LEAF, width=0.34):
    """lies along X, dark where blossoms cover it, with a furrow and a tip that bends back"""
    along, across = np.array(LEAF_EDGE).T
    up = 0.13 * np.abs(across) + 0.16 * np.sin(along * 2.4)
    s = Shape(np.c_[along, across * width, up] * length, LEAF_FACES).facing((0, 0, 1))
    light = np.clip(along * 1.1 + 0.12 * across, 0, 1)[:, None]
    s.colours[:, :3] = mix(colour, DEEP, 0.5) * (1 - light) + mix(colour, '#FFF6C0', 0.24) * light
    return s
