"""Everything that can be worn: one entry makes one item, its icon and its line in the game's configuration.

item(id, category, body, maker, **options). Colours are written as people write them (#RRGGBB)."""
from collections import namedtuple
import hair
import host
import jewels
import skeleton
from beards import beard, moustache
from cloth import WRISTS, Neck, sew
from dresses import dress, jumpsuit
from everyday import dungarees, open_jacket, robe, shirt_like, skirt_alone, tunic
from shoes import shoe
from suits import jacket, shirt, tie, trousers, vest

Item = namedtuple('Item', 'id wardrobe category body make options')
ITEMS = []


def item(id, category, body, make, wardrobe=None, **options):
    """wardrobe: whose it is, where that is not whom it is cut for."""
    ITEMS.append(Item(id, wardrobe or body, category, body, make, options))


def icon_path(item):
    """The make-up scene looks for beards by numbers of its own."""
    number = item.id[-3:]
    return dict(beards=f'Sprite/beards/beards_{number}', moustache=f'Sprite/moustache/boy_moustache_{number}').get(item.category, f'Sprite/dress/{item.id}')


def style(body, shape, colour, extra=None):
    """Hair; scarves and turbans are worn in its place."""
    cloth = shape in (hair.headscarf, hair.turban)
    hold = skeleton.scarf_weights if shape is hair.headscarf else skeleton.hair_weights
    return [sew(shape(), colour, hold, None if cloth else 'hair', .6)] + (extra() if extra else [])


# ---- hair -------------------------------------------------------------------
HAIR = dict(
    bride=[(hair.long_waves, '#6B3A22'), (hair.ponytail, '#C8632B'), (hair.afro, '#2A1A17'), (hair.low_bun, '#53301F'), (hair.bob, '#231B22'),
           (hair.long_braids, '#33201B'), (hair.pixie, '#E0B06A'), (hair.braided_crown, '#A8703C'), (hair.puffs, '#2E1C18'), (hair.headscarf, '#F3C6D3')],
    boy=[(hair.swept, '#4A2C1D'), (hair.short_curls, '#251815'), (hair.side_part, '#3B2419'), (hair.buzz, '#2A1B17'), (hair.quiff, '#B97B41'),
         (hair.bun_and_beard, '#6A3B22'), (hair.locs, '#2B1B17'), (hair.shaggy, '#D9A65E'), (hair.high_top, '#201512'), (hair.turban, '#E8604C')])
for who, styles in HAIR.items():
    for number, (shape, colour) in enumerate(styles, 1):
        item(f'{who}_hair_{number:03}_001', 'hair', 'girl' if who == 'bride' else 'boy', style, shape=shape, colour=colour)

# ---- wedding dresses --------------------------------------------------------
WHITE, IVORY = '#FFFBF8', '#FFF4E6'
item('bride_dress_001_01', 'dress', 'girl', dress, colour=WHITE, neck=Neck(108.5, 9, 1, 8), flare=.4, pattern='lace', waist=('bow', '#F0789F'),
     skirts=[dict(), dict(petals=11, length=.58, lift=1.1, pattern='edge')])
item('bride_dress_002_01', 'dress', 'girl', dress, colour=WHITE, neck=Neck(112.5, 8.2, 2), sleeve=WRISTS - 1, ease=.6, pattern='vines', bodice_pattern='net',
     waist=('belt', '#BFA2E8'), skirts=[dict(form='ball', radius=42, folds=14, depth=1.4)])
item('bride_dress_003_01', 'dress', 'girl', dress, colour=WHITE, neck=Neck(111, 8, 2), sleeve=9, flare=1.6, pattern='dots', waist=('bow', '#FFCB5C'),
     skirts=[dict(hem=40, radius=33, folds=12, petals=3, repeat=3, height=52), dict(hem=40, length=.6, lift=1.6, radius=33, folds=12, petals=5, repeat=3, height=52, rows=10)])
