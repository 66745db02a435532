"""Skin pieces, icons and the logo."""
from parts import *


def panel(a, top='#3d3a86', mid='#2c2968', low='#232056'):
    """Nine-patch, edge inset 26: book cloth in a gold frame, a star in every corner. The middle stays plain, it is stretched."""
    s = a.w
    for i, r, c in ((2, 13, '#0e0a24'), (1.5, 12, '#1b1440'), (3, 11, a.grad('#fff0b8', 'gold', '#c07a24', angle=90)), (6, 8.5, '#1b1440'),
                    (7.4, 7.5, a.grad(top, mid, low, angle=90)), (10, 5.5, '#7f78cc'), (11, 5, mid)):
        a.flat(box(i, i, s - 2 * i, s - 2 * i, r), c)
    for mx in (0, 1):
        for my in (0, 1):
            q = [(s - x if mx else x, s - y if my else y, k) for x, y, k in pts('3.5,9! 4.5,4.5 9,3.5! 25,3.5! 21,8 13,13 8,21 3.5,25!')]
            a.form(q, 'gold', 2.5, ink=1.1, line='#1b1440', fill=a.grad('#fff3c4', 'gold', '#d98a2c'))
            x, y = (s - 10.5 if mx else 10.5), (s - 10.5 if my else 10.5)
            a.flat(star(x, y, 6.5, 4, .32), '#fffbe8')
            a.flat(ellipse(x, y, 1.6), 'rose')


BUTTON = dict(normal=('#7d7be6', '#4f4bb8', '#38358e', 'gold'), hover=('#a5a3ff', '#6a66dc', '#4a46ae', 'sun'),
              pressed=('#413d98', '#4a46ae', '#5a56c4', 'gold'), disabled=('#8a88a8', '#6a6888', '#56546f', '#9a94a8'))


def button(a, state, r=13, rim=3):
    """Nine-patch: enamel in a gold rim; r is the outer radius, rim where the gold begins."""
    w, h, (top, mid, low, gold) = a.w, a.h, BUTTON[state]
    a.flat(box(1, 3, w - 2, h - 3.5, r), '#0e0a24', .5)
    if state == 'hover':
        a.flat(box(1, 1, w - 2, h - 4, r), 'sun', .9, blur=1.2)
    a.flat(box(1.5, 1.5, w - 3, h - 5, r - 1), '#1b1440')
    a.flat(box(rim, rim, w - 2 * rim, h - 2 - 2 * rim, r - 2.5), a.grad(tone(gold, .55), gold, tone(gold, -.3), angle=90))
    q = rim + 2.2
    a.flat(box(q, q, w - 2 * q, h - 2 - 2 * q, r - 4.5), '#1b1440')
    q += 1
    a.flat(box(q, q, w - 2 * q, h - 2 - 2 * q, r - 5.4), a.grad(top, mid, low, angle=90))
    a.flat(box(q + 1.8, q + 1.2, w - 2 * q - 3.6, h * .26, r - 7.5), a.grad((0, '#ffffff', .1 if state == 'pressed' else .55), (1, '#ffffff', .08), angle=90))
    a.flat(box(q + 1.8, h - q - 7.3, w - 2 * q - 3.6, 3, 1.5), '#c9c6ff', .28)


def sheet(a, r=9, top='#34316f', low='#211e52', line='gold', wide=1.6, op=1, out='#120c2c'):
    """Nine-patch of plain cloth behind one thin line."""
    w, h = a.w, a.h
    a.flat(box(.5, .5, w - 1, h - 1, r), out, op)
    a.flat(box(1.8, 1.8, w - 3.6, h - 3.6, r - 1.3), a.grad(tone(line, .4), line, tone(line, -.3), angle=90), op)
    q = 1.8 + wide
    a.flat(box(q, q, w - 2 * q, h - 2 * q, r - q + .5), out, op)
    q += .9
    a.flat(box(q, q, w - 2 * q, h - 2 * q, r - q + .5), a.grad(top, low, angle=90), op)


