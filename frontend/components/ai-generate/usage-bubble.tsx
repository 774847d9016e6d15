/*
 * Shows the token use and cost of a generation in a floating bubble that asks its owner to hide it
 * after ten seconds. The bubble only runs the timer; the summary inside turns the usage into text
 * and can also be rendered on its own.
 */
import { useEffect } from 'react'
import type { GenerationUsage } from '@/frontend/lib/generations/generation-request'
import { formatTokenCount } from '@/frontend/lib/generations/usage-summary'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'

const shownFor = 10_000

/** Tells for a moment what the last request has used and cost. */
export function UsageBubble({ usage, onHide }: { usage: GenerationUsage; onHide: () => void }) {
  useEffect(() => {
    // An onHide with a new identity on each render would restart the ten seconds each time, so
    // callers need a stable callback. New usage alone doesn't extend them.
    const timer = setTimeout(onHide, shownFor)
    return () => clearTimeout(timer)
  }, [onHide])

  return (
    <span
      role="status"
      className="absolute bottom-full left-1/2 z-10 mb-2 w-max -translate-x-1/2 rounded-control bg-black/85 px-3 py-2 text-ui-12 text-white shadow-floating"
    >
      <TokenUsageSummary usage={usage} />
    </span>
  )
}

export function TokenUsageSummary({ usage }: { usage: GenerationUsage }) {
  const copy = useStudioCopy()
  const summary = formatTokenCount(usage)
  if (summary.kind === 'plain') return copy(summary.label)
  return (
    <span className="flex flex-col gap-0.5">
      <span className="font-medium">{summary.title}</span>
      <span className="text-white/75">
        {summary.kind === 'tokens'
          ? `${copy('In:')} ${summary.promptTokens} · ${copy('Out:')} ${summary.completionTokens}`
          : copy(summary.subtitle)}
      </span>
      <span className="text-[#7fe0a3]">{summary.cost}</span>
    </span>
  )
}
