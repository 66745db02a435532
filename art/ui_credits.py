"""The way home: everybody whom the credits forget. And what a traveller wears under the coat."""
from beasts import fox, golem
from characters import SHIDARE, TAGANE, URAME, YOBIKO, shidare, tagane, urame, yobiko
from cards_forest import moth
from relics import body, relic, shine
from events_kitchen import crab_cook
from parts import *

PROUD = ((560, 0), (430, -11), (310, 10), (200, -7))


@picture('ui/credits', 1180, 260, grain=0, shade='#a98bdc', rim='#ffd9a0', seed=3)
def _(a):
    p = [(-10, 20), (260, 62), (590, 30), (900, 64), (1190, 16)]
    a.flat(ribbon(p, [2] * 4, 40), '#8a7ab8')
    f = along(p, [1, 1])
    for i in range(11):
        x, y = f((i + .5) / 11)
        lantern(a, x, y + 21, 11, ('ember', 'amber', 'rose')[i % 3], lit=False)
    a.flat('-10,236 200,226 600,232 980,224 1190,238 1190,280! -10,280!', a.grad('#4a6a9a', '#2a3468', angle=90))
    with a.at(24, 96, .36):
        golem(a, side=10)
    with a.at(196, 176, .3):
        crab_cook(a)
    for x, draw, pose, k, y in ((270, yobiko, YOBIKO['victory_1'], .34, 62), (410, tagane, TAGANE['victory_1'], .36, 52), (560, shidare, SHIDARE['victory_1'], .34, 62), (700, urame, URAME['idle_0'], .35, 50)):
        with a.clip([(x - 60, -20, True), (x + 220, -20, True), (x + 220, 238, True), (x - 60, 238, True)]), a.at(x, y, k), a.bend(200, *PROUD):
            draw(a, pose)
    with a.at(858, 90, .36, 0, False):
        fox(a)
    for x, y, s, c in ((1010, 150, .3, '#e8d8ff'), (1080, 116, .24, '#ffe0c8'), (1130, 168, .26, '#d8f0e0')):
        with a.at(x, y, 1, -12):
            moth(a, c, '#8a7ae0', '#f0b070', 'sun', s)
    a.motes(40, (10, 60, 1170, 230), 'sun', (1, 2.4))


@relic('charm', 'sun')
def _(a):
    """A spark folded in paper, in a small bag."""
    a.form(ribbon('36,24 48,6 60,24', [3.4, 3.4, 3.4]), 'crimson', 1.5, ink=1.6)
    body(a, '32,24! 64,24! 76,40 78,86! 18,86! 20,40', 'teal', 9, lambda: (waves(a, (16, 24, 80, 90), 8, tone('teal', .5), .5), a.flat(box(36, 42, 24, 36, 2), 'cream'), a.flat(star(48, 60, 11, 4, .34), 'crimson')))
    body(a, ribbon('30,29 48,32 66,29', [7, 8, 7]), 'gold', 2.5)
    shine(a, 28, 48, 3, 8)


@relic('custom_penalty', 'violet')
def _(a):
    """What changed cards weigh."""
    body(a, [ellipse(48, 22, 12), box(42, 30, 12, 10, 2)], 'iron', 4)
    a.flat(ellipse(48, 21, 5), '#1c1848')
    body(a, '28,38! 68,38! 84,84! 12,84!', 'iron', 11, lambda: a.hatch(26, (14, 38, 82, 84), 60, 18, 2, ['#8a94c0', '#2a3058'], .5))
    with a.at(48, 62, .8, 6):
        a.form(box(-12, -17, 24, 34, 3), 'cream', 3, ink=1.6)
        a.flat(star(0, 0, 9, 4, .34), 'violet')
