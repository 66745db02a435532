"""Particle pictures: white light on nothing, 512 x 512; the game tints, turns and scales them."""
from kit import *

W = '#ffffff'
C = 256


def particle(name, seed=1):
    def add(f):
        picture('fx/particles/' + name, 512, 512, grain=0, seed=seed)(f)
        return f
    return add


def soft(a, x, y, r, op=1, power=2.6, ry=None):
    """A ball of light that fades like a real one."""
    stops = [(i / 12, W, math.exp(-power * (i / 12) ** 2 * 1.9) * (1 - (i / 12) ** 6)) for i in range(13)]
    a.flat(ellipse(x, y, r, ry or r, 16), a.grad(*stops, radial=True), op)


def rough(a, scale, freq=.02, seed=1, blur=1.5, octaves=3):
    """'with rough(a, 40):' tears the edges of what is drawn inside."""
    ref = a._def(('rough', scale, freq, seed, blur), lambda i: (
        '<filter id="%s" x="-20%%" y="-20%%" width="140%%" height="140%%" color-interpolation-filters="sRGB"><feTurbulence type="fractalNoise" baseFrequency="%s" numOctaves="%d" seed="%d" result="n"/>'
        '<feDisplacementMap in="SourceGraphic" in2="n" scale="%g" xChannelSelector="R" yChannelSelector="G"/><feGaussianBlur stdDeviation="%g"/></filter>') % (i, freq, octaves, seed, scale, blur))

    class Rough:
        def __enter__(self):
            a.raw('<g filter="%s">' % ref)

        def __exit__(self, *_):
            a.raw('</g>')
    return Rough()


def hoop(a, r, w, op=1, blur=0, squash=1, x=C, y=C):
    a.raw('<path d="%s" fill="none" stroke="#fff" stroke-width="%g" opacity="%g"%s/>' % (
        a.d(ellipse(x, y, r, r * squash, 32)), w, op, ' filter="%s"' % a._blur(blur) if blur else ''))


def needle(a, x, y, r, w, turn, op=1):
    """A ray that thins toward both ends."""
    dx, dy = math.sin(turn), -math.cos(turn)
    a.flat(ribbon([(x - dx * r, y - dy * r), (x, y), (x + dx * r, y + dy * r)], [.2, w, .2], 15), W, op)


# ---------------------------------------------------------------- rings and balls
@particle('circle_01')
def _(a):
    hoop(a, 214, 22, .5, 10)
    hoop(a, 214, 7)


@particle('circle_02')
def _(a):
    hoop(a, 206, 40, .35, 16)
    hoop(a, 222, 9, 1, 1)
    hoop(a, 196, 3, .7)


@particle('circle_03')
def _(a):
    for i in range(5):
        hoop(a, 226 - i * 9, 10, .85 - i * .17, 2 + i * 2)


@particle('circle_04')
def _(a):
    hoop(a, 168, 78, .55, 24)
    hoop(a, 176, 26, .75, 7)


@particle('circle_05')
def _(a):
    soft(a, C, C, 250, power=3.22)


# ---------------------------------------------------------------- fire
def tongue(a, x, y, w, h, lean=0, op=1, blur=6):
    a.flat([(x, y), (x - w * .5, y - h * .1), (x - w * .6, y - h * .34), (x - w * .34 + lean * .2, y - h * .62), (x + lean, y - h, True),
            (x + w * .28 + lean * .3, y - h * .62), (x + w * .6, y - h * .34), (x + w * .5, y - h * .1)], W, op, blur)


