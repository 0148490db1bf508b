# What play and check have in common: bring what is missing, then build. Sourced from the project's folder. Who needs more
# packages than those of packages.txt names another list in more_packages.

say() { printf '%s\n' "$*" >&2; }
stop() { say "$@"; exit 1; }

missing_packages() {
  local package command
  while read -r package command; do
    case "$package" in ''|'#'*) continue ;; esac
    if [ -n "$command" ] && command -v "$command" > /dev/null; then continue; fi
    dpkg-query -W -f='${db:Status-Status}' "$package" 2> /dev/null | grep -qx installed || printf '%s\n' "$package"
  done < <(cat packages.txt ${more_packages:-})
}

# Runs a command quietly and shows the end of what it said only when it fails.
quietly() {
  local what=$1 log=build/setup.log
  shift
  say "$what ..."
  "$@" > "$log" 2>&1 < /dev/null || { tail -n 25 "$log" >&2; stop "$what failed. All that was said is in $log."; }
}

install_packages() {
  command -v dpkg-query > /dev/null || stop "This needs Debian 12 or a system of its family. Other systems need what packages.txt names."
  local missing as_root=()
  missing=$(missing_packages)
  [ -n "$missing" ] || return 0
  if [ "$(id -u)" != 0 ]; then
    command -v sudo > /dev/null || stop "These packages are missing, and installing them takes root:" $missing
    as_root=(sudo)
    sudo -v || stop "These packages are missing:" $missing
  fi
  quietly "Fetching the list of packages" "${as_root[@]}" apt-get update
  quietly "Installing $(wc -w <<< "$missing") packages" "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
    apt-get install -y --no-install-recommends $missing
  rm -f build/release/build.ninja  # to look again for what it has done without
}

install_icons() {
  [ node_modules/.package-lock.json -nt package.json ] && return 0
  quietly "Fetching the icons" npm install --no-audit --no-fund --no-package-lock
  touch node_modules/.package-lock.json
}

build() {
  local lock
  exec {lock}> build/lock
  flock "$lock"  # two who write the same files would spoil them
  [ -f build/release/build.ninja ] ||
    quietly "Preparing the build" cmake -S . -B build/release -G Ninja -DCMAKE_CXX_COMPILER=clang++-19
  [ -f build/release/quillmarch ] || say "Building. From nothing it takes about $((2 + 24 / $(nproc))) minutes."
  NINJA_STATUS='%p ' ninja -C build/release "$@" | show_progress >&2 || stop "The build failed."
  exec {lock}>&-  # or the game would keep it
}

# Of what ninja says, only how far it is and what went wrong.
show_progress() {
  local line share=0
  while IFS= read -r line; do
    if [[ $line =~ ^\ *([0-9]+)%\  ]]; then
      if [ "${BASH_REMATCH[1]}" -ge $((share + 5)) ]; then share=${BASH_REMATCH[1]}; printf '%s %% ' "$share"; fi
    elif [[ $line != ninja:\ @(Entering|no\ work)* ]]; then
      printf '%s\n' "$line"
    fi
  done
  [ "$share" = 0 ] || echo
}

mkdir -p build
install_packages
install_icons
