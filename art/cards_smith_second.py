"""More cards of the smith: the order of the blows, and what a melted tool is still good for. Ember red leads."""
from birds import *
from folk import *
from gear import *
from scenes import *


@card('c_2023', 'dusk', 3)
def _(a):
    """The rooster was about to open the day. Somebody was faster."""
    sky(a, '#d8483a', '#ff8a4a', '#ffd27a', '#fff0b8')
    rays(a, 150, 318, 460, 20, 'cream', .5, (180, 360))
    a.flat(ellipse(150, 330, 116, n=20), a.grad('#fffbe0', 'sun', angle=90))
    land(a, 344, '#b8563f', '#5a2440', 2, 12)
    with a.at(34, 150, .8):
        anvil(a)
    impact(a, 208, 312, 50, 'sun', 11, .2)
    sparks(a, 208, 312, 40, (-3, -.1), (40, 110), L=(8, 24))
    with a.at(214, 262, 1, -98):
        great_hammer(a, 1, 'steel', 'crimson', star_c=None, head=(48, 30), shaft=66)
    c = '#a8323a'
    with a.at(196, 0, 1, 0, True):
        wing(a, 120, 204, 100, -44, '#7a2440', 'sun', 3, 6, 60)
        bird(a, c, '#ffb04a', (92, 222), .94, 1.05, (96, 96), '#1f6a6a', 10, 'gold', stretch=-16)
        wing(a, 108, 206, 96, -66, c, 'sun', 3, 6, 60)
        a.form(plume('78,160 60,190 62,216', [40, 46, .5], 5, .4, .2, 3), '#ffb04a', 5)
        for x, y, r in ((52, 112, 12), (68, 102, 14), (86, 107, 12)):
            a.form(ellipse(x, y, r * .8, r), 'crimson', 4)
        bird_head(a, 66, 144, 32, '#ffb04a', L=42, h=30, gap=24, beak_c='#f0642a', turn=16, big=.3)
        a.form(ellipse(50, 178, 7, 12), 'crimson', 3)
    for x, y, t in ((40, 120, 30), (250, 170, -40), (176, 96, 80), (30, 290, 10)):
        feather(a, x, y, t, 26, 11, '#ffb04a', None, .2)


@card('c_2024', 'night', 5)
def _(a):
    """One swing, five rivets. Three lie flat already."""
    sky(a, '#10173f', '#1f2f7a', '#3a5ab0')
    a.glow(170, 290, 220, 'azure', .8)
    a.flat('-20,330! 320,322! 320,440! -20,440!', a.grad('#4a66a8', '#1c2458', angle=90))
    a.flat('-20,330! 320,322! 320,334! -20,342!', '#9ab8ec')
    for x in (-12, 52, 116, 180, 244, 308):
        a.flat(ellipse(x, 388, 5), '#8aa8e0', .7)
    trail = '-24,180 40,262 120,296 196,290'
    for w, c, o in ((70, 'azure', .4), (44, 'aqua', .5), (20, 'snow', .85)):
        a.flat(ribbon(trail, [.5, w * .6, w, w], 26), c, o, blur=w * .05)
    for i, x in enumerate((30, 86, 142)):
        y = 331 - x * .024
        a.glow(x, y, 42, 'amber', .9)
        a.form([(x - 25, y + 4, True), (x - 22, y - 6), (x, y - 10), (x + 22, y - 6), (x + 25, y + 4, True)], 'amber', 3, fill=a.grad('cream', 'sun', 'ember', angle=90), line=tone('ember', -.5), rim=0)
        sparks(a, x, y - 6, 8, (-2.9, -.3), (16, 40))
    for x in (236, 274):
        y = 330 - x * .024
        a.glow(x, y - 30, 46, 'amber', .9)
        a.form(box(x - 8, y - 44, 16, 48, 2), 'amber', 4, fill=a.grad('sun', 'ember', angle=90), line=tone('ember', -.5), rim=0)
        a.form([(x - 17, y - 42, True), (x - 14, y - 56), (x, y - 62), (x + 14, y - 56), (x + 17, y - 42, True)], 'sun', 4, fill=a.grad('#fffbe0', 'sun', 'amber', angle=60), line=tone('ember', -.5), rim=0)
    with a.at(186, 284, 1.08, 190):
        great_hammer(a, 1, '#6a86c8', 'gold', 'bark', head=(50, 32), shaft=170)
    impact(a, 240, 284, 30, 'sun', 9)
    a.motes(20, (10, 90, 290, 300), 'aqua')


def striker(a, x, y, s, mirror, sleeve, hair, hair_c, face, shoulder, swing, cloth):
    """One of two who beat the same iron; swing = elbow, hand and turn of the hammer."""
    e, h, t = swing

    def blow():
        arm(a, shoulder, e, h, 0, sleeve, 'cream', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, t, 1.15, lambda: hammer(a, 0, 0, 0, .66)))
    with in_card(a, x, y, s, mirror=mirror, spine=((560, 0), (430, -6), (320, 9), (230, 3), (160, 0))):
        hair_back(a, hair=hair, hair_c=hair_c)
        if shoulder[0] > 200:
            blow()
        kimono(a, sleeve, 'cream', 'cream', 'ember')
        apron_over(a, cloth)
        head(a, hair=hair, hair_c=hair_c, hat=lambda a: brow_cloth(a, 'cream'), **face)
        if shoulder[0] < 200:
            blow()


@card('c_2025', 'fire', 7)
def _(a):
    """You strike, I nod; I strike, you nod."""
    forge(a, '#6a4a8a', 'amber', None, '#4a2f5c', 372)
    a.glow(150, 300, 200, 'amber', .9)
    striker(a, 232, 178, .84, True, '#4ac0b0', 'short', '#c8683a', dict(iris='amber', mouth='shout', lift=-2), (250, 264), ((300, 262), (294, 196), 8), 'bark')
    striker(a, 70, 204, .84, False, 'teal', 'bob', '#3a2a4a', dict(iris='teal', mouth='calm', lid='down', turn=7), (150, 264), ((116, 346), (196, 346), 62), '#6a4038')
    with a.at(40, 160, .8):
        anvil(a)
    a.glow(214, 318, 50, 'amber', .9)
    sparks(a, 214, 320, 40, (-3, -.1), (16, 70))
    a.motes(20, (20, 90, 280, 300), 'amber')


@card('c_2026', 'day', 9)
def _(a):
    """The box is taller than he is, so he looks past it."""
    sky(a, '#e8a86a', '#f8d49a', '#fff2d0')
    for x in range(-10, 320, 40):
        a.flat(bar((x, -30), (x + 3, 340), 2.4), '#c98553', .6)
    a.glow(90, 120, 220, 'cream', .9)
    a.flat('-20,352! 320,352! 320,440! -20,440!', a.grad('#c98553', '#8a5537', angle=90))
    look = dict(hair='bowl', hair_c='bark')
    with in_card(a, 88, 212, 1.04, -9):
        hair_back(a, **look)
        kimono(a, 'ember', 'cream', 'cream', 'indigo', 4)
        head(a, iris='clay', mouth='grit', lift=4, **look)
    with a.at(204, 292, 1, 7):
        for i in range(17):
            with a.at(-46 + i * 5.8, -96 - (i % 3) * 9, .62, (i - 8) * 5 + a.r.uniform(-7, 7)):
                nail(a, 1, ('steel', '#c8d4ec', 'iron')[i % 3])
        a.form(box(-62, -96, 124, 190, 5), '#f0cf9a', 16, inner=lambda: [(a.flat(bar((-70, y), (70, y), 2.4), tone('clay', -.2), .8), a.hatch(12, (-64, y, 64, y + 40), 0, 50, 2.2, [tone('clay', .4), 'clay'], .45)) for y in (-48, 0, 48)])
        a.flat(star(6, -6, 30, 4, .34), 'ember', .95)
        for i in range(4):                                                    # the far hand comes round the corner
            skin(a, [ribbon([(68, -6 + i * 12), (50, -7 + i * 12), (38, -4 + i * 12)], [14, 14, 12], 9), ellipse(38, -4 + i * 12, 6)], 2.5)
    with in_card(a, 88, 212, 1.04, -9):
        arm(a, (140, 268), (136, 372), (262, 352), 8, 'ember', 'cream', None, 1.04)
    with a.at(244, 388, .5, 84):
        nail(a)


