"""Bouquets. The hand holds them at the origin; the blossoms look along +Z here (up in the game)."""
import numpy as np
from scipy.spatial.transform import Rotation
from sdf import vec
from skeleton import ARM, FLOOR
from meshes import Mesh, ball, grid_quads, loft, merge, outward, smooth
from cloth import sew

# Where the game puts a bouquet below the bone Hand_Right: metres, and degrees about Y, X and Z.
GAME_PLACE, GAME_TURN = vec(-.081, .042, -.013), Rotation.from_euler('YXZ', [.209, 9.1712, 28.76], degrees=True)
PALM = vec(-ARM[0], ARM[2], 0) * .052 + vec(.012, -.008, 0)


def in_the_fist():
    """The node's place and turn that bring the stems through the closed hand, thumb towards the blossoms."""
    back = GAME_TURN.inv()
    return dict(translation=list(back.apply(PALM - GAME_PLACE)), rotation=list((back * Rotation.from_euler('x', 90, degrees=True)).as_quat()))


# Around a flower, for each of its petals: how far out the edge is, from one notch to the next. Each petal covers a little of its neighbour.
PETAL = np.array([0, .8, 1, .93])
# From the lowest petals to the bud: how far out, how high, how deep notches cut in, by how many points the petals are turned, how light
ROSE = [(.8, -.45, .05, 0, .74), (1.3, .1, .24, 0, 1), (1.2, .27, .26, 0, 1.06), (.86, .16, .1, 1, .66),
        (.9, .48, .2, 2, 1), (.77, .66, .24, 2, 1.06), (.52, .48, .1, 2, .64), (.5, .76, .2, 4, .98), (.34, .87, .2, 4, 1.04), (0, .74, 0, 0, .7)]
DAISY = [(.3, -.3, 0, 0, .8), (1.0, -.06, .32, 0, .92), (1.36, .16, .4, 0, 1.03), (1.08, .27, .36, 0, 1.05), (.4, .06, .1, 0, .84), (0, .1, 0, 0, .84)]


def flower(centre, out, size, rings, turn=0.0):
    """Five soft petals a ring, in one piece from the lowest to the middle."""
    out = out / np.linalg.norm(out)
    side = np.cross(out, vec(.1, 1, .1))
    side /= np.linalg.norm(side)
    other = np.cross(out, side)
    count = 5 * len(PETAL)
    a = np.linspace(0, 2 * np.pi, count + 1) + turn
    points, light = [], []
    for wide, high, notch, shift, shade in rings:
        edge = np.resize(np.roll(np.tile(PETAL, 5), shift), count + 1)
        r = wide * (1 - notch * (1 - edge))
        points.append(centre + size * ((side * np.cos(a)[:, None] + other * np.sin(a)[:, None]) * r[:, None] + out * (high - notch * .3 * (1 - edge))[:, None]))
        light.append(np.repeat((shade * (1 - notch * .5 * (1 - edge)))[:, None], 3, 1))
    return outward(Mesh(np.vstack(points), grid_quads(len(rings), count + 1), colour=np.vstack(light)))


def bow():
    """A bow above the hand. Its ends fall to one side, beside a sleeve."""
    knot = vec(0, -2.2, 4.7)
    parts = [ball(knot + vec(0, -.35, 0), (.75, .6, .85), 5)]
    for side in (1, -1):
        loop = smooth(np.array([(0, 0, 0), (side * 1.5, -.5, .6), (side * 3.1, -.5, .75), (side * 4.3, 0, .1)]), 7)
        share = np.linspace(0, 1, 7)
        half = loft(knot + loop, vec(0, -1, 0), np.interp(share, [0, .35, .75, 1], [.45, 1.25, 1.75, 1.0]), np.interp(share, [0, .5, 1], [.35, .75, .5]), 8)
        half.colour = half.colour * np.interp(np.abs(half.points[:, :1] - knot[0]), [.6, 2.2], [.8, 1])
        parts.append(half)
    for end, wide in (((.2, -1.6, -1.7), (.8, -2.7, -4.2), (2.2, -2.8, -6.3), (2.4, -2.6, -8.4), (3.6, -2.0, -10.0)), 1.35), (((.9, -1.4, -1.1), (2.1, -2.4, -3.0), (2.8, -2.4, -4.7), (4.2, -1.9, -5.9)), 1.15):
        path = smooth(np.array([(0, 0, 0), *end]), 12)
        share = np.linspace(0, 1, 12)
        tail = loft(knot + path, vec(-.15, -1, .25), wide * np.interp(share, [0, .3, .6, .85, 1], [.4, 1, .95, .6, .16]), .13, 4)
        tail.colour = tail.colour * np.interp(np.linalg.norm(tail.points - knot, axis=1, keepdims=True), [.8, 4], [.72, 1])
        parts.append(tail)
    return merge(parts)


