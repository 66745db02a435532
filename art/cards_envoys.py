"""The bands of luck and war."""
from cards_gambler import die
from cutin_gods import card_back
from scenes import *
from servants import *

LUCK, WAR = ('#2f8a60', '#f0c048'), ('#b8283c', '#f0b040')


def table(a, glow='sun'):
    """Luck's ground: green cloth under falling cards."""
    sky(a, '#123c44', '#2f7a58', '#c8d070', stars=20)
    a.glow(150, 190, 210, glow, .8)
    for x, y, t, c in ((40, 100, -20, '#1f6a52'), (262, 130, 24, '#c88a1f'), (30, 330, 30, '#c88a1f'), (276, 350, -28, '#1f6a52')):
        card_back(a, x, y, t, c, .62)


def camp(a):
    """War's ground: banners and sparks."""
    sky(a, '#3a0f2c', '#a82a34', '#ffb050')
    for x, h in ((30, 250), (90, 190), (222, 200), (276, 260)):
        a.flat(bar((x, 420), (x, 400 - h), 5), '#3a0f2c')
        a.flat([(x + 3, 404 - h, True), (x + 40, 408 - h, True), (x + 36, 450 - h), (x + 42, 490 - h, True), (x + 3, 486 - h, True)], '#7a1a30')
        a.flat(star(x + 21, 446 - h, 11, 5, .5), '#f0b040')
    land(a, 372, '#7a2430', '#4a1430', 2, 10)
    embers(a, 26)


@card('m_0061', 'dusk', 3)
def _(a):
    """Throws before it strikes, and lives with the face that comes up."""
    table(a)
    a.shadow(150, 394, 190)
    for x, y in ((74, 176), (232, 150)):
        a.line([(x - 8, y + 50), (x, y + 10)], [.4, 7], 'cream', .7)
    servant(a, 'round', (150, 262), *LUCK, lambda: [a.flat(ellipse(x * 19, y * 20, 7.5), 'crimson' if (x, y) == (0, 0) else 'ink') for x, y in ((-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1))],
            ((126, 10), (98, -66), 20), ((-130, 30), (-104, -40), -26), .8, -5)
    die(a, 92, 132, .92, (1, 5, 3), -16, 'bone', 'ink', 'sun')
    die(a, 224, 108, .74, (6, 2, 4), 20, 'sun', '#6a2a1a')


@card('m_0062', 'day', 5)
def _(a):
    """Nobody knows what it was dealt, not even itself."""
    table(a, 'lime')
    a.shadow(150, 402, 170)

    def dealt(s):
        def fan():
            for i in range(4):
                card_back(a, 0, 4, s * (86 - i * 26), ('#c83a4a', '#1f6a52')[i % 2], 1.34)
        return fan
    servant(a, 'tall', (150, 146), '#b8862a', '#2f8a60', lambda: (a.flat(star(0, -2, 40, 4, .36), '#1f6a52'), slits(a, 'cream')),
            ((70, 130), (72, 84), 0, dealt(1)), ((-70, 132), (-72, 90), 0, dealt(-1)), .88)


@card('m_0063', 'day', 7)
def _(a):
    """Its laugh is on a stick. Behind that it is as worried as you are."""
    table(a, 'sakura')
    a.shadow(206, 402, 190)
    servant(a, 'crouch', (196, 302), '#5aa870', '#ffe6c8', lambda: ([a.flat(ellipse(s * 20, -2, 5, 7), 'ink') for s in (-1, 1)], a.line('-12,28 0,22 12,28', [1, 4, 1], 'ink')), None, None, .64, face=-6)
    with a.at(92, 162, 1.26, -11):
        a.form(ribbon('0,40 0,182', [9, 8]), 'bark', 3)
        for s in (-1, 1):
            a.form([ribbon([(s * 44, -16), (s * 55, 4), (s * 54, 26)], [7, 7, 6]), ellipse(s * 54, 32, 8, 11)], 'crimson', 2.5, ink=1.2)
        a.form(both('0,-56 34,-50 52,-18 50,20 30,48 0,57'), '#fff6e6', 12, ink=1.6, inner=lambda: (
            [a.line([(s * 10, -4), (s * 22, -17), (s * 35, -4)], [.6, 6, .6], 'ink') for s in (-1, 1)], a.flat('-25,12! 0,20 25,12! 16,40 -16,40', 'crimson'), a.flat('-22,14! 0,21 22,14! 19,22 0,28 -19,22', 'snow'),
            [a.flat(ellipse(s * 35, 10, 9, 6), 'rose', .6) for s in (-1, 1)], [a.flat(ellipse(s * 18, -34, 7, 4), '#6a8a7a', .7) for s in (-1, 1)]))
    sleeve(a, ((222, 338), (180, 374), (124, 344)), '#6ab880', '#ffe6c8', -11, w=(28, 34, 44), grip=.86)
    a.motes(16, (20, 90, 280, 390), 'sakura')