@card('c_2027', 'dusk', 11)
def _(a):
    """He has a scale. It tells him what his hand said first."""
    room(a, '#4a6a5a', '#7a5a4a', (90, 90, 230, 'sun'), 420, things=False)
    with a.at(232, 196, .8):
        brass = '#b89a4a'
        a.form([ribbon('0,190 0,0 0,-92', [12, 8, 8])], brass, 4)
        a.form(ribbon('-56,-72 0,-84 56,-72', [6, 9, 6]), brass, 3)
        for s in (-1, 1):
            for q in (-20, 20):
                a.line([(s * 52, -72), (s * 52 + q, -12)], [1.6, 1.6], brass)
            a.form([(s * 52 - 28, -14, True), (s * 52, -10), (s * 52 + 28, -14, True), (s * 52 + 14, 4), (s * 52 - 14, 4)], brass, 4)
        for p in ('-50,-70 -20,-50 0,-56', '-40,-76 -22,-40 0,-30', '-46,-74 -30,-52 -28,-20'):
            a.line(p, 1.4, 'snow', .8)
    a.complexion = 'tan'
    with in_card(a, 112, 186, 1.08):
        kimono(a, '#a8503a', 'cream', 'cream', 'bark', 6)
        apron_over(a, '#5a6a4a', 6)
        with a.stiff(206, 160), a.at(206, 160, 1, 5):
            face(a, 'clay', 'smirk', ('', 'pain'), shape='old')
            a.form(tufts('-40,44 -6,52 20,50 40,38 42,66 18,96 -14,88', 14, 9, .4, 3), 'snow', 6, inner=lambda: fur(a, 'snow', (-40, 40, 44, 100), 92, 30, 24))
            a.form(tufts('-40,-16! -36,-30! -56,-38 -66,-10 -58,22 -44,30! -46,6', 10, 6, .3, 3), 'snow', 4)
            brows(a, 'snow', (-3, 6), 7)
            brow_cloth(a, 'ember')

        def weighs(a, x, y, *_):
            with a.stiff(x, y), a.at(x, y, 1.2, -4):
                a.glow(6, -34, 60, 'amber', .8)
                skin(a, ribbon('-30,-2 0,4 30,2 50,-6', [22, 26, 18, 12]), 4)
                a.form([(-30, -12, True), (-36, -34), (-20, -58, True), (8, -64), (34, -50, True), (38, -24), (28, -8, True)], 'iron', 8, ink=1.8, inner=lambda: (a.hatch(20, (-36, -60, 38, -8), 30, 20, 3, [tone('iron', .5), tone('iron', -.3)], .5),
                       a.flat('-22,-52 4,-60 -4,-40 -26,-32', tone('steel', .4), .8)))
                skin(a, [ribbon('-26,4 -34,-12 -22,-26', [15, 13, 10], 10), ellipse(-22, -26, 5)], 2.5)
        arm(a, (246, 268), (290, 372), (318, 312), 0, '#a8503a', 'cream', None, 1, hand=weighs)
    a.complexion = 'fair'
    a.motes(12, (20, 90, 280, 300), 'sun')


@card('c_2028', 'snow', 13)
def _(a):
    """The head is gone, the house is gone, and the handle would like to go on."""
    sky(a, '#a8a0cc', '#dcc8dc', '#fbeee4', sun=(210, 150, 190, 'cream'))
    for x, w, h in ((44, 15, 120), (92, 11, 74), (262, 17, 96)):               # what is left of the beams
        a.flat([(x - w, 340, True), (x - w * .8, 340 - h, True), (x - w * .1, 340 - h * .84, True), (x + w * .5, 340 - h * 1.08, True), (x + w, 340, True)], '#a898bc', .8)
    land(a, 326, '#e8e0ec', '#c0b4d0', 3, 18)
    a.glow(196, 178, 150, 'ember', .75)
    p = '104,372 144,278 200,166'
    f = along(p, [44, 40, 36])

    def char():
        for u, v, w in ((.3, -.3, .2), (.42, .3, .24), (.56, -.2, .24), (.68, .35, .2), (.8, -.3, .18), (.5, .7, .14), (.64, -.75, .14)):
            a.flat(ribbon([f(u, v), f(u + w * .4, v + .35), f(u + w * .7, v - .25), f(u + w, v + .1)], [.5, 4, 3, .5], 9), a.grad('ember', 'sun'))
        a.flat([f(-1, 3), f(-1, -3), f(.34, -1.3), f(.4, -.3), f(.35, .2), f(.42, .7), f(.36, 1.3)], a.grad('#a8684a', '#6a4048', angle=-60))
        for i in range(6):
            a.line([f(.02 + i * .06, -1.1), f(.05 + i * .06), f(.02 + i * .06, 1.1)], [3, 5, 3], 'paper', .85 - i * .1)
        a.flat([f(.84, -1.3), f(.8, -.4), f(.88, .1), f(.82, .6), f(.86, 1.3), f(1, 3), f(1, -3)], a.grad('cream', 'sun', 'ember', angle=110))
    a.form([f(0, -1) + (True,), f(.4, -1), f(.9, -1) + (True,), f(.94, -.62) + (True,), f(1, -.55) + (True,), f(.985, .1) + (True,), f(1, .6) + (True,), f(.93, .66) + (True,), f(.9, 1) + (True,), f(.4, 1), f(0, 1) + (True,)], '#4a3a58', 6, ink=2, inner=char)
    for q, k in ((0, 1), (10, -1)):
        a.flat(ribbon([(200 + q, 152), (212 + q + 10 * k, 122), (194 + q, 92), (214 + q + 8 * k, 56)], [2, 9, 12, 1], 20), 'snow', .7, blur=2)
    sparks(a, 200, 166, 16, (-2.8, -.4), (20, 70), ('sun', 'amber', 'ember'))
    a.form(tufts('20,440! 34,392 76,362 112,352 160,366 214,388 250,440!', 26, 5, .2, 4), '#f4eef4', 9, inner=lambda: [a.flat(ellipse(a.r.uniform(40, 240), a.r.uniform(366, 420), 4, 2.4), '#8a7a9a', .7) for _ in range(18)])
    a.motes(26, (10, 90, 290, 400), 'snow')


