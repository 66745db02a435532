"""More cards of the firework maker: shells that go off, come back or sleep, and fires that go for a walk. Rose against the night leads."""
from birds import *
from cards_fireworks import paper_shell, petals, tube
from folk import *
from gear import *
from scenes import *


@card('c_4023', 'night', 3)
def _(a):
    """He ducked. The gentleman behind him had wondered about the better view."""
    festival(a, '#10174f', '#262c86', '#4a4ab0', '#1c1c5a', string=False)
    look = dict(hair='bowl', hair_c='#5a4030')
    with in_card(a, 212, 182, 1.04, 9, True):
        hair_back(a, **look)
        arm(a, (250, 262), (322, 290), (330, 210), -20, '#6a7ad8', 'cream', None, 1, hand=palm)
        kimono(a, '#6a7ad8', 'cream', 'cream', 'indigo', 6)
        arm(a, (146, 262), (76, 300), (64, 224), 14, '#6a7ad8', 'cream', None, 1, hand=palm)
        head(a, iris='clay', mouth='o', lid=('pain', 'pain'), lift=4, **look)
    p = '-30,112 60,146 124,170 176,190'
    for w, c, o in ((60, 'rose', .6), (36, 'sakura', .8), (14, 'snow', .95)):
        a.flat(ribbon(p, [.5, w * .5, w * .9, w], 26), c, o, blur=w * .06)
    impact(a, 182, 196, 46, 'rose', 11)
    sparks(a, 182, 196, 46, (-3.1, 3.1), (40, 96), ('cream', 'sakura', 'rose'), (8, 20))
    with a.at(150, 182, 1, 110):
        a.form([(-11, 30, True), (-11, -16, True), (0, -38, True), (11, -16, True), (11, 30, True)], 'crimson', 4, ink=1.8, inner=lambda: a.flat(box(-14, 6, 28, 8, 0), 'sun'))
    look = dict(hair='spiky', hair_c='#f08a4a')
    with in_card(a, 80, 300, .98):
        hair_back(a, **look)
        kimono(a, 'teal', 'cream', 'cream', 'rose', 4)
        head(a, turn=12, iris='moss', mouth='grin', lid=('happy', 'happy'), **look)
        for e, h, t in (((78, 214), (142, 96), 30), ((316, 220), (266, 92), -30)):
            arm(a, (150 if t > 0 else 248, 272), e, h, t, 'teal', 'cream', None, .9)


@card('c_4024', 'dusk', 5)
def _(a):
    """Third row, last hole. She has never written it down."""
    sky(a, '#20306a', '#2f4a90', '#4a6ab0')
    for j in range(7):
        for i in range(5):
            x, y = i * 64 - 8, j * 62 - 8
            a.flat(box(x, y, 54, 52, 4), a.grad('#141c48', '#24346e', angle=90))
            a.flat(bar((x - 5, y + 55), (x + 59, y + 55), 6), '#8ab0e0', .8)
            if (i, j) != (4, 2) and (i * 3 + j * 5) % 7:
                c = mix(('azure', 'teal', 'haze', 'violet', 'sky')[(i + j * 2) % 5], '#30407a', .6)
                a.flat(ellipse(x + 27, y + 29, 22, n=14), a.grad(tone(c, .2), c, tone(c, -.35), angle=60))
                a.flat(ribbon([(x + 6, y + 29), (x + 27, y + 35), (x + 48, y + 29)], [7, 8, 7]), tone(c, .35), .7)
    a.glow(232, 150, 150, 'sun', .95)
    for x0, x1 in ((28, 70), (148, 150)):
        a.form(bar((x0, 440), (x1, 60), 12), 'clay', 4, ink=1.6)
    for y in (100, 160, 400):
        a.form(bar((56 - (y - 100) * .1, y), (150, y), 9), 'clay', 3, ink=1.5)
    look = dict(hair='bob', hair_c='#4a2a3a')
    a.complexion = 'tan'
    with in_card(a, 108, 216, 1.06, -8):
        hair_back(a, **look)
        arm(a, (256, 264), (300, 262), (322, 168), 0, '#8fd8e0', 'cream', None, 1, hand=lambda a, x, y, *_: carry(a, x, y, lambda: paper_shell(a, 10, -46, 42, 'sun', 'indigo', lambda: a.flat(star(0, 19, 18, 5, .5), 'sun'), turn=10), -12, 1.1))
        kimono(a, '#8fd8e0', 'cream', 'cream', 'crimson', 40)
        apron_over(a, '#3a4aa0', 34)
        head(a, iris='clay', mouth='smirk', lid=('happy', 'happy'), hat=lambda a: brow_cloth(a, 'cream'), **look)
        arm(a, (130, 268), (66, 350), (76, 420), 90, '#8fd8e0', 'cream', None, 1.1)
    a.complexion = 'fair'
    a.motes(16, (160, 100, 290, 300), 'sun')


def cough(a, x, y, s, turn=0, horns=True):
    """Somebody in the smoke: two eyes squeezed shut, and a mouth that wants air."""
    with a.at(x, y, s, turn):
        if horns:
            for _ in a.sides():
                horn(a, '26,-34 42,-58 38,-84', 18, '#f0e0d0')
        a.flat(ellipse(0, 0, 60, 46), '#6a5a96', .6, blur=9)
        for q in (-1, 1):
            for v in (-11, 11):
                a.line([(q * 46, v - 6), (q * 28, v * .3 - 6), (q * 12, -6)], [1.5, 7, 6], 'ink')
            a.form([(q * 44, 8, True), (q * 49, 20), (q * 44, 27), (q * 39, 20)], 'sky', 2, ink=1)
        a.form(ellipse(0, 28, 14, 13), '#5a2450', 3, ink=1.5, inner=lambda: a.flat(ellipse(0, 38, 10, 8), 'rose'))


@card('c_4025', 'dusk', 7)
def _(a):
    """Nobody is hurt. Nobody is in the mood any more, either."""
    sky(a, '#4a4078', '#8a7cb8', '#d4c4e4')
    land(a, 366, '#6a5c96', '#3a3060', 3, 12)
    c = '#bcb2d4'
    puffs = ((150, 146, 66), (82, 178, 58), (222, 172, 60), (52, 240, 46), (250, 238, 48), (110, 250, 62), (196, 250, 64), (150, 296, 56), (116, 112, 38), (196, 108, 40))
    with a.at(56, 326, .9, -62):                                                # the upper half was in the way
        a.form('-58,0! -52,-30 -30,-50 0,-58 30,-50 52,-30 58,0!', '#77708c', 11, ink=1.8)
        a.form(ellipse(0, 0, 58, 13, 14), '#4a4264', 4)
    a.form([ellipse(x, y, r, r * .9) for x, y, r in puffs], c, 19, ink=1.6, inner=lambda: [a.flat(ribbon([(x - r * .5, y - r * .3), (x, y - r * .62), (x + r * .5, y - r * .25)], [1, 7, 1], 9), 'snow', .7) for x, y, r in puffs])
    cough(a, 100, 184, .8, -10)
    cough(a, 208, 196, .84, 9)
    cough(a, 146, 282, .62, -3, False)
    for x, y, r in ((24, 176, 13), (14, 150, 8), (280, 160, 13), (290, 132, 8), (150, 84, 12)):
        a.form(ellipse(x, y, r, r * .85), c, 4, ink=1.2)
    with a.at(156, 340):
        a.form('-64,0! -58,30 -34,52 0,60 34,52 58,30 64,0! 40,-8 22,6! 4,-10 -18,6! -40,-8', '#77708c', 13, ink=2, inner=lambda: (a.flat(ribbon('-70,22 0,40 70,22', [12, 13, 12]), 'cream'), [a.line([(i * 15, -10), (i * 8, 60)], [1, 2, 1], '#4a4264', .6) for i in range(-4, 5)], a.flat(star(0, 36, 11, 4, .36), 'rose')))


