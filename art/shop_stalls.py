"""The keepers' rooms, 1280 x 720. Goods stand on the left up to x 750, on boards at y 330 and 590 that the game draws; the keeper's head is at 1050, 330,
the counter begins at y 548. So the wall stays dark and calm behind the goods, and what tells of the keeper hangs high, between the boards and around the opening."""
from parts import *

ALL = '-20,-20! 1300,-20! 1300,740! -20,740!'


def stall(name, **look):
    return picture('shop/room_' + name, *SCREEN, grain=.25, **{**dict(shade='#8f7fe0', rim='#ffd9a0', seed=5), **look})


def grain(a, x, y, L, c, op):
    a.line([(x, y), (x + L / 2, y + a.r.uniform(-3, 3)), (x + L, y + a.r.uniform(-1, 1))], [.4, 1.8, .4], c, op)


def planks(a, top, bottom, step=51, op=.5):
    """Boards across the whole wall, each a little different."""
    a.flat(ALL, a.grad(top, bottom, angle=90))
    y = -20
    while y < 740:
        c = a.r.uniform(-.05, .07)
        a.flat(box(-20, y, 1320, step - 2, 1), tone(mix(top, bottom, max(0, y) / 740), c), op)
        a.line([(-20, y + step - 1), (640, y + step - 1), (1300, y + step - 1)], [3] * 3, tone(bottom, -.35), .7)
        for _ in range(7):
            grain(a, a.r.uniform(0, 1280), y + a.r.uniform(8, step - 10), a.r.uniform(60, 190), tone(top, .14), .35)
        y += step


def awning(a, c, stripe, n=16, depth=40):
    w = 1280 / n
    a.flat(box(-20, depth + 6, 1320, 34, 1), '#0c0820', .45, blur=10)
    for i in range(-1, n + 1):
        col, x = (c, stripe)[i % 2], i * w
        a.form([(x, -20, True), (x + w, -20, True), (x + w, depth, True), (x + w * .9, depth + 15), (x + w / 2, depth + 26), (x + w * .1, depth + 15), (x, depth, True)], col, 7, ink=0,
               fill=a.grad(tone(col, -.3), col, tone(col, .1), angle=90))
        a.line([(x + w * .5, -20), (x + w * .5, depth + 16)], [1, 3], tone(col, -.25), .4)


def dusk(a, c='#120c2a'):
    """Behind the goods and towards the floor the room sinks into shade."""
    a.flat(box(-20, 330, 1320, 410, 0), a.grad((0, c, 0), (.55, c, .42), (1, c, .9), angle=90))


def hung(a, x, y, r, c='ember', top=0):
    a.line([(x, top), (x, y - r)], [2, 2], '#1a1030')
    a.glow(x, y, r * 8, 'amber', .45)
    lantern(a, x, y, r, c)


def opening(a, p, frame, w, inside):
    """A hole in the wall, with a frame w wide round it."""
    a.flat(p, '#0c0820', .5, blur=14)
    with a.clip(p):
        inside()
    q = pts(p)
    for i in range(len(q)):
        u, v = q[i][:2], q[(i + 1) % len(q)][:2]
        a.form(bar(u, v, w), frame, w * .2, ink=1.6)


def moon(a, x, y, r):
    a.glow(x, y, r * 4, '#ffe9b0', .6)
    a.flat(ellipse(x, y, r, n=18), a.grad('#fffbe4', '#f4deb0', angle=60))
    for u, v, q in ((-.35, -.2, .2), (.3, .3, .14), (.1, -.5, .1)):
        a.flat(ellipse(x + u * r, y + v * r, q * r), '#d9c08e', .6)


def hills(a, *rows):
    for y, c, rise in rows:
        p = [(760, 740, True), (760, y)] + [(x, y - rise * a.r.uniform(.2, 1)) for x in range(820, 1290, 66)] + [(1300, y), (1300, 740, True)]
        a.flat(p, c)


