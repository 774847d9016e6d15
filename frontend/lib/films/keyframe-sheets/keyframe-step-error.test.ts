/*
 * Checks which sentence a refused keyframe step gets, from the body and status of the answer to
 * the translated words on the screen. The cases also fix which reason wins when several apply.
 */
import { expect, test } from 'vitest'
import { RequestError } from '@/frontend/lib/api/request-error'
import { createTranslator } from '@/frontend/lib/language/translator'
import { keyframeStepErrorText, stepFailure, translatedStepError } from './keyframe-step-error'

const credits = (data: object) => ({ error_code: 'insufficient_credits', data })
const rule = 'Wait for the previous sheet to finish'
/**
 * One character more than a sentence of the service may have to be shown as it comes.
 */
const tooLong = 'x'.repeat(801)

// A 403 outranks missing credits, and a negative balance counts as unknown, so no amounts are
// named. The sentence that is too long falls through to the words for its 404. An `errorId` with
// capitals does not fit the pattern and is left out.
test.each([
  ['no access, whatever else is said', credits({}), 403, /^Please sign in again/],
  ['missing money', credits({ max_cost_usd: 1.5, balance_usd: 0 }), 402, /up to \$1\.500; .* \$0\.000\. Add/],
  [
    'missing money, nobody knows how much',
    credits({ max_cost_usd: 1.5, balance_usd: -1 }),
    402,
    /^There are/,
  ],
  ['a rule', { message: rule }, 422, /^Wait for the previous sheet to finish$/],
  ['a wrapped rule', { error: JSON.stringify({ message: rule }), message: 'Failed' }, 422, /^Wait for/],
  ['a sentence of its own', { message: 'Pick a Clip.', error_code: 'clip_batch_validation' }, 422, /^Pick/],
  ['one that is too long', { message: tooLong, error_code: 'clip_batch_validation' }, 404, /no longer avail/],
  [
    'too many references',
    { message: 'This sheet has 20 distinct references; 13 fit alongside its layout guide. Select fewer.' },
    422,
    /too many reference images/,
  ],
  ['anything else', { message: 'SQL error', errorId: 'eid_ABC123' }, 500, /^Could not .* again\.$/],
  ['no answer that can be read', undefined, 500, /^Could not/],
  ['what the support can find', { errorId: 'eid_abc123' }, 500, / Reference: eid_abc123$/],
])('%s', (_name, body, status, sentence) => {
  expect(keyframeStepErrorText(body, status)).toMatch(sentence)
})

test.each([
  ['sheet', 'This sheet needs'],
  ['clips', 'These clips need'],
] as const)('the missing money for %s is told in every language', (made, start) => {
  // This must equal the sentence in the code letter for letter, because the English words are the
  // key to the translation.
  const sentence = `${start} up to {0}; your available balance is {1}. Add credits or select fewer Shots, then review generation again. No generation was started.`
  const german = createTranslator({ [sentence]: '{0} von {1}' }, 'de')
  // The id lies beside the error code in the outer body, where it is looked up even when the
  // refusal itself is wrapped.
  const refusal = { ...credits({ max_cost_usd: 2, balance_usd: 1 }), errorId: 'eid_abc123' }
  const said = keyframeStepErrorText(refusal, 402, made)
  // The amounts are taken out of the English sentence and written anew in the German manner, while
  // the reference is set aside and added again unchanged.
  expect(translatedStepError(said, german)).toBe('2,000\u00A0$ von 1,000\u00A0$ Reference: eid_abc123')
})

test('a refusal is shown as it was worded, a lost connection in words for people', () => {
  const refusal = new RequestError('Add credits for your connection.', { status: 402 })
  // The status of 402 shows that the server answered, so its own message stands. The `TypeError`
  // has none and is put into other words.
  expect(stepFailure(refusal)).toBe('Add credits for your connection.')
  expect(stepFailure(new TypeError('Failed to fetch'))).toMatch(/^Couldn’t reach the server/)
})
