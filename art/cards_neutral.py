"""Cards that belong to everyone: lamp keepers, porters, birds, weather, and the four tools."""
from beasts import drake_head, golem
from birds import *
from folk import *
from gear import *
from scenes import *


@card('c_0001', 'night', 3)
def _(a):
    """The lamp keeper holds the light up into the wind."""
    village(a, '#1a2068', '#4a4aa8', '#a890e0', '#34307a', moon=(236, 70, 120, 'cream'))
    look = dict(hair='bob', hair_c='#e0a050')
    with in_card(a, 176, 206, 1.14, spine=None), a.bend(200, (560, 0), (430, -6), (320, 12), (200, -8)):
        for w, h in ((46, 66), (30, 30)):                                     # the cape flies behind her
            p = [(250, 270), (310, 290 + h * .3), (372, 272 + h), (440, 292 + h)]
            a.form(ribbon(p, [70, 76, w + 20, 8], 14), tone('#3a5ab8', -.2 if w == 46 else -.05), 8)
        with a.stiff(206, 160):
            hair_back(a, turn=-8, **look)
        cloak(a, '#3a5ab8', '#f6e7c8')

        def pole():
            a.form(ribbon('0,150 0,0 0,-84', [11, 10, 9]), 'bark', 3)
            a.form(ribbon('0,-80 -10,-92 -26,-86', [7, 7, 6]), 'gold', 2)
        arm(a, (146, 268), (78, 284), (84, 208), -90, '#3a5ab8', 'cream', 'crimson', 1, hand=lambda a, x, y, *_: hold(a, x, y, -8, 1.12, pole, c='crimson'))
        with a.stiff(206, 160):
            head(a, turn=-8, iris='azure', mouth='grin', lift=(4, -2), lid=('', 'half'), hat=lambda a: cap(a, '#3a5ab8'), **look)
    a.glow(30, 150, 120, 'amber', .8)
    lantern(a, 28, 150, 32, 'amber')
    for y in (120, 176, 236):
        a.line([(90, y - 60), (190, y - 74), (300, y - 60)], [.3, 2, .3], 'mist', .35)
    a.motes(24, (10, 100, 290, 400), 'sun')


@card('c_0002', 'day', 5)
def _(a):
    """A porter catches the whole village before it falls."""
    peaks(a, '#3f8fd0', '#a0d8ec', '#fff2cc', '#9ab8d8', '#7fa87a', 366, (60, 60, 170, 'cream'))
    a.complexion = 'tan'
    look = dict(hair='short', hair_c='#2f2a4a')
    with a.bend(150, (420, 0), (300, 8), (190, -20), (90, 24), (0, 34)):
        for x, y, w, h, c, t in ((150, 246, 186, 84, '#c98553', 0), (150, 172, 160, 66, 'teal', -3), (152, 112, 126, 56, '#e8b050', 3), (150, 62, 96, 46, 'rose', -4), (152, 20, 66, 38, 'cream', 8)):
            with a.at(x, y, 1, t):
                a.form(box(-w / 2, -h / 2, w, h, 12), c, 11, inner=lambda w=w, h=h, c=c: (waves(a, (-w / 2, -h / 2, w / 2, h / 2), 12, tone(c, .4), .35) if c != '#c98553' else a.hatch(50, (-w / 2, -h / 2, w / 2, h / 2), 0, 40, 2, [tone(c, .3), tone(c, -.3)], .4)))
                for q in (-.3, .3):
                    a.form(ribbon([(w * q, -h / 2 - 3), (w * q + 3, 0), (w * q, h / 2 + 3)], [6, 7, 6]), 'paper', 1.5, ink=1)
    with in_card(a, 150, 246, 1.06, spine=None), a.bend(200, (560, 0), (420, 10), (300, -14), (200, -6)):
        with a.stiff(206, 160):
            hair_back(a, turn=8, **look)
        kimono(a, '#4a7ac0', 'cream', 'cream', 'crimson', 8)
        for s, e, h, t in (((148, 262), (98, 280), (114, 196), 25), ((248, 260), (306, 276), (300, 192), -14)):
            arm(a, s, e, h, -90, '#4a7ac0', 'cream', None, hand=lambda a, x, y, *_, t=t: hold(a, x, y, t, 1.14, lambda: a.form(ribbon('0,40 0,-20 0,-104', [13, 12, 12]), 'paper', 3, inner=lambda: [a.line([(-8, q), (0, q - 5), (8, q)], [1, 2.4, 1], 'clay', .8) for q in range(-100, 40, 11)])))
        with a.stiff(206, 160):
            head(a, turn=8, iris='clay', mouth='grit', lift=(5, 1), lid=('half', ''), hat=lambda a: brow_cloth(a), **look)
    for x, y in ((60, 196), (236, 190), (250, 216)):
        a.form([(x, y - 7, True), (x + 4, y + 3), (x, y + 7), (x - 4, y + 3)], 'sky', 1.5, ink=1)
    a.complexion = 'fair'
    grass(a, 'moss', 40, 26)


@card('c_0003', 'leaf', 6)
def _(a):
    """The keeper of the stone bridge is made of it, and nobody passes."""
    sky(a, '#3f9ac0', '#8fd8c8', '#e8f6c0', sun=(50, 50, 200, 'cream'))
    rays(a, 30, 10, 460)
    land(a, 290, '#9fd8b8', '#6ab89a', 2, 50)
    a.flat('-20,330! 320,330! 320,440! -20,440!', a.grad('#6fc0d8', '#3a8ab0', angle=90))
    a.form('-20,352! 40,330 150,318 260,330 320,352! 320,440! 240,440! 220,396 150,374 80,396 60,440! -20,440!', '#a8a8c8', 9, inner=lambda: [a.line([(x, 300), (x + (150 - x) * .1, 440)], [2.4] * 2, '#6a6a98', .7) for x in range(-10, 320, 36)])
    with a.at(10, 6), a.bend(150, (410, 0), (330, -8), (240, 6), (150, 12)):
        golem(a, side=13)
    for x, y, t in ((46, 372, -40), (62, 354, -10), (84, 376, 20), (24, 356, 30)):     # his fist has just come down
        with a.at(x, y - 26, 1, t):
            a.form('-7,-5! 6,-7! 8,4! -4,7!', '#b8b8d4', 2, ink=1.2)
    a.line('10,392 30,404 26,414 48,424', [3, 4, 3, 1], '#4a4a78', .9)
    a.line('60,396 74,408 92,410', [3, 3, 1], '#4a4a78', .9)
    blades(a, 40, (-5, 410, 305, 430), 30, [tone('leaf', -.1), tone('moss', -.1)])
    a.motes(20, (10, 100, 290, 400), 'lime')


@card('c_0004', 'night', 7)
def _(a):
    """An owl swoops, and the mist comes with it."""
    sky(a, '#1f2f72', '#4a68b4', '#a8c4ea', stars=40)
    a.glow(160, 150, 210, 'mist', .8)
    a.flat(ellipse(168, 138, 98), a.grad('#ffffff', '#cfdcf4', angle=80), .95)
    for x, h in ((16, 230), (58, 170), (252, 190), (292, 250)):
        pine(a, x, 420, h, '#3a5494')
    for x, y, w, s in ((40, 96, 190, 3), (276, 262, 190, 5)):
        cloud(a, x, y, w, 3, 'snow', .5, s)
    c = '#7f92c4'
    with a.at(150, 222, .94, -9):
        owl(a, c, (0, 0), 1, 'amber', '#f6f4ff', lid=.14, tilt=13, wings=True)
        for s in (-1, 1):                                                     # talons first
            with a.at(s * 34, 92, 1.35, s * -12):
                a.form(tufts(ellipse(0, 0, 19, 22, 12), 16, 5, .3, 3), '#eef0ff', 5)
                for t in (-40, -13, 13, 40):
                    with a.at(0, 12, 1, t):
                        a.form(ribbon('0,0 2,12 0,24', [10, 9, 7]), 'amber', 2, ink=1.1)
                        a.form([(-4, 21, True), (4, 21, True), (-1, 36, True)], 'ink', 1, ink=.8)
    for x, y, w, s in ((20, 406, 210, 2), (280, 400, 200, 4), (150, 436, 300, 6)):
        cloud(a, x, y, w, 3, 'snow', .8, s)
    for p in ('14,60 40,96 52,128', '282,30 268,66 262,92', '150,24 152,50 150,72'):
        a.line(p, [.3, 2.4, .3], 'snow', .7)


