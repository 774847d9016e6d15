/*
 * Checks on small timelines that `tightenClips` keeps an early sound with its picture and that
 * rounding doesn't add up over many cuts.
 */
import { expect, test } from 'vitest'
import { leadSoundId } from '@/cloud/films/cuts/lead-sounds'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { tightenClips } from './tighten-clips'

const clip = (id: string, start: number, from: number, duration: number) => ({
  id,
  mediaId: id,
  clipType: 'media' as const,
  start,
  in: from,
  out: from + duration,
  duration,
})

test.each([0.4, 1.5])('a sound that is heard %d s before its picture stays joined to it', (early) => {
  const film = normalizeTimeline({
    tracks: [
      { id: 'v', kind: 'video', clips: [clip('one', 0, 0, 5), clip('two', 5, early, 3)] },
      { id: 'a', kind: 'audio', clips: [clip(leadSoundId('two'), 5 - early, 0, early)] },
    ],
  })
  // Clip `one` keeps 80% of its 5 seconds, so the time from 4 to 5 goes and `two` moves to 4. Its
  // sound began at 4.6 or at 3.5, inside that gap or even before it, and must still move up by the
  // whole second.
  const { timeline } = tightenClips(film, ['one'])
  expect(timeline.tracks.flatMap(({ clips }) => clips)).toMatchObject([
    { id: 'one', duration: 4 },
    { id: 'two', start: 4, duration: 3 },
    { start: 4 - early, duration: early, out: early },
  ])
})

test('however many clips are tightened, the last one begins on its frame', () => {
  // The clips start 61 frames apart, rounded to the millisecond, so most starts lie slightly off
  // their frame from the outset.
  const clips = Array.from({ length: 60 }, (_, place) =>
    clip(String(place), Math.round((place * 6100) / 3) / 1000, 0, 2.033),
  )
  const film = normalizeTimeline({ fps: 30, tracks: [{ id: 'v', kind: 'video', clips }] })
  const { timeline, trims } = tightenClips(
    film,
    clips.map(({ id }) => id),
  )
  expect(trims).toHaveLength(60)
  const start = timeline.tracks[0]?.clips.at(-1)?.start ?? 0
  // At 30 frames a second, 0.02 of a frame is about 0.67 ms: enough for one rounding to the
  // millisecond, but not for errors summed over 60 clips.
  expect(Math.abs(start * 30 - Math.round(start * 30))).toBeLessThan(0.02)
})
