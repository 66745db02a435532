"""The rest of each floor's leaders, and the second of its two masters."""
from cutin_duels import furnace_boss, moth_boss, spikes, wide
from enemies import *
from events_tales import tale, trees


def silkworm(a, x, y, s, c='#e8e4f8', turn=0, iris='sun', angry=0):
    """A pale larva whose cheeks shine with what it drank."""
    with a.at(x, y, s, turn):
        for i in range(4, 0, -1):
            a.form(ellipse(i * 34, 10 + (i % 2) * 8, 40 - i * 4, 42 - i * 4), tone(c, -.05 * i), 8)
        a.glow(0, 10, 70, 'sun', .8)
        a.form(ellipse(0, 0, 54, 52, 18), c, 10, inner=lambda: a.flat(ellipse(0, 44, 50, 26), 'sun', .6, blur=7))
        for q in (-1, 1):
            a.form(ribbon([(q * 14, -44), (q * 24, -70), (q * 40, -78)], [6, 5, 3]), tone(c, -.25), 2, ink=1.2)
            a.form(ellipse(q * 42, -80, 8), 'sun', 2, ink=1.2)
            a.flat(ellipse(q * 38, 20, 12, 8), 'rose', .5, blur=3)
        eyes(a, 0, -6, 22, 12, 15, iris, angry, lid=.1)
        a.form(ellipse(0, 24, 8, 9), '#7a1f3c', 2, ink=1.3)


@leader('e_0007', 'night', 41)
def _(a):
    """First in the queue for somebody else's lamp."""
    dark(a, '#10183f', '#2f4a90', '#8ab0e0', glow='sun')
    for x, y, s in ((250, 60, .5), (196, 44, .38), (154, 34, .28)):
        silkworm(a, x, y, s, '#c0c4ec')
    with a.at(60, 84, 1, -14):
        lantern(a, 0, 0, 40)
    a.line([(84, 116), (104, 134), (120, 170)], [1, 7, 2], 'sun', .9)
    silkworm(a, 138, 206, 1.72, turn=-8, angry=4)
    a.motes(24, (10, 20, 310, 310), 'sun')


@leader('e_0008', 'fire', 43)
def _(a):
    """Give way. They never have."""
    dark(a, '#2a1440', '#8a3a5a', '#f0a878', glow='ember')
    a.flat('120,130! 200,130! 340,340! -20,340!', a.grad('#e0a888', '#7a4a5a', angle=90), .8)
    c = '#8a5a52'
    for x, y, s, t in ((52, 112, .58, -8), (270, 112, .58, 8)):
        with a.at(x, y, s, t):
            mug(a, tone(c, -.3), 'wolf', ear='point', muzzle='#a88078', iris='crimson', eye_at=(0, 28, 14, 12), snout=(32, 32, 25), brow=8, blush=False, mouth='flat')
            for q in (-1, 1):
                a.glow(q * 28, 0, 26, 'crimson', .7)
    with a.at(162, 192, 1.7, 7), a.bend(0, (90, 0), (0, 5), (-80, -7)):
        mug(a, c, 'wolf', ear='point', muzzle='#e0c0a8', iris='crimson', eye_at=(0, 28, 15, 14), snout=(32, 32, 26), mouth='fang', brow=7, blush=False, lid=.1, side=9, look=(.2, .1), ear_turn=8)
        for q in (-1, 1):
            a.glow(q * 28 + 8, 0, 28, 'crimson', .6)
    embers(a, 14, (10, 20, 310, 310))


