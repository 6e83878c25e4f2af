"""The two lists beside the clips: the controllers, and the dance's clips by key."""
import json
from fnmatch import fnmatch


def write(library, resources):
    files = sorted({library.files.get(path, path) for path in library.clips})
    for name, patterns in library.controllers.items():
        lines = ['override play', *(file for file in files if any(fnmatch(file, pattern) for pattern in patterns))]
        path = resources / f'{name}.txt'
        path.parent.mkdir(exist_ok=True)
        path.write_text('\n'.join(lines) + '\n')
    dances = [path.split('@') for path in files if fnmatch(path, 'player0?@dance_[cs]_[0-9e]*')]
    records = [dict(AnimName=clip, mWrapMode=1, AssetsPath=f'{actor}@{clip}', Key=f'{clip}_{actor}') for actor, clip in dances]
    (resources / 'Config').mkdir(exist_ok=True)
    (resources / 'Config' / 'animConfig.json').write_text('[\n' + ',\n'.join(json.dumps(record) for record in records) + '\n]\n')
