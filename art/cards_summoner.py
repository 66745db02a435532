"""Cards of the summoner: sounds and habits of animals. Green leads."""
from birds import *
from scenes import *


def wool(a, p, c='cream', size=13, n=60, seed=3):
    """Curly fleece."""
    r = random.Random(seed)

    def curls():
        x0, y0 = min(q[0] for q in pts(p)), min(q[1] for q in pts(p))
        x1, y1 = max(q[0] for q in pts(p)), max(q[1] for q in pts(p))
        for _ in range(n):
            x, y, k = r.uniform(x0, x1), r.uniform(y0, y1), r.uniform(6, 11)
            a.line([(x - k, y), (x - k * .5, y - k * .9), (x + k * .6, y - k * .7), (x + k * .7, y + k * .3), (x, y + k * .4), (x - k * .2, y - k * .2)], [.5, 2.6, 2.6, 2.4, 2, .4], tone(c, -.3), .6)
    s = sample(p, 22)
    a.form([[(q[0], q[1]) for q in s]] + [ellipse(x, y, 13 + 4 * math.sin(i * 2.3)) for i, (x, y, *_) in enumerate(s)], c, size, inner=curls)


@card('c_3001', 'day', 3)
def _(a):
    """A round dog trots straight at us."""
    meadow(a, '#63bdf2', '#bfeed8', '#fff6c8', '#a8dc6a', '#5fae52')
    a.flat('126,338 176,338 250,440! 60,440!', '#f0dcae', .95)
    a.shadow(150, 388, 130)
    a.form(ribbon('178,270 214,236 208,196', [26, 24, 14]), 'clay', 6)
    sit(a, 'clay', 'cream', 'cream', wide=1.06, at=(150, 262))
    a.form(ribbon('104,270 150,292 196,270', [13, 15, 13]), 'leaf', 4)
    a.form(ellipse(150, 292, 11), 'gold', 4)
    with a.at(150, 196, 1.3):
        mug(a, 'clay', 'dog', ear='flop', mask='cream', mouth='open', shut='happy', snout=(26, 34, 22))
    grass(a, 'leaf', 60, 30)


@card('c_3002', 'day', 5)
def _(a):
    """A sheep rolls down the hill like a ball."""
    sky(a, '#3f9ae0', '#a8e4f0', '#f8f4cc', sun=(50, 50, 190, 'cream'))
    cloud(a, 230, 110, 160, 3, 'snow', .8, 4)
    a.flat('-20,250 90,270 200,330 320,420! 320,440! -20,440!', a.grad('#b4e070', '#4fa85a', angle=70))
    for i, (x, y) in enumerate(((28, 190), (52, 158), (86, 132))):
        a.line([(x - 40, y - 30), (x, y - 10), (x + 14, y + 24)], [.4, 7, .4], 'snow', .75)
    with a.at(158, 226, 1.08, 24):
        wool(a, ellipse(0, 0, 84), 'cream', 16)
        for x, y, t in ((-64, 62, 130), (30, 92, 170), (86, 30, 100), (70, -62, 40)):
            with a.at(x, y, 1, t):
                a.form(box(-9, -26, 18, 34, 7), 'coal', 4)
        with a.at(-22, -4, .82, -8):
            mug(a, '#5a4a66', 'long', None, 'side', 'rose', 'sun', (0, 24, 12, 15), snout=(54, 22, 18), mouth='smile', nose='ink')
            wool(a, '-38,-38 -20,-62 20,-62 38,-38 0,-30', 'cream', 5, 14)
    for _ in range(10):
        flower(a, a.r.uniform(0, 300), a.r.uniform(350, 410), 6, a.r.choice(('sakura', 'snow', 'sun')))


@card('c_3003', 'dusk', 8)
def _(a):
    """A long-haired mother with two pups in her fur."""
    meadow(a, '#7a5ac0', '#e89ac0', '#ffdfae', '#8fae6a', '#4a8058', sun=(240, 90, 190, 'sun'), trees=False)
    a.shadow(156, 394, 290)
    c, dark = '#f3d9b0', '#b87848'
    a.form(plume('250,340 286,296 276,238 236,212', [40, 60, 52, .5], 6, .45, .2, 4), c, 9, ink=1.7, inner=lambda: fur(a, c, (200, 180, 310, 360), 100, 50, 26))
    a.form(tufts('96,262 160,236 226,244 270,290 278,350 252,390 70,392 62,330', 44, 15, .5, 5, (.02, .62)), c, 17, ink=1.8, inner=lambda: fur(a, c, (60, 230, 290, 400), 80, 190, 38, 3.2))
    for x, y in ((52, 384), (108, 390)):
        a.form([ribbon([(x + 60, y - 18), (x + 20, y - 8), (x, y)], [40, 36, 30]), ellipse(x - 4, y + 1, 20, 14)], tone(c, .2), 5, ink=1.6)
    for x, y, s, t, shut in ((196, 318, .62, 8, None), (248, 346, .56, -6, 'down')):
        with a.at(x, y, s, t):
            mug(a, 'clay', 'dog', ear='flop', mask='cream', mouth='smile', shut=shut)
    for i in range(9):                                                         # they are in it up to the chin
        x = 162 + i * 14
        a.form(ribbon([(x - 6, 350 + i * 3), (x, 372 + i * 2), (x + 8, 392)], [13, 15, .5]), c, 2.5, ink=1.1)
    with a.at(110, 206, 1.06, -7):
        a.form(tufts(both('0,-40 46,-30 66,10 58,60 30,96 0,104'), 24, 12, .5, 6, (.2, .8)), c, 8, ink=1.6, inner=lambda: fur(a, c, (-70, -40, 70, 100), 90, 70, 30))
        mug(a, c, 'dog', mask='#fff8ea', iris='teal', lid=.2, snout=(30, 32, 23), side=-8)
        for s in (-1, 1):                                                      # ears like curtains
            a.form(plume([(s * 22, -50), (s * 62, -34), (s * 76, 20), (s * 66, 74)], [2, 42, 50, .5], 3, .25, .4, 4), dark, 7, ink=1.7, inner=lambda: fur(a, dark, (-100, -50, 100, 90), 88, 40, 30))
        a.form(plume([(0, -62), (-20, -40), (-26, -14)], [46, 34, .5], 3, .4, .2, 4), c, 4, ink=1.3)
    grass(a, 'leaf', 50, 24)


