import { useRef } from 'react'
import {
  type OfCharacter,
  useCreateConversation,
} from '@/frontend/lib/worlds/entities/use-character-conversations'
import { NEW_CONVERSATION } from './conversation-title'

/** Begins a conversation and gives its id. Whoever needs one while it is being made gets the same. */
export function useBeginConversation(character: OfCharacter): () => Promise<string> {
  const { mutateAsync: create } = useCreateConversation()
  const underWay = useRef<Promise<string>>(undefined)
  return () => {
    underWay.current ??= create({ ...character, conversationData: { title: NEW_CONVERSATION } })
      .then(({ id }) => id)
      .finally(() => {
        underWay.current = undefined
      })
    return underWay.current
  }
}
