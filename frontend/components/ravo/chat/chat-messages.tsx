/*
 * Shows the messages of a chat as a scrolling log and, while Ravo is at work, a last row with its
 * commentary and steps. ChatMessages takes the messages from the store, works out the model
 * choices made in them and gives each bubble what it needs to answer or retry. LiveReply reads the
 * passing state by itself. useEndInSight works beside the drawing: it gets the two elements
 * through refs and listens to the store directly, to scroll when somebody has asked or another
 * chat is opened.
 */
import { type RefObject, useEffect, useMemo, useRef } from 'react'
import { MarkdownRenderer } from '@/frontend/components/lore/markdown-renderer'
import { ActionSteps } from '@/frontend/components/ravo/messages/action-steps'
import { MentionDirectory } from '@/frontend/components/ravo/messages/mention-directory'
import { MessageBubble } from '@/frontend/components/ravo/messages/message-bubble'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { thinkingStep } from '@/frontend/lib/ravo/chat/live-steps'
import { choicesMade, isModelChoiceReply } from '@/frontend/lib/ravo/chat/model-choice'
import { cn } from '@/frontend/lib/styling/cn'
import { pinScrollToEnd } from './pin-scroll-to-end'
import { useChatUniverse } from './use-chat-universe'
import { useIsRavoBusy, useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/** All that was said, and what Ravo does at the moment. */
export function ChatMessages({ isSpacious = false }: { isSpacious?: boolean }) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const messages = useRavoChat((state) => state.messages)
  // A message that is awaited counts only while it is the last one, compared by identity. The
  // check for undefined matters in an empty chat: there at(-1) is undefined too, and the two would
  // count as equal.
  const isAtWork = useRavoChat(
    ({ isLoading, awaited }) => isLoading || (awaited !== undefined && awaited === messages.at(-1)),
  )
  // Part of each row's key, so that opening another chat builds new rows. With the index alone,
  // the third row would keep its state from one chat to the next.
  const conversationId = useRavoChat((state) => state.conversationId)
  const isBusy = useIsRavoBusy()
  // Worked out again only when messages is another array, so the list has to be replaced and not
  // changed in place.
  const choices = useMemo(() => choicesMade(messages), [messages])
  const { universeId, universeOfPage } = useChatUniverse()

  const scroller = useRef<HTMLDivElement>(null)
  const list = useRef<HTMLOListElement>(null)
  useEndInSight(scroller, list)

  return (
    <div
      ref={scroller}
      role="log"
      aria-label={copy('Chat')}
      className={cn(
        'min-h-0 grow overflow-y-auto overscroll-contain',
        // The messages stand right above the composer, whether there is a scroll bar or not.
        isSpacious && '[scrollbar-gutter:stable_both-edges]',
      )}
    >
      <ol
        ref={list}
        className={cn('flex flex-col p-4', isSpacious ? 'mx-auto max-w-184 gap-3 pt-8 pb-6' : 'gap-1 pb-0')}
      >
        <MentionDirectory universeId={universeId ?? universeOfPage?.id}>
          {messages.map((message, at) => {
            // An answer to a model choice gets no row of its own, but keeps its index. If the
            // third of four messages is one, the rows are 0, 1 and 3, and the test for the last
            // message still goes by the full length.
            if (message.role === 'user' && isModelChoiceReply(message.content ?? '')) return null
            return (
              // oxlint-disable-next-line react/no-array-index-key -- messages only ever follow each other
              <li key={`${conversationId} ${at}`}>
                <MessageBubble
                  message={message}
                  spacious={isSpacious}
                  isBusy={isBusy}
                  choices={choices}
                  onPrompt={actions.sendAgentMessage}
                  onRetryRemaining={at === messages.length - 1 ? actions.retry : undefined}
                />
              </li>
            )
          })}
        </MentionDirectory>
        {isAtWork && <LiveReply />}
      </ol>
    </div>
  )
}

/**
 * Stands for the reply until it is a message. Before the first step arrives, thinkingStep takes
 * its place, so the list of steps isn't empty.
 */
function LiveReply() {
  const commentary = useRavoChat((state) => state.commentary)
  const liveSteps = useRavoChat((state) => state.liveSteps)
  return (
    <li className="flex flex-col gap-2 text-ui-13 text-ink-2">
      {commentary && <MarkdownRenderer content={commentary} compact />}
      <ActionSteps items={liveSteps.length > 0 ? liveSteps : [thinkingStep]} live />
    </li>
  )
}

/** Keeps the end of the chat in sight. Whoever says something looks there, wherever they have scrolled to. */
function useEndInSight(scroller: RefObject<HTMLElement | null>, list: RefObject<HTMLElement | null>) {
  const { subscribe } = useOpenRavoChat()
  // The refs and subscribe are its dependencies, and not the messages. So the pinning is set up
  // once and lasts while messages come in.
  useEffect(() => {
    const { current: area } = scroller
    const { current: content } = list
    // Narrows the types for what follows: refs are filled before effects run, but are typed as
    // possibly null.
    if (!area || !content) return undefined
    const { goToEnd, stop } = pinScrollToEnd(area, content)
    const unsubscribe = subscribe((now, before) => {
      // Needs both a new array and a last message from the user, so a reply from Ravo doesn't call
      // goToEnd from here.
      const hasAsked = now.messages !== before.messages && now.messages.at(-1)?.role === 'user'
      // Waits for the next frame, as the store tells of a change before React has drawn it. Going
      // at once could stop at the old end.
      if (hasAsked || now.conversationId !== before.conversationId) requestAnimationFrame(goToEnd)
    })
    // Ends both the pinning and the subscription, which would otherwise go on working with
    // elements that have left the page.
    return () => {
      stop()
      unsubscribe()
    }
  }, [scroller, list, subscribe])
}
