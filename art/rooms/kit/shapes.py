"""Soft shapes made from numbers (metres, Z up, +Y away from the camera).

A Shape holds points, triangles and a colour for each point. Its methods change it and
return it, so calls chain:  box(1, .5, .04).paint('#8FD8C1').move(z=.7)
"""
import sys
from pathlib import Path
import numpy as np

sys.path.append(str(Path(__file__).resolve().parents[2] / 'kit'))
from geometry import grid_quads, inside_out, normals, smooth, soft_normals, split_quads, stacked_triangles  # noqa: E402,F401


def rgb(colour):
    """'#F0789F' or three numbers -> three numbers from 0 to 1, as shown on the screen"""
    if isinstance(colour, str):
        return np.array([int(colour[i : i + 2], 16) / 255 for i in (1, 3, 5)])
    return np.asarray(colour, float)


def mix(a, b, t):
    return rgb(a) * (1 - t) + rgb(b) * t


class Shape:
    def __init__(self, points, triangles):
        self.points = np.asarray(points, float).reshape(-1, 3)
        self.triangles = np.asarray(triangles, int).reshape(-1, 3)
        self.colours = np.ones((len(self.points), 4))  # red, green, blue, opacity
        self.glow = np.zeros(len(self.points))  # above 0: shines by itself, with this strength
        self.thin = np.zeros(len(self.points), bool)  # ribbons and icing: throw no shadow on what they lie on
        self.sheer = np.zeros(len(self.points))  # petals: light shines through them, so that they have this share of what others get

    def copy(self):
        new = Shape(self.points.copy(), self.triangles.copy())
        new.colours, new.glow, new.thin, new.sheer = self.colours.copy(), self.glow.copy(), self.thin.copy(), self.sheer.copy()
        return new

    def move(self, x=0, y=0, z=0):
        self.points = self.points + (x, y, z)
        return self

    def size(self, x=1, y=None, z=None):
        self.points = self.points * (x, x if y is None else y, x if z is None else z)
        return self

    def turn(self, degrees, axis='z'):
        a, b = {'x': (1, 2), 'y': (2, 0), 'z': (0, 1)}[axis]
        c, s = np.cos(np.radians(degrees)), np.sin(np.radians(degrees))
        p = self.points.copy()
        p[:, a] = self.points[:, a] * c - self.points[:, b] * s
        p[:, b] = self.points[:, a] * s + self.points[:, b] * c
        self.points = p
        return self

    def face(self, direction):
        """turn the shape's top (Z) towards a direction; its Y stays as upright as it can"""
        z = np.asarray(direction, float) / np.linalg.norm(direction)
        x = np.cross((0, 0, 1) if abs(z[2]) < 0.95 else (0, 1, 0), z)
        x /= np.linalg.norm(x)
        self.points = self.points @ np.array([x, np.cross(z, x), z])
        return self

    def bend(self, rule):
        """rule(x, y, z) gives the three new coordinates"""
        self.points = np.stack(np.broadcast_arrays(*rule(*self.points.T)), -1).astype(float)
        return self

    def flip(self):
        self.triangles = self.triangles[:, ::-1]
        return self

    def outward(self):
        """closed shapes: make sure the outside is the lit side (a mirrored or bent shape may be inside out)"""
        return self.flip() if inside_out(self.points, self.triangles) else self

    def facing(self, direction):
        """open sheets: the lit side looks roughly this way"""
        a, b, c = (self.points[self.triangles[:, i]] for i in range(3))
        return self.flip() if np.sum(np.cross(b - a, c - a) @ np.asarray(direction, float)) < 0 else self

    def paint(self, colour, top=None, axis=2):
        """one colour, or a soft change from the low end to the high end"""
        self.colours[:, :3] = rgb(colour)
        if top is not None:
            h = self.points[:, axis]
            t = ((h - h.min()) / (np.ptp(h) + 1e-9))[:, None]
            self.colours[:, :3] = rgb(colour) * (1 - t) + rgb(top) * t
        return self

    def shine(self, strength=1.0):
        self.glow[:] = strength
        return self

    def bright(self):
        """always shown in its full colour, whatever the light: confetti, small marks"""
        return self.shine(0.01)

    def let_through(self, least=0.84):
        """thin as a petal: its back is never dark"""
        self.sheer[:] = least
        return self

    def trim(self):
        """lies close on something else: its shadow there would only look like dirt"""
        self.thin[:] = True
        return self


