"""Late arrivals of the three bands."""
from cards_dragons import *
from cards_forest import *
from cards_machines import *


def gale(a, c='#a8acc6', iris='sun'):
    """A wolf's head made of wind, looking left, 190 long; its eye at -14,-14 and bare twigs for teeth."""
    for i, p in enumerate(('40,-30 92,-62 160,-58', '52,-8 112,-24 182,-8', '50,14 108,18 168,44', '40,34 86,54 130,88')):
        a.form(ribbon(p, [40, 30, .5], 16), tone(c, -.08 - .1 * (i % 2)), 5, ink=1.4)
    a.flat('-58,4 10,6 30,34 0,50 -50,48', '#4a1f3c')

    def twig(x, y, L, k=1):
        a.form([ribbon([(x, y), (x - 2, y + L * .5), (x + 2, y + L)], [7, 5, 1]), ribbon([(x - 1, y + L * .4), (x + 8 * k, y + L * .66)], [4, .8])], 'bark', 1.5, ink=1.1)
    for x, L in ((-52, -22), (-34, -16), (-16, -19)):
        twig(x, 50, L, -1)
    a.form('-74,54! -46,44 -8,40 20,14! 52,26 40,58 2,70 -44,68', tone(c, -.1), 6, inner=lambda: fur(a, c, (-80, 10, 60, 70), 10, 30, 22))
    a.form('10,-36 22,-96! 52,-60 54,-20', tone(c, -.12), 6, inner=lambda: a.flat('22,-40 26,-80 42,-54 42,-30', '#6a5a86'))

    def coat():
        fur(a, c, (-100, -60, 80, 40), lambda x, y: 12 + y * .3, 80, 26)
        a.flat('-110,-4 -60,-8 -20,6 20,20 20,50 -110,40', tone(c, .55), .8)
    a.form('66,-16 48,-46 14,-52 -14,-38 -42,-28 -72,-28 -92,-18! -94,-4 -84,8! -58,4 -30,12 0,16 26,30! 52,34 70,12', c, 10, inner=coat)
    a.form('-98,-16 -84,-28 -72,-20 -78,-8 -92,-4', 'ink', 3, ink=1)
    a.flat(ellipse(-88, -19, 4, 2.4), 'snow', .9)
    for x, L in ((-76, 27), (-58, 19), (-40, 24), (-20, 17)):
        twig(x, 4, L)
    a.glow(-12, -16, 30, iris, .7)
    a.flat('-30,-12! -14,-26 8,-28! 4,-14 -12,-7', 'ink')
    a.flat('-25,-13! -13,-23 4,-25! 0,-15 -12,-10', a.grad('cream', iris, angle=90))
    a.flat(ellipse(-11, -17, 2.6, 6), 'ink')
    a.form('-38,-16! -18,-32 16,-38! 0,-26 -16,-21', tone(c, -.35), 2.5, ink=1.1)


@card('m_0013', 'night', 3)
def _(a):
    """Sings from behind, where the mist is thick."""
    night_wood(a, 'aqua', hue='teal')
    c = '#4a9a7a'
    for x, y, w, s in ((60, 250, 220, 2), (240, 210, 200, 4)):
        cloud(a, x, y, w, 3, 'mist', .35, s)
    a.form(ellipse(150, 372, 130, 26, 18), '#2f7a5a', 7, inner=lambda: a.line('20,372 150,366 280,374', [1, 3, 1], '#8ad0a0', .6))
    with a.bend(150, (380, 0), (300, -8), (200, 8)):
        for s in (-1, 1):
            a.form([ribbon([(150 + s * 50, 330), (150 + s * 104, 322), (150 + s * 92, 366)], [44, 40, 20], 12), ellipse(150 + s * 96, 370, 26, 9)], tone(c, -.12), 7)
        a.form('150,250 212,262 232,320 200,366 100,366 68,320 88,262', c, 16, inner=lambda: a.flat(ellipse(150, 336, 54, 40), '#dff0c0'))
        a.form(ellipse(150, 292, 66, 52, 16), '#f0f8d0', 13, ink=1.6, inner=lambda: [a.line([(90, 276 + i * 15), (150, 284 + i * 16), (210, 276 + i * 15)], [1, 2.4, 1], '#a8c88a', .7) for i in range(4)])     # the throat is the horn
        with a.at(146, 214, 1.28, -7):
            for s in (-1, 1):
                a.form(ellipse(s * 44, -36, 25), c, 6)
            mug(a, c, 'frog', muzzle=None, iris='sun', eye_at=(-38, 45, 15, 16), snout=(22, 40, 26), nose=None, mouth=None, lid=.3, blush=True, side=0)
            a.form(ellipse(-4, 24, 17, 14), '#7a1f3c', 3, ink=1.6)
            for s in (-1, 1):
                a.flat(ellipse(s * 8, -10, 2.4, 1.8), 'ink')
    for r in (30, 52, 76):
        a.line([(104 - r, 206 - r * .3), (92 - r, 246), (106 - r, 282 + r * .3)], [.5, 4, .5], 'mist', .7)