@leader('e_0009', 'dusk', 45)
def _(a):
    """Sat down in a river once. Now there is a lake."""
    dark(a, '#2f4a7a', '#7aa0c0', '#f0d8b8', glow='cream')
    for y in (206, 232, 262, 294):
        a.line([(-10, y), (80, y - 8), (160, y), (240, y + 8), (330, y)], [3, 5, 3, 5, 3], '#d0f0ff', .7)
    for x, y, w, h in ((30, 250, 74, 60), (292, 246, 80, 64), (76, 300, 90, 56), (246, 302, 96, 54)):
        a.form(ellipse(x, y, w * .62, h * .6, 9), '#8a90a8', 13, inner=lambda x=x, y=y: a.flat(ellipse(x - 8, y - 26, 40, 12), 'leaf', .8))
    c = '#7a7484'
    a.form(tufts('60,340! 50,250 90,190 160,176 230,190 270,250 260,340!', 30, 12, .4, 4), c, 18, inner=lambda: fur(a, c, (50, 180, 270, 340), 90, 110, 26))
    with a.at(158, 168, 1.62, -4):
        badger(a, c, side=10, brow=4, lid=.4)


def maestro(a, c):
    """A frog with a moustache, 170 wide."""
    for q in (-1, 1):
        a.form(ellipse(q * 44, -36, 25), c, 6)
    mug(a, c, 'frog', muzzle=None, iris='sun', eye_at=(-38, 45, 15, 15), nose=None, mouth=None, lid=.5, brow=7)
    a.form(ellipse(0, 40, 40, 22), '#eef6cc', 8, ink=1.4)
    a.line([(-42, 14), (-14, 22), (14, 20), (44, 10)], [.6, 4, 4, .6], 'ink')
    for q in (-1, 1):
        a.form(ribbon([(q * 3, 5), (q * 20, 0), (q * 38, 8), (q * 46, -2)], [7, 10, 6, 1]), '#f4f0ff', 2, ink=1.2)


@leader('e_0103', 'night', 47)
def _(a):
    """Will not sing before the pause is perfect."""
    dark(a, '#10303f', '#2f7a80', '#c8f0c0', glow='lime')
    for i in range(5):
        a.line([(-10, 70 + i * 15), (120, 50 + i * 16), (240, 84 + i * 14), (330, 60 + i * 15)], [2] * 4, '#e8ffe0', .45)
    c = '#6a8a3a'
    a.form('30,340! 52,250 100,216 160,210 220,216 268,250 290,340!', '#2a2448', 14)
    a.form('130,220! 190,220! 176,340! 144,340!', 'cream', 5)
    for q in (-1, 1):
        a.form([(160, 240, True), (160 + q * 40, 222, True), (160 + q * 40, 260, True)], 'crimson', 4, ink=1.6)
    with a.at(160, 156, 1.72, 5):
        maestro(a, c)
    with a.at(274, 214, 1, 26):
        a.form(ribbon('0,60 0,-120', [6, 2.4]), 'cream', 2, ink=1.4)
        hand = ellipse(0, 50, 22, 18)
        a.form(hand, c, 6)
    a.sparkle(326 - 16, 106, 16, 'cream')


