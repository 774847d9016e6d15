import { Markdown } from '@/frontend/components/lore/markdown'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { AgentMessage } from '@/frontend/lib/assistant/agent-records'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { ActionSteps } from './action-steps'

export interface MessageBubbleProps {
  message: AgentMessage
  /** What is read of it, without what was sent along. */
  shownContent: string
  /** Whose records it may name. */
  universeId?: string
  spacious?: boolean
  /** Nothing can be chosen or sent at the moment. */
  isBusy?: boolean
  /** Sends what a card asks for. */
  onPrompt: (prompt: string) => void
  /** Given for the last message alone. */
  onRetryRemaining?: () => void
}

/** What somebody has said, with all that came of it. */
export function MessageBubble({ message, shownContent, isBusy, onRetryRemaining }: MessageBubbleProps) {
  const copy = useStudioCopy()
  const { role, actions = [], taskOutcome, failure } = message
  const canRetry = onRetryRemaining && taskOutcome && failure?.retryable !== false
  return (
    <div className={cn('text-ui-13', role === 'user' && 'ml-8 rounded-surface bg-ink/6 px-3 py-2')}>
      <Markdown>{shownContent}</Markdown>
      <ActionSteps items={actions} />
      {canRetry && (
        <StudioButton size="sm" disabled={isBusy} onClick={onRetryRemaining} className="mt-2">
          {copy('Retry remaining steps')}
        </StudioButton>
      )}
    </div>
  )
}
