import { allClips, clipEnd, type LipSyncTracks } from './lip-sync-tracks'

interface WantedPlace {
  time: number
  duration: number
  /** Where a clip that is moved comes from. */
  from?: number
  /** The clip itself, when it lies on the timeline already. */
  clipId?: string
}

/** Sums of seconds miss by a hair: clips that only touch don't overlap. */
const touching = 1e-6

/** Whether a range of time meets any clip. Nobody speaks while another face does. */
export function clipOverlapsAny(
  tracks: LipSyncTracks,
  { time, duration, clipId }: Omit<WantedPlace, 'from'>,
): boolean {
  return allClips(tracks).some(
    (clip) =>
      clip.id !== clipId && time < clipEnd(clip) - touching && time + duration > clip.startTime + touching,
  )
}

/** Where a clip comes to lie: at the wanted time or, when that is taken, right behind a clip in its way. */
export function resolveClipPlacement(tracks: LipSyncTracks, wanted: WantedPlace): number {
  const { time, from = time, clipId } = wanted
  const isFree = (start: number) => !clipOverlapsAny(tracks, { ...wanted, time: start })
  if (isFree(time)) return time
  const ends = allClips(tracks)
    .filter(({ id }) => id !== clipId)
    .map(clipEnd)
    .sort((a, b) => a - b)
  const later = ends.filter((end) => end > time)
  const earlier = time < from ? ends.filter((end) => end <= time).reverse() : []
  return [...earlier, ...later].find(isFree) ?? time
}
