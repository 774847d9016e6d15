/*
 * Holds the default look of text and builds new text clips and tracks with fresh ids. A text clip
 * has no media, so its source range simply runs from 0 to its length.
 */
import { normalizeFades } from './clip-fades'
import type { TextClipStyle, TimelineClip, TimelineTrack } from './cut-types'

export const defaultTextStyle: TextClipStyle = {
  fontFamily: 'Inter, Arial, Helvetica, sans-serif',
  fontSize: 48,
  fontWeight: 700,
  color: '#ffffff',
  align: 'center',
}

/** The only backing that titles and captions know. */
export const titleBackground = '#101016eb'

export const defaultTextShadow = { color: 'rgba(0,0,0,0.55)', blur: 12, x: 0, y: 3 }

/**
 * Also the default `newId` of the functions that split or place clips, where a caller can pass its
 * own.
 */
export const randomId = (): string => crypto.randomUUID()

export function createTextClip(start: number, duration = 3, content = ''): TimelineClip {
  // Range, duration and fades all use this length, so they agree: a requested 0.2 becomes 0.5 in
  // each.
  const length = Math.max(0.5, duration)
  return {
    id: randomId(),
    mediaId: '',
    clipType: 'text',
    start: Math.max(0, start),
    in: 0,
    out: length,
    duration: length,
    text: {
      content,
      style: { ...defaultTextStyle, shadow: defaultTextShadow },
      animation: normalizeFades(length, { fadeIn: 0.2, fadeOut: 0.2 }),
    },
    transform: { x: 50, y: 50, scale: 1, opacity: 1, fit: 'manual' },
    effects: [],
    keyframes: [],
  }
}

export function createTextTrack(name = 'Text'): TimelineTrack {
  return { id: randomId(), kind: 'text', name, clips: [], locked: false, hidden: false, zIndex: 100 }
}
