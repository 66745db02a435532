"""Cards of the smith: tools, sparks and the people who use them. Ember red leads."""
from folk import *
from gear import *
from scenes import *


@card('c_2001', 'dusk', 3)
def _(a):
    """A crab that lives in a heap of scrap has found the missing nail."""
    shore(a, '#7a3a6a', '#f08a6a', '#ffd89a', '#b8506a', 262, (150, 130, 200, 'sun'), 0, '#8a4a52')
    a.shadow(156, 380, 250)

    def claw(x, y, s, t, open_=0, tool=None):
        with a.stiff(x, y), a.at(x, y, s, t):
            a.form([(-24, 30), (-36, -2), (-24 - open_, -42, True), (-8 - open_ * .4, -16), (-2, 8)], 'ember', 7)
            if tool:
                tool()
            a.form([(-10, 34), (-6, 6), (8 + open_ * .3, -16), (24 + open_, -44, True), (38, -4), (24, 30)], tone('ember', .08), 8)
    with a.at(0, 4), a.bend(156, (380, 0), (320, -5), (250, 10), (170, 8)):
        gear(a, 204, 196, 48, 'clay', 9, 8)
        gear(a, 98, 204, 38, 'steel', 8, 20)
        for x, y, t, c in ((236, 216, 44, 'clay'), (70, 226, -44, 'steel')):
            with a.at(x, y, .6, t):
                nail(a, 1, c)
        for s in (-1, 1):
            for i in range(3):
                a.form([ribbon([(150 + s * 66, 308 + i * 10), (150 + s * (112 + i * 6), 304 + i * 20), (150 + s * (124 - i * 4), 346 + i * 14)], [15, 13, 3], 16)], 'ember', 4)
        dome = '70,292 84,244 118,222 150,216 182,222 216,244 230,292 196,312 104,312'

        def junk():
            for x, y, w, t in ((100, 262, 44, -20), (146, 244, 40, 8), (196, 262, 46, 18), (122, 290, 48, 4), (178, 290, 48, -6)):
                with a.at(x, y, 1, t):
                    c = a.r.choice(('steel', 'iron', 'clay'))
                    a.flat(box(-w / 2, -16, w, 32, 3), tone(c, -.5))
                    a.flat(box(-w / 2 + 1.5, -15, w - 3, 28, 3), a.grad(tone(c, .35), c))
                    for q in (-1, 1):
                        a.flat(ellipse(q * (w / 2 - 7), -8, 2.8), 'cream')
        a.form(dome, 'iron', 16, inner=junk)
        a.form('58,318 84,292 120,284 150,282 180,284 216,292 242,318 216,350 150,360 84,350', 'ember', 14, inner=lambda: a.flat('90,340 150,346 210,340 190,366 110,366', '#f8b088'))
        for x, y, r in ((122, 250, 19), (178, 238, 22)):                      # one eye goes up with the find
            a.form(ribbon([(x, 292), (x, y)], [11, 10]), 'ember', 3)
            a.form(ellipse(x, y, r), 'snow', 5)
            a.flat(ellipse(x + 5, y - 4, r * .6), 'ink')
            a.flat(ellipse(x + 2, y - 9, r * .24), 'snow')
        a.form('120,318! 150,326 184,314! 178,338 150,346 128,336', '#7a1f3c', 3, ink=1.2, inner=lambda: a.flat(ellipse(152, 342, 16, 7), 'rose'))
        a.form(ribbon([(84, 296), (40, 300), (36, 262)], [20, 20, 18]), 'ember', 5)
        a.form(ribbon([(218, 290), (262, 262), (240, 214)], [22, 22, 20]), 'ember', 5)
        claw(34, 236, .92, -22, 4)

        def found():
            with a.at(-2, -44, .66, 64):
                nail(a, 1, 'steel')
        claw(230, 176, 1.25, -8, 0, found)
    a.sparkle(196, 108, 20, 'cream')
    a.motes(16, (10, 120, 290, 400), 'sun')


@card('c_2002', 'fire', 5)
def _(a):
    """A blade on the grindstone throws a fan of sparks."""
    forge(a, '#4a3a80', 'amber', None, '#3a2850', 360)
    a.glow(120, 236, 230, 'ember', .95)
    a.form(ribbon('236,440 232,380 236,300', [36, 30, 26]), 'bark', 6)
    a.form(ellipse(226, 268, 92, n=20), '#8a7f9a', 16, inner=lambda: (a.hatch(90, (130, 170, 320, 360), lambda x, y: math.degrees(math.atan2(y - 268, x - 226)) + 90, 34, 2.6, [tone('steel', .4), tone('iron', -.2)], .5)))
    a.form(ellipse(226, 268, 20), 'gold', 6)
    with a.at(158, 214, 1.06, -70):
        sword(a, 150, 30, glow='amber')
    sparks(a, 134, 240, 110, (1.5, 3.7), (14, 190), L=(12, 34), w=4.5)
    impact(a, 136, 236, 30, 'sun', 9)
    embers(a, 40)


