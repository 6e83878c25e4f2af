"""Reads the text files in clips/: poses, clips, copies. README.md explains the words."""
from pathlib import Path
import numpy as np
from props import CameraMove, Prop

# The parts of a pose and how many numbers each takes. SIDED parts exist as ..._left and ..._right.
CENTRE = dict(pair=3, root=4, hips=3, pelvis=3, chest=3, head=3, look=2, watch=3, heed=1, smile=1, open=1, brows=1, worry=1, wonder=1, blink=1, skirt=2)
SIDED = dict(hand=3, elbow=3, palm=3, point=3, fingers=1, hold=3, held=1, foot=3, toes=2, knee=3)
SIZES = CENTRE | {part + side: size for part, size in SIDED.items() for side in ('_left', '_right')}
# What a mirrored pose turns round: a shift to the left, a lean, a turn. These parts also add up when poses are layered.
MIRROR = dict(pair=(-1, 1, -1), root=(-1, 1, 1, -1), hips=(-1, 1, 1), pelvis=(1, -1, -1), chest=(1, -1, -1), head=(1, -1, -1), look=(-1, 1))
TURNED = MIRROR | dict(watch=(-1, 1, 1), wonder=(-1,), hold_left=(-1, 1, 1), hold_right=(-1, 1, 1))
EASES = ('soft', 'flow', 'snap', 'spring', 'wind', 'even')
BEAT = .5                                            # dances are counted at 120 beats a minute; the game plays them at the music's pace


class Clip:
    """One clip: its keys as (time, pose, ease), and everything that is laid over them."""

    def __init__(self, actor, name, seconds, words):
        self.actor, self.name = actor, name
        self.unit = BEAT if 'beats' in words else 1           # of all times in the text
        self.seconds = seconds * self.unit
        self.cycle = 'cycle' in words                     # joins itself like a wheel: a walk, applause
        self.ease = 'flow' if 'flow' in words else 'soft'
        self.base = words[words.index('as') + 1] if 'as' in words else None
        self.keys, self.talks, self.claps, self.hops, self.steps, self.blinks = [], [], [], [], [], None
        self.bounce = 0

    @property
    def path(self):
        return f'{self.actor}@{self.name}'


