"""The bands of tide and night, and how the two gods open their battles."""
from cutin_duels import wide
from cutin_gods import kachidoki, mekuri, sazanami, stage, tobari
from enemies import *
from servants import *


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


def foam(a, blobs):
    """The white of a breaking wave, in one piece; blobs = (x, y, radius)."""
    a.form([ellipse(*b) for b in blobs] + [ribbon([p[:2], q[:2]], [p[2] * 1.5, q[2] * 1.5], 4) for p, q in zip(blobs, blobs[1:])], 'snow', 7, ink=1.6)


@card('m_0081', 'day', 3)
def _(a):
    """Knock it down. Count to one."""
    sky(a, '#ff9a7a', '#ffd0a0', '#fff0c8', sun=(60, 120, 170, 'cream'))
    a.flat('-20,300! 320,300! 320,440! -20,440!', a.grad('#f0c0b0', '#3f78b8', angle=90))
    c = '#2f78c0'
    a.form('-20,440! -20,384 60,366 140,340 206,282 232,210 214,154 170,134 132,150 122,176! 112,130 150,92 206,88 256,118 284,180 290,270 330,360 330,440!', c, 19, ink=2,
           inner=lambda: [a.line([(-10 + i * 30, 440), (110 + i * 26, 380 - i * 4), (226 + i * 12, 280 - i * 4), (246 + i * 8, 190), (200 + i * 12, 122 - i * 5)], [2, 7, 8, 5, 1], '#a8e0f8', .7) for i in range(5)])
    foam(a, ((204, 88, 9), (182, 88, 14), (156, 98, 18), (134, 116, 19), (118, 140, 18), (116, 166, 15), (132, 180, 10)))
    with a.at(112, 362, 1, -11):                                               # it comes back standing
        a.form('-104,0! -60,-12 60,-12 112,-30! 96,8 20,16 -60,14', 'ember', 5, ink=2, inner=lambda: a.flat(bar((-110, 2), (110, -8), 6), 'sun'))
    servant(a, 'crouch', (100, 246), '#4a5ac0', '#c8ecff', lambda: (calm_eyes(a), a.flat([(0, -44, True), (9, -30), (0, -20), (-9, -30)], 'aqua')), ((-34, 84), (-76, 50), -50), ((96, 80), (136, 24), 40), .74, -9)
    for _ in range(30):
        x = a.r.uniform(10, 290)
        a.flat(ellipse(x, 392 - x * .06 + a.r.uniform(-14, 24), a.r.uniform(2, 7)), 'snow', .9)


@card('m_0082', 'day', 5)
def _(a):
    """A little more of it each time you look."""
    sea(a, 'sky')
    a.shadow(150, 402, 220)
    servant(a, 'round', (150, 262), '#3f78b8', '#e8fbff', lambda: (calm_eyes(a), a.flat(ellipse(0, 26, 10, 6), '#3a5a90')), ((122, 0), (92, -74), 14), ((-122, 0), (-92, -74), -14), .86)
    for s in (-1, 1):                                                          # over the brim, on both sides
        a.form([ribbon([(150 + s * 70, 122), (150 + s * 118, 140), (150 + s * 124, 210), (150 + s * 118, 330)], [22, 34, 30, 5], 20)], '#a8ecf8', 6, ink=1.6)
    a.form('60,118! 240,118! 226,196! 74,196!', 'clay', 12, ink=2, inner=lambda: ([a.line([(x, 110), (150 + (x - 150) * .86, 200)], [2.4, 2.4], '#7a4a34', .8) for x in range(70, 240, 20)], a.flat(bar((40, 146), (260, 146), 9), 'gold'), a.flat(bar((40, 180), (260, 180), 9), 'gold')))
    a.form('50,120 62,92 110,100 150,82 196,98 238,90 252,120 200,132 100,132', '#8fe0f4', 7, ink=1.8, inner=lambda: a.line('60,112 110,108 150,96 200,108 240,106', [1, 5, 4, 5, 1], 'snow', .9))
    for s in (-1, 1):
        hold(a, 150 + s * 80, 198, s * 14, .76, c=PALE)


