"""Three cake stalls, told apart by what each is known for: shapes, ribbons, things to put on cakes. places.py sets the cake on the counter that
its designer begins with, so whoever chooses a stall gets what stands there"""
import sys
from cake import cake, tier_outline
from cloth import full_bow
from colours import *
from decorations import lollipop, macaron, strawberry
from houses import awning
from light import Look
from shapes import ball, box, cut_out, join, mix, turned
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


PARTY = (PINK, SUN, SKY, MINT, LILAC)


def bakery(number, front, cloth_colour, sign, goods):
    """No walls and no roof, or it would look like a house."""
    stall = Stage(f'bakery_{number}', main=dict(eye=(-1.4, -9, 3.0), target=(0, 0, 1.2), angle=22))
    stall.add(box(2.7, 1.1, 0.62, 0.09, 0.3).paint(front))
    stall.add(box(2.9, 1.26, 0.1, 0.05, 0.3).paint(WHITE).move(z=0.62))
    for k, colour in enumerate(PARTY):
        stall.add(sign(k, colour).move((k - 2) * 0.5, -0.57, 0.31))
    for side in (-1, 1):
        stall.add(turned([(0, 0), (0.06, 0), (0.06, 1.9), (0, 1.9)], 20).paint(WHITE).move(side * 1.28, 0.42, 0.7))
    stall.add(awning(2.9, cloth_colour, 0.75, 0.34, 9).move(0, 0.5, 2.9))
    stall.add(*[thing.move(x, -0.3, 0.72) for x, thing in zip((-1.06, 1.06), goods)])
    stall.add_shade(cake(3, WHITE).size(3.4).move(z=0.72))
    stall.write(f'{sys.argv[-1]}/pieces/bakery_{number}.glb', SOFT)


def shape_sign(k, colour):
    return cut_out(tier_outline(('heart', 'round', 'flower', 'square', 'heart')[k], 0.21), 0.05, 0.015).turn(90, 'x').paint(colour)


def little(shape, colour):
    """a small cake of that shape"""
    return cake(1, colour, shape, 0.5).size(1.05)


def spool(colour):
    """a ribbon on its reel"""
    ends = [turned([(0, 0), (0.25, 0), (0.25, 0.05), (0, 0.05)], 28).paint(WHITE).move(z=z) for z in (0, 0.37)]
    return join(ends + [turned([(0, 0.05), (0.2, 0.05), (0.205, 0.21), (0.2, 0.37), (0, 0.37)], 28).paint(mix(colour, PLUM, 0.1), colour)])


def tied():
    return join(spool(PINK), full_bow(0.42, PINK, 0.4).move(0, -0.22, 0.24)), join(spool(LILAC), full_bow(0.42, LILAC, 0.4).move(0, -0.22, 0.24))


def treats():
    sweet = join(*[macaron(c).size(10).move(z=z) for c, z in ((PINK, 0), (SUN, 0.28))])
    return strawberry().size(13), sweet


bakery(1, '#FDE0E9', PINK, shape_sign, (little('heart', PINK), little('flower', LILAC)))
bakery(2, '#DDEFFB', SKY, lambda k, colour: full_bow(0.3, colour, 0.4), tied())
bakery(3, '#DDF4EC', MINT, lambda k, colour: lollipop(colour).size(4).turn(90, 'x'), treats())
