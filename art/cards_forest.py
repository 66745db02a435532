"""The band of the first floor: those who steal lights in the wood."""
from gear import *
from scenes import *


def moth(a, c='#d8c8f0', up='violet', low='amber', spot='sun', s=1, body='cream', iris='aqua', lift=0, fuzzy=True, angry=0):
    """A moth from the front, 280 wide at s = 1; its face at 0,-10."""
    with a.at(0, 0, s):
        for _ in a.sides():
            lw = [(16, 20), (70, 26 + lift * .3), (104, 66 + lift * .2), (84, 112), (50, 104), (20, 70)]

            def hind():
                a.flat(ellipse(66, 68, 26), tone(low, -.35))
                a.flat(ellipse(66, 68, 17), spot)
                for i in range(7):
                    a.line([(14, 30), (60, 60 + i * 6 - 20), (110, 50 + i * 12)], [1, 1.6, .4], tone(low, -.4), .5)
            a.form(lw, low, 9, inner=hind)
            uw = [(10, 6), (50, -56 - lift), (108, -92 - lift, True), (146, -74 - lift), (138, -26 - lift * .5), (112, 18), (60, 34)]

            def fore():
                for i in range(9):
                    t = i / 8
                    a.line([(10, 6), (70, -40 + t * 50 - lift * .6), (150, -100 + t * 130 - lift)], [1.4, 1.8, .4], tone(up, -.4), .55)
                a.flat([(112, -96 - lift), (150, -74 - lift), (140, -20), (112, 22), (122, -30 - lift * .5)], tone(up, -.4), .8)
                for x, y, r in ((96, -46 - lift * .7, 20), (126, -58 - lift * .9, 7), (122, -22 - lift * .4, 6)):
                    a.flat(ellipse(x, y, r * 1.35), tone(up, -.6))
                    a.flat(ellipse(x, y, r), a.grad('cream', spot, angle=70))
                    a.flat(ellipse(x, y, r * .45), tone(up, -.75))
            a.form(uw, up, 11, inner=fore)
        a.form(both('0,10 26,20 26,66 14,104 0,118'), body, 8, inner=lambda: [a.line([(-30, y), (0, y + 7), (30, y)], [3] * 3, tone(c, -.3), .6) for y in (46, 62, 78, 92)])
        a.form(tufts(both('0,6 40,10 44,36 20,54 0,56'), 22, 9, .3, 4), c, 6)
        for _ in a.sides():
            a.form(plume([(12, -36), (34, -66), (66, -78)], [8, 13, .5], 7, 1, .1, 5), body, 2.5, ink=1.1)
        a.form(tufts(ellipse(0, -12, 37, 33, 14), 20, 5, .2, 6) if fuzzy else ellipse(0, -12, 37, 33, 14), c, 8)
        for q in (-1, 1):
            a.flat(ellipse(q * 18, -12, 13, 16), 'ink')
            a.flat(ellipse(q * 18, -9, 11, 12), a.grad(tone(iris, -.5), iris, angle=90))
            a.flat(ellipse(q * 18 - 4, -19, 4.4, 4.8), 'snow')
            a.flat(ellipse(q * 18 + 4, -3, 2.2), 'snow', .9)
            if angry:
                a.form(ribbon([(q * 4, -18 + angry), (q * 18, -30), (q * 34, -30 - angry)], [2, 6, 2]), tone(c, -.35), 2, ink=.8)
        a.line([(-5, 10), (0, 13), (5, 10)], 2)


WOODS = dict(teal=('#14304a', '#4f9a8a', '#1c3a4e', '#1a4a48'), blue=('#141c52', '#4f7ad0', '#1c2a66', '#1a2a5c'), plum=('#2a1448', '#a85a9a', '#3a1f56', '#3a1c50'),
             gold=('#3a3a2a', '#e0b860', '#4a4230', '#4a5030'), rust=('#3a1f3a', '#e08a5a', '#4a2a3c', '#4a2f3a'), lime=('#1f5a4a', '#c0e07a', '#3a6a48', '#2f6a42'),
             violet=('#1f1a5a', '#8a7ae0', '#2a2468', '#28235c'), rose=('#3a1a4a', '#f09ab0', '#4f2a5a', '#4a2850'))


