"""The road of each floor, 1280 x 720: the goal on the horizon, three ways to it, lamps beside them. Offers stand at the end of the ways,
cards of text at both edges: interest between 270 and 990, nothing bright behind it."""
from colossus import colossus, deep, sheets, wheel
from mountain import mountain
from scenes import *
from spine import hide, plate, sleeper

WAYS = [[(648 + s * 20, 764), (648 + s * 84, 650), (648 + s * 160, 510), (648 + s * 196, 408)] for s in (-1, 0, 1)]
WIDTH = [190, 112, 52, 15]


def ways(a, c, stone=None):
    """Three ways leave the place where the traveller stands and melt into the distance, where the offers hang."""
    a.flat([ribbon(p, WIDTH, 30) for p in WAYS], a.grad((0, c, .1), (.3, c, .6), (1, tone(c, .1), .95), angle=90))
    for p in WAYS if stone else ():
        f = along(p, WIDTH)
        for i in range(14):
            u = .2 + i * .055
            a.line([f(u, -.8), f(u + .015, 0), f(u, .8)], [.6, 5 - i * .26, .6], stone, .45)


def lamp(a, x, y, s, c='amber', lit=True):
    """A lantern on a post."""
    if lit:
        a.glow(x, y - 62 * s, 88 * s, c, .55)
    a.flat(bar((x, y), (x, y - 92 * s), 5 * s), '#171036')
    a.flat(box(x - 19 * s, y - 96 * s, 38 * s, 5 * s, 1), '#171036')
    a.flat(box(x - 15 * s, y - 86 * s, 30 * s, 40 * s, 9 * s), '#2a1440')
    a.flat(box(x - 12 * s, y - 83 * s, 24 * s, 34 * s, 7 * s), a.grad('#ffd98a', c, angle=90) if lit else '#4c4080')
    for q in (-74, -62) if lit else ():
        a.flat(bar((x - 12 * s, y + q * s), (x + 12 * s, y + q * s), 2.4 * s), '#fff0c8', .8)


def lamps(a, c='amber', lit=True):
    for x, y, s in ((558, 424, .62), (744, 424, .62), (392, 540, 1), (904, 540, 1), (326, 690, 1.4), (968, 690, 1.4)):
        lamp(a, x, y, s, c, lit)


def dusk(a, c, op=.5):
    """Text stands at both edges and at the foot."""
    for x0, x1 in ((-20, 300), (1300, 980)):
        a.flat([(x0, -20, True), (x1, -20, True), (x1, 740, True), (x0, 740, True)], a.grad((0, c, op), (1, c, 0), angle=0 if x0 < 0 else 180))
    a.flat('-20,640! 1300,640! 1300,740! -20,740!', a.grad((0, c, 0), (1, c, .7), angle=90))


def road(name, seed, **look):
    return picture('map/' + name, *SCREEN, grain=0, seed=seed, **{**dict(shade='#8f7fe0', rim='#ffd9a0'), **look})


@road('floor1', 3)
def _(a):
    """Through the wood of the light thieves to the mountain."""
    sky(a, '#1a1850', '#4a2f7a', '#9a4f80', '#e89a70', stars=90)
    a.glow(648, 130, 420, 'amber', .7)
    a.flat('-20,330! 120,240 220,210 330,250 430,300 560,330! -20,460!', '#54387e')
    a.flat('1300,330! 1180,236 1070,206 960,250 860,300 740,330! 1300,460!', '#54387e')
    with a.at(648 - 286 * .8, 122 - 162 * .8, .8):
        mountain(a, lambda c: mix(c, '#48246a', .6))
    for y, n, h, c in ((352, 60, 64, '#2c2c66'), (392, 44, 96, '#232a5c')):
        for _ in range(n):
            x = a.r.uniform(-10, 1290)
            pine(a, x, y + a.r.uniform(-6, 16), h * a.r.uniform(.7, 1.25) * (.7 if 420 < x < 880 else 1.1), c)
        a.flat([(-20, y + 6), (640, y - 4), (1300, y + 6), (1300, 760, True), (-20, 760, True)], c)
    a.flat('-20,400 320,384 640,380 960,384 1300,400 1300,760! -20,760!', a.grad('#27406a', '#182450', angle=90))
    ways(a, '#9a7890', '#5a4470')
    for x, y, h in ((40, 560, 290), (130, 500, 210), (214, 470, 150), (1090, 474, 160), (1170, 510, 220), (1250, 566, 300), (270, 450, 110), (1030, 450, 110), (-6, 690, 360), (1290, 690, 360)):
        pine(a, x, y, h, '#1c2450')
    lamps(a)
    for x in (-10, 790):
        blades(a, 70, (x, 650, x + 500, 745), 44, ['#1f3460', '#1a2a54', '#151f48'])
    dusk(a, '#120f38')
    a.motes(46, (280, 300, 1000, 650), 'sun', (1, 2.6))


