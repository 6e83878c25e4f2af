"""Portraits: a face, and everything that can lie on it, in content/resources/faces/. The game puts them together: a coloured window, hair
from behind, the face, its eyes, a man's brows, clothes, beard, moustache, hair."""
import subprocess
from concurrent.futures import ThreadPoolExecutor
from camera import save, shot, taken
import numpy as np
from PIL import Image, ImageChops, ImageDraw, ImageFilter
from sheet import GAME, person
from stickers import lit_up, lowered, sunny
from wardrobe import ITEMS

FACE, FINE = 160, 4
SKIN_TONES = dict(girl=['#F7D4B8', '#DDA88E', '#F7D3AD', '#CBA677', '#6A4632'], boy=['#F2CCAD', '#DBA88B', '#F2CCA5', '#CBA679', '#73533D'])     # the game's, from Game/Jobs/People/HomeCategoryExtend.cs
GROUNDS = ['#FBC4D6', '#BDE9DA', '#C4E3FA', '#FFE39A', '#D9C8F4']
UNDYED = '#A0A0A0'              # men's beards, moustaches and brows: the game gives them the hair's colour
CLEAR = 'texture/lipstick/lipstick_000'     # no make-up
WORN = ('hair', 'top', 'dress', 'suit', 'outfitter', 'beards', 'moustache')
TALL = 'bride_hair_002_001',    # hair that reaches above the picture
ABOVE, PRESSED = 10, 26         # pixels above the picture that such hair needs, and how many at the top make room for them
LAYERS = []                     # packed as tightly as they can be when all are there


def portrait(name, role, wears=(), whole=True, is_tall=False, **more):
    """as everybody looks out of the window; whole: with head and body; is_tall: with room above it"""
    side = dict(clip='player01@picture', turn=-8) if role == 'girl' else dict(clip='player02@picture', turn=8, whiskers=UNDYED, brows=UNDYED)
    one = person(role, list(wears), moment=0, **side, **more)
    one['models'] = one['models'][0 if whole else 2:]
    size = FACE + 2 * ABOVE * is_tall
    return shot(f'face-{name}', [one], size * FINE, size * FINE, 8 * np.arctan(size / FACE * np.tan(.54 / 8)), 1.262, eye=(0, 1.31, 4))


def pressed(picture):
    """Tall hair gives way at its top, in a larger picture than the others'; everything else stays in its place."""
    side, above, low = ABOVE * FINE, FACE * FINE, PRESSED * FINE
    top = picture.crop((side, 0, side + above, side + low)).resize((above, low), Image.Resampling.LANCZOS)
    whole = picture.crop((side, side, side + above, side + above))
    whole.paste(top, (0, 0))
    return whole