def night_wood(a, light='sun', hue='teal'):
    wood(a, *WOODS[hue], light, 5)


@card('m_0001', 'night', 3)
def _(a):
    """A moth like a tuft of cotton makes off with a stolen spark."""
    night_wood(a, hue='blue')
    a.glow(136, 262, 150, 'sun', .95)
    for p in ('300,372 240,372 190,320 150,270', '310,330 250,344 200,306 150,262'):
        a.flat(ribbon(p, [.4, 5, 9, 12], 20), 'sun', .45, blur=3)
    with a.at(146, 204, 1.22, -17), a.bend(0, (120, 26), (40, 10), (0, -6), (-60, -12)):
        moth(a, '#fdf4ff', '#e6dcff', '#f6e2f0', 'aqua', .86, 'cream', 'violet', 26)
        for _ in a.sides():
            a.form(ribbon('26,40 40,60 14,76', [10, 10, 9]), 'cream', 2, ink=1.1)
            a.form(ribbon('6,-34 18,-37 29,-30', [1, 4.5, 1]), '#b8a8d8', 1.5, ink=.7)
    a.sparkle(136, 268, 30, 'sun')
    a.form(ellipse(136, 268, 19), 'sun', 4, shade='#ffb46a')
    a.motes(30, (20, 90, 280, 390), 'cream')


@card('m_0002', 'dusk', 5)
def _(a):
    """It banks hard and shakes its powder over everybody below."""
    night_wood(a, 'amber', hue='plum')
    for _ in range(150):
        t = a.r.random()
        a.flat(ellipse(40 + t * 230 + a.r.uniform(-30, 30), 220 + t * 150 + a.r.uniform(-30, 60) * (1 + t), a.r.uniform(1, 4.2)), a.r.choice(('sun', 'amber', 'cream')), a.r.uniform(.4, 1))
    a.flat('60,250 150,260 250,330 300,420 200,400 110,330', 'amber', .3, blur=14)
    with a.at(140, 206, 1.12, -34), a.bend(0, (120, -34), (50, -14), (0, 4), (-60, 10)):
        moth(a, 'amber', '#d8683a', '#f0a84a', 'cream', 1, '#f6d8a8', 'lime', -24, angry=6)
        a.flat('-9,9! 0,11 9,9! 4,18 -4,18', '#5a1030')
        for x in (-5, 3):
            a.flat([(x, 10, True), (x + 4, 10, True), (x + 2, 15, True)], 'snow')
    for p in ('20,120 60,84 120,66', '236,60 270,84 292,130'):
        a.line(p, [.3, 3, .3], 'sun', .6)
    a.motes(20, (20, 190, 280, 390), 'amber')


@card('m_0003', 'night', 7)
def _(a):
    """A stag whose antlers have gone to moss. Nobody gets past the hedge."""
    night_wood(a, 'sakura', hue='violet')
    a.flat(ellipse(150, 150, 104, n=24), a.grad('#fff4d0', '#ffc8b8', angle=80), .9)
    c, moss = '#5f7fae', '#6fae52'
    a.shadow(150, 402, 170)
    for s in (-1, 1):
        a.form([(150 + s * 14, 330), (150 + s * 52, 322), (150 + s * 42, 366), (150 + s * 44, 404, True), (150 + s * 20, 404, True), (150 + s * 22, 366)], c, 5, ink=1.8,
               inner=lambda: a.flat(box(60, 380, 180, 30, 0), 'coal'))
    a.form(both([(150, 220), (176, 232), (206, 282), (206, 330), (178, 352), (150, 356)], 150), c, 17, ink=1.8, inner=lambda: (
        fur(a, c, (80, 210, 220, 370), 88, 80), a.flat(ellipse(150, 330, 32, 60), '#dfe8ff', .95), [a.flat(ellipse(150 + q * x, y, 5, 7), '#dfe8ff', .8) for q in (-1, 1) for x, y in ((46, 288), (42, 312), (49, 330))]))
    for s in (-1, 1):
        with a.at(150, 212, 1.1, 0, s < 0):
            antler(a, [(18, -44), (48, -70), (90, -76), (104, -124)], 23, moss, [([(44, -66), (34, -104), (48, -136)], .8), ([(82, -78), (80, -108), (74, -126)], .7), ([(60, -72), (96, -54), (118, -62)], .7)])
    for x, y, r, n in ((34, 86, 24, 3), (68, 76, 19, 5), (98, 62, 24, 7), (30, 142, 19, 9)):
        for m in (x, 300 - x):
            a.flat(ellipse(m, y, r + 3, r * .8 + 3, 12), '#123a3a')
            foliage(a, m, y, r, r * .8, 'leaf', 60, 8, n)
            flower(a, m + (8 if m < 150 else -8), y - 3, 6, 'sakura')
    with a.at(150, 222, 1.12):
        mug(a, c, 'long', ear='side', mask='#dfe8ff', iris='lime', eye_at=(0, 26, 13, 14), snout=(56, 24, 20), brow=7, mouth='flat', lid=.14)
    grass(a, 'teal', 60, 34)
    a.motes(16, (20, 90, 280, 390), 'lime')


