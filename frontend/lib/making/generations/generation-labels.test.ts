/*
 * Pins the wording of costs, dates and fallback labels in the history of generations.
 */
import { expect, test } from 'vitest'
import { englishTranslator } from '@/frontend/lib/language/translator'
import {
  formatGenerationCost,
  formatGenerationDate,
  formatGenerationDateTime,
  generationStatusLabel,
  generationTypeLabel,
} from './generation-labels'

// The unit changes at one cent: 0.0099 dollars is 0.99 cents and rounds to `1.0¢`, while 0.01 is
// written in dollars with three decimals.
test.each([
  [0, '< 0.1¢'],
  [0.001, '0.1¢'],
  [0.0099, '1.0¢'],
  [0.01, '$0.010'],
  [1.5, '$1.500'],
])('a cost of %d dollars reads %s', (cost, text) => {
  expect(formatGenerationCost(cost, englishTranslator)).toBe(text)
})

test('dates are American English whatever the language', () => {
  // Months count from 0, so 11 is December. Building and formatting both use local time, so the
  // time zone doesn't matter.
  const date = new Date(2026, 11, 21, 18, 45, 12)
  expect(formatGenerationDateTime(date)).toBe('Dec 21, 06:45 PM')
  expect(formatGenerationDate(date)).toBe('Dec 21, 2026, 06:45:12 PM')
})

test('values without a label of their own are still readable', () => {
  expect(generationTypeLabel('upscale')).toBe('Image Upscaling')
  expect(generationTypeLabel('voice_clone')).toBe('Voice Clone')
  expect(generationStatusLabel('needs_review')).toBe('Needs review')
})
