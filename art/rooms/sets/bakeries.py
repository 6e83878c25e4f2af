"""Three little bakeries, told apart by what sits on the roof: shaped cakes, ribbons, things to put on cakes"""
import sys
import numpy as np
from cake import cake
from cloth import *
from colours import *
from decorations import strawberry
from flowers import *
from houses import *
from light import Look
from shapes import *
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


def bakery(number, wall, top, cloth_colour, on_roof):
    shop = Stage(f'bakery_{number}', main=dict(eye=(-1.4, -9, 3.0), target=(0, 0, 1.35), angle=22))
    deep = 1.5
    front = -deep / 2
    shop.add(house(2.5, 1.75, wall, top, deep, 0.42), door(0.56, 1.1, cloth_colour).move(0.72, front, 0.08))
    shop.add(box(1.3, 0.08, 0.86, 0.03, 0.3).paint(WHITE).move(-0.4, front, 0.3))
    shop.add(box(1.16, 0.03, 0.72, 0.02, 0.4).paint('#BFE3F7', '#FFF3D6').bright().move(-0.4, front - 0.04, 0.37))
    shop.add(box(1.42, 0.3, 0.07, 0.03, 0.3).paint(WHITE).move(-0.4, front - 0.12, 0.27))
    for x, colour, shape in ((-0.78, PINK, 'round'), (-0.4, SUN, 'heart'), (-0.02, SKY, 'flower')):
        shop.add(cake(2, colour, shape, 0.36).size(0.78).move(x, front - 0.16, 0.33))
    shop.add(awning(2.56, cloth_colour, 0.55, 0.32, 9).move(0, front, 1.66))
    shop.add(on_roof.move(0, -0.1, 2.16))
    shop.write(f'{sys.argv[-1]}/pieces/bakery_{number}.glb', SOFT)


def giant_cake():
    return cake(3, '#FBD0DC', 'heart', 0.42, glaze=PINK, topped=True).size(2.3)


def giant_bow():
    return full_bow(2.0, SKY, 0.36).move(z=0.72)


def giant_cupcake():
    cup = turned([(0, 0), (0.40, 0), (0.55, 0.5), (0, 0.5)], 48, wave=lambda a, t: 1 + 0.035 * np.cos(a * 16)).paint(
        '#F6B26B', SUN
    )
    cream = [
        turned([(0, 0), (r, 0.0), (r * 1.06, 0.1), (r * 0.8, 0.22), (0, 0.22)], 30, wave=lambda a, t: 1 + 0.05 * np.cos(a * 7))
        .paint('#FBDCE6', WHITE)
        .move(z=z)
        for r, z in ((0.6, 0.46), (0.45, 0.64), (0.28, 0.82))
    ]
    drops = [
        ball(0.045, 8, 5).paint(c).move(np.cos(a) * r, np.sin(a) * r, z)
        for a, r, z, c in (
            (-1.2, 0.56, 0.6, PINK),
            (-2.2, 0.56, 0.6, SKY),
            (-1.7, 0.43, 0.79, MINT),
            (-0.8, 0.43, 0.78, LILAC),
            (-2.7, 0.43, 0.78, SUN),
        )
    ]
    return join([cup, strawberry().size(9).move(z=0.98)] + cream + drops)


bakery(1, '#FFF1E2', '#F58BAE', PINK, giant_cake())
bakery(2, '#EAF4FC', '#8CC4F0', SKY, giant_bow())
bakery(3, '#FFF4D6', MINT, MINT, giant_cupcake())
