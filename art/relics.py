"""Relics: one thing you would pick up, with its past or its fault; line 2.2, a faint glow of its own colour. 96 x 96."""
import ui_skin as plain
from cards_gambler import die
from parts import *


def relic(name, glow='sun', seed=1):
    def add(f):
        def draw(a):
            a.glow(48, 50, 46, glow, .5)
            f(a)
        picture('relics/' + name, *ICON, grain=0, rim='#dff6ff', seed=seed)(draw)
        return f
    return add


def body(a, p, c, size=7, inner=None, **k):
    a.form(p, c, size, ink=2.2, inner=inner, **k)


def shine(a, x, y, w=6, h=4):
    a.flat(ellipse(x, y, w, h), '#fffdf0', .85, blur=.8)


@relic('r_0001', 'rose')
def _(a):
    with a.at(50, 50, 1, 8):
        body(a, [ribbon([(x, 0), (x * 1.25, -22), (x * 1.45, -36 + abs(x) * .3)], [13, 13, 11]) for x in (-15, -5, 5, 15)] + [box(-21, -10, 42, 40, 10), ribbon('16,14 32,2 36,-10', [14, 13, 10])], 'crimson', 6,
             lambda: [a.line([(-20, y), (0, y + 3), (20, y)], 1.4, tone('crimson', -.4), .5) for y in (0, 9, 18)])
        body(a, box(-23, 24, 46, 15, 5), 'cream', 3)
        a.flat(star(0, 8, 9, 4, .36), 'cream')


@relic('r_0002', 'aqua')
def _(a):
    body(a, '18,30! 34,33 44,32! 50,44! 58,32! 78,30! 76,60 66,82 30,82 20,60', 'azure', 10, lambda: (waves(a, (16, 30, 80, 84), 8, 'mist', .6), a.line('60,34 56,52 64,66', [2, 1.6, .4], 'gold')))
    a.line('22,30 32,33 43,32', [2.4] * 3, 'mist')
    shine(a, 30, 46, 4, 9)
    for x in (36, 56):
        a.line([(x, 22), (x + 4, 14), (x, 6)], [.5, 3, .5], 'snow', .8)


@relic('r_0003', 'gold')
def _(a):
    body(a, '34,30 62,30 82,56 78,80 48,88 18,80 14,56', 'clay', 11, lambda: (a.flat('52,54! 72,50! 74,72! 56,76!', 'leaf'), [a.line([(u - 3, v - 3), (u + 3, v + 3)], [1.6, 1.6], 'cream') for u, v in ((52, 58), (54, 68), (60, 76), (70, 72), (73, 62), (70, 52), (60, 52))]))
    body(a, '28,10! 40,17 56,17 68,10! 62,30 34,30', 'clay', 4)
    body(a, ribbon('32,30 48,33 64,30', [6, 7, 6]), 'gold', 2.5)
    shine(a, 28, 52)


@relic('r_0004', 'lime')
def _(a):
    body(a, box(42, 20, 12, 70, 2), 'bark', 3)
    body(a, '16,20! 66,16! 82,28! 68,40! 16,38!', '#c8a878', 5, lambda: [a.line([(24, y), (40, y + 1), (58, y)], [1.8] * 3, tone('bark', 0), .5) for y in (26, 32)])
    body(a, '80,46! 32,44! 18,54! 32,66! 80,64!', '#b89a78', 5, lambda: a.line('40,55 56,56 72,55', [1.8] * 3, tone('bark', 0), .4))
    foliage(a, 34, 88, 14, 6, 'leaf', 20, 4, 2)


@relic('r_0005', 'sun')
def _(a):
    body(a, both('48,18 66,24 70,48 82,66 80,70 48,72', 48), 'gold', 9, lambda: (a.line('16,60 48,66 80,60', [3, 4, 3], tone('amber', -.35)), a.flat(ribbon('30,74 40,52 36,38', [9, 7, 2]), tone('clay', .1), .6)))
    ring(a, 48, 13, 6, 4, 'gold')
    body(a, ribbon('26,78 48,72 70,82', [9, 10, 9]), 'rose', 3)
    shine(a, 38, 36, 4, 9)


@relic('r_0006', 'rose')
def _(a):
    with a.at(48, 48, 1, -14):
        body(a, box(-38, -24, 76, 48, 4), '#f0e0c0', 5, lambda: (a.flat(box(-38, -24, 16, 48, 0), 'rose'), a.flat(star(12, 0, 15, 5, .5), '#e8a0a8'), a.flat(ellipse(24, 16, 14, 8), '#c8a878', .5)))
        for y in (-15, -3, 9):
            a.flat(ellipse(-22, y + 3, 2.4), tone('bark', 0))
        a.flat(bar((-12, 18), (34, -18), 5), 'crimson', .8)


@relic('r_0007', 'amber')
def _(a):
    with a.at(48, 46, 1, -12):
        for i in range(9):
            if i not in (3, 6):
                a.form(box(-36 + i * 8.4, -2, 5, 32, 2), 'clay', 2, ink=1.8)
        body(a, '-42,4! -38,-14 0,-30 38,-14 42,4!', 'clay', 6, lambda: (flower(a, 0, -12, 6, 'sakura'), a.line('-34,-6 0,-22 34,-6', [1.4] * 3, 'gold')))
        shine(a, -22, -12, 7, 3)


@relic('r_0008', 'amber')
def _(a):
    with a.at(48, 48, 1, -24):
        for x in (-16, 18):
            body(a, box(x - 6, -18, 12, 44, 2), 'bark', 3)
        body(a, box(-40, -18, 80, 24, 10), '#d8a868', 5, lambda: (a.hatch(16, (-40, -18, 40, 6), 0, 30, 1.8, [tone('clay', .3), tone('clay', -.3)], .6), a.flat(ellipse(22, 0, 14, 6), tone('bark', .1), .5)))
        body(a, [ribbon('-24,-8 -6,-26 16,-16', [7, 8, 7]), ribbon('-24,-6 -4,-4 16,-8', [6, 7, 6])], 'crimson', 2.5)


@relic('r_0009', 'mist')
def _(a):
    with a.at(48, 48, 1, 40):
        body(a, ribbon('0,-46 0,10', [8, 9]), 'clay', 2.5)
        body(a, box(-7, 6, 14, 8, 2), 'gold', 2.5)
        body(a, plume('0,12 2,28 -3,46', [14, 17, .5], 3, .5, .3, 3), '#6a5a7a', 3)
        a.line('-3,-36 -3,0', [1.6, 1.6], 'cream', .8)


@relic('r_0010', 'amber')
def _(a):
    with a.at(48, 50, 1, -20):
        body(a, '-40,0 -30,-18 -6,-22 12,-18! 6,-8! 14,0! 6,10! 12,20! -10,22 -32,16', '#e8a040', 8, lambda: [a.line([(x, -20), (x + 4, 0), (x, 20)], 1.8, tone('amber', -.35), .6) for x in (-28, -18, -8)])
        shine(a, -22, -9, 7, 3)
    for x, y in ((70, 42), (78, 56), (66, 62)):
        a.flat(ellipse(x, y, 2.6), '#e8a040')


@relic('r_0011', 'steel')
def _(a):
    a.line('4,18 48,26 92,16', [4, 4, 4], 'cream')
    for x, t in ((28, 10), (66, -8)):
        with a.at(x, 24, 1, t):
            body(a, box(-15, 4, 30, 42, 3), '#b8603a', 5, lambda: [a.flat(ellipse(u, v, 5, 4), tone('#8a3a2a', 0), .6) for u, v in ((-6, 16), (7, 30), (2, 40))])
            for q in (-9, 0, 9):
                a.form(box(q - 3, 42, 6, 26, 2), 'clay', 2, ink=1.6)


