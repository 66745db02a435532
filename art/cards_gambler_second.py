"""More cards of the gambler: what a bad throw is still good for, and what the pawnshop keeps. Aqua and gold lead."""
from birds import *
from cards_forest import moth
from cards_gambler import coin, die
from cutin_gods import card_back
from folk import *
from gear import *
from scenes import *


def dart(a, x, y, t, c='crimson', s=1):
    """Its tip at x, y; t turns the tail away from upright."""
    with a.at(x, y, s, t):
        a.form([(-1.6, 0, True), (-2, -20), (2, -20), (1.6, 0, True)], 'steel', 1.5, ink=1.2)
        a.form(ribbon('0,-18 0,-34 0,-52', [7, 12, 7]), 'gold', 3, ink=1.4)
        for q in (-1, 1):
            a.form([(0, -50, True), (q * 15, -62, True), (q * 16, -86, True), (0, -76, True)], c, 3, ink=1.4)


@card('c_5023', 'night', 3)
def _(a):
    """Three darts and a spoon. The hand was not allowed to look."""
    sky(a, '#10283f', '#1c4a66', '#2f7488')
    for x in range(-10, 320, 48):
        a.flat(bar((x, -30), (x + 2, 440), 3), '#0c2034', .7)
    a.glow(168, 200, 210, 'aqua', .75)
    x, y = 166, 206
    a.form(ellipse(x, y, 108, n=24), 'bark', 9, ink=2)
    for r, c in ((98, 'cream'), (78, '#2fa8b8'), (58, 'cream'), (38, '#2fa8b8'), (18, 'ember')):
        a.flat(ellipse(x, y, r, n=24), a.grad(tone(c, .2), c, tone(c, -.2), angle=60))
    for r in (98, 78, 58, 38, 18):
        ring(a, x, y, r, 1.8, '#1c3a50', .8)
    dart(a, 56, 122, -22, 'rose')
    dart(a, 258, 336, 12, 'sun')
    dart(a, 92, 286, -30, 'azure')
    for t, r in ((-30, 30), (-14, 40), (100, 30), (116, 40)):
        q = math.radians(t - 90)
        a.line([(x + 6 + r * math.cos(q - .3), y + r * math.sin(q - .3)), (x + 6 + r * 1.2 * math.cos(q), y + r * 1.2 * math.sin(q)), (x + 6 + r * math.cos(q + .3), y + r * math.sin(q + .3))], [.5, 4, .5], 'snow')
    with a.at(x, y, 1.16, 34):
        a.glow(0, -100, 60, 'snow', .6)
        a.form(ribbon('0,2 0,-40 0,-80', [6, 8, 11]), 'steel', 2.5, ink=1.8)
        a.form(ellipse(0, -104, 21, 29, 14), 'steel', 6, ink=1.8, inner=lambda: a.flat(ellipse(2, -103, 14, 21), a.grad('#6a86b4', '#e8f4ff', angle=50)))
        a.flat(ellipse(-8, -116, 4, 8), 'snow')
    a.form('-20,440! -20,372 30,350 74,372 60,440!', '#2a3a8a', 8, ink=1.8, inner=lambda: a.line('-20,366 30,346 78,372', [9] * 3, 'gold'))
    with a.at(58, 344, 1.45, 14):
        palm(a, 0, 0)
        a.form(ribbon('-17,6 0,0 18,2', [13, 14, 13]), '#2a2450', 3, ink=1.4)
        for p in ('16,2 34,8 40,22', '16,4 28,18 26,32'):
            a.form(ribbon(p, [7, 9, 2]), '#2a2450', 2, ink=1.3)


@card('c_5024', 'dusk', 5)
def _(a):
    """He is delighted to see you. He is not."""
    a.flat('-20,-20! 150,-20! 150,440! -20,440!', a.grad('#f8f4f0', '#d8d4ec', angle=90))
    a.flat('150,-20! 320,-20! 320,440! 150,440!', a.grad('#1c1a40', '#3a3470', angle=90))
    for q, c in ((-1, '#c4bce0'), (1, '#4a4488')):
        for x in (60, 110):
            a.flat(bar((150 + q * x, -30), (150 + q * x, 440), 4), c, .7)
    look = dict(hair='short', hair_c='#3a3450')
    c = '#2c2a4c'
    with in_card(a, 142, 196, 1.1):
        hair_back(a, turn=3, **look)
        with a.stiff(206, 160), a.at(206, 160, .95, 3):                          # the other face, worn behind
            a.form([(-52, -50), (-84, -44), (-104, -10), (-100, 28), (-80, 56), (-52, 58)], 'snow', 8, ink=1.8, line='#6a5a8a')
            for x, w in ((-91, 7), (-68, 10)):
                a.line([(x - w, 4), (x, -7), (x + w, 4)], [1, 4.4, 1], '#3a2a5a')
            a.form([(-96, 22, True), (-80, 28), (-60, 20, True), (-70, 42), (-86, 42)], 'crimson', 3, ink=1.2)
            a.flat(ellipse(-64, 16, 8, 5), 'rose', .7)
        kimono(a, c, 'gold', 'cream', 'gold', 6, lambda: a.flat('200,200! 420,200! 420,640! 200,640!', '#f4f0fa'))
        arm(a, (248, 264), (306, 344), (312, 268), 6, '#f4f0fa', 'gold', 'snow', 1, hand=palm)
        arm(a, (146, 264), (96, 326), (152, 334), 20, c, 'gold', 'snow', 1, 'long')
        head(a, turn=3, iris='teal', mouth='sad', lift=(-4, -4), lid=('half', 'half'), shape='square', hat=lambda a: cap(a, c, 'gold'), **look)
    for q in (-1, 1):
        for k in (0, 1):
            x = 250 + q * (25 + k * 11)
            a.flat(ribbon([(x - q * 6, 178 + k * 4), (x, 200), (x - q * 6, 222 - k * 4)], [.5, 5, .5]), 'sun', .9)
    a.glow(250, 200, 60, 'sun', .8)
    with a.at(250, 200, 1, 14):
        a.form(ellipse(4, 0, 17, 28, 16), tone('gold', -.3), 3, ink=1.8)
        a.form(ellipse(0, 0, 16, 28, 16), 'gold', 5, ink=1.4)
        a.flat(star(0, 0, 14, 4, .36), '#fffbe0')


@card('c_5025', 'day', 7)
def _(a):
    """Something bit it. Something is now looking for its tooth."""
    sky(a, '#e8a82a', '#ffd45e', '#fff2b0')
    rays(a, 150, 250, 440, 18, 'cream', .6, (0, 360))
    a.flat(ellipse(150, 372, 180, 70, 20), a.grad('#b8743a', '#7a4430', angle=90))
    a.flat(ellipse(150, 366, 164, 58, 20), a.grad('#e0a860', '#b07044', angle=90))
    for r in (44, 76, 110):
        ring(a, 150, 372, r, 3, '#fff0c0', .7, .34)
    c = '#7a8cb4'
    with a.at(150, 372, 1, -9):
        a.form([(-90, -140, True), (-64, -84), (-22, -28), (0, 0, True), (22, -28), (64, -84), (90, -140, True)], tone(c, -.12), 16, ink=2, inner=lambda: [a.line([(-90 + i * 5, -130 + i * 16), (0, -112 + i * 18), (90 - i * 5, -130 + i * 16)], [3, 4.4, 3], tone(c, (-.4, .4)[i % 2]), .8) for i in range(8)])
        rim = [(116 * math.cos(t), -158 + 36 * math.sin(t)) for t in [.62 + i * .256 for i in range(20)]]
        bite = [(94, -182, True), (72, -172), (74, -160, True), (54, -156), (64, -142, True), (62, -130), (92, -136, True)]
        a.form([(x, y + 18) for x, y in rim] + [(x, y + 16, k) for x, y, k in (tuple(q) + (False,) if len(q) < 3 else q for q in bite)], tone(c, -.2), 9, ink=2)
        a.form(rim + bite, c, 13, ink=2, inner=lambda: [ring(a, 0, -158, r, w, k, o, .31) for r, w, k, o in ((96, 5, tone(c, .5), .9), (66, 11, 'sun', 1), (36, 4, tone(c, -.4), .8))])
        a.form(ribbon('0,-158 0,-196 0,-236', [26, 15, 19]), c, 5, ink=1.8)
        a.form(ellipse(0, -238, 13, 8), 'sun', 3, ink=1.5)
        with a.at(112, -196, 1, 24):                                             # the tooth
            a.form([(-9, -10), (9, -10), (8, 6), (0, 24, True), (-8, 6)], 'snow', 3, ink=1.6)
    for q, r in ((-1, 0), (1, 0), (-1, 16), (1, 16)):
        a.flat(ribbon([(150 + q * (116 + r), 186 - r), (150 + q * (140 + r), 214), (150 + q * (122 + r), 250 + r)], [.5, 8 - r * .2, .5]), 'snow', .9)
    impact(a, 150, 372, 26, 'sun', 9)
    sparks(a, 150, 372, 60, (-3.1, 0), (24, 120), L=(10, 28), w=4)