@card('c_3004', 'leaf', 11)
def _(a):
    """A stag throws up its head and calls; the herd answers from the mist."""
    wood(a, '#2f6a5a', '#c8e88a', '#3a5a4a', '#3a7a50', 'sun', 4)
    for x, s, o in ((40, .42, .35), (262, .5, .4), (214, .34, .3)):
        with a.at(x, 330, s):
            a.flat(['-40,-40 -10,-50 40,-46 52,-20 44,10 -30,8 -46,-10', '-50,-100 -36,-112 -22,-96 -20,-40 -46,-30', '-34,0! -24,0! -26,70! -34,70!', '30,0! 42,0! 40,70! 32,70!',
                    ribbon('-36,-108 -56,-146 -44,-176', [8, 6, 1]), ribbon('-32,-108 -10,-140 -14,-172', [8, 6, 1])], '#3f6a52', o + .2)
    a.form(plume('300,470 250,370 190,296 156,236', [170, 130, 92, 62], 7, .12, .1, 4), 'clay', 16, inner=lambda: (fur(a, 'clay', (110, 220, 320, 430), 60, 130, 26), a.flat('120,250 170,300 190,440 90,440', 'cream', .9)))
    with a.at(140, 204, 1.12, 10):
        for _ in a.sides():
            antler(a, [(20, -44), (48, -84), (92, -104), (112, -152)], 17, '#f5e0b8', [([(44, -80), (36, -116), (52, -140)], .7), ([(84, -100), (84, -126), (66, -148)], .6)])
            a.line([(96, -110), (97, -98)], 1.6)
            a.form(ellipse(97, -92, 8), 'gold', 3)
        mug(a, 'clay', 'long', ear='side', mask='cream', iris='moss', eye_at=(0, 26, 12, 15), snout=(58, 25, 21), mouth='open')
    for r in (40, 62, 84):
        ring(a, 132, 280, r, 3.4 - r / 40, 'cream', .75 - r / 160, .5)
    grass(a, 'moss', 50, 34)


@card('c_3005', 'day', 7)
def _(a):
    """The sign says 'this way'. The monkey says it too, as well as it can from there."""
    wood(a, '#3f9a8a', '#e4f0a0', '#5a7a5a', '#4a9a5a', 'cream', 4, leaves=True)
    a.flat(ribbon('-20,66 120,82 320,52', [24, 21, 26]), a.grad(tone('bark', .1), tone('bark', -.3), angle=90))
    a.form(ribbon([(250, 440), (246, 340), (248, 268)], [17, 16, 15]), 'clay', 4, ink=1.6)
    with a.at(242, 300, 1, -4):                                                # whom it copies
        a.form('-58,-48! 56,-48! 60,44! -54,48!', '#e8c080', 9, ink=2, inner=lambda: a.hatch(24, (-60, -50, 60, 50), 2, 50, 2.4, ['#fff0c8', '#b8803f'], .5))
        a.flat([ellipse(0, -26, 13), ribbon('0,-14 0,14', [20, 17]), ribbon('-4,-8 -24,2 -18,22', [9, 8, 7]), ribbon('4,-8 26,-6 38,-28', [9, 8, 7]), ribbon('-3,12 -14,38', [10, 8]), ribbon('3,12 14,38', [10, 8])], '#7a3a2a')
    c = '#9a5c3a'
    a.form(ribbon('106,196 124,150 92,112 100,60 134,54 138,88 118,98', [17, 16, 15, 14, 13, 11, 7], 34), c, 4, ink=1.7)
    with a.at(106, 232, 1, 180):
        for s in (-1, 1):                                                      # legs folded, to the sky
            a.form([ribbon([(s * 22, 14), (s * 52, 22), (s * 46, 58)], [32, 27, 19]), ellipse(s * 46, 62, 15, 11)], c, 5, ink=1.6)
        for p, q in (([(-28, -30), (-70, -6), (-78, -58)], (-78, -66)), ([(28, -30), (68, -40), (86, 14)], (88, 22))):
            a.form(ribbon(p, [27, 23, 19], 14), c, 5, ink=1.6)
            a.form([ellipse(*q, 14)] + [ellipse(q[0] + i * 8, q[1] + (12 if q[1] > 0 else -12), 5, 8) for i in (-1, 0, 1)], 'skin', 3, ink=1.4)
        a.form(both('0,-54 30,-48 42,-16 38,20 0,34'), c, 12, ink=1.7, inner=lambda: (fur(a, c, (-50, -60, 50, 40), 90, 70), a.flat(ellipse(0, -10, 24, 34), '#ffe0b8')))
        with a.at(0, -92, .98, 6):
            for s in (-1, 1):
                a.form(ellipse(s * 62, -2, 22), c, 5, ink=1.6, inner=lambda s=s: a.flat(ellipse(s * 61, -1, 13), '#ffc8b0'))
            a.form(tufts(both('0,-56 36,-50 58,-20 58,16 36,46 0,54'), 36, 7, .4, 4, (.3, .7)), c, 10, ink=1.8, inner=lambda: fur(a, c, (-60, -60, 60, 60), 90, 60))
            a.form(both('0,-22! 18,-36 42,-28 46,0 50,22 28,48 0,52'), 'skin', 6, ink=1, rim=.3, shade='#f2a596')
            eyes(a, 0, -4, 21, 13, 16, 'clay', 2, look=(-.6, .2))
            a.flat('-26,22! 0,30 26,22! 16,44 -16,44', '#8a2440')
            a.flat('-12,36 0,33 12,36 10,44 -10,44', 'rose')
            for s in (-1, 1):
                a.flat(ellipse(s * 4, 14, 2.4), '#8a3f4e')
    a.motes(14, (20, 90, 280, 390), 'lime')


@card('c_3006', 'night', 9)
def _(a):
    """The grey leader in full run, the pack behind it under the moon."""
    peaks(a, '#1f2a7a', '#4a6fc8', '#bfe0f0', '#5f7fc0', '#2f5a6a', 352, (206, 96, 120, 'cream'), 50, '#8fb4e6')
    a.flat(ellipse(206, 108, 62), a.grad('#fffbe6', '#e6ecff', angle=80))
    for x, y, s in ((250, 250, .42), (206, 222, .34), (274, 206, .28)):
        with a.at(x, y, s, -10):
            a.flat(['-120,-30 -60,-60 40,-56 110,-30 100,20 -60,30 -110,10', '-170,-60! -128,-70 -120,-110! -100,-74 -80,-30 -110,0 -160,-24', ribbon('-60,10 -120,40 -170,30', [30, 22, 12]),
                    ribbon('80,10 130,60 160,100', [36, 24, 12]), ribbon('90,-20 150,-40 200,-20', [20, 28, 1])], '#2f4a8a', .85)
    leap(a, '#8a97b4', '#dfe6f4', None, '90,-12 150,-26 196,-10 230,-46', (18, 34, 30, .5), (186, 276), -10, 1.02)
    with a.at(96, 222, 1.22, -6):
        a.form(tufts(both('0,-40 60,-30 92,20 70,78 0,96'), 30, 14, .5, 5), '#8a97b4', 9, inner=lambda: fur(a, '#8a97b4', (-100, -50, 100, 100), 60, 90, 28))
        mug(a, '#8a97b4', 'wolf', ear='point', iris='sun', mask='#eef2fa', brow=7, mouth='fang', snout=(32, 30, 21), blush=False)
        a.line([(26, -22), (34, 0), (30, 20)], [.5, 3, .5], '#fff6ee')
    snowfall(a, 12)


