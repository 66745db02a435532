"""The named ones in person, for their cut-ins: drawn round 0,0, some 330 wide and high, their feet at 170. on is 1 when they clash."""
from cards_forest import mushroom
from enemies_crowd import *
from enemies_heads import blaster, elder, looking_glass
from enemies_second import drill, landlady, leaves, limb, parade, reaper
from people import mid


def redeye(a, on):
    """The hill is hers; so is the next one."""
    c = '#6a4a5a'
    a.form('-170,190! -150,150 -90,136 0,142 90,132 156,150 176,190!', '#5a5288', 12, ink=2, inner=lambda: a.flat('-170,130 -90,130 0,136 90,126 170,140 170,152 80,146 0,156 -100,148 -170,164', '#8a7ac0', .8))
    with a.at(160, -236, 1, 0, True):
        a.form(plume('252,250 298,244 310,192 288,140', [26, 48, 46, .5], 5, .4, .2, 5), tone(c, -.1), 10, ink=2, inner=lambda: fur(a, c, (240, 120, 330, 270), -70, 60, 26))
        stand(a, c, '#a08090', '#3a2838', None, bulk=1.08, legs=.98, at=(182, 266), step=-.9, neck=(-62, -60))
        a.form(tufts('46,190 84,134 140,128 186,170 190,238 150,290 96,296 54,252', 20, 20, .6, 5), c, 13, ink=2, inner=lambda: fur(a, c, (40, 120, 200, 310), 60, 110, 30))
        with a.at(100, 176, 1.24, -8 - on * 8):
            mug(a, c, 'wolf', ear='point', muzzle='#b898a8', iris='crimson', eye_at=(0, 28, 15, 13), snout=(32, 32, 27), mouth='roar' if on else 'fang', brow=9, blush=False, inside='#8a3a4a', lid=.12, side=-10, look=(-.3, 0))
            for q in (-1, 1):
                a.glow(q * 28 - 8, 0, 30, 'crimson', .7)
            a.line([(14, -34), (30, -10), (38, 20)], [.8, 4, .8], '#f0c0b0')


def old_cap(a, on):
    """Leans on a stick that has put out roots."""
    for x, y, s, c in ((-146, 172, .46, 'amber'), (-104, 178, .34, '#4a8ad0'), (104, 178, .4, 'crimson'), (158, 172, .34, 'leaf')):
        mushroom(a, x, y, s * (1 + on * .15), c, tilt=x * .06)
    for q in (-1, 1):
        a.form(ellipse(q * 32, 168, 34, 13), '#c8a888', 5, ink=2)
    mushroom(a, 0, 168, 1.66, '#a8583a', '#f0e0c8', '#f0c860', elder, True, -4 - on * 4)
    with a.at(118, 94, 1, 5 + on * 22):
        a.form(ribbon('0,84 3,10 -3,-40 8,-64 24,-50', [12, 11, 10, 10, 6], 18), 'bark', 3, ink=2)
        a.form([ribbon('1,70 12,80 22,84', [5, 4, 1]), ribbon('0,60 -12,72 -18,84', [5, 4, 1])], 'bark', 2, ink=1.4)
    a.form(limb([(56, 128), (92, 140), (118, 108)], [32, 25, 20]), '#f0e0c8', 6, ink=2)
    a.form(limb([(-56, 128), (-96, 140), (-116, 100 - on * 30)], [32, 25, 20]), '#f0e0c8', 6, ink=2)
    for _ in range(20 + 20 * on):
        a.glow(a.r.uniform(-170, 170), a.r.uniform(-170, 170), a.r.uniform(4, 9), 'lime', .8)


