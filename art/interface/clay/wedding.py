"""What a wedding needs, for wishes and tasks: music, a letter, an arch, combs and colours."""
from base import *  # noqa: F403


def sided(keys, count=44):
    """a closed outline from its right side, (half width, height) from below"""
    right = smooth(keys, count)
    return np.vstack([right, right[::-1][1:-1] * (-1, 1)])


def tone(colour):
    """a note of music, as large as a fist"""
    head = ball(.21, 20, 12, .8).turn(90, 'x').size(1.15, 1, .9)
    stem = box(.09, .09, .92, .04).move(.19)
    flag = upright(np.array([(.15, .92), (.50, .66), (.52, .40), (.15, .62)]), .10, colour, .04)
    return join(head, stem, flag).paint(mix(colour, PLUM, .05), mix(colour, WHITE, .2))


def record_player():
    """seen from above, so that the record is round"""
    case = box(2.1, 1.75, .42, .12, .2).paint(mix(ROSE, PINK, .55), mix(ROSE, WHITE, .1))
    disc = turned([(0, .43), (.74, .43), (.76, .46), (.74, .49), (0, .49)], 70).paint('#4A2D4E')
    grooves = [turned([(r, .488), (r + .012, .5), (r + .024, .488)], 60).paint('#8A6A92') for r in (.34, .45, .56, .66)]
    label = turned([(0, .49), (.25, .49), (.25, .52), (0, .525)], 40).paint(SUN)
    heart = cut_out(heart_outline(.30, 30), .05).move(z=.51).paint(WHITE)
    foot = rod([(.15, .42), (.15, .62), (.10, .66), (0, .66)], WHITE).move(.83, .56)
    arm = rope([(.83, .56, .68), (.84, .1, .70), (.80, -.22, .66), (.56, -.44, .58)], .055, WHITE)
    head = box(.17, .26, .12, .04).turn(-50).move(.52, -.47, .50).paint(SUN)
    knobs = [rod([(.11, .4), (.11, .52), (.08, .55), (0, .55)], colour).move(x, -.72) for x, colour in ((.86, MINT), (-.9, SUN))]
    return join([case, join([disc, label, heart, *grooves]).move(-.20, .04), foot, arm, head] + knobs)


def letter():
    """a thank-you card looks out of its envelope"""
    back = upright(np.array([(-1.05, 0), (1.05, 0), (1.05, 1.22), (0, 1.3), (-1.05, 1.22)]), .16, mix(PINK, PLUM, .12), .05)
    card = upright(np.array([(-.86, .2), (.86, .2), (.86, 1.98), (-.86, 1.98)]), .08, WHITE, .03).move(y=-.11)
    front = join(*[upright(np.array(o), .08, colour, .03).move(y=y) for o, y, colour in (
        ([(-1.07, 0), (-1.07, 1.24), (.12, .52)], -.20, mix(ROSE, PINK, .25)), ([(1.07, 0), (1.07, 1.24), (-.12, .52)], -.20, mix(ROSE, PINK, .25)), ([(-1.07, -.01), (1.07, -.01), (0, .80)], -.27, ROSE))])
    return join(back, card, front, heart_sign(.98, PINK, .16).move(0, -.18, 1.44), heart_sign(.40, SUN, .3).move(0, -.36, .56))


def strings(low, high, y, wide=.05, colour='#FFF3DC'):
    return [rope([(x, y, low), (x, y, high)], .014, colour, steps=2, sides=6).trim() for x in (-wide, 0, wide)]


def drawn(line, radius, colour, top=None, sides=14):
    """a tube along a flat line (to the side, up) as the viewer sees it; it may turn anywhere"""
    return tube(np.c_[line, np.zeros(len(line))], radius, sides).turn(90, 'x').paint(colour, top)


def f_hole(side):
    line = smooth([(.20, 1.02), (.17, 1.09), (.22, 1.16), (.28, 1.10), (.275, .92), (.31, .76), (.365, .70), (.415, .77)], 44)
    stroke = drawn(line, .018 + .022 * np.sin(np.linspace(0, np.pi, len(line))) ** 2, '#5A2A1A', sides=10)
    return join(stroke, *[ball(.042, 14, 8).move(x, 0, z).paint('#5A2A1A') for x, z in (line[0], line[-1])]).size(side, .5, 1).outward().move(0, -.155).trim()


