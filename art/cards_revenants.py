"""The bands of tide and night, and how the two gods open their battles."""
import enemies_crowd  # noqa: F401  its leaders get a medal here
import enemies_heads  # noqa: F401
from cutin_duels import spikes, wide
from cards_envoys import envoy, slits
from cutin_gods import kachidoki, mekuri, sazanami, stage, tobari
from kit import PICTURES
from enemies import *
from people import *


TIDE, NIGHT = ('#3f6aa8', '#c8ecff'), ('#2a2650', '#c8d0ec')


def sea(a, glow='aqua', low='#8ad0e0'):
    """Tide's ground: seen from below the surface."""
    sky(a, '#12275a', '#2f6aa0', low)
    a.glow(150, 130, 200, glow, .8)
    for i in range(7):
        x = 20 + i * 44
        a.flat([(x, -20, True), (x + 22, -20, True), (x + 60 - i * 14, 430, True), (x - 40 - i * 14, 430, True)], 'snow', .07)
    for y in (40, 330, 372):
        a.line([(-10, y), (70, y - 12), (150, y), (230, y + 12), (310, y)], [2, 4, 3, 4, 2], '#d8f4ff', .5)
    for _ in range(22):
        x, y, r = a.r.uniform(6, 294), a.r.uniform(10, 410), a.r.uniform(2, 7)
        ring(a, x, y, r, 1.6, '#e8fbff', .7)


def dark_hour(a, moon=(224, 84, 46), glow='violet'):
    """Night's ground: a hall with one window."""
    sky(a, '#0c0a2c', '#1f1c54', '#4a4a8a', stars=70)
    x, y, r = moon
    a.glow(x, y, r * 2.4, 'mist', .8)
    a.flat(ellipse(x, y, r, n=20), a.grad('#ffffff', '#c8d0f0', angle=80))
    a.flat(ellipse(x - r * .44, y - r * .14, r * .88, n=20), '#1a1748')
    a.glow(150, 250, 190, glow, .5)
    land(a, 360, '#2a2860', '#12102e', 2, 12)


def calm_eyes(a, c='ink', drop=None):
    for s in (-1, 1):
        a.line([(s * 9, -4), (s * 21, 4), (s * 34, -5)], [.6, 4.4, .6], c)
        if drop:
            a.form([(s * 22, 8, True), (s * 27, 22), (s * 22, 28), (s * 17, 22)], drop, 2, ink=1)


def comb(a, x, y, s=1, c='#5a9ad0'):
    """A wave that curls over."""
    with a.at(x, y, s):
        a.form('-90,60! -84,-10 -40,-64 20,-70 62,-40 60,-4 30,6 20,-16 32,-28! 0,-34 -20,0 0,60', c, 11, ink=2, inner=lambda: [a.line([(-70 + i * 15, 56), (-64 + i * 17, -6), (-20 + i * 14, -52 + i * 4)], [1, 3, 1], '#e8fbff', .6) for i in range(5)])
        for u, v, r in ((58, -44, 10), (66, -24, 8), (40, -66, 9), (62, -4, 6)):
            a.form(ellipse(u, v, r), 'snow', 2.5, ink=1.2)


@card('m_0081', 'day', 3)
def _(a):
    """Knock it down. Count to one."""
    sea(a)
    comb(a, 70, 120, .9, '#3f78b8')
    envoy(a, *TIDE, lambda: (calm_eyes(a), a.flat([(0, -44, True), (9, -30), (0, -20), (-9, -30)], 'aqua')), 16, ((-72, 70), (76, 110)), turns=(-40, 10))
    comb(a, 92, 366, 1.06)
    comb(a, 226, 384, .8, '#7ab8e0')


