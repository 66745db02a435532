"""Cards of the gambler: dice, coins and pledged goods. Teal and gold lead."""
from birds import *
from folk import *
from gear import *
from scenes import *

PIPS = {1: ((0, 0),), 2: ((-1, -1), (1, 1)), 3: ((-1, -1), (0, 0), (1, 1)), 4: ((-1, -1), (1, -1), (-1, 1), (1, 1)),
        5: ((-1, -1), (1, -1), (-1, 1), (1, 1), (0, 0)), 6: ((-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1))}


def die(a, x, y, s, faces=(6, 2, 3), turn=0, c='bone', pip='#2a2060', glow=None):
    """A die seen at a corner: top, left and right face."""
    with a.at(x, y, s, turn):
        if glow:
            a.glow(0, 0, 110, glow, .9)
        top = [(0, -62), (56, -32), (0, -2), (-56, -32)]
        left = [(-56, -32), (0, -2), (0, 62), (-56, 30)]
        right = [(0, -2), (56, -32), (56, 30), (0, 62)]
        hull = [(0, -64), (54, -36), (58, -30), (58, 28), (52, 35), (0, 65), (-52, 35), (-58, 28), (-58, -30), (-54, -36)]

        def paint():
            for q, k, n in ((top, .35, faces[0]), (left, 0, faces[1]), (right, -.24, faces[2])):
                a.flat([(u, v, True) for u, v in q], tone(c, k))
                o, e1, e2 = q[0], (q[1][0] - q[0][0], q[1][1] - q[0][1]), (q[3][0] - q[0][0], q[3][1] - q[0][1])
                for u, v in PIPS[n]:
                    m, w = .5 + u * .27, .5 + v * .27
                    cx, cy = o[0] + e1[0] * m + e2[0] * w, o[1] + e1[1] * m + e2[1] * w
                    r = .16 if n == 1 else .095
                    a.flat([(cx + e1[0] * r * math.cos(t) + e2[0] * r * math.sin(t), cy + e1[1] * r * math.cos(t) + e2[1] * r * math.sin(t)) for t in [i * .785 for i in range(8)]], 'crimson' if n == 1 else pip)
            for q in ([(0, -2), (-56, -32)], [(0, -2), (56, -32)], [(0, -2), (0, 62)]):
                a.flat(bar(*q, 3), '#ffffff', .8)
        a.form(hull, c, 9, ink=2, inner=paint)


def coin(a, x, y, r, c='gold', squash=1, turn=0, sign='star'):
    with a.at(x, y, 1, turn):
        if squash < .95:
            a.form(ellipse(0, r * .14, r, r * squash, 16), tone(c, -.3), r * .1)
        a.form(ellipse(0, 0, r, r * squash, 16), c, r * .18, ink=1.6, shade='#d08a4a' if c == 'gold' else None)
        ring(a, 0, 0, r * .8, r * .06, tone(c, .6), 1, squash)
        p = star(0, 0, r * .6, 4, .34)
        a.flat([(u, v * squash, k) for u, v, k in p], '#fffbe0')


@card('c_5001', 'day', 3)
def _(a):
    """One throw, all the trust in the world."""
    felt(a)
    p = [(330, 70), (250, 96), (196, 210), (130, 230)]
    a.flat(ribbon(p, [.5, 50, 80, 60], 30), 'cream', .45, blur=4)
    for q in (-26, 0, 26):
        a.flat(ribbon([(330, 60 + q), (240, 100 + q), (180, 200 + q * .8)], [.5, 7, 5], 24), 'snow', .8)
    die(a, 130, 234, 1.5, (1, 5, 3), -16, glow='cream')
    impact(a, 70, 330, 26, 'sun', 9)
    for x, y in ((46, 306), (98, 352), (40, 350)):
        a.line([(x, y), (x - 10, y + 8), (x - 16, y + 18)], [.5, 4, .5], 'snow')
    a.motes(16, (20, 90, 280, 390), 'sun')


@card('c_5002', 'dusk', 5)
def _(a):
    """Back to the first square, again. It is a nice square."""
    sky(a, '#2f5a9a', '#8fb8d0', '#ffe0c0', sun=(230, 90, 170, 'sun'))
    land(a, 296, '#7fb0a0', '#4a8a86', 3, 40)
    look = dict(hair='short', hair_c='#5a4a8a')
    with in_card(a, 112, 206, 1.06, -7):
        hair_back(a, **look)
        arm(a, (254, 264), (312, 286), (316, 216), 0, 'teal', 'gold', None, 1, hand=lambda a, x, y, *_: carry(a, x, y, lambda: die(a, 14, -66, .86, (1, 5, 3), 8, 'bone', 'ink', 'sun'), -8, 1.1))
        cloak(a, 'teal', 'gold')
        head(a, iris='amber', mouth='grin', lift=3, hat=lambda a: straw_hat(a, '#f0cf8a', 'crimson'), **look)
        arm(a, (148, 264), (84, 316), (142, 346), 0, 'teal', 'gold', None)
    a.motes(12, (160, 60, 290, 260), 'sun')


