"""Where a wedding can be: a dance floor under flowers in a meadow, by the sea, in a garden at night"""
import sys
from dataclasses import dataclass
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

R, TOP, HIGH = 2.15, 0.2, 2.85  # dance floor: radius and height; how high the columns reach
TABLE = (3.1, 0.9)  # the cake's; another one stands on the left


@dataclass
class Mood:
    sky: list
    hills: tuple  # (colour, haze), far to near
    ground: tuple  # base, light and dark patches
    bushes: tuple
    cloths: tuple
    petals: list
    heart: str
    lanterns: tuple
    look: Look
    cloud: str = WHITE
    trees: str = 'tree'
    night: bool = False


MEADOW = Mood(
    sky=[(0, '#FFF3DC'), (0.16, '#FDEFDD'), (0.3, '#DDF0F5'), (0.6, '#A9D8F5'), (1, '#7FBDEE')],
    hills=(('#BFE0CC', '#E4F1E2'), ('#A5D3B0', '#CFE8CF')),
    ground=('#A5D68F', '#B6E0A0', '#97CE8A'),
    bushes=('#93CF9C', '#A3D79E'),
    cloths=(BLUSH, WHITE),
    petals=[(rose, PINK), (rose, ROSE), (rose, WHITE), (puff, PEACH), (puff, CREAM), (daisy, WHITE)],
    heart='#F9CBD7',
    lanterns=(PEACH, MINT, SUN, ROSE),
    look=Look(
        sun_from=(-0.85, -0.35, 0.95),
        sun='#FFEFCB',
        sun_power=3.2,
        sun_softness=5,
        sky='#E4EDFF',
        sky_power=0.66,
        exposure=0.98,
        shadow='#7C6E96',
    ),
)
SEASIDE = Mood(
    sky=[(0, '#FFF0D2'), (0.15, '#FFF3DF'), (0.3, '#D6F1F6'), (0.6, '#93D4F2'), (1, '#62B4EA')],
    hills=(('#8FD0EC', '#C9EEF4'), ('#6FC3E2', '#A9E0EC')),
    ground=('#FBE6C0', '#FFF0D4', '#F3D8AC'),
    bushes=(),
    cloths=('#BFE3F7', WHITE),
    petals=[(rose, WHITE), (rose, '#FFD9A8'), (daisy, WHITE), (puff, '#FFB98F'), (puff, SUN), (rose, '#FF9F8A')],
    heart='#A9DDF5',
    lanterns=(SKY, WHITE, SUN, MINT),
    look=Look(
        sun_from=(0.75, -0.4, 1.0),
        sun='#FFF0CC',
        sun_power=3.0,
        sun_softness=5,
        sky='#E4F2FF',
        sky_power=0.7,
        exposure=0.95,
        shadow='#8A7A96',
    ),
    trees='palm',
)
STARLIGHT = Mood(
    sky=[(0, '#F2A9B8'), (0.12, '#D99AC8'), (0.26, '#A184D0'), (0.5, '#6C67BE'), (1, '#444B9E')],
    hills=(('#7C72B8', '#C894C4'), ('#5F68A6', '#8E80BE')),
    ground=('#7FB59A', '#8FC2A2', '#6FA792'),
    bushes=('#72AE9A', '#82BAA0'),
    cloths=('#D9C8F6', WHITE),
    petals=[(rose, LILAC), (rose, WHITE), (puff, '#F7BFD6'), (daisy, WHITE), (rose, '#F58BAE'), (puff, SUN)],
    heart='#CDB8F2',
    lanterns=(SUN, PEACH, SUN, ROSE),
    look=Look(
        sun_from=(-0.5, -0.7, 1.1),
        sun='#D9D2FF',
        sun_power=1.5,
        sun_softness=25,
        sky='#CFC8FF',
        sky_power=0.52,
        exposure=1.1,
        shadow='#5A4E8A',
    ),
    cloud='#B79BD8',
    night=True,
)