def plain(a):
    sheet(a, 11)
    a.flat(box(7, 7, a.w - 14, a.h - 14, 5), '#6f69c0', .35)
    a.flat(box(8, 8, a.w - 16, a.h - 16, 4.4), a.grad('#312e6b', '#25225a', angle=90))


def inset_panel(a):
    w, h = a.w, a.h
    a.flat(box(.5, .5, w - 1, h - 1, 9), '#0c0822')
    a.flat(box(1.5, 1.5, w - 3, h - 3, 8), '#5a5296')
    a.flat(box(2.8, 2.8, w - 5.6, h - 5.6, 7), a.grad('#120e34', '#1d1a4c', angle=90))
    a.flat(box(4, h - 5, w - 8, 1.4, .7), '#8b84d6', .5)


def tooltip(a):
    sheet(a, 10, '#1f1b50', '#15113c', 'gold', 1.3)


def banner(a):
    """Header plate with a swallow tail of cloth at each end."""
    w, h = a.w, a.h
    for x, m in ((0, 1), (w, -1)):
        a.form([(x + m * 1, 12, True), (x + m * 19, 12, True), (x + m * 19, h - 3, True), (x + m * 1, h - 3, True), (x + m * 9, h / 2 + 4, True)], 'crimson', 3, ink=1, line='#1b1440')
    a.flat(box(9, 3, w - 18, h - 10, 6), '#120c2c')
    a.flat(box(10.5, 4.5, w - 21, h - 13, 5), a.grad('#fff0b8', 'gold', '#c07a24', angle=90))
    a.flat(box(13, 7, w - 26, h - 18, 3.5), '#120c2c')
    a.flat(box(14, 8, w - 28, h - 20, 3), a.grad('#4a46a8', '#2c2968', angle=90))


def divider(a):
    a.flat(star(a.w / 2, a.h / 2, a.h * .5, 4, .34), 'sun')
    a.flat(star(a.w / 2, a.h / 2, a.h * .24, 4, .4), '#fffdf0')
    for s in (-1, 1):
        x = a.w / 2 + s * a.h * .75
        a.flat(star(x, a.h / 2, a.h * .22, 4, .5), 'gold')
        a.flat(ribbon([(x + s * 4, a.h / 2), (a.w / 2 + s * a.w * .49, a.h / 2)], [2.4, .6]), 'gold')


def tab(a, on):
    w, h = a.w, a.h
    a.flat(box(.5, .5, w - 1, h + 20, 11), '#120c2c')
    a.flat(box(1.8, 1.8, w - 3.6, h + 20, 10), a.grad('#fff0b8', 'gold', 'gold', angle=90) if on else '#6a64a8')
    a.flat(box(3.8, 3.8, w - 7.6, h + 20, 8.2), a.grad('#5a56c4', '#302d72', '#1c194a', angle=90) if on else a.grad('#2a2760', '#17143c', angle=90))


def slider_track(a, on):
    w, h = a.w, a.h
    a.flat(box(.3, .3, w - .6, h - .6, h / 2), '#0c0822')
    if on:
        a.flat(box(1.5, 1.5, w - 3, h - 3, h / 2 - 1.5), a.grad('#fff0b8', 'gold', 'amber', angle=90))
    else:
        a.flat(box(1.2, 1.2, w - 2.4, h - 2.4, h / 2 - 1.2), a.grad('#1b1744', '#4a4590', angle=90))


def slider_handle(a):
    c = a.w / 2
    a.flat(ellipse(c, c + 1.2, c * .72), '#0c0822', .6)
    a.form(ellipse(c, c, c * .66), 'gold', 3, ink=1.4, line='#1b1440', shade='#ffb46a')
    a.flat(star(c, c, c * .46, 4, .34), '#fffdf0')


