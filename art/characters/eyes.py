"""Eyes: balls, lids and how they close, lashes, their dark rims, and brows."""
import numpy as np
import face
import sdf
import skeleton
from sdf import vec, ramp, fold
from skeleton import HEAD
from meshes import Mesh, merge, loft, grid_quads

BROW_ROOM = 1.2, 8.6, 2.9, 4.6            # left edge, width, lower edge, height of the brow's card, from the head's middle
# How brows differ with the ten faces: centimetres that they lie higher, that their arch rises and their outer ends, which would look cross if they did;
# how much thicker they are, and longer.
BROW_FORMS = {
    'girl': [(0, 0, 0, 0, -.07), (.25, .25, -.2, -.15, -.13), (-.1, .1, -.15, .1, -.05), (.1, .4, 0, -.2, -.07), (-.2, 0, -.1, .35, -.05),
             (.3, .1, -.4, .1, -.15), (-.05, .35, 0, .05, -.05), (0, 0, -.15, .45, -.07), (.1, .05, -.25, -.15, -.08), (-.15, .3, 0, .3, -.09)],
    'boy': [(0, 0, 0, 0, 0), (.2, .15, -.2, -.2, -.08), (-.1, -.4, -.05, -.1, .04), (.15, .25, 0, -.35, -.04), (-.15, -.35, -.05, .15, .04),
            (.2, -.05, -.3, -.1, -.12), (-.1, .25, 0, -.15, .04), (-.05, -.25, -.15, .2, 0), (.1, -.3, -.25, -.3, -.04), (-.1, .15, 0, .05, -.05)],
}
LASH_COLUMNS, LASH_ROWS = 22, 5
EYE_GROWTH = .139                          # by so much an 'eye size' of 1 makes an eye's outline larger
LARGEST_EYES = .9                          # 'eye size' in people.py, which the game's Eyelids.ClosedTurn fits
LASHES_UP = .72                             # of their length the tips stand above a closed eye
LINE_SIDES = 8
MELTING = .15                              # how much less blue the points of a lid's line are where it has the colour of the skin: Line.frag knows it, too
LID_OVERLAP = .18                           # of each lid beyond the middle of the line that is drawn where they meet
UPPER_WAY, LOWER_WAY = .54, .70             # of the way between them both lids go to meet: the game's Eyelids knows both
CLOSED_EYE = .15, .95, 1.55, 1.06           # where along the eye the arc of a closed one is highest, how high, how much its ends lie lower, and how far off: as in Head.frag


def around_closed_eyes(q):
    """How much the light on the skin there tells of the head as a whole: lids that go down to the nose in a valley look old."""
    eyes = ramp(1.45, .75, np.hypot((q[:, 0] - 4.0) / 5.4, (q[:, 2] - .2) / 4.4))
    tip = ramp(3.4, 2.0, np.hypot(q[:, 0], 1.1 * (q[:, 2] + 4.8)))
    return .93 * eyes * (1 - tip) * ramp(-3, -6, q[:, 1])


def behind_the_eyes(head):
    """Triangles that the eyeballs hide for ever."""
    q = fold(head.points - HEAD)
    hidden = (face.eyeball(q) < -.9) & (face.closed_face(head.points) < -.6) & (q[:, 2] > -6)
    return hidden[head.triangles].all(1)


def lid_edges(q):
    """Heights of both lids' edges at each place, and where they meet: on the arc, beyond its ends level with them."""
    t = (q[:, 0] - face.EYE_MIDDLE[0]) / face.EYE_WIDTH
    upper, lower = (face.EYE_MIDDLE[2] + edge for edge in face.eyelids(np.clip(t, -1, 1)))
    ends = face.EYE_MIDDLE[0] + face.EYE_WIDTH * (CLOSED_EYE[0] + CLOSED_EYE[3] * np.array([-1, 1]))
    return upper, lower, np.clip(lid_arc(np.clip(q[:, 0], *ends)), lower, upper), (.03 + LID_OVERLAP * np.clip(1 - along_the_arc(q[:, 0]) ** 2, 0, 1) ** .7) * ramp(1.12, .96, np.abs(t))


