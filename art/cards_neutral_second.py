"""More cards that belong to everyone: guards, warm baths, slow poison and long stories. Steel and warm lamp light lead."""
from birds import *
from folk import *
from gear import *
from scenes import *


@card('c_0017', 'dusk', 3)
def _(a):
    """He felt it coming since noon."""
    village(a, '#3a5a9a', '#8a90cc', '#ffc890', '#4a5488', ground='#4a5484', moon=(60, 60, 110, 'cream'))
    look = dict(hair='bowl', hair_c='#3a2f4a')
    hair_back(a, (112, 172), 12, .92, **look)
    a.shadow(100, 400, 210)
    skin(a, [ribbon([(170, 262), (212, 296), (186, 336)], [44, 42, 32], 14), ellipse(184, 338, 18, 17)], 6)
    for p in ([(62, 340), (36, 372), (40, 402)], [(142, 340), (166, 372), (160, 402)]):
        skin(a, [ribbon(p, [60, 56, 40], 14), ellipse(p[-1][0] + 6, 402, 28, 11)], 8)
    skin(a, [ellipse(102, 296, 90, 80, 16), ellipse(104, 250, 70, 40)], 19, lambda: (
        [a.line([(104 + q * 12, 262), (104 + q * 36, 274), (104 + q * 58, 258)], [.6, 3.4, .6], '#c87868', .8) for q in (-1, 1)], a.flat(ellipse(106, 316, 4, 6), '#b8605a')))
    a.form([(14, 318, True), (60, 340), (106, 344), (152, 338), (192, 314, True), (188, 344), (146, 362), (140, 410, True), (66, 410, True), (62, 364), (20, 346)], '#2f6ad0', 9, ink=1.9, inner=lambda: (
        a.flat(ribbon([(10, 326), (104, 354), (196, 322)], [6, 6, 6]), 'gold'), a.flat(star(103, 380, 17, 4, .38), 'gold')))
    skin(a, [ribbon([(38, 262), (14, 304), (46, 338)], [46, 44, 32], 14), ellipse(48, 340, 18, 17), ellipse(38, 262, 23)], 6)
    head(a, (112, 172), 12, .92, iris='clay', mouth='shout', lid='pain', lift=(-3, 4), shape='square', hat=lambda a: a.form([ribbon('-16,-78 -12,-104 20,-112', [20, 26, 18]), ellipse(20, -112, 9)], '#3a2f4a', 4), **look)
    for p, w in (([(128, 208), (190, 182), (250, 146), (320, 124)], (4, 24, 30, 14)), ([(128, 212), (196, 214), (256, 208), (320, 200)], (6, 34, 44, 26)), ([(126, 216), (190, 244), (250, 270), (320, 282)], (4, 24, 34, 18))):
        a.flat(ribbon(p, list(w), 18), 'snow', .82)
    for x, y, q in ((232, 166, -1), (240, 262, 1)):
        a.flat(ribbon([(x - 60, y + q * 8), (x, y), (x + 22, y - q * 16), (x + 6, y - q * 28), (x - 6, y - q * 16)], [2, 8, 8, 6, .5], 24), 'snow')
    a.flat(ribbon([(130, 30), (220, 52), (320, 50)], [3, 3, 3]), '#2a2a5a')
    for x, y, t, c in ((178, 43, -34, 'ember'), (220, 51, -50, 'amber'), (262, 53, -66, 'rose')):
        with a.at(x, y, 1, t):
            a.flat(bar((0, 0), (0, 18), 2), '#2a2a5a')
            lantern(a, 0, 38, 17, c)
    for x, y, k in ((176, 196, 1), (206, 184, 1.2), (250, 162, 1.4), (286, 146, 1), (190, 222, .9), (232, 208, 1.2), (276, 206, 1.4), (198, 250, 1), (244, 274, 1.2), (284, 268, 1)):
        a.form([(x - 9 * k, y, True), (x + 2, y - 4 * k), (x + 7 * k, y), (x + 2, y + 4 * k)], '#c8f0ff', 2, ink=1.2, line='#3a6ab0')


@card('c_0018', 'day', 5)
def _(a):
    """There is a lion in that stone. It is in no hurry either."""
    peaks(a, '#7aa8d8', '#b8d8ec', '#fff0cc', '#a0b4d0', '#a8a890', 344, (240, 70, 170, 'cream'))
    o = '#e0a850'
    a.shadow(150, 402, 290)
    a.form([(26, 300, True), (60, 280), (250, 278, True), (276, 300, True), (282, 404, True), (20, 404, True)], o, 16, ink=2, inner=lambda: (
        a.hatch(60, (20, 280, 290, 410), 10, 40, 3, [tone(o, .4), tone(o, -.3)], .45), [a.line([(x, 404), (x + 4, 330), (x + 26, 306)], [1, 2.4, 1], tone(o, -.35), .5) for x in (34, 58)]))
    with a.at(224, 352, .62, 3):                                               # half a lion has come out so far
        a.form(tufts(ellipse(0, 0, 72, 66, 14), 18, 10, .5, 4, (.1, .9)), tone(o, .16), 9, ink=2)
        a.form(both('0,-40 34,-34 48,0 34,36 0,44'), tone(o, .3), 7, ink=2)
        for q in (-1, 1):
            a.line([(q * 12, -6), (q * 22, -12), (q * 32, -6)], [1, 5, 1], tone(o, -.6))
        a.line([(-14, 22), (0, 16), (14, 22)], [1, 5, 1], tone(o, -.6))
        a.form('-10,2! 10,2! 0,12', tone(o, -.2), 2, ink=1.4)
    look = dict(hair='short', hair_c='#8a8a9a')
    a.complexion = 'tan'
    bow = dict(spine=((560, 0), (430, -4), (320, 2), (230, 10), (160, 14)))
    with a.clip('-20,-20! 320,-20! 320,304! -20,304!'), in_card(a, 132, 158, .86, **bow):
        hair_back(a, **look)
        kimono(a, '#5f7aa8', 'cream', 'cream', 'bark', 14)
    for x, q in ((166, 1), (92, -1)):                                              # knees, and feet that do not reach the ground
        a.form([ribbon([(x - q * 6, 290), (x, 306), (x + 4, 366)], [58, 58, 38], 14), ellipse(x - 1, 302, 30, 26)], '#4a5a88', 9, ink=1.9)
        skin(a, ellipse(x + 8, 376, 18, 12), 4)
        a.form(box(x - 12, 381, 46, 9, 4), '#e8c478', 2.5, ink=1.6)
    with a.at(238, 284, .78, 86):
        great_hammer(a, 1, 'steel', 'gold', star_c=None, head=(46, 34), shaft=210)
    with in_card(a, 132, 158, .86, **bow):
        arm(a, (144, 270), (98, 340), (150, 318), 0, '#5f7aa8', 'cream', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, 96, 1.1))
        head(a, turn=9, iris='iron', mouth='calm', lid=('half', 'half'), lift=2, shape='square', hat=lambda a: brow_cloth(a, 'cream'), **look)
        arm(a, (250, 268), (276, 360), (222, 236), 0, '#5f7aa8', 'cream', None, .95, hand=lambda a, x, y, *_: hold(a, x, y, -74, 1.1))
    a.complexion = 'fair'
    for x, y, r in ((36, 398, 9), (54, 404, 6), (268, 410, 8)):
        a.form([(x + r * math.cos(i * 1.26), y + r * .7 * math.sin(i * 1.26), True) for i in range(5)], o, 2, ink=1.3)


def axe(a, s=1):
    """Grip at 0,0, its head up the handle, the edge to the left."""
    with a.at(0, 0, s):
        a.form(ribbon('4,60 0,0 -4,-104', [12, 11, 11]), 'bark', 3, ink=1.6)
        a.form('8,-112! -16,-116 -46,-130! -54,-100 -42,-66! -16,-84 8,-86!', 'steel', 6, ink=1.8, inner=lambda: a.flat('-60,-140 -38,-130 -44,-100 -34,-62 -60,-60', tone('steel', .8), .9))


@card('c_0019', 'leaf', 7)
def _(a):
    """Day forty. The tree has not noticed."""
    wood(a, '#3f6a8a', '#a8d0b8', '#4a6a7a', '#4a7a66', 'sun', 4, 372)
    b = '#a8705a'
    a.form('128,-40! 136,120 122,260 96,372 84,440! 340,440! 340,-40!', b, 28, ink=2.2, inner=lambda: [
        a.line([(x + a.r.uniform(-6, 6), -20), (x + 4, 140), (x - 4, 280), (x - (240 - x) * .3, 430)], [2, a.r.uniform(5, 9), 6, 2], tone(b, k), .75) for x, k in ((150, -.35), (170, .25), (192, -.3), (214, -.4), (236, .22), (258, -.3), (280, -.35), (300, .2))])
    a.flat(ellipse(232, 130, 30, 42), tone(b, -.45))
    a.flat(ellipse(235, 134, 22, 33), tone(b, -.6))
    a.form('121,250! 164,282! 110,308!', '#ffe0a8', 4, ink=1.8)                     # so far
    for x, y, t in ((112, 330, 20), (96, 352, -30), (130, 350, 60), (120, 378, 10)):
        with a.at(x, y, 1, t):
            a.form([(-9, -3, True), (7, -5, True), (9, 3, True), (-7, 5, True)], '#ffe0a8', 2, ink=1.3)
    look = dict(hair='spiky', hair_c='#5a3a3a')
    a.complexion = 'tan'
    with in_card(a, 64, 244, .7, -4, spine=((560, 0), (430, 8), (320, 2), (230, -10), (160, -16))):
        hair_back(a, turn=-18, **look)

        kimono(a, '#5f8ac0', 'cream', 'cream', 'bark', 10)
        head(a, turn=-18, iris='ember', mouth='grit', lift=(-6, -5), hat=lambda a: brow_cloth(a, 'crimson'), **look)
        arm(a, (146, 270), (84, 336), (136, 372), 0, '#5f8ac0', 'cream', None, 1)

        def chops():
            with a.at(0, 0, 1, 0, True):
                axe(a, .8)
        arm(a, (250, 268), (300, 350), (246, 322), 0, '#5f8ac0', 'cream', None, .95, hand=lambda a, x, y, *_: hold(a, x, y, 40, 1.15, chops))
    a.complexion = 'fair'
    a.motes(14, (10, 80, 140, 360), 'sun')
    grass(a, 'moss', 40, 26)


@card('c_0020', 'fire', 9)
def _(a):
    """One more button, and everybody is warm by morning."""
    room(a, '#b8683a', '#8a4a3a', (212, 330, 230, 'sun'), 366, shelves=False)
    a.form(bar((-20, 74), (320, 82), 24), '#8a5038', 7, ink=1.8, inner=lambda: a.hatch(40, (-10, 60, 310, 96), 2, 60, 3, [tone('clay', .2), tone('bark', -.3)], .5))
    b = '#7f5ac8'
    for x, h in ((236, 70), (268, 44)):                                           # candles
        a.glow(x, 366 - h - 16, 80, 'sun', .8)
        a.form(box(x - 11, 372 - h, 22, h, 5), 'cream', 5, ink=1.6)
        flame(a, x, 372 - h, 34, 'amber')
    with a.at(128, 206, 1.04, 180):
        for q in (-1, 1):
            a.form([ribbon([(q * 17, 70), (q * 17, 112)], [12, 11])] + [ribbon([(q * 17 + t, 108), (q * 17 + t * 1.4, 124), (q * 17 + t, 132)], [8, 8, 3]) for t in (-8, 0, 8)], tone(b, -.35), 3, ink=1.7)
        for _ in a.sides():
            a.form([(24, 0, True), (60, -10), (92, 6), (104, 58, True), (84, 52), (78, 96, True), (56, 78), (36, 106, True), (20, 76)], tone(b, -.22), 9, ink=1.9, inner=lambda: [a.line([(88, 4), (x, y)], [4, 2], tone(b, .1), .9) for x, y in ((104, 58), (78, 96), (36, 106))])
        a.form(ellipse(0, 44, 46, 52, 12), b, 12, ink=1.9, inner=lambda: (fur(a, b, (-50, -10, 50, 100), 90, 60), a.flat(ellipse(0, 40, 26, 38), '#c8a8f0')))
        with a.at(0, -32, 1.04, 4):
            mug(a, b, 'mouse', muzzle='#c8a8f0', ear='wide', inside='#f0a8c8', iris='sun', nose='ink', eye_at=(0, 27, 14, 16), mouth='smile', lid=.24, snout=(28, 24, 17), look=(.1, -.9))
            for q in (-1, 1):
                a.raw('<path d="%s" fill="#ffffff" fill-opacity=".14" stroke="#f0b93a" stroke-width="%.1f"/>' % (a.d(ellipse(q * 27, 0, 20, 20, 14)), 3.4 * a.k))
            a.line([(-8, 0), (0, -4), (8, 0)], [3, 3, 3], 'gold')
    a.flat(ribbon([(176, 322), (214, 286), (250, 306), (236, 348), (190, 356), (150, 384), (60, 394), (34, 380)], [3.6] * 3, 60), 'crimson')
    a.form([(46, 312, True), (82, 306), (124, 314, True), (122, 346), (150, 370), (152, 394), (120, 402), (84, 384), (52, 352)], '#3a78d0', 8, ink=1.9, inner=lambda: (   # a sock
        a.flat('40,300 130,300 130,324 40,322', 'cream'), [a.flat(ellipse(x, y, 5), 'cream', .9) for x, y in ((70, 340), (96, 336), (92, 360), (118, 358), (136, 384))], [a.line([(x - 5, 376 - x * .1), (x + 5, 386 - x * .1)], 3, 'crimson') for x in (96, 106, 116, 126)]))
    for x, y, s in ((56, 314, 1), (180, 318, -1)):                                  # thumbs of the wings
        a.form([ribbon([(128 - s * 56, 194), (128 - s * 106, 238), (x - s * 18, 290), (x, y)], [18, 18, 16, 15], 20), ellipse(x, y, 11, 10)], tone(b, .12), 5, ink=1.8)
    with a.at(182, 314, 1, 208):
        a.form([(-3, 26), (-3, -24), (0, -46, True), (3, -24), (3, 26)], 'snow', 2, ink=1.4)