@card('c_3007', 'night', 21)
def _(a):
    """A reed whistle in the dark, and eyes that have heard it."""
    wood(a, '#10224a', '#3f7a8a', '#16305a', '#143a50', 'aqua', 5)
    for x, y, s, c in ((40, 250, 1, 'sun'), (262, 220, 1.15, 'lime'), (34, 160, .8, 'aqua'), (250, 320, .9, 'amber'), (74, 330, .8, 'lime'), (222, 140, .7, 'sun')):
        for q in (-1, 1):
            a.glow(x + q * 11 * s, y, 15 * s, c, .8)
            a.flat(ellipse(x + q * 11 * s, y, 6 * s, 7.5 * s), c)
            a.flat(ellipse(x + q * 11 * s, y, 2 * s, 6 * s), 'ink')
    for r in (62, 94, 126):
        ring(a, 150, 214, r, 5 - r * .025, tone('lime', .5), .8 - r / 190)
    a.glow(150, 214, 130, 'lime', .8)
    with a.at(150, 206, 2.5, 24):
        for i, L in enumerate((62, 54, 45, 37, 30)):
            a.form(box(-27 + i * 11, -30, 10.4, L, 4), 'lime', 2.5, ink=.9, shade='#7aa040')
            a.flat(ellipse(-21.8 + i * 11, -28, 3.6, 1.6), tone('moss', -.6))
        a.form(box(-30, -16, 60, 9, 3), 'crimson', 2.5, ink=.9, inner=lambda: a.line('-30,-12 0,-11 30,-12', [1.4] * 3, 'gold'))
        a.form(ribbon('-30,-12 -44,6 -40,28', [3, 3, 3]), 'crimson', 1.5, ink=.8)
    a.motes(30, (20, 90, 280, 390), 'lime')


@card('c_3008', 'leaf', 31)
def _(a):
    """Yururi, master of the great wood: a sleepy giant with trees on its back."""
    sky(a, '#2f7a9a', '#8fd8b8', '#fff0b0', sun=(150, 120, 250, 'sun'))
    rays(a, 150, 100, 420, 14, 'cream', .4, (0, 360))
    land(a, 350, '#8fcf9a', '#5aa87a', 3, 40)
    c = '#9a8058'
    for x, y, h in ((96, 178, 84), (132, 146, 100), (178, 134, 110), (222, 150, 96), (256, 188, 78)):
        pine(a, x, y, h, '#2f8560')
        a.form(ribbon([(x, y - 6), (x, y + 14)], [9, 11]), 'bark', 2, ink=1)
    torii(a, 200, 154, .34)
    a.form(tufts('30,392 40,280 82,186 150,146 216,146 268,190 294,270 290,350 272,396', 50, 12, .4, 4, (.1, .8)), c, 26, ink=2, inner=lambda: (fur(a, c, (20, 140, 300, 400), 80, 200, 34, 3.4),
           a.flat('40,250 76,180 150,140 220,140 274,180 304,260 276,226 250,240 224,204 190,214 160,190 128,212 96,200 70,234', 'leaf', .95)))
    for x, y in ((110, 186), (150, 170), (206, 176), (250, 206)):
        flower(a, x, y, 6, a.r.choice(('sakura', 'snow', 'sun')))
    a.form([ellipse(262, 334, 42, 46), ribbon([(262, 334), (274, 364), (240, 386)], [80, 66, 46]), ellipse(232, 390, 36, 17)], tone(c, -.06), 11, ink=1.8, inner=lambda: fur(a, c, (190, 310, 310, 410), 70, 50, 26))
    with a.at(116, 282, 1.3, -5):
        for _ in a.sides():
            antler(a, [(26, -44), (50, -72), (78, -74), (92, -100)], 17, '#f0cc90', [([(52, -72), (46, -98), (60, -116)], .7), ([(70, -74), (84, -62), (104, -66)], .6)])
        mug(a, tone(c, .1), 'bear', ear='round', muzzle='#f0dcb0', shut='down', eye_at=(0, 32, 15, 12), snout=(30, 38, 24), mouth='smile', blush=True, side=-5, marks=lambda: (
            a.flat(both('0,-60 40,-50 70,-20 40,-34 20,-24 0,-32'), 'leaf'), a.flat(ellipse(0, -16, 8), 'sun')))
    for x, t in ((56, -4), (168, 6)):                                          # its chin on its paws
        with a.at(x, 380, 1, t):
            a.form(ellipse(0, 0, 52, 25), tone(c, .04), 9, ink=1.8)
            for i in (-24, -4, 16):
                a.form([(i - 7, 12, True), (i + 7, 12, True), (i - 2, 31, True)], 'bone', 2, ink=1.2)
    bird_head(a, 176, 194, 11, 'azure', L=11, h=9)
    a.motes(40, (0, 90, 300, 400), 'sun')
    grass(a, 'leaf', 60, 22)


