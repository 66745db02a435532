"""The band of the second floor: ancient tools that still carry out their last order. Rust and teal."""
from gear import *
from scenes import *

RUST, IRON = '#b8704a', '#6a7088'


def plate(a, shape, c=RUST, size=11, rivets=(), worn=True, inner=None, ink=1.8):
    """Sheet iron: scratches, a rust stain, rivets where given."""
    p = pts(shape) if isinstance(shape, str) else shape
    flat = p if not isinstance(p[0], (str, list)) else sum((pts(q) for q in p), [])
    x0, x1, y0, y1 = min(q[0] for q in flat), max(q[0] for q in flat), min(q[1] for q in flat), max(q[1] for q in flat)

    def surface():
        if worn:
            a.hatch(int((x1 - x0) * (y1 - y0) / 420) + 8, (x0, y0, x1, y1), 18, 26, 2.3, [tone(c, .42), tone(c, -.32)], .42)
            for _ in range(4):
                a.flat(ellipse(a.r.uniform(x0, x1), a.r.uniform(y0, y1), a.r.uniform(7, 18), a.r.uniform(5, 12)), tone('#a84a30', -.05), .22, blur=4)
        if inner:
            inner()
        for x, y in rivets:
            a.flat(ellipse(x + .8, y + 1.2, 4), tone(c, -.55))
            a.flat(ellipse(x, y, 3.3), tone(c, .5))
    a.form(p, c, size, ink=ink, inner=surface)


def lens(a, x, y, r, c='aqua', rim='gold', lid=0, glow=1):
    """The eye of a machine."""
    if glow:
        a.glow(x, y, r * 2.3, c, .8)
    a.form(ellipse(x, y, r * 1.28, n=16), rim, r * .25, ink=1.6, shade='#8a5a4a')
    a.flat(ellipse(x, y, r, n=16), a.grad((0, '#ffffff'), (.35, c), (1, tone(c, -.6)), radial=True))
    ring(a, x, y, r * .6, r * .07, tone(c, .7), .8)
    a.flat(ellipse(x, y, r * .26), tone(c, -.85))
    a.flat(ellipse(x - r * .36, y - r * .4, r * .24, r * .18), 'snow', .95)
    if lid:
        with a.clip(ellipse(x, y, r * 1.02, n=16)):
            a.flat([(x - r * 1.2, y - r * 1.3, True), (x + r * 1.2, y - r * 1.3, True), (x + r * 1.2, y - r * (1 - lid * 1.1)), (x - r * 1.2, y - r * (1 - lid))], tone(rim, -.35))


def pipe(a, p, w, c=IRON, rings=3):
    f = along(p, [w, w])
    a.form(ribbon(p, [w, w], 30), c, w * .25, inner=lambda: [a.line([f((i + .5) / rings, -1.2), f((i + .5) / rings), f((i + .5) / rings, 1.2)], [w * .28] * 3, tone(c, -.35)) for i in range(rings)])


def stamp(a, x, y, n, c='cream', s=1):
    """Its number, as tally marks."""
    with a.at(x, y, s):
        u = 0
        for i in range(1, n + 1):
            if i % 5:
                a.flat(bar((u, -9), (u, 9), 3.2), c, .9)
                u += 6
            else:
                a.flat(bar((u - 28, 7), (u - 1, -7), 3), c, .9)
                u += 5


def works(a, hue=('#3a5a78', 'aqua', '#2a3a58'), y=350):
    hall(a, hue[0], '#7a6a70', (150, 180, 190, hue[1]), hue[2], y)


