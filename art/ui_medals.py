"""Medals for the first three of a ranking; their place is written on them. 96 x 96."""
from parts import *


def medal(metal, band):
    def draw(a):
        for s in (-1, 1):
            a.form([(48 + s * 4, 58, True), (48 + s * 24, 52, True), (48 + s * 32, 92, True), (48 + s * 20, 85, True), (48 + s * 10, 94, True)], band, 4, ink=2.2)
        a.form(tufts(ellipse(48, 40, 33, n=16), 16, 5, 0, 2), metal, 7, ink=2.6)
        a.flat(ellipse(48, 40, 27), tone(metal, -.45))
        a.flat(ellipse(48, 40, 25), a.grad(tone(metal, .45), metal, tone(metal, -.12), angle=70))
    return draw


for _place, _metal, _band in ((1, 'gold', 'crimson'), (2, '#c4cfe4', 'azure'), (3, '#d98a54', 'leaf')):
    picture('ui/medal/%d' % _place, *ICON, grain=0, rim='#dff6ff')(medal(_metal, _band))
