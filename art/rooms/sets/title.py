"""The title: a golden morning in the garden. Today's first couple stands under the arch on the right;
sky and lawn on the left stay calm for the game's name and the start button."""
import sys
import numpy as np
from cloth import *
from colours import *
from flowers import *
from furniture import *
from garden import *
from light import Look
from paper import *
from shapes import *
from stage import Sheet, Stage

LEFT = -1.03  # the camera looks past the couple, who stand at the origin
scene = Stage('title', main=dict(eye=(LEFT, -9.2, 1.5), target=(LEFT, 0, 1.2), angle=18.6))
dice = np.random.default_rng(5)
lamps = []


def far_away():
    morning = [(0, '#FFE6B8'), (0.14, '#FFE3C4'), (0.24, '#FDE9DA'), (0.36, '#D9ECF6'), (0.6, '#A9D6F6'), (1, '#79B9EE')]
    scene.add_backdrop(sky(morning, sun=(0.3, 2.4), sun_size=3.0, sun_colour='#FFF4CC'))
    scene.add_backdrop(disc(0.95, '#FFFBE6').move(0.35, 15.5, 2.5))
    scene.add_backdrop(
        hills(15, 0.5, 1.0, '#CDE6D2', '#F6ECCB', 2.2, 0.6),
        hills(13, 0.2, 0.8, '#B4DDBE', '#DCEBC4', 2.6, 2.4),
        hills(11.5, -0.1, 0.6, '#9CCFA6', '#C2E0AE', 3.1, 4.4),
    )
    for x, z, w in ((-5.4, 4.9, 2.0), (-1.9, 3.9, 1.5), (3.3, 4.9, 1.6)):
        scene.add_backdrop(cloud(w, '#FFFDF8', '#F3E3E6', int(w * 9)).move(x, 14.5, z))


def lawn():
    s = Sheet((-8, -5.2, 0), (1, 0, 0), (0, 1, 0), 14, 13, '#A6D592', gap=0.005)
    for k in range(60):
        x, y = dice.uniform(0.5, 13.5), dice.uniform(0.5, 12.5)
        s.add(
            round_outline(dice.uniform(0.6, 1.6), 14) * (1, 0.45) + (x, y),
            mix('#A6D592', ('#BBE09E', '#93C98F')[k % 2], 0.5),
            1 + k % 2,
        )
    middle = smooth([(8, 0), (8, 3), (8, 5.6), (8.28, 8), (7.8, 10.4), (8.25, 13)], 44)
    half = np.interp(middle[:, 1], [0, 5.4, 8, 13], [0.9, 0.74, 0.5, 0.42])[:, None]
    for wide, colour, layer in ((1.07, '#E8D2AE', 3), (0.96, '#FBEBD3', 4)):
        left, right = middle - half * (wide, 0), middle + half * (wide, 0)
        for k in range(len(middle) - 1):
            s.add([left[k], right[k], right[k + 1], left[k + 1]], colour, layer)
    for k in range(110):
        x, y = 8 + dice.normal(0, 0.62), dice.uniform(1.6, 6.4)
        s.add(round_outline(dice.uniform(0.045, 0.085), 6) * (1, 0.7) + (x, y), (ROSE, WHITE, BLUSH, PINK)[k % 4], 5 + k % 4)
    return s


def hang_lantern(x, y, z, r, colour):
    scene.add(lantern(r, colour).move(x, y, z))
    scene.add_soft(disc(r * 2.4, '#FFE9B0', 0.3).move(x, y - 0.25, z - r * 1.5))


