import { useGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { useCharacter } from '@/frontend/lib/worlds/entities/use-character'

/** The Kling voice of the character that the form is for; empty where there is none. */
export function useCharacterVoice(): string {
  const { entityType, entityId, universeId } = useGenerationContext()
  const { character } = useCharacter(universeId, entityType === 'character' ? entityId : undefined)
  return character?.kling_voice_id?.trim() ?? ''
}
