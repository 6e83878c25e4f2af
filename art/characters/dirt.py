"""What the spa finds on faces. A child laughs before it washes: paint and icing. All of that goes with the foam; what other tools are for
belongs to the skin, or a washed face would still look dirty."""
import numpy as np
import paint
from sdf import ramp
from spa_layer import Layer, dome, write

BLUE, MINT, SUN, LILAC, LIME, ICE = (.26, .58, .95), (.30, .80, .66), (1, .80, .24), (.66, .48, .92), (.50, .80, .28), (.76, .92, 1)
PETAL, PETAL_TIP, RIM = (.86, .74, 1), (.70, .48, 1), (.50, .28, .86)      # pale tips would melt into fair skin
PERIWINKLE, HONEY = (.66, .68, 1), (1, .74, .16)

VIOLET = (.80, .62, .98)

# How much of what belongs to the skin covers it
FAINT = .9

# The places that the concealer treats, in pixels of the 512 x 512 texture, from its lower left corner
BLEMISHES = dict(girl=[(159, 217), (310, 221), (262, 193)], boy=[(154, 296), (181, 304), (279, 304), (307, 296)])

# The snowflake: where, how large, and how far turned. Hers is on the tip of the nose and ends before its wings, which a laugh draws apart; his is
# between the brows, because sprinkles lie on his nose.
FLAKES = dict(girl=(-.1, -4.4, 1.15, 8), boy=(-.1, 4.85, .95, 8))

# Of the moons below tired eyes: a laugh draws the skin above them up to the lashes
MOON = (5.7, -5.75)


def stains(faces, kind):
    """Finger paint and icing: somebody has been decorating, everybody in another way. Most of what lies on a face goes with the foam. Neat little
    pictures in a row would be stickers: each is large, turned, and drawn out to another side.

    None lies right below the eyes: a laugh draws that skin up to the lashes. The game knows the middle of each (SpaFacePoints):
    hers are almost the same for all kinds, above the gap between the brows, where no scarf hides them, and wherever foam comes. His differ, with the flowers between them."""
    layer = Layer(faces)
    if faces == 'girl':
        if kind == 0:
            layer.smear(-6.9, -7.8, 2.3, MINT, 204).splash(6.8, -7.7, 2.2, LILAC, 11, 35).icing(-.4, 6.9, 1.35, ICE, 3, 24)
            return layer.splash(-.9, -11.2, 1.25, SUN, 5, 200)
        if kind == 1:
            layer.splash(-6.7, -7.6, 2.3, LIME, 4, 150).hand(6.8, -7.7, 2.4, BLUE, 32, -1).splash(.2, 7.0, 1.35, LILAC, 7, 60)
            return layer.icing(-.9, -11.0, 1.25, ICE, 8, 160)
        layer.icing(-6.8, -7.6, 2.3, ICE, 5, 200).smear(7.2, -7.5, 2.4, BLUE, 38).splash(-.1, 7.0, 1.4, SUN, 43, 110)
        return layer.splash(-.8, -11.1, 1.25, LILAC, 20, 330)
    if kind == 0:
        return layer.splash(1.2, 7.3, 1.4, SUN, 139, 97).smear(6.9, -8.5, 2.5, BLUE, 40).icing(-6.7, -8.5, 2.1, ICE, 3, 150).splash(1.4, -12.2, 1.1, LILAC, 11, 200)
    if kind == 1:
        return layer.icing(-1.1, 7.3, 1.45, ICE, 6, 12).splash(6.5, -8.7, 2.3, LILAC, 14, 50).smear(-6.4, -8.6, 2.3, LIME, 207).splash(.6, -12.3, 1.1, BLUE, 5, 160)
    return layer.smear(-2.2, 7.4, 1.45, MINT, 12).splash(7.0, -8.5, 2.3, LIME, 9, 40).hand(-6.8, -8.6, 2.3, BLUE, -30)


def heart(x, z):
    """1 at its edge."""
    return np.hypot(x, z + .17 - .62 * np.sqrt(np.abs(x) + .01))


def pores(faces):
    """A heart with a white rim on the nose, for the strip. Anything finer would smear there, and dots of one colour would look like a rash.
    A nose bends away to all sides: only as a lamp would throw it on does it keep its form."""
    layer = Layer(faces)
    x, z = layer.x / .92, (layer.z + 3.4) / .62
    layer.add((1, 1, 1), ramp(1.38, 1.14, heart(x, z)))
    return layer.heap(dome(heart(x, z), 1.04), HONEY, shine=.5, shadow=0)


def cold(faces):
    """A snowflake: it is cold, and steam melts it. A blue nose would look bruised."""
    return Layer(faces).flake(*FLAKES[faces])


def sleepy(faces):
    """A little moon below each eye: whoever has one is tired. A shade of the skin would look like a bruise, most of all below closed lids."""
    layer = Layer(faces)
    for side in (-1, 1):
        dx, dz = layer.at(side * MOON[0], MOON[1])
        dx, dz = dx * side, dz / .82
        edge = np.minimum(1.36 - np.hypot(dx, dz), np.hypot(dx - .76, dz - .44) - .94)
        layer.add(PERIWINKLE, FAINT * ramp(-.04, .3, edge))
    return layer


def spots(faces):
    """Little hearts where the concealer goes: they belong to the skin and show on every one. Rosy ones would be sore."""
    layer = Layer(faces)
    for column, row in BLEMISHES[faces]:
        x, _, z = layer.points[row, column]
        dx, dz = layer.at(x, z)
        layer.add(VIOLET, FAINT * ramp(1.16, .7, heart(dx / .72, dz / .68)))
    return layer


def blossom(path, size=64):
    """What the squeezer plucks: a little flower, because a round dot on skin is a pimple to everybody."""
    petals(path, size, 1, PETAL, PETAL_TIP, RIM)


def daisy(path, size=64):
    """A smaller one in its middle, which is left to the swab."""
    petals(path, size, .50, (1, 1, 1), (1, .98, .94), (.80, .60, .94))


def petals(path, size, wide, colour, tip, rim):
    y, x = np.mgrid[0:size, 0:size] / (size - 1) * 2 - 1
    far, fan = np.hypot(x, y) / wide, np.abs(np.cos(2.5 * np.arctan2(x, y)))
    inside = far / (.66 + .30 * fan ** .7)
    picture = paint.mix(np.ones((size, size, 3)) * colour, tip, ramp(.45, .95, inside))
    picture = paint.mix(picture, rim, .7 * np.maximum(ramp(.30, .05, fan) * ramp(.2, .4, far), ramp(.84, .96, inside)))
    picture = paint.mix(picture, (.98, .62, .16), ramp(.46, .40, far))
    write(path, paint.mix(picture, (1, .86, .36), ramp(.40, .15, np.hypot(x + .03, y - .04) / wide)), ramp(1.02, .90, inside))
