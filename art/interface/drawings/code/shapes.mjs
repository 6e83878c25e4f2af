// Words for drawings made by code: everything lies in a picture of 128 x 128 units unless told otherwise.
export const picture = (parts, width = 128, height = 128) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}">${[parts].flat(9).join('')}</svg>`

export const lit = (light, fill, parts) => `<g filter="url(#${light})" fill="${fill}">${[parts].flat(9).join('')}</g>`
export const clay = (fill, ...parts) => lit('clay', fill, parts)
export const bead = (fill, ...parts) => lit('bead', fill, parts)
export const path = (d, more = '') => `<path d="${d}" ${more}/>`
export const line = (d, colour, width) => `<path d="${d}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`
export const circle = (x, y, r, more = '') => `<circle cx="${x}" cy="${y}" r="${r}" ${more}/>`
export const oval = (x, y, rx, ry, more = '') => `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" ${more}/>`
export const box = (x, y, width, height, r, more = '') => `<rect x="${x}" y="${y}" width="${width}" height="${height}" rx="${r}" ${more}/>`
export const shared = (id, x, y, size = 1, more = '') => `<use href="#${id}" transform="translate(${x} ${y}) scale(${size})" ${more}/>`
export const moved = (transform, ...parts) => `<g transform="${transform}">${parts.flat(9).join('')}</g>`
export const letters = (text, x, y, size, fill) =>
  `<text x="${x}" y="${y}" font-family="Baloo 2" font-weight="800" font-size="${size}" text-anchor="middle" fill="${fill}">${text}</text>`
