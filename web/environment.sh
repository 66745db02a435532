# What the scripts of this folder share; to be sourced from the root of the tree, after tools/build.sh.

# Settings that emscripten wants.
export EMSDK_PYTHON=/usr/bin/python3
export EMCC_SKIP_SANITY_CHECK=1
export NODE_PATH=/usr/share/nodejs
export LUMINTALE_WEB="${LUMINTALE_WEB:-${XDG_CACHE_HOME:-$HOME/.cache}/lumintale-web}"
command -v ccache >/dev/null && export EM_COMPILER_WRAPPER=ccache
# What is compiled with headers compiled beforehand is kept, too, and each folder has its own of those.
export CCACHE_SLOPPINESS=pch_defines,time_macros
unset CCACHE_PCH_EXTSUM

# Once for all copies of the tree.
build_libraries()
{
    ! cmp -s web/libraries/CMakeLists.txt "$LUMINTALE_WEB/build/done" || return 0
    mkdir -p "$LUMINTALE_WEB/src" "$LUMINTALE_WEB/lists/partial"
    # The security suite lacks some of the sources, so only the main one is asked.
    echo "deb-src [signed-by=/usr/share/keyrings/debian-archive-keyring.gpg] http://deb.debian.org/debian bookworm main" \
        >"$LUMINTALE_WEB/sources.list"
    local apt=(apt-get -q -o Dir::Etc::sourcelist="$LUMINTALE_WEB/sources.list" -o Dir::Etc::sourceparts=/dev/null
        -o Dir::State::lists="$LUMINTALE_WEB/lists")
    "${apt[@]}" update
    (cd "$LUMINTALE_WEB/src" && "${apt[@]}" source libsdl2 freetype harfbuzz zlib libsodium pcre2)
    emcmake cmake --fresh -G Ninja -S web/libraries -B "$LUMINTALE_WEB/build" -DSOURCES="$LUMINTALE_WEB/src" -DCMAKE_BUILD_TYPE=None
    cmake --build "$LUMINTALE_WEB/build"
    cp web/libraries/CMakeLists.txt "$LUMINTALE_WEB/build/done"
}

build_for_web() # TARGET…
{
    # A folder that has moved with the tree still points to where it was.
    if ! grep -qsx "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" build/web/CMakeCache.txt; then
        rm -rf build/web
        emcmake cmake -G Ninja -S . -B build/web -DCMAKE_BUILD_TYPE=None
    fi
    cmake --build build/web --target "$@"
}
