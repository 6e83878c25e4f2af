"""A guest: somebody as art/characters makes people, posed, dressed up and thinned out, in pieces that a crowd merges."""
from dataclasses import dataclass, field
from functools import cache
from pathlib import Path
import numpy as np
import bpy
from mathutils import Vector
from mathutils.kdtree import KDTree
from scipy.sparse import coo_matrix
from scipy.sparse.csgraph import connected_components
from scipy.spatial.transform import Rotation
import childhood
import glb
import gltf  # art/kit, which glb finds
import revels
import portrait
import smile
from revels import BODY, HAND, HEAD, OTHER_ARM, OTHER_HAND, WHOLE
from shapes import mix, normals, rgb, tube

ROOT = Path(__file__).resolve().parents[3]
RESOURCES = ROOT / 'content' / 'resources'
WARDROBE = {file.stem: str(file.relative_to(RESOURCES).with_suffix('')) for file in RESOURCES.glob('Role/*/*/*.glb')}
ARM = ('Forearm', 'Hand', 'Fingers', 'Thumb')
FACE = ('Head', 'Jaw', 'Eye', 'Lid', 'Lower_Lid', 'Brow', 'Mouth', 'Hair')
ENDINGS = ('', '_head', '_hand', '_other_hand', '_body', '_arm', '_other_arm')  # of the names of their bones


class Model(gltf.Model):
    """one of the game's, by its resource path"""

    def __init__(self, path):
        super().__init__(RESOURCES / f'{path}.glb')

    def picture(self, material):
        from io import BytesIO
        from PIL import Image

        index = material.get('pbrMetallicRoughness', {}).get('baseColorTexture', {}).get('index')
        if index is None:
            return None
        view = self.json['bufferViews'][self.json['images'][self.json['textures'][index]['source']]['bufferView']]
        start = view.get('byteOffset', 0)
        return np.asarray(Image.open(BytesIO(self.raw[start : start + view['byteLength']])).convert('RGBA')) / 255.0


def pose_of(clip, moment):
    """turn and place of each bone that a clip moves"""
    model, pose = Model(clip), {}
    for channel in model.json['animations'][0]['channels']:
        sampler = model.json['animations'][0]['samplers'][channel['sampler']]
        times, values = model.column(sampler['input'])[:, 0], model.column(sampler['output'])
        bone = model.json['nodes'][channel['target']['node']]['name']
        pose.setdefault(bone, {})[channel['target']['path']] = [np.interp(moment, times, v) for v in values.T]
    return pose


def matrices(model, pose):
    """where each joint of a model is, by name, ready to be multiplied with points"""
    nodes, places = model.json['nodes'], {}

    def visit(index, above):
        node = nodes[index]
        move = pose.get(node.get('name'), {})
        own = np.eye(4)
        own[:3, :3] = Rotation.from_quat(move.get('rotation', node.get('rotation', (0, 0, 0, 1)))).as_matrix()
        own[:3, 3] = move.get('translation', node.get('translation', (0, 0, 0)))
        places[index] = above @ own
        for child in node.get('children', ()):
            visit(child, places[index])

    for index in model.json['scenes'][0]['nodes']:
        visit(index, np.eye(4))
    skin = model.json['skins'][0]
    binds = model.column(skin['inverseBindMatrices']).reshape(-1, 4, 4).transpose(0, 2, 1)
    return {nodes[j]['name']: places[j] @ b for j, b in zip(skin['joints'], binds)}


@dataclass
class Person:
    role: str
    wears: list
    pose: dict
    skin: str
    dye: dict = field(default_factory=dict)  # colours by the mesh's name: "Hair", "Dress", "Jacket"
    finery: list = field(default_factory=list)  # (bone, shape): on Head or Neck, or upright in a hand
    hair_below: float = 9.0  # the rest is under a hat, or gone
    waves: str = ''  # "Left" or "Right": the hand that never rests
    dances: revels.Manner | None = None  # and stands as that wants it; near dancers who are hardly larger, and so in the forms that those have, too
    above: float = 0.0  # nothing below this height: a chair hides it
    childlike: float = 1.0  # how much larger the head is
    eyes: str = '#805130'


