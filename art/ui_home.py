"""Home's five painted boards, in the pixels that they have on the screen. The game writes their names at the lower left."""
from beasts import golem
from characters import YOBIKO, yobiko
from cards_forest import *
from mountain import mountain
from map_roads import lamp


def board(name, w, h, cols, main=False, **look):
    """A painting in a thin gold frame with round corners."""
    def add(f):
        def draw(a):
            edge, r = (3.6, 13) if main else (2.8, 11)
            a.flat(box(0, 0, w, h, r), '#140c30')
            a.flat(box(1.2, 1.2, w - 2.4, h - 2.4, r - 1), a.grad('#fff0a8', '#ffd45e', '#c8882a', angle=70))
            inside = box(1.2 + edge, 1.2 + edge, w - 2.4 - 2 * edge, h - 2.4 - 2 * edge, r - edge)
            a.flat(inside, a.grad(*cols, angle=90))
            with a.clip(inside):
                f(a)
                a.flat([(0, h, True), (w, h, True), (w, h * .55), (0, h * .55)], a.grad((0, '#140c30', 0), (1, '#140c30', .5), angle=90))
        return picture('ui/home/' + name, w, h, grain=0, **{**dict(shade='#a07fd8', rim='#ffe0a0', seed=3), **look})(draw)
    return add


def little_card(a, x, y, turn, s, cols, draw, frame='gold'):
    with a.at(x, y, s, turn):
        a.flat(box(-76, -104, 152, 216, 12), '#140c30', .5, blur=5)
        a.form(box(-75, -105, 150, 210, 10), frame, 6, ink=2)
        p = box(-67, -97, 134, 194, 6)
        a.flat(p, a.grad(*cols, angle=90))
        with a.clip(p):
            draw()


@board('btn_card_custom', 300, 150, ('#8a5ab8', '#4a3490'))
def _(a):
    """Three cards, a brush and fresh gold."""
    a.glow(220, 70, 120, 'sakura', .5)

    def one():
        with a.at(0, 34, .62):
            moth(a, '#fdf4ff', '#e6dcff', '#f6c2e2', 'aqua', .8, 'cream', 'violet', 10)

    def two():
        with a.at(-150 * .62, -216 * .62, .62):
            golem(a)

    def three():
        with a.at(4, 10, .92, -10):
            mug(a, '#e08a3a', 'fox', ear='point', mask='cream', iris='teal', side=8, mouth='smile')
    little_card(a, 166, 92, -14, .52, ('#2a3a96', '#6a8ae0'), one, '#c9d4ea')
    little_card(a, 218, 80, -1, .58, ('#3f9ac0', '#d8f0c0'), two, 'gold')
    little_card(a, 268, 94, 13, .54, ('#8a3a7a', '#f0a080'), three, '#b873ff')
    with a.at(146, 40, .5, 38):
        a.form(ribbon('0,70 0,0', [13, 11]), 'crimson', 3)
        a.form('-11,0! 11,0! 9,-26 0,-52! -9,-26', 'cream', 3, inner=lambda: a.flat('-12,-22 12,-22 0,-56', 'sun'))
    a.sparkle(132, 22, 9, 'sun')


@board('btn_shop', 322, 150, ('#e89a5a', '#8a4a3a'))
def _(a):
    """What one may take along: a charm, a lantern, a letter, beads."""
    for i in range(9):
        a.flat([(i * 40 - 10, -4, True), (i * 40 + 30, -4, True), (i * 40 + 30, 20), (i * 40 + 10, 32), (i * 40 - 10, 20)], '#d8483f' if i % 2 else '#fff0d0')
    a.flat(box(-10, 128, 360, 30, 0), '#6a3a34')
    a.flat(bar((-10, 128), (340, 128), 4), '#f0b878')
    a.glow(240, 84, 90, 'sun', .6)
    with a.at(192, 92, .8, -8):
        a.form(box(-34, -22, 68, 46, 4), 'cream', 5, ink=1.6, inner=lambda: a.line('-36,-22 0,8 36,-22', [2, 2, 2], '#b89a7a'))
        a.form(ellipse(0, 4, 9), 'crimson', 2, ink=1.2)
    with a.at(250, 78, .94):
        a.form('-20,-30! 20,-30! 30,-10 30,44! -30,44! -30,-10', 'teal', 7, ink=1.8, inner=lambda: (waves(a, (-34, -34, 34, 48), 9, tone('teal', .5), .5), a.flat(box(-13, -8, 26, 42, 3), 'cream'), a.flat(star(0, 12, 11, 4, .36), 'crimson')))
        a.line('-8,-30 0,-48 8,-30', [3, 3, 3], 'crimson')
        a.form(ellipse(0, -30, 6), 'sun', 2, ink=1.2)
    lantern(a, 296, 92, 21, 'ember')
    for i in range(9):
        t = i * .7
        a.form(ellipse(152 + 19 * math.cos(t), 108 + 12 * math.sin(t), 5.4), ('rose', 'aqua', 'sun')[i % 3], 1.6, ink=1.1)


