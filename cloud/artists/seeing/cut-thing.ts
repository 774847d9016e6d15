import { boundsOf, type Mask } from '@/frontend/lib/making/masks/mask'
import { figureMask, knownMask } from '../pictures/references/cut-out'
import { colourNames } from '../pictures/words/colours'
import { findFirst, plainText } from '../pictures/words/find-words'
import { roles } from '../pictures/words/subjects'
import { deepestPixel, pixelsOfColour } from './colour-place'
import type { FaceBox } from './find-faces'
import { type Look, lookAt, outlineOf } from './look'
import { partAt, tidied } from './parts'
import { cutPerson, facesBySize, isNearBody } from './people'
import { guessAround, refine } from './refine'
import { guessThing, maskOfThing, thingAt } from './thing-at'
import { type Tones, tonesOf } from './tones'

/** What is to be cut out. All places are parts of the picture's width and height. */
export type Wanted =
  | { what: 'main subject' }
  | { what: 'described'; words: string }
  | ({ what: 'in box' } & Box)
  | { what: 'at point'; x: number; y: number }

interface Box {
  x: number
  y: number
  width: number
  height: number
}

/** A picture with what is known of it. */
interface Scene {
  look: Look
  faces: FaceBox[]
  subject?: Mask
}

export async function maskOf(picture: string, wanted: Wanted): Promise<Mask> {
  const look = await lookAt(picture)
  const outline = await outlineOf(picture, look)
  if (outline && (wanted.what === 'main subject' || wanted.what === 'at point')) return outline
  const scene = {
    look,
    subject: outline ?? (await knownSubject(picture, look)),
    faces: await facesBySize(picture),
  }
  if (wanted.what === 'at point') return cutAt(scene, wanted.x, wanted.y)
  if (wanted.what === 'in box') return cutInBox(scene, wanted)
  if (wanted.what === 'described') return cutDescribed(scene, plainText(wanted.words))
  return cutMain(scene)
}

/** The subject of a picture that was drawn here, which tells what it is. */
export async function knownSubject(picture: string, look: Look): Promise<Mask | undefined> {
  const strengths = await knownMask(picture, look.width, look.height)
  return strengths && tidied(refine(look, guessAround({ ...look, strengths })))
}

/** People who are about equally large belong together; without any, it is whatever stands out most. */
async function cutMain({ look, faces, subject }: Scene): Promise<Mask> {
  if (subject) return subject
  const main = faces.filter(({ width }) => width > faces[0]!.width * 0.55)
  if (main.length > 0) return joined(main.map((face) => cutPerson(look, face, faces)))
  return outstanding(look)
}

/** Whatever stands out most from the picture's edges. */
export async function outstanding(look: Look): Promise<Mask> {
  const strengths = new Uint8Array(await figureMask(look.colours, look.width, look.height))
  return tidied(refine(look, guessAround({ ...look, strengths })))
}

/** Whoever clicks on a coat means the person in it. */
function cutAt({ look, faces, subject }: Scene, x: number, y: number): Mask {
  const column = Math.min(look.width - 1, Math.floor(x * look.width))
  const row = Math.min(look.height - 1, Math.floor(y * look.height))
  for (const face of faces.filter((face) => isNearBody(face, x, y, look))) {
    const person = partAt(cutPerson(look, face, faces), column, row)
    if (person) return person
  }
  const known = subject && partAt(subject, column, row)
  if (known) return known

  const tones = tonesOf(look, 240)
  const thing = thingAt(Math.floor(x * tones.width), Math.floor(y * tones.height), tones)
  const guess = guessThing(thing, tones, look)
  return (
    partAt(tidied(refine(look, guess)), column, row) ?? {
      ...look,
      strengths: guess.map((value) => (value & 1 ? 255 : 0)),
    }
  )
}

