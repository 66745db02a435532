"""Who stands behind the counters along the road: half figures, 430 x 430, cut off below by the counter. And the reels that one of them lends out."""
from animals import *
from folk import *


def keeper(name, **look):
    return picture('shop/keeper_' + name, 430, 430, 1.2, grain=0, **{**dict(shade='#a98bdc', rim='#ffd9a0', seed=3), **look})


def half(x=212, y=170, s=1.1):
    return x - 206 * s, y - 160 * s, s


@keeper('hunter')
def _(a):
    """Nata speaks in prices."""
    a.complexion = 'tan'
    look = dict(hair='spiky', hair_c='#5a4a3a')
    with a.at(*half()), a.bend(200, (560, 0), (420, -9), (300, 12), (200, -6)):
        with a.at(262, 150, 1, 24):                                            # a bow over the shoulder
            a.form(ribbon('-20,-120 40,-40 40,60 -20,150', [7, 12, 12, 7], 20), 'bark', 4)
            a.line('-20,-120 -20,150', [2, 2], 'cream')
        with a.stiff(206, 160):
            hair_back(a, **look)
        coat(a, '#6a7a4a', 'bark', 'cream', 10, 'gold')
        a.form(tufts('130,238 196,262 266,236 280,270 196,300 116,272', 30, 10, .4, 3), '#b8946a', 9)
        arm(a, (248, 264), (322, 312), (270, 362), 0, '#6a7a4a', 'bark', 'bark', hand=lambda a, x, y, *_: hold(a, x, y, 70, 1.1, c='bark'))

        def blade():
            a.form(ribbon('0,50 0,-10', [14, 13]), 'bark', 3)
            a.form('-13,-12! 17,-12! 24,-92! 8,-112! -13,-92!', 'steel', 5, ink=1.8, inner=lambda: a.flat('12,-10 30,-10 30,-110 12,-110', tone('steel', .6), .8))
        arm(a, (148, 266), (80, 312), (96, 238), 0, '#6a7a4a', 'bark', 'bark', hand=lambda a, x, y, *_: hold(a, x, y, -10, 1.15, blade, c='bark'))
        with a.stiff(206, 160):
            head(a, iris='leaf', mouth='smirk', lift=(-3, 4), lid=('', 'half'), shape='square', hat=lambda a: (a.form('-66,-30 -58,-70 -10,-96 40,-86 60,-50 64,-28 20,-48 -30,-46', '#6a4a3a', 7), a.form(ribbon('30,-80 60,-110 70,-144', [10, 14, .5]), 'crimson', 3)), **look)
            a.line([(-34, 14), (-24, 28), (-26, 42)], [.6, 3.4, .6], '#b8604a')
    a.complexion = 'fair'


