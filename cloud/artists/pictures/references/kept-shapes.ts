import sharp from 'sharp'
import { type Look, readLook } from '../figures/look'
import type { Render } from '../render/scene'
import { readSite, type Site } from '../site'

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
export async function shapesText(
  { width, height, depth, subject }: Render,
  named = '',
  seen: Seen = {},
): Promise<string> {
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
  return keptText(small, named, seen)
}

/** What stays as it is from one picture to the next. */
interface Seen {
  /** Whoever is alone on it. */
  look?: Look
  site?: Site
}

const keptText = (map: Buffer, named = '', seen: Seen = {}) => {
  const told = Object.entries(seen).map(([name, one]) =>
    one ? `shapes:${name}="${Buffer.from(JSON.stringify(one)).toString('base64')}" ` : '',
  )
  return `${before}shapes:named="${named}" ${told.join('')}shapes:map="${map.toString('base64')}"${after}`
}

const keptXmp = async (path: string) => (await sharp(path).metadata()).xmp?.toString('utf8') ?? ''

/** What whoever is alone on a picture looks like, and its place. Pictures that weren't drawn here don't tell. */
export async function seenIn(path: string): Promise<Seen> {
  const kept = await keptXmp(path)
  const toldOf = (name: keyof Seen) => {
    const [, told] = new RegExp(`shapes:${name}="([\\w+/=]+)"`).exec(kept) ?? []
    return told ? Buffer.from(told, 'base64').toString('utf8') : ''
  }
  return { look: readLook(toldOf('look')), site: readSite(toldOf('site')) }
}

async function keptMap(path: string): Promise<{ map: Buffer; named?: string } | undefined> {
  const kept = await keptXmp(path)
  const [, map] = /shapes:map="([\w+/=]+)"/.exec(kept) ?? []
  const [, named] = /shapes:named="(\w+)"/.exec(kept) ?? []
  return map ? { map: Buffer.from(map, 'base64'), named } : undefined
}

export async function readShapes(path: string): Promise<Shapes | undefined> {
  const kept = await keptMap(path)
  if (!kept) return undefined
  const { map, named } = kept
  try {
    const { data, info } = await sharp(map).raw().toBuffer({ resolveWithObject: true })
    const { width, height, channels } = info
    const part = (shift: number) =>
      Buffer.from(Uint8Array.from({ length: width * height }, (_, index) => data[index * channels + shift]!))
    return { width, height, nearness: part(0), subject: part(1), named }
  } catch {
    // Somebody else's file may hold anything there.
    return undefined
  }
}

/** In pixels. */
interface Area {
  left: number
  top: number
  width: number
  height: number
}

/** The text for a picture on which others lie side by side: `from` is what is shown of one, `to` where. */
export async function joinedShapes(
  pictures: readonly { path: string; from: Area; to: Area }[],
  { width, height }: { width: number; height: number },
): Promise<string> {
  const scale = Math.min(1, (side * Math.sqrt(pictures.length)) / Math.max(width, height))
  const maps = await Promise.all(
    pictures.map(async ({ path, from, to }) => {
      const map = await mapOfPart(path, from)
      if (!map) return []
      const [across, down] = [to.width, to.height].map((length) => Math.max(1, Math.floor(length * scale)))
      const input = await map.resize(across, down, { fit: 'fill' }).png().toBuffer()
      return [{ input, left: Math.round(to.left * scale), top: Math.round(to.top * scale) }]
    }),
  )
  const size = { width: Math.ceil(width * scale) + 1, height: Math.ceil(height * scale) + 1 }
  const joined = await sharp({ create: { ...size, channels: 3, background: '#000' } })
    .composite(maps.flat())
    .webp({ quality: 82 })
    .toBuffer()
  return keptText(joined)
}

/** The text for a picture that is a part of another one. */
export async function shapesOfPart(path: string, part: Area): Promise<string | undefined> {
  const map = await mapOfPart(path, part)
  return map && keptText(await map.webp({ quality: 82 }).toBuffer())
}

async function mapOfPart(path: string, part: Area) {
  const kept = await keptMap(path)
  if (!kept) return undefined
  const [picture, map] = await Promise.all([sharp(path).metadata(), sharp(kept.map).metadata()])
  const [across, down] = [map.width / picture.width, map.height / picture.height]
  const left = Math.min(map.width - 1, Math.floor(part.left * across))
  const top = Math.min(map.height - 1, Math.floor(part.top * down))
  return sharp(kept.map).extract({
    left,
    top,
    width: Math.max(1, Math.min(map.width - left, Math.round(part.width * across))),
    height: Math.max(1, Math.min(map.height - top, Math.round(part.height * down))),
  })
}
