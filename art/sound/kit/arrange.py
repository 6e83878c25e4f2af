"""Turns the written bars of a tune into notes with times in seconds."""
import math
import random

from kit.pitch import Chord, at_or_above, note_number, scale_notes
from kit.player import Note

FORCE = {'o': 0.38, 'x': 0.62, 'X': 0.85}


def chords_by_beat(tune):
    """One chord for every beat of the whole tune."""
    beats = []
    for name in tune.order:
        for bar in tune.sections[name]['chords']:
            for beat in range(tune.beats):
                word = bar[beat * len(bar) // tune.beats]
                beats.append(beats[-1] if word == '-' else Chord(word))
    return beats


def written_steps(tune, part):
    """(beat, length in beats, word) for every word of a part, over the whole tune."""
    steps, first_bar = [], 0
    for name in tune.order:
        section = tune.sections[name]
        bars = section.get(part) or [['.']]
        for index in range(len(section['chords'])):
            words = bars[index % len(bars)]  # a short pattern repeats through its section
            size = tune.beats / len(words)
            for place, word in enumerate(words):
                start = (first_bar + index) * tune.beats + place * size
                pieces = word.split(',')
                for number, piece in enumerate(pieces):
                    steps.append((start + number * size / len(pieces), size / len(pieces), piece))
        first_bar += len(section['chords'])
    return steps


def joined_steps(steps):
    """Let '-' lengthen the word before it, and drop the rests."""
    joined = []
    sounding = False
    for start, length, word in steps:
        if word == '-':
            if sounding:
                joined[-1][1] += length
        elif word == '.':
            sounding = False
        else:
            joined.append([start, length, word])
            sounding = True
    return joined


def pitches(word, chord, next_chord, options, key):
    """The notes a word stands for: a name, a drum hit, or a place in the chord."""
    lowest = note_number(options.get('from', 'c4'))
    if word in FORCE:
        return [60]
    if word == '*':
        return chord.stack(lowest, int(options.get('voices', 3)))
    found = []
    for piece in word.split('&'):
        if piece.isdigit():
            found.append(chord.stack(lowest, int(piece))[-1])
        elif piece in 'RTFO>':
            found.append(bass_note(piece, chord, next_chord, lowest, key))
        else:
            found.append(note_number(piece))
    return found


def bass_note(letter, chord, next_chord, lowest, key):
    """Root, Third, Fifth, Octave, or '>': one step of the scale away from the next chord's root."""
    root = at_or_above(chord.bass, lowest)
    if letter == '>':
        goal = at_or_above(next_chord.bass, lowest)
        way = -1 if goal >= root else 1
        steps = [goal + way * size for size in (1, 2)]
        return next((note for note in steps if note % 12 in scale_notes(key)), steps[0])
    if letter == 'O':
        return root + 12
    if letter == 'R':
        return root
    return at_or_above(chord.notes[1 if letter == 'T' else 2], lowest)


def swung(beat, swing):
    """Swing 0 is even; swing 1 makes the second half of each beat come at its last third."""
    middle = 0.5 + swing / 6
    whole, rest = divmod(beat + 1e-9, 1)
    return whole + (rest * 2 * middle if rest < 0.5 else middle + (rest - 0.5) * 2 * (1 - middle))


def part_notes(tune, part):
    """All notes of a part, played like a person would: firmer on the beat, never quite alike."""
    options = tune.parts[part]
    chords = chords_by_beat(tune)
    dice = random.Random(f"{tune.heading['seed']} {part}")
    swing = float(tune.heading['swing'])
    beat_seconds = 60 / tune.tempo
    ring = float(options.get('ring', 0)) * beat_seconds
    held = float(options.get('held', 0.96))
    strum = float(options.get('strum', 0)) / 1000
    loose = 0 if ':' in options['instrument'] else 0.006  # drums keep the others together
    notes = []
    for start, length, word in joined_steps(written_steps(tune, options.get('doubles', part))):
        accent, word = word.endswith('!'), word.rstrip('!')
        begin = swung(start, swing) * beat_seconds + dice.uniform(0, loose)
        sounding = (swung(start + length, swing) * beat_seconds + ring - begin) * held
        force = FORCE.get(word, 0.62) + 0.14 * accent + dice.uniform(-0.04, 0.04)
        force += weight(start, tune.beats) + breath(start, tune.beats)
        chord, following = chords[int(start + 1e-6)], chords[int(start + length + 1e-6) % len(chords)]
        for order, pitch in enumerate(pitches(word, chord, following, options, tune.heading['key'])):
            late = order * strum
            notes.append(Note(begin + late, sounding - late, pitch, force - 0.02 * order))
    return notes


def breath(beat, beats):
    """Every four bars grow a little towards their middle and calm down again, like one breath."""
    return 0.1 * math.sin(math.pi * (beat / beats / 4 % 1)) - 0.06


def weight(beat, beats):
    """The first beat of a bar is firmest, the notes between the beats are lightest."""
    place = round(beat % beats, 3)
    if place == 0:
        return 0.07
    return 0.0 if place == int(place) else -0.06
