"""Contact sheets, drawn by the game's own engine:

    /usr/bin/python3 sheet.py [everyday wedding faces hair team ...]      nothing: all sheets, into out/
    /usr/bin/python3 sheet.py clip NAME ROLE [TURN]                        eight moments of a clip, as out/NAME.png"""
import json
import os
import struct
import subprocess
import sys
from pathlib import Path
from PIL import Image
from wardrobe import ITEMS

HERE = Path(__file__).parent.absolute()
OUT, GAME = HERE / 'out', HERE.parents[1] / 'content' / 'resources'
PAPER = '#F9E1EA'
SKINS = ['#F7D4B8', '#D7AA91', '#F8D8B0', '#C5A47D', '#634736']         # the game's, from Shell/Roles/HomeData.cs
WARDROBE = {item.id: item for item in ITEMS}
VEST = 'boy_outfitter_011'                                                # leaves sleeves to be seen


def draw(shots):
    """Runs the studio; see studio/Figure.cs for what a shot holds."""
    if not (OUT / 'studio' / 'studio').exists() or os.environ.get('REBUILD'):
        options = ['-c', 'Release', '-o', str(OUT / 'studio'), '--artifacts-path', str(OUT / 'studio-parts'), '-v', 'q']
        subprocess.run(['dotnet', 'build', str(HERE / 'studio'), *options], check=True, stdout=subprocess.DEVNULL)
    listed = OUT / f'shots-{os.getpid()}.json'
    listed.write_text(json.dumps(shots))
    subprocess.run(['xvfb-run', '-a', '-s', '-screen 0 640x480x24', str(OUT / 'studio' / 'studio'), str(listed), str(GAME)], check=True)
    listed.unlink()


def model_path(item):
    return f'Role/{item.body}/{item.category}/{item.id}'


def person(role, wears, **more):
    """Somebody in these clothes; more: see studio/Figure.cs."""
    items = [WARDROBE[id] for id in wears]
    has_coat = any(i.category in ('jacket', 'outfitter') and i.id != VEST for i in items)
    return dict(models=[f'Role/{role}/{part}/{role}_{part}' for part in ('head', 'body')] + [model_path(i) for i in items],
                tucked=[model_path(i) for i in items if has_coat and i.category in ('shirt', 'top')], **more)


def row(people, close=False):
    """People beside each other from head to foot, or only their heads."""
    step = .62 if close else .95
    for i, one in enumerate(people):
        one['place'] = [(i - (len(people) - 1) / 2) * step, 0, 0]
    height, middle = (.62, 1.30) if close else (1.72, .80)
    camera = dict(eye=[0, middle + .1, 12], target=[0, middle, 0], angle=2 * 57.3 * height / 2 / 12)
    return dict(people=people, job=dict(width=int(len(people) * step / height * 420), height=420, camera=camera, parts=[], background=PAPER))


def sheet(name, rows):
    pictures = []
    for i, shot in enumerate(rows):
        shot['job']['picture'] = str(OUT / 'rows' / f'{name}-{i}.png')
        pictures.append(shot['job']['picture'])
    draw(rows)
    images = [Image.open(p) for p in pictures]
    whole = Image.new('RGB', (max(i.width for i in images), sum(i.height for i in images)), PAPER)
    top = 0
    for image in images:
        whole.paste(image, (0, top))
        top += image.height
    whole.save(OUT / f'{name}.png')
    print(OUT / f'{name}.png')


def chunks(people, size, close=False):
    return [row(people[i:i + size], close) for i in range(0, len(people), size)]


def length_of(clip):
    data = (GAME / f'{clip}.glb').read_bytes()
    gltf = json.loads(data[20:20 + struct.unpack('<I', data[12:16])[0]])
    return max(gltf['accessors'][s['input']]['max'][0] for a in gltf['animations'] for s in a['samplers'])


# ---- the sheets -------------------------------------------------------------
GIRL_SUITS = ['dress_001', 'dress_002', 'dress_003', 'top_004 bottom_004', 'top_005 bottom_005', 'top_006 bottom_006', 'top_007 bottom_007', 'dress_008',
              'outfitter_009 top_011 bottom_009', 'outfitter_010 top_010 bottom_009', 'top_011 bottom_009', 'top_012 bottom_009']
