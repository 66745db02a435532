"""Second pictures of cards: the same somebody at another hour."""
from beasts import golem
from birds import owl
from folk import *
from cards_gambler import coin
from gear import *
from scenes import *


@card('c_0003_2', 'snow', 3)
def _(a):
    """In winter nobody crosses. He lets the snow lie."""
    sky(a, '#6a86c8', '#b8cdf0', '#f4f6ff', sun=(230, 60, 160, 'cream'))
    land(a, 280, '#dfe8fa', '#b0c0e4', 2, 50)
    for x, h in ((20, 150), (58, 100), (268, 130)):
        pine(a, x, 306, h, '#8aa4d0')
    a.flat('-20,330! 320,330! 320,440! -20,440!', a.grad('#c8dcf4', '#8aaad8', angle=90))
    a.form('-20,352! 40,330 150,318 260,330 320,352! 320,440! 240,440! 220,396 150,374 80,396 60,440! -20,440!', '#b8c0dc', 9)
    with a.at(0, 6), a.bend(150, (410, 0), (330, 6), (240, -6), (150, -9)):
        golem(a, '#8f9cc4', 'snow', 'sun')
        a.form('84,150 110,112 150,100 192,112 218,152 190,166 150,158 108,168', 'snow', 9, inner=lambda: a.flat('90,160 150,150 210,160 200,176 100,176', '#b8c8ec', .7))
        with a.at(176, 96, .5):                                               # a robin has moved in
            a.form('-30,10 -20,-22 6,-32 30,-18 34,12 8,34 -20,30', '#8a6a58', 6, inner=lambda: a.flat(ellipse(-8, 14, 22, 20), 'ember'))
            a.form([(-28, -12, True), (-46, -6, True), (-27, 0, True)], 'amber', 2)
            a.flat(ellipse(-10, -12, 4), 'ink')
    land(a, 398, 'snow', '#c8d4f0', 3, 10)
    snowfall(a, 90)


@card('c_0004_2', 'night', 5)
def _(a):
    """By day it reads, so that it has something to think about over the fog."""
    room(a, '#3a3a72', '#7a5a5a', (70, 110, 210, 'amber'), 336)
    with a.at(150, 214), a.bend(0, (110, 0), (30, 7), (-40, -8)):
        owl(a, '#8fa0c4', (0, 0), 1.2, 'amber', '#f4f6ff', lid=.34, feet='amber')
        for s in (-1, 1):
            a.raw('<path d="%s" fill="#ffffff" fill-opacity=".16" stroke="#f0b93a" stroke-width="%.1f"/>' % (a.d(ellipse(s * 35, -38, 27, 27, 16)), 3 * a.k))
        a.line([(-9, -40), (0, -44), (9, -40)], [2.6] * 3, 'gold')
    for s in (-1, 1):
        a.form([(150, 306, True), (150 + s * 44, 292), (150 + s * 92, 304, True), (150 + s * 98, 372, True), (150 + s * 46, 360), (150, 376, True)], 'paper', 7, inner=lambda s=s: [a.line([(150 + s * 14, y), (150 + s * 50, y - 7), (150 + s * 84, y)], [2] * 3, '#b89a8a', .8) for y in (318, 330, 342, 354)])
    lantern(a, 52, 116, 25, 'amber')
    a.form('232,300! 274,300! 268,338 238,338', 'cream', 4, inner=lambda: a.flat(bar((226, 314), (280, 314), 7), 'azure'))
    a.line([(250, 292), (246, 280), (254, 268)], [.6, 4, .6], 'snow', .7)


@card('c_3001_2', 'dusk', 7)
def _(a):
    """It rained. The coat has room for one more."""
    sky(a, '#4a5a9a', '#8a94c8', '#d8c8dc')
    for x in (10, 80, 220, 290):
        pine(a, x, 330, 190, '#6a74ac')
    rain(a, 60, 'mist')
    fur_c = '#b98a62'
    a.form(tufts('-30,440! -20,250 60,214 150,236 240,214 320,250 330,440!', 50, 13, .3, 4), fur_c, 24, inner=lambda: a.hatch(200, (-20, 210, 320, 430), 92, 34, 3.4, [tone(fur_c, .34), tone(fur_c, -.3)], .5))
    a.form(tufts(ellipse(150, 300, 96, 62, 16), 30, 10, .3, 3), tone(fur_c, .6), 9)
    a.flat(ellipse(150, 300, 74, 44, 16), tone(fur_c, -.55))
    with a.at(150, 236, 1.34, -7):
        mug(a, 'clay', 'dog', ear='flop', mask='cream', iris='bark', mouth='open', snout=(26, 34, 22), side=9, brow=-3, look=(.2, -.3))
    a.form(tufts('60,318 110,330 150,334 190,330 240,318 236,362 150,380 64,362', 30, 9, .3, 5), tone(fur_c, .1), 9, inner=lambda: a.hatch(60, (60, 310, 240, 380), 92, 24, 3, [tone(fur_c, .34), tone(fur_c, -.3)], .5))
    for x in (112, 188):
        a.form(ellipse(x, 322, 18, 14), 'clay', 5)
        for q in (-6, 2):
            a.line([(x + q, 320), (x + q, 332)], [.6, 2.4, 1], '#6a3a2a')
    for x, y in ((96, 150), (206, 140), (150, 128)):
        a.form([(x, y - 7, True), (x + 4, y + 3), (x, y + 7), (x - 4, y + 3)], 'sky', 1.5, ink=1)


