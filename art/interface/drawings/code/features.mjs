// Eyes, lashes, brows, lips and beards, large enough to choose from. Numbers run as on the characters.
import { bead, box, circle, clay, line, oval, path } from './shapes.mjs'

export const irises = ['#7A4A24', '#2F7F96', '#3F7A48', '#4A2A1C', '#5573BE', '#8A8C50', '#9A682E', '#6C8094', '#6A4C8C']
export const lips = ['#D07A7E', '#EE6088', '#DC2E42', '#F27E6E', '#B2386E', '#CE7260', '#F793AE', '#98263E', '#C25F9E']
const lashLooks = [[9, 24, 0.3, 3.4], [11, 28, 0.3, 3.4], [8, 32, 0.9, 3.8], [13, 24, 0.1, 3], [6, 32, 0.4, 5], [12, 35, 0.5, 3.4], [9, 30, 1.1, 4.6], [14, 31, 0.2, 2.8], [7, 40, 0.6, 4.2]]
const browLooks = [[40, 64, 36, 10.5], [46, 58, 42, 8], [38, 70, 30, 12], [48, 55, 46, 13.5], [36, 66, 44, 9.5], [50, 66, 30, 11], [42, 52, 36, 15.5], [34, 72, 40, 7.5], [46, 60, 40, 19]]

const lid = 'M8 70q20-44 56-44t56 44'
const ball = (colour, size = 1) => [
  `<defs><clipPath id="open">${path('M10 70q20-40 54-40t54 40q-22 30-54 30T10 70z')}</clipPath></defs>`,
  clay('#FFFDFB', path('M10 70q20-40 54-40t54 40q-22 30-54 30T10 70z')),
  `<g clip-path="url(#open)">${clay(colour, circle(64, 66, 34 * size))}${circle(64, 66, 17 * size, 'fill="#2B1830"')}${circle(53, 54, 8 * size, 'fill="#fff"')}${circle(75, 77, 4 * size, 'fill="#fff" opacity=".8"')}</g>`,
]

export const eye = colour => [...ball(colour), line(lid, '#5A3556', 8), line('M12 60L3 50M22 46l-7-12M106 46l7-12M116 60l9-10', '#5A3556', 6)]

// Seen on a closed, smiling eye: nothing draws the look away from them.
export function lashes(number) {
  const [count, longest, wing, thick] = lashLooks[number - 1]
  const strokes = Array.from({ length: count }, (_, i) => {
    const at = (i + 0.5) / count, turn = (at - 0.5) * 2
    const x = 10 + 108 * at, y = 52 + 26 * (1 - turn * turn)
    const length = longest * (0.72 + 0.28 * Math.sin(Math.PI * at) + 0.36 * wing * (at - 0.4)) * (i % 2 ? 0.84 : 1)
    return line(`M${x} ${y}q${turn * 5} ${length * 0.6} ${turn * 22 + 3} ${length}`, '#3B2140', thick)
  })
  return [clay('#BFA2E8', path('M8 52q18-40 56-40t56 40q-28 27-56 27T8 52z')), strokes, line('M8 52q28 27 56 27t56-27', '#3B2140', 7)]
}

function browShape([inner, arch, outer, thick]) {
  const y = value => 78 - value * 0.9
  return path(`M12 ${y(inner) + thick * 0.5}Q10 ${y(inner) - thick * 0.5} 20 ${y(inner) - thick * 0.7}Q52 ${y(arch) - thick * 0.9} 76 ${y(arch) - thick * 0.6}T118 ${y(outer)}Q92 ${y(arch) + thick * 0.6} 72 ${y(arch) + thick * 0.7}T20 ${y(inner) + thick * 0.9}Q13 ${y(inner) + thick} 12 ${y(inner) + thick * 0.5}z`)
}
export const brow = (number, colour = '#6B4433') => [
  `<g transform="translate(18 50) scale(.720)">${ball('#8CC4F0').join('')}${line(lid, '#5A3556', 7)}</g>`,
  clay(colour, browShape(browLooks[number - 1])),
]

export const mouth = colour => [
  clay(colour, path('M6 58C20 46 36 30 50 32q9 1 14 8 5-7 14-8c14-2 30 14 44 26-14 30-34 46-58 46S20 88 6 58z')),
  line('M10 59q28 10 54 4 26 6 54-4', '#7A2440', 4.5), oval(46, 84, 13, 5, 'fill="#fff" opacity=".5" transform="rotate(14 46 84)"'),
]

