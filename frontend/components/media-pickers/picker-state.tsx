/*
 * Chooses what a picker shows: a spinner, an error, a message that it is empty, or its tiles. The
 * checks run in that order, so loading covers an earlier error, and an error is never passed off
 * as an empty result.
 */
import type { ReactNode } from 'react'
import { EmptyStateMessage } from '@/frontend/components/ui/empty-state'
import { ErrorStateBlock } from '@/frontend/components/ui/error-state'
import { LabeledSpinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export interface PickerStateProps {
  /**
   * The words beside the spinner, or false when nothing loads. They are shown as given, so the
   * caller translates them, unlike the failure text, which is translated here.
   */
  loading: string | false
  error: unknown
  onRetry: () => void
  /** In English, for a failure that doesn't explain itself. */
  failure: string
  icon?: ReactNode
  /**
   * The title of the empty message, already translated, or false when there are tiles to show.
   */
  empty: string | false
  /** Given where filters may be why a picker is empty. */
  onClearFilters?: () => void
  children: ReactNode
}

/** Stands for a picker's tiles until there are any. */
export function PickerState({
  loading,
  error,
  onRetry,
  failure,
  icon,
  empty,
  onClearFilters,
  children,
}: PickerStateProps) {
  const copy = useStudioCopy()
  if (loading) {
    return (
      <div className="grid h-full min-h-40 place-items-center">
        <LabeledSpinner text={loading} />
      </div>
    )
  }
  // The failure text is handed along for errors that have no better words of their own, and the
  // outcome is translated as a whole.
  if (error) {
    return (
      <ErrorStateBlock
        reason={copy(humanizeError(error, failure))}
        onRetry={onRetry}
        className="h-full min-h-40 justify-center"
      />
    )
  }
  if (empty) {
    return (
      <EmptyStateMessage
        icon={icon}
        title={empty}
        action={
          onClearFilters && <StudioButton onClick={onClearFilters}>{copy('Clear filters')}</StudioButton>
        }
        className="h-full min-h-40"
      />
    )
  }
  return children
}
