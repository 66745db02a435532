#!/usr/bin/env python3
"""make.py [NAME...] renders the pieces and sounds (all, or those named: battle 'default/play_*') into assets/bgm and assets/sfx,
and keeps the track table in data/bgm.json in step. Single voices, for check.py, go to build/audio."""
import json
import os
import sys
from concurrent.futures import ProcessPoolExecutor
from fnmatch import fnmatchcase

import mix
import pieces  # noqa: F401  fills PIECES
import sounds  # noqa: F401  fills SOUNDS
import synth
from score import PIECES


def piece(name):
    return mix.render(PIECES[name])


if __name__ == '__main__':
    names = sys.argv[1:] or ['*']
    with ProcessPoolExecutor((os.cpu_count() or 2) // 2) as pool:
        list(pool.map(synth.render, [n for n in synth.SOUNDS if any(fnmatchcase(n, w) for w in names)]))
        wanted = [n for n in PIECES if any(fnmatchcase(n, w) for w in names)]
        for name, entry in zip(wanted, pool.map(piece, wanted)):
            with open(mix.TABLE) as f:
                table = json.load(f)
            table['tracks'] = {**table['tracks'], name: {**table['tracks'].get(name, {}), **entry}}
            with open(mix.TABLE + '.new', 'w') as f:
                json.dump(table, f, ensure_ascii=False, indent=2)
                f.write('\n')
            os.replace(mix.TABLE + '.new', mix.TABLE)
