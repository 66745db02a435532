"""Settings for cards, 300 x 420: each takes its colours, so that one place serves several hours of the night."""
from animals import *


def meadow(a, top='#3f9ac0', mid='#9fdcd0', low='#f4f0c0', hill='#7fc46f', ground='#3f9a72', sun=(60, 50, 200, 'cream'), trees=True, y=340, stars=0):
    sky(a, top, mid, low, sun=sun, stars=stars)
    land(a, y - 40, mix(hill, mid, .6), mix(hill, mid, .3), 2, 50)
    if trees:
        for x, h in ((10, 130), (46, 90), (262, 100), (294, 140)):
            pine(a, x, y + 6, h, mix(ground, mid, .35))
    land(a, y + 16, hill, ground, 2, 12)


def wood(a, top='#1f4a62', low='#7fc4a0', bark='#2a4a5a', ground='#24564e', light='lime', n=5, y=356, leaves=True):
    """Between trunks; the brightest gap lies behind the figure."""
    sky(a, top, low, tone(low, .3))
    a.glow(150, 190, 200, light, .75)
    for i in range(n * 2):
        x, w, far = a.r.uniform(-10, 310), a.r.uniform(10, 22), i < n
        if not far and 70 < x < 230:
            x = x - 150 if x < 150 else x + 120
        w *= 1 if far else 2
        a.flat(ribbon([(x, y + 20), (x + a.r.uniform(-8, 8), 180), (x + a.r.uniform(-14, 14), -30)], [w * 1.4, w, w * 1.2]), a.grad(mix(bark, low, .55 if far else .1), mix(bark, low, .4 if far else 0), angle=0))
    land(a, y, mix(ground, low, .25), ground, 2, 10)
    if leaves:
        for i, (x, yy, rx, ry) in enumerate(((20, 10, 110, 46), (280, 6, 110, 50), (150, -22, 120, 40))):
            foliage(a, x, yy, rx, ry, ground, 90, 11, i + 2)


def peaks(a, top='#2f6fd0', mid='#7fc8f0', low='#fff0cc', rock='#8fb4dc', ground='#5f9a9a', y=350, sun=(230, 70, 180, 'cream'), stars=0, cap='snow'):
    sky(a, top, mid, low, sun=sun, stars=stars)
    for x, h, w in ((60, 210, 120), (236, 240, 130), (150, 150, 110)):
        p = [(x - w, y, True), (x - w * .35, y - h * .62), (x, y - h, True), (x + w * .4, y - h * .55), (x + w, y, True)]
        a.flat(p, a.grad(mix(rock, mid, .3), mix(rock, low, .4), angle=90), .95)
        a.flat([(x, y - h, True), (x - w * .2, y - h * .78), (x - w * .08, y - h * .72, True), (x + w * .02, y - h * .8), (x + w * .12, y - h * .7, True), (x + w * .2, y - h * .8)], cap, .9)
    cloud(a, 60, y - 60, 170, 3, 'cream', .6, 4)
    cloud(a, 260, y - 90, 150, 3, 'cream', .55, 9)
    land(a, y, tone(ground, .15), ground, 2, 16)


def village(a, top='#2a2f86', mid='#7a5ac0', low='#ffb48a', roof='#3a3478', lit='sun', ground='#2f2a66', y=350, stars=40, moon=(70, 80, 130, 'cream')):
    """Roofs with lit windows."""
    sky(a, top, mid, low, stars=stars, sun=moon)
    land(a, y - 80, mix(roof, low, .45), mix(roof, low, .3), 3, 50)
    for i, (x, w, h) in enumerate(((20, 90, 74), (104, 70, 56), (190, 80, 64), (276, 96, 82))):
        b = y + 4
        a.flat(box(x - w * .4, b - h * .62, w * .8, h * .66, 1), mix(roof, '#1c1850', .35))
        a.flat([(x - w * .58, b - h * .58, True), (x - w * .3, b - h * .82), (x - w * .2, b - h, True), (x + w * .2, b - h, True), (x + w * .3, b - h * .82), (x + w * .58, b - h * .58, True)], a.grad(tone(roof, .18), roof, angle=90))
        for s in (-1, 1):
            a.glow(x + s * w * .18, b - h * .32, 20, lit, .8)
            a.flat(box(x + s * w * .18 - 7, b - h * .44, 14, 16, 1.5), tone(lit, .35))
    land(a, y, tone(ground, .12), ground, 2, 6)


