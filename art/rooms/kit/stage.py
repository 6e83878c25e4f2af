"""A Stage collects shapes, lets the light fall on them once, and writes one small .glb.

What comes out (four meshes and whatever stands apart, so few draw calls):
  surfaces  large flat sheets: colour in the points, light in one small picture
  things    everything else: colour and light together in the points
  backdrop  sky and distance: colour only
  soft      halos and beams with an opacity for each point; draw it last
  ...       things that the game hides now and then, by their names
Colours are stored as the screen shows them, so the shader only has to multiply.
"""
import os
import time
import numpy as np
from scipy.sparse import coo_matrix
from scipy.sparse.csgraph import connected_components
from shapes import Shape, join, normals
import light
import glb


MOST_TRIANGLES, MOST_BYTES = 60_000, 1_200_000  # what a weak laptop and a quick start allow


class Sheet:
    """a large flat surface with its own patch of the light picture; paint patterns on it with add().
    corner, right and up place it in the room; the sheet's own coordinates are metres along right and up.
    fine: share of the light picture; gap: distance between painted layers (more where the camera is far away);
    even: metres over which its light is blurred, where shadows of things outside the picture would look like dirt
    grown: how strong the blades and hollows of grass are, which are drawn into its light"""

    def __init__(self, corner, right, up, width, height, colour, fine=1.0, outline=None, gap=0.003, even=0.0, grown=0.0):
        self.corner = np.asarray(corner, float)
        self.right, self.up = np.asarray(right, float), np.asarray(up, float)
        self.out = np.cross(self.right, self.up)
        self.width, self.height, self.fine, self.gap, self.even, self.grown = width, height, fine, gap, even, grown
        self.layers = []
        if outline is None:
            outline = [(0, 0), (width, 0), (width, height), (0, height)]
        self.base = self.add(outline, colour)

    def add(self, outline, colour, layer=0):
        """a flat coloured shape on the sheet; shapes that overlap need different layers"""
        o = np.asarray(outline, float)
        count = len(o)
        if count == 4:
            flat, triangles = o, [(0, 1, 2), (0, 2, 3)]
        else:
            flat = np.vstack([o, o.mean(0)])
            triangles = [(i, (i + 1) % count, count) for i in range(count)]
        s = Shape(np.c_[flat, np.full(len(flat), layer * self.gap)], triangles).paint(colour)
        self.layers.append(s)
        return s

    def bar(self, x, y, width, height, colour, layer=1):
        return self.add([(x, y), (x + width, y), (x + width, y + height), (x, y + height)], colour, layer)

    def round_corners(self, middle, r, half, soft, colour, layer):
        """where a way of this half width comes from below to a round place, no raw corner is left on either side"""
        across, down = half + soft, -np.sqrt((r + soft) ** 2 - (half + soft) ** 2)
        a = np.linspace(np.pi, np.arctan2(-down, -across), 9)
        edge = np.c_[across + soft * np.cos(a), down + soft * np.sin(a)]
        corner = half - 0.03, 0.03 - np.sqrt(r**2 - half**2)
        for side in (-1, 1):
            for k in range(0, 8, 2):
                part = np.vstack([corner, edge[k : k + 3][::-side]])
                self.add(part * (side, 1) + middle, colour, layer)

    def place(self, shape):
        p = shape.points
        return self.corner + p[:, :1] * self.right + p[:, 1:2] * self.up + p[:, 2:] * self.out

    def spot(self, shape):
        """where on the sheet each point lies, 0 to 1"""
        return shape.points[:, :2] / (self.width, self.height)


def hidden(things, buried, small=0.08):
    """small triangles that no light reaches lie inside something else; large ones may still show their middle"""
    corner = things.points[things.triangles]
    longest = np.linalg.norm(corner - np.roll(corner, 1, 1), axis=2).max(1)
    return buried[things.triangles].all(1) & (longest < small)


def looks_away(things, eyes, sway=0.35):
    """triangles of closed shapes that turn their back to every eye, to all places between them and up to `sway` metres beside"""
    t, count = things.triangles, len(things.points)
    edges = np.sort(np.vstack([t[:, :2], t[:, 1:], t[:, ::2]]), axis=1)
    shape = connected_components(coo_matrix((np.ones(len(edges)), edges.T), shape=(count, count)), directed=False)[1]
    edge, times = np.unique(edges, axis=0, return_counts=True)
    a, b, c = (things.points[t[:, i]] for i in range(3))
    out = np.cross(b - a, c - a)
    inside = np.bincount(shape[t[:, 0]], np.sum(out * (a - things.points.mean(0)), axis=1), shape.max() + 1)
    is_open = inside <= 0
    is_open[shape[edge[times != 2, 0]]] = True
    nearest = np.max([np.sum((np.array(eye) - a) * out, axis=1) for eye in eyes], axis=0)
    return ~is_open[shape[t[:, 0]]] & (nearest + sway * np.linalg.norm(out, axis=1) < 0)