@relic('r_0012', 'teal')
def _(a):
    body(a, '34,12 62,12 72,30 84,88 48,82 12,88 24,30', 'teal', 11, lambda: (a.flat('50,46! 68,44! 70,62! 52,64!', 'amber'), a.flat('24,60! 40,58! 40,74! 22,76!', 'rose'), [a.line([(u - 2, v - 2), (u + 2, v + 2)], [1.4] * 2, 'cream') for u, v in ((51, 50), (60, 45), (69, 52), (60, 63), (26, 62), (38, 60), (32, 75))],
             a.line('48,26 46,54 48,82', [1, 3, 1], tone('teal', -.4))))
    body(a, ribbon('32,16 48,26 64,16', [9, 10, 9]), 'cream', 3)
    a.form(ellipse(48, 26, 5), 'gold', 2, ink=1.6)


@relic('r_0013', 'ember')
def _(a):
    body(a, ellipse(48, 56, 42, 26, 18), 'iron', 9, lambda: (a.flat(ellipse(64, 62, 18, 12), '#2a1c30', .7, blur=3), [ring(a, 48, 54, r, 1.8, tone('steel', .1), .7, .6) for r in (18, 31)]))
    body(a, [ellipse(48, 38, 11, 8), box(43, 40, 10, 12, 2)], 'clay', 4)
    shine(a, 26, 48, 8, 3)
    for x in (72, 80):
        a.line([(x, 34), (x + 3, 24), (x - 1, 14)], [.5, 3, .5], 'steel', .7)


@relic('r_0014', 'lime')
def _(a):
    body(a, ribbon('50,54 54,74 44,92', [5, 5, 6]), 'moss', 2)
    for i, t in enumerate((45, 135, 225, 315)):
        with a.at(48, 48, 1, t):
            body(a, '0,-2! -16,-16 -18,-34 -6,-38 0,-31! 6,-38 18,-34 16,-16', 'leaf', 5, lambda i=i: (a.line('0,-4 0,-30', [2, .5], 'lime'), i in (0, 2) and a.flat(ellipse(8, -28, 4.5), tone('leaf', -.6))))
    shine(a, 30, 24, 4, 3)


@relic('r_0015', 'mist')
def _(a):
    body(a, '34,8! 60,8! 60,44 78,58 86,70! 84,84! 34,86! 30,60', '#f4f0ff', 8, lambda: ([a.line([(30, y), (46, y + 2), (62, y)], 1.4, '#b8b0d8', .8) for y in (26, 38, 50)], [a.line([(u - 3, v), (u + 3, v)], [1.8, 1.8], 'rose') for u, v in ((40, 78), (52, 79), (64, 78), (76, 76))]))
    for y in (16, 28, 40):
        a.form(ellipse(35, y, 3.6), 'gold', 1.5, ink=1.4)
    a.line('70,64 74,72 72,82', 2.4, '#8a80b0')


@relic('r_0016', 'crimson')
def _(a):
    body(a, '48,8 76,18 88,48 80,78 48,90 16,78 8,48 20,18', 'crimson', 13, lambda: a.flat([(48 + 27 * math.cos(i * .628), 46 + 22 * math.sin(i * .628)) for i in range(10)], '#ffe6c8'))
    a.flat(ellipse(37, 44, 8, 8.5), 'snow')
    a.flat(ellipse(37, 44, 5), 'ink')
    a.flat(ellipse(59, 44, 8, 8.5), 'snow')
    for s in (-1, 1):
        a.line([(48 + s * 4, 34), (48 + s * 12, 29), (48 + s * 22, 33)], [3, 5, 2], 'ink')
    a.line('40,60 48,63 56,60', 2.6)
    a.line('26,76 48,82 70,76', [3, 4, 3], 'gold')


@relic('r_0017', 'amber')
def _(a):
    body(a, box(8, 20, 80, 56, 5), 'bark', 5)
    a.flat(box(14, 26, 68, 44, 2), '#f0dcb8')
    for i in range(6):
        x = 21 + i * 11
        a.flat(bar((x, 26), (x, 70), 1.8), 'bark')
        for k, y in enumerate((32, 52, 60, 66)):
            if (i + k) % 4 != 1:
                a.form(ellipse(x, y, 5, 3.4), 'crimson' if i % 3 == 0 else '#4a3060', 1.5, ink=1.1)
    a.flat(bar((14, 42), (82, 42), 3), 'bark')


@relic('r_0018', 'violet')
def _(a):
    plain.hourglass(a)
    a.form('40,46! 56,46! 54,54! 42,54!', 'bark', 2, ink=1.4)


@relic('r_0019', 'steel')
def _(a):
    with a.at(48, 50):
        a.line('0,-44 0,-30', [3, 3], 'coal')
        body(a, [(u * 34, v * 29) for u, v in ((-.45, -1.1), (.45, -1.1), (.98, -.35), (.98, .35), (.45, 1.1), (-.45, 1.1), (-.98, .35), (-.98, -.35))], '#a8a0b8', 9, lambda: ([a.line([(-34, y), (0, y + 4), (34, y)], [1.8] * 3, '#6a6484', .8) for y in (-20, -10, 0, 10, 20)], a.flat('6,-10! 18,-4! 12,8! 20,16! 8,14!', '#4a4464')))
        for s in (-1, 1):
            body(a, box(-18, s * 32 - 5, 36, 10, 2), 'coal', 2)
        a.line('0,38 1,46', [2, 5], 'gold')


@relic('r_0020', 'azure')
def _(a):
    body(a, '16,32! 80,32! 72,80! 62,74! 54,84! 44,75! 34,84! 24,78!', 'clay', 9, lambda: ([a.line([(x, 30), (x + (48 - x) * .14, 84)], [1.6] * 2, tone('clay', -.4), .7) for x in range(22, 80, 10)], [a.flat(bar((10, y), (86, y), 6), 'iron') for y in (42, 66)]))
    body(a, ellipse(48, 32, 32, 8, 14), tone('clay', -.35), 3)
    body(a, ribbon('17,32 20,10 48,5 76,10 79,32', [5, 5, 5, 5, 5], 24), 'bark', 2)
    for x in (38, 56):
        a.form([(x, 84, True), (x + 4, 91), (x, 95), (x - 4, 91)], 'sky', 1.5, ink=1.1)


@relic('r_0021', 'sun')
def _(a):
    for s in (-1, 1):
        body(a, ellipse(48 + s * 22, 20, 14, 11), 'gold', 4)
        body(a, ribbon([(48 + s * 20, 78), (48 + s * 30, 90)], [8, 7]), 'iron', 2)
    body(a, ellipse(48, 52, 34, n=16), 'azure', 9)
    a.flat(ellipse(48, 52, 25, n=16), a.grad('#ffffff', '#ffe9c0', angle=70))
    for x in (39, 57):
        a.line([(x - 5, 48), (x, 52), (x + 5, 48)], [.6, 2.8, .6], 'ink')
    a.line('44,62 48,64 52,62', 2.2)
    a.flat(ellipse(32, 57, 4, 2.6), 'rose', .6)
    a.flat(ellipse(64, 57, 4, 2.6), 'rose', .6)
    for x, y, r in ((78, 30, 3), (86, 20, 4.4)):
        a.line([(x - r, y - r), (x + r, y - r), (x - r, y + r), (x + r, y + r)], [1.8] * 2, 'cream')


@relic('r_0022', 'cream')
def _(a):
    with a.at(48, 48, 1, -8):
        body(a, '-40,-26! 40,-26! 40,28! -40,28!', 'paper', 7, lambda: ([a.line(p, 1.4, '#c8a888', .9) for p in ('-40,-10 0,-6 40,-12', '-14,-26 -10,0 -16,28', '14,-26 18,0 12,28', '-40,12 0,16 40,8')], a.flat('-40,-26! 0,8! 40,-26!', '#e8cfa8', .6)))
        a.line('-40,-26 0,8! 40,-26', [2] * 3, '#b8906a')
        a.form(ellipse(0, 6, 10), 'crimson', 4, ink=1.8)
        a.flat(star(0, 6, 7, 4, .36), 'cream')


