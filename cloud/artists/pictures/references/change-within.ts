import sharp, { type Sharp } from 'sharp'
import type { PictureFormat, PictureSize } from '@/cloud/artists/picture-size'
import { boundsOf, type Mask, type Rectangle } from '@/frontend/lib/making/masks/mask'
import { drawAlone } from '../draw-alone'
import { type Idea, readIdea } from '../idea'
import { bytesOf, repaint, sheetOf } from '../styles/sheet'
import { bytesOfColour, type ColourName } from '../words/colours'
import type { Cover } from '../words/edits'
import { relight } from './edit'
import { fillGap } from './fill-gap'
import { paintCover } from './paint-cover'
import { shine } from './shine'
import { newIn, wantedChange } from './wanted-change'

export interface WithinOrder {
  /** Path of the picture, like those that follow. */
  picture: string
  /** White where the picture may change, and black elsewhere. Stands for the whole picture whatever its size. */
  mask: string
  /** Who or what comes into the picture. */
  references: readonly string[]
  prompt: string
  seed: number
  take: number
  path: string
  format: PictureFormat
  /** The picture's own when left out. */
  size?: PictureSize
}

/** Longest side of what is drawn, and of what is continued into a gap, which takes long. */
const mostSide = 1600
const mostGapSide = 800

/** Changes what lies within a mask. Everywhere else, each pixel stays as it was. */
export async function changeWithin(order: WithinOrder): Promise<void> {
  const { picture, prompt, references, seed, take, path, format, size } = order
  // Another format would change every pixel a little.
  const upright = sharp(picture).autoOrient().png({ compressionLevel: 1 })
  const whole = await upright.toBuffer({ resolveWithObject: true })
  const mask = await readMask(order.mask, whole.info)
  const bounds = boundsOf(mask, 0)
  const idea = readIdea(prompt, seed, take)
  const wanted = wantedChange(idea, references.length > 0)
  const isGap = wanted.change === 'remove' || wanted.change === 'replace'
  const isNew = isGap || wanted.change === 'add'
  let result = whole.data
  if (bounds) {
    const place = widened(bounds, isGap ? 0.7 : 0.02, whole.info)
    const part = await openPart(whole.data, mask, place, isGap ? mostGapSide : mostSide)
    if (isGap) part.colours = filled(part, seed + take)
    if (wanted.change === 'cover') await coverWith(part, wanted.cover, seed + take)
    if (wanted.change === 'shine') {
      const sheet = sheetOf(part.colours, part.width, part.height)
      shine(sheet, part.mask, idea.wish)
      part.colours = bytesOf(sheet)
    }
    if (wanted.change === 'add' || wanted.change === 'replace')
      await putIn(part, readIdea(newIn(prompt), seed, take), references)
    if (wanted.change === 'colour') recolour(part, wanted.colour)
    if (wanted.change === 'look') await changeLook(part, idea)
    const layer = await asLayer(part, mask, place, isGap, wanted.change === 'shine')
    result = await sharp(whole.data)
      // Another colour or light never fills what is transparent.
      .composite([{ input: layer, left: place.x, top: place.y, blend: isNew ? 'over' : 'atop' }])
      .png()
      .toBuffer()
  }
  const finished = size
    ? sharp(result).resize(size.width, size.height, { fit: 'cover', position: 'attention' })
    : sharp(result)
  await finished.toFormat(format, format === 'png' ? {} : { quality: 92 }).toFile(path)
}

async function readMask(path: string, { width, height }: PictureSize): Promise<Mask> {
  const strengths = await sharp(path)
    .flatten({ background: '#000' })
    .resize(width, height, { fit: 'fill' })
    .toColourspace('b-w')
    .raw()
    .toBuffer()
  return { width, height, strengths }
}

/** What is changed, with enough around it to go by. */
function widened({ x, y, width, height }: Rectangle, share: number, whole: PictureSize): Rectangle {
  const spare = Math.ceil(Math.max(width, height) * share) + 8
  const [left, top] = [Math.max(0, x - spare), Math.max(0, y - spare)]
  return {
    x: left,
    y: top,
    width: Math.min(whole.width, x + width + spare) - left,
    height: Math.min(whole.height, y + height + spare) - top,
  }
}

/** A part of the picture, on a copy that may be smaller. */
interface Part extends PictureSize {
  colours: Uint8Array
  mask: Mask
}

const areaOf = ({ x, y, width, height }: Rectangle) => ({ left: x, top: y, width, height })
const rawMask = ({ width, height }: PictureSize) => ({ raw: { width, height, channels: 1 as const } })
const rawColours = ({ width, height }: PictureSize) => ({ raw: { width, height, channels: 3 as const } })

