/*
 * Checks that prefixes fall away, repeats in another case count once, empty reasons are dropped
 * and at most two words remain.
 */
import { expect, test } from 'vitest'
import { matchReasonText } from './match-reasons'

test.each([
  [['tag:Rainy', 'tag:rainy', 'name:Harbor'], 'Rainy • Harbor'],
  [['tag:', 'a note: at noon', 'dusk', 'tag:third'], 'at noon • dusk'],
  [undefined, ''],
])('the reasons %j read "%s"', (reasons, line) => {
  expect(matchReasonText(reasons)).toBe(line)
})
