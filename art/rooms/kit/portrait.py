"""Faces of guests who stand near dancers: what is seen of the very heads that dancers have, as a picture that lies on a coarse head."""
from io import BytesIO
import numpy as np
import ages
import glb  # finds art/kit
import small
from PIL import Image
from scipy.ndimage import distance_transform_edt, gaussian_filter
from shapes import mix, rgb

# What a picture shows of a head as made, in metres, and how many pixels it has
LEFT, RIGHT, LOW, HIGH = -0.106, 0.106, 1.148, 1.4445
WIDTH, HEIGHT, FINER = 112, 157, 4
EDGE = 0.03  # of a picture: a neighbour's skin would show there from afar
COLUMNS = 5
LAYERS = 'Head', 'EyeBall', 'EyeLine', 'Eyelash', 'EyeBrow'
MOUTH = 'Mouth'
BARE = np.array((0.09, 0.93))  # a place of each picture that shows nothing but skin
TEETH, TONGUE, DARK = (0.96, 0.9, 0.86), (0.62, 0.17, 0.17), (0.2, 0.025, 0.03)
SOFT_TONGUE = (0.72, 0.2, 0.2)
BEFORE = 0.004  # how far lashes and brows may lie below the skin and still be seen
CROWN = 1.345  # above it hair is on all sides, and skin between its strands has its colour
TEMPLES = 1.292, 1.312  # where the hair in a picture ends, softly: farther down it lies beside the face
SKIN_GLOW, PALE_GLOW = np.array((1.65, 1.3, 1.2)), np.array((1.22, 1.2, 1.3))  # by which skin is drawn warmer than dark and than white hair
LIES_ON = 0.06  # hair that is farther before the skin hangs there, and is no part of the picture
BROW = 2  # by how many points of the fine picture brows are wider to both sides
SOFT, CRISP = 1.6, 0.8  # so small a picture is drawn sharper than it is: eyes and lips are as clear as those of dancers
HAIR = 1.365, 1.38  # above the brows: strands of hair need no sharpness, and cost much room with it
BROWN = 0.42  # the light of the iris as its picture has it
JAW, MELTS = (1.19, 1.225), 0.011  # below these heights, and so close to its outline, a face passes into plain skin: a jaw's underside would show that as a broken line
SHUT, LASHES = 0.035, (0.05, 0.022, 0.018)  # eyes of which less is seen, as a share of the picture, laugh: between their lids lies a dark arc


def places(made):
    """where points of a head lie in its picture; those beside it and behind are infinitely far"""
    at = np.c_[(made[:, 0] - LEFT) / (RIGHT - LEFT), (HIGH - made[:, 1]) / (HIGH - LOW)]
    crown = made[:, 1] > CROWN
    at[crown] = np.clip(at[crown], EDGE * 1.01, 1 - EDGE * 1.01)
    shows = ((at > EDGE) & (at < 1 - EDGE)).all(1) & (crown | (made[:, 2] > 0.0))
    return np.where(shows[:, None], at, np.inf)


def iris(seen, colour):
    """eyes of another colour with the same rays, rim and sparks"""
    share = np.clip(2 * (seen[:, :1] - seen[:, 2:3]) / (seen[:, :1] + 0.02) - 0.3, 0, 1)
    return seen + (rgb(colour) ** 2 * seen[:, :1] / BROWN * 1.25 - seen) * share


