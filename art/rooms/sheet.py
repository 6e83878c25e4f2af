"""python3 sheet.py OUT   three contact sheets: OUT/rooms.png, OUT/cakes.png, OUT/icons.png"""
import sys
from pathlib import Path

HERE = Path(__file__).parent
sys.path[:0] = [str(HERE), str(HERE / 'cakes')]
from PIL import Image  # noqa: E402
from cake_icons import OUT, cake, picture  # noqa: E402
from look import draw, views  # noqa: E402

PAPER = '#FFF6EC'


def page(name, files, columns, width, height):
    sheet = Image.new('RGB', (columns * width, -(-len(files) // columns) * height), PAPER)
    for k, file in enumerate(files):
        image = Image.open(file).convert('RGBA')
        image.thumbnail((width - 8, height - 8))
        at = (k % columns * width + (width - image.width) // 2, k // columns * height + (height - image.height) // 2)
        sheet.paste(image, at, image)
    sheet.save(OUT / f'{name}.png')


def cakes():
    """shapes with patterns, then ribbons, then decorations, then sponge and more patterns"""
    looks = [cake(k, k, flat=(k + 2) % 8 + 1, top=k) for k in range(1, 9)]
    looks += [cake(1, (k + 4) % 8 + 1, ribbon=k, top=(k + 2) % 8 + 1) for k in range(1, 9)]
    looks += [cake(2, (k + 1) % 8 + 1, solid=k, top=(k + 5) % 8 + 1) for k in range(1, 9)]
    looks += [cake(k, 0) for k in (1, 2, 3, 4)] + [cake(1, 2, flat=k) for k in (1, 3, 6, 8)]
    see = dict(size=(300, 360), background='#FBEBDD', eye=[0, 0.72, 1.75], target=[0, 0.22, 0], angle=25)
    return [picture(f'sheet/{k:02}', parts, **see) for k, parts in enumerate(looks)]


def main():
    rooms = [
        job
        for name in ('title', 'office', 'wedding_garden', 'office_building', 'portrait', 'venue_1', 'venue_2', 'venue_3')
        for job in views(OUT, name, [(683, 384)])
    ]
    designs = cakes()
    draw(rooms + designs, OUT)
    page('rooms', [j['picture'] for j in rooms], 3, 691, 392)
    page('cakes', [j['picture'] for j in designs], 8, 308, 368)
    icons = [f for kind in ('ico', 'choose', 'intro') for f in sorted((OUT / kind).rglob('*.png'))]
    page('icons', icons, 8, 200, 200)


if __name__ == '__main__':
    main()
