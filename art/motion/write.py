"""Writes clips as small glTF files: only nodes by name and their tracks, with as few keys as the eye allows."""
import json
import struct
import numpy as np
from places import BONES

FLOAT, SHORT = 5126, 5122
COARSE = {'Skirt': 5, 'Hair': 5, 'Fingers': 5, 'Thumb': 8, 'Brow': 2, 'Lid': 2, 'Eye': 2, 'Mouth': 1.5}      # may be less exact
TEAMS = dict(Spine='trunk', Chest='trunk', Neck='head', Head='head', Mouth_Left='mouth', Mouth_Right='mouth', Jaw='mouth', Brow_Left='brow',
              Brow_Right='brow', Lid_Left='lids', Lid_Right='lids', Eye_Left='eyes', Eye_Right='eyes', Hair_Back='hair', Hair_Back_Tip='hair',
              Hair_Left='hair', Hair_Right='hair', Skirt_Front='skirt', Skirt_Back='skirt', Skirt_Left='skirt', Skirt_Right='skirt')
TURN, SHIFT = .005, .0008                           # how far a track may miss: about half a degree, half a millimetre


def y_up(a):
    return np.stack([a[..., 0], a[..., 2], -a[..., 1]], -1)


class Clips:
    """One file with one or more clips."""

    def __init__(self):
        self.data, self.nodes = bytearray(), []
        self.json = dict(asset=dict(version='2.0'), nodes=[], accessors=[], bufferViews=[], animations=[])
        self.known = {}

    def accessor(self, array, kind, component):
        raw = np.ascontiguousarray(array, {FLOAT: '<f4', SHORT: '<i2'}[component]).tobytes()
        if (raw, kind) in self.known:                                  # many bones share their times
            return self.known[raw, kind]
        entry = dict(bufferView=0, byteOffset=len(self.data), componentType=component, count=len(array), type=kind)
        if component == SHORT:
            entry['normalized'] = True
        if kind == 'SCALAR':
            entry.update(min=[float(array[0])], max=[float(array[-1])])
        self.data += raw
        self.json['accessors'].append(entry)
        self.known[raw, kind] = len(self.json['accessors']) - 1
        return self.known[raw, kind]

    def node(self, name):
        if name not in self.nodes:
            self.nodes.append(name)
            self.json['nodes'].append(dict(name=name))
        return self.nodes.index(name)

    def add(self, name, times, tracks):
        """tracks: (node, 'rotation' or 'translation', values, tolerance)"""
        samplers, channels, ends_alike = [], [], True
        times = np.round(times, 4)
        together = {}                                                  # bones that move together share their times
        for node, path, values, tolerance in tracks:
            together.setdefault(TEAMS.get(node, node), []).append(values / tolerance)
        together = {team: needed_keys(times, np.hstack(values)) for team, values in together.items()}
        for node, path, values, tolerance in tracks:
            keys = together[TEAMS.get(node, node)]
            number = self.node(node)
            if node.startswith('camera'):                              # a rig that is loaded as an object stands as its first clip begins
                self.json['nodes'][number].setdefault('translation', [round(float(x), 4) for x in values[0]])
            ends_alike &= bool(np.abs(values[0] - values[-1]).max() < 4 * tolerance)
            output = np.round(values[keys] * 32767) if path == 'rotation' else values[keys]
            kind, component = ('VEC4', SHORT) if path == 'rotation' else ('VEC3', FLOAT)
            samplers.append(dict(input=self.accessor(times[keys], 'SCALAR', FLOAT), output=self.accessor(output, kind, component)))
            channels.append(dict(sampler=len(samplers) - 1, target=dict(node=number, path=path)))
        self.json['animations'].append(dict(name=name, samplers=samplers, channels=channels, extras=dict(loop=ends_alike)))

    def save(self, path):
        self.json['buffers'] = [dict(byteLength=len(self.data))]
        self.json['bufferViews'] = [dict(buffer=0, byteLength=len(self.data))]
        text = json.dumps(self.json, separators=(',', ':')).encode()
        text += b' ' * (-len(text) % 4)
        self.data += b'\0' * (-len(self.data) % 4)
        path.parent.mkdir(parents=True, exist_ok=True)
        with open(path, 'wb') as f:
            f.write(struct.pack('<4sII', b'glTF', 2, 28 + len(text) + len(self.data)))
            f.write(struct.pack('<I4s', len(text), b'JSON') + text)
            f.write(struct.pack('<I4s', len(self.data), b'BIN\0') + self.data)


def body_tracks(times, turns, shifts):
    """Bones that stay at rest need no track; the clip's length must be kept by at least one."""
    tracks = []
    for bone, turn in turns.items():
        q = turn.as_quat()
        q[1:] *= np.where(np.cumsum(np.sum(q[1:] * q[:-1], 1) < 0) % 2, -1, 1)[:, None]         # the short way from key to key
        values = np.c_[y_up(q[:, :3]), q[:, 3]]
        values *= np.sign(values[0, 3]) or 1
        if np.abs(values - [0, 0, 0, 1]).max() > TURN or bone == 'Chest':
            tracks.append((bone, 'rotation', values, TURN * rough(bone)))
    for bone, shift in shifts.items():
        parent, joint = BONES[bone]
        values = y_up(shift + (joint - BONES[parent][1] if parent else 0)) * .01
        if np.abs(y_up(shift)).max() * .01 > SHIFT:
            tracks.append((bone, 'translation', values, SHIFT * rough(bone)))
    return times, tracks


def rough(bone):
    return COARSE.get(bone.split('_')[0], 1)


def needed_keys(times, values):
    """The frames that a straight line between others would miss by more than 1; the rest can go."""
    keep, parts = {0, len(times) - 1}, [(0, len(times) - 1)]
    while parts:
        a, b = parts.pop()
        if b - a < 2:
            continue
        t = ((times[a + 1:b] - times[a]) / (times[b] - times[a]))[:, None]
        miss = np.abs(values[a + 1:b] - values[a] - (values[b] - values[a]) * t).max(1)
        if miss.max() > 1:
            worst = a + 1 + int(miss.argmax())
            keep.add(worst)
            parts += [(a, worst), (worst, b)]
    return sorted(keep)
