import { expect, test } from 'vitest'
import { resultName } from './result-name'

test.each([
  ['Context — place:\nA port.\n\nUser intent:\nA harbour at dawn. Fog.', 'A harbour at dawn.png'],
  [
    'A lamp that burns on the pier through every storm of the winter',
    'A lamp that burns on the pier through every.png',
  ],
  // Half an emoji would be no text, and could not be downloaded.
  [`A${'😀'.repeat(30)}`, `A${'😀'.repeat(23)}.png`],
  ['', 'Generated.png'],
])('a file made of %j is called %s', (words, name) => expect(resultName('/images/1.png', words)).toBe(name))
