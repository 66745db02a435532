"""Where each hero stands in the character window: one source of light behind the head, near things dark at the edges."""
from parts import *

NOOK = (326, 484, 1.5)


@picture('characters/ch_0001/place', *NOOK, grain=.35, seed=4)
def _(a):
    """The forge at night: its mouth glows behind her."""
    a.flat('-20,-20! 346,-20! 346,504! -20,504!', a.grad('#3a2360', '#4a2a62', '#2a1a4c', angle=80))
    for y in range(0, 360, 34):                                               # bricks, hardly seen
        for x in range(-30 + (y // 34 % 2) * 30, 340, 62):
            a.flat(box(x, y, 58, 30, 4), tone('#553068', a.r.uniform(-.12, .12)), .5)
    a.glow(118, 176, 250, 'ember', .55)
    a.form('16,350! 16,150 40,76 110,44 182,76 206,150 206,350!', '#5d3a5c', 8, ink=0, inner=lambda: [a.line([(111, 180), (111 + 150 * math.cos(t / 9 * math.pi), 180 - 170 * math.sin(t / 9 * math.pi))], 2, '#2a1a4c', .6) for t in range(10)])
    a.flat('42,350! 42,160 62,100 111,76 160,100 180,160 180,350!', a.grad('#ff8a3a', '#ffb347', '#ffd98a', angle=90))
    for x, h, c in ((64, 120, 'ember'), (104, 170, 'ember'), (146, 130, 'ember'), (84, 90, 'amber'), (128, 104, 'amber')):
        a.flat([(x - 30, 350), (x - 26, 330 - h * .5), (x - 6, 350 - h * .9), (x + 4, 340 - h * 1.15, True), (x + 16, 350 - h * .7), (x + 28, 330 - h * .3), (x + 26, 350)], c, .55, blur=3)
    a.glow(111, 210, 130, 'sun', .5)
    for x, L, w in ((232, 96, 8), (262, 124, 10), (294, 84, 8)):               # tongs and hammers on the wall
        a.flat(bar((x, 60), (x, 60 + L), w * .5), '#1d1238', .9)
        a.flat(box(x - w * 1.6, 54 + L, w * 3.2, w * 2, 3), '#1d1238', .9)
        a.flat(bar((x - w * 1.6, 54 + L), (x - w * 1.6, 54 + L + w * 2), 1.5), '#ff9a4a', .6)
    a.flat(box(214, 52, 108, 9, 2), '#1d1238')
    a.flat('-20,348! 346,348! 346,504! -20,504!', a.grad('#4a2a50', '#1a1238', angle=90))
    a.flat(ellipse(112, 366, 150, 20), 'amber', .4, blur=10)
    for p in ('-20,504! -20,392 18,380 50,400 62,504!', '346,504! 346,372 306,366 282,392 270,504!'):
        a.flat(p, '#140d2c', .9)
    a.motes(22, (10, 60, 316, 400), 'amber', (.8, 2))


def edges(a, c='#140d2c', op=.9):
    """Something near and dark on both sides, so that the hero stands between."""
    for p in ('-20,504! -20,392 18,380 50,400 62,504!', '346,504! 346,372 306,366 282,392 270,504!'):
        a.flat(p, c, op)


@picture('characters/ch_0002/place', *NOOK, grain=.35, seed=6, rim='#ffe0a0')
def _(a):
    """A burrow under old roots: a night light of fireflies, and he is not alone."""
    a.flat('-20,-20! 346,-20! 346,504! -20,504!', a.grad('#33224a', '#4a3a4c', '#1f1838', angle=80))
    a.flat('-20,504! -20,130 20,60 90,16 170,4 250,20 310,70 346,140 346,504!', a.grad('#5a4a52', '#3a2c4c', angle=80))
    a.glow(104, 150, 230, 'gold', .5)
    for p, w in (('-20,40 50,70 78,140 60,230 90,330', [26, 20, 14, 9, 1]), ('80,-20 120,40 104,100 130,170', [20, 15, 9, 1]), ('346,30 280,70 262,150 284,240 262,340', [30, 22, 15, 9, 1]),
                 ('220,-20 226,50 250,110 236,180', [18, 12, 8, 1]), ('346,210 300,226 286,290', [16, 10, 1])):
        f = along(p, w)
        a.flat(ribbon(p, w, 24), a.grad('#5a4658', '#2a1f44', angle=20))
        a.line([f(.05, -.6), f(.4, -.5), f(.9, -.3)], [.5, 2.6, .4], '#c89a6a', .5)
    a.form('60,120! 148,120! 156,196 104,214 52,196', '#b8c890', 5, ink=0, fill=a.grad((0, 'sun', .95), (1, 'lime', .5), angle=90))           # fireflies in a jar
    a.flat(box(62, 104, 84, 17, 4), '#5a3f3c')
    a.line([(104, 104), (102, 60), (112, 10)], [2, 2, 2], '#2a1f44')
    a.motes(9, (66, 134, 142, 196), 'sun', (2, 4))
    for x, y, s in ((44, 300, 1), (262, 250, 1.2), (300, 330, .8), (236, 330, .7)):                                            # who else lives here
        a.flat(ellipse(x, y, 25 * s, 20 * s), '#120e2c', .85)
        for q in (-8, 8):
            a.flat(ellipse(x + q * s, y, 4.6 * s, 5.6 * s), '#ffe08a')
            a.flat(ellipse(x + q * s, y, 1.7 * s, 4 * s), '#1a1030')
    a.flat('-20,404! 60,390 170,398 270,388 346,402! 346,504! -20,504!', a.grad('#40345a', '#171438', angle=90))
    edges(a)
    a.motes(20, (10, 60, 316, 400), 'lime', (.8, 2))


@picture('characters/ch_0003/place', *NOOK, grain=.35, seed=8)
def _(a):
    """The shed of shells: one paper lantern, well away from the powder."""
    a.flat('-20,-20! 346,-20! 346,504! -20,504!', a.grad('#2f2462', '#3a2a62', '#1b1644', angle=80))
    for x in range(-10, 346, 38):
        a.flat(bar((x, -20), (x + 3, 504), 2.4), '#1c1646', .55)
    a.glow(96, 140, 240, 'amber', .55)
    a.flat('214,30! 326,30! 326,150! 214,150!', a.grad('#1a1c58', '#4a3a8a', angle=90))                                                       # the window, and what it is all for
    for i in range(14):
        t = i * math.pi / 7
        a.flat(ribbon([(270 + 8 * math.cos(t), 84 + 8 * math.sin(t)), (270 + 38 * math.cos(t), 86 + 38 * math.sin(t))], [.6, 3]), 'rose', .9)
        a.flat(ellipse(270 + 45 * math.cos(t), 88 + 45 * math.sin(t), 2.2), 'sun')
    for p in ('270,30 270,150', '214,90 326,90'):
        a.flat(ribbon(p, [5, 5]), '#1a1238')
    for x, y, w, h in ((208, 24, 124, 8), (208, 148, 124, 9), (208, 24, 8, 130), (324, 24, 8, 130)):
        a.flat(box(x, y, w, h, 2), '#4a3050')
    for y in (238, 330):                                                                                                                      # shelves full of balls of paper
        a.flat(box(-20, y, 366, 11, 2), '#4f3552')
        a.flat(bar((-20, y + 1), (346, y + 1), 2), '#e8a060', .6)
        for i, x in enumerate((14, 60, 106, 206, 252, 298)):
            r, c = 19 + (i * 7 + y) % 6, ('#a8405c', '#3f6fb0', '#4f8a56', '#b87a3a', '#7a52b0', '#3f8f96')[(i + y // 90) % 6]
            a.flat(ellipse(x, y - r, r), a.grad(tone(c, .2), tone(c, -.4), angle=50))
            a.flat(ribbon([(x - r, y - r - 2), (x, y - r + 5), (x + r, y - r - 2)], [r * .34] * 3), '#e0c8b0', .6)
            a.line([(x, y - 2 * r), (x + 5, y - 2 * r - 9), (x, y - 2 * r - 15)], [2, 2, 1], '#c8a888')
    a.line([(96, -20), (96, 70)], [2, 2], '#140d2c')
    lantern(a, 96, 116, 42, 'ember')
    a.flat('-20,412! 346,412! 346,504! -20,504!', a.grad('#3c2a56', '#15103a', angle=90))
    edges(a)
    a.motes(20, (10, 60, 316, 400), 'amber', (.8, 2))


@picture('characters/ch_0004/place', *NOOK, grain=.35, seed=10, rim='#c9ecff')
def _(a):
    """A card room after closing time. It rains, of course."""
    a.flat('-20,-20! 346,-20! 346,504! -20,504!', a.grad('#1f2f62', '#2c3a6a', '#161a44', angle=80))
    a.flat('176,10! 320,10! 320,270! 176,270!', a.grad('#2f5a9a', '#4f86b8', '#2a4a86', angle=80))
    for x, h in ((196, 60), (236, 86), (284, 54)):                                                                                           # roofs across the street
        a.flat([(x - 30, 270, True), (x - 30, 270 - h, True), (x, 246 - h, True), (x + 30, 270 - h, True), (x + 30, 270, True)], '#1f3264')
        a.flat(box(x - 7, 262 - h + 20, 14, 14, 1), 'sun', .85)
    for i in range(26):
        x, y = a.r.uniform(180, 318), a.r.uniform(16, 250)
        a.line([(x + 3, y - 14), (x, y), (x - 3, y + 12)], [.3, 2, .4], 'mist', .6)
    for p in ('248,10 248,270', '176,130 320,130'):
        a.flat(ribbon(p, [5, 5]), '#141a40')
    for x, y, w, h in ((168, 2, 160, 10), (168, 268, 160, 12), (168, 2, 10, 270), (318, 2, 10, 270)):
        a.flat(box(x, y, w, h, 2), '#33406f')
    a.flat('-20,-20! 62,-20! 74,120 40,250 52,400 -20,420!', a.grad('#5a2f6a', '#2a1c4c', angle=0))                                            # curtain
    for x in (4, 26, 46):
        a.line([(x, -20), (x + 6, 150), (x - 6, 390)], [2, 5, 2], '#1d1440', .6)
    a.line([(112, -20), (112, 66)], [2, 2], '#0f1230')
    a.glow(112, 110, 240, 'sun', .55)
    a.flat([(74, 104, True), (92, 66), (132, 66), (150, 104, True)], a.grad('#3f9a8a', '#1f5a62', angle=70))
    a.flat(ellipse(112, 105, 36, 8), 'cream')
    a.flat([(78, 106, True), (146, 106, True), (236, 420, True), (-14, 420, True)], a.grad((0, 'sun', .34), (1, 'sun', 0), angle=90))
    a.flat(ellipse(150, 446, 210, 62), a.grad('#2f7a78', '#173c58', angle=90))
    a.flat(ellipse(150, 440, 196, 50), a.grad('#3a9a8c', '#1f5a66', angle=90))
    for x, y, t, c in ((46, 424, -18, 'cream'), (74, 432, 10, 'cream'), (262, 418, 24, '#d85a6a')):
        with a.at(x, y, 1, t):
            a.flat(box(-13, -9, 26, 18, 3), c, .95)
            a.flat(star(0, 0, 6, 4, .4), '#c22747' if c == 'cream' else 'cream')
    edges(a, '#0e1130')
    a.motes(14, (10, 60, 316, 400), 'cream', (.8, 1.8))
