#!/usr/bin/env bash
# Lists the screens of the game by the longest frame of their first opening:
#   tests/Benchmarks/screens.sh [SCREEN...]
# It compiles the benchmarks ahead, but beside the runtime: as one with it, as players get the program, they take many minutes.
set -euo pipefail

project=$(dirname "$0")
program=$(mktemp -d)
trap 'rm -rf "$program"' EXIT
dotnet publish "$project" -c Release --ucr --self-contained -o "$program" -v quiet \
    -p:PublishReadyToRun=true -p:PublishReadyToRunComposite=true -p:DynamicCodeSupport=false -p:TieredPGO=false
"$program/Zorvane.Benchmarks" screens "$@"