def conductor(a, on):
    """Everybody is here. Nobody breathes."""
    c, cloth = '#6a8a3a', '#3a3268'
    a.form('-46,30 -92,150! -44,138! -8,70 8,70 44,138! 92,150! 46,30', tone(cloth, -.15), 8, ink=2)
    for q in (-1, 1):
        a.form(limb([(q * 26, 84), (q * 50, 124), (q * 34, 160)], [44, 28, 17]) + [ellipse(q * 50, 166, 34, 10)], c, 7, ink=2)
    a.form(both('0,-40 50,-34 68,20 64,80 40,106 0,110'), cloth, 14, ink=2, inner=lambda: a.flat(both('0,-50 34,-44 36,24 18,82! 0,92'), 'cream'))
    for y in (10, 36, 62):
        a.form(ellipse(0, y, 5), 'gold', 2, ink=1.2)
    for q, e, h in ((-1, (-104, 26 - on * 30), (-142, -22 - on * 50)), (1, (106, 14), (132, -50 - on * 8))):
        if q > 0:
            a.form(ribbon([(h[0] - 8, h[1] + 12), (h[0] + 8, h[1] - 40), (h[0] + 30, h[1] - 104)], [7, 5, 2]), 'cream', 2, ink=1.6)
            a.sparkle(h[0] + 30, h[1] - 106, 15, 'cream')
        a.form([ellipse(*h, 17, 15)] + [f for t in ((-16, -14), (2, -24), (18, -12))[:3 if q < 0 else 0] for f in (ribbon([h, (h[0] + t[0], h[1] + t[1])], [10, 8]), ellipse(h[0] + t[0], h[1] + t[1], 7))], c, 5, ink=2)
        a.form(ribbon([mid(e, h, .6), mid(e, h, .8)], [34, 34]), 'cream', 4, ink=1.6)
        a.form(limb([(q * 50, -12), e, mid(e, h, .62)], [44, 38, 32]) + [ellipse(*e, 18)], cloth, 8, ink=2)
    for q in (-1, 1):
        a.form([(0, -30, True), (q * 34, -46), (q * 34, -12)], 'crimson', 4, ink=1.6)
    with a.at(0, -96, 1.08, 4 - on * 8):
        maestro(a, c)


def polisher(a, on):
    """Hold still. No, the one behind you."""
    plate(a, '-60,150! 60,150! 76,176! -76,176!', IRON, 8)
    pipe(a, [(0, 96), (0, 152)], 30, IRON, 3)
    pipe(a, [(100, 10), (156, 0 - on * 20), (150, -76 - on * 6)], 22, IRON, 4)
    with a.at(150, -92 - on * 6, 1, 14):
        a.form(ribbon('0,34 0,-20', [10, 9]), 'bark', 3, ink=1.8)
        a.form(tufts(ellipse(0, -46, 24, 34, 14), 16, 10, .3, 4), 'rose', 8, ink=1.8)
        a.form(ellipse(0, 12, 19, 16), '#e8ecfa', 5, ink=2)
    with a.at(0, -34, 1.04, -5):
        looking_glass(a)
    pipe(a, [(-112, 20), (-160, 78), (-96, 84 - on * 50)], 22, IRON, 4)
    with a.at(-70, 66 - on * 50, 1, -16):
        a.form('-46,-26 0,-36 48,-22 56,12 24,34! 4,24 -16,38! -44,20', 'cream', 8, ink=2, inner=lambda: [a.line([(x, -34), (x + 8, 0), (x, 30)], [.6, 3, .6], '#b0a8c8', .8) for x in range(-36, 50, 17)])
        a.form([ellipse(-12, -6, 27, 21), ellipse(14, -22, 13, 10)], '#e8ecfa', 6, ink=2)
        for i in (-10, 0, 10):
            a.line([(-4, -10 + i), (12, -10 + i)], [1, 3, 1], '#7a80a8')
    a.form('92,128! 150,128! 142,176! 100,176!', 'azure', 8, ink=2, inner=lambda: a.flat(bar((80, 146), (160, 146), 6), 'cream', .8))
    for x, y, r in ((104, 124, 12), (122, 116, 15), (140, 125, 11), (134, 104, 7)):
        a.form(ellipse(x, y, r), '#f4fcff', 3, ink=1.4)
    a.sparkle(70, -112, 30 + on * 16, 'cream')


def signalman(a, on):
    """Everybody has signed. Including you, apparently."""
    for q in (-1, 1):
        pipe(a, [(q * 44, 116), (q * 50, 156)], 26, IRON, 2)
        plate(a, box(q * 54 - 32, 150, 64, 24, 9), RUST, 6)
    with a.at(-160 * .88, -188 * .88, .88):
        blaster(a)
    pipe(a, [(-92, 30), (-150, 24), (-152, -46 - on * 40)], 22, IRON, 4)       # the list
    with a.at(-148, -76 - on * 40, 1, -9):
        a.form(box(-30, -42, 60, 76, 5), 'bark', 5, ink=2)
        a.flat(box(-24, -34, 48, 62, 2), 'cream')
        for i in range(4):
            a.line([(-16, -22 + i * 14), (-12, -17 + i * 14), (-5, -28 + i * 14)], [1, 3, 2], 'leaf')
            a.line([(2, -22 + i * 14), (18, -23 + i * 14)], [2, 2], '#8a7a9a')
        plate(a, box(-15, 22, 30, 24, 7), 'gold', 5)
    plate(a, '104,116! 172,116! 178,176! 98,176!', 'crimson', 11, [(112, 126), (164, 126)], inner=lambda: a.flat([(138, 124, True), (126, 150), (138, 148, True), (132, 170, True), (152, 142), (140, 143, True), (148, 124, True)], 'sun'))
    y = 62 + on * 34
    a.form(ribbon([(138, 116), (138, y)], [11, 11]), 'steel', 3, ink=1.8)
    a.form(ribbon([(106, y), (170, y)], [16, 16]), 'bark', 4, ink=2)
    pipe(a, [(92, 26), (156, 10), (150, y - 14)], 22, IRON, 4)
    plate(a, box(134, y - 18, 32, 24, 7), 'gold', 5)
    if on:
        sparks(a, 0, -146, 40, (-3.1, 0), (6, 40), L=(5, 11))