@card('m_0083', 'night', 7)
def _(a):
    """The floor was here a moment ago."""
    sea(a, 'aqua', '#4a8ac0')
    for i in range(7):
        ring(a, 150, 388, 150 - i * 21, 9, ('#d8f4ff', '#5a9ad0')[i % 2], .8, .26)
    sleeve(a, ((180, 206), (236, 214), (262, 162)), '#2f5090', '#8fe8f0', 30)
    a.form('96,196! 150,178 204,196! 216,236 186,300 162,352 150,398! 140,352 108,300 84,236', '#2f5090', 14, ink=1.8, inner=lambda: waves(a, (60, 170, 240, 400), 16, '#8fb8e8', .4))
    for i, (y, w) in enumerate(((236, 118), (278, 96), (318, 74), (354, 52))):    # water wound round it
        x = 150 + (8, -8)[i % 2]
        a.form(ribbon([(x - w, y - 18), (x - w * .5, y + 8), (x + w * .4, y + 8), (x + w, y - 14), (x + w * .7, y - 30)], [2, 24 - i * 3, 27 - i * 3, 17, 2], 22), ('#a8ecf8', '#6ac0e8')[i % 2], 5, ink=1.6)
    masked(a, 150, 146, lambda: [a.line([(34 * math.cos(t * .7) * (1 - t / 22), -2 + 38 * math.sin(t * .7) * (1 - t / 22)) for t in range(20)], [5] * 20, '#2f5090')], '#24407a', .84, 8)
    sleeve(a, ((120, 206), (64, 214), (38, 162)), '#3f64a8', '#8fe8f0', -30)


@card('m_0084', 'dusk', 9)
def _(a):
    """Patient. Has caught stranger things than you."""
    shore(a, '#12275a', '#4a6ab0', '#f0b090', '#2f5a98', 300, (70, 110, 150, 'sun'), 50, None)
    a.flat(ellipse(70, 112, 30, n=18), 'cream')
    a.form('108,440! 116,384 156,352 220,344 330,352! 330,440!', '#3a4478', 13, inner=lambda: a.hatch(30, (110, 340, 320, 430), 20, 40, 3, ['#6a78b0', '#241f50'], .5))
    servant(a, 'crouch', (184, 246), '#4a78b8', '#f0c878', lambda: (calm_eyes(a), a.line([(-10, 26), (0, 23), (10, 26)], [1, 3, 1], 'ink')), None, None, .74)
    a.form(ribbon([(236, 336), (150, 290), (90, 190), (30, 104)], [11, 9, 7, 3], 24), 'clay', 2.5, ink=1.4)
    a.form(ribbon([(30, 104), (40, 190), (46, 258)], [2, 2, 2]), 'snow', 1, ink=.6)
    with a.at(50, 304, 1.06, -78):                                            # a fish with a lamp of its own
        a.glow(-30, 0, 70, 'sun', .9)
        a.form('30,-4! 70,-30! 62,0 70,30! 30,6!', 'ember', 4, ink=1.6)
        a.form('-44,0 -16,-28 24,-20 42,0 24,20 -16,28', 'ember', 9, ink=1.8, inner=lambda: a.flat('-50,6 0,16 50,4 40,40 -40,40', 'cream'))
        a.flat(ellipse(-22, -7, 7), 'cream')
        a.flat(ellipse(-23, -7, 3.6), 'ink')
    with a.at(186, 208, .92, -5):
        a.form('-92,20 -50,-6 0,-52 50,-6 92,20 0,32', '#e8c080', 9, ink=2, inner=lambda: [a.line([(0, -52), (x, 30)], [1, 2.4], '#8a6040', .7) for x in range(-84, 90, 21)])
    sleeve(a, ((216, 286), (196, 338), (156, 294)), '#5a8ac8', '#f0c878', -46)


