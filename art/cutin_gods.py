"""The four gods. They look straight at us, in a 400 x 560 frame, the head's middle at 200,176."""
from people import *


def front_face(a, iris='leaf', mouth='smile', lid='', brow=0, hair='gold', eye=(15, 18), shape='0,-62 36,-54 50,-24 49,6 42,32 24,54 0,63', marks=None, fringe='0,-70 52,-60 54,-22 38,-14 30,-30 14,-12 0,-26'):
    """A face about 125 high, its middle at 0,0. brow and lid may differ: (left, right)."""
    for _ in a.sides():
        skin(a, '46,-2 58,-6 60,10 51,22 44,20', 2.5)

    def blush():
        a.flat(both(fringe), '#e8907e', .5, blur=2)
        for s in (-1, 1):
            a.flat(ellipse(s * 29, 29, 11, 6), 'rose', .4, blur=4)
        if marks:
            marks()
    skin(a, both(shape), 6, blush)
    lids, lifts = (v if isinstance(v, tuple) else (v, v) for v in (lid, brow))
    for s, l, b in zip((-1, 1), lids, lifts):
        with a.at(0, 0, 1, 0, s > 0):
            human_eye(a, -21, 8, *eye, iris, True, l)
            a.line([(-38, -15 + b), (-23, -22 - abs(b) * .4), (-7, -17 - b)], [.5, 3, 2.4, .5], tone(hair, -.5), .95)
    a.line([(-1, 24), (2.5, 29), (-1.5, 30.5)], 1.3, '#b8606a')
    lip, dark = '#6a1f3c', '#8a2440'
    if mouth == 'smile':
        a.line([(-13, 42), (-5, 45.5), (6, 45), (14, 40)], [.3, 1.8, 1.8, .3], lip)
    elif mouth == 'grin':
        a.flat('-22,36! 0,41 22,36! 17,50 0,55 -17,50', dark)
        a.flat('-20,37! 0,42 20,37! 16,44 0,47.5 -16,44', 'snow')
        for s in (-1, 1):
            a.form([(s * 13, 39, True), (s * 19, 37.5, True), (s * 15, 48, True)], 'snow', 1.2, ink=.8)
        a.line('-24,35 0,41 24,35', [.4, 1.8, .4], lip)
    elif mouth == 'calm':
        a.line([(-8, 43.5), (0, 44.5), (8, 43)], [.3, 1.6, .3], lip)
    else:
        a.flat(ellipse(0, 44, 6, 5), dark)


def card_back(a, x, y, turn, c='#1f6a52', s=1):
    with a.at(x, y, s, turn):
        a.form(box(-27, -86, 54, 82, 6), c, 5, ink=1.6, inner=lambda: (
            a.flat(box(-23, -82, 46, 74, 4), '#fff0c8', .9), a.flat(box(-21, -80, 42, 70, 3), tone(c, .04)), a.flat(star(0, -45, 19, 4, .36), 'sun'), a.flat(ellipse(0, -45, 5), c)))


def arm_down(a, s, c, cuff, e=(62, 356), h=(28, 420), hand=None, w=1):
    """A wide sleeve; s is the side."""
    p, ws = [(200 + s * 52, 268), (200 + s * e[0], (268 + e[1]) / 2), (200 + s * (e[0] + h[0]) / 2, e[1]), (200 + s * h[0], h[1] - 8)], [46, 58 * w, 74 * w, 84 * w]
    f = along(p, ws)
    if hand:
        hand()
    a.form(ribbon(p, ws, 14), c, 9, inner=lambda: (a.flat([f(.86, -1.2), f(.88), f(.86, 1.2), f(1, 1.6), f(1, -1.6)], cuff), [a.line([f(.1, v * .5), f(.5, v * .8), f(.85, v)], [.4, 3, .5], tone(c, -.45), .7) for v in (-.5, .1, .6)]))


