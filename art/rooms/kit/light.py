"""Lets light fall on a stage once (Cycles, on the processor) and keeps what arrives at each point."""
import io
import struct
import time
import zlib
from dataclasses import dataclass, field
import numpy as np
import bpy
from mathutils import Vector
from PIL import Image
from scipy.ndimage import gaussian_filter
from shapes import normals, rgb

GAMMA = 2.2


@dataclass
class Look:
    """the light of a place; sun_from is the direction towards the sun"""

    sun_from: tuple = (-0.5, -0.6, 1.0)
    sun: str = '#FFF0D8'
    sun_power: float = 2.2
    sun_softness: float = 18.0  # degrees: small = crisp shadows
    sky: str = '#E9E4FF'
    sky_power: float = 0.8
    lamps: list = field(default_factory=list)  # (place, colour, watts, radius)
    panels: list = field(default_factory=list)  # (place, target, width, height, colour, watts)
    exposure: float = 1.0
    shadow: str = '#8A5E74'  # what black would become: shadows stay coloured
    people_from: tuple = None  # where the light on people comes from, if not from the sun
    people_shadow: str = None  # the shadow on people, if it isn't the room's


def pack(sheets, picture):
    """a rectangle (x, y, width, height) in the light picture for each sheet, as large as fits"""
    order = sorted(range(len(sheets)), key=lambda i: -sheets[i].height * sheets[i].fine)
    scale = 400.0
    while True:
        rects, x, y, row, fits = {}, 0, 0, 0, True
        for i in order:
            w, h = (max(8, int(m * sheets[i].fine * scale)) for m in (sheets[i].width, sheets[i].height))
            if x + w > picture:
                x, y, row = 0, y + row, 0
            fits &= x + w <= picture and y + h <= picture
            rects[i] = (x, y, w, h)
            x, row = x + w, max(row, h)
        if fits:
            return [rects[i] for i in range(len(sheets))]
        scale *= 0.97


def on_picture(spot, rect, picture, edge=1.5):
    """places on a sheet (0 to 1) -> places on the picture, a little inside its rectangle"""
    x, y, w, h = rect
    u = (x + edge + spot[:, 0] * (w - 2 * edge)) / picture
    v = (y + edge + (1 - spot[:, 1]) * (h - 2 * edge)) / picture
    return np.c_[u, v]


def blender_mesh(name, points, triangles, colours, material, around=None):
    mesh = bpy.data.meshes.new(name)
    mesh.from_pydata(points.tolist(), [], triangles.tolist())
    mesh.polygons.foreach_set('use_smooth', np.ones(len(triangles), bool))
    paint = mesh.color_attributes.new('paint', 'FLOAT_COLOR', 'POINT')
    linear = np.c_[np.clip(colours[:, :3], 0, 1) ** GAMMA, np.ones(len(colours))]
    paint.data.foreach_set('color', linear.astype(np.float32).ravel())
    if around is not None:
        mesh.use_auto_smooth = True
        mesh.normals_split_custom_set_from_vertices(around.tolist())
    mesh.materials.append(material)
    thing = bpy.data.objects.new(name, mesh)
    bpy.context.collection.objects.link(thing)
    return thing


def painted(name, shining=0.0):
    m = bpy.data.materials.new(name)
    m.use_nodes = True
    nodes, links = m.node_tree.nodes, m.node_tree.links
    nodes.clear()
    paint = nodes.new('ShaderNodeVertexColor')
    paint.layer_name = 'paint'
    surface = nodes.new('ShaderNodeEmission' if shining else 'ShaderNodeBsdfDiffuse')
    if shining:
        surface.inputs['Strength'].default_value = shining
    end = nodes.new('ShaderNodeOutputMaterial')
    links.new(paint.outputs['Color'], surface.inputs['Color'])
    links.new(surface.outputs[0], end.inputs['Surface'])
    return m


def aim(thing, place, target):
    thing.location = place
    thing.rotation_euler = (Vector(target) - Vector(place)).to_track_quat('-Z', 'Y').to_euler()


def add_light(kind, colour, power, **settings):
    data = bpy.data.lights.new(kind, kind)
    data.color, data.energy = tuple(rgb(colour) ** GAMMA), power
    for name, value in settings.items():
        setattr(data, name, value)
    thing = bpy.data.objects.new(kind, data)
    bpy.context.collection.objects.link(thing)
    return thing


def light_up(look):
    world = bpy.data.worlds.new('sky')
    bpy.context.scene.world = world
    world.use_nodes = True
    sky = world.node_tree.nodes['Background'].inputs
    sky[0].default_value, sky[1].default_value = (*rgb(look.sky) ** GAMMA, 1), look.sky_power
    if look.sun_power:
        aim(add_light('SUN', look.sun, look.sun_power, angle=np.radians(look.sun_softness)), look.sun_from, (0, 0, 0))
    for place, colour, watts, radius in look.lamps:
        add_light('POINT', colour, watts, shadow_soft_size=radius).location = place
    for place, target, width, height, colour, watts in look.panels:
        aim(add_light('AREA', colour, watts, shape='RECTANGLE', size=width, size_y=height), place, target)


