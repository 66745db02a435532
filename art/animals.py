"""Animals from building blocks: a face seen from the front, ears and horns, and bodies that sit, stand, leap or walk upright."""
from parts import *


def fur(a, c, where, angle=90, n=110, length=20, w=2.8, op=.42):
    """Coat of short hairs; use as inner()."""
    a.hatch(n, where, angle, length, w, [tone(c, .34), tone(c, -.28)], op)


# ---------------------------------------------------------------- ears and horns, for the right side of a head 110 wide
EARS = {
    'point': ('16,-36 40,-92! 58,-52 52,-16', '26,-42 40,-78! 50,-46 44,-26'),
    'wide': ('18,-34 62,-86! 72,-34 50,-8', '30,-36 60,-72! 62,-34 48,-20'),
    'round': (ellipse(46, -42, 21), ellipse(47, -39, 12)),
    'small': (ellipse(40, -44, 13), ellipse(41, -41, 7)),
    'big': (ellipse(56, -44, 34, 35), ellipse(57, -41, 23, 25)),
    'flop': ('24,-44 52,-52 74,-24 76,18 62,34 50,16 46,-12', None),
    'side': ('38,-26 70,-40 98,-26 84,-8 54,-6', '52,-24 72,-32 88,-25 74,-14'),
    'long': ('14,-40 20,-92 34,-128 50,-110 50,-66 42,-34', '26,-50 30,-92 38,-114 43,-96 40,-60'),
    'tuft': ('20,-40 48,-88! 58,-46 48,-20', None),
}


def ears(a, kind, c, inside='sakura', turn=0):
    p, q = EARS[kind]
    for _ in a.sides():
        with a.at(0, 0, 1, turn):
            a.form(p, c, 6, inner=lambda: (fur(a, c, (10, -120, 90, 30), -70, 20, 14), q and a.flat(q, a.grad(inside, tone(inside, -.25), angle=90))))


SHAPES = {                                               # right half of the head, from crown to chin
    'fox': '0,-50 30,-46 54,-20 66,10 84,34! 66,34 68,50! 48,47 34,58! 16,58 0,62',
    'dog': '0,-52 34,-48 56,-22 60,10 54,40 34,58 14,64 0,66',
    'wolf': '0,-54 32,-50 54,-24 62,4 82,24! 66,28 74,44! 54,42 58,58! 38,54 20,68 0,72',
    'cat': '0,-48 32,-46 58,-22 66,8 78,20! 66,26 74,38! 56,40 34,54 14,58 0,59',
    'bear': '0,-54 36,-50 62,-24 68,10 60,42 38,60 14,66 0,67',
    'long': '0,-56 28,-52 46,-26 46,6 38,40 32,70 16,82 0,84',
    'mouse': '0,-46 30,-42 52,-16 56,12 44,38 22,54 0,58',
    'frog': '0,-34 30,-34 66,-20 86,10 80,42 50,60 0,66',
    'flat': '0,-44 40,-40 72,-14 76,18 60,44 30,56 0,58',
}


def mug(a, c, shape='dog', muzzle='cream', ear=None, inside='sakura', iris='amber', eye_at=(2, 27, 13, 16), tilt=6, lid=.08, nose='ink', mouth='smile',
        snout=(30, 34, 21), brow=0, marks=None, fuzz=70, look=(0, .1), slit=False, blush=True, ear_turn=0, shut=None, mask=None, side=0):
    """A face from the front round 0,0, 130 wide. eye_at = height, half gap, half width, half height; snout = y, half width, half height.
    side = 8 to 16 turns the head to the right (below 0 to the left): the far eye grows narrow, the snout comes forward."""
    if ear:
        ears(a, ear, c, inside, ear_turn)
    y, gap, w, h = eye_at
    sy, sw, sh = snout

    def coat():
        fur(a, c, (-80, -60, 80, 70), lambda x, y: math.degrees(math.atan2(y - 30, x)), fuzz, 18)
        if mask:
            a.flat(both('0,-6 14,10 30,0 50,10 70,-4 110,24 90,90 0,90'), mask)
        if marks:
            marks()
        if blush:
            for s in (-1, 1):
                a.flat(ellipse(s * (gap + w + 4), y + h + 6, 12, 7), 'rose', .35, blur=4)
    a.form(both(SHAPES[shape]), c, 9, inner=coat)
    with a.at(side * 1.5):
        if muzzle:
            a.form([ellipse(-sw * .38, sy, sw * .66, sh * .86), ellipse(sw * .38, sy, sw * .66, sh * .86), ellipse(0, sy + sh * .3, sw * .62, sh * .8)], muzzle, 5, ink=.9, rim=.4)
    for s in (-1, 1):
        far = 1 - .022 * max(0, s * side) + .006 * max(0, -s * side)
        x = side * .8 + s * gap * (1 - .012 * abs(side))
        if shut:
            d = 1 if shut == 'happy' else -1
            a.line([(x - s * w, y + d * h * .3), (x, y - d * h * .28), (x + s * w, y + d * h * .3)], [.4, 4, .4], 'ink')
        else:
            eye(a, x, y, w * far, h, iris, tilt=-s * tilt, mirror=s < 0, lid=lid, look=look, slit=slit)
        if brow:
            a.form(ribbon([(x - s * w * 1.1 * far, y - h * 1.0 + brow), (x, y - h * 1.35), (x + s * w * 1.4 * far, y - h * 1.2 - brow)], [2, 7, 2]), tone(c, -.3), 2, ink=.8)
    with a.at(side * 1.7):
        mug_mouth(a, sy, sw, sh, nose, mouth)


