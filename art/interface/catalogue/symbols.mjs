// Signs and little objects, their stickers, the guide's hand, and what flies through the air.
import fs from 'node:fs'
import path from 'node:path'
import { home } from '../tools/drawing.mjs'
import { bead, circle, clay, line, moved, oval, path as shape, picture, shared } from '../drawings/code/shapes.mjs'

const sprites = {}
for (const file of fs.readdirSync(path.join(home, 'drawings/symbols')).sort())
  sprites[path.basename(file, '.svg')] = { file: `symbols/${path.basename(file, '.svg')}`, scale: 1.25 }

// A sticker is the same drawing with a thick white edge; it lies loose on a scene.
for (const name of ['calendar', 'album', 'trophy', 'home', 'bouquet', 'profile'])
  sprites[`sticker-${name}`] = { file: `symbols/${name}`, scale: 2, sticker: true }

// The one round thing to press, the petals behind it, the light round a card, the shadow below a thing.
sprites['round-start'] = { file: 'widgets/round', scale: 3.5, values: { sink: 0, shadow: 0.34, side: '#E9CFDD', edge: '#fff', low: 57, face: '#F0789F' } }
sprites.halo = { file: 'widgets/halo' }
sprites.glow = { file: 'widgets/glow', scale: 1 }
sprites.ground = { file: 'widgets/ground', scale: 1 }
sprites['guide-hole'] = { file: 'widgets/guide-hole' }

// The guide's hand wears a white glove: it is everybody's hand. Its finger tip is at (44, 12); it dips when it presses.
function hand(dip) {
  const finger = `M34 ${20 + dip}a10 10 0 0 1 20 0V62H34z`
  const glove = 'M34 56l-7-7c-7-7-18 1-13 10l17 30q9 15 25 15h14q24 0 24-26V66c0-12-17-12-17-1 0-13-17-13-17-1 0-12-9-12-9-4v-6z'
  return picture([
    `<g filter="url(#paper)" fill="#F0789F" stroke="#F0789F" stroke-width="9" stroke-linejoin="round">${shape(finger)}${shape(glove)}</g>`,
    clay('#FFFDFB', shape(finger), shape(glove)),
    line('M60 64v12M77 65v11', '#D9C6DA', 4),
    moved('rotate(-4 70 108)', bead('#FFCB5C', '<rect x="40" y="100" width="56" height="20" rx="9"/>')),
  ])
}
for (const [step, dip] of [0, 5, 10].entries()) sprites[`hand-${step + 1}`] = { svg: hand(dip) }

sprites['guide-ring'] = { svg: picture([
  `<circle cx="64" cy="64" r="50" fill="none" stroke="#FFF3C9" stroke-width="18" opacity=".7" filter="url(#blur2)"/>`,
  bead('none', `<circle cx="64" cy="64" r="50" stroke="#FFCB5C" stroke-width="9"/>`),
]) }
sprites['guide-arrow'] = { svg: picture([
  `<path d="M64 116L22 70h24V18h36v52h24z" fill="#fff" stroke="#fff" stroke-width="16" stroke-linejoin="round" filter="url(#paper)"/>`,
  clay('#F0789F', '<path d="M64 112L26 72h22V20h32v52h22z" stroke="#F0789F" stroke-width="5" stroke-linejoin="round"/>'),
]) }

// Four things pinned on the calendar's days.
const flowers = (...list) => list.map(([x, y, size, fill]) => bead(fill, shared('flower', x, y, size)))
sprites['pin-flowers'] = { sticker: true, svg: picture([shape('M30 92q34-40 70-24', 'fill="none" stroke="#6FC39A" stroke-width="7" stroke-linecap="round"'), flowers([40, 70, 2.7, '#F0789F'], [76, 46, 3.2, '#BFA2E8'], [92, 84, 2.2, '#fff'])]) }
sprites['pin-hearts'] = { sticker: true, svg: picture([clay('#F0789F', shared('heart', 48, 72, 2.4)), clay('#FFCB5C', shared('heart', 88, 46, 1.6, ''))]) }
sprites['pin-bow'] = { sticker: true, svg: picture([bead('#5AA9E6', shape('M56 70L36 112l16-5 10 12 6-46zM72 70l20 42-16-5-10 12-6-46z')), clay('#8CC4F0', shape('M64 62C44 30 12 30 14 62s32 30 50 0zm0 0c20-32 52-32 50 0s-32 30-50 0z')), bead('#5AA9E6', circle(64, 62, 12))]) }
sprites['pin-bird'] = { sticker: true, svg: picture([
  clay('#8FD8C1', shape('M20 66q2-34 40-34 30 0 36 26l16 8-16 6q-4 34-44 34-24 0-32-18L6 92l8-18z')), bead('#4FBF98', shape('M44 70q22-12 34 2-8 20-26 18-14-4-8-20z')),
  circle(82, 56, 5, 'fill="#3B2140"'), circle(80, 54, 1.8, 'fill="#fff"'), bead('#FFCB5C', shape('M100 58l16 8-16 6z'))]) }

// White or pale, so that the game can tint them.
const small = parts => ({ svg: picture(parts), scale: 0.5 })
sprites['fly-star'] = small(clay('#fff', shape('M64 14q5 0 8 7l10 21 23 4q14 3 4 14L93 77l4 23q2 14-11 8L64 97l-22 11q-13 6-11-8l4-23L19 60q-10-11 4-14l23-4 10-21q3-7 8-7z')))
sprites['fly-heart'] = small(clay('#fff', shared('heart', 64, 62, 3.2)))
sprites['fly-petal'] = small(clay('#fff', shape('M64 12q44 44 22 88-22 24-44 0-22-44 22-88z')))
sprites['fly-paper'] = small(bead('#fff', '<rect x="30" y="40" width="68" height="44" rx="10"/>'))
sprites['fly-dot'] = small(bead('#fff', circle(64, 64, 30)))
sprites['fly-spark'] = small([`<path d="M64 4q4 52 60 60-56 8-60 60-4-52-60-60 56-8 60-60z" fill="#fff" filter="url(#blur2)"/>`])
sprites['fly-light'] = small(['<defs><radialGradient id="soft"><stop offset="0" stop-color="#fff"/><stop offset=".4" stop-color="#fff" stop-opacity=".45"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs>', circle(64, 64, 64, 'fill="url(#soft)"')])
sprites['fly-bubble'] = { svg: picture([circle(64, 64, 54, 'fill="#CFEFFF" opacity=".35"'), circle(64, 64, 53, 'fill="none" stroke="#fff" stroke-width="5" opacity=".8"'), oval(44, 40, 12, 8, 'fill="#fff" transform="rotate(-35 44 40)"'), circle(86, 88, 5, 'fill="#fff" opacity=".8"')]), scale: 1 }
sprites['fly-steam'] = { svg: picture([`<g fill="#fff" opacity=".75" filter="url(#blur6)">${circle(50, 70, 26)}${circle(78, 72, 24)}${circle(64, 50, 26)}</g>`]), scale: 1 }

export default sprites
