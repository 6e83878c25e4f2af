"""The mesh `Body`: trunk, limbs and hands, and where its skin gives way to clothes."""
import numpy as np
import sdf
import skeleton
from sdf import vec, ramp, fold
from nape import Nape, fine
from meshes import merge, sculpt

SLEEVES = dict(sturdy=12.5)                # by build
BODY_POINTS, HAND_POINTS, FIST_POINTS = 2250, 1300, 850


def body_mesh(body, nape, wears_trousers=False):
    level = lambda p: np.minimum(np.minimum(skeleton.joints(p), .1 + .9 * fine(p)), 1 - .85 * ramp(2.2, 1, np.abs(above_collarbone(p))) * ramp(3, 0, p[:, 1]))
    trunk = sculpt(nape.whole, (-40, -16, skeleton.FLOOR - 1), (40, 15, 130), .85, BODY_POINTS, level, .62, 3.0)
    trunk = rounder(trunk, nape.whole)
    nape.one_light(trunk)
    x, y, z = trunk.points.T
    # A chest has the face's light, without the shade of its own form: it would seem to be another skin.
    trunk.colour += (1 - trunk.colour) * (ramp(98, 103, z) * ramp(14, 11, abs(x)))[:, None] * .85
    # The head's shadow, or no chin has an edge. It ends soon, or the whole neck would seem to be another skin, too.
    before = np.outer(ramp(113.5, 121, z), [.28, .38, .36])
    behind = np.outer(ramp(103, 122, z) * ramp(112, 121, z), [.18, .23, .23])          # as much as the head is shaded there: below short hair they meet
    front = ramp(4.5, .5, y)[:, None]
    trunk.colour = trunk.colour * (1 - ramp(9, 5, abs(x))[:, None] * (front * before + (1 - front) * behind))
    trunk.colour = trunk.colour * (1 - np.array([.16, .25, .22]) * crook(trunk.points)[:, None])
    if body.build == 'slim':
        trunk.colour = trunk.colour * (1 - np.array([.28, .45, .42]) * softened(trunk, below_collarbones(trunk.points))[:, None])
        trunk.colour = trunk.colour * (1 - np.array([.13, .24, .22]) * around_the_knee(trunk.points)[:, None])
    bright = nape.towards_head(trunk.points)
    trunk.colour = (trunk.colour * (1 - bright) + bright) * (1 - nape.below_the_jaw(trunk.points))
    q = fold(trunk.points) - skeleton.WRIST
    beyond = (q @ skeleton.ARM > -3.4) & (q[:, 0] > -8)
    trunk = trunk.keep(~beyond[trunk.triangles].all(1))
    trunk = trunk.keep((between_the_legs(trunk.points) < .5)[trunk.triangles].any(1))
    if wears_trousers:
        trunk = trunk.keep(~in_trousers(trunk.points)[trunk.triangles].any(1))
    trunk = trunk.keep(~in_the_armpit(trunk.points[trunk.triangles]))
    trunk.points = trunk.points - trunk.normals * (1.2 * always_dressed(trunk.points) + 2.5 * between_the_legs(trunk.points))[:, None]
    detail = lambda p: on_the_palm(p) * (1 - body.life_line(p) ** .3)
    hand = sculpt(body.whole, skeleton.WRIST + vec(-7, -8, -14), skeleton.WRIST + vec(14, 5, 7), .17, HAND_POINTS, detail, .70, 1.4)
    hand.colour = hand.colour * (1 - body.life_line(hand.points)[:, None] * vec(.13, .23, .22))
    along = (hand.points - skeleton.WRIST) @ skeleton.ARM
    hand = hand.keep((along > -4.6)[hand.triangles].any(1))          # a wrist below an open cuff is as smooth as the hand
    return merge([trunk, hand, hand.mirrored()])


def on_the_palm(p):
    """How coarse a hand may be: slender fingers need most points, or they look whittled."""
    along, aside = ((p - skeleton.WRIST) @ way for way in (skeleton.ARM, skeleton.FORWARD))
    return .5 + .25 * ramp(6, 3, along) - .25 * np.maximum(ramp(6, 7, along), ramp(3, 4, aside))


def above_collarbone(p):
    """How high: they rise from the hollow between them to the shoulders."""
    x = np.abs(p[:, 0])
    return p[:, 2] - np.interp(x, [0, 1.5, 5, 10], [112.4, 113.0, 114.4, 115.6])


def below_collarbones(p):
    """A soft shade: without it, neck and chest are one smooth bottle."""
    x, high = np.abs(p[:, 0]), above_collarbone(p)
    edge = ramp(-1.9, -.4, high) * ramp(.5, -.1, high) * ramp(.6, 1.8, x) * ramp(9.5, 6, x)
    hollow = np.exp(-(x / 1.1) ** 2 - ((p[:, 2] - 113.6) / 1.2) ** 2)
    return np.maximum(edge, .8 * hollow) * ramp(1, -2, p[:, 1])


def softened(mesh, shade):
    """Each point's share of a narrow shade also counts for those around it: on few points it would be blotches."""
    for _ in range(2):
        ends = mesh.triangles[:, [0, 1, 1, 2, 2, 0, 1, 0, 2, 1, 0, 2]].reshape(-1, 2)
        around = np.bincount(ends[:, 0], shade[ends[:, 1]], len(shade)) / np.maximum(np.bincount(ends[:, 0], minlength=len(shade)), 1)
        shade = (shade + around) / 2
    return shade


