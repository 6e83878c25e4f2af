// The cake maker's tabs: what the shelf below them changes.
import { bead, box, circle, clay, line, moved, path, picture, shared } from './shapes.mjs'

const plate = bead('#8FD8C1', '<ellipse cx="64" cy="108" rx="46" ry="8"/>')
const drop = (x, y, size, fill) => clay(fill, `<path transform="translate(${x} ${y}) scale(${size})" d="M0-26q20 26 17 38-4 14-17 14t-17-14q-3-12 17-38z"/>`)
const signs = {
  shape: [plate, clay('#FFF3E6', box(24, 76, 80, 32, 8)), clay('#FFB3CB', box(36, 48, 56, 30, 8)), clay('#F0789F', box(48, 24, 32, 26, 8))],
  colour: [drop(40, 50, 1.1, '#F0789F'), drop(90, 50, 1.1, '#FFCB5C'), drop(64, 88, 1.2, '#5AA9E6')],
  pattern: [plate, clay('#FFFDFB', box(20, 40, 88, 68, 12)), ...[[38, 58, '#F0789F'], [64, 58, '#BFA2E8'], [90, 58, '#F0789F'], [51, 76, '#8CC4F0'], [77, 76, '#8CC4F0'], [38, 94, '#BFA2E8'], [64, 94, '#F0789F'], [90, 94, '#BFA2E8']].map(([x, y, fill]) => shared('heart', x, y, 0.55, `fill="${fill}"`))],
  treats: [clay('#E8497B', path('M40 56c26-8 36 8 30 28-6 18-16 28-28 34C28 108 16 96 16 80c0-14 8-22 24-24z')), bead('#4FBF98', path('M22 56q10-14 20-4 8-14 22 2-8 12-22 8-12 4-20-6z')), `<g fill="#FFE3A0">${[[34, 78], [50, 74], [40, 94], [56, 90]].map(([x, y]) => circle(x, y, 2.6)).join('')}</g>`, clay('#FFFDFB', shared('flower', 88, 44, 3.6))],
  ribbon: [bead('#A583DE', path('M56 66L34 112l18-5 10 13 8-50zM72 66l22 46-18-5-10 13-8-50z')), clay('#BFA2E8', path('M64 58C42 24 10 24 12 58s34 32 52 0zm0 0c22-34 54-34 52 0s-34 32-52 0z')), bead('#A583DE', circle(64, 58, 13))],
  topper: [line('M64 70v44', '#FFCB5C', 7), clay('#F0789F', shared('heart', 64, 46, 2.7)), bead('#FFF3E6', path('M30 108q34-18 68 0v10H30z'))],
}

const token = (sign, selected) => picture([
  `<ellipse cx="52" cy="60" rx="42" ry="42" fill="#5A3556" opacity=".3" filter="url(#blur2)"/>`,
  circle(52, 57, 44, `fill="${selected ? '#FFB83D' : '#E9CFDD'}"`), circle(52, 52, 44, `fill="${selected ? '#FFCB5C' : '#fff'}"`), circle(52, 52, 37, `fill="${selected ? '#FFF6DD' : '#F9E1EA'}"`),
  moved('translate(20 18) scale(.5)', sign),
], 104, 110)

export const cakeTabs = Object.entries(signs).map(([name, sign]) => [name, token(sign, false), token(sign, true)])
