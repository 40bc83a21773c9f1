# Shared by ./play, ./test, ./gallery, ./bench and ./autoplay: checks for required programs, builds, and provides a screen.
set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

say() { echo "$*" >&2; }

# need COMMAND PACKAGE...  installs Debian packages if the command is missing and we have the rights; otherwise prints what to install.
need() {
  local command=$1; shift
  command -v "$command" >/dev/null && return
  if [ "$(id -u)" = 0 ] && command -v apt-get >/dev/null; then
    say "Installing $* ..."
    { apt-get update -qq && DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "$@"; } >/dev/null 2>&1 || true
  fi
  command -v "$command" >/dev/null || { say "'$command' is missing. Please install it (on Debian or Ubuntu: sudo apt-get install $*)."; exit 1; }
}

need_dotnet() {
  command -v dotnet >/dev/null || { say "The .NET 10 SDK is missing. Please install it from https://dotnet.microsoft.com/download/dotnet/10.0"; exit 1; }
}

# build PROJECT  builds one project, or the whole solution without a name. Only prints errors.
build() { run_dotnet build "${1:-Quillmere.slnx}"; }

# build_game  builds the program that players start. program_of_players prints its path.
build_game() { run_dotnet publish src/Desktop; }
program_of_players() { echo src/Desktop/bin/Release/players/quillmere; }

run_dotnet() {
  need_dotnet
  local log; log=$(mktemp)
  dotnet "$1" "$2" -c Release -v q -clp:ErrorsOnly >"$log" 2>&1 || { grep -E 'error' "$log" | sort -u >&2 || cat "$log" >&2; rm -f "$log"; exit 1; }
  rm -f "$log"
}

# program PROJECT NAME  prints the path of a built program.
program() { echo "$1/bin/Release/net10.0/$2"; }

# Builds the sources in content/ into build/content/.
build_content() {
  need npm npm
  "$(program src/ContentBuilder content-builder)" "$@"
}

# on_screen COMMAND...  runs it on the screen, or on a virtual one if there is none.
on_screen() {
  # Textures need large blocks of memory, which Linux allocates much faster in large pages.
  export GLIBC_TUNABLES=${GLIBC_TUNABLES:-glibc.malloc.hugetlb=1}
  if [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || [ "$(uname)" != Linux ]; then exec "$@"; fi
  need xvfb-run xvfb xauth libgl1 libgl1-mesa-dri libglx-mesa0 libx11-6 libxcursor1 libxi6 libxinerama1 libxrandr2
  say "No screen found: using a virtual one."
  exec xvfb-run -a -s "-screen 0 1920x1080x24" "$@"
}
