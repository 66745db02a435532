"""More enemy leaders: those of the first pools, the named ones, the gods and the straw of the practice yard."""
from cutin_gods import kachidoki, mekuri
from enemies import *
from people import hold


@leader('e_0005', 'night', 3)
def _(a):
    """The first voice of a choir that nobody ordered."""
    dark(a, '#123a44', '#3a8a84', '#c8ecc8', glow='mist')
    for x, y, s, c in ((56, 118, .56, '#3a7a8a'), (266, 110, .6, '#5a9a5a')):
        with a.at(x, y, s):
            for q in (-1, 1):
                a.form(ellipse(q * 44, -36, 25), c, 6)
            mug(a, c, 'frog', muzzle=None, iris='sun', eye_at=(-38, 45, 14, 15), nose=None, mouth=None, lid=.4)
            a.form(ellipse(0, 24, 14, 11), '#7a1f3c', 3, ink=1.6)
    c = '#3f9a7a'
    a.form(ellipse(160, 292, 116, 80, 18), '#eef6cc', 19, ink=1.8, inner=lambda: [a.line([(40, 250 + i * 18), (160, 262 + i * 18), (280, 250 + i * 18)], [1, 3, 1], '#a8c88a', .7) for i in range(4)])
    with a.at(158, 176, 1.9, -6):
        for q in (-1, 1):
            a.form(ellipse(q * 44, -36, 25), c, 6)
        mug(a, c, 'frog', muzzle=None, iris='sun', eye_at=(-38, 45, 15, 16), nose=None, mouth=None, lid=.32, brow=4)
        a.form(ellipse(2, 26, 24, 19), '#7a1f3c', 4, ink=1.6, inner=lambda: a.flat(ellipse(2, 38, 18, 9), 'rose'))
        a.form('-46,-52! -42,-74 0,-84 42,-74 46,-52! 0,-62', '#2a3a6a', 5, ink=1.6, inner=lambda: a.flat(star(0, -70, 8, 5, .5), 'sun'))
    for x, y, t in ((36, 200, -10), (290, 196, 12), (272, 40, 8)):
        with a.at(x, y, 1, t):
            a.form([ribbon('8,10 8,-26 22,-20', [4, 4, 3]), ellipse(0, 12, 9, 7)], 'cream', 2, ink=1.4)


@leader('e_0006', 'leaf', 5)
def _(a):
    """A hill, some say. It snores."""
    dark(a, '#232a62', '#5a62a8', '#d8b0b8', glow='sakura', stars=40)
    a.flat(ellipse(52, 66, 30), a.grad('#fff8e0', '#ffd8b0', angle=80))
    land(a, 250, '#5a6a9a', '#46588c', 3, 50)
    c = '#7fa85c'
    a.form('-40,340! -24,232 30,142 104,92 182,84 254,120 314,204 350,340!', c, 28, ink=1.8, inner=lambda: (
        fur(a, c, (0, 80, 320, 330), 90, 260, 26), a.flat('350,340! 314,204 254,120! 270,200 262,270 280,340!', '#3f6a5a', .5, blur=16),
        [flower(a, x, y, 5.4, k) for x, y, k in ((72, 146, 'sakura'), (86, 138, 'snow'), (60, 162, 'sun'), (240, 140, 'snow'), (254, 150, 'sakura'), (148, 112, 'sun'), (276, 188, 'sun'))]))
    for x, y, h in ((112, 100, 44), (134, 92, 62), (160, 88, 74), (186, 92, 56), (206, 98, 40)):                                # a wood for hair
        pine(a, x, y + 8, h, a.r.choice(('#2f7a62', '#3a8a68')))
    for s in (-1, 1):
        a.form(ribbon([(158 + s * 18, 176), (158 + s * 54, 160), (158 + s * 96, 178)], [9, 20, 5]), 'moss', 4, ink=1.4, inner=lambda: a.hatch(24, (40, 150, 280, 190), 70, 14, 2.4, ['leaf', '#2a6a54'], .7))
        a.line([(158 + s * 26, 200), (158 + s * 58, 218), (158 + s * 92, 200)], [1, 8, 1], '#23432f')
        for q in (.35, .65, .9):
            a.line([(158 + s * (26 + 66 * q), 214 - abs(q - .5) * 16), (158 + s * (30 + 72 * q), 226 - abs(q - .5) * 16)], [3, .6], '#23432f')
        a.flat(ellipse(158 + s * 96, 238, 24, 13), 'rose', .4, blur=6)
    a.form('128,246! 134,222 158,208 182,222 190,246! 158,254', '#a8b0c4', 8, ink=1.6, inner=lambda: a.flat('130,230 158,204 182,222 170,228 150,220', 'leaf', .9))       # a boulder for a nose
    a.form('108,322! 114,286 158,272 202,286 210,322! 158,330', '#2a2340', 6, ink=2, fill=a.grad('#1c1838', '#5a3a4a', angle=90))                                   # a cave for a mouth
    for x in (136, 180):
        a.form([(x - 9, 283, True), (x + 9, 283, True), (x + 3, 300), (x - 3, 300)], 'steel', 2, ink=1)
    a.form(ellipse(206, 246, 22), 'aqua', 3, ink=1.2, fill=a.grad((0, '#ffffff', .95), (1, 'aqua', .45), radial=True))
    snore(a, ((222, 104, 15), (244, 74, 20), (272, 38, 26)))
    blades(a, 60, (-10, 312, 330, 336), 24, ['moss', 'leaf', '#2a6a54'])