class Stage:
    def __init__(self, name, **cameras):
        """cameras by name: dict(eye, target, angle = upright angle of view, near = nothing closer is drawn)"""
        self.name, self.cameras = name, cameras
        self.things, self.backdrop, self.soft, self.sheets, self.shades = [], [], [], [], []
        self.apart = {}
        self.is_backdrop_among_things = False  # one draw call less, for a place that has much apart
        self.spots = {}
        self.started = time.time()

    def spot(self, name, x, y, z=0, turn=0):
        """where a person or thing of the game belongs; turn in degrees, 0 = looks at the camera"""
        self.spots[name] = {'place': [x, z, -y], 'turn': turn}

    def add(self, *shapes):
        self.things += shapes

    def add_apart(self, name, shape):
        """a thing that the game can hide"""
        self.apart[name] = shape

    def add_backdrop(self, *shapes):
        self.backdrop += shapes

    def add_soft(self, *shapes):
        self.soft += shapes

    def add_shade(self, *shapes):
        """only throws a shadow: a wall with a window outside the picture"""
        self.shades += shapes

    def add_sheet(self, *sheets):
        self.sheets += sheets

    def write(self, path, look, picture=512, samples=128, with_normals=False, front_only=False, most=MOST_TRIANGLES):
        """bake the light described by look (see light.Look) and write the file.
        front_only: no camera ever goes round the things.
        most: triangles; there may be more where kit/unseen.py leaves many out afterwards"""
        things = join([*self.things, *self.apart.values()])
        seconds_shapes = time.time() - self.started
        rects = light.pack(self.sheets, picture)
        thing_light, buried, image = light.bake(things, self.sheets, rects, look, picture, samples, self.shades)
        petals = things.sheer > 0
        if petals.any():
            least = things.sheer[petals, None] * np.percentile(thing_light[petals], 90, axis=0)
            thing_light[petals] = np.maximum(thing_light[petals], least)
        meshes = []
        b = join(self.backdrop) if self.backdrop else None
        if b and not self.is_backdrop_among_things:
            meshes.append(glb.Mesh('backdrop', b.points, b.triangles, b.colours))
        if self.sheets:
            layers = [(sheet, layer, rect) for sheet, rect in zip(self.sheets, rects) for layer in sheet.layers]
            flat = join([layer for _, layer, _ in layers])
            where = np.vstack([sheet.place(layer) for sheet, layer, _ in layers])
            uv = np.vstack([light.on_picture(sheet.spot(layer), rect, picture) for sheet, layer, rect in layers])
            meshes.append(glb.Mesh('surfaces', where, flat.triangles, flat.colours, uv=uv, picture=image))
        lit = things.colours.copy()
        lit[:, :3] *= np.where(things.glow[:, None] > 0, 1, thing_light)
        around = normals(things.points, things.triangles) if with_normals else None
        shown = ~hidden(things, buried)
        if front_only:
            shown &= ~looks_away(things, [camera['eye'] for camera in self.cameras.values()])
        ends = np.cumsum([0, sum(len(s.triangles) for s in self.things), *(len(s.triangles) for s in self.apart.values())])
        for name, start, end in zip(['things', *self.apart], ends, ends[1:]):
            part = things.triangles[start:end][shown[start:end]]
            points, colours = things.points, lit
            if name == 'things' and b and self.is_backdrop_among_things:
                part = np.vstack([b.triangles + len(points), part])
                points, colours = np.vstack([points, b.points]), np.vstack([lit, b.colours])
            meshes.append(glb.used_only(glb.Mesh(name, points, part, colours, normals=around)))
        if self.soft:
            s = join(sorted(self.soft, key=lambda s: -s.points[:, 1].mean()))  # far ones first
            meshes.append(glb.Mesh('soft', s.points, s.triangles, s.colours, see_through=True))
        report = glb.write(path, meshes, self.notes(look))
        print(f'{self.name}: {report}, shapes {seconds_shapes:.1f} s, all {time.time() - self.started:.1f} s')
        if sum(len(m.triangles) for m in meshes) > most or os.path.getsize(path) > MOST_BYTES:
            raise ValueError(f'{self.name} is too heavy ({sum(len(m.triangles) for m in meshes)} triangles): leave something out or use fewer sides and lumps')

    def notes(self, look):
        """what the game wants to know about the room, kept inside the file (Y up, like the meshes)"""
        y_up = lambda p: [round(float(x), 3) for x in (p[0], p[2], -p[1])]
        cameras = {
            name: {'eye': y_up(c['eye']), 'target': y_up(c['target']), 'angle': c['angle'], 'near': c.get('near', 0.3)}
            for name, c in self.cameras.items()
        }
        light_ = {'sun_from': y_up(look.people_from or look.sun_from), 'sun': look.sun, 'sky': look.sky, 'shadow': look.people_shadow or look.shadow}
        return {'cameras': cameras, 'light': light_, 'spots': self.spots}
