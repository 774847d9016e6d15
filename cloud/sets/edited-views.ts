import { join } from 'node:path'
import type { Rectangle } from '@/frontend/lib/masks/mask'
import { numberIn } from '@/frontend/lib/space/stored-vector'
import type { Work } from '../jobs/job-kind'
import { draw } from '../making/artists'
import { makePictures } from '../making/make-pictures'
import type { PictureSize } from '../making/picture-size'
import { pathOfOwnFile } from '../media/own-files'
import type { Call } from '../records/family'
import { sentSeed, sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'
import { Refusal } from '../refusal'
import { photographAll } from './photograph-all'
import type { SetOrder, SetView } from './set-task'
import { sourceViews } from './source-views'

export interface EditTask {
  /** Without a region, all of the view changes. */
  edits: { view: SetView; region?: Rectangle }[]
  prompt: string
  seed: number
  keepsGeometry: boolean
}

export function orderEditedViews(call: Call, owner: StoredRecord): SetOrder<EditTask> {
  const { body } = call
  const prompt = sentText(body.prompt)
  if (!prompt) throw new Refusal(422, 'Describe the change.')
  const { views, about } = sourceViews(call, owner)
  const regions: unknown[] = Array.isArray(body.edit_regions) ? body.edit_regions : []
  const edits = views.map((view, index) => ({
    view: body.return_depth === true ? view : { ...view, depth: undefined },
    region: body.edit_mode === 'masked' ? sentRegion(regions[index], view.camera.intrinsics) : undefined,
  }))
  const task = { edits, prompt, seed: sentSeed(body.seed), keepsGeometry: body.keep_geometry === true }
  return { price: 'set/scene-views', task, about }
}

function sentRegion(value: unknown, size: PictureSize): Rectangle {
  const [x = -1, y = -1, width = 0, height = 0] = Array.isArray(value) ? value.map(numberIn) : []
  const isWithin = x >= 0 && y >= 0 && x + width <= size.width && y + height <= size.height
  if (isWithin && [x, y, width, height].every(Number.isInteger) && width > 0 && height > 0) {
    return { x, y, width, height }
  }
  throw new Refusal(422, 'Mark a part of every view.')
}

/** Each view changes by itself, with the same seed. */
export async function editViews({ edits, ...wish }: EditTask, work: Work): Promise<SetView[]> {
  let done = 0
  return Promise.all(
    edits.map(async ({ view, region }, index) => {
      const edited = region
        ? await changeRegion(view, region, index, wish, work)
        : await restyle(view, wish, work)
      work.onProgress(++done / edits.length)
      return edited
    }),
  )
}

type Wish = Omit<EditTask, 'edits'>

async function changeRegion(view: SetView, region: Rectangle, index: number, wish: Wish, work: Work) {
  const { camera } = view
  const { width, height } = camera.intrinsics
  const [path, depthPath] = [join(work.folder, `${index}.png`), join(work.folder, `${index}-depth.png`)]
  const picture = pathOfOwnFile(work, view.picture)
  const depth = view.depth && pathOfOwnFile(work, view.depth)
  await draw(
    'editView',
    { ...wish, picture, depth, size: { width, height }, region, path, depthPath },
    work.signal,
  )
  return { picture: path, depth: depth && depthPath, camera }
}

/** What was blocked out is made anew of other materials; any other picture gets another light and style. */
async function restyle(view: SetView, { prompt, seed }: Wish, work: Work): Promise<SetView> {
  const { world, camera } = view
  if (world && 'objects' in world) {
    const anew = { ...world, direction: prompt }
    const [made] = await photographAll(anew, [camera], { ...work, onProgress: () => undefined })
    if (made) return { ...made, depth: view.depth && made.depth }
  }
  const { width, height } = camera.intrinsics
  const references = [pathOfOwnFile(work, view.picture)]
  const [picture = ''] = await makePictures({ prompt, seed, references, width, height, format: 'png' }, work)
  return { picture, depth: view.depth && pathOfOwnFile(work, view.depth), camera }
}
