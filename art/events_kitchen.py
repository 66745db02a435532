"""The travelling cook, a crab in an apron, and what comes out of the pot. Dark text stands on the left two thirds."""
from scenes import *


def crab_cook(a, ladle=True):
    """480 wide, the middle of the shell at 0,0, a hat above."""
    for s in (-1, 1):
        for i in range(3):
            a.form([ribbon([(s * 120, 30 + i * 20), (s * (196 + i * 8), 26 + i * 34), (s * (214 - i * 10), 112 + i * 24)], [27, 24, 5], 16)], 'ember', 7)
    for s, x, y in ((-1, -206, -40), (1, 204, -96)):
        a.form(ribbon([(s * 124, 4), (x + s * 10, 20), (x, y + 30)], [36, 38, 34]), 'ember', 8)
    if ladle:
        with a.at(-206, -86, 1, -14):
            a.form(ribbon('0,40 0,-150', [13, 11]), 'bark', 3)
            a.form('-34,-160! 34,-160! 24,-126 0,-116 -24,-126', 'steel', 6, ink=1.8)
    a.form('-150,10 -128,-62 -70,-100 0,-108 70,-100 128,-62 150,10 132,74 70,104 0,110 -70,104 -132,74', 'ember', 26, ink=2, inner=lambda: (
        [a.flat(ellipse(a.r.uniform(-130, 130), a.r.uniform(-96, -20), a.r.uniform(4, 10)), tone('ember', .3), .6) for _ in range(20)]))
    a.form('-96,22! -60,10 0,16 60,10 96,22! 110,90 60,118 0,124 -60,118 -110,90', '#fff8ec', 10, ink=1.8, inner=lambda: (a.flat(star(0, 70, 24, 4, .34), 'sun'), a.line('-110,34 0,30 110,34', [3] * 3, 'crimson')))
    for s in (-1, 1):
        a.form(ribbon([(s * 88, 22), (s * 120, -20), (s * 128, -50)], [13, 12, 11]), '#fff8ec', 3, ink=1.4)
        a.form(ribbon([(s * 44, -84), (s * 46, -130)], [19, 17]), 'ember', 4)
        a.form(ellipse(s * 46, -142, 30), 'snow', 7, ink=1.8)
        a.flat(ellipse(s * 42, -140, 17), 'ink')
        a.flat(ellipse(s * 42 - 6, -148, 6.5), 'snow')
    a.line('-24,-22 -6,-10 14,-10 34,-26', [.5, 6, 6, .5], '#5a1030')
    for s, x, y, t in ((-1, -206, -62, -24), (1, 204, -124, 18)):
        with a.at(x, y, 1.5, t):
            a.form([(-24, 30), (-36, -2), (-26, -44, True), (-8, -16), (-2, 8)], 'ember', 7)
            a.form([(-10, 34), (-6, 6), (10, -18), (26, -46, True), (38, -4), (24, 30)], tone('ember', .08), 8)
    with a.at(0, -196, 1.2, -5):                                                 # the hat rests on both eyes
        a.form([ellipse(-30, -34, 28), ellipse(30, -34, 28), ellipse(0, -52, 32), box(-42, -36, 84, 50, 6)], '#fffaf0', 9, ink=2)
        a.form(box(-46, 4, 92, 22, 7), '#f0e4f4', 4, ink=1.8, inner=lambda: a.flat(box(-50, 12, 100, 6, 0), 'crimson'))


