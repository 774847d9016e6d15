/*
 * Small pieces for a picker's column: a spinner and a note, both centred, and a line that reports
 * a failure and offers another try.
 */
import type { ReactNode } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

export function ColumnSpinner() {
  return (
    <div className="grid min-h-32 place-items-center">
      <Spinner variant="gray" />
    </div>
  )
}

export function ColumnNote({ children }: { children: ReactNode }) {
  return <p className="px-2 py-8 text-center text-ui-13 text-balance text-ink-2">{children}</p>
}

/** Tells beside what is there that something is missing. */
export function FailureLine({ onRetry, children }: { onRetry: () => void; children: ReactNode }) {
  const copy = useStudioCopy()
  // The alert role makes screen readers speak the line as soon as it appears, without moving the
  // focus, so it belongs on the page only while the failure lasts.
  return (
    <p role="alert" className="flex items-center justify-between gap-3 px-2 py-1 text-ui-12 text-ink-2">
      {children}
      <StudioButton size="sm" onClick={onRetry}>
        {copy('Retry')}
      </StudioButton>
    </p>
  )
}
