"""Mittens for the cake game, a camera, flowers, bows and presents."""
from base import *  # noqa: F403


# ---- hands of the cake game: mittens ----------------------------------------
def cuff(colour):
    ribs = turned([(.34, -.62), (.50, -.60), (.52, -.36), (.50, -.12), (.40, -.08)], 64, 20, wave=lambda a, t: 1 + .03 * np.cos(a * 22)).size(1, .8, 1).paint(mix(WHITE, colour, .12), WHITE)
    return join(ribs, heart_sign(.2, colour, .3).move(y=-.44, z=-.35))


def finger(keys, r, colour):
    t = np.linspace(0, 1, 44)
    return rope(keys, r * np.sqrt(np.clip(1 - np.clip((t - .82) / .185, 0, 1) ** 2, .0, 1)), mix(colour, PLUM, .05), mix(colour, WHITE, .3), 22, 44)


def rock(colour=SUN):
    fist = loft([(-.14, .30, .28), (.05, .52, .40), (.45, .66, .50), (.85, .60, .48), (1.08, .34, .30), (1.14, 0, 0)], power=2.3).paint(mix(colour, PLUM, .07), mix(colour, WHITE, .3))
    fingers = [finger([(x, -.16, 1.0 - abs(x) * .12), (x, -.52, .92), (x, -.60, .62), (x, -.46, .42)], .165, colour) for x in (-.44, -.15, .15, .43)]
    thumb = finger([(-.56, -.22, .22), (-.44, -.60, .30), (-.08, -.70, .40), (.16, -.66, .46)], .17, colour)
    return join([fist, thumb, cuff('#E8903C')] + fingers)


def paper(colour=SKY):
    palm = loft([(-.14, .32, .22), (.1, .54, .27), (.6, .62, .27), (1.15, .60, .24), (1.55, .46, .20), (1.74, .2, .12), (1.78, 0, 0)], power=2.4).paint(mix(colour, PLUM, .07), mix(colour, WHITE, .35))
    lines = [rope([(x, -.245, 1.12), (x * 1.02, -.225, 1.40), (x * .95, -.17, 1.62)], .018, mix(colour, PLUM, .22)).trim() for x in (-.28, 0, .28)]
    thumb = finger([(-.38, -.04, .18), (-.72, -.08, .46), (-.90, -.08, .80), (-.94, -.08, 1.0)], .18, colour)
    return join([palm, thumb, cuff('#4E97D6')] + lines)


def scissors(colour=PINK):
    fist = loft([(-.14, .30, .26), (.05, .50, .34), (.40, .60, .42), (.72, .54, .40), (.92, .28, .24), (.97, 0, 0)], power=2.3).paint(mix(colour, PLUM, .07), mix(colour, WHITE, .3))
    up = [finger([(.0 + x * .3, -.02, .6), (x * .62, -.04, 1.1), (x * 1.0, -.06, 1.62), (x * 1.16, -.06, 1.86)], .185, colour) for x in (-.52, .42)]
    curled = [finger([(x, -.14, .78), (x, -.44, .72), (x, -.50, .46), (x, -.38, .32)], .155, colour) for x in (.16, .42)]
    thumb = finger([(-.50, -.18, .16), (-.34, -.50, .24), (.0, -.60, .40), (.22, -.58, .48)], .16, colour)
    return join([fist, thumb, cuff('#C94C78')] + up + curled)


# ---- photographs, flowers and paper things ----------------------------------
def camera():
    body = box(1.9, .66, 1.22, .2, .3).paint(mix(ROSE, PINK, .35), mix(ROSE, WHITE, .25))
    band = box(1.93, .68, .34, .08, .3).move(z=.44).paint(WHITE)
    hump = box(.72, .5, .34, .14).move(z=1.10).paint(mix(ROSE, PINK, .2), mix(ROSE, WHITE, .4))
    lens = join(turned([(.56, 0), (.58, .22), (.50, .30), (.42, .28), (.40, .16)], 50).paint(WHITE), turned([(.42, .12), (.42, .2), (.3, .24), (0, .28)], 40).paint('#3B2F66', '#7F6EC4').trim(),
                ball(.10, 16, 10, .4).move(-.15, .15, .30).paint('#FFFFFF'), ball(.05, 12, 8, .4).move(.14, -.14, .29).paint('#CDBDF4')).turn(90, 'x').move(0, -.32, .60)
    release = rod([(.16, 1.2), (.17, 1.32), (.13, 1.37), (0, 1.38)], SUN, mix(SUN, WHITE, .4)).move(-.66)
    flash = box(.34, .1, .2, .06).move(.66, -.32, .92).paint('#FFF3C9')
    return join(body, band, hump, lens, release, flash, heart_sign(.2, PINK, .2).move(0, -.27, 1.28)).turn(-12)


