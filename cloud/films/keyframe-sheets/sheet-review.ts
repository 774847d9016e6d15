/*
 * Checks the crops that a person sends for a drawn sheet against its stored frames and writes the
 * outcome back in one change. Each frame is matched to its crop by id and judged with the frame
 * before it at hand, because a start may share that one's picture. Any refusal is thrown before
 * the write, so a refused review leaves the sheet as it was. The review hash is taken from the
 * judged places; only then do shared frames get the coordinates of their source.
 */
import { findAsset } from '@/cloud/media/stored-assets'
import { contentHash } from '@/cloud/records/content-hash'
import { sentRecord, sentText } from '@/cloud/records/sent-values'
import type { Fields, Store } from '@/cloud/records/store'
import type { SheetCrop } from '@/frontend/lib/films/keyframe-sheets/sheet-crops'
import { text } from '@/frontend/lib/language/text'
import { frameStates } from './frame-states'
import { sheetRefusal } from './sheet-refusal'
import { changeSheet, type SheetRecord, type StoredFrame } from './stored-sheet'

/** Crops are drawn by hand, and sums of fractions miss the edge by a hair. */
const tolerance = 0.002

/** Stores where the frames lie on their sheet, as a person has checked it. */
export function reviewSheet(record: SheetRecord, { crops, layout_confirmed }: Fields, store: Store): void {
  if (!findAsset(store, record.sheet.media_asset_id)) {
    throw sheetRefusal(text('This version has no picture yet.'))
  }
  if (frameStates(record, store).some(({ status }) => status === 'upscaling')) {
    throw sheetRefusal(text('Wait until the frames of this sheet are inserted.'))
  }
  // Anything but a list counts as no crops, which refuses the first frame below. Crops whose id
  // the sheet doesn't have are ignored.
  const sent = Array.isArray(crops) ? crops.map((crop) => sentRecord(crop) as Partial<SheetCrop>) : []
  const frames = record.sheet.frames.map((frame, index, all) => {
    const crop = sent.find(({ id }) => id === frame.id)
    if (!crop) throw sheetRefusal(text('Review the crops of all frames together.'))
    return reviewedFrame(frame, crop, all[index - 1])
  })
  // Without an explicit true the hash is emptied, so an earlier confirmation doesn't outlast a new
  // layout.
  const review_hash = layout_confirmed === true ? contentHash(frames.map(placeOf)) : ''
  changeSheet(record, { frames: frames.map((frame) => placedWithSource(frame, frames)), review_hash }, store)
}

function reviewedFrame(
  frame: StoredFrame,
  crop: Partial<SheetCrop>,
  before: StoredFrame | undefined,
): StoredFrame {
  const shared_with_id = sentText(crop.shared_with_id) || null
  // Coordinates sent for such a frame are ignored. Only the link is compared, with a missing or
  // empty one read as null, as it is stored.
  if (frame.shared_shot_id) {
    if (shared_with_id === frame.shared_with_id) return frame
    throw sheetRefusal('Keep the cross-sheet start linked to the reviewed previous end')
  }
  if (shared_with_id) {
    if (frame.role === 'start_frame' && shared_with_id === before?.id) return { ...frame, shared_with_id }
    throw sheetRefusal(text('A start can only continue the end right before it.'))
  }
  // A missing number becomes NaN, which fails each comparison below, so an incomplete crop is
  // refused.
  const { x = NaN, y = NaN, w = NaN, h = NaN } = crop
  const isOnPicture =
    w > 0 && h > 0 && x >= -tolerance && y >= -tolerance && x + w <= 1 + tolerance && y + h <= 1 + tolerance
  if (!isOnPicture) throw sheetRefusal(text('A crop lies outside the picture. Move it back onto the sheet.'))

  // Only the near edges are pulled in: x = -0.001 with w = 0.5 becomes x = 0 with w still 0.5,
  // while a right edge at 1.001 is kept.
  const next = { ...frame, x: Math.max(0, x), y: Math.max(0, y), w, h, shared_with_id }
  // What was made of another part can't stand for this one.
  return isSamePlace(next, frame) ? next : { ...next, media_asset_id: undefined, job_id: undefined }
}

const placeOf = ({ id, x, y, w, h, shared_with_id }: StoredFrame) => [id, x, y, w, h, shared_with_id]

/**
 * The link counts too: a frame that stops sharing loses what was made of it, even at the same
 * coordinates.
 */
const isSamePlace = (one: StoredFrame, other: StoredFrame) =>
  JSON.stringify(placeOf(one)) === JSON.stringify(placeOf(other))

/** Should the Shot before be deleted, the frame is cut out for itself. */
function placedWithSource(frame: StoredFrame, frames: readonly StoredFrame[]): StoredFrame {
  const source = frames.find(({ id }) => id === frame.shared_with_id)
  return source ? { ...frame, x: source.x, y: source.y, w: source.w, h: source.h } : frame
}
