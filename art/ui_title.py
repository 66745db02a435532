"""Pictures of the front screens: the maker's mark, the title's landscape, the wallpaper of home."""
from beasts import fox
from mountain import mountain
from scenes import *


@picture('splash/circle_logo', 360, 360, 1.5, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=3)
def _(a):
    """A lantern in a ring of stars."""
    a.form(ellipse(180, 180, 166, n=28), 'gold', 9, ink=2.4)
    a.flat(ellipse(180, 180, 152, n=28), a.grad('#4a46a8', '#1f1c5a', angle=80))
    ring(a, 180, 180, 138, 2, 'gold', .8)
    for i in range(16):
        t = i * math.pi / 8
        a.flat(star(180 + 120 * math.sin(t), 180 - 120 * math.cos(t), 12 if i % 4 == 0 else 7, 4, .34), 'cream')
    lantern(a, 180, 178, 46, 'ember')
    a.flat(star(180, 178, 24, 4, .34), '#fffbe0')


def hill(a, camp):
    mountain(a)
    a.flat('-20,470! 1300,470! 1300,640! -20,640!', a.grad('#a4cbee', '#5f92d8', '#4a7cc8', angle=90))
    a.flat('-20,470! 720,470! 560,500 420,540 300,580! -20,580!', a.grad((0, '#6a7cc0', .65), (1, '#6a7cc0', 0), angle=90))       # the island in the water
    for _ in range(110):
        u = a.r.random() ** 1.5
        x, y, w = a.r.uniform(0, 1280), 474 + 90 * u, 9 + 44 * u
        a.line([(x - w, y), (x, y + 1.4), (x + w, y)], [.3, 1.2 + 2 * u, .3], a.r.choice(('snow', 'snow', '#ffe6b0')), .55)
    with a.at(812, 536):                                                        # the ferry waits
        a.flat(ellipse(0, 10, 62, 6), '#2f5a9a', .4)
        a.form('-58,-12! -30,-2 30,-2 60,-14! 44,10 -42,10', 'clay', 5, ink=1.4)
        a.flat(bar((34, -4), (34, -46), 3), 'bark')
        lantern(a, 34, -36, 7)
    a.flat('-20,520 160,500 340,524 520,560 700,566 900,544 1100,514 1300,520 1300,760! -20,760!', a.grad('#a8d884', '#5fae74', '#2f7f66', angle=90))
    a.flat('-20,610 200,580 420,640 640,668 900,640 1100,590 1300,600 1300,760! -20,760!', a.grad('#7fc27a', '#348a66', angle=90), .8)
    a.flat(ribbon([(560, 790), (650, 700), (716, 640), (700, 596), (728, 562)], [230, 130, 70, 36, 20], 40), a.grad('#f8e8c4', '#dcb88c', angle=90))
    for x, y, r in [(a.r.uniform(560, 690), a.r.uniform(664, 716), a.r.uniform(5, 10)) for _ in range(9)]:
        a.flat(ellipse(x, y, r, r * .45), '#c8a47c', .7)
    for x, y, s in ((778, 596, .55), (648, 608, .62), (812, 660, 1), (566, 678, 1.1)):
        stone_lamp(a, x, y, s)
    for x, y, h, b in ((40, 740, 250, 26), (90, 744, 190, 34), (16, 744, 310, 14), (1240, 740, 270, -30), (1180, 746, 190, -34), (1270, 744, 320, -14), (1210, 750, 230, -40)):
        susuki(a, x, y, h, b)
    if camp:
        a.flat(ellipse(475, 626, 130, 22), '#ffcf70', .5, blur=14)                   # firelight on the grass
        a.shadow(190, 712, 250)
        with a.at(40, 350, .92):
            fox(a)
        for i in range(11):
            t = i * 2 * math.pi / 11
            a.form(ellipse(475 + 66 * math.cos(t), 628 + 15 * math.sin(t), 11, 8), 'steel', 3, ink=1.1)
        for x, t in ((443, 14), (507, -14), (475, 0)):
            with a.at(x, 618, 1, t):
                a.form(box(-48, -9, 96, 18, 8), 'bark', 5)
        for x, h, l in ((451, 74, 6), (499, 80, -6), (475, 120, 3)):
            flame(a, x, 614, h, 'ember', l)
        a.shadow(1064, 690, 270)
        for p in ('1060,524 960,620 906,682', '1060,524 1160,610 1216,676'):
            a.line(p, [1.6] * 3, 'paper')
        a.form('950,690! 1000,612 1060,516! 1122,612 1180,690!', '#d0546a', 13, inner=lambda: [a.flat([(1060, 510, True), (950 + i * 46, 694, True), (973 + i * 46, 694, True)], '#ffe6d0', .85) for i in range(5)])
        a.flat('1028,690! 1060,590! 1094,690!', a.grad('#5a2448', '#c86a3a', '#ffc860', angle=90))
        a.form('1060,590! 1028,690! 1012,690! 1040,640', '#ffe6d0', 4, ink=1.2)
        a.form(ribbon('1060,520 1060,486', [4, 4]), 'bark', 1, ink=1)
        a.form('1060,486! 1098,494 1060,508!', 'sun', 3, ink=1.2)
    for x0, x1 in ((-10, 420), (880, 1290)):
        blades(a, 130, (x0, 690, x1, 745), 40, [tone('leaf', -.05), 'moss', tone('moss', -.2)])
    blades(a, 60, (420, 716, 880, 750), 30, [tone('leaf', -.05), 'moss'])
    for x, y, n in ((372, 690, 7), (884, 694, 6), (1228, 700, 5), (330, 640, 4), (914, 618, 4)):                    # flowers in bunches
        for i in range(n):
            t, r = i * 2.4, (y - 540) * .055 * a.r.uniform(.7, 1.1)
            flower(a, x + r * 1.9 * i ** .6 * math.cos(t), y + r * i ** .6 * math.sin(t), r, ('sakura', 'snow', 'sun')[i % 3])