@card('m_0014', 'leaf', 5)
def _(a):
    """It has been dreaming of walking. Tonight it does not wake, it only walks."""
    night_wood(a, 'lime', hue='lime')
    a.shadow(150, 396, 230)
    c = '#8a6a4a'
    foliage(a, 150, 96, 132, 74, 'moss', 260, 15, 3)
    with a.bend(150, (400, 0), (320, 10), (220, -10), (110, -4)):
        for s, k in ((-1, 0), (1, 1)):                                        # roots that step
            a.form([ribbon([(150 + s * 30, 330), (150 + s * 76, 350 - k * 20), (150 + s * (112 + k * 10), 396 - k * 26)], [60, 38, 14], 14), ribbon([(150 + s * 20, 340), (150 + s * 40, 376), (150 + s * 66, 404)], [40, 24, 6], 12)], c, 8)
        for p, w in (('88,232 40,220 24,170', [46, 32, 16]), ('212,226 262,240 284,300', [46, 32, 16])):
            a.form([ribbon(p, w, 14)], c, 7)
            x, y, _ = pts(p)[2]
            for q in (-16, 0, 16):
                a.form(ribbon([(x, y), (x + q * .8, y + (-24 if y < 200 else 26))], [9, 2]), c, 2, ink=1.2)
        a.form('96,150! 150,130 204,150! 222,230 214,320 236,360! 64,360! 86,320 78,230', c, 20, ink=1.8, inner=lambda: [a.line([(x + a.r.uniform(-5, 5), 140), (x * .9 + 15, 250), (x, 360)], [.8, 3.4, 1], tone(c, a.r.choice((-.35, .3))), .6) for x in range(84, 222, 11)])
        for s in (-1, 1):
            a.line([(150 + s * 16, 216), (150 + s * 34, 226), (150 + s * 52, 214)], [.8, 7, .8], '#3a2030')
            a.form(ribbon([(150 + s * 10, 196), (150 + s * 34, 190), (150 + s * 60, 198)], [6, 13, 4]), 'moss', 3, ink=1.2)
        a.form('118,290! 128,268 150,262 174,268 184,290! 150,296', '#3a2030', 4, ink=1.8, fill=a.grad('#2a1428', '#7a3a3a', angle=90))
        a.form('128,248! 136,226 152,214 168,226 176,248! 152,256', tone(c, .2), 6, ink=1.4)
    a.form(ellipse(186, 250, 16), 'lime', 3, ink=1, fill=a.grad((0, '#ffffff', .95), (1, 'lime', .4), radial=True))
    snore(a, ((214, 132, 15), (240, 104, 20), (270, 70, 26)))
    grass(a, 'moss', 50, 30)


