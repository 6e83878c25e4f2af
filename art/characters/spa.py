"""What the spa finds on faces and what its tools lay there:  /usr/bin/python3 spa.py

Clear pictures over the whole head texture. A child laughs before it washes: paint, icing and scribbles. All of that goes with the foam; what
other tools are for belongs to the skin, or a washed face would still look dirty."""
from pathlib import Path
import numpy as np
from scipy.ndimage import distance_transform_edt, gaussian_filter
import face
import eyes
import paint
from sdf import ramp
from skeleton import HEAD

GAME = Path(__file__).resolve().parents[2] / 'content' / 'resources'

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

# How far the lower lid comes up to a closed eye, of the whole way, and the most that a picture slides on the skin below it; the game knows both
LOWER_LID, STILL = .46, .16


class Layer:
    """A clear sheet over one face. Colours are mixed in, the clearness grows with them."""

    def __init__(self, faces, size=512):
        q = face.texture_points(size, faces)
        self.points, (self.x, self.y, self.z) = q, np.moveaxis(q, -1, 0)
        self.front = ramp(0, -4, self.y)
        self.colour, self.clear = np.ones((size, size, 3)), np.zeros((size, size))
        down, across = np.gradient(q, axis=(0, 1))
        self.out = np.cross(across, down)

    def at(self, x, z, turn=0.0):
        """Distances from a place along the skin, which bends away at the cheeks; their axes are turned by so many degrees."""
        place = np.unravel_index(np.argmin(np.hypot(self.x - x, self.z - z) + 99 * (self.y > 0)), self.x.shape)
        out = self.out[place] / np.linalg.norm(self.out[place])
        right = np.cross((0, 0, 1), out)
        right /= np.linalg.norm(right)
        up = np.cross(out, right)
        way = self.points - self.points[place]
        dx, dz = way @ right, way @ up
        longer = np.linalg.norm(way, axis=-1) / np.maximum(np.hypot(dx, dz), 1e-6)
        a, dx, dz = np.radians(turn), dx * longer, dz * longer
        return dx * np.cos(a) + dz * np.sin(a), dz * np.cos(a) - dx * np.sin(a)

    def add(self, colour, amount):
        amount = np.clip(amount * self.front, 0, 1)
        total = np.maximum(self.clear + amount * (1 - self.clear), 1e-6)
        share = (amount / total)[..., None]
        self.colour = self.colour * (1 - share) + np.array(colour) * share
        self.clear = total * (total > 1e-5)
        return self

    def heap(self, high, colour, strength=1.0, shine=.8, shadow=.26):
        """Something thick: high is its thickness (0 to 1). It is lit from the upper left, shines there, and throws a little shadow."""
        high = np.clip(high, 0, 1) * self.front
        down, right = np.gradient(gaussian_filter(high, 1.0))
        light = np.clip((down * -1 + right) * 2.6, -1, 1)                                   # rows run upwards
        self.add((.30, .22, .36), shadow * gaussian_filter(np.roll(high, (-3, 3), (0, 1)), 2.0) * (1 - ramp(.05, .3, high)))
        inside = gaussian_filter(ramp(.08, .34, high), .8)                                  # a thick edge is steeper than a point of the picture
        shaded = np.clip(np.array(colour) * (1 + .34 * light[..., None]) + .10 * np.clip(light, 0, 1)[..., None], 0, 1)
        self.add(shaded, strength * inside)
        return self.add((1, 1, 1), shine * inside * ramp(.42, .85, light))

    def splash(self, x, z, size, colour, seed, shine=.8):
        """A smudge with an uneven edge and a few drops beside it."""
        random = np.random.RandomState(seed)
        dx, dz = self.at(x, z)
        turn = np.arctan2(dz, dx)
        high = dome(np.hypot(dx, dz), size * (1 + sum(.13 * np.sin(k * turn + random.uniform(0, 6)) for k in (2, 3, 5))))
        for _ in range(4):
            a, r, small = random.uniform(0, 6.3), size * random.uniform(1.35, 1.7), size * random.uniform(.18, .30)
            high = np.maximum(high, dome(np.hypot(dx - r * np.cos(a), dz - r * np.sin(a)), small))
        return self.heap(high, colour, shine=shine)

    def hand(self, x, z, size, colour, turn=0.0, side=1):
        """The print of a small hand: somebody has helped."""
        dx, dz = self.at(x, z, turn)
        dx, dz = dx / size * side, dz / size
        high = dome(np.hypot(dx / .62, (dz + .18) / .58), 1)
        for at, lean, long in ((-.50, 17, .62), (-.17, 5, .78), (.17, -6, .74), (.48, -18, .56)):
            a = np.radians(lean)
            along = np.clip((dx - at) * -np.sin(a) + (dz - .30) * np.cos(a), 0, long)
            high = np.maximum(high, dome(np.hypot(dx - at + along * np.sin(a), dz - .30 - along * np.cos(a)), .165))
        along = np.clip((dx - .5) * .80 + (dz + .25) * .60, 0, .48)
        high = np.maximum(high, dome(np.hypot(dx - .5 - along * .80, dz + .25 - along * .60), .17))
        return self.heap(high * .9, colour, shine=.5)

    def swirl(self, x, z, size, colour):
        """A rosette of icing, as from a piping bag."""
        dx, dz = self.at(x, z)
        r, turn = np.hypot(dx, dz) / size, np.arctan2(dz, dx)
        ridge = .5 + .5 * np.cos(2 * np.pi * (r * 2.3 - turn / (2 * np.pi)))
        edge = 1 + .07 * np.cos(turn * 7)
        return self.heap(dome(r, edge) * (.50 + .50 * ridge), colour, shine=.5)

    def line(self, x, z, shape, size, colour, wide=.15):
        """A scribble with a felt pen; shape gives points of a line."""
        dx, dz = self.at(x, z)
        points, far = np.array(shape) * size, np.full(dx.shape, 99.)
        near = np.hypot(dx, dz) < size * 1.5
        dx, dz = dx[near], dz[near]
        for a, b in zip(points, points[1:]):
            way = b - a
            t = np.clip(((dx - a[0]) * way[0] + (dz - a[1]) * way[1]) / max(way @ way, 1e-9), 0, 1)
            far[near] = np.minimum(far[near], np.hypot(dx - a[0] - t * way[0], dz - a[1] - t * way[1]))
        return self.add(colour, .94 * ramp(wide * 1.25, wide * .65, far))

    def flake(self, x, z, size, turn):
        """A snowflake: white, with an edge of ice that shows on light skin."""
        dx, dz = self.at(x, z, turn)
        far, sixth = np.hypot(dx, dz) / size, np.pi / 3
        aside = np.abs((np.arctan2(dx, dz) + sixth / 2) % sixth - sixth / 2)
        along, aside = far * np.cos(aside), far * np.sin(aside)
        line = np.hypot(along - np.clip(along, 0, 1), aside)
        t = np.clip((along - .52) * .5 + aside * .87, 0, .36)
        line = size * np.minimum(line, np.hypot(along - .52 - t * .5, aside - t * .87))
        self.add((.36, .70, 1), ramp(.24, .13, line))
        return self.add((1, 1, 1), ramp(.14, .05, line))

    def save(self, path):
        write(path, np.round(self.colour * 48) / 48, self.clear)


