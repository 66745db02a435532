"""Servants of the gods: a mask and a robe with nobody in it, in four builds. What they carry is larger than the mask."""
from people import *

PALE = '#fff4e0'
BUILDS = dict(                                           # round the mask's middle: robe, sash, far and near shoulder, feet
    tall=(both('0,26 26,32 46,62 44,130 54,200 76,284! 0,284'), [(0, 40), (2, 160), (0, 290)], (34, 62), (-34, 62), ((-24, 290), (26, 290))),
    round=(both('0,-56 50,-48 94,-4 114,60 106,120 70,156 0,164'), [(0, 40), (0, 110), (0, 170)], (84, 50), (-84, 50), ((-38, 164), (38, 164))),
    crouch=('-26,44 4,-50 50,-66 104,-36 140,40 146,146! -44,146! -52,104 -18,84', [(40, -66), (110, 40), (112, 150)], (6, 52), (50, 42), ((-34, 148), (96, 148))),
    fly=([ribbon([(-4, 22), (20, 74), (80, 104), (140, 108), (204, 70)], [56, 98, 88, 52, .5], 24), ribbon([(50, 96), (104, 142), (176, 150)], [70, 46, .5], 16)],
         [(0, 40), (30, 84), (84, 106), (190, 84)], (26, 50), (-20, 56), ()),
)


def slits(a, c='ink', y=-4, up=6, w=15):
    """Two eyes cut into a mask."""
    for s in (-1, 1):
        a.flat([(s * 9, y + 4, True), (s * (9 + w * .6), y - up), (s * (12 + w), y - up * .6, True), (s * (9 + w * .5), y + 5)], c)
        a.glow(s * (11 + w * .5), y, 9, 'sun', .8)


def calm_eyes(a, c='ink'):
    for s in (-1, 1):
        a.line([(s * 9, -4), (s * 21, 4), (s * 34, -5)], [.6, 4.4, .6], c)


def masked(a, x, y, paint, hood, s=.76, turn=0, back=None):
    """A mask, 96 by 113 at s = 1, in its hood."""
    with a.at(x, y, s, turn):
        if back:
            back()
        if hood:
            a.form(both('0,-74 44,-62 70,-22 72,26 58,60 0,72'), hood, 9)
        a.form(both('0,-56 32,-50 48,-18 45,20 26,48 0,57'), '#fff6e6', 9, ink=1.8, inner=paint)


def sleeve(a, p, c, trim, turn=0, tool=None, w=(34, 42, 56), grip=.8):
    """From the shoulder over the elbow to a hand; tool is drawn between its fingers."""
    s, e, h = p
    f = along([s, e, mid(e, h, .8)], w)
    a.form(ribbon([s, e, mid(e, h, .8)], w, 12), c, 6, inner=lambda: a.flat([f(.8, -1.3), f(.83), f(.8, 1.3), f(1, 1.8), f(1, -1.8)], trim))
    hold(a, *h, turn, grip, tool, c=PALE)


def servant(a, build, at, c, trim, paint, far=None, near=None, s=1, turn=0, hood=None, plates=False, back=None, face=0):
    """far and near are arms: (elbow, hand, the hand's turn, its tool), round the mask's middle, which stands at `at`.
    face turns the mask alone."""
    robe, sash, s_far, s_near, feet = BUILDS[build]
    with a.at(at[0], at[1], s, turn):
        for x, y in feet:
            a.form([(x - 24, y + 12, True), (x - 22, y - 2), (x - 4, y - 14), (x + 16, y - 12), (x + 18, y + 12, True)], PALE, 4, ink=1.6)

        def cloth():
            if plates:
                for y in range(-60, 300, 30):
                    a.flat(bar((-130, y), (220, y), 5), trim)
                    for x in range(-130, 220, 17):
                        a.flat(box(x, y + 9, 7, 13, 2), trim, .7)
            else:
                waves(a, (-120, -60, 200, 290), 18, tone(c, .4), .4)
            a.flat(ribbon(sash, [20, 24, 30]), trim, .95)
        if far:
            sleeve(a, (s_far, *far[:2]), tone(c, -.1), trim, *far[2:])
        a.form(robe, c, 13, ink=1.8, inner=cloth)
        masked(a, 0, 0, paint, None if build == 'round' else hood or tone(c, -.25), .76, face, back)
        if near:
            sleeve(a, (s_near, *near[:2]), tone(c, .06), trim, *near[2:])
