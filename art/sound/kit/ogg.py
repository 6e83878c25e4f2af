"""Samples to OGG Vorbis and back."""
import subprocess
from pathlib import Path

import numpy as np

from kit import RATE

GAME_SOUNDS = Path(__file__).resolve().parents[3] / 'content' / 'resources' / 'Sounds'


def write_ogg(path, samples, quality, title):
    channels = samples.shape[1] if samples.ndim > 1 else 1
    assert np.abs(samples).max() < 1, f'{path} would clip'
    whole = np.round(samples * 32767).astype('<i2').tobytes()
    subprocess.run(['oggenc', '-Q', '--raw', '-R', str(RATE), '-B', '16', '-C', str(channels), '-q', str(quality),
                    '--serial', '1', '-t', title, '-o', str(path), '-'], input=whole, check=True)


def write_loop(path, samples, quality, title):
    """Vorbis changes every sample a little, also where end meets beginning: raise the quality until it is smooth."""
    for finer in range(30):  # a tenth more is often enough, since it changes every sample in another way
        write_ogg(path, samples, quality + finer / 10, title)
        if seam(read_ogg(path)) < 0.8:
            return


def seam(samples):
    """How sharp the bend is where end meets beginning, against the sharpest bend nearby. Above 1 may click."""
    around = np.concatenate([samples[-2000:], samples[:2000]])
    bends = np.abs(np.diff(around, n=2, axis=0)).max(axis=1)
    return bends[1997:2001].max() / np.delete(bends, np.s_[1997:2001]).max()


def read_ogg(path):
    """Samples as (count, channels)."""
    probe = subprocess.run(['ffprobe', '-v', 'error', '-show_entries', 'stream=channels', '-of', 'csv=p=0', str(path)],
                           capture_output=True, check=True, text=True)
    raw = subprocess.run(['ffmpeg', '-v', 'error', '-i', str(path), '-f', 'f32le', '-'],
                         capture_output=True, check=True).stdout
    return np.frombuffer(raw, '<f4').reshape(-1, int(probe.stdout)).astype(float)
