"""Parts of a face from close by: what make-up offers, on its shelves and for wishes."""
from camera import save, shot, taken
import numpy as np
from PIL import Image, ImageDraw, ImageFilter
from portraits import CLEAR, FACE, SKIN_TONES, UNDYED, save_layer, without_skin
from sheet import GAME, person
from stickers import rgb, sunny

ICON = 480

# What make-up offers, from close by: whose face, its middle, the metres that fit, what is worn or painted.
CLOSE_UPS = dict(
    beard=('boy', 0, 1.167, .222, 'boy_beards_{:03}'), moustache=('boy', 0, 1.201, .172, 'boy_moustache_{:03}'),
    eye=('girl', .050, 1.282, .10, dict(EyeBall='texture/eyes/girl_eyeball_{:03}')), lashes=('girl', .0625, 1.3025, .059, dict(Eyelash='texture/eyelash/eyelash_{:03}')),
    lips=('girl', 0, 1.210, .074, dict(Head='texture/lipstick/lipstick_{:03}')), brow=('boy', .056, 1.325, .10, dict(EyeBrow='texture/brow/boy_brow_{:03}')))

WHISKERS = 'beard', 'moustache'
BESIDE_NECK = '#CFE6F8'


def numbers(part):
    """Number 0 shaves."""
    return range(0 if isinstance(CLOSE_UPS[part][-1], str) else 1, 10)


def head(name, role, wears, skin, x=0, y=1.30, high=.46, clip='picture', moment=0, turn=0, **more):
    """somebody from close by; high: metres that fit"""
    one = person(role, wears, skin=SKIN_TONES[role][skin], clip=clip and f'player0{1 if role == "girl" else 2}@{clip}', moment=moment, turn=turn, **more)
    made = shot(f'icon-{name}', [one], ICON, ICON, high, y, eye=(x, y, 5))
    made['job']['camera']['target'][0] = x
    return made


def close_up(part, n, skin, **more):
    role, x, y, high, what = CLOSE_UPS[part]
    wears, paint = ([what.format(n)] if n else [], {}) if isinstance(what, str) else ([], dict(makeUp={place: file.format(n) if n else CLEAR for place, file in what.items()}))
    return head(f'{part}_{n}_{skin}', role, wears, skin, x, y, high, None, **paint, **more)


def round_window():
    disc = Image.new('L', (ICON * 2, ICON * 2))
    ImageDraw.Draw(disc).ellipse((4, 4, ICON * 2 - 5, ICON * 2 - 5), fill=255)
    return disc.resize((ICON, ICON), Image.Resampling.LANCZOS)


