"""Desks, tables, chairs, shelves, lamps, windows and what stands on them"""
import numpy as np
from colours import *
from shapes import ball, box, cut_out, grid, heart_outline, join, mix, patch, rgb, round_outline, smooth, star_outline, tube, turned, weld


def leg(height=0.4, r=0.03, colour=OAK, sides=8):
    return turned(
        [(0, 0), (r * 0.7, 0), (r * 0.8, height * 0.06), (r * 1.2, height * 0.8), (r * 1.25, height), (0, height)], sides
    ).paint(mix(colour, PLUM, 0.1), colour)


def legs(width, depth, height, r=0.03, colour=OAK):
    return join(
        [leg(height, r, colour).move(x * (width / 2 - r * 1.6), y * (depth / 2 - r * 1.6)) for x in (-1, 1) for y in (-1, 1)]
    )


def table(width=1.2, depth=0.7, height=0.74, colour=OAK, top=0.05):
    board = box(width, depth, top, top * 0.48, 0.2).paint(colour).move(z=height - top)
    return join(board, legs(width, depth, height - top, 0.035, colour))


def shell_back(width, height, thick, radius, colour, steps=8):
    """a padded back like a scallop's shell, bent around the sitter: five cushions fan out before a smooth back, and its rim is as round as it is
    thick; the open side looks to -Y"""
    heart, waist, fan = 0.14 * height, 0.42 * height, np.radians(36)  # where the seams meet, where it is widest, a cushion's angle
    a = np.linspace(-np.pi, np.pi, 2000)
    x = np.sign(np.sin(a)) * np.abs(np.sin(a)) ** 0.84 * width / 2
    z = waist + np.where(np.cos(a) > 0, np.abs(np.cos(a)) ** 0.84 * (height - waist), -np.abs(np.cos(a)) ** 0.6 * waist)
    angle = np.linspace(-np.pi, np.pi, 10 * steps + 1)
    reach = np.interp(angle, np.arctan2(x, z - heart), np.hypot(x, z - heart))
    # From the seams' meeting over the rim to the middle of the back: how far, by how much of half its thickness less, how thick, how puffed.
    front = [(0, 0, 0.8, 0), (0.3, 0, 0.9, 0.6), (0.66, 0, 1, 1)]
    rim = [(1, 1 - np.sin(t), np.cos(t), max(np.cos(t), 0) ** 2 * 0.8) for t in np.radians((0, 40, 75, 110, 145, 180))]
    share, less, out, soft = np.transpose(front + rim + [(0.7, 0, -1.1, 0), (0, 0, -1.2, 0)])[:, :, None]
    far = share * reach - less * thick / 2
    middle = np.where(out > 0, heart, height / 2)
    seam = soft * (1 - np.abs(np.cos(angle / fan * np.pi)) ** 0.7)
    sheet = (far * np.sin(angle), out * thick / 2 - 0.025 * seam, middle + share * (heart - middle) + far * np.cos(angle))
    s = grid(np.stack(np.broadcast_arrays(*sheet), -1))
    lit = np.broadcast_to(np.where(out > 0, 1 - seam, 0), seam.shape).reshape(-1, 1)
    s.colours[:, :3] = rgb(mix(colour, PLUM, 0.1)) * (1 - lit) + rgb(mix(colour, WHITE, 0.14)) * lit
    s = weld(s)
    # So large a smooth surface shows the grain of its light as creases: it has its colour from here, as if lit from above.
    back = s.points[:, 1] < -0.54 * thick
    s.glow[back] = 0.01
    s.colours[back, :3] = [mix(colour, '#A04038', 0.46 - 0.16 * z / height) for z in s.points[back, 2]]
    return s.bend(lambda x, y, z: ((radius - y) * np.sin(x / radius), (radius - y) * np.cos(x / radius) - radius, z)).outward()