@card('m_0004', 'night', 9)
def _(a):
    """It needs no lamp to look for yours."""
    wood(a, '#08122e', '#1f4a68', '#0c1c38', '#0e2438', 'azure', 5)
    c = '#c8743a'
    a.shadow(190, 400, 200)
    a.form(plume('236,330 266,312 272,246 254,190', [20, 26, 28, .5], 4, .3, .3, 5), c, 7, ink=1.6, inner=lambda: a.flat(ellipse(262, 208, 44, 46), '#241a38'))
    for p in ('226,346 208,372 180,390', '158,276 128,306 94,318'):
        a.form([ribbon(p, [32, 23, 17]), ellipse(*pts(p)[-1][:2], 13, 9)], tone(c, -.25), 5, ink=1.6)
    spine, w = [(118, 180), (124, 236), (156, 266), (192, 240), (228, 250), (236, 300), (232, 344)], [50, 54, 56, 54, 58, 60, 50]
    f = along(spine, w)
    a.form([ribbon(spine, w, 40), ellipse(232, 344, 25)], c, 12, ink=1.8, inner=lambda: (fur(a, c, (80, 170, 290, 380), 30, 130, 24), a.flat([f(u / 20, -.1) for u in range(17)] + [f(.8 - u / 20, -1.3) for u in range(17)], '#fff0d8', .95)))
    for p in ('238,350 226,380 200,400', '160,282 146,326 116,350'):
        a.form([ribbon(p, [36, 25, 18]), ellipse(pts(p)[-1][0] - 4, pts(p)[-1][1], 15, 9)], tone(c, .08), 6, ink=1.7)
    with a.at(116, 168, .98, -4):
        mug(a, c, 'flat', ear='small', mask='#fff0d8', iris='sun', eye_at=(-5, 30, 20, 22), snout=(27, 18, 13), mouth='fang', lid=0, blush=False, side=-7, look=(-.5, .5))
        for q in (-1, 1):
            for i in (0, 1):
                a.line([(q * 20 - 10, 28 + i * 5), (q * 62 - 10, 22 + i * 12)], [1.8, .3], 'cream', .9)
    for p in ('72,164! 88,176! 96,388! -10,388!', '128,164! 142,172! 110,388! 10,388!'):              # what it looks at is lit
        a.flat(p, a.grad((0, '#fff08a', .75), (1, '#ffe060', .3), angle=100), .8, blur=3, mode='screen')
    a.flat(ellipse(48, 388, 60, 15, 14), '#fff2a0', .6, blur=3)
    lantern(a, 44, 360, 20, 'ember')
    grass(a, 'teal', 40, 24)


