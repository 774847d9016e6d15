/*
 * Works out how far each frame of a sheet is, from what is selected in its Shot, the end frame it
 * may share, and its upscaling job. Nothing is stored, so the answer is fresh at each call, and
 * inserting relies on that: it asks again before every frame, because filling one slot can make
 * the next frame ready.
 */
import { enlargement } from '@/cloud/artists/make-sheet'
import { findJob } from '@/cloud/jobs/job-table'
import { knownPrice, priceCatalog } from '@/cloud/making/pricing/prices'
import { findAsset, type StoredAsset } from '@/cloud/media/stored-assets'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { KeyframeSheetFrame } from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import type { SheetPanel } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import { FRAME_SIZES } from '@/frontend/lib/films/keyframe-sheets/sheet-options'
import { text } from '@/frontend/lib/language/text'
import { estimateUpscalePrice } from '@/frontend/lib/making/pricing/image-price'
import { approvedTake } from './frame-slots'
import type { SheetRecord, StoredFrame, StoredSheet } from './stored-sheet'

export interface FrameState extends Pick<KeyframeSheetFrame, 'status' | 'max_cost_usd' | 'error'> {
  frame: StoredFrame
  shot?: StoredRecord
  /** What is selected already. */
  selected?: string
  /** The picture that the frame only has to take over. */
  ready?: string
}

/** How far each frame is. The Shots tell it themselves: what is selected there may change in any other way. */
export function frameStates({ sheet }: SheetRecord, store: Store): FrameState[] {
  const picture = findAsset(store, sheet.media_asset_id)
  return sheet.frames.map((frame) => ({ frame, ...stateOf(frame, sheet, picture, store) }))
}

function stateOf(
  frame: StoredFrame,
  sheet: StoredSheet,
  picture: StoredAsset | undefined,
  store: Store,
): Omit<FrameState, 'frame'> {
  // The checks below run in order of precedence. A selection in the Shot outweighs everything,
  // even a failed job, and a shared end is considered before any job of the frame itself.
  const shot = store.find('shot', frame.shot_id)
  if (!shot) return { status: 'deleted' }
  const selected = approvedTake(shot, frame.role, store)?.fields.media_asset_id as string | undefined
  const source = sourceOf(frame, sheet, store)
  const made = findAsset(store, frame.media_asset_id)?.id
  if (selected) {
    // A selection is the sheet's own if it is the picture made for this frame or the end that the
    // frame shares. Any other was chosen elsewhere and is left in place.
    const isOwn = selected === made || (source?.selected !== undefined && selected === source.selected)
    return { shot, selected, status: isOwn ? 'inserted' : 'preserved' }
  }
  if (!sheet.review_hash) return { shot, status: 'planned' }
  // While the earlier Shot has no selected end, `ready` is undefined and the frame waits, still
  // linked.
  if (source?.shot) return { shot, status: 'linked', ready: source.selected }
  // Reached when the Shot of an earlier sheet is gone. This sheet has no panel for such a frame,
  // so there is nothing to cut out instead.
  if (frame.shared_shot_id) {
    return { shot, status: 'failed', error: text('The previous end selection is no longer available') }
  }

  const job = frame.job_id ? findJob(store, frame.job_id) : undefined
  if (job?.status === 'queued' || job?.status === 'running') return { shot, status: 'upscaling' }
  if (job?.status === 'failed' || job?.status === 'canceled') {
    return { shot, status: 'failed', error: job.failure }
  }
  // A picture that is already made costs nothing more. Otherwise this is the price of enlarging
  // the crop.
  const price = made ? 0 : enlargingPrice(frame, sheet, picture, store)
  return { shot, status: 'cropped', ready: made, max_cost_usd: price }
}

/** The end with which a frame begins. Without its Shot, a frame of the same sheet is cut out for itself. */
function sourceOf(frame: StoredFrame, sheet: StoredSheet, store: Store) {
  // A Shot from an earlier sheet is named directly; within this sheet it is looked up through the
  // frame that is shared.
  const shotId = frame.shared_shot_id ?? sheet.frames.find(({ id }) => id === frame.shared_with_id)?.shot_id
  if (!shotId) return undefined
  const shot = store.find('shot', shotId)
  const selected =
    shot && (approvedTake(shot, 'end_frame', store)?.fields.media_asset_id as string | undefined)
  return { shot, selected }
}

function enlargingPrice(
  crop: SheetPanel,
  { format }: StoredSheet,
  picture: StoredAsset | undefined,
  { database }: Store,
): number | undefined {
  const { width = 0, height = 0 } = picture?.summary ?? {}
  // The crop is held in fractions of the picture: a `w` of 0.5 on a width of 2000 gives 1000
  // pixels. Without a picture or a crop the result is 0, and the price stays unknown.
  const cut = { width: Math.round(crop.w * width), height: Math.round(crop.h * height) }
  if (cut.width < 1 || cut.height < 1) return undefined
  return knownPrice(estimateUpscalePrice(priceCatalog(database), enlargement(cut, FRAME_SIZES[format]), cut))
}
