/*
 * Checks the counting and stripping of lore and the wording of relative times, each by a table of
 * inputs and expected results.
 */
import { expect, test, vi } from 'vitest'
import { formatRelativeTime } from './format-relative-time'
import { loreTextStats, stripLoreMarkdown } from './lore-text'

test.each([
  ['', [0, 0, 0]],
  ['a\n', [1, 2, 2]],
  ['  two  words ', [2, 13, 1]],
])('%j is counted', (text, counts) => {
  // Compares by position, so it rests on loreTextStats returning words, characters and lines in
  // that order.
  expect(Object.values(loreTextStats(text))).toEqual(counts)
})

test.each([
  ['## The Row\n\n- **Lamps**\n  * _wind_', 'The Row\n\n• Lamps\n• wind'],
  ['1. ![a lamp](x.png) of [Tove](/t)', 'a lamp of Tove'],
  ['3 * 4 * 5, snake_case_name, *so* `it` is', '3 * 4 * 5, snake_case_name, so it is'],
])('%j is compared as %j', (markdown, words) => {
  expect(stripLoreMarkdown(markdown)).toBe(words)
})

const hour = 60
const day = 24 * hour

// The rows sit at the edges of the units; -5 is a date in the future.
test.each([
  [-5, 'just now'],
  [1, '1 minute ago'],
  [59, '59 minutes ago'],
  [hour, '1 hour ago'],
  [2 * day - 1, 'yesterday'],
  [7 * day, '1w ago'],
  [29 * day, '4w ago'],
  [30 * day, '1mo ago'],
  [364 * day, '12mo ago'],
  [365 * day, '1y ago'],
])('%i minutes ago reads "%s"', (minutes, words) => {
  // Stops the clock, so that the date made here and the function measure from the same moment.
  vi.useFakeTimers({ now: Date.parse('2026-05-01T12:00:00Z') })
  expect(formatRelativeTime(new Date(Date.now() - minutes * 60_000).toISOString())).toBe(words)
})
