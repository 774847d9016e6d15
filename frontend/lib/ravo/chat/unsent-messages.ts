import { readLocalStorage, removeLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'

const keyOf = (conversationId = 'new') => `ravo.unsent.${conversationId}`

/** What was written in a chat and not sent. It waits there, also while the window loads anew. A new chat has no id. */
export const unsentMessage = (conversationId?: string): string =>
  readLocalStorage(keyOf(conversationId)) ?? ''

export function keepUnsentMessage(conversationId: string | undefined, message: string): void {
  if (message) writeLocalStorage(keyOf(conversationId), message)
  else removeLocalStorage(keyOf(conversationId))
}