async function cutInBox(scene: Scene, box: Box): Promise<Mask> {
  const { look, faces, subject } = scene
  const isInside = ({ x, y, width, height }: Box) =>
    x > box.x && x + width < box.x + box.width && y > box.y && y + height < box.y + box.height
  const people = faces.filter((face) => isInside(face) && face.height > box.height * 0.08)
  if (people.length > 0) {
    return within(box, joined(people.map((face) => cutPerson(look, face, faces))))
  }
  const whole = within(box, subject ?? (await outstanding(look)))
  if (fitOf(whole, box) > 0.7) return whole
  // What lies in the middle of the box may be a gap or a detail, so several places are tried.
  const tones = tonesOf(look, 160)
  const things = [0.5, 0.3, 0.7].flatMap((down) =>
    [0.5, 0.3, 0.7].map((across) => {
      const [x, y] = [box.x + box.width * across, box.y + box.height * down]
      const thing = thingAt(Math.floor(x * tones.width), Math.floor(y * tones.height), tones)
      return { thing, fit: fitOf(maskOfThing(thing, tones), box) }
    }),
  )
  const best = things.reduce((best, other) => (other.fit > best.fit ? other : best))
  return tidied(within(box, refine(look, guessThing(best.thing, tones, look))))
}

/** A person in blue, a yellow barrel; without a colour, whoever or whatever is largest. */
function cutDescribed(scene: Scene, words: string): Mask | Promise<Mask> {
  const { look, faces } = scene
  const colour = findFirst(colourNames, words)
  const isPerson = findFirst(roles, words) !== undefined
  if (!colour) {
    return isPerson && faces[0] ? cutPerson(look, faces[0], faces) : cutMain(scene)
  }
  const tones = tonesOf(look, 160)
  const pixels = pixelsOfColour(colour, tones)
  if (isPerson && faces.length > 0) {
    const people = faces.map((face) => cutPerson(look, face, faces))
    const shares = people.map((person) => shareOf(pixels, tones, person))
    return people[shares.indexOf(Math.max(...shares))]!
  }
  const place = deepestPixel(pixels, tones)
  if (!place) return cutMain(scene)
  return cutAt(scene, (place.column + 0.5) / tones.width, (place.row + 0.5) / tones.height)
}

function joined([first, ...others]: Mask[]): Mask {
  const strengths = first!.strengths.slice()
  for (const other of others) {
    other.strengths.forEach((value, index) => (strengths[index] = Math.max(strengths[index]!, value)))
  }
  return { ...first!, strengths }
}

/** What of a mask lies in a box, or just beside it: boxes are drawn by hand. */
function within(box: Box, { width, height, strengths }: Mask): Mask {
  const spare = 0.02
  return {
    width,
    height,
    strengths: strengths.map((value, index) => {
      const [x, y] = [(index % width) / width, Math.floor(index / width) / height]
      const isOutside =
        x < box.x - spare ||
        y < box.y - spare ||
        x > box.x + box.width + spare ||
        y > box.y + box.height + spare
      return isOutside ? 0 : value
    }),
  }
}

/** How well a thing fills a box, from 0 to 1. */
function fitOf(mask: Mask, box: Box): number {
  const { width, height } = mask
  const bounds = boundsOf(mask)
  if (!bounds) return 0
  const [left, top] = [bounds.x / width, bounds.y / height]
  const [wide, high] = [bounds.width / width, bounds.height / height]
  const across = Math.min(left + wide, box.x + box.width) - Math.max(left, box.x)
  const down = Math.min(top + high, box.y + box.height) - Math.max(top, box.y)
  const shared = Math.max(0, across) * Math.max(0, down)
  return shared / (wide * high + box.width * box.height - shared)
}

/** How much of a mask has a colour, from 0 to 1. */
function shareOf(pixels: Uint8Array, tones: Tones, { width, height, strengths }: Mask): number {
  let [coloured, all] = [0, 0]
  for (let index = 0; index < pixels.length; index++) {
    const x = Math.floor((((index % tones.width) + 0.5) / tones.width) * width)
    const y = Math.floor(((Math.floor(index / tones.width) + 0.5) / tones.height) * height)
    if (strengths[y * width + x]! < 128) continue
    all++
    if (pixels[index]) coloured++
  }
  return all === 0 ? 0 : coloured / all
}
