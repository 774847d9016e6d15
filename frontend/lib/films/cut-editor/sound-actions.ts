import { text } from '@/frontend/lib/language/text'
import { comparableMediaUrl } from '../cut-document/cut-media'
import type { StoredClip, Timeline, TimelineMedia } from '../cut-document/cut-types'
import { withFreeTrack } from '../cut-document/new-tracks'
import { addClipToTrack } from '../cut-document/place-clips'
import { updateClip } from '../cut-document/update-clips'
import type { EditorStore } from './cut-editor-state'
import { editTimeline } from './edit-timeline'

/** Seconds within which a sound counts as the one that lies there already. */
const samePlace = 0.1

export type NewSoundClip = StoredClip & { start: number; duration: number }

const roomFor = (timeline: Timeline, start: number, duration: number, trackId?: string) =>
  withFreeTrack(timeline, { kind: 'audio', start, end: start + duration, trackId })

/** Sounds that were made for the Cut. */
export function soundActions(store: EditorStore) {
  return {
    /** Whether a sound finds a track in this time. To be asked before anybody makes or pays it. */
    hasRoomForSound: (start: number, duration: number): boolean => {
      const timeline = store.getState().project?.timeline
      return timeline !== undefined && roomFor(timeline, start, duration) !== undefined
    },

    /**
     * Adds a sound on a track where nothing else plays in its time, the named one first. If it lies at its place
     * already, it only learns which video it belongs to. Whether there was room.
     */
    addSound: (given: TimelineMedia, newClip: NewSoundClip, trackId?: string): boolean => {
      const { project } = store.getState()
      if (!project) return false
      const url = comparableMediaUrl(given.url)
      const known = project.media.find(
        (entry) => entry.type === 'audio' && comparableMediaUrl(entry.url) === url,
      )
      const media = known ?? given
      const clip = { ...newClip, mediaId: media.id }
      const add = (timeline: Timeline) => {
        const placed = timeline.tracks
          .flatMap((track) => (track.kind === 'audio' && !track.locked && !track.hidden ? track.clips : []))
          .find(({ mediaId, start }) => mediaId === media.id && Math.abs(start - clip.start) <= samePlace)
        if (placed) {
          const { extractedFromClipId, extractedFromMediaId } = clip
          return updateClip(timeline, placed.id, { extractedFromClipId, extractedFromMediaId })
        }
        const room = roomFor(timeline, clip.start, clip.duration, trackId)
        return room && addClipToTrack(room.timeline, room.trackId, clip)
      }
      let hasRoom = false
      editTimeline(
        store,
        (timeline) => {
          const result = add(timeline)
          hasRoom = result !== undefined
          return result
        },
        {
          message: text('Added sound'),
          changes: ({ timeline }) => ({
            project: { ...project, timeline, media: known ? project.media : [...project.media, media] },
          }),
        },
      )
      return hasRoom
    },
  }
}
