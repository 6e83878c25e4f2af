"""Clear pictures over the whole head texture, on which the spa paints what it finds on faces and what its tools lay there."""
from pathlib import Path
import numpy as np
from scipy.ndimage import gaussian_filter
import face
import paint
from sdf import ramp

# 0: as on flat paper that was laid on; 1: as a lamp before the face would throw it on
FRONTAL = .75

SPRINKLES = (1, .74, .10), (.58, .36, .92), (.36, .76, .30), (1, .52, .10)

GAME = Path(__file__).resolve().parents[2] / 'content' / 'resources'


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
        """Distances from a place along the skin, their axes turned by so many degrees. Where it bends away at cheeks and chin they are shorter:
        seen from the front, as nearly always, what is painted there keeps its form."""
        place = np.unravel_index(np.argmin(np.hypot(self.x - x, self.z - z) + 99 * (self.y > 0)), self.x.shape)
        out = self.out[place] / np.linalg.norm(self.out[place])
        right = np.cross((0, 0, 1), out)
        right /= np.linalg.norm(right)
        up = np.cross(out, right)
        way = self.points - self.points[place]
        dx, dz = way @ right, way @ up
        longer = np.linalg.norm(way, axis=-1) / np.maximum(np.hypot(dx, dz), 1e-6)
        a, dx, dz = np.radians(turn), dx * longer * right[0] ** FRONTAL, dz * longer * up[2] ** FRONTAL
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

    def splash(self, x, z, size, colour, seed, turn=None, shine=.8):
        """Paint that was thrown there, from one side: a lump of uneven rounds, arms that reach on with drops at their ends, and what has flown further.
        turn is where it flew, in degrees from the right upwards."""
        random = np.random.RandomState(seed)
        dx, dz = self.at(x, z)
        dx, dz, thick = dx / size, dz / size, 0
        way = np.radians(random.uniform(0, 360) if turn is None else turn)

        def drop(angle, far, wide, long=1.0):
            along, beside = dx * np.cos(angle) + dz * np.sin(angle) - far, dz * np.cos(angle) - dx * np.sin(angle)
            return (wide / np.maximum(np.hypot(along / long, beside), 1e-3)) ** 4
        for angle, far, wide in ((0, 0, .58), (way + 2.2, .34, .40), (way - 1.7, .30, .44), (way + .3, .42, .36)):
            thick += drop(angle, far, wide)
        for k in range(8):
            angle = way + (k - 3.5) * .72 + random.uniform(-.28, .28)
            long = random.uniform(.72, .95) + .62 * random.uniform(.4, 1) * max(0, np.cos(angle - way)) ** 2
            for far, wide in ((.62, .13), (.62 + .5 * (long - .62), .075)):
                thick += drop(angle, far, wide, 1.7)
            thick += drop(angle, long, random.uniform(.08, .19), 1.25)
        for _ in range(6):
            thick += drop(way + random.normal(0, .5), random.uniform(1.5, 2.3), random.uniform(.05, .15), 1.4)
        return self.heap(np.sqrt(np.clip(1 - thick ** -.5, 0, 1)), colour, shine=shine)

    def smear(self, x, z, size, colour, turn=0.0):
        """Somebody has wiped a hand there: fingers that began thick, not side by side, and left dry streaks."""
        dx, dz = self.at(x, z, turn)
        dx, dz, high = dx / size, dz / size, 0
        for beside, start, end, wide in ((-.66, -.72, .62, .24), (-.18, -1.08, 1.38, .31), (.36, -.92, .98, .27), (.78, -.30, .42, .17)):
            bow = beside + .20 * dx ** 2 + .05 * np.sin(2.6 * dx + 4 * beside)
            along = np.clip(dx, start, end)
            gone = (along - start) / (end - start)
            dry = ramp(-.55, .25, np.sin((dz - bow) * 31 + 2 * beside) + .5 * np.sin((dz - bow) * 53) + 1.9 - 2.9 * gone)
            high = np.maximum(high, dome(np.hypot(dx - along, dz - bow), wide * (1 - .25 * gone)) * (1 - .45 * gone) * (1 - ramp(.35, .7, gone) * (1 - dry)))
        return self.heap(high, colour, shine=.6)

    def hand(self, x, z, size, colour, turn=0.0, side=1):
        """The print of a small hand that slipped: somebody has helped."""
        dx, dz = self.at(x, z, turn)
        dx, dz = dx / size * side, dz / size
        high = dome(np.hypot(dx / .62, (dz + .18) / .58), 1)
        slipped = np.clip(-.25 - dz, 0, 1.1)
        high = np.maximum(high, dome(np.hypot((dx - .22 * slipped) / (.56 - .16 * slipped), (dz + .25 + slipped) / .4), 1) * (.85 - .45 * slipped))
        for at, lean, long in ((-.52, 24, .50), (-.17, 6, .80), (.17, -9, .70), (.48, -26, .58)):
            a = np.radians(lean)
            along = np.clip((dx - at) * -np.sin(a) + (dz - .30) * np.cos(a), 0, long)
            high = np.maximum(high, dome(np.hypot(dx - at + along * np.sin(a), dz - .30 - along * np.cos(a)), .165))
        along = np.clip((dx - .5) * .80 + (dz + .25) * .60, 0, .48)
        high = np.maximum(high, dome(np.hypot(dx - .5 - along * .80, dz + .25 - along * .60), .17))
        return self.heap(high * .9, colour, shine=.5)

    def icing(self, x, z, size, colour, seed, turn=0.0):
        """A dollop that a spoon has left, drawn out to one side, with sprinkles in it."""
        random = np.random.RandomState(seed)
        dx, dz = self.at(x, z, turn)
        dx, dz = dx / size, dz / size
        sum_of = 0
        for cx, cz, wide in ((0, 0, .70), (.60, .08, .44), (.26, .58, .46), (-.36, .54, .40), (-.64, -.06, .46), (-.22, -.60, .42), (.42, -.50, .48), (1.12, .20, .22), (1.45, .34, .12)):
            sum_of = sum_of + np.exp(wide * (1 - ((dx - cx) ** 2 + (dz - cz) ** 2) / wide ** 2) / .09)
        high = np.sqrt(np.clip(.09 * np.log(sum_of + 1e-9), 0, 1) / .75)
        curl = .5 + .5 * np.cos(8.5 * np.hypot(dx, dz) - np.arctan2(dz, dx))
        self.heap(gaussian_filter(high, .8) * (.66 + .34 * curl), colour, shine=.7)
        for k in range(7):
            a, far, lean = 2.4 * k + random.uniform(-.4, .4), .22 + .09 * k, random.uniform(0, np.pi)
            ox, oz = dx - far * np.cos(a), dz - far * np.sin(a)
            along = np.clip(ox * np.cos(lean) + oz * np.sin(lean), -.12, .12)
            self.add(SPRINKLES[k % len(SPRINKLES)], ramp(.105, .06, np.hypot(ox - along * np.cos(lean), oz - along * np.sin(lean))))
        return self

    def flake(self, x, z, size, turn):
        """A snowflake: white, with an edge of ice that shows on light skin."""
        dx, dz = self.at(x, z, turn)
        far, sixth = np.hypot(dx, dz) / size, np.pi / 3
        aside = np.abs((np.arctan2(dx, dz) + sixth / 2) % sixth - sixth / 2)
        along, aside = far * np.cos(aside), far * np.sin(aside)
        line = np.hypot(along - np.clip(along, 0, 1), aside)
        t = np.clip((along - .52) * .5 + aside * .87, 0, .36)
        line = size * np.minimum(line, np.hypot(along - .52 - t * .5, aside - t * .87))
        self.add((.36, .70, 1), .75 * ramp(.24, .13, line))
        return self.add((1, 1, 1), .9 * ramp(.14, .05, line))

    def save(self, path):
        write(path, np.round(self.colour * 48) / 48, self.clear)


def dome(far, size):
    return np.sqrt(np.clip(1 - (far / size) ** 2, 0, 1))


def write(path, colour, clear, colours=None):
    target = GAME / f'{path}.png'
    target.parent.mkdir(parents=True, exist_ok=True)
    paint.save(str(target), np.dstack([colour, clear]), colours)
