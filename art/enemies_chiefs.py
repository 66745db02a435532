"""The third boss of each floor: on its medal, in its cut-ins, and with what it leaves behind."""
from enemies_crowd import *  # noqa: F403  brings wide, leader, tale and what a band is made of
from cards_dragons import crack, whelp


def toad(a, x, y, s=1, croak=0, c='#4a9a6a'):
    """A foghorn that grew legs; 300 wide at s = 1, its brow at 0,-70."""
    with a.at(x, y, s):
        for q in (-1, 1):
            a.form([ribbon([(q * 70, 70), (q * 150, 60), (q * 142, 120)], [70, 62, 30], 14), ellipse(q * 146, 126, 46, 17)], tone(c, -.14), 13, ink=2)
        a.form('-130,40 -112,-40 -60,-84 60,-84 112,-40 130,40 104,120 0,140 -104,120', c, 30, ink=2.2, inner=lambda: (
            [a.flat(ellipse(u, v, r, r * .7), tone(c, -.28), .7) for u, v, r in ((-92, 0, 15), (96, -8, 18), (-104, 50, 12), (84, 40, 11), (0, -70, 12))],
            a.hatch(50, (-130, -80, 130, 40), 20, 26, 3, [tone(c, .4), tone(c, -.3)], .3)))
        r = 62 + croak * 34
        a.glow(0, 78, r * 1.5, 'sun', .35 + croak * .3)
        a.form(ellipse(0, 80 + croak * 24, r * 1.16, r, 18), '#f0e4a8', 20, ink=2.2, inner=lambda: [a.line([(-120, 36 + i * 17), (0, 50 + i * 18), (120, 36 + i * 17)], [1, 3.4, 1], '#b8a060', .7) for i in range(7)])   # the throat is the horn
        a.form([(-96, 2, True), (-40, -10), (0, -6), (40, -10), (96, 2, True), (70, 20 + croak * 26), (0, 30 + croak * 44), (-70, 20 + croak * 26)], '#6a1f3c', 7, ink=2.2, inner=lambda: a.flat(ellipse(0, 30 + croak * 40, 44, 22), 'rose'))
        for q in (-1, 1):
            a.form(ellipse(q * 62, -92, 42, 40, 16), c, 12, ink=2.2)
            a.flat(ellipse(q * 62, -92, 28, 28), 'sun')
            a.flat(ellipse(q * 62, -92, 27, 27), a.grad('cream', 'sun', 'amber', angle=80))
            a.flat(ellipse(q * 58, -90, 21, 8 + croak * 5), 'ink')
            a.flat(ellipse(q * 58 - 9, -96, 5, 3.4), 'snow')
            a.form([(q * 16, -96, True), (q * 44, -128 + croak * 4), (q * 104, -118, True), (q * 104, -100), (q * 62, -104)], tone(c, -.2), 5, ink=1.8)
            a.flat(ellipse(q * 13, -32, 5, 3.4), 'ink')
        for u, v, t in ((-24, -98, -16), (2, -100, 2), (28, -98, 18)):                     # reeds for a crown
            with a.at(u, v, 1, t):
                a.form(ribbon('0,10 0,-44', [6, 5]), 'leaf', 2, ink=1.4)
                a.form(ellipse(0, -56, 8, 18), 'bark', 3, ink=1.6)


def mist(a, w, y, n=4, seed=3, op=.34):
    for i in range(n):
        cloud(a, a.r.uniform(0, w), y + i * 26, w * .5, 3, 'mist', op, seed + i)


@leader('e_0202', 'night', 61)
def _(a):
    """Ships have never come up here. It warns them all the same."""
    dark(a, '#12244a', '#3a7a84', '#b8e0c8', glow='aqua')
    mist(a, 320, 40, 4, 3)
    with a.bend(160, (330, 0), (200, -5), (60, 7)):
        toad(a, 160, 196, .98, .35)
    mist(a, 320, 286, 2, 9, .4)


