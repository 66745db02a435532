"""Battle grounds, 1280 x 720. The board covers the middle and text lies above it: dusk, interest at the edges, no bright spot under cells."""
from parts import *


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
