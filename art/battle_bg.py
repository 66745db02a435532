"""Battle grounds, 1280 x 720. The board covers the middle and text lies above it: dusk, interest at the edges, no bright spot under cells."""
from beasts import drake_head
from parts import *
from spine import hide, plate, sleeper


def veil(a, c='#171238', op=.36):
    """Sinks everything below the board into dusk."""
    a.flat('-20,-20! 1300,-20! 1300,740! -20,740!', c, op)
    a.flat(ellipse(480, 360, 700, 420), a.grad((0, c, .55), (.6, c, .3), (1, c, 0), radial=True))


@picture('battle_bg/floor_1', *SCREEN, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=4)
def _(a):
    """The wood of the light thieves: a gate, trees with sacred rope, lamps between them."""
    sky(a, '#1b2160', '#3c3690', '#8a4f9e', '#e08a80', sun=(690, 260, 460, 'amber'), stars=70)
    land(a, 350, '#5f4aa4', '#4a3f92', 5, 110, sharp=True, op=.9)
    land(a, 400, '#3f4896', '#2f3a80', 3, 50)
    for _ in range(44):
        pine(a, a.r.uniform(0, 1280), 410 + a.r.uniform(-14, 26), a.r.uniform(40, 84), a.r.choice(('#33488a', '#2c407c')))
    land(a, 462, '#28507a', '#1a3560', 3, 26)
    torii(a, 690, 500, 1.5)
    for x, y, s in ((560, 498, .9), (832, 500, .9), (470, 560, 1.3), (940, 566, 1.3)):
        a.glow(x, y - 40 * s, 60 * s, 'amber', .7)
        stone_lamp(a, x, y, s)
    blades(a, 170, (-10, 500, 1290, 640), 30, [tone('teal', -.25), tone('teal', -.4), '#24486f'])
    for p, w, r in (('70,760 84,560 66,360 96,180 40,-40', [190, 130, 110, 108, 150], (14, 72, 134)), ('1240,760 1214,560 1232,380 1200,200 1260,-40', [180, 120, 104, 100, 150], (1172, 1230, 1290))):
        trunk(a, p, w, '#4c3668')
        rope(a, [(r[0], 302), (r[1], 324), (r[2], 300)], 26, '#d8c4b8')
        for x in (r[1] - 36, r[1], r[1] + 34):
            shide(a, x, 314, 58, '#d8d4f0')
    for i, (x, y, rx, ry) in enumerate(((150, 20, 190, 90), (20, 100, 130, 80), (330, -20, 160, 60), (1130, 20, 190, 90), (1270, 110, 130, 80), (960, -24, 150, 56))):
        foliage(a, x, y, rx, ry, '#28606e', 210, 15, i)
    blades(a, 130, (-10, 700, 1290, 745), 74, [tone('teal', -.45), tone('teal', -.6), '#1c2a5c'])
    veil(a)
    a.motes(60, (0, 260, 1280, 700), 'sun', (1.5, 4))


def iron_gear(a, x, y, r, n=14, c='#4a4470', turn=0):
    """A far gear: flat, so that it stays behind."""
    a.flat(cog(x, y, r, n, turn), a.grad(tone(c, .16), c, tone(c, -.25), angle=60))
    a.flat(ellipse(x, y, r * .62, n=16), tone(c, -.3))
    for i in range(6):
        t = i * math.pi / 3 + math.radians(turn)
        a.flat(bar((x, y), (x + r * .7 * math.cos(t), y + r * .7 * math.sin(t)), r * .13), c)
    a.flat(ellipse(x, y, r * .2, n=12), tone(c, .2))