@card('c_4026', 'night', 9)
def _(a):
    """It has two more days. Please walk on the outside of your feet."""
    sky(a, '#1c2264', '#3a4698', '#6a78c4')
    a.flat(ellipse(70, 84, 44, n=20), '#5a66b0')
    a.flat(ellipse(70, 84, 38, n=20), a.grad('#fff6d8', '#ffe0a0'))
    a.flat(bar((70, 44), (70, 124), 4), '#5a66b0')
    a.flat(bar((30, 84), (110, 84), 4), '#5a66b0')
    a.flat('-20,250! 320,250! 320,440! -20,440!', a.grad('#c8b88a', '#8a7a78', angle=90))
    a.hatch(70, (-20, 250, 320, 420), 0, 60, 2.2, ['#e8dcb0', '#9a8a70'], .4)
    a.flat(ellipse(158, 392, 150, 22), '#2a2050', .4, blur=6)
    a.form('34,196 60,172 150,164 240,172 266,196 262,246 230,262 70,262 38,246', 'cream', 13, ink=1.8, line='#6a5a8a')
    with a.at(150, 222, 1, -7):
        a.form(ellipse(0, 0, 84, 80, 18), '#fff0dc', 16, ink=2, line='#7a4a6a', inner=lambda: (
            [a.line([(i * 7, -86), (i * 21, 0), (i * 7, 86)], [.8, 2.2, .8], '#d8b0a8', .8) for i in range(-4, 5)],
            [a.flat(ellipse(q * 48, 20, 15, 9), 'rose', .5, blur=4) for q in (-1, 1)]))
        for q in (-1, 1):
            a.line([(q * 34 - 17, -16), (q * 34, -5), (q * 34 + 17, -16)], [1, 5.5, 1], '#4a2a5a')
        a.flat(ellipse(112, -20, 13), 'mist', .75)
        a.flat(ellipse(107, -25, 4), 'snow')
        a.form(ribbon('0,16 40,14 76,4 102,-12', [17, 14, 12, 10], 24), '#e8c89a', 3, ink=1.8, line='#7a4a4a', inner=lambda: [a.line([(x, -16), (x + 8, 26)], 2, '#a87a5a', .9) for x in range(0, 110, 9)])
        a.line([(-14, 40), (-2, 45), (10, 40)], [1, 4, 1], '#8a3a5a')
        a.form('-78,-34! -60,-74 0,-98 56,-78 76,-44! 30,-62 -30,-60', 'indigo', 9, ink=1.8, inner=lambda: [a.flat(star(x, y, 6, 4, .36), 'sun') for x, y in ((-44, -60), (0, -82), (40, -72))])
        a.form([ribbon('40,-80 84,-92 108,-60', [34, 22, 7], 16), ellipse(110, -52, 11)], 'indigo', 5, ink=1.6)
        a.form(ellipse(111, -50, 12), 'cream', 3, ink=1.4)

    def quilt():
        waves(a, (10, 240, 300, 420), 19, '#8a9ae0', .5)
        a.flat('0,230 60,256 150,270 240,256 300,230 300,270 240,290 150,302 60,290 0,270', 'cream')
    a.form('28,256! 70,254 110,270 150,274 196,270 236,254 274,256! 292,330 286,396! 150,408 14,396! 8,330', '#3a48a8', 19, ink=2, inner=quilt)
    snore(a, ((238, 128, 21), (262, 96, 15), (276, 72, 11)))
    with a.at(232, 360, 1, 6):                                                  # whoever can't read can see
        a.form(box(-34, -28, 68, 50, 3), '#f4dca8', 5, ink=1.6)
        a.line([(-20, -10), (0, 3), (20, -10)], [1, 5, 1], 'crimson')
        for x in (-15, 0, 15):
            a.line([(x, -3 if x else 2), (x * 1.2, 8 if x else 12)], [3, 1], 'crimson')


@card('c_4027', 'fire', 11)
def _(a):
    """The seat was sold as a seat. She came early and means to stay."""
    sky(a, '#140f3a', '#2f1f66', '#7a3070')
    a.flat('-20,372! 320,372! 320,440! -20,440!', a.grad('#8a3f5a', '#3a1c48', angle=90))
    a.shadow(150, 402, 270)
    for q in (-1, 1):
        a.form([ribbon([(150 + q * 50, 340), (150 + q * 104, 372), (150 + q * 40, 388)], [56, 50, 40], 14)], '#3a4a9a', 8, ink=1.8)
    a.form(box(34, 386, 232, 24, 11), 'crimson', 6, ink=1.8)
    body = '104,210 196,210 250,234 280,290 260,344 206,366 94,366 40,344 20,290 50,234'
    a.form(body, '#f0a83a', 28, ink=2, inner=lambda: (waves(a, (10, 200, 290, 380), 17, '#ffe08a', .45), a.flat('118,196! 182,196! 168,296 150,372! 132,296', 'cream'), a.flat(ribbon('116,202 128,276 150,372', [15, 17, 15]), 'teal'), a.flat(ribbon('184,202 172,276 150,372', [15, 17, 15]), 'teal')))

    def dumplings():
        a.form(ribbon('0,40 0,-110', [6, 5]), 'paper', 2, ink=1.3)
        for y, c in ((-88, 'rose'), (-58, '#fff6e6'), (-28, 'leaf')):
            a.form(ellipse(0, y, 20, 17, 12), c, 5, ink=1.7)
    hold(a, 252, 256, 12, 1.02, dumplings)
    a.form([ribbon('222,252 272,300 254,280', [50, 46, 38], 14)], '#f0a83a', 7, ink=1.8)
    a.form([ribbon('64,246 34,300 82,330', [54, 48, 38], 14)], '#f0a83a', 7, ink=1.8)
    closed(a, 98, 332, 100)
    look = dict(hair='bob', hair_c='#b8b0d8')
    hair_back(a, (140, 158), 0, 1.1, **look)

    def glasses(a):
        a.form(ellipse(-6, -86, 28, 22, 12), '#b8b0d8', 6, ink=1.5)
        for x, r in ((-12, 24), (34, 21)):
            a.form(ellipse(x, 2, r, 24, 16), '#241a5a', 4, ink=2.6, line='#c8402a', inner=lambda x=x: bloom(a, x, 2, 19, 'sun', 10))
        a.line([(10, 0), (14, -2)], [4, 4], '#c8402a')
    head(a, (140, 158), -4, 1.1, iris='amber', mouth='shout', lift=6, hat=glasses, **look)
    a.glow(40, 410, 250, 'amber', .7)
    sparks(a, 40, 424, 44, (-2.6, -.3), (60, 330), ('sun', 'cream', 'amber'), (6, 16))


def ember_tongs(a):
    """Fire tongs that have found one more, still warm."""
    for q in (-1, 1):
        a.form(ribbon([(q * 5, 50), (q * 9, -10), (q * 3, -44), (q * 9, -92)], [6, 7, 8, 5], 16), 'steel', 2, ink=1.3)
    a.glow(0, -100, 50, 'ember', .9)
    a.form(box(-20, -112, 40, 19, 3), '#4a3450', 3, ink=1.4, inner=lambda: a.flat(box(-22, -114, 14, 30, 0), a.grad('sun', 'ember', angle=0)))


