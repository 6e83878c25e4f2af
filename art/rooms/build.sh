#!/bin/bash
# ./build.sh                 builds everything and puts it into content/resources (about 10 minutes)
# ./build.sh NAME [WORD...]  runs only sets/NAME.py or cakes/NAME.py; the result stays in out/, which git ignores
# ./build.sh deliver         copies what lies in out/ into content/resources
set -e -o pipefail
here=$(cd "$(dirname "$0")" && pwd)
out=${OUT:-$here/out}
mkdir -p "$out"/{rooms,pieces,cakes,intro,choose}
export PYTHONPATH="$here/kit:$here/cakes:/usr/lib/python3/dist-packages" PYTHONDONTWRITEBYTECODE=1

make() {
  blender -b --python-exit-code 3 --python "$(find "$here/sets" "$here/cakes" -name "$1.py")" -- "${@:2}" "$out" 2>&1 |
    grep -vE '^(Fra:|Blender |Read |OIIO|Info: Bak|light:|$)'
}

deliver() {
  local resources=$here/../../content/resources
  mkdir -p "$resources"
  for folder in rooms cakes shape color 2D 3D ribbon top ico choose intro; do cp -r "$out/$folder" "$resources/"; done
  mv "$resources/rooms/cup.glb" "$here/../../content/bundles/office/rooms/"
  cp "$out/flower@model.glb" "$resources/"
}

case ${1:-all} in
  deliver) deliver ;;
  all)
    for name in title office wedding_garden office_building portrait props bakeries venues parts; do make $name; done
    /usr/bin/python3 "$here/cakes/cake_icons.py" "$out"
    /usr/bin/python3 "$here/places.py" "$out"
    deliver
    ;;
  *) make "$@" ;;
esac
