"""Cut-ins before a boss, 1280 x 720 on nothing: the boss keeps to the left 700, the hero to the right. They stand on white first, then on the battle."""
from characters import *
from enemies import *


def wide(name, **look):
    return picture('cutin/' + name, *SCREEN, grain=0, **{**dict(shade='#a98bdc', rim='#ffd9a0'), **look})


# ---------------------------------------------------------------- bosses
def spikes(a, x, y, r0, r1, n, c, c2=None, turn=0):
    for i in range(n):
        t, r = i * 2 * math.pi / n + turn, r1 if i % 2 else r0 + (r1 - r0) * .6
        w = math.pi / n * .8
        a.form([(x + r0 * math.cos(t - w), y + r0 * math.sin(t - w), True), (x + r * math.cos(t), y + r * math.sin(t), True), (x + r0 * math.cos(t + w), y + r0 * math.sin(t + w), True)], c if i % 2 else c2 or c, 6)


def moth_boss(a, x=350, y=330, s=2.1, lift=20):
    spikes(a, x, y - 60, 200, 262, 24, 'gold', 'amber')
    a.form(ellipse(x, y - 60, 208, n=24), 'sun', 13, ink=2, fill=a.grad((.75, '#fffbe0'), (.9, 'sun'), (1, 'ember'), radial=True))
    a.flat(ellipse(x, y - 60, 186, n=24), a.grad('#4a2f8a', '#1f1446', angle=80))
    for _ in range(30):
        t, q = a.r.uniform(0, 6.3), a.r.uniform(60, 176)
        a.flat(star(x + q * math.cos(t), y - 60 + q * math.sin(t), a.r.uniform(1.6, 5)), 'cream')
    with a.at(x, y, s):
        moth(a, '#c8a8e0', '#4a2f9a', '#8a2f7a', 'sun', 1.02, '#e8d0f0', 'ember', lift, angry=6)
        a.glow(0, 42, 50, 'sun', .95)
        a.form(ellipse(0, 42, 15, 17), 'sun', 4, shade='#ffb46a')
        for _ in a.sides():
            a.form(ribbon('24,60 32,44 14,34', [10, 9, 4]), '#c8a8e0', 2, ink=1.1)


def furnace_boss(a, x=350, y=410, s=1.86, hot=1):
    with a.at(x, y, s):
        for q in (-1, 1):
            with a.at(q * 126, 84, .56):
                plate(a, box(-50, -50, 100, 100, 18), '#5aa89a', 11)
                for u in (-20, 20):
                    lens(a, u, -6, 13, 'lime', glow=0)
                a.flat(box(-22, 20, 44, 9, 3), '#12303a')
            pipe(a, [(q * 60, -86), (q * 126, -92), (q * 126, 40)], 19, RUST)
            a.form(box(q * 50 - 15, -176, 30, 60, 4), IRON, 5)
            a.form(box(q * 50 - 19, -182, 38, 12, 3), 'clay', 3)
            flame(a, q * 50, -180, 50 * hot, 'leaf', q * 4)
        plate(a, '0,-146 60,-134 100,-70 98,60 66,150 -66,150 -98,60 -100,-70 -60,-134', '#4a8a92', 26, [(-70, -100), (70, -100), (-82, -20), (82, -20), (-58, 130), (58, 130)])
        for u in (-36, 36):
            lens(a, u, -74, 27, 'lime', lid=.2)
        for q in (-1, 1):
            a.form([(q * 6, -88, True), (q * 30, -108), (q * 72, -116, True), (q * 40, -94)], RUST, 4)
        a.form('-64,-14 64,-14 76,40 54,92 -54,92 -76,40', 'gold', 7, ink=2, shade='#8a5a4a')
        m = '-54,-4 54,-4 64,40 46,82 -46,82 -64,40'
        a.flat(m, a.grad('#1f5a3a', 'leaf', 'lime', angle=90))
        with a.clip(m):
            for u, h in ((-32, 76), (32, 76), (0, 100)):
                flame(a, u, 92, h, 'leaf', 3)
        for u in range(-48, 50, 16):
            a.form([(u - 7, -6, True), (u + 7, -6, True), (u, 14, True)], 'cream', 2, ink=1)
            a.form([(u - 7, 84, True), (u + 7, 84, True), (u, 64, True)], 'cream', 2, ink=1)


