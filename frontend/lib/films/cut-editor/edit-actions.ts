/*
 * Turns operations on a timeline into actions of the store. Each edit hands `editTimeline` a
 * function from the timeline to an outcome, along with what else belongs to the edit: a message, a
 * new selection or, through `options`, whether it makes a step in the history. Actions that report
 * back read `changedClipIds` of the outcome and fall back to 0 or an empty list when there is
 * none, so callers needn't check for that themselves. The snapping functions only read.
 */
import type { StoredClip, Timeline } from '../cut-document/cut-types'
import { type ClipDrag, dragClips } from '../cut-document/drag-clips'
import {
  autoArrangeTrack,
  type ClipMove,
  moveClipOnTrack,
  moveClipSet,
  moveClipToTrack,
} from '../cut-document/move-clips'
import { type ClipboardClip, pasteClipSet } from '../cut-document/paste-clips'
import { addClipToTrack } from '../cut-document/place-clips'
import { deleteClipSet, rippleDeleteClipSet } from '../cut-document/remove-clips'
import { collectSnapPoints, snapClipStart } from '../cut-document/snap-points'
import { splitClipsAt } from '../cut-document/split-clips'
import { type NudgeMode, nudgeEdit, trimClipRange } from '../cut-document/trim-clips'
import type { EditorStore } from './cut-editor-state'
import { type EditOptions, editTimeline, locateClip, selectChanged, without } from './edit-timeline'

/** Where clips lie, and how long they are. */
export function editActions(store: EditorStore) {
  const readTimeline = () => store.getState().project?.timeline

  // Goes from the clip to its media entry and takes the length from there. A length of 0 counts as
  // unknown and becomes `undefined`, as it does when the clip or the entry isn't found; 10 stays
  // 10.
  const sourceLengthOf = (clipId: string) => {
    const mediaId = locateClip(readTimeline(), clipId)?.clip.mediaId
    return store.getState().project?.media.find(({ id }) => id === mediaId)?.duration || undefined
  }

  // Gives both kinds of deletion the same body. The ids leave the selection as part of the edit,
  // so that it doesn't go on naming clips that are gone.
  const deleteWith = (operation: typeof deleteClipSet) => (clipIds: readonly string[]) => {
    const result = editTimeline(store, (timeline) => operation(timeline, clipIds), {
      message: true,
      changes: (_result, { selectedClips }) => ({ selectedClips: without(selectedClips, clipIds) }),
    })
    return result?.changedClipIds.length ?? 0
  }

  return {
    sourceLengthOf,

    addClip: (trackId: string, clip: StoredClip) =>
      void editTimeline(store, (timeline) => addClipToTrack(timeline, trackId, clip)),

    /** What the pointer has done with clips, as one step. */
    dragClips: (drag: ClipDrag) =>
      void editTimeline(store, (timeline) => dragClips(timeline, drag, sourceLengthOf(drag.clipId))),

    // A drag that calls this repeatedly passes `recordHistory: false` after one
    // `recordHistoryCheckpoint`, so that a single Undo leads back to where the clip was before the
    // drag.
    moveClip: (trackId: string, clipId: string, start: number, options?: EditOptions) =>
      void editTimeline(store, (timeline) => moveClipOnTrack(timeline, trackId, clipId, start), options),

    /** How many clips moved. */
    moveClips: (moves: readonly ClipMove[], options?: EditOptions) =>
      editTimeline(store, (timeline) => moveClipSet(timeline, moves), { ...options, message: true })
        ?.changedClipIds.length ?? 0,

    moveClipBetweenTracks: (fromTrackId: string, toTrackId: string, clipId: string, start: number) =>
      void editTimeline(store, (timeline) =>
        moveClipToTrack(timeline, fromTrackId, toTrackId, clipId, start),
      ),

    trimClip: (trackId: string, clipId: string, rangeIn: number, rangeOut: number, options?: EditOptions) =>
      void editTimeline(
        store,
        (timeline) => trimClipRange(timeline, trackId, clipId, rangeIn, rangeOut),
        options,
      ),

    /** Whether anything changed. */
    nudgeTrim: (clipId: string, mode: NudgeMode, frames: number) => {
      const media = store.getState().project?.media ?? []
      // An unknown length is 0 here and not `undefined` as in `sourceLengthOf`, so each entry of
      // the media has a number in the map.
      const lengths = new Map(media.map(({ id, duration = 0 }) => [id, duration]))
      const nudge = (timeline: Timeline) => nudgeEdit(timeline, clipId, mode, frames, lengths)
      return editTimeline(store, nudge, { message: true }) !== undefined
    },

    removeClip: (trackId: string, clipId: string) => {
      // The deletion is given only the clip's id. Without this check, a clip that lies on another
      // track than the caller believes would be removed from there.
      if (locateClip(readTimeline(), clipId)?.track.id !== trackId) return
      editTimeline(store, (timeline) => deleteClipSet(timeline, [clipId]), {
        changes: (_result, { selectedClips }) => ({ selectedClips: without(selectedClips, [clipId]) }),
      })
    },

    /** How many clips are gone. */
    deleteClips: deleteWith(deleteClipSet),
    rippleDeleteClips: deleteWith(rippleDeleteClipSet),

    /** Cuts the listed clips, or all under this time. How many parts are new. */
    splitClipsAtTime: (time: number, clipIds?: readonly string[]) =>
      editTimeline(store, (timeline) => splitClipsAt(timeline, time, clipIds), {
        message: true,
        changes: selectChanged,
      })?.changedClipIds.length ?? 0,

    /** The ids of the new clips. */
    pasteClips: (clips: readonly ClipboardClip[], targetTrackId: string | undefined, time: number) =>
      editTimeline(store, (timeline) => pasteClipSet(timeline, clips, targetTrackId, time), {
        message: true,
        changes: selectChanged,
      })?.changedClipIds ?? [],

    autoArrangeClips: (trackId: string) =>
      void editTimeline(store, (timeline) => autoArrangeTrack(timeline, trackId)),

    findSnapPoints: (trackId: string, clipId: string) => {
      const timeline = readTimeline()
      return timeline ? collectSnapPoints(timeline, trackId, clipId) : []
    },

    // Without a timeline the time comes back as it was given, so the caller can use the result as
    // a start either way.
    snapToPosition: (trackId: string, clipId: string, time: number) => {
      const timeline = readTimeline()
      return timeline ? snapClipStart(timeline, trackId, clipId, time) : time
    },
  }
}
