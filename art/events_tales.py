"""Where travellers are stopped on the road. The scene lies in the left 540 of 1280; titles and choices stand at the right, so it sinks into dusk there."""
from folk import *
from cutin_gods import card_back
from scenes import *
from gear import sparks


def tale(name, top='#17164c', mid='#3a3484', low='#8a5a9a', glow=(250, 380, 330, 'amber'), moon=None, ground=('#2f3f74', '#171c48'), y=560, stars=70, hills='#3a3a80', seed=3, veil='#100d30', **look):
    def add(f):
        @picture('events/bg/' + name, *SCREEN, grain=0, seed=seed, **{**dict(shade='#9a80dc', rim='#ffd9a0'), **look})
        def _(a):
            sky(a, top, mid, low, stars=stars)
            if moon:
                a.glow(*moon[:2], moon[2] * 3, moon[3], .7)
                a.flat(ellipse(*moon[:3], n=22), a.grad('#fffbe8', tone(moon[3], .3), angle=80))
            if hills:
                land(a, y - 70, hills, mix(hills, ground[0] if ground else low, .5), 4, 80)
            if ground:
                a.flat([(-20, y), (300, y - 12), (700, y - 4), (1300, y + 6), (1300, 760, True), (-20, 760, True)], a.grad(*ground, angle=90))
            if glow:
                a.glow(*glow, .75)
            f(a)
            a.flat([(430, -20, True), (1300, -20, True), (1300, 740, True), (430, 740, True)], a.grad((0, veil, 0), (.32, veil, .74), (1, veil, .84), angle=0))
            a.motes(26, (10, 140, 620, 690), 'sun', (1.2, 3))
        return f
    return add


def who(x, y, s=1.2, mirror=False):
    """Placing for the 400 x 560 frame of the townspeople: the head's middle at x, y."""
    return x - (-1 if mirror else 1) * 206 * s, y - 160 * s, s, 0, mirror


def trees(a, c, xs, y=580, h=380):
    for i, x in enumerate(xs):
        pine(a, x, y, h * (1 - .16 * (i % 3)), c)


@tale('firefly_seller', '#10204c', '#1f4a6a', '#5a9a7a', (180, 380, 330, 'lime'), ground=('#2a5a56', '#12283c'), hills='#245060')
def _(a):
    """His cage is full and his purse is empty."""
    trees(a, '#16384a', (10, 90, 470, 560))
    look = dict(hair='short', hair_c='#3a3050')
    with a.at(*who(250, 320, 1.3)), a.bend(200, (560, 0), (420, -8), (300, 10), (200, -6)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        with a.at(200, 214, 1, 4):                                            # a yoke with two towers of cages
            a.form(ribbon('-190,20 0,-8 190,20', [11, 13, 11]), 'bark', 3)
        kimono(a, '#4a7a5a', 'cream', 'cream', 'clay', 6)
        for s, e, h in (((148, 262), (84, 296), (70, 236)), ((248, 260), (312, 300), (326, 244))):
            arm(a, s, e, h, -90, '#4a7a5a', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, 0, 1.1))
        with a.stiff(206, 160):
            head(a, iris='leaf', mouth='sad', lift=5, hat=lambda a: straw_hat(a, band='leaf'), **look)
    for x, y, r in ((52, 470, 52), (52, 580, 44), (470, 478, 52), (470, 588, 44)):
        a.line([(x, y - r * 2), (x, y - r)], [2.4, 2.4], '#2a1f34')
        a.glow(x, y, r * 2.2, 'lime', .8)
        a.form(ellipse(x, y, r, r * .9, 16), '#c8e87a', 9, ink=2, fill=a.grad((0, 'cream', .9), (1, 'lime', .45), radial=True), line='#3a4a2a')
        for q in (-.6, -.2, .2, .6):
            a.line([(x + q * r, y - r * .8), (x + q * r * 1.5, y), (x + q * r, y + r * .8)], [2.4, 3, 2.4], '#4a5a34')
        a.motes(9, (x - r * .6, y - r * .5, x + r * .6, y + r * .5), 'sun', (2.4, 4.4))
    a.motes(40, (10, 200, 560, 680), 'lime', (1.6, 3.4))


