"""The album: an open book from above."""
from base import *  # noqa: F403

PAGE, HIGH = 5.55, 6.7


def page_rise(x):
    """a page climbs out of the fold and sinks to its edge"""
    return .26 + .40 * (1 - np.exp(-2.6 * x)) * (1 - .085 * x)


def album_book():
    parts = [box(11.7, 7.25, .22, .10, .4).paint(mix(PINK, PLUM, .12), PINK)]
    for side in (-1, 1):
        for k in range(4):                                             # the edges of the leaves below
            leaf = patch(lambda u, v: (side * u * (PAGE + .13 - .035 * k), (v - .5) * (HIGH + .10 - .02 * k), page_rise(u * PAGE) - .16 + .045 * k), 44, 14).facing((0, 0, 1))
            parts.append(leaf.paint(('#E9D7C4', '#FFF8EC')[k % 2]))
        top = patch(lambda u, v: (side * u * PAGE, (v - .5) * HIGH, page_rise(u * PAGE) + .03), 60, 24).facing((0, 0, 1))
        parts.append(top.paint('#FFFBF3'))
    return join(parts)
