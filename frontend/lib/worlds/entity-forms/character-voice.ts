import { text } from '@/frontend/lib/language/text'

/** The voices of live talks. */
export const CHARACTER_VOICE_OPTIONS = [
  { value: 'marin', label: text('Marin'), hint: text('Feminine') },
  { value: 'cedar', label: text('Cedar'), hint: text('Masculine') },
] as const

export type CharacterVoice = (typeof CHARACTER_VOICE_OPTIONS)[number]['value']

export const DEFAULT_CHARACTER_VOICE: CharacterVoice = 'marin'

type Text = string | null | undefined

function voiceNamed(text: Text): CharacterVoice | undefined {
  const name = text?.trim().toLowerCase()
  return CHARACTER_VOICE_OPTIONS.find(({ value }) => value === name)?.value
}

export function isCharacterVoice(text: Text): boolean {
  return voiceNamed(text) !== undefined
}

export function defaultVoiceForGender(gender: Text): CharacterVoice {
  return gender === 'male' ? 'cedar' : DEFAULT_CHARACTER_VOICE
}

/** The voice that a character speaks with: the chosen one, else the one of its gender. */
export function resolveCharacterVoice(chosen: Text, gender: Text): CharacterVoice {
  return voiceNamed(chosen) ?? defaultVoiceForGender(gender)
}

/** Keeps a text that names a voice as it was written. */
export function normalizeCharacterVoice(text: Text): string {
  return text && isCharacterVoice(text) ? text : DEFAULT_CHARACTER_VOICE
}
