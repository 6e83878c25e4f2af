// The ranking: 50 planners, the medals, the rows.
import fs from 'node:fs'
import path_ from 'node:path'
import { bead, circle, clay, letters, path, photo, picture } from '../drawings/code/shapes.mjs'
import { home } from '../tools/drawing.mjs'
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

// By place: hair and skin (of the layers in content/resources/faces), so that everybody finds somebody alike, then what else is special.
const planners = `
  8 0, 1 0, 5 2, 10 3 full, 4 3, 6 0, 10 3, 4 3 full, 7 0 glasses, 2 1, 6 3, 7 4, 1 1 glasses, 9 4 moustache, 5 2, 8 0 grey full, 9 2, 10 3, 3 3, 8 0 goatee, 7 1 grey glasses,
  5 4 dark, 3 4, 2 3, 6 2, 1 2 grey moustache, 8 1, 3 2, 3 4 glasses, 6 1 full, 2 0, 3 1 goatee, 10 4, 9 4 glasses, 2 2 dark, 4 4 full, 4 1 grey, 8 2, 1 0 glasses, 4 3 moustache,
  9 4, 2 3 full, 5 0, 7 2, 7 1, 1 3 glasses, 6 4, 5 4 dark goatee, 8 2, 1 1`.split(',')
const hairColours = ['#6B3F26', '#4A2C22', '#23212B', '#3A2822', '#B4622E', '#A8431F', '#2E2426', '#C08A48', '#3A2A26', '#2E2426']
const tops = {
  girl: ['top_005', 'top_007', 'outfitter_009', 'top_004', 'top_011', 'dress_003', 'top_006', 'top_012', 'outfitter_010'],
  boy: ['top_002', 'top_004', 'outfitter_010', 'top_005', 'top_008', 'outfitter_009', 'suit_006', 'top_003', 'top_012'],
}
const beards = { full: 'boy_beards_003', goatee: 'boy_beards_001', moustache: 'boy_moustache_001' }

// Undyed, whiskers are of a middle grey.
const dyed = colour => [1, 3, 5].map(at => parseInt(colour.slice(at, at + 2), 16) / 160)
const darker = [.5, .5, .6]

// What couples' portraits are made of, in other colours if wanted.
let filters = 0
function layer(name, shares, isGrey = false) {
  const file = path_.join(home, '../../content/resources/faces', `${name}.png`)
  if (!fs.existsSync(file)) return ''
  const image = `<image href="data:image/png;base64,${fs.readFileSync(file).toString('base64')}" width="160" height="160"/>`
  if (!shares) return image
  const rows = shares.map((share, at) => (isGrey ? [.3, .5, .2] : [0, 1, 2].map(c => +(c === at))).map(part => part * share).join(' '))
  const id = `colours-${filters++}`
  return `<filter id="${id}" color-interpolation-filters="sRGB" x="0" y="0" width="1" height="1"><feColorMatrix values="${rows.join(' 0 0 ')} 0 0 0 0 0 1 0"/></filter><g filter="url(#${id})">${image}</g>`
}

// Like the host's, on eyes that look a little aside.
const glasses = (x, colour) => `<g fill="none" stroke="${colour}" stroke-width="3" stroke-linecap="round">${circle(x, 73.5, 13)}${circle(x + 31, 73.5, 13)}${
  path(`M${x + 13} 72q2.5-2 5 0M${x - 13} 72l-5-1M${x + 44} 72l5-1`)}</g>`

// Put together as the game does it for couples.
function planner(n) {
  const role = n % 2 ? 'boy' : 'girl', turn = n >> 1
  const [hair, skin, ...special] = planners[n].trim().split(' '), has = what => special.includes(what)
  const style = `${role === 'girl' ? 'bride' : 'boy'}_hair_${hair.padStart(3, '0')}_001`
  const whiskers = dyed(has('grey') ? '#A9A2A8' : has('dark') ? '#4A2C22' : hairColours[hair - 1])
  // Blond hair needs less light to turn grey.
  const tint = has('grey') ? [Array(3).fill(hair === (role === 'girl' ? '7' : '8') ? 1.12 : 2.1), true] : has('dark') ? [darker] : []
  return [
    layer(`ground_${n * 2 % 5}`), layer(`${style}_behind`, ...tint), layer(`${role}_${(turn * 3 + 1) % 10}_${skin}`),
    skin % 2 === 0 && skin < 4 ? layer(`${role}_eyes_00${turn % 9 + 1}`) : '', role === 'boy' ? layer(`boy_brow_00${turn % 3 + 1}`, whiskers) : '',
    layer(`${role}_${tops[role][turn % 9]}`), ...special.map(what => beards[what] ? layer(beards[what], whiskers) : ''), layer(style, ...tint),
    has('glasses') ? glasses(role === 'girl' ? 61.5 : 69, skin === '4' ? '#F5B851' : ['#EFA43A', '#D95B86', '#7C5CB8'][turn % 3]) : '',
  ]
}
for (let n = 0; n < 50; n++) sprites[`avatar/head_${String(n + 1).padStart(2, '0')}`] = { scale: .8, quality: 75, svg: picture(planner(n), 160, 160) }

// The player is the office's host.
sprites['avatar/player'] = { scale: 1.4, svg: picture([
  `<circle cx="80" cy="78" r="76" fill="#fff" filter="url(#paper)"/>`, circle(80, 78, 69, 'fill="#CFF3DF"'), photo('player', 80, 80, 160)], 160, 160) }

export default sprites
