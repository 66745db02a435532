"""Enemy leaders: square portraits, the face in the middle, since the screen shows them in a round window."""
from foes import *


def leader(name, mood='night', seed=1):
    return picture('enemies/' + name, 320, 320, 1.5, grain=.4, seed=seed, **MOODS[mood])


def dark(a, *cols, glow=None, stars=0):
    sky(a, *cols, stars=stars)
    if glow:
        a.glow(160, 160, 170, glow, .9)


@leader('e_0001', 'night', 3)
def _(a):
    """A swarm with one stolen lantern between them."""
    dark(a, '#141c52', '#3a4fb0', '#8a9ae8', glow='sun')
    for x, y, s, t, c, u in ((62, 80, .46, -18, '#e8d8ff', '#8a7ae0'), (258, 92, .5, 16, '#ffe0c8', '#e08a5a'), (52, 236, .44, 12, '#ffd0e0', '#d86a9a'), (270, 244, .46, -14, '#d8f0e0', '#4fa88a')):
        with a.at(x, y, 1, t):
            moth(a, c, u, tone(u, .3), 'sun', s)
    with a.at(160, 150):
        moth(a, '#fdf4ff', '#b8a8f0', '#f0c0d8', 'aqua', .86, 'cream', 'violet', 8, angry=3)
    lantern(a, 160, 262, 30)
    a.motes(24, (10, 20, 310, 310), 'sun')


@leader('e_0002', 'leaf', 5)
def _(a):
    """The old stag of the moss-horned herd."""
    dark(a, '#1f4a3a', '#5a9a5a', '#d8e88a', glow='lime')
    for x in (20, 60, 262, 304):
        a.flat(ribbon([(x, 340), (x + 4, 160), (x - 4, -20)], [26, 20, 26]), '#244f3e', .8)
    with a.at(160, 190, 1.5):
        c = '#7a6448'
        a.form(tufts(both('0,20 60,30 90,90 0,130'), 22, 12, .4, 4), tone(c, -.15), 9, inner=lambda: fur(a, c, (-90, 20, 90, 130), 90, 60, 26))
        for _ in a.sides():
            antler(a, [(20, -44), (46, -80), (86, -82), (104, -122)], 19, '#5a9a4a', [([(42, -76), (30, -104), (40, -124)], .8), ([(74, -84), (80, -108), (66, -126)], .7), ([(90, -90), (112, -92), (124, -108)], .5)])
            for x, y in ((56, -86), (96, -100), (38, -104)):
                a.form(ribbon([(x, y), (x + 2, y + 16), (x - 1, y + 32)], [9, 7, 1]), 'leaf', 2, ink=.9)
        mug(a, c, 'long', ear='side', mask='#d8c8a0', iris='sun', eye_at=(0, 26, 11, 12), snout=(56, 25, 21), brow=7, mouth='flat', blush=False,
            marks=lambda: a.flat('0,-50 10,-30 0,-8! -10,-30', 'lime', .95))
    a.motes(20, (10, 20, 310, 310), 'lime')


@leader('e_0003', 'night', 7)
def _(a):
    """The moth that eats lamps: wings like an eclipse, a light going down its throat."""
    dark(a, '#1a0f3a', '#4a1f6a', '#a83a8a', glow='amber', stars=20)
    for i in range(20):
        t = i * math.pi / 10
        a.flat([(160 + 108 * math.sin(t - .09), 150 - 108 * math.cos(t - .09), True), (160 + 140 * math.sin(t), 150 - 140 * math.cos(t), True), (160 + 108 * math.sin(t + .09), 150 - 108 * math.cos(t + .09), True)], 'gold')
    a.flat(ellipse(160, 150, 112, n=20), a.grad((.75, '#fffbe0'), (.88, 'sun'), (1, 'ember'), radial=True))
    a.flat(ellipse(160, 150, 100, n=20), '#2a1850')
    with a.at(160, 158):
        moth(a, '#c8a8e0', '#4a2f9a', '#8a2f7a', 'sun', 1.3, '#e8d0f0', 'ember', 22, angry=6)
        a.glow(0, 40, 60, 'sun', .95)
        a.form(ellipse(0, 42, 16, 18), 'sun', 4, shade='#ffb46a')
        for _ in a.sides():
            a.form(ribbon('30,66 36,44 16,32', [10, 9, 4]), '#c8a8e0', 2, ink=1.1)
    a.motes(30, (10, 20, 310, 310), 'amber')


@leader('e_0004', 'dusk', 9)
def _(a):
    """A ring of mushrooms; whoever stands in it is already late."""
    dark(a, '#2a1f5a', '#7a5ab0', '#e8a0b8', glow='lime')
    land(a, 250, '#3a6a5a', '#1f4a48', 2, 14)
    ring(a, 160, 262, 120, 4, 'lime', .8, .3)

    def face(a):
        for q in (-1, 1):
            a.flat([(q * 6, -56, True), (q * 18, -64), (q * 30, -66, True), (q * 26, -48), (q * 14, -44)], 'ink')
            a.flat(ellipse(q * 17, -54, 3.6), 'sun')
        a.flat('-18,-32! 0,-26 18,-32! 10,-16 -10,-16', '#5a1030')
        for x in (-8, 0, 8):
            a.flat([(x - 4, -30, True), (x + 4, -30, True), (x, -22, True)], 'snow')
    for x, y, s, c in ((54, 250, .5, 'amber'), (266, 250, .5, '#4a8ad0'), (100, 232, .36, '#d86a9a'), (222, 232, .36, 'leaf')):
        mushroom(a, x, y, s, c, tilt=(x - 160) * .08)
    mushroom(a, 160, 286, 1.16, '#a83a9a', '#f0e4d8', 'lime', face, True)
    for x, y, s, c in ((34, 314, .42, 'crimson'), (290, 314, .42, 'violet')):
        mushroom(a, x, y, s, c, tilt=(x - 160) * .06)
    for _ in range(30):
        a.glow(a.r.uniform(10, 310), a.r.uniform(20, 300), a.r.uniform(4, 11), 'lime', .7)