@card('c_2029', 'fire', 15)
def _(a):
    """Somebody will be right back."""
    sky(a, '#1f6a72', '#3a9a90', '#8fd0b0')
    for y in range(-10, 340, 44):
        for x in range(-10, 320, 44):
            a.flat(box(x + 2, y + 2, 40, 40, 4), a.grad('#4aa89a', '#2f8288', angle=60), .55)
    a.glow(150, 250, 220, 'cream', .6)
    a.form(box(-40, 366, 380, 90, 4), 'iron', 9, inner=lambda: [a.flat(ellipse(x, 396, 9), 'gold') for x in (60, 150, 240)])
    for i, x in enumerate((86, 118, 150, 182, 214)):
        flame(a, x, 372, 40 + (i % 2) * 14, 'ember', (i - 2) * 5)
    for x, y, r in ((78, 138, 30), (104, 96, 34), (232, 126, 32), (204, 84, 30), (156, 70, 30), (58, 96, 22), (254, 84, 22)):
        a.flat([ellipse(x, y, r, r * .86), ellipse(x + r * .7, y + r * .3, r * .6)], a.grad('snow', (1, 'snow', .3), angle=90), .7, blur=3)
    for s in (-1, 1):
        a.form(ribbon([(150 + s * 88, 262), (150 + s * 118, 262), (150 + s * 116, 292), (150 + s * 92, 294)], [11, 11, 11, 11], 20), 'coal', 4)
    a.form('52,226! 248,226! 252,286 226,338 190,356 110,356 74,338 48,286', '#4a4468', 19, ink=2, inner=lambda: a.hatch(40, (50, 230, 250, 350), 85, 40, 3, [tone('iron', .3), tone('coal', -.2)], .4))
    foam = ['44,214 70,196 110,188 150,192 196,186 236,198 256,214 240,234 150,240 60,234']
    a.form(foam + [ellipse(x, y, r) for x, y, r in ((62, 210, 20), (96, 196, 25), (136, 188, 28), (180, 188, 27), (216, 198, 24), (242, 212, 18))] + [
        ribbon([(x, 224), (x + 2, 224 + h * .6), (x, 224 + h)], [w, w * .8, w * .9]) for x, h, w in ((74, 60, 22), (112, 30, 18), (206, 76, 24), (240, 40, 16))] + [
        ellipse(x, 224 + h, w * .62) for x, h, w in ((74, 60, 22), (112, 30, 18), (206, 76, 24), (240, 40, 16))], 'cream', 9, inner=lambda: [ring(a, x, y, r, 2, '#d8c0b0', .8) for x, y, r in ((96, 206, 7), (150, 200, 9), (196, 206, 6), (206, 280, 6), (74, 262, 5))])
    with a.at(164, 128, 1, 17):
        a.form('-84,10! -60,-16 0,-30 60,-16 84,10! 60,22 0,26 -60,22', '#4a4468', 9, ink=2)
        a.form([ribbon('-7,-28 0,-40 7,-28', [7, 7, 7]), ellipse(0, -42, 11, 9)], 'gold', 4)


@card('c_2030', 'fire', 17)
def _(a):
    """Bricks straight from the kiln, and a blade that does not want to go out into the cold."""
    sky(a, '#241a58', '#4a2f86', '#7a4aa0')
    a.glow(140, 270, 230, 'ember', .95)
    land(a, 352, '#5a3a7a', '#2a1c50', 2, 6)
    a.shadow(150, 386, 250, .6)

    def brick(x, y, w, top):
        if top:
            a.form([(x, y, True), (x + 20, y - 24, True), (x + w + 16, y - 24, True), (x + w, y, True)], 'sun', 4, ink=1.5, fill=a.grad('#fffbe0', 'sun', angle=90), line=tone('ember', -.5), rim=0)
        a.form(box(x, y, w, 42, 5), 'ember', 6, ink=1.6, fill=a.grad('sun', 'amber', 'ember', angle=80), line=tone('ember', -.55), rim=.4,
               inner=lambda: [a.flat(ellipse(a.r.uniform(x, x + w), a.r.uniform(y, y + 42), 2.6, 2), 'ember', .6) for _ in range(9)])
    for row, (x0, n) in enumerate(((34, 3), (54, 2.5), (34, 3))):
        y = 338 - row * 44
        for i in range(math.ceil(n)):
            brick(x0 + i * 72, y, 70 if i < int(n) else 34, row == 2 or (row == 1 and i == 2))
    brick(66, 206, 70, True)
    with a.at(240, 330, 1.16, -27):
        sword(a, 190, 27, 'steel', 'azure', 'gold', 'amber')
        with a.clip('-14,-90! 14,-90! 14,-160 0,-192! -14,-160'):
            a.flat('-20,-90! 20,-90! 20,-200! -20,-200!', a.grad('cream', 'sun', 'ember', (1, 'ember', 0), angle=90), .9)
    for x, k in ((70, 1), (150, -1), (206, 1)):
        a.flat(ribbon([(x, 190), (x + 8 * k, 168), (x - 8 * k, 140), (x + 6 * k, 110)], [.5, 6, 5, .5], 20), 'sun', .45, blur=2)
    embers(a, 26)


@card('c_2031', 'fire', 19)
def _(a):
    """So many orders, and all of them on one point."""
    sky(a, '#8a1f3a', '#d0393a', '#ff8a6a')
    rays(a, 150, 96, 420, 18, 'cream', .35, (20, 160))
    a.flat('-20,346! 320,346! 320,440! -20,440!', a.grad('#8a4a44', '#4a2038', angle=90))
    a.shadow(150, 388, 250, .6)
    a.form(ellipse(150, 376, 96, 18, 16), 'coal', 6)

    def order(x, y, t, k=1, stamp=True):
        with a.at(x, y, 1, t):
            p = [(-84 * k, 12, True), (-62 * k, -18, True), (78 * k, -20, True), (88 * k, 8, True), (0, 15)]
            a.form(p, 'cream', 3, ink=1.2, line='#7a3a4a', inner=lambda: ([a.line([(-66 * k + i * 4, 6 - i * 7), (20 * k, 6 - i * 7)], [2.4, 2.4], '#b8a0b0', .9) for i in range(3)],
                   stamp and a.flat(ellipse(52 * k, -5, 12, 7), 'crimson', .85)))
    for i in range(17):
        order(150 + a.r.uniform(-7, 7), 366 - i * 8, a.r.uniform(-6, 6), a.r.uniform(.86, 1.02), i % 3 == 0 or i == 16)
    a.flat(ellipse(150, 236, 8, 4), '#7a3a4a')
    a.glow(150, 96, 80, 'cream', .9)
    a.form([(144, 236, True), (145, 130), (150, 82, True), (155, 130), (156, 236, True)], 'steel', 3, ink=1.6, inner=lambda: a.flat('140,240 148,240 150,80 140,100', 'snow', .9))
    with a.at(168, 176, 1, -16):                                              # the last one is still on its way down
        a.form('-92,8! -70,-24 -20,-18 40,-32 78,-20! 92,10! 40,2 0,18 -40,6', 'cream', 6, ink=1.5, line='#7a3a4a', inner=lambda: ([a.line([(-60 + i * 5, 0 - i * 8), (-16, 4 - i * 8), (30, -4 - i * 8)], [2.6] * 3, '#b8a0b0', .9) for i in range(3)], a.flat(ellipse(58, -10, 14, 9), 'crimson', .9)))
    a.form([(145, 164, True), (146, 130), (150, 82, True), (154, 130), (155, 166, True)], 'steel', 3, ink=1.6, inner=lambda: a.flat('140,240 148,240 150,80 140,100', 'snow', .9))
    a.sparkle(150, 86, 24, 'cream')


