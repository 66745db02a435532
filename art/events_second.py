"""Two more merchants of the road, and what waits at the foot of the island and before the gate of the gods."""
from animals import boar
from birds import bird, bird_head
from events_wayside import *


def scroll(a, x, y, w, h, n=5, turn=0, c='#fff4d8'):
    """A sheet that has been written on."""
    with a.at(x, y, 1, turn):
        a.form([(-w / 2, 0, True), (w / 2, 0, True), (w / 2 + 4, h * .5), (w / 2 - 3, h, True), (-w / 2 - 2, h, True), (-w / 2 + 4, h * .5)], c, 6, ink=1.8,
               inner=lambda: [a.line([(-w * .36, h * (i + .8) / (n + .8)), (w * a.r.uniform(.05, .34), h * (i + .8) / (n + .8))], [2.6, 2.6], '#8a6a7a', .8) for i in range(n)])


def bundle(a, x, y, s=1, c='violet', turn=0):
    """Something tied up in a cloth."""
    with a.at(x, y, s, turn):
        a.form('-50,0 -58,-36 -34,-66 0,-74 34,-66 58,-36 50,0 0,8', c, 13, ink=2, inner=lambda: (waves(a, (-60, -80, 60, 10), 13, tone(c, .45), .5), [a.line([(0, -70), (u * .6, -40), (u, 4)], [1, 3, 1], tone(c, -.4), .7) for u in (-34, 34)]))
        for q in (-1, 1):
            a.form([ribbon([(0, -72), (q * 24, -98), (q * 52, -92)], [15, 25, 3])], tone(c, .08), 5, ink=1.8)
        a.form(ellipse(0, -73, 14, 12), tone(c, .15), 4, ink=1.8)


@tale('weigh_books', '#2a1a3c', '#6a3f4a', '#c8884a', (250, 400, 380, 'sun'), ground=('#7a4f3c', '#2a1a2c'), hills=None, stars=0, seed=31)
def _(a):
    """He never reads them. He says that it would spoil the weight."""
    for y in (150, 262):
        a.form(box(-20, y, 640, 15, 2), '#6a4434', 4, ink=1.6)
        x = -6
        while x < 560:
            w, h = a.r.uniform(17, 32), a.r.uniform(56, 92)
            if not 170 < x + w / 2 < 356:
                a.flat(box(x, y - h, w - 2, h, 2), a.grad(*(tone(mix(a.r.choice(('clay', 'amber', 'rose', 'moss', 'dusk')), '#4a2f3a', .45), t) for t in (.2, -.2)), angle=10))
                a.flat(bar((x + 2, y - h * .78), (x + w - 4, y - h * .78), 4), 'gold', .7)
            x += w
    look = dict(hair='bowl', hair_c='#c8c0d0')
    with a.at(*who(262, 232, 1.02)), a.bend(200, (560, 0), (430, 7), (300, -6), (200, 10)):
        with a.stiff(206, 160):
            hair_back(a, **look)
        kimono(a, '#9a6a3a', 'cream', 'cream', 'teal', 6)
        for s, e, h in (((148, 266), (112, 350), (196, 392)), ((250, 264), (290, 348), (206, 388))):              # hands in the sleeves: they might help
            arm(a, s, e, h, 0, '#9a6a3a', 'teal', None, 1, 'long', 1.1, hand=lambda a, x, y, *_: None)
        with a.stiff(206, 160):
            head(a, turn=7, iris='amber', mouth='o', lid=('', 'half'), lift=(7, 2), shape='long', **look)
            with a.at(206, 160, .95, 7):
                for x, w in ((-8, 19), (30, 15)):
                    a.raw('<path d="%s" fill="#ffffff" fill-opacity=".18" stroke="#6a3f2a" stroke-width="%.1f"/>' % (a.d(ellipse(x, 11, w, 20, 14)), 3 * a.k))
                a.line([(11, 8), (15, 8)], [3, 3], '#6a3f2a')
    a.form(box(-20, 612, 600, 22, 5), '#a8703f', 7, ink=2)
    a.form(box(-20, 634, 580, 120, 3), '#6a4034', 11, ink=2, inner=lambda: a.hatch(70, (-20, 634, 560, 750), 4, 70, 3, ['#8a5a40', '#4a2a2c'], .5))
    brass = dict(shade='#a8644a', ink=2)
    a.form([(210, 612, True), (314, 612, True), (286, 588), (238, 588)], 'gold', 7, **brass)
    a.form(ribbon('262,592 262,500 262,396', [17, 12, 11]), 'gold', 4, **brass)
    ends = ((108, 440), (416, 352))
    a.form(ribbon([ends[0], (262, 390), ends[1]], [9, 17, 9]), 'gold', 4, **brass)
    a.form(ellipse(262, 394, 19), 'gold', 5, **brass)
    a.flat(star(262, 394, 13, 4, .34), '#fffbe0')
    for (x, y), L, r in ((ends[0], 124, 74), (ends[1], 124, 80)):
        for q in (-1, 1):
            a.line([(x, y), (x + q * r * .9, y + L)], [2.6, 2.6], '#e8b850')
        a.form([(x - r, y + L, True), (x + r, y + L, True), (x + r * .66, y + L + 26), (x - r * .66, y + L + 26)], 'gold', 7, **brass)
    x, y = 416, 476                                                            # a lifetime of reading
    for i, (w, h, c) in enumerate(((124, 30, 'moss'), (108, 24, 'crimson'), (118, 32, 'indigo'), (92, 22, 'amber'), (100, 27, 'teal'), (78, 22, 'violet'))):
        y -= h
        with a.at(x + (i * 7 % 5 - 2) * 4, y):
            a.form(box(-w / 2, 0, w, h, 4), c, 5, ink=1.8, inner=lambda w=w, h=h: (a.flat(box(-w / 2 - 4, 5, 15, h - 10, 0), 'cream'), a.flat(bar((w / 2 - 20, -4), (w / 2 - 20, h + 4), 5), 'gold')))
    a.glow(108, 520, 120, 'sun', .95)                                          # and one evening
    with a.at(108, 562, 1, -7):
        a.form(box(-33, -92, 66, 94, 7), 'gold', 5, ink=2)
        a.flat(box(-27, -86, 54, 82, 4), a.grad('#fff6d8', '#ffd0b0', angle=80))
        a.flat('-27,-30 -6,-46 12,-34 27,-44! 27,-4! -27,-4!', '#b87a9a')
        a.flat(star(4, -62, 13, 5, .5), 'amber')
    a.form([(138, 522, True), (150, 542), (138, 554), (126, 542)], 'sky', 3, ink=1.4)