@leader('e_0101', 'fire', 7)
def _(a):
    """Red-Eye. The others wait for her to stop howling."""
    dark(a, '#2a0f30', '#a83a4a', '#ffb070', glow='ember', stars=20)
    a.flat(ellipse(226, 92, 76), a.grad('#fff0c8', '#ffb080', angle=80))
    for x, y, s in ((40, 250, .5), (286, 262, .46)):
        with a.at(x, y, s):
            mug(a, '#4a3048', 'wolf', ear='point', muzzle='#6a4a5a', iris='ember', eye_at=(0, 28, 14, 12), snout=(32, 32, 25), brow=8, blush=False, mouth='flat')
    c = '#6a4a5a'
    a.form(tufts('60,340! 70,230 140,170 220,190 270,260 280,340!', 26, 20, .5, 4), tone(c, -.12), 13, inner=lambda: fur(a, c, (60, 170, 280, 330), 80, 130, 30))
    with a.at(152, 172, 1.62, -12), a.bend(0, (90, 0), (0, -6), (-80, 8)):
        a.form(tufts(both('0,-50 54,-40 88,10 66,70 0,88'), 24, 18, .6, 5), c, 9, inner=lambda: fur(a, c, (-100, -60, 100, 100), 60, 80, 28))
        mug(a, c, 'wolf', ear='point', muzzle='#b898a8', iris='crimson', eye_at=(0, 28, 15, 13), snout=(32, 32, 27), mouth='roar', brow=9, blush=False, inside='#8a3a4a', lid=.12, side=-10, look=(-.3, 0))
        for q in (-1, 1):
            a.glow(q * 28 - 8, 0, 30, 'crimson', .7)
        a.line([(14, -34), (30, -10), (38, 20)], [.8, 4, .8], '#f0c0b0')
    embers(a, 24, (10, 20, 310, 310))


def elder(a):
    """What looks out below his cap: eyebrows and a beard."""
    for q in (-1, 1):
        a.flat(ellipse(q * 17, -56, 8, 7), 'ink')
        a.flat(ellipse(q * 17 - 2, -58, 2.4), 'sun')
        a.form(ribbon([(q * 5, -66), (q * 19, -74), (q * 35, -62), (q * 40, -48)], [5, 9, 7, .5]), 'snow', 2, ink=1.2)
    a.form(tufts('-34,-40 -18,-34 0,-42 18,-34 34,-40 28,-6 10,22 0,34 -10,22 -28,-6', 20, 8, .3, 3), 'snow', 6, ink=1.6, inner=lambda: [a.line([(x, -34), (x * .8, 0), (x * .3, 28)], [.5, 2, .5], '#b0a8c8', .8) for x in range(-24, 28, 8)])
    a.flat(ellipse(0, -42, 8, 5), 'rose')


@leader('e_0102', 'dusk', 9)
def _(a):
    """The eldest cap in the wood. Scratch him and you have two."""
    dark(a, '#241c50', '#6a4a9a', '#e8b0a0', glow='lime')
    for x, y, s, c in ((40, 300, .5, 'amber'), (284, 304, .52, 'crimson'), (92, 320, .36, '#4a8ad0'), (236, 324, .34, 'leaf')):
        mushroom(a, x, y, s, c, tilt=(x - 160) * .08)
    mushroom(a, 160, 318, 1.4, '#a8583a', '#f0e0c8', '#f0c860', elder, True, -5)
    with a.at(66, 236, 1, 8):
        a.form(ribbon('0,100 4,20 -6,-60 10,-86 24,-70', [11, 10, 9, 9, 6], 18), 'bark', 3)
    for _ in range(34):
        a.glow(a.r.uniform(10, 310), a.r.uniform(20, 300), a.r.uniform(4, 11), 'lime', .7)