def forge(a, wall='#5a4690', hot='amber', mouth=(232, 300, 1), floor='#3f2a5c', y=330):
    """Brick wall with the mouth of a furnace; None for the wall alone."""
    sky(a, tone(wall, -.2), wall, mix(wall, 'rose', .45), tone(wall, -.25))
    for j in range(9):
        for i in range(6):
            x, yy, c = i * 62 - 30 + 31 * (j % 2), j * 38 - 12, mix(tone(wall, .1), mix(wall, 'rose', .35), a.r.random())
            a.flat(box(x + 2, yy + 2, 58, 34, 7), a.grad(tone(c, .18), c, tone(c, -.25)), .8)
    if mouth:
        x, yy, s = mouth
        a.glow(x, yy - 120 * s, 210 * s, hot, .95)
        with a.at(x, yy, s):
            a.form('-74,0! -74,-130 -50,-190 0,-212 50,-190 74,-130 74,0!', 'iron', 9)
            a.flat('-58,0! -58,-124 -38,-172 0,-190 38,-172 58,-124 58,0!', a.grad('#5a1f3a', '#c23a2f', hot, 'sun', angle=90))
            for fx, h, lean in ((-30, 90, 8), (34, 110, -8), (0, 140, 4)):
                flame(a, fx, 0, h, 'ember', lean)
            a.form(box(-86, -8, 172, 28, 4), 'steel', 6)
    land(a, y, mix(floor, 'rose', .3), floor, 2, 6)


def festival(a, top='#1f1d66', mid='#5a2f96', low='#e0608c', ground='#2a2058', y=362, bursts=(), string=True, stars=50):
    """Night of fireworks; bursts = (x, y, radius, colour)."""
    sky(a, top, mid, low, stars=stars)
    for b in bursts:
        bloom(a, *b)
    land(a, y - 26, mix(ground, low, .35), mix(ground, low, .2), 3, 30)
    land(a, y, tone(ground, .12), ground, 2, 8)
    if string:
        p = [(-20, 40), (80, 76), (170, 78), (320, 30)]
        a.flat(ribbon(p, [1.6] * 4), '#1b1440')
        f = along(p, [1, 1])
        for i, u in enumerate((.12, .34, .62, .86)):
            x, yy = f(u)
            lantern(a, x, yy + 16, 9, ('ember', 'rose', 'amber')[i % 3])


def bloom(a, x, y, r, c, n=18, drop=.08, dots=3):
    """A firework in full flower."""
    a.glow(x, y, r * 1.25, c, .65)
    for i in range(n):
        t = i * 2 * math.pi / n + .1
        u, v = math.cos(t), math.sin(t)
        p = [(x + u * r * .16, y + v * r * .16), (x + u * r * .6, y + v * r * .6), (x + u * r, y + v * r + r * drop)]
        a.flat(ribbon(p, [.4, r * .035, r * .05]), a.grad(tone(c, .8), c, angle=math.degrees(t)))
        for k in range(dots):
            q = 1.08 + k * .13
            a.flat(ellipse(x + u * r * q, y + v * r * q + r * drop * (1 + k), r * (.045 - k * .009), n=6), tone(c, .6 - k * .2), .95 - k * .2)
    a.flat(star(x, y, r * .3, 8, .4), 'cream', .95)


def shore(a, top='#3a4fb0', mid='#7f9be8', low='#e6d0f0', water='#3f6fc0', y=270, sun=(210, 90, 180, 'cream'), stars=20, bank='#3a5a8a'):
    """Water to the horizon, with a bank in front."""
    sky(a, top, mid, low, stars=stars, sun=sun)
    land(a, y - 4, mix(water, low, .5), mix(water, low, .4), 3, 36)
    a.flat([(-20, y, True), (320, y, True), (320, 440, True), (-20, 440, True)], a.grad(mix(water, low, .5), water, tone(water, -.3), angle=90))
    for i in range(26):
        x, yy = a.r.uniform(0, 300), y + 6 + a.r.random() ** 1.6 * 130
        w = 12 + (yy - y) * .3
        a.line([(x - w, yy), (x, yy + 1.5), (x + w, yy)], [.3, 2.4, .3], tone(water, .55), .7)
    if bank:
        land(a, 396, tone(bank, .15), bank, 2, 10)


def room(a, wall='#3a2f78', wood='#8a5a4a', light=(60, 60, 220, 'amber'), table=330, shelves=True, things=True, back=None):
    """Inside, by lamplight: shelves behind, a counter in front."""
    sky(a, tone(wall, .1), wall, tone(wall, -.25))
    for x in range(-10, 320, 46):
        a.flat(bar((x, -30), (x, 440), 2.4), tone(wall, -.3), .6)
    if shelves:
        for y in (96, 176, 256):
            if things:
                for i in range(9):
                    x, h, c = 14 + i * 34 + a.r.uniform(-5, 5), a.r.uniform(18, 42), mix(a.r.choice(('rose', 'teal', 'gold', 'violet', 'azure', 'clay')), wall, .5)
                    if a.r.random() < .5:
                        a.flat(box(x - 9, y - h, 18, h, 3), a.grad(tone(c, .2), tone(c, -.2), angle=20))
                    else:
                        a.flat([(x - 5, y - h, True), (x + 5, y - h, True), (x + 6, y - h * .7), (x + 13, y - h * .35), (x + 9, y), (x - 9, y), (x - 13, y - h * .35), (x - 6, y - h * .7)], a.grad(tone(c, .2), tone(c, -.2), angle=20))
            a.flat(box(-30, y, 360, 9, 1), a.grad(mix(wood, wall, .35), mix(wood, wall, .6), angle=90))
    a.glow(*light, .9)
    if back:
        back()
    if table:
        a.flat([(-20, table, True), (320, table, True), (320, 440, True), (-20, 440, True)], a.grad(tone(wood, .15), wood, tone(wood, -.35), angle=90))
        a.flat(bar((-20, table + 2), (320, table + 2), 5), tone(wood, .4))