@card('m_0085', 'day', 11)
def _(a):
    """It stood up. It had only been sitting."""
    sea(a, 'cream')
    rays(a, 160, 190, 330, 14, 'snow', .4, (0, 360))
    c = '#2f6ab0'
    a.form('70,440! 84,330 120,250 112,190 92,164 62,168 40,196! 28,140 50,84 104,48 176,40 240,70 280,136 292,230 296,440!', c, 22, ink=2.2,
           inner=lambda: [a.line([(110 + i * 27, 440), (160 + i * 20, 290), (176 + i * 16, 170 - i * 3), (128 + i * 14, 106 - i * 9), (56 + i * 6, 150 - i * 13)], [3, 8, 9, 6, 1], '#a8dcf4', .65) for i in range(6)])
    foam(a, ((156, 48, 11), (128, 54, 16), (100, 66, 20), (72, 86, 22), (50, 114, 23), (36, 146, 21), (36, 176, 18), (56, 178, 14), (78, 170, 12), (98, 172, 9)))
    for u, v, r in ((24, 206, 8), (46, 210, 6), (70, 198, 7), (34, 226, 5)):
        a.form(ellipse(u, v, r), 'snow', 2.5, ink=1.4)
    masked(a, 156, 210, lambda: (slits(a, '#12275a', -4, 6, 16), a.flat('-24,20! 0,28 24,20! 14,38 -14,38', '#12275a')), '#1f3f80', .96, -4)
    sleeve(a, ((198, 280), (256, 300), (250, 246)), c, '#e8fbff', 20, w=(50, 56, 70), grip=1.16)
    sleeve(a, ((104, 280), (44, 296), (46, 236)), '#4a86c8', '#e8fbff', -20, w=(50, 56, 70), grip=1.16)
    a.form('-20,440! -20,380 40,360 90,384 150,362 210,386 270,360 320,380 320,440!', '#8fd0f0', 9, ink=1.8, inner=lambda: a.line('-10,388 40,372 90,396 150,374 210,398 270,372 310,390', [5] * 7, 'snow', .9))


@card('m_0091', 'snow', 3)
def _(a):
    """You heard nothing. Your lamp heard even less."""
    sky(a, '#0d1c46', '#1f5484', '#6ab8c8', stars=40)
    for x, h in ((24, 300), (96, 250), (226, 260), (286, 310)):                         # a row of doors, all of them shut
        a.flat(box(x - 28, 372 - h, 56, h + 90, 5), a.grad('#1a3a6a', '#142a54', angle=90), .85)
        a.flat(ellipse(x + 16, 372 - h * .42, 3.4), '#8ad0e0', .7)
    land(a, 384, '#2a6a94', '#1a4a74', 1, 4)
    a.glow(236, 250, 140, 'amber', .9)
    a.shadow(110, 402, 120)
    c, trim = '#34508a', '#b8ecf4'

    def loot():
        a.form(ribbon('0,20 0,-20', [5, 5]), 'bark', 1.5)
        lantern(a, 0, 58, 38, 'amber')
    for p in ('150,300 168,344 122,396', '168,296 222,318 214,366'):                    # one foot down, one not yet
        a.form(ribbon(p, [34, 24, 14]), tone(c, -.3), 5)
    a.form('128,388! 126,400 112,408 84,408! 92,396 110,384', PALE, 3, ink=1.5)
    a.form('222,360! 224,372 214,388 196,398! 196,384 206,366', PALE, 3, ink=1.5)
    with a.at(128, 150, 1, 6), a.bend(0, (210, 0), (130, 26), (40, -8)):
        sleeve(a, ((40, 66), (86, 80), (112, 40)), tone(c, -.1), trim, 0, loot)
        a.form(both('0,26 26,32 44,62 44,120 56,176! 0,180'), c, 12, ink=1.8, inner=lambda: (waves(a, (-80, 20, 80, 190), 18, tone(c, .4), .4), a.flat(bar((0, 20), (0, 190), 22), trim)))
        with a.stiff(0, 0):
            masked(a, 0, 0, lambda: ([a.line([(s * 9, -4), (s * 20, 4), (s * 32, -3)], [1, 5, 1], 'ink') for s in (-1, 1)], [a.flat(ellipse(s * 30, 14, 8, 5), '#8ad0e0', .6) for s in (-1, 1)]), '#20386e', .84, -8)
            sleeve(a, ((-34, 64), (-80, 84), (-18, 54)), '#40609c', trim, -30)
            a.form(ribbon('-12,44 -6,16', [11, 9]), PALE, 3, ink=1.5)                     # a finger where lips would be
    a.motes(14, (40, 280, 270, 400), 'mist', (1, 2.6))


