"""What a player may choose for the table: sleeves for the cards' backs, mats for the board. A mat lies dimmed below the units: large quiet patterns, things only at its edges."""
from animals import *
from characters import shell
from gear import great_hammer
from fx_tokens import back
from packs import die, paw


def sleeve(name, seed=3):
    def add(f):
        picture('sleeves/' + name, *CARD, grain=.3, shade='#8f7fe0', rim='#ffd9a0', seed=seed)(lambda a: back(a, figure=f))
        return f
    return add


def sky_disc(a, c1, c2):
    a.flat(ellipse(150, 210, 92, n=22), a.grad(c1, c2, angle=80))


@sleeve('fox')
def _(a):
    sky_disc(a, '#3a2a78', '#c86a5a')
    with a.at(150, 224, 1.16, -5):
        mug(a, '#f08a3a', 'fox', ear='point', mask='cream', iris='teal', side=9, mouth='smile')


@sleeve('lantern')
def _(a):
    sky_disc(a, '#1c1a5a', '#5a3a8a')
    lantern(a, 150, 208, 44)


@sleeve('frog')
def _(a):
    sky_disc(a, '#1f4a5a', '#5aa88a')
    with a.at(150, 226, 1.02):
        for q in (-1, 1):
            a.form(ellipse(q * 44, -36, 25), '#4a9a5a', 6)
        mug(a, '#4a9a5a', 'frog', muzzle=None, iris='sun', eye_at=(-38, 45, 15, 16), snout=(20, 44, 26), nose=None, mouth='smile', lid=.3)


@sleeve('paw')
def _(a):
    sky_disc(a, '#2f6a4a', '#8ac05a')
    paw(a, 150, 206, 2.1)


@sleeve('shell')
def _(a):
    sky_disc(a, '#2a1f6a', '#b0487a')
    for i in range(12):
        t = i * math.pi / 6
        a.line([(150 + 62 * math.cos(t), 212 + 62 * math.sin(t)), (150 + 84 * math.cos(t), 212 + 84 * math.sin(t))], [1, 5], 'sun')
    shell(a, 150, 222, 46, 'crimson', 8, True)


@sleeve('die')
def _(a):
    sky_disc(a, '#123c56', '#2f9a9a')
    die(a, 172, 186, 1.25, 16, 6)
    die(a, 126, 232, 1.35, -14, 1)


@sleeve('hammer')
def _(a):
    sky_disc(a, '#4a1f3a', '#d8603a')
    with a.at(132, 178, .78, -28):
        great_hammer(a)


@sleeve('moon')
def _(a):
    sky_disc(a, '#0f1240', '#3f3f9a')
    a.form('150,136! 206,150 226,210 190,272 128,276! 176,250 186,196 150,136!', 'cream', 9, ink=2)
    for x, y, r in ((112, 180, 9), (96, 214, 6), (126, 226, 5)):
        a.flat(star(x, y, r, 4, .34), 'sun')


def mat(name, seed=5, **look):
    return picture('playmats/' + name, 1000, 400, grain=0, seed=seed, **{**dict(shade='#8f7fe0', rim='#ffd9a0'), **look})


def cloth(a, c1, c2, trim='gold'):
    a.flat('-20,-20! 1020,-20! 1020,420! -20,420!', a.grad(c1, c2, angle=90))
    for m, w in ((10, 5), (20, 1.6)):
        for p in (bar((m, m), (1000 - m, m), w), bar((m, 400 - m), (1000 - m, 400 - m), w), bar((m, m), (m, 400 - m), w), bar((1000 - m, m), (1000 - m, 400 - m), w)):
            a.flat(p, trim, .85)


@mat('sea')
def _(a):
    cloth(a, '#2a3f8a', '#3f78b8', 'cream')
    waves(a, (24, 60, 976, 400), 46, '#8ac0ea', .45)
    for m in (0, 1):                                                           # foam along both shores, the water between them is still
        p = [(x, 400 * m + (1 - 2 * m) * (30 + 9 * (i % 2))) for i, x in enumerate(range(24, 1000, 34))]
        a.flat(ribbon(p, [9] * 2, 90), 'cream', .75)
        a.flat(ribbon([(x, y + (1 - 2 * m) * 13) for x, y in p], [3] * 2, 90), 'cream', .5)