@card('c_3009', 'dusk', 14)
def _(a):
    """A weasel with both cheeks full, clutching another dumpling."""
    room(a, '#4a3f7a', '#a8683f', (150, 90, 240, 'sun'), 344)
    c = '#e08a3a'
    a.shadow(150, 398, 200)
    a.form(plume('176,384 244,380 276,320 262,240 236,196', [26, 34, 40, 36, .5], 4, .3, .3, 5), c, 6, ink=1.7, inner=lambda: a.flat(ellipse(240, 206, 42), '#4a2c34'))
    spine, w = [(166, 400), (178, 344), (150, 284), (124, 236), (136, 170)], [98, 100, 74, 60, 52]
    f = along(spine, w)
    for x in (130, 190):
        a.form(ellipse(x, 396, 27, 12), tone(c, -.15), 4, ink=1.5)
    a.form(ribbon(spine, w, 26), c, 13, ink=1.8, inner=lambda: (fur(a, c, (80, 170, 240, 410), 80, 110), a.flat([f(i / 12, -.85) for i in range(13)] + [f(1 - i / 12, .1) for i in range(13)], 'cream', .95)))
    with a.at(132, 156, 1.06, -6):
        for s in (-1, 1):
            a.form(ellipse(s * 31, -33, 13, 14), c, 4, ink=1.6, inner=lambda s=s: a.flat(ellipse(s * 31, -31, 7), 'sakura'))
        a.form([both('0,-46 30,-40 44,-12 40,20 0,40'), ellipse(-36, 16, 34, 29), ellipse(36, 16, 34, 29)], c, 9, ink=1.8, inner=lambda: (fur(a, c, (-70, -50, 70, 10), 20, 50, 16), a.flat(both('0,2 16,-4 44,-8 80,10 70,60 0,60'), 'cream')))
        for s in (-1, 1):
            eye(a, s * 18, -12, 11, 14, 'clay', mirror=s < 0, look=(.3, .6), lid=.05)
            a.flat(ellipse(s * 46, 18, 12, 8), 'rose', .5, blur=3)
        a.flat('-8,3 0,0 8,3 3,11 -3,11', 'ink')
        a.line([(-9, 24), (0, 20), (9, 24)], 3)
    with a.at(92, 288):
        a.form(ellipse(0, 0, 36, 33), 'sakura', 8, ink=1.7, inner=lambda: a.flat(ellipse(-10, -12, 10, 7), 'snow', .8))
        a.form('-37,4! 0,16 37,4! 32,27 0,39 -32,27', 'moss', 4, ink=1.4)
        a.flat([(12, -36, True), (40, -30), (40, 0, True), (30, -6), (24, -16), (16, -22)], '#fff0f4')
    for p in ('140,240 108,252 74,266', '162,276 146,312 118,308'):
        x, y = pts(p)[2][:2]
        a.form([ellipse(*pts(p)[0][:2], 12), ribbon(p, [25, 22, 19]), ellipse(x, y, 12)], tone(c, .08), 4, ink=1.6)
    for x, y, k in ((42, 380, 'leaf'), (74, 390, 'cream'), (258, 392, 'sakura')):
        a.form(ellipse(x, y, 19, 15), k, 4, ink=1.5)


@card('c_3010', 'day', 17)
def _(a):
    """A snack bag, tied up badly: a paw is already inside."""
    meadow(a, '#7fc8e8', '#d8f0d0', '#fff4c8', '#a8d878', '#5fae62', trees=False)
    a.flat('-20,300! 320,270! 320,440! -20,440!', a.grad('#f0668c', '#b03a6a', angle=90), .95)
    for i in range(-4, 12):
        a.flat(bar((i * 40, 440), (i * 40 + 60, 270), 9), '#ffd0dc', .35)
    a.flat(bar((-20, 302), (320, 272), 5), 'cream', .8)
    a.shadow(150, 372, 230)

    def weave():
        for i in range(16):
            a.line([(30 + i * 16, 180), (20 + i * 17, 290), (34 + i * 16, 390)], [1.5] * 3, tone('clay', -.35), .5)
            a.line([(30, 180 + i * 14), (150, 188 + i * 14), (270, 180 + i * 14)], [1.5] * 3, tone('clay', -.35), .35)
        a.flat(star(150, 308, 34, 4, .34), 'leaf', .95)
    for x, y, r, c in ((104, 182, 24, 'sakura'), (146, 160, 27, 'leaf'), (188, 178, 24, 'amber')):
        a.form(ellipse(x, y, r), c, 6, inner=lambda x=x, y=y: a.flat(ellipse(x - 8, y - 8, 6, 4), 'snow', .8))
    with a.at(218, 138, .92, 12):
        mug(a, '#8a6a5a', 'flat', ear='round', mask='#e8d4b8', iris='clay', look=(-.5, .6), snout=(28, 22, 17), marks=lambda: [a.flat(ellipse(s * 34, 4, 30, 18), '#4a3040') for s in (-1, 1)])
    a.form('78,196 110,182 150,194 192,182 222,196 250,270 254,330 222,376 150,386 78,376 46,330 50,270', '#e0a868', 19, inner=weave)
    a.form(ribbon('66,204 150,222 234,204', [15, 17, 15]), 'crimson', 4)
    for p in ('150,222 112,246 104,280', '150,222 190,244 200,276'):
        a.form(ribbon(p, [10, 12, 7]), 'crimson', 3)
    a.form(ellipse(150, 221, 13), 'crimson', 4)
    a.form('40,356 70,344 100,358 92,378 50,380', 'amber', 5)
    a.motes(14, (20, 90, 280, 300))


@card('c_3011', 'night', 19)
def _(a):
    """The kitchen at midnight. It was like this when it came in."""
    room(a, '#2a2058', '#7a4a5a', (150, 330, 240, 'amber'), 356, things=False)
    c, dark = '#a8805a', '#3a2c48'
    a.form(plume('226,372 268,330 258,268 230,236', [34, 56, 46, .5], 4, .3, .3, 5), c, 9, ink=1.7, inner=lambda: [a.line([(205, y), (248, y - 14), (296, y + 6)], [15] * 3, dark) for y in (252, 296, 340)])
    a.form(tufts('88,262 150,240 212,262 236,330 236,440! 64,440! 64,330', 30, 8, .4, 3), c, 17, ink=1.8, inner=lambda: (fur(a, c, (60, 240, 240, 430), 88, 90), a.flat(ellipse(150, 356, 46, 64), '#f4dcb8')))
    with a.at(146, 200, 1.26, -7):

        def mask():
            for s in (-1, 1):
                a.flat([(s * 4, -4), (s * 26, -20), (s * 58, -4), (s * 70, 24), (s * 40, 26), (s * 12, 16)], dark)
            a.flat(both('0,-60 8,-50 10,-16 0,-6'), dark, .8)
            a.flat(both('0,20 50,24 80,40 60,80 0,80'), '#ffd890', .85, blur=5)             # lit by what stands on the table
        mug(a, c, 'dog', '#fff0d8', 'round', 'sakura', 'sun', (0, 28, 13, 15), 6, .12, 'ink', None, (32, 27, 19), 0, mask, 60, (-.7, .2), blush=False, side=-4)
        a.form(ellipse(-46, 32, 25, 23), '#f0d0a0', 6, ink=1.5)                                # the other half is in here
        a.line([(-8, 44), (4, 48), (18, 42)], [1, 3.4, 1], 'ink')
    with a.at(218, 262, 1, 34):
        a.form(ribbon('0,70 0,-10 0,-96', [7, 7, 6]), 'bone', 1.5, ink=1.3)
        for y, k in ((6, 'leaf'), (-38, 'cream')):
            a.form(ellipse(0, y, 25), k, 7, ink=1.7)
        a.form([(-22, -72, True), (-9, -64, True), (0, -73, True), (10, -63, True), (22, -70, True), (20, -56), (0, -52), (-20, -56)], 'sakura', 4, ink=1.6)
    for p, q in (('222,330 262,334 246,306', (244, 300)), ('80,330 44,350 70,376', (76, 378))):
        a.form([ellipse(*pts(p)[0][:2], 21), ribbon(p, [42, 34, 26])], dark, 6, ink=1.6)
        a.form([ellipse(*q, 18, 15)] + [ellipse(q[0] + i * 11, q[1] - 13, 6, 8) for i in (-1, 0, 1)], dark, 4, ink=1.5)
    a.form(ellipse(112, 392, 70, 15, 16), '#e8f0ff', 6, ink=1.7)
    for i, k in enumerate(('sakura', 'cream', 'leaf')):
        a.form(ellipse(88 + i * 24, 380, 13), k, 4, ink=1.4)
    lantern(a, 224, 376, 20, 'amber')