@card('c_0021', 'day', 11)
def _(a):
    """Three days in the hot spring. The letters are fine. They are very soft."""
    peaks(a, '#4a8ac8', '#a8d4ec', '#fff4d8', '#94acd4', '#8a9ab8', 356, (240, 66, 170, 'cream'))
    land(a, 374, '#c8b08a', '#8a7a7a', 2, 6)
    for p, w, o in (([(150, 128), (96, 84), (40, 110), (-30, 74)], (14, 44, 52, 40), .9), ([(146, 136), (90, 130), (50, 168), (-30, 150)], (10, 34, 44, 40), .8), ([(152, 120), (120, 70), (70, 56), (-30, 22)], (10, 30, 34, 26), .75)):
        a.flat(ribbon(p, list(w), 24), '#ffb0c4', o, blur=3)
        a.flat(ribbon([(x, y - 3) for x, y in p], [v * .45 for v in w], 24), '#ffe0e6', o, blur=2)
    look = dict(hair='short', hair_c='#3a3a5a')
    a.complexion = 'tan'
    a.shadow(150, 402, 170)
    with in_card(a, 164, 172, .78, 0, spine=((560, 0), (430, 0), (400, 4), (300, 12), (160, 14))):
        def leg(p, foot, k=1):
            skin(a, [ribbon(p, [54 * k, 42 * k, 34 * k, 26 * k], 16)], 6)
            with a.at(*p[-1], 1, foot):
                skin(a, [[(-12, -10), (12, -10), (34, 6), (32, 15), (-14, 15)]], 3)
                a.form([(-16, 12, True), (36, 12, True), (36, 20), (-16, 20)], '#e8c478', 2, ink=1.5)
                a.form(ribbon('-12,-4 4,-2 18,8', [6, 6, 5]), 'crimson', 1.5, ink=1.2)
        leg([(176, 396), (146, 440), (104, 446), (62, 420)], 96, .94)

        def letters():
            a.form(ribbon('0,70 0,0 0,-96', [9, 9, 9]), 'leaf', 2, ink=1.5)
            a.form([(-42, -132, True), (38, -140, True), (44, -86, True), (-36, -78, True)], '#fffaf0', 6, ink=1.8, line='#6a4a5a', inner=lambda: (a.line([(-42, -132), (0, -104), (38, -140)], [2.6, 3, 2.6], '#b89a9a'), a.flat(ellipse(1, -106, 9), 'crimson')))
            a.form([ribbon('-4,-70 -7,-92 -5,-112', [7, 6, 3]), ribbon('5,-70 8,-92 6,-112', [7, 6, 3])], 'leaf', 2, ink=1.5)
        arm(a, (250, 268), (304, 330), (338, 276), 0, '#3a6ac0', 'cream', None, .95, hand=lambda a, x, y, *_: hold(a, x, y, -6, 1.1, letters))
        hair_back(a, **look)
        neck(a)
        a.form([(146, 246, True), (172, 228), (196, 232), (222, 226), (250, 242), (262, 300), (254, 350), (274, 424, True), (200, 436), (128, 420, True), (142, 350), (132, 300)], '#3a6ac0', 10, ink=1.8, inner=lambda: (waves(a, (120, 230, 280, 440), 14, '#8fb8f0', .4), a.flat('176,222 220,222 214,290 206,310 190,290', 'cream')))
        a.form(ribbon('184,222 190,262 208,310', [13, 17, 15]), 'cream', 3, ink=1.2)
        a.form(ribbon('224,222 220,262 200,316', [12, 15, 14]), 'cream', 3, ink=1.2)
        a.form(ribbon([(134, 356), (196, 366), (258, 352)], [26, 28, 26]), 'crimson', 5, ink=1.5)
        leg([(222, 398), (296, 412), (312, 456), (296, 520)], 6)
        head(a, turn=2, iris='azure', mouth='smile', lid='happy', hat=lambda a: (a.form([(-62, -42), (-50, -74), (-8, -86), (40, -76), (56, -46), (30, -54), (-20, -58)], '#ffffff', 7, ink=1.7, line='#8a6a8a', inner=lambda: [a.line([(x, -90), (x - 6, -40)], 4, 'sky', .9) for x in (-30, -20, 26, 36)]),
             a.form(box(-26, -100, 56, 22, 7), '#ffffff', 5, ink=1.6, line='#8a6a8a', inner=lambda: a.flat(box(-30, -94, 64, 5, 0), 'sky', .9))), **look)
        arm(a, (146, 270), (84, 316), (112, 372), 0, '#3a6ac0', 'cream', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, -62, 1.1))
    a.complexion = 'fair'
    for x, y in ((40, 384), (20, 396), (62, 394)):
        a.flat(ellipse(x, y, 18, 8), '#f0e0c8', .85)


@card('c_0022', 'day', 13)
def _(a):
    """Step round it. It will not thank you, and that is the best that can happen."""
    meadow(a, '#3f9ac8', '#a8e0e0', '#f4f8d0', '#a0d080', '#4f9a5a', (200, 70, 220, 'snow'), False, 330)
    rays(a, 230, 10, 420, 12, 'snow', .55, (60, 150))
    a.shadow(150, 402, 280)
    s = '#b8c0d8'
    a.form('16,382 30,330 90,306 210,304 272,326 288,378 240,404 60,406', s, 19, ink=2, inner=lambda: (a.hatch(50, (10, 300, 290, 410), 10, 50, 3, [tone(s, .5), tone(s, -.25)], .5), a.flat(ellipse(150, 312, 100, 12), 'cream', .6, blur=4)))
    c, d = '#d8744a', '#6a2438'

    def coil(cx, cy, rx, ry, w):
        def bands():
            for i in range(-4, 5):                                             # saddles, dark with a pale seam
                x, y = cx + (rx + w * .3) * math.sin(i * .42), cy + (ry + w * .1) * math.cos(i * .42)
                a.flat(ellipse(x, y - 2, 12 - abs(i), w * .36), 'sun', .8)
                a.flat(ellipse(x, y - 2, 9 - abs(i), w * .29), d)
        a.form(ellipse(cx, cy, rx + w / 2, ry + w / 2, 16), c, w * .28, ink=2, inner=bands)
    a.form(ribbon('232,330 262,340 280,322 276,304', [24, 18, 11, 1], 16), c, 5, ink=2)
    coil(150, 318, 92, 22, 40)
    coil(150, 284, 74, 18, 38)
    coil(152, 252, 54, 14, 34)
    with a.at(146, 206, 1.16, -7):
        a.form(both('0,-36 30,-36 64,-20 82,10 66,34 30,44 0,46'), c, 12, ink=1.9, inner=lambda: (
            a.flat(both('0,-36 12,-30 18,-8 8,10 0,14'), d, .9), [a.flat([(q * 30, -34), (q * 66, -8), (q * 74, 8), (q * 52, 0), (q * 26, -16)], d, .9) for q in (-1, 1)], a.flat(both('0,26 40,24 84,14 70,70 0,70'), '#ffe0a8', .95)))
        for q in (-1, 1):
            a.line([(q * 34 - 15, 0), (q * 34, 9), (q * 34 + 15, 0)], [1, 5, 1], '#2a1028')
            a.flat(ellipse(q * 8, 16, 2.6, 3), d)
        a.line([(-60, 24), (-30, 30), (0, 27), (30, 30), (60, 24)], [1, 3.4, 3, 3.4, 1], '#4a1a2a')
        a.form([(26, 29, True), (36, 28, True), (32, 50, True)], 'snow', 2, ink=1.5)
        a.form([(32, 50, True), (39, 62), (32, 70), (25, 62)], 'violet', 3, ink=1.6)
    snore(a, ((214, 158, 20), (240, 126, 26)))
    grass(a, 'leaf', 34, 22)


@card('c_0034', 'night', 15)
def _(a):
    """It does not ask whose side your paws are on."""
    room(a, '#2a3a72', '#5a4a6a', (150, 250, 230, 'amber'), 372, shelves=False)
    for x in (56, 150, 244):                                                       # snow outside the window
        a.flat(box(x - 42, 40, 84, 92, 3), a.grad('#6a8ad0', '#a8c0f0', angle=90))
        a.flat(bar((x, 40), (x, 132), 4), '#3a3a6a')
    for _ in range(30):
        a.flat(ellipse(a.r.uniform(16, 284), a.r.uniform(44, 130), 2), 'snow', .9)
    c = '#8a7a9a'
    a.form([(150 + x, y, k) for x, y, k in both('0,196 56,210 92,260 80,360 0,370')], c, 16, ink=1.8, inner=lambda: fur(a, c, (50, 200, 250, 390), 88, 70))
    with a.at(150, 172, 1.12, 4):
        mug(a, c, 'dog', muzzle='cream', ear='round', mask='#5a4a6a', shut='happy', eye_at=(2, 28, 14, 14), snout=(32, 28, 19), mouth='smile')
    a.glow(150, 288, 150, 'ember', .9)
    a.shadow(150, 404, 220)
    a.flat(ellipse(150, 292, 96, 24, 18), '#4a1a2a')
    for _ in range(26):
        x, y = 150 + a.r.uniform(-76, 76), 290 + a.r.uniform(-12, 8)
        a.form([(x + a.r.uniform(8, 15) * math.cos(i * 1.26), y + a.r.uniform(6, 10) * math.sin(i * 1.26), True) for i in range(5)], a.r.choice(('ember', 'crimson', 'amber')), 3, ink=1.2, rim=0, shade='#ff9a5a')
    a.flat(ellipse(150, 292, 50, 10), 'sun', .7, blur=5)
    pot = [(46, 290, True), (70, 308), (150, 318), (230, 308), (254, 290, True), (264, 330), (246, 376), (210, 402), (90, 402), (54, 376), (36, 330)]
    a.form(pot, '#f4f8ff', 19, ink=2.2, line='#2a3a72', inner=lambda: (waves(a, (30, 336, 280, 410), 21, '#2f6ad0', .95), a.flat(ribbon([(30, 318), (150, 346), (270, 318)], [6, 6, 6]), '#2f6ad0'), a.flat(star(150, 374, 22, 4, .4), '#2f6ad0')))
    for q in (-1, 1):
        a.form([ribbon([(150 + q * 78, 230), (150 + q * 88, 262), (150 + q * 46, 264)], [42, 40, 34], 14), ellipse(150 + q * 78, 230, 21)], c, 7, ink=1.9)
        a.form([ellipse(150 + q * 40, 262, 19, 17)] + [ellipse(150 + q * (27 + i * 9), 275 + i * 2, 6.5, 7) for i in range(3)], tone(c, .25), 4, ink=1.7)
    embers(a, 18, (70, 190, 230, 290))


@card('c_0035', 'dusk', 17)
def _(a):
    """It says so on the lid. That is why the stone is there."""
    room(a, '#5f5a98', '#5a4a78', (60, 80, 210, 'sun'), 356, shelves=False)
    lantern(a, 44, 104, 22, 'amber')
    a.line([(44, 76), (44, -20)], [2, 2], '#2a2450')
    a.glow(150, 350, 200, 'lime', .7)
    a.shadow(150, 398, 250)
    for x, y, r in ((70, 376, 26), (36, 384, 22), (104, 392, 20), (16, 366, 16), (230, 378, 28), (264, 386, 22), (196, 394, 20), (286, 366, 17), (52, 356, 18), (250, 354, 20)):
        a.flat(ellipse(x, y, r * 1.2, r * .86), a.grad('lime', 'leaf', angle=90), .85, blur=2.5)
    for p, w in (([(46, 366), (14, 318), (46, 282), (26, 240), (40, 206)], (30, 26, 22, 14, .5)), ([(258, 360), (288, 314), (254, 270), (276, 222), (258, 184)], (32, 28, 24, 16, .5))):
        a.flat(ribbon(p, list(w), 26), 'lime', .7, blur=2.5)
        a.flat(ribbon(p, [v * .4 for v in w], 26), '#f0ffc0', .8, blur=1.5)
    b = '#c88a54'
    barrel = [(82, 206, True), (150, 214), (218, 206, True), (236, 260), (238, 320), (220, 386, True), (150, 396), (80, 386, True), (62, 320), (64, 260)]

    def staves():
        for i in range(-4, 5):
            a.line([(150 + i * 15, 200), (150 + i * 20, 296), (150 + i * 15, 396)], [2, 3, 2], tone(b, -.45), .8)
        a.hatch(40, (60, 200, 240, 396), 88, 40, 3, [tone(b, .35), tone(b, -.25)], .45)
        for y, w in ((236, 90), (352, 92)):
            a.flat(ribbon([(150 - w, y - 6), (150, y + 4), (150 + w, y - 6)], [17, 17, 17]), 'iron')
            a.flat(ribbon([(150 - w, y - 11), (150, y - 1), (150 + w, y - 11)], [3, 3, 3]), 'steel')
    a.form(barrel, b, 19, ink=2.2, inner=staves)
    a.form(ellipse(150, 206, 74, 16, 18), tone(b, .2), 5, ink=2, inner=lambda: [a.line([(x, 186), (x, 226)], 2, tone(b, -.35)) for x in (110, 130, 170, 190)])
    for q in (-1, 1):
        a.form(bar((150 - q * 54, 256), (150 + q * 54, 334), 15), 'crimson', 4, ink=1.7)
    a.form(ellipse(150, 295, 26, 25), 'cream', 6, ink=1.8, inner=lambda: (a.flat(ellipse(141, 291, 6, 8), 'ink'), a.flat(ellipse(159, 291, 6, 8), 'ink'), a.line([(138, 309), (150, 303), (162, 309)], [1, 4, 1], 'ink')))
    s = '#a8b4d4'
    a.form('96,196 92,160 116,124 158,114 194,130 210,166 204,198 150,206', s, 16, ink=2.2, inner=lambda: (a.hatch(30, (90, 110, 212, 206), 20, 40, 3, [tone(s, .5), tone(s, -.3)], .5), a.flat(ellipse(124, 142, 20, 10), 'snow', .6, blur=3)))
    for x, y in ((54, 188), (244, 178), (268, 250), (40, 280)):
        ring(a, x, y, 6, 3, 'lime', .9)


@card('c_1010', 'dusk', 19)
def _(a):
    """He has been wondering all day what everybody is looking at."""
    sky(a, '#4a6ab0', '#a8a8d8', '#ffd8b0', sun=(60, 80, 190, 'cream'))
    land(a, 330, '#8a90b8', '#5f6898', 3, 26)
    c = '#c8603f'
    a.form([(150 + x, y, k) for x, y, k in both('0,150 60,164 128,206 152,290 150,440! 0,440')], c, 28, ink=2.2, inner=lambda: (fur(a, c, (0, 150, 300, 430), 88, 170, 34, 4), a.line([(150, 190), (146, 300), (150, 420)], [1, 9, 4], tone(c, -.3), .6),
           a.line([(70, 250), (100, 280), (96, 330)], [1, 6, 1], tone(c, -.35), .6), a.line([(230, 250), (200, 280), (204, 330)], [1, 6, 1], tone(c, -.35), .6)))
    with a.at(150, 138, 1.06, -5):                                                     # the back of a head
        for _ in a.sides():
            horn(a, '38,-20 92,-30 112,-64 92,-98', 30, 'cream')
            a.form('40,2 76,-8 96,14 72,26 46,22', c, 5, ink=1.8)
        a.form(tufts(both('0,-52 36,-48 62,-16 60,30 34,56 0,62'), 24, 9, .4, 5), tone(c, .06), 13, ink=2, inner=lambda: fur(a, c, (-70, -60, 70, 66), 92, 70, 26, 4))
        a.form(plume('0,-66 4,-10 -2,66', [.5, 40, 34, .5], 5, .5, .2, 3), '#5a2a38', 5, ink=1.7)
    with a.at(152, 282, 1, 7):
        a.form([(-52, -62, True), (50, -66, True), (54, 58, True), (18, 66), (-50, 62, True)], '#fffaf0', 8, ink=1.8, line='#8a4a4a', rim=.4, inner=lambda: (
            ring(a, 0, 0, 42, 9, 'crimson'), ring(a, 0, 0, 23, 8, 'crimson'), a.flat(ellipse(0, 0, 8), 'crimson')))
        for x, y, t in ((-46, -60, -40), (46, -62, 44)):
            with a.at(x, y, 1, t):
                a.flat(box(-17, -7, 34, 14, 1), '#ffe08a', .92)
    for x, k, m in ((268, 'sun', 1), (32, 'sky', -1)):                                    # two who know
        y = 356
        a.form(ellipse(x, y, 28, 27), k, 8, ink=1.9, inner=lambda x=x: a.flat(ellipse(x, y + 20, 20, 16), 'cream'))
        a.form([(x - m * 22, y - 2, True), (x - m * 42, y + 2, True), (x - m * 22, y + 10, True)], 'amber', 2, ink=1.6)
        a.line([(x - m * 6 - 6, y - 6), (x - m * 6, y - 13), (x - m * 6 + 6, y - 6)], [1, 4, 1])
        a.form(ribbon([(x + m * 16, y + 6), (x, y + 14), (x - m * 18, y + 12)], [20, 18, 10], 12), tone(k, -.2), 4, ink=1.6)