def join(*shapes):
    """one Shape from many (or from a list)"""
    if len(shapes) == 1 and not isinstance(shapes[0], Shape):
        shapes = list(shapes[0])
    new = Shape(np.vstack([s.points for s in shapes]), stacked_triangles(shapes))
    new.colours = np.vstack([s.colours for s in shapes])
    new.glow = np.hstack([s.glow for s in shapes])
    new.thin = np.hstack([s.thin for s in shapes])
    new.sheer = np.hstack([s.sheer for s in shapes])
    return new


def weld(shape, gap=1e-5):
    """points in the same place become one, so that light and curves run on smoothly"""
    _, first, new = np.unique(np.round(shape.points / gap), axis=0, return_index=True, return_inverse=True)
    t = new.reshape(-1)[shape.triangles]
    t = t[(t[:, 0] != t[:, 1]) & (t[:, 1] != t[:, 2]) & (t[:, 2] != t[:, 0])]
    out = Shape(shape.points[first], t)
    out.colours, out.glow, out.thin, out.sheer = shape.colours[first], shape.glow[first], shape.thin[first], shape.sheer[first]
    return out


def grid(points):
    """rows x columns x 3 points -> a Shape"""
    return Shape(points, split_quads(grid_quads(*points.shape[:2])))

def patch(rule, across, along, u=(0, 1), v=(0, 1)):
    """a curved sheet: rule(u, v) gives x, y, z"""
    v_, u_ = np.meshgrid(np.linspace(*v, along + 1), np.linspace(*u, across + 1), indexing='ij')
    return weld(grid(np.stack(np.broadcast_arrays(*rule(u_, v_)), -1).astype(float)))


def _steps(half, r, cell, bends):
    flat = np.linspace(-half + r, half - r, max(1, int(np.ceil((2 * half - 2 * r) / cell))) + 1)
    bend = half - r + r * np.tan(np.linspace(0, np.pi / 4, bends + 1))[1:]
    return np.hstack([-bend[::-1], flat, bend])


def box(width, depth, height, r=0.02, cell=0.5, bends=1):
    """rounded box standing on the ground; cell = longest stretch between points (small = finer baked light), bends: more make it rounder"""
    half = np.array([width, depth, height]) / 2
    r = min(r, *(half * 0.98))
    steps = [_steps(h, r, cell, bends) for h in half]
    sides = []
    for axis in range(3):
        a, b = (axis + 1) % 3, (axis + 2) % 3
        for sign in (-1, 1):
            p = np.empty((len(steps[a]), len(steps[b]), 3))
            p[..., a], p[..., b], p[..., axis] = steps[a][:, None], steps[b][None], sign * half[axis]
            sides.append(grid(p if sign < 0 else p[::-1]))
    s = weld(join(sides))
    core = np.clip(s.points, -half + r, half - r)
    out = s.points - core
    s.points = core + out / np.linalg.norm(out, axis=1, keepdims=True) * r
    return s.move(z=half[2])


def round_corners(width, depth, r, cell=0.08, bends=4):
    """a closed outline (x, y)"""
    half = np.array([width, depth]) / 2
    a, b = (_steps(h, r, cell, bends) for h in half)
    sides = ((a, -half[1]), (half[0], b), (a[::-1], half[1]), (-half[0], b[::-1]))
    o = np.vstack([np.stack(np.broadcast_arrays(*side), -1)[:-1] for side in sides])
    core = np.clip(o, r - half, half - r)
    return core + (o - core) / np.linalg.norm(o - core, axis=1, keepdims=True) * r


def turned(profile, sides=16, curve=0, wave=None):
    """a shape from the potter's wheel: profile = (radius, height) from bottom to top.
    curve: that many points of a soft line through the profile; wave(angle, t) multiplies the radius"""
    p = smooth(profile, curve) if curve else np.asarray(profile, float)
    a = np.linspace(0, 2 * np.pi, sides + 1)[None]
    radius = np.maximum(p[:, :1], 0) * (1 if wave is None else wave(a, np.linspace(0, 1, len(p))[:, None]))
    return weld(grid(np.stack(np.broadcast_arrays(np.cos(a) * radius, np.sin(a) * radius, p[:, 1:]), -1))).outward()


