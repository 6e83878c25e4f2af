// Large pictures: the name of the game, the curtain between two scenes, the sign of the program.
import { bead, box, circle, clay, line, oval, path, picture, shared } from '../drawings/code/shapes.mjs'

// The same picture at every build: a small generator with a fixed start.
let seed = 7
const random = (low, high) => { seed = seed * 16807 % 2147483647; return low + (high - low) * seed / 2147483647 }
const colours = ['#F0789F', '#8FD8C1', '#8CC4F0', '#FFCB5C', '#BFA2E8', '#FFFDFB']

// Paper hills and flowers at the edges; the middle stays calm for the name and the bar.
const hill = (x, y, r, fill) => `<g filter="url(#cardboard)">${circle(x, y, r, `fill="${fill}"`)}</g>`
const confetti = Array.from({ length: 190 }, () => {
  const x = random(0, 1664), y = random(110, 560), far = Math.hypot((x - 832) / 560, (y - 400) / 330)
  if (far < 1) return ''
  const fill = colours[Math.floor(random(0, colours.length))]
  return random(0, 1) < 0.4 ? circle(x, y, random(5, 9), `fill="${fill}"`) : box(x, y, random(15, 24), random(9, 13), 4, `fill="${fill}" transform="rotate(${random(0, 180)} ${x} ${y})"`)
})
const flags = Array.from({ length: 23 }, (_, i) => {
  const x = 20 + i * 74, sag = 46 * Math.sin(Math.PI * ((i % 8) + 0.5) / 8)
  return path(`M${x - 28} ${14 + sag}q28 8 56 0l-28 60z`, `fill="${colours[i % 5]}"`)
})
const flowers = [[90, 640, 7, 0], [210, 700, 5.500, 5], [40, 520, 4.500, 4], [300, 738, 4.500, 3], [1580, 640, 7, 4], [1460, 700, 5.500, 5], [1630, 520, 4.500, 0], [1368, 738, 4.500, 2], [150, 560, 3.500, 3], [1520, 556, 3.500, 1]]
const curtain = picture([
  '<defs><radialGradient id="warm" cx=".5" cy=".46" r=".62"><stop offset="0" stop-color="#FFFBF4"/><stop offset=".6" stop-color="#FFF3E8"/><stop offset="1" stop-color="#FBE3E9"/></radialGradient></defs>',
  box(0, 0, 1664, 768, 0, 'fill="url(#warm)"'),
  bead('#fff', confetti),
  hill(60, 860, 330, '#DDF4EC'), hill(1604, 860, 330, '#DDEFFB'), hill(420, 980, 320, '#FFF0CC'), hill(1244, 980, 320, '#EDE4F9'), hill(832, 1130, 440, '#F9E1EA'),
  line('M-20 20Q290 74 612 18M602 18Q900 74 1204 18M1194 18Q1490 74 1690 20', '#FFFDFB', 6), clay('#fff', flags),
  flowers.map(([x, y, size, fill]) => clay(colours[fill], shared('flower', x, y, size))),
], 1664, 768)

const icon = picture([
  clay('#F9A0BD', box(6, 6, 116, 116, 30)), `<g transform="translate(12 12) scale(.406)">${Array.from({ length: 10 }, (_, i) => bead(i % 2 ? '#FFE6A3' : '#FFD67A', oval(128, 42, 30, 38, `transform="rotate(${i * 36} 128 128)"`)))}</g>`,
  clay('#FFFDFB', circle(64, 64, 32)), clay('#F0789F', shared('heart', 64, 65, 1.5)),
])

export default {
  'UI/kit/logo': { file: 'logo', scale: 1.6 },
  'UI/kit/curtain': { svg: curtain, scale: 1.5, fillsScreen: true },
  'UI/kit/icon': { svg: icon },
}
