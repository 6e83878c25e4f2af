// What lies below other cloth or hair, and whether it still does in a lighter form.

// Something is covered that lies less than so many metres below something else, with so much room between them.
const DEEP = 0.03, LIFT = 0.001;

/** Where something lies closely below other triangles: the ray that leads out of it, and the triangle that it meets. room: which share of that between them must stay. */
export function covered(points, normals, mesh, room) {
  const rays = [];
  for (let i = 0; i < points.length; i += 3) {
    const way = normals.subarray(i, i + 3), from = way.map((along, k) => points[i + k] + along * LIFT), { triangle, far } = meets({ from, way }, mesh);
    if (triangle >= 0) rays.push({ from: from.map((place, k) => place + way[k] * far * room), way, triangle });
  }
  return rays;
}

/** Triangles with all that a ray needs to know of them: a corner, two sides, and how far they reach. */
export function mesh(points, corners) {
  const rows = new Float32Array(corners.length / 3 * 10), at = (corner, k) => points[corner * 3 + k];
  for (let i = 0; i < corners.length; i += 3) {
    const [a, b, c] = corners.subarray(i, i + 3), row = i / 3 * 10;
    for (let k = 0; k < 3; k++) {
      rows[row + k] = at(a, k);
      rows[row + 3 + k] = at(b, k) - at(a, k);
      rows[row + 6 + k] = at(c, k) - at(a, k);
    }
    rows[row + 9] = (Math.max(Math.hypot(...rows.subarray(row + 3, row + 6)), Math.hypot(...rows.subarray(row + 6, row + 9))) + DEEP) ** 2;
  }
  return rows;
}

/** A triangle that a ray leaves through its outer side, or -1, and how far away it is. */
export function meets({ from: [x, y, z], way: [u, v, w] }, rows) {
  for (let i = 0; i < rows.length; i += 10) {
    const px = x - rows[i], py = y - rows[i + 1], pz = z - rows[i + 2];
    if (px * px + py * py + pz * pz > rows[i + 9]) continue;
    const ax = rows[i + 3], ay = rows[i + 4], az = rows[i + 5], bx = rows[i + 6], by = rows[i + 7], bz = rows[i + 8];
    const nx = ay * bz - az * by, ny = az * bx - ax * bz, nz = ax * by - ay * bx, facing = nx * u + ny * v + nz * w;
    if (facing < 0.3 * Math.hypot(nx, ny, nz)) continue;
    const far = -(nx * px + ny * py + nz * pz) / facing;
    if (far < 0 || far > DEEP) continue;
    const qx = px + far * u, qy = py + far * v, qz = pz + far * w;
    const cx = qy * bz - qz * by, cy = qz * bx - qx * bz, cz = qx * by - qy * bx;
    const dx = ay * qz - az * qy, dy = az * qx - ax * qz, dz = ax * qy - ay * qx, size = nx * nx + ny * ny + nz * nz;
    const b = (cx * nx + cy * ny + cz * nz) / size, c = (dx * nx + dy * ny + dz * nz) / size;
    if (b >= -0.001 && c >= -0.001 && b + c <= 1.001) return { triangle: i / 10, far };
  }
  return { triangle: -1 };
}
