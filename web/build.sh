#!/bin/bash
# Builds the game for the browser: web/build.sh writes build/web/page, to be served as it is. Packages that it misses are
# installed.
set -eu
cd "$(dirname "$(readlink -f "$0")")/.."
. tools/build.sh
install_missing_packages web/packages.txt
. web/environment.sh
build_libraries
build_for_web lumintale
python3 web/page.py build/web lumintale