def warden(a, x, y, s=1, wake=0):
    """A stump that stood up: the roots are arms, the ring of years is a brow."""
    c = '#8a6244'
    with a.at(x, y, s):
        for q in (-1, 1):
            for p, w in (([(q * 50, 40), (q * 112, 20 - wake * 40), (q * 150, -50 - wake * 50), (q * 128, -100 - wake * 50)], [38, 32, 22, 3]), ([(q * 56, 70), (q * 126, 84), (q * 170, 50 - wake * 30), (q * 190, 6 - wake * 40)], [34, 28, 16, 2]), ([(q * 40, 100), (q * 90, 130), (q * 150, 136)], [40, 26, 3])):
                a.form(ribbon(p, w, 26), tone(c, -.14), 9, inner=lambda p=p: a.line([(u, v - 3) for u, v in p], [2, 4, 2, 1][:len(p)], tone(c, -.45), .6))
        a.form('-74,140! -70,40 -78,-40 -58,-86! 58,-86! 78,-40 70,40 74,140!', c, 20, ink=2.2, inner=lambda: [a.line([(u, -90), (u + 6, -20), (u - 4, 50), (u + 5, 150)], [1, 4, 4, 1], tone(c, -.4), .6) for u in range(-66, 74, 13)])
        a.form(ellipse(0, -86, 62, 21, 16), '#f0d0a0', 4, ink=2.2, inner=lambda: [ring(a, 0, -86, r, 2.4, '#a8744a', .9, .33) for r in (14, 28, 42, 54)])
        for q in (-1, 1):
            a.flat([(q * 10, -16, True), (q * 26, -38), (q * 56, -40, True), (q * 50, -12), (q * 28, -4)], '#2a1230')
            a.glow(q * 32, -20, 30, 'lime', .9)
            a.flat(ellipse(q * 32, -21, 9 + wake * 4, 11 + wake * 4), 'lime')
            a.flat(ellipse(q * 32, -22, 4, 6), 'cream')
            a.form([(q * 4, -22, True), (q * 26, -50), (q * 66, -56, True), (q * 44, -36)], tone(c, -.3), 4, ink=1.4)
        m = [(-40, 32, True), (-20, 24), (0, 30), (20, 24), (40, 32, True), (32, 62 + wake * 26), (0, 72 + wake * 36), (-32, 62 + wake * 26)]
        a.form(m, '#2a1230', 4, ink=1.8)
        a.glow(0, 56, 30, 'lime', .6)
        for u in range(-30, 34, 15):
            a.form([(u - 7, 29, True), (u + 7, 29, True), (u, 46, True)], '#f0d0a0', 2, ink=1)
        for u, v, r in ((-70, -92, 15), (64, -100, 18), (-50, -104, 12)):
            foliage(a, u, v, r * 1.5, r, 'leaf', 26, 8, 3)
        for u, v in ((78, 20), (-82, 60), (80, 84)):
            a.form(ellipse(u, v, 19, 8, 9), 'amber', 3, ink=1.4)


@leader('e_0201', 'leaf', 49)
def _(a):
    """Guards a gate that rotted away before it woke."""
    dark(a, '#12302f', '#3f7a4a', '#d8e080', glow='lime')
    for x in (14, 60, 262, 308):
        a.flat(ribbon([(x, 340), (x + 4, 160), (x - 4, -20)], [24, 18, 24]), '#16382f', .9)
    with a.bend(160, (330, 0), (200, 5), (80, -7)):
        warden(a, 160, 182, 1.12, .3)
    a.motes(30, (10, 20, 310, 310), 'lime')


@leader('e_0017', 'fire', 51)
def _(a):
    """Passed every inspection, including the one of the fire brigade."""
    iron(a, '#4a3058', '#8a7080', 'ember')
    for x, y, s in ((52, 92, .5), (268, 92, .5)):
        with a.at(x, y, s):
            plate(a, box(-50, -40, 100, 90, 12), '#7a6a90', 9)
            lens(a, 0, 0, 24, 'sun')
            flame(a, 0, -44, 62, 'ember')
    with a.bend(160, (330, 0), (200, -7), (80, 9)):
        plate(a, '84,130! 236,130! 252,290 226,318 94,318 68,290', '#c87a3a', 20, [(92, 148), (228, 148), (90, 294), (230, 294)])
        a.form('100,134! 220,134! 206,96! 114,96!', IRON, 8, ink=2)
        flame(a, 160, 100, 104, 'ember', 6)
        for x in (126, 196):
            lens(a, x, 190, 27, 'ember', lid=.18)
        a.form('110,246! 210,240! 204,278 116,282', '#3a1230', 4, ink=1.8, inner=lambda: [a.flat(bar((x, 236), (x, 290), 6), 'sun') for x in range(120, 210, 18)])
        with a.at(246, 236, 1, 12):                                                  # the tag of the last inspection
            a.form(box(-24, 0, 48, 56, 5), 'cream', 4, ink=1.8)
            a.line([(-13, 30), (-4, 42), (16, 14)], [3, 6, 4], 'leaf')
    embers(a, 26, (10, 20, 310, 310))