def mekuri(a, wings=1, brow=(5, -2), mouth='smile', lid=('', ''), coin=True, small=False):
    """Luck: gold and green, wings of card backs, a paper coat; one eyebrow knows the odds."""
    hair, coat = '#f0b83a', '#3a9a68'
    if wings:
        for s in (-1, 1):
            for i in range(6):
                t = s * (34 + i * 19)
                q = math.radians(t)
                card_back(a, 200 + math.sin(q) * 92 * wings, 268 - math.cos(q) * 92 * wings, t, ('#1f6a52', '#c88a1f')[i % 2], 1.24 * wings)
    with a.at(200, 176):
        a.form(both('0,-78 50,-68 72,-30 70,30 84,90 66,150! 54,120 48,156! 30,120 0,110'), tone(hair, -.22), 9, inner=lambda: [a.line([(x * .5, -60), (x, 40), (x * 1.06, 140)], [.5, 3, .5], tone(hair, -.5), .6) for x in range(-70, 76, 17)])
    skin(a, ribbon('200,200 200,226 200,262', [30, 28, 46]), 4, lambda: a.flat('160,190 240,190 232,222 200,234 168,222', '#e8907e', .7, blur=3))
    if small:                                                                    # her feet do not touch the ground
        for s in (-1, 1):
            a.form([ribbon([(200 + s * 18, 440), (200 + s * 20, 476)], [20, 17], 6), ellipse(200 + s * 22, 482, 15, 9)], '#2a6a4a', 4)
    robe = '0,246 34,240 62,254 70,300 62,360 90,452! 46,464 0,452!' if small else '0,246 34,240 62,254 70,300 62,360 86,450 106,600! 0,600!'
    a.form([(x + 200, y, k) for x, y, k in both(robe)], coat, 13, inner=lambda: (
        a.flat([(x + 200, y, k) for x, y, k in both('0,236 20,238 26,300 34,600! 0,600!')], '#fff6e2'),
        [a.line([(200 + s * 44, 290), (200 + s * 50, 400), (200 + s * 72, 600)], [.6, 4, 1], tone(coat, -.4), .7) for s in (-1, 1)]))
    for s in (-1, 1):                                                            # folded paper: lapels with a crease
        a.form([(200 + s * 10, 238, True), (200 + s * 46, 246, True), (200 + s * 54, 320, True), (200 + s * 22, 356, True)], '#fff6e2', 4, ink=1.4, inner=lambda s=s: a.flat([(200 + s * 10, 238, True), (200 + s * 34, 300, True), (200 + s * 22, 356, True)], '#d8d0e8', .8))
    a.form([(x + 200, y, k) for x, y, k in both('0,352 40,348 62,352 64,374 0,384')], 'gold', 5, inner=lambda: a.line('130,362 200,370 270,362', [2] * 3, '#b87a1f'))
    a.form(ellipse(200, 366, 15), 'crimson', 4, ink=1.4)
    a.flat(star(200, 366, 11, 4, .34), 'cream')
    arm_down(a, -1, coat, '#fff6e2', hand=lambda: hold(a, 178, 424, 70, .86))

    def up():
        palm(a, 292, 268, 26)
    e = [(252, 268), (300, 330), (296, 300), (292, 288)]
    if coin:
        f = along(e, [46, 60, 58, 50])
        up()
        a.form([ribbon(e, [46, 60, 58, 50], 14)], coat, 9, inner=lambda: a.flat([f(.84, -1.3), f(.86), f(.84, 1.3), f(1, 1.8), f(1, -1.8)], '#fff6e2'))
        a.glow(296, 212, 44, 'sun', .9)
        a.form(ellipse(296, 212, 17), 'gold', 4, ink=1.4, shade='#d08a4a')
        a.flat(star(296, 212, 11, 4, .36), '#fffbe0')
    else:
        arm_down(a, 1, coat, '#fff6e2')
    with a.at(200, 176):
        front_face(a, '#2f9a62', mouth, lid, brow, hair)
        for _ in a.sides():
            a.form('40,-40! 56,-20 60,30 72,78 58,124! 44,90 42,40 38,4', hair, 4, inner=lambda: a.line('50,-30 54,30 58,110', [.5, 2.4, .5], tone(hair, -.4), .6))
        a.form('0,-26! -14,-14 -30,-18 -44,2! -60,-10 -62,-50 -36,-78 0,-86 36,-78 62,-50 60,-10 44,2! 30,-18 16,-12', hair, 6, inner=lambda: (
            [a.line([(x * .2, -84), (x * .7, -50), (x, -10)], [.5, 2.2, .5], tone(hair, -.42), .55) for x in (-52, -38, -24, -10, 8, 24, 38, 52)],
            a.flat('-50,-40 -20,-66 20,-66 50,-40 24,-56 -24,-56', tone(hair, .6), .6)))
        a.form('-40,-70! -46,-104! -22,-92! 0,-124! 22,-92! 46,-104! 40,-70! 0,-78', 'sun', 5, ink=1.5, shade='#d08a4a', inner=lambda: a.line('-44,-76 0,-84 44,-76', [3] * 3, '#c8801f'))
        for x, y, c in ((-46, -106, 'crimson'), (0, -127, 'leaf'), (46, -106, 'crimson')):
            a.form(ellipse(x, y, 6), c, 2, ink=1.1)