@card('c_5026', 'day', 9)
def _(a):
    """Two prizes in one evening. It has stood up so that everybody can see."""
    sky(a, '#d8407a', '#ff8a8a', '#ffe0a0')
    rays(a, 150, 200, 440, 20, 'cream', .6, (0, 360))
    land(a, 372, '#c85a8a', '#8a3a78', 2, 8)
    a.shadow(150, 402, 220)
    c = '#7fcf5a'
    for q in (-1, 1):
        a.form([ribbon([(150 + q * 44, 340), (150 + q * 56, 372), (150 + q * 58, 390)], [50, 46, 42]), ellipse(150 + q * 62, 394, 31, 12)], c, 8, ink=1.9)
    a.form(ellipse(150, 292, 106, 98, 18), 'gold', 9, ink=2.2)
    a.form(ellipse(150, 290, 95, 88, 18), 'teal', 15, ink=1.6, inner=lambda: [a.line([(150 + 70 * math.cos(t), 290 + 64 * math.sin(t)), (150 + 100 * math.cos(t), 290 + 94 * math.sin(t))], [5, 5], tone('teal', -.45)) for t in [i * .5236 for i in range(12)]])
    a.form(ellipse(150, 298, 68, 76, 16), '#ffe9a8', 13, ink=1.9, inner=lambda: (
        a.line([(150, 220), (150, 380)], [4, 4], '#d09a4a'), [a.line([(70, y - 5), (150, y + 5), (230, y - 5)], [4] * 3, '#d09a4a') for y in (262, 296, 330)]))
    for q, w, h, t, b, r in ((-1, 80, 62, -8, '#fff6e6', 'crimson'), (1, 68, 76, 9, '#8fd8ff', 'indigo')):
        a.form([ribbon([(150 + q * 74, 262), (150 + q * 112, 240), (150 + q * 106, 184)], [40, 36, 32], 14), ellipse(150 + q * 106, 178, 21, 16)], c, 7, ink=1.9)
        with a.at(150 + q * 100, 166 - h / 2, 1, t):
            a.form(box(-w / 2, -h / 2, w, h, 4), b, 8, ink=2, line=tone(b, -.6), inner=lambda: (a.flat(bar((-w, 0), (w, 0), 13), r), a.flat(bar((0, -h), (0, h), 13), r)))
            for k in (-1, 1):
                a.form([(0, -h / 2), (k * 14, -h / 2 - 22), (k * 34, -h / 2 - 18), (k * 28, -h / 2 + 1)], r, 4, ink=1.6)
            a.form(ellipse(0, -h / 2 - 2, 8), r, 3, ink=1.4)
    with a.at(150, 194, 1.24, -4):
        a.form(both('0,-44 28,-40 48,-14 50,12 30,34 0,40'), c, 10, ink=1.9, inner=lambda: [a.flat(ellipse(q * 34, 16, 12, 8), 'rose', .6, blur=2) for q in (-1, 1)])
        for q in (-1, 1):
            eye(a, q * 21, -6, 13, 15, 'moss', tilt=-q * 5, mirror=q < 0, lid=.1, look=(q * .3, -.6))
            a.flat(ellipse(q * 5, 10, 2, 2.6), tone(c, -.6))
        a.form('-22,17! 0,22 22,17! 14,32 0,36 -14,32', '#7a1f3c', 2.5, ink=1.4, inner=lambda: a.flat(ellipse(0, 36, 12, 8), 'rose'))
    for _ in range(40):
        with a.at(a.r.uniform(0, 300), a.r.uniform(10, 410), 1, a.r.uniform(0, 90)):
            a.flat(box(-4, -2.5, 8, 5, 1), a.r.choice(('sun', 'snow', 'aqua', 'crimson')), .9)


@card('c_5027', 'fire', 11)
def _(a):
    """It is certain. It has been certain eleven times."""
    sky(a, '#5a0f24', '#98203a', '#c83a4a')
    rays(a, 150, 140, 420, 12, 'sakura', .3, (30, 150))
    c = '#5a6ac8'
    a.form([(150 + x, 210 + y, k) for x, y, k in both('0,0 60,14 92,60 100,140 0,140')], c, 13, ink=1.8, inner=lambda: fur(a, c, (40, 200, 260, 350), 85, 60))
    with a.at(150, 172, 1.14, 4):
        for _ in a.sides():
            horn(a, '26,-44 46,-68 42,-96', 20, 'cream')
        mug(a, c, 'bear', muzzle=tone(c, .5), iris='sun', eye_at=(0, 28, 17, 19), lid=0, snout=(34, 28, 19), mouth='open', look=(0, .9), brow=-4)
    a.flat('-20,308! 320,308! 320,440! -20,440!', a.grad('#e05a5a', '#8a1f3a', angle=90))
    a.flat(bar((-20, 310), (320, 310), 7), '#ffb0a0')

    def cup(x, y, t=0):
        with a.at(x, y, 1, t):
            a.form('-40,0! -29,-74! 29,-74! 40,0! 0,9', 'snow', 11, ink=2, line='#5a2a4a', inner=lambda: [a.flat(ribbon([(-50, v), (0, v + 8), (50, v)], [7, 7, 7]), 'gold') for v in (-62, -16)])
            a.flat(ellipse(0, -74, 28, 5), '#f0e4ec')
    a.flat(ellipse(150, 376, 36, 8), '#4a0f2c', .6)                              # nothing, and a ring where it stood
    ring(a, 150, 374, 34, 2.4, '#ffb0a0', .9, .26)
    for x in (56, 244):
        a.flat(ellipse(x + 5, 386, 46, 9), '#4a0f2c', .6)
        cup(x, 384)
    a.glow(208, 386, 34, 'sun', .9)
    a.form(ellipse(204, 382, 12), 'gold', 4, ink=1.6)
    cup(150, 328, -24)
    for p in ('96,258 82,290 104,306', '214,250 226,282 196,300'):
        a.form(ribbon(p, [34, 32, 28]), c, 6, ink=1.8)
    a.form([ellipse(112, 306, 19, 16)] + [ellipse(124 + i * 2, 296 + i * 8, 8, 6) for i in range(3)], tone(c, .15), 4, ink=1.6)
    a.form([ellipse(186, 300, 18, 16)] + [ellipse(174 - i * 2, 290 + i * 8, 8, 6) for i in range(3)], tone(c, .15), 4, ink=1.6)
    for q, x in ((-1, 54), (1, 246)):
        a.form(ribbon([(x + q * 74, 250), (x + q * 40, 266), (x + q * 16, 290)], [54, 46, 34]), '#241a44', 8, ink=1.8)
        a.form(ribbon([(x + q * 26, 276), (x + q * 14, 292)], [42, 40], 4), 'gold', 3, ink=1.4)
        hold(a, x, 306, q * 18, 1.02, c='snow')


def imp(a, x, y, s, t, c, shape='bear', **k):
    """One of the little ones: a head, a belly and two arms in the air."""
    with a.at(x, y, s, t):
        a.form(both('0,36 42,44 52,84 34,116 0,120'), c, 11, ink=1.8, inner=lambda: a.flat(ellipse(0, 88, 26, 24), tone(c, .45)))
        for q in (-1, 1):
            a.form(ribbon([(q * 36, 62), (q * 70, 50), (q * 84, 18)], [24, 21, 18]), c, 5, ink=1.6)
            a.form(ellipse(q * 24, 118, 17, 11), tone(c, -.1), 4, ink=1.5)
        mug(a, c, shape, fuzz=16, **k)


@card('c_5028', 'leaf', 13)
def _(a):
    """The house wins. The house would like them all on this side, please."""
    sky(a, '#0f4a3a', '#1f7a54', '#3fa86a')
    a.glow(150, 190, 230, 'lime', .7)
    for r in (96, 150):
        ring(a, 150, 240, r, 3, '#a8e0a0', .5, .8)
    for x, y, t in ((46, 108, 10), (92, 84, -20), (258, 118, 30)):
        a.flat(ribbon([(x, y), (x + 6, y + 40), (x + 12, y + 70)], [.5, 11, .5]), 'cream', .35)
    with a.at(128, 168, 1, -7):
        a.form(box(-122, -17, 244, 26, 4), 'gold', 7, ink=2, inner=lambda: a.flat(bar((-122, -10), (122, -10), 4), '#fff6c8'))
    crowd = ((66, 190, .52, -20, 'rose', 'cat', dict(ear='wide')), (134, 184, .52, 6, 'azure', 'bear', dict(ear='round')), (224, 176, .54, 18, 'amber', 'dog', dict(ear='flop')),
             (38, 262, .56, -34, '#a884e0', 'wolf', dict(ear='point')), (108, 258, .6, -8, '#f0d070', 'mouse', dict(ear='big')), (248, 252, .58, 28, 'teal', 'frog', dict(nose=None)),
             (66, 336, .6, -14, 'crimson', 'bear', dict(ear='small')), (150, 330, .66, 10, '#8fb4f0', 'cat', dict(ear='tuft')))
    for i, (x, y, s, t, c, shape, k) in enumerate(crowd):
        imp(a, x, y, s, t, c, shape, iris=('moss', 'sun', 'azure')[i % 3], mouth=('open', 'flat', 'open')[i % 3], lid=0, look=(0, -.7), blush=False, **k)
    for i in range(12):
        coin(a, 20 + i * 22 + a.r.uniform(-8, 8), 398 + a.r.uniform(-8, 10), 13, squash=.5)
    a.form(ribbon([(176, 158), (226, 300), (282, 460)], [13, 15, 17]), 'bark', 4, ink=2, inner=lambda: a.line([(174, 158), (222, 300), (278, 460)], [3, 3, 3], '#e0a878', .8))
    a.form(ribbon([(172, 148), (184, 182)], [22, 20], 4), 'gold', 4, ink=1.6)