@card('m_0064', 'night', 9)
def _(a):
    """Inside out, and so is whatever it touches."""
    table(a, 'violet')
    c, trim = '#6a5ac8', '#f0c048'

    def half():
        a.flat([(0, -70, True), (60, -70, True), (60, 70, True), (0, 70, True)], '#2a2650')
        for s, k in ((-1, 'ink'), (1, 'cream')):
            a.flat([(s * 9, 2, True), (s * 18, -10), (s * 32, -6, True), (s * 18, 6)], k)
            a.line([(0, 28), (s * 9, 30), (s * 18, 26 - s * 6)], [1, 3, .5], k)
    def held():
        a.form(ribbon('0,36 0,-30', [12, 10]), 'crimson', 3)
        a.form(ellipse(0, -72, 50, n=16), 'gold', 8, ink=2)
        glass = ellipse(0, -72, 40, n=16)
        a.form(glass, '#a8d8f0', 6, ink=1)
        with a.clip(glass):                                                        # in there it is the right way up
            masked(a, 0, -62, half, '#d8ccf0', .56, -6)
        a.flat('-34,-88 -18,-108 -10,-108 -30,-76', 'snow', .8)

    with a.at(126, 296, .84, 180):                                                 # on its head, and its feet kick the air
        for x, t in ((-34, 14), (36, -22)):
            with a.at(x, 226, 1, t):
                a.form(ribbon('0,-20 0,44', [26, 22]), tone(c, .3), 5, ink=1.6)
                a.form([(-14, 34, True), (14, 34, True), (38, 54), (36, 66, True), (-14, 66, True)], PALE, 4, ink=1.6)
        a.form(both('0,20 30,30 44,64 36,120 62,196 92,232! 0,214'), c, 13, ink=1.8, inner=lambda: (waves(a, (-110, 0, 110, 250), 18, tone(c, .4), .4), a.flat(bar((0, 20), (0, 240), 24), trim, .95)))
        masked(a, 0, 0, half, '#d8ccf0', .84, 6)
    sleeve(a, ((160, 246), (204, 232), (236, 290)), tone(c, .06), trim, 14, held, w=(28, 36, 48))
    sleeve(a, ((92, 246), (40, 250), (36, 318)), tone(c, .06), trim, 176, w=(28, 36, 48))


