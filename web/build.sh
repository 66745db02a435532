#!/bin/bash
# Builds the game for the browser: web/build.sh [PROGRAM] writes build/web/page, to be served as it is.
set -eu
cd "$(dirname "$(readlink -f "$0")")/.."
program=${1:-lumintale}
for tool in emcmake:emscripten dpkg-source:dpkg-dev hb-subset:libharfbuzz-bin fc-query:fontconfig; do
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

# The large Japanese fonts are cut down to the letters that the others lack, the title's to our own texts.
page=build/web/page
mkdir -p $page
python3 web/letters.py build/web/fonts build/web
cut() # FONT LETTERS
{
    hb-subset --face-index=0 --text-file="build/web/$2" --output-file=build/web/cut.otf "$(find /usr/share/fonts -name "$1")"
    mv build/web/cut.otf "build/web/fonts/$1"
}
for font in NotoSansCJK-Regular.ttc NotoSansCJK-Bold.ttc; do cut $font rare_letters.txt; done
cut ReggaeOne-Regular.ttf own_letters.txt

# What the title needs comes at once, all else while the game runs.
python3 web/pack.py $page build/web/fonts build/web/first
preload=()
for folder in build/web/first/*; do preload+=(--preload "$folder@/${folder##*/}"); done
"$EMSDK_PYTHON" "$(dirname "$(readlink -f "$(command -v emcc)")")/tools/file_packager.py" $page/data.pack "${preload[@]}" \
    --js-output=$page/data.js --use-preload-cache >/dev/null
cp web/saves.js web/later.js $page
cp build/web/$program.js build/web/$program.wasm $page
sed "s/PROGRAM_BYTES/$(stat -c %s $page/$program.wasm)/; s/DATA_BYTES/$(stat -c %s $page/data.pack)/; s/PROGRAM/$program/" \
    web/index.html >$page/index.html
du -sh $page
