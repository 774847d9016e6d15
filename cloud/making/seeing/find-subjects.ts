import { boundsOf, type Mask } from '@/frontend/lib/masks/mask'
import type { DetectedSubject } from '@/frontend/lib/masks/segment-image'
import { lookAt } from './look'
import { cutPerson, facesBySize } from './people'
import { thingAt } from './thing-at'
import { type Tones, tonesOf } from './tones'

/** Longest side of the copy in which things are looked for everywhere. */
const coarse = 110
/** Below that, it is rather a stain on a wall. */
const clearEnough = 25
const mostPeople = 6
const mostThings = 4

/** Who and what can be taken out of a picture: people first, then other things. Boxes are parts of the picture. */
export async function findSubjects({ picture }: { picture: string }): Promise<DetectedSubject[]> {
  const look = await lookAt(picture)
  const faces = await facesBySize(look)
  const people = faces.slice(0, mostPeople).map((face) => cutPerson(look, face, faces))
  const tones = tonesOf(look, coarse)
  const taken = new Uint8Array(tones.width * tones.height)
  for (const person of people) take(taken, tones, (x, y) => strengthAt(person, x, y) > 127)
  const things = clearThings(tones, taken)
  return [
    ...people.map((person) => subjectOf('Person', person)),
    ...things.map((thing) => subjectOf('Object', thing)),
  ].filter((subject) => subject !== undefined)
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

/** `x` and `y` are parts of the picture. */
const strengthAt = ({ width, height, strengths }: Mask, x: number, y: number) =>
  strengths[Math.floor(y * height) * width + Math.floor(x * width)]!

function take(taken: Uint8Array, { width, height }: Tones, belongs: (x: number, y: number) => boolean): void {
  for (let index = 0; index < taken.length; index++) {
    const [x, y] = [((index % width) + 0.5) / width, (Math.floor(index / width) + 0.5) / height]
    if (belongs(x, y)) taken[index] = 1
  }
}

/** Looks at places all over the picture and keeps what stands out there, without taking anything twice. */
function clearThings(tones: Tones, taken: Uint8Array): Mask[] {
  const { width, height } = tones
  const found = []
  for (let row = 1; row < 12; row += 2) {
    for (let column = 1; column < 18; column += 2) {
      const [x, y] = [Math.floor((column / 18) * width), Math.floor((row / 12) * height)]
      if (taken[y * width + x]) continue
      const { shape, clearness } = thingAt(x, y, tones)
      if (clearness >= clearEnough) found.push({ shape, clearness })
    }
  }
  const things: Mask[] = []
  for (const { shape } of found.sort((a, b) => b.clearness - a.clearness)) {
    if (things.length === mostThings) break
    const strengths = Uint8Array.from(shape, (way) => (way < 1 ? 255 : 0))
    const area = strengths.reduce((sum, value) => sum + value / 255, 0)
    const double = strengths.reduce((sum, value, index) => sum + (value && taken[index] ? 1 : 0), 0)
    if (area < strengths.length * 0.004 || area > strengths.length * 0.5 || double > area * 0.2) continue
    const thing = { width, height, strengths }
    const bounds = boundsOf(thing)
    // Shadows and gaps between things are ragged.
    if (!bounds || area < bounds.width * bounds.height * 0.5) continue
    things.push(thing)
    strengths.forEach((value, index) => value && (taken[index] = 1))
  }
  return things
}
