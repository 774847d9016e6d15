/*
 * Runs the mask functions on tiny masks worked out by hand and on boxes in a picture of 403 × 301
 * pixels. Neither side divides by four, so the quarter-size copy used for growing has incomplete
 * blocks at the right and bottom. Where `boundsOf` reads a result, its threshold decides whether
 * soft edges count: 127 by default, 0 for the faintest trace.
 */
import sharp from 'sharp'
import { expect, test } from 'vitest'
import { combineMasks, type MaskCombineMode } from './combine-masks'
import { dilateMask } from './dilate-mask'
import { isMainBodySelection } from './main-body'
import { boundsOf, emptyMask, type Mask, readStrengths } from './mask'
import { maskPng } from './mask-png'
import { paintStroke } from './paint-stroke'
import { stretchMask } from './stretch-mask'
import { fillUncovered } from './uncovered-pixels'
import { widenMask } from './widen-mask'

const pixel = (strength: number): Mask => ({ width: 1, height: 1, strengths: Uint8Array.of(strength) })

/** A mask of 403 × 301 pixels, with one filled box. */
function box(x: number, y: number, width: number, height: number): Mask {
  const mask = emptyMask(403, 301)
  for (let row = y; row < y + height; row++) mask.strengths.fill(255, row * 403 + x, row * 403 + x + width)
  return mask
}

const at = ({ width, strengths }: Mask, x: number, y: number) => strengths[y * width + x]

// Adding 128 to 128 multiplies what each leaves empty: 127 · 127 / 255 gives 63, and 255 - 63 is
// 192.
test.each<[MaskCombineMode, number, number, number]>([
  ['replace', 200, 100, 100],
  ['add', 128, 128, 192],
  ['add', 90, 0, 90],
  ['remove', 200, 51, 160],
  ['remove', 200, 255, 0],
  ['keep', 200, 255, 200],
  ['keep', 200, 0, 0],
])('%s: %i and %i become %i', (mode, current, selection, result) => {
  expect(combineMasks(mode, pixel(current), pixel(selection)).strengths[0]).toBe(result)
})

test('a mask grows evenly on all sides, also beside the picture’s edge', () => {
  // The shorter side is 301 pixels: two small pixels, so eight large ones.
  const grown = boundsOf(dilateMask(box(100, 80, 40, 20)))
  expect(grown).toEqual({ x: 92, y: 72, width: 56, height: 36 })
  // This box touches the right and bottom edges, so it grows by eight on two sides only: 13 + 8
  // and 11 + 8.
  expect(boundsOf(dilateMask(box(390, 290, 13, 11)))).toMatchObject({ width: 21, height: 19 })
  expect(boundsOf(dilateMask(emptyMask(403, 301)), 0)).toBeUndefined()
})

test('a mask found on a small copy gets a soft edge in the right place', () => {
  const small = { width: 4, height: 1, strengths: Uint8Array.of(0, 0, 255, 255) }
  // The fourth pixel's middle falls at 1.25 among the small ones, so a quarter of 255 gives 64.
  expect([...stretchMask(small, 8, 2).strengths.subarray(8)]).toEqual([0, 0, 0, 64, 191, 255, 255, 255])
})

test.each([
  ['as it is', { x: 1, y: 0, scale: 1 }, 2, [255, 0]],
  ['half as large', { x: 0, y: 0, scale: 0.5 }, 2, [255, 128]],
])('what a mask leaves uncovered, %s', (_, view, width, opacity) => {
  // At half size four pixels are averaged: two of the right four are 255, so 127.5 is left, which
  // the clamped array rounds to 128.
  const mask = { width: 4, height: 2, strengths: Uint8Array.of(0, 0, 255, 0, 0, 0, 0, 255) }
  const pixels = new Uint8ClampedArray(width * 4)
  fillUncovered(pixels, mask, view, { x: 0, y: 0, width, height: 1 })
  expect([...pixels].filter((_byte, place) => place % 4 === 3)).toEqual(opacity)
})

test('refining adds what lies near the cut-out alone', () => {
  // The selection covers 170 too, but the cut-out ends at 150 and reaches only about eight pixels
  // further.
  const refined = combineMasks('refine', box(100, 100, 50, 50), box(145, 100, 200, 50))
  expect([at(refined, 110, 120), at(refined, 153, 120), at(refined, 170, 120)]).toEqual([255, 255, 0])
})

test('a mask widens by whole pixels, and not out of the picture', () => {
  expect(boundsOf(widenMask(box(0, 100, 50, 50), 3), 254)).toEqual({ x: 0, y: 97, width: 53, height: 56 })
})

// The cut-out has 20,000 pixels: the body keeps 10,800 of them, the detail 100, far below a fifth.
test.each([
  ['the body', box(110, 60, 60, 180), { x: 140, y: 100 }, true],
  ['a detail', box(130, 70, 10, 10), { x: 135, y: 75 }, false],
  ['something beside the click', box(110, 60, 60, 180), { x: 300, y: 100 }, false],
])('a click that found %s', (_, selection, clicked, isBody) => {
  expect(isMainBodySelection(selection, box(100, 50, 100, 200), clicked)).toBe(isBody)
})

test('a brush paints round ends, and erases what it covers', () => {
  const mask = emptyMask(403, 301)
  const stroke = { from: { x: 50, y: 50 }, to: { x: 90, y: 50 }, width: 20 }
  const changed = paintStroke(mask, { ...stroke, mode: 'add' })
  expect(boundsOf(mask)).toEqual({ x: 40, y: 40, width: 60, height: 20 })
  // The corner pixel lies about 12 from the line's end, beyond the radius of 10.
  expect([at(mask, 41, 41), at(mask, 70, 41)]).toEqual([0, 255])
  expect(changed).toMatchObject({ x: 39, y: 39 })
  // The wider brush clears the soft rim as well, which a threshold of 0 would still find.
  paintStroke(mask, { ...stroke, width: 24, mode: 'erase' })
  expect(boundsOf(mask, 0)).toBeUndefined()
  expect(
    paintStroke(mask, { ...stroke, from: { x: -90, y: 0 }, to: { x: -90, y: 0 }, mode: 'add' }).width,
  ).toBe(0)
})

test.each([
  [[128, 128, 128, 255], 'luminance', 128],
  [[255, 255, 255, 102], 'luminance', 102],
  [[0, 0, 0, 77], 'alpha', 77],
] as const)('pixel %j is read by its %s as %i', (rgba, kind, strength) => {
  const strengths = new Uint8Array(2)
  // Starting at 1 shows that the byte before stays untouched.
  readStrengths(Uint8Array.from(rgba), kind, strengths, 1)
  expect([...strengths]).toEqual([0, strength])
})

test('a mask’s file is a black-and-white picture that others can read', async () => {
  const file = await maskPng(box(7, 11, 300, 200))
  const { data, info } = await sharp(await file.arrayBuffer())
    .toColourspace('b-w')
    .raw()
    .toBuffer({ resolveWithObject: true })
  expect(info).toMatchObject({ width: 403, height: 301, channels: 1 })
  // Equal only because the box holds nothing but 0 and 255; the file turns strengths between them
  // into one or the other.
  expect(data.equals(box(7, 11, 300, 200).strengths)).toBe(true)
})