@relic('r_0023', 'leaf')
def _(a):
    for x in (26, 70):
        body(a, box(x - 8, 74, 16, 16, 5), 'clay', 3)
    body(a, ribbon('74,58 88,54 92,40', [13, 13, 15]), 'leaf', 4)
    a.flat(ellipse(91, 37, 2.4), 'ink')
    body(a, '8,50! 80,50! 76,74 60,84 28,84 12,74', 'clay', 8)
    body(a, '8,50! 14,28 44,14 74,28 80,50!', 'moss', 9, lambda: [a.flat([(x + r * math.cos(i * 1.047), y + r * .8 * math.sin(i * 1.047), True) for i in range(6)], tone('leaf', .1)) for x, y, r in ((44, 32, 10), (24, 42, 8), (64, 42, 8))])
    body(a, ellipse(44, 12, 6), 'gold', 2)


@relic('r_0024', 'violet')
def _(a):
    body(a, box(12, 34, 72, 50, 5), 'indigo', 8, lambda: waves(a, (12, 34, 84, 84), 8, tone('indigo', .4), .5))
    for i, (t, c) in enumerate(((-18, 'rose'), (0, 'cream'), (18, 'sun'))):
        with a.at(48, 60, 1, t):
            a.form(box(-13, -52, 26, 40, 3), c, 3, ink=1.8)
            a.flat(star(0, -34, 8, 4, .36), ('cream', 'crimson', 'indigo')[i])
    body(a, box(12, 42, 72, 42, 4), 'indigo', 7, lambda: waves(a, (12, 34, 84, 84), 8, tone('indigo', .4), .5))
    a.flat(star(48, 63, 13, 4, .34), 'gold')


@relic('r_0025', 'rose')
def _(a):
    body(a, ribbon('10,18 40,22 66,34 72,56 48,70 28,58 40,40 66,46 84,70 88,88', [8] * 10, 50), 'crimson', 3)
    for x, y in ((26, 20), (66, 34), (44, 68), (80, 64)):
        body(a, ellipse(x, y, 8.5, 7.5), 'rose', 3)
    body(a, plume('10,18 4,30 8,42', [6, 9, .5], 3, .5, .2, 2), 'gold', 2)


@relic('r_0026', 'lime')
def _(a):
    a.glow(48, 54, 44, 'lime', .9)
    body(a, box(18, 80, 60, 10, 3), 'bark', 3)
    for x in range(22, 80, 9):
        a.flat(bar((x, 26), (x, 82), 2.6), '#8a6a4a')
    for x, y, r in ((36, 46, 5), (58, 58, 6), (44, 68, 4), (62, 40, 4)):
        a.glow(x, y, r * 3, 'lime', .9)
        a.flat(ellipse(x, y, r), '#f8ffc8')
    body(a, '14,28! 30,14 66,14 82,28! 76,32! 20,32!', 'moss', 4)
    ring(a, 48, 9, 5.5, 3, 'gold')


@relic('r_0027', 'amber')
def _(a):
    for x, c in ((28, 'crimson'), (68, 'azure')):
        a.form(bar((x - 8, 8), (x + 4, 40), 4), 'clay', 1.5, ink=1.4)
    body(a, box(6, 34, 84, 48, 8), 'coal', 6)
    a.flat(box(11, 39, 36, 38, 4), 'snow')
    a.flat(box(50, 39, 35, 38, 4), '#ffe6a8')
    a.form(ellipse(29, 58, 8), 'crimson', 3, ink=1.4)
    for x, y, c in ((58, 48, 'leaf'), (72, 50, 'amber'), (60, 64, 'rose'), (74, 66, 'leaf')):
        a.form(ellipse(x, y, 7, 6), c, 2.5, ink=1.2)
    for x, y in ((18, 46), (40, 70), (20, 70)):
        a.flat(ellipse(x, y, 2), 'ink')


@relic('r_0028', 'ember')
def _(a):
    a.glow(48, 60, 46, 'amber', .95)
    body(a, '14,62! 82,62! 74,82 60,90 36,90 22,82', 'iron', 8)
    body(a, ellipse(48, 62, 34, 9, 14), 'clay', 3)
    for x, y, r in ((36, 58, 10), (56, 60, 12), (46, 52, 10)):
        a.form(ellipse(x, y, r, r * .75), '#4a2438', 3, ink=1.4, inner=lambda x=x, y=y: a.line([(x - 6, y), (x, y - 3), (x + 6, y + 2)], [1, 3, 1], 'amber'))
    flame(a, 48, 54, 42, 'ember', 3)


@relic('r_0029', 'clay')
def _(a):
    for i, (y, w, h, c, t) in enumerate(((70, 74, 34, 'clay', 0), (42, 60, 26, 'teal', -4), (20, 44, 20, 'amber', 5))):
        with a.at(48, y, 1, t):
            body(a, box(-w / 2, -h / 2, w, h, 6), c, 6)
            a.form(ribbon([(0, -h / 2 - 1), (2, 0), (0, h / 2 + 1)], [4, 5, 4]), 'paper', 1.5, ink=1.1)
    a.form(ribbon('12,88 48,94 84,88', [4, 5, 4]), 'paper', 1.5, ink=1.2)


@relic('r_0030', 'aqua')
def _(a):
    for c, d in (('aqua', -7), ('violet', 0), ('rose', 7)):
        a.flat(ribbon([(42, 54), (64 + d * .4, 30 + d), (92, 4 + d * 2)], [13, 10, .5], 16), c, .9)
    body(a, star(40, 56, 36, 5, .52, .25), 'sun', 9, shade='#ffb46a')
    a.flat(star(36, 52, 15, 5, .5, .25), '#fffdf0', .85, blur=1)


@relic('r_0031', 'azure')
def _(a):
    body(a, ribbon('20,90 20,12', [8, 8]), 'bark', 3)
    for i, (x, y, c) in enumerate(((32, 22, 'clay'), (48, 46, 'gold'), (62, 70, 'azure'))):
        body(a, [(x - 15, y - 10, True), (x + 15, y - 10, True), (x + 11, y + 12), (x - 11, y + 12)], c, 5)
        a.form(ellipse(x, y - 10, 15, 4.4), 'aqua', 2, ink=1.6)
        a.flat(ribbon([(x + 13, y - 8), (x + 20, y - 2), (x + 18, y + 14)], [4, 4, 3]), 'aqua')
    a.sparkle(74, 26, 9, 'aqua')


@relic('r_0032', 'violet')
def _(a):
    body(a, ribbon('28,36 30,10 66,10 68,36', [6, 6, 6, 6], 20), 'gold', 2.5)
    body(a, '14,34! 82,34! 90,84! 6,84!', 'violet', 11, lambda: a.flat(star(48, 62, 18, 4, .34), 'sun'))
    body(a, ellipse(48, 35, 34, 9, 14), 'gold', 3)
    a.flat(ellipse(48, 35, 29, 6.4, 14), a.grad('#0f0a38', '#3a1f7a'))
    for x, y in ((36, 34), (50, 37), (60, 33)):
        a.flat(star(x, y, 3.4, 4, .34), 'cream')