def garden():
    scene.add(garden_arch(1.98, 2.26, r=0.072, every=0.062).move(0, 0.3))
    # behind the arch's front: its flowers reach the ground
    scene.add(*[bush(0.62, 0.36, '#7DBD92', 18, 30 + side, size=0.07).move(side * 1.06, 0.38) for side in (-1, 1)])
    for k, x in enumerate((-6.6, -5.2, -3.7, -2.3, 2.2, 3.5, 4.7)):
        scene.add(
            bush(dice.uniform(1.2, 2.0), dice.uniform(0.4, 0.7), ('#98CF9C', '#A8D89A')[k % 2], 0, k, sides=7).move(x, 7.2)
        )
    # one large tree closes the picture on the right
    crown = tree(3.5, '#98CF96', seed=7, sides=14, lumps=22).move(2.5, 3.6)
    lights = fairy_lights(crown, 26, 1.4, 0.026, sides=8)
    scene.add(crown, lights)
    for x, y, z in lights.points.reshape(26, -1, 3).mean(1):
        scene.add_soft(disc(0.085, '#FFF0B8', 0.5, points=12).move(x, y - 0.06, z))
    scene.add(
        tree(1.7, '#F9C6D0', seed=12, sides=12, blossom=True).move(-5.6, 8.2), tree(1.3, '#B0DA9C', seed=15).move(-4.7, 8.6)
    )
    scene.add(
        bush(1.2, 0.75, '#86C795', 16, 4, size=0.055).move(2.05, 1.1),
        bush(1.1, 0.5, '#9ED394', 12, 7, (WHITE, SUN), size=0.055).move(2.75, 0.2),
    )
    scene.add(
        bush(0.8, 0.4, '#86C795', 12, 2, size=0.055).move(-1.55, 2.6),
        bush(0.8, 0.36, '#9ED394', 10, 9, (LILAC, WHITE), size=0.05).move(-4.25, 0.9),
    )
    scene.add(light_chain((0.85, 0.3, 2.05), (2.8, 1.2, 2.4), 0.25, 9))
    hang_lantern(1.75, 0.4, 2.4, 0.13, PEACH)
    hang_lantern(1.45, 0.3, 1.95, 0.1, SUN)
    for side in (-1, 1):
        for k, y in enumerate((-1.35, -0.5)):
            scene.add(paper_light(0.19).turn(-12 * side).move(side * (0.98 + 0.16 * k), y))
    edge = [(side * (0.98 + dice.uniform(0, 0.3) + 0.02 * k), -3.6 + k * 0.2) for side in (-1, 1) for k in range(18)]
    wild = [(dice.uniform(-5.4, -1.4), dice.uniform(-3, 3)) for _ in range(34)] + [
        (dice.uniform(1.4, 4), dice.uniform(-3, 3)) for _ in range(20)
    ]
    scene.add(tufts(edge, 0.12), tufts(wild, 0.09, seed=4))
    for k, (x, y) in enumerate(edge[::2]):
        scene.add((daisy if k % 3 else peony)(0.05, (WHITE, ROSE, SUN, LILAC)[k % 4]).face((0, -0.6, 1)).move(x * 1.06, y, 0.1))
    for k, (x, y) in enumerate(((-3.3, -0.9), (-3.1, -1.2), (-2.9, -0.8), (-1.5, -0.2), (-1.3, -0.5), (-1.62, -0.6))):
        scene.add((daisy, peony)[k % 2](0.075, (PINK, WHITE, SUN, LILAC, PEACH, WHITE)[k]).face((0, -0.7, 1)).move(x, y, 0.11))


far_away()
scene.add_sheet(lawn())
garden()
scene.add(bunting((-4.6, -0.4, 2.62), (-0.7, -0.4, 3.37), 0.45, 15, 0.14))  # up and away, on narrow screens, too
scene.spot('bride', -0.36, 0, 0, 6)
scene.spot('groom', 0.34, 0, 0, -6)
scene.write(
    sys.argv[-1] + '/rooms/title.glb',
    Look(
        sun_from=(-0.7, -0.75, 0.9),
        sun='#FFE9C0',
        sun_power=2.9,
        sun_softness=12,
        sky='#EAF0FF',
        sky_power=0.75,
        panels=[((0, 7, 5), (0, 0, 1), 7, 4, '#FFD9A0', 380)],
        exposure=1.04,
        shadow='#7C7A96',
    ),
)
