/*
 * Shows four figures: the spending and number of generations in total, today and this month, and
 * how many are being generated now. HistoryStats formats and translates the values, and Figure
 * lays each of them out. Nothing is added up here; the numbers are shown as stats holds them.
 */
import type { ReactNode } from 'react'
import { Spinner } from '@/frontend/components/ui/spinner'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { GenerationStats } from '@/frontend/lib/making/generations/ai-generation'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { formatSpending } from './format-spending'

/** What was spent, and on how much. */
export function HistoryStats({ stats }: { stats: GenerationStats }) {
  const copy = useStudioCopy()
  const { generatingCount } = stats
  // Only a count of exactly 1 takes the singular, so 0 reads as 0 generations.
  const generations = (count: number) => (count === 1 ? copy('1 generation') : copy('{0} generations', count))
  // The lines between the cells are the grid's own background seen through gaps of one pixel, so
  // each Figure has to paint a background of its own.
  return (
    <dl
      data-onboarding-target={onboardingTargets.aiStats}
      className="grid grid-cols-2 gap-px overflow-hidden rounded-surface border border-hairline bg-hairline lg:grid-cols-4"
    >
      <Figure
        label={copy('Total spent')}
        amount={formatSpending(stats.totalCost, copy)}
        note={generations(stats.totalCount)}
      />
      <Figure
        label={copy('Today')}
        amount={formatSpending(stats.todayCost, copy)}
        note={generations(stats.todayCount)}
      />
      <Figure
        label={copy('This month')}
        amount={formatSpending(stats.monthCost, copy)}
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
 * The amount is a node and not a string, so that the last figure can put a spinner beside its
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
