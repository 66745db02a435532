"""Keywords, marks and states: one symbol, one colour, a thick dark edge, at most one white figure. Must read at 15 pixels."""
from parts import *
from ui_skin import sign

BLUE, ORANGE, GREEN, VIOLET, TEAL, GOLD, PLUM, RED = '#4f8ff0', '#f0703a', '#5fbf5a', '#a870f0', '#2fb8b0', '#f2b632', '#a07ab0', '#e0405a'
W = '#ffffff'

SHIELD = both('48,10! 66,20 82,20! 80,52 48,86!', 48)
HEART = both('48,28! 60,12 82,16 82,42 48,84!', 48)
DROP = both('48,8! 62,34 76,54 66,80 48,86', 48)
BLADE = '48,4! 60,20! 57,62! 70,62! 70,72! 54,72! 54,90! 42,90! 42,72! 26,72! 26,62! 39,62! 36,20!'
FLAME = '48,90 24,80 18,56 32,36! 38,48 40,24 54,6! 56,28 68,38 72,28! 82,54 72,80'
BUBBLE = ellipse(48, 48, 36, n=14)
SKULL = ['48,12 74,20 80,46 70,60! 66,64! 66,80! 30,80! 30,64! 26,60! 16,46 22,20']
PAW = [both('48,44 64,52 72,70 62,82 48,78', 48)] + [ellipse(x, y, 9, 12) for x, y in ((20, 48), (36, 24), (60, 24), (76, 48))]
FLAG = ['22,8! 32,8! 32,90! 22,90!', '32,12! 84,20! 70,36! 84,54! 32,52!']
CARD = box(24, 10, 48, 76, 7)
UP = '48,8! 80,44! 62,44! 62,86! 34,86! 34,44! 16,44!'
CHAIN = [ribbon([(38 + 17 * math.cos(t), 36 + 17 * math.sin(t)) for t in [i * .7 for i in range(10)]], [11, 11], 30), ribbon([(60 + 17 * math.cos(t), 60 + 17 * math.sin(t)) for t in [i * .7 for i in range(10)]], [11, 11], 30)]


def turn(p, deg, x=48, y=48, s=1, dx=0, dy=0):
    c, d = math.cos(math.radians(deg)) * s, math.sin(math.radians(deg)) * s
    return [(x + (u - x) * c - (v - y) * d + dx, y + (u - x) * d + (v - y) * c + dy, k) for u, v, k in pts(p)]


def hook(x=48, y=48, r=28, start=-40, end=220, w=13):
    """An arrow bent round x, y; its head stands at the start."""
    a0, a1 = math.radians(start), math.radians(end)
    line = [(x + r * math.cos(a0 + (a1 - a0) * i / 14), y + r * math.sin(a0 + (a1 - a0) * i / 14)) for i in range(15)]
    u, v = math.sin(a0), -math.cos(a0)
    hx, hy = line[0]
    k = w * 1.35
    return [ribbon(line, [w, w], 30), [(hx + u * k * 1.25, hy + v * k * 1.25, True), (hx + v * k, hy - u * k, True), (hx - v * k, hy + u * k, True)]]


def plus(x, y, r=11, w=7):
    return [box(x - w / 2, y - r, w, 2 * r, 1.5), box(x - r, y - w / 2, 2 * r, w, 1.5)]


def face(x=48, y=44, s=1):
    return [ellipse(x - 12 * s, y, 7 * s, 9 * s), ellipse(x + 12 * s, y, 7 * s, 9 * s)]


def white(*shapes):
    return lambda a: a.flat([s for s in shapes], W, .96)


def dark(*shapes):
    return lambda a: [a.flat(s, 'ink') for s in shapes]


