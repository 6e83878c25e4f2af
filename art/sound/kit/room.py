"""The room every sound lives in, and gentle filters.

Echo and `filtered_circle` work in a circle: what rings on after the end is heard at the beginning again.
That is what makes a loop seamless. For a single sound, leave silence at its end.
"""
import numpy as np
from scipy.signal import butter, sosfilt

from kit import RATE


def to_circle(samples, length):
    """Lay the ringing tail beyond `length` over the beginning."""
    circle = np.zeros((length,) + samples.shape[1:])
    for start in range(0, len(samples), length):
        piece = samples[start:start + length]
        circle[:len(piece)] += piece
    return circle


def filtered(samples, lowest=None, highest=None):
    """For single sounds: soften what lies below `lowest` Hz and above `highest` Hz. Keeps attacks crisp."""
    if lowest:
        samples = sosfilt(butter(2, lowest, 'highpass', fs=RATE, output='sos'), samples, axis=0)
    if highest:
        samples = sosfilt(butter(2, min(highest, 20000), 'lowpass', fs=RATE, output='sos'), samples, axis=0)
    return samples


def filtered_circle(samples, lowest=None, highest=None, steepness=2):
    """The same for loops."""
    spectrum = np.fft.rfft(samples, axis=0)
    pitch = np.fft.rfftfreq(len(samples), 1 / RATE) + 1e-6
    shape = np.ones(len(pitch))
    if lowest:
        shape /= np.sqrt(1 + (lowest / pitch) ** (2 * steepness))
    if highest:
        shape /= np.sqrt(1 + (pitch / highest) ** (2 * steepness))
    return np.fft.irfft(spectrum * shape.reshape((-1,) + (1,) * (samples.ndim - 1)), len(samples), axis=0)


def echo_pattern(seconds, channels, seed=7):
    """A small wooden hall: a few first echoes, then soft noise whose highs die first."""
    random = np.random.default_rng(seed)
    length = int(seconds * 1.2 * RATE)
    time = np.arange(length) / RATE
    pattern = np.zeros((length, channels))
    for channel in range(channels):
        noise = random.normal(size=length)
        for lowest, highest, share in ((120, 900, 1.0), (900, 3000, 0.7), (3000, 7000, 0.35)):
            pattern[:, channel] += filtered(noise, lowest, highest) * 10 ** (-3 * time / (seconds * share))
        pattern[:, channel] *= np.minimum(1, time / 0.03)
        for echo in random.uniform(0.011, 0.045, 6):
            pattern[int(echo * RATE), channel] += random.choice((-1, 1)) * 4
    return pattern / np.sqrt((pattern ** 2).sum(axis=0))


def with_echo(samples, seconds):
    """Only the echo of `samples` in a room that rings for `seconds`."""
    channels = samples.shape[1] if samples.ndim > 1 else 1
    pattern = to_circle(echo_pattern(seconds, channels), len(samples)).reshape(samples.shape)
    return np.fft.irfft(np.fft.rfft(samples, axis=0) * np.fft.rfft(pattern, axis=0), len(samples), axis=0)


def rounded_peaks(samples, ceiling=0.78, knee=0.55):
    """Bend the rare peaks above `knee` softly, so that nothing ever reaches the ceiling."""
    size = np.abs(samples)
    over = np.maximum(size - knee, 0)
    bent = knee + (ceiling - knee) * np.tanh(over / (ceiling - knee))
    return np.where(size > knee, np.sign(samples) * bent, samples)
