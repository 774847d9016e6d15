import sharp from 'sharp'
import type { Render } from '../render/scene'

/**
 * Pictures keep a small map of their depth and their subject, as those of a phone's portrait mode do. So a clip can move
 * through them, and a figure can be taken out cleanly.
 */
export interface Shapes {
  width: number
  height: number
  /** 255 is nearest, 0 is the sky; half of it is twice as far away. */
  nearness: Buffer
  /** 255 where the subject is. */
  subject: Buffer
  /** What the subject is: "person", "barrel". Older pictures don't tell. */
  named?: string
}

const side = 480
const before =
  '<x:xmpmeta xmlns:x="adobe:ns:meta/"><rdf:RDF xmlns:rdf="http://www.w3.org/1999/02/22-rdf-syntax-ns#"><rdf:Description rdf:about="" xmlns:shapes="urn:picture:shapes" '
const after = '/></rdf:RDF></x:xmpmeta>'

/** What a file is to keep, as its XMP text. */
export async function shapesText({ width, height, depth, subject }: Render, named = ''): Promise<string> {
  let nearest = Infinity
  // A few points tell enough.
  for (let index = 0; index < depth.length; index += 7) nearest = Math.min(nearest, depth[index]!)
  if (nearest === Infinity) nearest = 1
  const map = Buffer.alloc(width * height * 3)
  for (let index = 0; index < depth.length; index++) {
    map[index * 3] = Math.min(255, (nearest / depth[index]!) * 255)
    map[index * 3 + 1] = subject[index]! * 255
  }
  const small = await sharp(map, { raw: { width, height, channels: 3 } })
    .resize(side, side, { fit: 'inside' })
    .webp({ quality: 82 })
    .toBuffer()
  return `${before}shapes:named="${named}" shapes:map="${small.toString('base64')}"${after}`
}

export async function readShapes(path: string): Promise<Shapes | undefined> {
  const { xmp } = await sharp(path).metadata()
  const kept = xmp?.toString('utf8') ?? ''
  const [, map] = /shapes:map="([\w+/=]+)"/.exec(kept) ?? []
  const [, named] = /shapes:named="(\w+)"/.exec(kept) ?? []
  if (!map) return undefined
  try {
    const { data, info } = await sharp(Buffer.from(map, 'base64')).raw().toBuffer({ resolveWithObject: true })
    const { width, height, channels } = info
    const part = (shift: number) =>
      Buffer.from(Uint8Array.from({ length: width * height }, (_, index) => data[index * channels + shift]!))
    return { width, height, nearness: part(0), subject: part(1), named }
  } catch {
    // Somebody else's file may hold anything there.
    return undefined
  }
}
