import { gzipSync } from 'node:zlib'

/** Positions are stored in steps of a 4096th. */
const fraction = 12

/** A room of eight by six metres, three metres high, as the splat file of a set. Each wall has another colour. */
export function splatRoom(count: number): Buffer {
  const header = Buffer.from([0x4e, 0x47, 0x53, 0x50, 2, 0, 0, 0, 0, 0, 0, 0, 0, fraction, 0, 0])
  header.writeUInt32LE(count, 8)
  const positions = Buffer.alloc(count * 9)
  const colors = Buffer.alloc(count * 3)
  // The sides of a splat, which is round: as logarithms, so that together they cover all of the room.
  const reach = Math.round((Math.log(6 / Math.sqrt(count)) + 10) * 16)
  for (let splat = 0; splat < count; splat++) {
    // The golden ratio strews them evenly, however many there are.
    const [across, along] = [(Math.floor(splat / walls.length) * 0.618033988) % 1, (splat + 0.5) / count]
    const [x, y, z, color] = walls[splat % walls.length]?.(across, along) ?? [0, 0, 0, 0]
    ;[x, y, z].forEach((value, axis) =>
      positions.writeIntLE(Math.round(value * 2 ** fraction), splat * 9 + axis * 3, 3),
    )
    colors.writeUIntBE(color, splat * 3, 3)
  }
  const parts = [
    positions,
    Buffer.alloc(count, 230),
    colors,
    Buffer.alloc(count * 3, reach),
    Buffer.alloc(count * 3, 127),
  ]
  return gzipSync(Buffer.concat([header, ...parts]), { level: 1 })
}

type Wall = (across: number, along: number) => [x: number, y: number, z: number, color: number]

const walls: Wall[] = [
  (across, along) => [across * 8 - 4, 0, along * 6 - 3, 0x8c8070],
  (across, along) => [across * 8 - 4, 0, along * 6 - 3, 0x8c8070],
  (across, along) => [across * 8 - 4, along * 3, -3, 0xa0a8b0],
  (across, along) => [-4, across * 3, along * 6 - 3, 0x9a7468],
  (across, along) => [4, across * 3, along * 6 - 3, 0x70907c],
]