@tale('bridge_keeper', '#141a50', '#34489a', '#a08ac8', (120, 300, 260, 'amber'), ground=None, moon=(420, 170, 46, 'cream'))
def _(a):
    """He listens with his whole body."""
    a.flat('-20,540! 1300,540! 1300,760! -20,760!', a.grad('#4a6ab8', '#1f2f6a', angle=90))
    for _ in range(40):
        x, y = a.r.uniform(0, 800), a.r.uniform(550, 710)
        a.line([(x - 30, y), (x, y + 2), (x + 30, y)], [.3, 2.6, .3], '#a8c0f0', .6)
    a.form('-20,600! 180,566 420,552 700,566 900,610! 900,690! 640,650 420,640 180,656 -20,700!', '#8a88b4', 19, ink=2, inner=lambda: [a.line([(x, 540), (x + (420 - x) * .05, 700)], [3] * 2, '#4a4878', .7) for x in range(-10, 900, 62)])
    for x in (60, 330, 620):
        a.form(box(x - 20, 470, 40, 108, 6), '#7a78a8', 7, ink=2)
        a.form(ellipse(x, 464, 26, 17), '#9a98c4', 5, ink=2)
    look = dict(hair='bowl', hair_c='#d8dcec')
    with a.at(*who(256, 330, 1.16)), a.bend(200, (560, 0), (430, 16), (300, 18), (200, 20)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        coat(a, '#3f5a96', 'gold', 'cream')
        arm(a, (148, 264), (96, 310), (150, 352), 30, '#3f5a96', 'gold', None, hand=lambda a, x, y, *_: hold(a, x, y, 70, 1.05))
        with a.stiff(206, 160):
            head(a, turn=12, iris='azure', mouth='calm', lid='down', lift=3, hat=lambda a: cap(a, '#3f5a96'), shape='old', **look)
        arm(a, (248, 262), (318, 236), (268, 170), 0, '#3f5a96', 'gold', None, hand=lambda a, x, y, *_: palm(a, x, y, -24))
    for i in range(4):                                                         # the last steps he counted
        a.flat(ellipse(470 + i * 54, 596 - i % 2 * 17, 15, 6), '#fff0c8', .7 - i * .12)
    lantern(a, 60, 424, 26)


@tale('late_well', '#0f2044', '#1f4a72', '#4a8a9a', (250, 430, 300, 'aqua'), ground=('#2f5a6a', '#122438'), hills='#1f4058', moon=(470, 180, 34, 'mist'))
def _(a):
    """Yesterday's question is still on its way up."""
    trees(a, '#143048', (10, 70, 520, 600), h=330)
    a.shadow(260, 660, 420)
    for s in (-1, 1):
        a.form(ribbon([(260 + s * 150, 600), (260 + s * 146, 250)], [26, 22]), 'bark', 5)
    a.form('60,276! 150,196 260,166 370,196 460,276! 430,290 260,232 90,290', '#6a4a5a', 11, ink=2, inner=lambda: [a.line([(60 + i * 40, 290), (150 + i * 22, 170)], [2.4] * 2, '#3a2440', .7) for i in range(11)])
    a.form(ribbon('110,300 410,300', [15, 15]), 'clay', 3)
    a.line('260,300 262,420 256,470', [4, 4, 4], 'paper')

    def stones():
        for r in range(4):
            for i in range(8):
                a.form(box(66 + i * 56 - r % 2 * 28, 488 + r * 46, 54, 44, 12), mix('#7a88a8', '#5a6890', a.r.random()), 6, ink=1.2)
    a.form([(70, 490, True), (450, 490, True), (432, 660), (260, 690), (88, 660)], '#6a7898', 24, ink=2.2, inner=stones)
    a.form(ellipse(260, 490, 194, 44, 20), '#9aa8c8', 7, ink=2.2)
    a.flat(ellipse(260, 492, 166, 32, 20), a.grad('#0a1430', '#1f5a7a', angle=90))
    for x in (226, 292):                                                       # somebody waits down there
        a.glow(x, 492, 34, 'aqua', .9)
        a.flat(ellipse(x, 492, 11, 13), '#dffaff')
        a.flat(ellipse(x, 494, 4, 7), '#0a1430')
    a.form([(214, 420, True), (300, 420, True), (290, 470), (224, 470)], 'clay', 7, ink=2, inner=lambda: a.flat(bar((200, 436), (310, 436), 7), '#5a3a3a'))
    for i, r in enumerate((70, 110, 150)):
        ring(a, 260, 470 - i * 34, r, 3, 'aqua', .45 - i * .1, .3)


@tale('sleepless_statue', '#141a4c', '#2f3c84', '#7a80b8', (420, 560, 190, 'amber'), moon=(262, 190, 88, 'cream'), ground=('#34406e', '#151a3e'))
def _(a):
    """Three hundred years and not a wink."""
    for i in range(9):
        trees(a, '#1f2658', (i * 70 - 10,), 590, 250 + (i * 47) % 90)
    stone = '#9aa4c4'
    a.form([(110, 660, True), (420, 660, True), (440, 720, True), (90, 720, True)], '#6a7498', 11, ink=2.2)
    with a.bend(262, (660, 0), (500, 4), (320, -5)):
        a.form('176,420 262,400 350,420 384,520 372,664! 152,664! 142,520', stone, 28, ink=2.2, inner=lambda: a.hatch(90, (140, 400, 390, 660), 30, 34, 3, [tone(stone, .4), tone(stone, -.3)], .45))
        for s in (-1, 1):
            a.form([ribbon([(262 + s * 84, 440), (262 + s * 124, 520), (262 + s * 40, 560)], [66, 62, 44], 14), ellipse(262 + s * 30, 560, 28, 24)], tone(stone, .05), 11, ink=2, inner=lambda: a.hatch(30, (130, 420, 400, 600), 30, 34, 3, [tone(stone, .4), tone(stone, -.3)], .4))
        a.form('186,416! 262,440 338,416! 352,476 262,510 172,476', '#c8424a', 9, ink=2, inner=lambda: a.line('176,466 262,496 348,466', [3] * 3, '#ffd8b0'))
        a.form('262,214 330,226 368,290 356,366 318,410 262,420 206,410 168,366 156,290 194,226', stone, 28, ink=2.2, inner=lambda: (a.hatch(80, (150, 210, 370, 420), 30, 34, 3, [tone(stone, .4), tone(stone, -.3)], .45), a.flat('300,400 340,360 366,380 340,430', 'leaf', .9)))
        for s in (-1, 1):                                                      # wide awake
            a.flat(ellipse(262 + s * 44, 322, 27, 29), '#eef2ff')
            ring(a, 262 + s * 44, 322, 27, 4, '#4a5480')
            a.flat(ellipse(268 + s * 44, 324, 9), '#2a3060')
            a.line([(262 + s * 24, 364), (262 + s * 46, 372), (262 + s * 66, 362)], [1, 4, 1], '#5a648c')
            a.line([(262 + s * 20, 280), (262 + s * 44, 268), (262 + s * 70, 276)], [2, 8, 2], '#6a7498')
        a.line('238,386 262,378 286,388', [1, 6, 1], '#4a5480')
        a.form('150,294! 166,216 262,184 358,216 374,294! 262,246', '#c8424a', 13, ink=2.2, inner=lambda: [a.line([(170 + i * 24, 290), (210 + i * 14, 200)], [2.4] * 2, '#8a2438', .6) for i in range(9)])
    a.line('452,680 452,570', [8, 7], 'bark')
    lantern(a, 452, 536, 28)


@tale('two_moles', '#1a1440', '#4a2f6a', '#b87a8a', (262, 420, 320, 'sun'), ground=('#6a4a52', '#2a1a34'), hills='#4a3a70', y=520)
def _(a):
    """One coin, four claws, no judge."""
    for s in (-1, 1):
        a.form(ellipse(262 + s * 168, 640, 150, 62, 18), '#7a5048', 19, ink=2, inner=lambda s=s: [a.flat(ellipse(a.r.uniform(0, 520), a.r.uniform(590, 690), 7, 5), '#4a2c34') for _ in range(30)])
    for s, c, cloth in ((-1, '#6a5a78', 'leaf'), (1, '#8a6858', 'azure')):
        with a.at(262 + s * 150, 470, 1.7, s * -14):
            a.form(both('0,-20 50,0 66,60 56,120 0,130'), c, 16, ink=2, inner=lambda c=c: (fur(a, c, (-70, -20, 70, 130), 90, 90), a.flat(ellipse(0, 90, 36, 50), tone(c, .45))))
            a.form(ribbon('-44,8 0,24 44,8', [15, 18, 15]), cloth, 4, ink=1.4)
            with a.at(0, -36, 1.0):
                mug(a, c, 'bear', muzzle=tone(c, .5), iris='ink', eye_at=(-14, 22, 6, 7), snout=(14, 32, 28), mouth='roar' if s < 0 else 'open', brow=5, nose='#e87a90', side=-s * 14, blush=False)
    a.glow(262, 440, 120, 'sun', .9)
    a.form(ellipse(262, 440, 56, n=22), 'gold', 13, ink=2.4, shade='#d08a4a')
    ring(a, 262, 440, 43, 4, '#b87a1f')
    a.flat(star(262, 440, 32, 4, .36), '#fffbe0')
    for s, c in ((-1, '#e8b8a0'), (1, '#f0c8b0')):
        a.form(ribbon([(262 + s * 190, 520), (262 + s * 140, 500), (262 + s * 84, 450)], [42, 40, 34]), '#6a5a78' if s < 0 else '#8a6858', 7, ink=2)
        with a.at(262 + s * 62, 442, 1, s * 80):
            a.form(ellipse(0, 0, 28, 23), c, 6, ink=2)
            for q in (-20, -7, 7, 20):
                a.form([(q - 6, -16, True), (q + 6, -16, True), (q * 1.2, -46, True)], 'cream', 2.5, ink=1.6)
    sparks(a, 262, 380, 20, (-2.6, -.5), (10, 70), ('snow', 'sun'))


@tale('paper_fish', '#0f2450', '#2a5a9a', '#8ac0d8', (250, 330, 330, 'cream'), ground=None, hills='#24508a', moon=(110, 190, 40, 'cream'))
def _(a):
    """They swim up the river, folded along somebody's deeds."""
    a.flat('-20,470! 1300,470! 1300,760! -20,760!', a.grad('#5a9ad8', '#1f3f80', angle=90))
    for i in range(7):
        y = 490 + i * 36
        a.line([(-20, y + 20), (150, y), (330, y + 17), (640, y - 6), (1300, y + 14)], [2, 7, 8, 5, 1], '#bfe4f8', .5)
    for x, y, s, t, c in ((150, 560, 1.1, -20, 'cream'), (330, 470, 1.5, -34, '#ffd0c0'), (470, 590, .9, -12, '#d0f0d8'), (120, 350, 1.1, -52, '#d8d0ff'), (420, 300, .9, -40, '#fff0b0'), (250, 240, .66, -60, 'cream')):
        with a.at(x, y, s * 1.2, t):
            a.form([(-78, -34, True), (-40, 0, True), (-78, 34, True)], tone(c, -.15), 5, ink=1.8)
            a.form([(-50, 0, True), (-6, -46, True), (66, 0, True), (-6, 46, True)], c, 9, ink=2, inner=lambda c=c: (
                a.flat([(-50, 0, True), (66, 0, True), (-6, 46, True)], tone(c, -.16)), [a.line([(-24 + i * 13, -16 + abs(i - 2) * 4), (-20 + i * 13, 16 - abs(i - 2) * 4)], [1.8, 1.8], '#8a7ab0', .7) for i in range(5)]))
            a.form([(-10, -42, True), (14, -66, True), (24, -24, True)], tone(c, .1), 3, ink=1.6)
            a.flat(ellipse(42, -5, 5), 'ink')
            a.flat(ellipse(40.6, -6.6, 1.7), 'snow')
        for q in range(5):
            a.form([(x - 60 + q * 22, y + 70 * s - 6, True), (x - 57 + q * 22, y + 70 * s + 2), (x - 60 + q * 22, y + 70 * s + 6), (x - 63 + q * 22, y + 70 * s + 2)], 'sky', 1.5, ink=.8)


@tale('lonely_bell', '#1a1448', '#4a3484', '#c88aa0', (250, 420, 320, 'amber'), hills='#4a3f84', moon=(90, 180, 34, 'cream'))
def _(a):
    """It hums. Do not hum back."""
    trees(a, '#241f54', (20, 560, 640), h=300)
    for x in (86, 438):
        a.form(ribbon([(x, 680), (x + (262 - x) * .1, 210)], [38, 30]), '#8a3a4a', 7, ink=2)
    a.form('20,214! 262,170 504,214! 486,246! 262,206 38,246!', '#3a3050', 9, ink=2.2)
    a.form(ribbon('70,282 454,282', [24, 24]), '#8a3a4a', 5, ink=2)
    a.form(ellipse(262, 300, 26, 19), 'gold', 5, ink=2)
    with a.at(262, 0), a.bend(0, (600, 3), (300, 0)):
        a.form(both('0,312 70,322 108,390 116,500 138,566! 0,586'), '#4f9a8a', 28, ink=2.4, inner=lambda: (
            [a.flat(bar((-160, y), (160, y), 6), '#b8d8a0', .8) for y in (352, 470, 546)], [a.flat(ellipse(x + r % 2 * 12, 376 + r * 22, 6), '#c8e0b0') for r in range(4) for x in range(-100, 110, 25)],
            a.hatch(70, (-140, 320, 140, 580), 88, 40, 3, ['#8ad0b8', '#2a5a5a'], .35)))
        a.form(ellipse(0, 508, 34), 'sun', 6, ink=2)
        a.flat(star(0, 508, 24, 4, .36), '#b8702a')
    for r in (170, 210, 254):
        a.line([(262 + r, 400), (262 + r * 1.1, 470), (262 + r, 540)], [.6, 4, .6], 'cream', .5)
        a.line([(262 - r, 400), (262 - r * 1.1, 470), (262 - r, 540)], [.6, 4, .6], 'cream', .5)
    with a.at(420, 596, 1, 7):                                                  # the warning, and the rope tied up
        a.form(ribbon('0,100 0,0', [12, 12]), 'bark', 3)
        a.form(box(-58, -66, 116, 74, 5), 'clay', 8, ink=2, inner=lambda: [a.line([(-40, y), (w, y)], [5, 5], '#4a2434', .8) for y, w in ((-48, 36), (-30, 40), (-12, 14))])
    rope(a, '470,286 486,400 470,520', 13)


@tale('lost_things', '#10204a', '#24506a', '#6aa08a', (250, 470, 300, 'leaf'), ground=('#2f5a4e', '#122a34'), hills='#244f5c')
def _(a):
    """Reach in. Something shakes your hand."""
    trees(a, '#163844', (20, 100, 500, 590), h=340)
    for x, y, rx, ry, k in ((120, 560, 150, 110, 1), (400, 570, 150, 106, 2), (262, 520, 190, 150, 3)):
        foliage(a, x, y, rx, ry, 'moss', 300, 19, k)
    with a.at(196, 400, 1.3, -24):                                             # an umbrella
        a.form(ribbon('0,-40 0,90', [7, 6]), 'bark', 2)
        a.form([(-80, 0, True), (-52, -46), (0, -66), (52, -46), (80, 0, True), (52, -12), (26, 2, True), (0, -12), (-26, 2, True), (-52, -12)], 'crimson', 9, ink=2)
    with a.at(360, 452, 1.2, 22):                                              # a boot
        a.form('-20,-60! 22,-60! 24,6 60,20 60,44! -22,44!', 'bark', 7, ink=2)
    with a.at(112, 470, 1, -14):
        a.form(box(-38, -28, 76, 56, 8), 'teal', 7, ink=2)
        a.form(ribbon('-18,-28 0,-48 18,-28', [6, 6, 6]), 'gold', 2, ink=1.4)
    with a.at(420, 530, .9, 10):
        a.form(ellipse(0, 0, 34), 'gold', 6, ink=2)
        a.flat(ellipse(0, 0, 26), 'cream')
        a.line('0,-18 0,0 12,6', [3, 3, 3], 'ink')
    for x in (232, 292):                                                       # and somebody who minds it all
        a.flat(ellipse(x, 498, 30, 27), '#0f2a30')
        a.glow(x, 498, 30, 'sun', .8)
        a.flat(ellipse(x, 498, 12, 15), '#ffe88a')
        a.flat(ellipse(x + 2, 500, 4, 9), 'ink')
    a.form(ribbon('262,560 270,600 300,650', [40, 38, 34]), '#7a9a6a', 8, ink=2, inner=lambda: fur(a, '#7a9a6a', (230, 550, 320, 660), 60, 30))
    with a.at(312, 660, 1.5, 150):
        palm(a, 0, 0, 0, '#8aaa7a')
    for i, (x, y) in enumerate(((60, 610), (150, 640), (460, 640), (230, 660))):
        flower(a, x, y, 10, ('sun', 'sakura', 'snow', 'sakura')[i])


@tale('notice_board', '#1a164a', '#4a3a8a', '#b0808a', (250, 380, 340, 'amber'), hills='#3f3a80')
def _(a):
    """Wanted: almost everything."""
    trees(a, '#221f50', (10, 540, 620), h=300)
    for x in (80, 444):
        a.form(ribbon([(x, 700), (x, 200)], [32, 28]), 'bark', 6, ink=2)
    a.form(box(40, 236, 444, 320, 8), 'clay', 19, ink=2.4, inner=lambda: [a.line([(30, y), (260, y + a.r.uniform(-4, 4)), (490, y)], [3] * 3, '#7a4a44', .7) for y in range(270, 560, 42)])
    a.form('10,240! 262,176 514,240! 500,262! 262,206 24,262!', '#5a3a52', 8, ink=2.2)
    for x, y, w, h, t, c, k in ((120, 324, 110, 130, -6, 'cream', 0), (252, 316, 104, 120, 4, '#ffe0c8', 1), (392, 330, 118, 140, -3, 'cream', 2), (150, 466, 124, 110, 5, '#e0ecff', 3), (300, 464, 110, 124, -5, '#fff0b0', 4), (414, 478, 90, 96, 8, '#ffd8e0', 5)):
        with a.at(x, y, 1, t):
            a.form(box(-w / 2, -h / 2, w, h, 2), c, 5, ink=1.6, inner=lambda w=w, h=h: [a.line([(-w * .36, h * q), (w * r, h * q)], [3.4] * 2, '#8a7aa0', .8) for q, r in ((.16, .36), (.28, .3), (.4, .1))])
            if k % 3 == 0:
                a.form(star(0, -h * .18, 24, 5, .5), 'ember', 4, ink=1.4)
            elif k % 3 == 1:
                a.form([(-20, -h * .3, True), (20, -h * .3, True), (20, -h * .02, True), (-20, -h * .02, True)], 'azure', 4, ink=1.4)
            else:
                a.form(ellipse(0, -h * .16, 21), 'leaf', 4, ink=1.4)
            a.form(ellipse(0, -h / 2 + 8, 6), 'crimson', 2, ink=1.2)
    lantern(a, 500, 330, 27)


@tale('old_lamp', '#120f3a', '#3a2468', '#a85a6a', (262, 400, 380, 'amber'), hills='#3a2f6a')
def _(a):
    """It remembers how you went out."""
    for i in range(6):                                                         # what it has seen, in the light around it
        t = -2.7 + i * .46
        x, y = 262 + 230 * math.cos(t), 400 + 200 * math.sin(t)
        a.flat(ellipse(x, y, 40), a.grad((0, 'sun', .5), (1, 'sun', 0), radial=True))
        with a.at(x, y, .8):
            if i % 2:
                a.flat('-12,20! -8,-4 0,-10 8,-4 12,20!', '#7a2f4a', .8)
                a.flat(ellipse(0, -18, 8), '#7a2f4a', .8)
            else:
                a.flat(star(0, 0, 17, 4, .36), '#7a2f4a', .8)
    a.form('180,680! 344,680! 326,630 198,630', '#8a7a6a', 9, ink=2.2)
    a.form(ribbon('262,640 262,560', [44, 36]), '#9a8a74', 7, ink=2)
    with a.bend(262, (640, 0), (540, 5), (340, -6)):
        a.form('170,552! 354,552! 372,520 152,520', '#8a7a6a', 7, ink=2.2)
        a.flat(box(168, 340, 188, 184, 12), a.grad('#fff4c0', '#ffc860', '#f08a3a', angle=90))
        for s in (-1, 1):
            a.line([(262 + s * 22, 420), (262 + s * 42, 408), (262 + s * 60, 420)], [1, 8, 1], '#7a3a2a')
            a.form(ribbon([(262 + s * 92, 524), (262 + s * 92, 336)], [19, 19]), '#8a7a6a', 5, ink=2)
        a.line('232,466 262,480 292,466', [1, 7, 1], '#7a3a2a')
        a.form('130,344! 190,270 262,238 334,270 394,344! 262,322', '#9a8a74', 16, ink=2.2, inner=lambda: a.hatch(40, (130, 240, 400, 340), 20, 34, 3, ['#d8c8a0', '#5a4a54'], .5))
        a.form(ellipse(262, 226, 20, 23), '#c8a860', 6, ink=2)
    a.line('176,400 190,420 182,440', [1, 4, 1], '#5a4a54')


@tale('glue_maker', '#1a164a', '#5a3a7a', '#d09a80', (262, 440, 340, 'cream'), ground=('#7a5058', '#2a1c3c'), hills=None, stars=0)
def _(a):
    """Two things in, one thing out, and his sleeve."""
    for y in (210, 320):
        a.flat(box(-20, y, 1340, 13, 1), '#5a3a52')
        for i in range(8):
            a.flat(box(20 + i * 68, y - 50 + i % 3 * 8, 34, 50 - i % 3 * 8, 5), a.grad(('#e8c890', '#8ab0a0', '#c88a9a')[i % 3], '#5a4468', angle=40))
    look = dict(hair='spiky', hair_c='#c89a5a')
    with a.at(*who(252, 330, 1.24)), a.bend(200, (560, 0), (420, -9), (300, 12), (200, -5)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        kimono(a, '#c87a5a', 'cream', 'cream', 'teal', 8)
        apron_over(a, '#e8d8b8', 4, 'gold')

        def brush():
            a.form(ribbon('0,60 0,-60', [11, 10]), 'clay', 3)
            a.form('-20,-60! 20,-60! 15,-110 0,-116 -15,-110', 'cream', 5, ink=1.6)
        arm(a, (248, 262), (316, 284), (306, 214), 0, '#c87a5a', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, 12, 1.15, brush))
        for t, c in ((-24, '#7a5ab0'), (-8, '#3a8a70')):                        # stuck to his hand for good
            card_back(a, 84, 300, t, c, .9)
        arm(a, (148, 264), (86, 330), (84, 284), 0, '#c87a5a', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, -16, 1.15))
        with a.stiff(206, 160):
            head(a, iris='teal', mouth='grin', lift=(6, -3), lid=('half', ''), hat=lambda a: brow_cloth(a), **look)
            card_back(a, 262, 130, 66, '#c83a4a', .6)
    a.form('330,560! 520,560! 500,680 350,680', '#7a6a8a', 16, ink=2.2)
    a.form(ellipse(425, 560, 96, 24, 18), '#fff6dc', 6, ink=2)
    for x in (360, 440, 486):
        a.form(ribbon([(x, 566), (x + 2, 610), (x, 626)], [19, 14, 17]), '#fff6dc', 4, ink=1.4)


