/*
 * Pins the numbers and pictures that camera-look derives from the text of a setting. The rows
 * cover ordinary values, the limits where a result is clamped, and text without a usable number,
 * which falls back to a default.
 */
import { expect, it } from 'vitest'
import { cameraChoicePicture, cameraChoiceZoom, filmLook, irisOpening } from './camera-look'

// At 200mm both limits apply: the root of 200/14 is 3.78, cut to 3.6, and the height would be 3.4,
// raised to 4. Text without a number counts as 50mm.
it.each([
  ['14mm', 1, 13],
  ['50mm', 1.89, 8.4],
  ['200mm', 3.6, 4],
  ['whatever is at hand', 1.89, 8.4],
])('a %s lens enlarges the scene %d times about %d %%', (lens, scale, y) => {
  const zoom = cameraChoiceZoom('lens', lens)
  expect(zoom.scale).toBeCloseTo(scale, 2)
  expect(zoom.y).toBeCloseTo(y, 1)
})

// Each doubling from 100 is one stop, so 6400 is six stops: 0.55 + 6 × 0.16 = 1.51.
it.each([
  ['100', 0.55, 0],
  ['400', 0.87, 0.15],
  ['6400', 1.51, 0.45],
  ['pushed', 0.87, 0.15],
])('film of ISO %s has brightness %d and grain %d', (iso, brightness, grain) => {
  const look = filmLook(iso)
  expect(look.brightness).toBeCloseTo(brightness)
  expect(look.grain).toBeCloseTo(grain)
})

// 1.4 and 4 still belong to the wider group. Rack focus has no picture of its own and gets the one
// where everything is sharp.
it.each([
  ['aperture', 'f/1.4', 'focus-face'],
  ['aperture', 'f/4.0', 'focus-selective'],
  ['aperture', 'f/16', 'focus-deep'],
  ['angle', 'Dutch', 'angle-dutch'],
  ['focus', 'Shallow focus', 'focus-face'],
  ['focus', 'Rack focus', 'focus-deep'],
] as const)('%s %s is shown with %s', (kind, value, name) => {
  expect(cameraChoicePicture(kind, value)).toBe(`/cinematography/camera-choices/${name}.webp`)
})

it('closes the iris with the f-number', () => {
  expect([1.4, 2.8, 16].map((aperture) => irisOpening(aperture).toFixed(1))).toEqual(['12.0', '8.5', '3.5'])
})
