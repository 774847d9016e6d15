/*
 * Builds a splat from at least two stored views that have depth. The quality chosen in the order
 * settles both the price and the count that the making passes on to buildSet.
 */
import { join } from 'node:path'
import { text } from '@/frontend/lib/language/text'
import { draw } from '../artists/artists'
import { pathOfOwnFile } from '../media/own-files'
import { Refusal } from '../records/refusal'
import type { DeepView, SetTask } from './set-task'
import { deepSourceViews } from './source-views'

export const splatCounts = { draft: 30_000, refined: 120_000 }

/** Makes a set of views: quickly to look at, or finely to film in. */
export const reconstruction: SetTask<{ views: DeepView[]; count: number }> = {
  kind: 'set_reconstruction',
  async order(call, owner) {
    const { views, about } = deepSourceViews(call, owner)
    if (views.length < 2) throw new Refusal(422, text('Select at least two views.'))
    // Any value but "refined", even a missing one, counts as a draft, so the price and the count
    // have a known key.
    const quality = call.body.quality === 'refined' ? 'refined' : 'draft'
    const task = { views, count: splatCounts[quality] }
    return { price: `set/${quality}`, task, about: { ...about, quality } }
  },
  async make({ views: stored, count }, work) {
    const views = stored.map(({ picture, depth, camera }) => ({
      picture: pathOfOwnFile(work, picture),
      depth: pathOfOwnFile(work, depth),
      camera,
    }))
    const splat = join(work.folder, 'set.spz')
    await draw('buildSet', { views, count, path: splat }, work.signal)
    // The first view's picture goes along because the job describes the splat file with it as its
    // thumbnail.
    return { splat, picture: views[0]?.picture }
  },
}
