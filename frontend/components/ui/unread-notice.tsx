/*
 * Draws a warning line with a dot, a sentence and a button that fetches again. It keeps no state:
 * `isFetching` of the query that is passed in decides whether the button can be pressed and shows
 * its spinner.
 */
import type { ReactNode } from 'react'
import type { Reading } from '@/frontend/lib/cache/reading'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { Spinner } from './spinner'
import { StatusDot } from './status-dot'
import { StudioButton } from './studio-button'

/** One line beside what is there: something is missing, or may be old. */
export function UnreadNotice({
  query: { isFetching, refetch },
  className,
  children,
}: {
  /**
   * Just these two members are needed, so an object that joins several queries can be passed as
   * well.
   */
  query: Pick<Reading, 'isFetching' | 'refetch'>
  className?: string
  /** What is missing, in a sentence. */
  children?: ReactNode
}) {
  const copy = useStudioCopy()
  // The button is disabled during a fetch, so a second press can't start another. Without
  // children, a general sentence stands in.
  return (
    <div role="alert" className={cn('flex items-center gap-3 text-ui-12 text-ink-2', className)}>
      <span className="flex items-baseline gap-2">
        <StatusDot tone="attention" aria-hidden className="-translate-y-px" />
        {children ?? copy('Some of this couldn’t load.')}
      </span>
      <StudioButton size="sm" disabled={isFetching} onClick={() => void refetch()}>
        {isFetching && <Spinner size="xs" />}
        {copy('Retry')}
      </StudioButton>
    </div>
  )
}
