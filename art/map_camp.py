"""A night's rest beside the road."""
from animals import fox_asleep
from parts import *


SIDE = 240  # beyond a usual window: wide ones show more of the place, not a larger tent


@picture('map/camp', 1280 + 2 * SIDE, 720, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=21)
def _(a):
    sky(a, '#101244', '#262878', '#5a4296', '#d98a86', stars=150, sun=(SIDE + 650, 470, 430, 'amber'))
    land(a, 430, '#5246a0', '#3d3588', 5, 90, sharp=True)
    land(a, 476, '#363e8a', '#2a3276', 4, 36)
    for _ in range(47):
        x = a.r.uniform(0, a.w)
        pine(a, x, 500 + a.r.uniform(-12, 18), a.r.uniform(60, 130), a.r.choice(('#2a3a78', '#24326c')))
    land(a, 548, '#2f4a7c', '#1a2c5a', 4, 14)
    with a.at(SIDE):
        camp(a)


def camp(a):
    """The hero stands at the left, up to 470; the sky from there on is calm, for the text."""
    a.glow(640, 610, 480, 'amber', 1)
    with a.at(1060, 596, 1.06):                                                 # the tent, its lamp still burning
        a.form('-160,60! 0,-226! 172,60!', '#b84a5a', 22, ink=2.2, inner=lambda: [a.flat([(0, -226, True), (-160 + i * 66, 60, True), (-127 + i * 66, 60, True)], '#f0d8c0', .72) for i in range(6)])
        a.flat('-44,60! 0,-96! 46,60!', a.grad('#5a2c50', '#f0a050', angle=90))
        a.flat('-44,60! -8,-66! -26,60!', '#d87a6a')
        a.line('0,-226 0,-252', [4, 4], 'bark')
        a.form('2,-252! 40,-244 2,-232!', 'sun', 3, ink=1.2)
    for x, t in ((576, 14), (704, -14), (640, 0)):
        with a.at(x, 668, 1.75, t):
            a.form(box(-56, -10, 112, 20, 9), 'bark', 5, ink=2)
    for s, col in ((1, 'ember'), (.74, 'amber'), (.5, 'sun'), (.27, 'cream')):  # wide and low, it licks at the pot
        w, h = 94 * s, 196 * s
        a.flat([(642 + u * w, 664 - v * h, k) for u, v, k in ((0, 0, 0), (-.8, .08, 0), (-1, .32, 0), (-.7, .54, 0), (-.92, .84, 1), (-.4, .62, 0), (-.28, 1, 1), (.06, .7, 0), (.34, .94, 1), (.42, .62, 0),
                                                              (.9, .78, 1), (.74, .5, 0), (1, .3, 0), (.8, .07, 0))], a.grad(tone(col, .1), col, angle=90))
    for p in ('500,700 636,396', '786,700 648,396'):
        a.form(ribbon(p, [12, 10]), 'bark', 2.5, ink=1.4)
    a.line('642,400 642,452', [3, 3], 'iron')
    with a.at(642, 452, 1.12):                                                  # soup
        a.form('-46,4! 46,4! 40,54 0,68 -40,54', '#4a4a70', 9, ink=2.2)
        a.form(ribbon('-42,6 0,-26 42,6', [5, 5, 5]), 'iron', 2, ink=1.2)
        a.flat(ellipse(0, 5, 42, 5), '#f0b060')
        for x in (-16, 4, 20):
            a.flat(ribbon([(x, -2), (x - 9, -28), (x + 8, -56), (x - 5, -88)], [6, 11, 8, .5]), '#f4ecff', .5, blur=2)
    blades(a, 179, (-10 - SIDE, 676, 1290 + SIDE, 730), 54, [tone('teal', -.3), tone('teal', -.5), '#1c2a5c'])
    a.shadow(880, 676, 150, .5)
    fox_asleep(a, 884, 630, 1.12)                                               # its warm side to the fire
    blades(a, 82, (-10 - SIDE, 722, 1290 + SIDE, 752), 34, [tone('teal', -.3), tone('teal', -.5), '#1c2a5c'])
    a.motes(96, (-SIDE, 250, 1280 + SIDE, 690), 'sun', (1.5, 4))
