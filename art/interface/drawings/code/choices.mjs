// What is chosen for a wedding: three bands and twelve cards. (Places and bakeries are pictures of the real ones, made with the rooms.)
import { bead, box, circle, clay, line, moved, oval, path, picture, shared } from './shapes.mjs'

const flowers = (...list) => list.map(([x, y, size, fill]) => bead(fill, shared('flower', x, y, size)))

const violin = moved('rotate(32 64 64)', [
  bead('#5A3A2E', box(59, 0, 10, 64, 4)), clay('#C9733F', path('M64 44c16 0 24 10 22 22-2 8-8 8-8 14s8 8 10 16c4 16-8 28-24 28s-28-12-24-28c2-8 10-10 10-16s-6-6-8-14c-2-12 6-22 22-22z')),
  line('M52 78q-4 8 0 14M76 78q4 8 0 14', '#6E3420', 3.5), bead('#5A3A2E', box(56, 96, 16, 20, 4)), line('M61 8v94M67 8v94', '#FFE7C9', 1.6), bead('#FFCB5C', circle(54, 6, 4), circle(74, 6, 4)),
])
const guitar = moved('rotate(34 64 64)', [
  bead('#5A3A2E', box(57, -4, 14, 66, 4)), clay('#F0789F', path('M64 46c18 0 26 10 22 24-2 6 2 8 6 14 10 22-8 40-28 40s-38-18-28-40c4-6 8-8 6-14-4-14 4-24 22-24z')),
  circle(64, 82, 12, 'fill="#7A2A4C"'), bead('#FFE7C9', box(50, 104, 28, 7, 3)), line('M60 4v100M64 4v100M68 4v100', '#FFF6EC', 1.5), bead('#FFCB5C', circle(53, 2, 4), circle(75, 2, 4), circle(53, 12, 4), circle(75, 12, 4)),
])
const trumpet = moved('rotate(-20 64 64)', [
  clay('none', line('M14 66h70M34 66q-12 0-12 14t12 14h44q12 0 12-14t-12-14', '#FFCB5C', 9)), clay('#FFD67A', path('M84 60q22-4 30-26 10 32 0 64-8-22-30-26z')),
  bead('#FFFDFB', box(42, 44, 9, 26, 4), box(55, 44, 9, 26, 4), box(68, 44, 9, 26, 4)), bead('#F5B233', box(4, 58, 12, 16, 5)),
])
const note = (x, y, fill) => bead(fill, oval(x, y, 9, 7), path(`M${x + 4} ${y}v-30l17 8v9l-12-5v18z`))
export const songs = [[violin, note(96, 38, '#8C6BD0')], [guitar, note(98, 40, '#5AA9E6')], [trumpet, note(16, 40, '#F0789F')]].map(parts => picture(parts))

// A card lies on 264 x 198 units. Its photo places are empty paper: the game lays the wedding's photos there.
const photo = ([x, y, width, height, turn = 0]) => moved(`rotate(${turn} ${x + width / 2} ${y + height / 2})`, [
  `<g filter="url(#paper)">${box(x - 5, y - 5, width + 10, height + 10, 6, 'fill="#fff"')}</g>`, box(x, y, width, height, 3, 'fill="#E6DCEB"'),
  shared('heart', x + width / 2, y + height / 2, Math.min(width, height) / 70, 'fill="#fff"'),
])
const ground = fill => `<g filter="url(#paper)">${box(8, 6, 248, 182, 14, 'fill="#fff"')}</g>${box(14, 12, 236, 170, 10, `fill="${fill}"`)}`
const dots = (fill, step = 26) => Array.from({ length: 60 }, (_, i) => [28 + (i % 10) * step * 0.92 + (Math.floor(i / 10) % 2) * step / 2, 26 + Math.floor(i / 10) * step * 1.1]).filter(([x, y]) => x < 244 && y < 176).map(([x, y]) => circle(x, y, 3.4, `fill="${fill}"`))
const stripes = fill => Array.from({ length: 8 }, (_, i) => box(28 + i * 29, 12, 14, 170, 0, `fill="${fill}"`))
const words = (x, y, width, fill) => [box(x - width / 2, y, width, 7, 3.5, `fill="${fill}"`), box(x - width / 4, y + 11, width / 2, 5, 2.5, `fill="${fill}" opacity=".6"`)]
const hearts = (...list) => list.map(([x, y, size, fill]) => bead(fill, shared('heart', x, y, size)))

