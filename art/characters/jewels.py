"""What one wears on top of all else: veils, earrings, necklaces."""
import numpy as np
import cloth_pictures
import face
import sdf
import skeleton
from sdf import vec, ramp, join
from skeleton import HEAD
from people import PEOPLE
from meshes import ball, loft, merge, sheet, smooth
from cloth import blossom, both_sides, bow, lie_on, sew
from locks import CENTRE, direction
from scarves import lower_hem, scarf_cloth

GOLD, PEARL, SILVER = '#F2B84B', '#FFF3EA', '#DCE3F0'
LOBE = HEAD + vec(11.95, .2, -5.5)
LOBE = LOBE + face.moved(LOBE[None], {'slender': PEOPLE['girl']['face']['slender']})[0]
WREATH = 2.25                             # how far a wreath's middle is from the head: as thick as hair that is combed close
PIN = 43, -4.4                            # on a scarf's hem beside the cheek, where even a turned head shows both: in degrees from the nose, and how far below the head's middle


def on_head(p):
    return skeleton.only('Head', p)


# ---- veils ------------------------------------------------------------------
def veil(body, length=70, wide=1.0, crown='blossoms', colour='#FFFFFF', accent='#F0789F', tulle='tulle'):
    """Tulle from the crown of the head; length 0 leaves it away. crown: blossoms, pearls, leaves or bow."""
    pieces = []
    if length:
        columns, rows = 37, 12
        across = np.linspace(-1, 1, columns)
        fold = np.cos(across * cloth_pictures.VEIL_FOLDS)
        arc = (across * 1.1)[:, None]                                  # over the crown from ear to ear, so that all hair behind it is below the cloth
        over = np.cos(arc) * direction(180, 62) + np.sin(arc) * vec(1, 0, 0)
        start = sdf.march(face.skull, CENTRE, over) + over * (2.5 + 1.1 * np.sin(arc) ** 2)
        layers, down = [], np.linspace(0, 1, rows) ** 2.1              # close rows where it bends
        for t in down:
            a, r = across * (1.15 - .1 * t), 21.5 + 9 * t * wide + (.2 + 1.6 * t) * fold
            hanging = np.stack([np.sin(a) * r, 3 + np.cos(a) * r * .95 + 14 * (wide - 1) * t, HEAD[2] + 7 - length * t * (1 - .3 * np.abs(across) ** 3)], -1)
            away = np.clip(t * length / 15, 0, 1)                      # an arch over the hair, then it falls
            near = np.stack([np.sin(away * np.pi / 2)] * 2 + [away], -1)
            layers.append(start * (1 - near) + hanging * near)
        cloth = sheet(np.stack(layers))
        cloth.uv[:, 1] = np.repeat(.985 - .98 * down, columns)          # at the picture's very edge the hem would shine through on the hair
        cloth = both_sides(cloth)
        cloth.colour = cloth.colour * np.tile(.8 + .08 * fold, 2 * rows)[:, None]
        cloth.normals[:] = vec(0, -.30, .954)                          # light goes through it: it is as bright on both sides
        pieces.append(sew(cloth, colour, veil_weights, tulle, clear='each side'))
        pieces[0].shapes = [over_full_hair(cloth.points, 17), 0 * cloth.points]
    crowns = CROWNS[crown](accent)
    for piece in crowns:
        full = over_full_hair(piece.points, 30) * (around(piece.points) if crown == 'leaves' else 1)
        piece.shapes = [full + vec(0, -6, 2.6) if crown == 'bow' else full, down_to_headscarf(body, piece.points, crown)]      # behind curls nobody would see a bow
    return pieces + crowns


def over_full_hair(p, free):
    """How far veils move to lie on a big cloud of curls. What is further away than free hangs clear of it."""
    away = p - HEAD - vec(0, 1.2, 1.0)
    far = np.linalg.norm(away, axis=1, keepdims=True)
    return away / far * 5.2 * ramp(free + 7, free, far)


def around(p):
    """How much more than other crowns a wreath gives way: it lies lower, where hair is full behind the temples and flat above the forehead."""
    way = p - CENTRE
    return .7 + .65 * ramp(15, 60, np.degrees(np.arctan2(np.abs(way[:, :1]), -way[:, 1:2])))


