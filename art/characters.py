"""The four who climb the island. Each looks right here and is mirrored when registered; a pose is joints, head and face."""
from people import *


# ---------------------------------------------------------------- タガネ: a square shape
COPPER = '#c8562c'


def tagane_hair_back(a, wind):
    a.form('-10,-86 34,-82 60,-52 62,-10 60,34! 48,30 44,52! 30,40 -10,48 -34,64! -42,50 -60,62! -64,42 -84,46! -80,24 -94,16! -82,-8 -78,-50 -48,-82', tone(COPPER, -.22), 6)


def tagane_hair(a, lift):
    hair_front(a, COPPER, '-38,50! -50,38 -62,46! -66,26 -82,22! -74,2 -80,-30 -70,-58 -46,-84 -4,-97 38,-86 62,-58 66,-22 62,14 49,40! 44,12 43,-16! 38,-6 30,-18 27,-36! 20,-16 2,-8! '
               '6,-24 4,-40! -10,-22 -30,-10! -24,-26 -26,-42! -42,-22 -46,0 -42,26',
               ((-58, 40), (-74, 16), (-40, 42), (-28, -14), (4, -12), (38, -10), (49, 34), (62, 4)),
               '-62,-26 -50,-48 -24,-62 4,-66 34,-60 54,-36 58,-20! 52,-34! 48,-24! 42,-42! 36,-32! 28,-50! 18,-38! 10,-56! 0,-42! -10,-55! -20,-40! -30,-50! -38,-32! -44,-40! -54,-20! -56,-30!')
    brows(a, tone(COPPER, -.55), lift, 3.4)


def soot(a):
    for x, y in ((-28, 21), (-22, 24), (-15, 21), (-9, 24), (22, 22), (28, 24), (34, 21), (-24, 28), (30, 28)):
        a.flat(ellipse(x, y, 1.5), '#a8583e', .85)
    a.flat('-36,30 -22,34 -14,31 -22,39 -34,38', '#6a4a58', .35, blur=1.4)


def kerchief(a):
    """Cloth round the brow, knotted behind; the star is pinned to it."""
    for p in ('-64,-30 -82,-34 -98,-24', '-62,-26 -80,-18 -90,-2'):
        a.form(ribbon(p, [9, 15, 3]), 'cream', 2.5, ink=1.2)
    a.form(ribbon('-68,-24 -46,-48 -4,-60 34,-54 58,-34', [15, 18, 18, 17, 12], 16), 'cream', 3, ink=1.3, inner=lambda: [
        a.line([(x, -70), (x + 5, -50), (x + 2, -30)], 1.4, tone('paper', -.3), .7) for x in (-50, -30, 40)])
    a.form(ellipse(14, -58, 11, 9.5), 'gold', 2.5, ink=1.2)
    a.flat(star(14, -58, 8, 4, .3), 'cream')


def brass_guard(a, e, h, k):
    """From below the elbow to the wrist, with rivets."""
    p, w = [mid(e, h, .1), mid(e, h, .5), mid(e, h, .9)], [52 * k, 50 * k, 42 * k]
    f = along(p, w)

    def rivets():
        for u in (.12, .5, .86):
            a.line([f(u, -1.1), f(u + .03), f(u, 1.1)], [2.4] * 3, tone('amber', -.4), .8)
            for v in (-.6, .1):
                a.flat(ellipse(*f(u + .1, v), 2.6), '#fff6d0')
    a.form(ribbon(p, w, 12), 'gold', 5, inner=rivets, shade='#d08a4a')


def tagane_body(a):
    skin(a, ribbon('197,176 196,206 194,240', [38, 36, 50]), 4, lambda: a.flat('170,170 230,170 226,206 206,216 176,202', '#e8907e', .7, blur=3))

    def shirt():
        for p in ('150,250 156,300 152,360', '250,250 246,300 252,360', '190,236 170,280 166,330'):
            a.line(p, [.6, 4, 1], tone('crimson', -.35), .6)
    a.form('112,250! 148,228 176,224! 196,250 220,222! 256,228 288,248 300,292 276,346! 284,400! 110,400! 118,346! 96,292', '#c8432f', 10, inner=shirt)

    def leather():
        a.hatch(46, (110, 260, 290, 600), 88, 40, 2.4, [tone('bark', .3), tone('bark', -.3)], .3)
        a.flat('138,318 168,332 196,320 226,332 258,318 250,344 196,340 146,344', tone('bark', -.35), .35, blur=3)
        a.flat(ellipse(166, 292, 24, 16), tone('bark', .5), .3, blur=6)
        for p in ('142,262 138,320 130,384', '254,262 258,320 266,384', '128,404 116,500 108,600', '268,404 280,500 288,600'):
            a.line(p, [1.4] * 3, 'paper', .7)
        a.flat(star(198, 292, 15, 4, .32), 'gold', .95)
    for p in ('150,264 136,238 132,226', '248,262 262,240 264,230'):
        a.form(ribbon(p, [14, 13, 12]), tone('bark', -.12), 3, ink=1.2)
    a.form('142,254! 198,264 254,254! 270,296 262,340 270,366! 290,400 304,600! 92,600! 108,400 124,366! 134,340 126,296', 'bark', 10, inner=leather)
    a.form('118,366! 198,378 278,364! 280,396! 198,408 116,398!', tone('coal', .1), 5, inner=lambda: a.line('110,372 198,384 286,370', [1.4] * 3, tone('gold', -.1), .8))
    a.form(box(180, 364, 40, 44, 6), 'gold', 5, ink=1.4, shade='#d08a4a')
    a.flat(star(200, 386, 15, 4, .32), 'cream')
    a.form(box(130, 392, 34, 40, 6), tone('bark', -.25), 4)
    for x, t in ((138, -8), (150, 6)):
        with a.at(x, 396, 1, t):
            a.form(ribbon('0,0 0,-34', [7, 6]), 'steel', 2, ink=1.2)