@card('c_5003', 'night', 7)
def _(a):
    """Heads for the sun, tails for the moon; the coin has not decided."""
    a.flat('-20,-20! 170,-20! 130,440! -20,440!', a.grad('#ff9a4a', '#ffd07a', '#fff0b0', angle=90))
    a.flat('170,-20! 320,-20! 320,440! 130,440!', a.grad('#1c2472', '#4a5ac8', '#a0a8f0', angle=90))
    for i in range(9):
        t = i * .34 - 1.1
        a.flat([(60, 130, True), (60 + 300 * math.cos(math.pi + t), 130 + 300 * math.sin(math.pi + t), True), (60 + 300 * math.cos(math.pi + t + .12), 130 + 300 * math.sin(math.pi + t + .12), True)], 'cream', .4)
    with a.clip('170,-20! 320,-20! 320,440! 130,440!'):
        for _ in range(50):
            a.flat(star(a.r.uniform(140, 300), a.r.uniform(0, 420), a.r.uniform(1, 4), 4, .34), 'cream')
    a.flat(bar((170, -20), (130, 440), 7), 'snow')
    a.glow(150, 216, 170, 'cream', .9)
    with a.at(150, 216, 1, 12):
        a.form(ellipse(10, 4, 88, 112, 20), tone('gold', -.35), 6, ink=2)
        a.form(ellipse(0, 0, 88, 112, 20), 'gold', 16, ink=2, shade='#d08a4a')
        ring(a, 0, 0, 72, 5, 'cream', 1, 1.27)
        a.flat(ellipse(0, 0, 66, 84, 20), a.grad('sun', 'amber', angle=60))
        a.form(ellipse(-14, 0, 34, 42, 14), 'cream', 6)
        for i in range(10):
            t = i * .628
            a.flat([(-14 + 40 * math.cos(t - .14), 50 * math.sin(t - .14), True), (-14 + 52 * math.cos(t), 66 * math.sin(t), True), (-14 + 40 * math.cos(t + .14), 50 * math.sin(t + .14), True)], 'cream')
        a.form('14,-44 40,-30 50,0 40,30 14,44! 28,20 32,0 28,-20', 'indigo', 4)
    for s in (-1, 1):
        for q in (0, 1):
            x = 150 + s * (108 + q * 22)
            a.flat(ribbon([(x - s * 10, 140 - q * 10), (x, 216), (x - s * 10, 292 + q * 10)], [.5, 8 - q * 2, .5]), 'snow', .9)


@card('c_5004', 'night', 9)
def _(a):
    """A cat with an innocent face and five aces."""
    felt(a, '#1f7a8a', (150, 90, 220, 'cream'))
    c = '#3a3560'
    a.form(ribbon('210,350 270,330 274,260 244,220', [22, 20, 17, 12], 30), c, 6)
    a.form([(x * 1.1 + 150, y + 316, k) for x, y, k in both('0,-70 46,-56 64,10 60,70 0,80')], c, 13, inner=lambda: (fur(a, c, (80, 240, 220, 400), 90, 80), a.flat('120,250! 180,250! 160,300! 140,300!', 'cream')))
    a.form('120,268! 148,280! 120,296!', 'crimson', 3)
    a.form('180,268! 152,280! 180,296!', 'crimson', 3)
    with a.at(150, 206, 1.3, 5):
        mug(a, c, 'cat', ear='wide', muzzle='cream', iris='lime', slit=True, eye_at=(-2, 28, 15, 16), snout=(26, 24, 16), mouth='smile', marks=lambda: a.flat('0,-50 12,-30 8,0 0,10 -8,0 -12,-30', 'cream', .9))
        for s in (-1, 1):
            for y in (24, 32, 40):
                a.line([(s * 22, 28), (s * 80, y)], 1.4, 'snow', .9)
    for i, t in enumerate((-44, -26, -8, 10, 28)):
        with a.at(84, 388, 1, t):
            a.form(box(-21, -96, 42, 60, 5), 'cream', 4)
            a.flat(star(0, -66, 15, 4, .36), ('crimson', 'ink')[i % 2])
            a.flat(star(-13, -87, 5, 4, .36), ('crimson', 'ink')[i % 2])
    a.form(ellipse(88, 374, 24, 19), c, 5)
    a.form([ribbon('206,300 236,320 226,350', [30, 28, 24]), ellipse(224, 356, 15)], c, 5)
    with a.at(240, 372, 1, 24):
        a.form(box(-14, -20, 28, 40, 4), 'cream', 3)
        a.flat(star(0, 0, 11, 4, .36), 'crimson')


@card('c_5005', 'fire', 11)
def _(a):
    """Twice nothing. Then this."""
    sky(a, '#1a3a6a', '#1f8a8a', '#f0d890')
    rays(a, 196, 300, 420, 16, 'sun', .55, (180, 360))
    a.flat('-20,346! 320,346! 320,440! -20,440!', a.grad('#1f7a7a', '#12404f', angle=90))
    a.shadow(70, 378, 90)
    a.shadow(220, 384, 190)
    die(a, 58, 176, .54, (1, 4, 2), -20, '#a8b0c8')
    die(a, 92, 296, .68, (2, 3, 1), 14, '#c8cce0')
    die(a, 204, 268, 1.44, (6, 5, 3), -7, 'sun', 'crimson', 'sun')
    for x, y, r in ((262, 166, 17), (140, 196, 12), (284, 300, 11), (206, 146, 10)):
        a.sparkle(x, y, r, 'cream')
    embers(a, 24, c='sun')


@card('c_5006', 'dusk', 13)
def _(a):
    """A racoon dog and a lottery drum; the gold ball is in there somewhere."""
    festival(a, '#1f3a6a', '#4a9a9a', '#ffe0a0', '#2a4a5a')
    c = '#9a7250'
    a.shadow(130, 396, 230)
    a.form([(x * 1.3 + 116, y + 322, k) for x, y, k in both('0,-66 50,-50 70,14 64,70 0,82')], c, 15, inner=lambda: (fur(a, c, (30, 240, 210, 410), 90, 100), a.flat(ellipse(116, 348, 56, 52), 'cream')))
    a.form('40,290 116,310 192,290 196,326 116,346 36,326', 'crimson', 6, inner=lambda: [a.flat(star(x, 320, 10, 5, .5), 'cream') for x in (60, 100, 140, 176)])
    with a.at(116, 208, 1.24, -4):
        mug(a, c, 'flat', ear='round', mask='#f0dcc0', iris='clay', snout=(28, 26, 19), mouth='open', shut='happy', marks=lambda: [a.flat(ellipse(s * 34, 4, 28, 19), '#4a3040') for s in (-1, 1)])
        a.form('-10,-54 4,-82 34,-70 22,-48', 'leaf', 4, inner=lambda: a.line('-6,-56 14,-66 32,-70', 1.6, 'moss'))
    with a.at(226, 276, 1, 12):
        a.form([(60 * math.cos(i * 1.047), 60 * math.sin(i * 1.047), True) for i in range(6)], 'gold', 9, ink=2, inner=lambda: ([a.flat(bar((0, 0), (70 * math.cos(i * 1.047), 70 * math.sin(i * 1.047)), 4), 'amber') for i in range(6)]))
        a.form([(44 * math.cos(i * 1.047), 44 * math.sin(i * 1.047), True) for i in range(6)], 'teal', 6)
        a.form(ellipse(0, 0, 12), 'gold', 4)
        a.flat(ellipse(50, 30, 7), 'ink')
    a.form('196,344! 258,344! 274,404! 180,404!', 'bark', 6)
    for x, y, r, k in ((276, 340, 11, 'sun'), (262, 372, 9, 'rose'), (286, 382, 9, 'azure')):
        a.form(ellipse(x, y, r), k, 3)
    a.sparkle(276, 336, 16, 'sun')
    a.form([ribbon('168,300 196,290 210,270', [28, 24, 19]), ellipse(212, 268, 13)], c, 4)


