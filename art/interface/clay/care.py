"""What a face needs: creams, brushes, a steaming elephant and a duck."""
from base import *  # noqa: F403


def cream_tube(colour=ROSE, dark=PINK, cap=True):
    body = loft([(0.42, .38, .38), (0.5, .45, .44), (1.0, .49, .40), (1.5, .53, .24), (1.9, .57, .05)]).paint(mix(colour, dark, .25), mix(colour, WHITE, .25))
    fold = box(1.18, .10, .20, .045).move(z=1.86).paint(dark)
    ring = rod([(.40, .36), (.44, .40), (.44, .46), (.40, .50)], WHITE)
    lid = turned([(0, 0), (.33, 0), (.37, .05), (.36, .34), (.33, .38), (0, .38)], 48, wave=lambda a, t: 1 + .025 * np.cos(a * 16)).paint(mix(WHITE, dark, .1), WHITE)
    nozzle = rod([(0, .04), (.07, .04), (.11, .2), (.2, .38), (.2, .42)], WHITE)
    parts = [body, fold, ring, daisy_sign(.30).move(y=-.45, z=1.06)]
    return join(parts + [lid if cap else nozzle])


def cleanser():
    return cream_tube()


def cleanser_hand():
    """opened, a peak of cream at its tip"""
    return join(cream_tube(cap=False), swirl(.2, .34).turn(180, 'x').move(z=.10)).turn(38, 'y')


def cleanser_boy():
    return cream_tube('#A9D6F7', '#5AA9E6')


def cleanser_boy_hand():
    return join(cream_tube('#A9D6F7', '#5AA9E6', cap=False), swirl(.2, .34).turn(180, 'x').move(z=.10)).turn(38, 'y')


def shower():
    """its spray looks down to the left"""
    head = turned([(0, -.02), (.50, -.02), (.60, .02), (.62, .10), (.48, .24), (.20, .36), (0, .4)], 44).paint(mix(MINT, PLUM, .08), mix(MINT, WHITE, .45))
    face = turned([(0, -.06), (.46, -.06), (.50, -.02)], 44).paint(WHITE)
    holes = [ball(.035, 10, 6).move(np.cos(a) * r, np.sin(a) * r, -.06).paint('#6DB6EE') for r, n in ((.0, 1), (.19, 6), (.36, 12)) for a in np.arange(n) * 2 * np.pi / n]
    neck = rope([(0, 0, .30), (.10, 0, .55), (.42, 0, .78), (.85, 0, .88), (1.5, 0, .86), (2.0, 0, .82)], np.interp(np.linspace(0, 1, 26), [0, .3, .5, .9, 1], [.14, .12, .15, .19, .17]), WHITE)
    band = rope([(.72, 0, .87), (.86, 0, .885)], .17, SUN, steps=4)
    return join([head, face, neck, band] + holes).turn(-26, 'x').turn(26, 'y')


def bowl(filled=JADE, colour=LILAC):
    body = turned([(0, 0), (.34, 0), (.36, .07), (.55, .16), (.80, .46), (.86, .70), (.80, .72), (.74, .62), (0, .6)], 48).paint(mix(colour, PLUM, .06), mix(colour, WHITE, .35))
    wave = lambda a, t: 1 + .05 * np.cos(a * 5 + 3 * t)
    mask = turned([(.76, .62), (.72, .74), (.52, .84), (.24, .86), (.08, 1.0), (0, 1.04)], 40, 20, wave=wave).paint(mix(filled, PLUM, .04), mix(filled, WHITE, .4))
    return join(body, mask)


def brush(colour=PINK, dip=None):
    """hairs down"""
    handle = rod([(0, 2.5), (.07, 2.48), (.09, 2.3), (.07, 1.7), (.12, 1.15), (.10, .95)], colour, mix(colour, WHITE, .3))
    band = rod([(.11, .95), (.14, .92), (.16, .62), (.14, .60)], GOLD, mix(GOLD, WHITE, .4))
    hair = loft([(.66, .15, .13), (.45, .24, .15), (.2, .26, .13), (.02, .16, .07), (-.05, .0, .0)]).paint('#E9C39B', '#FFF0DA')
    parts = [handle, band, hair]
    if dip:
        parts.append(loft([(.28, .275, .17), (.16, .31, .2), (.0, .25, .17), (-.12, .10, .09), (-.2, 0, 0)]).paint(mix(dip, PLUM, .04), mix(dip, WHITE, .4)))
    return join(parts)


def mask():
    return join(bowl(), brush().size(.72).turn(40, 'y').move(.06, .05, .74), cucumber().size(1.15).turn(62, 'x').turn(-12, 'y').move(-.72, -.80, .34))