def violin():
    wood, dark = '#D27A3E', '#5A3A2E'
    body = upright(sided([(0, 0), (.34, .03), (.60, .26), (.60, .54), (.44, .74), (.37, .92), (.40, 1.10), (.50, 1.26), (.48, 1.48), (.28, 1.66), (0, 1.70)]), .30, wood, .10).paint(mix(wood, '#7A3318', .25), mix(wood, SUN, .35))
    neck = join(box(.19, .12, 1.30, .04).move(0, -.22, 1.0), box(.22, .16, .42, .06).move(0, -.20, 2.06), ball(.16, 20, 14).move(0, -.20, 2.52)).paint(dark, '#7A5240')
    pegs = [ball(.085, 14, 10).size(1.25, 1, 1).move(x, -.2, z).paint(SUN) for x, z in ((-.20, 2.14), (.20, 2.22), (-.20, 2.32), (.20, 2.40))]
    parts = [body, neck, box(.34, .10, .06, .02).move(0, -.22, .70).paint(CREAM_WHITE), box(.18, .08, .46, .03).move(0, -.20, .14).paint(dark), f_hole(-1), f_hole(1)] + pegs + strings(.5, 2.2, -.30, .05)
    return join(join(parts).turn(34, 'y'), tone('#8C6BD0').size(1.15).move(-.55, -.1, 1.55))


def guitar():
    body = upright(sided([(0, 0), (.46, .03), (.76, .34), (.70, .74), (.47, .98), (.50, 1.20), (.52, 1.42), (.30, 1.64), (0, 1.68)]), .34, PINK, .10).paint(mix(PINK, PLUM, .12), mix(PINK, WHITE, .35))
    hole = join(turned([(0, 0), (.27, 0), (.27, .02), (0, .02)], 40).paint('#7A2A4C'), hoop(.27, .035, 40, 8).turn(90, 'x').paint(SUN)).turn(90, 'x').move(0, -.18, 1.02)
    neck = join(box(.24, .12, 1.15, .04).move(0, -.22, 1.30), box(.40, .12, .46, .05).move(0, -.20, 2.36)).paint('#8A5A3C', '#B07A52')
    pegs = [ball(.10, 12, 8).move(x, -.2, z).paint(SUN) for x in (-.28, .28) for z in (2.46, 2.70)]
    return join(join([body, hole, neck, box(.46, .08, .09, .03).move(0, -.2, .36).paint('#7A2A4C')] + pegs + strings(.42, 2.5, -.30, .065)).turn(34, 'y'), tone('#5AA9E6').size(1.15).move(-.62, -.1, 1.72))


def trumpet():
    """one tube from the mouthpiece to the bell, its loop closed; the valves stand in it"""
    gold = lambda shape: shape.paint('#E8A62E', '#FFE08A')
    bell = gold(turned([(.11, 0), (.12, .3), (.16, .58), (.27, .82), (.50, 1.02), (.62, 1.08), (.655, 1.12), (.62, 1.15), (.56, 1.12), (.36, 1.0), (.18, .84), (0, .74)], 48, 60).turn(90, 'y').move(.45))
    throat = turned([(0, .8), (.2, .87), (.19, .885), (0, .885)], 40).turn(90, 'y').move(.45).paint('#D4932E')
    bend = np.linspace(np.pi / 2, -np.pi / 2, 22)
    right = np.c_[.50 + .31 * np.cos(bend), -.31 + .31 * np.sin(bend)]
    loop = np.vstack([(-.25, 0), right, right[::-1] * (-1, 1) + (-.5, 0), (-.25, 0)])
    pipes = [gold(drawn(np.array([(-1.45, 0), (.5, 0)]), .11, SUN)), gold(drawn(loop, .105, SUN))]
    mouth = gold(turned([(.09, 0), (.10, .1), (.22, .24), (.235, .29), (.21, .32), (0, .28)], 28).turn(-90, 'y').move(-1.40))
    valves = [join(rod([(0, -.79), (.11, -.785), (.13, -.75), (.145, -.74), (.145, .20), (.17, .21), (.17, .28), (.06, .30), (.06, .45)], '#F2BC4C', '#FFF0B8', steps=60), rod([(0, .42), (.15, .43), (.165, .48), (.15, .53), (0, .55)], colour)).move(x) for x, colour in ((-.60, PINK), (-.25, MINT), (.10, SKY))]
    return join(join([bell, throat, mouth] + pipes + valves).turn(-24, 'z').turn(-24, 'y'), tone(PINK).size(1.15).move(-.95, -.1, .72))


