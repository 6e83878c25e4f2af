// The office: tasks, wishes, letters from the couples, the calendar with its news.
import { dancer } from '../drawings/code/dancers.mjs'
import { bead, box, circle, clay, line, path, picture, shared } from '../drawings/code/shapes.mjs'
import { widget } from '../tools/widget.mjs'

const sprites = {}

// One drawing for a task wherever it shows: a child learns it once.
const tasks = {
  beauty_artist: ['bride-beauty', 'ico_girl_mu'], beauty_artist_boy: ['groom-beauty', 'ico_boy_mu'],
  best_man: ['best-man', 'ico_best_man'], bridesmaids: ['bridesmaids', 'ico_bridesmaids'],
  bridal_saloon: ['bride-dress', 'ico_girl_du'], groom_saloon: ['groom-suit', 'ico_boy_du'],
  spa: ['bride-spa', 'ico_spa'], spa_boy: ['groom-spa', 'ico_boy_spa'],
  cake: ['cake', 'ico_cake'], venue: ['venue', 'ico_venue'], djs: ['music', 'ico_dis'], thanks_card: ['thank-you', 'ico_thanks_card'],
}
for (const [task, [drawing, wish]] of Object.entries(tasks)) {
  sprites[`TaskIcon/${task}`] = { file: `tasks/${drawing}` }
  sprites[`tipsIcon/${wish}`] = { file: `tasks/${drawing}`, scale: 1 }
}

// A couple's letter: the seal on the left, paper for the name and the wishes from x = 150 to the right edge.
const letter = (face, dark) => picture([
  `<g filter="url(#paper)">${box(8, 8, 484, 174, 26, 'fill="#fff"')}</g>`,
  clay(face, box(14, 14, 472, 162, 21)),
  clay('#FFFDFB', box(138, 24, 338, 142, 16)),
  clay(face, path('M14 30q0-16 14-10l120 66q12 9 0 18L28 170q-14 6-14-10z')),
  line('M26 26l112 62M26 164l112-62', dark, 3),
  `<circle cx="128" cy="95" r="27" fill="#fff" filter="url(#paper)"/>`, clay(dark, circle(128, 95, 23)), bead('#FFFDFB', shared('heart', 128, 96, 0.95)),
], 500, 194)
for (const [i, [face, dark]] of [['#F9A0BD', '#E0658D'], ['#8FD8C1', '#4FB795'], ['#BFA2E8', '#9473D6']].entries())
  sprites[`envelope_0${i + 1}`] = { svg: letter(face, dark) }

// The calendar: a paper for each day, a row for each job, a ticket for each piece of news.
const row = { slice: [24, 24, 24, 26], margin: [4, 4, 4, 11] }, loose = { margin: null }
widget(sprites, 'UI/task_01', 'row', { ...row, face: '#FFFBEF', edge: '#FFFBEF', side: '#EBDDB4' })
widget(sprites, 'UI/task_02', 'row', { ...row, face: 'white', edge: 'white', side: '#A8CDE8' })
widget(sprites, 'UI/paper_blue', 'panel', { face: '#CDE8FB', slice: [52, 52, 52, 58] })
widget(sprites, 'UI/paper_yellow', 'panel', { face: '#FFF1CF', slice: [52, 52, 52, 58] })
widget(sprites, 'UI/paper_title_blue', 'paper-title', { ...loose, face: '#8CC4F0', side: '#5AA9E6' })
widget(sprites, 'UI/paper_title_yellow', 'paper-title', { ...loose, face: '#FFE39A', side: '#EDBE57' })
widget(sprites, 'banner_bg_01', 'ticket', { ...loose, face: '#FBC4D6' })
widget(sprites, 'banner_bg_02', 'ticket', { ...loose, face: '#BDE9DA' })
widget(sprites, 'banner_bg_03', 'ticket', { ...loose, face: '#D9C8F4' })

const up = [[[38, 40], [34, 18]], [[90, 40], [96, 18]], [[52, 96], [46, 116]], [[80, 92], [92, 106]]]
const sway = [[[34, 56], [24, 38]], [[92, 56], [106, 66]], [[46, 94], [30, 108]], [[74, 96], [78, 118]]]
const groom = { skirt: false, cloth: '#4668A8', hair: '#6B4433', skin: '#F5C6A2' }
const note = (x, y, colour) => bead(colour, `<ellipse cx="${x}" cy="${y}" rx="8" ry="6"/>`, path(`M${x + 3} ${y}V${y - 28}l16 8v8l-11-5v17z`))
const news = {
  ico_beautician_treatment: { file: 'tasks/bride-beauty' }, ico_best_man_salon: { file: 'tasks/best-man' },
  ico_bridesmaid_styling: { file: 'tasks/bridesmaids' }, ico_cake_design: { file: 'tasks/cake' }, ico_dj: { file: 'tasks/music' },
  ico_spa_day: { file: 'tasks/bride-spa' }, ico_thankyoucard: { file: 'tasks/thank-you' }, ico_wedding_venue: { file: 'tasks/venue' },
  ico_couple_dance: { svg: picture([
    dancer([[[86, 40], [96, 30]], [[92, 52], [98, 58]], [[54, 98], [48, 118]], [[72, 98], [74, 118]]], { x: 42, cloth: '#FFFDFB', size: 0.95 }),
    dancer([[[36, 52], [30, 58]], [[44, 40], [34, 30]], [[56, 98], [54, 118]], [[74, 98], [82, 118]]], { ...groom, x: 88, size: 0.95 }),
    bead('#F0789F', shared('heart', 65, 12, 0.7))]) },
  ico_dance_moves: { svg: picture([dancer(sway, { ...groom, cloth: '#8FD8C1', skin: '#97603F', hair: '#2E2027' }), note(18, 84, '#F0789F'), note(98, 40, '#A583DE')]) },
  ico_solo_dance_01: { svg: picture([dancer(up, { cloth: '#F0789F', skin: '#B87A50' }), bead('#FFCB5C', shared('flower', 18, 62, 1.4), shared('flower', 112, 64, 1.2))]) },
  ico_solo_dance_02: { svg: picture([dancer(up, { ...groom, lean: 8 }), note(10, 70, '#FFB83D'), note(100, 84, '#F0789F')]) },
}
for (const [name, drawing] of Object.entries(news)) sprites[name] = { ...drawing, scale: 0.94 }

export default sprites