@card('c_2003', 'fire', 7)
def _(a):
    """The big hammer, the moment it lands."""
    sky(a, '#5a1f5a', '#d0453a', '#ff9a4a', '#ffe08a')
    rays(a, 120, 320, 460, 20, 'cream', .5, (180, 360))
    land(a, 330, '#8a3f4a', '#4a2040', 2, 6)
    for t in (-2.9, -2.3, -.9, -.3, .2, 2.9):
        p = [(120, 334)]
        for i in range(1, 4):
            p.append((120 + i * 46 * math.cos(t) + a.r.uniform(-8, 8), 340 + i * 16 * abs(math.sin(t)) + i * 10, True))
        a.flat(ribbon(p, [14, 8, 4, .5]), '#2a1230')
    impact(a, 120, 318, 96, 'sun', 13, .2)
    with a.at(140, 232, 1.35, 24):
        great_hammer(a, 1, 'iron', 'gold', shaft=230, head=(80, 56))
    for _ in range(9):
        x, y = a.r.uniform(10, 290), a.r.uniform(230, 380)
        a.form([(x + a.r.uniform(5, 13) * math.cos(i * 1.26), y + a.r.uniform(5, 13) * math.sin(i * 1.26), True) for i in range(5)], '#8a4a52', 3)
    sparks(a, 120, 318, 50, (-3.1, 0), (80, 170), L=(10, 26))


@card('c_2004', 'fire', 9)
def _(a):
    """The apprentice, two hammers, and a good deal of pride."""
    forge(a, '#6a4a8a', 'amber', (262, 330, .8), '#4a2f5c', 350)
    look = dict(hair='spiky', hair_c='#3a4a8a')
    with a.at(74, 128, .74, -52):
        great_hammer(a, 1, 'steel', shaft=200)
    with a.at(238, 118, .74, 46):
        great_hammer(a, 1, 'clay', shaft=200)
    with in_card(a, 150, 200, 1.16):
        hair_back(a, **look)
        arm(a, (246, 260), (300, 300), (268, 214), -60, '#f0a050', 'ember', 'bark', .92)
        kimono(a, '#f0a050', 'cream', 'cream', 'ember')
        apron_over(a, 'bark')
        arm(a, (148, 262), (92, 300), (122, 216), -100, '#f0a050', 'ember', 'bark')
        head(a, iris='ember', mouth='shout', hat=lambda a: brow_cloth(a, 'crimson'), lift=-2, marks=lambda: a.flat('-30,26 -18,30 -26,36', '#6a4a58', .5), **look)
    embers(a, 20)


@card('c_2005', 'day', 11)
def _(a):
    """Three throwing knives, one thumb's breadth apart."""
    sky(a, '#1f6a8a', '#57b8c0', '#e0f0c8')
    rays(a, 320, -10, 560, 14, 'snow', .45, (100, 175))
    land(a, 376, '#2f7a86', '#1c4a62', 3, 22)
    for x, y, s, t in ((208, 128, .9, -128), (132, 214, 1.3, -132), (196, 320, .95, -126)):
        u, v = math.cos(math.radians(t + 90)), math.sin(math.radians(t + 90))
        for q, w in ((-9, 5), (0, 12), (9, 5)):
            x1, y1 = x + u * 60 * s - v * q * s, y + v * 60 * s + u * q * s
            a.flat(ribbon([(x1, y1), (x1 + u * 90, y1 + v * 90), (x1 + u * 200, y1 + v * 200)], [w * s, w * s * .6, .3]), a.grad((0, 'snow', .9), (1, 'snow', 0), angle=t + 90), .7)
        with a.at(x, y, 1, t):
            knife(a, s, 'steel', 'ember')
    a.sparkle(70, 268, 26, 'cream')
    a.motes(12, (20, 90, 280, 390), 'cream')


@card('c_2006', 'fire', 13)
def _(a):
    """A three-inch nail, still glowing, driven to half its length."""
    room(a, '#3f2a5a', '#a8683f', (150, 180, 230, 'amber'), 300, False)
    a.flat('-20,286! 320,286! 320,440! -20,440!', a.grad('#c98553', '#8a5537', angle=90))
    a.hatch(90, (-20, 292, 320, 430), 2, 90, 3, [tone('clay', .3), tone('bark', -.3)], .5)
    for y in (330, 376):
        a.flat(bar((-20, y), (320, y + 3), 2.6), tone('bark', -.5))
    for x, s, t in ((54, .62, 5), (252, .62, -6)):
        with a.at(x, 270, s, t):
            nail(a, 1, 'steel')
    a.flat(ellipse(150, 302, 34, 9), '#3a1c2a')
    with a.clip('-20,-20! 320,-20! 320,304! -20,304!'):
        with a.at(150, 232, 1.56, 0):
            nail(a, 1, '#ffb45a', 'ember')
    for t in (-2.6, -2.1, -1, -.5):
        a.flat(ribbon([(150 + 20 * math.cos(t), 306), (150 + 60 * math.cos(t), 312 - 10 * math.sin(t)), (150 + 96 * math.cos(t), 330)], [5, 3, .5]), '#3a1c2a')
    impact(a, 150, 106, 44, 'sun', 11)
    sparks(a, 150, 106, 50, (-3.1, .0), (40, 130))
    embers(a, 16)


@card('c_2007', 'dusk', 15)
def _(a):
    """Two blades on one rivet."""
    sky(a, '#3a1f6a', '#a83a6a', '#ff8a6a', '#ffd8a8')
    a.glow(150, 210, 200, 'cream', .8)
    land(a, 384, '#6a2f5a', '#3a1c4a', 3, 22)
    for s in (-1, 1):
        p = [(150 - s * 126, 330), (150 - s * 60, 120), (150 + s * 130, 110)]
        a.flat(ribbon(p, [.5, 46, .5], 30), 'snow', .5, blur=3)
    for s, c in ((1, 'steel'), (-1, '#d8b0b8')):
        with a.at(150, 262, 1.24, s * 34):
            sword(a, 190, 32, c, 'crimson' if s > 0 else 'indigo', curve=s * 14)
    a.form(ellipse(150, 256, 20), 'gold', 6)
    a.flat(star(150, 256, 15, 4, .34), 'cream')
    a.sparkle(76, 104, 24, 'sun')
    a.sparkle(226, 104, 24, 'sun')
    embers(a, 18, c='sun')


