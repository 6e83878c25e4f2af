"""A guest: somebody as art/characters makes people, posed, dressed up and thinned out, in pieces that a crowd merges."""
from dataclasses import dataclass, field
from functools import cache
import numpy as np
import childhood
import portrait
import revels
import smile
from finery import Hair
from pieces import Piece, dyed, nearest, of_shape
from posed import Model, matrices
from revels import BODY, HAND, OTHER_ARM, OTHER_HAND
from shapes import mix, normals, rgb, tube
from wearing import ELBOWS, ENDINGS, WARDROBE, part_of, worn

WOUND = 'hair_010'  # a turban or a headscarf: brows don't have its colour
FEATURES = 'EyeBrow', 'Eyelash', 'EyeLine', 'Mouth'
LOOKS = 'Jaw', 'Eye', 'Lid', 'Lower_Lid', 'Brow', 'Mouth'
# The discs of an eye: how wide, how far to the side and up, how far before the eyeball, which colour (none: the iris's own), how many corners
EYE = (
    (0.0165, 0, 0, 0.0022, (0.05, 0.018, 0.01), 14),
    (0.0138, -0.0008, -0.0008, 0.0031, None, 14),
    (0.0088, 0.0004, 0.0004, 0.004, (0.012, 0.006, 0.006), 14),
    (0.0052, 0.0065, 0.0065, 0.0049, (0.95, 0.95, 0.95), 14),
)
WORN = {'Head': (0, 1.29, 0), 'Neck': (0, 1.085, -0.012)}
HANDS = {'Hand_Right': (-0.385, 0.76, 0.0), 'Hand_Left': (0.385, 0.76, 0.0)}
SHOULDERS = {'Right': (-0.116, 1.065, -0.01), 'Left': (0.116, 1.065, -0.01)}
CUFF = (0.16, 0.033, 1), (0.186, 0.0425, 1), (0.19, 0.039, 0.9), (0.184, 0.024, 0.7)  # how far along an arm, how wide, how light
CUFF_SIDES = 12
HEAD_SIZE, SHORTER_NECK = 1.12, 0.026  # so that from afar, with few points around chin and hair, they have the proportions of dancers
NECK = 1.07, 1.13  # where it begins, and where all of it goes with the head
RIM = 1.14, 1.17  # of a body, around which a head lies
ANKLE, HIPS, WAIST = 0.08, 0.7, (0, 0.78, -0.006)


@dataclass
class Person:
    role: str
    wears: list
    pose: dict
    skin: str
    dye: dict = field(default_factory=dict)  # colours by the mesh's name: "Hair", "Dress", "Jacket"
    finery: list = field(default_factory=list)  # (bone, shape, or how to make it for some Hair): on Head or Neck, or upright in a hand
    hair_below: float = 9.0  # the rest is under a hat, or gone
    waves: str = ''  # "Left" or "Right": the hand that never rests
    dances: revels.Manner | None = None  # and stands as that wants it; near dancers who are hardly larger, and so in the forms that those have, too
    above: float = 0.0  # nothing below this height: a chair hides it
    childlike: float = 1.0  # how much larger the head is
    eyes: str = '#805130'
    look: str = 'merry'  # on the face of who dances: a clip of revels.txt
    is_old: bool = False


def pupils(eyes, dye):
    """dark round discs with a spark before the eyeballs: few points can't carry what the texture shows"""
    out, dark = [], eyes.colours.mean(1)
    left = eyes.points @ np.linalg.svd(eyes.points - eyes.points.mean(0), full_matrices=False)[2][0]
    for chosen in (left > np.median(left), left <= np.median(left)):
        points, dim = eyes.points[chosen], dark[chosen]
        iris = points[dim <= np.quantile(dim, 0.12)].mean(0)
        ahead = iris - points.mean(0)
        ahead /= np.linalg.norm(ahead)
        side = np.cross((0, 1, 0), ahead)
        side /= np.linalg.norm(side)
        up = np.cross(ahead, side)
        for r, across, high, lift, colour, corners in EYE:
            a = np.linspace(0, 2 * np.pi, corners, endpoint=False)[:, None]
            middle = iris + ahead * lift + side * across + up * high
            disc = np.vstack([middle + (side * np.cos(a) + up * np.sin(a)) * r, middle])
            fan = [(i, (i + 1) % corners, corners) for i in range(corners)]
            colours = np.tile(rgb(dye) ** 2 if colour is None else colour, (corners + 1, 1))
            out.append(Piece('Pupil', disc, np.array(fan), colours, (1, 0, 0), None))
    return out