@card('c_3012', 'dusk', 23)
def _(a):
    """A bear so big that it does not fit the frame, holding an empty bowl."""
    wood(a, '#4a2f6a', '#ff9a7a', '#5a3a6a', '#4a2f5a', 'amber', 4, leaves=False)
    fu = '#6a4038'
    a.form(tufts('-30,440! -30,250 20,170 90,130 150,124 210,130 280,170 330,250 330,440!', 50, 12, .4, 4), fu, 28, inner=lambda: fur(a, fu, (-20, 120, 320, 430), 90, 210, 32, 3.4))
    with a.at(150, 196, 1.72):
        mug(a, fu, 'bear', ear='round', muzzle='#d8a880', iris='ember', eye_at=(-12, 29, 10, 11), snout=(24, 42, 30), mouth='roar', brow=5, blush=False, inside='clay')
        a.form('-15,60 -9,58 -8,74 -12,80 -17,74', 'mist', 2, ink=.8)
    with a.at(150, 376, 1.2):
        for s in (-1, 1):
            a.form(ellipse(s * 88, 4, 36, 30), fu, 9, inner=lambda: fur(a, fu, (-130, -30, 130, 40), 90, 60))
        a.form('-80,-20! 80,-20! 66,26 36,44 -36,44 -66,26', 'crimson', 9, inner=lambda: [a.flat(star(x, 12, 11, 4, .34), 'gold') for x in (-44, 0, 44)])
        a.form(ellipse(0, -20, 80, 15, 16), tone('crimson', -.45), 4)
        for s in (-1, 1):
            for x in (62, 76, 90):
                a.form([(s * x - 5, -14, True), (s * x + 5, -14, True), (s * (x - 4), 10, True)], 'cream', 2, ink=1)


@card('c_3013', 'night', 25)
def _(a):
    """Ghosts of animals rise from an old bell."""
    sky(a, '#141a52', '#2f4a9a', '#57b8c8', stars=40)
    land(a, 340, '#2a4a8a', '#1c2a62', 3, 30)
    for x, h in ((20, 60), (60, 44), (236, 52), (282, 70)):
        a.flat(box(x - 13, 346 - h, 26, h + 6, 8), '#3f5a9a')
    magic_circle(a, 150, 342, 112, 'aqua', .28, .2)
    for x, y, s, ear, shape, t in ((150, 148, 1.34, 'long', 'mouse', 0), (62, 208, .95, 'point', 'fox', -16), (240, 216, .95, 'round', 'bear', 14)):
        with a.at(x, y, s, t):
            tail = [(0, 30), (16, 80), (-14, 120), (8, 160)]
            a.flat(ribbon(tail, [104, 76, 40, .5], 18), a.grad((0, '#dffcff', .95), (1, 'aqua', 0), angle=90), .85)
            ears(a, ear, '#bff4f4', '#7fe0e8')
            a.form(both(SHAPES[shape]), '#c8f8f8', 9, ink=1, line='#2f7aa8', shade='#6fc0e8')
            for q in (-1, 1):
                a.flat(ellipse(q * 22, 6, 9, 12), '#1c4a7a')
                a.flat(ellipse(q * 22 - 3, 1, 3), 'snow')
                a.flat(ellipse(q * 38, 24, 9, 5), 'sakura', .7)
            a.flat(ellipse(0, 28, 6, 8), '#1c4a7a')
    a.glow(150, 330, 90, 'aqua', .9)
    with a.at(150, 352, .95):
        a.form(both('0,-62 24,-54 30,-10 46,22 44,30 0,32'), 'gold', 9, inner=lambda: (a.line('-50,10 0,16 50,10', [4] * 3, tone('amber', -.4)), a.flat(star(0, -18, 14, 4, .34), 'cream')))
        ring(a, 0, -68, 9, 5, 'gold')
        a.form(ellipse(0, 36, 10, 8), 'amber', 3)
    a.motes(26, (20, 90, 280, 390), 'aqua')


@card('c_3014', 'day', 27)
def _(a):
    """A crocodile yawns; a small bird cleans its teeth."""
    shore(a, '#3fa8b8', '#a8e8c8', '#fff0b0', '#2f9a8a', 250, (60, 70, 190, 'cream'), 0, '#5a8a4a')
    c = '#5a9a4a'

    def hide(where, n):
        for _ in range(n):
            x, y = a.r.uniform(where[0], where[2]), a.r.uniform(where[1], where[3])
            a.flat(ellipse(x, y, 9, 6), tone(c, a.r.choice((-.3, -.22, .2))), .6)
    for x, y, h in ((246, 214, 26), (274, 226, 30), (296, 244, 30)):            # the ridge of its back
        a.form([(x - 16, y + 14, True), (x + 8, y - h, True), (x + 20, y + 16, True)], tone(c, -.2), 4)
    a.form('196,220! 250,212 330,238! 330,440! 120,440! 150,384 190,340', c, 19, inner=lambda: (hide((200, 220, 320, 420), 46), a.flat('120,440 160,384 230,372 260,440', 'paper', .9)))
    a.form('246,318 222,276! 120,296 18,316 12,332 40,352 120,372 200,376 244,350', c, 12, inner=lambda: (hide((30, 330, 230, 360), 12), a.flat('0,350 60,352 140,360 250,350 250,400 0,400', 'paper')))
    a.flat('236,232! 150,210 40,168! 60,214 96,254 110,298! 190,296 240,288', a.grad('#e8607c', '#a83a6a', angle=70))       # the yawn itself
    a.form('224,300! 170,280 110,286 66,306! 120,314 190,314', 'rose', 6, ink=1.3)
    for i in range(8):
        x = 28 + i * 22
        a.form([(x - 9, 318 - i * 2.6, True), (x + 9, 316 - i * 2.6, True), (x + 1, 292 - i * 2.4, True)], 'snow', 2.5, ink=1.2)
    for i in range(8):
        x, y = 34 + i * 24, 154 + i * 10.6
        a.form([(x - 9, y, True), (x + 10, y + 7, True), (x - 3, y + 29, True)], 'snow', 2.5, ink=1.2)
    up = '258,262! 240,238 150,212 70,184 18,158 8,136 20,118 44,116 62,128 120,140 170,150 190,128 222,122 246,142 256,178 270,220'
    a.form(up, c, 14, inner=lambda: hide((20, 130, 260, 230), 26))
    a.form(ellipse(36, 118, 15, 10), tone(c, .2), 4)
    a.flat(ellipse(30, 118, 4, 3), 'ink')
    a.line([(198, 156), (214, 168), (236, 156)], [1, 7, 1], 'ink')              # eyes shut with the size of it
    a.form(ribbon([(190, 138), (214, 128), (240, 140)], [4, 12, 4]), tone(c, -.2), 3, ink=1)
    a.form([(246, 172, True), (254, 188), (247, 197), (239, 188)], 'sky', 2, ink=1.1)
    with a.at(122, 262, .62):
        bird(a, 'azure', 'cream', (0, -40), 1, 1.1, (54, 130))
        bird_head(a, -40, -98, 34, 'azure', cheek='cream')
    grass(a, 'moss', 40, 34)