@card('c_2008', 'fire', 17)
def _(a):
    """He fills the hearth room, leans on the bellows and is in no hurry."""
    forge(a, '#7a4a6a', 'ember', (6, 388, .94), '#5a2f4a', 392)
    a.complexion = 'tan'
    red, beard = '#d8623a', '#7a3a26'
    top, low = [(62, 286), (92, 252), (128, 222), (166, 204)], [(62, 300), (94, 322), (130, 342), (168, 352)]
    with in_card(a, 226, 140, .76, 0, True, None):
        arm(a, (256, 270), (306, 318), (294, 244), 0, red, 'bark', None, 1.2, hand=lambda a, x, y, *_: None)
        neck(a, 54)
        a.form('112,262! 154,228 196,240 240,226 274,256! 292,330 284,420 290,640! 96,640! 102,420 96,330', red, 17, inner=lambda: [a.line(p, [.6, 5, 1], tone('ember', -.4), .5) for p in ('130,300 120,400 110,560', '270,300 280,400 290,560')])
        apron_over(a, 'bark', 16)
        with a.at(206, 160, 1.12, -3):
            face(a, 'azure', 'calm', '', shape='square', eye=(11, 13))
            a.form(tufts('-50,6! -46,30 -30,26 -6,34 14,30 34,34 44,10! 50,40 40,84 14,112 -20,104 -48,70', 22, 9, .4, 4), beard, 8, inner=lambda: fur(a, beard, (-50, 10, 50, 110), 95, 70, 26))
            a.flat('0,40! 14,44 30,38! 24,50 12,52', '#5a1a38')
            a.flat('3,41.4! 14,45 27,40! 22,45 12,47', 'snow')
            a.form('-50,6! -58,-20 -48,-58 -6,-74 36,-62 50,-30 45,6! 40,-20 20,-36 -10,-36 -36,-26', beard, 6)
            brows(a, beard, 1, 6)
    pleats = top[:3] + [(134, 236), (122, 254), (136, 272), (122, 288), (136, 304), (124, 320)] + low[2::-1]
    a.form([(x, y, True) for x, y in pleats], '#a8405a', 12, ink=2, inner=lambda: [a.line([(64, 292), (94, 290 + q * .5), (136, 288 + q)], [1, 4, 4], '#4a1a34', .8) for q in (-52, -34, -16, 0, 16, 32)])
    for p in (top, low):
        a.form(ribbon(p, [14, 26, 22, 13], 16), 'clay', 5, ink=1.8, inner=lambda: a.hatch(16, (60, 170, 220, 360), -30, 40, 2, [tone('clay', .3), 'bark'], .6))
    a.form('76,280! 76,308! 26,302! 26,288!', 'iron', 5, ink=1.8)
    with in_card(a, 226, 140, .76, 0, True, None):
        arm(a, (136, 272), (130, 376), (278, 428), 0, red, 'bark', None, 1.24, hand=lambda a, x, y, *_: None)
    hold(a, 160, 206, 64, 1.04)
    hold(a, 164, 350, 100, 1.04)
    a.complexion = 'fair'
    embers(a, 34, (0, 200, 120, 400))


@card('c_2009', 'day', 19)
def _(a):
    """The mallet of the year's first blow, with red and white cord."""
    sky(a, '#2f8a8a', '#7fc8a0', '#ffe9a8')
    rays(a, 150, 210, 420, 18, 'cream', .6, (0, 360))
    land(a, 384, '#4fa88a', '#2a6a6a', 2, 12)
    a.glow(150, 210, 170, 'cream', .9)
    with a.at(136, 196, 1.3, 26):
        a.form(ribbon('0,10 0,100 0,170', [19, 17, 18]), '#e8c088', 5, inner=lambda: a.hatch(20, (-12, 10, 12, 170), 90, 30, 2, [tone('clay', .3), tone('clay', -.2)], .5))
        a.form(box(-78, -48, 156, 96, 14), '#f0c890', 13, inner=lambda: a.hatch(60, (-80, -50, 80, 50), 2, 50, 2.4, [tone('clay', .35), tone('clay', -.2)], .5))
        for x in (-70, 70):
            a.form(box(x - 12, -54, 24, 108, 6), 'gold', 6)
        a.flat(star(0, 0, 34, 4, .34), 'crimson')
        for q, c in ((-30, 'crimson'), (-22, 'snow'), (24, 'crimson'), (32, 'snow')):
            a.flat(bar((q, -50), (q + 4, 50), 6), c)
        a.form([ribbon('0,58 -40,74 -54,110', [9, 9, 3]), ribbon('0,58 -30,90 -20,130', [9, 8, 3]), ellipse(-18, 62, 16, 10), ellipse(18, 62, 16, 10)], 'crimson', 3)
    for _ in range(36):
        x, y = a.r.uniform(10, 290), a.r.uniform(90, 400)
        with a.at(x, y, 1, a.r.uniform(0, 180)):
            a.flat(box(-4, -6, 8, 12, 1), a.r.choice(('gold', 'sun', 'cream')))


