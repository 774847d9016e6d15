/*
 * Tests the timeline of clips from placing and dragging to the segments and their price, and also
 * the ruler and the writing of times. Small helpers build tracks from lists of clips, and
 * `written` turns a result back into one line, so that a case also shows whether the other clips
 * stayed where they were. The drags built here act on the clip "a".
 */
import { expect, test } from 'vitest'
import { englishTranslator } from '@/frontend/lib/language/translator'
import { formatDragTime, formatTimelineTime, rulerTicks } from '@/frontend/lib/values/timeline-ruler'
import { type ClipDrag, dragClip, learnSoundLength, placeClip, stepClip } from './edit-clips'
import { type LipSyncClip, type LipSyncTracks, tracksOfFaces } from './lip-sync-tracks'
import { formatLipSyncCost, lipSyncCost, speechSegments } from './speech-segments'

const sound = '/audios/a.mp3'

/** A clip from one time to another that plays its whole sound, unless told otherwise. */
const clip = (id: string, startTime: number, end: number, more: Partial<LipSyncClip> = {}): LipSyncClip => ({
  id,
  audioUrl: sound,
  startTime,
  duration: end - startTime,
  in: 0,
  originalDuration: end - startTime,
  ...more,
})

const faceAt = (id: number, x: number) => ({ id, bbox: { x, y: 0.2, width: 0.2, height: 0.3 } })

/**
 * Faces are 0.2 wide and stand 0.3 apart, so no two tracks share any area of their boxes.
 */
const tracks = (...clips: LipSyncClip[][]): LipSyncTracks =>
  clips.map((clips, id) => ({ id: `track-${id}`, faceId: id, face: faceAt(id, id * 0.3), clips }))

/** For example "a 0-2, b 2-4.5 | ". */
const written = (tracks: LipSyncTracks) =>
  tracks
    .map(({ clips }) =>
      clips
        .map(
          ({ id, startTime, duration }) =>
            `${id} ${+startTime.toFixed(3)}-${+(startTime + duration).toFixed(3)}`,
        )
        .join(', '),
    )
    .join(' | ')

// In the second case 0.1 + 0.2 comes out a hair above 0.3 and still has to count as touching. In
// the third, the end at 2 is tried first, but 2-3.5 meets the clip at 3, so the end at 4 is taken.
test.each([
  ['another face speaks', tracks([], [clip('b', 1, 4)]), 2, 3, '4-7'],
  ['there is just enough room', tracks([clip('a', 0, 0.1)], [clip('b', 0.3, 1)]), 0.1, 0.2, '0.1-0.3'],
  ['the first gap is too short', tracks([clip('a', 0, 2), clip('c', 3, 4)]), 1, 1.5, '4-5.5'],
])('a sound lands behind what is in its way: %s', (_, before, startTime, length, place) => {
  const added = placeClip(before, 'track-0', clip('new', startTime, startTime + length))
  expect(written(added)).toContain(`new ${place}`)
})

const move = (seconds: number, trackId = 'track-0'): ClipDrag => ({
  kind: 'move',
  clipId: 'a',
  trackId,
  seconds,
})
const trim = (kind: 'trimStart' | 'trimEnd', seconds: number): ClipDrag => ({ kind, clipId: 'a', seconds })

test('a key takes a clip past those in its way, and back', () => {
  // The film ends before the other clip does.
  const before = tracks([clip('a', 0, 0.99737)], [clip('b', 0.99737, 3.72515)])
  // The first step already jumps: 0.1 is taken, and the only end behind it is 3.725. That lies
  // past the film's end at 3, which limits the wanted time but not the place behind a clip.
  const behind = stepClip(before, move(0.1), 3)
  expect(written(behind)).toBe('a 3.725-4.723 | b 0.997-3.725')
  // Steps 1 to 37 want times at which "b" is in the way and fall back to 3.725, which is no
  // progress. Step 38 goes below 0, is held at 0 and fits exactly. The search needs its one step
  // beyond 3.725 / 0.1 for this.
  expect(written(stepClip(behind, move(-0.1), 3))).toBe('a 0-0.997 | b 0.997-3.725')
})

// A move to the left tries earlier ends before later ones: from 6 by -3.5, the wanted 2.5 is
// taken, and the end at 1 leaves just enough room up to 2. A trim that runs into a neighbour
// shifts the whole clip, so 0-3 becomes 4-7.
test.each<[string, LipSyncTracks, ClipDrag, string]>([
  ['to the left into a clip', tracks([clip('b', 2, 4), clip('a', 6, 7)]), move(-3), 'b 2-4, a 4-5'],
  [
    'to the left, where only earlier room is left',
    tracks([clip('c', 0, 1), clip('b', 2, 4), clip('a', 6, 7)]),
    move(-3.5),
    'c 0-1, b 2-4, a 1-2',
  ],
  ['to the right into a clip', tracks([clip('a', 0, 1), clip('b', 2, 4)]), move(1.5), 'a 4-5, b 2-4'],
  ['over its own place on another track', tracks([clip('a', 0, 3)], []), move(1, 'track-1'), ' | a 1-4'],
  ['beyond the end of the film', tracks([clip('a', 0, 3)]), move(60), 'a 9.9-12.9'],
  ['before the beginning', tracks([clip('a', 2, 3)]), move(-5), 'a 0-1'],
  ['its start later', tracks([clip('a', 1, 3)]), trim('trimStart', 0.5), 'a 1.5-3'],
  ['its start to nothing', tracks([clip('a', 1, 3)]), trim('trimStart', 9), 'a 2.95-3'],
  [
    'its start earlier at the beginning',
    tracks([clip('a', 0.2, 3, { in: 1, originalDuration: 9 })]),
    trim('trimStart', -5),
    'a 0-3',
  ],
  [
    'its end beyond its sound',
    tracks([clip('a', 1, 2, { in: 1, originalDuration: 3 })]),
    trim('trimEnd', 5),
    'a 1-3',
  ],
  [
    'its end into the next clip',
    tracks([clip('a', 0, 1, { originalDuration: 3 }), clip('b', 2, 4)]),
    trim('trimEnd', 2),
    'a 4-7, b 2-4',
  ],
])('dragging a clip: %s', (_, before, drag, after) => {
  // The film lasts 10 seconds, and a moved clip is asked to start at 9.9 at the latest.
  expect(written(dragClip(before, drag, 10))).toBe(after)
})

