#!/usr/bin/python3
"""Renders effects to OGG files, at the places where the game looks for them.

    ./make_effects.py                    all effects
    ./make_effects.py kiss tada          only those with one of these words in their path
    ./make_effects.py --row out/all.ogg  also one file with all of them in a row, to listen through
    options: --out FOLDER (the game's sounds), --quality 3
"""
import argparse
import time
import zlib
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

import numpy as np

from kit import RATE
from kit.layers import LAYERS, placed
from kit.loudness import effect_loudness
from kit.ogg import GAME_SOUNDS, write_loop, write_ogg
from kit.room import filtered, rounded_peaks, to_circle, with_echo

HERE = Path(__file__).resolve().parent
LOUDNESS = -16.0
COMMON_SETTINGS = {'at', 'gain', 'above', 'below', 'repeat', 'every'}  # understood by every kind of layer


def read_effects(path):
    """{path: {'layers': [(kind, settings)], 'room': ..., ...}} from one description file."""
    effects, effect = {}, None
    for line in path.read_text().splitlines():
        words = line.split()
        if not words or words[0] == '#':
            continue
        if line.startswith('['):
            if effect is None or effect['layers']:  # several headings in a row share what follows
                effect = {'layers': []}
            effects[line.strip('[] ')] = effect
        elif words[0] in LAYERS:
            effect['layers'].append((words[0], dict(zip(words[1::2], map(value, words[2::2])))))
        else:
            effect[words[0]] = value(' '.join(words[1:]))
    return effects


def value(text):
    try:
        return float(text)
    except ValueError:
        return text


def rendered_layer(name, index, kind, settings):
    """(start, samples) for each repetition; every layer is equally loud before its own `gain`."""
    dice = np.random.default_rng(zlib.crc32(f'{name} {index}'.encode()))
    own = {key: setting for key, setting in settings.items() if key not in COMMON_SETTINGS}
    pieces = []
    for turn in range(int(settings.get('repeat', 1))):
        samples = LAYERS[kind](dice, **own)
        samples = filtered(np.pad(samples, (0, 2000)), settings.get('above', 60), settings.get('below', 14000))
        samples *= 10 ** ((settings.get('gain', 0) - 20 - effect_loudness(samples)) / 20)
        pieces.append((settings.get('at', 0) + turn * settings.get('every', 0.3), samples))
    return pieces


def rendered(name, effect):
    pieces = []
    for index, (kind, settings) in enumerate(effect['layers']):
        pieces += rendered_layer(name, index, kind, settings)
    echo = effect.get('echo', 0.5)
    length = max(start + len(samples) / RATE for start, samples in pieces)
    dry = placed(pieces, length + echo)
    if effect.get('loop'):
        dry = to_circle(dry, int(effect['loop'] * RATE))
    mix = dry + with_echo(dry, echo) * effect.get('room', 15) / 100
    if not effect.get('loop'):
        mix = without_silence(mix)
    goal = LOUDNESS + effect.get('level', 0)
    for _ in range(3):  # bending the peaks costs a little loudness, so set it again
        mix = rounded_peaks(mix * 10 ** ((goal - effect_loudness(mix)) / 20))
    return mix


def without_silence(samples):
    """Cut what nobody hears at the end (60 dB below the loudest), with a short fade."""
    audible = np.flatnonzero(np.abs(samples) > np.abs(samples).max() * 0.001)
    samples = samples[:audible[-1] + 1].copy()
    fade = min(len(samples), int(0.02 * RATE))
    samples[-fade:] *= np.linspace(1, 0, fade)
    return samples


def write_row(path, sounds, quality):
    """All sounds one after the other; prints when each begins."""
    start, pieces = 0.0, []
    for name, samples in sounds.items():
        print(f'{start:6.1f} s  {name}')
        pieces.append((start, samples))
        start += len(samples) / RATE + 0.4
    write_ogg(path, placed(pieces, start), quality, 'All effects in a row')


def main():
    parser = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    parser.add_argument('names', nargs='*')
    parser.add_argument('--out', type=Path, default=GAME_SOUNDS)
    parser.add_argument('--quality', type=float, default=3)
    parser.add_argument('--row', type=Path)
    options = parser.parse_args()
    began = time.time()
    effects = {}
    for path in sorted((HERE / 'effects').glob('*.txt')):
        effects.update(read_effects(path))
    chosen = [name for name in effects if not options.names or any(word in name for word in options.names)]

    def build(name):
        samples = rendered(name, effects[name])
        write = write_loop if 'loop' in effects[name] else write_ogg
        target = options.out / f'{name}.ogg'
        target.parent.mkdir(parents=True, exist_ok=True)
        write(target, samples, options.quality, target.stem)
        return samples

    with ThreadPoolExecutor() as pool:
        sounds = dict(zip(chosen, pool.map(build, chosen)))
    size = sum((options.out / f'{name}.ogg').stat().st_size for name in chosen)
    print(f'{len(chosen)} effects, {size / 1e3:.0f} kB, built in {time.time() - began:.0f} s')
    if options.row:
        write_row(options.row, sounds, options.quality)


if __name__ == '__main__':
    main()
