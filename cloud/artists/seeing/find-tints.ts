/*
 * Measures the colours of skin, hair, cloth and trousers where a picture shows exactly one face,
 * and gives an empty result otherwise. Skin is read from the face first, because its balance of
 * red and blue decides whether the picture's light can be believed. Only then does findTarget cut
 * out the other parts, which are measured in the same way.
 */
import { light } from '../pictures/colour'
import type { Tints } from '../pictures/figures/look'
import type { Colour } from '../pictures/render/mesh'
import { findTarget } from './find-target'
import { lookAt } from './look'
import { openCvIsReady } from './open-cv'
import { facesBySize } from './people'

/** The colours of whoever is alone on a picture. */
export async function findTints({ picture }: { picture: string }): Promise<Tints> {
  await openCvIsReady()
  const [face, ...others] = await facesBySize(picture)
  if (!face || others.length > 0) return {}
  const { width, height, colours } = await lookAt(picture)

  const usual = (isMeant: (index: number) => boolean): Colour | undefined => {
    const meant = Array.from({ length: width * height }, (_, index) => index).filter(isMeant)
    // The median of each channel, so a few stray pixels hardly shift it; without pixels it is
    // undefined.
    const middle = (part: number) =>
      meant.map((index) => colours[index * 3 + part]!).toSorted((one, other) => one - other)[
        meant.length >> 1
      ]
    const [red, green, blue] = [middle(0), middle(1), middle(2)]
    if (red === undefined || green === undefined || blue === undefined) return undefined
    return light(`#${Buffer.from([red, green, blue]).toString('hex')}`)
  }
  const partOf = async (target: 'hair' | 'clothes' | 'trousers') => {
    const mask = await findTarget(picture, target)
    // findTarget looks at the picture in the same default size, so mask and colours share their
    // indexes.
    return mask && usual((index) => mask.strengths[index]! > 127)
  }
  const isCheek = (index: number) => {
    const x = ((index % width) / width - face.x) / face.width
    const y = (Math.floor(index / width) / height - face.y) / face.height
    return Math.hypot(x - 0.5, y - 0.6) < 0.2
  }
  const skin = usual(isCheek)
  const [red = 0, , blue = 0] = skin ?? []
  // Moonlight, a candle or a photo in black and white gives people other colours than their own.
  if (!skin || red < blue * 1.5 || red > blue * 8) return {}
  return {
    skin,
    hair: await partOf('hair'),
    cloth: await partOf('clothes'),
    trousers: await partOf('trousers'),
  }
}
