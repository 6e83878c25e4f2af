// The large pictures of the pop-ups in which a wedding is prepared.
import { cakeTabs } from '../drawings/code/cake-tabs.mjs'
import { cards, songs } from '../drawings/code/choices.mjs'

const sprites = {}
const add = (name, drawings, scale) => drawings.forEach((svg, i) => { sprites[`choose/${name}_${String(i + 1).padStart(2, '0')}`] = { svg, scale } })
add('music', songs, 3)
add('card', cards, 1.8)
for (const [name, normal, selected] of cakeTabs) {
  sprites[`cake-tab-${name}`] = { svg: normal, margin: [8, 8, 8, 14] }
  sprites[`cake-tab-${name}-selected`] = { svg: selected, margin: [8, 8, 8, 14] }
}

export default sprites
