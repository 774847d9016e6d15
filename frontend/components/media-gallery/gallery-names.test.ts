/*
 * Checks the titles read from sound URLs and the file names made for downloaded pictures.
 */
import { expect, test } from 'vitest'
import { downloadName } from './gallery-file-names'
import { soundTitleFromUrl } from './sound-title'

// Undefined is expected for id-like names, a broken percent escape and bare dashes.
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

// Index 2 gives number 3; É is dropped, and a blank name becomes 'image'.
test.each([
  ['Old Mill', 'old-mill-image-3.png'],
  [' Élan Vital 2! ', 'lan-vital-2-image-3.png'],
  [' ', 'image-image-3.png'],
])('a picture of "%s" is downloaded as %s', (entity, name) => {
  expect(downloadName('image', entity, '/images/a.png', 2)).toBe(name)
})