FLAMES = {
    'flame_01': [(256, 470, 190, 400, 20), (170, 460, 110, 240, -30), (344, 462, 110, 270, 34)],
    'flame_02': [(256, 476, 150, 430, -40), (316, 470, 120, 300, 50)],
    'flame_03': [(256, 450, 230, 330, 0), (180, 446, 130, 300, -46), (336, 446, 130, 290, 40), (256, 440, 120, 400, 20)],
    'flame_05': [(256, 480, 120, 450, 60)],
    'flame_06': [(200, 460, 130, 330, 46), (312, 460, 130, 380, -46), (256, 470, 160, 260, 0)],
    'fire_01': [(256, 440, 260, 360, -20), (160, 430, 150, 260, -50), (352, 430, 150, 300, 60), (280, 420, 140, 410, 40)],
    'fire_02': [(256, 430, 300, 280, 30), (130, 420, 130, 210, -40), (384, 420, 130, 230, 40), (220, 420, 150, 360, -50)],
}
for _i, (_n, _t) in enumerate(FLAMES.items()):
    @particle(_n)
    def _(a, i=_i, tongues=_t):
        soft(a, C, 330, 230, .42)
        with rough(a, 62, '.012 .02', i + 3, 3):
            for t in tongues:
                tongue(a, *t, op=.62)
            for x, y, w, h, lean in tongues:
                tongue(a, x, y - 8, w * .55, h * .62, lean * .5, .9)


@particle('smoke_04')
def _(a):
    with rough(a, 90, '.011', 7, 5, 4):
        for _ in range(16):
            t, q = a.r.uniform(0, 6.3), a.r.uniform(0, 120)
            soft(a, C + q * math.cos(t), C + q * math.sin(t), a.r.uniform(80, 130), .34, 2)


@particle('scorch_02')
def _(a):
    with rough(a, 110, '.02', 5, 2, 4):
        soft(a, C, C, 190, .9, 1.4)
        for i in range(30):
            t, q = i * .209 + a.r.uniform(-.1, .1), a.r.uniform(120, 220)
            a.flat(ribbon([(C + 40 * math.cos(t), C + 40 * math.sin(t)), (C + q * math.cos(t), C + q * math.sin(t))], [34, .5], 8), W, .5, 3)


# ---------------------------------------------------------------- flashes, rays and stars
@particle('flare_01')
def _(a):
    soft(a, C, C, 240, .55, 4)
    soft(a, C, C, 120, 1, 3)
    for t, r, w in ((0, 240, 12), (math.pi / 2, 240, 12), (math.pi / 4, 130, 8), (-math.pi / 4, 130, 8)):
        needle(a, C, C, r, w, t, .8)


def fan(a, n, r, wide, lo=.35):
    """Rays of uneven length and light from the middle."""
    for i in range(n):
        t = (i + a.r.uniform(-.35, .35)) * 2 * math.pi / n
        q, w = r * a.r.uniform(lo, 1), wide * a.r.uniform(.4, 1)
        p = [(C, C, True), (C + q * math.sin(t - w), C - q * math.cos(t - w), True), (C + q * math.sin(t + w), C - q * math.cos(t + w), True)]
        a.flat(p, a.grad((0, W, 1), (1, W, 0), angle=math.degrees(t) - 90), a.r.uniform(.25, .7), 3)


@particle('light_01', 3)
def _(a):
    fan(a, 26, 250, .07)
    soft(a, C, C, 120, .8)


@particle('light_02', 5)
def _(a):
    fan(a, 14, 250, .13, .7)
    soft(a, C, C, 90, .7)


@particle('light_03', 8)
def _(a):
    fan(a, 60, 250, .028, .5)
    fan(a, 12, 160, .1)
    soft(a, C, C, 140, .7)


def glint(a, arms, core=60, halo=150):
    """Needles through one bright point: (turn in degrees, length, width)."""
    soft(a, C, C, halo, .5, 3.4)
    for t, r, w in arms:
        needle(a, C, C, r, w * 2.6, math.radians(t), .25)
        needle(a, C, C, r, w, math.radians(t))
    soft(a, C, C, core, 1, 2)


@particle('star_01')
def _(a):
    a.flat(star(C, C, 236, 4, .1), W, .45, 7)
    a.flat(star(C, C, 226, 4, .12), W)
    soft(a, C, C, 110, .8)


@particle('star_04')
def _(a):
    glint(a, ((0, 240, 26), (90, 150, 22)), 70, 170)