@leader('e_0015', 'dusk', 11)
def _(a):
    """The foreman of a crew that throws. Nobody has ever caught."""
    iron(a, '#3f5a78', '#8a8080', 'amber')
    for x, y, t, c in ((56, 60, -20, '#c85a4a'), (264, 76, 24, '#c8a06a'), (40, 170, 12, '#c8a06a')):
        with a.at(x, y, 1, t):
            plate(a, box(-30, -19, 60, 38, 4), c, 7)
    with a.bend(160, (330, 0), (240, -6), (120, 10)):
        for s in (-1, 1):
            pipe(a, [(160 + s * 70, 250), (160 + s * 130, 220), (160 + s * 120, 120 if s > 0 else 300)], 26, IRON, 4)
        plate(a, [(250, 96, True), (314, 90, True), (300, 122), (262, 124)], 'gold', 5)
        plate(a, '76,120! 244,110! 262,200 226,290 94,290 58,206', '#4f9a92', 24, [(92, 136), (228, 128), (104, 274), (216, 274)])
        plate(a, '70,116! 92,60 160,40 228,54 250,108! 160,122', 'sun', 13, [(160, 58)])
        lens(a, 120, 186, 27, 'ember', lid=.3)
        lens(a, 202, 182, 33, 'ember', lid=.2)
        for q in range(5):
            a.flat(bar((112 + q * 22, 246), (112 + q * 22, 270), 8), '#1f4a4a')
    embers(a, 14, (10, 20, 310, 310))


@leader('e_0016', 'night', 13)
def _(a):
    """Each came out nearly right."""
    iron(a, '#3a4a7a', '#7a80a0', 'aqua')
    for y in (112, 218, 318):
        a.flat(box(-10, y, 340, 12, 1), a.grad('#8a7a8a', '#4a4468', angle=90))
    for i, (x, y, c, t) in enumerate(((58, 78, '#5a9a92', -6), (160, 76, '#c8703a', 0), (262, 78, '#8a7ab0', 8), (58, 184, '#b8a05a', 7), (262, 184, '#5a8ab0', -7), (58, 288, '#a85a6a', 0), (262, 288, '#6a9a5a', 5))):
        with a.at(x, y, .62, t):
            plate(a, [box(-46, -50, 92, 100, 16), ellipse(0, -38, 44, 26), '-46,-50! 46,-40! 40,50! -50,40!'][i % 3], c, 11, [(-34, -36), (34, -36)])
            for q in ((-18, 18), (0,), (-24, 0, 24))[i % 3]:
                lens(a, q, -8, 12 if i % 3 != 1 else 22, 'sun', glow=0)
            a.flat(box(-18, 24, 36, 8, 3), '#12303a')
    with a.at(160, 186, 1.16, -7):
        plate(a, '-60,-56! 56,-64! 66,50! -54,62!', '#4a9a9a', 16, [(-46, -42), (44, -48), (50, 38), (-42, 46)])
        lens(a, -24, -10, 22, 'lime', lid=.1)
        lens(a, 28, -20, 14, 'rose')
        a.form('-34,30! 0,22 36,34! 20,44 -20,46', '#12303a', 3, ink=1.4)
        gear(a, 52, -66, 20, 'clay', 8)


def looking_glass(a):
    """A round mirror, 250 wide, and somebody who is not quite what looked in."""
    a.form(ellipse(0, 0, 122, 128, 24), 'gold', 13, ink=2.2, shade='#8a5a4a')
    for i in range(12):
        t = i * math.pi / 6
        a.form(ellipse(117 * math.cos(t), 122 * math.sin(t), 9), 'crimson', 3, ink=1.2)
    disc = ellipse(0, 0, 102, 108, 24)
    a.flat(disc, a.grad('#f4fcff', '#8fd0f0', '#3a6ab8', angle=65))
    with a.clip(disc):
        a.flat('-70,120 -60,50 -24,24 24,24 60,50 70,120', '#2a3a7a', .55)
        a.flat(ellipse(0, -18, 42, 48), '#2a3a7a', .55)
        for q in (-1, 1):
            a.glow(q * 18, -18, 24, 'cream', .9)
            a.flat([(q * 8, -16, True), (q * 18, -28), (q * 32, -26, True), (q * 20, -10)], 'cream')
        a.flat('-22,6! 0,16 22,6! 12,24 -12,24', 'cream')
        a.flat('-110,-40 -30,-120 0,-120 -110,-4', 'snow', .55)
        a.flat('-110,30 60,-130 74,-130 -110,50', 'snow', .4)


