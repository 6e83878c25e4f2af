"""Clothes, hair and skin as a guest wears them, in forms that are fine enough for where guests stand."""
import numpy as np
from scipy.sparse import coo_matrix
from scipy.sparse.csgraph import connected_components
from scipy.spatial.transform import Rotation, Slerp
import hairlines
import strands
import revels
from pieces import Piece, dyed, sewn
from posed import RESOURCES, Model
from revels import HAND, HEAD, OTHER_ARM, OTHER_HAND, WHOLE
from shapes import normals, rgb

WARDROBE = {file.stem: str(file.relative_to(RESOURCES).with_suffix('')) for file in RESOURCES.glob('Role/*/*/*.glb')}
ARM = ('Forearm', 'Hand', 'Fingers', 'Thumb')
ELBOWS = {'Right': (-0.238, 0.926, -0.01), 'Left': (0.238, 0.926, -0.01)}
FACE = ('Head', 'Jaw', 'Eye', 'Lid', 'Lower_Lid', 'Brow', 'Mouth', 'Hair')
ENDINGS = ('', '_head', '_hand', '_other_hand', '_body', '_arm', '_other_arm')  # of the names of their bones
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
# Which form for the distance those wear who stand near; of everything else it is the lightest
FORMS = {'Body': 'lighter', 'Dress': 'lighter'}
WAIST, HIPS = 0.76, 0.65  # of a dress; its upper part ends above the hips
SEAMS, SEAM_LIGHT = (0.92, 0.98), 0.86  # from there up necklines and sleeves end
LIFT = 0.005  # of lapels above the cloth, which is too coarse to lie close below them
BROWS, WISP = 1.3, (0.0145, 0.005)  # how high they are; how wide and how thick a loose strand is at most, as a mean distance from its middle


def trimmings(colours, triangles):
    """which points of a coat or a dress are its buttons, its flowers and its belt: they are apart from the cloth and have another colour"""
    count = len(colours)
    links = coo_matrix((np.ones(3 * len(triangles)), (triangles.ravel(), np.roll(triangles, 1, 1).ravel())), (count, count))
    part = connected_components(links, False)[1]
    hue = colours / colours.sum(1, keepdims=True)
    mean = np.stack([np.bincount(part, column) for column in hue.T], 1) / np.bincount(part)[:, None]
    return np.linalg.norm(mean - np.median(hue, 0), axis=1)[part] > 0.12


def lapels(points, triangles):
    """which points of a jacket are those: two strips from the neck to the buttons, apart from the cloth below them"""
    _, same = np.unique(np.round(points, 4), axis=0, return_inverse=True)
    corners = same.reshape(-1)[triangles]
    links = coo_matrix((np.ones(corners.size), (corners.ravel(), np.roll(corners, 1, 1).ravel())), (same.max() + 1,) * 2)
    part, out = connected_components(links, False)[1][corners[:, 0]], np.zeros(len(points), bool)
    for one in np.unique(part):
        used = np.unique(triangles[part == one])
        x, y = points[used, 0], points[used, 1]
        out[used] = np.ptp(y) > 0.2 and np.ptp(x) < 0.15 and y.min() > WAIST
    return out


def fading(colours, high, hem):
    """a skirt that passes into another colour towards its hem: points are too few for a print, but not for that"""
    share = np.clip((WAIST - high) / (WAIST - high.min()), 0, 1)[:, None] ** 1.5
    return colours + (dyed(colours, hem) - colours) * share


def without_wisps(points, triangles):
    """hair without the thin loose strands before the ears, which few points turn into scratches on a cheek"""
    _, same = np.unique(np.round(points, 4), axis=0, return_inverse=True)
    corners = same.reshape(-1)[triangles]
    count = corners.max() + 1
    links = coo_matrix((np.ones(corners.size), (corners.ravel(), np.roll(corners, 1, 1).ravel())), (count, count))
    part, stays = connected_components(links, False)[1][corners[:, 0]], np.ones(len(triangles), bool)
    for one in np.unique(part):
        strand = points[np.unique(triangles[part == one])]
        middle = strand.mean(0)
        _, wide, thick = np.linalg.svd(strand - middle, compute_uv=False) / np.sqrt(len(strand))
        if middle[1] < BROWS and wide < WISP[0] and thick < WISP[1]:
            stays[part == one] = False
    return triangles[stays]


def tucked(points):
    """How far a shirt stands back below a coat: hardly where the coat is open, much at its edges, which get coarse."""
    opening = np.interp(points[:, 1], (0.84, 1.04), (0, 0.062))
    return 0.07 + 0.2 * np.clip((np.abs(points[:, 0]) - opening) / 0.03, 0, 1) * (points[:, 1] < 1.07)


