"""Enemy leaders: square portraits, the face in the middle, since the screen shows them in a round window."""
from cards_dragons import *
from cards_forest import *
from cards_machines import *


def leader(name, mood='night', seed=1):
    return picture('enemies/' + name, 320, 320, 1.5, grain=.4, seed=seed, **MOODS[mood])


def dark(a, *cols, glow=None, stars=0):
    sky(a, *cols, stars=stars)
    if glow:
        a.glow(160, 160, 170, glow, .9)


@leader('e_0001', 'night', 3)
def _(a):
    """A swarm makes off with one stolen lantern between them."""
    dark(a, '#141c52', '#3a4fb0', '#8a9ae8', glow='sun')
    for x, y, s, t, c, u in ((60, 66, .5, -30, '#e8d8ff', '#8a7ae0'), (268, 74, .56, 24, '#ffe0c8', '#e08a5a'), (44, 214, .46, -8, '#ffd0e0', '#d86a9a'), (286, 206, .5, -26, '#d8f0e0', '#4fa88a')):
        with a.at(x, y, 1, t), a.bend(0, (60, 14), (0, -8), (-50, 6)):
            moth(a, c, u, tone(u, .3), 'sun', s, angry=3)
    a.line('190,196 214,220 222,244', [2, 2, 2], '#1b1440')
    with a.at(224, 270, 1, -16):
        lantern(a, 0, 0, 33)
    with a.at(152, 146, 1, 14), a.bend(0, (120, -24), (40, -8), (0, 5), (-60, 10)):
        moth(a, '#fdf4ff', '#b8a8f0', '#f0c0d8', 'aqua', .98, 'cream', 'violet', 22, angry=5)
        a.line([(-10, 9), (2, 13), (13, 6)], [.5, 2.6, 1], '#4a1a48')
        a.flat('4,11! 10,9! 8,16!', 'snow')
    for p in ('20,300 70,272 120,262', '34,318 90,296 150,290'):
        a.line(p, [.3, 3, .3], 'sun', .5)
    a.motes(24, (10, 20, 310, 310), 'sun')


@leader('e_0002', 'leaf', 5)
def _(a):
    """The old stag of the moss-horned herd has lowered his head."""
    dark(a, '#1f4a3a', '#5a9a5a', '#d8e88a', glow='lime')
    for x in (20, 60, 262, 304):
        a.flat(ribbon([(x, 340), (x + 4, 160), (x - 4, -20)], [26, 20, 26]), '#244f3e', .8)
    c = '#7a6448'
    a.form(tufts('190,130 280,110 350,180 350,350 120,350 110,250', 26, 12, .4, 4), tone(c, -.15), 13, inner=lambda: fur(a, c, (110, 110, 340, 340), 60, 110, 30))
    with a.at(160, 176, 1.44, 14), a.bend(0, (90, 0), (30, -8), (-50, 4), (-120, 8)):
        for _ in a.sides():
            antler(a, [(20, -44), (46, -80), (86, -82), (104, -122)], 19, '#5a9a4a', [([(42, -76), (30, -104), (40, -124)], .8), ([(74, -84), (80, -108), (66, -126)], .7), ([(90, -90), (112, -92), (124, -108)], .5)])
            for x, y in ((56, -86), (96, -100), (38, -104)):
                a.form(ribbon([(x, y), (x + 2, y + 16), (x - 1, y + 32)], [9, 7, 1]), 'leaf', 2, ink=.9)
        mug(a, c, 'long', ear='side', mask='#d8c8a0', iris='sun', eye_at=(0, 27, 12, 12), snout=(56, 25, 21), brow=9, lid=.16, mouth='flat', blush=False, side=-13, look=(-.3, .2),
            marks=lambda: a.flat('0,-50 10,-30 0,-8! -10,-30', 'lime', .95))
    for x, y, r in ((84, 282, 17), (58, 270, 12), (68, 296, 13), (100, 298, 10)):        # he snorts
        a.flat(ellipse(x, y, r), '#f4ffe0', .5, blur=3)
    a.motes(20, (10, 20, 310, 310), 'lime')