test('a sound that is measured late changes only the clips that play it whole', () => {
  const unmeasured = { originalDuration: 0 }
  const before = tracks([clip('new', 0, 1, unmeasured), clip('short', 5, 6, { originalDuration: 4 })])
  // Trimming before the length is known notes the old duration of 1 as that of the sound. With 0.6
  // against 1 the clip counts as cut, so the 4.2 that is learnt later leaves it alone.
  const cutEarly = dragClip(tracks([clip('a', 0, 1, unmeasured)]), trim('trimEnd', -0.4), 10)
  expect(written(learnSoundLength(before, sound, 4.2))).toBe('new 0-4.2, short 5-6')
  expect(written(learnSoundLength(cutEarly, sound, 4.2))).toBe('a 0-0.6')
})

test('faces that are found again keep their clips, whatever their numbers', () => {
  const before = tracks([clip('a', 0, 1)], [clip('b', 1, 2)], [clip('c', 2, 3)])
  // The face at 0.02 shares 0.18 / 0.22, about 0.82, with the one formerly at 0, and 0.31 shares
  // about 0.9 with 0.3. The face at 0.8 meets none of the old ones, so it starts empty and "c" is
  // dropped.
  const after = tracksOfFaces(before, [faceAt(0, 0.8), faceAt(1, 0.02), faceAt(2, 0.31)])
  expect(written(after)).toBe(' | a 0-1 | b 1-2')
  expect(after.map(({ id, faceId }) => [id, faceId])).toEqual([
    ['track-0', 0],
    ['track-1', 1],
    ['track-2', 2],
  ])
})

test('every clip is spoken by the character of its face, with the sound that was cut for it', () => {
  const spoken = tracks([clip('a', 0, 1)], [clip('b', 1, 1.5, { in: 1, originalDuration: 3 })])
  const speakers = (...ids: string[]) =>
    speechSegments(
      spoken,
      ids.map((id) => ({ id, name: id })),
      ({ id }) => `${id}.wav`,
    ).map(({ character_id, audio_file, start_time, end_time }) => [
      character_id,
      audio_file,
      start_time,
      end_time,
    ])
  expect(speakers('A', 'B', 'C')).toEqual([
    ['A', 'a.wav', 0, 1],
    ['B', 'b.wav', 1, 1.5],
  ])
  // A face without a character of its own number is spoken by the first one.
  expect(speakers('A').map(([character]) => character)).toEqual(['A', 'A'])
  expect(speakers()).toEqual([])
})

test.each([
  [[], '< 0.1¢'],
  [[0.05], '< 0.1¢'],
  [[0.5], '0.7¢'],
  [[0.4, 0.4], '$0.011'],
  [[1], '$0.014'],
])('what %j seconds of speech cost', (lengths, price) => {
  // The clips lie end to end, and it is the sum that is priced: 0.4 + 0.4 seconds at 0.014 are
  // 0.0112 dollars.
  const segments = speechSegments(
    tracks(lengths.map((length, place) => clip(String(place), place, place + length))),
    [{ id: 'A', name: 'A' }],
  )
  expect(formatLipSyncCost(lipSyncCost(segments, new Map()), englishTranslator)).toBe(price)
})

// In these rows marks stay at least 10 pixels apart: 0.25 seconds at 40.19 are just over 10, while
// 0.1 would be about 4.
test.each([
  [100, '0M 0.1 0.2 0.3 0.4 0.5H 0.6 0.7 0.8 0.9 1M'],
  [500, '0M 0.05 0.1 0.15 0.2 0.25 0.3 0.35 0.4 0.45 0.5H 0.55 0.6 0.65 0.7 0.75 0.8 0.85 0.9 0.95 1M'],
  [40.19, '0M 0.25 0.5 0.75 1H'],
  [20, '0M 0.5 1'],
])('the ruler at %d pixels a second', (zoom, marks) => {
  const letters = { major: 'M', half: 'H', minor: '' }
  expect(
    rulerTicks(zoom, 0, 1)
      .map(({ time, size }) => time + letters[size])
      .join(' '),
  ).toBe(marks)
})

test('the ruler of a stretch begins where the stretch does', () => {
  const times = rulerTicks(500, 1799.98, 1800.1).map(({ time }) => time)
  // The comparison is exact, so errors that add up from mark to mark would show.
  expect(times).toEqual([1800, 1800.05, 1800.1])
})

test('times are written to the millisecond', () => {
  // 59.9996 has to be rounded before it is split, or it would read 0:60.000.
  expect([0, 65.4321, 600, 59.9996, -1, NaN].map(formatTimelineTime)).toEqual([
    '0:00.000',
    '1:05.432',
    '10:00.000',
    '1:00.000',
    '0:00.000',
    '0:00.000',
  ])
  expect([12.34, 75.5].map(formatDragTime)).toEqual(['12.340s', '1:15.500'])
})