def window():
    """a round one; hair may rise above its edge"""
    fine = 3
    open_ = Image.new('L', (FACE * fine, FACE * fine))
    pen = ImageDraw.Draw(open_)
    pen.ellipse((11 * fine, 9 * fine, (FACE - 11) * fine, (FACE - 13) * fine), fill=255)
    pen.rectangle((14 * fine, 0, (FACE - 14) * fine, FACE * fine // 2), fill=255)
    return open_.resize((FACE, FACE), Image.Resampling.LANCZOS)


def save_layer(picture, name, colours=128):
    file = GAME / 'faces' / f'{name}.png'
    picture.save(file)
    subprocess.run(['pngquant', '--force', '--ext', '.png', '--speed', '1', str(colours), str(file)], check=True)
    LAYERS.append(str(file))


def pack():
    with ThreadPoolExecutor() as workers:
        list(workers.map(lambda file: subprocess.run(['zopflipng', '-y', file, file], check=True, stdout=subprocess.DEVNULL), LAYERS))


def small(pixels, seen=None):
    """float pixels at their final size, seen through the window; seen: which of them count"""
    alpha = pixels[..., 3:] / 255 * (1 if seen is None else seen[..., None])
    light = lit_up(pixels[..., :3], 1.16)
    shrink = lambda a: a.reshape(FACE, FINE, FACE, FINE, -1).mean((1, 3))
    cover = shrink(alpha)
    colour = shrink(light * alpha) / np.maximum(cover, 1e-6)
    picture = Image.fromarray(np.concatenate([colour, cover * 255], 2).round().clip(0, 255).astype(np.uint8), 'RGBA')
    picture.putalpha(ImageChops.multiply(picture.getchannel('A'), window()))
    return picture


def grounds():
    for number, colour in enumerate(GROUNDS):
        disc = Image.new('RGBA', (FACE * FINE, FACE * FINE))
        pen = ImageDraw.Draw(disc)
        pen.ellipse((4 * FINE, 2 * FINE, (FACE - 4) * FINE, (FACE - 6) * FINE), fill='#FFFFFF')
        pen.ellipse((11 * FINE, 9 * FINE, (FACE - 11) * FINE, (FACE - 13) * FINE), fill=colour)
        disc = disc.resize((FACE, FACE), Image.Resampling.LANCZOS)
        shade = Image.new('RGBA', disc.size, (90, 53, 86, 0))
        shade.putalpha(lowered(disc.getchannel('A').filter(ImageFilter.GaussianBlur(2)), 4))
        save_layer(Image.alpha_composite(shade, disc), f'ground_{number}', 64)


def without_skin(bare, worn):
    """What is worn, without the face below: on black and on white skin (which either argument has in this order), what shines through differs."""
    bare, worn = np.asarray(bare, float), np.asarray(worn, float)
    through = np.clip((worn[1] - worn[0])[..., :3].sum(-1) / np.maximum((bare[1] - bare[0])[..., :3].sum(-1), 1), 0, 1)
    cover = np.where(np.abs(worn - bare).max((0, -1)) > 3, 1 - through, 0)[..., None]
    colour = np.clip((worn[0] - bare[0] * (1 - cover))[..., :3] / np.maximum(cover, .02), 0, 255)
    return np.concatenate([colour, worn[0, ..., 3:] * cover], 2)


def player():
    """The office's host looks out of a window of her own, larger than the couples' portraits."""
    one = person('designer', ['designer_dress_work', 'designer_hair', 'designer_shoes'], clip='player01@picture', moment=0, turn=-8)
    picture = sunny(*taken([shot('player', [one], FACE * FINE, FACE * FINE, .5, 1.275, eye=(0, 1.31, 4))]), 1.16)
    picture.putalpha(ImageChops.multiply(picture.getchannel('A'), window().resize(picture.size, Image.Resampling.LANCZOS)))
    save(picture.resize((2 * FACE, 2 * FACE), Image.Resampling.LANCZOS), 'player')


def brows():
    """a man's"""
    skins = '#000000', '#FFFFFF'
    shots = [portrait(f'brow-{n}-{skin[1:]}', 'boy', skin=skin, makeUp=dict(EyeBrow=f'texture/brow/boy_brow_{n:03}' if n else CLEAR)) for n in range(10) for skin in skins]
    seen = np.stack([np.asarray(p) for p in taken(shots)]).reshape(10, 2, FACE * FINE, FACE * FINE, 4)
    for n in range(1, 10):
        save_layer(small(without_skin(seen[0], seen[n])), f'boy_brow_{n:03}', 32)


def faces():
    (GAME / 'faces').mkdir(exist_ok=True)
    for old in (GAME / 'faces').glob('*.png'):
        old.unlink()
    grounds()
    brows()
    for role, tones in SKIN_TONES.items():
        worn = [i for i in ITEMS if i.body == role and i.category in WORN and not i.id.startswith(('bride_dress', 'Bridemaids', 'girl_dress_000'))]
        ids = [i.id for i in worn]
        plain = {(shape, tone): portrait(f'{role}-{shape}-{tone}', role, face=shape, skin=skin, makeUp=dict(EyeBrow=CLEAR) if role == 'boy' else None) for shape in range(10) for tone, skin in enumerate(tones)}
        eyes = {n: portrait(f'{role}-eyes-{n}', role, skin=tones[1], makeUp=dict(EyeBall=f'texture/eyes/girl_eyeball_{n:03}')) for n in range(1, 10)}
        extremes = {(id, skin): portrait(f'{role}-{id}-{skin[1:]}', role, [id] if id in ids else [], is_tall=id in TALL or id == 'tall', skin=skin) for id in ['', 'tall', *ids] for skin in ('#000000', '#FFFFFF')}
        behind = {i.id: portrait(f'{i.id}-behind', role, [i.id], whole=False, is_tall=i.id in TALL) for i in worn if i.category == 'hair'}
        shots = plain | eyes | extremes | behind
        seen = dict(zip(shots, (np.asarray(p if p.width == FACE * FINE else pressed(p), np.int16) for p in taken(list(shots.values())))))
        for shape, tone in plain:
            save_layer(small(seen[shape, tone]), f'{role}_{shape}_{tone}')
        iris = np.clip(np.ptp(np.stack([seen[n][..., :3] for n in eyes]), 0).max(-1) / 24, 0, 1)
        for n in eyes:
            save_layer(small(seen[n], iris), f'{role}_eyes_{n:03}', 32)
        for i in worn:
            save_layer(small(without_skin(*([seen[id, skin] for skin in ('#000000', '#FFFFFF')] for id in ('tall' if i.id in TALL else '', i.id)))), i.id)
        for id in behind:
            save_layer(small(seen[id]), f'{id}_behind', 64)