@card('c_3015', 'dusk', 29)
def _(a):
    """A crow on a dead branch with a shining bone."""
    sky(a, '#3a1f6a', '#a84a9a', '#ff9a8a', '#ffd8a0', stars=24, sun=(196, 170, 160, 'sun'))
    a.flat(ellipse(196, 172, 84), a.grad('#fff8d8', '#ffd08a', angle=80))
    land(a, 366, '#6a3a86', '#33235f', 3, 26)
    a.form([ribbon('-20,346 110,336 220,350 320,330', [26, 22, 18, 8]), ribbon('200,346 250,310 262,270', [14, 10, 1])], '#4a3066', 5)
    c = '#3a3470'
    wing(a, 186, 236, 116, 52, c, 'violet', 3, 6, 46)
    bird(a, c, '#4f4890', (160, 256), 1.22, 1, (84, 118), '#2c2660', -6, 'gold')
    wing(a, 150, 226, 128, 34, tone(c, .1), 'violet', 3, 7, 44)
    a.form([ribbon('40,196 74,206 108,200', [11, 9, 11]), ellipse(36, 188, 10), ellipse(34, 203, 10), ellipse(112, 192, 10), ellipse(114, 207, 10)], 'bone', 4)
    a.glow(74, 200, 60, 'aqua', .6)
    bird_head(a, 118, 176, 42, c, 'sun', 56, 26, 'coal', 10, 6, angry=1, turn=-10)
    a.form(plume('130,146 160,128 186,140', [20, 18, .5], 3, .5, .2, 4), c, 4)
    a.motes(24, (10, 120, 290, 400), 'aqua')


@card('c_3016', 'fire', 33)
def _(a):
    """Donburi the bottomless sits in its own bowl. All mouth, and a whirl of light goes down."""
    sky(a, '#2a1c6a', '#8a3aa8', '#ff7a9a', '#ffd08a', stars=40)
    rays(a, 150, 230, 420, 18, 'sun', .45, (0, 360))
    c = '#8a5ae0'
    a.shadow(150, 404, 210)
    for s in (-1, 1):
        a.form(plume([(150 + s * 56, 104), (150 + s * 82, 70), (150 + s * 116, 60)], [36, 27, .5], 3, .4, .2, 4), c, 6, ink=1.7)
    a.form('34,330! 32,230 54,150 96,98 150,82 204,98 246,150 268,230 266,330!', c, 24, ink=1.9, inner=lambda: [a.flat(ellipse(x, y, r, r * .8), tone(c, .35), .5) for x, y, r in ((66, 180, 11), (100, 118, 8), (228, 170, 12), (202, 122, 7), (150, 98, 9))])
    eyes(a, 150, 146, 44, 18, 20, 'sun', 8, look=(0, .5))
    a.form(ellipse(150, 240, 96, 72, 18), 'amber', 9, ink=2)
    mouth = ellipse(150, 240, 84, 61, 18)
    a.flat(mouth, a.grad('#2a1048', '#5a1f6a', '#b03a7a', radial=True))
    with a.clip(mouth):
        for k in range(5):
            p = [(150 + (84 - i * 6.4) * math.cos(k * 1.257 + i * .36), 240 + (62 - i * 4.8) * math.sin(k * 1.257 + i * .36)) for i in range(12)]
            a.flat(ribbon(p, [11, 9, 5, .5], 30), ('sun', 'aqua', 'rose', 'lime', 'cream')[k], .75)
        a.glow(150, 243, 42, 'cream', .9)
    for i in range(12):
        t = i * math.pi / 6 + .26
        u, v = math.cos(t), math.sin(t)
        x, y = 150 + 84 * u, 240 + 61 * v
        a.form([(x - v * 11, y + u * 11, True), (x + v * 11, y - u * 11, True), (x - u * 22, y - v * 22, True)], 'snow', 2.5, ink=1.2)
    a.form('112,384! 188,384! 196,406! 104,406!', '#e8f0ff', 5, ink=1.8)
    a.form('18,300! 150,322 282,300! 268,346 226,384 150,394 74,384 32,346', '#f4f6ff', 15, ink=2, inner=lambda: (waves(a, (20, 330, 290, 400), 15, '#3a6ad0', .9), a.line('14,312 150,334 286,312', [6] * 3, '#3a6ad0')))
    for i, x in enumerate((266, 284)):                                         # chopsticks, for manners
        a.form(ribbon([(236 + i * 8, 322), (x, 150)], [8, 10]), 'crimson', 2.5, ink=1.4)
    for s in (-1, 1):
        a.form([ellipse(150 + s * 100, 304, 26, 20)] + [ellipse(150 + s * 100 + i * 14, 316, 8, 11) for i in (-1, 0, 1)], tone(c, .1), 6, ink=1.8)
    embers(a, 40, c='sun')


