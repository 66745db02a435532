"""The shop between runs, the only bright place: its front fills the stage, its two machines also stand alone, to light up under the pointer."""
from cutin_gods import mekuri
from scenes import *
from packs import paw


def printer(a):
    """x 805 to 1020, y 345 to 695."""
    a.shadow(912, 690, 240)
    for x in (834, 946):
        a.form(box(x, 666, 44, 28, 6), '#3a3468', 5, ink=2.4)
    a.form(box(842, 352, 140, 110, 5), '#fff8e8', 7, ink=2.4)                      # the card comes out above
    art = box(852, 362, 120, 90, 3)
    a.flat(art, a.grad('#3f9ac0', '#d8f0c0', angle=90))
    with a.clip(art), a.at(912, 414, .74, -5):
        paw(a, 0, 0, 1.1, '#fff6e0')
    a.form(box(812, 438, 202, 236, 18), '#6a62d0', 24, ink=3, inner=lambda: (a.flat(box(800, 438, 230, 16, 0), '#8a84ea'), a.flat(box(826, 600, 174, 58, 8), '#5048b0'), a.flat(star(912, 629, 21, 4, .34), 'sun')))
    a.form(box(832, 440, 162, 17, 7), '#1c1646', 3, ink=2)
    a.form(box(834, 534, 158, 48, 8), '#1c1646', 5, ink=2.4, inner=lambda: [a.line([(846, y), (x, y)], [3, 3], 'aqua', .8) for y, x in ((548, 950), (558, 920), (568, 966))])
    for x, r, c in ((936, 11, 'sun'), (974, 14, 'leaf')):
        a.glow(x, 492, r * 2.2, c, .7)
        a.form(ellipse(x, 492, r), c, 3, ink=2.4)
    for i, c in enumerate(('rose', 'sun', 'aqua')):
        a.form(box(836 + i * 26, 480, 19, 26, 5), c, 3, ink=2)


def gacha(a):
    """x 1030 to 1260, y 210 to 695."""
    a.shadow(1145, 690, 260)
    a.form([(1058, 442, True), (1232, 442, True), (1250, 686, True), (1040, 686, True)], '#e8483f', 24, ink=3, inner=lambda: (waves(a, (1040, 600, 1250, 690), 16, '#ff9a8a', .35), a.flat([(1064, 440, True), (1092, 440, True), (1080, 690, True), (1050, 690, True)], 'snow', .22)))
    a.form(ellipse(1145, 320, 106, n=26), '#d8f0ff', 13, ink=3, fill=a.grad('#f4fcff', '#bfe4f8', '#8ac0ea', angle=70))
    with a.clip(ellipse(1145, 320, 101, n=26)):
        for i, (x, y) in enumerate(((1076, 392), (1116, 402), (1158, 404), (1200, 396), (1234, 372), (1062, 352), (1098, 358), (1140, 362), (1184, 356), (1220, 330), (1082, 316), (1126, 318), (1170, 312), (1108, 276), (1152, 272))):
            c = ('rose', 'aqua', 'sun', 'violet', 'leaf', 'ember')[i % 6]
            with a.at(x, y, 1, (i * 47) % 90 - 45):
                a.form(ellipse(0, 0, 23), '#fff8f0', 6, ink=1.8, inner=lambda c=c: a.flat(box(-30, -30, 60, 30, 0), c))
                a.line('-23,0 0,2 23,0', [2.4] * 3, tone(c, -.4))
    a.flat('1074,300 1092,250 1130,226 1110,270 1090,320', 'snow', .75)
    a.form([(1106, 226, True), (1122, 208), (1168, 208), (1184, 226, True)], 'sun', 6, ink=3)
    a.form(box(1046, 414, 198, 34, 6), 'sun', 7, ink=3, shade='#d08a3a')
    a.form(ellipse(1145, 514, 42, n=20), '#fff0c8', 7, ink=3)
    a.form(box(1112, 502, 66, 24, 9), 'gold', 5, ink=2.4, shade='#b8702a')
    a.form(box(1092, 584, 106, 70, 12), '#5a1430', 7, ink=3)
    a.form(ellipse(1132, 636, 20, 17), 'aqua', 5, ink=1.8, inner=lambda: a.flat(box(1100, 636, 70, 30, 0), '#fff8f0'))
    a.form(star(1222, 480, 13, 5, .5), 'sun', 3, ink=1.8)


