"""The sound effects of Lumintale. Names are paths under assets/sfx/. A card is paper that holds light: paper first, then light.
Good news climbs A D E, the star's leap; great news trails off downwards, the star's tail."""
import math

from synth import sound

RANKS = 'bronze silver gold legend balance_breaker'
TAIL = 'D7 B6 A6 F#6 E6 D6 B5 A5 F#5 E5 D5'.split()       # the star's tail


def landing(s, gain=0):
    """A card lands on cloth. It has slid in silence: what is heard strikes when the picture does."""
    s.air(.045, '2600 1100', width=2, attack=.0005, curve=3, gain=gain)
    s.thump(.10, 210, 95, gain=gain - 3)
    s.air(.09, '2200 4200', width=1.5, attack=.02, gain=gain - 15, at=.012)


def flick(s, at=0, gain=0, pan=0):
    """One card snaps past a thumb."""
    s.air(.035, '1800 5200', width=1.8, attack=.012, curve=2, gain=gain - 4, at=at, pan=pan)
    s.air(.018, '3800 1700', width=2, attack=.0005, curve=3, gain=gain, at=at + .022, pan=pan)


def drum(s, at=0, gain=0):
    """The great drum: skin and stick, then weight."""
    s.play('taiko', 'D3', gain=gain, at=at)
    s.play('odaiko', 'D3', gain=gain - 1, at=at)


def crack(s, gain=0, path='3800 1500'):
    """The first 5 ms of a blow, its loudest: they say when it strikes."""
    s.air(.014, path, width=2.6, attack=.0003, curve=1.6, gain=gain + 8)


def blow(s, at=0, gain=0, weight=1.0):
    """Something hits: crack, body, weight."""
    s.air(.06, '3600 900', width=2.4, attack=.0005, curve=3, gain=gain, at=at)
    s.air(.15 * weight, '750 240', width=1.9, attack=.002, curve=2.5, gain=gain + 1, at=at)
    s.thump(.17 * weight, 290, 85 / weight, gain=gain, at=at)


def shards(s, n, length, at=0, gain=0, low=1500, high=5200, kind='glass'):
    """Pieces fly off and fall, thick at first."""
    for i in range(n):
        x = (i + s.luck.random()) / n
        s.bell(.05 + .16 * s.luck.random(), low * (high / low) ** s.luck.random(), kind, gain=gain - 7 * x - 4 * s.luck.random(), at=at + length * x ** 1.6, pan=s.luck.uniform(-.7, .7))


@sound('ui/click', -31, room=.04)
def _(s):
    s.bell(.05, 1180, 'wood')
    s.bell(.16, 'D6', 'glass', gain=-15, at=.004)


@sound('default/place.wav', -27)
def _(s):
    landing(s)


@sound('default/draw', -28)
def _(s):
    s.air(.17, '1100 5600', width=1.5, attack=.09, curve=1.5)
    s.air(.02, '4200 2500', width=1.5, attack=.001, curve=3, gain=-3, at=.15)
    s.bell(.45, 'A6', 'glass', gain=-19, at=.15)


@sound('default/play_%s', (-27, -26, -25, -22, -20), room=.14, over=RANKS)
def _(s, rank):
    flick(s)
    land = 0
    s.play('koto', 'D5 A5', every=.035, length=.15 + .2 * rank, gain=-9, at=land)
    if rank >= 1:
        s.play('celesta', 'A5 D6 E6 A6'[:3 * rank + 5], every=.06, gain=-9, at=land + .05, pan=.2)
    if rank >= 2:
        s.bell(1.4, 'D5', 'bowl', gain=-8, at=land)
    if rank >= 3:
        s.air(.4, '500 4200', attack=.34, gain=-8)                           # the breath before it
        drum(s, land + .02)
        s.play('choir', 'D4+A4+D5+F#5', length=.9, gain=-7, at=land)
        s.play('celesta', 'A6 F#6 E6 D6 B5 A5 F#5 E5', every=.055, gain=-10, at=land + .38, pan=-.25)
        s.air(1.3, '6500 9500', width=.8, attack=.2, gain=-22, at=land + .1)


@sound('default/damage', -24)
def _(s):
    s.air(.12, '1700 300', width=2.4, attack=.001, curve=2.5, gain=2)
    s.thump(.20, 230, 80, gain=0)
    s.bell(.10, 330, 'wood', gain=-3)


@sound('default/explosion', -18, room=.20, space='stage')
def _(s):
    s.thump(.5, 190, 46, gain=-1, at=.005)
    s.air(1.5, '900 260 110', width=2.2, attack=.004, curve=3.6, gain=9)
    s.air(.8, '3200 900', width=2.4, attack=.002, curve=4, gain=2)
    s.drive(1.5)
    s.air(.07, '4200 1500', width=3, attack=.0005, curve=3, gain=5)          # the crack, on top
    s.air(1.2, '1800 900', width=2, attack=.05, grain=60, gain=-6, at=.12, pan=-.4)
    s.air(1.2, '2600 1200', width=2, attack=.05, grain=45, gain=-7, at=.15, pan=.4)


@sound('default/thunder', -18, room=.24, space='stage')
def _(s):
    for i in range(6):                                                       # the bolt tears in steps
        s.air(.05 + .02 * i, '6500 1600', width=2.6, attack=.0005, curve=3, gain=3 - abs(i - 3) * 2, at=i * .021 + s.luck.random() * .012, pan=s.luck.uniform(-.6, .6))
    s.thump(.7, 130, 38, gain=5, at=.07)
    s.drive(1.8)
    for i in range(7):                                                       # and rolls away
        s.air(.5 + .1 * i, '260 90', width=1.8, attack=.12, curve=1.6, gain=1 - 2.2 * i, at=.16 + i * .19 + s.luck.random() * .08, pan=s.luck.uniform(-.7, .7))


@sound('default/evolve', -19, room=.22, space='stage')
def _(s):
    s.air(.75, '300 5200', width=1.0, attack=.70, gain=-8)
    s.play('harp', 'D4 E4 F#4 A4 B4 D5 E5 F#5 A5 B5', every=.068, gain=-5)
    drum(s, .72)
    s.bell(1.6, 'D5', 'bowl', gain=-2, at=.72)
    s.play('violins', 'D5+A5+D6', length=.8, gain=-7, at=.68)
    s.play('celesta', 'D7 B6 A6 F#6 E6 D6', every=.07, gain=-9, at=.86, pan=.25)
    s.air(1.1, '9000 5000', width=1, attack=.01, gain=-17, at=.72)


@sound('default/coin', -28)
def _(s):
    s.bell(.34, 'F#6', 'coin')
    s.bell(.30, 'A6', 'coin', gain=-5, at=.052, pan=.15)
    s.air(.012, 7000, width=2, attack=.0005, gain=-8)


@sound('default/turn_start', -22, room=.20, space='stage')
def _(s):
    s.play('clack', 'D4', gain=-7)
    drum(s, .10)
    s.play('koto', 'A4 D5 E5 A5', every=.075, length=1, gain=-4, at=.10)
    s.bell(1.2, 'A5', 'bowl', gain=-13, at=.32)


# ---------------------------------------------------------------- cards
@sound('default/draw_%s', (-26, -25, -22, -20), room=.18, over='silver gold legend balance_breaker')
def _(s, rank):
    s.air(.19, '1000 5600', width=1.5, attack=.10, curve=1.5)
    flick(s, .14, -2)
    land = .16
    s.play('celesta', ('D6 A6', 'A5 D6 E6 A6', 'A5 D6 E6 A6 D7', 'A5 D6 E6 A6 D7')[rank], every=.05, length=.4 + .15 * rank, gain=-8, at=land)
    if rank >= 1:
        s.bell(1.0 + .2 * rank, 'D5', 'bowl', gain=-9, at=land)
    if rank >= 2:
        s.play('harp', 'D4 A4 D5 F#5 A5', every=.03, length=.7, gain=-7, at=land)
        s.play('celesta', ' '.join(TAIL[:9]), every=.06, length=.5, gain=-11, at=land + .36, pan=-.3)
        s.air(1.1, '6500 9500', width=.8, attack=.2, gain=-24, at=land)
    if rank >= 3:
        drum(s, land, -2)
        s.play('choir', 'D4+A4+D5+F#5', length=1.0, gain=-7, at=land + .03)


@sound('default/card_flip', -29, room=.05)
def _(s):
    s.air(.09, '900 4200', width=1.6, attack=.07, curve=2, gain=-3)
    s.air(.03, '3000 1400', width=2, attack=.0005, curve=3, at=.085)
    s.thump(.06, 260, 130, gain=-6, at=.085)


@sound('default/effect_pop', -31, room=.06)
def _(s):
    s.tone(.07, 'D5 A5', attack=.004, curve=1.6)
    s.bell(.16, 'A6', 'glass', gain=-13, at=.045)


@sound('default/effect', -28, room=.16)
def _(s):
    s.air(.22, '900 4200 2600', width=1.2, attack=.09, gain=-8)
    s.play('harp', 'A5 D6', every=.05, length=.35, gain=-3)
    s.bell(.6, 'D6', 'glass', gain=-12, at=.06)