@card('m_0034', 'dusk', 7)
def _(a):
    """Was told to pass the stones along. It was not told to whom."""
    works(a, ('#5a4a8a', 'rose', '#38305e'))
    a.shadow(150, 402, 270)
    rock = '#b8bcd8'

    def boulder(x, y, r, t=0):
        with a.at(x, y, r / 30, t):
            a.form('-29,-6 -18,-25 8,-30 27,-14 30,9 14,28 -12,28 -28,14', rock, 9, ink=2.2, inner=lambda: (a.flat('-20,-12 -6,-24 8,-18 -6,-6', 'snow', .7), a.line('6,-8 14,4 8,20', [1, 3, 1], '#5a5a80')))
    with a.at(150, 262, 1, -14):                                               # the arm is at the end of its throw
        a.form(ribbon('0,60 0,-40 4,-160', [26, 22, 17]), '#c88a4a', 5, ink=2, inner=lambda: a.hatch(30, (-14, -170, 18, 60), 90, 50, 2.2, [tone('clay', .4), tone('clay', -.4)], .5))
        for y in (-20, -64, -108):
            a.form(box(-14, y, 30, 11, 3), 'gold', 3, ink=1.5)
        a.form('-34,-172! -20,-150 8,-146 34,-154 46,-180! 30,-170 4,-164 -18,-166', 'bark', 5, ink=2)
    for q, w in ((0, 9), (16, 5), (-16, 5)):
        a.flat(ribbon([(112, 72 + q * .6), (150, 56 + q), (206, 78 + q)], [.5, w, w]), 'cream', .75)
    boulder(232, 98, 36, 20)
    plate(a, '116,178! 184,178! 250,352! 50,352!', '#3fa8a0', 17, [(128, 192), (172, 192), (74, 338), (226, 338)], inner=lambda: stamp(a, 118, 330, 13))
    lens(a, 150, 240, 36, 'ember', lid=.24)
    for x in (66, 234):
        a.form(ellipse(x, 360, 42, n=20), '#c88a4a', 8, ink=2.2, inner=lambda x=x: (
            a.flat(ellipse(x, 360, 28, n=16), '#3a2a4a'), [a.flat(bar((x - 34 * math.cos(t), 360 - 34 * math.sin(t)), (x + 34 * math.cos(t), 360 + 34 * math.sin(t)), 8), '#c88a4a') for t in (.3, 1.35, 2.4)]))
        a.form(ellipse(x, 360, 11), 'gold', 3, ink=1.6)
    for x, y, r, t in ((126, 386, 21, 0), (170, 388, 19, 80), (148, 356, 18, 30)):
        boulder(x, y, r, t)
    embers(a, 10)


@card('m_0035', 'fire', 9)
def _(a):
    """Carries the charge to where it was ordered. The order was never changed."""
    works(a, ('#6a3a4a', 'ember', '#4a2a38'))
    a.shadow(150, 394, 200)
    with a.bend(150, (390, 0), (300, 9), (200, -9)):
        for s in (-1, 1):
            pipe(a, [(150 + s * 36, 330), (150 + s * 58, 356), (150 + s * 50, 388)], 18, IRON)
            plate(a, box(150 + s * 54 - 24, 380, 48, 15, 6), IRON, 4)
            pipe(a, [(150 + s * 66, 250), (150 + s * 108, 262), (150 + s * 96, 214)], 17, IRON)
            plate(a, box(150 + s * 96 - 15, 194, 30, 24, 7), 'gold', 4)
        for i, x in enumerate((-50, -17, 17, 50)):                             # what it carries
            a.form(box(150 + x - 15, 110 - abs(x) * .2, 30, 84, 6), 'crimson', 6, ink=1.8, inner=lambda x=x: a.flat(box(150 + x - 18, 130, 36, 14, 0), 'cream'))
            a.form(ribbon([(150 + x, 110), (150 + x * .7, 86), (152, 70)], [4, 4, 4]), 'paper', 1.5, ink=1)
        a.form(ribbon('78,168 150,178 222,168', [17, 19, 17]), 'bark', 4)
        plate(a, '82,184! 218,184! 226,262 200,340 100,340 74,262', '#c8503a', 19, [(94, 198), (206, 198), (108, 324), (192, 324)], inner=lambda: [a.flat([(60 + i * 34, 300, True), (78 + i * 34, 300, True), (64 + i * 34, 344, True), (46 + i * 34, 344, True)], 'sun', .85) for i in range(6)])
        lens(a, 150, 242, 34, 'sun')
        for s in (-1, 1):
            a.form(ribbon([(150 + s * 14, 204), (150 + s * 34, 192), (150 + s * 52, 198)], [3, 8, 2]), IRON, 2, ink=1)
    a.sparkle(152, 66, 30, 'sun')
    sparks(a, 152, 66, 34, (-3.1, 3.1), (14, 56))


