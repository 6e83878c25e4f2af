"""What the make-up scene and the spa lay on faces:  /usr/bin/python3 makeup.py

Make-up: textures for eyes, lashes, lips and brows, each number of the game's catalogue one picture; 000 is none.
Spa: clear pictures of what there is to wash, smooth or soothe, laid over the whole head texture."""
from pathlib import Path
import numpy as np
from scipy.ndimage import gaussian_filter
import face
import paint
from sdf import ramp

GAME = Path(__file__).resolve().parents[2] / 'content' / 'resources'

# The places that the spa's tools treat, in pixels of the 512 x 512 texture, from its lower left corner
BLEMISHES = dict(girl=[(126, 249), (152, 197), (350, 250), (335, 200)], boy=[(154, 296), (181, 304), (279, 304), (307, 296)])


class Layer:
    """A clear sheet over one face. Colours are mixed in, the clearness grows with them."""

    def __init__(self, faces):
        q = face.texture_points(512, faces)
        self.points, (self.x, self.y, self.z) = q, np.moveaxis(q, -1, 0)
        self.front = ramp(0, -4, self.y)
        self.colour, self.clear = np.ones((512, 512, 3)), np.zeros((512, 512))

    def add(self, colour, amount):
        amount = np.clip(amount * self.front, 0, 1)
        total = np.maximum(self.clear + amount * (1 - self.clear), 1e-6)
        share = (amount / total)[..., None]
        self.colour = self.colour * (1 - share) + np.array(colour) * share
        self.clear = total * (total > 1e-5)
        return self

    def splash(self, x, z, size, colour, seed, strength=.85):
        """A smudge with an uneven edge and a few drops beside it."""
        random = np.random.RandomState(seed)
        dx, dz = self.x - x, self.z - z
        turn = np.arctan2(dz, dx)
        edge = size * (1 + sum(.13 * np.sin(k * turn + random.uniform(0, 6)) for k in (2, 3, 5)))
        self.add(colour, strength * ramp(edge, edge - .35, np.hypot(dx, dz)))
        for _ in range(3):
            a, r = random.uniform(0, 6.3), size * random.uniform(1.35, 1.7)
            self.add(colour, strength * ramp(size * .24, size * .14, np.hypot(dx - r * np.cos(a), dz - r * np.sin(a))))
        return self

    def save(self, path):
        write(path, np.round(self.colour * 32) / 32, self.clear)


def write(path, colour, clear):
    target = GAME / f'{path}.png'
    target.parent.mkdir(parents=True, exist_ok=True)
    paint.save(str(target), np.dstack([colour, clear]))


# ---- the spa's layers -------------------------------------------------------
def stains(faces):
    """Chocolate, jam and paint: somebody has been baking."""
    layer = Layer(faces)
    spots = [(-6.8, -5.6, 1.5, (.45, .26, .17)), (5.6, -7.4, 1.1, (.86, .30, .38)), (2.6, 7.0, 1.4, (.42, .66, .86)), (-3.4, 6.4, 1.0, (.98, .78, .34)), (.8, -12.3, 1.0, (.45, .26, .17))]
    for i, (x, z, size, colour) in enumerate(spots):
        layer.splash(x, z, size, colour, i + (9 if faces == 'boy' else 2))
    return layer


def dry(faces):
    """Flour on the cheeks, the forehead and the chin."""
    layer = Layer(faces)
    grain = gaussian_filter(np.random.RandomState(8).rand(512, 512), 3.5)
    grain = np.clip(.75 + .16 * (grain - grain.mean()) / grain.std(), .3, 1)
    for x, z, wide, high in ((-7, -5.5, 2.6, 1.9), (7, -5.5, 2.6, 1.9), (0, 6.8, 4.4, 1.5), (0, -12.2, 2.0, 1.2)):
        layer.add((.97, .95, .90), .62 * paint.blob(layer.x - x, layer.z - z, wide, high) ** .8 * grain)
    return layer


def nose_dots(faces):
    layer = Layer(faces)
    for i in range(15):
        x, z = 1.55 * np.sin(i * 2.4) * (i / 15) ** .5, -4.4 + 1.3 * np.cos(i * 2.4) * (i / 15) ** .5
        layer.add((.36, .24, .22), .75 * ramp(.17, .09, np.hypot(layer.x - x, layer.z - z)))
    return layer