class Library:
    """All poses and clips. Later files may use the poses of earlier ones."""

    def __init__(self, folder):
        self.poses, self.clips, self.bases, self.files, self.things, self.controllers = {}, {}, {}, {}, {}, {}
        self.sources = {}                                 # clip: the file that tells it
        for path in sorted(Path(folder).glob('*.txt')):
            self.now, self.source = None, path.stem
            for number, line in enumerate(path.read_text().splitlines(), 1):
                words = line.split('#')[0].split()
                try:
                    if words:
                        self.read(words)
                except (KeyError, ValueError, IndexError, TypeError, StopIteration) as problem:
                    raise SystemExit(f'{path.name}, line {number}: {line.strip()!r}: {problem!r}') from problem

    def read(self, words):
        first, rest = words[0], words[1:]
        if first == 'pose':
            self.now = self.poses[rest[0]] = self.layered(rest[2:]) if len(rest) > 1 else {}
        elif first == 'base':                             # base ACTOR ... = POSE: how these actors stand
            end = rest.index('=')
            self.bases |= {actor: rest[end + 1] for actor in rest[:end]}
        elif first == 'clip':
            self.now = [self.add(name, float(rest[1]), rest[2:]) for name in rest[0].split(',')]
        elif first == 'controller':                       # controller NAME PATTERN ...: clip files that it knows by heart
            self.controllers[rest[0]] = rest[1:]
        elif first == 'prop':                             # prop ACTOR@NAME SECONDS NODE
            self.now = self.things[rest[0]] = Prop(rest[0], float(rest[1]), rest[2])
        elif first == 'camera':
            self.now = self.things[rest[0]] = CameraMove(rest[0], float(rest[1]))
        elif first == 'copy':
            self.copy(rest)
        elif first == 'file':                             # file ACTOR@NAME CLIP ...: these clips share one file
            self.files |= {f"{rest[0].split('@')[0]}@{name}": rest[0] for name in rest[1:]}
        elif isinstance(self.now, dict):
            add_parts(self.now, ' '.join(words))
        elif isinstance(self.now, (Prop, CameraMove)):
            self.now.read(words)
        else:
            for clip in self.now:
                self.read_line(clip, words)

    def add(self, path, seconds, words):
        actor, name = path.split('@')
        if path in self.clips:
            raise ValueError(f'{path} exists already')
        self.sources[path] = self.source
        self.clips[path] = Clip(actor, name, seconds, words)
        return self.clips[path]

    def read_line(self, clip, words):
        numbers = lambda: [float(x) * clip.unit for x in words[1:]]
        if words[0] == 'talk':                            # talk FROM TO ...
            clip.talks += list(zip(numbers()[::2], numbers()[1::2]))
        elif words[0] == 'clap':                          # clap FROM TO EVERY: the hands of `clapping` part and meet
            clip.claps.append(numbers())
        elif words[0] == 'hop':                           # hop TIME ...: both feet land; only then they change their places
            clip.hops += numbers()
        elif words[0] == 'bounce':                        # bounce CENTIMETRES: the knees give on every beat
            clip.bounce = float(words[1])
        elif words[0] == 'blink':                         # blink TIME ..., or none
            clip.blinks = [] if words[1] == 'none' else numbers()
        elif words[0] == 'steps':                         # steps left 0.5 1.0 ...: when the feet land, in turn
            side = None
            for word in words[1:]:
                if word in ('left', 'right'):
                    side = word
                else:
                    clip.steps.append((float(word) * clip.unit, side))
                    side = dict(left='right', right='left')[side]
        elif words[0] == 'again':                         # again 4 ~: everything before 4 once more after it, mirrored
            self.repeat(clip, float(words[1]) * clip.unit, '~' in words)
        else:
            ease = words.pop() if words[-1] in EASES else clip.ease
            text = ' '.join(words[1:])
            names, _, parts = text.partition('|')
            layers = names.replace('+', ' ').split()
            base = clip.base or self.bases.get(clip.actor, 'stand')
            if layers and layers[0][0] == '=':            # =POSE stands in the place of how the actor usually stands
                base = layers.pop(0)[1:]
            layers = [name for name in layers if name != base]
            clip.keys.append((float(words[0]) * clip.unit, self.full([base, *layers], parts), ease))

    def repeat(self, clip, shift, is_mirrored):
        other = dict(left='right', right='left') if is_mirrored else dict(left='left', right='right')
        clip.keys += [(time + shift, mirrored(pose) if is_mirrored else pose, ease) for time, pose, ease in clip.keys if time < shift - .01]
        clip.steps += [(time + shift, other[side]) for time, side in clip.steps]
        clip.hops += [time + shift for time in clip.hops]
        clip.claps += [[start + shift, end + shift, beat] for start, end, beat in clip.claps]

    def copy(self, words):
        """copy NEW = [~]OLD [SECONDS] [+ POSE ...]"""
        source = words[2]
        old = self.clips[source.lstrip('~')]
        seconds = next((float(w) for w in words[3:] if w[0].isdigit()), old.seconds)
        layers = [w for w in words[3:] if w != '+' and not w[0].isdigit()]
        pace = seconds / old.seconds
        for path in words[0].split(','):
            new = self.add(path, seconds, ['cycle'] if old.cycle else [])
            new.base = old.base
            for time, pose, ease in old.keys:
                pose = mirrored(pose) if source[0] == '~' else dict(pose)
                for layer in layers:
                    lay(pose, self.pose(layer))
                new.keys.append((time * pace, pose, ease))
            other = dict(left='right', right='left') if source[0] == '~' else dict(left='left', right='right')
            new.steps = [(time * pace, other[side]) for time, side in old.steps]
            new.hops, new.bounce = [time * pace for time in old.hops], old.bounce
            new.claps = [[a * pace, b * pace, beat * pace] for a, b, beat in old.claps]
            new.talks = [(a * pace, b * pace) for a, b in old.talks]
            new.blinks = old.blinks and [time * pace for time in old.blinks]

    def pose(self, name):
        return mirrored(self.poses[name[1:]]) if name[0] == '~' else self.poses[name]

    def layered(self, names):
        """pose B from A + C"""
        result = {}
        for name in names:
            if name != '+':
                lay(result, self.pose(name))
        return result

    def full(self, names, parts=''):
        """Every part has a value: the first pose is how the actor stands; the others are laid over it."""
        pose = {part: np.zeros(size) for part, size in SIZES.items()}
        pose.update(self.poses['stand'])
        pose.update(self.poses[names[0]])
        for name in names[1:]:
            lay(pose, self.pose(name))
        if parts:
            extra = {}
            add_parts(extra, parts)
            lay(pose, extra)
        return pose


def add_parts(pose, text):
    for item in filter(str.strip, text.split('|')):
        part, *numbers = item.split()
        values = np.array([float(x) for x in numbers])
        names = (part,) if part in SIZES else (part + '_left', part + '_right')
        for name in names:
            if len(values) != SIZES[name]:
                raise ValueError(f'{part} takes {SIZES[name]} numbers')
            pose[name] = values
            if name.startswith('hold'):
                pose[name.replace('hold', 'held')] = np.ones(1)
            elif name.startswith('hand'):
                pose[name.replace('hand', 'held')] = np.zeros(1)
            elif name == 'watch':
                pose['heed'] = np.ones(1)


def lay(pose, layer):
    """Shifts and angles add up; everything else replaces what was there."""
    for part, values in layer.items():
        pose[part] = pose[part] + values if part in MIRROR and part in pose else values


def mirrored(pose):
    swap = {'_left': '_right', '_right': '_left'}
    result = {}
    for part, values in pose.items():
        side = next((s for s in swap if part.endswith(s)), None)
        result[part.replace(side, swap[side]) if side else part] = values * TURNED.get(part, 1)
    return result