def leaf(a, high):
    """Grows from between the stems, bends outwards and ends in a soft tip."""
    way = vec(np.cos(a), np.sin(a), 0)
    path = smooth(np.array([way * 1.5 + vec(0, 0, 5.7), way * 4 + vec(0, 0, 6.6), way * 6.6 + vec(0, 0, high - 1.1), way * 7.8 + vec(0, 0, high + .5)]), 6)
    wide = np.interp(np.linspace(0, 1, 6), [0, .25, .55, .8, 1], [.4, 1.6, 2.3, 2.0, .8])
    return loft(path, vec(0, 0, 1) - way * .6, wide, .16, 4)


def bouquet(kind='round', main='#F0789F', second='#FFF3EA', third='#FFCB5C', ribbon='#F6DCE4', green='#6FAE7F', rows=(1, 5, 5), size=2.6):
    """kind: round (a dome of roses), wild (mixed heights), drop (longer before); rows: of flowers, from the top."""
    heads, seconds, hearts, greens = [], [], [], []
    for i, (row, a) in enumerate((row, (k + row / 2 + .1) * 2 * np.pi / count) for row, count in enumerate(rows) for k in range(count)):
        down = (0, .92, 1.5)[row]
        out = vec(np.sin(down) * np.cos(a), np.sin(down) * np.sin(a), np.cos(down) + .12)
        place = vec(0, 0, 9.9) + out * 5.2
        if kind == 'wild':
            place = place + out * (.5 + .9 * np.sin(i * 1.9))
        if kind == 'drop':
            place = place + vec(0, -.8, -1) * max(0, -np.sin(a)) * row * .5
        if i % 3 == 2 or kind == 'wild' and i % 2:
            seconds.append(flower(place + out * 1.1, out, size * .88, DAISY, i))
            hearts.append(ball(place + out * (1.1 + .2 * size), .42 * size, 4))
        else:
            heads.append(flower(place, out, size, ROSE, i))
    filling = ball(vec(0, 0, 9.9), (4.7, 4.7, 3.8), 5)                   # no gap is seen between the flowers
    filling.colour = filling.colour * .6
    greens.append(filling)
    greens += [leaf(i * 2 * np.pi / 8 + .2, 8.6 + (i % 2) * .5 - (1.2 if kind == 'drop' and i > 3 else 0)) for i in range(8)]
    for a in np.arange(6) * 2 * np.pi / 6:
        greens.append(loft(np.array([vec(1.0 * np.cos(a), 1.0 * np.sin(a), -7), vec(.7 * np.cos(a), .7 * np.sin(a), 0), vec(2.6 * np.cos(a), 2.6 * np.sin(a), 8.5)]),
                           vec(1, 0, .1), .42, .42, 4))
    band = loft(np.linspace(vec(0, 0, -2.6), vec(0, 0, 5.0), 4), vec(1, 0, 0), 1.75, 1.75, 10, vec(.74, .68, .74))
    pieces = [sew(merge(parts), colour, None) for parts, colour in
              ((heads, main), (seconds, second), (hearts, third), (greens, green), ([band, bow()], ribbon)) if parts]
    for piece in pieces:
        piece.points = piece.points + (0, 0, FLOOR)                     # models stand on the floor
        piece.material = piece.material | dict(shader='Toon')
    return pieces
