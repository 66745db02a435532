"""More cards of the summoner: who comes along, who is hungry, and who gets eaten. Leaf green leads."""
from birds import *
from folk import *
from gear import *
from scenes import *


@card('c_3023', 'leaf', 3)
def _(a):
    """A pheasant has found a toe. The toe belongs to somebody."""
    meadow(a, '#6ac0c8', '#c8ecc0', '#fff4c0', '#b4dc6a', '#6aae52', trees=False, y=352)
    c = '#5f94d0'
    a.shadow(180, 396, 250)
    a.form([(216 + x, 220 + y, k) for x, y, k in both('0,0 56,16 86,80 92,180 0,200')], tone(c, -.12), 19, inner=lambda: (fur(a, c, (110, 220, 320, 420), 90, 80), a.flat(ellipse(214, 330, 54, 80), tone(c, .35))))
    with a.at(206, 166, 1.16, -9):
        for _ in a.sides():
            horn(a, '24,-44 44,-70 40,-98', 20, 'cream')
        mug(a, c, 'bear', muzzle=tone(c, .5), iris='amber', eye_at=(0, 28, 15, 18), lid=.12, snout=(34, 28, 19), mouth='flat', side=-9, look=(-.6, .9), brow=-4)
    with a.at(196, 352, 1, 6):                                                # the foot, sole toward us
        a.form('-56,26 -48,-14 -10,-34 50,-30 92,-4 90,36 30,46 -34,44', c, 13, ink=1.8, inner=lambda: a.flat(ellipse(26, 10, 40, 22), tone(c, .4)))
        for x, y, r in ((-24, -34, 17), (-50, -16, 19), (-62, 14, 22)):
            a.form(ellipse(x, y, r, r * .92), tone(c, .12), 6, ink=1.8, inner=lambda x=x, y=y, r=r: a.flat(ellipse(x - r * .2, y, r * .5), tone(c, .45)))
    impact(a, 158, 338, 32, 'sun', 9)
    with a.at(156, -8, 1.04, 0, True):
        g = '#2f9a5a'
        for i, (L, t) in enumerate(((112, -80), (128, -70), (110, -60))):
            with a.group(3):
                feather(a, 108, 278, t, L, 17, ('#c89a4a', '#e8c06a', '#c89a4a')[i], 'crimson', -.1)
        bird(a, g, '#e0862f', (76, 288), .9, 1.05, (50, 110), '#8a5a3a', -14, 'amber', stretch=2)
        wing(a, 78, 270, 66, 12, '#57b84a', 'sun', 3, 5, 40, .26)
        a.form(ribbon([(50, 262), (34, 278), (26, 296)], [40, 30, 28], 12), g, 6)
        a.form(ribbon([(44, 282), (30, 272), (18, 270)], [11, 10, 8]), 'snow', 2, ink=1.1)
        bird_head(a, 20, 306, 23, g, L=34, h=20, beak_c='#f0a030', cheek='crimson', turn=-24, big=.32)
        a.form(plume('34,288 50,268 70,266', [14, 10, .5], 2, .4, .2, 2), g, 2.5)
    grass(a, 'leaf', 46, 24)


def shout(a, x, y, s, turn, c, shape, ear=None, mask=None, muzzle='cream', disc=None, brow=0, inside='sakura'):
    """A face that is mostly mouth."""
    with a.at(x, y, s, turn):
        mug(a, c, shape, ear=ear, mask=mask, muzzle=None, nose=None, mouth=None, shut='down', eye_at=(-16, 30, 14, 14), blush=False, brow=brow, inside=inside)
        a.form(ellipse(0, 34, 39, 34), muzzle, 6, ink=1.5)
        hole = [(-31, 24, True), (0, 12), (31, 24, True), (30, 46), (0, 64), (-30, 46)]
        a.form(hole, '#8a2440', 5, ink=1.6, inner=lambda: (a.flat(ellipse(0, 60, 22, 18), 'rose'), a.line([(0, 44), (0, 62)], 2, '#b03a5a')))
        for q in (-1, 1):
            a.form([(q * 19 - 5, 18, True), (q * 19 + 5, 20, True), (q * 19, 34, True)], 'snow', 1.5, ink=1)
        if disc:
            a.form(ellipse(0, 2, 21, 14), disc, 4, ink=1.5)
            for q in (-1, 1):
                a.flat(ellipse(q * 8, 2, 3.6, 5.4), '#5a2438')
                a.form(ribbon([(q * 27, 50), (q * 42, 40), (q * 42, 18)], [12, 10, 1], 9), 'cream', 2, ink=1.4)
        else:
            a.flat([(-11, -4), (0, -7), (11, -4), (6, 7), (0, 10), (-6, 7)], 'ink')
            a.flat(ellipse(-3, -2, 3.4, 2), 'snow', .8)


@card('c_3024', 'day', 5)
def _(a):
    """Five throats, one opinion."""
    sky(a, '#1f8a7a', '#6ac88a', '#f0f4a0')
    beams(a, 150, 260, 560, [-3.1 + i * .222 for i in range(15)], .05, 'sun', .6)
    a.flat(star(150, 220, 196, 15, .74, .1), 'cream', .75)
    a.flat(star(150, 220, 170, 15, .74, .3), 'sun', .8)
    land(a, 372, '#4aa85a', '#1f6a4a', 2, 10)
    for x, y, w, c in ((92, 236, 62, '#6a78a8'), (212, 238, 64, '#4a3f5a'), (46, 336, 70, 'clay'), (254, 336, 70, '#57a84a'), (150, 340, 78, '#9a5a42')):
        a.form([(x, y - 20), (x + w * .7, y), (x + w, y + 60), (x + w * 1.1, 440, True), (x - w * 1.1, 440, True), (x - w, y + 60), (x - w * .7, y)], c, 13, ink=1.6, inner=lambda x=x, y=y, c=c: fur(a, c, (x - 70, y, x + 70, 430), 88, 40))
    for x in (222, 268):
        a.form(ellipse(x, 246, 17, 18), '#57a84a', 5, ink=1.6)
    shout(a, 92, 174, .86, -11, '#6a78a8', 'wolf', 'point', '#e8ecf8')
    shout(a, 212, 176, .86, 10, '#4a3f5a', 'bear', 'round', None, '#b89a8a')
    shout(a, 54, 278, .84, -9, 'clay', 'dog', 'flop', 'cream')
    shout(a, 246, 280, .8, 9, '#57a84a', 'frog', None, None, 'lime')
    shout(a, 150, 284, .94, 0, '#9a5a42', 'bear', 'tuft', None, '#c88a6a', 'rose')


@card('c_3025', 'day', 7)
def _(a):
    """There was a gate a little further on."""
    meadow(a, '#4aa8d8', '#b8e8d8', '#fff0b8', '#a4d85a', '#4f9a4a', trees=True, y=346)
    wood_c = '#e8b878'
    for x, t in ((16, -3), (278, 3), (300, 5)):
        with a.at(x, 360, 1, t):
            a.form('-11,20! -11,-112! 0,-126! 11,-112! 11,20!', wood_c, 4, ink=1.5)
    for y in (272, 316):
        a.form([(-20, y, True), (50, y + 3, True), (58, y + 8, True), (46, y + 11, True), (56, y + 17, True), (-20, y + 15, True)], wood_c, 3, ink=1.4)
        a.form([(320, y, True), (262, y + 3, True), (254, y + 9, True), (264, y + 12, True), (256, y + 16, True), (320, y + 15, True)], wood_c, 3, ink=1.4)
    c = '#8a5238'
    for i in range(9):
        x, y = 170 + i * 16, 150 + a.r.uniform(0, 200)
        a.line([(x, y), (x + 60, y - 12), (x + 120, y - 22)], [.4, 6, .4], 'snow', .7)
    for x, y, r in ((236, 372, 26), (268, 354, 30), (206, 384, 20), (290, 380, 26)):
        a.flat(ellipse(x, y, r, r * .8), '#f0e0b0', .9)
    with a.at(34, 50, .82):
        leap(a, c, None, '#4a2f38', '96,-20 118,-44 110,-62', (9, 7, 5), (186, 262), -6, .8)
        for i in range(7):
            a.form(ribbon([(112 + i * 20, 218 - i * 1), (122 + i * 20, 200 - i), (142 + i * 20, 190 - i)], [18, 12, .5], 8), '#4a2f38', 2.5, ink=1.2)
    with a.at(112, 236, 1, -9):                                               # what is left of it travels along
        for t, L in ((4, 104), (94, 100), (182, 106), (274, 100)):
            with a.at(0, 0, 1, t):
                a.form([(-L, -82, True), (-L + 8, -74, True), (-L - 4, -66, True), (L - 6, -60, True), (L + 6, -70, True), (L - 4, -78, True), (L + 4, -86, True)], wood_c, 4, ink=1.7, inner=lambda: a.hatch(12, (-100, -90, 100, -58), 2, 60, 2, [tone('clay', .1), '#fff0d0'], .6))
                for q in (-74, 74):
                    a.flat(ellipse(q, -72, 3.4), 'iron')
    with a.at(108, 234, 1.22, -7):
        mug(a, c, 'bear', ear='tuft', muzzle=None, nose=None, mouth=None, iris='ember', eye_at=(-10, 28, 12, 13), brow=8, lid=.16, side=-6, blush=False, look=(-.3, .3))
        for q in (-1, 1):
            a.form(ribbon([(q * 24 - 8, 46), (q * 50 - 8, 42), (q * 54 - 8, 12)], [15, 13, 1], 12), 'cream', 3, ink=1.5)
        a.form([(-42, 18), (-9, 6), (24, 18), (28, 38), (-9, 50), (-46, 38)], '#d8907a', 6, ink=1.6)
        for q in (-1, 1):
            a.flat(ellipse(-9 + q * 13, 28, 5.4, 8), '#5a2438')
        a.line([(-28, 56), (-9, 62), (12, 56)], [1, 3.4, 1], 'ink')
    for x, y, t in ((40, 140, 20), (196, 120, -50), (250, 170, 30), (30, 330, 70), (110, 110, 80)):
        with a.at(x, y, 1, t):
            a.form([(-15, -4, True), (12, -6, True), (17, 2, True), (-12, 5, True)], wood_c, 2, ink=1.2)
    grass(a, 'leaf', 40, 26)


