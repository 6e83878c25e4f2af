"""Draws every item's icon from its model:  /usr/bin/python3 icons.py [part of an id ...]

NAME.png is the thing on clear ground, NAME_a.png the white rim that makes a sticker of it."""
import json
import struct
import subprocess
import sys
import numpy as np
from PIL import Image, ImageFilter
from scipy.spatial.transform import Rotation
from sheet import GAME, OUT, draw, model_path
from wardrobe import ITEMS, icon_path

SIZE, RIM = 128, 4
VIEWS = dict(shoes=(-32, 30), veil=(150, 10), hair=(-16, 4), beards=(-16, 0), moustache=(-16, 0), bouquets=(0, 30), earrings=(-20, 6))          # from where it looks best: turn and height in degrees
OTHERS = -14, 6
HEADS = dict(girl='Role/girl/head/girl_head', boy='Role/boy/head/boy_head', designer='Role/designer/head/designer_head')


def read(model):
    data = (GAME / f'{model}.glb').read_bytes()
    length = struct.unpack('<I', data[12:16])[0]
    return json.loads(data[20:20 + length]), data[28 + length:]


def points(model):
    gltf, binary = read(model)
    found = []
    for mesh in gltf['meshes']:
        for piece in mesh['primitives']:
            column = gltf['accessors'][piece['attributes']['POSITION']]
            found.append(np.frombuffer(binary, '<f4', column['count'] * 3, gltf['bufferViews'][column['bufferView']]['byteOffset']).reshape(-1, 3))
    return np.vstack(found)


def upright(model):
    """Undoes the place that a bouquet has in the hand."""
    node = read(model)[0]['nodes'][0]
    back = Rotation.from_quat(node['rotation']).inv()
    y, x, z = back.as_euler('YXZ', degrees=True)
    return dict(model=model, place=list(-back.apply(node['translation'])), turns=[x, y, z])


def shot(item, picture):
    """The camera goes where the thing fills the picture."""
    turn, height = np.radians(VIEWS.get(item['category'], OTHERS))
    to_eye = np.array([np.sin(turn) * np.cos(height), np.sin(height), np.cos(turn) * np.cos(height)])
    right = np.array([np.cos(turn), 0, -np.sin(turn)])
    up = np.cross(to_eye, right)
    parts, seen = [dict(model=item['model'])], points(item['model'])
    if item['category'] in ('hair', 'beards', 'moustache'):
        parts.append(dict(model=HEADS[item['wardrobe']]))
        seen = np.vstack([seen, points(HEADS[item['wardrobe']])])
    elif item['category'] == 'earrings':
        seen = seen[seen[:, 0] > 0]                                     # one of them is enough
    elif item['category'] == 'bouquets':
        parts = [upright(item['model'])]
    across, along = seen @ right, seen @ up
    middle = right * (across.max() + across.min()) / 2 + up * (along.max() + along.min()) / 2 + to_eye * (seen @ to_eye).mean()
    tall = max(np.ptp(across), np.ptp(along), .035) * SIZE / (SIZE - 2 * RIM - 4)
    far = 40 * tall
    camera = dict(eye=list(middle + to_eye * far), target=list(middle), angle=float(np.degrees(2 * np.arctan(tall / 2 / far))), near=far * .5)
    return dict(job=dict(picture=str(picture), width=SIZE, height=SIZE, camera=camera, parts=parts))


# Make-up: folder of the textures, part of the face, whose face, beginning of the icon's name, and what to look at (metres from the floor, metres tall)
MAKE_UP = [('eyes', 'EyeBall', 'girl', 'eye', (.050, 1.282), .10), ('eyelash', 'Eyelash', 'girl', 'eyelash', (.054, 1.290), .10),
           ('lipstick', 'Head', 'girl', 'lipstick', (0, 1.206), .10), ('brow', 'EyeBrow', 'boy', 'boy_brow', (.056, 1.338), .10)]


def make_up(words):
    """A round look at the part of the face that changes."""
    shots, pictures = [], []
    for folder, part, who, name, (x, y), tall in MAKE_UP:
        for texture in sorted((GAME / 'texture' / folder).glob('*.png')):
            picture = GAME / 'Sprite' / folder / f'{name}_{texture.stem[-3:]}.png'
            if words and not any(word in str(picture) for word in words):
                continue
            face = dict(models=[HEADS[who]], tucked=[], makeUp={part: f'texture/{folder}/{texture.stem}'})
            camera = dict(eye=[x * 1.6, y, 8], target=[x, y, 0], angle=float(np.degrees(2 * np.arctan(tall / 2 / 8))), near=6)
            shots.append(dict(people=[face], job=dict(picture=str(picture), width=SIZE, height=SIZE, camera=camera, parts=[])))
            pictures.append(picture)
    return shots, pictures


def cut_round(picture):
    y, x = np.mgrid[:SIZE, :SIZE] - (SIZE - 1) / 2
    image = Image.open(picture).convert('RGBA')
    disc = np.clip(SIZE / 2 - RIM - np.hypot(x, y), 0, 1) * 255
    image.putalpha(Image.fromarray(np.minimum(disc, np.asarray(image.getchannel('A'))).astype(np.uint8)))
    image.save(picture)


def rim(icon):
    """The ring around what the picture covers."""
    cover = icon.getchannel('A')
    wide = cover.filter(ImageFilter.MaxFilter(2 * RIM - 1)).filter(ImageFilter.GaussianBlur(1.1))
    ring = np.clip(np.asarray(wide, float) * 1.25 - np.asarray(cover, float) * .9, 0, 255).astype(np.uint8) // 16 * 17
    white = Image.new('RGBA', icon.size, (255, 255, 255, 0))
    white.putalpha(Image.fromarray(ring))
    return white


def main(words):
    items = [dict(id=i.id, wardrobe=i.wardrobe, category=i.category, model=model_path(i), icon=icon_path(i)) for i in ITEMS]
    items += [dict(id=f.stem, category='bouquets', model=f'flower/{f.stem}', icon=f'Sprite/bouquets/{f.stem}') for f in sorted((GAME / 'flower').glob('*.glb'))]
    items = [i for i in items if not words or any(word in i['id'] for word in words)]
    pictures = [GAME / f"{i['icon']}.png" for i in items]
    shots, faces = make_up(words)
    draw([shot(*pair) for pair in zip(items, pictures)] + shots)
    for picture in faces:
        cut_round(picture)
    pictures += faces
    for picture in pictures:
        outline = picture.with_name(f'{picture.stem}_a.png')
        rim(Image.open(picture)).save(outline)
        subprocess.run(['pngquant', '--force', '--ext', '.png', '--speed', '1', '128', str(picture)], check=True)
        subprocess.run(['pngquant', '--force', '--ext', '.png', '16', str(outline)], check=True)
    board(pictures)


def board(pictures, columns=16):
    whole = Image.new('RGB', (columns * SIZE, -(-len(pictures) // columns) * SIZE), '#BFE3F2')
    for i, picture in enumerate(pictures):
        for layer in (picture.with_name(f'{picture.stem}_a.png'), picture):
            image = Image.open(layer).convert('RGBA')
            whole.paste(image, (i % columns * SIZE, i // columns * SIZE), image)
    whole.save(OUT / 'icons.png')
    print(OUT / 'icons.png')


if __name__ == '__main__':
    main(sys.argv[1:])
