"""The planner's own house at last: the picture that ends the intro"""
import os
import sys
from pathlib import Path
import numpy as np
from atelier import *
from climbing import climbing, dotted
from cloth import *
from colours import *
from flowers import *
from furniture import *
from garden import *
from houses import *
from light import Look
from paper import *
from shapes import *
from shop import frame, mirrored_sky, opened, show_room
from stage import Sheet, Stage
from unseen import lighten

street = Stage(
    'office_building',
    main=dict(eye=(0, -11.5, 1.7), target=(0, 0, 2.0), angle=27),
    far=dict(eye=(-1.6, -14.5, 3.4), target=(0, 0, 1.9), angle=29),
)
dice = np.random.default_rng(4)
WINDOW = -0.62, 0.42, 1.6, 1.18  # the shop's: its middle, its foot, how wide and how high


def ground():
    s = Sheet((-11, -9, 0), (1, 0, 0), (0, 1, 0), 22, 15, '#A9D896', fine=0.9, gap=0.01)
    s.bar(0, 0, 22, 4.24, '#D9D3E4')  # the street
    for x in np.arange(0.5, 22, 1.7):
        s.bar(x, 2.4, 0.9, 0.12, '#F5F1FA', 2)
    s.bar(0, 4.24, 22, 3.42, '#FBE9D6')  # the pavement
    for x in np.arange(0, 22, 0.8):
        for y in (4.26, 4.94, 5.62, 6.3, 6.98):
            s.bar(x + 0.02, y, 0.76, 0.62, mix('#FDF1E3', '#F6DEC8', dice.random()), 2)
    return s


