/*
 * Checks the titles made from file names, and the cases that give none: long codes, ten digits in
 * a row, broken percent escapes and names of dashes alone.
 */
import { expect, test } from 'vitest'
import { soundTitle, soundTitleFromUrl } from './sound-title'

test.each([
  ['/audios/thunder_roll-01.mp3', 'Thunder roll 01'],
  ['/audios/caf%C3%A9?v=2', 'Café'],
  ['/audios/0a1b2c3d4e5f60718293.mp3', undefined],
  ['/audios/take_1712345678.wav', undefined],
  ['/audios/%E0%A4%A.mp3', undefined],
  ['/audios/--.mp3', undefined],
])('the sound at %s is called %s', (url, title) => {
  expect(soundTitleFromUrl(url)).toBe(title)
})

// The address alone would give no title, and the name's bare "%" would fail to decode if it were
// treated as an address.
test('a sound is called after the file that was uploaded, wherever it is stored', () => {
  const canonical_url = '/audios/u/0a1b2c3d-4e5f-6071-8293-a4b5c6d7e8f9.wav'
  expect(soundTitle({ canonical_url, name: 'Gulls #2 (100%).wav' })).toBe('Gulls #2 (100%)')
})
