/*
 * Shows the state of an automatic prompt check as a badge, with the details of a warning below it.
 * `usePromptSafety` does the waiting, the request and the callbacks; all that is kept here is
 * which warning has been closed.
 */
import { useState } from 'react'
import { Badge } from '@/frontend/components/ui/badge'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { NsfwCheckResult } from '@/frontend/lib/making/generations/generation-context'
import { NsfwWarning } from './nsfw-warning'
import { usePromptSafety } from './use-prompt-safety'

interface NsfwCheckBadgeProps {
  text: string
  onNSFWDetected?: (warning: NsfwCheckResult) => void
  onNSFWSafe?: () => void
}

/** Says below a prompt whether models may refuse it. It holds nothing back. */
export function NsfwCheckBadge(prompt: NsfwCheckBadgeProps) {
  const copy = useStudioCopy()
  const { isChecking, verdict } = usePromptSafety(prompt)
  // Holds the closed verdict itself, compared by identity. A later check brings a new object, so
  // its details open even if the last ones were closed.
  const [dismissed, dismiss] = useState<NsfwCheckResult>()
  if (isChecking) {
    return (
      <Badge variant="secondary" role="status">
        <Spinner size="xs" /> {copy('Checking')}
      </Badge>
    )
  }
  // Covers an empty text, one that is still resting and one whose check failed.
  if (!verdict) return null
  if (!verdict.is_nsfw) return <Badge variant="secondary">{copy('Safe')}</Badge>
  const showsDetails = dismissed !== verdict
  return (
    <>
      <button
        type="button"
        aria-expanded={showsDetails}
        onClick={() => dismiss(showsDetails ? verdict : undefined)}
        className="inline-flex h-5 shrink-0 items-center rounded-full bg-attention/12 px-2 text-ui-11 font-medium text-attention hover:bg-attention/20"
      >
        {copy('May be unsafe')}
      </button>
      {showsDetails && <NsfwWarning warning={verdict} onDismiss={() => dismiss(verdict)} />}
    </>
  )
}
