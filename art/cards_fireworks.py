"""Cards of the firework maker: shells, fuses and the people who run. Rose against the night leads."""
from birds import *
from folk import *
from gear import *
from scenes import *


def paper_shell(a, x, y, r, c='rose', band='cream', motif=None, fuse=True, turn=0, lit=False):
    """A firework shell: a ball of glued strips, a band with its motif, a fuse on top."""
    with a.at(x, y, r / 60, turn):
        if fuse:
            a.form(ribbon('0,-54 6,-80 -4,-98', [9, 7, 6]), 'paper', 2)
        if lit:
            a.sparkle(-5, -104, 30, 'sun')

        def strips():
            for i in range(-4, 5):
                a.line([(i * 5, -64), (i * 15.5, 0), (i * 5, 64)], [.8, 2.4, .8], tone(c, -.4), .7)
            if band:
                a.flat(ribbon('-70,2 0,20 70,2', [34, 36, 34]), band)
                a.flat(ribbon('-70,-17 0,1 70,-17', [2.4, 2.4, 2.4]), 'gold')
                a.flat(ribbon('-70,21 0,39 70,21', [2.4, 2.4, 2.4]), 'gold')
            (motif or (lambda: a.flat(star(0, 19, 16, 4, .36), 'crimson')))()
            a.flat(ellipse(-24, -30, 14, 9), 'snow', .6, blur=2)
        a.form(ellipse(0, 0, 60, n=16), c, 13, ink=2, inner=strips)


def petals(a, x, y, r, n, c, w=.34, core='sun'):
    for k in (1, .66):
        for i in range(n):
            t = (i + (k < 1) * .5) * 2 * math.pi / n
            a.flat(ribbon([(x, y), (x + r * k * .6 * math.cos(t), y + r * k * .6 * math.sin(t)), (x + r * k * math.cos(t), y + r * k * math.sin(t))], [r * w * .3, r * w, r * w * .4], 8), tone(c, .1 if k == 1 else .4))
    a.flat(ellipse(x, y, r * .2), core)


@card('c_4001', 'night', 3)
def _(a):
    """A small shell with a chrysanthemum, and what it will become."""
    festival(a, bursts=((150, 120, 92, 'sun'),))
    a.shadow(150, 384, 170)
    a.form('70,352! 230,352! 214,388! 86,388!', 'bark', 6)
    paper_shell(a, 150, 286, 84, '#e0507a', 'cream', lambda: petals(a, 0, 18, 25, 12, 'gold', .2, 'crimson'))
    a.motes(20, (20, 90, 280, 390), 'sun')


@card('c_4002', 'fire', 5)
def _(a):
    """The fuse: a line with a bright end and no patience."""
    sky(a, '#2a1c58', '#5a2f7a', '#a84a7a')
    for i in range(7):
        a.flat(bar((-20, 60 * i + 10), (320, 60 * i + 4), 2.4), '#3a2468', .7)
    a.glow(88, 176, 190, 'amber', .95)
    p = [(330, 400), (220, 392), (90, 372), (60, 318), (140, 290), (236, 292), (262, 240), (190, 216), (130, 212), (88, 178)]
    f = along(p, [15, 15])
    a.form(ribbon(p, [15, 15], 70), '#f0dcc0', 4, inner=lambda: [a.line([f(i / 70, -1), f(i / 70 + .005), f(i / 70 + .012, 1)], [1.6, 2.2, 1.6], '#b07a5a', .9) for i in range(70)])
    impact(a, 86, 172, 56, 'sun', 11)
    flame(a, 84, 190, 70, 'ember', -4)
    sparks(a, 86, 172, 90, (-3.14, 3.14), (44, 150), L=(8, 26), w=4)
    for x, y in ((252, 386), (226, 372)):
        bomb(a, x, y - 4, 24, '#3a3260', None, False)
    embers(a, 26)


@card('c_4003', 'dusk', 7)
def _(a):
    """A beetle rolls a shell uphill and asks no questions."""
    sky(a, '#4a2f8a', '#c85a9a', '#ffb08a', '#ffe0a8', stars=20)
    a.flat('-20,400 100,380 220,328 320,270! 320,440! -20,440!', a.grad('#7a4a8a', '#3a2460', angle=70))
    paper_shell(a, 222, 186, 72, 'azure', 'cream', lambda: petals(a, 0, 18, 22, 8, 'rose', .3), turn=34)
    dark, c = '#3a2450', '#5a4ac8'
    for p in ('70,330 30,340 18,384', '96,356 78,376 72,404', '150,340 176,360 170,386'):
        a.form(ribbon(p, [17, 14, 8]), dark, 4)
    with a.at(106, 262, 1, 20):
        a.form('0,-70! 58,-58 84,0 74,66 0,100 -74,66 -84,0 -58,-58', c, 17, ink=2, inner=lambda: (a.flat('-70,-30 -40,-60 -16,-60 -34,20 -62,40', 'aqua', .45), a.line([(0, -60), (3, 20), (0, 100)], [2, 4, 2], '#241650')))
        a.form('-62,-34! 0,-52 62,-34! 50,-6 0,6 -50,-6', 'crimson', 6, ink=1.6)
    for p in ('134,232 176,238 192,214', '74,218 66,178 128,132 158,140'):      # both arms against it
        a.form(ribbon(p, [19, 16, 12, 11], 18), dark, 4)
    with a.at(110, 194, 1.12, 12):
        a.form([ribbon('0,-30 -2,-66 10,-92', [20, 15, 14]), ribbon('8,-84 -14,-104 -18,-122', [14, 12, 4]), ribbon('8,-84 30,-98 38,-116', [14, 12, 4])], '#8a7cf0', 4, ink=1.8)
        a.form(ellipse(0, 0, 55, 44, 14), '#6a5ad8', 11, ink=2, inner=lambda: a.flat(ellipse(0, 30, 40, 18), '#8f84f0', .7))
        eyes(a, 0, -4, 23, 15, 18, 'sun', 6, look=(.5, -.3))
        for s in (-1, 1):
            a.form(ribbon([(s * 9, -22), (s * 24, -28), (s * 42, -26)], [3, 9, 3]), dark, 2, ink=.8)
            a.flat(ellipse(s * 40, 15, 8, 5), 'rose', .6)
        a.line([(-13, 22), (0, 26), (14, 20)], [1, 4, 1], 'ink')
    for x, y in ((34, 180), (28, 214)):
        a.form([(x, y - 9, True), (x + 5, y + 3), (x, y + 8), (x - 5, y + 3)], 'sky', 1.5, ink=1)
    grass(a, 'violet', 50, 24, 412)