def scrollbar(a, thumb):
    w, h = a.w, a.h
    a.flat(box(1, .5, w - 2, h - 1, w / 2 - 1), '#0c0822', 1 if thumb else .75)
    if thumb:
        a.flat(box(2.2, 1.7, w - 4.4, h - 3.4, w / 2 - 2.2), a.grad('#fff0b8', 'gold', '#c07a24', angle=0))
        a.flat(box(4.6, 4, w - 9.2, h - 8, w / 2 - 4.6), a.grad('#8a87ee', '#4f4bb8', angle=0))


def plate(x, y, w, h, r):
    """A box whose corners stay round at any size."""
    corners = ((x + w - r, y + h - r), (x + r, y + h - r), (x + r, y + r), (x + w - r, y + r))
    return [(cx + r * math.cos(t), cy + r * math.sin(t), True) for i, (cx, cy) in enumerate(corners) for t in (math.pi / 2 * (i + j / 16) for j in range(17))]


def rarity_frame(a, c, deep, gems=0):
    """Round an icon: the band is 13 % wide; the dearer, the more jewels."""
    s = a.w
    b = s * .13
    a.flat(plate(.5, .5, s - 1, s - 1, s * .15), tone(deep, -.8))
    a.flat(plate(2.2, 2.2, s - 4.4, s - 4.4, s * .13), a.grad(tone(c, .7), c, deep, tone(c, .15), angle=60))
    a.flat(plate(b - 4.2, b - 4.2, s - 2 * b + 8.4, s - 2 * b + 8.4, s * .08), tone(deep, -.55))
    a.flat(plate(b - 2.6, b - 2.6, s - 2 * b + 5.2, s - 2 * b + 5.2, s * .07), tone(c, .45))
    a.flat(plate(b - 1, b - 1, s - 2 * b + 2, s - 2 * b + 2, s * .055), a.grad('#1b1846', '#2c2a66', angle=90))
    m = b * .74
    spots = [(m, m), (s - m, m), (m, s - m), (s - m, s - m)][:4 if gems else 0]
    if gems > 1:
        spots += [(s / 2, m), (s / 2, s - m)]
    if gems > 2:
        spots += [(m, s / 2), (s - m, s / 2)]
    for x, y in spots:
        a.flat(star(x, y, m, 4, .42), tone(deep, -.7))
        a.flat(star(x, y, m * .77, 4, .4), '#fffdf0')


def one_shot_seal(a):
    """A wax seal with a spark going out: the card burns after one use."""
    a.form(tufts(ellipse(48, 50, 38, n=14), 9, 5, .1, 4), 'crimson', 9, ink=2.4)
    a.flat(ellipse(48, 50, 28), tone('crimson', -.35), .9)
    a.flat(ellipse(47, 49, 26), 'crimson')
    flame(a, 48, 72, 46, 'ember', 3)


def hourglass(a):
    a.glow(48, 48, 46, 'violet', .5)

    def sand():
        for p in ('26,26 48,29 70,26 58,42 48,48 38,42', '24,84 30,72 48,60 66,72 72,84'):
            a.flat(p, 'sun')
        a.flat(bar((48, 44), (48, 66), 3), 'sun')
        a.flat(star(48, 74, 8, 5, .5), '#fffbe8')
    a.form(both('48,12 68,14 68,28 53,46 53,50 68,68 68,82 48,84', 48), 'mist', 6, ink=2, inner=sand, fill=a.grad('#f4fbff', '#b9dcf6'))
    for y in (8, 80):
        a.form(box(20, y, 56, 9, 3.5), 'gold', 2.5, ink=2.2)
    for x in (23, 69):
        a.form(box(x, 16, 4.5, 65, 1.5), 'clay', 1.5, ink=1.6)
    a.flat(ribbon('36,20 34,26 38,34', [2, 3, 1]), 'snow', .9)


