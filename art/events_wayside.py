"""More people met at work in the dark: three on each floor, and two who may turn up anywhere."""
from cards_dragons import drake_head, serpent
from cards_forest import moth, mushroom
from gear import gear
from cards_machines import IRON, RUST, lens, pipe, plate, stamp
from battle_bg import iron_gear
from events_tales import *


def halls(a, hue='#2c4a6e'):
    """The works behind whoever still works there."""
    for x in (30, 210, 400, 590):
        a.flat(ribbon([(x, -20), (x + 8, 300), (x, 620)], [34, 24, 34]), a.grad(tone(hue, .1), tone(hue, -.25), angle=0), .8)
    for x, y, r, t in ((96, 130, 92, 4), (470, 110, 76, 9), (330, 46, 54, 2)):
        iron_gear(a, x, y, r, 13, tone(hue, .06), t)
    a.flat(bar((-20, 250), (700, 250), 16), a.grad(tone(hue, .15), tone(hue, -.2), angle=90), .9)


@tale('moth_tailor', '#1a1850', '#4a3a8a', '#c890b8', (262, 360, 340, 'cream'), ground=('#5a4a78', '#221c46'), hills=None, stars=30, seed=5)
def _(a):
    """Half of the coat is on the dummy. The other half was delicious."""
    for x, c in ((46, 'rose'), (106, 'teal'), (470, 'amber')):                                 # finished pieces on a line
        a.line([(x, 96), (x, 150)], [2, 2], '#2a1f44')
        a.form([(x - 34, 160, True), (x - 12, 146), (x + 12, 146), (x + 34, 160, True), (x + 28, 190, True), (x + 20, 184), (x + 24, 270, True), (x - 24, 270, True), (x - 20, 184), (x - 28, 190, True)], c, 7, ink=1.8)
    a.line([(-10, 92), (240, 112), (560, 84)], [4, 4, 4], 'bark')
    with a.at(414, 0):                                                                         # the dummy
        a.form(ribbon('0,690 0,560', [13, 11]), 'bark', 3, ink=2)
        a.form(both('0,400 52,410 62,470 44,530 50,580 0,590'), '#e8d0b8', 13, ink=2)
        a.form('-62,410! -10,404 -14,470 -30,500 -10,540 -34,560 -16,600! -66,596! -54,500', '#3a7a9a', 11, ink=2, inner=lambda: [a.flat(ellipse(-44, y, 4.4), 'gold') for y in (440, 480, 520, 560)])
        for x, y in ((-8, 440), (-18, 486), (-6, 528), (-22, 574)):
            a.form(ellipse(x + 10, y, 15, 13), '#e8d0b8', 2, ink=0)
    with a.at(178, 440, 1.42, 9), a.bend(0, (120, 14), (40, 5), (-60, -10)):
        moth(a, '#f0e8ff', '#a89ae0', '#f0c8d8', 'sun', 1, 'cream', 'violet', 14)
        for q in (-1, 1):                                                                      # glasses, low on the nose it has not got
            a.raw('<path d="%s" fill="#ffffff" fill-opacity=".2" stroke="#8a5a2a" stroke-width="%.1f"/>' % (a.d(ellipse(q * 18, -6, 16, 15, 14)), 2.2 * a.k))
        a.form(ribbon('-34,20 -10,34 20,30 34,14', [5, 6, 6, 5]), 'sun', 2, ink=1.1, inner=lambda: [a.line([(x, 16), (x + 2, 40)], [1.4] * 2, '#8a5a2a') for x in range(-32, 36, 7)])
    with a.at(286, 500, 1.2, 40):                                                              # scissors, for show
        for q in (-1, 1):
            a.form(ribbon([(q * 6, 22), (q * -3, -16), (q * -9, -62)], [7, 8, 1]), 'steel', 3, ink=1.6)
            ring(a, q * 13, 36, 13, 5, 'crimson')
    for _ in range(26):                                                                        # lint
        x, y = a.r.uniform(60, 430), a.r.uniform(420, 680)
        a.line([(x, y), (x + 9, y + a.r.uniform(-9, 9)), (x + 18, y)], [.6, 2.4, .6], a.r.choice(('#8ad0e8', 'rose', 'cream')), .8)


