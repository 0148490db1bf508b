#!/usr/bin/env bash
# compile.sh FOLDER COMPILER...: compiles through ccache, so that a second clone in another folder finds what the first one
# has compiled. Precompiled headers hold the folder's path: each clone makes its own, and a sum of all that they read stands
# for them.
set -euo pipefail
export CCACHE_BASEDIR=$1 CCACHE_SLOPPINESS=pch_defines,time_macros CCACHE_PCH_EXTSUM=true
shift
set -- "${@/#"$PWD/"/}"
[[ " $* " == *" -emit-pch "* ]] || exec ccache "$@"
"$@"
while [ $# -gt 0 ]; do
  case "$1" in
    -MF) read_files=$2 ;;
    -o) made=$2 ;;
  esac
  shift
done
sed 's/^[^:]*://; s/\\$//' "$read_files" | xargs cat | sha256sum > "$made.sum"
