#!/usr/bin/env python3
"""contact.py DIR SHEET.png WIDTH NAME...: the named pictures (prefixes) side by side on the dark board, each WIDTH pixels wide (0: own size x 3)."""
import os
import struct
import subprocess
import sys
from glob import glob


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
    subprocess.run(['rsvg-convert', '--unlimited', '-o', out, tmp], check=True)
    os.remove(tmp)


if __name__ == '__main__':
    contact(sys.argv[1], sys.argv[2], float(sys.argv[3]), sys.argv[4:])