def kachidoki(a, mouth='grin', brow=(-4, -4), spear=True):
    """War: red, a drum for a shield, a laugh that carries over any field."""
    hair, coat = '#d8452f', '#b8283c'
    if spear:
        a.form(ribbon('72,600 64,300 60,20', [11, 11, 10]), 'bark', 3)
        a.form('60,-16! 74,24 60,44 46,24', 'steel', 4, ink=1.6)
        a.form([(62, 50, True), (4, 66, True), (18, 110), (2, 160, True), (66, 150, True)], 'sun', 6, inner=lambda: a.flat(star(36, 106, 24, 5, .5), 'crimson'))
    with a.at(200, 176):
        a.form(tufts(both('0,-84 60,-74 96,-30 100,40 92,100 60,130 0,120'), 32, 30, .5, 5), tone(hair, -.2), 9)
    skin(a, ribbon('200,200 200,226 200,262', [38, 36, 56]), 4, lambda: a.flat('160,190 240,190 232,222 200,234 168,222', '#c86a60', .6, blur=3))
    a.form([(x + 200, y, k) for x, y, k in both('0,250 40,240 78,256 88,310 76,370 96,450 112,600! 0,600!')], coat, 14)
    for i, y in enumerate((264, 300, 336)):                                      # laced plates
        w = 66 - i * 3
        a.form([(200 - w, y, True), (200, y + 10), (200 + w, y, True), (200 + w - 2, y + 36), (200, y + 46), (202 - w, y + 36)], '#3a3050', 6, inner=lambda y=y: [a.flat(box(x, y + 14, 8, 16, 2), 'gold', .9) for x in range(136, 268, 20)])
    a.form(ribbon('128,384 200,396 272,384', [26, 28, 26]), 'gold', 5)
    for s in (-1, 1):
        for i in (2, 1, 0):
            a.form([(200 + s * 54, 250 + i * 20, True), (200 + s * 92, 238 + i * 22), (200 + s * (120 + i * 4), 268 + i * 24), (200 + s * (112 + i * 4), 292 + i * 22), (200 + s * 62, 282 + i * 20)], '#3a3050', 5, inner=lambda i=i, s=s: a.line([(200 + s * 58, 276 + i * 20), (200 + s * 92, 280 + i * 22), (200 + s * 122, 278 + i * 24)], [3] * 3, 'gold'))
    arm(a, (116, 300), (64, 360), (66, 300), 0, coat, 'gold', None, 1.05, sleeve='none', hand=lambda a, x, y, *_: hold(a, x, y, 0, 1.1))
    with a.at(282, 410):                                                         # the drum
        a.form(ellipse(0, 0, 96, n=20), '#8a3a2f', 13, ink=2)
        a.form(ellipse(0, 0, 80, n=20), '#fff0d0', 9, ink=1.6, inner=lambda: (ring(a, 0, 0, 62, 4, 'crimson'), a.flat(star(0, 0, 50, 5, .5), 'crimson'), a.flat(star(0, 0, 18, 5, .5), '#fff0d0')))
        for i in range(18):
            t = i * math.pi / 9
            a.flat(ellipse(88 * math.cos(t), 88 * math.sin(t), 4.4), 'sun')
    hold(a, 214, 470, 40, 1.1)
    with a.at(200, 176):
        front_face(a, '#e89a1f', mouth, '', brow, hair, (14, 15), '0,-60 38,-52 54,-22 53,10 46,38 26,58 0,64', lambda: [a.flat([(s * 24, 22, True), (s * 44, 16, True), (s * 42, 24, True)], 'crimson', .85) for s in (-1, 1)] + [a.flat([(s * 24, 30, True), (s * 42, 28, True), (s * 38, 35, True)], 'crimson', .85) for s in (-1, 1)])
        a.form('0,-22! -12,-40 -26,-16! -36,-34 -50,6! -66,-12 -64,-52 -36,-74 0,-80 36,-74 64,-52 66,-12 50,6! 36,-34 26,-16! 12,-40', hair, 6)
        for _ in a.sides():                                                      # horned helmet
            horn(a, '34,-66 80,-84 104,-130 96,-168', 24, 'gold')
        a.form('-64,-42! -60,-84 -30,-108 0,-114 30,-108 60,-84 64,-42! 0,-62', '#3a3050', 7, ink=1.6, inner=lambda: [a.line([(x, -50), (x * .7, -84), (0, -112)], [2, 3, 2], 'gold') for x in (-44, -22, 0, 22, 44)])
        a.form(ellipse(0, -74, 15), 'sun', 4, ink=1.4)
        a.flat(star(0, -74, 12, 5, .45), 'crimson')


