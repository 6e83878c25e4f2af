"""From a pose to bones: trunk, glance, face, arms and legs, frame by frame."""
import numpy as np
import feet
import follow
import limbs
from places import BONES, angles, face, sculpture, vec, worlds
from language import SIDED

HEAD_SHARE = .72                                     # of a glance the head takes this much, the eyes the rest


def solve(clip, times, pose):
    """-> bone: its turns relative to its parent, bone: its shifts from its resting place"""
    turn_pair(pose)
    feet.walk(clip, pose, times)
    feet.settle(pose)
    count, root = len(times), pose['root']
    turns = dict(Root=angles(0 * times, 0 * times, root[:, 3]), Body=angles(*pose['pelvis'].T))
    shifts = dict(Root=sculpture(root[:, :3]), Body=sculpture(pose['hips']))
    for bone in ('Spine', 'Chest'):
        turns[bone] = angles(*pose['chest'].T, share=.5)
    look_round(pose, turns, shifts, count)
    for bone in ('Neck', 'Head'):
        turns[bone] = angles(*pose['head'].T, share=.5)
    chest = worlds(turns, shifts, count)['Chest']
    for side in ('_left', '_right'):
        parts = {name: pose[name + side] for name in SIDED} | dict(spans=pose['spans'])
        limbs.arm(turns, parts, side.title(), pose['breath'], chest)
        limbs.leg(turns, parts, side.title(), turns['Body'], shifts['Body'])
    express(turns, shifts, pose)
    follow.add(clip, times, turns, shifts)
    follow.gather(turns, pose['skirt'])
    return turns, shifts


def turn_pair(pose):
    """Two who dance as one share a place; `pair` moves and turns it with everything that they aim at."""
    shift, angle = pose['pair'][:, :2], np.radians(pose['pair'][:, 2])
    if not np.any(pose['pair']):
        return
    for part in ('root', 'watch', 'hold_left', 'hold_right'):
        left, forward = pose[part][:, 0], pose[part][:, 1]
        turned = np.stack([left * np.cos(angle) + forward * np.sin(angle), forward * np.cos(angle) - left * np.sin(angle)], -1) + shift
        pose[part] = np.c_[turned, pose[part][:, 2:]]
    pose['root'] = pose['root'] + pose['pair'][:, 2:] * (0, 0, 0, 1)


def look_round(pose, turns, shifts, count):
    """`watch` is a point of the scene: the head turns towards it, the eyes go all the way."""
    if not np.any(pose['heed']):
        return
    chest, place = worlds(turns, shifts, count)['Chest']
    eyes = place + chest.apply(vec(0, -6, 137) - BONES['Chest'][1])
    way = chest.inv().apply(sculpture(pose['watch']) + vec(0, 0, BONES['Root'][1][2]) - eyes)
    turn = np.degrees(np.arctan2(way[:, 0], -way[:, 1])).clip(-80, 80)
    nod = np.degrees(np.arctan2(-way[:, 2], np.hypot(way[:, 0], way[:, 1]))).clip(-40, 45)
    aim, heed = np.stack([nod, 0 * nod, turn], -1), pose['heed']
    pose['head'] = pose['head'] + heed * HEAD_SHARE * (aim - pose['head'] * (1, 0, 1))
    rest = aim - pose['head']
    eyes = np.stack([rest[:, 2].clip(-26, 26), -rest[:, 0].clip(-16, 16)], -1)
    pose['look'] = pose['look'] + heed * (eyes - pose['look'])


def closed_lid():
    """The turn and the shift that lay the upper lid's edge onto the lower lid."""
    joint = BONES['Lid_Left'][1]
    x, _, middle = face.EYE_MIDDLE
    edges = [face.on_face(x, middle + height[0])[0] - joint for height in face.eyelids(np.zeros(1))]
    start, end = (np.arctan2(edge[2], -edge[1]) for edge in edges)
    turn = angles(np.degrees(start - end), 0, 0)
    return np.degrees(start - end), edges[1] + vec(0, -.42, -.10) - turn.apply(edges[0])


LID_TURN, LID_SHIFT = closed_lid()


def express(turns, shifts, pose):
    smile, wide, brows, worry, wonder, blink = (pose[part][:, :1] for part in ('smile', 'open', 'brows', 'worry', 'wonder', 'blink'))
    zero = np.zeros(len(smile))
    shifts['Jaw'] = vec(0, .25, -.8 * face.MOUTH_OPEN) * wide
    cheeks = .10 * np.maximum(smile, 0) * wide                         # a laugh narrows the eyes
    lids = np.clip(blink + cheeks + .006 * -np.minimum(pose['look'][:, 1:], 0), 0, 1)
    for side, sign in (('_Left', 1), ('_Right', -1)):
        shifts['Mouth' + side] = vec(sign * .45, .25, .55) * (smile - .3)
        up = brows + sign * wonder - .25 * blink
        shifts['Brow' + side] = vec(0, -.05, .85) * up + vec(-sign * .25, 0, .1) * np.abs(worry)
        turns['Brow' + side] = angles(zero, sign * 13 * worry[:, 0], zero)
        shifts['Lid' + side] = LID_SHIFT * lids
        turns['Lid' + side] = angles(LID_TURN * lids[:, 0], zero, zero)
        turns['Eye' + side] = angles(-pose['look'][:, 1], zero, pose['look'][:, 0])
