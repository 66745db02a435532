"""The giant of the second floor: the works were built round it, and it still copies whatever shines."""
from parts import *


def deep(c, t):
    """Iron at night sinks to blue, not to violet."""
    return mix(c, '#0e1e3a', t)


def wheel(a, x, y, r, n=14, c='#38596f', turn=0, lit='#ffb070', op=.55):
    """A great wheel that no longer turns; warm light runs along the teeth that face the way."""
    p = cog(x, y, r, n, turn, .3, .85, .17)
    q = 1 if x < a.w / 2 else -1
    a.flat([(u + q * (1 + r * .012), v - .8, True) for u, v, _ in p], lit, op)
    a.flat(p, a.grad(tone(c, .1), c, deep(c, .6), angle=90))
    a.flat(ellipse(x, y, r * .68, n=20), deep(c, .72))
    for i in range(6):
        t = i * math.pi / 3 + math.radians(turn + 12)
        a.flat(bar((x, y), (x + r * .7 * math.cos(t), y + r * .7 * math.sin(t)), r * .13), a.grad(c, deep(c, .25), angle=90))
    ring(a, x, y, r * .68, r * .035, tone(c, .25), .5)
    a.flat(ellipse(x, y, r * .2, n=12), tone(c, .12))
    a.flat(ellipse(x, y, r * .08, n=12), deep(c, .7))


def hook(a, p, y, s, lit, c='#7a9aa8'):
    """A lamp, or the copy of one, on the chain that hangs from the hand at p."""
    x = p[0]
    a.flat(bar(p, (x, y - 30 * s), 2.4 * s), c)
    if lit:
        a.glow(x, y, 92 * s, lit, .7)
    a.flat(box(x - 18 * s, y - 31 * s, 36 * s, 6 * s, 1), '#171036')
    a.flat(box(x - 15 * s, y - 25 * s, 30 * s, 42 * s, 9 * s), '#2a1440' if lit else '#1c3348')
    a.flat(box(x - 12 * s, y - 22 * s, 24 * s, 36 * s, 7 * s), a.grad('#ffd98a', lit, angle=90) if lit else a.grad('#6a9cae', '#3d6a82', angle=90))
    for q in (-12, 1):
        a.flat(bar((x - 12 * s, y + q * s), (x + 12 * s, y + q * s), 2.4 * s), '#fff0c8' if lit else '#9cc4cc', .8)


def arm(a, p, w, c, rust):
    """Two beams and three joints."""
    for (u, v), k in zip(zip(p, p[1:]), (1, .8)):
        a.form(ribbon([u, v], [w * k, w * k * .74], 4), c, 4, ink=0)
        for t in (.3, .5, .7):
            m = [u[i] + (v[i] - u[i]) * t for i in (0, 1)]
            a.flat(ellipse(*m, w * .1), tone(c, .4), .7)
    for (x, y), r in zip(p, (.72, .6, .42)):
        a.form(ellipse(x, y, w * r, n=14), rust, 4, ink=0)
        a.flat(ellipse(x, y, w * r * .4), tone(rust, -.4))