def sazanami(a):
    """Tide: a face under water, hair that never hurries."""
    hair, coat = '#6a8ab8', '#3f5f96'
    a.complexion = 'pale'
    with a.at(200, 176):
        for s in (-1, 1):
            for i, p in enumerate(('20,-60 70,-110 60,-170 110,-210', '40,-50 110,-70 120,-130 170,-150', '50,-20 120,-10 150,-60 190,-60', '50,20 110,50 150,20 186,50', '40,50 90,110 140,100 160,150')):
                with a.at(0, 0, 1, 0, s < 0):
                    a.form(ribbon(p, [44, 38, 24, .5], 20), tone(hair, -.1 * (i % 3)), 6)
    skin(a, ribbon('200,200 200,226 200,262', [28, 27, 44]), 4)
    a.form([(x + 200, y, k) for x, y, k in both('0,246 34,240 64,256 74,310 70,370 100,460 150,600! 0,600!')], coat, 13, inner=lambda: (waves(a, (40, 240, 360, 600), 22, tone(coat, .45), .6), a.flat('182,240 218,240 208,330 192,330', '#e0ecf8')))
    for s in (-1, 1):
        arm_down(a, s, tone(coat, .1), '#bfe0f4', (74, 350), (14, 402))
    with a.at(200, 404):
        a.glow(0, -14, 60, 'aqua', .8)
        a.form(ellipse(0, -16, 26), '#bff0ff', 5, ink=1.4, fill=a.grad('#ffffff', '#8fd8f4', '#4a8ad0', angle=70))
    with a.at(200, 176):
        front_face(a, '#5fc8e0', 'calm', 'half', 4, hair, marks=lambda: [a.flat(star(s * 34, 24, 6, 4, .4), '#8fd8f4') for s in (-1, 1)])
        a.form('0,-20! -16,-30 -34,-12 -50,10! -62,-14 -58,-56 -30,-78 0,-82 30,-78 58,-56 62,-14 50,10! 34,-12 16,-30', hair, 6, inner=lambda: [a.line([(x * .2, -80), (x * .7, -50), (x, -14)], [.5, 2.2, .5], tone(hair, .4), .6) for x in (-48, -30, -12, 12, 30, 48)])
        a.form('-52,-56 0,-74 52,-56 48,-48 0,-64 -48,-48', '#e8f6ff', 3, ink=1.2)
        a.form([(0, -94, True), (11, -72), (0, -60), (-11, -72)], 'aqua', 3, ink=1.2)
    for y, w in ((330, 190), (440, 230), (250, 150), (120, 120)):                # rings on the water she looks through
        ring(a, 200, y, w, 2.2, '#dff6ff', .35, .22)
    a.complexion = 'fair'