@picture('ui/shop/storefront', *SCREEN, grain=0, shade='#9a8adc', rim='#fff0c0', seed=6)
def _(a):
    sky(a, '#4aa8ea', '#9ad4f4', '#e4f6f4')
    a.glow(140, 90, 300, 'cream', .9)
    for x, y, w, s in ((130, 120, 240, 3), (1010, 110, 260, 5), (1180, 180, 200, 7)):
        cloud(a, x, y, w, 3, 'snow', .95, s)
    a.flat('-20,500! 40,400 110,300 150,262 180,262 214,308 290,420 360,500!', a.grad('#8ac87a', '#5aa87a', angle=90))        # the island itself
    a.flat('150,262! 180,262! 204,294 180,286 166,304 150,286 134,292', 'snow')
    torii(a, 165, 266, .28)
    for x, y, h in ((60, 440, 50), (90, 420, 44), (260, 430, 46), (300, 460, 52), (220, 400, 40)):
        pine(a, x, y, h, '#4a9a6a')
    a.flat('-20,470! 1300,470! 1300,560! -20,560!', a.grad('#5ab0ea', '#3a86d0', angle=90))
    for _ in range(36):
        x, y = a.r.uniform(0, 1280), a.r.uniform(476, 526)
        a.line([(x - 22, y), (x, y + 1.5), (x + 22, y)], [.3, 2.4, .3], 'snow', .7)
    a.flat('-20,534 200,522 600,530 1000,522 1300,534 1300,760! -20,760!', a.grad('#fbe8b8', '#e0bc84', angle=90))
    for _ in range(60):
        a.flat(ellipse(a.r.uniform(0, 1280), a.r.uniform(550, 715), a.r.uniform(1.5, 4), 1.6), a.r.choice(('#c89a68', '#fff6dc')), .8)
    a.shadow(566, 640, 560, .45)
    a.flat(box(340, 180, 450, 270, 3), a.grad('#4a3478', '#33235c', angle=90))    # inside the stall
    a.glow(592, 320, 170, 'amber', .8)
    for y in (256, 346):
        a.flat(box(352, y, 426, 9, 1), '#6a4a7a')
        for i, x in enumerate((372, 408, 446, 694, 730, 762)):
            c = mix(('rose', 'aqua', 'sun', 'leaf', 'ember', 'violet')[(i + y) % 6], '#33235c', .3)
            if (i + y // 90) % 2:
                a.flat(box(x - 13, y - 38, 26, 38, 4), a.grad(tone(c, .2), tone(c, -.2), angle=40))
            else:
                a.flat(ellipse(x, y - 17, 16), a.grad(tone(c, .3), tone(c, -.2), angle=40))
    with a.at(592 - 200 * .36, 222, .36):                                         # the keeper, 520 to 665 wide and 250 to 415 high
        mekuri(a, .86, small=True)
    for x in (330, 762):
        a.form(box(x, 170, 40, 280, 4), '#b87048', 7, ink=2.6, inner=lambda x=x: a.hatch(26, (x, 170, x + 40, 450), 89, 50, 2.4, ['#e0a070', '#7a4434'], .5))
    a.form(box(318, 418, 494, 58, 6), '#e0a060', 9, ink=3, inner=lambda: a.hatch(50, (318, 418, 812, 476), 1, 60, 2.4, ['#ffd8a0', '#a8684a'], .5))
    a.form(box(332, 474, 466, 156, 4), '#b87048', 13, ink=3, inner=lambda: ([a.line([(x, 470), (x, 640)], [3.4] * 2, '#7a4434', .8) for x in range(402, 790, 78)], a.hatch(80, (332, 474, 798, 630), 89, 50, 2.4, ['#d89868', '#8a503c'], .4)))
    with a.at(566, 552, 1.1):
        a.form(ellipse(0, 0, 54, n=20), 'cream', 7, ink=2.4)
        comet(a, -8, 10, 18, '20,-20 34,-34 50,-48', ('aqua', 'violet', 'rose', 'sun'), 9, .6)
    for i in range(9):                                                            # awning
        x0, x1, y0, y1 = 286 + i * 64.4, 286 + (i + 1) * 64.4, 250 + i * 73.4, 250 + (i + 1) * 73.4
        c = '#e0483f' if i % 2 == 0 else '#fff6e4'
        a.form([(x0, 148, True), (x1, 148, True), (y1 - 10, 216, True), ((y0 + y1) / 2 - 10, 240), (y0 - 10, 216, True)], c, 7, ink=2.4)
    a.form(box(190, 48, 755, 92, 8), '#c87a48', 9, ink=3.4)
    a.form(box(203, 60, 729, 68, 5), '#f8dca0', 7, ink=2, inner=lambda: a.hatch(50, (203, 60, 932, 128), 1, 80, 2.2, ['#fff4d0', '#e0b878'], .6))
    for x in (262, 872):
        a.form(ribbon([(x, 48), (x, 6), (x, -20)], [7, 7, 7]), 'paper', 2, ink=1.6)
    for x, r in ((318, 21), (822, 21)):
        a.line([(x, 214), (x, 246)], [2.4, 2.4], 'coal')
        lantern(a, x, 268, r, lit=False)
    printer(a)
    gacha(a)
    for x, y, h, b in ((20, 730, 110, 20), (56, 736, 80, 26), (270, 735, 60, -14)):
        susuki(a, x, y, h, b, 'leaf', 'moss')


picture('ui/shop/printer', *SCREEN, grain=0, shade='#9a8adc', rim='#fff0c0', seed=6)(printer)
picture('ui/shop/gacha', *SCREEN, grain=0, shade='#9a8adc', rim='#fff0c0', seed=6)(gacha)


# ---------------------------------------------------------------- the desk: binder, photo stands, mat and deck are filled in by the game
def tabletop(a):
    a.flat('-20,-20! 1300,-20! 1300,740! -20,740!', a.grad('#7a4a40', '#5a3444', angle=80))
    for i in range(8):
        y = -20 + i * 96
        a.flat(box(-20, y, 1320, 93, 0), mix('#8a5644', ('#6a3c3c', '#a0684c')[i % 2], .35), .7)
        for _ in range(12):
            x, yy, L = a.r.uniform(-20, 1280), y + a.r.uniform(8, 86), a.r.uniform(60, 200)
            a.line([(x, yy), (x + L / 2, yy + a.r.uniform(-5, 5)), (x + L, yy)], [.4, 2.6, .4], a.r.choice(('#b87c58', '#4a2834')), .45)


@picture('ui/prepare/background', *SCREEN, grain=0, shade='#a07fd0', rim='#ffd9a0', seed=8)
def _(a):
    tabletop(a)
    a.glow(640, 60, 620, 'amber', .55)
    a.flat([(150, 8, True), (724, 8, True), (744, 360, True), (440, 300), (134, 358, True)], '#2a1430', .5, blur=11)      # binder
    for q in ([(146, -60, True), (424, -130, True), (424, 280, True), (146, 348, True)], [(444, -130, True), (724, -60, True), (722, 350, True), (444, 280, True)]):
        a.form(q, '#3a4a9a', 9, ink=3)
    for s, q in ((1, [(158, -50, True), (424, -118, True), (424, 268, True), (158, 332, True)]), (-1, [(444, -118, True), (712, -50, True), (710, 334, True), (444, 268, True)])):
        a.form(q, '#f4ecdc', 13, ink=1.8, shade='#b8a0d0')
    a.form(ribbon('434,-40 434,120 434,284', [30, 30, 30]), '#2c3478', 7, ink=2.4)
    for y in (30, 130, 230):
        a.form(ribbon([(414, y + 6), (434, y - 10), (454, y + 6)], [8, 9, 8]), 'steel', 3, ink=1.8)
    corners = ('174,-29 280,-62 280,98 174,131', '298,-61 400,-93 400,67 298,99', '171,159 279,133 278,284 172,312', '293,127 398,102 400,252 293,288',
               '467,-91 572,-58 572,102 467,69', '587,-60 694,-26 694,134 587,100', '469,104 574,129 574,290 467,254', '589,135 696,161 691,316 589,285')
    for p in corners:                                                             # an empty pocket
        q = [(x, y, True) for x, y, _ in pts(p)]
        a.flat(q, '#d8cce4')
        a.flat([q[0], q[1], ((q[0][0] * 3 + q[3][0]) / 4, (q[0][1] * 3 + q[3][1]) / 4, True)], 'snow', .35)
    for x, y, c in ((829, 137, '#c88a4a'), (1053, 135, '#b05a5a')):                 # photo stands
        a.flat(box(x - 30, y + 150, 190, 34, 12), '#2a1430', .5, blur=8)
        a.form([(x + 20, y + 150, True), (x + 92, y + 150, True), (x + 108, y + 186, True), (x + 4, y + 186, True)], tone(c, -.3), 5, ink=2.4)
        a.form(box(x - 24, y - 26, 159, 198, 9), c, 9, ink=3, inner=lambda x=x, y=y: [a.flat(star(u, v, 8, 4, .36), 'sun') for u in (x - 11, x + 122) for v in (y - 13, y + 160)])
        a.form(box(x - 7, y - 7, 125, 161, 3), '#2c2458', 4, ink=1.8)
        a.flat(box(x, y, 111, 147, 1), a.grad('#4a4288', '#2f2868', angle=70))
        a.flat(star(x + 55, y + 73, 24, 4, .34), '#6a62b0', .8)
    a.flat([(338, 372, True), (948, 372, True), (1020, 640, True), (262, 640, True)], '#2a1430', .5, blur=10)         # under the mat
    a.flat([(343, 361, True), (938, 361, True), (1006, 628, True), (273, 628, True)], '#1c4a44')
    a.flat([(1052, 452, True), (1236, 452, True), (1282, 664, True), (1070, 664, True)], '#2a1430', .5, blur=9)       # the deck has a side
    a.form([(1057, 436, True), (1222, 436, True), (1255, 616, True), (1258, 648, True), (1082, 650, True), (1078, 617, True)], '#e8dcf0', 6, ink=2.4, inner=lambda: [a.line([(1076, y), (1262, y - 1)], [1.6, 1.6], '#a898c0') for y in range(622, 650, 5)])
    with a.at(70, 668, 1, -7):                                                     # a ruler, a rubber, ink on the wood
        a.form(box(-60, -15, 250, 30, 3), 'sun', 5, ink=2, inner=lambda: [a.line([(-50 + i * 12, -15), (-50 + i * 12, -15 + (13 if i % 5 == 0 else 7))], [2, 2], '#8a5a2a') for i in range(20)])
    with a.at(1150, 380, 1, 12):
        a.form(box(-27, -13, 54, 26, 6), 'rose', 4, ink=2, inner=lambda: a.flat(box(0, -20, 40, 40, 0), 'cream'))
    for x, y, r in ((236, 668, 5), (250, 680, 3), (226, 684, 2.6)):
        a.flat(ellipse(x, y, r), '#2c2458')
    a.flat('-20,-20! 1300,-20! 1300,740! -20,740!', a.grad((0, '#1a0f38', 0), (.7, '#1a0f38', .08), (1, '#1a0f38', .5), radial=True))


@picture('ui/prepare/pen_cup', *SCREEN, grain=0, shade='#a07fd0', rim='#ffd9a0', seed=9)
def _(a):
    """x 30 to 240, y 200 to 595."""
    a.flat(ellipse(146, 566, 108, 26), '#1a0f30', .5, blur=8)
    a.form(ellipse(141, 394, 91, 21, 20), '#1c4a5a', 5, ink=2.6)
    for x, top, t, c, k in ((84, 250, -14, 'crimson', 0), (118, 214, -5, 'sun', 1), (150, 232, 3, 'azure', 2), (180, 216, 11, 'leaf', 1), (204, 262, 18, 'violet', 0)):
        with a.at(x, 420, 1, t):
            h = 420 - top
            a.form(ribbon([(0, 40), (0, -h + 46)], [21, 20]), c, 5, ink=2.2, inner=lambda c=c: a.flat(box(-9, -300, 5, 400, 0), 'snow', .4))
            if k == 0:                                                            # a brush
                a.form([(-11, -h + 48, True), (11, -h + 48, True), (13, -h + 28), (2, -h + 2, True), (-12, -h + 26)], 'cream', 4, ink=2)
            elif k == 1:                                                          # a pencil
                a.form([(-10.5, -h + 48, True), (10.5, -h + 48, True), (0, -h + 8, True)], '#f0d0a0', 3, ink=2)
                a.flat([(-3.4, -h + 22, True), (3.4, -h + 22, True), (0, -h + 8, True)], c)
            else:
                a.form(ellipse(0, -h + 40, 13), 'gold', 4, ink=2)
    a.form([(50, 394, True), (90, 408), (141, 413), (192, 408), (232, 394, True), (218, 560), (141, 578), (64, 560)], '#2f8a96', 24, ink=3, inner=lambda: (waves(a, (40, 400, 240, 580), 20, '#8ad8d8', .5), a.flat(bar((40, 424), (240, 424), 13), 'gold')))
    a.flat(ribbon('51,397 90,410 141,414 192,410 231,397', [6, 9, 9, 9, 6]), '#5ac0c4')
    a.form(star(141, 496, 36, 5, .5), 'sun', 6, ink=2)


@picture('ui/prepare/table', *SCREEN, grain=0, shade='#a07fd0', rim='#ffd9a0', seed=8)
def _(a):
    """The desk's wood under a lamp, whose light falls where a card lies to be dressed."""
    tabletop(a)
    a.flat('-20,-20! 1300,-20! 1300,740! -20,740!', '#1a0f38', .5)
    for r, c, op in ((520, 'amber', .3), (400, 'sun', .3), (290, 'cream', .42)):
        a.flat(ellipse(555, 330, r, r * .92), a.grad((0, c, 1), (.45, c, .62), (1, c, 0), radial=True), op)


@picture('ui/prepare/binder', *SCREEN, grain=0, shade='#a07fd0', rim='#ffd9a0', seed=8)
def _(a):
    """The binder of the desk, open in front of the player: pages from 186 to 614 and from 666 to 1094, 32 to 632. Buttons stand on the foot of its cover."""
    a.flat(box(166, 24, 950, 700, 20), '#12081e', .7, blur=12)
    a.form(box(168, 10, 944, 700, 14), '#3a4a9a', 13, ink=3, inner=lambda: waves(a, (168, 10, 1112, 710), 22, '#5a6ac4', .38))
    for x, y, u, v in ((168, 10, 1, 1), (1112, 10, -1, 1), (168, 710, 1, -1), (1112, 710, -1, -1)):           # gold corners
        a.form([(x, y, True), (x + u * 46, y, True), (x + u * 26, y + v * 26), (x, y + v * 46, True)][::u * v], 'gold', 5, ink=2)
        a.flat(star(x + u * 14, y + v * 14, 8, 4, .36), '#fffdf0')
    a.form(box(612, 10, 56, 700, 4), '#2c3478', 9, ink=2.4)                                                  # its back
    for s in (1, -1):                                                                                        # the pages, the fold in shade
        with a.at(640, 0, 1, 0, s < 0):
            for i in (3, 2, 1):
                a.flat(box(28, 30 + i * 2, 426 + i * 2.5, 602, 5), '#8f83a8')
                a.flat(box(28, 30 + i * 2 - .8, 425 + i * 2.5, 601, 5), '#e4d8cc')
            fold = a.grad((0, '#6a4a78', .5), (1, '#6a4a78', 0), angle=0 if s > 0 else 180)
            a.form(box(28, 30, 426, 602, 5), '#f6ecd6', 9, ink=1.6, shade='#c8b0d0', fill=a.grad('#fff8e6', '#f6ecd6', '#ecdfcc', angle=70),
                   inner=lambda: a.flat(box(20, 20, 74, 640, 0), fold))
    for y in (116, 331, 546):                                                                                # rings through both
        for x in (600, 680):
            a.flat(ellipse(x, y + 10, 9), '#2a1c44')
        a.flat(ribbon([(600, y + 18), (640, y + 6), (680, y + 18)], [12, 12, 12]), '#12081e', .45, blur=4)
        a.form(ribbon([(599, y + 9), (612, y - 9), (640, y - 15), (668, y - 9), (681, y + 9)], [12, 14, 14, 14, 12]), 'steel', 5, ink=2.2)
        a.flat(ribbon([(612, y - 12), (640, y - 18), (662, y - 13)], [1, 3, 1]), 'snow', .9)
