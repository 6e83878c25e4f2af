"""Feet that stay where they are put. The clip tells when each foot lands; where it lands follows from the way of the root."""
import numpy as np
from limbs import SHIN, THIGH, hip_place
from places import ANKLE, angles, sculpture, vec

BALL = vec(0, 9, -7.5)                               # from the ankle to the ball of the foot: out, forward, up
WIDTH = ANKLE[0]


def ground(root, side):
    """Where a foot belongs under the root: left, forward, turn."""
    left, forward, _, turn = root
    sign, a = (1 if side == 'left' else -1), np.radians(turn)
    return vec(left + sign * WIDTH * np.cos(a), forward - sign * WIDTH * np.sin(a), turn)


def walk(clip, pose, times):
    """Adds the planted feet to the pose, and the swing of hips, chest and arms that belongs to a step."""
    if not clip.steps:
        return
    root = pose['root']
    root_at = lambda t: np.array([np.interp(t, times, root[:, k]) for k in range(4)])
    landings = sorted(clip.steps)
    ahead = {}
    for side in ('left', 'right'):
        out = 1 if side == 'left' else -1
        place, own = [ground(root[0], side)], [t for t, s in landings if s == side]
        track = np.tile(place[0], (len(times), 1))
        lift, pitch = np.zeros(len(times)), np.zeros(len(times))
        for k, land in enumerate(own):
            others = [t for t, s in landings if s != side and t < land - .05]
            up = max(land - .46, (own[k - 1] + .08 if k else 0), (others[-1] + .04 if others else 0))
            up = min(up, land - .14)
            following = own[k + 1] - .4 if k + 1 < len(own) else times[-1]
            old, new = place[-1], ground(root_at(min(land + np.clip((following - land) / 2, 0, .24), times[-1])), side)
            place.append(new)
            way, turn = new - old, root_at(land)[3]
            a = np.radians(turn)
            forward = way[1] * np.cos(a) + way[0] * np.sin(a)
            t = ((times - up) / (land - up)).clip(0, 1)
            track += (t * t * (3 - 2 * t))[:, None] * way
            size = np.hypot(*way[:2]) + .2 * abs(way[2])
            lift += np.sin(np.pi * t) ** 1.2 * np.clip(1.5 + .11 * size, 1.5, 6)
            off = np.interp(times, [up - .16, up + .06, up + .6 * (land - up), land - .05, land, land + .1], [0, 1, .1, -.45, -.4, 0])
            pitch += off * np.clip(forward, -12, 36) * .95
        local = in_root(track, root)
        foot = np.stack([out * local[:, 0] - WIDTH, local[:, 1], lift], -1)
        ahead[side] = local[:, 1]
        foot[:, 1:] += roll(pitch)
        pose['foot_' + side] = pose['foot_' + side] + foot
        pose['toes_' + side] = pose['toes_' + side] + np.stack([pitch, out * (track[:, 2] - root[:, 3])], -1)
    gait(pose, ahead)


def in_root(track, root):
    x, y = track[:, 0] - root[:, 0], track[:, 1] - root[:, 1]
    a = np.radians(root[:, 3])
    return np.stack([x * np.cos(a) - y * np.sin(a), x * np.sin(a) + y * np.cos(a)], -1)


def roll(pitch):
    """The ankle's way when the foot rolls over its ball (heel up) or over its heel (toes up)."""
    a = np.radians(pitch)
    forward, up = np.where(pitch > 0, BALL[1], -3.0), BALL[2]
    return np.stack([forward - (forward * np.cos(a) + up * np.sin(a)), up - (up * np.cos(a) - forward * np.sin(a))], -1)


def gait(pose, ahead):
    """The hips follow the feet, the chest and the hanging arms swing against them."""
    apart = np.clip((ahead['left'] - ahead['right']) / 2, -22, 22)
    zero = 0 * apart
    pose['pelvis'] = pose['pelvis'] + np.stack([zero, zero, -.45 * apart], -1)
    pose['chest'] = pose['chest'] + np.stack([zero, zero, .7 * apart], -1)
    pose['head'] = pose['head'] + np.stack([zero, zero, -.25 * apart], -1)
    for side, sign in (('left', -1), ('right', 1)):
        hand = pose['hand_' + side]
        hanging = np.clip((-hand[:, 2] - 20) / 8, 0, 1)
        hand[:, 1] += sign * apart * .75 * hanging
        hand[:, 2] += np.abs(apart) * .10 * hanging


def settle(pose):
    """Where a leg would be too short, the hips come down; over a stretched leg the body rises and falls like a walker's."""
    need = np.zeros(len(pose['hips']))
    pelvis, shift = angles(*pose['pelvis'].T), sculpture(pose['hips'])
    for side in ('_Left', '_Right'):
        way = ANKLE + sculpture(pose['foot' + side.lower()]) - hip_place(side, pelvis, shift)
        flat = np.hypot(way[:, 0], way[:, 1])
        high = np.sqrt(np.maximum((.994 * (THIGH + SHIN)) ** 2 - flat ** 2, 30))
        need = np.maximum(need, -way[:, 2] - high)
    pose['hips'] = pose['hips'] - np.stack([0 * need, 0 * need, smooth(need)], -1)


def smooth(need):
    """A soft curve that never lies below the need by more than a little."""
    padded = np.pad(need, 4, mode='edge')
    highest = np.max([padded[k:k + len(need)] for k in range(2, 7)], 0)
    padded = np.pad(highest, 4, mode='edge')
    return sum(padded[k:k + len(need)] * w for k, w in zip(range(2, 7), (.1, .24, .32, .24, .1)))
