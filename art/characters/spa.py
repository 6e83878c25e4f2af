"""The spa's pictures on faces:  /usr/bin/python3 spa.py

What it finds there (dirt.py), foam and masks (lather.py), and what its other tools lay on."""
import numpy as np
from scipy.ndimage import gaussian_filter
import eyes
import face
from dirt import HONEY, blossom, cold, daisy, heart, pores, sleepy, spots, stains
from lather import brushed, clay, foam
from sdf import ramp, vec
from skeleton import HEAD
from spa_layer import Layer, write

# How far the lower lid comes up to a closed eye, of the whole way, and the most that a picture slides on the skin below it; the game knows both
LOWER_LID, STILL = eyes.LOWER_WAY, .16
SKY = (.40, .66, .93)


def brush(path, firm, size=64):
    """The round tip of a tool. That of most is soft; a mask is thick cream, which ends in a clear round edge."""
    y, x = np.mgrid[0:size, 0:size] / (size - 1) * 2 - 1
    write(path, np.ones((size, size, 3)), ramp(.98, firm, np.hypot(x, y)))


def water(faces):
    """A few clear drops that sit on the skin, and some that run: skin shows in them, and a little rainbow where light leaves them. Many small ones would
    be a rash. None on brows and lips, nor on the lids or where closed eyes draw skin up: drawn out, they would be tears."""
    layer = Layer(faces)
    above = ((-5.4, 7.0, .50, 2.4), (4.3, 7.3, .42, 1.6)) if faces == 'girl' else ((1.5, 7.9, .50, 2.4),)          # flowers are beside it
    for x, z, size, way in (*above, (8.6, -7.0, .42, 0), (-7.6, -9.2, .55, 2.0), (6.1, -10.6, .46, 1.6), (-3.0, -12.2, .42, 0)):
        dx, dz, runs = layer.x - x, layer.z - z, way > 0
        if runs:                                                                   # the way that it came down
            layer.add((.95, .98, 1), .40 * ramp(size * .6, size * .2, np.abs(dx)) * ramp(0, size, dz) * ramp(way, .5, dz))
        dx, dz = dx * (1 + .45 * np.clip(dz / size, 0, 2) * runs) / size, dz * np.where(dz > 0, .72 if runs else 1, 1) / size
        far, away = np.hypot(dx, dz), ramp(-.8, .9, dx * .6 - dz * .8)
        layer.add((.92, .97, 1), .62 * ramp(1.04, .90, far))
        layer.add((.44, .78, 1), .80 * ramp(.62, .98, far) * ramp(1.06, .92, far) * (1 - .6 * away))
        for colour, ring in (((1, .56, .76), .74), ((1, .90, .46), .58), ((.50, .92, .78), .42)):
            layer.add(colour, .7 * np.exp(-((far - ring) / .09) ** 2) * ramp(.6, .95, away))
        layer.add((1, 1, 1), ramp(.36, .20, np.hypot(dx + .30, dz - .34)))
    return layer


def shine(path, faces):
    """Light on skin that is clean: a soft bloom on cheeks and forehead, and a small gleam in it. Hard white streaks would be cream on dark skin."""
    layer, clear = Layer(faces, 256), 0
    for x, z, wide, high, turn in ((-7.0, -4.9, 2.1, 1.2, -14), (6.8, -4.9, 1.9, 1.1, 14), (-1.6, 7.0, 4.6, 1.5, 4)):
        dx, dz = layer.at(x, z, turn)
        clear = clear + .26 * np.exp(-(dx / wide) ** 2 - (dz / high) ** 2)
    for x, z, wide, high, turn in ((-7.6, -4.5, .8, .34, -14), (6.4, -4.6, .6, .28, 14), (-2.8, 7.2, 1.5, .42, 9)):
        dx, dz = layer.at(x, z, turn)
        clear = clear + .32 * ramp(1.5, .2, np.hypot(dx / wide, dz / high))
    write(path, np.ones((256, 256, 3)) * (1, .96, .88), np.where(clear > .01, clear, 0) * layer.front, 0)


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


def strip(path, used=False):
    """The strip for a nose in the hand: as the game draws it on a face (Head.frag). Peeled off, it has the heart from there."""
    z, x = np.mgrid[-1.8:1.8:144j, -2.3:2.3:184j]

    def inside(x, z):
        far = np.abs([x, z + .03 * x * x - .04]) - np.array([np.full(x.shape, 1.24), .66 - .48 * np.exp(-1.7 * x * x)])
        return .85 - np.hypot(*np.maximum(far, 0)) - np.minimum(far.max(0), 0)
    edge = inside(x, z)
    rise = ramp(.45, 0, edge) ** 2
    light = np.clip((inside(x + .05, z - .05) - inside(x - .05, z + .05)) * 8, -1, 1)                  # from the upper left
    picture = np.array((.97, .96, .95)) * (1 + (.12 * light - .07)[..., None] * rise[..., None] * vec(1, .9, .75))
    for at, size, colour in ((0, .62, HONEY),) if used else ((-1.28, .27, SKY), (0, .36, SKY), (1.28, .27, SKY)):
        far = heart((x - at) / size, (z - .02) / size)
        picture += ramp(1.08, .92, far)[..., None] * (np.array(colour) - picture)
    write(path, picture, ramp(-.02, .03, edge))


SPA = dict(girl=('Spa', dict(mask_004=sleepy, noseStrip_001=pores, steam_001=cold, pouch_001=sleepy, concealer=spots, spa_water_002=water)),
           boy=('Spa_boy', dict(mask=sleepy, noseStrip_001=pores, steam_001=cold, eyebags=sleepy, freckle=spots, spa_water=water)))


def main():
    brush('brush/brush', .55)
    brush('brush/cream', .80)
    foam('Spa/canvas_foam', 'girl')
    clay('Spa/canvas_mask', 'girl', (.58, .84, .74), (.72, .92, .83))
    brushed('Spa/canvas_mask_brushed', 'girl')
    strip('Spa_boy/strip')
    strip('Spa_boy/strip_used', used=True)
    for faces, (folder, layers) in SPA.items():
        for name, make in layers.items():
            make(faces).save(f'{folder}/{name}')
        still(f'{folder}/still', faces)
        shine(f'{folder}/shine', faces)
        for kind, end in enumerate(('', '_1', '_2')):
            stains(faces, kind).save(f"{folder}/{dict(girl='cleanser_002', boy='stains')[faces]}{end}")
    for folder, start in (('Spa', 'pimple'), ('Spa_boy', 'boy_pimple')):
        blossom(f'{folder}/{start}_001')
        daisy(f'{folder}/{start}_002')


if __name__ == '__main__':
    main()
