"""What the spa finds on faces. A child laughs before it washes: paint, icing and scribbles. All of that goes with the foam; what other tools are for
belongs to the skin, or a washed face would still look dirty."""
import numpy as np
import paint
from sdf import ramp
from spa_layer import Layer, dome, write

BLUE, MINT, SUN, LILAC, LIME, PINK = (.26, .58, .95), (.30, .80, .66), (1, .80, .24), (.66, .48, .92), (.50, .80, .28), (1, .58, .76)
BEAD = (.70, .47, .97)                      # never blue, which looks like tears, nor rose: on dark skin that looks like a rash
PERIWINKLE = (.66, .68, 1)

# The places that the concealer treats, in pixels of the 512 x 512 texture, from its lower left corner
BLEMISHES = dict(girl=[(162, 233), (306, 233), (256, 197)], boy=[(154, 296), (181, 304), (279, 304), (307, 296)])

# The snowflake: where, how large, and how far turned. Hers is on the tip of the nose and ends before its wings, which a laugh draws apart; his is
# between the brows, because sprinkles lie on his nose; foam comes down to cover it.
FLAKES = dict(girl=(-.1, -4.4, 1.15, 8), boy=(-.1, 4.85, .95, 8))

# Of the moons below tired eyes: a laugh draws the skin above them up to the lashes
MOON = (5.7, -5.75)


def stains(faces, kind):
    """Finger paint, icing and felt pen: somebody has been decorating, everybody in another way. Most of what lies on a face goes with the foam.

    No picture lies right below the eyes: a laugh draws that skin up to the lashes. All kinds lie at the same places, which the game knows
    (SpaFacePoints): between the brows, where no fringe or scarf hides them, and wherever foam comes."""
    layer = Layer(faces)
    if faces == 'girl':
        if kind == 0:
            layer.hand(0, 5.45, 1.45, BLUE, -8).splash(-.9, -11.05, .68, LIME, 62)
        elif kind == 1:
            layer.swirl(0, 5.65, 1.4, (1, .62, .80)).hand(-.9, -11.05, .8, LILAC, 10)
        else:
            layer.splash(0, 5.65, 1.3, SUN, 9).swirl(-.9, -11.05, .78, (.62, .90, .98))
        return doodle(layer, kind)
    if kind == 0:
        return layer.splash(1.3, 7.6, 1.3, SUN, 5).hand(7.0, -9.2, 1.8, BLUE, 12, -1).swirl(-6.8, -8.6, 1.6, (1, .66, .82)).splash(1.4, -12.3, 1.0, LILAC, 11)
    if kind == 1:
        return layer.swirl(1.3, 7.6, 1.4, (.62, .90, .98)).splash(7.0, -9.1, 1.4, LIME, 4).hand(-6.8, -9.1, 1.8, LILAC, -12).splash(1.4, -12.3, 1.0, BLUE, 5)
    return layer.hand(1.3, 7.3, 1.4, MINT, 8).swirl(7.0, -8.7, 1.6, (.62, .88, .36)).splash(-6.8, -9.0, 1.4, BLUE, 9).splash(1.4, -12.3, 1.0, (1, .58, .76), 4)


def doodle(layer, kind):
    """Two of a star, a heart, a snail, a flower and a moon, beside the chin, where a laugh moves skin without folding it."""
    t = np.linspace(0, 2 * np.pi, 60)
    star = [(r * np.sin(a), r * np.cos(a)) for a, r in zip(np.linspace(0, 2 * np.pi, 11), [1, .45] * 5 + [1])]
    heart = np.c_[1.02 * np.sin(t) ** 3, .85 * np.cos(t) - .34 * np.cos(2 * t) - .12 * np.cos(3 * t)]
    snail = np.c_[t * np.cos(t * 2), t * np.sin(t * 2)] / 6.6
    flower = np.c_[np.cos(t), np.sin(t)] * (.72 + .28 * np.cos(5 * t))[:, None]
    moon = np.r_[np.c_[np.cos(t[6:54]), np.sin(t[6:54])], np.c_[.45 + .62 * np.cos(t[50:9:-1]), .75 * np.sin(t[50:9:-1])], [(np.cos(t[6]), np.sin(t[6]))]]
    shapes = ((heart, star), (moon, flower), (snail, heart))[kind]
    pens = ((.18, .52, .98), (.96, .34, .68), (.04, .68, .60), (.30, .50, 1), (.62, .42, .96))
    for i, (shape, (x, z, size)) in enumerate(zip(shapes, ((-4.8, -9.8, 1.3), (5.1, -9.7, 1.3)))):
        layer.line(x, z, shape, size, pens[(i + 2 * kind) % 5])
        # A drop of paint on each cheek, outside of what closing eyes draw up. It is pink or lilac, because a blue one looks like a tear.
        dx, dz = layer.at(-8.75 + 17.5 * i, -5.7)
        layer.heap(dome(np.hypot(dx, dz), .55), pens[1 + 3 * ((i + kind) % 2)], shine=.5)
    return layer


def pores(faces):
    """Hundreds and thousands on the nose, for the strip. Dots of one colour would look like a rash, and their shadows together like dirt."""
    layer = Layer(faces)
    for x, z, turn, colour in ((-.95, -4.0, 40, MINT), (.3, -2.3, -20, SUN), (1.0, -3.7, -55, LILAC), (-.65, -3.1, 75, PINK), (.1, -4.2, 10, BLUE)):
        dx, dz = layer.at(x, z, turn)
        layer.heap(dome(np.hypot(dx - np.clip(dx, -.26, .26), dz), .27), colour, shine=.5, shadow=0)
    return layer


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
        layer.heap(dome(np.clip(1 - edge / .5, 0, 1), 1), PERIWINKLE, shine=.12, shadow=.16)
    return layer


def spots(faces):
    """Little golden stars where the concealer goes: they show on every skin, and a washed face is still a clean one."""
    layer, size = Layer(faces), .70 if faces == 'girl' else .65
    for column, row in BLEMISHES[faces]:
        x, _, z = layer.points[row, column]
        dx, dz = layer.at(x, z)
        edge = .78 + .22 * np.cos(5 * (np.arctan2(dx, dz)))
        layer.heap(dome(np.hypot(dx, dz), size * edge), SUN, shine=.5)
    return layer


def pimple(path, colour, wide, strength, size=64):
    """One bump, soft at its edge and with a little light on it; the spa stamps it wherever it wants one."""
    y, x = (np.mgrid[0:size, 0:size] / (size - 1) * 2 - 1) / wide
    y = y * 1.45                                                                    # faces stretch it upwards
    picture = paint.mix(np.ones((size, size, 3)) * colour, (1, .97, 1), .75 * ramp(.55, .15, np.hypot(x + .22, y - .26)))
    write(path, picture, strength * ramp(1.0, .58, np.hypot(x, y)))