def rose(colour=PINK):
    """finer than those in the rooms: it is seen from close by"""
    heart = mix(colour, '#D94F7E' if colour != WHITE else '#E9A9B8', .55)
    parts = [loft([(.1, .05, .05), (.3, .17, .17), (.62, .19, .17), (.78, .10, .08), (.82, 0, 0)]).paint(heart, mix(heart, colour, .5)), turned([(0, .02), (.34, .02), (.42, .26), (.30, .34), (0, .36)], 28).paint(heart)]
    for number, (petals, low, high, height, half) in enumerate(((3, .02, .20, 1.0, 90), (3, .10, .36, .94, 76), (4, .18, .58, .80, 62), (5, .26, .80, .60, 54), (6, .32, 1.04, .34, 46))):
        def rule(u, v):
            angle = np.radians(half) * u * (.80 + .34 * v - .34 * v ** 5)
            reach = .8 * (low + (high - low) * v ** 1.5) * (1 + .07 * u)
            return np.cos(angle) * reach, np.sin(angle) * reach, .8 * height * v * (1 - .22 * u * u * v) - .09 * v ** 7

        one = patch(rule, 12, 9, u=(-1, 1)).facing((-.5, 0, 1))
        rise = np.clip(np.hypot(*one.points[:, :2].T) / (.8 * high), 0, 1)[:, None] ** 1.7
        one.colours[:, :3] = heart * (1 - rise) + mix(colour, WHITE, .04 + .09 * number) * rise
        parts += [one.copy().turn(360 * (k + number * .45) / petals) for k in range(petals)]
    return join(parts).turn(66, 'x')


def rose_white():
    return rose(WHITE)


def rose_peach():
    return rose(PEACH)


def marguerite():
    return daisy_sign(.7, WHITE, SUN, 9)


def blossom_lilac():
    return daisy_sign(.7, LILAC, '#FFE39A', 5)


def blossom_sky():
    return daisy_sign(.7, SKY, WHITE, 5)


def foliole(length, colour):
    rule = lambda u, v: (v * length, u * length * .24 * np.sin(np.pi * np.clip(v, 0, 1) ** .8) ** .9, abs(u) * length * .07 + np.sin(v * 2.6) * length * .12)
    one = patch(rule, 8, 12, u=(-1, 1)).facing((0, 0, 1)).paint(mix(colour, '#2F7F78', .22), mix(colour, '#FFF6C0', .35), 0)
    return one


def twig(colour=LEAF):
    """leaves on a bent stem, growing to the upper right"""
    line = smooth([(-1, 0, -.7), (-.4, 0, -.05), (.3, 0, .35), (1.05, 0, .55)], 30)
    parts = [tube(line, np.linspace(.045, .02, 30), 8).paint(MOSS)]
    for k, at in enumerate((4, 9, 13, 17, 21, 25, 29)):
        angle = np.degrees(np.arctan2(*(line[min(at + 1, 29)] - line[at - 1])[[2, 0]])) + (58, -58)[k % 2] * (k < 6)
        parts.append(foliole(.72 - .03 * k, colour).turn(90, 'x').turn(-angle, 'y').move(*line[at]))
    return join(parts)


def twig_sage():
    return twig(SAGE)


def bow():
    return full_bow(1.8, PINK, .55)


def bow_lilac():
    return full_bow(1.8, LILAC, .55)


def rings():
    gold = lambda: hoop(.55, .085, 60, 16).paint(GOLD, mix(GOLD, WHITE, .5))
    stone = join(turned([(0, 0), (.16, .18), (.12, .27), (0, .27)], 8).paint('#9ED8FA', WHITE))
    return join(gold().turn(24).move(-.36), join(gold(), stone.move(z=.58)).turn(-24).move(.36, .06, .08))


def star():
    return upright(star_outline(1.6, 5, .52), .34, SUN, .15).paint(GOLD, '#FFE9A8')


def heart_gold():
    return heart_sign(1.5, GOLD, .22)


def heart_pink():
    return heart_sign(1.5, PINK, .22)


def shell():
    fan = turned([(0, -.1), (.14, 0), (.42, .30), (.80, .75), (.92, 1.05), (.78, 1.18), (0, 1.22)], 70, 26, wave=lambda a, t: 1 + .05 * np.cos(a * 18)).size(1, .34, 1)
    return join(fan.paint(mix(PEACH, PINK, .4), mix(PEACH, WHITE, .55)), ball(.2, 20, 10, .6).move(0, -.12, -.05).paint(mix(PEACH, PINK, .3)))


def feather(length, wide, colour=WHITE):
    """a rounded plume that grows along X"""
    return loft([(0, .05, .04), (length * .3, wide, .05), (length * .75, wide * 1.05, .045), (length * .95, wide * .6, .03), (length, 0, 0)], 20, 18).turn(90, 'y').paint(mix(colour, LILAC, .16), colour, 0)