@leader('e_0018', 'snow', 53)
def _(a):
    """One of these is looking at you. The rest are looking at it."""
    iron(a, '#40548a', '#a0a8c8', 'aqua')
    for i, (w, h, y) in enumerate(((260, 270, 160), (196, 206, 160), (144, 152, 160), (102, 108, 160))):
        a.form(box(160 - w / 2, y - h / 2, w, h, 10), 'gold' if i % 2 == 0 else '#b8c0e0', 6, ink=2)
        a.flat(box(160 - w / 2 + 11, y - h / 2 + 11, w - 22, h - 22, 6), a.grad(mix('#c8f0ff', '#3a5aa8', i * .28), mix('#7ac0f0', '#1f2a6a', i * .28), angle=60))
        for q in (-1, 1):
            lens(a, 160 + q * w * .34, y - h * .36 + 4, 17 - i * 3.6, 'rose' if i == 1 and q > 0 else 'aqua', glow=0)
    lens(a, 160, 160, 26, 'rose', lid=.1)
    a.flat('30,230! 30,180! 180,30! 230,30!', 'snow', .3)
    a.sparkle(266, 52, 24, 'cream')


@leader('e_0019', 'dusk', 55)
def _(a):
    """Nobody threw it away. It threw itself together."""
    iron(a, '#4a4468', '#8a7a80', 'amber')
    for x, y, r, c, n in ((44, 262, 50, IRON, 11), (278, 256, 54, RUST, 12), (104, 292, 44, 'gold', 9), (220, 298, 46, '#5a9a92', 10), (160, 316, 40, IRON, 9), (70, 196, 32, '#5a9a92', 8), (256, 184, 30, 'gold', 8)):
        gear(a, x, y, r, c, n)
    with a.bend(160, (330, 0), (180, 10), (60, -9)):
        pipe(a, [(92, 270), (78, 170), (120, 110)], 24, IRON, 4)
        gear(a, 164, 170, 88, '#c8803a', 14, 5)
        for x, y, r, c in ((130, 150, 30, 'sun'), (200, 160, 22, 'lime')):
            lens(a, x, y, r, c, lid=.12)
        a.form('120,204! 140,196 164,206 190,196 212,206! 196,228 134,230', '#2a1838', 4, ink=1.8, inner=lambda: [a.form([(x - 7, 200, True), (x + 7, 200, True), (x, 216, True)], 'cream', 2, ink=1) for x in (140, 164, 188)])
        gear(a, 196, 78, 28, '#5a9a92', 8)
        a.form(ribbon('130,92 118,60 136,36', [8, 6, 4]), 'cream', 2, ink=1.4)
    for x, y in ((40, 90), (282, 96), (262, 40)):
        gear(a, x, y, 15, 'clay', 7)


def dial(a):
    """A clock of 250 whose hands make a moustache."""
    a.form(ellipse(0, 0, 122, 122, 24), RUST, 17, ink=2.4)
    a.form(ellipse(0, 0, 102, 102, 24), '#fff6e0', 8, ink=1.6)
    for i in range(12):
        t = i * math.pi / 6
        a.flat(bar((80 * math.cos(t), 80 * math.sin(t)), (94 * math.cos(t), 94 * math.sin(t)), 9 if i % 3 == 0 else 4), '#4a2a4a')
    for q in (-1, 1):
        lens(a, q * 38, -22, 22, 'sun', lid=.3)
        a.form([(q * 14, -42, True), (q * 36, -58), (q * 70, -56, True), (q * 40, -46)], RUST, 3, ink=1.4)
    for p in ((-52, 34), (50, 26)):                                               # the hands make a moustache
        a.form([(0, 14, True), (p[0] * .5, p[1] * .5 + 2), (p[0] * 1.3, p[1], True), (p[0] * .5, p[1] * .5 + 18)], '#4a2a4a', 4, ink=1.2)
    a.form(ellipse(0, 17, 9), 'gold', 3, ink=1.4)
    a.line([(-20, 62), (0, 56), (20, 62)], [1, 5, 1], '#4a2a4a')