BOY_SUITS = ['top_001 bottom_001', 'top_002 bottom_002', 'top_003 bottom_003', 'top_004 bottom_004', 'top_005 bottom_005', 'suit_006', 'suit_007', 'top_008 bottom_008',
             'outfitter_009 top_009 bottom_009', 'outfitter_010 top_009 bottom_009', 'outfitter_011 top_009 bottom_009', 'top_012 bottom_009']
WORKING = ['designer_dress_work', 'designer_hair', 'designer_shoes']


def everyday_clothes(role, number):
    suit = (GIRL_SUITS if role == 'girl' else BOY_SUITS)[number % 12]
    hair = f'{"bride" if role == "girl" else "boy"}_hair_{number % 10 + 1:03}_001'
    return [hair, 'girl_shoes_000' if role == 'girl' else 'bridegroom_shoes_008_01'] + [f'{role}_{part}' for part in suit.split()]


def everyday(turn=0):
    people = [person(role, everyday_clothes(role, n), face=n % 10, skin=SKINS[n * 4 % 5], turn=turn) for role in ('girl', 'boy') for n in range(12)]
    return chunks(people, 6)


def behind():
    return everyday(180)


def faces():
    return chunks([person(role, everyday_clothes(role, n), face=n, skin=SKINS[n * 7 % 5]) for role in ('girl', 'boy') for n in range(10)], 5, True)


def wedding():
    ids = lambda start: [id for id in WARDROBE if id.startswith(start)]
    pick = lambda start, n: ids(start)[n % len(ids(start))]
    brides = [person('girl', [pick(f'bride_{part}', n) for part in ('hair', 'shoes', 'veil', 'earrings', 'necklaces')] + [dress], face=n, skin=SKINS[n * 3 % 5])
              for n, dress in enumerate(ids('bride_dress'))]
    grooms = [person('boy', [pick(f'bridegroom_{part}', n) for part in ('shirt', 'tie', 'pants', 'shoes', 'jacket')] + [pick('boy_hair', n)], face=n, skin=SKINS[n * 2 % 5]) for n in range(6)]
    maids = [person('girl', [dress, pick('bride_hair', n + 4), pick('bride_shoes', n)], face=n, skin=SKINS[n * 7 % 5]) for n, dress in enumerate(ids('Bridemaids_dress'))]
    behind = [one | dict(turn=150) for one in brides[:6]]
    return chunks(brides, 8) + [row(grooms), row(maids), row(behind)]


def beards():
    hair = ['boy_hair_003_001', 'bridegroom_shirt_009', 'bridegroom_jacket_001_01', 'bridegroom_pants_008_01']
    return chunks([person('boy', [f'boy_{kind}_{n:03}'] + hair, face=n, skin=SKINS[n * 3 % 5], turn=-14 + 28 * (n % 2)) for kind in ('beards', 'moustache') for n in range(1, 10)], 6, True)


def team():
    party = ['designer_dress_party', 'designer_hair', 'designer_shoes']
    return [row([person('designer', WORKING, turn=t) for t in (0, 40, 180)] + [person('designer', party)]), row([person('designer', WORKING, turn=t) for t in (0, 45, 90, 180)], True)]


def clip(name, role, turn=0):
    wears = WORKING if role == 'designer' else everyday_clothes(role, 3)
    end = length_of(name)
    return chunks([person(role, wears, clip=name, moment=end * i / 8, turn=float(turn)) for i in range(8)], 4)


SHEETS = dict(everyday=everyday, behind=behind, faces=faces, beards=beards, wedding=wedding, team=team)

if __name__ == '__main__':
    words = sys.argv[1:]
    (OUT / 'rows').mkdir(parents=True, exist_ok=True)
    if words[:1] == ['clip']:
        sheet(words[1], clip(*words[1:]))
    else:
        for name in words or SHEETS:
            sheet(name, SHEETS[name]())
