"""One more leader and one more named one for each floor. The named ones are drawn whole, since their cut-ins show them so."""
from enemies import *


def limb(p, w):
    """An arm or a leg whose beginning is as round as a joint; for form()."""
    return [ribbon(p, w, 14), ellipse(*p[0], w[0] / 2)]


def heir(a, x, y, s, c, side=0, turn=0, tail=1, **k):
    """A squirrel that leans in, tail up behind it."""
    with a.at(x, y, s, turn):
        a.form(plume([(tail * u, v) for u, v in ((30, 110), (96, 96), (104, 20), (84, -50), (112, -96))], [30, 62, 70, 56, .5], 4, .3, .2, 5), tone(c, -.08), 12, inner=lambda: fur(a, c, (-160, -110, 160, 130), -75, 60, 28))
        a.form('-52,140! -46,56 0,30 46,56 52,140!', c, 12, inner=lambda: (fur(a, c, (-60, 30, 60, 140), 85, 50), a.flat(ellipse(0, 110, 28, 54), '#fff0d0')))
        squirrel(a, c, side, **k)


@leader('e_0010', 'dusk', 71)
def _(a):
    """The will says: to whoever is fondest of it. They are all very fond of it."""
    dark(a, '#3a1f4a', '#b8623a', '#ffd080', glow='sun')
    land(a, 262, '#8a5a3a', '#4a2c34', 2, 8)
    heir(a, 160, 80, .76, '#a8503a', lit=0, brow=4, look=(0, .8))
    heir(a, 64, 160, .76, '#d8803c', 10, 6, -1, lit=.4, brow=6, look=(.7, .5))
    with a.at(320, 0, 1, 0, True):
        heir(a, 64, 160, .76, '#c8965a', 10, 6, -1, lit=.4, brow=5, look=(.7, .5), mouth='open')
    a.form('70,246! 160,232 250,246! 266,300 252,330! 68,330! 54,300', '#fff0cc', 8, ink=2, inner=lambda: [a.line([(84, y), (w, y - 3), (236, y)], [2.4] * 3, '#9a7a6a', .7) for y, w in ((264, 150), (282, 170), (300, 160), (316, 150))])
    a.glow(160, 214, 90, 'sun', .9)
    a.form('128,212 134,186 160,178 186,186 192,212 180,240 160,258! 140,240', '#c87a3a', 9, ink=2, inner=lambda: a.flat(ellipse(146, 214, 8, 15), '#ffe0a0', .8))
    a.form('120,208 126,184 160,168 194,184 200,208 160,200', '#7a4a3a', 6, ink=2, inner=lambda: a.hatch(40, (120, 168, 200, 210), 45, 12, 2.4, ['#b8845a', '#4a2a2a'], .7))
    a.form(ribbon('160,172 162,158 170,150', [8, 7, 5]), '#7a4a3a', 2, ink=1.4)
    for x, y, t, c in ((98, 246, 30, '#d8803c'), (222, 246, -30, '#c8965a')):                 # a paw each on the will
        with a.at(x, y, 1, t):
            a.form(limb([(0 - (160 - x) * .9, 10), (0, 0)], [30, 25]), c, 5, ink=1.8)
            a.form(ellipse(0, 0, 16, 13), tone(c, .35), 4, ink=1.8)
            for q in (-5, 4):
                a.line([(q, 2), (q, 12)], [1, 2], tone(c, -.5))
    a.motes(16, (10, 20, 310, 310), 'sun')


