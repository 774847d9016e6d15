/*
 * Checks which labelled lines are read from a failure notice, and that a plain sentence gives
 * none.
 */
import { expect, test } from 'vitest'
import { readFailureDetails } from './failure-details'

const detail = {
  msg: 'Too long',
  type: 'string_too_long',
  input: { prompt: 'A pier' },
  url: 'https://x.example/e',
}

// Braces that hold no valid JSON are shown as they came. A status has exactly three digits, so
// 2024 is none.
test.each([
  [
    `⚠️ Validation error: 422 - ${JSON.stringify({ detail: [detail] })}`,
    [
      'Error Type: Validation',
      'Status Code: 422',
      'Message: Too long',
      'Type: string_too_long',
      'Input: {"prompt":"A pier"}',
      'Documentation: https://x.example/e',
    ],
  ],
  ['The server said: {no json}', ['Raw Error: {no json}']],
  ['In 2024 - the lamp had no oil.', undefined],
])('%j tells more when it is opened', (notice, lines) => {
  expect(readFailureDetails(notice)?.map(({ label, value }) => `${label} ${value}`)).toEqual(lines)
})