@card('c_4004', 'night', 9)
def _(a):
    """A great peony shell; two ropes hold it down."""
    festival(a, '#2a1458', '#a83a8a', '#ffb0a0', '#3a1f58')
    a.glow(150, 226, 200, 'sakura', .8)
    paper_shell(a, 150, 232, 142, 'crimson', None, lambda: (petals(a, 0, 0, 50, 9, 'rose', .5, 'sun'), [petals(a, x, y, 15, 7, 'sakura', .5) for x, y in ((-40, -32), (40, -32), (-42, 34), (42, 34))]), lit=False)
    for s in (-1, 1):
        rope(a, [(150 - s * 150, 130), (150 - s * 20, 264), (150 + s * 120, 400)], 15)
    shide(a, 138, 270, 50)
    a.motes(24, (10, 90, 290, 400), 'sakura')


@card('c_4005', 'fire', 11)
def _(a):
    """A mouse that lives in the powder store; its tail is already lit."""
    room(a, '#4a2f5a', '#8a4a4a', (240, 130, 200, 'amber'), 350, things=False)
    for x, y, s in ((50, 330, .9), (252, 334, 1)):
        with a.at(x, y, s):
            a.form('-46,-60 46,-60 54,0 44,50 -44,50 -54,0', 'clay', 13, inner=lambda: ([a.line([(-60, q), (0, q + 5), (60, q)], [7] * 3, 'iron') for q in (-42, 30)], a.flat(star(0, -4, 20, 4, .36), 'crimson')))
            a.form(ellipse(0, -60, 46, 12), '#2a2440', 4)
    c = '#6a6480'
    a.form(ribbon('176,350 230,330 246,270 222,210', [11, 8, 6, 4], 30), 'sakura', 2.5)
    impact(a, 222, 200, 26, 'sun', 9)
    sparks(a, 222, 200, 40, (-3.1, 3.1), (22, 60))
    a.form([(x * .8 + 146, y * .86 + 326, k) for x, y, k in both('0,-60 46,-46 62,10 54,66 0,78')], c, 12, inner=lambda: (fur(a, c, (90, 260, 210, 400), 90, 70), a.flat(ellipse(146, 340, 30, 40), tone(c, .5))))
    for x in (116, 176):
        a.form(ellipse(x, 388, 20, 10), 'sakura', 4)
    with a.at(140, 228, 1.26, -4):
        mug(a, c, 'mouse', ear='big', nose='rose', iris='ember', eye_at=(0, 22, 12, 14), snout=(28, 19, 15), mouth='fang', brow=4, marks=lambda: a.flat(ellipse(-30, 16, 16, 12), '#2a2440', .6, blur=3))
        goggles(a, 'sun')
    embers(a, 18)


def tube(a, x, y, w, h, c='leaf', turn=0, band='gold', open_=True):
    """Launching tube; x, y is the middle of its mouth."""
    with a.at(x, y, 1, turn):
        a.form([(-w / 2, 0, True), (w / 2, 0, True), (w / 2, h, True), (0, h + w * .14), (-w / 2, h, True)], c, w * .2, ink=1.8,
               inner=lambda: [a.line([(-w, q), (0, q + w * .13), (w, q)], [w * .12] * 3, band) for q in (w * .16, h * .5, h - w * .1)])
        a.form(ellipse(0, 0, w / 2, w * .14, 14), tone(c, .2), 3)
        if open_:
            a.flat(ellipse(0, 0, w * .4, w * .09, 14), '#1c1230')


@card('c_4006', 'night', 13)
def _(a):
    """Five tubes, five answers."""
    festival(a, '#141650', '#3a2f9a', '#d0609a', '#201a50', string=False, bursts=((60, 96, 56, 'aqua'), (236, 84, 62, 'rose'), (150, 130, 50, 'sun')))
    for x, t, c, q in ((58, -17, 'rose', 'rose'), (242, 17, 'aqua', 'aqua'), (104, -8, 'amber', 'sun'), (196, 8, 'violet', 'violet'), (150, 0, 'crimson', 'cream')):
        u, v = math.sin(math.radians(t)), -math.cos(math.radians(t))
        y = 266 if x != 150 else 252
        a.flat(ribbon([(x, y), (x + u * 60, y + v * 60), (x + u * 130, y + v * 130)], [20, 11, 1]), a.grad('cream', q, angle=90), .9)
        a.sparkle(x + u * 130, y + v * 130, 17, q)
        tube(a, x, y, 50, 150, c, t)
        a.glow(x, y, 40, 'sun', .8)
    a.form('20,366! 280,366! 290,404! 10,404!', 'bark', 7)
    rope(a, '20,350 150,366 280,350', 14)
    embers(a, 30, c='sun')


