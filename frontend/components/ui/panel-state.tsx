/*
 * Shows a centred message in place of a panel's content. The error state only chooses the words,
 * the icon and the buttons, and leaves the drawing to the empty state. It tests the raw message
 * for a lost connection first, and only other messages go through `humanizeError`. The raw message
 * is handed on as `details` in both cases.
 */
import { CircleAlert, CloudOff, type LucideIcon } from 'lucide-react'
import type { ReactNode } from 'react'
import { errorDetailText, humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { cn } from '@/frontend/lib/styling/cn'
import { TechnicalDetails } from './error-state'
import { StudioButton } from './studio-button'

/**
 * The label is shown as it is, so it has to be in the user's language already.
 */
interface PanelAction {
  label: string
  onClick: () => void
}

/** A message that fills a panel. */
export function PanelEmptyState({
  title,
  description,
  details,
  icon: Icon,
  primaryAction,
  secondaryAction,
  className,
}: {
  title: ReactNode
  description?: ReactNode
  /** The raw text of a failure; shown where the description says it in other words. */
  details?: string
  icon?: LucideIcon
  primaryAction?: PanelAction
  secondaryAction?: PanelAction
  className?: string
}) {
  const copy = useStudioCopy()
  // The details appear only if `errorDetailText` also finds something in them, so a text being
  // given isn't enough.
  return (
    <div className={cn('flex min-h-[60vh] w-full items-center justify-center px-4 py-8', className)}>
      <div className="flex w-full max-w-md flex-col items-center text-center">
        {Icon && <Icon aria-hidden strokeWidth={1.5} className="mb-4 size-10 text-ink-2" />}
        <h2 className="text-ui-18">{title}</h2>
        {description && <p className="mt-2 text-ui-13 text-balance text-ink-2">{description}</p>}
        {(primaryAction || secondaryAction) && (
          <div className="mt-6 flex flex-wrap justify-center gap-2">
            {primaryAction && (
              <StudioButton variant="primary" size="lg" onClick={primaryAction.onClick}>
                {primaryAction.label}
              </StudioButton>
            )}
            {secondaryAction && (
              <StudioButton variant="ghost" size="lg" onClick={secondaryAction.onClick}>
                {secondaryAction.label}
              </StudioButton>
            )}
          </div>
        )}
        {details && errorDetailText(details) && (
          <TechnicalDetails summary={copy('Technical details')} className="max-h-64">
            {details}
          </TechnicalDetails>
        )}
      </div>
    </div>
  )
}

/**
 * Matches anywhere in a message, in upper or lower case. The word boundaries keep 502 from being
 * found inside longer numbers: "HTTP 502" matches, "15021" doesn't. There is no `g` flag, so
 * `test` remembers no position between calls.
 */
const networkFailure =
  /failed to fetch|failed to reach backend|network request failed|you appear to be offline|econnrefused|fetch failed|request to backend timed out|\b502\b/i

/** A panel that failed to load; a lost connection is told apart, so that nobody fears for their work. */
export function PanelErrorState({
  message,
  entityLabel,
  onRetry,
  retryLabel = text('Try again'),
  onGoBack,
  className,
}: {
  message: string
  /** What failed to load, in an English word. */
  entityLabel: string
  /**
   * Without it, there is no button to try again.
   */
  onRetry?: () => void
  /** In English. */
  retryLabel?: string
  onGoBack?: () => void
  className?: string
}) {
  const copy = useStudioCopy()
  // The entity's word is translated by itself before it is put into the title: in English,
  // "project" gives "Couldn't load project".
  const said = networkFailure.test(message)
    ? {
        title: copy("Can't reach Tembrel"),
        description: copy('The connection dropped. Check your internet and try again. Nothing was lost.'),
        icon: CloudOff,
      }
    : {
        title: copy("Couldn't load {0}", copy(entityLabel)),
        description: copy(humanizeError(message, text('Nothing was lost. Try again.'))),
        icon: CircleAlert,
      }
  // A missing handler makes its `&&` undefined, and the empty state then leaves that button out.
  return (
    <PanelEmptyState
      {...said}
      details={message}
      primaryAction={onRetry && { label: copy(retryLabel), onClick: onRetry }}
      secondaryAction={onGoBack && { label: copy('Go back'), onClick: onGoBack }}
      className={className}
    />
  )
}
