#!/bin/sh
# Looks for errors in models, all or those named; the makers of models run it last.
set -e
here=$(dirname "$(realpath "$0")")
[ -d "$here/node_modules" ] || npm install --silent --no-package-lock --prefix "$here"
node "$here/validate.mjs" "$@"