SIGNS = dict(
    # defence
    guardian=(BLUE, [SHIELD], white(star(48, 46, 24, 4, .34))),
    rush_guard=(BLUE, [turn(SHIELD, -12, s=.74, dx=17, dy=-2)] + [ribbon(p, [2, 13], 16) for p in ('2,22 34,26', '0,46 36,48', '6,70 42,68')], white(turn(UP, 90, s=.4, dx=19))),
    barrier=(BLUE, [BUBBLE], white(ribbon('24,44 30,28 46,20', [3, 9, 3]), ellipse(66, 64, 5))),
    blocker=(BLUE, [turn(SHIELD, -14, s=.86, dx=-10), ribbon('60,20 84,34 86,66', [9, 9, 9]), '72,62! 96,66! 80,86!'], None),
    stone_skin=(BLUE, ['20,30! 44,10! 76,20! 88,50! 72,82! 32,86! 10,58!'], white('20,30! 44,10! 48,36! 30,52!')),
    attack_only=(BLUE, [SHIELD], white(star(48, 44, 20, 5, .45), bar((26, 66), (70, 22), 6))),
    effect_resist=(BLUE, [[(48 + 40 * math.cos(i * 1.047 + .52), 48 + 40 * math.sin(i * 1.047 + .52), True) for i in range(6)]], white(turn(DROP, 0, s=.5))),
    sturdy=(BLUE, [box(12, 14, 72, 18, 4), box(24, 32, 48, 34, 1), box(12, 66, 72, 18, 4)], white(box(34, 32, 7, 34, 1), box(54, 32, 7, 34, 1))),
    barrier_deploy=(BLUE, [ellipse(48, 40, 30, n=14), '48,96! 30,76! 66,76!'], white(ribbon('28,38 32,26 44,19', [2, 7, 2]))),
    wraith=(VIOLET, ['48,8 78,22 82,88! 68,76! 56,90! 48,78! 38,90! 28,76! 14,88! 18,22'], dark(*face(48, 40))),
    peace=(GREEN, [ellipse(48 + 23 * math.sin(i * 1.257), 48 - 23 * math.cos(i * 1.257), 19) for i in range(5)] + [ellipse(48, 48, 18)], white(ellipse(48, 48, 11))),
    # blows
    counter=(ORANGE, hook(48, 50, 27, -30, 230), None),
    full_counter=(ORANGE, [both('48,8! 78,26 78,70 48,88!', 48)], white(*hook(48, 49, 15, -30, 230, 7))),
    double=(ORANGE, [turn(BLADE, 40, dx=8), turn(BLADE, -40, dx=-8)], None),
    kamaitachi=(ORANGE, [ribbon(p, [1, 13, 1], 16) for p in ('8,56 30,22 46,8', '22,76 50,44 72,14', '44,88 72,64 90,36')], None),
    pierce=(ORANGE, [turn('48,-2! 69,36! 56,32! 56,76! 68,88! 68,100! 48,86! 28,100! 28,88! 40,76! 40,32! 27,36!', 45)], None),
    hado=(ORANGE, [ellipse(48, 48, 11)] + [ribbon([(48 + s * r * math.cos(t), 48 + r * math.sin(t)) for t in (-.9, -.45, 0, .45, .9)], [2, 11, 2]) for s in (-1, 1) for r in (25, 42)], None),
    shockwave=(ORANGE, ['10,62! 30,34! 48,58! 66,34! 86,62! 86,80! 66,54! 48,78! 30,54! 10,80!', '10,34! 30,6! 48,30! 66,6! 86,34! 86,48! 66,22! 48,46! 30,22! 10,48!'], None),
    blade_fist=(ORANGE, ['14,40! 22,18! 40,14! 56,14! 72,18! 84,30! 86,56! 72,80! 34,84! 14,66!'], white(*[bar((x, 18), (x, 44), 4) for x in (34, 50, 66)], bar((18, 48), (60, 48), 5))),
    monster_only=(ORANGE, PAW, None),
    slayer=(RED, SKULL, dark(ellipse(36, 44, 9, 10), ellipse(60, 44, 9, 10), '43,60! 48,52! 53,60!', bar((42, 68), (42, 80), 3), bar((54, 68), (54, 80), 3))),
    war_god=(ORANGE, [both('48,30! 66,26 90,8! 86,44 66,66 48,88!', 48)], dark('24,40! 42,50! 30,56!', '72,40! 54,50! 66,56!')),
    smash=(ORANGE, ['16,70! 18,34 34,14 62,14 78,34 80,70! 92,80! 4,80!'], white('48,12! 40,34! 54,44! 44,72! 50,72! 62,42! 48,32! 56,12!')),
    nullify=(VIOLET, [BUBBLE], white(bar((24, 72), (72, 24), 12))),
    venom=(VIOLET, ['22,10! 74,10! 66,44 52,62! 44,62! 30,44', turn(DROP, 0, s=.34, dy=34)], white('34,16! 44,16! 42,40 36,38')),
    lifesteal=(RED, [HEART], white(turn(DROP, 0, s=.44))),
    conquest=(ORANGE, FLAG + ['8,90! 30,70! 56,90!'], None),
    mad_dog=(ORANGE, [both('48,34! 66,30 86,6! 88,44 70,66 58,88 48,88', 48)], dark('26,42! 42,52! 30,58!', '70,42! 54,52! 66,58!', ellipse(48, 78, 7, 5))),
    slow=(PLUM, [ellipse(56, 44, 28, 27), ribbon('92,80 50,80 18,78 12,56', [15, 18, 15, 13], 18), ribbon('12,54 6,36', [6, 5])], white(ribbon([(56 + (17 - i * 1.4) * math.cos(i * .7), 44 + (17 - i * 1.4) * math.sin(i * .7)) for i in range(11)], [5, 5], 30))),
    assault=(ORANGE, [ribbon('20,88 20,48 34,24 60,24', [14, 14, 14, 14], 20), '56,4! 90,24! 56,46!', box(54, 58, 26, 26, 4)], None),
    skirmish=(ORANGE, [ribbon('28,6 66,24 66,72 28,90', [5, 12, 12, 5], 20), bar((10, 48), (80, 48), 7), '76,34! 96,48! 76,62!', bar((28, 8), (28, 88), 4)], None),
    rear=(ORANGE, [box(10, 8, 76, 13, 3), '48,92! 20,62! 38,62! 38,30! 58,30! 58,62! 76,62!'], None),
    rear_prep=(PLUM, [turn(box(16, 14, 24, 42, 12), -8), turn(ellipse(27, 70, 11, 9), -8), turn(box(56, 30, 24, 42, 12), 8), turn(ellipse(70, 86, 11, 8), 8)], None),
    # strength
    inspire=(GREEN, ['10,36! 36,36! 76,10! 76,82! 36,58! 10,58!', ribbon('30,58 36,76 44,88', [13, 12, 9]), ribbon('84,32 91,46 84,60', [6, 9, 6])], None),
    back_support=(GREEN, ['48,4! 74,34! 22,34!', '48,32! 78,64! 18,64!', box(38, 60, 20, 30, 2)], None),
    striving=(TEAL, [UP], white(turn(FLAME, 0, s=.5, dy=6))),
    training=(TEAL, [turn(p, -35) for p in (box(22, 41, 52, 14, 2), box(8, 24, 16, 48, 5), box(72, 24, 16, 48, 5))], None),
    regen=(GREEN, [HEART], white(*plus(48, 46, 19, 11))),
    explode=(ORANGE, [star(48, 48, 45, 10, .58)], white(star(48, 48, 22, 10, .6))),
    countdown=(TEAL, [box(18, 6, 60, 13, 4), both('48,16 70,18 68,34 54,48 68,62 70,78 48,80', 48), box(18, 77, 60, 13, 4)], white('36,70! 48,58! 60,70! 60,76! 36,76!', '38,28! 58,28! 48,42!')),
    awaken=(TEAL, ['4,50! 26,26 48,20 70,26 92,50! 70,72 48,78 26,72'], lambda a: (a.flat(ellipse(48, 49, 19), W), a.flat(ellipse(48, 49, 10), 'ink'), a.flat(ellipse(44, 44, 4), W))),
    kill_devour=(TEAL, ['8,20! 48,10 88,20! 84,40! 74,52! 64,38! 56,52! 48,38! 40,52! 32,38! 22,52! 12,40!', '14,64! 24,54! 34,68! 42,54! 48,68! 56,54! 64,68! 74,54! 84,64! 70,86 26,86'], None),
    last_will=(TEAL, [box(20, 12, 56, 72, 4), box(12, 6, 72, 15, 7), box(12, 76, 72, 15, 7)], white(*[bar((32, y), (x, y), 5) for y, x in ((34, 64), (48, 60), (62, 52))])),
    revive=(TEAL, hook(48, 52, 28, -80, 200, 13), None),
    necromance=(VIOLET, [both('48,16 70,22 74,44 64,58! 60,76! 48,76', 48)] + [bar((14, 92), (40, 78), 9), bar((82, 92), (56, 78), 9)], dark(ellipse(37, 42, 8, 9), ellipse(59, 42, 8, 9))),
    necro=(VIOLET, [turn('48,8 78,22 82,88! 68,76! 56,90! 48,78! 38,90! 28,76! 14,88! 18,22', 0, s=.92)], white(turn(UP, 0, s=.5))),
    predator=(TEAL, ['48,16 78,22 88,50 74,80 48,88 22,80 8,50 18,22'], lambda a: (a.flat('16,44! 48,36 80,44! 70,72 48,80 26,72', 'ink'), a.flat(['20,42! 32,40! 28,58!', '38,38! 50,37! 45,56!', '56,38! 68,40! 62,58!', '32,76! 42,78! 37,62!', '52,78! 64,75! 58,62!'], W))),
    predator_evolve=(TEAL, ['8,44! 48,30 88,44! 80,74 48,90 16,74', star(48, 18, 17, 4, .4)], lambda a: a.flat(['20,42! 32,39! 27,58!', '38,37! 50,36! 45,55!', '58,37! 72,40! 64,58!'], W)),
    change=(TEAL, ['8,34! 32,10! 32,24! 84,24! 84,44! 32,44! 32,58!', '88,66! 64,42! 64,56! 12,56! 12,76! 64,76! 64,90!'], None),
    transcend=(TEAL, [star(48, 34, 32, 5, .5), '48,50! 76,80! 62,90! 48,74! 34,90! 20,80!'], white(star(48, 34, 14, 5, .5))),
    chain_evolve=(TEAL, CHAIN + [star(76, 22, 17, 4, .4)], None),
    # luck, hand and money
    heaven_luck=(GOLD, [turn(box(14, 14, 68, 68, 13), 12)], dark(*[turn(ellipse(x, y, 7.5), 12) for x, y in ((32, 32), (64, 32), (48, 48), (32, 64), (64, 64))])),
    first_strike=(PLUM, [turn('48,-6! 62,22! 53,30! 53,98! 43,98! 43,30! 34,22!', 38)], None),
    chain=(GREEN, ['48,10 70,20 72,52 86,70! 10,70! 24,52 26,20', ellipse(48, 78, 11)], white(ribbon('34,30 33,44 30,54', [2, 7, 2]))),
    rally_weapon=(GOLD, [turn(BLADE, 0, s=.9), '6,30! 24,44! 6,58!', '90,30! 72,44! 90,58!'], None),
    recover_weapon=(GOLD, [turn(BLADE, 180, s=.8, dx=-16), '74,92! 60,92! 60,44! 50,44! 67,16! 84,44! 74,44!'], None),
    revelation=(GOLD, [star(48, 48, 46, 8, .42)], white(ellipse(48, 48, 12))),
    swift=(GOLD, ['18,8! 46,8! 48,46 78,60 88,82! 18,82!', '2,24! 18,24! 18,32! 2,32!', '0,44! 18,44! 18,52! 0,52!'], white(bar((20, 70), (84, 70), 5))),
    supply=(GREEN, ['48,8! 68,34 88,70 78,86 18,86 8,70 28,34'], white(box(32, 58, 32, 28, 2))),
    **{'return': (GOLD, [turn(CARD, 0, s=.9)], white(*hook(48, 50, 13, -60, 200, 7)))},
    cash=(GOLD, [ellipse(48, 48, 38, n=16)], white(star(48, 48, 25, 4, .34))),
    firewood=(GOLD, [turn(box(4, 38, 88, 22, 10), 24), turn(box(4, 38, 88, 22, 10), -24)], white(turn(ellipse(80, 49, 5), 24), turn(ellipse(16, 49, 5), -24))),
    cinder_lord=(GOLD, [ellipse(48, 62, 28, 26), '48,4! 58,24 52,36 44,36 38,24'], white(turn(FLAME, 0, s=.38, dy=16))),
    link=(GOLD, CHAIN, None),
    draw_sword=(GOLD, [turn('48,0! 58,14! 58,44! 38,44! 38,14!', 40), turn('34,50! 62,50! 60,98! 36,98!', 40)], None),
    shatter=(GOLD, ['10,14! 44,6! 36,44! 8,38!', '54,10! 88,18! 82,46! 50,38!', '14,54! 40,52! 46,88! 16,82!', '54,54! 88,58! 74,90! 56,82!'], None),
    # ills
    vulnerable=(PLUM, [SHIELD], dark('48,8! 40,34! 56,44! 42,88! 50,88! 66,40! 50,30! 56,10!')),
    weak=(PLUM, [turn(UP, 180)], white('34,30! 62,30! 48,46!')),
    poison=(VIOLET, [DROP], dark(ellipse(37, 56, 7.5, 9), ellipse(59, 56, 7.5, 9), '44,68! 48,62! 52,68!', ribbon('36,76 48,79 60,76', [3] * 3))),
    freeze=('#6ac8f0', [bar((48 - 42 * math.cos(t), 48 - 42 * math.sin(t)), (48 + 42 * math.cos(t), 48 + 42 * math.sin(t)), 9) for t in (.524, 1.571, 2.618)] + [
        bar((48 + 27 * math.cos(i * 1.047 + .524), 48 + 27 * math.sin(i * 1.047 + .524)), (48 + 40 * math.cos(i * 1.047 + .524 + s * .42), 48 + 40 * math.sin(i * 1.047 + .524 + s * .42)), 7) for i in range(6) for s in (-1, 1)], None),
    stun=(GOLD, [ribbon([(48 + (38 - i * 1.9) * math.cos(i * .6), 52 + (30 - i * 1.5) * math.sin(i * .6)) for i in range(18)], [10, 10, 7], 50), star(76, 18, 15, 4, .4)], None),
    fire=(ORANGE, [FLAME], white(turn(FLAME, 0, s=.46, dy=18))),
    cataclysm=(VIOLET, ['56,2! 20,50! 42,50! 30,94! 78,38! 54,38! 70,2!'], None),
    # marks
    atk_1=(RED, [turn(BLADE, 40)], None),
    atk_2=(RED, [turn(BLADE, 40, s=.84, dx=14, dy=2), turn(BLADE, 40, s=.84, dx=-14, dy=-2)], None),
    hp_1=(GREEN, [HEART], None),
    hp_3=(GREEN, [turn(HEART, 0, s=.74, dx=-14, dy=-10), turn(HEART, 0, s=.74, dx=14, dy=12)], None),
    counter_1=(ORANGE, [star(48, 48, 46, 8, .5)], white(ellipse(48, 48, 14))),
    regen_1=(GREEN, [turn(box(4, 30, 88, 36, 17), -35)], white(turn(box(34, 34, 28, 28, 3), -35))),
    venom_1=(VIOLET, [turn('48,2! 60,20! 58,58! 38,58! 36,20!', 35, dx=6, dy=-6), turn(DROP, 0, s=.46, dx=-24, dy=22)], None),
    cost_1=(GOLD, ['86,6! 52,14 24,40 18,68 8,92! 34,78 64,66 82,40'], white(ribbon('78,16 46,46 20,78', [2, 5, 4]))),
    swift_1=(GOLD, ['26,8! 56,8! 58,48 84,60 90,84! 26,84!'], white(bar((26, 24), (58, 24), 5), bar((28, 72), (86, 72), 5))),
    barrier_1=(BLUE, [BUBBLE], white(ribbon('24,44 30,28 46,20', [3, 9, 3]))),
    barrier_3=(BLUE, [ellipse(48, 28, 23, n=12), ellipse(27, 66, 23, n=12), ellipse(69, 66, 23, n=12)], white(ribbon('34,26 38,18 46,14', [1, 5, 1]), ribbon('13,64 17,56 25,52', [1, 5, 1]), ribbon('55,64 59,56 67,52', [1, 5, 1]))),
    explode_1=(ORANGE, [ellipse(40, 58, 30, n=14), turn(box(52, 22, 20, 15, 3), 40), ribbon('66,24 76,10 88,16', [6, 6, 4])], white(star(38, 58, 15, 8, .5))),
    lean=(RED, [ribbon('16,80 48,48 80,16', [6, 7, 6]), '70,8! 92,4! 88,26! 76,24!', ellipse(18, 78, 13, 12)] + [bar((30 + i * 14 - 13, 66 - i * 14 - 13), (30 + i * 14 + 13, 66 - i * 14 + 13), 7) for i in range(3)], dark(ellipse(15, 76, 4))),
    padded=(GREEN, [both('48,22! 60,12! 72,14 92,40 90,58! 72,56! 74,88! 48,88!', 48)], white(bar((48, 26), (48, 88), 4), *[bar((30, y), (66, y), 3) for y in (44, 58, 72)])),
    hado_2=(ORANGE, [turn(ellipse(64, 24, 22, 12), -16), *[ribbon([(x - r, y), (x - r * .5, y + r * .3), (x + r * .5, y + r * .3), (x + r, y)], [3, 9, 9, 3]) for x, y, r in ((22, 46, 15), (38, 64, 22), (56, 82, 30))]], None),
    blocker_2=(BLUE, [ribbon('22,92 20,50 44,14 80,10', [11, 9, 8, 5], 20)] + [ribbon([(x, y), (x + 4, y + L * .5), (x - 2, y + L)], [2, 11, 2]) for x, y, L in ((40, 24, 44), (56, 16, 52), (72, 12, 44))], None),
    striving_2=(TEAL, [[(48 + 31 * math.cos(t), 66 - 31 * math.sin(t)) for t in (3.14, 2.6, 2.1, 1.57, 1.05, .55, 0)] + [(79, 70, True), (17, 70, True)], box(4, 76, 88, 11, 4)] + [bar((48 + 38 * math.cos(t), 66 - 38 * math.sin(t)), (48 + 54 * math.cos(t), 66 - 54 * math.sin(t)), 9) for t in (.5, 1.04, 1.57, 2.1, 2.64)], None),
    counter_2=(ORANGE, [star(48, 48, 47, 14, .62)], white('48,30! 66,46 62,66 48,70 34,66 30,46')),
    venom_3=(VIOLET, [turn('48,44! 62,26 58,8 48,2 38,8 34,26', t) for t in (0, 90, 180, 270)] + [ellipse(48, 48, 14)], white(ellipse(48, 48, 10))),
    approved=(RED, [ellipse(48, 18, 15), '40,26! 56,26! 60,52! 36,52!', box(14, 50, 68, 22, 5), box(10, 78, 76, 11, 3)], None),
    smash_2=(ORANGE, [ribbon('14,88 36,60 52,46', [13, 14, 14]), ellipse(66, 30, 27, 25)], dark('56,22! 78,16! 84,34 72,46! 68,34! 56,38!')),
    weak_2=(PLUM, ['10,58 16,34 44,24 80,32 88,58 78,84 46,88 16,80'], white('28,40! 50,40! 50,46! 38,60! 50,60! 50,67! 27,67! 27,61! 39,47! 28,47!', '58,50! 72,50! 72,55! 65,64! 72,64! 72,69! 57,69! 57,64! 64,55! 58,55!')),
    vulnerable_3=(PLUM, ['32,30 62,26 72,40 62,56 62,74 52,92 34,90 28,72 34,52'] + [ellipse(x, y, r) for x, y, r in ((26, 20, 10), (43, 12, 8), (57, 11, 7), (69, 16, 6.4), (79, 26, 6))], None),
    cash_1=(PLUM, ['6,48! 28,18! 90,18! 90,78! 28,78!'], lambda a: (a.flat(ellipse(26, 48, 5), 'ink'), a.flat(ellipse(61, 48, 21), W), a.flat(star(61, 48, 14, 4, .34), 'ink'))),
    replay=(GOLD, hook(48, 48, 30, -30, 110, 12) + hook(48, 48, 30, 150, 290, 12), None),
    inspire_2=(GREEN, FLAG, white(star(54, 33, 13, 5, .5))),
    lost_tag=(GOLD, ['48,16! 74,36! 74,90! 22,90! 22,36!', ribbon('48,26 36,4 60,4 48,26', [5, 5, 5, 5], 20)], white(ellipse(48, 36, 5.5), bar((34, 56), (62, 56), 6), bar((34, 72), (54, 72), 6))),
    lost_sandal=(ORANGE, ['48,4 70,14 74,40 66,66 68,84 48,94 28,84 30,66 22,40 26,14'], white(ribbon('26,50 36,34 48,24', [8, 8, 7]), ribbon('70,50 60,34 48,24', [8, 8, 7]))),
    lost_whistle=(GREEN, [turn(box(2, 38, 92, 22, 9), -38)], white(*[turn(ellipse(x, 49, 5.4), -38) for x in (26, 44, 62, 78)])),
    big=(TEAL, ['8,8! 40,8! 30,20! 48,38! 66,20! 56,8! 88,8! 88,40! 76,30! 58,48! 76,66! 88,56! 88,88! 56,88! 66,76! 48,58! 30,76! 40,88! 8,88! 8,56! 20,66! 38,48! 20,30! 8,40!'], None),
    free=(RED, [turn('8,48! 30,18! 88,18! 88,78! 30,78!', -14)], white(*[turn(p, -14) for p in (ellipse(28, 48, 5),)], ribbon([(62 + 15 * math.cos(i * .7), 44 + 18 * math.sin(i * .7)) for i in range(10)], [7, 7], 30))),
    heavy_2=(PLUM, [box(8, 56, 80, 30, 9), box(16, 26, 64, 26, 9), box(58, 4, 11, 26, 4)], white(box(16, 66, 64, 8, 3), box(24, 35, 48, 7, 3))),
    heavy=(PLUM, ['32,28! 64,28! 86,88! 10,88!', ribbon([(48 + 14 * math.cos(i * .5 + 2.6), 22 + 13 * math.sin(i * .5 + 2.6)) for i in range(9)], [8, 8], 20)], white('32,52! 64,52! 70,72! 26,72!')),
    dull=(PLUM, [turn('48,2! 60,20! 50,28! 60,36! 58,62! 70,62! 70,72! 54,72! 54,90! 42,90! 42,72! 26,72! 26,62! 39,62! 38,50! 46,42! 37,34! 36,20!', 40)], None),
    thin=(PLUM, ['18,8! 78,8! 78,56! 66,64! 60,54! 50,66! 42,56! 32,68! 18,58!', '20,74! 32,80! 42,70! 50,80! 60,70! 66,78! 78,70! 78,90! 20,90!'], None),
)

for _id, (_c, _shapes, _inner) in SIGNS.items():
    @picture('abilities/' + _id, *ICON, grain=0, light='#ffffff')
    def _(a, c=_c, shapes=_shapes, inner=_inner):
        with a.at(5, 5, .9):
            sign(a, c, shapes, inner and (lambda: inner(a)))
