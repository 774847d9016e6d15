/*
 * Builds the actions on tracks for one editor store. An action hands `editTimeline` a function
 * from a timeline to an edit, and that function gives undefined when a limit forbids the step.
 * Limits are checked inside it, against the timeline being edited, not against one read earlier.
 * `add`, `remove` and `update` hold the rules that several actions share.
 */
import type { TimelineTrack, TrackKind } from '../cut-document/cut-types'
import { findTrack } from '../cut-document/edit-result'
import { normalizeTrackVolume } from '../cut-document/levels'
import { normalizeTrack } from '../cut-document/normalize-timeline'
import { createTextTrack, randomId } from '../cut-document/text-clips'
import { addTrack, removeTrack, toggleAudioSolo, updateTrack } from '../cut-document/update-tracks'
import type { EditorStore } from './cut-editor-state'
import { editTimeline } from './edit-timeline'

/**
 * The most tracks of each kind. The checks below read a kind without an entry as 0, so none of
 * that kind could be added.
 */
const mostTracks: Partial<Record<TrackKind, number>> = { video: 8, text: 8, audio: 16 }

const countTracks = (tracks: readonly TimelineTrack[], kind: TrackKind) =>
  tracks.filter((track) => track.kind === kind).length

/** Nothing when there are as many as there may be. */
export function newTextTrack(tracks: readonly TimelineTrack[], firstName = 'Text') {
  // The count also gives the name: the first text track takes `firstName` as it is, and with two
  // present the next is `Text 3`.
  const count = countTracks(tracks, 'text')
  if (count >= (mostTracks.text ?? 0)) return undefined
  return createTextTrack(count === 0 ? firstName : `Text ${count + 1}`)
}

export function trackActions(store: EditorStore) {
  const add = (kind: 'audio' | 'video', word: string, fields: Partial<TimelineTrack> = {}) =>
    void editTimeline(store, (timeline) => {
      const count = countTracks(timeline.tracks, kind)
      if (count >= (mostTracks[kind] ?? 0)) return undefined
      const track = { id: randomId(), kind, name: `${word} ${count + 1}`, ...fields }
      return addTrack(timeline, normalizeTrack(track, timeline.tracks.length))
    })
  const remove = (trackId: string, kind?: TrackKind, fewest = 0) =>
    void editTimeline(store, (timeline) => {
      // With a `kind`, an unknown id is refused as well, because its kind is undefined. Without
      // one, as for audio tracks, neither this test nor the next applies.
      const isOther = kind && findTrack(timeline, trackId)?.kind !== kind
      // For video `fewest` is 1, so with one track left 1 <= 1 refuses the removal. With the
      // default of 0, the last text track may go.
      const isNeeded = kind && countTracks(timeline.tracks, kind) <= fewest
      return isOther || isNeeded ? undefined : removeTrack(timeline, trackId)
    })
  // Only the switches for locked and hidden pass true for `allowLockedMutation`; volume, mute and
  // name go to `updateTrack` with false.
  const update = (trackId: string, patch: Partial<TimelineTrack>, allowLockedMutation = false) =>
    void editTimeline(store, (timeline) => updateTrack(timeline, trackId, patch, { allowLockedMutation }))

  return {
    addAudioTrack: () => add('audio', 'Audio', { muted: false, volume: 1 }),
    addVideoTrack: () => add('video', 'Video'),
    addTextTrack: () =>
      void editTimeline(store, (timeline) => {
        const track = newTextTrack(timeline.tracks)
        return track && addTrack(timeline, track)
      }),
    removeAudioTrack: (trackId: string) => remove(trackId),
    /** The last one stays. */
    removeVideoTrack: (trackId: string) => remove(trackId, 'video', 1),
    removeTextTrack: (trackId: string) => remove(trackId, 'text'),

    /** A fraction, or percent from 3 on. */
    setTrackVolume: (trackId: string, given: number) => {
      const volume = normalizeTrackVolume(given)
      // A volume above zero also ends muting. At zero the spread of `false` adds no field, so the
      // mute flag stays as it was.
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