@card('c_0005', 'night', 9)
def _(a):
    """An otter sells moonlit water by the bucket."""
    shore(a, '#1c2a78', '#4a6ad0', '#a8c0f0', '#2f5ab0', 290, (150, 96, 190, 'cream'), 40, '#2a3a78')
    a.flat(ellipse(150, 96, 46), a.grad('#ffffff', '#dce8ff'))
    c = '#8a6a58'
    a.shadow(150, 396, 180)
    a.form([(x * .9 + 150, y + 316, k) for x, y, k in both('0,-70 50,-54 66,10 60,74 0,88')], c, 14, inner=lambda: (fur(a, c, (80, 240, 220, 410), 90, 90), a.flat(ellipse(150, 340, 36, 62), 'cream')))
    a.form('98,272 150,290 202,272 204,306 150,322 96,306', 'azure', 5, inner=lambda: waves(a, (90, 260, 210, 330), 10, 'mist', .5))
    a.form(ribbon('10,262 80,248 150,254 220,248 290,262', [8, 12, 14, 12, 8], 24), 'clay', 4)
    for x in (32, 268):
        for q in (-20, 20):
            a.flat(bar((x, 258), (x + q, 312), 2.4), 'cream')
        a.glow(x, 316, 56, 'aqua', .8)
        a.form([(x - 28, 312, True), (x + 28, 312, True), (x + 22, 366), (x - 22, 366)], 'clay', 6, inner=lambda x=x: [a.line([(x - 30, y), (x, y + 4), (x + 30, y)], [4] * 3, 'iron') for y in (324, 352)])
        a.form(ellipse(x, 312, 28, 9), 'aqua', 3, fill=a.grad('snow', 'aqua', 'azure'))
        a.flat(ellipse(x - 5, 312, 8, 3), 'snow')
    for s in (-1, 1):
        a.form([ribbon([(150 + s * 48, 292), (150 + s * 68, 276), (150 + s * 74, 254)], [24, 20, 16])], c, 4)
    with a.at(150, 204, 1.24):
        mug(a, c, 'flat', ear='small', muzzle='#f4e4d0', mask='#e0c8b0', iris='ink', eye_at=(-6, 26, 8, 10), snout=(28, 34, 20), mouth='smile', shut=None)
        for s in (-1, 1):
            for y in (26, 34):
                a.line([(s * 22, 30), (s * 60, y)], 1.3, 'snow', .9)
        a.form(ribbon('-46,-40 0,-52 46,-40', [10, 12, 10]), 'snow', 3)


@card('c_0006', 'dusk', 11)
def _(a):
    """A rabbit with a chest of small drawers; the right bottle is already in its paw."""
    meadow(a, '#463f9c', '#c880c0', '#ffd8b0', '#8a7ac0', '#5a4f98', (212, 96, 170, 'cream'), False, 350, 30)
    a.flat(ellipse(216, 92, 58), a.grad('#fffdf0', '#ffe2a8'))
    a.shadow(154, 398, 230)
    with a.at(188, 252, 1, 7):                                                # the chest on its back
        a.form(box(-66, -120, 142, 224, 9), '#a8623f', 13, ink=1.8, inner=lambda: [(
            a.form(box(-58 + i * 43, -112 + j * 43, 39, 38, 4), ('#d89a64', '#c8824f')[(i + j) % 2], 4, ink=1), a.flat(ellipse(-38 + i * 43, -92 + j * 43, 4), 'gold')) for i in range(3) for j in range(5)])
        a.form('-80,-118! 90,-118! 70,-142 -60,-142!', 'crimson', 6, ink=1.6)
        a.form(ribbon('70,-130 92,-96 88,-62', [3, 3, 3]), 'paper', 1, ink=.9)
        lantern(a, 88, -46, 13, 'ember')
    c, green = '#fff4ec', '#4a9a5a'
    for x, k in ((106, 1), (176, -1)):
        a.form(ellipse(x - k * 4, 388, 36, 14), c, 6)
    a.form('92,262! 138,248 190,262! 214,320 208,384! 84,384! 74,320', green, 15, ink=1.6, inner=lambda: (waves(a, (60, 240, 230, 390), 12, tone('leaf', .5), .5), a.flat('118,250 138,318 160,250', 'cream')))
    a.form(ribbon('74,344 142,356 212,344', [18, 19, 18]), 'crimson', 4, inner=lambda: a.line('70,344 142,356 214,344', [2] * 3, 'gold'))
    a.form([ribbon('196,282 214,318 188,340', [38, 36, 30]), ellipse(196, 282, 19)], green, 6, ink=1.4)
    a.form(ellipse(182, 342, 15, 13), c, 4)
    with a.at(132, 206, 1.14, -6):
        mug(a, c, 'mouse', ear='long', nose='rose', iris='crimson', eye_at=(0, 23, 13, 16), snout=(28, 18, 14), side=-12, ear_turn=6, look=(-.3, .1))
        a.form(ribbon('-56,-22 -20,-40 20,-40 56,-24', [10, 13, 13, 10], 16), 'cream', 3, ink=1.2, inner=lambda: a.flat(star(-10, -39, 6, 4, .4), 'crimson'))
    a.form([ribbon('98,284 62,306 50,282', [38, 34, 28]), ellipse(98, 284, 19)], green, 6, ink=1.4)
    a.glow(48, 236, 70, 'aqua', .9)
    with a.at(48, 238, 1.2, -10):
        a.form('-10,-16! 10,-16! 22,6 16,26 -16,26 -22,6', 'aqua', 5, ink=1.6, fill=a.grad('#eaffff', 'aqua', 'teal'), inner=lambda: a.flat(star(0, 10, 9, 4, .36), 'snow'))
        a.form(box(-8, -30, 16, 15, 3), 'bark', 3)
    a.form(ellipse(50, 272, 16, 14), c, 4)
    grass(a, 'violet', 40, 24)
    a.motes(16, (10, 120, 290, 380), 'sun')


