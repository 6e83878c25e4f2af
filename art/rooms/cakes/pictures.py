"""Icing, patterns and the cake stand's plate, painted as small pictures (Pillow)"""
import numpy as np
from PIL import Image, ImageDraw, ImageFilter
from cake import tier_outline
from colours import *
from layers import FLOWER, HEART, NAMES, PIPING, ROUND, SQUARE, WIDTHS
from shapes import heart_outline, mix, rgb, star_outline

FINE = 4  # painted this many times larger, then made small
NEUTRAL = '#E4D5F0'  # under ribbons and patterns in the items' pictures: white ones must show, too
ICINGS = {1: '#F9A9C1', 2: '#FFF9EE', 3: '#FFDD85', 4: '#A6E0CD', 5: '#A9D3F7', 6: '#CDB4F0', 7: '#9A6446', 8: None}
RAINBOW = ('#F7A0BB', '#FFC49A', '#FFE08C', '#A9E2C8', '#A5D2F6', '#CBB2EF')


def column(stops, height=256, width=8):
    """a picture that only changes from top to bottom: stops = (place from 0 to 1, colour)"""
    at, table = [s[0] for s in stops], np.array([rgb(s[1]) for s in stops])
    t = (np.arange(height) + 0.5) / height
    line = np.stack([np.interp(t, at, table[:, i]) for i in range(3)], -1)
    return Image.fromarray(np.round(np.repeat(line[:, None], width, 1) * 255).astype('u1'))


def icing(colour):
    """soft colour, a little lighter on top and deeper at the foot"""
    if colour == 8:  # a rainbow from the foot to the edge, cream on top
        steps = np.linspace(0.99, 0.33, len(RAINBOW) + 1)
        stops = [(0, '#FFF7EE'), (0.27, '#FFF7EE'), (0.32, '#FBE3EC')]
        for k, c in list(enumerate(RAINBOW))[::-1]:
            stops += [(steps[k + 1] + 0.018, c), (steps[k] - 0.018, c)]
        return column(stops)
    c = ICINGS.get(colour, colour)
    return column(
        [(0, mix(c, WHITE, 0.28)), (0.25, mix(c, WHITE, 0.24)), (0.34, mix(c, WHITE, 0.06)), (0.7, c), (1, mix(c, PLUM, 0.05))]
    )


def with_piping(picture, colour):
    """for hearts, whose pearls are pink on white and white on every other icing"""
    ink = tuple(int(v * 255) for v in rgb(ROSE if colour in (2, 8) else '#FFFBF4'))
    picture = picture.copy()
    picture.paste(ink, (0, 0, picture.width, round(PIPING * picture.height)))
    return picture


def sponge():
    """nothing chosen yet: golden sponge with cream between the layers"""
    cake, cream = '#EDBB78', '#FFF6E6'
    stops = [(0, cream), (0.30, cream), (0.33, '#FBE6C4'), (0.36, cake)]
    for a, b in ((0.52, 0.58), (0.74, 0.80)):
        stops += [(a - 0.008, '#E3A862'), (a + 0.008, cream), (b - 0.008, cream), (b + 0.008, '#E3A862'), (b + 0.05, cake)]
    picture = np.asarray(column(stops + [(1, '#DFA765')], width=64)).astype(float)
    dice = np.random.default_rng(2)
    crumbs = np.zeros(picture.shape[:2])
    for y, x in zip(dice.integers(96, 252, 260), dice.integers(2, 62, 260)):
        crumbs[y - 1 : y + 1, x - 1 : x + 1] = 1
    is_cake = picture[..., 2] < 170
    picture[(crumbs > 0) & is_cake] *= 0.93
    return Image.fromarray(picture.astype('u1'))