def tortoise_face(a, c):
    """In no hurry to open its eyes; whatever was tried out on its brow stays there."""
    a.form(both('0,-78 46,-70 78,-36 90,10 74,46 40,66 0,72'), c, 15, ink=2, inner=lambda: (
        [a.flat(ellipse(x, y, r, r * .8), tone(c, -.22), .5) for x, y, r in ((-66, -24, 9), (-74, 2, 6), (-52, -48, 7), (62, -34, 10), (74, -8, 7), (44, -56, 6))],
        a.flat(both('0,4 40,12 88,20 90,80 0,80'), tone(c, .4), .9, blur=3), a.flat(ellipse(-62, 32, 15, 9), 'rose', .5, blur=4), a.flat(ellipse(66, 32, 13, 9), 'rose', .5, blur=4)))
    with a.at(4, -50, 1, 10):                                                   # a seal, tried out
        a.flat(ellipse(0, 0, 17), 'crimson', .85)
        a.flat(star(0, 0, 13, 4, .36), tone(c, .5))
    for s in (-1, 1):
        x = 6 + s * 35
        a.flat(ellipse(x, -2, 19, 20), a.grad('#d8d0f0', '#ffffff', angle=90))
        a.flat(ellipse(x + 3, 5, 11.5, 13), a.grad('#5a2f2a', 'clay', 'amber', angle=90))
        a.flat(ellipse(x + 3, 5, 6, 7.5), 'ink')
        a.flat(ellipse(x - 1, 1, 3.6), 'snow')
        a.form([(x - 23, 0, True), (x - 18, -19), (x, -26), (x + 18, -19), (x + 23, 0, True), (x, -3)], tone(c, .12), 4, ink=1.4)      # lids half down
        a.raw('<path d="%s" fill="#ffffff" fill-opacity=".14" stroke="#8a5a2a" stroke-width="%.1f"/>' % (a.d(ellipse(x, 4, 27, 26, 18)), 6.4 * a.k))
        a.raw('<path d="%s" fill="none" stroke="#f2c04a" stroke-width="%.1f"/>' % (a.d(ellipse(x, 4, 27, 26, 18)), 3.8 * a.k))
        a.line([(x - 17, 14), (x - 19, 2), (x - 12, -9)], [.6, 3.4, .6], 'snow', .85)
        a.form(plume([(x - s * 12, -36), (x + s * 8, -42), (x + s * 34, -28)], [10, 15, .5], 3, .5, .3, 4), 'snow', 3, ink=1.3)
        a.flat(ellipse(8 + s * 6, 22, 2.6, 2), tone(c, -.65))
    a.line([(-2, 0), (6, -4), (14, 0)], [4.6, 4.6, 4.6], '#e0a83a')
    a.line([(-40, 36), (-18, 48), (8, 42), (32, 49), (56, 35)], [1, 4.4, 3.6, 4.4, 1], tone(c, -.7))
    a.line([(-44, 32), (-40, 36), (-41, 42)], [.5, 2.4, .5], tone(c, -.6))


@keeper('stamp', rim='#ffb0a0')
def _(a):
    """Shuniku the tortoise: every mark takes the time that it takes."""
    shell_c, c = '#a83a3a', '#7aa87a'
    a.form('20,440! 24,300 70,200 160,150 270,150 360,200 406,300 410,440!', shell_c, 28, ink=2.2, inner=lambda: [a.form([(x + r * math.cos(t), y + r * .9 * math.sin(t), True) for t in [i * math.pi / 3 + .5 for i in range(6)]], tone(shell_c, .16), 6, ink=1.8) for x, y, r in ((90, 270, 50), (340, 270, 50), (130, 190, 42), (300, 190, 42), (60, 370, 50), (370, 370, 50), (215, 160, 40))])
    with a.bend(215, (440, 0), (320, 6), (200, -8)):
        a.form('120,440! 130,350 170,310 260,310 300,350 310,440!', '#e8dcb0', 16, ink=2, inner=lambda: [a.line([(100, y), (215, y + 8), (330, y)], [2.6] * 3, '#b8a078', .8) for y in (340, 370, 400)])
        a.form(ribbon('215,360 212,300 210,230', [92, 80, 84]), c, 13, ink=2)
        for y in (262, 282, 302):
            a.line([(172, y), (214, y + 9), (258, y)], [.8, 3.4, .8], tone(c, -.4), .6)
        with a.stiff(212, 180), a.at(212, 180, 1.3, -4):
            tortoise_face(a, c)
        a.form(ribbon('140,340 215,368 290,340', [17, 20, 17]), 'cream', 5, ink=1.6)
    for s, x, y in ((-1, 96, 352), (1, 330, 366)):
        a.form([ribbon([(215 + s * 100, 400), (x, y + 30), (x, y)], [54, 48, 42], 12)], c, 8, ink=2)
        hold(a, x, y - 14, -s * 8, 1.2, (lambda: (a.form(box(-17, -52, 34, 66, 6), '#f0e0c0', 5, ink=1.8), a.form(box(-24, 18, 48, 24, 4), 'crimson', 4, ink=1.8))) if s < 0 else None, c='#8fbc8c')