@card('c_3026', 'day', 9)
def _(a):
    """Ten of them. Nine, in a moment."""
    sky(a, '#8fce6a', '#cdeb90', '#f6f8c8')
    for x in range(-40, 340, 56):
        a.flat(bar((x, -30), (x, 320), 22), '#ffffff', .25)
    a.glow(150, 190, 220, 'snow', .8)
    a.flat('-20,330! 320,330! 320,440! -20,440!', a.grad('#d8945a', '#9a5a3f', angle=90))
    a.flat(bar((-20, 332), (320, 332), 5), '#f4c080')
    c = 'clay'
    with a.at(226, 196, .94, 12):
        mug(a, c, 'dog', ear='round', mask='cream', iris='moss', mouth='smile', look=(-.9, .1), side=-10, snout=(30, 27, 18))
    a.shadow(150, 396, 290)
    a.form(ellipse(150, 376, 134, 24, 18), 'azure', 9, ink=2, inner=lambda: a.flat(ellipse(150, 370, 112, 15, 18), tone('azure', .5)))

    def rice(x, y, k, t=0):
        with a.at(x, y, k, t):
            p = '0,-36 13,-30 36,14 34,28 20,33 -20,33 -34,28 -36,14 -13,-30'
            a.form(p, '#fdfbff', 9, ink=1.5, line='#8a7aa8', shade='#c0b8e8', inner=lambda: [a.line([(u, v), (u + 4, v + 2)], [.5, 3, .5], '#d8d4f0', .9) for u, v in [(a.r.uniform(-30, 30), a.r.uniform(-28, 30)) for _ in range(22)]])
            a.form('-14,8! 14,8! 15,34! -15,34!', '#2f4a48', 3, ink=1.1)
    for row, (n, y) in enumerate(((4, 340), (3, 286), (2, 232), (1, 178))):
        for i in range(n):
            rice(150 + (i - (n - 1) / 2) * 62, y, .98, a.r.uniform(-4, 4))
    a.form([ellipse(206, 246, 19, 16)] + [ellipse(191 + i * 3, 236 + i * 9, 8, 7) for i in range(3)], tone(c, .2), 4, ink=1.7)
    a.motes(12, (20, 90, 280, 300), 'snow')


@card('c_3027', 'leaf', 11)
def _(a):
    """Somebody came in full armour. It did not say so on the menu."""
    shore(a, '#2f9a86', '#8fdca0', '#f4f4b0', '#2f8a80', 262, (70, 70, 190, 'cream'), 0, '#4a9a4a')
    c = '#9a78c8'
    a.form([(150 + x, y, k) for x, y, k in both('0,150 90,166 140,240 146,330 150,440! 0,440')], c, 19, ink=1.8, inner=lambda: fur(a, c, (0, 160, 300, 430), 85, 60, 16))
    with a.at(150, 342):                                                      # whoever was going to attack today
        for q in (-1, 1):
            a.form(ribbon([(q * 12, 40), (q * 24, 62), (q * 40, 66)], [20, 18, 16], 10), 'iron', 4, ink=1.6)
            a.form(ribbon([(q * 26, -2), (q * 58, -4), (q * 66, -38)], [20, 18, 16], 12), 'steel', 4, ink=1.6)
            a.form([ellipse(q * 67, -46, 12)] + [ellipse(q * 67 + i * 7, -56 + abs(i) * 3, 4.6, 7) for i in (-1, 0, 1)], 'iron', 3, ink=1.4)
        a.form(both('0,-34 30,-28 38,0 30,40 0,46'), 'steel', 8, ink=1.8, inner=lambda: a.flat(star(0, 8, 18, 4, .34), 'crimson'))
    with a.at(150, 176, 1, -3):
        for q in (-1, 1):
            a.form(ellipse(q * 62, -74, 19, 17), c, 5, ink=1.6, inner=lambda q=q: a.flat(ellipse(q * 62, -70, 10, 9), 'sakura'))
        a.form(both('0,-84 44,-80 74,-46 78,0 60,40 0,60'), c, 13, ink=1.8, inner=lambda: (fur(a, c, (-80, -80, 80, 60), 85, 30, 12), [a.flat(ellipse(q * 64, 6, 15, 9), 'rose', .45, blur=4) for q in (-1, 1)]))
        a.form([ellipse(-46, 74, 56, 50), ellipse(46, 74, 56, 50), both('0,20 60,24 92,62 84,104 40,120 0,112')], tone(c, .2), 16, ink=2, inner=lambda: [a.flat(ellipse(q * 60 + v, 96 + v * q * .3, 2.6), tone(c, -.4), .7) for q in (-1, 1) for v in (-8, 4, 14)])
        a.line([(-90, 92), (-56, 116), (0, 108), (56, 116), (90, 92)], [1, 5, 5, 5, 1], tone(c, -.7))
        for p, w in (([(64, 110), (96, 92), (122, 60), (118, 22)], 25), ([(70, 108), (104, 98), (136, 78), (142, 50)], 19), ([(66, 114), (98, 110), (126, 104), (144, 86)], 15)):
            a.form(ribbon(p, [w * .6, w, w * .9, .5], 14), 'crimson', 5, ink=1.6)
        for q in (-1, 1):
            a.form(ellipse(q * 26, 44, 9, 11), tone(c, -.6), 3, ink=1)
            a.form([(q * 38 - 10, 112, True), (q * 38 + 10, 112, True), (q * 38 + 8, 134), (q * 38 - 8, 134)], 'cream', 3, ink=1.5)
            eye(a, q * 38, -28, 16, 18, 'leaf', tilt=-q * 6, mirror=q < 0, lid=.06, look=(.2, .6))
            a.form(ribbon([(q * 20, -52), (q * 38, -60), (q * 58, -52)], [3, 7, 3]), tone(c, -.3), 2, ink=.8)
    for x, y, t in ((52, 330, -.4), (250, 336, .4)):
        a.line([(x, y), (x + t * 34, y + 8)], [1, 5, 1], 'snow')
        a.line([(x - t * 6, y + 14), (x + t * 30, y + 24)], [1, 5, 1], 'snow')
    grass(a, 'leaf', 50, 28)


@card('c_3028', 'night', 13)
def _(a):
    """Last one in puts out the lamp."""
    wood(a, '#1a3a5a', '#4a9a86', '#24405a', '#1f5a4e', 'lime', 4, y=340)
    a.form('-40,440! -20,250 20,120 40,-40! 250,-40! 256,110 290,250 340,330 340,440! 280,400 230,412 190,390 110,392 60,420', '#7a5238', 28, ink=2, inner=lambda: [
        a.line(p, [1, 6, 4, 1], tone('bark', s), .7) for p, s in (('70,-20 60,120 20,260 -10,400', -.35), ('110,-20 104,100 66,200 40,380', .2), ('190,-20 200,100 240,220 300,360', -.35), ('230,-20 232,120 270,240 320,330', .2), ('150,-20 146,60 150,110', -.3))])
    a.glow(146, 272, 190, 'amber', .8)
    door = ellipse(144, 268, 84, 88, 20)
    a.form(door, '#a87048', 9, ink=2, inner=lambda: [a.line([(144 + 76 * math.cos(t), 268 + 80 * math.sin(t)), (144 + 88 * math.cos(t), 268 + 92 * math.sin(t))], 3, '#5a3428') for t in [i * .35 for i in range(18)]])
    hole = ellipse(144, 268, 68, 72, 20)
    a.flat(hole, a.grad('#fff2b0', 'sun', 'amber', '#c8602f', radial=True))
    with a.clip(hole):
        a.flat('60,318! 230,318! 230,360! 60,360!', '#a8603a')
        for x, y, w in ((96, 246, 26), (190, 240, 24)):                          # a shelf and a bed, at home
            a.flat(box(x - w, y, 2 * w, 5, 1), '#a8603a', .8)
            for q in (-12, 4):
                a.flat(box(x + q, y - 15, 11, 15, 3), '#c8703a', .8)
    with a.clip([hole, '124,180! 330,180! 330,440! 124,440!']):                 # she has turned left, to her bed
        a.form(plume('50,246 104,262 160,306 216,314 240,272 222,226', [30, 44, 56, 60, 46, .5], 6, .4, .2, 4), 'ember', 13, ink=1.8, inner=lambda: (fur(a, 'ember', (50, 200, 270, 360), -40, 70, 26), a.flat('190,276! 208,262! 220,278! 238,262! 254,278! 280,260 260,180 190,180', 'cream')))
    with a.at(72, 268, 1):                                                     # the leaf of the door, swung outward
        a.form([(0, -88, True), (-30, -76), (-50, -30), (-52, 20), (-34, 70), (0, 90, True), (8, 30), (8, -30)], 'leaf', 7, ink=1.8, inner=lambda: [a.line([(x, -90), (x - 3, 90)], 2.2, tone('moss', -.3), .8) for x in (-14, -30)])
        a.form(ellipse(-38, 8, 6, 7), 'gold', 2, ink=1.3)
    a.form(ribbon([(262, 150), (276, 158), (272, 176)], [6, 6, 4]), 'iron', 2, ink=1.2)
    lantern(a, 268, 206, 21, 'amber')
    for x, y, r in ((30, 400, 17), (52, 408, 12), (262, 404, 15)):
        a.form([(x - r * .3, y + 14, True), (x + r * .3, y + 14, True), (x + r * .25, y), (x - r * .25, y)], 'cream', 2, ink=1.1)
        a.form([(x - r, y + 2, True), (x, y - r), (x + r, y + 2, True)], 'crimson', 3, ink=1.3, inner=lambda x=x, y=y: a.flat(ellipse(x - 4, y - 4, 3), 'snow'))
    a.motes(20, (10, 90, 290, 380), 'lime')
    grass(a, 'moss', 50, 30)


@card('c_3029', 'snow', 15)
def _(a):
    """It is not cold. It has not been cold for years."""
    sky(a, '#7aa0d8', '#c0d8f4', '#f8f4f8', sun=(60, 70, 170, 'snow'))
    for x, h in ((14, 150), (286, 170), (250, 110)):
        pine(a, x, 330, h, '#8fb4c8')
    land(a, 324, '#eef4ff', '#b8ccec', 2, 18)
    c = '#a8744e'
    a.shadow(150, 396, 290, .35)
    f = random.Random(5)

    def coat():
        for _ in range(150):
            x, y = f.uniform(10, 290), f.uniform(140, 380)
            lean = (x - 150) * .12
            a.flat(ribbon([(x, y), (x + lean + f.uniform(-8, 8), y + 34), (x + lean * 1.6, y + 74)], [1, f.uniform(7, 14), .5], 9), tone(c, f.choice((-.28, -.16, .14, .26))), .8)
    hem = [ribbon([(150 + u * 108, 310), (150 + u * 124, 358), (150 + u * 124 + f.uniform(-16, 16), 394 + f.uniform(-14, 8))], [46, f.uniform(26, 44), .5], 12) for u in [-1 + i / 7 for i in range(15)]]
    side = [ribbon([(150 + q * (84 + i * 10), 190 + i * 44), (150 + q * (112 + i * 6), 222 + i * 44), (150 + q * (128 + i * 4), 262 + i * 44)], [46, 34, .5], 12) for q in (-1, 1) for i in range(3)]
    a.form([[(150 + x, 130 + y, k) for x, y, k in both('0,0 60,8 106,60 122,150 122,220 110,240 0,244')]] + hem + side, c, 28, ink=2, inner=coat)
    with a.at(150, 252, 1.1):
        for _ in a.sides():
            horn(a, '40,-44 88,-52 112,-84 100,-116', 24, 'cream')
            a.form('46,-30 74,-38 96,-20 76,-6 54,-10', c, 4, ink=1.5)
        a.form(both('0,-60 40,-54 60,-20 54,30 36,70 0,84'), c, 9, ink=1.8)
        a.form([ellipse(-15, 52, 30, 27), ellipse(15, 52, 30, 27)], '#f0c8b8', 8, ink=1.6)
        for q in (-1, 1):
            a.flat(ellipse(q * 15, 44, 5, 7), '#7a4048')
        a.line([(-18, 66), (0, 71), (18, 66)], [1, 3.4, 1], '#7a4048')
        for i in range(9):
            x = (i - 4) * 13
            a.form(ribbon([(x * .35, -66), (x * .8, -30), (x * 1.08, 22 - abs(i - 4) * 3 + f.uniform(-4, 6))], [26, 24, .5], 12), tone(c, .2 + .06 * (i % 2)), 5, ink=1.3)
    for x, y, k, m in ((124, 128, '#e8705a', 1), (178, 126, 'leaf', -1)):
        a.form(ribbon([(x + m * -20, y + 4), (x + m * -36, y - 2), (x + m * -50, y - 10)], [16, 13, 9]), tone(k, -.2), 3, ink=1.4)
        a.form(ellipse(x, y, 27, 23), k, 7, ink=1.7, inner=lambda x=x, y=y: a.flat(ellipse(x, y + 18, 20, 14), 'cream'))
        a.form([(x + m * 20, y - 4, True), (x + m * 34, y + 3, True), (x + m * 20, y + 7, True)], 'amber', 2, ink=1.2)
        a.line([(x + m * 4, y - 3), (x + m * 10, y + 1), (x + m * 16, y - 3)], [.8, 3.2, .8])
    snowfall(a, 60)


