/*
 * Checks the paragraphs of a revision's direction: their order, their trimming and what remains
 * when nothing is given.
 */
import { expect, test } from 'vitest'
import { buildRevisionDirection } from './take-revision'

test('a revision keeps the direction and mends in the order of the reasons', () => {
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
  // Blank direction and correction add no empty paragraphs; two fixed ones remain.
  expect(buildRevisionDirection('', [], ' ', 1).split('\n\n')).toHaveLength(2)
})