@card('c_4007', 'fire', 15)
def _(a):
    """The courier's message is the flame itself."""
    sky(a, '#3a1f6a', '#c0407a', '#ff8a5a', '#ffd88a')
    for i in range(16):
        y = 100 + i * 20 + a.r.uniform(-6, 6)
        a.line([(a.r.uniform(130, 200), y), (260, y + 3), (330, y + 4)], [.4, 4, 4], a.r.choice(('cream', 'sun', 'sakura')), .5)
    land(a, 376, '#7a2f5a', '#3a1840', 3, 14)
    look = dict(hair='spiky', hair_c='ember')

    def torch():
        a.form(ribbon('0,50 0,0 0,-34', [12, 11, 14]), 'bark', 2.5)
        flame(a, 0, -28, 112, 'ember', -20)

    def turned(a, x, y, *_):                                                   # the back of the hand that swings behind
        with a.stiff(x, y), a.at(x, y, 1, -24, True):
            hold(a, 0, 0, 0, 1.1)
    with in_card(a, 164, 184, .98, 9, True):
        hair_back(a, turn=2, **look)
        for p in ('150,236 122,214 96,230 66,206', '154,250 122,248 100,266 70,256'):
            a.form(ribbon(p, [17, 19, 15, 1], 24), 'cream', 3)
        arm(a, (148, 262), (88, 300), (76, 372), 0, '#3a4ab8', 'rose', None, .94, hand=turned)
        kimono(a, '#3a4ab8', 'rose', 'cream', 'rose')
        a.form(ribbon('146,248 196,272 246,246', [17, 20, 17]), 'cream', 4)
        arm(a, (248, 260), (312, 306), (312, 226), 0, '#3a4ab8', 'rose', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, 8, 1.14, torch))
        head(a, turn=2, iris='amber', mouth='shout', lift=-3, hat=lambda a: brow_cloth(a), **look)
    embers(a, 40)


@card('c_4008', 'dusk', 17)
def _(a):
    """Yoake, three feet across. A dawn is painted on it, for comparison."""
    sky(a, '#1c1658', '#6a2f9a', '#ff7a8a', '#ffd89a', stars=50)
    for i in range(18):
        a.flat(star(150, 214, 190 - i, 18, .86, .1), ('#ff9a8a', '#ffb88a')[i % 2], .03)
    a.glow(150, 214, 220, 'sun', .9)
    a.raw('<path d="%s" fill="none" stroke="#ffe9a0" stroke-width="5" opacity=".8"/>' % a.d(ellipse(150, 214, 146, n=24)))

    def dawn():
        a.flat('-70,-70! 70,-70! 70,70! -70,70!', a.grad('#2a2a8a', '#8a4ac0', '#ff7a8a', '#ffd080', angle=90))
        beams(a, 0, 22, 90, [math.pi + i * math.pi / 8 for i in range(9)], .08, 'cream', .4)
        a.flat(ellipse(0, 22, 19), '#fff6c8')
        a.flat('-70,24 -34,16 0,26 30,17 70,26 70,70 -70,70', '#3a2f8a')
        a.flat('-70,38 -20,34 20,42 70,36 70,70 -70,70', '#241c62')
        for x, y in ((-36, -34), (-16, -44), (20, -40), (40, -26), (2, -30)):
            a.flat(star(x, y, 4, 4, .3), 'cream')
        for i in range(-4, 5):
            a.line([(i * 5, -64), (i * 15.5, 0), (i * 5, 64)], [.5, 1.2, .5], 'cream', .35)
    paper_shell(a, 150, 216, 122, 'violet', None, dawn, lit=True)
    for s in (-1, 1):
        a.form(ribbon([(150 + s * 30, 396), (150 + s * 90, 366), (150 + s * 128, 300)], [26, 24, 15]), 'bark', 6)
        a.form(ellipse(150 + s * 129, 292, 13), 'gold', 4)
    rope(a, '40,350 150,376 260,350', 17)
    for x in (92, 150, 208):
        shide(a, x, 360, 40)
    for x in (30, 52, 254, 276):
        a.flat([ellipse(x, 386, 7), [(x - 10, 420, True), (x - 8, 396), (x + 8, 396), (x + 10, 420, True)]], '#1c1248')
    embers(a, 40, c='sun')


