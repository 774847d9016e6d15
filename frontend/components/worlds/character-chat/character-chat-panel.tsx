/*
 * Lays out the chat with one character: a header, the messages, the field below them and, on
 * request, the list of earlier conversations. `CharacterChatPanel` chooses between nothing, a
 * skeleton and the chat itself. `CharacterChat` takes its data and actions from `useCharacterChat`
 * and hands them down, so the parts below it report back through callbacks. Its own state is only
 * whether the list of conversations is open.
 */
import { History, MessageCircle, MessageSquarePlus } from 'lucide-react'
import { type ReactNode, useRef, useState } from 'react'
import { Card } from '@/frontend/components/ui/card'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ReadList } from '@/frontend/components/ui/read-list'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton, type StudioButtonLook } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { Character } from '@/frontend/lib/records/entity-records'
import { CharacterAvatar } from './character-avatar'
import { CharacterChatMessage } from './character-chat-message'
import { CharacterChatSkeleton, MessagesSkeleton } from './character-chat-skeleton'
import { ChatComposer } from './chat-composer'
import { ConversationHistoryRail } from './conversation-history-rail'
import { conversationName } from './conversation-title'
import { useCharacterChat } from './use-character-chat'
import { useChatScroll } from './use-chat-scroll'

interface CharacterChatPanelProps {
  universeId: string
  /**
   * May be missing while it loads. Missing without `isLoading` means there is nobody to talk with.
   */
  character?: Character
  isLoading?: boolean
}

/**
 * Talking with a character. It fills its parent's height. What is typed and under way outlasts the panel, so that a
 * page may take it away with its tab.
 */
export function CharacterChatPanel({ universeId, character, isLoading }: CharacterChatPanelProps) {
  // While loading, the card shows the skeleton even if a character is already given. That unmounts
  // the chat, and an open list of conversations is closed when it comes back. The chat is also
  // keyed by the character's id, so another character starts with fresh local state.
  if (!isLoading && !character) return null
  return (
    <Card
      aria-busy={isLoading}
      className="@container/chat flex h-full min-h-96 w-full flex-col overflow-hidden"
    >
      {character && !isLoading ? (
        <CharacterChat key={character.id} universeId={universeId} character={character} />
      ) : (
        <CharacterChatSkeleton />
      )}
    </Card>
  )
}

/** A scroll bar would move the messages out of line with the field below them. */
const evenEdges = '[scrollbar-gutter:stable_both-edges]'

function CharacterChat({ universeId, character }: { universeId: string; character: Character }) {
  const copy = useStudioCopy()
  const chat = useCharacterChat(universeId, character)
  const { open, messages, isAnswering, hasFailed } = chat
  // Kept here rather than in the chat's lasting state, so the list is closed whenever the chat is
  // mounted anew.
  const [isRailOpen, setRailOpen] = useState(false)
  // Names what a click would do next, not the present state, and serves as both title and label.
  const railAction = isRailOpen ? copy('Hide conversations') : copy('Show conversations')
  // Owned here although the composer renders the field, because `startNew` has to put the focus
  // into it.
  const composer = useRef<HTMLTextAreaElement>(null)
  // The notice of a failed answer isn't among `messages`, so it is counted separately: with 4
  // messages and a failure the count is 5. Without the extra one, the appearance of the notice
  // wouldn't change what the scroll hook is given.
  const list = useChatScroll(open?.id, messages.length + (hasFailed ? 1 : 0))

  // The list closes first, since in a narrow panel it covers the chat. The focus waits until the
  // new conversation is there; if beginning it fails, the focus stays where it was.
  const startNew = async () => {
    setRailOpen(false)
    await chat.startNew()
    composer.current?.focus()
  }
  return (
    <>
      <header className="flex h-16 shrink-0 items-center gap-3 border-b border-hairline px-4">
        <CharacterAvatar character={character} size={36} />
        <div className="min-w-0 flex-1">
          <h2 className="truncate text-ui-15">{conversationName(open, copy)}</h2>
          <p className="truncate text-ui-12 text-ink-2">{copy('With {0}', character.name)}</p>
        </div>
        <HeaderButton
          title={copy('New conversation')}
          icon={<MessageSquarePlus aria-hidden />}
          onClick={() => void startNew()}
        >
          {copy('New chat')}
        </HeaderButton>
        <HeaderButton
          title={railAction}
          aria-label={railAction}
          pressed={isRailOpen}
          icon={<History aria-hidden />}
          onClick={() => setRailOpen(!isRailOpen)}
        >
          {copy('History')}
        </HeaderButton>
      </header>
      <div className="relative flex min-h-0 flex-1">
        <div className="flex min-w-0 flex-1 flex-col">
          <div
            ref={list}
            className={`flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain p-4 ${evenEdges}`}
          >
            <Talk character={character} {...chat} />
          </div>
          <div className={`shrink-0 overflow-y-hidden p-4 pt-0 ${evenEdges}`}>
            <ChatComposer
              field={composer}
              name={character.name}
              text={chat.draft}
              onTextChange={chat.setDraft}
              isSending={isAnswering}
              onSend={() => void chat.send()}
              voice={chat.voice}
            />
          </div>
        </div>
        {isRailOpen && (
          <ConversationHistoryRail
            conversations={chat.conversations}
            activeConversationId={open?.id}
            isLoading={chat.list.isLoading}
            error={chat.list.error}
            refetch={chat.list.refetch}
            onSelectConversation={(id) => {
              // Choosing a conversation also closes the list, which would otherwise go on covering
              // the chat in a narrow panel.
              chat.select(id)
              setRailOpen(false)
            }}
            onDeleteConversation={chat.deleteConversation}
            onClose={() => setRailOpen(false)}
          />
        )}
      </div>
    </>
  )
}

