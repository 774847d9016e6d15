/*
 * Adds solids and ground to a mesh that the caller owns, as points with normals and triangles
 * between them. Flat sides go through `face`, while round and uneven surfaces lay rows of points
 * and leave the triangles to `weave`. Both pass on the indexes that `mesh.point` hands back. The
 * builders return the mesh they were given, so calls can be nested.
 */
import { cross, minus, plus, times, unit, type Vector } from '@/frontend/lib/space/vector'
import type { Mesh } from './mesh'

/** From corner to corner. */
export function box(mesh: Mesh, from: Vector, to: Vector): Mesh {
  const [x, y, z] = [
    [from[0], to[0]],
    [from[1], to[1]],
    [from[2], to[2]],
  ] as const
  // Each bit picks one end of an axis: 5 is 101 in binary, so x and z come from `to` and y from
  // `from`.
  const corner = (bits: number): Vector => [x[bits & 1]!, y[(bits >> 1) & 1]!, z[(bits >> 2) & 1]!]
  // All six sides run the same way round as seen from outside; swapping corners in one would turn
  // its normal against the rest.
  face(mesh, corner(0), corner(1), corner(3), corner(2))
  face(mesh, corner(5), corner(4), corner(6), corner(7))
  face(mesh, corner(4), corner(0), corner(2), corner(6))
  face(mesh, corner(1), corner(5), corner(7), corner(3))
  face(mesh, corner(2), corner(3), corner(7), corner(6))
  face(mesh, corner(4), corner(5), corner(1), corner(0))
  return mesh
}

/** Standing on the ground, with its middle there. */
export const block = (mesh: Mesh, [x, y, z]: Vector, [width, height, depth]: Vector): Mesh =>
  box(mesh, [x - width / 2, y, z - depth / 2], [x + width / 2, y + height, z + depth / 2])

/** A flat side with three or more corners in order. */
export function face(mesh: Mesh, ...corners: Vector[]): void {
  const [a, b, c] = corners as [Vector, Vector, Vector]
  // The first three corners alone settle the normal, so they must not lie in one line.
  const normal = unit(cross(minus(b, a), minus(c, a)))
  // Each side gets points of its own, even where sides meet, which keeps the edges sharp.
  const points = corners.map((corner) => mesh.point(...corner, ...normal))
  // A fan from the first corner: four corners give 0-1-2 and 0-2-3. This fits only sides without
  // dents.
  for (let index = 2; index < points.length; index++) {
    mesh.triangle(points[0]!, points[index - 1]!, points[index]!)
  }
}

/** Turned on a lathe: radii at heights, from the bottom up. */
export function lathe(
  mesh: Mesh,
  [x, y, z]: Vector,
  outline: readonly (readonly [radius: number, height: number])[],
  sides = 20,
): Mesh {
  const rings = outline.map(([radius, height], index) => {
    const [below, above] = [
      outline[Math.max(0, index - 1)]!,
      outline[Math.min(outline.length - 1, index + 1)]!,
    ]
    // The slope is taken between both neighbours, or from the ring itself at either end, and the
    // normal stands across it.
    const [rise, spread] = [above[1] - below[1], above[0] - below[0]]
    const length = Math.hypot(rise, spread) || 1
    // One point more than there are sides: the last lies on the first and closes the ring.
    return Array.from({ length: sides + 1 }, (_, side) => {
      const angle = (side / sides) * Math.PI * 2
      const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
      return mesh.point(
        x + cos * radius,
        y + height,
        z + sin * radius,
        (cos * rise) / length,
        -spread / length,
        (sin * rise) / length,
      )
    })
  })
  weave(mesh, rings)
  return mesh
}

/**
 * The rims are listed twice so that neighbouring rings differ: one copy gets the normal of the
 * flat end, the other that of the wall. With single rims the shading would run round the edge.
 */
export const cylinder = (mesh: Mesh, at: Vector, radius: number, height: number, sides = 16): Mesh =>
  lathe(
    mesh,
    at,
    [
      [0, 0],
      [radius, 0],
      [radius, 0],
      [radius, height],
      [radius, height],
      [0, height],
    ],
    sides,
  )

/**
 * Open below. With radius 3 and height 4, every normal points 0.8 outwards and 0.6 up.
 */