@card('c_3017', 'leaf', 35)
def _(a):
    """A tortoise with a small garden, one slow step after another."""
    meadow(a, '#4ab0c8', '#b8e8c0', '#fff2b8', '#a8cf6a', '#5a9a52', trees=False)
    a.shadow(150, 384, 280)
    c = '#d8b868'
    for x, far in ((92, 1), (232, 1), (66, 0), (210, 0)):
        a.form([(x - 20, 320), (x + 22, 320), (x + 22, 372), (x + 16, 386), (x - 26, 386), (x - 24, 364)], tone(c, -.25) if far else c, 8, inner=lambda x=x: [a.flat(ellipse(x + i, 350 + j, 6, 5), tone(c, -.4), .6) for i in (-10, 6) for j in (-10, 6, 20)])
    dome = '52,330 58,262 100,196 166,170 232,192 272,256 284,326 170,348'

    def plates():
        for x, y, r in ((168, 224, 40), (104, 262, 34), (232, 262, 34), (168, 306, 36), (70, 316, 26), (266, 314, 26)):
            a.flat([(x + r * math.cos(i * 1.047), y + r * .84 * math.sin(i * 1.047), True) for i in range(6)], tone('moss', .25), .9)
            a.flat([(x + r * .66 * math.cos(i * 1.047), y + r * .55 * math.sin(i * 1.047), True) for i in range(6)], tone('moss', -.15), .9)
    foliage(a, 150, 172, 46, 26, 'leaf', 80, 9, 4)
    stone_lamp(a, 206, 186, .9)
    a.form(dome, 'moss', 19, inner=plates)
    a.form(ribbon('40,330 170,352 294,324', [20, 24, 20]), c, 6)
    for x, y, k in ((96, 206, 'sakura'), (120, 188, 'snow'), (240, 206, 'sun')):
        flower(a, x, y, 7, k)
    a.form(ribbon('104,312 72,290 58,254', [60, 54, 60]), c, 8, inner=lambda: [a.line([(30, y), (70, y + 8), (110, y)], [1.5] * 3, tone(c, -.4), .6) for y in (282, 296, 310)])
    with a.at(66, 230, .92):
        mug(a, c, 'dog', muzzle=None, nose=None, mouth=None, iris='moss', eye_at=(-4, 27, 13, 15), lid=.25, fuzz=0, blush=True)
        a.line([(-34, 28), (0, 40), (34, 28)], [1, 3, 1])
        for s in (-1, 1):
            a.flat(ellipse(s * 5, 14, 2.2), 'ink')
    grass(a, 'leaf', 60, 28)


@card('c_3018', 'day', 37)
def _(a):
    """A hen that all but flies: feathers everywhere."""
    sky(a, '#ff9a5c', '#ffcf7a', '#fff4c8', sun=(150, 210, 220, 'cream'))
    rays(a, 150, 220, 400, 16, 'snow', .5, (0, 360))
    land(a, 372, '#c8cf6a', '#7aa052', 2, 14)
    for x in range(-10, 320, 52):
        a.flat(box(x, 318, 11, 90, 3), '#b8754a')
    a.flat(bar((-20, 340), (320, 336), 10), '#c98553')
    wing(a, 196, 214, 136, -50, '#f4ead8', 'amber', 3, 7, 76)
    bird(a, '#fff4e4', '#ffffff', (158, 252), 1.3, 1.1, (80, 80), 'crimson', 8, 'amber', stretch=-8)
    wing(a, 146, 214, 140, -128, '#fff4e4', 'amber', 3, 7, 76)
    for x, y, r in ((84, 116, 15), (102, 106, 17), (122, 112, 14)):
        a.form(ellipse(x, y, r * .8, r), 'crimson', 4)
    bird_head(a, 102, 156, 42, '#fff4e4', L=34, h=28, gap=15, turn=6, big=.24)
    a.form(ellipse(78, 196, 9, 15), 'crimson', 4)
    a.flat(ellipse(112, 172, 11, 7), 'rose', .5, blur=3)
    for _ in range(11):
        feather(a, a.r.uniform(20, 280), a.r.uniform(110, 380), a.r.uniform(0, 360), a.r.uniform(20, 32), 11, '#fff4e4', None, .2)


@card('c_3019', 'snow', 39)
def _(a):
    """A goat trots along a ledge no wider than a hand."""
    peaks(a, '#4a8fe0', '#a8dcf4', '#fff4dc', '#8fa8d8', '#7f9ac8', 420, (60, 60, 170, 'cream'))
    a.form('-20,330! 60,322 130,336 210,330 262,338! 280,440! -20,440!', '#8a90b8', 13, inner=lambda: (a.hatch(50, (-20, 330, 290, 430), 70, 40, 3, [tone('steel', .3), tone('steel', -.4)], .45), a.flat('-20,320 262,326 262,346 130,350 -20,344', 'leaf')))
    c = '#f6efe2'
    stand(a, c, None, '#8a7a8a', '80,-24 104,-38 112,-24', (16, 14, 4), .96, .84, (172, 238), 7, None, 1.4, (-74, -64))
    with a.at(86, 164, 1.12, -3):
        for _ in a.sides():
            horn(a, '18,-44 40,-84 76,-92 98,-66', 19, '#c8a878')
        mug(a, c, 'long', ear='side', mask='#ffffff', iris='azure', eye_at=(-4, 26, 12, 15), snout=(52, 24, 20), mouth='smile', slit=False)
        a.form(plume('0,78 -2,100 6,122', [26, 18, .5], 3, .4, .2, 3), c, 4)
    a.form(ribbon('76,230 104,246 128,236', [10, 12, 10]), 'leaf', 3)
    a.form(ellipse(100, 250, 10), 'gold', 3)
    snowfall(a, 20)


@card('c_3020', 'leaf', 41)
def _(a):
    """A nesting box with someone at home."""
    sky(a, '#4fb0a0', '#c8ecb0', '#fff6c8', sun=(60, 70, 200, 'cream'))
    rays(a, 30, 10, 460)
    foliage(a, 270, 110, 90, 120, 'leaf', 190, 13, 5)
    trunk(a, '250,460 238,300 252,140 236,-40', [84, 66, 62, 80])
    with a.at(138, 228, 1.26):
        a.form(box(-58, -54, 116, 130, 5), '#c98553', 13, inner=lambda: [(a.flat(bar((-70, y), (70, y + 2), 2.2), tone('clay', -.45), .8), a.hatch(10, (-58, y, 58, y + 26), 0, 40, 2, [tone('clay', .3), tone('clay', -.3)], .5)) for y in (-28, -2, 24, 50)])
        a.flat(ellipse(0, 4, 42, 42, 16), tone('bark', -.5))
        with a.clip(ellipse(0, 4, 39, 39, 16)):
            with a.at(0, 16, .66):
                mug(a, 'cream', 'dog', ear='flop', iris='teal', mask='snow')
        ring(a, 0, 4, 41, 5, tone('clay', .3))
        a.form('-82,-46! 0,-112! 82,-46! 70,-34! 0,-88! -70,-34!', 'moss', 6, inner=lambda: a.hatch(40, (-80, -110, 80, -30), 40, 20, 3, [tone('leaf', .2), tone('moss', -.2)], .6))
        a.form(ribbon('-16,68 0,66 34,70', [9, 9, 9]), 'bark', 3)
        a.flat(star(0, -74, 12, 4, .34), 'gold')
    for x, y, k in ((60, 330, .8), (94, 372, 1)):
        flower(a, x, y, 9 * k, 'sakura')
    a.motes(22, (10, 90, 290, 390), 'lime')
    grass(a, 'leaf', 60, 60, 415)