item('bride_dress_004_01', 'dress', 'girl', dress, colour='#FBDDE4', bodice='#FFF3F1', neck=Neck(108.5, 9, 1.6, 3, dip=-1.0), sleeve=8, puff=.8, pattern=None, waist=('back bow', '#FFF3F1'),
     flowers=('#F0789F', [(-3.2, 91.5, 1.2), (0, 91, 1.5), (3.2, 91.5, 1.2)]),
     skirts=[dict(form='ball', radius=41, folds=11, petals=3), dict(form='ball', length=.74, lift=1.8, radius=40, folds=11, petals=9, rows=11),
             dict(form='ball', length=.44, lift=3.0, radius=40, folds=11, petals=9, rows=9, colour='#FFF3F1')])
item('bride_dress_005_01', 'dress', 'girl', dress, colour=IVORY, neck=Neck(110, 7.5, 4, 1), sleeve=24, flare=2.4, pattern='vines', waist=('belt', '#8FD8C1'),
     flowers=('#F6B9CC', [(4.6, 104, .9), (6.0, 101.5, .7)]), skirts=[dict(form='line', radius=35, folds=13, train=9)])
item('bride_dress_006_01', 'dress', 'girl', dress, colour=WHITE, neck=Neck(107.5, 9, 1.6, 3, dip=-1.0), puff=1.3, sleeve=10.5, waist=('back bow', '#F0789F'),
     skirts=[dict(radius=38, pattern='edge'), dict(length=.68, lift=1.8, radius=38, rows=10, pattern='edge'), dict(length=.36, lift=3.4, radius=38, rows=8, pattern='edge')])
item('bride_dress_007_01', 'dress', 'girl', jumpsuit, colour=WHITE, neck=Neck(109, 7.5, 4, 1), sleeve=WRISTS - 1, flare=1.2, waist='#F0789F')
item('bride_dress_008_01', 'dress', 'girl', dress, colour='#FFFFFF', neck=Neck(111.5, 7.8, 2.2), sleeve=13, pattern='festive', bodice_pattern='festive_top', waist=('belt', '#F2B84B'),
     skirts=[dict(radius=36, folds=16, depth=1.3, repeat=2)])

