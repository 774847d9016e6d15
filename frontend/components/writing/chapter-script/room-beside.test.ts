/*
 * Pins the widths at which chapters and details stand beside the script, among them 1200, where
 * open details cost the chapters their place.
 */
import { expect, test } from 'vitest'
import { roomBeside } from './room-beside'

test.each([
  [1000, false, { hasRail: false, areDetailsDocked: false }],
  [1100, true, { hasRail: true, areDetailsDocked: false }],
  [1200, true, { hasRail: false, areDetailsDocked: true }],
  [1200, false, { hasRail: true, areDetailsDocked: true }],
  [1400, true, { hasRail: true, areDetailsDocked: true }],
])('beside a script of %i pixels with details %s', (width, hasDetails, room) => {
  expect(roomBeside(width, hasDetails)).toEqual(room)
})