def tired(faces):
    """Hot, dry flushes on cheeks, nose and forehead."""
    layer = Layer(faces)
    for x, z, wide, high in ((6.6, -6.0, 2.2, 1.3), (-6.6, -6.0, 2.2, 1.3), (0, -4.4, 1.4, 1.0), (0, 7.0, 3.4, 1.0)):
        layer.add((.80, .40, .40), .45 * paint.blob(layer.x - x, layer.z - z, wide, high))
    return layer


def eye_bags(faces):
    """Soft violet crescents under the eyes."""
    layer = Layer(faces)
    for side in (1, -1):
        dx, dz = layer.x - side * face.EYE_MIDDLE[0], layer.z - (-4.75)
        bend = dz - .07 * dx ** 2
        layer.add((.50, .36, .58), .62 * np.exp(-(bend / .55) ** 2) * ramp(3.3, 1.8, np.abs(dx)))
    return layer


def blemishes(faces):
    """Small red patches where the concealer goes."""
    layer = Layer(faces)
    for column, row in BLEMISHES[faces]:
        far = np.linalg.norm(layer.points - layer.points[row, column], axis=-1)
        layer.add((.85, .38, .36), .60 * ramp(1.15, .45, far))
    return layer


def pimple(path, colour, size=64):
    """One spot; the spa stamps it wherever it wants one."""
    y, x = np.mgrid[0:size, 0:size] / (size - 1) * 2 - 1
    far = np.hypot(x, y)
    picture = np.ones((size, size, 3)) * colour
    picture = paint.mix(picture, (1, .93, .86), .8 * ramp(.34, .18, np.hypot(x + .08, y - .10)))
    write(path, picture, .9 * ramp(.95, .45, far))


def brush(size=64):
    """The soft round tip of every tool."""
    y, x = np.mgrid[0:size, 0:size] / (size - 1) * 2 - 1
    write('brush/brush', np.ones((size, size, 3)), ramp(.98, .55, np.hypot(x, y)))


def water(faces):
    """Drops that run down the whole face."""
    layer, random = Layer(faces), np.random.RandomState(6)
    for _ in range(70):
        x, z, size = random.uniform(-9, 9), random.uniform(-14, 8), random.uniform(.18, .48)
        dx, dz = layer.x - x, layer.z - z
        drop = np.hypot(dx * (1 + .5 * np.clip(dz / size, 0, 2)), dz * np.where(dz > 0, .55, 1))
        layer.add((.62, .82, .96), .45 * ramp(size, size * .75, drop))
        layer.add((1, 1, 1), .9 * ramp(size * .32, size * .16, np.hypot(dx + size * .3, dz - size * .25)))
    return layer


SPA = dict(girl=('Spa', dict(cleanser_002=stains, mask_004=dry, noseStrip_001=nose_dots, steam_001=tired, pouch_001=eye_bags, concealer=blemishes, spa_water_002=water)),
           boy=('Spa_boy', dict(stains=stains, mask=dry, noseStrip_001=nose_dots, steam_001=tired, eyebags=eye_bags, freckle=blemishes, spa_water=water)))


# ---- make-up ----------------------------------------------------------------
def make_up():
    for folder in ('eyes', 'eyelash', 'lipstick', 'brow'):
        (GAME / 'texture' / folder).mkdir(parents=True, exist_ok=True)
    for number in range(1, 10):
        paint.eye(str(GAME / f'texture/eyes/girl_eyeball_{number:03}.png'), paint.IRIS[number - 1])
    for number in range(10):
        paint.lipstick(str(GAME / f'texture/lipstick/lipstick_{number:03}.png'), number)
        paint.lashes(str(GAME / f'texture/eyelash/eyelash_{number:03}.png'), paint.LASHES[max(number - 1, 0)])
        paint.brow(str(GAME / f'texture/brow/boy_brow_{number:03}.png'), paint.BROWS[max(number - 1, 0)])


def spa():
    brush()
    for faces, (folder, layers) in SPA.items():
        for name, make in layers.items():
            make(faces).save(f'{folder}/{name}')
    for folder, start in (('Spa', 'pimple'), ('Spa_boy', 'boy_pimple')):
        pimple(f'{folder}/{start}_001', (.90, .38, .36))
        pimple(f'{folder}/{start}_002', (.95, .60, .54))


if __name__ == '__main__':
    make_up()
    spa()
