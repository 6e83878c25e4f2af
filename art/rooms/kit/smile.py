"""Faces of guests: so few points can't carry lips and brows that a picture shows, so both are drawn as forms of their own."""
import numpy as np
from mathutils import Vector
from mathutils.bvhtree import BVHTree
from shapes import mix, rgb

LIPS = (0, 1.209)  # where they meet in a head as made: across, up
WIDE, STEPS = 0.031, 6
EYES, EYE_REACH, LARGER = (0.046, 1.285, 0.1), 0.075, (0.11, 0.25, 0)
DEEP, WHITE, TONGUE = '#8A2F3E', '#FFFFFF', '#E8707C'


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


def plain(colours, made):
    """skin without painted lips"""
    across, up, ahead = np.abs(made[:, 0]), made[:, 1], made[:, 2]
    cheek = (ahead > 0.07) & (across > 0.03) & (across < 0.06) & (np.abs(up - LIPS[1]) < 0.03)
    far = np.hypot(across / 0.052, (up - LIPS[1]) / 0.03)
    share = np.clip((1.0 - far) / 0.25, 0, 1)[:, None] * (ahead[:, None] > 0.05)
    return colours + (np.median(colours[cheek], 0) - colours) * share


def hollow(made):
    """how many metres a head gives way behind its mouth: coarser skin would come through the teeth"""
    far = np.hypot(made[:, 0] / 0.056, (made[:, 1] - LIPS[1] + 0.011) / 0.028)  # not below the nose: that would lie in shadow
    return 0.006 * np.clip((1 - far) / 0.3, 0, 1) * (made[:, 2] > 0.05)


def laugh(made, triangles, skin, wide, lips):
    """an open mouth before a head as made: lips, teeth and tongue as clean bands. wide: 0 to 1; lips: their colour -> points, triangles, colours"""
    t = np.linspace(-1, 1, STEPS + 1)
    bow, corner = 1 - t * t, np.sqrt(np.clip(1 - t**4, 0, 1))
    rim = 0.0018 + 0.0022 * corner  # paler or wider, it would be a moustache from afar
    top = LIPS[1] + 0.008 - 0.0115 * bow
    low = top - corner * (0.009 + 0.015 * wide) - 0.0006
    teeth = top - (top - low) * 0.5 * np.clip(1.6 * bow - 0.25, 0, 1)
    tongue = low + (top - low) * 0.3 * np.clip(1.25 * bow - 0.25, 0, 1)
    rows = [top + rim, top, teeth, tongue, low, low - rim * 1.25]
    edge = mix(skin, lips or '#8C3A3C', 0.85 if lips else 0.65)
    x = t * WIDE * (0.86 + 0.14 * wide)
    front = BVHTree.FromPolygons(made.tolist(), triangles.tolist())
    hit = lambda across, up: front.ray_cast(Vector((across, up, 0.3)), Vector((0, 0, -1)))[0]
    spots = np.array([(a, row[i]) for row in rows for i, a in enumerate(x)])
    deep = np.array([hit(*spot).z for spot in spots])
    known = np.c_[np.ones(len(spots)), spots[:, 0] ** 2, spots[:, 1] - LIPS[1], (spots[:, 1] - LIPS[1]) ** 2]
    smooth = known @ np.linalg.lstsq(known, deep, rcond=None)[0]
    points = np.c_[spots, smooth + max(0.0, (deep - smooth).max()) + 0.0046].reshape(len(rows), -1, 3)
    ring = np.arange(STEPS)
    band = np.vstack([np.c_[ring, ring + STEPS + 1, ring + 1], np.c_[ring + 1, ring + STEPS + 1, ring + STEPS + 2]])
    out = [(np.vstack(points[i : i + 2]), colour) for i, colour in enumerate((edge, WHITE, DEEP, TONGUE, edge))]
    count = 2 * (STEPS + 1)
    return (
        np.vstack([p for p, _ in out]),
        np.vstack([band + i * count for i in range(len(out))]),
        np.vstack([np.tile(rgb(colour) ** 2, (count, 1)) for _, colour in out]),
    )


def arch(points, along, steps=7):
    """the even bow in which a brow lies: means of its points would zigzag"""
    t = (along - along.min()) / np.ptp(along)
    at = np.linspace(0.02, 0.98, steps)
    return np.stack([np.polyval(np.polyfit(t, column, 2), at) for column in points.T], 1)