@card('c_4009', 'fire', 19)
def _(a):
    """It spins, it hisses, it goes where it likes."""
    sky(a, '#241650', '#4a2468', '#7a3a70')
    a.flat(ellipse(150, 250, 210, 150), a.grad((0, 'amber', .7), (1, 'amber', 0), radial=True))
    for k in range(4):
        p = []
        for i in range(26):
            t, r = k * math.pi / 2 + i * .24, 34 + i * 6.4
            p.append((150 + r * math.cos(t), 246 + r * .82 * math.sin(t)))
        a.flat(ribbon(p, [20, 26, 16, 7, .5], 60), ('ember', 'amber', 'rose', 'sun')[k], .85)
        a.flat(ribbon(p, [7, 9, 5, 2, .3], 60), 'cream', .9)
        for i in range(30):
            t, r = k * math.pi / 2 + a.r.uniform(1, 6.2), a.r.uniform(70, 190)
            a.flat(star(150 + r * math.cos(t), 246 + r * .82 * math.sin(t), a.r.uniform(2, 6), 4, .35), a.r.choice(('sun', 'cream', 'amber')))
    a.form(ellipse(150, 246, 46, 40, 16), 'crimson', 9, ink=2, inner=lambda: ring(a, 150, 246, 30, 7, 'cream', 1, .86))
    a.flat(ellipse(150, 246, 15, 13), 'ink')
    for s in (-1, 1):
        a.form(ellipse(150 + s * 32, 212, 15), 'crimson', 4)
        a.flat(ellipse(150 + s * 14, 240, 4.6, 6), 'cream')
    embers(a, 20)


@card('c_4010', 'fire', 21)
def _(a):
    """A sparrow that shakes off embers like water."""
    sky(a, '#6a2448', '#e0603a', '#ffb45a', '#fff0b0')
    a.form(ribbon('-20,356 140,346 320,366', [17, 15, 18]), '#5a2f3a', 5)
    wing(a, 196, 240, 156, -52, 'ember', 'sun', 3, 7, 70, .24)
    bird(a, '#b8603a', '#ffe8c8', (156, 262), 1.3, 1.14, (74, 114), '#7a3a34', 4, 'clay', stretch=-22)
    wing(a, 178, 246, 132, -74, 'amber', 'sun', 3, 7, 84, .26)
    bird_head(a, 104, 172, 50, '#b8603a', L=24, h=24, beak_c='coal', cheek='#ffe8c8', gap=8, big=.26)
    a.flat(ellipse(112, 192, 11, 8), '#5a2f3a')
    for x, y, h in ((60, 130, 40), (246, 150, 46), (206, 104, 30)):
        flame(a, x, y, h, 'ember', 4)
    sparks(a, 160, 240, 60, (-3.1, 3.1), (100, 170), L=(5, 14))
    embers(a, 40)


@card('c_4011', 'night', 23)
def _(a):
    """A sparkler, held very still."""
    sky(a, '#0f1244', '#241f6a', '#4a2f7a')
    a.glow(134, 262, 170, 'amber', .95)
    for i in range(34):
        t, r = i * .185, a.r.uniform(50, 112)
        x, y = 134 + r * math.cos(t), 262 + r * math.sin(t)
        m = (134 + r * .55 * math.cos(t + .12), 262 + r * .55 * math.sin(t + .12))
        a.flat(ribbon([(134 + 16 * math.cos(t), 262 + 16 * math.sin(t)), m, (x, y)], [2.6, 2, .4]), 'sun')
        for k in range(4):
            q = t + (k - 1.5) * .6
            a.flat(bar((x, y), (x + 15 * math.cos(q), y + 15 * math.sin(q)), 1.5), 'cream', .95)
        a.flat(ellipse(x, y, 2.2), 'snow')
    a.form(ribbon('232,60 190,140 136,250', [9, 6, 4], 24), 'rose', 2, inner=lambda: [a.flat(bar((120 + i * 14, 60), (150 + i * 14, 260), 3), 'cream', .7) for i in range(9)])
    a.flat(ellipse(134, 262, 21), a.grad((0, '#ffffff'), (.5, 'sun'), (1, 'ember'), radial=True))
    with a.at(238, 76, 1.5, 150):
        fist(a, 0, 0, 0, None)
    a.form('256,20! 320,10! 320,110! 268,96!', 'azure', 7, inner=lambda: waves(a, (250, 10, 320, 110), 11, 'mist', .5))
    a.flat('-20,384! 320,384! 320,440! -20,440!', '#1c1a52')
    a.flat(ellipse(134, 396, 60, 10), 'amber', .5)


@card('c_4012', 'night', 25)
def _(a):
    """The willow: gold that takes its time to fall."""
    sky(a, '#0c1240', '#1f2a6a', '#4a4a9a', stars=40)
    a.glow(150, 130, 190, 'gold', .8)
    for i in range(26):
        t = math.pi + (i + .5) * math.pi / 26
        u = math.cos(t)
        top = 88 - abs(math.sin(t)) * 16
        p = [(150 + u * 10, 130), (150 + u * 84, top + 40 * (1 - abs(math.sin(t)))), (150 + u * 136, 200), (150 + u * 152, 290 + a.r.uniform(0, 70))]
        a.flat(ribbon(p, [.5, 5, 4, .4], 30), a.grad('#fffbe0', 'sun', 'gold', (1, 'amber', 0), angle=90), .95)
        f = along(p, [1, 1])
        for k in range(8):
            x, y = f(.4 + k * .08, a.r.uniform(-6, 6))
            a.flat(star(x, y, a.r.uniform(1.6, 4), 4, .4), 'cream')
    a.flat(star(150, 128, 40, 8, .34), 'snow')
    a.flat('-20,372! 320,372! 320,440! -20,440!', a.grad('#2a3480', '#141a50', angle=90))
    for i in range(22):
        x, y = a.r.uniform(20, 280), a.r.uniform(378, 415)
        a.line([(x - 18, y), (x, y + 1), (x + 18, y)], [.3, 2, .3], 'gold', .7)
    a.form('60,376! 240,376! 214,398 86,398', '#3a2448', 4)
    lantern(a, 84, 356, 9)


