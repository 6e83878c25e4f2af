"""The one skeleton that everybody shares, and the skin weights that bind meshes to it.

All bones rest without any rotation of their own, so a clip made once moves every person, garment and hair style."""
import numpy as np
from sdf import vec, ramp, fold

ARM = vec(.66, 0, -.751)                 # the resting arms point down and outwards
ARM = ARM / np.linalg.norm(ARM)
FORWARD = vec(0, -1, 0)
FLOOR = 8.0                              # the height of the ground in the sculpture: a larger number shortens the legs
HEAD = vec(0, 0, 137.5)                  # the middle of the head
EYE = vec(4.3, -3.9, -1.4)               # the middle of the left eyeball, seen from HEAD
UPPER_ARM, FOREARM = 18.5, 17.0

SHOULDER = vec(11.6, 1.0, 114.5)
ELBOW = SHOULDER + ARM * UPPER_ARM
WRIST = ELBOW + ARM * FOREARM
HIP, ANKLE = vec(6.2, .6, 73), vec(6.7, 1.4, FLOOR + 7.5)
KNEE = vec(6.5, .3, (HIP[2] + ANKLE[2]) / 2 - .5)

CENTRE = [                               # name, parent, joint
    ('Root', None, vec(0, 0, FLOOR)),
    ('Body', 'Root', vec(0, .6, 76)),
    ('Spine', 'Body', vec(0, .6, 86)),
    ('Chest', 'Spine', vec(0, .8, 97)),
    ('Neck', 'Chest', vec(0, 1.4, 118)),
    ('Head', 'Neck', vec(0, .8, 122)),
    ('Jaw', 'Head', HEAD + vec(0, -8, -11)),
    ('Hair_Back', 'Head', HEAD + vec(0, 10, -4)),
    ('Hair_Back_Tip', 'Hair_Back', HEAD + vec(0, 11, -20)),
    ('Skirt_Front', 'Body', vec(0, -6, 82)),
    ('Skirt_Back', 'Body', vec(0, 7, 82)),
]
SIDES = [                                # each of these exists as ..._Left and ..._Right
    ('Shoulder', 'Chest', vec(2.5, 1, 115.5)),
    ('Arm', 'Shoulder', SHOULDER),
    ('Forearm', 'Arm', ELBOW),
    ('Hand', 'Forearm', WRIST),
    ('Fingers', 'Hand', WRIST + ARM * 6.4),
    ('Thumb', 'Hand', WRIST + ARM * 2.2 + FORWARD * 2.2),
    ('Thigh', 'Body', HIP),
    ('Shin', 'Thigh', KNEE),
    ('Foot', 'Shin', ANKLE),
    ('Eye', 'Head', HEAD + EYE),
    ('Lid', 'Head', HEAD + EYE),
    ('Brow', 'Head', HEAD + vec(5, -9.5, 5)),
    ('Mouth', 'Head', HEAD + vec(3.2, -9.5, -8.3)),
    ('Hair', 'Head', HEAD + vec(11, -1, -4)),
    ('Skirt', 'Body', vec(9, .6, 82)),
]


def make_bones():
    """name -> (parent, joint), parents always before their children"""
    bones = {name: (parent, joint) for name, parent, joint in CENTRE}
    for side, sign in (('_Left', 1), ('_Right', -1)):
        for name, parent, joint in SIDES:
            if parent not in bones:
                parent += side
            bones[name + side] = (parent, joint * vec(sign, 1, 1))
    return bones


BONES = make_bones()
NAMES = list(BONES)


class Weights:
    """Collects shares per bone; both() splits a share between the left and the right twin."""

    def __init__(self, p, blend=1.0):
        self.table = np.zeros((len(p), len(NAMES)))
        self.left = ramp(-blend, blend, p[:, 0])

    def add(self, bone, share):
        self.table[:, NAMES.index(bone)] += share

    def both(self, bone, share):
        self.add(bone + '_Left', share * self.left)
        self.add(bone + '_Right', share * (1 - self.left))

    def take(self, bone, share):
        """Give this bone its share of what the others hold."""
        self.table *= (1 - share)[:, None]
        self.both(bone, share) if bone + '_Left' in NAMES else self.add(bone, share)


def arm_share(p):
    """1 on the arms, 0 on the trunk; the border runs down from the armpit, half-way between the two."""
    x, z = np.abs(p[:, 0]), p[:, 2]
    border = 11.6 + np.where(z < 109, .42, .15) * (109 - z)
    return ramp(-3.4, 3.4, x - border)


def body_weights(p):
    """Trunk, arms and legs; used by the body and by all clothes that lie close to it."""
    w, q, z = Weights(p), fold(p), p[:, 2]
    arm = arm_share(p)
    rest = 1 - arm
    head = ramp(120, 125.5, z - .4 * p[:, 1])
    neck = ramp(115, 120.5, z) * (1 - head)
    chest = ramp(91, 101, z) * (1 - neck - head)
    spine = ramp(81, 90, z) * (1 - ramp(91, 101, z))
    hips = np.clip(1 - head - neck - chest - spine, 0, 1)
    for bone, share in (('Head', head), ('Neck', neck), ('Chest', chest), ('Spine', spine)):
        w.add(bone, rest * share)
    leg, knee, ankle = ramp(77, 67, z), ramp(KNEE[2] + 4, KNEE[2] - 4, z), ramp(ANKLE[2] + 2, ANKLE[2] - 1.5, z)
    w.add('Body', rest * hips * (1 - leg))
    w.both('Thigh', rest * hips * leg * (1 - knee))
    w.both('Shin', rest * hips * leg * knee * (1 - ankle))
    w.both('Foot', rest * hips * leg * knee * ankle)
    limb_weights(w, q, arm)
    return w.table


