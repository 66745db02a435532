"""What sold cards leave behind."""
from cards_gambler import coin
from parts import *


def heap(rows):
    """Coins where a card lay; they stand on the lower edge. Each row: its height, how many, how far apart."""
    def draw(a):
        a.shadow(130, 138, 112, .5)
        for y, n, spread in rows:
            for i in sorted(range(n), key=lambda i: -abs(i - (n - 1) / 2)):
                t = i - (n - 1) / 2
                coin(a, 130 + t * spread + a.r.uniform(-4, 4), y + abs(t) * 3 + a.r.uniform(-3, 3), 25, 'gold', a.r.uniform(.5, .66), a.r.uniform(-24, 24) + t * 7)
        for x, y, r in ((90, 60, 8), (176, 78, 6)):
            a.sparkle(x, y, r)
    return draw


for _n, _rows in enumerate((((118, 3, 42), (130, 2, 40)), ((100, 2, 36), (114, 4, 38), (128, 4, 44), (104, 1, 0)), ((76, 2, 30), (92, 4, 34), (108, 5, 38), (124, 5, 44), (84, 1, 0))), 1):
    picture('ui/reward/coins_%d' % _n, 260, 160, 1.5, grain=0, rim='#fff6d0', shade='#d08a4a', seed=_n)(heap(_rows))
