"""Writes the game's asset configuration from the wardrobe:  python3 configuration.py   (building the wardrobe does it, too)

One document for each category of clothes, each wardrobe and each role, a root that lists them, and the bare skeleton."""
import json
from pathlib import Path
import export
from wardrobe import ITEMS, icon_path

GAME = Path(__file__).resolve().parents[2] / 'content' / 'resources'
FOLDER = 'asset_config'

# What each category covers, and whether that must never be bare. Two things that cover the same can't be worn together.
CATEGORIES = dict(
    player=('None', False), head=('Head_Skin, Head_Eyeball, Head_Eyebrow, Head_Eyelash', True), body=('Body', True), hair=('Head_Hair', True),
    dress=('Dress', True), suit=('Dress', True), bathrobe=('Dress, Bottom_Shoes', False), shirt=('Top_Underwear', True), top=('Top_Underwear', True),
    pants=('Bottom_Pants', True), bottom=('Bottom_Pants', True), shoes=('Bottom_Shoes', True), jacket=('Top_Coat', False), outfitter=('Top_Coat', False),
    tie=('Top_Tie', False), tie_alt=('Top_Tie', False), beards=('Head_Beard', False), moustache=('Head_Mastache', False),
    veil=('Head_Hat', False), earrings=('Head_Earring', False), necklaces=('Top_Necklace', False), bouquets=('Other_Prop', False))

# What everybody wears as long as nothing else covers the place: all that must never be bare has to be here. Later ones come first,
# so somebody with only a top or only trousers gets the other half, and somebody with neither the dress.
BASICS = dict(
    Girl=['girl_head', 'girl_body', 'bride_hair_001_001', 'girl_top_010', 'girl_bottom_009', 'girl_dress_000', 'girl_shoes_000'],
    Boy=['boy_head', 'boy_body', 'boy_hair_001_001', 'boy_top_009', 'boy_bottom_009', 'bridegroom_shoes_001_01'],
    Designer=['designer_head', 'designer_body', 'designer_hair', 'designer_dress_work', 'designer_shoes'],
    Designer02=['designer_head', 'designer_body', 'designer_hair', 'designer_dress_party', 'designer_shoes'])
BASICS['common'] = BASICS['Girl']

WEDDING = ('bride_', 'bridegroom_', 'boy_hair', 'Bridemaids_')        # beginnings of what the dressing rooms offer

BONES = dict(Root='Root', Head='Head', Body='Body', Hand_Right='Hand_Right')
FACE = dict(Head='Head', Body='Body', Eyelash='Eyelash', EyeBall='EyeBall', EyeBrow='EyeBrow', EyeLine='EyeLine')


def write(name, document):
    path = f'{FOLDER}/{name}'
    target = GAME / f'{path}.json'
    target.parent.mkdir(parents=True, exist_ok=True)
    target.write_text(json.dumps(document, indent=1) + '\n')
    return dict(assetPath=path)


def item(id, model, icon=None):
    return dict(id=id, modelHolders=[dict(assetPath=model)], **(dict(spriteHolders=[dict(assetPath=icon)]) if icon else {}))


def in_category(category):
    if category == 'tie_alt':                                          # the dressing room asks for these above loose shirts: every tie fits all shirts
        return [item(f'{i.id[:18]}_a{i.id[18:]}', f'Role/boy/tie/{i.id}', f'Sprite/dress/{i.id}') for i in ITEMS if i.category == 'tie']
    if category == 'player':
        return [item('player', 'Role/player')]
    if category in ('head', 'body'):
        return [item(f'{who}_{category}', f'Role/{who}/{category}/{who}_{category}') for who in ('girl', 'boy', 'designer')]
    found = [item(i.id, f'Role/{i.body}/{i.category}/{i.id}', icon_path(i)) for i in ITEMS if i.category == category]
    if category == 'shoes':                                            # the photographer's
        found.append(item('bridegroom_shoes_008', 'Role/boy/shoes/bridegroom_shoes_008_01', 'Sprite/dress/bridegroom_shoes_008_01'))
    return found


def offers(wardrobe):
    return [dict(id=i.id) for i in ITEMS if i.wardrobe == wardrobe and i.id.startswith(WEDDING)]


def write_all():
    (GAME / 'Role').mkdir(parents=True, exist_ok=True)
    export.Glb().save(str(GAME / 'Role' / 'player.glb'))
    write('config_asset_global', dict(
        categoryConfigHolders=[write(f'category_{name}', dict(id=name, coverLayerId=layer, isMain=main, itemHolders=in_category(name)))
                               for name, (layer, main) in CATEGORIES.items() if in_category(name)],
        roleDressConfigHolders=[write(f'dress_{name}', dict(id=name, sceneHolders=[dict(id=name, itemHolders=offers(name))]))
                                for name in ('girl', 'boy', 'bridemaids', 'common')],
        roleBodyConfigHolders=[write('body_common', dict(id='common', bodyBones=BONES, bodyRenderers=FACE))],
        roleConfigHolders=[write(f'role_{name}', dict(id=name, basicItemIds=basics, enableShadow=True, dressId='boy' if name == 'Boy' else 'girl'))
                           for name, basics in BASICS.items()]))


if __name__ == '__main__':
    write_all()
