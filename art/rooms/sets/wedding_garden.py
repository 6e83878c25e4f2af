"""The hotel's garden where the story begins. The film looks at it from the carpet alone: what its camera never sees is left out."""
import os
import sys
from pathlib import Path
import numpy as np
from atelier import *
from climbing import dotted, flowering_arch
from cloth import *
from colours import *
from evening import blurred, clump
from flowers import *
from furniture import *
from garden import *
from houses import *
from leaves import grow, leaves
from light import Look
from paper import *
from shapes import *
from stage import Sheet, Stage
from unseen import lighten

place = Stage(
    'wedding_garden',
    main=dict(eye=(0, -6.6, 1.5), target=(0, 0, 1.15), angle=24),
)
dice = np.random.default_rng(8)
green = []  # leaves on what the film sees of hedge and trees
CORD = '#C7A48E'  # of the lights: before a pale sky, a dark one would be the first thing to see


def far_away():
    day = [(0, '#FFE9C2'), (0.16, '#FFEED0'), (0.3, '#F4F1E6'), (0.42, '#D3EAF3'), (0.62, '#A9D8F5'), (1, '#7FBDEE')]
    place.add_backdrop(sky_ring(day, 19))
    place.add_backdrop(
        hill_ring(18, 1.1, 0.9, '#BFE0CC', '#E4F1E2', 5, 1.2), hill_ring(16.5, 0.6, 0.7, '#A5D3B0', '#CFE8CF', 7, 3.0)
    )
    for angle, z, w in (
        (-70, 4.4, 3.0),
        (-108, 5.0, 2.4),
        (-25, 4.2, 2.2),
        (-150, 4.4, 2.6),
        (35, 4.8, 2.8),
        (84, 4.3, 2.6),
        (103, 3.6, 1.9),
        (140, 4.6, 2.4),
    ):
        place.add_backdrop(cloud(w, WHITE, '#E9F3FB', int(w * 9)).move(0, 17.8, z).turn(angle + 90))


def lawn():
    r = 13
    s = Sheet((-r, -r, 0), (1, 0, 0), (0, 1, 0), 2 * r, 2 * r, '#A5D68F', gap=0.012, outline=round_outline(2 * r, 48) + (r, r))
    for k in range(70):
        x, y = dice.uniform(-8, 8, 2)
        s.add(
            round_outline(dice.uniform(0.8, 2.0), 18) * (1, 0.55) + (x + r, y + r),
            mix('#A5D68F', ('#BEE69C', '#92CA86')[k % 2], 0.5),
            1 + k % 2,
        )
    s.bar(r - 0.75, r - 5.6, 1.5, 6.4, '#F4DFC6', 3)  # a soft carpet towards the arch
    s.bar(r - 0.68, r - 5.53, 1.36, 6.26, '#FFF6EC', 4)
    s.add(round_outline(3.3, 44) + (r, r + 0.2), '#F4DFC6', 3)
    s.add(round_outline(3.15, 44) + (r, r + 0.2), '#FFF6EC', 5)
    s.round_corners((r, r + 0.2), 1.65, 0.75, 0.4, '#F4DFC6', 3)
    s.round_corners((r, r + 0.2), 1.575, 0.68, 0.47, '#FFF6EC', 5)
    for k in range(150):
        side = dice.choice((-1, 1))
        x, y = side * abs(dice.normal(0.62, 0.2)), dice.uniform(-5.4, 0.5)
        s.add(
            round_outline(dice.uniform(0.05, 0.09), 6) * (1, 0.8) + (x + r, y + r), (ROSE, PINK, BLUSH, PEACH)[k % 4], 6 + k % 3
        )
    return s


