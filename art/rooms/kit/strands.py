"""Strands of guests' hair: the picture that the hair of dancers has, coarser, so that it is seen from afar."""
from io import BytesIO
import numpy as np
import glb  # noqa: F401  it finds art/kit
import small
from PIL import Image
from posed import Model

NAME = 'hair'  # of that picture
ROUND = 24  # so often it goes round a head of dancers
TILES, WIDE, HIGH = 4, 64, 32  # here it goes round less often, with so many pixels each time
CONTRAST, LIGHT = 2.3, 0.9


def places(uv):
    """where points of a model's hair lie in the picture"""
    around, along = uv.T
    if np.ptp(around) > 1.5:
        around = around / ROUND
    else:  # each curl has all of it
        around = around / TILES
    if along.min() < 0 or along.max() > 1:
        along = (along - along.min()) / np.ptp(along)
    return np.clip(np.c_[around, along], 0, 1)


def picture():
    model = Model('Role/boy/hair/boy_hair_003_001')
    material = next(m for m in model.json['materials'] if model.name_of(m) == NAME)
    tones = model.picture(material)[:, :, :3].mean(2)
    fine = Image.fromarray(np.hstack([tones] * 3).astype('f4')).resize((WIDE * 3, HIGH), Image.Resampling.BOX)
    tones = np.asarray(fine)[:, WIDE : WIDE * 2]
    tones = np.clip(LIGHT + (tones - tones.mean()) * CONTRAST, 0, 1)
    file = BytesIO()
    Image.fromarray(np.round(np.hstack([tones] * TILES) * 255).astype('u1')).quantize(24).save(file, 'PNG', optimize=True)
    return small.picture(file.getvalue())