@card('c_5007', 'day', 15)
def _(a):
    """A board of pins; the marble argues with each of them."""
    room(a, '#2a4a6a', '#7a4a3a', (150, 160, 240, 'aqua'), 372, False)
    a.form('40,90! 260,90! 280,384! 20,384!', 'teal', 13, ink=2.4, line='#3a1f2a', inner=lambda: waves(a, (20, 90, 280, 390), 17, tone('teal', .35), .3))
    a.raw('<path d="%s" fill="none" stroke="#b8743a" stroke-width="13" stroke-linejoin="round"/>' % a.d('40,90! 260,90! 280,384! 20,384!'))
    a.raw('<path d="%s" fill="none" stroke="#ffd88a" stroke-width="2.4" stroke-linejoin="round"/>' % a.d('40,90! 260,90! 280,384! 20,384!'))
    for j in range(6):
        for i in range(6 - j % 2):
            x, y = 62 + i * 35 + (j % 2) * 17, 130 + j * 34
            a.flat(ellipse(x + 3, y + 4, 6), '#0f4a50', .7)
            a.form(ellipse(x, y, 6), 'gold', 2, ink=1.1)
    for i, (c, n) in enumerate((('rose', 1), ('sun', 2), ('violet', 3), ('sun', 2), ('azure', 1))):
        x = 30 + i * 48
        a.form([(x, 340, True), (x + 46, 340, True), (x + 47, 378, True), (x - 1, 378, True)], c, 4)
        for k in range(n):
            a.flat(star(x + 23 + (k - (n - 1) / 2) * 13, 359, 7, 4, .36), 'cream')
    p = [(150, 100), (132, 146), (166, 180), (140, 216), (172, 250), (158, 288)]
    a.flat(ribbon(p, [1, 9, 9, 16], 40), 'snow', .6)
    a.glow(156, 296, 50, 'cream', .9)
    a.form(ellipse(156, 296, 17), 'crimson', 5, ink=1.8)
    a.flat(ellipse(150, 289, 5, 4), 'snow')


@card('c_5008', 'night', 17)
def _(a):
    """Ikkaku, one horn, six eyes on every die."""
    sky(a, '#0f2058', '#1f6a9a', '#57d0c8', '#fff0b0', stars=40)
    magic_circle(a, 150, 190, 142, 'sun', turn=.1, op=.8, points=6)
    a.glow(150, 190, 190, 'aqua', .8)
    for x, y, t in ((244, 96, 30), (270, 168, -14), (262, 244, 18)):
        die(a, x, y, .36, (6, 6, 6), t, 'bone', glow='cream')
    look = dict(hair='long', hair_c='#f4f0ff')
    with in_card(a, 160, 200, .94, spine=((560, 0), (430, -16), (320, 15), (230, 4), (160, -5))):
        hair_back(a, turn=0, **look)
        arm(a, (248, 262), (296, 330), (262, 388), 0, '#1f4a8a', 'gold', None, .96)
        kimono(a, '#1f4a8a', 'gold', 'aqua', 'crimson', 4, lambda: [[a.flat(ellipse(x + u * 9, y + v * 9, 3.4), 'aqua', .8) for u, v in PIPS[6]] for x, y in ((140, 300), (256, 310), (132, 420), (262, 430))])
        arm(a, (144, 264), (86, 296), (86, 200), 0, '#1f4a8a', 'gold', None, 1, hand=lambda a, x, y, *_: None)
        with a.stiff(86, 200):
            palm(a, 86, 192, -12)
        head(a, turn=0, iris='sun', mouth='grin', lift=-3, hat=lambda a: (horn(a, '12,-56 18,-108 8,-150', 30, 'gold'), a.form(ribbon('-60,-36 -20,-56 14,-60 54,-40', [6, 8, 8, 6]), 'crimson', 2.5)), **look)
    a.line([(44, 190), (40, 160), (52, 130)], [1, 8, 2], 'cream', .8)          # it has just left the hand
    die(a, 62, 100, .68, (6, 6, 6), -18, 'sun', glow='cream')
    a.motes(30, (0, 90, 300, 400), 'sun')


@card('c_5009', 'dusk', 19)
def _(a):
    """Pledged three times, fetched twice."""
    room(a, '#3a3a6a', '#8a5a4a', (220, 100, 220, 'amber'), 346)
    a.shadow(150, 392, 220)
    pot = '104,112! 196,112! 190,146 236,196 250,262 226,340 186,386 114,386 74,340 50,262 64,196 110,146'

    def glaze():
        a.flat('40,100 260,100 262,226 236,250 214,222 190,262 162,232 136,268 108,230 84,252 40,220', 'teal')
        for x, y in ((92, 320), (208, 320), (150, 344)):
            a.flat(star(x, y, 17, 4, .36), 'gold', .9)
        a.line('196,386 184,340 200,306 186,284', [3, 2.6, 2, .5], 'sun')
        a.flat('80,200 100,166 112,170 96,214 90,270 78,250', 'snow', .5, blur=3)
    a.form(pot, '#e0c8a8', 24, ink=2, inner=glaze)
    a.form(ellipse(150, 112, 54, 13, 14), 'teal', 5)
    a.flat(ellipse(150, 112, 42, 8, 14), '#1c2a4a')
    a.flat(ribbon('190,146 226,170 232,220', [3, 3, 3]), 'crimson')
    with a.at(232, 244, 1.1, 8):
        a.form('-26,-16! 0,-32! 26,-16! 26,48! -26,48!', 'cream', 4, inner=lambda: [a.flat(bar((-15, y), (15, y), 3.4), '#a88a78') for y in (4, 16, 28)])
        ring(a, 0, -17, 5, 2.6, 'crimson')


