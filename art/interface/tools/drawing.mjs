// Turns one drawing into pixels: adds the shared light, fills the {placeholders}, reduces the colours.
import fs from 'node:fs'
import path from 'node:path'
import { renderAsync } from '@resvg/resvg-js'
import sharp from 'sharp'

export const home = path.dirname(path.dirname(new URL(import.meta.url).pathname))
const light = fs.readFileSync(path.join(home, 'drawings/light.svg'), 'utf8')
const fontFiles = ['baloo-2/800ExtraBold/Baloo2_800ExtraBold.ttf', 'nunito/900Black/Nunito_900Black.ttf']
  .map(file => path.join(home, 'node_modules/@expo-google-fonts', file))

const fileSource = file => fs.readFileSync(path.join(home, 'drawings', `${file}.svg`), 'utf8')

// Wraps the whole drawing in the white edge, with room for it around the picture.
function addEdge(source) {
  return source
    .replace('viewBox="0 0 128 128"', 'viewBox="-12 -12 152 152"')
    .replace(/(<svg[^>]*>)/, '$1<g filter="url(#sticker)">')
    .replace(/<\/svg>\s*$/, '</g></svg>')
}

// An entry names a file of drawings/ or brings its own SVG. Drawn twice as large and halved, or the lit edges turn ragged.
export async function draw({ file, svg, values = {}, scale = 2, sticker = false }) {
  const filled = (svg ?? fileSource(file)).replace(/\{(\w+)\}/g, (_, name) => values[name])
  const lit = (sticker ? addEdge(filled) : filled).replace(/<svg[^>]*>/, start => start + light)
  const options = { fitTo: { mode: 'zoom', value: scale * 2 }, font: { loadSystemFonts: false, fontFiles } }
  const large = await renderAsync(lit, options)
  return sharp(large.asPng()).resize(Math.round(large.width / 2), Math.round(large.height / 2)).png().toBuffer()
}

// 256 colours for each picture: nobody sees it, and an atlas packs to a third.
export async function pixels(png) {
  const few = await sharp(png).png({ palette: true, colours: 256, dither: 0, effort: 10 }).toBuffer()
  const { data, info } = await sharp(few).ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  return { data, width: info.width, height: info.height }
}

// Large pictures keep all their colours. One that fills the screen has no clear places and can be a JPEG.
export async function saveWhole(png, file, fillsScreen) {
  if (fillsScreen) await sharp(png).flatten().jpeg({ quality: 88, chromaSubsampling: '4:4:4', mozjpeg: true }).toFile(`${file}.jpg`)
  else await sharp(png).png({ compressionLevel: 9, adaptiveFiltering: true }).toFile(`${file}.png`)
}
