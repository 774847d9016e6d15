/*
 * Changes existing views of a set as a prompt describes. orderEditedViews checks the request and
 * builds a task with one edit for each view; editViews carries it out in one of three ways. A
 * blocked-out world is photographed anew as a whole, a marked region is redrawn within its
 * picture, and any other view is restyled. Every way returns the views in the order of the edits.
 */
import { join } from 'node:path'
import type { Rectangle } from '@/frontend/lib/making/masks/mask'
import { numberIn } from '@/frontend/lib/values/stored-values'
import { draw } from '../artists/artists'
import { requireKnownChange } from '../artists/change-part'
import { makePictures } from '../artists/make-pictures'
import type { PictureSize } from '../artists/picture-size'
import type { LayoutWorld } from '../artists/pictures/sets/layout-world'
import type { Work } from '../jobs/job-kind'
import { pathOfOwnFile } from '../media/own-files'
import { Refusal } from '../records/refusal'
import { sentSeed, sentText } from '../records/sent-values'
import type { StoredRecord } from '../records/store'
import type { Call } from '../requests/family'
import { photographAll } from './photograph-all'
import type { MadeSet, SetOrder, SetView } from './set-task'
import { sourceViews } from './source-views'

export interface EditTask {
  /** Without a region, all of the view changes. */
  edits: { view: SetView; region?: Rectangle }[]
  prompt: string
  seed: number
  keepsGeometry: boolean
  /** What the views show, if that was blocked out. */
  layout?: LayoutWorld
}

export function orderEditedViews(call: Call, owner: StoredRecord): SetOrder<EditTask> {
  const { body } = call
  const prompt = sentText(body.prompt)
  if (!prompt) throw new Refusal(422, 'Describe the change.')
  // Refuses an unsuitable prompt while ordering, before any work on a marked part begins.
  if (body.edit_mode === 'masked') requireKnownChange(prompt)
  const { views, world, about } = sourceViews(call, owner)
  const regions: unknown[] = Array.isArray(body.edit_regions) ? body.edit_regions : []
  // Regions belong to views by position, so a masked edit without a region for some view is
  // refused. Depth is dropped here unless it was asked for, and the later steps return depth only
  // for views that still have it.
  const edits = views.map((view, index) => ({
    view: body.return_depth === true ? view : { ...view, depth: undefined },
    region: body.edit_mode === 'masked' ? sentRegion(regions[index], view.camera.intrinsics) : undefined,
  }))
  const task = {
    edits,
    prompt,
    seed: sentSeed(body.seed),
    keepsGeometry: body.keep_geometry === true,
    layout: world && 'objects' in world ? world : undefined,
  }
  return { price: 'set/scene-views', task, about }
}

function sentRegion(value: unknown, size: PictureSize): Rectangle {
  // Missing numbers fall back to values that fail the checks below, so an absent region is refused
  // like a wrong one.
  const [x = -1, y = -1, width = 0, height = 0] = Array.isArray(value) ? value.map(numberIn) : []
  // The region must lie wholly within the picture: in one of 100 by 50, [10, 20, 30, 40] is
  // refused because 20 + 40 exceeds 50.
  const isWithin = x >= 0 && y >= 0 && x + width <= size.width && y + height <= size.height
  if (isWithin && [x, y, width, height].every(Number.isInteger) && width > 0 && height > 0) {
    return { x, y, width, height }
  }
  throw new Refusal(422, 'Mark a part of every view.')
}

/**
 * What was blocked out is made anew of other materials. Any other view changes by itself, where it is marked or in its
 * light and style.
 */
export async function editViews({ edits, layout, ...wish }: EditTask, work: Work): Promise<MadeSet> {
  // A view that is marked or not in the world adds nothing, so the lengths below agree only if
  // every view can be photographed. A single exception sends all of them to the separate edits.
  const cameras = edits.flatMap(({ view, region }) => (view.isInWorld && !region ? view.camera : []))
  if (layout && cameras.length === edits.length) {
    // The prompt becomes the direction of the world, which is returned with the pictures made from
    // it.
    const world = { ...layout, direction: wish.prompt }
    const made = await photographAll(world, cameras, work)
    return {
      world,
      views: made.map((view, index) => ({ ...view, depth: edits[index]?.view.depth && view.depth })),
    }
  }
  let done = 0
  const views = edits.map(async ({ view, region }, index) => {
    const edited = await (region ? changeRegion(view, region, index, wish, work) : restyle(view, wish, work))
    // The edits run side by side and finish in any order, so progress counts the finished ones:
    // two of four give 0.5.
    work.onProgress(++done / edits.length)
    return edited
  })
  return { views: await Promise.all(views) }
}

type Wish = Omit<EditTask, 'edits' | 'layout'>

async function changeRegion(view: SetView, region: Rectangle, index: number, wish: Wish, work: Work) {
  const { camera } = view
  const { width, height } = camera.intrinsics
  // The index keeps edits that run at the same time from writing over each other's files in the
  // shared folder.
  const [path, depthPath] = [join(work.folder, `${index}.png`), join(work.folder, `${index}-depth.png`)]
  const picture = pathOfOwnFile(work, view.picture)
  const depth = view.depth && pathOfOwnFile(work, view.depth)
  await draw(
    'editView',
    { ...wish, picture, depth, size: { width, height }, region, path, depthPath },
    work.signal,
  )
  // The depth file counts only if the view came with depth.
  return { picture: path, depth: depth && depthPath, camera }
}

/**
 * Makes the whole picture anew with the given one as its reference. The camera and any depth are
 * passed on as they were.
 */
async function restyle({ picture: given, depth, camera }: SetView, { prompt, seed }: Wish, work: Work) {
  const { width, height } = camera.intrinsics
  const references = [pathOfOwnFile(work, given)]
  const [picture = ''] = await makePictures({ prompt, seed, references, width, height, format: 'png' }, work)
  return { picture, depth: depth && pathOfOwnFile(work, depth), camera }
}
