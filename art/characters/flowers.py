"""Bouquets. The hand holds them at the origin; the blossoms look along +Z here (up in the game)."""
import numpy as np
from scipy.spatial.transform import Rotation
from sdf import vec
from skeleton import ARM, FLOOR
from meshes import ball, loft, merge, outward
from cloth import blossom, bow, sew

# Where the game puts a bouquet below the bone Hand_Right: metres, and degrees about Y, X and Z.
GAME_PLACE, GAME_TURN = vec(-.081, .042, -.013), Rotation.from_euler('YXZ', [.209, 9.1712, 28.76], degrees=True)
PALM = vec(-ARM[0], ARM[2], 0) * .052 + vec(.012, -.008, 0)


def in_the_fist():
    """The node's place and turn that bring the stems through the closed hand, thumb towards the blossoms."""
    back = GAME_TURN.inv()
    return dict(translation=list(back.apply(PALM - GAME_PLACE)), rotation=list((back * Rotation.from_euler('x', 90, degrees=True)).as_quat()))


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
            petal = ball(vec(0, 0, 0), (1, 1, 1), 3)
            across = np.cross(way, out)
            frame = np.stack([way * .26, across * .58, out * .52]) * size
            petal.points = petal.points @ frame + centre + way * wide * size + out * high * size
            petal.colour = petal.colour * (.78 if count == 3 else .92)
            parts.append(outward(petal))
    return merge(parts)


def bouquet(kind='round', main='#F0789F', second='#FFF3EA', third='#FFCB5C', ribbon='#FFFFFF', leaf='#6FAE7F', count=13, size=2.3):
    """kind: round (a dome of roses), wild (mixed heights), drop (longer before), single (one large flower)."""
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
    pieces = [sew(merge(parts), colour, None) for parts, colour in
              ((heads, main), (seconds, second), (hearts, third), (greens, leaf), ([band, knot], ribbon)) if parts]
    for piece in pieces:
        piece.points = piece.points + (0, 0, FLOOR)                     # models stand on the floor
        piece.material = piece.material | dict(shader='Toon')
    return pieces