@card('c_5010', 'night', 21)
def _(a):
    """A bodyguard between masters."""
    shore(a, '#2a3a6a', '#6a86a8', '#c0ccd0', '#4a6a8a', 300, (60, 80, 140, 'mist'), 0, '#3a4a62')
    for x in (20, 262, 292):
        a.flat(ribbon([(x, 440), (x + 4, 200), (x - 6, -20)], [15, 12, 10]), a.grad('#4a7a6a', '#2f5a58', angle=0))
    a.complexion = 'tan'
    look = dict(hair='short', hair_c='#3a3a4a')
    with in_card(a, 152, 196, 1.14, mirror=True):
        with a.at(116, 232, 1.5, 158):
            sword(a, 60, 20, 'coal', 'crimson')
        hair_back(a, **look)
        kimono(a, '#5a6a88', '#c8ccd8', '#e8e4dc', 'coal', 6)
        arm(a, (250, 262), (310, 320), (266, 352), 130, '#5a6a88', '#c8ccd8', None)
        arm(a, (146, 262), (80, 300), (116, 250), -60, '#5a6a88', '#c8ccd8', None)
        head(a, iris='teal', mouth='calm', lid='half', lift=-2, shape='square', hat=lambda a: straw_hat(a, '#b8a078', '#5a4a4a'),
             marks=lambda: (a.flat('-36,34 -20,44 20,50 38,34 30,56 0,62 -30,50', '#6a5a6a', .5, blur=3), a.line('-28,-6 -18,14 -22,28', 2, '#a8584e')), **look)
    a.complexion = 'fair'
    a.form(ribbon('112,252 90,258 70,250', [3, 3, 3]), 'leaf', 1, ink=1)
    rain(a, 60)


@card('c_5011', 'day', 23)
def _(a):
    """An old coat, patched with three kinds of luck."""
    sky(a, '#6ab8d0', '#c8ecdc', '#fff0d0')
    land(a, 372, '#8fc8a0', '#4a9a86', 3, 26)
    a.form(bar((-20, 92), (320, 86), 13), 'clay', 4)
    for x in (62, 238):
        a.form(box(x - 7, 74, 14, 32, 4), 'bark', 3)
    c = '#2f6a9a'

    def cloth():
        waves(a, (10, 90, 290, 390), 16, tone(c, .35), .35)
        for p, k in (('176,270! 222,262! 228,310! 182,318!', 'rose'), ('66,300! 108,310! 100,350! 60,340!', 'gold'), ('60,170! 96,166! 98,200! 64,204!', 'leaf')):
            a.flat(p, k)
            q = pts(p)
            for u, v in zip(q, q[1:] + q[:1]):
                for i in range(5):
                    m = mid(u, v, i / 5 + .1)
                    a.flat(bar((m[0] - 4, m[1] - 4), (m[0] + 4, m[1] + 4), 2), 'cream')
        for y in (346, 360):
            a.line([(40, y), (150, y + 6), (260, y)], [5] * 3, 'cream')
    a.form('110,100! 190,100! 288,122! 298,216! 232,224! 236,376! 64,376! 68,224! 2,216! 12,122!', c, 16, ink=2, inner=cloth)
    a.form(ribbon('118,100 132,200 136,374', [20, 22, 20]), 'cream', 4)
    a.form(ribbon('182,100 168,200 164,374', [20, 22, 20]), 'cream', 4)
    a.flat(star(150, 136, 17, 4, .36), 'gold')
    a.flat('130,100! 170,100! 156,130! 144,130!', '#1f4a7a')
    for _ in range(9):
        flower(a, a.r.uniform(0, 300), a.r.uniform(384, 412), 6, 'sakura')


@card('c_5012', 'dusk', 25)
def _(a):
    """The fox at the desk has counted your change before you came in."""
    room(a, '#1f4a5a', '#8a5a3a', (80, 70, 230, 'amber'), 318)
    c = '#e8883a'
    a.form([(x + 150, y + 300, k) for x, y, k in both('0,-60 50,-46 74,20 70,80 0,90')], 'teal', 13, inner=lambda: (waves(a, (70, 240, 230, 400), 12, 'aqua', .4), a.flat('130,230! 170,230! 150,300!', 'cream')))
    with a.at(150, 196, 1.3, -3):
        mug(a, c, 'fox', ear='point', mask='#fff4e0', iris='moss', eye_at=(4, 27, 12, 12), lid=.3, snout=(34, 24, 16), mouth='smile')
        for s in (-1, 1):
            a.raw('<path d="%s" fill="#ffffff" fill-opacity=".2" stroke="#f2b632" stroke-width="%.1f"/>' % (a.d(ellipse(s * 27, 8, 19, 18, 14)), 3 * a.k))
        a.line([(-8, 8), (0, 5), (8, 8)], 3, 'gold')
        a.form('-44,-34! -36,-62 36,-62 44,-34! 0,-44', 'crimson', 5)
    a.form('-20,336! 320,336! 320,440! -20,440!', 'bark', 9)
    with a.at(112, 366, 1, -5):
        a.form(box(-84, -30, 168, 62, 5), '#6a3f34', 5, inner=lambda: None)
        a.flat(box(-76, -22, 152, 46, 2), '#f0dcb8')
        for i in range(9):
            x = -66 + i * 16.5
            a.flat(bar((x, -22), (x, 24), 2), '#6a3f34')
            for k, y in enumerate((-14 - 3 * (i % 2), 2 + 3 * (i % 3), 10 + 3 * (i % 2))):
                a.form(ellipse(x, y, 7, 4), 'crimson' if i == 4 else '#3a2440', 1.5, ink=.6)
        a.flat(bar((-76, -6), (76, -6), 3), '#6a3f34')
    a.form(ellipse(96, 340, 20, 15), c, 4)
    with a.at(232, 366, 1, 8):
        a.form(box(-40, -26, 80, 54, 3), 'cream', 4, inner=lambda: [a.flat(bar((-30, y), (28, y), 2.4), '#a88a78') for y in (-12, -2, 8, 18)])
    a.form(bar((214, 352), (246, 300), 6), 'ink', 2)
    a.form(ellipse(222, 340, 18, 14), c, 4)
    for x, y in ((276, 340), (280, 332), (274, 324)):
        coin(a, x, y, 15, squash=.4)


