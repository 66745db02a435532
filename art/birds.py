"""Birds: seen from the side with wings folded or thrown up, and round owls from the front."""
from animals import *


def wing(a, x, y, L, turn, c, tip=None, rows=3, n=6, fan=52, w=.2):
    """Feathers fanned from a shoulder at x, y; turn is the direction of the middle feather. Paint before or after the body."""
    for r in range(rows):
        k = (1, .66, .38)[r]
        with a.group(max(2.5, L * .05)):
            for i in range(n):
                t = i / (n - 1) - .5
                feather(a, x, y, turn + t * fan * (1 + .12 * r), L * k * (1 - abs(t + .12) * .45), L * w * (1 - r * .12), tone(c, (-.2, 0, .2)[r]), tip if r == 0 else None, .05)


def bird(a, c, belly='cream', at=(150, 250), size=1, plump=1, tail=(60, 120), tail_c=None, turn=0, legs='amber', grip=0, stretch=0):
    """Body looking left, 130 wide; the head goes to about -46,-62. tail = length, direction in degrees from the right, downward."""
    with a.at(at[0], at[1], size, turn):
        for i in range(5):
            with a.group(3):
                feather(a, 46, 4, -tail[1] + 90 + (i - 2) * 9 - 60, tail[0], 22, tail_c or tone(c, -.2), None, .04)
        if legs:
            for x in (-8, 18):
                a.form(ribbon([(x, 40), (x - 4, 66), (x - 2, 88 + stretch)], [8, 6, 6]), legs, 1.5, ink=1.2)
                for t in (-14, 0, 12):
                    a.form(ribbon([(x - 2, 84 + stretch), (x - 2 + t * .7, 91 + stretch), (x - 2 + t * 1.2, 92 + stretch + grip)], [5, 5, 1]), legs, 1.5, ink=1)
        p = [(-60, -34), (-34, -58 * plump), (0, -44 * plump), (40, -22), (66, 6), (40, 36 * plump), (0, 50 * plump), (-40, 40 * plump), (-62, 6)]
        a.form(p, c, 13, inner=lambda: (a.flat([(-80, -30), (-40, -16), (-20, 20), (20, 40), (60, 60), (-40, 80), (-90, 30)], belly, .95),
                                         [a.line([(x, y), (x + 5, y + 7), (x + 11, y + 1)], 1.6, tone(belly, -.3), .5) for x, y in ((-46, 0), (-34, 14), (-18, 28), (-44, 22), (-26, 36))]))


def beak(a, x, y, L, h, c='amber', gap=0, hook=0):
    """Points left from x, y."""
    if gap:
        a.form([(x, y + 1, True), (x - L * .5, y + h * .3 + gap * .6), (x - L * .82, y + gap, True), (x - L * .3, y + h * .6 + gap * .5), (x, y + h * .6, True)], tone(c, -.2), 2, ink=1.1)
    a.form([(x, y - h * .6, True), (x - L * .55, y - h * .42), (x - L, y + hook, True), (x - L * .5, y + h * .2), (x, y + h * .3, True)], c, 2.5, ink=1.2)


def bird_head(a, x, y, r, c, iris='ink', L=30, h=20, beak_c='amber', gap=0, hook=0, cheek=None, turn=0, angry=0, big=.27):
    with a.at(x, y, 1, turn):
        beak(a, -r * .72, r * .1, L, h, beak_c, gap, hook)
        a.form(ellipse(0, 0, r, r * .96), c, r * .2, inner=lambda: (fur(a, c, (-r, -r, r, r), 30, 24, 12), cheek and a.flat(ellipse(-r * .2, r * .36, r * .55, r * .5), cheek)))
        e = r * big
        a.flat(ellipse(-r * .32, -r * .1, e, e * 1.12), 'ink')
        if iris != 'ink':
            a.flat(ellipse(-r * .32, -r * .1, e * .8, e * .92), a.grad(tone(iris, .5), iris, angle=90))
            a.flat(ellipse(-r * .34, -r * .1, e * .4, e * .5), 'ink')
        a.flat(ellipse(-r * .42, -r * .2, e * .34, e * .36), 'snow')
        if angry:
            a.form(ribbon([(-r * .75, -r * .1), (-r * .3, -r * .48), (r * .16, -r * .56)], [2, r * .2, 2]), tone(c, -.3), 2, ink=.8)


def owl(a, c='steel', at=(150, 220), s=1, iris='sun', belly='cream', tufted=True, feet='amber', lid=.08, tilt=6, wings=False):
    """A round owl from the front, 150 wide; 350 with its wings spread."""
    with a.at(at[0], at[1], s):
        if wings:
            for _ in a.sides():
                p = '34,-34! 76,-92 132,-128 168,-120! 158,-92! 182,-82! 160,-58! 180,-42! 152,-24! 168,-2! 138,8! 146,34! 114,32! 112,56! 84,44! 50,52!'
                a.form(p, tone(c, -.12), 13, ink=1.8, inner=lambda: (
                    a.flat('20,-40 76,-88 128,-118 150,-96 132,-50 108,-12 76,16 40,30', tone(c, .25), .8),
                    [a.line([(50, -16), ((50 + x) / 2 + 6, (y - 16) / 2 - 10), (x, y)], [.6, 2.8, .6], tone(c, -.5), .55) for x, y in ((160, -112), (174, -80), (172, -42), (160, -2), (138, 30), (106, 50))],
                    [a.line([(x - 9, y - 4), (x, y + 7), (x + 9, y - 4)], [.4, 2.6, .4], 'snow', .55) for x, y in ((80, -58), (104, -76), (122, -58), (98, -40), (74, -26), (110, -24), (88, -4))]))
        for i in (-2, 2, -1, 1, 0):
            with a.group(3):
                feather(a, i * 9, 70, 90 - i * 8, 58, 24, tone(c, -.25), None, 0)

        def chest():
            fur(a, c, (-80, -80, 80, 100), 85, 70, 18)
            a.flat(both('0,-10 34,0 50,40 34,84 0,96'), belly)
            for r in range(5):
                for i in range(-3, 4):
                    x, y = (i + r % 2 / 2) * 17, 12 + r * 16
                    a.line([(x - 6, y), (x, y + 7), (x + 6, y)], [.4, 2.6, .4], tone(c, -.1), .7)
        a.form(both('0,-62 40,-58 68,-30 76,20 66,66 40,92 0,98'), c, 16, inner=chest)
        if not wings:
            for _ in a.sides():
                a.form(plume('62,-14 80,30 62,88', [34, 44, .5], 3, .25, .3, 4), tone(c, -.1), 6)
        for _ in a.sides():
            for x in (12, 22, 32):
                a.form(ribbon([(x, 88), (x + 1, 98), (x, 108)], [9, 9, .5]), feet, 2, ink=1.1)
            if tufted:
                a.form(plume('18,-50 44,-70 66,-104', [36, 26, .5], 3, .4, .2, 3), c, 5)
        a.form(both('0,-64! 24,-78 56,-62 66,-30 46,-4 16,-2 0,6'), belly, 6, inner=lambda: [
            a.line([(s2 * 30 + 22 * math.cos(i * .42), -32 + 22 * math.sin(i * .42)), (s2 * 30 + 36 * math.cos(i * .42), -32 + 36 * math.sin(i * .42))], [.4, 2, .4], tone(c, -.1), .6) for s2 in (-1, 1) for i in range(15)])
        eyes(a, 0, -32, 29, 17, 19, iris, tilt, lid=lid)
        a.form(both('0,-30! 9,-16 5,-4 0,8!'), 'amber', 3, ink=1.2)
