/*
 * Reshapes outlines and finished meshes for the makers of things. The functions don't depend on
 * one another, and each returns something new while its input stays as it was.
 */
import type { Vector } from '@/frontend/lib/space/vector'
import { Mesh } from '../render/mesh'
import { face } from '../render/shapes'

/** A soft line through the points of an outline. */
export function curved(outline: readonly (readonly [number, number])[]): [number, number][] {
  // Beyond either end the nearest point is repeated, so the first and last stretch have the
  // neighbours they need.
  const at = (index: number) => outline[Math.max(0, Math.min(outline.length - 1, index))]!
  return Array.from({ length: (outline.length - 1) * 6 + 1 }, (_, step) => {
    const index = Math.floor(step / 6)
    const share = (step % 6) / 6
    const part = (axis: 0 | 1) => {
      // A Catmull-Rom curve: at share 0 it gives b exactly, so it passes through the given points.
      // Four points become 3 * 6 + 1 = 19.
      const [a, b, c, d] = [at(index - 1)[axis], at(index)[axis], at(index + 1)[axis], at(index + 2)[axis]]
      return b + 0.5 * share * (c - a + share * (2 * a - 5 * b + 4 * c - d + share * (3 * (b - c) + d - a)))
    }
    // The curve can swing past its points, and a radius mustn't fall below zero.
    return [Math.max(0, part(0)), part(1)]
  })
}

/** What lay flat stands up and looks at the viewer. */
export function upright(part: Mesh): Mesh {
  // Only points and normals get copies; the rest is shared with the part, so repainting one in
  // place would show in the other.
  const turned = Object.assign(new Mesh(), part)
  turned.points = part.points.slice()
  turned.normals = part.normals.slice()
  for (const numbers of [turned.points, turned.normals]) {
    for (let place = 0; place < part.pointCount * 3; place += 3) {
      const [y, z] = [numbers[place + 1]!, numbers[place + 2]!]
      // A quarter turn about x: (0, 0.02, 0.1) becomes (0, -0.1, 0.02).
      numbers[place + 1] = -z
      numbers[place + 2] = y
    }
  }
  return turned
}

/** Each triangle gets a plain side of its own, as cut stones have. */
export function faceted(part: Mesh): Mesh {
  const mesh = new Mesh()
  for (let index = 0; index < part.triangleCount; index++) {
    const corners = Array.from(part.corners.subarray(index * 3, index * 3 + 3), (corner): Vector => [
      part.points[corner * 3]!,
      part.points[corner * 3 + 1]!,
      part.points[corner * 3 + 2]!,
    ])
    // The first corner's colour serves the whole triangle, since a blend would soften the cut.
    const first = part.corners[index * 3]! * 3
    mesh.paint(
      [part.colours[first]!, part.colours[first + 1]!, part.colours[first + 2]!],
      part.surfaces[part.surfaceOf[index]!],
    )
    face(mesh, ...corners)
  }
  return mesh
}
