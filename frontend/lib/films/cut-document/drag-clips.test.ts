/*
 * Drags clips on a small 24 fps timeline and compares the resulting layout as text, one string per
 * track. The shared timeline can serve all cases because a drag returns a new value and leaves its
 * input alone. Further tests cover what the drag relies on or what is drawn around it: closing up
 * touching clips, the clips in view and the names of tracks.
 */
import { expect, test } from 'vitest'
import { trackDisplayName, visibleTrackClips } from './clips-in-view'
import type { StoredClip } from './cut-types'
import { type ClipDrag, dragClips } from './drag-clips'
import { normalizeTimeline } from './normalize-timeline'

const clip = (id: string, start: number, duration: number, from = 0): StoredClip => ({
  id,
  start,
  in: from,
  out: from + duration,
  duration,
})

const timeline = normalizeTimeline({
  fps: 24,
  tracks: [
    { id: 'v', kind: 'video', clips: [clip('a', 0, 2), clip('b', 3, 2, 0.5), clip('c', 8, 1.5)] },
    { id: 'w', kind: 'video', clips: [clip('d', 4, 2)] },
    { id: 's', kind: 'audio', clips: [clip('e', 3.01, 1)] },
  ],
})

const dragged = (drag: ClipDrag, sourceLength?: number) =>
  dragClips(timeline, drag, sourceLength).timeline.tracks.map(({ clips }) =>
    clips.map(({ id, start, in: from, duration }) => `${id} ${start} ${from}+${duration}`).join(', '),
  )

const move = (clipId: string, seconds: number, clipIds = [clipId], trackId?: string): ClipDrag => ({
  kind: 'move',
  clipId,
  seconds,
  clipIds,
  trackId,
})

test.each<[string, ClipDrag, number | undefined, string]>([
  ['lands on a frame', move('b', 1.5), undefined, 'a 0 0+2, b 4.5 0.5+2, c 8 0+1.5'],
  ['is drawn to an edge', move('b', -0.97), undefined, 'a 0 0+2, b 2 0.5+2, c 8 0+1.5'],
  ['finds the nearest free place', move('b', 4), undefined, 'a 0 0+2, b 6 0.5+2, c 8 0+1.5'],
  ['stops at the beginning', move('a', -5), undefined, 'a 0 0+2, b 3 0.5+2, c 8 0+1.5'],
  [
    'keeps its end when the start is trimmed',
    { kind: 'trimStart', clipId: 'b', seconds: 0.26 },
    9,
    'a 0 0+2, b 3.25 0.75+1.75, c 8 0+1.5',
  ],
  [
    'shows nothing before its source',
    { kind: 'trimStart', clipId: 'b', seconds: -2 },
    9,
    'a 0 0+2, b 2.5 0+2.5, c 8 0+1.5',
  ],
  [
    'shows nothing behind its source',
    { kind: 'trimEnd', clipId: 'b', seconds: 5 },
    3,
    'a 0 0+2, b 3 0.5+2.5, c 8 0+1.5',
  ],
])('a dragged clip %s', (_what, drag, sourceLength, expected) => {
  // Moved by 4, b would cover 7 to 9 and hit c at 8. The shift of 3 that ends it at c's start is
  // nearer than 6.5, which puts it behind c, so b lands on 6. Trimming by 0.26 s rounds to 6
  // frames, 0.25 s, taken off the duration and added to both start and in.
  expect(dragged(drag, sourceLength)[0]).toBe(expected)
})

test.each<[string, string, number, string]>([
  ['earlier', 'c', -3.5, 'a 0, c 2, b 3.5, d 8'],
  ['past the beginning', 'c', -6, 'c 0, a 1.5, b 3.5, d 8'],
  ['later', 'a', 2.5, 'b 0, a 2, c 4, d 8'],
  ['over the end', 'a', 5, 'b 0, c 2, a 3.5, d 8'],
  ['not past the middle of the next', 'a', 0.9, 'a 0, b 2, c 4, d 8'],
  ['behind them all, where there is room', 'a', 5.6, 'b 2, c 4, a 5.583, d 8'],
])('clips that touch make way for one that is dragged %s', (_where, clipId, seconds, expected) => {
  const clips = [clip('a', 0, 2), clip('b', 2, 2), clip('c', 4, 1.5), clip('d', 8, 1)]
  const packed = normalizeTimeline({ fps: 24, tracks: [{ id: 'v', kind: 'video', clips }] })
  const { timeline } = dragClips(packed, move(clipId, seconds))
  // The clip d, which touches no other, stays at 8 throughout. Dragged by 5, a still overlaps c,
  // so the row closes up from 0; by 5.6 it clears c's end at 5.5, lands on frame 134 (5.583 s) and
  // leaves the gap before b open.
  expect(timeline.tracks[0]?.clips.map(({ id, start }) => `${id} ${start}`).join(', ')).toBe(expected)
})

test('clips that are dragged together keep their distances and don’t hinder each other', () => {
  expect(dragged(move('b', 1, ['b', 'a', 'e']))).toEqual([
    'a 1 0+2, b 4 0.5+2, c 8 0+1.5',
    'd 4 0+2',
    'e 4.01 0+1',
  ])
  // The pressed b is stopped by a's end at 2, a shift of −1, and e on the audio track gets that
  // same shift although nothing blocks it there.
  expect(dragged(move('b', -9, ['b', 'e']))[2]).toBe('e 2.01 0+1')
})

test('on another track a clip finds room among the clips there', () => {
  // Only the pressed clip changes tracks, so a stays behind. Near 3.2, b would overlap d, and the
  // closest free place ends at d's start.
  expect(dragged(move('b', 0.2, ['b', 'a'], 'w')).slice(0, 2)).toEqual([
    'a 0 0+2, c 8 0+1.5',
    'b 2 0.5+2, d 4 0+2',
  ])
  // An audio track can't take a video clip: the target is ignored and b moves within its own
  // track.
  expect(dragged(move('b', 1, ['b'], 's'))[0]).toContain('b 4 ')
})

test('a long clip stays in view beneath later short ones', () => {
  const [track] = normalizeTimeline({
    tracks: [
      { id: 'v', kind: 'video', clips: [clip('long', 0, 60), clip('short', 5, 1), clip('now', 30, 1)] },
    ],
  }).tracks
  // Clips are sorted by start, not by end, so a search back from the window must not stop at
  // "short", which ended at 6 s.
  expect(track && visibleTrackClips(track, { start: 29, end: 32 }).map(({ id }) => id)).toEqual([
    'long',
    'now',
  ])
})

test('tracks that nobody has named are counted by their place', () => {
  const { tracks } = normalizeTimeline({
    tracks: ['Video 1', 'Video 3', 'Main'].map((name) => ({ id: name, kind: 'video', name })),
  })
  expect(tracks.map((track) => trackDisplayName(track, tracks))).toEqual(['Video 1', 'Video 2', 'Main'])
})

test('a press that hardly moves a clip is no edit, although its neighbour ends a rounding before it', () => {
  const clips = [clip('a', 0.333, 0.333), clip('b', 0.667, 1)]
  const film = normalizeTimeline({ fps: 30, tracks: [{ id: 'v', kind: 'video', clips }] })
  // The snap pulls b to a's end at 0.666, a shift of only −0.001 s. That is too little to count as
  // a move, so the very same timeline comes back.
  expect(dragClips(film, move('b', 0.002)).timeline).toBe(film)
})