@card('m_0005', 'dusk', 11)
def _(a):
    """A badger that wears a boulder behind, and backs into company."""
    night_wood(a, 'sun', hue='gold')
    c = '#8a86a8'
    a.shadow(160, 396, 280)
    a.form(tufts(ellipse(102, 322, 74, 58, 14), 30, 9, .4, 4), c, 13, ink=1.8, inner=lambda: fur(a, c, (20, 260, 180, 390), 20, 70, 24))
    for x in (130, 236):                                                       # hind feet, soles toward us
        a.form([(x - 26, 340), (x + 26, 340), (x + 30, 384), (x + 20, 402), (x - 20, 402), (x - 30, 384)], '#3a3354', 7, ink=1.8)
        a.flat(ellipse(x, 386, 14, 9), '#b88aa0')
        for i in (-15, 0, 15):
            a.flat(ellipse(x + i, 370 - 3 * (i == 0), 5.5, 6), '#b88aa0')
    s = '#a0acd4'
    a.form('84,300! 82,220 108,150 156,112 214,112 264,152 288,220 284,300! 262,352 184,366 112,350', s, 26, ink=2.2, inner=lambda: (
        a.hatch(90, (80, 110, 290, 370), 30, 34, 3.4, [tone('steel', .35), tone('iron', -.1)], .45),
        a.flat('60,236 90,140 150,90 230,90 300,150 310,250 276,238 262,196 236,216 214,176 184,206 156,180 132,222 108,210 96,244', 'leaf', .96),
        [a.line(p, [1, 6, 1], '#4a4a74') for p in ('236,226 246,268 226,300 250,350', '246,268 270,282 284,306', '112,268 134,292 126,326')]))
    for x, y in ((140, 138), (196, 126), (246, 160), (170, 160)):
        flower(a, x, y, 8, 'sun')
    with a.at(88, 290, .96, -10):
        badger(a, c, side=9, brow=5, lid=.2)
    grass(a, 'moss', 50, 22)


@card('m_0006', 'leaf', 13)
def _(a):
    """An old bear that sat still so long that a stump grew round it."""
    night_wood(a, 'sun', hue='gold')
    c = '#6f5a48'
    trunk(a, '150,440 150,250', [300, 240], '#8a6a4a')
    a.form(ellipse(150, 256, 122, 34, 18), '#d8b07a', 6, inner=lambda: [ring(a, 150, 256, r, 2, '#a87a4a', .8, .28) for r in (30, 54, 78, 100)])
    a.form(tufts('64,256 70,180 106,128 150,112 194,128 230,180 236,256 150,276', 40, 9, .3, 4), c, 19, inner=lambda: fur(a, c, (60, 110, 240, 270), 90, 130, 26))
    with a.at(150, 190, 1.36):
        mug(a, c, 'bear', ear='round', muzzle='#c8a878', iris='lime', eye_at=(-6, 28, 10, 8), lid=.35, snout=(28, 32, 23), mouth='flat', brow=3, blush=False,
            marks=lambda: a.flat(both('0,-66 40,-60 74,-34 60,-30 40,-38 20,-28 0,-36'), 'leaf', .95))
        a.form([ribbon('24,-46 36,-72 34,-94', [8, 6, 3]), ribbon('34,-72 50,-84', [5, 2])], 'bark', 2)
        for x, y in ((52, -88), (32, -98)):
            a.form(ellipse(x, y, 8, 6), 'leaf', 2, ink=1)
    for s in (-1, 1):
        a.form(ellipse(150 + s * 84, 262, 36, 25), c, 8, inner=lambda: fur(a, c, (30, 230, 270, 290), 90, 40))
        for i in (-16, 0, 16):
            a.form([(150 + s * 84 + i - 5, 272, True), (150 + s * 84 + i + 5, 272, True), (150 + s * 84 + i, 296, True)], 'cream', 2, ink=1)
    for x, y, r in ((46, 330, 15), (62, 352, 11), (250, 340, 14)):
        a.form([(x - r, y), (x, y - r), (x + r, y)], 'amber', 3)
    a.motes(16, (20, 90, 280, 390), 'lime')


