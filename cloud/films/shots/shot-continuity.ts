/*
 * Looks up whether a shot can start from the picture on which its predecessor among the siblings
 * ended. The first step that finds nothing usable ends the search, and its reason is returned
 * instead of a source.
 */
import { findAsset } from '@/cloud/media/stored-assets'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { ShotContinuity } from '@/frontend/lib/films/shots/shot-details'
import { siblingsOf } from './stored-shots'

/** What a shot can go on from: the approved end frame of the one before. */
export function continuityOf(shot: StoredRecord, store: Store): ShotContinuity {
  const siblings = siblingsOf(shot, store)
  // For the first shot the index is 0 - 1 = -1, which an array answers with undefined.
  const previous = siblings[siblings.findIndex(({ id }) => id === shot.id) - 1]
  if (!previous) return unresolved('first_shot')

  const frame = store
    .children('take', previous)
    .find(({ fields }) => fields.role === 'end_frame' && fields.status === 'approved')
  if (!frame) return unresolved('no_approved_end_frame')

  const asset = findAsset(store, frame.fields.media_asset_id)
  if (!asset) return unresolved('source_media_asset_missing')
  if (asset.summary.type !== 'image') return unresolved('source_media_asset_unusable')
  return { resolved: true, source: { shot_id: previous.id, url: asset.url }, reason: null }
}

function unresolved(reason: ShotContinuity['reason']): ShotContinuity {
  return { resolved: false, source: null, reason }
}
