/** The pixels of a PNG file, compressed as they are. */
export interface PngData {
  width: number
  height: number
  data: Uint8Array<ArrayBuffer>
}

/** Reads a PNG of opaque colours, which a PDF takes without packing it anew. */
export function readPng(file: ArrayBuffer): PngData {
  const view = new DataView(file)
  const [bitDepth, colorType, interlace] = [24, 25, 28].map((at) => view.getUint8(at))
  if (bitDepth !== 8 || colorType !== 2 || interlace !== 0)
    throw new Error('Expected a picture without alpha.')

  const data = new Uint8Array(file.byteLength)
  let length = 0
  // After the signature come parts: length, name, content and a checksum.
  for (let at = 8; at < file.byteLength; at += view.getUint32(at) + 12) {
    const isData = view.getUint32(at + 4) === 0x49_44_41_54
    if (!isData) continue
    const part = new Uint8Array(file, at + 8, view.getUint32(at))
    data.set(part, length)
    length += part.length
  }
  return { width: view.getUint32(16), height: view.getUint32(20), data: data.subarray(0, length) }
}
