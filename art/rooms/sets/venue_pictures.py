"""The three places of a wedding as their pictures show them: by which sky, which ground and which one big thing each is known at a glance

    ./build.sh venue_pictures [1 2 3]      before ../places.py OUT venues; SAMPLES=16 gives a quick, grainy look"""
import os
import sys
import numpy as np
from colours import *
from evening import *
from flowers import *
from garden import *
from leaves import grow, leaves
from light import Look
from paper import lantern
from shapes import *
from venue import GARDEN, MEADOW, SEA, TOP, Mood, Place

EYES = {  # a picture is cut down to a square
    MEADOW: dict(eye=(0.1, -12.6, 3.6), target=(0.1, 0, 2.05), angle=25),
    SEA: dict(eye=(0, -9.6, 1.5), target=(0, 0, 1.75), angle=25),
    GARDEN: dict(eye=(0, -8.6, 1.7), target=(0, 0, 1.36), angle=25),
}
DAY = dict(sun_from=(-0.6, -0.75, 1.0), sun='#FFF0D0', sun_power=3.5, sun_softness=8, sky='#EEF0FF', sky_power=0.85)
WHERE = {MEADOW: -0.75, SEA: 0, GARDEN: 0}  # the arch, to the right

MOODS = {
    MEADOW: Mood(
        sky=[(0, '#F4FBEC'), (0.1, '#C4EAFB'), (0.22, '#8CD2F9'), (0.42, '#5CB6F2'), (1, '#4AA2E6')],
        glow='#FFFDF0',
        hills=(('#A9DC8E', '#D4EFB0'), ('#86CC74', '#B4E294'), ('#6ABB62', '#93D47C')),
        ground=('#86D468', '#A5E47E', '#70C45C'),
        hedge='#5FB45C',
        look=Look(**DAY, exposure=1.0, shadow='#5F8A6A'),
        disc='#FFD84A',
        height=5.1,
        azimuth=-8,
        size=1.2,
        petals=[(peony, PINK), (rose, WHITE), (daisy, WHITE), (peony, '#FF9CBC'), (rose, SUN)],
        cloud=WHITE,
        clouds=((1.5, 5.5, 2.6),),
    ),
    SEA: Mood(
        sky=[(0, '#FFF0CE'), (0.1, '#FFE9CC'), (0.2, '#C4EBF8'), (0.4, '#7CCDF6'), (1, '#52B0EC')],
        glow='#FFF8EA',
        hills=(),
        ground=('#FFDF9E', '#FFEBBC', '#F4CC88'),
        look=Look(**DAY, exposure=1.0, shadow='#A8806C'),
        size=0,
        petals=[(peony, '#FF8A6C'), (rose, WHITE), (peony, '#FFB08C'), (daisy, WHITE)],
        ribbon='#7CCBF0',
        cloud=WHITE,
        clouds=((9, 5.6, 2.8),),
        cloth='#FFFDF8',
    ),
    GARDEN: Mood(
        sky=[(0, '#A368D8'), (0.14, '#7C52CC'), (0.3, '#5440B4'), (0.6, '#38309A'), (1, '#2A2780')],
        glow='#C9A4F4',
        hills=(('#5C48AC', '#8C64CC'), ('#43429A', '#6C58B8'), ('#333A80', '#4C4C9C')),
        ground=('#3F7C86', '#54969A', '#346A78'),
        hedge='#357A70',
        look=Look(
            sun_from=(-0.5, -0.8, 1.0),
            sun='#FFF0F4',
            sun_power=2.7,
            sun_softness=8,
            sky='#CDC0FF',
            sky_power=0.68,
            exposure=1.15,
            shadow='#40367A',
        ),
        disc='#FFF6C8',
        height=3.0,
        azimuth=0,
        size=2.4,
        petals=[(peony, '#FF9CCB'), (rose, WHITE), (rose, '#FFB8DC'), (daisy, WHITE)],
        ribbon='#CDB8F2',
        clouds=(),
        starry=True,
    ),
}


def boat(high=3.0, sail='#FF7460', hull=WHITE):
    """a little ship of paper with two full sails"""

    def cloth(wide, top):
        rule = lambda u, v: (0.02 + u * wide * (1 - v) ** 0.85, -0.03 - 0.1 * u * (1 - v), 0.22 + (top - 0.22) * v)
        return patch(rule, 8, 12).facing((0, -1, 0))

    body = patch(lambda u, v: (u * 0.36 * (0.78 + 0.22 * v), -0.02 + 0 * u, v * 0.17), 16, 2, u=(-1, 1)).paint('#F7B07C', hull)
    mast = tube([(0, 0, 0.1), (0, 0, 0.6), (0, 0, 1)], 0.014, 6).paint(HONEY)
    return join(body, mast, cloth(0.34, 0.97).paint(sail), cloth(-0.27, 0.84).paint(WHITE)).size(high)