@keeper('curio')
def _(a):
    """Garaku no longer steals. He counts twice, so that you can see it."""
    c = '#8a6a58'
    with a.bend(215, (440, 0), (330, -7), (200, 9)):
        a.form([ribbon('320,440 372,404 376,312', [56, 58, 26], 14)], c, 9, ink=2, inner=lambda: [a.flat(ribbon([(x, y), (x + 80, y - 10)], [17, 17]), '#3a2a34') for x, y in ((320, 404), (336, 346))])
        a.form('215,268 300,286 346,350 356,450! 74,450! 84,350 130,286', '#2f5f80', 24, ink=2.2, inner=lambda: (waves(a, (70, 280, 360, 450), 19, '#5a9ac0', .4), a.flat('190,270 240,270 252,450 178,450', '#f0e0c0')))
        a.form(ribbon('176,280 206,350 214,440', [17, 20, 20]), 'cream', 4, ink=1.6)
        a.form(ribbon('254,280 224,350 216,440', [17, 20, 20]), 'cream', 4, ink=1.6)
        with a.at(212, 190, 1.84, -4):
            mug(a, c, 'bear', ear='round', muzzle='#f0e0c0', iris='amber', eye_at=(-2, 27, 12, 13), snout=(28, 30, 22), mouth='smile', side=9, brow=3, blush=False, lid=.16, look=(.4, 0),
                marks=lambda: [a.flat([(s * 8, -16), (s * 30, -20), (s * 58, 2), (s * 62, 26), (s * 40, 22), (s * 16, 14)], '#3a2a38') for s in (-1, 1)])
            a.form(ribbon('-64,-34 0,-56 66,-34', [17, 20, 17]), 'crimson', 5, ink=1.6)
            a.form([ribbon('62,-36 84,-46 102,-40', [9, 13, 4]), ribbon('62,-34 82,-28 96,-14', [9, 13, 4])], 'crimson', 3, ink=1.4)
        for s, h in ((-1, (104, 330)), (1, (320, 316))):
            a.form(ribbon([(215 + s * 94, 320), (215 + s * 142, 380), h], [54, 58, 46]), '#2f5f80', 8, ink=2)
            hold(a, *h, s * 20, 1.15, (lambda: (a.form(ellipse(0, -40, 25), 'gold', 5, ink=1.8), a.flat(star(0, -40, 17, 4, .36), 'cream'))) if s > 0 else None, c=tone(c, .2))
    a.sparkle(356, 262, 14, 'sun')


@keeper('press', rim='#bfe8ff')
def _(a):
    """Yare: the misprints are not his fault, they are his collection."""
    look = dict(hair='short', hair_c='#e0a048')
    with a.at(*half(190, 176, 1.1)), a.bend(200, (560, 0), (420, 8), (300, -12), (200, 8)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        kimono(a, '#4a6ab0', 'cream', 'cream', None, 0)
        apron_over(a, '#e8e0d0', 0, None)
        for x, y, r, k in ((170, 330, 17, 'ink'), (230, 300, 11, 'ink'), (214, 360, 14, 'crimson'), (158, 290, 7, 'azure')):
            a.flat(ellipse(x, y, r, r * .8), k, .8)
        for i, (t, k) in enumerate(((-30, 'sakura'), (-14, 'aqua'), (3, 'cream'))):
            with a.at(292, 262, .84, t + 8):
                a.form(box(-6, -112, 78, 108, 4), k, 4, ink=1.6, inner=lambda i=i: (a.flat(star(32 + i * 3, -64, 22, 5, .5), ('ember', 'violet', 'leaf')[i]), a.flat(star(37 + i * 3, -60, 22, 5, .5), ('azure', 'sun', 'rose')[i], .5)))
        arm(a, (248, 262), (314, 322), (302, 262), 0, '#4a6ab0', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, 14, 1.12))

        def roller():
            a.form(ribbon('0,44 0,-26', [12, 11]), 'bark', 3)
            a.form(box(-36, -52, 72, 27, 12), 'ink', 5, ink=1.8, line='#4a3a70')
        arm(a, (148, 264), (80, 306), (92, 244), 0, '#4a6ab0', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, -16, 1.12, roller))
        with a.stiff(206, 160):
            head(a, turn=6, iris='azure', mouth='grin', lift=(6, 2), hat=lambda a: a.form('-66,-26! -50,-74 0,-96 48,-78 62,-34! 30,-56 -20,-58', 'cream', 6, inner=lambda: a.flat(ellipse(-20, -70, 12, 8), 'ink', .7)), marks=lambda: a.flat('-34,18 -20,22 -24,30 -38,28', 'ink', .6), **look)


