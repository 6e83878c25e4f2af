"""Short hair of brides."""
from grooms_hair import laid_over, strewn, wave
from locks import combed
from sdf import vec

PIXIE_LINE = [0, 14, 28, 40, 50, 58, 65, 72, 80, 88, 96, 104, 112, 125, 140, 160, 180], [43, 44, 42, 36, 25, 11, -4, -20, -30, -18, -4, -8, -32, -46, -54, -60, -61]
PARTING = [(38, 44), (42, 50), (50, 58), (70, 66), (110, 72), (150, 70)]
BEYOND = [(40, 43), (46, 49), (58, 56), (80, 62), (112, 64), (150, 62)]
OVER_THE_FOREHEAD = [(-4, 37), (-21, 30), (-39, 20), (-55, 6), (-69, -13), (-90, 4), (-116, 0)]
OVER_THE_TEMPLE = [(47, 31), (59, 13), (73, -14), (94, 4), (122, 0)]
LOOSE = [((46, 56), (-27, 24), .7), ((54, 62), (-47, 11), .75), ((62, 68), (-62, -6), .7)]
BESIDE_THE_FACE = [((56, 58), (69, -19), .75)]


def pixie():
    """Short and lively: it sweeps from a parting over the forehead, and soft locks end beside the face."""
    hair, first = combed(165, 62, 11, .7, .25, PIXIE_LINE, rise=.45, form=wave(1.4, .4, 0, .9), rows=7, taper=.5)
    hair = laid_over(hair, PARTING, OVER_THE_TEMPLE, (-.2, 1.8, 2.3, 1.5, .3), (.3, .8, 1, 1), 4, 13, vec(0, 0, .1), (0, 0, .3, 1, 1))
    hair = laid_over(hair, BEYOND, OVER_THE_FOREHEAD, (.1, 2.7, 3.4, 2.2, .3), (.7, .95, 1, .95, .6), 6, 15, vec(0, 0, .15), (0, 0, 0, .1, .9, 1))
    hair = strewn(hair, BESIDE_THE_FACE, (0, 2.0, 2.7, 1.5, .1), .8, vec(0, 0, 0), 2.6)
    return strewn(hair, LOOSE, (0, 2.6, 3.6, 2.2, .2), .8, vec(0, 0, .15), 2.6), first