@card('c_5013', 'fire', 27)
def _(a):
    """All of it, into the middle."""
    felt(a, '#1f8a7a', (150, 200, 240, 'sun'))
    a.form('198,30! 262,66 282,130 252,186 196,196 150,160 150,104! 180,120', 'crimson', 13, ink=2, inner=lambda: (a.line('160,110 210,150 258,180', [2, 4, 1], tone('crimson', -.5), .7), a.flat(star(224, 128, 24, 4, .36), 'gold')))
    a.form(ribbon('150,100 140,132 154,164', [13, 15, 13]), 'gold', 4)
    for i in range(40):
        t = a.r.random()
        x, y = 140 - t * 60 + a.r.uniform(-30 - 50 * t, 30 + 40 * t), 140 + t * 120 + a.r.uniform(-20, 20)
        coin(a, x, y, a.r.uniform(12, 17), squash=a.r.uniform(.4, 1), turn=a.r.uniform(-40, 40))
    heap = [(x, y) for y in range(290, 396, 13) for x in range(10, 290, 25)]
    for x, y in heap:
        d = abs(x - 130) / 130
        if y > 286 + d * 90:
            coin(a, x + a.r.uniform(-7, 7), y + a.r.uniform(-4, 4), a.r.uniform(15, 20), a.r.choice(('gold', 'gold', 'sun', 'steel')), .5, a.r.uniform(-12, 12))
    for x, y, r in ((60, 280, 18), (196, 300, 14), (120, 214, 12)):
        a.sparkle(x, y, r, 'cream')


@card('c_5014', 'leaf', 29)
def _(a):
    """The frog grows with the interest."""
    room(a, '#2a3f62', '#8a5a4a', (150, 110, 250, 'sun'), 372)
    c = '#5ab87a'
    a.shadow(150, 396, 300)
    for s in (-1, 1):
        a.form([(150 + s * 90, 270), (150 + s * 146, 300), (150 + s * 150, 372), (150 + s * 90, 392), (150 + s * 60, 340)], c, 13)
        a.form(ellipse(150 + s * 112, 392, 42, 13), tone(c, -.1), 4)
    a.form('150,150 220,170 262,240 256,330 210,390 90,390 44,330 38,240 80,170', c, 28, inner=lambda: (a.flat('150,236 226,250 234,320 196,392 104,392 66,320 74,250', '#f4f0c0'), [a.flat(ellipse(x, y, r, r * .8), tone(c, -.3), .7) for x, y, r in ((70, 220, 11), (54, 260, 8), (236, 226, 12), (250, 270, 8), (210, 190, 7), (90, 190, 7))]))
    with a.at(150, 186, 1.34):
        for s in (-1, 1):
            a.form(ellipse(s * 44, -34, 26, 27), c, 6)
        a.form(both(SHAPES['frog']), c, 11)
        eyes(a, 0, -36, 44, 18, 19, 'sun', 3, lid=.32)
        a.flat('-62,18! 0,34 62,18! 40,44 0,52 -40,44', '#7a1f3c')
        a.form(ellipse(0, 36, 27, 23), 'gold', 6, shade='#d08a4a')
        a.flat(star(0, 36, 18, 4, .36), '#fffbe0')
        a.line([(-66, 16), (0, 32), (66, 16)], [1, 4, 1], tone(c, -.6))
    for x, n in ((26, 5), (276, 7), (74, 3)):
        for i in range(n):
            coin(a, x, 400 - i * 10, 20, squash=.42)
    coin(a, 150, 330, 32)


@card('c_5015', 'dusk', 31)
def _(a):
    """The market of things nobody fetched."""
    festival(a, '#1f2f6a', '#3a8a9a', '#ffd0a0', '#2a3a5a', string=False)
    for i in range(7):
        x = -6 + i * 45
        a.form([(x, 76, True), (x + 45, 76, True), (x + 47, 130), (x + 23, 146), (x - 2, 130)], ('teal', 'cream')[i % 2], 5)
    a.form(box(-10, 62, 320, 20, 3), 'bark', 5)
    for x in (14, 286):
        a.form(box(x - 7, 70, 14, 320, 2), 'bark', 4)
    for x, c in ((54, 'ember'), (150, 'amber'), (246, 'ember')):
        lantern(a, x, 176, 19, c)
    a.form('-10,300! 310,300! 310,440! -10,440!', 'clay', 9, inner=lambda: a.hatch(50, (0, 300, 300, 420), 0, 60, 2.4, [tone('clay', .3), tone('bark', 0)], .4))
    with a.at(58, 262, .66):
        a.form(both('0,-56 26,-50 34,0 50,34 48,44 0,46'), 'gold', 9)
        a.form(ellipse(0, 50, 10), 'amber', 3)
    with a.at(122, 290, .7, 14):
        sword(a, 120, 26, 'steel', 'crimson')
    a.form('152,300! 158,250 176,232 176,214! 200,214! 200,232 218,250 224,300!', 'azure', 8, inner=lambda: waves(a, (150, 210, 226, 300), 9, 'mist', .5))
    with a.at(258, 262, .5):
        bird_head(a, 0, -10, 46, 'crimson', 'sun', 30, 24)
        a.form(ellipse(0, 52, 56, 46), 'crimson', 9)
    a.form(ellipse(96, 276, 22), 'steel', 5)
    a.flat(ellipse(96, 276, 16), a.grad('snow', 'sky'))
    for x, y in ((58, 330), (122, 336), (190, 330), (258, 334)):
        with a.at(x, y, 1, a.r.uniform(-8, 8)):
            a.form(box(-19, -13, 38, 30, 3), 'cream', 3)
            coin(a, 0, 2, 9)
    a.motes(16, (20, 150, 280, 300), 'sun')