def dove():
    body = loft([(-1.1, .02, .02), (-.8, .13, .11), (-.2, .38, .32), (.3, .42, .34), (.66, .25, .23), (.8, .0, .0)], 40, 34).turn(90, 'y').paint(mix(WHITE, LILAC, .16), WHITE)
    head = ball(.29, 28, 18).move(.78, 0, .30).paint(mix(WHITE, LILAC, .08), WHITE)
    beak = loft([(0, .075, .065), (.10, .05, .04), (.19, 0, 0)], 18, 10).turn(90, 'y').move(1.02, 0, .27).paint('#FFB83D', SUN)
    plumes = ((112, 1.25, .17), (128, 1.2, .17), (143, 1.08, .16), (157, .92, .15), (170, .74, .14))
    wing = lambda y: join([feather(long, wide).turn(-turn, 'y').move(.22 - k * .10, y - k * .012, .20) for k, (turn, long, wide) in enumerate(plumes)] + [ball(.2, 22, 12, .5).turn(90, 'x').size(1.2, .7, .9).move(.10, y - .02, .24).paint(WHITE)])
    tail = [feather(.62, .12).turn(180 + turn, 'y').move(-.82, 0, .05) for turn in (-16, 0, 16)]
    eye = join(ball(.05, 14, 10).move(.88, -.235, .36).paint('#3B2140').trim(), ball(.018, 8, 6).move(.87, -.28, .38).paint('#FFFFFF'))
    cheek = ball(.06, 12, 8, .3).turn(90, 'x').move(.80, -.268, .24).paint(ROSE).trim()
    return join([body, head, beak, eye, cheek, wing(-.24), wing(.26).move(.20, 0, .04)] + tail)


def dice():
    """whatever comes comes: hearts instead of dots"""
    cube = loft([(-.60, 0, 0), (-.60, .40, .40), (-.55, .53, .53), (-.42, .595, .595), (0, .605, .605), (.42, .595, .595), (.55, .53, .53), (.60, .40, .40), (.60, 0, 0)], 72, 60, 5.5).paint(mix(WHITE, LILAC, .12), WHITE)
    mark = lambda x, z, colour: upright(heart_outline(.30, 30), .07, colour).move(x, -.60, z).trim()
    front = [mark(x, z, PINK) for x, z in ((-.30, .30), (.30, .30), (0, 0), (-.30, -.30), (.30, -.30))]
    side = [mark(x, z, '#5AA9E6').turn(90) for x, z in ((-.26, .26), (.26, -.26))]
    top = [mark(0, 0, SUN).size(1.7, 1, 1.7).turn(-90, 'x')]
    return join([cube] + front + side + top).turn(-30)


def balloon(colour=PINK):
    skin = loft([(-.12, .03, .03), (0, .06, .06), (.35, .42, .42), (.95, .66, .66), (1.5, .44, .44), (1.72, 0, 0)]).paint(mix(colour, PLUM, .05), mix(colour, WHITE, .35))
    line = rope([(0, 0, -.1), (.10, 0, -.5), (-.06, 0, -.9), (.04, 0, -1.3)], .018, '#C98FA8')
    return join(skin, line, ball(.08, 12, 8).move(z=-.1).paint(colour))


def cake():
    parts, low = [turned([(0, -.1), (1.0, -.1), (1.04, -.05), (1.0, 0), (0, 0)], 50).paint(MINT, mix(MINT, WHITE, .5))], 0
    for r, high, colour in ((.82, .55, '#FFF3E6'), (.58, .46, ROSE), (.36, .38, '#FFF3E6')):
        parts.append(turned([(0, low), (r, low), (r, low + high - .06), (r - .06, low + high), (0, low + high)], 50).paint(mix(colour, ROSE, .12), colour))
        count = int(r * 24)
        parts += [ball(.068, 12, 8).move(r - .01).turn(360 * k / count).move(z=low + .04).paint(WHITE) for k in range(count)]
        low += high
    return join(parts + [heart_sign(.5, PINK, .3).move(z=low + .24), daisy_sign(.13).move(0, -.82, .30), daisy_sign(.1, PINK).move(.2, -.56, .80)])


def posy():
    head = bouquet(.62, 17, .30, [(full_rose, PINK), (full_rose, WHITE), (lambda r, c: puff(r, c, 16), PEACH), (full_rose, LILAC)], 6, 1.05).move(z=.9)
    wrap = turned([(.20, -.3), (.14, .0), (.18, .3), (.34, .66)], 24).paint(mix(WHITE, PINK, .12), WHITE)
    return join(head, wrap, full_bow(.8, PINK, .8).move(0, -.2, .16))


def gift():
    lid = box(1.3, 1.3, .3, .06).move(z=.84).paint(mix(MINT, WHITE, .2))
    return join(box(1.2, 1.2, .9, .06).paint(mix(MINT, PLUM, .06), MINT), lid, box(.26, 1.24, 1.18, .03).paint(PINK), box(1.24, .26, 1.18, .03).paint(PINK), box(1.34, .3, .32, .03).move(z=.84).paint(PINK), full_bow(1.0, PINK, 0).move(0, -.1, 1.36)).turn(-28)
