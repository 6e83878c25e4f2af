"""The mouth from within: its dark room, teeth and tongue, and how they follow a smile."""
import numpy as np
import face
import skeleton
from sdf import vec, ramp, fold
from skeleton import HEAD
from meshes import loft, ball

TOOTH_ROW = 2.8                             # its height and half its width; Teeth.frag knows it, too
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


def mouth():
    """Teeth and tongue. The teeth hide closely behind the upper lip, or they would be white specks between closed ones, and come down with the jaw:
    however little it opens, a row of them is what one sees. The tongue lies so low that only a wide mouth shows it."""
    x = np.linspace(-2.8, 2.8, 17)                       # narrower than the smallest mouth, or they would shine through its corners
    low, high = .02 + .08 * x ** 2 + .2 * (x / 2.8) ** 8, 2.5 - .9 * (x / 3) ** 4          # above that line
    # Right behind the lips and flatter than a smile: from the side the upper lip would leave a single tooth to see.
    path = HEAD + np.stack([x, -10.62 + .12 * x ** 2, face.smile_line(x) + .01 * x ** 2 + (low + high) / 2], -1)
    teeth = loft(path, vec(0, -1, 0), (high - low) / 2, .22, 12, np.array([1, .98, .95]))
    lowest = teeth.points.reshape(-1, 13, 3)[..., 2].argmin(1)
    teeth.colour.reshape(-1, 13, 3)[np.arange(len(lowest)), lowest] *= (.66, .40, .38)          # a bright edge in a narrow gap would be a row of specks
    ends = ramp(2.3, 2.7, np.abs(teeth.points[:, :1] - HEAD[0]))
    teeth.colour = teeth.colour * (1 - ends * vec(.60, .84, .85))                        # they lie in the corners' shadow, and so do specks of them there
    tongue = ball(HEAD + vec(0, -8.1, face.MOUTH_HEIGHT - 1.5), (2.0, 1.9, .75), 7)
    tongue.colour = tongue.colour * (.48, .10, .10)                                     # as lips, for it shows between them
    for part in (teeth, tongue):
        part.normals = np.tile(vec(0, -1, 0), (len(part.points), 1))                         # the shader asks from where one looks in
    return teeth, tongue


def tooth_height(p):
    """From 0 where closed lips meet to 1, TOOTH_ROW higher."""
    q = p - HEAD
    return np.clip((q[:, 2] - face.smile_line(q[:, 0])) / TOOTH_ROW, 0, 1)


def tooth_weights(p):
    """Both ends of the row rise with the corners of a smile, as the lip before them does. Its lower edge comes down with the jaw, the upper one stays."""
    x = fold(p - HEAD)[:, 0]
    jaw = .89 * (1 - (x / 3.4) ** 4)
    corner = np.minimum(smile_share(x, -8), 1 - jaw)
    w = skeleton.Weights(p)
    down = jaw * (1 - tooth_height(p))
    w.add('Head', 1 - down - corner)
    w.add('Jaw', down)
    w.both('Mouth', corner)
    return w.table