@tale('bill_horse', '#1a1c50', '#5a4a84', '#e0a07a', (230, 330, 380, 'amber'), ground=('#7a5f5a', '#2a1f38'), hills='#4a4480', moon=(470, 130, 36, 'cream'), seed=33)
def _(a):
    """You can hear that it is not saying anything."""
    trees(a, '#2a2858', (20, 520, 590), h=300)
    c = '#a8683c'
    a.form('-20,740! 10,560 70,440 160,390 260,400 330,470 370,600 380,740!', c, 28, ink=2.2, inner=lambda: fur(a, c, (-20, 390, 380, 740), 80, 120, 40))
    a.form(plume('236,190 316,260 330,380 300,470', [40, 66, 60, .5], 6, .35, .1, 5), '#4a2c34', 9, ink=2)
    with a.at(196, 268, 2.2, -4):
        ears(a, 'point', c, 'sakura', 8)
        mug(a, c, 'long', muzzle='#e0b088', iris='bark', eye_at=(-4, 31, 12, 13), snout=(60, 30, 25), lid=.38, brow=-3, nose=None, mouth=None, blush=False, side=7, look=(.6, .5),
            marks=lambda: a.flat('0,-44 10,-26 8,20 14,50 -10,50 -6,10 -9,-26', 'cream', .95))
        for q in (-1, 1):
            a.flat(ellipse(12 + q * 13, 55, 5, 4), '#5a2f34')
        a.form([ribbon('-5,-64 -17,-44 -13,-20', [9, 19, .5]), ribbon('2,-66 7,-40 1,-8', [11, 22, .5]), ribbon('9,-64 25,-46 23,-24', [9, 17, .5])], '#4a2c34', 4, ink=1.2)
    scroll(a, 222, 424, 74, 250, 9, 4)                                         # long, and not yet at its end
    with a.at(218, 640, .9, 6):
        for q in (-1, 1):
            a.form(ribbon([(q * 3, 16), (q * 17, 6), (q * 12, -17)], [6, 11, 7]), 'crimson', 2, ink=0)
    with a.at(196, 268, 2.2, -4):                                              # lips close on it
        a.form('-16,68 12,62 38,66 32,78 12,81 -10,80', '#d09a78', 4, ink=1)
    look = dict(hair='short', hair_c='#4a3a5a')
    a.shadow(420, 712, 220)
    with a.at(*who(420, 408, .9)), a.bend(200, (560, 0), (420, 9), (300, -7), (200, 9)):      # you, pretending to look at the view
        with a.stiff(206, 160):
            hair_back(a, **look)
        cloak(a, '#3a8a8a', 'gold')
        arm(a, (148, 264), (110, 330), (162, 372), 30, '#3a8a8a', 'gold', None, hand=lambda a, x, y, *_: (lantern(a, x, y + 54, 26), hold(a, x, y, 70, 1.05)))
        with a.stiff(206, 160):
            head(a, turn=4, iris='teal', mouth='sad', lift=7, hat=lambda a: straw_hat(a, band='teal'), **look)
            a.form([(262, 96, True), (272, 114), (262, 124), (252, 114)], 'sky', 2, ink=1.2)