@card('c_2032', 'night', 21)
def _(a):
    """It opens any stone, once."""
    sky(a, '#1c5a8a', '#4aa0b8', '#c8ecd0')
    rays(a, 150, 230, 440, 20, 'sun', .45, (0, 360))
    land(a, 366, '#3a7a8a', '#1f4a6a', 3, 18)
    a.shadow(150, 390, 280, .5)
    a.glow(150, 260, 190, 'sun', .95)
    stone = '#8a86b0'

    def rock():
        a.hatch(70, (10, 170, 290, 400), 30, 30, 3, [tone(stone, .45), tone(stone, -.3)], .45)
    a.flat('120,190! 182,190! 172,260 160,330 152,392! 140,330 128,260', a.grad('#fffbe0', 'sun', 'amber', angle=90))
    a.form([(126, 202, True), (92, 190, True), (54, 214, True), (34, 262, True), (16, 300, True), (30, 362, True), (60, 390, True), (140, 394, True), (146, 352, True), (130, 322, True), (142, 286, True), (122, 250, True)], stone, 19, ink=2, inner=rock)
    a.form([(176, 200, True), (206, 186, True), (246, 208, True), (262, 250, True), (286, 286, True), (276, 352, True), (240, 388, True), (156, 394, True), (162, 346, True), (148, 316, True), (166, 280, True), (154, 250, True)], tone(stone, -.08), 19, ink=2, inner=rock)
    with a.at(150, 174, 1.12, 3):
        edge = [(-38, -62, True), (38, -62, True), (34, -30), (14, 60), (0, 104, True), (-14, 60), (-34, -30)]

        def cracked():
            a.flat('-44,-70 -8,-70 -4,100 -30,40', tone('steel', .75), .7)
            for p in ('-6,-66 8,-40 -6,-14 10,12 -2,44', '4,-16 20,-4 16,14', '8,-40 26,-46 34,-36', '-4,-12 -20,2 -18,22'):
                a.flat(ribbon([(*q[:2], True) for q in pts(p)], [7, 6, 5, .5], 12), 'sun')
                a.flat(ribbon([(*q[:2], True) for q in pts(p)], [3, 3, 2, .3], 12), '#fffbe0')
        a.form(edge, 'steel', 9, ink=2, inner=cracked)
        a.form([(-46, -78, True), (46, -78, True), (42, -58, True), (-42, -58, True)], 'iron', 4, ink=1.6)
    for _ in range(12):
        x, y, r = a.r.uniform(60, 240), a.r.uniform(110, 240), a.r.uniform(4, 9)
        if abs(x - 150) > 46:
            a.form([(x + r * math.cos(i * 1.26 + x), y + r * math.sin(i * 1.26 + x), True) for i in range(5)], stone, 2, ink=1.2)
    sparks(a, 150, 190, 40, (-3.1, 0), (60, 130), L=(8, 22))


@card('c_2033', 'day', 23)
def _(a):
    """Seven hang there. The eighth is the one he took."""
    sky(a, '#c8862f', '#e8b04a', '#f4c86a')
    for y in range(-10, 440, 54):
        a.flat(bar((-20, y), (320, y + 3), 2.6), '#9a5a2a', .7)
    a.hatch(130, (-20, 0, 320, 420), 2, 90, 3, ['#ffe0a0', '#b0702f'], .4)
    a.glow(90, 110, 200, 'cream', .8)
    look = (('steel', 'crimson'), ('iron', 'gold'), ('clay', 'cream'), ('#d88a4a', 'cream'), ('#6a8ac0', 'gold'), ('coal', 'ember'), ('steel', 'teal'), ('clay', 'gold'))
    for i, (x, y, s, w, h, L) in enumerate(((66, 118, .82, 56, 38, 120), (160, 122, .72, 52, 30, 132), (248, 118, .66, 46, 36, 124),
                                            (40, 282, .52, 42, 26, 130), (98, 280, .5, 44, 34, 122), (158, 276, .62, 48, 32, 124), (218, 282, .46, 38, 24, 130), (268, 282, .4, 38, 24, 120))):
        with a.at(x, y, s):
            if i == 5:                                                        # an outline in chalk keeps his place
                p = [[(-w, -h, True), (w, -h, True), (w, h, True), (-w, h, True)], [(-8, h - 4, True), (8, h - 4, True), (8, L + 14, True), (-8, L + 14, True)]]
                a.glow(0, 20, 110, 'cream', .9)
                a.raw('<path d="%s" fill="none" stroke="#fffbe8" stroke-width="10" stroke-linejoin="round"/>' % a.d(p))
                a.flat(p, '#b87a30')
            else:
                a.flat([(-w + 8, -h + 10, True), (w + 10, -h + 10, True), (w + 10, h + 12, True), (-w + 8, h + 12, True)], '#5a2a2a', .35, blur=4)
                a.flat(box(2, h, 20, L - h + 20, 4), '#5a2a2a', .35, blur=3)
                great_hammer(a, 1, *look[i], 'bark', star_c=None, head=(w, h), shaft=L)
            for q in (-1, 1):
                a.form([ribbon([(q * 17, h + 6), (q * 17, h + 14), (q * 17, h + 10)], [9, 9, 9]), ellipse(q * 17, h + 9, 8)], 'gold', 2.5, ink=1.6)
    a.motes(12, (20, 90, 280, 390), 'cream')


@card('c_2034', 'day', 25)
def _(a):
    """Let down on a string into last night's rubbish, and up it comes with a beard."""
    sky(a, '#2f9aa8', '#8fdcc8', '#f4f4c8')
    a.glow(150, 180, 210, 'cream', .8)
    land(a, 372, '#7a8a9a', '#4a5a7a', 4, 18, sharp=True)
    a.line([(150, -20), (149, 40), (150, 112)], [4, 4, 4], 'bark')
    a.form([ribbon('136,120 134,98 150,88 166,98 164,120', [7, 7, 7, 7, 7], 20)], 'gold', 3)
    for i, (x, y, t, s) in enumerate(((60, 282, 62, .6), (74, 294, 36, .72), (84, 316, 196, .7), (112, 306, -14, .8), (98, 326, 4, .74), (122, 290, -44, .56),
                                   (240, 282, -62, .6), (226, 294, -36, .72), (216, 316, 164, .7), (188, 306, 14, .8), (202, 326, -4, .74), (178, 290, 44, .56))):
        with a.at(x, y, s, t):
            nail(a, 1, ('steel', '#d0b0a0', 'iron')[i % 3])
    p = '92,262 90,190 108,142 150,124 192,142 210,190 208,262'
    w = [44, 46, 50, 52, 50, 46, 44]
    a.form(ribbon(p, w, 30), 'crimson', 13, ink=2, inner=lambda: a.flat(ribbon('80,260 78,188 100,134 150,112', [10, 12, 12, .5], 20), 'snow', .6, blur=2))
    for x in (92, 208):
        a.form(box(x - 25, 238, 50, 34, 3), 'steel', 6, ink=1.8)
    a.flat(ribbon([(150, 372), (149, 396)], [10, .5]), 'snow', .7)                # one more has heard it
    with a.at(150, 330, .5, 3):
        nail(a, 1, 'steel')