@card('m_0082', 'day', 5)
def _(a):
    """A little more of it each time you look."""
    sea(a, 'sky')
    envoy(a, '#4a86b8', '#e8fbff', lambda: (calm_eyes(a), a.flat(ellipse(0, 26, 10, 6), '#3a5a90')), -8, ((-62, 116), (66, 104)), turns=(20, -20), at=(150, 176))
    a.flat('-10,268! 70,258 150,270 230,282 310,268! 310,430! -10,430!', a.grad('#8fe0f0', '#2f6ab0', angle=90), .72)
    a.line('-10,268 70,258 150,270 230,282 310,268', [4, 6, 4, 6, 4], 'snow', .9)
    for y in (300, 334, 368, 400):                                              # a gauge: the water has passed every mark
        a.line([(18, y), (44, y)], [4, 4], 'cream', .9)
    a.form(ribbon('14,250 14,420', [7, 7]), 'bark', 2.5)


@card('m_0083', 'night', 7)
def _(a):
    """The floor was here a moment ago."""
    sea(a, 'aqua', '#4a8ac0')
    for i in range(7):
        ring(a, 150, 330, 150 - i * 21, 9, ('#d8f4ff', '#5a9ad0')[i % 2], .8, .4)
    a.flat(ellipse(150, 330, 19, 8), '#0c1a44')
    envoy(a, '#2f5090', '#8fe8f0', lambda: [a.line([(26 * math.cos(t * .7) * (1 - t / 22), -2 + 30 * math.sin(t * .7) * (1 - t / 22)) for t in range(20)], [3.4] * 20, '#2f5090')], 12, ((-80, 44), (82, 56)), turns=(-50, 50), at=(150, 170))


@card('m_0084', 'dusk', 9)
def _(a):
    """Patient. Has caught stranger things than you."""
    sea(a, 'amber', '#c8a0a0')

    def rod():
        a.form(ribbon([(0, 60), (0, -60), (-30, -190)], [8, 6, 3]), 'bark', 2.5)
        a.line([(-30, -190), (-64, -120), (-60, 60)], [1.6] * 3, 'snow', .9)
        a.form(ellipse(-60, 64, 9), 'crimson', 3, ink=1.4)
    envoy(a, '#34507a', '#f0c878', lambda: (calm_eyes(a), a.line([(-10, 26), (0, 23), (10, 26)], [1, 3, 1], 'ink')), 8, ((-48, 108), (72, 128)), turns=(-20, 10), tools=(rod, None), at=(176, 214))
    with a.at(178, 132):
        a.form('-92,24 -50,0 0,-40 50,0 92,24 0,34', '#d8b070', 9, ink=2, inner=lambda: [a.line([(0, -40), (x, 30)], [1, 2.4], '#8a6040', .7) for x in range(-84, 90, 21)])


@card('m_0085', 'day', 11)
def _(a):
    """It stood up. It had only been sitting."""
    sea(a, 'cream')
    for x, y, s, c in ((40, 110, 1.1, '#2f5a98'), (196, 70, 1.2, '#3f78b8')):
        comb(a, x, y, s, c)
    envoy(a, '#2f5a98', '#e8fbff', lambda: (slits(a, '#12275a', -4, 6, 16), a.flat('-24,20! 0,28 24,20! 14,38 -14,38', '#12275a')), -10, ((-92, 10), (94, 30)), turns=(-30, 30), at=(150, 210), s=1.12, hood='#5a9ad0')
    comb(a, 70, 376, 1.2, '#7ab8e0')
    comb(a, 232, 390, 1.1, '#4a86c0')