@tale('thief_school', '#10183e', '#34346a', '#9a6a6a', (240, 400, 330, 'amber'), ground=('#6a4a44', '#2a1c30'), hills=None, stars=0, seed=7)
def _(a):
    """Everything in this classroom used to be somewhere else."""
    a.form('40,120! 470,100! 480,336! 46,344!', '#2f5a4a', 15, ink=2.4, line='#6a4a34', inner=lambda: (
        a.hatch(60, (40, 100, 480, 340), 10, 60, 6, ['#4a7a64', '#264a40'], .3),
        a.line([(90, 170), (150, 160), (210, 172)], [3] * 3, 'cream', .8), a.line([(90, 200), (190, 196)], [3] * 2, 'cream', .6),
        a.line([(290, 160), (330, 190), (300, 240), (350, 280)], [3] * 4, '#ffd0d0', .8), [a.flat(star(x, y, 9, 4, .3), 'cream', .9) for x, y in ((290, 160), (350, 280))],
        a.flat(ellipse(410, 220, 26), 'sun', .35), a.line([(384, 220), (410, 190), (436, 220), (410, 250), (384, 220)], [2.6] * 5, 'cream', .8)))
    a.form(box(30, 340, 460, 14, 3), 'bark', 4, ink=2)

    def mouse(x, y, s, c, side=0, hold_=None, hat=None, mood='smile'):
        with a.at(x, y, s), a.bend(0, (130, side * .8), (40, -side * .6), (-40, side * .4)):
            a.form(both('0,40 40,48 54,96 50,140 0,150'), c, 12, ink=2, inner=lambda: a.flat(ellipse(0, 112, 26, 34), tone(c, .5)))
            for q in (-1, 1):
                a.form(ellipse(q * 46, -42, 30, 29), c, 7, ink=2, inner=lambda q=q: a.flat(ellipse(q * 46, -38, 19, 18), 'sakura'))
            mug(a, c, 'cat', muzzle=tone(c, .5), iris='ink', eye_at=(-4, 21, 9, 11), snout=(20, 22, 16), mouth=mood, nose='#e87a90', side=side, ear=None)
            if hat:
                hat()
            if hold_:
                hold_()
    def teacher():
        a.form('-44,-44! 0,-62 44,-44! 0,-30', 'coal', 5, ink=1.8)
        a.form(box(-22, -50, 44, 16, 4), 'coal', 4, ink=1.6)
        a.line([(34, -46), (48, -30), (46, -10)], [2.4] * 3, 'gold')
        for q in (-1, 1):
            ring(a, q * 21, -3, 15, 3, 'gold')
    mouse(264, 380, 1.22, '#8a84a0', 9, hat=teacher)
    a.form(box(150, 500, 230, 26, 5), '#9a6a48', 7, ink=2)                                      # the desk, with somebody else's name on it
    a.form(box(166, 526, 198, 130, 4), '#7a5038', 9, ink=2, inner=lambda: a.line([(200, 580), (250, 572), (320, 584)], [3] * 3, '#4a2c24', .7))
    with a.at(348, 420, 1, 24):                                                                # points at the map with a stolen fork
        a.form(ribbon('0,60 0,-50', [7, 6]), 'steel', 2.5, ink=1.4)
        for q in (-9, 0, 9):
            a.form(ribbon([(q, -46), (q, -76)], [5, 3]), 'steel', 1.5, ink=1.1)
    for x, y, c, sd in ((70, 560, '#b09a8a', 10), (452, 570, '#9aa0b8', -11)):
        mouse(x, y, .92, c, sd, mood='open')
    with a.at(150, 690, 1, 10):                                                                # your purse, on its way
        a.form('-34,-16 -14,-30 14,-30 34,-16 40,20 0,34 -40,20', 'clay', 8, ink=2)
        a.form(ribbon('-18,-28 0,-24 18,-28', [6] * 3), 'gold', 2, ink=1.2)
        a.line([(-40, 4), (-70, -20), (-84, -60)], [4, 4, 4], '#b09a8a')


