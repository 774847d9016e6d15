/*
 * Pins down that a wide shot keeps its distance when the picture narrows from 0.56 to 0.25.
 */
import { expect, test } from 'vitest'
import { compose } from './compose'
import { readIdea } from './idea'

test('whoever is seen from afar is no further away in a narrower picture, where a wall would hide them', () => {
  const [narrow, usual] = [0.25, 0.56].map((shape) => {
    const { eye, target } = compose(readIdea('Wide shot of a woman in a room', 1, 0), shape).scene.view
    return eye[2] - target[2]
  })
  // With 0 digits, gaps below 0.5 pass.
  expect(narrow).toBeCloseTo(usual!, 0)
})