@leader('e_0003', 'night', 7)
def _(a):
    """The moth that eats lamps: wings like an eclipse, and a light going down its throat."""
    dark(a, '#1a0f3a', '#4a1f6a', '#a83a8a', glow='amber', stars=20)
    for i in range(20):
        t = i * math.pi / 10
        a.flat([(160 + 108 * math.sin(t - .09), 150 - 108 * math.cos(t - .09), True), (160 + 140 * math.sin(t), 150 - 140 * math.cos(t), True), (160 + 108 * math.sin(t + .09), 150 - 108 * math.cos(t + .09), True)], 'gold')
    a.flat(ellipse(160, 150, 112, n=20), a.grad((.75, '#fffbe0'), (.88, 'sun'), (1, 'ember'), radial=True))
    a.flat(ellipse(160, 150, 100, n=20), '#2a1850')
    for i in range(7):                                                        # lights are drawn in from all sides
        t = .5 + i * .9
        p = [(160 + r * math.cos(t + q), 186 + r * math.sin(t + q)) for r, q in ((150, 0), (104, .34), (60, .8), (26, 1.4))]
        a.flat(ribbon(p, [1, 5, 6, 3], 18), 'sun', .55, blur=1.4)
        a.flat(ellipse(*p[1], 4.6), 'cream')
    with a.at(160, 152, 1, -9), a.bend(0, (150, 22), (60, 12), (0, -6), (-80, -10)):
        moth(a, '#c8a8e0', '#4a2f9a', '#8a2f7a', 'sun', 1.34, '#e8d0f0', 'ember', 30, angry=9)
        a.glow(0, 30, 60, 'sun', .95)
        a.form('-21,9! -10,5 0,8 10,5 21,9! 15,36 0,46 -15,36', '#5a1030', 4, ink=1.4, inner=lambda: (a.flat(ellipse(0, 36, 18, 16), a.grad('cream', 'sun', 'ember', angle=90)), a.flat(ellipse(0, 30, 7, 6), 'snow')))
        for x in (-15, 11):
            a.form([(x - 2, 7, True), (x + 6, 7, True), (x + 2, 19, True)], 'snow', 1.5, ink=.8)
    a.motes(30, (10, 20, 310, 310), 'amber')


@leader('e_0004', 'dusk', 9)
def _(a):
    """A ring of mushrooms; whoever stands in it is already late."""
    dark(a, '#2a1f5a', '#7a5ab0', '#e8a0b8', glow='lime')
    land(a, 250, '#3a6a5a', '#1f4a48', 2, 14)
    ring(a, 160, 262, 120, 4, 'lime', .8, .3)

    def face(a):
        for q in (-1, 1):
            a.flat([(q * 6, -56, True), (q * 18, -64), (q * 30, -66, True), (q * 26, -48), (q * 14, -44)], 'ink')
            a.flat(ellipse(q * 17, -54, 3.6), 'sun')
        a.flat('-18,-32! 0,-26 18,-32! 10,-16 -10,-16', '#5a1030')
        for x in (-8, 0, 8):
            a.flat([(x - 4, -30, True), (x + 4, -30, True), (x, -22, True)], 'snow')
    for x, y, s, c in ((54, 250, .5, 'amber'), (266, 250, .5, '#4a8ad0'), (100, 232, .36, '#d86a9a'), (222, 232, .36, 'leaf')):
        mushroom(a, x, y, s, c, tilt=(x - 160) * .08)
    mushroom(a, 160, 286, 1.16, '#a83a9a', '#f0e4d8', 'lime', face, True)
    for x, y, s, c in ((34, 314, .42, 'crimson'), (290, 314, .42, 'violet')):
        mushroom(a, x, y, s, c, tilt=(x - 160) * .06)
    for _ in range(30):
        a.glow(a.r.uniform(10, 310), a.r.uniform(20, 300), a.r.uniform(4, 11), 'lime', .7)


