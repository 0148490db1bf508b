#!/usr/bin/env bash
# freshClone.sh PART...: starts the game where nothing lies but these parts of a build, and comes to the sign-in.
set -euo pipefail
clone=$(mktemp -d build/clone.XXXX)
trap 'rm -rf "$clone"' EXIT
for part in "$@"; do cp -rl "build/release/$part" "$clone"; done
"$clone/quillmarch" --tour "$clone/pictures" --only start-sign-in
