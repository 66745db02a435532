"""The offers on the road, seen on a dark disc in a golden ring, 96 pixels wide: one thing each, thick edges, no ground."""
from parts import *

INK = '#1d1038'


def node(name, **look):
    return picture('map/' + name, 96, 96, 1.5, grain=0, **{**dict(shade='#a98bdc', rim='#fff0c0', seed=2), **look})


def thing(a, p, c, size=6, inner=None):
    a.form(p, c, size, ink=2.4, line=INK, inner=inner)


def skull(a, x=48, y=45, s=1, c='#fff2dc', lit=None):
    with a.at(x, y, s):
        thing(a, '0,-30 20,-26 30,-8 27,8 17,15! 16,28! 0,32 -16,28! -17,15! -27,8 -30,-8 -20,-26', c, 7)
        for q in (-1, 1):
            a.flat([(q * 5, -3), (q * 11, -9), (q * 19, -6), (q * 20, 4), (q * 12, 8), (q * 5, 5)], INK)
            if lit:
                a.glow(q * 12, 0, 9, lit)
                a.flat(ellipse(q * 12, 0, 3.6), lit)
        a.flat('0,7! 4,14! -4,14!', INK)
        for q in (-7, 0, 7):
            a.flat(bar((q, 21), (q, 30), 2.4), INK)


@node('start')
def _(a):
    """A lantern to carry."""
    a.flat(ribbon('30,30 48,12 66,30', [4, 4, 4]), 'bark')
    a.glow(48, 50, 40, 'amber', .6)
    lantern(a, 48, 50, 20, lit=False)


@node('battle')
def _(a):
    skull(a)


@node('elite', rim='#ffc080')
def _(a):
    """The same with horns, and somebody at home."""
    for _ in range(1):
        for s in (-1, 1):
            thing(a, [(48 + s * 16, 26), (48 + s * 38, 20), (48 + s * 40, -2, True), (48 + s * 30, 8), (48 + s * 10, 16)], '#ffd45e', 4)
    skull(a, 48, 50, .98, '#ff8a6a', 'sun')


@node('boss', rim='#ffd080')
def _(a):
    for s in (-1, 1):
        thing(a, [(48 + s * 18, 34), (48 + s * 42, 36), (48 + s * 46, 10, True), (48 + s * 36, 22), (48 + s * 14, 22)], '#7a3a9a', 4)
    skull(a, 48, 56, .96, '#f05a5a', 'sun')
    thing(a, '20,32! 16,8! 32,18! 48,2! 64,18! 80,8! 76,32! 48,27', 'sun', 4)
    for x, y in ((16, 8), (48, 3), (80, 8)):
        a.form(ellipse(x, y + 1, 4), 'crimson', 1.5, ink=1.2, line=INK)


@node('event')
def _(a):
    """Nobody knows yet."""
    thing(a, [ribbon('28,34 34,14 56,12 66,28 58,44 48,52 47,62', [15, 17, 17, 17, 15, 14], 24), ellipse(28, 33, 7.6)], '#ff8a5e', 5)
    thing(a, '48,68! 59,79! 48,90! 37,79!', '#ff8a5e', 4)


@node('rest', rim='#ffb35e')
def _(a):
    for t in (14, -14):
        with a.at(48, 76, 1, t):
            thing(a, box(-32, -6, 64, 12, 5), 'bark', 4)
    a.form('48,8! 56,26 70,36! 72,54 62,72 48,76 34,72 24,54 28,36! 34,42 40,28', 'ember', 4, ink=2.4, line=INK, fill=a.grad('#ff9a4a', 'ember', angle=90))
    a.flat('48,30! 56,44 62,56 56,70 48,73 40,70 34,56 40,46', a.grad('sun', 'amber', angle=90))
    a.flat('48,48 54,60 48,71 42,60', 'cream')


@node('shop', rim='#ffe9a0')
def _(a):
    """A purse, well filled."""
    thing(a, '38,30! 58,30! 74,50 78,70 68,86 48,89 28,86 18,70 22,50', 'gold', 9)
    thing(a, '36,30! 28,14! 40,19! 48,10! 56,19! 68,14! 60,30!', 'gold', 4)
    thing(a, box(32, 26, 32, 9, 4), 'crimson', 3)
    a.flat(ellipse(48, 63, 16, n=16), '#8a5a1f')
    a.flat(ellipse(48, 63, 11.5, n=16), 'sun')
    a.flat(ellipse(48, 63, 5.4, n=14), '#8a5a1f')
