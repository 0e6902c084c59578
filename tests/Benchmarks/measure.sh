#!/usr/bin/env bash
# Compares published builds in alternating rounds, on a virtual display without a graphics card:
#   tests/Benchmarks/measure.sh ROUNDS FOLDER...
# Each line contains the milliseconds to the first screen, the CPU load of the main thread in percent while the lobby and then a game are
# idle, its CPU time in milliseconds for two seconds of dragging, and the memory in MiB. Requires Xvfb and xdotool.
set -euo pipefail

rounds=$1
shift
display=${MEASURE_DISPLAY:-:77}
alone=${MEASURE_SECONDS:-8}
work=$(mktemp -d)
Xvfb "$display" -screen 0 1280x1100x24 >/dev/null 2>&1 &
screen=$!
trap 'kill "$screen" 2>/dev/null; rm -rf "$work"' EXIT
export DISPLAY=$display
sleep 1

# Prints the CPU time of the main thread so far, in microseconds. The usual counters only have the resolution of ticks and miss short
# work.
used() { awk '{ printf "%d", $1 / 1000 }' "/proc/$program/schedstat"; }

# Runs a command and prints the CPU time used in the meantime, in microseconds.
spent() {
    local before
    before=$(used)
    "$@"
    echo $(($(used) - before))
}

# Moves the pointer to a position relative to the size of the window, whose centre is 0.5 0.5.
point() { xdotool mousemove --window "$window" $(awk "BEGIN { print int($1 * $width), int($2 * $height) }"); }
press() { point "$1" "$2"; sleep 0.2; xdotool mousedown 1; sleep 0.1; xdotool mouseup 1; }

# Moves the pointer away and waits until the program has released unused memory.
leave() { point 0.02 0.3; sleep 8; }

drag() {
    point 0.25 0.8
    xdotool mousedown 1
    for step in $(seq 100); do
        point "0.3 + $step * 0.004" "0.7 - $step * 0.003"
        sleep 0.015
    done
    point 0.25 0.95
    xdotool mouseup 1
}

start() {
    "$1/Zorvane" --data "$2" 2>"$work/log" >/dev/null &
    program=$!
    for _ in $(seq 100); do
        sleep 0.1
        grep -q "First screen" "$work/log" && break
    done
    sleep 4
    window=$(xdotool search --pid "$program" | tail -1)
    eval "$(xdotool getwindowgeometry --shell "$window")"
    width=$WIDTH height=$HEIGHT
}

end() {
    kill "$program"
    wait "$program" 2>/dev/null || true
}

# The first start shows the tutorial, which is skipped here. The second one prepares the data for the measured starts.
for folder in "$@"; do
    data=$work/$(basename "$folder")
    start "$folder" "$data"
    press 0.84 0.94
    sleep 1.5
    press 0.7 0.58
    sleep 2
    end
    start "$folder" "$data"
    end
done

for _ in $(seq "$rounds"); do
    for folder in "$@"; do
        start "$folder" "$work/$(basename "$folder")"
        first=$(grep -o "screen shown after [0-9]* ms" "$work/log" | grep -o "[0-9]*")
        leave
        lobby=$(spent sleep "$alone")
        [ -z "${MEASURE_PICTURES:-}" ] || import -window "$window" "$MEASURE_PICTURES-lobby.png"
        press 0.5 "${MEASURE_PLAY:-0.6}"
        sleep 3
        leave
        game=$(spent sleep "$alone")
        dragging=$(spent drag)
        [ -z "${MEASURE_PICTURES:-}" ] || import -window "$window" "$MEASURE_PICTURES-game.png"
        # Some pages are mapped twice, but must count only once.
        memory=$(($(awk '/^Pss:/ {print $2}' "/proc/$program/smaps_rollup") / 1024))
        awk "BEGIN { printf \"%-8s first screen %4d ms  lobby %.2f %%  game %.2f %%  drag %4d ms  memory %d MiB\\n\",
            \"$(basename "$folder")\", $first, $lobby / 1e4 / $alone, $game / 1e4 / $alone, $dragging / 1000, $memory }"
        end
    done
done