@keeper('legend', rim='#e8c8ff', shade='#8f7fe0')
def _(a):
    """A masked fairy. Guess."""
    from gods import card_back
    for s in (-1, 1):
        for i in range(5):
            t = s * (30 + i * 20)
            q = math.radians(t)
            card_back(a, 215 + math.sin(q) * 96, 260 - math.cos(q) * 96, t, ('#3a2a7a', '#7a3f9a')[i % 2], 1.2)
    hair = '#f0b83a'
    with a.at(215, 180, 1.22):
        a.form(both('0,-78 50,-68 72,-30 70,30 80,90 62,150! 54,120 44,160! 0,130'), tone(hair, -.22), 9)
    a.form('215,262 262,268 300,300 330,450! 100,450! 130,300 168,268', '#2f2468', 24, ink=2.2, inner=lambda: ([a.flat(star(a.r.uniform(110, 320), a.r.uniform(290, 430), a.r.uniform(2, 5)), 'cream', .8) for _ in range(26)], a.line('215,270 214,360 215,450', [1, 5, 2], '#1a1444', .8)))
    a.form(ribbon('140,290 215,330 290,290', [24, 30, 24]), '#b873ff', 6, ink=1.8)
    a.form(ellipse(215, 326, 17), 'gold', 5, ink=1.8)
    a.flat(star(215, 326, 12, 4, .36), 'cream')
    with a.at(215, 180, 1.22):
        skin(a, both('0,-62 36,-54 50,-24 49,6 42,32 24,54 0,63'), 6)
        a.line([(-12, 42), (-2, 46), (14, 40)], [.3, 2, .4], '#6a1f3c')
        a.form(both('0,-14! 16,-24 44,-26 62,-40! 58,-2 40,22 18,20 0,6!'), '#f4f0ff', 5, ink=1.8, inner=lambda: a.flat(both('0,-20 20,-24 60,-40 50,-18 20,-14'), '#b873ff', .5))
        for s in (-1, 1):
            a.flat([(s * 10, -2, True), (s * 22, -13), (s * 38, -8, True), (s * 24, 7)], 'ink')
            a.flat(ellipse(s * 24, -3, 5.4), 'leaf')
            a.flat(ellipse(s * 24 - 2, -5, 2), 'snow')
        a.form('0,-26! -14,-18 -30,-24 -44,-2! -60,-14 -62,-50 -36,-78 0,-86 36,-78 62,-50 60,-14 44,-2! 30,-24 16,-16', hair, 6, inner=lambda: [a.line([(x * .2, -84), (x * .7, -50), (x, -14)], [.5, 2.2, .5], tone(hair, -.42), .55) for x in (-52, -38, -24, -10, 8, 24, 38, 52)])
        for _ in a.sides():
            a.form('42,-36! 58,-16 60,30 70,72 56,112! 46,80 44,36', hair, 4)
        a.form(both('0,-112! 20,-94 60,-86 78,-58! 40,-70 0,-74'), '#2f2468', 6, ink=1.8, inner=lambda: a.line('-74,-64 0,-82 74,-64', [3] * 3, 'gold'))
    palm(a, 330, 330, 28)
    a.glow(338, 276, 50, 'violet', .9)
    a.sparkle(338, 276, 22, 'cream')


# ---------------------------------------------------------------- a machine for marks, 920 x 1080; the reels show through three windows
WINDOWS = ((96, 214, 246, 332), (340, 214, 238, 332), (582, 214, 244, 332))