@card('c_5029', 'day', 15)
def _(a):
    """Everything it has, and it has had breakfast."""
    sky(a, '#0f5a78', '#1f98ac', '#8fe4dc')
    rays(a, 78, 330, 460, 18, 'cream', .5, (180, 360))
    a.glow(110, 220, 220, 'cream', .7)
    a.flat('-20,336! 320,336! 320,440! -20,440!', a.grad('#5ad8d8', '#1f7a92', angle=90))
    a.flat(bar((-20, 338), (320, 338), 6), '#d0fff4')
    a.shadow(206, 396, 150)
    c = '#f4e8dc'

    def kernel(x, y, t, s=1):
        with a.at(x, y, s, t):
            a.form([(0, -10, True), (8, 0), (6, 9), (-6, 9), (-8, 0)], a.r.choice(('sun', 'gold', '#ffc840')), 2.5, ink=1.2)
    a.flat('8,400! 40,344 68,304 84,304 112,346 140,400!', 'gold')
    for row in range(9):
        w = 74 - row * 8
        for i in range(int(w / 6.4)):
            kernel(76 - w + i * 13 + a.r.uniform(-4, 4), 396 - row * 12 + a.r.uniform(-3, 3), a.r.uniform(-50, 50))
    for x, y, t in ((18, 300, 40), (44, 270, -30), (150, 300, 60)):
        kernel(x, y, t)
    a.form(ribbon('226,318 222,356 226,392', [12, 9, 9]), 'gold', 3, ink=1.6)
    for t in (-22, 0, 20):
        a.form(ribbon([(226, 388), (226 + t * .7, 394), (226 + t * 1.3, 397)], [8, 7, 2]), 'gold', 2, ink=1.3)
    for i, t in enumerate((-62, -44, -26, -8)):
        with a.group(5):
            feather(a, 246, 246, t, 108 - i * 8, 32, ('#1f6a7a', '#2f9a9a', '#1f4a7a', '#3a7ab0')[i], 'sun', -.18)
    bird(a, c, '#fffaf0', (196, 250), 1.22, 1.1, (10, 90), '#1f6a7a', 6, None)
    wing(a, 206, 238, 92, 18, '#e0a878', '#2f9a9a', 3, 6, 50, .26)
    a.form(ribbon('180,304 146,326 122,330', [17, 11, 10]), 'gold', 3, ink=1.7)
    for v in (-20, 0, 18):
        a.form(ribbon([(124, 330), (108, 330 + v * .6), (96, 332 + v)], [9, 8, 2]), 'gold', 2, ink=1.4)
    a.form(ribbon([(160, 234), (146, 204), (140, 176)], [72, 56, 46]), c, 9, ink=1.6, inner=lambda: fur(a, c, (110, 170, 190, 240), 80, 30))
    a.form(plume('150,190 140,222 148,250', [60, 62, .5], 5, .35, .2, 3), '#f0a050', 5, ink=1.6)
    for x, y, r in ((112, 112, 14), (132, 100, 17), (154, 106, 15)):
        a.form(ellipse(x, y, r * .85, r * 1.15), 'ember', 5, ink=1.8)
    bird_head(a, 132, 152, 38, c, L=40, h=30, beak_c='gold', turn=-4, big=.28, angry=1)
    a.form(ellipse(112, 192, 9, 15), 'ember', 4, ink=1.6)
    for y in (346, 364, 382):
        a.line([(150, y), (176, y + 1), (196, y)], [.5, 4, .5], 'snow', .8)


@card('c_5030', 'night', 17)
def _(a):
    """Yonaga. It is nearly morning, and it has been nearly morning for hours."""
    sky(a, '#1f1450', '#4a2a86', '#7a4aa8')
    a.form(box(54, -30, 210, 262, 6), '#5a3a78', 8, ink=1.8)                       # behind her it dawns, or will
    a.flat(box(66, -30, 186, 250, 3), a.grad('#5a6298', '#98a0c0', '#e0d4d8', angle=90))
    land_y = 196
    a.flat([(66, land_y, True), (110, land_y - 14), (160, land_y - 4), (210, land_y - 20), (252, land_y - 6, True), (252, 220, True), (66, 220, True)], '#6a6a9c')
    for x in (128, 190):
        a.flat(bar((x, -30), (x, 222), 6), '#5a3a78')
    a.glow(40, 250, 210, 'sun', .95)
    f = along([(70, 290), (14, 214), (38, 112), (150, 70), (264, 112), (288, 214), (232, 290)], [1, 1])
    for i in range(23):
        u = i / 22
        x, y = f(u)
        x2, y2 = f(min(1, u + .02))
        x1, y1 = f(max(0, u - .02))
        t = math.degrees(math.atan2(y2 - y1, x2 - x1))
        with a.at(x, y, .66 + .2 * math.sin(u * math.pi), t + 24 * math.sin(i * 1.3)):
            if i % 3:
                card_back(a, 0, 45, 0, ('#5a2f9a', '#7a3ac0')[i % 2])
            else:
                a.form(box(-27, -41, 54, 82, 6), '#fff4dc', 5, ink=1.6, inner=lambda i=i: a.form(star(0, 0, 19, (4, 5)[i % 2], .4), ('crimson', '#3a2a7a')[i % 2], 3, ink=0))
    look = dict(hair='long', hair_c='#3a2468')
    with in_card(a, 150, 186, 1.12):
        hair_back(a, turn=-6, **look)
        kimono(a, '#7a4ad0', 'gold', 'cream', 'gold', 6, lambda: [(a.flat(ellipse(x, y, 15), '#ffe08a', .85), a.flat(ellipse(x + 6, y - 4, 13), '#7a4ad0')) for x, y in ((132, 300), (262, 316), (150, 420), (246, 440), (120, 360), (278, 380))])
        head(a, turn=-6, iris='sun', mouth='smirk', lid=('half', 'half'), lift=(2, -2), shape='long', eye=(13, 15), hat=lambda a: (
            a.form(ellipse(-34, -88, 30, 24), '#3a2468', 6, ink=1.6), a.form(ribbon('-76,-110 -30,-88 14,-76', [5, 6, 4]), 'gold', 2, ink=1.4), a.form(ellipse(-78, -112, 9), 'crimson', 3, ink=1.4)), **look)

        def pack():
            for i in range(5):
                with a.at(0, 8, .8, -16 + i * 8):
                    card_back(a, 0, 24, 0, '#5a2f9a')
        for s, e, h, t in (((146, 264), (80, 356), (132, 294), -20), ((252, 262), (324, 354), (278, 292), 20)):
            arm(a, s, e, h, 0, '#7a4ad0', 'gold', None, 1, 'long', hand=lambda *_: None, wide=1.2)
            hold(a, h[0], h[1] - 8, t, 1.04, pack)
    with a.at(150, 392, .8):                                                     # the lamp has its own opinion
        a.glow(0, -24, 90, 'sun', .95)
        a.form(box(-26, 20, 52, 12, 3), 'gold', 4, ink=1.6)
        a.form('-20,20! -24,-30! 24,-30! 20,20!', 'cream', 6, ink=1.8, fill=a.grad('#ffe08a', '#fffbe8', 'sun', angle=90), line='#8a4a2a')
        a.form(box(-28, -40, 56, 12, 3), 'gold', 4, ink=1.6)
    a.motes(26, (0, 80, 300, 400), 'sun')


@card('c_5031', 'snow', 19)
def _(a):
    """Its owner said Tuesday. It is looking at the clerk as if he were Tuesday."""
    sky(a, '#1f4a9a', '#3f78c8', '#7ab0e4')
    for x in (-6, 306):
        a.flat(box(x - 14, -30, 28, 470, 1), '#1c3a7a')
    a.flat(box(-20, 88, 340, 12, 1), '#8fc0f0')
    a.glow(150, 220, 190, 'snow', .6)
    with a.at(46, 316, .62):                                                     # its neighbours have given up
        a.form('-34,-96! 34,-96! 30,-66 62,-24 58,30 34,60 -34,60 -58,30 -62,-24 -30,-66', 'amber', 13, ink=2, inner=lambda: a.flat(ribbon('-70,-6 0,10 70,-6', [17, 18, 17]), 'cream'))
    with a.at(262, 306, .8):
        a.form(ellipse(0, 0, 44, n=18), 'gold', 8, ink=2)
        a.flat(ellipse(0, 0, 33, n=18), 'cream')
        a.flat(bar((0, 0), (0, -24), 5), 'ink')
        a.flat(bar((0, 0), (16, 8), 5), 'ink')
        for q in (-1, 1):
            a.form(bar((q * 22, 36), (q * 30, 54), 10), 'gold', 2, ink=1.5)
    c = '#fbf8ff'
    sit(a, c, '#ffffff', None, '50,110 92,118 120,96 116,66', at=(150, 258), wide=.92)
    with a.at(150, 196, 1.3, 0):
        mug(a, c, 'cat', ear='wide', muzzle='#ffffff', iris='#4ad0d8', slit=True, eye_at=(-2, 28, 16, 18), lid=.26, snout=(26, 22, 15), mouth='flat', nose='rose', look=(0, 0), blush=False)
        for s in (-1, 1):
            for y in (26, 34, 42):
                a.line([(s * 22, 30), (s * 80, y)], 1.5, '#a8b4dc', .9)
    a.line([(206, 116), (214, 130), (222, 134)], [2.4, 2.4, 2.4], 'crimson')
    with a.at(228, 164, 1, 12):
        a.form('-23,-18! 0,-34! 23,-18! 23,32! -23,32!', '#ffe8b0', 4, ink=1.7, inner=lambda: [a.flat(ellipse(x, y, 5), 'crimson') for x, y in ((-10, -4), (0, 8), (10, 20))])
        ring(a, 0, -20, 4, 2.4, 'crimson')
    a.form(box(-30, 386, 360, 60, 3), '#2f62b4', 9, ink=2, inner=lambda: a.flat(bar((-20, 390), (320, 390), 5), '#a8d4f8'))


