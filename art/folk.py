"""Townspeople for cards: hair, hats and clothes round the face and arms of people.py. Drawn in a 400 x 560 frame, head at 206,160, looking right."""
from people import *

HAIR = dict(
    short=('-42,36! -54,22 -66,-10 -64,-48 -44,-78 -4,-92 36,-82 58,-56 60,-24 54,4 44,20! 43,-2 42,-20! 36,-12 30,-20 26,-36! 20,-20 6,-12! 6,-24 4,-38! -8,-24 -24,-16! -22,-28 -24,-40! -38,-26 -46,-10 -44,14',
           ((-40, 30), (-24, -16), (6, -12), (36, -12), (44, 16), (56, -6)), '-4,-80 34,-76 56,-48 54,-8 42,22! 34,22 -10,40 -36,44! -50,40 -60,30! -66,10 -64,-50 -40,-76'),
    bowl=('-46,22! -54,2 -60,-30 -44,-64 -6,-80 34,-70 54,-42 54,-8 45,16! 42,-6 42,-22! 30,-14 16,-16 4,-14 -10,-16 -26,-14 -40,-20! -46,-6 -46,10',
          ((-46, 16), (-30, -16), (-8, -16), (12, -16), (32, -16), (45, 12)), '-4,-78 34,-74 54,-48 54,0 44,28 -10,42 -44,36 -62,20 -64,-40 -40,-74'),
    spiky=('-40,30! -56,26 -78,30! -70,8 -92,-12! -72,-28 -88,-58! -60,-60 -56,-92! -30,-84 -12,-112! 10,-90 40,-104! 46,-78 72,-76! 62,-50 78,-30! 58,-20 58,4 46,18! 43,-4 42,-20! 34,-8 28,-34! 18,-18 8,-6! 4,-22 0,-38! -12,-20 -26,-10! -28,-26 -30,-38! -44,-16 -44,10',
           ((-74, 26), (-86, -12), (-80, -54), (-52, -86), (-10, -104), (38, -98), (70, -72), (-26, -14), (8, -10), (34, -10)), '-4,-78 34,-74 56,-48 54,-8 42,24! 34,22 -10,40 -40,40! -62,20 -64,-40 -40,-74'),
    long=('-44,44! -58,20 -66,-14 -62,-50 -42,-78 -2,-92 36,-80 58,-52 62,-12 58,40 52,80! 44,40 42,6 40,-20! 34,-32 22,-44! 14,-30 -6,-22 -24,-12! -28,-24 -30,-38! -44,-12 -46,18',
          ((-44, 36), (-24, -16), (20, -40), (52, 70), (58, 10)), '-4,-80 36,-76 60,-46 62,10 66,90 58,150! 30,120 0,130 -30,124 -66,156! -76,90 -70,0 -62,-50 -40,-76'),
    bob=('-42,52! -58,44 -70,20 -72,-20 -60,-62 -30,-88 6,-94 42,-80 62,-48 64,0 60,34 46,48! 43,20 42,-18! 30,-26 10,-22 -10,-18 -34,-10! -44,0 -44,30',
         ((-46, 46), (-66, 10), (-30, -12), (0, -20), (32, -24), (54, 38)), '-4,-82 38,-78 62,-46 62,10 52,52 0,58 -56,56 -76,20 -72,-40 -44,-78'),
)


def locks(a, kind, c):
    outline, tips, _ = HAIR[kind]
    hair_front(a, c, outline, tips)


def head(a, at=(206, 160), turn=-3, s=.95, hair='short', hair_c='bark', hat=None, lift=0, **k):
    """Face, hair, brows and hat. Call hair_back() before the body."""
    with a.stiff(*at), a.at(at[0], at[1], s, turn):
        face(a, **k)
        if hair:
            locks(a, hair, hair_c)
        brows(a, tone(hair_c, -.5), lift, 2.8)
        if hat:
            hat(a)


def hair_back(a, at=(206, 160), turn=-3, s=.95, hair='short', hair_c='bark'):
    if hair:
        with a.stiff(*at), a.at(at[0], at[1], s, turn):
            a.form(HAIR[hair][2], tone(hair_c, -.25), 6)


# ---------------------------------------------------------------- hats
def straw_hat(a, c='#e8c478', band='crimson'):
    a.form('-112,-24 -60,-50 0,-112! 52,-52 100,-30 88,-16 40,-24 0,-26 -50,-20 -100,-8', c, 9, inner=lambda: [
        a.line([(0, -112), (x * .5, -60), (x, -14)], [.5, 1.8, 1.8], tone(c, -.35), .6) for x in range(-110, 110, 13)] + [a.line([(-62, -50), (0, -62), (54, -52)], [5] * 3, band)])


