"""The mouth from within: its dark room, and the sheet that teeth and tongue are painted on."""
import numpy as np
import face
import skeleton
from sdf import vec, ramp, fold
from skeleton import HEAD
from meshes import Mesh, grid_quads

MOUTH = np.array([.19, .05, .065])             # its dark, as a share of the lips' colour


def corner_web(q):
    """1 on the skin between the corners of the OPEN mouth and its dark room: it is as red as the lips."""
    return ramp(-.25, .05, face.beyond_the_corner(q)) * ramp(.55, .15, q[:, 1] + face.WEB)


def mouth_inside(p):
    """1 in the dark of the mouth, 0 on the lips."""
    q = p - HEAD
    depth = -face.closed_face(p)
    inside = ramp(.05, .35, depth) * ramp(4.0, 3.2, np.abs(q[:, 0])) * (q[:, 2] < -5.5) * (q[:, 1] < -4)
    return inside[:, None]


def painted_place(p, web):
    """The lips' inner edges are painted as the line where they meet, and what lies deeper as its middle: seen edge-on from afar, any change there would
    be a pale speck, the mean of the whole picture."""
    q, depth = p - HEAD, -face.closed_face(p)
    behind = ramp(.0, .12, depth) * (np.abs(q[:, 0]) < 4.2) * (q[:, 2] < -5.5) * (q[:, 2] > -13) * (q[:, 1] < -4)
    deep = ramp(.35, .85, depth)
    x = np.clip(q[:, 0], -2.8, 2.8) * (1 - deep)
    return p + behind[:, None] * (np.stack([x, -10.4 + 0 * x, face.smile_line(x) - .25 * web], -1) - q)


def smile_share(x, z):
    """How far the skin around the mouth follows its corners."""
    return .84 * np.exp(-((x - 3.5) / 1.9) ** 2 - ((z + 7.8) / 2.1) ** 2)


# A sheet closes the mouth right behind the lips; Teeth.frag paints teeth and tongue on it, and knows these numbers, too. From the upper lip's edge its
# three rows lie so far up at rest, and follow the jaw by such a share: from how far that draws each half out, the shader tells how wide a mouth is open.
ROWS, WITH_JAW = (.7, -.5, -.8), (0, .15, .95)
ROOM = 4.4                                  # half its width: it ends in the cheeks, however wide a mouth is


def mouth():
    """The sheet, from left to right and from its upper row down."""
    x, up = (a.ravel() for a in np.meshgrid(np.linspace(-ROOM, ROOM, 19), ROWS))
    points = HEAD + np.stack([x, -10.78 + .045 * x ** 2 + .4 * np.clip(np.abs(x) - 3, 0, None) ** 2 + .25 * (up < -.5), face.smile_line(x) + up], -1)
    sheet = Mesh(points, grid_quads(len(ROWS), 19)[:, ::-1])
    sheet.normals = np.tile(vec(0, -1, 0), (len(points), 1))                         # the shader asks from where one looks in
    sheet.depth, sheet.finger = np.repeat([1, .5, 0], 19), 8 * (x / ROOM / 2 + .5)          # its places up and across; columns of `Body`, which a mouth doesn't need
    return sheet


def mouth_weights(p):
    """Its ends rise with the corners of a smile, but less than the lips before them: teeth are a calm row."""
    x = fold(p - HEAD)[:, 0]
    jaw = np.repeat(WITH_JAW, len(p) // len(ROWS))
    jaw = np.minimum(jaw, .15 + .80 * ramp(3.5, 2.0, x))                                 # below the corners it would come out of the chin
    corner = .4 * np.minimum(smile_share(x, -8), 1 - np.maximum(jaw, face.mouth_opening(x)))
    w = skeleton.Weights(p)
    w.add('Head', 1 - jaw - corner)
    w.add('Jaw', jaw)
    w.both('Mouth', corner)
    return w.table
