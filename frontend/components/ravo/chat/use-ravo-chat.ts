import { useStore } from 'zustand'
import type { RavoChatState } from '@/frontend/lib/ravo/chat/chat-state'
import { createRavoChat, type RavoChat } from '@/frontend/lib/ravo/chat/ravo-chat'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

let open: { userId: string | undefined; chat: RavoChat } | undefined

/** Whoever signs in next must not find what somebody else has said. */
function chatOf(userId: string | undefined): RavoChat {
  if (!open || open.userId !== userId) open = { userId, chat: createRavoChat(userId) }
  return open.chat
}

/** The chat of whoever is signed in. The panel and Ravo's own page show the same one. */
export const useOpenRavoChat = (): RavoChat => chatOf(useDesktopSession().data?.user.id)

/** What a selector makes itself, such as a filtered list, needs `useShallow` around it. */
export const useRavoChat = <Part>(selector: (state: RavoChatState) => Part): Part =>
  useStore(useOpenRavoChat(), selector)

/** Whether Ravo works on a reply, or a kept chat is being opened. Nothing else can begin meanwhile. */
export const useIsRavoBusy = () => useRavoChat(({ isLoading, isOpening }) => isLoading || isOpening)