class Page:
    """a see-through page whose left and right edges meet; coordinates from 0 to 1"""

    def __init__(self, width=256, height=208):
        self.width, self.height = width, height
        self.picture = Image.new('RGBA', (width * FINE, height * FINE), (255, 255, 255, 0))
        self.pen = ImageDraw.Draw(self.picture)

    def shape(self, outline, x, y, size, colour, turn=0):
        """size as a share of the height; drawn again beyond the edges so that the page repeats"""
        o = np.asarray(outline, float)
        a = np.radians(turn)
        o = o @ np.array([[np.cos(a), np.sin(a)], [-np.sin(a), np.cos(a)]]) * size * self.height * FINE * (1, -1)
        ink = tuple(int(round(v * 255)) for v in rgb(colour)) + (255,)
        for shift in (-1, 0, 1):
            self.pen.polygon([tuple(p) for p in o + ((x + shift) * self.width * FINE, y * self.height * FINE)], fill=ink)

    def disc(self, x, y, size, colour):
        a = np.linspace(0, 2 * np.pi, 40, endpoint=False)
        self.shape(np.c_[np.cos(a), np.sin(a)] / 2, x, y, size, colour)

    def flower(self, x, y, size, colour, middle=SUN, petals=5):
        for k in range(petals):
            a = np.radians(90 + 360 * k / petals)
            self.disc(x + np.cos(a) * size * 0.29 * self.height / self.width, y - np.sin(a) * size * 0.29, size * 0.46, colour)
        self.disc(x, y, size * 0.3, middle)

    def done(self):
        return self.picture.resize((self.width, self.height), Image.Resampling.BOX)


def pattern(number):
    """what stands alone keeps to two rows: a ribbon hides the lower one and ends between them"""
    p = Page()
    if number == 1:  # dots
        for row, y in enumerate((0.2, 0.5, 0.8)):
            for k in range(3):
                p.disc((k + 0.5 * (row % 2) + 0.25) / 3, y, 0.155, ('#FFFFFF', '#F0789F', '#FFCB5C')[(k + row) % 3])
    if number == 2:  # hearts
        for k, (x, y, size) in enumerate(((0.25, 0.25, 0.4), (0.75, 0.81, 0.3), (0.75, 0.24, 0.22), (0.25, 0.82, 0.2))):
            p.shape(heart_outline(1, 60), x, y, size * 1.08, '#FFFFFF')
            p.shape(heart_outline(1, 60), x, y, size * 0.86, ('#EE5F8C', '#EE5F8C', '#F7A0BB', '#F7A0BB')[k])
    if number == 3:  # candy stripes
        for k in range(4):
            x = (k + 0.5) / 4
            p.pen.rectangle(
                [(x - 0.062) * p.width * FINE, 0, (x + 0.062) * p.width * FINE, p.height * FINE], fill=(255, 255, 255, 255)
            )
            p.pen.rectangle(
                [(x - 0.03) * p.width * FINE, 0, (x + 0.03) * p.width * FINE, p.height * FINE],
                fill=((240, 120, 159, 255), (110, 180, 236, 255))[k % 2],
            )
    if number == 4:  # flowers
        for x, y, size, colour in (
            (0.22, 0.25, 0.43, '#FFFFFF'),
            (0.72, 0.84, 0.29, '#F58BAE'),
            (0.72, 0.24, 0.26, '#BFA2E8'),
            (0.22, 0.83, 0.22, '#8CC4F0'),
        ):
            p.flower(x, y, size, colour, SUN if colour != '#FFFFFF' else '#FFB84D')
    if number == 5:  # stars
        for x, y, size, turn in ((0.25, 0.25, 0.4, 8), (0.75, 0.835, 0.28, -10), (0.75, 0.24, 0.22, 20), (0.25, 0.82, 0.2, -8)):
            p.shape(star_outline(1.12, depth=0.55), x, y, size, '#FFFFFF', turn)
            p.shape(star_outline(0.9, depth=0.55), x, y, size, '#FFBE3D' if size > 0.25 else '#6FB6EE', turn)
    if number == 6:  # lace along the top and the foot
        for k in range(4):
            x = (k + 0.5) / 4
            for y, inward in ((0.0, 1), (1.0, -1)):
                p.disc(x, y, 0.56, '#F7A8C0')
                p.disc(x, y, 0.47, '#FFFFFF')
                p.disc(x, y + 0.12 * inward, 0.09, '#F0789F')
                p.disc(x + 0.125, y + 0.33 * inward, 0.075, '#F0789F')
    if number == 7:  # rainbow waves
        t = np.linspace(-0.05, 1.05, 90)
        for k, colour in enumerate(('#F0789F', '#FFB26B', '#FFD25E', '#6FCDB0', '#6FB6EE')):
            y = 0.27 + 0.115 * k + 0.1 * np.cos(t * 2 * np.pi * 2)
            edge = np.r_[np.c_[t, y - 0.06], np.c_[t, y + 0.06][::-1]] * (p.width * FINE, p.height * FINE)
            p.pen.polygon([tuple(e) for e in edge], fill=tuple(int(v * 255) for v in rgb(colour)) + (255,))
    if number == 8:  # a vine with leaves and berries
        t = np.linspace(-0.05, 1.05, 90)
        y = 0.5 + 0.17 * np.sin(t * 2 * np.pi)
        p.pen.line(
            [tuple(q) for q in np.c_[t * p.width, y * p.height] * FINE],
            fill=(86, 158, 118, 255),
            width=int(0.045 * p.height * FINE),
            joint='curve',
        )
        a = np.linspace(0, 2 * np.pi, 30)
        leaf = np.c_[np.cos(a) * 0.5, np.sin(a) * 0.24 * (1 - 0.5 * np.cos(a))]
        for k in range(8):
            x = (k + 0.5) / 8
            up = 1 if k % 2 else -1
            p.shape(leaf, x, 0.5 + 0.17 * np.sin(x * 2 * np.pi) - up * 0.13, 0.25, ('#6DB58A', '#8CCB9A')[k % 2], up * 58)
        for x, y in ((0.25, 0.83), (0.75, 0.2), (0.02, 0.32), (0.5, 0.72)):
            p.disc(x, y, 0.12, '#EE5F8C')
    return p.done()


