/*
 * Finds the clips of visible text and overlay tracks that show at one moment, each joined with its
 * track and its media entry. The timeline is normalized first, so stored ones can be passed as
 * they are.
 */
import { sortedBy } from '@/frontend/lib/values/document-values'
import type { StoredTimeline, TimelineClip, TimelineMedia, TimelineTrack } from './cut-types'
import { normalizeTimeline } from './normalize-timeline'

export interface OverlayLayer {
  clip: TimelineClip
  track: TimelineTrack
  media: TimelineMedia | undefined
  layerKind: 'text' | 'overlay'
}

/** What lies over the picture at a time, in the order in which it is drawn. */
export function overlayLayersAt(
  timeline: StoredTimeline | undefined,
  time: number,
  media: readonly TimelineMedia[],
): readonly OverlayLayer[] {
  if (!timeline) return []
  // The end is exclusive: at 2 s a clip from 0 to 2 is gone and one that starts at 2 shows.
  const layers = normalizeTimeline(timeline)
    .tracks.filter((track) => !track.hidden && (track.kind === 'text' || track.kind === 'overlay'))
    .flatMap((track) =>
      track.clips
        .filter((clip) => !clip.hidden && clip.start <= time && time < clip.start + clip.duration)
        .map((clip): OverlayLayer => ({
          clip,
          track,
          media: media.find((entry) => entry.id === clip.mediaId),
          layerKind: track.kind === 'overlay' ? 'overlay' : 'text',
        })),
    )
  // A clip's own level goes before its track's, and the highest comes last, on top.
  return sortedBy(layers, ({ clip, track }) => clip.zIndex ?? track.zIndex)
}