@card('c_4028', 'fire', 13)
def _(a):
    """By day it was a celebration. By morning it is firewood, and it is hers."""
    sky(a, '#0f0b24', '#281a44', '#6a2a4a')
    land(a, 360, '#3a2240', '#150d24', 3, 14)
    for _ in range(26):
        x, y = a.r.uniform(0, 300), a.r.uniform(366, 415)
        a.flat(ribbon([(x - 9, y), (x + 9, y + a.r.uniform(-5, 5))], [5, 5], 4), a.r.choice(('#1c1230', '#4a2a3a', 'ember')), .8)
    a.glow(112, 130, 170, 'ember', .9)
    for i, (x, t, h) in enumerate(((40, -30, 74), (70, -17, 96), (98, -5, 108), (128, 4, 100), (156, 15, 92), (184, 30, 72))):
        with a.at(x, 186, 1, t):
            a.form([(-14, 0, True), (-13, -h, True), (-4, -h + 9, True), (3, -h - 4, True), (13, -h + 5, True), (14, 0, True)], ('#4a3a58', '#5a3a4a', '#3f3450')[i % 3], 4, ink=1.6, inner=lambda h=h: (a.flat(box(-20, -h + 40, 40, 9, 0), '#8a5a4a'), a.flat([(-20, -h - 8, True), (20, -h - 8, True), (20, -h + 16), (4, -h + 11), (-8, -h + 19), (-20, -h + 13)], a.grad('sun', 'ember', angle=90))))
            a.glow(0, -h, 30, 'amber', .8)
    sack = '22,186! 66,168 120,176 200,184! 226,238 224,310 190,372 110,392 40,378 4,320 2,244'
    a.form(sack, '#8a6a5a', 28, ink=2, inner=lambda: (a.hatch(90, (0, 170, 230, 400), 70, 50, 3, ['#b08a70', '#5a4048'], .4), a.flat('90,290! 136,284! 140,330! 94,336!', '#a87a5a'), [a.flat(bar(p, q, 3), 'cream') for p, q in (((92, 296), (84, 298)), ((94, 312), (86, 314)), ((136, 292), (144, 290)), ((138, 310), (146, 308)), ((104, 334), (105, 342)), ((122, 331), (123, 339)))]))
    a.form(ribbon('16,194 100,184 208,194', [13, 15, 13]), 'bark', 4, ink=1.5)
    with in_card(a, 208, 244, .98, spine=((560, 0), (430, -14), (320, 14), (230, 34), (160, 24))):
        kimono(a, '#5a4a7a', 'rose', 'cream', 'bark', 6)
        with a.stiff(206, 160), a.at(206, 160, .98, 4):
            a.form(ellipse(-54, -60, 25, 23), '#c8c0dc', 5)
            face(a, 'ember', 'smirk', ('', 'half'), shape='old', marks=lambda: [a.line(p, [.4, 1.8, .4], '#b8705a', .8) for p in ('-34,20 -24,24 -16,22', '-26,36 -22,42 -16,44', '34,20 38,24 40,20')])
            a.form('-46,24! -58,0 -62,-34 -40,-72 0,-86 36,-74 56,-44 50,-14! 30,-44 4,-50! -20,-40 -38,-10', '#d8d0e8', 5, inner=lambda: [a.line([(x, -80), (x * 1.3, -30)], [.4, 2, .4], '#9a90b8', .6) for x in (-40, -24, -8, 10, 26, 40)])
            brows(a, '#a8a0c0', (-2, 3), 4)
            brow_cloth(a, 'rose')
        arm(a, (160, 268), (136, 344), (220, 330), 0, '#5a4a7a', 'rose', None, .96, hand=lambda a, x, y, *_: hold(a, x, y, 66, 1.05, lambda: ember_tongs(a)))


@card('c_4029', 'dusk', 15)
def _(a):
    """What went up comes down, if somebody runs fast enough."""
    sky(a, '#1f2a78', '#5a5ac0', '#f0a0b8', '#ffd8b0', stars=30)
    rays(a, 150, 60, 440, 16, 'cream', .45, (20, 160))
    land(a, 360, '#4a8a7a', '#1f4a5a', 3, 18)
    for x, y, r, t in ((146, 92, 25, 20), (262, 98, 21, -14), (34, 104, 21, 30), (152, 176, 20, -30)):
        for q in (-.6, 0, .6):
            a.flat(ribbon([(x + q * r, y - r * .6), (x + q * r - 4, y - r * 2), (x + q * r - 10, y - r * 3.4)], [4, 4, .4]), 'snow', .6)
        paper_shell(a, x, y, r, 'rose', 'cream', turn=t)
    for x, y, s, hair, hc, iris, mood, sleeve in ((220, 208, .76, 'spiky', '#5a3a8a', 'violet', 'shout', '#f0c050'), (80, 222, .8, 'bob', '#c8683a', 'moss', 'grin', '#f4a8b8')):
        look = dict(hair=hair, hair_c=hc)
        with in_card(a, x, y, s, spine=((560, 0), (430, -6), (320, 12), (230, 10), (160, 0))):
            hair_back(a, turn=-15, **look)
            arm(a, (248, 262), (312, 296), (290, 346), 30, sleeve, 'cream', None, .96)
            kimono(a, sleeve, 'cream', 'cream', None)
            head(a, turn=-15, iris=iris, mouth=mood, lift=3, **look)
            for u, v, t in ((170, 346, -20), (220, 340, 24), (196, 326, 0), (244, 356, 8)):
                paper_shell(a, u, v, 27, 'rose', 'cream', turn=t, fuse=False)
            a.form([(118, 342, True), (150, 364), (204, 374), (258, 362), (294, 338, True), (290, 400), (262, 440), (204, 452), (146, 440), (120, 400)], 'leaf', 9, ink=1.8, inner=lambda: (
                [a.line([(x, 344), (204 + (x - 204) * .7, 400), (204 + (x - 204) * .5, 450)], [.6, 3, .6], tone('leaf', -.4), .7) for x in (136, 168, 240, 272)], a.line([(118, 350), (150, 372), (204, 382), (258, 370), (294, 346)], [4] * 5, 'cream')))
            arm(a, (146, 264), (94, 300), (122, 344), 60, sleeve, 'cream', None)
    for x, y in ((24, 396), (150, 400), (276, 390)):
        a.line([(x - 30, y), (x, y - 4), (x + 8, y)], [.4, 5, .4], 'snow', .7)


def petal(a, x, y, L, w, t, c='snow', tip='rose'):
    """One petal from its root at x, y; t degrees from upright."""
    with a.at(x, y, 1, t):
        a.form([(0, 4), (-w * .42, -L * .26), (-w * .5, -L * .62), (-w * .2, -L * .9), (0, -L, True), (w * .2, -L * .9), (w * .5, -L * .62), (w * .42, -L * .26)], c, w * .18, ink=1.8, line='#8a3a6a', fill=a.grad(tip, mix(tip, c, .7), c, angle=90),
               inner=lambda: [a.line([(v * .2, 0), (v, -L * .5), (v * .4, -L * .92)], [.6, 2, .4], tip, .5) for v in (-w * .28, 0, w * .28)])


@card('c_4030', 'night', 17)
def _(a):
    """Koharu. It went off, it was lovely, and now it is in bud again."""
    sky(a, '#150f4a', '#3f2a92', '#a84a9a', '#ffb0c0', stars=50)
    bloom(a, 150, 170, 150, 'rose', 26, .04)
    rays(a, 150, 230, 420, 22, 'sakura', .5, (0, 360))
    a.glow(150, 190, 200, 'sakura', .95)
    for x, y, r in ((30, 372, 46), (92, 388, 50), (212, 388, 52), (272, 370, 46), (150, 396, 56), (12, 330, 24), (290, 326, 26)):
        a.form(ellipse(x, y, r, r * .82), '#d8c0e8', 9, ink=0, soft=.8)
    for t, L in ((-96, 112), (96, 112), (-74, 134), (74, 134), (-50, 146), (50, 146), (-25, 150), (25, 150), (0, 146)):
        petal(a, 150, 268, L, 62, t, 'snow', '#f0568a')
    a.glow(150, 206, 100, 'sun', .8)
    for t in range(-40, 41, 16):
        u, v = math.sin(math.radians(t)), -math.cos(math.radians(t))
        a.flat(ribbon([(150, 262), (150 + u * 40, 262 + v * 50), (150 + u * 74, 262 + v * 82)], [3, 3, 2]), 'sun')
        a.sparkle(150 + u * 76, 262 + v * 84, 12, 'sun')
    for t, L in ((-62, 92), (62, 92), (-36, 96), (36, 96), (-12, 88), (12, 88)):
        petal(a, 150, 286, L, 52, t, '#fff4f8', 'sakura')
    with a.at(150, 312):
        a.form('-62,-14! -58,20 -36,48 0,58 36,48 58,20 62,-14! 40,-26 22,-8! 0,-30 -22,-8! -40,-26', 'rose', 13, ink=2, inner=lambda: (
            [a.line([(i * 16, -30), (i * 15, 10), (i * 5, 60)], [.8, 2.4, .8], tone('rose', -.4), .7) for i in range(-4, 5)], a.flat(ribbon('-70,10 0,28 70,10', [22, 24, 22]), 'cream'),
            a.flat(ribbon('-70,-3 0,15 70,-3', [2.4] * 3), 'gold'), a.flat(ribbon('-70,23 0,41 70,23', [2.4] * 3), 'gold'), petals(a, 0, 27, 15, 5, 'crimson', .6)))
        for q in (-1, 1):
            a.form([(q * 10, 56), (q * 44, 66), (q * 84, 40, True), (q * 60, 32), (q * 34, 40)], 'aqua', 5, ink=1.6)
    for i in range(26):
        t, r = i * .62, 96 + i * 4.6
        x, y = 150 + r * math.cos(t), 200 + r * .86 * math.sin(t)
        with a.at(x, y, a.r.uniform(.6, 1.2), a.r.uniform(0, 360)):
            a.flat([(0, -10, True), (6, -2), (4, 8), (-4, 8), (-6, -2)], a.r.choice(('sakura', 'snow', 'rose')), .95)
    a.motes(20, (0, 80, 300, 400), 'sakura')