@tale('mask_carver', '#1c0f34', '#5a1f48', '#b8503f', (300, 420, 320, 'ember'), ground=('#5a2a3c', '#20102c'), hills=None, stars=0, veil='#160a26')
def _(a):
    """All of them smile, but one."""
    for x in range(10, 620, 74):
        a.flat(bar((x, -20), (x + 3, 600), 3), '#2a1030', .7)
    masks = ((80, 220, 'cream'), (200, 200, '#ffd8b0'), (330, 206, 'cream'), (456, 224, '#e0d0f0'), (80, 360, '#ffe0c8'), (456, 366, 'cream'))
    for i, (x, y, c) in enumerate(masks):
        with a.at(x, y, .92, (i % 3 - 1) * 4):
            a.form(both('0,-56 34,-50 50,-18 46,20 26,48 0,57'), c, 9, ink=2)
            for s in (-1, 1):
                a.line([(s * 10, -6), (s * 20, -15), (s * 32, -6)], [.6, 4.6, .6], 'ink')
                a.flat(ellipse(s * 30, 10, 9, 6), 'rose', .5)
            a.flat('-20,14! 0,22 20,14! 12,32 -12,32', '#a83a4a')
    a.glow(262, 430, 170, 'ember', .95)
    with a.at(262, 420, 2.1, -5):
        for _ in a.sides():
            horn(a, '26,-48 50,-70 54,-102', 19, 'gold', 5)
        a.form(both('0,-60 40,-54 58,-18 52,26 30,56 0,64'), '#d83a34', 13, ink=2.2)
        for s in (-1, 1):
            a.flat([(s * 8, -4, True), (s * 22, -18), (s * 42, -18, True), (s * 28, 0)], '#2a0c1c')
            a.glow(s * 26, -9, 15, 'sun')
            a.flat(ellipse(s * 26, -9, 5), '#fff0a0')
            a.form([(s * 4, -14, True), (s * 22, -32), (s * 48, -36, True), (s * 26, -22)], '#2a0c1c', 2, ink=1)
        a.form('-36,18! 0,10 36,18! 34,42 0,50 -34,42', '#2a0c1c', 4, ink=1.6)
        for i in range(7):
            x = -27 + i * 9
            a.form([(x - 4.4, 16, True), (x + 4.4, 16, True), (x + 4, 29), (x - 4, 29)], 'cream', 1.5, ink=.9)
            a.form([(x - 4.4, 44, True), (x + 4.4, 44, True), (x + 4, 31), (x - 4, 31)], 'cream', 1.5, ink=.9)
    for x, s, t in ((92, 1, 60), (430, -1, -60)):                              # the carver's hands keep well away from the mouth
        with a.at(x, 560, 1.7, t):
            hold(a, 0, 0, 0, 1, (lambda: (a.form(ribbon('0,40 0,-20', [13, 12]), 'bark', 3), a.form([(-8, -20, True), (8, -20, True), (6, -70), (-6, -78, True)], 'steel', 3, ink=1.4))) if s > 0 else None)
    a.flat('-20,640! 1300,640! 1300,740! -20,740!', a.grad('#8a4a44', '#3a1c34', angle=90))
    for _ in range(24):
        with a.at(a.r.uniform(10, 520), a.r.uniform(650, 710), 1, a.r.uniform(0, 360)):
            a.form('-12,0! 0,-5 12,0! 0,4', '#e8b088', 1.5, ink=.9)


