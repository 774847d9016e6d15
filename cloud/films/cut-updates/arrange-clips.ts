import type { Timeline, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { changeTracks, withClips } from '@/frontend/lib/films/cut-document/edit-result'
import { frameMiss, roundToMillisecond, stayOnFrame } from '@/frontend/lib/films/cut-document/frame-times'
import { weave } from '@/frontend/lib/values/moved-items'
import { type Clips, gapsBefore, type PersonsCut } from './read-edits'

interface Arrangement {
  timeline: Timeline
  /** Whether clips now begin at other times than before. */
  hasMoved: boolean
}

/**
 * Lays the film out anew on its track, with the gaps that the person left and their own clips behind those that they
 * followed. Sound that was taken out of a clip goes along with it. Other tracks stay.
 */
export function arrangeClips(
  { timeline, main, clips, edits }: PersonsCut,
  merged: Clips,
  compiledOrder: readonly string[],
  keepsOrder: boolean,
): Arrangement {
  const places = main?.clips ?? []
  const ownOrder = places.map(({ id }) => id)
  const elsewhere = new Set([...edits.keys()].filter((id) => !ownOrder.includes(id)))
  const order = keepsOrder ? weave(ownOrder, compiledOrder) : weave(compiledOrder, ownOrder)
  const gaps = gapsBefore(places)
  let end = 0
  const laidOut = order.flatMap((id): TimelineClip[] => {
    const clip = merged.get(id) ?? (edits.has(id) ? undefined : clips.get(id))
    if (!clip || elsewhere.has(id)) return []
    const start = roundToMillisecond(end + (gaps.get(id) ?? 0))
    end = stayOnFrame(roundToMillisecond(start + clip.duration), timeline.fps)
    return [{ ...clip, start }]
  })

  const starts = new Map(laidOut.map((clip) => [clip.id, clip.start]))
  const shiftOf = (id: string) => (starts.get(id) ?? 0) - (clips.get(id)?.start ?? 0)
  const follow = (clip: TimelineClip): TimelineClip[] => {
    if (edits.has(clip.id)) return [merged.get(clip.id) ?? []].flat()
    const { extractedFromClipId: source } = clip
    if (!source || !edits.has(source)) return [clip]
    if (!merged.has(source)) return []
    return [
      starts.has(source)
        ? { ...clip, start: Math.max(0, roundToMillisecond(clip.start + shiftOf(source))) }
        : clip,
    ]
  }
  return {
    timeline: changeTracks(timeline, (track) =>
      withClips(track, track.id === main?.id ? laidOut : track.clips.flatMap(follow)),
    ),
    hasMoved: ownOrder.some((id) => starts.has(id) && Math.abs(shiftOf(id)) >= frameMiss),
  }
}
