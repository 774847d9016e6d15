import { resolveClipPlacement } from './clip-placement'
import { findClip, type LipSyncClip, type LipSyncTrack, type LipSyncTracks } from './lip-sync-tracks'

/** What a drag does to a clip: seconds are those that the pointer has travelled. */
export type ClipDrag = { clipId: string; seconds: number } & (
  | { kind: 'move'; trackId: string }
  | { kind: 'trimStart' }
  | { kind: 'trimEnd' }
)

const shortestClip = 0.05

/** Puts a clip onto a track as it is, whatever lies there. */
export function pasteClip(tracks: LipSyncTracks, trackId: string, clip: LipSyncClip): LipSyncTracks {
  return changeClips(tracks, (clips, { id }) => (id === trackId ? [...clips, clip] : clips))
}

/** Puts a clip onto a track where there is room for it. */
export function placeClip(tracks: LipSyncTracks, trackId: string, clip: LipSyncClip): LipSyncTracks {
  const { startTime: time, duration } = clip
  return pasteClip(tracks, trackId, { ...clip, startTime: resolveClipPlacement(tracks, { time, duration }) })
}

export function removeClips(tracks: LipSyncTracks, clipIds: ReadonlySet<string>): LipSyncTracks {
  return changeClips(tracks, (clips) => clips.filter(({ id }) => !clipIds.has(id)))
}

/** `end` is that of the film. */
export function dragClip(tracks: LipSyncTracks, drag: ClipDrag, end: number): LipSyncTracks {
  const clip = findClip(tracks, drag.clipId)
  if (!clip) return tracks
  if (drag.kind === 'move') return moveClip(tracks, clip, drag.trackId, clip.startTime + drag.seconds, end)
  const trimmed = drag.kind === 'trimStart' ? trimStart(clip, drag.seconds) : trimEnd(clip, drag.seconds)
  const { startTime: time, duration, id: clipId } = trimmed
  return replaceClip(tracks, {
    ...trimmed,
    startTime: resolveClipPlacement(tracks, { time, duration, clipId }),
  })
}

/** The same for a key. A clip goes past those in its way, behind which it would otherwise never get. */
export function stepClip(tracks: LipSyncTracks, step: ClipDrag, end: number): LipSyncTracks {
  const { clipId, seconds, kind } = step
  const from = findClip(tracks, clipId)?.startTime ?? 0
  if (kind !== 'move' || seconds === 0) return dragClip(tracks, step, end)
  const room = seconds < 0 ? from : end - from
  for (let steps = 1; steps < room / Math.abs(seconds) + 1; steps++) {
    const moved = dragClip(tracks, { ...step, seconds: steps * seconds }, end)
    const passed = (findClip(moved, clipId)?.startTime ?? from) - from
    if (passed * seconds > 0) return moved
  }
  return tracks
}

function moveClip(tracks: LipSyncTracks, clip: LipSyncClip, trackId: string, time: number, end: number) {
  const { id: clipId, duration, startTime: from } = clip
  const wanted = Math.max(0, Math.min(Math.round(time * 100) / 100, end - 0.1))
  const moved = {
    ...clip,
    startTime: resolveClipPlacement(tracks, { time: wanted, duration, from, clipId }),
  }
  const isOnTrack = tracks.some(({ id, clips }) => id === trackId && clips.includes(clip))
  return isOnTrack
    ? replaceClip(tracks, moved)
    : pasteClip(removeClips(tracks, new Set([clipId])), trackId, moved)
}

/** What remains is still heard when it was. */
function trimStart(clip: LipSyncClip, seconds: number): LipSyncClip {
  const earliest = -Math.min(clip.in, clip.startTime)
  const moved = Math.max(earliest, Math.min(seconds, clip.duration - shortestClip))
  return {
    ...clip,
    startTime: clip.startTime + moved,
    in: clip.in + moved,
    duration: clip.duration - moved,
    originalDuration: soundLength(clip),
  }
}

function trimEnd(clip: LipSyncClip, seconds: number): LipSyncClip {
  const originalDuration = soundLength(clip)
  const longest = originalDuration - clip.in
  const duration = Math.min(longest, Math.max(shortestClip, clip.duration + seconds))
  return { ...clip, duration, originalDuration }
}

const soundLength = ({ originalDuration, duration }: LipSyncClip) => originalDuration || duration

/** Clips that play their whole sound grow or shrink to its true length; trimmed ones stay as they were cut. */
export function learnSoundLength(tracks: LipSyncTracks, audioUrl: string, length: number): LipSyncTracks {
  const isNews = (clip: LipSyncClip) =>
    clip.audioUrl === audioUrl &&
    clip.originalDuration !== length &&
    (clip.originalDuration === 0 || clip.duration === clip.originalDuration)
  return changeClips(tracks, (clips) =>
    clips.some(isNews)
      ? clips.map((clip) => (isNews(clip) ? { ...clip, duration: length, originalDuration: length } : clip))
      : clips,
  )
}

const replaceClip = (tracks: LipSyncTracks, clip: LipSyncClip) =>
  changeClips(tracks, (clips) =>
    clips.some(({ id }) => id === clip.id)
      ? clips.map((other) => (other.id === clip.id ? clip : other))
      : clips,
  )

/** Tracks whose clips stay the same stay the same themselves, so that they needn't be drawn again. */
function changeClips(
  tracks: LipSyncTracks,
  change: (clips: readonly LipSyncClip[], track: LipSyncTrack) => readonly LipSyncClip[],
): LipSyncTracks {
  return tracks.map((track) => {
    const clips = change(track.clips, track)
    const isSame =
      clips.length === track.clips.length && clips.every((clip, place) => clip === track.clips[place])
    return isSame ? track : { ...track, clips }
  })
}
