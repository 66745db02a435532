"""The old dragon's back, where the third floor lies: the hide underfoot, the plates of the ridge, the sleeping head."""
from parts import *


def plate(a, x, y, h, lean=.2, c='#5a3a8c', lit='#ff9a6a', op=.5):
    """A plate of the ridge, h high above (x, y). Its tip leans; warm light runs up the edge it leans from."""
    q = 1 if lean > 0 else -1
    near = [(x - q * h * .3, y, True), (x - q * h * .25 + lean * h * .12, y - h * .34), (x - q * h * .1 + lean * h * .5, y - h * .72), (x + lean * h, y - h, True)]
    far = [(x + q * h * .14 + lean * h * .62, y - h * .6), (x + q * h * .26 + lean * h * .2, y - h * .26), (x + q * h * .34, y, True), (x, y + h * .05)]
    a.flat(near + far, a.grad(tone(c, .16), c, tone(c, -.45), angle=90))
    for k in (.3, .55, .8):                                                     # ribs meet at the tip
        foot = x + q * h * (.64 * k - .3)
        a.line([(foot, y), (foot * .55 + (x + lean * h) * .45 - q * h * .03, y - h * .5), (x + lean * h * .97, y - h * .93)], [h * .03, h * .02, .4], tone(c, -.42), .7)
        a.line([(foot + q * h * .03, y), (foot * .55 + (x + lean * h) * .45, y - h * .5), (x + lean * h * .97, y - h * .9)], [h * .01, h * .008, .4], tone(c, .35), .5)
    a.line([p[:2] for p in near], [.5, 1 + h * .01, 1 + h * .012, .5], lit, op)


def hide(a, y, c='#4a2c74', lit='#ff9a6a', rows=9, x=640, op=.5):
    """Scales from the horizon at y to the viewer's feet, with a glow between them."""
    a.flat([(-EDGE, y), (x, y - 14), (a.w + EDGE, y), (a.w + EDGE, a.h + EDGE, True), (-EDGE, a.h + EDGE, True)], a.grad(c, tone(c, -.55), angle=90))
    for row in range(rows):
        u = (row + .6) / rows
        top, w = y - 20 + (a.h + 10 - y) * u ** 1.7, 20 + 74 * u
        h, n = w * .34, int(a.w / w / 2) + 3
        for i in range(-n, n + 1):
            sx = x + (i + row % 2 / 2) * 2 * w * .98
            if not -w < sx < a.w + w:
                continue
            k = tone(c, a.r.uniform(-.34, -.12) - .1 * u)
            a.flat([(sx - w, top, True), (sx - w * .82, top + h * .8), (sx, top + h * 1.7), (sx + w * .82, top + h * .8), (sx + w, top, True), (sx, top - h * .3)], a.grad(tone(k, .2), k, angle=90))
            a.line([(sx - w * .95, top + h * .2), (sx - w * .62, top + h * 1.18), (sx, top + h * 1.66), (sx + w * .62, top + h * 1.18), (sx + w * .95, top + h * .2)], [.4, 1 + u, 1.4 + 2 * u, 1 + u, .4], lit, op * a.r.uniform(.25, 1))


def sleeper(a, x, y, s=1, c='#5f3c92', horns='#c99a78', lit='#ffb070'):
    """The sleeping head in profile, 560 long, its chin on the ground at (x, y); smoke leaves the nostril."""
    with a.at(x, y, s):
        horn(a, '66,-170 120,-236 206,-268 300,-250', 34, tone(horns, -.3))
        for i, h in enumerate((58, 52, 44, 34)):
            plate(a, 150 + i * 62, -128 + i * 26, h * 1.5, .3, tone(c, .12), lit, .4)
        a.form('-282,-4! -296,-34 -292,-72 -262,-96 -210,-98 -150,-104 -104,-132 -62,-170 0,-190 70,-186 140,-152 230,-116 330,-70 420,0!', c, 19, ink=0, inner=lambda: [
            a.flat(ellipse(a.r.uniform(-60, 380), a.r.uniform(-180, 0), a.r.uniform(6, 15), a.r.uniform(4, 9)), tone(c, a.r.choice((-.3, .2))), .35) for _ in range(60)])
        for p in ('50,-60 90,-70 128,-104', '56,-40 104,-42 150,-66', '50,-20 100,-14 150,-24'):  # the frill behind the jaw
            a.flat(ribbon(p, [20, 15, .5]), tone(c, -.3), .8)
        a.line('-290,-44 -230,-36 -150,-44 -80,-38 -30,-56', [1, 5, 5, 5, 1], tone(c, -.6), .9)
        for u, h in ((-250, 15), (-206, 12), (-130, 14), (-92, 11)):
            a.flat([(u - 7, -41, True), (u + 7, -41, True), (u, -41 + h, True)], tone(c, .35), .8)
        a.flat(ellipse(-268, -76, 9, 5), tone(c, -.65))
        a.line('-70,-104 -34,-92 10,-106', [1, 11, 1], tone(c, -.65))
        a.line('-68,-109 -34,-98 8,-111', [.5, 5, .5], lit)
        a.form('-96,-118! -60,-140 -6,-146 46,-132! 4,-126 -50,-120', tone(c, -.1), 5, ink=0)
        horn(a, '20,-176 66,-256 150,-300 262,-296', 44, horns)
        for u, v, r in ((-300, -102, 13), (-324, -130, 20), (-360, -162, 29)):
            a.flat(ellipse(u, v, r), lit, .28, blur=6)
