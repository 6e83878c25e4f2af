"""Meshes as plain arrays, and the few ways to make them: lofted strands, rings of cloth, balls, sculptures."""
import sys
from pathlib import Path
import numpy as np
import sdf

sys.path.append(str(Path(__file__).resolve().parents[1] / 'kit'))
from geometry import grid_quads, inside_out, smooth, soft_normals, split_quads, stacked_triangles      # noqa: E402,F401


class Mesh:
    """points (n, 3), triangles (m, 3); everything else has one row a point and may be missing."""

    def __init__(self, points, faces, uv=None, normals=None, colour=None):
        self.points = np.asarray(points, float)
        self.triangles = split_quads(np.asarray(faces))
        n = len(self.points)
        self.uv = np.zeros((n, 2)) if uv is None else np.asarray(uv, float)
        self.colour = np.ones((n, 3)) if colour is None else colour
        self.normals = normals
        self.weights = None
        self.shapes = None
        self.name, self.material = '', None

    def finish(self, name, material, weights):
        """Name it, dress it, and bind it to the skeleton: weights is a table, or a function of the points."""
        self.name, self.material = name, material
        self.weights = weights(self.points) if callable(weights) else weights         # None for props that nobody wears
        if self.normals is None:
            self.normals = soft_normals(self.points, self.triangles)
        return self

    def mirrored(self):
        flip = sdf.vec(-1, 1, 1)
        normals = None if self.normals is None else self.normals * flip
        return Mesh(self.points * flip, self.triangles[:, ::-1], self.uv, normals, self.colour)

    def keep(self, wanted):
        """Only the triangles marked True, and the points that they need."""
        triangles = self.triangles[wanted]
        used = np.unique(triangles)
        number = np.zeros(len(self.points), int)
        number[used] = np.arange(len(used))
        normals = None if self.normals is None else self.normals[used]
        part = Mesh(self.points[used], number[triangles], self.uv[used], normals, self.colour[used])
        part.material = self.material
        part.weights = None if self.weights is None else self.weights[used]
        return part

    def split(self, level):
        """Cuts all triangles in two where the points' level changes its sign."""
        above = level > 0
        count = above[self.triangles].sum(1)
        crossed = (count == 1) | (count == 2)
        cut = self.triangles[crossed]
        alone = (above[cut] == (count[crossed] == 1)[:, None]).argmax(1)                # the corner that has a side to itself comes first
        cut = np.take_along_axis(cut, (alone[:, None] + np.arange(3)) % 3, 1)
        edges, number = np.unique(np.sort(np.vstack([cut[:, [0, 1]], cut[:, [0, 2]]]), 1), axis=0, return_inverse=True)
        a, b = edges.T
        share = (level[a] / (level[a] - level[b]))[:, None]
        points, uv, normals, colour = (None if old is None else np.vstack([old, old[a] * (1 - share) + old[b] * share])
                                       for old in (self.points, self.uv, self.normals, self.colour))
        if normals is not None:
            normals /= np.linalg.norm(normals, axis=1, keepdims=True)
        one, other = number.reshape(2, -1) + len(self.points)
        first, second, third = cut.T
        parts = [(first, one, other), (one, second, third), (one, third, other)]
        return Mesh(points, np.vstack([self.triangles[~crossed], *(np.stack(part, 1) for part in parts)]), uv, normals, colour)

    def finer(self, wanted):
        """Halves the sides of the triangles marked True, and cuts their neighbours to match. The new points still lie on the old sides."""
        t = self.triangles
        sides, number = np.unique(np.sort(np.stack([t[:, [1, 2]], t[:, [2, 0]], t[:, [0, 1]]], 1), 2).reshape(-1, 2), axis=0, return_inverse=True)
        number, halved = number.reshape(-1, 3), np.zeros(len(sides), bool)          # each side lies opposite the corner of the same column
        halved[number[wanted]] = True
        points, uv, normals, colour = (None if old is None else np.vstack([old, old[sides[halved]].mean(1)]) for old in (self.points, self.uv, self.normals, self.colour))
        middle, cuts = (len(self.points) + np.cumsum(halved) - 1)[number], halved[number]
        count, parts = cuts.sum(1), [t[~cuts.any(1)]]
        for sort in 1, 2, 3:
            some = count == sort
            first = (cuts[some] == (sort == 1)).argmax(1) if sort < 3 else np.zeros(some.sum(), int)          # the side that differs comes first
            order = (first[:, None] + np.arange(3)) % 3
            (a, b, c), (x, y, z) = np.take_along_axis(t[some], order, 1).T, np.take_along_axis(middle[some], order, 1).T
            cut = {1: [(a, b, x), (a, x, c)], 2: [(a, z, y), (z, b, c), (z, c, y)], 3: [(a, z, y), (b, x, z), (c, y, x), (x, y, z)]}[sort]
            parts += [np.stack(corners, 1) for corners in cut]
        return Mesh(points, np.vstack(parts), uv, normals, colour)

    def middles(self):
        return self.points[self.triangles].mean(1)


