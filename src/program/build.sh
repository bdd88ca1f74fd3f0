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

install_missing() {
    local missing as_root=()
    missing=$(comm -23 <(printf '%s\n' "${packages[@]}" | sort) \
        <(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null | sed -n 's/^installed //p' | sort -u))
    [ -n "$missing" ] || return 0
    if ! command -v apt-get >/dev/null; then
        echo "There is no apt-get here. If the build fails, install these in your system's way:" $missing >&2
        return 0
    fi
    echo "To install:" $missing
    if [ "$(id -u)" != 0 ]; then
        command -v sudo >/dev/null || fail "That takes root's rights, and there is no sudo. Ask root to run: apt-get install" $missing
        as_root=(sudo)
    fi
    "${as_root[@]}" apt-get update -q && "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -qy --no-install-recommends $missing ||
        fail "The packages could not be installed; apt-get says why above."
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
