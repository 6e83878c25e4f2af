"""python3 look.py OUT ROOM [WIDTHxHEIGHT ...]   draws OUT/rooms/ROOM.glb as each of its cameras sees it.

Copy what art/characters builds to OUT/people, and somebody stands on each spot, to judge sizes."""
import json
import struct
import subprocess
import sys
from pathlib import Path

HERE = Path(__file__).parent


def read(file):
    data = Path(file).read_bytes()
    return json.loads(data[20 : 20 + struct.unpack('<I', data[12:16])[0]])


def notes(file):
    """what a model file tells about itself: cameras, light, spots"""
    return read(file)['asset']['extras']


def limits(file):
    """the lowest and highest corner of a model"""
    model, low, high = read(file), [1e9] * 3, [-1e9] * 3
    for node in model['nodes']:
        move, size = node.get('translation', (0, 0, 0)), node.get('scale', (1, 1, 1))
        for piece in model['meshes'][node['mesh']]['primitives']:
            box = model['accessors'][piece['attributes']['POSITION']]
            low = [min(a, b * s + m) for a, b, s, m in zip(low, box['min'], size, move)]
            high = [max(a, b * s + m) for a, b, s, m in zip(high, box['max'], size, move)]
    return low, high


def draw(jobs, out):
    """runs the viewer over resources that lie in out; see view/Job.cs"""
    view = ['-c', 'Release', '-o', str(out / 'view'), '--artifacts-path', str(out / 'view-parts'), '-v', 'q']
    subprocess.run(['dotnet', 'build', str(HERE / 'view'), *view], check=True, stdout=subprocess.DEVNULL)
    (out / 'jobs.json').write_text(json.dumps(jobs))
    subprocess.run(
        ['xvfb-run', '-a', '-s', '-screen 0 640x480x24', str(out / 'view' / 'view'), str(out / 'jobs.json'), str(out)],
        check=True,
    )


def person(out, name, place, turn, scale=1.0):
    """a figure and everything that it wears"""
    files = [f.stem for f in sorted((out / 'people').glob(f'{name}*.glb')) if name != 'bride' or 'maid' not in f.name]
    return [dict(model=f'people/{f}', place=place, turns=[0, turn, 0], scale=scale) for f in files]


def views(out, name, shapes):
    """a job for each camera of a room and each screen shape"""
    told, jobs = notes(out / 'rooms' / f'{name}.glb'), []
    for camera, see in told['cameras'].items():
        parts = [dict(model=f'rooms/{name}')]
        for spot, at in told['spots'].items() if (out / 'people').exists() else ():
            parts += visitors(out, spot, at, camera)
        for width, height in shapes:
            picture = str(out / f'{name}_{camera}_{width}x{height}.png')
            jobs.append(dict(picture=picture, width=width, height=height, camera=see, background='#FFF6EC', parts=parts))
    return jobs


SITTING = -0.085  # figures stand stiffly here; seated ones are this much lower


def visitors(out, spot, at, camera):
    """who is on a spot: the couple at the desk as the game places it, others by the spot's name"""
    who, cast = spot.split('_')[0], []
    if spot == 'couple' and camera == 'meeting':
        cast = [
            ('groom', (-0.27, -0.143 + SITTING * 1.2, 0.875), 172, 1.2),
            ('bride', (0.23, -0.163 + SITTING * 1.2, 0.875), -172, 1.2),
        ]
    elif who == 'designer' and camera in ('main', 'jobs'):
        cast = [(who, (0, SITTING if camera == 'jobs' or at['place'][2] < 0 else 0, 0), 0, 1)]
    elif who in ('bride', 'groom', 'bridesmaid'):
        cast = [(who, (0, 0, 0), 0, 1)]
    return [
        p
        for who, by, turn, scale in cast
        for p in person(out, who, [a + b for a, b in zip(at['place'], by)], at['turn'] + turn, scale)
    ]


if __name__ == '__main__':
    out, name = Path(sys.argv[1]).resolve(), sys.argv[2]
    jobs = views(out, name, [tuple(map(int, s.split('x'))) for s in sys.argv[3:]] or [(1366, 768)])
    draw(jobs, out)
    print(*(j['picture'] for j in jobs), sep='\n')
