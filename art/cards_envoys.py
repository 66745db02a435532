"""The gods' bands: robes with a mask and nobody behind it. Luck's are folded from card backs, war's come in armour."""
from cutin_gods import card_back
from people import *
from scenes import *
from packs import die


def envoy(a, c, trim, mask, lean=8, hands=((-74, 120), (78, 96)), tools=(None, None), turns=(0, 0), hood=None, plates=False, at=(150, 198), s=1, back=None):
    """The mask's middle stands at `at`; hands are relative to it, tools are drawn in them."""
    with a.at(at[0], at[1], s), a.bend(0, (230, 0), (130, -lean), (40, lean), (-50, lean * .6)):
        if back:
            back()
        a.form(both('0,-74 44,-62 70,-22 72,26 58,60 0,72'), hood or tone(c, -.25), 9)
        far, near = hands[1], hands[0]

        def sleeve(h, k, s2):
            p, w = [(s2 * 40, 66), ((s2 * 62 + h[0]) / 2 + s2 * 12, (70 + h[1]) / 2 + 14), (h[0] * .92, h[1] * .95 + 4)], [40 * k, 50 * k, 60 * k]
            f = along(p, w)
            a.form(ribbon(p, w, 12), tone(c, -.08 if s2 > 0 else .05), 7, inner=lambda: a.flat([f(.82, -1.3), f(.84), f(.82, 1.3), f(1, 1.8), f(1, -1.8)], trim))
        sleeve(far, .92, 1)
        hold(a, *far, turns[1], .8, tools[1], c='#fff4e0')

        def cloth():
            if plates:
                for y in range(50, 260, 30):
                    a.flat(bar((-120, y), (120, y), 5), trim)
                    for x in range(-100, 110, 17):
                        a.flat(box(x, y + 9, 7, 13, 2), trim, .7)
            else:
                waves(a, (-110, 30, 110, 270), 14, tone(c, .4), .4)
            a.flat([(-13, 30, True), (13, 30, True), (17, 270, True), (-17, 270, True)], trim, .95)
        a.form(both('0,40 38,42 62,74 70,140 92,270! 0,270'), c, 13, inner=cloth)
        sleeve(near, 1, -1)
        hold(a, *near, turns[0], .86, tools[0], c='#fff4e0')
        with a.stiff(0, 0):
            a.form(both('0,-56 32,-50 48,-18 45,20 26,48 0,57'), '#fff6e6', 9, ink=1.8, inner=mask)


def slits(a, c='ink', y=-4, up=6, w=15):
    """Two eyes cut into a mask."""
    for s in (-1, 1):
        a.flat([(s * 9, y + 4, True), (s * (9 + w * .6), y - up), (s * (12 + w), y - up * .6, True), (s * (9 + w * .5), y + 5)], c)
        a.glow(s * (11 + w * .5), y, 9, 'sun', .8)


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
    envoy(a, *LUCK, lambda: [a.flat(ellipse(x * 19, y * 20, 7.5), 'crimson' if (x, y) == (0, 0) else 'ink') for x, y in ((-1, -1), (1, -1), (0, 0), (-1, 1), (1, 1))], 12, ((-80, 34), (70, 130)), turns=(-30, 20))
    die(a, 62, 150, .8, 24, 6)
    die(a, 104, 116, .6, -14, 1)
    for x, y in ((60, 190), (116, 146)):
        a.line([(x - 12, y + 20), (x, y)], [.4, 4], 'cream', .8)


@card('m_0062', 'day', 5)
def _(a):
    """Nobody knows what it was dealt, not even itself."""
    table(a, 'lime')
    envoy(a, '#b8862a', '#2f8a60', lambda: (a.flat(star(0, -2, 40, 4, .36), '#1f6a52'), slits(a, 'cream')), -8, ((-62, 104), (66, 92)), turns=(-24, 20), tools=(None, None))
    for i in range(5):
        card_back(a, 84 + i * 4, 326, -44 + i * 15, ('#1f6a52', '#c83a4a')[i % 2], .72)
    with a.at(84, 308):
        hold(a, 0, 0, -20, .86, c='#fff4e0')


