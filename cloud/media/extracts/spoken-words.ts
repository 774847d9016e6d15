import { type Cue, linesOf } from '@/cloud/artists/subtitles/cues'
import { findAsset, type StoredAsset } from '@/cloud/media/stored-assets'
import type { Store } from '@/cloud/records/store'

/** What was ordered of a sound, or of the faces of a film. */
interface SpokenTask {
  kind?: string
  text?: string
  lines?: { text?: string; from: number; to: number }[]
}

/** The words that a file was made to say, also of the sound that was taken out of it. */
export function spokenWords(store: Store, asset: StoredAsset): Cue[] | undefined {
  const { summary, parentId, generationId } = asset
  const film = summary.source === 'extracted' ? findAsset(store, parentId) : undefined
  if (film) return spokenWords(store, film)
  const row = store.database
    .sql(`SELECT task -> '$.task' AS task FROM jobs WHERE id = ? AND user_id = ?`)
    .get(generationId, store.userId)
  const { kind, text, lines = [] } = (row?.task ? JSON.parse(row.task as string) : {}) as SpokenTask
  if (kind === 'speech' && text && summary.duration) return linesOf({ from: 0, to: summary.duration, text })
  // Where a face speaks with a sound of its own, only listening helps.
  const known = lines.flatMap(({ text: words, from, to }) => (words ? [{ text: words, from, to }] : []))
  return known.length > 0 && known.length === lines.length ? known.flatMap(linesOf) : undefined
}