@card('c_0007', 'day', 13)
def _(a):
    """A beaver who builds bridges and tests them by jumping."""
    shore(a, '#2f8fc0', '#9fe0e4', '#fff4c8', '#3f9ab0', 262, (214, 96, 210, 'cream'), 0, None)
    deck = [(-20, 322), (70, 356), (150, 374), (230, 354), (320, 318)]
    f = along(deck, [40, 44, 46, 44, 40])
    for x, t in ((26, -7), (274, 7)):
        a.form(ribbon([(x, 330), (x + t, 440)], [26, 30]), 'bark', 5)
    a.form(ribbon(deck, [40, 44, 46, 44, 40], 18), '#d89a5a', 8, inner=lambda: (
        [a.line([f(u, -1), f(u + .01), f(u, 1)], [2.6] * 3, tone('bark', -.3), .9) for u in (.1, .24, .38, .5, .62, .76, .9)],
        [a.line([f(u, v), f(u + .05, v + .05), f(u + .1, v)], [.3, 1.8, .3], tone('clay', -.3), .6) for u in (.03, .16, .3, .43, .55, .68, .82) for v in (-.5, .1, .6)]))
    c = '#a5673a'
    a.shadow(148, 366, 190, .5)
    with a.bend(150, (372, 0), (310, 10), (240, -12), (170, -9)):
        p = [(196, 352), (246, 338), (284, 300), (296, 262)]                  # the tail, up for balance
        g = along(p, [26, 54, 62, 40])
        a.form([ribbon(p, [26, 54, 62, 40], 14), ellipse(296, 264, 20)], '#5a4048', 7, inner=lambda: [a.line([g(u, -1), g(u + .14, 1)], [1.6] * 2, tone('coal', .35), .7) for u in (.05, .2, .35, .5, .65, .8)] + [a.line([g(u + .14, -1), g(u, 1)], [1.6] * 2, tone('coal', .35), .7) for u in (.05, .2, .35, .5, .65, .8)])
        for s in (-1, 1):                                                     # feet far apart: he has just landed
            a.form([ribbon([(150 + s * 34, 330), (150 + s * 62, 348)], [50, 38], 8), ellipse(150 + s * 74, 358, 30, 13)], tone(c, -.12), 6, inner=lambda s=s: [a.line([(150 + s * (74 + q), 352), (150 + s * (78 + q), 368)], [.5, 2.4, 1.4], tone(c, -.6)) for q in (4, 15)])
        a.form([(x + 150, y + 290, k) for x, y, k in both('0,-70 50,-54 74,8 68,58 0,74')], c, 14, inner=lambda: (fur(a, c, (70, 220, 230, 380), 90, 110), a.flat(ellipse(150, 308, 42, 50), '#e2b282')))
        a.form(ribbon('80,326 150,348 222,326', [20, 22, 20]), 'bark', 4, inner=lambda: a.line('80,322 150,344 222,322', [1.6] * 3, 'gold'))
        upper, lower = (206, 268), (160, 318)                                 # the shaft runs through both hands
        for sh, el, h in (((212, 262), (242, 296), upper), ((94, 262), (84, 316), lower)):
            a.form([ribbon([sh, el, h], [40, 36, 26], 12), ellipse(*sh, 20)], c, 6, inner=lambda: fur(a, c, (60, 240, 260, 340), 60, 30))
        turn = math.degrees(math.atan2(upper[0] - lower[0], lower[1] - upper[1]))
        with a.stiff(*upper):
            with a.at(*upper, .94, turn):
                with a.at(0, -82):
                    great_hammer(a, 1, '#e8b878', 'crimson', star_c='sun', shaft=176, head=(58, 40))
            hold(a, *upper, turn, .84, c=tone(c, .2))
            hold(a, *lower, turn, .84, c=tone(c, .2))
        with a.stiff(140, 204), a.at(136, 200, 1.24, -4):
            mug(a, c, 'bear', ear='small', muzzle='#e2b282', iris='#7a4a20', eye_at=(-10, 25, 11, 13), snout=(22, 34, 22), mouth='open', side=9, brow=5, lid=.14, look=(.3, -.1), tilt=4)
            for x in (8, 21):
                a.form(box(x - 6, 24, 12.5, 19, 2.5), 'snow', 2.5, ink=1.1)
            a.form(ribbon('-62,-30 2,-54 62,-36', [15, 18, 15]), 'snow', 4, inner=lambda: a.flat(ellipse(10, -51, 7.5), 'crimson'))
            a.form([ribbon('-58,-32 -84,-44 -104,-38', [9, 12, 4]), ribbon('-58,-30 -82,-26 -96,-12', [9, 12, 4])], 'snow', 3, ink=1.2)
    for s in (-1, 1):                                                         # dust and chips from the landing
        a.form([ellipse(150 + s * q, y, r, r * .85) for q, y, r in ((100, 350, 11), (116, 344, 14), (132, 338, 9))], '#ffeccc', 5, ink=1, line='#b08a6a')
        for q, y, t in ((96, 322, 20), (116, 304, 50), (80, 300, -10)):
            with a.at(150 + s * q, y, 1, s * t):
                a.form(box(-5, -2.5, 10, 5, 1), 'clay', 1.5, ink=.9)


@card('c_0008', 'snow', 15)
def _(a):
    """The great ox of the pass; carts go round."""
    peaks(a, '#3a5ac0', '#9ab8f0', '#ffe8d8', '#8090c8', '#6a7ab0', 372, (220, 60, 170, 'cream'))
    c = '#5a4a58'
    a.form(tufts('-20,440! 0,270 50,200 150,170 250,200 300,270 320,440!', 44, 13, .5, 4), c, 26, inner=lambda: fur(a, c, (-20, 170, 320, 430), 92, 200, 40, 3.6))
    with a.at(150, 232, 1.5):
        for _ in a.sides():
            horn(a, '30,-40 76,-34 104,-64 96,-104', 30, '#f0e0c0')
            a.form('34,-26 62,-34 84,-20 70,-6 48,-8', c, 5)
        a.form(both(SHAPES['long']), c, 12, inner=lambda: fur(a, c, (-50, -60, 50, 84), 90, 90, 24))
        a.form(tufts(both('0,-70 40,-56 34,-22 14,-6 0,4'), 20, 9, .5, 3), tone(c, -.15), 5, inner=lambda: fur(a, c, (-40, -70, 40, 6), 92, 50, 26))
        eyes(a, 0, 2, 30, 9, 9, 'amber', -4, lid=.3)
        a.form(ellipse(0, 60, 40, 26, 14), '#d0a8a0', 7)
        for s in (-1, 1):
            a.flat(ellipse(s * 17, 56, 7, 8), tone(c, -.5))
        a.raw('<path d="%s" fill="none" stroke="#f2b632" stroke-width="%.1f"/>' % (a.d(ellipse(0, 76, 13, 13)), 4 * a.k))
    a.form(ribbon('70,366 150,394 230,366', [18, 22, 18]), 'crimson', 6)
    for x, y in ((96, 388), (150, 404), (204, 388)):
        a.form(ellipse(x, y, 15), 'gold', 5)
    snowfall(a, 50)


@card('c_0009', 'day', 17)
def _(a):
    """A crane on its long way over the water."""
    sky(a, '#f06a5a', '#ffa878', '#ffe0b0', '#ffd0a8')
    a.flat(ellipse(110, 150, 82), a.grad('#fff8e0', '#ff9a6a', angle=80))
    a.flat('-20,330! 320,330! 320,440! -20,440!', a.grad('#f0a08a', '#7a5ab0', angle=90))
    for i in range(22):
        x, y = a.r.uniform(0, 300), a.r.uniform(336, 410)
        a.line([(x - 24, y), (x, y + 1), (x + 24, y)], [.3, 2.4, .3], 'cream', .7)
    with a.at(287, 22, .9, 0, True):
        wing(a, 176, 222, 150, -62, '#f4f0ff', 'coal', 3, 9, 72, .17)
        a.form(ribbon('214,250 262,280 300,300', [8, 6, 5]), 'coal', 2)
        a.form(ribbon('214,256 258,292 290,318', [8, 6, 5]), 'coal', 2)
        a.form('96,226 130,208 176,208 226,238 250,262! 200,262 140,262 106,246', '#fbf8ff', 9)
        a.form(ribbon('120,228 76,214 62,178 40,176', [30, 18, 15, 17], 26), '#fbf8ff', 4, inner=lambda: a.flat(ellipse(76, 210, 24, 30), 'coal', .9))
        a.form('34,166 50,164 54,178 42,188 28,182', '#fbf8ff', 3, inner=lambda: a.flat(ellipse(44, 166, 12, 7), 'crimson'))
        a.form('30,172! -6,186! 32,184!', 'gold', 2, ink=1.1)
        a.flat(ellipse(38, 176, 2.6), 'ink')
        wing(a, 158, 226, 156, -128, '#ffffff', 'coal', 3, 9, 72, .17)
    for x, y, s in ((50, 90, .2), (24, 116, .16), (74, 70, .14)):
        a.flat([(x - 60 * s, y - 20 * s, True), (x, y), (x + 60 * s, y - 24 * s, True), (x, y + 14 * s)], '#7a3a6a')