def colossus(a, x, y, s=1, c='#42697e', rust='#a0604c'):
    """Head, shoulders and furnace, 560 wide and 330 high, its floor at (x, y). One hand holds a lamp up to the awake eye, the other its copy."""
    with a.at(x, y, s):
        for q, lit in ((-1, 'amber'), (1, None)):
            hook(a, (q * 306, -214), -140, 1.05, lit)
            arm(a, [(q * 150, -170), (q * 214, -268), (q * 306, -222)], 32, tone(c, -.12), rust)
        for q in (-1, 1):                                                       # boilers for shoulders
            a.form(box(q * 140 - 62, -214, 124, 216, 44), tone(c, -.1), 13, ink=0, inner=lambda: [a.flat(bar((q * 140 - 70, v), (q * 140 + 70, v), 9), rust, .75) for v in (-160, -60)])
            for v in (-160, -60):
                for u in range(-48, 60, 16):
                    a.flat(ellipse(q * 140 + u, v, 2), tone(rust, .5), .7)
        a.form('-128,4! -128,-130 -104,-190 -60,-214 0,-220 60,-214 104,-190 128,-130 128,4!', c, 19, ink=0, inner=lambda: a.hatch(70, (-128, -220, 128, 0), 80, 26, 2, [tone(c, .3), tone(c, -.3)], .25))
        a.form('-94,4! -92,-96 -70,-144 0,-164 70,-144 92,-96 94,4!', rust, 6, ink=0)
        a.flat('-78,4! -76,-90 -58,-130 0,-148 58,-130 76,-90 78,4!', a.grad('#6a2a3a', '#d8602e', '#ffc860', angle=90))
        a.glow(0, -50, 150, 'amber', .55)
        a.form('-92,-206! -96,-262 -74,-304 -30,-322 30,-322 74,-304 96,-262 92,-206!', tone(c, .08), 13, ink=0, inner=lambda: a.hatch(40, (-96, -320, 96, -206), 15, 24, 2, [tone(c, .35), tone(c, -.3)], .3))
        a.flat(box(-100, -222, 200, 18, 5), a.grad(tone(rust, .1), tone(rust, -.3), angle=90))
        for u in range(-88, 96, 22):
            a.flat(ellipse(u, -213, 2.6), tone(rust, .5), .8)
        for u, awake in ((-40, True), (40, False)):
            a.form(ellipse(u, -262, 27, n=16), rust, 5, ink=0)
            a.flat(ellipse(u, -262, 20, n=16), '#16283f')
            if awake:
                a.glow(u, -262, 62, 'aqua', .75)
                a.flat(ellipse(u, -262, 19, n=16), a.grad((0, '#f0ffff'), (.4, 'aqua'), (1, '#1f7f96'), radial=True))
                a.flat(ellipse(u - 6, -262, 6), '#123048')
            with a.clip(ellipse(u, -262, 20.5, n=16)):
                a.flat(box(u - 24, -286, 48, 15 if awake else 36, 1), tone(c, -.05))
                a.flat(bar((u - 24, -271 if awake else -250), (u + 24, -271 if awake else -250), 2.5), tone(c, -.6))


def sheets(a, y, c='#2c4f66', lit='#ffb070', rows=8, x=640, op=.4):
    """Iron sheets from the horizon at y to the viewer's feet; warm light lies in their seams."""
    a.flat([(-EDGE, y, True), (a.w + EDGE, y, True), (a.w + EDGE, a.h + EDGE, True), (-EDGE, a.h + EDGE, True)], a.grad(c, deep(c, .7), angle=90))
    low = a.h + EDGE
    at = [y + (low - y) * (i / rows) ** 1.7 for i in range(rows + 1)]

    def out(k, v):
        return x + k * (46 + 190 * (v - y) / (low - y))
    for i, (t, b) in enumerate(zip(at, at[1:])):
        for n in range(-17, 17):
            k = n + i % 2 / 2
            if out(k + 1, b) < -EDGE or out(k, b) > a.w + EDGE:
                continue
            f = deep(c, a.r.uniform(.12, .36) + .2 * i / rows)
            a.flat([(out(k, t), t, True), (out(k + 1, t), t, True), (out(k + 1, b), b, True), (out(k, b), b, True)], a.grad(tone(f, .06), f, angle=90))
            u = 1 + 2.2 * i / rows
            a.flat(bar((out(k, t), t), (out(k, b), b), u), deep(c, .85), .8)
            a.line([(out(k, b), b), (out(k + .5, b), b), (out(k + 1, b), b)], [u * .4, u, u * .4], lit, op * a.r.uniform(.15, 1))
            if i > 2:
                for e in (.1, .9):
                    a.flat(ellipse(out(k + e, t + (b - t) * .2), t + (b - t) * .2, u * 1.1, u * .7), tone(c, .3), .5)
