import { findAsset, findAssetByUrl } from '@/cloud/media/stored-assets'
import { storageKey } from '@/cloud/records/media-address'
import type { Store, StoredRecord } from '@/cloud/records/store'
import type { CutData, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'

/** What the Cuts of a movie play although its file is gone, so that the editor can say so. */
export function missingMedia(project: StoredRecord, store: Store): TimelineMedia[] {
  const missing = new Map<string, TimelineMedia>()
  for (const cut of store.children('cut', project)) {
    const { timeline, media = [] } = cut.fields.data as Partial<CutData>
    const known = new Map(media.map((entry) => [entry.id, entry]))
    for (const { kind, clips } of normalizeTimeline(timeline ?? {}).tracks) {
      if (kind !== 'video' && kind !== 'audio') continue
      const type: TimelineMedia['type'] = kind === 'audio' ? 'audio' : 'video'
      for (const { mediaId, sourceName } of clips) {
        if (!mediaId || missing.has(mediaId)) continue
        const entry = known.get(mediaId) ?? { id: mediaId, type, url: '', sourceName }
        if (isGone(entry, store)) missing.set(mediaId, { ...entry, sourceStatus: 'missing_source' })
      }
    }
  }
  return [...missing.values()]
}

/** Files from elsewhere, and those that last only a day, are no assets. */
function isGone({ id, url }: TimelineMedia, store: Store): boolean {
  // Who saved the Cut may have left it out.
  if (typeof url !== 'string' || url === '') return !findAsset(store, id)
  const key = storageKey(url)
  return key !== undefined && !key.startsWith('temp/') && !findAssetByUrl(store, key)
}