@tale('mushroom_ring', '#1a1444', '#5a2f7a', '#e07a90', (262, 500, 360, 'sun'), ground=('#3f6a5a', '#16283c'), hills='#4a2f70', moon=(110, 150, 44, 'cream'), seed=9)
def _(a):
    """The third verse is the same as the first two."""
    trees(a, '#2a1c50', (10, 90, 470, 570), h=350)
    for i in range(3):
        ring(a, 262, 570, 210 - i * 34, 5, ('sun', 'rose', 'aqua')[i], .45, .34)
    around = [(262 + 200 * math.cos(t), 556 + 76 * math.sin(t), math.sin(t)) for t in [i * math.pi / 4 + .25 for i in range(8)]]
    looks = ('crimson', 'violet', 'amber', 'azure', 'rose', 'leaf', 'ember', 'teal')
    faces = ('smile', 'o', 'smile', 'sleep')
    for i, (x, y, near) in sorted(enumerate(around), key=lambda q: q[1][2]):
        with a.at(x, y, .86 + near * .24, math.cos(i * 2.1) * 13):
            a.shadow(0, 6, 90)
            for q in (-1, 1):
                a.form(ribbon([(q * 20, -34), (q * 48, -44), (q * 62, -66)], [11, 10, 9]), 'cream', 3, ink=1.6)
            mushroom(a, 0, 0, .86, looks[i], face=None)
            for q in (-1, 1):
                a.line([(q * 11 - 6, -34), (q * 11, -40), (q * 11 + 6, -34)], [1, 3.4, 1], 'ink')
            a.form(ellipse(0, -21, 6, 7 if i % 2 else 4), '#7a2a3a', 1, ink=1)
    with a.at(430, 640, 1.2):                                                                  # the drum, which needs a new skin
        a.shadow(0, 34, 110)
        a.form('-44,-10 -40,34 0,44 40,34 44,-10', 'crimson', 9, ink=2, inner=lambda: [a.flat(star(x, 16, 9, 5, .5), 'gold') for x in (-26, 0, 26)])
        a.form(ellipse(0, -10, 45, 15, 16), 'cream', 4, ink=2)
    for x, y, t in ((180, 300, -12), (330, 262, 14), (250, 220, 4)):                           # notes made of spores
        with a.at(x, y, 1.3, t):
            a.flat(ellipse(0, 20, 9, 7), 'sun', .9)
            a.line([(8, 18), (8, -16), (22, -8)], [2.6, 2.6, 4], 'sun', .9)
    a.motes(40, (60, 260, 470, 600), 'rose', (1.4, 3.2))


@tale('time_clock', '#10204a', '#24486e', '#4a7a8a', (262, 330, 330, 'aqua'), ground=('#3a4a6a', '#16203c'), hills=None, stars=0, seed=11, shade='#8fa0e0')
def _(a):
    """It kept everybody's card. Nobody came to fetch one."""
    halls(a)
    a.shadow(262, 690, 360)
    c = '#4f8a8a'
    plate(a, box(126, 190, 272, 420, 26), c, 26, [(150, 216), (374, 216), (150, 584), (374, 584)])
    with a.at(262, 322):                                                                       # its face is the time
        a.form(ellipse(0, 0, 104, n=24), 'gold', 13, ink=2.4)
        a.form(ellipse(0, 0, 86, n=24), 'cream', 9, ink=1.8)
        for i in range(12):
            t = i * math.pi / 6
            a.flat(bar((72 * math.cos(t), 72 * math.sin(t)), (80 * math.cos(t), 80 * math.sin(t)), 5 if i % 3 == 0 else 3), '#4a5480')
        for q in (-1, 1):
            a.flat(ellipse(q * 29, -14, 14, 17), 'ink')
            a.flat(ellipse(q * 29 - 4, -20, 5), 'snow')
            a.line([(q * 14, -38), (q * 30, -46 + q * 4), (q * 46, -40)], [2, 6, 2], '#4a5480')
        a.line([(-18, 30), (0, 25), (18, 32)], [2, 5, 2], '#7a3a4a')
        a.line([(0, 4), (-40, -52)], [6, 3], 'ember')
        a.line([(0, 4), (54, 26)], [5, 3], 'ink')
        a.flat(ellipse(0, 4, 7), 'ink')
    a.form(box(186, 458, 152, 24, 6), 'coal', 5, ink=2)                                        # the slot, and a card on its way
    with a.at(262, 478, 1, -3):
        a.form(box(-52, 0, 104, 96, 4), 'paper', 6, ink=1.8, inner=lambda: ([a.line([(-40, y), (40, y)], [2.2] * 2, '#a08ab0') for y in (26, 44, 62, 80)], a.flat(star(26, 18, 9, 4, .3), 'crimson')))
    for s in (-1, 1):
        pipe(a, [(262 + s * 132, 420), (262 + s * 190, 440), (262 + s * 186, 360)], 26, IRON, 4)
        plate(a, ellipse(262 + s * 186, 342, 25), 'gold', 7)
    for r in range(4):                                                                         # everybody else's
        for i in range(3):
            with a.at(452 + i * 44 - r % 2 * 4, 440 + r * 62, 1, a.r.uniform(-4, 4)):
                a.form(box(-18, -26, 36, 52, 3), tone('paper', -.12), 4, ink=1.4, inner=lambda: [a.line([(-12, y), (12, y)], [1.8] * 2, '#9a86a8') for y in (-10, 2, 14)])
    a.form(ellipse(262, 178, 34, 20), 'ember', 7, ink=2)
    a.glow(262, 168, 70, 'ember', .8)