def mushroom(a, x, y, s=1, c='crimson', stem='cream', dots='snow', face=None, torn=False, tilt=0):
    """Stem foot at x, y; the cap 190 wide."""
    with a.at(x, y, s, tilt):
        a.form('-34,0 -40,-50 -28,-104 28,-104 40,-50 34,0 0,8', stem, 11, inner=lambda: a.hatch(30, (-40, -100, 40, 0), 90, 40, 2.4, [tone(stem, -.2), 'snow'], .5))
        p = [(-96, -92), (-82, -150), (-34, -196), (34, -196), (82, -150), (96, -92), (44, -78), (0, -84), (-44, -78)]
        if torn:
            p = [(-96, -92, True), (-84, -150), (-34, -196), (34, -196), (82, -150), (98, -88, True), (74, -100, True), (66, -72, True), (40, -92, True), (14, -70, True), (-10, -94, True), (-40, -70, True), (-56, -98, True), (-76, -74, True)]
        a.flat(ellipse(0, -92, 64, 12), tone(stem, -.45))
        a.form(p, c, 16, ink=1.8, inner=lambda: [a.flat(ellipse(u, v, r, r * .84), dots, .95) for u, v, r in ((-50, -134, 16), (6, -164, 19), (56, -128, 14), (-14, -116, 10), (26, -112, 8), (-82, -104, 9), (-40, -178, 8))])
        if face:
            face(a)


@card('m_0007', 'dusk', 15)
def _(a):
    """A mushroom in a torn umbrella of a cap, puffing spores."""
    night_wood(a, 'rose', hue='teal')
    a.shadow(150, 370, 150)

    def look(a):
        for q in (-1, 1):
            a.flat(ellipse(q * 16, -52, 8, 11), 'ink')
            a.flat(ellipse(q * 16 - 3, -56, 3), 'snow')
        a.flat(ellipse(0, -30, 7, 5), '#7a1f3c')
    for s in (-1, 1):
        a.form(ellipse(150 + s * 18, 368, 20, 10), '#e8d4b8', 4)
    mushroom(a, 150, 366, 1.24, '#8a5ac8', '#f6ead8', '#ffd45e', look, True, -4)
    for _ in range(44):
        x, y = a.r.uniform(10, 290), a.r.uniform(110, 400)
        a.glow(x, y, a.r.uniform(5, 12), 'lime', .7)
    for x, y, r in ((44, 200, 24), (70, 176, 17), (258, 214, 22), (236, 188, 14)):
        a.flat(ellipse(x, y, r), a.grad((0, 'lime', .7), (1, 'lime', 0), radial=True))


@card('m_0008', 'day', 17)
def _(a):
    """A lizard with a tongue as blue as a warning."""
    night_wood(a, 'lime', hue='lime')
    c = '#d8a83a'
    a.form('-20,440! -20,300 30,236 110,196 210,190 290,232 320,300! 320,440!', '#6a7a9a', 22, ink=1.8, inner=lambda: (a.hatch(90, (0, 190, 300, 430), 20, 40, 4, [tone('#6a7a9a', .35), tone('#6a7a9a', -.3)], .45), a.flat('180,180 300,210 320,280 270,262 230,226 190,214', 'moss', .7)))
    spine, w = [(106, 196), (150, 234), (196, 260), (206, 314), (160, 356), (90, 362), (62, 330), (84, 306)], [54, 74, 70, 50, 34, 22, 13, 4]
    f = along(spine, w)
    for (x, y), (ex, ey), (hx, hy) in (((152, 216), (196, 184), (222, 206)), ((126, 238), (84, 268), (52, 252)), ((214, 280), (256, 276), (264, 314)), ((180, 290), (146, 312), (112, 298))):
        a.form(ribbon([(x, y), (ex, ey), (hx, hy)], [33, 25, 18], 14), tone(c, -.1), 5, ink=1.7)
        t = math.atan2(hy - ey, hx - ex)
        for q in (-.8, -.27, .27, .8):                                         # four toes, each with its pad
            tx, ty = hx + 23 * math.cos(t + q), hy + 23 * math.sin(t + q)
            a.form([ribbon([(hx, hy), (tx, ty)], [9, 6]), ellipse(tx, ty, 6)], tone(c, -.1), 1.5, ink=1.2)
    a.form(ribbon(spine, w, 40), c, 13, ink=1.8, inner=lambda: (scales(a, f, 30, 6, c), [a.flat([f(u, -.6), f(u + .035, 0), f(u, .6), f(u - .035, 0)], 'crimson', .9) for u in (.14, .24, .34, .44, .54, .64, .73)]))
    with a.at(92, 166, 1.24, -38):
        a.form([ribbon('0,-44 -4,-70 10,-92', [17, 14, 10], 16), ribbon('8,-88 -4,-108', [9, 1]), ribbon('9,-88 26,-102', [9, 1])], 'azure', 4, ink=1.7, fill=a.grad('#8fd8ff', 'azure', angle=60))
        a.form(both('0,-50 24,-44 42,-20 48,8 36,34 0,44'), c, 11, ink=1.9, inner=lambda: [a.flat(ellipse(a.r.uniform(-44, 44), a.r.uniform(-44, 40), 4, 3), tone(c, a.r.choice((-.35, .4))), .6) for _ in range(34)])
        for s in (-1, 1):
            a.form(ellipse(s * 34, -6, 20, 21), tone(c, .15), 5, ink=1.6)
            a.flat(ellipse(s * 36, -8, 14, 15), a.grad('#f0ffb0', 'lime', angle=90))
            a.flat(ellipse(s * 36, -8, 4, 13), 'ink')
            a.flat(ellipse(s * 36 - 5, -14, 4, 4), 'snow')
            a.flat(ellipse(s * 8, -38, 2.6, 2), 'ink')
            a.line([(0, -32), (s * 16, -30), (s * 26, -24)], [2, 3, .6], tone(c, -.6))
    grass(a, 'moss', 40, 26)


