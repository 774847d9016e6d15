/*
 * Draws the chat inside the side panel, where the single `panel` value of the chat state decides
 * what surrounds or replaces the messages. Tools and settings sit beside the chat, pictures take
 * its place, and the kept chats also take the composer away. An empty chat offers a start view
 * made from the page's subject and suggestions.
 */
import { memo } from 'react'
import { ContextualHistory } from '@/frontend/components/ravo/history/contextual-history'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { ChatComposer } from './chat-composer'
import { ChatMessages } from './chat-messages'
import { ChatPictures } from './chat-pictures'
import { SettingsPanel } from './settings-panel'
import { ToolsPanel } from './tools-panel'
import { useOpenRavoChat, useRavoChat } from './use-ravo-chat'

/**
 * Handed on as a partial: without a subject the start view uses general wording, and without
 * suggestions it leaves out their list.
 */
export interface ChatFocus {
  /** What the page is about. */
  subject: string
  /** Questions to begin with. */
  suggestions: readonly string[]
}

/** The chat in the panel beside a page. What is selected on the page changes all the time, and redraws none of it. */
export const PanelChat = memo(function PanelChat(focus: Partial<ChatFocus>) {
  // `memo` compares the props one by one and by identity, so the caller has to pass the same
  // `suggestions` array for as long as nothing has changed. An array built at each render would
  // redraw the chat every time.
  const { actions } = useOpenRavoChat()
  const panel = useRavoChat((state) => state.panel)
  // While the kept chats are shown, the chat area stays mounted but `inert`, out of reach of
  // clicks and the Tab key. The composer is taken out altogether and mounted anew afterwards.
  const areChatsShown = panel === 'conversations'
  return (
    <div className="relative flex min-h-0 grow flex-col">
      <div className="flex min-h-0 grow">
        {panel === 'tools' && <ToolsPanel />}
        {panel === 'settings' && <SettingsPanel />}
        <div inert={areChatsShown} className="flex min-w-0 grow flex-col">
          {panel === 'pictures' ? <ChatPictures /> : <ChatArea {...focus} />}
        </div>
      </div>
      {areChatsShown ? (
        <ContextualHistory onClose={() => actions.show(undefined)} />
      ) : (
        <ChatComposer className="m-3" />
      )}
    </div>
  )
})

/**
 * Messages go before the opening state, so a chat that has some keeps showing them. The spinner is
 * for an empty chat being opened, which would otherwise flash the start view.
 */
function ChatArea(focus: Partial<ChatFocus>) {
  const isEmpty = useRavoChat(({ messages }) => messages.length === 0)
  const isOpening = useRavoChat((state) => state.isOpening)
  if (!isEmpty) return <ChatMessages />
  return isOpening ? <Spinner variant="gray" className="m-auto" /> : <PanelStart {...focus} />
}

/** What the chat can begin with. */
function PanelStart({ subject, suggestions = [] }: Partial<ChatFocus>) {
  // A suggestion is put into words by `copy` both on its button and for `fill`, so the person gets
  // the very text they read. The raw suggestion is the list key and therefore has to be unique.
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  return (
    <div className="flex min-h-0 grow flex-col overflow-y-auto overscroll-contain px-4 py-6">
      <p className="text-ui-12 text-ink-2">{copy('In this workspace')}</p>
      <h3 className="mt-1 text-ui-18 text-balance wrap-anywhere">
        {subject ? copy('Ask about {0}', subject) : copy('Ask Ravo')}
      </h3>
      <p className="mt-2 text-ui-13 text-pretty text-ink-2">
        {subject
          ? copy('Ravo has the current context. Choose a starting point or write your own question.')
          : copy('Ask about your world, a scene, or anything you’re making.')}
      </p>
      {suggestions.length > 0 && (
        <>
          <h4 className="mt-8 text-ui-12 font-medium text-ink-2">{copy('Start with')}</h4>
          <ul className="mt-2 flex flex-col items-start gap-2">
            {suggestions.map((suggestion) => (
              <li key={suggestion} className="max-w-full">
                <StudioButton
                  onClick={() => actions.fill(copy(suggestion))}
                  className="h-auto min-h-9 max-w-full py-2 text-left font-normal whitespace-normal"
                >
                  {copy(suggestion)}
                </StudioButton>
              </li>
            ))}
          </ul>
        </>
      )}
    </div>
  )
}
