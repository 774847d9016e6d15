import type { DetectedFace } from './detected-face'
import { sharedArea } from './face-boxes'

/** What one face is to say. */
export interface LipSyncTrack {
  id: string
  faceId: number
  face: DetectedFace
  clips: readonly LipSyncClip[]
}

/** A stretch of a sound on the timeline. All times are seconds. */
export interface LipSyncClip {
  id: string
  /** As stored. */
  audioUrl: string
  startTime: number
  duration: number
  /** Where in its sound the clip begins. */
  in: number
  /** Of the whole sound; 0 until it is known. */
  originalDuration: number
}

export type LipSyncTracks = readonly LipSyncTrack[]

export const clipEnd = ({ startTime, duration }: LipSyncClip) => startTime + duration

export const allClips = (tracks: LipSyncTracks) => tracks.flatMap(({ clips }) => clips)

export const findClip = (tracks: LipSyncTracks, clipId: string) =>
  allClips(tracks).find(({ id }) => id === clipId)

/** Whether the clip plays only a part of its sound. */
export const isTrimmed = ({ duration, originalDuration }: LipSyncClip) => duration < originalDuration

/** Until its length is known, a sound takes one second. */
export function newClip(audioUrl: string, length = 0): LipSyncClip {
  return {
    id: newClipId(),
    audioUrl,
    startTime: 0,
    duration: length || 1,
    in: 0,
    originalDuration: length,
  }
}

export const newClipId = () => `clip-${Date.now()}-${Math.random().toString(36).slice(2, 11)}`

/** Below this, two boxes are two faces. */
const sameFace = 0.3

/**
 * One track for each face. A face that was there before keeps its clips; its number says nothing, since that
 * shifts when another face is found beside it.
 */
export function tracksOfFaces(tracks: LipSyncTracks, faces: readonly DetectedFace[]): LipSyncTracks {
  const pairs = faces
    .flatMap((face) => tracks.map((track) => ({ face, track, shared: sharedArea(face, track.face) })))
    .filter(({ shared }) => shared > sameFace)
    .sort((a, b) => b.shared - a.shared)
  const formerTracks = new Map<DetectedFace, LipSyncTrack>()
  const taken = new Set<LipSyncTrack>()
  for (const { face, track } of pairs) {
    if (formerTracks.has(face) || taken.has(track)) continue
    formerTracks.set(face, track)
    taken.add(track)
  }
  return faces.map((face) => ({
    id: `track-${face.id}`,
    faceId: face.id,
    face,
    clips: formerTracks.get(face)?.clips ?? [],
  }))
}
