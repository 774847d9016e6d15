/*
 * Lays out the chat on a page of its own, switching between a start view and the running chat. An
 * empty chat that is not being opened gets the start view, with its own composer and starter
 * prompts. Otherwise the picture picker, a spinner or the messages stand above the composer. What
 * is shown follows from the shared chat state, so the parts pass nothing to each other.
 */
import { useEffect, useState } from 'react'
import { ChatWorkspace } from '@/frontend/components/ravo/history/chat-workspace'
import { useTalkWhileShown } from '@/frontend/components/ravo/voice/use-ravo-talk'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { hintForUniverse, readLastWorkspaceHint } from '@/frontend/lib/ravo/chat/last-workspace'
import { buildStarterPrompts } from '@/frontend/lib/ravo/chat/starter-prompts'
import { useDesktopSession } from '@/frontend/lib/session/desktop-session'
import { ChatComposer } from './chat-composer'
import { ChatMessages } from './chat-messages'
import { ChatPictures } from './chat-pictures'
import { ToolsPanel } from './tools-panel'
import { useChatUniverse } from './use-chat-universe'
import { useConversations } from './use-conversations'
import { useIsRavoBusy, useOpenRavoChat, useRavoChat } from './use-ravo-chat'

const columnClass = 'mx-auto w-full max-w-184 px-4'

/** The chat on Ravo's own page, with all kept chats at its side. */
export function PageChat() {
  const { actions } = useOpenRavoChat()
  useEffect(() => actions.focus(), [actions])
  // A constant, since the page shows the chat as long as it is mounted. The panel has to pass
  // whether it is open and in chat mode.
  useTalkWhileShown(true)
  const panel = useRavoChat((state) => state.panel)
  const isEmpty = useRavoChat(({ messages }) => messages.length === 0)
  const isOpening = useRavoChat((state) => state.isOpening)
  // Pictures go before the start view: with the picker open, even an empty chat shows the picker
  // and the lower composer.
  const hasPictures = panel === 'pictures'
  return (
    <ChatWorkspace>
      <div className="relative flex min-h-0 grow">
        {panel === 'tools' && <ToolsPanel />}
        <div className="flex min-w-0 grow flex-col">
          {isEmpty && !hasPictures && !isOpening ? (
            <PageStart />
          ) : (
            <>
              {hasPictures && <ChatPictures isSpacious />}
              {!hasPictures &&
                (isEmpty ? <Spinner variant="gray" className="m-auto" /> : <ChatMessages isSpacious />)}
              <div className={`${columnClass} pt-2 pb-5`}>
                <ChatComposer isSpacious />
              </div>
            </>
          )}
        </div>
      </div>
    </ChatWorkspace>
  )
}

function PageStart() {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  const isBusy = useIsRavoBusy()
  const userId = useDesktopSession().data?.user.id ?? ''
  // Read once in the initializer, so the hint stays the same while the start view is up and is not
  // read anew at each render.
  const [lastHint] = useState(() => readLastWorkspaceHint(userId))
  const { universeId, universe, isChosen } = useChatUniverse()
  const { query } = useConversations({ isOnPage: true })
  const hint = hintForUniverse(lastHint, universeId, isChosen)
  // Takes the first match in the order the list came in; nothing is sorted here. Archived and
  // deleted chats are passed over, and so are those of other universes if the chat has one.
  // Without a universe the first remaining chat will do. Until the query has data this is
  // undefined, and the prompts are built without it.
  const recent = query.data?.find(
    (chat) => !chat.archived_at && !chat.deleted_at && (!universeId || chat.universe_id === universeId),
  )

  return (
    <div className="flex min-h-0 grow flex-col overflow-y-auto overscroll-contain">
      <div className={`${columnClass} my-auto flex flex-col py-8`}>
        <h2 className="text-center text-ui-24 text-balance">{copy('What shall we create?')}</h2>
        <p className="mt-2 min-h-4.5 truncate text-center text-ui-13 text-ink-2">
          {hint?.subject && `${copy('From your last workspace ·')} ${hint.subject}`}
          {!hint?.subject && universe && `${copy('Working in')} ${universe.name}`}
        </p>
        <ChatComposer isSpacious className="mt-6" />
        <ul aria-label={copy('Suggested next steps')} className="mt-4 flex flex-wrap justify-center gap-2">
          {buildStarterPrompts({ hint, world: universe, recent }).map((starter) => (
            <li key={starter.label}>
              <StudioButton
                disabled={isBusy}
                onClick={() => void actions.begin(starter)}
                className="font-normal"
              >
                {starter.label}
              </StudioButton>
            </li>
          ))}
        </ul>
      </div>
    </div>
  )
}