@picture('events/bg/料理イベント_背景', *SCREEN, grain=0, shade='#a98bdc', rim='#ffd9a0', seed=4)
def _(a):
    a.flat('-20,-20! 1300,-20! 1300,740! -20,740!', a.grad('#fff6dc', '#ffe6b8', angle=60))
    a.flat(ellipse(1060, 330, 420, 400, 18), '#ffc878', .6)
    a.flat(ellipse(1060, 330, 320, 310, 18), '#ffb058', .5)
    for i, x in enumerate(range(-20, 1300, 110)):
        a.flat([(x, -20, True), (x + 110, -20, True), (x + 110, 6), (x + 55, 26), (x, 6)], '#e0523f' if i % 2 else '#fff8ea')
    for x, y, r in ((880, 120, 26), (1236, 116, 30)):
        a.line([(x, 0), (x, y - r)], [2, 2], 'coal')
        lantern(a, x, y, r, lit=False)
    with a.at(1056, 362, .84):
        crab_cook(a)
    for x, y, s in ((960, 470, 1), (1050, 440, 1.3), (1130, 466, .9)):
        a.flat(ribbon([(x, y + 30), (x - 16 * s, y - 10), (x + 12 * s, y - 50), (x - 6 * s, y - 90)], [20 * s, 26 * s, 18 * s, 2]), '#ffffff', .5, blur=7)
    a.form('884,520! 1236,520! 1206,640 1150,690 970,690 914,640', '#4a4468', 28, ink=2.4, inner=lambda: a.flat(star(1060, 606, 44, 4, .34), 'sun', .9))
    a.form(ellipse(1060, 520, 182, 30, 20), '#6a6490', 6, ink=2.2)
    a.flat(ellipse(1060, 518, 164, 22, 20), a.grad('#ffe6a0', '#f0a050', angle=90))
    for x, y, c in ((980, 516, 'leaf'), (1040, 524, 'crimson'), (1110, 514, 'cream'), (1160, 522, 'leaf'), (1010, 528, 'cream')):
        a.flat(ellipse(x, y, 12, 6), c)
    a.flat('-20,700! 1300,690! 1300,740! -20,740!', '#c8824a')


def dish(name, seed=1):
    return picture('events/dish/' + name, 200, 200, 2, grain=0, shade='#b98bcc', rim='#ffe6b0', seed=seed)


def steam(a, *xs, y=70):
    for x in xs:
        a.flat(ribbon([(x, y), (x - 8, y - 18), (x + 7, y - 36), (x - 3, y - 56)], [5, 9, 7, .5]), '#f4ecff', .75, blur=1.6)


def bowl(a, c='#3f6fc0', soup='#f0b050', things=None, y=112):
    a.form([(24, y, True), (176, y, True), (156, y + 50), (124, y + 68), (76, y + 68), (44, y + 50)], c, 13, ink=2.2, inner=lambda: waves(a, (20, y, 180, y + 70), 13, tone(c, .5), .6))
    a.form(ellipse(100, y, 77, 24, 18), tone(c, .55), 4, ink=2)
    a.flat(ellipse(100, y + 1, 68, 18, 18), a.grad(tone(soup, .2), soup, angle=90))
    if things:
        things()


@dish('料理')
def _(a):
    """Whatever was left, and it is good."""
    steam(a, 70, 100, 132)
    bowl(a, things=lambda: [a.form(ellipse(x, yy, r, r * .6), c, 3, ink=1.2) for x, yy, r, c in ((70, 108, 15, 'leaf'), (104, 106, 17, 'cream'), (134, 112, 13, 'ember'), (90, 118, 11, 'amber'))])


@dish('star_stew', 2)
def _(a):
    steam(a, 66, 136)
    bowl(a, '#7a4ab0', '#ffd45e', lambda: [a.form(star(x, y, r, 5, .5, t), 'cream', 3, ink=1.2, line='#b87a2a') for x, y, r, t in ((72, 108, 17, .2), (108, 104, 19, 0), (138, 112, 14, .4), (96, 119, 11, .1))])


@dish('skewers', 3)
def _(a):
    a.form(ellipse(100, 150, 84, 26, 18), '#e8ecf8', 7, ink=2.2)
    for i, t in enumerate((-26, -4, 18)):
        with a.at(100 + (i - 1) * 42, 116, 1, t * .6):
            a.form(ribbon('0,56 0,-76', [5, 4]), 'bark', 1.5, ink=1.2)
            for y, c, r in ((-46, 'ember', 17), (-16, 'leaf', 14), (12, '#c8824a', 18)):
                a.form(ellipse(0, y, r, r * .84), c, 5, ink=1.8, inner=lambda y=y: a.line([(-14, y - 4), (14, y + 2)], [2.4, 2.4], '#5a2a34', .7))
    steam(a, 64, 140, y=50)


