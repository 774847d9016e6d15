import { text } from '@/frontend/lib/language/text'
import { appendSource, dropSource, type SourceRange } from '../cut-document/append-media'
import type { Timeline, TimelineMedia } from '../cut-document/cut-types'
import { changeTracks, type CutEditResult } from '../cut-document/edit-result'
import { insertSource } from '../cut-document/insert-source'
import { placeSourceRange } from '../cut-document/place-clips'
import { randomId } from '../cut-document/text-clips'
import type { CutEditorState, EditorStore } from './cut-editor-state'
import { editTimeline, locateClip } from './edit-timeline'
import { changeDocument } from './history'

export interface Placement {
  ok: boolean
  message: string
}

/** It may lie far from what is in view. */
function seekAdded({ timeline, changedClipIds: [id = ''] }: CutEditResult): Partial<CutEditorState> {
  const { clip, track } = locateClip(timeline, id) ?? {}
  return clip && track ? { soughtPlace: { time: clip.start, trackId: track.id } } : {}
}

const refused = (message: string): Placement => ({ ok: false, message })

/** What of the movie's media is used. */
export function placeActions(store: EditorStore) {
  return {
    /** Adds a source, or a range of it, at the end of the first track for its kind. */
    appendMedia: (media: TimelineMedia, range?: SourceRange): Placement => {
      const track = store.getState().project?.timeline.tracks.find(({ kind }) => kind === media.type)
      const isVideo = media.type === 'video'
      if (!track) {
        return refused(
          isVideo
            ? text('No video track is available in this timeline.')
            : text('No audio track is available in this timeline.'),
        )
      }
      if (track.locked) {
        return refused(
          isVideo
            ? text('The first video track is locked. Unlock it to add this.')
            : text('The first audio track is locked. Unlock it to add this.'),
        )
      }
      const message = text('Added clip')
      editTimeline(store, (timeline) => appendSource(timeline, track.id, media, range), {
        message: true,
        changes: seekAdded,
      })
      return { ok: true, message }
    },

    /** Adds a source that was dragged onto a track. */
    dropMedia: (media: TimelineMedia, trackId: string) =>
      void editTimeline(store, (timeline) => dropSource(timeline, trackId, media), {
        message: true,
        changes: seekAdded,
      }),

    /**
     * Adds a file that was made for this moment of a track, together with its clip, and moves what follows there.
     * Whether the track is still there.
     */
    insertMedia: (media: TimelineMedia, trackId: string, time: number): boolean => {
      const insert = (timeline: Timeline) => insertSource(timeline, trackId, media, time)
      const inserted = editTimeline(store, insert, {
        message: 'Added clip',
        changes: ({ timeline }, { project }) => ({
          project: project && { ...project, timeline, media: [...project.media, media] },
        }),
      })
      return inserted !== undefined
    },

    /** Places a range of a source video at the playhead. */
    placeMediaRange: (
      mediaId: string,
      range: SourceRange,
      sourceLength: number,
      mode: 'insert' | 'overwrite',
    ): Placement => {
      const { project, selectedTrackId, currentTime: start } = store.getState()
      const source = project?.media.find(({ id }) => id === mediaId)
      if (source?.type !== 'video' || !source.url || source.sourceStatus === 'missing_source') {
        return refused(text('This source video is unavailable.'))
      }
      const tracks = project?.timeline.tracks.filter(({ kind }) => kind === 'video') ?? []
      const target =
        tracks.find(({ id }) => id === selectedTrackId) ??
        tracks.find(({ locked, hidden }) => !locked && !hidden)
      if (!target) return refused(text('Add or unlock a video track first.'))

      const clip = {
        id: randomId(),
        mediaId,
        sourceId: source.sourceId || mediaId,
        start,
        in: range.in,
        out: range.out,
        duration: range.out - range.in,
        clipType: 'media',
      }
      let refusal = text('Could not place this range.')
      const placed = editTimeline(
        store,
        (timeline) => {
          const result = placeSourceRange(timeline, target.id, clip, mode, sourceLength)
          refusal = result.message ?? refusal
          return result
        },
        {
          message: true,
          changes: () => ({ selectedTrackId: target.id, selectedClips: [clip.id], isPlaying: false }),
        },
      )
      return placed ? { ok: true, message: placed.message ?? 'Placed source range' } : refused(refusal)
    },

    /** For a file that was deleted: it goes from the media and, with all its clips, from the timeline. */
    removeMedia: (mediaId: string) => {
      const { project, deletedMediaIds } = store.getState()
      if (!project) return
      const timeline = changeTracks(project.timeline, (track) =>
        track.clips.some((clip) => clip.mediaId === mediaId)
          ? { ...track, clips: track.clips.filter((clip) => clip.mediaId !== mediaId) }
          : track,
      )
      changeDocument(store, {
        project: {
          ...project,
          timeline,
          media: project.media.filter(({ id }) => id !== mediaId),
        },
        deletedMediaIds: [...deletedMediaIds, mediaId],
      })
    },
  }
}
