/*
 * Checks that a dragged card takes another's place only once the pointer passes that card's
 * middle, in either direction.
 */
import { expect, test } from 'vitest'
import { passesMiddle } from './use-card-drag'

/**
 * Reaches from 100 to 300, so the middle is at 200.
 */
const card = { left: 100, width: 200 }

test.each([
  ['forward, before the middle', 0, 2, 180, false],
  ['forward, behind the middle', 0, 2, 220, true],
  ['backward, behind the middle', 2, 0, 220, false],
  ['backward, before the middle', 2, 0, 180, true],
  ['over itself', 1, 1, 180, false],
])('a card dragged %s of another takes its place: %#', (_name, from, over, pointerX, moves) => {
  expect(passesMiddle(from, over, pointerX, card)).toBe(moves)
})