@card('c_3030', 'day', 17)
def _(a):
    """Somebody left them a bridge. One has stopped to look at himself."""
    sky(a, '#6ac0e0', '#c0ecd8', '#fff6cc', sun=(230, 70, 190, 'cream'))
    land(a, 236, '#b8e0a0', '#9ad08a', 3, 40)
    for x, h in ((16, 110), (270, 96), (292, 130)):
        pine(a, x, 250, h, '#7fbf8a')
    a.flat('-20,246! 320,246! 320,440! -20,440!', a.grad('#a4dc6a', '#57a84a', angle=90))
    a.flat('132,246! 190,246! 214,300 196,340 240,440! 66,440! 96,370 78,320 118,286', a.grad('#a8e8f0', '#4a9ad8', '#2f6ab8', angle=90))
    for x, y, w in ((150, 262, 14), (140, 290, 20), (150, 372, 34), (130, 396, 40), (176, 410, 26)):
        a.line([(x - w, y), (x, y + 2), (x + w, y)], [.4, 3, .4], 'snow', .8)
    a.flat('66,344! 228,336! 226,350 70,358', '#2f5a9a', .4, blur=4)
    with a.at(230, 330, .94, -90):
        sword(a, 206, 25, '#d0dcf4', 'crimson')
    duck = '#b8865a'

    def small(x, y, s, up=0):
        with a.at(x, y - 30 * s, s, up):
            for q in (-8, 8):
                a.form([ribbon([(q, 16), (q, 30)], [6, 5]), ellipse(q - 4, 31, 9, 4)], 'amber', 1.5, ink=1.4)
            a.form([(-24, 0), (-10, -14), (14, -12), (36, -18, True), (30, 8), (8, 20), (-16, 16)], 'sun', 6, ink=1.9, line='#a8642a')
            a.form(ribbon([(0, -2), (16, 4), (28, -4)], [14, 15, 1], 10), tone('sun', -.1), 3, ink=1.4, line='#a8642a')
            a.form([(-38, -26), (-52, -23), (-50, -17), (-36, -16)], 'ember', 2, ink=1.5)
            a.form(ellipse(-20, -26, 20, 19), 'sun', 5, ink=1.9, line='#a8642a')
            a.flat(ellipse(-26, -29, 4, 5), 'ink')
            a.flat(ellipse(-27.4, -31, 1.6, 1.8), 'snow')
    for x, y, s, t in ((268, 314, .74, 0), (245, 326, .76, -10), (222, 328, .78, 0), (199, 328, .78, 5), (176, 329, .78, -26), (152, 330, .8, 0)):
        small(x, y, s, t)
    with a.at(86, 270, .74):
        bird(a, duck, '#e8c898', (0, 0), 1, 1.05, (52, 70), tone(duck, -.2), 4, 'amber', stretch=-12)
        wing(a, 0, -14, 74, 14, tone(duck, -.05), 'azure', 3, 5, 38, .26)
        a.form(ribbon([(-30, -34), (-40, -66), (-38, -92)], [52, 36, 36], 12), duck, 6, ink=1.6)
        a.form([(-62, -104), (-92, -98), (-98, -88), (-84, -82), (-56, -84)], 'amber', 3, ink=1.6, inner=lambda: a.line([(-96, -90), (-76, -92), (-58, -94)], 1.8, tone('amber', -.4)))
        a.form(ellipse(-38, -100, 30, 29), duck, 6, ink=1.6, inner=lambda: fur(a, duck, (-70, -130, -8, -70), 30, 20, 10))
        a.flat(ellipse(-50, -104, 5.5, 7), 'ink')
        a.flat(ellipse(-52, -107, 2.2, 2.4), 'snow')
        a.form([(-64, -118, True), (-40, -140), (-10, -124), (-4, -92), (-20, -70, True), (-22, -100), (-40, -116)], 'leaf', 5, ink=1.6, inner=lambda: [a.flat(ellipse(x, y, 3.4), 'cream') for x, y in ((-40, -126), (-22, -118), (-12, -100), (-16, -84))])
        a.form([(-20, -76), (-8, -62, True), (-22, -58, True), (-28, -66)], 'leaf', 2, ink=1.3)
    for _ in range(9):
        flower(a, a.r.choice((a.r.uniform(4, 60), a.r.uniform(250, 296))), a.r.uniform(360, 410), 6, a.r.choice(('sakura', 'snow', 'sun')))
    grass(a, 'leaf', 36, 26)


@card('c_3031', 'dusk', 19)
def _(a):
    """Was there a battle? Is it over? Is there breakfast?"""
    sky(a, '#5a7ac0', '#c8a8d0', '#ffd0a8', '#fff0c0')
    a.glow(226, 200, 150, 'cream', .9)
    a.flat(ellipse(226, 200, 62, n=18), a.grad('#fffdf0', '#ffe9c0', angle=80))
    for x, y, r in ((206, 184, 10), (246, 214, 13), (220, 226, 7)):
        a.flat(ellipse(x, y, r), '#f4d4a8', .7)
    cloud(a, 60, 130, 150, 3, 'snow', .6, 4)
    land(a, 290, '#8fa0a8', '#6a8a8a', 3, 26)
    land(a, 340, '#7fb46a', '#3f7f56', 2, 10)
    c = '#8a86a8'
    a.form('150,440! 160,384 200,350 246,346 290,372 310,440!', '#8a5a42', 14, inner=lambda: a.hatch(40, (150, 340, 310, 430), 20, 20, 4, [tone('bark', .3), tone('bark', -.35)], .5))
    a.flat(ellipse(232, 398, 50, 24, 16), '#2a1838')
    a.shadow(130, 398, 190)
    a.form(plume('186,374 220,372 246,350', [30, 32, .5], 3, .4, .3, 5), tone(c, -.15), 5)
    a.form(ribbon([(176, 262), (222, 294), (258, 284)], [42, 32, 26]), tone(c, -.2), 6)         # both arms at the morning
    a.form([ellipse(268, 280, 18, 19)] + [ellipse(285 + (i == 1) * 4, 267 + i * 13, 9, 7) for i in range(3)], '#3a3354', 5, ink=1.5)
    a.form(tufts('96,228 150,206 190,230 204,290 206,350 184,388 96,388 70,350 74,290', 34, 9, .4, 3), c, 17, ink=1.8, inner=lambda: (fur(a, c, (60, 200, 210, 400), 86, 110, 24), a.flat('84,260 116,240 140,280 136,370 96,384 76,340', '#d8d0e4', .95)))
    for x in (88, 168):
        a.form(ellipse(x, 388, 33, 15), '#3a3354', 5, ink=1.5)
    with a.at(126, 178, 1.08, 30):
        badger_side(a, c, jaw=26, shut=True)
        a.form('18,-46! 24,-78 60,-92 92,-66 98,-34! 60,-56', 'leaf', 7, ink=1.8, inner=lambda: [a.line([(x, -100), (x + 12, -30)], 8, 'cream', .9) for x in (34, 60, 86)])
        a.form(ribbon([(62, -78), (106, -92), (140, -62), (142, -24)], [40, 33, 22, 10], 14), 'leaf', 6, ink=1.8, inner=lambda: [a.line(p, 8, 'cream', .9) for p in ('88,-110 94,-60', '118,-100 110,-56', '150,-60 120,-48')])
        a.form(ribbon([(12, -44), (56, -62), (102, -32)], [15, 17, 15], 14), 'cream', 4, ink=1.5)
        a.form(ellipse(142, -12, 15), 'cream', 4, ink=1.5)
    a.form([ellipse(96, 256, 22), ribbon([(96, 256), (46, 250), (34, 304)], [44, 36, 28])], c, 6, ink=1.6)
    a.form([ellipse(32, 314, 20, 17)] + [ellipse(18 + i * 14, 330 + (i == 1) * 4, 7, 9) for i in range(3)], '#3a3354', 5, ink=1.5)
    grass(a, 'leaf', 44, 22)


