"""How a photograph becomes a sticker: as bright as the game's rooms, with a white paper edge and its shadow."""
import numpy as np
from PIL import Image, ImageChops, ImageFilter


def rgb(colour):
    return tuple(int(colour[i:i + 2], 16) for i in (1, 3, 5))


def lowered(alpha, down):
    """the shadow that something throws on the paper below"""
    shade = Image.new('L', alpha.size)
    shade.paste(alpha.point([int(v * .3) for v in range(256)]), (0, down))
    return shade


def lit_up(colours, gain):
    """All three colours alike, and softly towards white: where red stopped at its end alone, fair skin became yellow."""
    peak = np.maximum(colours.max(-1, keepdims=True), 1)
    bright = peak * gain
    return colours * np.where(bright > 238, 255 - 17 * np.exp((238 - bright) / 17), bright) / peak


def sunny(picture, gain=1.1):
    """as bright as people look in the game's rooms"""
    pixels = np.asarray(picture, float)
    return Image.fromarray(np.concatenate([lit_up(pixels[..., :3], gain), pixels[..., 3:]], 2).round().astype(np.uint8), 'RGBA')


def fitted(pictures, size, margin=14):
    """people as large as they fit; pictures of one scene keep their places"""
    boxes = [p.getchannel('A').getbbox() for p in pictures]
    left, top, right, bottom = (pick(b[i] for b in boxes) for i, pick in enumerate((min, min, max, max)))
    scale = min((size[0] - 2 * margin) / (right - left), (size[1] - 2 * margin) / (bottom - top))
    wide, high = round((right - left) * scale), round((bottom - top) * scale)
    out = []
    for one in pictures:
        whole = Image.new('RGBA', size)
        whole.paste(sunny(one).crop((left, top, right, bottom)).resize((wide, high), Image.Resampling.LANCZOS), ((size[0] - wide) // 2, (size[1] - high) // 2 + 2))
        out.append(whole)
    return out


def edge(picture, wide=7):
    """a thick white paper edge and its short shadow"""
    alpha = picture.getchannel('A')
    soft = alpha.filter(ImageFilter.MaxFilter(2 * (wide // 2) + 1)).filter(ImageFilter.GaussianBlur(wide / 2))
    rim = soft.point([min(255, max(0, (v - 40) * 4)) for v in range(256)])
    rim = ImageChops.lighter(rim, alpha)
    shade = lowered(rim.filter(ImageFilter.GaussianBlur(3)), 5)
    whole = Image.new('RGBA', picture.size, (90, 53, 86, 0))
    whole.putalpha(shade)
    paper = Image.new('RGBA', picture.size, (255, 255, 255, 0))
    paper.putalpha(rim)
    return Image.alpha_composite(Image.alpha_composite(whole, paper), picture)
