#!/usr/bin/env python3
"""Pictures side by side on the dark board, to be looked at as a whole.

contact.py DIR SHEET.png WIDTH NAME...    the named ones (prefixes), each WIDTH pixels wide (0: own size x 3)
contact.py DIR FOLDER                     all of them, a sheet for each kind, as large as the game shows them"""
import os
import struct
import sys
from glob import glob

import rsvg

KINDS = dict(                                # width on the screen, names
    cards_player=(146, 'cards/c_'), cards_enemies=(146, 'cards/m_', 'cards/tk_'), relics=(72, 'relics/'), marks=(48, 'abilities/'), heroes=(300, 'characters/'),
    enemies=(220, 'enemies/'), event_places=(360, 'events/bg/'), event_speakers=(240, 'events/portrait/'), dishes=(110, 'events/dish/'), shops=(480, 'shop/'),
    roads=(480, 'map/floor', 'map/god', 'map/camp', 'battle_bg/'), nodes=(64, 'map/battle', 'map/boss', 'map/elite', 'map/event', 'map/rest', 'map/shop', 'map/start'),
    packs=(150, 'packs/'), cloths=(150, 'sleeves/', 'playmats/'), cut_ins=(300, 'cutin/'), screens=(240, 'ui/', 'splash/'), chance=(80, 'dice/', 'coin/'))


def size(path):
    with open(path, 'rb') as f:
        return struct.unpack('>II', f.read(24)[16:24])


def contact(src, out, width, names, across=1500):
    x = y = row = 0
    s = ''
    for n in names:
        for f in sorted({os.path.normpath(f) for f in glob(os.path.join(src, n + '*.png')) + glob(os.path.join(src, n, '**', '*.png'), recursive=True)}):
            w, h = size(f)
            k = width / w if width else 3
            w, h = w * k, h * k
            if x and x + w > across:
                x, y, row = 0, y + row + 10, 0
            s += '<image href="%s" x="%g" y="%g" width="%g" height="%g"/>' % (os.path.abspath(f), x + 6, y + 6, w, h)
            x, row = x + w + 10, max(row, h)
    tmp = os.path.join(src, '_contact.svg')
    with open(tmp, 'w') as f:
        f.write('<svg xmlns="http://www.w3.org/2000/svg" width="%g" height="%g"><rect width="100%%" height="100%%" fill="#1c2038"/>%s</svg>' % (across + 16, y + row + 12, s))
    rsvg.convert('-o', out, tmp)
    os.remove(tmp)


if __name__ == '__main__':
    rsvg.need()
    if len(sys.argv) > 3:
        contact(sys.argv[1], sys.argv[2], float(sys.argv[3]), sys.argv[4:])
    else:
        os.makedirs(sys.argv[2], exist_ok=True)
        for kind, (wide, *names) in KINDS.items():
            contact(sys.argv[1], os.path.join(sys.argv[2], kind + '.png'), wide, names)
