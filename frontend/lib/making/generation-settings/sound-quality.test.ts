/*
 * Checks that `getSoundQuality` keeps what a model offers and replaces what it doesn't.
 */
import { expect, test } from 'vitest'
import { DEFAULT_AUDIO_GENERATION_SETTINGS } from './audio-settings'
import { getSoundQuality } from './sound-quality'

test.each([
  ['minimax/speech-2.8-hd', { bitrate: 320_000, sampleRate: 48_000, audioFormat: 'wav' }],
  ['minimax/music-2.6', { bitrate: 256_000, sampleRate: 44_100, audioFormat: 'mp3' }],
])('%s is ordered in a quality that it offers', (model, quality) => {
  // Speech lists all three values; music lists none of them, so each gives way to its usual one.
  const chosen = { bitrate: 320_000, sampleRate: 48_000, audioFormat: 'wav' }
  expect(getSoundQuality({ ...DEFAULT_AUDIO_GENERATION_SETTINGS, ...chosen, model })).toEqual(quality)
})
