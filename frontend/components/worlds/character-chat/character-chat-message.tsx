/*
 * Draws one message of a chat as a list item: the text as Markdown, and below it the time and a
 * button that copies the text. The user's own messages stand on the right without an avatar, the
 * character's on the left with one. `memo` compares props by identity, so a message is skipped
 * only while its `message` and `character` remain the same objects.
 */
import { Check, Copy } from 'lucide-react'
import { memo, useId } from 'react'
import { Markdown } from '@/frontend/components/lore/markdown'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useCopiedText } from '@/frontend/components/ui/use-copied-text'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import type { Character } from '@/frontend/lib/records/entity-records'
import { cn } from '@/frontend/lib/styling/cn'
import type { CharacterChatMessageRecord } from '@/frontend/lib/worlds/entities/character-conversations-api'
import { CharacterAvatar } from './character-avatar'
import { characterChatMarkdownComponents } from './chat-markdown-elements'

interface CharacterChatMessageProps {
  /**
   * The time is optional, so that a notice that was never stored, such as a failed answer, can be
   * drawn as a message too.
   */
  message: Omit<CharacterChatMessageRecord, 'created_at'> & { created_at?: string }
  character: Character
}

/** Typing draws the chat anew, and a long talk holds hundreds of messages. */
export const CharacterChatMessage = memo(function CharacterChatMessage({
  message: { role, content, created_at: saidAt },
  character,
}: CharacterChatMessageProps) {
  const { copy, language } = useLanguage()
  const { isCopied, copyText } = useCopiedText(undefined, 1200)
  // Ties the copy button to its own text through `aria-describedby`. Otherwise a screen reader
  // would meet the same "Copy message" on each message, with nothing to tell them apart.
  const textId = useId()
  // Any role other than 'user' is drawn as the character's.
  const isOwn = role === 'user'
  // The check mark stands in for the copy icon as long as `isCopied` holds.
  const CopyIcon = isCopied ? Check : Copy
  return (
    <li className={cn('group flex gap-3', isOwn && 'justify-end')}>
      {!isOwn && <CharacterAvatar character={character} size={32} />}
      <div className={cn('flex max-w-[min(82%,42rem)] min-w-0 flex-col', isOwn && 'items-end')}>
        <div
          id={textId}
          className={cn(
            'max-w-full rounded-surface px-3.5 py-2.5 text-ui-15 wrap-anywhere [&>:first-child]:mt-0 [&>:last-child]:mb-0',
            isOwn ? 'bg-ink/10' : 'border border-hairline bg-surface-1',
          )}
        >
          <Markdown components={characterChatMarkdownComponents}>{content}</Markdown>
        </div>
        <div className="flex h-7 items-center gap-1 px-1 text-ui-11 text-ink-2 transition-opacity duration-150 motion-reduce:transition-none [@media(hover:hover)]:not-group-hover:not-focus-within:opacity-0">
          <time dateTime={saidAt}>{timeLabel(saidAt, language)}</time>
          <StudioButton
            variant="ghost"
            size="sm"
            iconOnly
            title={copy('Copy')}
            aria-label={copy('Copy message')}
            aria-describedby={textId}
            className="size-6"
            onClick={() => void copyText(content)}
          >
            <CopyIcon aria-hidden className="size-3" />
          </StudioButton>
        </div>
      </div>
    </li>
  )
})

function timeLabel(saidAt: string | undefined, language: string): string {
  // A missing time becomes `new Date('')`, an invalid date, so absent and unreadable times both
  // end in the empty label below. Without that check the label would read "Invalid Date".
  const date = new Date(saidAt ?? '')
  if (Number.isNaN(date.getTime())) return ''
  // Gives day and time in the reader's time zone, for instance "Mar 4, 2:05 PM" in American
  // English. The year is left out.
  return date.toLocaleString(language, { month: 'short', day: 'numeric', hour: 'numeric', minute: '2-digit' })
}