@card('m_0009', 'fire', 19)
def _(a):
    """A wild dog, red-eyed, already in the air."""
    wood(a, '#3a1238', '#d04a4a', '#3a1c3a', '#3f1c3a', 'amber', 5)
    c = '#6a4a5a'
    leap(a, c, None, '#3a2438', '86,-14 150,-40 196,-30 220,-62', (16, 30, 24, .5), (190, 268), -16, 1)
    with a.at(106, 220, 1.34, -10):
        a.form(tufts(both('0,-50 54,-40 88,10 66,70 0,88'), 24, 18, .6, 5), c, 9, inner=lambda: fur(a, c, (-100, -60, 100, 100), 60, 80, 28))
        mug(a, c, 'wolf', ear='point', muzzle='#a8889a', iris='crimson', eye_at=(0, 28, 14, 12), snout=(32, 32, 25), mouth='roar', brow=8, blush=False, inside='#8a3a4a', lid=.1)
        for q in (-1, 1):
            a.glow(q * 28, 0, 34, 'ember', .7)
    for y in (150, 190, 330):
        a.line([(300, y - 20), (240, y), (180, y + 10)], [.4, 3, .4], 'rose', .6)
    embers(a, 20, c='ember')


@card('m_0010', 'night', 21)
def _(a):
    """A silkworm that drinks lamps dry; you can watch the light go down."""
    night_wood(a, 'sun', hue='violet')
    a.form(ribbon('-20,340 110,326 320,350', [20, 24, 20]), 'bark', 5)
    for i, (x, y) in enumerate(((266, 290), (232, 262), (196, 254), (160, 266), (126, 262))):
        a.glow(x, y, 50, ('violet', 'rose', 'amber', 'sun', 'sun')[i], .5)
        a.form(ellipse(x, y, 38, 41, 14), mix('#e8e0ff', ('violet', 'rose', 'amber', 'sun', 'sun')[i], .35), 9, inner=lambda x=x, y=y: (a.flat(ellipse(x, y - 6, 17, 20), 'cream', .5, blur=5), a.flat(ellipse(x + 4, y + 16, 6), tone('violet', -.2), .6)))
        for q in (-12, 10):
            a.form(ribbon([(x + q, y + 34), (x + q, y + 56 - i)], [10, 7]), 'cream', 2, ink=1)
    with a.at(96, 226, .98):
        a.form(ellipse(0, 0, 50, 47, 16), '#fff6ec', 11)
        for q in (-20, 16):
            a.flat(ellipse(q, -4, 10, 13), 'ink')
            a.flat(ellipse(q - 3, -9, 3.8), 'snow')
            a.flat(ellipse(q * 1.5 - 2, 15, 8, 5), 'rose', .6)
        a.form([ribbon('-18,-40 -30,-62 -22,-76', [5, 4, 4]), ribbon('14,-42 24,-64 38,-72', [5, 4, 4])], 'cream', 1.5, ink=1.1)
        for x, y in ((-22, -78), (40, -74)):
            a.form(ellipse(x, y, 7), 'sun', 2)
    a.flat(ribbon('76,254 56,280 58,306', [9, 7, 6]), 'sun', .9)
    lantern(a, 56, 330, 27, 'amber')
    a.motes(16, (20, 90, 280, 390), 'sun')


