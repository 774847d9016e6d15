import type { Mask } from './mask'

/** A black-and-white PNG of the mask's size. Through a canvas it would take four times the memory of the mask. */
export async function maskPng({ width, height, strengths }: Mask): Promise<Blob> {
  const lines = new Uint8Array((width + 1) * height)
  for (let y = 0; y < height; y++) {
    // Each line begins with how it is told: as it is.
    for (let x = 0, place = y * (width + 1) + 1; x < width; x++, place++) {
      lines[place] = strengths[y * width + x]! > 127 ? 255 : 0
    }
  }
  const packed = new Blob([lines]).stream().pipeThrough(new CompressionStream('deflate'))
  const header = new DataView(new ArrayBuffer(13))
  header.setUint32(0, width)
  header.setUint32(4, height)
  // Eight bits of grey.
  header.setUint8(8, 8)
  return new Blob(
    [
      new Uint8Array([0x89, 0x50, 0x4e, 0x47, 0x0d, 0x0a, 0x1a, 0x0a]),
      chunk('IHDR', new Uint8Array(header.buffer)),
      chunk('IDAT', new Uint8Array(await new Response(packed).arrayBuffer())),
      chunk('IEND', new Uint8Array()),
    ],
    { type: 'image/png' },
  )
}

function chunk(name: string, data: Uint8Array): Uint8Array<ArrayBuffer> {
  const bytes = new Uint8Array(data.length + 12)
  const view = new DataView(bytes.buffer)
  view.setUint32(0, data.length)
  bytes.set(new TextEncoder().encode(name), 4)
  bytes.set(data, 8)
  view.setUint32(data.length + 8, checksum(bytes.subarray(4, data.length + 8)))
  return bytes
}

const remainders = Uint32Array.from({ length: 256 }, (_, byte) => {
  let remainder = byte
  for (let bit = 0; bit < 8; bit++)
    remainder = remainder & 1 ? (remainder >>> 1) ^ 0xedb88320 : remainder >>> 1
  return remainder
})

function checksum(bytes: Uint8Array): number {
  let remainder = 0xffffffff
  for (const byte of bytes) remainder = remainders[(remainder ^ byte) & 255]! ^ (remainder >>> 8)
  return ~remainder >>> 0
}