@card('m_0091', 'snow', 3)
def _(a):
    """You heard nothing. Your lamp heard even less."""
    sky(a, '#0d1c46', '#1f5484', '#6ab8c8', stars=40)
    for x, h in ((24, 300), (82, 250), (232, 260), (286, 310)):                         # a row of doors, all of them shut
        a.flat(box(x - 26, 360 - h, 52, h + 90, 5), a.grad('#1a3a6a', '#142a54', angle=90), .85)
        a.flat(ellipse(x + 15, 360 - h * .42, 3.4), '#8ad0e0', .7)
    a.glow(206, 250, 150, 'amber', .9)

    def loot():
        a.line([(0, 20), (0, -14)], [3, 3], 'bark')
        lantern(a, 0, 40, 24, 'amber')
    envoy(a, '#28407a', '#b8ecf4', lambda: ([a.line([(s * 9, -4), (s * 20, 4), (s * 32, -3)], [1, 5, 1], 'ink') for s in (-1, 1)], [a.flat(ellipse(s * 30, 14, 8, 5), '#8ad0e0', .6) for s in (-1, 1)]),
          15, ((6, 78), (104, 74)), turns=(-16, 0), tools=(None, loot), at=(136, 178), s=1.06)
    with a.at(118, 250, 1, 14):                                                          # a finger where lips would be
        a.form(ribbon('2,0 2,-44', [13, 10]), '#fff4e0', 3.5, ink=1.8)
        hold(a, 0, 8, -26, .95, c='#fff4e0')
    a.flat(box(-20, 318, 340, 130, 0), a.grad((0, '#6ab8c8', 0), (.7, '#3a86a8', .95), (1, '#2a6a94', 1), angle=90))
    for x, y, w in ((60, 346, 150), (220, 366, 170), (120, 392, 190)):
        cloud(a, x, y, w, 2, '#c8f0f4', .4, x)
    a.motes(14, (40, 280, 270, 400), 'mist', (1, 2.6))


@card('m_0092', 'night', 5)
def _(a):
    """Tucks you in. All of you, up to the chin, in ice."""
    dark_hour(a, (70, 80, 38), 'aqua')

    def bell():
        a.form(ribbon('0,30 0,-20', [7, 7]), 'bark', 2)
        for q in (-1, 1):
            a.form(ellipse(q * 13, -26, 11), 'gold', 3, ink=1.4)
    envoy(a, '#3a3a78', '#d8f0ff', lambda: (calm_eyes(a), a.flat(ellipse(0, 27, 7, 8), '#3a3a78')), -12, ((-70, 44), (60, 128)), turns=(-20, 20), tools=(bell, None), at=(166, 184))
    a.form('20,330! 70,306 150,318 230,304 286,328! 300,430! 0,430!', '#a8d8f4', 13, ink=2, inner=lambda: [a.flat(star(30 + i * 42, 372 + (i % 2) * 20, 12, 6, .3), 'snow', .9) for i in range(7)])


@card('m_0093', 'dusk', 7)
def _(a):
    """Whatever was stamped on you, it isn't."""
    dark_hour(a, (236, 70, 34), 'rose')

    def snuffer():
        a.form(ribbon('0,80 0,-70', [8, 7]), '#c8d0ec', 2.5)
        a.form([(0, -128, True), (26, -76), (30, -64, True), (-30, -64, True), (-26, -76)], '#c8d0ec', 6, ink=1.8)
    envoy(a, '#3a3450', '#8a8ab0', lambda: (slits(a, 'ink', -4, 4, 13), [a.flat(ellipse(x, y, r), '#8a8098', .6) for x, y, r in ((-24, 24, 9), (20, 30, 7), (4, -36, 8))]), 10, ((-74, 60), (70, 122)), turns=(14, 0), tools=(snuffer, None), at=(164, 200))
    for x, y in ((48, 300), (92, 340), (40, 372)):
        a.form(ellipse(x, y, 17), '#4a4460', 4, ink=1.6, inner=lambda x=x, y=y: a.flat(star(x, y, 10, 5, .5), '#7a7490'))
        a.line([(x, y - 20), (x + 8, y - 40), (x - 4, y - 62)], [4, 6, .5], '#c8c0d8', .5)