@card('c_0010', 'night', 19)
def _(a):
    """She knows which mushrooms. She does not tell."""
    wood(a, '#241650', '#8a4ab8', '#2f1c5a', '#2a1a50', 'violet', 5)
    look = dict(hair='long', hair_c='#7ad08a')
    with in_card(a, 150, 206, 1.12):
        hair_back(a, **look)
        kimono(a, '#5a3a9a', 'lime', 'cream', 'moss')
        head(a, iris='violet', mouth='smirk', lid='half', hat=lambda a: (
            a.form('-122,-22 -70,-44 -40,-60 -20,-116 16,-158! 40,-146 34,-110 46,-62 70,-46 116,-30 70,-22 0,-30 -60,-20', '#6a3ab0', 9, inner=lambda: (a.line('-52,-54 0,-68 52,-54', [13] * 3, 'lime'),
                   [a.flat(ellipse(x, y, r), '#e0a8ff', .9) for x, y, r in ((-6, -104, 9), (20, -126, 6), (14, -88, 6), (-84, -30, 7), (82, -32, 7))]))), **look)
        arm(a, (248, 262), (296, 330), (230, 366), 150, '#5a3a9a', 'lime', None)
        arm(a, (148, 262), (94, 326), (150, 372), 10, '#5a3a9a', 'lime', None)
    for x, y, s, c in ((108, 376, .4, 'crimson'), (152, 366, .48, 'violet'), (196, 376, .42, '#4a8ad0'), (130, 386, .34, 'amber'), (176, 388, .34, '#d86a9a')):
        mush(a, x, y, s, c)
    a.form('74,366! 226,366! 212,430 88,430', 'clay', 8, inner=lambda: [a.line([(60, y), (150, y + 8), (240, y)], [4] * 3, tone('clay', (-.35, .3)[i % 2]), .8) for i, y in enumerate(range(370, 430, 9))])
    a.motes(30, (10, 90, 290, 400), 'lime')


def mush(a, x, y, s, c):
    with a.at(x, y, s):
        a.form('-20,0 -22,-50 22,-50 20,0', 'cream', 6)
        a.form('-64,-46 -50,-92 0,-112 50,-92 64,-46 0,-36', c, 11, inner=lambda: [a.flat(ellipse(u, v, r), 'cream') for u, v, r in ((-28, -72, 10), (12, -88, 11), (36, -62, 8))])


@card('c_0011', 'dusk', 21)
def _(a):
    """Mistress of the tea house on the pass: sit, drink, then fight."""
    room(a, '#6a3f5a', '#a8683f', (70, 80, 230, 'amber'), 346)
    for i in range(5):
        a.form([(10 + i * 60, -20, True), (62 + i * 60, -20, True), (60 + i * 60, 58, True), (12 + i * 60, 58, True)], 'azure' if i % 2 else '#3a5ac0', 4, inner=lambda i=i: a.flat(star(36 + i * 60, 26, 15, 4, .34), 'cream'))
    look = dict(hair='short', hair_c='#3a2440')
    with in_card(a, 158, 202, 1.1):
        hair_back(a, **look)
        with a.at(196, 70):
            a.form(ellipse(0, 0, 34, 27), '#3a2440', 7)
            a.form(ribbon('-50,-14 0,0 52,10', [4, 5, 4]), 'gold', 1.5)
            a.form(ellipse(-52, -14, 8), 'crimson', 2)
        kimono(a, '#d8607a', 'cream', 'cream', 'moss', 6, lambda: [flower(a, a.r.uniform(110, 280), a.r.uniform(240, 420), 9, 'cream') for _ in range(16)])
        head(a, iris='clay', mouth='smile', lid='happy', **look)
        arm(a, (250, 262), (300, 330), (222, 344), 160, '#d8607a', 'cream', None)
        arm(a, (148, 262), (96, 324), (150, 342), 0, '#d8607a', 'cream', None)
    with a.at(140, 366, 1.1):
        a.form(ribbon('52,-6 84,-10 88,-34', [14, 12, 9]), 'iron', 4)
        a.form('-56,-14 -40,-40 40,-40 56,-14 50,26 -50,26', 'iron', 11, inner=lambda: [a.flat(ellipse(x, y, 2.6), tone('iron', .4)) for x in range(-50, 56, 12) for y in (-10, 2, 14)])
        a.form(ellipse(0, -40, 40, 9), tone('iron', .2), 3)
        a.form(ellipse(0, -50, 8), 'gold', 3)
        a.raw('<path d="%s" fill="none" stroke="#5a4a6a" stroke-width="7"/>' % a.d(ellipse(0, -44, 50, 44)))
    for x, d in ((232, 10), (246, -8)):
        a.flat(ribbon([(x, 318), (x + d, 280), (x - d, 240), (x + d, 200)], [4, 9, 11, 1], 20), 'snow', .55, blur=2)


@card('c_0012', 'snow', 23)
def _(a):
    """Mio ferries across a river that froze behind her."""
    shore(a, '#1f4aa8', '#6ab8f0', '#e4f8ff', '#4a9ae0', 262, (70, 80, 180, 'snow'), 30, None)
    for _ in range(15):
        x, y = a.r.uniform(-10, 310), a.r.uniform(276, 420)
        r = 12 + (y - 262) * .22
        a.flat([(x + r * 1.6 * math.cos(i * 1.05 + x), y + r * .5 * math.sin(i * 1.05 + x), True) for i in range(6)], a.grad('#ffffff', '#b8e8ff', angle=60), .9)
    for x, h, w in ((24, 170, 22), (52, 110, 16), (262, 150, 20), (288, 210, 24), (238, 90, 13)):
        a.form([(x - w, 400, True), (x - w * .6, 400 - h * .7, True), (x, 400 - h, True), (x + w * .7, 400 - h * .6, True), (x + w, 400, True)], '#9fe0ff', 7, fill=a.grad('#ffffff', '#aee6ff', '#5aa8e8'))
    a.complexion = 'pale'
    look = dict(hair='long', hair_c='#a8d8f8')
    with in_card(a, 166, 190, 1):
        hair_back(a, turn=2, **look)
        arm(a, (248, 262), (298, 318), (294, 240), -80, '#3a6ac8', 'snow', None, .94, hand=lambda a, x, y, *_: hold(a, x, y, 1, 1.1, lambda: a.form(ribbon('2,330 0,0 0,-170', [12, 11, 10]), 'bark', 3)))
        kimono(a, '#3a6ac8', 'snow', 'mist', 'aqua')
        a.form(tufts('120,268 150,236 196,256 244,236 276,268 262,312 196,326 132,312', 30, 15, .3, 4), '#e8d8b0', 7, inner=lambda: a.hatch(70, (116, 230, 282, 330), 95, 30, 2.4, [tone('clay', .2), 'cream'], .5))
        arm(a, (142, 268), (92, 336), (82, 236), 0, '#3a6ac8', 'snow', None, 1, hand=lambda a, x, y, *_: None)
        with a.stiff(82, 236):
            palm(a, 82, 230, -6)
            a.glow(80, 166, 66, 'aqua', .95)
            for r, w, t in ((40, 4, 0), (22, 3.4, .524)):
                for i in range(6):
                    u, v = math.cos(i * 1.047 + t), math.sin(i * 1.047 + t)
                    a.flat(bar((80, 162), (80 + r * u, 162 + r * v), w), 'snow')
                    if r > 30:
                        for q in (-.6, .6):
                            a.flat(bar((80 + 24 * u, 162 + 24 * v), (80 + 36 * math.cos(i * 1.047 + q * .7), 162 + 36 * math.sin(i * 1.047 + q * .7)), 3), 'snow')
        head(a, turn=2, iris='aqua', mouth='calm', shape='long', eye=(13, 15), hat=lambda a: straw_hat(a, '#f0e0b8', 'azure'), **look)
    a.complexion = 'fair'
    snowfall(a, 60)


