/*
 * Checks a prompt at the press of a button and shows the verdict beside it, with the details below
 * if it is unsafe. The request and the callbacks are left to `usePromptSafety`. Changing the words
 * hides the verdict, and going back to the last checked words shows it again without a new
 * request.
 */
import { ShieldCheck } from 'lucide-react'
import { useState } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { NsfwCheckResult } from '@/frontend/lib/making/generations/generation-context'
import { NsfwWarning } from './nsfw-warning'
import { usePromptSafety } from './use-prompt-safety'

interface NsfwCheckProps {
  text: string
  onNSFWDetected?: (warning: NsfwCheckResult) => void
  onNSFWSafe?: () => void
}

/** Checks a text when somebody asks, where the badge would check every change. */
export function NsfwCheck(prompt: NsfwCheckProps) {
  const copy = useStudioCopy()
  // `autoCheck` comes after the spread and switches off checks on typing, so a request starts only
  // through `check`.
  const { isChecking, verdict, check } = usePromptSafety({ ...prompt, autoCheck: false })
  const [closed, setClosed] = useState<NsfwCheckResult>()
  // Also false while there is no verdict, so the "Safe" label has to test for a verdict as well.
  const isUnsafe = verdict?.is_nsfw === true
  // Closing counts for one verdict object only: a new check that finds the text unsafe opens the
  // details again.
  const isOpen = isUnsafe && closed !== verdict
  return (
    <div className="flex flex-col gap-3">
      <div className="flex items-center gap-3 text-ui-13">
        <StudioButton size="sm" disabled={isChecking || !prompt.text.trim()} onClick={check}>
          {isChecking ? <Spinner size="xs" /> : <ShieldCheck aria-hidden />}
          {copy(isChecking ? 'Checking...' : 'Check NSFW')}
        </StudioButton>
        {verdict && !isUnsafe && <span role="status">{copy('Safe')}</span>}
        {isUnsafe && (
          <button
            type="button"
            aria-expanded={isOpen}
            onClick={() => setClosed(isOpen ? verdict : undefined)}
            className="font-medium text-fault"
          >
            {copy('Unsafe')}
          </button>
        )}
      </div>
      {isOpen && <NsfwWarning warning={verdict} onDismiss={() => setClosed(verdict)} />}
    </div>
  )
}
