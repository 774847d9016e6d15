import { useEffect } from 'react'
import { useOpenRavoChat } from '@/frontend/components/ravo/chat/use-ravo-chat'
import type { RavoChat } from '@/frontend/lib/ravo/chat/ravo-chat'
import { createRavoTalk } from '@/frontend/lib/ravo/chat/ravo-talk'

type RavoTalk = ReturnType<typeof createRavoTalk>

const talks = new WeakMap<RavoChat, RavoTalk>()

/** The live talk of the open chat. It goes on while the composer moves from one place to another. */
export function useRavoTalk(): RavoTalk {
  const chat = useOpenRavoChat()
  const talk = talks.get(chat) ?? createRavoTalk(chat)
  talks.set(chat, talk)
  return talk
}

/** Nobody talks to a chat that they have closed. */
export function useTalkWhileShown(isShown: boolean) {
  const { stop } = useRavoTalk()
  useEffect(() => (isShown ? stop : undefined), [isShown, stop])
}