def lid_way(x, start, end, share=1, up=1):
    """How much of a closing lid's movement takes a point of its edge from one height to another: less at the temple, which lies further back."""
    y = face.before_the_lids(x, start)
    return np.clip((start - end) / (start - face.with_closed_lid(np.stack([x, y, start], -1), share, up)[:, 2]), 0, 1)


def lid_share(p):
    """1 at the edge of the upper lid, fading upwards to the brow."""
    q = fold(p - HEAD)
    upper, lower, meeting, over = lid_edges(q)
    travel, above = lid_way(q[:, 0], upper, meeting - over, UPPER_WAY), q[:, 2] - upper
    return travel * ramp(2.7, .1, above) * (above > -.45 * (upper - lower)) * (q[:, 1] < -5)


def lower_lid_share(p):
    """1 at the edge of the lower lid, fading to the cheek: a laugh pushes it up. The eye's outer corner goes along, or the line would be torn there."""
    q = fold(p - HEAD)
    upper, lower, meeting, over = lid_edges(q)
    t = (q[:, 0] - face.EYE_MIDDLE[0]) / face.EYE_WIDTH
    corner = ramp(.92, .99, t) * ramp(1.5, 1.02, t)
    end = meeting + over - .14 * ramp(-.1, -.5, t) * ramp(-.95, -.75, t) + corner * np.clip(lid_arc(q[:, 0]) - meeting, 0, None)
    travel, above = lid_way(q[:, 0], lower, end, LOWER_WAY, -1), q[:, 2] - lower
    return travel * np.where(above <= .55 * (upper - lower), ramp(-5.2, -.1, above), corner * ramp(1.7, .1, above)) * (q[:, 1] < -5)


def along_the_arc(x):
    """0 in the middle of a closed eye's line, -1 and 1 at its ends."""
    return ((x - face.EYE_MIDDLE[0]) / face.EYE_WIDTH - CLOSED_EYE[0]) / CLOSED_EYE[3]


def lid_arc(x):
    """Where closed lids meet: an arch, as children draw a contented face."""
    return face.EYE_MIDDLE[2] + CLOSED_EYE[1] - CLOSED_EYE[2] * along_the_arc(x) ** 2


def pair(left):
    return merge([left, left.mirrored()])


def eyeball():
    """The front of the ball, as far round as lids may ever leave it to see; its texture is a straight look at the eye.

    Away from the iris it lies deeper, so that it stays below the temple's skin when it turns there."""
    size, rings, sides = 4.45, 11, 26
    r, turn = (each.ravel() for each in np.meshgrid(5.3 * np.linspace(0, 1, rings) ** .85, np.linspace(0, 2 * np.pi, sides + 1), indexing='ij'))
    x, z = face.EYE_MIDDLE[0] - .22 + r * np.cos(turn), face.EYE_MIDDLE[2] + .15 + r * np.sin(turn)
    points = face.on_the_eyeball(x, z)
    normals = sdf.normals(face.eyeball, points)
    deep = .15 - .10 * ramp(2.4, .7, r) + .42 * ramp(2.85, 4.4, r)
    points = points - normals * deep[:, None]
    seen = np.minimum(r / size, .985)
    uv = .5 + .5 * np.stack([np.cos(turn) * seen, np.sin(turn) * seen], -1)
    corners = 1 - ramp(2.85, 4.9, r)[:, None] * vec(.24, .38, .36)           # lids shade them: bright ones look like tears from the side
    left = Mesh(points + HEAD, grid_quads(rings, sides + 1), uv, normals, corners)
    a, b, c = (left.points[left.triangles[40, i]] for i in range(3))
    if np.cross(b - a, c - a)[1] > 0:
        left.triangles = left.triangles[:, ::-1]
    right = left.mirrored()
    right.uv = right.uv * (-1, 1) + (1, 0)                # the highlight stays on the same side
    return merge([left, right])


