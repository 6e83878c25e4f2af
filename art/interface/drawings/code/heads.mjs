// Friendly people from one drawing: skin, hair, eyes, beard, glasses and clothes are its parameters.
import { covers, hairStyles } from './hair.mjs'
import { bead, box, circle, clay, line, moved, path, shared } from './shapes.mjs'

const shade = { '#FFE0CC': '#E8A890', '#FFD2B5': '#E29C7E', '#F5C6A2': '#CF8C62', '#E9B58C': '#C0835A', '#D39B6F': '#A56B45', '#B87A50': '#8A5030', '#97603F': '#6E3F28', '#74462F': '#4E2A1C' }
export const skins = Object.keys(shade)

const beards = {
  none: () => '',
  full: fill => clay(fill, path('M29 66c4 12 9 17 17 16 7-2 11-2 18-2s11 0 18 2c8 1 13-4 17-16 2 34-11 52-35 52S27 100 29 66z')),
  stubble: fill => `<g opacity=".3">${path('M30 70c4 10 10 14 18 12 10-2 22-2 32 0 8 2 14-2 18-12 0 28-12 44-34 44S30 98 30 70z', `fill="${fill}"`)}</g>`,
  goatee: fill => clay(fill, path('M50 84q14-6 28 0 4 28-14 31-18-3-14-31z')),
  moustache: fill => bead(fill, path('M64 84c-6-6-14-5-18 0-3 4-8 4-11 1 1 9 20 14 29 5 9 9 28 4 29-5-3 3-8 3-11-1-4-5-12-6-18 0z')),
}

const glasses = {
  none: '',
  round: `<g fill="#ffffff22" stroke="#5A3556" stroke-width="3.4">${circle(49, 71, 12.5)}${circle(79, 71, 12.5)}${path('M61.500 69q2.500-2 5 0M36.500 69l-6-2M91.500 69l6-2')}</g>`,
  square: `<g fill="#ffffff22" stroke="#D95B86" stroke-width="3.6">${box(36, 60, 25, 21, 7)}${box(67, 60, 25, 21, 7)}${path('M61 69q3-2 6 0')}</g>`,
}

const clothes = {
  suit: fill => [clay('#FFFDFB', path('M44 116h40l4 70H40z')), clay(fill, path('M46 116c-24 6-38 16-40 54v30h58v-26c-9-18-16-38-18-58zM82 116c24 6 38 16 40 54v30H64v-26c9-18 16-38 18-58z'))],
  shirt: fill => [clay(fill, path('M44 114q20 12 40 0c26 6 38 18 40 56v30H4v-30c2-38 14-50 40-56z'))],
  dress: (fill, skin) => [clay(skin, path('M44 112h40c20 6 30 16 32 40H12c2-24 12-34 32-40z')), clay(fill, path('M26 120q8-4 12-4 4 22 26 22t26-22q4 0 12 4c14 8 20 26 22 50v30H4v-30c2-24 8-42 22-50z'))],
  collar: fill => [clay(fill, path('M44 114q20 12 40 0c26 6 38 18 40 56v30H4v-30c2-38 14-50 40-56z')), bead('#FFFDFB', path('M46 112l18 18-18 12-12-22zM82 112l-18 18 18 12 12-22z'))],
}

const extras = {
  none: '',
  hearingAid: bead('#5AA9E6', path('M98 60q10-6 11 6 0 10-6 15-4-1-3-5 4-5 3-10-1-4-5-2z')),
  flower: bead('#F0789F', shared('flower', 97, 42, 1.6)),
  band: bead('#FFCB5C', path('M30 42Q64 12 98 42l-5 6Q64 22 35 48z')),
  earrings: bead('#FFCB5C', circle(28, 84, 4.5), circle(100, 84, 4.5)),
}

// The head with its shoulders in a picture of 128 units; the face is 70 wide and centred on (64, 70).
function head({ skin, hair, hairColour, eyes, lashes = false, beard = 'none', glass = 'none', wear, cloth, extra = 'none', old = false }) {
  const dark = shade[skin]
  const [behind, front] = hairStyles[hair](hairColour)
  const brow = covers.includes(hair) ? '#4A2E33' : hairColour
  return [
    behind,
    clay(dark, box(50, 92, 28, 36, 11)),
    clothes[wear](cloth, skin),
    hair === 'scarf' ? '' : bead(skin, circle(29, 71, 7.5), circle(99, 71, 7.5)),
    clay(skin, shared('face', 0, 0)),
    shared('cheeks', 64, 72, 1),
    beards[beard](hairColour),
    shared('eyes', 64, 70, 1, `color="${eyes}"`), shared('brows', 64, 69, 1, `color="${brow}"`),
    lashes ? shared('lashes', 64, 70) : '',
    old ? line('M33 79l-4 3M95 79l4 3M48 47q16-4 32 0', dark, 2) : '',
    line('M60.5 82q3.500 3.500 7 0', dark, 3),
    shared('smile', 64, 92),
    front, glasses[glass], extras[extra],
  ]
}

// A round portrait: the head on a coloured disc with a white edge.
export const portrait = (person, ground) => [
  circle(64, 66, 58, 'fill="#5A3556" opacity=".28" filter="url(#blur2)"'), circle(64, 63, 60, 'fill="#fff"'),
  `<defs><clipPath id="disc">${path('M9 63V-10H119V63A55 55 0 0 1 9 63z')}</clipPath></defs>`, circle(64, 63, 55, `fill="${ground}"`),
  `<g clip-path="url(#disc)">${moved('translate(13.500 7) scale(.79)', head(person))}</g>`,
]
