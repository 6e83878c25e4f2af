"""Makes all clips:  python3 build.py [--preview FOLDER] [NAME ...]     a name may hold * ("designer@*")"""
import sys
from concurrent.futures import ProcessPoolExecutor
from fnmatch import fnmatch
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parent))
import bones
import lists
import preview
import timeline
from language import Library
from write import Clips, body_tracks

HERE = Path(__file__).resolve().parent
RESOURCES = HERE.parents[1] / 'content' / 'resources'


def solved(clip):
    times, pose = timeline.frames(clip)
    return times, *bones.solve(clip, times, pose)


def main(arguments):
    folder = None
    if '--preview' in arguments:
        at = arguments.index('--preview')
        folder = arguments[at + 1]
        del arguments[at:at + 2]
    library = Library(HERE / 'clips')
    wanted = [c for c in library.clips.values() if not arguments or any(fnmatch(c.path, name) for name in arguments)]
    with ProcessPoolExecutor(3) as workers:
        motions = dict(zip([c.path for c in wanted], workers.map(solved, wanted, chunksize=4)))
    if folder:
        preview.save(folder, motions)
        return
    files, loops = {}, set()
    for clip in wanted:
        times, turns, shifts = motions[clip.path]
        file = files.setdefault(library.files.get(clip.path, clip.path), Clips())
        if file.add(clip.name, times, body_tracks(turns, shifts)):
            loops.add(clip.path)
    for path, file in files.items():
        file.save(RESOURCES / f'{path}.glb')
    size = sum(len(file.data) for file in files.values())
    print(f'{len(wanted)} clips in {len(files)} files, {size // 1024} KB of tracks')
    if not arguments:
        lists.write(library, loops, RESOURCES)


if __name__ == '__main__':
    main(sys.argv[1:])