def gaze(p):
    """Eyes this large turn less than their bones do: the iris never leaves the opening. At the temple they hardly turn, or the ball would come through the lids."""
    q = fold(p - HEAD)
    share = .62 * (1 - .6 * ramp(2.2, 4.2, np.hypot(q[:, 0] - face.EYE_MIDDLE[0], q[:, 2] - face.EYE_MIDDLE[2])))[:, None]
    return share * skeleton.only('Eye', p) + (1 - share) * skeleton.only('Head', p)


def lid_line(t, lower=False, lift=.10):
    """Points on the skin along the edge of a lid."""
    upper_edge, lower_edge = face.eyelids(t)
    z = face.EYE_MIDDLE[2] + (lower_edge if lower else upper_edge)
    return face.on_face(face.EYE_MIDDLE[0] + t * face.EYE_WIDTH, z, lift)


def line_width(t, bold=1):
    """Half of it, for the dark rim of an upper lid."""
    return .018 + .032 * ramp(-.95, -.60, t) * ramp(.99, .80, t) + bold * .22 * ramp(-1.05, .15, t) * ramp(1.02, .45, t)


def above_the_line(t):
    """Just within its upper edge: lashes that began in its middle would lie on it."""
    way = np.gradient(lid_line(t, lift=0), axis=0)
    away = .55 * line_width(t) / np.hypot(way[:, 0], way[:, 2])
    upper_edge, _ = face.eyelids(t)
    return face.on_face(face.EYE_MIDDLE[0] + t * face.EYE_WIDTH - way[:, 2] * away, face.EYE_MIDDLE[2] + upper_edge + way[:, 0] * away, .05)