@tale('blessing_master', '#141a4c', '#3f4490', '#d89a8a', (410, 330, 300, 'amber'), ground=('#5a5484', '#1c1a44'), hills='#3a3c80', moon=(90, 130, 38, 'cream'), seed=35)
def _(a):
    """Just passing. With your lunch, a spare lamp wick and dry socks."""
    trees(a, '#22265c', (8, 70, 600), h=330)
    torii(a, 296, 640, 4.4)
    stone_lamp(a, 474, 660, 2.9)
    c = '#7a6a4a'
    a.shadow(222, 700, 280)
    with a.at(14, 176, 1.02), a.bend(200, (520, 0), (400, 5), (300, -7), (190, -9)):
        for x in (174, 226):
            a.form(ellipse(x, 514, 30, 13), 'clay', 5, ink=2)
        arm(a, (140, 272), (104, 340), (146, 386), 60, c, 'cream', None, .95, 'long', 1.1)
        a.form('148,238! 198,226 250,238! 280,292 262,360 284,506! 116,506! 138,360 120,292', c, 16, ink=2, inner=lambda: (
            waves(a, (110, 226, 290, 510), 15, tone(c, .35), .4), [a.line(p, [.6, 4, 1], tone(c, -.45), .7) for p in ('160,380 154,440 142,510', '240,380 246,440 258,510')]))
        a.form(ellipse(199, 296, 26), 'cream', 5, ink=1.6)
        a.flat(star(199, 296, 20, 4, .36), 'crimson')
        a.form(ribbon('130,366 200,376 270,366', [28, 30, 28]), 'indigo', 5, ink=1.8)
        a.form([ribbon('200,372 178,352 160,368', [10, 20, 12]), ribbon('200,372 224,352 242,368', [10, 20, 12]), ellipse(200, 371, 11)], 'indigo', 4, ink=1.6)
        with a.stiff(200, 160):
            skin(a, ribbon('199,196 199,236', [34, 44]), 4)
            for q in (-1, 1):                                                  # the ears give it away
                skin(a, ellipse(200 + q * 62, 172, 15, 19), 4, lambda q=q: a.flat(ellipse(200 + q * 64, 172, 15, 19), 'rose', .7, blur=3))
            a.form(ellipse(200, 154, 62, 66, 14), '#e4e0f0', 11, ink=2, inner=lambda: [a.line([(200, 84), (200 + u * .8, 140), (200 + u, 220)], [.5, 2.6, .6], '#a8a0c4', .7) for u in range(-58, 62, 13)])
            a.form(ellipse(200, 86, 25, 20), '#e4e0f0', 6, ink=2)
            a.form(ribbon('168,96 200,88 232,96', [6, 8, 6]), 'crimson', 2, ink=1.4)
        arm(a, (260, 272), (318, 322), (352, 300), 0, c, 'cream', None, .95, 'long', 1.1, hand=lambda a, x, y, *_: None)
    with a.at(392, 500):                                                       # held out backwards, not looking
        a.glow(0, -20, 110, 'sun', .7)
        bundle(a, 0, 66, 1.16, 'leaf', 4)
        hold(a, 0, -24, 76, 1.05)