@relic('r_1001', 'ember')
def _(a):
    body(a, ribbon('34,18 36,6 60,6 62,18', [5, 5, 5, 5], 16), tone('bark', -.2), 2)
    body(a, '30,16! 66,16! 70,40 84,52! 80,88! 16,88! 12,52! 26,40', 'bark', 9, lambda: (a.hatch(20, (12, 16, 84, 88), 88, 22, 1.8, [tone('bark', .3), tone('bark', -.3)], .5), a.flat(ellipse(66, 74, 13, 10), '#241420', .85, blur=2), a.line('58,68 66,62 76,66', [1, 2, 1], 'amber')))
    a.flat(star(46, 36, 11, 4, .36), 'gold')
    a.line('10,54 -2,50', [3, 3], 'bark')


@relic('r_1002', 'steel')
def _(a):
    with a.at(50, 44, 1, 38):
        for s in (-1, 1):
            body(a, ribbon([(s * 3, -40), (s * 15, -22), (-s * 2, 2), (-s * 14, 52)], [10, 12, 12, 9], 20), 'iron', 4)
        body(a, ellipse(0, 2, 7), 'gold', 3)
        a.form(box(-8, -46, 16, 14, 2), 'sun', 3, ink=1.8, line=tone('ember', -.5), fill=a.grad('cream', 'amber'))


@relic('r_2001', 'leaf')
def _(a):
    body(a, tufts('48,8 70,18 86,50 88,88 48,92 8,88 10,50 26,18', 26, 6, .3, 4), '#b98a62', 11, lambda: a.hatch(50, (8, 10, 88, 92), 90, 14, 2, [tone('clay', .4), tone('bark', 0)], .6))
    body(a, tufts('22,22 48,12 74,22 66,38 48,44 30,38', 16, 4, .3, 3), 'cream', 4)
    for y in (54, 70):
        a.form(ribbon([(38, y), (48, y - 2), (58, y)], [4, 5, 4]), 'cream', 1.5, ink=1.3)
    for x in (32, 66):
        a.flat(ellipse(x, 66, 3, 4), 'ink')


@relic('r_2002', 'leaf')
def _(a):
    body(a, ribbon([(48 + (34 - i * 1.6) * math.cos(i * .62), 50 + (30 - i * 1.3) * math.sin(i * .62)) for i in range(19)], [8] * 8, 70), 'clay', 3)
    body(a, ribbon('20,20 52,42 80,76', [8, 8, 8]), 'clay', 3)
    body(a, ribbon('78,18 50,44 22,82', [8, 8, 8]), tone('clay', .15), 3)
    ring(a, 82, 82, 8, 5, 'gold')
    ring(a, 16, 16, 8, 5, 'gold')


@relic('r_3001', 'rose')
def _(a):
    with a.at(48, 50, 1, -14):
        body(a, '-30,-10 -22,-26 22,-26 30,-10 30,28 22,40 -22,40 -30,28', 'crimson', 10, lambda: (a.flat(ribbon('-40,6 0,12 40,6', [17, 18, 17]), 'cream'), a.flat(star(0, 10, 10, 4, .36), 'crimson')))
        body(a, box(-12, -42, 24, 18, 4), 'gold', 4)
        shine(a, -17, -14, 5, 4)
    for x, y in ((84, 26), (88, 46), (12, 80)):
        a.form([(x, y - 6, True), (x + 4, y + 2), (x, y + 6), (x - 4, y + 2)], 'sky', 1.5, ink=1.2)


@relic('r_3002', 'azure')
def _(a):
    body(a, '10,46! 86,46! 82,84! 14,84!', 'clay', 7, lambda: [a.flat(bar((0, y), (96, y + 1), 1.8), tone('clay', -.4), .7) for y in (58, 71)])
    body(a, '18,44! 30,20! 62,16! 80,40! 50,52!', '#7a86b0', 7, lambda: a.flat('30,20! 62,16! 48,34!', 'snow', .6))
    body(a, ribbon('64,50 82,34 84,18 70,14', [8, 9, 8, 6], 20), 'iron', 3)
    for x, y in ((22, 92), (50, 93), (76, 92)):
        a.form([(x, y - 7, True), (x + 4, y), (x, y + 3), (x - 4, y)], 'sky', 1.5, ink=1.1)


@relic('r_4001', 'gold')
def _(a):
    body(a, ribbon('84,6 70,26 60,16 50,34', [4, 4, 4, 4], 24), 'crimson', 1.5)
    body(a, ellipse(44, 58, 32, n=16), 'gold', 8, shade='#d08a4a')
    ring(a, 44, 58, 25, 2.4, 'cream')
    a.flat(box(35, 49, 18, 18, 1), tone('amber', -.6))
    for t in range(4):
        a.flat(star(44 + 18 * math.cos(t * 1.571), 58 + 18 * math.sin(t * 1.571), 5, 4, .4), '#fffbe0')
    shine(a, 28, 42, 7, 4)


@relic('r_4002', 'aqua')
def _(a):
    die(a, 48, 50, .66, (6, 6, 6), -6, 'bone', '#c22747')
    a.sparkle(78, 18, 10, 'aqua')


@relic('r_0033', 'rose')
def _(a):
    """Torn along the dotted line, nearly through."""
    with a.at(48, 48, 1, -14):
        body(a, '-36,-20! 36,-20! 36,-6 30,0 36,6 36,20! -36,20! -36,6 -30,0 -36,-6', '#ffe0b0', 6, lambda: (a.flat(box(12, -24, 30, 48, 0), 'rose', .8), [a.flat(ellipse(12, y, 1.8), 'ink') for y in (-15, -7, 1, 9, 17)]))
        for x, y in ((-20, -7), (-4, 8)):
            a.form(ellipse(x, y, 5.4), 'crimson', 1.5, ink=1.2)
            a.flat(ellipse(x, y, 2.2), '#ffe0b0')
        a.flat(bar((-2, -12), (-22, 13), 3.4), 'crimson')


@relic('r_0034', 'cream')
def _(a):
    body(a, ribbon('60,62 78,70 80,86 62,88', [16, 15, 14, 12]), 'cream', 4)
    body(a, ellipse(44, 46, 33, 31, 16), 'cream', 9, lambda: [ring(a, 44, 46, r, 1.8, '#c8a8a0', .8) for r in (10, 17, 24)])
    a.flat(ellipse(44, 46, 5), '#a88a90')
    a.form(star(38, 32, 13, 5, .5), 'rose', 2, ink=1.2)


@relic('r_0035', 'amber')
def _(a):
    with a.at(48, 50, 1, -9):
        body(a, '-38,-24! 34,-28! 38,-4! 30,4! 38,10! 36,26! -34,24! -38,10!', 'clay', 8, lambda: [a.line([(-40, y), (0, y + 3), (40, y - 2)], [2, 2, 2], 'bark', .6) for y in (-14, 0, 13)])
        for x, y in ((-28, -15), (-26, 15)):
            a.form(ellipse(x, y, 3.4), 'steel', 1, ink=1.1)
        a.flat(star(6, -2, 15, 5, .5), 'cream', .85)


@relic('r_0036', 'aqua')
def _(a):
    body(a, '10,66! 86,56! 86,76! 78,86 20,88 10,80', 'bark', 6)
    body(a, '18,66 22,44 44,36 70,44 78,58! 60,62 40,62', '#8a9ac0', 8, lambda: a.hatch(26, (16, 36, 80, 66), 4, 20, 2, [tone('steel', .5), 'iron'], .6))
    for x, y in ((58, 28), (72, 22), (66, 38)):
        a.form([(x, y - 6, True), (x + 3.6, y + 2), (x, y + 6), (x - 3.6, y + 2)], 'sky', 1.5, ink=1.1)