@card('c_0013', 'night', 25)
def _(a):
    """Gin, who crosses from ridge to ridge in one stride."""
    sky(a, '#141a5a', '#3a4fc0', '#8a9af0', '#ffd8e8', stars=80)
    a.flat(ellipse(96, 130, 88), a.grad('#ffffff', '#cfdcff', angle=80))
    a.glow(96, 130, 150, 'mist', .8)
    for x, y, w in ((-6, 300, 110), (306, 286, 120)):
        a.flat([(x - w, 440, True), (x - w * .4, y + 60), (x, y, True), (x + w * .4, y + 66), (x + w, 440, True)], a.grad('#7a8ae0', '#2a2f78', angle=90))
        a.flat([(x - w * .24, y + 36, True), (x, y, True), (x + w * .24, y + 38, True), (x + w * .08, y + 30), (x, y + 46, True), (x - w * .1, y + 30)], 'snow')
    for i, c in enumerate(('aqua', 'violet', 'rose', 'sun')):
        a.flat(ribbon([(140, 230 + i * 12), (220, 280 + i * 9), (330, 250 + i * 16)], [10, 16, .5], 24), a.grad((0, c, .9), (1, c, 0), angle=0), .65)
    c = '#d8e0f4'
    spots = [(x, y) for x in range(-90, 110, 24) for y in range(-44, 30, 17)]
    leap(a, c, 'snow', None, '88,-10 150,10 210,-24 262,-10', (20, 26, 28, 18), (186, 248), -20, 1.04)
    with a.at(186, 248, 1, -20):
        for x, y in spots:
            ring(a, x + (y % 3) * 4, y, 6, 3, '#5a6ab0', .6, .8)
    with a.at(96, 194, 1.3, -8):
        mug(a, c, 'cat', ear='round', muzzle='snow', mask='#ffffff', iris='aqua', slit=False, eye_at=(-2, 28, 14, 15), brow=5, mouth='fang', blush=False, marks=lambda: [a.flat(ellipse(x, y, 4.5, 6), '#5a6ab0', .8) for x, y in ((-30, -32), (-14, -40), (0, -30), (14, -40), (30, -32), (-52, -6), (52, -6), (-60, 12), (60, 12))])
        a.flat(star(0, -24, 11, 4, .34), 'sun')
    a.motes(40, (0, 90, 300, 400), 'mist')


@card('c_0014', 'day', 27)
def _(a):
    """Stones piled by many travellers."""
    meadow(a, '#5a9ad8', '#c8e4f0', '#fff4d8', '#a8c890', '#6a9a72', (240, 60, 180, 'cream'))
    rows = ((386, 58, 4), (342, 54, 4), (300, 50, 3.6), (262, 46, 3), (226, 42, 2.4))
    for j, (y, h, n) in enumerate(rows):
        x = 150 - 290 * (1 - j * .05) / 2 + (j % 2) * 8
        end = 300 - x
        while x < end - 30:
            w = a.r.uniform(56, 90)
            w = min(w, end - x + 10)
            c = mix('#9aa0c0', a.r.choice(('clay', 'teal', 'violet')), a.r.uniform(.05, .22))
            a.form([(x + 3, y - h + 6), (x + w * .5, y - h - a.r.uniform(0, 5)), (x + w - 3, y - h + 6), (x + w, y - h * .4), (x + w - 4, y + 2), (x + w * .5, y + 5), (x + 4, y + 2), (x, y - h * .5)], c, 9,
                   inner=lambda x=x, y=y, h=h, w=w, c=c: a.hatch(14, (x, y - h, x + w, y), 20, 20, 2.4, [tone(c, .4), tone(c, -.3)], .4))
            x += w - 2
    a.form('70,186 110,170 150,176 196,168 232,186 220,200 150,196 80,200', 'leaf', 5, inner=lambda: fur(a, 'leaf', (70, 166, 232, 202), 80, 60, 10))
    stone_lamp(a, 150, 178, 1.1)
    for x, y in ((48, 300), (240, 262), (110, 344)):
        flower(a, x, y, 8, 'sakura')
    grass(a, 'leaf', 60, 34)


@card('c_0015', 'night', 29)
def _(a):
    """The watch tower; someone up there never blinks."""
    sky(a, '#1a1c5c', '#4a3fa8', '#d07ab0', '#ffc8a8', stars=50)
    land(a, 330, '#5a4aa8', '#3a3488', 3, 50)
    a.flat([(150, 170, True), (-40, 70, True), (-40, 190, True)], a.grad((0, 'sun', .8), (1, 'sun', 0), angle=180), .7)
    a.flat([(150, 170, True), (340, 90, True), (340, 220, True)], a.grad((0, 'sun', .8), (1, 'sun', 0), angle=0), .6)
    for s in (-1, 1):
        a.form(ribbon([(150 + s * 44, 210), (150 + s * 62, 320), (150 + s * 78, 440)], [15, 16, 18]), 'bark', 4)
    for y, w in ((262, 54), (320, 63), (378, 73)):
        a.form(bar((150 - w, y), (150 + w, y), 11), 'bark', 3)
        a.form(bar((150 - w, y), (150 + w + 6, y + 56), 7), 'clay', 2)
    a.form(box(80, 196, 140, 26, 3), 'clay', 5)
    a.glow(150, 168, 100, 'sun', .95)
    a.flat(box(98, 126, 104, 72, 2), a.grad('#fff6c8', 'amber', angle=90))
    for x in (94, 150, 206):
        a.form(box(x - 5, 122, 10, 78, 2), 'bark', 3)
    a.flat([ellipse(150, 158, 15), '128,198! 132,176 150,170 168,176 172,198!'], '#4a2448')
    a.form('60,128! 110,108 150,74! 190,108 240,128! 220,136! 150,128 80,136!', 'crimson', 8)
    a.form(box(146, 50, 8, 28, 2), 'gold', 2)
    a.form('154,48! 200,56 190,66 204,76! 154,74!', 'azure', 3)
    a.form(both([(150, 232), (164, 238), (168, 258), (150, 262)], 150), 'gold', 4)
    for x, h in ((16, 66), (46, 44), (262, 50), (290, 76)):
        pine(a, x, 424, h, '#2a2a70')


@card('c_0016', 'leaf', 31)
def _(a):
    """A well whose water rises to meet you."""
    wood(a, '#1f6a7a', '#a8ecd0', '#2f6a6a', '#2f7a62', 'aqua', 4)
    a.glow(150, 210, 180, 'aqua', .9)
    for s in (-1, 1):
        a.form(box(150 + s * 82 - 8, 130, 16, 200, 3), 'bark', 5)
    a.form('28,146! 90,116 150,84! 210,116 272,146! 250,154! 150,132 50,154!', 'moss', 8, inner=lambda: a.hatch(50, (30, 80, 270, 156), 40, 24, 3, [tone('leaf', .2), tone('moss', -.3)], .6))
    for x, h, l in ((128, 60, -14), (150, 96, 0), (172, 64, 14)):
        a.flat(ribbon([(x, 292), (x + l * .4, 292 - h * .6), (x + l, 292 - h)], [24, 17, .5]), a.grad('#ffffff', 'aqua', angle=90), .9)
    for _ in range(20):
        x, y = a.r.uniform(104, 196), a.r.uniform(170, 270)
        a.form([(x, y - 7, True), (x + 4, y + 2), (x, y + 6), (x - 4, y + 2)], 'aqua', 2, ink=0, fill=a.grad('#ffffff', 'aqua'))
    a.form('52,292! 248,292! 240,396 150,412 60,396', '#98a0bc', 16, inner=lambda: [a.line(p, [2.6] * 3, '#5a608a', .8) for p in (
        [(40, 330), (150, 348), (260, 330)], [(40, 366), (150, 386), (260, 366)], [(96, 300), (98, 340)], [(164, 310), (164, 348)], [(214, 300), (210, 338)], [(74, 338), (76, 376)], [(130, 346), (131, 384)], [(190, 344), (188, 382)])])
    a.form(ellipse(150, 292, 102, 27, 18), '#b8c0d8', 6)
    a.flat(ellipse(150, 292, 86, 19, 18), a.grad('#eaffff', 'aqua', 'azure', radial=True))
    grass(a, 'leaf', 50, 40)
    a.motes(24, (20, 90, 280, 390), 'aqua')


