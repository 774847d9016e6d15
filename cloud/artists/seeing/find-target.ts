import type { Mask } from '@/frontend/lib/making/masks/mask'
import { readShapes, seenIn } from '../pictures/references/kept-shapes'
import type { Target } from '../pictures/references/wanted-edit'
import { knownSubject } from './cut-thing'
import type { FaceBox } from './find-faces'
import { lookAt, outlineOf } from './look'
import { findPart } from './part-of-person'
import { separateParts } from './parts'
import { cutPerson, facesBySize } from './people'
import { findSky } from './sky'
import { isOnStand, withoutStand } from './without-stand'

/** Whom or what a wish means in a picture; nothing where that can't be told. */
export async function findTarget(picture: string, target: Target): Promise<Mask | undefined> {
  const look = await lookAt(picture)
  const faces = await facesBySize(picture)
  const subject = (await outlineOf(picture, look)) ?? (await knownSubject(picture, look))
  const shapes = await readShapes(picture)
  if (target === 'sky') return findSky(look, shapes)
  const named = shapes?.named
  if (typeof target === 'object') {
    const isMeant = subject && (named === target.thing || (!named && faces.length === 0))
    if (!isMeant || (!target.areSeveral && separateParts(subject).length > 1)) return undefined
    return isOnStand(named) ? withoutStand(subject, look) : subject
  }
  const isSomebody = named === undefined || named === 'person'
  const { look: known } = await seenIn(picture)
  if (target === 'people' && isSomebody && subject && !known) return subject
  // Of several, nobody can tell who is meant. Pictures that were drawn here know whether somebody is alone on them.
  if (named === 'person' && !known) return undefined
  const alone = known || (isSomebody && faces.length < 2) ? subject && withoutPets(subject, faces) : undefined
  // What looks like a face on the ground or behind somebody is none.
  const face = alone ? headOf(alone, faces) : faces[0]
  const [nearest, next] = faces
  if (!alone && nearest && next && next.width > nearest.width * 0.6) return undefined
  const person = alone ?? (face && cutPerson(look, face, faces))
  if (target === 'person' || target === 'people') return person
  // Under a hat, the hair can't be told from it.
  const isHidden = !face || (target === 'hair' && known?.hat)
  const endsAtHips = known && (known.garment === 'jacket' || known.garment === 'shirt')
  return person && !isHidden ? findPart(target, person, look, face, endsAtHips) : undefined
}

/** Whose head is seen, without the dog beside them. */
const withoutPets = (subject: Mask, faces: readonly FaceBox[]): Mask =>
  separateParts(subject).find((part) => headOf(part, faces)) ?? subject

const headOf = (somebody: Mask, faces: readonly FaceBox[]) => faces.find((face) => isHeadOf(somebody, face))

/** Whether a face lies at the upper end of somebody, and is no larger than they are there. */
function isHeadOf({ strengths, width, height }: Mask, face: FaceBox): boolean {
  let [above, within, all] = [0, 0, 0]
  for (const [index, strength] of strengths.entries()) {
    const x = ((index % width) / width - face.x) / face.width - 0.5
    const y = (Math.floor(index / width) / height - face.y) / face.height - 0.5
    if (y < -0.5 && strength > 127) above++
    if ((x / 0.45) ** 2 + (y / 0.5) ** 2 > 1) continue
    all++
    if (strength > 127) within++
  }
  return within > all * 0.85 && above < all * 4
}