@tale('inspector', '#2a1c44', '#5a3a5a', '#b8785a', (262, 380, 340, 'amber'), ground=('#5a4a52', '#241a34'), hills=None, stars=0, seed=13)
def _(a):
    """PASS."""
    halls(a, '#5a4064')
    a.form(box(-20, 590, 680, 34, 6), '#3a3a5a', 8, ink=2, inner=lambda: [a.line([(x, 590), (x + 16, 624)], [4, 4], '#5a5c84', .7) for x in range(-20, 660, 44)])      # the belt
    for x in range(10, 640, 88):
        a.form(ellipse(x, 646, 23), IRON, 6, ink=1.8)
        a.flat(ellipse(x, 646, 8), 'gold')
    for x, p, c in ((40, box(-24, -50, 48, 50, 5), 'teal'), (136, both('0,-62 20,-40 26,0 0,0'), 'rose'), (438, ellipse(0, -26, 26), 'azure'), (530, star(0, -28, 34, 5, .55), 'sun')):
        with a.at(x, 590, 1.2):
            a.form(p, c, 7, ink=2)
            a.form(ellipse(4, -24, 12), 'crimson', 1, ink=0, fill='#e84a4a')
            a.line([(-2, -24), (3, -19), (11, -31)], [3, 3.4, 3], 'snow')
    c = '#d8a04a'
    with a.bend(290, (600, 0), (440, 12), (260, -16)):
        for s in (-1, 1):
            pipe(a, [(290 + s * 40, 520), (290 + s * 52, 560), (290 + s * 44, 600)], 24, IRON)
        plate(a, '206,390! 374,390! 392,470 366,540 214,540 188,470', c, 20, [(222, 408), (358, 408), (220, 520), (360, 520)], inner=lambda: stamp(a, 262, 486, 4))
        pipe(a, [(290, 392), (290, 352)], 34, IRON, 3)
        plate(a, box(200, 214, 180, 144, 34), c, 19, [(222, 238), (358, 238)])
        lens(a, 250, 286, 31, 'aqua', lid=.28)
        lens(a, 334, 286, 42, 'leaf', lid=.1)                                                  # the loupe is built in
        a.line([(256, 340), (290, 335), (322, 341)], [2, 6, 2], '#5a3a2a')
        a.form(box(216, 186, 148, 30, 8), 'crimson', 7, ink=2)
    pipe(a, [(196, 430), (120, 420), (130, 500)], 24, IRON, 4)                                # and the stamp
    with a.at(130, 512, 1.1, 4):
        a.form(box(-13, -26, 26, 40, 6), 'bark', 5, ink=2)
        a.form(box(-36, 12, 72, 28, 5), 'crimson', 6, ink=2)
    pipe(a, [(384, 430), (450, 400), (440, 330)], 24, IRON, 4)
    with a.at(440, 300, 1.1, 8):
        a.form(box(-34, -44, 68, 88, 4), 'paper', 6, ink=1.8, inner=lambda: [a.line([(-24, y), (22, y)], [2.4] * 2, '#a08ab0') for y in (-24, -8, 8, 24)])


