"""Clear pictures over the whole head texture, on which the spa paints what it finds on faces and what its tools lay there."""
from pathlib import Path
import numpy as np
from scipy.ndimage import gaussian_filter
import face
import paint
from sdf import ramp

# 0: as on flat paper that was laid on; 1: as a lamp before the face would throw it on
FRONTAL = .75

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

    def splash(self, x, z, size, colour, seed, shine=.8):
        """Paint or icing that was thrown there: its arms end in round drops, and some have flown on."""
        random = np.random.RandomState(seed)
        dx, dz = self.at(x, z)
        dx, dz = dx / size, dz / size
        thick, arms = (.64 / np.maximum(np.hypot(dx, dz), 1e-3)) ** 4, 7
        for k in range(arms):
            a, long, drop = (k + random.uniform(-.3, .3)) * 2 * np.pi / arms, random.uniform(.72, 1.18), random.uniform(.13, .23)
            for far, wide in ((.55, .15), (.55 + .5 * (long - .55), .10), (long, drop)):
                thick += (wide / np.maximum(np.hypot(dx - far * np.cos(a), dz - far * np.sin(a)), 1e-3)) ** 4
            if k % 3 == 0:
                thick += (.6 * drop / np.maximum(np.hypot(dx - (long + .42) * np.cos(a), dz - (long + .42) * np.sin(a)), 1e-3)) ** 4
        return self.heap(np.sqrt(np.clip(1 - thick ** -.5, 0, 1)), colour, shine=shine)

    def smear(self, x, z, size, colour, turn=0.0):
        """Somebody has wiped a hand there: three fingers side by side, thick where they began and thin where they left."""
        dx, dz = self.at(x, z, turn)
        dx, dz, high = dx / size, dz / size, 0
        for beside, start, end in ((-.52, -1.0, .75), (0, -1.2, 1.25), (.52, -.85, .95)):
            along = np.clip(dx, start, end)
            wide = .27 - .13 * (along - start) / (end - start)
            high = np.maximum(high, dome(np.hypot(dx - along, dz - beside - .16 * along ** 2), wide) * (1 - .35 * (along - start) / (end - start)))
        return self.heap(high, colour, shine=.6)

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
