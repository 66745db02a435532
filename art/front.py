"""Pictures of the front screens: the maker's mark, the title's landscape, the wallpaper of home."""
from beasts import fox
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


@picture('ui/title/title_bg', *SCREEN, grain=0, shade='#8f7fe0', rim='#ffd9a0', seed=12)
def _(a):
    """The island at the end of the path. There is no sky here: the game paints it behind. The camp fire burns where the game lets it glow."""
    with a.at(-690, -150, 1.3):
        a.flat('420,480 560,452 640,380 700,330 752,236 790,262 820,300 870,330 920,404 1010,446 1180,480!', a.grad('#9a8ad0', '#7a86c8', angle=90))
        a.flat('700,330 752,236! 790,262 800,300 776,286 764,316 748,282 730,318 718,322', '#f4f0ff', .9)
        torii(a, 752, 246, .3)
        for x, y, h in ((560, 452, 40), (590, 436, 50), (640, 400, 46), (680, 380, 40), (860, 360, 44), (900, 400, 50), (950, 430, 44), (1000, 446, 38)):
            pine(a, x, y + 8, h, '#6a78b8')
    a.flat('-20,470! 1300,470! 1300,640! -20,640!', a.grad('#8ab8e8', '#5a8ad0', angle=90))
    for _ in range(60):
        x, y = a.r.uniform(0, 1280), a.r.uniform(474, 550)
        w = 14 + (y - 470) * .5
        a.line([(x - w, y), (x, y + 1.4), (x + w, y)], [.3, 2.4, .3], 'snow', .6)
    a.flat('-20,520 160,500 340,520 520,566 700,560 900,532 1100,510 1300,524 1300,760! -20,760!', a.grad('#7fc07a', '#3a8a6a', angle=90))
    p = [(700, 740), (640, 660), (720, 610), (700, 574), (748, 548)]
    a.flat(ribbon(p, [150, 90, 50, 28, 14], 40), a.grad('#f6e6c0', '#d8b88a', angle=90), .95)
    for x, y, s in ((560, 690, 1.2), (800, 676, 1.1), (640, 612, .7), (772, 600, .6)):
        stone_lamp(a, x, y, s)
    for x, y, h, b in ((40, 740, 250, 26), (90, 744, 190, 34), (16, 744, 310, 14), (140, 750, 150, 30), (1240, 740, 270, -30), (1180, 746, 190, -34), (1270, 744, 320, -14), (1120, 750, 140, -26)):
        susuki(a, x, y, h, b)
    with a.at(40, 350, .92):
        fox(a)
    for x, t in ((443, 14), (507, -14), (475, 0)):
        with a.at(x, 618, 1, t):
            a.form(box(-48, -9, 96, 18, 8), 'bark', 5)
    for x, h, l in ((451, 74, 6), (499, 80, -6), (475, 120, 3)):
        flame(a, x, 614, h, 'ember', l)
    a.form('950,690! 1060,520! 1180,690!', '#d0546a', 13, inner=lambda: [a.flat([(1060, 520, True), (950 + i * 46, 690, True), (973 + i * 46, 690, True)], '#ffe6d0', .8) for i in range(5)])
    a.flat('1036,690! 1060,600! 1086,690!', '#5a2448')
    blades(a, 220, (-10, 640, 1290, 745), 44, [tone('leaf', -.05), 'moss', tone('moss', -.2)])
    for _ in range(40):
        flower(a, a.r.choice((a.r.uniform(330, 560), a.r.uniform(860, 1280))), a.r.uniform(650, 708), a.r.uniform(5, 8), a.r.choice(('sakura', 'snow', 'sun')))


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
