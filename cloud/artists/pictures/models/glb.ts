/** A surface in the order of glTF: triangles that point outwards, places in a texture from its upper left corner. */
export interface Surface {
  /**
   * Three numbers for each point. Normals and places must cover the same number of points, since
   * one count is written for all three.
   */
  points: Float32Array
  normals: Float32Array
  /** Two numbers for each point. */
  places: Float32Array
  /**
   * Three point numbers for each triangle, in 32 bits to match the type written for them below.
   */
  corners: Uint32Array
  /** A JPEG. Without one, the surface is plain. */
  texture?: Buffer
}

/** A binary glTF file with one surface. */
export function glbOf({ points, normals, places, corners, texture }: Surface): Buffer {
  // Looks at the same memory without a copy, and the offset matters when an array is a window on a
  // larger one. The order is fixed, because the document refers to these parts by number.
  const parts = [points, normals, places, corners].map((numbers) =>
    Buffer.from(numbers.buffer, numbers.byteOffset, numbers.byteLength),
  )
  // Last, because its length can be anything. The arrays before it use four bytes a number, so
  // their offsets stay multiples of four.
  if (texture) parts.push(texture)
  let length = 0
  const bufferViews = parts.map((part, index) => {
    const view = {
      buffer: 0,
      byteOffset: length,
      byteLength: part.length,
      ...(index < 4 && { target: index === 3 ? 34_963 : 34_962 }),
    }
    length += part.length
    return view
  })
  const binary = padded(Buffer.concat(parts), 0)
  const axis = (shift: number) => points.filter((_, index) => index % 3 === shift)
  // Lowest or highest x, y and z: points (1, 2, 3) and (4, 0, 6) give 1, 0, 3 and 4, 2, 6. Without
  // any points, reduce has no start value and throws.
  const reach = (choose: (a: number, b: number) => number) =>
    [0, 1, 2].map((shift) => axis(shift).reduce(choose))
  const count = points.length / 3
  const floats = { componentType: 5126, count }
  const document = {
    asset: { version: '2.0' },
    scene: 0,
    scenes: [{ nodes: [0] }],
    nodes: [{ mesh: 0 }],
    meshes: [
      { primitives: [{ attributes: { POSITION: 0, NORMAL: 1, TEXCOORD_0: 2 }, indices: 3, material: 0 }] },
    ],
    materials: [
      {
        doubleSided: true,
        pbrMetallicRoughness: {
          ...(texture ? { baseColorTexture: { index: 0 } } : { baseColorFactor: [0.72, 0.7, 0.67, 1] }),
          metallicFactor: 0,
          roughnessFactor: 0.85,
        },
      },
    ],
    ...(texture && {
      textures: [{ source: 0, sampler: 0 }],
      samplers: [{ magFilter: 9729, minFilter: 9987, wrapS: 33_071, wrapT: 33_071 }],
      images: [{ bufferView: 4, mimeType: 'image/jpeg' }],
    }),
    accessors: [
      {
        bufferView: 0,
        ...floats,
        type: 'VEC3',
        min: reach((a, b) => Math.min(a, b)),
        max: reach((a, b) => Math.max(a, b)),
      },
      { bufferView: 1, ...floats, type: 'VEC3' },
      { bufferView: 2, ...floats, type: 'VEC2' },
      { bufferView: 3, componentType: 5125, count: corners.length, type: 'SCALAR' },
    ],
    bufferViews,
    buffers: [{ byteLength: binary.length }],
  }
  // JSON is filled up with spaces, which a parser skips, where zero bytes would spoil it.
  const text = padded(Buffer.from(JSON.stringify(document)), 0x20)
  const head = Buffer.alloc(12)
  head.write('glTF')
  head.writeUInt32LE(2, 4)
  // The whole file: 12 bytes here, two chunk heads of 8, and both contents with their padding.
  // Contents of 1000 and 500 give 1528.
  head.writeUInt32LE(12 + 16 + text.length + binary.length, 8)
  return Buffer.concat([head, ...chunk('JSON', text), ...chunk('BIN\0', binary)])
}

/**
 * The content must already be padded, as its length is written down as it comes.
 */
function chunk(type: string, content: Buffer): Buffer[] {
  const head = Buffer.alloc(8)
  head.writeUInt32LE(content.length, 0)
  head.write(type, 4, 'latin1')
  return [head, content]
}

/**
 * Fills up to a multiple of four: 5 bytes get 3 more, and 8 get none thanks to the second
 * remainder.
 */
const padded = (content: Buffer, filler: number) =>
  Buffer.concat([content, Buffer.alloc((4 - (content.length % 4)) % 4, filler)])
