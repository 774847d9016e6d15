import { useLayoutEffect, useRef } from 'react'
import { bringEndIntoView } from '@/frontend/components/studio-frame/studio-layout/bring-into-view'

/**
 * Whoever comes back finds the talk where it stopped; one that is chosen from the others begins at its beginning. What
 * is said from then on is followed.
 */
export function useChatScroll(conversationId: string | undefined, messageCount: number) {
  const list = useRef<HTMLDivElement>(null)
  const shown = useRef({ conversationId: '', messageCount: 0, isChosen: false })
  useLayoutEffect(() => {
    const before = shown.current
    const isAnother = before.conversationId !== '' && before.conversationId !== conversationId
    const isChosen = before.isChosen || isAnother
    shown.current = { conversationId: conversationId ?? '', messageCount, isChosen }
    const isSaid = messageCount > before.messageCount && before.messageCount > 0
    // The first message of all needs no scrolling.
    const isFoundAgain = !isChosen && before.messageCount === 0 && messageCount > 1
    if (isAnother) list.current?.scrollTo({ top: 0 })
    else if (list.current && (isSaid || isFoundAgain)) bringEndIntoView(list.current)
  }, [conversationId, messageCount])
  return list
}
