"""Loudness as heard (ITU-R BS.1770, in LUFS), for music and for very short sounds."""
import numpy as np
from scipy.signal import lfilter

from kit import RATE


def weighted(samples):
    """The ear hears highs louder than lows: a shelf and a high-pass imitate that."""
    shelf = ([1.5308412300498355, -2.6509799951536985, 1.1690790799210682],
             [1.0, -1.6636551132560204, 0.7125954280732254])
    highpass = ([1.0, -2.0, 1.0], [1.0, -1.9891696736297957, 0.9891990357870394])
    for numerator, denominator in (shelf, highpass):
        samples = lfilter(numerator, denominator, samples, axis=0)
    return samples


def block_powers(samples, block_seconds, hop_seconds=0.1):
    power = (weighted(samples) ** 2).reshape(len(samples), -1).sum(axis=1)
    total = np.concatenate([[0.0], np.cumsum(power)])
    size = min(len(power), int(block_seconds * RATE))
    starts = np.arange(0, len(power) - size + 1, max(1, int(hop_seconds * RATE)))
    return (total[starts + size] - total[starts]) / size + 1e-12


def lufs(power):
    return -0.691 + 10 * np.log10(power)


def music_loudness(samples):
    """Average over the whole piece; silences do not count."""
    powers = block_powers(samples, 0.4)
    loud = powers[lufs(powers) > -70]
    if not len(loud):
        return -100.0
    loud = loud[lufs(loud) > lufs(loud.mean()) - 10]
    return lufs(loud.mean())


def effect_loudness(samples):
    """The loudest moment: 0.4 s, or the sound's own length when it is shorter."""
    level = np.abs(samples).reshape(len(samples), -1).max(axis=1)
    sounding = np.flatnonzero(level > level.max() * 0.05)
    length = (sounding[-1] - sounding[0]) / RATE
    return lufs(block_powers(samples, float(np.clip(length, 0.08, 0.4)), 0.005).max())
