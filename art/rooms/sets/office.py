"""The planner's office: the room children come home to.

Closed on all sides, because the camera goes around: from the front it sees the designer at her desk, from behind the desk
the couple who came to see her. Whatever stands between camera and desk is cut away by the camera's near plane:
a wall, or the designer herself. The visitors bring their sofa along, see props.py."""
import sys
import numpy as np
from atelier import *
from cloth import *
from colours import *
from flowers import *
from furniture import *
from light import Look
from paper import *
from shapes import *
from stage import Sheet, Stage

BACK, FRONT, SIDE, HEIGHT = 2.0, -3.5, 3.8, 3.5  # where the walls stand
DEEP, DADO = BACK - FRONT, 0.95
OPENING = (-2.75, -0.55, 0.975, 2.5)  # the window in the left wall: y from, to; z from, to
WALL, STRIPE, PANEL, FIELD = '#FCEBDD', '#FDF1E6', '#CCF8EA', '#DBFCF2'  # the light is warm and low there: a greyer mint turns to olive

DESK, CHAIR, CUP = 0.1, 0.775, (0.24, 0.415)  # she sits 25 cm behind her desk and reaches the cup with her left hand
VISITORS = -0.08  # from here the game seats the couple

room = Stage(
    'office',
    main=dict(eye=(0, -7.2, 1.758), target=(0, 0, 1.118), angle=16.6, near=6.72),
    jobs=dict(eye=(0.82, -7.0, 1.7), target=(0.82, 0, 1.1), angle=16, near=6.52),
    meeting=dict(eye=(0, 3.45, 1.52), target=(0, -0.95, 1.25), angle=24.5, near=2.9),
)
dice = np.random.default_rng(11)


def floor():
    """boards of slightly different oak, a round rug under desk and chairs"""
    s = Sheet((-SIDE, FRONT, 0), (1, 0, 0), (0, 1, 0), SIDE * 2, DEEP, '#EBCFA8', fine=1.15)
    for y in np.arange(0, DEEP, 0.22):
        x = -dice.uniform(0, 1.5)
        while x < SIDE * 2:
            length = dice.uniform(1.4, 2.2)
            a, b = max(x, 0), min(x + length, SIDE * 2)
            s.bar(a + 0.006, y + 0.006, b - a - 0.012, min(0.21, DEEP - y - 0.01), mix('#F2D9B4', '#EBCBA0', dice.random()))
            x += length
    middle = (SIDE, -0.4 - FRONT)
    for layer, (size, colour) in enumerate(((3.9, '#FBE9D8'), (3.72, '#BFE3D6'), (3.3, '#FDF3E6'), (3.16, '#D8EFE6'))):
        s.add(round_outline(size, 48) * (1, 0.62) + middle, colour, layer + 2)
    return s


def dress_wall(s, width, start=0.08, has_panels=True):
    """stripes above, panels below"""
    for x in np.arange(start, width - 0.1, 0.4):
        s.bar(x, DADO, min(0.2, width - x), s.height - DADO, STRIPE)
    s.bar(0, 0, width, DADO, PANEL)
    for x in np.arange(start, width - 0.5, 0.655) if has_panels else ():
        s.bar(x, 0.2, 0.56, 0.62, FIELD, 2)
    return s


def rails(length, turn, x, y):
    for depth, high, z in ((0.05, 0.06, DADO - 0.02), (0.04, 0.14, 0)):
        room.add(box(length, depth, high, 0.018, 0.25).paint(WHITE).move(y=-0.02, z=z).turn(turn).move(x, y))