def down_to_headscarf(body, p, crown):
    """Hair is thicker than a scarf: on cloth a crown would float."""
    way = p - CENTRE
    way /= np.linalg.norm(way, axis=1, keepdims=True)
    cloth, skull = (sdf.march(shape, np.tile(CENTRE, (len(p), 1)), way, 26) for shape in (scarf_cloth(body), face.skull))
    sunk = WREATH - .25 if crown == 'leaves' else 2.8
    if crown == 'pearls':                                               # what goes into hair at its ends lies on the cloth
        sunk = sunk - into_the_hair(np.degrees(np.arctan2(way[:, :1], -way[:, 1:2])))
    return cloth - skull - sunk * way


def into_the_hair(azimuth):
    """How much deeper a band of pearls lies than in its middle."""
    return 1.5 * np.minimum(np.abs(azimuth) / 80, 1) ** 4


def veil_weights(p):
    w = skeleton.Weights(p)
    near = ramp(HEAD[2] - 40, HEAD[2] - 4, p[:, 2])
    w.add('Head', near)
    w.add('Hair_Back', .25 * (1 - near))
    w.add('Chest', .75 * (1 - near))
    return w.table


def blossom_crown(accent):
    coloured, white, hearts = [], [], []
    for i, azimuth in enumerate(np.linspace(-88, 88, 11)):
        place = face.on_scalp(azimuth, 60 - abs(azimuth) * .16, 2.8 + 1.3 * np.cos(np.radians(azimuth)))[0]
        petals, heart = blossom(place, place - HEAD, 1.15 if i % 2 == 0 else .85, detail=5 - i % 2)
        (coloured if i % 2 == 0 else white).append(petals)
        hearts.append(heart)
    return [sew(merge(coloured), accent, on_head), sew(merge(white), PEARL, on_head), sew(merge(hearts), '#FFCB5C', on_head)]


def pearl_crown(accent):
    """A fine band with pearls that grow towards the middle: every other one on a stem."""
    azimuth = np.linspace(-80, 80, 17)
    band = face.on_scalp(azimuth, 61 - 15 * (azimuth / 80) ** 2, 2.9 - into_the_hair(azimuth))
    up = (band - HEAD) / np.linalg.norm(band - HEAD, axis=1, keepdims=True) + vec(0, 0, .5)
    big = np.cos(np.radians(azimuth)) * (np.arange(17) % 2 == 0)
    pearls = [ball(b + u * (.45 + 2.0 * s), .55 + .5 * s, 5 + 2 * (s > .1)) for b, u, s in zip(band, up, big)]
    stems = [loft(np.linspace(b, b + u * 2.0 * s, 3), vec(0, -1, 0), .26, .26, 5) for b, u, s in zip(band, up, big) if s > .1]
    return [sew(merge([loft(band, band - HEAD, .6, .4, 6)] + stems), GOLD, on_head), sew(merge(pearls), accent, on_head, rough=.3)]


def leaf_crown(accent):
    """A full wreath of leaves and blossoms, right on the hair: from above the forehead to below a ponytail."""
    azimuth = np.linspace(-180, 180, 37)
    ring = face.on_scalp(azimuth, 38 + 10 * np.cos(np.radians(azimuth)), WREATH)
    leaves, coloured, white, hearts = [], [], [], []
    for i in range(36):
        along, out = ring[i + 1] - ring[i - 1 if i else 35], ring[i] - HEAD
        along, out = along / np.linalg.norm(along), out / np.linalg.norm(out)
        if i % 4 == 2:
            petals, heart = blossom(ring[i] + out * .5 * max(-out[1], 0), out, 1.3 if i % 8 == 2 else 1.05, detail=3)
            (coloured if i % 8 == 2 else white).append(petals)
            hearts.append(heart)
        aside = np.cross(along, out) * (1 if i % 2 else -1)
        way = np.linspace(ring[i] - along * .6, ring[i] + along * 2.4 + aside * 2.3, 4) - CENTRE
        way /= np.linalg.norm(way, axis=1, keepdims=True)                  # they bend with the head: straight ones would stand off it at the temples
        leaves.append(loft(sdf.march(face.skull, CENTRE, way) + way * (WREATH + .5 * np.abs(way[:, 1:2])), way, np.array([.5, 1.4, 1.2, .05]), .3, 4))
    return [sew(merge(leaves), '#6FAE7F', on_head), sew(merge(coloured), accent, on_head), sew(merge(white), PEARL, on_head), sew(merge(hearts), '#FFCB5C', on_head)]


