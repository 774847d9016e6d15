import type { Mask } from '@/frontend/lib/making/masks/mask'
import { readShapes } from '../pictures/references/kept-shapes'
import type { Target } from '../pictures/references/wanted-change'
import { knownSubject } from './cut-thing'
import { lookAt, outlineOf } from './look'
import { findPart } from './part-of-person'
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
    return isMeant ? (isOnStand(named) ? withoutStand(subject, look) : subject) : undefined
  }
  const isSomebody = named === undefined || named === 'person'
  const isAlone = isSomebody && faces.length < 2 ? subject : undefined
  const person = isAlone ?? (faces[0] && cutPerson(look, faces[0], faces))
  return person && target !== 'person' ? findPart(target, person, look, faces[0]) : person
}
