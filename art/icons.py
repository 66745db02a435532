"""Signs on buttons: white, so that they take the caption's colour, with a dark edge. Pen strokes on 48 units; a path that ends in ! is filled."""
from kit import picture
from parts import *

RING = 'M%g %ga%g %g 0 1 0 %g 0a%g %g 0 1 0 %g 0Z'


def ring(x, y, r):
    return RING % (x - r, y, r, r, 2 * r, r, r, -2 * r)


def gear():
    rays = ['M%.1f %.1fL%.1f %.1f' % tuple(24 + q * f(math.radians(45 * k)) for q in (13, 17.5) for f in (math.cos, math.sin)) for k in range(8)]
    return [ring(24, 24, 10)] + rays


def five(x, y, r):
    return 'M' + 'L'.join('%.1f %.1f' % (x + q * math.sin(math.pi * k / 5), y - q * math.cos(math.pi * k / 5)) for k in range(10) for q in (r * (1 - k % 2 * .52),)) + 'Z!'


ICONS = {
    'amulet': ['M17 17H31L35 21V40H13V21Z', 'M24 16C16 5 32 5 24 16', 'M20 26H28M24 26V34'],
    'arrow_left': ['M39 24H10M22 12L10 24L22 36'],
    'arrow_right': ['M9 24H38M26 12L38 24L26 36'],
    'book': ['M24 14C18 9 11 9 7 10V36C13 35 19 35 24 39C29 35 35 35 41 36V10C37 9 30 9 24 14V38'],
    'check': ['M9 25L20 36L39 13'],
    'chest': ['M8 23V16A7 7 0 0 1 15 9H33A7 7 0 0 1 40 16V23ZM8 23V39H40V23', 'M24 20V28'],
    'close': ['M12 12L36 36M36 12L12 36'],
    'coin': [ring(24, 24, 16), 'M24 14L28 24L24 34L20 24Z!'],
    'copy': ['M17 17H40V40H17Z', 'M31 16V8H8V31H16'],
    'crown': ['M10 37L7 15L17 24L24 10L31 24L41 15L38 37Z'],
    'edit': ['M9 39L12 29L32 9L39 16L19 36Z', 'M26 15L33 22'],
    'exit': ['M27 9H10V39H27', 'M20 24H40M33 16L41 24L33 32'],
    'filter': ['M7 10H41L29 25V37L19 40V25Z'],
    'heart': ['M24 40C4 26 7 10 16 10C21 10 24 15 24 18C24 15 27 10 32 10C41 10 44 26 24 40Z!'],
    'help': ['M16 17A8.5 8.5 0 1 1 27 25C24.500 26.500 24 28 24 31', 'M24 39V39.100'],
    'home': ['M7 25L24 9L41 25', 'M12 23V39H36V23', 'M24 39V31'],
    'info': [ring(24, 24, 16), 'M24 23V32', 'M24 15.500V15.600'],
    'list_view': ['M19 12H40M19 24H40M19 36H40', 'M9 12V12.100M9 24V24.100M9 36V36.100'],
    'map': ['M8 13L19 9V35L8 39ZM19 9L29 13V39L19 35M29 13L40 9V35L29 39'],
    'play': ['M15 10L38 24L15 38Z!'],
    'plus': ['M24 10V38M10 24H38'],
    'pouch': ['M18 15L15 8H33L30 15M15 15H33', 'M18 15C7 22 5 39 16 39H32C43 39 41 22 30 15'],
    'quest': ['M12 41V9', 'M12 10H38L32 18L38 26H12'],
    'refresh': ['M38 25A14 14 0 1 1 33 13', 'M35 5V14.500H25.500'],
    'save': ['M9 9H32L39 16V39H9Z', 'M17 10V18H28V10', 'M17 38V28H31V38'],
    'scroll': ['M14 33V9H37V34A6 6 0 0 1 31 40H14A6 6 0 0 1 8 34H26A6 6 0 0 0 31 40', 'M21 17H30M21 25H30'],
    'search': [ring(20, 20, 12), 'M29 29L40 40'],
    'settings': gear(),
    'shop': ['M8 19L12 9H36L40 19Z', 'M12 20V39H36V20', 'M24 39V30'],
    'sort': ['M15 9V39M7 31L15 39L23 31', 'M29 12H41M29 22H38M29 32H35'],
    'speed': ['M9 12L21 24L9 36', 'M25 12L37 24L25 36'],
    'star': [five(24, 25, 18)],
    'sword': ['M40 8L20 28', 'M12 23L25 36', 'M17 31L9 39'],
    'tome': ['M37 33H14A4 4 0 0 0 14 40H37V8H14A5 5 0 0 0 9 13V36', five(24, 20, 7)],
    'trade': ['M8 15H38M31 8L39 15L31 22', 'M40 33H10M17 26L9 33L17 40'],
    'trash': ['M8 13H40M18 13V8H30V13', 'M12 14L14 40H34L36 14', 'M24 22V32'],
    'trophy': ['M15 9H33V19A9 9 0 0 1 15 19Z', 'M15 12H8C8 19 11 22 16 22M33 12H40C40 19 37 22 32 22', 'M24 29V38M16 39H32'],
    'undo': ['M10 18H29A10 10 0 0 1 29 38H17', 'M18 9L9 18L18 27'],
    'unlock': ['M11 23H37V40H11Z', 'M16 22V16A8 8 0 0 1 31 12', 'M24 30V33'],
    'wax_seal': [ring(24, 19, 12), five(24, 19.5, 7), 'M16 30L13 41L20 38M32 30L35 41L28 38'],
}


def draw(a, paths, pen=5.8):
    for extra, c in ((6.5, '#17102e'), (0, '#ffffff')):
        for d in paths:
            solid = d.endswith('!')
            a.raw('<path d="%s" fill="%s" stroke="%s" stroke-width="%g" stroke-linejoin="round" stroke-linecap="round"/>'
                  % (d.rstrip('!'), c if solid else 'none', c, (1.5 if solid else pen) + extra))


for name, paths in ICONS.items():
    picture('ui/storybook/icons/' + name, 48, 48, 4 / 3, 0)(lambda a, paths=paths: draw(a, paths))
