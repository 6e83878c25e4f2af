"""Makes heads and bodies: the meshes Head, Eyelash, EyeBall, EyeBrow, EyeLine, Mouth, and Body."""
import numpy as np
import face
import sdf
import skeleton
from sdf import vec, ramp, fold
from skeleton import HEAD, EYE
from cloth import both_sides
from meshes import Mesh, merge, loft, ball, sculpt, grid_quads

BROW_ROOM = 1.2, 8.6, 2.9, 4.6            # left edge, width, lower edge, height of the brow's card, from the head's middle
LASH_COLUMNS, LASH_ROWS = 22, 5
HEAD_POINTS, BODY_POINTS, HAND_POINTS = 4600, 2000, 560


# ---- the head ---------------------------------------------------------------
def sculpt_head():
    """The sculpture takes some seconds and is the same for everybody."""
    low, high = HEAD + vec(-14.5, -14.5, -20), HEAD + vec(14.5, 15, 16.5)
    head = sculpt(face.open_face, low, high, .32, HEAD_POINTS, coarse_places, snap=1)
    head = head.keep(~behind_the_eyes(head))
    shares = face.jaw_share(head.points - HEAD)
    head.points = face.close_mouth(head.points)
    head.normals = sdf.normals(face.closed_face, head.points)        # without the eyes' sharp rims: closed lids stay smooth
    light = .74 + .26 * sdf.openness(face.face, head.points, head.normals, 2.0)
    head.colour = mouth_inside(head.points, light[:, None] * np.ones(3))
    head.uv = face.texture_place(head.points)
    head.weights = head_weights(head.points, shares)
    return split_seam(head)


def coarse_places(p):
    """0 keeps the mesh fine, 1 thins it out: fine around the eyes and the lips, coarse where nobody looks."""
    q = fold(p - HEAD)
    eye = np.hypot((q[:, 0] - 5.1) / 4.2, (q[:, 2] + 1.2) / 4.0)
    mouth = np.hypot(q[:, 0] / 4.6, (q[:, 2] + 10) / 3.4)
    seen = ramp(.9, 1.7, np.minimum(eye, mouth)) * .5 + .25
    hidden = (q[:, 1] > 2) | ((q[:, 1] > -8.6) & (mouth < 1.2)) | (q[:, 2] > 9)
    return np.where(hidden, 1.0, seen)


def behind_the_eyes(head):
    """Triangles that the eyeballs hide for ever."""
    q = fold(head.points - HEAD)
    hidden = (np.linalg.norm(q - EYE, axis=1) < face.EYE_RADIUS - .45) & (face.closed_face(head.points) < -.6) & (q[:, 2] > -6)
    return hidden[head.triangles].all(1)


def mouth_inside(p, colour):
    q = p - HEAD
    depth = -face.closed_face(p)
    inside = ramp(.18, .55, depth) * (np.abs(q[:, 0]) < 4.2) * (q[:, 2] < -5.5) * (q[:, 1] < -4)
    return colour * (1 - inside[:, None]) + np.array([.50, .13, .17]) * inside[:, None]


def lid_travel(q):
    """How far the lid's edge must go at each place to meet the lower lid, and where both edges are."""
    t = (q[:, 0] - face.EYE_MIDDLE[0]) / face.EYE_WIDTH
    upper, lower = face.eyelids(np.clip(t, -1, 1))
    height = np.clip((upper - lower) / (face.EYE_ABOVE + face.EYE_BELOW), 0, 1)
    ball = (face.EYE_RADIUS + .5) ** 2                      # the same turn moves the temple side less: it lies further back
    behind = np.sqrt(np.clip(ball - (q[:, 0] - EYE[0]) ** 2, 9, None) / (ball - (face.EYE_MIDDLE[0] - EYE[0]) ** 2))
    return np.clip(height / behind, 0, 1), upper, lower


def lid_share(p):
    """1 at the edge of the upper lid, fading upwards to the brow."""
    q = fold(p - HEAD)
    travel, upper, lower = lid_travel(q)
    above = q[:, 2] - face.EYE_MIDDLE[2] - upper
    return travel * ramp(2.7, .1, above) * (above > -.45 * (upper - lower)) * (q[:, 1] < -5)


