// npm run build [-- atlas ...]: draws the catalogue, packs it into atlases and writes the index of all sprites.
import fs from 'node:fs'
import path from 'node:path'
import { draw, home, pixels, saveWhole } from './tools/drawing.mjs'
import { pack } from './tools/atlas.mjs'
import { contactSheet } from './tools/contact-sheet.mjs'

const resources = path.join(home, '../../content/resources')
const folder = 'UI/kit'
const indexFile = path.join(resources, folder, 'sprites.json')
const scale = 2

const layoutToPixels = borders => borders?.some(border => border > 0) ? borders.map(border => border * scale) : undefined

// Large pictures are textures of their own.
async function buildWhole(catalogue, index) {
  const pictures = new Map()
  for (const [key, entry] of Object.entries(catalogue)) {
    const png = await draw(entry)
    await saveWhole(png, path.join(resources, key), entry.fillsScreen)
    pictures.set(key, await pixels(png))
    index[key] = { texture: key }
  }
  await contactSheet('whole', pictures)
}

async function buildAtlas(name, catalogue, index) {
  const entries = Object.entries(catalogue)
  const pictures = new Map(await Promise.all(entries.map(async ([key, entry]) => [key, await pixels(await draw(entry))])))
  const places = await pack(pictures, path.join(resources, folder, `${name}.png`))
  for (const [key, entry] of entries) {
    index[key] = { texture: `${folder}/${name}`, rect: places.get(key), slice: layoutToPixels(entry.slice), margin: layoutToPixels(entry.margin) }
  }
  await contactSheet(name, pictures)
}

const wanted = process.argv.slice(2)
const names = fs.readdirSync(path.join(home, 'catalogue')).map(file => path.basename(file, '.mjs')).sort()
fs.mkdirSync(path.join(resources, folder), { recursive: true })
const old = fs.existsSync(indexFile) ? JSON.parse(fs.readFileSync(indexFile, 'utf8')).sprites : {}
const index = {}
for (const name of names) {
  if (wanted.length && !wanted.includes(name)) {
    for (const [key, sprite] of Object.entries(old)) if (sprite.rect ? sprite.texture === `${folder}/${name}` : name === 'whole') index[key] = sprite
    continue
  }
  const { default: catalogue } = await import(`./catalogue/${name}.mjs`)
  await (name === 'whole' ? buildWhole(catalogue, index) : buildAtlas(name, catalogue, index))
  console.log(name, Object.keys(catalogue).length, 'sprites')
}
const lines = Object.keys(index).sort().map(key => `  ${JSON.stringify(key)}: ${JSON.stringify(index[key])}`)
fs.writeFileSync(indexFile, `{ "scale": ${scale}, "sprites": {\n${lines.join(',\n')}\n} }\n`)