class Piece:
    """triangles; each point has a colour (an amount of light) and tells how much it goes with each part from HEAD on. Y up"""

    def __init__(self, name, points, triangles, colours, loose=(0, 0, 0), share=0.14):
        self.name, self.points, self.triangles, self.colours, self.share = name, points, triangles, colours, share
        self.loose = np.zeros((len(points), OTHER_ARM))
        self.loose[:, : np.shape(loose)[-1]] = loose
        self.at = np.full((len(points), 2), np.nan)  # in the picture of a face; infinite: bare skin beside it

    def keep(self, triangles):
        used, new = np.unique(triangles, return_inverse=True)
        out = Piece(self.name, self.points[used], new.reshape(-1, 3), self.colours[used], self.loose[used], self.share)
        out.at = self.at[used]
        return out


def of_shape(shape, loose=(0, 0, 0)):
    """things from the kit, which count Z up; they are light enough as they are"""
    return Piece('finery', glb.y_up(shape.points), shape.triangles, np.clip(shape.colours[:, :3], 0, 1) ** 2, loose, None)


def dyed(colours, colour):
    """another cloth with the same folds"""
    bright = np.nanmean(colours, 1, keepdims=True)
    return rgb(colour) ** 2 * np.clip(bright / np.nanquantile(bright, 0.75), 0.5, 1.12)


def trimmings(colours, triangles):
    """which points of a coat or a dress are its buttons, its flowers and its belt: they are apart from the cloth and have another colour"""
    count = len(colours)
    links = coo_matrix((np.ones(3 * len(triangles)), (triangles.ravel(), np.roll(triangles, 1, 1).ravel())), (count, count))
    part = connected_components(links, False)[1]
    hue = colours / colours.sum(1, keepdims=True)
    mean = np.stack([np.bincount(part, column) for column in hue.T], 1) / np.bincount(part)[:, None]
    return np.linalg.norm(mean - np.median(hue, 0), axis=1)[part] > 0.12


def tucked(points):
    """How far a shirt stands back below a coat: hardly where the coat is open, much at its edges, which get coarse."""
    opening = np.interp(points[:, 1], (0.84, 1.04), (0, 0.062))
    return 0.07 + 0.2 * np.clip((np.abs(points[:, 0]) - opening) / 0.03, 0, 1) * (points[:, 1] < 1.07)


def part_of(bone, who):
    """what a person's bone belongs to"""
    if bone.startswith(FACE):
        return HEAD
    if bone.startswith(ARM):
        if who.waves and bone.endswith(who.waves):
            return HAND
        if who.dances and who.dances.has_arms:
            return HAND if bone.endswith('Right') else OTHER_HAND
    if bone.startswith('Arm_') and who.dances and who.dances.has_arms:
        return revels.ARM if bone.endswith('Right') else OTHER_ARM
    return WHOLE


def sewn(piece, facing):
    """Models are cut open where their pictures end: without a picture that would only be a crease in the light. The two sides of cloth stay apart."""
    _, first, place = np.unique(np.round(piece.points, 4), axis=0, return_index=True, return_inverse=True)
    place = place.reshape(-1)
    is_behind = np.einsum('ni,ni->n', facing, facing[first][place]) < 0.3
    _, first, new = np.unique(place * 2 + is_behind, return_index=True, return_inverse=True)
    triangles = new.reshape(-1)[piece.triangles]
    triangles = triangles[(triangles != np.roll(triangles, 1, 1)).all(1)]
    out = Piece(piece.name, piece.points[first], triangles, piece.colours[first], piece.loose[first], piece.share)
    out.made = piece.made[first]
    return out