def iron(a, wall, metal, glow):
    dark(a, tone(wall, -.3), wall, mix(wall, metal, .4), glow=glow)
    for x in (10, 84, 236, 310):
        a.flat(bar((x, -20), (x, 340), 20), a.grad(mix(metal, wall, .2), mix(metal, wall, .6), angle=0), .9)
    for y in (30, 290):
        a.flat(bar((-20, y), (340, y), 15), a.grad(mix(metal, wall, .1), mix(metal, wall, .55), angle=90))


@leader('e_0011', 'dusk', 11)
def _(a):
    """The haulers never stopped; there is only no one left to stop them."""
    iron(a, '#4a4a78', '#7a6a70', 'amber')
    for x, y, s, c in ((46, 132, .46, '#9a5a4a'), (276, 132, .46, '#9a5a4a')):
        with a.at(x, y, s):
            plate(a, box(-60, -60, 120, 120, 14), c, 11)
            lens(a, 0, 0, 30, 'sun')
    with a.at(160, 70, 1, -3):
        plate(a, box(-70, -40, 140, 70, 3), '#c8a06a', 8, [(-60, -30), (60, -30), (-60, 20), (60, 20)], inner=lambda: a.flat(bar((-70, 30), (70, -40), 7), tone('clay', -.3)))
    plate(a, '40,92! 280,92! 266,128! 54,128!', IRON, 6, [(60, 110), (160, 110), (260, 110)])
    plate(a, '66,124! 254,124! 272,200 258,296 62,296 48,200', RUST, 22, [(80, 146), (240, 146), (76, 270), (244, 270)], inner=lambda: [a.flat([(60 + i * 44, 262, True), (80 + i * 44, 262, True), (64 + i * 44, 300, True), (44 + i * 44, 300, True)], 'sun', .8) for i in range(5)])
    lens(a, 160, 198, 48, 'ember', lid=.25)
    for x in (58, 262):
        gear(a, x, 296, 44, IRON, 11, 9)
    embers(a, 16, (10, 20, 310, 310))


@leader('e_0012', 'night', 13)
def _(a):
    """An eye in a wall that was built to keep something in."""
    iron(a, '#40506a', '#8a8aa0', 'rose')
    plate(a, box(24, 24, 272, 272, 10), '#5a8a92', 24, [(44 + i * 58, y) for i in range(5) for y in (42, 278)] + [(x, 42 + i * 58) for i in range(5) for x in (44, 276)])
    a.form(ellipse(160, 160, 104, n=20), 'gold', 11, ink=2, shade='#8a5a4a')
    for i in range(6):
        t = i * math.pi / 3 + .2
        a.form(bar((160 + 58 * math.cos(t), 160 + 58 * math.sin(t)), (160 + 116 * math.cos(t), 160 + 116 * math.sin(t)), 17), 'gold', 4, shade='#8a5a4a')
    lens(a, 160, 160, 62, 'rose', 'iron')
    for x, y in ((62, 62), (258, 62), (62, 258), (258, 258)):
        lens(a, x, y, 13, 'sun')


@leader('e_0013', 'fire', 15)
def _(a):
    """The great hammer of the rolling shop. It is on time."""
    iron(a, '#5a3050', '#8a6a6a', 'ember')
    pipe(a, [(160, -20), (160, 60)], 46, IRON, 4)
    for s in (-1, 1):
        plate(a, [(160 + s * 108, -10, True), (160 + s * 140, -10, True), (160 + s * 146, 330, True), (160 + s * 104, 330, True)], RUST, 9, [(160 + s * 124, y) for y in (30, 110, 190, 270)])
    plate(a, '62,56! 258,56! 264,196! 56,196!', '#8a90a8', 24, [(78, 72), (242, 72), (74, 180), (246, 180)], inner=lambda: a.flat(bar((40, 168), (280, 168), 11), 'gold'))
    for x in (118, 202):
        lens(a, x, 118, 27, 'ember', lid=.45)
    for q in (-1, 1):
        a.form([(160 + q * 8, 96 + 6, True), (160 + q * 40, 74), (160 + q * 82, 70, True), (160 + q * 44, 90)], RUST, 4)
    impact(a, 160, 240, 74, 'sun', 13, .1)
    plate(a, '50,252! 270,252! 296,330! 24,330!', IRON, 13)
    sparks(a, 160, 246, 70, (-3.1, 0), (60, 150), L=(10, 26))