def ball(r=0.5, sides=10, rings=6, flat=1.0):
    a = np.linspace(-np.pi / 2, np.pi / 2, rings + 1)
    return turned(np.stack([np.cos(a) * r, np.sin(a) * r * flat], 1), sides)


def tube(path, radius, sides=6, closed_ends=True):
    """a rope, leg or wire along points; radius may be one number or one a point"""
    p = np.asarray(path, float)
    along = np.gradient(p, axis=0)
    along /= np.linalg.norm(along, axis=1, keepdims=True) + 1e-9
    upright = np.where(np.abs(along[:, 2:]) > 0.95, (1, 0, 0), (0, 0, 1.0))
    side = np.cross(upright, along)
    side /= np.linalg.norm(side, axis=1, keepdims=True) + 1e-9
    flips = np.where(np.sum(side[1:] * side[:-1], axis=1) < 0, -1, 1)  # a path that turns upright must not twist the skin
    side[1:] *= np.cumprod(flips)[:, None]
    up = np.cross(along, side)
    r = np.broadcast_to(np.asarray(radius, float), len(p))
    if closed_ends:
        p, side, up = (np.vstack([x[:1], x, x[-1:]]) for x in (p, side, up))
        r = np.hstack([0, r, 0])
    a = np.linspace(0, 2 * np.pi, sides + 1)[None, :, None]
    return weld(grid(p[:, None] + (side[:, None] * np.cos(a) + up[:, None] * np.sin(a)) * r[:, None, None])).outward()


def hoop(r, thick, sides=32, around=8):
    """a ring standing upright, seen round from -Y"""

    def rule(u, v):
        a, b = u * 2 * np.pi, v * 2 * np.pi
        reach = r + thick * np.cos(b)
        return np.cos(a) * reach, np.sin(b) * thick, np.sin(a) * reach

    return patch(rule, sides, around).outward()


def cut_out(outline, thick=0.01, r=None, layers=1, fine=False):
    """paper or dough cut along a closed outline (x, y), lying flat, with soft edges; its middle must see the whole outline.
    layers: points up the side; fine: rounder edges"""
    o = np.asarray(outline, float)
    o = np.vstack([o, o[:1]])
    middle = o[:-1].mean(0)
    size = np.abs(o - middle).max()
    r = min(thick / 2, size * 0.3) if r is None else r
    inset = middle + (o - middle) * (1 - r / size)
    nearly = inset * 0.293 + o * 0.707
    rows = [(middle + (inset - middle) * 0, 0), (inset, 0), (o, r)]
    rows += [(o, r + (thick - 2 * r) * k / layers) for k in range(1, layers + 1) if thick > 2 * r + 1e-6]
    if fine:
        rows += [(nearly, thick - r * 0.293)]
    rows += [(inset, thick), (middle + (inset - middle) * 0, thick)]
    return weld(grid(np.stack([np.c_[xy, np.full(len(xy), z)] for xy, z in rows]))).outward()


def heart_outline(size=1.0, points=24):
    t = np.linspace(0, 2 * np.pi, points, endpoint=False)
    return np.c_[16 * np.sin(t) ** 3, 13 * np.cos(t) - 5 * np.cos(2 * t) - 2 * np.cos(3 * t) - np.cos(4 * t)] * size / 32


def star_outline(size=1.0, tips=5, depth=0.5):
    a = np.arange(tips * 2) * np.pi / tips + np.pi / 2
    r = np.where(np.arange(tips * 2) % 2, depth, 1) * size / 2
    return np.c_[np.cos(a) * r, np.sin(a) * r]


def round_outline(size=1.0, points=20, power=2.0):
    """power 2 = circle, 5 = soft square"""
    a = np.linspace(0, 2 * np.pi, points, endpoint=False)
    r = (np.abs(np.cos(a)) ** power + np.abs(np.sin(a)) ** power) ** (-1 / power) * size / 2
    return np.c_[np.cos(a) * r, np.sin(a) * r]