@card('c_4013', 'dusk', 27)
def _(a):
    """Young, loud, and the coat is borrowed."""
    festival(a, '#2a1c68', '#b04a9a', '#ffb08a', '#3a2058')
    look = dict(hair='short', hair_c='#2a2a4a')
    a.complexion = 'tan'
    with in_card(a, 150, 192, 1.16):
        hair_back(a, turn=4, **look)
        arm(a, (250, 260), (318, 280), (310, 200), -80, 'rose', 'cream', None, 1, wide=1.1)
        with a.at(312, 168, 1, 14):
            a.form(ribbon('0,50 0,0', [9, 9]), 'bark', 2)
            a.form(ellipse(0, -52, 54, 52, 16), 'cream', 6, inner=lambda: (a.flat(star(0, -52, 36, 5, .5), 'crimson'), [a.line([(0, 0), (x, -110)], [1, 1], '#d8b890') for x in range(-70, 71, 14)]))
        kimono(a, 'rose', '#2a2a5a', 'cream', '#2a2a5a', 6, lambda: [a.flat(star(x, y, 17, 5, .5), 'cream', .8) for x, y in ((130, 300), (258, 330), (140, 400), (250, 420))])
        arm(a, (146, 262), (86, 316), (140, 358), 0, 'rose', 'cream', None, 1.06, wide=1.1)
        head(a, turn=4, iris='ember', mouth='shout', lift=-2, hat=lambda a: (brow_cloth(a, 'snow'), [a.flat(ellipse(x, -54 + abs(x) * .1, 3.4), 'azure') for x in (-30, -12, 6, 24, 40)]), **look)
    a.complexion = 'fair'
    embers(a, 20)


@card('c_4014', 'fire', 29)
def _(a):
    """A tiger whose tail never quite went out. Where it jumps, it leaves a line."""
    wood(a, '#141648', '#4a5ad0', '#1c1c5a', '#1c1c56', 'rose', 4, leaves=False)
    c, d = '#ff9a2a', '#3a1c30'
    a.flat('300,404 210,380 120,388 0,410! 0,440! 300,440!', 'ember', .5, blur=8)
    for x, h in ((300, 96), (270, 74), (238, 58), (208, 42), (182, 28)):
        flame(a, x, 410, h, 'ember', 12)

    def stripes():
        for x, t in ((-64, 8), (-38, 2), (-12, -2), (16, -4), (44, -8), (72, -16)):
            a.flat(ribbon([(x + t, -60), (x, -30), (x + t * .5 - 4, 4)], [15, 11, .5], 9), d)
        for x, y, t in ((-86, 46, 60), (96, 46, -30), (104, 74, -30), (110, 96, -30)):
            with a.at(x, y, 1, t):
                a.flat(ribbon([(-30, 0), (0, 4), (30, 0)], [7, 8, 7], 7), d)
    p = '226,246 272,212 268,154 222,126'
    f = along(p, [28, 25, 22, 17])
    a.form(ribbon(p, [28, 25, 22, 17], 24), d, 6, ink=1.6, inner=lambda: [a.flat(ribbon([f(u, -1.3), f(u + .03), f(u, 1.3)], [9] * 3, 7), c) for u in (.14, .3, .46)])
    leap(a, c, 'cream', None, None, at=(156, 272), turn=-12, stretch=.7, marks=stripes)
    flame(a, 218, 146, 104, 'ember', 26)
    with a.at(92, 212, 1.22, -8):
        mug(a, c, 'cat', ear='round', muzzle='cream', mask='#fff0d8', iris='lime', eye_at=(-2, 28, 13, 13), snout=(30, 36, 25), mouth='roar', brow=7, blush=False, side=-8, marks=lambda: (
            [a.flat(p, d) for p in ('-3,-50! 3,-50! 2,-22! -2,-22!', '-24,-48! -14,-48! -8,-24!', '24,-48! 14,-48! 8,-24!', '-90,0! -48,2 -88,10!', '90,0! 48,2 88,10!', '-90,18! -52,16 -86,28!', '90,18! 52,16 86,28!', '-46,-46! -34,-46! -22,-28!', '46,-46! 34,-46! 22,-28!')]))
    embers(a, 40)


@card('c_4015', 'night', 31)
def _(a):
    """A curtain of falling fire between two posts."""
    sky(a, '#10123c', '#2a1f5a', '#5a2f6a', stars=20)
    a.glow(150, 240, 220, 'amber', .9)
    for i in range(52):
        x = 34 + i * 4.6
        L = 210 + 24 * math.sin(i * .7) + a.r.uniform(-20, 20)
        a.flat(ribbon([(x, 118), (x + a.r.uniform(-3, 3), 118 + L * .6), (x + a.r.uniform(-6, 6), 118 + L)], [4, 5, .4], 10), a.grad('#ffffff', 'sun', 'amber', (1, 'ember', .1), angle=90), .9)
    for _ in range(90):
        x, y = a.r.uniform(34, 268), a.r.uniform(130, 370)
        a.flat(star(x, y, a.r.uniform(1.6, 5), 4, .4), a.r.choice(('cream', 'sun', 'snow')))
    for x in (22, 278):
        a.form(box(x - 10, 88, 20, 330, 3), 'bark', 6)
        a.form(box(x - 14, 80, 28, 16, 3), 'gold', 4)
    a.form(bar((10, 112), (290, 112), 15), 'iron', 5)
    a.flat('-20,378! 320,378! 320,440! -20,440!', a.grad('#4a2a5a', '#1c1440', angle=90))
    a.flat(ellipse(150, 384, 130, 15), 'amber', .7, blur=4)
    embers(a, 30)


