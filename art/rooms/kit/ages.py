"""What age does to the painted face of a guest: children have fine short brows and a small mouth, the old ones laugh with their whole face."""
import numpy as np
from scipy.ndimage import map_coordinates

EYE, MOUTH = (0.052, 1.283), (0, 1.213)  # places on a face, in metres: of the left eye, and of the lips' middle
CHEEK, ROSE = 0.027, (1.0, 0.36, 0.33)  # how large a round one is, and its colour
BROW = (0.033, 1.335), (0.051, 1.3405), (0.07, 1.333)  # a child's, from its inner end on
SMALLER, REACH = (0.62, 0.9), 0.062  # than a grown-up's a child's mouth is, in both directions, and how far around it the face follows
LARGER, BETWEEN = (1.2, 1.2), 0.05  # the same for its eyes
WISE = 0.84, 0.8  # and for those of somebody old
# Lines of somebody old: from the nose around the smile, and beside the eyes
SMILE = (0.036, 1.2335), (0.0475, 1.221), (0.049, 1.206)
LAUGH = ((0.083, 1.286), (0.0905, 1.2905)), ((0.083, 1.2775), (0.0905, 1.2735))


def drawn(x, y, path, thick):
    """how much a soft stroke through some places covers; the same on both sides of a face"""
    t = np.linspace(0, 1, 24)
    knots = np.linspace(0, 1, len(path))
    bow = np.stack([np.polyval(np.polyfit(knots, column, len(path) - 1), t) for column in np.transpose(path)], 1)
    width = thick * np.sin(np.pi * (0.2 + 0.6 * t))  # it runs out at both ends
    near = [np.exp(-(((np.abs(x) - a) ** 2 + (y - b) ** 2) / w**2) ** 2) for (a, b), w in zip(bow, width)]
    return np.max(near, 0)[:, :, None]


def cheeks(out, x, y, much, low=0.0):
    """round ones"""
    far = np.hypot(np.abs(x) - EYE[0] - 0.008, y - EYE[1] + 0.04 + low) / CHEEK
    share = (much * np.clip(1 - far**2, 0, 1) ** 1.5)[:, :, None]
    return out * (1 - share) + out.max(2, keepdims=True) * ROSE * share


def resized(out, x, y, place, size, reach):
    """a part of a face made wider and higher, or smaller"""
    steps = (x.shape[1] - 1) / np.ptp(x)
    way = np.hypot(x - place[0], y - place[1]) / reach
    wide, high = ((1 / one - 1) * np.clip(1 - way**2, 0, 1) ** 2 * steps for one in size)
    row, column = np.indices(x.shape)
    row, column = row - (y - place[1]) * high, column + (x - place[0]) * wide
    return np.stack([map_coordinates(one, (row, column), order=1, mode='nearest') for one in np.moveaxis(out, 2, 0)], 2)


def laugh_lines(out, x, y):
    for path, thick, much in ((SMILE, 0.0028, 0.3), *((one, 0.002, 0.3) for one in LAUGH)):
        out = out * (1 - drawn(x, y, path, thick) * much * (0.55, 0.85, 0.9))
    return out
