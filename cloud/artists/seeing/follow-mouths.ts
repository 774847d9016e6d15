import type { PictureSize } from '../picture-size'
import { readPictures } from '../pictures/moving/film-file'
import { findLips } from '../pictures/moving/speak'
import { type FaceBox, facesOf } from './find-faces'

/** Where a mouth is at one moment. Places are parts of the picture's width and height. */
export interface MouthPlace {
  /** Seconds. */
  time: number
  x: number
  y: number
  /** Width of the face, in parts of the picture's. */
  size: number
}

interface FollowOrder extends PictureSize {
  clip: string
  seconds: number
  /** The faces as they are at `time`. */
  faces: readonly FaceBox[]
  time: number
}

/** Looks at a film so many times a second. */
const rate = 4

/** A face that was seen, and where its lips are in it, from 0 to 1. */
interface Sight extends FaceBox {
  lips?: { across: number; down: number }
}

/** The way of each face's mouth through a film, as far as the face looks at the camera. */
export async function followMouths(
  { clip, seconds, faces, time, ...size }: FollowOrder,
  report: (share: number) => void,
): Promise<MouthPlace[][]> {
  const count = Math.ceil(seconds * rate)
  const seen: Sight[][] = []
  for await (const colours of readPictures(clip, size, rate, 0, count)) {
    // Known faces are looked for, so whatever else is taken for one lies too far away to matter.
    const found = await facesOf({ ...size, colours }, { smallest: 0.07, sightings: 3 })
    seen.push(found.map((face) => ({ ...face, lips: lipsIn(face, colours, size) })))
    report(seen.length / count)
  }
  const start = Math.min(seen.length, Math.round(time * rate))
  return faces.map((face) => {
    const after = follow(face, seen.slice(start)).map(({ at, ...sight }) => ({ ...sight, at: start + at }))
    const before = follow(face, seen.slice(0, start).reverse()).map(({ at, ...sight }) => ({
      ...sight,
      at: start - 1 - at,
    }))
    return mouthsOf([...before.reverse(), ...after])
  })
}

export function lipsIn(face: FaceBox, colours: Uint8Array, { width, height }: PictureSize): Sight['lips'] {
  const [left, top] = [face.x * width, face.y * height]
  const [wide, tall] = [face.width * width, face.height * height]
  const place = { middle: left + wide / 2, from: top + tall * 0.66, to: top + tall * 0.9, size: wide }
  const lips = findLips(colours, width, height, place)
  return lips && { across: (lips.x - left) / wide, down: (lips.mouth - top) / tall }
}

type Step = Sight & { at: number }

/** From one look to the next, a face hardly moves. Where it isn't seen, it may come again later. */
function follow(face: FaceBox, looks: readonly Sight[][]): Step[] {
  let last = face
  return looks.flatMap((sights, at) => {
    const far = (other: FaceBox) =>
      Math.hypot(middleOf(other).x - middleOf(last).x, middleOf(other).y - middleOf(last).y)
    const [next] = sights.filter((other) => far(other) < last.width * 0.7).sort((a, b) => far(a) - far(b))
    if (!next) return []
    last = next
    return { ...next, at }
  })
}

const middleOf = ({ x, y, width, height }: FaceBox) => ({ x: x + width / 2, y: y + height / 2 })

/** Faces are found a little larger or smaller each time, so the mouth keeps to the middle of what was seen around then. */
function mouthsOf(steps: readonly Step[]): MouthPlace[] {
  const lips = steps.map((step) => step.lips)
  return steps.map(({ at }) => {
    const near = steps.filter((other) => Math.abs(other.at - at) <= 2)
    const mean = (value: (step: Step) => number) =>
      near.reduce((sum, step) => sum + value(step), 0) / near.length
    const face = {
      x: mean((step) => step.x),
      y: mean((step) => step.y),
      width: mean((step) => step.width),
      height: mean((step) => step.height),
    }
    return { time: mean((step) => step.at) / rate, ...mouthIn(face, lips), size: face.width }
  })
}

/** Where the mouth of a face is, by all that was seen of its lips. */
export function mouthIn(face: FaceBox, seen: readonly Sight['lips'][]): { x: number; y: number } {
  const lips = seen.filter((place) => place !== undefined)
  // A smile is darkest at its corners, but mouths lie in the middle.
  const across = (0.5 + (median(lips.map((place) => place.across)) ?? 0.5)) / 2
  const down = median(lips.map((place) => place.down)) ?? 0.77
  return { x: face.x + face.width * across, y: face.y + face.height * down }
}

function median(values: readonly number[]): number | undefined {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]
}
