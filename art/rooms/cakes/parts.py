"""Writes every part that the cake designer can choose, under the names the game looks up"""
import sys
from pathlib import Path
import numpy as np
from decorations import decoration, one_decoration, ribbon, topper, LEANING
from layers import FLOWER, HEART, ROUND, SHAPES, STAGE_TURNS, TIERS, TOP, body, floor, height, outline, skin
from pictures import NEUTRAL, PLATE_SHARE, icing, pattern, plate, sponge, with_piping
from prop import png, write
from shapes import cut_out, join, turned
from small import picture as tight

OUT = Path(sys.argv[-1])


def save(name, picture, colours=0):
    file = OUT / f'{name}.png'
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_bytes(tight(png(picture.quantize(colours) if colours else picture)))


def under(tier):
    """what a tier and its trimmings rest on"""
    if tier == 1:
        return [turned([(0.4, -0.02), (0.4, -0.001), (0, -0.001)], 24)]
    return [cut_out(outline(ROUND, tier - 1), height(tier - 1) - 0.001, 0.01).move(z=floor(tier - 1))]


def pictures():
    for s in SHAPES:
        save(f'color/cakedesign_embryo_{s:02}', sponge(), 32)
        for c in range(1, 9):
            save(f'color/cakedesign_cake_{s:03}_{c:03}', with_piping(icing(c), c) if s == HEART else icing(c))
    save('pieces/neutral', icing(NEUTRAL))
    for d in range(1, 9):
        save(f'2D/mat/cakedesign_decoration_2d_{d:03}', pattern(d))


def tiers():
    plain, dots = png(sponge()), png(pattern(1).resize((32, 26)))
    for s in SHAPES:
        for t in TIERS:
            one, cover = body(s, t), skin(s, t)
            write(OUT / f'shape/cakedesign_cake_{s:03}_{t:02}.glb', one.shape, one.uv, plain, rests_on=under(t))
            write(OUT / f'2D/cakedesign_decoration_2d_{s:03}_{t:02}.glb', cover.shape, cover.uv, dots, True)


def stand():
    """lies on its back in the file: the game turns the stand upright when it chooses the plate"""
    r = 0.30
    rim = [(0, 0), (0.9, 0), (0.985, 0.006), (1, 0.001), (0.99, -0.010), (0.62, -0.022), (0.2, -0.034), (0.17, -0.075)]
    foot = [(0.26, -0.098), (0.5, -0.112), (0.52, -0.120), (0, -0.12)]
    s = turned([(x * r, z) for x, z in (rim + foot)[::-1]], 48)
    # the plate fills the middle of the picture, everything below its rim the ring around that
    x, y, z = s.points.T
    away = np.where(z > -0.0005, np.hypot(x, y) / r * PLATE_SHARE, PLATE_SHARE + 0.02 + np.clip(-z / 0.12, 0, 1) * 0.3)
    angle = np.arctan2(y, x)
    uv = np.c_[0.5 + np.cos(angle) * away / 2, 0.5 - np.sin(angle) * away / 2]
    lying = lambda p: np.stack([p[:, 0], -p[:, 2], p[:, 1]], 1)
    write(OUT / 'cakes/cake_stage.glb', s, uv, png(plate(1).resize((64, 64))), place=lying)
    for k, turn in STAGE_TURNS.items():
        save(f'cakes/cake_stage_{k:02}', plate(k, turned_by=turn), 128)


def ribbons():
    for k in range(1, 9):
        for t in TIERS:
            write(OUT / f'ribbon/ribbon_{k:03}_{ROUND:03}_{t:02}.glb', ribbon(k, t), rests_on=under(t))


def decorations():
    for k in range(1, 9):
        for n in (1, 2):
            write(
                OUT / f'3D/cakedesign_decoration_3d_{k:03}_{FLOWER:03}_{n:02}.glb', decoration(k, n + 1), rests_on=under(n + 1)
            )
        upright = (
            (lambda s: s.turn(78, 'x').move(z=0.02))
            if k in LEANING
            else (lambda s: s.turn(50, 'x').move(z=0.01) if k == 1 else s)
        )
        three = [
            upright(one_decoration(k, i)).size(size).move(x, y)
            for i, (x, y, size) in enumerate(((0, -0.03, 1.25), (-0.036, 0.02, 0.95), (0.038, 0.02, 0.95)))
        ]
        write(OUT / f'pieces/decoration_{k}.glb', join(three))  # only for the item's picture


def toppers():
    rest = [turned([(0.1, TOP - 0.02), (0.1, TOP - 0.001), (0, TOP - 0.001)], 16)]
    for k in range(1, 9):
        write(OUT / f'top/decoration_topper_{k:03}.glb', topper(k), rests_on=rest)


wanted = sys.argv[sys.argv.index('--') + 1 : -1]
for make in (pictures, tiers, stand, ribbons, decorations, toppers):
    if not wanted or make.__name__ in wanted:
        make()