def watchman(a, on):
    """Winds himself up. Somebody has to."""
    for q in (-1, 1):
        pipe(a, [(q * 40, 66), (q * 66, 122), (q * 60, 154)], 24, IRON, 3)
        plate(a, box(q * 66 - 34, 150, 68, 24, 9), RUST, 6)
    pipe(a, [(-92, 20), (-146, 30), (-140, -40 - on * 30)], 22, IRON, 4)       # a hand bell, in case
    with a.at(-140, -62 - on * 30, 1, -8 - on * 18):
        a.form(ribbon('0,20 0,-16', [10, 10]), 'bark', 3, ink=1.8)
        a.form('-12,-16 -20,-40 -34,-66! 34,-66! 20,-40 12,-16', 'gold', 7, ink=2, shade='#8a5a4a')
        a.form(ellipse(0, -70, 9), 'iron', 3, ink=1.6)
        plate(a, box(-15, -2, 30, 24, 7), 'gold', 5)
    with a.at(0, -20, .86, on * 5):
        for q in (-1, 1):
            a.form(ribbon([(q * 56, -106), (q * 74, -130)], [12, 12]), IRON, 3, ink=1.8)
            with a.at(q * 76, -134, 1, q * 26):
                a.form('-46,16! -40,-20 0,-36 40,-20 46,16!', 'gold', 11, ink=2.2, shade='#8a5a4a')
        a.form(ribbon([(0, -118), (on * 22, -166)], [8, 8]), IRON, 3, ink=1.8)
        a.form(ellipse(on * 24, -172, 14), 'crimson', 4, ink=2)
        dial(a)
    with a.at(118, 4, 1, 90 + on * 40):                                        # the key goes in at the side
        a.form([ellipse(-20, -44, 21, 19), ellipse(20, -44, 21, 19), ribbon('0,-40 0,8', [13, 13])], 'gold', 5, ink=2)
        for q in (-20, 20):
            a.flat(ellipse(q, -44, 8), '#7a4a3a')
    pipe(a, [(84, 52), (140, 84), (162, 32)], 22, IRON, 4)
    plate(a, box(148, 10, 30, 26, 7), 'gold', 5)


def vane(a, on):
    """Whatever the arrow says, it was his idea."""
    c = '#3aa89a'
    for i, y in enumerate((-120, -40, 60)):
        a.flat(ribbon([(-178, y + 16), (-70, y - 14), (60, y + 18), (178, y - 10)], [2, 13, 10, 2], 30), '#d8f4ff', .75)
    a.form('-150,190! -60,140 0,112 60,140 150,190!', '#6a4a7a', 11, ink=2, inner=lambda: [a.line([(-150 + i * 24, 196), (-40 + i * 7, 120)], [2.4, 2.4], '#3a2448', .7) for i in range(13)])
    a.form(ribbon('0,130 0,-60', [12, 11]), 'iron', 3, ink=2)
    a.form(ellipse(0, 116, 14), 'gold', 4, ink=1.8)
    serpent(a, [(64, 74), (50, 106), (-6, 114), (-76, 96), (-126, 52), (-122, -6)], [56, 54, 48, 38, 22, 3], tone(c, -.1), '#d8f0e0', 'sun', -1, fin=1.8)
    serpent(a, [(42, -80), (-22, -62), (-44, -16), (6, 8), (58, 26), (64, 80)], [56, 68, 72, 70, 62, 56], c, '#f0ffe8', 'sun', -1, fin=1.8)
    with a.at(0, 78, 1, on * -4):                                              # over its tail, which hides where that begins
        a.form([(-128, -7, True), (110, -7, True), (110, -21, True), (150, 0, True), (110, 21, True), (110, 7, True), (-128, 7, True)], 'crimson', 4, ink=1.8)
        a.form([(-128, -20, True), (-104, 0, True), (-128, 20, True), (-152, 20, True), (-132, 0, True), (-152, -20, True)], 'crimson', 4, ink=1.8)
    with a.at(62, -92, 1.1, 8 - on * 14, True):
        drake_head(a, c, '#f0ffe8', 'sun', 'ember', True)
    leaves(a, 12 + 10 * on, (-170, -170, 170, 120), (.8, 1.5), ('leaf', 'sun', 'rose'))


