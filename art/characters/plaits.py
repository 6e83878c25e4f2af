"""Hair plaited in rows close to the head. Their form is smooth; what strands go over and under is painted (hair_pictures.plaits). Plaits that hang are braid() in curls.py."""
import numpy as np
import face
import sdf
from sdf import ramp
from locks import CENTRE, distance_to_hairline, way_around
from meshes import Mesh, grid_quads, outward


LINK = 2.5                                 # how long one crossing to the left and one to the right are, as a share of half the width
SIDES = np.radians([200, 152, 109, 71, 28, -20])          # of a row: its sides lie below the hair around it


def combed_part(mesh):
    """The lower half of the picture shows combed strands. Longer ones run up and down it."""
    mesh.uv = np.stack([mesh.uv[:, 0], .02 + .46 * (1 - np.abs(1 - mesh.uv[:, 1] % 2))], -1)
    return mesh


def plait_part(across, along):
    """Places in its upper half. across: from one side of a plait (-1) to the other; along: how many links from its beginning."""
    return np.stack([along, .755 + .24 * across], -1).reshape(-1, 2)


def three_strands(across, along):
    """For each strand of a plait at these places of it: how far they lie off its middle, how round it is there, and how high."""
    turn = 2 * np.pi * (np.asarray(along)[..., None] + np.arange(3)) / 3
    slant = .55 * np.cos(turn) * 2 * np.pi / 3 / LINK
    off = (np.asarray(across)[..., None] - .52 * np.sin(turn)) / (.50 * np.sqrt(1 + slant ** 2))
    back = np.sqrt(np.clip(1 - off ** 2, 0, 1))
    return off, back, np.where(off ** 2 < 1, .30 * np.sin(2 * turn) + .42 * back, -1)


def plaited_rows(middle, count, line):
    """Rows plaited close to the head, from the hairline up to this point of it."""
    turn, spread = np.linspace(0, 1, count * 8 + 1), np.pi / count
    reach = distance_to_hairline(middle, way_around(middle, turn), line) - .13
    rows = []
    for row in np.arange(count) / count:
        begin = np.interp(row + np.cos(SIDES) * .5 / count, turn, reach, period=1) - .13 * (1 - np.maximum(np.sin(SIDES), 0))
        if begin.max() > .47:
            rows.append(plaited_row(middle, row + np.cos(SIDES) * .5 / count, begin, spread))
    return rows


def plaited_row(middle, turn, begin, spread):
    """One of them. turn, begin: where each of its sides runs and begins; spread: half the angle between two rows."""
    steps = max(9, round((begin.max() - .36) * 11))
    far = begin - (begin - .36) * np.linspace(0, 1, steps)[:, None] ** 1.25
    way = np.cos(far)[..., None] * middle + np.sin(far)[..., None] * way_around(middle, turn)
    skull = sdf.march(face.skull, CENTRE, way.reshape(-1, 3)).reshape(way.shape)
    high = ramp(0, 1, (begin - far) * 4)                                   # it rises out of the hair before it
    points = skull + way * (.10 + high * (.22 + .62 * np.sin(SIDES)))[..., None]
    shade = np.array([.7, .9, 1, 1, .9, .7]) * (.88 + .12 * high)
    uv = plait_part(np.cos(SIDES) + 0 * far, np.log(np.tan(far / 2)) / (LINK * spread))             # rows get narrower on their way, and their links shorter
    return outward(Mesh(points.reshape(-1, 3), grid_quads(steps, len(SIDES)), uv, None, shade.reshape(-1, 1) * np.ones(3)))
