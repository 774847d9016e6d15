/*
 * Checks the arithmetic of exposure on small pixel arrays made by hand, without a canvas or
 * worker, and then that `newestOnly` skips the values a slider has passed.
 */
import { expect, test } from 'vitest'
import { applyExposureEv, keyLuminance, linearToSrgb8, matchExposureEv, srgbToLinear } from './exposure'
import { newestOnly } from './newest-only'

const grey = (level: number, opacity = 255) =>
  new Uint8ClampedArray(Array.from({ length: 40 }, () => [level, level, level, opacity]).flat())

/** A grey with this much of full light. */
const lit = (light: number) => grey(linearToSrgb8(light))

// Three stops give the same 239 as two, because the change is limited to two either way. NaN
// counts as no change.
test.each([
  [1, 176],
  [2, 239],
  [3, 239],
  [Number.NaN, 128],
])('%d stops turn a middle grey into %i and leave its opacity', (stops, level) => {
  const pixels = new Uint8ClampedArray([128, 128, 128, 77])
  expect([...applyExposureEv(pixels, stops)]).toEqual([level, level, level, 77])
  // The source must stay as it was, because later exposures start from the same pixels.
  expect(pixels[0]).toBe(128)
})

test('a frame is brought to the light of another, by one stop at most', () => {
  // One decimal is enough, as `lit` rounds the light to a whole byte.
  expect(matchExposureEv(lit(0.2), lit(0.3))).toBeCloseTo(Math.log2(1.5), 1)
  expect(matchExposureEv(lit(0.1), lit(0.8))).toBe(1)
  expect(matchExposureEv(lit(0.8), lit(0.1))).toBe(-1)
})

// Black and white fall outside the luminance limits, and an opacity of 100 is below 128. No sample
// remains, so there is nothing to compare.
test.each([
  ['black', grey(0)],
  ['white', grey(255)],
  ['transparent', grey(128, 100)],
])('a picture that is all %s has no brightness to match', (_name, pixels) => {
  expect(matchExposureEv(lit(0.2), pixels)).toBeUndefined()
})

test('the brighter parts decide, not the shadows', () => {
  // Of 120 sorted samples the one at floor(119 × 0.75) = 89 is taken. The greys of 200 fill places
  // 80 to 119.
  const picture = new Uint8ClampedArray([...grey(20), ...grey(180), ...grey(200)])
  expect(keyLuminance(picture)).toBeCloseTo(srgbToLinear(200), 5)
})

test('a moving slider draws the value that it had at first and the one where it rests', async () => {
  const drawn: number[] = []
  const draw = newestOnly(async (stops: number) => {
    await Promise.resolve()
    drawn.push(stops)
  })
  // The first call starts work at once. The other three arrive before it ends, and each replaces
  // the one waiting.
  for (const stops of [0.1, 0.2, 0.3, 0.4]) draw(stops)
  await expect.poll(() => drawn).toEqual([0.1, 0.4])
})
