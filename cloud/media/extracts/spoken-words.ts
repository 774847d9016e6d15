import type { ClipChange } from '@/cloud/artists/change-clip'
import type { ClipOrder } from '@/cloud/artists/make-clip'
import { linesIn } from '@/cloud/artists/soundtrack'
import type { SpokenLine } from '@/cloud/artists/spoken-lines'
import { type Cue, linesOf, secondsToSay } from '@/cloud/artists/subtitles/cues'
import { findAsset, findAssetByUrl, type StoredAsset } from '@/cloud/media/stored-assets'
import type { Store } from '@/cloud/records/store'

/** What was ordered of a sound, a clip or the faces of a film. */
interface SpokenTask {
  kind?: string
  text?: string
  lines?: readonly SpokenLine[]
  clip?: Pick<ClipOrder, 'prompt' | 'shots' | 'seconds' | 'sound'> & { soundtrack?: string }
  change?: ClipChange & { clip: string }
}

/** The words that a file was made to say, also of the sound that was taken out of it. */
export function spokenWords(store: Store, asset: StoredAsset): Cue[] | undefined {
  const { summary, parentId, generationId } = asset
  const film = summary.source === 'extracted' ? findAsset(store, parentId) : undefined
  if (film) return spokenWords(store, film)
  const row = store.database
    .sql(`SELECT task -> '$.task' AS task FROM jobs WHERE id = ? AND user_id = ?`)
    .get(generationId, store.userId)
  const task = (row?.task ? JSON.parse(row.task as string) : {}) as SpokenTask
  const { kind, text, lines = [], clip, change } = task
  if (kind === 'speech' && text && summary.duration) return linesOf({ from: 0, to: summary.duration, text })
  if (clip?.sound) {
    return linesIn(clip).flatMap(({ text: words, from, to }) =>
      linesOf({ text: words, from, to: Math.min(to, from + secondsToSay(words)) }),
    )
  }
  // Neither larger pictures nor subtitles change what is said.
  const heard = clip?.soundtrack ?? (change && soundStays(change) ? change.clip : undefined)
  const source = heard && findAssetByUrl(store, heard)
  if (source) return spokenWords(store, source)?.filter(({ from }) => from < (summary.duration ?? Infinity))
  // Where a face speaks with a sound of its own, only listening helps.
  const spoken = change?.change === 'speech' ? change.lines : lines
  const known = spoken.flatMap(({ text: words, from = 0, to = summary.duration ?? 0 }) =>
    words ? [{ text: words, from, to }] : [],
  )
  return known.length > 0 && known.length === spoken.length ? known.flatMap(linesOf) : undefined
}

const soundStays = (change: ClipChange) =>
  change.change === 'size' ||
  change.change === 'subtitles' ||
  (change.change === 'look' && change.keepSound) ||
  (change.change === 'sound' && change.keepSpeech)
