import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import { type CutOut, cutOut } from '../references/cut-out'
import { glbOf } from './glb'
import { inflated } from './inflate'

export interface ShapeOrder {
  /** Path of the picture that it shows. */
  picture: string
  /** Paths of further views. */
  back?: string
  left?: string
  right?: string
  /** About how many triangles it may have. */
  faces?: number
  /** Pixels of a side of its texture. */
  textureSize?: number
  /** Without a texture. */
  bare?: boolean
  seed: number
  path: string
}

const mostFaces = 160_000
const usualFaces = 60_000

/** Gives the figure of a picture a body: it swells from its outline, and its pictures lie on it from all sides. */
export async function shapeModel({
  picture,
  back,
  left,
  right,
  faces = usualFaces,
  textureSize = 2048,
  bare,
  path,
}: ShapeOrder): Promise<void> {
  const size = Math.min(4096, Math.max(256, textureSize))
  const front = await cutOut(picture, size)
  // Two triangles for each cell, in front and behind.
  const cells = Math.min(mostFaces, Math.max(400, faces)) / 4
  const across = Math.max(8, Math.round(Math.sqrt((cells * front.width) / front.height)))
  const down = Math.max(8, Math.round(cells / across))
  const mask = await sharp(front.pixels, { raw: { width: front.width, height: front.height, channels: 4 } })
    .extractChannel(3)
    .resize(across + 1, down + 1, { fit: 'fill' })
    .raw()
    .toBuffer()
  const views = { back, left, right }
  const texture = bare ? undefined : await atlas(front, views, size)
  await writeFile(
    path,
    glbOf({ ...inflated(mask, across, down, front.width / front.height, views), texture }),
  )
}

/** The front and whatever other views there are, side by side. */
async function atlas(
  front: CutOut,
  views: Record<string, string | undefined>,
  size: number,
): Promise<Buffer> {
  const paths = Object.values(views).filter((path) => path !== undefined)
  const tile = { width: Math.floor(size / (paths.length + 1)), height: size }
  const fit = { ...tile, fit: 'fill' } as const
  const others = await Promise.all(paths.map((path) => cutOut(path, size)))
  const tiles = await Promise.all(
    [front, ...others].map(async ({ pixels, width, height }, index) => ({
      input: await sharp(spread(pixels, width, height), { raw: { width, height, channels: 3 } })
        .resize(fit)
        .png()
        .toBuffer(),
      left: index * tile.width,
      top: 0,
    })),
  )
  return sharp({
    create: { width: tile.width * tiles.length, height: size, channels: 3, background: '#888' },
  })
    .composite(tiles)
    .jpeg({ quality: 90 })
    .toBuffer()
}

/**
 * The figure's colours go on beyond its outline, or a rim of the background would show. The sides of the body are
 * stretched from there, so what the background has tinted along the outline doesn't count either.
 */
function spread(pixels: Buffer, width: number, height: number): Buffer {
  const result = Buffer.alloc(width * height * 3)
  const rim = Math.round(height / 128)
  const isFigure = (x: number, y: number) =>
    x >= 0 && y >= 0 && x < width && y < height && pixels[(y * width + x) * 4 + 3]! >= 200
  const isWithin = (x: number, y: number) =>
    isFigure(x, y) &&
    isFigure(x - rim, y) &&
    isFigure(x + rim, y) &&
    isFigure(x, y - rim) &&
    isFigure(x, y + rim)
  let firstRow = -1
  for (let y = 0; y < height; y++) {
    const row = y * width
    let known = -1
    for (let x = 0; x < width; x++) {
      if (!isWithin(x, y)) continue
      // What lies between two known points takes the nearer one's colour.
      const from = known < 0 ? 0 : Math.floor((known + x) / 2) + 1
      for (let fill = from; fill < x; fill++) copy(pixels, row + x, result, row + fill)
      if (known >= 0)
        for (let fill = known + 1; fill < from; fill++) copy(pixels, row + known, result, row + fill)
      copy(pixels, row + x, result, row + x)
      known = x
    }
    if (known >= 0)
      for (let fill = known + 1; fill < width; fill++) copy(pixels, row + known, result, row + fill)
    else if (firstRow >= 0) result.copy(result, row * 3, (row - width) * 3, row * 3)
    if (known >= 0 && firstRow < 0) firstRow = y
  }
  for (let y = 0; y < firstRow; y++)
    result.copy(result, y * width * 3, firstRow * width * 3, (firstRow + 1) * width * 3)
  return result
}

function copy(from: Buffer, at: number, to: Buffer, place: number): void {
  for (let part = 0; part < 3; part++) to[place * 3 + part] = from[at * 4 + part]!
}
