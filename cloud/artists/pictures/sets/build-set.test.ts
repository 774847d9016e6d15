/*
 * Builds one set from two made-up pictures of the same wall and reads the written file back byte
 * by byte. The helper writes each picture and its distances into a temporary folder that all steps
 * share, and the camera it returns has to agree with them. What the file holds is then compared
 * with where the wall really stands.
 */
import { mkdtemp, readFile, rm } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gunzipSync } from 'node:zlib'
import sharp from 'sharp'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { buildSet } from './build-set'
import { writeDepth } from './depth-picture'
import { setCameraOf } from './set-view'

let folder = ''
beforeAll(async () => void (folder = await mkdtemp(join(tmpdir(), 'set-'))))
afterAll(() => rm(folder, { recursive: true }))

const size = { width: 80, height: 40 }

/** Of a wall that is four metres away, red on its left side and blue on its right. */
async function viewOfWall(x: number) {
  const [picture, depth] = [join(folder, `${x}.png`), join(folder, `${x}-depth.png`)]
  // The column where the world's x is 0. With 80 pixels of focal length, a metre at four metres
  // covers 20 pixels, so the edge moves from 40 to 20 when the eye steps one metre right.
  const edge = 40 - x * 20
  const red = {
    input: { create: { width: edge, height: 40, channels: 3, background: '#f00' } },
    left: 0,
    top: 0,
  } as const
  const blue = { create: { ...size, channels: 3, background: '#00f' } } as const
  await sharp(blue).composite([red]).png().toFile(picture)
  await writeDepth(depth, new Float32Array(size.width * size.height).fill(4), size)
  const angle = 2 * Math.atan(20 / 80)
  return { picture, depth, camera: setCameraOf({ eye: [x, 1.5, 0], target: [x, 1.5, -1], angle }, size) }
}

test('pixels become splats where they were seen, and what two pictures show is there once', async () => {
  const path = join(folder, 'wall.spz')
  await buildSet({ views: [await viewOfWall(0), await viewOfWall(1)], count: 2000, path })
  const file = gunzipSync(await readFile(path))
  const count = file.readUInt32LE(8)
  expect([file.toString('latin1', 0, 4), file.readUInt32LE(4)]).toEqual(['NGSP', 2])
  // The first view gives 3200 pixels and the second 800 new ones, so half of 4000 are kept. The
  // even pattern only comes close to half, hence the tolerance.
  expect(Math.abs(count - 2000)).toBeLessThan(60)
  const splats = Array.from({ length: count }, (_, index) => {
    const [x = 0, y = 0, z = 0] = [0, 1, 2].map(
      (axis) => file.readIntLE(16 + (index * 3 + axis) * 3, 3) / 4096,
    )
    // Colours follow 16 bytes of header, nine bytes of position for each splat and one of opacity.
    const colour = 16 + count * 10 + index * 3
    return { x, y, z, isRed: file[colour]! > file[colour + 2]! }
  })
  expect(splats.filter(({ z }) => Math.abs(z + 4) > 0.01)).toEqual([])
  expect(splats.filter(({ x, isRed }) => Math.abs(x) > 0.15 && isRed !== x < 0)).toEqual([])
  const reach = (axis: 'x' | 'y') =>
    [Math.min, Math.max].map((most) => Math.round(most(...splats.map((one) => one[axis])) * 10) / 10)
  // The views reach from -2 to 2 and from -1 to 3, both one metre above and below the eye.
  expect([reach('x'), reach('y')]).toEqual([
    [-2, 3],
    [0.5, 2.5],
  ])
  // The second picture adds only a fifth to what the first one shows.
  expect(splats.filter(({ x }) => x > 2).length / count).toBeCloseTo(0.2, 1)
})