@card('c_2035', 'day', 27)
def _(a):
    """Both hands full, so the nails wait between her lips. Not all of them."""
    sky(a, '#5aa8d8', '#b4e0e4', '#fff0c8', sun=(240, 90, 180, 'cream'))
    for p, w in (([(-20, 96), (320, 60)], 24), ([(36, -20), (30, 440)], 26), ([(282, -20), (286, 440)], 22), ([(30, 250), (120, 76)], 18)):
        a.form(ribbon(p, [w, w]), '#d8a868', 5, ink=1.4)
    look = dict(hair='bob', hair_c='#8a3a3a')
    a.complexion = 'tan'
    with in_card(a, 138, 196, 1.24, -2):
        hair_back(a, **look)
        kimono(a, 'leaf', 'cream', 'cream', 'ember')
        apron_over(a, '#a8603a')
        head(a, iris='moss', mouth=None, lift=(-3, 1), lid=('', 'half'), hat=lambda a: a.form('-66,-22! -70,-60 -40,-92 0,-98 38,-84 60,-50 58,-28! 20,-50 -20,-50', 'leaf', 8, inner=lambda: [a.flat(ellipse(x, y, 5), 'cream', .9) for x, y in ((-44, -54), (-20, -76), (10, -70), (34, -64), (-8, -56), (-56, -34), (48, -44))]), marks=lambda: a.flat('-32,26 -18,30 -28,36', '#8a5a48', .4), **look)
        with a.stiff(206, 160), a.at(206, 160, .95, -3):
            a.flat('0,38! 14,34 30,38! 26,48 14,51 2,47', '#8a2440')
            for t in (64, 34, 6):
                u, v = math.cos(math.radians(t)), math.sin(math.radians(t))
                with a.at(17 + u * 29, 43 + v * 29, .4, t + 90):
                    nail(a, 1, 'steel')
            a.line([(-2, 37), (13, 35.5), (31, 37)], [1, 5, 1], '#c8566a')
            a.line([(0, 47), (13, 51), (28, 47)], [1, 5, 1], '#c8566a')
        arm(a, (146, 264), (92, 340), (134, 300), 0, 'leaf', 'cream', None, 1, hand=lambda a, x, y, *_: hold(a, x, y, 2, 1.15, lambda: hammer(a, 0, 0, 0, .56)))
    a.complexion = 'fair'
    a.flat(ribbon([(196, 226), (226, 206), (248, 192)], [.5, 8, 11]), 'snow', .8)
    with a.at(254, 186, .56, -122):
        nail(a, 1, 'steel', 'cream')


@card('c_2036', 'dusk', 29)
def _(a):
    """It did not hurt much, says the man. The wolf has a different view."""
    room(a, '#5a3a6a', '#8a5a4a', (200, 80, 230, 'rose'), 420, things=False)
    c = '#7f8ab0'
    a.form(tufts('100,440! 130,300 176,252 230,246 284,276 330,360 330,440!', 30, 12, .4, 5), tone(c, -.1), 16, inner=lambda: fur(a, c, (100, 230, 330, 430), 85, 100, 30))
    with a.at(196, 158, 1.3, 7):
        mug(a, c, 'wolf', ear='point', iris='sun', mask='#e8ecf8', brow=-6, mouth='flat', snout=(32, 30, 21), side=-9, look=(-.5, .5), lid=.2)
        a.form(ellipse(50, 34, 27, 24), '#f4c8d0', 7, ink=1.2)                  # the cheek has its own opinion
        with a.clip([both(SHAPES['wolf']), ellipse(50, 34, 28, 26), ellipse(0, -60, 30)]):
            a.form(ribbon([(6, -64), (44, -26), (62, 26), (44, 66), (10, 84)], [20, 22, 26, 22, 18], 20), 'snow', 4, ink=1.2, inner=lambda: [a.line([(x, -70), (x + 20, 90)], [1.2, 1.2], '#c8b8d8', .6) for x in (24, 34, 44)])
        a.form([(2, -56, True), (-16, -92, True), (6, -84), (12, -66, True), (30, -94), (40, -78, True), (16, -54)], 'snow', 4, ink=1.2)
        a.form([(-36, 18, True), (-31, 30), (-36, 37), (-41, 30)], 'sky', 2, ink=1)
    look = dict(hair='short', hair_c='#4a5a6a')
    with in_card(a, 92, 232, .98, 2):
        hair_back(a, **look)
        coat(a, '#5aa898', 'cream', 'cream', 2)
        head(a, iris='teal', mouth='calm', lid=('half', 'half'), lift=1, shape='long', eye=(12, 13), **look)
        with a.stiff(206, 160), a.at(206, 160, .95, -3):
            for x, w in ((-8, 21), (30, 15)):
                a.raw('<path d="%s" fill="#ffffff" fill-opacity=".14" stroke="#f0b93a" stroke-width="%.1f"/>' % (a.d(ellipse(x, 10, w, 19, 16)), 3 * a.k))

        def pliers():
            with a.at(0, -64, .62):
                for s in (-1, 1):
                    a.form(ribbon([(s * 9, -14), (s * 15, 14), (-s * 4, 44), (-s * 12, 110)], [11, 13, 15, 12], 20), 'iron', 3)
                a.form(ellipse(0, 44, 9), 'gold', 2.5)
                a.glow(0, -44, 90, 'cream', .9)
                a.form([(-17, -4, True), (-20, -34), (-12, -60), (14, -104, True), (20, -50), (17, -4, True), (0, 4)], 'snow', 7, ink=2, inner=lambda: a.flat('-24,0 -10,-14 10,-14 24,0 0,10', '#f4b8c0'))
        arm(a, (246, 264), (292, 350), (304, 268), 0, '#5aa898', 'cream', None, 1, 'long', hand=lambda a, x, y, *_: hold(a, x, y, 12, 1.15, pliers), wide=.8)
    a.sparkle(212, 244, 18, 'cream')


@card('c_2037', 'night', 31)
def _(a):
    """No time to choose."""
    sky(a, '#0e0a2a', '#1f1850', '#4a2a78')
    rays(a, 150, 130, 460, 22, 'sun', .4, (20, 160))
    land(a, 380, '#3a2468', '#1a1238', 3, 14)
    a.glow(150, 200, 190, 'ember', .8)
    falling = ((66, 262, .58, 204, 'hammer'), (226, 244, .6, 158, 'sword'), (146, 292, .74, 184, 'knife'), (48, 344, .4, 236, 'nail'), (252, 344, .4, 136, 'nail'), (196, 336, .6, 30, 'gear'),
               (94, 336, .6, 158, 'tongs'), (180, 226, .56, 196, 'knife2'))
    for x, y, s, t, k in falling:
        a.flat(ribbon([(x, y), (x + (150 - x) * .16, y - 60), (x + (150 - x) * .34, y - 110)], [26 * s, 15 * s, .5]), 'sun', .55, blur=1)
    with a.at(150, 124, 1.08, 172):                                           # the lid swings behind them
        a.form([(-70, -84, True), (84, -84, True), (104, -150, True), (-88, -156, True)], '#a82f3a', 6, ink=1.8, inner=lambda: a.flat([(-56, -94, True), (72, -94, True), (86, -140, True), (-70, -144, True)], '#7a1f3a'))
    for x, y, s, t, k in falling:
        with a.at(x, y, s * 1.2, t):
            if k == 'hammer':
                great_hammer(a, 1, 'steel', 'crimson', head=(56, 36), shaft=130)
            elif k == 'sword':
                sword(a, 150, 28, 'steel', 'azure')
            elif k in ('knife', 'knife2'):
                knife(a, 1, 'steel', 'ember' if k == 'knife' else 'teal')
            elif k == 'nail':
                nail(a)
            elif k == 'gear':
                gear(a, 0, 0, 34, 'gold', 9)
            else:
                tongs(a, 120, '#6a7aa8')
    with a.at(150, 124, 1.08, 172):
        a.form([(-92, -52, True), (-70, -84, True), (84, -84, True), (104, -52, True)], '#5a1430', 6, ink=1.8)
        a.flat('-80,-54! -62,-78! 78,-78! 92,-54!', '#2a0f2c')
        a.form(box(-96, -54, 200, 92, 7), 'ember', 13, ink=2, inner=lambda: (a.flat('-100,-60! 110,-60! 110,-40! -100,-40!', tone('ember', -.35)), a.flat('-100,26! 110,26! 110,44! -100,44!', tone('ember', -.2))))
        for x in (-96, 88):
            for y in (-54, 22):
                a.form(box(x, y, 16, 16, 3), 'gold', 3, ink=1.3)
        a.flat(star(4, -8, 26, 4, .34), 'gold')
    sparks(a, 150, 190, 40, (.2, 2.9), (30, 200), L=(8, 22))


