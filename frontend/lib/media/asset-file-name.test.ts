/*
 * Checks how a download's name is made from title, id and address.
 */
import { expect, test } from 'vitest'
import { assetFileName } from './asset-file-name'

// The query goes first, or the first row would end in 'png'. A dot in a folder, as in 'v1.2', is
// no ending.
test.each([
  ['video', 'https://media.example/videos/clip.MOV?v=2/a.png', 'opening-shots-0123abcd.mov'],
  ['video', '/videos/v1.2/clip', 'opening-shots-0123abcd.mp4'],
  ['image', '/images/a.', 'opening-shots-0123abcd.png'],
  ['audio', '/audios/bell', 'opening-shots-0123abcd.bin'],
] as const)('a %s at %s is downloaded as %s', (type, canonical_url, name) => {
  expect(assetFileName('Opening  shots', { id: '0123abcd-4567', type, canonical_url })).toBe(name)
})
