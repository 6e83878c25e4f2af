// The ranking: 50 planners, the medals, the rows.
import { covers } from '../drawings/code/hair.mjs'
import { portrait, skins } from '../drawings/code/heads.mjs'
import { bead, circle, clay, letters, path, picture } from '../drawings/code/shapes.mjs'
import { widget } from '../tools/widget.mjs'

const sprites = {}

const row = { slice: [24, 24, 24, 26], margin: [4, 4, 4, 11] }
widget(sprites, 'bg_01', 'row', { ...row, face: '#CFF3DF', edge: 'mintDeep', side: '#3FA884' })
widget(sprites, 'bg_02', 'row', { ...row, face: '#FFFAF3' })
widget(sprites, 'bg_03', 'row', { ...row, face: '#FFEFC4', edge: '#FFDD8C', side: '#F2C25C' })

for (const [place, [metal, dark, band]] of [['#FFCB5C', '#B9781A', '#F0789F'], ['#D9E0EA', '#7B879A', '#8CC4F0'], ['#EFB07F', '#96562C', '#8FD8C1']].entries())
  sprites[`rank_${place + 1}`] = { scale: 1, svg: picture([
    bead(band, path('M36 4h20l14 40H54zM92 4H72L58 44h16z')),
    `<circle cx="64" cy="78" r="46" fill="#fff" filter="url(#paper)"/>`, clay(metal, circle(64, 78, 42)), bead('#FFFDFB', circle(64, 78, 29)),
    letters(place + 1, 64, 95, 50, dark)]) }

// Hair, clothes and colours of each planner, so that neighbours differ and everybody finds somebody alike.
const women = ['waves', 'afro', 'bob', 'scarf', 'bun', 'braids', 'long', 'fringe', 'buns', 'tail', 'wrap', 'locks']
const men = ['short', 'neat', 'quiff', 'mop', 'turban', 'sideways', 'shaved', 'ring', 'bald', 'afro', 'locks']
const darkHair = ['#2E2027', '#3A262C', '#4A2E33', '#5B3A2E'], lightHair = ['#8A4A33', '#C26C42', '#E9A13F', '#F0C777', '#5B3A2E', '#3A262C']
const cloths = ['#F0789F', '#8FD8C1', '#8CC4F0', '#FFCB5C', '#BFA2E8', '#FFFDFB', '#4668A8', '#4E8F86']
const scarves = ['#8FD8C1', '#BFA2E8', '#F58FB1', '#6DB6EE', '#FFCB5C']
const grounds = ['#FBC4D6', '#BDE9DA', '#C4E3FA', '#FFE39A', '#D9C8F4']

function planner(n) {
  const woman = n % 2 === 0, turn = Math.floor(n / 2)
  const tone = (n * 3 + turn + 3 * Math.floor(n / 20)) % skins.length, old = n % 9 === 4
  const hair = woman ? women[turn % women.length] : men[turn % men.length]
  const natural = tone < 4 ? lightHair[(n * 5 + turn) % lightHair.length] : darkHair[n % darkHair.length]
  const cover = covers.includes(hair)
  return {
    skin: skins[tone], hair, old, lashes: woman,
    hairColour: cover ? scarves[turn % scarves.length] : old ? ['#E7E3EA', '#B9B2BE'][turn % 2] : natural,
    eyes: tone < 3 ? ['#3F8FCB', '#4F7F4A', '#7A4A2C'][turn % 3] : '#5B3524',
    beard: woman || cover ? 'none' : ['none', 'full', 'none', 'moustache', 'none', 'stubble', 'goatee'][turn % 7],
    glass: ['none', 'none', 'none', 'round', 'none', 'square', 'none'][n % 7],
    wear: woman ? ['dress', 'shirt', 'collar'][hair === 'scarf' ? 1 : turn % 3] : ['suit', 'shirt', 'collar'][turn % 3],
    cloth: cloths[(n * 3 + 1) % cloths.length],
    extra: woman ? (cover ? 'none' : ['flower', 'earrings', 'none', 'band'][turn % 4]) : !cover && turn % 8 === 5 ? 'hearingAid' : 'none',
  }
}
for (let n = 0; n < 50; n++)
  sprites[`avatar/head_${String(n + 1).padStart(2, '0')}`] = { scale: 1, svg: picture(portrait(planner(n), grounds[(n * 2) % grounds.length])) }

// The player is the office's host.
sprites['avatar/player'] = { scale: 1, svg: picture(portrait({ skin: '#D39B6F', hair: 'long', hairColour: '#4A2E2A', eyes: '#5B3524', lashes: true, wear: 'dress', cloth: '#BFA2E8', extra: 'flower' }, '#CFF3DF')) }

export default sprites
