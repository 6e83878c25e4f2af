"""Foam and clay masks: what lies thick on a face, up to the hairline, and leaves eyes and lips free."""
import numpy as np
from scipy.ndimage import distance_transform_edt, gaussian_filter
import face
import paint
from sdf import ramp
from spa_layer import dome, write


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
    # Towards the nose it goes straight up past the brows' inner ends, which are soft: cream below them would turn them into smoke.
    inner = 3.7 * (1 - (np.abs(np.minimum(aside, 0) / (3.8 - .22 * ramp(0, 8, above))) ** 5 + (np.clip(above - 3.9, 0, 9) / 5.6) ** 5) ** .2)
    top = 8.35 - .045 * (aside + .6) ** 2 * (aside > -.6) - above
    oval = -3.08 * np.sqrt(np.clip(1 - (aside / 3.78) ** 2, 0, 1))
    edge = np.where(aside < 2.1, oval + np.where(aside > 0, 1.8 * ramp(2.1, .6, aside), 1.8 - 1.2 * ramp(-.6, -3.2, aside)), -2.56 + .9 * (1 - np.exp(-.62 * np.maximum(aside - 2.1, 0))))
    return -np.minimum(-np.logaddexp(-2.5 * inner, -2.5 * top) / 2.5, above - edge)


def around_mouth(q):
    """An oval that foam leaves free."""
    return 2.2 * (np.hypot(q[..., 0] / 3.6, (q[..., 2] - face.smile_line(np.abs(q[..., 0])) + .15) / .95) - 1)


def beside_lips(q):
    """A mask ends in a round edge a little way outside of the lips: cream on them, or where skin folds at their corners, would be crumbs."""
    x, z = q[..., 0], q[..., 2]
    free = (paint.lip_places(x, z)[0] > .5) & (q[..., 1] < 0)
    down, across = np.gradient(q, axis=(0, 1))
    middle = np.unravel_index(np.argmin(np.hypot(x, z - face.MOUTH_HEIGHT) + 99 * (q[..., 1] > 0)), x.shape)
    point = abs(down[middle][2]), abs(across[middle][0])
    far = distance_transform_edt(~free, point) - distance_transform_edt(free, point)
    return gaussian_filter(far, 2.5) - .18


def coverage(faces, uneven, from_eyes, from_lips, soft=.9):
    """How thick cream lies: up to the hairline and round the chin, and free around eyes and lips. uneven moves its edge, which is soft, in centimetres."""
    q = face.texture_points(512, faces)
    x, y, z = np.abs(q[..., 0]), q[..., 1], q[..., 2]
    rim = -np.logaddexp(.8 * (.032 * x ** 2 + z - 9.6), .8 * (x - 11.8 + 1.6 * ramp(0, 3, z))) / .8
    # Where two edges come together at the temples they end in a round tip, not in a horn.
    inside = np.minimum(-np.logaddexp(-rim - uneven, -from_eyes(q) - .3 * uneven) + .3, np.minimum(from_eyes(q) + .3 * uneven, (from_lips(q) + .2 * uneven + .15) * soft / .9 - .15))   # round lips it is always flat
    # Behind the cheeks are the ears, and below those the jaw goes on.
    end = 7 * ramp(-4.5, -8.5, z) - 2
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
    lies = gaussian_filter(coverage(faces, uneven, beside_brows, beside_lips, .6), 1.1)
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
    picture = paint.mix(picture, (.68, 1, .87), .9 * paint.blob(aside, above + 7.1 - .05 * aside, 4.4, .75))                    # its edge there looks down, and would be a moustache
    write(path, picture, lies, 0)


def brushed(path, faces, size=512):
    """Where a brush lays the mask: not on the lids, which Head.frag keeps free; from there only thin strips around them would get cream."""
    q = face.texture_points(size, faces)
    far = np.hypot((np.abs(q[..., 0]) - 5.25) / 3.78, (q[..., 2] - face.EYE_MIDDLE[2]) / 3.08)
    write(path, np.ones((size, size, 3)), ramp(.62, .80, far))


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
