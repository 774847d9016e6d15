import { text } from '@/frontend/lib/language/text'
import { boundsOf, emptyMask, type Mask } from '@/frontend/lib/making/masks/mask'
import type { DetectedSubject } from '@/frontend/lib/making/masks/segment-image'
import { knownSubject, outstanding } from './cut-thing'
import { lookAt, outlineOf } from './look'
import { separateParts } from './parts'
import { cutPerson, facesBySize } from './people'
import { maskOfThing, type Thing, thingAt } from './thing-at'
import { type Tones, tonesOf } from './tones'

/** Longest side of the copy in which things are looked for everywhere. */
const coarse = 110
/** Below that, it is rather a stain on a wall. */
const clearEnough = 24
const mostPeople = 6

/** Who and what can be taken out of a picture: people first, then other things. Boxes are parts of the picture. */
export async function findSubjects({ picture }: { picture: string }): Promise<DetectedSubject[]> {
  const look = await lookAt(picture)
  const outline = await outlineOf(picture, look)
  if (outline) return separateParts(outline).flatMap((part) => subjectOf(text('Main subject'), part) ?? [])
  const faces = await facesBySize(picture)
  const tones = tonesOf(look, coarse)
  const taken = new Uint8Array(tones.width * tones.height)
  const people = faces.slice(0, mostPeople).map((face) => cutPerson(look, face, faces))
  for (const person of people) take(taken, tones, person)
  const known = await knownSubject(picture, look)
  const subjects = separateParts(known ?? (people.length > 0 ? emptyMask(1, 1) : await outstanding(look)))
    .filter((part) => known !== undefined || isWhole(part))
    .filter((part) => take(taken, tones, part) > 0.5)
  // Beside somebody or something that the picture is about, little else is wanted.
  const most = people.length + subjects.length > 0 ? 2 : 4
  return [
    ...people.map((person) => subjectOf(text('Person'), person)),
    ...subjects.map((part) => subjectOf(text('Main subject'), part)),
    ...clearThings(tones, taken, most).map((thing) => subjectOf(text('Object'), thing)),
  ].filter((found) => found !== undefined)
}

function subjectOf(label: string, mask: Mask): DetectedSubject | undefined {
  const bounds = boundsOf(mask)
  if (!bounds) return undefined
  const { width, height } = mask
  return {
    label,
    x: bounds.x / width,
    y: bounds.y / height,
    w: bounds.width / width,
    h: bounds.height / height,
  }
}

/** Marks what a mask covers, and tells how much of that was still free, from 0 to 1. */
function take(taken: Uint8Array, { width, height }: Tones, mask: Mask): number {
  let [free, all] = [0, 0]
  for (let index = 0; index < taken.length; index++) {
    const x = Math.floor((((index % width) + 0.5) / width) * mask.width)
    const y = Math.floor(((Math.floor(index / width) + 0.5) / height) * mask.height)
    if (mask.strengths[y * mask.width + x]! < 128) continue
    all++
    if (!taken[index]) free++
    taken[index] = 1
  }
  return all === 0 ? 0 : free / all
}

/** Looks at places all over the picture and keeps what stands out there, without taking anything twice. */
function clearThings(tones: Tones, taken: Uint8Array, most: number): Mask[] {
  const { width, height } = tones
  const found: Thing[] = []
  for (let row = 1; row < 12; row += 2) {
    for (let column = 1; column < 18; column += 2) {
      const [x, y] = [Math.floor((column / 18) * width), Math.floor((row / 12) * height)]
      if (taken[y * width + x]) continue
      const thing = thingAt(x, y, tones)
      if (thing.clearness >= clearEnough) found.push(thing)
    }
  }
  const things: Mask[] = []
  for (const thing of found.sort((a, b) => b.clearness - a.clearness)) {
    const mask = maskOfThing(thing, tones)
    if (things.length === most) break
    if (!isWhole(mask)) continue
    const free = take(taken.slice(), tones, mask)
    if (free < 0.8) continue
    take(taken, tones, mask)
    things.push(mask)
  }
  return things
}

/** Shadows, and gaps between things, are ragged; what fills the picture is its background. */
function isWhole(mask: Mask): boolean {
  const bounds = boundsOf(mask)
  const area = mask.strengths.reduce((sum, value) => sum + value / 255, 0)
  const share = area / mask.strengths.length
  return bounds !== undefined && share > 0.004 && share < 0.5 && area > bounds.width * bounds.height * 0.5
}
