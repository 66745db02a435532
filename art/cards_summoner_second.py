"""More cards of the summoner: who comes along, who is hungry, and who gets eaten. Leaf green leads.

What the board shows of them best: FOCUS = {'c_3023': .75, 'c_3024': .62, 'c_3027': .4, 'c_3029': .6, 'c_3030': .68, 'c_3031': .45, 'c_3032': .42, 'c_3033': .45}"""
from birds import *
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
    a.glow(232, 236, 130, 'cream', .9)
    a.flat(ellipse(232, 236, 50, n=18), a.grad('#fffdf0', '#ffe9c0', angle=80))
    for x, y, r in ((216, 222, 9), (248, 246, 12), (226, 256, 6)):
        a.flat(ellipse(x, y, r), '#f4d4a8', .7)
    cloud(a, 60, 150, 150, 3, 'snow', .6, 4)
    land(a, 268, '#8fa0a8', '#6a8a8a', 3, 26)
    land(a, 316, '#7fb46a', '#3f7f56', 2, 10)
    c = '#7a7890'
    a.form('10,440! 14,372 52,332 110,316 150,312 190,316 248,332 286,372 290,440!', '#8a5a42', 19, ink=2, inner=lambda: a.hatch(60, (10, 310, 290, 430), 20, 20, 4, [tone('bark', .3), tone('bark', -.35)], .5))
    hole = ellipse(150, 372, 104, 42, 18)
    a.flat(hole, a.grad('#2a1838', '#4a2c3a', angle=90))
    for p in ('176,300 272,282 290,240 268,190', '130,296 62,302 46,338 52,368'):       # one arm stretches, one still holds on to the night
        a.form(ribbon(p, [44, 38, 32, 26], 20), c, 7, ink=1.8)
    a.form([(150 + x, 262 + y, k) for x, y, k in both('0,0 56,16 76,70 80,140 0,150')], c, 16, ink=1.8, inner=lambda: (fur(a, c, (60, 260, 240, 410), 88, 70), a.flat(ellipse(150, 340, 36, 60), '#d8d0e4')))
    with a.at(146, 204, 1.2, -8):
        badger(a, c, side=-4, lid=.98, brow=-5)
        for q in (-1, 1):                                                      # eyes that will not
            x = -3 + q * 30
            a.flat(ellipse(x, -4, 15, 13), '#2c2744')
            a.line([(x - 11, -5), (x, 2), (x + 11, -5)], [1, 4, 1], '#f6f0fa')
        a.form([(-30, 52, True), (-6, 44), (18, 52, True), (22, 78), (-6, 100), (-34, 78)], '#8a2440', 5, ink=1.8, inner=lambda: a.flat(ellipse(-6, 94, 20, 17), 'rose'))
        for q in (-1, 1):
            a.form([(-6 + q * 16 - 5, 50, True), (-6 + q * 16 + 5, 50, True), (-6 + q * 16, 64, True)], 'snow', 1.5, ink=1)
        a.flat([(44, 12, True), (50, 24), (45, 32), (39, 25)], 'sky')
        a.form('-62,-34! -48,-66 -8,-84 30,-76 58,-52 62,-30! 20,-46 -20,-46', 'leaf', 8, ink=1.8, inner=lambda: [a.line([(x, -90), (x + 10, -30)], 7, 'cream', .85) for x in range(-60, 70, 26)])
        a.form(ribbon([(10, -72), (56, -84), (86, -58), (88, -22)], [44, 36, 24, 10], 14), 'leaf', 7, ink=1.8, inner=lambda: [a.line(p, 7, 'cream', .85) for p in ('26,-100 40,-50', '56,-104 52,-50', '70,-70 110,-60')])
        a.form(ribbon([(-62, -32), (0, -50), (62, -30)], [15, 17, 15], 14), 'cream', 4, ink=1.5)
        a.form(ellipse(88, -12, 14), 'cream', 4, ink=1.5)
    a.form([ellipse(266, 182, 19, 18)] + [ellipse(252 + i * 13, 166 - (i == 1) * 5, 7, 8) for i in range(3)], '#4a4468', 5, ink=1.5)
    a.form([ellipse(52, 372, 21, 14)] + [ellipse(38 + i * 13, 380, 7, 8) for i in range(3)], '#4a4468', 5, ink=1.5)
    a.flat('30,396 90,408 150,412 210,408 274,394 290,440! 10,440!', '#6a4434')
    grass(a, 'leaf', 44, 24)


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
    sky(a, '#2f9a6a', '#8fd87a', '#eaf6b0')
    rays(a, 150, 210, 460, 24, 'snow', .5, (0, 360))
    land(a, 366, '#57a84a', '#2a7050', 2, 10)
    a.shadow(150, 394, 170)
    c = '#faf6ff'

    def mitten(x, y, t, s=1, op=1):
        with a.at(x, y, s, t):
            p = [ellipse(0, -6, 27, 26), ellipse(-22, 6, 11, 14)]
            if op < 1:
                a.flat(p, 'ember', op)
                return
            a.form(box(-19, 14, 38, 20, 7), 'snow', 4, ink=1.7)
            a.form(p, 'crimson', 8, ink=2, inner=lambda: (a.flat(star(2, -6, 14, 4, .4), 'snow'), a.flat(ellipse(-10, -20, 9, 6), 'rose', .8)))
    for q, steps in ((-1, ((98, 300), (72, 286), (44, 262), (30, 228), (48, 196))), (1, ((204, 296), (232, 312), (262, 296), (272, 262), (254, 232)))):
        a.flat(ribbon(steps, [20, 44, 52, 52, 48], 24), 'rose', .5, blur=2)
        for i, (x, y) in enumerate(steps[1:-1]):
            mitten(x, y, q * 10, .86 + i * .04, .4 + i * .12)
        for k in (-14, 0, 14):
            a.flat(ribbon([(x + k * .7, y + k * .4) for x, y in steps], [.5, 4, 5, 4, .5], 20), 'snow', .8)
    for p in ('136,286 80,280 66,216', '166,286 232,306 240,252'):
        a.form(ribbon(p, [32, 29, 27], 16), c, 6, ink=1.7)
    mitten(52, 186, -24, 1.12)
    mitten(250, 222, 26, 1.12)
    with a.bend(150, (400, -6), (320, 8), (240, 4), (150, -8)):
        for q in (-1, 1):
            a.form(ellipse(150 + q * 46, 388, 38, 16), c, 6, ink=1.7)
        a.form(ellipse(204, 350, 22), c, 5, ink=1.6)
        a.form([(150 + x, 330 + y, k) for x, y, k in both('0,-76 40,-60 58,0 54,44 0,58')], c, 13, ink=1.8, inner=lambda: fur(a, c, (90, 250, 210, 390), 88, 60))
        a.form(ribbon('106,268 150,288 194,268', [15, 18, 15]), 'leaf', 4, ink=1.6)
    with a.at(150, 214, 1.16, -6):
        for q, p in ((-1, [(-24, -36), (-46, -86), (-30, -128), (6, -146)]), (1, [(24, -36), (50, -78), (84, -96), (118, -88)])):
            a.form(ribbon(p, [26, 36, 34, .5], 16), c, 6, ink=1.7)
            a.flat(ribbon([p[0], p[1], p[2], ((p[2][0] + p[3][0]) / 2, (p[2][1] + p[3][1]) / 2)], [6, 18, 16, .5], 14), 'sakura')
        mug(a, c, 'mouse', muzzle='#ffffff', iris='crimson', nose='rose', eye_at=(-2, 25, 13, 16), brow=8, lid=.2, snout=(28, 24, 17), mouth='flat', side=-8)
    for x, y, k in ((26, 146, 20), (276, 182, 22)):
        a.flat(star(x, y, k, 7, .45), 'sun')
        a.flat(star(x, y, k * .6, 7, .45, .2), 'cream')
    grass(a, 'leaf', 40, 24)