def tall_chair(colour=PINK, wood=OAK, seat=0.48, width=0.62, height=0.78):
    """the designer's chair: a high shell of cushions and padded arms that stay below a desk; looks to -Y"""
    back = shell_back(width, height, 0.13, 0.9, colour).move(y=0.27, z=seat)
    pad = box(width, 0.56, 0.13, 0.055, 0.14).paint(mix(colour, WHITE, 0.16)).move(z=seat - 0.10)
    arms = [box(0.09, 0.46, 0.07, 0.03, 0.2).paint(colour).move(x * (width / 2 + 0.02), -0.02, seat + 0.13) for x in (-1, 1)]
    posts = [leg(0.15, 0.02, wood).move(x * (width / 2 + 0.02), -0.18, seat) for x in (-1, 1)]
    return join([back, pad, legs(width, 0.56, seat - 0.09, 0.028, wood)] + arms + posts)


def cubbies(columns=3, rows=2, cell=0.36, depth=0.4, colour=WHITE, thick=0.035):
    """open shelving; returns the shape, and the middle of each opening's floor"""
    width, height = columns * cell + thick, rows * cell + thick
    parts = [box(width, thick, height - 0.01, 0.01, 0.18).paint(mix(colour, PLUM, 0.16)).move(y=depth / 2 - thick / 2)]
    parts += [
        box(thick, depth, height - thick / 2, 0.014, 0.18).paint(colour).move(x=(i - columns / 2) * cell)
        for i in range(columns + 1)
    ]
    parts += [  # the boards end within the sides, the top stands over
        box(width + (0.06 if j == rows else -thick), depth + (0.04 if j == rows else 0), thick, 0.014, 0.18)
        .paint(colour)
        .move(z=j * cell)
        for j in range(rows + 1)
    ]
    places = [((i - columns / 2 + 0.5) * cell, 0, j * cell + thick) for j in range(rows) for i in range(columns)]
    return join(parts).move(z=0.08), [(x, y, z + 0.08) for x, y, z in places]


def desk(width=1.9, depth=0.85, height=0.76, wood=OAK, front=WHITE, trim=MINT, hearts=0.24):
    """seen from the front: rounded wooden top, soft panels, small round feet"""
    parts = [
        box(width, depth, 0.065, 0.03, 0.12).paint(wood).move(z=height - 0.065),
        box(width * 0.94, depth * 0.84, height - 0.16, 0.03, 0.11).paint(front).move(z=0.095),
    ]
    for k in (-1, 0, 1):
        w = width * 0.27
        panel = (
            box(w, 0.03, height * 0.56, 0.014, 0.16)
            .paint(mix(trim, WHITE, 0.35))
            .move(k * width * 0.305, -depth * 0.42 - 0.004, 0.19)
        )
        heart = (
            cut_out(heart_outline(0.12, 18), 0.02, 0.008)
            .turn(90, 'x')
            .paint(mix(trim, WHITE, 0.6))
            .bright()
            .move(k * width * 0.305, -depth * 0.42 - 0.018, 0.19 + height * hearts)
        )
        parts += [panel, heart]
    parts += [ball(0.05, 8, 5).paint(wood).move(x * width * 0.42, y * depth * 0.34, 0.05) for x in (-1, 1) for y in (-1, 1)]
    return join(parts)


def cup(colour=SKY, r=0.045, filled=COCOA):
    body = turned(
        [(0, 0), (r * 0.7, 0), (r * 0.95, r * 0.5), (r, r * 1.8), (r * 0.9, r * 1.8), (r * 0.86, r * 1.5), (0, r * 1.5)], 28
    )
    body.paint(colour)
    body.colours[(body.points[:, 2] > r * 1.45) & (np.hypot(*body.points[:, :2].T) < r * 0.88), :3] = rgb(filled)
    handle = tube(
        smooth([(r * 0.9, 0, r * 1.5), (r * 1.6, 0, r * 1.4), (r * 1.55, 0, r * 0.6), (r * 0.85, 0, r * 0.45)], 14), r * 0.14, 9
    ).paint(colour)
    return join(body, handle)


def saucer(colour=SKY, r=0.045):
    return turned([(0, 0), (r * 1.1, 0), (r * 1.9, r * 0.25), (r * 1.8, r * 0.32), (r, r * 0.12), (0, r * 0.12)], 16).paint(
        mix(colour, WHITE, 0.5)
    )


