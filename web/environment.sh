# Settings that emscripten wants; to be sourced.
export EMSDK_PYTHON=/usr/bin/python3
export EMCC_SKIP_SANITY_CHECK=1
export NODE_PATH=/usr/share/nodejs
export LUMINTALE_WEB="${LUMINTALE_WEB:-${XDG_CACHE_HOME:-$HOME/.cache}/lumintale-web}"
command -v ccache >/dev/null && export EM_COMPILER_WRAPPER=ccache
# What is compiled with headers compiled beforehand is kept, too, and each folder has its own of those.
export CCACHE_SLOPPINESS=pch_defines,time_macros
unset CCACHE_PCH_EXTSUM
