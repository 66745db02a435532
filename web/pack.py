"""Packs what the game reads for the browser: web/pack.py PAGE FONTS FIRST_FOLDER

Whatever the title needs goes into FIRST_FOLDER, for emscripten's own packer. All else goes to
PAGE/later.pack, in the order in which a player meets it, and arrives while the game runs. Until then
only the first bytes of each of these files are there: they tell a picture's size.
"""
import json
import re
import shutil
import sys
from pathlib import Path

HEAD = 33  # up to a picture's colours

AT_ONCE = ("data/", "i18n/", "assets/ui/", "assets/sfx/", "assets/splash/", "assets/bgm/title.ogg")
FIRST_BATTLE = (
    "assets/characters/", "assets/map/", "assets/battle_bg/floor_1", "assets/playmats/", "assets/sleeves/",
    "assets/fx/", "assets/relics/", "assets/abilities/", "assets/bgm/forest.ogg", "assets/bgm/battle.ogg",
    "assets/bgm/victory.ogg", "assets/coin/", "assets/dice/", "assets/packs/")
LAST = ("assets/bgm/",)


def ids(pattern, file):
    return set(re.findall(pattern, Path(file).read_text()))


def order(path):
    """Starter decks and the first enemies come before all other cards, music that plays late at the end."""
    if path.startswith(FIRST_BATTLE):
        return 0
    if path.startswith("assets/cards/"):
        return 1 if re.match("[a-z]*_?[0-9]*", Path(path).stem)[0] in first_cards else 3
    if path.startswith("assets/enemies/e_00"):
        return 2
    return 5 if path.startswith(LAST) else 4


page, fonts, first = map(Path, sys.argv[1:])
first_cards = ids(r"\b(?:c|tk)_\d+", "data/characters.json") | ids(r"\bm_00[01]\d", "data/enemies.json")
shutil.rmtree(first, ignore_errors=True)
shutil.copytree(fonts, first / "fonts")

later = []
for root in ("data", "i18n", "assets"):
    for file in sorted(Path(root).rglob("*")):
        if not file.is_file():
            continue
        path = file.as_posix()
        copy = first / path
        copy.parent.mkdir(parents=True, exist_ok=True)
        at_once = path.startswith(AT_ONCE) or file.suffix not in (".png", ".ogg")
        copy.write_bytes(file.read_bytes()[: None if at_once else HEAD])
        if not at_once:
            later.append(path)

later.sort(key=lambda path: (order(path), path))
table = json.dumps([[path, Path(path).stat().st_size] for path in later], ensure_ascii=False).encode()
with open(page / "later.pack", "wb") as pack:
    pack.write(len(table).to_bytes(4, "little") + table)
    for path in later:
        pack.write(Path(path).read_bytes())
