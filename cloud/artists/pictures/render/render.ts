/*
 * Draws a scene into linear colours, with depth, normals and coverage for each point. Shadows are
 * worked out once, then, if there is water, a smaller picture from the mirrored camera, and last
 * the main picture, which reads that reflection. Each picture goes through `renderFrom`: find the
 * visible triangles, measure depth and normals, estimate openness for the main picture, then
 * shade. Triangle numbers start at 1 throughout, and 0 means the sky.
 */
import { type Camera, cameraOf, mirrored } from './camera'
import { Mesh } from './mesh'
import { openness } from './openness'
import type { Render, Scene } from './scene'
import { shader } from './shade'
import { castShadows, type Sunlight } from './shadow'
import { findVisible, type Visibility } from './visibility'

export function render(scene: Scene, width: number, height: number): Render {
  const camera = cameraOf(scene.view)
  const { light, middle, shadowRadius, mesh } = scene
  const solid = scene.standIn ? new Mesh().add(mesh).add(scene.standIn) : mesh
  const sunlight = castShadows(solid, light.direction, middle, shadowRadius, light.softness)
  const mirror =
    scene.waterLevel === undefined
      ? undefined
      : renderMirrored(scene, camera, scene.waterLevel, sunlight, width, height)
  // Two by two samples for each point here. The reflection has one at half the width and height, a
  // sixteenth of the work, and gets no mirror itself, so the drawing ends there.
  return renderFrom(scene, camera, sunlight, width, height, 2, mirror)
}

function renderMirrored(
  scene: Scene,
  camera: Camera,
  level: number,
  sunlight: Sunlight,
  width: number,
  height: number,
): Render {
  // What lies under water isn't mirrored in it.
  const { mesh } = scene
  const points = mesh.points.slice()
  for (let place = 1; place < mesh.pointCount * 3; place += 3) {
    // Points are marked rather than removed, so that corner indexes and triangle numbers still
    // hold. The margin of a millimetre takes in the water's own surface, which would otherwise lie
    // before its reflection.
    if (points[place]! <= level + 0.001) points[place] = NaN
  }
  // Only `points` is its own; the rest is read from the scene's mesh through the prototype.
  // Nothing may be added to this one, since it shares those arrays.
  const above = Object.assign(Object.create(mesh) as Mesh, { points })
  const half = Math.ceil(width / 2)
  const low = Math.ceil(height / 2)
  return renderFrom({ ...scene, mesh: above }, mirrored(camera, level), sunlight, half, low, 1)
}

