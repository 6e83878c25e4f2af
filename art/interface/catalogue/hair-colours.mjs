// Locks of hair in the colours that hair can take; the first one stands for its own.
import { clay, line, path, picture } from '../drawings/code/shapes.mjs'

const colours = [
  '973D00', 'CD2A06', '8A5500', 'C89A3C', '5B7F13', '166E1B', '3CC63A', '2CC9B4', '065F76', '0250BC', '3A49DF',
  '6A33DA', '7B4BF4', 'C93BDE', '8E2A75', 'BF1038', 'F0508A', 'E8DC5C', 'CAC9DE', '5A2A12', '2B2430',
]

const lock = colour => picture([clay(`#${colour}`, path('M30 22C58 4 100 18 98 50c-2 28-36 28-34 46 1 10 14 12 24 4 2 20-40 32-54 6-14-28 24-38 22-56-1-12-16-14-26-28z')),
  line('M44 26c20-4 40 4 40 24 0 24-36 28-34 50M54 24c22 0 38 10 36 28-2 22-32 26-33 46', '#ffffff40', 2.6)])

const sprites = {}
for (const [i, colour] of colours.entries()) sprites[`Sprite/haircolor/hair_color_${String(i + 1).padStart(3, '0')}`] = { svg: lock(colour), scale: 1.1 }

export default sprites