@leader('e_0113', 'night', 57)
def _(a):
    """Has not been late since the people left."""
    iron(a, '#33406a', '#8a88a8', 'sun')
    for q in (-1, 1):
        a.form(ellipse(160 + q * 74, 62, 46, 40, 16), 'gold', 11, ink=2.2, shade='#8a5a4a')
    a.form(ribbon('160,52 160,20', [8, 8]), IRON, 3)
    a.form(ellipse(160, 16, 15), 'crimson', 4)
    with a.at(160, 186, 1, -5):
        for q in (-1, 1):
            pipe(a, [(q * 70, 90), (q * 100, 140)], 22, IRON, 2)
        dial(a)
    with a.at(284, 262, 1, 14):
        a.form([ellipse(-16, -24, 17, 15), ellipse(16, -24, 17, 15), ribbon('0,-16 0,40', [10, 10])], 'gold', 4, ink=2)


def gatekeeper(a, x, y, s=1, gap=0):
    """Two wings of a gate with an eye each; behind them it is warm."""
    with a.at(x, y, s):
        plate(a, '-128,-120! -100,-154! 100,-154! 128,-120! 128,150! -128,150!', IRON, 16, [(u, -134) for u in (-80, -40, 0, 40, 80)])
        a.flat(box(-100, -108, 200, 258, 2), a.grad('#fff0b0', 'ember', '#a82a3a', angle=90))
        for q in (-1, 1):
            u = q * (50 + gap)
            with a.clip(box(-104, -112, 208, 264, 2)):
                plate(a, box(u - 50, -108, 100, 258, 2), '#4f8a9a' if q < 0 else '#5a94a0', 15, [(u + i * 38, v) for i in (-1, 1) for v in (-92, -20, 60, 134)],
                      inner=lambda u=u: [a.flat([(u - 60, 90 + i * 40, True), (u + 60, 40 + i * 40, True), (u + 60, 58 + i * 40, True), (u - 60, 108 + i * 40, True)], 'sun', .85) for i in range(2)])
            lens(a, u - q * 2, -42, 32, 'ember', lid=.22)
            a.form([(u - q * 38, -72, True), (u, -90), (u + q * 44, -96, True), (u, -76)], RUST, 4, ink=1.6)
            for v in (-90, 30):
                a.form(box(q * 118 - 17, v, 34, 40, 6), RUST, 6, ink=1.8)
            pipe(a, [(q * 124, 60), (q * 170, 76), (q * 164, 150)], 30, IRON, 3)
        for u in range(-12, 13, 12):
            a.form(bar((-46 - gap * .2, 28 + u * 1.7), (46 + gap * .2, 28 + u * 1.7), 9), 'gold', 3, ink=1.6, shade='#8a5a4a')
        for i in range(7):
            a.form([(-108 + i * 36, -150, True), (-90 + i * 36, -190 - (i % 2) * 16, True), (-72 + i * 36, -150, True)], RUST, 5, ink=1.8)


@leader('e_0211', 'fire', 59)
def _(a):
    """Opens at the fourth bell. It is always nearly the fourth bell."""
    iron(a, '#3a3460', '#8a7080', 'ember')
    with a.at(0, 0, 1):
        gatekeeper(a, 160, 180, .96, 9)
    embers(a, 16, (10, 20, 310, 310))


@leader('e_0027', 'day', 61)
def _(a):
    """Sells the ends of rainbows. The middles are free."""
    dark(a, '#3a6ac0', '#9ad0f0', '#fff0d0', glow='cream')
    for i, c in enumerate(('crimson', 'ember', 'sun', 'leaf', 'sky', 'violet')):
        ring(a, 160, 250, 226 - i * 13, 13, c, .75)
    c = '#d06a9a'
    serpent(a, [(180, 210), (262, 226), (280, 300), (200, 350)], [76, 92, 90, 80], c, '#fff0e0', 'sun')
    with a.at(150, 180, 1.62, 7):
        drake_head(a, c, '#fff0e0', 'sun', 'aqua', True)
    with a.at(250, 268, 1, 10):                                                     # his goods
        a.form(box(-44, -26, 88, 64, 8), 'bark', 8, ink=2)
        for i, k in enumerate(('crimson', 'sun', 'leaf', 'sky')):
            a.form(ellipse(-30 + i * 20, -28, 12), k, 3, ink=1.4)