@card('c_3021', 'day', 43)
def _(a):
    """A call, and the mountain gives the caller back."""
    sky(a, '#2f8ae0', '#8fdcf0', '#fff4d0', sun=(150, 110, 200, 'cream'))
    for s in (-1, 1):
        x = 150 + s * 112
        p = [(x - 120, 360, True), (x - 46, 210), (x, 96, True), (x + 52, 216), (x + 120, 360, True)]
        a.flat(p, a.grad('#7fb8e0', '#5f9ac0', angle=90))
        a.flat([(x, 96, True), (x - 24, 150), (x - 8, 142, True), (x + 4, 162), (x + 14, 144, True), (x + 26, 152)], 'snow')
    land(a, 352, '#8fcf7a', '#4f9a62', 2, 8)
    for x, m, c, o in ((44, False, 'clay', 1), (256, True, 'aqua', 1)):
        a.glow(x, 320, 60, 'cream' if not m else 'aqua', .6)
        with a.at(x, 326, .74, 0, m):
            sit(a, c if not m else '#8fe8ec', 'cream' if not m else '#dffcff', at=(0, -20))
            with a.at(4, -78, 1, 8):
                mug(a, c if not m else '#8fe8ec', 'fox', ear='point', mask='cream' if not m else '#dffcff', mouth='open', shut='happy')
    for r in (56, 76, 96):
        for s in (-1, 1):
            p = [(150 + s * (-96 + r * math.cos(t)), 262 + r * math.sin(t)) for t in [-.5 + i * .1 for i in range(11)]]
            a.flat(ribbon(p, [.6, 10 - r * .05, .6]), 'snow' if s > 0 else 'sun')
    grass(a, 'leaf', 40, 26)


@card('c_3022', 'leaf', 47)
def _(a):
    """The whole forest gets up and comes along."""
    sky(a, '#123a5a', '#1f8a7a', '#a8e06a', '#fff2a0', stars=30)
    a.glow(150, 180, 240, 'sun', .9)
    rays(a, 150, 180, 460, 22, 'cream', .5, (0, 360))
    a.raw('<path d="%s" fill="none" stroke="#fff6c0" stroke-width="7" opacity=".85"/>' % a.d(ellipse(150, 182, 116, n=20)))
    for x, s, c in ((36, .62, '#2f8560'), (264, .66, '#2f7a6a'), (94, .72, '#3f9a5a'), (212, .74, '#4aa852')):
        with a.at(x, 322, s):
            a.form([ribbon('-22,30 -30,70 -52,84', [24, 20, 14]), ribbon('22,30 34,66 22,90', [24, 20, 14]), ribbon('0,50 0,0 0,-60', [70, 58, 44])], 'bark', 8)
            foliage(a, 0, -118, 92, 74, c, 130, 15, int(x))
            for q in (-1, 1):
                a.glow(q * 15, -14, 20, 'sun', .8)
                a.flat(ellipse(q * 15, -14, 8, 11), 'cream')
    with a.at(150, 262, 1.12):
        a.form([ribbon('-34,60 -50,110 -86,134', [42, 36, 24]), ribbon('34,60 60,104 52,140', [42, 36, 24]), ribbon('0,90 0,10 0,-70', [124, 104, 84])], 'bark', 13,
               inner=lambda: a.hatch(70, (-70, -60, 70, 140), 90, 44, 3, [tone('bark', .3), tone('bark', -.4)], .5))
        for s in (-1, 1):
            a.form([ribbon([(s * 48, 0), (s * 96, -14), (s * 120, -62)], [34, 28, 16]), ribbon([(s * 100, -20), (s * 130, -20), (s * 146, -34)], [14, 10, 2])], 'bark', 6)
        foliage(a, 0, -122, 128, 72, 'leaf', 240, 17, 3)
        for s in (-1, 1):
            a.glow(s * 26, -14, 40, 'sun', .9)
            a.flat([(s * 10, -14, True), (s * 26, -32), (s * 46, -24, True), (s * 36, 0), (s * 20, 2)], a.grad('snow', 'sun', angle=90))
        a.flat('-30,30! 0,22 30,30! 18,58 -18,58', '#ffb84a')
        a.flat('-20,34! 0,30 20,34! 10,50 -10,50', 'cream')
    for _ in range(26):
        flower(a, a.r.uniform(40, 260), a.r.uniform(80, 150), 5, a.r.choice(('sakura', 'snow', 'sun')))
    a.motes(50, (0, 60, 300, 400), 'lime')


@card('tk_3003', 'day', 51)
def _(a):
    """A puppy, much too small for its ears."""
    sky(a, '#8fd8f0', '#e0f4d8', '#fff4c0', sun=(220, 80, 180, 'cream'))
    land(a, 346, '#b8e07a', '#6ab85a', 2, 12)
    a.shadow(150, 376, 120)
    a.form(ribbon('182,330 214,312 222,280', [20, 17, 8]), 'cream', 5)
    a.form([(x * .8 + 150, y * .62 + 320, k) for x, y, k in both('0,-40 50,-26 66,30 60,80 0,90')], 'cream', 9)
    for x in (124, 176):
        a.form(ellipse(x, 372, 17, 12), 'cream', 4)
    with a.at(150, 244, 1.22, -10):
        for _ in a.sides():
            a.form('20,-46 66,-70 92,-20 88,40 66,58 50,20 44,-10', 'clay', 7, inner=lambda: fur(a, 'clay', (10, -70, 100, 60), 80, 40))
        mug(a, 'cream', 'dog', muzzle='snow', iris='azure', eye_at=(4, 26, 16, 19), snout=(34, 24, 16), mouth='open', marks=lambda: a.flat(ellipse(30, -6, 28, 32), 'clay', .9))
    for x, y, t in ((52, 372, 20), (84, 392, -10), (60, 404, 10)):
        a.flat(ellipse(x, y, 5, 4), tone('leaf', -.3), .6)
    grass(a, 'leaf', 40, 20)
