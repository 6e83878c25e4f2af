"""How guests dance: clips in the language of art/motion, brought down to the few bones that somebody in a crowd has.

sets/revels.txt tells for each manner what it does in each of the crowd's clips. "stand" is how all of them stand while they are made."""
import sys
from dataclasses import dataclass
from functools import cache
from pathlib import Path
import numpy as np
from scipy.spatial.transform import Rotation

ART = Path(__file__).resolve().parents[2]
# People have other flowers and other cloth than rooms, in modules of the same names
ROOMS = [*sys.path], {name: sys.modules.pop(name, None) for name in ('flowers', 'cloth')}
sys.path[:0] = [str(ART / 'motion'), str(ART / 'characters')]
import bones  # noqa: E402
import timeline  # noqa: E402
from geometry import y_up  # noqa: E402
from language import BEAT, Library  # noqa: E402
from places import worlds  # noqa: E402
from write import body_tracks  # noqa: E402

sys.path[:] = ROOMS[0]
for name, module in ROOMS[1].items():
    sys.modules.pop(name, None)
    if module:
        sys.modules[name] = module

# What moves by itself in a crowd, the bone that each part goes with, and the part that it hangs on
WHOLE, HEAD, HAND, OTHER_HAND, BODY, ARM, OTHER_ARM = range(7)
BONES = {BODY: 'Chest', HEAD: 'Head', ARM: 'Arm_Right', OTHER_ARM: 'Arm_Left', HAND: 'Forearm_Right', OTHER_HAND: 'Forearm_Left'}
ABOVE = {HEAD: BODY, ARM: BODY, OTHER_ARM: BODY, HAND: ARM, OTHER_HAND: OTHER_ARM}
WAIST = 'Spine'
KEYS_A_BEAT = dict(party=5, cheer=5, sway=3)


@cache
def library():
    known = Library(ART / 'motion' / 'clips')
    for line in (Path(__file__).resolve().parents[1] / 'sets' / 'revels.txt').read_text().splitlines():
        if words := line.split('#')[0].split():
            known.read(words)
    return known


def length(name):
    """of a clip, in seconds: all manners take the same time for it"""
    return next(clip.seconds for clip in library().clips.values() if clip.name == name and clip.actor.startswith('guest_'))


@cache
def solved(path):
    clip = library().clips[path]
    times, pose = timeline.frames(clip)
    return times, *bones.solve(clip, times, pose)


def placed(path):
    """a clip's times, and where each bone is then"""
    times, turns, shifts, _ = solved(path)
    return times, worlds(turns, shifts, len(times))


def at_first(path):
    """the pose in which a clip begins"""
    pose = {}
    for bone, kind, values, _ in body_tracks(*solved(path))[1]:
        pose.setdefault(bone, {})[kind] = values[0]
    return pose


def upright(turn):
    """from the axes of the sculpture to those of models"""
    x, y, z, w = turn.as_quat().T
    return Rotation.from_quat(np.c_[y_up(np.c_[x, y, z]), w])


@dataclass(frozen=True)
class Manner:
    name: str
    late: int = 0  # so many beats, or bars of a waltz, behind the others who dance like this
    has_arms: bool = True  # otherwise they stay as they are when the party begins

    @property
    def pose(self):
        """to be made in: no joint is far from it. Hands keep their turn, so they have that in which they meet"""
        if not self.has_arms:
            return at_first(f'{self.name}@party')
        meet = at_first('guest_stand@meet')
        return at_first('guest_stand@stand') | {k: v for k, v in meet.items() if k.startswith(('Hand', 'Fingers', 'Thumb'))}

    def motion(self, name):
        """times, turns of the parts and their shifts, both as seen from what they hang on"""
        clip = library().clips[f'{self.name}@{name}']
        times, now = placed(clip.path)
        _, made = placed('guest_stand@stand' if self.has_arms else f'{self.name}@party')
        turned = {bone: now[bone][0] * made[bone][0][0].inv() for bone in BONES.values()}
        since = {part: upright(turned[bone]) for part, bone in BONES.items()}
        turns = {part: since[ABOVE[part]].inv() * turn if part in ABOVE else turn for part, turn in since.items()}
        start = {bone: place[0] for bone, (_, place) in made.items()}
        hop = now['Root'][1] - start['Root']
        waist = now['Chest'][1] + turned['Chest'].apply(start[WAIST] - start['Chest']) - start[WAIST] - hop
        shifts = {BODY: y_up(waist) * 0.01} | ({WHOLE: y_up(hop) * 0.01} if np.ptp(hop, 0).max() > 0.1 else {})
        keys = np.arange(0, len(times), round(BEAT / times[1] / KEYS_A_BEAT[name]))
        order = keys
        if clip.cycle:
            order = (keys + round(self.late * clip.bar * BEAT / times[1])) % (len(times) - 1)
        return times[keys], {k: v[order] for k, v in turns.items()}, {k: v[order] for k, v in shifts.items()}