def landlady(a, x, y, s=1, hungry=0):
    """She cooks for sixty and eats for seventy. 330 wide at s = 1, her eyes at 0,-60, her feet at 170."""
    c, mud = '#7a5a4e', '#4a3230'
    with a.at(x, y, s):
        for q in (-1, 1):
            a.form(ellipse(q * 62, 160, 50, 22), mud, 7, ink=2)
        with a.bend(0, (170, 0), (60, -5), (-60, 5)):
            a.form(limb([(96, 0), (162, 40), (118, 84)], [66, 58, 40]), tone(c, -.1), 9, ink=2, inner=lambda: fur(a, c, (80, -20, 200, 110), 60, 40, 26))
            a.form('-112,-20 -60,-70 60,-70 112,-20 138,70 112,150 0,170 -112,150 -138,70', c, 26, ink=2.2, inner=lambda: (
                fur(a, c, (-140, -70, 140, 170), 85, 150, 30), a.flat('-150,110 -90,96 -50,116 0,104 60,118 110,96 150,110 150,190 -150,190', mud)))
            a.form('-66,10! 0,22 66,10! 92,80 80,146! 40,138 20,158! -10,140 -34,160! -58,140 -84,148! -92,80', '#5a9a4a', 12, ink=2, inner=lambda: (          # an apron of moss, with a pocket
                a.hatch(120, (-100, 10, 100, 160), 85, 20, 3, ['#8ac86a', '#2f6a44'], .6), a.flat(box(-34, 62, 68, 44, 9), '#3f7a44'), [flower(a, u, v, 6, k) for u, v, k in ((-60, 100, 'sun'), (62, 60, 'sakura'), (48, 120, 'snow'))]))
            a.form(ellipse(112, 88, 27, 23), tone(c, .2), 6, ink=2)
        with a.at(-4, -66, 1.26, -4):
            boar(a, c, '#e89a90', 4, 'amber', 7, .22, 34 + hungry * 8, 'open' if hungry else 'smile', look=(-.3, .1))
            a.form('-62,-34! -52,-70 0,-86 52,-70 62,-34! 30,-50 0,-54 -30,-50', '#f4e6c4', 8, ink=2, inner=lambda: [a.flat(ellipse(u, v, 5), 'leaf') for u, v in ((-40, -52), (-20, -70), (4, -64), (26, -72), (42, -52))])
            a.form([ellipse(52, -76, 17, 12), ellipse(70, -60, 13, 10)], '#f4e6c4', 4, ink=1.8)
        with a.at(-146, 0 - hungry * 40, 1, -4 - hungry * 5):                                # the ladle is what she counts with
            a.form(ribbon('0,96 0,-70', [13, 12]), 'bark', 3, ink=2)
            a.form('-40,-112! 40,-112! 34,-76 0,-62 -34,-76', 'iron', 8, ink=2.2)
            a.form(ellipse(0, -112, 40, 11), '#8a4a34', 3, ink=2)
            for u, k in ((-17, 'amber'), (2, 'leaf'), (18, 'cream')):
                a.flat(ellipse(u, -114, 8, 4), k)
        a.form(limb([(-88, 0), (-148, 50), (-150, 20 - hungry * 40)], [62, 54, 38]), c, 9, ink=2, inner=lambda: fur(a, c, (-190, -30, -80, 90), 60, 40, 26))
        a.form(ellipse(-148, 18 - hungry * 40, 27, 22), tone(c, .2), 6, ink=2)


@leader('e_0104', 'leaf', 73)
def _(a):
    """Nobody leaves her table hungry, or at all."""
    dark(a, '#2a2430', '#8a6a3a', '#e8d080', glow='amber')
    for x in (20, 300):
        a.flat(ribbon([(x, 340), (x + 4, 160), (x - 4, -20)], [34, 28, 34]), '#3a2a34', .9)
    for x, y, r in ((86, 44, 15), (282, 50, 18)):
        lantern(a, x, y, r)
    landlady(a, 176, 220, .94)
    for x in (120, 160, 204):
        a.line([(x, 330), (x - 8, 306), (x + 6, 290)], [2, 5, 1], 'cream', .4)


