/*
 * Finds the files that a Cut's film is made from, or refuses the Cut. Media entries are first
 * matched to files of the person that exist on disk, then the Cut is checked with the unmatched
 * ones marked as missing, and last the clips that will be seen or heard collect their storage
 * keys.
 */
import { existsSync } from 'node:fs'
import { storageKey } from '@/cloud/records/media-address'
import { Refusal } from '@/cloud/records/refusal'
import type { Errand } from '@/cloud/requests/family'
import type { CutData, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { validateCutForExport } from '@/frontend/lib/films/cut-document/export-checks'
import { playedTracks, playsFile, visibleClips } from '@/frontend/lib/films/cut-document/film-content'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { exportRefusals } from '@/frontend/lib/films/cut-exports/export-refusals'
import { text } from '@/frontend/lib/language/text'

/**
 * The storage keys of all files that a film of this Cut needs, by media id. Only the person's own files count, whatever
 * addresses the Cut names. What no film can be made of is refused.
 */
export function filmSources({ timeline: stored, media }: CutData, errand: Errand): Record<string, string> {
  const keys = new Map(media.map((entry) => [entry.id, ownKey(entry, errand)]))
  const known = media.map((entry): TimelineMedia => {
    return keys.get(entry.id) ? entry : { ...entry, sourceStatus: 'missing_source' }
  })
  // Findings of other levels do not stop an export, and only the first error is told.
  const error = validateCutForExport(stored, known).find(({ level }) => level === 'error')
  if (error) throw new Refusal(422, error.message, { error_code: error.code })

  const sources: Record<string, string> = {}
  for (const track of playedTracks(normalizeTimeline(stored))) {
    for (const clip of visibleClips(track)) {
      const { mediaId = '' } = clip
      // A clip that plays no file is passed over before its key is asked for, so it needs no
      // media.
      if (!playsFile(track, clip, known.find(({ id }) => id === mediaId)?.type)) continue
      const key = keys.get(mediaId)
      if (!key) throw new Refusal(422, text('Some visible clips have missing source media.'))
      if (track.kind === 'video' && key.startsWith('images/')) {
        throw new Refusal(422, exportRefusals.stillPicture)
      }
      // Clips that play the same media share one entry.
      sources[mediaId] = key
    }
  }
  return sources
}

function ownKey({ url }: TimelineMedia, { media, user }: Errand): string | undefined {
  const key = typeof url === 'string' ? storageKey(url) : undefined
  const path = key && media.pathOf(key, user.id)
  return path && existsSync(path) ? key : undefined
}
