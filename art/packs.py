"""Packs of cards, 300 x 420 on nothing: who wrapped them shows in the cloth, what is in them on the seal."""
from animals import mug
from characters import shell
from gear import *


def pack(name, cloth, band, seal, pattern='waves', rim='gold'):
    def add(f):
        @picture('packs/' + name, 300, 420, 1.2, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=4)
        def _(a):
            for y, s in ((34, -1), (386, 1)):
                a.form([(26 + i * 15.5, y + (s * 15 if i % 2 else 0), True) for i in range(17)] + [(274, y - s * 14, True), (26, y - s * 14, True)], rim, 4, ink=2)

            def wrap():
                if pattern == 'waves':
                    waves(a, (10, 30, 290, 400), 22, tone(cloth, .4), .35)
                elif pattern == 'checks':
                    for i in range(7):
                        for j in range(9):
                            if (i + j) % 2:
                                a.flat(box(10 + i * 40, 30 + j * 42, 40, 42, 0), tone(cloth, .22), .5)
                elif pattern == 'stripes':
                    for i in range(-9, 10):
                        a.flat(bar((i * 36 - 60, 440), (i * 36 + 200, 0), 15), tone(cloth, .25), .5)
                else:
                    for i in range(7):
                        for j in range(10):
                            a.flat(ellipse(26 + i * 42 + j % 2 * 21, 46 + j * 38, 8), tone(cloth, .4), .55)
                a.flat('-10,250 80,200 200,250 320,190 320,300 200,340 80,300 -10,350', band, .9)
                a.flat('40,40 74,40 64,380 36,380', 'snow', .16)
            a.form('26,34! 274,34! 282,210 274,386! 26,386! 18,210', cloth, 19, ink=2.4, inner=wrap)
            a.form(ellipse(150, 200, 88, n=20), rim, 7, ink=2)
            disc = ellipse(150, 200, 77, n=20)
            a.flat(disc, a.grad(tone(seal, -.35), seal, tone(seal, .25), angle=80))
            a.flat(ellipse(150, 200, 70, n=20), a.grad((0, 'snow', .3), (1, 'snow', 0), radial=True))
            with a.at(150, 200):
                f(a)
        return f
    return add


def paw(a, x, y, s=1, c='cream'):
    with a.at(x, y, s):
        a.form('0,-4 18,8 22,24 10,32 0,28 -10,32 -22,24 -18,8', c, 4, ink=1.8)
        for u, v, t in ((-26, -4, -20), (-10, -20, -6), (10, -20, 6), (26, -4, 20)):
            with a.at(u, v, 1, t):
                a.form(ellipse(0, 0, 8.5, 11), c, 3, ink=1.8)


def die(a, x, y, s=1, turn=0, n=5, c='cream'):
    """One face of a die, 60 wide."""
    with a.at(x, y, s, turn):
        a.form(box(-30, -30, 60, 60, 12), c, 7, ink=2)
        for u, v in {1: [(0, 0)], 3: [(-1, -1), (0, 0), (1, 1)], 5: [(-1, -1), (1, -1), (-1, 1), (1, 1), (0, 0)], 6: [(-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1)]}[n]:
            a.flat(ellipse(u * 16, v * 16, 6 if n > 1 else 11), 'crimson' if n == 1 else 'ink')


@pack('boatman', '#2f6fb0', '#f0c060', '#2a4a96')
def _(a):
    a.form('-58,6! 58,6! 42,34 -42,34', 'clay', 6, ink=2, inner=lambda: a.line('-60,16 0,20 60,16', [2.4] * 3, '#7a4a34'))
    a.form(ribbon('0,6 0,-54', [6, 5]), 'bark', 2)
    a.form('4,-52! 44,-6! 4,-2!', 'cream', 5, ink=1.8)
    a.form(ribbon('-52,-34 -10,40', [7, 7]), 'bark', 2)
    for y in (42, 54):
        a.line([(-50, y), (-20, y - 5), (10, y), (50, y - 4)], [.5, 4, 4, .5], 'aqua')


@pack('peddler', '#c8703a', '#fff0d0', '#7a4a8a', 'checks')
def _(a):
    for y, w, c in ((26, 84, 'clay'), (-4, 66, 'teal'), (-30, 46, 'rose')):
        a.form(box(-w / 2, y - 14, w, 30, 8), c, 5, ink=2)
    a.form(ribbon('-4,-46 2,0 -2,44', [8, 8, 8]), 'cream', 2, ink=1.4)