@sound('default/effect_%s', (-26, -23, -21), room=.20, over='gold legend balance_breaker')
def _(s, rank):
    s.air(.30, '500 4800', width=1.2, attack=.26, gain=-9)
    land = .2
    s.play('harp', 'D4 A4 D5 E5 A5 D6', every=.034, length=.5, gain=-3, at=land - .14)
    s.bell(1.1, 'D5', 'bowl', gain=-6, at=land)
    s.play('celesta', 'A5 D6 E6 A6', every=.06, length=.4, gain=-9, at=land + .05, pan=.25)
    if rank >= 1:
        drum(s, land, -3)
        s.play('violins', 'D5+A5', length=.5, gain=-8, at=land)
        s.play('celesta', ' '.join(TAIL[:9]), every=.055, length=.4, gain=-11, at=land + .33, pan=-.25)
    if rank >= 2:
        s.play('choir', 'D4+A4+D5+F#5', length=1.1, gain=-5, at=land)
        s.play('brass', 'D4+A4+D5', length=.45, gain=-8, at=land)


@sound('default/ability_banner', -28, room=.10)
def _(s):
    s.air(.11, '1200 4600', width=1.5, attack=.07, gain=-6)
    s.play('clack', 'D4', gain=-10, at=.06)
    s.play('koto', 'A4 D5', every=.055, length=.35, gain=-2, at=.06)


@sound('default/card_unlock', -24, room=.22, space='stage')
def _(s):
    s.air(.09, '2600 5000', width=1, attack=.04, gain=-12)                   # a seal breaks
    s.bell(.12, 'A5', 'coin', gain=-6, at=.06)
    shards(s, 8, .25, at=.07, gain=-14)
    s.play('koto', 'A4 D5 E5 A5', every=.07, length=.8, gain=-2, at=.10)
    s.bell(1.3, 'D5', 'bowl', gain=-6, at=.31)
    s.play('celesta', 'A6 D7', every=.07, length=.4, gain=-11, at=.38, pan=.3)


# ---------------------------------------------------------------- blows
@sound('default/slash', -24, room=.10)
def _(s):
    crack(s, 0, '7000 3000')
    s.bell(.34, 2637, 'coin', gain=-14, pan=.2)
    s.thump(.09, 340, 140, gain=-5)
    s.air(.13, '7000 2600 1300', width=.9, attack=.015, curve=2, gain=-4, at=.008)


@sound('default/cleave', -22, room=.14)
def _(s):
    crack(s, 4, '6500 1600')
    s.bell(.5, 1976, 'coin', gain=-12, pan=-.2)
    s.thump(.24, 260, 62, gain=0)
    s.air(.25, '1700 400', width=1.5, attack=.01, grain=160, gain=-3, at=.02)      # it splits
    s.air(.22, '5200 900', width=1.1, attack=.03, gain=-6, at=.015)


@sound('default/mass_break', -19, room=.18, space='stage')
def _(s):
    for i, pan in enumerate((-.5, .45, -.2, .15)):
        blow(s, i * .055, -1 + i, 1.2 + .2 * i)
        s.air(.3, '2400 700', width=1.8, attack=.002, grain=130, gain=-1, at=i * .055 + .01, pan=pan)
    s.thump(.6, 150, 42, gain=4, at=.165)
    s.drive(1.4)
    shards(s, 26, .75, at=.05, gain=-13)
    s.play('celesta', ' '.join(TAIL[:9]), every=.05, length=.3, gain=-13, at=.32, pan=.3)


@sound('default/extra_turn_slash', -21, room=.24, space='stage')
def _(s):
    s.air(.26, '500 7500', width=.9, attack=.22, gain=-2)
    s.air(.05, '8000 2200', width=2, attack=.0005, curve=3, gain=3, at=.22)
    s.bell(1.5, 'A5', 'bell', gain=-5, at=.23)                               # the hour strikes again
    s.bell(1.3, 'D6', 'bell', gain=-9, at=.36, pan=.3)
    s.thump(.3, 240, 60, gain=-1, at=.225)
    for i in range(5):
        s.bell(.05, 2093 if i % 2 else 1568, 'wood', gain=-15 - i, at=.42 + i * .085, pan=-.4 + .2 * i)


@sound('default/end_turn', -24, room=.12)
def _(s):
    s.play('clack', 'D4', gain=-5)
    s.play('taiko', 'D3', gain=-3, at=.045)
    s.play('koto', 'A4 E4', every=.07, length=.5, gain=-8, at=.05)


@sound('default/end_turn_lethal', -20, room=.22, space='stage')
def _(s):
    s.play('clack', 'D4 D4', every=.11, gain=-3)
    drum(s, .22, 2)
    s.air(.5, '400 5200', width=1.1, attack=.42, gain=-8, at=.02)
    s.play('trumpet', 'A4 D5+A5', every=.11, length=.4, gain=-7, at=.11)
    s.bell(1.4, 'D5', 'bell', gain=-9, at=.22)


@sound('default/finger_snap', -26, room=.14)
def _(s):
    s.air(.012, 2400, width=1.4, attack=.0004, curve=2, gain=2)
    s.bell(.045, 1480, 'wood', gain=-1)
    s.air(.05, '1900 900', width=1.4, attack=.001, curve=4, gain=-9, at=.004)


# ---------------------------------------------------------------- cracks and great weights
@sound('default/crack_small', -25, room=.10)
def _(s):
    s.air(.03, '5200 2200', width=2.2, attack=.0003, curve=3, gain=2)
    s.air(.16, '3400 1800', width=1.6, attack=.001, grain=220, gain=0, at=.012)
    shards(s, 9, .22, gain=-9, at=.01)
    s.thump(.08, 320, 130, gain=-4)


@sound('default/crack_big', -19, room=.20, space='stage')
def _(s):
    for i, at in enumerate((0, .05, .085)):                                  # it gives way in three steps
        s.air(.04 + .03 * i, '5600 1500', width=2.4, attack=.0003, curve=3, gain=2 + i, at=at, pan=(-.5, .5, 0)[i])
    s.thump(.45, 190, 48, gain=4, at=.085)
    s.air(.5, '900 260', width=2, attack=.003, curve=3, gain=5, at=.085)
    s.drive(1.3)
    shards(s, 30, .8, gain=-10, at=.04)


@sound('default/sp_evolve_meteor', -21, room=.18, space='stage')
def _(s):
    """One second: light gathers, then dives. The blow belongs to sp_evolve_impact."""
    s.play('harp', 'A3 D4 E4 A4 D5 E5 A5 D6 E6 A6', every=.07, length=.3, gain=-4)
    s.air(.74, '350 3600', width=1.2, attack=.70, gain=-7)
    s.play('tremolo', 'D5+A5', length=.7, gain=-9, at=.05)
    s.tone(.30, 'D7 D6 D5', bend=.6, attack=.02, curve=.5, gain=-9, at=.70)
    s.air(.30, '7000 900', width=1.3, attack=.26, curve=1, gain=1, at=.71)


@sound('default/sp_evolve_impact', -18, room=.24, space='stage')
def _(s):
    blow(s, 0, 3, 2.2)
    s.thump(.8, 160, 41, gain=4)
    s.air(.9, '1500 240', width=2.1, attack=.002, curve=4, gain=4)
    s.drive(1.5)
    drum(s, 0, -1)
    s.bell(1.7, 'D5', 'bowl', gain=-7, at=.01)
    s.play('brass', 'D4+A4+D5', length=.4, gain=-9, at=.01)
    s.play('celesta', ' '.join(TAIL[:10]), every=.06, length=.5, gain=-13, at=.20, pan=.3)


@sound('default/evolve_drag', -28, room=.26, space='stage')
def _(s):
    """Held in the hand: a shimmer that waits."""
    s.play('harp', 'D5 E5 A5', every=.06, length=.4, gain=-5)
    for i, note in enumerate('A4 D5 E5'.split()):
        s.tone(1.7, note, bend=.3, attack=.45 + .1 * i, curve=1.5, gain=-9 - i, pan=-.4 + .4 * i)
    s.air(1.7, '2800 5600', width=.9, attack=.7, gain=-17)
    for i in range(6):
        s.bell(.3, 'A6 D7 E6'.split()[i % 3], 'glass', gain=-21, at=.3 + i * .19, pan=s.luck.uniform(-.7, .7))


@sound('default/evolve_charge', -22, room=.20, space='stage')
def _(s):
    s.air(.42, '400 6000', width=1.1, attack=.38, gain=-6)
    s.tone(.42, 'D4 D6', bend=1.1, attack=.36, curve=1, gain=-9)
    s.bell(.9, 'A5', 'bowl', gain=-1, at=.38)
    s.bell(.8, 'E6', 'glass', gain=-7, at=.38, pan=.3)
    s.thump(.16, 300, 110, gain=-3, at=.38)
    s.air(.7, '7000 3800', width=1, attack=.01, grain=240, gain=-10, at=.39)     # it crackles, ready
    s.air(.4, '5200', width=.8, attack=.01, gain=-16, at=.39)


