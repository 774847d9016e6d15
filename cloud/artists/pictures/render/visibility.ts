import type { Camera } from './camera'
import type { Mesh } from './mesh'

/** Which triangle is seen at each point of a picture. */
export interface Visibility {
  width: number
  height: number
  /** One more than the triangle's index; 0 where there is none. */
  triangles: Uint32Array
  /** One by the distance along the line of sight. */
  nearness: Float32Array
}

const nearest = 0.05

/** `flat` looks along parallel lines, as the sun does; the camera's reach is then half the height in metres. */
export function findVisible(
  mesh: Mesh,
  camera: Camera,
  width: number,
  height: number,
  flat = false,
): Visibility {
  const triangles = new Uint32Array(width * height)
  const nearness = new Float32Array(width * height)
  const { eye, right, up, forward, reach } = camera
  const unit = height / 2 / reach
  const seen = new Float32Array(mesh.pointCount * 3)
  for (let place = 0; place < seen.length; place += 3) {
    const x = mesh.points[place]! - eye[0]
    const y = mesh.points[place + 1]! - eye[1]
    const z = mesh.points[place + 2]! - eye[2]
    seen[place] = (x * right[0] + y * right[1] + z * right[2]) * unit
    seen[place + 1] = -(x * up[0] + y * up[1] + z * up[2]) * unit
    seen[place + 2] = x * forward[0] + y * forward[1] + z * forward[2]
  }

  /** Corners in pixels, with their nearness. */
  const fill = (
    id: number,
    ax: number,
    ay: number,
    an: number,
    bx: number,
    by: number,
    bn: number,
    cx: number,
    cy: number,
    cn: number,
  ) => {
    if (Math.max(ax, bx, cx) < 0 || Math.min(ax, bx, cx) > width) return
    const area = (bx - ax) * (cy - ay) - (cx - ax) * (by - ay)
    if (area === 0 || Number.isNaN(area)) return
    const top = Math.max(0, Math.ceil(Math.min(ay, by, cy) - 0.5))
    const bottom = Math.min(height - 1, Math.floor(Math.max(ay, by, cy) - 0.5))
    if (top > bottom) return
    const across = ((bn - an) * (cy - ay) - (cn - an) * (by - ay)) / area
    const down = ((cn - an) * (bx - ax) - (bn - an) * (cx - ax)) / area
    for (let row = top; row <= bottom; row++) {
      const y = row + 0.5
      let from = Infinity
      let to = -Infinity
      // Where the row crosses each edge.
      if (ay <= y !== by <= y) {
        const x = ax + ((y - ay) / (by - ay)) * (bx - ax)
        if (x < from) from = x
        if (x > to) to = x
      }
      if (by <= y !== cy <= y) {
        const x = bx + ((y - by) / (cy - by)) * (cx - bx)
        if (x < from) from = x
        if (x > to) to = x
      }
      if (cy <= y !== ay <= y) {
        const x = cx + ((y - cy) / (ay - cy)) * (ax - cx)
        if (x < from) from = x
        if (x > to) to = x
      }
      const first = Math.max(0, Math.ceil(from - 0.5))
      const last = Math.min(width - 1, Math.ceil(to - 0.5) - 1)
      let near = an + (first + 0.5 - ax) * across + (y - ay) * down
      for (let place = row * width + first, end = row * width + last; place <= end; place++) {
        if (near > nearness[place]!) {
          nearness[place] = near
          triangles[place] = id
        }
        near += across
      }
    }
  }

  const centreX = width / 2
  const centreY = height / 2
  const { corners } = mesh
  for (let index = 0; index < mesh.triangleCount; index++) {
    const a = corners[index * 3]! * 3
    const b = corners[index * 3 + 1]! * 3
    const c = corners[index * 3 + 2]! * 3
    const az = seen[a + 2]!
    const bz = seen[b + 2]!
    const cz = seen[c + 2]!
    if (flat) {
      // Anything between the sun and the ground counts, so nearness falls steadily with the distance.
      fill(
        index + 1,
        centreX + seen[a]!,
        centreY + seen[a + 1]!,
        1 - az / farthest,
        centreX + seen[b]!,
        centreY + seen[b + 1]!,
        1 - bz / farthest,
        centreX + seen[c]!,
        centreY + seen[c + 1]!,
        1 - cz / farthest,
      )
      continue
    }
    const inFront = Number(az > nearest) + Number(bz > nearest) + Number(cz > nearest)
    if (inFront === 0) continue
    if (inFront === 3) {
      fill(
        index + 1,
        centreX + seen[a]! / az,
        centreY + seen[a + 1]! / az,
        1 / az,
        centreX + seen[b]! / bz,
        centreY + seen[b + 1]! / bz,
        1 / bz,
        centreX + seen[c]! / cz,
        centreY + seen[c + 1]! / cz,
        1 / cz,
      )
      continue
    }
    // Ground under the viewer's feet goes on behind them: cut it off just before the eye.
    const cut: number[] = []
    for (const [from, to] of [
      [a, b],
      [b, c],
      [c, a],
    ] as const) {
      const fromDepth = seen[from + 2]!
      const toDepth = seen[to + 2]!
      if (fromDepth > nearest) {
        cut.push(centreX + seen[from]! / fromDepth, centreY + seen[from + 1]! / fromDepth, 1 / fromDepth)
      }
      if (fromDepth > nearest !== toDepth > nearest) {
        const share = (nearest - fromDepth) / (toDepth - fromDepth)
        const x = seen[from]! + (seen[to]! - seen[from]!) * share
        const y = seen[from + 1]! + (seen[to + 1]! - seen[from + 1]!) * share
        cut.push(centreX + x / nearest, centreY + y / nearest, 1 / nearest)
      }
    }
    for (let corner = 6; corner < cut.length; corner += 3) {
      fill(
        index + 1,
        cut[0]!,
        cut[1]!,
        cut[2]!,
        cut[corner - 3]!,
        cut[corner - 2]!,
        cut[corner - 1]!,
        cut[corner]!,
        cut[corner + 1]!,
        cut[corner + 2]!,
      )
    }
  }
  return { width, height, triangles, nearness }
}

/** Metres from the sun's viewpoint, beyond which nothing throws a shadow. */
export const farthest = 2000