def badger(a, fur_c='#7a7890', iris='amber', side=-10, brow=3, lid=.3):
    """Its face from the front, 150 wide: white, with a dark band over each eye down to the long snout."""
    dark, q = '#2c2744', side * .8
    for s in (-1, 1):
        a.form(ellipse(s * 50, -36, 17, 15), dark, 4, inner=lambda s=s: a.flat(ellipse(s * 52, -42, 12, 9), '#f4eef8'))
    a.form(tufts(both('0,-54 34,-48 62,-20 76,14 62,42 34,56 0,62'), 40, 9, .5, 5, (.09, .91)), fur_c, 9, inner=lambda: fur(a, fur_c, (-80, -60, 80, 70), lambda x, y: math.degrees(math.atan2(y - 30, x)), 80, 18))

    def bands():
        for s in (-1, 1):
            a.flat([(q + s * 10, -56), (s * 40, -50), (s * 56, -14), (q + s * 40, 18), (q * 1.6 + s * 19, 44), (q * 1.8 + s * 13, 50), (q + s * 15, 14)], dark)
        fur(a, '#b8b0cc', (-60, -60, 60, 60), 90, 50, 16, 2)
    a.form(both('0,-56 30,-52 54,-26 60,4 44,30 28,48 20,62 0,66'), '#f6f0fa', 9, ink=1.1, inner=bands)
    with a.at(side * 1.5):
        a.form(both('0,26 17,30 25,46 20,62 0,68'), '#fffafc', 5, ink=1)
        a.form(both('0,28 12,28 15,36 7,45 0,46'), 'ink', 3, ink=1)
        a.flat(ellipse(-4, 32, 4, 2.4), 'snow', .85)
        a.line([(-13, 56), (0, 54), (0, 47), (0, 54), (13, 57)], [.6, 2.2, 2, 2.2, .6], 'ink')
    for s in (-1, 1):
        x, far = q + s * 30, 1 - .016 * max(0, s * side)
        eye(a, x, -4, 11.5 * far, 12, iris, tilt=-s * 8, mirror=s < 0, lid=lid, look=(side * .02, .1))
        a.form(ribbon([(x - s * 13 * far, -12 + brow), (x, -20), (x + s * 17 * far, -17 - brow)], [2, 7, 2]), tone(fur_c, .2), 2, ink=.8)


