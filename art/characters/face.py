"""The head: its sculpture, the places of eyes, lashes, brows and mouth, and the ten shapes that vary it.

The mouth is sculpted open and stored closed: close_mouth() moves the lower lip up, and the bone Jaw moves it
down again by the same way. So the mouth has a real inside and still closes to a fine line."""
from functools import lru_cache
import numpy as np
from sdf import vec, ellipsoid, sphere, cone, join, cut, ramp, fold, march
from skeleton import HEAD, EYE

EYE_RADIUS = 6.0
EYE_MIDDLE = vec(5.15, 0, -1.4)          # the middle of the eye's opening (x and z count)
EYE_WIDTH, EYE_ABOVE, EYE_BELOW = 3.1, 2.7, 2.35
MOUTH_WIDTH, MOUTH_HEIGHT, MOUTH_OPEN = 3.5, -8.6, 3.0


# ---- curves -----------------------------------------------------------------
def eyelids(t):
    """Height of the upper and the lower lid over the eye's width, t from -1 (nose) to 1 (temple)."""
    room = np.clip(1 - np.abs(t) ** 2.4, 0, 1)
    tilt = .30 * t
    return EYE_ABOVE * room ** .62 * (1 + .06 * t) + tilt, -EYE_BELOW * room ** .72 * (1 + .10 * t) + tilt


def smile_line(x):
    """Where the lips meet."""
    return MOUTH_HEIGHT + np.minimum(.105 * x ** 2, 1.9)


def mouth_opening(x):
    return np.clip(1 - (np.abs(x) / MOUTH_WIDTH) ** 2.2, 0, 1) ** .75


# ---- the mouth --------------------------------------------------------------
def jaw_share(q):
    """How far each point follows the jaw, for points around the OPEN mouth."""
    line, gap = smile_line(q[:, 0]), mouth_opening(q[:, 0])
    lip = gap * ramp(.12, .88, (line - q[:, 2]) / (MOUTH_OPEN * np.maximum(gap, .05)))
    chin = .8 * np.exp(-(q[:, 0] / 5.0) ** 2)
    down = ramp(.3, 3.5, line - MOUTH_OPEN * gap - q[:, 2])
    end = ramp(-17 - MOUTH_OPEN, -11 - MOUTH_OPEN, q[:, 2])
    return (lip * (1 - down) + chin * down) * end * ramp(1.0, -5.0, q[:, 1])


def close_mouth(p):
    q = p - HEAD
    return p + jaw_share(q)[:, None] * vec(0, 0, MOUTH_OPEN)


def cavity(q):
    """The room behind the open lips."""
    line, gap = smile_line(q[:, 0]), MOUTH_OPEN * mouth_opening(q[:, 0])
    height = np.maximum(q[:, 2] - line, line - gap - q[:, 2])
    side = np.abs(q[:, 0]) - MOUTH_WIDTH
    return np.maximum(np.maximum(height, side), q[:, 1] + 6.2)


# ---- the sculpture ----------------------------------------------------------
def skull(p):
    """The plain head that hair lies on."""
    q = fold(p - HEAD)
    d = ellipsoid(q, (0, 1.2, 3.2), (12.1, 12.3, 11.8))
    return join(d, ellipsoid(q, (0, -2.2, -4.6), (10.4, 9.2, 9.6)), 5)


def plain_face(p):
    """The large forms: skull, chin, cheeks and the bulge of the eyeballs."""
    q = fold(p - HEAD)
    d = skull(p)
    d = join(d, ellipsoid(q, (0, -6.2, -11.8), (3.7, 3.1, 2.9)), 5)
    d = join(d, ellipsoid(q, (5.4, -6.0, -7.0), (4.3, 3.8, 4.0)), 4)
    return join(d, sphere(q, EYE, EYE_RADIUS + .32), 1.6)


def closed_face(p):
    """With nose, ears and closed lips, but without the openings for the eyes."""
    q = fold(p - HEAD)
    d = plain_face(p)
    nose = join(cone(q, (0, -10.4, -1.5), (0, -11.8, -4.4), .5, 1.0), sphere(q, (0, -12.1, -4.6), 1.25), .6)
    d = join(d, join(nose, sphere(q, (.95, -11.2, -5.1), .7), .9), 1.8)
    d = join(d, lips(q), .6)
    ear = ellipsoid(q, (11.6, 1.0, -2.4), (1.3, 2.4, 3.2))
    ear = cut(ear, -ellipsoid(q, (13.0, .2, -2.2), (1.1, 1.3, 2.0)), .6)
    return join(d, ear, .8)


def lips(q):
    """Two soft rolls along the smile."""
    o = q.copy()
    o[:, 2] -= smile_line(q[:, 0]) - MOUTH_HEIGHT
    o[:, 1] -= .10 * q[:, 0] ** 2
    upper = ellipsoid(o, (.8, -10.35, MOUTH_HEIGHT + .42), (2.2, .95, .50))
    lower = ellipsoid(o, (0, -10.3, MOUTH_HEIGHT - .55), (2.3, 1.05, .62))
    return join(upper, lower, .15)