@card('c_4016', 'fire', 33)
def _(a):
    """Sanza walks on fire because the bridge was closed."""
    sky(a, '#1c1048', '#8a1f5a', '#ff5a3a', '#ffc05a')
    for x, h, c in ((20, 300, 'ember'), (280, 310, 'ember'), (70, 220, 'rose'), (232, 230, 'rose')):
        flame(a, x, 440, h, c, a.r.uniform(-20, 20))
    a.complexion = 'brown'
    look = dict(hair='long', hair_c='#ff9a3a')
    with in_card(a, 146, 168, .84, spine=((560, 12), (430, -20), (310, 17), (230, 2), (160, -8))):
        for p, w in (('330,92 374,52 300,8 180,4 84,50 44,130 60,214', 34), ('330,92 370,62 300,18 184,14 96,58 56,134 60,214', 15)):      # one band of fire from hand to hand
            a.flat(ribbon(p, [6, w, w * 1.3, w * 1.2, w, 8], 40), 'ember' if w > 20 else 'sun', .95)
        hair_back(a, turn=-4, **look)
        for p in ('176,470 140,520 96,556', '226,470 250,520 236,590'):
            skin(a, ribbon(p, [44, 34, 24]), 5)
        with a.stiff(92, 560):
            skin(a, '104,546 84,540 62,556 50,572 66,578 98,570', 4)
        arm(a, (246, 258), (312, 220), (318, 134), 0, 'crimson', 'gold', None, .96, 'none', hand=lambda a, x, y, *_: a.stiff(x, y) and None)
        with a.stiff(318, 134):
            palm(a, 320, 126, 12)
        kimono(a, 'crimson', 'sun', 'amber', None, 0)
        a.form(ribbon([(132, 366), (196, 376), (258, 362)], [34, 36, 34]), 'coal', 5, inner=lambda: a.line([(126, 366), (196, 376), (262, 362)], [4] * 3, 'gold'))
        arm(a, (146, 262), (84, 306), (62, 232), 0, 'crimson', 'gold', None, 1, 'none', hand=lambda a, x, y, *_: None)
        with a.stiff(62, 232):
            palm(a, 60, 224, -16)
        head(a, turn=-4, iris='sun', mouth='grin', lift=-3, hat=lambda a: (a.form(ribbon('-60,-34 -20,-56 14,-60 54,-40', [7, 9, 9, 7]), 'gold', 2.5), a.form(star(14, -58, 15, 4, .5), 'crimson', 3)),
             marks=lambda: [a.flat(p, 'sun') for p in ('-30,22! -14,25 -28,28!', '38,20! 28,24 38,27!')], **look)
    a.complexion = 'fair'
    for x, h, t in ((30, 92, 8), (84, 70, -6), (140, 84, 6), (196, 66, -4), (250, 96, -8)):
        flame(a, x, 436, h, 'amber', t)
    embers(a, 60)


@card('c_4017', 'day', 35)
def _(a):
    """Paste, paper, paste, paper; four hundred to go."""
    room(a, '#2f8a78', '#c08a5a', (80, 60, 230, 'cream'), 326, things=False)
    a.line([(-10, 66), (150, 84), (310, 62)], [3, 3, 3], 'cream')
    for x, y, c, t in ((28, 74, '#fff6e6', 3), (84, 82, 'sun', -3), (214, 80, '#fff6e6', 4), (268, 72, 'sky', -4)):    # sheets hung up to dry
        with a.at(x, y, 1, t):
            a.form(box(-21, 0, 42, 66, 2), c, 5, ink=1.4)
            a.form(box(-5, -7, 10, 15, 2), 'clay', 2, ink=1)
    look = dict(hair='bowl', hair_c='#8a4a2a')
    with in_card(a, 160, 190, 1.1):
        hair_back(a, **look)
        kimono(a, '#ffe08a', 'cream', 'cream', 'teal')
        arm(a, (248, 262), (300, 320), (268, 360), 150, '#ffe08a', 'teal', None)
        head(a, iris='leaf', mouth='o', hat=lambda a: brow_cloth(a, 'azure', True), marks=lambda: a.flat(ellipse(18, 26, 7, 5), 'snow'), **look)
    with a.at(136, 348):
        def sheets():
            for p, c in (('-80,-50! -16,-66! -4,-14! -66,4!', '#fff6e6'), ('-12,-74! 46,-60! 40,-8! -2,-16!', '#f4e2b8'), ('-70,8! -8,-10! 0,44! -50,54!', '#ffeec8')):
                a.flat(p, c)
                q = pts(p)
                for i in range(1, 6):                                          # old newspaper
                    k = i / 6
                    a.flat(bar(mid(q[0], q[3], k), mid(mid(q[0], q[3], k), mid(q[1], q[2], k), .86), 2.6), '#8a7a7a', .6)
        a.form(ellipse(0, 0, 70, n=16), '#b8804a', 15, ink=2, inner=sheets)
        a.form([(30, -30, True), (84, -40, True), (92, -6, True), (60, 20, True), (34, 8, True)], '#fff6e6', 4, ink=1.5)
    with in_card(a, 160, 190, 1.1):
        arm(a, (148, 262), (90, 310), (126, 286), -20, '#ffe08a', 'teal', None)
    with a.at(96, 286, 1, 24):
        a.form(ribbon('0,-50 0,10', [8, 9]), 'clay', 2)
        a.form('-11,8 11,8 13,34 0,46 -13,34', 'snow', 3)
    a.form('220,376! 288,376! 280,414! 228,414!', 'azure', 6)
    a.form(ellipse(254, 376, 34, 9), 'snow', 3)


