/*
 * Shows failures: a centred alert with a title, a reason, a retry button and the raw text, and the
 * same alert in a card for lists. The raw text sits in a collapsible panel that starts closed, so
 * the readable part comes first. Retrying is left to the caller's handler.
 */
import { TriangleAlert } from 'lucide-react'
import type { ReactNode } from 'react'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { cn } from '@/frontend/lib/styling/cn'
import { Card } from './card'
import { EmptyStatePanel } from './empty-state'
import { StudioButton } from './studio-button'

/**
 * Only `title` has a fallback text; the other parts are left out when not given. The button
 * depends on `onRetry`, so a `retryLabel` alone shows nothing.
 */
export function ErrorStateBlock({
  title,
  reason,
  technical,
  onRetry,
  retryLabel,
  className,
}: {
  title?: ReactNode
  reason?: ReactNode
  /** The raw text, for support. */
  technical?: string
  onRetry?: () => void
  retryLabel?: string
  className?: string
}) {
  const copy = useStudioCopy()
  return (
    <div role="alert" className={cn('flex flex-col items-center px-4 py-8 text-center', className)}>
      <TriangleAlert aria-hidden className="mb-3 size-6 text-fault" />
      <p className="text-ui-15 font-medium text-balance text-ink">{title ?? copy('Something went wrong')}</p>
      {reason && <p className="mt-1 max-w-[44ch] text-ui-13 text-balance text-ink-2">{reason}</p>}
      {onRetry && (
        <StudioButton variant="primary" className="mt-4" onClick={onRetry}>
          {retryLabel ?? copy('Retry')}
        </StudioButton>
      )}
      {technical && (
        <TechnicalDetails summary={copy('Details')} className="max-h-40">
          {technical}
        </TechnicalDetails>
      )}
    </div>
  )
}

/** The raw text of a failure behind a summary line. */
export function TechnicalDetails({
  summary,
  className,
  children,
}: {
  summary: string
  className: string
  children: string
}) {
  // The `[&>button]` classes restyle the panel's summary line from outside. They reach it only
  // while that button is a direct child of the panel's outer element.
  return (
    <EmptyStatePanel
      summary={summary}
      className="mt-4 w-full max-w-md [&>button]:mx-auto [&>button]:w-auto [&>button]:pr-3 [&>button]:font-normal [&>button]:text-ink-2"
    >
      <pre
        className={cn(
          'overflow-auto rounded-control bg-ink/5 p-3 text-left font-mono text-ui-11 whitespace-pre-wrap wrap-anywhere text-ink-2',
          className,
        )}
      >
        {children}
      </pre>
    </EmptyStatePanel>
  )
}

/** A list that failed to load. */
export function StudioErrorState({ message, onRetry }: { message?: string; onRetry?: () => void }) {
  // `message` goes in as the technical text, so it appears only once "Details" is opened; title
  // and reason are fixed.
  const copy = useStudioCopy()
  return (
    <Card data-ws-root="">
      <ErrorStateBlock
        title={copy('Something went wrong')}
        reason={copy('Nothing was changed.')}
        technical={message}
        onRetry={onRetry}
      />
    </Card>
  )
}
