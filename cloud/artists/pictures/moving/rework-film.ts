import type { PictureSize } from '@/cloud/artists/picture-size'
import { readIdea } from '../idea'
import { relight } from '../references/edit'
import { type Figure, layFigures, placeFigures } from '../references/put-figures'
import { styled } from '../styles/all-styles'
import { bytesOf, sheetOf } from '../styles/sheet'
import type { Style } from '../words/style'
import { readPictures, writeFilm } from './film-file'

export interface ReworkOrder extends PictureSize {
  clip: string
  /** How it is to look. Empty leaves that as it is. */
  prompt: string
  /** Paths of pictures whose figures come into the film. */
  references: readonly string[]
  rate: number
  from: number
  to: number
  output: PictureSize
  seed: number
  path: string
}

/** Changes a part of a film, picture by picture. Its movements stay. */
export async function reworkFilm(order: ReworkOrder, report: (share: number) => void): Promise<void> {
  const { clip, prompt, references, rate, from, to, output, seed, path, width, height } = order
  const film = writeFilm(path, { width, height }, output, rate)
  let frame = from
  let figures: Figure[] | undefined
  let drawn: { picture: Uint8Array; style?: Style } | undefined
  for await (const bytes of readPictures(clip, order, rate, from, to)) {
    // Drawn films show each drawing twice.
    if (drawn?.style && frame % 2 === 1) {
      await film.add(drawn.picture)
      report((++frame - from) / (to - from))
      continue
    }
    let picture: Uint8Array = bytes
    if (prompt) {
      const sheet = sheetOf(picture, width, height)
      figures ??= await placeFigures(sheet, references)
      layFigures(sheet, figures)
      // Read anew for each picture, chance falls alike in all of them.
      const idea = readIdea(prompt, seed, 0)
      await relight(sheet, idea, undefined, frame / rate)
      picture = bytesOf(idea.style ? styled[idea.style](sheet) : sheet)
      drawn = { picture, style: idea.style }
    }
    await film.add(picture)
    frame++
    report((frame - from) / (to - from))
  }
  await film.end()
}