@card('c_5032', 'day', 21)
def _(a):
    """It began as one line. He says he never saw the small print."""
    sky(a, '#6a3a5a', '#b0605a', '#f0a878')
    a.glow(150, 90, 200, 'cream', .8)
    ys, n = [112, 142, 178, 220, 270, 328, 396, 470], 7
    for i in range(n):                                                           # a riser and a tread for each step
        y0, y1 = ys[i], ys[i + 1]
        m = y0 + (y1 - y0) * .5
        w0, w1 = 92 + i * 26, 92 + (i + 1) * 26
        a.flat([(150 - w0, y0, True), (150 + w0, y0, True), (150 + w0, m, True), (150 - w0, m, True)], mix('#8a4a58', '#4a2444', i / n))
        a.flat([(150 - w0, m, True), (150 + w0, m, True), (150 + w1, y1, True), (150 - w1, y1, True)], mix('#e8a088', '#a8606a', i / n))
        a.flat(bar((150 - w0, m), (150 + w0, m), 2.4), '#ffd0b0', .8)
    a.shadow(150, 396, 200, .5)

    def page(y0, y1, w0, w1, c, rows):
        a.form([(150 - w0, y0, True), (150 + w0, y0, True), (150 + w1, y1, True), (150 - w1, y1, True)], c, 3, ink=1.8, line='#7a3a4a')
        for k in range(rows):
            y, w = y0 + (y1 - y0) * (k + .6) / rows, w0 + (w1 - w0) * (k + .6) / rows
            a.flat(bar((150 - w * .78, y), (150 + w * (.2 + .5 * a.r.random()), y), 2.6), 'crimson' if k == 1 else '#c8a098')
    for i in range(n):
        y0, y1 = ys[i], ys[i + 1]
        m, w = y0 + (y1 - y0) * .5, 34 + i * 9
        page(y0, m, w, w, '#e4d0c8', 2)
        page(m, y1, w, w + 9, 'cream', 3)
    with a.at(150, 96, 1, -4):                                                    # the book it comes from
        a.form(box(-54, -26, 108, 42, 5), 'teal', 8, ink=2, inner=lambda: a.flat(star(0, -8, 13, 4, .36), 'gold'))
        a.form(box(-46, 8, 92, 13, 2), 'cream', 3, ink=1.6)
    look = dict(hair='short', hair_c='#3a2a3a')
    with a.at(186, 196, .74, 18), a.at(-206, -160):
        for p, foot, t in (('170,385 128,436 72,424', (56, 418), 40), ('224,385 240,436 208,474', (204, 488), 0)):
            a.form(ribbon(p, [50, 42, 30], 14), '#2a3a6a', 6, ink=1.8)
            with a.at(*foot, 1, t):
                a.form(ellipse(0, 0, 24, 14), 'coal', 4, ink=1.6)
        a.form(ribbon('20,470 60,392 108,396 96,460 40,452 12,400', [20, 24, 26, 24, 22, 16], 30), 'cream', 4, ink=1.8, line='#7a3a4a', inner=lambda: a.line('20,470 60,392 108,396 96,460 40,452 12,400', [3] * 6, 'crimson'))
        hair_back(a, turn=-22, **look)
        arm(a, (250, 262), (322, 262), (350, 190), 40, '#3fb8b8', 'gold', None, .96, hand=palm)
        a.form('140,246! 172,228 196,232 222,226 252,242 264,290 256,352 250,400 140,400 132,352 128,290', '#3fb8b8', 11, ink=1.8, inner=lambda: (waves(a, (110, 230, 280, 400), 13, 'aqua', .4), a.flat('176,222 220,222 206,330 190,330', 'cream'), a.flat(ribbon('110,350 196,360 280,350', [26, 28, 26]), 'gold')))
        arm(a, (146, 264), (84, 250), (56, 180), -30, '#3fb8b8', 'gold', None, 1, hand=palm)
        head(a, turn=-22, iris='teal', mouth='shout', lift=6, **look)
    with a.at(262, 92, 1, 24):
        a.form('-32,12! -26,-10 0,-18 24,-8 32,12! 10,18 -10,18', '#2a3a6a', 5, ink=1.8)


@card('c_5033', 'dusk', 23)
def _(a):
    """He said he could manage one more. That was the telescope."""
    sky(a, '#2a4a8a', '#5a8ac0', '#d8dcc8')
    a.glow(150, 180, 210, 'cream', .7)
    a.flat('-20,366! 320,366! 320,440! -20,440!', a.grad('#a88a6a', '#5a4a5a', angle=90))
    a.shadow(150, 402, 200)
    for x, t in ((124, -5), (178, 6)):
        skin(a, ribbon([(x, 318), (x + t, 360), (x + t * .6, 392)], [30, 26, 19]), 4)
        a.form([(x - 19 + t, 388), (x + 18 + t, 388), (x + 26 + t, 402), (x - 20 + t, 403)], 'bark', 4, ink=1.6)
        a.line([(x - 10 + t, 388), (x + 6 + t, 380), (x + 16 + t, 390)], [3, 3, 3], 'crimson')
    a.form('88,296! 212,296! 216,340 188,350 150,336 112,350 84,340', 'indigo', 8, ink=1.8, inner=lambda: waves(a, (80, 290, 220, 350), 11, 'sky', .5))
    b = '#d8a040'
    with a.at(226, 112, .8, 40):                                                   # a telescope
        for w, y0, y1, c in ((34, 10, 62, '#2f5ab0'), (27, -40, 14, b), (21, -78, -36, '#2f5ab0')):
            a.form(box(-w / 2, y0, w, y1 - y0, 3), c, 6, ink=1.8)
        for w, y in ((40, 58), (33, 8), (27, -42), (27, -84)):
            a.form(box(-w / 2, y, w, 9, 2), 'gold', 3, ink=1.4)
    with a.at(66, 150, 1, -24):                                                   # an umbrella and a landing net
        a.form(ribbon('0,70 0,0 0,-60', [7, 7, 7]), 'bark', 2, ink=1.4)
        a.form('-17,40 -12,-50 0,-92! 12,-50 17,40! 0,50', 'teal', 7, ink=1.8, inner=lambda: [a.line([(0, -92), (x, 44)], [.5, 2], '#0f4a50') for x in (-8, 0, 8)])
    with a.at(116, 108, 1, -7):
        a.form(ribbon('0,70 0,20 0,0', [7, 7, 7]), 'clay', 2, ink=1.4)
        a.flat(ellipse(0, -28, 30, 34), '#cfe4f4', .4)
        for i in range(-3, 4):
            a.line([(i * 9 - 12, -60), (i * 9 + 12, 4)], 1.5, 'snow', .8)
            a.line([(i * 9 + 12, -60), (i * 9 - 12, 4)], 1.5, 'snow', .8)
        a.raw('<path d="%s" fill="none" stroke="#8a5537" stroke-width="%.1f"/>' % (a.d(ellipse(0, -28, 30, 34, 16)), 6 * a.k))
    with a.at(178, 146, .9, 12):                                                  # a kettle
        a.form(ribbon('-34,-18 -30,-60 30,-60 34,-18', [7, 7, 7, 7], 20), 'iron', 2, ink=1.5)
        a.form(ribbon('40,10 66,0 74,-24', [20, 14, 11]), b, 4, ink=1.7)
        a.form(both('0,-28 36,-22 52,10 42,40 0,46'), b, 11, ink=2)
        a.form([ellipse(0, -30, 24, 8), ellipse(0, -40, 7)], 'gold', 3, ink=1.5)
    with a.at(72, 232, 1, -5):                                                    # pots, one in the other
        a.form('-50,-30! 50,-30! 44,34 0,50 -44,34', '#2f6ac0', 11, ink=2, inner=lambda: a.flat(ribbon('-60,-4 0,10 60,-4', [11, 12, 11]), 'cream'))
        a.form(ellipse(0, -30, 52, 11, 16), tone('#2f6ac0', .3), 3, ink=1.6)
        for q in (-1, 1):
            a.form(ribbon([(q * 50, -16), (q * 68, -6), (q * 48, 8)], [8, 8, 8], 12), '#2f6ac0', 2, ink=1.5)
    with a.at(226, 230, 1, 8):
        a.form('-44,-36! 44,-36! 50,10 30,46 -30,46 -50,10', b, 11, ink=2, inner=lambda: a.hatch(24, (-50, -36, 50, 46), 20, 24, 2.4, [tone(b, .5), tone(b, -.3)], .5))
        a.form(ellipse(0, -36, 46, 10, 16), tone(b, .4), 3, ink=1.6)
    with a.at(148, 238, 1, -3):
        a.form(box(-46, -42, 92, 90, 6), 'bark', 11, ink=2, inner=lambda: (a.flat(bar((-50, 2), (50, 2), 5), tone('bark', -.4)), a.flat(star(0, -18, 12, 4, .36), 'gold')))
        a.form(box(-12, -8, 24, 20, 4), 'gold', 4, ink=1.5)
    rope(a, '22,270 90,286 150,290 214,286 280,266', 11)
    for x, t, m in ((46, -8, False), (250, 8, True)):
        with a.at(x, 306, 1, t, m):
            closed(a, 0, 0, 20)
    for x, y in ((30, 110), (274, 76), (20, 200)):
        a.form([(x, y - 9, True), (x + 5, y + 3), (x, y + 8), (x - 5, y + 3)], 'sky', 2, ink=1)


def biter(a, x, y, s, fat, turn=0):
    """An account book that has learned to eat; fat is how much it has had."""
    with a.at(x, y, s, turn):
        h = 15 + 13 * fat
        for q, lean in ((1, 9), (-1, -15)):
            with a.at(-62, 0, 1, lean):
                a.form([(0, q * 3, True), (124, q * 3, True), (124, q * h, True), (0, q * h, True)], '#fff0d0', 5, ink=1.7, line='#3a2a34', inner=lambda q=q: [a.flat(bar((-5, q * v), (130, q * v), 1.6), '#c8a890', .9) for v in range(8, int(h), 5)])
                for i in range(6):
                    a.form([(22 + i * 17, q * 4, True), (36 + i * 17, q * 4, True), (29 + i * 17, -q * 15, True)], 'crimson', 2.5, ink=1.3)
                a.form(box(-8, h if q > 0 else -h - 10, 142, 11, 3), '#2f9a6a', 4, ink=1.8)
        a.form([(-70, -h - 8), (-52, -h + 6), (-52, h - 4), (-70, h + 12), (-86, h * .5), (-90, 0), (-86, -h * .5)], '#2f9a6a', 7, ink=1.8, inner=lambda: [a.flat(box(-94, v, 44, 5, 0), 'gold') for v in (-h * .6, h * .45)])
        with a.at(-62, 0, 1, -15):
            for i, (u, w) in enumerate(((58, 15), (92, 13))):
                a.form(ellipse(u, -h - 20, w, w + 1), 'snow', 4, ink=1.6)
                a.flat(ellipse(u + 5, -h - 18, w * .42, w * .5), 'ink')
                a.form(ribbon([(u - w, -h - 34 + i * 8), (u + w, -h - 28 - i * 8)], [5, 6], 4), tone('#2f9a6a', -.4), 1.5, ink=1)


