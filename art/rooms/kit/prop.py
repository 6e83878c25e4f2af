"""Small things that the game moves and lights itself: baked in are only the soft shadows in folds and gaps"""
from io import BytesIO
import glb
import light
from light import Look
from shapes import soft_normals

EVEN = Look(sun_power=0, sky='#FFFFFF', sky_power=1.0, exposure=2.2, shadow='#C08896')  # light from everywhere


def png(picture):
    data = BytesIO()
    picture.save(data, 'png', optimize=True)
    return data.getvalue()


def write(file, shape, uv=None, picture=None, see_through=False, rests_on=(), place=lambda p: p, soft=None):
    """rests_on: shapes that only darken the foot of this one; place: moves points and normals before they are stored;
    soft: a shadow that it takes along, with an opacity for each point"""
    arrived, buried, _ = light.bake(shape, [], [], EVEN, 0, 40, rests_on)
    colours = shape.colours.copy()
    colours[:, :3] = (colours[:, :3] * arrived) ** light.GAMMA  # amounts of light, which the game's own light multiplies
    triangles = shape.triangles if uv is not None else shape.triangles[~buried[shape.triangles].all(1)]
    around = soft_normals(shape.points, shape.triangles, 5)
    mesh = glb.Mesh(file.stem, place(shape.points), triangles, colours, place(around), uv, picture, see_through, shader='Toon')
    shadow = [glb.Mesh('soft', place(soft.points), soft.triangles, soft.colours, see_through=True)] if soft else []
    file.parent.mkdir(parents=True, exist_ok=True)
    print(f'{file.parent.name}/{file.stem}:', glb.write(file, [glb.used_only(mesh)] + shadow))