def head_weights(p, jaw):
    w, q = skeleton.Weights(p), fold(p - HEAD)
    w.add('Head', np.ones(len(p)))
    front = q[:, 1] < -4
    w.take('Brow', .5 * front * np.exp(-((q[:, 0] - 5) / 3.2) ** 2 - ((q[:, 2] - 5) / 1.2) ** 2))
    w.take('Lid', lid_share(p))
    corner = .9 * front * np.exp(-((q[:, 0] - 3.4) / 1.7) ** 2 - ((q[:, 2] + 7.5) / 1.9) ** 2)
    w.take('Mouth', corner * (1 - jaw))
    w.take('Jaw', jaw)
    return w.table


def split_seam(mesh):
    """Points at the back of the head are doubled where the texture's left edge meets the right one."""
    u = mesh.uv[mesh.triangles, 0]
    crossing = u.max(1) - u.min(1) > .5
    wrap = crossing[:, None] & (u < .5)
    old = np.unique(mesh.triangles[wrap])
    new = np.full(len(mesh.points), -1)
    new[old] = len(mesh.points) + np.arange(len(old))
    mesh.triangles[wrap] = new[mesh.triangles[wrap]]
    for name in ('points', 'normals', 'colour', 'weights'):
        rows = getattr(mesh, name)
        setattr(mesh, name, np.vstack([rows, rows[old]]))
    mesh.uv = np.vstack([mesh.uv, mesh.uv[old] + (face.WIDTH, 0)])
    return mesh


# ---- what belongs to the face -----------------------------------------------
def pair(left):
    return merge([left, left.mirrored()])


def eyeball():
    """The front of the ball; its texture is a straight look at the eye."""
    size, rings, sides = 4.1, 7, 20
    r, turn = np.meshgrid(np.linspace(0, size, rings), np.linspace(0, 2 * np.pi, sides + 1), indexing='ij')
    x, z = face.EYE_MIDDLE[0] - .15 + r * np.cos(turn), face.EYE_MIDDLE[2] + .15 + r * np.sin(turn)
    depth = np.sqrt(np.clip(face.EYE_RADIUS ** 2 - (x - EYE[0]) ** 2 - (z - EYE[2]) ** 2, 0, None))
    points = np.stack([x, EYE[1] - depth, z], -1).reshape(-1, 3)
    uv = np.stack([.5 + .5 * np.cos(turn) * r / size, .5 + .5 * np.sin(turn) * r / size], -1).reshape(-1, 2)
    ball_normal = (points - EYE) / face.EYE_RADIUS
    left = Mesh(points + HEAD, grid_quads(rings, sides + 1)[:, ::-1], uv, ball_normal)
    right = left.mirrored()
    right.uv = right.uv * (-1, 1) + (1, 0)                # the highlight stays on the same side
    return merge([left, right])


def lid_line(t, lower=False, lift=.10):
    """Points on the skin along the edge of a lid."""
    upper_edge, lower_edge = face.eyelids(t)
    z = face.EYE_MIDDLE[2] + (lower_edge if lower else upper_edge)
    return face.on_face(face.EYE_MIDDLE[0] + t * face.EYE_WIDTH, z, lift)


def eyelashes(length):
    """A curved card along the upper lid. Its texture holds the lashes: u from the nose outwards, v from the lid to the tips."""
    columns, rows = LASH_COLUMNS, LASH_ROWS
    t = np.linspace(-.80, 1.0, columns)
    edge = lid_line(t, lift=.14)
    size = length * (.55 + .45 * ramp(-.6, .9, t))
    out = np.stack([.75 * np.clip(t, -.3, 1), -.75 + .25 * np.clip(t, 0, 1), .32 + .25 * (1 - np.abs(t))], -1)
    out /= np.linalg.norm(out, axis=1, keepdims=True)
    v = np.linspace(0, 1, rows)[:, None, None]
    points = edge[None] + out[None] * size[None, :, None] * v + vec(0, 0, .55) * size[None, :, None] * v ** 2
    u, w = np.meshgrid(np.linspace(0, 1, columns), np.linspace(0, 1, rows))
    w = .03 + .93 * w                                    # the texture repeats: its far edge must not show at the tips
    return pair(both_sides(Mesh(points.reshape(-1, 3), grid_quads(rows, columns), np.stack([u, w], -1).reshape(-1, 2))))


