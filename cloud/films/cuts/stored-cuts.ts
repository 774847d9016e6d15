/*
 * Prepares Cuts for storing and for showing. Before a save, the media and timeline are checked and
 * a summary is derived from them; an unreadable part is refused with status 400.
 */
import { contentHash } from '@/cloud/records/content-hash'
import { Refusal } from '@/cloud/records/refusal'
import type { Fields, StoredRecord } from '@/cloud/records/store'
import { shownRecord } from '@/cloud/requests/family'
import { sentRecords } from '@/cloud/requests/sent-fields'
import type { CutData, Timeline } from '@/frontend/lib/films/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'

export function shownCut(cut: StoredRecord): Fields {
  return { ...shownRecord(cut), version: cut.version }
}

/** Adds what cards and savers read, so that nobody has to go through the timeline for it. */
export function withSummary(fields: Fields): Fields {
  const data = fields.data as CutData
  const { media = [] } = data as Partial<CutData>
  // Has to come before the search through `media` below, which reads the `id` of its entries and
  // would throw on a null.
  sentRecords(media, 'The media of this Cut can’t be read.')
  const clips = readTimeline(data).tracks.flatMap((track) => track.clips.map((clip) => ({ track, clip })))
  // Hidden clips and tracks can't give the thumbnail, though they still count towards the
  // duration.
  const shownMedia = clips
    .filter(({ track, clip }) => track.kind === 'video' && !track.hidden && !clip.hidden)
    .map(({ clip }) => media.find(({ id }) => id === clip.mediaId))
  // The derived values come after the spread, so they replace any that were sent. With clips
  // ending at 3 and 5 the duration is 5; the leading 0 covers a Cut without clips.
  return {
    ...fields,
    content_hash: contentHash(data),
    duration: Math.max(0, ...clips.map(({ clip }) => clipEnd(clip))),
    thumbnail:
      shownMedia.map((shown) => shown?.metadata?.thumbnailUrl ?? pictureOf(shown)).find(Boolean) ?? '',
  }
}

const pictureOf = (media: CutData['media'][number] | undefined) =>
  media?.type === 'image' ? media.url : undefined

function readTimeline({ timeline }: CutData): Timeline {
  try {
    return normalizeTimeline(timeline)
  } catch {
    throw new Refusal(400, 'The timeline of this Cut can’t be read.')
  }
}