def zori(a, x, y, s, turn, sole, strap, kind=0):
    """One sandal from above, its heel at the foot."""
    with a.at(x, y, s, turn):
        a.form('0,44 -19,36 -20,4 -25,-26 -12,-46 12,-46 25,-26 20,4 19,36', sole, 7, ink=2, inner=lambda: (
            [a.line([(-26, v), (0, v + 3), (26, v)], [2] * 3, tone(sole, -.28), .7) for v in range(-42, 44, 8)] if kind % 3 == 0 else
            [a.flat(ellipse(u, v, 4), tone(sole, .5)) for u in (-12, 4) for v in (-30, -8, 14, 32)] if kind % 3 == 1 else a.flat(bar((-30, 20), (30, 12), 11), tone(sole, .45))))
        a.form([ribbon('0,-26 -12,-10 -19,14', [8, 10, 7]), ribbon('0,-26 12,-10 19,14', [8, 10, 7]), ellipse(0, -27, 6)], strap, 3, ink=1.5)


@tale('blessing_sandals', '#12283c', '#2f6a64', '#a8c880', (220, 380, 360, 'lime'), ground=('#4a7a5a', '#16302f'), hills='#2a5a58', moon=(500, 110, 32, 'cream'), seed=37)
def _(a):
    """The owner has never understood what the other one is for."""
    trees(a, '#1a3f48', (6, 560, 610), h=330)
    for x in (36, 348):
        a.form(ribbon([(x, 684), (x, 172)], [19, 17]), 'bark', 5, ink=2)
    a.form('4,176! 30,132 192,112 354,132 382,176! 192,156', '#8ab04a', 11, ink=2.2, inner=lambda: [a.line([(x, 190), (100 + x * .5, 100)], [2.4, 2.4], '#5a7a34', .7) for x in range(0, 390, 13)])
    cols = (('#e0c070', 'crimson'), ('leaf', 'cream'), ('#c87a4a', 'azure'), ('violet', 'sun'), ('#d8d0e8', 'rose'), ('#8a5a3a', 'lime'), ('sky', 'ember'), ('rose', 'indigo'), ('#e8b04a', 'teal'), ('#5a6ab0', 'cream'), ('cream', 'leaf'))
    i = 0
    for row, y in enumerate((286, 424, 562)):
        a.flat(box(28, y - 98, 328, 100, 2), '#16302f', .35)
        for k in range(4):
            if (row, k) != (1, 2):                                             # one is out
                zori(a, 76 + k * 78, y - 46, .92, (k * 37 + row * 53) % 23 - 11, *cols[i], i)
                i += 1
        a.form(box(18, y, 350, 17, 3), '#9a6a44', 5, ink=2)
    with a.at(22):
        a.shadow(462, 694, 130)
        a.form(ribbon('462,470 458,580 464,676', [11, 10, 10]), '#e0a050', 3, ink=1.8)            # one leg, one sandal
        a.form(ribbon('478,470 500,520 466,536', [10, 9, 8]), '#c88a40', 3, ink=1.8)
        c = '#e4ecf0'
        bird(a, c, '#ffffff', (456, 430), 1.02, .94, (76, 100), '#8aa0b8', -8, None)
        a.form(ribbon('410,410 372,352 420,300 404,250', [48, 34, 28, 30], 20), c, 7, ink=2)
        bird_head(a, 404, 236, 31, c, 'sun', 74, 18, 'amber', turn=-10, big=.32)
        a.form([ribbon('410,212 450,196 492,210', [11, 9, .5]), ribbon('414,220 452,214 486,230', [9, 7, .5])], '#3a4a6a', 3, ink=1.6)
        a.form(ribbon('384,318 406,330 434,316', [13, 16, 13]), 'leaf', 4, ink=1.6)
        zori(a, 462, 686, .8, 90, '#7fae4a', 'crimson')
        with a.at(326, 262, 1, 10):                                                # the one that is out, by its strap
            zori(a, 0, 30, .92, 0, '#8ac050', 'sun', 0)