def frost_boss(a, x=360, y=270, s=2.3, jaw=1):
    spikes(a, x, y + 10, 190, 330, 22, '#8ac8f8', '#c8ecff', .1)
    a.form(ribbon([(x - 330, 760), (x - 200, 600), (x - 40, 470), (x, 330)], [260, 240, 210, 190], 20), '#3a7ad8', 28, inner=lambda: scales(a, along([(x - 330, 760), (x - 200, 600), (x - 40, 470), (x, 330)], [260, 240, 210, 190]), 20, 8, '#3a7ad8'))
    with a.at(x, y, s):
        maw(a, '#3a7ad8', '#8ac8f8', '#f4fcff', 'sun', jaw=jaw, brow=12, inside='#12205a', frill='#c8f0ff', teeth='#eafaff')
        a.form(both('0,-92! 12,-70 0,-48'), 'aqua', 3, fill=a.grad('#ffffff', 'aqua'))
        a.glow(0, 68, 40, 'aqua', .95)


for _id, _draw, _calm, _clash in (('e_0003', moth_boss, {}, dict(x=440, y=360, s=2.2, lift=44)), ('e_0014', furnace_boss, {}, dict(x=430, y=430, s=2, hot=1.5)),
                                  ('e_0024', frost_boss, dict(jaw=.5), dict(x=450, y=290, s=2.5, jaw=1.2))):
    for _name, _how in (('boss/' + _id, _calm), ('boss/%s_clash' % _id, _clash)):
        wide(_name, shade='#a07fe0', rim='#ffc9e0', seed=3)(lambda a, draw=_draw, how=_how: draw(a, **how))


# ---------------------------------------------------------------- heroes: ready, in the clash, and from behind
def tagane_behind(a):
    hammer(a, 262, 300, 34, 1.1)
    for s in (-1, 1):
        arm(a, (196 + s * 76, 264), (196 + s * 118, 334), (196 + s * (96 if s < 0 else 66), 404 if s < 0 else 300), 0, '#c8432f', '#a83226', None, 1.05, wide=.92)
    a.form('112,250! 148,228 196,240 246,228 288,248 300,292 276,346! 290,600! 100,600! 118,346! 96,292', '#c8432f', 10, inner=lambda: [a.line(p, [.6, 4, 1], tone('crimson', -.35), .6) for p in ('150,250 156,300 152,360', '242,250 236,300 242,360', '196,250 200,320 196,380')])
    for p in ('132,240 196,300 262,376', '262,240 196,300 130,376'):
        a.form(ribbon(p, [13, 12, 13]), tone('bark', -.12), 3, ink=1.2)
    a.form('118,366! 196,378 276,364! 280,396! 198,408 114,396!', tone('coal', .1), 5)
    for p in ('190,384 160,420 150,470', '206,384 230,420 244,466'):
        a.form(ribbon(p, [9, 11, 5]), tone('bark', -.12), 2.5, ink=1.2)
    with a.at(198, 160, .95):
        a.form('0,-94 44,-84 70,-46 72,4 62,56! 44,40 30,62! 10,44 -12,64! -30,44 -50,60! -64,36 -76,46! -74,0 -70,-46 -42,-84', COPPER, 9,
               inner=lambda: [a.line([(0, -90), (x * .6, -20), (x, 50)], [.5, 3, .6], tone(COPPER, -.42), .55) for x in range(-66, 70, 15)])
        a.form(ribbon('-72,-30 -30,-46 20,-48 70,-32', [17, 18, 18, 17], 16), 'cream', 3, ink=1.3)
        a.form([ribbon('4,-46 -22,-22 -34,8', [10, 15, 5]), ribbon('4,-46 26,-24 30,6', [10, 15, 5]), ellipse(4, -46, 10)], 'cream', 2.5, ink=1.2)


def yobiko_behind(a):
    fur = [tone(FUR, .34), tone(FUR, -.3)]
    a.form(tufts('200,226 262,236 314,276 344,350 356,450 362,620 200,640 40,620 46,450 58,350 88,276 140,236', 54, 9, .3, 8), FUR, 19, inner=lambda: a.hatch(280, (20, 230, 380, 620), 90, 32, 3.4, fur, .5))
    for s, e, h in (((104, 292), (66, 370), (78, 440)), ((300, 292), (340, 370), (330, 440))):
        long_sleeve(a, s, e, h)
    with a.at(204, 156, 1.04):
        for x in (-66, 58):
            a.form(ellipse(x, -92, 23), FUR, 6)
        a.form(tufts('-4,-108 52,-96 84,-52 88,4 72,56 30,84 -32,84 -76,58 -94,4 -88,-54 -56,-98', 34, 8, .4, 5), FUR, 13, inner=lambda: a.hatch(170, (-95, -110, 90, 90), lambda x, y: math.degrees(math.atan2(y + 100, x)), 24, 3, fur, .5))
    a.form(ribbon('122,250 204,276 284,250', [24, 28, 24]), 'leaf', 5, inner=lambda: [a.line([(x, 230), (x + 4, 300)], [5] * 2, tone('leaf', .45), .8) for x in range(124, 290, 16)])
    guest(a, 300, 216, .92, 'paper', 'long', 12)
    a.form(tufts(ellipse(204, 470, 38, 34, 14), 18, 8, .3, 4), tone(FUR, .4), 8)