@stall('curio')
def _(a):
    """Garaku's shop: nothing here was ever thrown away, and all of it leans."""
    planks(a, '#4a2a50', '#281838')
    for x in (250, 560):
        a.glow(x, 90, 260, 'amber', .3)

    def night():
        a.flat(box(800, 40, 460, 420, 0), a.grad('#191650', '#3d3078', '#6a4a82', angle=90))
        for _ in range(46):
            a.flat(star(a.r.uniform(812, 1240), a.r.uniform(50, 300), a.r.uniform(.8, 2.6)), 'cream', a.r.uniform(.4, 1))
        moon(a, 1152, 128, 42)
        hills(a, (372, '#4a3a78', 90), (412, '#33285e', 40))
        for x, h in ((842, 66), (868, 92), (900, 58), (1206, 84), (1184, 52)):
            pine(a, x, 432, h, '#2a2252')
    opening(a, '826,58! 1220,64! 1214,430! 832,424!', '#9a5c38', 18, night)

    junk = ['#7a5a48', '#5a5f88', '#8a6a3a', '#6a3f5a', '#4a6a6a', '#7a4a3a']                                    # the shelf below the awning
    x = 462
    while x < 790:
        w, h, c = a.r.uniform(24, 46), a.r.uniform(26, 50), a.r.choice(junk)
        kind = a.r.randrange(4)
        if kind == 0:
            a.form(box(x, 104 - h, w, h, 3), c, 5, ink=1.4, inner=lambda: [a.line([(x - 4, 104 - h * q), (x + w + 4, 104 - h * q)], [2, 2], tone(c, -.35), .6) for q in (.35, .7)])
        elif kind == 1:
            a.form([(x + 3, 104, True), (x, 104 - h * .5), (x + w * .36, 104 - h * .74), (x + w * .3, 104 - h, True), (x + w * .7, 104 - h, True), (x + w * .64, 104 - h * .74), (x + w, 104 - h * .5), (x + w - 3, 104, True)], c, 5, ink=1.4)
        elif kind == 2:
            a.form(ellipse(x + w / 2, 104 - w * .46, w * .5, w * .46, 14), c, 5, ink=1.4, inner=lambda: (a.flat(ellipse(x + w / 2, 104 - w * .46, w * .34), '#e8d8b8', .8), a.line([(x + w / 2, 104 - w * .46), (x + w / 2, 104 - w * .76)], [2, 2], 'ink')))
        else:
            a.form(tufts([(x, 104, True), (x + 2, 104 - h * .6), (x + w / 2, 104 - h * .75), (x + w - 2, 104 - h * .6), (x + w, 104, True)], 8, 4, .3, int(x)), c, 5, ink=1.4)
        x += w + a.r.uniform(1, 6)
    a.form(box(452, 104, 350, 10, 2), '#8a5236', 3, ink=1.4)

    for i, x in enumerate((58, 152, 246, 338, 432, 524, 618, 706)):                                               # on nails under the upper board
        y = 364 + (i * 37 % 26)
        a.line([(x, 344), (x, y)], [1.6, 1.6], '#1c1030', .9)
        c = tone(junk[i % 6], -.12)
        shape = (('0,0! 7,10 7,26 0,34 -7,26 -7,10', ellipse(0, 14, 13, 15), ribbon('0,0 0,20 -9,30', [5, 6, 5]), star(0, 14, 15, 6, .55), box(-10, 2, 20, 26, 4), ellipse(0, 10, 9, 9), ribbon('-9,4 0,22 9,4', [4, 6, 4]), box(-5, 0, 10, 34, 4))[i])
        with a.at(x, y, 1.5, a.r.uniform(-10, 10)):
            a.form(shape, c, 4, ink=1.2)
    for x, y, w, h, c in ((1236, 330, 70, 110, '#6a3f3a'), (1228, 430, 90, 120, '#5a4a70'), (758, 440, 62, 110, '#5a3a4a'), (764, 390, 48, 52, '#7a5a3a')):   # what no longer fits
        a.form(box(x, y, w, h, 4), c, 8, ink=1.8, inner=lambda: (a.line([(x, y + h * .3), (x + w, y + h * .3)], [3, 3], tone(c, -.4), .7), a.flat(star(x + w * .4, y + h * .62, 10, 5, .5), '#e8b84a', .7)))
    dusk(a)
    awning(a, '#c8454a', '#e9b949')
    hung(a, 792, 92, 15, top=50)
    a.motes(16, (40, 60, 780, 420), 'sun', (1, 2.4))