# ---------------------------------------------------------------- keywords: one sign, one colour, a thick dark edge; must read at 15 px
def sign(a, c, shapes, inner=None):
    d, edge = a.d(shapes), tone(c, -.78)
    a.raw('<path d="%s" fill="%s" stroke="%s" stroke-width="12" stroke-linejoin="round"/>' % (d, edge, edge))
    a.form(shapes, c, 5, ink=0, rim=0, soft=.8, shade=tone(c, -.1), fill=a.grad(tone(c, .75), tone(c, .25), c, angle=80), inner=inner)


# ---------------------------------------------------------------- logo: letters are strokes too
KANA = {'ル': ('31,10 32,40 26,66 8,90', '60,8 60,44 61,80! 78,74 95,48'), 'ミ': ('22,12 50,17 80,28', '20,42 46,46 76,57', '12,72 46,79 86,94'),
        'ン': ('10,20 26,27 40,40', '12,90 46,82 72,58 92,20'), 'テ': ('22,16 48,17 80,15', '6,44 50,45 95,42', '54,46 52,68 26,94'),
        'イ': ('84,8 58,38 8,62', '56,36 57,66 56,95')}
LATIN = {'L': (66, '10,5 10,95! 60,95'), 'U': (78, '8,5 8,66 36,96 64,66 64,5'), 'M': (94, '8,96 12,5! 44,70! 76,5! 80,96'), 'I': (26, '10,5 10,96'),
         'N': (78, '8,96 8,5! 64,96! 64,5'), 'T': (78, '2,6 70,6', '36,6 36,96'), 'A': (84, '4,96 40,5! 76,96', '18,66 62,66'), 'E': (70, '60,6 10,6! 10,95! 60,95', '10,50 52,50')}


def logo(a):
    title, small, x = [], [], 300
    for ch, lx, ly, turn in (('ル', 111, 130, -6), ('ミ', 247, 112, 4), ('ン', 383, 108, -3), ('テ', 517, 104, 3), ('イ', 659, 112, -4), ('ル', 795, 126, 6)):
        c, s = math.cos(math.radians(turn)) * 1.42, math.sin(math.radians(turn)) * 1.42
        for stroke in KANA[ch]:
            title.append([(lx + c * (u - 50) - s * (v - 50), ly + s * (u - 50) + c * (v - 50), k) for u, v, k in ribbon(stroke, [23, 26, 24, 27.5])])
    for ch in 'LUMINTALE':
        for stroke in LATIN[ch][1:]:
            small.append([(x + u * .34, 240 + v * .34, k) for u, v, k in ribbon(stroke, [11, 11], 20)])
        x += LATIN[ch][0] * .34 + 16
    comet(a, 878, 60, 31, '800,120 650,222 390,240 90,204', ('aqua', 'violet', 'rose', 'sun'), 15, .55)
    d = a.d(title)
    a.raw('<path d="%s" transform="translate(0 9)" filter="%s" opacity=".55" fill="#1c1450" stroke="#1c1450" stroke-width="30" stroke-linejoin="round"/>' % (d, a._blur(6)))
    for w, c in ((34, '#fff6da'), (26, '#3a2178')):
        a.raw('<path d="%s" fill="%s" stroke="%s" stroke-width="%d" stroke-linejoin="round"/>' % (d, c, c, w))
    a.form(title, 'sun', 9, ink=0, rim=.6, shade='#f0a05a', fill=a.grad('#fffdf0', '#ffe98a', '#ffb932', '#f57a2a', angle=90),
           inner=lambda: a.flat([(-20, -20, True), (984, -20, True), (984, 116, True), (700, 100), (480, 116), (250, 100), (-20, 120, True)], '#ffffff', .3))
    a.raw('<path d="%s" fill="#3a2178" stroke="#3a2178" stroke-width="11" stroke-linejoin="round"/>' % a.d(small))
    a.flat(small, a.grad('#ffffff', '#bfeaff', angle=90))
    for x, y, r in ((60, 36, 14), (300, 24, 9), (560, 20, 10), (936, 150, 10), (24, 190, 9)):
        a.sparkle(x, y, r, 'sun')
