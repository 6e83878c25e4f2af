"""A shop one can look into: an opening in a house's wall, the warm room behind it, and glass that mirrors the sky. All look to -Y"""
import numpy as np
from closet import hat_box
from cloth import curtain
from colours import *
from furniture import table_lamp
from shapes import Shape, box, join, mix, patch


def opened(house, left, right, low, high, front):
    """cuts a window into the wall at y = front; its points move to the window's edges, so that these are straight"""
    wall = np.abs(house.points[:, 1] - front) < 1e-6
    for axis, edges in ((0, (left, right)), (2, (low, high))):
        for edge in edges:
            rows = house.points[wall, axis]
            nearest = rows[np.abs(rows - edge).argmin()]
            house.points[wall & (np.abs(house.points[:, axis] - nearest) < 1e-6), axis] = edge
    middle = house.points[house.triangles].mean(1)
    inside = (middle[:, 0] > left) & (middle[:, 0] < right) & (middle[:, 2] > low) & (middle[:, 2] < high)
    house.triangles = house.triangles[~(wall[house.triangles].all(1) & inside)]
    return house


def frame(width, height, bar, thick=0.07):
    """white wood around an opening whose lower middle is the origin, one slim bar at x = bar, a sill and a panel below it"""
    side = box(thick, 0.09, height + 2 * thick, 0.02, 0.3).paint(WHITE)
    parts = [side.copy().move(s * (width + thick) / 2, 0, -thick) for s in (-1, 1)]
    parts += [box(width, 0.09, thick, 0.02, 0.3).paint(WHITE).move(z=height), box(0.03, 0.04, height, 0.01, 0.3).paint(WHITE).move(bar)]
    parts.append(box(width + 0.26, 0.18, 0.07, 0.03, 0.3).paint(WHITE).move(0, -0.085, -thick))
    return join(parts + [box(width + 0.12, 0.06, 0.2, 0.015, 0.2).paint(BLUSH).move(0, -0.02, -thick - 0.19)])


def show_room(width, height, depth):
    """floor, walls, curtains and a shelf; the opening's lower middle is the origin"""
    half, honey, panel = width / 2 - 0.006, '#FFDDB0', '#F5BC9C'
    near = -0.02  # lies over the frame's inner edges: the points there get no light
    back = patch(lambda u, v: (u * half, depth + 0 * u, v * height), 10, 8, u=(-1, 1)).facing((0, -1, 0))
    floor = patch(lambda u, v: (u * half, v, 0.006 + 0 * u), 8, 5, u=(-1, 1), v=(near, depth)).facing((0, 0, 1)).paint(OAK)
    parts = [back, floor, floor.copy().facing((0, 0, -1)).paint(CREAM).move(z=height - 0.012)]
    parts.append(box(2 * half, 0.02, 0.016, 0.004, 0.3).paint(OAK).move(0, near - 0.002, -0.007))  # covers the gap between sill and floor
    parts += [patch(lambda u, v: (s * half + 0 * u, u, v * height), 5, 8, u=(near, depth)).facing((-s, 0, 0)) for s in (-1, 1)]
    for wall in (back, *parts[-2:]):
        wall.paint(mix(honey, PEACH, 0.4), honey)
    parts.append(box(width, 0.02, 0.36, 0.008, 0.2).paint(mix(panel, PLUM, 0.04), panel).move(0, depth - 0.01))
    parts.append(box(width, 0.04, 0.035, 0.012, 0.2).paint(WHITE).move(0, depth - 0.02, 0.36))
    shelf = [box(0.8, 0.2, 0.035, 0.012, 0.2).paint(WHITE)]
    shelf.append(hat_box(0.11, 0.13, MINT, WHITE).move(-0.24, 0, 0.035))
    shelf.append(hat_box(0.08, 0.1, ROSE, WHITE).move(-0.25, 0, 0.165))
    shelf.append(table_lamp(0.32, SKY, SUN).move(0.2, 0, 0.035))
    parts.append(join(shelf).move(half - 0.45, depth - 0.1, 0.74))
    for s in (-1, 1):
        parts.append(curtain(0.25, height, ROSE, 3, 0.4, s, 0.03, 9).move(s * (half - 0.25), 0.13))
    return join(parts)


def mirrored_sky(width, height, streaks):
    """what the glass shows of the street: a breath of blue above, and slanting streaks of light, each from x to x at its foot"""
    haze = patch(lambda u, v: (u * width / 2, 0 * u, v * height), 1, 4, u=(-1, 1)).facing((0, -1, 0)).paint('#CBE8FA')
    haze.colours[:, 3] = 0.04 + 0.2 * (haze.points[:, 2] / height) ** 2
    parts = [haze]
    for start, end in streaks:
        slant = height * 0.42
        light = Shape([(start, -0.004, 0), (end, -0.004, 0), (end + slant, -0.004, height), (start + slant, -0.004, height)], [(0, 1, 2), (0, 2, 3)])
        light.facing((0, -1, 0)).colours[:, 3] = (0.06, 0.06, 0.26, 0.26)
        parts.append(light)
    return join(parts)