def mask_hand():
    return brush(dip=JADE).turn(38, 'y')


def cucumber():
    """lying flat"""
    slice = turned([(0, 0), (.40, 0), (.45, .03), (.46, .07), (.455, .105), (.435, .13), (.415, .135), (.395, .13), (.37, .12), (0, .12)], 44)
    far = np.hypot(slice.points[:, 0], slice.points[:, 1])
    # Its peel catches the light where it was cut.
    slice.colours[:, :3] = np.stack([np.interp(far, (.385, .41, .425, .445), part) for part in zip(*map(rgb, ('#D9F2B2', '#C4EA9C', '#7CC668', '#4FA650')))], 1)
    core = turned([(0, .12), (.22, .12), (.25, .13), (0, .135)], 40, wave=lambda a, t: 1 + .07 * np.cos(a * 3)).trim().paint('#F1FBD6')
    seeds = [ball(.05, 10, 6, .4).size(1, .55, 1).move(.27).turn(30 * k + 8 * (k % 2)).move(z=.135).trim().paint('#B4D888') for k in range(12)]
    return join([slice, core] + seeds)


def squeezer():
    """a ring that presses gently, a heart to hold it by"""
    stem = rope([(0, 0, .55), (.02, 0, 1.2), (0, 0, 1.9)], np.interp(np.linspace(0, 1, 26), [0, .25, .6, 1], [.045, .10, .12, .07]), mix(SKY, PLUM, .05), mix(SKY, WHITE, .4))
    loop = hoop(.20, .05, 36, 12).move(z=.30).paint(GOLD, mix(GOLD, WHITE, .5))
    collar = rod([(.06, .50), (.10, .52), (.10, .62), (.06, .66)], GOLD, mix(GOLD, WHITE, .4))
    return join(stem, loop, collar, heart_sign(.62, PINK, .3).move(z=2.1)).turn(30, 'y')


def swab():
    tip = lambda: loft([(-.08, 0, 0), (0, .12, .12), (.2, .17, .17), (.45, .13, .13), (.6, .05, .05)]).paint(mix(WHITE, SKY, .22), WHITE)
    stick = rod([(.045, .3), (.05, 1.2), (.045, 2.1)], '#8CC4F0', '#BDE0FA')
    return join(stick, tip(), tip().turn(180, 'x').move(z=2.4)).turn(38, 'y')


def plaster(used=False):
    """lies round a nose: a soft pad with round corners and three hearts, lightly bent, as Head.frag shows it there"""
    a = np.linspace(0, 2 * np.pi, 72, endpoint=False)
    outline = np.c_[.92 * np.sign(np.cos(a)) * np.abs(np.cos(a)) ** .42, .56 * np.sign(np.sin(a)) * np.abs(np.sin(a)) ** .42]
    sheet = cut_out(outline, .10, .045, layers=3, fine=True)
    if used:
        a = np.linspace(0, 2 * np.pi, 24, endpoint=False)
        sprinkle = lambda turn: np.c_[.13 * np.cos(a) * np.cos(turn) - .06 * np.sin(a) * np.sin(turn), .13 * np.cos(a) * np.sin(turn) + .06 * np.sin(a) * np.cos(turn)]
        marks = [(sprinkle(turn), x, y, colour) for x, y, turn, colour in ((-.52, .14, .7, MINT), (-.24, -.2, 2.3, PINK), (.05, .2, -.3, SUN), (.28, -.14, .2, SKY), (.56, .16, 1.9, LILAC))]
    else:
        marks = [(heart_outline(size, 24), x, 0, mix(SKY, PLUM, .05)) for x, size in ((-.53, .17), (0, .23), (.53, .17))]
    dots = [cut_out(outline, .02).move(x, y, .09).paint(colour).trim() for outline, x, y, colour in marks]
    whole = join([sheet.paint('#FFFFFF')] + dots).turn(90, 'x')
    return whole.bend(lambda x, y, z: (x, y + .32 * x * x, z))


def nosestrip():
    """on its backing paper"""
    card = upright(round_outline(2.35, 120, 7) * (1, .56), .05, MINT).paint(mix(MINT, PLUM, .04), mix(MINT, WHITE, .3)).move(y=.34)
    return join(card, plaster().bend(lambda x, y, z: (x, y * .6, z)))


def nosestrip_hand():
    return plaster().turn(-8, 'y')


def nosestrip_used():
    return plaster(True).turn(8, 'y')