@leader('e_0028', 'fire', 63)
def _(a):
    """It is too hot to bite. It will bite anyway."""
    dark(a, '#c84a2f', '#f09a4a', '#ffe8a8', glow='sun')
    a.flat(ellipse(236, 72, 54), 'cream', .95)
    for i in range(6):
        a.line([(-10 + i * 62, 330), (10 + i * 62, 240), (-14 + i * 62, 160), (12 + i * 62, 60)], [2, 9, 9, 1], '#fff6d0', .4)
    c = '#e0703a'
    with a.at(156, 178, 1.44, -4), a.bend(0, (110, 0), (0, 5), (-100, -8)):
        maw(a, c, '#f8b070', '#7a3048', 'sun', jaw=.75, brow=2, frill='#c83a3a', inside='#7a1f2a')
        a.form(both('0,66 12,68 17,120 10,148 0,152'), 'rose', 5, ink=1.6)
    with a.at(58, 270, 1, -20):
        a.form([ellipse(0, -26, 44, 42, 14), ribbon('0,10 0,70', [8, 7])], 'cream', 5, ink=2, inner=lambda: (a.flat(ellipse(0, -26, 24, 22), 'sky', .8), [a.line([(0, 14), (u, -70)], [2, 2], '#b89a7a', .7) for u in (-50, -25, 0, 25, 50)]))


@leader('e_0029', 'snow', 65)
def _(a):
    """Waits with a bucket. Then throws the bucket."""
    dark(a, '#2a4a7a', '#7aa0c8', '#e0ecf4', glow='snow')
    for x, y, w, k in ((70, 36, 260, 2), (260, 50, 220, 4)):
        cloud(a, x, y, w, 4, '#56689a', .95, k)
    c = '#5a8a9a'
    with a.at(160, 196, 1.42), a.bend(0, (110, 0), (0, -6), (-100, 9)):
        maw(a, c, '#a0c8d0', '#e8f4ff', 'aqua', jaw=.14, brow=-1)
        a.form('-52,-60! 52,-60! 40,-108! -40,-108!', 'gold', 8, ink=2)                  # a bucket for a hat
        a.form(ellipse(0, -60, 62, 11), 'gold', 4, ink=1.6)
    for x, y, r in ((36, 110, 15), (96, 74, 12), (284, 130, 17), (236, 84, 11), (28, 214, 12), (296, 220, 13), (44, 292, 17), (270, 296, 15)):
        a.form(ellipse(x, y, r, r, 8), '#eafaff', 5, ink=1.8, fill=a.grad('#ffffff', '#a8d8f8', angle=70))
        a.line([(x + 8, y - r - 24), (x + 3, y - r - 5)], [1, 4], 'snow', .8)


def gobbler(a, c):
    """A dragon's face with both cheeks full of cloud, 160 wide."""
    for _ in a.sides():
        horn(a, '28,-44 50,-78 80,-92', 22, 'sun')
        a.form('52,-12 94,-34! 86,-2 100,22! 54,20', '#b89af0', 5)
    a.form(both('0,-62 30,-58 58,-36 76,0 74,34! 56,60 26,70 0,72'), c, 13, inner=lambda: [a.flat(ellipse(a.r.uniform(-60, 60), a.r.uniform(-60, 10), 4, 3), tone(c, .35), .45) for _ in range(30)])
    for q in (-1, 1):
        a.form(ellipse(q * 48, 34, 28, 25), tone(c, .2), 7, ink=1.2)                # both cheeks full
        a.flat(ellipse(q * 50, 38, 13, 8), 'rose', .6, blur=3)
    eyes(a, 0, -16, 27, 13, 15, 'sun', 5, slit=True, lid=.24)
    for q in (-1, 1):
        a.flat(ellipse(q * 8, 10, 3.6, 2.8), tone(c, -.7))
    a.form([ellipse(-20, 50, 18, 14), ellipse(0, 56, 22, 18), ellipse(22, 50, 17, 13)], 'snow', 5, ink=1.5)
    a.line([(-34, 36), (0, 40), (34, 36)], [1, 4, 1], 'ink')


