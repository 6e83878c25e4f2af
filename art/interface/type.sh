#!/bin/bash
# Cuts the typefaces down to what the game can show: all Latin and Cyrillic letters, the string table's
# characters, and the everyday characters that a player may type as a name. Needs Debian's fonttools; run `npm install` first.
set -e
cd "$(dirname "$0")"
packages=node_modules/@expo-google-fonts
resources=../../content/resources
mkdir -p "$resources/Fonts" out

characters() { # column of the string table, ranges of Unicode, encoding and lead bytes of its everyday characters
  python3 - "$resources/GameLocalization.csv" "$@" <<'PYTHON'
import csv, sys
table, column, ranges, encoding, first, last = sys.argv[1:]
text = set()
rows = list(csv.DictReader(open(table, encoding='utf-8')))
for row in rows:
    text |= set(row[column]) | set(row['KEY']) if column == 'language_en' else set(row[column])
for part in ranges.split():
    low, high = (int(x, 16) for x in part.split('-'))
    text |= {chr(c) for c in range(low, high + 1)}
if encoding != '-':
    for lead in range(int(first, 16), int(last, 16) + 1):
        for trail in range(0xA1, 0xFF):
            try: text.add(bytes([lead, trail]).decode(encoding))
            except UnicodeDecodeError: pass
if column == 'language_zh_hant':
    text |= set(open('names-zh-hant.txt', encoding='utf-8').read())
if column == 'language_ko':                       # names have these sounds only
    text = {c for c in text if not '가' <= c <= '힣' or (ord(c) - 0xAC00) % 28 in (0, 1, 4, 8, 16, 21) and (ord(c) - 0xAC00) // 588 not in (1, 4, 8, 10, 13) or any(c in row[column] for row in rows)}
if column != 'language_en':                       # letters always come from the first typeface
    text = {c for c in text if ord(c) > 0x2000}
print(''.join(sorted(c for c in text if c.isprintable() or c == '\u00a0')))
PYTHON
}

cut() { # name, source, then the arguments of characters
  local name=$1 source=$2; shift 2
  characters "$@" > "out/$name.txt"
  pyftsubset "$packages/$source" --text-file="out/$name.txt" --output-file="$resources/Fonts/$name.ttf" \
    --layout-features=kern --no-hinting --drop-tables+=GSUB,GDEF,BASE,vhea,vmtx,VORG,DSIG,gasp,STAT --name-IDs='0,1,2,13,14' --no-glyph-names --notdef-outline
}

cut Text nunito/800ExtraBold/Nunito_800ExtraBold.ttf language_en '20-17F 192-192 1CD-1DC 218-21B 400-45F 490-491 2010-2026 2030-203A 20AC-20AC 2122-2122' - 0 0
cut ChineseSimplified noto-sans-sc/700Bold/NotoSansSC_700Bold.ttf language_zh_hans '3000-3011 FF01-FF1F' gb2312 B0 D7
cut ChineseTraditional chiron-goround-tc/700Bold/ChironGoRoundTC_700Bold.ttf language_zh_hant '3000-3011 FF01-FF1F' - 0 0
cut Japanese m-plus-rounded-1c/800ExtraBold/MPLUSRounded1c_800ExtraBold.ttf language_ja '3000-3011 3041-3096 30A1-30FC FF01-FF1F' - 0 0
cut Korean jua/400Regular/Jua_400Regular.ttf language_ko '3000-3011' euc_kr B0 C8
ls -l "$resources/Fonts"