@tale('squeaky_machine', '#14243e', '#2a5a5a', '#7aa87a', (230, 470, 300, 'lime'), ground=('#3a5a52', '#14242e'), hills=None, stars=0, seed=15)
def _(a):
    """Small enough to have been forgotten, loud enough not to be."""
    halls(a, '#2a5458')
    a.form(box(250, 236, 330, 20, 4), 'bark', 5, ink=2)                                        # the shelf it can see and not reach
    for x in (290, 530):
        a.form(ribbon([(x, 256), (x - 20, 306)], [12, 8]), 'bark', 3, ink=1.6)
    with a.at(400, 236, 1.3):
        a.glow(0, -40, 110, 'sun', .9)
        a.form('-38,0! -30,-40 0,-54 30,-40 38,0!', 'ember', 10, ink=2, inner=lambda: a.flat(star(0, -20, 12, 4, .34), 'cream'))
        a.form(ribbon('22,-40 50,-66 86,-74', [12, 8, 5]), 'gold', 3, ink=1.6)
        a.form(ribbon('-30,-34 -54,-30 -46,-6', [7, 8, 7]), 'gold', 2.5, ink=1.5)
    a.shadow(206, 690, 270)
    c = '#6ab88a'
    with a.bend(206, (680, 0), (560, 9), (420, -12)):
        for s in (-1, 1):
            pipe(a, [(206 + s * 34, 630), (206 + s * 56, 654), (206 + s * 46, 686)], 17, IRON)
        plate(a, both('206,440 276,452 298,520 290,600 256,640 206,646', 206), c, 20, [(160, 470), (252, 470), (150, 600), (262, 600)])
        for s in (-1, 1):
            a.flat(ellipse(206 + s * 37, 524, 27, 31), 'ink')
            a.flat(ellipse(206 + s * 37, 530, 22, 24), a.grad('#1f5a4a', 'lime', angle=90))
            a.flat(ellipse(198 + s * 37, 510, 9, 10), 'snow')
            a.flat(ellipse(214 + s * 37, 540, 4), 'snow')
            a.line([(206 + s * 16, 482), (206 + s * 38, 474 - s * 3), (206 + s * 60, 486)], [2, 6, 2], tone(c, -.5))
        a.form(ellipse(206, 584, 17, 21), '#3a2a3a', 3, ink=1.8)
        pipe(a, [(206, 444), (210, 416), (204, 392)], 13, IRON, 2)
        gear(a, 204, 376, 25, 'gold', 8, 9)
    pipe(a, [(288, 540), (336, 500), (344, 430)], 17, IRON, 5)                                # as far as it goes
    for i, q in enumerate((-13, 0, 13)):
        a.form(ribbon([(344 + q * .4, 430), (346 + q, 404 + abs(q) * .5)], [8, 6]), 'gold', 2, ink=1.3)
    for x, y, t in ((96, 470, -20), (66, 400, 10), (112, 340, -6)):
        with a.at(x, y, 1.2, t):
            a.line([(-16, 0), (-6, -13), (6, 6), (16, -8)], [2, 4, 4, 2], 'cream', .9)


