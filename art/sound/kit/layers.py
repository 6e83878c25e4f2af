"""The layers an effect is built of. Each function returns mono samples; README.md lists their settings."""
import numpy as np

from kit import RATE
from kit.pitch import note_number
from kit.player import Note, play
from kit.room import filtered


def seconds(length):
    return np.arange(int(length * RATE)) / RATE


def swell(length, attack, decay):
    """Rises within `attack`, stays, and fades during the last `decay` seconds, without corners."""
    time = seconds(length)
    rise = np.clip(time / attack, 0, 1) if attack else 1
    fall = np.clip((length - time) / max(decay, 0.001), 0, 1)
    return np.sin(rise * np.pi / 2) ** 2 * np.sin(fall * np.pi / 2) ** 2


def ringing(length, decay):
    """A struck thing: there at once, then fainter and fainter."""
    return np.exp(-5 * seconds(length) / decay) * np.clip(seconds(length) / 0.0008, 0, 1)


def placed(pieces, length):
    """Add (start in seconds, samples) together on one line."""
    line = np.zeros(int(length * RATE) + 1)
    for start, piece in pieces:
        first = int(start * RATE)
        piece = piece[:max(0, len(line) - first)]
        line[first:first + len(piece)] += piece
    return line


def note(dice, instrument='marimba', pitch='c5', gap=0.08, length=0.3, force=0.65, ring=1.2, fade=0.0):
    """Notes of a soundfont instrument: one after the other (c5,e5) or together (c5&e5)."""
    notes = []
    for index, group in enumerate(str(pitch).split(',')):
        notes += [Note(index * gap, length, note_number(name), force) for name in group.split('&')]
    total = notes[-1].start + length + ring
    samples = play(instrument, notes, total).mean(axis=1)
    if fade:  # held voices and strings die away instead of stopping
        samples *= np.clip((total - ring - seconds(total)) / fade, 0, 1)[:len(samples)] ** 1.5
    return samples * swell(total, 0, ring)[:len(samples)]


def tone(dice, start=400, end=900, length=0.08, attack=0.002, decay=0.05, warmth=0.15):
    """A round tone that glides: pops, bubbles, little jumps."""
    time = seconds(length)
    pitch = start * (end / start) ** (time / length)
    phase = 2 * np.pi * np.cumsum(pitch) / RATE
    return (np.sin(phase) + warmth * np.sin(2 * phase)) * swell(length, attack, decay)