export const cone = (mesh: Mesh, at: Vector, radius: number, height: number, sides = 16): Mesh =>
  lathe(
    mesh,
    at,
    [
      [radius, 0],
      [0, height],
    ],
    sides,
  )

export function ball(mesh: Mesh, [x, y, z]: Vector, radii: Vector, detail = 16): Mesh {
  // From the bottom to the top. `detail` has to be even: 15 would give rows 0 to 7 of 7.5 and
  // leave the top open.
  const rows = Array.from({ length: detail / 2 + 1 }, (_, row) => {
    const tilt = (row / (detail / 2)) * Math.PI
    return Array.from({ length: detail + 1 }, (_, column) => {
      const angle = (column / detail) * Math.PI * 2
      const normal: Vector = [
        Math.cos(angle) * Math.sin(tilt),
        -Math.cos(tilt),
        Math.sin(angle) * Math.sin(tilt),
      ]
      // Dividing by the radii once more keeps the normal upright to a stretched surface; no radius
      // may be 0.
      const outwards = unit([normal[0] / radii[0], normal[1] / radii[1], normal[2] / radii[2]])
      return mesh.point(
        x + normal[0] * radii[0],
        y + normal[1] * radii[1],
        z + normal[2] * radii[2],
        ...outwards,
      )
    })
  })
  weave(mesh, rows)
  return mesh
}

/** A rope, branch or rail through points; the radius may change on the way. */
export function tube(
  mesh: Mesh,
  path: readonly Vector[],
  radius: number | readonly number[],
  sides = 8,
): Mesh {
  const rings = path.map((point, index) => {
    const way = unit(minus(path[Math.min(path.length - 1, index + 1)]!, path[Math.max(0, index - 1)]!))
    // A nearly upright path takes the x axis instead, as its cross product with the y axis would
    // shrink towards nothing.
    const side = unit(cross(way, Math.abs(way[1]) > 0.9 ? [1, 0, 0] : [0, 1, 0]))
    const other = cross(way, side)
    const size = typeof radius === 'number' ? radius : radius[index]!
    return Array.from({ length: sides + 1 }, (_, step) => {
      const angle = (step / sides) * Math.PI * 2
      const normal = plus(times(side, Math.cos(angle)), times(other, Math.sin(angle)))
      return mesh.point(...plus(point, times(normal, size)), ...normal)
    })
  })
  weave(mesh, rings)
  return mesh
}

/** Ground whose height follows from the place. Points lie closer together near the middle. */
export function ground(
  mesh: Mesh,
  [fromX, toX, fromZ, toZ]: readonly [number, number, number, number],
  steps: number,
  height: (x: number, z: number) => number,
  colour?: (x: number, y: number, z: number, up: number) => readonly [number, number, number],
): Mesh {
  const rows = Array.from({ length: steps + 1 }, (_, row) => {
    const z = fromZ + (toZ - fromZ) * (row / steps)
    return Array.from({ length: steps + 1 }, (_, column) => {
      const x = fromX + (toX - fromX) * (column / steps)
      // Half a cell each way, so `height` is also asked for places just beyond the border.
      const [dx, dz] = [(toX - fromX) / steps / 2, (toZ - fromZ) / steps / 2]
      const y = height(x, z)
      const normal = unit([
        (height(x - dx, z) - height(x + dx, z)) / (2 * dx),
        1,
        (height(x, z - dz) - height(x, z + dz)) / (2 * dz),
      ])
      return mesh.point(x, y, z, ...normal, colour?.(x, y, z, normal[1]))
    })
  })
  weave(mesh, rows)
  return mesh
}

/** Closes the surface between rows of points. */
export function weave(mesh: Mesh, rows: readonly (readonly number[])[]): void {
  // Rows must be equally long, since one index serves both; each gap of four points becomes two
  // triangles.
  for (let row = 1; row < rows.length; row++) {
    const [below, above] = [rows[row - 1]!, rows[row]!]
    for (let index = 1; index < below.length; index++) {
      mesh.triangle(below[index - 1]!, below[index]!, above[index]!)
      mesh.triangle(below[index - 1]!, above[index]!, above[index - 1]!)
    }
  }
}
