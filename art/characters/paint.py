"""Textures painted with numpy. Skin, hair and cloth are near white, so that the game can tint them."""
import numpy as np
from PIL import Image
import face
from sdf import ramp


def save(path, picture, colours=160):
    """A palette keeps the files small."""
    pixels = (np.clip(picture, 0, 1)[::-1] * 255).round().astype(np.uint8)
    if pixels.shape[2] == 4:
        pixels[..., 3] = np.minimum(pixels[..., 3] // 8 * 8.26, 255)          # 32 steps of clearness are enough, and pack well
    image = Image.fromarray(pixels)
    if pixels.shape[2] == 3:
        image = image.quantize(colours, method=Image.Quantize.MEDIANCUT, dither=Image.Dither.NONE)
    image.save(path, optimize=True)
    return path


def mix(picture, colour, amount):
    return picture * (1 - amount[..., None]) + np.array(colour) * amount[..., None]


def blob(x, y, width, height):
    return np.exp(-((x / width) ** 2 + (y / height) ** 2))


# ---- faces ------------------------------------------------------------------
def skin(path, look, faces, size=512):
    """look: lips, blush, shadow, beard (colours), lip_strength, shadow_strength, freckles."""
    q = face.texture_points(size, faces)
    x, y, z = q[..., 0], q[..., 1], q[..., 2]
    front = ramp(0, -4, y)
    picture = np.ones((size, size, 3))
    blush = look.get('blush', (1, .60, .56))
    picture = mix(picture, blush, .42 * look.get('blush_strength', 1) * front * blob(np.abs(x) - 7.2, z + 6.3, 2.5, 1.8))
    picture = mix(picture, blush, .14 * front * blob(x, z + 4.6, 1.5, 1.1))
    under_nose = blob(0, z + 5.75 - .16 * x ** 2, 1, .20) * ramp(1.5, .9, np.abs(x)) * front
    picture = mix(picture, (.62, .34, .30), .45 * under_nose)
    picture = mix(picture, blush, .30 * ramp(10.8, 12.4, np.abs(x)) * blob(0, z + 2.4, 1, 4))
    picture = eye_shadow(picture, x, z, front, look)
    if look.get('freckles'):
        picture = freckles(picture, x, z, front)
    if look.get('beard'):
        picture = beard(picture, x, z, y, look['beard'])
    return save(path, lips(picture, x, z, front, look))


def eye_shadow(picture, x, z, front, look):
    t = (np.abs(x) - face.EYE_MIDDLE[0]) / face.EYE_WIDTH
    upper, _ = face.eyelids(np.clip(t, -1, 1))
    above = z - face.EYE_MIDDLE[2] - upper
    lid = ramp(2.0, .1, above) * ramp(-2.5, 0, above) * ramp(1.25, .85, np.abs(t)) * front
    return mix(picture, look.get('shadow', (.93, .72, .68)), lid * look.get('shadow_strength', .45))


def lips(picture, x, z, front, look):
    line = face.smile_line(x)
    width = np.clip(1 - (np.abs(x) / (face.MOUTH_WIDTH - .1)) ** 2.2, 0, 1)
    top = line + .95 * width ** .8 * (1 - .25 * blob(x, 0, .6, 1))
    bottom = line - 1.25 * width ** .7
    inside = ramp(-.04, .14, np.minimum(top - z, z - bottom)) * (width > 0) * front
    picture = mix(picture, look.get('lips', (.93, .50, .52)), inside * look.get('lip_strength', .7))
    seam = blob(0, z - line, 1, .13) * ramp(face.MOUTH_WIDTH + .35, face.MOUTH_WIDTH - .1, np.abs(x)) * front
    return mix(picture, (.45, .14, .17), look.get('seam', .8) * seam)


def freckles(picture, x, z, front):
    random = np.random.RandomState(7)
    for _ in range(34):
        cx, cz = random.uniform(-8.5, 8.5), random.normal(-5.2, .9)
        spot = ramp(.24, .12, np.hypot(x - cx, z - cz)) * front
        picture = mix(picture, (.80, .50, .38), .55 * spot)
    return picture


def beard(picture, x, z, y, colour):
    """Short and neat: along the jaw, and a soft ring around the mouth."""
    x = np.abs(x)
    top = -11.0 + 3.4 * ramp(1.5, 6.5, x) + 4.2 * ramp(6.5, 10.6, x) + 6 * ramp(10.2, 11.9, x)
    behind = 4 - 4.6 * ramp(-9.5, -6, z)                      # the ears stay free
    jaw = ramp(-.2, .3, top - z) * ramp(behind + .4, behind - .4, y)
    height = z - face.smile_line(x) + .5                      # follows the smile
    ring = np.minimum(1 - np.hypot(x / 5.1, height / 3.0), np.hypot(x / 4.1, height / 2.0) - 1)
    return mix(picture, colour, .86 * np.maximum(jaw, ramp(-.03, .06, ring) * (y < -3)))


def eye(path, iris, size=256):
    """White, iris, pupil and two highlights on the same side of both eyes: that makes them lively."""
    y, x = np.mgrid[0:size, 0:size] / (size - 1) * 2 - 1
    r, d, turn = .56, np.hypot(x, y), np.arctan2(y, x)
    picture = np.ones((size, size, 3)) * (1, .985, .97)
    picture *= (1 - .16 * ramp(.20, .62, y))[..., None]
    light = ramp(r * .9, -r, y)[..., None]
    rays = (.5 + .5 * np.sin(turn * 26 + 2 * np.sin(turn * 5)))[..., None]
    disc = np.array(iris) * (.50 + .95 * light) * (.93 + .12 * rays) + .07 * light
    disc = mix(disc, np.array(iris) * .30, ramp(r * .82, r * .97, d))
    amount = ramp(r + .012, r - .012, d)[..., None]
    picture = picture * (1 - amount) + disc * amount
    picture = mix(picture, (.07, .035, .05), ramp(r * .55 + .012, r * .55 - .012, np.hypot(x, y - .01)))
    picture = mix(picture, (1, 1, 1), ramp(.150, .128, np.hypot(x + .17, y - .20)))
    picture = mix(picture, (1, 1, 1), .85 * ramp(.070, .052, np.hypot(x - .20, y + .20)))
    return save(path, picture, 96)


# ---- make-up that the game lays on ------------------------------------------
IRIS = [(.42, .25, .12), (.16, .42, .50), (.20, .36, .22), (.22, .12, .07), (.28, .36, .62), (.45, .46, .30), (.50, .33, .14), (.36, .42, .48), (.30, .22, .42)]
LIPS = [((.78, .40, .42), .35), ((.93, .36, .50), .7), ((.86, .16, .24), .85), ((.95, .48, .42), .7), ((.68, .20, .42), .8),
        ((.80, .42, .36), .7), ((.97, .56, .68), .75), ((.56, .13, .22), .85), ((.75, .36, .62), .75)]
# lashes: how many, longest (share of the card), how much longer outside, thickness
LASHES = [(13, .50, .3, .9), (16, .62, .3, .9), (12, .70, .8, 1.0), (20, .55, .1, .8), (9, .72, .4, 1.3), (18, .78, .5, .9), (14, .66, 1.0, 1.2), (22, .70, .2, .7), (11, .90, .6, 1.1)]
# brows: height of inner end, arch and outer end (0..1), thickness, how rough
BROWS = [(.47, .63, .40, .105, .35), (.46, .58, .42, .080, .2), (.50, .70, .40, .115, .3), (.48, .55, .46, .135, .5), (.36, .66, .44, .095, .3),
         (.50, .66, .30, .110, .6), (.42, .52, .36, .155, .4), (.34, .72, .40, .075, .2), (.46, .60, .40, .190, .8)]


def lipstick(path, number, size=512):
    """Clear but for the lips; number 0 is none."""
    q = face.texture_points(size)
    colour, strength = LIPS[number - 1] if number else ((1, 1, 1), 0)
    white = np.ones((size, size, 3))
    amount = 1 - lips(white, q[..., 0], q[..., 2], ramp(0, -4, q[..., 1]), dict(lips=(0, 0, 0), lip_strength=1, seam=0))[..., 0]
    return save(path, np.dstack([white * colour, (amount * strength)]))


def lashes(path, look, width=256, height=96):
    """Curved strokes, pointed at the tips, thicker at the lid."""
    count, longest, wing, thick = look
    v, u = np.mgrid[0:height, 0:width] / np.array([height, width])[:, None, None]
    clear = .75 * ramp(.10, .05, v)
    for i in range(count):
        root = .06 + .90 * (i + .5) / count
        length = longest * (.62 + .38 * np.sin(np.pi * min(root * 1.1, 1)) + .38 * wing * (root - .5)) * (1 if i % 2 else .86)
        at = np.clip(v / length, 0, 1)
        middle = root + (root - .40) * .16 * at ** 1.6
        half = thick * .0125 * (1 - at ** 1.5) + .0015
        clear = np.maximum(clear, ramp(half + .004, half - .002, np.abs(u - middle)) * (v < length))
    return save(path, np.dstack([np.ones((height, width, 3)), clear]))


def brow(path, look, width=192, height=104):
    """A soft band with a few hairs at its upper edge."""
    inner, arch, outer, thick, rough = look
    v, u = np.mgrid[0:height, 0:width] / np.array([height, width])[:, None, None]
    middle = np.interp(u, [.10, .30, .58, .78, .96], [inner, (inner + arch) / 2 + .03, arch, (arch * 1.15 + outer) / 2.1, outer - .06])
    half = thick * np.interp(u, [.08, .16, .35, .65, .96], [.45, .95, 1, .75, .10])
    hairs = 1 + .22 * rough * np.sin(u * 170 - v * 60) * (v > middle)
    clear = ramp(half * hairs + .022, half * hairs - .022, np.abs(v - middle)) * ramp(.06, .10, u) * ramp(.985, .95, u)
    clear = clear * (.96 + .04 * np.sin(u * 150 - v * 70))
    return save(path, np.dstack([np.ones((height, width, 3)), clear]))


# ---- hair and cloth ---------------------------------------------------------
def hair(path, size=128):
    """Soft strands along v, a gentle band of light, all in grey."""
    random = np.random.RandomState(3)
    at = np.arange(size) / size
    strand = sum(np.sin(2 * np.pi * (f * at + random.rand())) / f ** .5 for f in (2, 4, 7, 11, 17))
    strand = (strand - strand.min()) / (strand.max() - strand.min())
    v = np.linspace(0, 1, size)[:, None]
    grey = (.80 + .14 * strand[None]) * (.86 + .14 * ramp(0, .2, v)) + .07 * blob(0, v - .38, 1, .10)
    return save(path, np.repeat(grey[..., None], 3, 2), 48)


def flower(x, y, cx, cy, radius):
    dx, dy = (x - cx + .5) % 1 - .5, y - cy
    edge = radius * (.62 + .38 * np.abs(np.cos(np.arctan2(dy, dx) * 2.5)))
    return ramp(edge, edge - .005, np.hypot(dx, dy)) * (1 - .6 * ramp(radius * .32, radius * .24, np.hypot(dx, dy)))


def lace(path, size=512, border=(.955, .80, .85)):
    """White cloth with a paper-cut border of flowers at the hem (v = 0)."""
    y, x = np.mgrid[0:size, 0:size] / size
    picture = np.ones((size, size, 3)) * (1, .985, .98)
    shapes = np.zeros((size, size))
    for i in range(8):
        shapes = np.maximum(shapes, flower(x, y, (i + .5) / 8, .085, .046))
        shapes = np.maximum(shapes, .75 * flower(x, y, i / 8, .165, .026))
        shapes = np.maximum(shapes, .5 * flower(x, y, (i + .5) / 8, .235, .015))
    picture = mix(picture, border, shapes)
    scallop = .030 + .014 * np.cos(2 * np.pi * 8 * x)
    return save(path, mix(picture, border, .9 * ramp(scallop + .006, scallop, y)), 32)


def vines(path, size=512, border=(.90, .84, .93)):
    """White cloth with a garland of leaves at the hem and blossoms that thin out upwards."""
    y, x = np.mgrid[0:size, 0:size] / size
    shapes = np.zeros((size, size))
    for i in range(16):
        cx, cy, a = (i + .5) / 16, .10 + .022 * np.sin(i * np.pi / 2), (.7 if i % 2 else 2.4)
        dx, dy = (x - cx + .5) % 1 - .5, y - cy
        along, across = dx * np.cos(a) + dy * np.sin(a), dy * np.cos(a) - dx * np.sin(a)
        shapes = np.maximum(shapes, ramp(.003, -.003, np.abs(across) - .013 * (1 - (along / .034) ** 2)))
    for i in range(8):
        shapes = np.maximum(shapes, flower(x, y, (i + .25) / 8, .045, .026))
        shapes = np.maximum(shapes, .7 * flower(x, y, (i + .75) / 8, .20, .018))
        shapes = np.maximum(shapes, .5 * flower(x, y, (i + .25) / 8, .31, .014))
        shapes = np.maximum(shapes, .35 * flower(x, y, (i + .75) / 8, .44, .011))
    return save(path, mix(np.ones((size, size, 3)) * (1, .985, .98), border, shapes), 32)


def net(path, size=256, colour=(.955, .86, .90)):
    """All-over lace: flowers on a fine net."""
    y, x = np.mgrid[0:size, 0:size] / size
    mesh = np.minimum(np.abs((x + y) * 16 % 1 - .5), np.abs((x - y) * 16 % 1 - .5))
    shapes = .35 * ramp(.10, .05, mesh)
    for i in range(4):
        for j in range(4):
            shapes = np.maximum(shapes, flower(x, (y + .5) % 1, (i + .5 * (j % 2)) / 4 + .125, (j + .5) / 4, .075))
    return save(path, mix(np.ones((size, size, 3)) * (1, .99, .985), colour, shapes), 16)


def edge(path, size=256, colour=(.95, .78, .84)):
    """White cloth with a coloured seam and a row of pearls along the hem."""
    y, x = np.mgrid[0:size, 0:size] / size
    pearls = ramp(.30, .22, np.hypot((x * 24) % 1 - .5, (y - .062) * 24))
    return save(path, mix(np.ones((size, size, 3)) * (1, .985, .98), colour, np.maximum(ramp(.034, .028, y), pearls)), 16)


GOLD, CRIMSON = (.96, .76, .38), (.80, .20, .27)


def festive(path, size=512):
    """Crimson cloth with a golden border and golden blossoms."""
    y, x = np.mgrid[0:size, 0:size] / size
    shapes = np.maximum(ramp(.022, .018, y), ramp(.006, .003, np.abs(y - .135)))
    for i in range(10):
        shapes = np.maximum(shapes, flower(x, y, (i + .5) / 10, .078, .040))
        shapes = np.maximum(shapes, flower(x, y, i / 10, .170, .013))
        for j in range(5):
            shapes = np.maximum(shapes, flower(x, y, (i + .5 * (j % 2)) / 10, .27 + .14 * j, .012))
    return save(path, mix(np.ones((size, size, 3)) * CRIMSON, GOLD, shapes), 24)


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


def floral(path):
    """Small paper flowers in three colours."""
    def shape(dx, dy, i):
        turn = np.arctan2(dy, dx) + i
        return (np.hypot(dx, dy) < .052 * (.62 + .38 * np.abs(np.cos(turn * 2.5)))) & (np.hypot(dx, dy) > .015)
    return scatter(path, [(.96, .50, .60), (.99, .78, .36), (.52, .72, .90)], 22, shape)


def leaves(path):
    def shape(dx, dy, i):
        a = i * 2.4
        along, across = dx * np.cos(a) + dy * np.sin(a), dy * np.cos(a) - dx * np.sin(a)
        return np.abs(across) < .030 * (1 - (along / .075) ** 2)
    return scatter(path, [(.45, .70, .52), (.62, .82, .62), (.95, .66, .52)], 26, shape)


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


def stripes(path, size=128, colour=(.55, .72, .86), count=8):
    y, _ = np.mgrid[0:size, 0:size] / size
    wave = np.abs((y * count) % 1 - .5)
    return save(path, mix(np.ones((size, size, 3)), colour, ramp(.27, .23, wave)), 16)


def tape(path, size=128):
    """A yellow measuring tape with marks."""
    y, x = np.mgrid[0:size, 0:size] / size
    mark = ((y * 16) % 1 < .22) & (np.abs(x - .5) > np.where((y * 4) % 1 < .25, .12, .3))
    return save(path, mix(np.ones((size, size, 3)), (.35, .25, .3), mark * .9), 8)


def tulle(path, size=256):
    y, x = np.mgrid[0:size, 0:size] / size
    clear = .30 - .22 * ramp(.45, 1, y)                       # hardly there over the hair
    edge = .035 + .014 * np.abs(np.sin(x * np.pi * 16))
    clear = np.maximum(clear, .9 * ramp(edge, edge - .012, y))
    for i in range(9):
        for j in range(6):
            clear = np.maximum(clear, .8 * flower(x, y, (i + .5 * (j % 2)) / 9, .13 + j * .15, .016))
    return save(path, np.dstack([np.ones((size, size, 3)), clear]))