@relic('r_0037', 'violet')
def _(a):
    """Open at the page that everybody likes."""
    for s, c in ((-1, '#fff4dc'), (1, '#fffaf0')):
        body(a, [(48, 30, True), (48 + s * 24, 22), (48 + s * 42, 28, True), (48 + s * 42, 74, True), (48 + s * 22, 68), (48, 78, True)], c, 6)
    a.flat('14,66! 14,40 26,34 42,42! 42,70! 28,62', '#8ad0e8', .9)
    a.flat(ellipse(25, 44, 5), 'sun')
    a.form(star(69, 46, 13, 5, .5), 'ember', 2.5, ink=1.4)
    a.line([(56, 66), (68, 62), (82, 66)], [2, 2, 2], '#a898c0')
    a.line([(48, 30), (48, 78)], [1.6, 1.6], '#8a7ab0')


@relic('r_0038', 'lime')
def _(a):
    body(a, ribbon('20,78 40,60 56,50 62,34 78,16', [1, 7, 8, 8, 10], 20), 'steel', 3)
    a.flat(ellipse(74, 21, 2.4, 5), 'ink')
    a.flat(ribbon('74,22 90,34 84,56 66,66 76,84', [3, 3, 3, 3, 2], 26), 'leaf')
    a.form([(20, 74, True), (25, 83), (20, 90), (15, 83)], 'lime', 2, ink=1.2)


@relic('r_0039', 'amber')
def _(a):
    body(a, '4,66! 30,46 48,16! 66,46 92,66! 70,74 48,76 26,74', '#e8c478', 9, lambda: [a.line([(48, 16), (48 + x * .6, 50), (48 + x, 78)], [.5, 1.8, 1.8], tone('#c8904a', -.1), .7) for x in range(-44, 50, 9)])
    a.line('30,47 48,42 66,47', [4, 4, 4], 'crimson')
    a.line('30,74 40,90 56,90 66,74', [2.4] * 4, 'crimson')


@relic('r_0040', 'steel')
def _(a):
    for x, y in ((-4, 6), (16, -4)):
        body(a, [(24 + x, 24 + y, True), (48 + x, 24 + y, True), (50 + x, 50 + y), (74 + x, 58 + y), (76 + x, 74 + y, True), (22 + x, 74 + y, True)], '#7a86a8', 7, lambda x=x, y=y: a.hatch(14, (20 + x, 24 + y, 76 + x, 76 + y), 40, 16, 2, ['#c8d0e8', '#4a5478'], .5))
        a.flat(box(20 + x, 32 + y, 31, 5, 1), 'gold')
        for u in (30, 42):
            a.flat(ellipse(u + x, 66 + y, 2.4), '#e8ecf8')
    a.form([ellipse(32, 18, 7), ellipse(46, 13, 7)], 'iron', 2, ink=1.8)


@relic('r_0041', 'sakura')
def _(a):
    """The other one heard everything."""
    with a.at(48, 50, 1.1, 24):
        body(a, '-17,30 -19,-2 -10,-22 0,-32 10,-22 19,-2 17,30 0,34', 'amber', 8, lambda: a.flat(ellipse(-6, -8, 5, 12), 'cream', .7))
        for y in (4, 16):
            a.line([(-20, y), (0, y + 5), (20, y)], [2.2] * 3, tone('amber', -.4), .8)
    for r in (12, 20):
        a.line([(78 - r * .2, 16 + r * .2), (86, 30), (80, 44)], [.5, 2.4, .5], 'cream', .7)


@relic('r_0042', 'gold')
def _(a):
    """It hangs in the air, and looks as surprised as you."""
    a.flat(ellipse(48, 88, 24, 4), 'ink', .4)
    body(a, '30,30! 66,30! 78,68 70,76 26,76 18,68', 'gold', 10)
    body(a, [ellipse(48, 19, 11), box(43, 24, 10, 10, 2)], 'gold', 4)
    a.flat(ellipse(48, 18, 4.4), tone('gold', -.6))
    for x in (38, 58):
        a.flat(ellipse(x, 50, 4, 5), 'ink')
        a.flat(ellipse(x - 1.2, 48, 1.5), 'snow')
    a.form(ellipse(48, 62, 4, 3.4), '#7a3a1f', 1, ink=1)
    for x in (14, 82):
        a.line([(x, 86), (x, 70)], [.5, 2.6], 'cream', .8)


@relic('r_0043', 'iron')
def _(a):
    body(a, '16,60 28,40 48,34 70,42 82,62 70,80 28,82', '#4a4464', 10, lambda: [a.line(q, [.6, 2, .6], '#8a86b0', .7) for q in ('28,50 44,54 52,70', '56,40 60,54 74,60')])
    a.flat('30,48 40,42 46,46 36,54', '#8a86b0', .7)
    a.line([(50, 28), (44, 20), (52, 12), (48, 4)], [.5, 3, 2.4, .4], 'steel', .6)


@relic('r_3003', 'ember')
def _(a):
    body(a, ribbon('22,78 40,66 34,48 50,40', [11, 11, 10, 10], 20), 'paper', 3, lambda: [a.line([(x, y - 6), (x + 5, y + 6)], [2, 2], '#b8784a', .8) for x, y in ((24, 76), (32, 72), (38, 64), (36, 54), (42, 44))])
    a.form(ellipse(20, 80, 11), 'coal', 4, ink=2.2)
    a.sparkle(60, 32, 24, 'sun')
    a.flat(star(60, 32, 15, 7, .45), 'amber')
    a.flat(star(60, 32, 9, 5, .45), 'cream')


@relic('r_0044', 'aqua')
def _(a):
    """Worn smooth where everybody points."""
    with a.at(48, 50, 1, -7):
        body(a, '-38,-28 -12,-33 14,-26 38,-31 36,26 12,31 -14,25 -37,30', '#f4deb0', 7, lambda: (
            a.flat('-44,0 -20,8 -12,36 -44,40', '#8ad0c8', .9), a.flat(ellipse(18, -14, 17, 10), '#b8d888', .9), a.flat(ellipse(14, 12, 13, 7), '#e8c088', .9),
            [a.flat(ellipse(x, y, 2.2), 'ember') for x, y in ((-14, 8), (-7, 2), (1, 0), (8, -4), (14, -10))]))
        a.flat(star(21, -17, 10, 5, .45), 'crimson')
    shine(a, 24, 30, 8, 3)


@relic('r_0045', 'violet')
def _(a):
    """It keeps half of you dry."""
    with a.at(48, 50, 1, -14):
        body(a, ribbon('0,-30 0,30 8,40 16,32', [4, 5, 5, 4]), 'bark', 2.5)
        body(a, '-42,4! -34,-20 0,-36 30,-24! 22,-8 34,8! 20,1 8,6! -6,0 -16,5! -30,0', 'violet', 9, lambda: [a.line([(0, -36), (x * .6, -16), (x, 8)], [1, 2, 2], tone('violet', -.4), .8) for x in (-26, -8, 12)])
        a.line([(14, -28), (34, -18), (44, -26)], [2.4, 2.4, 1.6], 'steel')
        shine(a, -20, -18, 8, 4)
    for x, y in ((80, 46), (88, 60), (76, 66)):
        a.form([(x, y - 6, True), (x + 3.4, y + 2), (x, y + 6), (x - 3.4, y + 2)], 'sky', 1.5, ink=1.1)


@relic('r_0046', 'steel')
def _(a):
    with a.at(48, 48, 1, 38):
        for s in (-1, 1):
            body(a, ribbon([(0, -40), (s * 13, -14), (s * 11, 14), (s * 3, 36)], [9, 10, 9, 8]), 'steel', 4)
        body(a, ellipse(0, -38, 9, 8), 'rose', 3)
    a.form('20,80! 30,84 38,92! 28,90', 'bark', 2, ink=1.4)


@relic('r_0047', 'lime')
def _(a):
    body(a, box(30, 4, 34, 88, 3), '#c8905a', 8, lambda: a.hatch(26, (30, 4, 64, 92), 90, 26, 1.6, [tone('bark', .25), tone('clay', .3)], .45))
    for y, w, c in ((74, 14, 'rose'), (58, 17, 'azure'), (44, 14, 'rose'), (24, 22, 'azure')):
        a.line([(30, y), (30 + w, y + 1)], [3, 2], tone('bark', -.5))
        a.form(star(73, y, 7, 5, .5), c, 1.5, ink=1.1)


