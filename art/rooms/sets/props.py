"""Things that come and go: the designer's cup, what else lies before her, her visitors' sofa, the bouquet of the intro"""
import sys
from pathlib import Path
import numpy as np
from atelier import sofa
from cloth import full_bow
from colours import *
from flowers import blossom, full_blossom, posy
from furniture import cup, saucer
from paper import open_book
from prop import write
from shapes import Shape, join, mix, round_outline, tube, turned

OUT = Path(sys.argv[-1])
VIOLET = '#9A6FDC'


def tossed_bouquet():
    """held at the origin, its flowers up; the bow sits above the fist, so that one sees fingers close round the stems.
    No flower at that wedding is violet: thrown before an arch of its own colours, the bouquet would be lost to sight"""
    rings = ((0, 1, 0.4), (42, 6, 0.37), (80, 9, 0.36), (116, 9, 0.32))
    some_full = lambda r, colour, sides: (full_blossom if colour in (VIOLET, SUN) else blossom)(r, colour, sides=sides)
    head = posy(0.092, (SUN, VIOLET, WHITE, VIOLET, LILAC), 5, rings, some_full).move(z=0.175)
    stems = [
        tube([np.array((np.cos(a), np.sin(a), 0)) * r + (0, 0, z) for r, z in ((0.008, 0.15), (0.012, 0.03), (0.026, -0.115))], 0.006, 5)
        .paint(MOSS)
        for a in np.linspace(0, 5.6, 8)
    ]
    wrap = turned([(0.02, 0.02), (0.021, 0.06), (0.034, 0.12)], 16).paint(mix(WHITE, PINK, 0.12), WHITE)
    return join([head, wrap, full_bow(0.12, PINK, 0.35).move(0, -0.034, 0.075)] + stems)


write(OUT / 'rooms/cup.glb', cup(SKY))
def desk_shadow(width, depth, x, y, power):
    outline = round_outline(1, 24, power) * (width, depth)
    count = len(outline)
    s = Shape(np.c_[np.vstack([outline, [(0, 0)]]), np.zeros(count + 1)], [(i, (i + 1) % count, count) for i in range(count)])
    s.paint(PLUM).colours[:, 3] = np.r_[np.zeros(count), 0.75]
    return s.move(x, y, -0.002)


write(
    OUT / 'rooms/reading.glb',
    join([saucer(SKY, 0.032), open_book(0.34, 0.25).turn(180).move(-0.25, -0.055)]).move(z=-0.004),
    soft=join(desk_shadow(0.52, 0.42, -0.25, -0.06, 4), desk_shadow(0.24, 0.2, 0.01, -0.01, 2)),
)
write(OUT / 'rooms/sofa.glb', sofa())
write(OUT / 'flower@model.glb', tossed_bouquet())