def limb_weights(w, q, arm):
    along = (q - SHOULDER) @ ARM
    upper = ramp(-4.5, 3.5, along)
    fore = ramp(UPPER_ARM - 3, UPPER_ARM + 3, along)
    reach = UPPER_ARM + FOREARM
    hand = ramp(reach - 2, reach + 1.5, along)
    o = q - WRIST
    thumb = hand * ramp(2.2, 3.6, o @ FORWARD - .15 * (o @ ARM)) * ramp(8.5, 7.5, o @ ARM)
    fingers = ramp(reach + 5.2, reach + 7.6, along) * (1 - thumb)
    w.both('Shoulder', arm * (1 - upper))
    w.both('Arm', arm * upper * (1 - fore))
    w.both('Forearm', arm * fore * (1 - hand))
    w.both('Hand', arm * hand * (1 - fingers) * (1 - thumb))
    w.both('Fingers', arm * fingers)
    w.both('Thumb', arm * hand * thumb * (1 - fingers))


def skirt_weights(p):
    """A skirt swings on four bones; its front also follows the legs, so that it lies over the lap of somebody who sits."""
    w, z = Weights(p, 6.0), p[:, 2]
    chest, spine = ramp(91, 101, z), ramp(81, 90, z)
    hips = 1 - spine
    w.add('Chest', chest)
    w.add('Spine', spine * (1 - chest))
    lap = lap_share(p)
    w.both('Shin', hips * lap)
    hips = hips * (1 - lap)
    swing = np.maximum(ramp(82, 50, z), ramp(0, .2, lap))
    w.add('Body', hips * (1 - swing))
    angle = np.arctan2(p[:, 0], -p[:, 1])
    for bone, middle in (('Skirt_Front', 0), ('Skirt_Left', np.pi / 2), ('Skirt_Back', np.pi), ('Skirt_Right', -np.pi / 2)):
        w.add(bone, hips * swing * np.clip(np.cos(angle - middle), 0, 1) ** 2)
    return w.table


def lap_share(p):
    """How much each point must follow the shins to come to lie over the lap and to hang down before the knees.

    The shins of somebody who sits have moved forwards and up as far as a thigh is long, without a turn."""
    still = np.stack([-p[:, 1], p[:, 2]], -1)                       # forwards and up
    way = np.array([1, 1]) * (HIP[2] - KNEE[2])
    return np.clip((over_the_lap(p, still) - still) @ way / (way @ way), 0, 1)


def over_the_lap(p, still):
    """Where a skirt's points lie when somebody sits: along the thighs, then down; at the sides and behind they stay."""
    lap, top = 29.0, HIP[2] + 10
    long = np.hypot(np.hypot(p[:, 0], p[:, 1]) - 9, np.clip(88 - p[:, 2], 0, None))
    front = np.stack([8 + np.minimum(long, lap) + .15 * np.clip(long - lap, 0, None), top - np.clip(long - lap, 0, None)], -1)
    angle = np.abs(np.arctan2(p[:, 0], -p[:, 1]))
    share = (ramp(1.9, .9, angle) * ramp(88, 80, p[:, 2]))[:, None]
    return still * (1 - share) + front * share


def hair_weights(p):
    """Close hair stays with the head; what hangs swings on the hair bones."""
    w, q = Weights(p), fold(p) - HEAD
    w.add('Head', np.ones(len(p)))
    loose = ramp(-5, -17, q[:, 2])
    back = ramp(-2, 5, q[:, 1])
    tip = ramp(-18, -30, q[:, 2])
    w.take('Hair', loose * (1 - back))
    w.take('Hair_Back', loose * back * (1 - tip))
    w.take('Hair_Back_Tip', loose * back * tip)
    return w.table


def scarf_weights(p):
    """Cloth around head and neck that lies on the shoulders."""
    head = ramp(115, 124, p[:, 2])[:, None]
    return body_weights(p) * (1 - head) + only('Head', p) * head


def only(bone, p):
    """Everything on one bone (or on its left and right twin)."""
    w = Weights(p)
    w.both(bone, np.ones(len(p))) if bone + '_Left' in NAMES else w.add(bone, np.ones(len(p)))
    return w.table


def four_strongest(table):
    """Engines take at most four bones for a vertex: indices and bytes that add up to 255."""
    order = np.argsort(-table.round(5), 1, kind='stable')[:, :4]        # points at the same place must choose alike, or seams open
    share = np.take_along_axis(table, order, 1)
    share = share / (share.sum(1, keepdims=True) + 1e-9)
    whole = np.round(share * 255).astype(int)
    whole[:, 0] += 255 - whole.sum(1)
    order[whole == 0] = 0
    return order.astype(np.uint8), whole.astype(np.uint8)