@card('c_5034', 'leaf', 25)
def _(a):
    """It gets a shelf of its own now. It gets a bigger one every week."""
    sky(a, '#0c2a2c', '#17463e', '#2a6a54')
    for x in (-4, 304):
        a.flat(box(x - 12, -30, 24, 470, 1), '#0a2024')
    a.glow(160, 300, 210, 'lime', .45)
    for y in (140, 242, 392):
        a.flat([(-20, y + 12, True), (320, y + 12, True), (320, y + 22), (-20, y + 22)], '#061a1c', .6, blur=3)
        a.form(box(-30, y, 360, 13, 2), '#7a5a3a', 4, ink=1.6)
    for x, y, h, c in ((236, 140, 56, 'teal'), (256, 140, 44, 'gold'), (274, 140, 52, 'teal'), (26, 242, 62, 'clay'), (46, 242, 52, 'teal')):
        c = mix(c, '#17463e', .5)
        a.flat(box(x - 9, y - h, 18, h, 2), a.grad(tone(c, .2), tone(c, -.2), angle=20))
    biter(a, 92, 122, .56, .2)
    biter(a, 206, 206, .84, .9, 3)
    biter(a, 136, 330, 1.26, 1.8, -2)
    for x, y in ((262, 262), (276, 290), (250, 372), (268, 356)):
        a.form([(x - 8, y - 5, True), (x + 7, y - 7, True), (x + 9, y + 4, True), (x - 5, y + 7, True)], '#fff0d0', 1.5, ink=1.1)
    a.motes(10, (20, 90, 280, 390), 'lime')


@card('c_5035', 'day', 27)
def _(a):
    """Everything is somebody's, and all of it is in the way."""
    sky(a, '#c8842a', '#ecb454', '#fce4a0')
    for x in range(-10, 320, 54):
        a.flat(bar((x, -30), (x, 360), 3), '#a8641f', .5)
    a.glow(90, 130, 220, 'cream', .7)
    a.flat('-20,366! 320,366! 320,440! -20,440!', a.grad('#b87a3a', '#6a3f34', angle=90))
    a.shadow(140, 400, 270)
    for x, y, t, c in ((56, 224, -20, 'teal'), (226, 250, 26, 'crimson')):         # umbrellas
        with a.at(x, y, 1, t):
            a.form('-15,60 -11,-40 0,-84! 11,-40 15,60!', c, 6, ink=1.8, inner=lambda: [a.line([(0, -84), (v, 60)], [.5, 2], tone('ink', 0), .5) for v in (-6, 6)])
            a.form(ribbon('0,-80 0,-100', [5, 3], 4), 'bark', 1.5, ink=1.3)

    def chest(x, y, w, h, c, t=0, m='gold'):
        with a.at(x, y, 1, t):
            a.form(box(-w / 2, -h / 2, w, h, 5), c, 11, ink=2, inner=lambda: (a.hatch(26, (-w / 2, -h / 2, w / 2, h / 2), 2, 40, 2.4, [tone(c, .3), tone(c, -.3)], .45), a.flat(bar((-w, -h * .14), (w, -h * .14), 5), tone(c, -.45)), [a.flat(box(q * w * .36 - 6, -h, 12, 2 * h, 0), m) for q in (-1, 1)]))
            a.form(box(-11, -h * .14 - 9, 22, 21, 4), m, 4, ink=1.6)
            a.flat(ellipse(0, -h * .14 + 1, 3.4, 5), 'ink')
    chest(132, 354, 216, 82, '#a8603a')
    chest(146, 282, 168, 66, '#3f8a8a', -3)
    chest(126, 224, 118, 54, '#c87a4a', 4, 'steel')
    with a.at(128, 152):                                                          # the rocking horse
        c = '#fff0dc'
        a.form(ribbon('-62,32 -34,46 0,50 34,46 64,30', [5, 11, 12, 11, 5], 20), 'crimson', 3, ink=1.8)
        for u, v in ((-30, -38), (-16, -20), (22, 14), (34, 36)):
            a.form(ribbon([(u, 4), (v, 44)], [15, 10], 6), c, 4, ink=1.6)
        a.form(ribbon('46,-4 66,2 70,24', [13, 17, 2], 12), 'amber', 3, ink=1.6)
        a.form([ellipse(4, -2, 46, 22, 14), ribbon([(-28, 0), (-44, -30), (-50, -48)], [38, 32, 26], 12)], c, 9, ink=2, inner=lambda: [a.flat(ellipse(x, y, 5), '#e8c8a8') for x, y in ((20, 4), (32, -8), (8, 8))])
        a.form(ribbon([(-42, -54), (-62, -50), (-82, -34)], [30, 27, 21], 12), c, 6, ink=1.8)
        a.form([(-44, -66), (-38, -86, True), (-30, -62)], c, 3, ink=1.6)
        a.form([ribbon([(-30 + i * 5, -64 + i * 15), (-18 + i * 6, -58 + i * 15), (-14 + i * 5, -46 + i * 15)], [14, 12, 2], 8) for i in range(4)], 'amber', 4, ink=1.6)
        a.flat(ellipse(-60, -54, 4, 5), 'ink')
        a.flat(ellipse(-84, -34, 2, 3), 'ink')
        a.form([(-14, -24), (26, -25), (30, -2), (20, 16), (-8, 14), (-16, -4)], 'teal', 5, ink=1.6, inner=lambda: a.flat(star(6, -4, 10, 4, .36), 'gold'))
    rope(a, [(24, 336), (132, 346), (240, 334)], 10)
    rope(a, [(60, 272), (146, 280), (232, 268)], 9)
    rope(a, [(66, 190), (110, 300), (196, 394)], 9)
    rope(a, [(190, 196), (150, 300), (70, 394)], 9)
    p = along([(262, 262), (286, 214), (250, 186), (264, 156)], [1, 1])
    for i in range(9):
        a.flat(ellipse(*p(i / 9), 2.6), 'snow', .9)
    with a.at(256, 120, .3, -8):
        moth(a, '#e8dcf4', '#a88ad0', '#d0b4e8', 'sun', lift=10)


@card('c_5036', 'night', 29)
def _(a):
    """Closing time. Everything must go, and he is helping."""
    sky(a, '#141a44', '#24306a', '#34407e')
    for y in range(-10, 420, 30):
        a.flat(bar((-20, y), (320, y), 2), '#10163a', .8)
    door = [(64, 130, True), (236, 130, True), (236, 380, True), (64, 380, True)]
    a.glow(150, 250, 260, 'sun', .95)
    a.form([(52, 60, True), (248, 60, True), (248, 386, True), (52, 386, True)], 'bark', 7, ink=2)
    a.flat(door, a.grad('#fff0b0', '#fffbe8', 'sun', angle=90))
    a.flat([(64, 380, True), (236, 380, True), (330, 440, True), (-30, 440, True)], a.grad('sun', (1, 'sun', .15), angle=90))
    beams(a, 150, 250, 420, [i * .31 for i in range(20)], .045, '#fffbe0', .5)
    look = dict(hair='short', hair_c='#4a3a5a')
    with in_card(a, 150, 222, .86):
        hair_back(a, turn=0, **look)
        for s, e, h, t in (((250, 262), (322, 282), (352, 206), 24), ((146, 264), (78, 286), (46, 214), -24)):
            arm(a, s, e, h, t, '#2f9a9a', 'cream', None, 1, hand=palm)
        kimono(a, '#2f9a9a', 'gold', 'cream', 'crimson', 4)
        apron_over(a, '#3a3f7a')
        head(a, turn=0, iris='teal', mouth='shout', lift=-3, hat=lambda a: brow_cloth(a, 'gold'), **look)
    for i in range(7):                                                            # half down already
        a.form(box(56, 52 + i * 13, 188, 14, 2), '#8a9ac8', 3, ink=1.3)
    a.form(box(50, 142, 200, 13, 3), 'steel', 4, ink=1.8)
    for x, y in ((20, 130), (282, 140), (30, 330), (270, 330), (150, 360)):
        q = math.atan2(y - 240, x - 150)
        a.line([(150 + 90 * math.cos(q), 240 + 90 * math.sin(q)), (x, y)], [.5, 16], '#fffbe0', .7)
    with a.at(40, 146, .62, -28):                                                  # a jar, a clock, a kettle, a sword, a horse: out
        a.form('-34,-66! 34,-66! 28,-44 54,-6 46,40 28,60 -28,60 -46,40 -54,-6 -28,-44', 'azure', 13, ink=2.4, inner=lambda: (waves(a, (-60, -70, 60, 70), 17, 'mist', .6), a.flat(ribbon('-70,-2 0,14 70,-2', [14, 15, 14]), 'cream')))
    with a.at(264, 124, .9, 16):
        a.form(ellipse(0, 0, 36, n=18), 'gold', 7, ink=2)
        a.flat(ellipse(0, 0, 27, n=18), 'cream')
        a.flat(bar((0, 0), (0, -19), 4), 'ink')
        a.flat(bar((0, 0), (13, 6), 4), 'ink')
    with a.at(40, 344, 1, 24):
        a.form(ribbon('-30,-18 -26,-56 26,-56 30,-18', [6, 6, 6, 6], 20), 'iron', 2, ink=1.5)
        a.form(ribbon('-34,8 -58,-2 -66,-24', [18, 12, 9]), 'clay', 4, ink=1.7)
        a.form(both('0,-26 32,-20 46,10 36,36 0,42'), 'clay', 10, ink=2)
        a.form([ellipse(0, -27, 21, 7), ellipse(0, -36, 6)], 'gold', 3, ink=1.5)
    with a.at(262, 346, .72, 58):
        sword(a, 130, 27, 'steel', 'crimson', 'gold')
    with a.at(150, 372, 1, -10):
        a.form(ribbon('-44,14 0,30 44,14', [6, 10, 6], 16), 'crimson', 3, ink=1.7)
        a.form(both('0,-34 26,-28 34,0 30,16 0,20'), 'rose', 8, ink=2, inner=lambda: a.flat(ellipse(0, 12, 20, 14), 'cream'))
        for q in (-1, 1):
            a.flat(ellipse(q * 10, -12, 4, 5), 'ink')
        a.form([(-5, -6), (5, -6), (0, 3, True)], 'gold', 1.5, ink=1.2)
    for x, y in ((96, 112), (206, 110), (18, 232), (284, 232), (96, 400), (214, 398), (284, 282)):
        coin(a, x, y, 12, squash=a.r.uniform(.5, 1), turn=a.r.uniform(-40, 40))