def noise(dice, start=800, end=800, width=1.0, length=0.3, attack=0.05, decay=0.2, flutter=0.0):
    """Air, brush or water: noise around a pitch that moves from `start` to `end`; `width` in octaves."""
    size, hop = 1024, 256
    total = int(length * RATE)
    white = dice.normal(size=total + 2 * size)
    pitch = np.fft.rfftfreq(size, 1 / RATE) + 1
    result = np.zeros(len(white))
    window = np.hanning(size)
    for first in range(0, total + size, hop):
        centre = start * (end / start) ** min(1, first / total)
        shape = np.exp(-0.5 * (np.log2(pitch / centre) / (width / 2)) ** 2)
        piece = np.fft.irfft(np.fft.rfft(white[first:first + size] * window) * shape, size)
        result[first:first + size] += piece * window
    result = result[size // 2:size // 2 + total] * swell(length, attack, decay)[:total]
    if flutter:
        slow = filtered(dice.normal(size=total), None, flutter)
        result *= np.clip(1 + 0.45 * slow / slow.std(), 0.1, 2.5)
    return result


def rustle(dice, pitch=3000, count=40, length=0.3, grain=0.006, early=1.0):
    """Paper, petals, confetti: many tiny crackles. `early` above 1 crowds them at the beginning."""
    pieces = []
    for _ in range(int(count)):
        size = grain * dice.uniform(0.5, 2)
        crackle = dice.normal(size=len(seconds(size * 3))) * swell(size * 3, size * 0.6, size * 2.4)
        crackle = filtered(crackle, pitch * dice.uniform(0.5, 1), pitch * dice.uniform(1, 2))
        moment = dice.uniform() ** early
        strength = dice.uniform(0.3, 1) ** 1.5 * (1 - moment) ** 0.6  # it settles down towards the end
        pieces.append((length * moment, crackle * strength))
    return placed(pieces, length + 0.05)


def drops(dice, pitch=900, spread=1.0, count=20, length=0.6, size=0.03, rise=0.4):
    """Water: little round bubbles, each gliding upwards as it closes."""
    pieces = []
    for _ in range(int(count)):
        own = pitch * 2 ** dice.uniform(-spread, spread)
        long = size * dice.uniform(0.6, 1.6) * (pitch / own) ** 0.5
        time = seconds(long * 2)
        phase = 2 * np.pi * own * (time + rise * time ** 2 / (long * 2))
        pieces.append((length * dice.uniform(), np.sin(phase) * ringing(long * 2, long * 2) * dice.uniform(0.2, 1)))
    return placed(pieces, length + size * 4)


# How much higher than the first tone a struck thing's other tones lie.
MATERIALS = {'wood': (1, 2.57, 4.95), 'box': (1, 1.52, 2.21, 3.1), 'glass': (1, 2.76, 5.4),
             'metal': (1, 1.47, 2.09, 2.56, 3.9)}


def knock(dice, pitch=400, material='wood', decay=0.06, dull=0.5):
    """Something solid is touched: a few fading tones, and the touch itself."""
    length = decay * 2
    result = np.zeros(len(seconds(length)))
    for order, ratio in enumerate(MATERIALS[material]):
        own = pitch * ratio * dice.uniform(0.99, 1.01)
        result += dull ** order * np.sin(2 * np.pi * own * seconds(length)) * ringing(length, decay / (1 + order * 0.6))
    touch = filtered(dice.normal(size=len(result)), pitch, pitch * 6) * ringing(length, 0.008)
    return result + 0.3 * touch / (np.abs(touch).max() + 1e-9)


def clap(dice, people=1, times=1, every=0.3, loose=0.0, pitch=1300):
    """Hands: each clap is three tiny bursts, because two palms never meet all at once."""
    pieces = []
    for person in range(int(people)):
        own = pitch * 2 ** dice.uniform(-0.5, 0.4) if people > 1 else pitch
        own_time = dice.uniform(0, loose) if people > 1 else 0
        own_every = every * dice.uniform(0.75, 1.3) if people > 1 else every
        strength = dice.uniform(0.4, 1)
        for time in range(int(times)):
            start = own_time + (time + dice.uniform(-0.06, 0.06) * (loose > 0)) * own_every
            for burst, size in ((0, 0.5), (0.007, 0.6), (0.015, 1)):
                sound = dice.normal(size=len(seconds(0.14))) * ringing(0.14, 0.09 if size == 1 else 0.012)
                pieces.append((max(0, start + burst), filtered(sound, own * 0.6, own * 1.8) * size * strength))
    total = times * every + loose + 0.2
    applause = placed(pieces, total)
    if people > 1:  # a crowd begins and ends little by little
        applause *= np.pad(swell(total, 0.15, total * 0.6), (0, 2))[:len(applause)]
    return applause


# The mouth's three resonances for a few vowels.
VOWELS = {'u': (330, 800, 2300), 'o': (470, 820, 2450), 'a': (780, 1200, 2600), 'e': (500, 1850, 2600),
          'i': (300, 2250, 3000)}


def voices(dice, people=20, says='oa', length=1.2, loose=0.5, pitch=300):
    """A friendly crowd: everyone calls the same vowels ('oa' is woah, 'ea' is yeah), each in their own way."""
    pieces = []
    for _ in range(int(people)):
        deep = dice.uniform() < 0.35
        own_length = length * dice.uniform(0.7, 1.1)
        time = seconds(own_length) / own_length
        unsteady = filtered(dice.normal(size=len(time)), None, 7)
        melody = 1 + 0.28 * np.sin(np.pi * time ** 0.6) + 0.012 * unsteady / unsteady.std()
        own_pitch = pitch * (0.55 if deep else 1) * 2 ** dice.uniform(-0.3, 0.35) * melody
        phase = 2 * np.pi * np.cumsum(own_pitch) / RATE
        size = dice.uniform(0.93, 1.02) if deep else dice.uniform(1.08, 1.25)  # smaller heads sound brighter
        places = np.linspace(0.03, 0.6, len(says))
        mouth = [size * np.interp(time, places, [VOWELS[vowel][tone] for vowel in says]) for tone in range(3)]
        voice = np.zeros(len(time))
        for harmonic in range(1, int(5000 / own_pitch.mean())):
            tones = harmonic * own_pitch
            open_by = sum(share / (1 + ((tones - centre) / width) ** 2)
                          for centre, share, width in zip(mouth, (1, 0.7, 0.35), (90, 120, 180)))
            voice += np.sin(harmonic * phase + dice.uniform(0, 6)) * open_by
        breath = filtered(dice.normal(size=len(time)), mouth[1].mean(), 5000)
        voice = voice / voice.std() + 0.07 * breath / breath.std()
        voice *= swell(own_length, 0.07, own_length * 0.5) * dice.uniform(0.3, 1)
        pieces.append((dice.uniform(0, loose), voice))
    return placed(pieces, length * 1.1 + loose)


LAYERS = {layer.__name__: layer for layer in (note, tone, noise, rustle, drops, knock, clap, voices)}