@card('m_0021', 'dusk', 3)
def _(a):
    """Hauls what was ordered, to where it was wanted."""
    works(a, ('#4a4a78', 'amber', '#34305a'))
    a.shadow(150, 392, 280)
    for x, y, w, h, t in ((110, 118, 84, 62, -4), (190, 124, 76, 54, 5), (146, 68, 70, 48, 3)):
        with a.at(x, y, 1, t):
            plate(a, box(-w / 2, -h / 2, w, h, 3), '#c8a06a', 8, [(-w / 2 + 8, -h / 2 + 8), (w / 2 - 8, -h / 2 + 8), (-w / 2 + 8, h / 2 - 8), (w / 2 - 8, h / 2 - 8)], inner=lambda w=w, h=h: a.flat(bar((-w / 2, h / 2), (w / 2, -h / 2), 6), tone('clay', -.3)))
    plate(a, '22,152! 278,152! 262,184! 38,184!', IRON, 6, [(44, 168), (150, 168), (256, 168)])
    plate(a, '52,180! 248,180! 260,240 250,324 50,324 40,240', RUST, 19, [(62, 200), (238, 200), (60, 300), (240, 300)], inner=lambda: stamp(a, 206, 296, 1))
    lens(a, 150, 244, 38, 'aqua')
    for x in (70, 230):
        gear(a, x, 352, 46, IRON, 11, 9)
    for s in (-1, 1):
        pipe(a, [(150 + s * 104, 216), (150 + s * 140, 250), (150 + s * 128, 300)], 20)
        plate(a, box(150 + s * 128 - 20, 292, 40, 24, 7), 'gold', 5)
    embers(a, 12)


@card('m_0022', 'fire', 5)
def _(a):
    """Sharpens. Everything. Always."""
    works(a, ('#2f4a80', 'sky', '#24365e'))
    a.shadow(150, 400, 250)
    pipe(a, [(172, 124), (176, 92), (206, 82), (210, 44)], 17)
    plate(a, '74,112! 226,112! 240,210 228,352 72,352 60,210', '#e08a3a', 19, [(86, 128), (214, 128), (76, 230), (224, 230)])
    lens(a, 150, 176, 38, 'lime', lid=.24)
    for s in (-1, 1):
        pipe(a, [(150 + s * 82, 190), (150 + s * 126, 196), (150 + s * 116, 246)], 22)
        plate(a, box(150 + s * 76 - 15, 330, 30, 72, 4), IRON, 5)
    a.form(ellipse(150, 330, 74, n=24), '#a8aec8', 14, ink=2.2, inner=lambda: a.hatch(90, (74, 250, 226, 410), lambda u, v: math.degrees(math.atan2(v - 330, u - 150)) + 90, 30, 2.6, [tone('steel', .4), tone('iron', -.1)], .55))
    a.form(ellipse(150, 330, 18), 'gold', 5, ink=1.8)
    a.flat(star(150, 330, 11, 4, .36), 'cream')
    a.glow(150, 250, 90, 'sun', .8)
    sparks(a, 150, 262, 70, (.1, .9), (60, 170), L=(9, 26), w=4)
    sparks(a, 150, 262, 70, (2.2, 3.0), (60, 170), L=(9, 26), w=4)
    with a.at(216, 246, 1, -88):
        sword(a, 190, 38, '#dfeaff', 'crimson')
    for x, y in ((34, 246), (256, 249)):
        plate(a, box(x - 14, y - 22, 28, 44, 7), 'gold', 5)
    a.sparkle(150, 262, 22, 'cream')


@card('m_0023', 'dusk', 7)
def _(a):
    """Drives a rivet wherever it finds a hole, or no hole."""
    works(a, ('#2f6a6a', 'cream', '#1f4a52'))
    a.shadow(150, 392, 220)
    for x, e in ((96, 70), (204, 230), (124, 112), (176, 188)):
        pipe(a, [(x, 316), (e, 346), (e + (e - 150) * .1, 390)], 16, RUST)
    plate(a, '78,160 110,120 190,120 222,160 226,300 190,332 110,332 74,300', '#5a9a92', 20, [(96, 172), (204, 172), (92, 290), (208, 290)], inner=lambda: (a.flat(bar((60, 262), (240, 262), 9), 'gold'), stamp(a, 134, 300, 3)))
    lens(a, 150, 190, 32, 'ember', lid=.3)
    for s, y in ((-1, 250), (1, 226)):
        with a.at(150 + s * 78, y, 1, 0, s > 0):
            plate(a, '10,-20! -50,-26! -64,-16! -64,16! -50,26! 10,20!', IRON, 6, [(-40, 0), (-10, 0)])
            plate(a, box(-92, -9, 32, 18, 3), 'gold', 4)
    for i, (x, y) in enumerate(((24, 250), (4, 250), (272, 226), (292, 226))):
        with a.at(x, y, .24, 90 if x < 150 else -90):
            nail(a, 1, 'steel', 'sun')
    impact(a, 38, 250, 22, 'sun', 8)
    impact(a, 264, 226, 22, 'sun', 8)
    embers(a, 14)