def around_the_knee(p):
    """A soft shade below the kneecap and beside it, and on the legs' inner sides: bare ones would be posts."""
    q = fold(p) - skeleton.KNEE
    far = np.hypot(q[:, 0] / 2.5, (q[:, 2] + .4) / 3.1)
    cap = np.exp(-((far - 1.2) / .26) ** 2) * ramp(0, -1.5, q[:, 1]) * ramp(2.5, -1.5, q[:, 2])
    inside = .7 * ramp(-.4, -3, q[:, 0]) * ramp(-24, -12, q[:, 2])
    return np.maximum(cap, inside) * ramp(10, 6, q[:, 2]) * (1 - skeleton.arm_share(p))


def crook(p):
    """The inside of the elbow: in a bent arm it faces the sun, but the forearm keeps the light from it."""
    q = fold(p) - skeleton.ELBOW
    out = q - (q @ skeleton.ARM)[:, None] * skeleton.ARM
    before = out @ skeleton.FORWARD / (np.linalg.norm(out, axis=1) + 1e-9)
    return skeleton.arm_share(p) * ramp(5.5, 0, np.abs(q @ skeleton.ARM)) * ramp(.1, 1, before)


def rounder(mesh, shape):
    """With twice as many points along the outside of the elbows: a bend draws them apart, and it would have corners."""
    q = fold(mesh.middles()) - skeleton.ELBOW
    fine = mesh.finer((skeleton.arm_share(mesh.middles()) > .5) & (np.abs(q @ skeleton.ARM) < 2.6) & (q @ skeleton.FORWARD < -.4))
    new = slice(len(mesh.points), None)
    fine.points[new] = sdf.project(shape, fine.points[new], 2, .12)
    fine.normals[new] = sdf.normals(shape, fine.points[new])
    return fine


def between_the_legs(p):
    """No skin there: where legs move apart it comes down with the thighs, while trousers stay high."""
    return ramp(4.5, 2, np.abs(p[:, 0])) * ramp(50, 57, p[:, 2]) * ramp(80, 74, p[:, 2])


def in_trousers(p):
    """No skin there, either: a lifted thigh would come through the fold of the cloth."""
    return (p[:, 2] > 43) & (p[:, 2] < 81) & (skeleton.arm_share(p) < .1)


def in_the_armpit(corners):
    """No triangles there, either: a raised arm would pull them out of the bodice like a wing, and every sleeve covers the gap."""
    between = (np.abs(skeleton.arm_share(corners) - .5) < .35) & (corners[..., 2] < 111)
    return between.any(1) & ((fold(corners) - skeleton.SHOULDER) @ skeleton.ARM < 8).all(1)


def always_dressed(p):
    """Trunk and thighs are never seen bare: they stand back a little, so that they cannot poke through the cloth."""
    return ramp(106, 102, p[:, 2]) * ramp(53, 62, p[:, 2]) * ramp(.55, .2, skeleton.arm_share(p))


def yielding(p, sleeve=0):
    """How many metres the skin is drawn behind its place, so that close-fitting clothes always hide it. Hands and feet may lie on things.

    sleeve: how far down the arm even the shortest sleeves reach. In them it gives way further: those of jackets lag behind an arm that is raised before the chest."""
    q = fold(p)
    arm = skeleton.arm_share(p)
    along = (q - skeleton.SHOULDER) @ skeleton.ARM
    upper = arm * ramp(1, 5, along) * (ramp(sleeve + .5, sleeve - 3, along) if sleeve else 0)
    hand = arm * ramp(skeleton.UPPER_ARM + skeleton.FOREARM - 5, skeleton.UPPER_ARM + skeleton.FOREARM - 1, along)
    hips = ramp(50, 58, p[:, 2]) * ramp(100, 90, p[:, 2]) * (1 - arm)
    return (.020 + .035 * hips + .035 * upper) * (1 - hand) * ramp(119, 114, p[:, 2]) * ramp(skeleton.FLOOR + 4, skeleton.FLOOR + 9, p[:, 2])


def make_body(person, body):
    skin = dict(name='skin', colour=person['skin'], rough=.7, yields=True, shader='Skin')
    nape = Nape(body, person.get('face', {}))
    mesh = body_mesh(body, nape, person['faces'] == 'boy').finish('', skin, nape.weights)
    mesh.depth = yielding(mesh.points, SLEEVES.get(person['build'], 0))
    mesh.finger = body.finger_of(mesh.points)
    return [('Body', [mesh])]


def make_fist(person, body, side, stretched=0):
    """What a hand puts on in the cake game."""
    low, high = skeleton.WRIST + vec(-7, -8, -15), skeleton.WRIST + vec(14, 5, 5)
    fist = sculpt(lambda p: body.fist(p, stretched), low, high, .2, FIST_POINTS, None, .4, 1.4)
    fist = fist if side == 'Left' else fist.mirrored()
    hold = lambda p: np.eye(len(skeleton.NAMES))[[skeleton.NAMES.index(f'Hand_{side}')] * len(p)]
    return [('Fist', [fist.finish('', dict(name='skin', colour=person['skin'], rough=.7, shader='Skin'), hold)])]