@particle('star_06')
def _(a):
    soft(a, C, C, 200, .6, 4)
    a.flat(star(C, C, 190, 4, .2), W, .9, 5)
    soft(a, C, C, 100, 1, 2)


@particle('star_07')
def _(a):
    glint(a, [(t, 245 if t % 90 == 0 else 150 if t % 45 == 0 else 90, 15 if t % 90 == 0 else 9) for t in (0, 22.5, 45, 67.5, 90, 112.5, 135, 157.5)], 80, 230)


@particle('star_08', 4)
def _(a):
    glint(a, [(i * 15 + a.r.uniform(-3, 3), 245 if i % 3 == 0 else a.r.uniform(100, 190), 12 if i % 3 == 0 else 7) for i in range(12)], 90, 240)


@particle('star_09', 6)
def _(a):
    for k, op in ((1, .4), (.62, .8)):
        a.flat(star(C, C, 246 * k, 12, .42), W, op, 5)
    glint(a, [(i * 30, 244, 10) for i in range(6)], 110, 240)


# ---------------------------------------------------------------- magic circles: fine lines only
def spot(r, t):
    return C + r * math.sin(t), C - r * math.cos(t)


def web(a, r, n, step, w=4, turn=0, op=1):
    for i in range(n):
        t, u = i * 2 * math.pi / n + turn, (i + step) * 2 * math.pi / n + turn
        a.flat(bar(spot(r, t), spot(r, u), w), W, op)


def ticks(a, r0, r1, n, w=3, every=0):
    for i in range(n):
        t = i * 2 * math.pi / n
        a.flat(bar(spot(r0, t), spot(r1 if not every or i % every else r1 + (r1 - r0) * .7, t), w), W)


@particle('magic_01')
def _(a):
    for r, w in ((236, 5), (206, 3), (118, 4)):
        hoop(a, r, w)
    hoop(a, 221, 20, .25)
    web(a, 206, 9, 4)
    ticks(a, 211, 231, 48, 3, 4)
    for i in range(6):
        a.flat(star(*spot(118, i * math.pi / 3), 24, 4, .3), W)


@particle('magic_02')
def _(a):
    for r, w in ((238, 7), (150, 3), (60, 3)):
        hoop(a, r, w)
    web(a, 234, 8, 3, 3)
    for i in range(8):
        hoop(a, 24, 3, x=spot(192, i * math.pi / 4 + .39)[0], y=spot(192, i * math.pi / 4 + .39)[1])
    a.flat(star(C, C, 52, 4, .34), W)


@particle('magic_03')
def _(a):
    for r, w in ((240, 4), (228, 9), (170, 3), (160, 3)):
        hoop(a, r, w)
    web(a, 160, 7, 3, 4)
    for i in range(20):
        t = i * math.pi / 10
        a.flat(star(*spot(199, t), 17 if i % 2 else 9, 4, .32), W)


@particle('magic_04')
def _(a):
    for r, w in ((236, 4), (186, 8), (176, 2), (90, 4)):
        hoop(a, r, w)
    for i in range(12):
        t = i * math.pi / 6
        a.flat([spot(186, t - .13) + (True,), spot(232, t) + (True,), spot(186, t + .13) + (True,), spot(196, t)], W)
        a.flat(bar(spot(90, t), spot(176, t + .5), 3), W, .8)
    a.flat(star(C, C, 84, 8, .5), W, .85)


@particle('magic_05')
def _(a):
    for r, w in ((242, 3), (234, 3), (204, 5), (122, 3)):
        hoop(a, r, w)
    web(a, 204, 4, 1, 4)
    web(a, 204, 4, 1, 4, math.pi / 4)
    ticks(a, 208, 230, 72, 2, 6)
    hoop(a, 46, 5)
    for i in range(6):
        t = i * math.pi / 3 + math.pi / 6
        hoop(a, 20, 4, x=spot(146, t)[0], y=spot(146, t)[1])
        soft(a, *spot(146, t), 20)


