# What the commands share: packages that the machine needs, and a screen to draw on.

# The SDK otherwise wants a library of languages, which a bare machine lacks.
export DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1

# The sound library otherwise writes about each sound system that a machine lacks.
export ALSOFT_LOGLEVEL="${ALSOFT_LOGLEVEL:-1}"

# Installs those of the named Debian packages that are missing, and says so.
need_packages() {
  local installed missing=() package
  installed=" $(dpkg-query -W -f='${Package}=${Status} ' "$@" 2>/dev/null || true)"
  for package in "$@"; do
    [[ $installed == *" $package=install ok installed "* ]] || missing+=("$package")
  done
  [ ${#missing[@]} -eq 0 ] && return 0

  if ! command -v apt-get >/dev/null; then
    echo "Not a Debian machine: if something is missing, install what serves as ${missing[*]}." >&2
    return 0
  fi

  local as_root=()
  if [ "$(id -u)" -ne 0 ]; then
    if ! command -v sudo >/dev/null; then
      echo "Missing packages; install them first: apt-get install ${missing[*]}" >&2
      return 1
    fi
    as_root=(sudo)
  fi

  echo "Installing what this machine lacks: ${missing[*]}"
  local told
  told=$({ "${as_root[@]}" apt-get update -qq &&
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}"; } 2>&1) && return 0
  echo "$told" >&2
  return 1
}

need_dotnet() {
  command -v dotnet >/dev/null && return 0
  echo "The .NET 10 SDK is missing: see https://dotnet.microsoft.com/download" >&2
  return 1
}

# Builds the projects, or says why that fails.
build() {
  local told
  echo "Building ..."
  told=$(dotnet build --configuration Release --verbosity quiet --nologo "$@" 2>&1) && return 0
  echo "$told" >&2
  return 1
}

# Libraries that the window and the graphics driver load by name.
WINDOW_PACKAGES=(libgl1 libgl1-mesa-dri libegl1 libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0)

# Starts a virtual screen with a number of its own and sets DISPLAY to it. It ends with the script.
open_virtual_screen() {
  need_packages xvfb "${WINDOW_PACKAGES[@]}" || return 1
  SCREEN_NUMBER=$(mktemp)
  Xvfb -displayfd 3 -screen 0 2560x1600x24 -nolisten tcp -noreset 3>"$SCREEN_NUMBER" >/dev/null 2>&1 &
  SCREEN_PROCESS=$!
  trap 'kill "$SCREEN_PROCESS" 2>/dev/null; rm -f "$SCREEN_NUMBER"' EXIT
  for _ in $(seq 100); do
    [ -s "$SCREEN_NUMBER" ] && break
    sleep 0.1
  done
  if ! [ -s "$SCREEN_NUMBER" ]; then
    echo "The virtual screen did not start." >&2
    return 1
  fi
  DISPLAY=":$(cat "$SCREEN_NUMBER")"
  export DISPLAY

  # With these, windows would open on the screen of whoever runs the script.
  unset WAYLAND_DISPLAY XDG_RUNTIME_DIR
}
