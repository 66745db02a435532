"""Things that fly or roll across the screen: meteor, jaws, coin, die; and the backs of the cards."""
from parts import *


@picture('fx/meteor', 256, 256, grain=0, rim='#ffd08a', shade='#7a4a90', seed=4)
def _(a):
    a.glow(128, 128, 126, 'ember', .95)
    p = [(128 + r * math.cos(t), 128 + r * math.sin(t)) for r, t in ((a.r.uniform(72, 90), i * .449) for i in range(14))]

    def rock():
        for x, y, r in ((100, 98, 20), (150, 140, 15), (110, 156, 10), (154, 92, 9)):
            a.flat(ellipse(x + 1.5, y + 2, r), '#ffb070', .6)
            a.flat(ellipse(x, y, r), '#4a2440')
        for _ in range(7):
            t = a.r.uniform(0, 6.3)
            q = [(128 + d * math.cos(t + a.r.uniform(-.25, .25)), 128 + d * math.sin(t + a.r.uniform(-.25, .25))) for d in (30, 56, 90)]
            a.line(q, [1, 4, 6], 'amber')
            a.line(q, [.5, 1.6, 3], 'cream')
    a.form(p, '#7a4a4a', 19, ink=3, line='#ff8a3a', inner=rock)


@picture('coin/default/coin', 512, 256, grain=0, rim='#fff6d0', shade='#d08a4a')
def _(a):
    """Left the shooting star, right the empty lantern."""
    for x, c in ((128, 'gold'), (384, 'steel')):
        a.form(ellipse(x, 128, 126, n=24), c, 9, ink=0, soft=.7)
        a.flat(ellipse(x, 128, 110, n=24), tone(c, -.45))
        a.form(ellipse(x, 128, 107, n=24), c, 9, ink=0, fill=a.grad(tone(c, .5), c, tone(c, -.25)))
        for i in range(32):
            t = i * math.pi / 16
            a.flat(ellipse(x + 117.5 * math.cos(t), 128 + 117.5 * math.sin(t), 3.4), tone(c, .7))
    a.form(ribbon('104,148 144,104 176,70 204,58', [64, 58, 36, .5]), 'gold', 6, ink=2.4, fill=a.grad('#fff2b8', 'amber', angle=-40))
    a.form(star(100, 150, 62, 5, .5, .25), 'sun', 9, ink=3, line=tone('amber', -.6))
    with a.at(384, 128):
        a.form([(u * 52, v * 52) for u, v in ((-.45, -1.15), (.45, -1.15), (.98, -.35), (.98, .35), (.45, 1.15), (-.45, 1.15), (-.98, .35), (-.98, -.35))], '#7a86b0', 9, ink=3,
               inner=lambda: [a.line([(-60, y), (0, y + 6), (60, y)], [3] * 3, tone('iron', -.2), .8) for y in (-36, -18, 0, 18, 36)])
        for s in (-1, 1):
            a.form(box(-27, s * 60 - 7, 54, 14, 3), 'iron', 4, ink=3)


PIPS = {1: ((0, 0),), 2: ((-1, -1), (1, 1)), 3: ((-1, -1), (0, 0), (1, 1)), 4: ((-1, -1), (1, -1), (-1, 1), (1, 1)),
        5: ((-1, -1), (1, -1), (-1, 1), (1, 1), (0, 0)), 6: ((-1, -1), (1, -1), (-1, 0), (1, 0), (-1, 1), (1, 1))}


@picture('dice/default/dice', 768, 512, grain=0, rim='#ffffff', shade='#c8a890')
def _(a):
    """Faces 1 2 3 above, 4 5 6 below."""
    for n, spots in PIPS.items():
        x, y = (n - 1) % 3 * 256, (n - 1) // 3 * 256
        a.flat([(x, y, True), (x + 256, y, True), (x + 256, y + 256, True), (x, y + 256, True)], a.grad('#fffaf0', 'bone', '#e6cfae'))
        for q, c in ((9, '#d8b88a'), (13, '#fff8ea')):
            a.raw('<path d="%s" fill="none" stroke="%s" stroke-width="3"/>' % (a.d(box(x + q, y + q, 256 - 2 * q, 256 - 2 * q, 26)), c))
        for u, v in spots:
            cx, cy = x + 128 + u * 62, y + 128 + v * 62
            if n == 1:
                a.flat(ellipse(cx, cy, 62), '#ffd9a0')
                a.form(star(cx, cy, 58, 4, .42), 'crimson', 9, ink=3)
            else:
                a.flat(ellipse(cx + 2, cy + 3, 25), '#ffffff')
                a.flat(ellipse(cx, cy, 24), a.grad('#241650', '#4a4090', angle=60))


