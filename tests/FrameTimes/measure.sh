#!/usr/bin/env bash
# Lists the longest frame of each part of a tour through the game, the worst first:
#   tests/FrameTimes/measure.sh [WIDTHxHEIGHT [ROUNDS]]
# Compiles the tour ahead of time, like the released game, which takes some minutes.
set -euo pipefail

program=$(mktemp -d)
trap 'rm -rf "$program"' EXIT
system=$(dotnet msbuild "$(dirname "$0")" -getProperty:NETCoreSdkPortableRuntimeIdentifier)
dotnet publish "$(dirname "$0")" -c Release -r "$system" -o "$program" -v quiet
"$program/Zorvane.FrameTimes" "$@"
