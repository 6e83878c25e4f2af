"""Three cake stalls, told apart by what each is known for: shapes, ribbons, things to put on cakes. places.py sets the cake on the counter that
its designer begins with, so whoever chooses a stall gets what stands there"""
import sys
import numpy as np
from cake import cake, tier_outline
from cloth import full_bow
from colours import *
from decorations import lollipop, macaron
from flowers import leaf
from houses import awning
from light import Look
from shapes import ball, box, cut_out, heart_outline, join, mix, turned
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


def bakery(number, front, cloth_colour, sign, goods):
    """No walls and no roof, or it would look like a house."""
    stall = Stage(f'bakery_{number}', main=dict(eye=(-1.4, -9, 3.0), target=(0, 0, 1.2), angle=22))
    stall.add(box(2.7, 1.1, 0.62, 0.09, 0.3).paint(front))
    stall.add(box(2.9, 1.26, 0.1, 0.05, 0.3).paint(WHITE).move(z=0.62))
    for k, colour in enumerate((PINK, SUN, LILAC)):
        stall.add(sign(k, colour).move((k - 1) * 0.84, -0.57, 0.31))
    for side in (-1, 1):
        stall.add(turned([(0, 0), (0.06, 0), (0.06, 1.9), (0, 1.9)], 20).paint(WHITE).move(side * 1.28, 0.42, 0.7))
    stall.add(awning(2.9, cloth_colour, 0.75, 0.34, 9).move(0, 0.5, 2.9))
    stall.add(*[thing.move(x, -0.3, 0.72) for x, thing in zip((-0.97, 0.97), goods)])
    stall.add_shade(cake(3, WHITE).size(2.7).move(z=0.72))
    stall.write(f'{sys.argv[-1]}/pieces/bakery_{number}.glb', SOFT)


def shape_sign(k, colour):
    outline = heart_outline(0.5, 60) if k == 0 else tier_outline(('flower', 'square')[k - 1], 0.46)
    return cut_out(outline, 0.07, 0.025, fine=True).turn(90, 'x').paint(colour)


def little(shape, colour):
    """a cake of that shape, seen a little from above"""
    return cake(2, colour, shape, 0.5).size(1.45)


def spool(colour):
    """a ribbon on its reel"""
    ends = [turned([(0, 0), (0.25, 0), (0.25, 0.05), (0, 0.05)], 28).paint(WHITE).move(z=z) for z in (0, 0.37)]
    return join(ends + [turned([(0, 0.05), (0.2, 0.05), (0.205, 0.21), (0.2, 0.37), (0, 0.37)], 28).paint(mix(colour, PLUM, 0.1), colour)])


def tied():
    return [join(spool(c), full_bow(0.56, c, 0.4).move(0, -0.22, 0.24)).size(1.55) for c in (PINK, LILAC)]


def large_strawberry():
    """round and with seeds, unlike the tiny ones on cakes"""
    around = ((0, 0), (0.09, 0.02), (0.19, 0.10), (0.28, 0.24), (0.34, 0.42), (0.34, 0.54), (0.28, 0.64), (0.15, 0.70), (0, 0.71))
    berry = turned(around, 36).paint('#F2557A', '#EE4468')
    seeds = []
    for row, (r, z) in enumerate(((0.23, 0.165), (0.31, 0.33), (0.345, 0.49))):
        for k in range(9):
            a = 2 * np.pi * (k + row / 2) / 9
            seeds.append(ball(0.02, 8, 5).size(1, 1, 1.5).paint('#FFD98A').move(np.cos(a) * r, np.sin(a) * r, z))
    crown = [leaf(0.34, LEAF, 0.5).turn(60 * k + 30).move(z=0.7) for k in range(6)]
    return join([berry] + seeds + crown)


def treats():
    sweet = join(*[macaron(c).size(14).move(z=z) for c, z in ((PINK, 0), (SUN, 0.39))])
    return large_strawberry(), sweet


bakery(1, '#FDE0E9', PINK, shape_sign, (little('heart', PINK), little('flower', LILAC)))
bakery(2, '#DDEFFB', SKY, lambda k, colour: full_bow(0.6, colour, 0.4), tied())
bakery(3, '#DDF4EC', MINT, lambda k, colour: lollipop(colour).size(7).turn(90, 'x'), treats())