class Postcard(Place):
    def __init__(self, number):
        super().__init__('venue', number, MOODS[number], dict(card=EYES[number]))

    def build(self, folder):
        m = self.mood
        self.far_away()
        ground = self.lawn()
        self.stage.add_sheet(ground)
        self.on_the_ground()
        self.trees()
        {MEADOW: self.under_a_tree, SEA: self.at_the_beach, GARDEN: self.by_moonlight}[self.number](ground)
        self.wild(('#FFD6F0', WHITE, '#9DB4F0') if m.starry else (WHITE, SUN, PINK, '#FF8A6C'), 160)
        file = f'{folder}/pieces/venue_{self.number}.glb'
        self.stage.write(file, m.look, samples=int(os.environ.get('SAMPLES', 64)))
        if self.leaves:
            grow(file, join(self.leaves), 0.18)

    def in_its_light(self, shape, **_):
        return shape

    def on_the_ground(self):
        """the arch without the round floor, which all three places have"""
        self.add = lambda *shapes: self.stage.add(*(shape.move(WHERE[self.number], 0, -TOP) for shape in shapes))
        self.arch(0.4)
        self.add = self.stage.add

    def water(self):
        sea = patch(lambda u, v: (u * 19, 5.6 + v * 12.6, -0.05 + 0 * u), 2, 26, u=(-1, 1)).paint('#4CCFD6', '#2F9FE0', 1)
        self.put(sea)
        for k in range(70):
            x, y = self.dice.uniform(-6, 6), 6.2 + 10 * self.dice.random()
            wave = round_outline(self.dice.uniform(0.3, 0.9), 10) * (1, 0.1) + (x, y)
            self.put(Shape(np.c_[wave, np.full(10, -0.03 + k * 0.0001)], [(0, i, i + 1) for i in range(1, 9)]).paint('#BDF1F2'))
        self.put(patch(lambda u, v: (u * 15, 5.75 + 0.18 * np.sin(u * 9) + v * 0.2, -0.02 + 0 * u), 60, 1, u=(-1, 1)).paint(WHITE))

    def under_a_tree(self, ground):
        """white stones lead to it between large flowers"""
        crown = tree(5.4, '#5FC04E', seed=4, sides=20, lumps=14).move(1.45, 2.6)
        self.add(crown)
        self.leaves.append(leaves(crown, 140, 0.28, 3.2, 3))
        for k, y in enumerate(np.linspace(0.1, -5.6, 7)):
            ground.add(round_outline(0.95, 18, 2.6) * (1, 0.75) + (13 + WHERE[MEADOW] + 0.4 * np.sin(k * 0.8), 13 + y), '#FFF8EC', 3)
        for k, (x, y) in enumerate(((-2.1, -2.6), (-1.75, -3.4), (-2.5, -3.2), (0.55, -3.3), (1.0, -2.6), (1.35, -3.4), (1.8, -2.7), (2.3, -3.3))):
            colour, high = (PINK, WHITE, SUN, '#FF8A6C')[k % 4], 0.45 + 0.1 * (k % 3)
            head = daisy(0.27, colour).face((0, -1, 0.6)).move(x, y, high)
            self.add(head, tube([(x, y + 0.03, 0), (x, y + 0.04, high / 2), (x, y + 0.03, high)], 0.025, 5).paint(MOSS))

    def at_the_beach(self, ground):
        """a walk of planks over the sand"""
        self.put(boat(2.7).move(0.35, 9.5, -0.05))
        self.add(palm(3.6, 3, '#4DB872').move(-1.95, 2.0))
        for k in range(19):
            plank = box(1.5 + 0.12 * (k % 3 == 0), 0.26, 0.07, 0.025, 0.4)
            self.add(plank.paint(('#FFF6E8', '#F3DDBE', '#FBEAD2')[k % 3]).move(0, 0.6 - k * 0.3))
        for x, y, colour in ((-1.35, -1.5, '#FF8A6C'), (1.45, -2.3, '#FFA9A0'), (1.2, -0.6, WHITE)):
            star = cut_out(star_outline(0.5, 5, 0.45), 0.06).turn(25 * x)
            self.add(star.paint(colour).move(x, y, 0.02))

    def by_moonlight(self, ground):
        """lamps hang in the air and stand along a path in the moon's light"""
        for layer, (wide, colour) in enumerate(((1.0, '#6F7CC8'), (0.86, '#A9A4EC'))):
            ground.add(np.array([(-wide, -6), (wide, -6), (wide * 0.55, 0.9), (-wide * 0.55, 0.9)]) + (13, 13), colour, 3 + layer)
        for side in (-1, 1):
            for x, y, z, r in ((1.5, 0.2, 3.25, 0.24),):
                self.add(lantern(r, '#FFB25C').move(side * x, y, z))
                self.stage.add_soft(disc(r * 3.2, '#FFDFA0', 0.5).move(side * x, y - 0.3, z - r * 1.5))
            for x, y, r in ((0.98, -0.2, 0.15), (1.12, -1.3, 0.16), (1.28, -2.5, 0.17)):
                self.add(lantern(r, SUN).move(side * x, y, r * 2.5))
                self.stage.add_soft(disc(r * 3, '#FFDFA0', 0.5).move(side * x, y - 0.3, r))


for number in [int(w) for w in sys.argv[sys.argv.index('--') :] if w.isdigit()] or MOODS:
    Postcard(number).build(sys.argv[-1])
