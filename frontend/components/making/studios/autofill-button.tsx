/*
 * Has a button that starts an autofill and, apart from it, the message for one that failed. Both
 * are given their state by the caller and keep none, so they can stand in different places of a
 * form.
 */
import { Sparkles } from 'lucide-react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { humanizeError } from '@/frontend/lib/errors/humanize'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

interface Autofill {
  isAutofilling: boolean
  error: string | null
  runAutofill: () => Promise<void>
}

/** Lets AI fill what a form still leaves open. */
export function AutofillButton({ autofill, hint }: { autofill: Autofill; hint: string }) {
  const copy = useStudioCopy()
  const { isAutofilling, runAutofill } = autofill
  // Disabled during a run, so that a second click cannot start another one beside it.
  return (
    <Tooltip label={hint}>
      <StudioButton size="sm" disabled={isAutofilling} onClick={() => void runAutofill()}>
        {isAutofilling ? <Spinner size="xs" /> : <Sparkles aria-hidden />}
        {copy('AI fill')}
      </StudioButton>
    </Tooltip>
  )
}

/**
 * Renders nothing while the error is null. Otherwise the raw message goes through humanizeError
 * first, and what comes out is translated.
 */
export function AutofillError({ error }: Pick<Autofill, 'error'>) {
  const copy = useStudioCopy()
  return (
    error && (
      <p role="alert" className="rounded-surface bg-fault/10 p-3 text-ui-13">
        {copy(humanizeError(error))}
      </p>
    )
  )
}