def arch():
    """where the two say yes: a gate of roses on a wooden floor"""
    floor = turned([(0, 0), (1.34, 0), (1.38, .05), (1.36, .14), (1.1, .15), (1.1, .24), (1.06, .27), (0, .27)], 60).paint(mix(HONEY, PLUM, .05), mix(OAK, WHITE, .25))
    carpet = cut_out(round_outline(1.3, 40), .04).size(1, .8, 1).move(0, -.1, .27).paint(WHITE)
    line = np.array([(-.98, 0, .2), (-1.0, 0, .9), (-.92, 0, 1.5), (-.62, 0, 2.02), (0, 0, 2.26), (.62, 0, 2.02), (.92, 0, 1.5), (1.0, 0, .9), (.98, 0, .2)])
    parts, blossoms = [floor, carpet, rope(line, .10, LEAF, steps=60)], smooth(line, 23)
    for k, (x, _, z) in enumerate(blossoms):
        r, colour = (.25, .19, .22)[k % 3], (PINK, WHITE, PEACH, ROSE, WHITE)[k % 5]
        parts.append(puff(r, colour, 22).turn(78, 'x').move(x + .05 * (-1) ** k, -.12, z))
        parts += [ball(.11, 12, 8, .4).turn(90, 'x').size(1.5, 1, .7).turn(40 * side + k * 37, 'y').move(x + side * .20, .02, z + .06).paint(LEAF, mix(LEAF, WHITE, .3)) for side in (-1, 1)]
    return join(parts + [heart_sign(.56, PINK, .25).move(0, -.1, 1.62), rope([(0, -.05, 1.8), (0, -.05, 2.2)], .015, GOLD, steps=3)])


def toothed(colour):
    teeth = [box(.15, .16, .70, .06).move(-.90 + k * .30, 0, -.66).paint(colour) for k in range(7)]
    return join([box(2.1, .20, .42, .10, .2).paint(mix(colour, PLUM, .08), mix(colour, WHITE, .3))] + teeth)


def comb():
    return toothed(SKY)


def comb_pink():
    return toothed(PINK)


def lipstick():
    case = rod([(0, 0), (.34, 0), (.36, .05), (.36, .92), (.32, .95)], PLUM, mix(PLUM, WHITE, .25))
    ring = rod([(.30, .9), (.31, 1.28), (.27, 1.3)], GOLD, mix(GOLD, WHITE, .5))
    tip = turned([(.24, 1.2), (.25, 1.75), (.22, 2.0), (.12, 2.16), (0, 2.2)], 32, 24).bend(lambda x, y, z: (x, y, z + np.where(z > 1.6, x * .5, 0))).paint('#E03A5A', '#FF7A94')
    return join(case, ring, tip)


def brow_brush():
    handle = rod([(0, 0), (.13, .04), (.17, .5), (.13, 1.5), (.12, 1.6)], MINT, mix(MINT, WHITE, .35))
    ring = rod([(.15, 1.55), (.17, 1.6), (.17, 1.86), (.15, 1.9)], GOLD, mix(GOLD, WHITE, .5))
    tuft = turned([(.14, 1.86), (.25, 2.1), (.25, 2.3), (.16, 2.46), (0, 2.5)], 40, 30, wave=lambda a, t: 1 + .05 * np.cos(a * 12)).size(1, .7, 1).paint('#7A4A2C', '#B07A52')
    return join(handle, ring, tuft)


def mascara():
    handle = rod([(0, 0), (.20, 0), (.24, .06), (.24, 1.0), (.20, 1.06), (0, 1.06)], mix(PINK, PLUM, .1), mix(PINK, WHITE, .2))
    ring = rod([(.21, 1.04), (.21, 1.16), (.14, 1.18)], GOLD, mix(GOLD, WHITE, .5))
    bristles = turned([(0, 1.45), (.13, 1.48), (.16, 1.75), (.14, 2.05), (.05, 2.28), (0, 2.3)], 40, 40, wave=lambda a, t: 1 + .16 * np.cos(a * 3 + t * 60)).paint('#3B2140', '#5A3556')
    return join(handle, ring, rod([(.05, 1.1), (.05, 1.5)], '#5A3556'), bristles)
