import { clamp } from '@/frontend/lib/values/clamp'
import type { TimelineClip, TimelineMedia } from './cut-types'

/** A stretch of a clip with the picture that stands for it, in seconds from the clip's start. */
export interface ThumbnailTile {
  at: number
  duration: number
  picture: string
}

/** More would be narrower than anybody can tell apart. */
const mostTiles = 240
const shownAddress = /^(data:|blob:|https?:\/\/|\/)/i

/** Pictures along a video, one for each second that a clip shows. */
export function thumbnailTiles(
  { in: from, duration }: TimelineClip,
  { metadata, duration: sourceLength = 0 }: TimelineMedia,
): ThumbnailTile[] {
  const pictures = (metadata?.keyframes ?? []).filter(
    (picture): picture is string => typeof picture === 'string' && shownAddress.test(picture),
  )
  const all = Math.max(sourceLength, from + duration)
  if (pictures.length === 0 || !(duration > 0)) return []
  const length = Math.max(1, Math.ceil(duration / mostTiles))
  return Array.from({ length: Math.ceil(duration / length) }, (_, index) => {
    const at = index * length
    const tile = Math.min(length, duration - at)
    const place = clamp((from + at + tile / 2) / all, 0, 1)
    return { at, duration: tile, picture: pictures[Math.round(place * (pictures.length - 1))] ?? '' }
  })
}

const barCount = 120

/** What a clip plays of the levels that are stored with its sound, from 0.15 to 1. */
export function sliceStoredWaveform(
  peaks: readonly number[],
  from: number,
  to: number,
  sourceLength: number,
  count = barCount,
): number[] {
  if (peaks.length === 0 || !(sourceLength > 0)) return []
  const begin = clamp(from / sourceLength, 0, 1)
  const end = Math.max(begin, Math.min(1, to / sourceLength))
  const first = Math.floor(begin * (peaks.length - 1))
  const last = Math.max(first, Math.ceil(end * (peaks.length - 1)))
  return Array.from({ length: count }, (_, bar) => {
    const place = count === 1 ? 0 : bar / (count - 1)
    return clamp(peaks[Math.round(first + (last - first) * place)] ?? 0.3, 0.15, 1)
  })
}