def spindle(a, x, y, s=1, tight=0):
    """A tower of spools that has run out of cloth; 240 wide at s = 1, its face at 0,-40."""
    thread = ('crimson', 'sun', 'aqua')
    with a.at(x, y, s):
        for q in (-1, 1):                                                                       # needles for arms
            pipe(a, [(q * 60, 20), (q * 128, 0 - tight * 30), (q * 142, -80 - tight * 40)], 22, IRON, 4)
            with a.at(q * 142, -92 - tight * 40, 1, q * (10 + tight * 16)):
                a.form(ribbon('0,30 0,-40 0,-104', [13, 11, 1]), 'steel', 5, ink=2)
                a.flat(ellipse(0, 12, 3, 9), 'ink')
        for i, (v, w, h) in enumerate(((110, 108, 44), (44, 92, 42), (-112, 66, 36))):
            a.form(box(-w, v - h - 9, w * 2, 17, 7), 'clay', 6, ink=2)
            a.form(box(-w * .82, v - h + 6, w * 1.64, h + 6, 7), thread[i], 13, ink=2, inner=lambda w=w, v=v, h=h, i=i: [a.line([(-w, v - h + 10 + k * 7), (0, v - h + 13 + k * 7), (w, v - h + 8 + k * 7)], [2.4] * 3, tone(thread[i], -.35), .7) for k in range(8)])
            a.form(box(-w, v + 8, w * 2, 17, 7), 'clay', 6, ink=2)
        plate(a, box(-78, -92, 156, 92, 22), '#5a8a9a', 17, [(-62, -78), (62, -78), (-62, -14), (62, -14)])
        for q in (-1, 1):
            lens(a, q * 36, -48, 24 + tight * 3, 'ember', lid=.24 - tight * .2)
            a.form([(q * 8, -66, True), (q * 34, -86), (q * 72, -82, True), (q * 42, -70)], IRON, 3, ink=1.6)
        a.line([(-30, -14), (-10, -20), (10, -12), (30, -19)], [3] * 4, 'cream')                # the mouth is stitched
        for u in (-22, -7, 8, 23):
            a.line([(u, -24), (u + 2, -8)], [2.4, 2.4], 'cream')
        gear(a, 0, -164, 34, 'gold', 9, 6)
        a.form(ribbon('0,-190 0,-232', [9, 2]), 'gold', 3, ink=1.8)
        for i, c in enumerate(thread):                                                          # and what it has caught
            k = 1 if i % 2 else -1
            a.line([(k * 60, 100 - i * 60), (k * 160, 60 - i * 70 + tight * 20), (k * 142, -180 - tight * 40 + i * 30), (k * 40, -240 + i * 20)], [2.6] * 4, c, .9)


@leader('e_0212', 'dusk', 63)
def _(a):
    """Its last order was a curtain. Nobody said how long."""
    iron(a, '#3a3468', '#8a7a9a', 'rose')
    with a.bend(160, (330, 0), (200, 6), (60, -8)):
        spindle(a, 160, 206, .8, .2)
    for p, c in (('-10,40 100,70 200,20 340,60', 'crimson'), ('-10,250 90,280 230,250 340,290', 'aqua'), ('20,-10 40,120 10,220 40,340', 'sun')):
        a.line(p, [2.6] * 4, c, .8)


def thunderling(a, x, y, s=1, mad=0):
    """Young, quick, and not allowed to play inside; 260 wide at s = 1."""
    for i, (u, v, w) in enumerate(((-70, 118, 200), (66, 126, 220), (0, 142, 260))):
        cloud(a, x + u * s, y + v * s, w * s, 3, ('#5a5a9a', '#6a6ab0', '#8a8ad0')[i], .95, 4 + i)
    with a.at(x, y, s), a.bend(0, (100, 0), (20, 7), (-90, -9)):
        for i in range(5):                                                                      # drums on its back, as its parents wear them
            t = math.radians(200 + i * 35)
            with a.at(132 * math.cos(t), -24 + 120 * math.sin(t), 1, i * 35 - 70):
                a.form(ellipse(0, 0, 31), 'crimson', 6, ink=2)
                a.form(ellipse(0, 0, 22), 'cream', 4, ink=1.4)
                a.flat([(3, -13, True), (-8, 2), (0, 1, True), (-3, 13, True), (9, -3), (1, -2, True)], 'amber')
        whelp(a, '#f0c040', '#fff2c0', '#7ad0f0', 'azure', '#8ad0f0', 1.12, (0, 8), True, .02, 'open' if mad else 'smile')
    for p, w in (([(x - 130 * s, y - 150 * s), (x - 160 * s, y - 60 * s), (x - 126 * s, y - 40 * s), (x - 170 * s, y + 60 * s)], 10), ([(x + 140 * s, y - 130 * s), (x + 170 * s, y - 50 * s), (x + 136 * s, y - 30 * s), (x + 176 * s, y + 70 * s)], 10))[:1 + (mad > 0)]:
        crack(a, [(u, v, True) for u, v in p], w * s * (1 + mad), 'sun')