@tale('night_pawnshop', '#120f3c', '#34246a', '#7a4a8a', (262, 330, 340, 'violet'), ground=None, hills=None, stars=0)
def _(a):
    """The cat looks at you first, then at the price list."""
    for y in (206, 320, 430):
        a.flat(box(-20, y, 1340, 13, 1), '#3a2458')
    for x, y, c, k in ((40, 206, 'gold', 0), (120, 206, 'teal', 1), (420, 206, 'rose', 1), (490, 206, 'gold', 2), (40, 320, 'violet', 1), (100, 320, 'gold', 0), (440, 320, 'gold', 2), (508, 320, 'aqua', 1), (50, 430, 'clay', 2), (480, 430, 'ember', 0)):
        c = mix(c, '#34246a', .35)
        if k == 0:
            a.flat(box(x - 26, y - 46, 52, 46, 5), a.grad(tone(c, .2), tone(c, -.3), angle=50))
        elif k == 1:
            a.flat([(x - 9, y - 76, True), (x + 9, y - 76, True), (x + 10, y - 56), (x + 27, y - 28), (x + 18, y), (x - 18, y), (x - 27, y - 28), (x - 10, y - 56)], a.grad(tone(c, .2), tone(c, -.3), angle=50))
        else:
            a.flat(ellipse(x, y - 30, 29), a.grad(tone(c, .2), tone(c, -.3), angle=50))
            a.flat(ellipse(x, y - 30, 19), mix('cream', '#34246a', .3))
    c = '#4a4474'
    with a.bend(262, (620, 0), (480, 8), (320, -8)):
        a.form([ribbon('340,600 470,590 480,470 430,420', [52, 46, 34, 20], 20)], c, 8, ink=2, inner=lambda: fur(a, c, (330, 400, 500, 620), 60, 70))
        a.form('262,372 350,396 392,500 382,640! 142,640! 132,500 174,396', c, 28, ink=2.2, inner=lambda: (fur(a, c, (130, 370, 400, 640), 88, 160, 28), a.flat(ellipse(262, 560, 66, 120), '#e8dcf4')))
        a.form(ribbon('180,424 262,458 344,424', [22, 26, 22]), 'crimson', 6, ink=1.8)
        a.form(ellipse(262, 464, 20), 'gold', 5, ink=1.8)
    with a.at(262, 330, 1.9, -5):
        mug(a, c, 'cat', ear='point', muzzle='#e8dcf4', iris='sun', eye_at=(0, 27, 16, 15), snout=(28, 26, 17), mouth='smile', slit=True, lid=.42, blush=False, side=9, fuzz=110)
        for q in (-1, 1):
            a.line([(q * 30 + 12, 30), (q * 60 + 12, 24), (q * 82 + 12, 26)], [1.4, 1.2, .3], 'cream')
            a.line([(q * 30 + 12, 36), (q * 60 + 12, 38), (q * 80 + 12, 44)], [1.4, 1.2, .3], 'cream')
        a.raw('<path d="%s" fill="#ffffff" fill-opacity=".18" stroke="#f0c048" stroke-width="%.1f"/>' % (a.d(ellipse(35, 0, 22, n=18)), 3 * a.k))
        a.line([(56, 6), (70, 40), (62, 74)], [1.6, 1.6, 1.6], 'gold')
    a.flat('-20,600! 1300,600! 1300,740! -20,740!', a.grad('#8a5a68', '#3a2048', angle=90))
    a.flat(bar((-20, 602), (1300, 602), 6), '#d8a080', .8)
    a.form(box(60, 556, 150, 50, 6), 'bark', 7, ink=2, inner=lambda: (a.flat(box(68, 563, 134, 36, 3), 'cream'), a.flat(bar((60, 576), (210, 576), 3), 'bark')))
    for i in range(9):
        for y in (569, 584, 593):
            a.flat(ellipse(78 + i * 14, y, 5.6, 4), 'crimson' if (i * 7 + y) % 5 else 'ink')
    for i, x in enumerate((330, 356, 384)):
        a.form(ellipse(x, 590 - i * 3, 22, 8), 'gold', 3, ink=1.6)
    lantern(a, 470, 170, 25, 'violet')