@card('c_5037', 'day', 31)
def _(a):
    """It has to come out even before midnight. It will."""
    sky(a, '#5aac4a', '#a8dc7a', '#f4f6c4')
    a.glow(110, 150, 210, 'snow', .8)
    rays(a, 300, 330, 420, 14, 'cream', .4, (180, 290))
    a.shadow(150, 402, 300)
    with a.at(150, 322, 1, -6):
        a.form(box(-146, -84, 292, 166, 8), 'crimson', 11, ink=2.2)
        a.flat(box(-130, -68, 260, 134, 4), '#fff0d4')
        for x in range(-112, 120, 28):
            a.flat(bar((x, -68), (x, 66), 4), '#a8703a')
        a.form(box(-132, -36, 264, 11, 1), 'crimson', 3, ink=1.5)
        for i, x in enumerate(range(-112, 120, 28)):
            for y in ([-52] if i % 3 else [-58]) + [(-14 + k * 17 if k < (i * 5 + 2) % 4 else 2 + k * 17) for k in range(4)]:
                a.form([(x - 13, y), (x - 6, y - 7), (x + 6, y - 7), (x + 13, y), (x + 6, y + 7), (x - 6, y + 7)], '#3a2f52', 3, ink=1.2, inner=lambda x=x, y=y: a.line([(x - 8, y - 2), (x, y - 5), (x + 7, y - 3)], [.5, 2.4, .5], '#a8a0d0'))
    for i, (x, y) in enumerate(((214, 244), (250, 222), (282, 196), (236, 190), (272, 250))):
        a.line([(x - 66, y + 22), (x - 30, y + 8), (x, y)], [.4, 7, 10], 'snow', .85)
        with a.at(x, y, 1.1, -22 + i * 9):
            a.form([(-13, 0), (-6, -8), (6, -8), (13, 0), (6, 8), (-6, 8)], '#3a2f52', 3, ink=1.4, inner=lambda: a.line([(-8, -2), (0, -5), (7, -3)], [.5, 2.4, .5], '#a8a0d0'))
    c = '#a8a4c0'
    with a.at(112, 208):
        a.form(ribbon('-44,22 -86,20 -104,-20 -82,-50', [9, 8, 6, 3], 24), 'rose', 2.5, ink=1.6)
        for p, f in (('-24,20 -52,44 -80,42', (-86, 40)), ('20,26 46,44 74,36', (82, 36)), ('-6,24 -14,48 6,56', (14, 57))):
            a.form(ribbon(p, [24, 18, 13], 12), tone(c, -.12), 4, ink=1.6)
            a.form(ellipse(*f, 14, 8), 'rose', 3, ink=1.5)
        a.form(ellipse(-8, 6, 48, 34, 14), c, 9, ink=2, inner=lambda: fur(a, c, (-60, -40, 50, 50), 10, 30))
        a.form([(-44, -16), (-8, -30), (32, -18), (34, 12), (-6, 26), (-42, 18)], 'teal', 6, ink=1.7, inner=lambda: a.flat(star(-8, -2, 11, 4, .36), 'gold'))
        a.form(ribbon('24,-8 52,6 70,-6', [16, 14, 11], 12), c, 4, ink=1.6)
    with a.at(146, 154, .98, 8):
        mug(a, c, 'mouse', ear='big', nose='rose', iris='teal', eye_at=(0, 22, 12, 14), snout=(28, 19, 15), mouth='open', side=10, brow=4, look=(.5, .1))
        a.form('-48,-22 -32,-44 0,-52 32,-44 50,-22! 84,-14 72,-4 20,-18 -20,-20', 'gold', 5, ink=1.7)
    for y in (180, 206, 232):
        a.line([(2, y), (30, y - 2), (56, y - 3)], [.5, 5, .5], 'snow', .9)


@card('c_5038', 'night', 33)
def _(a):
    """Tsumugi sees what it was, what it is, and what you will take for it."""
    sky(a, '#0f3a56', '#1f7a88', '#6ad0b8', '#fff0b0')
    a.glow(120, 190, 240, 'sun', .7)
    rays(a, 112, 188, 460, 26, 'cream', .5, (0, 360))
    for p in ([(112, 188), (60, 110), (76, 60), (20, -10)], [(112, 188), (30, 210), (6, 190), (-30, 200)], [(112, 188), (200, 90), (240, 104), (320, 40)], [(112, 188), (250, 196), (276, 170), (330, 186)], [(112, 188), (40, 300), (46, 340), (-20, 390)]):
        q = [(*v, True) for v in p]
        a.flat(ribbon(q, [12, 10, 8, 5], 24), 'gold', .5, blur=3)
        a.flat(ribbon(q, [6, 5, 4, 3], 24), '#fff2a8')
    c = '#1fa09a'
    with in_card(a, 152, 182, 1.12):
        a.form(ellipse(160, 66, 36, 32), '#dcd8f0', 7, ink=1.8)
        a.form(ribbon('112,44 160,62 206,78', [5, 6, 4]), 'crimson', 2, ink=1.4)
        kimono(a, '#4a3a7a', 'gold', 'cream', 'gold', 8)
        head(a, turn=2, hair=None, hair_c='#c8c4e0', iris='teal', mouth='smirk', lift=(0, 5), shape='old', marks=lambda: [a.line(p, [.4, 1.8, .4], '#c87a68', .8) for p in ('34,20 38,24 40,20', '-26,38 -22,44 -16,46', '30,36 34,42 30,48')],
             hat=lambda a: a.form('-46,24! -58,0 -62,-34 -40,-72 0,-86 36,-74 56,-44 50,-14! 30,-44 4,-50! -20,-40 -38,-10', '#dcd8f0', 5, inner=lambda: [a.line([(x, -80), (x * 1.3, -30)], [.4, 2, .4], '#9a90b8', .6) for x in (-40, -24, -8, 10, 26, 40)]))

        def shawl():
            waves(a, (60, 220, 340, 560), 17, 'aqua', .4)
            a.line([(96, 322), (150, 292), (196, 330), (250, 290), (306, 322)], [5] * 5, 'gold')
        a.form([(140, 238), (164, 252), (196, 282), (230, 252), (256, 238), (300, 276), (322, 380), (290, 430, True), (240, 350), (200, 326), (160, 352), (108, 430, True), (76, 380), (98, 276)], c, 11, ink=1.8, inner=shawl)
        a.form(ellipse(197, 288, 15), 'crimson', 5, ink=1.6)

    def bowl():
        a.glow(8, -40, 70, 'sun', .9)
        a.form([(-36, -58, True), (-12, -62), (0, -50, True), (12, -62), (48, -58, True), (44, -30), (24, -8), (-12, -8), (-32, -30)], '#f4f0ff', 9, ink=2, inner=lambda: (
            a.flat(ribbon('-44,-44 6,-38 54,-44', [7, 8, 7]), 'azure'), [a.flat(ribbon([(*v[:2], True) for v in pts(p)], [5, 4, 2], 12), 'gold') for p in ('0,-50 8,-34 -4,-22 6,-4', '8,-34 26,-28 40,-34', '-4,-22 -20,-26 -34,-20')]))
    with in_card(a, 152, 182, 1.12):
        arm(a, (252, 268), (282, 384), (270, 326), 0, c, 'gold', None, 1, hand=lambda a, x, y, *_: carry(a, x, y, bowl, -4, 1.1))

        def loupe():
            with a.at(0, -104):
                a.flat(ellipse(0, 0, 56, n=22), a.grad('#fff4e8', 'skin', '#ffc8b0', radial=True))
                with a.clip(ellipse(0, 0, 56, n=22)):
                    human_eye(a, -2, 4, 43, 40, 'teal')
                    a.line([(-48, -44), (0, -54), (44, -40)], [2, 7, 2], '#a8a0c0')
                    for p in ('-40,44 0,52 40,40', '-30,52 0,58 30,50'):
                        a.line(p, [.6, 2.6, .6], '#d88a78', .8)
                    a.flat(bar((-60, 22), (26, -64), 13), 'snow', .35)
                a.raw('<path d="%s" fill="none" stroke="#5a2a1a" stroke-width="%.1f"/>' % (a.d(ellipse(0, 0, 58, n=24)), 15 * a.k))
                a.raw('<path d="%s" fill="none" stroke="#f2b632" stroke-width="%.1f"/>' % (a.d(ellipse(0, 0, 58, n=24)), 10.5 * a.k))
                a.raw('<path d="%s" fill="none" stroke="#fff2b8" stroke-width="%.1f"/>' % (a.d(ellipse(-1, -1, 57, n=24)), 2.6 * a.k))
            a.form(ribbon('0,40 0,0 0,-46', [13, 12, 10]), 'crimson', 3, ink=1.7)
        arm(a, (142, 268), (92, 360), (140, 300), 0, c, 'gold', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, 5, 1.05, loupe))
    a.sparkle(92, 140, 22, 'snow')
    a.motes(30, (0, 80, 300, 400), 'sun')