@card('m_0024', 'night', 9)
def _(a):
    """A shield with legs, and something shy behind it."""
    works(a, ('#3a4a8a', 'azure', '#28346a'))
    a.shadow(150, 392, 250)
    for x in (90, 210):
        pipe(a, [(x, 330), (x + (x - 150) * .2, 360), (x + (x - 150) * .1, 392)], 24, RUST)
    plate(a, box(92, 84, 116, 90, 20), RUST, 9)
    for x in (124, 176):
        lens(a, x, 122, 17, 'sun')
    sh = '40,156! 150,134 260,156! 266,250 230,330 150,378! 70,330 34,250'
    plate(a, sh, '#8a9ac8', 24, inner=lambda: (a.flat('70,184! 150,166 230,184! 234,250 206,308 150,342! 94,308 66,250', '#3a5ab8'), a.flat(star(150, 250, 52, 4, .34), 'gold'), a.flat(star(150, 250, 26, 4, .36), 'cream')),
          rivets=[(56, 172), (104, 158), (196, 158), (244, 172), (50, 234), (250, 234), (74, 306), (226, 306), (150, 360)])
    a.line('76,196 92,250 84,290', [1, 8, 1], 'snow', .5)
    a.motes(16, (20, 90, 280, 390), 'aqua')


@card('m_0025', 'night', 11)
def _(a):
    """It watches the door. The door is gone."""
    works(a, ('#4a2f6a', 'rose', '#32204e'))
    for x, e in ((130, 50), (170, 250), (150, 150)):
        pipe(a, [(x, 262), ((x + e) / 2, 320), (e, 396)], 13, IRON, 4)
    pipe(a, [(150, 290), (150, 230)], 26)
    a.flat([(150, 180, True), (-60, 270, True), (-60, 420, True)], a.grad((0, 'rose', .6), (1, 'rose', 0), angle=140), .6)
    plate(a, '60,170 90,104 150,84 210,104 240,170 210,240 150,262 90,240', '#a85a78', 22, [(86, 122), (214, 122), (76, 214), (224, 214)])
    lens(a, 150, 174, 58, 'rose')
    for x, y, r, k in ((72, 92, 17, 'sun'), (228, 92, 17, 'aqua'), (54, 232, 13, 'lime'), (246, 232, 13, 'sun')):
        pipe(a, [(150 + (x - 150) * .6, 174 + (y - 174) * .6), (x, y)], 11)
        lens(a, x, y, r, k)
    stamp(a, 136, 246, 5, s=.8)


@card('m_0026', 'fire', 13)
def _(a):
    """Kept the tea warm for nine hundred years."""
    works(a, ('#7a4a4a', 'amber', '#54303c'))
    a.shadow(150, 392, 230)
    for x in (92, 208):
        a.form(box(x - 16, 340, 32, 50, 6), IRON, 6)
    pipe(a, [(214, 240), (262, 220), (272, 160)], 24, '#d89a4a')
    plate(a, '66,182 104,150 196,150 234,182 250,270 220,346 80,346 50,270', '#d89a4a', 26, [(74, 210), (226, 210), (66, 280), (234, 280)], inner=lambda: (a.flat(bar((30, 312), (270, 312), 10), 'crimson'), stamp(a, 126, 290, 6)))
    plate(a, '92,152 108,122 192,122 208,152 150,162', '#d89a4a', 7)
    a.form(ellipse(150, 112, 14), 'crimson', 5)
    for x in (118, 182):
        a.glow(x, 218, 34, 'sun', .8)
        a.flat(ribbon([(x - 17, 222), (x, 208), (x + 17, 222)], [5, 10, 5]), '#fff6c8')
    a.line('132,246 150,254 168,246', [2, 6, 2], '#5a2a30')
    for x in (84, 216):
        a.flat(ellipse(x, 246, 13, 8), 'ember', .6, blur=3)
    a.form('38,240 12,250 14,300 46,306', '#d89a4a', 5)
    for x, d in ((272, 12), (150, -10)):
        a.flat(ribbon([(x, 150 if x > 200 else 94), (x + d, 110 if x > 200 else 66), (x - d, 60 if x > 200 else 30), (x + d, 10)], [8, 17, 20, 1], 24), 'snow', .7, blur=3)
    embers(a, 12)