@leader('e_0111', 'night', 15)
def _(a):
    """Polishes until you see yourself, and then until you see it move."""
    iron(a, '#3a4a70', '#8a8aa8', 'sky')
    with a.at(164, 150, 1, 8):
        looking_glass(a)
    with a.at(70, 262, 1, -20):
        hold(a, 0, 0, 60, 1.5, c='#c8d0e8')
        a.form('-56,-34 0,-46 50,-30 56,6 10,22 -46,12', 'cream', 8, ink=1.8, inner=lambda: [a.line([(x, -40), (x + 10, -10), (x, 16)], [.6, 3, .6], '#b0a8c8', .8) for x in range(-40, 50, 18)])
    a.sparkle(226, 76, 26, 'cream')


def blaster(a):
    """A clock in a miner's hat with its charges on its back, in a leader's frame."""
    for i, x in enumerate((46, 86, 234, 274)):
        a.form(box(x - 16, 40 + i % 2 * 12, 32, 110, 6), 'crimson', 6, ink=1.8, inner=lambda x=x: a.flat(box(x - 20, 84, 40, 17, 0), 'cream'))
        a.form(ribbon([(x, 40), (x + (160 - x) * .4, 14), (160, 20)], [4.4] * 3), 'paper', 1.5, ink=1)
    with a.bend(160, (330, 0), (220, 7), (110, -7)):
        plate(a, '64,290! 50,200 84,120 160,102 236,120 270,200 256,330! 64,330!', '#5a5a7a', 24, [(84, 150), (236, 150), (76, 270), (244, 270)])
        a.form(ellipse(160, 196, 76, n=22), '#fff6e0', 9, ink=2.2)                # a clock for a face
        for i in range(12):
            t = i * math.pi / 6
            a.flat(bar((160 + 62 * math.cos(t), 196 + 62 * math.sin(t)), (160 + 70 * math.cos(t), 196 + 70 * math.sin(t)), 5 if i % 3 == 0 else 3), '#4a2a4a')
        a.flat([(160, 196, True), (160, 130, True), (196, 150), (160, 196, True)], 'ember', .8)
        for p, w in (('160,196 160,136', 8), ('160,196 204,170', 7)):
            a.flat(ribbon(p, [w, 2]), '#2a1a3a')
        a.flat(ellipse(160, 196, 7), 'gold')
        for s in (-1, 1):
            lens(a, 160 + s * 32, 182, 13, 'ember', glow=0)
            a.form(ribbon([(160 + s * 12, 160), (160 + s * 32, 152), (160 + s * 52, 164)], [3, 8, 2]), '#2a1a3a', 2, ink=1)
        a.line('132,232 160,242 188,232', [.8, 5, .8], '#2a1a3a')
        plate(a, '88,112! 100,74 160,60 220,74 232,112! 160,98', 'sun', 9)


@leader('e_0112', 'fire', 17)
def _(a):
    """Signs for every fuse, and has never once been late."""
    iron(a, '#5a3050', '#8a6a6a', 'ember')
    blaster(a)
    a.sparkle(160, 20, 28, 'sun')


@leader('e_0025', 'night', 19)
def _(a):
    """Far away is where it likes you."""
    dark(a, '#0f1240', '#3a3f98', '#b0a0e0', glow='violet')
    for x, y, w, k in ((70, 52, 260, 2), (260, 60, 220, 4)):
        cloud(a, x, y, w, 4, '#5a58a8', .95, k)
    crack(a, [(246, 70), (270, 140), (236, 176), (282, 260)], 9, 'sun')
    crack(a, [(54, 80), (36, 130), (58, 160), (24, 220)], 7, 'aqua')
    c = '#e8e070'
    serpent(a, [(170, 190), (260, 216), (290, 290), (270, 360)], [84, 104, 120, 130], c, '#fffbe0', '#4a5ad0', fin=1.7)
    with a.at(150, 178, 1.74, -10):
        drake_head(a, c, '#fffbe0', '#4a5ad0', 'aqua', True)
    a.flat(star(30, 206, 24, 8, .4), 'snow')
    rain(a, 40, 'mist', (0, 0, 320, 320), .5)


