#!/bin/bash
# What a seed gives on the desktop, it gives in the browser: runs the tests that hold such values and a few whole runs as
# WebAssembly, in node.
set -eu -o pipefail
cd "$(dirname "$(readlink -f "$0")")/.."
. tools/build.sh
install_missing_packages web/packages.txt
build profile_soak
. web/environment.sh
build_libraries
build_for_web seed_tests seed_runs

# Old emscripten takes a fetch for a sign of a browser.
node="node --no-experimental-fetch"
$node build/web/seed_tests.js --gtest_filter='Random.GoldenValues:*ForEver*'
runs="--runs 5 --seed 4"
diff <(build/profile_soak $runs) <($node build/web/seed_runs.js $runs)
echo "Runs end alike on the desktop and in the browser."