@card('c_2038', 'fire', 33)
def _(a):
    """Whatever was a tool last week comes out as one bright river."""
    forge(a, '#4a2f6a', 'amber', None, '#2f1c3c', 300)
    a.glow(196, 210, 220, 'ember', .95)
    with a.at(196, 262, 1):
        a.form('-104,8! -104,-84 -70,-132 0,-148 70,-132 104,-84 104,8!', 'iron', 13, ink=2, inner=lambda: [a.flat(ellipse(92 * math.cos(t), -52 + 84 * math.sin(t), 5), 'gold') for t in [-3.1 + i * .52 for i in range(7)]])
        a.flat('-76,6! -76,-76 -50,-108 0,-120 50,-108 76,-76 76,6!', a.grad('#5a1f3a', '#c23a2f', 'amber', '#fff2b0', angle=90))
        for x, h, l in ((-46, 84, 8), (48, 88, -8), (4, 104, 0)):
            flame(a, x, 4, h, 'ember', l)
    slag = '120,262! 272,262! 258,296 276,330 250,366 268,440! 8,440! 40,392 22,356 70,334 76,306 108,290'
    a.form(slag, 'sun', 9, fill=a.grad('#fffbe0', 'sun', 'amber', 'ember', angle=110), line='#7a1f34', ink=3, rim=0, shade='#ff9a4a')
    a.flat('150,266 240,266 220,310 226,350 190,400 100,420 110,360 150,320', '#fffbe0', .85, blur=9)
    for x, y, s, t, k in ((222, 326, .66, 64, 0), (222, 398, .62, -70, 1), (90, 398, .66, 80, 2)):
        with a.at(x, y, s, t):                                                # what they were can still be told
            if k == 0:
                great_hammer(a, 1, '#ff9a3a', 'sun', '#e8602a', star_c=None, head=(50, 32), shaft=90)
            elif k == 1:
                nail(a, 1, '#ff9a3a')
            else:
                sword(a, 110, 26, '#ffa040', '#e8602a')
    for x, y in ((60, 372), (250, 296), (204, 420), (50, 412), (262, 350)):
        a.flat(ellipse(x, y, 13, 6), '#a8323a', .7)
    a.form(ribbon([(14, 330), (74, 296), (140, 258)], [13, 12, 11]), 'bark', 4, ink=1.8)
    a.form(ribbon([(96, 283), (142, 257)], [15, 14]), 'iron', 4, ink=1.6)
    for i in range(5):
        x, y = 114 + i * 13, 216 + i * 22
        a.form(ribbon([(x, y), (x + 1, y + 17), (x - 5, y + 36)], [10, 9, 2], 9), 'iron', 2.5, ink=1.5, fill=a.grad('iron', 'ember', 'sun', angle=90))
    a.form(bar((110, 208), (172, 314), 15), 'iron', 4, ink=1.8)
    sparks(a, 190, 260, 70, (-3.1, 0), (40, 170), L=(8, 26), w=4)
    embers(a, 30)


@card('c_2039', 'night', 35)
def _(a):
    """One breath, one look. Only when the blade looks back is it done."""
    sky(a, '#3a2a86', '#8a6ad0', '#d8c8f4')
    rays(a, 200, 240, 460, 22, 'snow', .5, (0, 360))
    a.glow(200, 230, 200, 'snow', .8)
    a.complexion = 'pale'
    look = dict(hair='long', hair_c='#c0c8e4')
    with in_card(a, 112, 178, 1.16, 4):
        hair_back(a, **look)
        kimono(a, 'violet', 'snow', 'snow', 'ember', -4)
        head(a, iris='violet', mouth='o', lift=-2, shape='long', lid=('', 'half'), hat=lambda a: a.form(ribbon('-62,-34 -20,-58 14,-62 54,-42', [7, 9, 9, 7]), 'ember', 2.5), **look)

    def blade():
        with a.at(0, -37, .8):
            sword(a, 276, 58, '#d8e0f8', 'ember', 'gold', 'snow')
            with a.clip([(-26, -20, True), (-27, -230), (0, -276, True), (27, -230), (26, -20, True)]):
                with a.at(-2, -160, 1.5, -90, True):                            # her own eye
                    a.flat(ellipse(0, 4, 40, 20), '#f4e4f0', .8, blur=5)
                    human_eye(a, 0, 2, 15, 13, 'violet')
                    a.line([(-18, -15), (0, -19), (17, -15)], [.4, 2.6, .4], '#7a6a9a')
    with in_card(a, 112, 178, 1.16, 4):
        arm(a, (146, 266), (104, 352), (196, 338), 0, 'violet', 'snow', None, .95, hand=lambda a, x, y, *_: hold(a, x, y, 46, 1.1, blade))
    for x, y, r in ((176, 226, 13), (192, 214, 17), (212, 206, 20), (196, 232, 14)):
        a.flat(ellipse(x, y, r, r * .7), 'snow', .5, blur=4)
    a.complexion = 'fair'
    a.sparkle(284, 176, 22, 'snow')
    a.motes(20, (10, 90, 290, 390), 'snow')


@card('c_2040', 'dusk', 37)
def _(a):
    """Armour by the stitch. The goat has been through fittings before."""
    sky(a, '#8a86a8', '#d8a8bc', '#fbe0dc')
    rays(a, 170, 200, 440, 20, 'snow', .45, (0, 360))
    a.glow(170, 190, 200, 'snow', .7)
    a.flat('-20,366! 320,366! 320,440! -20,440!', a.grad('#a87a8a', '#5a4468', angle=90))
    look = dict(hair='bob', hair_c='#7a4a6a')
    with in_card(a, 214, 168, .98, 0, True):
        hair_back(a, **look)
        kimono(a, 'rose', 'cream', 'cream', 'ember')
        head(a, iris='rose', mouth='smirk', lid=('half', 'half'), hat=lambda a: a.form([ribbon('-40,-74 -58,-96 -44,-110', [13, 11, 3]), ellipse(-34, -72, 14)], 'ember', 3), **look)
    c = '#f2eaf0'
    a.shadow(170, 398, 220)

    def plates():
        for r in range(3):
            for i in range(7):
                x, y = -88 + i * 30 + r % 2 * 15, -46 + r * 25
                a.form([(x - 15, y - 12, True), (x + 15, y - 12, True), (x + 15, y + 10), (x, y + 19), (x - 15, y + 10)], ('steel', '#8a9ac0')[(i + r) % 2], 3, ink=1.2, inner=lambda x=x, y=y: a.flat(ellipse(x, y - 4, 2.6), 'gold'))
    stand(a, c, None, '#6a5a7a', '86,-26 110,-40 118,-26', (16, 14, 4), 1.02, .76, (186, 306), 7, plates, .3, (-88, -66))
    a.form(ribbon('90,276 112,300 128,330', [15, 17, 13]), 'ember', 4)
    with a.at(76, 230, 1.14, 2):
        for _ in a.sides():
            horn(a, '16,-44 32,-78 58,-84 74,-66', 18, '#b89a8a')
        mug(a, c, 'long', ear='side', mask='#ffffff', iris='azure', eye_at=(-4, 26, 12, 15), lid=.42, snout=(52, 24, 20), mouth='flat', side=-8, look=(.4, -.2))
        a.form(plume('0,78 -2,98 6,116', [26, 18, .5], 3, .4, .2, 3), c, 4)

    def needle():
        a.form([(-4, 16), (-5, -40), (0, -70, True), (5, -40), (4, 16)], 'steel', 2, ink=1.4)
        a.flat(ellipse(0, 6, 1.6, 6), 'ink')
    with in_card(a, 214, 168, .98, 0, True):
        arm(a, (146, 266), (92, 322), (176, 262), 0, 'rose', 'cream', None, .95, hand=lambda a, x, y, *_: hold(a, x, y, 8, 1.05, needle))
    a.flat(ribbon([(196, 288), (206, 262), (226, 264), (240, 240)], [3, 3, 3, 3], 24), 'ember')