def squirrel(a, c='#d8803c', side=0, lit=1, look=(0, .1), brow=0, lid=.04, mouth='shut'):
    """Its face from the front, 170 wide with full cheeks: whatever it gathers shines through them."""
    for _ in a.sides():
        a.form(plume('30,-34 46,-66 58,-106', [36, 24, .5], 3, .3, .2, 4), c, 5, inner=lambda: a.flat('32,-40 44,-64 48,-80 52,-56 46,-36', 'sakura', .9))
    r = 32 + 9 * lit

    def coat():
        fur(a, c, (-90, -60, 90, 80), lambda x, y: math.degrees(math.atan2(y - 20, x)), 90, 18)
        a.flat(both('0,0 16,8 34,18 70,24 110,60 60,100 0,90'), tone(c, .62), .95)
        for s in (-1, 1) if lit else ():
            a.flat(ellipse(side + s * 50, 28, r * .92), a.grad((0, '#fffbe0', 1), (.5, 'sun', .85), (1, 'sun', 0), radial=True))
            for i in range(5):
                t = i * 1.257 + s
                a.flat(ellipse(side + s * 50 + 15 * math.cos(t), 28 + 15 * math.sin(t), 5.4), '#ffffff', .9)
    a.form([both('0,-52 32,-48 54,-22 58,10 44,44 20,58 0,60'), ellipse(side + 50, 28, r, r * .94, 14), ellipse(side - 50, 28, r, r * .94, 14)], c, 10, inner=coat)
    for s in (-1, 1):
        x, far = side + s * 26, 1 - .016 * max(0, s * side)
        eye(a, x, -10, 13.5 * far, 16, 'bark', tilt=-s * 4, mirror=s < 0, lid=lid, look=look)
        if brow:
            a.form(ribbon([(x - s * 13, -26 + brow), (x, -32), (x + s * 17, -29 - brow)], [2, 6, 2]), tone(c, -.35), 2, ink=.8)
    with a.at(side * 1.6):
        a.flat('-8,8 0,6 8,8 4,15 0,17 -4,15', 'ink')
        a.flat(ellipse(-2.5, 10, 2.4, 1.4), 'snow', .8)
        if mouth == 'open':
            a.form('-15,24! 0,27 15,24! 11,42 0,47 -11,42', '#7a1f3c', 2.5, ink=1.3)
        a.form([(-8, 23, True), (8, 23, True), (7, 38), (0, 36, True), (-7, 38)], 'snow', 2, ink=1.2, inner=lambda: a.line([(0, 22), (0, 40)], [1.4, 1.4], '#8a7ab0'))
        a.line([(-17, 21), (-7, 24), (0, 17), (7, 24), (17, 21)], [.5, 2.2, 2, 2.2, .5], 'ink')


def boar(a, c='#8a6248', disc='#eba49a', side=0, iris='amber', brow=0, lid=.1, tusk=0, mouth='smile', mud=None, look=(0, .1)):
    """Its face from the front, 140 wide, behind a snout like a plate."""
    for s in (-1, 1):
        a.form([(s * 24, -40), (s * 50, -70), (s * 84, -78, True), (s * 82, -44), (s * 58, -14)], tone(c, -.12), 6, inner=lambda s=s: a.flat([(s * 42, -42), (s * 74, -66, True), (s * 70, -42), (s * 56, -26)], disc, .8))

    def coat():
        fur(a, c, (-80, -70, 80, 70), lambda x, y: math.degrees(math.atan2(y - 30, x)), 90, 20)
        if mud:
            a.flat([(-90, 20), (-60, 6), (-44, 22), (-20, 44), (20, 46), (46, 20), (66, 2), (90, 16), (90, 90), (-90, 90)], mud, .92)
    a.form([both('0,-58 34,-52 60,-24 68,10 58,42 34,60 0,66'), ribbon('-6,-50 -2,-70 8,-86', [22, 15, .5]), ribbon('8,-50 16,-68 28,-76', [18, 12, .5])], c, 11, inner=coat)
    for s in (-1, 1):
        x, far = side * .8 + s * 31, 1 - .02 * max(0, s * side)
        eye(a, x, -8, 11.5 * far, 12.5, iris, tilt=-s * 6, mirror=s < 0, lid=lid, look=look)
        if brow:
            a.form(ribbon([(x - s * 14, -20 + brow), (x, -27), (x + s * 20, -24 - brow)], [3, 10, 2]), tone(c, -.4), 2, ink=.8)
    with a.at(side * 1.7):
        if mouth == 'open':
            a.form('-34,44! 0,50 34,44! 26,74 0,84 -26,74', '#7a1f3c', 4, ink=1.4, inner=lambda: a.flat(ellipse(0, 80, 20, 13), 'rose'))
        else:
            a.form('-32,44 0,50 32,44 22,64 0,68 -22,64', tone(c, .12), 4, ink=1.2)
            a.line([(-30, 50), (0, 59), (30, 50)], [.6, 2.6, .6], 'ink')
        if tusk:
            for s in (-1, 1):
                a.form(ribbon([(s * 24, 56), (s * 42, 52), (s * 48, 52 - tusk)], [13, 12, .5]), 'bone', 3, ink=1.3)
        a.form(ellipse(0, 26, 35, 27, 14), tone(c, .25), 6, ink=1.1)
        a.form(ellipse(0, 26, 27, 20, 14), disc, 5, ink=1.2)
        for s in (-1, 1):
            a.flat(ellipse(s * 10, 27, 4.4, 7), tone(disc, -.6))
        a.flat(ellipse(-11, 14, 7, 3), 'snow', .6)


