/*
 * Attaches pictures and clips to a shot, and lets them be selected, reviewed and removed. At most
 * one take of a role is approved at a time, so each approval here first withdraws the one before
 * it. A review that names issues works the other way: it takes the approval back and blocks
 * selecting until a clear review replaces it.
 */
import { requireAsset } from '@/cloud/media/stored-assets'
import { settleAsset } from '@/cloud/records/media-links'
import { Refusal } from '@/cloud/records/refusal'
import type { Fields, StoredRecord } from '@/cloud/records/store'
import type { Call, Family } from '@/cloud/requests/family'
import type { ShotMedia, ShotMediaRole, SourceRange } from '@/frontend/lib/films/shots/shot'
import { shownTake, siblingsOf } from '../shots/stored-shots'
import { approveTake, withdrawApproval } from './take-approval'

const takesPath = '/universes/:universe/movies/:movie/shots/:shot/media'

const roles: readonly ShotMediaRole[] = [
  'clip_candidate',
  'illustration_candidate',
  'start_frame',
  'end_frame',
  'production_board',
  'poster_frame',
]

/** The pictures and clips of a shot. */
export const takes: Family<ShotMedia> = {
  kind: 'take',
  path: takesPath,
  offers: ['create', 'remove'],
  answer: 'envelope',
  before: { create: newTake },
  after: { remove: removeBoundaries },
  show: shownTake,
  routes: [
    { method: 'POST', path: `${takesPath}/:take/select`, answer: 'envelope', run: selectTake },
    { method: 'PUT', path: `${takesPath}/:take/review`, answer: 'envelope', run: reviewTake },
  ],
}

/**
 * Role and asset are checked before anything changes, so a refusal leaves the earlier approval in
 * place. The new take isn't stored yet when approvals are withdrawn, so it can't lose its own. Any
 * status but "approved" becomes "candidate".
 */
function newTake({ media_asset_id: assetId, role, status }: Fields, { store, record: shot }: Call): Fields {
  if (!roles.includes(role as ShotMediaRole)) throw new Refusal(422, 'Choose what the file is for.')
  const asset = requireAsset(store, assetId)
  settleAsset(store.database, asset, shot)
  const isApproved = status === 'approved'
  if (isApproved) withdrawApproval(store, store.children('take', shot), role)
  return {
    media_asset_id: asset.id,
    role,
    status: isApproved ? 'approved' : 'candidate',
    quality_review: null,
  }
}

function selectTake({ store, record: take }: Call) {
  approveTake(store, take)
  return { role: take.fields.role, shot_media_id: take.id }
}

/** A clip can't start or end on a frame that is gone. */
function removeBoundaries(removed: StoredRecord, { store }: Call): void {
  if (removed.fields.role !== 'illustration_candidate') return
  for (const take of siblingsOf(removed, store)) {
    const { role, media_asset_id: assetId } = take.fields
    const isBoundary = role === 'start_frame' || role === 'end_frame'
    // Compared by asset, because a boundary holds no link to the illustration it was taken from.
    if (isBoundary && assetId === removed.fields.media_asset_id) store.remove(take)
  }
}

function reviewTake({ store, record: take, body }: Call) {
  const review = sentReview(body)
  const losesApproval = review.decision === 'needs_changes' && take.fields.status === 'approved'
  // Spreading false adds nothing, so a clear review leaves the status alone: it permits approval
  // but doesn't give it.
  const changes = { quality_review: review, ...(losesApproval && { status: 'candidate' }) }
  return shownTake(store.change(take, changes))
}

/** A take with something to change can't be approved until it is reviewed again. */
function sentReview({ issues, notes, scope, source_range }: Fields) {
  // Null means the whole take and skips the check. A range that was announced but not sent is
  // undefined and gets refused. From 0 to 2 passes, from 2 to 2 doesn't.
  const range = scope === 'range' ? (source_range as SourceRange | undefined) : null
  if (range !== null && !(range && range.in >= 0 && range.out > range.in)) {
    throw new Refusal(422, 'Choose an Out point after In, within the Clip.')
  }
  const flagged = Array.isArray(issues) ? issues : []
  // The decision follows from the issues alone: notes without an issue still count as clear.
  return {
    decision: flagged.length > 0 ? 'needs_changes' : 'clear',
    issues: flagged,
    notes: typeof notes === 'string' ? notes : '',
    scope: range ? 'range' : 'whole',
    source_range: range && { in: range.in, out: range.out },
  }
}
