"""The skeleton that art/characters owns, and small helpers for stacks of directions and turns.

Everything is counted as in the sculpture: x to the person's left, y backwards, z up, in centimetres. Arrays hold one row a frame."""
import os
import sys
from pathlib import Path
import numpy as np
from scipy.spatial.transform import Rotation

CHARACTERS = Path(os.environ.get('CHARACTERS', Path(__file__).resolve().parents[1] / 'characters'))
sys.path += [str(CHARACTERS), str(Path(__file__).resolve().parents[1] / 'kit')]
import face                                                          # noqa: E402,F401
from skeleton import ANKLE, ARM, BONES, FLOOR, FORWARD, HIP, KNEE, RAISED, SHOULDER, UPPER_ARM, FOREARM   # noqa: E402,F401

PALM = np.cross(ARM, FORWARD)                    # where the resting palm looks: to the body
FLIP = np.array([-1.0, 1.0, 1.0])
SIDES = {'_left': '_Left', '_right': '_Right'}


def vec(*numbers):
    return np.array(numbers, float)


def unit(a):
    return a / (np.linalg.norm(a, axis=-1, keepdims=True) + 1e-9)


def dot(a, b):
    return np.sum(a * b, -1, keepdims=True)


def arc(a, b, t, straight, forward):
    """Hands swing around the shoulder, past its front; on a straight way the elbow would snap."""
    near, far = (np.linalg.norm(x, axis=1, keepdims=True) for x in (a, b))
    size = near + (far - near) * t
    straight = straight + np.maximum(size - np.linalg.norm(straight, axis=1, keepdims=True), 0) * .8 * np.array(forward)
    length = np.linalg.norm(straight, axis=1, keepdims=True)
    return straight * (.25 + .75 * size / (length + 1e-6))


def angles(nod, lean, turn, share=1.0):
    """Nod down, lean to the left, turn to the left, in degrees."""
    return Rotation.from_euler('ZXY', np.stack(np.broadcast_arrays(turn, nod, lean), -1) * share, degrees=True)


def sculpture(numbers):
    """out (or left), forward, up -> the axes of the sculpture"""
    return np.asarray(numbers) * (1, -1, 1)


def worlds(turns, shifts, count):
    """The turn and the place of every bone in the scene, frame by frame."""
    result = {}
    still = Rotation.identity(count)
    for bone, (parent, joint) in BONES.items():
        turn, shift = turns.get(bone, still), shifts.get(bone, 0)
        if parent is None:
            result[bone] = (turn, joint + shift + np.zeros((count, 3)))
            continue
        above, place = result[parent]
        result[bone] = (above * turn, place + above.apply(joint - BONES[parent][1] + shift + np.zeros((count, 3))))
    return result
