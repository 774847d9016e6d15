import { join } from 'node:path'
import { draw } from './artists'
import { makePictures, type PictureOrder } from './make-pictures'
import { readIdea } from './pictures/idea'
import { readShapes } from './pictures/references/kept-shapes'
import type { Place } from './place'
import { takeFigures } from './take-figures'

/**
 * The paths of new pictures that show whom and what given ones show. Those that were drawn here are drawn anew by
 * the same facts, so that they can do what the words say; others are taken as they are.
 */
export async function showReferences(
  order: PictureOrder & { references: readonly string[] },
  place: Place,
): Promise<string[]> {
  const { folder, signal } = place
  const own = await Promise.all(order.references.map((path) => readShapes(path)))
  const foreign = order.references.filter((_, index) => !own[index])
  const { figures, places } = await takeFigures(foreign, { folder, signal })
  const [background] = places
  const { prompt, known, seed } = order
  if (background && figures.length === 0 && readIdea(prompt, seed, 0, known).people.length > 0) {
    const figure = join(folder, 'figure.png')
    const alone = {
      width: 800,
      height: 1200,
      format: 'png',
      transparent: true,
      take: 0,
      path: figure,
    } as const
    await draw('drawPicture', { prompt, known, seed, ...alone }, signal)
    figures.push(figure)
  }
  return makePictures({ ...order, references: background ? [background, ...figures] : figures }, place)
}