def her_door(wide=0.66, high=1.42):
    """the one that the film looks at: mouldings round it, and panels below its window"""
    a, r = np.linspace(0, np.pi, 13), wide / 2 + 0.035
    arch = np.vstack([(r, 0, 0.02), np.c_[np.cos(a) * r, a * 0, high - wide / 2 + np.sin(a) * r], (-r, 0, 0.02)])
    parts = [door(wide, high, PINK), tube(arch, 0.032, 6).paint(WHITE).move(y=-0.06)]
    for side in (-1, 1):
        for grow, colour, y in ((0, mix(PINK, PLUM, 0.34), -0.083), (-0.028, mix(PINK, WHITE, 0.14), -0.087)):
            corners = np.array([(x, y) for x, y in ((1, 1), (-1, 1), (-1, -1), (1, -1)) for _ in range(5)]) * (0.032, 0.2)
            turns = np.radians(np.arange(20) // 5 * 90 + np.arange(20) % 5 * 22.5)
            panel = corners + np.c_[np.cos(turns), np.sin(turns)] * (0.055 + grow / 2)
            parts.append(cut_out(panel, 0.012, 0.005).turn(90, 'x').paint(mix(colour, PLUM, 0.08), colour).move(side * 0.1, y, 0.41))
    return join(parts)


def lantern():
    """on a wall, its light warm even by day"""
    arm = smooth([(0, 0, 0.1), (0, -0.05, 0.2), (0, -0.1, 0.2), (0, -0.1, 0.12)], 9)
    glass = turned([(0, 0), (0.032, 0), (0.055, 0.12), (0, 0.12)], 10).paint('#FFD98F', '#FFF3CF').bright()
    cap = turned([(0, 0), (0.068, 0), (0.045, 0.035), (0.012, 0.055), (0, 0.06)], 10).paint(GOLD)
    return join(tube(arm, 0.009, 5).paint(GOLD), glass.move(0, -0.1, -0.03), cap.move(0, -0.1, 0.09))


def planners_house():
    wide, high, deep = 3.5, 3.3, 2.2
    front = -deep / 2
    x, low, w, h = WINDOW
    walls = opened(house(wide, high, '#FFF1E2', MINT, deep, 0.95), x - w / 2, x + w / 2, low, low + h, front)
    parts = [walls, chimney().move(-1.0, 0.2, high + 0.45), frame(w, h, 0.28).move(x, front, low), show_room(w, h, 1.15).move(x, front, low)]
    parts.append(turned([(0.36, 0), (0.36, 0.03), (0.34, 0.045), (0, 0.045)], 28).size(1, 0.75, 1).paint(WHITE).move(x - 0.24, front + 0.42, low))
    parts.append(bridal_form().move(x - 0.24, front + 0.42, low + 0.045))
    parts.append(tablecloth(0.15, 0.3, BLUSH, 8).move(x + 0.48, front + 0.3, low))
    parts.append(vase(0.18, SKY, r=0.12, inside=posy(0.11)).move(x + 0.48, front + 0.3, low + 0.3))
    street.add_soft(mirrored_sky(w, h, ((-0.72, -0.5), (-0.44, -0.38), (0.2, 0.42))).move(x, front - 0.025, low))
    parts.append(her_door().move(0.98, front, 0.08))
    parts += [lantern().move(0.98 + side * 0.56, front, 1.27) for side in (-1, 1)]
    parts.append(box(0.98, 0.5, 0.1, 0.03, 0.4).paint('#F3D9C4').move(0.98, front - 0.2, 0))
    parts.append(awning(3.3, PINK, 0.62, 0.36, 13).move(0, front, 2.08))
    street.add_soft(disc(1, '#8A5F58', 0.7, points=16).size(0.95, 1, 0.4).move(1.0, front - 0.115, 1.68))  # the awning's shade
    parts.append(sign(heart_outline(0.4, 30), PINK, 0.72).move(0, front - 0.05, 2.6))
    for side in (-1, 1):
        parts.append(pane(0.62, 0.82, 1, (LILAC, SKY)[side > 0], 5 + side).move(side * 1.1, front, 2.3))
    street.add(*parts)
    eaves = np.array([(-1.75, front - 0.1, 3.32), (0, front - 0.1, 3.28), (1.75, front - 0.1, 3.32)])
    street.add(climbing(eaves, 0.05, (0.1, 0.08, 0.09, 0.075)))
    for x, seed in ((-1.95, 3), (0.42, 5), (1.6, 8)):
        pot = turned([(0, 0), (0.15, 0), (0.19, 0.3), (0.21, 0.32), (0.17, 0.33), (0, 0.28)], 14).paint(CLAY)
        plant = dotted(bush(0.5, 0.42, '#7DBD92', seed=seed, sides=14), 9, 0.055, seed=seed)
        street.add(pot.move(x, front - 0.35), plant.move(x, front - 0.35, 0.3))
        street.add_soft(disc(0.56, '#8A5F58', points=20).turn(-90, 'x').size(1, 0.75, 1).move(x + 0.05, front - 0.37, 0.03))


def neighbours():
    for x, wide, high, wall, top, cloth_colour, turn in (
        (-4.15, 2.9, 2.5, '#DCEBFA', '#F0A78E', SUN, 0),
        (4.1, 2.8, 2.7, '#FFEFC4', '#A99BD8', SKY, 0),
    ):
        parts = [house(wide, high, wall, top, 2.0, 0.8), door(0.56, 1.2, cloth_colour).move(-wide * 0.25, -1, 0.08)]
        parts += [
            pane(0.7, 0.72, 1, None).move(wide * 0.2, -1, 0.55),
            awning(wide * 0.86, cloth_colour, 0.45, 0.28, 9).move(0, -1, 1.75),
        ]
        parts += [pane(0.46, 0.56, 1, None).move(s * wide * 0.25, -1, high - 0.72) for s in (-1, 1)] if high > 2.6 else []
        street.add(join(parts).move(x, 0.5))


def far_away():
    day = [(0, '#FFE9C9'), (0.2, '#FFEFDD'), (0.38, '#D8EDF7'), (0.65, '#A6D6F6'), (1, '#7ABBEE')]
    street.add_backdrop(sky(day, far=16, width=46, high=14, sun=(0, 4.4), sun_size=4.5))
    street.add_backdrop(hills(15, 1.2, 1.4, '#B7DEC3', '#E2EFD6', 2.0, 1.2, 44))
    for x, z, w in ((-6.2, 6.4, 3.0), (5.4, 7.2, 2.6), (9.5, 5.6, 2.2), (-1.6, 7.9, 1.8)):
        street.add_backdrop(cloud(w, WHITE, '#F4EAF0', int(w * 9)).move(x, 14.5, z))


far_away()
street.add_sheet(ground())
planners_house()
neighbours()
for side in (-1, 1):
    street.add(bunting((side * 2.5, -2.3, 2.46), (side * 1.8, -1.2, 3.3), 0.1, 5, 0.15, PARTY[3:] + PARTY[:3], free=0.05))  # nothing hangs before the sign
    street.add(street_lamp(2.3).move(side * 2.5, -2.3), ball(0.032, 8, 5).paint(GOLD).move(side * 2.5, -2.3, 2.47))
    street.add(tree(3.0, ('#98CF96', '#F9C6D0')[side > 0], seed=6 + side, sides=10, blossom=side > 0).move(side * 2.55, 2.4))
    street.add(dotted(bush(0.9, 0.5, '#86C795', seed=4 + side, sides=12), 8, 0.06).move(side * 5.9, -1.2))
street.spot('designer', 0.25, -3.2, 0, 180)
street.spot('door', 0.98, -1.6, 0, 0)
file = sys.argv[-1] + '/rooms/office_building.glb'
street.write(
    file,
    Look(
        sun_from=(-0.7, -0.8, 1.0),
        sun='#FFE9C4',
        sun_power=2.9,
        sun_softness=6,
        sky='#E6ECFF',
        sky_power=0.75,
        panels=[((-3, -10, 4), (0, 0, 1.2), 6, 5, '#FFF1DE', 900)],
        lamps=[((WINDOW[0] + x, -1.1 + y, 1.5), '#FFCDA8', 9, 0.12) for x, y in ((-0.45, 0.16), (0.45, 0.16), (0.1, 0.8))]
        + [((x, -1.65, 1.75), '#FFD6DC', 7, 0.25) for x in (-0.9, 0.9)],
        exposure=0.98,
        shadow='#86708E',
        people_from=(-0.5, -0.6, 0.5),  # low and rosy, as in the office: her cheeks and chin were grey
        people_shadow='#E0ACA0',
    ),
    picture=416,
    samples=int(os.environ.get('SAMPLES', 128)),
    most=70_000,
)
lighten(file, [Path(__file__).resolve().parents[3] / 'content' / 'resources' / 'camera@intro_sc01.glb'])
