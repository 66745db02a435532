"""Tools and weapons: each drawn upright round 0,0 unless said otherwise."""
from parts import *


def sword(a, L=190, w=24, c='steel', grip='crimson', guard='gold', glow=None, curve=0, chips=()):
    """Tip up, guard at 0,0, grip below."""
    p = [(0, 6), (curve * .2, -L * .5), (curve, -L)]
    f = along(p, [w, w, w * .86, .5])
    if glow:
        a.flat(ribbon(p, [w * 2.4, w * 2.6, w * 2, 2]), glow, .7, blur=w * .4)

    def face():
        a.flat([f(0, -.1), f(.5, -.1), f(1, 0), f(.5, -1.2), f(0, -1.2)], tone(c, .75), .75)
        a.line([f(.02, .25), f(.5, .25), f(.9, .1)], [1.6, 1.8, .3], tone(c, -.45), .8)
        for u, v in chips:
            x, y = f(u, v)
            a.flat([(x - 7, y - 8, True), (x + 7, y - 2, True), (x - 5, y + 7, True)], '#3a3050')
    blade = [f(0, -1) + (True,), f(.4, -1), f(.84, -1), f(1, 0) + (True,), f(.9, 1), f(.4, 1), f(0, 1) + (True,)]
    a.form(blade, c, w * .24, ink=1.7, inner=face)
    a.form(ribbon('0,12 0,40 0,62', [w * .5, w * .48, w * .5]), grip, 3, inner=lambda: [a.line([(-10, 16 + i * 9), (0, 12 + i * 9), (10, 16 + i * 9)], [1.6] * 3, 'cream', .8) for i in range(6)])
    a.form(ellipse(0, 68, w * .34), guard, 3)
    a.form(ribbon([(-w * 1.05, 10), (0, 4), (w * 1.05, 10)], [w * .3, w * .5, w * .3]), guard, 3.5)
    a.flat(star(0, 6, w * .3, 4, .34), 'cream')


def knife(a, s=1, c='steel', grip='crimson'):
    with a.at(0, 0, s):
        a.form('-10,6! -12,-40 0,-104! 12,-44 10,6!', c, 5, ink=1.6, inner=lambda: a.flat('-14,6 -14,-40 0,-104! -1,-40 -1,6', tone(c, .75), .8))
        a.form(box(-14, 2, 28, 9, 3), 'gold', 2.5)
        a.form(box(-7, 10, 14, 40, 4), grip, 3, inner=lambda: [a.line([(-9, 18 + i * 9), (9, 14 + i * 9)], [2, 2], 'cream', .8) for i in range(4)])
        a.flat(ellipse(0, 56, 8), 'gold')
        a.flat(ellipse(0, 56, 4), 'ink')


def nail(a, s=1, c='steel', hot=None):
    """Point down."""
    with a.at(0, 0, s):
        if hot:
            a.flat('-12,-60 12,-60 10,40 0,86 -10,40', hot, .7, blur=9)
        a.form('-8,-64! 8,-64! 7,40! 0,84! -7,40!', c, 3.5, ink=1.6, inner=lambda: a.flat('-10,-70 -2,-70 -1,80 -10,60', tone(c, .7), .8))
        a.form('-24,-78 0,-83 24,-78 22,-66 0,-62 -22,-66', c, 4, ink=1.6, inner=lambda: a.flat(ellipse(0, -76, 20, 5), tone(c, .6)))


def great_hammer(a, s=1, c='steel', band='gold', grip='bark', star_c='sun', head=(74, 46), shaft=190):
    """Head at 0,0; the shaft runs down."""
    w, h = head
    with a.at(0, 0, s):
        a.form(ribbon([(0, 20), (0, shaft * .6), (0, shaft)], [17, 15, 16]), grip, 4, inner=lambda: [a.line([(-10, shaft - 10 - i * 10), (0, shaft - 15 - i * 10), (10, shaft - 10 - i * 10)], [1.6, 2.2, 1.6], 'paper', .8) for i in range(8)])
        a.form(box(-11, shaft - 4, 22, 14, 3), band, 3)
        a.form([(-w + 10, -h, True), (w - 10, -h, True), (w, -h + 12, True), (w, h - 12, True), (w - 10, h, True), (-w + 10, h, True), (-w, h - 12, True), (-w, -h + 12, True)], c, h * .28, ink=1.8,
               inner=lambda: [a.flat(box(x1, -h - 4, x2 - x1, 2 * h + 8, 0), k) for x1, x2, k in ((-w, -w * .6, tone(c, -.3)), (w * .6, w, tone(c, -.3)), (-w * .6, -w * .5, band), (w * .5, w * .6, band))])
        if star_c:
            a.glow(0, 0, h * 1.2, 'amber', .9)
            a.flat(star(0, 0, h * .7, 4, .34), a.grad('cream', star_c, 'amber', angle=90))