# ---------------------------------------------------------------- blades and claws
def cut(a, p, w, blur=0, op=1):
    """A stroke of a blade with an afterglow."""
    a.flat(ribbon(p, [.4, w * 1.7, w * 1.9, .4], 22), W, .35 * op, 10)
    a.flat(ribbon(p, [.4, w, w * 1.1, .4], 22), W, op, blur)


def crescent(a, x, y, r, depth, spread, turn=0, op=1, blur=0):
    """Moon-shaped swing round (x, y); its belly points down at turn 0."""
    n, out, inn = 24, [], []
    for i in range(n + 1):
        t = math.radians(turn) + spread * (i / n * 2 - 1)
        k = math.cos((i / n * 2 - 1) * math.pi / 2)
        out.append((x + r * math.sin(t), y + r * math.cos(t), i in (0, n)))
        inn.append((x + (r - depth * k) * math.sin(t), y + (r - depth * k) * math.cos(t), False))
    a.flat(out + inn[n - 1:0:-1], W, op, blur)


@particle('slash_01')
def _(a):
    crescent(a, 200, 200, 260, 84, 1.25, 45, .4, 9)
    crescent(a, 200, 200, 256, 52, 1.2, 45)


@particle('slash_02')
def _(a):
    crescent(a, C, 60, 290, 84, .95, 0, .4, 9)
    crescent(a, C, 60, 286, 46, .92, 0)
    crescent(a, C, 44, 262, 14, .7, 0, .7)


@particle('slash_03')
def _(a):
    cut(a, [(262, 10), (250, 180), (252, 330), (264, 502)], 40)
    for x, y, h in ((214, 120, 130), (306, 260, 150), (226, 330, 90)):
        needle(a, x, y, h, 5, .02, .7)


@particle('slash_04')
def _(a):
    cut(a, [(36, 216), (180, 203), (330, 203), (476, 216)], 34)
    for x, y, w in ((150, 176, 90), (350, 238, 110)):
        needle(a, x, y, w, 5, math.pi / 2, .7)


@particle('scratch_01')
def _(a):
    with rough(a, 14, '.05', 3, .6):
        for i, (d, k) in enumerate(((-120, .72), (-40, 1), (44, 1), (124, .7))):
            x, y, L = C + d * .75, C + d * .62, 215 * k
            cut(a, [(x + L * .72, y - L * .86), (x + L * .16, y - L * .1), (x - L * .34, y + L * .46), (x - L * .66, y + L * .92)], 30 - abs(i - 1.5) * 5)