@card('m_0063', 'day', 7)
def _(a):
    """It bows. Striking it seems rude, and does little."""
    table(a, 'sakura')
    envoy(a, '#5aa870', '#ffe6c8', lambda: ([a.line([(s * 10, -4), (s * 20, -13), (s * 31, -4)], [.6, 4.4, .6], 'ink') for s in (-1, 1)], a.flat('-19,16! 0,22 19,16! 12,34 -12,34', 'crimson'), [a.flat(ellipse(s * 31, 12, 9, 6), 'rose', .6) for s in (-1, 1)]),
          16, ((-26, 118), (28, 116)), turns=(60, -60))
    a.motes(16, (20, 90, 280, 390), 'sakura')


@card('m_0064', 'night', 9)
def _(a):
    """Inside out, and so is whatever it touches."""
    table(a, 'violet')

    def mask():
        a.flat([(0, -70, True), (60, -70, True), (60, 70, True), (0, 70, True)], '#2a2650')
        for s, c in ((-1, 'ink'), (1, 'cream')):
            a.flat([(s * 9, 2, True), (s * 18, -10), (s * 32, -6, True), (s * 18, 6)], c)
            a.line([(0, 28), (s * 9, 30), (s * 18, 26 - s * 6)], [1, 3, .5], c)
    envoy(a, '#3a3468', '#d8ccf0', mask, -12, ((-84, 62), (60, 134)), turns=(-40, 10))
    for r in (26, 40, 54):
        ring(a, 56, 240, r, 3, 'violet', .7)


@card('m_0065', 'fire', 11)
def _(a):
    """Rings its own bell. The house always knew."""
    table(a, 'amber')
    rays(a, 150, 190, 330, 18, 'sun', .6, (0, 360))

    def bell():
        a.form('-30,40! -24,-6 0,-24 24,-6 30,40!', 'gold', 6, ink=1.8)
        a.flat(ellipse(0, 42, 8), '#8a5a1f')
    envoy(a, '#d8a02a', '#c23a4a', lambda: ([a.flat(star(s * 20, -4, 14, 5, .5), 'crimson') for s in (-1, 1)], a.flat('-24,18! 0,26 24,18! 16,42 -16,42', 'crimson'), a.flat('-21,20! 0,27 21,20! 18,28 -18,28', 'snow')),
          10, ((-76, 20), (80, 30)), turns=(-20, 20), tools=(bell, bell), at=(150, 210), s=1.06)
    for _ in range(26):
        x, y = a.r.uniform(0, 300), a.r.uniform(60, 410)
        a.form(ellipse(x, y, 8, a.r.uniform(3, 8)), 'sun', 2, ink=1)


def spear(L=150, c='bark'):
    def f(a):
        a.form(ribbon([(0, 160), (0, 0), (0, -L)], [9, 9, 8]), c, 2.5)
        a.form([(0, -L - 62, True), (14, -L - 22), (0, -L), (-14, -L - 22)], 'steel', 4, ink=1.6)
        a.form([ribbon([(0, -L + 4), (-16, -L + 18), (-22, -L + 36)], [7, 9, 2]), ribbon([(0, -L + 4), (12, -L + 22), (10, -L + 40)], [7, 9, 2])], 'crimson', 2.5, ink=1.2)
    return f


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


@card('m_0071', 'fire', 3)
def _(a):
    """Runs at you because somebody hurt her."""
    camp(a)
    envoy(a, *WAR, lambda: oni(a), 18, ((-40, 92), (80, 74)), turns=(-52, -52), tools=(lambda: spear(56)(a), None), plates=True, back=lambda: horned(a))
    for y in (150, 290, 330):
        a.line([(300, y), (240, y + 6), (180, y + 2)], [.4, 4, .4], 'cream', .6)