@mat('meadow')
def _(a):
    cloth(a, '#4a9a6a', '#2f7a5a', '#f0e0a0')
    for _ in range(70):
        x, y = a.r.uniform(30, 970), a.r.uniform(30, 370)
        if not (150 < x < 850 and 60 < y < 340):
            flower(a, x, y, a.r.uniform(6, 11), a.r.choice(('sakura', 'snow', 'sun')))
    a.hatch(160, (30, 30, 970, 370), -80, 26, 2.6, ['#7ac08a', '#246a4a'], .5)


@mat('fireworks')
def _(a):
    cloth(a, '#1f1c60', '#4a2a7a', '#f0a0c0')
    for x, y, r, c in ((110, 120, 84, 'rose'), (890, 120, 84, 'aqua'), (220, 300, 54, 'sun'), (790, 300, 54, 'violet'), (500, 70, 46, 'amber')):
        for i in range(16):
            t = i * math.pi / 8
            a.flat(ribbon([(x + r * .25 * math.cos(t), y + r * .25 * math.sin(t)), (x + r * math.cos(t), y + r * math.sin(t))], [.6, 4]), c, .9)
            a.flat(ellipse(x + r * 1.14 * math.cos(t), y + r * 1.14 * math.sin(t), 3), 'cream')


@mat('gears')
def _(a):
    cloth(a, '#2f5a6a', '#244a5c', '#d8a070')
    for x, y, r, n in ((70, 90, 96, 15), (196, 300, 76, 13), (930, 100, 100, 15), (806, 310, 80, 13), (60, 330, 56, 11), (960, 330, 52, 11)):
        a.flat(cog(x, y, r, n), '#3f7486')
        a.flat(ellipse(x, y, r * .6, n=18), '#2a5262')
        a.flat(ellipse(x, y, r * .2, n=14), '#d8a070', .8)


@mat('scales')
def _(a):
    cloth(a, '#5a2f7a', '#7a3a6a', '#ff9a6a')
    for row in range(11):
        for i in range(-1, 17):
            x, y = 20 + i * 62 + row % 2 * 31, 30 + row * 36
            a.flat([(x - 30, y, True), (x - 22, y + 22), (x, y + 34), (x + 22, y + 22), (x + 30, y, True)], a.grad('#8a4a96', '#5a2c74', angle=90), .8)
            a.line([(x - 28, y + 6), (x, y + 33), (x + 28, y + 6)], [.6, 2.4, .6], '#ff9a6a', .45)


@mat('stars')
def _(a):
    cloth(a, '#12144a', '#2a2a78', '#ffe08a')
    for pts_ in (((70, 90), (140, 60), (210, 120), (180, 200), (96, 190)), ((790, 70), (860, 130), (930, 90), (900, 200)), ((120, 320), (200, 290), (290, 340)), ((740, 320), (820, 280), (910, 330), (880, 250))):
        for p, q in zip(pts_, pts_[1:]):
            a.flat(bar(p, q, 1.8), '#a8b0f0', .7)
        for x, y in pts_:
            a.flat(star(x, y, 13, 4, .34), 'sun')
    for _ in range(90):
        a.flat(ellipse(a.r.uniform(26, 974), a.r.uniform(26, 374), a.r.uniform(1, 2.4)), 'cream', a.r.uniform(.4, .9))


@mat('leopard')
def _(a):
    cloth(a, '#aab8e0', '#c8d2f0', '#5a6ab0')
    for row in range(8):
        for i in range(18):
            x, y = 40 + i * 56 + row % 2 * 28 + a.r.uniform(-7, 7), 44 + row * 46 + a.r.uniform(-6, 6)
            if x < 970:
                ring(a, x, y, 14, 7, '#5a6ab0', .6, .8)


@mat('daylight')
def _(a):
    cloth(a, '#4aa0ea', '#bfe6f8', '#fff6d0')
    a.flat(ellipse(500, -10, 120), '#fff2b0', .9)
    beams(a, 500, -10, 620, [.12 + i * .207 for i in range(15)], .03, 'cream', .3)
    for x, y, w, s in ((150, 110, 200, 3), (860, 120, 200, 5), (120, 330, 170, 7), (880, 330, 180, 9)):
        cloud(a, x, y, w, 3, 'snow', .85, s)
