/*
 * Finds the first selected clip and its track in the store, and keeps the selected track in line
 * with them. The correction runs in an effect, so for one render the returned track can still
 * differ from the clip's.
 */
import { useEffect, useMemo } from 'react'
import { useShallow } from 'zustand/react/shallow'
import type { Timeline, TimelineClip, TimelineTrack } from '@/frontend/lib/films/cut-document/cut-types'
import { readCutEditor, useCutEditorStore } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { locateClip } from '@/frontend/lib/films/cut-editor/edit-timeline'

export interface InspectedClip {
  clip: TimelineClip
  track: TimelineTrack
  timeline: Timeline
  isLocked: boolean
}

/** The clip that was selected first, and the selected track, which follows it. */
export function useInspected() {
  // The selector builds a new object at each call; useShallow compares its fields, so only a
  // changed field causes a render.
  const { timeline, clipId, trackId } = useCutEditorStore(
    useShallow((editor) => ({
      timeline: editor.project?.timeline,
      clipId: editor.selectedClips[0],
      trackId: editor.selectedTrackId,
    })),
  )
  const found = useMemo(
    () => (clipId === undefined ? undefined : locateClip(timeline, clipId)),
    [timeline, clipId],
  )
  const track = timeline?.tracks.find(({ id }) => id === trackId)
  // The clip's track wins, then the selected one, then the first, which also replaces an id that
  // no track has any more.
  const wantedTrackId = (found?.track ?? track ?? timeline?.tracks[0])?.id
  useEffect(() => {
    if (wantedTrackId !== trackId) readCutEditor().setSelectedTrackId(wantedTrackId)
  }, [wantedTrackId, trackId])

  const inspected: InspectedClip | undefined = timeline &&
    found && { ...found, timeline, isLocked: found.track.locked || Boolean(found.clip.locked) }
  return { timeline, track, inspected }
}
