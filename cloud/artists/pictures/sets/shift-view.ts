import sharp from 'sharp'
import type { AtlasCamera } from '@/frontend/lib/sets/building/atlas-camera'
import { dot, minus } from '@/frontend/lib/space/vector'
import { fill } from '../moving/layers'
import { cameraOf } from '../render/camera'
import { readDepth, writeDepth } from './depth-picture'
import { placeOf, viewOf } from './set-view'

export interface ShiftOrder {
  /** Paths of a view and of the distances in it. */
  picture: string
  depth: string
  camera: AtlasCamera
  targets: readonly { camera: AtlasCamera; picture: string; depth: string }[]
}

/** The sky is so far away that it stays where it is. */
const skyDistance = 10_000

/** Shows a picture from other cameras: each of its points moves by its distance, and what opens behind is filled. */
export async function shiftView({ picture, depth, camera, targets }: ShiftOrder): Promise<void> {
  const { width, height } = camera.intrinsics
  const colours = await sharp(picture).removeAlpha().raw().toBuffer()
  const distances = await readDepth(depth)
  const place = placeOf(cameraOf(viewOf(camera)), { width, height })
  for (const target of targets) {
    const size = { width: target.camera.intrinsics.width, height: target.camera.intrinsics.height }
    const { eye, right, up, forward, reach } = cameraOf(viewOf(target.camera))
    const focal = size.height / 2 / reach
    const seen = new Float32Array(size.width * size.height).fill(Infinity)
    /** Red, green, blue, nearness, and whether they are known. */
    const layer = new Float32Array(seen.length * 5)
    // Points that come nearer cover more than one pixel.
    for (let y = 0, index = 0; y < height; y++) {
      for (let x = 0; x < width; x++, index++) {
        const distance = Math.min(skyDistance, distances[index]!)
        const way = minus(place(x + 0.5, y + 0.5, distance), eye)
        const far = dot(way, forward)
        if (far <= 0.05) continue
        const across = (dot(way, right) / far) * focal + size.width / 2 - 0.5
        const down = size.height / 2 - 0.5 - (dot(way, up) / far) * focal
        for (const row of [Math.floor(down), Math.ceil(down)]) {
          for (const column of [Math.floor(across), Math.ceil(across)]) {
            if (column < 0 || row < 0 || column >= size.width || row >= size.height) continue
            const to = row * size.width + column
            if (far >= seen[to]!) continue
            seen[to] = far
            for (let part = 0; part < 3; part++) layer[to * 5 + part] = colours[index * 3 + part]!
            layer[to * 5 + 3] = distance === skyDistance ? 0 : 1 / far
            layer[to * 5 + 4] = 1
          }
        }
      }
    }
    const whole = fill(layer, size.width, size.height)
    const shown = Uint8ClampedArray.from(
      { length: seen.length * 3 },
      (_, at) => whole[Math.floor(at / 3) * 5 + (at % 3)]!,
    )
    await sharp(shown, { raw: { ...size, channels: 3 } })
      .png()
      .toFile(target.picture)
    const found = seen.map((_, at) =>
      whole[at * 5 + 3]! < 2 / skyDistance ? Infinity : 1 / whole[at * 5 + 3]!,
    )
    await writeDepth(target.depth, found, size)
  }
}
