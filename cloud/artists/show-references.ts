import { join } from 'node:path'
import { draw } from './artists'
import { makePictures, type PictureOrder } from './make-pictures'
import { readIdea } from './pictures/idea'
import type { Known } from './pictures/known'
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
  const { prompt, known = [], seed } = order
  const ownerOf = (path: string) => known.find(({ picture }) => picture && path.endsWith(picture))
  const isGiven = (one: Known) => foreign.some((path) => ownerOf(path) === one)
  // Whoever walks through the picture of a place belongs to it.
  const ofPlaces = foreign.filter((path) => ownerOf(path)?.kind === 'place')
  const others = foreign.filter((path) => !ofPlaces.includes(path))
  const { figures, places } = await takeFigures(others, { folder, signal })
  const [background] = [...ofPlaces, ...places]
  const { people } = readIdea(prompt, seed, 0, known)
  // Whoever stands beside a given figure, or on a given place, is put there as a figure too.
  const casts =
    figures.length > 0
      ? known.filter((one) => people.some((who) => who.known === one) && !isGiven(one)).map((one) => [one])
      : background && people.length > 0
        ? [known]
        : []
  const drawn = casts.map(async (cast, index) => {
    const path = join(folder, `drawn-${index}.png`)
    const alone = { width: 800, height: 1200, format: 'png', transparent: true, take: 0, path } as const
    await draw('drawPicture', { prompt, known: cast, seed, ...alone }, signal)
    return path
  })
  figures.push(...(await Promise.all(drawn)))
  return makePictures({ ...order, references: background ? [background, ...figures] : figures }, place)
}
