"""Late arrivals of the three bands."""
from cards_dragons import *
from cards_forest import *
from cards_machines import *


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
    """Was told to pass the bricks along. It was not told to whom."""
    works(a, ('#4a5a6a', 'amber', '#2f4050'))
    a.shadow(160, 392, 230)
    for x in (84, 224):
        gear(a, x, 356, 42, IRON, 11, 9)
    plate(a, '70,262! 236,262! 250,340 60,340', RUST, 13, [(82, 276), (224, 276), (78, 326), (232, 326)], inner=lambda: stamp(a, 120, 316, 13))
    with a.bend(150, (340, 0), (270, 4), (180, -12), (90, -20)):
        pipe(a, [(150, 270), (156, 200), (140, 150)], 30, IRON, 3)
        plate(a, '96,120! 200,110! 214,190 186,222 112,222 88,186', '#5a9a92', 13, [(108, 134), (190, 128)])
        lens(a, 150, 170, 31, 'ember', lid=.3)
    with a.at(196, 170, 1, 22):                                               # the arm is at the end of its throw
        pipe(a, [(0, 60), (30, 0), (-6, -86)], 20, IRON, 4)
        plate(a, '-42,-100! 30,-100! 20,-76 -30,-76', 'gold', 5)
    with a.at(86, 74, 1, -26):
        plate(a, box(-32, -20, 64, 40, 4), '#c85a4a', 7)
    for q in (0, 16, -16):
        a.line([(190, 100 + q), (150, 80 + q), (122, 80 + q * .6)], [.4, 4, .4], 'cream', .7)
    embers(a, 12)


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
