import { memo } from 'react'
import { NsfwCheckBadge } from '@/frontend/components/making/generation-fields/nsfw-check-badge'
import type { NsfwCheckResult } from '@/frontend/lib/making/generations/generation-context'

interface PromptNsfwBadgeProps {
  text: string
  setNsfwWarningAction: (warning: NsfwCheckResult | null) => void
}

/** Checks a prompt as it is written, and tells the form of it. Drawn anew only with another text. */
export const PromptNsfwBadge = memo(function PromptNsfwBadge({
  text,
  setNsfwWarningAction,
}: PromptNsfwBadgeProps) {
  return (
    <NsfwCheckBadge
      text={text}
      onNSFWDetected={setNsfwWarningAction}
      onNSFWSafe={() => setNsfwWarningAction(null)}
    />
  )
})
