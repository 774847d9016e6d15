/*
 * Pins down how a failure becomes words for a person. The table gives classifyError one text at a
 * time and names the kind expected, or undefined where the text may be shown as it stands. The
 * other tests check that humanizeError and errorDetailText follow that verdict: a text with a kind
 * is replaced by a sentence and kept as the detail.
 */
import { expect, test } from 'vitest'
import { classifyError, errorDetailText, humanizeError } from './humanize'

const id = '0b8f7a52-6f0e-4c3b-9d61-2f1f6a2a7c11'

// Some rows mark where a rule stops: 240 characters still count as a sentence, 241 don't. The
// stack trace is "code" and not "server" because frames are looked for before line breaks.
test.each([
  ['Stripe: no such customer', 'payment'],
  ['striped sheets', undefined],
  ['payment_intent canceled', 'payment'],
  ['error while opening the demuxer', 'media'],
  ['pq: something', 'database'],
  ['UNIQUE constraint x failed', 'database'],
  ['relation "cuts" does not exist', 'database'],
  ['x is not a function', 'code'],
  ['Error\n    at run (a.js:1)', 'code'],
  ['gateway timeout', 'timeout'],
  ['timedout', 'timeout'],
  ['Failed to fetch', 'network'],
  ['fal.ai returned status 7', 'provider'],
  ['gpt-image request rejected', 'provider'],
  ['a fallen tree failed', undefined],
  ['Rate limit exceeded. Please try again in a few moments.', 'rate-limit'],
  ['exceeds the maximum size', 'too-large'],
  ['HTTP 401', 'auth'],
  ['room 4010', undefined],
  ['Forbidden', 'forbidden'],
  ['request failed with status 404', 'missing'],
  ['412 Precondition Failed', 'conflict'],
  ['status: 599', 'server'],
  [`Record ${id} is locked`, 'server'],
  ['{"a":1}', 'server'],
  ['x'.repeat(240), undefined],
  ['x'.repeat(241), 'server'],
  ['Authentication error. Please log in again.', undefined],
  ['Reference video: file too large', undefined],
  ['Reference video: file too large in /Users/x', 'too-large'],
])('%s is %s', (text, kind) => {
  expect(classifyError(text)).toBe(kind)
})

test('shows a sentence for anything thrown', () => {
  expect(humanizeError('Universe name is required')).toBe('Universe name is required')
  expect(humanizeError(new DOMException('', 'AbortError'))).toMatch(/^That took too long/)
  // A message of 7 hides `error` although it is no text, so the fallback shows. Only null or
  // undefined lets the next field speak.
  expect(humanizeError({ message: 7, error: 'Taken' })).toBe('Something went wrong. Try again.')
  expect(humanizeError({ message: null, error: 'Taken' })).toBe('Taken')
  expect(humanizeError('', 'Nothing was lost. Try again.')).toBe('Nothing was lost. Try again.')
})

test('offers details only for what it has replaced', () => {
  expect(errorDetailText('Failed to fetch')).toBe('Failed to fetch')
  expect(errorDetailText('Universe name is required')).toBeUndefined()
  // Of 3001 characters 2000 stay, and the ellipsis makes 2001.
  expect(errorDetailText(`{${'x'.repeat(3000)}`)).toHaveLength(2001)
})
