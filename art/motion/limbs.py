"""Finds the angles of arms and legs from the places of hands and feet. The left side is solved; the right one is its mirror."""
import numpy as np
from scipy.spatial.transform import Rotation
from places import ANKLE, ARM, BONES, FLIP, FOREARM, FORWARD, HIP, KNEE, PALM, SHOULDER, UPPER_ARM, arc, dot, sculpture, unit, vec

DOWN = vec(0, 0, -1)
STOP = np.radians(160)                                # hands roll from here backwards
SHIN, THIGH = np.linalg.norm(ANKLE - KNEE), np.linalg.norm(KNEE - HIP)


def frame(along, hinge):
    """Three axes as columns: along the limb, its hinge, and the third."""
    hinge = unit(hinge - along * dot(hinge, along))
    return np.stack([along, hinge, np.cross(along, hinge)], -1)


def bend(way, pole, first, second):
    """Two bones that span a way, the joint pushed towards the pole: both directions and the hinge."""
    length = np.linalg.norm(way, axis=-1, keepdims=True)
    reach = np.clip(length, abs(first - second) + 1, .998 * (first + second))
    way = way / (length + 1e-9)
    pole = unit(pole - way * dot(pole, way))
    along = (first ** 2 - second ** 2 + reach ** 2) / (2 * reach)
    joint = way * along + pole * np.sqrt(np.maximum(first ** 2 - along ** 2, 0))
    return unit(joint), unit(way * reach - joint), np.cross(pole, way)


def swing(a, b):
    """The shortest turn from one direction to another."""
    axis = np.cross(a, b)
    size = np.linalg.norm(axis, axis=-1, keepdims=True)
    return Rotation.from_rotvec(axis / (size + 1e-9) * np.arctan2(size, dot(a, b)))


def matrices(columns):
    return Rotation.from_matrix(columns)


def mirrored(turn):
    """The same turn seen in a mirror."""
    x, y, z, w = turn.as_quat().T
    return Rotation.from_quat(np.stack([x, -y, -z, w], -1))


def put(turns, bone, side, turn):
    turns[bone + side] = mirrored(turn) if side == '_Right' else turn


def arm(turns, parts, side, breath, chest):
    """Everything relative to the chest, so that the arms go with the body. A held point of the scene pulls the hand to itself."""
    count = len(breath)
    lift = np.clip((parts['hand'][:, 2] + 8) / 34, 0, 1) * 16 + .8 * breath
    shoulder = Rotation.from_euler('y', -lift, degrees=True)
    root = BONES['Shoulder_Left'][1]
    start = root + shoulder.apply(SHOULDER - root)
    goal = SHOULDER + sculpture(parts['hand'])
    held = parts['held']
    if np.any(held):
        fixed = grip(parts, in_chest(parts['hold'], chest, side), start)
        goal = start + arc(goal - start, fixed - start, held, goal + held * (fixed - goal) - start, FORWARD)
    first, second, _ = bend(goal - start, sculpture(parts['elbow']), UPPER_ARM, FOREARM)
    upper = swing(ARM + 0 * first, first)                # no twist at the shoulder: sleeves stay smooth
    straight = swing(first, second) * upper
    fingers = np.where(np.any(parts['point'], -1, keepdims=True), unit(second * .35 + sculpture(parts['point'])), second)
    goal_turn = matrices(frame(fingers, sculpture(parts['palm']))) * matrices(frame(ARM, PALM)).inv()
    twist = second * roll(goal_turn * straight.inv(), second, parts['spans'])
    hand = swing(second, fingers) * Rotation.from_rotvec(twist) * straight
    fore = Rotation.from_rotvec(twist / 2) * straight    # it takes half of the twist, as in life; otherwise the wrist would look wrung
    curl = np.cross(ARM, PALM) + np.zeros((count, 3))
    put(turns, 'Shoulder', side, shoulder)
    put(turns, 'Arm', side, shoulder.inv() * upper)
    put(turns, 'Forearm', side, upper.inv() * fore)
    put(turns, 'Hand', side, fore.inv() * hand)
    put(turns, 'Fingers', side, Rotation.from_rotvec(curl * 1.35 * parts['fingers']))
    put(turns, 'Thumb', side, Rotation.from_rotvec(curl * .5 * parts['fingers']))


def in_chest(point, chest, side):
    """A point of the scene as the resting chest would see it."""
    turn, place = chest
    point = turn.inv().apply(sculpture(point) + vec(0, 0, BONES['Root'][1][2]) - place) + BONES['Chest'][1]
    return point * FLIP if side == '_Right' else point


def grip(parts, point, start):
    """Where the wrist must be for the middle of the palm to lie on a point."""
    fingers = unit(np.where(np.any(parts['point'], -1, keepdims=True), sculpture(parts['point']), point - start))
    palm = sculpture(parts['palm'])
    return point - 4.5 * fingers - 1.8 * unit(palm - fingers * dot(palm, fingers))


def roll(turn, along, spans):
    """
    How far the hand is rolled about the forearm. What the keys ask for counts; between them the hand takes the way that an arm can go:
    it never rolls over the side where bones and sinews end.
    """
    twist = turn.as_quat()
    angle = 2 * np.arctan2(dot(twist[:, :3], along), twist[:, 3:])
    angle = STOP - (STOP - angle) % (2 * np.pi)
    before, after, way = spans.T
    return angle[before.astype(int)] * (1 - way[:, None]) + angle[after.astype(int)] * way[:, None]


def hip_place(side, pelvis, shift):
    """Where the thigh begins, relative to the root; the right side as its mirror image."""
    centre = BONES['Body'][1]
    flip = FLIP if side == '_Right' else 1
    return (centre + shift + pelvis.apply((HIP - centre) * flip)) * flip


def leg(turns, parts, side, pelvis, shift):
    """The feet stay where they are while the hips move."""
    body = mirrored(pelvis) if side == '_Right' else pelvis
    goal = ANKLE + sculpture(parts['foot'])
    pitch, turn = parts['toes'].T
    knee = FORWARD + sculpture(parts['knee']) + np.stack([.12 + .01 * turn, 0 * turn, 0 * turn], -1)
    thigh_way, shin_way, hinge = bend(goal - hip_place(side, pelvis, shift), knee, THIGH, SHIN)
    thigh = matrices(frame(thigh_way, hinge)) * matrices(frame(unit(KNEE - HIP), np.cross(FORWARD, DOWN))).inv()
    shin = matrices(frame(shin_way, hinge)) * matrices(frame(unit(ANKLE - KNEE), np.cross(FORWARD, DOWN))).inv()
    foot = Rotation.from_euler('ZX', np.stack([turn, pitch], -1), degrees=True)
    put(turns, 'Thigh', side, body.inv() * thigh)
    put(turns, 'Shin', side, thigh.inv() * shin)
    put(turns, 'Foot', side, shin.inv() * foot)
