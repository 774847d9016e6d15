/*
 * Tells that a chat is put away and offers one button to restore it. A click asks for one change
 * only, and Trash goes first: with deleted_at set it asks for trashed: false, even if the chat is
 * archived too, and without it for archived: false. A failed change is swallowed here, so the
 * notice stays and the button can be pressed again.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { AgentConversation } from '@/frontend/lib/ravo/chat/agent-records'
import { cn } from '@/frontend/lib/styling/cn'
import { useOpenRavoChat } from './use-ravo-chat'

/** Stands in the composer's place while a chat is put away. */
export function ArchivedNotice({ chat, className }: { chat: AgentConversation; className?: string }) {
  const copy = useStudioCopy()
  const { actions } = useOpenRavoChat()
  // Why it failed has been said by then.
  const restore = () =>
    actions
      .changeConversation(chat, chat.deleted_at ? { trashed: false } : { archived: false })
      .catch(() => undefined)
  return (
    <div className={cn('flex flex-wrap items-center gap-3 rounded-surface bg-ink/5 px-4 py-3', className)}>
      <p className="min-w-40 flex-1 text-ui-13 text-pretty text-ink-2">
        {copy('This chat is archived or in Trash. Restore it to continue.')}
      </p>
      <StudioButton size="sm" onClick={() => void restore()}>
        {copy('Restore chat')}
      </StudioButton>
    </div>
  )
}
