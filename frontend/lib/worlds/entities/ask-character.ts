/*
 * Sends the talk, together with the name and description of the character and its universe, to the
 * chat endpoint and gives back the text of the answer.
 */
import { fetchWithTimeout } from '@/frontend/lib/api/fetch-with-timeout'
import type { Character, Universe } from '@/frontend/lib/records/entity-records'
import type { CharacterChatMessageRecord } from './character-conversations-api'

/** What a character answers to the last message of a talk. */
export async function askCharacter(
  { id, name, description }: Character,
  universe: Universe,
  messages: CharacterChatMessageRecord[],
): Promise<string> {
  const { response } = await fetchWithTimeout<{ response?: unknown }>(
    '/api/ai/chat',
    {
      method: 'POST',
      body: {
        character: { name, description },
        universe: { name: universe.name, description: universe.description },
        messages,
        entityType: 'character',
        characterId: id,
        universeId: universe.id,
      },
    },
    65_000,
  )
  // The answer is untyped JSON. A missing, non-string or blank `response` rejects, so callers
  // never get an empty message.
  if (typeof response !== 'string' || !response.trim()) throw new Error('')
  return response
}