TAGANE = dict(
    idle_0=dict(head=(212, 168, 2), near=((114, 264), (58, 318), (142, 342), -10), far=((274, 262), (326, 318), (274, 372), 130), hammer=(142, 342, -30), mouth='grin', brow=(2, -4)),
    idle_1=dict(head=(212, 168, 2), near=((114, 264), (58, 318), (142, 342), -10), far=((274, 262), (326, 318), (274, 372), 130), hammer=(142, 342, -30), mouth='grin', brow=(2, -4), lid='down'),
    hit=dict(body=(-10, 14, -7), head=(200, 168, -12), near=((114, 264), (80, 330), (152, 346), -10), far=((274, 258), (330, 280), (300, 200), -60), hammer=(150, 344, -40), mouth='grit', lid='pain', brow=-3),
    evolve_0=dict(body=(0, 10, -6), head=(200, 164, -8), near=((114, 264), (84, 318), (136, 356), -10), far=((274, 258), (318, 300), (330, 360), 60), hammer=(136, 354, -30), mouth='calm', brow=-3, lit=1.8),
    evolve_1=dict(body=(10, 30, 4), head=(212, 162, 6), near=((114, 262), (88, 256), (124, 204), -90), far=((274, 256), (324, 268), (336, 208), -60), hammer=(126, 208, 4), size=.84, mouth='shout', brow=-4, lit=2.2),
    evolve_2=dict(body=(4, 16, 5), head=(208, 166, 4), near=((114, 264), (110, 334), (186, 344), 0), far=((274, 258), (322, 296), (292, 350), 90), hammer=(190, 340, 44), mouth='shout', brow=-4, lit=2.6),
    victory_0=dict(body=(-4, 10, -3), head=(204, 162, -6), near=((114, 264), (84, 330), (152, 346), -10), far=((274, 256), (324, 240), (322, 168), -80), hammer=(150, 344, -32), mouth='smile'),
    victory_1=dict(body=(-6, 14, -4), head=(202, 164, -9), near=((114, 264), (84, 330), (152, 346), -10), far=((274, 254), (326, 228), (318, 150), -86), hammer=(150, 344, -40), mouth='shout', lid='happy'),
    defeat_0=dict(body=(-4, 34, -6), head=(202, 180, 8), near=((114, 268), (88, 336), (130, 396), 30), far=((274, 264), (306, 336), (268, 402), 110), hammer=(130, 396, 186), mouth='sad', lid='half', brow=4),
    defeat_1=dict(body=(14, 84, 4), head=(212, 208, 22), near=((114, 272), (104, 350), (150, 408), 40), far=((274, 268), (304, 346), (262, 408), 110), hammer=None, mouth='sad', lid='down', brow=4),
)


def tagane(a, p):
    body = p.get('body', (0, 0, 0))
    with a.at(6, -16, 1.04), a.at(body[0], body[1], 1, body[2]):
        head, big = p['head'], 1.04
        with a.stiff(*head[:2]), a.at(*head[:2], big, head[2]):
            tagane_hair_back(a, 0)
        ham, raised = p.get('hammer'), p['near'][2][1] < 290
        far_hammer = ham and math.dist(ham[:2], p['far'][2]) < 12
        if far_hammer:
            hammer(a, *ham, p.get('size', 1.04), p.get('lit', 1))
        arm(a, *p['far'], '#c8432f', '#a83226', None, .95, wide=.92)
        tagane_body(a)

        def grip(a, x, y, *_):
            if ham and not far_hammer:
                hold(a, x, y, ham[2], 1.2, lambda: hammer(a, 0, 0, 0, p.get('size', 1.04) / 1.2, p.get('lit', 1)))
            else:
                hold(a, x, y, p['near'][3], 1.2)
        if not raised:
            arm(a, *p['near'], '#c8432f', '#a83226', None, 1.1, wide=.92, guard=brass_guard, hand=grip)
        with a.stiff(*head[:2]), a.at(*head[:2], big, head[2]):
            face(a, '#3f9a8a', p['mouth'], p.get('lid', ''), shape='square', eye=(12.5, 15), marks=lambda: soot(a))
            tagane_hair(a, p.get('brow', 0))
            kerchief(a)
            a.form(ellipse(-50, 27, 4.5), 'gold', 2, ink=1.1)
        if raised:
            arm(a, *p['near'], '#c8432f', '#a83226', None, 1.1, wide=.92, guard=brass_guard, hand=grip)


# ---------------------------------------------------------------- ヨビコ: a round shape, fur and small guests
FUR = '#b98a62'


def guest(a, x, y, s, c='clay', ears='round', turn=0, iris='ink', shut=False):
    """The head of a small animal that looks out of a pocket."""
    with a.at(x, y, s, turn):
        for _ in a.sides():
            if ears == 'long':
                a.form(ribbon('8,-16 14,-44 10,-62', [11, 15, 6]), c, 3, inner=lambda: a.flat(ribbon('9,-18 13,-42 11,-54', [4, 8, 3]), 'sakura'))
            elif ears == 'point':
                a.form('6,-18 16,-40! 27,-14 18,-6', c, 3, inner=lambda: a.flat('11,-18 17,-32! 23,-14', 'sakura'))
            elif ears == 'tuft':
                a.form('8,-18 24,-38! 26,-12', c, 3)
            else:
                a.form(ellipse(18, -18, 9), c, 3, inner=lambda: a.flat(ellipse(18, -17, 5), 'sakura'))
        a.form('0,-25 16,-22 26,-8 27,6 18,19 0,23 -18,19 -27,6 -26,-8 -16,-22', c, 6, inner=lambda: a.flat('0,-2 10,4 17,14 10,28 -10,28 -17,14 -10,4', tone(c, .7)) if ears != 'tuft' else [
            a.flat(ellipse(q, -2, 13), tone(c, .65)) for q in (-10, 10)])
        for q in (-10.5, 10.5):
            if shut:
                a.line([(q - 5, -2), (q, 2), (q + 5, -2)], [.4, 2.4, .4], 'ink')
            else:
                a.flat(ellipse(q, -1, 4.6, 5.8), iris)
                a.flat(ellipse(q - a.hand * 1.5, -3, 1.7), 'snow')
        if ears == 'tuft':
            a.form('-4,3! 4,3! 0,11!', 'amber', 1.5, ink=1)
        else:
            a.flat('-4,6 0,5 4,6 1.5,9.5 -1.5,9.5', 'ink')


