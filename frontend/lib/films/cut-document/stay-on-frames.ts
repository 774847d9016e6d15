import { mapItems, withFields } from '@/frontend/lib/values/document-values'
import { refitClipFades } from './clip-fades'
import type { Timeline, TimelineClip, TimelineTrack } from './cut-types'
import { lateEnd } from './frame-edges'
import { frameMiss, roundToMillisecond, snapToFrame, stayOnFrame } from './frame-times'
import { sortClips } from './normalize-timeline'

/** Otherwise roundings would gather from edit to edit, until clips that touch overlap or leave a gap. */
export function stayOnFrames(timeline: Timeline): Timeline {
  const onFrame = (seconds: number) => stayOnFrame(seconds, timeline.fps)
  const edges = pictureEdges(timeline)
  const settleTrack = (track: TimelineTrack) => {
    const startOf = followEdges(edges, timeline.fps)
    const settle = (clip: TimelineClip) => {
      const { in: from, out, duration } = clip
      const range = { in: onFrame(from), out: onFrame(out), duration: onFrame(duration) }
      const settled = withFields(clip, { start: startOf(clip), ...range })
      return settled === clip ? clip : refitClipFades(settled)
    }
    return withFields(track, { clips: mapItems(track.clips, settle) })
  }
  return withFields(timeline, { tracks: mapItems(timeline.tracks, settleTrack) })
}

/** Where a picture begins or ends, and where it did before it was put back on its frames. */
interface PictureEdge {
  was: number
  now: number
  /** How far the picture has moved. */
  shift: number
}

/** In stored Cuts, roundings may have added up to much more than one. So pictures that touch are moved together. */
function pictureEdges({ tracks, fps }: Timeline): PictureEdge[] {
  const edges: PictureEdge[] = []
  const startOf = followEdges(edges, fps)
  for (const clip of sortClips(tracks.flatMap(({ kind, clips }) => (kind === 'video' ? clips : [])))) {
    const start = startOf(clip)
    const end = roundToMillisecond(start + stayOnFrame(clip.duration, fps))
    const shift = start - clip.start
    edges.push({ was: clip.start, now: start, shift })
    edges.push({ was: clip.start + clip.duration, now: stayOnFrame(end, fps, lateEnd), shift })
  }
  return edges.sort((one, other) => one.was - other.was)
}

/** Gives clips in their order the starts at which they go along with the pictures. */
function followEdges(edges: readonly PictureEdge[], fps: number): (clip: TimelineClip) => number {
  let last: PictureEdge = { was: 0, now: 0, shift: 0 }
  let passed = 0
  return ({ start }) => {
    for (let next = edges[passed]; next && next.was < start + frameMiss; next = edges[passed]) {
      last = next
      passed += 1
    }
    if (start - last.was < frameMiss) return last.now
    // What was placed on a frame lands on one again.
    const isOnFrame = stayOnFrame(start, fps) === snapToFrame(start, fps)
    return roundToMillisecond((isOnFrame ? snapToFrame : stayOnFrame)(start + last.shift, fps))
  }
}
