import { useLayoutEffect, useRef } from 'react'

/** A conversation opens at its beginning, and follows what is said in it from then on. */
export function useChatScroll(conversationId: string | undefined, messageCount: number) {
  const list = useRef<HTMLDivElement>(null)
  const shown = useRef({ conversationId, messageCount })
  useLayoutEffect(() => {
    const before = shown.current
    shown.current = { conversationId, messageCount }
    if (before.conversationId !== conversationId) list.current?.scrollTo({ top: 0 })
    else if (before.messageCount > 0 && messageCount > before.messageCount) {
      list.current?.scrollTo({ top: list.current.scrollHeight })
    }
  }, [conversationId, messageCount])
  return list
}