@card('c_3032', 'fire', 21)
def _(a):
    """Ten thousand of them agreed on a shape."""
    sky(a, '#c8503a', '#ff9a4a', '#ffd88a', sun=(226, 236, 170, 'cream'))
    a.flat(ellipse(226, 240, 44, n=18), '#fff4c8', .95)
    land(a, 288, '#b05a4a', '#8a4050', 3, 26)
    a.flat('-20,292! 320,292! 320,440! -20,440!', a.grad('#ffb86a', '#c8604a', '#6a3050', angle=90))
    for y, w in ((318, 70), (336, 96), (358, 120), (384, 140)):
        a.line([(146 - w, y), (146, y + 4), (146 + w, y)], [.5, 4, .5], '#fff0c0', .7)
    g = '#5f5878'
    r = random.Random(7)
    spine = '138,352 166,312 150,262 146,210 150,150 150,88'
    w = [6, 50, 92, 124, 128, 20]
    f = along(spine, w)
    arms = [ribbon([(112, 216), (56, 216), (34, 166), (44, 140)], [46, 38, 30, 8], 20), ribbon([(186, 214), (240, 206), (264, 158), (256, 132)], [46, 38, 30, 8], 20)]
    a.flat([ribbon(spine, w, 24)] + arms, g, .62, blur=7)
    a.flat([ribbon(spine, [v * .8 for v in w], 24)], g, .5, blur=10)

    def gnat(x, y, k, t, c):
        with a.at(x, y, k, t):
            for q in (-1, 1):
                a.flat(ellipse(q * 4, -3, 4.4, 1.8), '#d8c0cc', .6)
            a.flat(ribbon([(0, -7), (0, 0), (0, 10)], [3, 5.4, .5], 6), c)
    holes = ((122, 172, 20, 24), (178, 172, 20, 24), (150, 226, 17, 22))
    spots = [f(r.random() ** .8, r.uniform(-1.12, 1.12)) for _ in range(250)]
    for p in ([(112, 216), (56, 216), (34, 166), (44, 140)], [(186, 214), (240, 206), (264, 158), (256, 132)]):
        h = along(p, [46, 40, 34, 14])
        spots += [h(r.random(), r.uniform(-1.1, 1.1)) for _ in range(60)]
    for x, y in spots:
        if all(((x - u) / (p + 4)) ** 2 + ((y - v) / (q + 4)) ** 2 > 1 for u, v, p, q in holes):
            gnat(x, y, r.uniform(.7, 1.2), r.uniform(-70, 70), r.choice(('#2f2548', '#4a3f68', '#6a6088')))
    for u, v, p, q in holes:
        a.flat(ellipse(u, v, p, q), '#2a1838', .9, blur=1.5)
    for u, v in ((122, 176), (178, 176)):
        a.glow(u, v, 18, 'sun', .9)
        a.flat(ellipse(u, v, 6, 8), 'cream')
    for x, y, k, t in ((58, 292, 1.1, -14), (238, 306, 1, 18), (226, 100, .6, -24)):        # three who are late
        with a.at(x, y, k, t):
            for q in (-1, 1):
                a.form([(0, -6), (q * 16, -26), (q * 34, -28), (q * 30, -14), (q * 12, -2)], '#ffe9d8', 2, ink=1.2, line='#4a3f68')
                for v in (0, 7, 14):
                    a.flat(ribbon([(0, v - 2), (q * 12, v - 4), (q * 17, v + 10)], [2, 2, 1], 9), '#2f2548')
            a.form(ribbon('0,-4 2,14 0,36', [12, 13, 1], 12), '#5a5078', 3, ink=1.3, inner=lambda: [a.flat(box(-10, v, 20, 4, 0), '#2f2548') for v in (6, 15, 24)])
            a.flat(ribbon('0,-14 -1,-24 0,-38', [3, 2.4, 1], 8), '#2f2548')
            a.form(ellipse(0, -12, 9, 8.5), '#6a6088', 2.5, ink=1.3)
            for q in (-1, 1):
                a.flat(ellipse(q * 4.4, -14, 3.4, 3.8), 'cream')
                a.flat(ellipse(q * 4, -14.6, 1.6, 1.9), 'ink')
    a.flat(ribbon('146,330 150,356 140,392', [90, 60, 14]), g, .35, blur=6)
    for x, h in ((10, 120), (26, 90), (280, 130), (296, 96)):
        a.flat(ribbon([(x, 430), (x + 3, 430 - h * .6), (x + 6, 430 - h)], [5, 4, 2]), '#4a2440')
        a.flat(ribbon([(x + 5, 436 - h), (x + 7, 406 - h)], [9, 8]), '#6a3040')


@card('c_3033', 'leaf', 23)
def _(a):
    """Warm hands, says the hare, are half the fight."""
    sky(a, '#1f7a6a', '#5abf7a', '#d8f0a0')
    rays(a, 170, 200, 460, 24, 'snow', .45, (0, 360))
    a.flat('-20,356! 320,356! 320,440! -20,440!', a.grad('#f4ecd0', '#c8b890', angle=90))
    for x in (22, 278):                                                        # the ring
        a.form(box(x - 12, 196, 24, 180, 4), 'azure', 6, ink=1.9)
    for y, k in ((224, 'crimson'), (270, 'snow'), (316, 'crimson')):
        a.form(ribbon([(-20, y - 5), (150, y + 4), (320, y - 5)], [9, 9, 9]), k, 3, ink=1.6)
    a.shadow(146, 396, 190)
    c = '#faf6ff'

    def glove(x, y, t, s=1):
        with a.at(x, y, s, t):
            a.form(box(-20, 16, 40, 30, 7), 'snow', 5, ink=2, inner=lambda: a.flat(bar((-24, 31), (24, 31), 8), 'azure'))
            a.form([ellipse(0, -10, 34, 33, 14)], 'crimson', 11, ink=2.2, inner=lambda: a.flat(ellipse(-12, -24, 11, 7), '#ff9aa8', .9))
            a.form(ribbon('-28,14 -34,-6 -18,-16', [20, 20, 15], 14), tone('crimson', .12), 5, ink=2)
    with a.bend(146, (400, -6), (320, 8), (240, 4), (150, -4)):
        for q in (-1, 1):
            a.form(ellipse(146 + q * 44, 388, 38, 16), c, 6, ink=1.8)
        a.form(ellipse(204, 346, 21), c, 5, ink=1.7)
        body = [(146 + x, 330 + y, k) for x, y, k in both('0,-76 40,-60 58,0 54,44 0,58')]
        a.form(body, c, 13, ink=1.9, inner=lambda: (fur(a, c, (90, 250, 210, 390), 88, 60), a.flat('60,332! 240,332! 240,400! 60,400!', 'azure'), a.flat(bar((60, 334), (240, 334), 12), 'sun')))
    a.form(ribbon('182,284 226,278 238,226', [33, 31, 28], 16), c, 6, ink=1.8)
    with a.at(134, 208, 1.14, -6):
        for q, p in ((-1, [(-24, -36), (-42, -84), (-34, -124), (-8, -144)]), (1, [(24, -36), (42, -82), (70, -104), (104, -98)])):
            a.form(ribbon(p, [26, 36, 34, .5], 16), c, 6, ink=1.8)
            a.flat(ribbon([p[0], p[1], p[2], ((p[2][0] + p[3][0]) / 2, (p[2][1] + p[3][1]) / 2)], [6, 18, 16, .5], 14), 'sakura')
        mug(a, c, 'mouse', muzzle='#ffffff', iris='crimson', nose='rose', eye_at=(-2, 25, 13, 16), brow=8, lid=.2, snout=(28, 24, 17), mouth='flat', side=6, look=(.5, 0))
    a.form(ribbon('108,296 62,326 74,288', [33, 31, 28], 16), c, 6, ink=1.8)
    glove(76, 270, 8, 1.08)
    impact(a, 240, 176, 62, 'sun', 11)
    glove(238, 190, 8, 1.4)


def track(a, x, y, s, turn=0, kind='paw', c='#6fb8ff', op=1):
    """A footprint, toes up: paw, bird, hoof or boot."""
    with a.at(x, y, s, turn):
        if kind == 'paw':
            a.flat([ellipse(0, 10, 19, 15)] + [ellipse(u, v, 7.5, 9.5) for u, v in ((-22, -6), (-8, -19), (8, -19), (22, -6))], c, op)
        elif kind == 'bird':
            a.flat([ribbon([(0, 16), (t * .5, -4), (t, -24 + abs(t) * .3)], [9, 7, 1], 9) for t in (-22, 0, 22)] + [ribbon([(0, 10), (2, 30)], [8, 1])], c, op)
        elif kind == 'hoof':
            a.flat([[(q * 3, -20, True), (q * 18, -8), (q * 19, 14), (q * 4, 18)] for q in (-1, 1)], c, op)
        else:
            a.flat([ellipse(0, -10, 14, 21), box(-10, 17, 20, 15, 5)], c, op)


@card('c_3034', 'dusk', 25)
def _(a):
    """There is nobody in that corner. He has just shaken hands with the cat."""
    sky(a, '#5a9a62', '#8fc46f', '#c8dc86')
    a.flat('196,-20! 320,-20! 320,392! 196,326!', a.grad('#1f4a5c', '#2f6a68', angle=90))
    for y in range(20, 330, 46):
        for x in range(-6, 190, 46):
            a.flat(ribbon([(x, y + 14), (x + 6, y), (x + 16, y - 12)], [.5, 10, .5], 9), '#4a8a54', .35)
    a.flat('-20,356! 196,322! 320,390! 320,440! -20,440!', a.grad('#c88a54', '#7a4a48', angle=90))
    a.flat('-20,342! 196,310! 320,374! 320,390! 196,322! -20,356!', '#e8d8a0')
    a.glow(40, 110, 170, 'sun', .8)
    a.glow(232, 150, 110, 'sky', .9)
    track(a, 232, 152, 1.6, 12, c=a.grad('#f0fbff', '#8fd8ff', angle=80))
    track(a, 276, 238, .8, 20, c='#8fd8ff', op=.6)
    track(a, 240, 286, .66, -4, c='#8fd8ff', op=.4)
    c, d = '#fff0d8', '#7a4a4a'
    a.shadow(106, 402, 190)
    with a.at(-4, 56, .88):
        sit(a, c, '#fffaf0', d, '50,116 112,118 132,62 112,-10', d, 1, 1, (102, 254))
    with a.at(88, 208, 1.08, 5):
        ears(a, 'wide', d, '#e8a0a0')
        mug(a, c, 'cat', muzzle='#a87068', iris='azure', eye_at=(0, 28, 18, 21), lid=0, nose='ink', mouth='flat', side=12, look=(.95, -.5), blush=False, fuzz=50,
            marks=lambda: a.flat(ellipse(16, 18, 46, 40), a.grad((0, d, 1), (.7, d, .95), (1, d, 0), radial=True)))
        for q in (-1, 1):
            for v in (-6, 3, 12):
                a.line([(18 + q * 22, 32 + v * .4), (18 + q * 48, 28 + v), (18 + q * 70, 30 + v * 2)], [.6, 2.2, .4], 'cream', .9)
    a.form(ribbon('52,260 86,274 120,260', [11, 13, 11]), 'ember', 4, ink=1.4)
    a.form(ellipse(87, 277, 9), 'gold', 4, ink=1.4)
    a.motes(12, (150, 90, 290, 380), 'sky')


def pointing(a, x, y, s, turn):
    """A bare right hand that points to the right."""
    with a.at(x, y, s, turn):
        skin(a, [[(-44, -20), (-10, -26), (20, -24), (30, -4), (24, 22), (0, 30), (-44, 22)], ribbon([(10, -13), (48, -15), (88, -16)], [20, 17, 14]), ellipse(88, -16, 7)], 5)
        a.flat(ellipse(90, -20, 5, 3), '#fff4ea', .9)
        for i in range(3):
            skin(a, [ribbon([(14, 2 + i * 11), (32, 4 + i * 10), (18, 9 + i * 9)], [13, 14, 11], 10), ellipse(18, 9 + i * 9, 5.4)], 2.5)
        skin(a, [ribbon([(-20, -14), (0, -4), (22, 4)], [16, 14, 11], 9), ellipse(22, 4, 5.6)], 2.5)


