// The wedding: dance styles, groups of dancers, dance moves, and how it went.
import { dancer } from '../drawings/code/dancers.mjs'
import { bead, circle, clay, line, moved, path, picture, shared } from '../drawings/code/shapes.mjs'

const sprites = {}
const two = number => String(number).padStart(2, '0')

// A pose: elbow and hand of the left and right arm, knee and foot of the left and right leg; the head is at (64, 27).
const still = [[54, 98], [54, 118]], stillToo = [[74, 98], [74, 118]]
const modern = [
  [[[38, 42], [30, 20]], [[90, 42], [98, 20]], still, stillToo],                         // both arms up
  [[[36, 54], [20, 62]], [[90, 38], [106, 16]], [[48, 98], [36, 116]], [[80, 96], [92, 116]]], // pointing to the sky
  [[[34, 48], [16, 44]], [[94, 48], [112, 44]], [[50, 98], [42, 118]], [[78, 98], [86, 118]]], // a wide star
  [[[38, 62], [52, 68]], [[90, 62], [76, 68]], [[44, 94], [46, 118]], [[84, 94], [82, 118]]],  // hands on the hips
  [[[40, 56], [44, 38]], [[88, 56], [84, 38]], [[54, 98], [54, 118]], [[88, 86], [94, 104]]],  // a knee up
  [[[34, 42], [42, 22]], [[94, 62], [104, 76]], [[46, 94], [30, 112]], [[76, 98], [78, 118]]], // a wave
  [[[34, 60], [22, 74]], [[94, 60], [106, 74]], [[42, 92], [50, 116]], [[86, 92], [78, 116]]], // the penguin
  [[[40, 36], [60, 8]], [[88, 36], [68, 8]], still, stillToo],                           // a roof over the head
  [[[42, 60], [26, 50]], [[84, 62], [100, 50]], [[44, 90], [24, 98]], [[74, 98], [74, 118]]],  // a kick
  [[[36, 38], [20, 26]], [[92, 58], [108, 70]], [[46, 92], [28, 108]], [[82, 92], [100, 108]]], // a jump
  [[[46, 60], [62, 54]], [[94, 50], [112, 52]], [[50, 98], [40, 116]], [[80, 98], [90, 114]]], // the archer
  [[[38, 44], [52, 26]], [[90, 44], [76, 26]], [[46, 98], [58, 118]], [[82, 98], [70, 118]]],  // a twist
]
const soloists = [
  { cloth: '#F0789F', skin: '#B87A50', hair: '#2E2027' }, { skirt: false, cloth: '#8FD8C1', skin: '#F5C6A2', hair: '#C26C42' },
  { cloth: '#FFCB5C', skin: '#FFD2B5', hair: '#8A4A33' }, { skirt: false, cloth: '#A583DE', skin: '#74462F', hair: '#2E2027' },
]
modern.forEach((pose, i) => { sprites[`dancestep/modern_${two(i + 1)}`] = { svg: picture(dancer(pose, { ...soloists[i % 4], lean: [0, 5, 0, -4, 0, 6, 0, 0, -6, 0, 4, 0][i] })), scale: 1.6 } })

const her = { cloth: '#FFFDFB', skin: '#E9B58C', hair: '#8A4A33', size: 0.92 }, him = { skirt: false, cloth: '#4668A8', skin: '#97603F', hair: '#2E2027', size: 0.92 }
const smaller = parts => moved('translate(64 66) scale(.86) translate(-64 -64)', parts)
const pair = (hers, his, apart = 24, more = {}) => picture(smaller([
  dancer([...hers, ...(more.herLegs ?? [still, stillToo])], { ...her, x: 64 - apart, lean: more.herLean ?? 0 }),
  dancer([...his, ...(more.hisLegs ?? [still, stillToo])], { ...him, x: 64 + apart, lean: more.hisLean ?? 0 }), more.over ?? '',
]))
const heart = bead('#F0789F', shared('heart', 64, 14, 0.7))
const classical = [
  pair([[[40, 52], [30, 40]], [[86, 50], [98, 50]]], [[[40, 56], [28, 56]], [[84, 46], [98, 36]]]),                         // the waltz hold
  pair([[[44, 60], [36, 74]], [[84, 38], [92, 14]]], [[[42, 38], [36, 14]], [[86, 60], [94, 74]]]),                         // she turns under his arm
  pair([[[36, 50], [18, 44]], [[88, 50], [92, 52]]], [[[42, 50], [36, 52]], [[92, 50], [110, 44]]], 26),                    // open to the room
  pair([[[40, 44], [26, 28]], [[88, 56], [98, 62]]], [[[40, 60], [26, 66]], [[84, 60], [90, 74]]], 22, { herLean: -22, hisLean: -8 }), // the dip
  pair([[[44, 60], [38, 74]], [[82, 44], [94, 34]]], [[[46, 44], [34, 34]], [[84, 60], [90, 74]]], 24, { over: heart }),    // a heart of hands
  pair([[[34, 58], [22, 66]], [[88, 54], [96, 58]]], [[[42, 54], [32, 58]], [[94, 58], [106, 66]]], 26, { herLegs: [[[50, 92], [40, 112]], [[78, 94], [86, 112]]], hisLean: 10, herLean: -6 }), // curtsy and bow
  pair([[[36, 38], [24, 20]], [[86, 50], [96, 52]]], [[[42, 50], [32, 52]], [[92, 38], [104, 20]]]),                        // arms like wings
  pair([[[44, 58], [54, 64]], [[84, 48], [96, 44]]], [[[40, 48], [30, 44]], [[84, 58], [74, 64]]], 20, { herLean: 6, hisLean: -6, over: heart }), // cheek to cheek
  pair([[[38, 46], [28, 26]], [[88, 60], [98, 70]]], [[[40, 60], [30, 70]], [[90, 46], [100, 26]]], 25, { herLegs: [[[46, 94], [28, 104]], stillToo], hisLegs: [still, [[82, 94], [100, 104]]] }), // a step out
  pair([[[34, 54], [20, 50]], [[94, 48], [102, 46]]], [[[34, 48], [26, 46]], [[94, 54], [108, 50]]], 28, { herLean: -12, hisLean: 12 }), // the big swing
  pair([[[42, 38], [58, 10]], [[86, 38], [70, 10]]], [[[40, 62], [54, 70]], [[88, 62], [74, 70]]], 25),                     // her solo
  pair([[[40, 40], [32, 16]], [[86, 40], [94, 18]]], [[[42, 40], [34, 18]], [[88, 40], [96, 16]]], 24),                     // the finish
]
classical.forEach((svg, i) => { sprites[`dancestep/classical_${two(i + 1)}`] = { svg, scale: 1.6 } })

