/** A speech provider's voice that the user saved under a name. */
export interface CustomVoice {
  id: string
  name: string
  /** The provider's id of the voice. */
  voice_id: string
  provider?: string
  preview_url?: string
  created_at?: string
}

export type VoiceProvider = 'minimax' | 'kling'

export function resolveCustomVoiceProvider({
  provider,
  voice_id,
}: Pick<CustomVoice, 'provider' | 'voice_id'>): VoiceProvider {
  const named = provider?.trim().toLowerCase()
  if (named === 'minimax' || named === 'kling') return named
  // Voices saved before providers were: only one provider begins its ids like this.
  return voice_id.startsWith('ttv-voice-') ? 'minimax' : 'kling'
}

export function filterCustomVoicesByProvider(
  voices: readonly CustomVoice[],
  provider: VoiceProvider,
): CustomVoice[] {
  return voices.filter((voice) => resolveCustomVoiceProvider(voice) === provider)
}