@sound('default/special_fire', -19, room=.22, space='stage')
def _(s):
    s.air(.16, '500 6000', width=1.2, attack=.14, gain=-3)
    blow(s, .14, 2, 1.8)
    drum(s, .14, 1)
    s.play('brass', 'D4+A4+D5 E4+B4+E5 A4+D5+A5', every=.10, length=.5, gain=-7, at=.14)
    s.play('celesta', 'A5 D6 E6 A6 D7', every=.05, length=.5, gain=-9, at=.3, pan=.3)
    s.bell(1.4, 'D5', 'bell', gain=-9, at=.34)


# ---------------------------------------------------------------- the stage
@sound('default/battle_start', -20, room=.26, space='stage')
def _(s):
    """The theatre's sticks, faster and faster; then the drum."""
    at = 0
    for i, gap in enumerate((.20, .15, .11, .08, .06, .05)):
        s.play('clack', 'D4', gain=-9 + i, at=at)
        at += gap
    drum(s, at, 3)
    s.play('shamisen', 'D4+A4+D5', length=.7, gain=-3, at=at)
    s.play('shakuhachi', 'A5', length=.55, gain=-7, at=at + .02)
    s.play('crash', 'D4', length=1, gain=-11, at=at)
    drum(s, at + .26, -2)


@sound('default/alert_warning', -22, room=.22, space='stage')
def _(s):
    """The fire bell of the watchtower, struck twice."""
    for i in range(2):
        s.bell(.9, 'B5', 'bell', gain=-i, at=i * .17)
        s.bell(.5, 1245, 'coin', gain=-10, at=i * .17)
        s.air(.02, 2600, width=2, attack=.0004, gain=-6, at=i * .17)
    s.play('odaiko', 'D3', gain=-2)
    s.tone(.8, 'B3', ratio=1.5, bend=1.6, attack=.03, curve=1.6, gain=-11)


@sound('default/ap_gain', -27, room=.12)
def _(s):
    s.thump(.07, 330, 160, gain=-6)
    s.play('kalimba', 'A4 D5 E5', every=.05, length=.4)
    s.air(.25, '1400 4200', width=1.1, attack=.12, gain=-14)
    s.bell(.5, 'A6', 'glass', gain=-17, at=.11)


@sound('default/dice_roll', -26, room=.10)
def _(s):
    """Two dice in the fist, then they fall, hop and lie still."""
    for i in range(7):
        s.bell(.03, 1900 + 900 * s.luck.random(), 'wood', gain=-13 + i * .5, at=i * .052 + s.luck.random() * .012, pan=s.luck.uniform(-.2, .2))
    for i, at in enumerate((.44, .47, .69, .73, .86, .90, .97, 1.02, 1.06)):
        s.bell(.06, 1350 + 700 * s.luck.random(), 'wood', gain=-i * 1.3, at=at, pan=-.2 + .05 * i)
        s.thump(.05, 330, 170, gain=-5 - i * 1.5, at=at)


# ---------------------------------------------------------------- packs
@sound('default/pack_open', -22, room=.20, space='stage')
def _(s):
    s.air(.15, '1700 5600', width=1.6, attack=.05, grain=700, gain=6)        # foil tears
    s.air(.07, '4200 1500', width=2, attack=.0005, curve=3, gain=-1, at=.09)
    s.thump(.14, 280, 100, gain=-2, at=.09)
    s.play('harp', 'D4 A4 D5 E5 A5 D6 E6 A6', every=.036, length=.6, gain=-3, at=.10)
    s.bell(1.2, 'D5', 'bowl', gain=-8, at=.16)
    s.air(.8, '4200 8000', width=1, attack=.1, gain=-17, at=.12)


@sound('default/pack_shake', -27, room=.06)
def _(s):
    for i in range(5):
        s.air(.045, '1200 3400' if i % 2 else '3000 1300', width=1.6, attack=.014, gain=-5 + i, at=i * .05, pan=-.25 if i % 2 else .25)
        s.thump(.05, 210, 120, gain=-7 + i, at=i * .05 + .012)
        s.bell(.07, 'E6' if i % 2 else 'A6', 'glass', gain=-20 + i, at=i * .05 + .02)


@sound('default/pack_glint', -27, room=.22)
def _(s):
    s.bell(.8, 'A6', 'glass', gain=-3)
    s.bell(.7, 'D7', 'glass', gain=-6, at=.05, pan=.3)
    s.air(.3, '5000 9000', width=.8, attack=.04, gain=-14)


@sound('default/pack_glint_up', -24, room=.22)
def _(s):
    s.air(.25, '1200 7000', width=1, attack=.22, gain=-9)
    s.play('celesta', 'A5 D6 E6 A6', every=.055, length=.6, gain=-2)
    s.bell(1.0, 'D6', 'bowl', gain=-6, at=.165)
    s.bell(.9, 'D7', 'glass', gain=-10, at=.20, pan=.35)
    s.thump(.10, 300, 130, gain=-6, at=.165)


# ---------------------------------------------------------------- keywords at work: short, since a blow follows at once
@sound('default/keyword_guardian', -25, room=.12)
def _(s):
    s.air(.05, '700 2600', width=1.2, attack=.04, gain=-4)                   # steps in, shield up
    s.bell(.45, 'D5', 'bar', gain=-3, at=.035)
    s.bell(.25, 620, 'coin', gain=-6, at=.035)
    s.thump(.14, 240, 100, at=.035)


@sound('default/keyword_counter', -25, room=.10)
def _(s):
    s.bell(.20, 'A5', 'coin', gain=-5)                                       # caught, and given back
    s.air(.02, 3800, width=2, attack=.0004, gain=-3)
    s.air(.11, '1500 6500', width=1, attack=.05, gain=-2, at=.05)
    s.bell(.22, 'D6', 'coin', gain=-6, at=.13, pan=.3)


@sound('default/keyword_full_counter', -22, room=.14)
def _(s):
    s.bell(.3, 'A5', 'coin', gain=-3)
    s.air(.03, 3600, width=2.2, attack=.0004, gain=0)
    s.air(.16, '900 7500', width=1.1, attack=.10, gain=0, at=.05)
    for i, note in enumerate('D6 E6 A6'.split()):
        s.bell(.35, note, 'coin', gain=-6 - i, at=.16 + i * .045, pan=-.4 + .4 * i)
    s.thump(.2, 280, 80, gain=1, at=.16)


@sound('default/keyword_pierce', -25, room=.10)
def _(s):
    s.air(.14, '1600 9000', width=.8, attack=.07, gain=0)
    s.air(.02, 6500, width=1.8, attack=.0004, gain=0, at=.08)
    s.tone(.16, 'A6 D6', bend=.4, attack=.002, gain=-9, at=.085)
    s.thump(.08, 380, 170, gain=-5, at=.08)


@sound('default/keyword_hado', -24, room=.20, space='stage')
def _(s):
    s.thump(.34, 230, 70, gain=2)
    s.tone(.5, 'D4 A3', bend=1.3, ratio=1, attack=.03, curve=1.8, gain=-4)
    s.air(.42, '450 2200 600', width=1.3, attack=.14, gain=-1)
    s.bell(.7, 'A5', 'bowl', gain=-10, at=.02)


@sound('default/keyword_sturdy', -24, room=.10)
def _(s):
    s.air(.04, '2600 900', width=2.2, attack=.0005, curve=3, gain=1)
    s.thump(.16, 260, 105, gain=2)
    s.bell(.12, 392, 'wood', gain=0)
    s.bell(.5, 'D5', 'bar', gain=-9, at=.01)


@sound('default/keyword_regen', -28, room=.20)
def _(s):
    s.play('kalimba', 'D5 A5', every=.07, length=.4)
    s.tone(.5, 'A5', bend=.3, attack=.10, gain=-12, at=.05)


@sound('default/keyword_lifesteal', -27, room=.18)
def _(s):
    s.air(.30, '3200 700', width=1, attack=.20, gain=-5)
    s.tone(.30, 'D6 D5', bend=.5, attack=.14, curve=1, gain=-5)
    s.play('kalimba', 'A4 D5', every=.07, length=.4, gain=-1, at=.26)


# ---------------------------------------------------------------- the rest of what a battle does
@sound('default/shuffle', -27, room=.06)
def _(s):
    """Two halves run into each other, then they are squared on the table."""
    at = 0
    for i in range(17):
        flick(s, at, -7 + 5 * min(1, i / 9) + 2 * s.luck.random(), pan=-.3 if i % 2 else .3)
        at += .030 - .0007 * i
    s.thump(.07, 230, 120, gain=-2, at=at + .05)
    s.air(.03, '2400 1200', width=2, attack=.0005, curve=3, gain=-2, at=at + .05)


@sound('default/deal', -28, room=.06)
def _(s):
    s.air(.10, '1200 5600', width=1.5, attack=.07, curve=1.5)
    flick(s, .065, -1)
    s.thump(.05, 240, 130, gain=-9, at=.10)