@card('c_3035', 'leaf', 27)
def _(a):
    """He only pointed. The dog had been waiting for that all evening."""
    sky(a, '#7fc85a', '#d8ec7a', '#fff4b0')
    beams(a, 70, 330, 560, [-1.75 + i * .2 for i in range(11)], .05, 'snow', .5)
    land(a, 392, '#57a84a', '#2f7a52', 2, 12)
    c = '#1f5a5a'
    with a.at(140, 190, .84, -14, True):
        for k in (30, 0, -30):
            a.flat(ribbon([(60, k), (140, k + 6), (230, k + 30)], [20, 14, .5], 12), 'snow', .55)
        for p, w in (([(-40, 10), (-84, 50), (-122, 74)], (40, 24, 17)), ([(64, 10), (108, 54), (130, 104)], (46, 26, 15))):
            a.form([ribbon(p, list(w), 14), ellipse(p[-1][0] - 5, p[-1][1], 12, 9)], tone(c, -.25), 6)
        a.form(plume('66,-14 112,-46 156,-34', [28, 38, .5], 4, .4, .3, 5), c, 6)
        body = [ribbon([(84, 12), (30, -10), (-66, -16)], [58, 74, 82], 16), ribbon([(-52, -22), (-92, -48)], [72, 56], 9),
                ribbon([(-60, 6), (-104, 16), (-146, -6)], [44, 26, 17], 14), ellipse(-150, -9, 13, 9), ribbon([(74, 10), (126, 20), (152, 62)], [56, 28, 15], 14), ellipse(150, 66, 12, 9)]
        jaw = '-74,-84! -56,-108 -66,-132! -86,-110 -104,-100 -128,-88 -166,-82 -174,-70! -152,-62 -120,-58! -146,-42! -138,-30 -104,-26 -70,-40'
        a.form(body + [jaw], c, 16, ink=2, inner=lambda: fur(a, c, (-180, -130, 160, 90), 10, 150, 28))
        a.flat('-164,-70! -152,-62 -118,-57! -146,-43! -152,-50', 'ember')
        for x in (-160, -148, -136):
            a.flat([(x - 5, -65, True), (x + 5, -62, True), (x - 1, -52, True)], 'snow')
        a.glow(-112, -84, 20, 'lime', .9)
        a.flat('-124,-82! -112,-92 -102,-84! -112,-77', 'lime')
        a.flat(ellipse(-114, -84, 3), 'ink')
        a.flat(ellipse(-168, -78, 7, 5), '#0f2f3a')
        a.form('-70,-100 -48,-112 -22,-92! -44,-80 -66,-82', tone(c, -.2), 4, ink=1.5)
    coat_c = '#c88a54'
    a.form(tufts('-40,440! -40,356 20,318 78,304 104,318 116,356 92,392 60,440!', 30, 13, .5, 4, (.1, .95)), coat_c, 16, ink=1.9, inner=lambda: fur(a, coat_c, (-40, 290, 130, 430), -30, 90, 30, 3.6))
    a.form(tufts(ellipse(92, 340, 20, 35, 12), 14, 9, .4, 6), '#f0d8a8', 7, ink=1.6)
    pointing(a, 138, 332, 1.1, -14)
    grass(a, 'leaf', 40, 26)


@card('c_3036', 'snow', 29)
def _(a):
    """Do not startle it. Do not, in particular, eat it."""
    sky(a, '#4fc8c8', '#2f94b8', '#1f5a9a')
    rays(a, 90, -40, 460, 12, 'snow', .5, (40, 120))
    land(a, 384, '#c8c07a', '#5a8a6a', 3, 12)
    for x, h, k in ((22, 150, 10), (44, 96, -8), (268, 170, -12), (290, 100, 8), (246, 70, 6)):
        a.flat(ribbon([(x, 400), (x + k, 400 - h * .3), (x - k, 400 - h * .65), (x + k * .6, 400 - h)], [9, 15, 12, .5], 16), a.grad('leaf', 'moss', angle=90))

    def fishlet(x, y, s, t, c, m=False):
        with a.at(x, y, s, t, m):
            a.form(['-34,0 -16,-15 10,-13 26,0 10,13 -16,15', '18,0! 42,-17! 36,0 42,17!'], c, 5, ink=1.7, inner=lambda: a.flat(ribbon([(-8, -20), (-4, 0), (-8, 20)], [7, 8, 7]), 'snow', .85))
            a.flat(ellipse(-20, -4, 4.6, 5.4), 'snow')
            a.flat(ellipse(-21, -4, 2.6, 3.2), 'ink')
            a.line([(46, -8), (66, -9)], 2.6, 'snow', .8)
            a.line([(48, 6), (74, 7)], 2.6, 'snow', .8)
    fishlet(40, 128, .8, 14, 'ember')
    fishlet(258, 118, .7, -16, 'rose', True)
    fishlet(44, 346, .7, -20, 'violet')
    y0, r = 236, 96
    for i in range(24):
        t = i * math.pi / 12 + .13
        u, v = math.cos(t), math.sin(t)
        a.form([(150 + u * (r - 5) - v * 10, y0 + v * (r - 5) + u * 10, True), (150 + u * (r + 27), y0 + v * (r + 27), True), (150 + u * (r - 5) + v * 10, y0 + v * (r - 5) - u * 10, True)], '#f0a030', 3, ink=1.6)
    for q in (-1, 1):
        a.form([(150 + q * 84, 226, True), (150 + q * 118, 200), (150 + q * 140, 216), (150 + q * 132, 236), (150 + q * 138, 254), (150 + q * 112, 262), (150 + q * 86, 250, True)], 'amber', 5, ink=1.7, inner=lambda q=q: [a.line([(150 + q * 88, 238), (150 + q * 136, v)], [1, 2.6], '#b8602a', .8) for v in (212, 232, 252)])
    a.form(ellipse(150, y0, r, r, 14), 'sun', 28, ink=2.2, line='#8a4a2a', inner=lambda: (
        a.flat(ellipse(150, y0 + 76, 88, 66), 'cream'), [a.flat(ellipse(x, y, p, p * .8), '#e8902a', .75) for x, y, p in ((108, 162, 9), (134, 150, 7), (178, 152, 10), (200, 172, 7), (156, 168, 6), (86, 190, 6), (222, 200, 6))],
        [a.flat([(x - 5, y, True), (x, y + 13, True), (x + 5, y, True)], '#e0a860', .8) for x, y in ((112, 298), (136, 312), (164, 312), (188, 298), (150, 294))]))
    for q in (-1, 1):
        a.form(ellipse(150 + q * 52, 252, 32, 27), '#ffc06a', 9, ink=1.2, line='#c8703a', inner=lambda q=q: a.flat(ellipse(150 + q * 58, 256, 18, 12), 'rose', .7, blur=4))
        eye(a, 150 + q * 38, 206, 21, 23, 'azure', tilt=0, mirror=q < 0, lid=0, look=(-.1, -.3))
        a.form(ribbon([(150 + q * 18, 170), (150 + q * 38, 172), (150 + q * 60, 186)], [3, 8, 3]), '#b8602a', 2, ink=.8)
    a.form([ellipse(144, 250, 9, 8), ellipse(156, 250, 9, 8)], 'rose', 3, ink=1.6)
    a.line([(138, 250), (150, 252), (162, 250)], [1, 2.6, 1], '#7a2440')
    a.form([(214, 140, True), (226, 160), (214, 174), (202, 160)], '#c8f0ff', 4, ink=1.6)
    for x, y, p in ((112, 112, 7), (124, 92, 5), (186, 104, 6), (270, 300, 8), (30, 250, 6)):
        ring(a, x, y, p, 2.4, 'snow', .8)


@card('c_3037', 'snow', 31)
def _(a):
    """A wolf, two ducks, somebody in boots. The heron runs out of toes."""
    sky(a, '#12405a', '#2f8a7a', '#a8e0a0', stars=40)
    for i, (x, h) in enumerate(((40, 200), (100, 250), (170, 220), (240, 260), (290, 200))):
        a.flat(ribbon([(x - 20, 250), (x + 12, 250 - h * .5), (x + 30 - i * 6, 250 - h)], [54, 60, 10], 12), a.grad((0, '#8fffa8', 0), (1, '#8fffa8', .7), angle=90), .7, blur=9)
    for x, h in ((10, 90), (40, 60), (262, 70), (292, 104)):
        pine(a, x, 262, h, '#2f6a74')
    a.flat('-20,262 60,250 160,258 240,250 320,262 320,440! -20,440!', a.grad('#d8f4f0', '#b8dcf4', '#8fb0e0', angle=90))
    kinds = ('paw', 'bird', 'hoof', 'bird', 'boot')
    way = along([(120, 266), (52, 280), (26, 306), (84, 330), (138, 356), (92, 384), (40, 412)], [1, 1])
    for i in range(15):
        u = (i / 14) ** .8
        x, y = way(u)
        s = .2 + .62 * u
        track(a, x + (11 if i % 2 else -11) * s * 1.6, y, s, -30 + a.r.uniform(-14, 14), kinds[i % 5], '#4a78b8', .9)
    a.glow(176, 210, 130, 'snow', .5)
    w = '#f8fbff'
    a.shadow(204, 398, 120)

    def leg(p, k=8):
        a.form(ribbon(p, [15, k, k], 12), '#e8a83a', 2.5, ink=1.6)
    leg([(214, 262), (218, 330), (212, 390)])
    for t in (-34, -14, 12):
        a.form(ribbon([(212, 386), (212 + t * .6, 394), (212 + t, 398)], [7, 6, 1.4]), '#e8a83a', 1.5, ink=1.5)
    for i in range(6):
        with a.group(4):
            feather(a, 228, 222, 22 + i * 9, 84 - i * 5, 24, ('#7a98c8', '#5a78b0')[i % 2], None, .04)
    a.form(ribbon('186,222 150,224 136,198 150,150 128,114 90,112 78,146', [66, 56, 34, 27, 24, 25, 27], 26), w, 7, ink=2, line='#3a5080')
    a.form('150,224 158,184 204,176 246,206 286,252! 240,268 190,274 160,256', w, 16, ink=2, line='#3a5080', inner=lambda: fur(a, '#c8d8f0', (130, 170, 290, 270), 20, 60, 26))
    for r_, n, L in ((0, 5, 88), (1, 5, 62)):
        with a.group(4):
            for i in range(n):
                feather(a, 172 + r_ * 4, 202 + r_ * 4, 14 + i * 11, L - i * 4, 21, ('#a8c0e8', '#d8e4fa')[r_], None, .05)
    leg([(184, 262), (158, 300), (126, 280)])
    for i, (x, y) in enumerate(((94, 262), (106, 244), (128, 240), (150, 256))):       # one toe down, the others still to go
        a.form(ribbon([(126, 280), ((126 + x) / 2 - 3, (280 + y) / 2 - 3), (x, y)] if i else [(126, 280), (108, 284), (112, 298)], [10, 8, 1.4], 9), '#e8a83a', 2, ink=1.6)
    a.form(plume('88,126 130,108 172,124', [11, 13, .5], 3, .4, .3, 3), '#2a3560', 3, ink=1.2)
    with a.at(78, 152, 1.08, -50):
        a.form([(-16, -9, True), (-60, -1), (-86, 7, True), (-50, 11), (-14, 13, True)], '#f0a830', 3.5, ink=1.7, inner=lambda: a.line([(-80, 5), (-40, 4), (-10, 3)], 2, '#a8642a'))
        a.form(ellipse(0, 0, 24, 20), w, 6, ink=1.9, line='#3a5080', inner=lambda: a.flat([(-20, -14), (10, -24), (30, -10), (26, 0), (0, -6)], '#2a3560'))
        a.flat(ellipse(-7, 0, 7.4, 7.4), 'sun')
        a.flat(ellipse(-9, 1, 3.8, 4.4), 'ink')
        a.flat(ellipse(-10, -1, 1.5), 'snow')
    snowfall(a, 34)


