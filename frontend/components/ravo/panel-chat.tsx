import { ChatComposer } from './chat-composer'
import { ChatMessages } from './chat-messages'
import { useRavoChat } from './use-ravo-chat'

export interface ChatFocus {
  /** What the page is about. */
  subject: string
  /** Questions to begin with. */
  suggestions: readonly string[]
}

/** The chat in the panel beside a page. */
export function PanelChat({ focus: _focus }: { focus?: ChatFocus }) {
  const isEmpty = useRavoChat(({ messages }) => messages.length === 0)
  return (
    <div className="flex min-h-0 grow flex-col">
      {isEmpty ? <div className="grow" /> : <ChatMessages />}
      <ChatComposer className="m-3" />
    </div>
  )
}
