# Shared by ./play and ./check: installs the packages of packages.txt that are missing, and builds.
# Everything said here goes to standard error, so that a program's own output stands alone.

say() { echo "$*" >&2; }

install_packages() {
  local wanted missing=() package
  wanted=$(grep -v '^#' packages.txt)
  if ! command -v apt-get >/dev/null || ! command -v dpkg-query >/dev/null; then
    say "This system has no apt. Please install what these Debian packages hold, then build with"
    say "'cmake --preset release && cmake --build --preset release':"
    say "$wanted"
    exit 1
  fi
  for package in $wanted; do
    dpkg-query -W -f '${db:Status-Status}' "$package" 2>/dev/null | grep -qx installed || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return
  say "Installing: ${missing[*]}"
  local as_root=()
  if [ "$(id -u)" -ne 0 ]; then
    if ! command -v sudo >/dev/null; then
      say "Installing needs root, and there is no sudo. Please run: apt-get install ${missing[*]}"
      exit 1
    fi
    as_root=(sudo)
  fi
  "${as_root[@]}" apt-get update >&2
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y --no-install-recommends "${missing[@]}" >&2
}

# build PRESET [TARGET ...]
build() {
  local preset=$1
  shift
  [ -f "build/$preset/build.ninja" ] || cmake --preset "$preset" >&2
  cmake --build --preset "$preset" ${1:+--target "$@"} >&2
}
