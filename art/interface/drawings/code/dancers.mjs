// Little dancers: a head, clothes and four limbs; a pose is where hands, elbows, feet and knees are.
import { bead, circle, clay, line, path } from './shapes.mjs'

const defaults = { x: 64, skin: '#E9B58C', hair: '#4A2E33', cloth: '#F0789F', legs: '#5A3556', skirt: true, lean: 0, size: 1 }

export function dancer(pose, look = {}) {
  const { x, skin, hair, cloth, legs, skirt, lean, size } = { ...defaults, ...look }
  const limb = ([from, joint, to], colour, width) => line(`M${from}Q${joint} ${to}`, colour, width)
  const [leftArm, rightArm, leftLeg, rightLeg] = pose
  const shoe = ([, , [footX, footY]]) => `<ellipse cx="${footX}" cy="${footY}" rx="7" ry="4.500"/>`
  return `<g transform="translate(${x} 64) scale(${size}) rotate(${lean}) translate(-64 -64)">${[
    bead('none', limb([[58, 76], ...leftLeg], skirt ? skin : legs, 9), limb([[70, 76], ...rightLeg], skirt ? skin : legs, 9)),
    bead(skirt ? cloth : '#5A3556', shoe([0, ...leftLeg]), shoe([0, ...rightLeg])),
    skirt ? bead(hair, path('M50 20q-6 22 2 28h24q8-6 2-28z')) : '',
    bead('none', limb([[54, 46], ...leftArm], skirt ? skin : cloth, 8)),
    clay(cloth, path(skirt ? 'M53 42q11 4 22 0l-1 18q14 10 20 28-30 10-60 0 6-18 20-28z' : 'M51 42q13-5 26 0l-2 38H53z')),
    bead('none', limb([[74, 46], ...rightArm], skirt ? skin : cloth, 8)),
    skirt ? '' : bead(skin, circle(leftArm[1][0], leftArm[1][1], 5), circle(rightArm[1][0], rightArm[1][1], 5)),
    clay(skin, circle(64, 27, 15)),
    bead(hair, path('M48 28C46 12 54 8 64 8s18 4 16 20q-8-2-12-9-8 8-20 9z')),
    `<g fill="#3B2140">${circle(58, 28, 2)}${circle(70, 28, 2)}</g>`, line('M59 34q5 4 10 0', '#B8405F', 2.4),
  ].join('')}</g>`
}
