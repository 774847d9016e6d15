import type { VoiceProvider } from '@/frontend/lib/making/voices/custom-voices'
import type { Character } from '@/frontend/lib/records/entity-records'

const idsOf = ({ voice_id, kling_voice_id }: Character) =>
  [voice_id, kling_voice_id].map((id) => id?.trim() ?? '')

/** Who speaks with each voice, by the provider's id of the voice. */
export function charactersByVoiceId(characters: readonly Character[]): Map<string, Character[]> {
  const linked = new Map<string, Character[]>()
  for (const character of characters) {
    for (const id of new Set(idsOf(character))) {
      if (id) linked.set(id, [...(linked.get(id) ?? []), character])
    }
  }
  return linked
}

/**
 * Whose voice of theirs a character loses with this id. Unlinking without a provider takes the voices of both, which
 * is right only where both are this one.
 */
export function providerToUnlink(character: Character, voiceId: string): VoiceProvider | undefined {
  const [isMinimax, isKling] = idsOf(character).map((id) => id === voiceId.trim())
  if (isMinimax && isKling) return undefined
  return isKling ? 'kling' : 'minimax'
}