def plate(stage, size=512, reach=0.30, turned_by=0.0):
    """the cake stand seen from above: lace, a soft shadow where the lowest tier stands; farther out, the foot"""
    colour, rim = {ROUND: ('#FFFDF9', ROSE), FLOWER: ('#FFFDF9', MINT), SQUARE: ('#FFFDF9', SUN), HEART: ('#FFFDF9', LILAC)}[
        stage
    ]
    big = size * 2
    picture = Image.new('RGB', (big, big), tuple(int(v * 255) for v in rgb(mix(rim, WHITE, 0.3))))
    pen, middle = ImageDraw.Draw(picture), big / 2
    ink = lambda c: tuple(int(round(v * 255)) for v in rgb(c))

    def disc(x, y, r, c):
        pen.ellipse(
            [middle + (x - r) * middle, middle + (y - r) * middle, middle + (x + r) * middle, middle + (y + r) * middle],
            fill=ink(c),
        )

    edge = PLATE_SHARE
    disc(0, 0, edge * 1.03, rim)
    disc(0, 0, edge * 0.93, mix(rim, WHITE, 0.45))
    for k in range(24):  # a paper doily: the same from every side
        a = 2 * np.pi * k / 24
        disc(np.cos(a) * edge * 0.81, np.sin(a) * edge * 0.81, edge * 0.095, colour)
    disc(0, 0, edge * 0.82, colour)
    for k in range(24):
        a = 2 * np.pi * (k + 0.5) / 24
        disc(np.cos(a) * edge * 0.835, np.sin(a) * edge * 0.835, edge * 0.024, mix(rim, WHITE, 0.45))
    shadow = Image.new('L', (big, big), 0)
    o = tier_outline(NAMES[stage], WIDTHS[0] * 1.05, 90)
    a = np.radians(-turned_by)
    o = o @ np.array([[np.cos(a), np.sin(a)], [-np.sin(a), np.cos(a)]])
    ImageDraw.Draw(shadow).polygon([tuple(q) for q in o * (1, -1) / reach * edge * middle + middle], fill=120)
    shadow = shadow.filter(ImageFilter.GaussianBlur(big * 0.012))
    picture = Image.composite(Image.new('RGB', (big, big), ink('#B98496')), picture, shadow)
    return picture.resize((size, size), Image.Resampling.LANCZOS)


PLATE_SHARE = 0.62  # of the picture's radius; the rest covers rim, stem and foot