@card('c_5004_2', 'fire', 9)
def _(a):
    """The evening went well. Do not ask with what."""
    felt(a, '#7a2f5a', (150, 110, 240, 'sun'), '#8a5a3a', '#2a1848')
    for _ in range(70):
        x, y = a.r.uniform(10, 290), a.r.uniform(318, 412)
        a.form(ellipse(x, y, 13, 6), 'gold', 3, ink=1)
    c = '#3a3560'
    with a.bend(150, (400, 0), (300, 5), (200, -8)):
        a.form(ribbon('236,350 286,330 270,280 226,290', [30, 28, 24, 14], 26), c, 7, inner=lambda: fur(a, c, (200, 270, 300, 360), 60, 40))
        a.form('40,350 60,290 130,262 214,280 256,334 236,372 70,376', c, 19, inner=lambda: (fur(a, c, (40, 260, 256, 376), 10, 140), a.flat('70,350 150,330 220,352 200,380 90,380', 'cream', .9)))
    with a.at(128, 250, 1.34, -14):
        mug(a, c, 'cat', ear='wide', muzzle='cream', shut='happy', eye_at=(-2, 28, 15, 16), snout=(26, 24, 16), mouth='smile', side=-9, marks=lambda: a.flat('0,-50 12,-30 8,0 0,10 -8,0 -12,-30', 'cream', .9))
    for x, y in ((66, 366), (112, 374)):
        a.form(ellipse(x, y, 22, 13), 'cream', 4)
    coin(a, 214, 236, 27, 'gold', .9, 12)
    a.sparkle(224, 222, 17, 'cream')
    for i in range(3):
        with a.at(240 + i * 9, 340 - i * 5, 1, 20 + i * 16):
            a.form(box(-19, -52, 38, 56, 5), 'cream', 4)
            a.flat(star(0, -24, 13, 4, .36), ('crimson', 'ink')[i % 2])


@card('c_2012_2', 'night', 11)
def _(a):
    """What the magnet caught last night: everything."""
    hall(a, '#4a4a78', '#8a7a70', (150, 190, 190, 'sun'), '#34305a')
    for x, y, r, c, n in ((46, 150, 34, 'clay', 9), (250, 130, 40, 'iron', 10), (232, 236, 26, 'steel', 8), (60, 252, 28, 'clay', 8), (150, 92, 30, 'steel', 9)):
        gear(a, x, y, r, c, n, x)
    for x, y, t in ((96, 120, 40), (204, 96, -50), (86, 206, 70)):
        with a.at(x, y, .6, t):
            nail(a)
    c = '#6a5a7a'
    a.shadow(150, 398, 210)
    with a.bend(150, (400, 0), (320, -8), (230, 8)):
        a.form([(x * 1.02 + 150, y + 324, k) for x, y, k in both('0,-70 50,-54 74,10 66,70 0,84')], c, 16, inner=lambda: (fur(a, c, (70, 240, 230, 410), 90, 100), a.flat(ellipse(150, 356, 42, 50), tone(c, .4))))
        a.form(ribbon('96,280 150,304 204,280', [15, 18, 15]), 'ember', 4)
    with a.at(150, 232, 1.26, 6):
        mug(a, c, 'bear', ear=None, muzzle='sakura', nose='rose', iris='ink', eye_at=(-6, 24, 6, 6), snout=(28, 28, 24), mouth='open', blush=True, side=9, brow=-4)
        goggles(a, 'aqua')
    for s in (-1, 1):
        a.form([ribbon([(150 + s * 62, 304), (150 + s * 104, 290), (150 + s * 96, 248)], [32, 28, 24], 12)], c, 6)
        hold(a, 150 + s * 96, 236, s * 10, .8, (lambda: with_magnet(a)) if s > 0 else None, c=tone(c, .25))
    embers(a, 16)


def with_magnet(a):
    a.form(ribbon([(-34, -74), (-34, -30), (0, -4), (34, -30), (34, -74)], [24, 24, 26, 24, 24], 30), 'crimson', 6)
    for q in (-34, 34):
        a.form(box(q - 12, -92, 24, 22, 2), 'steel', 3)