def dome(far, size):
    return np.sqrt(np.clip(1 - (far / size) ** 2, 0, 1))


def write(path, colour, clear):
    target = GAME / f'{path}.png'
    target.parent.mkdir(parents=True, exist_ok=True)
    paint.save(str(target), np.dstack([colour, clear]))


# ---- what there is to wash --------------------------------------------------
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


# ---- what the tools lay on --------------------------------------------------
def brush(size=64):
    """The soft round tip of every tool."""
    y, x = np.mgrid[0:size, 0:size] / (size - 1) * 2 - 1
    write('brush/brush', np.ones((size, size, 3)), ramp(.98, .55, np.hypot(x, y)))


def water(faces):
    """Small clear beads that sit on the skin, and some that run: skin shows in them. A grey or dark edge would make metal of them. None on the lids or where closed eyes draw skin up: drawn out, they would be tears."""
    layer, random = Layer(faces), np.random.RandomState(6)
    on_lid = lambda x, z: np.hypot((abs(x) - face.EYE_MIDDLE[0]) / 4.3, (z + 1.8) / 6.2) < 1
    placed = []
    while len(placed) < 26:
        x, z, size = random.uniform(-9, 9), random.uniform(-12, 8.5), random.choice([.22, .28, .34, .42])
        if on_lid(x, z) or any(np.hypot(x - a, z - b) < (size + c) * 1.5 for a, b, c in placed):
            continue
        placed.append((x, z, size))
        dx, dz = layer.x - x, layer.z - z
        runs = size > .3 and random.rand() < .6 and not on_lid(x, z + 1.7) and not on_lid(x, z + 3.4)
        if runs:                                                                   # the way that it came down
            path = ramp(size * .55, size * .15, np.abs(dx - .06 * np.sin(dz * 2))) * ramp(0, size, dz) * ramp(3.4, 1.0, dz)
            layer.add((.90, .97, 1), .30 * path)
        drop = np.hypot(dx * (1 + .45 * np.clip(dz / size, 0, 2) * runs), dz * np.where(dz > 0, .72 if runs else 1, 1)) / size
        layer.add((.78, .91, 1), .80 * ramp(1.04, .90, drop))
        layer.add((.42, .74, 1), .70 * ramp(.55, 1.0, drop) * ramp(1.04, .90, drop) * ramp(-.4, .8, (dz - dx * .6) / size))
        layer.add((1, 1, 1), .80 * ramp(1.0, .2, np.hypot(dx - size * .22, dz + size * .34) / size / .75) * ramp(1.0, .88, drop))
        layer.add((1, 1, 1), ramp(.36, .20, np.hypot(dx + size * .30, dz - size * .30) / size))
    return layer


