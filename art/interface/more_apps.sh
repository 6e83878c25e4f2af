#!/bin/bash
# Photographs three of the game's own scenes for the button of the stand with other games: content/resources/icon_moreapps_0.png to _2.png.
# Needs ImageMagick.
set -e
root="$(cd "$(dirname "$0")/../.." && pwd)"
look="$(mktemp -d)"
trap 'rm -r "$look"' EXIT
number=0
for scene in Map Spa CoverPage; do
  "$root/view" "$scene" --frames 90 --out "$look/$scene.png"
  convert "$look/$scene.png" -gravity center -crop 700x700+0+0 +repage -resize 160x160 -strip -colors 200 "$root/content/resources/icon_moreapps_$number.png"
  number=$((number + 1))
done