@leader('e_0020', 'night', 75)
def _(a):
    """Nobody switched them off. Nobody switched them on again, either."""
    iron(a, '#28305e', '#6a7090', 'ember')
    a.flat('-20,250! 340,250! 340,340! -20,340!', '#1a1f48')
    for i, (x, s, t, c) in enumerate(((44, .62, -12, '#56608e'), (276, .62, 14, '#5c5a86'), (98, .78, 9, '#4a6a8a'), (226, .78, -10, '#6a5a7e'))):     # the rest of the shift
        with a.at(x, 236 + i // 2 * 20, s, t):
            plate(a, '-50,-84! 50,-84! 62,0 50,70! -50,70! -62,0', c, 12, [(-40, -72), (40, -72)])
            a.form(ellipse(0, -26, 31, n=16), tone(c, -.25), 6, ink=1.6)
            a.line([(-20, -24), (0, -14), (20, -24)], [1, 5, 1], '#141838')
            plate(a, box(-20, -112, 40, 28, 5), tone(c, -.2), 4)
    with a.bend(160, (330, 0), (230, -8), (100, 6)):
        plate(a, '92,160! 228,160! 246,240 230,330! 90,330! 74,240', '#7a88b8', 22, [(106, 176), (214, 176), (100, 316), (220, 316)], inner=lambda: [a.flat(bar((118 + q * 21, 288), (118 + q * 21, 312), 8), '#2a3260') for q in range(5)])
        lens(a, 160, 226, 38, 'ember', lid=.34)
        a.form([(108, 190, True), (160, 176), (214, 186, True), (160, 192)], RUST, 4, ink=1.6)
        plate(a, box(132, 132, 56, 30, 5), IRON, 6)
        a.glow(160, 92, 150, 'ember', .95)                                                     # one red lamp, coming on again
        a.form('136,134! 136,96 160,72 184,96 184,134!', 'crimson', 7, ink=2, fill=a.grad('#fff0c0', '#ff7a4a', 'crimson', angle=80))
        for x in (148, 172):
            a.line([(x, 84), (x, 134)], [2.4, 2.4], '#7a1f3c', .8)
    beams(a, 160, 104, 240, [math.pi * (1.06 + i * .11) for i in range(9)], .028, '#ff9a6a', .3)
    embers(a, 14, (10, 20, 310, 310))


def drill(a, x, y, s=1, loud=0):
    """Thin, exact, on a crate so that the back row sees him. 220 wide at s = 1, his eye at 0,-110, the crate's foot at 190."""
    c = '#3a9a98'
    with a.at(x, y, s):
        plate(a, box(-74, 120, 148, 70, 4), '#c8a06a', 13, [(-62, 132), (62, 132), (-62, 178), (62, 178)], inner=lambda: [a.flat(bar((-80, 143 + i * 24), (80, 143 + i * 24), 3), '#7a5a44') for i in range(2)])
        with a.bend(0, (120, 0), (40, -8), (-60, 6)):
            for q in (-1, 1):
                pipe(a, [(q * 15, 44), (q * 20, 80), (q * 18, 112)], 15, IRON, 3)
                plate(a, box(q * 21 - 19, 106, 38, 16, 6), RUST, 4)
            a.form(ellipse(26, -48, 11), RUST, 3, ink=1.6)
            pipe(a, [(28, -48), (66, -24), (54, 34)], 14, IRON, 4)                              # one hand behind the seam of the trousers
            plate(a, box(42, 28, 26, 24, 7), 'gold', 4)
            plate(a, '-30,-60! 30,-60! 24,0 28,54! -28,54! -24,0', c, 10, [(-20, -48), (20, -48), (-18, 42), (18, 42)], inner=lambda: a.flat([(-40, -60, True), (-20, -60, True), (34, 40, True), (34, 60, True), (20, 60, True)], 'cream', .9))
            a.form(star(-12, -34, 9, 5, .5), 'gold', 2, ink=1.2)
            pipe(a, [(0, -60), (0, -78)], 13, IRON, 2)
        with a.at(-12, -112, 1, -6 - loud * 4):
            plate(a, '-38,-36! 38,-36! 42,34! -42,34!', c, 10, [(-30, -27), (30, -27), (-33, 26), (33, 26)])
            lens(a, -6, -6, 21, 'ember', lid=.1)
            a.form([(-40, -26, True), (-6, -34), (32, -22, True), (-6, -22)], RUST, 3, ink=1.4)
            plate(a, '-46,-40! 46,-40! 34,-64 -34,-64', 'crimson', 6)
            a.form('-66,-34! -50,-44! 50,-44! 44,-34!', '#2a2a50', 3, ink=1.6)
            a.form(ellipse(0, -54, 8), 'gold', 2, ink=1.2)
        k = 1 + loud * .25
        with a.at(-52, -88, k, -6 - loud * 5):                                                  # the megaphone does the rest
            a.form('6,-10! -64,-44! -72,0 -64,44! 6,10!', 'sun', 9, ink=2.2, inner=lambda: a.flat([(-30, -50, True), (-20, -50, True), (-20, 50, True), (-30, 50, True)], 'crimson'))
            a.form(ellipse(-66, 0, 14, 45, 16), '#7a3a3a', 5, ink=2)
            for i in range(3):
                a.line([(-94 - i * 20, -34 - i * 11), (-102 - i * 22, 0), (-94 - i * 20, 34 + i * 11)], [1, 6, 1], 'cream', .9 - i * .2)
        pipe(a, [(-28, -46), (-62, -22), (-58, -66)], 14, IRON, 4)
        a.form(ellipse(-28, -46, 11), RUST, 3, ink=1.6)
        plate(a, box(-72, -86, 28, 24, 7), 'gold', 4)


def parade(a, where, c=('#c8703a', '#7a88b8', '#c8a06a', '#8a6aa0')):
    """His band, by height; where = (x, foot, size)."""
    for i, (x, y, s) in enumerate(where):
        k = c[i % len(c)]
        with a.at(x, y, s):
            for q in (-1, 1):
                plate(a, box(q * 16 - 11, -16, 22, 16, 4), IRON, 3)
            plate(a, '-30,-96! 30,-96! 34,-14! -34,-14!', k, 9, [(-22, -86), (22, -86)])
            lens(a, 0, -62, 17, 'aqua', glow=0)
            a.flat(bar((-12, -30), (12, -30), 5), '#1f2a4a')


@leader('e_0114', 'day', 77)
def _(a):
    """One. Two. There is no three."""
    iron(a, '#2a6470', '#7a9098', 'sun')
    a.flat('-20,276! 340,276! 340,340! -20,340!', '#1f4250')
    parade(a, ((30, 326, .8), (88, 326, .95), (252, 326, 1.1), (306, 326, 1.25)))
    drill(a, 190, 326, 1.44, .2)


def eaves(a):
    """The dragon's brow, frozen over; whoever shelters below is looked at."""
    c = '#6a4ac0'
    for i in range(7):
        x = 10 + i * 50
        a.form([(x - 24, 40, True), (x + 3, -4 - (i % 2) * 10, True), (x + 24, 40, True)], '#a890f0', 5, ink=1.8)
    a.form('-20,34! 60,26 160,20 260,26 340,34! 340,84! 276,112! 224,92! 160,122! 96,92! 44,112! -20,84!', c, 14, ink=2.2, inner=lambda: (
        [a.flat(ellipse(a.r.uniform(0, 320), a.r.uniform(40, 110), 11, 7), tone(c, a.r.choice((-.25, .35))), .5) for _ in range(50)], a.flat('-20,-20 340,-20 340,46 300,58 250,44 200,54 160,42 110,56 60,44 20,58 -20,46', '#f4f8ff', .95)))
    for q in (-1, 1):                                                                          # asleep, like the rest of the mountain
        a.line([(160 + q * 46, 70), (160 + q * 84, 86), (160 + q * 124, 66)], [1, 7, 1], '#2a1a60')


def icicle(a, x, y, w, L, turn=0, mood=0, lid=.1, look=(0, .6)):
    """Hangs from x, y and has noticed you."""
    with a.at(x, y, 1, turn):
        a.form([(-w, 0, True), (w, 0, True), (w * .92, L * .3), (w * .5, L * .7), (0, L, True), (-w * .55, L * .66), (-w * .95, L * .28)], '#c8e4ff', w * .3, ink=2, line='#3a3f98', fill=a.grad('#ffffff', '#b8e0ff', '#8aa0f8', angle=80),
               inner=lambda: (a.flat([(-w, 0), (-w * .5, 0), (-w * .3, L * .5), (0, L), (-w * .6, L * .6)], '#ffffff', .8), a.flat([(w, 0), (w * .6, 0), (w * .3, L * .6), (0, L), (w * .7, L * .6)], '#7a6ae0', .45)))
        for s in (-1, 1):
            eye(a, s * w * .44, L * .3, w * .3, w * .34, 'violet', tilt=-s * 10, mirror=s < 0, lid=lid, slit=True, look=look)
            a.form([(s * w * .08, L * .3 - w * .2 + mood, True), (s * w * .44, L * .3 - w * .5), (s * w * .94, L * .3 - w * .56 - mood, True), (s * w * .56, L * .3 - w * .3)], '#7a8af0', 3, ink=1.3)


@leader('e_0030', 'snow', 79)
def _(a):
    """Come in out of the snow. Stand just there."""
    dark(a, '#2a1f70', '#7a6ad8', '#e8e0ff', glow='aqua')
    icicle(a, 40, 86, 25, 116, 3, 1, look=(.5, .5))
    icicle(a, 282, 84, 27, 128, -4, 2, look=(-.5, .5))
    icicle(a, 100, 100, 20, 84, 2, 0, .4)
    icicle(a, 226, 98, 19, 76, -2, 1, .3)
    icicle(a, 162, 94, 50, 204, 1, 3)
    eaves(a)
    land(a, 306, '#f0f4ff', '#a8b0e8', 2, 8)
    for x in (140, 184):                                                                       # somebody did
        a.flat(ellipse(x, 312, 11, 6), '#6a6ab8', .8)
    a.motes(40, (0, 60, 320, 320), 'snow', (1, 2.8))


def reaper(a, x, y, s=1, swing=0):
    """All wind and elbows. 300 wide at s = 1, his eye at -20,-130, his feet at 190."""
    c, belly = '#d8603a', '#ffe0a8'
    with a.at(x, y, s):
        f = serpent(a, [(-6, -96), (34, -40), (20, 30), (-18, 84), (30, 140), (112, 150), (150, 96)], [44, 56, 58, 62, 56, 34, 4], c, belly, '#7a2f4a', fin=1.8)
        a.form([ribbon('151,100 144,66 158,34', [14, 32, .5]), ribbon('150,96 170,74 188,66', [12, 15, .5])], '#7a2f4a', 4, ink=1.8)
        for q, p in ((-1, [(-22, 96), (-62, 128), (-48, 178)]), (1, [(4, 110), (36, 146), (18, 182)])):
            a.form(limb(p, [44, 28, 17]) + [ellipse(p[2][0] - 9, p[2][1] + 5, 24, 10)], tone(c, -.1 * (q > 0)), 6, ink=2)
        a.form(limb([(44, -26), (104, -6), (86, 50)], [34, 24, 17]), tone(c, -.15), 5, ink=2)     # a hand on the hip
        a.form(ellipse(78, 54, 17, 14), tone(c, .2), 4, ink=1.8)
        with a.at(-120, 40, 1, -4 - swing * 16):                                                # the rake: claws it found, or claws it kept
            a.form(ribbon('0,148 0,-74', [12, 11]), 'bark', 3, ink=2, inner=lambda: [a.line([(-8, v), (8, v - 8)], [3, 3], 'gold', .8) for v in (-20, -10, 0, 10)])
            a.form(ribbon('-46,-62 0,-78 46,-62', [13, 17, 13]), 'iron', 4, ink=2)
            for u in (-40, -13, 14, 41):
                a.form(ribbon([(u, -74 + abs(u) * .15), (u - 6, -100), (u - 24, -118)], [15, 13, .5]), 'bone', 4, ink=1.8)
        a.form(limb([(8, -40), (-54, -8), (-112, 6)], [36, 26, 18]), c, 6, ink=2)
        a.form(ellipse(-116, 5, 20, 16), tone(c, .2), 4, ink=1.8)
        for q in (-8, 2, 12):
            a.line([(-120 + q * .4, -7 + q), (-104, -5 + q)], [3, 1], tone(c, -.5))
        a.form(ribbon('-40,-84 4,-66 44,-88', [17, 22, 17]), '#4a3a78', 4, ink=2)                # the neckerchief of a foreman
        a.form([(36, -88, True), (94, -104 - swing * 10), (126, -78, True), (88, -80), (112, -52, True), (40, -74, True)], '#4a3a78', 5, ink=2)
        with a.at(-18, -128, 1.06, -8 + swing * 6):
            drake_head(a, c, belly, '#7a2f4a', 'lime', True)


def leaves(a, n, where, size=(1, 2), cols=('amber', 'crimson', 'sun')):
    for _ in range(n):
        with a.at(a.r.uniform(where[0], where[2]), a.r.uniform(where[1], where[3]), a.r.uniform(*size), a.r.uniform(0, 360)):
            a.form('-9,0! 0,-5 9,0! 0,5', a.r.choice(cols), 1.5, ink=.9)


@leader('e_0124', 'fire', 81)
def _(a):
    """He tidies. You would be amazed at what is in the way."""
    dark(a, '#3a1a4a', '#b8506a', '#ffd8a0', glow='sun')
    for i in range(5):
        a.flat(ribbon([(-20, 40 + i * 62), (90, 20 + i * 66), (200, 60 + i * 58), (340, 26 + i * 62)], [3, 17, 13, 3], 30), '#fff0d8', .35)
    leaves(a, 14, (0, 10, 320, 310), (1, 1.6))
    reaper(a, 190, 268, 1.06)
    leaves(a, 9, (0, 240, 320, 320), (1.2, 2))
