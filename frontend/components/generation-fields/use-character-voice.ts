import { useCharacter } from '@/frontend/lib/entities/use-character'
import { useGenerationContext } from '@/frontend/lib/generations/generation-context'

/** The Kling voice of the character that the form is for; empty where there is none. */
export function useCharacterVoice(): string {
  const { entityType, entityId, universeId } = useGenerationContext()
  const { character } = useCharacter(universeId, entityType === 'character' ? entityId : undefined)
  return character?.kling_voice_id?.trim() ?? ''
}
