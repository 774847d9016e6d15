/*
 * Lays out the chat for a full page: the message list, or a blank filler that keeps the composer
 * at the bottom while there are no messages.
 */
import { ChatComposer } from './chat-composer'
import { ChatMessages } from './chat-messages'
import { useRavoChat } from './use-ravo-chat'

/** The chat on Ravo's own page. */
export function PageChat() {
  const isEmpty = useRavoChat(({ messages }) => messages.length === 0)
  return (
    <div className="flex min-h-0 grow flex-col">
      {isEmpty ? <div className="grow" /> : <ChatMessages isSpacious />}
      <ChatComposer isSpacious className="mx-auto my-4 w-full max-w-184" />
    </div>
  )
}