@card('m_0054', 'fire', 11)
def _(a):
    """The ground opens where it bites; somebody has to stand elsewhere."""
    ridge(a, '#3a1a4a', '#b85a4a', '#ffd09a', '#5a3048')
    a.glow(130, 380, 180, 'ember', .9)
    for p, w in (('-20,352 60,372 120,350 190,380 320,360', 16), ('120,352 110,400 130,440', 13), ('200,378 230,410 220,440', 10)):
        q = [(x, y, True) for x, y, _ in pts(p)]
        a.flat(ribbon(q, [w + 8] * 3, 40), '#2a1030')
        a.flat(ribbon(q, [w * .5] * 3, 40), a.grad('sun', 'ember'))
    c = '#9a5a4a'
    with a.bend(150, (420, 0), (300, -10), (190, 12)):
        serpent(a, [(160, 200), (214, 250), (232, 330), (220, 450)], [90, 124, 140, 150], c, '#ffd8a8', '#5a3a5a')
        for x, y, t in ((108, 330, -20), (196, 340, 10)):
            with a.at(x, y, 1, t):
                a.form([ribbon('50,-30 10,-14 0,20', [44, 40, 34], 12)], tone(c, -.08), 7)
                for q in (-14, 0, 14):
                    a.form([(q - 6, 18, True), (q + 7, 18, True), (q - 3, 44, True)], 'cream', 2, ink=1.2)
    with a.at(136, 204, 1.52, -22):
        drake_head(a, c, '#ffd8a8', '#5a3a5a', 'sun', True)
    for x, y, s, t in ((40, 300, 1.2, 20), (70, 270, .8, -30), (250, 320, 1, 50), (274, 290, .7, 10), (24, 256, .6, 0)):
        with a.at(x, y, s, t):
            a.form('-15,-9! 4,-16! 16,-2! 8,13! -11,12!', '#7a5068', 4, ink=1.4)
    embers(a, 26)


@card('m_0055', 'night', 13)
def _(a):
    """You see it, then you count, then it hits you."""
    ridge(a, '#101448', '#34409a', '#a0a0e8', '#2a2c68')
    for x, y, w, s in ((80, 70, 260, 2), (240, 60, 220, 4)):
        cloud(a, x, y, w, 4, '#4a4a90', .95, s)
    c = '#e8e070'
    crack(a, [(200, 60), (236, 130), (204, 170), (250, 250)], 8, 'sun')
    with a.bend(150, (400, 0), (280, 12), (180, -10)):
        serpent(a, [(150, 190), (212, 220), (226, 280), (150, 312), (96, 350), (150, 392), (250, 380)], [56, 70, 72, 66, 56, 42, 6], c, '#fffbe0', '#4a5ad0', fin=1.9)
    with a.at(138, 186, 1.3, 4):
        drake_head(a, c, '#fffbe0', '#4a5ad0', 'aqua', False)
    a.glow(52, 210, 60, 'sun', .95)
    crack(a, [(66, 206), (34, 214), (44, 240), (-10, 256)], 9, 'sun')
    a.flat(star(58, 208, 24, 8, .4), 'snow')
    rain(a, 30, 'mist', op=.5)


@card('m_0015', 'night', 15)
def _(a):
    """One more will fit. It has been saying so since autumn."""
    night_wood(a, hue='blue')
    c = '#d8803c'
    a.glow(140, 210, 150, 'sun', .6)
    a.shadow(150, 392, 200)
    a.form(plume('170,378 226,376 246,300 232,226 224,150 246,100 280,112', [26, 58, 80, 84, 76, 52, .5], 5, .3, .16, 6), c, 16,
           inner=lambda: (fur(a, c, (170, 60, 320, 400), -75, 130, 30), a.flat(ribbon('186,378 230,366 240,300 226,226 220,150 246,108', [2, 20, 34, 34, 28, 4], 20), tone(c, .4), .7)))
    with a.bend(150, (400, 0), (300, -6), (200, 7)):
        sit(a, c, '#fff0d0', None, at=(146, 252), wide=1)
    a.form(ribbon('176,262 208,276 196,300', [34, 30, 22]), c, 5)
    a.form(ellipse(192, 302, 14, 12), tone(c, .4), 4)
    with a.at(144, 186, 1.2, -5):
        squirrel(a, c, -5, look=(-.5, .5))
    a.glow(62, 268, 60, 'sun', .95)                                           # the last one, and the paw that will make it fit
    a.form(ribbon('108,274 74,300 64,286', [34, 30, 22]), tone(c, .05), 5)
    a.form(ellipse(60, 262, 17), 'sun', 4, ink=1.2, fill=a.grad('#ffffff', 'sun', angle=70))
    a.form(ellipse(60, 284, 17, 12), tone(c, .4), 4)
    grass(a, 'teal', 50, 26)
    a.motes(14, (20, 90, 280, 390), 'sun')


