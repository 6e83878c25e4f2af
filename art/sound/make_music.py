#!/usr/bin/python3
"""Renders tunes to seamless OGG loops, at the places where the game looks for them.

    ./make_music.py tunes/dance_music_1.txt           one tune
    ./make_music.py                                   all tunes
    options: --out FOLDER (the game's music), --quality 3
"""
import argparse
import time
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

import numpy as np

from kit import RATE
from kit.arrange import part_notes
from kit.instruments import SPEAKS_LATE
from kit.loudness import music_loudness
from kit.ogg import GAME_SOUNDS, write_loop
from kit.player import play
from kit.room import filtered_circle, rounded_peaks, to_circle, with_echo
from kit.tune_file import Tune

HERE = Path(__file__).resolve().parent
LOUDNESS = -18.0
TAIL = 5.0  # seconds the last notes may ring on, into the beginning of the loop
LEAD = 0.25  # seconds before the first beat, for instruments that must start early; they end the loop


def loop_length(tune):
    """In samples, up to a millisecond off: the filters are many times faster if it has only small factors."""
    exact = round(tune.seconds * RATE)
    return min(range(exact - 44, exact + 45), key=largest_factor)


def largest_factor(number):
    factor = 2
    while factor * factor <= number:
        if number % factor:
            factor += 1
        else:
            number //= factor
    return number


def rendered_part(tune, part):
    """One part alone: as loud as its `level` says, placed left or right, as bright as `below` allows."""
    options = tune.parts[part]
    notes = part_notes(tune, part)
    if not notes:
        return np.zeros((loop_length(tune), 2))
    early = LEAD - SPEAKS_LATE.get(options['instrument'], 0)
    notes = [note._replace(start=note.start + early) for note in notes]
    samples = to_circle(play(options['instrument'], notes, tune.seconds + TAIL), loop_length(tune))
    samples = np.roll(samples, -int(LEAD * RATE), axis=0)
    samples = filtered_circle(samples, float(options.get('above', 30)), float(options.get('below', 15000)))
    samples = samples.mean(axis=1, keepdims=True) * 0.7 + samples * 0.3
    angle = (float(options.get('pan', 0)) / 100 + 1) * np.pi / 4
    samples = samples * np.array([np.cos(angle), np.sin(angle)]) * np.sqrt(2)
    return samples * 10 ** ((float(options['level']) - music_loudness(samples)) / 20)


def mixed(tune):
    """All parts together, in one room, at the loudness every tune of the game has."""
    with ThreadPoolExecutor() as pool:
        rendered = list(pool.map(lambda part: rendered_part(tune, part), tune.parts))
    dry = sum(rendered)
    sent = sum(samples * float(tune.parts[part].get('room', 25)) / 100
               for part, samples in zip(tune.parts, rendered))
    mix = dry + filtered_circle(with_echo(sent, float(tune.heading['echo'])), 180, 6000)
    lift = 10 ** (float(tune.heading['bright']) / 20) - 1  # the soundfont's wood and strings are a little dull
    mix = mix + lift * filtered_circle(mix, 2000, None, steepness=1)
    for _ in range(2):  # bending the peaks costs a little loudness, so set it twice
        mix = rounded_peaks(mix * 10 ** ((LOUDNESS - music_loudness(mix)) / 20))
    return mix


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument('tunes', nargs='*', type=Path)
    parser.add_argument('--out', type=Path, default=GAME_SOUNDS / 'bgm')
    parser.add_argument('--quality', type=float, default=3)
    options = parser.parse_args()
    options.out.mkdir(parents=True, exist_ok=True)
    for path in options.tunes or sorted((HERE / 'tunes').glob('*.txt')):
        tunes = [Tune(path)]
        if 'preview' in tunes[0].heading:
            tunes.append(Tune(path, preview=True))
        for tune in tunes:
            began = time.time()
            target = options.out / f'{tune.name}.ogg'
            write_loop(target, mixed(tune), options.quality, tune.heading['title'])
            print(f'{target.name:40} {tune.seconds:5.1f} s  {target.stat().st_size / 1e6:.2f} MB  '
                  f'built in {time.time() - began:.0f} s')


if __name__ == '__main__':
    main()
