#!/usr/bin/python3
"""Measures the finished files and draws them, for everyone who cannot or need not listen.

    ./check.py game                 is every sound of sounds.txt there, sound and equally loud? Fails if not
    ./check.py music                numbers and a picture (in out/) of every tune
    ./check.py music dance_music_1  only of this one
    ./check.py effects              a table, and one picture of all effects
"""
import re
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path

import matplotlib
import numpy as np

matplotlib.use('Agg')
import matplotlib.pyplot as plt

from kit import RATE
from kit.arrange import part_notes
from kit.harmony import chord_share, rubbing_notes
from kit.loudness import effect_loudness, music_loudness
from kit.ogg import GAME_SOUNDS, read_ogg, seam
from kit.tune_file import Tune

HERE = Path(__file__).resolve().parent
PICTURES = HERE / 'out'
MOST_MEGABYTES = 12
COLOURS = ['#F0789F', '#4C9BD8', '#E09A1E', '#49A98F', '#8E68C8', '#B5651D', '#7A7A7A', '#C04A6B']


def ffmpeg_loudness(path):
    """Loudness and true peak by ffmpeg, as a second opinion on our own measure."""
    text = subprocess.run(['ffmpeg', '-hide_banner', '-nostats', '-i', str(path), '-af', 'ebur128=peak=true',
                           '-f', 'null', '-'], capture_output=True, text=True).stderr.split('Summary:')[-1]
    return float(re.search(r'I:\s+(\S+) LUFS', text)[1]), float(re.search(r'Peak:\s+(\S+) dBFS', text)[1])


def attacks(samples, hop=441):
    """How suddenly sound begins, a hundred times a second: the rise of energy in all pitches."""
    mono = samples.mean(axis=1)
    count = (len(mono) - 1024) // hop
    frames = np.stack([mono[i * hop:i * hop + 1024] for i in range(count)]) * np.hanning(1024)
    energy = np.log1p(100 * np.abs(np.fft.rfft(frames, axis=1)))
    return np.maximum(np.diff(energy, axis=0), 0).sum(axis=1)


def beat_clearness(samples, tune):
    """Attacks on the beat against the average: 1 is no beat at all, above 3 is easy to dance to."""
    rise = attacks(samples)
    beats = np.arange(1, tune.bars * tune.beats) * 60 / tune.tempo * 100
    on_beat = [rise[max(0, int(beat) - 4):int(beat) + 5].max() for beat in beats if beat + 5 < len(rise)]
    return np.mean(on_beat) / rise.mean()


def section_loudness(samples, tune):
    bar, bar_length = 0, len(samples) / tune.bars
    for name in tune.order:
        end = bar + len(tune.sections[name]['chords'])
        yield f'{name} {music_loudness(samples[int(bar * bar_length):int(end * bar_length)]):.1f}'
        bar = end


def check_music(path):
    tune = Tune(HERE / 'tunes' / f'{path.stem}.txt')
    samples = read_ogg(path)
    loudness, peak = ffmpeg_loudness(path)
    shares = chord_share(samples, tune)
    print(f'{path.stem}: {len(samples) / RATE:.2f} s (written {tune.seconds:.2f}), {loudness} LUFS, peak {peak} dB, '
          f'seam {seam(samples):.2f}, beat {beat_clearness(samples, tune):.1f}')
    print('   sections: ' + ', '.join(section_loudness(samples, tune)))
    print(f'   chord notes over others: average {shares.mean():.1f}, '
          f'weakest bar {shares.argmin() + 1}: {shares.min():.1f}')
    for bar, text in rubbing_notes(tune):
        print(f'   listen to bar {bar}: {text}')
    draw_music(path, tune, samples)


def draw_music(path, tune, samples):
    """The written notes, the waveform and the sound's pitches over time."""
    figure, (notes, wave, pitches) = plt.subplots(3, 1, figsize=(26, 15), height_ratios=(5, 1, 3), sharex=True)
    tuned = [part for part, options in tune.parts.items()
             if ':' not in options['instrument'] and 'doubles' not in options]
    for part, colour in zip(tuned, COLOURS):
        for note in part_notes(tune, part):
            length = note.length - float(tune.parts[part].get('ring', 0)) * 60 / tune.tempo
            notes.barh(note.pitch, max(length, 0.05), left=note.start, height=0.8, color=colour,
                       alpha=0.4 + note.force / 2)
        notes.barh(0, 0, color=colour, label=part)
    bar_seconds = tune.beats * 60 / tune.tempo
    chords = [' '.join(bar) for name in tune.order for bar in tune.sections[name]['chords']]
    for bar, name in enumerate(chords):
        notes.axvline(bar * bar_seconds, color='#ddd', zorder=0)
        notes.text(bar * bar_seconds, 97, name, fontsize=9)
    notes.set(ylim=(26, 100), title=f'{tune.heading["title"]}: written notes', xlim=(0, tune.seconds))
    notes.set_yticks(range(36, 97, 12), ['c2', 'c3', 'c4', 'c5', 'c6', 'c7'])
    notes.legend(loc='lower right', ncol=8)
    mono = samples.mean(axis=1)
    wave.plot(np.arange(len(mono))[::20] / RATE, mono[::20], linewidth=0.3, color='#5A3556')
    pitches.specgram(mono, NFFT=4096, noverlap=2048, Fs=RATE, vmin=-130, vmax=-30, cmap='magma')
    pitches.set(yscale='symlog', ylim=(40, 16000), xlim=(0, tune.seconds))
    figure.tight_layout()
    figure.savefig(PICTURES / f'{path.stem}.png', dpi=60)
    plt.close(figure)


