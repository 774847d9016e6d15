/*
 * Fills the query cache with the listed conversations once the open one has been read. Several
 * readers take ids from one shared queue until it is empty.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect } from 'react'
import {
  conversationQuery,
  type OfCharacter,
} from '@/frontend/lib/worlds/entities/use-character-conversations'

const atOnce = 3

/** Reads the other conversations a few at a time, so that each opens without waiting. */
export function useReadAhead(
  { universeId, characterId }: OfCharacter,
  conversations: readonly { id: string }[],
  isOpenOneRead: boolean,
): void {
  const client = useQueryClient()
  // As a string, so that a new array with the same ids doesn't start the effect again.
  const ids = conversations.map(({ id }) => id).join()
  useEffect(() => {
    if (!isOpenOneRead || !ids) return undefined
    const waiting = ids.split(',')
    const readOn = async () => {
      for (let id = waiting.shift(); id; id = waiting.shift()) {
        const query = conversationQuery({ universeId, characterId, conversationId: id })
        // Whatever the cache knows already is skipped, even a read that failed.
        if (!client.getQueryState(query.queryKey)) await client.prefetchQuery(query)
      }
    }
    for (let reader = 0; reader < atOnce; reader++) void readOn()
    return () => {
      // Ends the readers after the request they are at.
      waiting.length = 0
    }
  }, [client, universeId, characterId, ids, isOpenOneRead])
}