@card('m_0094', 'dusk', 9)
def _(a):
    """It has yours by the heel, and is rolling it up."""
    sky(a, '#2a1f66', '#8a4a9a', '#ff9a7a', stars=20)
    a.glow(40, 350, 200, 'sun', .9)
    land(a, 330, '#6a3a7a', '#3a2258', 2, 10)
    envoy(a, '#3a2f78', '#ffb0a0', lambda: (slits(a, 'ink', -2, 10, 17), a.flat('-24,20! 0,30 24,20! 14,38 -14,38', '#3a2f78')), 10, ((-20, 66), (80, 62)), turns=(30, -30), at=(178, 172), s=1.02, hood='#241a54')
    dark = '#140c34'                                                                     # what is left of the traveller
    with a.at(92, 306, 1.06, -16):
        a.flat([ellipse(0, -78, 30, 32, 14), ribbon('0,-56 4,0 -4,70', [44, 74, 40]), ribbon('-10,-34 -54,-8 -60,44', [26, 20, 9]), ribbon('10,-34 36,-50 62,-52', [26, 20, 14]), ribbon('-8,50 -28,96 -70,128', [34, 26, 10]), ribbon('12,50 28,90 26,136', [34, 26, 12])], dark, .96)
        a.line([(-32, -84), (-22, -106), (2, -112)], [.5, 3.4, .5], '#b08ae0', .9)
        for q in (-11, 9):
            a.flat(ellipse(q, -80, 6, 7.4), 'cream')
            a.flat(ellipse(q + 1.4, -78, 2.4, 3.4), 'ink')
        a.form(ellipse(-1, -62, 5, 6), '#6a4a9a', 1, ink=0)
    hold(a, 140, 238, -30, .95, c='#fff4e0')


@card('m_0095', 'night', 11)
def _(a):
    """There is a moon tonight. It is only looking the other way."""
    sky(a, '#070618', '#15123c', '#3a3a78', stars=90)
    a.glow(150, 150, 230, 'mist', .6)
    a.flat(ellipse(150, 150, 128, n=24), '#dfe6ff')
    a.flat(ellipse(150, 150, 121, n=24), '#0c0a28')
    envoy(a, '#12102e', '#e8ecff', lambda: (a.flat(ellipse(0, 0, 60, 70), '#1a1748'), a.flat([(26, -40, True), (40, -4), (24, 38, True), (30, -2)], '#f4f6ff'), [a.glow(s * 17, -4, 14, 'mist', .9) for s in (-1, 1)], [a.flat(ellipse(s * 17, -4, 5, 3), '#ffffff') for s in (-1, 1)]), 8, ((-88, 30), (88, 40)), turns=(-20, 20), at=(150, 206), s=1.1, hood='#1f1c48')
    for i in range(9):
        t = math.pi * (1.08 + i * .105)
        a.form(ellipse(150 + 128 * math.cos(t), 150 + 128 * math.sin(t), 11), '#c8d0ec' if i in (0, 8) else '#2a2650', 3, ink=1.4)


@leader('e_0303', 'day', 41)
def _(a):
    """She has been listening for some time."""
    dark(a, '#12275a', '#2f6aa0', '#a8e8f0', glow='aqua')
    for i in range(5):
        ring(a, 160, 170, 190 - i * 30, 5, '#d8f4ff', .4, .8)
    with a.at(160 - 200 * 1.12, -38, 1.12):
        sazanami(a)


@leader('e_0304', 'night', 43)
def _(a):
    """Are you sure that you want to know?"""
    dark(a, '#070618', '#1f1c54', '#5a5a9a', glow='mist', stars=60)
    a.flat(ellipse(160, 150, 142, n=24), '#dfe6ff', .9)
    a.flat(ellipse(176, 146, 134, n=24), '#1a1748')
    with a.at(160 - 200 * 1.08, -34, 1.08):
        tobari(a)


for _id, _draw, _rim, _k in (('e_0303', sazanami, '#c8f4ff', 1.56), ('e_0304', tobari, '#d8e0ff', 1.42)):
    picture('cutin/god/' + _id, *SCREEN, grain=0, shade='#8f8bdc', rim=_rim, seed=5)(lambda a, d=_draw, k=_k: _stand(a, d, k))


def _stand(a, draw, k, x=640):
    with a.at(x - 200 * k, 10, k):
        draw(a)


@picture('cutin/god/e_0303_bg', *SCREEN, grain=0, seed=5)
def _(a):
    stage(a, 640, ('#c8f4ff', '#4a90c8', '#1f3f88', '#0f1c4a'), '#d8f8ff', 18)
    for i in range(9):
        ring(a, 640, 250, 120 + i * 92, 7, '#e8fbff', .3, .62)
    for _ in range(50):
        ring(a, a.r.uniform(0, 1280), a.r.uniform(0, 720), a.r.uniform(4, 17), 2.4, 'snow', .7)