@picture('battle_bg/floor_2', *SCREEN, grain=0, shade='#8f7fe0', rim='#ffb35e', seed=6)
def _(a):
    """The works that stopped: ribs, gears that no longer turn, one furnace that never went out."""
    sky(a, '#16244a', '#24406a', '#3a5a78', '#4a4a6a')
    for x in range(-60, 1400, 150):
        a.flat(ribbon([(x, -30), (x + 14, 300), (x, 760)], [40, 26, 40]), a.grad('#34507a', '#22385c', angle=0), .9)
    for y in (120, 330):
        a.flat(bar((-20, y), (1300, y), 26), a.grad('#3f5a84', '#243a5e', angle=90))
        for x in range(0, 1300, 44):
            a.flat(ellipse(x, y, 4), '#5f7aa4', .6)
    for x, y, r, t in ((90, 250, 150, 4), (250, 118, 86, 12), (1180, 240, 170, 8), (1010, 110, 84, 3), (700, 60, 110, 9)):
        iron_gear(a, x, y, r, 14, '#4a5a86', t)
    a.glow(1180, 470, 330, 'amber', .85)
    a.glow(80, 500, 280, 'ember', .6)
    a.form('1060,560! 1060,400 1096,330 1180,300 1264,330 1300,400 1300,560!', '#4a4a70', 16)
    a.flat('1084,560! 1084,410 1116,352 1180,328 1250,356 1290,420 1290,560!', a.grad('#5a1f3a', '#c23a2f', 'amber', 'sun', angle=90))
    for x, h, l in ((1130, 130, 8), (1190, 190, -6), (1246, 140, 5)):
        flame(a, x, 560, h, 'ember', l)
    a.flat([(-20, 540, True), (1300, 540, True), (1300, 760, True), (-20, 760, True)], a.grad('#2f4266', '#1a2444', angle=90))
    for x in range(-800, 2100, 130):
        a.flat(bar((640 + (x - 640) * .55, 540), (640 + (x - 640) * 1.3, 760), 3), '#141c3a', .8)
    a.flat(bar((-20, 592), (1300, 592), 3), '#141c3a', .7)
    for p, w in (([(-20, 420), (120, 420), (150, 470), (150, 760)], 44), ([(330, -20), (330, 60), (390, 84), (390, 200)], 26), ([(880, -20), (884, 160), (940, 190), (1060, 190)], 28)):
        a.flat(ribbon(p, [w, w], 50), a.grad('#8a6a6a', '#4a3a52', angle=20))
        f = along(p, [w * 1.25, w * 1.25])
        for u in (.2, .5, .8):
            a.flat(bar(f(u, -1), f(u, 1), 11), '#6a5060')
    for x, y, r in ((42, 640, 60), (120, 690, 44), (1240, 650, 70), (1150, 700, 40)):
        iron_gear(a, x, y, r, 11, '#3f3a5e', x)
    for x, y in ((214, 300), (1060, 260)):
        a.flat(bar((x, -20), (x, y - 22), 3), '#141c3a')
        a.glow(x, y, 110, 'aqua', .7)
        a.form([(x - 30, y, True), (x - 16, y - 24), (x + 16, y - 24), (x + 30, y, True)], '#5a6a90', 4)
        a.flat(ellipse(x, y, 20, 8), '#dffcff')
    veil(a, '#101430', .34)
    a.motes(50, (0, 260, 1280, 700), 'amber', (1.5, 3.6))


def weather(a, c='#7f529f'):
    """A storm that swims across the sky: cloud for a body, a dragon's head at the end of its turn."""
    p = [(-40, 60), (120, 92), (300, 58), (470, 22), (640, 48), (800, 92), (960, 70), (1090, 34), (1196, 66), (1206, 160), (1110, 206)]
    w = [4, 18, 32, 44, 54, 60, 62, 60, 56, 50, 40]
    f = along(p, w)
    for i in range(27):
        u = .06 + i * .027
        a.flat([f(u, .7) + (True,), f(u - .018, 1.3), f(u - .045, 1.8) + (True,), f(u - .035, .7) + (True,)], tone(c, .25), .45)
    a.flat(ribbon(p, w, 90), a.grad(tone(c, -.12), c, angle=0), .92)
    for i in range(40):                                                         # curls of cloud for scales
        u = .08 + i * .022
        a.line([f(u, .85), f(u - .012, .3), f(u - .003, -.35), f(u + .005, .05)], [.4, 2.4, 2, .4], tone(c, .5), .3)
    with a.at(1070, 206, .86, 4):
        drake_head(a, tone(c, .1), tone(c, .35), '#c9a0a8', 'amber')