def to_face_size(a):
    return a.reshape(FACE, ICON // FACE, FACE, ICON // FACE, -1).mean((1, 3))


def near_window():
    """of a picture on make-up's shelves, with room for its rim"""
    return to_face_size(np.asarray(round_window().resize((ICON - 24, ICON - 24)).crop((-12, -12, ICON - 12, ICON - 12)), float)) / 255


def on_shelves():
    """For the shelves of make-up, which show everybody their own skin: a part of the face in each tone, and what lies on it. How much of
    the skin a thing hides, and its own colour, are what fits all tones best."""
    (GAME / 'faces' / 'near').mkdir(parents=True, exist_ok=True)
    shrink, disc = to_face_size, near_window()
    for part, (role, *_) in CLOSE_UPS.items():
        if part in WHISKERS:
            continue
        tones = range(len(SKIN_TONES[role]))
        shown = numbers(part) if part == 'eye' else range(10)
        pictures = iter(taken([close_up(part, n, tone, brows=UNDYED if part == 'brow' else None) for n in shown for tone in tones]))
        seen = {n: np.stack([np.asarray(sunny(next(pictures), 1.12), float) for _ in tones]) / 255 for n in shown}
        cover = {n: shrink(s[0, ..., 3:]) for n, s in seen.items()}
        seen = {n: np.stack([shrink(one[..., :3] * one[..., 3:]) for one in s]) for n, s in seen.items()}
        # Eyes have no picture without any: the lightest of all is that.
        bare = seen.get(0, np.stack(list(seen.values())).max(0))
        whole = cover[min(cover)] * disc
        for tone in tones:
            face = to_picture(bare[tone] * disc, whole)
            rim = Image.new('RGBA', face.size, '#FFFFFF')
            rim.putalpha(face.getchannel('A').filter(ImageFilter.MaxFilter(7)).filter(ImageFilter.GaussianBlur(.8)))
            save_layer(Image.alpha_composite(rim, face), f'near/{part}_skin_{tone}', 96)
        for n in filter(None, seen):
            mine, skin = seen[n].mean(0), bare.mean(0)
            through = ((seen[n] - mine) * (bare - skin)).sum((0, 3)) / (((bare - skin) ** 2).sum((0, 3)) + 1e-4)
            # What is left of the colour must be one, neither darker than black nor lighter than white.
            most = np.minimum(mine / np.maximum(skin, 1e-3), (1 - mine) / np.maximum(1 - skin, 1e-3)).min(-1)
            through = np.clip(np.minimum(through, most), 0, 1)[..., None]
            through[np.abs(seen[n] - bare).max((0, 3)) < .012] = 1
            save_layer(to_picture((mine - through * skin) * disc, (1 - through) * disc), f'near/{part}_{n:03}', 48)


def near_ground():
    """what is seen beside a neck, in a white rim"""
    disc = Image.fromarray((near_window()[..., 0] * 255).round().astype(np.uint8))
    rim = Image.new('RGBA', disc.size, '#FFFFFF')
    rim.putalpha(disc.filter(ImageFilter.MaxFilter(7)).filter(ImageFilter.GaussianBlur(.8)))
    return Image.composite(Image.new('RGBA', disc.size, BESIDE_NECK), rim, disc)


def without_eyes(face, black):
    """Where their lower ends would come into the picture the cheeks go on. black: the same face with black skin, which only eyes shine in."""
    face, eyes = face.copy(), black[:, :, :3].max(-1) > 40
    eyes[ICON // 4:] = False
    eyes = np.asarray(Image.fromarray(eyes).convert('L').filter(ImageFilter.MaxFilter(15))) > 0
    for row in range(ICON // 4 + 8, -1, -1):
        face[row, eyes[row]] = face[row + 1, eyes[row]]
    soft = np.stack([np.asarray(Image.fromarray(face[..., band].astype(np.uint8)).filter(ImageFilter.GaussianBlur(14))) for band in range(4)], 2)
    wide = Image.fromarray(eyes).convert('L').filter(ImageFilter.MaxFilter(41)).filter(ImageFilter.GaussianBlur(11))
    share = np.asarray(wide, float)[..., None] / 255                             # without an edge on the cheek
    return (face * (1 - share) + soft * share).round().astype(face.dtype)


def whiskers_close_up():
    """Beards and moustaches take the hair's colour, and the skin below them is one picture, too: the game may lighten it until dark hair shows."""
    save_layer(near_ground(), 'near/ground', 32)
    disc, tone = near_window(), np.array(rgb(SKIN_TONES['boy'][1])) / rgb(UNDYED)[0]
    for part in WHISKERS:
        role, x, y, high, what = CLOSE_UPS[part]
        shots = {}
        for n in range(10):
            for skin in ('#000000', '#FFFFFF', SKIN_TONES[role][1])[:2 if n else 3]:
                shots[n, skin] = head(f'{part}_near_{n}_{skin[1:]}', role, [what.format(n)] if n else [], 1, x, y, high, None, whiskers=UNDYED)
                shots[n, skin]['people'][0]['skin'] = skin
        seen = dict(zip(shots, (np.asarray(sunny(picture, 1.12), float) for picture in taken(list(shots.values())))))
        lay = lambda pixels: (to_face_size(pixels[..., :3] * pixels[..., 3:] / 255) / 255 * disc, to_face_size(pixels[..., 3:]) / 255 * disc)
        light, cover = lay(without_eyes(seen[0, SKIN_TONES[role][1]], seen[0, '#000000']))
        save_layer(to_picture(light / tone, cover), f'near/{part}_skin', 96)
        for n in range(1, 10):
            save_layer(to_picture(*lay(without_skin(*([seen[i, skin] for skin in ('#000000', '#FFFFFF')] for i in (0, n))))), f'near/{part}_{n:03}', 32)


def eyes_close_up():
    """Beside lashes and brows everybody sees their own eyes: what differs between them lies on the face's brown ones."""
    disc = near_window()
    for part in ('lashes', 'brow'):
        role, x, y, high, what = CLOSE_UPS[part]
        shots = [head(f'{part}_eyes_{n}', role, [], 1, x, y, high, None, makeUp=dict.fromkeys(what, CLEAR) | dict(EyeBall=f'texture/eyes/girl_eyeball_{n:03}')) for n in range(1, 10)]
        seen = np.stack([np.asarray(sunny(picture, 1.12), float) for picture in taken(shots)]) / 255
        iris = np.clip(np.ptp(seen[..., :3], 0).max(-1, keepdims=True) * 10, 0, 1)
        for n, one in enumerate(seen, 1):
            save_layer(to_picture(to_face_size(one[..., :3] * iris) * disc, to_face_size(iris) * disc), f'near/{part}_eyes_{n:03}', 32)


def to_picture(light, cover):
    """light: times what it covers"""
    colour = np.clip(light / np.maximum(cover, 1e-6), 0, 1)
    return Image.fromarray((np.concatenate([colour, np.clip(cover, 0, 1)], 2) * 255).round().astype(np.uint8), 'RGBA')


def whiskers_photographs():
    """on skin that is light enough for their forms"""
    disc, sky = round_window(), Image.new('RGBA', (ICON, ICON), BESIDE_NECK)
    for part in WHISKERS:
        black = close_up(part, 0, 0)
        black['people'][0]['skin'] = '#000000'
        colours = '#211C26', '#A0632F', '#694026', '#35221C', '#B07A38'
        black, *seen = (np.asarray(picture) for picture in taken([black, *(close_up(part, n, (1, 0, 2, 3, 0)[n % 5], whiskers=colours[n % 5]) for n in range(10))]))
        for n, one in enumerate(seen):
            picture = Image.alpha_composite(sky, sunny(Image.fromarray(without_eyes(one, black)), 1.12))
            picture.putalpha(disc)
            save(picture.resize((320, 320), Image.Resampling.LANCZOS), f'icons/{part}_{n}')