@card('c_2041', 'leaf', 39)
def _(a):
    """So bright that whoever strikes at it meets himself first."""
    sky(a, '#0f4a52', '#2f8a7a', '#a8dca0')
    rays(a, 150, 222, 460, 26, 'cream', .55, (0, 360))
    a.glow(150, 222, 210, 'snow', .9)
    a.flat('-20,370! 320,370! 320,440! -20,440!', a.grad('#3a7a6a', '#1c4450', angle=90))
    a.shadow(150, 398, 230)
    for s in (-1, 1):
        a.form([ribbon([(150 + s * 30, 300), (150 + s * 74, 396)], [18, 16]), ellipse(150 + s * 74, 396, 11, 7)], 'bark', 5, ink=1.8)
    a.form(ellipse(150, 222, 122, n=24), 'gold', 13, ink=2.2, inner=lambda: [a.flat(ellipse(150 + 110 * math.cos(i * math.pi / 8), 222 + 110 * math.sin(i * math.pi / 8), 5), tone('gold', .6)) for i in range(16)])
    disc = ellipse(150, 222, 98, n=24)
    a.form(disc, 'steel', 9, ink=1.6, fill=a.grad('#f4fbff', '#a8d0ec', '#5f8ac8', angle=60))
    with a.clip(disc):
        a.flat('40,296 150,280 260,300 260,330 40,330', '#5a9ac0', .7)
        c = '#a884d8'
        a.form([(150 + x, 280 + y, k) for x, y, k in both('0,-20 60,-6 86,50 90,110 0,120')], tone(c, -.1), 9)
        with a.at(150, 234, 1.12, -4):
            for _ in a.sides():
                horn(a, '26,-44 46,-66 44,-92', 20, 'cream')
            mug(a, c, 'bear', muzzle='#dcc8f4', iris='sun', eye_at=(-4, 28, 17, 20), snout=(32, 26, 18), mouth=None, blush=True, lid=0, brow=-5, look=(0, 0))
            a.form(ellipse(0, 44, 12, 14), '#5a1f4a', 3, ink=1.2, inner=lambda: a.flat(ellipse(0, 54, 9, 6), 'rose'))
        for p, w in (([(60, 150), (120, 120)], 0), ([(70, 300), (216, 120)], 20), ([(106, 310), (236, 150)], 7)):
            if w:
                a.flat(bar(*p, w), 'snow', .5)
    a.form([(218, 112, True), (262, 126), (274, 170), (268, 214, True), (246, 204), (228, 218, True), (226, 180), (204, 150), (196, 126)], 'rose', 7, ink=1.8, inner=lambda: [a.line(p, [.6, 3, .6], tone('rose', -.4), .6) for p in ('214,126 240,160 246,204', '236,124 258,160 260,206')] + [a.line('196,130 226,172 230,218', [4] * 3, 'cream', .9)])
    a.sparkle(92, 148, 34, 'snow')
    a.motes(16, (10, 90, 290, 390), 'snow')


@card('c_2042', 'night', 41)
def _(a):
    """The night had come apart. One clamp, two blows, and it holds till morning."""
    sky(a, '#0c0a34', '#241c74', '#5a3aa8', '#e0608a', stars=90)
    rift = [(176, -20, True), (150, 40, True), (178, 92, True), (140, 150, True), (166, 206, True), (132, 262, True), (158, 318, True), (136, 372, True)]
    for w, c, o, b in ((120, 'rose', .5, 16), (64, 'aqua', .55, 8)):
        a.flat(ribbon([(x, y) for x, y, _ in rift], [w, w, w * .8, w * .3], 30), c, o, blur=b)
    r = a.r
    left, right = [], []
    for i, (x, y, _) in enumerate(rift):
        w = (30, 26, 30, 22, 20, 17, 12, 2)[i]
        left.append((x - w + r.uniform(-4, 4), y, True))
        right.append((x + w + r.uniform(-4, 4), y + 8, True))
    gap = left + right[::-1]
    a.form(gap, 'cream', 6, ink=2.6, line='#8fe8ff', fill=a.grad('#ffffff', '#fff2b0', '#ffb0c8', angle=90), rim=0, shade='#ffd0a0')
    for p in ('128,150 92,170 70,158', '178,206 214,238 238,230', '112,262 80,282 60,274', '200,92 236,76 250,90'):
        a.flat(ribbon([(*q[:2], True) for q in pts(p)], [7, 4, .5], 9), '#bff6ff', .95)
    land(a, 384, '#4a2f8a', '#1c1450', 4, 20)
    for x, h in ((20, 40), (44, 28), (256, 34), (282, 46)):
        pine(a, x, 392, h, '#2a1c66')
    with a.at(150, 224, 1, -13):
        for x in (-112, 112):
            impact(a, x, 62, 46, 'sun', 11)
            sparks(a, x, 62, 44, (-3.1, 3.1), (34, 96), L=(10, 28), w=4)
        a.flat(ribbon([(-112, 20), (0, -4), (112, 20)], [70, 80, 70]), 'ember', .5, blur=14)
        p = [(-134, 30, True), (-134, -34, True), (-118, -50), (118, -50), (134, -34, True), (134, 30, True), (112, 84, True), (90, 30, True), (90, -4, True), (-90, -4, True), (-90, 30, True), (-112, 84, True)]
        a.form(p, '#7a8ac8', 13, ink=2.8, line='#140c3a', inner=lambda: (a.hatch(60, (-134, -50, 134, 60), 4, 50, 3, [tone('steel', .5), tone('iron', -.2)], .45), a.flat('-130,-46! 130,-46! 130,-34! -118,-34! -120,30! -130,30!', 'snow', .8),
               [a.flat([(x - 30, 84, True), (x + 30, 84, True), (x + 30, 22, True), (x - 30, 22, True)], a.grad((0, 'sun', 0), (1, 'sun', 1), angle=90)) for x in (-112, 112)]))
        a.flat(star(0, -27, 24, 4, .34), 'sun')
    for _ in range(9):
        a.sparkle(a.r.uniform(20, 280), a.r.uniform(90, 360), a.r.uniform(5, 12), 'aqua')