@tale('blessing_stall', '#0e1030', '#241f54', '#5a3a6a', (262, 400, 300, 'amber'), ground=('#3a2f5a', '#141030'), hills='#2a2658', stars=50, seed=39)
def _(a):
    """The goldfish went home an hour ago."""
    for x in (40, 484):
        a.form(ribbon([(x, 700), (x, 170)], [22, 19]), '#5a3a44', 5, ink=2)
    a.flat('50,200! 474,200! 474,560! 50,560!', '#181436', .75)
    c = '#6a4a4a'                                                              # somebody large, counting to three
    a.form('120,580! 130,490 190,440 262,430 334,440 394,490 404,580!', '#3f5a9a', 19, ink=2, inner=lambda: (waves(a, (110, 400, 410, 590), 18, '#6a86c8', .4), a.flat('230,430 294,430 262,520!', '#e8d8c8')))
    with a.at(262, 384, 1.4, -7):
        mug(a, c, 'bear', ear='round', muzzle='#c8a084', iris='bark', eye_at=(-4, 26, 10, 11), snout=(27, 32, 23), mouth='smile', shut='happy', blush=True, side=4)
        a.form(ribbon('-62,-30 0,-46 62,-30', [15, 17, 15]), 'cream', 4, ink=1.5, inner=lambda: [a.flat(ellipse(u, -36 - (30 - abs(u)) * .2, 4), 'crimson') for u in (-40, -20, 0, 20, 40)])
    a.form('10,206! 60,130 262,104 464,130 514,206! 500,224 262,196 24,224', '#a83a4a', 13, ink=2.2, inner=lambda: [a.flat([(x, 80, True), (x + 40, 80, True), (x + 44, 240, True), (x - 4, 240, True)], '#e8c8b8', .75) for x in range(20, 520, 88)])
    for i, x in enumerate((92, 176, 348, 432)):                                # burnt out
        lantern(a, x, 254, 20, '#5a4a6a', False)
        a.flat(ellipse(x, 254, 19, 22), '#1c1844', .72)
        a.line([(x, 212), (x, 230)], [2.4, 2.4], '#141030')
    a.line([(262, 200), (262, 216)], [3, 3], '#141030')
    lantern(a, 262, 244, 25)
    a.form(box(-10, 556, 544, 22, 5), '#a8703f', 7, ink=2)
    a.form(box(6, 578, 512, 150, 3), '#4a2f4a', 11, ink=2, inner=lambda: [a.flat([(x, 570, True), (x + 40, 570, True), (x + 40, 740, True), (x, 740, True)], '#5f3f5a', .7) for x in range(10, 520, 80)])
    a.glow(262, 540, 210, 'sun', .6)
    with a.at(106, 560, .86, -5):                                              # a face nobody wanted
        a.form(ribbon('0,0 0,-70', [13, 12]), 'bark', 4, ink=2)
        a.form('-46,-64 -52,-112 -30,-150 30,-150 52,-112 46,-64 0,-52', '#e8c878', 11, ink=2, inner=lambda: a.hatch(50, (-50, -150, 50, -50), 88, 26, 2.4, ['#fff0b8', '#b8904a'], .6))
        a.form('-84,-134! -40,-158 0,-206! 40,-158 84,-134! 0,-146', 'sun', 8, ink=2)
        for q in (-1, 1):
            a.flat([(q * 8, -104, True), (q * 20, -122), (q * 40, -126, True), (q * 28, -102)], 'ink')
            a.flat(ellipse(q * 24, -112, 4), 'crimson')
        a.flat('-32,-88! 0,-80 32,-88! 20,-64 0,-60 -20,-64', 'crimson')
        for u in (-18, -6, 6, 18):
            a.flat([(u - 5, -84, True), (u + 5, -84, True), (u, -72, True)], 'snow')
    bundle(a, 264, 560, .94, 'violet', 3)
    with a.at(420, 546):                                                       # and a rope
        for r in (52, 38, 24):
            rope(a, [(r * math.cos(t * .5), r * .34 * math.sin(t * .5) - (52 - r) * .5) for t in range(14)], 15, '#e8d0a0')
        rope(a, '50,-2 76,8 70,34', 12, '#e8d0a0')