@card('c_1001', 'dusk', 33)
def _(a):
    """A stone, thrown properly: it arrives before its sound."""
    sky(a, '#23296e', '#5a5ab8', '#e89a8a', '#ffd8a0', stars=30)
    land(a, 372, '#5a5a9a', '#34386e', 3, 34)
    a.glow(84, 292, 210, 'sun', .8)
    beams(a, 84, 292, 420, [math.radians(t) for t in (-172, -150, -128, -104, 12, 34, 60, 84, 110, 140, 166)], .045, 'cream', .26)
    for q, w, c in ((-62, 20, '#ffe6b0'), (-34, 30, 'snow'), (0, 44, '#ffe6b0'), (34, 30, 'snow'), (60, 18, '#ffd0a0')):        # what the air still shows of its way
        a.flat(ribbon([(150 + q * .5, 206 + q * .6), (236 + q * .5, 118 + q * .5), (350 + q * .4, 4 + q * .4)], [w, w * .55, .5]), a.grad((0, c, 0), (1, c, .75), angle=135))
    impact(a, 80, 292, 82, 'sun', 13)
    for x, y, r, t in ((34, 196, 13, 20), (22, 262, 9, 50), (60, 366, 15, 10), (140, 372, 11, 70), (196, 340, 16, 30), (108, 396, 8, 0), (222, 384, 9, 40)):   # splinters
        with a.at(x, y, 1, t):
            a.form([(-r, -r * .3, True), (r * .2, -r, True), (r, r * .2, True), (-r * .1, r * .8, True)], '#8a86b0', r * .3, ink=1.4)
    with a.at(146, 214, 1.06, -8):
        p = '-84,16! -70,-42! -22,-78! 38,-72! 80,-28! 82,30! 40,76! -24,82! -66,58!'
        a.form(p, '#7f7fae', 19, ink=2.2, inner=lambda: [a.flat(q, c, op) for q, c, op in (
            ('-84,16! -70,-42! -22,-78! -8,-30! -40,14!', '#b8b4dc', .9), ('-22,-78! 38,-72! 34,-22! -8,-30!', '#d4cdec', .85), ('38,-72! 80,-28! 82,30! 44,18! 34,-22!', '#6a66a0', .8),
            ('-84,16! -40,14! -18,54! -24,82! -66,58!', '#ffc890', .75), ('-40,14! -8,-30! 34,-22! 44,18! -18,54!', '#9a94c4', .8), ('44,18! 82,30! 40,76! -24,82! -18,54!', '#54508c', .8))] + [
            a.hatch(40, (-80, -80, 80, 80), 30, 20, 2, ['#e4def8', '#54508c'], .3), a.line('-60,40 -34,22 -30,-4', [.5, 3, .5], '#3a3468', .8)])
    a.sparkle(66, 300, 34, 'cream')


@card('c_1002', 'night', 35)
def _(a):
    """The shortcut only looks long."""
    sky(a, '#141a5a', '#3a3fa8', '#8a7ae0', stars=70, sun=(226, 84, 150, 'cream'))
    a.flat(ellipse(226, 86, 34), '#fff8e0')
    a.flat(ellipse(214, 80, 30), '#34389c')
    for y, c in ((190, '#4a4fb8'), (240, '#3a3f9c'), (296, '#2c307e'), (356, '#20245f')):
        land(a, y, tone(c, .1), c, 2, 34)
    pts_ = [(60, 430), (210, 372), (96, 318), (196, 268), (130, 226), (176, 194), (156, 172)]
    a.flat(ribbon(pts_, [74, 46, 30, 20, 13, 8, 4], 60), a.grad('#fff0c8', '#e0b890', angle=90), .95)
    f = along(pts_, [110, 68, 46, 32, 22, 14, 9])
    for i in range(11):
        u = .05 + i * .088
        x, y = f(u, 1 if i % 2 else -1)
        s = .95 * (1 - u) + .12
        a.glow(x, y - 30 * s, 52 * s, 'amber', .9)
        stone_lamp(a, x, y, s)
    torii(a, 156, 176, .34)
    for x, y, h in ((20, 300, 70), (270, 320, 90), (40, 230, 44), (262, 240, 50)):
        pine(a, x, y, h, '#1c2058')


@card('c_1003', 'fire', 37)
def _(a):
    """Talk round the fire; the smoke plays all the parts."""
    wood(a, '#141848', '#4a3a8a', '#1c1c50', '#1c1a48', 'amber', 5)
    a.glow(150, 320, 240, 'amber', .95)
    p, w = [(150, 322), (196, 268), (236, 214), (196, 172), (130, 190), (92, 160), (110, 126)], [10, 26, 38, 40, 36, 32, 28]   # tonight it is a dragon
    a.flat(ribbon(p, [v * 1.7 for v in w], 40), '#e8d8ff', .3, blur=7)
    f = along(p, w)
    for i in range(16):
        u = .2 + i * .046
        a.flat([f(u, -.7) + (True,), f(u + .03, -1.6) + (True,), f(u + .05, -.7) + (True,)], 'cream', .55)
    a.flat(ribbon(p, w, 50), a.grad('#fff6e8', '#e8c8f0', '#ffb08a', angle=90), .82)
    for i in range(17):
        a.line([f(.16 + i * .05, -.8), f(.19 + i * .05), f(.16 + i * .05, .8)], [.4, 2, .4], '#b890d0', .6)
    with a.at(118, 122, .74, 4):
        drake_head(a, '#f0dcf4', 'cream', '#ffd8b0', 'ember', False)
    for x, y, c, kind, side, ear, mask, iris, t in ((50, 312, '#e8843a', 'fox', 12, 'point', 'cream', 'teal', 5), (252, 316, '#8a6248', 'bear', -12, 'round', None, 'azure', -5)):
        q = 1 if side > 0 else -1
        a.form(ellipse(x, y + 86, 54, 62), c, 11, inner=lambda x=x, y=y, c=c: fur(a, c, (x - 60, y, x + 60, 420), 88, 60, 20))
        with a.at(x, y, .86, t):
            mug(a, c, kind, ear=ear, mask=mask, iris=iris, eye_at=(0, 26, 14, 17), snout=(32, 24, 17), mouth='open', lid=0, side=side, look=(q * .3, -.5))
        a.glow(x + q * 44, y + 22, 66, 'amber', .5)                              # the fire in their faces
    for x, y, t in ((118, 388, 14), (184, 388, -14), (150, 396, 0)):
        with a.at(x, y, .9, t):
            a.form(box(-62, -11, 124, 22, 10), 'bark', 5, inner=lambda: a.flat(ellipse(-56, 0, 7, 9), '#e0b080'))
    for x, h, l in ((124, 70, 8), (178, 76, -8), (150, 112, 4)):
        flame(a, x, 386, h, 'ember', l)
    embers(a, 40)


