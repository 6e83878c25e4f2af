"""Note names, chord names and the notes they stand for."""
import re

STEPS = {'c': 0, 'd': 2, 'e': 4, 'f': 5, 'g': 7, 'a': 9, 'b': 11}
SHIFT = {'#': 1, 'b': -1, '': 0, None: 0}
SCALES = {'major': (0, 2, 4, 5, 7, 9, 11), 'minor': (0, 2, 3, 5, 7, 8, 10)}

# Semitones above the root, in the order root, third (or its stand-in), fifth, colour notes.
CHORD_KINDS = {
    '': (0, 4, 7), 'm': (0, 3, 7), '7': (0, 4, 7, 10), 'maj7': (0, 4, 7, 11),
    'm7': (0, 3, 7, 10), '6': (0, 4, 7, 9), 'm6': (0, 3, 7, 9), 'add9': (0, 4, 7, 2),
    '9': (0, 4, 7, 10, 2), 'maj9': (0, 4, 7, 11, 2), 'm9': (0, 3, 7, 10, 2),
    'sus4': (0, 5, 7), 'sus2': (0, 2, 7), '7sus4': (0, 5, 7, 10), '9sus4': (0, 5, 7, 10, 2),
    'dim': (0, 3, 6), 'dim7': (0, 3, 6, 9), 'm7b5': (0, 3, 6, 10), 'aug': (0, 4, 8),
}


def note_number(name):
    """'c4' is 60, the middle of the piano; 'f#5' and 'bb3' work too."""
    match = re.fullmatch(r'([a-g])(#|b)?(\d)', name)
    if not match:
        raise ValueError(f'not a note: {name!r}')
    letter, shift, octave = match.groups()
    return 12 * (int(octave) + 1) + STEPS[letter] + SHIFT[shift]


class Chord:
    """A chord such as Dm7 or C/E. All notes are kept as 0 to 11 (c to b)."""

    def __init__(self, name):
        match = re.fullmatch(r'([A-G])(#|b)?([a-z0-9]*)(?:/([A-G])(#|b)?)?', name)
        if not match or match.group(3) not in CHORD_KINDS:
            raise ValueError(f'not a chord: {name!r}')
        letter, shift, kind, bass, bass_shift = match.groups()
        self.name = name
        self.root = (STEPS[letter.lower()] + SHIFT[shift]) % 12
        self.notes = [(self.root + step) % 12 for step in CHORD_KINDS[kind]]
        self.bass = (STEPS[bass.lower()] + SHIFT[bass_shift]) % 12 if bass else self.root

    def stack(self, lowest, count):
        """The chord's notes counted upwards from `lowest`. Neighbouring chords stay close together."""
        fitting = [n for n in range(lowest, lowest + 60) if n % 12 in self.notes]
        return fitting[:count]


def at_or_above(note, lowest):
    """The first `note` (0 to 11) that is not below `lowest`."""
    return lowest + (note - lowest) % 12


def scale_notes(key):
    """'F major' gives the seven notes of the key as 0 to 11."""
    tonic, mode = key.split()
    start = STEPS[tonic[0].lower()] + SHIFT[tonic[1:]]
    return [(start + step) % 12 for step in SCALES[mode]]