@card('m_0016', 'leaf', 17)
def _(a):
    """Something was lying here a moment ago."""
    night_wood(a, 'lime', hue='gold')
    c, mud = '#c88a50', '#5a3a34'
    a.form(ellipse(160, 384, 150, 24, 16), mud, 6, inner=lambda: a.line('20,380 150,374 300,384', [1, 4, 1], '#a87a5a', .7))
    with a.bend(150, (400, 0), (300, 4), (200, -4)):
        stand(a, c, None, mud, '80,-24 98,-40 88,-54 102,-62', (9, 7, 4), 1.24, .66, (186, 300), 0, lambda: (
            [a.flat(ribbon([(-96, -34 + i * 17), (0, -46 + i * 19), (100, -26 + i * 15)], [4, 11, 4]), '#fbe2ae', .95) for i in range(4)],
            a.flat('-110,40 -60,22 -20,36 20,20 60,34 110,16 110,90 -110,90', mud)), .5)
    with a.at(112, 246, 1.14, -9):
        boar(a, c, side=-7, mud=mud, look=(-.2, -.7), mouth='open', iris='leaf')
        a.form([(-19, 62), (-20, 34), (-16, 12), (-4, 8), (4, 20), (4, 62)], 'rose', 4, ink=1.4, inner=lambda: a.line([(-8, 20), (-8, 60)], [1, 2], '#b8405a'))
        for s in (-1, 1):
            for i in (0, 1):
                a.flat(ellipse(s * 56 + i * 7, -44 + i * 19, 7, 5), mud)
    with a.at(46, 378, 1, -24):                                               # a sandal, what is left of it
        a.form('-34,-6 0,-13 18,-10! 14,-2! 22,3! 14,9! -20,12 -36,6', 'gold', 4, ink=1.6)
        a.line([(-22, 2), (-4, -10), (10, 2)], [3, 4, 3], 'crimson')
    for x, y, r in ((30, 336, 7), (262, 350, 8), (284, 326, 5), (20, 300, 4), (244, 372, 6)):
        a.form(ellipse(x, y, r, r * .8, 8), mud, 2, ink=1)
    grass(a, 'moss', 40, 24)


@card('m_0036', 'night', 19)
def _(a):
    """Its shift ended with the light. The light comes on again."""
    works(a, ('#34406e', 'ember', '#232a50'))
    a.shadow(150, 392, 250)
    for s in (-1, 1):
        plate(a, box(150 + s * 58 - 30, 356, 60, 34, 10), IRON, 6)
    with a.at(74, 168, 1, 5):
        lantern(a, 0, 0, 31, 'ember')
    a.line([(76, 110), (78, 124), (77, 134)], [3, 3, 3], 'ink')
    with a.bend(150, (390, 0), (300, -7), (180, -4)):
        pipe(a, [(236, 276), (282, 300), (270, 356)], 24, IRON, 4)
        plate(a, box(250, 346, 42, 26, 8), 'gold', 5)
        plate(a, '52,236! 100,196 200,192 250,232! 264,300 244,370 56,370 36,300', '#6a78a8', 24, [(66, 246), (236, 242), (60, 350), (240, 350)], inner=lambda: (stamp(a, 96, 346, 15), a.flat(ellipse(228, 330, 46, 30), '#2a2a50', .4, blur=6)))
        plate(a, box(136, 168, 36, 34, 5), RUST, 6)
        lens(a, 106, 272, 33, 'ember', lid=.2)                                 # one opens
        a.form(ellipse(200, 272, 40, n=16), 'gold', 8, ink=1.6, shade='#8a5a4a')  # one sleeps on
        a.form(ellipse(200, 272, 31, n=16), '#58669a', 7, ink=1.2)
        a.line([(170, 274), (200, 288), (230, 274)], [1, 6, 1], 'ink')
        for x in (182, 200, 218):
            a.line([(x, 284), (x + (x - 200) * .2, 294)], [4, 1.4], 'ink')
    pipe(a, [(52, 290), (18, 226), (24, 130), (70, 102)], 22, IRON, 6)
    plate(a, box(56, 88, 42, 26, 8), 'gold', 5)
    snore(a, ((222, 142, 14), (246, 112, 19)))
    embers(a, 14)


