/*
 * Checks that guessedNames ignores panel titles, durations and shot labels, in English and French.
 */
import { expect, test } from 'vitest'
import { guessedNames } from './guessed-names'

test.each([
  ['Close-up: Ines turns.', 'Ines'],
  ['Gros plan : La lampe de Lucie.', 'Lucie'],
])('what a script says of its panels is nobody’s name: %s', (line, name) => {
  // Three panels repeat the title "Lane", which would count as a name if headings weren't removed.
  const panel = `Duration: 5s\n${line}\n\n`
  expect(guessedNames([1, 2, 3].map((number) => `# Panel ${number}: Lane\n${panel}`).join(''))).toEqual([
    name,
  ])
})
