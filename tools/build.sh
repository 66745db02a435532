# What ./play and ./check share. Both source it from the root of the tree.

# Clones of the tree share what ccache has already compiled.
export CCACHE_BASEDIR="$PWD" CCACHE_NOHASHDIR=1 CCACHE_MAXSIZE=20G
export CCACHE_SLOPPINESS=time_macros CCACHE_DEPEND=1 CCACHE_INODECACHE=1
# Headers compiled beforehand (cmake/precompile.cmake) name their folder, so no two clones have the same
# ones. ccache compares the headers that went into them instead.
export CCACHE_PCH_EXTSUM=1

# More compilers than processors only get in each other's way.
export CMAKE_BUILD_PARALLEL_LEVEL="${CMAKE_BUILD_PARALLEL_LEVEL:-$(nproc)}"

# Whoever wants another build than the players' changes these.
build_folder=build build_options=

install_missing_packages() # [LIST]
{
    command -v dpkg-query >/dev/null || return 0 # no Debian: whoever builds here knows the way
    local wanted missing
    wanted=$(sed 's/#.*//' "${1:-tools/packages.txt}")
    missing=$(comm -23 <(printf '%s\n' $wanted | sort) <(
        dpkg-query -W -f='${db:Status-Abbrev}|${Package}\n' $wanted 2>/dev/null | sed -n 's/^.i *|//p' | sort -u))
    [ -n "$missing" ] || return 0

    local as_root=
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || {
            echo "Packages are missing. Run once as root: apt-get install" $missing >&2
            return 1
        }
        as_root=sudo
    fi
    echo "Installing packages:" $missing
    local log
    log=$(mktemp)
    if $as_root apt-get update >"$log" 2>&1 &&
        $as_root env DEBIAN_FRONTEND=noninteractive \
            apt-get install -y --no-install-recommends $missing >>"$log" 2>&1; then
        rm -f "$log"
    else
        tail -n 15 "$log" >&2
        echo "The packages could not be installed. All that apt said: $log" >&2
        return 1
    fi
}

# build [target]: everything without one. A terminal sees the progress, a log only what went wrong.
build()
{
    install_missing_packages || return 1
    # The compiler asks for much memory: in large pages it is a tenth faster.
    local -x GLIBC_TUNABLES=glibc.malloc.hugetlb=1:glibc.malloc.top_pad=134217728
    # A build folder that has moved with the tree still points to where it was. One that is older than the
    # presets only has to learn them, and keeps the settings that it was given.
    local cache=$build_folder/CMakeCache.txt
    if ! grep -qsx "CMAKE_HOME_DIRECTORY:INTERNAL=$PWD" $cache; then
        rm -rf $cache $build_folder/CMakeFiles $build_folder/build.ninja
    fi
    if [ ! -f $build_folder/build.ninja ] || [ CMakePresets.json -nt $cache ]; then
        mkdir -p $build_folder
        cmake --preset default -B $build_folder $build_options >$build_folder/configure.log 2>&1 || {
            tail -n 20 $build_folder/configure.log >&2
            return 1
        }
        touch $cache
    fi
    if [ -t 1 ]; then
        cmake --build $build_folder ${1:+--target "$1"}
    else
        cmake --build $build_folder ${1:+--target "$1"} -- --quiet 2>&1 | sed '/^-- /d; /^ninja: no work/d'
        return "${PIPESTATUS[0]}"
    fi
}