def badger_side(a, fur_c='#7a7890', iris='amber', jaw=0, shut=False):
    """Its long head from the side, looking left: 170 from the nose to the neck, the eye at 0,-4. jaw opens the mouth by so many degrees."""
    dark = '#2c2744'
    if jaw:
        a.form([(-40, 16, True), (-10, 6), (30, 10, True), (24, 40 + jaw * .3), (-30, 30 + jaw * .5)], '#8a2440', 4, ink=1.4)
    with a.at(26, 16, 1, -jaw):
        a.form('-104,2! -60,0 0,-6! 10,24 -30,26 -84,14', '#f6f0fa', 5, ink=1.6)
        if jaw:
            a.flat('-92,2! -50,-2 -10,-6! -16,6 -60,10', 'rose')
            a.form('-90,3! -80,2! -87,-12!', 'snow', 1.5, ink=1)
    a.form(ellipse(50, -46, 17, 18), dark, 4, ink=1.6, inner=lambda: a.flat(ellipse(52, -52, 13, 9), '#f4eef8'))

    def bands():
        a.flat('-78,-6 -40,-22 0,-28 40,-38 80,-44! 80,4! 44,6 14,14 -16,12 -50,6 -76,6', dark)
        fur(a, '#b8b0cc', (-80, -60, 70, 40), 12, 60, 18, 2)
    a.form(tufts('-96,0 -84,-18 -40,-36 4,-52 44,-54 84,-40! 92,10! 84,50 50,44 20,30 -20,24 -66,18 -92,14', 30, 7, .5, 5, (.42, .8)), '#f6f0fa', 10, ink=1.8, inner=bands)
    a.form(ellipse(-92, -4, 15, 13), 'ink', 3, ink=1.2)
    a.flat(ellipse(-96, -9, 4, 3), 'snow', .9)
    if shut:
        a.line([(-14, -8), (0, 2), (15, -8)], [1, 5, 1], '#f6f0fa')
    else:
        eye(a, 0, -4, 13, 13, iris, (-.5, 0), mirror=True, lid=.2)
        a.form(ribbon([(-18, -14), (-2, -22), (16, -22)], [3, 8, 2]), tone(fur_c, .2), 2, ink=.8)


def mug_mouth(a, sy, sw, sh, nose, mouth):
    ny = sy - sh * .45
    if nose:
        nw = sw * .36
        a.flat([(-nw, ny - 4), (0, ny - 6), (nw, ny - 4), (nw * .5, ny + 6), (0, ny + 9), (-nw * .5, ny + 6)], nose)
        a.flat(ellipse(-nw * .3, ny - 2, nw * .28, 2), 'snow', .8)
    my = ny + 9
    if mouth in ('smile', 'fang'):
        for s in (-1, 1):
            a.line([(0, my), (s * 1.5, my + sh * .34), (s * sw * .34, my + sh * .5), (s * sw * .62, my + sh * .3)], 2.1)
            if mouth == 'fang':
                a.form([(s * sw * .26, my + sh * .42, True), (s * sw * .46, my + sh * .42, True), (s * sw * .36, my + sh * .95, True)], 'snow', 1.5, ink=.8)
    elif mouth in ('open', 'roar'):
        d = 1 if mouth == 'open' else 1.7
        p = [(-sw * .5, my + 2, True), (0, my + 5), (sw * .5, my + 2, True), (sw * .42, my + sh * .6 * d), (0, my + sh * .85 * d), (-sw * .42, my + sh * .6 * d)]
        a.form(p, '#7a1f3c', 2.5, ink=1.2, inner=lambda: a.flat(ellipse(0, my + sh * .8 * d, sw * .34, sh * .36), 'rose'))
        for s in (-1, 1):
            a.form([(s * sw * .24, my + 3, True), (s * sw * .42, my + 2, True), (s * sw * .33, my + sh * .36 * d, True)], 'snow', 1.5, ink=.7)
            if mouth == 'roar':
                a.form([(s * sw * .16, my + sh * .8 * d, True), (s * sw * .32, my + sh * .72 * d, True), (s * sw * .24, my + sh * .42 * d, True)], 'snow', 1.5, ink=.7)
    elif mouth == 'flat':
        a.line([(-sw * .3, my + sh * .36), (0, my + sh * .26), (sw * .3, my + sh * .36)], 2.1)