def with_round_elbows(points, posed, joints, shares, bones):
    """Bones that pull at a bent elbow from both sides make it thin: its points turn around the joint instead, each by its share of the way."""
    for side, joint in ELBOWS.items():
        upper, lower = joints[f'Arm_{side}'], joints[f'Forearm_{side}']
        fore = (shares * np.isin(bones, [f'{part}_{side}' for part in ARM])).sum(1)
        bends = np.flatnonzero((fore > 0.01) & ((shares * (bones == f'Arm_{side}')).sum(1) > 0.01))
        if len(bends):
            turns = Slerp((0, 1), Rotation.from_matrix([upper[:3, :3], lower[:3, :3]]))(np.clip(fore[bends], 0, 1))
            posed[bends] = (lower @ (*joint, 1))[:3] + turns.apply(points[bends] - joint)
    return posed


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
            if who.dances:
                posed = with_round_elbows(points, posed, joints, shares, np.array(names)[which])
            loose = np.einsum('nk,nki->ni', shares, goes[which])
            material = model.json['materials'][part['material']]
            tint = np.array(material['pbrMetallicRoughness'].get('baseColorFactor', (1, 1, 1, 1)))[:3]
            if name in ('Head', 'Body'):
                tint = 1 if who.dances else rgb(who.skin) ** 2  # dancers' skin has its colour from the picture of the face
            colours = model.column(has['COLOR_0'])[:, :3] * tint
            picture = model.picture(material)
            if who.dances and name == 'Hair' and model.name_of(material) == hairlines.NAME:
                yield hairlines.band(who, points, posed, loose, colours, model.column(has['TEXCOORD_0']))
                continue
            has_strands = who.dances and name == 'Hair' and picture is not None and model.name_of(material) == strands.NAME
            if picture is not None and not has_strands and not (who.dances and name == 'Dress'):  # points are too few for a print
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
                is_still = name == 'Dress' and not who.dances.has_arms  # below sleeves of a headscarf
                form = part['extras']['lightest' if is_still else FORMS.get(name, 'lightest')]
                if 'indices' not in form:  # nobody sees so thin a layer from there
                    continue
                coarse = corners(form['indices'])
                fine = corners(part['extras']['lighter']['indices']) if name == 'Dress' else triangles
                triangles = np.vstack([coarse[~trim[coarse[:, 0]]], fine[trim[fine[:, 0]]]])
            if who.dances and name == 'Shoes':  # a light sole would be a broken line
                colours = np.median(colours, 0) * np.clip(colours.mean(1, keepdims=True) / np.median(colours.mean(1)), 0.7, 1)
            if name in who.dye:
                cloth = dyed(colours, who.dye[name])
                if who.dances and name in ('Jacket', 'Dress'):  # the shade below a hem would look out of it here and there
                    near = np.clip((points[:, 1:2] - SEAMS[0]) / (SEAMS[1] - SEAMS[0]), 0, 1)
                    cloth = np.maximum(cloth, rgb(who.dye[name]) ** 2 * SEAM_LIGHT * near)
                if name == 'Jacket' and 'Lapel' in who.dye:
                    satin = lapels(points, triangles)[:, None]
                    cloth = np.where(satin, dyed(colours, who.dye['Lapel']), cloth)
                    posed = posed + normals(posed, triangles) * LIFT * satin
                if name == 'Dress' and 'Hem' in who.dye and points[:, 1].min() < HIPS:
                    cloth = fading(cloth, points[:, 1], who.dye['Hem'])
                colours = np.where(trim[:, None], colours, cloth)
            if under:  # from afar cuffs are too small: they would look like tears
                front = np.interp(points[:, 1], (0.84, 1.04, 1.06), (0.035, 0.092, 0.12))
                stays = (points[:, 1] > 0.84) & (np.abs(points[:, 0]) < front)
                triangles = triangles[stays[triangles].all(1)]
            if name == 'Hair' and who.dances:
                triangles = without_wisps(points, triangles)
            if name == 'Hair':
                triangles = triangles[(points[triangles][:, :, 1] < who.hair_below).all(1)]
            for kind, chosen in ((name, ~trim), ('Trim', trim)):
                share = None if who.dances else SHARES.get(kind, 0.14)
                piece = Piece(kind, posed, triangles[chosen[triangles[:, 0]]], colours, loose, share)
                piece.made = points
                piece.seams = (kind == 'Dress') & (points[:, 1] > SEAMS[0])
                if has_strands:
                    piece.strands = strands.places(model.column(has['TEXCOORD_0']))
                if len(piece.triangles):
                    yield sewn(piece, model.column(has['NORMAL'])) if who.dances else piece