@card('m_0065', 'fire', 11)
def _(a):
    """Rings its own bell. The house always knew."""
    table(a, 'amber')
    rays(a, 150, 190, 330, 18, 'sun', .6, (0, 360))
    for i in range(34):
        x = a.r.uniform(20, 280)
        a.form(ellipse(x, 396 - (1 - abs(x - 150) / 140) * a.r.uniform(0, 44), 13, a.r.uniform(5, 10)), 'sun', 2.5, ink=1.2)

    def mallet():
        a.form(ribbon('0,50 0,-60', [11, 10]), 'bark', 3)
        a.form(box(-60, -122, 120, 74, 14), 'crimson', 9, ink=2, inner=lambda: [a.flat(box(x, -126, 15, 90, 0), 'sun') for x in (-53, 38)])
        a.flat(star(0, -85, 27, 5, .5), 'sun')
    a.form(ellipse(158, 352, 17, 20), '#8a5a1f', 4)
    with a.at(158, 196):
        sleeve(a, ((40, 60), (104, 70), (108, 14)), '#c23a4a', 'sun', 16)
        a.form(both('0,26 40,30 66,58 78,110 90,146 112,166! 0,166'), 'gold', 17, ink=2, inner=lambda: ([a.line([(-120, y), (0, y + 9), (120, y)], [5] * 3, '#b0702a') for y in (66, 138)], [a.flat(ellipse(x, y, 6), '#fff0b0') for y in (84, 104) for x in (-44, -20, 20, 44)], a.flat(star(0, 102, 20, 5, .5), 'crimson')))
        masked(a, 0, -8, lambda: ([a.flat(star(s * 20, -4, 14, 5, .5), 'crimson') for s in (-1, 1)], a.flat('-24,18! 0,26 24,18! 16,42 -16,42', 'crimson'), a.flat('-21,20! 0,27 21,20! 18,28 -18,28', 'snow')), '#c23a4a', .86, 6)
        sleeve(a, ((-40, 60), (-98, 56), (-88, -6)), '#d84a5a', 'sun', -8, mallet)
    for _ in range(16):
        x, y = a.r.uniform(10, 290), a.r.uniform(80, 340)
        if abs(x - 150) > 100:
            a.form(ellipse(x, y, 10, a.r.uniform(4, 10)), 'sun', 2, ink=1.2)


def oni(a, brow='crimson', mouth=True):
    """A mask that has made up its mind."""
    slits(a, 'ink', -4, 8, 17)
    for s in (-1, 1):
        a.flat([(s * 5, -12, True), (s * 20, -25), (s * 40, -24, True), (s * 22, -16)], brow)
    if mouth:
        a.flat('-22,20! 0,14 22,20! 16,36 -16,36', 'ink')
        for s in (-1, 1):
            a.flat([(s * 11, 18, True), (s * 18, 19, True), (s * 14, 31, True)], 'snow')


def horned(a, s=1):
    for _ in a.sides():
        horn(a, [(26, -50), (52, -72), (58, -104)], 17 * s, 'gold', 5)


def wooden(a, p, w=9):
    a.form(ribbon(p, [w, w, w * .9]), 'bark', 2.5)


@card('m_0071', 'fire', 3)
def _(a):
    """Runs at you because somebody hurt her."""
    camp(a)
    a.shadow(166, 400, 230)
    for p in ('166,300 112,322 92,386', '206,296 250,318 270,378'):             # a long stride
        a.form(ribbon(p, [50, 36, 24]), '#7a1a30', 6)
    a.form('70,400! 72,386 90,376 106,386 108,400!', PALE, 4, ink=1.6)
    a.form('256,368! 276,362 288,376 286,398 268,402!', PALE, 4, ink=1.6)
    with a.at(186, 168, .9, -10):
        a.form(both('0,26 30,32 50,60 50,104 66,156! 0,162'), WAR[0], 12, ink=1.8, inner=lambda: ([(a.flat(bar((-100, y), (100, y), 5), WAR[1]), [a.flat(box(x, y + 9, 7, 13, 2), WAR[1], .7) for x in range(-100, 100, 17)]) for y in range(40, 190, 30)], a.flat(bar((-90, 116), (90, 116), 17), '#7a1a30')))
        masked(a, 0, 0, lambda: oni(a), '#7a1a30', .8, 6, lambda: horned(a))
    with a.at(172, 244, 1, -53):
        wooden(a, [(0, 146), (0, 0), (0, -120)], 12)
        a.form('0,-196! 25,-142 0,-112 -25,-142', 'steel', 6, ink=1.8)
        a.form([ribbon([(0, -112), (s * 24, -92), (s * 24, -60)], [10, 16, 2]) for s in (-1, 1)], 'crimson', 3, ink=1.2)
    with a.at(186, 168, .9, -10):
        sleeve(a, ((38, 62), (92, 96), (46, 122)), '#9a2034', WAR[1], -44)
        sleeve(a, ((-36, 60), (-82, 108), (-70, 50)), WAR[0], WAR[1], -44)
    for y in (130, 200, 340):
        a.line([(300, y), (276, y + 4), (244, y + 2)], [.4, 5, .4], 'cream', .6)


