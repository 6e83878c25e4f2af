#!/bin/sh
# sh build.sh              builds everything into content/resources: people, wardrobe, make-up, icons (2 minutes)
# sh build.sh what ...     only models whose ids contain one of the words
set -e
here=$(dirname "$(realpath "$0")")
python=/usr/bin/python3
# Blender must find the system's numpy, scipy and Pillow, also where another python3 comes first
export PYTHONPATH=$($python -c 'import numpy, pathlib; print(pathlib.Path(numpy.__file__).parents[1])')
export PYTHONDONTWRITEBYTECODE=1
mkdir -p "$here/out"
run() { blender -b --python-exit-code 3 --python "$here/build.py" -- "$@"; }
run cloth > "$here/out/build-cloth.txt" 2>&1 || { cat "$here/out/build-cloth.txt"; exit 1; }
parts=4
for part in 0 1 2 3; do
  run $part $parts "$@" > "$here/out/build-$part.txt" 2>&1 &
  eval "job$part=$!"
done
for part in 0 1 2 3; do
  eval "wait \$job$part" || failed=1
  grep -v -e '^Blender' -e '^$' "$here/out/build-$part.txt"
done
[ -z "$failed" ]
if [ $# = 0 ]; then
  $python "$here/makeup.py"
  $python "$here/icons.py"
  $python "$here/check.py"
fi
