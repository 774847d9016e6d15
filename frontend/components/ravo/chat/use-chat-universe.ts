/*
 * Combines the choice in the chat store, the page's path and the list of universes into what the
 * chat is about. Along the way it has the store forget a choice that the list no longer holds.
 */
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { chatUniverse } from '@/frontend/lib/ravo/chat/chat-universe'
import { routeToAgentContext } from '@/frontend/lib/ravo/chat/route-context'
import { universesQuery } from '@/frontend/lib/records/entity-queries'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** The universe that the chat is about, that of the page beside it, and all that there are. */
export function useChatUniverse() {
  const { actions } = useOpenRavoChat()
  const choice = useRavoChat(({ universe }) => universe)
  const path = usePathname()
  const query = useQuery({ ...universesQuery(), staleTime: 30 * 60_000 })
  const find = (wanted?: string | null) => query.data?.find(({ id }) => id === wanted)

  // Judged only by a list that is there and not being fetched: an older one could lack a universe
  // that was just made.
  const isGone = Boolean(choice.universeId && query.data && !query.isFetching && !find(choice.universeId))
  // In an effect, since the store mustn't change during a render.
  useEffect(() => {
    if (isGone) actions.forgetUniverse()
  }, [isGone, actions])

  return {
    universeId: chatUniverse(choice, path, query.data),
    universe: find(chatUniverse(choice, path, query.data)),
    isChosen: choice.isExplicit,
    universeOfPage: find(routeToAgentContext(path)?.universeId),
    universes: query,
  }
}