@card('m_0072', 'dusk', 5)
def _(a):
    """Every beat makes the others a little braver."""
    camp(a)
    a.shadow(150, 404, 230)

    def stick():
        wooden(a, [(0, 34), (0, -20), (0, -78)], 13)
        a.form(ellipse(0, -82, 15), 'cream', 4, ink=1.6)
    servant(a, 'round', (150, 178), *WAR, lambda: oni(a), ((124, 20), (112, -50), 24, stick), ((-124, 20), (-112, -30), -30, stick), .84, plates=True)
    for s in (-1, 1):
        a.form(ribbon([(150 + s * 50, 340), (150 + s * 84, 404)], [16, 18]), 'bark', 4)
    a.form(ellipse(150, 312, 92, n=20), '#8a3a2f', 13, ink=2, inner=lambda: [a.flat(ellipse(150 + 84 * math.cos(i * .349), 312 + 84 * math.sin(i * .349), 4), 'sun') for i in range(18)])
    a.form(ellipse(150, 312, 76, n=20), '#fff0d0', 9, ink=1.6, inner=lambda: a.flat(star(150, 314, 44, 5, .5), 'crimson'))
    for s in (-1, 1):
        for r in (112, 132):
            a.line([(150 + s * r * .9, 312 - r * .46), (150 + s * r, 312), (150 + s * r * .9, 312 + r * .46)], [.5, 5, .5], 'sun', .8)


@card('m_0073', 'dusk', 7)
def _(a):
    """A wall that would like you to try."""
    camp(a)
    a.shadow(150, 404, 230)
    with a.at(146, 140):
        a.form(both('0,30 58,44 86,86 78,180! 0,180'), '#b8283c', 12, ink=1.8)
        masked(a, 0, 0, lambda: oni(a, mouth=False), '#7a1a30', .8, 4, lambda: horned(a, 1.3))
    for x in (84, 214):
        a.form([(x - 30, 402, True), (x - 28, 386), (x, 372), (x + 24, 384), (x + 26, 402, True)], PALE, 4, ink=1.6)
    with a.at(146, 270, 1, -4):
        a.form('-112,-92! -60,-88 0,-106 60,-88 112,-92! 110,0 76,76 0,136! -76,76 -110,0', '#5a3a5a', 19, ink=2.2, inner=lambda: (a.flat('-96,-78! -50,-74 0,-90 50,-74 96,-78! 94,0 64,66 0,116! -64,66 -94,0', '#d8485a'), a.flat(star(0, -6, 70, 5, .5), 'sun'), a.hatch(40, (-100, -90, 100, 120), 30, 30, 2.4, ['#ffb0a0', '#5a1430'], .35)))
        for x, y in ((-98, -80), (98, -80), (-78, 58), (78, 58), (0, 118)):
            a.form(ellipse(x, y, 9), 'gold', 2.5, ink=1.4)
    for x in (92, 184):                                                        # fingers over the rim
        for i in (-12, 0, 12):
            a.form(ribbon([(x + i, 172 - i * .07), (x + i, 196)], [12, 12]), PALE, 3, ink=1.3)


@card('m_0074', 'fire', 9)
def _(a):
    """One breath for the charge, one for itself."""
    camp(a)
    a.shadow(206, 402, 170)
    with a.bend(206, (400, 0), (300, 8), (200, 12)):
        servant(a, 'tall', (206, 182), *WAR, lambda: oni(a, mouth=False), ((60, 110), (4, 120), 30), None, .78, plates=True, face=-14)
    with a.at(188, 208, 1, -50):                                               # the small end at the lips, the rest to the sky
        c = '#ffe0bc'
        for x, y, t in ((-58, -92, -50), (-38, -62, -70), (58, -92, 50), (38, -62, 70), (-56, -124, -40), (56, -124, 40)):
            with a.at(x, y, 1, t):
                a.form('-13,10! 0,-22! 13,10!', '#e8a878', 3, ink=1.6)
        body = '0,-56 46,-70 66,-104 54,-150 30,-196 4,-226! -22,-196 -52,-150 -66,-104 -46,-70'
        a.form(body, c, 16, ink=2, inner=lambda: [a.line([(-70, y), (-20, y + 14), (70, y - 8)], [3, 9, 3], '#d8906a', .8) for y in (-84, -112, -140, -168)])
        a.form('6,-92 34,-112 34,-156 4,-218! -14,-170 -14,-120', '#fff4ea', 4, ink=1.4)
        a.flat('7,-104 24,-118 24,-156 4,-204! -6,-164 -6,-124', a.grad('#f0889a', '#7a1f4a', angle=60))
        for y, r in ((-58, 36), (-38, 25), (-22, 16)):
            a.form(ellipse(0, y, r, r * .62, 14), c, r * .24, ink=1.8, inner=lambda y=y, r=r: a.line([(-r, y - 2), (0, y + r * .3), (r, y - 2)], [2, r * .2, 2], '#d8906a', .8))
        a.form(ribbon('0,6 0,-16', [11, 14]), 'gold', 3)
    with a.at(206, 182):
        sleeve(a, ((-18, 50), (-48, 104), (-78, 24)), WAR[0], WAR[1], -70)
    for r in (0, 20, 40):
        a.line([(14 + r * .2, 150 - r), (20 + r * .6, 110 - r * .9), (56 + r, 82 - r * .4)], [.6, 5, .6], 'cream', .7)