def shine(faces):
    """Light on skin that has had everything: on cheeks and forehead."""
    layer = Layer(faces)
    for x, z, wide, high, turn in ((-7.2, -4.3, 1.5, .55, -14), (6.6, -4.3, 1.1, .42, 14), (-3.2, 6.9, 2.6, .62, 9), (1.2, 7.3, .7, .42, 0)):
        dx, dz = layer.at(x, z, turn)
        layer.add((1, .99, .95), .62 * ramp(1.3, .35, np.hypot(dx / wide, dz / high)))
    return layer


def strip(faces):
    """What lies round a nose for a while: white, with little hearts, as it looks in the hand. It narrows in the middle, and has a tip towards the
    brows. Fine, because his face is pressed together there."""
    layer = Layer(faces, 1024)
    x, z = layer.x, layer.z + 3.5 + .10 * layer.x ** 2
    middle = np.exp(-(x / .95) ** 2)
    high = np.where(z > 0, 1.0 + .65 * middle, 1.12 + .06 * middle)
    around = lambda x, z: (np.abs(x / 2.2) ** 3 + np.abs(z / high) ** 3) ** (1 / 3)
    layer.add((.34, .16, .16), .36 * ramp(1.34, .92, around(x, z + .16)))
    layer.add((.84, .86, .94), ramp(1.04, .97, around(x, z)))
    layer.add((1, 1, 1), ramp(.97, .84, around(x, z)))
    for across, up in ((0, .85), (-.62, .28), (.62, .28), (-1.38, .30), (1.38, .30), (0, -.22), (-1.02, -.48), (1.02, -.48)):
        dx, dz = (x - across) / .19, (z - up) / .19
        layer.add((.42, .66, .90), ramp(1.25, .85, dx ** 2 + (dz - .6 * np.sqrt(np.abs(dx))) ** 2))
    return layer


