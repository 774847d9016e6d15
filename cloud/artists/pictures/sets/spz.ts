import { gzipSync } from 'node:zlib'
import type { Rotation } from '@/frontend/lib/space/rotation'
import type { Vector } from '@/frontend/lib/space/vector'

/** A soft, coloured spot in space, as long as `size` says along its own axes. */
export interface Splat {
  at: Vector
  size: Vector
  rotation: Rotation
  /** From 0 to 1. */
  colour: Vector
  opacity: number
}

/** Steps of a metre in which places are stored. */
const fraction = 12
const headSize = 16
const byte = (value: number) => Math.max(0, Math.min(255, Math.round(value)))

/** A packed SPZ file, version 2: all places, then all opacities, colours, sizes and rotations. */
export function spzOf(splats: readonly Splat[]): Buffer {
  const count = splats.length
  const file = Buffer.alloc(headSize + count * 19)
  file.write('NGSP', 0, 'latin1')
  file.writeUInt32LE(2, 4)
  file.writeUInt32LE(count, 8)
  file.writeUInt8(fraction, 13)
  const [opacities, colours, sizes, rotations] = [9, 10, 13, 16].map((before) => headSize + count * before)
  for (const [index, { at, size, rotation, colour, opacity }] of splats.entries()) {
    // The fourth number follows from the others, once it is positive.
    const sign = rotation[3] < 0 ? -1 : 1
    file[opacities! + index] = byte(opacity * 255)
    for (let axis = 0; axis < 3; axis++) {
      const place = index * 3 + axis
      const steps = Math.round(at[axis]! * 2 ** fraction)
      file.writeIntLE(Math.max(-0x800000, Math.min(0x7fffff, steps)), headSize + place * 3, 3)
      // Colours are stored as how far they lie from grey, in units of a sphere's evenest light.
      file[colours! + place] = byte((((colour[axis]! - 0.5) / 0.282_095) * 0.15 + 0.5) * 255)
      file[sizes! + place] = byte((Math.log(size[axis]!) + 10) * 16)
      file[rotations! + place] = byte((rotation[axis]! * sign + 1) * 127.5)
    }
  }
  return gzipSync(file)
}
