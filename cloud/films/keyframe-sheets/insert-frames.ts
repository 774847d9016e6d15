import type { Store } from '@/cloud/records/store'
import { approveFrame, fillSlot } from './frame-slots'
import { frameStates } from './frame-states'
import { changeSheet, findSheet, type SheetRecord } from './stored-sheet'

/** A frame is as large as it has to be: its Shot gets it, and so does the Shot that begins with it. */
export function frameIsMade(
  { storyboardId, sheetId, frameId }: { storyboardId: string; sheetId: string; frameId: string },
  assetId: string,
  store: Store,
): void {
  const record = findSheet({ id: storyboardId }, sheetId, store)
  if (!record) return
  const frames = record.sheet.frames.map((frame) =>
    frame.id === frameId ? { ...frame, media_asset_id: assetId, job_id: undefined } : frame,
  )
  insertReadyFrames(changeSheet(record, { frames }, store), store)
}

/** Puts every picture that is there into the empty slots, in the order of the sheet: some take over the one before. */
export function insertReadyFrames(record: SheetRecord, store: Store): void {
  for (const { id } of record.sheet.frames) {
    const { shot, frame, ready } = frameStates(record, store).find(({ frame }) => frame.id === id) ?? {}
    if (!shot || !frame || !ready) continue
    fillSlot(store, shot, frame.role, ready)
    if (record.sheet.approves_frames && frame.role === 'start_frame') approveFrame(store, shot, ready)
  }
}