def eyelashes(length):
    """A curved card along the upper lid. Its texture holds the lashes: u from the nose outwards, v from the lid to the tips."""
    columns, rows = LASH_COLUMNS, LASH_ROWS
    t = np.linspace(-.30, 1.0, columns)                    # nearer to the nose they would come out of its side when the eye is closed
    way = lid_line(t)
    way = np.r_[0, np.cumsum(np.linalg.norm(np.diff(way, axis=0), axis=1))]
    t = .4 * t + .6 * np.interp(np.linspace(0, way[-1], columns), way, t)          # or they would stand further apart where the lid bends down
    edge = above_the_line(t)
    size = length * (.55 + .45 * ramp(-.6, .9, t)) * ramp(-.42, .30, t) * (.6 + .4 * ramp(1.02, .88, t))           # both ends run out
    out = np.stack([.70 * np.clip(t, -.6, 1), -.80 + .22 * np.clip(t, 0, 1), .50 + .14 * ramp(-.3, .5, t)], -1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    v = np.linspace(0, 1, rows)[:, None, None]
    points = edge[None] + out[None] * size[None, :, None] * v + vec(0, 0, .28) * size[None, :, None] * v ** 2
    u, w = np.meshgrid(np.linspace(0, 1, columns), np.linspace(0, 1, rows))
    w = .03 + .93 * w                                    # the texture repeats: its far edge must not show at the tips
    w = np.maximum(w, .2 * ramp(.78, .90, t))            # past the last lash without the dark at their roots, which would run down beside the eye
    ahead = np.tile(vec(.58, -.76, .29), (rows * columns, 1))                      # the shader asks how far the eye looks away to its side
    return pair(Mesh(points.reshape(-1, 3), grid_quads(rows, columns), np.stack([u, w], -1).reshape(-1, 2), ahead))


def eye_line(bold, end):
    """The soft dark rim of the upper lid, from corner to corner, fine at both and fullest outside its middle. end: a quarter turn would be the outer corner."""
    t = np.sin(np.linspace(-1.08, end, 38))             # closer together where the lid bends down
    edge = lid_line(t, lift=0)
    edge += np.outer(ramp(0, -.4, t) * ramp(-.95, -.6, t), vec(.06, 0, -.05))          # or it would part from the eye as soon as the face turns aside
    edge += np.outer(ramp(.60, .92, t), vec(-.11, -.14, 0))          # and outside from its white
    ahead = sdf.normals(face.eyeball, edge - HEAD)
    edge = edge + ahead * (.04 + .10 * ramp(.5, .9, t) + .09 * ramp(-.2, -.6, t) * ramp(-.90, -.66, t))[:, None]          # closed, its ends would sink in
    line = loft(edge, ahead, line_width(t * np.sin(1.38) / t[-1], bold), .050 + .060 * ramp(-.6, .1, t) * ramp(1.0, .55, t), LINE_SIDES)          # finer ends would be a row of dots
    line.normals = sdf.normals(face.eyeball, line.points - HEAD)              # the shader asks where the eye turns away
    # It asks, too, how near a point is to the nose: on a closed eye the arc ends before, and from the side the lid is seen between line and eye.
    at = along_the_arc(line.points[:, :1] - HEAD[0])
    line.colour = line.colour * (1 - .08 * ramp(-.3, -1.1, at) - .12 * ramp(-1.14, -1.22, at))
    # And where it melts into the lid: dark up to its ends, these would hang beside the eye like loose hairs.
    along = np.linspace(0, 1, len(line.points) // (LINE_SIDES + 1)).repeat(LINE_SIDES + 1)
    line.colour[:, 2] = 1 - MELTING * (1 - ramp(0, .22, along) * ramp(1, .82, along))
    return pair(line)


def eyebrows(size=1.0, lower=0.0, form=(0, 0, 0, 0, 0)):
    """A card on the skin; its texture holds the brow: u from the nose outwards, v upwards. form: see BROW_FORMS."""
    columns, rows = 14, 7
    u, v = np.meshgrid(np.linspace(0, 1, columns), np.linspace(0, 1, rows))
    higher, arch, end, thick, longer = form
    x, z = BROW_ROOM[0] + BROW_ROOM[1] * (u + longer * (u - .1)), BROW_ROOM[2] - lower + BROW_ROOM[3] * (.5 + (v - .5) * size + (v - .56) * size * thick)
    kind = .32 * ramp(.55, .05, u)                          # half turned aside, low inner ends look cross
    z = z + higher + kind + arch * np.exp(-((u - .46) / .34) ** 2) + end * ramp(.45, 1, u)
    left = Mesh(face.on_face(x.ravel(), z.ravel(), .11), grid_quads(rows, columns), np.stack([u, v], -1).reshape(-1, 2))
    left.normals = sdf.normals(face.closed_face, left.points)
    # The shader lets brows fade where the forehead turns away. Their inner half goes as one, or its end would stay behind as a dark spot.
    turned = left.normals.reshape(rows, columns, 3)
    # Perspective shows it longest, so it looks a little further away.
    inner = np.linspace(1, 0, columns // 2 + 1)[:, None]
    turned[:, :columns // 2 + 1] = turned[rows // 2, columns // 2] + inner * vec(.06, 0, 0)
    left.normals += vec(0, -.13, 0)                        # broad temples show them longer than it would otherwise be well
    left.normals /= np.linalg.norm(left.normals, axis=1, keepdims=True)
    a, b, c = (left.points[left.triangles[0, i]] for i in range(3))
    if np.cross(b - a, c - a)[1] > 0:
        left.triangles = left.triangles[:, ::-1]
    return pair(left)


def brow_shapes(person, size=1.0):
    """How far they go on each of the ten faces."""
    def placed(form=(0, 0, 0, 0, 0)):
        points = eyebrows(size * person.get('brows', 1), person.get('low_brows', 0), form).points
        return points + face.moved(points, person['face'])

    own = placed()
    return [placed(form) - own for form in BROW_FORMS[person['faces']]]


def on_the_lid(p, share):
    w = skeleton.Weights(p)
    w.add('Head', np.ones(len(p)))
    w.take('Lid', share)
    return w.table


def flat_on_the_arc(line):
    """The line goes down with the lid as far as the arc of a closed eye. On an open one it is full outside and stands upright at the temple; on the arc
    it is full in the middle and fine at both ends."""
    rings = fold(line - HEAD).reshape(-1, LINE_SIDES + 1, 3)
    middle = rings[:, 1:].mean(1)
    half = np.linalg.norm(rings[:, 0] - middle, axis=1)
    at = along_the_arc(middle[:, 0])
    full = half.max() * (.40 + .54 * np.clip(1 - at ** 2, 0, 1) ** .8) * ramp(-1.2, -.95, at) * ramp(1.1, .48, at)          # from the side the skin's shader goes on with it
    beside = rings[..., 2] - middle[:, None, 2]
    above = lid_arc(rings[..., 0]) - lid_arc(middle[:, :1]) - full[:, None] * np.cos(np.linspace(0, 2 * np.pi, LINE_SIDES + 1))
    travel = middle[:, 2] - face.with_closed_lid(middle, UPPER_WAY)[:, 2]
    height = lid_arc(middle[:, 0]) + .07 * ramp(.2, .8, at)          # outside a little up, into the line that the skin's shader draws
    share = lid_way(middle[:, 0], middle[:, 2], height, UPPER_WAY)[:, None] + (beside - above) / travel[:, None]
    return on_the_lid(line, np.clip(share, 0, 1).ravel())


def hanging(lashes):
    """Roots go down to the upper edge of the line, tips less far: they fan out from the arc."""
    row = np.arange(len(lashes)) // LASH_COLUMNS % LASH_ROWS
    roots = np.arange(len(lashes)) - row * LASH_COLUMNS
    root, tip = (fold(lashes[at] - HEAD) for at in (roots, roots + (LASH_ROWS - 1) * LASH_COLUMNS))
    edge = lid_arc(root[:, 0]) + .2 * (1 - along_the_arc(root[:, 0]) ** 2)
    share = lid_way(root[:, 0], root[:, 2], edge, UPPER_WAY)
    high = lid_arc(root[:, 0]) + LASHES_UP * np.linalg.norm(tip - root, axis=1)
    whole = np.clip((tip[:, 2] - high) / (tip[:, 2] - face.with_closed_lid(tip, UPPER_WAY)[:, 2]), 0, 1)
    return on_the_lid(lashes, share + (whole - share) * row / (LASH_ROWS - 1))


def on_smaller_eyes(weights, points, size):
    """The game turns everybody's lids as far as the largest eyes need: those of smaller ones follow less. They meet at the same arc, where it is drawn."""
    weights, head, q = weights.copy(), skeleton.NAMES.index('Head'), fold(points - HEAD)
    now, largest = 1 + EYE_GROWTH * size, 1 + EYE_GROWTH * LARGEST_EYES
    upper, lower, meeting, over = lid_edges(q)
    q[:, 0] = face.EYE_MIDDLE[0] + (q[:, 0] - face.EYE_MIDDLE[0]) * now / largest
    arc, corner = lid_edges(q)[2], .3 * ramp(.70, .92, (face.EYE_MIDDLE[0] - q[:, 0]) / face.EYE_WIDTH * largest / now)          # where a gap would be a dot beside the line
    for lid, edge, up in (('Lid', upper, 1), ('Lower_Lid', lower, -1)):
        way = up * largest * (edge - meeting) + over
        share = np.clip((up * (now * (edge - face.EYE_MIDDLE[2]) - largest * (arc - face.EYE_MIDDLE[2])) + over) / np.maximum(way, .05) + corner, 0, 1)
        for side in ('_Left', '_Right'):
            bone = skeleton.NAMES.index(lid + side)
            kept = weights[:, bone] * share
            weights[:, head] += weights[:, bone] - kept
            weights[:, bone] = kept
    return weights
