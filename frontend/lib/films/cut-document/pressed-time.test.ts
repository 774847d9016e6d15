/*
 * Checks that a press is drawn to a clip's edge only while a pixel spans more than a frame.
 */
import { expect, test } from 'vitest'
import type { Timeline } from './cut-types'
import { pressedTime } from './pressed-time'

/**
 * Ends at 18.933. At zoom 20 a pixel is 0.05 seconds: 18.95 is near enough, 19.05 isn't.
 */
const clip = { start: 13.933, duration: 5 }
const timeline = { fps: 30, tracks: [{ clips: [clip] }] } as unknown as Timeline

test.each([
  { zoom: 20, pressed: 18.95, shown: 18.933, why: 'the end of a clip lies within the same pixel' },
  { zoom: 20, pressed: 19.05, shown: 19.067, why: 'no clip ends so near' },
  { zoom: 100, pressed: 18.965, shown: 18.967, why: 'every frame can be aimed at' },
])('at $zoom pixels a second, a press at $pressed shows $shown: $why', ({ zoom, pressed, shown }) => {
  expect(pressedTime(pressed, zoom, timeline)).toBe(shown)
})
