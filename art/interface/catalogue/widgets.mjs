// The stretchable pieces: panels, cards, buttons in all states, bars, bubbles.
import { widget } from '../tools/widget.mjs'

const sprites = {}
const piece = (...details) => widget(sprites, ...details)

const press = ['rest', 'pressed', 'disabled']
const choose = ['rest', 'pressed', 'selected', 'disabled']

for (const [name, face] of Object.entries({ primary: 'pink', secondary: 'lilac', yes: 'mintDeep' }))
  piece(`button-${name}`, 'button', { face, in: press, slice: [46, 46, 46, 50] })
for (const [name, face] of Object.entries({ pink: 'pink', mint: 'mintDeep', sky: 'skyDeep', lilac: 'lilacDeep', cream: 'cream' }))
  piece(`round-${name}`, 'round', { face, in: name === 'cream' ? choose : press })

for (const [name, face] of Object.entries({ white: 'white', blush: 'blush', mint: 'mintPale', sky: 'skyPale', sun: 'sunPale', lilac: 'lilacPale' }))
  piece(`card-${name}`, 'card', { face, in: choose, slice: [34, 34, 34, 40] })
for (const face of ['cream', 'blush', 'white'])
  piece(`panel-${face}`, 'panel', { face, slice: [52, 52, 52, 58] })
piece('shelf', 'shelf', { slice: [52, 52, 52, 58] })
piece('bubble', 'bubble', { slice: [54, 54, 54, 60] })
piece('bubble-tail', 'bubble-tail', { margin: null })
piece('tab', 'tab', { face: 'lilacPale', slice: [34, 34, 34, 8], margin: [8, 8, 8, 0] })
piece('tab-selected', 'tab', { face: 'blush', slice: [34, 34, 34, 8], margin: [8, 8, 8, 0] })

piece('bar', 'bar', { slice: [27, 26, 27, 28] })
for (const [name, face] of Object.entries({ pink: 'pink', mint: 'mintDeep', sun: 'sun' }))
  piece(`bar-fill-${name}`, 'bar-fill', { face, slice: [14, 11, 14, 11], margin: null })
piece('badge-pink', 'badge', { face: '#E8497B' })
piece('badge-mint', 'badge', { face: 'mintDeep' })
piece('toggle-on', 'toggle', { face: 'mintDeep' })
piece('toggle-off', 'toggle', { face: 'grey' })
piece('knob', 'knob')

piece('ribbon', 'ribbon', { slice: [64, 30, 64, 30], margin: null })
piece('ring', 'ring', { face: 'sun', slice: [34, 34, 34, 34], margin: [8, 8, 8, 8] })
piece('shadow', 'shadow', { slice: [44, 44, 44, 44], margin: [20, 20, 20, 20] })

export default sprites
