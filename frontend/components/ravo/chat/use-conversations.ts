import { useQuery } from '@tanstack/react-query'
import { agentApi } from '@/frontend/lib/ravo/chat/agent-api'
import { agentConversationsKey } from '@/frontend/lib/ravo/chat/ravo-chat'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { useRavoChat } from './use-ravo-chat'

/** All kept chats, and the open one among them. */
export function useConversations({ isOnPage = false } = {}) {
  const { isSignedIn } = useSessionGate()
  const conversationId = useRavoChat((state) => state.conversationId)
  const isListShown = useRavoChat(({ panel }) => panel === 'conversations')
  const query = useQuery({
    queryKey: agentConversationsKey,
    queryFn: () => agentApi.listConversations(),
    // Whether the open chat lies in the archive stands there, too.
    enabled: isSignedIn && (isOnPage || isListShown || conversationId !== undefined),
    staleTime: isOnPage ? 0 : 60_000,
    refetchOnWindowFocus: isOnPage,
    retry: 1,
  })
  return { query, open: query.data?.find(({ id }) => id === conversationId) }
}