@board('btn_records', 210, 150, ('#4f86d0', '#2f4690'))
def _(a):
    """He keeps the book; the animals remember better."""
    for x, y in ((40, 26), (90, 40), (60, 62), (24, 84)):
        a.flat(star(x, y, 5, 4, .34), 'cream', .8)
    with a.at(262, -8, .5, 0, True), a.bend(200, (560, 0), (430, -11), (310, 10), (200, -7)):
        yobiko(a, YOBIKO['victory_0'])


@board('btn_codex', 210, 170, ('#5a9a5a', '#1f4f46'))
def _(a):
    """Somebody looks out of the wood, and out of the book."""
    for x, w in ((16, 16), (52, 11), (168, 13), (200, 18)):
        a.flat(ribbon([(x, 180), (x + 3, 80), (x - 2, -10)], [w * 1.2, w, w * 1.1]), '#2a5a48', .9)
    a.glow(110, 80, 90, 'lime', .6)
    c = '#8a7048'
    with a.at(112, 104, .98, 5), a.bend(0, (90, 0), (-40, 6), (-110, 10)):
        for _ in a.sides():
            antler(a, [(20, -44), (46, -80), (80, -82), (96, -112)], 17, '#8ac85a', [([(42, -76), (30, -100), (40, -116)], .8), ([(74, -84), (76, -104), (64, -118)], .7)])
        mug(a, c, 'long', ear='side', mask='#e0d0a8', iris='sun', eye_at=(0, 27, 12, 13), snout=(56, 25, 21), mouth='smile', side=10, marks=lambda: a.flat('0,-50 10,-30 0,-8! -10,-30', 'lime', .95))
    a.motes(12, (10, 10, 200, 150), 'lime', (1, 2.4))


@board('btn_sortie', 414, 336, ('#2a2064', '#6a3f8a', '#d87a70', '#f0a878'), True)
def _(a):
    """The mountain, the lights of those ahead, the way out."""
    for _ in range(30):
        a.flat(star(a.r.uniform(0, 414), a.r.uniform(0, 130), a.r.uniform(1, 3)), 'cream', .8)
    a.glow(232, 70, 190, 'amber', .8)
    a.flat('-10,240! 60,170 130,190 200,230! 200,340! -10,340!', '#5a4488')
    a.flat('424,240! 360,168 300,196 260,230! 260,340! 424,340!', '#5a4488')
    with a.at(232 - 286 * .62, 76 - 162 * .62, .62):
        mountain(a, lambda c: mix(c, '#4a286e', .55))
    for _ in range(34):
        x = a.r.uniform(-6, 420)
        pine(a, x, 262 + a.r.uniform(-8, 10), a.r.uniform(34, 62) * (.7 if 130 < x < 330 else 1.2), a.r.choice(('#2c2c66', '#26285e')))
    a.flat('-10,262 200,250 424,262! 424,340! -10,340!', a.grad('#2f4a74', '#1a2450', angle=90))
    a.flat([(160, 340, True), (222, 256, True), (242, 256, True), (300, 340, True)], a.grad((0, '#ffd0a0', .5), (1, '#d8a088', .95), angle=90))
    for x, y, s in ((196, 284, .42), (268, 284, .42), (112, 330, .8), (350, 330, .8)):
        lamp(a, x, y, s)
    a.motes(22, (10, 90, 404, 320), 'sun', (1, 2.6))