# ---------------------------------------------------------------- card backs: sleeves and packs use the same plate
def back(a, figure, top='#4a46a8', low='#231f5c', line='gold'):
    """Cloth cover of a story book, 300 x 420, with a figure in its round window."""
    a.flat('-20,-20! 320,-20! 320,440! -20,440!', a.grad(top, mix(top, low, .6), low, angle=80))
    with a.clip('30,30! 270,30! 270,390! 30,390!'):
        waves(a, (20, 20, 280, 400), 20, tone(top, .35), .3)
    for q, w, c in ((11, 5, line), (17, 1.4, tone(line, .5)), (26, 1.6, tone(line, -.1))):
        a.raw('<path d="%s" fill="none" stroke="%s" stroke-width="%g"/>' % (a.d(box(q, q, 300 - 2 * q, 420 - 2 * q, 14)), PAL.get(c, c), w))
    for x in (0, 1):
        for y in (0, 1):
            with a.at(300 * x, 420 * y, 1, 0):
                u, v = (-1 if x else 1), (-1 if y else 1)
                a.form([(u * 12, v * 12, True), (u * 62, v * 12, True), (u * 44, v * 26), (u * 26, v * 44), (u * 12, v * 62, True)], line, 4, ink=1.4)
                a.flat(star(u * 27, v * 27, 12, 4, .34), '#fffbe8')
    for i in range(16):
        t = i * math.pi / 8
        a.flat([(150 + 96 * math.sin(t - .09), 210 - 96 * math.cos(t - .09), True), (150 + (124 if i % 2 else 112) * math.sin(t), 210 - (124 if i % 2 else 112) * math.cos(t), True),
                (150 + 96 * math.sin(t + .09), 210 - 96 * math.cos(t + .09), True)], line)
    a.form(ellipse(150, 210, 98, n=20), line, 4, ink=1.4)
    a.flat(ellipse(150, 210, 90, n=20), a.grad(tone(low, -.2), tone(top, .1), angle=80))
    with a.clip(ellipse(150, 210, 90, n=20)):
        for _ in range(30):
            a.flat(star(a.r.uniform(60, 240), a.r.uniform(120, 300), a.r.uniform(1, 3.4), 4, .3), 'cream', a.r.uniform(.4, 1))
        figure(a)


def toucan(a):
    a.flat(ellipse(150, 150, 46), a.grad('#fff6c8', '#ffc46a', angle=80))
    a.flat(ribbon('50,288 150,276 260,292', [13, 12, 13]), 'bark')
    a.form(ribbon('190,250 216,290 222,320', [34, 26, 8]), 'coal', 4)
    a.form('132,186 170,170 202,196 206,246 178,284 140,280 122,240', '#2a2448', 11, inner=lambda: a.flat('110,170 150,186 158,236 130,250 100,230', 'cream'))
    a.form('150,200! 196,210 206,250 178,278 160,250', tone('#2a2448', .12), 5)
    a.form('146,178! 110,160 76,164 56,188 58,202! 92,196 138,208!', 'amber', 7, inner=lambda: (a.flat('50,180 84,168 78,210 50,210', 'ink'), a.line('60,200 100,188 146,194', [1, 2.4, 1], tone('ember', -.3))))
    a.form(ellipse(154, 186, 13), 'azure', 3)
    a.flat(ellipse(153, 186, 7), 'ink')
    a.flat(ellipse(150, 183, 2.4), 'snow')
    for x in (150, 168):
        a.form(ribbon([(x, 276), (x, 290)], [7, 8]), 'amber', 1.5, ink=1)


@picture('sleeves/toucan', *CARD, grain=.3, shade='#8f7fe0', rim='#ffd9a0', seed=3)
def _(a):
    """The sleeve everyone starts with."""
    back(a, toucan)


CHESTS = dict(bronze=('#9a5a3c', '#cc8547', 'cream'), silver=('#5a6a9a', '#c7d1e0', 'aqua'), gold=('#a83a4a', '#ffd140', 'sun'), legend=('#5a35a8', '#ff99f0', 'rose'))