@card('c_4031', 'night', 19)
def _(a):
    """So polite that he forgot what he was holding."""
    sky(a, '#0c0c30', '#1c1c56', '#3a3480')
    for x, h in ((20, 90), (280, 110), (252, 70)):
        pine(a, x, 372, h * 1.6, '#1c2460')
    land(a, 372, '#2f2a6a', '#141238', 2, 8)
    a.glow(226, 200, 190, 'amber', .95)
    look = dict(hair='short', hair_c='#3a3050')

    def pole():
        a.form(ribbon('0,190 0,0 0,-106', [11, 10, 9]), 'bark', 3, ink=1.6)
        a.form(ribbon('0,-106 14,-128 42,-122 46,-102', [8, 7, 6, 4], 16), 'bark', 2, ink=1.4)
        lantern(a, 46, -60, 31, 'amber')
        for x, y, h in ((42, -2, 26), (50, 36, 32)):
            flame(a, x, y, h, 'ember')
    with a.at(-186, -62, 1.06), a.bend(200, (600, 0), (460, -4), (400, 14), (330, 36), (260, 48), (160, 50)):
        hair_back(a, turn=8, **look)
        kimono(a, '#5a5ab0', 'cream', 'cream', 'rose', -16)
        head(a, turn=8, iris='clay', mouth='calm', lid='down', lift=3, shape='long', **look)
        arm(a, (206, 268), (270, 346), (354, 292), 0, '#5a5ab0', 'cream', None, .9, hand=lambda a, x, y, *_: hold(a, x, y, -42, 1.05, pole))
    flame(a, 246, 412, 52, 'ember', 4)


@card('c_4032', 'night', 21)
def _(a):
    """The instructions said: light, then step back. It did not say how far."""
    sky(a, '#0a0a2a', '#1a1446', '#3a2060')
    a.glow(150, 190, 230, 'gold', .9)
    for i in range(46):
        t = -math.pi / 2 + (i - 22.5) * .034 + a.r.uniform(-.02, .02)
        L = a.r.uniform(200, 300) - abs(i - 22.5) * 3
        fall = (i - 22.5) * 5.2
        p = [(150, 300), (150 + math.cos(t) * L * .5, 300 + math.sin(t) * L * .6), (150 + math.cos(t) * L + fall * .3, 300 + math.sin(t) * L), (150 + math.cos(t) * L + fall, 300 + math.sin(t) * L * .84 + abs(fall) * .7)]
        a.flat(ribbon(p, [3, 4.4, 3.2, .4], 24), a.grad('sun', '#fffbe0', angle=90), .9)
        f = along(p, [1, 1])
        for k in range(5):
            x, y = f(.45 + k * .13, a.r.uniform(-14, 14))
            a.flat(star(x, y, a.r.uniform(2, 6), 4, .36), a.r.choice(('cream', 'sun', 'snow')))
    a.flat(ellipse(150, 300, 20, 70), '#fffbe0', .9, blur=8)
    land(a, 372, '#5a3a5a', '#1c1234', 2, 6)
    a.flat(ellipse(150, 388, 130, 16), 'gold', .5, blur=6)
    a.form('134,300! 166,300! 206,392! 150,402 94,392!', 'crimson', 13, ink=2, inner=lambda: (
        [a.flat(ribbon([(60, y), (150, y + 10), (240, y)], [11, 12, 11]), 'gold') for y in (318, 370)], [a.flat(star(x, y, 10, 4, .36), 'cream') for x, y in ((150, 350), (122, 358), (180, 358))]))
    a.form(ellipse(150, 300, 17, 5), '#fffbe0', 2, line='#a84a2a')


@card('c_4033', 'night', 23)
def _(a):
    """One lamp done, two to go, and a fine evening for a walk."""
    sky(a, '#0f4a5a', '#1f7a80', '#5ab89a')
    a.glow(110, 200, 210, 'amber', .85)
    land(a, 380, '#1f6470', '#0f3448', 3, 20)
    for x, h in ((24, 70), (266, 84)):
        pine(a, x, 392, h, '#17505e')
    with a.at(-24, -34, 1.17):
        p = [(-20, 176), (70, 222), (150, 234), (230, 222), (320, 170)]
        f = along(p, [1, 1])
        a.form(ribbon(p, [6] * 5, 24), '#e8c89a', 2, ink=1.4, line='#0f3a48')
        for i, u in enumerate((.23, .6, .77)):
            x, y = f(u)
            a.line([(x, y), (x, y + 14)], 3, '#0f3a48')
            if i == 0:
                a.glow(x, y + 50, 90, 'amber', .9)
                for q in (-18, -6, 6, 18):
                    a.line([(x + q * .5, y + 16), (x + q * 1.2, y + 48), (x + q * .5, y + 80)], 3, '#5a2a2a')
                flame(a, x, y + 84, 84, 'ember', 5)
            else:
                lantern(a, x, y + 46, 28 - i * 2, ('ember', 'rose', 'sakura')[i], False)
                if i == 1:
                    for q in (-1, 1):                                               # it has seen who is coming
                        a.flat(ellipse(x - 4 + q * 10, y + 42, 7, 9), 'snow')
                        a.flat(ellipse(x - 7 + q * 10, y + 39, 4, 5), 'ink')
                    a.flat(ellipse(x - 3, y + 60, 5, 4), '#7a1f3c')
        for q in ((126, 196, 112, 222, 102, 228), (148, 196, 160, 214, 172, 228)):
            a.form(ribbon([q[:2], q[2:4], q[4:]], [9, 8, 7]), 'ember', 2, ink=1.5)
            a.form(ellipse(q[4] + 5, q[5], 10, 5), 'crimson', 2, ink=1.4)
        flame(a, 137, 206, 118, 'ember', -8)
        a.form(ribbon('158,170 178,162 196,172', [8, 7, 6]), 'amber', 2, ink=1.5, line='#8a2a1a')
        a.form(ribbon('116,174 98,166 92,148', [8, 7, 6]), 'amber', 2, ink=1.5, line='#8a2a1a')
        for q in (-1, 1):
            a.flat(ellipse(142 + q * 10, 168, 4, 6), 'ink')
            a.flat(ellipse(141 + q * 10, 166, 1.6, 2), 'snow')
        a.line([(134, 180), (143, 186), (152, 179)], [.6, 3, .6], '#7a1f2c')
    a.motes(20, (10, 90, 200, 300), 'amber')


@card('c_4034', 'night', 25)
def _(a):
    """Between them they are tall enough."""
    sky(a, '#0a0a2e', '#1a1650', '#3a2a7a', stars=20)
    a.glow(226, 142, 170, 'amber', .95)
    paper_shell(a, 236, 74, 36, 'crimson', 'cream', lambda: petals(a, 0, 18, 20, 8, 'rose', .3), False)
    a.form(ribbon('236,110 244,124 232,138', [6, 5, 4]), 'paper', 2, ink=1.3)
    g = '#4a5ac0'
    look = dict(hair='bowl', hair_c='#c87a3a')
    with in_card(a, 128, 186, .82):
        hair_back(a, turn=-14, **look)
        kimono(a, 'rose', 'cream', 'cream', 'sun')
        head(a, turn=-14, iris='amber', mouth='grin', lift=3, **look)
        arm(a, (248, 264), (304, 284), (296, 222), 0, 'rose', 'cream', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, 16, 1.05, lambda: (a.form(ribbon('0,40 0,0 0,-92', [7, 7, 6]), 'clay', 2, ink=1.4), a.form(ellipse(0, -94, 7, 9), 'crimson', 2, ink=1.2))))
    flame(a, 230, 150, 40, 'ember', 3)
    a.form([(130 + x, 330 + y, k) for x, y, k in both('0,-10 80,10 132,60 140,140 0,140')], tone(g, -.1), 19, ink=1.8, inner=lambda: fur(a, g, (0, 320, 270, 430), 85, 70))
    with a.at(130, 330, 1.24, -4):
        for _ in a.sides():
            horn(a, '34,-40 62,-62 60,-92', 22, 'cream')
        mug(a, g, 'bear', muzzle=tone(g, .45), iris='sun', eye_at=(0, 28, 14, 16), snout=(34, 30, 20), mouth='smile', side=9, look=(.5, -.8), lid=0)
    for q, x in ((-1, 62), (1, 200)):
        a.form([ribbon([(x - q * 4, 290), (x + q * 8, 330), (x, 372)], [30, 26, 22]), ellipse(x + 6, 382, 19, 11)], 'teal', 5, ink=1.6)
    with in_card(a, 128, 186, .82):
        arm(a, (146, 264), (90, 318), (122, 254), 70, 'rose', 'cream', None)
    a.motes(14, (160, 90, 290, 260), 'sun')


