"""Forms of guests' faces: wide eyes, and the bow of a brow."""
import numpy as np

EYES, EYE_REACH, LARGER = (0.046, 1.285, 0.1), 0.075, (0.11, 0.25, 0)


def bump(way):
    """1 in the middle, softly 0 from 1 on"""
    return (1 - np.clip(way, 0, 1) ** 2) ** 2


def wide_eyed(made):
    """places of a head as made -> the same around eyes that are as open as those of dancers"""
    out = made.copy()
    for side in (-1, 1):
        way = made - np.array(EYES) * (side, 1, 1)
        out += way * bump(np.linalg.norm(way, axis=1) / EYE_REACH)[:, None] * LARGER
    return out


def reshaped(piece, head, shape):
    """a piece's points after a change of heads as made. head: where this one is, as a matrix"""
    made = np.c_[piece.points, np.ones(len(piece.points))] @ np.linalg.inv(head).T
    changed = np.c_[shape(made[:, :3]), np.ones(len(made))] @ head[:3].T
    return piece.points + (changed - piece.points) * piece.loose[:, :1]


def arch(points, along, steps=7):
    """the even bow in which a brow lies: means of its points would zigzag"""
    t = (along - along.min()) / np.ptp(along)
    at = np.linspace(0.02, 0.98, steps)
    return np.stack([np.polyval(np.polyfit(t, column, 2), at) for column in points.T], 1)
