"""Ways to take a reward, each told by what lies on the table. 300 x 180; the lower edge is covered by a gold line."""
import relics  # noqa: F401  the things on the table
from cutin_gods import card_back
from fx_tokens import CHESTS, chest
from kit import PICTURES
from parts import *
from people import skin


def way(name, light, strength=.8, seed=1):
    def add(f):
        def draw(a):
            a.flat('-20,-20! 320,-20! 320,200! -20,200!', a.grad('#2e2868', '#1a1440', angle=90))
            a.glow(150, 84, 150, light, strength)
            a.form('-20,134! 320,134! 320,220! -20,220!', '#8a5644', 9, ink=2, inner=lambda: (
                a.hatch(46, (-10, 136, 310, 200), 1, 60, 2, ['#b87c58', '#4a2834'], .5), a.flat(bar((-20, 136), (320, 136), 4), '#c88a5c', .7)))
            f(a)
        picture('ui/ways/' + name, 300, 180, 1.8, grain=0, shade='#8f6fd0', rim='#ffd9a0', seed=seed)(draw)
        return f
    return add


def relic(a, name, x, y, s, turn=0, stands=True):
    if stands:
        a.shadow(x, y + 40 * s, 74 * s, .55)
    with a.at(x - 48 * s, y - 48 * s, s, turn):
        PICTURES['relics/' + name][0](a)


def sack(a, inside=lambda: None, c='#c08a58'):
    """0,0 is the middle of its mouth, 100 wide; it stands 96 below. What is inside shows between the rims."""
    a.flat(ellipse(0, 92, 78, 12), '#120a28', .6, blur=5)
    a.form(ellipse(0, 0, 50, 17), tone(c, -.25), 5, ink=2.2)
    a.flat(ellipse(0, 2, 41, 11.5), '#2a1430')
    inside()

    def folds():
        a.hatch(80, (-76, 10, 76, 96), 84, 26, 1.6, [tone(c, .35), tone(c, -.35)], .45)
        for x, y in ((-34, 24), (-12, 30), (14, 30), (36, 22)):
            a.line([(x, y - 8), (x * 1.25, y + 18), (x * 1.3, y + 44)], [.4, 3, .4], tone(c, -.45), .6)
        a.form(box(18, 48, 30, 26, 3), 'crimson', 4, ink=1.4)
        for x in range(15, 49, 11):
            for y in (46, 72):
                a.line([(x, y), (x + 4, y + 5)], [1.6, 1.6], 'cream')
    a.form('-49,0! -30,12 0,17 30,12 49,0! 62,34 76,68 62,92 0,97 -62,92 -76,68 -62,34', c, 14, ink=2.4, inner=folds)
    a.form(ribbon('-50,0 -30,14 0,19 30,14 50,0', [10, 13, 14, 13, 10]), tone(c, .18), 4, ink=2)


@way('choose', 'azure', .7, 3)
def _(a):
    """Laid out on a cloth: take the one you like."""
    a.form('34,142! 266,142! 296,172! 4,172!', 'indigo', 6, ink=2, inner=lambda: waves(a, (0, 140, 300, 176), 12, '#8a86e8', .5))
    for name, x, y, turn in (('r_0005', 62, 104, -3), ('r_0020', 150, 100, 0), ('r_0019', 238, 102, 3)):
        relic(a, name, x, y, .96, turn)
    a.motes(10, (10, 10, 290, 60), 'sun', (1, 2))


@way('deep', 'amber', .6, 5)
def _(a):
    """From the bottom of the sack: two, and one of them shines."""
    with a.at(76, 70, .84, -6):
        sack(a)
    relic(a, 'r_0013', 166, 116, .8, -4)
    a.glow(240, 90, 74, 'sun')
    for i in range(10):
        with a.at(240, 90, 1, 36 * i + 12):
            a.flat('38,-3! 84,0! 38,3!', 'sun', .5, blur=1)
    relic(a, 'r_0021', 238, 94, 1.04, 4)
    for x, y, r in ((284, 44, 10), (196, 42, 7), (288, 128, 7)):
        a.sparkle(x, y, r)


@way('forced', 'violet', 1, 7)
def _(a):
    """In up to the elbow; something down there gives light."""
    def arm():
        a.glow(0, 0, 62, 'violet')
        a.glow(0, 4, 40, 'cream', .9)
        for x, lean, high in ((-30, -22, 66), (-14, -9, 84), (34, 24, 62)):
            a.flat([(x * .7, 4, True), (x * .7 + lean * 1.2 - 7, -high, True), (x * .7 + lean * 1.2 + 9, -high, True), (x * .7 + 7, 4, True)],
                   a.grad((0, '#e9ccff', 0), (1, '#fff3d2', .75), angle=90))
        bone = [(8, 14), (38, -45), (62, -104)]
        skin(a, ribbon(bone, [27, 32, 36], 12), 5)
        f = along(bone, [46, 54, 62])
        a.form([f(.42, -1), f(.42), f(.42, 1), f(.7, 1), f(1, 1.1), f(1, -1.1), f(.7, -1)], 'azure', 6, ink=2, inner=lambda: (
            a.flat([f(.42, -1.3), f(.44), f(.42, 1.3), f(.54, 1.3), f(.56), f(.54, -1.3)], 'cream'),
            [a.line([f(.58, v), f(.8, v * .9), f(1, v * .8)], [.3, 2.4, .3], tone('indigo', -.4), .7) for v in (-.5, .1, .6)]))
    with a.at(146, 72):
        sack(a, arm)
    for x, y, r in ((66, 40, 9), (104, 22, 6), (226, 58, 7)):
        a.sparkle(x, y, r, 'violet')


def from_chest(a, metal):
    with a.at(70, 42, .5):
        chest(a, *CHESTS[metal], True)


@way('card_chest', 'rose', .7, 9)
def _(a):
    """Cards rise from the chest, the middle one highest."""
    from_chest(a, 'legend')
    for x, y, turn, c in ((126, 94, -22, 'indigo'), (174, 94, 22, 'indigo'), (150, 84, 0, 'crimson')):
        card_back(a, x, y, turn, c, .62)
    for x, y, r in ((60, 40, 9), (240, 30, 8), (262, 92, 6)):
        a.sparkle(x, y, r, 'rose')


@way('relic_chest', 'rose', .7, 11)
def _(a):
    """A thing that has waited long."""
    from_chest(a, 'gold')
    a.glow(150, 54, 60, 'cream', .9)
    relic(a, 'r_0005', 150, 54, .96, -4, stands=False)
    for x, y, r in ((60, 40, 9), (240, 30, 8), (262, 92, 6)):
        a.sparkle(x, y, r, 'sun')
