"""Children among the guests: made from grown-ups, they get a large round head with large eyes on a short body."""
import numpy as np
from smile import bump, reshaped, wide_eyed

SHORTER_LEGS, SHORTER_NECK, HIPS = 0.13, 0.045, 0.7
EYE_LINE, CHIN = 1.27, 1.155


def rounded(made):
    """places of a head as made -> the same in a child's: a short chin below full cheeks"""
    out = wide_eyed(made)
    low = np.clip((EYE_LINE - made[:, 1]) / (EYE_LINE - CHIN), 0, 1.2)
    out[:, 0] *= 1.02 + 0.24 * bump((low - 0.75) / 0.8)
    out[:, 1] += 0.07 * low * (EYE_LINE - CHIN)
    return out


def shortened(points, is_head):
    """is_head: how much each goes with the head, or with the neck"""
    less = SHORTER_LEGS * np.clip(points[:, 1] / HIPS, 0, 1) + SHORTER_NECK * is_head
    return points - less[:, None] * (0, 1, 0)


def grow_young(piece, head, arms):
    """head: where that is, as a matrix; arms: how much each point goes with one"""
    share = piece.loose[:, :1]
    points = reshaped(piece, head, rounded)
    trunk = np.clip(1 - share[:, 0] - arms, 0, 1)
    wide = 1 + 0.16 * bump((points[:, 1] - 0.8) / 0.2) * trunk  # no waist yet
    points = points * np.c_[wide, np.ones(len(wide)), wide]
    neck = np.clip((points[:, 1] - 1.06) / 0.07, 0, 1) * trunk
    piece.points = shortened(points, share[:, 0] + neck)
