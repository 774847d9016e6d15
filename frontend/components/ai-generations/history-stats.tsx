/*
 * Lays out four figures: what was spent in total, today and this month, each with its count of
 * generations, and how many are being made now. The numbers arrive ready in stats and are only
 * formatted here.
 */
import type { ReactNode } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import type { GenerationStats } from '@/frontend/lib/generations/ai-generation'
import { formatGenerationCost } from '@/frontend/lib/generations/generation-labels'
import { onboardingTargets } from '@/frontend/lib/guides/onboarding-targets'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { formatDollars } from '@/frontend/lib/pricing/format-price'

/** What was spent, and on how much. */
export function HistoryStats({ stats }: { stats: GenerationStats }) {
  const copy = useStudioCopy()
  const { generatingCount } = stats
  // Zero goes straight to formatDollars; other amounts, such as 0.004, take the formatter for
  // generation costs.
  const spent = (dollars: number) =>
    dollars === 0 ? formatDollars(0, copy, 2) : formatGenerationCost(dollars, copy)
  // Just 1 takes the singular, so 0 reads "0 generations".
  const generations = (count: number) => (count === 1 ? copy('1 generation') : copy('{0} generations', count))
  // The hairlines between the figures are the list's own background showing through the one-pixel
  // gaps, so each figure needs a background of its own.
  return (
    <dl
      data-onboarding-target={onboardingTargets.aiStats}
      className="grid grid-cols-2 gap-px overflow-hidden rounded-surface border border-hairline bg-hairline lg:grid-cols-4"
    >
      <Figure
        label={copy('Total spent')}
        amount={spent(stats.totalCost)}
        note={generations(stats.totalCount)}
      />
      <Figure label={copy('Today')} amount={spent(stats.todayCost)} note={generations(stats.todayCount)} />
      <Figure
        label={copy('This month')}
        amount={spent(stats.monthCost)}
        note={generations(stats.monthCount)}
      />
      <Figure
        label={copy('In progress')}
        amount={
          <>
            {generatingCount}
            {generatingCount > 0 && <Spinner size="sm" />}
          </>
        }
        note={copy('Generating now')}
      />
    </dl>
  )
}

/**
 * The amount is a node rather than a string so that the last figure can put a spinner beside its
 * number.
 */
function Figure({ label, amount, note }: { label: string; amount: ReactNode; note: string }) {
  return (
    <div className="flex flex-col gap-1 bg-surface-1 px-4 py-3.5">
      <dt className="text-ui-13 text-ink-2">{label}</dt>
      <dd className="flex items-center gap-2 text-ui-24 font-semibold tabular-nums">{amount}</dd>
      <dd className="text-ui-12 text-ink-2 tabular-nums">{note}</dd>
    </div>
  )
}