def frame_with_holes(a, outer, c, size, inner):
    """A sheet with the three windows cut out."""
    holes = [[(x, y, True), (x, y + h, True), (x + w, y + h, True), (x + w, y, True)] for x, y, w, h in WINDOWS]
    d = a.d(outer) + ''.join('M%g %gL%g %gL%g %gL%g %gZ' % (x, y, x, y + h, x + w, y + h, x + w, y) for x, y, w, h in WINDOWS)
    a.raw('<path d="%s" fill="none" stroke="%s" stroke-width="7" stroke-linejoin="round"/>' % (a.d(outer), tone(c, -.7)))
    ref = a._def(('holes', d), lambda i: '<clipPath id="%s"><path clip-rule="evenodd" d="%s"/></clipPath>' % (i, d))
    with a.group(size):
        a.raw('<g clip-path="%s">' % ref)
        a.flat(outer, a.grad(tone(c, .24), c, tone(c, -.25)))
        inner()
        a.raw('</g>')
    return holes


@picture('events/slot/slot_body', 920, 1080, grain=0, shade='#a98bdc', rim='#ffe0a0', seed=3)
def _(a):
    def front():
        waves(a, (30, 600, 890, 1060), 40, '#ff9aa0', .22)
        a.flat(box(70, 190, 780, 380, 18), '#ffd45e')
        a.flat(box(80, 200, 760, 360, 12), '#7a1a34')
        for i in range(15):
            for y in (194, 566):
                a.flat(ellipse(92 + i * 52.5, y, 9), '#fff6d0')
        a.flat(box(90, 640, 740, 130, 24), '#7a1a34')
        a.flat(box(100, 650, 720, 110, 18), a.grad('#3a1a5a', '#5a2a7a', angle=90))
        for x, c in ((210, 'sun'), (460, 'aqua'), (710, 'sun')):
            a.flat(star(x, 705, 42, 4, .34), c)
    frame_with_holes(a, '60,1040! 40,600 50,180 120,90 300,40 460,28 620,40 800,90 870,180 880,600 860,1040!', '#d83a44', 28, front)
    for x, y, w, h in WINDOWS:                                                # a rim round each window
        for p in (bar((x, y), (x + w, y), 11), bar((x, y + h), (x + w, y + h), 11), bar((x, y), (x, y + h), 11), bar((x + w, y), (x + w, y + h), 11)):
            a.form(p, 'gold', 2.5, ink=1.4)
    a.form(ellipse(460, 112, 64), '#5a4a7a', 9, ink=4)                         # the lamp, dark
    a.form(star(460, 112, 50, 5, .5), '#8a7aa0', 6, ink=3)
    for x, c in ((230, 'azure'), (460, 'leaf'), (690, 'azure')):
        a.form(ellipse(x, 850, 66, 44, 20), tone(c, -.35), 6, ink=4)
        a.form(ellipse(x, 838, 60, 38, 20), c, 9, ink=3)
        a.flat(ellipse(x - 18, 824, 20, 8), 'snow', .7)
    a.form(box(170, 926, 580, 84, 26), '#3a1a3a', 9, ink=4)
    for x in (250, 300, 340, 600, 650):
        a.form(ellipse(x, 984 + x % 3 * 4, 30, 15), 'gold', 5, ink=2.4)
    a.form(box(868, 480, 30, 90, 8), '#8a90a8', 6, ink=3)
    a.form(ribbon('884,520 896,420 886,300', [20, 18, 16]), 'steel', 5, ink=3)
    a.form(ellipse(884, 284, 32), 'crimson', 9, ink=3)


@picture('events/slot/slot_chance_on', 920, 1080, grain=0, shade='#e0a060', rim='#ffffff', seed=3)
def _(a):
    a.glow(460, 112, 112, 'sun', 1)
    a.form(ellipse(460, 112, 64), 'sun', 9, ink=4)
    a.form(star(460, 112, 50, 5, .5), 'cream', 6, ink=3, line='#b8601f')