/**
 * Whatever isn't icon or text passes through to the button, so `pressed` and the other looks can
 * be set as on a `StudioButton`.
 */
interface HeaderButtonProps extends StudioButtonLook {
  /**
   * Has to make sense by itself, as the text beside the icon is hidden in a narrow panel.
   */
  title: string
  'aria-label'?: string
  onClick: () => void
  icon: ReactNode
  /**
   * Plain text, wrapped in a span so that it can be hidden apart from the icon.
   */
  children: string
}

/** In a narrow panel, the icon stands alone. */
function HeaderButton({ icon, children, ...attributes }: HeaderButtonProps) {
  return (
    <StudioButton variant="ghost" size="sm" className="@max-lg/chat:w-7.5 @max-lg/chat:px-0" {...attributes}>
      {icon}
      <span className="@max-lg/chat:hidden">{children}</span>
    </StudioButton>
  )
}

/**
 * Taken from the hook's return type, so a change there shows up here as a type error. The whole
 * chat is spread into `Talk`, which reads only these fields.
 */
type TalkProps = { character: Character } & Pick<
  ReturnType<typeof useCharacterChat>,
  'messages' | 'isAnswering' | 'hasFailed' | 'query'
>

/**
 * Shows stored and unstored talk alike, in the order of `messages`, with the failure notice and
 * then the spinner behind it. A chat without messages doesn't count as empty while an answer is
 * under way; otherwise the invitation to talk would stand in place of the spinner. The notice is
 * drawn as the character's message but has no time, so its time label is empty.
 */
function Talk({ character, messages, isAnswering, hasFailed, query }: TalkProps) {
  const copy = useStudioCopy()
  return (
    <ReadList
      query={query}
      isEmpty={messages.length === 0 && !isAnswering}
      waiting={<MessagesSkeleton />}
      failed={copy('Failed to load conversations')}
      empty={
        <EmptyStateMessage
          className="m-auto"
          icon={<MessageCircle aria-hidden />}
          title={copy('Talk with {0}', character.name)}
          hint={copy('Ask about their world, memories, or what comes next.')}
        />
      }
      className="m-auto"
    >
      <ol aria-live="polite" className="mx-auto flex w-full max-w-3xl flex-col gap-1">
        {messages.map((message, index) => (
          // Messages are only ever added behind the others.
          <CharacterChatMessage key={index} message={message} character={character} />
        ))}
        {hasFailed && (
          <CharacterChatMessage
            character={character}
            message={{ role: 'assistant', content: copy('[Communication error. Please try again.]') }}
          />
        )}
        {isAnswering && (
          <li className="py-2 pl-11">
            <LabeledSpinner size="xs" variant="gray" text={copy('Thinking...')} />
          </li>
        )}
      </ol>
    </ReadList>
  )
}