def run_bake(thing, target, samples):
    scene = bpy.context.scene
    scene.render.engine, scene.cycles.device, scene.cycles.samples = 'CYCLES', 'CPU', samples
    scene.cycles.use_adaptive_sampling = scene.cycles.use_denoising = False
    scene.cycles.diffuse_bounces = scene.cycles.max_bounces = 3
    scene.cycles.sample_clamp_indirect = 4
    bpy.ops.object.select_all(action='DESELECT')
    thing.select_set(True)
    bpy.context.view_layer.objects.active = thing
    bpy.ops.object.bake(type='DIFFUSE', pass_filter={'DIRECT', 'INDIRECT'}, target=target, margin=6)


def bake_points(thing, samples):
    mesh = thing.data
    layer = mesh.color_attributes.new('light', 'FLOAT_COLOR', 'POINT')
    mesh.color_attributes.active_color = layer
    run_bake(thing, 'VERTEX_COLORS', samples)
    out = np.empty(len(mesh.vertices) * 4, np.float32)
    mesh.color_attributes['light'].data.foreach_get('color', out)
    return out.reshape(-1, 4)[:, :3].astype(float)


def uncover(light, triangles, dark=0.09):
    """a point inside another thing got no light and would darken the whole stretch up to the next point"""
    hidden = light.max(1) < dark
    total, count = np.zeros_like(light), np.zeros(len(light))
    for a, b in ((0, 1), (1, 2), (2, 0), (1, 0), (2, 1), (0, 2)):
        seen = hidden[triangles[:, a]] & ~hidden[triangles[:, b]]
        np.add.at(total, triangles[seen, a], light[triangles[seen, b]])
        np.add.at(count, triangles[seen, a], 1)
    fixed = count > 0
    light[fixed] = total[fixed] / count[fixed, None] * 0.8
    return light


def calm(light, triangles, share=0.35, least=0.75):
    """even out grain between neighbours; points hidden inside other things borrow light from beside them"""
    for _ in range(3):
        light = uncover(light, triangles)
    total, count = np.zeros_like(light), np.zeros(len(light))
    for a, b in ((0, 1), (1, 2), (2, 0), (1, 0), (2, 1), (0, 2)):
        np.add.at(total, triangles[:, a], light[triangles[:, b]])
        np.add.at(count, triangles[:, a], 1)
    beside = total / np.maximum(count, 1)[:, None]
    return np.maximum(light * (1 - share) + beside * share, beside * least)


def bake_picture(sheets, rects, picture, samples):
    points, triangles, uv, colours, start = [], [], [], [], 0
    for sheet, rect in zip(sheets, rects):
        points.append(sheet.place(sheet.base))
        triangles.append(sheet.base.triangles + start)
        uv.append(on_picture(sheet.spot(sheet.base), rect, picture))
        colours.append(sheet.base.colours)
        start += len(points[-1])
    image = bpy.data.images.new('light', picture, picture, float_buffer=True)
    material = painted('sheets')
    node = material.node_tree.nodes.new('ShaderNodeTexImage')
    node.image = image
    material.node_tree.nodes.active = node
    thing = blender_mesh('sheets', np.vstack(points), np.vstack(triangles), np.vstack(colours), material)
    layer = thing.data.uv_layers.new(name='UV')
    corner = np.vstack(uv)[np.vstack(triangles).ravel()]
    layer.data.foreach_set('uv', np.c_[corner[:, 0], 1 - corner[:, 1]].astype(np.float32).ravel())
    return thing, image


def soften(pixels, sheets, rects, rounds=4):
    """a small blur inside each rectangle takes the grain out; a large one evens out the light on what should look clean"""
    for sheet, (x, y, w, h) in zip(sheets, rects):
        part = pixels[y : y + h, x : x + w]
        for _ in range(rounds):
            p = np.pad(part, ((1, 1), (1, 1), (0, 0)), 'edge')
            p = (p[:-2] + 2 * p[1:-1] + p[2:]) / 4
            part = (p[:, :-2] + 2 * p[:, 1:-1] + p[:, 2:]) / 4
        if sheet.even:
            part = gaussian_filter(part, (sheet.even * h / sheet.height, sheet.even * w / sheet.width, 0), mode='nearest')
        pixels[y : y + h, x : x + w] = part
    return pixels


