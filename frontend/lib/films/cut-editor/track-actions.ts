/*
 * Adds, removes and changes the tracks of the open Cut. Apart from solo, the actions go through
 * the helpers add, remove and update, which give editTimeline a function that makes the new
 * timeline from the old one.
 */
import type { TimelineTrack, TrackKind } from '../cut-document/cut-types'
import { findTrack } from '../cut-document/edit-result'
import { normalizeTrackVolume } from '../cut-document/levels'
import { countTracks, newTrack, type NewTrackKind } from '../cut-document/new-tracks'
import { addTrack, removeTrack, toggleAudioSolo, updateTrack } from '../cut-document/update-tracks'
import type { EditorStore } from './cut-editor-state'
import { editTimeline } from './edit-timeline'

export function trackActions(store: EditorStore) {
  const add = (kind: NewTrackKind) => {
    // The track is made before the edit, so that its id is known for soughtPlace. If newTrack
    // gives none, nothing is edited.
    const track = newTrack(store.getState().project?.timeline.tracks ?? [], kind)
    if (!track) return
    editTimeline(store, (timeline) => addTrack(timeline, track), {
      changes: () => ({ soughtPlace: { trackId: track.id } }),
    })
  }
  const remove = (trackId: string, kind?: TrackKind, fewest = 0) =>
    void editTimeline(
      store,
      (timeline) => {
        // Both checks need a kind. Audio tracks are removed without one, so even the last of them
        // may go.
        const isOther = kind && findTrack(timeline, trackId)?.kind !== kind
        // For video the fewest is 1: with two tracks one can go, with one left 1 <= 1 holds and it
        // stays.
        const isNeeded = kind && countTracks(timeline.tracks, kind) <= fewest
        return isOther || isNeeded ? undefined : removeTrack(timeline, trackId)
      },
      { message: true },
    )
  // Only locking and hiding set allowLockedMutation, as they must also reach a locked track:
  // unlocking is such a change itself.
  const update = (trackId: string, patch: Partial<TimelineTrack>, allowLockedMutation = false) =>
    void editTimeline(store, (timeline) => updateTrack(timeline, trackId, patch, { allowLockedMutation }))

  return {
    addAudioTrack: () => add('audio'),
    addVideoTrack: () => add('video'),
    addTextTrack: () => add('text'),
    removeAudioTrack: (trackId: string) => remove(trackId),
    /** The last one stays. */
    removeVideoTrack: (trackId: string) => remove(trackId, 'video', 1),
    removeTextTrack: (trackId: string) => remove(trackId, 'text'),

    /** A fraction, or percent from 3 on. */
    setTrackVolume: (trackId: string, given: number) => {
      const volume = normalizeTrackVolume(given)
      // Any volume above 0 also lifts the mute, so that the change can be heard. At 0 the mute
      // stays as it was.
      update(trackId, { volume, ...(volume > 0 && { muted: false }) })
    },
    setTrackMute: (trackId: string, muted: boolean) => update(trackId, { muted }),
    toggleTrackSolo: (trackId: string) =>
      void editTimeline(store, (timeline) => toggleAudioSolo(timeline, trackId)),
    setTrackName: (trackId: string, name: string) => update(trackId, { name: name.trim() }),
    setTrackLocked: (trackId: string, locked: boolean) => update(trackId, { locked }, true),
    setTrackHidden: (trackId: string, hidden: boolean) => update(trackId, { hidden }, true),
  }
}
