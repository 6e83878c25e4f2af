// Packs pictures into one texture: rows of falling height, a gap between neighbours.
import sharp from 'sharp'

const width = 2048
const gap = 4

function place(pictures) {
  const places = new Map()
  let x = gap, y = gap, rowHeight = 0
  for (const [name, picture] of [...pictures].sort((a, b) => b[1].height - a[1].height || b[1].width - a[1].width)) {
    if (x + picture.width + gap > width) {
      x = gap
      y += rowHeight + gap
      rowHeight = 0
    }
    places.set(name, [x, y, picture.width, picture.height])
    x += picture.width + gap
    rowHeight = Math.max(rowHeight, picture.height)
  }
  // Small screens get it in half its size, which needs an even number.
  return { places, height: Math.ceil((y + rowHeight + gap) / 2) * 2 }
}

export async function pack(pictures, file) {
  const { places, height } = place(pictures)
  if (height > 2048) throw new Error(`${file} would be ${height} high: split its catalogue`)
  const sheet = Buffer.alloc(width * height * 4)
  for (const [name, [left, top, w, h]] of places) {
    const { data } = pictures.get(name)
    for (let row = 0; row < h; row++) data.copy(sheet, ((top + row) * width + left) * 4, row * w * 4, (row + 1) * w * 4)
  }
  await sharp(sheet, { raw: { width, height, channels: 4 } }).png({ compressionLevel: 9, adaptiveFiltering: false }).toFile(file)
  return places
}
