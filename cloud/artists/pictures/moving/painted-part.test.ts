/*
 * Builds pictures in a temporary folder and checks that paintedPart cuts a painting free of its
 * off-white paper, but gives undefined for a room that is white up to its edges.
 */
import { mkdtemp } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { paintedPart } from './painted-part'

const rgb = (background: string, width: number, height: number) =>
  sharp({ create: { width, height, channels: 3, background } })

test('white paper around a painting is no part of the place; a white room is', async () => {
  const folder = await mkdtemp(join(tmpdir(), 'painted-part-'))
  const path = join(folder, 'painting.png')
  const painting = await rgb('#456', 460, 276).png().toBuffer()
  await rgb('#faf6ee', 512, 320)
    .composite([{ input: painting, left: 26, top: 20 }])
    .toFile(path)
  const { left = 0, top = 0, width = 0, height = 0 } = (await paintedPart(path)) ?? {}
  // The painting ends at 26 + 460 = 486 and 20 + 276 = 296.
  expect(left >= 26 && top >= 20 && left + width <= 486 && top + height <= 296).toBe(true)
  expect(width * height).toBeGreaterThan(0.9 * 460 * 276)

  const room = join(folder, 'room.png')
  const lamp = await rgb('#456', 100, 100).png().toBuffer()
  await rgb('#fff', 512, 320)
    .composite([{ input: lamp }])
    .toFile(room)
  // Placed nowhere in particular, the lamp lies in the middle, too far in for any side's white to
  // end within the widest margin.
  expect(await paintedPart(room)).toBeUndefined()
})