async function openPart(whole: Buffer, mask: Mask, place: Rectangle, side: number): Promise<Part> {
  const scale = Math.min(1, side / Math.max(place.width, place.height))
  const width = Math.max(1, Math.round(place.width * scale))
  const height = Math.max(1, Math.round(place.height * scale))
  const sized = (picture: Sharp) =>
    picture.extract(areaOf(place)).resize(width, height, { fit: 'fill' }).raw().toBuffer()
  const colours = await sized(sharp(whole).flatten({ background: '#808080' }).toColourspace('srgb'))
  const strengths = await sized(sharp(mask.strengths, rawMask(mask)).toColourspace('b-w'))
  return { width, height, colours, mask: { width, height, strengths } }
}

function filled({ width, height, colours, mask }: Part, seed: number): Uint8Array {
  const gap = Uint8Array.from(mask.strengths, (strength) => Number(strength > 0))
  const result = fillGap({ width, height, colours: Float32Array.from(colours), gap }, seed)
  return Uint8ClampedArray.from(result.colours) as unknown as Uint8Array
}

/** Draws something new as large as the mask allows. */
async function putIn(part: Part, idea: Idea, references: readonly string[]): Promise<void> {
  const bounds = boundsOf(part.mask)
  if (!bounds) return
  const { x, y, width, height } = bounds
  const thing = await drawAlone(idea, references, width, height)
  const picture = sharp(part.colours, rawColours(part)).composite([
    { input: thing, raw: { width, height, channels: 4 }, left: x, top: y },
  ])
  part.colours = await picture.removeAlpha().raw().toBuffer()
}

async function coverWith(part: Part, cover: Cover, seed: number): Promise<void> {
  const bounds = boundsOf(part.mask)
  if (!bounds) return
  const light = part.colours.reduce((sum, value) => sum + value, 0) / part.colours.length / 255
  const input = await paintCover(cover, bounds, light, seed)
  const { x: left, y: top, width, height } = bounds
  const picture = sharp(part.colours, rawColours(part)).composite([
    { input, raw: { width, height, channels: 3 }, left, top },
  ])
  part.colours = await picture.removeAlpha().raw().toBuffer()
}

/** Gives a thing another colour and leaves it its light and shadow. */
function recolour(part: Part, colour: ColourName): void {
  const sheet = sheetOf(part.colours, part.width, part.height)
  const wanted = bytesOfColour(colour).map((value) => value / 255)
  const toneOf = (tones: ArrayLike<number>) => tones[0]! * 0.3 + tones[1]! * 0.59 + tones[2]! * 0.11
  const tones: number[] = []
  repaint(sheet, (own, _x, _y, index) => {
    if (part.mask.strengths[index]! > 127) tones.push(toneOf(own))
  })
  tones.sort((one, other) => one - other)
  const usual = Math.max(0.04, tones[Math.floor(tones.length * 0.6)] ?? 0)
  repaint(sheet, (own) => {
    const light = toneOf(own) / usual
    for (let index = 0; index < 3; index++) {
      const value = wanted[index]!
      own[index] = light < 1 ? value * light : value + (1 - value) * Math.min(1, (light - 1) * 0.4)
    }
  })
  part.colours = bytesOf(sheet)
}

async function changeLook(part: Part, idea: Idea): Promise<void> {
  const sheet = sheetOf(part.colours, part.width, part.height)
  await relight(sheet, idea)
  part.colours = bytesOf(sheet)
}

/** The changed part in its full size, transparent where nothing may change. */
async function asLayer(
  part: Part,
  mask: Mask,
  place: Rectangle,
  isGap: boolean,
  isLight: boolean,
): Promise<Buffer> {
  const cut = sharp(mask.strengths, rawMask(mask)).extract(areaOf(place)).toColourspace('b-w')
  const strengths = await cut.raw().toBuffer()
  // The edge is soft towards the inside, since outside nothing changes. What was removed must not shine through there.
  const soft = isGap
    ? strengths
    : await sharp(strengths, rawMask(place))
        // Light ends nowhere sharply.
        .blur(isLight ? 1.5 + Math.min(place.width, place.height) / 14 : 1.5)
        .toColourspace('b-w')
        .raw()
        .toBuffer()
  const cover = strengths.map((strength, index) =>
    isGap ? (strength > 0 ? 255 : 0) : Math.min(strength, Math.max(0, soft[index]! * 2 - 255)),
  )
  const colours = await sharp(part.colours, rawColours(part))
    .resize(place.width, place.height, { fit: 'fill', kernel: 'cubic' })
    .raw()
    .toBuffer()
  return sharp(colours, rawColours(place)).joinChannel(Buffer.from(cover), rawMask(place)).png().toBuffer()
}