@card('m_0027', 'dusk', 15)
def _(a):
    """Two rollers. What goes in comes out thinner."""
    works(a, ('#34406a', 'ember', '#262f54'))
    for s in (-1, 1):
        plate(a, [(150 + s * 96, 84, True), (150 + s * 146, 84, True), (150 + s * 150, 400, True), (150 + s * 92, 400, True)], RUST, 13, [(150 + s * 121, y) for y in (104, 170, 320, 380)])
        gear(a, 150 + s * 120, 216, 29, 'gold', 9, 5)
        gear(a, 150 + s * 120, 290, 29, 'gold', 9, 25)
    plate(a, '50,70! 250,70! 236,132 64,132', RUST, 13, [(70, 86), (230, 86)])
    for x in (112, 188):
        lens(a, x, 106, 18, 'ember', lid=.35)
    a.glow(150, 256, 120, 'amber', .95)
    a.flat('64,246! 236,246! 236,262! 64,262!', a.grad('cream', 'sun', 'amber', angle=0))
    a.form('104,250! 196,250! 214,420! 86,420!', 'amber', 6, fill=a.grad('cream', 'sun', 'ember', angle=90), line=tone('ember', -.5), rim=0)
    for y in (204, 306):
        a.form(box(62, y - 42, 176, 84, 18), '#9aa0b8', 22, ink=2, inner=lambda y=y: [a.flat(bar((62 + i * 20, y - 50), (82 + i * 20, y + 50), 5), tone('iron', .1), .7) for i in range(-1, 10)])
    sparks(a, 150, 256, 40, (-3.1, 3.1), (90, 140))
    stamp(a, 132, 82, 7, s=.7)
    embers(a, 20)


@card('m_0028', 'snow', 17)
def _(a):
    """Shows you yourself, then hits you with it."""
    works(a, ('#3f7a8a', 'snow', '#2a5a6a'))
    pipe(a, [(150, 300), (150, 380)], 24)
    plate(a, '84,376! 216,376! 236,404! 64,404!', RUST, 6)
    for _ in range(12):
        t = _ * math.pi / 6
        with a.at(150 + 116 * math.cos(t), 200 + 116 * math.sin(t), 1, math.degrees(t) + 90):
            plate(a, '-17,14! 0,-20! 17,14!', 'gold', 4, worn=False)
    a.form(ellipse(150, 200, 112, n=24), RUST, 13, ink=2, inner=lambda: [a.flat(ellipse(150 + 102 * math.cos(i * .524), 200 + 102 * math.sin(i * .524), 4), 'cream') for i in range(12)])
    m = ellipse(150, 200, 90, n=24)
    a.flat(m, a.grad('#ffffff', '#a8e4f8', '#4a9ad0', '#c8f0ff', angle=60))
    with a.clip(m):
        for x, w in ((60, 20), (100, 44), (190, 12)):
            a.flat([(x, 300, True), (x + w, 300, True), (x + w + 130, 90, True), (x + 130, 90, True)], 'snow', .5)
        for x in (122, 178):
            a.flat(ellipse(x, 194, 9, 15), '#2a4a78')
            a.flat(ellipse(x - 3, 188, 3.4), 'snow')
        a.line('126,230 150,238 174,230', [2, 5, 2], '#2a4a78')
    a.flat([(214, 136, True), (330, 40, True), (330, 96, True)], a.grad((0, 'snow', 1), (1, 'snow', .1), angle=-40), .9)
    a.sparkle(212, 138, 34, 'snow')
    a.motes(14, (20, 90, 280, 390), 'snow')


