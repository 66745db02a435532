"""What the codex shows large: each relic and mark as in its own recipe, and the frames around them, with 480 points a side."""
import json
from pathlib import Path

import abilities  # noqa: F401
import relics  # noqa: F401
import ui  # noqa: F401
from kit import PICTURES

data = Path(__file__).parent.parent / 'data'
names = ['relics/' + relic['id'] for relic in json.loads((data / 'relics.json').read_text())]
names += ['abilities/' + mark['id'] for mark in json.loads((data / 'abilities.json').read_text())['abilities']]
names += [name for name in PICTURES if name.startswith('ui/rarity_frame/')]
for name in names:
    draw, w, h, _, grain, look = PICTURES[name]
    PICTURES['large/' + name.removeprefix('ui/')] = draw, w, h, 480 / w, grain, look