def workshop(a, x, y, w, h, c):
    """A work hall under a saw roof; a few windows are still lit."""
    n = 3
    a.flat([(x, y, True)] + [(x + w * (i + k) / n, y - h - v, True) for i in range(n) for k, v in ((0, w * .2), (1, 0))] + [(x + w, y, True)], a.grad(tone(c, .1), c, deep(c, .5), angle=90))
    for i in range(n):                                                          # the glass of the roof
        a.line([(x + w * i / n, y - h - w * .2), (x + w * (i + 1) / n, y - h)], [2, 2], '#d89a78', .5)
    a.flat(bar((x, y - h + 12), (x + w, y - h + 12), 5), '#9a6258', .6)
    m = max(2, int(w / 30))
    for i in range(m):
        u, lit = x + w * (i + .5) / m, a.r.random() < .35
        q = [(u - 8, y - h * .3, True), (u - 8, y - h * .62), (u, y - h * .7), (u + 8, y - h * .62), (u + 8, y - h * .3, True)]
        a.flat(q, '#e8b070' if lit else deep(c, .6), .85)
        a.flat(bar((u, y - h * .3), (u, y - h * .7), 1.6), c)
        a.flat(bar((u - 8, y - h * .48), (u + 8, y - h * .48), 1.6), c)


def chimney(a, x, y, h, w, c='#38607a', smoke=False):
    a.flat([(x - w / 2, y, True), (x - w * .34, y - h, True), (x + w * .34, y - h, True), (x + w / 2, y, True)], a.grad(tone(c, .15), c, deep(c, .5), angle=0))
    for k, v in ((.42, 5), (.4, 22)):
        a.flat(bar((x - w * k, y - h + v), (x + w * k, y - h + v), 7), '#a8685a', .9)
    for i in range(5 if smoke else 0):
        a.flat(ellipse(x + i * i * 4 + i * 8, y - h - 18 - i * 18, 11 + i * 6), '#c8a8a0', .26, blur=9)


@road('floor2', 5, rim='#ffb98a')
def _(a):
    """Belts lead to the giant that copies whatever shines: the works that stopped were built round it."""
    sky(a, '#0f1c44', '#1f4a6c', '#4a8088', '#d89a78', stars=60)
    a.glow(648, 150, 420, 'amber', .6)
    for x, y, w, s in ((120, 110, 300, 3), (1010, 100, 320, 5)):
        cloud(a, x, y, w, 3, '#6a98a8', .3, s)
    for x, h, w, smoke in ((298, 236, 30, True), (420, 214, 26, False), (872, 232, 28, False), (1010, 270, 34, False)):
        chimney(a, x, 390, h, w, smoke=smoke)
    for x, w, h in ((-20, 200, 170), (180, 190, 120), (370, 150, 90), (776, 150, 96), (926, 180, 126), (1106, 200, 176)):
        workshop(a, x, 390, w, h, '#2f566e')
    colossus(a, 648, 388, .98)
    sheets(a, 386)
    a.flat(ellipse(648, 392, 220, 8), '#0e1e3a', .6, blur=4)
    a.flat([(572, 386, True), (724, 386, True), (800, 470), (648, 500), (496, 470)], a.grad((0, '#ffb060', .7), (1, '#ffb060', 0), angle=90), .8, blur=9)
    ways(a, '#8c8290', '#d8a084')
    for q in (-1, 1):
        for x, y, r, t in ((330, 440, 44, 5), (420, 520, 84, 12), (560, 640, 170, 3)):
            wheel(a, 648 + q * x, y, r, 14, turn=t * q)
    lamps(a, '#ffb35e')
    dusk(a, '#0c1a34')
    a.motes(46, (280, 300, 1000, 650), 'amber', (1, 2.6))