// Each on somebody else; the eyes are closed, the beard is what counts.
const wearers = [['#F5C6A2', '#7A4A33'], ['#FFD2B5', '#B4603A'], ['#D39B6F', '#35232B'], ['#E9B58C', '#4A2E33'], ['#C58A5E', '#2E2027']]
const chin = skin => [
  bead(skin, circle(11, 34, 9), circle(117, 34, 9)),
  clay(skin, path('M14 30C14 4 36-8 64-8s50 12 50 38v18c0 42-22 74-50 74S14 90 14 48z')),
  line('M30 18q9 7 18 0M80 18q9 7 18 0', '#5A3556', 4.500), line('M55 30q9 8 18 0', '#8A503088', 5),
]
const grin = path('M46 56q18 8 36 0-2 18-18 18T46 56z', 'fill="#C9405F"') + path('M49 58q15 6 30 0-1 6-15 6t-15-6z', 'fill="#fff"')
const inFace = (number, draw) => {
  const [skin, hair] = wearers[number % wearers.length]
  const onTop = clay(hair, path('M11 26C2-6 30-22 64-22s62 16 53 48q-6-4-9-15Q64-7 20 11q-3 11-9 15z'))
  return [`<g transform="translate(12.500 23) scale(.810)">${[chin(skin), draw(hair), onTop].flat(9).join('')}</g>`]
}
const beardShapes = [
  'M14 22c4 26 12 32 24 30 10-3 16-4 26-4s16 1 26 4c12 2 20-4 24-30 6 58-14 102-50 102S8 80 14 22z',
  'M14 30c6 34 14 46 30 46 8 0 12 8 20 8s12-8 20-8c16 0 24-12 30-46 4 56-16 94-50 94S10 86 14 30z',
  'M40 50q24-10 48 0 10 42-2 58-22 26-44 0-12-16-2-58z',
  'M46 86q18 8 36 0 4 26-18 40-22-14-18-40z',
  'M12 14c2 30 10 40 22 38 12-4 18-6 30-6s18 2 30 6c12 2 20-8 22-38 10 50 2 76-10 96-8 14-16 8-22 16-6 6-12-2-20 2-8-4-14 4-20-2-6-8-14-2-22-16C10 90 2 64 12 14z',
  'M16 26c2 40 10 54 26 60 8 4 14 8 22 8s14-4 22-8c16-6 24-20 26-60l-10-4c0 30-6 44-18 50-6 3-12 6-20 6s-14-3-20-6c-12-6-18-20-18-50z',
  'M38 48q26-12 52 0 6 24 0 40-8 12-10 38-16 8-32 0-2-26-10-38-6-16 0-40z',
  'M14 24c4 30 12 36 24 32 10-6 16-8 26-8s16 2 26 8c12 4 20-2 24-32 2 30 0 44-8 60-10 18-24 24-42 44-18-20-32-26-42-44-8-16-10-30-8-60z',
  'M56 78h16q6 0 5 8l-4 28q-9 12-18 0l-4-28q-1-8 5-8z',
]
export const beard = number => inFace(number, hair => [number ? clay(hair, path(beardShapes[number - 1])) : '', grin])

const half = d => `<g>${path(d)}<g transform="matrix(-1 0 0 1 128 0)">${path(d)}</g></g>`
const moustacheShapes = [
  'M64 42c-12-12-28-10-36 0-6 8-14 8-20 2 2 20 38 30 56 12z',
  'M64 42c-10-10-24-8-32 2-4 5-8 6-12 5 6 14 32 16 44 7z',
  'M64 44c-18-8-34-2-40 14 14 0 28 2 40-2z',
  'M64 42c-14-8-30-4-44 0-12 4-18-4-14-12-10 4-8 24 12 26 18 2 34 2 46-2z',
  'M64 44q-20-4-30 6-8 14-8 40h10q0-22 8-32 10-4 20-3z',
  'M64 40c-20-8-38 0-44 20 10-4 16 0 20 4 8-6 16-8 24-6z',
  'M64 45q-18-6-36 4l-10 8q24 2 46-4z',
  'M64 38c-16-12-36-6-44 6-6 8-12 8-18 4 0 22 20 28 34 22 12-4 20-8 28-12z',
  'M64 42c-14-6-26 0-34 8-8 6-18 2-16-6 1-6 9-6 9-1 0 3-3 3-4 2-1 6 7 4 8-1 1-8-14-12-18-2-5 14 12 24 26 18 12-4 20-6 29-8z',
]
export const moustache = number => inFace(number + 2, hair => [grin, number ? clay(hair, half(moustacheShapes[number - 1])) : ''])

// A lipstick beside the lips, a brush beside the powder.
export const lipstick = (colour, x, y, turn = 24) => `<g transform="translate(${x} ${y}) rotate(${turn})">${bead('#5A3556', box(-13, 10, 26, 34, 6))}${bead('#FFCB5C', box(-10, -4, 20, 16, 3))}${bead(colour, path('M-8 -4v-20q0-8 16-14v34z'))}</g>`