@card('m_0011', 'night', 23)
def _(a):
    """A great scale-winged moth: whoever stands in its powder feels better for it."""
    sky(a, '#0f2a5a', '#1f6a7a', '#7ac08a', stars=40)
    a.flat(ellipse(150, 160, 96), a.grad('#fff8d8', '#ffd890', angle=80))
    a.glow(150, 160, 170, 'sun', .7)
    land(a, 378, '#1f5a5a', '#123a48', 3, 20)
    with a.at(150, 200):
        for _ in a.sides():                                                    # long tails, as such moths have them
            a.form(ribbon('46,76 74,130 52,172 78,206', [46, 26, 17, 24], 30), '#6ad07a', 6, ink=1.6, inner=lambda: a.line('50,80 72,130 54,172 74,200', [2, 4, 3, 2], '#2f8a5a', .7))
        moth(a, '#fff6d8', '#58c472', '#b8ec7a', 'sun', .98, '#fff0c8', 'amber', 22)
    for _ in range(90):
        x = a.r.uniform(20, 280)
        a.flat(star(x, a.r.uniform(270, 410), a.r.uniform(1.5, 5), 4, .4), a.r.choice(('sun', 'lime', 'cream')), .95)
    for x, y, s in ((40, 330, 1), (256, 318, 1.2), (150, 376, 1.1)):
        a.glow(x, y, 26 * s, 'lime', .8)
        a.flat([box(x - 4 * s, y - 13 * s, 8 * s, 26 * s, 2), box(x - 13 * s, y - 4 * s, 26 * s, 8 * s, 2)], '#f4ffd0')


@card('m_0012', 'leaf', 25)
def _(a):
    """A toadstool fat with light, with little ones on its shoulders."""
    wood(a, '#1f3a5a', '#7fc87a', '#24485a', '#1f5a4a', 'sun', 5)

    def look(a):
        for q in (-1, 1):
            a.line([(q * 26, -54), (q * 16, -48), (q * 6, -54)], [.4, 3, .4], 'ink')
            a.flat(ellipse(q * 28, -40, 8, 5), 'rose', .6)
        a.line([(-8, -36), (0, -32), (8, -36)], [.4, 2.6, .4], 'ink')
    a.glow(150, 230, 170, 'amber', .7)
    with a.at(150, 374):
        a.form('-86,0 -100,-50 -66,-112 66,-112 100,-50 86,0 0,10', '#fff0d8', 22, inner=lambda: a.hatch(50, (-100, -110, 100, 0), 90, 40, 3, [tone('clay', .3), 'snow'], .4))
        a.flat(ellipse(0, -108, 100, 15), tone('clay', -.3))
        with a.at(0, 14, 1.5):
            look(a)
        a.form('-142,-110 -120,-190 -56,-244 56,-244 120,-190 142,-110 70,-94 0,-100 -70,-94', '#e0503a', 24, ink=2, inner=lambda: [(a.glow(u, v, r * 1.8, 'sun', .8), a.flat(ellipse(u, v, r, r * .84), '#fff6c8')) for u, v, r in
               ((-76, -160, 22), (6, -200, 27), (80, -152, 20), (-20, -134, 14), (36, -128, 11), (-118, -120, 11), (-50, -220, 11), (114, -118, 9))])
    mushroom(a, 40, 396, .46, 'amber', tilt=-8)
    mushroom(a, 262, 400, .5, '#d86a9a', tilt=9)
    mushroom(a, 90, 408, .32, '#d86a9a', tilt=4)
    a.motes(34, (20, 90, 280, 390), 'lime')