@picture('battle_bg/floor_3', *SCREEN, grain=0, shade='#8f7fe0', rim='#ffc9a0', seed=8)
def _(a):
    """On the old dragon's back: plates beside the way to its sleeping head, embers between the scales, and clouds that are dragons, too."""
    sky(a, '#160f40', '#43237a', '#94488e', '#e8806a', sun=(690, 330, 460, 'ember'), stars=60)
    for x, y, w, s in ((190, 130, 460, 3), (1130, 96, 440, 5), (1010, 250, 300, 7), (330, 270, 300, 9)):
        cloud(a, x, y, w, 3, '#a05aa8', .4, s)
    weather(a)
    land(a, 440, '#6f4398', '#4f2f80', 6, 90, sharp=True, op=.8)
    sleeper(a, 690, 460, .74, '#6b469e')
    hide(a, 470, op=.9)
    for q in (-1, 1):
        for i, (x, y, h) in enumerate(((250, 492, 110), (330, 530, 170), (440, 600, 270), (590, 760, 520))):
            plate(a, 640 + q * x, y, h, q * .16, ('#6a4499', '#64408f', '#5d3a88', '#553480')[i])
    veil(a, '#150c34', .3)
    a.motes(60, (0, 200, 1280, 700), 'ember', (1.5, 3.6))


@picture('battle_bg/floor_4', *SCREEN, grain=0, shade='#8f7fe0', rim='#fff0c0', seed=10)
def _(a):
    """The room of the gods: no walls, a stair, a moon near enough to lean on."""
    sky(a, '#0f1248', '#2a2a86', '#5a4ab0', '#a878c0', stars=140)
    a.glow(640, 200, 420, 'sakura', .7)
    a.flat(ellipse(640, 190, 190, n=24), a.grad('#d8b8e8', '#8a6ac0', angle=80), .6)
    ring(a, 640, 190, 232, 3, 'cream', .6)
    ring(a, 640, 190, 262, 1.6, 'cream', .5)
    for i in range(24):
        t = i * math.pi / 12
        a.flat(star(640 + 247 * math.cos(t), 190 + 247 * math.sin(t), 9 if i % 3 else 15, 4, .34), 'sun', .8)
    for x, y, w, s in ((160, 420, 560, 3), (1120, 430, 560, 5), (640, 470, 700, 7)):
        cloud(a, x, y, w, 5, '#c8b0f0', .55, s)
    for i in range(9):
        y, w = 452 + i * i * 2.6 + i * 9, 210 + i * 62
        a.flat([(640 - w, y, True), (640 + w, y, True), (640 + w + 24, y + 22 + i * 4, True), (640 - w - 24, y + 22 + i * 4, True)], a.grad('#8a86d8', '#4a4698', angle=90))
        a.flat(bar((640 - w, y), (640 + w, y), 3), 'gold', .7)
    torii(a, 640, 470, 1.9, '#b8405a')
    for s in (-1, 1):
        for k, (x, h, w) in enumerate(((330, 330, 34), (450, 470, 48), (590, 700, 76))):
            u, b = 640 + s * x, 500 + k * 90
            a.flat(box(u - w / 2, b - h, w, h, 3), a.grad('#8a84d0', '#4f4a9c', '#34307a', angle=0))
            a.flat(box(u - w * .7, b - h - w * .3, w * 1.4, w * .36, 4), '#d8a84a')
            a.flat(box(u - w * .7, b - w * .2, w * 1.4, w * .4, 4), '#b8863a')
            a.flat(bar((u - w / 2, b - h * .5), (u + w / 2, b - h * .5), w * .12), 'gold', .8)
    rope(a, '50,150 340,250 640,150 940,250 1230,150', 22, '#e0d0d8')
    for x in (200, 340, 500, 780, 940, 1080):
        shide(a, x, 226 if x in (340, 940) else 204, 64, '#e8e4f8')
    a.flat([(-20, 650), (300, 690), (640, 680), (980, 690), (1300, 650), (1300, 760, True), (-20, 760, True)], a.grad('#3a348a', '#1c1a58', angle=90))
    for x, y, r, c in ((90, 330, 22, 'ember'), (200, 430, 16, 'rose'), (1190, 320, 22, 'ember'), (1080, 430, 16, 'rose'), (60, 520, 15, 'amber'), (1230, 520, 15, 'amber')):
        lantern(a, x, y, r, c)
    veil(a, '#120f3c', .34)
    a.motes(90, (0, 60, 1280, 700), 'sun', (1.5, 4))


@picture('ui/lantern', 48, 96, 5, grain=0, shade='#a877cf', rim='#ffd9a0')
def _(a):
    """Hangs beside the battle board, which paints its light."""
    a.line([(24, 2), (24, 24)], [1.6, 1.6], 'coal')
    lantern(a, 24, 46, 20, lit=False)