@tale('scale_washer', '#1a1048', '#5a3488', '#e08a80', (300, 250, 340, 'ember'), ground=None, hills=None, stars=60, seed=17)
def _(a):
    """From here to the tail it shines. More or less."""
    for x, y, w, s in ((90, 110, 300, 3), (460, 80, 260, 5)):
        cloud(a, x, y, w, 3, '#b06ab0', .4, s)
    c = '#6a4aa0'
    back = [(-40, 560), (180, 500), (400, 540), (700, 470), (1000, 520), (1360, 480)]
    f = along(back, [330, 360, 350, 330, 340, 330])
    for i in range(13):
        u = .02 + i * .075
        a.form([f(u, -.9) + (True,), f(u + .05, -1.42) + (True,), f(u + .09, -.9) + (True,)], '#f0a070', 8, ink=2)
    a.form(ribbon(back, [330, 360, 350, 330, 340, 330], 40), c, 30, ink=2.2, inner=lambda: (
        scales(a, f, 24, 9, c), a.flat('-40,300! 290,360 300,740! -40,740!', 'cream', .16), [a.sparkle(x, y, 15, 'cream') for x, y in ((60, 470), (150, 560), (220, 470), (90, 640), (210, 660))]))
    look = dict(hair='bowl', hair_c='#e8e4f0')
    with a.at(*who(330, 318, 1.12)), a.bend(200, (560, 0), (420, -12), (300, 16), (200, 18)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        kimono(a, '#3f7a9a', 'cream', 'cream', 'bark', 4)
        arm(a, (150, 264), (84, 310), (60, 372), 0, '#3f7a9a', 'cream', None, hand=lambda a, x, y, *_: (a.form(tufts(ellipse(x - 6, y + 20, 44, 20, 12), 16, 5, .3, 3), 'cream', 6, ink=1.8), hold(a, x, y, 50, 1.05)))
        arm(a, (248, 262), (300, 320), (250, 366), 0, '#3f7a9a', 'cream', None, hand=lambda a, x, y, *_: hold(a, x, y, -60, 1.05))
        with a.stiff(206, 160):
            head(a, turn=10, iris='azure', mouth='smile', lid='half', lift=4, hat=lambda a: brow_cloth(a, 'azure'), shape='old', **look)
    with a.at(484, 470, 1.1, 4):                                                               # the bucket, and three hundred years of suds
        a.form('-38,-30! 38,-30! 30,38 -30,38', 'bark', 9, ink=2, inner=lambda: a.line([(-40, 6), (0, 10), (40, 6)], [5] * 3, 'gold'))
        for x, y, r in ((-22, -34, 15), (0, -44, 19), (22, -34, 15), (36, -20, 9), (-36, -18, 8)):
            a.form(ellipse(x, y, r), '#eaf6ff', 4, ink=1.2)
    for x, y, r in ((150, 400, 13), (120, 350, 8), (190, 366, 9), (410, 360, 7), (96, 420, 6)):
        a.flat(ellipse(x, y, r), '#dff2ff', .5)
        a.flat(ellipse(x - r * .3, y - r * .3, r * .3), 'snow', .9)


@tale('weather_seller', '#101a50', '#2f5aa0', '#a8a0e0', (250, 330, 340, 'sky'), ground=('#5a5a98', '#201f4e'), hills='#3a4a90', stars=60, seed=19)
def _(a):
    """Do not shake the third one from the left."""
    for x in (40, 470):
        a.form(ribbon([(x, 690), (x + (262 - x) * .06, 190)], [20, 17]), 'bark', 5, ink=2)
    a.form('0,210! 60,150 262,128 460,150 520,210! 470,226 262,200 50,226', '#4a7ad0', 13, ink=2.2, inner=lambda: [a.flat([(x, 100, True), (x + 40, 100, True), (x + 50, 240, True), (x - 6, 240, True)], 'cream', .85) for x in range(40, 520, 92)])
    look = dict(hair='short', hair_c='#8ac8e8')
    with a.at(*who(262, 336, 1.1)), a.bend(200, (560, 0), (420, -9), (300, 9), (200, -8)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        coat(a, '#5a86c8', 'sun', 'cream')
        arm(a, (148, 264), (82, 300), (76, 232), 0, '#5a86c8', 'sun', None, hand=lambda a, x, y, *_: hold(a, x, y, -8, 1.05))
        arm(a, (248, 262), (312, 300), (322, 240), 0, '#5a86c8', 'sun', None, hand=lambda a, x, y, *_: palm(a, x, y, 20))
        with a.stiff(206, 160):
            head(a, turn=-6, iris='sky', mouth='smirk', lift=3, hat=lambda a: (cloud(a, 0, -50, 150, 3, 'snow', 1, 4), a.form([(54, -66, True), (36, -36), (50, -38, True), (38, -6, True), (70, -44), (56, -44, True), (70, -66, True)], 'sun', 2, ink=1.4)), **look)
    a.form(box(-20, 556, 580, 24, 5), 'bark', 6, ink=2)
    a.form(box(-20, 580, 560, 150, 3), '#4a3a68', 11, ink=2, inner=lambda: waves(a, (-20, 580, 560, 730), 26, '#6a5a98', .5))

    def bottle(x, c, s, draw):
        with a.at(x, 556, s):
            a.glow(0, -50, 80, c, .6)
            a.form([(-30, 0, True), (-34, -66), (-14, -92), (-13, -112, True), (13, -112, True), (14, -92), (34, -66), (30, 0, True)], c, 9, ink=2, fill=a.grad((0, 'snow', .5), (1, c, .6), angle=90), inner=draw, line='#2a3a68')
            a.form(box(-13, -128, 26, 20, 5), 'clay', 4, ink=1.6)
    bottle(52, 'sky', 1, lambda: [a.flat(ribbon([(x, y), (x - 5, y + 15)], [3, 1]), '#2f6ab8') for x, y in ((-16, -70), (4, -60), (18, -74), (-8, -40), (14, -34), (-20, -26))])
    bottle(140, 'aqua', .9, lambda: [a.flat(star(x, y, 9, 6, .3), 'snow') for x, y in ((-12, -60), (12, -46), (-6, -24), (16, -76))])
    bottle(380, 'violet', 1.08, lambda: a.flat([(4, -84, True), (-16, -46), (0, -48, True), (-10, -10, True), (18, -54), (4, -54, True), (16, -84, True)], 'sun'))
    bottle(476, 'rose', .96, lambda: [a.flat(ribbon([(-30, -14 - i * 9), (0, -56 - i * 9), (30, -14 - i * 9)], [7] * 3), c) for i, c in enumerate(('violet', 'azure', 'leaf', 'sun', 'ember'))])


@tale('dragon_talk', '#160f44', '#4a2a80', '#c8709a', (210, 430, 360, 'violet'), ground=('#4a3480', '#1c1448'), hills='#3a2470', moon=(440, 130, 52, 'cream'), seed=21)
def _(a):
    """It is dreaming of something small. It may be you."""
    c = '#7a5ac0'
    for x, y, w, s in ((110, 90, 240, 3), (470, 220, 200, 5)):
        cloud(a, x, y, w, 3, '#9a6ac8', .4, s)
    serpent(a, [(420, 560), (600, 520), (800, 600), (1060, 560), (1400, 620)], [230, 260, 250, 250, 250], tone(c, -.2), '#e8c8e0', 'amber', 1, fin=1.4)
    with a.at(300, 560, 3.05, 5):                                                              # chin on the ground
        drake_head(a, c, '#f0d8f0', 'gold', 'ember', True)
        a.form('-26,-8! -12,-20 10,-26 26,-18! 12,4 -8,6', c, 4, ink=0)                      # the lid comes down
        a.line([(-22, -4), (-2, 6), (18, -6)], [1, 4, 1], tone(c, -.6))
        for q in (-12, -2, 8):
            a.line([(q, 4), (q - 2, 10)], [1.8, .6], tone(c, -.6))
    for i, (x, y, r) in enumerate(((96, 470, 12), (78, 430, 17), (100, 382, 23))):
        a.form(ellipse(x, y, r), '#f4ecff', 4, ink=1.6, line='#6a4a9a')
    a.form('30,180 80,130 170,112 270,132 316,190 300,262 220,312 110,312 40,270', '#f4ecff', 22, ink=2, line='#6a4a9a', inner=lambda: (                       # what it dreams of
        a.flat(box(0, 240, 360, 100, 0), '#c8b0ec'), a.glow(206, 190, 60, 'sun', .9), a.flat(ribbon([(40, 300), (140, 262), (300, 250)], [30, 20, 6]), '#e8b8c8')))
    with a.at(170, 216, .62):                                                                  # a traveller with a lamp
        a.form(both('0,-40 26,-10 34,60 0,66'), 'azure', 8, ink=2)
        a.form(ellipse(0, -58, 24), 'skin', 5, ink=2)
        a.form('-40,-62! 0,-98 40,-62! 0,-54', 'sun', 6, ink=2)
        a.form(ribbon('24,-6 54,-20 58,-44', [10, 9, 8]), 'azure', 3, ink=1.8)
    lantern(a, 210, 192, 11)
    for x, y, s in ((392, 330, 1), (436, 280, 1.4), (490, 216, 1.9)):
        with a.at(x, y, s, -8):
            a.line([(-11, -9), (11, -9), (-11, 10), (12, 10)], [4, 4, 4, 4], 'cream', .9)


@tale('light_tax', '#1c1850', '#5a4a8a', '#e0a880', (262, 420, 360, 'sun'), ground=('#5a4a78', '#221c44'), hills='#4a3f84', seed=23)
def _(a):
    """One lamp in ten. He is very sorry, and very exact."""
    trees(a, '#2a2458', (10, 560), h=330)
    look = dict(hair='bowl', hair_c='#4a3a5a')
    with a.at(*who(262, 320, 1.14)), a.bend(200, (560, 0), (420, 7), (300, -8), (200, 8)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        coat(a, '#6a4a8a', 'gold', 'cream')
        arm(a, (148, 264), (84, 300), (92, 236), 0, '#6a4a8a', 'gold', None, hand=lambda a, x, y, *_: hold(a, x, y, -12, 1.05, lambda: (a.form(ribbon('0,40 0,-10', [7, 7]), 'bark', 2), a.form(ellipse(0, -44, 34), 'gold', 5, ink=2), a.form(ellipse(0, -44, 26), '#dff6ff', 4, ink=0, fill=a.grad('snow', 'sky')))))
        arm(a, (248, 262), (310, 330), (250, 378), 0, '#6a4a8a', 'gold', None, hand=lambda a, x, y, *_: hold(a, x, y, 70, 1.05))
        with a.stiff(206, 160):
            head(a, turn=-5, iris='gold', mouth='calm', lid=('', 'half'), lift=2, hat=lambda a: (cap(a, '#6a4a8a'), a.flat(star(0, -52, 13, 4, .3), 'sun')), **look)
    a.form(box(40, 566, 440, 24, 5), '#9a6a48', 7, ink=2)                                     # scales on a folding desk
    for x in (70, 450):
        a.form(ribbon([(x, 590), (x + (262 - x) * .16, 720)], [17, 15]), 'bark', 4, ink=2)
    with a.at(130, 566):
        a.form(ribbon('0,0 0,-110', [9, 8]), 'gold', 3, ink=1.8)
        a.form(ribbon('-72,-86 0,-112 72,-122', [6, 9, 6]), 'gold', 3, ink=1.8)
        for x, y in ((-72, -86), (72, -122)):
            for q in (-24, 24):
                a.line([(x, y), (x + q, y + 50)], [1.8] * 2, 'gold')
            a.form([(x - 32, y + 50, True), (x + 32, y + 50, True), (x + 18, y + 66), (x - 18, y + 66)], 'gold', 4, ink=1.6)
        a.glow(-72, -52, 70, 'sun', .95)
        for q in (-14, 2, 16):
            a.form(ellipse(-72 + q, -46, 11), 'sun', 3, ink=0, fill='#fff6d0')
        a.form(box(58, -92, 28, 20, 3), 'iron', 4, ink=1.6)
    for i, (x, y, r) in enumerate(((330, 540, 24), (376, 544, 20), (418, 538, 27))):           # jars of what was collected
        a.glow(x, y - 8, r * 3, ('sun', 'aqua', 'rose')[i], .7)
        a.form(box(x - r, y - r * 1.3, r * 2, r * 2.3, 7), ('sun', 'aqua', 'rose')[i], 6, ink=1.8, fill=a.grad((0, 'snow', .9), (1, ('sun', 'aqua', 'rose')[i], .6), angle=90))
        a.form(box(x - r * .8, y - r * 1.6, r * 1.6, r * .5, 3), 'bark', 3, ink=1.5)
    a.motes(30, (40, 380, 480, 560), 'sun', (1.6, 3.6))


@tale('other_traveller', '#101444', '#3a4a9a', '#b0a0d8', (262, 380, 360, 'amber'), ground=None, hills='#3a4488', moon=(120, 150, 40, 'cream'), seed=25)
def _(a):
    """Same hat, same patch on the same elbow. The shoes are worn from the other side."""
    a.flat('-20,500! 300,470 700,500 1300,480! 1300,760! -20,760!', a.grad('#4a4a8a', '#1a1a46', angle=90))
    trees(a, '#22265c', (20, 90, 450, 540), h=340)
    look = dict(hair=None, hair_c='#5a4034')

    def low_hat(a):                                                            # whoever plays is this one
        with a.at(0, 12, .92, 4):
            a.form('-136,26 -78,-64 0,-108 78,-64 136,26! 60,20 0,18 -60,20', '#e8c478', 12, inner=lambda: [
                a.line([(0, -108), (x * .62, -50), (x, 30)], [.5, 1.8, 1.8], '#9a7a40', .6) for x in range(-130, 131, 16)] + [a.line([(-88, -44), (0, -62), (88, -44)], [6] * 3, 'teal')])

    def walker(x, y, s, mirror, cloth, glow, back=False):
        a.shadow(x, y + 330 * s, 200 * s)
        with a.at(*who(x, y, s, mirror)), a.bend(200, (560, 0), (420, -9), (300, 10), (200, -5)):
            a.form(box(96, 230, 84, 110, 18), 'clay', 12, ink=2, inner=lambda: a.line([(90, 280), (190, 284)], [6, 6], 'bark'))
            cloak(a, cloth, 'gold')
            arm(a, (248, 262), (300, 300), (312, 236), 0, cloth, 'gold', None, hand=lambda a, x, y, *_: hold(a, x, y, 0, 1.05))
            with a.stiff(206, 160):
                head(a, turn=-5, iris='teal', mouth='smile', lift=3, hat=low_hat, **look)
        lx, ly = x + (-1 if mirror else 1) * 106 * s, y + 116 * s
        lantern(a, lx, ly, 25 * s, glow)
    walker(330, 250, .86, True, '#7a6ab8', 'aqua')
    a.flat('-20,620! 160,576 340,560 520,576 900,600 1300,590! 1300,760! -20,760!', a.grad('#54549a', '#1a1a46', angle=90))       # coming over the rise
    a.form('150,740! 210,660 268,600 300,564 380,564 372,610 380,670 440,740!', '#b8a0c0', 18, ink=0, inner=lambda: [a.line([(x - 30, y), (x, y + 4), (x + 30, y)], [1, 4, 1], '#7a6a9a', .5) for x, y in ((330, 590), (310, 630), (350, 664), (280, 690))])
    walker(150, 372, 1.1, False, '#3f7a8a', 'ember')