@card('c_2010', 'night', 21)
def _(a):
    """Kazusa of the iron rain: every blade she ever forged falls when she asks."""
    sky(a, '#1c1f5a', '#5a2f7a', '#d0485a', '#ffb07a')
    rays(a, 290, 20, 520, 12, 'cream', .35, (90, 170))
    for x, y, s in ((34, 60, .3), (84, 96, .34), (150, 44, .3), (200, 84, .3), (24, 150, .4), (268, 250, .36), (286, 160, .3), (238, 330, .46), (30, 262, .46), (64, 350, .56), (276, 372, .5)):
        a.flat(ribbon([(x + 70 * s + 26, y - 130 * s - 44), (x + 10, y - 20)], [.4, 10 * s + 3]), 'aqua', .5)
        with a.at(x, y, s, 208):
            sword(a, 180, 30, 'steel', 'coal', glow='aqua')
    look = dict(hair='long', hair_c='#5a6a9a')
    with in_card(a, 138, 206, .96):
        hair_back(a, turn=4, **look)
        arm(a, (254, 258), (316, 200), (326, 108), 0, 'iron', 'gold', 'coal', .92, 'long', hand=lambda a, x, y, *_: None)
        with a.stiff(326, 108):
            palm(a, 329, 92, 10, 'coal')
        armour(a, '#5a6a9a', 'gold', 'crimson')
        arm(a, (146, 264), (98, 334), (146, 384), 20, 'iron', 'gold', 'coal', 1, 'long')
        pauldron(a, 262, 254, .84, '#5a6a9a', turn=-24)
        pauldron(a, 138, 262, .96, '#5a6a9a', turn=-14)
        head(a, turn=4, iris='crimson', mouth='shout', lift=-3, shape='long', eye=(12.5, 15), hat=lambda a: (
            a.form('-10,-66! 14,-106! 36,-64! 14,-54', 'gold', 4), a.flat(star(14, -74, 12, 4, .34), 'cream'), a.form(ribbon('-62,-34 -20,-58 14,-62 54,-42', [7, 9, 9, 7]), 'gold', 2.5)), **look)
    a.motes(30, (0, 60, 300, 400), 'aqua')


@card('c_2011', 'fire', 23)
def _(a):
    """Yesterday's sword runs into tomorrow's."""
    forge(a, '#4f3a86', 'amber', None, '#3a2850', 372)
    a.glow(150, 300, 240, 'ember', .95)
    with a.at(166, 196, 1.24, 190):
        sword(a, 130, 34, 'steel', 'indigo')
    p = '126,250! 168,248! 178,280 160,300 168,330 150,352 134,330 142,304 124,282'
    a.flat(p, 'amber', .8, blur=6)
    a.form(p, 'amber', 5, ink=0, fill=a.grad('steel', 'sun', 'amber', 'cream', angle=90), rim=0)
    a.form('60,316! 240,316! 226,378 196,402 104,402 74,378', 'iron', 16, inner=lambda: [a.flat(ellipse(x, 372, 5), 'gold') for x in (98, 130, 170, 202)])
    a.form(ellipse(150, 318, 92, 22, 16), 'clay', 5)
    a.flat(ellipse(150, 318, 80, 16, 16), a.grad('cream', 'sun', 'amber', 'ember', radial=True))
    for s in (-1, 1):
        a.form(ribbon([(150 + s * 92, 326), (150 + s * 130, 322), (150 + s * 170, 336)], [16, 14, 16]), 'iron', 4)
    a.sparkle(150, 318, 22, 'cream')
    sparks(a, 150, 312, 40, (-2.6, -.5), (40, 130))
    embers(a, 30)


@card('c_2012', 'dusk', 25)
def _(a):
    """A mole with a magnet and a good nose for old iron."""
    sky(a, '#5a4f9a', '#d08a9a', '#ffe0b0', sun=(230, 90, 170, 'sun'))
    land(a, 330, '#a8707a', '#6a4a62', 4, 50, sharp=True)
    for x, y, r, c, n in ((36, 330, 30, 'clay', 8), (262, 322, 36, 'iron', 10), (226, 348, 22, 'steel', 7)):
        gear(a, x, y, r, c, n, x)
    land(a, 362, '#7a5a62', '#4a3450', 2, 10)
    c = '#6a5a7a'
    a.shadow(150, 396, 200)
    a.form([(x * .96 + 150, y + 320, k) for x, y, k in both('0,-70 50,-54 74,10 66,70 0,84')], c, 16, inner=lambda: (fur(a, c, (70, 240, 230, 410), 90, 100), a.flat(ellipse(150, 352, 40, 50), tone(c, .4))))
    a.form(ribbon('96,276 150,300 204,276', [15, 18, 15]), 'ember', 4)
    with a.at(148, 214, 1.2):
        mug(a, c, 'bear', ear=None, muzzle='sakura', nose='rose', iris='ink', eye_at=(-6, 24, 5, 5), snout=(28, 28, 24), mouth='smile', blush=True)
        goggles(a, 'aqua')
    with a.at(222, 246, 1, 34):
        a.form(ribbon('-34,-58 -34,-14 0,14 34,-14 34,-58', [24, 24, 26, 24, 24], 30), 'crimson', 6)
        for x in (-34, 34):
            a.form(box(x - 13, -74, 26, 20, 2), 'snow', 4)
        for x, y, t in ((-34, -98, 10), (34, -96, -20), (8, -92, 70)):
            with a.at(x, y, .36, t):
                nail(a)
    for s, x, y in ((1, 210, 282), (-1, 84, 340)):
        a.form(ellipse(x, y, 26, 20), 'sakura', 6)
        for i in (-12, 0, 12):
            a.form([(x + i - 4, y - 12, True), (x + i + 4, y - 12, True), (x + i + i * .2, y - 32, True)], 'cream', 2, ink=1)
    embers(a, 12, c='sun')


