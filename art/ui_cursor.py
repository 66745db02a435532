"""Mouse cursors: 32 pixels, thick dark edge, the pointing pixel is fixed by the game."""
from parts import *

EDGE_C = '#1b1038'


def sticker(a, shapes, c, w=3.4, size=3):
    d = a.d(shapes)
    a.raw('<path d="%s" transform="translate(.6 1.2)" fill="#0a061c" stroke="#0a061c" stroke-width="%g" stroke-linejoin="round" opacity=".45"/>' % (d, w + 1))
    a.raw('<path d="%s" fill="%s" stroke="%s" stroke-width="%g" stroke-linejoin="round"/>' % (d, EDGE_C, EDGE_C, w))
    a.form(shapes, c, size, ink=0, rim=.3, soft=.6, fill=a.grad(tone(c, .7), tone(c, .2), c, angle=70))


def arrow(a):
    """A pen nib of light: tip at 4,1."""
    sticker(a, '4.6,2.4! 23,17.4! 14.6,18.2! 18.4,26.4! 14,28.4! 10.2,20.2! 5,26!', 'cream')
    a.flat('6.2,6! 17,15.2! 11.6,15.6! 7,20!', '#ffffff', .8)
    a.flat(star(8.8, 12.6, 3.4, 4, .34), 'gold')


def hand(a, press):
    """Glove whose finger tip is at 2,2."""
    with a.at(2, 2):
        finger = '0.6,2.4 2.4,0.4 4.8,1.6 11,9.6 9,13 6,11' if not press else '1.4,3.2 3.2,1.4 5.4,2.4 11,9.6 9,13 6,11'
        sticker(a, [finger, '8,8.6 12,6.6 15,6.8 18,7.4 21,9.2 24.6,14 25.4,20 21.4,25.6 15.6,26 9.6,22.6 4.4,17.4 4.2,14.8 7,14.2 9.4,15.4'], 'cream')
        for x, y in ((12.4, 7.4), (16, 8), (19.4, 9.6)):
            a.line([(x, y), (x + 1.4, y + 2.6), (x + 1.6, y + 5)], 1.2, tone('clay', -.3), .8)
        a.form(ribbon([(25.6, 17), (23.4, 23), (17.6, 26.8)], [5, 5.4, 5]), 'azure', 1.5, ink=1.1, line=EDGE_C)


def grab(a):
    sticker(a, ['7,13 8.4,9.4 12,8.6 15.4,7.6 19,8 22.6,9.2 25,12.4 25.4,18 23.6,23 20,26 13,26 9,22.6 5.6,18.4 5,15'], 'cream')
    for x in (11, 15, 19, 22.6):
        a.line([(x, 9.4), (x + .4, 12), (x, 15)], 1.5, tone('clay', -.3), .85)
    a.form(ribbon([(9.4, 25.4), (15, 28), (23, 25.4)], [5, 5.4, 5]), 'azure', 1.5, ink=1.1, line=EDGE_C)


def forbidden(a):
    d = ellipse(13, 13, 9, n=16)
    for w, c in ((7.6, EDGE_C), (4.4, '#ff6a6a'), (1.4, '#ffc0b0')):
        a.raw('<path d="%s" fill="none" stroke="%s" stroke-width="%g"/>' % (a.d(d), c, w))
    for w, c in ((7, EDGE_C), (4, '#ff6a6a')):
        a.flat(bar((7.4, 7.4), (18.6, 18.6), w), c)


def wait(a):
    with a.at(-2.6, -2.4, .325):
        a.flat(box(17, 5, 62, 88, 8), EDGE_C)
        for x in (23, 69):
            a.flat(box(x - 2, 14, 8, 68, 2), 'clay')
        a.flat(both('48,12 68,14 68,28 53,46 53,50 68,68 68,82 48,84', 48), '#dff4ff')
        for p in ('30,28 48,32 66,28 58,42 48,48 38,42', '26,84 32,72 48,60 64,72 70,84'):
            a.flat(p, 'amber')
        for y in (7, 80):
            a.flat(box(19, y, 58, 11, 3.5), 'gold')


def sword(a):
    """Blade with its tip at 2,2."""
    sticker(a, '2.4,2.4! 8.4,4.4! 21,17! 17,21! 4.4,8.4!', 'mist')
    a.line([(4, 4), (12, 12), (18.4, 18.4)], [.4, 1.6, 1.2], 'azure', .7)
    sticker(a, [ribbon([(13.6, 23.8), (18.4, 18.4), (23.8, 13.6)], [3, 4, 3])], 'gold', 3)
    sticker(a, [ribbon([(20, 20), (26.6, 26.6)], [3.6, 3.6])], 'ember', 3)
    sticker(a, [ellipse(27.6, 27.6, 2.2)], 'gold', 2.6)


def aim(a):
    for w, c in ((6, EDGE_C), (3, 'sun')):
        a.raw('<path d="%s" fill="none" stroke="%s" stroke-width="%g"/>' % (a.d(ellipse(13.5, 13.5, 8, n=16)), PAL.get(c, c), w))
    for t in range(4):
        with a.at(13.5, 13.5, 1, t * 90):
            a.flat(bar((0, -13.4), (0, -3.6), 4.4), EDGE_C)
            a.flat(bar((0, -12.4), (0, -4.4), 2.2), '#fff6d0')
    a.flat(ellipse(13.5, 13.5, 1.9), EDGE_C)
    a.flat(ellipse(13.5, 13.5, 1.2), 'ember')