def brow_cloth(a, c='cream', knot=True):
    if knot:
        for p in ('-62,-34 -84,-40 -102,-30', '-62,-30 -82,-20 -94,-4'):
            a.form(ribbon(p, [8, 13, 3]), c, 2.5, ink=1.2)
    a.form(ribbon('-66,-28 -44,-50 -4,-62 32,-55 56,-37', [12, 14, 14, 13, 9], 16), c, 2.5, ink=1.3)


def cap(a, c='azure', badge='gold'):
    a.form('-66,-30 -60,-72 -20,-100 24,-96 56,-66 60,-34 20,-46 -30,-46', c, 8)
    a.form('-30,-46 20,-52 62,-38 92,-18! 50,-26 0,-34', tone(c, -.2), 4)
    if badge:
        a.form(ellipse(22, -66, 11), badge, 3, ink=1.1)
        a.flat(star(22, -66, 8, 4, .34), 'cream')


def goggles(a, c='amber', up=True):
    y = -46 if up else 8
    a.form(ribbon([(-66, y + 8), (-20, y - 6), (50, y)], [11, 12, 10]), 'bark', 2.5, ink=1.2)
    for x, w in ((-8, 18), (31, 14)):
        a.form(ellipse(x, y - 3, w, 17), 'gold', 4, ink=1.2)
        a.flat(ellipse(x, y - 3, w - 5, 12), a.grad(tone(c, .5), c, tone(c, -.3), angle=60))
        a.line([(x - w * .5, y - 2), (x - w * .2, y - 10), (x + w * .2, y - 12)], 2.4, 'snow', .9)


# ---------------------------------------------------------------- clothes, neck at 196,236, hem below the card
def neck(a, w=30):
    skin(a, ribbon('197,176 196,206 194,240', [w, w - 2, w + 10]), 4, lambda: a.flat('170,170 230,170 226,206 206,216 176,202', '#c86a60', .45, blur=3))


def kimono(a, c='indigo', trim='cream', under='cream', sash='crimson', wide=0, print_=None):
    neck(a)
    w = wide

    def cloth():
        (print_ or (lambda: waves(a, (90, 230, 310, 600), 14, tone(c, .4), .35)))()
        a.flat('176,222 220,222 224,270 208,330 196,330 184,270', under)
    a.form([(146 - w, 246, True), (172, 228), (196, 232), (222, 226), (248 + w, 240), (262 + w, 280), (250 + w, 340), (262 + w, 430), (272 + w, 600, True), (112 - w, 600, True), (128 - w, 430), (142 - w, 340), (130 - w, 280)], c, 10, inner=cloth)
    a.form(ribbon('184,222 190,262 206,306 222,352', [13, 18, 20, 20]), trim, 3, ink=1.2)
    a.form(ribbon('224,222 222,262 206,306 172,352', [12, 16, 20, 20]), trim, 3, ink=1.2)
    if sash:
        a.form(ribbon([(134 - w, 366), (196, 374), (256 + w, 364)], [32, 34, 32]), sash, 5, inner=lambda: a.line([(130 - w, 366), (196, 374), (260 + w, 364)], [2.2] * 3, 'gold'))


def coat(a, c='teal', trim='gold', shirt='cream', wide=0, buttons='gold'):
    neck(a)
    w = wide
    a.flat('168,226 226,226 222,420 172,420', shirt)
    for m in (0, 1):
        q = [(150 - w, 240, True), (176, 224, True), (190, 330), (186, 600, True), (104 - w, 600, True), (128 - w, 400), (138 - w, 340), (128 - w, 286)]
        a.form([(394 - x, y, k) for x, y, k in pts(q)][::-1] if m else q, c, 9, inner=lambda: [a.line(l, [.6, 3, .8], tone(c, -.4), .6) for l in ('150,290 158,380 140,600', '246,290 238,380 256,600')])
        x = (lambda v: 394 - v) if m else (lambda v: v)
        a.form([(x(176), 222, True), (x(152), 236), (x(158), 278), (x(174), 272, True), (x(172), 288), (x(192), 332, True), (x(186), 280)], trim, 3, ink=1.2)
    if buttons:
        for y in (360, 396):
            a.form(ellipse(198, y, 6), buttons, 2, ink=1.1)


