/*
 * Lists a character's conversations, marks the open one, and lets the reader open or delete one.
 * In a narrow panel it lies over the chat and has a close button; in a wide one it stands beside
 * the chat and the button is hidden. Opening goes straight to the caller, while deleting first
 * passes through a confirmation. The list itself isn't changed here: a deleted row goes when the
 * caller hands in new `conversations`.
 */
import { Trash2, X } from 'lucide-react'
import { useState } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import type { CharacterConversation } from '@/frontend/lib/worlds/entities/character-conversations-api'
import { conversationName } from './conversation-title'

/**
 * The reading's fields are optional. Without them the list counts as loaded and free of errors,
 * and refetching does nothing.
 */
interface ConversationHistoryRailProps extends Partial<Pick<Reading, 'isLoading' | 'error' | 'refetch'>> {
  conversations: readonly CharacterConversation[]
  /**
   * Undefined when no conversation is open, and then no row is marked.
   */
  activeConversationId?: string
  onSelectConversation: (id: string) => void
  /**
   * Called only after the confirmation. Its promise is returned to the dialog from `onConfirm`.
   */
  onDeleteConversation: (id: string) => Promise<void>
  onClose: () => void
}

export function ConversationHistoryRail({
  conversations,
  activeConversationId,
  onSelectConversation,
  onDeleteConversation,
  isLoading = false,
  error,
  refetch = () => {},
  onClose,
}: ConversationHistoryRailProps) {
  const { copy, language } = useLanguage()
  // The conversation whose deletion is being asked about, not one that is already gone. Setting it
  // opens the dialog, and clearing it closes the dialog. The whole record is kept rather than its
  // id, because the dialog also shows its name.
  const [deleted, setDeleted] = useState<CharacterConversation>()
  return (
    <aside className="absolute inset-0 z-10 flex flex-col bg-surface-1 @2xl/chat:static @2xl/chat:w-64 @2xl/chat:shrink-0 @2xl/chat:border-l @2xl/chat:border-hairline">
      <header className="flex h-12 shrink-0 items-center justify-between px-4">
        <h3 className="text-ui-13 font-semibold">{copy('Conversations')}</h3>
        <StudioButton
          variant="ghost"
          size="sm"
          iconOnly
          aria-label={copy('Close conversations')}
          className="-mr-1.5 @2xl/chat:hidden"
          onClick={onClose}
        >
          <X aria-hidden />
        </StudioButton>
      </header>
      <ReadList
        room="lines"
        query={{ isLoading, error, refetch }}
        isEmpty={conversations.length === 0}
        failed={copy('Failed to load conversations')}
        empty={copy('No conversations yet')}
        className="px-4"
      >
        <ul className="flex min-h-0 flex-col gap-0.5 overflow-y-auto overscroll-contain px-2 pb-2">
          {conversations.map((conversation) => {
            // A conversation without a `created_at` keeps its row, with the line for the day left
            // blank.
            const { id, created_at: begunAt } = conversation
            // In `aria-current`, false is turned into undefined, so that the attribute is absent
            // from the other rows instead of reading "false".
            const isActive = id === activeConversationId
            // The delete button stands beside the row's button, not inside it, as buttons can't be
            // nested. A click on it therefore doesn't open the conversation too. The right padding
            // of the row keeps long names from running under it.
            return (
              <li key={id} className="group relative">
                <button
                  type="button"
                  aria-current={isActive || undefined}
                  onClick={() => onSelectConversation(id)}
                  className={cn(
                    'flex w-full flex-col rounded-control px-2.5 py-2 pr-10 text-left transition-colors hover:bg-ink/5 motion-reduce:transition-none',
                    isActive && 'bg-ink/8 hover:bg-ink/8',
                  )}
                >
                  <span className="w-full truncate text-ui-13 font-medium">
                    {conversationName(conversation, copy)}
                  </span>
                  <span className="text-ui-11 text-ink-2">{begunAt && dayOf(begunAt, language)}</span>
                </button>
                <StudioButton
                  variant="ghost"
                  size="sm"
                  iconOnly
                  aria-label={copy('Delete conversation')}
                  className="absolute top-1/2 right-1.5 -translate-y-1/2 hover:text-fault [@media(hover:hover)]:not-group-hover:not-focus-visible:opacity-0"
                  onClick={() => setDeleted(conversation)}
                >
                  <Trash2 aria-hidden />
                </StudioButton>
              </li>
            )
          })}
        </ul>
      </ReadList>
      <ConfirmationModal
        isOpen={deleted !== undefined}
        onClose={() => setDeleted(undefined)}
        onConfirm={() => deleted && onDeleteConversation(deleted.id)}
        title={copy('Delete Conversation')}
        itemName={deleted && conversationName(deleted, copy)}
        confirmText={copy('Delete')}
        confirmingText={copy('Deleting...')}
      />
    </aside>
  )
}

/**
 * Only the day is shown, written in the manner of `language` but reckoned in the reader's time
 * zone: a talk begun at 23:30 UTC on 4 March shows 5 March in Berlin.
 */
function dayOf(time: string, language: string): string {
  const date = new Date(time)
  // An unreadable time gives an empty text, where `toLocaleDateString` would give "Invalid Date".
  return Number.isNaN(date.getTime()) ? '' : date.toLocaleDateString(language)
}
