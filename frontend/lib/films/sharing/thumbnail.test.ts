/*
 * Checks the geometry of thumbnail crops and the line breaks of headlines with numbers that can be
 * worked out by hand.
 */
import { expect, test } from 'vitest'
import { cropFrameSize, cropSourceRect, resizeCropFromCorner, wholeCrop, zoomCrop } from './thumbnail-crop'
import { wrapHeadline } from './thumbnail-headline'

const whole = wholeCrop('16:9')

test('zooming keeps the frame on the picture', () => {
  const near = zoomCrop(whole, 2)
  expect([cropFrameSize(whole), cropFrameSize(near)]).toEqual([100, 25])
  // At the scale 0.5 the frame fills 100 percent, which leaves no room to move, so 60 and 10 both
  // fall back to 0.
  expect(zoomCrop({ ...near, x: 60, y: 10 }, 0.5)).toMatchObject({ x: 0, y: 0 })
})

/**
 * A width of 50 at the scale 1 is a side of 50, so the frame reaches from 20 to 70 across and from
 * 30 to 80 down.
 */
const middle = { ...whole, x: 20, y: 30, scale: 1 }

test.each([
  // Pulled outwards, the frame ends at the picture’s edge; inwards, at a sixth of it.
  ['br', 90, 5, { x: 20, y: 30, side: 70 }],
  ['br', -90, 0, { x: 20, y: 30, side: 50 / 3 }],
  ['tl', -5, -10, { x: 10, y: 20, side: 60 }],
  ['tr', 5, 20, { x: 20, y: 50, side: 30 }],
  ['bl', -60, 0, { x: 0, y: 30, side: 70 }],
] as const)('pulling %s by %d and %d keeps the opposite corner', (corner, dx, dy, { x, y, side }) => {
  const crop = resizeCropFromCorner(middle, corner, dx, dy)
  expect(crop.x).toBeCloseTo(x)
  expect(crop.y).toBeCloseTo(y)
  expect(cropFrameSize(crop)).toBeCloseTo(side)
})

test('an upright thumbnail shows the middle of a wide picture, in its full height', () => {
  // The covered width is 900 × 9/16 = 506.25, and half of the remaining 1093.75 lies to its left.
  expect(cropSourceRect(1600, 900, wholeCrop('9:16'))).toEqual({
    x: 546.875,
    y: 0,
    width: 506.25,
    height: 900,
  })
})

test('a headline breaks where it no longer fits', () => {
  // "The hundredth" has exactly 13 letters and still fits; the empty paragraph yields no line.
  const lines = wrapHeadline('  The hundredth lamp\n\nburns', 13, (line) => line.length)
  expect(lines).toEqual(['The hundredth', 'lamp', 'burns'])
  expect(wrapHeadline('unbreakable a', 5, (line) => line.length)).toEqual(['unbreakable', 'a'])
})