sprites['choose/style_classical'] = { svg: classical[0], scale: 3 }
sprites['choose/style_modern'] = { svg: picture(smaller([dancer(modern[1], { ...soloists[0], x: 42, size: 0.95 }), dancer(modern[0], { ...soloists[1], x: 96, size: 0.95 })])), scale: 3 }

// Each group of dancers carries the sign of its name.
const groups = {
  classical01: clay('#FFE39A', path('M78 20a46 46 0 1 0 30 66A40 40 0 0 1 78 20z')),
  classical02: [clay('#E8497B', circle(64, 52, 32)), bead('#F58FB1', path('M64 32q22 4 18 24-8 18-26 14-16-6-8-20 8-8 16 0')), line('M64 84v36', '#4FBF98', 8), bead('#4FBF98', path('M64 104q6-18 30-16-6 18-30 16z'))],
  classical03: ['#FFCB5C', '#FFE39A', '#FFCB5C'].map((fill, i) => clay(fill, `<path transform="translate(${[50, 98, 92][i]} ${[70, 34, 98][i]}) scale(${[0.72, 0.38, 0.3][i]})" d="M0-50q5 0 8 7l10 21 23 4q14 3 4 14L29 13l4 23q2 14-11 8L0 33l-22 11q-13 6-11-8l4-23L-45-4q-10-11 4-14l23-4 10-21q3-7 8-7z"/>`)),
  modern01: [clay('#FFB83D', Array.from({ length: 8 }, (_, i) => `<rect x="58" y="4" width="12" height="26" rx="6" transform="rotate(${i * 45} 64 64)"/>`)), clay('#FFCB5C', circle(64, 64, 30))],
  modern02: [['#F0789F', 50], ['#FFCB5C', 38], ['#8FD8C1', 26]].map(([fill, r]) => clay('none', line(`M${64 - r} 92a${r} ${r} 0 0 1 ${r * 2} 0`, fill, 12))).concat(clay('#FFFDFB', circle(20, 96, 13), circle(36, 100, 11), circle(108, 96, 13), circle(92, 100, 11))),
  modern03: [clay('#A583DE', path('M16 116l28-62 36 36z')), bead('#F0789F', circle(74, 30, 7), circle(112, 70, 6)), bead('#FFCB5C', `<rect x="88" y="44" width="18" height="11" rx="4" transform="rotate(30 97 50)"/>`, circle(46, 26, 6)), bead('#8FD8C1', `<rect x="62" y="52" width="18" height="11" rx="4" transform="rotate(-40 71 57)"/>`, circle(96, 22, 7)), bead('#8CC4F0', `<rect x="92" y="88" width="18" height="11" rx="4"/>`)],
  modern04: clay('#FFCB5C', path('M76 6L28 72h30l-10 50 52-70H68z')),
  modern05: ['#F0789F', '#FFCB5C', '#8CC4F0'].map((fill, ring) => bead('none', Array.from({ length: 10 }, (_, i) => line('M0 0v-9', fill, 7).replace('/>', ` transform="translate(64 64) rotate(${i * 36 + ring * 18}) translate(0 ${-14 - ring * 17})"/>`)))),
  modern06: [line('M64 2v16', '#BFA2E8', 6), clay('#BFA2E8', circle(64, 68, 48)), `<g fill="#fff" opacity=".55">${[[44, 48], [62, 44], [80, 50], [36, 68], [54, 66], [74, 68], [92, 70], [46, 88], [66, 90], [84, 88]].map(([x, y], i) => `<rect x="${x - 7}" y="${y - 7}" width="13" height="13" rx="3" opacity="${i % 3 ? 0.5 : 1}"/>`).join('')}</g>`],
}
for (const [name, sign] of Object.entries(groups)) sprites[`sprite/icon_${name}`] = { svg: picture(sign), scale: 2 }

// More hearts for a better wedding, and a crown for the best.
const big = (x, y, size, fill = '#F0789F') => clay(fill, shared('heart', x, y, size))
const crown = clay('#FFCB5C', path('M38 34l-5-26 16 12L64 2l15 18L95 8l-5 26q-26 7-52 0z'))
sprites.rating_good = { svg: picture(big(64, 66, 2.6)) }
sprites.rating_great = { svg: picture([big(38, 72, 2), big(90, 72, 2)]) }
sprites.rating_excellent = { svg: picture([big(30, 80, 1.6), big(98, 80, 1.6), big(64, 60, 2.4)]) }
sprites.rating_amazing = { svg: picture([big(26, 88, 1.5, '#FFB83D'), big(102, 88, 1.5, '#FFB83D'), big(64, 76, 2.6), crown]) }

export default sprites