@card('c_1011', 'night', 21)
def _(a):
    """Somebody stopped. Nobody saw who it was."""
    sky(a, '#5a6a98', '#8a9cc4', '#b4c0d8')
    land(a, 340, '#7a88b0', '#56648e', 3, 16)
    rain(a, 90, 'snow', (-10, -10, 310, 400), .6, 28)
    a.flat(ellipse(132, 390, 130, 18), '#a8b8dc', .8)
    a.glow(132, 334, 170, 'sun', .95)
    for x, w in ((60, 20), (200, 24), (236, 14)):
        a.raw('<path d="%s" fill="none" stroke="#e4ecff" stroke-width="2.4" opacity=".8"/>' % a.d(ellipse(x, 394, w, 5)))
    stone_lamp(a, 132, 388, 1.5)
    a.flat(box(120, 310, 24, 21, 3), a.grad('#fff6c0', 'sun', angle=90))
    a.glow(132, 320, 74, 'amber', .9)
    for q in (-1, 1):
        a.flat(ellipse(132 + q * 7, 317, 2.6, 3.8), '#6a3a2a')
    a.line([(126, 326), (132, 329), (138, 326)], [.8, 2.4, .8], '#6a3a2a')
    with a.at(142, 226, 1.04, -14):
        a.form(ribbon('6,-70 10,20 12,96', [8, 8, 9]), 'bark', 2.5, ink=1.6)
        rim_ = [(-138, 30, True), (-112, -28), (-60, -74), (0, -92, True), (60, -74), (112, -28), (138, 30, True), (104, 16), (70, 30, True), (36, 14), (0, 28, True), (-36, 14), (-70, 30, True), (-104, 16)]
        a.form(rim_, 'crimson', 19, ink=2.2, inner=lambda: ([a.line([(0, -92), (x * .62, -40), (x, 30)], [1.4, 2.6, 2.6], '#7a1230', .8) for x in (-104, -70, -36, 0, 36, 70, 104)],
               a.flat(ribbon([(-126, -4), (-60, -44), (0, -54), (60, -44), (126, -4)], [13, 13, 13]), 'cream', .9)))
        a.form([ellipse(0, -92, 9, 7), ribbon('0,-92 0,-110', [7, 5])], 'gold', 2, ink=1.4)
        for x in (-90, -40, 10, 64, 100):
            a.line([(x - 6, -74 + abs(x) * .5), (x, -84 + abs(x) * .5), (x + 8, -76 + abs(x) * .5)], [1, 3, 1], 'snow', .9)
    a.form(ribbon([(330, 316), (262, 314), (206, 320)], [64, 58, 50]), '#3f5aa8', 9, ink=1.9, inner=lambda: a.flat(box(196, 280, 22, 80, 0), 'cream'))
    hold(a, 186, 318, -14, 1.04)
    for x in (70, 92, 200, 222):
        a.form([(x, 262 + x * .1, True), (x + 5, 274 + x * .1), (x, 281 + x * .1), (x - 5, 274 + x * .1)], 'sky', 1.5, ink=1.2)


@card('c_1013', 'day', 23)
def _(a):
    """Have another. No, really. And then see whether you still feel like fighting."""
    sky(a, '#e8703f', '#ffa860', '#ffe0a0')
    for x in range(-10, 330, 40):
        a.flat(bar((x, -30), (x, 340), 16), '#fff0c0', .2)
    for i, x in enumerate((40, 112, 188, 260)):
        lantern(a, x, 26 + (i in (1, 2)) * 12, 15, 'crimson')
    c = '#6f8ad0'
    a.form([(150 + x, y, k) for x, y, k in both('0,196 70,210 122,260 132,440! 0,440')], c, 19, ink=2, inner=lambda: fur(a, c, (20, 200, 280, 400), 88, 70))
    with a.at(136, 178, 1.3, -4):
        for _ in a.sides():
            horn(a, '26,-44 48,-66 46,-94', 19, 'cream')
        mug(a, c, 'bear', ear='small', muzzle='#b8c8f4', shut='happy', eye_at=(-8, 28, 14, 14), snout=(34, 30, 19), mouth=None)
        for q in (-1, 1):
            a.form(ellipse(q * 46, 28, 25, 23), tone(c, .2), 7, ink=1.4, inner=lambda q=q: a.flat(ellipse(q * 48, 32, 14, 9), 'rose', .7, blur=3))
        a.form(ellipse(2, 46, 17, 11), '#6a1f3a', 3, ink=1.5)
    w = '#fffcf6'
    a.form(ribbon([(134, 240), (180, 262), (222, 226), (244, 236)], [24, 12, 12, 28], 24), w, 5, ink=1.8, line='#8a6a5a')
    a.flat('-20,372! 320,372! 320,440! -20,440!', a.grad('#b8503a', '#6a2440', angle=90))
    a.form(ribbon([(268, 370), (290, 310), (254, 244)], [62, 54, 42], 14), c, 9, ink=2, inner=lambda: fur(a, c, (220, 230, 320, 380), 80, 30))
    a.form([ellipse(250, 236, 25, 23)] + [ellipse(232 + i * 5, 222 + i * 12, 9, 8) for i in range(3)], tone(c, .28), 6, ink=1.9)
    a.shadow(132, 404, 230)
    a.form([(62, 384, True), (202, 384, True), (190, 414, True), (74, 414, True)], '#7a1f34', 6, ink=1.9)
    a.form(box(20, 370, 224, 18, 5), 'crimson', 6, ink=2, inner=lambda: a.flat(box(16, 370, 232, 5, 0), 'gold'))
    for n, y in ((4, 354), (3, 326), (2, 298)):
        for i in range(n):
            x = 132 + (i - (n - 1) / 2) * 50
            k = (w, '#ffd0dc', '#dcf0b0')[(i + n) % 3]
            a.form([(x - 29, y + 6), (x - 20, y - 12), (x, y - 17), (x + 20, y - 12), (x + 29, y + 6), (x + 18, y + 17), (x - 18, y + 17)], k, 8, ink=1.8, line='#8a6a5a', shade='#c8b0dc', inner=lambda x=x, y=y: a.flat(ellipse(x - 9, y - 8, 9, 4), '#ffffff', .95))


@card('c_0023', 'fire', 25)
def _(a):
    """We are open until dawn, he says. Mind the cloth on your way out."""
    room(a, '#c8743a', '#8a4a3a', (244, 150, 220, 'sun'), 420, things=False)
    lantern(a, 262, 66, 17, 'crimson')
    look = dict(hair='bowl', hair_c='#5a5a78')
    with in_card(a, 226, 196, .96, 4, True):
        hair_back(a, **look)
        kimono(a, '#6a86b8', 'cream', 'cream', 'bark')
        head(a, turn=-6, iris='iron', mouth='calm', lid=('half', 'half'), lift=2, shape='long', **look)
    c = '#2c3f96'
    cloth = [(-30, 76, True), (190, 74, True), (196, 150), (186, 220), (200, 290), (192, 346, True), (140, 354), (120, 340), (60, 356), (-30, 346, True)]

    def folds():
        for i in range(16):
            t = i * math.pi / 8 + .1
            u, v = math.cos(t), math.sin(t)
            a.line([(112 + 40 * u, 226 + 36 * v), (112 + 74 * u, 226 + 68 * v), (112 + 130 * u, 226 + 128 * v)], [8, 5, .5], tone(c, -.4 if i % 2 else .3), .75)
        a.flat(ellipse(112, 226, 62, 56), tone(c, -.45), .7, blur=8)
        for x in (44, 122):
            a.line([(x, 280), (x + 2, 360)], [1, 5, 5], tone(c, -.6))
        for x, y in ((34, 128), (156, 128)):
            a.flat(star(x, y, 25, 4, .38), 'cream')
    a.form(cloth, c, 13, ink=2.2, inner=folds)
    a.form(bar((-20, 72), (220, 70), 13), 'bark', 4, ink=1.7)
    for x in (10, 60, 110, 160):
        a.form(box(x - 8, 60, 17, 26, 3), c, 3, ink=1.5)
    m = '#e0705a'
    a.flat(ellipse(120, 226, 60, 62), '#141a52', .7, blur=7)
    a.form(tufts(ribbon([(-50, 330), (10, 286), (78, 240)], [104, 92, 74], 14), 26, 8, .5, 4), m, 16, ink=2.2, inner=lambda: fur(a, m, (-40, 190, 110, 400), -34, 90, 28))
    a.form(ribbon([(40, 214), (66, 246), (74, 288)], [26, 28, 26], 12), 'iron', 6, ink=2, inner=lambda: [a.flat(ellipse(x, y, 5), 'gold') for x, y in ((46, 222), (66, 250), (74, 280))])
    hold(a, 112, 226, -18, 1.9, c=tone(m, .12))
    for k, w in ((0, 7), (12, 4)):                                                  # the cloth does not mind
        a.flat(ribbon([(138 + k * .6, 158 - k * .6), (162 + k, 190), (167 + k, 232), (150 + k * .6, 282 + k * .5)], [.5, w, w, .5], 16), tone(c, .45), .9)
    with in_card(a, 226, 196, .96, 4, True):
        closed(a, 230, 290, 6)


@card('c_0024', 'day', 27)
def _(a):
    """He eats. The other one decides where."""
    sky(a, '#2f8a9a', '#7accc0', '#e4f4cc')
    rays(a, 150, 200, 440, 18, 'snow', .5, (0, 360))
    a.flat('-20,376! 320,376! 320,440! -20,440!', a.grad('#a86a4a', '#6a3a48', angle=90))
    o = '#f0893a'

    def stripes(f=None):
        if f:
            for v in (-.75, -.25, .25, .75):
                a.line([f(0, v), f(.4, v), f(.8, v)], [7, 7, 7], '#fff0d0', .9)

    look = dict(hair='short', hair_c='#3a3050')
    a.form([(214, 262), (224, 212), (262, 200), (290, 236), (296, 330), (250, 340)], o, 16, ink=2, inner=lambda: [a.line([(x, 190), (x + 8, 340)], [7] * 2, '#fff0d0', .9) for x in (230, 252, 274)])       # somebody's head, probably
    a.form([(150 + x, y, k) for x, y, k in both('0,240 50,240 104,262 128,320 136,440! 0,440')], o, 19, ink=2.2, inner=lambda: [a.line([(150 + x * .8, 236), (150 + x, 330), (150 + x * 1.06, 440)], [8] * 3, '#fff0d0', .9) for x in range(-126, 140, 28)])
    with in_card(a, 136, 170, 1, 0, spine=None):
        hair_back(a, **look)
        neck(a)
        a.form(ribbon('178,222 188,270 206,320', [16, 20, 20]), '#3a3a78', 3, ink=1.4)
        a.form(ribbon('230,222 224,270 206,324', [16, 20, 20]), '#3a3a78', 3, ink=1.4)
        head(a, iris='clay', mouth='o', lid=('', 'pain'), lift=(6, 5), marks=lambda: a.flat([(-34, -22), (-28, -10), (-34, -2), (-40, -10)], 'sky'), **look)
        a.complexion = 'brown'

        def sticks():
            with a.at(0, 0, 1, 0):
                for q in (-4, 5):
                    a.form(bar((q * 1.6, 50), (q * .5, -84), 6), 'crimson', 1.5, ink=1.4)
                a.form(tufts(ellipse(0, -92, 21, 18, 12), 10, 3, .2, 3), '#fff4dc', 5, ink=1.6, line='#8a6a4a', inner=lambda: [a.line([(x, -112), (x + 2, -96)], 2, '#d8b890') for x in (-9, 0, 9)])
        arm(a, (264, 284), (342, 340), (318, 248), 0, o, '#3a3a78', None, 1, 'long', wide=1.3, hand=lambda a, x, y, *_: hold(a, x, y, -46, 1.1, sticks), cloth=stripes)

        def bowl():
            with a.at(-6, -20, 1, 0):
                a.form([(-44, -16, True), (44, -16, True), (30, 18), (14, 26), (-14, 26), (-30, 18)], 'crimson', 7, ink=1.8, inner=lambda: a.flat(box(-50, -10, 100, 5, 0), 'gold'))
                a.form([ellipse(x, -22, 14, 11) for x in (-24, 0, 24)] + [ellipse(x, -34, 13, 10) for x in (-11, 12)], '#fff4dc', 4, ink=1.6, line='#8a6a4a')
        arm(a, (152, 286), (84, 366), (166, 366), 0, o, '#3a3a78', None, 1, 'long', wide=1.3, hand=lambda a, x, y, *_: hold(a, x, y, 8, 1.1, bowl), cloth=stripes)
    a.complexion = 'fair'


@card('c_0025', 'dusk', 29)
def _(a):
    """Every tin has a seam. So has every knight."""
    sky(a, '#8a78c0', '#e0a0b0', '#ffe0b8')
    rays(a, 90, 230, 440, 16, 'snow', .5, (0, 360))
    land(a, 372, '#9a7aa0', '#5f4a80', 2, 8)
    a.shadow(110, 398, 230)
    s = '#7a8cc0'
    dome = [(24, 300, True), (26, 252), (50, 214, True), (166, 226, True), (184, 262), (186, 306, True)]
    a.form([(10, 300, True), (104, 288), (200, 304, True), (214, 352), (206, 386, True), (4, 386, True), (-4, 350)], '#5f70a8', 9, ink=2, inner=lambda: [a.line([(-10, y), (104, y - 10), (220, y)], [4] * 3, 'gold') for y in (330, 356, 380)])
    a.form(ellipse(108, 218, 62, 14, 16), '#2a2050', 4, ink=2)
    for q in (-1, 1):                                                             # somebody is at home
        a.flat(ellipse(104 + q * 20, 217, 12, 9), 'snow')
        a.flat(ellipse(107 + q * 20, 214, 5, 6), 'ink')
    a.form([(24, 300, True), (26, 252), (48, 218, True), (80, 230), (136, 232), (168, 220, True), (184, 262), (186, 306, True), (104, 294)], s, 16, ink=2.2, inner=lambda: (
        [a.line([(108 + x * .7, 216), (106 + x, 300)], [4, 3], tone(s, -.4)) for x in (-56, -28, 0, 28, 56)], a.flat(ribbon([(10, 288), (104, 280), (200, 292)], [12] * 3), 'gold')))
    for q in (-1, 1):
        horn(a, [(104 + q * 46, 292), (104 + q * 92, 262), (104 + q * 98, 206)], 19, 'gold', 5)
    with a.at(44, 212, 1, -40):                                                    # the lid
        a.form([(0, 4, True), (18, -30), (64, -44), (108, -26), (122, 6, True), (60, 14)], s, 9, ink=2.2, inner=lambda: [a.line([(62, -48), (x, 12)], [2, 3], tone(s, -.4)) for x in (22, 48, 76, 100)])
        a.form([ribbon('62,-42 60,-62', [11, 9]), ellipse(60, -68, 11)], 'gold', 3, ink=1.6)
    g = '#4fa84a'
    for i in range(4):
        with a.group(3):
            feather(a, 248, 300, 60 + i * 9, 96 - i * 6, 24, ('#2f7a4a', g)[i % 2], 'sun', -.04)
    with a.at(222, 250, 1, 0):
        for x in (-26, -4):
            a.form([ribbon([(x + 16, 44), (x - 6, 58), (x - 24, 56)], [11, 9, 8])] + [ribbon([(x - 22, 56), (x - 34, 50 + t), (x - 44, 54 + t * 1.3)], [7, 6, 1.5], 9) for t in (-8, 4, 14)], 'amber', 2, ink=1.6)
        a.form([(-36, -66), (-8, -80), (26, -50), (44, 0), (36, 56), (6, 60), (-26, 30), (-42, -20)], g, 16, ink=2, inner=lambda: (fur(a, g, (-50, -90, 60, 70), 80, 60), a.flat([(-60, -60), (-22, -40), (-14, 10), (10, 60), (-40, 60)], '#e8f0b0')))
        wing(a, 6, -38, 92, 66, tone(g, -.12), 'cream', 3, 5, 40, .26)
    with a.at(192, 176, 1.12, -16):
        a.form(plume('-12,-26 22,-58 64,-44', [34, 44, .5], 4, .45, .15, 3), 'crimson', 6, ink=1.9)
        a.form([(-26, -8, True), (-66, 2), (-100, 10, True), (-60, 16), (-24, 16, True)], '#e8c070', 5, ink=2, inner=lambda: a.line([(-96, 10), (-60, 8), (-24, 6)], 2.4, '#8a5a2a'))
        a.form(ellipse(0, 0, 36, 32), g, 9, ink=2, inner=lambda: (a.flat(ellipse(-8, 18, 26, 14), '#e8f0b0'), a.flat([(-40, -20), (-10, -40), (40, -30), (20, -12), (-30, -10)], 'crimson')))
        a.flat(ellipse(-10, -2, 9, 10), 'snow')
        a.flat(ellipse(-12, 0, 5.4, 6.4), 'ink')
        a.flat(ellipse(-14, -2, 2), 'snow')
        a.form(ribbon([(-26, -8), (-10, -16), (8, -14)], [2, 6, 2]), tone(g, -.4), 2, ink=.8)
    impact(a, 92, 196, 20, 'sun', 9)
    sparks(a, 92, 196, 22, (-3.1, 0), (18, 60), L=(6, 16))


