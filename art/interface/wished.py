"""Clothes and faces, for wishes and tasks."""
import copy
from camera import PARTS, PHOTOS, save, taken
from close_ups import CLOSE_UPS, ICON, WHISKERS, close_up, head, numbers, round_window
import icons
from PIL import Image, ImageChops, ImageDraw, ImageFilter
from sheet import WARDROBE, model_path
from stickers import sunny

PALE = dict(dress=1.8, shirt=1.1, best_man=1.1, veil=1.35)     # white on a white card: their folds must show


def alone(id, height=None, turn=None):
    """a garment by itself, as in the wardrobe; seen from another side if need be"""
    item = WARDROBE[id]
    old = icons.VIEWS.get(item.category)
    if height is not None:
        icons.VIEWS[item.category] = (turn, height)
    one = icons.shot(dict(id=id, wardrobe=item.wardrobe, category=item.category, model=model_path(item)), PARTS / f'icon-{id}.png')
    if height is not None:
        icons.VIEWS[item.category] = old or icons.OTHERS
    one['job'] |= dict(width=ICON, height=ICON)
    return one


def outfit(name, role, wears, middle, high):
    """clothes that belong together, without anybody in them"""
    one = head(name, role, wears, 0, y=middle, high=high, clip=None, turn=-10)
    one['people'][0]['models'] = one['people'][0]['models'][2:]
    return one