@stall('hunter', rim='#ffcf8a', seed=8)
def _(a):
    """Nata's lodge: logs, one open side, and a forest that keeps its distance."""
    a.flat(ALL, a.grad('#2e4640', '#16242c', angle=90))
    for i, y in enumerate(range(-10, 740, 46)):
        c = ('#3e4a40', '#38443c')[i % 2]
        a.flat(box(-20, y, 820, 45, 20), a.grad(tone(c, .08), c, tone(c, -.5), angle=90), .9)
        for _ in range(5):
            grain(a, a.r.uniform(0, 700), y + a.r.uniform(10, 32), 120, tone(c, -.35), .5)

    def wood():
        a.flat(box(770, 0, 530, 740, 0), a.grad('#10224a', '#285a70', '#3a7a74', angle=90))
        for _ in range(40):
            a.flat(star(a.r.uniform(790, 1270), a.r.uniform(40, 230), a.r.uniform(.8, 2.4)), 'cream', a.r.uniform(.4, 1))
        moon(a, 858, 124, 34)
        hills(a, (330, '#24586a', 60))
        for _ in range(24):
            pine(a, a.r.uniform(790, 1280), 400 + a.r.uniform(-20, 16), a.r.uniform(80, 150), a.r.choice(('#1f5060', '#1a4656', '#245a62')))
        for _ in range(14):
            pine(a, a.r.uniform(790, 1280), 500, a.r.uniform(120, 220), a.r.choice(('#123642', '#16404a')))
        a.flat(box(770, 470, 530, 270, 0), '#0f2c34')
        blades(a, 150, (780, 470, 1290, 560), 44, ['#123840', '#0e2c34', '#184650'])
    for x, y in ((846, 434), (1222, 420), (905, 462)):                                                          # whoever is being hunted is looking in
            for q in (-6, 6):
                a.flat(ellipse(x + q, y, 3.4, 4), '#ffe08a')
    opening(a, '790,30! 1262,30! 1262,560! 790,560!', '#6a4a34', 24, wood)
    a.form(ribbon('780,60 1030,76 1280,60', [16, 18, 16]), '#7c5636', 5, ink=1.6)

    for i, x in enumerate((478, 550, 622, 694)):                                                                    # who is worth what
        with a.at(x, 56 + (i * 5 % 9), 1, (-4, 3, -2, 5)[i]):
            a.flat(box(-25, 4, 54, 62, 2), '#0c1418', .5, blur=4)
            a.form('-27,0! 27,1! 28,58 20,62! -26,60!', '#d8bf8c', 5, ink=1.2)
            a.flat((ellipse(0, 24, 13, 12), star(0, 24, 16, 5, .6), '-14,34 -10,16 -16,6! -2,14 12,6! 10,18 15,34', ribbon('-14,32 0,14 14,30', [5, 10, 5]))[i], '#5a4030', .85)
            for y, w in ((44, 17), (51, 10)):
                a.line([(-w, y), (w, y)], [2.4, 2.4], '#8a3a30', .8)
            a.form(ellipse(0, 3, 3.6), 'crimson', 1.2, ink=1)
    with a.at(92, 392, 1, 84):                                                                                      # below the board: what a hunter carries
        a.form(ribbon('-6,-64 16,-30 16,30 -6,64', [5, 9, 9, 5], 20), '#8a5f3c', 3, ink=1.2)
        a.line('-6,-64 -6,64', [1.6, 1.6], '#d8c8a0')
    for x, t in ((226, -8), (262, 6)):                                                                                 # snowshoes
        with a.at(x, 392, 1, t):
            a.form('0,-44 15,-30 17,0 8,34 0,48! -8,34 -17,0 -15,-30', '#6a5038', 4, ink=1.3, fill='#26302c')
            for q in (-26, -12, 2, 16):
                a.line([(-15, q), (0, q + 4), (15, q)], [2, 2, 2], '#a88a5c', .9)
            a.line([(0, -42), (0, 44)], [2, 2], '#a88a5c', .9)
    with a.at(404, 384, 1, 4):                                                                                         # somebody's winter coat, once
        a.form(tufts('-44,-36 -18,-30 0,-38 18,-30 44,-36 36,-8 40,28 16,30 0,48 -16,30 -40,28 -36,-8', 40, 6, .3, 5), '#7a5c44', 10, ink=1.4, inner=lambda: a.hatch(50, (-44, -38, 44, 48), 84, 14, 1.6, ['#9a785a', '#5a4030'], .6))
    for x, L in ((536, 74), (546, 82), (556, 78), (566, 70)):
        a.line([(x, 348), (x + 3, 348 + L)], [2.2, 2.2], '#a88050')
        a.form([(x - 2, 346 + L, True), (x + 8, 346 + L, True), (x + 3, 360 + L, True)], '#9fb2d4', 1.5, ink=.9)
        for q in (-1, 1):
            a.form(ribbon([(x, 350), (x + q * 6, 356), (x + q * 4, 368)], [3, 5, 1]), 'ember', 1.4, ink=.8)
    for r in (30, 23, 16):
        ring(a, 684, 388, r, 5, '#b89a68', .9)
    a.line([(684, 346), (684, 360)], [3, 3], '#b89a68')
    with a.at(1026, 104, 1.15):                                                                                           # antlers over the opening
        for _ in a.sides():
            a.form([ribbon('4,10 50,0 84,-34 92,-66', [15, 13, 9, 1]), ribbon('50,0 60,-34 54,-58', [9, 7, 1]), ribbon('74,-20 104,-26 118,-46', [8, 6, 1])], '#d8c8a0', 4, ink=1.6)
        a.form(ellipse(0, 10, 22, 16), '#7c5636', 5, ink=1.6)
    dusk(a, '#0c1418')
    awning(a, '#3c7a54', '#e8d4a4')
    hung(a, 770, 110, 17, 'amber', 50)
    a.motes(18, (800, 240, 1250, 540), 'lime', (1.2, 3))