# ---- suits ------------------------------------------------------------------
NAVY, PLUM, GREY, SAND, SKY, MINT = '#3B5488', '#5A3556', '#6F7685', '#CDB79A', '#8FB8DE', '#79BFA8'
item('bridegroom_jacket_001_01', 'jacket', 'boy', jacket, colour=NAVY, flower='#F0789F')
item('bridegroom_jacket_002_01', 'jacket', 'boy', jacket, colour=PLUM, lapel='#3A2038', form='shawl', flower='#FFF3EA')
item('bridegroom_jacket_003_01', 'jacket', 'boy', jacket, colour=SKY, lapel='#7AA3CB', form='peak', rows=2, close=96, flower='#FFCB5C', button='#FFFFFF')
item('bridegroom_jacket_004_01', 'jacket', 'boy', jacket, colour=GREY, tails=24, close=90, flower='#FFFFFF', waistcoat='#E9E3DA')
item('bridegroom_jacket_005_01', 'jacket', 'boy', jacket, colour='#FFF6EC', lapel='#F3DFC6', form='shawl', flower='#E8604C', button='#E2B66A')
item('bridegroom_jacket_006_01', 'jacket', 'boy', jacket, colour=MINT, lapel='#5FA48D', flower='#FFE3A3', round_front=.6, pattern='pin')
item('bridegroom_pants_001_01', 'pants', 'boy', trousers, colour=NAVY)
item('bridegroom_pants_002_01', 'pants', 'boy', trousers, colour='#4A3148', stripe='#2F1A2D')
item('bridegroom_pants_003_01', 'pants', 'boy', trousers, colour=SKY)
item('bridegroom_pants_004_01', 'pants', 'boy', trousers, colour='#565C6A', pattern='pin')
item('bridegroom_pants_005_01', 'pants', 'boy', trousers, colour='#F7EBDA')
item('bridegroom_pants_006_01', 'pants', 'boy', trousers, colour=MINT, pattern='pin')
item('bridegroom_pants_008_01', 'pants', 'boy', trousers, colour='#8FA9C9')
item('bridegroom_shirt_001', 'shirt', 'boy', shirt, collar='band', loose=True)
item('bridegroom_shirt_002', 'shirt', 'boy', shirt, colour='#DCEBFA', trim='#FFFFFF')
item('bridegroom_shirt_003', 'shirt', 'boy', shirt, colour='#FBDDE4', trim='#FFFFFF')
item('bridegroom_shirt_004', 'shirt', 'boy', shirt, collar='wing', pleats='#EFE6DC')
item('bridegroom_shirt_005', 'shirt', 'boy', shirt, colour='#FFFFFF', pattern='pin')
item('bridegroom_shirt_006', 'shirt', 'boy', shirt, colour='#FFEBB8', trim='#FFF8E6')
item('bridegroom_shirt_009', 'shirt', 'boy', shirt)
item('bridegroom_tie_001_01', 'tie', 'boy', tie, colour='#F0789F', form='bow')
item('bridegroom_tie_002_01', 'tie', 'boy', tie, colour='#8B5FA8')
item('bridegroom_tie_003_01', 'tie', 'boy', tie, colour='#FFCB5C', form='bow', accent='#E8604C')
item('bridegroom_tie_004_01', 'tie', 'boy', tie, colour='#C9D2E0', form='scarf')
item('bridegroom_tie_005_01', 'tie', 'boy', tie, colour='#E8604C', accent='#FFE3A3')
item('bridegroom_tie_006_01', 'tie', 'boy', tie, colour='#7FB4E6', accent='#FFFFFF')
item('bridegroom_shoes_001_01', 'shoes', 'boy', shoe, colour='#4A2A20', cut_out='closed', sole='#2B1712', laces='#2B1712')
item('bridegroom_shoes_002_01', 'shoes', 'boy', shoe, colour='#2F2A3A', cut_out='closed', sole='#17141E', laces='#565068')
item('bridegroom_shoes_003_01', 'shoes', 'boy', shoe, colour='#FFFFFF', cut_out='closed', sole='#F0789F', laces='#8CC4F0')
item('bridegroom_shoes_004_01', 'shoes', 'boy', shoe, colour='#F7EBDA', toe='#8A5A3C', cut_out='closed', sole='#4E2F1E', laces='#4E2F1E')
item('bridegroom_shoes_008_01', 'shoes', 'boy', shoe, colour='#8A5A3C', cut_out='closed', sole='#4E2F1E', laces='#4E2F1E')

# ---- the bride's shoes and jewels -------------------------------------------
item('bride_shoes_001_01', 'shoes', 'girl', shoe, colour='#FFF3EA', trim=('bow', '#F0789F'))
item('bride_shoes_002_01', 'shoes', 'girl', shoe, colour='#FFF9F4', trim=('flower', '#F6B9CC'))
item('bride_shoes_003_01', 'shoes', 'girl', shoe, colour='#BFA2E8', trim=('strap', '#FFCB5C'), sole='#FFF3EA')
item('bride_shoes_004_01', 'shoes', 'girl', shoe, colour='#F2C766', trim=('bow', '#E8604C'))
item('bride_shoes_005_01', 'shoes', 'girl', shoe, colour='#FFFFFF', cut_out='closed', sole='#F0789F', laces='#F0789F')
item('bride_veil_001_01', 'veil', 'girl', jewels.veil)
item('bride_veil_002_01', 'veil', 'girl', jewels.veil, length=42, wide=1.15, crown='pearls', accent='#FFF3EA')
item('bride_veil_003_01', 'veil', 'girl', jewels.veil, length=0, crown='leaves', accent='#F6B9CC')
item('bride_veil_004_01', 'veil', 'girl', jewels.veil, length=62, crown='bow', accent='#FFFFFF')
for number, (form, stone) in enumerate([('pearl', jewels.PEARL), ('drop', '#7FB4E6'), ('hoop', '#F0789F'), ('flower', '#FFF3EA')], 1):
    item(f'bride_earrings_{number:03}_01', 'earrings', 'girl', jewels.earrings, form=form, stone=stone)
for number, (form, stone) in enumerate([('pearls', jewels.PEARL), ('pendant', '#F0789F'), ('collar', '#7FB4E6'), ('blossoms', '#FFF3EA')], 1):
    item(f'bride_necklaces_{number:03}_01', 'necklaces', 'girl', jewels.necklace, form=form, stone=stone)