def hood(a):
    """Behind the head: a pelt with round ears."""
    for x in (-70, 62):
        a.form(ellipse(x, -92, 23), FUR, 6, inner=lambda x=x: a.flat(ellipse(x, -90, 13), tone('rose', .1)))
    a.form(tufts('-4,-108 52,-96 84,-52 88,4 72,56 30,84 -32,84 -76,58 -94,4 -88,-54 -56,-98', 34, 8, .4, 5), FUR, 13,
           inner=lambda: a.hatch(120, (-95, -110, 90, 80), lambda x, y: math.degrees(math.atan2(y, x)), 20, 3, [tone(FUR, .35), tone(FUR, -.3)], .5))
    a.form(tufts('-4,-84 40,-74 64,-38 66,6 52,48 20,66 -26,66 -58,44 -72,2 -66,-42 -42,-74', 30, 7, .3, 6), tone(FUR, .62), 6)
    a.flat('-4,-70 34,-62 54,-32 56,4 44,40 16,56 -22,56 -50,36 -62,0 -56,-36 -36,-62', tone(FUR, -.62))


def boy_hair(a, lift):
    c = '#4f7a4a'
    hair_front(a, c, '-46,22! -54,2 -58,-30 -42,-62 -6,-76 32,-66 52,-40 52,-8 44,16! 42,-6 40,-22! 32,-10 24,-4! 22,-20 18,-36! 8,-16 -4,-6! -6,-22 -8,-36! -18,-18 -32,-8! -32,-22 -34,-34! -44,-14 -46,4',
               ((-46, 16), (-32, -10), (-4, -8), (24, -6), (44, 12)), '-50,-24 -38,-46 -14,-58 14,-58 38,-44 48,-22! 40,-34! 34,-26! 26,-42! 16,-32! 4,-46! -8,-34! -18,-46! -28,-32! -38,-36! -46,-20!', (-2, -72))
    brows(a, tone(c, -.5), lift, 2.6)


def whistle(a, x, y, turn=0, s=1):
    with a.at(x, y, s, turn):
        for i, L in enumerate((44, 38, 31, 25)):
            a.form(box(-14 + i * 7.4, -6, 7, L, 2.6), 'lime', 2, ink=1.1, shade='#7aa040')
        a.form(box(-17, 2, 35, 7, 2), 'crimson', 2, ink=1.1)


def yobiko_coat(a, p):
    fur = [tone(FUR, .34), tone(FUR, -.3)]

    def pelt():
        a.hatch(260, (20, 240, 380, 600), lambda x, y: 90 + (x - 200) * -.12, 32, 3.4, fur, .5)
        a.flat('196,280! 206,280! 214,600! 190,600!', tone(FUR, -.45), .8)
    a.form(tufts('200,236 262,240 314,276 344,350 356,450 362,620 200,640 40,620 46,450 58,350 88,276 140,240', 54, 9, .3, 8), FUR, 19, inner=pelt)
    for x, y in ((202, 352), (204, 428), (206, 504)):
        a.form(ribbon([(x - 20, y), (x, y - 5), (x + 20, y)], [9, 11, 9]), 'cream', 3, ink=1.2)
        a.form(ellipse(x - 16, y, 6), 'bark', 2, ink=1.1)
    mood = p.get('guests', 'calm')
    if mood != 'gone':
        shut = mood == 'afraid'
        guest(a, 112, 398, 1.05, 'amber', 'point', -8, shut=shut)
        guest(a, 296, 404, 1.0, 'indigo', 'tuft', 6, shut=shut)
    for x, t in ((112, -3), (296, 4)):
        with a.at(x, 430, 1, t):
            a.form(tufts('-42,-16 0,-10 42,-16 40,30 24,44 -24,44 -40,30', 20, 6, .3, 3), tone(FUR, -.12), 6, inner=lambda: a.hatch(40, (-44, -16, 44, 46), 90, 20, 3, fur, .5))
    if mood != 'gone':
        for x in (96, 128):
            a.form(ellipse(x, 416, 7, 6), 'amber', 2, ink=1.1)


def long_sleeve(a, s, e, h, k=1, hand=None):
    """The coat was made for somebody larger; hand() paints what still looks out of the cuff."""
    if hand:
        hand()
    p = [mid(s, e, .02), mid(s, e, .6), e]
    low = [e, mid(e, h, .55), mid(e, h, 1.14)]

    def pelt():
        xs, ys = [q[0] for q in (s, e, h)], [q[1] for q in (s, e, h)]
        a.hatch(70, (min(xs) - 40, min(ys) - 40, max(xs) + 40, max(ys) + 40), math.degrees(math.atan2(h[1] - s[1], h[0] - s[0])), 26, 3.2, [tone(FUR, .34), tone(FUR, -.3)], .5)
    a.form([ribbon(p, [70 * k, 78 * k, 70 * k], 12), ellipse(*s, 35 * k), ellipse(*e, 35 * k), ribbon(low, [70 * k, 70 * k, 66 * k], 12)], tone(FUR, -.04), 9, inner=pelt)
    x, y = mid(e, h, 1.08)
    t = math.degrees(math.atan2(h[1] - e[1], h[0] - e[0]))
    with a.at(x, y, k, t):
        a.form(tufts(ellipse(6, 0, 22, 40, 14), 18, 7, .2, 4), tone(FUR, .62), 5)