@card('m_0029', 'fire', 19)
def _(a):
    """A clock, a flame and a short temper."""
    works(a, ('#5a2f5a', 'ember', '#3f2044'))
    a.shadow(150, 392, 190)
    for x, e in ((120, 90), (180, 210)):
        pipe(a, [(x, 330), (e, 350), (e, 390)], 19)
    flame(a, 150, 128, 120, 'ember', 8)
    plate(a, '112,112! 188,112! 176,146! 124,146!', 'gold', 5)
    plate(a, '70,240 84,172 150,144 216,172 230,240 216,312 150,340 84,312', '#d0503f', 24, [(88, 190), (212, 190), (88, 296), (212, 296)])
    a.form(ellipse(150, 240, 62, n=20), 'gold', 7)
    a.flat(ellipse(150, 240, 52, n=20), a.grad('#fffdf0', '#ffe6b8', angle=70))
    for i in range(12):
        t = i * math.pi / 6
        a.flat(bar((150 + 40 * math.cos(t), 240 + 40 * math.sin(t)), (150 + 48 * math.cos(t), 240 + 48 * math.sin(t)), 4 if i % 3 == 0 else 2), '#5a2a30')
    a.flat([(150, 240, True), (150, 192, True), (174, 198), (192, 218), (197, 240, True)], 'ember', .6)
    a.form(ribbon([(150, 240), (150, 200)], [6, 3]), '#5a2a30', 1, ink=.6)
    a.form(ribbon([(150, 240), (184, 240)], [7, 3]), '#5a2a30', 1, ink=.6)
    for x in (130, 170):
        a.flat([(x - 9, 222, True), (x, 214), (x + 9, 218, True), (x + 5, 230), (x - 5, 230)], '#5a2a30')
    for s in (-1, 1):
        pipe(a, [(150 + s * 76, 250), (150 + s * 112, 240), (150 + s * 112, 196)], 15)
        flame(a, 150 + s * 112, 192, 44, 'ember', s * 4)
    embers(a, 30)


@card('m_0030', 'night', 21)
def _(a):
    """Ten minus one is still ten."""
    works(a, ('#2f5a5a', 'lime', '#1f424a'))
    a.shadow(150, 396, 290)
    plate(a, '44,96! 256,96! 264,256! 36,256!', '#4a9a8a', 24, [(58, 112), (242, 112), (54, 240), (246, 240)], inner=lambda: stamp(a, 206, 226, 10, s=.8))
    plate(a, '64,70! 236,70! 248,100! 52,100!', RUST, 6)
    for x in (110, 190):
        lens(a, x, 152, 25, 'lime')
    a.flat(box(66, 200, 168, 24, 5), '#12303a')
    a.glow(150, 212, 110, 'lime', .9)
    a.flat(box(72, 205, 156, 12, 4), '#eaffb8')
    for i, (x, y, s) in enumerate(((72, 322, .72), (150, 336, .84), (228, 322, .72))):
        with a.at(x, y, s):
            a.flat(ribbon([(0, -110 / s * .9), (0, -40)], [90, 76]), a.grad((0, 'lime', .8), (1, 'lime', .1), angle=90), .5)
            for q in (-22, 22):
                pipe(a, [(q, 40), (q * 1.2, 62)], 13)
            plate(a, box(-44, -40, 88, 84, 15), ('#8ad0b8', '#4a9a8a', '#8ad0b8')[i], 9)
            for q in (-18, 18):
                lens(a, q, -6, 11, 'lime', glow=0)
            a.flat(box(-20, 18, 40, 8, 3), '#12303a')
    a.motes(16, (20, 200, 280, 390), 'lime')


