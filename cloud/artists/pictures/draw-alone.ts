/*
 * Gives raw pixels of one subject with opacity, either cut out of the first reference or rendered
 * from the idea. With a reference, the idea and the other references are not used. Both ways
 * return width times height times four bytes, and the caller has to state that size again.
 */
import sharp from 'sharp'
import { compose } from './compose'
import type { Idea } from './idea'
import { cutOut } from './references/cut-out'
import { develop } from './render/develop'
import { render } from './render/render'
import { styled } from './styles/all-styles'
import { bytesOf, sheetOf } from './styles/sheet'

/** The subject without anything around it, in red, green, blue and opacity. */
export async function drawAlone(
  idea: Idea,
  references: readonly string[],
  width: number,
  height: number,
): Promise<Buffer> {
  const [first] = references
  if (first !== undefined) {
    const { pixels, ...size } = await cutOut(first, Math.max(width, height))
    return sharp(pixels, { raw: { ...size, channels: 4 } })
      .resize(width, height, { fit: 'contain', background: '#0000' })
      .raw()
      .toBuffer()
  }
  const { scene, development } = compose(idea, width / height, { alone: true })
  const view = render(scene, width, height)
  // Undoes the weakening of colours at partly covered edges, which would otherwise show as dark
  // fringes. It must happen before `develop`. Where the cover is 0, dividing by 1 avoids NaN.
  for (let index = 0; index < view.cover.length; index++) {
    const cover = view.cover[index]! || 1
    for (let part = 0; part < 3; part++) view.colours[index * 3 + part]! /= cover
  }
  const colours = bytesOf(
    styled[idea.style ?? 'film'](
      sheetOf(develop(view, { ...development, bloom: 0, vignette: 0 }), width, height, view),
    ),
  )
  const pixels = Buffer.alloc(width * height * 4)
  for (let index = 0; index < width * height; index++) {
    for (let part = 0; part < 3; part++) pixels[index * 4 + part] = colours[index * 3 + part]!
    // Opacity comes straight from the cover, untouched by the style: 0.5 is stored as 127.
    pixels[index * 4 + 3] = view.cover[index]! * 255
  }
  return pixels
}