@card('c_0026', 'night', 31)
def _(a):
    """And then, says the keeper, the whale asked for the bill."""
    shore(a, '#1f2f78', '#4a6ab8', '#a8b8e8', '#2f4a98', 316, (70, 70, 140, 'cream'), 40, None)
    w = '#f4f6ff'
    a.form('18,420! 34,250 44,128! 152,128! 168,260 184,420!', w, 19, ink=2.2, line='#3a4a8a', inner=lambda: [a.flat([(0, y), (100, y + 10), (200, y), (200, y + 26), (100, y + 36), (0, y + 26)], '#5f86c8', .9) for y in (150, 372)])
    a.form(box(32, 116, 134, 15, 3), 'iron', 4, ink=1.9)
    a.form(box(64, 72, 70, 46, 4), '#3a4a88', 6, ink=1.9, inner=lambda: [a.flat(bar((x, 66), (x, 120), 4), '#8a9ad0') for x in (82, 99, 116)])
    a.form('50,74! 99,38 148,74!', 'crimson', 6, ink=2)
    a.form(ellipse(99, 36, 7), 'gold', 2, ink=1.5)
    arch = [(44, 420, True), (44, 250), (60, 206), (100, 188), (140, 206), (156, 250), (156, 420, True)]
    a.form(arch, '#8a5a4a', 7, ink=2)
    inner = [(54, 420, True), (54, 252), (68, 214), (100, 198), (132, 214), (146, 252), (146, 420, True)]
    a.flat(inner, a.grad('#ffe08a', '#f0a04a', angle=90))
    a.flat([(118, 284, True), (330, 120, True), (330, 396, True)], a.grad((0, '#fff0a0', 1), (1, 'sun', .8), angle=0), .95)
    a.flat([(118, 284, True), (330, 170, True), (330, 346, True)], '#fffbe0', .5, blur=6)
    with a.at(2, 42, .94):                                                              # what he is telling
        k = '#c87a2a'
        a.flat(['200,238 208,212 236,204 262,214 272,232! 286,216! 285,236 290,250! 272,244 252,256 218,256', [(214, 206), (208, 190), (198, 184), (210, 182), (218, 190), (226, 180), (236, 182), (224, 190), (222, 206)]], k)
        a.flat(ellipse(214, 230, 3), '#fff6c0')
        a.flat(['240,300! 292,296! 280,318 252,318', '264,296! 266,266! 286,292!', '259,296! 257,272! 244,294!'], k)
        a.flat(star(292, 178, 10, 4, .36), k)
        a.flat(star(220, 286, 8, 4, .36), k)
    look = dict(hair='short', hair_c='#d8dcf0')
    with in_card(a, 98, 252, .74, 0):
        hair_back(a, **look)
        coat(a, '#2f4a98', 'gold', 'cream', 2)
        head(a, turn=-6, iris='azure', mouth=None, lid=('happy', ''), lift=4, shape='old', hat=lambda a: (
            a.form(tufts('-44,20 -20,30 4,28 34,26 44,32 52,62 30,104 -2,112 -34,84', 18, 12, .4, 3), '#f4f6ff', 8, ink=1.7, line='#5a6a9a', inner=lambda: fur(a, '#c8d0ec', (-44, 20, 52, 110), 92, 50, 30)),
            a.flat(ellipse(18, 46, 13, 12), '#8a2440'), a.flat(ellipse(18, 52, 8, 5), 'rose'), a.form(ribbon('-6,32 16,26 40,32', [12, 15, 9]), '#ffffff', 3, ink=1.3, line='#5a6a9a'), cap(a, '#2f4a98')), **look)
        arm(a, (250, 268), (318, 330), (320, 262), 0, '#2f4a98', 'gold', None, .95, 'long', wide=.8, hand=lambda a, x, y, *_: palm(a, x, y - 4, 24))
    a.motes(18, (170, 120, 296, 330), 'cream')


def umbrella(a, x, y, s, turn, c, band='cream', stick=True):
    """Open, seen from the side; its tip is up, its grip below 0,96."""
    with a.at(x, y, s, turn):
        if stick:
            a.form(ribbon('0,-60 0,40 0,104', [7, 7, 8]), 'bark', 2, ink=1.8)
        a.form([(-92, 18, True), (-74, -26), (-38, -58), (0, -68, True), (38, -58), (74, -26), (92, 18, True), (62, 8), (31, 18, True), (0, 8), (-31, 18, True), (-62, 8)], c, 12, ink=2.2, inner=lambda: (
            [a.line([(0, -68), (q * .6, -30), (q, 18)], [1.4, 2.6, 2.6], tone(c, -.5), .8) for q in (-62, -31, 0, 31, 62)], a.flat(ribbon([(-84, -4), (-40, -34), (0, -42), (40, -34), (84, -4)], [10] * 5), band, .9)))
        a.form(ribbon('0,-66 0,-80', [7, 5]), 'gold', 2, ink=1.5)


@card('c_0027', 'fire', 33)
def _(a):
    """The umbrellas are real. So is the change he gives."""
    sky(a, '#e0a070', '#f4c890', '#ffe4b4')
    for x in range(-20, 330, 70):
        a.flat(bar((x, -30), (x, 356), 9), '#a86a4a', .55)
    a.hatch(60, (0, 0, 300, 350), 88, 50, 4, ['#ffe8c0', '#d89a6a'], .4)
    a.glow(36, 120, 190, 'cream', .95)
    a.flat('-20,352! 320,352! 320,440! -20,440!', a.grad('#8a7aa0', '#5a5080', angle=90))
    a.flat(bar((-20, 353), (320, 353), 8), '#a86a4a')
    d = '#3f3468'
    look = ['88,354! 100,300 102,256 120,230 148,218 178,228 194,256 200,306 212,354!', ellipse(138, 180, 36, 37), ribbon([(146, 236), (142, 206)], [44, 36]),
            '64,180! 98,152 138,106! 178,152 212,180! 138,164', ribbon([(124, 246), (88, 276), (66, 240)], [38, 32, 22], 14), ellipse(66, 232, 15, 14), ellipse(124, 246, 19)]
    a.flat(look, d, .95)
    a.flat('88,352! 212,352! 290,440! 130,440!', d, .7)
    a.line([(124, 200), (135, 208), (146, 200)], [1, 4.4, 1], '#ffd8a0')
    for x in (122, 148):
        a.line([(x - 8, 188), (x, 180), (x + 8, 188)], [1, 4.4, 1], '#ffd8a0')
    with a.at(224, 256, 1, 8):                                                       # a basket full on its back
        for x, t, c in ((-22, -16, 'azure'), (-4, -4, 'leaf'), (14, 8, 'rose'), (30, 20, 'sun')):
            with a.at(x, 10, 1, t):
                a.form([(-9, 10, True), (-13, -60), (0, -124, True), (13, -60), (9, 10, True)], c, 5, ink=2, inner=lambda c=c: (a.line([(0, -124), (0, 10)], 2.6, tone(c, -.4)), a.flat(box(-20, -62, 40, 8, 0), 'cream', .9)))
                a.form(ribbon('0,-120 0,-138', [6, 6]), 'bark', 1.5, ink=1.5)
        a.form([(-44, 0, True), (46, 0, True), (36, 84, True), (-32, 84, True)], '#b8804a', 9, ink=2, inner=lambda: [a.line([(-50, y), (50, y + 3)], [3, 3], '#7a4a34', .8) for y in range(10, 84, 13)] + [a.line([(x, 0), (x * .8, 84)], [3, 3], '#7a4a34', .8) for x in range(-36, 44, 14)])
    umbrella(a, 66, 142, .96, -10, 'crimson')
    umbrella(a, 252, 392, .46, 62, 'teal', stick=False)


@card('c_0036', 'day', 35)
def _(a):
    """The road asked once, nicely, and has gone round ever since."""
    sky(a, '#4a86c8', '#a8d0e0', '#ffecc0', sun=(64, 60, 180, 'cream'))
    land(a, 176, '#a8c4cc', '#8fb4b0', 3, 36)
    for x, h in ((20, 70), (46, 50), (256, 60), (286, 84)):
        pine(a, x, 190, h, '#7aa8a0')
    a.flat('-20,184! 320,184! 320,440! -20,440!', a.grad('#a8cc7a', '#6aa862', angle=90))
    p, w = '150,182 146,196 170,212 256,238 286,292 268,346 190,384 150,440', [10, 18, 24, 34, 48, 60, 76, 110]
    f = along(p, w)
    a.flat(ribbon(p, [v * 1.14 for v in w], 40), '#b8965f')
    a.flat(ribbon(p, w, 40), a.grad('#fff0c8', '#f0d8a0', angle=90))
    for v in (-.4, .35):
        a.flat(ribbon([f(.1 + i * .1, v) for i in range(10)], [1, 3, 5, 6, 7], 30), '#c8a46a', .8)
    a.flat(ribbon([(146, 200), (140, 260), (146, 360)], [14, 40, 70], 14), '#8abf6a', .6, blur=4)         # where it used to run
    s = '#8f9cc4'
    a.shadow(132, 354, 270, .5)
    rock = [(10, 340), (6, 274), (30, 204), (72, 152), (126, 132), (182, 148), (222, 198), (240, 268), (232, 338), (180, 362), (60, 362)]
    a.form(rock, s, 28, ink=2.4, inner=lambda: (a.hatch(80, (0, 130, 240, 362), 24, 50, 4, [tone(s, .5), tone(s, -.3)], .45),
           [a.line(p, [1, 5, 3, .5], tone(s, -.5), .8) for p in ('70,170 84,210 66,240 76,290', '186,196 170,236 188,262', '128,300 140,326 128,350')]))
    a.form(tufts('36,214 56,166 92,132 130,118 176,130 214,170 226,212 196,196 176,214 146,188 116,206 88,188 62,210', 26, 9, .3, 3), 'leaf', 9, ink=1.9, inner=lambda: a.hatch(120, (30, 110, 230, 220), 82, 16, 3, [tone('leaf', .4), tone('moss', -.1)], .65))
    for x, y, k in ((76, 156, 'snow'), (176, 158, 'sakura'), (138, 140, 'sun')):
        flower(a, x, y, 7, k)
    for q in (-1, 1):                                                               # it has heard the arguments
        a.line([(118 + q * 36 - 16, 252), (118 + q * 36, 260), (118 + q * 36 + 16, 252)], [1, 6, 1], tone(s, -.65))
    a.line([(102, 289), (118, 290), (134, 288)], [1, 5, 1], tone(s, -.65))
    rope(a, '10,318 70,338 124,344 180,338 236,314', 19)
    for x, y in ((64, 346), (122, 352), (182, 346)):
        shide(a, x, y, 34)
    grass(a, 'moss', 30, 24)


