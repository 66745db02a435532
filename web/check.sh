#!/bin/bash
# All that proves the page: builds it, holds its runs against the desktop's, and plays it in Chromium.
set -eu
cd "$(dirname "$(readlink -f "$0")")"
./build.sh
./tests.sh
node play.mjs "$@"