const designs = [
  ['#FBD3E0', [], [[62, 30, 140, 98]], [hearts([36, 40, 1, '#F0789F'], [230, 122, 1.2, '#F0789F']), words(132, 148, 92, '#C9587F')]],
  ['#CFEFE4', dots('#B5E3D4'), [[30, 34, 92, 112, -4], [142, 34, 92, 112, 4]], [flowers([132, 30, 2, '#F0789F'], [132, 150, 1.5, '#FFFDFB']), words(132, 164, 60, '#3FA884')]],
  ['#D6EBFC', stripes('#C4E1F8'), [[34, 30, 110, 126]], [flowers([192, 52, 2.6, '#BFA2E8'], [214, 80, 1.8, '#F0789F'], [176, 84, 1.5, '#FFFDFB']), words(196, 118, 70, '#4A8FC4')]],
  ['#FFF0C4', [], [[32, 30, 92, 68], [140, 30, 92, 68], [86, 106, 92, 62]], [hearts([52, 136, 1.3, '#F0789F'], [212, 136, 1.3, '#F0789F'])]],
  ['#E3D7F7', dots('#D3C2F1'), [[70, 26, 124, 112]], [bead('#8C6BD0', path('M132 152c-20-16-42-14-40 0s24 12 40 0zm0 0c20-16 42-14 40 0s-24 12-40 0z')), words(132, 166, 50, '#8C6BD0')]],
  ['#FFFDFB', [box(14, 12, 236, 40, 10, 'fill="#F9A0BD"')], [[30, 38, 64, 92], [100, 38, 64, 92], [170, 38, 64, 92]], [words(132, 150, 100, '#E0658D')]],
  ['#BFE3FA', [clay('#FFFDFB', circle(40, 150, 20), circle(64, 156, 26), circle(206, 158, 24), circle(232, 150, 18))], [[58, 28, 148, 96]], [hearts([132, 146, 1.4, '#F0789F'])]],
  ['#FBD3E0', stripes('#F9C4D5'), [[30, 30, 84, 60, -3], [30, 104, 84, 60, 3], [132, 34, 102, 106]], [words(184, 156, 70, '#C9587F')]],
  ['#D3F0DC', [], [[88, 32, 88, 116]], [flowers([42, 40, 2.2, '#F0789F'], [58, 74, 1.6, '#FFFDFB'], [40, 110, 2, '#FFB27A'], [222, 40, 2, '#BFA2E8'], [206, 76, 1.6, '#FFFDFB'], [224, 112, 2.2, '#F0789F']), words(132, 162, 60, '#3FA884')]],
  ['#5B4B8A', [dots('#7D6DB0', 30), hearts([222, 36, 0.8, '#FFCB5C'])], [[34, 34, 88, 70, -5], [142, 44, 88, 70, 5]], [bead('#FFE9A8', circle(132, 138, 14)), words(132, 160, 80, '#FFE9A8')]],
  ['#FFE1CC', [], [[30, 28, 96, 60], [138, 28, 96, 60], [30, 100, 96, 60], [138, 100, 96, 60]], [hearts([132, 94, 1.6, '#F0789F'])]],
  ['#FFF6EC', [box(20, 18, 224, 158, 8, 'fill="none" stroke="#FFCB5C" stroke-width="4"')], [[84, 36, 96, 96]], [clay('#FFCB5C', path('M44 58l6 12 14 2-10 10 2 14-12-7-12 7 2-14-10-10 14-2zM220 58l6 12 14 2-10 10 2 14-12-7-12 7 2-14-10-10 14-2z')), words(132, 148, 90, '#C98A1E')]],
]
export const cards = designs.map(([fill, below, photos, above]) => picture([ground(fill), below, photos.map(photo), above], 264, 198))
