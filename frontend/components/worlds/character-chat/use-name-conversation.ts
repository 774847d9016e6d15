import {
  type OfCharacter,
  useUpdateConversation,
} from '@/frontend/lib/worlds/entities/use-character-conversations'
import { titleFromMessage } from './conversation-title'

/** Names a conversation after its first message. It does without, if that fails. */
export function useNameConversation(character: OfCharacter) {
  const { mutateAsync: rename } = useUpdateConversation()
  return (conversationId: string, message: string): Promise<unknown> =>
    rename({ ...character, conversationId, conversationData: { title: titleFromMessage(message) } }).catch(
      (failure: unknown) => console.error('Error updating conversation title:', failure),
    )
}
