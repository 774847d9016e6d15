import type { Mask } from '@/frontend/lib/making/masks/mask'
import { type FaceBox, findFaces } from './find-faces'
import type { Look } from './look'
import { tidied } from './parts'
import { type Guess, hardly, likely, refine, surely, surelyNot } from './refine'

/** Whoever looks at the camera, the largest first. */
export async function facesBySize(picture: string): Promise<FaceBox[]> {
  return (await findFaces({ picture })).sort((a, b) => b.width - a.width)
}

/** Somebody with that face, from head to foot, without the others. */
export function cutPerson(look: Look, face: FaceBox, others: readonly FaceBox[]): Mask {
  const guess = new Uint8Array(look.width * look.height)
  guessPerson(guess, face, look)
  for (const other of others) {
    if (other !== face) removeFace(guess, other, look)
  }
  return tidied(refine(look, guess))
}

/** Whether a place, in parts of the picture, could lie on somebody with that face. */
export function isNearBody(face: FaceBox, x: number, y: number, look: Look): boolean {
  const { across, down } = placed(face, look)(x * look.width, y * look.height)
  return across <= widest && down >= above && down <= below
}

/** How far a pixel is from a face, in widths of the face from its middle and in heights from its chin. */
export function placed(face: FaceBox, { width, height }: Look) {
  const [wide, tall] = [face.width * width, face.height * height]
  const [middle, chin] = [face.x * width + wide / 2, face.y * height + tall]
  return (x: number, y: number) => ({ across: Math.abs(x - middle) / wide, down: (y - chin) / tall })
}

/** Nobody reaches further from the chin, in widths and heights of the face. */
const [widest, above, below] = [2, -1.7, 7]

/** The head is sure; below the chin come shoulders and trunk. */
function guessPerson(guess: Guess, face: FaceBox, look: Look): void {
  const place = placed(face, look)
  for (let y = 0, index = 0; y < look.height; y++) {
    for (let x = 0; x < look.width; x++, index++) {
      const { across, down } = place(x, y)
      if (across > widest || down < above || down > below) continue
      const isFace = (across / 0.42) ** 2 + ((down + 0.45) / 0.5) ** 2 < 1
      const isHead = (across / 0.62) ** 2 + ((down + 0.6) / 0.75) ** 2 < 1
      const isHeart = down > 0 && down < 2.5 && across < (down < 0.9 ? 0.25 : 0.5)
      const shoulders = down < 0 ? 0 : Math.min(1.15, 0.35 + down * 0.9)
      const isTrunk = down < 5 && across < shoulders
      guess[index] = isFace || isHeart ? surely : isHead || isTrunk ? likely : hardly
    }
  }
}

function removeFace(guess: Guess, face: FaceBox, look: Look): void {
  const place = placed(face, look)
  for (let y = 0, index = 0; y < look.height; y++) {
    for (let x = 0; x < look.width; x++, index++) {
      const { across, down } = place(x, y)
      if ((across / 0.55) ** 2 + ((down + 0.5) / 0.65) ** 2 < 1) guess[index] = surelyNot
    }
  }
}