@tale('blessing_queue', '#2a1f5c', '#7a5aa8', '#ffd8a0', (330, 240, 420, 'cream'), ground=('#8a78a8', '#2f2654'), hills=None, stars=40, y=500, seed=41)
def _(a):
    """Everybody has been next for some time now."""
    a.glow(330, 250, 300, 'sun', .8)
    beams(a, 330, 300, 620, [math.pi * (1.02 + i * .107) for i in range(10)], .03, 'cream', .16)
    a.form('224,500! 230,150! 430,150! 436,500!', '#ffe8b0', 8, ink=0, fill=a.grad('#fffdf0', '#ffe0a0', angle=90))
    a.form('268,500! 392,500! 620,740! 60,740!', '#d8c0c8', 9, ink=0, fill=a.grad('#ffe8c0', '#a08ab0', angle=90))
    for q in (-1, 1):
        a.form([(330 + q * 104, 508, True), (330 + q * 146, 508, True), (330 + q * 138, 90, True), (330 + q * 104, 90, True)], 'ember', 11, ink=2.2)
        a.form([(330 + q * 98, 512, True), (330 + q * 154, 512, True), (330 + q * 150, 476, True), (330 + q * 100, 476, True)], 'coal', 6, ink=2)
    a.form(box(160, 134, 340, 28, 3), 'ember', 7, ink=2.2)
    a.form('116,66! 330,92 544,66! 530,112! 330,128 130,112!', 'coal', 9, ink=2.2)
    rope(a, '196,170 330,206 464,170', 21)
    for x in (250, 300, 360, 410):
        shide(a, x, 190, 40)

    def guest(x, y, s, cloth, draw, side=1):
        """Bows a little and shows the way with an open hand."""
        a.shadow(x, y + 132 * s, 130 * s)
        with a.at(x, y, s), a.bend(0, (130, 0), (40, -side * 5), (-60, side * 9)):
            a.form(both('0,26 40,32 58,72 66,130! 0,136'), cloth, 13, ink=2, inner=lambda: (a.flat(both('0,20 15,24 0,70!'), 'cream'), [a.line([(u * .7, 60), (u, 132)], [1, 3], tone(cloth, -.4), .7) for u in (-36, 36)]))
            a.form(ribbon('-54,86 0,92 54,86', [13, 15, 13]), tone(cloth, -.35), 4, ink=1.5)
            with a.at(side * 4, -14, .92, side * 6):
                draw()
            e, h = (side * 84, 78), (side * 120, 44)
            a.form([ellipse(*h, 17, 15)] + [ribbon([h, (h[0] + side * u, h[1] + v)], [11, 8]) for u, v in ((33, -15), (35, -4), (31, 7), (4, -25))], '#fff0e0', 4, ink=1.8)
            a.form([ribbon([(side * 32, 54), e, (h[0] - side * 7, h[1] + 8)], [28, 32, 40]), ellipse(side * 32, 54, 14)], cloth, 6, ink=2)
    guest(238, 442, .56, 'teal', lambda: mug(a, '#c8b0d8', 'mouse', ear='big', eye_at=(-2, 22, 11, 13), snout=(24, 20, 15), nose='rose', shut='happy'))
    guest(182, 492, .78, 'indigo', lambda: mug(a, '#6ab07a', 'frog', muzzle=None, iris='sun', eye_at=(-34, 42, 15, 15), snout=(20, 60, 26), nose=None, mouth='smile', blush=True))
    guest(452, 476, .74, '#8a5ac0', lambda: badger(a, side=-6, brow=-2, lid=.2), -1)
    guest(92, 576, 1.14, 'crimson', lambda: mug(a, '#e8944a', 'fox', muzzle='#fff4e0', ear='wide', mask='#fff4e0', shut='happy', snout=(30, 26, 18)))
    guest(512, 586, 1.12, '#4a8a5a', lambda: boar(a, '#9a6a4e', side=-6, lid=.3, brow=-3), -1)