@card('c_2013', 'snow', 27)
def _(a):
    """A sword nobody sharpens any more; a spider has moved in."""
    sky(a, '#8fa6c8', '#c8d4dc', '#f0e8d8')
    land(a, 330, '#a8b4b8', '#7a8a96', 3, 30)
    a.form('-20,350! 70,330 150,340 240,326 320,346! 320,440! -20,440!', '#8a8f9a', 9, inner=lambda: a.hatch(60, (-20, 330, 320, 440), 10, 40, 3, [tone('steel', .4), tone('iron', -.1)], .4))
    with a.at(158, 226, 1.5, 190):
        sword(a, 120, 34, '#a8907a', '#7a6a5a', '#a8874a', curve=9, chips=((.2, -1), (.42, 1), (.6, -1), (.74, 1), (.1, 1)))
    for x, y in ((150, 300), (164, 276), (146, 260)):
        a.flat(ellipse(x, y, 9, 6), '#b8603a', .5, blur=2)
    o = (196, 206)
    for t in (0, .5, 1, 1.5):
        a.flat(bar(o, (o[0] + 74 * math.cos(t + .1), o[1] + 74 * math.sin(t + .1)), 1.2), 'snow', .9)
    for r in (22, 40, 58, 72):
        a.flat(ribbon([(o[0] + r * math.cos(t + .1), o[1] + r * math.sin(t + .1)) for t in (0, .25, .5, .75, 1, 1.25, 1.5)], [1.2] * 2, 20), 'snow', .9)
    a.flat(ellipse(238, 262, 7, 8), 'ink')
    for s in (-1, 1):
        for i in range(3):
            a.line([(238, 262), (238 + s * 11, 254 + i * 7), (238 + s * 15, 264 + i * 6)], 1.8)
    a.flat('150,350 172,344 176,356 152,360', '#5a5a6a', .7)
    blades(a, 40, (40, 350, 260, 380), 50, ['#9aa88a', '#7a8a7a', '#b8b89a'])


@card('c_2014', 'fire', 12)
def _(a):
    """The anvil with the night's first bar on it."""
    forge(a, '#5a4690', 'amber', (236, 300, 1), '#3f2a5c')
    a.flat(ellipse(140, 394, 128, 20), '#2a1848', .5, blur=6)
    trunk(a, '148,308 148,404', [164, 174])
    rope(a, '60,344 148,358 236,344', 18)
    for x in (92, 128, 168, 204):
        shide(a, x, 354, 36)

    anvil(a)
    a.flat(star(150, 240, 15, 4, .32), 'gold', .95)
    a.flat(star(150, 240, 7, 4, .4), 'cream')
    a.glow(140, 196, 110, 'ember', .9)
    a.form('40,200! 66,186 230,184! 246,190! 246,200! 66,205', 'amber', 3, fill=a.grad('#fffbe0', 'sun', 'ember', angle=4), line=tone('ember', -.4), rim=0)
    a.form('244,183! 284,180! 286,204! 244,204!', 'bark', 3)
    a.sparkle(112, 194, 30, 'sun')
    sparks(a, 112, 194)
    a.motes(26, (20, 90, 280, 330), 'amber', (1, 2.6))


@card('c_2015', 'fire', 29)
def _(a):
    """A hammer head cast anew: half iron, half still running."""
    sky(a, '#2a1448', '#6a1f4a', '#c8402f', '#ff9a3a')
    a.glow(150, 200, 230, 'amber', .95)
    land(a, 372, '#7a2a3a', '#3a1430', 3, 22)
    for x in (40, 262):
        for i in range(8):
            y = -10 + i * 30
            a.raw('<path d="%s" fill="none" stroke="#3a2a48" stroke-width="7"/>' % a.d(ellipse(x + (150 - x) * i / 14, y, 7 if i % 2 else 11, 16)))
    with a.at(150, 210, 1.34, -12):
        great_hammer(a, 1, '#5a4a70', 'clay', star_c=None, head=(92, 62), shaft=170)
        half = [(92, -62), (10, -62, True), (-6, -34), (16, -10), (-10, 14), (12, 40), (0, 62, True), (92, 62)]
        with a.clip('-82,-62! 82,-62! 92,-50! 92,50! 82,62! -82,62! -92,50! -92,-50!'):
            a.flat(half, a.grad('cream', 'sun', 'amber', 'ember', angle=20))
            a.line([(10, -62), (-6, -34), (16, -10), (-10, 14), (12, 40), (0, 62)], [5] * 3, 'cream')
        for x, L in ((30, 40), (54, 66), (78, 34)):
            a.form([(x - 8, 58), (x + 8, 58), (x + 6, 58 + L * .6), (x, 58 + L), (x - 6, 58 + L * .6)], 'sun', 3, ink=0, rim=0, fill=a.grad('sun', 'amber', angle=90))
    sparks(a, 210, 200, 60, (-1.6, 1.4), (60, 150))
    embers(a, 36)