@card('c_1004', 'snow', 39)
def _(a):
    """The wind comes down the mountain and does not stop to ask."""
    peaks(a, '#1f6a9a', '#6ac8d0', '#e0fff0', '#5a9ac0', '#3f8a8a', 380, (60, 50, 160, 'snow'))
    for i, (y, w, c) in enumerate(((120, 30, 'snow'), (170, 44, 'mist'), (226, 52, 'snow'), (286, 46, 'aqua'), (340, 36, 'snow'))):
        p = [(-30, y - 60), (70, y - 34), (160, y + 10), (230, y + 14), (262, y - 18), (236, y - 46), (206, y - 30), (218, y - 10)]
        a.flat(ribbon(p, [w, w * 1.1, w, w * .8, w * .6, w * .5, w * .3, .5], 60), a.grad((0, c, .1), (.4, c, .95), (1, c, .95), angle=10), .9)
        a.line([(x, yy + 5) for x, yy in p[:5]], [.5, 2.4, 2, .4], 'teal', .5)
    for _ in range(34):
        with a.at(a.r.uniform(0, 300), a.r.uniform(90, 400), a.r.uniform(.5, 1.2), a.r.uniform(0, 360)):
            a.form('-13,0! 0,-6 13,0! 0,6', a.r.choice(('leaf', 'lime', 'teal', 'sun')), 2, ink=1)
    for x, b in ((8, 52), (40, 74)):
        a.flat(ribbon([(x, 430), (x + 8, 370), (x + b, 330)], [8, 7, 5]), '#1c4a52')
        foliage(a, x + b, 326, 34, 15, 'moss', 40, 8, x)


@card('c_1005', 'night', 41)
def _(a):
    """Medicine on the boil. It would cure you of standing up."""
    room(a, '#1f2a58', '#5a4a7a', (150, 200, 230, 'lime'), 352)
    flame(a, 100, 412, 70, 'violet', 5)
    flame(a, 200, 412, 72, 'violet', -5)
    flame(a, 150, 418, 60, 'violet', 2)
    a.form('44,236! 256,236! 262,300 236,362 190,384 110,384 64,362 38,300', '#4a4a78', 24, ink=2, inner=lambda: (a.hatch(50, (40, 236, 260, 384), 80, 40, 3, [tone('iron', .35), tone('coal', 0)], .4),
           a.flat('86,240 104,240 108,290 98,316 90,286', 'lime'), a.flat('196,240 222,240 216,270 206,300 200,268', 'lime')))
    for s in (-1, 1):
        ring(a, 150 + s * 112, 284, 17, 7, 'gold')
    a.form(ellipse(150, 238, 112, 30, 18), '#6a6a9a', 7)
    a.flat(ellipse(150, 238, 98, 22, 18), a.grad('#f4ffb8', 'lime', 'moss', radial=True))
    for x, y, r in ((100, 216, 22), (150, 196, 32), (200, 214, 25), (128, 156, 15), (184, 150, 18), (156, 118, 11), (112, 122, 8)):
        a.form(ellipse(x, y, r), 'lime', r * .25, ink=1.1, fill=a.grad((0, '#f8ffd0'), (.6, 'lime'), (1, 'leaf'), radial=True))
        a.flat(ellipse(x - r * .35, y - r * .4, r * .28, r * .2), 'snow', .95)
    a.flat([ellipse(141, 194, 5, 7), ellipse(159, 194, 5, 7)], 'moss')
    a.line([(142, 208), (150, 212), (158, 208)], 2.4, 'moss')
    a.form(ribbon('232,250 262,170 284,96', [13, 11, 12]), 'clay', 4)
    a.motes(26, (20, 60, 280, 300), 'lime')


@card('c_1006', 'dusk', 43)
def _(a):
    """A knot that does not argue."""
    sky(a, '#2f4a8a', '#6a9ad0', '#e0d8f0')
    magic_circle(a, 150, 214, 126, 'sun', turn=.2, op=.75)
    a.glow(150, 214, 150, 'cream', .8)
    land(a, 386, '#4a5aa0', '#2a3470', 3, 22)
    c = '#e8cfa0'

    def cord(p, w=27):
        f = along(p, [w, w])
        a.form(ribbon(p, [w, w], 40), c, 6, inner=lambda: [a.line([f(i / 26, -1), f(i / 26 + .02), f(i / 26 + .05, 1)], [2.4, 3, 2.4], tone(c, -.42), .85) for i in range(-1, 27)])
    cord([(-20, 150), (70, 168), (130, 210), (190, 262), (226, 232), (196, 190), (150, 216)])
    cord([(320, 280), (230, 262), (170, 216), (110, 168), (74, 198), (104, 240), (150, 216)])
    cord([(120, 190), (150, 214), (182, 242)], 29)
    for x, y in ((54, 176), (246, 278)):
        shide(a, x, y, 56)
    shide(a, 150, 250, 70)
    a.motes(24, (20, 90, 280, 390), 'sun')


@card('c_1007', 'day', 45)
def _(a):
    """Day breaks. Whatever the night had planned is over."""
    sky(a, '#3a5ad0', '#8ab0f8', '#ffd8c0', '#ffe8a0')
    for i in range(28):
        t = math.pi + i * math.pi / 27
        a.flat([(150, 292, True), (150 + 460 * math.cos(t), 292 + 460 * math.sin(t), True), (150 + 460 * math.cos(t + .06), 292 + 460 * math.sin(t + .06), True)], 'cream', .6)
    a.glow(150, 280, 250, 'sun', .95)
    a.form(ellipse(150, 262, 104, n=20), 'sun', 13, ink=0, shade='#ff9a5a', rim=0, fill=a.grad('#ffffff', '#ffec9a', '#ffb04a', '#ff7a4a', angle=90))
    a.raw('<path d="%s" fill="none" stroke="#ffffff" stroke-width="7" opacity=".9"/>' % a.d(ellipse(150, 262, 122, n=24)))
    for s in (-1, 1):
        for i in range(5):
            wing_c = ('sakura', 'cream', 'aqua', 'sun', 'rose')[i]
            a.flat(ribbon([(150 + s * 116, 236 - i * 10), (150 + s * 160, 190 - i * 20), (150 + s * 210, 176 - i * 26)], [14, 12, .5]), wing_c, .75)
    for x, y, w, sd in ((40, 318, 200, 2), (262, 306, 180, 5)):
        cloud(a, x, y, w, 3, '#fff4e8', .95, sd)
    a.flat('-20,340 60,316 110,300 150,270! 186,300 240,318 320,338! 320,440! -20,440!', a.grad('#6a5ac0', '#3a3f98', '#2a2a70', angle=90))
    torii(a, 150, 300, .34)
    for x, h in ((24, 60), (60, 46), (236, 46), (276, 64)):
        pine(a, x, 366, h, '#2f2f86')
    for x, y, s in ((70, 130, 1), (104, 104, .8), (232, 126, .9), (204, 90, .6)):
        a.flat([(x - 22 * s, y - 9 * s, True), (x - 8 * s, y - 5 * s), (x, y + 2 * s, True), (x + 8 * s, y - 5 * s), (x + 22 * s, y - 9 * s, True), (x + 8 * s, y), (x, y + 8 * s, True), (x - 8 * s, y)], '#2f3a98')
    a.motes(30, (0, 90, 300, 400), 'cream')


@card('c_1008', 'dusk', 47)
def _(a):
    """Porridge for everyone, and then for everyone again."""
    room(a, '#7a4a4a', '#b87a4a', (150, 140, 260, 'sun'), 356)
    for x, d in ((96, 14), (150, -16), (204, 14)):
        a.flat(ribbon([(x, 210), (x + d, 170), (x - d, 120), (x + d, 70), (x, 20)], [8, 18, 20, 14, 1], 30), 'snow', .6, blur=3)
    a.form('24,236! 276,236! 272,320 230,384 150,396 70,384 28,320', '#8a5a48', 26, ink=2, inner=lambda: ([a.line([(10, y), (150, y + 16), (290, y)], [5] * 3, tone('bark', -.25), .6) for y in (266, 292, 318)], a.flat(star(150, 326, 36, 4, .34), 'cream', .95)))
    a.form(ellipse(150, 236, 130, 38, 18), '#a87258', 8)
    a.flat(ellipse(150, 236, 114, 28, 18), a.grad('#ffffff', '#fff4dc', '#ecd4b0', radial=True))
    for x, y, c in ((96, 232, 'leaf'), (116, 246, 'leaf'), (190, 244, 'leaf'), (140, 226, 'amber'), (172, 230, 'amber'), (78, 242, 'amber'), (210, 228, 'leaf'), (150, 252, 'crimson')):
        a.form(ellipse(x, y, 7, 4), c, 2, ink=.8)
    a.form(ribbon('206,226 244,150 272,80', [12, 11, 13]), 'clay', 4)
    a.form(ellipse(204, 228, 22, 10), 'clay', 4)
    for x in (40, 262):
        a.form([(x - 30, 372, True), (x + 30, 372, True), (x + 18, 404), (x - 18, 404)], ('azure', 'leaf')[x > 100], 6)
        a.form(ellipse(x, 372, 30, 8), '#fff4dc', 3)


