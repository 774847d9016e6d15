/*
 * Writes a binary glTF file that holds one upright rectangle, a unit tall, with the picture as its
 * texture. The picture is scaled first, because its final proportions set the width of the panel.
 * Vertices, indices and PNG are joined into one binary block, a JSON description points into that
 * block by byte offsets, and both go to disk as chunks behind a common header.
 */
import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import type { ModelOrder } from '../make-model'

/** A panel that carries the picture. */
export async function shapeModel({ picture, path, textureSize = 1024 }: ModelOrder & { path: string }) {
  const { data: texture, info } = await sharp(picture)
    .autoOrient()
    .resize(textureSize, textureSize, { fit: 'inside' })
    .png()
    .toBuffer({ resolveWithObject: true })
  // A picture of 1024 by 512 gives 1, so the panel reaches from -1 to 1 across and from -0.5 to
  // 0.5 upwards.
  const half = info.width / info.height / 2
  const corners = [-half, -0.5, 0, half, -0.5, 0, half, 0.5, 0, -half, 0.5, 0]
  // Twelve floats of position take 48 bytes, eight of texture coordinates 32, and six short
  // indices 12, so the PNG starts at byte 92. The buffer views below repeat these numbers and have
  // to change with them. Texture coordinates count downwards in glTF, which is why the lower
  // corners have 1.
  const numbers = new Float32Array([...corners, 0, 1, 1, 1, 1, 0, 0, 0])
  const triangles = new Uint16Array([0, 1, 2, 0, 2, 3])
  const binary = padded(
    Buffer.concat([Buffer.from(numbers.buffer), Buffer.from(triangles.buffer), texture]),
    0,
  )
  const json = {
    asset: { version: '2.0' },
    scene: 0,
    scenes: [{ nodes: [0] }],
    nodes: [{ mesh: 0 }],
    meshes: [{ primitives: [{ attributes: { POSITION: 0, TEXCOORD_0: 1 }, indices: 2, material: 0 }] }],
    materials: [
      { doubleSided: true, pbrMetallicRoughness: { baseColorTexture: { index: 0 }, metallicFactor: 0 } },
    ],
    textures: [{ source: 0 }],
    images: [{ bufferView: 3, mimeType: 'image/png' }],
    accessors: [
      {
        bufferView: 0,
        componentType: 5126,
        count: 4,
        type: 'VEC3',
        min: [-half, -0.5, 0],
        max: [half, 0.5, 0],
      },
      { bufferView: 1, componentType: 5126, count: 4, type: 'VEC2' },
      { bufferView: 2, componentType: 5123, count: 6, type: 'SCALAR' },
    ],
    bufferViews: [
      { buffer: 0, byteOffset: 0, byteLength: 48 },
      { buffer: 0, byteOffset: 48, byteLength: 32 },
      { buffer: 0, byteOffset: 80, byteLength: 12 },
      { buffer: 0, byteOffset: 92, byteLength: texture.length },
    ],
    buffers: [{ byteLength: binary.length }],
  }
  // Spaces as filler keep the JSON valid; zeros would not.
  const text = padded(Buffer.from(JSON.stringify(json)), 32)
  const head = Buffer.alloc(12)
  head.write('glTF')
  head.writeUInt32LE(2, 4)
  // The total counts the 12 bytes of this header and 8 for the head of each of the two chunks.
  head.writeUInt32LE(12 + 16 + text.length + binary.length, 8)
  await writeFile(path, Buffer.concat([head, ...chunk('JSON', text), ...chunk('BIN\0', binary)]))
}

/**
 * The outer remainder turns 4 into 0: ten bytes get two more, twelve get none.
 */
const padded = (content: Buffer, filler: number) =>
  Buffer.concat([content, Buffer.alloc((4 - (content.length % 4)) % 4, filler)])

const chunk = (type: string, content: Buffer) => {
  const head = Buffer.alloc(8)
  head.writeUInt32LE(content.length, 0)
  head.write(type, 4)
  return [head, content]
}
