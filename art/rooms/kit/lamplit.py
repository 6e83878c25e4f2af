"""What lanterns shine on in a garden at night: crowns with a warm side, lights and flowers in the grass. Painted, so that all of it stays calm"""
import numpy as np
from colours import *
from shapes import Shape, ball, join, mix, normals, rgb, round_outline

WARM, ON_PETALS = np.array((0.64, 0.66, 0.18)), np.array((0.6, 0.3, 0.16))


def warmed(shape, lamps, strength=1.0, reach=1.6):
    """what looks towards a lamp takes on its colour, the more the nearer it is"""
    around, light = normals(shape.points, shape.triangles), 0
    for lamp in lamps:
        way = np.asarray(lamp) - shape.points
        far = np.linalg.norm(way, axis=1)
        facing = np.clip(0.35 + 0.65 * np.sum(way * around, axis=1) / far, 0, 1)
        light = light + facing / (1 + (far / reach) ** 2)
    colours = shape.colours[:, :3]
    colours[:] = np.clip(colours * (1 + strength * light[:, None] * np.where(colours[:, 2:] > colours[:, 1:2], ON_PETALS, WARM)), 0, 1)
    return shape


def grass_light(r=0.07, colour='#FFD493'):
    """a small paper globe that lies in the grass"""
    globe = ball(r, 12, 8, 0.92)
    middle = np.clip(-globe.points[:, 1:2] / r, 0, 1) ** 1.5
    globe.colours[:, :3] = rgb(mix(colour, '#E8935A', 0.7)) * (1 - middle) + rgb(mix(colour, '#FFF8DC', 0.8)) * middle
    return globe.shine(1).move(z=r * 0.8)


def flowers(tints, leaf, ground, high=0.11, seed=1):
    """a low plant whose leaves have the ground's colour where they grow, with small blossoms above them; in just these colours, whatever the light"""
    dice, parts, rim = np.random.default_rng(seed), [], round_outline(2, 10)
    for k in range(9):
        a, long = np.radians(40 * k + dice.uniform(-12, 12)), high * dice.uniform(1.0, 1.5)
        green = Shape([(0, 0, 0), (0.55, 0.24, 0.5), (0.55, -0.24, 0.5), (1, 0, 0.55)], [(0, 2, 1), (1, 2, 3)]).size(long)
        green.colours[:, :3] = rgb(ground), *(rgb(mix(ground, leaf, share)) for share in (0.6, 0.45, 1))
        parts.append(green.turn(np.degrees(a)))
    for k, tint in enumerate(tints):
        r = high * dice.uniform(0.24, 0.36)
        petals = np.vstack([(0, 0), rim * np.where(np.arange(10) % 2, 0.78, 1)[:, None]]) * r
        head = Shape(np.c_[petals, np.r_[0, np.full(10, 0.25 * r)]], [(0, 1 + i, 1 + (i + 1) % 10) for i in range(10)]).paint(tint)
        head.colours[0, :3] = rgb(mix(tint, SUN, 0.5))
        x = ((k * 0.618 + 0.3) % 1 * 2 - 1) * high * 1.1
        parts.append(head.turn(dice.uniform(0, 72)).face((x, -0.3, 0.2)).move(x, -high * dice.uniform(0.2, 0.7), high * dice.uniform(0.6, 1)))
    return join(parts).bright()