class Layer:
    """a mesh of a head, as the screen's grid meets it"""

    def __init__(self, model, name, joints, number=0):
        mesh = next(m for m in model.json['meshes'] if m['name'] == name)
        part = mesh['primitives'][number]
        has, self.material = part['attributes'], model.json['materials'][part['material']]
        points, triangles = model.column(has['POSITION']), model.column(part['indices']).astype(int).reshape(-1, 3)
        which = model.column(has['JOINTS_0']).astype(int)
        points = np.einsum('nk,nkij,nj->ni', model.column(has['WEIGHTS_0']), joints[which], np.c_[points, np.ones(len(points))])[:, :3]
        self.light = model.column(has['COLOR_0'])[:, :3]
        self.spots = model.column(has['TEXCOORD_0']) if 'TEXCOORD_0' in has else None
        self.picture = model.picture(self.material)
        wide, high = WIDTH * FINER, HEIGHT * FINER
        self.depth = np.full((high, wide), -9.0)
        self.corners, self.shares = np.zeros((high, wide, 3), int), np.zeros((high, wide, 3))
        x = (points[:, 0] - LEFT) / (RIGHT - LEFT) * wide - 0.5
        y = (HIGH - points[:, 1]) / (HIGH - LOW) * high - 0.5
        is_clear = self.material.get('alphaMode') == 'BLEND'
        for t in triangles:
            a, b, c = np.c_[x, y][t]
            size = np.cross(b - a, c - a)
            (left, top), (right, bottom) = np.ceil(np.min((a, b, c), 0)).astype(int), np.floor(np.max((a, b, c), 0)).astype(int) + 1
            left, top, right, bottom = max(left, 0), max(top, 0), min(right, wide), min(bottom, high)
            if left >= right or top >= bottom or abs(size) < 1e-9 or size > 0 and not is_clear:
                continue
            column, row = np.meshgrid(np.arange(left, right), np.arange(top, bottom))
            second = ((column - a[0]) * (c[1] - a[1]) - (c[0] - a[0]) * (row - a[1])) / size
            third = ((b[0] - a[0]) * (row - a[1]) - (column - a[0]) * (b[1] - a[1])) / size
            shares = np.stack([1 - second - third, second, third], -1)
            depth, window = shares @ points[t, 2], np.s_[top:bottom, left:right]
            nearer = (shares >= -1e-6).all(-1) & (depth > self.depth[window])
            self.depth[window][nearer] = depth[nearer]
            self.corners[window][nearer] = t
            self.shares[window][nearer] = shares[nearer]

    def colours(self, where):
        """light and cover of each pixel there"""
        corners, shares = self.corners[where], self.shares[where][:, :, None]
        colour, cover = (self.light[corners] * shares).sum(1), np.ones((len(corners), 1))
        if self.picture is not None:
            high, wide = self.picture.shape[:2]
            u, v = ((self.spots[corners] * shares).sum(1) % 1).T
            seen = self.picture[(v * high).astype(int) % high, (u * wide).astype(int) % wide]
            colour, cover = colour * seen[:, :3] ** 2, seen[:, 3:]
        return colour, cover


def layers(model, joints):
    """joints: as matrices, by their number in the model"""
    return {name: Layer(model, name, joints) for name in (*LAYERS, MOUTH)}


def hairline(model, joints):
    """hair as dancers have it, with its soft edge: a coarse form leaves the forehead bare"""
    mesh = next((m for m in model.json['meshes'] if m['name'] == 'Hair'), None)
    return [Layer(model, 'Hair', joints, i) for i in range(len(mesh['primitives']))] if mesh else []


def wider(cover, where, by):
    """a stroke that is seen from afar, too: so many points more above and below"""
    whole = np.zeros(where.shape)
    whole[where] = cover[:, 0]
    return np.max([np.roll(whole, k, 0) for k in range(-by, by + 1)], 0)[:, :, None]


def between_lips(where, is_child):
    """an open mouth from afar: an even band of teeth, and the tongue below; a child's is too small for a dark gap between them"""
    high, below = max(where.sum(0).max(), 1), where.cumsum(0) / max(where.sum(0).max(), 1)
    above = where[::-1].cumsum(0)[::-1] / high
    middle = np.clip(where.sum(0) / high, 0, 1) > 0.55
    if is_child:
        return np.where((below > 0.45)[:, :, None], SOFT_TONGUE, TEETH)[where]
    out = np.where((below < 0.5)[:, :, None], TEETH, DARK)
    return np.where(((below > 0.62) & (above < 0.36) & middle)[:, :, None], TONGUE, out)[where]


def cover_crown(out, skin, hair, dyed):
    """paints hair on the skin below it"""
    height = np.linspace(HIGH, LOW, len(out))[:, None] + np.zeros(skin.shape)
    for one in hair:
        where = (skin > 0) & (one.depth > skin - BEFORE) & (one.depth < skin + LIES_ON) & (height > TEMPLES[0])
        if where.any():
            colour, cover = one.colours(where)
            colour = dyed(colour)
            colour = colour / (SKIN_GLOW + (PALE_GLOW - SKIN_GLOW) * np.clip(colour[:, 2:] * 1.5, 0, 1))
            out[where] += (colour - out[where]) * cover * np.interp(height[where], TEMPLES, (0, 1))[:, None]
            if one is hair[0]:
                out[(skin < 0) & (height > CROWN)] = np.median(colour, 0)  # what is beside the picture has the colour of its edge


