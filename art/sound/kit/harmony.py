"""Does the tune fit its chords? Checks the written notes, and what is really heard."""
import numpy as np

from kit import RATE
from kit.arrange import chords_by_beat, joined_steps, pitches, written_steps

NAMES = 'c c# d eb e f f# g ab a bb b'.split()


def rubbing_notes(tune):
    """Notes of two parts that sound half a step apart for half a beat or more, unless the chord wants it so."""
    chords = chords_by_beat(tune)
    notes = sorted(note for part in tune.parts for note in plain_notes(tune, part, chords))
    found = set()
    for index, (start, end, pitch, part) in enumerate(notes):
        for other_start, other_end, other_pitch, other_part in notes[index + 1:]:
            if other_start >= end:
                break
            chord = chords[int(other_start)]
            wanted = pitch % 12 in chord.notes and other_pitch % 12 in chord.notes
            if abs(pitch - other_pitch) in (1, 13) and min(end, other_end) - other_start > 0.4 and not wanted:
                found.add((int(other_start // tune.beats) + 1, f'{part} {NAMES[pitch % 12]} against '
                           f'{other_part} {NAMES[other_pitch % 12]} over {chord.name}'))
    return sorted(found)


def plain_notes(tune, part, chords):
    """(start, end, pitch, part) in beats, exactly as written."""
    options = tune.parts[part]
    if ':' in options['instrument'] or 'doubles' in options:
        return
    for start, length, word in joined_steps(written_steps(tune, part)):
        chord, following = chords[int(start + 1e-6)], chords[int(start + length + 1e-6) % len(chords)]
        for pitch in pitches(word.rstrip('!'), chord, following, options, tune.heading['key']):
            yield start, start + length, pitch, part


def heard_notes(samples, tune):
    """For every bar, how much of each of the twelve notes is heard (rows add up to 1)."""
    mono = samples.mean(axis=1)
    size = len(mono) / tune.bars
    table = np.zeros((tune.bars, 12))
    for bar in range(tune.bars):
        piece = mono[int(bar * size):int((bar + 1) * size)]
        spectrum = np.abs(np.fft.rfft(piece * np.hanning(len(piece)))) ** 2
        pitch = np.fft.rfftfreq(len(piece), 1 / RATE)
        usable = (pitch > 80) & (pitch < 2000)
        notes = np.round(69 + 12 * np.log2(pitch[usable] / 440)).astype(int) % 12
        np.add.at(table[bar], notes, np.sqrt(spectrum[usable]))
    return table / table.sum(axis=1, keepdims=True)


def chord_share(samples, tune):
    """Per bar: how much louder the written chord's notes are heard than the others (1 is no difference)."""
    heard = heard_notes(samples, tune)
    chords = chords_by_beat(tune)
    shares = []
    for bar, row in enumerate(heard):
        own = {note for chord in chords[bar * tune.beats:(bar + 1) * tune.beats] for note in chord.notes + [chord.bass]}
        inside = np.mean([row[note] for note in own])
        shares.append(inside / np.mean([row[note] for note in range(12) if note not in own]))
    return np.array(shares)
