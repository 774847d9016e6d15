/*
 * Checks how heard words become a typed sentence: greeting dropped, known names restored, new ones
 * capitalised, and the end marked.
 */
import { expect, test } from 'vitest'
import { writtenSentence } from './written-sentence'

/**
 * Keys are as `spokenWords` gives them: small letters, straight apostrophes, no full stops. "tove"
 * stands beside "tove aldern" to show that the longer name wins.
 */
const written = new Map([
  ['tove aldern', 'Tove Aldern'],
  ['tove', 'Tove'],
  ['milo', 'Milo'],
  ["st anne's pier", 'St. Anne’s Pier'],
  ['who lives here', 'Who lives here?'],
])

test.each([
  ['who is tove aldern', 'Who is Tove Aldern?'],
  ['hey ravo who is milo', 'Who is Milo?'],
  ['tell me about tove', 'Tell me about Tove.'],
  ['who lives here', 'Who lives here?'],
  ["what happened in st anne's pier", 'What happened in St. Anne’s Pier?'],
  ['create a place called the salt stair', 'Create a place called The Salt Stair.'],
  [
    'create a character called mara a smith who knows milo',
    'Create a character called Mara, a smith who knows Milo.',
  ],
  ['rename tove to juna vale', 'Rename Tove to Juna Vale.'],
])('“%s” is written “%s”', (heard, sentence) => {
  expect(writtenSentence(heard, written)).toBe(sentence)
})