def worn(path, who, joints):
    """a model as somebody wears it"""
    model = Model(path)
    names = [model.json['nodes'][j]['name'] for j in model.json['skins'][0]['joints']]
    places = np.stack([joints[n] for n in names])
    goes = np.eye(len(ENDINGS))[[part_of(n, who) for n in names], 1:]
    coat = any('jacket' in i or 'outfitter' in i for i in who.wears)
    for node in (n for n in model.json['nodes'] if 'mesh' in n):
        mesh = model.json['meshes'][node['mesh']]
        name = mesh['name']
        under = coat and name.startswith(('Shirt', 'Top'))  # a coat hides all but the first part
        for part in mesh['primitives'][: 1 if under else None]:
            has = part['attributes']
            points, shares = model.column(has['POSITION']), model.column(has['WEIGHTS_0'])
            which = model.column(has['JOINTS_0']).astype(int)
            if under:
                deep = 0.4 if who.dances else 1
                points = points - tucked(points)[:, None] * (points * (1, 0, 1)) * deep
            posed = np.einsum('nk,nkij,nj->ni', shares, places[which], np.c_[points, np.ones(len(points))])[:, :3]
            loose = np.einsum('nk,nki->ni', shares, goes[which])
            material = model.json['materials'][part['material']]
            tint = np.array(material['pbrMetallicRoughness'].get('baseColorFactor', (1, 1, 1, 1)))[:3]
            if name in ('Head', 'Body'):
                tint = 1 if who.dances else rgb(who.skin) ** 2  # dancers' skin has its colour from the picture of the face
            colours = model.column(has['COLOR_0'])[:, :3] * tint
            picture = model.picture(material)
            if picture is not None and not (who.dances and name == 'Dress'):  # points are too few for a print
                uv = model.column(has['TEXCOORD_0'])
                x, y = ((uv[:, i] % 1 * picture.shape[1 - i]).astype(int) % picture.shape[1 - i] for i in (0, 1))
                seen = picture[y, x]
                colours = colours * seen[:, :3] ** 2
                if material.get('alphaMode') == 'BLEND' and name not in ('Head', 'Body'):
                    colours = np.where(seen[:, 3:] > 0.4, colours, np.nan)
            corners = lambda index: model.column(index).astype(int).reshape(-1, 3)
            triangles = corners(part['indices'])
            trim = np.zeros(len(points), bool)
            if who.dances:
                if name in ('Jacket', 'Dress'):
                    trim = trimmings(colours, triangles)
                form = part['extras'][FORMS.get(name, 'lightest')]
                if 'indices' not in form:  # nobody sees so thin a layer from there
                    continue
                coarse = corners(form['indices'])
                fine = corners(part['extras']['lighter']['indices']) if name == 'Dress' else triangles
                triangles = np.vstack([coarse[~trim[coarse[:, 0]]], fine[trim[fine[:, 0]]]])
            if who.dances and name == 'Shoes':  # a light sole would be a broken line
                colours = np.median(colours, 0) * np.clip(colours.mean(1, keepdims=True) / np.median(colours.mean(1)), 0.7, 1)
            if name in who.dye:
                colours = np.where(trim[:, None], colours, dyed(colours, who.dye[name]))
            if under:  # from afar cuffs are too small: they would look like tears
                front = np.interp(points[:, 1], (0.84, 1.04, 1.06), (0.035, 0.092, 0.12))
                stays = (points[:, 1] > 0.84) & (np.abs(points[:, 0]) < front)
                triangles = triangles[stays[triangles].all(1)]
            if name == 'Hair':
                triangles = triangles[(points[triangles][:, :, 1] < who.hair_below).all(1)]
            for kind, chosen in ((name, ~trim), ('Trim', trim)):
                share = None if who.dances else SHARES.get(kind, 0.14)
                piece = Piece(kind, posed, triangles[chosen[triangles[:, 0]]], colours, loose, share)
                piece.made = points
                if len(piece.triangles):
                    yield sewn(piece, model.column(has['NORMAL'])) if who.dances else piece


def nearest(points):
    tree = KDTree(len(points))
    for i, p in enumerate(points):
        tree.insert(Vector(p), i)
    tree.balance()
    return tree


def thin_out(piece, share):
    """fewer triangles of the same form; the colours come from the points that were there"""
    if share >= 1 or len(piece.triangles) < 12:
        return piece
    mesh = bpy.data.meshes.new('piece')
    rounded, first, same = np.unique(np.round(piece.points, 5), axis=0, return_index=True, return_inverse=True)
    triangles = same.reshape(-1)[piece.triangles]
    triangles = triangles[(triangles != np.roll(triangles, 1, 1)).all(1)]
    mesh.from_pydata(piece.points[first].tolist(), [], triangles.tolist())
    thing = bpy.data.objects.new('piece', mesh)
    bpy.context.collection.objects.link(thing)
    fewer = thing.modifiers.new('fewer', 'DECIMATE')
    fewer.ratio = share
    done = thing.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh()
    done.calc_loop_triangles()
    points = np.array([v.co for v in done.vertices])
    left = np.array([t.vertices for t in done.loop_triangles])
    bpy.data.objects.remove(thing)
    tree = nearest(piece.points[first])
    colours, loose = piece.colours[first], piece.loose[first]
    beside = [[i for _, i, _ in tree.find_n(p, 1 if piece.name in SHARP else 5)] for p in points]
    new = np.array([np.nanmean(colours[i], 0) for i in beside])
    # The mean of several would let a coat's side go with the sleeve beside it
    return Piece(piece.name, points, left, new, loose[[i[0] for i in beside]], piece.share)


