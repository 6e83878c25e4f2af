"""Pieces of a guest: triangles that a crowd merges, dyed, sewn and thinned out."""
import numpy as np
import bpy
from mathutils import Vector
from mathutils.kdtree import KDTree
import glb
from scipy.spatial import cKDTree
from revels import BODY, HAND, OTHER_ARM
from shapes import rgb

SHARP = ('Head', 'EyeBall')
GROOVE = 0.03  # metres around a point of a hem


class Piece:
    """triangles; each point has a colour (an amount of light) and tells how much it goes with each part from HEAD on. Y up"""

    def __init__(self, name, points, triangles, colours, loose=(0, 0, 0), share=0.14):
        self.name, self.points, self.triangles, self.colours, self.share = name, points, triangles, colours, share
        self.loose = np.zeros((len(points), OTHER_ARM))
        self.loose[:, : np.shape(loose)[-1]] = loose
        self.at = np.full((len(points), 2), np.nan)  # in the picture of a face; infinite: bare skin beside it
        self.strands = np.full((len(points), 2), np.nan)  # in the picture of hair
        self.seams = np.zeros(len(points), bool)  # where cloth ends in a hem

    def keep(self, triangles):
        used, new = np.unique(triangles, return_inverse=True)
        out = Piece(self.name, self.points[used], new.reshape(-1, 3), self.colours[used], self.loose[used], self.share)
        out.at, out.strands, out.seams = self.at[used], self.strands[used], self.seams[used]
        return out


def of_shape(shape, loose=(0, 0, 0)):
    """things from the kit, which count Z up; they are light enough as they are"""
    return Piece('finery', glb.y_up(shape.points), shape.triangles, np.clip(shape.colours[:, :3], 0, 1) ** 2, loose, None)


def dyed(colours, colour):
    """another cloth with the same folds"""
    bright = np.nanmean(colours, 1, keepdims=True)
    return rgb(colour) ** 2 * np.clip(bright / np.nanquantile(bright, 0.75), 0.5, 1.12)


def sewn(piece, facing):
    """Models are cut open where their pictures end: without a picture that would only be a crease in the light. The two sides of cloth stay apart, and so do ends of strands."""
    _, first, place = np.unique(np.round(piece.points, 4), axis=0, return_index=True, return_inverse=True)
    place = place.reshape(-1)
    is_behind = np.einsum('ni,ni->n', facing, facing[first][place]) < 0.3
    apart = np.c_[place * 2 + is_behind, np.round(np.nan_to_num(piece.strands) * 2000)]
    _, first, new = np.unique(apart, axis=0, return_index=True, return_inverse=True)
    triangles = new.reshape(-1)[piece.triangles]
    triangles = triangles[(triangles != np.roll(triangles, 1, 1)).all(1)]
    out = Piece(piece.name, piece.points[first], triangles, piece.colours[first], piece.loose[first], piece.share)
    out.made, out.strands, out.seams = piece.made[first], piece.strands[first], piece.seams[first]
    return out


def without_creases(points, around, chosen):
    """normals of hair, which is cut open where strands end: points at one place look the same way unless they belong to two sides"""
    _, place = np.unique(np.round(points[chosen], 5), axis=0, return_inverse=True)
    own, place = around[chosen], place.reshape(-1)
    mean = np.stack([np.bincount(place, column) for column in own.T], 1)[place]
    mean /= np.linalg.norm(mean, axis=1, keepdims=True) + 1e-9
    around[chosen] = np.where(np.einsum('ni,ni->n', own, mean)[:, None] > 0.3, mean, own)


def without_grooves(points, around, chosen):
    """normals of hems, which so few triangles turn into broken dark lines: they look where the cloth around them does"""
    tree = cKDTree(points[chosen])
    beside = tree.sparse_distance_matrix(tree, GROOVE, output_type='coo_matrix')
    alike = np.einsum('ni,ni->n', around[chosen][beside.row], around[chosen][beside.col]) > -0.1
    mean = np.stack([np.bincount(beside.row[alike], column[beside.col[alike]], len(chosen)) for column in around[chosen].T], 1)
    around[chosen] = mean / (np.linalg.norm(mean, axis=1, keepdims=True) + 1e-9)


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