def line(piece, colour, thick, lift=0.0):
    """brows and lashes as two soft strokes along the middle of the mesh that carries their picture"""
    out = []
    for side in (-1, 1):
        at = np.flatnonzero(piece.made[:, 0] * side > 0.012)
        path = smile.arch(piece.points[at], piece.made[at, 0] * side)
        path[:, 1] += np.array((0.55, 0.95, 1.2, 1.2, 0.9, 0.45, 0)) * lift  # friendly
        stroke = tube(path, thick * np.array((0.6, 0.95, 1.1, 1.05, 0.9, 0.7, 0.4)), 5)
        out.append(
            Piece('Stroke', stroke.points, stroke.triangles, np.tile(rgb(colour) ** 2, (len(stroke.points), 1)), (1, 0, 0), None)
        )
    return out


def ahead_of_elbow(made):
    """how far along an arm, in metres"""
    elbow, hand = np.array(ELBOWS['Left'][:2]), np.array(HANDS['Hand_Left'][:2])
    return (np.c_[np.abs(made[:, 0]), made[:, 1]] - elbow) @ (hand - elbow) / np.linalg.norm(hand - elbow) * (np.abs(made[:, 0]) > elbow[0])


def cuff(side, joints, who):
    """closes a sleeve around the wrist: a shirt's own would be a few white specks"""
    elbow, hand = np.array(ELBOWS[side]), np.array(HANDS[f'Hand_{side}'])
    along = (hand - elbow) / np.linalg.norm(hand - elbow)
    turn = np.linspace(0, 2 * np.pi, CUFF_SIDES, endpoint=False)[:, None]
    across = np.cross(along, (0, 0, 1))
    way = np.cos(turn) * across / np.linalg.norm(across) + np.sin(turn) * np.cross(across, along) / np.linalg.norm(across)
    ring = np.arange(CUFF_SIDES)
    rings = [elbow + along * far + way * wide for far, wide, _ in CUFF]
    points = (np.c_[np.vstack(rings), np.ones(CUFF_SIDES * len(CUFF))] @ joints[f'Forearm_{side}'].T)[:, :3]
    light = np.repeat([shade for *_, shade in CUFF], CUFF_SIDES)[:, None] * rgb('#F4F8FF') ** 2
    beside = np.roll(ring, -1)
    band = np.vstack([np.c_[ring, beside, beside + CUFF_SIDES], np.c_[ring, beside + CUFF_SIDES, ring + CUFF_SIDES]])
    triangles = np.vstack([band + CUFF_SIDES * i for i in range(len(CUFF) - 1)])
    return Piece('Cuff', points, triangles, light, np.eye(len(ENDINGS))[part_of(f'Forearm_{side}', who), 1:], None)