YOBIKO = dict(
    idle_0=dict(head=(204, 156, -3), near=((104, 292), (72, 356), (150, 330)), far=((300, 290), (334, 360), (312, 410)), mouth='smile', whistle=(236, 296, 12)),
    idle_1=dict(head=(204, 156, -3), near=((104, 292), (72, 356), (150, 330)), far=((300, 290), (334, 360), (312, 410)), mouth='smile', whistle=(236, 296, 12), lid='down'),
    hit=dict(body=(-8, 14, -5), head=(200, 164, -12), aside=26, near=((104, 292), (66, 330), (110, 262)), far=((300, 288), (332, 312), (318, 252)), mouth='o', lid='pain', guests='afraid'),
    evolve_0=dict(body=(0, 6, -3), aside=14, head=(204, 158, -6), near=((104, 292), (92, 336), (176, 262)), far=((300, 290), (340, 352), (330, 400)), mouth='calm', whistle=(222, 206, 20), lid='down'),
    evolve_1=dict(body=(0, 10, 3), head=(206, 158, 4), near=((104, 292), (92, 336), (176, 262)), far=((300, 284), (352, 282), (366, 230)), mouth='o', whistle=(226, 208, 20), calls=2),
    evolve_2=dict(body=(4, 12, 4), head=(208, 160, 4), near=((104, 290), (70, 290), (70, 214)), far=((300, 284), (352, 270), (364, 206)), mouth='shout', guests='gone', calls=3),
    victory_0=dict(body=(0, 6, 2), head=(204, 156, 3), near=((104, 290), (64, 300), (66, 230)), far=((300, 290), (334, 360), (312, 410)), mouth='smile'),
    victory_1=dict(body=(0, 0, -2), head=(204, 152, -6), near=((104, 288), (60, 276), (74, 200)), far=((300, 284), (352, 270), (350, 200)), mouth='shout', lid='happy'),
    defeat_0=dict(body=(0, 30, -3), aside=8, head=(204, 176, 8), near=((104, 296), (76, 370), (120, 420)), far=((300, 296), (336, 376), (300, 430)), mouth='sad', lid='half', brow=4, guests='afraid'),
    defeat_1=dict(body=(0, 84, 3), head=(206, 196, 14), near=((104, 296), (76, 350), (150, 330)), far=((300, 296), (336, 350), (262, 334)), mouth='sad', lid='down', brow=4, guests='afraid'),
)


def open_hand(a, x, y, turn):
    with a.stiff(x, y):
        palm(a, x, y, turn)


def yobiko(a, p):
    body = p.get('body', (0, 0, 0))
    calls = p.get('calls', 0)
    if calls:
        for i in range(calls + 1):
            ring(a, 226, 230, 60 + i * 34, 5 - i, tone('lime', .4), .7 - i * .13)
    with a.at(body[0], body[1], 1, body[2]):
        with a.at(*p['head'][:2], .98, p['head'][2]):
            hood(a)
        long_sleeve(a, *p['far'], .94)
        yobiko_coat(a, p)
        a.form(tufts('122,256 160,236 204,250 246,236 286,258 272,296 204,314 134,296', 26, 8, .3, 4), tone(FUR, .62), 8)
        a.form(ribbon('150,250 204,284 258,250', [20, 24, 20]), 'leaf', 4, inner=lambda: [a.line([(x, 240), (x + 4, 300)], [5] * 2, tone('leaf', .45), .8) for x in range(150, 264, 16)])
        with a.at(*p['head'][:2], .98, p['head'][2]):
            face(a, '#7a5a2a', p['mouth'], p.get('lid', ''), eye=(14.5, 18.5))
            boy_hair(a, p.get('brow', 0))
        if p.get('guests') != 'gone':
            guest(a, 284, 250, .92, 'paper', 'long', 12, shut=p.get('guests') == 'afraid')
        near, blown = p['near'], p.get('whistle')
        if blown:
            x, y, turn = blown
            hold(a, x, y, turn, .94, lambda: whistle(a, 0, -46, 0, 1.35))
        (ex, ey), (hx, hy) = near[1:]
        raised = hy < 280 and not blown
        long_sleeve(a, *near, 1, (lambda: open_hand(a, hx + (hx - ex) * .34, hy + (hy - ey) * .34, math.degrees(math.atan2(hx - ex, ey - hy)))) if raised else None)
    if calls == 3:
        for x, y, s, c, e in ((72, 124, 1, 'aqua', 'point'), (318, 112, 1, 'aqua', 'tuft'), (342, 330, .9, 'aqua', 'long')):
            a.glow(x, y, 48, 'aqua', .8)
            guest(a, x, y, s, tone(c, .3), e)


# ---------------------------------------------------------------- シダレ: a thin shape under a big pack
HAPPI = '#2f3f9a'


def shell(a, x, y, r, c, turn=0, lit=False):
    """A firework: ball of glued paper strips, a band and a fuse."""
    with a.at(x, y, r / 30, turn):
        a.form(ribbon('0,-28 6,-44 -2,-54', [5, 4, 3]), 'paper', 1.5, ink=1)

        def strips():
            for i in (-2, -1, 0, 1, 2):
                a.line([(i * 6, -31), (i * 15, 0), (i * 6, 31)], [.6, 1.7, .6], tone(c, -.4), .7)
            a.flat(ribbon('-34,4 0,12 34,4', [13, 13, 13]), 'cream')
            a.flat(star(0, 10, 8, 4, .36), 'crimson')
        a.form(ellipse(0, 0, 30, n=14), c, 6, inner=strips)
        if lit:
            a.sparkle(-2, -56, 18, 'sun')