def from_lids(q):
    """Centimetres from the skin that a lid draws down when it closes: thick lather on it would tear."""
    aside, above = np.abs(q[..., 0]) - face.EYE_MIDDLE[0], q[..., 2] - face.EYE_MIDDLE[2] - .1
    # Towards the nose the opening is higher still, or it would look cross.
    above = above - np.clip(above, 0, 1.5 * ramp(5.5, 3, aside) + .6 * np.exp(-((aside + 1.1) / 2.1) ** 2))
    # Free as far as the temples, where only a thread would be left; below, a round bow.
    return 3.5 * (np.hypot(aside / np.where(aside > 0, 6.2 - 1.5 * ramp(0, -2.6, above), 4.3), above / 3.55) - 1)


def beside_brows(q):
    """A mask leaves eyes and brows free, out to the temples, or nobody could tell what the face feels. Right below the eyes, Head.frag goes on with an oval
    that stays the same when they close: there, this edge runs inside of it, and leaves it towards the temple."""
    aside, above = np.abs(q[..., 0]) - 5.25, q[..., 2] - face.EYE_MIDDLE[2]
    inner = 3.7 * (1 - np.hypot(np.minimum(aside, 0) / (3.8 - .25 * ramp(3, 6.5, above)), np.clip(above - 3.9, 0, 9) / 5.4))
    top = 8.05 - .045 * (aside + .6) ** 2 * (aside > -.6) - above
    oval = -3.08 * np.sqrt(np.clip(1 - (aside / 3.78) ** 2, 0, 1))
    edge = np.where(aside < 2.1, oval + np.where(aside > 0, 1.8 * ramp(2.1, .6, aside), 1.8 - 1.2 * ramp(-.6, -3.2, aside)), -2.56 + .9 * (1 - np.exp(-.62 * np.maximum(aside - 2.1, 0))))
    return -np.minimum(-np.logaddexp(-2.5 * inner, -2.5 * top) / 2.5, above - edge)


def around_mouth(q):
    """An oval that foam leaves free."""
    return 2.2 * (np.hypot(q[..., 0] / 3.6, (q[..., 2] - face.smile_line(np.abs(q[..., 0])) + .15) / .95) - 1)


def beside_lips(q):
    """A mask follows their own outline, so closely that no ring of skin is left, and rises slowly to its full height. It lies over the upper lip's outer
    ends, which a smile lifts: else its top would be straight. Corners are free: skin folds there, and cream on it would be crumbs."""
    x, z = q[..., 0], q[..., 2]
    lips, _ = paint.lip_places(x, z)
    lips = lips * (z < face.smile_line(x) + 1.38 - .38 * np.abs(x))
    lips = np.maximum(lips, np.hypot(np.abs(x) - face.MOUTH_WIDTH, z - face.smile_line(face.MOUTH_WIDTH)) < .12)
    free = (lips > .5) & (q[..., 1] < 0)
    down, across = np.gradient(q, axis=(0, 1))
    middle = np.unravel_index(np.argmin(np.hypot(x, z - face.MOUTH_HEIGHT) + 99 * (q[..., 1] > 0)), lips.shape)
    point = abs(down[middle][2]), abs(across[middle][0])
    far = distance_transform_edt(~free, point) - distance_transform_edt(free, point)
    return .95 * gaussian_filter(far, 1.2) + .05


def coverage(faces, uneven, from_eyes, from_lips, soft=.9):
    """How thick cream lies: up to the hairline and round the chin, and free around eyes and lips. uneven moves its edge, which is soft, in centimetres."""
    q = face.texture_points(512, faces)
    x, y, z = np.abs(q[..., 0]), q[..., 1], q[..., 2]
    rim = -np.logaddexp(.8 * (.032 * x ** 2 + z - 9.6), .8 * (x - 11.8 + 1.6 * ramp(0, 3, z))) / .8
    # Where two edges come together at the temples they end in a round tip, not in a horn.
    inside = np.minimum(-np.logaddexp(-rim - uneven, -from_eyes(q) - .3 * uneven) + .3, np.minimum(from_eyes(q) + .3 * uneven, (from_lips(q) + .2 * uneven + .15) * soft / .9 - .15))   # round lips it is always flat
    # Behind the cheeks are the ears, and below those the jaw goes on.
    end = 7 * ramp(-4.5, -8.5, z) - .4
    return ramp(-.15, soft - .15, inside) * ramp(end, end - 2, y)