def dressed(who):
    """-> somebody's pieces at the origin, and where head and hand turn"""
    base = f'Role/{who.role}'
    pose = who.pose
    if who.dances:  # the face is a picture
        pose = {k: v for k, v in pose.items() if not k.startswith(LOOKS)}
    joints = matrices(Model(f'{base}/body/{who.role}_body'), pose)
    at = lambda bone, place: (joints[bone] @ (*place, 1))[:3]
    cloth = [p for i in who.wears for p in worn(WARDROBE[i], who, joints)]
    bare = [p for part in ('head', 'body') for p in worn(f'{base}/{part}/{who.role}_{part}', who, joints)]
    coat = any(p.name in ('Jacket', 'Outfitter') for p in cloth)
    cover = lambda found: nearest(np.vstack([p.made if who.dances else p.made[np.unique(p.triangles)] for p in found]))
    has_sleeves = lambda p: p.made[:, 1].min() < 0.6  # a headscarf comes with what goes below a dress
    covers, out = {'Body': cover([p for p in cloth if p.name != 'Hair' or who.dances and has_sleeves(p)])}, []
    hair = [p for p in cloth if p.name == 'Hair']
    if hair:
        covers['Head'] = cover(hair)
    for piece in bare + cloth:
        if who.dances and piece.name in FEATURES:
            continue
        if piece.name == 'EyeBrow':
            own = '#4A2C1D' if any(WOUND in i for i in who.wears) else who.dye.get('Hair', '#4A2C1D')
            out += line(piece, mix(own, '#3A2320', 0.4), 0.0046, 0.008 if who.childlike == 1 else 0.012)
        elif piece.name == 'Eyelash':
            out += line(piece, '#3A2320', 0.0036)
        if piece.share == 0 or piece.name in ('EyeBrow', 'Eyelash'):
            continue
        if who.dances and piece.name in ('Head', 'EyeBall', 'Body'):
            piece.at = portrait.places(piece.made) if piece.name != 'Body' else np.full((len(piece.points), 2), np.inf)
        chosen = ~np.isnan(piece.colours).any(1) & (piece.points[:, 1] > who.above)
        if piece.name in covers:  # what lies under clothes and hair would only show through
            far = np.array([covers[piece.name].find(p)[2] for p in piece.made])
            across, high, ahead = np.abs(piece.made[:, 0]), piece.made[:, 1], piece.made[:, 2]
            if piece.name == 'Body':
                if who.dances:  # the rim on which a head sits would look out of a coarse jaw here and there
                    inside = np.clip((high - RIM[0]) / (RIM[1] - RIM[0]), 0, 1)[:, None] * (across < 0.1)[:, None]
                    middle = (joints['Head'] @ (0, 1.2, -0.01, 1))[:3]
                    piece.points = piece.points + (middle - piece.points) * 0.45 * inside
                hand, neck = across > 0.335, (high > (1.08 if coat and who.dances else 1.05)) & (across < 0.085)
                waist = (across < 0.17) & (high > 0.6) & (high < 1.0)  # nobody's is bare
                chosen &= neck | ~waist & (far > np.where(hand, 0.012, 0.04 if coat else 0.017))
                if coat and who.dances:  # wrists reach into the cuffs
                    chosen |= ahead_of_elbow(piece.made) > 0.125
            else:
                chosen &= (ahead > (-0.035 if who.dances else 0.02)) | (high < 1.195) | (far > np.where(ahead > 0, 0.012, 0.022))
                if who.dances:  # coarse hair must not let it through
                    below = np.clip((0.014 - far) / 0.01, 0, 1) * (high > 1.25)
                    piece.points = piece.points - normals(piece.points, piece.triangles) * 0.006 * below[:, None]
        if piece.name == 'EyeBall' and not who.dances:
            out += pupils(piece, who.eyes)
        shows = piece.name == 'Body' and not coat  # arms and shoulders reach a little below sleeves and necklines
        if shows and who.dances:  # but stay below them where cloth gets coarse
            wider = np.where(chosen, 0, -0.008)
            if who.dances:  # arms with so few sides would look thin
                arm = np.clip((across - 0.15) / 0.03, 0, 1) * np.interp(ahead_of_elbow(piece.made), (0.01, 0.15), (1, 0))
                wider = np.where(chosen, 0.005 * arm, wider)
            piece.points = piece.points + normals(piece.points, piece.triangles) * wider[:, None]
        triangles = piece.triangles[(np.any if shows else np.all)(chosen[piece.triangles], 1)]
        if len(triangles):
            out.append(piece.keep(triangles))
    if coat and who.dances:
        out += [cuff(side, joints, who) for side in ELBOWS]
    for bone, shape in who.finery:
        if callable(shape):
            shape = shape(Hair(np.vstack([p.made for p in hair]) - WORN['Head']))
        one = of_shape(shape, (bone == 'Head', bone in HANDS and bool(who.waves), 0))
        if bone in WORN:
            one.points = np.c_[one.points + WORN[bone], np.ones(len(one.points))] @ joints[bone][:3].T
        else:
            one.points = one.points + at(bone, HANDS[bone])
        out.append(one)
    for piece in out:
        if piece.name in ('EyeBall', 'Pupil', 'Stroke'):  # a face of few triangles would cover them here and there
            piece.points = piece.points + joints['Head'][:3, 2] * 0.006 * (not who.dances)
        elif piece.name == 'Mouth':  # and from the side teeth would stand before the lips
            piece.points = piece.points - joints['Head'][:3, 2] * 0.004
    sides = ('Left', 'Right') if who.waves == 'Left' else ('Right', 'Left')
    pivots = [at('Head', (0, 1.15, 0)), *(at(f'Forearm_{side}', ELBOWS[side]) for side in sides)]
    pivots += [at('Spine', WAIST), *(at(f'Arm_{side}', SHOULDERS[side]) for side in sides)]
    if who.dances and who.childlike > 1:
        for piece in out:
            childhood.grow_young(piece, joints['Head'], piece.loose[:, HAND - 1 :].sum(1))
        pivots = childhood.shortened(np.array(pivots), np.eye(len(pivots))[0])
    size = who.childlike
    if who.dances and who.childlike == 1:
        size = HEAD_SIZE
        pivots[0] = pivots[0] - np.array((0, SHORTER_NECK, 0))
        for piece in out:
            arms = piece.loose[:, HAND - 1 :].sum(1)
            neck = np.clip((piece.points[:, 1] - NECK[0]) / (NECK[1] - NECK[0]), 0, 1) * np.clip(1 - piece.loose[:, 0] - arms, 0, 1)
            piece.points = piece.points - (piece.loose[:, 0] + neck)[:, None] * (0, SHORTER_NECK, 0)
    neck = pivots[0]
    for piece in out:
        piece.points = piece.points + (piece.points - neck) * piece.loose[:, :1] * (size - 1)
        if who.dances:  # feet stay, knees give a little, hips go wherever they like
            rest = 1 - piece.loose.sum(1)
            piece.loose[:, BODY - 1] = rest * np.clip((piece.points[:, 1] - ANKLE) / (HIPS - ANKLE), 0, 1)
            for hand, arm in ((HAND, revels.ARM), (OTHER_HAND, OTHER_ARM)):
                bend_short(piece, hand - 1, arm - 1)
    return out, pivots