@leader('e_0222', 'night', 65)
def _(a):
    """It only wants to play catch. With lightning."""
    dark(a, '#1a1650', '#4a3a9a', '#c0a0f0', glow='sun', stars=16)
    rain(a, 24, where=(0, 0, 320, 320))
    thunderling(a, 160, 178, .98, .4)


for _id, _calm, _clash in (('e_0202', lambda a: toad(a, 350, 420, 2, .1), lambda a: toad(a, 440, 400, 2.2, 1)),
                           ('e_0212', lambda a: spindle(a, 340, 440, 1.72, 0), lambda a: spindle(a, 430, 450, 1.86, 1)),
                           ('e_0222', lambda a: thunderling(a, 350, 370, 1.9, 0), lambda a: thunderling(a, 440, 380, 2.1, 1))):
    for _name, _draw in (('boss/' + _id, _calm), ('boss/%s_clash' % _id, _clash)):
        wide(_name, shade='#a07fe0', rim='#ffe0c0', seed=5)(_draw)


@tale('boon_toad', '#12244a', '#2f5a7a', '#8ac0b0', (290, 430, 400, 'aqua'), hills='#24506a', ground=('#2f5a64', '#12242f'), stars=40)
def _(a):
    """Hoarse for the first time in a hundred years."""
    toad(a, 280, 470, 1.32, .12)
    with a.at(280, 470, 1.32):                                                                  # a scarf, and a tin of drops
        a.form(ribbon('-104,92 -40,116 40,116 104,92', [30, 34, 34, 30]), 'crimson', 9, ink=2, inner=lambda: [a.line([(u, 80), (u + 6, 134)], [5, 5], 'cream', .7) for u in range(-96, 110, 26)])
    with a.at(470, 640, 1.2, -6):
        a.form(box(-52, -10, 104, 44, 9), 'steel', 9, ink=2)
        a.form(box(-56, -52, 112, 26, 9), 'leaf', 7, ink=2)
        for i, c in enumerate(('sun', 'amber', 'violet')):
            a.form(ellipse(-30 + i * 30, -10, 15, 13), c, 4, ink=1.6)
            a.flat(ellipse(-34 + i * 30, -15, 4, 3), 'snow', .9)
    for i in range(3):
        cloud(a, 120 + i * 150, 640 + i * 18, 260, 3, 'mist', .26, i + 3)


@tale('boon_spindle', '#1f1a4a', '#4a3474', '#b0708a', (290, 430, 400, 'rose'), hills=None, ground=('#54466e', '#1e1838'), stars=0)
def _(a):
    """Three ends are left over. It would rather not see them wasted."""
    for x in (30, 200, 400, 580):
        a.flat(ribbon([(x, -20), (x + 8, 300), (x, 620)], [30, 22, 30]), '#3a2f60', .7)
    spindle(a, 262, 420, 1.12, 0)
    for x, c, t in ((120, 'crimson', -9), (262, 'azure', 3), (410, 'cream', 12)):
        a.line([(x, 600), (x - 30, 640), (x + 20, 664)], [3, 3, 3], c)
        with a.at(x, 664, 1, t):
            a.form(box(-34, -32, 68, 13, 4), 'clay', 4, ink=1.8)
            a.form(box(-26, -19, 52, 38, 5), c, 8, ink=1.8, inner=lambda c=c: [a.line([(-30, -14 + k * 6), (30, -12 + k * 6)], [2, 2], tone(c, -.3), .7) for k in range(7)])
            a.form(box(-34, 19, 68, 13, 4), 'clay', 4, ink=1.8)
