"""Frames that a player may put round a card, 300 x 420 with a hole: their things stay within 24 of the edge, the corners may reach further in."""
from parts import *


def frame(name, c, line, corner, side=None, **look):
    """corner() paints at a corner whose inside lies to the lower right, side(t) on the way round, 0 to 1."""
    @picture('cards/frames/' + name, *CARD, grain=0, **{**dict(shade='#8f7fe0', rim='#ffe9b0', seed=5), **look})
    def _(a):
        for q, w, k in ((7, 12, c), (3, 3, tone(c, -.55)), (12, 2.4, line), (15.5, 2, tone(c, -.55))):
            a.raw('<path d="%s" fill="none" stroke="%s" stroke-width="%g"/>' % (a.d(box(q, q, 300 - 2 * q, 420 - 2 * q, 9)), PAL.get(k, k), w))
        if side:
            for i in range(30):
                side(a, i)
        for x in (0, 1):
            for y in (0, 1):
                with a.at(300 * x, 420 * y, 1, 180 if x and y else 0) if x == y else a.at(300 * x, 420 * y, 1, 90 if x else -90):
                    corner(a)


def edge(i):
    """Points spread along the frame's middle line."""
    s = i / 30 * 1412
    for L, p, q in ((286, (7, 7), (293, 7)), (406, (293, 7), (293, 413)), (286, (293, 413), (7, 413)), (406, (7, 413), (7, 7))):
        if s <= L:
            return p[0] + (q[0] - p[0]) * s / L, p[1] + (q[1] - p[1]) * s / L
        s -= L
    return 7, 7


def leaf_corner(a):
    a.form(ribbon('8,70 12,34 34,12 74,8', [2, 7, 7, 2], 16), 'moss', 2, ink=1.4)
    for x, y, t in ((12, 52, 60), (20, 28, 20), (30, 20, 70), (54, 12, 30), (14, 38, -20), (42, 16, 110)):
        with a.at(x, y, 1, t):
            a.form('0,0! 7,-6 16,-3 22,4! 12,8 4,6', 'leaf', 2.5, ink=1.2)
    flower(a, 20, 20, 8, 'sakura')


def ice_corner(a):
    for x, y, L, t in ((8, 8, 52, 135), (8, 26, 34, 118), (26, 8, 34, 152), (8, 44, 22, 105), (44, 8, 22, 165)):
        with a.at(x, y, 1, t):
            a.form([(-6, 4, True), (0, -L, True), (6, 4, True)], '#bfe8ff', 3, ink=1.2, fill=a.grad('#ffffff', '#9fd8f8'))
    a.sparkle(16, 16, 11, 'cream')


def fire_corner(a):
    for x, y, h, t in ((12, 12, 52, 135), (10, 36, 34, 105), (36, 10, 34, 165)):
        with a.at(x, y, 1, t):
            a.form([(-10, 4), (-12, -h * .4), (-3, -h * .6), (0, -h, True), (6, -h * .55), (12, -h * .35), (9, 4)], 'ember', 3, ink=1.2, fill=a.grad('ember', 'sun', angle=-90))


def dot(c, r):
    def f(a, i):
        a.form(ellipse(*edge(i), r), c, 1.5, ink=.9)
    return f


frame('vine', '#3a7a4a', 'lime', leaf_corner, dot('sakura', 2.6))
frame('icicle', '#5a9ad8', 'snow', ice_corner, dot('snow', 2.4), rim='#ffffff')
frame('hearth', '#a83a2f', 'sun', fire_corner, dot('sun', 2.6), rim='#ffd08a')