def walls():
    # Desk and curtains would leave only strips of its panels.
    back = dress_wall(Sheet((-SIDE, BACK, 0), (1, 0, 0), (0, 0, 1), SIDE * 2, HEIGHT, WALL, fine=0.8), SIDE * 2, has_panels=False)
    guests = dress_wall(Sheet((SIDE, FRONT, 0), (-1, 0, 0), (0, 0, 1), SIDE * 2, HEIGHT, WALL, fine=0.8), SIDE * 2)
    right = dress_wall(Sheet((SIDE, BACK, 0), (0, -1, 0), (0, 0, 1), DEEP, HEIGHT, WALL, fine=0.45), DEEP)
    for turn, x, y, length in (
        (0, 0, BACK, SIDE * 2),
        (180, 0, FRONT, SIDE * 2),
        (-90, SIDE, -0.75, DEEP),
        (90, -SIDE, -0.75, DEEP),
    ):
        rails(length, turn, x, y)
    room.add_sheet(back, guests, right)
    arch = [(-1.25, 0)] + [(np.cos(a) * 1.25, 1.3 + np.sin(a) * 1.25) for a in np.linspace(np.pi, 0, 25)] + [(1.25, 0)]
    for grow, colour, layer in ((1.07, '#F6D9CC', 4), (1.0, '#F9E4E4', 5)):  # a calm place behind the guests' heads
        guests.add(np.array(arch) * (grow, 1 + (grow - 1) * 0.6) + (SIDE, 0.02), colour, layer)


def left_wall():
    """four sheets around an open window: the sun comes in here"""
    low, high, sill, top = OPENING
    for y, z, wide, tall in (
        (FRONT, 0, DEEP, sill),
        (low, top, high - low, HEIGHT - top),
        (FRONT, sill, low - FRONT, HEIGHT - sill),
        (high, sill, BACK - high, HEIGHT - sill),
    ):
        s = Sheet((-SIDE, y, z), (0, 1, 0), (0, 0, 1), wide, tall, WALL if z >= sill else PANEL, fine=0.35)
        if z < sill:
            for x in np.arange(0.08, wide - 0.5, 0.655):
                s.bar(x, 0.2, 0.56, 0.62, FIELD)
        for x in np.arange(FRONT + 0.08, BACK, 0.4) - y if z >= sill else ():
            if -0.2 < x < wide:
                s.bar(max(x, 0), 0, min(x + 0.2, wide) - max(x, 0), tall, STRIPE)
        room.add_sheet(s)
    wide, middle = high - low, (low + high) / 2
    for y, z, w, h in ((middle, sill, wide, 0.07), (middle, top - 0.05, wide, 0.07), (middle, 1.72, wide, 0.045)):
        room.add(box(0.09, w, h, 0.015, 0.3).paint(WHITE).move(-SIDE, y, z))
    for y in (low, middle, high):
        room.add(box(0.09, 0.06, top - sill - 0.03, 0.015, 0.3).paint(WHITE).move(-SIDE, y, sill + 0.03))
    sky = patch(lambda u, v: (0 * u - SIDE - 0.4, middle + u * 2.6, 0.2 + 3.2 * v), 2, 8, u=(-1, 1)).paint('#FFF0DC', '#9CCBF2')
    hill = patch(
        lambda u, v: (0 * u - SIDE - 0.35, middle + u * 2.6, 0.2 + v * (1.25 + 0.18 * np.sin(u * 4))), 14, 1, u=(-1, 1)
    )
    room.add_backdrop(sky, hill.paint('#D9EEDF', '#BFE0CB'))
    for y, z, size in ((-2.2, 1.84, 0.8), (-0.9, 2.0, 0.5)):
        puffs = [(x * size, r * size) for x, r in ((-0.26, 0.13), (-0.08, 0.2), (0.12, 0.15), (0.27, 0.09))]
        room.add_backdrop(cloud(puffs, 40).turn(90).move(-SIDE - 0.37, y, z))
    room.add_shade(box(0.05, 14, 3, 0.01, 9).move(-SIDE - 0.1, 0, HEIGHT))  # no sun over the top of the wall