def chest(a, wood, metal, light, opened):
    """Treasure chest on nothing, 320 x 280."""
    a.shadow(160, 258, 250)
    if opened:
        a.form('46,120! 40,60 66,28 160,18 254,28 280,60 274,120! 160,132', tone(wood, -.3), 11, ink=2.4, inner=lambda: a.flat('62,112 60,66 84,46 160,38 236,46 260,66 258,112 160,122', tone(wood, -.6)))
        a.glow(160, 110, 150, light, .95)
        rays(a, 160, 130, 200, 11, light, .9, (200, 340))
        for x, y, r in ((104, 118, 17), (136, 106, 19), (172, 104, 19), (206, 112, 18), (230, 122, 14), (84, 126, 13)):
            a.form(ellipse(x, y, r), 'gold', 4, ink=1.6, shade='#d08a4a')
            a.flat(star(x, y, r * .6, 4, .36), '#fffbe0')
        a.form([(160, 66, True), (182, 90, True), (160, 122, True), (138, 90, True)], light if light != 'cream' else 'aqua', 6, ink=1.8)
        a.sparkle(150, 76, 17, light)
    a.form('40,120! 280,120! 272,252! 48,252!', wood, 19, ink=2.4, inner=lambda: ([a.flat(bar((30, y), (290, y), 3), tone(wood, -.45), .8) for y in (164, 208)], a.hatch(70, (40, 120, 280, 252), 0, 60, 2.6, [tone(wood, .3), tone(wood, -.3)], .4)))
    if not opened:
        a.form('34,126! 32,78 58,44 160,34 262,44 288,78 286,126!', tone(wood, .08), 19, ink=2.4, inner=lambda: a.hatch(60, (34, 34, 286, 126), 0, 60, 2.6, [tone(wood, .35), tone(wood, -.25)], .4))
    top = 118 if opened else 40
    for x in (66, 254):
        a.form(box(x - 13, top, 26, 252 - top, 4), metal, 6, ink=1.8)
        for y in range(top + 16, 250, 30):
            a.flat(ellipse(x, y, 4), tone(metal, .7))
    a.form(box(30, 112, 260, 20, 4), metal, 5, ink=1.8)
    a.form(box(136, 104, 48, 58, 8), metal, 8, ink=2)
    a.flat(star(160, 132, 18, 4, .36), tone(wood, -.4))


for _r, _c in CHESTS.items():
    for _open in (True, False):
        @picture('ui/chest/%s_%s' % (_r, 'open' if _open else 'closed'), 320, 280, grain=0, shade='#8f7fe0', rim='#ffe2a0', seed=5)
        def _(a, c=_c, o=_open):
            chest(a, *c, o)


@picture('packs/_default', 300, 420, 1.2, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=4)
def _(a):
    """A wrapped pack of cards, on nothing."""
    p = '26,34! 274,34! 282,210 274,386! 26,386! 18,210'
    for y, s in ((34, -1), (386, 1)):
        a.form([(26 + i * 15.5, y + (s * 15 if i % 2 else 0), True) for i in range(17)] + [(274, y - s * 14, True), (26, y - s * 14, True)], 'gold', 4, ink=2)

    def wrap():
        waves(a, (10, 30, 290, 400), 22, tone('indigo', .4), .35)
        a.flat('-10,250 80,200 200,250 320,190 320,300 200,340 80,300 -10,350', 'rose', .9)
        a.flat('40,40 74,40 64,380 36,380', 'snow', .16)
    a.form(p, 'indigo', 19, ink=2.4, inner=wrap)
    a.form(ellipse(150, 196, 80, n=20), 'gold', 7, ink=2)
    a.flat(ellipse(150, 196, 69, n=20), a.grad('#2f2b7a', '#5a46b0', angle=80))
    with a.clip(ellipse(150, 196, 69, n=20)):
        comet(a, 136, 210, 27, '168,168 196,132 236,104', ('aqua', 'violet', 'rose', 'sun'), 10, .7)


@picture('cards/no_art', *CARD, shade='#8f7fe0', rim='#ffd9a0', seed=9)
def _(a):
    """An unwritten page: only its light is there."""
    sky(a, '#3b3f9a', '#6a62c0', '#c9a6d8', '#ffe0c0', stars=24)
    a.glow(150, 210, 160, 'sun', .8)
    with a.at(150, 214, 1, -6):
        a.form('-74,-96! 74,-96! 74,96! -74,96!', 'paper', 6, inner=lambda: [a.line([(-52, y), (0, y), (w, y)], [2.4] * 3, '#d8b890', .8) for y, w in ((-60, 50), (-38, 52), (-16, 30), (40, 52), (62, 10))])
        a.flat(star(0, 12, 34, 4, .3), 'sun')
    a.motes(26, (20, 90, 280, 390))
