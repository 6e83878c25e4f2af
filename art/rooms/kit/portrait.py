"""Faces of guests who stand near dancers: what is seen of the very heads that dancers have, as a picture that lies on a coarse head."""
from io import BytesIO
import numpy as np
from PIL import Image
from shapes import mix, rgb

# What a picture shows of a head as made, in metres, and how many pixels it has
LEFT, RIGHT, LOW, HIGH = -0.106, 0.106, 1.148, 1.42
WIDTH, HEIGHT, FINER = 112, 144, 4
EDGE = 0.03  # of a picture: a neighbour's skin would show there from afar
COLUMNS = 5
LAYERS = 'Head', 'EyeBall', 'EyeLine', 'Eyelash', 'EyeBrow'
MOUTH = 'Mouth'
BARE = np.array((0.09, 0.07))  # a place of each picture that shows nothing but skin
TEETH, TONGUE, DARK = (0.96, 0.9, 0.86), (0.62, 0.17, 0.17), (0.2, 0.025, 0.03)
BEFORE = 0.004  # how far lashes and brows may lie below the skin and still be seen
BROWN = 0.42  # the light of the iris as its picture has it


def places(made):
    """where points of a head lie in its picture; those beside it and behind are infinitely far"""
    at = np.c_[(made[:, 0] - LEFT) / (RIGHT - LEFT), (HIGH - made[:, 1]) / (HIGH - LOW)]
    shows = ((at > EDGE) & (at < 1 - EDGE)).all(1) & (made[:, 2] > 0.0)
    return np.where(shows[:, None], at, np.inf)


def iris(seen, colour):
    """eyes of another colour with the same rays, rim and sparks"""
    share = np.clip(2 * (seen[:, :1] - seen[:, 2:3]) / (seen[:, :1] + 0.02) - 0.3, 0, 1)
    return seen + (rgb(colour) ** 2 * seen[:, :1] / BROWN * 1.25 - seen) * share


class Layer:
    """a mesh of a head, as the screen's grid meets it"""

    def __init__(self, model, name, joints):
        mesh = next(m for m in model.json['meshes'] if m['name'] == name)
        part = mesh['primitives'][0]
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


def between_lips(where):
    """an open mouth from afar: an even band of teeth, and the tongue below"""
    high, below = max(where.sum(0).max(), 1), where.cumsum(0) / max(where.sum(0).max(), 1)
    above = where[::-1].cumsum(0)[::-1] / high
    middle = np.clip(where.sum(0) / high, 0, 1) > 0.55
    out = np.where((below < 0.5)[:, :, None], TEETH, DARK)
    return np.where(((below > 0.62) & (above < 0.36) & middle)[:, :, None], TONGUE, out)[where]



def portrait(face, who, brow):
    """face: the layers of a head; a child has no lashes"""
    out, front = np.ones((HEIGHT * FINER, WIDTH * FINER, 3)) * rgb(who.skin) ** 2, -1.0
    for name in LAYERS:
        if name == 'Eyelash' and who.childlike > 1:
            continue
        one = face[name]
        where = one.depth > np.maximum(front - (0 if name in ('Head', 'EyeBall') else BEFORE), -1)
        colour, cover = one.colours(where)
        if name == 'EyeBall':
            colour = iris(colour, who.eyes)
        elif name == 'EyeBrow':
            colour = np.tile(rgb(brow) ** 2, (len(colour), 1))
        else:
            colour = colour * (rgb(who.skin) ** 2 if name == 'Head' else one.material['pbrMetallicRoughness']['baseColorFactor'][:3])
        out[where] += (colour - out[where]) * cover
        front = np.maximum(front, np.where(where, one.depth, -9))
        if name == 'Head':
            open_ = face[MOUTH].depth > front
            out[open_] = between_lips(open_)
    small = out.reshape(HEIGHT, FINER, WIDTH, FINER, 3).mean((1, 3))
    return np.sqrt(np.clip(small, 0, 1))


def brow_of(who, wound):
    """soft ones, near the hair's colour"""
    own = '#4A2C1D' if any(wound in i for i in who.wears) else who.dye.get('Hair', '#4A2C1D')
    return mix(own, '#3A2320', 0.45)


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
    Image.fromarray(np.round(out * 255).astype('u1')).quantize(256, Image.Quantize.MEDIANCUT, kmeans=4, dither=Image.Dither.NONE).save(file, 'PNG', optimize=True)
    return file.getvalue(), np.array(corners), np.array((1 / COLUMNS, 1 / rows))