def trophy(kind='cup', height=0.26, colour=GOLD):
    """a prize: cup, star or heart on a small foot"""
    foot = turned([(0, 0), (0.3, 0), (0.3, 0.12), (0.24, 0.16), (0, 0.16)], 12).paint(PLUM)
    if kind == 'cup':
        body = turned(
            [(0.10, 0.16), (0.05, 0.3), (0.08, 0.38), (0.3, 0.55), (0.36, 0.95), (0.31, 0.95), (0.2, 0.6), (0, 0.5)], 16, 14
        )
        ears = [
            tube(smooth([(x * 0.33, 0, 0.88), (x * 0.56, 0, 0.84), (x * 0.5, 0, 0.6), (x * 0.25, 0, 0.52)], 7), 0.03, 5)
            for x in (-1, 1)
        ]
        body = join([body] + ears)
    else:
        outline = star_outline(0.85) if kind == 'star' else heart_outline(0.8, 20)
        body = join(
            turned([(0.1, 0.16), (0.05, 0.34), (0, 0.36)], 8), cut_out(outline, 0.16, 0.06).turn(90, 'x').move(0, 0.08, 0.66)
        )
    return join(foot, body.paint(mix(colour, COCOA, 0.22), mix(colour, WHITE, 0.35))).size(height)


def table_lamp(height=0.46, foot=LILAC, shade=SUN):
    base = turned([(0, 0), (0.2, 0), (0.22, 0.06), (0.3, 0.2), (0.2, 0.38), (0.07, 0.46), (0.06, 0.6), (0, 0.6)], 14, 14).paint(
        mix(foot, PLUM, 0.08), mix(foot, WHITE, 0.3)
    )
    hood = (
        turned([(0.40, 0.56), (0.38, 0.58), (0.25, 0.98), (0.23, 1.0)], 18)
        .paint(mix(shade, '#FFE9C0', 0.45), mix(shade, WHITE, 0.75))
        .shine(0.8)
    )
    return join(base, hood).size(height)


def view_outside(r, height):
    """clouds and far hills: flat colours, pale, so that a face in front stays clear"""
    parts = []
    for x, z, size in ((-0.42, 0.66, 0.5), (-0.18, 0.70, 0.36), (0.34, 0.80, 0.42), (0.52, 0.77, 0.3)):
        cloud = cut_out(round_outline(size * r, 18) * (1, 0.36), 0.004, 0.001)
        parts.append(cloud.turn(90, 'x').move(x * r, -0.016, z * height).paint('#FFFFFF'))
    for level, bump, shift, colour in ((0.34, 0.05, 0.4, '#CFE6DA'), (0.24, 0.06, 2.2, '#B9DDC6')):
        hill = patch(lambda u, v: (u * r, 0 * u, v * height * (level + bump * np.sin(u * 3 + shift))), 12, 1, u=(-1, 1))
        parts.append(hill.facing((0, -1, 0)).move(y=-0.008 if level > 0.3 else -0.016).paint(mix(colour, WHITE, 0.35), colour))
    return [p.shine(0.8) for p in parts]


def cut_paper(outline):
    """flat, upright, seen from -Y; its middle must see the whole outline"""
    o = np.vstack([outline, outline[:1]])
    middle, t = o[:-1].mean(0), np.linspace(0, 1, len(o))
    x, z = (lambda u, v, k=k: middle[k] + (np.interp(u, t, o[:, k]) - middle[k]) * v for k in (0, 1))
    return patch(lambda u, v: (x(u, v), 0 * u, z(u, v)), len(o) - 1, 1).facing((0, -1, 0))


def cloud(puffs, points=80):
    """puffs (x, radius) that stand on one level: flat below, with round ends"""
    x, r = np.array(sorted(puffs)).T
    low = min(r[0], r[-1])
    rays = np.stack([np.cos(a := np.linspace(0, 2 * np.pi, points, endpoint=False)), np.sin(a)], 1)
    to = np.stack([x - x.mean(), r - low], 1)  # from the cloud's middle to those of its puffs
    along = rays @ to.T
    far = np.max(along + np.sqrt(np.clip(r**2 - np.sum(to**2, 1) + along**2, 0, None)), 1)
    outline = rays * far[:, None] + (x.mean(), low)
    outline[:, 1] = np.where((outline[:, 0] > x[0]) & (outline[:, 0] < x[-1]) & (rays[:, 1] < 0), 0, outline[:, 1])
    return cut_paper(outline).paint('#E9F2FA', '#FFFFFF')