def roller():
    """a cool stone for tired eyes"""
    stone = turned([(0, -.42), (.18, -.42), (.27, -.34), (.29, 0), (.27, .34), (.18, .42), (0, .42)], 36, 22).turn(90, 'y').paint(mix(JADE, '#3FA884', .35), mix(JADE, WHITE, .45))
    fork = rope([(-.50, 0, 0), (-.56, 0, -.14), (-.53, 0, -.34), (-.3, 0, -.52), (0, 0, -.57), (.3, 0, -.52), (.53, 0, -.34), (.56, 0, -.14), (.50, 0, 0)], .05, GOLD, mix(GOLD, WHITE, .4), steps=40)
    ends = [ball(.08, 14, 8).move(x).paint(GOLD) for x in (-.5, .5)]
    handle = rod([(.06, -.54), (.11, -.66), (.10, -.8), (.15, -1.1), (.17, -1.5), (.13, -1.85), (.06, -1.95)], mix(JADE, '#3FA884', .2), mix(JADE, WHITE, .5))
    small = turned([(0, -.2), (.10, -.2), (.14, -.14), (.15, 0), (.14, .14), (.10, .2), (0, .2)], 28, 16).turn(90, 'y').move(z=-2.2).paint(JADE, mix(JADE, WHITE, .5))
    little = rope([(-.25, 0, -2.2), (-.25, 0, -2.08), (0, 0, -1.96), (.25, 0, -2.08), (.25, 0, -2.2)], .035, GOLD, mix(GOLD, WHITE, .4))
    return join([stone, fork, handle, small, little] + ends).turn(180, 'x').turn(32, 'y')


def wand(tip=SKIN):
    """its soft end down"""
    handle = rod([(0, 2.25), (.11, 2.22), (.15, 2.05), (.15, 1.2), (.12, 1.12)], mix(LILAC, PLUM, .06), mix(LILAC, WHITE, .35))
    band = rod([(.13, 1.14), (.165, 1.10), (.165, .98), (.13, .95)], GOLD, mix(GOLD, WHITE, .4))
    stick = rod([(.05, .96), (.05, .4)], WHITE)
    soft = loft([(.50, .05, .05), (.34, .13, .10), (.12, .155, .10), (-.04, .09, .06), (-.09, 0, 0)]).paint(mix(tip, PLUM, .05), mix(tip, WHITE, .35))
    return join(handle, band, stick, soft)


def concealer():
    jar = turned([(0, 0), (.44, 0), (.50, .06), (.50, .44), (.46, .50), (.42, .48), (.40, .40), (0, .40)], 44).paint(mix(ROSE, PINK, .15), mix(ROSE, WHITE, .5))
    filling = turned([(0, .44), (.16, .46), (.36, .43), (.41, .40)], 36).paint(SKIN)
    pot = join(jar, filling, heart_sign(.42, WHITE, .12).move(y=-.50, z=.25))
    return join(pot, wand().turn(34, 'y').move(.04, .0, .42))


def concealer_hand():
    return wand().turn(40, 'y')


def elephant(colour=ROSE, dark=PINK):
    """breathes warm steam from its trunk"""
    pale = mix(colour, WHITE, .35)
    body = loft([(0, .0, .0), (.02, .55, .5), (.2, .78, .70), (.62, .86, .76), (1.05, .66, .60), (1.28, .30, .28), (1.32, 0, 0)]).paint(mix(colour, dark, .35), pale)
    ears = [cut_out(round_outline(1.0, 40, 2.4) * (.82, 1), .14, .06, layers=2, fine=True).turn(90, 'x').turn(side * 26).move(side * .86, .08, .80).paint(mix(colour, dark, .2), pale) for side in (-1, 1)]
    inner = [cut_out(round_outline(.66, 36, 2.4) * (.8, 1), .04, .015, fine=True).turn(90, 'x').turn(side * 26).move(side * .88, -.05, .78).paint(mix(colour, WHITE, .7)) for side in (-1, 1)]
    trunk = rope([(0, -.62, .62), (0, -.98, .56), (-.10, -1.22, .80), (-.22, -1.24, 1.18), (-.34, -1.16, 1.45)], np.interp(np.linspace(0, 1, 30), [0, .5, .85, 1], [.26, .17, .145, .19]), mix(colour, dark, .1), pale, 20, 30)
    mouth = ball(.12, 14, 8).move(-.36, -1.15, 1.47).paint(WHITE)
    eyes = [join(ball(.09, 16, 10).move(x, -.72, .86).paint('#3B2140').trim(), ball(.032, 10, 8).move(x - .03, -.815, .895).paint('#FFFFFF')) for x in (-.33, .33)]
    cheeks = [ball(.11, 14, 8, .3).turn(90, 'x').move(x, -.72, .66).paint(mix(dark, WHITE, .15)) for x in (-.50, .50)]
    feet = [ball(.25, 18, 10, .6).move(x, -.34, .08).paint(mix(colour, dark, .35)) for x in (-.46, .46)]
    hat = join(rod([(.34, 1.22), (.36, 1.28), (.28, 1.34), (.0, 1.36)], WHITE), ball(.13, 18, 10).move(z=1.44).paint(SUN))
    return join([body, trunk, mouth, hat] + ears + inner + eyes + cheeks + feet)


