// Colours and states of the stretchable pieces.
const colours = {
  white: '#FFFFFF', cream: '#FFF6EC', blush: '#F9E1EA',
  pink: '#F0789F', mint: '#8FD8C1', sky: '#8CC4F0', sun: '#FFCB5C', lilac: '#BFA2E8',
  pinkDeep: '#D95B86', mintDeep: '#4FBF98', skyDeep: '#5AA9E6', sunDeep: '#FFB83D', lilacDeep: '#A583DE',
  mintPale: '#DDF4EC', skyPale: '#DDEFFB', sunPale: '#FFF0CC', lilacPale: '#EDE4F9', grey: '#D8C8D6', greyPale: '#EFE4EC',
}
const colour = value => colours[value] ?? value

// A pressed piece loses its thickness: the lower edge moves under the face.
const states = {
  rest: { sink: 0, shadow: 0.34, edge: 'white', side: '#E9CFDD', thick: 1 },
  pressed: { sink: 4, shadow: 0.18, edge: 'white', side: 'white', thick: 0 },
  selected: { sink: 0, shadow: 0.34, edge: 'sun', side: 'sunDeep', thick: 1 },
  disabled: { sink: 3, shadow: 0.10, edge: '#FBF6FA', side: '#F1E6EE', thick: 1 },
}
const shadowRoom = [8, 8, 8, 14]

// slice and margin count layout units: left, top, right, bottom.
export function widget(sprites, name, from, { face, side, edge, slice, margin = shadowRoom, scale = 2, in: wanted = ['rest'] } = {}) {
  for (const key of wanted) {
    const state = states[key]
    const values = {
      ...state, edge: colour(edge ?? state.edge), side: colour(side ?? state.side),
      face: key === 'disabled' ? colours.greyPale : colour(face), body: 68 + 5 * state.thick, low: 52 + 5 * state.thick,
    }
    sprites[key === 'rest' ? name : `${name}-${key}`] = { file: `widgets/${from}`, values, scale, slice, margin }
  }
}