@leader('e_0014', 'fire', 17)
def _(a):
    """The copying furnace: puts in one spark, takes out two."""
    iron(a, '#2a3f5a', '#6a7a80', 'lime')
    for s in (-1, 1):
        with a.at(160 + s * 118, 236, .5):
            plate(a, box(-50, -50, 100, 100, 18), '#5aa89a', 11)
            for q in (-20, 20):
                lens(a, q, -6, 13, 'lime', glow=0)
            a.flat(box(-22, 20, 44, 9, 3), '#12303a')
        pipe(a, [(160 + s * 60, 90), (160 + s * 118, 84), (160 + s * 118, 196)], 19, RUST)
    plate(a, '160,22 220,34 258,100 256,220 226,306 94,306 64,220 62,100 100,34', '#4a8a92', 26, [(92, 70), (228, 70), (80, 150), (240, 150), (100, 288), (220, 288)])
    for x in (124, 196):
        lens(a, x, 96, 27, 'lime', lid=.2)
    for q in (-1, 1):
        a.form([(160 + q * 6, 82, True), (160 + q * 30, 62), (160 + q * 72, 54, True), (160 + q * 40, 76)], RUST, 4)
    a.glow(160, 210, 110, 'lime', .95)
    a.form('96,156 224,156 236,210 214,262 106,262 84,210', 'gold', 7, ink=2, shade='#8a5a4a')
    m = '106,166 214,166 224,210 206,252 114,252 96,210'
    a.flat(m, a.grad('#1f5a3a', 'leaf', 'lime', angle=90))
    with a.clip(m):
        for x, h in ((128, 76), (192, 76), (160, 100)):
            flame(a, x, 262, h, 'leaf', 3)
    for x in range(112, 214, 16):
        a.form([(x - 7, 164, True), (x + 7, 164, True), (x, 184, True)], 'cream', 2, ink=1)
        a.form([(x - 7, 254, True), (x + 7, 254, True), (x, 234, True)], 'cream', 2, ink=1)
    a.motes(20, (10, 20, 310, 310), 'lime')


@leader('e_0021', 'snow', 19)
def _(a):
    """The mist-scales travel in single file, and file past you twice."""
    dark(a, '#5a6ab0', '#a0b0dc', '#e8e4f4', glow='snow')
    c = '#c8d4f0'
    for x, y, s in ((50, 36, .34), (116, 52, .44)):
        with a.at(x, y, s):
            drake_head(a, '#aebce4', 'snow', '#8a9ad8', 'aqua', False)
    serpent(a, [(180, 190), (262, 200), (290, 260), (200, 290), (60, 290), (-20, 320)], [70, 84, 84, 76, 66, 50], c, 'snow', '#8a9ad8')
    with a.at(160, 176, 1.7, 3):
        drake_head(a, c, 'snow', '#7a8ad0', 'aqua', True)
    for x, y, w, k in ((60, 250, 200, 2), (250, 290, 220, 4), (240, 30, 120, 6)):
        cloud(a, x, y, w, 3, 'snow', .8, k)