def eye_lines(bold):
    """The dark rim of the upper lid and a fine line under the eye."""
    t = np.linspace(-.965, .985, 24)
    edge = lid_line(t)
    upper = loft(edge, edge - (HEAD + EYE), bold * (.21 + .16 * ramp(-1, .5, t)), .13, 6)
    t = np.linspace(-.55, .97, 14)
    edge = lid_line(t, lower=True)
    lower = loft(edge, edge - (HEAD + EYE), .03 + .05 * ramp(-.5, 1, t), .05, 5)
    return pair(merge([upper, lower]))


def eyebrows(size=1.0):
    """A card on the skin; its texture holds the brow: u from the nose outwards, v upwards."""
    columns, rows = 14, 7
    u, v = np.meshgrid(np.linspace(0, 1, columns), np.linspace(0, 1, rows))
    x, z = BROW_ROOM[0] + BROW_ROOM[1] * u, BROW_ROOM[2] + BROW_ROOM[3] * (.5 + (v - .5) * size)
    left = Mesh(face.on_face(x.ravel(), z.ravel(), .11), grid_quads(rows, columns), np.stack([u, v], -1).reshape(-1, 2))
    left.normals = sdf.normals(face.closed_face, left.points)
    a, b, c = (left.points[left.triangles[0, i]] for i in range(3))
    if np.cross(b - a, c - a)[1] > 0:
        left.triangles = left.triangles[:, ::-1]
    return pair(left)


def mouth():
    """Teeth and tongue; they hide behind the closed lips."""
    x = np.linspace(-2.9, 2.9, 15)
    line = face.smile_line(x)
    path = HEAD + np.stack([x, -9.75 + .13 * x ** 2, line - .25], -1)
    teeth = loft(path, vec(0, -1, 0), .55 * (1 - (np.abs(x) / 3.3) ** 4), .22, 8, np.array([1, .98, .95]))
    tongue = ball(HEAD + vec(0, -8.3, face.MOUTH_HEIGHT - .15), (2.0, 1.9, .75), 7)
    tongue.colour = tongue.colour * (.93, .45, .48)
    return teeth, tongue


# ---- the body ---------------------------------------------------------------
def body_mesh(body):
    trunk = sculpt(body.whole, (-40, -16, skeleton.FLOOR - 1), (40, 15, 130), .85, BODY_POINTS, None, .62, 3.0)
    trunk.colour = trunk.colour * (1 - .24 * ramp(117, 124, trunk.points[:, 2]))[:, None]        # the head's shadow
    q = fold(trunk.points) - skeleton.WRIST
    beyond = (q @ skeleton.ARM > .6) & (q[:, 0] > -6)
    trunk = trunk.keep(~beyond[trunk.triangles].all(1))
    trunk.points = trunk.points - trunk.normals * (1.2 * always_dressed(trunk.points) + 2.5 * between_the_legs(trunk.points))[:, None]
    hand = sculpt(body.whole, skeleton.WRIST + vec(-3, -8, -14), skeleton.WRIST + vec(14, 5, 3), .34, HAND_POINTS, None, .62, 1.4)
    along = (hand.points - skeleton.WRIST) @ skeleton.ARM
    hand = hand.keep((along > -1.2)[hand.triangles].all(1))
    return merge([trunk, hand, hand.mirrored()])


def between_the_legs(p):
    return ramp(4.5, 2, np.abs(p[:, 0])) * ramp(50, 57, p[:, 2]) * ramp(80, 74, p[:, 2])


def always_dressed(p):
    """Trunk and thighs are never seen bare: they stand back a little, so that they cannot poke through the cloth."""
    return ramp(106, 102, p[:, 2]) * ramp(53, 62, p[:, 2]) * ramp(.55, .2, skeleton.arm_share(p))