def felt(a, c='#1f8a8a', light=(150, 120, 240, 'cream'), rim='#7a4a3a', top='#1f2a5a'):
    """Gaming table from above, in a pool of lamplight."""
    sky(a, top, mix(top, c, .5), c)
    a.flat(ellipse(150, 330, 230, 210, 16), rim)
    a.flat(ellipse(150, 332, 216, 196, 16), a.grad(tone(c, .25), c, tone(c, -.3), radial=True, cy=.3))
    a.glow(*light, .7)
    for r in (150, 120):
        ring(a, 150, 320, r, 1.6, tone(c, .5), .5, .9)


def rain(a, n=46, c='mist', where=(-10, -10, 310, 430), op=.55, L=22):
    for _ in range(n):
        x, y, k = a.r.uniform(where[0], where[2]), a.r.uniform(where[1], where[3]), a.r.uniform(.5, 1.2)
        a.line([(x + L * .2 * k, y - L * k), (x, y), (x - L * .16 * k, y + L * .8 * k)], [.3, 1.8 * k, .3], c, op)


def snowfall(a, n=50):
    a.motes(n, (0, 0, 300, 410), 'snow', (1, 2.8))


def embers(a, n=30, where=(0, 60, 300, 400), c='amber'):
    a.motes(n, where, c)


def grass(a, c='moss', n=70, h=38, y=405):
    blades(a, n, (-5, y, 305, y + 25), h, [tone(c, .05), tone(c, -.2), tone(c, -.4)])


def hall(a, wall='#3a5a78', metal='#7a6a70', glow=(150, 180, 190, 'aqua'), floor='#2a3a58', y=350, pipes=True):
    """The works that stopped: ribs of iron, pipes, a light that never went out."""
    sky(a, tone(wall, -.25), wall, mix(wall, 'amber', .25))
    for x in (-4, 72, 150, 228, 304):
        a.flat(ribbon([(x, -20), (x * .96 + 6, 200), (x, 400)], [22, 16, 22]), a.grad(mix(metal, wall, .2), mix(metal, wall, .6), angle=0), .9)
    for yy in (60, 250):
        a.flat(bar((-20, yy), (320, yy), 15), a.grad(mix(metal, wall, .1), mix(metal, wall, .55), angle=90))
        for x in range(10, 310, 26):
            a.flat(ellipse(x, yy, 2.6), tone(metal, .4), .7)
    a.glow(*glow, .95)
    if pipes:
        for p, w in (([(20, 440), (24, 300), (60, 280), (64, 100), (110, 90), (112, -20)], 16), ([(290, 440), (286, 240), (250, 226), (246, -20)], 12)):
            a.flat(ribbon(p, [w, w], 40), a.grad(tone(metal, .2), metal, tone(metal, -.35), angle=0))
    a.flat([(-20, y, True), (320, y, True), (320, 440, True), (-20, 440, True)], a.grad(tone(floor, .2), floor, tone(floor, -.3), angle=90))
    for x in (-60, 40, 150, 260, 360):
        a.flat(bar((150 + (x - 150) * .8, y), (150 + (x - 150) * 1.7, 440), 2.4), tone(floor, -.4), .8)
    a.flat(bar((-20, y + 30), (320, y + 30), 2), tone(floor, -.4), .6)


def tool_ground(a, top, low, glow='sun'):
    """Behind tools, each a plain thing with a fault."""
    sky(a, top, mix(top, low, .5), low)
    for r in (168, 128, 88):
        ring(a, 150, 220, r, 2, tone(low, .4), .5)
    a.glow(150, 220, 170, glow, .8)
    a.flat(ellipse(150, 384, 190, 44), tone(top, -.2), .5)


MOODS = dict(
    day=dict(shade='#8f86dc', rim='#ffe2a0'), dusk=dict(shade='#a877cf', rim='#ffd9a0'), night=dict(shade='#8f7fe0', rim='#bff6ff'),
    snow=dict(shade='#8fa0e0', rim='#ffffff'), fire=dict(shade='#9b7fd0', rim='#ffb35e'), leaf=dict(shade='#8d8ad6', rim='#fff0b0'),
)


def card(name, mood='day', seed=1, grain=.5):
    """Registers a card's picture."""
    return picture('cards/' + name, *CARD, grain=grain, seed=seed, **MOODS[mood])