@stall('stamp', rim='#ffb0a0', seed=3)
def _(a):
    """Shuniku's chest of drawers: one for each year, and a moon that waits."""
    a.flat(ALL, a.grad('#561f30', '#2a1024', angle=90))
    for row in range(9):
        for col in range(11):
            x, y = 8 + col * 70, 46 + row * 68
            c = tone('#6e2838', a.r.uniform(-.12, .06) - row * .03)
            a.form(box(x, y, 64, 61, 4), c, 6, ink=1.2, soft=.7)
            a.line([(x + 7, y + 8), (x + 57, y + 8)], [1.4, 1.4], tone(c, .2), .5)
            a.flat(box(x + 18, y + 16, 28, 15, 2), '#e8c8a0', .2 if row < 8 else .1)
            a.form(ellipse(x + 32, y + 43, 6, 5), '#b8863a', 2, ink=1)
            if (row, col) in ((0, 8), (4, 2), (4, 9)):                                                                     # left open, some time ago
                a.form(box(x - 2, y + 20, 68, 44, 4), tone(c, .12), 7, ink=1.4)
                a.form(ellipse(x + 32, y + 44, 7, 6), '#d8a04a', 2, ink=1)
    a.flat(box(770, -20, 530, 760, 0), a.grad('#63263a', '#35142a', angle=90))

    ring_ = ellipse(1024, 300, 214, 208, 28)

    def garden():
        a.flat(box(790, 60, 480, 480, 0), a.grad('#231a56', '#5a3a78', '#c8688a', angle=90))
        moon(a, 1118, 190, 54)
        for _ in range(30):
            a.flat(star(a.r.uniform(812, 1240), a.r.uniform(90, 260), a.r.uniform(.8, 2.2)), 'cream', a.r.uniform(.3, .9))
        hills(a, (420, '#6a3a70', 50), (462, '#44285a', 20))
        trunk_ = ribbon('800,470 850,360 836,280 900,210 980,190', [34, 26, 22, 14, 3], 20)
        a.flat(trunk_, '#2c1838')
        for i, (x, y, rx) in enumerate(((900, 200, 62), (968, 178, 50), (846, 268, 44), (1000, 218, 30))):
            foliage(a, x, y, rx, rx * .44, '#3a5a5a', 90, 8, i)
    a.flat(ellipse(1024, 306, 232, 226, 28), '#12061a', .6, blur=12)
    with a.clip(ring_):
        garden()
    for r, c, w in ((214, '#8a3a34', 18), (203, '#d89a5a', 3)):
        p = [(1024 + r * math.cos(t * math.pi / 20), 300 + r * .97 * math.sin(t * math.pi / 20)) for t in range(43)]
        a.form(ribbon(p, [w] * 43, 80), c, w * .2, ink=1.4 if w > 5 else 0)
    for i, x in enumerate((486, 544, 602, 660, 718)):                                                                      # proofs, hung up to dry
        a.line([(x, 40), (x, 62)], [1.6, 1.6], '#f6e6cc', .7)
        with a.at(x, 60, 1, (-3, 2, 0, -2, 4)[i]):
            a.form(box(-19, 0, 38, 50, 2), '#f2e2c4', 4, ink=1.1)
            a.form((ellipse(0, 24, 12), box(-11, 13, 22, 22, 3), star(0, 24, 14, 6, .6), ellipse(0, 24, 9, 13), box(-12, 14, 24, 20, 10))[i], '#c8303a', 2, ink=0, soft=.4)
            a.flat((star(0, 24, 7, 4, .3), ellipse(0, 24, 5), ellipse(0, 24, 4), star(0, 24, 6, 5, .5), star(0, 24, 7, 4, .3))[i], '#f2e2c4')
    dusk(a, '#1a0816')
    a.flat(box(-20, 100, 790, 480, 0), '#240c1e', .5)
    awning(a, '#b8343c', '#f0dcc0')
    hung(a, 780, 96, 16, 'crimson', 50)
    a.motes(14, (60, 80, 1240, 480), 'rose', (1, 2.4))