# The discs of an eye: how wide, how far to the side and up, how far before the eyeball, which colour (none: the iris's own), how many corners
EYE = (
    (0.0165, 0, 0, 0.0022, (0.05, 0.018, 0.01), 14),
    (0.0138, -0.0008, -0.0008, 0.0031, None, 14),
    (0.0088, 0.0004, 0.0004, 0.004, (0.012, 0.006, 0.006), 14),
    (0.0052, 0.0065, 0.0065, 0.0049, (0.95, 0.95, 0.95), 14),
)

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


# how much stays of each mesh, compared with the others: faces keep what makes them alive
SHARES = {
    'Head': 0.16,
    'EyeBall': 0.5,
    'Eyelash': 0,
    'EyeBrow': 0,
    'Mouth': 0,
    'EyeLine': 0,
    'Body': 0.18,
    'Hair': 0.24,
    'Jacket': 0.2,
    'Dress': 0.2,
}
SHARP = ('Head', 'EyeBall')
WOUND = 'hair_010'  # a turban or a headscarf: brows don't have its colour
FEATURES = 'EyeBrow', 'Eyelash', 'EyeLine', 'Mouth'
LOOKS = 'Jaw', 'Eye', 'Lid', 'Lower_Lid', 'Brow', 'Mouth'
# Which form for the distance those wear who stand near; of everything else it is the lightest
FORMS = {'Body': 'lighter'}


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
                arm = np.clip((across - 0.15) / 0.03, 0, 1) * np.clip((0.165 - ahead_of_elbow(piece.made)) / 0.03, 0, 1)
                wider = np.where(chosen, 0.005 * arm, wider)
            piece.points = piece.points + normals(piece.points, piece.triangles) * wider[:, None]
        triangles = piece.triangles[(np.any if shows else np.all)(chosen[piece.triangles], 1)]
        if len(triangles):
            out.append(piece.keep(triangles))
    if coat and who.dances:
        out += [cuff(side, joints, who) for side in ELBOWS]
    for bone, shape in who.finery:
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
    neck = pivots[0]
    for piece in out:
        piece.points = piece.points + (piece.points - neck) * piece.loose[:, :1] * (who.childlike - 1)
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


WORN = {'Head': (0, 1.29, 0), 'Neck': (0, 1.085, -0.012)}
HANDS = {'Hand_Right': (-0.385, 0.76, 0.0), 'Hand_Left': (0.385, 0.76, 0.0)}
ELBOWS = {'Right': (-0.238, 0.926, -0.01), 'Left': (0.238, 0.926, -0.01)}
SHOULDERS = {'Right': (-0.116, 1.065, -0.01), 'Left': (0.116, 1.065, -0.01)}
CUFF = (0.13, 0.045, 1), (0.174, 0.0425, 1), (0.178, 0.039, 0.9), (0.172, 0.024, 0.7)  # how far along an arm, how wide, how light
CUFF_SIDES = 12
ANKLE, HIPS, WAIST = 0.08, 0.7, (0, 0.78, -0.006)


def face_of(who):
    """the picture for somebody's head"""
    look = ('boy', 'glad') if who.childlike > 1 else (who.role, 'merry')
    hair = [one for i in who.wears if '_hair_' in i and WOUND not in i for one in hairline(WARDROBE[i])]
    return portrait.portrait(smiling(*look), who, portrait.brow_of(who, WOUND), hair, lambda colours: dyed(colours, who.dye['Hair']))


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


def seen(piece, eyes):
    """without what looks away from every camera, even when somebody turns a little; arms that dance are seen from all sides"""
    corners = piece.points[piece.triangles]
    out = np.cross(corners[:, 1] - corners[:, 0], corners[:, 2] - corners[:, 0])
    out /= np.linalg.norm(out, axis=1, keepdims=True) + 1e-12
    way = eyes[None] - corners.mean(1)[:, None]
    way /= np.linalg.norm(way, axis=2, keepdims=True)
    arms = piece.loose[:, HAND - 1 :].copy()
    arms[:, BODY - HAND] = 0
    dances = piece.loose[:, BODY - 1 :].any()
    in_sight = np.einsum('ni,nki->nk', out, way).max(1) > -0.16
    return piece.keep(piece.triangles[in_sight | dances & arms.any(1)[piece.triangles].any(1)])