@card('m_0075', 'fire', 11)
def _(a):
    """First over every wall, and the wall knows."""
    sky(a, '#f0902a', '#ffc84a', '#fff2b0')
    rays(a, 170, 230, 460, 22, 'snow', .7, (0, 360))
    land(a, 352, '#e0803a', '#b04a34', 3, 30, True)
    with a.at(88, 284, 1, -4):
        a.form(bar((0, 120), (0, -244), 11), 'bark', 3, ink=1.7)
        a.form(ellipse(0, -248, 10), 'gold', 3)
        a.form([(5, -238, True), (60, -248), (118, -230), (186, -250, True), (170, -184), (188, -122, True), (118, -106), (60, -124), (5, -110, True)], 'crimson', 15, ink=2.2, inner=lambda: (
            a.flat(star(92, -176, 50, 5, .5), '#fff0d0'), [a.line(p, [1, 6, 1], '#8a1430', .6) for p in ('50,-260 44,-180 52,-100', '150,-250 140,-180 152,-100')]))
    servant(a, 'tall', (182, 240), '#3f3478', '#ffd060', lambda: oni(a), ((84, 92), (90, 20), 12), ((-62, 108), (-102, 50), -6), .9, 3, plates=True, back=lambda: horned(a, 1.1), hood='#2a2450')
    for x in range(-24, 310, 62):                                              # the wall, passed
        a.form(box(x, 352, 42, 50, 2), '#8a4a5a', 6, ink=1.8)
    a.form(box(-30, 378, 360, 80, 0), '#8a4a5a', 8, ink=1.8, inner=lambda: [a.flat(bar((x, 396), (x + 40, 396), 3), '#5a2a48') for x in range(-20, 310, 56)])
    embers(a, 24, c='cream')


@card('tk_9001', 'night', 13)
def _(a):
    """A small light, held up to a large one."""
    sky(a, '#141250', '#4a3aa0', '#e8a0b8', stars=60)
    a.glow(150, 190, 230, 'sun', .95)
    rays(a, 150, 196, 380, 20, 'cream', .7, (0, 360))
    ring(a, 150, 196, 108, 3, 'cream', .8)
    magic_circle(a, 150, 196, 92, 'sun', 1, .2, 8, .7)
    for s in (-1, 1):
        skin(a, ribbon([(150 + s * 44, 318), (150 + s * 70, 370), (150 + s * 84, 450)], [30, 36, 44]), 6)
        a.form(ribbon([(150 + s * 74, 376), (150 + s * 88, 450)], [62, 84]), 'indigo', 9, inner=lambda s=s: a.line([(150 + s * 40, 384), (150 + s * 108, 366)], [7, 7], 'gold'))
        with a.at(150 + s * 36, 300, 1.3, s * 26, s > 0):
            palm(a, 0, 0, 0)
    a.form('150,120! 170,176 196,200! 170,222 150,276! 130,222 104,200! 130,176', 'sun', 9, ink=1.8, fill=a.grad('#ffffff', 'sun', 'amber', angle=80))
    a.sparkle(150, 198, 40, 'cream')
    a.motes(40, (10, 80, 290, 400), 'sun')