@card('m_0031', 'dusk', 23)
def _(a):
    """Scrap that has learnt to hold hands."""
    works(a, ('#6a5a4a', 'sun', '#4a3c3c'))
    a.shadow(150, 388, 220)
    gear(a, 208, 330, 46, IRON, 10, 8)
    gear(a, 92, 334, 42, 'steel', 9, 4)
    gear(a, 198, 190, 34, 'teal', 8, 14)
    gear(a, 150, 262, 88, RUST, 12, 6, .5, 13)
    for x in (124, 176):
        a.glow(x, 256, 26, 'sun', .8)
        a.flat(ellipse(x, 256, 13, 16), '#fff2b0')
        a.flat(ellipse(x + 2, 259, 6, 8), '#5a2a30')
    a.line('134,286 150,294 166,286', [2, 5, 2], '#ffe9a0')
    for s in (-1, 1):
        pipe(a, [(150 + s * 80, 270), (150 + s * 116, 252), (150 + s * 118, 210)], 11)
        gear(a, 150 + s * 118, 200, 16, 'gold', 7)
    with a.at(112, 166, .5, -24):
        nail(a)
    a.motes(14, (20, 90, 280, 390), 'sun')


@card('m_0032', 'night', 25)
def _(a):
    """Switches the lights on, whoever is holding the wire."""
    works(a, ('#2a2a78', 'violet', '#1c1c58'))
    a.shadow(150, 394, 230)
    plate(a, '70,330! 230,330! 250,396! 50,396!', RUST, 9, [(80, 346), (220, 346), (72, 382), (228, 382)], inner=lambda: stamp(a, 124, 364, 11))
    for i in range(7):
        a.form(ellipse(150, 322 - i * 21, 50 - i * 2.6, 14), ('gold', '#c8703a')[i % 2], 5)
    a.form(box(138, 140, 24, 60, 4), IRON, 5)
    a.glow(150, 124, 130, 'aqua', .9)
    a.form(ellipse(150, 126, 52, 46, 18), '#8a9ac8', 13, ink=2)
    for x in (130, 170):
        a.flat([(x - 14 if x < 150 else x + 14, 120, True), (x, 112), (x + 12 if x < 150 else x - 12, 126, True), (x, 138)], '#eaffff')
    r = random.Random(4)
    for k in range(9):
        t = k * .698 + .3
        p = [(150 + 52 * math.cos(t), 126 + 46 * math.sin(t))]
        for i in range(1, 6):
            q = 52 + i * 24
            p.append((150 + q * math.cos(t) + r.uniform(-15, 15), 126 + q * math.sin(t) * .95 + r.uniform(-15, 15), True))
        a.flat(ribbon(p, [9, 6, 3, .5], 30), 'aqua', .45, blur=3)
        a.flat(ribbon(p, [4, 3, 2, .4], 30), 'snow')
    for x in (46, 254):
        a.form(ellipse(x, 318, 17), '#8a9ac8', 5)
        pipe(a, [(x, 334), (x + (150 - x) * .2, 372)], 11)


@card('m_0033', 'night', 27)
def _(a):
    """Closed."""
    works(a, ('#40506a', 'aqua', '#2c3a52'), 392)
    a.form(box(14, 56, 272, 372, 8), IRON, 16, ink=2, inner=lambda: [a.flat(ellipse(x, y, 5), tone(IRON, .5)) for x in (26, 274) for y in range(76, 420, 34)])
    plate(a, box(40, 80, 220, 360, 4), '#5a8a92', 24, inner=lambda: ([a.flat([(40 + i * 40 - 20, 372, True), (40 + i * 40, 372, True), (40 + i * 40 + 30, 420, True), (40 + i * 40 + 10, 420, True)], ('sun', '#2a2440')[i % 2]) for i in range(8)],
          a.flat(bar((150, 80), (150, 372), 5), '#24404e'), a.flat(bar((40, 116), (260, 116), 4), '#24404e')))
    for y in (150, 320):
        plate(a, box(30, y - 15, 240, 30, 6), RUST, 6, [(48, y), (252, y), (100, y), (200, y)])
    a.form(ellipse(150, 236, 76, n=20), 'gold', 9, ink=2, shade='#8a5a4a')
    a.flat(ellipse(150, 236, 60, n=20), '#2a4a58')
    for i in range(3):
        t = i * math.pi / 3 + .2
        a.form(bar((150 + 72 * math.cos(t), 236 + 72 * math.sin(t)), (150 - 72 * math.cos(t), 236 - 72 * math.sin(t)), 13), 'gold', 3, shade='#8a5a4a')
    lens(a, 150, 236, 23, 'ember', 'iron')
    stamp(a, 128, 99, 12)
