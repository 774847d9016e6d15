/*
 * Binds the shared create, update, delete and add-image mutations to characters, and adds one that
 * links a character to a voice. That one patches a `/voice` address below the character's own,
 * writes the ids it gets back into the cached record, then has the queries that may show the old
 * ones read again.
 */
import { useMutation } from '@tanstack/react-query'
import { changeRecord, saidIn } from '@/frontend/lib/api/record-request'
import {
  allEntitiesQueryKey,
  entityDetailApiPath,
  entityDetailQueryKey,
  entityListQueryKey,
} from '@/frontend/lib/cache/entity-keys'
import type { Character } from '@/frontend/lib/records/entity-records'
import {
  useAddStudioEntityImage,
  useCreateStudioEntity,
  useDeleteStudioEntity,
  useUpdateStudioEntity,
} from './use-studio-entity-mutations'

export const useCreateCharacter = () => useCreateStudioEntity('character')
export const useUpdateCharacter = () => useUpdateStudioEntity('character')
export const useDeleteCharacter = () => useDeleteStudioEntity('character', 'characterId')
export const useAddCharacterImage = () => useAddStudioEntityImage('character', 'characterId')

interface VoiceLink {
  universeId: string
  characterId: string
  /** The provider's id of the voice; an empty text unlinks it. */
  voiceId: string
  provider?: string
}

export function useUpdateCharacterVoice() {
  return useMutation({
    mutationFn: ({ universeId, characterId, voiceId, provider }: VoiceLink) =>
      changeRecord<Pick<Character, 'voice_id' | 'kling_voice_id'>>(
        `${entityDetailApiPath('character', universeId, characterId)}/voice`,
        {
          method: 'PATCH',
          body: { voice_id: voiceId, provider },
          failure: saidIn(['error'], 'Failed to update character voice link'),
        },
      ),
    onSuccess: (voices, { universeId, characterId }, _shown, { client }) => {
      const detail = entityDetailQueryKey('character', universeId, characterId)
      // With no cached record the updater returns undefined, which leaves the cache as it is.
      // `voice_id` is taken as answered, so an unlinked voice disappears, while a missing or null
      // `kling_voice_id` keeps the cached one.
      client.setQueryData<Character>(
        detail,
        (character) =>
          character && {
            ...character,
            voice_id: voices.voice_id,
            kling_voice_id: voices.kling_voice_id ?? character.kling_voice_id,
          },
      )
      // `void` lets the mutation settle without waiting for these reads.
      const changed = [detail, entityListQueryKey('character', universeId), allEntitiesQueryKey('character')]
      for (const queryKey of changed) void client.invalidateQueries({ queryKey })
    },
  })
}