class Venue:
    def __init__(self, number, mood):
        self.mood, self.dice, self.lamps = mood, np.random.default_rng(8), []
        self.place = Stage(
            f'venue_{number}',
            main=dict(eye=(0, -11.5, 3.5), target=(0, 0, 1.12), angle=27),
            card=dict(eye=(0, -11.5, 3.1), target=(0, 0, 1.5), angle=24.5),
            couple=dict(eye=(0, -6.4, 1.7), target=(0, 0.2, 1.2), angle=21),
        )

    def build(self, folder):
        self.far_away()
        self.place.add_sheet(self.ground(), self.dance_floor())
        self.platform()
        self.rotunda()
        self.around()
        self.spots()
        look = self.mood.look
        look.lamps = self.lamps
        look.panels = [((-4, -13, 7), (0, 0, 1.2), 6, 6, '#FFF1DE', 500 if self.mood.night else 1300)]
        self.place.write(f'{folder}/rooms/{self.place.name}.glb', look)

    def spots(self):
        self.place.spot('bride', -0.36, 0.1, TOP, 8)
        self.place.spot('groom', 0.36, 0.1, TOP, -8)
        self.place.spot('cake', *TABLE, 0.72 + 0.12)  # where the cake's own origin belongs: its stand is 12 cm high
        for k, (x, y) in enumerate(((-3.0, -0.9), (3.0, -0.9), (-3.7, -0.3), (3.7, -0.3), (-2.6, -1.6), (2.6, -1.6))):
            self.place.spot(f'guest_{k + 1}', x, y, 0, -18 * x)

    def platform(self):
        """the floor's rim, with flowers that leave the front open"""
        self.place.add(round_stage(R, TOP).move(0, 0.3))
        for start, end in ((-78, -8), (188, 258)):
            a = np.radians(np.linspace(start, end, 24))
            step = np.c_[np.cos(a) * (R + 0.2), np.sin(a) * (R + 0.2) + 0.3, a * 0 + 0.10]
            self.place.add(garland(step, 0.10, 0.06, 0.03, self.mood.petals, front=(0, -0.7, 0.7), seed=start + 99, leaves=0.7))

    def glow(self, x, y, z, r, watts=16):
        if self.mood.night:
            self.place.add_soft(disc(r * 3.6, '#FFDFA0', 0.5).move(x, y - 0.3, z))
            self.lamps.append(((x, y - 0.2, z - r * 1.3), '#FFC27A', watts, 0.15))

    def far_away(self):
        self.place.add_backdrop(sky(self.mood.sky, far=18, width=40, high=12))
        flat = self.mood.trees == 'palm'
        for k, (colour, haze) in enumerate(self.mood.hills):
            self.place.add_backdrop(hills(17 - 2 * k, 0.25 - 0.35 * k, 0.02 if flat else 1.0, colour, haze, 2.0 + k, 1.2, 36))
        for x, z, w in ((-5.2, 4.6, 3.0), (3.4, 5.2, 2.4), (7.0, 4.1, 2.0)):
            self.place.add_backdrop(cloud(w, self.mood.cloud, mix(self.mood.cloud, SKY, 0.14), int(w * 9)).move(x, 17.5, z))
        if self.mood.night:
            self.place.add_backdrop(stars(90, 17.2, 2.6, 9.5), disc(0.62, '#FFF6D0', 1, 1).move(-3.1, 17.1, 4.1))

    def ground(self):
        base, light_, dark = self.mood.ground
        s = Sheet((-9, -6, 0), (1, 0, 0), (0, 1, 0), 18, 16, base, fine=0.8, gap=0.01)
        for k in range(60):
            x, y = self.dice.uniform(0.8, 17), self.dice.uniform(0.4, 15)
            s.add(
                round_outline(self.dice.uniform(0.8, 2.2), 14) * (1, 0.45) + (x, y),
                mix(base, (light_, dark)[k % 2], 0.6),
                1 + k % 2,
            )
        for k, (x, y) in enumerate(((9, 2.0), (9.05, 2.75), (8.95, 3.45))):
            s.add(round_outline(1.5 - 0.1 * k, 20, 3) * (1, 0.36) + (x, y), '#FBEBD8', 3)
        for k in range(90):  # petals before the stage
            x, y = 9 + self.dice.normal(0, 0.9), self.dice.uniform(0.4, 4.0)
            s.add(
                round_outline(self.dice.uniform(0.06, 0.11), 6) * (1, 0.7) + (x, y),
                mix(self.mood.petals[k % 3][1], WHITE, 0.1),
                4 + k % 3,
            )
        return s

    def dance_floor(self):
        middle = (R, R)
        s = Sheet(
            (-R, 0.3 - R, TOP),
            (1, 0, 0),
            (0, 1, 0),
            2 * R,
            2 * R,
            '#F3D6AC',
            fine=2.2,
            gap=0.007,
            outline=round_outline(2 * R, 64) + middle,
        )
        for k in range(16):
            a = np.linspace(k, k + 1, 6) * np.pi / 8
            wedge = np.vstack([np.c_[np.cos(a), np.sin(a)] * R * 0.80, (np.c_[np.cos(a), np.sin(a)] * R * 0.34)[::-1]])
            for i in range(5):  # cut in strips: each is a simple four-cornered piece
                s.add([wedge[j] + middle for j in (i, i + 1, 10 - i, 11 - i)], ('#F6DDB8', '#EDCEA0')[k % 2], 3)
        for layer, size, colour in (
            (1, 0.93, '#FFF6EA'),
            (2, 0.84, '#F3D6AC'),
            (4, 0.36, '#FFF6EA'),
            (5, 0.31, self.mood.heart),
        ):
            s.add(round_outline(size * 2 * R, 64 if size > 0.5 else 32) + middle, colour, layer)
        s.add(heart_outline(0.62, 26) * (1, 1.15) + middle, '#FFF6EA', 6)
        return s

    def rotunda(self):
        """columns in a half circle behind the floor, a ring of flowers on top, cloth between them"""
        r = R + 0.12
        spots = [(np.cos(a) * r, np.sin(a) * r * 0.8 + 0.3) for a in np.radians(np.linspace(-4, 184, 6))]
        a = np.radians(np.linspace(-6, 186, 41))
        ring = np.c_[np.cos(a) * r, np.sin(a) * r * 0.8 + 0.3, a * 0 + HIGH + 0.05]
        self.place.add(
            tube(ring, 0.07, 8).paint(WHITE), garland(ring, 0.075, 0.09, 0.09, self.mood.petals, front=(0, -0.85, 0.3), seed=3)
        )
        for k, ((x0, y0), (x1, y1)) in enumerate(zip(spots, spots[1:])):
            self.place.add(
                swag((x0, y0 - 0.05, HIGH - 0.02), (x1, y1 - 0.05, HIGH - 0.02), 0.42, 0.34, self.mood.cloths[k % 2])
            )
        for side in (-1, 1):
            x, y = abs(spots[0][0]), spots[0][1]
            self.place.add(curtain(0.52, HIGH - 0.25, '#FFFBF8', 4, 0.46, side).move(side * (x - 0.54), y - 0.12, TOP + 0.03))
        for k, (x, y) in enumerate(spots[1:-1]):
            size, left, back = (0.15, 0.19)[k % 2], (x + spots[k][0]) / 2 * 0.9, y - 0.4
            self.place.add(lantern(size, self.mood.lanterns[k]).move(left, back, HIGH - 0.12))
            self.glow(left, back, HIGH - 0.12 - size * 1.5, size)
        for x, y in spots:
            self.place.add(column(HIGH).move(x, y))
            self.place.add(
                bush(
                    0.62,
                    0.34,
                    (self.mood.bushes or ('#9CCFA6',))[0],
                    7,
                    int(abs(x * 7)) + 2,
                    (self.mood.petals[0][1], WHITE),
                    size=0.07,
                ).move(x * 1.13, y + 0.02)
            )

    def around(self):
        for side in (-1, 1):
            if self.mood.trees == 'palm':
                self.place.add(palm(4.2, 3 + side).move(side * 6.0, 4.6), palm(3.3, 8 + side).move(side * 3.9, 6.8))
            else:
                self.place.add(tree(4.4, ('#8CCB94', '#6FAE9C')[self.mood.night], seed=4 + side).move(side * 7.0, 5.6))
                self.place.add(
                    tree(3.7, ('#F9C6D0', '#C9A8E2')[self.mood.night], seed=12 + side, blossom=True).move(side * 4.2, 7.6)
                )
            self.place.add(light_chain((side * 2.4, 0.6, 2.8), (side * 6.2, 2.6, 3.0), 0.5, 14))
            self.place.add(
                tablecloth(0.46, 0.72, self.mood.cloths[0]).move(side * TABLE[0], TABLE[1]),
                paper_light(0.3).move(side * 2.2, -2.0),
                paper_light(0.26).move(side * 1.75, -2.5),
            )
            self.glow(side * 2.2, -2.0, 0.3, 0.12, 8)
        self.place.add(bouquet(0.16, 12, 0.08, self.mood.petals, 4).move(-TABLE[0], TABLE[1], 0.80))
        for k, x in enumerate(np.linspace(-7.5, 7.5, 10) if self.mood.bushes else ()):
            self.place.add(bush(1.9, 0.85, self.mood.bushes[k % 2], 4, k + 3, sides=6, size=0.09).move(x, 9.2 - 0.02 * x * x))
        wild = [(self.dice.uniform(-6.5, 6.5), self.dice.uniform(-5, 6)) for _ in range(150 if self.mood.bushes else 40)]
        self.place.add(tufts([p for p in wild if np.hypot(*p) > 3.0 and (abs(p[0]) > 1.2 or p[1] > 0)], 0.1, seed=2))


for number, mood in enumerate((MEADOW, SEASIDE, STARLIGHT), 1):
    Venue(number, mood).build(sys.argv[-1])
