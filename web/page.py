"""Puts the page together: web/page.py BUILD_FOLDER PROGRAM makes BUILD_FOLDER/page.

Each file but index.html carries in its name a hash of what is in it once unpacked, and files.js holds it against that.
The first packs hold what the title needs; all else comes while the game runs, in the order in which a player meets it.
Until then only the first bytes of these files are there: they tell a picture's size.
"""
import gzip
import hashlib
import json
import re
import shutil
import subprocess
import sys
from pathlib import Path

HEAD = 33  # up to a picture's colours
PACK = 4 << 20  # bytes; so much is lost when the connection breaks

AT_ONCE = ("assets/ui/title", "assets/ui/storybook/", "assets/ui/home/", "assets/ui/cursor/", "assets/ui/lantern", "assets/splash/")
FIRST_SCREENS = ("assets/sfx/ui/", "assets/bgm/title.ogg", "assets/ui/", "assets/sfx/default/")
FIRST_BATTLE = (
    "assets/characters/", "assets/map/", "assets/battle_bg/floor_1", "assets/playmats/", "assets/sleeves/",
    "assets/sfx/", "assets/fx/", "assets/relics/", "assets/abilities/", "assets/bgm/forest.ogg", "assets/bgm/battle.ogg",
    "assets/bgm/victory.ogg", "assets/coin/", "assets/dice/", "assets/packs/")
LAST = ("assets/bgm/",)

FONTS = Path("/usr/share/fonts")
LATER_FONTS = ("Mplus1-Medium.otf", "Mplus1-ExtraBold.otf", "NotoSansCJK-Regular.ttc")  # for what players type


# ---- Letters

def own_letters():
    """Those of all texts that the game itself shows."""
    letters = set()
    for root in ("data", "i18n", "src"):
        for file in Path(root).rglob("*"):
            if file.is_file():
                letters.update(file.read_text(errors="ignore"))
    return {letter for letter in letters if letter >= " "}


def typed_letters():
    """Those that a Japanese or a European keyboard gives."""
    japanese = {letter for letter in map(chr, range(0x20, 0xD800)) if letter.encode("cp932", "ignore")}
    return japanese | set(map(chr, range(0xA0, 0x250)))


def letters_of(font):
    ranges = subprocess.check_output(["fc-query", "--index", "0", "--format", "%{charset}", font], text=True)
    letters = set()
    for part in ranges.split():
        first, _, last = part.partition("-")
        letters.update(map(chr, range(int(first, 16), int(last or first, 16) + 1)))
    return letters


def cut_fonts(names, folder):
    """The game's own letters in all fonts, and in folder/more what else a player may write."""
    (folder / "more").mkdir(parents=True)
    files = {file.name: file for file in FONTS.rglob("*") if file.name in names}
    plain = set.intersection(*(letters_of(file) for name, file in files.items() if name.startswith("Mplus")))

    def cut(name, letters, target):
        if name.startswith(("Noto", "DejaVu")):  # they only have what the others lack
            letters = letters - plain
        subprocess.run(["hb-subset", "--face-index=0", "--text-file=-", f"--output-file={target}", files[name]],
                       input="".join(sorted(letters)), text=True, check=True)

    own = own_letters()
    for name in names:
        cut(name, own, folder / name)
    for name in LATER_FONTS:
        cut(name, typed_letters(), folder / "more" / name)


# ---- Packs

def order(path, first_cards):
    if path.startswith(FIRST_SCREENS):
        return next(i for i, start in enumerate(FIRST_SCREENS) if path.startswith(start))
    if path.startswith(FIRST_BATTLE):
        return 10
    if path.startswith("assets/cards/"):
        return 11 if re.match("[a-z]*_?[0-9]*", Path(path).stem)[0] in first_cards else 14
    if path.startswith("assets/enemies/e_00"):
        return 12
    if path.startswith("fonts/"):
        return 13
    return 16 if path.startswith(LAST) else 15


def ids(pattern, file):
    return set(re.findall(pattern, Path(file).read_text()))


def packs_of(entries):
    """Splits (path, bytes) into packs, each with its table in front."""
    packs, size = [[]], 0
    for entry in entries:
        size += len(entry[1])
        if size > PACK and packs[-1]:
            packs.append([])
            size = len(entry[1])
        packs[-1].append(entry)
    for pack in packs:
        table = json.dumps([["/" + path, len(content)] for path, content in pack], ensure_ascii=False).encode()
        yield len(table).to_bytes(4, "little") + table + b"".join(content for _, content in pack)


# ---- The page

build, program = Path(sys.argv[1]), sys.argv[2]
page, fonts = build / "page", build / "cut" / "fonts"
for folder in (page, fonts):
    shutil.rmtree(folder, ignore_errors=True)
page.mkdir()
cut_fonts([file.name for file in (build / "fonts").glob("*.[ot]t[fc]")], fonts)


def put(kind, content, packed=True):
    """Gives the name and how many bytes travel. Not every host packs what it sends."""
    name = f"{kind}.{hashlib.sha256(content).hexdigest()[:12]}.bin"
    if packed:
        content = gzip.compress(content, 9, mtime=0)
    (page / name).write_bytes(content)
    return name, len(content)


at_once, later = [], []
for root in (fonts, Path("data"), Path("i18n"), Path("assets")):
    for file in sorted(root.rglob("*")):
        if not file.is_file():
            continue
        path, content = file.relative_to(root.parent).as_posix(), file.read_bytes()
        waits = path.startswith("fonts/more/") or file.suffix in (".png", ".ogg") and not path.startswith(AT_ONCE)
        at_once.append((path, content[:HEAD] if waits else content))
        if waits:
            later.append((path, content))
first_cards = ids(r"\b(?:c|tk)_\d+", "data/characters.json") | ids(r"\bm_00[01]\d", "data/enemies.json")
later.sort(key=lambda entry: (order(entry[0], first_cards), entry[0]))

parts = {
    "script": put("script", (build / f"{program}.js").read_bytes()),
    "program": put("program", (build / f"{program}.wasm").read_bytes()),
    "first": [put("pack", pack) for pack in packs_of(at_once)],
    "later": [put("pack", pack, packed=False) for pack in packs_of(later)],
}
index = Path("web/index.html").read_text().replace("PARTS", json.dumps(parts))
for script in ("files.js", "saves.js"):
    index = index.replace(f'<script src="{script}"></script>', f"<script>\n{Path('web', script).read_text()}</script>")
(page / "index.html").write_text(index)

before_title = [parts["script"], parts["program"], *parts["first"]]
for name, size in before_title:
    print(f"{size:10,} {name}")
print(f"{sum(size for _, size in before_title):10,} bytes before the title, "
      f"{sum(size for _, size in parts['later']):,} while it is played")
