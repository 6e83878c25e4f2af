"""Small modules shared by make_music.py, make_effects.py and check.py."""

RATE = 44100  # samples in a second, everywhere