def bow_comb(accent):
    place = face.on_scalp(180, 62, 3.4)[0]
    return [sew(bow(place, 1.35, 0, vec(0, 1, .2)), accent, on_head)]


CROWNS = dict(blossoms=blossom_crown, pearls=pearl_crown, leaves=leaf_crown, bow=bow_comb)


# ---- earrings ---------------------------------------------------------------
def earrings(body, form='pearl', metal=GOLD, stone=PEARL):
    """form: pearl, drop, hoop, flower or star."""
    gold, gems, front = [ball(LOBE, .34, 6)], [], vec(1, 0, 0)
    if form == 'pearl':
        gold.append(loft(np.linspace(LOBE, LOBE + vec(.2, -.2, -.5), 3), vec(0, -1, 0), .14, .14, 8))      # hidden in the pearl, but it hangs from it on a headscarf
        gems.append(ball(LOBE + vec(.2, -.2, -.5), .85, 13))
    elif form == 'drop':
        gold.append(loft(np.linspace(LOBE, LOBE + vec(.2, 0, -2), 3), vec(0, -1, 0), .14, .14, 8))
        gems += [ball(LOBE + vec(.2, 0, -3.1), (.72, .72, 1.15), 13), ball(LOBE + vec(.2, 0, -1.5), .42, 8)]
    elif form == 'hoop':
        turn = np.linspace(0, 2 * np.pi, 33)
        gold.append(loft(LOBE + vec(.3, 0, -1.8) + np.stack([0 * turn, 1.7 * np.sin(turn), 1.7 * np.cos(turn)], -1), vec(1, 0, 0), .25, .25, 10))
        gems.append(ball(LOBE + vec(.3, 0, -3.5), .5, 12))
    else:
        front = vec(.6, -.8, 0)
        centre, aside = LOBE + vec(.4, -.4, -.6), vec(.8, .6, 0)
        for angle in np.pi / 2 + np.arange(5) * 2 * np.pi / 5:                                   # flat petals with gaps between them
            way = aside * np.cos(angle) + vec(0, 0, 1) * np.sin(angle)
            gems.append(ball(0, (.52, .43, .22), 7))
            gems[-1].points = centre + .74 * way + gems[-1].points @ np.stack([way, np.cross(front, way), front])
        gold.append(ball(centre + front * .2, .42, 9))
    both = lambda parts: merge([m for part in parts for m in (part, part.mirrored())])
    pieces = [sew(both(gold), metal, on_head, rough=.3), sew(both(gems), stone, on_head, rough=.25)]
    pin = np.arange(len(pieces[0].points)) < 2 * len(gold[0].points)
    wire = ~pin * ramp(0, .5, LOBE[2] - pieces[0].points[:, 2])
    for piece, head, below in zip(pieces, (pin, False), (wire, 1)):
        side = np.where(piece.points[:, :1] < 0, vec(-1, 1, 1), 1)
        hanging = piece.points * side - vec(0, 0, 1.3 if form == 'pearl' else 0) * np.reshape(below, (-1, 1))
        piece.shapes = [side * vec(-.65, -5.9, -1.3), side * on_headscarf(body, hanging, front, np.reshape(head, (-1, 1))) - piece.points]
    return pieces


def on_headscarf(body, p, front, head):
    """A pin on the hem, from which the rest hangs beside the cheek. front: which side of it looks out; head: what becomes the pin's flat head."""
    cloth = scarf_cloth(body)
    place = sdf.march(cloth, HEAD + vec(0, 1.2, PIN[1])[None], direction(PIN[0], 0)[None], 26)
    out = sdf.normals(cloth, place)[0] + vec(0, -.25, 0)
    frames = []
    for normal in (front, out / np.linalg.norm(out)):
        aside = np.cross(vec(0, 0, 1), normal)
        aside /= np.linalg.norm(aside)
        frames.append(np.stack([normal, aside, np.cross(normal, aside)]))
    local = (p - LOBE) @ frames[0].T
    local = np.where(head, local * vec(.8, 1.3, 1.3) + vec(.2, 0, 0), local * 1.2 + vec(.1, 0, 0))
    return place + local @ frames[1]


