/*
 * Shows the messages from the chat's store, with the running steps as a last row while it loads
 * and the field for the next message below. Two effects bring in what comes from outside: the
 * surroundings of the page, and prompts that are asked for elsewhere.
 */
import { useEffect } from 'react'
import { EntityInput } from '@/frontend/components/ravo-composer/entity-input'
import { ActionSteps } from '@/frontend/components/ravo-messages/action-steps'
import { MessageBubble } from '@/frontend/components/ravo-messages/message-bubble'
import { onAskRavo } from '@/frontend/lib/assistant/ask-ravo'
import type { ChatSurroundings } from '@/frontend/lib/assistant/ravo-chat'
import { usePathname } from '@/frontend/lib/navigation/navigation'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/**
 * The path is left out because the widget reads it itself with usePathname.
 */
interface AgentChatWidgetProps extends Omit<ChatSurroundings, 'path'> {
  /** On the page that Ravo has for itself. */
  fullPageMode?: boolean
}

/** The chat with Ravo, beside a page or on its own. */
export function AgentChatWidget({ fullPageMode: _isFullPage, ...given }: AgentChatWidgetProps) {
  const { actions } = useOpenRavoChat()
  const messages = useRavoChat((state) => state.messages)
  const isLoading = useRavoChat((state) => state.isLoading)
  const liveSteps = useRavoChat((state) => state.liveSteps)
  const path = usePathname()
  // Has no dependency list, so it runs after every render. The rest object is new each time, and
  // listing it would come to the same. fullPageMode was taken out of it above and isn't handed on.
  useEffect(() => actions.surround({ ...given, path }))
  // An empty prompt is passed over, and any other goes to fill. What onAskRavo returns is React's
  // cleanup for when actions change or the widget goes.
  useEffect(() => onAskRavo((prompt) => prompt && actions.fill(prompt)), [actions])

  return (
    <div className="flex min-h-0 grow flex-col">
      <ol className="flex min-h-0 grow flex-col gap-4 overflow-y-auto p-4">
        {messages.map((message, at) => (
          // oxlint-disable-next-line react/no-array-index-key -- messages only ever follow each other
          <li key={at}>
            <MessageBubble message={message} />
          </li>
        ))}
        {isLoading && (
          <li>
            <ActionSteps items={liveSteps} live />
          </li>
        )}
      </ol>
      <EntityInput />
    </div>
  )
}