@leader('e_0022', 'snow', 21)
def _(a):
    """Three of them, one cold."""
    dark(a, '#2a3a9a', '#7a9ae8', '#f0e0f8', glow='mist')
    for x, y, s, k in ((72, 130, .62, '#7ab0e8'), (248, 130, .62, '#7ab0e8')):
        with a.at(x, y, s):
            maw(a, k, '#b8dcf8', '#e8f8ff', 'violet', jaw=.2, brow=4)
    with a.at(160, 176, 1.16):
        maw(a, '#9ad0f0', '#d8f0ff', '#f0fbff', 'aqua', jaw=.4, inside='#1c2a78', frill='#c0e8ff')
    for x, L in ((40, 60), (80, 40), (240, 44), (282, 62)):
        a.form([(x - 14, 330, True), (x, 330 - L, True), (x + 14, 330, True)], '#e8f8ff', 4, fill=a.grad('#ffffff', '#a8dcff'))
    a.motes(50, (0, 0, 320, 320), 'snow', (1, 2.8))


@leader('e_0023', 'night', 23)
def _(a):
    """A storm asleep. Mind the step."""
    dark(a, '#1c1a58', '#4a3fa0', '#a87ac8', glow='violet')
    for x, y, w, k in ((160, 40, 330, 2), (60, 80, 200, 4), (264, 84, 190, 6)):
        cloud(a, x, y, w, 4, '#8a7ad0', .95, k)
    c = '#6a5ac8'
    with a.at(160, 196, 1.46):
        for _ in a.sides():
            horn(a, '28,-44 54,-80 88,-92 112,-80', 23, 'sun')
            a.form('50,-14 96,-40! 88,-6 104,20! 54,18', '#a87ae0', 5)
        a.form(both('0,-62 24,-58 50,-38 62,-8 60,24! 50,46 26,58 0,62'), c, 13, inner=lambda: [a.flat(ellipse(a.r.uniform(-60, 60), a.r.uniform(-60, 10), 4, 3), tone(c, .35), .45) for _ in range(36)])
        a.form(both('0,0 20,2 40,20 46,38 24,54 0,57'), tone(c, .3), 7, ink=1.1)
        for q in (-1, 1):
            a.line([(q * 16, -12), (q * 32, -4), (q * 48, -14)], [.6, 5, .6], 'ink')
            a.flat(ellipse(q * 13, 20, 5, 3.6), tone(c, -.7))
        a.line([(-30, 38), (0, 46), (30, 38)], [.6, 3, .6], 'ink')
        a.form(ellipse(30, 30, 17), 'mist', 3, ink=1, fill=a.grad((0, '#ffffff', .9), (1, 'aqua', .5), radial=True))
    for x, y, w, k in ((70, 300, 240, 3), (260, 296, 220, 5)):
        cloud(a, x, y, w, 4, '#b8a8e8', .95, k)
    crack(a, [(268, 180), (250, 214), (270, 232), (248, 276)], 6, 'sun')
    crack(a, [(44, 170), (62, 206), (44, 226), (64, 262)], 6, 'sun')


@leader('e_0024', 'snow', 25)
def _(a):
    """Frostbite: the mountain's winter keeps its mouth shut until it does not."""
    dark(a, '#0f1c5a', '#2f6ac0', '#a8e8ff', glow='aqua', stars=20)
    for i in range(16):
        t = i * math.pi / 8
        L = 160 if i % 2 else 130
        a.flat([(160 + 90 * math.cos(t - .1), 156 + 90 * math.sin(t - .1), True), (160 + L * math.cos(t), 156 + L * math.sin(t), True), (160 + 90 * math.cos(t + .1), 156 + 90 * math.sin(t + .1), True)], a.grad('#ffffff', '#7ac8f8', angle=60), .9)
    with a.at(160, 150, 1.42):
        maw(a, '#3a7ad8', '#8ac8f8', '#f4fcff', 'sun', jaw=1, brow=12, inside='#12205a', frill='#c8f0ff', teeth='#eafaff')
        a.form(both('0,-92! 12,-70 0,-48'), 'aqua', 3, fill=a.grad('#ffffff', 'aqua'))
        a.glow(0, 68, 40, 'aqua', .95)
    a.motes(50, (0, 0, 320, 320), 'snow', (1, 2.8))