def bamboo(a, x, w, c, y=-20, foot=420, lean=0):
    f = along([(x, foot), (x + lean, y)], [w, w])
    a.flat(ribbon([(x, foot), (x + lean, y)], [w, w]), a.grad(tone(c, .3), c, tone(c, -.3), angle=0))
    for i in range(1, 7):
        a.flat(ribbon([f(i / 7, -1.15), f(i / 7), f(i / 7, 1.15)], [3.4, 3.4, 3.4]), tone(c, -.35))


@card('c_3038', 'leaf', 33)
def _(a):
    """Just a cat. A big one. Nothing to see."""
    sky(a, '#1f6a4a', '#5ab05a', '#d8ec8a')
    rays(a, 150, 200, 440, 20, 'cream', .5, (0, 360))
    for x, w, c, l in ((34, 17, '#4a9a5a', 6), (64, 12, '#6ab86a', -4), (240, 14, '#5aa85f', 4), (276, 20, '#3f8a52', -6), (6, 24, '#2f7a4a', 4), (302, 14, '#2f7a4a', 0)):
        bamboo(a, x, w, c, lean=l)
    land(a, 380, '#4a9a4f', '#1f5a44', 2, 10)
    c, d = '#f59432', '#3a2038'
    a.shadow(150, 402, 280)
    a.form(ribbon('222,380 286,372 288,300 262,252 284,214', [26, 25, 24, 22, 20], 24), c, 7, ink=1.8, inner=lambda: [a.flat(ribbon([(x - 22, y), (x, y + 5), (x + 22, y)], [8, 10, 8]), d) for x, y in ((284, 340), (284, 306), (268, 268), (268, 240), (282, 216))])
    a.form([(150 + x, y, k) for x, y, k in both('0,230 70,240 106,290 112,360 96,402 0,404')], c, 19, ink=2, inner=lambda: (
        a.flat(ellipse(150, 350, 46, 66), 'cream'), [a.flat(ribbon([(150 + q * 116, y - 6), (150 + q * 84, y + 4), (150 + q * 54, y)], [16, 12, .5]), d) for q in (-1, 1) for y in (276, 306, 338, 368)]))
    for q in (-1, 1):
        x = 150 + q * 52
        a.form([(x - 30, 300), (x + 30, 300), (x + 33, 384), (x + 26, 406), (x - 26, 406), (x - 33, 384)], c, 9, ink=1.9, inner=lambda x=x: [a.flat(ribbon([(x - 36, y), (x, y + 7), (x + 36, y)], [7, 10, 7]), d) for y in (326, 352)])
        for k in (-17, 0, 17):
            a.form([(x + k - 6, 394, True), (x + k + 6, 394, True), (x + k, 414, True)], 'snow', 2, ink=1.4)
    with a.at(150, 190, 1.56, -3):
        for _ in a.sides():
            a.form(ellipse(50, -42, 21), c, 6, ink=1.4, inner=lambda: a.flat(ellipse(51, -39, 12), d))

        def coat():
            fur(a, c, (-80, -60, 80, 70), 90, 50, 16)
            for q in (-1, 1):
                for y, L in ((-24, 26), (-4, 30), (16, 32), (36, 28)):
                    a.flat(ribbon([(q * 82, y - 4), (q * (82 - L * .6), y + 3), (q * (82 - L), y)], [12, 9, .5], 9), d)
                for x in (7, 24):
                    a.flat(ribbon([(q * x, -60), (q * x * 1.1, -44), (q * x * .9, -30)], [9, 8, .5], 9), d)
            a.flat(both('0,30 44,34 60,48 40,70 0,72'), 'cream')
        a.form(tufts(both('0,-54 38,-48 64,-20 72,12 64,42 38,60 0,66'), 30, 5, .5, 3, (.24, .76)), c, 9, ink=1.5, inner=coat)
        for p in ('-40,-14 -54,-20 -64,-23', '40,-14 54,-20 64,-23'):
            a.line(p, [2.4] * 3, 'crimson')
        with a.at(0, 2, 1, 5):                                                 # the mask: paper, and a little too small
            a.form(both('0,-32 18,-32 36,-56! 48,-26 52,6 36,34 0,42'), '#fffaf0', 6, ink=1.7, line='#8a5a6a', rim=.4, inner=lambda: [a.flat([(q * 26, -30), (q * 36, -50), (q * 42, -26)], 'sakura') for q in (-1, 1)])
            for q in (-1, 1):
                a.flat(ellipse(q * 21, -4, 12.5, 10), '#3a1838')
                a.glow(q * 21, -3, 14, 'sun', .8)
                a.flat(ellipse(q * 21, -4, 9, 8), a.grad('sun', 'amber', angle=90))
                a.flat(ellipse(q * 20, -4, 2.4, 7), 'ink')
                a.flat(ellipse(q * 36, 14, 9, 6), 'rose', .8)
                for v in (8, 15):
                    a.line([(q * 30, v + 6), (q * 50, v + 2)], [1.6, 1.6], '#b85a7a')
                a.line([(0, 15), (q * 8, 22), (q * 17, 14)], [2.2, 3, .8], 'crimson')
            a.flat('-5,8! 5,8! 0,14!', 'crimson')
        for q in (-1, 1):                                                      # what it does not cover
            a.form([(q * 25 - 6, 45, True), (q * 25 + 6, 45, True), (q * 25, 64, True)], 'snow', 2, ink=1.3)
        a.line([(-38, 42), (0, 48), (38, 42)], [.8, 3, .8], d)
    grass(a, 'leaf', 44, 28)


@card('c_3039', 'dusk', 35)
def _(a):
    """There were three of them at the table."""
    sky(a, '#6a4aa8', '#d880b8', '#ffd0a0')
    rays(a, 110, 190, 440, 20, 'cream', .45, (0, 360))
    land(a, 340, '#9a6ab0', '#5a4080', 3, 16)
    a.shadow(160, 398, 290)
    c, p = '#52b046', '288,262 290,318 268,362 210,372 140,374 70,370 34,334 44,284 90,264 136,252 158,214 154,160'
    w = [2, 22, 34, 46, 46, 46, 46, 46, 46, 46, 46, 46]
    f = along(p, w)

    def hide():
        for i in range(34):
            u = .05 + i / 36
            a.flat([f(u, -.3), f(u + .008, .1), f(u + .018, -.3), f(u + .008, -.7)], tone('moss', .05), .8)
        for x, y in ((104, 344), (206, 342)):
            a.flat([ellipse(x + u, y + v, 7, 9) for u, v in ((-22, -14), (0, -24), (22, -14))], tone('moss', .05), .8)
            a.flat(ellipse(x, 396, 44, 22), 'lime', .95)
        a.flat([f(.2 + i / 100, .5) for i in range(80)] + [f(1 - i / 100, 1.4) for i in range(80)], 'lime', .95)
        for i in range(46):
            a.line([f(.2 + i / 58, .52), f(.204 + i / 58, 1)], 1.8, tone('leaf', -.3), .6)
    a.form([ribbon(p, w, 60), ellipse(104, 350, 53, 50, 14), ellipse(206, 348, 55, 52, 14)], c, 16, ink=2.2, inner=hide)
    for x, y in ((104, 318), (206, 314)):                                       # they are still talking it over
        for t in (-1, 0, 1):
            a.line([(x + t * 20, y - 28 + abs(t) * 6), (x + t * 27, y - 40 + abs(t) * 9)], [1, 4, 1], 'cream')
    with a.at(150, 152, 1.3, -5):
        a.form(both('0,-42 34,-40 66,-18 78,14 64,42 30,54 0,56'), c, 13, ink=1.8, inner=lambda: (a.flat(both('0,14 40,20 84,10 80,70 0,70'), 'lime', .95), [a.flat([(x, y - 9), (x + 8, y), (x, y + 9), (x - 8, y)], tone('moss', .05), .8) for x, y in ((0, -26), (-20, -30), (20, -30), (-38, -22), (38, -22))]))
        eye(a, 36, -8, 15, 15, 'sun', tilt=0, lid=.44, look=(.8, .2), slit=True)
        a.line([(-52, -4), (-37, -14), (-22, -4)], [1, 5, 1], 'ink')
        for q in (-1, 1):
            a.flat(ellipse(q * 8, 12, 2.6, 3.4), '#1f5a3a')
            a.flat(ellipse(q * 54, 18, 11, 7), 'rose', .6, blur=3)
        a.line([(-56, 22), (-34, 35), (0, 33), (34, 35), (58, 18)], [1, 3.6, 3, 3.6, 1], '#1f4a38')
        a.form([ribbon('14,34 18,48 14,58', [7, 7, 5]), ribbon('14,56 8,66 4,68', [4, 3, .5], 7), ribbon('14,56 20,66 26,66', [4, 3, .5], 7)], 'ember', 2, ink=1.2)
        a.form([(-34, 26, True), (-22, 22, True), (-16, 32), (-26, 40, True), (-36, 36)], 'cream', 2.5, ink=1.5)
    grass(a, 'violet', 34, 22)