@tale('campfire', '#12144a', '#2f2c80', '#8a5a9a', (262, 560, 420, 'amber'), hills='#34388a', ground=('#2a4a70', '#141c44'))
def _(a):
    """Somebody left it burning for you."""
    trees(a, '#1c2456', (0, 80, 150, 420, 500, 580), 600, 380)
    a.form('20,640! 130,420! 250,640!', '#b84a5a', 19, ink=2.2, inner=lambda: [a.flat([(130, 420, True), (20 + i * 46, 640, True), (43 + i * 46, 640, True)], '#f0d8c0', .75) for i in range(5)])
    a.flat('100,640! 130,520! 166,640!', '#3a1c4a')
    for x, t in ((250, 14), (350, -14), (300, 0)):
        with a.at(x, 668, 1.5, t):
            a.form(box(-56, -10, 112, 20, 9), 'bark', 5, ink=2)
    for x, h, l in ((262, 130, 10), (340, 140, -10), (300, 220, 6)):
        flame(a, x, 662, h, 'ember', l)
    for p in ('180,690 296,420', '420,690 304,420'):
        a.form(ribbon(p, [11, 9]), 'bark', 2.5, ink=1.4)
    a.line('300,424 300,470', [3, 3], 'iron')
    a.form('256,474! 344,474! 338,522 300,536 262,522', '#4a4a70', 9, ink=2.2)
    a.form(ribbon('260,476 300,446 340,476', [5, 5, 5]), 'iron', 2, ink=1.2)
    for x in (286, 314):
        a.flat(ribbon([(x, 466), (x - 9, 440), (x + 8, 410), (x - 4, 380)], [6, 10, 8, .5]), '#f4ecff', .6, blur=2)
    fox_asleep(a, 500, 640, 1.06)                                               # it got here first