def outward(mesh):
    """Turn the triangles so that they look away from the middle."""
    if inside_out(mesh.points, mesh.triangles):
        mesh.triangles = mesh.triangles[:, ::-1]
    return mesh


def merge(parts):
    normals = None if any(p.normals is None for p in parts) else np.vstack([p.normals for p in parts])
    return Mesh(np.vstack([p.points for p in parts]), stacked_triangles(parts), np.vstack([p.uv for p in parts]),
                normals, np.vstack([p.colour for p in parts]))


# ---- strands ----------------------------------------------------------------
def loft(path, up, width, thickness, sides=10, colour=None, rounder=0.0):
    """A strand along the path with round ends: 'up' is the side on which it is flat. Widths may change on the way.

    rounder: how much closer its corners are on that side than on the other, which nobody sees."""
    path = np.asarray(path, float)
    n = len(path)
    up = np.broadcast_to(np.asarray(up, float), path.shape)
    width, thickness = np.broadcast_to(width, n), np.broadcast_to(thickness, n)
    closed = np.linalg.norm(path[0] - path[-1]) < 1e-3
    if not closed:
        path, up, width, thickness = round_ends(path, up, width, thickness)
        n = len(path)
    along = np.gradient(path, axis=0)
    if closed:                                          # a ring goes on where it began
        along[0] = along[-1] = path[1] - path[-2]
        up = np.vstack([up[:-1], up[:1]])
    along /= np.linalg.norm(along, axis=1, keepdims=True) + 1e-9
    across = np.cross(along, up)
    across /= np.linalg.norm(across, axis=1, keepdims=True) + 1e-9
    up = np.cross(across, along)
    turn = np.linspace(0, 2 * np.pi, sides + 1)
    corner = (turn + rounder * np.cos(turn))[:, None]
    ring = (across[:, None] * np.cos(corner) * width[:, None, None]
            + up[:, None] * np.sin(corner) * thickness[:, None, None])
    points = path[:, None] + ring
    points[:, -1] = points[:, 0]                        # seams close to the last digit, or lighter forms for the distance would gape there
    if closed:
        points[-1] = points[0]
    u, v = np.meshgrid(np.abs(turn / np.pi - 1), np.linspace(0, 1, n))
    tube = Mesh(points.reshape(-1, 3), grid_quads(n, sides + 1), np.stack([u, v], -1).reshape(-1, 2))
    if colour is not None:
        tube.colour = tube.colour * colour
    return outward(tube)


def round_ends(path, up, width, thickness):
    """Half a ball at each end, three rings each."""
    size = np.array([1.0, .75, .02])                    # how wide the rings are ...
    reach = np.array([0, .66, 1.0])                     # ... and how far out they lie
    for _ in range(2):                                  # one end, then the other
        way = path[0] - path[1]
        way /= np.linalg.norm(way) + 1e-9
        radius = min(width[0], thickness[0] * 1.6)
        cap = path[0] + way * (reach * radius)[::-1, None]
        path = np.vstack([cap, path[1:]])[::-1]
        up = np.vstack([up[[0, 0, 0]], up[1:]])[::-1]
        width = np.r_[(size * width[0])[::-1], width[1:]][::-1]
        thickness = np.r_[(size * thickness[0])[::-1], thickness[1:]][::-1]
    return path, up, width, thickness


