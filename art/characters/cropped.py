"""Short hair of brides."""
from grooms_hair import strewn, wave
from hair import below
from locks import combed
from sdf import vec

PIXIE_LINE = [0, 14, 28, 40, 50, 58, 65, 72, 80, 88, 96, 104, 112, 125, 140, 160, 180], [43, 44, 42, 36, 25, 11, -4, -20, -30, -18, -4, -8, -32, -46, -54, -60, -61]
ACROSS = [((40, 52), (-2, 33), 1.0), ((42, 56), (-20, 29), 1.1), ((44, 60), (-36, 23), 1.15), ((48, 65), (-50, 15), 1.2), ((54, 70), (-62, 4), 1.2), ((64, 76), (-73, -9), 1.1), ((84, 80), (-90, 3), 1.1)]
BESIDE = [((30, 52), (50, 26), .9), ((28, 58), (61, 11), 1.1), ((24, 64), (70, -5), 1.15), ((14, 70), (80, -12), 1.0), ((0, 76), (96, 2), 1.1)]


def pixie():
    """Short and lively: it sweeps from a parting over the forehead, and soft locks end beside the face."""
    hair, first = combed(165, 62, 14, .7, .25, PIXIE_LINE, rise=.45, form=wave(1.9, .5, 0, .9), rows=9, taper=.5)
    hair, first = below(hair, .84), below(first, .84)
    hair = strewn(hair, BESIDE, (-.3, 2.2, 2.6, 1.5, .1), .6, vec(0, 0, .1), 3.3)
    return strewn(hair, ACROSS, (-.3, 2.7, 3.3, 1.8, .15), .6, vec(0, 0, .15), 3.9), first