@card('m_0037', 'day', 21)
def _(a):
    """Straight. Straighter. Good. Now everybody feels taller."""
    works(a, ('#2f6a78', 'sun', '#24485a'))
    a.shadow(150, 394, 230)
    for i, (x, h, c) in enumerate(((38, 44, 'clay'), (78, 60, '#c8a06a'), (224, 60, '#c8a06a'), (264, 44, 'clay'))):     # it has lined up the screws
        a.form(ribbon([(x, 388), (x, 388 - h)], [17, 17]), c, 4, ink=1.6, inner=lambda x=x: [a.line([(x - 10, y), (x + 10, y - 5)], [2, 2], '#6a4a3a') for y in range(336, 390, 8)])
        a.form([(x - 18, 388 - h, True), (x - 10, 374 - h), (x + 10, 374 - h), (x + 18, 388 - h, True), (x + 16, 396 - h), (x - 16, 396 - h)], c, 4, ink=1.6)
        for q in (-6, 6):
            a.flat(ellipse(x + q, 387 - h, 3), 'ink')
    for x in (122, 178):
        gear(a, x, 372, 23, IRON, 9)
    plate(a, '98,336! 202,336! 194,366! 106,366!', RUST, 8, [(110, 350), (190, 350)])
    for s, t in ((-1, -4), (1, 7)):
        with a.at(150 + s * 80, 196, 1, t):
            a.form(ribbon('0,54 0,-92', [7, 6]), 'bark', 2, ink=1.6)
            a.form([(0, -92, True), (s * 26, -100), (s * 52, -84, True), (s * 46, -58), (s * 54, -36, True), (s * 26, -50), (0, -40, True)], 'crimson' if s < 0 else 'cream', 7, ink=1.8,
                   inner=lambda s=s: a.flat(star(s * 26, -70, 15, 5, .5), 'cream' if s < 0 else 'crimson'))
        pipe(a, [(150 + s * 20, 250), (150 + s * 66, 250), (150 + s * 80, 214)], 17, IRON, 3)
        plate(a, box(150 + s * 80 - 13, 196, 26, 22, 6), 'gold', 4)
    a.form(box(126, 96, 48, 244, 5), '#f6e8b8', 9, ink=2, inner=lambda: [a.flat(bar((126, 212 + i * 11), (146 + (i % 5 == 0) * 12, 212 + i * 11), 3), '#3a5a6a') for i in range(12)])
    plate(a, '104,110! 196,110! 200,196! 100,196!', '#3a9a92', 12, [(112, 120), (188, 120), (110, 186), (190, 186)], inner=lambda: stamp(a, 124, 184, 16, s=.7))
    lens(a, 150, 148, 25, 'lime')
    plate(a, '94,92! 206,92! 200,112! 100,112!', 'gold', 5)
    a.sparkle(150, 84, 15, 'cream')


