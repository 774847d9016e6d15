/*
 * Checks which pictures and sound levels stand for the part of a source that a clip plays.
 */
import { expect, it } from 'vitest'
import { sliceStoredWaveform, thumbnailTiles } from './clip-pictures'
import type { TimelineMedia } from './cut-types'
import { normalizeClip } from './normalize-timeline'

const film = (keyframes: string[]): TimelineMedia => ({
  id: 'f',
  type: 'video',
  url: '/f.mp4',
  duration: 10,
  metadata: { keyframes },
})

it('shows for each second of a clip what its video shows then', () => {
  // "gone" is no address, which leaves four pictures for 10 seconds. The tiles' middles lie at
  // 4.5, 5.5 and 6.2 in the film, so they round to pictures 1, 2 and 2.
  const clip = normalizeClip({ id: 'c', in: 4, out: 6.4 }, { kind: 'video' })
  const tiles = thumbnailTiles(clip, film(['/0', 'gone', '/3', '/6', 'https://films.example/9']))
  expect(tiles.map(({ at, duration, picture }) => [at, duration.toFixed(1), picture])).toEqual([
    [0, '1.0', '/3'],
    [1, '1.0', '/6'],
    [2, '0.4', '/6'],
  ])
  expect(thumbnailTiles(clip, film(['gone']))).toEqual([])
})

it('takes what a clip plays from the levels of its sound', () => {
  // Seconds 4 to 10 of 10 cover levels 2 to 5, and the 9 is cut to 1.
  expect(sliceStoredWaveform([0, 0.2, 0.4, 0.6, 0.8, 9], 4, 10, 10, 4)).toEqual([0.4, 0.6, 0.8, 1])
  expect(sliceStoredWaveform([], 0, 1, 1)).toEqual([])
})