@leader('e_0123', 'dusk', 67)
def _(a):
    """Leaves you the silver lining."""
    dark(a, '#4a3a90', '#b07ac0', '#ffd0c0', glow='cream')
    a.form([ellipse(58, 250, 76, 60), ellipse(160, 280, 100, 74), ellipse(264, 252, 76, 62), ellipse(110, 210, 54), ellipse(220, 214, 56)], '#f8ecff', 18, ink=2)
    c = '#7a6ad0'
    with a.at(160, 138, 1.4, 4):
        gobbler(a, c)
    for x, y, s in ((40, 60, 20), (286, 66, 17), (270, 26, 12)):
        a.form([ellipse(x, y, s), ellipse(x + s, y + 5, s * .8), ellipse(x - s, y + 5, s * .7)], 'snow', 4, ink=1.6)


def blink(a, x, y, s=1, open_=.5):
    """The old dragon's eye, seen by someone who stands too near. The lids are ridges."""
    c = '#6a4a9a'
    with a.at(x, y, s):
        spikes(a, 0, 0, 130, 190, 18, '#8a6ac0', '#c08ad0', .1)
        a.form(ellipse(0, 0, 156, 138, 24), c, 18, ink=2.4, inner=lambda: [ring(a, 0, 0, r, 4, tone(c, -.3), .6, .86) for r in (112, 126, 140)])
        hole = '-122,4! -70,-64 0,-86 70,-64 122,4! 70,58 0,76 -70,58'
        a.form(hole, '#1f1040', 4, ink=2.4)
        with a.clip(hole):
            a.flat(ellipse(0, 0, 92, 92, 24), a.grad((0, '#fffbe0'), (.3, 'sun'), (.65, 'ember'), (1, '#a82a6a'), radial=True))
            for i in range(28):
                t = i * math.pi / 14
                a.line([(28 * math.cos(t), 28 * math.sin(t)), (80 * math.cos(t + .05), 80 * math.sin(t + .05))], [3, 1], '#fff6c0', .5)
            a.flat([(0, -84, True), (15, 0), (0, 84, True), (-15, 0)], '#1a0a30')
            a.flat(ellipse(-34, -34, 15, 12), 'snow', .95)
            a.form([(-140, -120, True), (140, -120, True), (126, 6, True), (64, 2 - 84 * open_), (0, -2 - 104 * open_), (-64, 2 - 84 * open_), (-126, 6, True)], tone(c, .12), 9, ink=2,
                   inner=lambda: [a.flat(ellipse(a.r.uniform(-110, 110), a.r.uniform(-100, 0), 9, 5), tone(c, a.r.choice((-.25, .35))), .5) for _ in range(40)])
        for i in range(9):                                                           # lashes are rocks
            t = math.pi * (1.12 + i * .095)
            a.form([(128 * math.cos(t - .05), 100 * math.sin(t - .05), True), (172 * math.cos(t), 150 * math.sin(t), True), (128 * math.cos(t + .05), 100 * math.sin(t + .05), True)], 'sun' if i % 2 else 'amber', 5, ink=1.8)


@leader('e_0221', 'dusk', 69)
def _(a):
    """Go on. It only wanted to see who it was."""
    dark(a, '#1a0f40', '#6a3a90', '#f0a0a0', glow='sun', stars=20)
    blink(a, 160, 168, .86, .62)
    a.motes(24, (10, 20, 310, 310), 'sun')


for _id, _calm, _clash in (('e_0201', lambda a: warden(a, 350, 400, 2.05), lambda a: warden(a, 430, 420, 2.2, 1)),
                           ('e_0211', lambda a: gatekeeper(a, 350, 410, 2, 0), lambda a: gatekeeper(a, 430, 420, 2.15, 22)),
                           ('e_0221', lambda a: blink(a, 350, 370, 1.75, .2), lambda a: blink(a, 440, 370, 1.95, .9))):
    for _name, _draw in (('boss/' + _id, _calm), ('boss/%s_clash' % _id, _clash)):
        wide(_name, shade='#a07fe0', rim='#ffc9e0', seed=3)(_draw)


