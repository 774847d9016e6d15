/*
 * Draws the controls that start a generation, with a way to cancel it, a summary, a reason for
 * being blocked and an error panel as the case demands. All state comes from the parent; what is
 * enabled and shown is derived from it at each render. The raw error string is used twice: first
 * to decide whether the button is locked, then to make the message and details for the panel.
 */
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { errorDetailText, humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { isResultSavingMessage } from '@/frontend/lib/making/generations/saving-failure'
import { GenerationErrorPanel } from './generation-error-panel'

interface GenerateButtonProps {
  canGenerate: boolean
  isGenerating: boolean
  /**
   * A returned promise is not awaited here, so the caller has to handle its rejection and report
   * it through `error`.
   */
  onGenerate: () => void | Promise<void>
  /** Missing where nothing stops what is being made. */
  onCancel?: () => void
  /** The model and the price, as a rule. */
  summary: string[]
  blockedReason?: string | null
  error?: string | null
  onClearError?: () => void
  failureFallback?: string
}

/** The button that spends credits: with what it makes and costs, why it can't, or what went wrong. */
export function StudioGenerateButton(props: GenerateButtonProps) {
  const { canGenerate, isGenerating, onGenerate, onCancel, summary, blockedReason } = props
  const { error, onClearError, failureFallback = text('This could not be made. Try again.') } = props
  const copy = useStudioCopy()
  // After a saving failure the result exists already, so the button stays locked even if
  // canGenerate is true, until the parent clears or replaces the error. Other errors leave it
  // enabled.
  const isEnabled = canGenerate && !isGenerating && !(error && isResultSavingMessage(error))
  // A reason that arrives while the button works, or while something is being made, isn't shown.
  const reason = !isEnabled && !isGenerating ? visibleBlockedReason(blockedReason) : null
  // The old error is cleared first; the other way round, clearing could wipe an error that the new
  // attempt has just set.
  const retry = () => {
    onClearError?.()
    void onGenerate()
  }
  return (
    <div className="flex flex-col gap-2">
      <StudioButton
        variant="primary"
        size="lg"
        className="w-full"
        disabled={!isEnabled}
        aria-busy={isGenerating}
        onClick={() => void onGenerate()}
      >
        {isGenerating && <Spinner size="sm" />}
        {copy(isGenerating ? 'Generating…' : 'Generate')}
      </StudioButton>
      {isGenerating && onCancel && (
        <StudioButton variant="ghost" className="w-full" onClick={onCancel}>
          {copy('Cancel generation')}
        </StudioButton>
      )}
      <GenerationSummary parts={summary} />
      {reason && <p className="text-center text-ui-12 text-balance text-ink-2">{copy(reason)}</p>}
      {error && (
        <GenerationErrorPanel
          message={humanizeError(error, failureFallback)}
          details={errorDetailText(error)}
          onRetry={canGenerate ? retry : undefined}
          onDismiss={onClearError}
        />
      )}
    </div>
  )
}

export function GenerationSummary({ parts }: { parts: string[] }) {
  const copy = useStudioCopy()
  return (
    <p
      aria-label={copy('Next generation: {0}', parts.join(', '))}
      className="text-center text-ui-12 text-ink-2 tabular-nums first-letter:uppercase"
    >
      {parts.join(' · ')}
    </p>
  )
}

/** An empty prompt explains itself. */
export function visibleBlockedReason(reason?: string | null): string | null {
  // The match is on the exact sentence, so rewording it where it is produced would make it show up
  // here. A missing reason gives null as well.
  return reason && reason !== 'Please provide a prompt describing what you want to generate.' ? reason : null
}
