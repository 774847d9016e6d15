/*
 * Describes the job that turns one crop of a sheet into a single picture. The order looks up the
 * frame, its price and the picture of the sheet, and packs them into a task that needs no further
 * look at the sheet to cut. Making it cuts and resizes the part, and the answer hands the stored
 * asset on to the frame it was made for.
 */
import { cutFrame } from '@/cloud/artists/make-sheet'
import type { PictureSize } from '@/cloud/artists/picture-size'
import type { Generator } from '@/cloud/making/generations/generator'
import { pathOfOwnFile } from '@/cloud/media/own-files'
import { findAsset, findAssetByUrl } from '@/cloud/media/stored-assets'
import { storageKey } from '@/cloud/records/media-address'
import type { SheetPanel } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import { FRAME_SIZES } from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { CRYSTAL_UPSCALER_MODEL } from '@/frontend/lib/making/models/image-models'
import { frameStates } from './frame-states'
import { frameIsMade } from './insert-frames'
import { sheetRefusal } from './sheet-refusal'
import { findSheet, requireSheet } from './stored-sheet'

interface SheetFrameTask {
  storyboardId: string
  sheetId: string
  frameId: string
  /** A storage key. */
  picture: string
  /**
   * Where the frame lies in the picture, as it was when ordered.
   */
  part: SheetPanel
  size: PictureSize
}

/** Cuts one frame out of its sheet, makes it as large as Clips need it, and gives it to its Shot. */
export const sheetFrameGeneration: Generator<SheetFrameTask> = {
  operation: 'image_upscaling',
  jobKind: 'keyframe_sheet_frame',

  async order({ record: storyboard, store, body }) {
    const record = requireSheet(storyboard, body.id, store)
    // An unknown frame id leaves both undefined, which ends in the refusal below.
    const { frame, max_cost_usd: price } =
      frameStates(record, store).find(({ frame }) => frame.id === body.frame_id) ?? {}
    const source = storageKey(findAsset(store, record.sheet.media_asset_id)?.url ?? '')
    // The price is compared with undefined, so that a price of 0 would still pass.
    if (!frame || price === undefined || !source)
      throw sheetRefusal('The previous sheet image is unavailable')
    const { x, y, w, h } = frame
    const task = {
      storyboardId: storyboard.id,
      sheetId: record.id,
      frameId: frame.id,
      picture: source,
      part: { x, y, w, h },
      size: FRAME_SIZES[record.sheet.format],
    }
    return { model: CRYSTAL_UPSCALER_MODEL, prompt: '', price, source, task }
  },

  // The Shot is reached through the sheet, so the job is unwanted as soon as the storyboard's
  // sheet, the frame in it or the Shot can't be found.
  isWanted({ storyboardId, sheetId, frameId }, store) {
    const frames = findSheet({ id: storyboardId }, sheetId, store)?.sheet.frames
    const shotId = frames?.find(({ id }) => id === frameId)?.shot_id
    return shotId !== undefined && store.find('shot', shotId) !== undefined
  },

  // What is left in place are the three ids that tell frameIsMade which frame the picture belongs
  // to.
  async make({ picture, part, size, ...place }, work) {
    const path = await cutFrame({ picture: pathOfOwnFile(work, picture), part, size }, work)
    return {
      files: [{ path, prefix: 'images' }],
      answer([url = '']) {
        // The asset is looked up by the address given to the answer. If there is none, the frame
        // is not marked as made, but the address is still returned.
        const asset = findAssetByUrl(work.store, url)
        if (asset) frameIsMade(place, asset.id, work.store)
        return { url }
      },
    }
  },
}