@card('c_4018', 'dusk', 37)
def _(a):
    """One tube, aimed at whatever comes."""
    sky(a, '#2a3a8a', '#8a6ac8', '#ffb8b0', '#ffe8c0', stars=16)
    land(a, 352, '#6a5a9a', '#3a3470', 3, 26)
    with a.at(150, 196, 1, 24):
        a.flat(ribbon([(0, 0), (4, -80), (-10, -190)], [60, 50, 40]), a.grad((0, 'snow', .9), (1, 'snow', .1), angle=-90), .7, blur=8)
    paper_shell(a, 236, 66, 27, 'crimson', lit=False, turn=30)
    a.sparkle(222, 96, 20, 'sun')
    a.form(bar((64, 400), (150, 260), 17), 'bark', 4)
    a.form(bar((262, 404), (168, 270), 17), 'bark', 4)
    tube(a, 192, 164, 96, 212, 'leaf', 24)
    with a.at(192, 164, 1, 24):
        a.glow(0, -4, 70, 'amber', .9)
        a.flat(ellipse(0, 0, 38, 9, 14), a.grad('cream', 'sun', 'ember', radial=True))
        a.flat(star(0, 108, 26, 4, .36), 'gold')
    rope(a, '96,296 140,300 190,330', 14)
    grass(a, 'violet', 40, 30)


@card('c_4019', 'night', 39)
def _(a):
    """The fire watch: a spotted dog, a ladder, a bell."""
    village(a, '#1c1f62', '#8a3a7a', '#ff8a5a', '#3a2460', moon=None)
    c, dark = '#fbf6f0', '#3a3050'
    a.form(ribbon([(14, 74), (150, 66), (288, 74)], [17, 17, 17]), 'bark', 4, ink=1.6)
    for x in (36, 268):
        a.form(ribbon([(x, 70), (x + (x - 150) * .1, 250), (x + (x - 150) * .2, 430)], [15, 16, 18]), 'bark', 4, ink=1.6)
    with a.at(232, 106, 1.5, 7):                                               # the bell, at full swing
        a.form(ribbon('0,-22 0,-6', [6, 6]), 'coal', 1.5)
        a.form(both('0,-8 17,-3 23,20 33,44 0,49'), 'gold', 7, ink=1.6, inner=lambda: [a.line([(-34, y), (0, y + 4), (34, y)], [3] * 3, '#a8662a') for y in (10, 32)])
        a.form(ellipse(0, 50, 8), 'amber', 2, ink=1.3)
    for r in (62, 80):
        a.line([(214 + r * math.cos(t), 146 + r * math.sin(t)) for t in (.1, .5, .9)], [1, 6, 1], 'sun')
    a.form([(x + 122, y + 322, k) for x, y, k in both('0,-66 50,-54 70,0 70,120 0,130')], 'crimson', 14, ink=1.8, inner=lambda: (a.flat('112,240! 132,240! 134,460! 108,460!', 'cream'), a.flat(star(82, 318, 20, 5, .5), 'sun')))
    with a.at(116, 214, 1.12, -5):
        mug(a, c, 'dog', muzzle='snow', iris='azure', snout=(28, 32, 21), mouth='open', side=6, marks=lambda: [a.flat(ellipse(x, y, r, r * .9), dark) for x, y, r in ((-34, -14, 12), (46, -14, 8), (-50, 18, 7), (30, 46, 7), (-26, 48, 6), (52, 24, 6))])
        for s in (-1, 1):                                                      # ears that heard it first
            a.form([(s * 44, -40), (s * 70, -46), (s * 88, -14), (s * 90, 22), (s * 76, 28), (s * 62, 0)], dark, 6, ink=1.6)
        a.form('-58,-30 -50,-66 0,-82 50,-66 58,-30! 74,-24 30,-36 0,-40 -30,-36 -74,-24', 'crimson', 6, ink=1.7, inner=lambda: a.flat(star(0, -58, 14, 4, .36), 'sun'))
    a.form([ellipse(170, 292, 18), ribbon('170,292 214,282 220,236', [36, 30, 25]), ellipse(221, 232, 17)], '#d8384a', 6, ink=1.7)
    with a.at(222, 228, 1, 24):
        a.form(ribbon('0,26 0,-40', [9, 9]), 'clay', 2.5, ink=1.4)
        a.form(box(-20, -56, 40, 22, 5), 'clay', 4, ink=1.6)
        a.form(ellipse(0, 4, 15, 12), c, 4, ink=1.5)
    for y in (366, 404):
        a.form(ribbon([(12, y), (150, y + 3), (294, y)], [16, 16, 16]), 'clay', 4, ink=1.7)
    a.form([ellipse(70, 360, 22, 17)] + [ellipse(56 + i * 14, 370, 8, 10) for i in range(3)], c, 4, ink=1.6)
    embers(a, 20)