def pampered(picture, green):
    """a mint mask on the face, cucumber on the eyes; green: the same head with skin of that colour. Mouth and chin stay free, or the mask looks like a beard."""
    cream = Image.new('L', picture.size)
    pen = ImageDraw.Draw(cream)
    pen.ellipse((164, 178, 344, 398), fill=255)
    pen.ellipse((196, 318, 312, 440), fill=0)
    cream = cream.filter(ImageFilter.GaussianBlur(14)).point([min(235, max(0, (v - 116) * 10)) for v in range(256)])      # no corners
    whole = Image.composite(green, picture, cream.filter(ImageFilter.GaussianBlur(1.5)))
    slice_ = Image.open(PHOTOS / 'things' / 'cucumber.png').convert('RGBA').resize((84, 84), Image.Resampling.LANCZOS)
    for x in (206, 304):
        shade = Image.new('RGBA', picture.size, (90, 53, 86, 0))
        spot = Image.new('L', picture.size)
        spot.paste(slice_.getchannel('A').point([v // 3 for v in range(256)]), (x - 42, 252))
        shade.putalpha(ImageChops.multiply(spot.filter(ImageFilter.GaussianBlur(3)), picture.getchannel('A')))
        whole = Image.alpha_composite(whole, shade)
        whole.alpha_composite(slice_, (x - 42, 246))
    return whole


def icon_photographs():
    hers, his = ['spa_bathrobe_girl'], ['spa_bathrobe_boy']
    things = dict(
        dress=alone('bride_dress_004_01'), maid_lilac=alone('Bridemaids_dress_001_01'), maid_mint=alone('Bridemaids_dress_006_01'), shoes=alone('bride_shoes_003_01'), earring=alone('bride_earrings_002_01'),
        necklace=alone('bride_necklaces_003_01', 56, 0), jacket=alone('bridegroom_jacket_005_01'), trousers=alone('bridegroom_pants_001_01'), shirt=alone('bridegroom_shirt_009'), men_shoes=alone('bridegroom_shoes_004_01'),
        tie=alone('bridegroom_tie_001_01'), suit=outfit('suit', 'boy', ['bridegroom_shirt_009', 'bridegroom_tie_001_01', 'bridegroom_jacket_001_01'], .94, .84),
        best_man=head('best_man', 'boy', ['boy_hair_009_001', 'bridegroom_shirt_005', 'bridegroom_tie_003_01'], 1, y=1.17, high=.66),
        veil=head('veil', 'girl', ['bride_hair_004_001', 'bride_veil_002_01', 'bride_dress_006_01'], 1, x=.075, y=1.235, high=.62, turn=-50),
        make_up=head('make_up', 'girl', ['bride_hair_004_001', 'bride_veil_003_01', 'bride_dress_006_01'], 1, makeUp=dict(Head='texture/lipstick/lipstick_003', EyeBall='texture/eyes/girl_eyeball_002', Eyelash='texture/eyelash/eyelash_005')),
        barber=head('barber', 'boy', ['boy_hair_001_001', 'boy_beards_001', 'bridegroom_shirt_009'], 3), hair=head('hair', 'girl', ['bride_hair_002_001', *hers], 1, turn=-30), men_hair=head('men_hair', 'boy', ['boy_hair_005_001', *his], 0, turn=-30),
        spa=head('spa', 'girl', ['boy_hair_010_001', *hers], 0, y=1.24, high=.5, clip='face_rest', moment=1, Cloth='#F9A8C4', makeUp=dict(Head='texture/lipstick/lipstick_002')), men_spa=head('men_spa', 'boy', ['boy_hair_005_001', *his], 0, y=1.24, high=.5, clip='face_rest', moment=1),
        girl=head('girl', 'girl', ['bride_hair_002_001', *hers], 2, y=1.285, high=.42, clip=None), boy=head('boy', 'boy', ['boy_hair_003_001', *his], 1, y=1.285, high=.42, clip=None),
        tired=head('tired', 'boy', ['boy_hair_005_001', *his], 0, y=1.285, high=.42, clip=None, makeUp=dict(Head='Spa_boy/eyebags')),
        eyes=head('eyes', 'girl', ['bride_hair_008_001', *hers], 0, y=1.285, high=.42, clip=None, makeUp=dict(EyeBall='texture/eyes/girl_eyeball_002')),
        adorned=head('adorned', 'girl', ['bride_hair_009_001', 'bride_earrings_002_01', *hers], 1, y=1.29, high=.44, clip=None, turn=-42))
    near = dict(lashed=head('lashed', 'girl', ['bride_hair_001_001'], 0, .056, 1.290, .13, None, makeUp=dict(Eyelash='texture/eyelash/eyelash_004')))
    for part in CLOSE_UPS:
        for n in numbers(part) if part not in WHISKERS else ():
            near[f'{part}_{n}'] = close_up(part, n, (1, 3, 0, 4, 2)[n % 5])       # everybody finds their own
    disc = round_window()
    for name in ('spa', 'men_spa'):
        things[f'{name}-green'] = copy.deepcopy(things[name])
        things[f'{name}-green']['people'][0]['skin'] = '#B4F0D6'
        things[f'{name}-green']['job']['picture'] = str(PARTS / f'icon-{name}-green.png')
    pictures = dict(zip([*things, *near], taken([*things.values(), *near.values()])))
    for name in ('spa', 'men_spa'):
        pictures[name] = pampered(pictures[name], pictures.pop(f'{name}-green'))
    for name, picture in pictures.items():
        picture = sunny(picture, 1.12 if name not in PALE else 1.05)
        if name in PALE:
            picture = Image.merge('RGBA', [band.point([round(255 * (v / 255) ** PALE[name]) for v in range(256)]) for band in picture.split()[:3]] + [picture.getchannel('A')])
        if name in near:
            picture.putalpha(ImageChops.multiply(picture.getchannel('A'), disc))
            picture = picture.resize((320, 320), Image.Resampling.LANCZOS)
        if name == 'veil':
            tulle = Image.new('RGBA', picture.size, '#A9B8EE')
            tulle.putalpha(picture.getchannel('A').point([min(255, v * 8) for v in range(256)]))
            picture = Image.alpha_composite(tulle, picture)
        save(picture.crop(picture.getchannel('A').point([0 if v < 8 else 255 for v in range(256)]).getbbox()), f'icons/{name}')