@stall('press', seed=11)
def _(a):
    """Yare's printing house: more lines of washing than any house on the island, and none of it is cloth."""
    planks(a, '#32406e', '#1b2148', 60, .6)

    def works():
        a.flat(box(790, 40, 480, 500, 0), a.grad('#3c2c52', '#5c4058', '#2a2040', angle=90))
        a.glow(880, 180, 240, 'amber', .5)
        for y in (120, 196, 272):                                                                                            # blocks, sorted by mistakes
            a.form(box(800, y, 130, 8, 1), '#8a6a48', 2, ink=1.1)
            for x in range(804, 920, 20):
                h = a.r.uniform(30, 54)
                a.form(box(x, y - h, 17, h, 2), a.r.choice(('#a87a4a', '#8a5f40', '#6a5068')), 3, ink=1)
        a.form([box(966, 60, 34, 480, 3), box(1196, 60, 34, 480, 3)], '#8a5a3a', 9, ink=2, inner=lambda: a.hatch(40, (960, 60, 1236, 540), 90, 40, 2, ['#6a4028', '#a87850'], .5))
        a.form(box(940, 60, 316, 46, 5), '#9a6a44', 9, ink=2)
        f = along([(1098, 100), (1098, 250)], [38, 38])
        a.form(ribbon('1098,100 1098,250', [38, 38]), '#8a9ac0', 7, ink=2, inner=lambda: [a.line([f(i / 9, -1), f(i / 9 + .07, 1)], [4, 4], '#3a4878') for i in range(10)])
        a.form(bar((1000, 196), (1240, 164), 17), '#b88a5a', 4, ink=2)
        a.form(ellipse(1238, 164, 13), 'crimson', 4, ink=1.8)
        a.form(box(1004, 250, 188, 34, 4), '#5a6088', 7, ink=2)
    opening(a, '806,56! 1250,56! 1250,548! 806,548!', '#7a5a48', 16, works)

    def sheet(x, y, s, turn, c, kind):
        with a.at(x, y, s, turn):
            a.flat(box(-20, 4, 46, 58, 2), '#0c1030', .4, blur=4)
            a.form('-22,0! 22,0! 23,50 18,58! -22,56!', '#f0ece0', 4, ink=1.1)
            for q in (0, 1)[:1 + (kind == 2)]:                                                                                # printed twice, by accident
                a.flat((star(q * 6, 22 + q * 3, 14, 5, .5), ellipse(0, 22, 12, 13), '-14,32! -4,10 8,14 15,32!')[kind], c, .8 - q * .35)
            a.line([(-14, 42), (14, 42)], [2.2, 2.2], '#7a80a8', .8)
            a.form(box(-3, -6, 6, 13, 1), '#c89a5a', 1.2, ink=.9)
    a.line([(440, 50), (620, 66), (806, 52)], [2.4] * 3, '#e8dcc0', .9)
    for i in range(6):
        x = 474 + i * 58
        sheet(x, 56 + 9 * math.sin((x - 440) / 366 * math.pi), .88, (-5, 3, -2, 6, -4, 2)[i], ('#3a66b8', '#c8454a', '#2f8560')[i % 3], i % 3)
    a.line([(-20, 352), (370, 368), (760, 352)], [2.2] * 3, '#c8c0b0', .5)
    for i in range(11):
        x = 34 + i * 68
        with a.at(x, 354 + 13 * math.sin(x / 760 * math.pi), .74, a.r.uniform(-6, 6)):
            a.form('-22,0! 22,0! 23,50 18,58! -22,56!', '#7a80a4', 4, ink=1)
            a.flat((star(0, 24, 13, 5, .5), ellipse(0, 24, 12), box(-12, 14, 24, 18, 2))[i % 3], ('#3a4a88', '#7a3a58', '#3a5a68')[i % 3], .8)
    for x, y, r in ((300, 470, 44), (610, 210, 34), (120, 180, 26), (700, 500, 30)):                                          # and some went past the paper
        a.flat(star(x, y, r, 9, .62, x), '#161a40', .45)
        for _ in range(5):
            t, q = a.r.uniform(0, 6.28), a.r.uniform(1.1, 1.6) * r
            a.flat(ellipse(x + q * math.cos(t), y + q * math.sin(t), r * .12), '#161a40', .45)
    dusk(a, '#0e1030')
    awning(a, '#3a66b8', '#f0ece0')
    hung(a, 782, 100, 15, top=50)
    a.motes(12, (40, 70, 780, 420), 'sun', (1, 2.2))