@tale('blessing_lamps', '#141a50', '#34409a', '#c08ab0', (250, 480, 360, 'sun'), hills='#3f4a98', moon=(90, 180, 36, 'cream'))
def _(a):
    """Each traveller gets one wish. The lamps keep count."""
    a.flat('300,500! 390,420 470,300 540,210! 620,300 720,430 800,500!', a.grad('#5a5ab0', '#3a3f8a', angle=90))
    torii(a, 540, 222, .34)
    a.flat([(120, 760, True), (430, 540), (520, 470), (536, 470), (560, 560), (520, 760, True)], a.grad('#f0d0a8', '#a88a98', angle=90), .85)
    for x, y, s in ((424, 560, 1.1), (556, 566, 1.1), (330, 610, 1.9), (120, 700, 3.6), (470, 700, 3)):
        a.glow(x, y - 45 * s, 60 * s, 'sun', .6)
        stone_lamp(a, x, y, s)
    for x, y, t in ((80, 420, -8), (172, 420, 6), (436, 470, 5)):               # wishes tied to them
        with a.at(x, y + 60, 1, t):
            a.line('0,-30 0,0', [2, 2], 'crimson')
            a.form(box(-11, 0, 22, 66, 2), ('cream', 'sakura', 'aqua')[int(x) % 3], 3, ink=1.4)