def eye_opening(q):
    t = (q[:, 0] - EYE_MIDDLE[0]) / EYE_WIDTH
    z = q[:, 2] - EYE_MIDDLE[2]
    upper, lower = eyelids(np.clip(t, -1, 1))
    inside = np.maximum(z - upper, lower - z)
    return np.maximum(np.maximum(inside, (np.abs(t) - 1) * EYE_WIDTH), q[:, 1] + 4.5)


def face(p):
    """The head as it is stored: lips closed, eyes open."""
    return cut(closed_face(p), -eye_opening(fold(p - HEAD)), .2)


def open_face(p):
    """The head as it is sculpted: lips open."""
    return cut(face(close_mouth(p)), -cavity(p - HEAD), .25)


# ---- places on the head -----------------------------------------------------
def on_scalp(azimuth, height, lift=0.0):
    """A point on the skull in degrees: azimuth 0 is the face, 90 the left ear; height 90 is the crown."""
    a, h = np.radians(np.atleast_1d(azimuth).astype(float)), np.radians(np.atleast_1d(height).astype(float))
    a, h = np.broadcast_arrays(a, h)
    direction = np.stack([np.sin(a) * np.cos(h), -np.cos(a) * np.cos(h), np.sin(h)], -1)
    return march(skull, HEAD + vec(0, 1.2, 1.0), direction) + direction * np.reshape(lift, (-1, 1))


def on_face(x, z, lift=0.0):
    """A point of the face seen from the front, x and z from the middle of the head."""
    x, z = np.broadcast_arrays(np.atleast_1d(x).astype(float), np.atleast_1d(z).astype(float))
    origin = np.stack([x, 0 * x, z], -1) + HEAD
    return march(closed_face, origin, np.tile(vec(0, -1, 0), (len(x), 1)), 16) + vec(0, -1, 0) * lift


# ---- texture coordinates ----------------------------------------------------
# The spa's tools treat fixed places of the texture (forehead, cheeks, chin, under the eyes), other ones for her and for him.
# So each has heights of its own: (centimetres from the head's middle, share of the texture). The lips lie at the same place.
MIDDLE, WIDTH = .458, .92
HEIGHTS = {
    'girl': ([-21, 15.5], [.163, .962]),
    'boy': ([-21, -9.9, -7.4, -4.6, 6.3, 15.5], [.163, .406, .461, .618, .752, .900]),
}


def texture_place(p, faces='girl'):
    """The face lies upright around the texture's middle; the back of the head shares the outer columns."""
    q = p - HEAD
    turn = np.arctan2(q[:, 0], 1.0 - q[:, 1]) / np.pi
    u = MIDDLE + WIDTH / 2 * np.sign(turn) * (1 - (1 - np.abs(turn)) ** 1.9)
    return np.stack([u, np.interp(q[:, 2], *HEIGHTS[faces])], -1)


@lru_cache
def texture_points(size, faces='girl'):
    """For every pixel the point of the head (from HEAD) that it colours: the painter thinks in centimetres."""
    n = 129
    u, v = np.meshgrid(np.linspace(0, 1, n), np.linspace(0, 1, n))
    across = np.clip((u - MIDDLE) / WIDTH * 2, -1, 1)
    turn = np.pi * np.sign(across) * (1 - (1 - np.abs(across)) ** (1 / 1.9))
    direction = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1).reshape(-1, 3)
    height = np.interp(v.ravel(), *HEIGHTS[faces][::-1])
    origin = HEAD + np.stack([0 * height, 0 * height + 1, height], -1)
    coarse = (march(plain_face, origin, direction, 16) - HEAD).reshape(n, n, 3)
    at = (np.arange(size) + .5) / size * (n - 1)
    i = np.minimum(at.astype(int), n - 2)
    f = (at - i)[:, None]
    rows = coarse[i] * (1 - f[:, None]) + coarse[i + 1] * f[:, None]
    return rows[:, i] * (1 - f) + rows[:, i + 1] * f


