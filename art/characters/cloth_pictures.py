"""Pictures of cloth: prints, weaves and lace. What is near white the game tints."""
import numpy as np
from scipy.ndimage import gaussian_filter
from paint import mix, save
from sdf import ramp


SHARP = 1 / 512                            # two pixels of what hem() makes


def hem(wide=.25, high=.5):
    """Places on a gown, from its hem, when shoes are tried below it and one sees it from close by: a picture shows a piece that repeats, or it
    would be coarse. A skirt's `repeat` and `height` make up for that."""
    y, x = np.mgrid[0:512, 0:512] / 512
    return y * high, x * wide


def flower(x, y, cx, cy, radius, soft=.005):
    dx, dy = (x - cx + .5) % 1 - .5, y - cy
    edge = radius * (.62 + .38 * np.abs(np.cos(np.arctan2(dy, dx) * 2.5)))
    return ramp(edge, edge - soft, np.hypot(dx, dy)) * (1 - .6 * ramp(radius * .32, radius * .32 - 1.6 * soft, np.hypot(dx, dy)))


def lace(path, border=(.95, .66, .76)):
    """White cloth with a paper-cut border of flowers at the hem (v = 0)."""
    y, x = hem()
    picture = np.ones((*x.shape, 3)) * (1, .985, .98)
    shapes = np.zeros(x.shape)
    for i in range(8):
        shapes = np.maximum(shapes, flower(x, y, (i + .5) / 8, .085, .046, SHARP))
        shapes = np.maximum(shapes, .75 * flower(x, y, i / 8, .165, .026, SHARP))
        shapes = np.maximum(shapes, .5 * flower(x, y, (i + .5) / 8, .235, .015, SHARP))
    picture = mix(picture, border, shapes)
    scallop = .030 + .014 * np.cos(2 * np.pi * 8 * x)
    return save(path, mix(picture, border, .9 * ramp(scallop + SHARP, scallop, y)), 32)


def vines(path, ground=(.89, .83, .98), border=(1, 1, 1)):
    """Lilac cloth with a white garland of leaves at the hem and blossoms that thin out upwards."""
    y, x = hem()
    shapes = np.zeros(x.shape)
    for i in range(16):
        cx, cy, a = (i + .5) / 16, .10 + .022 * np.sin(i * np.pi / 2), (.7 if i % 2 else 2.4)
        dx, dy = (x - cx + .5) % 1 - .5, y - cy
        along, across = dx * np.cos(a) + dy * np.sin(a), dy * np.cos(a) - dx * np.sin(a)
        shapes = np.maximum(shapes, ramp(SHARP / 2, -SHARP / 2, np.abs(across) - .013 * (1 - (along / .034) ** 2)))
    for i in range(8):
        shapes = np.maximum(shapes, flower(x, y, (i + .25) / 8, .045, .026, SHARP))
        shapes = np.maximum(shapes, .9 * flower(x, y, (i + .75) / 8, .20, .018, SHARP))
        shapes = np.maximum(shapes, .8 * flower(x, y, (i + .25) / 8, .31, .014, SHARP))
        shapes = np.maximum(shapes, .7 * flower(x, y, (i + .75) / 8, .44, .011, SHARP))
    return save(path, mix(np.ones((*x.shape, 3)) * ground, border, shapes), 32)


def mint_vines(path):
    return vines(path, ground=(.76, .93, .88))


def net(path, size=256, colour=(.90, .83, .96)):
    """All-over lace: flowers on a fine net."""
    y, x = np.mgrid[0:size, 0:size] / size
    mesh = np.minimum(np.abs((x + y) * 16 % 1 - .5), np.abs((x - y) * 16 % 1 - .5))
    shapes = .35 * ramp(.10, .05, mesh)
    for i in range(4):
        for j in range(4):
            shapes = np.maximum(shapes, flower(x, (y + .5) % 1, (i + .5 * (j % 2)) / 4 + .125, (j + .5) / 4, .075))
    return save(path, mix(np.ones((size, size, 3)) * (1, .99, .985), colour, shapes), 16)


def edge(path, colour=(.95, .66, .76)):
    """White cloth with a coloured seam and a row of pearls along the hem."""
    y, x = hem()
    pearls = ramp(.29, .29 - 24 * SHARP, np.hypot((x * 24) % 1 - .5, (y - .062) * 24))
    return save(path, mix(np.ones((*x.shape, 3)) * (1, .985, .98), colour, np.maximum(ramp(.032, .032 - SHARP, y), pearls)), 16)


def sky_edge(path):
    return edge(path, colour=(.55, .76, .95))


