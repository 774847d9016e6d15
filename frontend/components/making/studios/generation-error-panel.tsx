/*
 * Shows what went wrong with a generation, or that its result is still being saved. The message
 * alone decides between the two, and with it the role, the colours and which buttons appear. It is
 * tested in English and translated only for display, so a translated message passed in would miss
 * these cases.
 */
import { EmptyStatePanel } from '@/frontend/components/ui/empty-state'
import { StudioButton, studioButtonVariants } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { isResultSavingMessage, translateFailure } from '@/frontend/lib/making/generations/saving-failure'
import { Link } from '@/frontend/lib/navigation/navigation'
import { cn } from '@/frontend/lib/styling/cn'

/** `message` is English. */
export function GenerationErrorPanel({
  message,
  details,
  onRetry,
  onDismiss,
}: {
  message: string
  details?: string | null
  onRetry?: () => void
  onDismiss?: () => void
}) {
  const copy = useStudioCopy()
  // Where there is a result, the link to the generations takes the place of "Try again", even if
  // onRetry is given: running again would make another result instead of showing this one.
  const hasResult = isResultSavingMessage(message)
  // Waiting is no failure: it gets the polite "status" role and quiet colours, where an "alert"
  // would interrupt a screen reader.
  const isWaiting = hasResult && message.includes('being saved')
  return (
    <div
      role={isWaiting ? 'status' : 'alert'}
      className={cn(
        'flex flex-col gap-2 rounded-surface p-3 text-ui-13',
        isWaiting ? 'bg-ink/6 text-ink-2' : 'bg-fault/10 text-ink',
      )}
    >
      <p className="wrap-anywhere">{translateFailure(message, copy)}</p>
      {details && (
        <EmptyStatePanel summary={copy('Technical details')}>
          <p className="px-2 pb-1 font-mono text-ui-12 wrap-anywhere text-ink-2">{details}</p>
        </EmptyStatePanel>
      )}
      <div className="flex flex-wrap gap-2">
        {hasResult && (
          <Link href="/studio/ai-generations" className={studioButtonVariants({ size: 'sm' })}>
            {copy('View AI Generations')}
          </Link>
        )}
        {!hasResult && onRetry && (
          <StudioButton size="sm" onClick={onRetry}>
            {copy('Try again')}
          </StudioButton>
        )}
        {onDismiss && (
          <StudioButton variant="ghost" size="sm" onClick={onDismiss}>
            {copy('Dismiss')}
          </StudioButton>
        )}
      </div>
    </div>
  )
}