@sound('default/money_drop', -25, room=.12)
def _(s):
    for i in range(9):
        x = s.luck.random()
        s.bell(.20 + .16 * x, ('F#6', 'A6', 'D7', 'E6')[i % 4], 'coin', gain=-3 - 5 * x, at=i * .043 + .02 * x, pan=s.luck.uniform(-.6, .6))
    s.thump(.07, 260, 130, gain=-9)
    s.bell(.6, 'D6', 'glass', gain=-12, at=.36)


@sound('default/jackpot', -19, room=.20, space='stage')
def _(s):
    for i in range(26):
        s.bell(.25, ('F#6', 'A6', 'D7', 'B6', 'E6')[i % 5], 'coin', gain=-9 - 3 * s.luck.random(), at=.05 + i * .052, pan=s.luck.uniform(-.7, .7))
    drum(s, 0, -1)
    s.play('trumpet', 'A4 D5 E5 A5', every=.10, length=.55, gain=-5)
    s.play('brass', 'D4+F#4+A4', length=.6, gain=-8, at=.30)
    s.play('glocken', 'A6 F#6 E6 D6 A6 D7', every=.09, length=.5, gain=-9, at=.52)
    drum(s, .30, 0)


@sound('default/kill_combo', -22, room=.18, space='stage')
def _(s):
    s.play('taiko', 'D3 D3', every=.09, gain=0)
    s.play('brass', 'D4+A4 E4+B4', every=.09, length=.3, gain=-6)
    s.play('celesta', 'A5 D6 E6 A6', every=.05, length=.4, gain=-8, at=.12, pan=.3)
    s.bell(.8, 'D5', 'bar', gain=-5, at=.09)


@sound('default/loot_drop', -25, room=.14)
def _(s):
    s.air(.22, '2600 700', width=1.1, attack=.12, gain=-8)
    s.thump(.13, 220, 95, gain=1, at=.20)
    s.bell(.10, 410, 'wood', gain=-1, at=.20)
    s.bell(.25, 'A6', 'coin', gain=-12, at=.21)
    s.play('celesta', 'D6 A6', every=.06, length=.4, gain=-10, at=.26)


@sound('default/crunch', -22, room=.08)
def _(s):
    s.air(.07, '900 300', width=1.6, attack=.05, gain=-2)
    for at, gain in ((.05, 2), (.065, 0), (.10, -3)):
        s.air(.035, '3200 900', width=2.2, attack=.0004, curve=3, gain=gain, at=at, pan=s.luck.uniform(-.4, .4))
    s.bell(.08, 300, 'wood', gain=1, at=.05)
    s.thump(.16, 230, 75, gain=2, at=.05)
    s.air(.22, '2300 1100', width=1.6, attack=.003, grain=150, gain=0, at=.07)
    s.drive(1.2)


@sound('default/black_hole', -21, room=.24, space='stage')
def _(s):
    s.tone(1.15, 'D5 D2', bend=1.6, ratio=1.5, attack=.5, curve=.8, gain=-1)
    s.air(1.1, '5200 260', width=1.1, attack=.95, curve=2, gain=2)
    s.play('choir', 'D4+E4', length=.5, gain=-9, at=.15)
    s.thump(.5, 120, 40, gain=5, at=1.08)
    s.air(.06, '2600 700', width=2, attack=.0005, curve=3, gain=0, at=1.08)


@sound('default/super_evolve', -18, room=.24, space='stage')
def _(s):
    s.air(.62, '300 7000', width=1.1, attack=.58, gain=-5)
    s.play('harp', 'D4 F#4 A4 B4 D5 F#5 A5 B5 D6 F#6 A6', every=.052, gain=-4)
    drum(s, .60, 2)
    s.thump(.6, 170, 45, gain=0, at=.60)
    s.bell(1.7, 'D5', 'bell', gain=-3, at=.60)
    s.play('brass', 'D4+A4+D5+F#5', length=.8, gain=-4, at=.58)
    s.play('choir', 'D5+F#5+A5', length=1.1, gain=-6, at=.60)
    s.play('celesta', ' '.join(TAIL[:10]), every=.062, gain=-8, at=.78, pan=.25)
    s.air(1.4, '9000 5000', width=1, attack=.01, gain=-16, at=.60)


@sound('default/hp_bar_shatter', -19, room=.20, space='stage')
def _(s):
    s.air(.05, '6500 2000', width=2.4, attack=.0003, curve=3, gain=4)
    s.thump(.4, 210, 55, gain=3)
    s.air(.35, '1400 300', width=2, attack=.002, curve=3, gain=3)
    s.drive(1.3)
    shards(s, 34, .9, gain=-6, low=1300, high=6200)
    s.bell(1.0, 'A4', 'bell', gain=-8)


@sound('default/shake_vision', -19, room=.28, space='stage')
def _(s):
    """The whole picture tilts: a blow, a crack, and a groan that sways back."""
    blow(s, 0, 3, 2)
    s.thump(.6, 190, 52, gain=0)
    s.air(.25, '4200 1600', width=2, attack=.001, grain=190, gain=5, at=.01)
    s.air(.3, '1600 500', width=2, attack=.002, curve=3, gain=4)
    s.drive(1.4)
    shards(s, 16, .5, gain=-10, at=.02)
    s.tone(1.5, 'A2 D3 A2', bend=1.2, ratio=1.5, attack=.2, curve=1.4, gain=-9, at=.06)
    s.air(1.4, '240 700 200', width=1.3, attack=.3, gain=-3, at=.08)


@sound('default/special_hold_start', -26, room=.12)
def _(s):
    s.thump(.12, 200, 100)
    s.play('koto', 'D4 A4', every=.05, length=.4, gain=-2)
    s.air(.2, '600 2400', width=1.2, attack=.12, gain=-10)