@leader('e_0026', 'fire', 21)
def _(a):
    """The valley clears its throat."""
    dark(a, '#3a1030', '#b8483a', '#ffc878', glow='ember')
    for s in (-1, 1):
        a.flat([(160 + s * 180, -20, True), (160 + s * 90, 60), (160 + s * 120, 130), (160 + s * 70, 220), (160 + s * 100, 340, True), (160 + s * 180, 340, True)], a.grad('#6a3048', '#3a1834', angle=80))
    with a.at(160, 156, 1.4), a.bend(0, (120, -8), (0, 6), (-100, -10)):
        maw(a, '#a85a48', '#d88a60', '#5a3a5a', 'sun', jaw=1.15, brow=13, inside='#3a0f28', frill='#7a4050')
        a.glow(0, 84, 46, 'ember', .95)
    for x, y, s, t in ((50, 60, 1.3, 20), (272, 70, 1.1, -30), (40, 250, 1.2, 50), (284, 236, 1.4, 10), (92, 296, 1, 0), (236, 300, .9, 30)):
        with a.at(x, y, s, t):
            a.form('-15,-9! 4,-16! 16,-2! 8,13! -11,12!', '#8a6070', 4, ink=1.6)
    embers(a, 26, (10, 20, 310, 310))


@leader('e_0121', 'day', 23)
def _(a):
    """Turns wherever the wind does, and then it is your fault."""
    dark(a, '#2f6ab0', '#8ad0e8', '#fff0c8', glow='cream')
    for i in range(5):
        a.flat(ribbon([(-20, 60 + i * 58), (90, 40 + i * 62), (200, 76 + i * 56), (340, 44 + i * 60)], [3, 15, 12, 3], 30), 'snow', .45)
    a.form(ribbon('160,340 160,250', [12, 11]), 'iron', 3)
    with a.at(160, 276):
        a.form([(-96, -5, True), (80, -5, True), (80, -18, True), (112, 0, True), (80, 18, True), (80, 5, True), (-96, 5, True)], 'crimson', 4, ink=1.6)
    c = '#3aa89a'
    with a.bend(160, (260, 0), (180, 16), (80, -12)):
        serpent(a, [(164, 180), (236, 196), (250, 240), (180, 262), (120, 250), (60, 206), (30, 150)], [70, 78, 74, 62, 50, 34, 4], c, '#f0ffe8', 'sun', fin=1.9)
    with a.at(146, 148, 1.5, -12):
        drake_head(a, c, '#f0ffe8', 'sun', 'ember', True)
    for _ in range(16):
        with a.at(a.r.uniform(0, 320), a.r.uniform(20, 310), 1.2, a.r.uniform(0, 360)):
            a.form('-9,0! 0,-4 9,0! 0,4', a.r.choice(('leaf', 'sun', 'rose')), 1.5, ink=.9)


@leader('e_0122', 'dusk', 25)
def _(a):
    """Seven coils, and one scale that grew the wrong way round. Do not mention it."""
    dark(a, '#20124a', '#7a3a8a', '#f0a090', glow='rose')
    c = '#8a4a9a'
    for i, (r, w) in enumerate(((132, 62), (92, 58))):
        p = [(160 + r * 1.12 * math.cos(t * .5 + i), 196 + r * .82 * math.sin(t * .5 + i)) for t in range(13)]
        serpent(a, p, [w] * 13, tone(c, -.18 + i * .1), '#f0c8c0', None, 1 if i else -1, 44)
    with a.at(158, 168, 1.14, 5), a.bend(0, (100, 8), (0, -6), (-100, 10)):
        maw(a, c, '#b87ac0', 'sun', 'lime', jaw=.5, brow=12, frill='#d86a8a')
        a.form('-13,-38! 0,-78! 13,-38! 0,-30', 'crimson', 4, ink=1.8, fill=a.grad('#ffd0b0', 'crimson', angle=90))
    a.sparkle(160, 92, 17, 'cream')
    a.motes(26, (10, 20, 310, 310), 'rose')