@card('m_0056', 'snow', 23)
def _(a):
    """The first drop only makes the dent."""
    ridge(a, '#2f2478', '#7a6ad8', '#e8d8ff', '#4a3f98')
    for x, w, h in ((34, 15, 66), (270, 16, 78)):
        a.form([(x - w, 76, True), (x + w, 76, True), (x, 76 + h, True)], '#d8e8ff', 4, fill=a.grad('#ffffff', '#a8c0f8', angle=70))
    a.glow(150, 190, 150, 'aqua', .7)
    a.shadow(150, 402, 260)
    for y, h, c in ((378, 34, '#8a1f38'), (368, 34, 'crimson')):                        # a shield that trusted its maker
        a.form(ellipse(150, y, 122, h, 22), c, 9, ink=2.2)
    a.form(ellipse(150, 368, 122, 34, 22), 'gold', 7, ink=2)
    a.form(ellipse(150, 367, 106, 27, 22), 'crimson', 7, ink=1.8, inner=lambda: [a.flat([(150 + r * math.cos(i * .628) * 1.0, 367 + r * .27 * math.sin(i * .628), True) for i in range(10) for r in ((74, 34)[i % 2],)], 'sun')])
    for p in ('150,366 112,356 78,362 34,350', '150,366 190,360 214,370 264,360', '150,366 134,380 138,392 120,402', '150,366 176,378 182,390 204,398'):
        a.line([(x, y, True) for x, y, _ in pts(p)], [9, 6, 5, 2], '#2a1038')
    for x, w, h in ((82, 26, 118), (220, 24, 104), (112, 20, 70), (190, 20, 76)):          # the brood round its root
        a.form([(x - w, 60, True), (x + w, 60, True), (x + w * .5, 60 + h * .5), (x, 60 + h, True), (x - w * .5, 60 + h * .5)], '#8aa8f8', 6, ink=1.8, fill=a.grad('#e8f4ff', '#8aa8f8', angle=70))
    fang = [(80, 40, True), (220, 40, True), (214, 140), (194, 216), (168, 290), (150, 362, True), (132, 290), (106, 216), (86, 140)]

    def ice():
        a.flat([(86, 50), (116, 50), (114, 170), (146, 330), (120, 260), (86, 140)], '#ffffff', .75)
        a.flat([(216, 50), (192, 60), (180, 180), (152, 340), (190, 230), (230, 120)], '#7a6ae0', .45)
        for p in ('150,60 158,90 146,116', '172,260 162,286 164,300'):
            a.line(p, [.6, 3, .6], '#ffffff', .9)
    a.form(fang, '#c8e4ff', 13, ink=2.2, fill=a.grad('#ffffff', '#b8e0ff', '#8aa8f8', angle=80), inner=ice, line='#3a3f98')
    for s in (-1, 1):
        a.glow(150 + s * 28, 166, 30, 'violet', .6)
        eye(a, 150 + s * 28, 168, 18, 17, 'violet', tilt=-s * 12, mirror=s < 0, lid=.16, slit=True, look=(0, .6))
        a.form([(150 + s * 6, 160, True), (150 + s * 28, 140), (150 + s * 58, 132, True), (150 + s * 38, 154)], '#6a7ae8', 3, ink=1.6)
        a.flat(ellipse(150 + s * 9, 200, 3.4, 4.6), '#3a3f98')
    a.form('116,214! 150,222 184,214! 174,246 150,258 126,246', '#2a1c60', 3, ink=1.8)
    for x, y, h in ((128, 217, 15), (142, 220, 11), (158, 220, 11), (172, 217, 15)):
        a.form([(x - 6, y, True), (x + 6, y, True), (x, y + h, True)], 'snow', 1.5, ink=1)
    a.form('-20,-20! 320,-20! 320,84! 262,70! 204,88! 150,74! 96,88! 38,70! -20,84!', '#7a5ac0', 12, inner=lambda: [a.flat(ellipse(a.r.uniform(0, 300), a.r.uniform(0, 70), 8, 5), tone('violet', .4), .5) for _ in range(26)])
    impact(a, 150, 362, 30, '#dff4ff', 9, .2)
    for x, y, t in ((60, 318, 10), (92, 300, 50), (214, 304, 20), (246, 326, 70)):
        with a.at(x, y, 1, t):
            a.form('-11,-6! 8,-10! 12,6! -4,11!', 'crimson', 3, ink=1.6)
    snowfall(a, 26)


@card('m_0057', 'dusk', 25)
def _(a):
    """It has no teeth of its own. The trees lent some."""
    ridge(a, '#4a2a58', '#c8684a', '#ffc98a', '#5a3a5a')
    a.flat(ellipse(66, 92, 40), '#fff0c8', .9)
    for i, (y, w) in enumerate(((250, 54), (300, 70), (346, 60), (388, 44))):  # the body is only where the wind turns
        a.form(ribbon([(150 - i * 20, y - 40), (240, y - 34), (290, y), (220, y + 22), (100 - i * 14, y + 10 + i * 4), (10 - i * 10, y + 26)], [6, w, w * .8, w * .6, w * .4, .5], 30), mix('#b8bcd0', '#6a6e92', i / 4), 9, ink=1.6,
               inner=lambda y=y, i=i: [a.line([(120, y - 46 + k * 9), (230, y - 40 + k * 9), (280, y + k * 4), (120, y + 16 + k * 5)], [1, 3, 3, 1], '#e8ecf8', .55) for k in range(4)])
    with a.at(152, 204, 1.3, -6):
        gale(a)
    for i in range(22):
        with a.at(a.r.uniform(10, 290), a.r.uniform(*((290, 400) if i % 3 else (70, 126))), a.r.uniform(.8, 1.4), a.r.uniform(0, 360)):
            a.form('-9,0! 0,-5 9,0! 0,5', a.r.choice(('amber', 'crimson', 'sun')), 1.5, ink=.9)
