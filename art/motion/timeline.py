"""From keys to frames: easing, overlap, breath, small movements of life, blinks and speech."""
import zlib
import numpy as np
from language import BEAT
from places import arc

FRAMES_A_SECOND = 30
# Seconds by which a part comes later than the hips: this is what makes a motion soft.
DELAY = dict(chest=.03, head=.07, hand=.04, palm=.06, point=.10, fingers=.11, look=-.06, brows=-.03)
REST = .3                                            # at both ends of a clip the overlap fades, so that clips join


def back(t, power):
    return t * t * ((power + 1) * t - power)


CURVES = dict(
    snap=lambda t: t * t * t,                                          # gathers speed and stops hard: a clap
    spring=lambda t: 1 - np.cos(1.25 * np.pi * t ** 1.35) * (1 - t ** 1.35) ** 2,      # shoots past the goal and comes back
    wind=lambda t: np.where(t < .5, back(2 * t, 1.3) / 2, 1 - back(2 - 2 * t, 1.3) / 2),     # draws back first, then overshoots
    even=lambda t: t,
)


class Track:
    """The keys of a clip, ready to be asked for any part at any times."""

    def __init__(self, clip):
        self.clip, self.length = clip, clip.seconds
        keys = sorted(clip.keys, key=lambda key: key[0])
        times = np.array([key[0] for key in keys])
        if clip.cycle:                                                 # two more keys on each side close the wheel
            before, after = keys[-2:], keys[:3]
            times = np.r_[[k[0] - self.length for k in before], times, [k[0] + self.length for k in after]]
            keys = [*before, *keys, *after]
        elif len(keys) == 1 or times[-1] < self.length:
            keys, times = [*keys, keys[-1]], np.r_[times, max(self.length, times[-1] + .1)]
        self.keys, self.times = keys, times

    def part(self, name, times):
        values = np.array([key[1][name] for key in self.keys])
        if np.ptp(values, 0).max() == 0:
            return np.repeat(values[:1], len(times), 0)
        if self.clip.cycle:
            times = times % self.length
        times = np.clip(times, self.times[0], self.times[-1])
        i = np.clip(np.searchsorted(self.times, times, 'right') - 1, 0, len(self.times) - 2)
        span = (self.times[i + 1] - self.times[i])[:, None]
        t = ((times - self.times[i])[:, None] / span).clip(0, 1)
        a, b = values[i], values[i + 1]
        slopes = self.slopes(values)
        result = hermite(a, b, slopes[i] * span, slopes[i + 1] * span, t)
        for ease, curve in CURVES.items():
            own = np.array([key[2] == ease for key in self.keys])[i + 1]
            result[own] = (a + (b - a) * curve(t))[own]
        return arc(a, b, t, result, (0, 1, 0)) if name.startswith('hand') else result

    def spans(self, times):
        """For every frame the frames of the keys before and after it, and how far it is on the way between them."""
        now = times % self.length if self.clip.cycle else times
        now = np.clip(now, self.times[0], self.times[-1])
        i = np.clip(np.searchsorted(self.times, now, 'right') - 1, 0, len(self.times) - 2)
        t = (now - self.times[i]) / (self.times[i + 1] - self.times[i])
        eased = t * t * (3 - 2 * t)
        for ease, curve in dict(CURVES, flow=lambda t: t).items():
            own = np.array([key[2] == ease for key in self.keys])[i + 1]
            eased[own] = curve(t)[own]
        frames = np.searchsorted(times, self.times % self.length if self.clip.cycle else self.times).clip(0, len(times) - 1)
        return np.stack([frames[i], frames[i + 1], eased], -1)

    def slopes(self, values):
        """A key with `flow` is passed on the way; all others are arrived at."""
        slopes = np.zeros_like(values)
        for k in range(1, len(values) - 1):
            if self.keys[k][2] == 'flow':
                slopes[k] = (values[k + 1] - values[k - 1]) / (self.times[k + 1] - self.times[k - 1])
        return slopes


def hermite(a, b, from_a, to_b, t):
    return a + (b - a) * t * t * (3 - 2 * t) + from_a * t * (1 - t) ** 2 - to_b * t * t * (1 - t)


def frames(clip):
    """part -> numbers for every frame, with overlap, breath, blinks and speech"""
    track = Track(clip)
    count = max(2, round(clip.seconds * FRAMES_A_SECOND))
    times = np.arange(count + 1) * clip.seconds / count
    near_end = 1 if clip.cycle else np.minimum(times, clip.seconds - times).clip(0, REST) / REST
    pose = {}
    for part in track.keys[0][1]:
        pose[part] = track.part(part, times - DELAY.get(part.split('_')[0], 0) * near_end)
    pose['spans'] = track.spans(times - DELAY['palm'] * near_end)
    alive(clip, pose, times)
    clap(clip, pose, times)
    hop(clip, pose, times)
    bounce(clip, pose, times)
    speak(clip, pose, times)
    blink(clip, pose, times)
    return times, pose