@card('c_2016', 'fire', 31)
def _(a):
    """An old hand at making new from old, behind his mask."""
    forge(a, '#5a3a7a', 'amber', (40, 330, .8), '#3f2450', 360)
    with in_card(a, 160, 186, 1.18):
        arm(a, (250, 262), (304, 312), (262, 352), 150, '#8a6ab0', 'bark', 'bark', .95)
        kimono(a, '#8a6ab0', 'cream', 'cream', 'bark', 8)
        apron_over(a, '#6a4038', 8)
        with a.at(206, 160, 1, -2):
            face(a, 'azure', 'calm', shape='old')
            a.form(tufts('-40,40 -6,50 20,48 42,34 44,70 18,104 -14,96', 14, 9, .4, 3), 'snow', 6, inner=lambda: fur(a, 'snow', (-40, 40, 44, 104), 92, 30, 24))
            a.form('-60,-20 -50,-66 -6,-86 38,-74 58,-36 58,14 48,40! 10,50 -30,44! -54,24', 'iron', 9, inner=lambda: (a.line('-60,-34 0,-50 60,-38', [4] * 3, 'gold'), [a.flat(ellipse(x, -62 + abs(x) * .1, 3), 'gold') for x in (-30, 0, 30)]))
            a.flat(box(-26, -16, 74, 27, 8), '#1c1230')
            a.flat(box(-22, -12, 66, 19, 6), a.grad('cream', 'sun', 'ember', angle=20))
            a.flat('-14,-12! -2,-12! -12,7! -22,7!', 'snow', .8)
        with a.at(112, 278, 1.06, -26):
            tongs(a, 150)
            a.glow(0, -40, 60, 'amber', .9)
            a.form(box(-17, -76, 34, 62, 5), 'sun', 5, fill=a.grad('cream', 'sun', 'amber', 'ember', angle=90), line=tone('ember', -.4), rim=0)
        arm(a, (148, 264), (108, 344), (172, 392), 0, '#8a6ab0', 'bark', 'bark', 1)
    sparks(a, 70, 222, 40, (-2.9, -.2), (30, 90))
    embers(a, 20)


@card('c_2017', 'fire', 33)
def _(a):
    """The crucible, brim-full."""
    sky(a, '#1f1440', '#4a1f5a', '#a8304a')
    a.glow(150, 190, 240, 'ember', .95)
    rays(a, 150, 190, 400, 16, 'amber', .5, (190, 350))
    land(a, 350, '#5a2048', '#2a1238', 2, 6)
    flame(a, 70, 400, 90, 'ember', 6)
    flame(a, 232, 400, 96, 'ember', -6)
    flame(a, 150, 410, 80, 'ember', 3)
    a.form('52,196! 248,196! 240,280 212,346 180,372 120,372 88,346 60,280', '#6a5a86', 22, ink=2, inner=lambda: (a.hatch(50, (50, 200, 250, 370), 85, 40, 3, [tone('iron', .35), tone('iron', -.3)], .4),
           a.flat(star(150, 284, 36, 4, .34), 'amber', .95), a.flat('100,200 116,200 120,240 110,262 104,236', 'sun'), a.flat('190,200 208,200 204,226 198,244', 'sun')))
    a.form(ellipse(150, 196, 106, 28, 18), 'clay', 7, ink=2)
    a.flat(ellipse(150, 195, 92, 20, 18), a.grad((0, '#fffbe6'), (.4, 'sun'), (.8, 'amber'), (1, 'ember'), radial=True))
    for x, y, r in ((112, 196, 9), (176, 200, 12), (150, 190, 6)):
        ring(a, x, y, r, 2, 'cream', .9, .4)
    for x, h in ((118, 40), (158, 58), (190, 34)):
        a.form([(x - 6, 192), (x + 6, 192), (x + 3, 192 - h * .6), (x, 192 - h)], 'sun', 2, ink=0, rim=0)
        a.flat(ellipse(x, 180 - h, 5), 'cream')
    embers(a, 50)


@card('c_2018', 'night', 35)
def _(a):
    """All the blades at hand, hammered into one."""
    sky(a, '#1c1f62', '#5a3aa8', '#e0608a', '#ffd0a0')
    a.glow(150, 220, 240, 'cream', .8)
    magic_circle(a, 150, 214, 134, 'amber', turn=.1, op=.7)
    for i, c in enumerate(('steel', 'clay', 'iron', 'azure', '#d8b0b8', 'teal')):
        t = i * 60 + 30
        u, v = math.sin(math.radians(t)), -math.cos(math.radians(t))
        a.flat(ribbon([(150 + u * 110, 214 + v * 110), (150 + u * 40, 214 + v * 40)], [26, .5]), tone(c, .4), .55, blur=3)
        with a.at(150 + u * 142, 214 + v * 142, .62, t + 180):
            sword(a, 110, 30, c, 'coal')
    with a.at(150, 300, 1.5):
        sword(a, 160, 34, '#fff0c0', 'crimson', glow='sun')
    a.sparkle(150, 96, 30, 'sun')
    embers(a, 30, c='sun')


@card('c_2019', 'night', 37)
def _(a):
    """Kurogane, beaten a thousand times, and each blow still shows."""
    sky(a, '#100c30', '#3a1f6a', '#8a3ac0', '#ff7a9a', stars=30)
    a.glow(150, 190, 230, 'violet', .9)
    land(a, 380, '#4a2a7a', '#1f1440', 3, 26)
    a.form('40,440! 70,372 120,348 190,350 240,376 264,440!', '#4a3f6a', 13, inner=lambda: a.hatch(40, (40, 350, 260, 430), 20, 30, 3, [tone('violet', .2), tone('coal', -.2)], .4))
    for k, (t, c) in enumerate(((.0, 'violet'), (.9, 'rose'), (1.8, 'aqua'))):
        p = [(150 + (46 + 8 * i) * math.cos(t * 2 + i * .55), 330 - i * 22) for i in range(14)]
        a.flat(ribbon(p, [.5, 11, 14, 9, .5], 40), c, .6)
    with a.at(150, 300, 1.62):
        L = 164
        a.flat(ribbon([(0, 0), (0, -L)], [70, 40]), 'violet', .55, blur=12)

        def blows():
            for r in range(15):
                for i in range(-2, 3):
                    x, y = (i + r % 2 / 2) * 9, -6 - r * 11
                    a.flat(ellipse(x, y, 3.6, 4.2, 6), tone('violet', -.35))
                    a.flat(ellipse(x - .8, y - 1, 2.2, 2.6, 6), '#ffc9ff')
            a.flat('-22,10 -16,10 -14,-150 -22,-120', 'cream', .8)
        a.form([(-19, 6, True), (-20, -L * .5), (-21, -L * .82, True), (0, -L - 14, True), (21, -L * .82, True), (20, -L * .5), (19, 6, True)], '#3a3058', 6, ink=1.8, inner=blows, rim=1)
        a.form('-46,4 0,-6 46,4 52,-8! 48,18 0,22 -48,18 -52,-8!', 'gold', 5)
        a.form(ribbon('0,22 0,70', [15, 15]), 'crimson', 4)
        a.form(star(0, 8, 14, 4, .5), 'rose', 3)
    for _ in range(12):
        a.sparkle(a.r.uniform(30, 270), a.r.uniform(90, 360), a.r.uniform(4, 11), 'sakura')