def strokes(q, count):
    """How high cream stands that a broad soft brush has laid: many short sweeps across each other, that follow the round of the face. About 0 to 1."""
    random, across, up = np.random.RandomState(8), np.arctan2(q[..., 0], 4 - q[..., 1]) * 13, q[..., 2]
    height = np.full(up.shape, .4)
    for k in range(count):
        x, z = random.uniform(-13, 13), random.uniform(-14, 10)
        # Outwards from the middle, rising on the forehead and falling on cheeks and chin
        turn = np.sign(x) * np.radians(np.interp(z, (-12, -4, 3, 9), (38, -24, 34, 8)) + random.uniform(-22, 22))
        long, wide, bow = random.uniform(2.6, 4.6), random.uniform(1.0, 1.7), random.uniform(-.05, .05)
        along = (across - x) * np.cos(turn) + (up - z) * np.sin(turn)
        beside = ((up - z) * np.cos(turn) - (across - x) * np.sin(turn) + bow * along ** 2) / wide
        lies = ramp(1.15, .55, np.abs(beside)) * ramp(1.1, .45, np.abs(along) / long)
        hairs = .07 * np.sin(beside * random.uniform(5, 8) + along * .25 + random.uniform(0, 6))
        height += lies * .8 * (random.uniform(.25, .7) + .28 * beside ** 2 + hairs - height)
    return height


def clay(path, faces, colour, light, size=512):
    """A mask: a sheet of cream as a soft brush leaves it, thin enough to show the nose."""
    q = face.texture_points(size, faces)
    aside, above = np.abs(q[..., 0]), q[..., 2]
    height = gaussian_filter(strokes(q, 150), 1.6)
    # Its edge is a thick round one, as uneven as sweeps of a brush leave it.
    uneven = .3 + .9 * (gaussian_filter(height, 4) - .5) + .26 * np.sin(.85 * q[..., 0] + .7)
    lies = coverage(faces, uneven, beside_brows, beside_lips, .6)
    # Lit from above and the left
    up, right = np.gradient(height + .5 * gaussian_filter(coverage(faces, uneven, beside_brows, lambda q: 9, .6), 2.5))
    rise = np.tanh((.5 * right - up) * 18)
    # Smooth where a closing lid draws it out, and on the nose.
    calm = ramp(.9, 1.5, np.hypot((aside - face.EYE_MIDDLE[0]) / 4.2, (above - 1.2) / 3.0)) * ramp(.8, 1.6, np.hypot(aside / 1.9, (above + 4.4) / 2.4))
    picture = paint.mix(np.ones((size, size, 3)) * colour, light, .5 + calm * (.5 * rise + .5 * (height - .5)))
    dark = np.array(colour) * (.50, .62, .62)
    picture = paint.mix(picture, dark, .75 * paint.blob(aside - .74 + .35 * (above + 5.7), above + 5.72, .42, .24))
    picture = paint.mix(picture, dark, .36 * paint.blob(aside, above + 6.0, 1.5, .40))
    picture = paint.mix(picture, dark, .32 * paint.blob(aside - 1.95, above + 4.9, .42, .95))
    picture = paint.mix(picture, (.93, 1, .97), .75 * paint.blob(q[..., 0] + .25, above + 4.2, .60, .55))
    picture = paint.mix(picture, (.68, 1, .87), .8 * paint.blob(aside, above + 7.25 - .05 * aside, 4.4, .62))                    # its edge there looks down, and would be a moustache
    write(path, picture, lies)


def brushed(path, faces, size=512):
    """Where a brush lays the mask: not on the lids. Closed, they are drawn out so long that a dab there would be a block."""
    q = face.texture_points(size, faces)
    over_moons = .65 * ramp(-2.5, -4.5, q[..., 2])                                  # or their tips would look out of it
    # Beside the eyes it stays below them: dabs at the temples would be horns.
    aside, above = np.abs(q[..., 0]) - face.EYE_MIDDLE[0], q[..., 2] - face.EYE_MIDDLE[2]
    temple = np.maximum(above - 3.6, -2.5 - .05 * aside ** 2 - above)
    # Between them a thread up the nose would look like a drip.
    bridge = np.maximum(above - 3.6, -.9 - above)
    from_eyes = np.minimum(from_lids(q), np.where(aside > 0, temple + 9 * ramp(2.5, 0, aside), bridge + 9 * ramp(-3, -1, aside)))
    write(path, np.ones((size, size, 3)), ramp(-.4, 1.9, gaussian_filter(from_eyes, 3) + over_moons))


