"""Dresses: a bodice, one or more skirts and a trimming. One line of the wardrobe makes one dress."""
from sdf import vec
from skeleton import skirt_weights
from meshes import merge
from cloth import WAIST, Neck, blossom, front_of, on_skin, sash, belt, sew, shell, skirt, top
from suits import trousers


def dress(body, colour, neck=None, sleeve=10.0, bodice=None, skirts=(), trim=None, pattern=None, bodice_pattern=None, waist=None, flowers=None, **fit):
    """bodice: colour of the upper part; skirts: options of each layer, with colour and pattern of their own;
    waist: (kind, colour) with kind belt, bow or back bow; flowers: (colour, places) on the bodice."""
    pieces = [sew(top(body, sleeve, neck or Neck(), **fit), bodice or colour, on_skin(body), bodice_pattern)]
    for layer in skirts or [{}]:
        layer = dict(layer)
        own, cloth = layer.pop('colour', colour), layer.pop('pattern', pattern)
        pieces.append(sew(skirt(body, **layer), own, skirt_weights, cloth))
    if waist:
        kind, tint = waist
        band = belt(body, WAIST + .4) if kind == 'belt' else sash(body, .9 if kind == 'bow' else 1.5, 10 if kind == 'bow' else 26, kind != 'bow')
        pieces.append(sew(band, tint, on_skin(body)))
    if flowers:
        tint, places = flowers
        surface = shell(body, fit.get('ease', .7))
        pairs = [blossom(front_of(surface, x, z, .2)[0], vec(.15 * x, -1, .2), size) for x, z, size in places]
        pieces.append(sew(merge([petals for petals, _ in pairs]), tint, on_skin(body)))
        pieces.append(sew(merge([heart for _, heart in pairs]), '#FFCB5C', on_skin(body)))
    return pieces


def jumpsuit(body, colour, neck, sleeve, waist, pattern=None, **fit):
    """Wide trousers and a bodice in one, with a sash and a bow behind."""
    hold = on_skin(body)
    return [sew(top(body, sleeve, neck, **fit), colour, hold, pattern), sew(sash(body, 1.5, 26, True), waist, hold)] + trousers(body, colour, 1.2, 3.5, 6.0, band=colour, pattern=pattern)
