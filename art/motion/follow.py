"""Hair and skirts come after the body: each hanging bone is a little pendulum on a spring."""
import numpy as np
from scipy.spatial.transform import Rotation
from places import BONES, unit, vec, worlds

# bone: (where its end hangs from the joint, stiffness, damping, how far it may go in degrees)
HANGING = {
    'Hair_Back': (vec(0, 3, -16), 130, 9, 38),
    'Hair_Left': (vec(0, 0, -14), 150, 10, 25),
    'Hair_Right': (vec(0, 0, -14), 150, 10, 25),
    'Hair_Back_Tip': (vec(0, 1, -14), 90, 7, 40),
    'Skirt_Front': (vec(0, -14, -45), 110, 9, 24),
    'Skirt_Back': (vec(0, 14, -45), 110, 9, 24),
    'Skirt_Left': (vec(14, 0, -45), 110, 9, 24),
    'Skirt_Right': (vec(-14, 0, -45), 110, 9, 24),
}
SMALL_STEPS = 4                                      # keep the spring calm


def add(clip, times, turns, shifts):
    seconds = times[1] - times[0]
    for bones in (list(HANGING)[:3], ['Hair_Back_Tip'], list(HANGING)[4:]):       # the tip needs to know how the hair hangs
        places = worlds(turns, shifts, len(times))
        swings = {bone: swing(clip, seconds, bone, places) for bone in bones}
        turns.update(swings)


def swing(clip, seconds, bone, places):
    end, stiff, damp, limit = HANGING[bone]
    parent, joint = BONES[bone]
    turn, place = places[parent]
    joints = place + turn.apply(joint - BONES[parent][1])
    goals = joints + turn.apply(end)
    points = pendulum(goals, seconds, stiff, damp, 2 if clip.cycle else 1)
    if not clip.cycle:                                                 # calm at both ends, so that clips join
        fade = np.minimum(np.arange(len(goals)), np.arange(len(goals))[::-1]) * seconds / .35
        points = goals + (points - goals) * (fade.clip(0, 1) ** 2 * (3 - 2 * fade.clip(0, 1)))[:, None]
    return look_at(end, turn.inv().apply(points - joints), limit)


def pendulum(goals, seconds, stiff, damp, rounds):
    point, speed, step = goals[0].copy(), 0 * goals[0], seconds / SMALL_STEPS
    points = np.empty_like(goals)
    for _ in range(rounds):
        for i, goal in enumerate(goals):
            for _ in range(SMALL_STEPS):
                speed = speed + ((goal - point) * stiff - speed * damp) * step
                point = point + speed * step
            points[i] = point
    if rounds > 1:
        points[0] = points[-1]
    return points


def look_at(end, way, limit):
    """Turns the hanging bone so that its end looks at a point."""
    a, b = unit(end), unit(way)
    axis = np.cross(a, b)
    size = np.linalg.norm(axis, axis=1, keepdims=True)
    angle = np.minimum(np.arctan2(size, (b @ a)[:, None]), np.radians(limit))
    return Rotation.from_rotvec(axis / (size + 1e-9) * angle)


def gather(turns, degrees):
    """A skirt that is held up in front, and one whose back is drawn forward below outstretched legs."""
    if np.any(degrees):
        front, back = np.radians(degrees.T)
        for bone, angle in dict(Skirt_Front=front, Skirt_Left=.45 * front, Skirt_Right=.45 * front, Skirt_Back=back).items():
            turns[bone] = Rotation.from_rotvec(angle[:, None] * vec(-1, 0, 0)) * turns[bone]