def shidare_behind(a):
    with a.at(200, 158, .98):
        a.form(ellipse(0, -4, 60, 70), '#e9e6f4', 9, inner=lambda: [a.line([(0, -76), (x * .7, -20), (x, 60)], [.5, 2.4, .5], tone('#e9e6f4', -.3), .6) for x in range(-56, 60, 14)])
        a.form(tufts(ellipse(2, -88, 27, 22, 12), 12, 6, .4, 3), '#e9e6f4', 6)
    a.form('158,246! 200,232 242,246 256,282 254,340 272,600! 128,600! 146,340 144,282', HAPPI, 9, inner=lambda: (waves(a, (120, 230, 290, 600), 14, tone(HAPPI, .4), .4), a.form(ellipse(200, 300, 34), 'cream', 4), a.flat(star(200, 300, 27, 5, .5), 'crimson')))
    for s in (-1, 1):
        arm(a, (200 + s * 42, 266), (200 + s * 96, 326), (200 + s * 100, 396), 0, HAPPI, 'cream', None, .86, wide=1.06)
    pack(a)
    a.form(ribbon('146,356 200,366 256,356', [20, 22, 20]), 'crimson', 4)


def urame_behind(a):
    rain_cloud(a, 240, 30, .9)
    black, white = '#2a2644', '#eceaf6'
    skin(a, ribbon('196,165 196,206 196,242', [34, 33, 46]), 4)
    for s, c, e, h in ((-1, white, (92, 330), (98, 410)), (1, black, (300, 330), (296, 410))):
        arm(a, (196 + s * 50, 254), e, h, 60, c, None if s < 0 else '#57d9dc', None if s < 0 else '#f4f0ff', .94, 'long', 1.05)
    for m, c in ((0, white), (1, black)):
        q = pts('144,238! 172,226 196,232! 196,620! 104,620! 134,440 140,350 134,290')
        a.form([(392 - x, y, k) for x, y, k in q][::-1] if m else q, c, 9, inner=lambda c=c: [a.line(p, [.6, 2.6, .8], tone(c, -.3 if c == white else .25), .6) for p in ('150,300 150,420 130,600', '244,300 244,420 262,600')])
    a.flat(bar((196, 240), (196, 620), 2.4), '#17122e', .6)
    a.form(ribbon('160,230 196,244 232,230', [17, 18, 17]), '#57d9dc', 3)
    with a.at(196, 138, .94):
        a.form('0,-92 42,-80 64,-44 64,10 56,70! 44,40 34,60! 18,40 4,74! -12,44 -26,62! -40,40 -56,74! -66,20 -66,-40 -42,-80', '#2f5068', 9, inner=lambda: [a.line([(0, -90), (x * .7, -20), (x, 50)], [.5, 2.6, .5], tone('#2f5068', -.42), .6) for x in range(-58, 60, 13)])


READY = dict(ch_0001=(tagane, TAGANE['idle_0'], 1.5, 20), ch_0002=(yobiko, YOBIKO['idle_0'], 1.42, 10), ch_0003=(shidare, SHIDARE['victory_0'], 1.44, 16), ch_0004=(urame, URAME['idle_0'], 1.52, 0))
CLASH = dict(ch_0001=TAGANE['evolve_2'], ch_0002=YOBIKO['evolve_2'], ch_0003=SHIDARE['evolve_1'], ch_0004=URAME['evolve_2'])
BEHIND = dict(ch_0001=tagane_behind, ch_0002=yobiko_behind, ch_0003=shidare_behind, ch_0004=urame_behind)


PROUD, STRIKE = ((560, 0), (430, -11), (310, 10), (200, -7)), ((560, 0), (430, 2), (310, 9), (200, 5))


def on_stage(a, draw, *args, x=1240, y=20, k=1.45, turn=0, spine=((560, 0), (200, 0))):
    with a.at(x, y, k, turn, True), a.bend(200, *spine):
        draw(a, *args)


for _char, (_draw, _pose, _k, _y) in READY.items():
    wide(_char + '/ready')(lambda a, d=_draw, p=_pose, k=_k, y=_y: on_stage(a, d, p, k=k, y=y, spine=PROUD))
    wide(_char + '/clash')(lambda a, d=_draw, p=CLASH[_char], k=_k, y=_y: on_stage(a, d, p, x=1130, y=y - 60, k=k * 1.12, turn=-5, spine=STRIKE))
    wide(_char + '/back')(lambda a, d=BEHIND[_char], k=_k, y=_y: on_stage(a, d, x=1230, y=y + 60, k=k))
