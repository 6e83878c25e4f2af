"""Makes all clips:  python3 build.py [NAME ...]     a name may hold * ("designer@*")"""
import sys
from concurrent.futures import ProcessPoolExecutor
from fnmatch import fnmatch
from pathlib import Path

sys.path.insert(0, str(Path(__file__).resolve().parent))
import bones
import lists
import timeline
from language import Library
from write import Clips, body_tracks

HERE = Path(__file__).resolve().parent
RESOURCES = HERE.parents[1] / 'content' / 'resources'


def solved(clip):
    times, pose = timeline.frames(clip)
    return times, *bones.solve(clip, times, pose)


def main(names):
    library = Library(HERE / 'clips')
    is_wanted = lambda path: not names or any(fnmatch(path, name) for name in names)
    things = [thing for thing in library.things.values() if is_wanted(thing.path)]
    clips = [clip for clip in library.clips.values() if is_wanted(clip.path) or any(clip.path in thing.holders for thing in things)]
    with ProcessPoolExecutor(3) as workers:
        motions = dict(zip([clip.path for clip in clips], workers.map(solved, clips, chunksize=4)))

    files = {}
    for moved in clips + things:
        file = files.setdefault(library.files.get(moved.path, moved.path), Clips())
        file.add(moved.name, *(moved.tracks(motions) if moved in things else body_tracks(*motions[moved.path])))
    for path, file in files.items():
        file.save(RESOURCES / f'{path}.glb')
    print(f'{len(clips) + len(things)} clips in {len(files)} files, {sum(len(file.data) for file in files.values()) // 1024} KB of tracks')
    if not names:
        lists.write(library, RESOURCES)


if __name__ == '__main__':
    main(sys.argv[1:])
