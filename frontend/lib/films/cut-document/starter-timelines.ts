import type { StoredTimeline, StoredTrack, Timeline } from './cut-types'
import { normalizeTimeline } from './normalize-timeline'

const frame = { fps: 30, width: 1920, height: 1080, aspectRatio: '16:9' }
const video: StoredTrack = { id: 'video-track-1', kind: 'video', clips: [] }
const text: StoredTrack = { id: 'text-track-1', kind: 'text', clips: [] }
const audio: StoredTrack = { id: 'audio-track-1', kind: 'audio', clips: [], muted: false, volume: 1 }

/** What a new Cut is stored with. */
export const newCutTimeline: StoredTimeline = {
  ...frame,
  tracks: [{ ...video, transitions: [] }, audio],
  markers: [],
}

/** What the editor opens when a Cut has no timeline. */
export const defaultCutTimeline: Timeline = normalizeTimeline({ ...frame, tracks: [video, text, audio] })