@card('m_0092', 'night', 5)
def _(a):
    """Tucks you in. All of you, up to the chin, in ice."""
    dark_hour(a, (54, 96, 30), 'aqua')
    a.shadow(150, 402, 220)
    servant(a, 'round', (150, 232), '#4a4aa8', '#d8f0ff', lambda: (calm_eyes(a), a.flat(ellipse(0, 27, 7, 8), '#3a3a78')), None, None, .92)
    with a.at(150, 232, .82):                                                  # its cap is the longest thing in the room
        tail = [(-6, -70), (30, -146), (104, -168), (150, -120), (146, -66)]
        w = [128, 100, 58, 34, 18]
        f = along(tail, w)
        a.form(ribbon(tail, w, 24), '#7a8af0', 9, ink=2, inner=lambda: [a.flat([f(u, -1.2), f(u + .05), f(u, 1.2), f(u + .08, 1.2), f(u + .13), f(u + .08, -1.2)], '#d8f0ff', .9) for u in (.1, .32, .54, .76)])
        a.form(ellipse(146, -50, 25), 'snow', 6, ink=1.6)
        a.form(ribbon('-72,-32 0,-56 72,-32', [27, 27, 27]), 'snow', 6, ink=1.6)
    with a.at(148, 330, 1, -5):
        a.form('-132,-52! -70,-36 0,-42 70,-36 132,-52! 112,0 132,52! 70,38 0,42 -70,38 -132,52! -112,0', '#b8e4fa', 15, ink=2, inner=lambda: [a.flat(star(-76 + i * 50, (i % 2) * 14 - 6, 17, 6, .3), 'snow', .95) for i in range(4)])
    for s, t in ((-1, 74), (1, -74)):
        hold(a, 150 + s * 70, 326 - s * 6, t, .9, c=PALE)
    for x, h in ((84, 26), (122, 34), (164, 24), (204, 32)):                   # it has begun to freeze
        a.form([(x - 8, 368, True), (x + 8, 367, True), (x, 368 + h, True)], '#d8f4ff', 2.5, ink=1.3)


@card('m_0093', 'dusk', 7)
def _(a):
    """Whatever was stamped on you, it isn't."""
    dark_hour(a, (236, 70, 30), 'rose')
    a.shadow(206, 402, 150)
    a.glow(74, 290, 130, 'amber', .9)
    a.form(box(38, 300, 72, 106, 8), '#f0d8e0', 11, ink=2, inner=lambda: (a.flat(star(74, 356, 24, 5, .5), 'crimson'), a.flat('36,296 60,330 70,300 88,322 112,296', 'snow', .9)))
    a.form(ellipse(74, 404, 56, 10), 'gold', 4, ink=1.6)
    flame(a, 74, 300, 62, 'amber', 6)

    servant(a, 'tall', (214, 150), '#54406a', '#d0a8e0', lambda: (slits(a, 'ink', -4, 4, 13), [a.flat(ellipse(x, y, r), '#8a8098', .6) for x, y, r in ((-24, 24, 9), (20, 30, 7), (4, -36, 8))]), None, None, .86, face=-8)
    a.form(ribbon('262,300 214,236 128,150 78,128', [11, 11, 10, 9], 20), '#c8d0ec', 3, ink=1.6)
    a.form('74,120! 92,142 108,214 126,246! 74,258 22,246! 40,214 56,142', '#a8b4e0', 12, ink=2, inner=lambda: (a.line('24,238 74,250 124,238', [6] * 3, 'gold'), a.flat('20,250 50,150 70,130 54,250', 'snow', .5)))
    sleeve(a, ((186, 206), (150, 262), (180, 200)), '#644c7c', '#d0a8e0', -48)
    hold(a, 238, 264, -38, .8, c=PALE)
    for p in ('40,110 20,80 44,50 26,20', '110,116 126,86 108,60'):
        a.line([q[:2] for q in pts(p)], [3, 8, 6, .5][:len(pts(p))], '#c8c0d8', .5)