@card('c_3040', 'dusk', 37)
def _(a):
    """Nobody has told the pig."""
    sky(a, '#f0a060', '#ffcf80', '#fff2c0')
    rays(a, 150, 330, 480, 22, 'snow', .55, (180, 360))
    a.glow(150, 300, 190, 'cream', .8)
    land(a, 372, '#8fc46a', '#4a9a5a', 3, 16)
    for x, h in ((14, 76), (40, 50), (276, 60), (294, 90)):
        pine(a, x, 382, h, '#6aae6a')
    w = '#a8704a'
    a.form([ribbon('150,420 150,340 152,278', [26, 22, 24]), ribbon('8,268 60,264 150,270 236,280 296,296', [12, 20, 24, 21, 12], 20), ribbon('60,264 40,240 34,222', [11, 8, 3])], w, 8, ink=2, inner=lambda: a.hatch(60, (0, 250, 300, 420), 6, 40, 3, [tone(w, .35), tone(w, -.35)], .5))
    a.form(ribbon('128,284 152,292 176,282', [20, 22, 20]), 'paper', 4, ink=1.6, inner=lambda: [a.line([(x, 274), (x + 6, 302)], 2, tone('paper', -.4)) for x in range(126, 182, 8)])
    for x, y, t in ((34, 218, -30), (284, 300, 40)):
        with a.at(x, y, 1, t):
            a.form([(0, 2, True), (-9, -10), (0, -26, True), (9, -10)], 'leaf', 3, ink=1.4)

    def body(x, y, w, h, c, belly, feet=None):
        a.form(ellipse(x, y, w, h, 12), c, 8, ink=1.8, inner=lambda: a.flat(ellipse(x, y + 8, w * .58, h * .76), belly))
        for q in (-1, 1):
            a.form(ellipse(x + q * w * .42, y + h - 1, 9, 6), feet or tone(c, -.15), 2.5, ink=1.5)
    a.form(ribbon('86,242 108,256 112,286', [17, 15, 4]), '#2f6ab8', 4, ink=1.7)         # a blue bird
    body(62, 224, 32, 34, '#4a94e0', '#ffe0b0', 'amber')
    a.form([(82, 208), (96, 226), (92, 248, True), (74, 240)], '#2f6ab8', 4, ink=1.5)
    bird_head(a, 58, 178, 29, '#4a94e0', L=22, h=18, cheek='#ffe0b0', big=.3)
    a.form(plume('60,152 66,138 80,130', [10, 9, .5], 2, .5, .2, 2), '#4a94e0', 2.5, ink=1.5)
    a.form(plume('168,250 198,238 200,192 184,150 196,132', [18, 34, 42, 36, .5], 5, .35, .2, 4), 'ember', 8, ink=1.9, inner=lambda: fur(a, 'ember', (150, 120, 230, 260), -70, 50, 22))
    body(150, 226, 28, 36, 'ember', 'cream')                                             # a squirrel
    with a.at(148, 180, .58, -3):
        mug(a, 'ember', 'mouse', muzzle='cream', ear='tuft', iris='moss', eye_at=(0, 26, 15, 18), snout=(30, 26, 17), mouth='smile', side=-6, fuzz=30)
    a.form([ellipse(150, 226, 10, 12), ribbon('140,218 150,213 160,218', [8, 9, 8])], '#b07a4a', 3, ink=1.5)
    p = '#f8a8b4'
    a.form(ribbon('262,244 278,236 270,226 282,222', [5, 5, 5, 3], 14), p, 2, ink=1.5)
    body(238, 240, 36, 34, p, '#ffd4d4', '#b8607a')                                      # and a pig
    with a.at(236, 196, .66, 6):
        for _ in a.sides():
            a.form('22,-38 54,-66! 62,-28 44,-14', tone(p, -.08), 5, ink=1.7, inner=lambda: a.flat('34,-38 50,-56 54,-32', 'rose', .6))
        a.form(ellipse(0, 0, 60, 52, 14), p, 9, ink=1.8, inner=lambda: [a.flat(ellipse(q * 40, 18, 14, 9), 'rose', .6, blur=3) for q in (-1, 1)])
        for q in (-1, 1):
            eye(a, q * 27 - 4, -6, 12, 14, 'clay', tilt=-q * 4, mirror=q < 0, lid=0, look=(-.4, .9))
        a.form(ellipse(-4, 18, 23, 16), tone(p, -.12), 5, ink=1.7, inner=lambda: [a.flat(ellipse(-4 + q * 8, 18, 4, 6), '#a84a6a') for q in (-1, 1)])
        a.line([(-16, 39), (-4, 36), (8, 39)], [1, 3, 1], '#8a3a5a')
    b = '#7a5ab8'
    with a.at(92, 326, .62, 180):                                                        # the bat sits as bats do
        for q in (-1, 1):
            a.form(ribbon([(q * 12, 54), (q * 12, 84)], [9, 7]), tone(b, -.3), 2, ink=1.5)
        a.form(ellipse(0, 34, 34, 34), b, 8, ink=1.8)
        for _ in a.sides():
            a.form([(14, 6, True), (52, 14), (56, 52, True), (38, 48), (26, 66, True), (10, 50)], tone(b, -.2), 6, ink=1.8)
        with a.at(0, -16, .86):
            mug(a, b, 'cat', muzzle=None, ear='wide', iris='sun', nose='ink', eye_at=(0, 25, 14, 17), snout=(26, 22, 15), mouth='fang', fuzz=30, lid=0)
    a.motes(14, (20, 90, 280, 250), 'cream')


@card('c_3041', 'day', 39)
def _(a):
    """Where does it start? Nobody knows. Where does it go? Left at the bridge."""
    sky(a, '#8fd86a', '#57b058', '#3f9a5a')
    road = [(70, -20, True), (216, -20, True), (250, 140), (330, 300), (340, 440, True), (-40, 440, True), (-30, 300), (40, 140)]
    a.flat(road, a.grad('#fff4d0', '#f0cc98', angle=90))
    for x, y in ((20, 40), (30, 120), (8, 180), (270, 50), (286, 130), (292, 200), (250, 16)):
        foliage(a, x, y, 26, 22, 'moss', 46, 8, x)
    folk_ = (('#c98553', 'dog', 'flop'), ('#6a78a8', 'wolf', 'point'), ('#f4eef8', 'mouse', 'long'), ('#8a5a42', 'bear', 'round'), ('#f0a040', 'fox', 'point'), ('#57a84a', 'frog', None),
             ('#9a78c8', 'bear', 'small'), ('#4a4468', 'cat', 'wide'), ('#f8a8b4', 'bear', 'tuft'), ('#e8c070', 'mouse', 'round'))
    n = 0
    for row, (y, s, k, half) in enumerate(((52, .2, 5, 56), (102, .28, 4, 66), (166, .38, 4, 88), (252, .5, 3, 84), (362, .7, 3, 104))):
        for i in range(k):
            x = 148 + (i - (k - 1) / 2) * 2 * half / (k - 1) + a.r.uniform(-3, 3)
            c, shape, ear = folk_[(n * 3) % len(folk_)]
            n += 1
            dy = (i % 2) * 16 * s
            red = (i + row) % 2
            with a.at(x, y + dy, s, a.r.uniform(-6, 6)):
                a.form([(-54, 40), (0, 26), (54, 40), (66, 150), (0, 160), (-66, 150)], '#fffaf4' if red else 'crimson', 9, ink=2, line='#7a1f34')
                mug(a, c, shape, ear=ear, muzzle='cream', iris='coal', eye_at=(0, 27, 14, 17), mouth=('open', 'smile', 'open', 'fang')[n % 4], shut='happy' if n % 3 == 0 else None, fuzz=24 if row > 3 else 0, side=(-8, 0, 8)[n % 3], snout=(32, 28, 19))
                a.form(ribbon('-60,-30 0,-50 60,-30', [17, 19, 17]), 'crimson' if red else '#fffaf4', 4, ink=2, line='#7a1f34')
                if i < k - 1 or row % 2:                                          # a paper flag, held high
                    q = -1 if row % 2 else 1
                    with a.at(q * 74, 80, 1, q * 4):
                        a.form(ribbon('0,60 0,-40 0,-190', [10, 9, 9]), 'bark', 2, ink=2)
                        a.form([(-36, -196, True), (0, -190), (38, -198, True), (36, -122, True), (0, -130), (-36, -120, True)], '#fffaf4' if red else 'crimson', 5, ink=2, line='#7a1f34',
                               inner=lambda red=red: a.flat(star(0, -160, 26, 4, .38), 'crimson' if red else '#fffaf4'))
                        a.form(ellipse(0, 2, 17), tone(c, .15), 4, ink=2)
    for _ in range(60):
        x, y, t = a.r.uniform(0, 300), a.r.uniform(0, 410), a.r.uniform(0, 3)
        a.flat([(x - 4 * math.cos(t), y - 4 * math.sin(t), True), (x + 3, y - 2, True), (x + 4 * math.cos(t), y + 4 * math.sin(t), True), (x - 3, y + 2, True)], a.r.choice(('crimson', '#fffaf4', 'rose')), .95)


@card('c_3042', 'night', 41)
def _(a):
    """Todoroki runs ahead of his own thunder. The others run ahead of nothing but him."""
    sky(a, '#0a1438', '#143a6a', '#1f7a6a', '#8fd86a', stars=50)
    a.glow(110, 190, 220, 'amber', .6)
    for p, w in (('262,-20 236,40 262,70 224,130 246,156 214,216', [9, 8, 8, 6, 5, .5]), ('236,40 200,66 196,96', [5, 4, .5]), ('20,-20 34,30 16,60 40,100', [7, 6, 5, .5])):
        a.flat(ribbon([(*q[:2], True) for q in pts(p)], [v * 2.6 for v in w], 20), 'lime', .3, blur=4)
        a.flat(ribbon([(*q[:2], True) for q in pts(p)], w, 20), '#f4ffd8')
    land(a, 300, '#1a4a5a', '#0f2440', 3, 30)
    for _ in range(54):                                                          # whoever runs with him
        x, y = a.r.uniform(0, 300), 300 + a.r.random() * 76
        s = .5 + (y - 290) / 80
        a.glow(x, y, 10 * s, 'lime', .7)
        for q in (-1, 1):
            a.flat(ellipse(x + q * 3.6 * s, y, 2.4 * s, 2.9 * s), a.r.choice(('lime', 'sun', '#d8ffb0')))
    ridge = '-20,384 60,366 130,376 200,352 320,372 320,440! -20,440!'
    a.flat(ridge, a.grad('#1c2c50', '#0c1430', angle=90))
    c = '#3a3468'

    def burn(p, w, seed, n=5, k=1):
        for s, col in ((1, 'ember'), (.74, 'amber'), (.46, 'sun'), (.22, 'cream')):
            a.flat(plume(p, [max(.5, v * s) for v in w], n, .7 * k, .1, seed), col, .97)

    with a.at(164, 246, .9, 10):
        a.glow(110, -30, 80, 'ember', .8)
        burn('70,-24 118,-56 150,-20 176,-34', [20, 44, 38, .5], 4)
        for p, w in (([(60, 10), (96, 50), (86, 92), (112, 126)], (50, 28, 17, 15)), ([(-50, 14), (-104, 20), (-122, 60), (-104, 84)], (40, 26, 16, 15))):
            a.form([ribbon(p, list(w), 18)], tone(c, -.3), 6, ink=2)
            a.form([(p[-1][0] - 11, p[-1][1] - 5, True), (p[-1][0] + 9, p[-1][1] - 7, True), (p[-1][0] + 13, p[-1][1] + 10, True), (p[-1][0] - 13, p[-1][1] + 12, True)], 'gold', 3, ink=1.8)
        hind, fore = [(70, 6), (122, 34), (112, 78), (148, 106)], [(-56, 4), (-112, -14), (-146, 24), (-160, 2)]
        head = [(-92, -142), (-112, -134), (-142, -100), (-164, -76), (-168, -58), (-152, -48), (-134, -56), (-112, -74), (-86, -84), (-70, -110)]
        body = [[(-80, -20), (-52, -46), (0, -40), (50, -50), (88, -28), (92, 8), (64, 34), (10, 24), (-40, 40), (-74, 22)], ribbon([(-46, -8), (-82, -62), (-92, -116)], [88, 66, 50], 16),
                ribbon(hind, [66, 32, 18, 15], 18), ribbon(fore, [46, 27, 17, 15], 18), head, [(-100, -130, True), (-104, -168, True), (-80, -138, True)]]
        a.form(body, c, 19, ink=2.4, line='#0c0a28', inner=lambda: (fur(a, c, (-170, -170, 150, 110), 20, 160, 26), a.line([(-64, 24), (-40, 10), (-44, -16)], [1, 4, 1], tone(c, -.5), .8), a.line([(48, -30), (40, 0), (60, 28)], [1, 4, 1], tone(c, -.5), .8)))
        for x, y, t in ((148, 106, 20), (-160, 2, 150)):
            with a.at(x, y, 1, t):
                a.form([(-11, -6, True), (11, -6, True), (14, 13, True), (-14, 13, True)], 'gold', 3, ink=1.8)
        burn('-84,-146 -46,-132 -24,-84 4,-66 44,-70', [26, 56, 64, 48, .5], 8, 6, 1.1)
        burn('-92,-150 -112,-142 -122,-118', [16, 18, .5], 3, 2)
        a.glow(-116, -104, 26, 'lime', .9)
        a.flat('-128,-102! -116,-114 -104,-108! -114,-100', '#e8ffb0')
        a.flat(ellipse(-117, -106, 3), 'ink')
        a.flat(ellipse(-158, -66, 4, 5.5), '#140c30')
        a.line([(-158, -52), (-144, -62), (-130, -66)], [1, 3, .6], '#140c30')
        for x, y, r in ((148, 116, 26), (-168, -8, 30), (112, 136, 20)):
            impact(a, x, y, r, 'sun', 9)
    for x, y in ((284, 380), (280, 388), (30, 214)):
        sparks(a, x, y, 26, (-3.1, 3.1), (20, 80), L=(8, 22))
    sparks(a, 190, 150, 60, (-1.2, .4), (20, 130), L=(8, 24), w=4)
    a.flat('-20,396 80,386 180,392 320,384 320,440! -20,440!', '#0c1430')