# ---------------------------------------------------------------- tools: a plain thing with a fault
@card('c_1101', 'snow', 49)
def _(a):
    """Firecrackers that lay in the rain."""
    tool_ground(a, '#3a5a9a', '#a8c8e8', 'mist')
    a.form(ribbon('250,60 190,120 150,214 96,330', [5, 5, 5, 5], 30), 'paper', 1.5)
    for i in range(7):
        u = i / 6
        x, y = 214 - u * 112, 96 + u * 222
        for s in (-1, 1):
            with a.at(x + s * 8, y, 1, s * 62 + 22):
                a.form(box(-13, 4, 26, 62, 5), ('#b8405a', '#a8385a')[i % 2], 6, inner=lambda: (a.flat(box(-14, 14, 28, 8, 0), '#e8b878'), a.flat(box(-14, 48, 28, 8, 0), '#e8b878')))
    a.form(ribbon('250,60 262,40 280,36', [5, 5, 4]), 'paper', 1.5)
    a.flat(ribbon('278,34 272,14 284,-6', [3, 7, 1]), '#8a90a8', .7)
    for x, y in ((60, 230), (86, 290), (130, 360), (206, 250), (236, 200), (164, 330), (100, 196)):
        a.form([(x, y - 12, True), (x + 7, y + 3), (x, y + 10), (x - 7, y + 3)], 'sky', 3, ink=1.1, fill=a.grad('#ffffff', 'sky'))
    a.flat(ellipse(124, 388, 90, 13), 'sky', .6)
    rain(a, 40)


@card('c_1102', 'dusk', 51)
def _(a):
    """A spyglass that looks at us; the fog is on the inside, and a gate stands in it."""
    tool_ground(a, '#4a3f80', '#e0b0a8', 'cream')
    eye, end, turn = (14, 386), (190, 186), -48.7
    f = along([eye, end], [1, 1])

    def cone(u, v, w, x):
        return [(*f(u, -w), True), (*f(v, -x), True), (*f(v, x), True), (*f(u, w), True)]
    for u, v, w, x, c in ((0, .32, 50, 60, 'gold'), (.28, .62, 76, 94, '#8a4a48'), (.58, 1, 116, 164, 'gold')):
        a.form(cone(u, v, w, x), c, 13, ink=1.8)
        a.form(cone(u, u + .06, w + 13, w + 15), 'amber', 4, ink=1.6)

    def round_end(r):
        t, k = math.radians(turn), .74                                          # seen at a slant
        return [(end[0] + r * (k * x * math.cos(t) - y * math.sin(t)), end[1] + r * (k * x * math.sin(t) + y * math.cos(t)), False) for x, y, _ in ellipse(0, 0, 1, n=20)]
    a.form(round_end(92), 'gold', 9, ink=2)
    a.form(round_end(79), 'amber', 4, ink=1.4)
    a.flat(round_end(72), a.grad('#2c3f8a', '#7a78c8', '#e8b8c0', angle=90))
    with a.clip(round_end(72)):
        a.glow(190, 164, 66, 'sun', .8)
        a.flat('110,250! 150,212 180,194 206,194 236,214 276,250!', '#6a5ab0')
        torii(a, 191, 196, .56)
        for x, y, w, s in ((160, 208, 110, 3), (226, 222, 110, 5), (184, 240, 150, 7), (244, 158, 66, 9), (136, 164, 60, 4)):
            cloud(a, x, y, w, 3, 'snow', .72, s)
        a.flat(round_end(73), a.grad((0, 'snow', 0), (.65, 'snow', .05), (1, 'snow', .6), radial=True))
    a.line([(146, 170), (154, 146), (174, 130)], [1, 7, 1], 'snow', .9)
    a.motes(14, (20, 60, 280, 380), 'sun', (1, 2.4))


@card('c_1103', 'day', 53)
def _(a):
    """The boatman's great net, in the air."""
    tool_ground(a, '#1f6a9a', '#8fe0d8', 'cream')
    top, out = (150, 90), []
    for i in range(13):
        t = math.pi * (i / 12)
        out.append((150 - 146 * math.cos(t), 306 + 70 * math.sin(t)))
    a.flat([top + (True,)] + out, '#eafff8', .2)
    for i, p in enumerate(out):
        m = ((top[0] + p[0]) / 2 + (p[0] - 150) * .18, (top[1] + p[1]) / 2 - 10)
        a.flat(ribbon([top, m, p], [3.4, 3.2, 3.2], 16), '#fff4d8')
    for k in (.3, .45, .6, .74, .87, 1):
        row = []
        for p in out:
            m = along([top, ((top[0] + p[0]) / 2 + (p[0] - 150) * .18, (top[1] + p[1]) / 2 - 10), p], [1, 1])
            row.append(m(k))
        a.flat(ribbon(row, [3, 3], 40), '#fff4d8')
    for i, (x, y) in enumerate(out):
        a.form(ellipse(x, y + 5, 10, 12), ('iron', 'crimson')[i % 2], 4)
    a.form(ellipse(150, 86, 15, 12), 'clay', 4)
    a.form(ribbon('150,80 190,40 280,20', [7, 6, 6]), 'clay', 2)
    for x, y, t, c in ((116, 268, 20, 'amber'), (186, 290, -16, 'rose'), (150, 226, 8, 'azure')):
        with a.at(x, y, 1, t):
            a.form('-30,0 -10,-13 14,-9 24,0! 38,-13! 36,13! 24,0! 14,9 -10,13', c, 4)
            a.flat(ellipse(-18, -3, 3), 'ink')


@card('c_1104', 'fire', 55)
def _(a):
    """A strongbox for a thousand gold pieces, without a bottom."""
    tool_ground(a, '#6a2f6a', '#ffb86a', 'sun')
    rays(a, 150, 230, 400, 16, 'sun', .5, (0, 360))
    for _ in range(44):
        x, y = a.r.gauss(150, 46), a.r.uniform(268, 410)
        with a.at(x, y, 1, a.r.uniform(-60, 60)):
            a.form(ellipse(0, 0, a.r.uniform(9, 15), a.r.uniform(6, 13)), 'gold', 3, ink=1.2, shade='#d08a4a')
            a.flat(star(0, 0, 6, 4, .4), '#fffbe0')
    with a.at(150, 196, 1.12, -7):
        a.form(box(-104, -44, 208, 104, 7), '#8a4a3f', 13, ink=2, inner=lambda: ([a.flat(bar((-110, y), (110, y), 2.4), tone('bark', -.4)) for y in (-16, 12, 38)], a.hatch(40, (-104, -44, 104, 60), 0, 50, 2.4, [tone('clay', .2), tone('bark', -.2)], .4)))
        a.flat('-70,62! -50,48! -30,60! -6,44! 20,60! 44,46! 66,62!', '#ffd45e')
        a.form('-110,-40! -104,-80 -60,-98 60,-98 104,-80 110,-40!', '#a85a48', 11, ink=2)
        for x in (-88, 88):
            a.form(box(x - 9, -94, 18, 156, 3), 'gold', 4)
        a.form(box(-24, -56, 48, 44, 6), 'gold', 6)
        a.flat([ellipse(0, -38, 6), '-3,-36! 3,-36! 6,-20! -6,-20!'], 'ink')
    a.motes(26, (20, 90, 280, 390), 'sun')