@tale('boon_roots', '#12302f', '#2f6a4a', '#9ab070', (290, 430, 400, 'lime'), hills='#2a5a44', ground=('#3a5a3a', '#14281f'), stars=30)
def _(a):
    """The gate behind it has been moss for a long time."""
    for x in (40, 530):
        a.form([(x - 26, 200, True), (x + 26, 190, True), (x + 34, 600, True), (x - 36, 600, True)], '#5a6a5a', 13, ink=2.2)
        foliage(a, x, 196, 62, 30, 'leaf', 60, 10, 4)
    warden(a, 286, 440, 1.32)
    for i, (x, y, r) in enumerate(((108, 630, 52), (286, 668, 60), (466, 630, 52))):     # three rings of years, for you to take
        a.glow(x, y, r * 1.8, ('sun', 'lime', 'aqua')[i], .7)
        ring(a, x, y, r, 13, '#f0d0a0', 1, .45)
        ring(a, x, y, r * .7, 6, ('sun', 'lime', 'aqua')[i], .9, .45)


@tale('boon_gate', '#241a44', '#5a3468', '#c0706a', (290, 430, 400, 'ember'), hills=None, ground=('#5a4a68', '#20183a'), stars=0)
def _(a):
    """Three hundred years of keeping things safe."""
    gatekeeper(a, 290, 350, 1.6, 30)
    for i, (x, y, w, c) in enumerate(((120, 640, 118, '#c8703a'), (290, 660, 104, '#5a9a92'), (450, 640, 112, '#8a6ab0'))):
        a.form(box(x - w / 2, y - 84, w, 88, 7), c, 13, ink=2.2)
        a.form([ribbon([(x, y - 86), (x, y + 5)], [10, 10]), ribbon([(x - w / 2, y - 44), (x + w / 2, y - 44)], [10, 10])], 'cream', 3, ink=1.2)
        a.form(ellipse(x + w * .3, y - 66, 20, 20, 12), 'snow', 3, ink=1.6)
        for k in range(i + 1):
            a.line([(x + w * .3 + (k - i / 2) * 8, y - 76), (x + w * .3 + (k - i / 2) * 8, y - 56)], [4, 4], 'ink')


@tale('boon_moth', '#1a0f3c', '#4a2478', '#a84a8a', (300, 420, 420, 'sun'), hills='#3f2a70', ground=('#3a2f6a', '#171038'))
def _(a):
    """One by one it gives them back."""
    trees(a, '#221a4c', (0, 70, 540, 610, 700), 600, 400)
    moth_boss(a, 300, 370, 1.25)
    for i in range(34):
        x, y, r = a.r.uniform(10, 620), a.r.uniform(140, 690), a.r.uniform(5, 17)
        a.flat(ribbon([(x, y), (x + a.r.uniform(-8, 8), y + r * 3), (x, y + r * 6)], [r * .7, r * .4, .4]), 'sun', .35)
        a.glow(x, y, r * 3, 'sun', .8)
        a.flat(ellipse(x, y, r * .6), 'cream')


@tale('boon_furnace', '#10263c', '#24506a', '#5a8a7a', (300, 440, 420, 'lime'), hills=None, ground=('#34546a', '#12263c'), stars=0, rim='#d8ffb0')
def _(a):
    """The fire is low. There is one sheet left in the tray."""
    for x in range(-20, 1340, 110):
        a.flat(ribbon([(x, -30), (x + 10, 300), (x, 620)], [30, 20, 30]), '#1f3f58', .9)
    for y in (120, 300):
        a.flat(bar((-20, y), (1300, y), 20), '#2f546e', .9)
    furnace_boss(a, 290, 400, 1.42, .5)
    for x, y, t in ((90, 640, -12), (200, 672, 8), (420, 664, -5), (540, 640, 14)):
        with a.at(x, y, 1, t):
            a.flat(box(-44, -12, 88, 24, 2), '#e8f0d8', .75)
    for _ in range(30):
        a.flat(ellipse(a.r.uniform(0, 700), a.r.uniform(150, 680), a.r.uniform(1.5, 4)), 'lime', .8)