@relic('r_0048', 'sakura')
def _(a):
    body(a, '20,34! 34,38 62,38 76,34! 74,60 66,78 58,84 38,84 30,78 22,60', 'crimson', 10, lambda: (a.flat(star(48, 62, 12, 5, .5), 'cream', .9), a.flat(ellipse(30, 54, 4, 14), 'rose', .6)))
    body(a, ellipse(48, 35, 28, 8), '#fff6e4', 3, lambda: (a.flat(ellipse(54, 38, 24, 5), '#f0dcc0'), [a.flat(ellipse(x, y, 2.4, 1.6), 'snow') for x, y in ((36, 35), (46, 37), (57, 34), (64, 37))]))
    for x in (38, 54):
        a.line([(x, 24), (x + 5, 15), (x - 1, 6)], [.5, 3, .5], 'snow', .8)


@relic('r_0049', 'amber')
def _(a):
    """Nine, ten ... or was that one twice?"""
    body(a, '8,54! 30,62 66,62 88,54! 80,78 66,88 30,88 16,78', 'bark', 9, lambda: a.line('14,70 48,78 82,70', [2] * 3, 'gold'))
    for i, (x, y) in enumerate([(22, 54), (36, 58), (50, 55), (64, 58), (76, 53), (30, 45), (45, 45), (59, 45), (38, 34), (53, 34)]):
        a.form(ellipse(x, y, 8.5, 7.5), '#f0d088' if i % 3 else '#a84a3a', 3, ink=1.8)
        a.flat(ellipse(x - 2.5, y - 2.5, 2.2, 1.6), 'snow', .8)
    a.form(ellipse(82, 30, 8, 7), '#f0d088', 3, ink=1.8)
    a.line([(68, 20), (76, 15), (86, 16)], [.5, 2.2, .5], 'cream', .8)


@relic('r_0050', 'sky')
def _(a):
    body(a, ribbon('24,78 40,62 46,48 62,40 84,14', [6, 5, 5, 4, 2.4], 20), 'cream', 2.5)
    body(a, ellipse(20, 80, 12, 10), 'crimson', 4)
    shine(a, 16, 76, 4, 3)
    a.line('30,22 44,10 58,20 72,8', [.5, 3, 3, .5], 'aqua', .8)
    a.sparkle(86, 12, 14, 'sun')


@relic('r_1003', 'ember')
def _(a):
    body(a, '12,44! 62,34! 84,60! 76,74 26,86! 18,80', 'iron', 9, lambda: a.line('20,78 48,76 78,64', [2] * 3, 'steel', .6))
    body(a, '18,52 28,40 40,42 50,32 62,42 70,52 60,62 30,70 20,64', '#b0a8c0', 7, lambda: [a.flat(ellipse(x, y, 3, 2), c) for x, y, c in ((32, 52, '#d8d0e0'), (46, 44, '#d8d0e0'), (54, 54, '#8a809c'), (38, 62, '#8a809c'))])
    body(a, ribbon('70,50 82,40 90,26', [10, 9, 9]), 'bark', 3)
    for x, y in ((40, 36), (56, 46), (30, 56)):
        a.flat(ellipse(x, y, 2.6), 'amber')
        a.flat(ellipse(x, y, 1.3), 'sun')


@relic('r_1004', 'ember')
def _(a):
    with a.at(48, 52, 1, -18):
        body(a, box(-40, -12, 80, 26, 3), '#5a5f88', 7, lambda: (a.flat('4,-20! 50,-20! 50,20! -6,20!', '#c84a30'), a.flat('18,-20! 50,-20! 50,20! 12,20!', 'amber'), a.flat('32,-20! 50,-20! 50,20! 28,20!', 'sun'), a.flat(box(-40, -11, 80, 6, 2), 'cream', .35)))
    for x, y in ((70, 16), (82, 12)):
        a.line([(x, y + 12), (x + 3, y + 4), (x - 1, y - 6)], [.5, 3, .5], 'cream', .7)


@relic('r_2003', 'sakura')
def _(a):
    """Folded in three, slept in a hundred times."""
    for y, h in ((60, 27), (41, 24), (22, 24)):
        body(a, [ribbon([(18, y + h * .5), (48, y + h * .5 + 2), (78, y + h * .5)], [h, h + 2, h])], '#f0a070', 7, lambda y=y: ([a.line([(x, y - 4), (x + 1, y + 34)], [5, 5], '#ffe8c8', .8) for x in (22, 40, 58, 76)], a.line([(0, y + 12), (48, y + 14), (96, y + 12)], [4] * 3, '#d8604a', .7)))
    for x, y, r in ((28, 34, 4), (52, 30, 3.6), (70, 38, 4), (36, 54, 3.6), (64, 56, 4), (24, 74, 4), (50, 76, 4.4), (74, 72, 3.6)):
        a.flat(star(x, y, r + 1.4, 11, .72, x), '#b8583c')
        a.flat(star(x - .6, y - .6, r, 11, .72, x), '#ffd8b0')


@relic('r_3004', 'azure')
def _(a):
    body(a, '18,14! 76,10! 80,70 84,84! 58,80 46,88! 34,80 16,84! 22,50', '#e8ecf4', 9, lambda: (waves(a, (14, 8, 86, 36), 8, 'azure', .7), a.flat(ellipse(34, 62, 16, 12), '#4a4058', .75, blur=2), a.flat(ellipse(62, 70, 13, 9), '#4a4058', .65, blur=2), a.flat(ellipse(60, 48, 8, 5), '#4a4058', .5, blur=1.5)))
    for i in range(4):
        a.flat(ellipse(28 + i * 7, 56 - (i % 3) * 3, 2.8, 4.4), '#2c2238', .8)
    a.flat(star(58, 26, 9, 5, .5), 'crimson', .9)


@relic('r_4003', 'gold')
def _(a):
    """The coin is life-size."""
    with a.at(50, 46, 1, 6):
        body(a, '-36,-38! 36,-38! 36,26 28,40 18,32 -26,32 -36,40!', '#f8e8c4', 9, lambda: [a.line([(-26, y), (0, y + 1), (w, y)], [2.2] * 3, '#a08aa0', .8) for y, w in ((-26, 24), (-16, 18), (-6, 24), (4, 8))])
        a.form(ellipse(18, 16, 11), 'crimson', 3, ink=1.6)
        a.flat(star(18, 16, 7, 4, .3), 'cream')
    a.form(ellipse(18, 82, 8), 'gold', 3, ink=1.8)
    a.flat(box(15.6, 79.6, 5, 5, .5), 'bark')


@relic('r_0051', 'cream')
def _(a):
    """One grain was overlooked."""
    with a.at(46, 54, 1, -32):
        body(a, '-34,-22! 30,-22! 28,24 0,29 -32,24', '#e8c898', 10, lambda: [a.line([(x, -22), (x + 1, 26)], [1.6, 1.6], tone('clay', .1), .6) for x in (-22, -10, 4, 17)])
        for y in (-11, 12):
            body(a, [(-35, y, True), (0, y + 4), (30, y, True), (30, y + 6, True), (0, y + 10), (-34, y + 6, True)], 'clay', 2)
        body(a, ellipse(-2, -22, 33, 9), '#f4dcb0', 3)
        a.flat(ellipse(-2, -21, 27, 6), '#5a3c48')
        a.flat(ellipse(-8, -19, 17, 3), '#8a5f5a', .8)
    a.line('52,14 66,9 78,16', [.4, 2.4, .6], 'cream', .7)
    with a.at(84, 22, 1, 40):
        a.form(ellipse(0, 0, 3.4, 6.4), 'snow', 2, ink=1.8)


