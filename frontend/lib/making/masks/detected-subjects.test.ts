/*
 * Checks which finds in a picture of 1000 × 800 pixels are offered, and in what order. The first
 * test compares whole boxes; the others go through `labels`, where only choice and order count.
 */
import { expect, test } from 'vitest'
import { normalizeDetectedSubjects } from './detected-subjects'

const subject = (label: string | undefined, x: number, y: number, w: number, h: number) => ({
  label,
  x,
  y,
  w,
  h,
})
const labels = (...found: Parameters<typeof normalizeDetectedSubjects>[0]) =>
  normalizeDetectedSubjects(found, 1000, 800).map(({ label }) => label)

test('boxes count in parts of the picture or in pixels, and end with it', () => {
  // In the second box, 900 + 300 is cut at 1000, so 100 remain across.
  const boxes = [subject(' Mara ', 0.1, 0.2, 0.5, 0.5), subject(undefined, 900, -50, 300, 400)]
  expect(normalizeDetectedSubjects(boxes, 1000, 800)).toEqual([
    subject('Mara', 100, 160, 500, 400),
    subject('Subject', 900, 0, 100, 350),
  ])
})

test('what is no subject of its own isn’t offered', () => {
  // The person ends at 500 across, so the last hand, reaching 530, sticks out and stays; `hands`
  // stays because the plural is no part word.
  const person = subject('Person', 100, 100, 400, 600)
  expect(
    labels(
      subject('left Hand', 120, 300, 50, 50),
      subject('hands', 120, 500, 50, 50),
      subject('hand', 480, 300, 50, 50),
      subject('nearly the same', 105, 104, 396, 598),
      subject('tiny', 2, 0.5, 0.3, 0.3),
      subject('broken', Number.NaN, 0, 300, 300),
      person,
    ),
  ).toEqual(['Person', 'hands', 'hand'])
})

test('of many boxes the first 32 are read, and the 12 largest offered', () => {
  // Steps of 20 pixels keep neighbours from being nearly the same, which takes less than 10.
  const many = Array.from({ length: 40 }, (_, index) =>
    subject(`${index}`, index * 20, 0, 20, 100 + index * 10),
  )
  expect(labels(...many)).toEqual(Array.from({ length: 12 }, (_, index) => `${31 - index}`))
})