@leader('e_0301', 'day', 27)
def _(a):
    """She has seen your hand."""
    dark(a, '#123c3c', '#3f9a62', '#e8e080', glow='sun')
    beams(a, 160, 150, 300, [i * math.pi / 8 for i in range(16)], .07, 'cream', .22)
    with a.at(160 - 200 * 1.12, -34, 1.12):
        mekuri(a, .92)


@leader('e_0302', 'fire', 29)
def _(a):
    """She hopes that you are good."""
    dark(a, '#3a0c28', '#c83a2f', '#ffc060', glow='amber')
    beams(a, 160, 150, 300, [i * math.pi / 7 for i in range(14)], .08, 'sun', .22)
    with a.at(160 - 200 * 1.08, -34, 1.08):
        kachidoki(a)


def yard(a):
    dark(a, '#4a7ab8', '#a8d4e8', '#fff0c8', glow='cream')
    land(a, 250, '#8ac07a', '#4a8a6a', 2, 14)


def straw(a, x=160, y=170, s=1, face=None, arms=True):
    """A practice post with a face that somebody drew."""
    c = '#e0b868'
    with a.at(x, y, s):
        a.form(ribbon('0,160 0,60', [22, 20]), 'bark', 5)
        if arms:
            a.form(ribbon('-110,34 0,24 110,34', [34, 44, 34]), c, 9, inner=lambda: a.hatch(50, (-110, 10, 110, 60), 4, 30, 2.4, [tone(c, .4), tone(c, -.3)], .6))
        a.form('-48,-60 -30,-84 30,-84 48,-60 56,10 46,90! -46,90! -56,10', c, 16, ink=2, inner=lambda: a.hatch(120, (-60, -90, 60, 90), 88, 40, 2.4, [tone(c, .4), tone(c, -.3)], .55))
        for q in (-52, 44):
            a.form(ribbon([(-54, q), (0, q + 8), (54, q)], [11, 12, 11]), 'crimson', 3, ink=1.4)
        if face:
            face()
        else:
            for q in (-1, 1):
                a.line([(q * 12, -26), (q * 30, -12)], [5, 5], 'ink')
                a.line([(q * 12, -12), (q * 30, -26)], [5, 5], 'ink')
            a.line([(-18, 16), (0, 8), (18, 16)], [.8, 5, .8], 'ink')


@leader('e_0401', 'day', 31)
def _(a):
    """Has stood here longer than the yard."""
    yard(a)
    with a.bend(160, (330, 0), (200, 9), (90, -8)):
        straw(a, s=1.14)


@leader('e_0402', 'day', 33)
def _(a):
    yard(a)
    with a.bend(160, (330, 0), (200, -10), (90, -14)):
        straw(a, 150, 176, 1.1, lambda: ([a.flat(ellipse(q * 20, -18, 6, 8), 'ink') for q in (-1, 1)], a.flat('-20,6! 0,12 20,6! 12,28 -12,28', 'crimson'), a.form(ribbon('-52,-64 0,-78 52,-64', [15, 17, 15]), 'cream', 4, ink=1.6)))


@leader('e_0403', 'day', 35)
def _(a):
    """Behind a fence of its own."""
    yard(a)
    straw(a, 160, 146, 1.06, arms=False)
    for x in range(10, 320, 50):
        a.form([(x, 330, True), (x, 220, True), (x + 20, 196, True), (x + 40, 220, True), (x + 40, 330, True)], 'clay', 7, ink=2, inner=lambda x=x: a.hatch(12, (x, 200, x + 40, 330), 88, 34, 2.4, [tone('clay', .3), tone('bark', 0)], .5))
    a.form(ribbon('-20,262 160,254 340,262', [17, 17, 17]), 'bark', 4)


@leader('e_0404', 'day', 37)
def _(a):
    """The same straw, more of it."""
    yard(a)
    straw(a, 46, 226, .5)
    straw(a, 280, 226, .5)
    with a.bend(160, (330, 0), (180, 6), (60, -8)):
        straw(a, 160, 178, 1.6, lambda: ([a.flat([(q * 8, -20, True), (q * 22, -34), (q * 40, -38, True), (q * 24, -18)], 'ink') for q in (-1, 1)], a.flat('-26,4! 0,-2 26,4! 20,26 -20,26', 'ink'), [a.flat([(x - 5, 3, True), (x + 5, 3, True), (x, 15, True)], 'snow') for x in (-12, 0, 12)]))