# ---- how faces differ -------------------------------------------------------
def fields(p):
    """Fields of movement: name -> offsets. All parts of a head follow the same fields, so they stay together."""
    q = fold(p - HEAD)
    side = np.where(p[:, :1] < 0, -1.0, 1.0) * vec(1, 0, 0) + vec(0, 1, 1)
    front = ramp(0, -5, q[:, 1])
    eye = q - (EYE_MIDDLE + vec(0, -9, 0))
    near_eye = front * np.exp(-((eye[:, 0] / 4.6) ** 4 + (eye[:, 2] / 4.4) ** 4))
    near_nose = front * np.exp(-((q[:, 0] / 2.3) ** 2 + ((q[:, 2] + 4.6) / 2.4) ** 2))
    near_mouth = front * np.exp(-((q[:, 0] / 4.5) ** 4 + ((q[:, 2] - MOUTH_HEIGHT) / 2.0) ** 2))
    low = ramp(1, -8, q[:, 2]) * ramp(-19, -13, q[:, 2]) * ramp(9, 0, q[:, 1])
    chin = front * ramp(-9.5, -14, q[:, 2]) * ramp(-20, -15.5, q[:, 2])
    zero = 0 * front
    nose = q - vec(0, -10.2, -4.6)
    found = {
        'eye size': .16 * near_eye[:, None] * eye * vec(1, 0, 1),
        'eye tilt': near_eye[:, None] * np.stack([-.15 * eye[:, 2], zero, .15 * eye[:, 0]], -1),
        'eye distance': .55 * near_eye[:, None] * vec(1, 0, 0),
        'nose size': .42 * near_nose[:, None] * nose * vec(1, 1, .5),
        'nose turned up': near_nose[:, None] * vec(0, -.35, .75),
        'nose wide': .50 * near_nose[:, None] * nose * vec(1, 0, 0),
        'nose long': (near_nose * ramp(-2, -5.5, q[:, 2]))[:, None] * vec(0, -.45, -.8),
        'jaw width': .13 * (low * q[:, 0])[:, None] * vec(1, 0, 0),
        'full cheeks': (front * np.exp(-(((q[:, 0] - 7) / 3.2) ** 2 + ((q[:, 2] + 6.8) / 3) ** 2)))[:, None] * vec(.9, -.7, 0),
        'chin length': chin[:, None] * vec(0, -.35, -1.5),
        'chin wide': .30 * (chin * np.clip(q[:, 0], 0, 5))[:, None] * vec(1, 0, 0),
        'full lips': near_mouth[:, None] * np.stack([zero, -.30 + zero, .45 * np.clip(q[:, 2] - smile_line(q[:, 0]), -1, 1)], -1),
        'mouth width': .20 * (near_mouth * q[:, 0])[:, None] * vec(1, 0, 0),
    }
    return {name: field * side for name, field in found.items()}


def moved(p, amounts):
    known = fields(p)
    return sum((amount * known[name] for name, amount in amounts.items()), np.zeros_like(p))


def beside_the_eyes(p):
    """0 on the lids and the lashes, 1 further out: the ten faces share the eyes' outline, so eyes close and lashes fit on all of them."""
    q = fold(p - HEAD)
    return ramp(1.0, 1.65, np.hypot((q[:, 0] - EYE_MIDDLE[0]) / 3.9, (q[:, 2] - EYE_MIDDLE[2]) / 3.6))


# The ten faces that the game chooses from; only one of them is on at a time, at full weight.
FACES = {
    'girl': [
        {'full cheeks': .35, 'mouth width': .3},
        {'full cheeks': 1.0, 'jaw width': .7, 'chin length': -.4, 'nose size': -.5, 'nose turned up': .5},
        {'jaw width': -.8, 'chin length': 1.1, 'nose long': .6, 'full cheeks': -.3},
        {'jaw width': -1.5, 'full cheeks': .9, 'chin length': .3, 'full lips': .7, 'mouth width': -.5},
        {'jaw width': 1.1, 'chin wide': .9, 'nose size': .3, 'mouth width': .7},
        {'nose turned up': 1.3, 'nose size': -.7, 'full cheeks': .8, 'mouth width': -.8, 'chin length': -.3},
        {'nose size': 1.3, 'nose long': .9, 'jaw width': -.4, 'full lips': -.2, 'chin length': .5},
        {'nose wide': 1.5, 'full lips': 1.4, 'mouth width': .6, 'jaw width': .4, 'full cheeks': .5},
        {'mouth width': 1.6, 'full cheeks': 1.0, 'jaw width': .2, 'nose long': .3, 'chin length': -.2},
        {'nose wide': .8, 'nose size': .5, 'jaw width': .9, 'full cheeks': .5, 'chin length': .5, 'full lips': .9},
    ],
    'boy': [                               # jaws and cheeks differ less, because beards must fit them all
        {'full cheeks': .2, 'mouth width': .3},
        {'full cheeks': .5, 'jaw width': .3, 'chin length': -.4, 'nose size': -.5, 'nose wide': .5},
        {'jaw width': -.6, 'chin length': .5, 'nose long': 1.1, 'nose size': .4},
        {'jaw width': -.9, 'nose turned up': 1.0, 'nose size': -.4, 'mouth width': -.6},
        {'jaw width': .45, 'chin wide': .5, 'nose size': .7, 'mouth width': .7},
        {'nose turned up': 1.0, 'nose wide': .8, 'full cheeks': .5, 'mouth width': .9},
        {'nose size': 1.5, 'nose long': 1.2, 'full lips': -.3, 'jaw width': -.3},
        {'nose wide': 1.8, 'full lips': 1.3, 'mouth width': .5, 'jaw width': .2},
        {'mouth width': 1.5, 'full cheeks': .4, 'nose long': .5, 'nose size': .3},
        {'nose wide': 1.0, 'nose size': .9, 'full lips': .7, 'full cheeks': .3, 'chin wide': .4},
    ],
}
