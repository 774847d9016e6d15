/*
 * Gives cameras and depth to pictures that are already stored. The order checks the pictures and
 * looks for the world each was drawn from, first among the set jobs of the universe and then in
 * the job that generated the picture. The making passes pictures and worlds on together, so that a
 * known world can help where the pixels alone would have to do.
 */
import { join } from 'node:path'
import { draw } from '../artists/artists'
import type { PictureOrder } from '../artists/make-pictures'
import type { PictureSize } from '../artists/picture-size'
import type { DescribedWorld } from '../artists/pictures/sets/photograph-world'
import { findJob } from '../jobs/job-table'
import type { GenerationTask } from '../making/generations/generation-job'
import { ownPicture, pathOfOwnFile } from '../media/own-files'
import { findAsset, type StoredAsset } from '../media/stored-assets'
import { notFound, Refusal } from '../records/refusal'
import { sentTexts } from '../records/sent-values'
import type { Store, StoredRecord } from '../records/store'
import { sentGrid } from './sent-cameras'
import type { SetTask } from './set-task'
import { fieldsOf, setJobKind } from './stored-set-job'

const mostPictures = 16

interface RegistrationTask {
  size: PictureSize
  /** By storage key, with what each was drawn from. */
  pictures: { picture: string; world?: DescribedWorld }[]
}

/** Finds the cameras and the depth of pictures. */
export const registration: SetTask<RegistrationTask> = {
  kind: 'set_references',
  async order(call, owner) {
    const { store, body } = call
    const ids = sentTexts(body.images)
    // Counted before any picture is looked up, so that a long list costs no reading of files.
    if (ids.length === 0 || ids.length > mostPictures) {
      throw new Refusal(422, `Choose 1 to ${mostPictures} pictures.`)
    }
    const size = sentGrid(body.target_grid)
    const pictures = await Promise.all(
      ids.map(async (id) => {
        const asset = findAsset(store, id)
        if (!asset) throw notFound('picture')
        const { key: picture } = await ownPicture(call, asset.url)
        return { picture, world: worldOfView(store, owner, asset) ?? worldOfPicture(store, asset) }
      }),
    )
    return { price: 'set/references', task: { size, pictures } }
  },
  async make({ size, pictures }, work) {
    // The index names the files, which keeps two uses of the same picture apart.
    const order = pictures.map(({ picture, world }, index) => ({
      from: pathOfOwnFile(work, picture),
      picture: join(work.folder, `${index}.png`),
      depth: join(work.folder, `${index}-depth.png`),
      world,
    }))
    const found = await draw('registerPictures', { size, pictures: order }, work.signal)
    // One world is kept for the whole set, that of the first picture. It is undefined if that
    // picture has none, even when a later one does.
    return { views: found, world: pictures[0]?.world, areForSetOnly: true }
  },
}

/** Of a picture with which a set began. Further views of a world were taken from elsewhere than it was composed for. */
function worldOfView(
  store: Store,
  { universeId }: StoredRecord,
  { id }: StoredAsset,
): DescribedWorld | undefined {
  // An owner without a universe has no jobs to search, so the picture's own job decides.
  const jobs = universeId ? store.inUniverse(setJobKind, { id: universeId }) : []
  for (const { task, output, world } of jobs.map(fieldsOf)) {
    const isMadeThere = output?.views?.some((view) => view.media_id === id)
    // The first job that made this view ends the search. If it was another task than
    // atlasTextToImage, no world is taken from it.
    if (isMadeThere) return task === 'atlasTextToImage' && world && 'prompt' in world ? world : undefined
  }
  return undefined
}

/** Of a picture that somebody has made from words alone. */
function worldOfPicture(store: Store, { url, generationId }: StoredAsset): DescribedWorld | undefined {
  const job = generationId ? findJob(store, generationId) : undefined
  // Only image jobs have a task of the shape that is read below.
  if (job?.kind !== 'image_generation') return undefined
  const { task } = job.task as GenerationTask<PictureOrder & { mask?: string }>
  const { prompt, known, seed, width, height, references = [], transparent, mask } = task
  // The place of the picture among the job's results: the third address gives take 2. Without
  // results or a match it is -1, which rules the world out below.
  const take = (job.result?.urls as string[] | undefined)?.indexOf(url) ?? -1
  // References, a mask or transparency mean that the prompt alone doesn't tell how the picture
  // came about.
  const isWorld = references.length === 0 && !transparent && !mask && take >= 0
  return isWorld ? { prompt, known, seed, take, shape: width / height } : undefined
}