@dish('omelette', 4)
def _(a):
    """From an egg that was found empty."""
    a.form(ellipse(100, 140, 86, 34, 18), '#bfe0f4', 8, ink=2.2)
    a.form('26,130 44,92 100,76 158,92 174,130 150,148 100,154 50,148', '#ffd45e', 14, ink=2.2, inner=lambda: a.flat('34,110 80,90 140,92 100,100 60,112', '#fff4b8', .8))
    a.form(ribbon('54,116 84,100 110,118 146,104', [9, 10, 10, 6]), 'crimson', 3, ink=1.4)
    steam(a, 84, 122, y=66)


@dish('dumplings', 5)
def _(a):
    """For looking at the moon with."""
    a.form([(40, 150, True), (160, 150, True), (148, 178), (52, 178)], 'clay', 7, ink=2.2)
    for x, y in ((60, 134), (100, 134), (140, 134), (80, 104), (120, 104), (100, 74)):
        a.form(ellipse(x, y, 23, 21), '#fffaf0' if (x, y) != (100, 74) else 'sakura', 6, ink=1.8)
    for x, y, w in ((90, 76, 6), (110, 76, 6)):
        a.flat(ellipse(x, y, 2.4, 3), 'ink')


@dish('noodles', 6)
def _(a):
    steam(a, 60, 140)

    def thread():
        for i in range(7):
            a.form(ribbon([(46 + i * 8, 116 - i % 2 * 4), (70 + i * 9, 100 + i % 3 * 4), (92 + i * 10, 116 - i % 2 * 6)], [5.4, 5.4, 5.4]), '#ffe6a0', 1.5, ink=1, line='#b87a2a')
        a.form(ellipse(74, 104, 17, 10), 'cream', 3, ink=1.4, inner=lambda: a.flat(ellipse(74, 104, 9, 5), 'amber'))
        a.form(ribbon('112,108 132,98 152,106', [8, 10, 5]), 'leaf', 2, ink=1.2)
    bowl(a, '#c23a4a', '#c8824a', thread)
    for x in (0, 12):
        a.form(ribbon([(110 + x, 100), (176 + x * .6, 34)], [6, 4.4]), 'bark', 1.5, ink=1.2)


@dish('roast_yam', 7)
def _(a):
    for t, x, y in ((-20, 86, 130), (24, 118, 104)):
        with a.at(x, y, 1, t):
            a.form('-66,4 -40,-20 10,-24 50,-14 72,4 44,20 0,24 -44,20', '#8a3a6a', 10, ink=2.2, inner=lambda: [a.line([(q, -22), (q + 5, 0), (q, 20)], [.5, 1.8, .5], '#5a1f4a', .7) for q in range(-50, 60, 16)])
    with a.at(118, 104, 1, 24):
        a.form('-20,-24 20,-26 40,-8 36,14 0,18 -24,6', 'sun', 6, ink=1.8, shade='#e08a3a')
    steam(a, 96, 130, 154, y=66)


@dish('cake', 8)
def _(a):
    """Three layers, one spark."""
    a.form(ellipse(100, 164, 80, 20, 18), '#e8ecf8', 6, ink=2.2)
    for y, w, c in ((138, 124, 'rose'), (106, 94, 'cream'), (78, 64, 'aqua')):
        a.form(box(100 - w / 2, y - 14, w, 34, 9), c, 8, ink=2, inner=lambda y=y, w=w: [a.flat(ellipse(100 - w / 2 + i * 14, y - 12, 8, 9), '#fffaf0') for i in range(int(w / 14) + 1)])
    a.form(ribbon('100,64 100,42', [6, 5]), 'cream', 1.5, ink=1.2)
    a.sparkle(100, 32, 17, 'sun')
