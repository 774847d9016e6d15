import { findAsset } from '@/cloud/media/stored-assets'
import type { Store, StoredRecord } from '@/cloud/records/store'
import { approvedTake } from './frame-slots'
import { sheetRefusal } from './sheet-refusal'
import { findSheet, type SheetOptions, type SheetRecord } from './stored-sheet'

interface NextSheet {
  /** Of the sheet before. */
  id: unknown
  options: SheetOptions
  index: number
}

/** The sheet on which the next one of its chain builds, once it is done. */
export function previousInChain(
  storyboard: StoredRecord,
  { id, options, index }: NextSheet,
  store: Store,
): SheetRecord {
  const previous = findSheet(storyboard, id, store)
  if (!previous) throw sheetRefusal('Choose the reviewed previous sheet before continuing')
  const { chain, review_hash, media_asset_id, frames } = previous.sheet
  if (chain?.index !== index - 1) throw sheetRefusal('The previous sheet does not match this chain')
  if (!isSameChain(chain.options, options, store)) {
    throw sheetRefusal('The chain setup changed. Start a new chain or continue with its saved settings')
  }
  if (!media_asset_id) throw sheetRefusal('Wait for the previous sheet to finish')
  if (!findAsset(store, media_asset_id)) throw sheetRefusal('The previous sheet image is unavailable')
  if (!review_hash) throw sheetRefusal("Review the previous sheet's crops before creating the next sheet")

  // The next sheet may begin with the last frame of this one.
  const last = store.find('shot', frames.at(-1)?.shot_id ?? '')
  if (last && !approvedTake(last, 'end_frame', store)) {
    throw sheetRefusal("Insert the previous sheet's end frame before continuing")
  }
  return previous
}

/** Shots that were deleted meanwhile are missing now, which changes nothing for the others. */
function isSameChain(saved: SheetOptions, now: SheetOptions, store: Store): boolean {
  const left = saved.shot_ids.filter((id) => store.find('shot', id))
  const settings = ['model', 'format', 'resolution', 'quality', 'direction', 'max_frames_per_sheet'] as const
  return (
    left.length === now.shot_ids.length &&
    left.every((id) => now.shot_ids.includes(id)) &&
    settings.every((name) => saved[name] === now[name])
  )
}
