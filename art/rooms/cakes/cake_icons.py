"""python3 cake_icons.py OUT   draws the pictures of the cake designer's 48 items from the parts themselves"""
import subprocess
import sys
from pathlib import Path

ROOT = Path(__file__).parent.parent
sys.path[:0] = [str(ROOT), str(ROOT / 'kit')]
import numpy as np  # noqa: E402
from layers import STAGE_TURNS, TIERS_OF  # noqa: E402
from look import draw, limits  # noqa: E402

OUT = Path(sys.argv[1]).resolve()
EYE, TARGET = [0, 0.62, 1.75], [0, 0.20, 0]


def part(name, texture=None, place=None, **more):
    return dict(model=name, texture=texture, place=place, **more)


def cake(shape=1, colour=2, flat=0, solid=0, ribbon=0, top=0, tiers=(1, 2, 3), stand=True, turn=0):
    """the parts of a design, as the game puts them together; colour 0 is plain sponge, None a neutral icing"""
    kinds = TIERS_OF[shape]
    parts = (
        [part('cakes/cake_stage', f'cakes/cake_stage_{kinds[0]:02}', turns=[-90, STAGE_TURNS[kinds[0]], 0])] if stand else []
    )
    for t in tiers:
        s = kinds[t - 1]
        icing = f'color/cakedesign_cake_{s:03}_{colour:03}' if colour else f'color/cakedesign_embryo_{s:02}'
        parts.append(part(f'shape/cakedesign_cake_{s:03}_{t:02}', icing if colour is not None else 'pieces/neutral'))
    for t in tiers:
        s = kinds[t - 1]
        if ribbon:
            parts.append(part(f'ribbon/ribbon_{ribbon:03}_{s:03}_{t:02}'))
        if solid and t > 1:
            parts.append(part(f'3D/cakedesign_decoration_3d_{solid:03}_{s:03}_{t - 1:02}'))
        if flat:
            parts.append(part(f'2D/cakedesign_decoration_2d_{s:03}_{t:02}', f'2D/mat/cakedesign_decoration_2d_{flat:03}'))
    if top:
        parts.append(part(f'top/decoration_topper_{top:03}'))
    return parts


def picture(name, parts, eye=EYE, target=TARGET, angle=20.0, size=(256, 256), background=None):
    return dict(
        picture=str(OUT / f'{name}.png'),
        width=size[0],
        height=size[1],
        camera=dict(eye=eye, target=target, angle=angle),
        parts=parts,
        background=background,
    )


def fitted(name, parts, high=18, angle=14, margin=1.08):
    """the camera looks down by so many degrees and sees everything, as large as it fits"""
    corners = []
    for p in parts:
        low, top = limits(OUT / f"{p['model']}.glb")
        corners += [(x, y, z) for x in (low[0], top[0]) for y in (low[1], top[1]) for z in (low[2], top[2])]
    corners, a = np.array(corners), np.radians(high)
    towards, up = np.array([0, np.sin(a), np.cos(a)]), np.array([0, np.cos(a), -np.sin(a)])
    across, upward = corners[:, 0], corners @ up
    middle = np.array([(across.min() + across.max()) / 2, 0, 0]) + up * (upward.min() + upward.max()) / 2
    half = max(np.ptp(across), np.ptp(upward)) / 2 * margin
    away = half / np.tan(np.radians(angle / 2)) + np.max((corners - middle) @ towards)
    return picture(name, parts, [float(v) for v in middle + towards * away], [float(v) for v in middle], angle)


def icons():
    jobs = []
    for k in range(1, 9):
        jobs += [
            fitted(f'ico/cake/cake_{k:03}', cake(k, 1, stand=False), 34),
            fitted(f'ico/cakedesign_cake/cakedesign_cake_{k:03}', cake(1, k, tiers=(2,), stand=False)),
            fitted(
                f'ico/cakedesign_decoration_2d/cakedesign_decoration_2d_{k:03}', cake(1, None, k, tiers=(3,), stand=False), 14
            ),
            fitted(f'ico/ribbon/ribbon_{k:03}', cake(1, None, ribbon=k, tiers=(3,), stand=False), 14),
            fitted(f'ico/cakedesign_decoration_3d/cakedesign_decoration_3d_{k:03}', [part(f'pieces/decoration_{k}')]),
            fitted(f'ico/decoration_topper/decoration_topper_{k:03}', [part(f'top/decoration_topper_{k:03}')], 6),
        ]
    return jobs


def small(files):
    """256 well-chosen colours are enough for an icon"""
    subprocess.run(
        ['pngquant', '--force', '--ext', '.png', '--quality', '70-95', '--speed', '1', '--strip', *files], check=True
    )


if __name__ == '__main__':
    jobs = icons()
    draw(jobs, OUT)
    small([job['picture'] for job in jobs])