@card('c_5039', 'snow', 35)
def _(a):
    """Nobody had drawn it yet."""
    sky(a, '#1f8ac8', '#5ac8e8', '#d4f8f4')
    for i in range(24):
        y = 90 + i * 13 + a.r.uniform(-5, 5)
        x = a.r.uniform(-60, 140)
        a.line([(x, y + 6), (x + 70, y), (x + 150, y + 3)], [.4, a.r.uniform(4, 11), .4], a.r.choice(('snow', 'aqua', 'mist')), .75)
    a.flat('-20,356! 320,356! 320,440! -20,440!', a.grad('#3fb8c8', '#1c6a9a', angle=90))
    a.shadow(64, 386, 130)
    a.flat(ellipse(206, 388, 52, 8), '#123a6a', .4, blur=4)
    for i in range(6):                                                             # the others are not even up
        with a.at(34 + i * 9, 322, 1, -13 + i * 4.6):
            a.form(box(-33, -52, 66, 110, 7), ('#dcecf8', 'snow')[i % 2], 6, ink=1.8, line='#2a4a7a')
    with a.at(80, 322, 1, 10):
        a.flat(box(-28, -46, 56, 98, 5), '#5ab0d8', .5)
        for q in (-1, 1):
            a.line([(q * 13 - 9, -12), (q * 13, -7), (q * 13 + 9, -12)], [.6, 4, .6], 'ink')
        a.form(ellipse(0, 12, 7, 9), '#2a4a7a', 2, ink=1)
    snore(a, ((24, 236, 17), (14, 208, 12)))
    for p, f, t in (('182,290 142,318 104,306', (98, 300), 60), ('216,296 250,318 244,356', (254, 362), 0)):
        a.form(ribbon(p, [15, 14, 12], 16), '#f0f4ff', 4, ink=1.8, line='#2a4a7a')
        with a.at(*f, 1, t):
            a.form(ellipse(0, 0, 19, 11), 'ember', 4, ink=1.8)
    with a.at(200, 214, 1, 15):
        a.form(ribbon('-56,10 -88,24 -98,-6', [13, 12, 10], 14), '#f0f4ff', 4, ink=1.8, line='#2a4a7a')
        a.form(ellipse(-98, -10, 11), 'snow', 3, ink=1.6, line='#2a4a7a')
        a.form(box(-60, -92, 120, 180, 13), 'snow', 13, ink=2.4, line='#2a4a7a', shade='#a8c0f0', inner=lambda: (
            a.flat(box(-50, -82, 100, 160, 9), '#d0ecf8'), a.flat(box(-46, -78, 92, 152, 7), '#fbfdff'), [a.form(star(u, v, 14, 4, .36), 'ember', 2, ink=0) for u, v in ((-30, -60), (30, 58))]))
        for q, w in ((-1, 16), (1, 14)):
            eye(a, 8 + q * 23, -14, w, 18, 'aqua', tilt=-q * 8, mirror=q < 0, lid=.04, look=(.6, 0))
            a.line([(8 + q * 12, -42 + (q > 0) * 2), (8 + q * 24, -44), (8 + q * 38, -38)], [2, 5, 1], '#2a4a7a')
        a.form([(-14, 18, True), (10, 22), (34, 16, True), (28, 42), (10, 50), (-8, 42)], '#7a1f3c', 3, ink=1.6, inner=lambda: a.flat(ellipse(12, 48, 14, 9), 'rose'))
        a.form(ribbon('58,16 84,0 80,-32', [13, 12, 10], 14), '#f0f4ff', 4, ink=1.8, line='#2a4a7a')
        a.form(ellipse(79, -37, 11), 'snow', 3, ink=1.6, line='#2a4a7a')
    for x, y in ((120, 380), (140, 370), (90, 372)):
        a.form(ellipse(x, y, 12, 8), 'mist', 3, ink=1)


@card('c_5040', 'dusk', 37)
def _(a):
    """He has never looked back. It would cost him."""
    sky(a, '#3a5a9a', '#9a9ad0', '#f4d4c0')
    land(a, 330, '#b0a0c8', '#7a6aa0', 3, 30)
    a.flat('-20,366! 320,366! 320,440! -20,440!', a.grad('#d8b8a0', '#9a7a8a', angle=90))
    look = dict(hair='short', hair_c='#c89a5a')
    c = '#8a3fc0'
    with in_card(a, 164, 186, 1.06, spine=((560, 0), (430, -14), (320, 12), (230, -4), (160, -10))):
        hair_back(a, turn=-14, **look)
        arm(a, (250, 262), (310, 344), (284, 296), 0, c, 'gold', 'snow', .96, 'long', hand=lambda *_: None)
        coat(a, c, 'gold', 'cream', 12)
        for x in (128, 266):                                                      # the pockets
            a.form([(x - 30, 366, True), (x + 28, 366, True), (x + 26, 392), (x - 28, 392)], tone(c, .15), 4, ink=1.6, inner=lambda x=x: a.flat(bar((x - 40, 368), (x + 40, 368), 6), 'gold'))
        hold(a, 282, 284, 8, 1, lambda: (a.form(ribbon('0,150 0,0 0,-46', [8, 8, 9]), 'coal', 2, ink=1.5), a.form(ellipse(0, -54, 14), 'gold', 4, ink=1.6)), 'snow')
        for p in ('168,226 150,252 178,258', '226,226 244,252 214,258', '184,240 196,300 210,240', '190,236 180,280 196,318'):
            a.form(ribbon(p, [15, 20, 9], 12), 'snow', 4, ink=1.4)
        head(a, turn=-14, iris='violet', mouth='smirk', lid=('down', 'down'), lift=5, hat=lambda a: (
            a.form('-78,-46 -40,-60 -36,-128 34,-132 46,-68 84,-58 60,-42 0,-52 -50,-38', '#5a2a90', 8, ink=1.8, inner=lambda: a.line('-40,-72 0,-82 48,-78', [14] * 3, 'gold')),
            a.form(plume('-36,-80 -70,-110 -104,-96', [16, 26, .5], 4, .4, .2, 3), 'aqua', 4)), **look)
    for i, (x, y, t, s) in enumerate(((76, 338, -20, .62), (40, 296, 30, .6), (22, 350, -50, .62), (70, 392, 74, .6), (28, 236, 12, .56), (118, 384, 20, .6), (262, 352, 30, .6), (284, 398, -60, .6), (52, 186, -34, .5))):
        with a.at(x, y, s, t):
            if i % 3 == 1:
                card_back(a, 0, 45, 0, 'teal')
            else:
                a.form(box(-27, -41, 54, 82, 6), 'snow', 5, ink=1.8, line='#4a3a7a', inner=lambda i=i: a.flat(star(0, 0, 19, (4, 5)[i % 2], .4), ('crimson', 'ink')[i % 2]))
    for x, y in ((60, 262), (100, 300), (282, 318)):
        a.line([(x, y - 16), (x + 3, y), (x, y + 14)], [.5, 4, .5], 'snow', .8)


@card('c_5041', 'dusk', 39)
def _(a):
    """They are evenly matched."""
    sky(a, '#3a4a7a', '#8a94b8', '#e4dcd8')
    a.glow(230, 240, 190, 'snow', .85)
    land(a, 372, '#6a7098', '#3a3a6a', 3, 16)
    c = '#d8503f'
    a.form([(98 + x, 236 + y, k) for x, y, k in both('0,0 70,14 112,70 120,220 0,220')], c, 19, ink=2, inner=lambda: (fur(a, c, (0, 240, 220, 420), 85, 70), a.flat(ellipse(100, 370, 60, 70), tone(c, .35))))
    with a.at(106, 176, 1.3, -12):
        for _ in a.sides():
            horn(a, '26,-42 52,-64 50,-98', 23, 'cream')
        mug(a, c, 'bear', ear='small', muzzle=tone(c, .4), iris='sun', eye_at=(-2, 28, 13, 14), snout=(34, 32, 21), mouth=None, lid=.1, brow=8, side=9, look=(.4, .2))
        with a.at(15):
            a.form([(-20, 42, True), (0, 38), (22, 44, True), (16, 60), (-14, 60)], '#6a1230', 3, ink=1.6)
            for q in (-1, 1):
                a.form([(q * 12 - 5, 62, True), (q * 12 + 5, 62, True), (q * 13, 40, True)], 'snow', 2, ink=1.3)
    impact(a, 62, 200, 74, 'sun', 11)
    a.form(ribbon([(26, 330), (-14, 270), (18, 220)], [66, 62, 52], 16), c, 11, ink=2)
    with a.at(46, 208, 1.7, 4):
        a.form('-18,-14 -4,-20 12,-18 20,-8 20,10 12,20 -6,21 -18,14', tone(c, .12), 5, ink=1.3, inner=lambda: [a.line([(18, i), (7, i + 1), (-2, i)], [.4, 2, .4], tone(c, -.55)) for i in (-8, 1, 10)])
        a.form('-14,-12 0,-16 8,-8 4,0 -8,0', tone(c, .18), 3, ink=1)
    look = dict(hair='bowl', hair_c='#3a4a5a')
    with in_card(a, 244, 316, .66, mirror=True):
        hair_back(a, **look)
        kimono(a, 'teal', 'gold', 'cream', 'gold')
        head(a, iris='teal', mouth='smirk', lift=2, **look)
    with a.at(212, 236, 1, 8):                                                     # the mirror
        a.form(ellipse(0, 0, 50, 60, 22), 'steel', 9, ink=2.2, inner=lambda: [a.flat(ellipse(44 * math.cos(i * .52), 53 * math.sin(i * .52), 3), 'snow') for i in range(12)])
        glass = ellipse(0, 0, 39, 48, 20)
        a.flat(glass, a.grad('#f4fbff', '#b8d8f0', '#7a9ad0', angle=60))
        with a.clip(glass):
            with a.at(4, 12, .46, 10):
                for _ in a.sides():
                    horn(a, '26,-42 52,-64 50,-98', 23, 'cream')
                mug(a, c, 'bear', ear='small', muzzle=tone(c, .4), iris='sun', eye_at=(-2, 28, 13, 14), snout=(34, 32, 21), mouth='roar', brow=8, side=-9, look=(-.4, .2), fuzz=10)
            a.flat(bar((-40, 20), (30, -60), 11), 'snow', .55)
        a.form(ribbon('0,60 0,78 0,96', [13, 12, 14], 8), 'steel', 4, ink=1.8)
    with a.at(200, 318, .66):
        closed(a, 0, 0, -80)
    a.sparkle(186, 196, 20, 'snow')


def startled(a, x, y, s, t, c='snow', mark='crimson'):
    """A card that has turned into a bird for the moment."""
    with a.at(x, y, s, t):
        for q, k in ((-1, -.12), (1, 0)):
            a.form([(0, 16, True), (q * 26, -14), (q * 58, -24, True), (q * 62, 12, True), (q * 32, 22), (0, 52, True)], tone(c, k), 5, ink=1.7, line='#5a5480', inner=lambda q=q: a.flat(star(q * 36, 6, 11, 4, .36), mark))


