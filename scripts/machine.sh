# Sourced by ./play and ./test: sees to it that this machine has what they need.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 TESTINGPLATFORM_TELEMETRY_OPTOUT=1
# ./test reads what the test runner says.
export DOTNET_CLI_UI_LANGUAGE=en

fail() { echo "$*" >&2; exit 1; }

# Libraries that the window, its drawing and its sound load at run time. Newer Debians renamed some packages.
debian_packages="libgl1 libgl1-mesa-dri libegl1 libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxss1
  libxkbcommon0 libasound2|libasound2t64"
libraries="libGL.so.1 libEGL.so.1 libX11.so.6 libXcursor.so.1 libXi.so.6 libXrandr.so.2 libxkbcommon.so.0 libasound.so.2"

prepare_machine() {
  check_dotnet
  local missing
  if command -v apt-get >/dev/null; then
    missing=$(missing_debian_packages)
    [ -z "$missing" ] || install_debian_packages $missing
  elif [ "$(uname)" = Linux ]; then
    missing=$(missing_libraries)
    [ -z "$missing" ] || fail "Vorsk needs these system libraries; install them and start again:$missing"
  fi
  if needs_npm; then fail "Vorsk fetches its fonts and icons with npm: install Node.js and start again."; fi
}

check_dotnet() {
  command -v dotnet >/dev/null || fail "Vorsk needs the .NET 10 SDK: 'dotnet' is not on the PATH."
  dotnet --version >/dev/null || fail "Vorsk needs the .NET 10 SDK, and 'dotnet' can't give it; above it says why."
  # Most packages of the SDK bring it along, but not all.
  [[ $(dotnet --list-runtimes) == *"Microsoft.AspNetCore.App 10."* ]] ||
    fail "Vorsk needs the ASP.NET Core 10 runtime beside the .NET SDK: install the package aspnetcore-runtime-10.0 and start again."
}

needs_npm() { [ ! -e .build/content/built ] && ! command -v npm >/dev/null; }

missing_debian_packages() {
  local names name found installed
  installed=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p')
  set -f
  for names in $debian_packages; do
    found=
    for name in ${names//|/ }; do grep -qxF "$name" <<<"$installed" && found=1; done
    [ -n "$found" ] || printf '%s ' "$names"
  done
  needs_npm && printf npm
  return 0
}

# Of each group of names the one that this Debian knows; fails if it knows none of a group.
choose_packages() {
  local names name status=0
  for names in "$@"; do
    for name in ${names//|/ }; do
      if [ -n "$(apt-cache show "$name" 2>/dev/null)" ]; then break; fi
      name=
    done
    [ -n "$name" ] || status=1
    printf '%s ' "${name:-${names%%|*}}"
  done
  return $status
}

install_debian_packages() {
  local sudo= names tries=6
  names=$(choose_packages "$@") || true
  if [ "$(id -u)" != 0 ]; then
    command -v sudo >/dev/null || fail "Vorsk needs these Debian packages; install them as root and start again: $names"
    sudo=sudo
  fi
  echo "Vorsk needs some system packages. Installing with apt-get: $names"
  [ -z "$sudo" ] || sudo -v || fail "You may not install packages here. Ask for these and start again: $names"
  until $sudo apt-get update -qq; do
    ((--tries)) || fail "The list of Debian packages could not be fetched; above it says why."
    echo "Trying again..."
    sleep 5
  done
  # Without a network there is no error, only a list that lacks them.
  names=$(choose_packages "$@") || fail "The list of Debian packages could not be fetched; is there a network?"
  $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq -o DPkg::Lock::Timeout=300 --no-install-recommends $names >/dev/null ||
    fail "These Debian packages could not be installed: $names"
}

missing_libraries() {
  local known name
  known=$( (ldconfig -p || /sbin/ldconfig -p) 2>/dev/null)
  for name in $libraries; do grep -qF "$name" <<<"$known" || printf ' %s' "$name"; done
}

# Runs a function while no other ./play or ./test of this folder builds.
alone() {
  mkdir -p .build
  {
    if command -v flock >/dev/null; then flock 9; fi
    "$@"
  } 9>.build/lock
}

# Has dotnet build or publish something quietly, and shows what the compiler says when that fails. The lock stays here: dotnet
# leaves servers running that would hold it.
compile() {
  dotnet "$@" -v quiet >.build/build.log 2>&1 9>&- || { cat .build/build.log >&2; fail "Vorsk could not be built; the errors are above."; }
}