def pack(a, full=True):
    """Frame of shells on her back."""
    a.form(ribbon('104,430 96,250 120,60', [10, 10, 9]), 'bark', 3)
    a.form(ribbon('300,430 308,250 284,60', [10, 10, 9]), 'bark', 3)
    for y, w in ((96, 92), (206, 106), (326, 106)):
        a.form(ribbon([(202 - w, y), (202, y - 6), (202 + w, y)], [9, 9, 9]), tone('bark', .1), 2.5)
    if full:
        for x, y, r, c, t in ((202, 34, 34, 'crimson', 0), (128, 70, 33, 'azure', -14), (276, 70, 33, 'leaf', 14), (92, 150, 34, 'amber', -24), (312, 150, 34, 'violet', 24),
                              (96, 238, 32, 'rose', -30), (308, 238, 32, 'aqua', 30)):
            shell(a, x, y, r, c, t)


def old_hair(a, lift, up=0):
    c = '#e9e6f4'
    for i, (x, y) in enumerate(((-22, -104), (4, -114), (28, -102))):
        a.line([(x * .4, -84), (x * 1.3, y - 14)], [2.4, 2], 'bark')
        a.sparkle(x * 1.4, y - 18, 11, ('sun', 'amber', 'rose')[i])
    a.form(tufts(ellipse(2, -88, 27, 22, 12), 12, 6, .4, 3), c, 6, inner=lambda: [a.line([(2, -108), (x, -88), (x * .6, -66)], [.4, 1.7, .4], tone(c, -.3), .7) for x in (-18, -8, 6, 18)])
    hair_front(a, c, '-42,40! -54,26 -64,32! -62,8 -74,2! -66,-26 -48,-60 -4,-78 36,-66 58,-36 58,-4 62,14! 50,16 47,36! 43,6 42,-20! 38,-30 22,-42! 22,-34 8,-28! 0,-42 -10,-46! -16,-32 -32,-20! -42,-10 -44,14',
               ((-42, 32), (-62, 26), (-70, 2), (-32, -22), (8, -30), (47, 30), (60, 10)), '-58,-20 -44,-44 -18,-58 14,-60 42,-46 54,-20! 44,-36! 36,-28! 22,-50! 8,-38! -6,-54! -20,-38! -34,-46! -44,-26!', (0, -74))
    for p in ('-42,40! -48,28 -40,22', '-64,32! -62,18 -54,26', '-74,2! -66,-10 -62,6', '62,14! 57,-2 50,14', '47,36! 50,18 45,16', '8,-28! 0,-38 12,-36', '-32,-20! -28,-32 -20,-28'):
        a.flat(p, '#b0603a', .9)
    brows(a, tone(c, -.3), lift, 4)
    for x, w in ((-8, 17), (29, 13)):
        a.raw('<path d="%s" fill="#ffffff" fill-opacity=".16" stroke="#b8863a" stroke-width="%.2f"/>' % (a.d(ellipse(x, 13, w, 16, 14)), 2 * a.k))
    a.line([(9, 12), (13, 10), (17, 12)], 2, '#b8863a')
    a.line([(-25, 10), (-36, 6), (-46, 8)], 1.8, '#b8863a')


def laugh_lines(a):
    for p in ('-36,2 -42,-2 -46,-8', '-36,8 -43,9 -48,7', '-8,30 -4,38 -5,48', '32,31 33,38 30,44', '-20,24 -12,28 -2,26'):
        a.line(p, 1.3, '#c87868', .8)


def shidare_coat(a):
    skin(a, ribbon('200,180 200,214 198,250', [24, 24, 34]), 4, lambda: a.flat('170,170 230,170 226,212 206,222 176,208', '#e8907e', .7, blur=3))
    a.flat('168,236 232,236 220,330 184,330', 'cream')

    def cloth():
        waves(a, (120, 230, 290, 480), 14, tone(HAPPI, .4), .4)
        for y in (452, 462):
            a.line([(110, y), (200, y + 8), (290, y)], [4] * 3, 'cream')
    for p in ([(222, 470), (244, 540), (262, 640)], [(176, 470), (158, 540), (128, 640)]):
        a.form(ribbon(p, [70, 66, 46]), tone('coal', .2), 8, inner=lambda p=p: [a.line([(p[0][0] + q, 480), (p[1][0] + q, 540), (p[2][0] + q * .6, 620)], [.5, 3, .5], tone('coal', -.2), .7) for q in (-14, 12)])
    a.form('158,246! 180,234 200,330! 220,234 242,246 254,282 252,340 268,486! 200,500 132,486! 148,340 146,282', HAPPI, 9, inner=cloth)
    for p in ('180,232 188,290 198,336 196,490', '220,232 212,290 202,336 204,490'):
        a.form(ribbon(p, [14, 15, 15, 15]), 'cream', 3, ink=1.2, inner=lambda: [a.flat(star(200 + s * 4, y, 5, 4, .4), 'crimson') for s in (-1, 1) for y in (400, 430, 460)])
    a.form(ribbon('148,352 200,362 252,352', [20, 22, 20]), 'crimson', 4, inner=lambda: a.line('140,354 200,364 260,354', [2] * 3, 'gold'))
    a.form(ellipse(200, 360, 13), 'gold', 4, ink=1.3)
    a.flat(star(200, 360, 9, 4, .3), 'cream')


def stick(a, x, y, turn, fire=1):
    """Lighting rod with a burning cord."""
    with a.at(x, y, 1, turn):
        a.form(ribbon('0,60 0,0 0,-104', [8, 8, 7]), 'crimson', 2.5, inner=lambda: [a.flat(box(-6, i, 12, 5, 1), 'gold') for i in (-90, -60, 40)])
        if fire:
            a.glow(0, -122, 34 + 20 * fire, 'amber', .95)
            flame(a, 0, -102, 36 + 12 * fire, 'ember', 5)
            a.sparkle(0, -124, 14 * fire, 'sun')


