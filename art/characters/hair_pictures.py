"""Pictures of hair, all in grey: the game tints them."""
import numpy as np
from scipy.ndimage import gaussian_filter1d
from paint import blob, save
from sdf import ramp


def combed_strands(size):
    """How light hair is: strands that come up among others, run along for a while and go down again, and bend a little on their way. Straight
    ones from end to end would be grooves in wood."""
    random, place = np.random.RandomState(3), np.arange(size)
    light = 0
    for wide, long, much in ((.7, 9, .9), (1.5, 13, 1), (3.2, 17, .6), (8, 22, .25)):
        streaks = gaussian_filter1d(gaussian_filter1d(random.randn(size, size), wide, 1, mode='wrap'), long, 0, mode='wrap')
        light = light + much * streaks / streaks.std()
    bend = 2.6 * np.sin(2 * np.pi * place / size) + 1.1 * np.sin(4 * np.pi * place / size + 1)
    light = np.stack([np.interp(place + by, place, row, period=size) for row, by in zip(light, bend)])
    return .875 + .062 * np.tanh(light / light.std() * .8)


def combed_hair(size):
    """Soft strands along v, a gentle band of light."""
    v = np.linspace(0, 1, size)[:, None]
    return combed_strands(size) * (.86 + .14 * ramp(0, .2, v)) + .07 * blob(0, v - .38, 1, .10)


def hair(path, size=128):
    """Combed strands, all in grey; they are so soft along their way that half as many rows hold them."""
    return save(path, np.repeat(combed_hair(size)[::2, :, None], 3, 2), 40)


def first_hair(path, width=128, height=80):
    """Fine hair that begins at v = .3, each a little further on, and soon covers the skin: from afar, both ends of a repeated picture mix."""
    random = np.random.RandomState(8)
    v = (np.arange(height)[:, None] + .5) / height
    fine, tuft = (each / each.std() for each in (gaussian_filter1d(random.randn(width), wide, mode='wrap') for wide in (.9, 4)))
    clear = ramp(0, .37, v - .37 - .033 * fine - .024 * tuft)
    grey = .88 + .05 * np.clip(fine, -1.5, 1.5) + 0 * v
    return save(path, np.dstack([np.repeat(grey[..., None], 3, 2), clear]))


def first_hairs(random, far, wide, grey, tint, roots, length, lean, short=1.0):
    """Fine single hairs, no two alike, over a breath of their colour (tint) on the skin; thin hair is warm, as skin shines through it.
    All measures are angles from the middle of the head; far: of the picture's rows from the hairline, wide: that of its width."""
    width = grey.shape[1]
    x, soft = (np.arange(width) + .5) / width * wide, .75 * wide / width
    tuft, flow = (each / each.std() for each in (gaussian_filter1d(random.randn(width), size, mode='wrap') for size in (9, 26)))
    clear = tint * ramp(-.06 * short, .08 * short, far - .008 * tuft) ** 1.3
    for i, root in enumerate(random.permutation(roots)):
        column = int(i * .618034 % 1 * width)                                               # evenly, but in no order
        along = far - root - .008 * tuft[column] + .02 * short * random.rand() ** 5                # a few begin earlier
        aside = lean * (.9 * flow[column] + random.randn()) * along * np.exp(-along / .12)
        off = np.abs((x - x[column] - aside + wide / 2) % wide - wide / 2)
        grown = np.clip(along / .055, 0, 1)
        half, long = random.uniform(.0026, .0046) * short ** .5 * (.4 + .6 * grown), random.uniform(*length)
        hair = random.uniform(.62, .95) * (.25 + .75 * grown) * ramp(half + soft, half - soft, off) * ramp(-.003, .008, along) * ramp(long + .12, long, along)
        clear = hair + clear * (1 - hair)
        grey = grey + (random.uniform(.62, 1.09) - grey) * hair * ramp(.25, .12, far) / np.maximum(clear, .001)
    clear = 1 - (1 - clear) * ramp(.13 * short, .05 * short, far - .004 * tuft)
    return np.dstack([grey[..., None] * (1 - (1 - clear[..., None]) * [-.10, .12, .35]), clear])


def hairline(path, width=512, height=112):
    """Where combed hair grows out of the skin, for a quarter of the way round the head. Behind it is what hair() paints."""
    far = np.interp((np.arange(height) + .5) / height, [.18, .88, .92, 1], [-.15, .18, .26, .42])[:, None]             # see locks.combed()
    grey = np.tile(combed_strands(width // 4)[int(.9 * width / 4)], 4) + 0 * far
    return save(path, first_hairs(np.random.RandomState(7), far, 1.5, grey, .45, .115 * np.linspace(0, 1, 900) ** .8 - .028, (.05, .16), .34, .65), 64)


def stubble(path, width=128, height=192):
    """Very short hair, from its edge (v = .15), where it is sparse, to the crown (.88): from afar, beginning and end of a repeated picture mix."""
    random = np.random.RandomState(6)
    far = np.interp((np.arange(height) + .5) / height, [0, .15, .56, .88, 1], [-.17, -.07, .19, 2.3, 3])[:, None]
    grain = gaussian_filter1d(gaussian_filter1d(random.randn(height, width), 1.0, 1, mode='wrap'), 5, 0)
    grey = .88 + .055 * np.clip(grain / grain.std(), -2, 1.7) * ramp(2.6, 1.5, far)
    return save(path, first_hairs(random, far, .63, grey, .55, .15 * np.linspace(0, 1, 380) ** .9 - .03, (.02, .05), .15), 64)