@relic('r_0052', 'azure')
def _(a):
    """Nobody remembers that day."""
    with a.at(48, 50, 1, 7):
        body(a, box(-33, -30, 66, 70, 3), '#c8b8a0', 4)
        body(a, box(-31, -32, 62, 66, 3), 'cream', 6, lambda: (a.line([(-26, 26), (0, 27), (26, 26)], [1.8] * 3, '#c0a890', .8), a.line([(-26, -12), (26, -12)], [1.4] * 2, '#c0a890', .8)))
        body(a, box(-34, -40, 68, 15, 4), 'crimson', 4)
        for x in (-18, 18):
            a.form(ellipse(x, -33, 4), 'gold', 2, ink=1.6)
        hole = '-19,-12! -6,-16 2,-11! 14,-15 21,-6! 15,2 21,13! 8,21 -2,16! -13,22 -20,11! -14,3'
        a.flat(hole, 'night')
        with a.clip(hole):
            a.glow(10, 14, 22, 'violet', .9)
            a.flat(ellipse(6, -3, 7), 'sun')
            a.flat(ellipse(9, -5, 6.4), 'night')
            for x, y, r in ((-10, -4, 3.4), (-6, 10, 4.4), (12, 12, 3)):
                a.flat(star(x, y, r), 'snow')
        a.line('-19,-12 -6,-16 2,-11 14,-15 21,-6', [1.6] * 5, '#fffdf0')


@relic('r_0053', 'amber')
def _(a):
    a.line('22,26 10,10 30,4 44,14', [2.6, 3, 3, 1.4], 'cream')
    with a.at(52, 54, 1, 24):
        body(a, '-40,0! -26,-23! 38,-23! 38,23! -26,23!', 'amber', 8, lambda: (a.flat(box(-18, -18, 51, 36, 3), 'cream'), a.line([(-40, 19), (40, 19)], [3, 3], tone('amber', -.35), .5)))
        a.form(ellipse(-27, 0, 6), 'gold', 2, ink=1.8)
        a.flat(ellipse(-27, 0, 2.8), 'ink')
        a.flat('2,2 10,-2 17,3 19,12 10,14 0,12', 'bark')
        for x, y, r in ((-4, -3, 4), (4, -10, 4.4), (14, -10, 4.4), (22, -2, 4)):
            a.flat(ellipse(x, y, r, r * 1.2), 'bark')


@relic('r_0054', 'teal')
def _(a):
    """It was one moth."""
    with a.at(2, 3, .9):
        with a.at(46, 44, 1, 20):
            body(a, box(-6, 28, 12, 28, 5), 'teal', 4)
            body(a, ellipse(0, 0, 34), 'teal', 9)
            a.flat(ellipse(0, 0, 26), 'night')
            with a.clip(ellipse(0, 0, 26)):
                a.flat(ellipse(-5, -7, 27, 22), 'azure', .75, blur=4)
                for x, y, s in ((-13, -6, .8), (2, 13, .8), (12, -13, .75)):
                    with a.at(x, y, s, x * 2):
                        for _ in a.sides():
                            a.flat('0,0 6,-9 14,-8 11,2 4,5', '#cfd8f0')
                        a.flat(ellipse(0, 0, 1.8, 5), 'dusk')
        with a.at(71, 62, 1.5, 28):
            for _ in a.sides():
                a.form('0,0 6,-10 15,-9 12,2 9,8 3,6', '#ead8f8', 3, ink=1.3, inner=lambda: a.flat(ellipse(9, -3, 2.6), 'violet'))
                a.line([(1, -6), (3, -11), (6, -13)], [1, 1, .4], 'ink')
            a.form(ellipse(0, 0, 2.4, 6.4), 'cream', 2, ink=1.2)


@relic('r_0055', 'sun')
def _(a):
    """Crows come to look."""
    with a.at(3, 1, .94):
        for s in (-1, 1):
            for t in (0, 7, 14):
                a.line([(48 + s * 30, 72), (48 + s * 42, 68 + t), (48 + s * 47, 66 + t * 1.7)], [3, 2.4, .5], 'sun')
        body(a, box(12, 70, 72, 9, 4), 'bark', 3)
        body(a, '28,72! 68,72! 71,96 58,100 38,100 25,96', 'azure', 6)
        body(a, '24,38 28,66 48,76 68,66 72,38 48,26', '#f0dcb4', 9)
        for x, t in ((37, 16), (60, -16)):
            with a.at(x, 46, 1, t):
                a.flat(ellipse(0, 0, 8.4, 7), 'snow')
                a.flat(ellipse(0, 0, 8.4, 7.4), 'crimson', .25)
                a.flat(ellipse(1, 1, 2.6), 'ink')
                a.line([(-9, -8), (0, -9), (9, -5)], [1, 4, 1], 'ink')
        a.flat('28,57! 48,61 69,56! 63,71 48,75 33,71', 'ink')
        with a.clip('28,57! 48,61 69,56! 63,71 48,75 33,71'):
            for i in range(6):
                x = 29 + i * 7.4
                a.flat([(x, 56, True), (x + 7, 56, True), (x + 3.5, 66, True)], 'snow')
                a.flat([(x - 3.6, 77, True), (x + 3.4, 77, True), (x, 67, True)], 'snow')
        body(a, '4,36 22,30 34,10 48,4 62,10 74,30 92,36 48,42', 'sun', 7, lambda: a.hatch(34, (6, 6, 90, 40), lambda x, y: 90 + (48 - x) * .9, 14, 1.6, [tone('amber', 0), 'cream'], .6))


@relic('r_0056', 'leaf')
def _(a):
    for x, t, c in ((34, -14, 'cream'), (50, 4, '#f0a8a0'), (64, 20, 'cream')):
        with a.at(x, 30, 1, t):
            body(a, box(-6, -26, 12, 44, 3), c, 3)
            a.form(ellipse(0, -26, 6, 3), tone(c, .3), 1.5, ink=1.4)
            a.flat(ellipse(0, -26, 2.4, 1.2), 'bark')
    for s in (-1, 1):
        a.line([(48 + s * 22, 44), (48 + s * 38, 26), (48 + s * 26, 12)], [3.4, 3.4, 2.4], 'moss')
    body(a, '20,42! 48,47 76,42! 88,64 76,88 48,92 20,88 8,64', 'leaf', 11, lambda: [a.line([(x, 38), (x + d * .6, 64), (x + d, 94)], [1.7] * 3, tone('moss', -.1), .8) for d in (-30, 30) for x in range(-16, 116, 12)])
    body(a, ribbon('20,42 48,47 76,42', [6, 6, 6]), 'moss', 2.5)


@relic('r_0057', 'ember')
def _(a):
    """The debts burnt first."""
    with a.at(3, 4, .92):
        with a.at(46, 50, 1, -10):
            page = '-28,-34! 30,-34! 34,-20 24,-12! 30,-2 18,6! 24,18 10,24! 12,38! -28,38!'
            body(a, [(x + 3, y + 4, k) for x, y, k in pts(page)], 'cream', 3)
            body(a, page, '#5a5480', 8, lambda: (a.flat(box(-18, -24, 27, 15, 2), 'cream'), a.line([(-14, -18), (5, -18)], [1.8] * 2, 'crimson'), a.line([(-14, -14), (1, -14)], [1.8] * 2, 'ink', .6)))
            body(a, box(-32, -35, 9, 74, 3), 'crimson', 3)
            edge = [(30, -34), (34, -20), (24, -12), (30, -2), (18, 6), (24, 18), (10, 24), (12, 38)]
            for p, q in zip(edge, edge[1:]):
                a.flat(bar(p, q, 6), 'ember')
                a.flat(bar(p, q, 2.6), 'sun')
        for x, y, h in ((80, 30, 20), (72, 56, 24), (60, 78, 18)):
            flame(a, x, y, h)