SHIDARE = dict(
    idle_0=dict(head=(206, 168, 4), near=((158, 270), (92, 326), (160, 306)), pull=-24, far=((242, 266), (298, 314), (322, 242)), stick=(322, 242, 14), fire=1.5, mouth='grin', lid=('', 'half'), brow=(3, -5), wind=24),
    idle_1=dict(head=(206, 168, 4), near=((158, 270), (92, 326), (160, 306)), pull=-24, far=((242, 266), (298, 314), (322, 242)), stick=(322, 242, 14), fire=1.5, mouth='grin', lid='down', brow=(3, -5), wind=30),
    hit=dict(body=(-12, 14, -9), head=(196, 166, -12), near=((160, 268), (106, 290), (120, 226)), far=((242, 266), (298, 292), (322, 240)), stick=(322, 240, 30), fire=0, mouth='grit', lid='pain', brow=-3),
    evolve_0=dict(body=(0, 8, -4), head=(200, 160, -5), near=((160, 268), (108, 300), (110, 372)), far=((242, 268), (300, 290), (316, 222)), stick=(316, 222, 14), mouth='smirk', brow=-2, fire=1.6),
    evolve_1=dict(body=(0, 8, 5), head=(202, 160, 6), near=((160, 266), (104, 262), (98, 190)), far=((242, 264), (300, 280), (324, 226)), stick=(322, 228, 6), mouth='shout', fire=1.8, burst=1),
    evolve_2=dict(body=(0, 4, 3), head=(202, 158, 4), near=((160, 264), (102, 246), (92, 168)), far=((242, 264), (302, 276), (316, 208)), stick=(316, 208, 6), mouth='shout', lid='happy', fire=2, burst=2, empty=1),
    victory_0=dict(body=(0, 6, 3), head=(202, 158, 4), near=((160, 268), (112, 322), (150, 352)), far=((242, 264), (302, 280), (318, 218)), stick=(318, 218, 8), mouth='smile', fire=1.4),
    victory_1=dict(body=(0, 2, -3), head=(200, 156, -6), near=((160, 264), (102, 246), (92, 168)), far=((242, 264), (302, 276), (316, 208)), stick=(316, 208, 6), mouth='shout', lid='happy', fire=1.6, burst=1),
    defeat_0=dict(body=(0, 30, -6), head=(196, 172, 8), near=((160, 272), (124, 340), (150, 394)), far=((242, 272), (288, 338), (278, 400)), stick=(278, 400, 160), fire=0, mouth='sad', lid='half', brow=4),
    defeat_1=dict(body=(6, 80, 5), head=(204, 186, 16), near=((160, 274), (128, 340), (180, 384)), far=((242, 274), (280, 340), (224, 388)), mouth='sad', lid='down', brow=4),
)


def burst(a, x, y, r, c, n=14):
    a.glow(x, y, r * 1.1, c, .6)
    for i in range(n):
        t = i * 2 * math.pi / n
        u, v = math.cos(t), math.sin(t)
        a.flat(ribbon([(x + u * r * .2, y + v * r * .2), (x + u * r * .6, y + v * r * .6), (x + u * r, y + v * r + r * .06)], [.4, r * .05, r * .02]), tone(c, .5))
        a.flat(star(x + u * r, y + v * r + r * .06, r * .09, 4, .35), 'cream')


def happi_tail(a, wind):
    """The open coat flies behind her."""
    for i, (x, y, w) in enumerate(((150, 356, 44), (140, 372, 36))):
        p = [(x + 20, y - 20), (x - 14 - wind * .3, y + 50), (x - 34 - wind, y + 92 - i * 26), (x - 70 - wind * 1.5, y + 112 - i * 44)]
        f = along(p, [w, w * 1.3, w * 1.2, w * .5])
        a.form(ribbon(p, [w, w * 1.3, w * 1.2, w * .5], 14), tone(HAPPI, -.12 - i * .12), 7, inner=lambda f=f: [a.line([f(.1, v), f(.5, v * 1.1), f(.97, v)], [3, 4, 3], 'cream' if v > .5 else tone(HAPPI, -.4), .9) for v in (-.2, .3, .72)])


def shidare(a, p):
    if p.get('burst'):
        for x, y, r, c in ((334, 104, 50, 'rose'), (74, 100, 48, 'aqua'), (200, 46, 40, 'sun'))[:1 + p['burst']]:
            burst(a, x, y, r, c)
    body = p.get('body', (0, 0, 0))
    with a.at(body[0], body[1], 1, body[2]):
        with a.stiff(200, 250):
            pack(a, not p.get('empty'))
        if p.get('wind'):
            happi_tail(a, p['wind'])
        happi = dict(coat=HAPPI, trim='cream', glove=None, sleeve='short', wide=1.12, hand=lambda *_: None)
        arm(a, *p['far'], -40, k=.86, **happi)
        x, y, turn = p.get('stick') or (*p['far'][2], 10)
        hold(a, *p['far'][2], turn, 1.16, lambda: stick(a, 0, 0, 0, p.get('fire', 1)) if p.get('stick') else None)
        shidare_coat(a)
        for x in (166, 236):
            a.form(ribbon([(x, 246), (x + (x - 200) * .1, 300), (x + (x - 200) * .2, 350)], [9, 9, 9]), 'bark', 2.5, ink=1.1)

        def near():
            arm(a, *p['near'], 20, k=.9, **happi)
            hold(a, *p['near'][2], p.get('pull', 0), 1.16)
        raised = p['near'][2][1] < 260
        if not raised:
            near()
        with a.stiff(*p['head'][:2]), a.at(*p['head'][:2], p.get('size', 1.12), p['head'][2]):
            face(a, '#8a5ad0', p['mouth'], p.get('lid', ''), '-50,-60 46,-60 44,-30 6,-42 -30,-16 -44,0', 'old', (12.5, 15), lambda: laugh_lines(a))
            old_hair(a, p.get('brow', 0))
        if raised:
            near()


# ---------------------------------------------------------------- ウラメ: a long shape, half dark, half light, wet
def urame_hair_back(a):
    a.form('-10,-80 34,-74 56,-46 56,-4 48,34! 40,20 -10,40 -30,56! -40,42 -54,62! -58,34 -68,30! -64,-10 -64,-50 -40,-78', '#1d3048', 6)


