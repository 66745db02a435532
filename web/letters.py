"""Lists letters for hb-subset: web/letters.py FONTS FOLDER

own_letters.txt holds those of the game's texts, rare_letters.txt those that M PLUS lacks, among these and
all that a Japanese player may type.
"""
import subprocess
import sys
from pathlib import Path


def letters_of(font):
    ranges = subprocess.check_output(["fc-query", "--index", "0", "--format", "%{charset}", font], text=True)
    letters = set()
    for part in ranges.split():
        first, _, last = part.partition("-")
        letters.update(map(chr, range(int(first, 16), int(last or first, 16) + 1)))
    return letters


fonts, folder = map(Path, sys.argv[1:])
own = set()
for root in ("data", "i18n", "src"):
    for file in Path(root).rglob("*"):
        if file.is_file():
            own.update(file.read_text(errors="ignore"))
typed = {c for c in map(chr, range(0x20, 0x10000)) if not "\ud800" <= c < "\ue000" and c.encode("cp932", "ignore")}
common = set.intersection(*(letters_of(font) for font in fonts.glob("Mplus1-*.otf")))
for name, letters in {"own_letters": own, "rare_letters": (own | typed) - common}.items():
    (folder / f"{name}.txt").write_text("".join(sorted(c for c in letters if c >= " ")))