GOLD, CRIMSON = (.96, .76, .38), (.80, .20, .27)


def festive(path):
    """Crimson cloth with a golden border and golden blossoms."""
    y, x = hem(.5, 1)
    shapes = np.maximum(ramp(.021, .021 - SHARP, y), ramp(.005, .005 - SHARP, np.abs(y - .135)))
    for i in range(10):
        shapes = np.maximum(shapes, flower(x, y, (i + .5) / 10, .078, .040, SHARP))
        shapes = np.maximum(shapes, flower(x, y, i / 10, .170, .013, SHARP))
        for j in range(5):
            shapes = np.maximum(shapes, flower(x, y, (i + .5 * (j % 2)) / 10, .27 + .14 * j, .012, SHARP))
    return save(path, mix(np.ones((*x.shape, 3)) * CRIMSON, GOLD, shapes), 24)


def festive_top(path, size=256):
    """The same cloth without a border."""
    y, x = np.mgrid[0:size, 0:size] / size
    shapes = np.zeros((size, size))
    for i in range(5):
        for j in range(4):
            shapes = np.maximum(shapes, flower(x, y, (i + .5 * (j % 2)) / 5, (j + .5) / 4, .030))
    return save(path, mix(np.ones((size, size, 3)) * CRIMSON, GOLD, shapes), 16)


def spots(x, y, count, seed, shape):
    """Scatter a shape over a tile without a seam: shape(dx, dy, number) returns 0..1; the answer names the number that covers a pixel."""
    random, found = np.random.RandomState(seed), np.zeros(x.shape, int)
    placed = []
    while len(placed) < count:
        best = max(random.rand(24, 2), key=lambda c: min([np.hypot(*((c - o + .5) % 1 - .5)) for o in placed] or [1]))
        placed.append(best)
    for i, (cx, cy) in enumerate(placed):
        dx, dy = (x - cx + .5) % 1 - .5, (y - cy + .5) % 1 - .5
        found[shape(dx, dy, i) > .5] = i + 1
    return found


def scatter(path, colours, count, shape, ground=(1, 1, 1), size=256, seed=5):
    y, x = np.mgrid[0:size * 2, 0:size * 2] / (size * 2)
    which = spots(x, y, count, seed, shape)
    picture = np.ones((size * 2, size * 2, 3)) * ground
    for i in range(count):
        picture[which == i + 1] = colours[i % len(colours)]
    return save(path, picture.reshape(size, 2, size, 2, 3).mean((1, 3)), 48)


def floral(path, third=(.52, .72, .90)):
    """Small paper flowers in three colours."""
    def shape(dx, dy, i):
        turn = np.arctan2(dy, dx) + i
        return (np.hypot(dx, dy) < .052 * (.62 + .38 * np.abs(np.cos(turn * 2.5)))) & (np.hypot(dx, dy) > .015)
    return scatter(path, [(.96, .50, .60), (.99, .78, .36), third], 22, shape)


def poppies(path):
    """The same for red cloth, on which blue ones would turn grey."""
    return floral(path, (.82, .36, .48))


def leaves(path):
    def shape(dx, dy, i):
        a = i * 2.4
        along, across = dx * np.cos(a) + dy * np.sin(a), dy * np.cos(a) - dx * np.sin(a)
        return np.abs(across) < .030 * (1 - (along / .075) ** 2)
    return scatter(path, [(.45, .70, .52), (.62, .82, .62), (.70, .60, .90)], 26, shape)


def hearts(path):
    def shape(dx, dy, i):
        s = 26 if i % 2 else 32
        px, py = np.abs(dx) * s, dy * s
        return (px ** 2 + py ** 2 - 1) ** 3 - px ** 2 * py ** 3 < 0
    return scatter(path, [(.97, .62, .70), (.99, .80, .82)], 16, shape)


def check(path, size=128, colour=(.80, .80, .80), count=4):
    """Gingham: where both stripes meet it is darkest."""
    y, x = np.mgrid[0:size, 0:size] / size * count
    shade = ((x % 1) < .5).astype(float) + ((y % 1) < .5)
    return save(path, 1 - (1 - np.array(colour)) * (shade * .75)[..., None], 8)


def plaid(path, size=128):
    y, x = np.mgrid[0:size, 0:size] / size
    picture = np.ones((size, size, 3))
    for at, width, colour in ((.25, .10, (.62, .62, .66)), (.75, .10, (.62, .62, .66)), (.5, .025, (1, .80, .45))):
        for axis in (x, y):
            picture = mix(picture, np.array(colour), .55 * (np.abs(axis - at) < width))
    return save(path, picture, 16)