def urame_hair(a, lift):
    c = '#2f5068'
    brows(a, tone(c, -.5), lift, 2.2)
    hair_front(a, c, '-44,44! -56,20 -64,-14 -62,-50 -42,-78 -2,-92 36,-80 58,-52 62,-12 56,30 46,62! 42,34 40,6 36,-18! 32,-34 26,-44! 14,-30 2,-6 -4,14! -8,-12 -6,-38! -20,-20 -36,-2! -38,-20 -36,-38! -46,-12 -46,18',
               ((-46, 36), (-36, -4), (-4, 8), (46, 54), (58, 0), (16, -34)),
               '-58,-24 -46,-50 -20,-66 8,-68 36,-58 54,-34 58,-12! 50,-30! 44,-20! 38,-42! 28,-32! 18,-52! 6,-38! -6,-54! -18,-38! -28,-48! -38,-28! -46,-36! -54,-16!')
    for x, y in ((-36, 4), (-4, 22), (46, 68), (-44, 50)):
        a.form([(x, y - 5, True), (x + 3.4, y + 3), (x, y + 6), (x - 3.4, y + 3)], 'sky', 1.5, ink=1)


def rain_cloud(a, x, y, s=1, heavy=1):
    """His own weather."""
    with a.at(x, y, s):
        for i in range(int(7 * heavy)):
            u, v = -44 + i * 88 / max(1, int(7 * heavy) - 1), 40 + (i * 37) % 42
            a.line([(u, v - 10), (u - 2, v), (u - 4, v + 12)], [.4, 3, 3.6], 'sky', .9)
        a.form([ellipse(-34, 4, 24, 20), ellipse(0, -10, 32, 28), ellipse(34, 4, 26, 21), box(-52, 2, 106, 24, 12)], '#8a94c8', 8)


def coin_string(a, hand, coin, spin=1):
    m = ((hand[0] + coin[0]) / 2 - 10, (hand[1] + coin[1]) / 2 + 12)
    a.flat(ribbon([hand, m, coin], [1.6, 1.6, 1.6], 14), 'cream')
    a.glow(*coin, 34, 'sun', .8)
    with a.at(*coin):
        a.form(ellipse(0, 0, 17 * spin, 17), 'gold', 4, ink=1.4, shade='#d08a4a')
        a.flat(star(0, 0, 11 * spin, 4, .36), '#fffbe0')


def urame_coat(a):
    skin(a, ribbon('196,170 196,200 196,232', [27, 26, 34]), 4, lambda: a.flat('170,160 230,160 226,200 206,212 176,198', '#e8907e', .7, blur=3))
    a.flat('172,222 224,222 220,330 178,330', '#57d9dc')
    a.flat('172,222 198,250! 224,222 220,260 198,280 176,260', 'cream')
    black, white = '#2a2644', '#eceaf6'
    half = '150,236! 176,224 196,340! 196,620! 112,620! 140,440 146,350 140,290'
    a.form(half, black, 9, inner=lambda: [a.line(q, [.6, 2.6, .8], tone(black, .25), .6) for q in ('150,300 158,400 140,600', '176,330 176,440 170,600')])
    a.form([(396 - x if not k else 396 - x, y, k) for x, y, k in pts(half)][::-1], white, 9, inner=lambda: [a.line(q, [.6, 2.6, .8], tone(white, -.3), .6) for q in ('246,300 238,400 256,600', '220,330 220,440 226,600')])
    a.form('172,222! 150,232 158,280! 176,274! 172,292! 196,344! 190,300 178,250', white, 3, ink=1.2)
    a.form('222,222! 246,232 238,280! 220,274! 224,292! 198,344! 204,300 216,250', black, 3, ink=1.2)
    for y in (370, 410):
        a.form(ellipse(206, y, 6.5), 'gold', 2, ink=1.1)
    a.flat(ribbon('186,276 198,284 210,276', [9, 6, 9]), 'crimson')
    a.flat(ellipse(198, 281, 5), tone('crimson', -.2))


URAME = dict(
    idle_0=dict(head=(196, 138, -2), near=((152, 254), (110, 330), (120, 402)), far=((246, 254), (296, 322), (308, 254)), coin=(322, 356, 1), mouth='smirk', lid='half'),
    idle_1=dict(head=(196, 138, -2), near=((152, 254), (110, 330), (120, 402)), far=((246, 254), (296, 322), (308, 254)), coin=(322, 356, 1), mouth='smirk', lid='down'),
    hit=dict(body=(-12, 12, -8), head=(192, 146, -12), near=((152, 254), (98, 290), (124, 226)), far=((246, 254), (300, 290), (330, 350)), mouth='grit', lid='pain', rain=1.6),
    evolve_0=dict(body=(0, 6, -3), head=(196, 140, -4), near=((152, 254), (104, 320), (120, 396)), far=((246, 254), (300, 286), (284, 214)), coin=(318, 244, .5), mouth='smirk', lid='half', rain=.4),
    evolve_1=dict(body=(0, 6, 3), head=(198, 140, 4), near=((152, 254), (104, 320), (120, 396)), far=((246, 252), (306, 256), (318, 186)), toss=(318, 84, .3), mouth='smile', rain=.4),
    evolve_2=dict(body=(4, 8, 4), head=(200, 142, 2), near=((152, 254), (112, 240), (84, 176)), far=((246, 252), (306, 262), (330, 200)), toss=(330, 140, 1.5), mouth='shout', rain=0),
    victory_0=dict(body=(0, 4, 0), head=(196, 138, 3), near=((152, 254), (110, 330), (170, 372)), far=((246, 252), (304, 270), (300, 196)), toss=(300, 120, .8), mouth='smirk', rain=.6),
    victory_1=dict(body=(0, 10, 8), head=(204, 146, 12), near=((152, 254), (116, 320), (184, 340)), far=((246, 252), (308, 280), (332, 344)), mouth='smile', lid='happy', rain=.4),
    defeat_0=dict(body=(0, 30, -4), head=(194, 154, 8), near=((152, 256), (116, 334), (120, 410)), far=((246, 256), (286, 334), (282, 410)), coin=(296, 500, .6), mouth='sad', lid='half', rain=1.6, brow=3),
    defeat_1=dict(body=(0, 88, 2), head=(200, 170, 16), near=((152, 260), (122, 330), (176, 372)), far=((246, 260), (282, 330), (226, 376)), mouth='smirk', lid='down', rain=2, brow=3),
)