def coiled(a, on):
    """Seven times round. She has counted; you had better not."""
    c = '#8a4a9a'
    a.form(ribbon('110,150 164,140 172,96', [40, 26, 4], 16), tone(c, -.15), 7, ink=2)
    for i in range(7):
        w, y = 152 - i * 13 - (i % 2) * 6, 146 - i * 25
        p, ws = [(-w, y - 6), (-w * .5, y + 10), (w * .5, y + 10), (w, y - 6)], [38, 46, 46, 38]
        k = tone(c, -.2 + i * .05)
        f = along(p, ws)
        a.form([ribbon(p, ws, 20), ellipse(-w, y - 6, 20), ellipse(w, y - 6, 20)], k, 10, ink=2, inner=lambda f=f, k=k: (scales(a, f, 26, 4, k), a.flat([f(u / 20, -.45) for u in range(21)] + [f(1 - u / 20, -1.4) for u in range(21)], '#f0c8c0', .9)))
    with a.at(0, -66, .8, 3 - on * 7):
        maw(a, c, '#b87ac0', 'sun', 'lime', jaw=.35 + on * .7, brow=12, frill='#d86a8a')
        a.form('-13,-38! 0,-78! 13,-38! 0,-30', 'crimson', 4, ink=1.8, fill=a.grad('#ffd0b0', 'crimson', angle=90))
    a.sparkle(2, -127, 17, 'cream')


def cloud_eater(a, on):
    """Sits on what is for dessert."""
    c = '#7a6ad0'
    a.form(ribbon('50,90 140,110 168,50 140,16', [54, 40, 24, 5], 24), c, 8, ink=2)
    a.form([ellipse(140, 6, 20, 17), ellipse(156, 16, 14), ellipse(126, 14, 13)], 'snow', 5, ink=1.8)
    a.form(both('0,-30 56,-14 92,50 86,110 50,144 0,150'), c, 20, ink=2, inner=lambda: (a.flat(both('0,-10 40,10 62,60 54,110 0,134'), '#e8dcff'), [a.line([(-70, y), (0, y + 7), (70, y)], [2.4] * 3, '#a898e0', .7) for y in range(16, 130, 17)]))
    a.form([ellipse(-110, 150, 58, 34), ellipse(-44, 158, 60, 36), ellipse(34, 160, 62, 34), ellipse(110, 152, 56, 32), ellipse(-70, 132, 38, 28), ellipse(76, 134, 40, 28)], '#f8ecff', 14, ink=2)
    for q in (-1, 1):
        a.form(ellipse(q * 52, 122, 36, 22), tone(c, .08), 7, ink=2)
        for u in (-14, 0, 14):
            a.form([(q * 52 + u - 5, 136, True), (q * 52 + u + 5, 136, True), (q * 52 + u, 148, True)], 'sun', 2, ink=1.2)
    with a.at(0, -72, 1.12, 4 - on * 8):
        gobbler(a, c)
    for q, h in ((-1, (-122, 2 - on * 40)), (1, (118, 8))):                     # the next two bites
        a.form([ellipse(h[0], h[1] - 26, 30, 24), ellipse(h[0] - 22, h[1] - 16, 19), ellipse(h[0] + 22, h[1] - 17, 20), ellipse(h[0] + 4, h[1] - 42, 18)], 'snow', 7, ink=2)
        a.form(limb([(q * 66, 24), (q * 112, 48), h], [38, 32, 24]) + [ellipse(*h, 18, 14)], tone(c, .06), 6, ink=2)


def hostess(a, on):
    with a.at(10, 0, .98):
        landlady(a, 0, 0, 1, on)


def assembly(a, on):
    parade(a, ((-150, 174, .74), (-104, 176, .86), (108, 176, 1), (158, 174, 1.14)))
    with a.at(0, -6, .96, 0, True):
        drill(a, 0, 0, 1, on)


def gale_foreman(a, on):
    leaves(a, 16 + 12 * on, (-170, -170, 170, 170), (1, 1.9))
    with a.at(8, 14, .86, 0, True):
        reaper(a, 0, 0, 1, on)


for _id, _draw in dict(e_0101=redeye, e_0102=old_cap, e_0103=conductor, e_0104=hostess, e_0111=polisher, e_0112=signalman, e_0113=watchman, e_0114=assembly,
                       e_0121=vane, e_0122=coiled, e_0123=cloud_eater, e_0124=gale_foreman).items():
    for _name, _at, _on in ((_id, (366, 370, 1.82), 0), (_id + '_clash', (424, 368, 1.98, 3), 1)):
        @wide('boss/' + _name, shade='#a07fe0', rim='#ffd8d0', seed=9)
        def _(a, draw=_draw, at=_at, on=_on):
            with a.at(*at):
                draw(a, on)