def bend_short(piece, fore, upper):
    """Elbows bend on half the way that people's own do: these have no bone that turns half as far, and would become thin."""
    whole = piece.loose[:, fore] + piece.loose[:, upper]
    share = np.clip(2 * piece.loose[:, fore] / np.maximum(whole, 1e-6) - 0.5, 0, 1)
    piece.loose[:, fore], piece.loose[:, upper] = whole * share, whole * (1 - share)


def face_of(who):
    """the picture for somebody's head"""
    head = 'boy' if who.childlike > 1 else who.role
    hair = [one for i in who.wears if '_hair_' in i and WOUND not in i for one in hairline(WARDROBE[i])]
    return portrait.portrait(smiling(head, who.look), who, portrait.brow_of(who, WOUND), hair, lambda colours: dyed(colours, who.dye['Hair']))


@cache
def hairline(path):
    model = Model(path)
    joints = matrices(model, {})
    return portrait.hairline(model, np.stack([joints[model.json['nodes'][j]['name']] for j in model.json['skins'][0]['joints']]))


@cache
def smiling(role, look):
    """a head's layers with a smile of revels.txt; boys wear no make-up"""
    model = Model(f'Role/{role}/head/{role}_head')
    pose = {k: v for k, v in revels.at_first(f'guest_stand@{look}').items() if k.startswith(LOOKS)}
    joints = matrices(model, pose)
    return portrait.layers(model, np.stack([joints[model.json['nodes'][j]['name']] for j in model.json['skins'][0]['joints']]))