def urame(a, p):
    rain = p.get('rain', 1)
    body = p.get('body', (0, 0, 0))
    with a.at(body[0] + 2, body[1] + 20, 1, body[2]):
        h = p['head']
        if rain:
            rain_cloud(a, h[0] + 70, h[1] - 96, .8, rain)
        with a.at(*h[:2], .94, h[2]):
            urame_hair_back(a)
        arm(a, *p['far'], p.get('turn', -104), '#eceaf6', None, None, .9, 'long', 1.05)
        urame_coat(a)
        raised = p['near'][2][1] < 250
        if not raised:
            arm(a, *p['near'], p.get('grip', -66), '#2a2644', '#57d9dc', '#f4f0ff', .94, 'long', 1.05)
        with a.at(*h[:2], .94, h[2]):
            face(a, '#2fa8a8', p['mouth'], p.get('lid', ''), shape='long', eye=(12.5, 14.5), marks=lambda: a.flat(ellipse(-20, 28, 1.6), '#5a1a38'))
            urame_hair(a, p.get('brow', 0))
        if raised:
            arm(a, *p['near'], -80, '#2a2644', '#57d9dc', '#f4f0ff', .94, 'long', 1.05, hand=palm)
        if p.get('coin'):
            with a.stiff(*p['far'][2]):
                coin_string(a, p['far'][2], p['coin'][:2], p['coin'][2])
        if p.get('toss'):
            x, y, s = p['toss']
            a.glow(x, y, 50 + 24 * s, 'sun', .9)
            coin_string(a, (x, y), (x, y), max(.35, min(s, 1)))
            a.sparkle(x - 12, y - 14, 12, 'sun')


def worn_out(idle):
    """The idle pose of someone with little left: stooped, eyes half shut."""
    x, y, turn = idle['head']
    low = {**idle, 'aside': 10, 'body': (-6, 16, -4), 'head': (x, y + 8, turn + 7), 'mouth': 'sad', 'lid': 'half', 'brow': 4, 'guests': 'afraid', 'fire': .6, 'rain': 1.5}
    return dict(low_0=low, low_1={**low, 'lid': 'down'})


def person(char, poses, draw, size=1, **look):
    """Every pose is a frame; the first one is also the still picture of the character. size shrinks them all towards the feet, for tall luggage."""
    poses = {**poses, **worn_out(poses['idle_0'])}
    look = {**dict(shade='#a98bdc', rim='#ffd9a0'), **look}
    names = {'characters/%s/%s%s' % (char, n, '' if n[-1].isdigit() else '_0'): p for n, p in poses.items()}
    names['characters/' + char] = poses['idle_0']
    for name, p in names.items():
        @picture(name, 400, 560, 1.5, grain=0, **look)
        def _(a, p=p):
            with a.at(200 + 200 * size + p.get('aside', 0), 560 * (1 - size), size, 0, True), a.bend(200, *p.get('spine', ((560, 0), (430, -11), (310, 10), (200, -7)))):
                draw(a, p)


@picture('characters/player', 400, 560, 1.5, grain=0, shade='#a98bdc', rim='#ffd9a0')
def _(a):
    """A traveller in a hood, for whoever has no picture yet."""
    with a.at(400, 0, 1, 0, True):
        a.form('200,240 262,250 306,300 330,420 340,600! 60,600! 70,420 94,300 138,250', 'indigo', 16, inner=lambda: [a.line(p, [.6, 6, 2], tone('indigo', -.4), .6) for p in ('160,290 130,420 110,600', '236,290 268,420 290,600')])
        a.form('200,60 258,84 282,150 262,226 200,256 138,226 118,150 142,84', 'indigo', 13)
        a.flat('212,92 252,108 266,156 250,206 212,226 174,206 160,156 172,108', a.grad('#1a1344', '#2c2468', angle=90))
        for x in (196, 234):
            a.flat(ellipse(x, 160, 7, 10), 'cream')
        a.form(ribbon('150,250 200,276 254,250', [24, 28, 24]), 'gold', 5)


person('ch_0001', TAGANE, tagane)
person('ch_0002', YOBIKO, yobiko, .95)
person('ch_0003', SHIDARE, shidare, .92)
person('ch_0004', URAME, urame, rim='#c9ecff')


# ---------------------------------------------------------------- thrown up large for a special move: cut at the hip, leaning out of the frame
CUT_IN = dict(
    ch_0001=(tagane, {**TAGANE['evolve_2'], 'head': (212, 160, 6), 'lit': 2}, (566, -30, 1.34)),
    ch_0002=(yobiko, {**YOBIKO['evolve_1'], 'calls': 3}, (520, -60, 1.26)),
    ch_0003=(shidare, {**SHIDARE['evolve_2'], 'empty': 0}, (520, 44, 1.2)),
    ch_0004=(urame, {**URAME['evolve_1'], 'toss': (298, 92, .9)}, (566, -30, 1.5)),
)
for _char, (_draw, _pose, (_x, _y, _k)) in CUT_IN.items():
    @picture('characters/%s/cut_in' % _char, 540, 600, 1.5, grain=0, shade='#a98bdc', rim='#ffd9a0')
    def _(a, draw=_draw, pose=_pose, x=_x, y=_y, k=_k):
        with a.at(x, y, k, 0, True), a.bend(200, (560, 0), (430, 1), (310, 6), (200, 3)):
            draw(a, pose)