# ---------------------------------------------------------------- lightning
def bolt(a, p, q, w, bend, n=5, forks=2, op=1):
    """A jagged stroke from p to q that breaks n times in half."""
    line = [p, q]
    for _ in range(n):
        new = [line[0]]
        for u, v in zip(line, line[1:]):
            L = math.dist(u, v)
            k = a.r.uniform(-1, 1) * L * bend
            new += [((u[0] + v[0]) / 2 - (v[1] - u[1]) / L * k, (u[1] + v[1]) / 2 + (v[0] - u[0]) / L * k), v]
        line = new
    m = len(line) - 1
    d = 'M' + 'L'.join('%.1f %.1f' % s for s in line)
    for s, o, b in ((5, .22, 9), (2.4, .5, 3)):
        a.raw('<path d="%s" fill="none" stroke="#fff" stroke-width="%g" stroke-linejoin="round" opacity="%g" filter="%s"/>' % (d, w * s, o * op, a._blur(b)))
    for i in range(m):
        k = w * (1 - .65 * i / m)
        a.raw('<path d="M%.1f %.1fL%.1f %.1f" stroke="#fff" stroke-width="%.1f" stroke-linecap="round" opacity="%g"/>' % (*line[i], *line[i + 1], k, op))
    for _ in range(forks):
        i = a.r.randrange(m // 5, m * 3 // 4)
        dx, dy, s = (q[0] - p[0]) * a.r.uniform(.2, .35), (q[1] - p[1]) * a.r.uniform(.2, .35), a.r.choice((-1, 1)) * a.r.uniform(.4, .8)
        bolt(a, line[i], (line[i][0] + dx - dy * s, line[i][1] + dy + dx * s), w * .5, bend, 4, 0, op * .85)


for _i in range(4):
    @particle('spark_0%d' % (_i + 1), _i + 11)
    def _(a, i=_i):
        n = (5, 7, 4, 9)[i]
        soft(a, C, C, 90 + 20 * i, .7)
        for k in range(n):
            t, r = (k + a.r.uniform(-.3, .3)) * 2 * math.pi / n, a.r.uniform(130, 225)
            bolt(a, (C, C), (C + r * math.cos(t), C + r * math.sin(t)), (9, 7, 12, 6)[i], .3, 4, 1 if i % 2 else 0)


@particle('spark_05', 21)
def _(a):
    bolt(a, (262, 8), (250, 500), 13, .2, 6, 3)


@particle('spark_06', 33)
def _(a):
    bolt(a, (236, 8), (276, 500), 10, .28, 6, 5)
    bolt(a, (260, 10), (246, 470), 5, .24, 6, 1, .8)


@particle('spark_07', 43)
def _(a):
    bolt(a, (12, 250), (500, 262), 11, .22, 6, 4)


# ---------------------------------------------------------------- streaks along the vertical
@particle('trace_01')
def _(a):
    soft(a, C, C, 40, .55, 2, 250)
    needle(a, C, C, 246, 17, 0)


@particle('trace_02')
def _(a):
    for x, y, h, w, o in ((256, 256, 240, 12, 1), (226, 300, 160, 7, .7), (288, 220, 180, 8, .75), (204, 220, 90, 5, .45), (312, 320, 90, 5, .45)):
        needle(a, x, y, h, w * 2.4, 0, o * .3)
        needle(a, x, y, h, w, 0, o)


@particle('trace_04')
def _(a):
    a.flat(ribbon([(C, 500), (C, 300), (C, 40)], [.4, 30, 52], 20), a.grad((0, W, 1), (1, W, 0), angle=90), .55, 8)
    a.flat(ribbon([(C, 490), (C, 260), (C, 44)], [.4, 16, 30], 20), a.grad((0, W, 1), (1, W, 0), angle=90))
    soft(a, C, 54, 50)


@particle('trace_05')
def _(a):
    for i in range(9):
        needle(a, C + (i - 4) * 13, C + a.r.uniform(-60, 60), a.r.uniform(110, 190), 5, 0, .85 - abs(i - 4) * .14)
    soft(a, C, C, 70, .35, 2, 230)


@particle('trace_06')
def _(a):
    p = [(C, 12), (C + 20, 150), (C - 20, 330), (C, 500)]
    a.flat(ribbon(p, [.4, 34, 34, .4], 24), W, .35, 9)
    a.flat(ribbon(p, [.4, 13, 13, .4], 24), W)


# ---------------------------------------------------------------- swirls
def swirl(a, arms, turns, r0, r1, w, op=1):
    for k in range(arms):
        p = []
        for i in range(25):
            u = i / 24
            t, r = k * 2 * math.pi / arms + turns * 2 * math.pi * u, r0 + (r1 - r0) * u
            p.append((C + r * math.cos(t), C + r * math.sin(t)))
        a.flat(ribbon(p, [.4, w * 1.6, w * 1.9, .4], 60), W, .3 * op, 8)
        a.flat(ribbon(p, [.4, w, w * 1.2, .4], 60), W, op, 1)


@particle('twirl_01')
def _(a):
    swirl(a, 3, .62, 26, 236, 24)


@particle('twirl_02')
def _(a):
    swirl(a, 5, .42, 60, 240, 15)
    swirl(a, 5, .3, 40, 170, 8, .7)


@particle('twirl_03')
def _(a):
    crescent(a, C, C, 232, 96, 1.9, 30, .45, 9)
    crescent(a, C, C, 230, 60, 1.8, 30)
    crescent(a, C, C, 166, 26, 1.5, 70, .7, 1)
    crescent(a, C, C, 122, 14, 1.2, 110, .5, 1)