def keepsakes():
    """what the camera passes on its way round the desk: pictures above a shelf, behind the planner"""
    def dot(size, wide=1, power=2, points=16):
        return round_outline(size, points, power) * (wide, 1)

    petals = np.linspace(0, 2 * np.pi, 40, endpoint=False)
    flower = np.stack([np.cos(petals), np.sin(petals)], 1) * (0.088 + 0.022 * np.cos(5 * petals))[:, None]
    cake = [(dot(0.08, w, 6), c, 0, z) for w, c, z in ((3, PINK, -0.12), (2.2, WHITE, -0.045), (1.4, PINK, 0.03))]
    hearts = [(heart_outline(size, 30), c, x, z) for size, c, x, z in ((0.2, ROSE, -0.03, 0.02), (0.11, SUN, 0.065, -0.07))]
    for y, z, picture in (
        (0.36, 1.98, paper_picture(MINT, 0.38, 0.46, [(flower, LILAC, 0, 0), (dot(0.07), SUN, 0, 0)])),
        (0.86, 2.02, paper_picture(SKY, 0.46, 0.56, [*cake, (heart_outline(0.09, 16), ROSE, 0, 0.115)])),
        (1.36, 1.98, paper_picture(PEACH, 0.38, 0.46, hearts)),
    ):
        room.add(picture.turn(90).move(0.036 - SIDE, y, z))
    at = 0.1 - SIDE
    room.add(box(0.2, 1.16, 0.035, 0.012, 0.4).paint(WHITE).move(at, 0.86, 1.4))
    room.add(*(box(0.13, 0.035, 0.1, 0.012, 0.3).paint(WHITE).move(at - 0.03, y, 1.31) for y in (0.46, 1.26)))
    top = 1.435
    room.add(pile((LILAC, SKY, SUN), 0.18, 6).move(at, 1.2, top), trophy('star', 0.25, GOLD).turn(90).move(at, 0.86, top))
    pot = turned([(0, 0), (0.045, 0), (0.062, 0.1), (0.05, 0.1), (0, 0.085)], 12).paint(PINK)
    leaves = [leaf(0.15, (LEAF, MOSS)[k % 2], 0.46, fine=True).turn(-62 + 24 * (k % 2), 'y').turn(60 * k).move(z=0.085) for k in range(6)]
    room.add(join(pot, *leaves).size(1.25).move(at, 0.5, top))
    low, high, _, ceiling = OPENING
    room.add(bunting((0.07 - SIDE, low, ceiling), (0.07 - SIDE, high, ceiling), 0.15, 9, 0.15).trim())


def window_place():
    frame, sky = window(1.6, 1.42, panes=2, top='#8FC8F5', low='#EFF8FF', outside=valley, short=0.044)
    room.add(frame.move(0, BACK - 0.06, 1.02), sky.move(0, BACK - 0.03, 1.02))
    rod = tube([(-1.5, 0, 0), (0, 0, 0), (1.5, 0, 0)], 0.02, 8).paint(GOLD)
    ends = [ball(0.045, 8, 6).paint(GOLD).move(x, BACK - 0.16, 2.54) for x in (-1.52, 1.52)]
    room.add(rod.move(0, BACK - 0.16, 2.54), *ends)
    for side in (-1, 1):
        # Down to the floor. People stand before it: a golden ribbon would seem to hang on a face.
        room.add(curtain(0.72, 2.54, '#F9CFDC', 5, 0.36, side, ribbon='#F4B9CB').move(side * 0.62, BACK - 0.16, 0.01))