def snore(a, where):
    """The letters of sleep; where = (x, y, size)."""
    for x, y, s in where:
        w = s * .2
        with a.at(x, y, 1, -8):
            for c, d in (('#2a1c5a', w * .7), ('cream', 0)):
                a.flat([bar((-d, 0), (s + d, 0), w + d), bar((s - w * .4, w * .2), (w * .4, s - w * .2), w + d), bar((-d, s), (s + d, s), w + d)], c)


# ---------------------------------------------------------------- bodies in a card, 300 x 420; the head belongs at the place given
def sit(a, c, belly='cream', sock=None, tail=None, tip=None, wide=1, fluff=0, at=(150, 250)):
    """Sits facing us: at is the middle of the chest, the feet stand 138 below it."""
    with a.at(at[0], at[1], 1):
        w = wide
        if tail:
            a.form(plume(tail, [18, 34, 46, 40, .5], 4, .4, .3, 5) if fluff else ribbon(tail, [20, 18, 15, 11, 6]), c, 8,
                   inner=lambda: (fur(a, c, (-160, -160, 160, 160), -70, 70, 24), tip and a.flat(ellipse(*pts(tail)[-1][:2], 34), tip)))
        for s in (-1, 1):
            a.form([(s * 30 * w, 50), (s * 62 * w, 56), (s * 76 * w, 96), (s * 66 * w, 134), (s * 26 * w, 138), (s * 16 * w, 100)], c, 9, inner=lambda: fur(a, c, (-90, 40, 90, 145), 75, 50))
            a.form(box(s * 54 * w - 24, 118, 48, 24, 12), sock or c, 5)
        body = tufts if fluff else lambda p, *_: pts(p)
        shape = both([(0, -36), (44 * w, -30), (62 * w, 10), (66 * w, 66), (56 * w, 118), (0, 126)])
        a.form(body(shape, 30, 8, .4, 3), c, 13, inner=lambda: (fur(a, c, (-80, -40, 80, 130), 85, 90), a.flat(both([(0, -30), (28 * w, -16), (38 * w, 26), (34 * w, 80), (0, 108)]), belly, .95)))
        for s in (-1, 1):
            x = s * 22 * w
            a.form([(x - 15, 40), (x + 15, 40), (x + 14, 92), (x + 17, 128), (x, 138), (x - 17, 128), (x - 14, 92)], c, 6,
                   inner=lambda x=x: (fur(a, c, (-60, 40, 60, 140), 88, 24), sock and a.flat([(x - 30, 100), (x, 94), (x + 30, 100), (x + 30, 160), (x - 30, 160)], sock)))
            for i in (-5, 5):
                a.line([(x + i, 126), (x + i, 136)], [.5, 2, 1.5], tone(c, -.6))


def stand(a, c, belly=None, sock=None, tail=None, tail_w=(14, 12, 8), bulk=1, legs=1, at=(170, 270), fluff=0, back=None, step=0, neck=None):
    """Stands with its head to the left; at is the middle of the barrel. neck = (x, y) of the head, relative to at."""
    with a.at(*at):
        H = 116 * legs
        if tail:
            a.form(ribbon(tail, list(tail_w)), c, 5, inner=lambda: fur(a, c, (0, -120, 170, 120), 60, 40))

        def leg(x, far, d):
            k = tone(c, -.2) if far else c
            w = 15 * bulk ** .5
            a.form([(x - w * 1.25, 4), (x + w * 1.25, 4), (x + w * .82 + d * .5, H * .5), (x + w + d, H - 8), (x + w + d, H), (x - w * 1.2 + d, H), (x - w + d * .5, H * .5)], k, 6,
                   inner=lambda: (fur(a, k, (x - 30, 0, x + 40, H), 85, 20), sock and a.flat([(x - 50, H * .62), (x + 50, H * .66), (x + 50, H + 20), (x - 50, H + 20)], tone(sock, -.15) if far else sock)))
        for x, d in ((-46, -16 * step), (60, 16 * step)):
            leg(x, True, d)
        if neck:
            nx, ny = neck
            a.form(ribbon([(-34, -6), ((nx - 50) / 2, (ny - 16) / 2), (nx, ny)], [92 * bulk, 70 * bulk, 56]), c, 9, inner=lambda: fur(a, c, (nx - 50, ny - 40, 30, 60), 70, 50))
        p = [(-84, -16), (-60, -46 * bulk), (-10, -50 * bulk), (44, -50 * bulk), (84, -34 * bulk), (94, 4), (78, 40 * bulk), (10, 46 * bulk), (-56, 42 * bulk), (-86, 16)]
        w, near = 15 * bulk ** .5, []
        for x, d in ((-62, 14 * step), (74, -14 * step)):
            near.append([(x - w * 1.5, -14), (x + w * 1.4, -14), (x + w * .9 + d * .5, H * .5), (x + w + d, H - 8), (x + w + d, H), (x - w * 1.2 + d, H), (x - w + d * .5, H * .5)])

        def coat():
            fur(a, c, (-100, -60, 100, 60), 10, 130, 24)
            if belly:
                a.flat([(-100, 24), (0, 30), (100, 20), (100, 70), (-100, 70)], belly, .7, blur=4)
            for x, d in ((-62, 14 * step), (74, -14 * step)):
                fur(a, c, (x - 26, 30, x + 26, H), 85, 20)
                if sock:
                    a.flat([(x - 60, H * .62), (x + 60, H * .66), (x + 60, H + 20), (x - 60, H + 20)], sock)
            a.line([(-36, 4), (-40, 30), (-46 + 7 * step, H * .5)], [.4, 3.4, .6], tone(c, -.5), .7)
            a.line([(46, -8), (44, 22), (56 - 7 * step, H * .46)], [.4, 3.4, .6], tone(c, -.5), .7)
            if back:
                back()
        a.form([tufts(p, 34, fluff, .4, 3) if fluff else p] + near, c, 16, inner=coat)


