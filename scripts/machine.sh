# Sourced by ./play and ./test: sees to it that this machine has what they need.
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 TESTINGPLATFORM_TELEMETRY_OPTOUT=1
# ./test reads what the test runner says.
export DOTNET_CLI_UI_LANGUAGE=en

fail() { echo "$*" >&2; exit 1; }

# Some programs only end themselves, and the next one would begin.
trap 'exit 130' INT

# Where npm is unpacked if this machine has none.
own_npm=~/.cache/vorsk/npm
export PATH=$PATH:$own_npm/usr/bin

# Libraries that the window, its drawing and its sound load at run time. Newer Debians renamed some packages.
debian_packages="libgl1 libgl1-mesa-dri libegl1 libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxss1
  libxkbcommon0 libasound2|libasound2t64"
libraries="libGL.so.1 libEGL.so.1 libX11.so.6 libXcursor.so.1 libXi.so.6 libXrandr.so.2 libxkbcommon.so.0 libasound.so.2"

# Has dotnet build or publish something, and installs before what this machine lacks for it and for the game.
build_with() {
  local missing
  check_dotnet
  # Others have apt too, to build Debian's packages.
  if command -v apt-get >/dev/null && [ -e /etc/debian_version ]; then
    missing=$(missing_debian_packages)
    if [ -n "$missing" ] || needs_npm; then install_and_build "$@"; return; fi
  elif [ "$(uname)" = Linux ]; then
    missing=$(missing_libraries)
    [ -z "$missing" ] || fail "Vorsk needs these system libraries; install them and start again:$missing"
  fi
  if needs_npm; then fail "Vorsk fetches its fonts and icons with npm: install Node.js and npm, and start again."; fi
  compile "$@"
}

# Only fonts and icons need npm, and only the running game the libraries.
install_and_build() {
  become_root
  echo "Vorsk needs some system packages, and is built while they are installed."
  exec 8>.build/npm-comes
  flock 8
  PATH=$PATH:$PWD/scripts/later begin "$@"
  update_package_list
  if needs_npm; then
    command -v node >/dev/null || install_debian_packages nodejs
    command -v npm >/dev/null || unpack_npm
  fi
  exec 8>&-
  [ -z "$missing" ] || install_debian_packages $missing
  finish
}

check_dotnet() {
  command -v dotnet >/dev/null || fail "Vorsk needs the .NET 10 SDK: 'dotnet' is not on the PATH."
  dotnet --version >/dev/null || fail "Vorsk needs the .NET 10 SDK, and 'dotnet' can't give it; above it says why."
  # Most packages of the SDK bring it along, but not all.
  [[ $(dotnet --list-runtimes) == *"Microsoft.AspNetCore.App 10."* ]] ||
    fail "Vorsk needs the ASP.NET Core 10 runtime beside the .NET SDK: install the package aspnetcore-runtime-10.0 and start again."
}

# Other fonts and icons than those of the last build may have to be fetched.
needs_npm() { [ ! .build/content/built -nt content/packages/package-lock.json ] && ! command -v npm >/dev/null; }

