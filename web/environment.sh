# Settings that emscripten wants; to be sourced.
export EMSDK_PYTHON=/usr/bin/python3
export EMCC_SKIP_SANITY_CHECK=1
export NODE_PATH=/usr/share/nodejs
export LUMINTALE_WEB="${LUMINTALE_WEB:-${XDG_CACHE_HOME:-$HOME/.cache}/lumintale-web}"
command -v ccache >/dev/null && export EM_COMPILER_WRAPPER=ccache
