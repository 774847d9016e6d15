/*
 * Checks what titleMoment reports at chosen playhead times: whether a key stands there, whether
 * one may be set, and which pose holds. Each test builds a trimmed title, passes it through
 * normalizeTimeline as a real one would be, and then asks only by timeline seconds.
 */
import { expect, test } from 'vitest'
import { normalizeTimeline } from '@/frontend/lib/films/cut-document/normalize-timeline'
import { titleMoment } from './title-moment'

/**
 * The id is the time as text, so a test can tell by it which key was met.
 */
const pose = (time: number, x: number) => ({
  id: `${time}`,
  property: 'motion.pose',
  time,
  value: { x, y: 50, opacity: 1 },
  easing: 'linear',
})

/** From second 5 to 7, and trimmed by one second at its start. */
const titleWith = (keyframes: ReturnType<typeof pose>[]) => {
  // With start 5 and in 1, timeline second 6 is second 2 of the title: 1 + 6 − 5.
  const clip = { id: 'title', start: 5, in: 1, out: 3, duration: 2, keyframes }
  const timeline = normalizeTimeline({ fps: 30, tracks: [{ id: 'titles', kind: 'text', clips: [clip] }] })
  const [title] = timeline.tracks[0]?.clips ?? []
  if (!title) throw new Error('The title is gone.')
  return (time: number) => titleMoment(title, time, timeline)
}

test('a key is met on its frame, in the time of the title', () => {
  const at = titleWith([pose(1, 0), pose(2, 100)])
  // At 30 frames a second, 6.01 is snapped to frame 180, which is second 6, and so meets the key
  // at 2.
  expect(at(6.01)).toMatchObject({ time: 2, here: { id: '2' }, canKey: true })
  // Second 5.5 is 1.5 in the title, halfway between the keys at 1 and 2, so x is halfway from 0 to
  // 100.
  expect(at(5.5)).toMatchObject({ here: undefined, canKey: true, pose: { x: 50 } })
  // The end is exclusive: 5 + 2 = 7 no longer belongs to the title.
  expect(at(7), 'behind the end').toMatchObject({ here: undefined, isInside: false, canKey: false })
})

test('with all keys set, only those that stand can change', () => {
  // The keys fill title frames 30 to 53. Second 5 meets the first of them, while 6.5 is title
  // frame 75, where a new key would be one too many.
  const at = titleWith(Array.from({ length: 24 }, (_, frame) => pose(1 + frame / 30, frame)))
  expect([at(5).canKey, at(6.5).canKey]).toEqual([true, false])
})
