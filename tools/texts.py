#!/usr/bin/env python3
"""Lists the texts of data/ and src/ that a locale has no translation for:

    tools/texts.py en [--stale]

With --stale, its translations that stand in neither: left over from a changed text."""

import csv
import json
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parent.parent
JAPANESE = re.compile("[\u3041-\u3096\u30a1-\u30fa\u4e00-\u9fff]")
LITERAL = r'"(?:[^"\\\n]|\\.)*"'
COMMENT = re.compile(r"^\s*//.*|\s//\s.*", re.MULTILINE)
# Labels and buttons look their texts up themselves, so any text in the code may be shown.
TEXT = re.compile(rf"{LITERAL}(?:\s*{LITERAL})*")
# But not the names of files, a letter to measure with, nor lines of the log, which begin with who speaks.
UNSEEN = re.compile(r".*\.png$|あ$|\[?[A-Za-z%][\w.]*\]?(?: %s)?: ")
# Sources whose Japanese is for makers, or looked for in other texts.
UNSEEN_SOURCES = ("src/workshop", "src/charm/charm_defs.cpp", "src/kit/drawing/text_layout.cpp",
                  "src/ui/battle/battle_view.cpp", "src/ui/look/button_icons.cpp")


def read(path):
    return json.loads((ROOT / path).read_text())


def texts_in(value, config):
    if isinstance(value, str):
        yield value
    elif isinstance(value, list):
        for element in value:
            yield from texts_in(element, config)
    elif isinstance(value, dict):
        for key, element in value.items():
            if not key.startswith("_") and key not in config["exclude_keys"]:
                yield from texts_in(element, config)


def data_texts():
    config = read("i18n/config.json")
    for path in sorted(ROOT.glob("data/**/*.json")):
        if path.name not in config["exclude_files"]:
            yield from texts_in(read(path), config)


def source_texts(left_out=()):
    for path in sorted(ROOT.glob("src/**/*.[ch]*")):
        if path.relative_to(ROOT).as_posix().startswith(left_out):
            continue
        for text in TEXT.findall(COMMENT.sub("", path.read_text())):
            try:
                yield "".join(json.loads(part) for part in re.findall(LITERAL, text))
            except json.JSONDecodeError:
                pass  # "\x1b" and the like: bytes, no text


def missing(known):
    shown = [*data_texts(), *(text for text in source_texts(UNSEEN_SOURCES) if not UNSEEN.match(text))]
    return [text for text in dict.fromkeys(shown) if JAPANESE.search(text) and text not in known]


def stale(known):
    cells = (cell for path in ROOT.glob("data/*.csv") for row in csv.reader(path.open()) for cell in row)
    used = {*data_texts(), *source_texts(), *cells}
    return [text for text in known if text not in used]


def main():
    known = read(f"i18n/{sys.argv[1]}.json")["messages"]
    for text in stale(known) if "--stale" in sys.argv else missing(known):
        print(json.dumps(text, ensure_ascii=False))


if __name__ == "__main__":
    main() if len(sys.argv) > 1 and sys.argv[1] != "--help" else sys.exit(__doc__)
