/*
 * Shows when a message was said, next to a button that copies its text. The footer is transparent
 * until the message is hovered or has focus within, yet keeps its height, so nothing moves when it
 * appears. Time formats are kept per language and shared by all footers.
 */
import { Check, Copy } from 'lucide-react'
import { memo } from 'react'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useCopiedText } from '@/frontend/components/ui/use-copied-text'
import { useLanguage } from '@/frontend/lib/language/language-provider'
import type { AgentMessage } from '@/frontend/lib/ravo/chat/agent-records'
import { messageCopyText } from '@/frontend/lib/ravo/chat/message-copy-text'

/** When something was said, and a way to take it along. */
export const MessageFooter = memo(function MessageFooter({ message }: { message: AgentMessage }) {
  const { copy, language } = useLanguage()
  const { isCopied, copyText } = useCopiedText()
  // A message may carry its time under either name; `created_at` wins if both are there.
  const saidAt = message.created_at ?? message.createdAt
  const CopyIcon = isCopied ? Check : Copy
  return (
    <footer className="flex h-7 items-center gap-1 text-ui-11 text-ink-2 transition-opacity duration-150 not-group-focus-within/message:not-group-hover/message:opacity-0 motion-reduce:transition-none">
      <time dateTime={saidAt}>{timeLabel(saidAt, language)}</time>
      <StudioButton
        variant="ghost"
        size="sm"
        iconOnly
        title={copy('Copy message')}
        aria-label={copy('Copy message')}
        onClick={() => void copyText(messageCopyText(message))}
        className="size-6"
      >
        <CopyIcon aria-hidden className="size-3" />
      </StudioButton>
    </footer>
  )
})

/** By language. Making one takes longer than drawing the rest of a message. */
const timeFormats = new Map<string, Intl.DateTimeFormat>()

/**
 * Gives a short local time, for `en-US` in the form Jan 5, 3:07 PM, and an empty string if there
 * is no readable time.
 */
function timeLabel(saidAt: string | undefined, language: string): string {
  const date = new Date(saidAt ?? '')
  // A missing time becomes `new Date('')`, which is invalid, and `format` would throw a RangeError
  // on it.
  if (Number.isNaN(date.getTime())) return ''
  const format =
    timeFormats.get(language) ??
    new Intl.DateTimeFormat(language, { month: 'short', day: 'numeric', hour: 'numeric', minute: '2-digit' })
  timeFormats.set(language, format)
  return format.format(date)
}