@sound('default/special_hold', -25, room=.18, space='stage')
def _(s):
    """Rises for as long as the deck is held; the game ends it."""
    s.tone(1.9, 'D4 D5 A5', bend=1.1, attack=1.5, curve=1.5, gain=-3)
    s.tone(1.9, 'A4 A5 D6', bend=.5, attack=1.6, curve=1.5, gain=-8, pan=.3)
    s.air(1.9, '400 5600', width=1, attack=1.6, gain=-3)
    at = 0
    for i in range(17):
        s.bell(.12, 'D6 E6 A6 D7'.split()[min(3, i // 4)], 'glass', gain=-15 + .35 * i, at=at, pan=s.luck.uniform(-.6, .6))
        at += .16 - .0052 * i


@sound('default/calamity_warning', -19, room=.28, space='stage')
def _(s):
    """The great bell, and something low that answers."""
    s.bell(2.2, 'B4', 'bell', gain=1)
    s.bell(1.8, 'F#4', 'bell', gain=-3, at=.02)
    drum(s, 0, 1)
    s.play('trombones', 'B2+F#3', length=.9, gain=-3, at=.12)
    drum(s, .55, 0)
    s.air(1.6, '180 900 300', width=1.4, attack=.6, gain=0)


@sound('default/meteor_fall', -21, room=.18, space='stage')
def _(s):
    """0.55 s down; the blow is meteor_impact."""
    s.tone(.56, 'A6 A4', bend=.8, attack=.05, curve=.35, gain=-7)
    s.air(.58, '5200 500', width=1.3, attack=.50, curve=1, gain=2)
    s.air(.56, '1400 500', width=1.4, attack=.45, grain=130, gain=2)


@sound('default/meteor_impact', -17, room=.24, space='stage')
def _(s):
    s.thump(.9, 150, 36, gain=5)
    s.air(1.3, '1100 200 90', width=2.2, attack=.002, curve=3.4, gain=8)
    s.air(.08, '5000 1400', width=2.8, attack=.0004, curve=3, gain=6)
    s.drive(1.6)
    s.air(1.2, '2200 900', width=2, attack=.03, grain=80, gain=-5, at=.08, pan=-.4)
    s.air(1.2, '3000 1300', width=2, attack=.03, grain=60, gain=-6, at=.10, pan=.4)


# ---------------------------------------------------------------- warnings
@sound('default/alert_level', -22, room=.20, space='stage')
def _(s):
    """The island looks up: the watch bell climbs one step."""
    for i, note in enumerate('B4 D5 F#5'.split()):
        s.bell(.9, note, 'bell', gain=-2 + i, at=i * .14, pan=-.3 + .3 * i)
        s.play('taiko', 'D3', gain=-6 + i, at=i * .14)
    s.air(.5, '300 1800', width=1.3, attack=.4, gain=-9)


@sound('default/alert_new', -27, room=.14)
def _(s):
    s.bell(.4, 'F#5', 'bar', gain=-1)
    s.bell(.5, 'B5', 'bar', gain=-2, at=.07)
    s.play('clack', 'D4', gain=-12, at=.07)


# ---------------------------------------------------------------- curtains: the boss, the card, the god
@sound('default/cutin_fang', -19, room=.16, space='stage')
def _(s):
    """A jaw opens, and shuts."""
    s.air(.30, '250 1300', width=1.3, attack=.26, gain=-4)
    s.tone(.30, 'A2 D3', bend=1.8, ratio=1.5, attack=.24, curve=1, gain=-6)
    for at, gain in ((.30, 4), (.315, 2), (.34, 0)):
        s.air(.05, '4200 1000', width=2.3, attack=.0004, curve=3, gain=gain, at=at, pan=s.luck.uniform(-.4, .4))
    s.thump(.35, 220, 55, gain=4, at=.30)
    s.bell(.12, 280, 'wood', gain=2, at=.30)
    s.drive(1.3)
    s.bell(.7, 1318, 'coin', gain=-14, at=.31)


@sound('default/cutin_knock', -18, room=.20, space='stage')
def _(s):
    s.bell(.9, 1175, 'coin', gain=-5)                                        # steel meets steel, and one gives way
    s.bell(.8, 1760, 'coin', gain=-9, at=.01, pan=.3)
    blow(s, 0, 4, 2)
    s.thump(.5, 180, 45, gain=3)
    s.drive(1.3)
    s.air(.5, '5200 700', width=1.2, attack=.02, gain=-4, at=.03)


@sound('default/cutin_vs', -18, room=.26, space='stage')
def _(s):
    drum(s, 0, 2)
    s.play('brass', 'D4+A4+D5', length=.7, gain=-3)
    s.play('trombones', 'D3+A3', length=.7, gain=-5)
    s.play('shamisen', 'D4+A4+D5', length=.6, gain=-4, at=.01)
    s.play('crash', 'D4', length=1, gain=-10)
    s.play('clack', 'D4 D4', every=.12, gain=-7, at=.34)
    drum(s, .58, 0)


@sound('default/card_cutin', -21, room=.16, space='stage')
def _(s):
    s.air(.12, '900 6500', width=1.4, attack=.015, curve=2, gain=1)
    s.thump(.24, 250, 65, gain=2)
    s.play('taiko', 'D3', gain=-1)
    s.play('koto', 'D4 A4 D5 E5 A5', every=.022, length=.8, gain=-3, at=.01)
    s.bell(.9, 'D5', 'bowl', gain=-9, at=.02)


@sound('default/card_cutin_text', -23, room=.12)
def _(s):
    s.air(.03, '3000 1000', width=2.2, attack=.0004, curve=3, gain=1)
    s.play('taiko2', 'D3', gain=2)
    s.thump(.12, 260, 90, gain=1)
    s.play('clack', 'D4', gain=-9)


@sound('default/god_whiteout', -20, room=.30, space='stage')
def _(s):
    """1.3 s in which everything turns white."""
    s.air(1.3, '300 8000', width=1.2, attack=1.25, curve=1, gain=-2)
    s.play('choir', 'D4+A4+D5+F#5', length=1.25, gain=-2, at=.05)
    for i, note in enumerate('D5 E5 F#5 A5 B5 D6 E6 F#6 A6 B6 D7'.split()):
        s.bell(.8, note, 'glass', gain=-15 + i, at=.08 + i * .112, pan=s.luck.uniform(-.6, .6))
    s.tone(1.3, 'D4 D6', bend=.8, attack=1.2, curve=1, gain=-10)


@sound('default/god_title', -23, room=.14)
def _(s):
    """Short: the name may stamp fifty times a second."""
    s.air(.025, '3600 1200', width=2.2, attack=.0004, curve=3)
    s.thump(.13, 250, 80, gain=2)
    s.bell(.34, 'D5', 'bell', gain=-4)
    s.bell(.24, 'A5', 'bar', gain=-10)


# ---------------------------------------------------------------- after the battle
CLIMB = 'A5 B5 D6 E6 F#6 A6 B6 D7'.split()


@sound('default/%s', -31, room=.06, over='result_tick ' + ' '.join('result_tick_%d' % (i + 2) for i in range(len(CLIMB) - 1)))
def _(s, step):
    """Row by row the sum grows, and climbs."""
    s.bell(.06, 880 + 70 * step, 'wood')
    s.bell(.22 + .03 * step, CLIMB[step], 'bar', gain=-8, at=.004)


@sound('default/rank_stamp', -20, room=.16, space='stage')
def _(s):
    s.bell(.10, 340, 'wood', gain=2)                                         # the seal comes down on the table
    s.air(.05, '2600 700', width=2.2, attack=.0005, curve=3, gain=3)
    s.thump(.28, 230, 65, gain=4)
    drum(s, 0, -2)
    s.play('celesta', 'A5 D6 E6 A6', every=.05, length=.5, gain=-7, at=.10, pan=.25)
    s.bell(1.1, 'D5', 'bowl', gain=-6, at=.04)


@sound('default/loot_open', -24, room=.16)
def _(s):
    s.bell(.09, 520, 'wood', gain=-2)                                        # the latch, the lid, what glows inside
    s.bell(.12, 1480, 'coin', gain=-9, at=.012)
    s.air(.18, '500 1900', width=1.3, attack=.12, gain=-4, at=.03)
    s.play('harp', 'D5 E5 A5 D6', every=.04, length=.5, gain=-1, at=.12)
    s.bell(.9, 'A6', 'glass', gain=-11, at=.20)


@sound('default/chest_open', -22, room=.20, space='stage')
def _(s):
    s.bell(.11, 360, 'wood', gain=0)
    s.bell(.15, 1110, 'coin', gain=-7, at=.015)
    s.tone(.20, '190 260 230', bend=2.2, ratio=3.5, attack=.08, curve=1, gain=-9, at=.05)      # hinges
    s.air(.25, '500 2600', width=1.3, attack=.18, gain=-4, at=.05)
    s.play('harp', 'D4 A4 D5 E5 F#5 A5 D6 E6', every=.04, length=.7, gain=-2, at=.20)
    s.bell(1.3, 'D5', 'bowl', gain=-6, at=.30)
    s.air(.9, '5200 8500', width=.9, attack=.2, gain=-18, at=.24)


@sound('default/item_rise', -27, room=.12)
def _(s):
    s.air(.38, '700 4800', width=1.2, attack=.30, gain=-4)
    s.tone(.38, 'D5 D6', bend=.4, attack=.28, curve=1.2, gain=-7)
    s.bell(.3, 'A6', 'glass', gain=-17, at=.30)


@sound('default/item_land', -26, room=.08)
def _(s):
    landing(s, 1)
    s.bell(.35, 'D6', 'glass', gain=-12, at=.005)


@sound('default/special_switch', -26, room=.12)
def _(s):
    s.air(.10, '900 4600', width=1.5, attack=.07, gain=-4)
    s.play('clack', 'D4', gain=-9, at=.07)
    s.play('koto', 'E5 A5', every=.05, length=.4, gain=-2, at=.07)


@sound('default/select', -30, room=.08)
def _(s):
    s.bell(.05, 1040, 'wood', gain=-2)
    s.play('kalimba', 'A5', length=.25, gain=-1)


@sound('default/character_select', -25, room=.16)
def _(s):
    s.air(.12, '900 4600', width=1.5, attack=.08, gain=-6)
    s.play('koto', 'D5 A5 D6', every=.06, length=.6, at=.05)
    s.play('taiko', 'D3', gain=-8, at=.05)


@sound('default/revelation', -21, room=.28, space='stage')
def _(s):
    s.air(.55, '600 7500', width=1, attack=.45, gain=-10)
    s.play('oohs', 'D5+A5', length=1.0, gain=-5, at=.15)
    s.play('harp', 'D5 F#5 A5 D6 F#6 A6', every=.05, length=.7, gain=-3, at=.12)
    s.bell(1.7, 'D6', 'bowl', gain=-6, at=.40)
    s.play('celesta', ' '.join(TAIL[:8]), every=.075, length=.5, gain=-8, at=.55, pan=-.2)


# ---------------------------------------------------------------- packs, to the end
@sound('default/pack_cut', -23, room=.10)
def _(s):
    s.air(.11, '1800 9000', width=.9, attack=.05, gain=0)
    s.air(.02, '8000 3500', width=1.8, attack=.0004, curve=3, gain=2, at=.05)
    s.bell(.30, 3136, 'coin', gain=-16, at=.05)
    s.air(.16, '3600 2000', width=1.5, attack=.02, grain=500, gain=2, at=.07)


@sound('default/pack_tension', -25, room=.16, space='stage')
def _(s):
    """The card turns on its edge: breath held."""
    s.play('tremolo', 'A4+D5', length=.75, gain=-1)
    s.air(.8, '500 3600', width=1.1, attack=.74, gain=-5)
    at = 0
    for i in range(8):
        s.play('taiko2', 'D3', gain=-13 + i, at=at)
        at += .135 - .009 * i


@sound('default/pack_omen_gold', -20, room=.26, space='stage')
def _(s):
    """0.9 s of gold light."""
    s.air(.25, '700 7000', width=1.1, attack=.20, gain=-6)
    s.bell(1.6, 'D5', 'bell', gain=-1, at=.06)
    s.play('harp', 'D4 A4 D5 E5 F#5 A5 D6 E6 A6', every=.045, length=.7, gain=-3)
    s.play('violins', 'D5+A5+F#5', length=.8, gain=-7, at=.08)
    s.play('glocken', 'A6 D7 E6 A6', every=.11, length=.5, gain=-11, at=.30, pan=.3)


@sound('default/pack_omen_rainbow', -18, room=.30, space='stage')
def _(s):
    """1.4 s in which anything may happen."""
    s.air(.3, '600 8500', width=1.1, attack=.26, gain=-4)
    drum(s, .02, 0)
    s.bell(2.0, 'D5', 'bell', gain=-3, at=.05)
    s.play('harp', 'D4 E4 F#4 A4 B4 D5 E5 F#5 A5 B5 D6 E6 F#6 A6 B6 D7', every=.05, length=.7, gain=-3)
    s.play('choir', 'D4+A4+D5+F#5', length=.6, gain=-4, at=.05)
    s.play('choir', 'E4+A4+E5+A5', length=.8, gain=-3, at=.72)
    s.play('celesta', 'D6 A6 E6 B6 F#6 D7 A6 E6 B6 D7', every=.09, length=.6, gain=-9, at=.35, pan=-.3)


# ---------------------------------------------------------------- odd things met on the way
@sound('default/shop_buy', -25, room=.12)
def _(s):
    for i, note in enumerate('A6 F#6 D7'.split()):
        s.bell(.28, note, 'coin', gain=-3 - i, at=i * .045, pan=-.2 + .2 * i)
    s.bell(.07, 620, 'wood', gain=-4, at=.14)                                # the till
    s.play('glocken', 'D7', length=.5, gain=-9, at=.16)


@sound('default/gacha_turn', -25, room=.08)
def _(s):
    for i in range(6):
        s.bell(.05, 700 + 60 * i, 'wood', gain=-4 + .6 * i, at=i * .075)
        s.air(.012, 2600, width=1.8, attack=.0005, gain=-6, at=i * .075)
    s.air(.46, '300 700', width=1.2, attack=.3, gain=-9)


@sound('default/bush_rustle', -25, room=.08)
def _(s):
    """Something in the bush, for 1.1 s; it is never quite even."""
    for at, length, gain in ((0, .16, -3), (.15, .12, 0), (.30, .20, -2), (.55, .13, 1), (.68, .22, -1), (.93, .14, -5)):
        s.air(length, '2200 5200 2800', width=1.8, attack=length * .4, curve=1.4, grain=1500, gain=gain + 4, at=at, pan=s.luck.uniform(-.4, .4))
        s.air(length, '1200 2600 1400', width=1.4, attack=length * .4, curve=1.4, gain=gain - 7, at=at)
    s.bell(.05, 460, 'wood', gain=-12, at=.56)


@sound('default/cook_chainsaw', -22, room=.08)
def _(s):
    """One second of a cook who does nothing by halves."""
    s.tone(1.05, '95 150 140 165 110', bend=5, ratio=1, attack=.10, curve=.5, gain=-2)
    s.tone(1.05, '190 300 280 330 220', bend=4, ratio=3, attack=.10, curve=.5, gain=-8)
    s.air(1.05, '1800 3200 2600 3400 1500', width=1.4, attack=.15, curve=.6, grain=900, gain=-2)
    s.drive(1.5)


@sound('default/cook_ding', -24, room=.18)
def _(s):
    s.bell(1.4, 'A6', 'bar', gain=0)
    s.bell(1.0, 'D7', 'glass', gain=-10, at=.003)
    s.air(.01, 5200, width=1.8, attack=.0004, gain=-10)


@sound('default/special_volt_blade', -19, room=.20, space='stage')
def _(s):
    for i in range(7):                                                       # it crackles along the row
        s.air(.05, '7500 2400', width=2.2, attack=.0004, curve=3, gain=-3 + i * .6, at=i * .045, pan=-.7 + i * .2)
        s.air(.08, '5200 3800', width=1.6, attack=.001, grain=300, gain=0, at=i * .045, pan=-.7 + i * .2)
    s.tone(.32, 'D4 D6', bend=2.4, ratio=1.5, attack=.26, curve=1, gain=-7)
    s.air(.12, '9000 1800', width=1.8, attack=.0005, curve=2.5, gain=5, at=.32)
    s.thump(.35, 260, 60, gain=4, at=.32)
    s.drive(1.2)
    s.bell(.7, 'A5', 'coin', gain=-8, at=.32)


# ---------------------------------------------------------------- who strikes: each hero's people, and the other side
# All strike at once; what moved through the air is heard after it, quieter. `hero`: the blow lands on a hero, with more weight.
HITS = 'attack attack_hero'


def weight(s, hero, high=280, low=85):
    """What every blow stands on."""
    s.thump(.18 + .10 * hero, high, low - 20 * hero, gain=-1 + hero)
    s.air(.15 + .08 * hero, '700 250', width=1.8, attack=.001, curve=2.5, gain=-1 + hero)
    if hero:
        s.play('odaiko', 'D3', gain=-6)


@sound('default/%s', (-23, -21), room=.12, over=HITS)
def _(s, hero):
    crack(s, 2 + hero)
    weight(s, hero)
    s.bell(.22 + .1 * hero, 2350 - 600 * hero, 'coin', gain=-17)
    s.air(.14, '3200 900', width=1.2, attack=.012, gain=-9, at=.012)


@sound('class/1/%s', (-23, -21), room=.12, over=HITS)
def _(s, hero):
    """The smith's people: hammer on iron."""
    crack(s, 2 + hero, '5200 2200')
    weight(s, hero)
    s.bell(.45, 1109 - 220 * hero, 'coin', gain=-6)
    s.bell(.35, 1760, 'coin', gain=-12, pan=.2)


@sound('class/2/%s', (-23, -21), room=.10, over=HITS)
def _(s, hero):
    """The caller's beasts: a paw, and the rest of its claws."""
    crack(s, 3 + hero, '2600 900')
    weight(s, hero, 240, 90)
    s.bell(.07, 330, 'wood', gain=-2)
    for i in range(3):
        s.air(.07, '5600 1900', width=1.1, attack=.006, gain=-5 - i, at=.012 + i * .032, pan=-.3 + .3 * i)


@sound('class/3/%s', (-23, -21), room=.12, over=HITS)
def _(s, hero):
    """The fire-maker's people: a banger, then sparks."""
    crack(s, 4 + hero, '3400 1200')
    weight(s, hero, 220, 75)
    s.air(.26, '1700 300', width=2.2, attack=.002, curve=3, gain=-1)
    s.air(.40, '4600 2400', width=1.8, attack=.02, grain=130, gain=-1, at=.02)


@sound('class/4/%s', (-23, -21), room=.10, over=HITS)
def _(s, hero):
    """The gambler's people: a tile slapped on the table, and what lay on it rings."""
    crack(s, 3 + hero, '4600 2400')
    weight(s, hero, 320, 120)
    s.bell(.06, 1040, 'wood', gain=0)
    s.bell(.30, 'E6', 'coin', gain=-12, at=.010, pan=.25)
    s.bell(.05, 1480, 'wood', gain=-9, at=.070, pan=-.3)


@sound('default/enemy/%s', (-23, -21), room=.14, over=HITS)
def _(s, hero):
    """What comes out of the dark: blunt, with a breath behind it."""
    crack(s, 3 + hero, '2400 700')
    weight(s, hero, 230, 68)
    s.air(.24, '900 260', width=1.4, attack=.03, gain=-4, at=.015)
    if hero:                                                                 # you are hit
        s.tone(.35, 'B3 A3', bend=2, ratio=1.5, attack=.003, curve=2, gain=-9)


@sound('type/dragon/%s', (-23, -21), room=.16, over=HITS)
def _(s, hero):
    """A jaw shuts; the wings are heard behind it."""
    crack(s, 4 + hero, '3000 900')
    weight(s, hero, 210, 62)
    s.bell(.09, 262, 'wood', gain=1)
    s.tone(.28, 'A2 E3 D2', bend=2.2, ratio=1.5, attack=.01, curve=1.6, gain=-9, at=.01)
    s.air(.28, '420 1500 380', width=1.3, attack=.09, gain=-5, at=.03)


@sound('type/machine/%s', (-23, -21), room=.12, over=HITS)
def _(s, hero):
    crack(s, 3 + hero, '3200 1000')
    weight(s, hero, 230, 75)
    s.bell(.30, 466, 'coin', gain=-5)
    for i in range(2):
        s.bell(.04, 820, 'wood', gain=-11 - 2 * i, at=.075 + i * .035)       # it is cocked again
    s.air(.20, '5200 2600', width=1.2, attack=.02, gain=-13, at=.03)         # steam


@sound('type/plant/%s', (-23, -21), room=.10, over=HITS)
def _(s, hero):
    """A root cracks like a whip, and its leaves settle."""
    crack(s, 3 + hero, '3600 1100')
    weight(s, hero, 300, 110)
    s.bell(.10, 392, 'wood', gain=-1)
    s.air(.26, '2600 4600 2200', width=1.7, attack=.03, grain=900, gain=-4, at=.02)


# ---------------------------------------------------------------- four heroes, three notes each on their own instrument
def hammer(s, notes, every, at=0):
    for i, note in enumerate(notes.split()):
        s.bell(.5, note, 'bar', gain=-3 + i, at=at + i * every)
        s.air(.012, 4200, width=2, attack=.0004, gain=-6 + i, at=at + i * every)
        s.thump(.08, 300, 130, gain=-5 + i, at=at + i * every)


@sound('character/ch_0001/character_select', -24, room=.16)
def _(s):
    hammer(s, 'A5 A5 D6', .13)


@sound('character/ch_0001/evolve_cut_in', -22, room=.20, space='stage')
def _(s):
    hammer(s, 'A5 A5 D6', .11)
    s.play('brass', 'D4+A4+D5', length=.4, gain=-7, at=.22)


@sound('character/ch_0002/character_select', -25, room=.22)
def _(s):
    s.play('ocarina', 'A5 E6 D6', every=.12, length=.3)
    s.thump(.06, 260, 160, gain=-10, at=.30)                                 # something hops onto his shoulder
    s.thump(.06, 300, 180, gain=-11, at=.37)


@sound('character/ch_0002/evolve_cut_in', -23, room=.24, space='stage')
def _(s):
    s.play('ocarina', 'A5 E6 D6 A6', every=.09, length=.35)
    s.play('harp', 'D4 A4 D5 E5 A5', every=.04, length=.5, gain=-5, at=.2)


@sound('character/ch_0003/character_select', -24, room=.20, space='stage')
def _(s):
    s.tone(.30, 'D5 A6', bend=.3, attack=.05, curve=.6, gain=-8)             # up it goes
    s.air(.30, '2600 6000', width=.8, attack=.05, curve=.6, gain=-12)
    s.thump(.20, 220, 65, gain=2, at=.34)
    s.air(.7, '4200 2400', width=2, attack=.01, grain=140, gain=2, at=.35)


@sound('character/ch_0003/evolve_cut_in', -21, room=.22, space='stage')
def _(s):
    for at, pan in ((0, -.4), (.10, .4), (.20, 0)):
        s.thump(.20, 230, 65, gain=1, at=at + .10, pan=pan)
        s.tone(.10, 'A5 D7', bend=.3, attack=.02, curve=.6, gain=-10, at=at, pan=pan)
        s.air(.6, '4600 2400', width=2, attack=.01, grain=150, gain=0, at=at + .11, pan=pan)


@sound('character/ch_0004/character_select', -25, room=.16)
def _(s):
    s.bell(.5, 'E6', 'coin', gain=-5)                                        # the coin goes up, he already knows
    s.play('shamisen', 'A4 D5 E5', every=.12, length=.4, at=.04)


@sound('character/ch_0004/evolve_cut_in', -23, room=.20, space='stage')
def _(s):
    s.bell(.6, 'E6', 'coin', gain=-5)
    s.play('shamisen', 'A4 D5 E5 A5', every=.08, length=.4, gain=0, at=.03)
    s.play('taiko', 'D3', gain=-5, at=.27)


# ---------------------------------------------------------------- ways to play a card, worn like clothes: heard with every card, so light and short
@sound('default/play_fx_thunder', -25, room=.14)
def _(s):
    for i in range(4):
        s.air(.04, '7000 2200', width=2.2, attack=.0004, curve=3, gain=2 - i, at=i * .03, pan=s.luck.uniform(-.5, .5))
    s.air(.35, '4200 1800', width=1.6, attack=.002, grain=170, gain=0, at=.05)
    s.thump(.22, 190, 60, gain=1, at=.09)


@sound('default/play_fx_slash', -26, room=.10)
def _(s):
    for at, pan in ((0, -.4), (.09, .4)):
        s.air(.10, '1800 8000 3000', width=.9, attack=.04, gain=0, at=at, pan=pan)
        s.bell(.22, 2960, 'coin', gain=-17, at=at + .045, pan=pan)


@sound('default/play_fx_stardust', -27, room=.22)
def _(s):
    for i, note in enumerate('A6 D7 E6 B6 D7 A6 F#6 D6'.split()):
        s.bell(.45, note, 'glass', gain=-4 - i * .7, at=i * .055 + .01 * s.luck.random(), pan=s.luck.uniform(-.7, .7))
    s.air(.5, '6500 9000', width=.8, attack=.06, gain=-14)


@sound('default/play_fx_blaze', -25, room=.12)
def _(s):
    s.air(.50, '500 1900 700', width=1.7, attack=.10, gain=2)
    s.air(.55, '2600 1500', width=1.9, attack=.05, grain=110, gain=1, at=.03)
    s.thump(.16, 190, 75, gain=-3, at=.02)


@sound('default/play_fx_scratch', -26, room=.08)
def _(s):
    for i in range(3):
        s.air(.10, '2600 5600 1700', width=1, attack=.02, grain=900, gain=4, at=i * .05, pan=-.3 + .3 * i)
    s.thump(.08, 260, 130, gain=-4, at=.10)


@sound('default/play_fx_magic', -26, room=.24)
def _(s):
    s.tone(.55, 'A4 D5', bend=.7, ratio=1.5, attack=.16, gain=-3)
    s.play('celesta', 'E6 D6 A6', every=.08, length=.5, gain=-4, at=.06)
    s.air(.5, '900 3600', width=1, attack=.3, gain=-13)


@sound('default/play_fx_gale', -26, room=.10)
def _(s):
    s.air(.50, '500 2600 900', width=1, attack=.18, gain=1, pan=-.3)
    s.air(.45, '800 4200 1400', width=.8, attack=.20, gain=-3, at=.08, pan=.4)


@sound('default/play_fx_raijin', -24, room=.18, space='stage')
def _(s):
    for i in range(4):                                                       # his drums, in a ring
        s.play('taiko' if i % 2 else 'taiko2', 'D3', gain=-2 + i, at=i * .075, pan=-.6 + .4 * i)
    s.air(.05, '8000 2000', width=2.2, attack=.0004, curve=3, gain=2, at=.30)
    s.air(.40, '4600 2000', width=1.6, attack=.002, grain=150, gain=0, at=.31)


@sound('default/play_fx_descent', -25, room=.28, space='stage')
def _(s):
    s.play('oohs', 'A4+D5+A5', length=.6, gain=0)
    s.play('harp', 'D6 A5 F#5 E5 D5', every=.06, length=.5, gain=-3, at=.05)
    s.bell(1.0, 'D5', 'bowl', gain=-8, at=.30)


@sound('default/play_fx_meteor', -25, room=.16)
def _(s):
    s.tone(.24, 'D7 A5', bend=.5, attack=.02, curve=.6, gain=-8)
    s.air(.25, '5600 1200', width=1.2, attack=.20, curve=1, gain=0)
    s.air(.30, '1500 300', width=2, attack=.002, curve=3, gain=3, at=.24)
    s.thump(.24, 200, 60, gain=2, at=.24)


# ---------------------------------------------------------------- the heroes' Arts
@sound('default/special_pile_bunker', -17, room=.22, space='stage')
def _(s):
    """Iron strikes at once; 0.45 s later fire runs along the row."""
    s.bell(1.0, 587, 'coin', gain=-1)
    s.bell(.9, 880, 'coin', gain=-5)
    blow(s, 0, 5, 2.4)
    s.thump(.9, 150, 40, gain=6)
    s.air(.9, '1300 260', width=2.2, attack=.002, curve=3.5, gain=6)
    s.drive(1.5)
    s.air(1.0, '500 2200 700', width=1.7, attack=.12, gain=4, at=.42)
    s.air(1.0, '2600 1300', width=1.9, attack=.05, grain=120, gain=2, at=.45)


@sound('default/special_gather', -20, room=.18, space='stage')
def _(s):
    """Old iron comes back to the hand."""
    for i in range(11):
        at = .05 * i + .02 * s.luck.random()
        s.air(.07, '1400 5200', width=1, attack=.05, gain=-9 + .4 * i, at=at, pan=s.luck.uniform(-.8, .8))
        s.bell(.3, (1175, 1760, 880, 1319)[i % 4], 'coin', gain=-11 + .5 * i, at=at + .06, pan=s.luck.uniform(-.5, .5))
    hammer(s, 'A5 A5 D6', .11, .62)
    drum(s, .84, -2)


@sound('default/special_call', -20, room=.22, space='stage')
def _(s):
    """Three notes on the whistle, and many small feet."""
    s.play('ocarina', 'A5 E6 D6', every=.13, length=.35, gain=1)
    for i in range(16):
        s.thump(.05, 250 + 90 * s.luck.random(), 130, gain=-8 + .3 * i, at=.40 + i * .042 + .015 * s.luck.random(), pan=-.8 + .1 * i)
    s.play('harp', 'D4 E4 A4 D5 E5 A5 D6', every=.05, length=.5, gain=-4, at=.62)
    drum(s, 1.05, -3)


@sound('default/special_awaken', -20, room=.26, space='stage')
def _(s):
    s.play('ocarina', 'D5 A5 D6 E6 A6', every=.14, length=.6, gain=1)
    s.play('harp', 'D4 F#4 A4 B4 D5 F#5 A5 B5 D6', every=.075, length=.6, gain=-5, at=.05)
    s.air(.75, '500 5600', width=1.1, attack=.68, gain=-9)
    s.bell(1.5, 'D5', 'bowl', gain=-3, at=.70)
    s.play('celesta', ' '.join(TAIL[:7]), every=.065, length=.5, gain=-9, at=.82, pan=.3)


@sound('default/special_big_shell', -17, room=.24, space='stage')
def _(s):
    """The shell bursts at once, and rains down for a second."""
    s.thump(.9, 160, 40, gain=6)
    s.air(1.2, '1300 220', width=2.2, attack=.002, curve=3.4, gain=7)
    s.air(.05, '5000 1500', width=2.6, attack=.0004, curve=3, gain=5)
    s.drive(1.5)
    for at, pan in ((.06, -.6), (.20, .6), (.42, 0)):
        s.air(1.3, '4800 2000', width=2, attack=.02, grain=110, gain=2, at=at, pan=pan)
    s.play('celesta', ' '.join(TAIL[:9]), every=.07, length=.5, gain=-10, at=.45, pan=.2)


@sound('default/special_quick_shells', -21, room=.18, space='stage')
def _(s):
    for i in range(4):
        s.air(.05, '2600 5600', width=1.2, attack=.03, gain=-7, at=i * .11)
        s.thump(.15, 240, 75, gain=1, at=i * .11 + .04, pan=-.5 + .33 * i)
        s.air(.4, '4200 2400', width=1.9, attack=.003, grain=150, gain=1, at=i * .11 + .05, pan=-.5 + .33 * i)
    s.play('clack', 'D4 D4', every=.09, gain=-8, at=.46)


@sound('default/special_night_sky', -18, room=.28, space='stage')
def _(s):
    for at, pan, size in ((.0, -.5, 1), (.16, .5, 1.1), (.30, -.2, .9), (.42, .7, 1), (.52, -.7, 1), (.66, 0, 1.6)):
        s.thump(.3 * size, 210, 55, gain=3 * size, at=at, pan=pan * .5)
        s.air(.35 * size, '1500 300', width=2.1, attack=.002, curve=3, gain=2, at=at, pan=pan)
        s.air(1.0, '5000 2200', width=1.9, attack=.02, grain=95, gain=1, at=at + .05, pan=pan)
    s.play('celesta', ' '.join(TAIL[:10]), every=.07, length=.6, gain=-8, at=.80, pan=-.2)


@sound('default/special_sleeve', -22, room=.12)
def _(s):
    for i in range(6):
        flick(s, i * .05, -4 + i, pan=-.5 + .2 * i)
    s.play('shamisen', 'A4 D5 E5 A5', every=.09, length=.5, gain=0, at=.28)
    s.bell(.6, 'E6', 'coin', gain=-7, at=.56)
    s.play('kalimba', 'A4 D5 E5', every=.05, length=.4, gain=-5, at=.60)


@sound('default/special_coin', -21, room=.20, space='stage')
def _(s):
    """A coin spins on its edge, slower and slower; then the drum knows."""
    at, gap = 0, .030
    while at < .85:
        s.bell(.10, 1760 if gap < .06 else 1661, 'coin', gain=-6 - 3 * s.luck.random(), at=at, pan=.4 * math.sin(at * 22))
        at, gap = at + gap, gap * 1.10
    s.play('shamisen', 'D4+A4+D5', length=.6, gain=0, at=.92)
    drum(s, .92, 0)


@sound('default/coin_toss', -27, room=.14)
def _(s):
    """The thumb, then 0.6 s of turning in the air."""
    s.bell(.5, 'E6', 'coin')
    for i in range(8):
        s.bell(.09, 'A6', 'coin', gain=-13 - .6 * i, at=.05 + i * .068)


# ---------------------------------------------------------------- pictures over the board that have a voice of their own
@sound('default/arrow', -24, room=.08)
def _(s):
    """Loosed; 0.16 s later it sticks."""
    s.air(.022, '900 2600', width=1.4, attack=.0005, curve=2, gain=-8)             # the string
    s.air(.155, '1500 6500', width=.8, attack=.12, gain=-6, at=.005)
    s.air(.018, '4200 1600', width=2, attack=.0004, curve=3, gain=4, at=.16)
    s.bell(.07, 620, 'wood', gain=0, at=.16)
    s.thump(.08, 330, 150, gain=-1, at=.16)
    s.tone(.20, '190 180', bend=1.5, ratio=3, attack=.002, gain=-11, at=.165)      # it trembles


@sound('default/rend', -23, room=.10)
def _(s):
    crack(s, 3, '5200 1500')
    s.thump(.15, 260, 85, gain=-1)
    for i in range(3):
        s.air(.11, '6200 1500', width=1.2, attack=.004, curve=1.6, gain=-2 - i, at=.004 + i * .04, pan=-.35 + .35 * i)
        s.air(.12, '2600 1500', width=1.6, attack=.01, grain=420, gain=-1 - i, at=.01 + i * .04, pan=-.35 + .35 * i)


@sound('default/bind', -24, room=.14)
def _(s):
    """Chains run round and are pulled tight."""
    for i in range(9):
        s.bell(.10, (1320, 1175, 1568)[i % 3] * (1 - .03 * i), 'coin', gain=-8 + .6 * i, at=i * .034, pan=.6 * math.sin(i * 1.4))
    s.air(.30, '2600 4600', width=1, attack=.24, gain=-8)
    s.bell(.40, 587, 'coin', gain=-3, at=.33)
    s.thump(.14, 240, 95, gain=0, at=.33)


@sound('default/life_drain', -24, room=.22, space='stage')
def _(s):
    s.air(.65, '4200 600 1400', width=1, attack=.40, gain=-2)
    s.tone(.65, 'D6 A4 D5', bend=.7, ratio=1.5, attack=.35, curve=1, gain=-3)
    for i in range(6):
        s.bell(.3, 'A5 E6 D6 A6 D6 E6'.split()[i], 'glass', gain=-11, at=.12 + .08 * i, pan=.7 - .25 * i)
    s.play('kalimba', 'A4 D5', every=.07, length=.4, gain=-3, at=.62)


@sound('default/burn', -24, room=.12)
def _(s):
    s.air(.08, '900 3200', width=1.4, attack=.06, gain=-2)
    s.air(.75, '600 1700 800', width=1.7, attack=.12, gain=2, at=.04)
    s.air(.75, '3000 1500', width=2, attack=.05, grain=120, gain=1, at=.06)


@sound('default/flame_breath', -21, room=.16, space='stage')
def _(s):
    s.air(.16, '300 700', width=1.3, attack=.13, gain=-6)
    s.air(.85, '500 2200 600', width=1.9, attack=.16, gain=4, at=.12)
    s.tone(.80, '95 130 80', bend=3, ratio=1.5, attack=.15, curve=1.2, gain=-6, at=.12)
    s.drive(1.2)
    s.air(.80, '2800 1400', width=2, attack=.10, grain=150, gain=0, at=.16)


@sound('default/explosion_small', -22, room=.14)
def _(s):
    s.thump(.24, 230, 66, gain=1)
    s.air(.45, '1500 320', width=2.1, attack=.002, curve=3.4, gain=5)
    s.air(.04, '4600 1500', width=2.6, attack=.0004, curve=3, gain=2)
    s.air(.45, '3000 1500', width=1.9, attack=.02, grain=90, gain=-3, at=.05)


@sound('default/explosion_big', -16, room=.26, space='stage')
def _(s):
    s.air(.05, '600 3000', width=1.4, attack=.045, gain=-2)
    s.thump(1.0, 170, 36, gain=5, at=.045)
    s.air(1.9, '1000 260 90', width=2.3, attack=.003, curve=3.4, gain=10, at=.045)
    s.air(.10, '5000 1300', width=3, attack=.0004, curve=3, gain=6, at=.045)
    s.drive(1.8)
    s.thump(.6, 110, 34, gain=2, at=.34)
    for pan in (-.6, .6):
        s.air(1.7, '2200 900', width=2, attack=.05, grain=70, gain=-3, at=.16, pan=pan)


@sound('default/heaven_strike', -18, room=.28, space='stage')
def _(s):
    s.air(.22, '2500 9000', width=1, attack=.19, gain=-5)
    s.bell(1.7, 'D5', 'bell', gain=0, at=.20)
    s.play('choir', 'D4+A4+D5+A5', length=.7, gain=-5, at=.18)
    s.air(.9, '7500 1500', width=1.6, attack=.004, curve=2.5, gain=0, at=.20)
    s.thump(.6, 190, 46, gain=3, at=.20)
    s.air(.05, '5600 1800', width=2.6, attack=.0004, curve=3, gain=4, at=.20)
