# Sourced by ./play and ./test: sees to it that this machine has what they need.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 TESTINGPLATFORM_TELEMETRY_OPTOUT=1

fail() { echo "$*" >&2; exit 1; }

# Libraries that the window, its drawing and its sound load at run time. Newer Debians renamed some packages.
debian_packages="libgl1 libgl1-mesa-dri libegl1 libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxss1
  libxkbcommon0 libasound2|libasound2t64"
libraries="libGL.so.1 libEGL.so.1 libX11.so.6 libXcursor.so.1 libXi.so.6 libXrandr.so.2 libxkbcommon.so.0 libasound.so.2"

prepare_machine() {
  command -v dotnet >/dev/null || fail "Vorsk needs the .NET 10 SDK: 'dotnet' is not on the PATH."
  local missing
  if command -v apt-get >/dev/null; then
    missing=$(missing_debian_packages)
    [ -z "$missing" ] || install_debian_packages $missing
  elif [ "$(uname)" = Linux ]; then
    missing=$(missing_libraries)
    [ -z "$missing" ] || fail "Vorsk needs these system libraries; install them and start again:$missing"
  fi
  needs_npm && fail "Vorsk fetches its fonts and icons with npm: install Node.js and start again."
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

install_debian_packages() {
  local sudo= names name chosen=()
  if [ "$(id -u)" != 0 ]; then
    command -v sudo >/dev/null || fail "Vorsk needs these Debian packages; install them as root and start again: $*"
    sudo=sudo
  fi
  echo "Vorsk needs some system packages. Installing with apt-get: $*"
  $sudo apt-get update -qq || fail "The list of Debian packages could not be fetched; is there a network?"
  for names in "$@"; do
    for name in ${names//|/ }; do
      apt-cache show "$name" >/dev/null 2>&1 && chosen+=("$name") && break
    done
  done
  $sudo env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${chosen[@]}" >/dev/null ||
    fail "These Debian packages could not be installed: $*"
}

missing_libraries() {
  local known name
  known=$( (ldconfig -p || /sbin/ldconfig -p) 2>/dev/null)
  for name in $libraries; do grep -qF "$name" <<<"$known" || printf ' %s' "$name"; done
}

# Has dotnet build or publish something quietly, and shows what the compiler says when that fails.
compile() {
  mkdir -p .build
  dotnet "$@" -v quiet >.build/build.log 2>&1 || { cat .build/build.log >&2; fail "Vorsk could not be built; the errors are above."; }
}
