#!/usr/bin/env python3
"""make.py OUT [NAME...] renders the pieces and sounds (all, or those whose name starts with NAME) into OUT/bgm and OUT/sfx.

OUT/bgm/tracks.json holds the entries for "tracks" in data/bgm.json."""
import json
import os
import sys
from concurrent.futures import ProcessPoolExecutor

import mix
import pieces  # noqa: F401  fills PIECES
import sounds  # noqa: F401  fills SOUNDS
import synth
from score import PIECES

if __name__ == '__main__':
    out, names = sys.argv[1], tuple(sys.argv[2:]) or ('',)
    wanted = [n for n in synth.SOUNDS if n.startswith(names)]
    with ProcessPoolExecutor(2) as pool:
        list(pool.map(synth.render, wanted, [out + '/sfx'] * len(wanted)))
    table, tracks = out + '/bgm/tracks.json', {}
    for name, piece in PIECES.items():
        if name.startswith(names):
            entry = mix.render(piece, out)
            if os.path.exists(table):
                with open(table) as f:
                    tracks = json.load(f)
            with open(table, 'w') as f:
                json.dump({**tracks, name: entry}, f, ensure_ascii=False, indent=1)
