// Hair, scarves and turbans for a head whose face is 70 wide and centred on (64, 70).
import { bead, circle, clay, line, path } from './shapes.mjs'

// Each hair style draws what lies behind the head and what lies on it.
const cap = 'M27 62c-4-28 10-46 37-46s41 18 37 46c-5-3-7-10-8-16-18-6-40-6-58 0-1 6-3 13-8 16z'
const curls = (places, fill) => bead(fill, places.map(([x, y, r]) => circle(x, y, r)))
export const hairStyles = {
  short: fill => ['', clay(fill, path('M26 62C20 32 36 14 62 16c30-6 46 14 41 46-6-2-9-8-10-14-18 2-36 0-46-8-4 10-12 20-21 22z'))],
  neat: fill => ['', clay(fill, path(cap))],
  quiff: fill => ['', clay(fill, path('M27 62c-6-20 0-32 8-36C36 8 62 2 88 10c10 4 12 12 10 18 6 8 6 22 3 34-6-3-8-10-9-18-16-4-30-2-44-8-6 6-10 18-21 26z'))],
  sideways: fill => ['', clay(fill, path('M26 60C18 30 34 16 50 18 60 6 82 10 86 18c18 2 22 22 16 42-6-4-8-10-9-16-10 2-16-2-22-8-8 8-26 12-36 8-1 8-4 14-9 16z'))],
  shaved: fill => ['', `<g opacity=".55">${path('M28 58c0-26 14-38 36-38s36 12 36 38c-5-8-6-12-8-16-16-8-40-8-56 0-2 4-3 8-8 16z', `fill="${fill}"`)}</g>`],
  bald: () => ['', ''],
  ring: fill => [clay(fill, circle(29, 58, 11), circle(99, 58, 11)), ''],
  afro: fill => [clay(fill, circle(64, 44, 47)), curls([[34, 45, 11], [48, 35, 12], [64, 32, 12], [80, 35, 12], [94, 45, 11]], fill)],
  mop: fill => ['', curls([[29, 50, 11], [34, 34, 13], [48, 23, 14], [66, 19, 14], [84, 24, 14], [96, 36, 13], [99, 51, 11], [52, 37, 11], [70, 35, 11], [84, 40, 10], [40, 44, 9]], fill)],
  bob: fill => [clay(fill, path('M20 62C14 28 36 10 64 10s50 18 44 52q0 28-8 40-36 12-72 0-8-12-8-40z')), clay(fill, path('M26 64c-2-30 14-42 38-42s40 12 38 42c-8-4-16-10-20-20-12 12-34 18-56 20z'))],
  fringe: fill => [clay(fill, path('M19 62C14 26 36 9 64 9s50 17 45 53q0 30-7 42-38 10-76 0-7-12-7-42z')), clay(fill, path('M26 58c0-28 16-38 38-38s38 10 38 38q-6-2-8-8-30 6-60 0-2 6-8 8z'))],
  long: fill => [clay(fill, path('M20 60C14 26 36 10 64 10s50 16 44 50c2 30 6 54 8 78q-52 14-104 0c2-24 6-48 8-78z')), clay(fill, path('M26 66c-4-30 12-44 38-44s42 14 38 44c-10-4-26-14-38-34-10 20-26 30-38 34z'))],
  waves: fill => [clay(fill, path('M22 56C18 24 38 10 64 10s46 14 42 46c12 10 2 22 6 32 10 12 0 22 4 34 4 16-14 22-22 12H34c-8 10-26 4-22-12 4-12-6-22 4-34 4-10-6-22 6-32z')), clay(fill, path('M26 62c-2-28 12-40 38-40s40 12 38 40c-8-2-12-8-14-14-16 2-34-4-42-14-2 14-10 24-20 28z'))],
  bun: fill => [clay(fill, circle(64, 12, 16)), clay(fill, path('M26 62c-2-28 14-41 38-41s40 13 38 41c-8-4-16-12-20-20-12 12-36 18-56 20z'))],
  buns: fill => [clay(fill, circle(28, 24, 16), circle(100, 24, 16)), clay(fill, path('M26 60c-2-26 14-39 38-39s40 13 38 39c-14-2-30-12-38-28-8 16-24 26-38 28z'))],
  tail: fill => [clay(fill, path('M88 18c18-2 30 14 28 36 0 18-6 24-4 40 1 14-12 20-18 10 2-20 6-34 0-50z')), clay(fill, path('M26 60c-2-28 14-40 38-40s40 12 38 40c-6-4-9-10-10-16-20 2-40 0-56-6-2 10-4 18-10 22z')) + bead('#F0789F', circle(98, 26, 7))],
  braids: fill => [curls([[21, 82, 11], [19, 98, 11], [20, 114, 10], [107, 82, 11], [109, 98, 11], [108, 114, 10]], fill) + clay(fill, path('M20 76C12 34 34 12 64 12s52 22 44 64z')), clay(fill, path('M26 62c-2-28 14-40 38-40s40 12 38 40c-14-4-30-14-38-32-8 18-24 28-38 32z'))],
  locks: fill => {
    const strands = [[17, 64, 118], [26, 60, 128], [102, 60, 128], [111, 64, 118]].map(([x, top, bottom]) => `M${x} ${top}V${bottom}`).join('')
    return [
      clay(fill, path('M20 60C14 26 36 10 64 10s50 16 44 50c4 20 8 40 8 64q-6 8-11 2-6 10-11 2-4 6-8 0H42q-4 6-8 0-5 8-11-2-5 6-11-2c0-24 4-44 8-64z')) + line(strands, '#00000038', 2.2),
      clay(fill, path('M26 64c-4-28 12-42 38-42s42 14 38 42q-10-4-13-18-25-12-50 0-3 14-13 18z')) + line('M64 23v16M50 25l-5 17M78 25l5 17M38 31l-8 16M90 31l8 16', '#00000038', 2.2),
    ]
  },
  scarf: fill => [clay(fill, path('M64 8C28 8 16 36 20 68c1 22 0 40-6 60h100c-6-20-7-38-6-60 4-32-8-60-44-60z')), clay(fill, path('M64 12c30 0 42 22 42 52 0 28-14 54-42 58-28-4-42-30-42-58 0-30 12-52 42-52zm0 28c-22 0-30 12-30 28 0 22 12 40 30 40s30-18 30-40c0-16-8-28-30-28z', 'fill-rule="evenodd"'))],
  turban: fill => ['', clay(fill, path('M22 52C14 18 38 4 64 4s50 14 42 48q-18-12-42-16-24 4-42 16z')) + line('M30 44q20-22 62-34M98 44Q82 28 58 18', '#ffffff55', 3.5)],
  wrap: fill => [clay(fill, circle(74, 10, 16), circle(50, 12, 13)), clay(fill, path('M24 52C18 22 40 12 64 12s46 10 40 40q-40-16-80 0z')) + line('M30 42q30-16 66-2', '#ffffff66', 4)],
}

// Below these no hair shows that the brows could match.
export const covers = ['scarf', 'turban', 'wrap']