@stall('legend', rim='#e0c8ff', seed=13)
def _(a):
    """The shop that is only there at night: a tent with more sky inside than outside."""
    sky(a, '#0b0926', '#221650', '#4a2a86', '#8a4a9e', stars=170)
    a.glow(380, 200, 460, 'violet', .4)
    for p, w in (('-20,470 240,330 520,350 800,180 1060,120 1300,-10', [30, 110, 130, 120, 90, 20]),):
        a.flat(ribbon(p, w, 30), 'haze', .12, blur=26)
        f = along(p, w)
        for _ in range(170):
            x, y = f(a.r.random(), a.r.gauss(0, .5))
            a.flat(ellipse(x, y, a.r.uniform(.6, 1.9)), 'cream', a.r.uniform(.25, .8))
    moon(a, 1046, 288, 150)
    for r, op in ((178, .5), (206, .3)):
        ring(a, 1046, 288, r, 2.4, '#ffe9b0', op)
    for t in range(12):                                                                                                       # a die has no face for every hour
        u = t * math.pi / 6
        a.flat(star(1046 + 192 * math.cos(u), 288 + 192 * math.sin(u), 9 if t % 3 else 15, 4, .3), '#fff3d2', .85)
    for x, y, s in ((96, 250, .8), (330, 470, 1), (620, 236, .7), (690, 520, .8)):                                             # islands that nobody has found yet
        with a.at(x, y, s):
            a.flat('-60,0 -20,-9 30,-8 62,0! 34,22 12,44 0,64! -14,40 -40,22', a.grad('#5a4a9a', '#2a1c5c', angle=90), .75)
            a.flat('-60,0 -20,-9 30,-8 62,0! 20,7 -26,7', '#7a78c8', .7)
            for q in (-24, 4, 28):
                pine(a, q, -5, 26, '#4a4a98')
            a.flat(ellipse(-8, -9, 2.6), 'sun')
    for s in (0, 1):                                                                                                            # curtains
        m = lambda q: [(1280 - x if s else x, y, *k) for x, y, *k in q]
        for i, (x, w) in enumerate(((-30, 70), (16, 50), (48, 34))):
            c = ('#4a2a86', '#6a3c9c', '#54308c')[i]
            a.form(m([(x, -20, True), (x + w, -20, True), (x + w * .86, 200), (x + w * .3, 420), (x + w * .1, 740, True), (x - 40, 740, True)]), c, 12, ink=0, fill=a.grad(tone(c, .1), c, tone(c, -.35), angle=90))
        a.form(m([(-20, 404, True), (40, 414), (38, 436), (-20, 428, True)]), 'gold', 4, ink=1.4)
    a.line([(60, 44), (240, 112), (430, 86), (620, 108), (800, 52)], [2] * 5, '#c9c4ee', .7)
    for x, y, c in ((150, 96, 'violet'), (300, 116, 'rose'), (470, 104, 'azure'), (620, 122, 'violet'), (728, 96, 'rose')):
        a.glow(x, y, 110, 'haze', .35)
        lantern(a, x, y, 12, c)
    dusk(a, '#0a0622')
    awning(a, '#5a3494', '#c9c4ee', 16, 36)
    a.motes(46, (40, 90, 1240, 600), '#c8b0ff', (1, 3.4))
