"""The band of the third floor: the weather on the old dragon's back, and it has teeth. Violet and ember."""
from beasts import drake, drake_head
from gear import *
from scenes import *


def ridge(a, top, mid, low, rock='#4a3a7a', stars=0, sun=None, y=356):
    """The sleeping dragon's back: a row of plates for hills."""
    sky(a, top, mid, low, stars=stars, sun=sun)
    for k, (yy, h, t) in enumerate(((y - 30, 70, .5), (y + 4, 50, .2))):
        c = mix(rock, low, t)
        for i in range(7):
            x = -20 + i * 56 + k * 26
            a.flat([(x - 44, yy + 20, True), (x - 10, yy - h * .5), (x + 14, yy - h - (i * 37 % 24), True), (x + 22, yy - h * .4), (x + 46, yy + 20, True)], a.grad(tone(c, .12), c, angle=80))
    a.flat([(-20, y + 8), (80, y), (220, y + 10), (320, y), (320, 440, True), (-20, 440, True)], a.grad(tone(rock, .1), tone(rock, -.25), angle=90))


def serpent(a, spine, w, c, belly='paper', fins=None, fin_side=1, nu=None, fin=1.6):
    """A scaled body along a curve, from the neck to the tail; belly on the side v < 0."""
    f, n = along(spine, w), nu or 30
    if fins:
        for i in range(n // 2):
            u = .03 + i * 1.9 / n
            if u < .94:
                a.form([f(u, .85 * fin_side) + (True,), f(u + .055, fin * fin_side) + (True,), f(u + .06, .85 * fin_side) + (True,)], fins, 2.5, ink=1.1)

    def hide():
        scales(a, f, n, 6, c, -.5 * fin_side if fin_side > 0 else -1, 1 if fin_side > 0 else .5)
        s = -fin_side
        if belly:
            a.flat([f(i / 30, .45 * s) for i in range(31)] + [f(1 - i / 30, 1.3 * s) for i in range(31)], a.grad(tone(belly, .3), belly, tone(belly, -.2), angle=90))
            for i in range(n):
                a.line([f(i / n, .42 * s), f(i / n + .008, .8 * s), f(i / n, 1.1 * s)], [1, 2, 2], tone(belly, -.45), .7)
    a.form(ribbon(spine, w, 60), c, max(w) * .17, inner=hide)
    return f


def maw(a, c='violet', muzzle=None, horns='gold', iris='sun', s=1, jaw=1, brow=8, inside='#5a1030', teeth='snow', frill=None):
    """A dragon's face from the front, 150 wide; open as far as jaw says."""
    muzzle = muzzle or tone(c, .2)
    with a.at(0, 0, s):
        for _ in a.sides():
            if frill:
                for p in ('50,-20 96,-50 130,-78', '56,0 108,-10 146,-16', '52,20 98,34 128,52'):
                    a.form(ribbon(p, [26, 22, .5]), frill, 4)
            horn(a, '28,-44 54,-84 92,-102 118,-134', 25, horns)
        d = 46 * jaw
        a.form(both([(0, 20), (40, 26), (44, 44 + d * .6), (26, 62 + d), (0, 68 + d)]), tone(c, -.12), 8)
        a.flat(both([(0, 24), (36, 30), (37, 44 + d * .55), (20, 52 + d), (0, 55 + d)]), a.grad(inside, tone(inside, -.4), angle=90))
        a.flat(both([(0, 44 + d * .5), (20, 48 + d * .5), (17, 52 + d * .9), (0, 54 + d)]), 'rose')
        for q in (-1, 1):
            for x, h in ((27, 22), (15, 13)):
                a.form([(q * x - 6, 58 + d * .86 - (x - 15) * .5, True), (q * x + 6, 58 + d * .86 - (x - 15) * .5, True), (q * x, 58 + d * .86 - h, True)], teeth, 2, ink=.9)
        a.form(both('0,-62 24,-58 50,-38 62,-8 58,20! 48,40 24,46 0,48'), c, 12, inner=lambda: [a.flat(ellipse(a.r.uniform(-60, 60), a.r.uniform(-60, 20), a.r.uniform(2, 5), a.r.uniform(2, 4)), tone(c, a.r.choice((-.3, .35))), .45) for _ in range(46)])
        a.form(both('0,-16 16,-10 32,14 46,30 40,44 18,50 0,50'), muzzle, 7, ink=1.1)
        for q in (-1, 1):
            a.flat(ellipse(q * 15, 24, 6, 4.4), tone(c, -.75))
            for x, h in ((34, 28), (20, 18), (7, 13)):
                a.form([(q * x - 6.5, 44, True), (q * x + 6.5, 44, True), (q * x, 44 + h, True)], teeth, 2, ink=.9)
            a.glow(q * 33, -14, 30, iris, .7)
            a.flat([(q * 14, -8, True), (q * 26, -26), (q * 48, -26, True), (q * 46, -8), (q * 30, -2)], 'ink')
            a.flat([(q * 17, -9, True), (q * 27, -23), (q * 45, -23, True), (q * 43, -9), (q * 30, -4)], a.grad('cream', iris, angle=90))
            a.flat(ellipse(q * 31, -14, 3.4, 9), 'ink')
            a.form([(q * 8, -12 + brow * .4, True), (q * 24, -30), (q * 58, -38, True), (q * 44, -24), (q * 22, -20)], tone(c, -.2), 3, ink=1)
        for y, h in ((-24, 14), (-42, 18)):
            a.form([(-8, y + 6, True), (0, y - h, True), (8, y + 6, True)], horns, 2.5, ink=1)


def whelp(a, c='violet', belly='paper', horns='gold', iris='sun', wing=None, s=1, at=(150, 280), tail=True, lid=.05, mouth='smile'):
    """A young dragon: all head and tummy."""
    with a.at(at[0], at[1], s):
        if wing:
            for _ in a.sides():
                wing_bat(a, (30, 10), (70, -74), [(128, -62), (136, -6), (104, 44)], tone(c, -.1), wing, 8)
        if tail:
            a.form(ribbon('20,70 90,92 120,46 108,6', [44, 30, 18, 4], 24), c, 6)
            a.form('108,12! 90,-8 110,-30! 128,-6', horns, 3)
        a.form(both('0,-30 36,-22 58,30 52,84 0,96'), c, 13, inner=lambda: (a.flat(both('0,-14 26,-4 38,36 30,80 0,92'), belly), [a.line([(-40, y), (0, y + 5), (40, y)], [2] * 3, tone(belly, -.35), .7) for y in range(6, 92, 13)]))
        for q in (-1, 1):
            a.form(ellipse(q * 34, 92, 25, 13), c, 5)
            a.form([ribbon([(q * 42, 16), (q * 60, 34), (q * 44, 50)], [20, 17, 13])], c, 4)
        with a.at(0, -72, 1.12):
            for _ in a.sides():
                horn(a, '22,-40 44,-66 74,-76', 17, horns, 5)
                a.form('46,-16 84,-34! 76,-8 88,12! 52,14', tone(c, -.1), 4)
            a.form(both('0,-52 34,-48 58,-20 58,14 40,42 0,52'), c, 11, inner=lambda: [a.flat(ellipse(a.r.uniform(-50, 50), a.r.uniform(-50, -10), 4, 3), tone(c, .35), .5) for _ in range(16)])
            a.form(both('0,12 22,12 38,24 28,42 0,48'), tone(c, .3), 6, ink=1)
            eyes(a, 0, -6, 27, 14, 17, iris, 6, slit=True, lid=lid)
            for q in (-1, 1):
                a.flat(ellipse(q * 9, 21, 3, 2.4), tone(c, -.7))
            if mouth == 'smile':
                a.line([(-22, 32), (0, 39), (22, 32)], [.6, 2.6, .6])
            else:
                a.flat('-18,31! 0,34 18,31! 10,46 -10,46', '#7a1f3c')
            for q in (-1, 1):
                a.form([(q * 13 - 4, 33, True), (q * 13 + 4, 33, True), (q * 13, 43, True)], 'snow', 1.5, ink=.7)


def crack(a, pts_, w=9, c='aqua', core='snow'):
    """Lightning."""
    a.flat(ribbon([p if len(p) > 2 else p + (True,) for p in pts_], [w * 2.4, w * 2, w, .5], 40), c, .5, blur=4)
    a.flat(ribbon([p if len(p) > 2 else p + (True,) for p in pts_], [w, w * .8, w * .5, .4], 40), core)


@card('m_0041', 'snow', 3)
def _(a):
    """A coil of mist with scales on the inside."""
    ridge(a, '#6a7ab8', '#a8b8dc', '#e4e4f0', '#7a80b0')
    c = '#c8d4f0'
    serpent(a, [(130, 190), (196, 214), (214, 270), (150, 300), (80, 310), (90, 366), (200, 372), (290, 330)], [44, 58, 62, 62, 58, 50, 36, 4], c, 'snow', '#8a9ad8')
    with a.at(122, 178, 1.12, 4):
        drake_head(a, c, 'snow', '#8a9ad8', 'aqua', False)
    for x, y, w, s in ((60, 270, 200, 2), (250, 240, 170, 4), (150, 392, 300, 6), (40, 130, 130, 8)):
        cloud(a, x, y, w, 3, 'snow', .8, s)


@card('m_0042', 'snow', 5)
def _(a):
    """The blizzard has teeth, and whatever they close on keeps till spring."""
    ridge(a, '#a85a9a', '#f09ab0', '#ffe0d0', '#b87aa8')
    c = '#bfe6f8'
    a.flat('-20,366 80,350 220,354 320,364! 320,440! -20,440!', a.grad('#ffffff', '#b8c8f0', angle=90))
    a.shadow(150, 396, 250)
    a.form(plume('216,330 262,322 268,258 252,214', [36, 34, 30, .5], 5, .3, .2, 5), '#5f94dc', 8, ink=1.8)
    a.form(tufts(both([(150, 196), (206, 214), (238, 280), (226, 352), (150, 366)], 150), 40, 14, .3, 4), '#5f94dc', 19, ink=1.9, inner=lambda: fur(a, '#7ab0ec', (50, 200, 250, 370), 88, 90, 28))
    with a.at(150, 188, .96):
        maw(a, c, '#e8f8ff', '#5a7ad8', 'azure', inside='#1c2a78', frill='#7ab8f0', teeth='#ffffff', jaw=.7, brow=10)
        for q in (-1, 1):                                                      # the two it is named after
            a.form(ribbon([(q * 30, 36), (q * 38, 80), (q * 28, 122)], [20, 16, .5], 14), '#ffffff', 4, ink=1.8, line='#2a4a98')
    ice = '104,318! 130,302! 196,304! 204,322! 200,402! 110,406!'
    a.form(ice, '#9ad8ff', 9, ink=2, fill=a.grad((0, '#ffffff', .75), (.5, '#9ad8ff', .9), (1, '#5a9af0', .95), angle=60), inner=lambda: [lantern(a, 153, 354, 23, 'ember')] + [a.line(p, [1, 4, 1], 'snow', .9) for p in ('116,330 126,360 118,392', '186,314 190,346 184,372')])
    for q in (-1, 1):
        x = 150 + q * 74
        a.form([ribbon([(x + q * 16, 300), (x + q * 10, 350), (x, 388)], [52, 44, 42]), ellipse(x - q * 4, 390, 35, 15)], '#8abcf0', 8, ink=1.9)
        for i in (-20, 0, 20):
            a.form([(x - q * 4 + i - 6, 390, True), (x - q * 4 + i + 6, 390, True), (x - q * 4 + i, 412, True)], '#3a5ac0', 2, ink=1)
    for _ in range(16):
        y = a.r.uniform(70, 330)
        a.line([(a.r.uniform(-20, 160), y), (a.r.uniform(180, 250), y + 8), (330, y + 16)], [.3, 2.4, .3], 'snow', .6)
    snowfall(a, 60)


@card('m_0043', 'night', 7)
def _(a):
    """A cloudburst with wings, from one valley to the next."""
    ridge(a, '#2a2f78', '#5a5ac0', '#c89ad0', '#3a3480')
    c = '#4a6ae0'
    wing_bat(a, (176, 250), (210, 130), [(300, 90), (310, 190), (276, 290)], c, '#8a9af0', 13)
    serpent(a, [(120, 200), (180, 236), (220, 300), (190, 366), (260, 410)], [48, 74, 80, 56, 20], c, '#c8d8ff', 'aqua')
    wing_bat(a, (150, 256), (96, 150), [(4, 116), (-8, 230), (60, 310)], tone(c, -.15), '#7a8ae8', 13)
    with a.at(118, 182, 1.14, -6):
        drake_head(a, c, '#c8d8ff', 'aqua', 'lime', False)
    for x, y, w, s in ((70, 70, 180, 2), (230, 60, 170, 3)):
        cloud(a, x, y, w, 4, '#8a86c8', .95, s)
    rain(a, 80, 'aqua', op=.7, L=28)


@card('m_0044', 'fire', 9)
def _(a):
    """It comes down the way lightning does, corner by corner."""
    ridge(a, '#1f1450', '#6a2f9a', '#ffb07a', '#3a2468')
    c = '#f0c030'
    crack(a, [(262, -20), (232, 60), (268, 110), (236, 190), (262, 260)], 9, 'violet')
    crack(a, [(26, -20), (52, 60), (20, 104), (40, 170)], 8, 'sun')
    for x, y, w, k in ((150, 20, 330, 3), (200, 50, 200, 5)):
        cloud(a, x, y, w, 4, '#5a3a9a', .95, k)
    serpent(a, [(132, 280), (206, 262), (214, 236), (130, 206), (110, 180), (190, 146), (204, 118), (140, 86), (150, 20), (170, -30)], [56, 60, 58, 56, 54, 50, 46, 40, 32, 28], c, '#fff2b0', 'violet', fin=1.9)
    with a.at(118, 292, 1.2, -28):
        drake_head(a, c, '#fff2b0', 'violet', 'rose', False)
    sparks(a, 76, 330, 50, (-3.1, 3.1), (20, 90), ('cream', 'sun', 'violet'))


@card('m_0045', 'day', 11)
def _(a):
    """The eye of the whirlwind is an actual eye."""
    ridge(a, '#2f8a9a', '#8ad8c8', '#fff0c0', '#5a8a8a')
    for i in range(11):
        y, w = 400 - i * 31, 30 + i * 13.5
        x = 150 + 16 * math.sin(i * 1.1)
        a.flat(ribbon([(x - w, y - 6), (x - w * .4, y + 14), (x + w * .5, y + 13), (x + w, y - 8)], [5, 26, 24, 4], 24), a.grad('snow', 'aqua', angle=0), .75)
        a.line([(x - w * .8, y + 2), (x, y + 15), (x + w * .8, y)], [.6, 3, .6], 'teal', .6)
    c = '#3ab0a0'
    for p, w in (([(226, 326), (150, 354), (92, 318)], [2, 40, 2]), ([(262, 250), (160, 292), (44, 248)], [2, 56, 2])):
        serpent(a, p, w, c, '#f0ffe8', 'sun', 1, 14)
    serpent(a, [(130, 178), (210, 180), (264, 206), (220, 242)], [50, 58, 52, 2], c, '#f0ffe8', 'sun', 1, 16)
    with a.at(116, 170, 1.2, 6):
        drake_head(a, c, '#f0ffe8', 'sun', 'ember', False)
    for _ in range(20):
        with a.at(a.r.uniform(0, 300), a.r.uniform(90, 400), 1, a.r.uniform(0, 360)):
            a.form('-9,0! 0,-4 9,0! 0,4', a.r.choice(('leaf', 'sun', 'clay')), 1.5, ink=.9)


@card('m_0046', 'fire', 13)
def _(a):
    """Breathe in: that was the heat. The tooth comes after."""
    ridge(a, '#5a1438', '#d83a2f', '#ffb84a', '#5a1f3a', sun=(70, 130, 190, 'sun'))
    drake(a, 'crimson', 'sun', 'amber', 'coal', 'lime', 'ember')
    for y in (120, 160, 330, 366):
        a.flat(ribbon([(-20, y), (80, y + 12), (170, y - 10), (320, y + 6)], [3, 9, 9, 3], 30), 'cream', .18, blur=3)
    embers(a, 44)


@card('m_0047', 'snow', 15)
def _(a):
    """Curled up, frosted over, best left alone."""
    ridge(a, '#3a4aa8', '#9ab0f0', '#fbe8f8', '#6a74b8')
    c = '#9ad0f0'
    a.shadow(150, 380, 230)
    for i in range(19):
        t = math.pi * (.96 + i * .062)
        L = 52 if i % 2 else 34
        u, v = math.cos(t), math.sin(t)
        a.form([(150 + 96 * u - v * 13, 290 + 92 * v + u * 13, True), (150 + (96 + L) * u, 290 + (92 + L) * v, True), (150 + 96 * u + v * 13, 290 + 92 * v - u * 13, True)], '#e8f8ff', 4, fill=a.grad('#ffffff', '#a8dcff'))
    serpent(a, [(150 + 84 * math.cos(t), 292 + 78 * math.sin(t)) for t in [-.1 - i * .35 for i in range(16)]], [64, 66, 64, 58, 40, 8], c, None, None, 1, 30)
    with a.at(196, 320, 1, 0, True):
        drake_head(a, c, 'snow', '#e8f8ff', 'violet', False)
    snowfall(a, 50)


@card('m_0048', 'dusk', 17)
def _(a):
    """The dune was not a dune."""
    sky(a, '#b8604a', '#f0a860', '#ffe4a8', sun=(70, 70, 170, 'cream'))
    a.flat('-20,280 80,236 180,290 320,230 320,440! -20,440!', a.grad('#e8b06a', '#c07a4a', angle=80))
    c = '#c89858'
    serpent(a, [(150, 200), (166, 270), (150, 360), (150, 460)], [90, 116, 140, 160], c, '#fff0c8', None, 1, 18)
    with a.at(150, 178, 1.24):
        for _ in a.sides():
            a.form('40,-30 90,-78! 84,-40 124,-30! 96,-6 124,24! 84,20 90,58! 48,34', '#e8663a', 8, inner=lambda: [a.line([(36, 0), ((36 + x) / 2, y / 2), (x, y)], [3, 2.4, 1], '#a83a3a') for x, y in ((90, -70), (120, -28), (118, 22), (88, 52))])
        maw(a, c, '#e0bc80', '#fff0c8', 'lime', jaw=.7)
    a.flat('-20,350 60,326 110,362 190,368 240,330 320,344 320,440! -20,440!', a.grad('#f0c078', '#c8844f', angle=90))
    for i in range(26):
        y = a.r.uniform(120, 400)
        x = a.r.uniform(0, 260)
        a.line([(x, y), (x + 24, y - 2), (x + 50, y)], [.3, 2.4, .3], '#ffe9b8', .7)
    a.motes(40, (0, 90, 300, 400), 'sun', (1, 2))


@card('m_0049', 'night', 19)
def _(a):
    """Overcast, with one tooth."""
    ridge(a, '#4a4f88', '#8a8fc0', '#d4c8dc', '#5a5a90')
    whelp(a, '#8a8ab8', '#e4e0f0', '#f0e8d0', 'amber', None, 1.2, (150, 296), lid=.4, mouth='open')
    for x, y, r in ((96, 300, 30), (126, 322, 34), (174, 322, 34), (204, 300, 30), (84, 340, 34), (216, 340, 34), (120, 366, 38), (180, 366, 38), (150, 346, 34)):
        a.flat(ellipse(x, y, r), a.grad('#ffffff', '#c4c4e4', angle=70), .96)
    for x, y, w, s in ((50, 110, 150, 2), (250, 130, 130, 4)):
        cloud(a, x, y, w, 4, '#e8e4f4', .9, s)
    for x, y in ((90, 388), (130, 398), (176, 396), (214, 386)):
        a.form([(x, y - 8, True), (x + 5, y + 2), (x, y + 7), (x - 5, y + 2)], 'sky', 2, ink=1)


@card('m_0050', 'snow', 21)
def _(a):
    """Hail the size of fists. The umbrella was new."""
    sky(a, '#33486e', '#7a9cb8', '#e4f0dc')
    land(a, 372, '#6a9a7a', '#3a6a60', 2, 10)
    c = '#8a94b8'
    serpent(a, [(186, 186), (244, 158), (282, 96), (300, 0)], [74, 84, 96, 110], c, 'snow', '#e4f4ff', 1, 16)
    with a.at(150, 200, 1.42, -20):
        drake_head(a, c, 'snow', '#e4f4ff', 'sun')
    for k, dy, puffs in (('#4a5a84', 0, ((0, 40, 60), (70, 46, 50), (140, 40, 52), (214, 52, 56), (290, 44, 60))), ('#6a7ca8', -22, ((30, 34, 48), (104, 28, 50), (180, 40, 50), (256, 46, 52)))):
        a.form([[(-30, -30, True), (330, -30, True), (330, 40 + dy), (-30, 40 + dy)]] + [ellipse(x, y + dy, r, r * .62, 14) for x, y, r in puffs], k, 13, ink=1.6)

    def hail(x, y, r, t=0):
        with a.at(x, y, r / 20, t):
            a.form([(-18, -8, True), (-4, -20, True), (14, -15, True), (20, 2, True), (11, 18, True), (-9, 19, True), (-21, 7, True)], '#eef8ff', 5, ink=2.2, line='#3a5a8a', inner=lambda: (
                a.flat('-18,-8! -4,-20! 2,-4! -8,6!', 'snow'), a.flat('2,-4! 20,2! 11,18! -2,10!', '#a8c8ec')))
    a.form(ribbon('146,250 148,330 148,392', [7, 7, 7]), 'bark', 2, ink=1.6)
    for q in (-1, 1):                                                          # whoever it is, they are leaving
        a.form([ribbon([(176, 340), (178 + q * 16, 366), (174 + q * 34, 388)], [24, 18, 14])], '#3a4a9a', 5, ink=1.7)
        a.form(box(160 + q * 36, 388, 34, 9, 3), 'bark', 3, ink=1.6)
    a.form('34,344! 52,300 96,268 150,256 204,268 248,300 266,344! 238,334 212,346! 180,334 150,348! 120,334 88,346! 62,334', 'ember', 14, ink=2.2, inner=lambda: (
        [a.line([(150, 254), ((x + 150) / 2 + (x - 150) * .12, 290), (x, 350)], [2, 3, 3], '#8a1f30', .8) for x in (62, 88, 120, 180, 212, 238)], a.flat(ribbon('50,318 100,292 150,284 200,292 250,318', [9] * 5), '#fff0d0', .9)))
    for x, y, r in ((92, 312, 15), (204, 302, 17), (150, 320, 11)):
        a.form([(x + r * q * math.cos(i * .7), y + r * q * .8 * math.sin(i * .7), True) for i, q in enumerate((1, .7, 1.1, .75, 1, .7, 1.1, .8, 1))], '#3a2048', 3, ink=1.6, line='#8a1f30')
    for x, y, r, t in ((66, 262, 20, 10), (40, 206, 16, 40), (96, 316, 14, 70), (258, 262, 19, 30), (212, 296, 15, 0), (276, 206, 14, 50), (24, 300, 13, 20), (22, 126, 12, 30), (88, 128, 11, 60)):
        a.flat(ribbon([(x + 4, y), (x + 9, y - r * 1.8), (x + 15, y - r * 3.6)], [r * 1.2, r * .8, .5]), 'snow', .3)
        hail(x, y, r, t)
    for x, y, r, t in ((44, 396, 15, 10), (88, 402, 11, 50), (252, 394, 16, 30), (284, 400, 12, 0), (120, 404, 9, 20)):
        hail(x, y, r, t)


@card('m_0051', 'day', 23)
def _(a):
    """Each scale takes the colour of whoever looked last."""
    ridge(a, '#4a9af0', '#b0e0ff', '#fff4d8', '#7a8ac8')
    cols = ('crimson', 'amber', 'sun', 'leaf', 'azure', 'violet')
    spine = [(104, 230), (130, 150), (200, 116), (262, 170), (268, 270), (230, 340)]
    w = [50, 66, 70, 60, 40, 6]
    f = along(spine, w)
    for i in range(12):
        u = .06 + i * .075
        a.form([f(u, .8) + (True,), f(u + .05, 1.9) + (True,), f(u + .075, .8) + (True,)], cols[i % 6], 2.5, ink=1.1)

    def bands():
        for i, k in enumerate(cols):
            v0, v1 = 1 - i / 3 - .34, 1.05 - i / 3
            a.flat([f(j / 24, v0) for j in range(25)] + [f(1 - j / 24, v1) for j in range(25)], k)
        scales(a, f, 26, 6, 'cream', -1)
    a.form(ribbon(spine, w, 50), 'azure', 11, inner=bands)
    a.form([ribbon('232,336 200,376 180,392', [10, 22, .5]), ribbon('232,336 244,380 240,404', [10, 22, .5])], 'violet', 4)
    with a.at(108, 236, 1.1, -26):
        drake_head(a, '#5ac8e8', 'cream', 'sun', 'rose', False)
    for _ in range(14):
        a.sparkle(a.r.uniform(20, 280), a.r.uniform(90, 390), a.r.uniform(5, 12), a.r.choice(cols))


@card('m_0052', 'dusk', 25)
def _(a):
    """The first thunder of spring, with petals in its jaws."""
    ridge(a, '#5a3a9a', '#e07ab0', '#ffe0d0', '#7a4a8a')
    crack(a, [(210, -20), (176, 50), (206, 84), (160, 140)], 10, 'rose')
    c = '#f08ab0'
    serpent(a, [(150, 210), (226, 230), (262, 310), (240, 440)], [74, 96, 120, 140], c, '#fff0e8', 'leaf')
    with a.at(136, 214, 1.62, 8):
        drake_head(a, c, '#fff0e8', 'leaf', 'lime', True)
    crack(a, [(70, 262), (50, 300), (76, 320), (40, 372)], 8, 'sun')
    for _ in range(26):
        flower(a, a.r.uniform(0, 300), a.r.uniform(60, 410), a.r.uniform(4, 8), a.r.choice(('sakura', 'snow')))


@card('m_0053', 'night', 27)
def _(a):
    """The storm itself, awake."""
    ridge(a, '#0f1040', '#3a2a8a', '#a84ac0', '#241a58')
    a.glow(150, 190, 220, 'violet', .9)
    for p, k in (([(20, -20), (46, 60), (20, 96), (60, 170)], 'aqua'), ([(282, -20), (256, 70), (286, 110), (244, 180)], 'aqua'), ([(150, -20), (136, 20), (160, 40), (148, 70)], 'sun')):
        crack(a, p, 10, k)
    with a.at(150, 0):
        for _ in a.sides():
            wing_bat(a, (40, 290), (104, 120), [(170, 60), (178, 190), (150, 330)], '#4a3ab0', '#8a4ad0', 15)
    serpent(a, [(150, 200), (150, 290), (150, 440)], [100, 140, 190], '#4a3ab0', '#e0c8ff', None, 1, 16)
    with a.at(150, 190, 1.46):
        maw(a, '#4a3ab0', '#7a6ae0', 'sun', 'aqua', jaw=1, frill='#a84ad0', inside='#1c1458')
        a.glow(0, 68, 44, 'aqua', .95)
        a.flat(star(0, 72, 22, 8, .4), 'snow')
    for x, y, w, s in ((40, 392, 220, 3), (262, 386, 200, 5)):
        cloud(a, x, y, w, 4, '#5a4ab0', .9, s)
    rain(a, 50, 'aqua', op=.5)
    sparks(a, 150, 290, 50, (-3.1, 3.1), (60, 160), ('snow', 'aqua', 'sun'))