@picture('cutin/god/e_0304_bg', *SCREEN, grain=0, seed=6)
def _(a):
    stage(a, 640, ('#6a6ab0', '#2a2870', '#12102e', '#070618'), '#a8b0e8', 14)
    a.glow(640, 280, 560, 'mist', .7)
    a.flat(ellipse(640, 280, 330, n=30), a.grad('#f4f6ff', '#a8b4e8', angle=80))
    for x, y, r in ((440, 190, 46), (852, 340, 60), (470, 420, 34), (800, 130, 30), (560, 60, 24)):
        a.flat(ellipse(x, y, r, r * .8), '#8f9cd8', .45)
    for _ in range(90):
        a.flat(star(a.r.uniform(0, 1280), a.r.uniform(0, 720), a.r.uniform(2, 9)), 'cream', a.r.uniform(.35, .95))


# ---------------------------------------------------------------- when they use a skill: gods in person, the named ones in a ring of their own
for _id, _draw, _k in (('e_0301', mekuri, 1.5), ('e_0302', kachidoki, 1.46), ('e_0303', sazanami, 1.5), ('e_0304', tobari, 1.34)):
    wide('boss/' + _id, seed=5)(lambda a, d=_draw, k=_k: _stand(a, d, k, 350))


def _medal(a, name):
    with a.at(350 - 160 * 2, 360 - 160 * 2, 2):
        spikes(a, 160, 160, 136, 172, 24, 'gold', 'amber')
        a.form(ellipse(160, 160, 146, n=30), 'gold', 9, ink=2, shade='#8a5a4a')
        with a.clip(ellipse(160, 160, 134, n=30)):
            PICTURES['enemies/' + name][0](a)


for _id in ('e_0101', 'e_0102', 'e_0103', 'e_0111', 'e_0112', 'e_0113', 'e_0121', 'e_0122', 'e_0123'):
    wide('boss/' + _id, seed=7)(lambda a, i=_id: _medal(a, i))


@wide('boss/e_0121_turned', rim='#f0ffe8', seed=31)
def _(a):
    """The wind has turned, and it has come round the front to say so."""
    for i, (y, w, c) in enumerate(((150, 60, '#d8f8f0'), (290, 90, 'snow'), (430, 70, '#b8ecf0'), (560, 100, 'snow'), (90, 34, '#8ad0e8'))):
        a.flat(ribbon([(-40, y + 60), (280, y - 50), (620, y + 40), (980, y - 60), (1320, y + 30)], [4, w, w * .7, w, 4], 40), c, .5, blur=3)
    c = '#3aa89a'
    serpent(a, [(-60, 660), (160, 560), (420, 590), (700, 680), (960, 640), (1330, 470)], [60, 120, 160, 190, 200, 200], tone(c, -.2), '#c8e8d8', 'amber', 1, fin=1.5)
    serpent(a, [(700, 310), (880, 430), (1080, 400), (1200, 240), (1340, 120)], [200, 230, 220, 200, 190], c, '#f0ffe8', 'sun', 1, fin=1.5)
    with a.at(560, 320, 4.1, -8):
        drake_head(a, c, '#f0ffe8', 'sun', 'ember', True)
    with a.at(188, 250, 2.3, -38):                                                       # the vane it used to obey
        a.form([(-96, -5, True), (20, -5, True), (26, 5, True), (-96, 5, True)], 'crimson', 4, ink=1.4)
        a.form([(-96, -22, True), (-122, 0, True), (-96, 22, True), (-84, 0, True)], 'crimson', 4, ink=1.4)
    for _ in range(44):
        with a.at(a.r.uniform(0, 1280), a.r.uniform(20, 700), a.r.uniform(1.6, 3.4), a.r.uniform(0, 360)):
            a.form('-9,0! 0,-4 9,0! 0,4', a.r.choice(('leaf', 'sun', 'rose')), 1.5, ink=.7)