@road('floor3', 7, rim='#ffc9a0')
def _(a):
    """Along the old dragon's spine toward its sleeping head."""
    sky(a, '#150f40', '#3f1f72', '#8a3f86', '#e8806a', stars=70)
    a.glow(700, 150, 420, 'ember', .6)
    for x, y, w, s in ((300, 110, 420, 3), (980, 90, 380, 5), (1160, 230, 300, 7), (140, 250, 300, 9)):
        cloud(a, x, y, w, 3, '#9a5aa8', .45, s)
    sleeper(a, 676, 384, 1.02)
    hide(a, 388, '#3a2262', op=.4)
    ways(a, '#a8707e', '#ffb08a')
    for q in (-1, 1):
        for x, y, h in ((250, 420, 100), (330, 480, 160), (430, 560, 240), (580, 740, 420)):
            plate(a, 648 + q * x, y, h, q * .16, '#553484')
    lamps(a, '#ff9a5e')
    dusk(a, '#120a34')
    a.motes(46, (280, 300, 1000, 650), 'ember', (1, 2.6))


def last_sky(a):
    sky(a, '#0f1248', '#2c2a86', '#6a4ab0', '#d890b0', stars=150)


def last_moon(a):
    a.flat(ellipse(648, 190, 150, n=24), a.grad('#fff4e0', '#e8b8d8', angle=80), .9)
    for r, w in ((184, 3), (206, 1.5)):
        ring(a, 648, 190, r, w, 'cream', .5)
    for i in range(24):
        t = i * math.pi / 12
        a.flat(star(648 + 195 * math.cos(t), 190 + 195 * math.sin(t), 8 if i % 3 else 13, 4, .34), 'sun', .8)


def last_stairs(a, lit=True):
    for x, y, w, s in ((230, 330, 460, 3), (1060, 330, 460, 5), (640, 392, 620, 7), (90, 470, 380, 9), (1200, 480, 380, 11)):
        cloud(a, x, y, w, 4, '#c8b0f0', .5, s)
    torii(a, 648, 366, 1.7, '#c84a5e')
    a.flat('-20,420 300,396 648,366 1000,396 1300,420 1300,760! -20,760!', a.grad('#5a54b0', '#211c5e', angle=90))
    ways(a, '#a29ae0', '#f0d090')
    for s in (-1, 1):
        for x, y, h, w in ((330, 450, 210, 24), (430, 530, 320, 34), (570, 690, 520, 54)):
            u = 648 + s * x
            a.flat(box(u - w / 2, y - h, w, h, 2), a.grad('#7a74c8', '#38338a', angle=0))
            a.flat(box(u - w * .7, y - h - w * .2, w * 1.4, w * .3, 3), '#e0b050')
            a.flat(bar((u - w / 2, y - h * .3), (u + w / 2, y - h * .3), w * .14), '#e0b050', .8)
    lamps(a, '#ffb08a', lit)


@road('god', 9, rim='#fff0c0')
def _(a):
    """The last stairs: moon, gate, band clouds, nothing below."""
    last_sky(a)
    a.glow(648, 190, 430, 'sakura', .6)
    last_moon(a)
    last_stairs(a)
    dusk(a, '#100e3c')
    a.motes(60, (280, 300, 1000, 650), 'sun', (1, 2.8))


# The same before the moon rises, in layers.
@road('god_sky', 9, rim='#fff0c0')
def _(a):
    last_sky(a)
    dusk(a, '#100e3c')


@picture('map/god_moon', 430, 430, grain=0, seed=9, shade='#8f7fe0', rim='#fff0c0')
def _(a):
    with a.at(215 - 648, 215 - 190):
        last_moon(a)


@road('god_stairs', 9, rim='#fff0c0')
def _(a):
    last_stairs(a, lit=False)
