/*
 * Checks the text of a revision and the bounds of a part that can be reviewed.
 */
import { expect, test } from 'vitest'
import { isReviewRange } from './review-range'
import { buildRevisionDirection } from './take-revision'

test('a revision keeps the direction and mends in the order of the reasons', () => {
  // The reasons are given as framing, identity but come out in the order of `REVIEW_REASONS`.
  const paragraphs = buildRevisionDirection(' She turns. ', ['framing', 'identity'], ' Slower. ', 3).split(
    '\n\n',
  )
  expect(paragraphs).toEqual([
    'She turns.',
    expect.stringContaining('Take 3'),
    expect.stringContaining('character identity'),
    expect.stringContaining('complete subjects'),
    'Specific correction: Slower.',
    expect.stringContaining('new candidate Take'),
  ])
  // The earlier revision is cut off from its opening words on, so its reasons and its correction
  // don't pile up.
  const again = buildRevisionDirection(paragraphs.join('\n\n'), [], 'Faster.', 3)
  expect(again.split('\n\n')).toEqual([
    'She turns.',
    expect.stringContaining('Take 3'),
    'Specific correction: Faster.',
    paragraphs.at(-1),
  ])
  // Only the opening and the closing paragraph remain when everything else is blank.
  expect(buildRevisionDirection('', [], ' ', 1).split('\n\n')).toHaveLength(2)
})

test.each([
  [0, 5, true],
  [2, 2, false],
  [-1, 3, false],
  [0, 5.0005, true],
  [0, 5.002, false],
  [Number.NaN, 3, false],
])('of a clip of five seconds, %d to %d can be reviewed: %s', (from, to, isRange) => {
  // The tolerance is 0.001 seconds: 5.0005 still fits a clip of 5, while 5.002 doesn't.
  expect(isReviewRange({ in: from, out: to }, 5)).toBe(isRange)
})
