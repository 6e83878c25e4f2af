"""Bouquets. The hand holds them at the origin; the blossoms look along +Z here (up in the game)."""
import numpy as np
from sdf import vec
from meshes import ball, loft, merge, outward, Mesh, grid_quads
from cloth import blossom, bow, sew


def rose(centre, out, size):
    """Three rings of petals around a bud."""
    out = out / np.linalg.norm(out)
    side = np.cross(out, vec(.1, 1, .1))
    side /= np.linalg.norm(side)
    other = np.cross(out, side)
    parts = [ball(centre + out * .35 * size, size * .45, 4)]
    for count, wide, high, turn in ((3, .42, .28, .3), (5, .78, .02, 0)):
        for a in np.arange(count) * 2 * np.pi / count + turn:
            way = side * np.cos(a) + other * np.sin(a)
            petal = ball(vec(0, 0, 0), (1, 1, 1), 4)
            across = np.cross(way, out)
            frame = np.stack([way * .26, across * .58, out * .52]) * size
            petal.points = petal.points @ frame + centre + way * wide * size + out * high * size
            petal.colour = petal.colour * (.78 if count == 3 else .92)
            parts.append(outward(petal))
    return merge(parts)


def bouquet(kind='round', main='#F0789F', second='#FFF3EA', third='#FFCB5C', ribbon='#FFFFFF', leaf='#6FAE7F', count=13, size=2.3):
    """kind: round (a dome of roses), wild (mixed heights), drop (longer before), single (one large flower)."""
    hold = None
    heads, seconds, hearts, greens = [], [], [], []
    for i in range(count):
        t = np.sqrt((i + .3) / count)
        a, r = i * 2.39996, 5.6 * t
        high = 10.5 + 3.2 * (1 - t * t)
        if kind == 'wild':
            high += 2.6 * np.sin(i * 1.9)
        place = vec(r * np.cos(a), r * np.sin(a), high)
        if kind == 'drop':
            place = place + vec(0, -1, -1) * max(0, -np.sin(a)) * t * 3.2
        out = place - vec(0, 0, 4.5)
        if i % 3 == 2 or kind == 'wild' and i % 2:
            petals, heart = blossom(place, out, size * .62, detail=3)
            seconds.append(petals)
            hearts.append(heart)
        else:
            heads.append(rose(place, out, size * (1 if kind != 'wild' else .8)))
    for i in range(11):
        a = i * 2 * np.pi / 11
        root, tip = vec(3.4 * np.cos(a), 3.4 * np.sin(a), 6.4), vec(8.4 * np.cos(a), 8.4 * np.sin(a), 9.2 + (i % 2) * 1.6)
        greens.append(loft(np.linspace(root, tip, 5), vec(0, 0, 1), np.array([.5, 1.4, 1.6, 1.0, .06]), .2, 5))
    for i in range(7):
        a = i * .9
        greens.append(loft(np.array([vec(1.0 * np.cos(a), 1.0 * np.sin(a), -7), vec(.7 * np.cos(a), .7 * np.sin(a), 0), vec(2.6 * np.cos(a), 2.6 * np.sin(a), 8.5)]),
                           vec(1, 0, .1), .42, .42, 5))
    band = loft(np.linspace(vec(0, 0, -2.6), vec(0, 0, 2.6), 6), vec(1, 0, 0), 1.75, 1.75, 9)
    knot = bow(vec(0, -1.9, 1.6), .62, 8)
    look = lambda parts, colour: sew(merge(parts), colour, hold)
    return [look(heads, main), look(seconds, second), look(hearts, third), look(greens, leaf), look([band, knot], ribbon)]
