"""Cut-ins of legends and game changers, 1280 x 720: the card's own picture, three times as large, breaks through a slanted pane.
Captions are stamped at the upper right and the lower left, so the face stands in the middle."""
import cards_fireworks  # noqa: F401
import cards_fireworks_second  # noqa: F401
import cards_gambler  # noqa: F401
import cards_gambler_second  # noqa: F401
import cards_neutral  # noqa: F401
import cards_neutral_second  # noqa: F401
import cards_smith  # noqa: F401
import cards_smith_second  # noqa: F401
import cards_summoner  # noqa: F401
import cards_summoner_second  # noqa: F401
from parts import *


def splash(card, c1, c2, y=205, scale=3, x=150):
    """c1 and c2 colour the air on both sides; (x, y) is the place of the card's picture that comes to the middle."""
    f, w, h, _, _, look = PICTURES['cards/' + card]

    @picture('cutin/cards/' + card, *SCREEN, grain=0, **look)
    def _(a):
        a.flat('-20,-20! 1300,-20! 1300,740! -20,740!', a.grad(tone(c1, -.45), c1, tone(c2, -.1), angle=20))
        for _ in range(46):                                                   # speed
            yy, L, wd = a.r.uniform(-10, 730), a.r.uniform(200, 620), a.r.uniform(2, 15)
            xx = a.r.choice((a.r.uniform(-200, 60), a.r.uniform(900, 1200)))
            a.flat(ribbon([(xx, yy), (xx + L / 2, yy - L * .05), (xx + L, yy - L * .1)], [.5, wd, .5], 8), a.r.choice(('snow', c2, tone(c2, .5))), a.r.uniform(.25, .7))
        pane = [(236, -30, True), (1124, -30, True), (1044, 750, True), (156, 750, True)]
        a.flat([(x + 14, y, k) for x, y, k in pane], '#120a2c', .5, blur=12)
        a.flat([(212, -30, True), (1148, -30, True), (1068, 750, True), (132, 750, True)], c2)
        a.flat([(224, -30, True), (1136, -30, True), (1056, 750, True), (144, 750, True)], 'snow')
        with a.clip(pane):
            a.w, a.h = w, h
            with a.at(640 - x * scale, 360 - y * scale, scale):
                f(a)
            a.w, a.h = SCREEN[:2]
        for _ in range(12):
            a.sparkle(a.r.choice((a.r.uniform(20, 200), a.r.uniform(1090, 1260))), a.r.uniform(20, 700), a.r.uniform(8, 26), 'cream')


splash('c_0012', '#3a86d8', '#bfe8ff')
splash('c_0013', '#3a4fc0', '#c8d4ff', 200, 3, 142)
splash('c_0032', '#6a3496', '#bfe8ff', 232)
splash('c_0033', '#5a6ac8', '#ffd870', 216)
splash('c_1007', '#f08a4a', '#ffe08a', 200)
splash('c_1104', '#a8603a', '#ffd45e', 210)
splash('c_1015', '#2f5a8a', '#b8f08a', 184)
splash('c_1016', '#4a8ae0', '#ffe88a', 196)
splash('c_1108', '#a83a5a', '#ffe08a', 186)
splash('c_2010', '#a8324a', '#9fd8f0', 196)
splash('c_2019', '#6a3fb0', '#f0a8d0', 190)
splash('c_2020', '#c8402a', '#ffc050', 180)
splash('c_2042', '#3a2f96', '#ffb0c8', 214)
splash('c_2043', '#2f7a6a', '#ffd080', 212)
splash('c_2044', '#a8324a', '#ffc050', 206)
splash('c_3008', '#3a8a5a', '#ffe8a0', 262, 3, 142)
splash('c_3016', '#8a3aa8', '#ffb060', 206, 2.95)
splash('c_3022', '#2f8a5a', '#d8f08a', 230)
splash('c_3042', '#1f4a7a', '#c8f08a', 176, 3, 142)
splash('c_3043', '#2f7a5a', '#ffe08a', 236)
splash('c_3044', '#1a6a78', '#d8f4c0', 176)
splash('c_4008', '#8a3a96', '#ffb88a', 214)
splash('c_4016', '#c83a2f', '#ffd060', 186)
splash('c_4022', '#3a5ad0', '#ffe08a', 200)
splash('c_4030', '#8a3a9a', '#ffb0c8', 222)
splash('c_4038', '#c81f3a', '#8fe8e8', 196)
splash('c_4044', '#5a2f9a', '#ffd060', 244)
splash('c_5008', '#1f7a9a', '#fff0b0', 200)
splash('c_5016', '#3a5a8a', '#e4f0ff', 190)
splash('c_5022', '#2a3a9a', '#ffc060', 210)
splash('c_5030', '#5a3ab0', '#ffd45e', 196)
splash('c_5038', '#1f7a88', '#ffe08a', 206, x=140)
splash('c_5044', '#0f5a96', '#ffd45e', 212)
