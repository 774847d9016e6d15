/*
 * Draws several frames as one job and joins them into a single picture. Each frame is ordered and
 * made by imageGeneration, so it follows the same rules as a picture ordered alone, while the
 * price is that of the sheet as a whole. The answer then links the stored picture to the sheet,
 * which is found by its storyboard and the job's id.
 */
import { composeSheetRequest } from '../keyframe-sheets/sheet-request'
import { changeSheet, findSheet } from '../keyframe-sheets/stored-sheet'
import { joinPanels, type SheetGrid } from '../making/make-sheet'
import { findAssetByUrl } from '../media/media-assets'
import { sentSeed } from '../records/sent-values'
import type { Generator } from './generator'
import { imageGeneration } from './image-generation'

type FrameTask = Awaited<ReturnType<typeof imageGeneration.order>>['task']

interface SheetTask {
  storyboardId: string
  grid: SheetGrid
  frames: FrameTask[]
}

/** Draws the frames of several Shots, each like a single one, on one picture. */
export const sheetGeneration: Generator<SheetTask> = {
  operation: 'image_generation',
  jobKind: 'keyframe_sheet',

  async order(call) {
    const { record: storyboard, store, body } = call
    const { grid, frames, model, prompt, price } = composeSheetRequest(storyboard, body, store)
    // What the words leave open is the same in all frames.
    const seed = sentSeed(undefined)
    const tasks = frames.map(async ({ settings, ...frame }) => {
      // The seed comes last, so it replaces one that a frame's own settings may carry.
      const request = { ...frame, settings: { ...(settings as object), seed } }
      return (
        await imageGeneration.order({ ...call, body: { ...request, universeId: storyboard.universeId } })
      ).task
    })
    return {
      model,
      prompt,
      price,
      task: { storyboardId: storyboard.id, grid, frames: await Promise.all(tasks) },
    }
  },

  async make({ storyboardId, grid, frames }, work) {
    let finished = 0
    const panels = await Promise.all(
      frames.map(async (frame) => {
        // A frame's own progress is silenced, because the frames run side by side and would
        // overwrite each other's share of the job.
        const { files } = await imageGeneration.make(frame, { ...work, onProgress: () => undefined })
        // The extra part is for joining: with 4 frames, progress goes 0.2, 0.4, 0.6, 0.8. Panels
        // keep the order of the frames, whichever is finished first.
        work.onProgress(++finished / (frames.length + 1))
        return files[0]?.path ?? ''
      }),
    )
    const path = await joinPanels({ ...grid, panels }, work)
    return {
      files: [{ path, prefix: 'images' }],
      answer([url = '']) {
        // It may have been deleted with its sequence while the work went on.
        const sheet = findSheet({ id: storyboardId }, work.jobId, work.store)
        if (sheet) changeSheet(sheet, { media_asset_id: findAssetByUrl(work.store, url)?.id }, work.store)
        return { url }
      },
    }
  },
}
