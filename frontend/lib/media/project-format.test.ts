/*
 * Checks which format is kept for each type of entity, and that changes without a format pass
 * through as they are.
 */
import { expect, test } from 'vitest'
import { withValidFormat } from './project-format'

test.each([
  ['book', { format: ' Comic ' }, 'comic'],
  ['book', { format: 'feature' }, 'book'],
  ['movie', { format: 'custom', custom_format: ' ' }, 'feature'],
  ['movie', { format: 'custom', custom_format: 'Stage play' }, 'custom'],
  ['character', { format: 'tall' }, 'tall'],
])('a %s with %j is stored as %s', (type, changes, format) => {
  expect(withValidFormat(type, changes).format).toBe(format)
  // Runs for each row's type: with `format` absent, no default may be slipped in.
  expect(withValidFormat(type, { custom_format: 'Play' })).toEqual({ custom_format: 'Play' })
})
