// One picture of an atlas' sprites with their names, to judge them at a glance (out/ is not kept).
import fs from 'node:fs'
import path from 'node:path'
import sharp from 'sharp'
import { home } from './drawing.mjs'

const tile = 150
const label = 18
const inRow = 10

export async function contactSheet(name, pictures) {
  const rows = Math.ceil(pictures.size / inRow)
  const layers = await Promise.all([...pictures].map(async ([key, { data, width, height }], i) => {
    const left = (i % inRow) * tile, top = Math.floor(i / inRow) * (tile + label)
    const picture = sharp(data, { raw: { width, height, channels: 4 } })
    const { data: input, info } = await picture.resize(tile - 12, tile - 12, { fit: 'inside', withoutEnlargement: true }).png().toBuffer({ resolveWithObject: true })
    const text = `<svg width="${tile}" height="${label}"><text x="${tile / 2}" y="12" font-size="10" font-family="sans-serif" text-anchor="middle" fill="#5A3556">${key.slice(-28)}</text></svg>`
    return [
      { input, left: left + Math.floor((tile - info.width) / 2), top: top + Math.floor((tile - info.height) / 2) },
      { input: Buffer.from(text), left, top: top + tile },
    ]
  }))
  const sheet = sharp({ create: { width: inRow * tile, height: rows * (tile + label), channels: 4, background: '#F3D9E4' } })
  fs.mkdirSync(path.join(home, 'out'), { recursive: true })
  await sheet.composite(layers.flat()).png().toFile(path.join(home, 'out', `${name}.png`))
}
