/*
 * Checks that a known provider name outweighs the voice id, despite spaces and capitals, and that
 * otherwise the id decides.
 */
import { expect, test } from 'vitest'
import { resolveCustomVoiceProvider } from './custom-voices'

test.each([
  [{ voice_id: 'ttv-voice-abc' }, 'minimax'],
  [{ voice_id: 'en_AOT' }, 'kling'],
  [{ voice_id: 'en_AOT', provider: ' MiniMax ' }, 'minimax'],
  [{ voice_id: 'ttv-voice-abc', provider: 'another' }, 'minimax'],
])('%o is a voice of %s', (voice, provider) => {
  expect(resolveCustomVoiceProvider(voice)).toBe(provider)
})