def leap(a, c, belly='cream', sock=None, tail=None, tail_w=(16, 26, 24, .5), at=(170, 250), turn=-14, stretch=1, paws=True, marks=None):
    """Jumps to the left, legs thrown out; marks() paints on its coat."""
    with a.at(at[0], at[1], 1, turn):
        s = stretch

        def limb(p, far, w=(40, 26, 20)):
            k = tone(c, -.22) if far else c
            a.form(ribbon(p, list(w), 14), k, 6, inner=lambda: (fur(a, k, (-170, -60, 170, 130), 40, 40), sock and a.flat(ellipse(*p[-1][:2], 30), sock)))
            if paws:
                a.form(ellipse(p[-1][0] - 4, p[-1][1] + 2, 15, 12), sock or k, 4)
        limb([(-40, 20), (-96 * s, 34), (-146 * s, 14)], True)
        limb([(66, 10), (116 * s, 44), (158 * s, 84)], True)
        if tail:
            a.form(plume(tail, list(tail_w), 4, .4, .3, 5) if len(tail_w) > 3 else ribbon(tail, list(tail_w)), c, 8, inner=lambda: fur(a, c, (40, -160, 240, 80), -40, 60, 26))
        body = [(-92, -20), (-60, -50), (0, -46), (52, -52), (96, -26), (98, 14), (60, 34), (0, 30), (-56, 42), (-96, 20)]
        legs = [([(-52, 14), (-100 * s, 54), (-150 * s, 60)], (54, 28, 20)), ([(70, 6), (108 * s, 60), (138 * s, 118)], (70, 34, 21))]

        def coat():
            fur(a, c, (-160, -60, 160, 130), 8, 170, 26)
            if belly:
                a.flat([(-70, 24), (0, 16), (50, 30), (50, 60), (-60, 66)], belly, .9, blur=2)
            if sock:
                for p, _ in legs:
                    a.flat(ellipse(*p[-1][:2], 36), sock)
            if marks:
                marks()
            a.line([(40, -20), (50, 16), (86, 44)], [.4, 3.4, .6], tone(c, -.5), .7)
        a.form([body] + [ribbon(p, list(w), 14) for p, w in legs], c, 14, inner=coat)
        if paws:
            for p, _ in legs:
                a.form(ellipse(p[-1][0] - 4, p[-1][1] + 2, 15, 12), sock or c, 4)


def fox_asleep(a, x, y, s):
    """Curled up on the ground, its head to the left."""
    with a.at(x, y, s):
        c = 'amber'
        a.form(plume('40,20 110,30 120,-24 50,-30', [30, 50, 44, .5], 4, .4, .3, 5), c, 9, ink=1.8)
        a.form('-90,20 -70,-34 0,-52 74,-30 92,22 40,46 -50,46', c, 16, ink=1.8, inner=lambda: fur(a, c, (-90, -50, 92, 46), 10, 90))
        with a.at(-62, 6, .92, -16):
            mug(a, c, 'fox', ear='point', mask='cream', shut='down', snout=(34, 26, 18), blush=True)