/** `fine` squared is the number of samples of each point. Neighbours that show the same triangle are worked out once. */
function renderFrom(
  scene: Scene,
  camera: Camera,
  sunlight: Sunlight,
  width: number,
  height: number,
  fine: 1 | 2,
  mirror?: Render,
): Render {
  const seen = findVisible(scene.mesh, camera, width * fine, height * fine)
  const count = width * height
  const result: Render = {
    width,
    height,
    colours: new Float32Array(count * 3),
    depth: new Float32Array(count).fill(Infinity),
    normals: new Float32Array(count * 3),
    cover: new Float32Array(count),
    subject: new Float32Array(count),
  }
  // Must come before `openness`, which reads the depth and normals filled in here.
  measure(scene.mesh, camera, seen, fine, result)
  // Nobody looks into the corners of a reflection.
  const open = fine === 1 ? undefined : openness(result, camera)
  const shade = shader(scene, camera, sunlight, width, height, mirror)
  const out = new Float32Array(3)
  const { colours, cover, subject } = result
  const { subjectFrom = Infinity } = scene
  const samples = fine * fine
  const ids = new Uint32Array(samples)
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const place = y * fine * seen.width + x * fine
      const first = seen.triangles[place]!
      if (
        fine === 1 ||
        (first === seen.triangles[place + 1]! &&
          first === seen.triangles[place + seen.width]! &&
          first === seen.triangles[place + seen.width + 1]!)
      ) {
        shade(first, x + 0.5, y + 0.5, open ? open[index]! : 0.9, out)
        for (let part = 0; part < 3; part++) colours[index * 3 + part] = Math.min(out[part]!, 60)
        cover[index] = first > 0 ? 1 : 0
        // `subjectFrom` counts from 0 but numbers count from 1, so "greater than" includes the
        // first: with 100, triangle 100 has the number 101. When it isn't set, Infinity leaves the
        // subject empty.
        subject[index] = first > subjectFrom ? 1 : 0
        continue
      }
      // Copied, because the loop below crosses out the samples it has dealt with. The low bit is
      // the column, the high bit the row.
      for (let sample = 0; sample < samples; sample++) {
        ids[sample] = seen.triangles[place + (sample >> 1) * seen.width + (sample & 1)]!
      }
      for (let sample = 0; sample < samples; sample++) {
        const id = ids[sample]!
        if (id === gone) continue
        let sumX = 0
        let sumY = 0
        let same = 0
        // Gathers the samples that show the same triangle and shades once, at their mean place. If
        // the upper two match, that is x + 0.5, y + 0.25, with a weight of one half.
        for (let other = sample; other < samples; other++) {
          if (ids[other] !== id) continue
          ids[other] = gone
          sumX += other & 1
          sumY += other >> 1
          same++
        }
        shade(
          id,
          x + (sumX / same + 0.5) / fine,
          y + (sumY / same + 0.5) / fine,
          open ? open[index]! : 0.9,
          out,
        )
        const weight = same / samples
        // One blinding sample would leave a jagged edge.
        for (let part = 0; part < 3; part++) {
          colours[index * 3 + part]! += Math.min(out[part]!, 12) * weight
        }
        if (id > 0) cover[index]! += weight
        if (id > subjectFrom) subject[index]! += weight
      }
    }
  }
  return result
}

/**
 * The largest number a Uint32Array holds, far beyond the triangle numbers of a mesh that fits in
 * memory.
 */
const gone = 0xffffffff

/** Finds how far away each point is and where its surface faces. */
function measure(
  mesh: Mesh,
  { right, up, forward, eye }: Camera,
  seen: Visibility,
  fine: number,
  { width, height, depth, normals }: Render,
): void {
  const { corners, normals: from } = mesh
  for (let y = 0, index = 0; y < height; y++) {
    for (let x = 0; x < width; x++, index++) {
      const place = y * fine * seen.width + x * fine
      const id = seen.triangles[place]!
      // The sky keeps the Infinity and the zero normal it started with.
      if (id === 0) continue
      depth[index] = 1 / seen.nearness[place]!
      const a = corners[id * 3 - 3]! * 3
      const b = corners[id * 3 - 2]! * 3
      const c = corners[id * 3 - 1]! * 3
      const nx = from[a]! + from[b]! + from[c]!
      const ny = from[a + 1]! + from[b + 1]! + from[c + 1]!
      const nz = from[a + 2]! + from[b + 2]! + from[c + 2]!
      const length = Math.sqrt(nx * nx + ny * ny + nz * nz) || 1
      const towards =
        (mesh.points[a]! - eye[0]) * nx +
        (mesh.points[a + 1]! - eye[1]) * ny +
        (mesh.points[a + 2]! - eye[2]) * nz
      // Turns a normal that points away from the eye, and brings it to length 1 in the same step.
      const side = (towards > 0 ? -1 : 1) / length
      // Stored as seen by the camera: to the right, up, and towards the viewer. `openness` builds
      // its distances along the same axes.
      normals[index * 3] = (nx * right[0] + ny * right[1] + nz * right[2]) * side
      normals[index * 3 + 1] = (nx * up[0] + ny * up[1] + nz * up[2]) * side
      normals[index * 3 + 2] = -(nx * forward[0] + ny * forward[1] + nz * forward[2]) * side
    }
  }
}
