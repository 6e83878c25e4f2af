#!/bin/bash
# Photographs three of the game's own scenes for the button of the stand with other games: content/resources/icon_moreapps_0.png to _2.png.
# Needs ImageMagick.
set -e
root="$(cd "$(dirname "$0")/../.." && pwd)"
look="$(mktemp -d)"
trap 'rm -r "$look"' EXIT
number=0
while read -r scene part; do
  "$root/view" "$scene" --frames 90 --size 1366x768 --out "$look/$scene.png" < /dev/null
  convert "$look/$scene.png" -crop "$part" +repage -resize 160x160 -strip -colors 200 "$root/content/resources/icon_moreapps_$number.png"
  number=$((number + 1))
done << END
Map 560x560+403+150
Spa 420x420+270+348
CoverPage 560x560+600+150
END
