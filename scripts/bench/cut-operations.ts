/*
 * Times six edits on a timeline of four tracks with 500 clips each, in this process and without a
 * browser or a cloud. The edits return a result instead of changing the timeline they get, so all
 * samples start from the same long Cut. The median of 200 samples is set against the limit for
 * each kind of edit.
 */
import { randomUUID } from 'node:crypto'
import type { StoredClip, Timeline } from '@/frontend/lib/films/cut-document/cut-types'
import type { CutEditResult } from '@/frontend/lib/films/cut-document/edit-result'
import { moveClipOnTrack } from '@/frontend/lib/films/cut-document/move-clips'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { placeSourceRange } from '@/frontend/lib/films/cut-document/place-clips'
import { rippleDeleteClipSet } from '@/frontend/lib/films/cut-document/remove-clips'
import { splitClipsAt } from '@/frontend/lib/films/cut-document/split-clips'
import { trimClipRange } from '@/frontend/lib/films/cut-document/trim-clips'
import { updateClip } from '@/frontend/lib/films/cut-document/update-clips'
import { within } from '../limits'
import { median } from '../usual-time'

const runs = 200

function longCut(): Timeline {
  const clips = Array.from({ length: 500 }, (_, index): StoredClip => ({
    id: randomUUID(),
    start: index * 2,
    in: 0,
    out: 2,
    duration: 2,
  }))
  // The tracks share the times of the clips but get fresh ids, as an edit finds its clip by id.
  const track = (kind: string, index: number) => ({
    id: `${kind}-${index}`,
    kind,
    clips: clips.map((clip) => ({ ...clip, id: randomUUID(), text: { content: 'A line of text' } })),
  })
  return normalizeTimeline({
    tracks: [track('video', 1), track('video', 2), track('text', 1), track('audio', 1)],
  })
}

/** How long one edit of a Cut with 2,000 clips takes: at most 2 ms. */
export async function cutOperations(): Promise<void> {
  const timeline = longCut()
  const [track] = timeline.tracks
  // Clip 250 is made to run from 500 to 502. The edits aim at it: 501 cuts through it and its
  // neighbours on the other tracks, and the added clip starts where it starts.
  const middle = track?.clips[250]
  if (!track || !middle) throw new Error('The long Cut has no clips.')
  const added = { id: 'added', start: 500, in: 0, out: 2 }
  const edits: Record<string, (timeline: Timeline) => CutEditResult> = {
    move: (timeline) => moveClipOnTrack(timeline, track.id, middle.id, 900.5),
    trim: (timeline) => trimClipRange(timeline, track.id, middle.id, 0.5, 1.5),
    update: (timeline) => updateClip(timeline, middle.id, { muted: true }),
    'split all': (timeline) => splitClipsAt(timeline, 501),
    'ripple delete': (timeline) => rippleDeleteClipSet(timeline, [middle.id]),
    insert: (timeline) => placeSourceRange(timeline, track.id, added, 'insert', 10),
  }
  const times = Object.entries(edits).map(([name, edit]) => {
    const samples = Array.from({ length: runs }, (_, run) => {
      // Every edit follows another one, as in the editor.
      const edited = updateClip(timeline, middle.id, { volume: run / runs })
      // The clock starts after the preceding edit, so that one doesn't count.
      const begin = performance.now()
      // An edit that finds nothing to do would be fast and prove nothing, so it ends the bench.
      if (!edit(edited.timeline).changed) throw new Error(`The edit "${name}" changed nothing.`)
      return performance.now() - begin
    })
    return `${name} ${within(2, median(samples), 2)}`
  })
  console.log(`Edits of a Cut with 2,000 clips, in ms: ${times.join(', ')}`)
}
