import type { StoredTimeline, TimelineClip, TimelineMedia } from '@/frontend/lib/films/cut-document/cut-types'
import { clipEnd } from '@/frontend/lib/films/cut-document/edit-result'
import {
  filmDuration,
  hasUnrenderedLook,
  playedTracks,
  playsFile,
  visibleClips,
} from '@/frontend/lib/films/cut-document/film-content'
import { startsBeforeEnd } from '@/frontend/lib/films/cut-document/frame-edges'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { text } from '@/frontend/lib/language/text'
import type { SavedCut } from './saved-cut'

/** An entry of the Cut's media list, whose values may be anything; only its id when the list has none. */
export type CutSource = { [Field in keyof TimelineMedia]?: unknown }

export interface CutContent {
  /** The media that the film needs, in the order in which it is met. */
  sources: CutSource[]
  /** The film's length in seconds. */
  duration: number
}

/** Finds what a film of this Cut needs. Fails when it holds something that a film can't be made of. */
export function listCutSources({ data }: SavedCut): CutContent {
  const { timeline: stored, media } = (data ?? {}) as { timeline?: StoredTimeline; media?: CutSource[] }
  if (!Array.isArray(stored?.tracks) || !Array.isArray(media))
    throw new Error(text('The saved Cut has no renderable timeline.'))

  const timeline = normalizeTimeline(stored)
  const played = playedTracks(timeline).flatMap((track) =>
    visibleClips(track).map((clip) => ({ track, clip })),
  )
  if (played.some(({ clip }) => (clip.speed ?? 1) !== 1))
    throw new Error(text('Set all visible clips to 1× speed in Studio before exporting.'))
  expectFilm(played.filter(({ track }) => track.kind === 'video').map(({ clip }) => clip))

  const entryOf = (id: unknown): CutSource => ({ ...media.find((entry) => entry?.id === id), id })
  const needed = played.filter(({ track, clip }) => playsFile(track, clip, entryOf(clip.mediaId).type))
  const ids = new Set(needed.map(({ clip }) => clip.mediaId))
  return { sources: [...ids].map(entryOf), duration: filmDuration(timeline) }
}

function expectFilm(pictures: readonly TimelineClip[]): void {
  if (pictures.some(hasUnrenderedLook))
    throw new Error(text('The saved Cut uses a visual effect that this exporter cannot render.'))
  if (pictures.length === 0) throw new Error(text('Add a visible video clip in Studio before exporting.'))
  const inOrder = [...pictures].sort((a, b) => a.start - b.start)
  const overlaps = inOrder.some((clip, index) => {
    const before = inOrder[index - 1]
    return before && startsBeforeEnd(clip.start, clipEnd(before))
  })
  if (overlaps) throw new Error(text('Move or hide overlapping video clips in Studio before exporting.'))
}
