# Shared by the scripts in the root folder: installs what is missing, builds, starts.
set -euo pipefail
root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
called_from=$PWD
cd "$root"

need_dotnet() {
    export DOTNET_NOLOGO=1
    if ! command -v dotnet > /dev/null || ! dotnet --list-sdks | grep -q '^10\.'; then
        echo "Please install the .NET 10 SDK first: https://dotnet.microsoft.com/download" >&2
        exit 1
    fi
}

# A screen in memory, drawn by the processor.
need_virtual_screen() {
    command -v xvfb-run > /dev/null && return
    if command -v apt-get > /dev/null && [ "$(id -u)" = 0 ]; then
        # A new machine knows no packages yet.
        { apt-get update && apt-get install -y xvfb libgl1-mesa-dri libglx-mesa0 libgl1 libxi6; } > /dev/null 2>&1 && return
    fi
    echo "Please install Xvfb and Mesa's OpenGL first, on Debian: apt-get install xvfb libgl1-mesa-dri libglx-mesa0 libgl1 libxi6" >&2
    exit 1
}

# Says nothing unless it fails.
quietly() {
    local report
    report=$("$@" 2>&1) || { echo "$report" >&2; exit 1; }
}

build() { quietly dotnet build "$1" -c Release --nologo -v q; }

# One build at a time: whoever starts the game again, because nothing shows yet, waits here until it is built.
begin_build() {
    mkdir -p artifacts
    # The compiler only says that it has failed, and the next step would begin.
    trap 'exit 130' INT
    command -v flock > /dev/null || return 0
    exec 9> artifacts/build.lock && flock 9 || true
    # A power cut leaves empty files, which the compiler would take for finished ones.
    [ ! -e artifacts/unfinished ] || rm -rf {src,tools}/*/{bin,obj}
    touch artifacts/unfinished
    # Whatever else ends a build leaves whole ones.
    trap 'rm -f artifacts/unfinished' EXIT
}

end_build() {
    sync
    rm -f artifacts/unfinished
    trap - EXIT INT
    # Or the program, too, would keep others waiting.
    exec 9>&-
}

# Compiled for this machine ahead of time: an old laptop would stutter whenever something runs for the first time.
# That takes a package which a computer without a network may lack, and can still play.
publish() {
    # A whole path may hold an apostrophe, which the compiler takes for the end of a text. Each project lies two folders deep.
    local order=(dotnet publish "$1" -c Release --nologo -v q --use-current-runtime "-p:PublishDir=../../$2/")
    local begun
    begun=$(mktemp)
    if "${order[@]}" -p:PublishReadyToRun=true > /dev/null 2>&1; then
        # Only when all of it is on the disk.
        sync
        mv "$begun" "$2/begun"
        touch "$2/done"
    else
        rm -f "$begun" "$2/done"
        quietly "${order[@]}"
    fi
}

# Whether no file is as described. Where that can't be told, as by a find that lacks an option, there may be one.
finds_nothing() {
    local found
    found=$(find "$@" -print -quit 2> /dev/null) && [ -z "$found" ]
}

# Whether a folder is as it was published, and from what lies here now. To ask the compiler takes an old laptop half a minute.
# Whoever adds or deletes a file changes its folder, and so does the first build. An unpacked file may be older than it looks.
is_published() {
    [ -f "$1/begun" ] && [ -f "$1/done" ] || return
    local history
    history=$(git rev-parse --git-path logs/HEAD 2> /dev/null) && [ -f "$history" ] || history=
    finds_nothing "$1" -newer "$1/done" && finds_nothing Directory.* src tools content ${history:+"$history"} \
        \( -name bin -o -name obj -o -path content/packaged \) -prune -o \( -type d -cnewer "$1/done" -o ! -type d -cnewer "$1/begun" \)
}

# For a look at what was just changed: nothing is compiled ahead of time or checked for style, in a folder of its own, and not even
# the compiler starts when no file is newer than the last look.
build_for_a_look() {
    local mark=artifacts/look/built
    if [ -f "$mark" ] && finds_nothing Directory.* src tools tests/Game.Tests/Child.cs tests/Framework.Tests/{LoopbackServer,SampleAnswers}.cs content/bundles content/database \
        \( -name bin -o -name obj \) -prune -o -newer "$mark"; then return; fi
    mkdir -p artifacts/look
    # Several looks at once take turns here.
    if command -v flock > /dev/null; then exec 9> "$mark.lock" && flock 9 || true; fi
    touch "$mark.$$"
    quietly dotnet build "$1" -c Release --nologo -v q -m:1 -p:UseArtifactsOutput=true -p:ArtifactsPath=../../artifacts/look -clp:NoSummary \
        -p:RunAnalyzers=false -p:EnforceCodeStyleInBuild=false
    mv "$mark.$$" "$mark"
    exec 9>&-
}

has_screen() { [ "$(uname)" != Linux ] || [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ]; }

# Starts a program, where the script was called.
start() {
    cd "$called_from"
    # Without it the runtime maps memory anew for each method that it prepares, which takes a seventh of the start.
    export DOTNET_EnableWriteXorExecute="${DOTNET_EnableWriteXorExecute:-0}"
    # What waits for debuggers and tracers takes an old disk half a second. To attach one: DOTNET_EnableDiagnostics=1 ./play
    export DOTNET_EnableDiagnostics="${DOTNET_EnableDiagnostics:-0}" DOTNET_LTTng="${DOTNET_LTTng:-0}"
    if [ "${CONFETTI_SCREEN:-}" = virtual ]; then
        need_virtual_screen
        # Whatever the machine has: nothing but the processor draws there.
        export LIBGL_ALWAYS_SOFTWARE=1
        exec xvfb-run -a -s '-screen 0 1920x1080x24' dotnet "$@"
    fi
    exec dotnet "$@"
}

run_tool() {
    local project=$1 name=$2
    shift 2
    [ "${CONFETTI_SCREEN:-}" != virtual ] || need_virtual_screen
    if command -v dotnet > /dev/null && is_published "artifacts/$name"; then start "$root/artifacts/$name/$name.dll" "$@"; fi
    need_dotnet
    [ -d "artifacts/$name" ] || [ ! -w "$root" ] || echo "Building for the first time, which takes a minute or two ..." >&2
    # Whoever may not write here plays what its owner has built.
    if [ -w "$root" ]; then
        begin_build
        is_published "artifacts/$name" || publish "$project" "artifacts/$name"
        end_build
    elif [ ! -f "artifacts/$name/$name.dll" ]; then
        echo "Please build in a folder where you may write: $root is not yours." >&2
        exit 1
    fi
    start "$root/artifacts/$name/$name.dll" "$@"
}
