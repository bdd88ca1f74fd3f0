# Shared by ./play, ./test, bench/run and fuzz/run: installs what is missing and builds.
#   build play -DCMAKE_OPTION=ON ...    into build/play

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/../.." && pwd -P)

packages=(
    g++ cmake ninja-build ccache pkg-config
    libsdl2-dev libsdl2-ttf-dev libsdl2-image-dev   # window, text, pictures
    libsndfile1-dev                                 # recorded music and sounds
    fonts-dejavu-core fonts-dejavu-extra fonts-symbola # letters, narrow ones too, and signs
    libcurl4-openssl-dev libcpp-httplib-dev         # the game's transfers, the practice server
    nlohmann-json3-dev libpugixml-dev libzip-dev libcrypt-dev # files, bundle, passwords
    libsystemd-dev                                  # the desktop's notifications
    libgtest-dev libgmock-dev libbenchmark-dev
)

# Precompiled headers need the first; the others share the cache between work trees.
export CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime
export CCACHE_BASEDIR=$root CCACHE_NOHASHDIR=1

fail() {
    echo "$*" >&2
    exit 1
}

not_installed() {
    comm -23 <(printf '%s\n' "$@" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "$@" 2>/dev/null | sed -n 's/^installed //p' | sort -u)
}

# Paintings, music and sounds come with another, unrelated free game, in whichever version the system has.
find_art() {
    local newest
    [ "$wants_art" ] && [ ! -e "$root/build/without_art" ] || return
    compgen -G "/usr/share/games/wesnoth/*/data/core/images/portraits" >/dev/null &&
        compgen -G "/usr/share/games/wesnoth/*/data/core/music" >/dev/null && return
    newest=$(apt-cache pkgnames wesnoth- | sed -nE 's/^(wesnoth-[0-9.]+)-data$/\1/p' | sort -V | tail -n 1)
    [ -z "$newest" ] || not_installed "$newest"-{data,music}
}

go_without_art() {
    mkdir -p "$root/build" && touch "$root/build/without_art"
    echo "Without the paintings and the music, the game shows signs and plays music of its own making." "$@"
} >&2

install_missing() {
    local missing art size as_root=()
    missing=$(not_installed "${packages[@]}")
    if ! command -v apt-get >/dev/null; then
        [ -z "$missing" ] || echo "There is no apt-get here. If the build fails, install these in your system's way:" $missing >&2
        return 0
    fi
    if [ "$(id -u)" != 0 ]; then
        as_root=(sudo)
        if ! command -v sudo >/dev/null; then
            art=$(find_art)
            [ -z "$missing" ] ||
                fail "That takes root's rights, and there is no sudo. Ask root to run: apt-get install" $missing $art
            [ -z "$art" ] || go_without_art "Root can add them: apt-get install" $art
            return 0
        fi
    fi
    install() { "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends "$@"; }

    [ -n "$missing$(find_art)" ] || return 0
    "${as_root[@]}" apt-get update -q || [ -z "$missing" ] || fail "The lists of packages could not be read; apt-get says why above."
    art=$(find_art)
    size=$(apt-get install -qq --print-uris --no-install-recommends $missing $art | awk '{ sum += $3 } END { print int(sum / 1e6) + 1 }')
    echo "To install, $size MB to download in all:" $missing $art
    [ -z "$missing" ] || install $missing || fail "The packages could not be installed; apt-get says why above."
    [ -n "$art" ] || return 0
    echo "The game can be played without these paintings and this music. Ctrl+C skips their download."
    trap : INT  # it ends the download alone: apt-get lets nobody stop it while it unpacks
    install $art || go_without_art "To add them, delete build/without_art and start again."
    trap - INT
}

build() {
    local folder=$root/build/$1 quiet=()
    shift
    [[ $root != *[][]* ]] || fail "CMake finds no files in a folder with square brackets in its name. Rename it: $root"
    install_missing
    [ -t 2 ] || quiet=(--quiet)
    # A project that was moved or copied would go on with the old folder's sources.
    grep -qsxF "CMAKE_HOME_DIRECTORY:INTERNAL=$root" "$folder/CMakeCache.txt" || rm -rf "$folder"
    [ -f "$folder/build.ninja" ] || cmake -G Ninja -S "$root" -B "$folder" "$@" >/dev/null || fail "The build could not be set up."
    ninja -C "$folder" "${quiet[@]}" >&2 || fail "The build failed."
}

build_tests() { build test -DTESTS=ON -DBENCHMARKS=ON -DSANITIZE=ON -DSTRICT=ON; }
