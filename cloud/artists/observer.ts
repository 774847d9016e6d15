import { writeFile } from 'node:fs/promises'
import sharp from 'sharp'
import { boundsOf, type Mask } from '@/frontend/lib/making/masks/mask'
import { widenMask } from '@/frontend/lib/making/masks/widen-mask'
import { serveCrew } from './crew-member'
import type { Target } from './pictures/references/wanted-edit'
import { cutFigure } from './seeing/cut-figure'
import { maskOf, type Wanted } from './seeing/cut-thing'
import { findFaces } from './seeing/find-faces'
import { findHeads } from './seeing/find-heads'
import { findMouth } from './seeing/find-mouth'
import { findSubjects } from './seeing/find-subjects'
import { findTarget } from './seeing/find-target'
import { findTints } from './seeing/find-tints'
import { followMouths } from './seeing/follow-mouths'
import { openCvIsReady } from './seeing/open-cv'
import { softMask } from './seeing/soft-mask'

/** Writes the mask of a thing as a PNG. Says whether there is such a thing. */
async function maskThing({ picture, wanted, path }: { picture: string; wanted: Wanted; path: string }) {
  await openCvIsReady()
  const mask = await maskOf(picture, wanted)
  if (!boundsOf(mask)) return false
  await writeFile(path, await softMask(picture, mask))
  return true
}

interface TargetOrder {
  picture: string
  target: Target
  /** Nothing of it is to stay, so some pixels around it go too. */
  isGone: boolean
  path: string
}

/** The same for whom or what a wish means. */
async function maskTarget({ picture, target, isGone, path }: TargetOrder) {
  await openCvIsReady()
  const mask = await findTarget(picture, target)
  if (!mask || !boundsOf(mask)) return false
  await writeFile(path, isGone ? await plainMask(widenMask(mask, 7)) : await softMask(picture, mask))
  return true
}

const plainMask = ({ strengths, width, height }: Mask) =>
  sharp(strengths, { raw: { width, height, channels: 1 } })
    .png()
    .toBuffer()

/** What can be found in pictures. */
const sights = {
  cutFigure,
  findFaces,
  findHeads,
  findMouth,
  findSubjects,
  findTints,
  followMouths,
  maskTarget,
  maskThing,
}

export type Sights = typeof sights

// The library would end the process with all its code on the screen.
process.removeAllListeners('uncaughtException').removeAllListeners('unhandledRejection')
serveCrew(sights)