@card('c_3043', 'dusk', 43)
def _(a):
    """Mukuri has been eaten, by his own count, forty times. He found the sauce better last week."""
    sky(a, '#14403f', '#1f6a58', '#3f9a62')
    rays(a, 150, 210, 460, 26, 'sun', .6, (0, 360))
    a.glow(150, 210, 200, 'cream', .85)
    for x, q, c in ((34, 1, '#2a5a6a'), (266, -1, '#2f4a6a')):                     # the guests had put down their spoons
        a.form([(x - 54, 440, True), (x - 50, 290), (x - 26, 216), (x + 26, 216), (x + 50, 290), (x + 54, 440, True)], tone(c, -.1), 13, ink=1.6)
        with a.at(x, 186, .84, q * 6):
            mug(a, c, 'wolf' if q > 0 else 'bear', ear='point' if q > 0 else 'round', inside=tone(c, -.3), muzzle=tone(c, .25), iris='sun', eye_at=(-2, 27, 17, 20), lid=0, mouth='open', side=q * 10, look=(q * .9, .4), blush=False)
    a.flat('-20,330! 320,330! 320,440! -20,440!', a.grad('#c8503f', '#7a2440', angle=90))
    a.flat(bar((-20, 331), (320, 331), 5), '#f0a070')
    a.shadow(150, 398, 280)
    plate = ellipse(150, 366, 136, 36, 20)
    a.form(plate, '#f8f4ff', 9, ink=2.2, line='#7a4a2a', inner=lambda: [ring(a, 150, 366, r, w, k, 1, .265) for r, w, k in ((130, 10, 'gold'), (112, 3, 'gold'), (98, 3, '#c8b8e0'))])
    w = '#fdfaff'
    a.flat(ellipse(156, 372, 82, 14), '#8a78b8', .5, blur=4)
    for q in (-1, 1):
        a.form(ellipse(150 + q * 46, 372, 27, 17), w, 6, ink=2, line='#5a4a8a', inner=lambda q=q: a.flat(ellipse(150 + q * 48, 376, 12, 7), 'sakura'))
    with a.at(150, 262, 1, -5):
        for q, t in ((-1, -10), (1, 16)):
            with a.at(q * 44, -82, 1, t):
                a.form(ellipse(0, -10, 19, 27), w, 6, ink=2, line='#5a4a8a', inner=lambda: a.flat(ellipse(0, -8, 10, 17), 'sakura'))
        ball = both('0,-100 56,-90 96,-42 102,20 80,80 0,104')
        a.form(ball, w, 28, ink=2.4, line='#5a4a8a', inner=lambda: (fur(a, '#d8d0f0', (-100, -100, 100, 100), 88, 60, 16), [a.flat(ellipse(q * 62, 6, 18, 11), 'rose', .6, blur=4) for q in (-1, 1)]))
        eye(a, -36, -18, 16, 19, 'leaf', tilt=3, mirror=True, lid=.1, look=(.7, .6))
        a.line([(22, -18), (38, -28), (54, -16)], [1, 6, 1], 'ink')
        a.flat([(-8, -2), (0, -5), (8, -2), (0, 6)], 'rose')
        a.line([(-20, 8), (-10, 16), (0, 8), (12, 18), (24, 6)], [.6, 3, 2.6, 3, .6], '#5a2a5a')
        for p in ([(-80, 34), (-62, 62), (-22, 56)], [(84, 16), (116, -2), (106, -42)]):   # one paw for the belly, one for the shoulder
            a.form([ribbon(p, [34, 33, 30], 14), ellipse(*p[0], 17), ellipse(*p[-1], 17, 16)], w, 6, ink=2, line='#5a4a8a')
            for v in (-6, 2):
                a.line([(p[-1][0] + 6, p[-1][1] + v), (p[-1][0] + 15, p[-1][1] + v + 1)], [1, 2.4, 1], '#9a8ac0')
    for x, y, r in ((276, 224, 13), (290, 244, 9), (272, 250, 8), (100, 346, 8), (84, 334, 11), (246, 190, 7)):
        a.flat(ellipse(x, y, r, r * .8), '#fff4d8', .9, blur=1.5)
    for x, y, t in ((34, 392, 66), (268, 394, -72)):
        with a.at(x, y, .8, t):
            a.form([ribbon('0,44 0,0 0,-20', [7, 6, 8]), ellipse(0, -34, 13, 18)], 'gold', 4, ink=1.7)
    a.motes(26, (10, 80, 290, 330), 'sun')


@card('c_3044', 'night', 45)
def _(a):
    """Everything has come twice tonight. The deer counts its shadows and decides to say nothing."""
    sky(a, '#0a2448', '#12566a', '#2f9a7a', '#a8e8a0', stars=110)
    moons = ((86, 142, 74, 'sun', '#fff6c8'), (218, 132, 74, 'aqua', '#e4fff4'))
    for x, y, r, c, m in moons:
        a.glow(x, y, r * 2.3, c, .9)
        for k, o in ((1.2, .5), (1.4, .3)):
            ring(a, x, y, r * k, 3, m, o)
        a.flat(ellipse(x, y, r, n=22), a.grad('#ffffff', m, tone(c, .25), angle=70))
        for u, v, k in ((-.35, -.3, .17), (.3, .1, .22), (-.1, .5, .13), (.42, -.42, .1), (-.55, .2, .1)):
            a.flat(ellipse(x + u * r, y + v * r, k * r), tone(c, .1), .5)
    land(a, 262, '#1f6a72', '#1a5068', 4, 26, sharp=True)
    a.flat('-20,262! 320,262! 320,440! -20,440!', a.grad('#8fe0b8', '#2a8a8a', '#124a66', angle=90))
    for x, y, r, c, m in moons:
        for i in range(11):
            yy, w = 270 + i * 8, (50 - abs(i - 3) * 4) * a.r.uniform(.7, 1.1)
            a.line([(x - w, yy), (x, yy + 1.5), (x + w, yy)], [.5, 5, .5], m, .85)
    a.flat('-20,362 60,342 150,336 240,346 320,366 320,440! -20,440!', a.grad('#5ab86a', '#1f6a54', angle=90))
    for q in (-1, 1):                                                               # two lights, two shadows
        def lie(p, w):
            return ribbon([(152 + x + q * h * .56, 366 + h * .21) for x, h in p], [v * .8 for v in w], 14)
        a.flat([lie([(x, -4), (x, 96)], [8, 9]) for x in (-46, -32, 42, 54)] + [lie([(-58, 106), (0, 108), (58, 104)], [24, 28, 24]), lie([(-46, 106), (-58, 150), (-66, 184)], [22, 16, 15]),
                lie([(-44, 178), (-76, 186)], [14, 8])] + [lie(p, [5, 4, 1]) for p in ([(-62, 184), (-40, 206), (-44, 240)], [(-66, 184), (-92, 204), (-90, 238)], [(-46, 204), (-26, 216), (-20, 226)])], '#0c4058', .6, blur=.8)
    c = '#f0c888'
    a.glow(150, 220, 130, 'cream', .5)
    with a.at(150, 276, .78):
        stand(a, c, '#fff4dc', '#8a5a42', '84,-30 108,-44 112,-20', (20, 16, 6), .8, 1.06, (12, -6), 0, lambda: [a.flat(ellipse(x, y, 5, 4), '#fffaf0', .95) for x, y in ((-30, -28), (-4, -34), (22, -28), (48, -32), (66, -18), (10, -14), (36, -10), (-16, -12))], .2, (-74, -112))
    with a.at(102, 180, .74, -4):
        for _ in a.sides():
            antler(a, '16,-46 40,-92 66,-128 56,-176', 15, 'gold', (('32,-78 62,-84 82,-104', .8), ('60,-120 90,-134 102,-160', .7), ('46,-100 26,-128 28,-152', .7)))
        mug(a, c, 'long', ear='side', mask='#fff8e8', iris='moss', eye_at=(-4, 27, 13, 16), snout=(54, 24, 20), mouth='flat', side=9, look=(.6, .95), lid=.05, marks=lambda: a.flat(star(0, -26, 14, 4, .4), '#fffaf0'))
    for _ in range(12):
        a.sparkle(a.r.uniform(14, 286), a.r.uniform(80, 350), a.r.uniform(5, 12), a.r.choice(('sun', 'aqua')))
    susuki(a, 18, 420, 150, 26)
    susuki(a, 286, 424, 170, -30)
    grass(a, 'leaf', 46, 26)