@tale('blessing_ferry', '#10204c', '#2f5a9a', '#a0a8d8', (250, 420, 340, 'amber'), ground=None, hills='#2a4a8a', moon=(110, 200, 40, 'cream'))
def _(a):
    """A little lighter would be nice, says the boat."""
    a.flat('-20,500! 1300,500! 1300,760! -20,760!', a.grad('#5a8ad0', '#1a2f6a', angle=90))
    for i in range(6):
        y = 520 + i * 36
        a.line([(-20, y), (160, y + 7), (340, y - 4), (660, y + 5), (1300, y)], [1, 4, 4, 3, 1], '#b8d8f4', .5)
    with a.clip('-40,-40! 700,-40! 700,596! -40,596!'), a.bend(260, (700, 2), (400, -3)):
        for x, kind, hc, c, m in ((110, 'bob', '#c86a4a', '#c85a7a', 'smile'), (220, 'spiky', '#e8d8a0', '#4a8a9a', 'o'), (318, 'long', '#4a3a6a', '#c8a04a', 'calm')):
            look = dict(hair=kind, hair_c=hc)
            with a.at(*who(x, 430, .72)):
                hair_back(a, **look)
                kimono(a, c, 'cream', 'cream', 'crimson', 6)
                head(a, iris='teal', mouth=m, **look)
        look = dict(hair='short', hair_c='#3a3050')
        with a.at(*who(408, 318, .8, True)), a.bend(200, (560, 0), (420, 8), (280, -10)):
            hair_back(a, **look)
            kimono(a, '#3a4a8a', 'cream', 'cream', 'ember', 8)
            head(a, iris='azure', mouth='grin', lift=(2, -3), hat=lambda a: straw_hat(a, band='azure'), **look)
            a.form(ribbon('84,640 100,300 112,-40', [11, 11, 10]), 'bark', 3, ink=1.6)
            arm(a, (248, 262), (236, 330), (100, 336), 0, '#3a4a8a', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, 10, 1.1))
            arm(a, (148, 262), (150, 300), (104, 246), 0, '#3a4a8a', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, 10, 1.1))
    a.form('-10,540! 60,560 260,574 460,556 560,500! 540,600 460,666 80,666 20,620', 'clay', 24, ink=2.4, inner=lambda: [a.line([(-20, y), (260, y + 20), (560, y - 10)], [3] * 3, '#7a4a44', .7) for y in (590, 620, 646)])
    a.form(ribbon('-14,542 260,578 560,504', [13, 15, 13]), 'bark', 4, ink=2)
    lantern(a, 540, 440, 24)
    a.line('544,500 542,468', [5, 4], 'bark')


