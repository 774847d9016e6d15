import { randomUUID } from 'node:crypto'
import { join } from 'node:path'
import { observe } from './observe'
import { wantedEdit } from './pictures/references/wanted-edit'
import type { Place } from './place'

/** What given pictures show: those with a figure, as paths of the figure alone, and those that show a place. */
export async function takeFigures(
  pictures: readonly string[],
  { folder, signal }: Pick<Place, 'folder' | 'signal'>,
): Promise<{ figures: string[]; places: string[] }> {
  const found = await Promise.all(
    pictures.map(async (picture) => {
      const path = join(folder, `figure-${randomUUID()}.png`)
      return { picture, path, isFigure: await observe('cutFigure', { picture, path }, signal) }
    }),
  )
  return {
    figures: found.filter(({ isFigure }) => isFigure).map(({ path }) => path),
    places: found.filter(({ isFigure }) => !isFigure).map(({ picture }) => picture),
  }
}

/** The pictures from which a clip's first picture is drawn: whoever is to be in another place leaves their own. */
export async function castOf(
  prompt: string,
  pictures: readonly string[],
  work: Pick<Place, 'folder' | 'signal'>,
): Promise<readonly string[]> {
  if (pictures.length === 0 || wantedEdit(prompt).edit !== 'move') return pictures
  const { figures, places } = await takeFigures(pictures, work)
  return figures.length > 0 ? [...places.slice(0, 1), ...figures] : pictures
}