@pack('lampkeeper', '#2f2f86', '#f0a040', '#4a3a96', 'dots')
def _(a):
    lantern(a, 0, 0, 36)


@pack('stargazer', '#6a3fb0', '#f0c8ff', '#2a1f6a', 'dots', '#ffe08a')
def _(a):
    with a.at(-8, 12):
        comet(a, 0, 0, 27, '30,-30 50,-52 80,-76', ('aqua', 'violet', 'rose', 'sun'), 10, .7)


@pack('weapon', '#c03a34', '#ffd9a0', '#5a3a5a', 'stripes')
def _(a):
    with a.at(-14, -22, .62, -32):
        great_hammer(a)
    with a.at(30, 16, .5, 40):
        nail(a)


@pack('recast', '#8a4a5a', '#ffb050', '#4a3a6a', 'checks')
def _(a):
    a.glow(0, -8, 70, 'amber', .9)
    a.form('-46,-16! 46,-16! 34,40 -34,40', 'iron', 8, ink=2)
    a.flat(ellipse(0, -16, 45, 11), a.grad('cream', 'amber', 'ember', angle=90))
    a.form(ribbon('30,-18 56,-20 54,14', [10, 10, 8]), 'amber', 3, ink=1.6)
    sparks(a, 0, -20, 26, reach=(10, 44), L=(5, 10))


@pack('animal', '#4a9a4a', '#fff0c8', '#2f6a5a')
def _(a):
    paw(a, 0, -4, 1.5)


@pack('hungry', '#a8325a', '#f8d0b0', '#5a1f4a', 'dots')
def _(a):
    with a.at(0, -6, .92):
        mug(a, '#8a7ab0', 'bear', ear='round', muzzle='#d8ccf0', iris='sun', eye_at=(-10, 27, 11, 12), snout=(26, 36, 28), mouth='roar', brow=5)


@pack('bomb', '#d8508a', '#fff0d0', '#3a3a8a', 'stripes')
def _(a):
    shell(a, 0, 14, 44, 'crimson', 8, True)


@pack('flame', '#e0602f', '#ffe08a', '#6a1f3a')
def _(a):
    flame(a, 0, 52, 112, 'ember', 6)


@pack('dice', '#2f9a9a', '#fff0d0', '#2a4a7a', 'checks')
def _(a):
    die(a, 20, -18, 1, 18, 1)
    die(a, -18, 20, 1.06, -12, 5)


@pack('pawn', '#c89a2a', '#8a3a5a', '#4a5a4a', 'dots')
def _(a):
    a.form(ribbon('0,-46 0,40', [8, 8]), 'gold', 3, ink=1.6)
    a.form(box(-26, 36, 52, 12, 5), 'gold', 3, ink=1.8)
    a.form(ribbon('-48,-26 0,-40 48,-46', [7, 9, 7]), 'gold', 3, ink=1.6)
    for x, y in ((-46, 16), (46, -4)):
        a.line([(x - 20, y), (x, y - 40), (x + 20, y)], [1.8] * 3, 'cream')
        a.form([(x - 24, y, True), (x + 24, y, True), (x, y + 18)], 'sun', 4, ink=1.8)
    a.form(ellipse(-46, 4, 11), 'crimson', 3, ink=1.4)


@pack('relic', '#a8835a', '#6a8a5a', '#4a4a7a', 'stripes')
def _(a):
    """Picked up along the way."""
    with a.at(0, 6):
        a.form('-46,-6! 46,-6! 42,42! -42,42!', 'bark', 7, ink=2)
        a.form('-50,-8! -44,-38 0,-50 44,-38 50,-8!', 'clay', 7, ink=2)
        a.form(box(-10, -18, 20, 24, 4), 'sun', 4, ink=1.8)
        a.flat(ellipse(0, -6, 4), 'ink')


@pack('skill', '#f0e0c0', '#c23a4a', '#fff6e4', 'waves', '#c23a4a')
def _(a):
    """The stamp maker's: red ink on good paper."""
    ring(a, 0, 0, 54, 7, 'crimson')
    a.flat(star(0, 0, 46, 4, .36), 'crimson')
    for i in range(4):
        t = i * math.pi / 2 + math.pi / 4
        a.flat(ellipse(36 * math.cos(t), 36 * math.sin(t), 5.4), 'crimson')