def apron_over(a, c='bark', wide=0, badge='gold'):
    w = wide
    for p in ('158,262 146,240 140,228', '238,260 248,240 252,230'):
        a.form(ribbon(p, [11, 11, 10]), tone(c, -.15), 3, ink=1.2)
    a.form([(152, 258, True), (198, 266), (242, 256, True), (252 + w, 320), (262 + w, 380), (276 + w, 600, True), (116 - w, 600, True), (134 - w, 380), (144 - w, 320)], c, 9,
           inner=lambda: (a.hatch(36, (110, 260, 280, 600), 88, 36, 2.2, [tone(c, .3), tone(c, -.3)], .35), badge and a.flat(star(198, 300, 15, 4, .34), badge)))


def armour(a, c='iron', trim='gold', cloth='crimson'):
    """Laced plates and broad shoulders."""
    neck(a, 28)
    a.form('140,246! 172,228 196,236 222,228 252,246 268,300 258,380 276,600! 112,600! 132,380 124,300', cloth, 10)
    for i, y in enumerate((262, 296, 330, 364)):
        w = 56 + i * 3
        a.form([(198 - w, y, True), (198, y + 8), (198 + w, y, True), (198 + w + 2, y + 34), (198, y + 44), (198 - w - 2, y + 34)], c, 6, inner=lambda y=y: [a.flat(box(x, y + 12, 7, 15, 2), trim, .9) for x in range(140, 262, 19)])
    a.form(ribbon('150,262 196,286 244,262', [10, 12, 10]), trim, 3, ink=1.2)


def pauldron(a, x, y, s=1, c='iron', trim='gold', turn=0):
    with a.at(x, y, s, turn):
        for i in (2, 1, 0):
            a.form([(-34 - i * 4, -12 + i * 17), (0, -26 + i * 17), (34 + i * 4, -12 + i * 17), (38 + i * 4, 8 + i * 17), (0, 16 + i * 17), (-38 - i * 4, 8 + i * 17)], c, 5, inner=lambda i=i: a.line([(-44, 6 + i * 17), (0, 14 + i * 17), (44, 6 + i * 17)], [3] * 3, trim))


def cloak(a, c='indigo', trim='gold', wide=0, clasp=True):
    w = wide
    a.form([(150, 238), (196, 226), (244, 238), (286 + w, 290), (308 + w, 400), (320 + w, 600, True), (72 - w, 600, True), (86 - w, 400), (108 - w, 290)], c, 13,
           inner=lambda: [a.line(p, [.6, 5, 2], tone(c, -.45), .6) for p in ('150,260 128,380 110,600', '190,300 188,420 180,600', '244,260 264,380 284,600')])
    a.form(ribbon('146,246 196,272 248,246', [24, 28, 24]), trim, 5, ink=1.3)
    if clasp:
        a.form(ellipse(196, 272, 12), 'gold', 4, ink=1.2)
        a.flat(star(196, 272, 9, 4, .34), 'cream')


class in_card:
    """Places the 400 x 560 frame so that the head's middle lies at x, y of a card, and gives whoever stands in it a line of action:
    hips forward, shoulders back. spine is that of Art.bend; None for somebody who has one of their own."""

    def __init__(self, a, x=150, y=190, s=1.12, turn=0, mirror=False, spine=((560, 0), (430, -10), (320, 12), (230, 2), (160, -5))):
        k = -1 if mirror else 1
        self.steps = [a.at(x - k * 206 * s, y - 160 * s, s, turn, mirror)]
        if spine:                                        # the head stays at its place, the body swings below it
            with self.steps[0], a.bend(200, *spine):
                (px, py), (qx, qy) = through(a, 206, 160), (a.m[-1][4] + a.m[-1][0] * 206 + a.m[-1][2] * 160, a.m[-1][5] + a.m[-1][1] * 206 + a.m[-1][3] * 160)
            self.steps = [a.at(x - k * 206 * s + qx - px, y - 160 * s + qy - py, s, turn, mirror), a.bend(200, *spine)]

    def __enter__(self):
        for step in self.steps:
            step.__enter__()

    def __exit__(self, *_):
        for step in reversed(self.steps):
            step.__exit__()


def through(a, x, y):
    """Where the present bends put a point."""
    m = a.m[-1]
    x, y = m[0] * x + m[2] * y + m[4], m[1] * x + m[3] * y + m[5]
    for place in reversed(a.bends):
        x, y = place(x, y)
    return x, y