@card('c_4035', 'fire', 27)
def _(a):
    """She was asked to jump through it. Nobody asked her to be impressed."""
    sky(a, '#3a1f6a', '#a83a7a', '#ff9a7a')
    rays(a, 160, 220, 440, 18, 'sun', .35, (0, 360))
    a.flat('-20,372! 320,372! 320,440! -20,440!', a.grad('#8a3a6a', '#3a1c4a', angle=90))
    a.flat(ellipse(150, 396, 120, 12), '#240f3a', .5, blur=5)
    hoop = ellipse(178, 222, 66, 134, 28)
    back = [q for q in hoop if q[0] < 179]
    front = sorted([q for q in hoop if q[0] > 177], key=lambda q: q[1])
    back = sorted(back, key=lambda q: q[1])

    def arc(p, n):
        f = along([q[:2] for q in p], [1, 1])
        for i in range(n):
            flame(a, *f((i + .5) / n), a.r.uniform(38, 56), 'ember', a.r.uniform(2, 10))
        a.form(ribbon([q[:2] for q in p], [15, 15, 15], 24), 'crimson', 4, ink=1.8)
        a.flat(ribbon([(q[0] - 3, q[1]) for q in p], [.5, 4, 4, .5], 24), 'sun', .9)
    a.form(bar((178, 350), (178, 392), 13), 'bark', 3, ink=1.6)
    a.form(box(136, 386, 84, 13, 5), 'bark', 4, ink=1.6)
    arc(back, 7)
    c = '#f6f0f4'
    with a.at(20, 16, .84):
        leap(a, c, '#ffffff', '#4a3a5a', '96,-30 116,-52 124,-46', (18, 16, 5), (176, 254), -8, .86)
    with a.at(82, 196, 1.0, -3):
        for _ in a.sides():
            horn(a, '16,-44 34,-76 62,-84 80,-68', 19, '#c8a07a')
        mug(a, c, 'long', ear='side', mask='#ffffff', iris='azure', eye_at=(-4, 26, 12, 15), lid=.5, snout=(52, 24, 20), mouth='flat', side=-8, look=(0, .1))
        a.form(plume('0,78 -2,98 6,116', [26, 18, .5], 3, .4, .2, 3), c, 4)
    arc(front, 7)
    embers(a, 30)


@card('c_4036', 'fire', 29)
def _(a):
    """Standing room only, and no standing room."""
    sky(a, '#12081f', '#3a0f2c', '#7a1838')
    a.glow(150, 150, 250, 'ember', .95)
    skins = ('#e8705a', '#c8485a', '#f09060', '#a83a5a', '#d85a4a', '#8a2f58')
    for row in range(9):
        s = 5.4 + row * 2.1
        y = 232 + row * row * 1.6 + row * 10
        n = int(340 / (s * 2.15)) + 2
        for i in range(n):
            x = -20 + (i + row % 2 / 2) * s * 2.15 + a.r.uniform(-2, 2)
            c, v = a.r.choice(skins), y + a.r.uniform(-3, 3)
            k = tone(c, -.3 + row * .03)
            if a.r.random() < .34:
                for q in (-1, 1):
                    a.flat([(x + q * s * .3, v - s * .6, True), (x + q * s * .9, v - s * 1.6, True), (x + q * s * .85, v - s * .3, True)], tone('cream', -.2))
            a.flat(ellipse(x, v + s * .2, s * 1.1, s * 1.2, 8), '#2a0a24')
            a.flat(ellipse(x, v, s, s * 1.08, 8), a.grad(tone(c, .35), k, angle=90))
            for q in (-1, 1):
                a.flat(ellipse(x + q * s * .38, v - s * .34, s * .16, s * .22, 6), '#2a0a24')
            a.flat(ellipse(x, v + s * .2, s * .26, s * a.r.uniform(.14, .34), 6), '#5a0f2c')
    a.line([(150, -20), (150, 70)], [5, 5], '#2a0a24')
    lantern(a, 150, 146, 62, 'crimson')
    a.form(star(150, 150, 36, 4, .36), 'cream', 5, ink=1.6, line='#7a1228')
    a.motes(20, (10, 90, 290, 260), 'amber')


@card('c_4037', 'snow', 31)
def _(a):
    """He retired. Then he died. Neither kept him from the evening shift."""
    sky(a, '#2a4a8a', '#7aa8d8', '#d4f0f4', sun=(220, 90, 190, 'snow'), stars=16)
    land(a, 356, '#7a9cc8', '#3a5a94', 3, 16)
    for x, h in ((262, 44), (288, 60)):
        a.form([(x - 15, 366, True), (x - 15, 366 - h), (x, 350 - h), (x + 15, 366 - h), (x + 15, 366, True)], '#8aa0c8', 5, ink=1.3)
    for x, y, t in ((50, 132, 24), (118, 84, -10), (34, 222, -48)):
        a.flat(ribbon([(x, y), (x + 24, y - 4), (78, 196)], [13, 9, .5], 16), 'sun', .5, blur=2)
        with a.at(x, y, 1.15, t):
            a.form(ribbon('0,-2 0,44', [4, 4]), 'rose', 1.5, ink=1.2)
            a.glow(0, -4, 44, 'sun', .95)
            for i in range(14):
                q = i * .45
                a.flat(bar((7 * math.cos(q), -4 + 7 * math.sin(q)), (a.r.uniform(17, 27) * math.cos(q), -4 + a.r.uniform(17, 27) * math.sin(q)), 2), 'cream')
            a.flat(star(0, -4, 13, 6, .4), 'snow')
    a.glow(170, 260, 170, 'mist', .7)
    a.form(bar((84, 396), (262, 240), 11), 'clay', 3, ink=1.7)                   # the deck chair
    a.form([(74, 214, True), (128, 190, True), (196, 290), (282, 330, True), (252, 372, True), (150, 346)], 'crimson', 9, ink=1.8, inner=lambda: [a.flat(ribbon([(82 + i * 15, 214 - i * 7), (146 + i * 15, 322 - i * 12), (250 + i * 9, 366 - i * 12)], [9, 9, 9]), 'cream') for i in range(5)])
    a.form(bar((66, 222), (140, 182), 12), 'clay', 3, ink=1.7)
    a.form(bar((240, 384), (292, 318), 12), 'clay', 3, ink=1.7)
    a.form(bar((110, 250), (246, 404), 11), 'clay', 3, ink=1.7)
    a.complexion = 'pale'
    look = dict(hair=None, hair_c='snow')
    c = '#9ad0ec'
    a.form([(118, 232), (172, 214), (214, 258), (250, 290), (286, 276), (294, 240, True), (306, 288), (278, 326), (216, 328), (156, 304)], c, 13, ink=1.6, inner=lambda: (waves(a, (100, 200, 310, 350), 13, 'snow', .4), a.flat('142,214! 168,212! 186,262 168,270', 'snow')))
    a.form(ribbon('140,226 160,264 196,286', [11, 13, 8]), 'indigo', 3, ink=1.3)
    head(a, (148, 174), -17, 1, iris='azure', mouth='grin', lid=('happy', 'happy'), shape='old', fringe='-50,-60 46,-60 44,-54 -44,-54', marks=lambda: [a.line(p, [.4, 1.6, .4], '#a888b8', .8) for p in ('-34,20 -24,24 -16,22', '-26,36 -22,42 -16,44')], hat=lambda a: (
        a.form(tufts('-40,-10! -48,-34 -60,-30 -66,-4 -56,24 -44,28! -46,8', 10, 6, .3, 3), 'snow', 4), a.form(tufts('-36,42 -6,56 22,54 40,40 34,72 6,88 -20,74', 12, 7, .4, 3), 'snow', 5),
        a.form(ribbon('-62,-16 -20,-34 16,-37 48,-26', [6, 7, 7, 6]), 'snow', 2.5, ink=1.3), a.form([(-6, -34, True), (20, -72, True), (40, -32, True), (18, -38)], 'snow', 4, ink=1.5, line='#6a7ab0')), lift=3, **look)
    arm(a, (130, 246), (72, 276), (80, 212), 0, c, 'snow', None, .9, hand=lambda a, x, y, *_: palm(a, x, y, -34))
    hold(a, 232, 268, 96, .9, lambda: (a.form(box(-17, -34, 34, 36, 5), 'teal', 4, ink=1.3)))
    a.complexion = 'fair'
    a.motes(20, (10, 90, 290, 390), 'snow')