def portrait(face, who, brow, hair, dyed):
    """face: the layers of a head; a child has no lashes; dyed: gives the hair its colour"""
    out, front = np.ones((HEIGHT * FINER, WIDTH * FINER, 3)) * rgb(who.skin) ** 2, -1.0
    is_child = who.childlike > 1
    x = np.linspace(LEFT, RIGHT, WIDTH * FINER) + np.zeros(out.shape[:2])
    y = np.linspace(HIGH, LOW, HEIGHT * FINER)[:, None] + np.zeros(out.shape[:2])
    for name in LAYERS:
        if name == 'Eyelash' and is_child:
            continue
        one = face[name]
        where = one.depth > np.maximum(front - (0 if name in ('Head', 'EyeBall') else BEFORE), -1)
        colour, cover = one.colours(where)
        if name == 'EyeBall':
            is_shut = where.mean() < SHUT
            colour = np.array(LASHES) if is_shut else iris(colour, who.eyes)
        elif name == 'EyeBrow':
            out += (rgb(brow) ** 2 - out) * (ages.drawn(x, y, ages.BROW, 0.0042) * 0.8 if is_child else wider(cover, where, BROW))
            continue
        else:
            colour = colour * (rgb(who.skin) ** 2 if name == 'Head' else one.material['pbrMetallicRoughness']['baseColorFactor'][:3])
        out[where] += (colour - out[where]) * cover
        front = np.maximum(front, np.where(where, one.depth, -9))
        if name == 'Head':
            inside = distance_transform_edt(where) / FINER / HEIGHT * (HIGH - LOW) / MELTS
            plain = np.clip(1.3 - inside, 0, 1) * np.interp(y, JAW, (1, 0))
            out += (rgb(who.skin) ** 2 - out) * plain[:, :, None]
            open_ = face[MOUTH].depth > front
            out[open_] = between_lips(open_, is_child)
            if is_child:
                out = ages.cheeks(ages.resized(out, x, y, ages.MOUTH, ages.SMALLER, ages.REACH), x, y, 0.4)
            if who.is_old:
                out = ages.laugh_lines(ages.cheeks(out, x, y, 0.14), x, y)
            cover_crown(out, one.depth, hair, dyed)
    if is_child or who.is_old and not is_shut:
        for side in (-1, 1):
            out = ages.resized(out, x, y, (ages.EYE[0] * side, ages.EYE[1]), ages.LARGER if is_child else ages.WISE, ages.BETWEEN)
    seen = np.sqrt(np.clip(out.reshape(HEIGHT, FINER, WIDTH, FINER, 3).mean((1, 3)), 0, 1))
    crisp = seen + (seen - gaussian_filter(seen, (SOFT, SOFT, 0))) * CRISP
    above = np.interp(np.linspace(HIGH, LOW, HEIGHT), HAIR, (0, 1))[:, None, None]
    return np.clip(crisp + (gaussian_filter(seen, (0.7, 0.7, 0)) - crisp) * above, 0, 1)


def brow_of(who, wound):
    """soft ones, near the hair's colour; a child's are light"""
    own = '#4A2C1D' if any(wound in i for i in who.wears) else who.dye.get('Hair', '#4A2C1D')
    return mix(own, '#3A2320', 0.15 if who.childlike > 1 else 0.3 if who.is_old else 0.45)


def sheet(pictures):
    """all of them as one file, and where the places of each lie in it: from there, so large"""
    rows = -(-len(pictures) // COLUMNS)
    out = np.zeros((rows * HEIGHT, COLUMNS * WIDTH, 3))
    corners = []
    for i, one in enumerate(pictures):
        x, y = i % COLUMNS, i // COLUMNS
        out[y * HEIGHT : (y + 1) * HEIGHT, x * WIDTH : (x + 1) * WIDTH] = one
        corners.append((x / COLUMNS, y / rows))
    file = BytesIO()
    Image.fromarray(np.round(out * 255).astype('u1')).quantize(208, Image.Quantize.MEDIANCUT, kmeans=4, dither=Image.Dither.NONE).save(file, 'PNG', optimize=True)
    return small.picture(file.getvalue()), np.array(corners), np.array((1 / COLUMNS, 1 / rows))
