/*
 * Shows where a dragged medium would land, and drops it there. The medium itself is read from the
 * shared `draggedMedia` ref; the state here is only the id of the track under the pointer, from
 * which the landing time is worked out on each render.
 */
import { type DragEvent, useState } from 'react'
import { trackAppendTime } from '@/frontend/lib/films/cut-document/append-media'
import type { Timeline, TimelineTrack } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { draggedMedia } from '@/frontend/lib/films/cut-editor/dragged-media'
import { askForThumbnails } from '@/frontend/lib/films/cut-editor/media-thumbnails'

/**
 * Kinds must match exactly: a video goes onto video tracks only, even if it has sound.
 */
const takes = ({ kind, locked, hidden }: TimelineTrack) =>
  (kind === 'video' || kind === 'audio') && kind === draggedMedia.current?.type && !locked && !hidden

/** Lets media of the list be dropped onto tracks. They always land at the end. */
export function useMediaDrop(timeline: Timeline) {
  const [trackId, setTrackId] = useState<string>()
  return {
    trackId,
    /** Where the dragged medium would land. */
    time: trackId === undefined ? undefined : trackAppendTime(timeline, trackId),
    laneOf: (track: TimelineTrack) => ({
      onDragOver: (event: DragEvent) => {
        // Drags of anything else are left to the browser. For a medium, `preventDefault` is what
        // makes the lane a place to drop on.
        if (!draggedMedia.current) return
        event.preventDefault()
        event.dataTransfer.dropEffect = takes(track) ? 'copy' : 'none'
        setTrackId(takes(track) ? track.id : undefined)
      },
      onDragLeave: ({ currentTarget, relatedTarget }: DragEvent) => {
        // The event also fires when the pointer passes from the lane onto a clip inside it, which
        // must not clear the mark. Outside the window `relatedTarget` is null, which counts as
        // having left.
        if (!currentTarget.contains(relatedTarget as Node | null)) setTrackId(undefined)
      },
      onDrop: (event: DragEvent) => {
        const media = draggedMedia.current
        setTrackId(undefined)
        if (!media) return
        event.preventDefault()
        if (!takes(track)) return
        readCutEditor().dropMedia(media, track.id)
        askForThumbnails(media)
      },
    }),
  }
}