@card('m_0094', 'dusk', 9)
def _(a):
    """It has yours by the heel."""
    sky(a, '#2a1f66', '#8a4a9a', '#ff9a7a', stars=20)
    a.glow(40, 300, 200, 'sun', .9)
    land(a, 300, '#b86a86', '#5a3268', 2, 8)
    dark = '#1a1040'
    with a.at(96, 356, 1, 4):                                                            # what is left of the traveller
        a.form([ellipse(-62, -2, 27, 19, 14), ribbon('-44,0 10,4 60,6', [26, 44, 34]), ribbon('-20,-10 -34,-34 -66,-42', [17, 13, 8]), ribbon('-18,12 -40,34 -72,32', [17, 13, 8]), ribbon('50,0 100,-8 150,-4', [22, 17, 12]), ribbon('50,12 100,20 150,26', [22, 17, 12])], dark, 5, ink=1)
        for q in (-9, 5):
            a.flat(ellipse(-66, q, 5, 5.6), 'cream')
            a.flat(ellipse(-64, q, 2.4), 'ink')
    c = '#4a3f96'
    for p, x, y, t in (('176,222 210,262 190,306', 186, 326, -4), ('142,222 104,238 84,268', 76, 286, 14)):
        a.form(ribbon(p, [34, 26, 20]), '#241a54', 5)
        with a.at(x, y, 1, t):                                                           # clogs with one tall tooth
            a.form('-13,8! 13,8! 10,46! -10,46!', 'clay', 4, ink=1.8)
            a.form(box(-48, -6, 96, 18, 6), 'clay', 5, ink=2)
            a.form('-26,-6! -22,-22 0,-28 22,-20 30,-6!', PALE, 4, ink=1.5)
            a.form(ribbon('-6,-27 14,-18 30,-8', [6, 7, 6]), 'crimson', 2, ink=1)
    with a.at(164, 128, .86, 5):
        sleeve(a, ((40, 60), (98, 50), (132, 6)), tone(c, -.1), '#ffb0a0', 40)
        a.form(both('0,26 28,32 48,62 56,100 84,136! 0,146'), c, 12, ink=1.8, inner=lambda: (waves(a, (-90, 20, 90, 160), 18, tone(c, .4), .4), a.flat(bar((0, 20), (0, 160), 22), '#ffb0a0')))
        masked(a, 0, 0, lambda: (slits(a, 'ink', -2, 10, 17), a.flat('-24,20! 0,30 24,20! 14,38 -14,38', '#3a2f78')), '#241a54', .84, -8)
        sleeve(a, ((-40, 60), (-100, 66), (-128, 20)), tone(c, .06), '#ffb0a0', -40)


@card('m_0095', 'night', 11)
def _(a):
    """There is a moon tonight. It is only looking the other way."""
    sky(a, '#070618', '#15123c', '#3a3a78', stars=90)
    a.glow(176, 158, 230, 'mist', .9)
    a.form(ellipse(176, 150, 104, n=24), '#eef2ff', 13, ink=1, inner=lambda: [a.flat(ellipse(x, y, r, r * .8), '#c0c8ec', .8) for x, y, r in ((118, 104, 16), (100, 158, 11), (134, 200, 14))])
    rod = [(168, 40), (232, 34), (294, 44)]
    a.form('176,42! 290,46! 284,130 290,220 280,300! 262,286 246,304! 230,288 214,298! 196,236 186,240! 190,140', '#4a3fa0', 15, ink=2, inner=lambda: (
        [a.line([(x, 30), (x + 4, 180), (x + (x - 230) * .1, 300)], [4, 9, 5], '#2a2468', .7) for x in range(196, 296, 24)], [a.flat(star(a.r.uniform(190, 286), a.r.uniform(56, 290), a.r.uniform(4, 9)), 'sun', .95) for _ in range(12)]))
    a.form(ribbon(rod, [9, 9, 9]), 'gold', 3, ink=1.5)
    with a.at(104, 236, .78, 0, True):                                              # hangs on to it, and swings
        servant(a, 'fly', (0, 0), '#7a78c0', '#e8ecff', lambda: (slits(a, '#1a1748', -2, 5, 14), a.flat([(14, -56, True), (34, -20), (26, 30), (2, 58, True), (60, 60, True), (60, -56, True)], '#1a1748'), a.line('-12,28 0,31 10,27', [1, 3, 1], '#1a1748')),
                ((-74, 22), (-152, 12), -44), ((-52, 74), (-104, 62), -44), 1, 44, hood='#3a3478', face=-38)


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


# ---------------------------------------------------------------- when they use a skill
for _id, _draw, _k in (('e_0301', mekuri, 1.5), ('e_0302', kachidoki, 1.46), ('e_0303', sazanami, 1.5), ('e_0304', tobari, 1.34)):
    wide('boss/' + _id, seed=5)(lambda a, d=_draw, k=_k: _stand(a, d, k, 350))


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
