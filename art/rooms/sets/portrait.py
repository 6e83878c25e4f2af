"""A plain, friendly corner with a low round step: for portraits, for trying on clothes"""
import sys
import numpy as np
from atelier import *
from cloth import *
from colours import *
from flowers import *
from furniture import *
from light import Look
from paper import *
from shapes import *
from stage import Sheet, Stage

corner = Stage(
    'portrait',
    main=dict(eye=(0, -5.6, 1.05), target=(0, 0, 0.86), angle=20),
    beside=dict(eye=(0.62, -5.6, 1.05), target=(0.62, 0, 0.86), angle=20),  # leaves the right half to the clothes
    face=dict(eye=(0, -2.6, 1.42), target=(0, 0, 1.36), angle=15),
)


def ground():
    s = Sheet((-4.2, -3.2, 0), (1, 0, 0), (0, 1, 0), 8.4, 4.8, '#F6DFC8')
    s.add(round_outline(2.7, 48) * (1, 0.8) + (4.2, 3.2), '#FBEFE2', 1)
    s.add(round_outline(2.5, 48) * (1, 0.8) + (4.2, 3.2), '#F9DDE2', 2)
    return s


def wall():
    s = Sheet((-4.2, 1.6, 0), (1, 0, 0), (0, 0, 1), 8.4, 3.6, '#E3F1EB', fine=0.8)
    arch = [(-1.12, 0)] + [(np.cos(a) * 1.12, 1.2 + np.sin(a) * 1.12) for a in np.linspace(np.pi, 0, 29)] + [(1.12, 0)]
    for grow, colour, layer in ((1.07, '#FFFDF8', 1), (1.0, '#FBEBDD', 2)):
        s.add(np.array(arch) * (grow, 1 + (grow - 1) * 0.6) + (4.2, 0.02), colour, layer)
    return s


corner.add_sheet(ground(), wall())
corner.add(turned([(0.78, 0), (0.78, 0.045), (0.755, 0.07), (0.7, 0.075), (0, 0.075)], 56).paint('#FFF6EC', WHITE))
corner.add(box(8.4, 0.05, 0.14, 0.018, 0.3).paint(WHITE).move(y=1.58))
for side in (-1, 1):
    corner.add(curtain(0.62, 2.75, (BLUSH, '#F7CEDA')[side > 0], 4, 0.44, side).move(side * 1.28, 1.42, 0.03))
    corner.add(curtain(0.5, 2.75, '#F7CEDA', 3, 0, side).move(side * 1.72, 1.5, 0.03))
rod = tube([(-2.35, 0, 0), (0, 0, 0), (2.35, 0, 0)], 0.022, 8).paint(GOLD)
corner.add(rod.move(0, 1.44, 2.8), *[ball(0.05, 10, 6).paint(GOLD).move(x, 1.44, 2.8) for x in (-2.37, 2.37)])
corner.add(pot_plant(1.0, SUN, 12).move(-1.75, 0.95), vase(0.3, SKY, r=0.17, count=14, seed=5).move(1.72, 0.95, 0.42))
corner.add(turned([(0, 0), (0.2, 0), (0.22, 0.02), (0.2, 0.38), (0.24, 0.42), (0, 0.42)], 20).paint(WHITE).move(1.72, 0.95))
corner.spot('person', 0, 0, 0.075)
corner.spot('bride', -0.36, 0, 0.075, 8)
corner.spot('groom', 0.36, 0, 0.075, -8)
corner.write(
    sys.argv[-1] + '/rooms/portrait.glb',
    Look(
        sun_from=(-0.6, -0.9, 1.2),
        sun='#FFF0DC',
        sun_power=1.9,
        sun_softness=22,
        sky='#F6F1FF',
        sky_power=0.72,
        exposure=1.08,
        shadow='#A06A6C',
    ),
    picture=400,
)