@card('m_0072', 'dusk', 5)
def _(a):
    """Every beat makes the others a little braver."""
    camp(a)

    def stick():
        a.form(ribbon('0,40 0,-56', [9, 8]), 'bark', 2.5)
        a.form(ellipse(0, -60, 11), 'cream', 3, ink=1.4)
    envoy(a, *WAR, lambda: oni(a), -10, ((-86, 30), (88, 62)), turns=(30, -34), tools=(stick, stick), plates=True, at=(150, 186))
    with a.at(150, 350):
        a.form(ellipse(0, 0, 104, 70, 20), '#8a3a2f', 13, ink=2)
        a.form(ellipse(0, -14, 92, 50, 20), '#fff0d0', 9, ink=1.6, inner=lambda: a.flat(star(0, -14, 34, 5, .5), 'crimson'))
        for i in range(16):
            t = i * math.pi / 8
            a.flat(ellipse(98 * math.cos(t), -4 + 58 * math.sin(t), 4), 'sun')
    for r in (60, 84, 110):
        ring(a, 150, 336, r, 3, 'sun', .5, .5)


@card('m_0073', 'dusk', 7)
def _(a):
    """A wall that would like you to try."""
    camp(a)
    envoy(a, *WAR, lambda: oni(a, mouth=False), 6, ((-60, 130), (76, 110)), plates=True, back=lambda: horned(a, 1.2), at=(166, 176))
    with a.at(112, 318, 1, -7):
        a.form('-86,-84! 0,-104 86,-84! 80,30 0,110 -80,30', '#5a3a5a', 19, ink=2.2, inner=lambda: (a.flat('-72,-72! 0,-90 72,-72! 66,24 0,92 -66,24', '#b8283c'), a.flat(star(0, -6, 52, 5, .5), 'sun'), a.hatch(40, (-80, -90, 80, 100), 30, 30, 2.4, ['#ffb0a0', '#5a1430'], .35)))
        for x, y in ((-68, -70), (68, -70), (-62, 16), (62, 16), (0, 84)):
            a.form(ellipse(x, y, 8), 'gold', 2.5, ink=1.4)


@card('m_0074', 'fire', 9)
def _(a):
    """One breath for the charge, one for itself."""
    camp(a)
    envoy(a, *WAR, lambda: oni(a, mouth=False), -14, ((-60, 56), (70, 120)), turns=(-60, 20), plates=True)
    with a.at(84, 236, 1, -18):
        a.form('44,6 20,-24 -24,-38 -66,-34! -78,-4 -70,30! -30,32 14,24', '#f0e0c8', 11, ink=2, inner=lambda: [a.line([(20 - i * 17, -26 + i * 1), (12 - i * 18, 2), (20 - i * 17, 26)], [1, 4, 1], '#c88a6a') for i in range(5)])
        a.form(ellipse(-72, -2, 11, 31), '#8a4a4a', 4, ink=1.6)
    for r in (34, 56, 80):
        a.line([(20 - r * .4, 216 - r), (6 - r * .2, 258), (24 - r * .4, 300 + r * .5)], [.6, 5, .6], 'cream', .6)


@card('m_0075', 'fire', 11)
def _(a):
    """First over every wall, and the wall knows."""
    camp(a)
    rays(a, 150, 200, 330, 16, 'amber', .6, (0, 360))

    def flag():
        a.form(ribbon('0,150 0,0 0,-150', [10, 10, 9]), 'bark', 3)
        a.form([(-4, -146, True), (-96, -132, True), (-82, -92), (-100, -50, True), (-4, -58, True)], '#fff0d0', 9, ink=2, inner=lambda: a.flat(star(-46, -98, 25, 5, .5), 'crimson'))
    envoy(a, '#8a1f3a', '#ffd060', lambda: oni(a), 10, ((-70, 60), (84, 100)), turns=(8, 20), tools=(flag, None), plates=True, back=lambda: horned(a, 1.5), at=(184, 214), s=1.1, hood='#3a3050')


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
