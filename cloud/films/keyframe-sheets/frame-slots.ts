import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ShotMediaRole } from '@/frontend/lib/films/shots/shot'
import { isFlagged } from '../takes/take-approval'

type Slot = 'start_frame' | 'end_frame'

const takesOf = (shot: { id: string }, role: ShotMediaRole, store: Store) =>
  store.children('take', shot).filter(({ fields }) => fields.role === role)

/** What is selected of a role in a Shot. */
export const approvedTake = (shot: { id: string }, role: ShotMediaRole, store: Store) =>
  takesOf(shot, role, store).find(({ fields }) => fields.status === 'approved')

/** Selects a picture as start or end where nothing is selected yet. It becomes a Frame of the Shot, too. */
export function fillSlot(store: Store, shot: StoredRecord, role: Slot, assetId: string): void {
  if (approvedTake(shot, role, store)) return
  const take = { media_asset_id: assetId, quality_review: null }
  const isFrame = takesOf(shot, 'illustration_candidate', store).some(
    ({ fields }) => fields.media_asset_id === assetId,
  )
  if (!isFrame) {
    store.create('take', { ...take, role: 'illustration_candidate', status: 'candidate' }, { parent: shot })
  }
  store.create('take', { ...take, role, status: 'approved' }, { parent: shot })
}

/** Approves a Frame unless the Shot has an approved one, or something is to be changed of it. */
export function approveFrame(store: Store, shot: StoredRecord, assetId: string): void {
  if (approvedTake(shot, 'illustration_candidate', store)) return
  const frame = takesOf(shot, 'illustration_candidate', store).find(
    ({ fields }) => fields.media_asset_id === assetId,
  )
  if (frame && !isFlagged(frame)) store.change(frame, { status: 'approved' })
}