@card('c_4038', 'fire', 33)
def _(a):
    """Akane burns the old grass so that the new one finds its way. She never turns her back on it."""
    sky(a, '#4a0a30', '#c01f3c', '#ff5a38', '#ffd070')
    a.glow(150, 236, 250, 'sun', .9)
    land(a, 262, '#d84a38', '#7a1838', 4, 16)
    for y, h, n, c in ((262, 34, 13, 'amber'), (296, 60, 9, 'ember'), (346, 104, 6, 'ember')):
        for i in range(n):
            x = -10 + 320 * (i + .5) / n + a.r.uniform(-8, 8)
            flame(a, x, y, h * a.r.uniform(.8, 1.25), c, a.r.uniform(4, 16))
    for x, y, h, l in ((16, 420, 250, 26), (288, 424, 270, 18), (60, 430, 150, 12), (246, 432, 150, 14)):
        flame(a, x, y, h, 'crimson', l)
    for p, w in (('250,-20 200,60 270,110 220,170', 9), ('40,-20 80,50 20,100 60,170', 9)):
        a.flat(ribbon(p, [.5, w, w, .5], 24), 'sun', .6, blur=1)
    look = dict(hair='long', hair_c='#3a1c3c')
    with in_card(a, 158, 176, 1.12, spine=((560, 0), (430, -12), (320, 12), (230, 4), (160, -6))):
        for p, w in (('180,226 110,232 40,196 -30,214 -60,190', [20, 30, 27, 20, 1]), ('184,238 120,262 60,244 0,262', [18, 24, 18, 1])):
            a.form(ribbon(p, w, 26), 'aqua', 6, ink=1.8, inner=lambda p=p: a.line(p, [1, 3, 3, 1], 'snow', .6))
        for p in ('170,100 96,84 60,120 -6,96', '176,130 110,130 66,160 10,146'):
            a.form(ribbon(p, [44, 36, 24, .5], 24), '#3a1c3c', 6, ink=1.6, inner=lambda p=p: a.line(p, [1, 4, 3, .5], 'ember', .7))
        hair_back(a, **look)
        kimono(a, '#4a1c48', 'sun', 'cream', 'aqua', 2, lambda: [flame(a, x, y, h, 'ember', 5) for x, y, h in ((132, 470, 90), (196, 480, 110), (258, 470, 90), (120, 380, 50), (268, 380, 50))])
        a.form(ribbon('146,244 170,262 200,268 230,260 250,240', [20, 24, 26, 24, 20]), 'aqua', 6, ink=1.6)
        head(a, iris='aqua', mouth='smirk', lift=(-3, 1), shape='long', eye=(13, 15), hat=lambda a: a.form(ribbon('-62,-34 -20,-58 14,-62 54,-42', [7, 10, 10, 7]), 'aqua', 2.5), marks=lambda: a.flat('-36,22 -18,28 -30,34', '#7a3a3a', .5), **look)

        def torch():
            a.form(ribbon('0,54 0,0 0,-66', [12, 11, 13]), 'bark', 3, ink=1.6)
            a.form(ribbon('-2,-52 0,-66 2,-84', [20, 24, 22]), '#5a2a2a', 4, ink=1.6)
            flame(a, 0, -72, 120, 'ember', -8)
        arm(a, (250, 262), (306, 330), (300, 246), 0, '#4a1c48', 'sun', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, 8, 1.15, torch))
    embers(a, 60)


@card('c_4039', 'leaf', 35)
def _(a):
    """The pill was the size of a pea. The rest was patience."""
    sky(a, '#a4dc9a', '#d4f0b8', '#f4fbd8')
    a.glow(150, 220, 200, 'snow', .8)
    a.flat('-20,356! 320,356! 320,440! -20,440!', a.grad('#7ac08a', '#4a9a7a', angle=90))
    a.flat(ellipse(154, 376, 78, 15), '#2f6a5a', .4, blur=4)
    a.form(ellipse(150, 366, 66, 17, 18), 'snow', 6, ink=1.8, inner=lambda: a.flat(ellipse(150, 362, 46, 9, 16), '#c8dce8'))
    a.glow(150, 352, 60, 'amber', .95)
    flame(a, 150, 362, 34, 'ember')
    c = '#4a4458'
    p = [(150, 354), (126, 322), (178, 300), (196, 336), (256, 350), (274, 290), (262, 200), (272, 120), (210, 92), (140, 108), (70, 92), (32, 130), (44, 200), (30, 262), (70, 306), (110, 268), (96, 214), (132, 178), (176, 196)]
    w = [12, 17, 21, 23, 25, 26, 27, 28, 28, 28, 29, 30, 30, 31, 32, 33, 34, 36, 38]
    f = along(p, w)

    def ash():
        for i in range(84):
            u = i / 84
            a.line([f(u, -1.1), f(u + .006), f(u, 1.1)], [1.4, 2.4, 1.4], ('#241f38', '#7a7490')[i % 2], .75)
    a.form(ribbon(p, w, 130), c, 6, ink=2, inner=ash)
    with a.at(196, 206, 1, 12):
        a.form('-30,-18 -4,-30 30,-24 50,-4 48,14 26,26 -6,26 -30,18', c, 8, ink=2, inner=lambda: [a.flat(ellipse(x, y, 3), '#7a7490') for x, y in ((-16, -12), (-10, 14), (34, 16))])
        for x, y in ((2, -20), (30, -18)):
            a.form(ellipse(x, y, 12, 13), 'snow', 3, ink=1.4)
            a.flat(ellipse(x + 4, y + 1, 5, 6.5), 'ink')
        a.line([(14, 12), (32, 16), (48, 8)], [1, 3, 1], '#1c1830')
        a.flat(ribbon('48,8 64,10 74,4', [4, 4, 1]), 'ember')
        a.flat(ribbon('62,10 74,14', [4, 1]), 'ember')
    for x, y in ((96, 350), (212, 396), (60, 392)):
        a.flat(ellipse(x, y, 4, 2.4), c, .7)


