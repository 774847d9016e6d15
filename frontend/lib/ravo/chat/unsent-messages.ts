import { forgetUnsavedForm, keepDraft, unsavedForm } from '@/frontend/lib/autosave/unsaved-forms'
import { readLocalStorage, removeLocalStorage, writeLocalStorage } from '@/frontend/lib/values/device-storage'
import { parseRecord } from '@/frontend/lib/values/json-record'
import type { AgentMessage } from './agent-records'

const placeOf = (conversationId = 'new') => `ravo/${conversationId}`

/** What was written in a chat and not sent. It waits there, also while the window loads anew. A new chat has no id. */
export const unsentMessage = (conversationId?: string): string =>
  (unsavedForm(placeOf(conversationId)) as { message: string } | undefined)?.message ?? ''

export function keepUnsentMessage(conversationId: string | undefined, message: string): void {
  if (message) keepDraft(placeOf(conversationId), { message })
  else forgetUnsavedForm(placeOf(conversationId))
}

type Unheard = readonly (AgentMessage | null)[]

const unheardKey = (conversationId = 'new') => `ravo.unheard.${conversationId}`

/** The messages of a chat that were sent and never arrived, each in its place. Nobody is asked about them at the end. */
export function unheardMessages(conversationId?: string): Unheard {
  const { messages } = parseRecord(readLocalStorage(unheardKey(conversationId)) ?? '')
  return Array.isArray(messages) ? (messages as Unheard) : []
}

export function keepUnheardMessages(conversationId: string | undefined, chat: readonly AgentMessage[]): void {
  const messages = chat.map((message) => (message.isUnsent ? message : null))
  if (messages.some(Boolean)) writeLocalStorage(unheardKey(conversationId), JSON.stringify({ messages }))
  else removeLocalStorage(unheardKey(conversationId))
}

/** What a new chat begins with. Messages that never began one, as without a connection, are written there again. */
export function takeUpMessage(): string {
  const unheard = unheardMessages().flatMap((message) => (message?.role === 'user' ? message.content : []))
  keepUnheardMessages(undefined, [])
  return [...unheard, unsentMessage()].filter(Boolean).join('\n\n')
}