def denim(path, size=128):
    random = np.random.RandomState(2)
    y, x = np.mgrid[0:size, 0:size]
    twill = .94 + .06 * (((x + y) % 4) < 2) - .05 * random.rand(size, size)
    return save(path, np.repeat(twill[..., None], 3, 2), 12)


def knit(path, size=128):
    """Rows of little Vs."""
    y, x = np.mgrid[0:size, 0:size] / size * 8
    wave = np.abs(((y + np.abs(x % 1 - .5) * 1.2) % 1) - .5) * 2
    return save(path, np.repeat((1 - .20 * wave ** 3)[..., None], 3, 2), 12)


def terry(path, size=256):
    """Towelling: a soft pile of fine loops that lie in all directions."""
    random = np.random.RandomState(4)
    grain, tufts = random.randn(size, size), gaussian_filter(random.randn(size, size), 6, mode='wrap')
    loops = gaussian_filter(grain, 1.1, mode='wrap') - gaussian_filter(grain, 2.6, mode='wrap')
    pile = loops / loops.std() + .2 * tufts / tufts.std()
    return save(path, np.repeat((.96 + .024 * np.clip(pile, -2.4, 1.6))[..., None], 3, 2), 12)


def weave(path, size=128):
    """Matte cloth of soft threads, some a little thicker; its corner is as light as the rest seems from afar."""
    y, x = np.mgrid[0:size, 0:size] / size * 16
    random = np.random.RandomState(6)
    thick = lambda: np.repeat(random.uniform(.6, 1, 16), size // 16)
    over = (np.floor(x) + np.floor(y)) % 2
    thread = np.where(over, np.sin(np.pi * (x % 1)) * thick()[None], np.sin(np.pi * (y % 1)) * thick()[:, None])
    return save(path, np.repeat((.91 + .09 * thread)[..., None], 3, 2), 12)


def pin(path, size=128):
    """Fine upright stripes."""
    _, x = np.mgrid[0:size, 0:size] / size * 12
    return save(path, mix(np.ones((size, size, 3)), (.80, .82, .90), (np.abs(x % 1 - .5) < .09).astype(float)), 8)


def dots(path, size=256, colour=(.86, .80, .93)):
    """Small paper dots in rows."""
    y, x = np.mgrid[0:size, 0:size] / size * 12
    row = np.floor(y)
    d = np.hypot((x + .5 * (row % 2)) % 1 - .5, y % 1 - .5)
    return save(path, mix(np.ones((size, size, 3)), colour, ramp(.19, .14, d)), 16)


def sun_dots(path):
    return dots(path, 512, (1, .76, .30))


def stripes(path, size=128, colour=(.55, .72, .86), count=8):
    y, _ = np.mgrid[0:size, 0:size] / size
    wave = np.abs((y * count) % 1 - .5)
    return save(path, mix(np.ones((size, size, 3)), colour, ramp(.27, .23, wave)), 16)


def tape(path, size=128):
    """A yellow measuring tape with marks."""
    y, x = np.mgrid[0:size, 0:size] / size
    mark = ((y * 16) % 1 < .22) & (np.abs(x - .5) > np.where((y * 4) % 1 < .25, .12, .3))
    return save(path, mix(np.ones((size, size, 3)), (.35, .25, .3), mark * .9), 8)


VEIL_FOLDS = 6 * np.pi                                         # how far their wave runs from the middle to one side


def tulle(path, size=256):
    """Thicker where one looks along the folds, and with a ribbon around it, so that a child sees it before any wall."""
    y, x = np.mgrid[0:size, 0:size] / size
    fold, head = np.sin((2 * x - 1) * VEIL_FOLDS) ** 2, ramp(.35, .6, y)
    even = .10 + .02 * fold + .12 * ramp(.55, 1.05, np.abs(2 * x - 1))                  # dark hair behind more would turn into a grey, striped block
    clear = (.46 + .14 * fold) * (1 - head) + even * head
    for i in range(12):
        clear = np.maximum(clear, .85 * flower(x, y, (i + .5) / 12, .11, .026))
    rim = np.minimum(np.minimum(x, 1 - x) * 1.6 + .03 * ramp(.8, .95, y), y)            # none in the hair
    side = np.minimum(x, 1 - x)
    begins = ramp(.995, .86, y) * (1 - ramp(.74, .86, y) * ramp(.16, .02, side))          # out of nothing: an edge on the hair would look like a pane of glass
    return save(path, np.dstack([np.ones((size, size, 3)), np.maximum(clear, .9 * ramp(.03, .018, rim)) * begins]))