# ---- bridesmaids ------------------------------------------------------------
MAIDS = [
    dict(colour='#BFA2E8', neck=Neck(109, 8.8, 1, 8), sleeve=9.5, flare=1.4, pattern='dots', waist=('bow', '#FFB23E'),
         skirts=[dict(hem=47, radius=26, folds=10, petals=3.5, repeat=3, height=46)]),
    dict(colour='#FFD873', neck=Neck(111, 8, 2), sleeve=9, puff=.6, waist=('back bow', '#FFFFFF'),
         skirts=[dict(hem=44, radius=28, folds=9), dict(hem=44, length=.55, lift=1.4, radius=27, folds=9, petals=5, rows=9)]),
    dict(colour='#8CC4F0', neck=Neck(110, 7.5, 4, 1), sleeve=20, flare=1.8, waist=('belt', '#FFF3EA'), flowers=('#FFFFFF', [(4.8, 104, .9), (6.2, 101.6, .7)]),
         skirts=[dict(hem=30, radius=31, folds=13, form='line')]),
    dict(colour='#F6A8BE', neck=Neck(109, 9, 1.6, 3, dip=-1.0), sleeve=9.5, puff=1.0, waist=('bow', '#FFFFFF'),
         skirts=[dict(hem=46, radius=30, folds=8, form='ball', depth=1.5)]),
    dict(colour='#F58E7C', neck=Neck(112, 7.5, 2), sleeve=13, pattern='floral', bodice_pattern=None, waist=('belt', '#FFE3A3'),
         skirts=[dict(hem=40, radius=29, folds=11, repeat=4, height=40)]),
    dict(colour='#8FD8C1', neck=Neck(111.5, 8.2, 2), sleeve=10, puff=.8, waist=('belt', '#FFF3EA'),
         skirts=[dict(hem=38, radius=30, folds=12, form='line')]),
]
for number, cut in enumerate(MAIDS, 1):
    item(f'Bridemaids_dress_{number:03}_01', 'dress', 'girl', dress, 'bridemaids', **cut)

# Bouquets are not worn but held: (what the game calls them, how they are made)
BOUQUETS = [
    dict(), dict(kind='wild', main='#FFCB5C', second='#8CC4F0', third='#FFFFFF', ribbon='#F0789F'), dict(main='#FFFFFF', second='#BFA2E8', ribbon='#BFA2E8'),
    dict(kind='drop', main='#F58E7C', second='#FFE3A3', ribbon='#FFF3EA'), dict(main='#BFA2E8', second='#F6B9CC', ribbon='#8FD8C1'),
    dict(kind='wild', main='#F0789F', second='#FFFFFF', ribbon='#8CC4F0', count=17, size=2.0), dict(kind='drop', main='#8CC4F0', second='#FFFFFF', ribbon='#8CC4F0'),
    dict(main='#E8506F', second='#F6B9CC', third='#FFE3A3', ribbon='#FFCB5C', count=19, size=2.0), dict(kind='wild', main='#FFFFFF', second='#FFCB5C', third='#F58A4B', ribbon='#8FD8C1'),
]

# ---- everyday clothes of brides ---------------------------------------------
item('girl_dress_000', 'dress', 'girl', dress, colour='#FFF1E2', neck=Neck(112, 8, 2), sleeve=10, skirts=[dict(hem=46, radius=23, folds=9, depth=1.2, form='line')])
item('girl_dress_001', 'dress', 'girl', dress, colour='#FFCB5C', neck=Neck(110.5, 8, 2.5), pattern='dots', waist=('bow', '#F0789F'), skirts=[dict(hem=48, radius=27, folds=10, repeat=3, height=46)])
item('girl_dress_002', 'dress', 'girl', dress, colour='#DFF5EC', neck=Neck(110, 7.5, 4, 1), sleeve=22, flare=1.0, pattern='leaves', bodice_pattern='leaves', waist=('belt', '#4E9E84'),
     skirts=[dict(hem=42, radius=28, folds=11, form='line', repeat=4, height=40)])
