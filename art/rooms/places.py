"""python3 places.py OUT   draws the interface's pictures of places: cake shops, venues, the office somebody dreams of"""
import sys
from pathlib import Path

HERE = Path(__file__).parent
sys.path[:0] = [str(HERE), str(HERE / 'cakes')]
from PIL import Image, ImageDraw, ImageFilter  # noqa: E402
from cake_icons import OUT, fitted, part, small  # noqa: E402
from look import draw, notes  # noqa: E402


def masked(file, shape, border=0, blur=0):
    """cuts a picture out along a shape drawn in white; border = width of a paper edge"""
    picture = Image.open(file).convert('RGB')
    fine = 4
    mask = Image.new('L', [s * fine for s in picture.size], 0)
    shape(ImageDraw.Draw(mask), *mask.size, border * fine)
    mask = mask.resize(picture.size, Image.Resampling.LANCZOS).filter(ImageFilter.GaussianBlur(blur))
    if border:
        edge = Image.new('L', [s * fine for s in picture.size], 0)
        shape(ImageDraw.Draw(edge), *edge.size, 0)
        picture = Image.composite(picture, Image.new('RGB', picture.size, '#FFFDF9'), mask)
        mask = edge.resize(picture.size, Image.Resampling.LANCZOS)
    picture.putalpha(mask)
    picture.save(file)


def card(pen, width, height, border):
    pen.rounded_rectangle([border, border, width - 1 - border, height - 1 - border], width * 0.13 - border * 0.6, fill=255)


def cloud(pen, width, height, border):
    for x, y, r in (
        (0.5, 0.44, 0.41),
        (0.26, 0.42, 0.3),
        (0.74, 0.42, 0.3),
        (0.19, 0.62, 0.24),
        (0.81, 0.62, 0.24),
        (0.38, 0.66, 0.3),
        (0.63, 0.66, 0.3),
    ):
        pen.ellipse(
            [x * width - r * height, y * height - r * height, x * width + r * height, y * height + r * height], fill=255
        )


def view(name, room, camera, size, **more):
    see = notes(OUT / f'{room}.glb')['cameras'][camera]
    return dict(
        picture=str(OUT / f'{name}.png'),
        width=size[0],
        height=size[1],
        camera=see | more,
        background='#FFF6EC',
        parts=[part(room)],
    )


def main():
    shops = [fitted(f'choose/ico_bakery_{k:02}', [part(f'pieces/bakery_{k}')], 16, 18, 0.86) for k in (1, 2, 3)]
    shops += [job | dict(picture=job['picture'].replace('ico_', ''), width=512, height=512) for job in shops]
    venues = [view(f'choose/ico_vence_{k:02}', f'rooms/venue_{k}', 'card', (256, 256)) for k in (1, 2, 3)]
    wide = [view(f'choose/venue_{k:02}', f'rooms/venue_{k}', 'card', (560, 420)) for k in (1, 2, 3)]
    dream = [view('intro/dream_office', 'rooms/office', 'main', (800, 560), angle=23)]
    draw(shops + venues + wide + dream, OUT)
    for job in venues:
        masked(job['picture'], card, 9)
    masked(dream[0]['picture'], cloud, blur=7)
    small([job['picture'] for job in shops + venues + wide + dream])


if __name__ == '__main__':
    main()
