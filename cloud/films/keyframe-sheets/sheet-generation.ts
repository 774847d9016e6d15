import { joinPanels, type SheetGrid } from '@/cloud/artists/make-sheet'
import { readIdea } from '@/cloud/artists/pictures/idea'
import type { Generator } from '@/cloud/making/generations/generator'
import { imageGeneration } from '@/cloud/making/image/image-generation'
import { findAssetByUrl } from '@/cloud/media/stored-assets'
import { sentSeed, sentText } from '@/cloud/records/sent-values'
import { composeSheetRequest } from './sheet-request'
import { changeSheet, findSheet } from './stored-sheet'

type FrameTask = Awaited<ReturnType<typeof imageGeneration.order>>['task']

interface SheetTask {
  storyboardId: string
  grid: SheetGrid
  frames: FrameTask[]
  panels: Panel[]
}

/** Nothing tells the end of a Shot from its start? Then the camera has come a little nearer. */
interface Panel {
  /** Which frame it shows. */
  frame: number
  isNearer: boolean
}

/** Draws the frames of several Shots, each like a single one, on one picture. */
export const sheetGeneration: Generator<SheetTask> = {
  operation: 'image_generation',
  jobKind: 'keyframe_sheet',

  async order(call) {
    const { record: storyboard, store, body } = call
    const { grid, frames, model, prompt, price } = composeSheetRequest(storyboard, body, store)
    // Where the words leave the light open, it is that of the first frame.
    const seed = sentSeed(undefined)
    const { hour } = readIdea(sentText(frames[0]?.prompt), seed, 0)
    const prompts = [...new Set(frames.map(({ prompt }) => prompt))]
    const panels = frames.map(({ prompt }, index) => ({
      frame: prompts.indexOf(prompt),
      isNearer: prompt === frames[index - 1]?.prompt,
    }))
    const distinct = frames.filter(
      ({ prompt }, index) => frames.findIndex((frame) => frame.prompt === prompt) === index,
    )
    const tasks = distinct.map(async ({ settings, ...frame }) => {
      const wish = { ...frame, prompt: `${sentText(frame.prompt)}\nLight: ${hour}` }
      const request = {
        ...wish,
        settings: { ...(settings as object), seed },
        universeId: storyboard.universeId,
      }
      return (await imageGeneration.order({ ...call, body: request })).task
    })
    return {
      model,
      prompt,
      price,
      task: { storyboardId: storyboard.id, grid, frames: await Promise.all(tasks), panels },
    }
  },

  isWanted: ({ storyboardId }, store) => store.find('storyboard', storyboardId) !== undefined,

  async make({ storyboardId, grid, frames, panels }, work) {
    let finished = 0
    const drawn = await Promise.all(
      frames.map(async (frame) => {
        const { files } = await imageGeneration.make(frame, { ...work, onProgress: () => undefined })
        work.onProgress(++finished / (frames.length + 1))
        return files[0]?.path ?? ''
      }),
    )
    const pictures = panels.map(({ frame, isNearer }) => ({ path: drawn[frame] ?? '', isNearer }))
    const path = await joinPanels({ ...grid, panels: pictures }, work)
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
