"""What every maker of meshes needs. Points are rows of x, y, z; triangles are rows of three numbers of points."""
import numpy as np


def y_up(a):
    """From Z up (building) to Y up (the game)."""
    a = np.asarray(a)
    return np.stack([a[..., 0], a[..., 2], -a[..., 1]], -1)


def smooth(keys, count):
    """A soft curve through key points."""
    keys = np.asarray(keys, float)
    keys = np.vstack([2 * keys[0] - keys[1], keys, 2 * keys[-1] - keys[-2]])
    at = np.linspace(0, len(keys) - 3 - 1e-6, count)
    i = at.astype(int)
    f = (at - i)[:, None]
    a, b, c, d = keys[i], keys[i + 1], keys[i + 2], keys[i + 3]
    return .5 * (2 * b + (c - a) * f + (2 * a - 5 * b + 4 * c - d) * f ** 2 + (3 * b - a - 3 * c + d) * f ** 3)


def grid_quads(rows, columns):
    """The faces between points that lie in rows and columns."""
    i = np.arange(rows - 1)[:, None] * columns + np.arange(columns - 1)[None]
    return np.stack([i, i + 1, i + columns + 1, i + columns], -1).reshape(-1, 4)


def split_quads(faces):
    if faces.shape[1] == 3:
        return faces
    return np.concatenate([faces[:, [0, 1, 2]], faces[:, [0, 2, 3]]])


def stacked_triangles(parts):
    """The triangles of several meshes whose points will follow each other in one list."""
    starts = np.cumsum([0] + [len(part.points) for part in parts])
    return np.vstack([part.triangles + start for part, start in zip(parts, starts)])


def inside_out(points, triangles):
    """Do the triangles of a closed form look at its middle?"""
    a, b, c = (points[triangles[:, i]] - points.mean(0) for i in range(3))
    return np.sum(np.cross(a, b) * c) < 0


def normals(points, triangles, same=None):
    """Large faces win: with a small bevel, flat parts stay flat and edges look round. Points with the same number in 'same' share theirs."""
    same = np.arange(len(points)) if same is None else same
    a, b, c = (points[triangles[:, i]] for i in range(3))
    flat, total = np.cross(b - a, c - a), np.zeros((len(points), 3))
    for i in range(3):
        np.add.at(total, same[triangles[:, i]], flat)
    total /= np.linalg.norm(total, axis=1, keepdims=True) + 1e-12
    return total[same]


def soft_normals(points, triangles, digits=3):
    """Points at the same place (seams of textures) share theirs; digits: how exactly places are compared."""
    _, same = np.unique(np.round(points, digits), axis=0, return_inverse=True)
    return normals(points, triangles, same.reshape(-1))
