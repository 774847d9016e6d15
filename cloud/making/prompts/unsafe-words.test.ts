/*
 * Checks that checkPrompt reports whole sentences, and lets "Essex", "naked eye" and an empty text
 * pass.
 */
import { expect, test } from 'vitest'
import { checkPrompt } from './unsafe-words'

test.each([
  ['A harbour in Essex, visible to the naked eye.', []],
  ['Fog on the pier. A nude model by the window.\nGulls.', ['A nude model by the window.']],
  ['Eine nackte Statue', ['Eine nackte Statue']],
  ['', []],
])('%s', (text, sentences) => {
  expect(checkPrompt(text)).toMatchObject({
    is_nsfw: sentences.length > 0,
    offendingSentences: sentences,
  })
})
