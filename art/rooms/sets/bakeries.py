"""Three cake stalls, told apart by the cake that each is known for: shapes, ribbons, things to put on cakes"""
import sys
import numpy as np
from cake import cake
from cloth import full_bow
from colours import *
from decorations import strawberry
from houses import awning
from light import Look
from shapes import ball, box, cut_out, heart_outline, join, turned
from stage import Stage

SOFT = Look(
    sun_from=(-0.6, -0.9, 1.0),
    sun='#FFF0D8',
    sun_power=2.5,
    sun_softness=15,
    sky='#F3EEFF',
    sky_power=0.8,
    exposure=1.08,
    shadow='#A06A7C',
)


def bakery(number, front, cloth_colour, speciality):
    """No walls and no roof, or it would look like a house."""
    stall = Stage(f'bakery_{number}', main=dict(eye=(-1.4, -9, 3.0), target=(0, 0, 1.35), angle=22))
    stall.add(box(2.7, 1.1, 0.62, 0.09, 0.3).paint(front))
    stall.add(box(2.9, 1.26, 0.1, 0.05, 0.3).paint(WHITE).move(z=0.62))
    for k, colour in enumerate((PINK, SUN, SKY, MINT, LILAC)):
        stall.add(cut_out(heart_outline(0.17, 20), 0.05, 0.015).turn(90, 'x').paint(colour).move((k - 2) * 0.5, -0.57, 0.31))
    for side in (-1, 1):
        stall.add(turned([(0, 0), (0.06, 0), (0.06, 2.3), (0, 2.3)], 20).paint(WHITE).move(side * 1.28, 0.42, 0.7))
    stall.add(awning(2.9, cloth_colour, 0.75, 0.34, 9).move(0, 0.5, 3.3))
    stall.add(speciality.move(0, -0.05, 0.72))
    stall.write(f'{sys.argv[-1]}/pieces/bakery_{number}.glb', SOFT)


def shaped():
    return cake(3, '#FBD0DC', 'heart', 0.42, glaze=PINK, topped=True).size(3.3)


def tied():
    return join([cake(3, '#EAF4FC', 'round', 0.42, ribbon=LILAC).size(3.3), full_bow(0.8, LILAC, 0.36).move(z=1.78)])


def decked():
    treats = [
        ball(0.09, 10, 7).paint((PINK, SUN, SKY, LILAC)[k % 4]).move(np.cos(a) * r, np.sin(a) * r, z)
        for r, z, n in ((0.6, 0.8, 14), (0.42, 1.2, 10))
        for k, a in enumerate(np.linspace(0, 2 * np.pi, n, endpoint=False))
    ]
    return join([cake(3, '#CFF0E3', 'flower', 0.42).size(3.3), strawberry().size(11).move(z=1.55)] + treats)


bakery(1, '#FDE0E9', PINK, shaped())
bakery(2, '#DDEFFB', SKY, tied())
bakery(3, '#DDF4EC', MINT, decked())
