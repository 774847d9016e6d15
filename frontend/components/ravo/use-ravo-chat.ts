import { useStore } from 'zustand'
import { toast } from '@/frontend/components/ui/toast'
import { createRavoChat, type RavoChat, type RavoChatState } from '@/frontend/lib/assistant/ravo-chat'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'

let open: { userId: string | undefined; chat: RavoChat } | undefined

/** Whoever signs in next must not find what somebody else has said. */
function chatOf(userId: string | undefined, report: (failure: string) => void): RavoChat {
  if (!open || open.userId !== userId) open = { userId, chat: createRavoChat(userId, report) }
  return open.chat
}

/** The chat of whoever is signed in. The panel and Ravo's own page show the same one. */
export function useOpenRavoChat(): RavoChat {
  const copy = useStudioCopy()
  return chatOf(useDesktopSession().data?.user.id, (failure) => toast.error(copy(failure)))
}

/** What a selector makes itself, such as a filtered list, needs `useShallow` around it. */
export const useRavoChat = <Part>(selector: (state: RavoChatState) => Part): Part =>
  useStore(useOpenRavoChat(), selector)