missing_debian_packages() {
  local names name found installed
  installed=$(dpkg-query -W -f='${db:Status-Status} ${Package}\n' | sed -n 's/^installed //p')
  set -f
  for names in $debian_packages; do
    found=
    for name in ${names//|/ }; do grep -qxF "$name" <<<"$installed" && found=1; done
    [ -n "$found" ] || printf '%s ' "$names"
  done
}

# Of each group of names the one that this Debian knows. Fails if it knows none of a group, and then gives what a Debian of its age
# calls it.
choose_packages() {
  local names name status=0
  for names in "$@"; do
    for name in ${names//|/ }; do
      if [ -n "$(apt-cache show "$name" 2>/dev/null)" ]; then break; fi
      name=
    done
    if [ -z "$name" ]; then
      status=1
      name=${names%%|*}
      [ -z "$(dpkg-query -W '*t64' 2>/dev/null)" ] || name=${names##*|}
    fi
    printf '%s ' "$name"
  done
  return $status
}

# Sets what to write before a command that needs root's rights.
become_root() {
  sudo=
  [ "$(id -u)" != 0 ] || return 0
  sudo=sudo
  # Asks for a password only where this command needs one.
  ! command -v sudo >/dev/null || ! SUDO_PROMPT='Vorsk needs some system packages. [sudo] password for %p: ' sudo true || return 0
  local names
  names=$(choose_packages $missing $(! needs_npm || echo npm)) || true
  fail "Vorsk needs some Debian packages, and you may not install them. Have somebody type this as root, and start again:
  apt-get update && apt-get install --no-install-recommends $names"
}

# Without a pipe sudo keeps Ctrl+C to itself, and we would go on. What reads the pipe hears the command out.
as_root() { $sudo "$@" 2>>.build/apt.log | { trap '' INT; cat; }; }

# One fault of apt brings many others along.
fail_by_apt() {
  fail "$* Is there a network?
  $(grep -m1 '^[EW]: ' .build/apt.log || tail -n1 .build/apt.log)"
}

# Debian updates itself now and then, and lets nobody else at its packages meanwhile.
as_root_in_turn() {
  local tries=60
  until as_root "$@" >/dev/null; do
    grep -q 'lists/lock\|db-lock' .build/apt.log || return 1
    [ $tries != 60 ] || echo "Another program installs packages; waiting for it..."
    ((--tries)) || fail "Another program still keeps Debian's packages to itself; start again once it has ended.
  $(grep -m1 lock .build/apt.log)"
    sleep 5
    : >.build/apt.log
  done
}

update_package_list() {
  local tries=6
  : >.build/apt.log
  until as_root_in_turn apt-get update -qq; do
    ((--tries)) || fail_by_apt "The list of Debian packages could not be fetched."
    echo "Trying again..."
    sleep 5
  done
  # An installation that was cut off comes first.
  as_root_in_turn dpkg --configure -a || true
}

install_debian_packages() {
  local names count size done=0 line
  # Without a network there is no error, only a list that lacks them.
  names=$(choose_packages "$@") || fail_by_apt "The list of Debian packages could not be fetched."
  set -- install -y -qq -f --no-install-recommends $names
  read -r count size < <(apt-get --print-uris "$@" | awk '{ size += $3 } END { print NR, int(size / 1e6) }')
  echo "Installing ${names}($count packages, $size MB)..."
  as_root env DEBIAN_FRONTEND=noninteractive apt-get -o DPkg::Lock::Timeout=300 "$@" | {
    trap '' INT
    while read -r line; do
      if [[ $line = "Setting up"* ]] && ((++done % 100 == 0)); then echo "  $done of $count"; fi
    done
  } || fail_by_apt "These Debian packages could not be installed: ${names% }."
}

# Debian's npm depends on webpack and its kin, 370 packages that take more than a minute to install. It runs without that, too.
unpack_npm() {
  echo "Fetching npm..."
  rm -rf "$own_npm.new"
  mkdir -p "$own_npm.new"
  (
    cd "$own_npm.new" &&
    apt-get install -s -qq --no-install-recommends npm | awk '/^Inst (npm|node-|libjs-)/ { print $2 }' |
      xargs -P4 -n100 apt-get -qq -o APT::Sandbox::User=root download &&
      for package in *.deb; do dpkg-deb --fsys-tarfile "$package"; done |
      tar -xi ./usr/bin/npm ./usr/share/nodejs ./usr/share/javascript &&
      ln -s . usr/share/nodejs/node_modules && rm -- *.deb
  ) 2>>.build/apt.log || fail_by_apt "npm could not be fetched."
  mv -T "$own_npm.new" "$own_npm"
}

missing_libraries() {
  local known name
  known=$( (ldconfig -p || /sbin/ldconfig -p) 2>/dev/null)
  # NixOS keeps no list.
  [ -n "$known" ] || return 0
  for name in $libraries; do grep -qF "$name" <<<"$known" || printf ' %s' "$name"; done
}

# Runs a function while no other ./play or ./test of this folder builds.
alone() {
  mkdir -p .build 2>/dev/null && [ -w .build ] || fail "Vorsk is built in its own folder, and you may not write into $PWD."
  {
    if command -v flock >/dev/null && ! flock -n 9; then
      echo "Another ./play or ./test builds here; waiting for it..."
      flock 9
    fi
    "$@"
  } 9>.build/lock
}

# Dotnet leaves no servers running, as they would take a gigabyte beside the game.
quietly="-v quiet -nodeReuse:false -p:UseSharedCompilation=false"

# Starts dotnet beside what else is to be done. It ends with this script, as does all that it has started, and finish waits for it.
begin() {
  # What a build had half written when it was cut off would pass for done.
  [ ! -e .build/unfinished ] ||
    find src tests bench .build -type f -newer .build/unfinished \
      \( -path '*/obj/*' -o -path '*/bin/*' -o -path '.build/game/*' \) -delete
  # So would what has come since the last build with an older time, as from an archive.
  [ ! -e .build/finished ] ||
    find src tests bench Directory.*.props \( -name bin -o -name obj \) -prune -o \
      -type f -cnewer .build/finished ! -newer .build/finished -exec touch {} +
  touch .build/unfinished
  # Only then do they form a group of their own. They keep the lock: if this script is killed, the next build waits for them.
  set -m
  dotnet "$@" $quietly </dev/null >.build/build.log 2>&1 8>&- &
  running=$!
  set +m
  trap 'kill -- -$running 2>/dev/null' EXIT
}

finish() {
  local status=0
  wait $running || status=$?
  # One that was killed, as for want of memory, has left as much half written as one that was cut off.
  ((status > 128)) || mv .build/unfinished .build/finished
  trap - EXIT
  ((status == 0)) || show_faults
}

compile() { begin "$@"; finish; }

# Dotnet tells each fault again at the end, and a source of packages that is out of reach for each project.
show_faults() {
  local lost
  lost=$(grep -m1 'error NU1301\|npm could not fetch' .build/build.log) &&
    fail "Packages that Vorsk is built from could not be fetched. Is there a network?
  ${lost#* : }"
  awk '!told[$0]++' .build/build.log >&2
  fail "Vorsk could not be built; the errors are above."
}