def foam(path, faces, size=512):
    """White lather: bubbles of three sizes. Where it thins out, whole bubbles end it."""
    random, (y, x) = np.random.RandomState(3), np.mgrid[0:size, 0:size] / size
    shade, thick = np.ones((size, size)), np.zeros((size, size))
    for count, radius in ((90, .030), (180, .018), (300, .010)):
        for cx, cy in random.rand(count, 2):
            dx, dy = (x - cx + .5) % 1 - .5, (y - cy + .5) % 1 - .5
            far = np.hypot(dx, dy) / radius
            shade = np.where(far < 1, .90 + .10 * ramp(1.1, .2, np.hypot(dx / radius + .3, dy / radius - .3)), shade - .05 * ramp(1.35, 1, far) * (far >= 1))
            thick = np.maximum(thick, dome(far, 1) * min(1, radius / .02))
    picture = np.clip(shade, .78, 1)[..., None] * np.array([1, 1, 1]) + (1 - np.clip(shade, .78, 1))[..., None] * np.array([.2, .6, 1])
    write(path, np.clip(picture, 0, 1), coverage(faces, 1.1 * thick - .5, from_lids, around_mouth) * (.50 + .50 * thick))


def still(path, faces, size=256):
    """Closing eyes draw the skin below them up by more than a moon's height. How much higher a picture must be looked up there, so that whatever is
    painted stays where it is: white is STILL of the texture. Right below the lid only plain skin is drawn out."""
    q = face.texture_points(size, faces).reshape(-1, 3)
    x, z = np.abs(q[:, 0]), q[:, 2]
    drawn = eyes.lower_lid_share(q + HEAD) * (face.with_closed_lid(np.stack([x, q[:, 1], z], -1), -LOWER_LID)[:, 2] - z)
    edge = face.EYE_MIDDLE[2] + face.eyelids(np.clip((x - face.EYE_MIDDLE[0]) / face.EYE_WIDTH, -1, 1))[1]
    seen = np.minimum(z + drawn, np.maximum(z, edge - .58))
    high = (np.interp(seen, *face.HEIGHTS[faces]) - np.interp(z, *face.HEIGHTS[faces])).reshape(size, size) / STILL
    assert high.max() < 1
    write(path, np.repeat(gaussian_filter(high, .6)[..., None], 3, -1), np.ones((size, size)))


SPA = dict(girl=('Spa', dict(mask_004=sleepy, noseStrip_001=pores, steam_001=cold, pouch_001=sleepy, concealer=spots, spa_water_002=water, shine=shine)),
           boy=('Spa_boy', dict(mask=sleepy, noseStrip_001=pores, steam_001=cold, eyebags=sleepy, freckle=spots, spa_water=water, shine=shine, strip=strip)))


def main():
    brush()
    foam('Spa/canvas_foam', 'girl')
    clay('Spa/canvas_mask', 'girl', (.58, .84, .74), (.72, .92, .83))
    brushed('Spa/canvas_mask_brushed', 'girl')
    for faces, (folder, layers) in SPA.items():
        for name, make in layers.items():
            make(faces).save(f'{folder}/{name}')
        still(f'{folder}/still', faces)
        for kind, end in enumerate(('', '_1', '_2')):
            stains(faces, kind).save(f"{folder}/{dict(girl='cleanser_002', boy='stains')[faces]}{end}")
    for folder, start in (('Spa', 'pimple'), ('Spa_boy', 'boy_pimple')):
        pimple(f'{folder}/{start}_001', BEAD, 1, .86)
        pimple(f'{folder}/{start}_002', BEAD, .66, .92)                   # its middle, for the swab


if __name__ == '__main__':
    main()
