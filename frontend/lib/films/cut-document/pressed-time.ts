import type { Timeline } from './cut-types'
import { clipEnd } from './edit-result'
import { normalizeFps, snapToFrame } from './frame-times'

/**
 * The frame meant by a press on the timeline. Zoomed out, one pixel holds several frames and nobody can aim at one of
 * them: where a clip begins or ends there, that is meant. One frame beside it, a cut would leave a black one in the film.
 */
export function pressedTime(seconds: number, zoom: number, { fps, tracks }: Timeline): number {
  const pixel = 1 / zoom
  const canAim = pixel <= 1 / normalizeFps(fps)
  const distance = (edge: number) => Math.abs(edge - seconds)
  const [nearest = seconds] = canAim
    ? []
    : tracks
        .flatMap(({ clips }) => clips.flatMap((clip) => [clip.start, clipEnd(clip)]))
        .filter((edge) => distance(edge) <= pixel)
        .toSorted((a, b) => distance(a) - distance(b))
  return snapToFrame(nearest, fps)
}