item('girl_dress_003', 'dress', 'girl', dress, colour='#6E93C4', bodice='#6E93C4', neck=Neck(112, 7.5, 2), sleeve=12, puff=.7, pattern='denim', bodice_pattern='denim',
     waist=('belt', '#8A5A3C'), skirts=[dict(hem=46, radius=25, folds=9, form='line', repeat=4, height=40)], flowers=('#FFFFFF', [(4.5, 104, .8)]))
item('girl_dress_008', 'dress', 'girl', dress, colour='#EBD9FA', neck=Neck(112.5, 7, 2.5), sleeve=WRISTS - 1.5, flare=.9, pattern='floral', bodice_pattern='floral', waist=('belt', '#9A7BC8'),
     skirts=[dict(hem=34, radius=31, folds=12, repeat=5, height=40), dict(hem=34, length=.55, lift=1.2, radius=30, folds=12, repeat=5, height=40, rows=9)])
item('girl_top_004', 'top', 'girl', shirt_like, colour='#FFFFFF', sleeve=17, bottom=85, hang=0, pattern='stripes')
item('girl_bottom_004', 'bottom', 'girl', skirt_alone, colour='#E8604C', hem=48, radius=25, folds=10, form='bell')
item('girl_top_005', 'top', 'girl', shirt_like, colour='#F4B93F', sleeve=WRISTS - 1, collar='roll', pattern='knit', ease=1.0)
item('girl_bottom_005', 'bottom', 'girl', trousers, colour='#5C86BD', pattern='denim', cuffs='#B9D0EA', length=8)
item('girl_top_006', 'top', 'girl', shirt_like, colour='#FFFFFF', sleeve=12, puff=1.0, collar='round', pattern='floral')
item('girl_bottom_006', 'bottom', 'girl', trousers, colour='#4E9E84', ease=1.3, wide=5.5, length=16)
item('girl_top_007', 'top', 'girl', shirt_like, colour='#8FD8C1', sleeve=WRISTS - 1, collar='hood', ease=1.1, bottom=85, hang=0, badge='star', accent='#FFFFFF')
item('girl_bottom_007', 'bottom', 'girl', skirt_alone, colour='#6E93C4', hem=46, radius=21, folds=8, depth=.8, form='line', pattern='denim', repeat=4, height=40)
item('girl_bottom_009', 'bottom', 'girl', trousers, colour='#3F5579', pattern='denim', length=5)
item('girl_top_010', 'top', 'girl', shirt_like, colour='#FFFDF8', badge='heart', accent='#F0789F')
item('girl_top_011', 'top', 'girl', shirt_like, colour='#F58E7C', sleeve=11, collar='round', accent='#FFF3EA', row=4)
item('girl_top_012', 'top', 'girl', shirt_like, colour='#FFD873', sleeve=20, flare=1.2, badge='flower', accent='#FFFFFF')
item('girl_outfitter_009', 'outfitter', 'girl', open_jacket, colour='#C9B2EC', accent='#AE90DC', pattern='knit')
item('girl_outfitter_010', 'outfitter', 'girl', open_jacket, colour='#6E93C4', accent='#4F73A6', form='denim', pattern='denim', bottom=78)
item('girl_shoes_000', 'shoes', 'girl', shoe, colour='#F3C6D3', sole='#FFFFFF')

