"""Moustaches for the groom's face: brushed hair that rises out of fine hair on the skin, as beards do."""
import numpy as np
from scipy.ndimage import gaussian_filter1d
import face
import sdf
from sdf import ramp, fold
from skeleton import HEAD, Weights
from meshes import Mesh, grid_quads, merge, smooth, soft_normals
from beards import BEARDS, beard, hold, lit_as_skin, whiskers

STRANDS = 19                                               # columns of each half's mesh
FRINGE = .24, .38                                          # how far fine hair reaches over the upper and the lower edge

# half of a moustache, from the middle outwards: x, height over the line of the lips, half width
MOUSTACHES = {
    'bearded': [(.1, 1.45, .7), (1.6, 1.3, .85), (3.2, .75, .95), (4.6, -.6, .9), (5.2, -2.0, .5)],
    'walrus': [(.1, 1.75, .75), (1.6, 1.5, 1.05), (3.3, .85, .95), (4.9, -.5, .4)],
    'waves': [(.1, 1.6, .5), (1.6, 1.75, .8), (3.4, 1.0, .6), (5.2, .9, .12)],
    'straight': [(.1, 1.45, .40), (1.8, 1.5, .55), (3.6, 1.15, .30), (4.4, .9, .10)],
    'handlebar': [(.1, 1.6, .55), (1.8, 1.6, .8), (3.7, .8, .55), (5.3, .95, .30), (6.1, 1.7, .08)],
    'horseshoe': [(.1, 1.6, .55), (2.2, 1.6, .8), (4.1, .4, .85), (4.55, -1.9, .7), (4.0, -3.9, .3)],
    'bushy': [(.1, 1.55, .85), (1.4, 1.6, 1.05), (2.8, 1.05, .85), (4.1, .25, .4)],
    'pencil': [(.4, 1.3, .24), (1.8, 1.4, .32), (3.4, 1.1, .26), (4.4, .8, .10)],
    'grand': [(.1, 1.8, .8), (1.8, 1.8, 1.25), (4.0, 1.1, 1.05), (6.0, 1.0, .5), (6.8, 1.6, .12)],
    'curled': [(.1, 1.5, .5), (1.8, 1.5, .7), (3.7, .7, .45), (5.2, .8, .28), (6.0, 1.6, .22), (5.5, 2.45, .18), (4.75, 2.0, .12)],
}


def hold_stiff(points):
    """Above the lips a moustache bends less than they do, and an open jaw draws its tips down: otherwise these would kink up to the eyes in a laugh."""
    q = fold(points - HEAD)
    x, hanging = q[:, 0], ramp(.3, -1, q[:, 2] - face.smile_line(np.minimum(q[:, 0], 3.6)))[:, None]
    stiff = Weights(points)
    stiff.add('Head', np.ones(len(points)))
    stiff.take('Mouth', .25 * ramp(.5, 3.2, x))
    stiff.take('Jaw', .37 * ramp(1.5, 5.5, x))
    return hold(points) * hanging + stiff.table * (1 - hanging)


def moustache(body, form, colour):
    keys = np.array(MOUSTACHES[form], float)
    in_one = keys[0, 0] < .2                               # both halves meet below the nose
    if in_one:
        keys[0, 0] = 0
    way, part = smooth(keys, 120), np.linspace(0, 1, 120)
    way[:, 1] += gaussian_filter1d(face.smile_line(np.minimum(way[:, 0], 3.6)), 12)
    way[:, 2] *= np.sqrt(ramp(1.005, .72, part) * (1 if in_one else ramp(-.01, .25, part)))              # no end is cut off
    edges = ((1, .65, .3), (-.3, -.65, -1))[:1 if form == 'bearded' else 2]                               # below, a beard has fine hair of its own
    fine = merge([fine_hair(way, rows) for rows in edges])
    pieces = [whiskers(both(half), colour, shines=shines, held=hold_stiff) for half, shines in ((thick_hair(way), True), (fine, form != 'bearded'))]
    pieces[1].material |= dict(texture='first_hair', clear='one side')
    return pieces


def beard_and_moustache(body, form, colour):
    own = moustache(body, 'bearded', colour) if BEARDS.get(form, {}).get('closed') else []
    return beard(body, form, colour) + own


def both(half):
    whole = merge([half, half.mirrored()])
    whole.normals = soft_normals(whole.points, whole.triangles)
    lit_as_skin(whole, face.plain_face)                    # the upper lip would draw a line of light
    return whole


def thick_hair(way):
    rows = np.array([.82, .58, .2, -.25, -.62, -.82])
    skin, width = brushed(way, rows)
    strand = np.arange(STRANDS)[:, None]
    crease = (1 - np.abs(np.sin(np.pi * strand / 3)) ** .7) * (1 - strand / (STRANDS - 1)) ** .5           # ever shallower to the tip
    high = (.26 + .5 * np.minimum(width, 1.1)) * (1 - .25 * crease) * np.clip(1 - np.abs(rows / .82) ** 2.2, 0, 1) ** .8
    light = (.83 - .23 * crease) * np.interp(rows, [-.82, -.4], [.8, 1])
    return strands(skin, .15 + high, .2 + .3 * (1 - rows), light, tiles=2)


def fine_hair(way, rows):
    """One edge's. It lies so far off the skin that cheeks don't come through in a laugh."""
    skin, width = brushed(way, rows)
    return strands(skin, .3 + 0 * width, np.interp(np.abs(rows), [.3, .65, 1], [.9, .74, .34]), np.interp(rows, [-.7, .7], [.74, .86]), tiles=5)


def brushed(way, rows):
    """Places on the skin for strands that run from the upper edge (row 1) down to the lower one (row -1), ever further out, until all of them end
    in the tip; and how wide the moustache is there."""
    along = np.gradient(way[:, :2], axis=0)
    if way[0, 0] == 0:
        along[0, 1] = 0                                    # no notch between the halves
    along /= np.linalg.norm(along, axis=1, keepdims=True)
    far = np.r_[0, np.cumsum(np.hypot(*np.diff(way[:, :2], axis=0).T))]
    strand = np.linspace(0, 1, STRANDS)[:, None]
    top, low = strand ** 1.4 * far[-1], (1 - (1 - strand) ** 1.6) * far[-1]
    x, z, width, ax, az = (np.interp(top + (low - top) * (1 - np.array(rows)) / 2, far, column) for column in (*way.T, *along.T))
    fringe = np.interp(rows, [-1, -.99, .99, 1], [-FRINGE[1], 0, 0, FRINGE[0]])
    reach = rows * width + fringe * np.minimum(width / .5, 1)
    return face.on_face((x - az * reach).ravel(), (z + ax * reach).ravel()), width


def strands(skin, high, v, light, tiles):
    """high: how far off the skin; tiles: how often the texture repeats from the middle to the tip."""
    u, v, light = np.broadcast_arrays(np.arange(STRANDS)[:, None] * tiles / STRANDS + .17, v, light)        # from where hair is thick
    points = skin + sdf.normals(face.plain_face, skin) * high.reshape(-1, 1)
    return Mesh(points, grid_quads(*u.shape), np.stack([u, v], -1).reshape(-1, 2), None, light.reshape(-1, 1) * np.ones(3))