@card('m_0100', 'night', 27)
def _(a):
    """A mouse makes off with a lamp twice its size."""
    night_wood(a, 'sun', hue='rose')
    a.shadow(150, 386, 180)
    a.form(ribbon('104,356 50,372 30,330 46,300', [12, 9, 7, 3], 24), 'sakura', 2.5)
    c = '#9a94b8'
    a.form('84,366 84,300 118,262 170,262 200,300 200,366 142,384', c, 13, inner=lambda: (fur(a, c, (80, 260, 200, 380), 80, 80), a.flat(ellipse(146, 334, 34, 42), 'cream')))
    for x in (112, 176):
        a.form(ellipse(x, 382, 22, 11), 'sakura', 4)
    with a.at(128, 232, 1.16, -8):
        mug(a, c, 'mouse', ear='big', nose='rose', iris='ink', eye_at=(0, 22, 9, 12), snout=(28, 18, 14), mouth='smile', look=(.3, 0))
        for s in (-1, 1):
            for y in (26, 33):
                a.line([(s * 14, 30), (s * 44, y)], 1.3, 'snow', .9)
    lantern(a, 222, 282, 42)
    a.line([(222, 226), (206, 208), (184, 214)], [4, 4, 4], 'coal')
    for p in ([(186, 300), (200, 296), (196, 282)], [(180, 330), (200, 332), (206, 318)]):
        a.form(ribbon(p, [14, 13, 11]), c, 3)
    a.motes(20, (20, 90, 280, 390), 'sun')


@card('m_0099', 'night', 29)
def _(a):
    """The one who ends tales: a hood, a long hand, a snuffer."""
    sky(a, '#0c0a28', '#231a58', '#4a3a8a', stars=14)
    a.glow(190, 150, 170, 'violet', .7)
    a.flat(ellipse(150, 156, 104), a.grad('#3a2f78', '#171240', angle=80))
    ring(a, 150, 156, 104, 3, '#8a7fd0', .8)
    land(a, 380, '#1c1648', '#0e0a2a', 3, 16)
    robe = '150,66 196,84 222,140 226,200 262,300 286,440! 14,440! 38,300 74,200 78,140 104,84'
    a.form(robe, '#2c2560', 26, ink=2, line='#070518', inner=lambda: [a.line(p, [.6, 6, 3], '#171238', .8) for p in ('110,180 90,300 70,440', '150,240 146,330 150,440', '190,180 212,300 232,440')])
    a.flat('150,92 184,108 198,150 186,200 150,222 114,200 102,150 116,108', a.grad('#0a0720', '#1a1344', angle=90))
    for x in (130, 170):
        a.glow(x, 156, 26, 'mist', .9)
        a.flat(ellipse(x, 156, 4.5, 7), '#eafcff')
    a.form(ribbon('250,440 240,300 226,150', [8, 8, 7]), 'gold', 2.5, shade='#8a5a8a')
    a.form(ribbon('226,152 214,120 180,112', [7, 7, 6]), 'gold', 2, shade='#8a5a8a')
    a.form('240,262 222,268 214,284 226,298 250,292', '#d8d4f0', 4)
    for i in range(4):
        a.form(ribbon([(238, 268 + i * 7), (254, 270 + i * 7), (246, 276 + i * 7)], [7, 6, 4]), '#d8d4f0', 1.5, ink=1)
    with a.at(96, 306):
        flame(a, 0, 34, 40, 'amber', 2)
        a.form(box(-12, 30, 24, 66, 4), 'cream', 4)
        a.form(both('0,-62 8,-50 30,0 28,8 0,12'), 'gold', 6, shade='#8a5a8a')
        a.flat(ellipse(0, 8, 27, 6), '#3a2448')
        a.form(ribbon('0,-60 40,-90 92,-70 140,-26', [5, 5, 5, 6], 20), 'gold', 2, shade='#8a5a8a')
    for _ in range(20):
        x, y = a.r.uniform(20, 280), a.r.uniform(90, 380)
        a.flat(ellipse(x, y, 1.6), 'mist', .5)
