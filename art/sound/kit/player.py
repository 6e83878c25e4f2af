"""Plays notes on the soundfont: writes a MIDI file, lets fluidsynth render it, returns the samples."""
import os
import struct
import subprocess
import tempfile
from collections import namedtuple

import numpy as np

from kit import RATE
from kit.instruments import DRUM_KITS, DRUMS, INSTRUMENTS

SOUNDFONT = os.environ.get('SOUNDFONT', '/usr/share/sounds/sf2/FluidR3_GM.sf2')
TICKS = 1000  # one beat is one second in our MIDI files, so a tick is a millisecond

# start and length in seconds, pitch as a MIDI number, force from 0 to 1
Note = namedtuple('Note', 'start length pitch force')


def play(instrument, notes, seconds):
    """Stereo samples of `notes`, dry (no reverb), `seconds` long. `instrument` is 'harp' or 'drum:kick'."""
    with tempfile.TemporaryDirectory() as folder:
        midi, raw = os.path.join(folder, 'part.mid'), os.path.join(folder, 'part.raw')
        with open(midi, 'wb') as file:
            file.write(midi_file(instrument, notes, seconds))
        subprocess.run(
            ['fluidsynth', '-ni', '-q', '-R', '0', '-C', '0', '-r', str(RATE), '-g', '0.6',
             '-o', 'synth.dynamic-sample-loading=1', '-O', 'float', '-T', 'raw', '-F', raw, SOUNDFONT, midi],
            check=True, stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
        samples = np.fromfile(raw, dtype='<f4').reshape(-1, 2).astype(float)
    if not samples.any():
        raise ValueError(f'{instrument} is silent in this soundfont')
    wanted = int(seconds * RATE)
    return np.pad(samples, ((0, max(0, wanted - len(samples))), (0, 0)))[:wanted]


def midi_file(instrument, notes, seconds):
    channel, program, drum_key = choose(instrument)
    events = [(0, bytes([0xC0 | channel, program]))]
    for note in notes:
        pitch = drum_key or note.pitch
        force = max(1, min(127, round(note.force * 127)))
        begin, end = note.start, note.start + max(note.length, 0.02)
        events.append((round(begin * TICKS), bytes([0x90 | channel, pitch, force])))
        events.append((round(end * TICKS), bytes([0x80 | channel, pitch, 0])))
    # Ends come before beginnings at the same moment, or a repeated note would be cut off at once.
    events.sort(key=lambda event: (event[0], event[1][0] & 0xF0 == 0x90))
    body = number(0) + b'\xff\x51\x03' + (1_000_000).to_bytes(3, 'big')
    now = 0
    for time, message in events:
        body += number(time - now) + message
        now = time
    body += number(max(0, round(seconds * TICKS) - now)) + b'\xff\x2f\x00'
    return (b'MThd' + struct.pack('>IHHH', 6, 0, 1, TICKS)
            + b'MTrk' + struct.pack('>I', len(body)) + body)


def choose(instrument):
    """Channel, program and (for drums only) the key of the drum."""
    if ':' in instrument:
        kit, drum = instrument.split(':')
        return 9, DRUM_KITS[kit], DRUMS[drum]
    return 0, INSTRUMENTS[instrument], None


def number(value):
    """MIDI's way to write a number: seven bits a byte, the last byte below 128."""
    parts = [value & 0x7F]
    while value > 127:
        value >>= 7
        parts.append(value & 0x7F | 0x80)
    return bytes(reversed(parts))