def grass(high, wide, tile=(58, 254), seed=3):
    """blades that lie along the view, in soft hollows: whole steps from 0 to 6. The same piece comes again and again, which keeps the picture small"""
    dice = np.random.default_rng(seed)

    def noise(*sigma):
        field = gaussian_filter(dice.normal(size=tile), sigma, mode='wrap')
        return np.clip(field / field.std() / 2, -1, 1)

    piece = np.round(2.4 * noise(1.2, 0.4)) + np.round(1.2 * noise(4, 7))
    return np.clip(np.tile(piece, (-(-high // tile[0]), -(-wide // tile[1])))[:high, :wide] + 3, 0, 6)


def let_grow(shown, sheets, rects):
    """Where no shadow lies, the light is even: its grain would be lost in the grass"""
    for sheet, (x, y, w, h) in zip(sheets, rects):
        if sheet.grown:
            part = shown[y : y + h, x : x + w]
            part = np.minimum(part * 1.05, np.median(part.reshape(-1, 3), axis=0))
            shown[y : y + h, x : x + w] = part * (1 - sheet.grown * grass(h, w)[..., None] / 6)
    return shown


def of_few_colours(pixels, count=28):
    """picture bytes, too, and fewer where there is a fine pattern"""
    out = io.BytesIO()
    Image.fromarray(np.round(np.clip(pixels, 0, 1) * 255).astype('u1')).quantize(count, dither=0).save(out, 'PNG', optimize=True)
    return out.getvalue()


def to_screen(light, look):
    """light that arrived -> a factor from 0 to 1 for the colours; bright light bends softly into white"""
    x = np.maximum(light, 0) * look.exposure
    x = x / (1 + x**4) ** 0.25
    floor = (rgb(look.shadow) ** GAMMA) * 0.35
    return (floor + (1 - floor) * x) ** (1 / GAMMA)


def png(pixels):
    """8-bit picture bytes; each row stores the difference to the row above, which keeps soft pictures small. So do steps of two, which nobody sees"""
    p = np.minimum(np.round(pixels * 127.5) * 2, 255).astype('u1')
    rows = np.vstack([p[:1], p[1:] - p[:-1]]).reshape(len(p), -1)
    raw = np.c_[np.full(len(p), 2, 'u1'), rows].tobytes()
    chunk = lambda kind, data: struct.pack('>I', len(data)) + kind + data + struct.pack('>I', zlib.crc32(kind + data))
    head = struct.pack('>IIBBBBB', p.shape[1], p.shape[0], 8, 2, 0, 0, 0)
    return b'\x89PNG\r\n\x1a\n' + chunk(b'IHDR', head) + chunk(b'IDAT', zlib.compress(raw, 9)) + chunk(b'IEND', b'')


def bake(things, sheets, rects, look, picture, samples, shades=()):
    bpy.ops.wm.read_factory_settings(use_empty=True)
    clock = time.time()
    light_up(look)
    for s in shades:
        blender_mesh('shade', s.points, s.triangles, s.colours, painted('shade'))
    shining = things.glow[things.triangles[:, 0]] > 0
    around = normals(things.points, things.triangles)
    thin = things.thin[things.triangles[:, 0]] & ~shining
    paint = painted('things')
    solids = [
        blender_mesh('things', things.points, things.triangles[chosen], things.colours, paint, around)
        for chosen in (~shining & ~thin, thin)
        if chosen.any()
    ]
    if thin.any():
        solids[-1].visible_shadow = solids[-1].visible_diffuse = False
    for strength in np.unique(things.glow[things.glow > 0]):
        chosen = shining & (things.glow[things.triangles[:, 0]] == strength)
        blender_mesh('glow', things.points, things.triangles[chosen], things.colours, painted('glow', float(strength)))
    floor, image = bake_picture(sheets, rects, picture, samples) if sheets else (None, None)
    arrived = sum(bake_points(solid, samples) for solid in solids)  # points without faces in a mesh stay black there
    buried = (arrived.max(1) < 0.003) & (things.glow == 0)
    arrived = calm(arrived, things.triangles)
    clock_points = time.time() - clock
    data = None
    if sheets:
        run_bake(floor, 'IMAGE_TEXTURES', samples * 2)  # large flat parts show grain first
        pixels = np.empty(picture * picture * 4, np.float32)
        image.pixels.foreach_get(pixels)
        pixels = soften(pixels.reshape(picture, picture, 4)[::-1, :, :3].astype(float), sheets, rects)
        shown = to_screen(pixels, look)
        data = of_few_colours(let_grow(shown, sheets, rects)) if any(sheet.grown for sheet in sheets) else png(shown)
    print(
        f'light: points {clock_points:.1f} s, picture {time.time() - clock - clock_points:.1f} s; '
        f'median {np.median(arrived):.2f}, bright {np.percentile(arrived, 95):.2f}; picture {len(data or b"") / 1000:.0f} kB'
    )
    return to_screen(arrived, look), buried, data