def out_of_focus():
    """glowing air, blossoms on the hedge, lights in the trees and flowers in the grass: what stands behind the kiss is soft and rich"""
    dice = np.random.default_rng(11)
    place.add_soft(disc(3.6, '#FFF1C4', 0.7).move(0, 7.4, 1.9), disc(1.7, '#FFFBEA', 0.6).move(0, 7.3, 2.0))
    for k in range(54):
        a, r = np.radians(dice.uniform(-36, 36)), dice.uniform(0.05, 0.11)
        tint = (WHITE, '#FFC9D6', '#FFE3B0', '#F9A9C0')[k % 4]
        place.add_soft(blurred(r, tint, dice.uniform(0.7, 0.95), 9).move(np.sin(a) * 7.2, np.cos(a) * 7.2, dice.uniform(0.3, 1.05)))
    for k in range(26):
        x, z, r = dice.uniform(2.5, 3.9) * (-1) ** k, dice.uniform(0.7, 2.6), dice.uniform(0.08, 0.2)
        place.add_soft(blurred(r, ('#FFF3B8', '#FFE9A0', '#FFFBE6')[k % 3], dice.uniform(0.2, 0.42), 10).move(x, dice.uniform(6.3, 7), z))
    clumps = []
    while len(clumps) < 19:
        x, y = dice.uniform(-4.2, 4.2), dice.uniform(1.9, 6.6)
        if all(np.hypot(x - a, (y - b) * 0.8) > 0.75 for a, b in clumps):
            clumps.append((x, y))
    petals = WHITE, '#FFC9D6', '#FFE3B0', '#F9A9C0'
    for k, (x, y) in enumerate(sorted(clumps, key=lambda spot: -spot[1])):
        blossoms = [petals[(k + j // 3) % 4] for j in range((5, 2, 4)[k % 3])]
        place.add_soft(clump(('#DDF2A8', '#83C071', '#C4E892'), blossoms, dice.uniform(0.17, 0.25), k).move(x, y))


def ceremony():
    place.add(flowering_arch().move(0, 0.95))
    for side in (-1, 1):
        green_foot = bush(0.7, 0.4, '#7DBD92', seed=30 + side, sides=12)
        place.add(dotted(green_foot, 9, 0.065, seed=4 + side).move(side * 1.3, 0.75))
        place.add(column(0.95, 0.07).move(side * 2.15, 1.3), posy(0.17, (PINK, WHITE, PEACH, ROSE), sides=3).move(side * 2.15, 1.3, 0.99))


def lights_to(crown, height):
    """from the arch to the crown's edge as the film sees it; the cord alone goes on behind the leaves, which lamps would colour"""
    leaves_there = crown.points[np.abs(crown.points[:, 2] - height) < 0.3]
    x, y, _ = (leaves_there - (0.3, -4.7, 0)).T
    edge = leaves_there[np.abs(x / y).argmin()]
    start = np.array([0.88 * np.sign(edge[0]), 0.8, 2.12])
    onwards = (edge - start) / np.linalg.norm(edge - start) * 0.45 + (0, 0, 0.12)
    return join(light_chain(start, edge, 0.45, 10, cord_colour=CORD), tube([edge, edge + onwards], 0.006, 3).paint(CORD))


def around():
    for k in range(20):
        a = np.radians(k * 360 / 20 + 4)
        r = 8.4 + 0.35 * (k % 3)
        if np.sin(a) > 0.45:
            one = bush(2.9, 1.0, ('#93CF9C', '#A3D79E')[k % 2], seed=k + 3, sides=13, lumps=10, own=0.5)
            place.add(one.move(np.cos(a) * r, np.sin(a) * r))
            if np.sin(a) > 0.75:
                green.append(leaves(one, 66, 0.15, 0.1, k))
    for k, (x, y, high, pink) in enumerate(
        (
            (-5.0, 5.4, 4.0, 0),
            (6.0, 5.7, 3.3, 1),  # beside the friends' heads, never on them
            (-3.3, 7.5, 3.1, 1),  # both beside the couple's heads while they kiss; this one in the first tree's shadow
            (3.35, 7.7, 3.3, 0),
        )
    ):
        crown = tree(high, '#FFCCD6' if pink else '#8CCB94', seed=4 + k, lumps=16 if k < 2 else 10, sides=16 if k < 2 else 14, blossom=bool(pink), own=0.5)
        if k < 2:
            place.add(lights_to(crown.copy().move(x, y), high * 0.7))
        if pink:
            crown = dotted(crown.let_through(0.74 if k < 2 else 0.93), 30 if k < 2 else 20, 0.085, (WHITE, BLUSH), k, sides=4, above=high * 0.4)
        place.add(crown.move(x, y))
        if not pink:
            green.append(leaves(crown, 120 if k < 2 else 70, 0.16, high * 0.45, k))
    for x, cloth_colour in ((-4.3, '#FFF0CF'), (4.3, WHITE)):
        place.add(tablecloth(0.5, 0.72, cloth_colour, 9).move(x, 1.6))
    place.add(
        gift(0.32, ROSE, WHITE).turn(-14).move(4.3, 1.6, 0.72),
        gift(0.3, MINT, PINK).turn(12).move(-4.4, 1.55, 0.72),
        gift(0.2, LILAC, SUN).turn(-20).move(-4.1, 1.45, 0.72),
    )


far_away()
place.add_sheet(lawn())
out_of_focus()
ceremony()
around()
place.add(hotel().turn(24).move(-7.2, 9.4))
place.spot('bride', -0.3, 0, 0, 0)
place.spot('groom', 0.3, 0, 0, 0)
for k, x in enumerate((-1.75, -1.2, 1.2, 1.75)):
    place.spot(f'bridesmaid_{k + 1}', x, -0.9 - 0.25 * (abs(x) < 1.5), 0, -14 * x)
place.spot('designer', 0, -3.2, 0, 180)
file = sys.argv[-1] + '/rooms/wedding_garden.glb'
place.write(
    file,
    Look(
        sun_from=(-0.75, -0.5, 0.95),
        sun='#FFEFCB',
        sun_power=3.0,
        sun_softness=6,
        sky='#E8EEFF',
        sky_power=0.8,
        panels=[((-3, -10, 7), (-1, 3, 1.5), 6, 6, '#FFF1DE', 900)],
        exposure=0.94,
        shadow='#7C6E96',
        people_from=(-0.5, -0.6, 0.5),  # low, as in the office and the street: chins are bright
        people_shadow='#E0ACA0',  # faces glow: lilac made cheeks and necks grey
    ),
    samples=int(os.environ.get('SAMPLES', 128)),
    most=90_000,
)
lighten(file, [Path(__file__).resolve().parents[3] / 'content' / 'resources' / 'camera@intro_sc01.glb'])
grow(file, join(green), 0.14)
