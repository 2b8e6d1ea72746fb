#!/usr/bin/env bash
# installed_test.sh BUILD: the installed game, moved to another place, starts with its server and finds its content.
set -eu
folder=$(mktemp -d)
trap 'rm -rf "$folder"' EXIT
cmake --install "$1" --prefix "$folder/first" >/dev/null
cd "$folder"
mv first "a game"
unset DISPLAY WAYLAND_DISPLAY
SDL_AUDIODRIVER=dummy TMPDIR=$folder "a game/play" --far-along --size 640x360 >log 2>&1 || { cat log; exit 1; }
cat log
grep -q '^NetConnect' log                       # it was told an account, and asks the server for it
if grep -q '^The content:' log; then exit 1; fi  # a picture or a sound is missing
test -s "$(sed -n 's/^The last picture of the game: //p' log)"