def steamer():
    return elephant().turn(-28)


def steamer_boy():
    return elephant('#A9D6F7', '#5AA9E6').turn(-28)


def perfume():
    glass = upright(heart_outline(1.7, 60), .62, ROSE, .22).paint(mix(PINK, ROSE, .3), '#FFE4EC').move(z=.85)
    filled = upright(heart_outline(1.12, 50), .08, PINK, .03).paint(PINK, mix(PINK, WHITE, .35)).move(y=-.31, z=.80)
    neck = rod([(.17, 1.36), (.20, 1.40), (.18, 1.56), (.13, 1.58), (.13, 1.72), (.22, 1.76), (.22, 1.92), (.1, 1.97), (0, 1.97)], GOLD, mix(GOLD, WHITE, .45))
    nozzle = rod([(.05, 0), (.05, .16), (.08, .18), (.08, .22), (0, .22)], GOLD).turn(-90, 'y').move(-.18, 0, 1.84)
    hose = rope([(.18, 0, 1.84), (.5, 0, 1.98), (.84, -.04, 1.78), (.98, -.08, 1.46)], .045, mix(PINK, WHITE, .3))
    bulb = loft([(1.5, .05, .05), (1.40, .20, .20), (1.16, .29, .29), (.92, .22, .22), (.84, .05, .05)]).move(1.0, -.08).paint(mix(LILAC, PLUM, .04), mix(LILAC, WHITE, .4))
    tassel = turned([(.03, .86), (.07, .80), (.05, .76), (.11, .42), (0, .42)], 18, wave=lambda a, t: 1 + .1 * np.cos(a * 9)).move(1.0, -.08).paint(SUN, mix(SUN, WHITE, .4))
    return join(glass, filled, neck, nozzle, hose, bulb, tassel)


def tray():
    """a round dish for what comes off the face; in colour, since it stands on white"""
    dish = turned([(0, 0), (.78, 0), (.86, .05), (1.12, .34), (1.2, .44), (1.17, .50), (1.10, .46), (.84, .16), (0, .14)], 72)
    dish.paint(mix(LILAC, PLUM, .06), mix(LILAC, WHITE, .15))
    far, up = np.hypot(dish.points[:, 0], dish.points[:, 1]), dish.points[:, 2]
    dish.colours[(up > .13) & (far < 1.13) & (up < .47) & (far < .8 + up), :3] = rgb(mix(LILAC, WHITE, .72))
    return dish.size(1.1, .84, 1)


def duck():
    body = loft([(0, 0, 0), (.03, .45, .42), (.3, .74, .6), (.62, .66, .5), (.86, .3, .25), (.9, 0, 0)]).bend(lambda x, y, z: (x, y, z + np.where(x > 0, .5 * x * x, 0))).paint(SUN, '#FFE39A')
    head = ball(.44, 30, 18).move(-.36, 0, 1.10).paint(SUN, '#FFE39A')
    beak = loft([(0, 0, 0), (.04, .14, .17), (.14, .15, .2), (.24, .06, .08), (.26, 0, 0)]).turn(-90, 'y').move(-.72, 0, 1.02).paint('#FF9A4D', '#FFB878')
    eyes = [join(ball(.075, 14, 8).move(-.62, y, 1.22).paint('#3B2140').trim(), ball(.026, 10, 8).move(-.665, y * 1.12, 1.255).paint('#FFFFFF')) for y in (-.24, .24)]
    wing = ball(.34, 22, 12, .3).turn(90, 'x').size(1.1, 1, .72).move(.12, -.56, .50).paint('#FFD67A', '#FFF0BE')
    return join([body, head, beak, wing] + eyes).turn(18)


def towels():
    roll = lambda colour: join(turned([(0, -.8), (.30, -.8), (.34, -.76), (.34, .76), (.30, .8), (0, .8)], 40).paint(mix(colour, PLUM, .03)), *[hoop(r, .035, 30, 8).turn(90, 'x').move(z=-.8).paint(mix(colour, PLUM, .14)) for r in (.09, .19)]).turn(-90, 'x')
    return join(roll(ROSE).move(-.36, 0, .34), roll(MINT).move(.36, 0, .34), roll(WHITE).move(0, 0, .93), daisy_sign(.2).move(0, -.86, 1.2)).turn(-24)