@card('c_4020', 'fire', 41)
def _(a):
    """A salamander with a match and a list of names."""
    sky(a, '#3a1f6a', '#8a3a8a', '#ff8a7a')
    a.glow(216, 160, 180, 'amber', .95)
    a.flat('-20,366! 320,366! 320,440! -20,440!', '#3a2460')
    c = '#ff6a4a'
    a.form(ribbon('150,386 70,396 30,350 60,300', [40, 28, 18, 3], 30), c, 6, inner=lambda: [a.flat(ellipse(x, y, 7), 'sun') for x, y in ((110, 390), (76, 388), (46, 366), (42, 336))])
    a.form([(x * .9 + 144, y + 316, k) for x, y, k in both('0,-80 40,-66 54,10 50,66 0,76')], c, 12, inner=lambda: (a.flat(ellipse(144, 330, 30, 60), '#ffe0a8'), [a.line([(114, y), (144, y + 5), (174, y)], [2] * 3, '#e0a070') for y in range(280, 380, 14)]))
    for s, x in ((-1, 104), (1, 184)):
        a.form(ellipse(x, 388, 23, 11), c, 4)
    a.form([ribbon('176,290 206,282 216,250', [20, 17, 14]), ellipse(217, 244, 12)], c, 4)
    a.form([ribbon('110,290 84,310 96,332', [20, 17, 14]), ellipse(98, 334, 12)], c, 4)
    with a.at(140, 206, 1.24, -4):
        for _ in a.sides():
            for y, L in ((-14, 34), (4, 40), (22, 32)):
                a.form(ribbon([(58, y), (76, y - 5), (62 + L, y - 12)], [11, 9, 2]), 'crimson', 2.5)
        a.form(both(SHAPES['frog']), c, 9, inner=lambda: [a.flat(ellipse(x, y, r), 'sun', .9) for x, y, r in ((-50, 16, 6), (50, 16, 6), (0, -16, 8), (-20, -24, 4), (20, -24, 4))])
        eyes(a, 0, -8, 40, 15, 17, 'lime', 4)
        a.line([(-40, 34), (0, 46), (40, 34)], [1, 3.4, 1])
        for s in (-1, 1):
            a.flat(ellipse(s * 7, 18, 2), 'ink')
    a.form(bar((214, 262), (226, 176), 9), 'clay', 2)
    a.form(ellipse(227, 172, 10, 12), 'crimson', 3)
    flame(a, 228, 176, 86, 'ember', -6)
    embers(a, 30)


@card('c_4021', 'night', 43)
def _(a):
    """A shell sent with compliments."""
    sky(a, '#1c2472', '#4a5ac8', '#b0a0f0', stars=40)
    land(a, 374, '#3a3f9a', '#1f2260', 4, 34, sharp=True)
    p = [(320, 330), (250, 180), (180, 120), (110, 200)]
    for i in range(14):
        f = along(p, [1, 1])
        x, y = f(.04 + i * .062)
        a.flat(ellipse(x, y, 6), 'cream', .4 + i * .04)
    for s in (-1, 1):
        wing(a, 116 + s * 54, 206, 116, -90 + s * 64, 'snow', 'aqua', 3, 6, 62, .26)
    paper_shell(a, 116, 228, 78, 'violet', None, lambda: (a.flat(bar((-70, -4), (70, 10), 22), 'rose'), a.flat(bar((-10, -70), (8, 70), 22), 'rose')), False, -12)
    with a.at(116, 162, 1, -12):
        for s in (-1, 1):
            a.form([(0, 0), (s * 20, -26), (s * 48, -24), (s * 42, 2), (s * 16, 8)], 'rose', 5)
        a.form(ellipse(0, 0, 12), 'crimson', 4)
    with a.at(178, 292, 1, 16):
        a.form(box(-26, -17, 52, 34, 3), 'cream', 4)
        a.flat(star(0, 0, 11, 4, .4), 'crimson')
    a.motes(26, (10, 90, 290, 400), 'mist')


@card('c_4022', 'day', 45)
def _(a):
    """Every shell at once: nobody needs a lantern now."""
    sky(a, '#2f5ae0', '#7ac0ff', '#fff0c8', '#ffd0d8')
    a.glow(150, 190, 260, 'snow', .95)
    for x, y, r, c in ((44, 90, 74, 'rose'), (256, 84, 76, 'violet'), (40, 268, 66, 'aqua'), (262, 264, 70, 'leaf'), (150, 60, 50, 'amber')):
        bloom(a, x, y, r, c, 18)
    a.raw('<path d="%s" fill="none" stroke="#ffffff" stroke-width="8" opacity=".95"/>' % a.d(ellipse(150, 190, 128, n=24)))
    for k, c in ((1, 'ember'), (.8, 'sun'), (.56, 'cream')):
        petals(a, 150, 190, 150 * k, 18, c, .13)
    bloom(a, 150, 190, 130, 'sun', 24)
    impact(a, 150, 190, 46, 'sun', 13)
    a.flat('-20,366 50,350 110,356 150,344 200,356 260,348 320,364 320,440! -20,440!', '#3a3a9a')
    for i, x in enumerate((22, 58, 92, 130, 170, 206, 244, 280)):
        y = 372 + (i % 3) * 8
        a.flat([ellipse(x, y, 10), [(x - 15, y + 60, True), (x - 12, y + 16), (x + 12, y + 16), (x + 15, y + 60, True)]] + ([ribbon([(x - 10, y + 20), (x - 20, y), (x - 18, y - 20)], [7, 6, 5]), ribbon([(x + 10, y + 20), (x + 20, y), (x + 18, y - 20)], [7, 6, 5])] if i % 2 else []), '#24246e')
    a.motes(40, (0, 60, 300, 380), 'cream')