@card('c_2020', 'fire', 39)
def _(a):
    """The whole mountain is a forge, and someone is working."""
    sky(a, '#2a0f48', '#8a1f4a', '#ff5a3a', '#ffc45e')
    rays(a, 150, 200, 460, 24, 'sun', .6, (180, 360))
    a.raw('<path d="%s" fill="none" stroke="#ffe9a0" stroke-width="8" opacity=".8"/>' % a.d(ellipse(150, 190, 124, n=20)))
    a.glow(150, 200, 200, 'amber', .95)
    for s in (-1, 1):
        a.flat([(150 + s * 60, 400, True), (150 + s * 120, 250, True), (150 + s * 200, 400, True)], '#6a1f4a')
    with a.at(146, 128, 1.1, -22):
        great_hammer(a, 1, 'sun', 'cream', 'amber', 'cream', shaft=190, head=(84, 52))
    m = '-30,440! 40,340 84,262 96,232! 204,232! 220,264 262,344 330,440!'
    a.form(m, '#5a2a5a', 22, inner=lambda: (a.hatch(80, (-20, 230, 320, 430), 62, 50, 4, [tone('rose', -.2), tone('coal', -.1)], .45),
           [a.flat(ribbon(p, [w, w * .8, w * 1.3, w * .6], 24), a.grad('cream', 'sun', 'amber', 'ember', angle=90)) for p, w in (
               ([(130, 234), (120, 290), (140, 340), (108, 440)], 15), ([(176, 234), (190, 300), (176, 350), (214, 440)], 13), ([(104, 240), (76, 320), (50, 380)], 7))]))
    a.flat(ellipse(150, 232, 56, 12), a.grad('cream', 'sun', 'amber', radial=True))
    impact(a, 150, 224, 46, 'sun', 13)
    sparks(a, 150, 220, 90, (-3, -.14), (46, 190), L=(12, 36), w=5)
    for x, h in ((16, 66), (46, 46), (262, 50), (290, 72)):
        pine(a, x, 420, h, '#3a1440')
    embers(a, 50)


@card('c_2086', 'fire', 41)
def _(a):
    """A giant that carries its furnace in its belly, and comes to work on its knuckles."""
    forge(a, '#3a2c6a', 'ember', None, '#3a2450', 386)
    a.glow(150, 270, 240, 'ember', .8)
    c = '#7d6c98'

    def stone():
        a.hatch(70, (-20, 60, 320, 420), 20, 30, 2.6, [tone(c, .45), tone(c, -.3)], .4)
    for x, h, t in ((86, 76, -12), (214, 64, 12)):                                # chimneys behind the shoulders
        with a.at(x, 136, 1, t):
            a.form(box(-15, -h, 30, h + 20, 4), 'iron', 5, ink=1.6)
            a.form(box(-20, -h - 8, 40, 13, 3), 'clay', 3, ink=1.4)
            flame(a, 0, -h - 8, 46)
    a.form('150,124 214,118 268,150 282,206! 246,300 218,440! 82,440! 54,300 18,206! 32,150 86,118', c, 26, ink=2, inner=lambda: (stone(), [a.line(p, [1, 4, 1], tone(c, -.55), .8) for p in ('44,190 74,214 80,250', '256,190 226,214 220,250', '96,380 104,350 92,330')]))
    a.form('104,150! 98,104 120,78 150,70 180,78 202,104 196,150! 172,172 128,172', tone(c, .12), 13, ink=2, inner=stone)                          # the head, sunk between them
    a.form('96,112! 122,98 150,108 178,98 204,112! 198,124 150,122 102,124', tone(c, -.15), 5, ink=1.6)
    for q in (-1, 1):
        a.glow(150 + q * 24, 130, 34, 'sun', .95)
        a.flat([(150 + q * 8, 134, True), (150 + q * 12, 124, True), (150 + q * 40, 120, True), (150 + q * 34, 138)], a.grad('#ffffff', 'sun', angle=90))
    a.line('126,156 150,150 174,156', [1, 5, 1], tone(c, -.7))
    a.glow(150, 264, 130, 'amber', .9)
    a.form(ellipse(150, 262, 70, 66, 18), 'iron', 9, ink=2.2)
    a.flat(ellipse(150, 262, 56, 52, 18), a.grad('#5a1f3a', 'ember', 'amber', angle=90))
    with a.clip(ellipse(150, 262, 56, 52, 18)):
        for x, h, l in ((120, 64, 6), (182, 70, -6), (150, 98, 2)):
            flame(a, x, 318, h, 'ember', l)
    for x in (124, 150, 176):
        a.form(ribbon([(x, 212 + abs(x - 150) * .2), (x, 312 - abs(x - 150) * .2)], [9, 9]), 'iron', 2, ink=1.4)
    for i in range(10):
        t = i * math.pi / 5
        a.flat(ellipse(150 + 63 * math.cos(t), 262 + 59 * math.sin(t), 3.4), 'gold')
    for q in (-1, 1):                                                           # arms as thick as doors
        a.form([ribbon([(150 + q * 112, 178), (150 + q * 142, 250), (150 + q * 116, 330)], [74, 66, 70], 14), ellipse(150 + q * 112, 178, 40)], tone(c, .04), 15, ink=2, inner=stone)
        a.form(ribbon([(150 + q * 152, 296), (150 + q * 88, 304)], [22, 22]), 'clay', 5, ink=1.6, inner=lambda q=q: [a.flat(ellipse(150 + q * x, 300, 3), 'gold') for x in (96, 112, 128, 144)])
        for i in range(4):
            a.form(box(150 + q * 112 - 42 + i * 21, 326, 24, 50, 10), tone(c, .16), 5, ink=1.6)
    embers(a, 40)