def wanted_sounds():
    """(kind, path) for every line of sounds.txt."""
    for line in (HERE / 'sounds.txt').read_text().splitlines():
        if line.strip() and not line.startswith('#'):
            kind, path = line.split(None, 1)
            yield kind, path.strip()


def complaints(kind, path):
    """What a player would notice about one file."""
    file = GAME_SOUNDS / f'{path}.ogg'
    if not file.exists():
        return ['is missing']
    samples = read_ogg(file)
    found = []
    loudness, lowest, highest = ((music_loudness(samples), -19, -17) if kind == 'music'
                                 else (effect_loudness(samples), -24, -14.5))
    if not lowest <= loudness <= highest:
        found.append(f'is heard at {loudness:.1f} LUFS, not between {lowest} and {highest}')
    if np.abs(samples).max() > 0.9:
        found.append('comes too near to the loudest that a file can hold')
    if kind != 'loop' and begins(samples) > 0.06:
        found.append(f'begins with {begins(samples) * 1000:.0f} ms of silence')
    if kind != 'once' and seam(samples) > 1:
        found.append(f'may click where it repeats ({seam(samples):.1f})')
    return found


def begins(samples):
    """When the sound is first clearly heard, in seconds."""
    level = np.abs(samples).max(axis=1)
    return np.argmax(level > level.max() * 0.05) / RATE


def check_game():
    """Every sound that the game asks for, and nothing that it never asks for."""
    sounds = list(wanted_sounds())
    with ThreadPoolExecutor() as pool:
        found = list(pool.map(lambda sound: complaints(*sound), sounds))
    faults = [f'{path} {text}' for (_, path), texts in zip(sounds, found) for text in texts]
    files = list(GAME_SOUNDS.rglob('*.ogg'))
    names = {str(file.relative_to(GAME_SOUNDS))[:-len('.ogg')] for file in files}
    faults += [f'{path} is not in sounds.txt' for path in sorted(names - {path for _, path in sounds})]
    size = sum(file.stat().st_size for file in files) / 1e6
    if size > MOST_MEGABYTES:
        faults.append(f'all files together have {size:.1f} MB, more than {MOST_MEGABYTES}')
    print('\n'.join(faults) or f'{len(sounds)} sounds, {size:.1f} MB: all there, equally loud, no gaps.')
    return 1 if faults else 0


def check_effects():
    """One line and one little picture for every effect."""
    paths = [GAME_SOUNDS / f'{path}.ogg' for kind, path in wanted_sounds() if kind != 'music']
    columns = 10
    rows = -(-len(paths) // columns)
    figure, places = plt.subplots(rows * 2, columns, figsize=(26, rows * 3.2), height_ratios=[1, 2] * rows)
    print('name                                          length  LUFS   peak  sharp  starts')
    for index, path in enumerate(paths):
        samples = read_ogg(path)[:, 0]
        print(effect_line(path.stem, samples))
        wave, pitches = places[index // columns * 2:index // columns * 2 + 2, index % columns]
        wave.plot(np.arange(len(samples)) / RATE, samples, linewidth=0.4, color='#5A3556')
        wave.set(title=path.stem, ylim=(-1, 1), xlim=(0, len(samples) / RATE), xticks=[], yticks=[])
        padded = np.pad(samples, (0, max(0, 2048 - len(samples))))
        pitches.specgram(padded, NFFT=512, noverlap=448, Fs=RATE, vmin=-130, vmax=-40, cmap='magma')
        pitches.set(yscale='symlog', ylim=(100, 20000), xlim=(0, len(samples) / RATE), yticks=[200, 1000, 5000])
    for place in places.flat:
        place.axis('on' if place.has_data() else 'off')
    figure.tight_layout(h_pad=0.2)
    figure.savefig(PICTURES / 'effects.png', dpi=60)


def effect_line(name, samples):
    """`sharp` is the share of energy above 6000 Hz: more than a third may hurt small ears."""
    power = np.abs(np.fft.rfft(samples)) ** 2
    pitch = np.fft.rfftfreq(len(samples), 1 / RATE)
    sharp = power[pitch > 6000].sum() / power.sum()
    peak = 20 * np.log10(np.abs(samples).max())
    return (f'{name:44} {len(samples) / RATE:6.2f}s {effect_loudness(samples):6.1f} {peak:6.1f} '
            f'{sharp:5.0%} {begins(samples[:, None]) * 1000:5.0f} ms')


def main():
    kind, *names = sys.argv[1:] or ['']
    PICTURES.mkdir(exist_ok=True)
    if kind == 'game':
        return check_game()
    if kind == 'effects':
        return check_effects()
    if kind != 'music':
        return __doc__
    for name in names or sorted(path.stem for path in (HERE / 'tunes').glob('*.txt')):
        check_music(GAME_SOUNDS / 'bgm' / f'{name}.ogg')


if __name__ == '__main__':
    sys.exit(main())