def sheet(points):
    """A grid of points (rows, columns, 3) as cloth, texture upright."""
    rows, columns = points.shape[:2]
    u, v = np.meshgrid(np.linspace(0, 1, columns), np.linspace(1, 0, rows))
    return Mesh(points.reshape(-1, 3), grid_quads(rows, columns), np.stack([u, v], -1).reshape(-1, 2))


def ball(centre, radii, detail=6):
    a, b = np.meshgrid(np.linspace(0, np.pi, detail + 1), np.linspace(0, 2 * np.pi, detail * 2 + 1), indexing='ij')
    unit = np.stack([np.sin(a) * np.cos(b), np.sin(a) * np.sin(b), np.cos(a)], -1).reshape(-1, 3)
    uv = np.stack([b / 6.2832, a / 3.1416], -1).reshape(-1, 2)
    return outward(Mesh(unit * radii + centre, grid_quads(detail + 1, detail * 2 + 1), uv))


def disc(centre, size, thick, sides=10):
    """A round button that lies before the chest."""
    turn = np.linspace(0, 2 * np.pi, sides + 1)
    rings = np.array([(.02, 1), (.74, .9), (1, -.1)])                # how wide, and how far out
    across, out = size * rings[:, :1], thick * rings[:, 1:]
    points = np.stack([across * np.sin(turn), -out + 0 * turn, across * np.cos(turn)], -1) + centre
    return outward(Mesh(points.reshape(-1, 3), grid_quads(*points.shape[:2])))


# ---- sculptures -------------------------------------------------------------
def sculpt(shape, low, high, step, count, detail=None, shade=.55, reach=3.0, snap=2):
    """Mesh a signed-distance shape, thin it out to 'count' points, and bake the soft shadow of its creases.

    detail(points) may give 0 where the mesh must stay fine and 1 where it may become coarse."""
    points, quads = sdf.mesh(shape, low, high, step)
    points = sdf.project(shape, points, 1, step)
    triangles = split_quads(quads)
    if count < len(points):
        points, triangles = thin_out(points, triangles, count, detail)
        points = sdf.project(shape, points, snap, .12)
    normals = sdf.normals(shape, points)
    light = shade + (1 - shade) * sdf.openness(shape, points, normals, reach)
    return Mesh(points, triangles, None, normals, light[:, None] * np.ones(3))


def thin_out(points, triangles, count, detail=None):
    """Fewer points by Blender's collapse, which keeps the form."""
    import bpy
    data = bpy.data.meshes.new('thin')
    data.from_pydata(points.tolist(), [], triangles.tolist())
    thing = bpy.data.objects.new('thin', data)
    bpy.context.collection.objects.link(thing)
    modifier = thing.modifiers.new('thin', 'DECIMATE')
    modifier.ratio = count / len(points)
    if detail is not None:
        group = thing.vertex_groups.new(name='coarse')
        level = np.round(detail(points) * 4).astype(int)
        for value in range(1, 5):
            group.add(np.nonzero(level == value)[0].tolist(), value / 4, 'REPLACE')
        modifier.vertex_group = 'coarse'
        modifier.vertex_group_factor = 1.0
    result = thing.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh()
    result.calc_loop_triangles()
    new_points = np.empty(len(result.vertices) * 3)
    new_triangles = np.empty(len(result.loop_triangles) * 3, int)
    result.vertices.foreach_get('co', new_points)
    result.loop_triangles.foreach_get('vertices', new_triangles)
    bpy.data.objects.remove(thing)
    return new_points.reshape(-1, 3), new_triangles.reshape(-1, 3)


def lay_corners(mesh, u, v):
    """Texture places for each triangle's corners; points that get several of them are doubled."""
    rows = np.stack([mesh.triangles, u * 4096, v * 4096], -1).reshape(-1, 3).round()
    rows, number = np.unique(rows, axis=0, return_inverse=True)
    old = rows[:, 0].astype(int)
    laid = Mesh(mesh.points[old], number.reshape(-1, 3), rows[:, 1:] / 4096, None if mesh.normals is None else mesh.normals[old], mesh.colour[old])
    if mesh.normals is None:
        laid.normals = soft_normals(mesh.points, mesh.triangles)[old]
    return laid
