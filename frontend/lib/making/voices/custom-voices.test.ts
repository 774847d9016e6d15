/*
 * Checks how a saved voice finds its provider, and how saved voices join the built-in ones in the
 * list of options.
 */
import { expect, test } from 'vitest'
import { resolveCustomVoiceProvider } from './custom-voices'
import { speechVoiceOptions } from './speech-voice-options'
import { SPEECH_VOICE_OPTIONS } from './speech-voices'

// A known provider wins over the id, once trimmed and in lower case; an unknown one like 'another'
// leaves the choice to the id's beginning.
test.each([
  [{ voice_id: 'ttv-voice-abc' }, 'minimax'],
  [{ voice_id: 'en_AOT' }, 'kling'],
  [{ voice_id: 'en_AOT', provider: ' MiniMax ' }, 'minimax'],
  [{ voice_id: 'ttv-voice-abc', provider: 'another' }, 'minimax'],
])('%o is a voice of %s', (voice, provider) => {
  expect(resolveCustomVoiceProvider(voice)).toBe(provider)
})

// Options are keyed by `voice_id`, so the saved name replaces the built-in label and the length
// stays.
test('a voice that a person saved under its own name is offered once, under that', () => {
  const saved = { id: '1', name: 'Tove', voice_id: 'Calm_Woman', provider: 'minimax' }
  const labels = speechVoiceOptions([saved]).map(({ label }) => label)
  expect([labels.includes('Tove'), labels.includes('Calm Woman')]).toEqual([true, false])
  expect(labels).toHaveLength(SPEECH_VOICE_OPTIONS.length)
})