@picture('ui/title/title_bg', *SCREEN, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=12)
def _(a):
    """The island beyond the water, seen from the camp. There is no sky here: the game paints it behind. The fire burns where the game lets it glow."""
    hill(a, camp=True)


@picture('ui/title/hill', *SCREEN, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=12)
def _(a):
    """The same hill on a day when nobody camps there: gods stand here."""
    hill(a, camp=False)


@picture('ui/wallpapers/campfire', *SCREEN, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=14)
def _(a):
    """Home: a fire, a tent, the island's gate far off. Calm in the middle, where the buttons stand."""
    sky(a, '#12144a', '#2c2c80', '#6a4a9a', '#e08a80', stars=120, sun=(900, 400, 460, 'amber'))
    land(a, 420, '#5a4aa0', '#43398a', 4, 110, sharp=True)
    torii(a, 900, 428, .8)
    land(a, 470, '#38408c', '#2a3276', 3, 40)
    for _ in range(40):
        pine(a, a.r.uniform(0, 1280), 480 + a.r.uniform(-14, 20), a.r.uniform(50, 110), a.r.choice(('#2a3a78', '#24326c')))
    land(a, 540, '#2a4f78', '#18305a', 3, 20)
    a.glow(370, 600, 420, 'amber', .95)
    with a.at(150, 0):
        a.form('330,640! 470,380! 620,640!', '#b84a5a', 19, ink=2, inner=lambda: [a.flat([(470, 380, True), (330 + i * 58, 640, True), (359 + i * 58, 640, True)], '#f0d8c0', .7) for i in range(5)])
        a.flat('440,640! 470,500! 506,640!', '#3a1c4a')
    for x, t in ((330, 14), (410, -14), (370, 0)):
        with a.at(x, 652, 1.4, t):
            a.form(box(-52, -10, 104, 20, 9), 'bark', 5)
    for x, h, l in ((336, 110, 10), (406, 120, -10), (370, 180, 5)):
        flame(a, x, 648, h, 'ember', l)
    with a.at(-10, 330, .86):
        fox(a)
    for x, y, r in ((1080, 150, 26), (1180, 220, 20), (980, 90, 17)):
        a.line([(x, -20), (x, y - r * 1.2)], [1.8] * 2, 'coal')
        lantern(a, x, y, r)
    blades(a, 200, (-10, 680, 1290, 745), 60, [tone('teal', -.3), tone('teal', -.5), '#1c2a5c'])
    a.motes(90, (0, 160, 1280, 700), 'sun', (1.5, 4))