@card('c_5016', 'snow', 33)
def _(a):
    """Shirogane collects. She says please once."""
    sky(a, '#14204a', '#3a5a8a', '#a8c8d8', '#f0f4ff')
    a.glow(150, 180, 190, 'mist', .9)
    for k, (x0, x1) in enumerate(((-20, 320), (320, -20), (-20, 320))):
        p = [(x0, 110 + k * 90), (150, 170 + k * 80), (x1, 90 + k * 110)]
        f = along(p, [1, 1])
        for i in range(15):
            x, y = f(i / 14)
            with a.at(x, y, 1, math.degrees(math.atan2(f(min(1, i / 14 + .05))[1] - y, f(min(1, i / 14 + .05))[0] - x))):
                a.raw('<path d="%s" fill="none" stroke="%s" stroke-width="6"/>' % (a.d(ellipse(0, 0, 16, 9 if i % 2 else 4)), ('#e8f0ff', '#a8bcd8')[i % 2]))
    look = dict(hair='bob', hair_c='#e4ecff')

    def asking(a, x, y, turn, c):
        with a.at(x, y, 1.2, turn, True):
            palm(a, 0, -14, 0, c)

    with in_card(a, 150, 192, 1.16):
        hair_back(a, turn=0, **look)
        arm(a, (250, 262), (316, 300), (286, 350), 110, '#3a4a78', '#e8f0ff', 'snow', .96, 'long')
        coat(a, '#3a4a78', '#e8f0ff', 'crimson', 8, 'steel')
        with a.at(262, 332, 1, 10):
            a.form(box(-46, -34, 92, 72, 4), 'crimson', 6, inner=lambda: a.flat(star(0, 2, 22, 4, .36), 'gold'))
            a.flat(box(-42, -38, 86, 7, 2), 'cream')
        arm(a, (146, 266), (92, 330), (112, 268), -12, '#3a4a78', '#e8f0ff', 'snow', .86, 'long', hand=asking)
        head(a, turn=0, iris='aqua', mouth='calm', lift=-3, shape='long', eye=(12, 13), lid='half', hat=lambda a: (
            a.form('-78,-46 -40,-60 -34,-118 34,-122 44,-68 84,-58 60,-42 0,-52 -50,-38', '#2a3560', 8, inner=lambda: a.line('-40,-70 0,-80 44,-76', [13] * 3, '#e8f0ff'))), **look)
    coin(a, 40, 198, 22, 'steel')
    a.sparkle(36, 190, 18, 'snow')
    snowfall(a, 30)


@card('c_5017', 'snow', 35)
def _(a):
    """Under a leaf until it stops. It does not look like stopping."""
    sky(a, '#4a7a9a', '#8fb8c0', '#c8dcd0')
    land(a, 300, '#6a9a8a', '#3a6a6a', 3, 20)
    rain(a, 70, 'snow')
    with a.at(0, -50):
        a.form(ribbon('236,410 226,300 190,190 150,150', [15, 13, 12, 10], 30), 'leaf', 4)
        leaf = '12,196 34,120 100,72 176,74 250,112 290,196! 240,180 212,196! 176,172 150,192! 118,172 86,194! 56,178'
        a.form(leaf, 'leaf', 16, ink=2, inner=lambda: [a.line([(150, 96), ((150 + x) / 2, 130), (x, 196)], [3, 2.4, .6], tone('moss', 0), .7) for x in (20, 70, 118, 176, 226, 284)])
        a.shadow(140, 390, 190)
        a.form(tufts('70,386 62,320 92,262 146,244 200,262 228,320 216,386 146,396', 44, 16, .15, 4), '#6a5668', 13, inner=lambda: fur(a, '#6a5668', (60, 240, 230, 400), lambda x, y: math.degrees(math.atan2(y - 380, x - 146)), 170, 28, 3.4))
        with a.at(142, 322, 1.08):
            mug(a, '#f0d4b4', 'mouse', ear='small', muzzle='cream', iris='ink', eye_at=(0, 22, 9, 11), lid=.12, snout=(28, 21, 16), mouth='flat', fuzz=30)
        for x in (112, 174):
            a.form(ellipse(x, 390, 18, 9), '#f0d4b4', 4)
        for x, y in ((30, 206), (86, 206), (212, 208), (288, 208)):
            a.form([(x, y - 10, True), (x + 6, y + 3), (x, y + 9), (x - 6, y + 3)], 'sky', 2.5, ink=1)
    for x, y in ((40, 394), (250, 398), (276, 376)):
        ring(a, x, y, 17, 2.4, 'snow', .8, .34)