def sparks(a, x, y, n=46, spread=(-2.9, -.3), reach=(22, 120), cols=('cream', 'sun', 'amber'), L=(5, 15), w=3):
    for _ in range(n):
        t, d, q = a.r.uniform(*spread), a.r.uniform(*reach), a.r.uniform(*L)
        u, v = math.cos(t), math.sin(t)
        a.line([(x + d * u, y + d * v), (x + (d + q / 2) * u, y + (d + q / 2) * v), (x + (d + q) * u, y + 1 + (d + q) * v)], [.3, a.r.uniform(1.4, w), .3], a.r.choice(cols))


def impact(a, x, y, r, c='sun', n=9, turn=0):
    """A jagged flash where something strikes."""
    a.glow(x, y, r * 1.5, c, .9)
    a.flat(star(x, y, r, n, .52, turn), c)
    a.flat(star(x, y, r * .72, n, .52, turn + .15), 'cream')


def gear(a, x, y, r, c='clay', n=9, turn=0, hole=.34, size=None):
    a.form(cog(x, y, r, n, turn, .32, .8, .2), c, size or r * .16, ink=1.5)
    a.flat(ellipse(x, y, r * (hole + .12), n=14), tone(c, .25))
    a.flat(ellipse(x, y, r * hole, n=14), tone(c, -.7))


def bomb(a, x, y, r, c='coal', band='crimson', lit=True, turn=0, face=False):
    with a.at(x, y, r / 60, turn):
        a.form(ribbon('10,-58 20,-82 44,-86 54,-104', [8, 7, 6, 5], 18), 'paper', 2)
        a.form(ellipse(0, 0, 60, n=14), c, 13, ink=2, inner=lambda: (band and a.flat(ribbon('-70,6 0,26 70,6', [20, 22, 20]), band), a.flat(ellipse(-24, -28, 15, 10), 'snow', .7, blur=2)))
        with a.at(8, -58, 1, 12):
            a.form(box(-15, -10, 30, 18, 4), 'gold', 4)
        if band:
            a.flat(star(0, 20, 13, 4, .36), 'gold')
        if lit:
            a.glow(56, -108, 52, 'amber', .95)
            a.flat(star(56, -108, 30, 7, .4), 'sun')
            a.flat(star(56, -108, 18, 5, .4), 'cream')


def tongs(a, L=180, c='iron', open_=16):
    """Jaws at 0,0 pointing up, handles down."""
    for s in (-1, 1):
        a.form(ribbon([(s * 6, -8), (s * open_, 26), (-s * 3, 58), (-s * open_ * 1.1, L)], [11, 12, 13, 10], 20), c, 3)
    a.form(ellipse(0, 58, 8), 'gold', 2.5)


def anvil(a, c='iron'):
    """In a card's frame: its face from 40 to 250 at a height of 206, its foot at 318."""
    def worn():
        a.hatch(60, (30, 200, 270, 320), 4, 40, 2.4, [tone(c, .4), tone(c, -.3)], .35)
    a.form('96,262 110,252! 188,252! 200,262 190,286 214,300! 218,318! 78,318! 82,300! 106,286', c, 9, inner=worn)
    a.form('22,214 60,206! 250,206! 258,212! 254,244! 226,262 190,264! 108,264! 70,250 44,232', c, 9,
           inner=lambda: (worn(), a.flat('10,200 270,200 270,217! 44,217 10,220', tone('steel', .45), .9)))