def tobari(a):
    """Night: black and silver, a snuffer for a staff, and nothing below the hem."""
    hair, coat = '#d8dcf0', '#2a2650'
    a.complexion = 'pale'
    with a.at(200, 176):
        a.form(both('0,-104 64,-88 96,-30 104,60 128,170 140,300! 100,250 60,290! 30,240 0,270'), '#1f1c42', 13, inner=lambda: [a.flat(star(a.r.uniform(-120, 120), a.r.uniform(-90, 260), a.r.uniform(1.5, 5)), 'cream', .8) for _ in range(46)])
        a.form(both('0,-70 46,-62 62,-20 60,60 70,150 44,190! 0,170'), hair, 8, inner=lambda: [a.line([(x * .6, -50), (x, 60), (x * 1.1, 180)], [.5, 2.6, .5], tone(hair, -.35), .6) for x in range(-60, 66, 14)])
    skin(a, ribbon('200,200 200,226 200,262', [27, 26, 42]), 4)
    body = [(x + 200, y, k) for x, y, k in both('0,246 34,240 62,256 70,310 60,372 84,440 96,510 60,548! 40,520 16,560! 0,530')]
    a.form(body, coat, 13, inner=lambda: (a.flat('186,240 214,240 206,420 194,420', '#d8dcf0', .9), [a.flat(star(a.r.uniform(110, 290), a.r.uniform(300, 540), a.r.uniform(1.5, 4)), 'cream', .8) for _ in range(26)]))
    a.form(ribbon('300,540 306,300 300,70', [9, 9, 8]), '#c8d0ec', 3)
    a.form([(300, 20, True), (322, 78), (326, 92, True), (274, 92, True), (278, 78)], '#c8d0ec', 6, ink=1.6)
    for s in (-1, 1):
        arm_down(a, s, coat, '#c8d0ec', (70, 340), (-6, 396) if s < 0 else (92, 352), hand=(lambda: hold(a, 300, 344, 0, .9)) if s > 0 else None)
    with a.at(200, 176):
        front_face(a, '#a8b0f0', 'calm', ('half', 'half'), 2, '#8088b0', marks=lambda: a.flat('-3,-44 6,-38 6,-26 -3,-20 2,-32', '#8088c8'))
        a.form('0,-50! -20,-40 -40,-10 -50,26! -62,0 -60,-50 -34,-78 0,-84 34,-78 60,-50 62,0 50,26! 40,-10 20,-40', hair, 6, inner=lambda: [a.line([(x * .1, -80), (x * .7, -50), (x, 0)], [.5, 2, .5], tone(hair, -.35), .6) for x in (-52, -40, -26, 26, 40, 52)])
        a.form('-66,-40! -58,-86 0,-110 58,-86 66,-40! 44,-70 0,-84 -44,-70', '#1f1c42', 5, inner=lambda: a.line('-62,-52 -44,-76 0,-90 44,-76 62,-52', [2.4] * 5, '#c8d0ec'))
        a.form('0,-132 16,-120 16,-102 0,-92! 8,-104 8,-120', '#f0f4ff', 3, ink=1.2)
    a.complexion = 'fair'


GODS = dict(god_luck=(mekuri, '#e8c060'), god_war=(kachidoki, '#ff9a5e'), god_tide=(sazanami, '#bff0ff'), god_night=(tobari, '#d8e0ff'))
for _id, (_draw, _rim) in GODS.items():
    picture('events/portrait/' + _id, 400, 560, 1.5, grain=0, shade='#a98bdc', rim=_rim, seed=4)(lambda a, d=_draw: d(a))