def left_side():
    """fabric rolls in open shelves, prizes on them; the wall above is for buttons"""
    rack, places = cubbies(3, 2, 0.36, 0.42)
    at = (-1.98, BACK - 0.24, 0)
    room.add(rack.move(*at))
    colours = [PINK, SKY, SUN, MINT, LILAC, PEACH, ROSE, WHITE, SKY, MINT, SUN, LILAC, PINK, PEACH, ROSE, SKY, MINT, SUN]
    for k, (x, y, z) in enumerate(places):
        for j, (dx, dz) in enumerate(((-0.078, 0.075), (0.078, 0.075), (0, 0.21))):
            room.add(roll(0.36, 0.074, colours[(k * 3 + j) % len(colours)], 14).move(at[0] + x + dx, at[1] - 0.19, z + dz))
    room.add(vase(0.2, WHITE, r=0.1, inside=posy(0.1, (ROSE, WHITE, PINK))).move(at[0] - 0.36, at[1], 0.84))
    books = pile((SUN, SKY, ROSE), 0.22, 4)
    room.add(books.move(at[0] + 0.34, at[1], 0.84))
    for kind, x, size, colour, z in (
        ('star', -0.08, 0.2, GOLD, 0.84),
        ('cup', 0.1, 0.26, GOLD, 0.84),
        ('heart', 0.34, 0.19, ROSE, books.points[:, 2].max()),
    ):
        room.add(trophy(kind, size, colour).move(at[0] + x, at[1], z))


def right_side():
    """pinned wishes above a chest of drawers"""
    room.add(mood_board(1.08, 0.82).size(0.62).move(1.9, BACK - 0.02, 1.32))  # low enough for the signs above it
    room.add_sheet(Sheet((1.565, BACK - 0.04, 1.32), (1, 0, 0), (0, 0, 1), 0.67, 0.51, '#F3D3A8', fine=1.6))
    chest = [box(1.1, 0.42, 0.66, 0.03, 0.12).paint(WHITE).move(z=0.1)]
    for j in range(2):
        for i in (-1, 1):
            chest.append(
                box(0.49, 0.03, 0.27, 0.012, 0.3)
                .paint((BLUSH, '#FFF0CF', '#DCEBFA', '#E6DBF7')[j * 2 + (i > 0)])
                .move(i * 0.262, -0.21, 0.15 + j * 0.3)
            )
            chest.append(ball(0.018, 6, 4).paint(GOLD).move(i * 0.262, -0.235, 0.29 + j * 0.3))
    room.add(join(chest + [legs(1.1, 0.42, 0.12, 0.028)]).move(2.0, BACK - 0.25, 0))
    room.add(gift(0.22, MINT, PINK).turn(8).move(2.02, BACK - 0.25, 0.76), table_lamp(0.46, SKY).move(2.38, BACK - 0.24, 0.76))
    room.add(vase(0.26, LILAC, r=0.13, inside=posy(0.13, (PEACH, WHITE, PINK, SUN))).move(1.68, BACK - 0.25, 0.76))


def drawers():
    """the desk and its edge as its designer has them, seen below whatever she chooses for a couple; the chair beside it would tinge them. They have no
    knobs: a single one beside a panel is a stray dot"""
    for x in (-0.58, 0, 0.58):
        for z in (0.125, 0.405):
            room.add(box(0.566, 0.03, 0.268, 0.012, 0.6).paint('#A2CBB5', '#B4D8C3').bright().move(x, DESK + 0.36, z))
    room.add(box(1.885, 0.05, 0.064, 0.024, 0.7).paint(mix(OAK, COCOA, 0.2), OAK).bright().move(0, DESK + 0.407, 0.6952))


def desk_top():
    """a sheet of its own, with the soft shadows of all that always stands there"""
    wide, deep = 1.84, 0.79
    s = Sheet((-wide / 2, DESK - deep / 2, 0.7605), (1, 0, 0), (0, 1, 0), wide, deep, OAK, fine=0.5, gap=0.0002)
    for at, size, power in (
        ((-0.83, -0.03), (0.26, 0.22), 2),
        ((-0.61, -0.11), (0.19, 0.16), 2),
        ((0.75, 0.04), (0.44, 0.36), 3),
    ):
        around = round_outline(1, 24, power) * size + (at[0] + wide / 2, at[1] - DESK + deep / 2)
        shadow = s.add(np.clip(around, 0, (wide, deep)), OAK, 1)
        shadow.colours[-1, :3] = rgb(mix(OAK, PLUM, 0.75))
    room.add_sheet(s)


