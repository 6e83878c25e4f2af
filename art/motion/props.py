"""Things that people carry, and camera moves: single nodes that go from place to place."""
import numpy as np
from scipy.interpolate import CubicHermiteSpline
from scipy.spatial.transform import Rotation
from places import ARM, FLOOR, FORWARD, PALM, vec, worlds
from write import y_up

FRAMES_A_SECOND = 30


class Prop:
    """
    `TIME in HAND CLIP`: held from now on; `TIME at X Y Z`: lies there (metres, as the game counts); `TIME fly` or `TIME move`: on its way to
    the next place. `home X Y Z`: where the game puts the thing, so that places count from there. `grip`: see below.
    """

    def __init__(self, path, seconds, node):
        self.path, self.name, self.seconds, self.node = path, path.split('@')[1], seconds, node
        self.keys, self.home = [], np.zeros(3)
        self.grip = 6.5, 2.4, 0                          # its middle, in centimetres: from the wrist along the hand, before the palm, up

    @property
    def holders(self):
        return [words[2] for _, words in self.keys if words[0] == 'in']

    def read(self, words):
        if words[0] in ('home', 'grip'):
            setattr(self, words[0], np.array([float(x) for x in words[1:]]))
        else:
            self.keys.append((float(words[0]), words[1:]))

    def tracks(self, motions):
        times = np.linspace(0, self.seconds, max(2, round(self.seconds * FRAMES_A_SECOND)) + 1)
        place, turn = np.zeros((len(times), 3)), np.tile([0., 0, 0, 1], (len(times), 1))
        for start, words in self.keys:
            now = times >= start - 1e-6
            if words[0] == 'in':
                spots, turns = self.held(motions[words[2]], words[1].title(), times)
                place[now], turn[now] = spots[now], turns[now]
            elif words[0] == 'at':
                place[now], turn[now] = [float(x) for x in words[1:4]], [0, 0, 0, 1]
        for k, (start, words) in enumerate(self.keys):
            if words[0] in ('fly', 'move'):
                fly(times, place, turn, start, self.keys[k + 1][0], words)
        return times, [(self.node, 'rotation', turn, .004), (self.node, 'translation', place - self.home, .001)]

    def held(self, motion, side, times):
        own, turns, shifts = motion
        hand, wrist = worlds(turns, shifts, len(own))['Hand_' + side]
        flip = vec(1 if side == 'Left' else -1, 1, 1)
        along, out, up = self.grip
        spot = wrist + hand.apply((ARM * along + PALM * out) * flip - FORWARD * up) - vec(0, 0, FLOOR)
        index = np.clip(np.searchsorted(own, times - 1e-6), 0, len(own) - 1)
        q = (hand * upright(flip)).as_quat()[index]
        return y_up(spot[index]) * .01, np.c_[y_up(q[:, :3]), q[:, 3]]


def upright(flip):
    """The thumb of the resting hand points forward; there the thing's upper end looks."""
    up, out = FORWARD, ARM * flip
    return Rotation.from_matrix(np.stack([np.cross(-out, up), -out, up], -1))


def fly(times, place, turn, start, end, words):
    """In a bow from where it was to where it will be; `fly HEIGHT TURNS`."""
    height, rounds = (float(words[1]), float(words[2])) if len(words) > 2 else (0, 0)
    a, b = max(0, np.searchsorted(times, start - 1e-6) - 1), min(len(times) - 1, np.searchsorted(times, end - 1e-6))
    t = (times[a:b + 1] - times[a]) / (times[b] - times[a])
    way = t if height else t * t * (3 - 2 * t)
    place[a:b + 1] = place[a] + (place[b] - place[a]) * way[:, None] + np.stack([0 * t, 4 * height * t * (1 - t), 0 * t], -1)
    first, last = Rotation.from_quat(turn[a]), Rotation.from_quat(turn[b])
    step = (last * first.inv()).as_rotvec()
    spin = Rotation.from_rotvec(np.outer(way * rounds * 2 * np.pi, [1, 0, 0]))
    turn[a:b + 1] = (spin * Rotation.from_rotvec(np.outer(way, step)) * first).as_quat()


class CameraMove:
    """`TIME EYE(x y z) TARGET(x y z) [cut]` in metres, as the rooms tell their cameras."""

    holders = ()

    def __init__(self, path, seconds):
        self.path, self.name, self.seconds, self.keys = path, path.split('@')[1], seconds, []

    def read(self, words):
        self.keys.append([float(x) for x in words[:7]])

    def tracks(self, _):
        times = np.linspace(0, self.seconds, max(2, round(self.seconds * FRAMES_A_SECOND)) + 1)
        keys = np.array(self.keys)
        if len(keys) == 1:
            values = np.tile(keys[0, 1:], (len(times), 1))
        else:
            slopes = np.zeros_like(keys[:, 1:])                        # arrives softly at both ends, passes what lies between
            slopes[1:-1] = (keys[2:, 1:] - keys[:-2, 1:]) / (keys[2:, :1] - keys[:-2, :1])
            values = CubicHermiteSpline(keys[:, 0], keys[:, 1:], slopes)(np.clip(times, keys[0, 0], keys[-1, 0]))
        return times, [('camera', 'translation', values[:, :3], .002), ('cameratarget', 'translation', values[:, 3:], .002)]
