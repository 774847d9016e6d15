/*
 * Finds the mask of a picture's main figure and writes the picture with that mask as its
 * transparency. The mask comes from the first source that has one: an outline, the subject known
 * from drawing, or the first of the faces. Without any of them, or with an empty mask, nothing is
 * written and the answer is false.
 */
import sharp from 'sharp'
import { boundsOf } from '@/frontend/lib/making/masks/mask'
import { readShapes } from '../pictures/references/kept-shapes'
import { landmarks } from '../pictures/words/settings'
import { knownSubject } from './cut-thing'
import { lookAt, outlineOf } from './look'
import { openCvIsReady } from './open-cv'
import { cutPerson, facesBySize } from './people'
import { softMask } from './soft-mask'
import { isOnStand, withoutStand } from './without-stand'

/** Writes whoever or whatever a picture is about without its background. Says whether there is a figure. */
export async function cutFigure({ picture, path }: { picture: string; path: string }): Promise<boolean> {
  await openCvIsReady()
  const look = await lookAt(picture)
  const faces = await facesBySize(picture)
  const named = (await readShapes(picture))?.named
  // Houses and ships belong to their place.
  if (named && named in landmarks) return false
  const subject = await knownSubject(picture, look)
  const mask =
    (await outlineOf(picture, look)) ??
    (subject && isOnStand(named) ? withoutStand(subject, look) : subject) ??
    (faces[0] && cutPerson(look, faces[0], faces))
  if (!mask || !boundsOf(mask)) return false
  const cover = await sharp(await softMask(picture, mask))
    .extractChannel(3)
    .raw()
    .toBuffer({ resolveWithObject: true })
  const { width, height } = cover.info
  const size = { width, height }
  // Colours must match the cover pixel for pixel before it can join them as the fourth channel, so
  // they are turned upright, stretched to its size and stripped of their own alpha.
  const colours = await sharp(picture)
    .autoOrient()
    .resize(width, height, { fit: 'fill' })
    .toColourspace('srgb')
    .removeAlpha()
    .raw()
    .toBuffer()
  await sharp(colours, { raw: { ...size, channels: 3 } })
    .joinChannel(cover.data, { raw: { ...size, channels: 1 } })
    .png()
    .toFile(path)
  return true
}