@card('c_4040', 'day', 37)
def _(a):
    """One of them is still warm. He is about to find out which."""
    sky(a, '#8fc8f0', '#d8ecf8', '#fff0e4')
    a.glow(90, 130, 200, 'snow', .8)
    land(a, 360, '#e8c8a8', '#b88a84', 2, 10)
    cols = ('sakura', '#c8b4f4', '#a4e0e4', '#ffe08a', '#c4eaa0', '#ffc4a0')

    def scrap(x, y, s, t, c):
        with a.at(x, y, s, t):
            a.form([(-11, -7, True), (9, -10, True), (12, 5, True), (-7, 9, True)], c, 2, ink=1.1, line=tone(c, -.5))
    for i in range(34):
        scrap(a.r.uniform(4, 296), a.r.uniform(76, 350), a.r.uniform(.7, 1.2), a.r.uniform(0, 360), cols[i % 6])
    look = dict(hair='spiky', hair_c='#a87a5a')
    with in_card(a, 146, 190, 1.1):
        hair_back(a, **look)
        arm(a, (250, 262), (300, 330), (304, 262), 0, '#7aa8e0', 'cream', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, 6, 1.1, lambda: (
            a.form(ribbon('0,160 0,0 0,-96', [9, 9, 9]), 'clay', 3, ink=1.5), a.form([(-12, -90, True), (12, -90, True), (26, -126), (34, -164, True), (18, -156, True), (8, -170, True), (-6, -157, True), (-20, -168, True), (-32, -158, True), (-24, -124)], '#f0c860', 5, ink=1.6, inner=lambda: [a.line([(x * .4, -92), (x, -160)], [1, 2], '#a8783a', .8) for x in (-20, -8, 6, 18)]), a.flat(box(-13, -96, 26, 8, 2), 'rose'))))
        kimono(a, '#7aa8e0', 'cream', 'cream', 'rose', 2)
        a.form([ribbon('150,262 104,300 84,340', [52, 54, 56], 14)], '#7aa8e0', 7, ink=1.6)
        head(a, iris='moss', mouth='o', lift=5, hat=lambda a: brow_cloth(a, '#ffe08a'), **look)
        with a.stiff(206, 160), a.at(206, 160, .95, -3):
            with a.at(38, 26, 1, -8):                                           # on the very tip
                a.form([(-16, -6, True), (15, -9, True), (18, 6, True), (-13, 8, True)], 'sakura', 2, ink=1.4, line='#8a3a5a')
                flame(a, 15, 2, 40, 'ember', 8)
    for i in range(16):
        scrap(38 + (i % 6) * 25, 320 - (i // 6) * 13 + (i % 2) * 6, 1.5, i * 47, cols[(i * 5) % 6])
    a.form([(12, 326, True), (186, 326, True), (170, 404), (100, 414), (28, 404)], '#d8a05a', 13, ink=2, inner=lambda: [(a.flat(ribbon([(0, y), (100, y + 9), (200, y)], [4, 4, 4]), '#a8703a', .8), [a.flat(box(x + (y // 14 % 2) * 11, y - 4, 9, 12, 2), '#f0c88a', .8) for x in range(8, 190, 22)]) for y in range(334, 412, 14)])
    a.form(ribbon('8,326 100,334 190,326', [12, 13, 12]), '#e8b878', 4, ink=1.6)
    hold(a, 44, 326, 4, 1.05)


@card('c_4041', 'night', 39)
def _(a):
    """Upstairs aims at the second row. They share the stairs."""
    sky(a, '#101650', '#2f3f9a', '#8a8ae0', '#ffc8c8', stars=30)
    land(a, 372, '#4a4a9a', '#22225a', 3, 18)
    c = '#4a8ad8'
    for x0, y0, x1, y1 in ((96, 138, 10, -30), (92, 272, -20, 150)):
        a.flat(ribbon([(x0, y0), ((x0 + x1) / 2 + 4, (y0 + y1) / 2), (x1, y1)], [30, 40, 30]), a.grad('cream', 'snow', angle=200), .9, blur=3)
        a.flat(ribbon([(x0, y0), ((x0 + x1) / 2, (y0 + y1) / 2), (x1, y1)], [12, 12, 6]), 'snow')
    for x in (124, 262):
        a.form(box(x - 7, 96, 14, 300, 2), 'bark', 4, ink=1.6)
    for i in range(7):                                                          # up the stairs, mind the powder
        x, y = 250 - i * 14, 372 - i * 18
        a.form(box(x - 12, y - 4, 28, 8, 1), '#f0c890', 2, ink=1.3)
    for y in (246, 386):
        a.form(box(100, y, 184, 15, 3), c, 5, ink=1.8, inner=lambda y=y: a.flat(bar((90, y + 3), (300, y + 3), 3), tone(c, .5)))
    a.form('86,104! 110,76 194,60 276,76 300,104! 194,92', 'rose', 8, ink=1.8, inner=lambda: [a.line([(194 + i * 12, 56), (194 + i * 22, 106)], [1, 2.4], tone('rose', -.4), .7) for i in range(-5, 6)])
    for mx, my, h in ((104, 148, 112), (100, 282, 112)):
        tube(a, mx, my, 58, h, c, -44)
        with a.at(mx, my, 1, -44):
            a.glow(0, -6, 60, 'sun', .95)
            a.flat(star(0, -8, 34, 9, .5), 'cream')
            a.flat(star(0, 62, 15, 4, .36), 'cream')
    for x, y in ((232, 128), (232, 276)):
        lantern(a, x, y, 11, 'rose')
    a.motes(20, (10, 90, 290, 390), 'cream')


def dizzy(a, x, y, s, turn, c, shape, **k):
    """A monster that has just seen the sun go off twice."""
    with a.at(x, y, s, turn):
        a.form(both('0,30 50,36 84,70 92,160 0,170'), tone(c, -.1), 13, ink=1.6)
        mug(a, c, shape, eye_at=(0, 0, .01, .01), shut='happy', blush=False, **k)
        for q in (-1, 1):
            a.form(ellipse(q * 25, -4, 21, 22), 'snow', 4, ink=1.5)
            a.flat(ellipse(q * 13, 1, 7, 8), 'ink')
            a.flat(ellipse(q * 13 - 2, -2, 2.4), 'snow')
        for i in range(3):
            t = i * 2.1 + x
            a.form(star(62 * math.cos(t), -74 + 16 * math.sin(t), 14, 5, .5), 'sun', 3, ink=1.3)


@card('c_4042', 'day', 41)
def _(a):
    """Fireworks at noon. They were told to look up, and they did."""
    sky(a, '#2f96f0', '#8fd4fc', '#f0faff')
    a.glow(262, 70, 150, 'snow', .95)
    cloud(a, 60, 250, 130, 3, 'snow', .8, 3)
    cloud(a, 262, 214, 120, 3, 'snow', .8, 6)
    for i in range(30):
        t, d = i * .61, a.r.uniform(74, 138)
        u, v = math.cos(t), math.sin(t) * .86
        a.flat(ribbon([(150 + u * d * .66, 152 + v * d * .66), (150 + u * d, 152 + v * d)], [1, 5], 5), 'snow', .95)
        a.flat(ellipse(150 + u * d * 1.06, 153 + v * d * 1.06, 4), '#ffb020')
    a.flat(ribbon('150,330 142,270 156,220 148,180', [5, 12, 18, 26], 24), '#ffe88a', .8, blur=3)
    puff = ((0, 0, 44), (-48, 12, 32), (46, 4, 34), (-20, -34, 32), (30, -30, 28), (2, 36, 30), (-80, 30, 17), (84, 26, 19), (-62, -26, 16), (66, -34, 14))
    a.form([ellipse(150 + u, 152 + v, r, r * .86) for u, v, r in puff], '#ffd02a', 13, ink=1.8, line='#b0741a', soft=.7, inner=lambda: [(a.flat(ellipse(150 + u + r * .25, 152 + v + r * .3, r * .6), '#f0a020', .45, blur=4), a.flat(ribbon([(150 + u - r * .5, 152 + v - r * .2), (150 + u - r * .1, 152 + v - r * .56), (150 + u + r * .4, 152 + v - r * .4)], [1, 5, 1]), '#fffbe0', .95)) for u, v, r in puff])
    land(a, 376, '#8fd46a', '#4aa060', 2, 10)
    dizzy(a, 58, 322, .88, -10, '#e8785a', 'bear', ear='round', mouth='open')
    dizzy(a, 244, 322, .88, 11, '#8a74e0', 'cat', ear='wide', mouth='flat')
    dizzy(a, 150, 344, .94, 2, '#3fb0a0', 'wolf', ear='point', mask='#dcf4ec', mouth='open')


@card('c_4043', 'dusk', 43)
def _(a):
    """Twelve years without an accident. He was just telling somebody."""
    sky(a, '#4a2f5a', '#a85a5a', '#f0a878')
    for i in range(7):
        a.flat(bar((-20, i * 52 + 6), (320, i * 52 + 2), 3), '#5a2f4a', .5)
    rays(a, 232, 214, 420, 24, 'snow', .8, (0, 360))
    look = dict(hair='short', hair_c='#5a4a5a')
    with in_card(a, 126, 174, 1.02):
        hair_back(a, turn=5, **look)
        kimono(a, '#3a5a8a', 'rose', 'cream', 'rose', 4)
        head(a, turn=5, iris='clay', mouth='calm', lid=('half', 'half'), lift=4, hat=lambda a: cap(a, '#3a5a8a', 'gold'), marks=lambda: a.flat('-36,38 -20,46 20,52 38,38 30,58 0,64 -30,52', '#7a5a6a', .4, blur=3), **look)
    a.flat('-20,372! 320,372! 320,440! -20,440!', a.grad('#8a5a4a', '#4a2a3a', angle=90))
    a.shadow(140, 402, 250)
    c = '#a8683a'

    def staves():
        for i in range(-4, 5):
            a.line([(140 + i * 22, 286), (140 + i * 27, 344), (140 + i * 22, 404)], [1.6, 2.4, 1.6], tone(c, -.45), .8)
        for y in (304, 384):
            a.flat(ribbon([(20, y), (140, y + 9), (260, y)], [13, 14, 13]), 'iron')
    a.form('52,290! 228,290! 246,344 230,402! 140,410 50,402! 34,344', c, 19, ink=2, inner=staves)
    a.form(ellipse(140, 290, 88, 13, 16), tone(c, .25), 4, ink=1.6)
    bomb(a, 140, 352, 21, '#3a2a4a', None, False)
    with in_card(a, 126, 174, 1.02):
        a.form([ribbon('150,380 108,392 96,440 100,480', [54, 50, 40, 36], 16), ellipse(106, 490, 30, 15)], '#2f3f6a', 7, ink=1.8)
        a.form([ribbon('240,380 290,392 304,436 300,476', [54, 50, 40, 36], 16), ellipse(308, 486, 30, 15)], '#2f3f6a', 7, ink=1.8)
        a.form(ribbon('222,202 254,212 292,216', [8, 8, 9]), 'bark', 2, ink=1.5)
        a.form([(280, 190, True), (312, 192, True), (308, 222), (292, 228), (280, 218)], 'clay', 4, ink=1.6)
    x, y = 216, 200
    a.glow(x, y, 110, 'snow', .95)
    a.flat(star(x, y, 62, 11, .5), '#fff0b0')
    a.flat(star(x, y, 46, 11, .5, .2), 'snow')
    with in_card(a, 126, 174, 1.02):
        arm(a, (246, 268), (318, 336), (314, 250), 0, '#3a5a8a', 'cream', None, .96, hand=lambda a, x, y, *_: hold(a, x, y, -22, 1, lambda: a.form(ribbon('0,20 0,-44', [5, 5]), 'cream', 2, ink=1.3)))
        arm(a, (146, 266), (88, 330), (150, 346), 0, '#3a5a8a', 'cream', None, 1)
    sparks(a, x, y, 40, (-3.1, 3.1), (50, 120), ('snow', 'sun', 'cream'), (8, 20))


def rocket(a, x, y, t, s, c):
    """A rocket, nose up; its stick trails behind."""
    with a.at(x, y, s, t):
        a.form(ribbon('0,10 0,74', [4, 4]), 'clay', 1.5, ink=1.2)
        a.form([(-12, 30, True), (-12, -14, True), (0, -38, True), (12, -14, True), (12, 30, True)], c, 5, ink=1.8, inner=lambda: (a.flat(box(-14, 4, 28, 9, 0), 'cream'), a.flat([(-14, -14, True), (14, -14, True), (0, -44, True)], tone(c, .5))))


@card('c_4044', 'night', 45)
def _(a):
    """Well, hat, chimney, boot: tonight everything is a launching tube."""
    sky(a, '#0a0c40', '#2f1f86', '#a03a98', '#ff9a8a', stars=60)
    a.glow(150, 150, 220, 'sakura', .7)
    for w, c, o in ((22, 'rose', .4), (8, '#fff4e0', .95)):
        ring(a, 150, 158, 116, w, c, o)
    for x, y, r, c in ((48, 78, 54, 'aqua'), (250, 74, 58, 'sun'), (150, 112, 62, 'rose')):
        bloom(a, x, y, r, c, 16)
    land(a, 316, '#6a3a90', '#2a1c5a', 3, 18)
    way = ((44, 302, 32, 186, -6, 'aqua'), (190, 244, 196, 132, 4, 'sun'), (126, 352, 108, 236, -6, 'rose'), (256, 360, 268, 226, 6, 'leaf'))
    for x0, y0, x1, y1, t, c in way:
        p = [(x0, y0), ((x0 + x1) / 2 + 4, (y0 + y1) / 2), (x1, y1 + 30)]
        a.flat(ribbon(p, [40, 34, 18]), c, .6, blur=4)
        a.flat(ribbon(p, [28, 24, 12]), c)
        a.flat(ribbon(p, [12, 10, 6]), 'snow', .95)
    with a.at(190, 318):                                                        # the chimney
        a.form(box(-13, -88, 26, 60, 1), '#c8604a', 4, ink=1.6, inner=lambda: [a.flat(bar((-15, y), (15, y), 2), '#7a2f3a') for y in (-72, -58, -44)])
        a.form(box(-17, -94, 34, 10, 2), 'cream', 3, ink=1.5)
        a.form(box(-42, -30, 84, 46, 2), '#7a4a7a', 6, ink=1.6)
        for q in (-20, 20):
            a.glow(q, -6, 22, 'sun', .9)
            a.flat(box(q - 9, -16, 18, 20, 2), '#fff0a8')
        a.form([(-60, -24, True), (-30, -54), (30, -54), (60, -24, True)], 'azure', 6, ink=1.8, inner=lambda: [a.line([(i * 7, -56), (i * 13, -22)], [1, 2.2], '#1c3a8a', .7) for i in range(-4, 5)])
    with a.at(48, 346):                                                         # the well
        a.form('-40,-36! 40,-36! 36,24! -36,24!', 'steel', 8, ink=1.8, inner=lambda: [a.flat(box(x + (j % 2) * 12, -30 + j * 17, 21, 14, 4), tone('steel', .25), .7) for j in range(4) for x in range(-60, 50, 25)])
        a.form(ellipse(0, -36, 42, 11, 16), tone('steel', .3), 4, ink=1.6)
        a.flat(ellipse(0, -36, 33, 7, 16), '#fff4e0')
    land(a, 388, '#4a2a78', '#1c1248', 2, 6)
    with a.at(130, 390, 1, 178):                                                # a hat, crown down
        a.form('-30,-6 -28,34! 28,34! 30,-6 0,-12', '#5a2a5a', 7, ink=1.8, inner=lambda: a.flat(box(-40, 16, 80, 11, 0), 'rose'))
        a.form(ellipse(0, 36, 50, 10, 16), '#6a3468', 4, ink=1.7)
        a.flat(ellipse(0, 37, 27, 5, 14), '#fff4e0')
    with a.at(252, 396, 1, -6):                                                 # somebody's boot
        a.form([(-20, -36, True), (18, -36, True), (18, -4), (44, 2), (50, 16, True), (-22, 16, True)], 'moss', 6, ink=1.8, inner=lambda: a.flat(box(-30, -36, 60, 9, 0), 'lime'))
        a.form(ellipse(-1, -36, 20, 6, 14), 'cream', 2, ink=1.5)
    for x0, y0, x1, y1, t, c in way:
        rocket(a, x1, y1, t, 1.3, c)
        a.sparkle(x1, y1 + 48, 15, 'sun')
    a.motes(30, (0, 80, 300, 380), 'cream')


@card('tk_4044', 'dusk', 47)
def _(a):
    """Nobody put it on the programme. It brought its own headband."""
    sky(a, '#8a3a9a', '#f078a8', '#ffc8c0')
    for i in range(18):
        y = 120 + i * 14 + a.r.uniform(-5, 5)
        a.line([(-30, y + 40), (20, y + 24), (a.r.uniform(50, 110), y)], [6, 5, .4], a.r.choice(('snow', 'cream', 'sakura')), .7)
    land(a, 376, '#a8508a', '#5a2a70', 2, 10)
    a.flat(ellipse(170, 394, 50, 8), '#3a1c4a', .4, blur=4)
    for p in ('140,296 116,334 84,340', '196,290 222,316 252,304'):
        a.form(ribbon(p, [13, 12, 10], 14), '#f0568a', 4, ink=1.7)
    a.form(ellipse(76, 340, 16, 10), 'crimson', 4, ink=1.6)
    a.form(ellipse(262, 300, 16, 10), 'crimson', 4, ink=1.6)
    for p, h in (('98,236 62,222 48,190', (46, 184)), ('232,214 262,190 262,158', (262, 152))):
        a.form(ribbon(p, [13, 12, 10], 14), '#f0568a', 4, ink=1.7)
        a.form(ellipse(*h, 12), 'cream', 4, ink=1.6)
    for p in ('92,176 60,166 20,182', '94,184 58,188 26,212'):
        a.form(ribbon(p, [12, 16, 3], 14), 'snow', 3, ink=1.5)
    paper_shell(a, 166, 226, 80, '#f0568a', None, lambda: None, True, 9, True)
    with a.at(166, 226, 1, 9):
        with a.clip(ellipse(0, 0, 80, 80, 16)):
            a.form(ribbon('-90,-26 -40,-46 30,-48 90,-30', [17, 20, 20, 17]), 'snow', 4, ink=1.6, inner=lambda: a.flat(ellipse(16, -48, 8), 'crimson'))
        for q, w in ((-1, 15), (1, 13)):
            eye(a, 14 + q * 27, -6, w, 17, 'sun', tilt=-q * 8, mirror=q < 0, lid=.1, look=(.3, 0))
            a.flat(ellipse(14 + q * 46, 18, 10, 6), 'crimson', .4, blur=3)
        a.form([(-6, 20, True), (14, 24), (36, 19, True), (30, 40), (14, 47), (0, 40)], '#7a1238', 3, ink=1.5, inner=lambda: a.flat(ellipse(16, 46, 12, 8), 'sakura'))
    a.motes(16, (10, 90, 290, 390), 'cream')