# ---- everything together ----------------------------------------------------
def make_head(person, head, textures):
    """All meshes of one head: (name, pieces). 'head' is the shared sculpture; 'person' comes from people.py."""
    def look(name, colour, texture=None, rough=.7, **more):
        return dict(name=name, colour=colour, texture=texture, rough=rough, **more)

    lid, lashes = lid_table, eyelashes(person['lashes'])
    roots = np.arange(len(lashes.points))
    roots = roots - roots % (LASH_ROWS * LASH_COLUMNS) + roots % LASH_COLUMNS           # a lash moves as its root does
    uv = np.c_[head.uv[:, 0], face.texture_place(head.points, person['faces'])[:, 1]]
    own = Mesh(head.points, head.triangles, uv, head.normals, head.colour)
    parts = dict(
        Head=own.finish('', look('skin', person['skin'], textures['skin']), head.weights),
        Eyelash=lashes.finish('', look('lash', (.022, .012, .014), textures['lash'], clear=True), lid(lashes.points[roots])),
        EyeBall=eyeball().finish('', look('eye', (1, 1, 1), textures['eye'], .15), lambda p: skeleton.only('Eye', p)),
        EyeBrow=eyebrows().finish('', look('brow', person['brow_colour'], textures['brow'], clear=True), lambda p: skeleton.only('Brow', p)),
        EyeLine=eye_lines(person.get('lines', 1)).finish('', look('line', (.035, .018, .022)), lid))
    for name, part in parts.items():
        part.points = part.points + face.moved(part.points, person.get('face', {}))
        if name in ('Head', 'EyeBall', 'Eyelash'):
            free = face.beside_the_eyes(part.points)[:, None]
            part.shapes = [free * face.moved(part.points, amounts) for amounts in face.FACES[person['faces']]]
    teeth, tongue = mouth()
    inside = merge([teeth, tongue])
    weights = np.vstack([skeleton.only('Head', teeth.points), skeleton.only('Jaw', tongue.points)])
    parts['Mouth'] = inside.finish('', look('mouth', (1, 1, 1), None, .4), weights)
    return [(name, [part]) for name, part in parts.items()]


def make_brow(person, texture, size=1.0):
    """A brow alone: make-up changes its texture, and for the bushiest one its form. Larger ones have room for more hair."""
    mesh = eyebrows(size).finish('', dict(name='brow', colour=person['brow_colour'], texture=texture, rough=.7, clear=True), lambda p: skeleton.only('Brow', p))
    mesh.points = mesh.points + face.moved(mesh.points, person.get('face', {}))
    return [('EyeBrow', [mesh])]


def make_body(person, body):
    skin = dict(name='skin', colour=person['skin'], rough=.7, yields=True)
    mesh = body_mesh(body).finish('', skin, skeleton.body_weights)
    mesh.depth = yielding(mesh.points)
    return [('Body', [mesh])]


def yielding(p):
    """How many metres the skin is drawn behind its place, so that close-fitting clothes always hide it. Hands and feet may lie on things."""
    q = fold(p)
    arm = skeleton.arm_share(p)
    hand = arm * ramp(skeleton.UPPER_ARM + skeleton.FOREARM - 5, skeleton.UPPER_ARM + skeleton.FOREARM - 1, (q - skeleton.SHOULDER) @ skeleton.ARM)
    hips = ramp(50, 58, p[:, 2]) * ramp(100, 90, p[:, 2]) * (1 - arm)
    return (.020 + .035 * hips) * (1 - hand) * ramp(119, 114, p[:, 2]) * ramp(skeleton.FLOOR + 4, skeleton.FLOOR + 9, p[:, 2])


def lid_table(p):
    """Lashes and lines hang on the lid as the skin below them does."""
    w = skeleton.Weights(p)
    w.add('Head', np.ones(len(p)))
    q = fold(p - HEAD)
    travel, upper, lower = lid_travel(q)
    w.take('Lid', travel * (q[:, 2] - face.EYE_MIDDLE[2] > .3 * upper + .7 * lower))
    return w.table
