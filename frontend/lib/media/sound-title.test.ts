import { expect, test } from 'vitest'
import { soundTitleFromUrl } from './sound-title'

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
