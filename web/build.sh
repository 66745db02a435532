#!/bin/bash
# Builds the game for the browser: web/build.sh [PROGRAM] writes build/web/page, to be served as it is.
set -eu
cd "$(dirname "$(readlink -f "$0")")/.."
program=${1:-lumintale}
for tool in emcmake:emscripten dpkg-source:dpkg-dev hb-subset:libharfbuzz-bin; do
    command -v "${tool%:*}" >/dev/null || { echo "Missing: apt-get install ${tool#*:}" >&2; exit 1; }
done
. web/environment.sh

# The libraries, once for all copies of the tree.
if [ ! -f "$LUMINTALE_WEB/build/libharfbuzz.a" ]; then
    mkdir -p "$LUMINTALE_WEB/src" "$LUMINTALE_WEB/lists/partial"
    cd "$LUMINTALE_WEB/src"
    # The security suite lacks some of the sources, so only the main one is asked.
    echo "deb-src [signed-by=/usr/share/keyrings/debian-archive-keyring.gpg] http://deb.debian.org/debian bookworm main" >../sources.list
    apt=(apt-get -q -o Dir::Etc::sourcelist="$LUMINTALE_WEB/sources.list" -o Dir::Etc::sourceparts=/dev/null -o Dir::State::lists="$LUMINTALE_WEB/lists")
    "${apt[@]}" update
    "${apt[@]}" source libsdl2 freetype harfbuzz zlib libsodium pcre2
    cd - >/dev/null
    emcmake cmake -G Ninja -S web/libraries -B "$LUMINTALE_WEB/build" -DSOURCES="$LUMINTALE_WEB/src" -DCMAKE_BUILD_TYPE=None
    cmake --build "$LUMINTALE_WEB/build"
fi

[ -f build/web/build.ninja ] || emcmake cmake -G Ninja -S . -B build/web -DCMAKE_BUILD_TYPE=None
cmake --build build/web --target "$program"

# Everything the game reads. The large Japanese font is cut down to the letters of Japanese texts and our own.
page=build/web/page
mkdir -p $page build/web/fonts
cat $(find data i18n src -type f) | python3 -c '
import sys
letters = set(sys.stdin.buffer.read().decode("utf-8", "replace"))
letters |= {c for c in map(chr, range(0x20, 0x10000)) if not 0xd800 <= ord(c) < 0xe000 and c.encode("cp932", "ignore")}
print("".join(sorted(c for c in letters if c >= " ")))' >build/web/letters.txt
for font in build/web/fonts/NotoSansCJK-*.ttc; do
    hb-subset --face-index=0 --text-file=build/web/letters.txt --output-file=build/web/cut.otf "/usr/share/fonts/opentype/noto/$(basename "$font")"
    mv build/web/cut.otf "$font"
done
preload=(--preload build/web/fonts@/fonts)
for folder in data i18n assets; do
    [ -d $folder ] && preload+=(--preload $folder@/$folder)
done
"$EMSDK_PYTHON" "$(dirname "$(readlink -f "$(command -v emcc)")")/tools/file_packager.py" $page/data.pack "${preload[@]}" \
    --js-output=$page/data.js --use-preload-cache >/dev/null
cp build/web/$program.js build/web/$program.wasm $page
sed "s/PROGRAM/$program/" web/index.html >$page/index.html
du -sh $page
