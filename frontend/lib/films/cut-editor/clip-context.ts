import type { TimelineClip, TimelineMedia, TimelineTrack } from '../cut-document/cut-types'
import { clipHasExtractedAudio } from '../cut-document/extracted-sound'
import type { CutProject } from './cut-editor-state'

/** A clip that is seen or heard, with its track and its file. Titles have none. */
export interface ClipContext {
  track: TimelineTrack
  clip: TimelineClip
  media: TimelineMedia
}

export function resolveClipContext(
  project: CutProject | undefined,
  trackId: string | undefined,
  clipId: string | undefined,
): ClipContext | undefined {
  for (const track of project?.timeline.tracks ?? []) {
    if (track.hidden || (trackId !== undefined && track.id !== trackId)) continue
    const clip = track.clips.find(({ id, hidden }) => id === clipId && !hidden)
    if (!clip) continue
    const media = project?.media.find(({ id }) => id === clip.mediaId)
    return media && { track, clip, media }
  }
  return undefined
}

const isThere = ({ url, sourceStatus }: TimelineMedia) => url !== '' && sourceStatus !== 'missing_source'

export const isVideoClipContext = (context: ClipContext | undefined): context is ClipContext =>
  context?.track.kind === 'video' && context.media.type === 'video' && isThere(context.media)

/** The video clip that was selected first. */
export const selectedVideoClipContext = (project: CutProject | undefined, selected: readonly string[]) =>
  selected.map((id) => resolveClipContext(project, undefined, id)).find(isVideoClipContext)

/** Where somebody asks for a menu: at a clip, or at an empty part of a track. */
export interface PointedPlace {
  trackId: string
  clipId?: string
}

/** The videos whose sound can be taken out there. What lies on an audio track already isn't taken out again. */
export function audioExtractionSources(
  project: CutProject | undefined,
  selected: readonly string[],
  { trackId, clipId }: PointedPlace,
): ClipContext[] {
  const track = project?.timeline.tracks.find(({ id }) => id === trackId)
  const sources =
    clipId === undefined
      ? [track?.kind === 'audio' ? selectedVideoClipContext(project, selected) : undefined]
      : (selected.includes(clipId) ? selected : [clipId]).map((id) =>
          resolveClipContext(project, undefined, id),
        )
  return sources
    .filter(isVideoClipContext)
    .filter(({ clip }) => project && !clipHasExtractedAudio(project.timeline, clip))
}

/** The clip there whose speech can be written down. */
export function captionSource(project: CutProject | undefined, { trackId, clipId }: PointedPlace) {
  const context = resolveClipContext(project, trackId, clipId)
  if (!context || !isThere(context.media)) return undefined
  const { track, media } = context
  const playsSound = track.kind === 'video' || track.kind === 'audio'
  return playsSound && track.kind === media.type ? context : undefined
}
