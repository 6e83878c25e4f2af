// The dressing room, the make-up table and the spa: what the tabs and shelves show.
import { beard, brow, eye, irises, lashes, lips, mouth, moustache } from '../drawings/code/features.mjs'
import { picture } from '../drawings/code/shapes.mjs'
import { widget } from '../tools/widget.mjs'
import { clothes, makeUp, spa } from './wishes.mjs'

const sprites = {}

const tabs = {
  girl_dress: 'girl_dress', girl_earrings: 'girl_earrings', girl_necklace: 'girl_necklaces', girl_shoes: 'girl_shoes', girl_veil: 'girl_veil',
  boy_jacket: 'boy_jacket', boy_pants: 'boy_pants', boy_shirt: 'boy_shirt', boy_shoes: 'boy_shoes', boy_tie: 'boy_tie',
  bridesmaid_dress: 'bridesmaid_dress', bridesmaid_flower: 'bridesmaid_bouquets',
}
const tab = 1.4
for (const [name, item] of Object.entries(tabs)) sprites[`Sprite/Category/ico_${name}`] = { file: `clothes/${clothes[item]}`, scale: tab }
for (const [name, drawing] of Object.entries(makeUp)) sprites[`Sprite/Category/ico_${name}`] = { ...drawing, scale: tab }
for (const [name, drawing] of Object.entries(spa)) sprites[`spa_category/${name}`] = { ...drawing, scale: tab }
widget(sprites, 'ico_bg', 'round', { face: 'cream', scale: 2.2 })
widget(sprites, 'ico_bg_xz', 'round', { face: 'sunPale', edge: 'sun', side: 'sunDeep', scale: 2.2 })

// On the shelves: number 0 takes the beard off.
const shelf = (name, number, parts) => { sprites[`Sprite/${name}_${String(number).padStart(3, '0')}`] = { svg: picture(parts), scale: 1.55 } }
for (let number = 0; number <= 9; number++) {
  shelf('beards/beards', number, beard(number))
  shelf('moustache/boy_moustache', number, moustache(number))
  if (number === 0) continue
  shelf('eyes/eye', number, eye(irises[number - 1]))
  shelf('eyelash/eyelash', number, lashes(number))
  shelf('lipstick/lipstick', number, mouth(lips[number - 1]))
  shelf('brow/boy_brow', number, brow(number))
}

export default sprites
