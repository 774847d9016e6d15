/*
 * Tells which entries are in view and steps one page back or forward. The parent holds the page
 * number and is asked for another through onChange; a history that fits on one page gets no
 * navigation.
 */
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { historyPageSize } from '@/frontend/lib/library/generation-history/history-rows'

export interface HistoryPagesProps {
  /** From 1. */
  page: number
  totalPages: number
  totalCount: number
  onChange: (page: number) => void
}

export function HistoryPages({ page, totalPages, totalCount, onChange }: HistoryPagesProps) {
  const copy = useStudioCopy()
  if (totalPages <= 1) return null
  // With a page size of 20, for example, page 3 of 45 entries runs from 41 to 45, since the end is
  // cut off at the total.
  const first = (page - 1) * historyPageSize + 1
  const last = Math.min(page * historyPageSize, totalCount)
  return (
    <nav aria-label={copy('Pages')} className="flex flex-wrap items-center justify-between gap-3">
      <p className="text-ui-13 text-ink-2 tabular-nums">
        {copy('Showing {0} to {1} of {2} generations', first, last, totalCount)}
      </p>
      <div className="flex gap-2">
        <StudioButton size="sm" disabled={page <= 1} onClick={() => onChange(page - 1)}>
          {copy('Previous')}
        </StudioButton>
        <StudioButton size="sm" disabled={page >= totalPages} onClick={() => onChange(page + 1)}>
          {copy('Next')}
        </StudioButton>
      </div>
    </nav>
  )
}
