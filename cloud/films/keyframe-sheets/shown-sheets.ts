/*
 * Turns the stored sheets of a storyboard into what the frontend lists as versions. Each sheet is
 * joined with the states of its frames, the address of its picture and, while there is no picture,
 * the job that draws it. Nothing is written here.
 */
import { findJob } from '@/cloud/jobs/job-table'
import { findAsset } from '@/cloud/media/stored-assets'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type {
  KeyframeSheetList,
  KeyframeSheetVersion,
} from '@/frontend/lib/films/keyframe-sheets/keyframe-sheet'
import { frameStates } from './frame-states'
import { type SheetRecord, sheetsOf } from './stored-sheet'

export function shownSheets(storyboard: StoredRecord, store: Store): KeyframeSheetList {
  // Reversing in place is harmless, since sheetsOf builds a new array on each call.
  const sheets = sheetsOf(storyboard, store).reverse()
  return { versions: sheets.map((record) => shownSheet(record, store)) }
}

function shownSheet(record: SheetRecord, store: Store): KeyframeSheetVersion {
  const { model, format, columns, rows, review_hash, chain, media_asset_id } = record.sheet
  const states = frameStates(record, store)
  const url = findAsset(store, media_asset_id)?.url ?? ''
  // The job shares the sheet's id and is looked up only without a picture, so a sheet with one has
  // neither status nor error.
  const job = url ? undefined : findJob(store, record.id)
  return {
    sheet: {
      id: record.id,
      model,
      format,
      columns,
      rows,
      review_hash,
      processing: states.some(({ status }) => status === 'upscaling'),
      created_at: record.createdAt,
      settings: chain ? { keyframe_chain: chain } : {},
    },
    frames: states.map(({ frame, status, max_cost_usd, error }, position) => {
      // Picked one by one, so that job_id, media_asset_id and shared_shot_id stay out of the
      // answer.
      const { id, shot_id, role, label, x, y, w, h, shared_with_id } = frame
      return { id, shot_id, role, position, label, x, y, w, h, shared_with_id, status, max_cost_usd, error }
    }),
    url,
    // A finished picture that is gone was deleted from the library.
    status: job?.status === 'completed' ? 'deleted' : job?.status,
    error: job?.failure,
  }
}