@card('c_5018', 'day', 37)
def _(a):
    """A piece in reserve, carved from one block, ready to stand anywhere."""
    sky(a, '#3a4f9a', '#8a9ad8', '#f0e4e0')
    for j in range(6):
        for i in range(-2, 9):
            y0, y1 = 280 + j * j * 4.6, 280 + (j + 1) ** 2 * 4.6
            k0, k1 = .5 + j * .12, .5 + (j + 1) * .12
            x = lambda n, k: 150 + (n - 3.5) * 66 * k
            a.flat([(x(i, k0), y0, True), (x(i + 1, k0), y0, True), (x(i + 1, k1), y1, True), (x(i, k1), y1, True)], ('#2f5a7a', '#e8d8b8')[(i + j) % 2])
    for q, s, k in ((40, .5, '#4a5a8a'), (262, .54, '#4a5a8a')):
        a.form([ellipse(q, 230, 17), [(q - 24, 300, True), (q - 10, 240), (q + 10, 240), (q + 24, 300, True)]], k, 6)
    a.shadow(150, 396, 210)
    c = '#c98a52'
    a.form([(70, 392), (76, 366), (108, 350), (192, 350), (224, 366), (230, 392), (150, 404)], c, 9)
    horse = '104,352! 112,300 92,260 70,258 56,236 66,206 104,160 116,120 130,96! 142,122 178,132 214,180 222,250 206,310 200,352!'
    a.form(horse, c, 19, ink=2, inner=lambda: (a.hatch(70, (50, 100, 230, 360), 80, 60, 2.6, [tone(c, .35), tone(c, -.3)], .5), a.line('116,300 150,250 132,214', [1, 5, 1], tone(c, -.5), .8)))
    a.form([ribbon([(150 + i * 13, 128 + i * 22), (180 + i * 11, 128 + i * 26), (204 + i * 6, 150 + i * 30)], [22, 19, 3]) for i in range(6)], tone(c, -.2), 5)
    eye(a, 114, 190, 13, 14, 'teal', (-.3, .1), -6, .1, True)
    a.flat(ellipse(72, 234, 5, 4), tone(c, -.6))
    a.line('62,252 82,250 96,240', [1, 3, .6], tone(c, -.6))
    a.form(ribbon('92,338 150,350 210,338', [15, 17, 15]), 'crimson', 4)
    a.flat(star(150, 378, 15, 4, .36), 'gold')


@card('c_5019', 'night', 39)
def _(a):
    """Two people who have never met, and a box of sweets that is very heavy."""
    room(a, '#1c2450', '#4a3448', (150, 250, 230, 'sun'), 372, False)
    for x, c, trim, hair, hc, mouth, mirror in ((80, 'violet', 'sakura', 'short', '#4a4460', 'grin', False), (220, 'teal', 'cream', 'bowl', '#c8bcd8', 'smirk', True)):
        look = dict(hair=hair, hair_c=hc)
        with in_card(a, x, 172, .74, 0, mirror, spine=None):
            hair_back(a, turn=2, **look)
            kimono(a, c, trim, 'cream', 'coal', 18)
            arm(a, (174, 280), (196, 356), (276, 322), 0, c, trim, None, 1.1, 'long', 1.1, hand=lambda a, x, y, *_: None)
            head(a, turn=4, iris='sun', mouth=mouth, lid='half', lift=(4, -4), shape='square' if mirror else 'long', **look)
    a.glow(150, 280, 90, 'sun', .95)
    with a.at(150, 280, 1, -3):
        a.form(box(-56, -24, 112, 54, 5), '#8a4a3a', 8, ink=2, inner=lambda: (a.flat(bar((-60, 20), (60, 20), 5), 'gold'), a.flat(star(0, 3, 15, 4, .34), 'gold')))
        for i in range(5):
            coin(a, -40 + i * 20, -30 - (i % 2) * 7, 15)
        with a.at(22, -62, 1, 17):                                             # its lid, lifted for a moment
            a.form(box(-54, -9, 108, 17, 4), '#a85a44', 4, ink=1.8)
    for s in (-1, 1):
        with a.at(150 + s * 58, 296, 1, 0, s > 0):
            hold(a, 0, 0, 16, .92)
    a.motes(14, (60, 170, 240, 350), 'sun')


@card('c_5020', 'dusk', 41)
def _(a):
    """Two doors. One is open, in a manner of speaking."""
    a.flat('-20,-20! 150,-20! 150,440! -20,440!', a.grad('#8a1f4a', '#e0503a', '#ffa05a', angle=90))
    a.flat('150,-20! 320,-20! 320,440! 150,440!', a.grad('#1f2f8a', '#2f8ad0', '#8ae0d8', angle=90))
    a.flat(bar((150, -20), (150, 440), 9), 'cream')
    for x, c, k in ((76, 'crimson', 'amber'), (224, 'azure', 'aqua')):
        a.glow(x, 240, 110, k, .9)
        a.form([(x - 56, 380, True), (x - 56, 190), (x - 40, 140), (x, 122), (x + 40, 140), (x + 56, 190), (x + 56, 380, True)], 'gold', 8, ink=2)
        a.form([(x - 44, 380, True), (x - 44, 194), (x - 32, 152), (x, 138), (x + 32, 152), (x + 44, 194), (x + 44, 380, True)], c, 9,
               inner=lambda x=x, c=c: [a.flat(bar((x + q, 130), (x + q, 390), 2.4), tone(c, -.5)) for q in (-22, 0, 22)])
        a.form(ellipse(x + 30, 276, 8), 'gold', 3)
    with a.at(76, 212, .64):
        sword(a, 70, 26)
    with a.at(224, 214):
        a.form(box(-17, -28, 34, 48, 4), 'cream', 4)
        a.flat(star(0, -4, 14, 4, .36), 'azure')
    a.flat('-20,380! 320,380! 320,440! -20,440!', '#2a2050')
    a.flat('20,392! 132,392! 116,420! 0,420!', 'amber', .5)
    a.flat('168,392! 280,392! 300,420! 184,420!', 'aqua', .5)


