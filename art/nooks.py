"""Where each hero stands in the character window: one source of light behind the head, near things dark at the edges."""
from parts import *

NOOK = (326, 484, 1.5)


@picture('characters/ch_0001/place', *NOOK, grain=.35, seed=4)
def _(a):
    """The forge at night: its mouth glows behind her."""
    a.flat('-20,-20! 346,-20! 346,504! -20,504!', a.grad('#3a2360', '#4a2a62', '#2a1a4c', angle=80))
    for y in range(0, 360, 34):                                               # bricks, hardly seen
        for x in range(-30 + (y // 34 % 2) * 30, 340, 62):
            a.flat(box(x, y, 58, 30, 4), tone('#553068', a.r.uniform(-.12, .12)), .5)
    a.glow(118, 176, 250, 'ember', .55)
    a.form('16,350! 16,150 40,76 110,44 182,76 206,150 206,350!', '#5d3a5c', 8, ink=0, inner=lambda: [a.line([(111, 180), (111 + 150 * math.cos(t / 9 * math.pi), 180 - 170 * math.sin(t / 9 * math.pi))], 2, '#2a1a4c', .6) for t in range(10)])
    a.flat('42,350! 42,160 62,100 111,76 160,100 180,160 180,350!', a.grad('#ff8a3a', '#ffb347', '#ffd98a', angle=90))
    for x, h, c in ((64, 120, 'ember'), (104, 170, 'ember'), (146, 130, 'ember'), (84, 90, 'amber'), (128, 104, 'amber')):
        a.flat([(x - 30, 350), (x - 26, 330 - h * .5), (x - 6, 350 - h * .9), (x + 4, 340 - h * 1.15, True), (x + 16, 350 - h * .7), (x + 28, 330 - h * .3), (x + 26, 350)], c, .55, blur=3)
    a.glow(111, 210, 130, 'sun', .5)
    for x, L, w in ((232, 96, 8), (262, 124, 10), (294, 84, 8)):               # tongs and hammers on the wall
        a.flat(bar((x, 60), (x, 60 + L), w * .5), '#1d1238', .9)
        a.flat(box(x - w * 1.6, 54 + L, w * 3.2, w * 2, 3), '#1d1238', .9)
        a.flat(bar((x - w * 1.6, 54 + L), (x - w * 1.6, 54 + L + w * 2), 1.5), '#ff9a4a', .6)
    a.flat(box(214, 52, 108, 9, 2), '#1d1238')
    a.flat('-20,348! 346,348! 346,504! -20,504!', a.grad('#4a2a50', '#1a1238', angle=90))
    a.flat(ellipse(112, 366, 150, 20), 'amber', .4, blur=10)
    for p in ('-20,504! -20,392 18,380 50,400 62,504!', '346,504! 346,372 306,366 282,392 270,504!'):
        a.flat(p, '#140d2c', .9)
    a.motes(22, (10, 60, 316, 400), 'amber', (.8, 2))