@card('c_2043', 'night', 43)
def _(a):
    """Tsurigane was cast a hundred times. The hundredth got up and walked, and rings itself."""
    sky(a, '#1a1456', '#5a2f9a', '#d0608a', '#ffc890', stars=50)
    a.glow(150, 220, 240, 'amber', .8)
    for i, r in enumerate((118, 152, 188, 226)):
        for w, c, o in ((15 - i * 2, 'aqua', .5), (5, 'snow', .85 - i * .14)):
            ring(a, 150, 224, r, w, c, o, .96)
    land(a, 376, '#5a3a86', '#2a1c58', 3, 18)
    c = '#5cae88'
    a.flat(ellipse(150, 396, 110, 13), '#180f3a', .6, blur=5)
    for x, y, t in ((108, 362, 0), (196, 346, -12)):                              # one foot is still in the air
        with a.at(x, y, 1, t):
            a.form([ribbon([(0, -40), (0, 0), (2, 18)], [44, 38, 36]), ellipse(4, 26, 30, 14)], tone(c, -.15), 7, ink=1.8, inner=lambda: a.flat('-30,-8 0,-2 30,-8 30,0 0,6 -30,0', 'gold'))
    for p in ('120,230 36,236 24,272 38,304', '200,270 250,338 290,326 272,296'):
        a.form(ribbon(p, [28, 27, 25, 24], 20), tone(c, -.05), 6, ink=1.8)
    with a.bend(150, (372, 0), (280, 5), (180, -4), (90, -7)):
        a.form([ribbon('126,104 122,74 150,60 178,74 174,104', [15, 17, 18, 17, 15], 24)], 'gold', 6, ink=2)
        bell = [(150 + x, y, k) for x, y, k in both('0,86 34,89 60,106 70,150 75,220 84,284 104,326 126,342! 124,364! 60,376 0,378')]

        def cast():
            a.hatch(70, (40, 90, 260, 380), 80, 40, 3, [tone(c, .35), tone(c, -.3)], .4)
            a.flat('20,300 90,314 150,317 210,314 280,300 280,318 210,330 150,333 90,330 20,318', 'gold')
            a.flat('60,150 100,158 150,160 200,158 240,150 240,160 200,168 150,170 100,168 60,160', 'gold')
            for q in (-1, 1):
                for i in range(3):
                    for j in range(2):
                        a.form(ellipse(150 + q * (40 + i * 17), 118 + j * 22 + i * 3, 6.5), tone('gold', .1), 2.5, ink=1)
            a.flat([(30, 334), (150, 346), (270, 334), (270, 342), (150, 354), (30, 342)], tone(c, -.45), .7)
            for x in (92, 208):
                a.flat(ribbon([(x, 166), (x + (x - 150) * .12, 306)], [7, 8]), 'gold', .8)
        a.form(bell, c, 28, ink=2.4, inner=cast, fill=a.grad(tone(c, .25), c, '#a8b060', '#d8a84a', angle=90))
        with a.stiff(150, 224), a.at(-9):
            for q in (-1, 1):                                                     # stern, and rather proud of it
                a.glow(150 + q * 34, 212, 34, 'sun', .8)
                eye(a, 150 + q * 34, 212, 17, 18, 'sun', tilt=-q * 8, mirror=q < 0, lid=.24, look=(.2, .2))
                a.form(ribbon([(150 + q * 12, 196), (150 + q * 34, 184), (150 + q * 62, 192)], [5, 12, 4]), 'gold', 3, ink=1.4)
            a.form([(114, 250, True), (150, 244), (186, 250, True), (178, 282), (150, 292), (122, 282)], '#2a1048', 4, ink=2, inner=lambda: a.flat(ellipse(150, 286, 24, 13), 'ember'))
            a.flat([(121, 251, True), (150, 246), (179, 251, True), (176, 259), (150, 256), (124, 259)], 'cream')
    impact(a, 222, 270, 34, 'sun', 11)
    sparks(a, 222, 270, 40, (-3.1, 3.1), (36, 84), L=(8, 22))
    for h, t, tool in (((42, 310), 12, None), ((264, 292), -62, lambda: a.form(box(-13, -62, 26, 92, 6), 'clay', 5, ink=1.8, inner=lambda: a.flat(box(-14, -50, 28, 9, 0), 'gold')))):
        hold(a, *h, t, .9, tool, c=tone(c, .2))
    a.motes(24, (0, 80, 300, 400), 'sun')


def deafened(a, x, y, s, c, turn=0, horns='cream'):
    """A monster that has had enough of it: eyes shut, both paws on its ears."""
    with a.at(x, y, s, turn):
        a.form(both('0,10 60,30 84,90 90,190 0,190'), tone(c, -.12), 13, inner=lambda: a.flat(ellipse(0, 120, 46, 60), tone(c, .35)))
        for _ in a.sides():
            horn(a, '22,-44 38,-70 32,-96', 19, horns)
        mug(a, c, 'bear', muzzle=tone(c, .5), eye_at=(0, 0, .01, .01), shut='happy', snout=(34, 28, 19), mouth='open', blush=False)
        for q in (-1, 1):
            for v in (-9, 9):
                a.line([(q * 44, v - 4), (q * 28, v * .3 - 4), (q * 14, -4)], [1, 6, 5], 'ink')
            a.form(ribbon([(q * 64, 84), (q * 98, 50), (q * 76, 6)], [32, 30, 28]), c, 6)
            a.form([ellipse(q * 66, -2, 21, 24)] + [ellipse(q * (50 + i * 4), -16 + i * 12, 9, 7) for i in range(3)], tone(c, .25), 5, ink=1.4)


@card('c_2044', 'fire', 45)
def _(a):
    """From now on every house in the village works the night shift."""
    sky(a, '#170f4a', '#5a1f7a', '#d8485a', '#ffa04a', stars=50)
    rays(a, 150, 176, 460, 26, 'sun', .55, (0, 360))
    a.glow(150, 176, 220, 'amber', .95)
    for w, c, o in ((20, 'amber', .4), (8, '#fff0b0', .95)):
        ring(a, 150, 176, 112, w, c, o)
    land(a, 270, '#8a3a7a', '#4a1f5a', 3, 24)

    def house(x, b, w, h, roof, rings=(1, 2, 3)):
        a.form(box(x - w * .4, b - h * .6, w * .8, h * .62, 2), '#7a4a6a', 6, ink=1.6)
        a.form([(x - w * .6, b - h * .56, True), (x - w * .3, b - h * .8), (x - w * .18, b - h, True), (x + w * .18, b - h, True), (x + w * .3, b - h * .8), (x + w * .6, b - h * .56, True)], roof, 6, ink=1.8, inner=lambda: [
            a.line([(x + i * w * .06, b - h), (x + i * w * .12, b - h * .54)], [1, 2.4], tone(roof, -.4), .7) for i in range(-5, 6)])
        for q in (-1, 1):
            a.glow(x + q * w * .19, b - h * .28, w * .3, 'sun', .9)
            a.flat(box(x + q * w * .19 - w * .12, b - h * .44, w * .24, h * .3, 2), a.grad('#fffbe0', 'sun', angle=90))
            a.flat(bar((x + q * w * .19, b - h * .44), (x + q * w * .19, b - h * .14), 2), '#a8503a')
        for i in rings:
            p = [(x + i * w * .2 * math.cos(t), b - h - i * w * .2 * math.sin(t)) for t in [.5 + j * .214 for j in range(11)]]
            a.flat(ribbon(p, [.6, 6.5 - i, .6], 14), 'aqua' if i % 2 else 'snow', .95)
    for x, b, w, h, roof in ((36, 278, 74, 60, '#3a4a9a'), (264, 276, 74, 62, '#3a4a9a'), (92, 290, 70, 62, '#4a3a8a'), (212, 292, 70, 60, '#4a3a8a')):
        house(x, b, w, h, roof)
    with a.at(150, 128, .94, -24):
        great_hammer(a, 1, 'sun', 'cream', 'bark', 'cream', shaft=122, head=(72, 46))
    house(150, 304, 112, 92, 'ember', ())
    impact(a, 134, 206, 34, 'sun', 11)
    sparks(a, 134, 206, 60, (-3.1, 0), (34, 130), L=(10, 28), w=4)
    land(a, 330, '#5a2a6a', '#2a1444', 2, 8)
    deafened(a, 70, 338, .74, '#5a9ac8', -7)
    deafened(a, 232, 344, .7, '#8a6ad0', 8, 'gold')
    embers(a, 36, (0, 60, 300, 300))
