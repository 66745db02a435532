#!/usr/bin/env python3
"""Lists the texts of data/ and src/ that a locale has no translation for:

    tools/texts.py en [--stale]

With --stale, its translations that stand in neither: left over from a changed text."""

import json
import pathlib
import re
import sys

ROOT = pathlib.Path(__file__).resolve().parent.parent
JAPANESE = re.compile("[\u3000-\u30ff\u4e00-\u9fff\uff00-\uffef]")
LITERAL = r'"(?:[^"\\\n]|\\.)*"'
COMMENT = re.compile(r"^\s*//.*|\s//\s.*", re.MULTILINE)
# Labels and buttons look their texts up themselves, so any text in the code may be shown.
TEXT = re.compile(rf"{LITERAL}(?:\s*{LITERAL})*")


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


def game_texts():
    config = read("i18n/config.json")
    for path in sorted(ROOT.glob("data/**/*.json")):
        if path.name not in config["exclude_files"]:
            yield from texts_in(read(path), config)
    for path in sorted(ROOT.glob("src/**/*.cpp")):
        for text in TEXT.findall(COMMENT.sub("", path.read_text())):
            try:
                yield "".join(json.loads(part) for part in re.findall(LITERAL, text))
            except json.JSONDecodeError:
                pass  # "\x1b" and the like: bytes, no text


def main():
    known = read(f"i18n/{sys.argv[1]}.json")["messages"]
    asked = {text: None for text in game_texts() if JAPANESE.search(text)}
    stale = "--stale" in sys.argv
    for text in known if stale else asked:
        if text not in (asked if stale else known):
            print(json.dumps(text, ensure_ascii=False))


if __name__ == "__main__":
    main() if len(sys.argv) > 1 and sys.argv[1] != "--help" else sys.exit(__doc__)
