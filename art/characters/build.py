"""Builds people and wardrobe:  sh build.sh [what ...]   (what: parts of ids; nothing builds everything)"""
import os
import sys
import time
from pathlib import Path

HERE = Path(__file__).resolve().parent
sys.path.insert(0, str(HERE))
import bpy
import configuration
import export
import figure
import flowers
import paint
import suits
from body import Body
from people import PEOPLE
from wardrobe import BOUQUETS, ITEMS

OUT, GAME = HERE / 'out', HERE.parents[1] / 'content' / 'resources'
CLOTHS = ['hair', 'lace', 'vines', 'net', 'edge', 'dots', 'stripes', 'tape', 'tulle', 'floral', 'leaves', 'hearts', 'check', 'plaid', 'denim', 'knit', 'pin', 'festive', 'festive_top']


def write(path, meshes):
    target = GAME / f'{path}.glb'
    target.parent.mkdir(parents=True, exist_ok=True)
    export.save(str(target), meshes)
    points = sum(len(piece.points) for _, pieces, *_ in meshes for piece in pieces)
    print(f'  {path}: {points} points, {target.stat().st_size // 1024} KB', flush=True)


def build_item(item, bodies):
    pieces = item.make(bodies[item.body], **item.options)
    for piece in pieces:
        if piece.material['texture']:
            piece.material = piece.material | dict(texture=str(OUT / 'cloth' / f"{piece.material['texture']}.png"))
    name = item.category.capitalize()
    if item.category == 'shirt':
        name = 'Shirt_1' if item.options.get('loose') else 'Shirt_tight'         # the game tells loose shirts by the last letter
    groups = None
    if item.category in ('shirt', 'top'):                          # first what an open jacket leaves to see, then the rest
        groups = [[piece.keep(seen) for piece in pieces if (seen := suits.seen_under_coat(piece.middles()) == wanted).any()] for wanted in (True, False)]
    write(f'Role/{item.body}/{item.category}/{item.id}', [(name, pieces, groups)])


def build_bouquets(wanted):
    for number, options in enumerate(BOUQUETS, 1):
        if wanted(f'bouquets_{number:03}'):
            write(f'flower/bouquets_{number:03}', [('Bouquet', flowers.bouquet(**options), None, flowers.in_the_fist())])


def build_people(wanted):
    head = None
    for name, person in PEOPLE.items():
        textures = dict(skin=paint.skin(f'{OUT}/cloth/skin_{name}.png', person['makeup'], person['faces']), eye=paint.eye(f'{OUT}/cloth/eye_{name}.png', paint.IRIS[person['iris']]),
                        lash=paint.lashes(f'{OUT}/cloth/lash_{name}.png', paint.LASHES[person['lash']]), brow=paint.brow(f'{OUT}/cloth/brow_{name}.png', paint.BROWS[person['brow']]))
        if wanted(f'{name}_head'):
            head = head or figure.sculpt_head()
            write(f'Role/{name}/head/{name}_head', figure.make_head(person, head, textures))
        if name == 'boy' and wanted('boy_brow'):
            write('Role/basic/boy/models/boy_brow', figure.make_brow(person, textures['brow']))
            write('model/boy_brow_009', figure.make_brow(person, textures['brow'], 1.25))
        if wanted(f'{name}_body'):
            write(f'Role/{name}/body/{name}_body', figure.make_body(person, Body(person['build'])))


def main(shard, count, words):
    wanted = lambda id: not words or any(word in id for word in words)
    bpy.ops.wm.read_factory_settings(use_empty=True)
    start = time.time()
    if shard == 0:
        build_people(wanted)
    if shard == count - 1:
        build_bouquets(wanted)
    bodies = {name: Body(person['build']) for name, person in PEOPLE.items()}
    for item in [i for i in ITEMS if wanted(i.id)][shard::count]:
        build_item(item, bodies)
    print(f'part {shard + 1} of {count} ready after {time.time() - start:.0f} s')


if __name__ == '__main__':
    arguments = sys.argv[sys.argv.index('--') + 1:]
    if arguments[0] == 'cloth':
        configuration.write_all()
        os.makedirs(OUT / 'cloth', exist_ok=True)
        for cloth in CLOTHS:
            getattr(paint, cloth)(f'{OUT}/cloth/{cloth}.png')
    else:
        main(int(arguments[0]), int(arguments[1]), arguments[2:])
