"""Contact sheets of the clips, drawn by the game's own engine, into out/:

    python3 show.py [FILE ...]       the clips of these files in clips/ ("50-intro"); nothing: all
    python3 show.py NAME ...         some clips ("player01@du_*"), in twice as many moments"""
import sys
from fnmatch import fnmatch
import numpy as np
from PIL import Image
from scipy.spatial.transform import Rotation
from build import HERE, solved
from language import Library
from props import CameraMove
from sheet import draw, person                       # art/characters; places.py has put it on the path

OUT = HERE / 'out'
WORKING, PARTY = ['designer_hair', 'designer_dress_work', 'designer_shoes'], ['designer_hair', 'designer_dress_party', 'designer_shoes']
WEDDING = dict(girl=['bride_hair_003_001', 'bride_dress_001_01', 'bride_shoes_001_01', 'bride_veil_001_01'],
               boy=['boy_hair_002_001', 'bridegroom_shirt_001', 'bridegroom_tie_001_01', 'bridegroom_jacket_001_01', 'bridegroom_pants_001_01', 'bridegroom_shoes_001_01'])
EVERYDAY = dict(girl=['bride_hair_001_001', 'girl_top_004', 'girl_bottom_004', 'girl_shoes_000'],
                boy=['boy_hair_001_001', 'boy_top_002', 'boy_bottom_001', 'bridegroom_shoes_001_01'])
BATHROBE = dict(girl=['bride_hair_005_001', 'spa_bathrobe_girl'], boy=['boy_hair_003_001', 'spa_bathrobe_boy'])
BRIDESMAID = ['bride_hair_006_001', 'Bridemaids_dress_006_01', 'bride_shoes_002_01']
CLOTHES = {'20-office': EVERYDAY, '32-spa': BATHROBE, '60-modern': EVERYDAY}

# In these files clips of one name belong together; elsewhere everybody is shown alone. With the size of their pictures.
TOGETHER = {'40-wedding': (200, 200), '50-intro': (320, 180), '61-classical': (200, 200), '70-photos': (330, 180)}
ROOMS = {'intro_sc08': 'rooms/office', 'intro_sc09': 'rooms/office_building'}
MODELS = {'flower@model': 'flower@model', 'cup': 'rooms/cup'}


class Scene:
    """Clips that are played at the same time, with the things and the camera that belong to them."""

    def __init__(self, library, file, clips):
        self.file, self.clips, self.name = file, clips, clips[0].name
        paths = {clip.path for clip in clips}
        self.things = [thing for thing in library.things.values() if paths.intersection(thing.holders) or file == '50-intro' and thing.name == self.name]
        motions = {path: solved(library.clips[path]) for thing in self.things for path in thing.holders}
        self.tracks = [thing.tracks(motions) for thing in self.things]

    def pictures(self, count):
        length = max(clip.seconds for clip in self.clips)
        return [self.picture(length * i / (count - 1)) for i in range(count)]

    def picture(self, time):
        width, height = TOGETHER.get(self.file, (140, 200))
        camera = dict(eye=[.5, 1.3, 6.2], target=[0, .8, 0], angle=17)
        parts = [dict(model=ROOMS.get(self.name, 'rooms/wedding_garden'))] if self.file == '50-intro' else []
        for thing, (times, ((_, _, first, _), (_, _, second, _))) in zip(self.things, self.tracks):
            i = min(int(np.searchsorted(times, time)), len(times) - 1)
            if isinstance(thing, CameraMove):
                camera = dict(eye=first[i].tolist(), target=second[i].tolist(), angle=34)
            else:
                y, x, z = Rotation.from_quat(first[i]).as_euler('YXZ', degrees=True)
                parts.append(dict(model=MODELS[thing.node], place=(second[i] + thing.home).tolist(), turns=[x, y, z]))
        people = [self.figure(clip, min(time, clip.seconds * .999)) for clip in self.clips]
        return dict(people=people, job=dict(width=width, height=height, camera=camera, parts=parts, background='#F3E6E8'))

    def figure(self, clip, time):
        if clip.actor == 'designer':
            role, wears = 'designer', WORKING if self.file == '20-office' else PARTY
        else:
            role = 'boy' if clip.actor in ('player02', 'client', 'intro_boy', 'photographer') or clip.actor.startswith('GM') else 'girl'
            friend = clip.actor.startswith(('BM', 'GM', 'intro_maid'))
            wears = CLOTHES.get(self.file, WEDDING)[role] if not friend else BRIDESMAID if role == 'girl' else EVERYDAY[role]
        return person(role, wears, clip=clip.path, moment=time)


def save(name, table):
    shots = [shot for row in table for shot in row]
    for i, shot in enumerate(shots):
        shot['job']['picture'] = str(OUT / 'parts' / f'{name}-{i}.png')
    draw(shots)
    width, height = shots[0]['job']['width'], shots[0]['job']['height']
    whole = Image.new('RGB', (width * len(table[0]), height * len(table)))
    for i, shot in enumerate(shots):
        whole.paste(Image.open(shot['job']['picture']), (i % len(table[0]) * width, i // len(table[0]) * height))
    whole.save(OUT / f'{name}.png')
    print(OUT / f'{name}.png')


def main(words):
    (OUT / 'parts').mkdir(parents=True, exist_ok=True)
    library = Library(HERE / 'clips')
    for file in dict.fromkeys(library.sources.values()):
        all_of_it = not words or file in words
        groups = {}
        for path, clip in library.clips.items():
            if library.sources[path] == file and path not in library.files and (all_of_it or any(fnmatch(path, word) for word in words)):
                groups.setdefault(clip.name if file in TOGETHER else path, []).append(clip)
        if groups:
            save(file, [Scene(library, file, clips).pictures(6 if all_of_it else 12) for clips in groups.values()])


if __name__ == '__main__':
    main(sys.argv[1:])