def wave(clip, times, seconds, offset=0.0):
    """A swing that fits the clip and is 0 at its start and its end."""
    rounds = max(1, round(clip.seconds / seconds))
    base = np.sin(2 * np.pi * times * rounds / clip.seconds)
    return base * (1 + .5 * np.sin(2 * np.pi * times / clip.seconds + offset)) if rounds > 1 else base


def alive(clip, pose, times):
    """Nobody is ever quite still: breath, and a little drift of head and weight."""
    breath = wave(clip, times, 2.6)
    pose['breath'] = breath
    pose['chest'] = pose['chest'] + np.stack([-.9 * breath, 0 * times, 0 * times], -1)
    slow, fast = wave(clip, times, 3.7, 1.0), wave(clip, times, 1.9, 4.0)
    pose['head'] = pose['head'] + np.stack([.7 * fast, .8 * slow, 1.1 * slow - .5 * fast], -1)
    pose['hips'] = pose['hips'] + np.stack([.22 * slow, 0 * times, 0 * times], -1)


def dice(clip, salt):
    """Chance that falls the same way at every build."""
    return np.random.default_rng(zlib.crc32(f'{clip.actor}{clip.name}{salt}'.encode()))


def clap(clip, pose, times):
    """Away slowly, together fast; each clap also shakes the body a little."""
    for start, end, beat in clip.claps:
        phase = ((times - start) / beat).clip(0, round((end - start) / beat)) % 1
        apart = np.sin(np.pi * phase ** 1.6)[:, None]
        for hand in ('hand_left', 'hand_right'):
            pose[hand] = pose[hand] + apart * (9.2, -1, 1)
        pose['chest'] = pose['chest'] + (1 - apart) * (1.2, 0, 0)


FLIGHT, HEIGHT = .26, 6.5


def hop(clip, pose, times):
    """Feet leave the ground together, change their places in the air, and the knees catch the landing."""
    if not clip.hops:
        return
    for part in ('foot_left', 'foot_right', 'toes_left', 'toes_right'):
        keyed = pose[part]
        at = lambda time: np.array([np.interp(time, times, keyed[:, k]) for k in range(keyed.shape[1])])
        stuck = np.tile(at(0), (len(times), 1))
        for land in sorted(clip.hops):
            t = ((times - land + FLIGHT) / FLIGHT).clip(0, 1)[:, None]
            stuck = stuck + (at(land + .02) - stuck) * t
        lifted = (pose[part.replace('toes', 'foot')][:, 2:] / 3).clip(0, 1)      # a kicking foot is free
        pose[part] = stuck + (keyed - stuck) * lifted
    for land in clip.hops:
        t = ((times - land + FLIGHT) / FLIGHT).clip(0, 1)
        pose['root'] = pose['root'] + (4 * t * (1 - t) * HEIGHT)[:, None] * (0, 0, 1, 0)
        for toes in ('toes_left', 'toes_right'):
            pose[toes] = pose[toes] + (np.sin(np.pi * t) * 28)[:, None] * (1, 0)
        give = np.exp(-((times - land - .06) / .08) ** 2) + .8 * np.exp(-((times - land + FLIGHT + .07) / .08) ** 2)
        pose['hips'] = pose['hips'] - give[:, None] * (0, 0, 3.2)


def bounce(clip, pose, times):
    down = (1 + np.cos(2 * np.pi * times / BEAT))[:, None] / 2
    pose['hips'] = pose['hips'] - clip.bounce * down * (0, 0, 1)
    pose['head'] = pose['head'] + clip.bounce * (down - .5) * (1.6, 0, 0)


def speak(clip, pose, times):
    """Syllables: four or five a second, in small groups with a breath between them."""
    luck = dice(clip, 'talk')
    wide, corners = np.zeros(len(times)), np.zeros(len(times))
    for start, end in clip.talks:
        at, left = start + .06, luck.integers(4, 8)
        while at < end - .1:
            length = luck.uniform(.16, .27)
            shape = np.exp(-(((times - at - length / 2) / (length * .36)) ** 2))
            wide = np.maximum(wide, shape * luck.uniform(.25, .75))
            corners += shape * luck.uniform(-.5, .25)
            at, left = at + length, left - 1
            if left == 0:
                at, left = at + luck.uniform(.14, .26), luck.integers(4, 8)
    pose['open'] = np.maximum(pose['open'], wide[:, None])
    pose['smile'] = pose['smile'] + corners[:, None]


def blink(clip, pose, times):
    blinks = clip.blinks
    if blinks is None:
        luck = dice(clip, 'blink')
        blinks, at = [], luck.uniform(.5, 1.4)
        while at < clip.seconds - .2:
            blinks.append(at)
            at += luck.uniform(1.9, 3.6)
    for middle in blinks:
        pose['blink'] = np.maximum(pose['blink'], np.exp(-((times - middle) / .065) ** 4)[:, None])