# ---- everyday clothes of grooms ---------------------------------------------
item('boy_top_001', 'top', 'boy', shirt_like, colour='#F58A4B', badge='pocket')
item('boy_bottom_001', 'bottom', 'boy', trousers, colour='#4F73A6', pattern='denim')
item('boy_top_002', 'top', 'boy', shirt_like, colour='#5FB394', collar='polo', row=2, accent='#E9F7F1')
item('boy_bottom_002', 'bottom', 'boy', trousers, colour=SAND)
item('boy_top_003', 'top', 'boy', shirt_like, colour='#E8604C', sleeve=20, collar='polo', row=5, pattern='check', accent='#B8402F')
item('boy_bottom_003', 'bottom', 'boy', trousers, colour='#3F5579', pattern='denim', cuffs='#8FA9C9', length=8)
item('boy_top_004', 'top', 'boy', shirt_like, colour='#6FA3DC', sleeve=WRISTS - 1, collar='hood', ease=1.1, badge='star', accent='#FFFFFF')
item('boy_bottom_004', 'bottom', 'boy', trousers, colour=GREY, ease=1.0, cuffs='#545A67', wide=1.2, length=7)
item('boy_top_005', 'top', 'boy', shirt_like, colour='#FFFFFF', sleeve=WRISTS - 1, pattern='stripes')
item('boy_bottom_005', 'bottom', 'boy', trousers, colour='#D98E4A', ease=1.2, length=31, wide=3.4)
item('boy_suit_006', 'suit', 'boy', dungarees, colour='#5C86BD', under='#FFE3A3', under_pattern=None)
item('boy_suit_007', 'suit', 'boy', tunic, colour='#7CC4B0', trim='#FFF1CF', trousers_colour='#FFF6EC')
item('boy_top_008', 'top', 'boy', shirt_like, colour='#8B5FA8', sleeve=WRISTS - 1, collar='roll', pattern='knit', ease=1.0)
item('boy_bottom_008', 'bottom', 'boy', trousers, colour='#7A6A5C')
item('boy_top_009', 'top', 'boy', shirt_like, colour='#FFFDF8')
item('boy_bottom_009', 'bottom', 'boy', trousers, colour='#46587A', pattern='denim')
item('boy_top_012', 'top', 'boy', shirt_like, colour='#EAF6FF', sleeve=13, flare=.8, collar='polo', row=4, pattern='leaves', accent='#CBE6F7')
item('boy_outfitter_009', 'outfitter', 'boy', open_jacket, colour='#4E9E84', accent='#2F6B58', form='bomber', bottom=79)
item('boy_outfitter_010', 'outfitter', 'boy', open_jacket, colour='#F4B93F', accent='#D69A20', pattern='knit')
item('boy_outfitter_011', 'outfitter', 'boy', vest, colour='#9C6B4A', ease=1.3, hang=1.7, pattern='plaid')

# ---- beards and moustaches --------------------------------------------------
for number, (form, colour) in enumerate([('full', '#A9532C'), ('close', '#2B2228'), ('circle', '#43303A'), ('tuft', '#38282F'), ('bushy', '#6A4630'),
                                         ('strap', '#B06B3E'), ('long', '#2A2128'), ('pointed', '#46303A'), ('stripe', '#3A2A30')], 1):
    item(f'boy_beards_{number:03}', 'beards', 'boy', beard, form=form, colour=colour)
for number, (form, colour) in enumerate([('walrus', '#3F2E33'), ('waves', '#32262B'), ('straight', '#6E4A35'), ('handlebar', '#B06B3E'), ('horseshoe', '#3A2A30'),
                                         ('bushy', '#46303A'), ('pencil', '#32262B'), ('grand', '#7A5136'), ('curled', '#B06B3E')], 1):
    item(f'boy_moustache_{number:03}', 'moustache', 'boy', moustache, form=form, colour=colour)

# ---- spa --------------------------------------------------------------------
item('spa_bathrobe_girl', 'bathrobe', 'girl', robe, colour='#FFF1F4', trim='#F6B9CC')
item('spa_bathrobe_boy', 'bathrobe', 'boy', robe, colour='#EFF8FF', trim='#9CC8EE')

# ---- the designer -----------------------------------------------------------
item('designer_hair', 'hair', 'designer', style, shape=hair.top_knot, colour=(.16, .06, .09), extra=lambda: host.pencil() + [host.scarf()] + host.glasses())
item('designer_dress_work', 'dress', 'designer', lambda body: host.working_clothes(body))
item('designer_dress_party', 'dress', 'designer', dress, 'designer_party', colour='#FFC24A', neck=Neck(111, 8.2, 2), sleeve=11, puff=1.0, pattern='dots', waist=('bow', '#E8506F'),
     skirts=[dict(hem=44, radius=31, folds=11, repeat=3, height=46)])
item('designer_shoes', 'shoes', 'designer', shoe, colour=(.85, .25, .30), cut_out='closed', sole='#FFFFFF')
