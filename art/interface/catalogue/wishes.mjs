// What a couple wishes for, small: clothes, make-up, spa steps, music, cards.
import { brow, beard, eye, lashes, lipstick, mouth, moustache } from '../drawings/code/features.mjs'
import { picture } from '../drawings/code/shapes.mjs'
import { cards, songs } from '../drawings/code/choices.mjs'

export const clothes = {
  girl_dress: 'dress', girl_earrings: 'earrings', girl_necklaces: 'necklaces', girl_shoes: 'shoes', girl_veil: 'veil',
  bridesmaid_dress: 'bridesmaid-dress', bridesmaid_bouquets: 'bouquets',
  boy_jacket: 'jacket', boy_pants: 'pants', boy_shirt: 'shirt', boy_shoes: 'men-shoes', boy_tie: 'tie',
}
export const makeUp = {
  girl_hair: { file: 'clothes/hair' }, girl_eye: { svg: picture(eye('#3F8FCB')) }, girl_eyelash: { svg: picture(lashes(6)) },
  girl_lipstick: { svg: picture([`<g transform="translate(-4 18) scale(.860)">${mouth('#EE6088').join('')}</g>`, lipstick('#EE6088', 100, 62)]) },
  boy_hair: { file: 'clothes/hair-boy' }, boy_beards: { svg: picture(beard(1)) }, boy_brow: { svg: picture(brow(1)) }, boy_moustache: { svg: picture(moustache(1)) },
}
const pink = { main: '#F58FB1' }, blue = { main: '#6DB6EE' }
export const spa = {
  girl_icon_facialcleanser: { file: 'spa/cleanser', values: pink }, boy_icon_facialcleanser: { file: 'spa/cleanser', values: blue },
  girl_icon_creammask: { file: 'spa/creammask' }, girl_icon_acnepopper: { file: 'spa/acnepopper' }, boy_icon_cleansingstrip: { file: 'spa/cleansingstrip' },
  girl_icon_face_steamer: { file: 'spa/face_steamer', values: pink }, boy_icon_face_steamer: { file: 'spa/face_steamer', values: blue },
  boy_icon_eyedarkcircleremover: { file: 'spa/eyedarkcircleremover' }, boy_icon_concealer: { file: 'spa/concealer' }, girl_icon_perfume: { file: 'spa/perfume' },
}

const sprites = {}
const add = (name, drawing) => { sprites[name] = { ...drawing, scale: 1 } }
const two = number => String(number + 1).padStart(2, '0')
for (const [name, file] of Object.entries(clothes)) add(`UI/du/du_${name}`, { file: `clothes/${file}` })
for (const [name, drawing] of Object.entries(makeUp)) add(`UI/mu/mu_${name}`, drawing)
for (const [name, drawing] of Object.entries(spa)) add(`UI/spa/${name}`, drawing)
for (const [i, svg] of songs.entries()) add(`choose/ico_dj_${two(i)}`, { svg })
for (const [i, svg] of cards.entries()) sprites[`card_tip/card_${two(i)}`] = { svg, scale: 0.62 }

export default sprites