def middle():
    room.add(desk(hearts=0.17).move(0, DESK, 0), tall_chair(seat=0.45).move(0, CHAIR + 0.06, 0))
    desk_top()
    drawers()
    # Low enough that no flower looks over the desk to who sits behind it.
    t = np.linspace(-1, 1, 61)
    cord = np.c_[t * 0.8, t * 0 - 0.3, 0.65 - 0.13 * np.abs(np.sin(t * np.pi)) ** 0.8]
    room.add(chain(cord, (0.046, 0.036), (PINK, WHITE, PEACH, ROSE, WHITE)))
    room.add(*(full_bow(0.18, PINK, 0.75).move(x, -0.31, 0.648) for x in (-0.8, 0.8)))  # tied to the corners
    top = 0.76
    room.add(vase(0.17, MINT, r=0.1, inside=posy(0.1, (PINK, WHITE, ROSE, PEACH), 5)).move(-0.84, -0.02, top))
    room.add(pile((LILAC, PEACH, MINT), 0.22, 2).move(0.74, 0.05, top))
    pot = (
        turned([(0, 0), (0.04, 0), (0.045, 0.1), (0.038, 0.1), (0.035, 0.02), (0, 0.02)], 12).paint(SUN).move(-0.62, -0.1, top)
    )
    pens = [
        tube([(0, 0, 0.02), (x, y, 0.17)], 0.007, 5).paint(c).move(-0.62, -0.1, top)
        for x, y, c in ((0.03, 0, PINK), (-0.03, 0.01, SKY), (0, -0.03, MINT), (0.01, 0.03, LILAC))
    ]
    room.add(pot, *pens)


def guests_side():
    """what the designer sees behind her visitors"""
    room.add(dress_rail(1.35).turn(180).move(-2.35, FRONT + 0.45))
    room.add(
        pot_plant(1.35, PINK, 13, fine=True).move(1.75, FRONT + 0.45), dress_form('#FFFDF8', PINK, 1.55).turn(160).move(2.6, FRONT + 0.6)
    )
    room.add(framed(SKY, 0.42, 0.5, 'heart').turn(180).move(1.66, FRONT + 0.02, 1.19))  # higher up the way back would lie over it
    room.add(bunting((-3.3, FRONT + 0.06, 2.75), (-1.45, FRONT + 0.06, 2.85), 0.16, 9, 0.15))
    room.add(bunting((1.45, FRONT + 0.06, 2.85), (3.3, FRONT + 0.06, 2.75), 0.16, 9, 0.15))


walls()
left_wall()
keepsakes()
room.add_sheet(floor())
window_place()
left_side()
right_side()
middle()
guests_side()
room.spot('designer', 0, CHAIR)
room.spot('couple', 0, VISITORS, 0.15)
room.spot('cup', *CUP, 0.764)
room.write(
    sys.argv[-1] + '/rooms/office.glb',
    Look(
        sun_from=(-1, -0.22, 0.62),
        people_from=(-0.5, -0.6, 0.5),  # low, or cheeks and chins are in the shade: on men it looks like stubble
        people_shadow='#E0ACA0',
        sun='#FFE3B8',
        sun_power=5.5,
        sun_softness=2.5,
        sky='#F6F1FF',
        sky_power=0.74,
        exposure=1.08,
        panels=[
            ((-1.6, -2.6, 4.6), (0, 0.8, 0.8), 3, 2, '#FFF4E6', 170),
            ((0.8, 1.2, 4.6), (0, -3.0, 1.0), 3, 2, '#FFF4E6', 150),
        ],
        shadow='#A06A5C',
    ),
    picture=640,
)
