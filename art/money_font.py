#!/usr/bin/env python3
"""money_font.py OUT.ttf writes the font whose only sign is the money mark: a coin with the star, at U+25CE."""
import math
import struct
import sys

EM, ASCENT, DESCENT = 1000, 880, -120
CENTRE = (500, 380)


def arc(r, hole=False, n=12):
    """A circle of quadratic curves, (x, y, on the line); holes run the other way round."""
    out = []
    for i in range(2 * n):
        t = -math.pi * i / n * (-1 if hole else 1)
        q = r if i % 2 == 0 else r / math.cos(math.pi / n)
        out.append((round(CENTRE[0] + q * math.cos(t)), round(CENTRE[1] + q * math.sin(t)), i % 2 == 0))
    return out


def star(r, inner, n=4):
    """Cut out of the coin."""
    return [(round(CENTRE[0] + (r if i % 2 == 0 else inner) * math.sin(math.pi * i / n)),
             round(CENTRE[1] + (r if i % 2 == 0 else inner) * math.cos(math.pi * i / n)), True) for i in range(2 * n, 0, -1)]


def glyph(contours):
    points = [p for c in contours for p in c]
    xs, ys = [p[0] for p in points], [p[1] for p in points]
    data, end = struct.pack('>hhhhh', len(contours), min(xs), min(ys), max(xs), max(ys)), -1
    for c in contours:
        end += len(c)
        data += struct.pack('>H', end)
    data += struct.pack('>H', 0) + bytes(int(p[2]) for p in points)
    for axis in (0, 1):
        last = 0
        for p in points:
            data += struct.pack('>h', p[axis] - last)
            last = p[axis]
    return data + b'\0' * (-len(data) % 4), (min(xs), min(ys), max(xs), max(ys)), len(points)


def names():
    rows = {1: 'Lumintale Money', 2: 'Regular', 3: 'Lumintale Money 1', 4: 'Lumintale Money', 5: 'Version 1.0', 6: 'LumintaleMoney-Regular'}
    recs, text = b'', b''
    for i, s in rows.items():
        s = s.encode('utf-16-be')
        recs += struct.pack('>HHHHHH', 3, 1, 0x409, i, len(s), len(text))
        text += s
    return struct.pack('>HHH', 0, len(rows), 6 + len(recs)) + recs + text


def font():
    coin, limits, count = glyph([arc(440), arc(368, True), arc(318), star(270, 92)])
    glyf = coin                                           # glyph 0, the missing sign, is empty
    sub = struct.pack('>HHHHHHH', 4, 32, 0, 4, 4, 1, 0) + struct.pack('>HHHHHhhHH', 0x25CE, 0xFFFF, 0, 0x25CE, 0xFFFF, 1 - 0x25CE, 1, 0, 0)
    tables = {
        'OS/2': struct.pack('>HhHHH', 4, EM, 400, 5, 0) + struct.pack('>11h', 650, 600, 0, 75, 650, 600, 0, 350, 50, 260, 0) + bytes(10) + struct.pack('>4I', 0, 1 << 5, 0, 0)
        + b'LUMI' + struct.pack('>HHHhhhHH', 0x40, 0x25CE, 0x25CE, ASCENT, DESCENT, 0, ASCENT, -DESCENT) + struct.pack('>II', 1, 0) + struct.pack('>hhHHH', 500, 700, 0, 32, 0),
        'cmap': struct.pack('>HHHHI', 0, 1, 3, 1, 12) + sub,
        'glyf': glyf,
        'head': struct.pack('>IIIIHHqqhhhhHHhhh', 0x10000, 0x10000, 0, 0x5F0F3CF5, 0b11, EM, 0, 0, *limits, 0, 8, 2, 1, 0),
        'hhea': struct.pack('>IhhhHhhhhhhhhhhhH', 0x10000, ASCENT, DESCENT, 0, EM, limits[0], EM - limits[2], limits[2], 1, 0, 0, 0, 0, 0, 0, 0, 2),
        'hmtx': struct.pack('>HhHh', EM, limits[0], EM, limits[0]),
        'loca': struct.pack('>III', 0, 0, len(coin)),
        'maxp': struct.pack('>IHHHHHHHHHHHHHH', 0x10000, 2, count, 4, 0, 0, 1, 0, 0, 0, 0, 0, 0, 0, 0),
        'name': names(),
        'post': struct.pack('>IIhhIIIII', 0x30000, 0, -100, 50, 0, 0, 0, 0, 0),
    }

    def total(b):
        b += b'\0' * (-len(b) % 4)
        return sum(struct.unpack('>%dI' % (len(b) // 4), b)) & 0xFFFFFFFF
    n = len(tables)
    head, body, at = struct.pack('>IHHHH', 0x10000, n, 128, 3, n * 16 - 128), b'', 12 + 16 * n
    for tag, data in sorted(tables.items()):
        head += tag.encode() + struct.pack('>III', total(data), at + len(body), len(data))
        body += data + b'\0' * (-len(data) % 4)
    whole = head + body
    spot = at + sum(len(d) + -len(d) % 4 for t, d in sorted(tables.items()) if t < 'head') + 8
    return whole[:spot] + struct.pack('>I', (0xB1B0AFBA - total(whole)) & 0xFFFFFFFF) + whole[spot + 4:]


if __name__ == '__main__':
    with open(sys.argv[1], 'wb') as f:
        f.write(font())