def valley(r, height):
    """what lies before the office: heaped clouds, hills one behind the other, round trees behind their ridges"""
    parts = []
    heaps = ((-0.26, 0.13), (-0.08, 0.2), (0.12, 0.15), (0.27, 0.09))
    for x, z, size, way in ((-0.5, 0.6, 0.68, 1), (0.42, 0.73, 0.58, -1)):
        parts.append(cloud([(c * way * size * r, a * size * r) for c, a in heaps]).move(x * r, -0.006, z * height))
    lines = [
        (0.36, 0.045, 2.6, 0.2, '#DCEBEA', '#C9E0DD', ()),
        (0.285, 0.05, 3.1, 2.0, '#D5EBD5', '#BBDDC3', ((-0.88, 0.1), (-0.79, 0.15), (-0.69, 0.1), (0.48, 0.09), (0.56, 0.14), (0.66, 0.11))),
        (0.17, 0.055, 2.4, 4.2, '#D3EBC6', '#ABD5AC', ((-0.62, 0.2), (-0.5, 0.14), (0.78, 0.17), (0.9, 0.24))),
    ]
    for k, (level, bump, waves, shift, low, high, trees) in enumerate(lines):
        ridge = lambda u: height * (level + bump * np.sin(u * waves + shift))
        hill = patch(lambda u, v: (u * r, 0 * u, v * ridge(u)), 24, 1, u=(-1, 1)).facing((0, -1, 0))
        parts.append(hill.move(y=-0.012 - 0.004 * k).paint(low, high))
        for j, (u, size) in enumerate(trees):
            crown = cut_paper(round_outline(size * r, 18) * (1, 1.1)).paint('#9CCFA6', '#C2E5BC')
            parts.append(crown.move(u * r, -0.0095 - 0.004 * k - 0.0007 * j, ridge(u) + size * r * 0.22))
    return [p.shine(0.8) for p in parts]


def window(width=1.7, height=1.9, frame=WHITE, panes=2, top='#9CCBF2', low='#FFF0DC', strength=1.3, outside=view_outside, short=0.0):
    """an arched window for a wall: stands at z = 0 and looks to -Y. Returns (solid parts, sky) - the sky shines.
    short: the crossbar ends so far before the frame's middle; inside the frame, where it's dark, its ends turn grey"""
    r = width / 2
    half = lambda z: np.where(z > height - r, np.sqrt(np.clip(r * r - (z - height + r) ** 2, 0, None)), r)
    z_at = lambda v: height * np.sin(v * np.pi / 2)
    sky = (
        patch(lambda u, v: (u * half(z_at(v)), 0 * u, z_at(v)), 2, 12, u=(-1, 1))
        .facing((0, -1, 0))
        .paint(low, top)
        .shine(strength)
    )
    sky = join([sky] + outside(r, height))
    a = np.linspace(np.pi, 0, 17)
    arch = np.vstack(
        [
            [(-r, 0, 0)],
            [(-r, 0, (height - r) / 2)],
            np.c_[np.cos(a) * r, a * 0, np.sin(a) * r + height - r],
            [(r, 0, (height - r) / 2)],
            [(r, 0, 0)],
        ]
    )
    bars = [
        box(0.035, 0.03, height - r + np.sqrt(r * r - x * x), 0.008, 0.3).move(x, -0.01)
        for x in np.linspace(-r, r, panes + 1)[1:-1]
    ]
    bars += [box(width - 2 * short, 0.03, 0.035, 0.008, 0.3).move(0, -0.012, height - r)]
    sill = box(width + 0.26, 0.2, 0.06, 0.025, 0.2).move(y=-0.05, z=-0.06)
    return join([tube(arch, 0.05, 8), sill] + bars).paint(frame), sky