# ---- necklaces --------------------------------------------------------------
def necklace(body, **looks):
    """It lies on the bare neck, above every neckline. Its one shape lies on a headscarf."""
    skin = lambda p: join(body.trunk(p), body.neck(p), 4.5)
    turn = np.linspace(0, 2 * np.pi, 33)
    low = .5 + .5 * np.cos(turn)
    ring = lie_on(skin, np.stack([6.5 * np.sin(turn), 1.2 - 6.5 * np.cos(turn), 117.8 - 2.6 * low], -1), .28)
    out = np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    away = out_of_the_folds(body) - ring
    pieces = []
    for piece, gems in chain(skin, ring, low, **looks):
        if gems is None:
            at = np.arctan2(piece.points[:, 0], 1.2 - piece.points[:, 1]) % (2 * np.pi)
        else:
            at = np.repeat(turn[gems], len(piece.points) // len(gems))                       # each moves as a whole, or it would lose its form
        piece.shapes = [np.stack([np.interp(at, turn, way) for way in away.T], -1)]
        pieces.append(piece)
    return pieces


def out_of_the_folds(body):
    """The ring's places on a headscarf: it comes out from below the chin, and the rest is hidden in the cloth."""
    turn = np.linspace(0, 1.75, 120)
    low, out = .5 + .5 * np.cos(turn), np.stack([np.sin(turn), -np.cos(turn), 0 * turn], -1)
    lift = np.interp(low, [.42, .52, .62, .75, .88, 1], [-4.5, -3.7, -2.6, .1, 1.6, 1.1])[:, None]
    path = sdf.march(scarf_cloth(body, lower_hem), np.stack([0 * turn, 0 * turn + 1.2, 123.6 - 12.1 * np.clip(1 - (turn / 1.28) ** 2, 0, 1)], -1), out, 26) + out * lift
    path = smooth(np.vstack([path[26] * vec(-1, 1, 1), path[[0, 26, 58, 90, 119]]]), 151)[30:]                                                   # it hangs over small folds
    along = np.r_[0, np.cumsum(np.linalg.norm(np.diff(path, axis=0), axis=1))]
    half = np.stack([np.interp(np.arange(17) * 1.5, along, p) for p in path.T], -1)                  # as close to each other as pearls are
    return np.vstack([half, half[-2::-1] * vec(-1, 1, 1)])


def chain(skin, ring, low, form='pearls', metal=GOLD, stone=PEARL):
    """form: pearls, pendant, collar or blossoms. Each piece comes with the places of its gems on the ring."""
    hold = lambda p: skeleton.body_weights(sdf.project(skin, p, 4, 1.5))
    gems = lambda parts, colour, places, **more: (sew(merge(parts), colour, hold, **more), places)
    if form == 'pearls':
        return [gems([ball(p, .62 + .22 * f, 4) for p, f in zip(ring[:-1], low)], stone, [*range(32)], rough=.25)]
    band = sew(loft(ring, sdf.normals(skin, ring), .22 if form != 'collar' else .8, .2, 5), metal, hold, rough=.3), None
    front = ring[0] + vec(0, -.35, -.2)
    if form == 'pendant':
        return [band, gems([ball(front + vec(s * .45, -.1, -.5), (.75, .45, .75), 5) for s in (1, -1)] + [ball(front + vec(0, -.1, -1.2), (.62, .42, .85), 5)], stone, [0], rough=.3)]
    if form == 'collar':
        places = [i for i in range(0, 32, 2) if low[i] > .25]
        return [band, gems([ball(ring[i] + vec(0, -.3, -.9) * low[i], .55, 4) for i in places], stone, places, rough=.3)]
    places = [0, 3, 6, 27, 30]
    petals, hearts = zip(*[blossom(ring[i] + vec(0, -.2, 0), ring[i] - vec(0, 1, 116), .6) for i in places])
    return [band, gems(petals, stone, places), gems(hearts, '#FFCB5C', places)]
