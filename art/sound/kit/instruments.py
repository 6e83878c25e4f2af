"""The instruments of the soundfont that suit the game, by plain names (General MIDI numbers, from 0)."""

INSTRUMENTS = {
    'piano': 0, 'soft_piano': 4, 'celesta': 8, 'glockenspiel': 9, 'music_box': 10, 'vibraphone': 11,
    'marimba': 12, 'xylophone': 13, 'tubular_bells': 14, 'dulcimer': 15, 'organ': 19, 'accordion': 21,
    'nylon_guitar': 24, 'steel_guitar': 25, 'jazz_guitar': 26, 'clean_guitar': 27, 'muted_guitar': 28,
    'double_bass': 32, 'finger_bass': 33, 'violin': 40, 'viola': 41, 'cello': 42, 'pizzicato': 45,
    'harp': 46, 'timpani': 47, 'strings': 48, 'slow_strings': 49, 'choir': 52, 'oohs': 53, 'trumpet': 56,
    'muted_trumpet': 59, 'horn': 60, 'brass': 61, 'oboe': 68, 'clarinet': 71, 'flute': 73,
    'recorder': 74, 'ocarina': 79, 'kalimba': 108, 'woodblock': 115, 'applause': 126,
}

DRUMS = {
    'kick': 36, 'side_stick': 37, 'snare': 38, 'clap': 39, 'closed_hat': 42, 'open_hat': 46,
    'ride': 51, 'crash': 49, 'tambourine': 54, 'shaker': 82, 'cabasa': 69, 'triangle': 81,
    'bongo': 60, 'low_conga': 64, 'conga': 63, 'low_woodblock': 77, 'high_woodblock': 76,
    'castanets': 85, 'bell_tree': 84, 'sleigh_bell': 83, 'low_tom': 45, 'high_tom': 50,
}
DRUM_KITS = {'drum': 0, 'brush_drum': 40}

# Bowed and blown instruments need time to speak (measured, in seconds). Music starts them that much earlier.
SPEAKS_LATE = {
    'pizzicato': 0.055, 'strings': 0.09, 'slow_strings': 0.18, 'choir': 0.18, 'oohs': 0.1, 'cello': 0.11, 'viola': 0.12,
    'violin': 0.12, 'horn': 0.08, 'brass': 0.03, 'flute': 0.04, 'oboe': 0.04, 'recorder': 0.025,
    'clarinet': 0.025, 'accordion': 0.03, 'double_bass': 0.02, 'music_box': 0.06,
}