@card('c_5021', 'day', 43)
def _(a):
    """Nobody bet on the snail. Well, one did."""
    meadow(a, '#3fa0d8', '#a8e4ec', '#fff4c8', '#a8d878', '#5fae62', trees=False, y=330)
    for i in range(9):
        a.form([(i * 38 - 14, 96, True), (i * 38 + 24, 100, True), (i * 38 + 5, 134, True)], ('crimson', 'sun', 'azure', 'leaf')[i % 4], 3)
    a.flat(bar((-20, 94), (320, 102), 3), 'cream')
    a.flat('-20,366! 320,366! 320,440! -20,440!', a.grad('#f0d8a8', '#d0a878', angle=90))
    a.flat(bar((-20, 374), (320, 374), 5), 'snow')
    c = '#f0c8a0'
    a.shadow(150, 392, 260)
    a.form('30,386 24,360 60,350 70,286 50,270 74,252 104,276 112,340 200,350 286,368 300,390 160,398', c, 9)
    for x, e in ((58, 262), (90, 256)):
        a.form(ribbon([(x, e + 8), (x - 4, e - 22), (x - 8, e - 42)], [9, 8, 8]), c, 3)
        a.form(ellipse(x - 8, e - 50, 13), 'cream', 3)
        a.flat(ellipse(x - 11, e - 50, 6, 7), 'ink')
    a.line([(70, 302), (82, 309), (94, 303)], 2.6)
    a.form(ellipse(190, 304, 74, 66, 18), 'teal', 16, ink=2, inner=lambda: a.flat(ribbon([(190 + (66 - i * 3) * math.cos(i * .46), 304 + (58 - i * 2.7) * math.sin(i * .46)) for i in range(21)], [9, 8, 5, 1], 70), 'sun', .9))
    m = '#a89ab0'
    a.form([(x * .5 + 170, y * .52 + 214, k) for x, y, k in both('0,-60 46,-46 62,10 54,50 0,60')], 'crimson', 7, inner=lambda: a.flat(star(170, 216, 12, 4, .36), 'sun'))
    with a.at(162, 166, .74, -6):
        mug(a, m, 'mouse', ear='big', nose='rose', iris='ink', eye_at=(0, 22, 9, 12), snout=(28, 18, 14), mouth='open', look=(-.3, 0))
        a.form('-52,-18 -40,-52 0,-62 40,-52 52,-18 0,-30', 'sun', 5)
    a.form(ribbon('196,206 226,186 240,150', [11, 10, 9]), 'crimson', 3)
    a.form(bar((238, 196), (250, 84), 6), 'bark', 2)
    a.form('250,84! 292,94 284,108 296,122! 246,122!', 'sun', 4, inner=lambda: a.flat(star(266, 103, 11, 4, .36), 'crimson'))
    a.line([(72, 282), (110, 240), (150, 218)], [3] * 3, 'crimson')


@card('c_5022', 'night', 45)
def _(a):
    """Luck turns over, and takes the horizon with it."""
    a.flat('-20,-20! 320,-20! 320,210! -20,210!', a.grad('#ffb04a', '#ffd88a', '#fff4c8', angle=90))
    a.flat('-20,210! 320,210! 320,440! -20,440!', a.grad('#3a3aa8', '#1f1f72', '#0f0f48', angle=90))
    for m, c1, c2, k in ((False, '#f08a5a', '#c85a6a', 'ember'), (True, '#5a5ac8', '#2f2f8a', 'aqua')):
        with a.at(0, 210, 1, 180 if m else 0, m):
            for x, h in ((40, 90), (110, 60), (200, 76), (268, 100)):
                a.flat([(x - 60, 0, True), (x, -h, True), (x + 60, 0, True)], a.grad(c1, c2, angle=90))
            torii(a, 66, 0, .62, k)
            for x, h in ((232, 52), (262, 40), (20, 36)):
                pine(a, x, 0, h, c2)
    for _ in range(40):
        a.flat(star(a.r.uniform(0, 300), a.r.uniform(300, 420), a.r.uniform(1, 4), 4, .34), 'cream')
    a.raw('<path d="%s" fill="none" stroke="#ffffff" stroke-width="7" opacity=".9"/>' % a.d(ellipse(150, 210, 128, n=24)))
    for k in (0, math.pi):
        p = [(150 + 128 * math.cos(k + i * .16), 210 + 128 * math.sin(k + i * .16)) for i in range(15)]
        a.flat(ribbon(p, [1, 15, 22], 40), ('sun', 'aqua')[k > 0])
        x, y = p[-1]
        t = k + 14 * .16
        a.flat([(x - 30 * math.cos(t), y - 30 * math.sin(t), True), (x + 30 * math.cos(t), y + 30 * math.sin(t), True), (x - 40 * math.sin(t), y + 40 * math.cos(t), True)], ('sun', 'aqua')[k > 0])
    with a.at(150, 210, 1, -24):
        a.form(ellipse(0, 12, 90, 76, 20), tone('gold', -.4), 6, ink=2)
        a.form(ellipse(0, 0, 90, 76, 20), 'gold', 16, ink=2, shade='#d08a4a')
        ring(a, 0, 0, 76, 4, 'cream', 1, .84)
        a.flat(ellipse(0, 0, 68, 57, 20), '#2a2a8a')
        a.flat([(68 * math.cos(t), 57 * math.sin(t)) for t in [math.pi + i * .26 for i in range(13)]] + [(34, 8), (0, 0), (-34, -8)], 'sun')
        a.flat(star(-20, -24, 20, 4, .34), 'ember')
        a.flat(star(20, 26, 20, 4, .34), 'aqua')
    a.motes(20, (0, 90, 300, 200), 'cream')


@card('tk_5021', 'day', 47)
def _(a):
    """The winning ticket."""
    sky(a, '#0f5a7a', '#2fb0a8', '#fff0a8')
    rays(a, 150, 212, 420, 20, 'cream', .6, (0, 360))
    a.glow(150, 212, 190, 'sun', .9)
    with a.at(150, 212, 1, -11):
        p = [(-104, -58, True), (104, -58, True), (104, -14, True), (92, 0), (104, 14, True), (104, 58, True), (-104, 58, True), (-104, 14, True), (-92, 0), (-104, -14, True)]
        a.form(p, 'gold', 13, ink=2, shade='#e09a4a')
        a.flat(box(-86, -46, 172, 92, 4), 'cream')
        a.flat(box(-81, -41, 162, 82, 3), a.grad('#fff6c8', '#ffd88a'))
        a.form(star(-24, 0, 34, 5, .5), 'crimson', 6)
        for i in range(7):
            a.flat(bar((44, -36 + i * 12), (44, -30 + i * 12), 3), '#c88a4a')
        for x in (60, 72):
            for y in (-22, 0, 22):
                a.flat(star(x, y, 5, 4, .4), 'crimson')
    for _ in range(40):
        with a.at(a.r.uniform(10, 290), a.r.uniform(90, 400), 1, a.r.uniform(0, 180)):
            a.flat(box(-4, -7, 8, 14, 1), a.r.choice(('rose', 'sun', 'aqua', 'cream', 'leaf')))