@card('c_0037', 'fire', 37)
def _(a):
    """His move. It has been his move since the lamps were lit."""
    sky(a, '#3f5a8a', '#3a5080', '#2f4070')
    for x in range(-20, 320, 52):                                                     # paving, from above
        for y in range(-20, 440, 52):
            a.flat(box(x + 3 + (y // 52 % 2) * 20, y + 3, 46, 46, 8), a.grad('#6a84b8', '#4f6698', angle=60), .7)
    a.glow(150, 200, 260, 'sun', .85)
    w = '#d8925a'
    a.flat('26,60! 288,60! 288,424! 26,424!', '#141c40', .45, blur=9)
    for i in range(5):
        x = 22 + i * 52
        a.form(box(x, -30, 49, 480, 5), w, 6, ink=1.9, inner=lambda x=x: a.hatch(26, (x, -20, x + 50, 430), 90, 60, 3, [tone(w, .35), tone(w, -.25)], .5))
    with a.at(150, 226, 1, -5):
        a.flat(box(-86, -90, 184, 204, 6), '#4a2430', .45, blur=5)
        b = '#f4cc80'
        a.form(box(-92, -100, 184, 200, 6), b, 9, ink=2.2, inner=lambda: a.hatch(40, (-92, -100, 92, 100), 90, 60, 3, [tone(b, .4), tone(b, -.2)], .5))
        for i in range(8):
            a.flat(bar((-80 + i * 22.9, -88), (-80 + i * 22.9, 88), 2.2), '#7a4a34')
            a.flat(bar((-80, -88 + i * 25.1), (80, -88 + i * 25.1), 2.2), '#7a4a34')

        def piece(i, j, up, k='#fff0cc', s=1):
            with a.at(-68.5 + i * 22.9, -75.4 + j * 25.1, s, 0 if up else 180):
                a.form([(0, -12, True), (8, -7, True), (9.6, 11, True), (-9.6, 11, True), (-8, -7, True)], k, 2.5, ink=1.6, line='#7a3a2a', inner=lambda: a.flat(ellipse(0, 2, 3), 'crimson' if up else 'indigo'))
        for i, j, up in ((0, 0, 0), (2, 0, 0), (3, 0, 0), (6, 0, 0), (1, 1, 0), (5, 1, 0), (4, 2, 0), (0, 2, 0), (6, 3, 0), (2, 3, 1), (4, 4, 1), (0, 4, 1), (5, 5, 1), (1, 5, 1), (3, 6, 1), (6, 6, 1), (0, 6, 1)):
            piece(i, j, up)
    for x, y in ((40, 112), (262, 352)):                                               # tea
        a.flat(ellipse(x + 5, y + 8, 27, 25), '#4a2430', .4, blur=4)
        a.form(ellipse(x, y, 26, n=16), 'steel', 6, ink=2)
        a.flat(ellipse(x, y, 19, n=16), a.grad('#b8d86a', '#7aa83a', angle=70))
        a.flat(ribbon([(x - 6, y), (x + 4, y - 14), (x - 4, y - 30), (x + 4, y - 44)], [1, 6, 6, .5], 16), 'snow', .6, blur=1.5)
    for p, c, t in (([(236, -40), (226, 60), (204, 136)], '#8a6ad0', 1), ([(40, 460), (56, 380), (88, 318)], '#5f9ac0', -1)):
        a.form(ribbon(p, [78, 62, 46], 14), c, 11, ink=2.2, inner=lambda p=p, c=c: fur(a, c, (0, -40, 300, 440), 100, 120, 30))
        x, y = p[-1]
        a.form([ellipse(x, y, 27, 25)] + [ellipse(x - 17 + i * 12, y + t * (22 - abs(i - 1.5) * 3), 8, 11) for i in range(4)], tone(c, .22), 6, ink=2)
    with a.at(204, 176, 1.5, 176):
        a.form([(0, -12, True), (8, -7, True), (9.6, 11, True), (-9.6, 11, True), (-8, -7, True)], '#fff0cc', 2.5, ink=1.5, line='#7a3a2a', inner=lambda: a.flat(ellipse(0, 2, 3), 'indigo'))


@card('c_1009', 'dusk', 39)
def _(a):
    """Day one: rain. Day two: a mountain, and rain. Day three: it was worth it."""
    sky(a, '#5f78b0', '#48609a', '#3a4c84')
    for y in range(-10, 440, 36):
        for x in range(-10, 330, 36):
            a.flat(star(x + (y // 36 % 2) * 18, y, 7, 4, .3), '#8fa4d8', .5)
    a.glow(60, 90, 250, 'sun', .9)
    with a.at(150, 236, 1.02, -7):
        a.flat('-134,-92! 144,-92! 144,112! -134,112!', '#141c48', .5, blur=9)
        a.form(box(-140, -104, 280, 212, 8), '#8a4a3a', 7, ink=2.2)
        page = '#fff4d4'
        for q in (-1, 1):
            p = [(0, -92, True), (q * 40, -100), (q * 132, -96, True), (q * 132, 96, True), (q * 40, 92), (0, 100, True)]
            a.form(p, page, 9, ink=1.7, line='#8a5a4a', shade='#c8a8c0', inner=lambda q=q: a.flat(ribbon([(q * 4, -100), (q * 4, 100)], [26, 26]), '#b88a7a', .35, blur=4))
        for i, L in enumerate((96, 84, 100, 70)):
            a.line([(-116, -74 + i * 13), (-116 + L * .5, -76 + i * 13), (-116 + L, -74 + i * 13)], [2, 3, 1], '#6a5a8a', .75)
        a.flat('-118,70! -92,26 -78,8! -64,30 -50,18! -18,70!', '#6f9ac8')
        a.flat('-84,17! -78,8! -71,18 -78,22', 'snow')
        a.flat(ellipse(-34, 0, 11), 'amber')
        for i in range(8):
            a.flat(ellipse(-112 + i * 12, 84 - (i % 3) * 3, 2.6), 'crimson')
        for q in (-1, 1):
            a.flat(bar((-14 - q * 6, 78), (-14 + q * 6, 90), 3.6), 'crimson')
        with a.at(72, 10, 1.06, 24):                                                   # the leaf was red when it fell
            a.flat('4,-66 30,-30 34,6 12,44 4,48', '#a88a7a', .3, blur=3)
            a.form([(0, 74), (2, 44, True), (-26, 52, True), (-24, 30, True), (-56, 22, True), (-34, 4, True), (-52, -26, True), (-22, -20, True), (0, -68, True), (22, -20, True), (52, -26, True), (34, 4, True), (56, 22, True), (24, 30, True), (26, 52, True), (4, 44, True)], 'ember', 8, ink=1.8,
                   inner=lambda: [a.line([(0, 44), (x * .5, y * .5 + 14), (x, y)], [3, 2.4, .6], '#ffc06a', .95) for x, y in ((0, -60), (-46, -22), (46, -22), (-50, 20), (50, 20))])
        for x, y, t in ((40, -44, -30), (110, 62, 40)):
            with a.at(x, y, 1, t):
                a.flat(box(-15, -6, 30, 12, 1), '#a8d8f0', .85)
    with a.at(150, 232, 1, -10):                                                        # a brush keeps the place
        a.form(ribbon('2,120 0,0 -2,-104', [11, 13, 11]), 'moss', 4, ink=1.8, inner=lambda: [a.line([(-8, y), (8, y)], 2.4, tone('moss', -.4)) for y in (-60, 0, 60)])
        a.form(box(-10, -120, 17, 18, 3), 'gold', 3, ink=1.6)
        a.form('-10,-118! -15,-140 -2,-178! 8,-140 6,-118!', '#3a3050', 4, ink=1.7)
    a.form(ribbon([(152, 352), (162, 376), (150, 402)], [7, 7, 3]), 'crimson', 2, ink=1.4)
    a.motes(16, (10, 80, 290, 390), 'sun')


@card('c_1012', 'night', 41)
def _(a):
    """It was a small fish this morning."""
    sky(a, '#7a4aa8', '#c070b8', '#ffb8a8')
    rays(a, 60, 380, 500, 16, 'cream', .4, (-90, 0))
    land(a, 366, '#6a4a98', '#3f2f70', 3, 12)
    c = '#2fbcbc'
    with a.at(2, 16, .94):
        for i, (p, w) in enumerate((('196,236 226,238 238,262', [20, 30, 46]), ('198,220 246,204 272,226', [24, 42, 66]), ('190,200 236,152 270,116', [28, 58, 96]))):
            f = along(p, w)
            a.form([f(0, -1), f(.5, -1), f(1, -1.25) + (True,), f(.8, -.1), f(1, 1.25) + (True,), f(.5, 1), f(0, 1)], tone(c, (.18, .06, -.08)[i]), 9, ink=2.2, line='#124a68',
                   inner=lambda f=f: [a.line([f(.1, v * .5), f(.5, v * .8), f(.95, v)], [1, 3.4, 1.6], '#c8fff4', .8) for v in (-.7, -.25, .25, .7)])
        body = [(22, 214), (44, 158), (106, 132), (168, 146), (208, 196), (204, 232), (166, 270), (110, 284), (96, 282), (62, 330, True), (70, 276), (36, 256)]
        a.form(body, c, 19, ink=2.4, line='#124a68', inner=lambda: (a.flat(ellipse(100, 284, 90, 40), '#a8f4e0', .9, blur=3),
               [a.line([(x, y - 9), (x + 10, y), (x, y + 9)], [1, 3.4, 1], '#c8fff4', .8) for x, y in ((144, 176), (168, 192), (146, 204), (170, 220), (148, 232), (124, 190))]))
        a.form('100,134! 116,96 158,92! 150,116 160,142!', tone(c, -.1), 6, ink=2.2, line='#124a68')

        eye(a, 74, 194, 18, 19, 'sun', tilt=0, mirror=True, lid=.3, look=(.5, .6))
        a.form(ribbon([(52, 176), (72, 164), (98, 170)], [3, 9, 3]), '#124a68', 2, ink=.8)
        a.line([(28, 226), (48, 238), (76, 232), (86, 222)], [1, 5, 5, 1], '#124a68')
        for i in range(3):
            a.flat(ellipse(104 + i * 22, 250 - i * 3, 6), '#124a68')
    for x, y, s, k, shape, ear, side in ((48, 366, .62, '#8ac85a', 'frog', None, 9), (138, 374, .56, '#c8a0e0', 'mouse', 'big', -10), (224, 376, .6, '#f0a860', 'cat', 'wide', -9)):
        a.form(ellipse(x, y + 46 * s + 20, 44 * s + 6, 44 * s), k, 7, ink=1.9)
        with a.at(x, y, s):
            if ear is None:
                for q in (-1, 1):
                    a.form(ellipse(q * 40, -34, 20), k, 4, ink=2)
            mug(a, k, shape, muzzle='cream' if ear else 'lime', ear=ear, iris='coal', mouth='open', side=side, lid=0, look=(.3 if side > 0 else -.3, -.7), fuzz=20, eye_at=(0 if ear else -22, 27 if ear else 36, 14, 16))


@card('c_0028', 'dusk', 43)
def _(a):
    """The street is eleven paces wide. So is the broom."""
    sky(a, '#2f6a8a', '#6ab0b0', '#e8e0b0')
    a.glow(170, 190, 230, 'cream', .8)
    land(a, 350, '#8aa4a8', '#56748c', 2, 12)
    for w, o in ((96, .35), (60, .35), (30, .5)):                                       # the sweep
        a.flat(ribbon([(-20, 300), (10, 190), (80, 96), (180, 70), (262, 110)], [.5, w * .5, w * .8, w, w * .8], 40), '#fff0c0', o, blur=5)
    f = along([(-10, 330), (4, 200), (76, 104), (180, 76), (270, 118)], [30, 70, 100, 116, 90])
    leaf_c = ('ember', 'amber', 'sun', '#e86a2a', 'crimson')
    for i in range(120):
        x, y = f(a.r.random() ** .8, a.r.uniform(-1, 1))
        s = a.r.uniform(.5, 1.15)
        with a.at(x, y, s, a.r.uniform(0, 360)):
            k = a.r.choice(leaf_c)
            a.form([(0, -17, True), (9, -5), (7, 7), (0, 13, True), (-7, 7), (-9, -5)], k, 3, ink=1.3, inner=lambda: a.line([(0, -16), (0, 12)], 1.4, tone(k, -.35)))
    a.complexion = 'tan'
    look = dict(hair='bob', hair_c='#7a3a4a')
    pole = [(36, 408), (222, 142)]
    t = math.degrees(math.atan2(pole[1][0] - pole[0][0], pole[0][1] - pole[1][1]))

    def shaft(s):
        return lambda: a.form(ribbon([(0, 34), (0, -34)], [12 / s] * 2), 'bark', 3, ink=1.6 / s)
    a.shadow(112, 404, 170)
    with in_card(a, 112, 244, .66, 0, spine=((560, -6), (430, -12), (320, 8), (230, 12), (160, 8))):
        hair_back(a, **look)
        kimono(a, '#3f7ac0', 'cream', 'cream', 'crimson', 6)
        apron_over(a, 'cream', 0, None)
        head(a, turn=4, iris='moss', mouth='grin', lift=(-4, -2), lid=('', 'half'), hat=lambda a: a.form('-66,-22! -70,-60 -40,-94 0,-100 38,-86 60,-52 58,-28! 20,-50 -20,-50', 'cream', 8, ink=1.6, inner=lambda: [a.flat(ellipse(x, y, 6), 'crimson', .9) for x, y in ((-44, -54), (-20, -78), (12, -72), (36, -62), (-6, -56), (46, -44))]), **look)
    a.form(ribbon(pole, [13, 12]), 'bark', 3, ink=1.9)
    with a.at(*pole[1], 1, t):
        r = random.Random(4)
        for k, n in ((-.25, 17), (.05, 15), (.3, 11)):
            with a.group(4):
                for i in range(n):
                    u = (i / (n - 1) - .5) * 2
                    p = [(u * 12, 8), (u * 40, -44), (u * 66 - 16 + r.uniform(-4, 4), -104 + abs(u) * 18 + r.uniform(-10, 8))]
                    a.flat(ribbon(p, [13, 12, 2], 9), tone('#8a5a2a', -.5))
                    a.flat(ribbon(p, [10, 9, 1], 9), tone('#e0a850', k + r.uniform(-.1, .1)))
        for y, w in ((-4, 32), (-20, 50)):
            a.form(ribbon([(-w / 2, y), (0, y - 4), (w / 2, y)], [9, 9, 9]), 'crimson', 2.5, ink=1.5)
    with in_card(a, 112, 244, .66, 0, spine=None):
        arm(a, (250, 276), (292, 356), (182, 284), 0, '#3f7ac0', 'cream', None, .95, hand=lambda a, x, y, *_: hold(a, x, y, t, 1.1, shaft(.73)))
        arm(a, (144, 276), (88, 326), (158, 356), 0, '#3f7ac0', 'cream', None, 1, hand=lambda a, x, y, *_: None)
    hold(a, 78, 349, t, .74, shaft(.74))                                                # over the sleeves of both arms
    a.complexion = 'fair'


@card('c_0029', 'night', 45)
def _(a):
    """It has never barked. With its mouth full that would be rude."""
    sky(a, '#1a2458', '#3a4f98', '#8a9ad8', stars=60)
    a.glow(150, 200, 220, 'cream', .6)
    a.flat(ellipse(150, 168, 118, n=24), a.grad('#fffbe4', '#ffe6a8', angle=80), .95)
    for q in (-1, 1):                                                                  # the gate it minds
        a.form(bar((150 + q * 138, 440), (150 + q * 128, -40), 28), 'crimson', 7, ink=1.9)
        a.form(box(150 + q * 138 - 20, 372, 40, 30, 2), '#3a3050', 4, ink=1.7)
    land(a, 374, '#4a5a98', '#28326a', 2, 8)
    a.shadow(150, 404, 240, .6)
    c, d = '#c8843f', '#4a2f3a'
    with a.at(0, 2, 1):
        sit(a, c, '#fff0d8', '#fff0d8', None, None, 1.22, 0, (150, 262))
    with a.at(150, 176, 1.36, 0):
        for q in (-1, 1):
            a.form([(q * 30, -48), (q * 54, -56), (q * 82, -26), (q * 86, 10), (q * 72, 26), (q * 58, 6), (q * 48, -16)], d, 7, ink=1.8)
        mug(a, c, 'dog', muzzle=d, iris='sun', eye_at=(-6, 27, 14, 15), lid=.22, mouth=None, brow=6, blush=False, look=(0, .1), snout=(32, 46, 27), nose='ink',
            marks=lambda: a.flat(both('0,-60 10,-54 9,-20 16,6 0,10'), '#fff0d8', .95))
    a.form(bar((84, 238), (216, 238), 15), '#e8b878', 4, ink=2)                        # the carrying stick, held fast
    for q in (-1, 1):
        a.form([(150 + q * 20 - 7, 230, True), (150 + q * 20 + 7, 230, True), (150 + q * 20, 250, True)], 'snow', 2, ink=1.4)
    a.line([(150, 244), (150, 268)], [4, 4], 'ink')
    lantern(a, 150, 310, 36, 'ember')


@card('c_0030', 'day', 47)
def _(a):
    """The owner had just said that it holds."""
    sky(a, '#f0903a', '#ffc46a', '#fff0b8', sun=(70, 70, 190, 'snow'))
    land(a, 300, '#e8b070', '#c88a5a', 3, 40)
    a.flat('320,150! 200,214 96,300 -20,392! -20,440! 320,440!', a.grad('#8a9ac0', '#4a5a8c', angle=70))
    a.flat(ribbon([(320, 152), (200, 216), (96, 302), (-20, 394)], [8, 8, 8, 8], 20), '#d8e0f4')
    for i, (x, y) in enumerate(((210, 110), (236, 136), (250, 170), (200, 80), (264, 204), (180, 60))):
        a.line([(x, y), (x + 50, y - 36), (x + 106, y - 74)], [.5, 7 - i * .6, .5], 'snow', .85)
    with a.at(254, 116, .46, 6):                                                        # he runs after it, with one sandal less
        a.complexion = 'tan'
        for p in ('-6,130 -46,160 -80,140', '10,130 36,170 20,206'):
            skin(a, ribbon(p, [34, 28, 20]), 5)
        a.form([(-34, 50), (0, 40), (34, 50), (42, 140, True), (-40, 140, True)], '#3a6ac0', 8, ink=3)
        for p in ('-28,62 -70,40 -84,-6', '28,62 72,44 92,4'):
            skin(a, [ribbon(p, [28, 25, 20]), ellipse(*pts(p)[-1][:2], 15)], 5)
        with a.at(0, 0, 1, 0, True):
            face(a, 'clay', 'shout', '', shape='round')
            locks(a, 'short', '#3a3050')
            brow_cloth(a)
        a.complexion = 'fair'
    with a.at(286, 196, 1, -34):
        a.form(ellipse(0, 0, 17, 8), '#e8c478', 3, ink=1.7)
        a.form(ribbon('-8,-2 2,-9 12,0', [4, 4, 4]), 'crimson', 1.5, ink=1.2)

    def sack(x, y, s, t, c='#f0dcb0'):
        with a.at(x, y, s, t):
            a.form([(-10, -44, True), (-24, -58, True), (0, -54), (24, -60, True), (10, -44, True), (36, -26), (46, 10), (36, 36), (0, 42), (-36, 36), (-46, 10), (-36, -26)], c, 11, ink=2.2, inner=lambda: (a.hatch(24, (-46, -40, 46, 42), 20, 30, 2.6, [tone(c, .4), tone(c, -.25)], .5), a.flat(star(0, 6, 17, 4, .38), 'crimson', .9)))
            a.form(ribbon('-12,-43 0,-40 12,-43', [7, 7, 7]), 'crimson', 2, ink=1.5)
    sack(60, 132, .7, -34)
    sack(126, 84, .62, 24, '#d8e0b0')
    sack(196, 112, .56, 60)
    with a.at(138, 262, 1, -37):
        for x, y, c in ((-48, -52, '#f0dcb0'), (40, -54, '#d8e0b0'), (-4, -92, '#f0dcb0')):
            sack(x, y, .92, a.r.uniform(-9, 9), c)
        for y in (-2, 20):
            a.form(bar((-148, y - 2), (104, y), 11), '#a8603a', 3, ink=1.8)
        a.form(box(-92, -16, 186, 40, 4), '#c87a48', 7, ink=2.2, inner=lambda: (a.hatch(40, (-92, -16, 94, 24), 2, 60, 3, [tone('#c87a48', .35), tone('#c87a48', -.3)], .5), [a.flat(ellipse(x, 4, 4), 'gold') for x in (-80, -40, 0, 40, 80)]))
        with a.at(12, 44, 1):
            a.form(ellipse(0, 0, 66, n=24), '#8a4a34', 7, ink=2.4)
            a.flat(ellipse(0, 0, 50, n=24), '#6a78a8')
            for i in range(8):
                t = i * math.pi / 4 + .3
                a.form(bar((8 * math.cos(t), 8 * math.sin(t)), (54 * math.cos(t), 54 * math.sin(t)), 9), '#d8905a', 2, ink=1.6)
            a.form(ellipse(0, 0, 15), 'gold', 4, ink=1.8)
            for r0 in (30, 42):
                a.line([(r0 * math.cos(v), r0 * math.sin(v)) for v in (3.4, 3.9, 4.4, 4.9)], [1, 5, 5, 1], 'snow', .8)
    for x, y, r in ((196, 320, 20), (222, 300, 26), (250, 282, 22), (176, 338, 15), (270, 256, 15)):
        a.flat(ellipse(x, y, r, r * .8), '#fff0d0', .9, blur=1)
    sparks(a, 172, 322, 26, (-1.2, .1), (16, 80), L=(8, 20), w=4)


@card('c_0031', 'night', 49)
def _(a):
    """The house on the hill has had the same landlord for six hundred years. He has not met the tenants."""
    sky(a, '#1a2a68', '#3f5aa8', '#9ab0e0', stars=90, sun=(64, 74, 130, 'cream'))
    a.flat(ellipse(64, 78, 24, n=18), '#fff8dc')
    land(a, 300, '#5f7ac0', '#4a5fa0', 3, 40)
    g = '#3f8a62'

    def lawn(where, n):
        a.hatch(n, where, 84, 18, 3, [tone(g, .35), tone(g, -.3)], .5)
    a.form([(150, 440, True), (176, 330), (196, 220), (226, 170), (256, 176), (284, 240), (310, 330), (330, 440, True)], tone(g, -.06), 28, ink=2.2, inner=lambda: lawn((150, 170, 320, 430), 120))
    a.glow(232, 128, 90, 'sun', .8)
    a.form(box(206, 122, 52, 48, 2), '#f4dcb0', 6, ink=2)                                # the tenants are up late
    a.form('194,126! 216,92! 250,92! 272,126!', 'crimson', 6, ink=2)
    a.form(box(244, 80, 11, 22, 1), '#8a6a7a', 2, ink=1.6)
    a.flat(ribbon([(250, 78), (258, 62), (246, 48), (256, 32)], [4, 8, 9, 1], 16), 'snow', .6, blur=1.5)
    a.flat(box(214, 134, 18, 18, 2), a.grad('#fffbe0', 'sun', angle=90))
    a.flat(bar((223, 134), (223, 152), 2), '#a8603a')
    a.form(box(238, 138, 14, 32, 2), '#8a4a3a', 2, ink=1.5)
    for i, (x, y) in enumerate(((226, 190), (242, 214), (228, 242), (246, 270), (230, 300))):
        a.glow(x, y, 18, 'amber', .9)
        a.flat(ellipse(x, y, 3.6 + i * .4), '#fff2b0')
    a.form([ribbon([(-30, 420), (60, 390), (150, 380), (214, 388)], [90, 84, 70, 46], 20), ellipse(216, 386, 30, 26)] + [ellipse(232 + i * 3, 366 + i * 13, 15, 9) for i in range(4)], tone(g, .08), 16, ink=2.2, inner=lambda: lawn((0, 350, 250, 430), 60))
    head_ = [(12, 320), (8, 246), (40, 180), (100, 154), (160, 178), (190, 240), (188, 316), (156, 362), (60, 366)]
    a.form(head_, g, 28, ink=2.4, inner=lambda: (lawn((0, 150, 200, 370), 130), [a.flat(ellipse(x, 306, 22, 13), '#e0a878', .5, blur=4) for x in (46, 154)]))
    for x, y, h in ((40, 200, 56), (66, 182, 70), (98, 172, 78), (130, 180, 66), (158, 200, 52)):
        a.form([(x - h * .26, y), (x, y - h, True), (x + h * .26, y), (x, y + 8)], tone('moss', -.1), 6, ink=1.8, inner=lambda x=x, y=y, h=h: [a.line([(x - h * .3, y - k * h), (x, y - k * h - 7), (x + h * .3, y - k * h)], [2, 4, 2], tone('moss', .3), .7) for k in (.15, .4, .65)])
    for x in (62, 136):
        a.line([(x - 23, 258), (x, 271), (x + 23, 258)], [1.4, 8, 1.4], '#143a3a')
        a.form(ribbon([(x - 25, 236), (x, 226), (x + 25, 236)], [4, 13, 4]), 'moss', 4, ink=1.6)
    a.form([(86, 262), (99, 250), (112, 262), (124, 296), (99, 306), (74, 296)], tone(g, .2), 9, ink=2)
    a.form(ellipse(100, 334, 18, 13), '#143a3a', 4, ink=1.8, inner=lambda: a.flat(ellipse(100, 344, 12, 8), '#c8705a'))
    snore(a, ((148, 128, 17), (172, 92, 22)))
    a.motes(20, (10, 90, 290, 390), 'sun')


@card('c_0038', 'leaf', 51)
def _(a):
    """Somebody large has just been. It is already getting up."""
    sky(a, '#e8c880', '#d8b068', '#b88a50')
    a.hatch(150, (-10, -10, 310, 430), 8, 44, 4, ['#fbe4a8', '#a87a48'], .4)
    for _ in range(26):
        x, y, r = a.r.uniform(0, 300), a.r.uniform(0, 420), a.r.uniform(3, 8)
        a.form(ellipse(x, y, r, r * .7), '#a89aa8', 2, ink=1)
    rays(a, 60, -30, 520, 14, 'cream', .6, (30, 90))
    with a.at(150, 236, 1.02, 7):                                                        # the print of a bare foot, with claws
        sole = [(-76, -40), (-44, -84), (44, -86), (78, -38), (62, 50), (44, 128), (0, 150), (-44, 130), (-62, 56)]
        toes = [(x, y, w, h) for x, y, w, h in ((-66, -112, 21, 26), (-24, -132, 23, 29), (24, -132, 23, 29), (66, -110, 21, 26))]
        a.flat([[(x * 1.12, y * 1.07) for x, y in sole]] + [ellipse(x, y, w * 1.25, h * 1.22) for x, y, w, h in toes], '#e0a878')
        a.flat(
            [sole] + [ellipse(x, y, w, h) for x, y, w, h in toes] + [[(x - 7, y - h + 4, True), (x, y - h - 20, True), (x + 7, y - h + 4, True)] for x, y, w, h in toes], a.grad('#3f2434', '#6a3c3c', angle=70))
    a.glow(150, 250, 130, 'lime', .6)
    r = random.Random(3)
    for k, n, L in ((-.25, 22, 112), (0, 20, 92), (.22, 16, 66)):
        with a.group(4):
            for i in range(n):
                t = math.pi * (i + r.uniform(-.3, .3)) / (n - 1) * 1.16 - .25
                q = L * r.uniform(.8, 1.12)
                u, v = math.cos(t), math.sin(t)
                p = [(150, 272), (150 + u * q * .5, 266 + v * q * .26 - 12), (150 + u * q, 274 + v * q * .62)]
                a.flat(ribbon(p, [14, 15, .5], 10), tone('moss', -.55))
                a.flat(ribbon(p, [10, 11, .5], 10), tone('leaf', k + r.uniform(-.08, .08)))
    a.glow(168, 180, 90, 'lime', .9)
    a.form(ribbon([(150, 276), (140, 226), (158, 176), (150, 120)], [18, 21, 17, .5], 18), 'lime', 5, ink=2.2, line='#1f5a3a', inner=lambda: a.line([(150, 276), (141, 226), (158, 176), (150, 120)], [2, 2.4, 2, .5], 'leaf'))
    with a.at(148, 204, 1, -18):                                                          # it has been here before
        a.form(box(-21, -7, 42, 14, 6), '#ffd8b0', 3, ink=1.6, line='#8a5a3a', inner=lambda: a.flat(box(-8, -9, 16, 18, 1), '#fff4e4'))
    for x, y, t in ((120, 150, -30), (182, 136, 24), (190, 176, 50)):
        with a.at(x, y, 1, t):
            a.line([(0, 6), (0, -10)], [4, 1], 'cream')
    a.motes(14, (40, 90, 260, 360), 'lime')


@card('c_1014', 'snow', 53)
def _(a):
    """Everybody who was ever healed in here has left a little behind. Today it wants to go out."""
    room(a, '#d8709a', '#a8507a', (150, 120, 250, 'cream'), 420, shelves=False)
    rays(a, 150, 170, 440, 22, 'snow', .55, (0, 360))
    for x, y, r in ((40, 110, 40), (96, 76, 46), (210, 70, 50), (268, 116, 40), (150, 96, 40)):
        a.flat(ellipse(x, y, r, r * .7), 'snow', .55, blur=9)
    w = '#c8824a'
    a.shadow(150, 404, 290)
    a.form(ellipse(150, 264, 122, 26, 20), tone(w, -.3), 5, ink=2)
    a.form([(28, 262, True), (90, 286), (150, 290), (210, 286), (272, 262, True), (256, 396, True), (150, 408), (44, 396, True)], w, 19, ink=2.4, inner=lambda: (
        [a.line([(150 + x, 262), (150 + x * .9, 410)], [2.4, 3], tone(w, -.45), .8) for x in range(-110, 120, 24)], a.hatch(50, (30, 262, 270, 406), 88, 50, 3, [tone(w, .35), tone(w, -.25)], .45),
        [a.flat(ribbon([(20, y), (150, y + 22), (280, y)], [15] * 3), 'gold') for y in (300, 366)]))
    b = '#8fd8f4'
    wave = [(24, 264), (14, 216), (34, 160), (86, 118), (150, 108), (204, 126), (232, 160), (236, 196), (216, 212), (218, 184), (196, 168), (172, 176), (166, 204), (186, 232), (232, 244), (276, 264), (290, 320), (284, 400), (262, 420), (250, 380), (254, 320), (226, 292), (150, 288), (80, 284), (58, 300), (60, 350), (46, 384), (32, 350), (34, 300)]

    def water():
        for k in (0, 18, 36):
            a.line([(36 + k, 270), (32 + k, 214), (56 + k, 160 + k * .4), (104 + k * .6, 132 + k * .6), (156, 124 + k), (196, 140 + k * .5)], [1, 6, 7, 6, 5, .5], '#e8fbff' if k != 18 else '#4aa0dc', .9)
        a.line([(266, 280), (274, 330), (268, 400)], [1, 6, 2], '#e8fbff', .9)
        a.flat(ellipse(150, 270, 100, 12), '#e8fbff', .5, blur=3)
    a.form(wave, b, 19, ink=2.4, line='#1f5a9a', inner=water, shade='#7aa0e0')
    for x, y, r in ((216, 206, 15), (200, 186, 12), (232, 186, 14), (238, 166, 12), (224, 146, 12), (240, 206, 9)):
        a.form(ellipse(x, y, r), '#ffffff', 4, ink=1.5, line='#1f5a9a', shade='#a8d0f0')
    with a.at(118, 104, 1, -12):                                                           # first on the wave, as always
        a.form(box(-42, -10, 84, 22, 9), '#fffaf4', 6, ink=2, line='#8a5a7a', inner=lambda: a.flat(box(18, -12, 9, 30, 0), 'rose'))
        a.form(box(-38, -31, 76, 23, 9), '#fffaf4', 6, ink=2, line='#8a5a7a', inner=lambda: a.flat(box(16, -36, 9, 34, 0), 'rose'))
    for x, y in ((262, 130), (276, 170), (180, 84), (60, 118), (256, 214)):
        a.form([(x, y - 10, True), (x + 6, y + 3), (x, y + 9), (x - 6, y + 3)], b, 2, ink=1.4, line='#1f5a9a')
    a.motes(14, (20, 90, 280, 260), 'snow')


@card('c_0032', 'night', 55)
def _(a):
    """Noro has polished it for two hundred years. Whoever hits it always hits somebody he knows."""
    sky(a, '#2a1458', '#6a3496', '#c06ab0', '#ffc0b8', stars=90)
    rays(a, 236, 150, 420, 18, 'aqua', .5, (0, 360))
    land(a, 352, '#7a4a9a', '#3a2468', 3, 16)
    with a.at(12, 30, .93):
        a.shadow(166, 394, 300, .6)
        for x, y, w in ((236, 374, 0), (100, 374, 1)):
            a.form([(x - 32, y - 60), (x + 32, y - 60), (x + 30, y), (x + 36, y + 22, True), (x - 38, y + 22, True), (x - 30, y)], '#5f86a8', 9, ink=2, inner=lambda x=x, y=y: [a.flat(ellipse(x + u, y + v, 6, 5), '#8ab4cc', .8) for u, v in ((-14, -14), (8, -22), (16, -2), (-6, 4))])
            for k in (-22, -6, 10):
                a.form([(x + k - 7, y + 23, True), (x + k, y + 10), (x + k + 7, y + 23, True)], 'cream', 2, ink=1.4)
        a.form(ribbon('292,348 306,358 318,374', [26, 16, 2]), '#5f86a8', 4, ink=1.9)
        a.form(ribbon([(110, 336), (74, 318), (56, 270)], [70, 58, 52], 14), '#6f98b8', 9, ink=2, inner=lambda: [a.line([(40 + i * 3, 334 - i * 14), (70 + i, 330 - i * 14), (104, 322 - i * 14)], [1, 3, 1], '#48708e', .8) for i in range(4)])
        dome = [(54, 336, True), (62, 256), (100, 178), (172, 140), (244, 172), (284, 250), (294, 336, True), (174, 350)]
        a.form([(40, 330, True), (174, 352), (306, 328, True), (300, 358), (174, 378), (46, 358)], 'gold', 7, ink=2.2, inner=lambda: [a.flat(ellipse(60 + i * 29, 352 + 12 * math.sin(i * math.pi / 8), 6), tone('gold', .6)) for i in range(9)])

        def reflection():
            a.glow(172, 236, 90, 'cream', .9)
            a.flat(ellipse(172, 236, 42, n=20), '#fff0b0')
            for u, v, r in ((-14, -12, 8), (14, 6, 10), (-8, 16, 5)):
                a.flat(ellipse(172 + u, 236 + v, r), '#e8c878', .8)
            a.flat('40,330 90,296 130,312 180,284 230,310 300,288 310,360 40,360', '#5f78c0')
            a.flat('40,346 110,322 200,336 310,318 310,370 40,370', '#3a4c94')
            for x, h in ((84, 30), (100, 22), (240, 34), (258, 24)):
                pine(a, x, 334, h, '#2a3a7a')
            for _ in range(16):
                a.flat(star(a.r.uniform(70, 280), a.r.uniform(160, 290), a.r.uniform(2, 5)), 'snow')
            for wd, k in ((9, '#7a5a2a'), (6, 'gold')):                          # nine mirrors, set in gold
                for p in ('172,130 172,176', '172,176 118,206 118,268 172,300 226,268 226,206 172,176', '118,206 78,190', '226,206 268,192', '118,268 50,284', '226,268 300,284', '172,300 172,360'):
                    q = [u[:2] for u in pts(p)]
                    for u, v in zip(q, q[1:]):
                        a.flat(bar(u, v, wd), k)
                        a.flat(ellipse(*v, wd / 2), k)
            a.flat('92,196 128,164 142,172 100,216 76,274 70,262', 'snow', .85)
            a.flat('236,150! 262,176! 180,360! 140,360!', 'snow', .28)
        a.form(dome, '#c8d8f4', 28, ink=2.4, line='#1a2458', fill=a.grad('#f8fbff', '#c4d2f8', '#8fa6e4', angle=80), inner=reflection)
        for p, w, c in (([(330, 36), (284, 92), (238, 158)], [30, 20, 9], 'ember'), ([(238, 158), (196, 70), (160, -30)], [9, 40, 70], 'aqua')):                    # what came, and what goes back
            a.flat(ribbon(p, [v * 1.7 for v in w], 14), c, .45, blur=6)
            a.flat(ribbon(p, w, 14), a.grad('cream', c, angle=90) if c == 'aqua' else c, .95)
            a.flat(ribbon(p, [v * .4 for v in w], 14), 'snow', .95)
        impact(a, 238, 158, 40, 'sun', 11)
        sparks(a, 238, 158, 40, (-3.1, 0), (30, 100), ('snow', 'aqua', 'sun'), (8, 22), 4)
        with a.at(54, 244, 1.12, -4):
            a.form(both('0,-42 32,-38 48,-10 46,20 26,40 0,44'), '#6f98b8', 9, ink=2, inner=lambda: ([a.flat(ellipse(x, y, 6, 5), '#8ab4cc', .8) for x, y in ((-10, -30), (10, -26), (0, -14))], [a.flat(ellipse(q * 34, 14, 9, 6), 'rose', .6, blur=2) for q in (-1, 1)]))
            for q in (-1, 1):
                eye(a, -4 + q * 20, -2, 11, 11, 'gold', tilt=0, mirror=q < 0, lid=.5, look=(-.5, .1))
                a.form(plume([(-4 + q * 8, -18), (-4 + q * 26, -22), (-4 + q * 48, -6)], [9, 13, .5], 3, .4, .2, 3), '#f4f6ff', 3, ink=1.5, line='#4a6a8a')
            a.line([(-26, 20), (-6, 26), (18, 20)], [1, 4, 1], '#24405e')
            a.flat([(-11, 10), (-8, 8), (-8, 13)], '#24405e')
            a.flat([(-1, 10), (-4, 8), (-4, 13)], '#24405e')


@card('c_0033', 'dusk', 57)
def _(a):
    """Doudou says he once blew an army home. Tonight somebody has asked to hear it."""
    sky(a, '#3a5ab0', '#8a8ad8', '#f0b0a8', '#ffd890')
    o = (208, 168)
    beams(a, *o, 560, [i * math.pi / 12 for i in range(24)], .055, 'cream', .32)
    for i, r in enumerate((74, 118, 166, 218, 274)):
        ring(a, *o, r, 20 - i * 2, 'amber', .5)
        ring(a, *o, r, 10 - i, 'sun', .95)
        ring(a, *o, r - 2, 3, 'snow', .95)
    land(a, 382, '#8a6ab0', '#4a3f80', 3, 14)
    look = dict(hair='spiky', hair_c='#5a2f3a')
    a.complexion = 'tan'
    frame_ = dict(x=66, y=262, s=.84, turn=-8, spine=((560, 0), (430, -6), (320, -8), (230, 0), (160, 4)))
    with in_card(a, **frame_):
        hair_back(a, **look)
        kimono(a, '#3a6ad0', 'gold', 'cream', 'crimson', 26)
        head(a, turn=-8, iris='clay', mouth=None, lid='pain', lift=(-5, 3), shape='square', hat=lambda a: brow_cloth(a, 'crimson'), **look)
        with a.at(206, 160, .95, -8):
            skin(a, ellipse(2, 36, 26, 22), 6, lambda: a.flat(ellipse(0, 38, 17, 12), 'rose', .8, blur=3))
    p, w = [(92, 276), (122, 250), (158, 216), o], [16, 62, 118, 172]
    f = along(p, w)

    def whorls():
        for u in (.2, .4, .62, .84):
            a.line([f(u - .05, -1.1), f(u + .06, -.4), f(u + .08, .3), f(u - .02, 1.1)], [4, 6, 6, 4], '#a8503a', .8)
            a.line([f(u - .1, -1.1), f(u + .01, -.4), f(u + .03, .3), f(u - .07, 1.1)], [3, 7, 7, 3], '#fffaf0', .8)
        for i in range(40):
            a.flat(ellipse(*f(a.r.random(), a.r.uniform(-1, 1)), 4, 3), '#d8805a', .6)
    knobs = [[(*f(u - .07, v * .96), True), (*f(u, v * 1.28), True), (*f(u + .07, v * .96), True)] for u in (.34, .54, .74, .92) for v in (-1, 1)]
    a.form([ribbon(p, w, 16)] + knobs, '#ffd8a8', 19, ink=2.6, line='#6a2f3a', inner=whorls)
    t = math.atan2(f(1)[1] - f(.9)[1], f(1)[0] - f(.9)[0])

    def mouth(r, k=.62):
        return [(o[0] + r * (k * x * math.cos(t) - y * math.sin(t)), o[1] + r * (k * x * math.sin(t) + y * math.cos(t)), False) for x, y, _ in ellipse(0, 0, 1, n=18)]
    a.form(mouth(98), '#ffe8d0', 11, ink=2.6, line='#6a2f3a')
    a.form(mouth(80), '#f08a8a', 9, ink=1.6, fill=a.grad('#ffc0a8', '#e0607a', '#7a2450', radial=True))
    a.flat(mouth(52), '#5a1a48', .8, blur=5)
    a.glow(*o, 100, 'sun', .95)
    a.flat(star(*o, 40, 8, .4), 'cream')
    with in_card(a, **frame_):
        arm(a, (146, 270), (206, 356), (268, 204), 0, '#3a6ad0', 'gold', None, 1.04, hand=lambda a, x, y, *_: hold(a, x, y, 34, 1.2))
    a.complexion = 'fair'
    for _ in range(14):
        a.sparkle(a.r.uniform(10, 290), a.r.uniform(80, 380), a.r.uniform(5, 13), 'sun')


@card('c_1015', 'night', 59)
def _(a):
    """Shitoto means to stop soon. She has been meaning to since Tuesday."""
    sky(a, '#16204e', '#2f4a8a', '#6fb0a0', stars=20)
    land(a, 320, '#4a7a98', '#3a5a88', 3, 30)
    a.glow(150, 300, 210, 'leaf', .6)
    for x, b, w, h, roof in ((20, 400, 96, 92, '#7a86d8'), (278, 400, 100, 96, '#7a86d8'), (104, 408, 100, 82, '#a87ac0'), (192, 408, 96, 90, '#5f9ad0')):
        a.form(box(x - w * .4, b - h * .56, w * .8, h * .7, 2), '#e8c8a0', 6, ink=1.8)
        a.form([(x - w * .58, b - h * .5, True), (x - w * .3, b - h * .76), (x - w * .2, b - h, True), (x + w * .2, b - h, True), (x + w * .3, b - h * .76), (x + w * .58, b - h * .5, True)], roof, 7, ink=2, inner=lambda x=x, b=b, w=w, h=h, roof=roof: [a.line([(x + i * w * .06, b - h), (x + i * w * .12, b - h * .48)], [1, 2.6], tone(roof, -.4), .7) for i in range(-5, 6)])
        for q in (-1, 1):
            a.glow(x + q * w * .19, b - h * .26, w * .26, 'sun', .8)
            a.flat(box(x + q * w * .19 - 8, b - h * .38, 16, 18, 2), a.grad('#fffbe0', 'sun', angle=90))
    land(a, 404, '#3a6a68', '#1f4458', 2, 6)
    for i in range(38):                                                                  # threads, not drops
        x = 8 + i * 7.8 + a.r.uniform(-2, 2)
        y = a.r.uniform(296, 396)
        a.flat(ribbon([(x + 8, 190), (x + 3, (190 + y) / 2), (x, y)], [2.4, 3, 1.4]), a.r.choice(('lime', '#8fe86a', '#d8ffb0')), a.r.uniform(.6, 1))
        if i % 3 == 0:
            a.glow(x, y, 15, 'lime', .9)
            a.form([(x, y - 11, True), (x + 6, y + 2), (x, y + 8), (x - 6, y + 2)], '#a8f06a', 2, ink=1.3)
    for x, y in ((104, 326), (192, 318), (20, 308), (278, 304)):                              # the roofs have begun to like it
        for q in (-1, 1):
            a.form(ribbon([(x, y), (x + q * 8, y - 14), (x + q * 22, y - 18)], [4, 12, .5], 9), 'leaf', 2.5, ink=1.5)
    c = '#3f58b0'
    puffs = [(150, 172, 104, 66), (60, 190, 52, 42), (240, 188, 54, 44), (96, 138, 54, 48), (164, 116, 62, 52), (222, 144, 46, 42), (116, 216, 60, 34), (190, 218, 60, 32)]
    a.form([ellipse(x, y, rx, ry, 14) for x, y, rx, ry in puffs], c, 28, ink=2.4, line='#101a48', inner=lambda: (
        [a.line([(x - r, y), (x - r * .6, y - r * .7), (x, y - r * .9)], [1, 6, 1], tone(c, .45), .8) for x, y, r in ((102, 128, 30), (176, 100, 36), (60, 184, 26), (236, 140, 24))],
        a.flat([(0, 226), (150, 246), (300, 224), (300, 270), (0, 270)], '#7ad86a', .45, blur=7)))
    for q in (-1, 1):
        x = 146 + q * 38
        if q < 0:
            a.line([(x - 20, 178), (x, 190), (x + 20, 178)], [1, 7, 1], '#0f1640')
            for k in (-11, 0, 11):
                a.line([(x + k, 188 - abs(k) * .3), (x + k * 1.3, 198 - abs(k) * .3)], [3, 1], '#0f1640')
        else:
            eye(a, x, 180, 19, 18, 'lime', tilt=0, lid=.56, look=(-.1, .5))
        a.flat(ellipse(146 + q * 66, 204, 17, 10), 'rose', .7, blur=4)
    a.form(ellipse(146, 212, 13, 11), '#16205a', 4, ink=1.8, inner=lambda: a.flat(ellipse(146, 219, 9, 6), 'rose'))
    snore(a, ((232, 92, 15),))
    a.motes(20, (10, 250, 290, 400), 'lime')


@card('c_1016', 'snow', 61)
def _(a):
    """It was July on the left as well, a moment ago."""
    sky(a, '#3a9ae0', '#a8e4e8', '#fff4b8')
    rays(a, 150, 190, 460, 24, 'sun', .6, (-90, 90))
    land(a, 320, '#a8dc6a', '#6aba52', 3, 34)
    land(a, 362, '#6aba52', '#3a8a4f', 2, 10)
    for x, y, k in ((188, 372, 'rose'), (214, 388, 'snow'), (240, 366, 'sun'), (268, 386, 'ember'), (286, 360, 'sakura'), (200, 404, 'violet'), (252, 406, 'rose')):
        a.flat(ribbon([(x, y + 22), (x, y)], [3, 3]), 'moss')
        flower(a, x, y, 9, k)
    edge = [(150, -30, True), (138, 30, True), (160, 66, True), (136, 108, True), (156, 150, True), (140, 190, True), (160, 228, True), (138, 270, True), (158, 312, True), (136, 350, True), (160, 390, True), (146, 440, True)]
    left = edge + [(-30, 440, True), (-30, -30, True)]
    with a.clip(left):
        sky(a, '#3a5aa8', '#8ab0e8', '#e4f0ff')
        rays(a, 150, 190, 460, 24, 'snow', .7, (90, 270))
        land(a, 320, '#e8f2ff', '#b8d0f4', 3, 34)
        for x, h in ((16, 100), (50, 70), (90, 54)):
            pine(a, x, 346, h, '#a8c8ec')
        land(a, 362, '#ffffff', '#c8dcfa', 2, 10)
        for x, y in ((30, 376), (64, 392), (100, 372), (124, 400)):
            a.flat(ribbon([(x, y + 22), (x, y)], [3, 3]), '#8aa8d8')
            a.form(star(x, y, 14, 6, .4), '#d8f0ff', 2, ink=1.2, line='#5a80c0')
    for half, halo, petal, disc, stem in ((left, '#e4f6ff', '#bfe0ff', '#8ab0e8', '#a8c8ec'), (edge + [(330, 440, True), (330, -30, True)], '#fff2b0', 'sun', '#a8603a', 'leaf')):
        ice = halo == '#e4f6ff'
        with a.clip(half):
            ring(a, 150, 196, 112, 16, halo, .55)
            ring(a, 150, 196, 112, 6, 'snow', .95)
            a.form(ribbon('150,420 158,350 150,270', [20, 18, 16]), stem, 5, ink=2, line='#3a5a9a' if ice else None)
            for q in (-1, 1):
                a.form([(152, 366, True), (150 + q * 40, 322), (150 + q * 92, 318, True), (150 + q * 66, 362)], stem, 7, ink=2, line='#3a5a9a' if ice else None, inner=lambda q=q: a.line([(152, 364), (150 + q * 50, 340), (150 + q * 90, 320)], [3, 3, 1], tone(stem, -.35)))
            for row, n, L, w in ((0, 16, 138, 42), (1, 16, 112, 38)):
                for i in range(n):
                    with a.at(150, 196, 1, (i + row * .5) * 360 / n + 6):
                        p = [(-w * .3, -44), (-w * .5, -L * .68, ice), (0, -L, True), (w * .5, -L * .68, ice), (w * .3, -44)]
                        a.form(p, tone(petal, -.16 if not row else .06), 5, ink=2, line='#3a5a9a' if ice else '#a85a1a', inner=lambda: a.line([(0, -44), (0, -L * .9)], [3, 1], '#ffffff' if ice else 'amber', .9))
            a.form(ellipse(150, 196, 62, n=20), disc, 13, ink=2.4, line='#2a4a8a' if ice else '#5a2a2a', inner=lambda: [a.flat(ellipse(150 + 7.2 * math.sqrt(i) * math.cos(i * 2.4), 196 + 7.2 * math.sqrt(i) * math.sin(i * 2.4), 2.8), tone(disc, .4), .8) for i in range(78)])
    a.line([(104, 190), (121, 200), (138, 190)], [1, 6, 1], '#1f3a7a')                                   # one eye has gone to bed; the other has noticed
    eye(a, 180, 190, 17, 20, 'leaf', tilt=0, lid=0, look=(-1, .1))
    a.form(ribbon([(164, 162), (182, 156), (202, 166)], [3, 8, 3]), '#5a2a2a', 2, ink=.8)
    a.form(ellipse(154, 226, 11, 12), '#4a1a2a', 3, ink=1.6, inner=lambda: a.flat(ellipse(154, 234, 8, 5), 'rose'))
    for (x, y, _), (u, v, _) in zip(edge, edge[1:]):                                                      # the edge itself
        a.flat(bar((x, y), (u, v), 5), 'snow', .95)
        a.glow(x, y, 22, 'snow', .8)
        a.flat(star(x, y, 13, 6, .3), 'snow')
    with a.at(262, 128, 1, 20):
        for q in (-1, 1):
            a.form([(0, 0), (q * 14, -24), (q * 30, -20), (q * 24, 0), (q * 22, 16), (q * 8, 12)], 'ember', 4, ink=1.7)
        a.form(ribbon('0,-12 0,14', [6, 5]), '#4a2a3a', 1.5, ink=1.3)
    a.motes(26, (0, 70, 140, 400), 'snow', (1.5, 3.4))


@card('c_1105', 'day', 63)
def _(a):
    """It was cold when the fair began."""
    tool_ground(a, '#4a6aa0', '#b8d0e4', 'sun')
    a.shadow(122, 384, 170, .5)
    a.form([(34, 372), (120, 384), (214, 374), (204, 392), (120, 400), (40, 392)], '#c8e4f4', 5, ink=1.5, line='#5a7ab0')
    a.form(ribbon([(132, 240), (164, 140), (176, 96), (212, 82)], [11, 11, 11, 11], 20), 'crimson', 3, ink=1.9, inner=lambda: [a.line([(x - 14, y + 6), (x + 14, y - 4)], [6, 6], 'cream') for x, y in ((146, 198), (154, 170), (163, 142), (172, 114), (196, 86))])
    glass = [(56, 150, True), (186, 150, True), (170, 380), (160, 388), (82, 388), (72, 380)]
    a.form(glass, '#d8ecf8', 13, ink=2.4, line='#3a5a90', fill=a.grad((0, '#f4fcff', .75), (1, '#b8d8f0', .8), angle=0))
    with a.clip(glass):
        a.flat('50,196 90,200 150,192 200,196 190,400! 60,400!', a.grad('#ffc860', 'amber', '#c8602a', angle=90))
        a.flat(ellipse(121, 196, 62, 9), '#ffe0a0')
        for x, y, r in ((96, 240, 5), (142, 268, 6), (110, 306, 4), (150, 326, 5), (90, 344, 4)):
            ring(a, x, y, r, 2.4, '#fff0c0', .9)
        a.form([(88, 196), (98, 190), (108, 194), (104, 201), (94, 202)], '#e8f8ff', 2, ink=1.2, line='#7aa0c8')          # what is left of the ice
        a.flat('66,160 80,160 92,370 82,374', 'snow', .65)
    a.form(ellipse(121, 150, 65, 10, 18), '#eaf8ff', 3, ink=2, line='#3a5a90', fill=a.grad((0, '#ffffff', .5), (1, '#c8e0f4', .3), angle=90))
    a.flat(ribbon([(96, 132), (86, 112), (104, 94), (94, 74)], [1, 9, 9, .5], 16), 'snow', .7, blur=1.5)
    fan = [(222, 252), (214, 206), (226, 172), (256, 170), (278, 200), (290, 250), (294, 308), (284, 340), (266, 326), (246, 290)]       # it gave up at noon

    def ribs():
        for x, y in ((218, 200), (232, 174), (256, 170), (276, 200), (290, 250), (294, 304), (280, 338)):
            a.line([(232, 272), ((232 + x) / 2 + 6, (272 + y) / 2 - 5), (x, y)], [3, 2.6, 2], '#c89a6a', .9)
        a.flat(star(256, 222, 24, 4, .4), 'azure', .9)
    a.form(ribbon([(232, 264), (224, 320), (228, 388)], [12, 11, 12]), 'bark', 3, ink=1.8)
    a.form(fan, '#fff6e0', 9, ink=2.2, line='#8a5a4a', inner=ribs)
    a.motes(8, (20, 80, 280, 380), 'sun')


@card('c_1106', 'night', 65)
def _(a):
    """Nine keys. It is a door for the tenth."""
    tool_ground(a, '#4a3a80', '#c0a8d8', 'sun')
    with a.at(12, 16, .92):
        y0 = 224
        a.form(ellipse(150, y0, 54, n=20), 'steel', 11, ink=2.4, inner=lambda: [a.flat(ellipse(150 + 44 * math.cos(i * math.pi / 3), y0 + 44 * math.sin(i * math.pi / 3), 4.4), 'iron') for i in range(6)])
        a.glow(150, y0, 60, 'sun', .9)
        a.form(ellipse(150, y0, 25, n=18), '#1c1240', 6, ink=2.2)
        a.flat(ellipse(150, y0, 14, n=16), a.grad('#fffbe0', 'sun', 'amber', radial=True))
        ring(a, 150, y0, 122, 13, '#5a3420')
        ring(a, 150, y0, 122, 8, 'gold')
        ring(a, 149, y0 - 1, 123, 2.4, '#fff2b0')
        bits = ('0,0! 22,0! 22,14! 10,14! 10,24! 0,24!', '0,0! 24,12! 0,26!', '0,2! 18,2! 18,8! 0,8! 0,16! 26,16! 26,23! 0,23!', '0,0 20,2 22,18 0,24', '0,0! 26,0! 14,12! 26,24! 0,24!', '0,6! 12,0! 24,6! 24,18! 12,24! 0,18!', '0,0! 14,0! 14,8! 24,8! 24,16! 14,16! 14,24! 0,24!', '0,2! 28,12! 0,14! 20,26! 0,26!', '0,0 12,-6 24,4 14,12 24,22 0,26')
        for i in range(9):
            with a.at(150, y0, 1, i * 40 + 10):
                with a.at(0, -122, 1, (i * 37) % 11 - 5):
                    c = ('gold', '#d89a4a', '#e8c060')[i % 3]
                    a.form([ribbon([(0, 8), (0, 64 - (i % 3) * 6)], [10, 10])] + [[(x + 3, y + 32 - (i % 3) * 6, k) for x, y, k in pts(bits[i])]], c, 3.5, ink=1.9, line='#5a3420')
                    q = (ellipse(0, -6, 21, n=14), star(0, -6, 28, 4, .56, .785), star(0, -6, 25, 5, .6), [(-19, -24, True), (19, -24, True), (19, 14, True), (-19, 14, True)], ellipse(0, -6, 25, 16), star(0, -6, 25, 3, .62))[i % 6]
                    a.form(q, c, 5, ink=1.9, line='#5a3420')
                    a.form(ellipse(0, -4, 8), '#5a3420', 2, ink=1)
    a.motes(10, (20, 80, 280, 380), 'sun')


@card('c_1107', 'leaf', 67)
def _(a):
    """The moth could come in by any of thirty doors. It wonders which one is the entrance."""
    tool_ground(a, '#1f5a5a', '#8fc8a0', 'lime')
    a.shadow(140, 386, 290, .5)
    a.form(box(44, 352, 190, 32, 14), '#5f8ad0', 7, ink=1.9, inner=lambda: [a.flat(star(x, 368, 9, 4, .38), 'cream') for x in (80, 120, 160, 200)])
    lantern(a, 132, 292, 24, 'amber')
    a.line([(140, -20), (140, 82)], [4, 4], '#c8a06a')
    net = [(140, 78, True), (196, 112), (216, 180), (232, 280), (262, 388, True), (140, 398), (14, 388, True), (46, 280), (62, 180), (82, 112)]
    holes = [(106, 150, 13), (170, 176, 17), (88, 224, 16), (196, 256, 14), (138, 218, 12), (66, 312, 17), (214, 338, 19), (150, 352, 14), (104, 366, 11), (170, 304, 12), (110, 270, 9)]
    with a.clip(net):
        a.flat(net, '#5fd08a', .38)
        for i in range(-13, 14):
            a.line([(140 + i * 2.4, 76), (140 + i * 6.6, 180), (140 + i * 10.4, 400)], [2, 2.2, 2.4], '#d8ffd8', .85)
        for y in range(96, 400, 13):
            a.line([(0, y + 4), (140, y + 14), (290, y + 4)], [2, 2, 2], '#d8ffd8', .8)
        for x, y, r in holes:
            hole = [(x + r * (1 + .09 * math.cos(2 * t + x)) * math.cos(t), y + r * 1.1 * (1 + .07 * math.sin(3 * t + x)) * math.sin(t), False) for t in [k * math.pi / 7 for k in range(14)]]
            a.flat(hole, '#2f7268')
            a.raw('<path d="%s" fill="none" stroke="#f0fff0" stroke-width="3.4"/>' % a.d(hole))
            a.line([(x + r * .5, y + r), (x + r * .7, y + r + 9), (x + r * .4, y + r + 17)], [2.4, 2.2, .5], '#f0fff0')
    a.raw('<path d="%s" fill="none" stroke="#e8fff0" stroke-width="4"/>' % a.d(net))
    a.form(ribbon('92,102 140,84 188,102', [14, 19, 14]), 'crimson', 4, ink=1.7)
    with a.at(216, 218, .9, 6):                                                                 # nobody opens
        for q in (-1, 1):
            a.form([(q * 12, 0), (q * 36, -42), (q * 74, -50, True), (q * 78, -16), (q * 52, 14), (q * 66, 44), (q * 34, 58), (q * 12, 30)], '#f0d8a8', 9, ink=2.2, line='#7a4a3a', inner=lambda q=q: (a.flat(ellipse(q * 54, -22, 13), '#e07a4a'), a.flat(ellipse(q * 54, -22, 6), '#4a2a4a'), a.flat(ellipse(q * 42, 36, 8), '#e07a4a')))
            a.form(plume([(q * 8, -24), (q * 20, -50), (q * 40, -62)], [5, 10, .5], 4, .6, .2, 3), '#c8905a', 2, ink=1.5)
        a.form(ellipse(0, 30, 17, 34), '#d8a870', 7, ink=2, inner=lambda: [a.line([(-20, y), (0, y + 4), (20, y)], [4] * 3, '#a8704a', .8) for y in (24, 38, 50)])
        a.form(tufts(ellipse(0, -2, 27, 25, 12), 16, 5, .4, 3), '#fff0d8', 6, ink=1.9, line='#7a4a3a')
        for q in (-1, 1):
            eye(a, q * 12, -6, 10, 12, 'coal', tilt=0, mirror=q < 0, lid=0, look=(-.9, .1))
        a.line([(-15, -22), (-8, -26), (-2, -24)], [1, 3, 1], '#7a4a3a')
        a.line([(4, -20), (12, -22), (18, -17)], [1, 3, 1], '#7a4a3a')
        a.line([(-6, 12), (0, 10), (7, 13)], [1, 3, 1], '#7a4a3a')
    a.motes(12, (20, 90, 280, 380), 'lime')


@card('c_1108', 'dusk', 69)
def _(a):
    """For first place. Whose, was settled later."""
    tool_ground(a, '#7a2450', '#f0a080', 'sun')
    rays(a, 150, 190, 460, 26, 'sun', .75, (0, 360))
    a.glow(150, 180, 190, 'cream', .9)
    a.shadow(150, 396, 220, .6)
    a.form([(82, 398, True), (92, 352, True), (208, 352, True), (218, 398, True)], '#4a2a5a', 9, ink=2.4)
    a.form([(122, 352, True), (140, 300), (136, 270), (164, 270), (160, 300), (178, 352, True)], 'gold', 7, ink=2.4, line='#7a3a1a')
    a.form(ellipse(150, 302, 24, 11), 'gold', 4, ink=2, line='#7a3a1a')
    for q in (-1, 1):
        a.form(ribbon([(150 + q * 74, 132), (150 + q * 124, 122), (150 + q * 120, 186), (150 + q * 62, 222)], [17, 17, 17, 15], 24), 'gold', 5, ink=2.4, line='#7a3a1a')
    cup = [(60, 98, True), (240, 98, True), (236, 170), (206, 240), (164, 276), (136, 276), (94, 240), (64, 170)]

    def gold():
        a.flat([(70, 110), (98, 110), (104, 200), (132, 262), (108, 250), (76, 190)], '#fffbe0', .8)
        a.flat([(212, 110), (226, 110), (216, 190), (190, 240)], '#fff0b0', .5)
        a.flat(ribbon([(50, 116), (150, 130), (250, 116)], [6, 6, 6]), '#b8702a', .8)
    a.form(cup, 'gold', 19, ink=2.6, line='#7a3a1a', inner=gold, fill=a.grad('#fff6c0', 'sun', 'gold', 'amber', angle=70))
    a.form(ellipse(150, 98, 92, 17, 20), 'sun', 6, ink=2.4, line='#7a3a1a')
    a.flat(ellipse(150, 99, 78, 11, 20), a.grad('#a8602a', '#6a3020', angle=90))
    with a.at(150, 190, 1, -4):
        a.form(box(-58, -38, 116, 74, 7), '#fff4d4', 7, ink=2.2, line='#7a3a1a')
        for x in (-49, 49):
            for y in (-29, 27):
                a.flat(ellipse(x, y, 3), '#a8602a')
        for x in (-38, -18, 2, 22):                                                                # a name in a fine hand
            a.line([(x, -10), (x + 5, -24), (x + 9, -10), (x + 15, -20)], [1.4, 3, 3, 1], '#5a3a6a')
        a.line([(-46, -12), (0, -18), (46, -20)], [3, 7, 3], 'crimson')
        a.line([(-44, -22), (0, -13), (44, -10)], [2, 5, 2], 'crimson')
        a.flat(ribbon([(-44, 20), (-36, 10), (-30, 24), (-22, 9), (-15, 25), (-7, 12), (0, 24), (8, 14), (14, 20)], [3.4] * 4, 40), '#3a2a4a')   # and one with a claw
        a.flat([ellipse(34, 22, 8, 6.5)] + [ellipse(x, y, 3.2, 4) for x, y in ((24, 15), (30, 9), (38, 9), (44, 15))], '#3a2a4a')
    a.flat(star(150, 375, 17, 5, .5), 'gold')
    for _ in range(44):
        x, y, t = a.r.uniform(0, 300), a.r.uniform(30, 400), a.r.uniform(0, 3)
        if not (60 < x < 240 and 80 < y < 400):
            a.flat([(x - 6 * math.cos(t), y - 6 * math.sin(t), True), (x + 4, y - 3, True), (x + 6 * math.cos(t), y + 6 * math.sin(t), True), (x - 4, y + 3, True)], a.r.choice(('sun', 'aqua', 'snow', 'rose')))
    for x, y, r in ((88, 118, 26), (222, 150, 16), (176, 312, 12)):
        a.sparkle(x, y, r, 'snow')


@card('tk_0024', 'day', 71)
def _(a):
    """So this is what it looks like out here."""
    sky(a, '#4aa8a8', '#a8dcc8', '#f4f4d4')
    a.glow(150, 190, 200, 'snow', .7)
    a.flat('-20,350! 320,350! 320,440! -20,440!', a.grad('#c88a5f', '#8a5a54', angle=90))
    a.shadow(150, 402, 250, .5)
    o = '#f0893a'
    a.complexion = 'brown'
    look = dict(hair='spiky', hair_c='#3a2f3a')
    with in_card(a, 146, 166, .82, 0, spine=((560, 0), (430, -4), (320, 6), (160, 0))):
        hair_back(a, **look)
        for q in (-1, 1):
            skin(a, [ribbon([(196 + q * 22, 390), (196 + q * 26, 440), (196 + q * 22, 500)], [30, 24, 20], 12), ellipse(196 + q * 25, 440, 14, 12)], 5)
        neck(a, 26)
        skin(a, [ellipse(158, 256, 20, 17), ellipse(236, 256, 20, 17)], 5)
        a.form([(160, 236, True), (174, 236, True), (196, 270), (218, 236, True), (234, 236, True), (238, 290), (232, 350), (236, 386, True), (158, 386, True), (162, 350), (156, 290)], '#fbf8ff', 9, ink=2, line='#6a6a9a', inner=lambda: [a.line([(x, 270), (x + 1, 390)], [1, 2, 1], '#c8c8e8', .8) for x in range(166, 236, 11)])
        a.form([(154, 374, True), (240, 374, True), (250, 424, True), (206, 430, True), (197, 402), (188, 430, True), (144, 424, True)], '#5f86c8', 7, ink=2, inner=lambda: [a.flat(star(x, y, 8, 4, .4), 'cream') for x, y in ((166, 404), (228, 404))])
        head(a, turn=0, iris='moss', mouth='calm', lid=('happy', ''), lift=(6, 2), shape='long', **look)

        def sticks():
            for q in (-4, 5):
                a.form(bar((q * 1.6, 44), (q * .9, -84), 6), 'crimson', 1.5, ink=1.6)
        arm(a, (244, 262), (292, 330), (286, 246), 0, None, None, None, .8, 'none', hand=lambda a, x, y, *_: hold(a, x, y, 14, 1.05, sticks))
        arm(a, (150, 262), (108, 330), (118, 400), 0, None, None, None, .8, 'none')
    a.complexion = 'fair'
    a.form([(22, 400), (34, 366), (76, 350), (110, 362), (140, 352), (180, 364), (214, 348), (262, 362), (282, 396), (240, 412), (60, 412)], o, 13, ink=2.2, inner=lambda: [a.line([(x, 340), (x + 12 * math.sin(x), 376), (x + 6, 416)], [8] * 3, '#fff0d0', .9) for x in range(30, 290, 24)])
    a.form(ribbon([(70, 380), (130, 398), (196, 384), (244, 396)], [15, 17, 17, 13], 20), '#3a3a78', 4, ink=1.8)


@card('tk_0026', 'night', 73)
def _(a):
    """Where was he? Ah yes. The whale."""
    sky(a, '#16205a', '#2f4690', '#5f7ac0', stars=70)
    a.flat([(-30, 84, True), (330, 70, True), (330, 396, True), (-30, 134, True)], a.grad('#fffbe0', 'sun', '#f0a840', angle=30), 1, blur=3)
    land(a, 392, '#3a4c90', '#1c2660', 3, 10)
    top, low = [(-30, 176), (70, 150), (160, 178), (240, 156), (330, 176)], [(-30, 320), (70, 296), (160, 326), (240, 302), (330, 322)]
    sheet = top + [(330, 322, True)] + low[::-1][1:] + [(-30, 176, True)]

    def tale():
        for p in (top, low):
            a.flat(ribbon(p, [26] * 5, 30), '#3a6ad0')
            a.flat(ribbon([(x, y + (17 if p is top else -17)) for x, y in p], [5] * 5, 30), 'gold')
        k = '#c8642a'
        a.flat('24,246 40,212 84,204 122,222 134,244! 156,222! 150,250 162,270! 136,262 104,278 52,274', k)
        a.flat(ellipse(48, 240, 4), 'cream')
        for q in (-1, 1):
            a.flat(ribbon([(66, 204), (66 + q * 6, 190), (66 + q * 18, 186)], [5, 6, 1]), '#3a6ad0')
        a.flat('184,274! 262,266! 246,292 202,296', k)
        a.flat(bar((222, 272), (220, 204), 4), k)
        a.flat('226,208! 262,258! 226,260!', 'crimson')
        a.flat('216,214! 192,260! 216,262!', 'ember')
        for x in range(-10, 320, 30):
            a.line([(x, 292 + 8 * math.sin(x)), (x + 10, 284 + 8 * math.sin(x)), (x + 22, 292 + 8 * math.sin(x))], [1, 4, 1], '#3a6ad0', .8)
        a.flat(star(288, 216, 14, 4, .36), 'gold')
    a.form(sheet, '#fff2cc', 13, ink=2.4, line='#7a4a3a', inner=tale)

    a.motes(26, (10, 70, 290, 390), 'sun')
