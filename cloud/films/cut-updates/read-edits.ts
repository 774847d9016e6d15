import { randomUUID } from 'node:crypto'
import { refitClipFades } from '@/frontend/lib/films/cut-document/clip-fades'
import type {
  CutData,
  Timeline,
  TimelineClip,
  TimelineTrack,
} from '@/frontend/lib/films/cut-document/cut-types'
import { changeTracks, clipEnd, withClips } from '@/frontend/lib/films/cut-document/edit-result'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { mapItems } from '@/frontend/lib/values/document-values'
import { movedItems } from '@/frontend/lib/values/moved-items'
import { isLeadSound } from '../cuts/lead-sounds'
import { type EditKind, editsWithin, order, ownSound, position } from './clip-edits'

/** By id, in the order of the film. A clip that was made of an item of the composition has the item's id. */
export type Clips = ReadonlyMap<string, TimelineClip>

export function clipsIn({ timeline }: Pick<CutData, 'timeline'>): Clips {
  // The editor writes out the fades that the composition leaves away.
  const clips = normalizeTimeline(timeline)
    .tracks.flatMap((track) => track.clips.map(refitClipFades))
    .filter((clip) => !isLeadSound(clip))
  return new Map(clips.map((clip) => [clip.id, clip]))
}

/** What a person has made of a film since it became their Cut. */
export interface PersonsCut {
  timeline: Timeline
  clips: Clips
  /** The track on which most of the composition lies. */
  main: TimelineTrack | undefined
  /** The edits of each item that is still there. */
  edits: ReadonlyMap<string, EditKind[]>
  deleted: string[]
  /** Clips, titles and sounds of the person's own. */
  manual: string[]
}

export function readEdits(base: Clips, data: CutData): PersonsCut {
  const timeline = withClipIds(normalizeTimeline(data.timeline))
  const clips = clipsIn({ timeline })
  const itemsOn = (track: TimelineTrack) => track.clips.filter(({ id }) => base.has(id)).length
  const [main] = timeline.tracks.toSorted((one, other) => itemsOn(other) - itemsOn(one))
  const places = main?.clips ?? []
  const moved = movedItems(
    [...base.keys()],
    places.map(({ id }) => id),
  )
  const gaps = gapsBefore(places)
  const sources = new Set([...clips.values()].map((clip) => clip.extractedFromClipId))

  const edits = new Map<string, EditKind[]>()
  for (const [id, before] of base) {
    const clip = clips.get(id)
    if (!clip) continue
    const gap = gaps.get(id)
    // Behind a clip that was trimmed or deleted there is a gap, too, but then nobody moved this one.
    const isMoved = gap === undefined || (gap > 0 && Math.abs(clip.start - before.start) > shortestGap)
    edits.set(id, [
      ...editsWithin(before, clip),
      ...(isMoved ? [position] : []),
      ...(moved.includes(id) ? [order] : []),
      ...(sources.has(id) ? [ownSound] : []),
    ])
  }
  return {
    timeline,
    clips,
    main,
    edits,
    deleted: [...base.keys()].filter((id) => !clips.has(id)),
    manual: [...clips.values()]
      .filter(({ id, extractedFromClipId: source = '' }) => !base.has(id) && !base.has(source))
      .map(({ id }) => id),
  }
}

/** Other programs may save clips without an id. Each gets its own here, else only one of them would be left. */
const withClipIds = (timeline: Timeline): Timeline =>
  changeTracks(timeline, (track) =>
    withClips(
      track,
      mapItems(track.clips, (clip) => (clip.id ? clip : { ...clip, id: randomUUID() })),
    ),
  )

/** Edits land on whole frames, so anything shorter is a rounding error. */
const shortestGap = 0.01

/** How long nothing plays before each clip of a track. */
export function gapsBefore(clips: readonly TimelineClip[]): Map<string, number> {
  let end = 0
  return new Map(
    clips.map((clip) => {
      const gap = clip.start - end
      end = clipEnd(clip)
      return [clip.id, gap > shortestGap ? gap : 0]
    }),
  )
}