@card('c_5042', 'snow', 41)
def _(a):
    """He had a hand like a foot. So he started over, beginning with the table."""
    sky(a, '#12101f', '#231f3a', '#433c62')
    a.glow(190, 200, 220, 'haze', .55)
    land(a, 380, '#2f2a48', '#161325', 2, 6)
    a.shadow(230, 390, 130, .6)
    wood = '#d8c8dc'
    top = [(162, 176, True), (268, 122, True), (302, 296, True), (204, 368, True)]
    a.form([(x + 11, y - 7, True) for x, y, _ in top], 'snow', 6, ink=2.2)
    a.form(top, wood, 13, ink=2.2, inner=lambda: (a.hatch(40, (150, 110, 310, 380), 66, 60, 2.4, [tone(wood, .4), tone(wood, -.3)], .5), [a.flat(bar((x, y), (x + 106, y - 56), 9), tone(wood, -.35)) for x, y in ((168, 204), (198, 336))]))
    for x, y in ((262, 146), (288, 288), (182, 196), (212, 338)):                 # its legs, for once in the air
        a.form(bar((x, y), (x - 40, y + 26), 15), tone(wood, -.15), 4, ink=1.9)
    for p in ('96,330 80,250 120,150', '250,392 300,370 316,320'):
        a.flat(ribbon(p, [.5, 9, .5]), 'snow', .35)
    look = dict(hair='spiky', hair_c='#f4f0fa')
    with in_card(a, 82, 256, .94):
        hair_back(a, turn=-8, **look)
        kimono(a, '#5a5480', 'cream', 'cream', 'crimson', 2)
        head(a, turn=-8, iris='crimson', mouth='shout', lift=(-6, -6), hat=lambda a: brow_cloth(a, 'crimson'), **look)
        arm(a, (246, 268), (290, 262), (300, 132), 70, '#5a5480', 'cream', None, .9)
        arm(a, (146, 270), (204, 372), (326, 296), 70, '#5a5480', 'cream', None, 1)
    for i, (x, y, s, t) in enumerate(((52, 92, .62, -16), (112, 124, .56, 12), (172, 84, .74, -6), (246, 96, .84, 18), (284, 166, .6, -24), (26, 160, .46, 20), (236, 190, .62, 34), (122, 64, .4, -12), (286, 236, .44, 14), (214, 62, .4, 10))):
        startled(a, x, y, s, t, 'snow', ('crimson', '#2a2440')[i % 2])
    for x, y, t in ((252, 262, 30), (280, 296, -40)):
        coin(a, x, y, 11, squash=.6, turn=t)


def tusks(a, c, **k):
    """A boar from the front, with a temper."""
    mug(a, c, 'bear', ear='tuft', muzzle=None, nose=None, mouth=None, brow=9, blush=False, **k)
    for q in (-1, 1):
        a.form(ribbon([(q * 24 - 8, 46), (q * 50 - 8, 42), (q * 54 - 8, 12)], [15, 13, 1], 12), 'cream', 3, ink=1.5)
    a.form([(-42, 18), (-9, 6), (24, 18), (28, 38), (-9, 50), (-46, 38)], '#e8a48a', 6, ink=1.6)
    for q in (-1, 1):
        a.flat(ellipse(-9 + q * 13, 28, 5.4, 8), '#5a2438')
    a.form([(-30, 54, True), (-9, 58), (14, 53, True), (8, 68), (-22, 68)], '#6a1230', 2.5, ink=1.4)


@card('c_5043', 'dusk', 43)
def _(a):
    """The bout ended a while ago. He would like to hear that from the other fellow."""
    sky(a, '#b8743a', '#e8b068', '#fdeac0')
    rays(a, 40, 210, 400, 14, 'snow', .45, (-70, 70))
    a.flat('-20,360! 320,360! 320,440! -20,440!', a.grad('#d8a060', '#94603f', angle=90))
    for x, y, r in ((30, 372, 34), (80, 388, 30), (270, 384, 30), (230, 394, 26), (300, 360, 22), (4, 346, 22)):
        a.flat(ellipse(x, y, r, r * .7), '#fbe8c8', .85, blur=3)
    c = '#a8684a'
    a.shadow(130, 400, 220)
    for x, t in ((84, -10), (170, 12)):
        a.form([ribbon([(x, 330), (x + t * 1.6, 366), (x + t, 396)], [66, 52, 38]), ellipse(x + t, 400, 27, 11)], c, 9, ink=2)
    a.form('126,196 190,214 222,262 214,330 176,364 84,364 44,330 40,262 66,214', c, 24, ink=2.2, inner=lambda: (fur(a, c, (40, 200, 220, 360), 85, 90), a.flat(ellipse(122, 300, 50, 44), tone(c, .35)), [a.line(p, [.5, 4, .5], tone(c, -.45), .7) for p in ('70,252 110,272 126,256', '132,256 146,272 190,252')]))
    for p, w in (([(42, 330), (126, 350), (214, 330)], 28), ([(126, 344), (126, 380)], 38)):
        a.form(ribbon(p, [w] * 3 if len(p) > 2 else [w, w * .7]), 'crimson', 7, ink=2)
    a.form(ribbon([(200, 332), (226, 332), (256, 338)], [26, 17, 20]), 'crimson', 4, ink=1.8)          # it holds, so far
    with a.at(136, 170, 1.26, -6):
        tusks(a, c, iris='sun', eye_at=(-10, 28, 12, 13), lid=.14, side=-8, look=(-.5, .1))
        a.form(ellipse(4, -66, 17, 13), '#3a2438', 4, ink=1.6)
        a.form(ellipse(4, -54, 9, 6), 'crimson', 2, ink=1.2)
    a.form([ribbon([(194, 240), (226, 272), (202, 306)], [52, 46, 34], 14), ellipse(198, 310, 20)], c, 9, ink=2)
    for k, r in ((0, 0), (1, 17), (2, 33)):
        a.flat(ribbon([(112 - r, 366 - r * .4), (26 - r * .5, 330 - r), (4, 262 - r * 1.4)], [.5, 11 - k * 3, 5 - k]), 'snow', .85 - k * .15)
    a.form(ribbon([(74, 246), (50, 290), (34, 256)], [58, 50, 40], 14), c, 9, ink=2)
    with a.at(40, 232, 1.5, -12):
        a.form('-18,-14 -4,-20 12,-18 20,-8 20,10 12,20 -6,21 -18,14', tone(c, .1), 5, ink=1.4, inner=lambda: [a.line([(-18, i), (-7, i + 1), (2, i)], [.4, 2, .4], tone(c, -.55)) for i in (-8, 1, 10)])
    look = dict(hair='short', hair_c='#3a3a5a')
    with in_card(a, 250, 244, .68, mirror=True, spine=None):
        hair_back(a, turn=-8, **look)
        kimono(a, 'teal', 'gold', 'cream', 'gold')
        head(a, turn=-8, iris='teal', mouth='grit', lid=('pain', 'pain'), lift=5, hat=lambda a: a.form([(-54, -44, True), (-36, -84), (-14, -132), (24, -128), (40, -80), (54, -46, True), (0, -58)], '#2a2448', 7, ink=1.8), **look)
        arm(a, (250, 266), (302, 316), (254, 292), 80, 'teal', 'gold', None, 1)
        arm(a, (146, 266), (136, 356), (214, 296), 80, 'teal', 'gold', None, 1)


@card('c_5044', 'night', 45)
def _(a):
    """It rains money on everybody. On him it also rains."""
    sky(a, '#06163f', '#0f4a86', '#1f9ab0', '#a4f0dc')
    a.glow(150, 170, 240, 'aqua', .8)
    for w, c, o in ((24, 'sun', .45), (9, '#fffbe0', .95)):
        ring(a, 150, 186, 122, w, c, o)
    land(a, 380, '#1f6a86', '#0f2f5a', 2, 10)
    spots = [(a.r.uniform(0, 300), a.r.uniform(-10, 400)) for _ in range(90)]
    for i, (x, y) in enumerate(v for v in spots if not 58 < v[0] < 242 or v[1] < 70):
        k = (.7, 1, 1.3)[i % 3]
        a.flat(ribbon([(x + 8 * k, y - 54 * k), (x + 4 * k, y - 26 * k), (x, y)], [.5, 5 * k, 9 * k]), 'sun', .6)
        if i % 11 == 4:
            die(a, x, y, .3 * k, (1 + i % 6, 3, 5), i * 40)
        else:
            coin(a, x, y, 9 * k, squash=a.r.uniform(.45, 1), turn=a.r.uniform(-50, 50))
    look = dict(hair='bowl', hair_c='#2a3a6a')
    a.form(ribbon('196,396 192,250 170,110', [9, 8, 8]), 'bark', 3, ink=1.6)
    with in_card(a, 132, 270, .88):
        hair_back(a, turn=4, **look)
        kimono(a, '#3f7ac8', 'cream', 'cream', 'gold')
        head(a, turn=4, iris='azure', mouth='sad', lid=('half', 'half'), lift=4, **look)
        arm(a, (248, 264), (306, 330), (276, 290), 0, '#3f7ac8', 'cream', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, -4, 1.05))
    for i in range(34):                                                            # his own, under the umbrella
        x, y = a.r.uniform(76, 222), a.r.uniform(184, 392)
        a.line([(x + 2, y - 15), (x, y), (x - 1, y + 11)], [.3, 3, .4], '#dff6ff', .9)
    for x, y in ((88, 300), (178, 318), (112, 342), (158, 214), (104, 216)):
        a.form([(x, y - 11, True), (x + 6, y + 3), (x, y + 9), (x - 6, y + 3)], 'sky', 2.5, ink=1.2)
    with a.at(156, 150, 1, -5):
        top = [(-126, 44, True), (-112, -4), (-66, -48), (0, -68), (66, -48), (112, -4), (126, 44, True), (104, 30), (84, 42, True), (62, 28), (42, 42, True), (20, 28), (0, 42, True), (-20, 28), (-42, 42, True), (-62, 28), (-84, 42, True), (-104, 30)]
        a.form(top, 'ember', 13, ink=2.4, inner=lambda: (a.flat(ribbon('-130,12 -80,-16 0,-28 80,-16 130,12', [16, 20, 22, 20, 16]), 'cream'), [a.line([(0, -70), (x * .62, -20), (x, 44)], [1, 2.6, 2.6], '#8a1f2a', .8) for x in (-84, -42, 0, 42, 84)]))
        a.form(ellipse(0, -70, 9, 7), 'gold', 3, ink=1.5)
        for x, y, t in ((-74, -62, -30), (40, -84, 24), (96, -44, 60), (-20, -98, -8)):
            coin(a, x, y, 13, squash=.8, turn=t)
            a.line([(x - 14, y + 20), (x - 4, y + 15), (x + 12, y + 20)], [.4, 4, .4], 'snow')
    a.motes(20, (0, 80, 300, 400), 'sun')
