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
  const { timeline } = tightenClips(film, ['one'])
  expect(timeline.tracks.flatMap(({ clips }) => clips)).toMatchObject([
    { id: 'one', duration: 4 },
    { id: 'two', start: 4, duration: 3 },
    { start: 4 - early, duration: early, out: early },
  ])
})
