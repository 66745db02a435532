"""The island's mountain: all that a night's climb passes, seen from below."""
from parts import *
from spine import sleeper


def mountain(a, hour=lambda c: c):
    """From the wood at the foot past the works that stopped and the dragon's back to the gate, 850 wide, its top at 286,160 and the
    shore at 470. hour turns the colours of the day into others; lights stay as they are."""
    slope = '-40,480! -20,440 60,392 128,344 172,296 214,232 246,186! 268,158 304,158! 330,190 352,228 396,262 440,300 486,352 556,398 660,436 830,474!'
    a.flat(slope, a.grad(hour('#a596dc'), hour('#8a86cf'), hour('#7f9acb'), angle=90))
    with a.clip(slope):
        a.flat('300,150! 312,206 300,250! 340,300 322,352! 372,410 350,480! 860,480! 860,150!', hour('#6a62b4'), .5)  # the side that lies in the shade
        for p in ('272,170 244,230 200,280! 226,276 262,226', '268,250 238,318 170,370! 214,360 262,312', '150,350 100,400 30,440! 92,424 150,382', '286,300 270,370 214,440! 262,410 296,350'):
            a.flat(p, hour('#c4b4ea'), .5)
        for p in ('330,210 362,262 420,300! 380,292 338,246', '352,300 396,360 470,410! 410,392 362,340', '480,366 540,412 640,452! 560,440 492,396'):
            a.flat(p, hour('#5a56a6'), .45)
        a.flat('230,230! 246,186! 268,150! 304,150! 336,196! 356,236! 338,226! 330,252! 314,222! 302,262! 288,226! 272,258! 262,228! 246,252! 244,226!', a.grad(hour('#ffffff'), hour('#e6ddff'), angle=90))
        a.flat('304,150! 336,196! 356,236! 338,226! 330,252! 314,222! 308,238! 312,206!', hour('#bcb0ea'), .8)
    for i, (x, y) in enumerate(((366, 232), (388, 250), (412, 270), (436, 292), (458, 318), (478, 344))):  # the dragon's back
        a.flat([(x - 12, y + 12, True), (x + 6, y - 24 + i * 1.5, True), (x + 14, y + 20, True)], a.grad(hour('#b08ad8'), hour('#7a62b8'), angle=80))
    with a.at(604, 436, .25, 10, True):
        sleeper(a, 0, 0, 1, hour('#9a80cc'), hour('#e8d0b0'))
    with a.at(0, 20):  # the works
        for x, h, w in ((150, 64, 13), (176, 84, 16), (206, 56, 12)):
            a.flat([(x - w / 2, 392, True), (x - w * .36, 392 - h, True), (x + w * .36, 392 - h, True), (x + w / 2, 392, True)], a.grad(hour('#7a86b8'), hour('#5f6ca6'), angle=0))
            a.flat(bar((x - w * .45, 396 - h), (x + w * .45, 396 - h), 4), hour('#d08a8a'))
        a.flat('126,410! 126,372! 142,360! 142,372! 158,360! 158,372! 232,372! 232,410!', hour('#5f6ca6'))
        for x in (136, 152, 168, 184, 200, 216):
            a.flat(box(x, 380, 8, 10, 1), '#ffd98a')
        for x, y, r in ((182, 294, 9), (194, 280, 13), (214, 264, 17)):
            a.flat(ellipse(x, y, r), hour('snow'), .45, blur=3)
    way = [(330, 470), (262, 446), (338, 420), (402, 396), (318, 366), (262, 336), (330, 306), (346, 278), (288, 252), (300, 212), (286, 172)]
    a.flat(ribbon(way, [5, 4, 3, 2, 1.4], 60), '#ffe9b8', .75)
    for x, y, *_ in sample(way, 22, False):
        a.glow(x, y, 9, 'amber', .8)
        a.flat(ellipse(x, y, 2), 'cream')
    a.glow(286, 136, 76, 'sun', .75)
    torii(a, 286, 162, .5)
    for x, y, w, s in ((120, 268, 210, 3), (470, 236, 190, 5), (40, 340, 150, 8)):
        cloud(a, x, y, w, 3, hour('snow'), .8, s)
    for y, n, h, c in ((444, 46, 40, hour('#7f96c4')), (462, 60, 50, hour('#6a8ab4')), (478, 60, 44, hour('#5a86a4'))):  # the wood
        for i in range(n):
            x = -10 + i * 720 / n + a.r.uniform(-7, 7)
            pine(a, x, y + max(0, 40 - x * .2) * -.3 + a.r.uniform(-3, 3), h * a.r.uniform(.7, 1.15) * (1 - max(0, x - 400) / 360), c)
