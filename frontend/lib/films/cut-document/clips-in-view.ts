import type { TimelineClip, TimelineTrack } from './cut-types'
import { clipEnd } from './edit-result'

interface TimeRange {
  start: number
  end: number
}

/** The clips of a track that are seen in a stretch of time. They may overlap, so a long one can begin far before it. */
export function visibleTrackClips(
  { hidden, clips }: TimelineTrack,
  range?: TimeRange,
): readonly TimelineClip[] {
  if (hidden) return []
  return clips.filter(
    (clip) => !clip.hidden && (!range || (clip.start <= range.end && clipEnd(clip) >= range.start)),
  )
}

const kindNames: Record<string, string> = { video: 'Video', audio: 'Audio', text: 'Text', overlay: 'Overlay' }

/** Names that nobody has chosen are numbered by place, so that they stay in order when a track goes. */
export function trackDisplayName(
  { id, kind, name }: TimelineTrack,
  tracks: readonly TimelineTrack[],
): string {
  const kindName = kindNames[kind] ?? kind
  const given = name.trim()
  if (given && !new RegExp(`^${kindName}\\s*\\d*$`, 'i').test(given)) return given
  const ofKind = tracks.filter((track) => track.kind === kind)
  const place = ofKind.findIndex((track) => track.id === id) + 1 || Math.max(1, ofKind.length)
  const isAlone = ofKind.length <= 1 && (kind === 'video' || kind === 'text')
  return isAlone ? kindName : `${kindName} ${place}`
}