@relic('r_0058', 'clay')
def _(a):
    with a.at(5, 3, .92):
        a.flat('6,92 20,86 50,87 88,93 50,97', 'moss')
        body(a, '18,82 22,70 34,69 40,80 34,88 22,88', 'steel', 5)
        a.line('4,58 12,42 24,34', [.4, 3, .6], 'cream', .8)
        a.line('8,70 18,58', [.4, 2.4], 'cream', .6)
        with a.at(58, 40, 1, 32):
            body(a, '-20,-30! 20,-30! 29,0 20,30! -20,30! -29,0', 'clay', 11, lambda: [a.line([(x * .72, -30), (x, 0), (x * .72, 30)], [1.5] * 3, tone('bark', -.2), .7) for x in (-18, -6, 6, 18)])
            for y, w in ((-17, 26), (17, 26)):
                body(a, ribbon([(-w, y), (0, y + 3), (w, y)], [5, 5, 5]), 'iron', 2)
            body(a, ellipse(0, -30, 20, 6), '#e0a878', 3)
            shine(a, -14, -3, 3, 8)


@relic('r_0059', 'crimson')
def _(a):
    with a.at(4, 2, .92):
        with a.at(48, 50, 1, -8):
            body(a, box(-17, 22, 34, 24, 6), 'crimson', 6)
            body(a, '-30,-10 -26,-24 0,-28 26,-24 32,-8 30,16 18,28 -18,28 -30,14', 'crimson', 11, lambda: [a.line([(x, -26), (x + 1, -4)], [2.4, 1], tone('crimson', -.5)) for x in (-14, 1, 16)])
            body(a, ribbon('-30,6 -8,14 12,8', [13, 15, 13]), tone('crimson', .12), 4)
            with a.at(10, -14, 1, -24):
                body(a, box(-22, -8, 44, 16, 7), 'snow', 3, lambda: a.flat(box(-8, -8, 16, 16, 1), '#e8dcc8'))
                for x in (-4, 0, 4):
                    for y in (-3, 3):
                        a.flat(ellipse(x, y, 1), '#a898a8')
        for p in ('10,24 4,16', '16,14 13,4', '84,18 92,10'):
            a.line(p, [3, .5], 'cream')


@relic('r_0060', 'violet')
def _(a):
    """The bundle is the small part."""
    body(a, '24,64 48,58 72,64 78,82 64,92 32,92 18,82', 'violet', 8, lambda: [a.flat(star(x, y, 4, 5, .5), 'haze', .8) for x, y in ((32, 76), (50, 84), (66, 74))])
    for _ in (0,):
        with a.at(48, 38):
            for s in a.sides():
                body(a, '4,2 16,-22 34,-30 43,-14 36,4 16,10', 'violet', 8, lambda: a.flat('10,0 22,-14 34,-18 33,-8 20,2', tone('violet', -.4)))
                body(a, ribbon('4,6 18,18 25,34', [10, 13, 4]), 'violet', 4)
            body(a, '-14,-6 0,-13 14,-6 15,9 0,16 -15,9', tone('violet', .16), 6, lambda: [a.line([(x, -12), (x * .6, 0), (x, 14)], [.5, 2, .5], tone('violet', -.35)) for x in (-7, 0, 7)])


@relic('r_0061', 'indigo')
def _(a):
    """It was let out twice."""
    with a.at(3, 4, .92):
        for x in (20, 38):
            body(a, ribbon([(x, 66), (x - 2, 84)], [12, 14]), 'clay', 4)
            a.form(ellipse(x - 3, 86, 8.4, 6.4), 'clay', 3, ink=1.8)
            a.flat(ellipse(x - 3, 88, 3.4, 2.4), 'sakura')
            for t in (-6, -2, 2):
                a.flat(ellipse(x + t - 1, 82, 1.5), 'sakura')
        stripes = '4,56 16,36 42,22 78,8 92,20 88,44 58,66 22,78 8,72'
        body(a, stripes, '#4a5fb8', 12, lambda: ([a.line([(x, 0), (x + 14, 38), (x + 10, 84)], [4.5] * 3, '#dce8ff', .85) for x in (0, 16, 32, 48, 64, 80)]))
        body(a, '60,16 76,4 94,10 94,24 82,32 66,30', 'cream', 6, lambda: a.line('66,26 80,24 92,14', [.5, 1.8, .5], 'clay', .6))
        a.line('46,20 52,8 62,4', [.4, 2.4, .5], 'cream', .7)


@relic('r_0062', 'ember')
def _(a):
    flame(a, 48, 58, 58)
    for x, y in ((22, 30), (76, 22), (70, 44)):
        a.flat(ellipse(x, y, 1.8), 'sun')
    body(a, '18,60! 78,60! 76,78 64,90 32,90 20,78', 'azure', 10, lambda: (a.line('16,80 32,72 48,80 64,72 80,80', [2.4] * 5, 'snow'), [a.flat(star(x, 71, 4, 5, .55), 'snow') for x in (32, 64)]))
    body(a, ellipse(48, 60, 32, 7), '#78b0f0', 3)
    a.flat(ellipse(48, 60, 26, 4.4), 'ember')
    a.flat(ellipse(48, 61, 18, 2.6), 'sun')
    for x in (28, 68):
        body(a, box(x - 4, 87, 8, 7, 2), 'azure', 2)
    shine(a, 29, 72, 3, 6)


@relic('r_0063', 'crimson')
def _(a):
    """The god's drummer went home long ago."""
    for x, t in ((28, 34), (70, -34)):
        with a.at(x, 22, 1, t):
            body(a, box(-3, -18, 6, 40, 3), 'cream', 2)
            a.form(ellipse(0, 22, 5), 'clay', 2, ink=1.8)
    body(a, '16,52! 80,52! 86,68 80,86 48,92 16,86 10,68', 'crimson', 11, lambda: [a.flat(ellipse(x, 70, 5), 'gold') for x in (22, 48, 74)])
    body(a, ellipse(48, 52, 33, 10), 'cream', 4)
    for i in range(11):
        t = math.pi * i / 10
        a.flat(ellipse(48 - 35 * math.cos(t), 56 + 10 * math.sin(t), 2), 'gold')
    for r, op in ((9, .8), (17, .5)):
        ring(a, 48, 52, r, 2, 'ember', op, .32)
    for p in ('8,38 2,32', '88,38 94,32', '48,8 48,2'):
        a.line(p, [3, .5], 'sun')


@relic('r_0064', 'snow')
def _(a):
    """It knows the way to your house."""
    with a.at(1, 2, .95):
        for x, y in ((30, 80), (52, 84)):
            a.line([(x, y - 12), (x + 5, y - 4), (x - 2, y + 4), (x + 6, y + 7)], [4, 3.4, 3.4, 2], 'cream')
        body(a, '22,74! 26,40 20,10! 66,6! 70,40 64,76!', 'cream', 8, lambda: ([a.line([(29, y), (44, y + 1), (w, y)], [2] * 3, '#8a7a98', .8) for y, w in ((20, 58), (28, 50), (36, 61), (44, 54))], a.line('20,52 68,52', [1.6] * 2, 'crimson', .8)))
        body(a, '66,6! 70,22 86,28 90,14 78,8', '#fffaf0', 4)
        a.flat([(40, 60), (36, 66), (38, 72), (43, 71), (41, 66), (46, 62), (51, 66), (49, 71), (54, 72), (56, 66), (52, 60), (46, 57)], 'crimson')
        a.line('6,62 14,60', [.5, 2.4], 'haze')
        a.line('2,74 14,72', [.5, 2.4], 'haze')