@tale('blessing_bath', '#0f1a48', '#2f5a90', '#8ad0d0', (262, 400, 340, 'aqua'), ground=('#5a6a8a', '#1c2448'), hills='#2a4a80', moon=(440, 120, 42, 'cream'), stars=110, seed=43)
def _(a):
    """Four have been in before you. One of them never got her shoes wet."""
    trees(a, '#1a2f5c', (6, 62, 560, 620), 520, 300)
    for x, y, rx, ry in ((60, 440, 74, 50), (160, 412, 60, 42), (262, 402, 56, 38), (360, 410, 62, 44), (468, 440, 78, 52)):
        a.form(ellipse(x, y, rx, ry, 9), '#7a88b0', 14, ink=2, inner=lambda x=x, y=y, rx=rx: a.flat(ellipse(x - 10, y - 34, rx * .7, 12), '#c8d8f0', .6))
    water = '-10,500 80,446 262,430 444,446 534,500 470,556 262,574 54,556'
    a.form(water, 'aqua', 9, ink=2, fill=a.grad('#e0fff8', '#6ad0d8', '#2f88b8', angle=90), inner=lambda: [a.line([(x - w, y), (x, y + 4), (x + w, y)], [1, 4, 1], '#ffffff', .7) for x, y, w in ((120, 480, 60), (330, 470, 80), (230, 520, 100), (420, 520, 50), (90, 530, 40))])
    a.glow(262, 490, 220, 'mist', .7)
    with a.at(330, 486):                                                       # a tray with one cup still on it
        a.form(ellipse(0, 0, 62, 17, 16), 'clay', 5, ink=2)
        a.form('-14,-28! 14,-28! 10,-4 -10,-4', 'cream', 4, ink=1.6)
        a.form(box(20, -34, 20, 30, 6), 'azure', 4, ink=1.6)
    for x, y, rx, ry in ((16, 566, 60, 42), (112, 588, 62, 38), (420, 588, 64, 38), (512, 566, 62, 44)):
        a.form(ellipse(x, y, rx, ry, 9), '#8a98c0', 13, ink=2)
    for i, (x, h) in enumerate(((90, 250), (190, 290), (290, 270), (400, 250), (246, 210))):   # steam
        a.flat(ribbon([(x, 480), (x + 30, 480 - h * .35), (x - 24, 480 - h * .7), (x + 16, 480 - h)], [10, 44, 54, 4], 24), '#f0fbff', .3, blur=11)
    lantern(a, 44, 330, 23)
    a.form(box(-20, 616, 600, 20, 4), '#b8845a', 7, ink=2)
    a.form(box(-20, 636, 580, 100, 2), '#7a5448', 9, ink=2, inner=lambda: [a.line([(x, 636), (x, 740)], [3, 3], '#4a3038') for x in range(20, 560, 74)])

    def pair(x, y, draw):
        for q in (-1, 1):
            with a.at(x + q * 33, y + q * 4, 1.4, q * 5):
                draw()

    def war():                                                                 # plated boots that stamp
        a.form('-19,-82! 17,-82! 18,-34 30,-14 30,0! -20,0!', 'crimson', 8, ink=2, inner=lambda: [a.flat(bar((-30, v), (40, v), 6), 'gold') for v in (-72, -46, -20)])
        a.form([(4, -82, True), (20, -108, True), (17, -82, True)], 'gold', 2, ink=1.5)

    def tide():                                                                # still full of sea
        a.form('-20,-30! 20,-30! 28,-8 24,0! -22,0! -26,-10', '#4a8ac8', 6, ink=2, inner=lambda: waves(a, (-30, -30, 30, 4), 9, 'mist', .8))
        a.form(ellipse(0, -30, 20, 7), 'mist', 2, ink=1.6)
        a.flat(ribbon('20,-28 30,-16 28,2', [4, 6, 1]), 'mist', .9)

    def night():                                                               # never touched the ground
        a.form('-17,-26! 12,-26! 24,-10 26,0! -18,0!', '#2a2660', 6, ink=2, line='#a8b0e8', inner=lambda: [a.flat(star(u, v, 5), 'cream') for u, v in ((-6, -14), (10, -7))])

    def luck():                                                                # folded from a receipt
        a.form([(-13, 0, True), (-10, -14, True), (4, -11, True), (17, 0, True)], 'gold', 2, ink=1.6)
        a.flat([(-10, -13, True), (4, -10, True), (-2, -3, True)], '#2f9a62')
    pair(80, 622, war)
    pair(222, 622, tide)
    pair(352, 622, night)
    scroll(a, 398, 598, 24, 32, 2, 14)                                         # the tag is still on
    with a.at(476, 620, 1.6):
        for q in (-1, 1):
            with a.at(q * 17, q * 2):
                luck()
    a.sparkle(496, 588, 11, 'sun')
