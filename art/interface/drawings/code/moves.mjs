// The pictures of dance moves: who dances, as large as can be, and one bold arrow that tells where it goes.
import { box, path, photo, picture } from './shapes.mjs'

const colours = [['#D9C8F5', '#7E57C2'], ['#FFE0A0', '#DB7216'], ['#BFE0FA', '#2F7FC9'], ['#FBC4D6', '#D43F74'], ['#BDEBD9', '#23906B'], ['#FBD0BB', '#CC4F2B']]

// A bow from one point to another, bent towards a third; `both` has a second head at its beginning.
function arrow(colour, [x, y, bentX, bentY, toX, toY, both]) {
  const head = (atX, atY) => {
    const far = Math.hypot(atX - bentX, atY - bentY)
    const [aheadX, aheadY] = [(atX - bentX) / far, (atY - bentY) / far]
    const corner = (ahead, aside) => `${(atX + ahead * aheadX - aside * aheadY).toFixed(1)} ${(atY + ahead * aheadY + aside * aheadX).toFixed(1)}`
    return `M${corner(11, 0)}L${corner(-5, 12)}L${corner(-5, -12)}z`
  }
  const shaft = path(`M${x} ${y}Q${bentX} ${bentY} ${toX} ${toY}`, 'fill="none"')
  const heads = path(head(toX, toY) + (both ? head(x, y) : ''))
  const drawn = (ink, more) => `<g stroke="${ink}" stroke-linejoin="round" stroke-linecap="round"><g stroke-width="${9 + more}">${shaft}</g><g fill="${ink}" stroke-width="${3 + more}">${heads}</g></g>`
  return drawn('#fff', 7) + drawn(colour, 0)
}

const heart = (x, y, size) => colour =>
  path('M0 10C-22-6-13-22 0-11C13-22 22-6 0 10z', `transform="translate(${x} ${y}) scale(${size})" fill="${colour}" stroke="#fff" stroke-width="${4 / size}" stroke-linejoin="round" paint-order="stroke"`)

const around = [20, 98, 64, 132, 106, 99], sideways = [20, 113, 64, 113, 108, 113, true], swaying = [24, 108, 64, 124, 104, 108, true]

// In the order in which the game shows them, so that neighbours differ in colour. No arrow hides a face.
const signs = {
  classical_07: [swaying], classical_08: [heart(66, 110, 1.1)], classical_03: [sideways], classical_04: [[94, 18, 118, 34, 110, 66]],
  classical_09: [[18, 84, 4, 104, 24, 112]], classical_12: [[64, 118, 64, 100, 64, 84]], classical_01: [around], classical_02: [[14, 88, 40, 126, 74, 94]],
  classical_05: [heart(98, 26, 1)], classical_10: [swaying], classical_11: [around], classical_06: [around],
  modern_01: [[17, 112, 17, 90, 17, 64], [111, 112, 111, 90, 111, 64]], modern_02: [[106, 88, 118, 54, 106, 26]],
  modern_03: [[16, 54, 14, 26, 36, 14], [112, 74, 114, 104, 94, 114]], modern_04: [sideways], modern_05: [[40, 114, 14, 112, 14, 86]], modern_06: [[18, 68, 16, 22, 52, 16]],
  modern_07: [swaying], modern_08: [[18, 112, 4, 80, 20, 64], [110, 112, 124, 80, 108, 64]], modern_09: [[92, 106, 110, 102, 108, 76]],
  modern_10: [[22, 76, 16, 92, 16, 104], [106, 76, 112, 92, 112, 104]], modern_11: [[22, 108, 64, 122, 106, 104]],
  modern_12: [[20, 96, 20, 70, 20, 40, true], [108, 96, 108, 70, 108, 40, true]],
}

export function move(name) {
  const [ground, ink] = colours[Object.keys(signs).indexOf(name) % colours.length]
  const drawn = signs[name].map(sign => typeof sign === 'function' ? sign(ink) : arrow(ink, sign))
  return picture([`<clipPath id="tile">${box(1, 1, 126, 126, 22)}</clipPath><g clip-path="url(#tile)">`, box(0, 0, 128, 128, 0, `fill="${ground}"`), photo(`dance/${name}`, 64, 64, 126), drawn, '</g>'])
}