@tale('blessing_summit', '#1f1c60', '#6a4aa0', '#f0a090', (250, 400, 380, 'amber'), ground=('#6a5a98', '#2a2258'), hills='#7a5aa8', stars=40)
def _(a):
    """She has the right cup ready before you sit down."""
    a.glow(620, 470, 260, 'amber', .8)
    a.form('-20,250! 80,196 262,170 450,196 560,250! 530,276! 262,226 -20,280!', '#5a3a5a', 13, ink=2.2, inner=lambda: [a.line([(-20 + i * 42, 280), (60 + i * 32, 180)], [2.6] * 2, '#3a2448', .7) for i in range(14)])
    for x in (30, 500):
        a.form(ribbon([(x, 700), (x, 250)], [24, 22]), 'bark', 5, ink=2)
    for i in range(6):                                                         # the shop's curtain
        a.form([(44 + i * 75, 262, True), (116 + i * 75, 262, True), (112 + i * 75, 330), (48 + i * 75, 326)], '#3f5ab0' if i % 2 else '#5070c8', 5, ink=1.6, inner=lambda i=i: i == 2 and a.flat(star(230, 296, 19, 4, .36), 'cream'))
    look = dict(hair='bob', hair_c='#7a4a5a')
    with a.at(*who(250, 424, 1.16)), a.bend(200, (560, 0), (420, -8), (300, 9), (200, -4)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        kimono(a, '#d8687a', 'cream', 'cream', 'teal', 4)
        apron_over(a, '#fff6e6', 2, None)

        def tray():
            a.form(ellipse(40, -20, 74, 17), 'bark', 5, ink=1.8)
            a.form([(10, -54, True), (60, -54, True), (54, -22), (16, -22)], 'cream', 5, ink=1.8, inner=lambda: a.flat(bar((0, -40), (70, -40), 6), 'azure'))
        with a.stiff(206, 160):
            head(a, iris='clay', mouth='smile', lid='happy', hat=lambda a: brow_cloth(a, 'sakura'), **look)
        arm(a, (248, 262), (306, 300), (306, 268), 0, '#d8687a', 'cream', None, hand=lambda a, x, y, *_: (tray_at(a, x, y, tray), palm(a, x, y, 20)))
        arm(a, (148, 264), (100, 320), (168, 346), 30, '#d8687a', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, 70, 1.05))
    a.flat('-20,660! 1300,660! 1300,740! -20,740!', a.grad('#b87a5a', '#5a3450', angle=90))
    lantern(a, 100, 372, 27)
    lantern(a, 460, 372, 27)


def tray_at(a, x, y, draw):
    with a.stiff(x, y), a.at(x - 30, y - 6):
        draw()