@picture('events/portrait/three_boxes', 400, 560, 1.5, grain=0, shade='#a98bdc', rim='#e8c060', seed=4)
def _(a):
    """She comes down with three boxes. She knows which one you will take."""
    with a.at(200 - 200 * .86, 0, .86):
        mekuri(a)
    for x, y, c, band in ((78, 478, '#7a5ab8', 'gold'), (322, 478, '#c8424a', 'cream'), (200, 500, '#2f8a90', 'sun')):
        a.form(box(x - 52, y - 26, 104, 84, 7), c, 13, ink=2.2, inner=lambda x=x, y=y, band=band: (a.flat(box(x - 10, y - 30, 20, 96, 0), band), waves(a, (x - 52, y, x + 52, y + 60), 12, 'cream', .2)))
        a.form(box(x - 58, y - 42, 116, 26, 7), tone(c, .12), 6, ink=2.2, inner=lambda x=x, y=y, band=band: a.flat(box(x - 10, y - 46, 20, 40, 0), band))
        a.form([ribbon([(x, y - 42), (x - 22, y - 66), (x - 38, y - 46)], [9, 12, 6]), ribbon([(x, y - 42), (x + 22, y - 66), (x + 38, y - 46)], [9, 12, 6])], band, 3, ink=1.6)


# ---------------------------------------------------------------- the opening of her battle: she stands before her own light
def stage(a, x, cols, beams, n=26):
    a.flat('-20,-20! 1300,-20! 1300,740! -20,740!', a.grad(*cols, radial=True, cy=.4))
    for i in range(n):
        t, w = (i + .2 * (i % 3)) * 2 * math.pi / n, .06 + .03 * (i % 3)
        a.flat([(x, 250, True), (x + 1100 * math.cos(t - w), 250 + 1100 * math.sin(t - w), True), (x + 1100 * math.cos(t + w), 250 + 1100 * math.sin(t + w), True)], beams, .16 + .07 * (i % 2))


@picture('cutin/god/e_0301', *SCREEN, grain=0, shade='#a98bdc', rim='#ffe9a0', seed=5)
def _(a):
    with a.at(640 - 200 * 1.62, -20, 1.62):
        mekuri(a, 1.06)


@picture('cutin/god/e_0301_bg', *SCREEN, grain=0, seed=5)
def _(a):
    stage(a, 640, ('#d8c860', '#3f8a5a', '#123c3c', '#0c2a34'), '#d8f0a0')
    for _ in range(34):
        a.flat(star(a.r.uniform(0, 1280), a.r.uniform(0, 720), a.r.uniform(5, 18)), 'cream', a.r.uniform(.35, .9))


@picture('cutin/god/e_0302', *SCREEN, grain=0, shade='#a98bdc', rim='#ffc080', seed=5)
def _(a):
    with a.at(640 - 200 * 1.56, 6, 1.56):
        kachidoki(a)


@picture('cutin/god/e_0302_bg', *SCREEN, grain=0, seed=6)
def _(a):
    stage(a, 640, ('#ffb050', '#c83a2f', '#5a1430', '#2a0c2c'), '#ffd080', 20)
    for x, h, c in ((70, 420, '#8a1f30'), (210, 330, '#a82c34'), (1070, 330, '#a82c34'), (1210, 420, '#8a1f30')):      # banners of her host
        a.flat(bar((x, 740), (x, 700 - h), 9), '#2a0c2c')
        a.flat([(x + 5, 706 - h, True), (x + 74, 712 - h, True), (x + 66, 790 - h), (x + 78, 880 - h, True), (x + 5, 874 - h, True)], c)
        a.flat(star(x + 38, 786 - h, 22, 5, .5), '#ffd060', .9)
    for _ in range(40):
        x, y, L = a.r.uniform(0, 1280), a.r.uniform(0, 720), a.r.uniform(10, 30)
        a.line([(x, y), (x + L * .3, y - L)], [.4, 3], '#ffd080', .8)


@picture('ui/navi', 280, 290, grain=0, shade='#a98bdc', rim='#ffe9a0', seed=5)
def _(a):
    """The guide: the same god, palm-sized. Nobody asks."""
    with a.at(140 - 200 * .585, -6, .585):
        mekuri(a, .82, coin=False, small=True)
