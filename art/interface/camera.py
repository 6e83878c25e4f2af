"""Takes photographs of the game's own people, with its own engine; the other files here say of whom."""
import subprocess
import sys
from pathlib import Path

HERE = Path(__file__).parent.absolute()
sys.path.insert(0, str(HERE.parent / 'characters'))
from PIL import Image  # noqa: E402
from sheet import draw  # noqa: E402

PHOTOS, PARTS = HERE / 'photos', HERE / 'out' / 'parts'


def shot(name, people, width, height, high, middle, eye=(.5, 1.25, 8), aside=0, background=None, parts=()):
    """high: how many metres fit from the lower to the upper edge"""
    camera = dict(eye=[eye[0] + aside, eye[1], eye[2]], target=[aside, middle, 0], angle=2 * 57.3 * high / 2 / eye[2])
    return dict(people=people, job=dict(picture=str(PARTS / f'{name}.png'), width=width, height=height, camera=camera, parts=list(parts), background=background))


def taken(shots):
    """draws them and opens the pictures"""
    draw(shots)
    return [Image.open(s['job']['picture']).convert('RGBA') for s in shots]


def save(picture, name):
    file = PHOTOS / f'{name}.png'
    file.parent.mkdir(parents=True, exist_ok=True)
    picture.save(file)
    subprocess.run(['pngquant', '--force', '--ext', '.png', '--speed', '1', '--nofs', '256', str(file)], check=True)
