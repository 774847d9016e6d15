/*
 * One line under the stage that tells whether its changes are kept. Without a record it shows one
 * fixed sentence, whatever the status. With one it shows a failure and a retry, a spinner, or a
 * check mark. A conflict matches none of these, as the stage asks about it above.
 */
import { Check } from 'lucide-react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { AutosaveStatus } from '@/frontend/lib/autosave/autosave'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface WorkspaceStatusProps {
  isStored: boolean
  status: AutosaveStatus
  /**
   * Chooses the words beside the check mark: 'Autosave on' until something changes, 'All changes
   * saved' after.
   */
  hasChanged: boolean
  onRetry: () => void
}

/** What becomes of the changes on a stage. */
export function WorkspaceStatus({ isStored, status, hasChanged, onRetry }: WorkspaceStatusProps) {
  const copy = useStudioCopy()
  // Counts only with a record, and makes the line an alert instead of a status.
  const isFailed = isStored && status === 'error'
  return (
    <div
      role={isFailed ? 'alert' : 'status'}
      className="flex h-9 shrink-0 items-center gap-2 border-t border-hairline px-4 text-ui-12 text-ink-2"
    >
      {!isStored && copy('Session only · staging and cameras are temporary')}
      {isFailed && (
        <>
          <span className="text-fault">{copy('Couldn’t save set changes.')}</span>
          <StudioButton variant="ghost" size="sm" onClick={onRetry}>
            {copy('Retry')}
          </StudioButton>
        </>
      )}
      {isStored && (status === 'saving' || status === 'unsaved') && (
        <>
          <Spinner size="xs" />
          {copy('Saving set…')}
        </>
      )}
      {isStored && status === 'saved' && (
        <>
          <Check aria-hidden className="size-3.5" />
          {copy(hasChanged ? 'All changes saved' : 'Autosave on')}
        </>
      )}
    </div>
  )
}