@card('c_2119', 'dusk', 43)
def _(a):
    """A hunter at the crater's lip with a harpoon of hot iron."""
    sky(a, '#3a2a7a', '#b04a7a', '#ff8f5a', '#ffdf9a', sun=(40, 330, 220, 'amber'))
    a.flat('-20,350 40,330 110,344 130,440! -20,440!', a.grad('sun', 'ember', angle=90))
    for x, y, r in ((20, 366, 13), (62, 352, 9), (88, 384, 12)):
        a.flat(ellipse(x, y, r, r * .6), 'cream', .8)
    a.flat('-20,376! 30,392 70,380 120,396 190,360 320,340! 320,440! -20,440!', a.grad('#6a2f5a', '#3a1c44', angle=90))
    a.complexion = 'brown'
    look = dict(hair='bob', hair_c='#2f3a5a')

    def harpoon():
        a.form(ribbon('0,168 0,0 0,-50', [13, 12, 12]), 'clay', 3, ink=1.7)
        a.glow(0, -80, 70, 'amber', .95)
        a.form('-10,-40! -36,-26! -26,-70 0,-124! 26,-70 36,-26! 10,-40!', 'sun', 5, ink=1.8, fill=a.grad('cream', 'sun', 'ember', angle=90), line=tone('ember', -.5))
    with in_card(a, 166, 210, .92, mirror=True):
        hair_back(a, **look)
        a.form(ribbon('160,250 90,236 40,270 4,246', [20, 26, 20, 1], 20), '#f0d8b0', 4, ink=1.5)
        cloak(a, '#a83a3a', '#f0d8b0')
        head(a, iris='amber', mouth='grit', lift=-4, hat=lambda a: (a.form(plume('-50,-40 -92,-74 -110,-120', [18, 22, .5], 4, .4, .2, 3), 'ember', 4), brow_cloth(a, '#f0d8b0', False)),
             marks=lambda: [a.flat(box(x, 22, 15, 4, 1), 'ember') for x in (-30, 24)], **look)
        arm(a, (252, 266), (306, 340), (254, 294), 0, '#4a8a7a', 'gold', 'bark', .92, hand=lambda *_: None)
        arm(a, (144, 268), (78, 300), (126, 226), 0, '#c84a4a', 'gold', 'bark', 1.04, hand=lambda *_: None)
    with a.at(126, 331, 1, -119):                                              # both hands, downwards
        harpoon()
        hold(a, 0, 0, 0, 1.04, c='bark')
        hold(a, 0, 124, 0, 1.1, c='bark')
    a.complexion = 'fair'
    embers(a, 30)


@card('tk_2014', 'fire', 45)
def _(a):
    """One bomb, lit."""
    sky(a, '#ff8a3a', '#ffc45a', '#fff0b8')
    for i, r in enumerate((250, 205, 160, 118)):
        a.flat(star(150, 246, r, 14, .78, i * .11), ('#ff7a4a', '#ffa04a', '#ffc05a', '#ffe08a')[i])
    a.shadow(150, 352, 220)
    bomb(a, 138, 252, 98, '#3a3260', 'crimson')
    sparks(a, 230, 84, 50, (-3.1, 3.1), (34, 84))


@card('tk_2018', 'day', 47)
def _(a):
    """The finished sword on its stand, morning light along the edge."""
    room(a, '#8a4a5a', '#6a3f3a', (80, 60, 300, 'cream'), 346, False)
    a.flat('60,20! 240,20! 240,300! 60,300!', a.grad('#ffe9c0', '#ffc99a', angle=90))
    for x in (60, 120, 180, 240):
        a.flat(bar((x, 20), (x, 300), 4), '#6a3f3a')
    for y in (20, 90, 160, 230, 300):
        a.flat(bar((60, y), (240, y), 4), '#6a3f3a')
    rays(a, 30, 10, 460, 10)
    a.form('64,356 236,356! 250,392! 50,392!', 'coal', 6)
    for x in (92, 206):
        a.form(ribbon([(x, 364), (x, 300), (x + 12, 262)], [18, 14, 12]), 'coal', 4)
    with a.at(212, 236, 1.36, -70):
        sword(a, 196, 27, '#e8eefc', 'ember', curve=-16, glow='cream')
    a.form([ribbon('222,250 240,284 232,318', [5, 5, 7]), ribbon('222,250 212,288 216,312', [5, 5, 7])], 'crimson', 2)
    a.sparkle(60, 164, 22, 'cream')
    a.motes(20, (20, 90, 280, 300), 'sun')
